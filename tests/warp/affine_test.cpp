/*
 * Checks affine warps against positions calculated here and against each other. One group hands a
 * matrix both to the library and to positionsBy, and expectWarped compares the two for several
 * pixel types and interpolations. Other tests set equivalent calls side by side: matrix, shear and
 * quadrangle, or a whole destination and its tiles. The rest use small images with results known
 * by hand, provoke the status codes, and turn corners back into coefficients.
 */
#include <array>

#include "warp/warped.h"

namespace pxli::test {
namespace {

using Matrix = std::array<double[3], 2>;

// The positions that a matrix leads to, or comes from.
auto positionsBy(const Matrix& m, bool isForward) {
  // Gives the source position for a destination pixel. A back matrix is applied as it stands; a
  // forward one is inverted by Cramer's rule, the shift taken off first, so its determinant must
  // not be zero. By halfway, pixel (10, 10) comes from (6.5, 7.5). The lambda holds its own copy
  // of the matrix.
  return [m, isForward](double x, double y) {
    if (!isForward) return std::pair(m[0][0] * x + m[0][1] * y + m[0][2], m[1][0] * x + m[1][1] * y + m[1][2]);
    const double det = m[0][0] * m[1][1] - m[0][1] * m[1][0];
    x -= m[0][2];
    y -= m[1][2];
    return std::pair((m[1][1] * x - m[0][1] * y) / det, (m[0][0] * y - m[1][0] * x) / det);
  };
}

// The determinant of mirrored is -0.93, so it also turns the image over. With halfway, each
// destination pixel comes from a point midway between source pixels in x and y, where nearest has
// to break ties.
const Matrix slanted = {{{0.93, -0.41, 9.37}, {0.31, 0.84, 1.29}}}, mirrored = {{{-0.7, 0.1, 27.3}, {0.2, 1.3, -2.2}}},
             halfway = {{{1, 0, 3.5}, {0, 1, 2.5}}},
             toSource = {{{0.7113, 0.2317, -1.3719}, {-0.1913, 0.8011, 2.7123}}};

TEST(WarpAffine, MovesPixelsByAMatrix) {
  for (const Matrix& matrix : {slanted, mirrored, halfway}) {
    const auto with = withCoefficients(matrix.data());
    const auto expect = [&](const auto& formats) {
      expectWarped(formats, positionsBy(matrix, true), {interpNearest, interpLinear, interpCubic, interpCubicTwoParam});
    };
    expect(std::vector<Warp<Pxl8u>> WARP_FORMATS(pxliWarpAffine_8u, with));
    expect(std::vector<Warp<Pxl16u>> WARP_FORMATS(pxliWarpAffine_16u, with));
    expect(std::vector<Warp<Pxl32f>> WARP_FORMATS(pxliWarpAffine_32f, with));
    expect(std::vector<Warp<Pxl64f>> WARP_FORMATS(pxliWarpAffine_64f, with));
  }
}

TEST(WarpAffineBack, TakesPixelsFromWhereTheMatrixPoints) {
  // interpCubicTwoParam is left out below because the back warp refuses it, as ChecksItsArguments
  // expects.
  const auto with = withCoefficients(toSource.data());
  const auto expect = [](const auto& formats) {
    expectWarped(formats, positionsBy(toSource, false), {interpNearest, interpLinear, interpCubic});
  };
  expect(std::vector<Warp<Pxl8u>> WARP_FORMATS(pxliWarpAffineBack_8u, with));
  expect(std::vector<Warp<Pxl16u>> WARP_FORMATS(pxliWarpAffineBack_16u, with));
  expect(std::vector<Warp<Pxl32f>> WARP_FORMATS(pxliWarpAffineBack_32f, with));
}

// The same map as a matrix, as two quadrangles and as a shear.
TEST(WarpAffine, GivesTheSameByQuadranglesAndShears) {
  // In shear terms: x + 0.25 y + 3 and 0.5 x + y - 2, hence the arguments 0.25, 0.5, 3, -2 further
  // down.
  const Matrix matrix = {{{1, 0.25, 3}, {0.5, 1, -2}}};
  const PxliRegion region = {0, 0, 21, 17}, all = {0, 0, 40, 40};
  TestImage<Pxl8u> src(21 * 3, 17), a(40 * 3, 40), b(40 * 3, 40), c(40 * 3, 40);
  src.fillRandom();
  for (auto* image : {&a, &b, &c}) image->fill([] { return 7; });
  double from[4][2], to[4][2];
  // Under the identity, the quadrangle of the region is its own corners, (0, 0) to (20, 16): the
  // last pixels, not one past them.
  const double identity[2][3] = {{1, 0, 0}, {0, 1, 0}};
  EXPECT_EQ(pxlOk, pxliGetAffineQuad(region, from, identity));
  EXPECT_EQ(pxlOk, pxliGetAffineQuad(region, to, matrix.data()));
  const auto run = [&](auto* function, TestImage<Pxl8u>& dst, auto... map) {
    return function(src.data(), {21, 17}, src.step(), region, dst.data(), dst.step(), all, map...);
  };
  EXPECT_EQ(pxlOk, run(pxliWarpAffine_8u_C3R, a, matrix.data(), interpLinear));
  EXPECT_EQ(pxlOk, run(pxliShear_8u_C3R, b, 0.25, 0.5, 3.0, -2.0, interpLinear));
  expectImage(b, [&](int x, int y) { return a.at(x, y); });
  EXPECT_EQ(pxlOk, pxliWarpAffineQuad_8u_C3R(src.data(), {21, 17}, src.step(), region, from, c.data(), c.step(), all,
                                             to, interpLinear));
  expectImage(c, [&](int x, int y) { return a.at(x, y); });

  // The last corner is not that of a parallelogram: it does not count.
  to[3][0] += 1;
  // Three corners with two coordinates each already settle the six coefficients, so the result
  // stays that of the matrix and only the status changes.
  EXPECT_EQ(pxlWarnNotParallelogram, pxliWarpAffineQuad_8u_C3R(src.data(), {21, 17}, src.step(), region, from, c.data(),
                                                               c.step(), all, to, interpLinear));
  expectImage(c, [&](int x, int y) { return a.at(x, y); });
}

template <class T>
void expectTiles(const std::vector<Warp<T>>& formats) {
  for (const auto& [warp, layout, planes] : formats) {
    const int C = layout.channels;
    std::vector<TestImage<T>> src(planes, {50 * C, 50}), whole(planes, {60 * C, 60});
    for (int i = 0; i < planes; ++i) {
      src[i].fillRandom();
      whole[i].fillRandom();
    }
    for (const int interpolation : {interpLinear, interpCubic, interpCubicTwoParam}) {
      SCOPED_TRACE(::testing::Message() << C << " channels, " << planes << " planes, interpolation " << interpolation);
      // Copied before whole is warped, so that pixels which no call writes are equal in both. From
      // the second interpolation on, both start from the previous result.
      auto tiles = whole;
      const auto fill = [&, &warp = warp](std::vector<TestImage<T>>& dst, PxliRegion region) {
        std::vector<const T*> from;
        std::vector<T*> to;
        for (const auto& image : src) from.push_back(image.data());
        for (auto& image : dst) to.push_back(image.data());
        return warp({from.data()}, {50, 50}, src[0].step(), {0, 0, 50, 50}, {to.data()}, dst[0].step(), region,
                    interpolation);
      };
      EXPECT_EQ(pxlOk, fill(whole, {0, 0, 60, 60}));
      for (int y = 0; y < 60; y += 13) {
        // Regions are in coordinates of the whole destination, with the same base pointer. The
        // last column is 4 wide (56 to 59), the last row 8 high. Results are not compared with
        // pxlOk: slanted reaches no further right than 0.93 * 49 + 9.37 = 54.94, so the tiles from
        // x = 56 on get nothing.
        for (int x = 0; x < 60; x += 7) fill(tiles, {x, y, std::min(7, 60 - x), std::min(13, 60 - y)});
      }
      for (size_t i = 0; i < tiles.size(); ++i) {
        expectImage(tiles[i], [&whole, i](int x, int y) { return whole[i].at(x, y); });
      }
    }
  }
}

TEST(WarpAffine, FillsTilesLikeTheWhole) {
  const auto with = withCoefficients(slanted.data());
  expectTiles(std::vector<Warp<Pxl8u>> WARP_FORMATS(pxliWarpAffine_8u, with));
  expectTiles(std::vector<Warp<Pxl16u>> WARP_FORMATS(pxliWarpAffine_16u, with));
  expectTiles(std::vector<Warp<Pxl32f>> WARP_FORMATS(pxliWarpAffine_32f, with));
  expectTiles(std::vector<Warp<Pxl64f>> WARP_FORMATS(pxliWarpAffine_64f, with));
}

// 0.29 * 100 is a little less than 29.
TEST(WarpAffine, KeepsEdgesThatRoundingMoves) {
  TestImage<Pxl8u> src(101, 101), dst(32, 32);
  src.fill([] { return 200; });
  // Source column 100 lands a hair left of 30 by the first matrix and a hair right of 1 by the
  // second. Both columns must still be filled, so the edge test needs some tolerance.
  for (const Matrix& matrix : {Matrix{{{0.29, 0, 1}, {0, 0.29, 1}}}, Matrix{{{-0.29, 0, 30}, {0, -0.29, 30}}}}) {
    dst.fill([] { return 7; });
    EXPECT_EQ(pxlOk, pxliWarpAffine_8u_C1R(src.data(), {101, 101}, src.step(), {0, 0, 101, 101}, dst.data(), dst.step(),
                                           {0, 0, 32, 32}, matrix.data(), interpNearest));
    expectImage(dst, [](int x, int y) -> Pxl8u { return x < 1 || x > 30 || y < 1 || y > 30 ? 7 : 200; });
  }
}

// Rows may be stored from the bottom up. 2 x 2 pixels have room for a cubic convolution, which repeats the edges.
TEST(WarpAffine, TakesSmallImagesUpsideDown) {
  // Starting at src + 2 with step -2, the rows are {0, 100} and then {0, 200}. Pixel 1 of the
  // second row comes from x = 0.75: nearest gives 200, linear 0.75 * 200 = 150. The 159 agrees
  // with Catmull-Rom weights, 0.867 for pixel 1 and -0.070 for its repetition, 159.4 in all.
  const Pxl8u src[4] = {0, 200, 0, 100};
  const Matrix shift = {{{1, 0, 0.25}, {0, 1, 0}}};
  for (const auto& [interpolation, want] :
       {std::pair(interpNearest, 200), {interpLinear, 150}, {interpCubicTwoParam, 159}}) {
    Pxl8u dst[4] = {7, 7, 7, 7};
    EXPECT_EQ(pxlOk, pxliWarpAffine_8u_C1R(src + 2, {2, 2}, -2, {0, 0, 2, 2}, dst, 2, {0, 0, 2, 2}, shift.data(),
                                           interpolation));
    // This pixel comes from x = -0.25, left of the source, and keeps its value.
    EXPECT_EQ(7, dst[2]);
    EXPECT_EQ(want, dst[3]);
  }
}

// Slanted edges that pass half-way between two pixels take half of each.
TEST(WarpAffine, BlendsSlantedEdges) {
  TestImage<Pxl8u> src(8, 8), dst(20, 9);
  src.fill([] { return 200; });
  dst.fill([] { return 100; });
  EXPECT_EQ(pxlOk, pxliShear_8u_C1R(src.data(), {8, 8}, src.step(), {0, 0, 8, 8}, dst.data(), dst.step(), {0, 0, 20, 9},
                                    0.5, 0, 3, 0, interpLinear + interpSmoothEdge));
  expectImage(dst, [](int x, int y) -> Pxl8u {
    // In row 1 the edges are at 3.5 and 10.5, so pixels 3 and 11 become (100 + 200) / 2 = 150. In
    // even rows the edges fall on whole pixels and nothing is blended. Row 8 lies below the image.
    const double left = 3 + 0.5 * y, right = left + 7;
    if (y > 7 || x <= left - 1 || x >= right + 1) return 100;
    return x < left || x > right ? 150 : 200;
  });
}

TEST(WarpAffine, ChecksItsArguments) {
  Pxl8u pixel[64] = {};
  const Pxl8u* const src[3] = {pixel, pixel, nullptr};
  Pxl8u* const dst[3] = {pixel, pixel, pixel};
  const Matrix identity = {{{1, 0, 0}, {0, 1, 0}}}, flat = {{{1, 2, 0}, {2, 4, 0}}}, away = {{{1, 0, 50}, {0, 1, 0}}},
               farBelow = {{{1, 0, 0}, {0, 1e18, 1e19}}};
  const PxliRegion all = {0, 0, 8, 8}, none = {0, 0, 0, 8}, beyond = {8, 0, 8, 8}, thin = {7, 0, 5, 8};
  const auto warp = [&](const Pxl8u* from, PxliRegion srcRoi, PxliRegion dstRoi, const Matrix& matrix,
                        int interpolation) {
    return pxliWarpAffine_8u_C1R(from, {8, 8}, 8, srcRoi, pixel, 8, dstRoi, matrix.data(), interpolation);
  };
  // Most calls have several faults at once, and the code returned shows which check comes first:
  // pointer, sizes, interpolation, coefficients, then the regions. The determinant of flat is 0,
  // and thin has only column 7 inside the image.
  EXPECT_EQ(pxlErrNullPtr, warp(nullptr, none, all, flat, 3));
  EXPECT_EQ(pxlErrSize, warp(pixel, none, all, flat, 3));
  EXPECT_EQ(pxlErrSize, warp(pixel, all, none, flat, 3));
  EXPECT_EQ(pxlErrInterpolation, warp(pixel, beyond, all, flat, 3));
  EXPECT_EQ(pxlErrCoefficients, warp(pixel, beyond, all, flat, interpLinear));
  EXPECT_EQ(pxlWarnNoIntersection, warp(pixel, beyond, all, identity, interpLinear));
  EXPECT_EQ(pxlErrRoiTooSmall, warp(pixel, thin, all, identity, interpLinear));
  EXPECT_EQ(pxlWarnQuadOutside, warp(pixel, all, all, away, interpLinear));
  // Rows from 1e19 on are beyond even 64-bit integers, so positions must be compared before they
  // are converted.
  EXPECT_EQ(pxlWarnQuadOutside, warp(pixel, all, all, farBelow, interpLinear));
  EXPECT_EQ(pxlErrNullPtr, pxliWarpAffine_8u_P3R(src, {8, 8}, 8, all, dst, 8, all, identity.data(), interpLinear));
  EXPECT_EQ(pxlErrInterpolation,
            pxliWarpAffineBack_8u_C1R(pixel, {8, 8}, 8, all, pixel, 8, all, identity.data(), interpCubicTwoParam));
  const double bent[4][2] = {{0, 0}, {7, 0}, {1, 1}, {0, 7}}, square[4][2] = {{0, 0}, {7, 0}, {7, 7}, {0, 7}};
  // The third corner of bent is pulled inwards. A concave quadrangle is an error, while one that
  // merely is no parallelogram gets a warning.
  EXPECT_EQ(pxlErrQuad, pxliWarpAffineQuad_8u_C1R(pixel, {8, 8}, 8, all, square, pixel, 8, all, bent, interpLinear));
}

TEST(GetAffineTransform, FindsTheMapToAQuadrangle) {
  const PxliRegion region = {1, 2, 11, 21};
  double coeffs[2][3], quad[4][2], bound[2][2];
  EXPECT_EQ(pxlOk, pxliGetAffineQuad(region, quad, slanted.data()));
  EXPECT_EQ(pxlOk, pxliGetAffineTransform(region, quad, coeffs));
  for (int i = 0; i < 6; ++i) EXPECT_NEAR(slanted[i / 3][i % 3], coeffs[i / 3][i % 3], 1e-12);
  EXPECT_EQ(pxlOk, pxliGetAffineBound(region, bound, slanted.data()));
  // The matrix turns the region, so each side of the bound is set by a different corner: left by
  // the last, top by the first, right by the second, bottom by the third.
  EXPECT_EQ(quad[3][0], bound[0][0]);
  EXPECT_EQ(quad[0][1], bound[0][1]);
  EXPECT_EQ(quad[1][0], bound[1][0]);
  EXPECT_EQ(quad[2][1], bound[1][1]);
  const double shifted[4][2] = {{0.1, 0.1}, {1919.1, 0.1}, {1919.1, 1079.1}, {0.1, 1079.1}};
  EXPECT_EQ(pxlOk, pxliGetAffineTransform({0, 0, 1920, 1080}, shifted, coeffs));
  // The region starts at (0, 0), so the shift is the first corner itself and must come back
  // exactly, without rounding.
  EXPECT_EQ(0.1, coeffs[0][2]);
  EXPECT_EQ(0.1, coeffs[1][2]);
  quad[3][1] += 0.5;
  EXPECT_EQ(pxlWarnNotParallelogram, pxliGetAffineTransform(region, quad, coeffs));
  // A single column gives no distance in x to derive a slope from. The quadrangle is still bent
  // here, and the region is reported first.
  EXPECT_EQ(pxlErrRoiTooSmall, pxliGetAffineTransform({0, 0, 1, 5}, quad, coeffs));
  EXPECT_EQ(pxlErrSize, pxliGetShearBound({0, 0, 0, 5}, bound, 1, 0, 0, 0));
  // Shears of 1 and 1 send both coordinates to x + y, which has determinant 0.
  EXPECT_EQ(pxlErrCoefficients, pxliGetShearQuad(region, quad, 1, 1, 0, 0));
}

}  // namespace
}  // namespace pxli::test
