/*
 * Checks bilinear and perspective warps against positions worked out here from the same
 * coefficients. Maps from destination to source are evaluated directly by map; maps from source to
 * destination are inverted numerically by inverseOf. EXPECT_TYPES passes either kind on to
 * expectWarped for three pixel types, and betweenQuads does the same for warps that take two
 * quadrangles instead of coefficients. The remaining tests cover finding coefficients from
 * corners, borders and rounding, huge regions, and the order in which arguments are refused.
 */
#include <array>

#include "warp/warped.h"

namespace pxli::test {
namespace {

using Position = std::pair<double, double>;
using Corners = double[4][2];

// The tables without Back lead from source to destination, the others from destination to source.
// Bilinear rows hold the factors of x y, x, y and the constant.
const double bilinear[2][4] = {{0.011, 0.83, -0.21, 5.37}, {0.007, 0.12, 0.91, 1.43}},
             bilinearBack[2][4] = {{0.0041, 0.7713, 0.1307, -1.9173}, {-0.0029, -0.0907, 0.8101, 1.2719}},
             perspective[3][3] = {{0.93, -0.21, 5.37}, {0.12, 0.97, 1.43}, {0.0041, 0.0023, 1}},
             perspectiveBack[3][3] = {{0.87, 0.23, -2.91}, {-0.11, 0.93, 1.27}, {0.0037, -0.0019, 1}};

// The length of the rows selects the overload: four columns are bilinear, three perspective.
Position map(const double (*c)[4], double x, double y) {
  return {c[0][0] * x * y + c[0][1] * x + c[0][2] * y + c[0][3], c[1][0] * x * y + c[1][1] * x + c[1][2] * y + c[1][3]};
}
Position map(const double (*c)[3], double x, double y) {
  const double w = c[2][0] * x + c[2][1] * y + c[2][2];
  return {(c[0][0] * x + c[0][1] * y + c[0][2]) / w, (c[1][0] * x + c[1][1] * y + c[1][2]) / w};
}

// Where a map takes a position from, by Newton's method.
template <class Coefficients>
auto inverseOf(Coefficients c) {
  // The argument is an array that has decayed to a pointer, and the lambda copies only that
  // pointer, so the table has to outlive it. The start (12, 11) is inside the source region that
  // the tests use, from which the iteration is meant to find the solution there.
  return [c](double x, double y) {
    double u = 12, v = 11;
    for (int i = 0; i < 60; ++i) {
      const auto [px, py] = map(c, u, v);
      const auto [ax, ay] = map(c, u + 1e-4, v);
      const auto [bx, by] = map(c, u, v + 1e-4);
      // Partial derivatives from forward differences: the step of 1e-4 is undone by the factor
      // 1e4. The next two lines solve the 2 x 2 system for the step by Cramer's rule.
      const double a = (ax - px) * 1e4, b = (bx - px) * 1e4, d = (ay - py) * 1e4, e = (by - py) * 1e4;
      u += (e * (x - px) - b * (y - py)) / (a * e - b * d);
      v += (a * (y - py) - d * (x - px)) / (a * e - b * d);
    }
    const auto [px, py] = map(c, u, v);
    // The number of rounds is fixed, so convergence is tested afterwards by mapping the result
    // forward. If the iteration has run off to NaN, the comparison is false and the answer is NaN
    // as well.
    return std::fabs(px - x) + std::fabs(py - y) < 1e-6 ? Position(u, v) : Position(NAN, NAN);
  };
}

// A macro, because the type suffix is pasted onto the function name. The interpolations come last
// as variable arguments, since their number differs. The arguments with and back are evaluated
// once for each type.
#define EXPECT_TYPES(name, with, back, ...)                                                    \
  expectWarped(std::vector<Warp<Pxl8u>> WARP_FORMATS(name##_8u, with), back, {__VA_ARGS__});   \
  expectWarped(std::vector<Warp<Pxl16u>> WARP_FORMATS(name##_16u, with), back, {__VA_ARGS__}); \
  expectWarped(std::vector<Warp<Pxl32f>> WARP_FORMATS(name##_32f, with), back, {__VA_ARGS__})

TEST(WarpBilinear, MovesPixelsByItsMap) {
  // interpCubicTwoParam is missing since a bilinear map with a term in x y does not accept it;
  // ChecksItsArguments shows this.
  EXPECT_TYPES(pxliWarpBilinear, withCoefficients(bilinear), inverseOf(bilinear), interpNearest, interpLinear,
               interpCubic);
  // These coefficients already lead from destination to source, so no inversion is needed.
  const auto back = [](double x, double y) { return map(bilinearBack, x, y); };
  EXPECT_TYPES(pxliWarpBilinearBack, withCoefficients(bilinearBack), back, interpNearest, interpLinear, interpCubic);
}

TEST(WarpPerspective, MovesPixelsByItsMap) {
  EXPECT_TYPES(pxliWarpPerspective, withCoefficients(perspective), inverseOf(perspective), interpNearest, interpLinear,
               interpCubic, interpCubicTwoParam);
  const auto back = [](double x, double y) { return map(perspectiveBack, x, y); };
  EXPECT_TYPES(pxliWarpPerspectiveBack, withCoefficients(perspectiveBack), back, interpNearest, interpLinear,
               interpCubic);
}

// The corners of the part of the source that the fixture warps, and of one that reaches beyond it.
const Corners region = {{2, 1}, {26, 1}, {26, 22}, {2, 22}}, beyond = {{-5, -4}, {33, -4}, {33, 27}, {-5, 27}};

// Quadrangles that a map carries to each other.
template <class Coefficients>
auto betweenQuads(Coefficients coefficients, const Corners& from) {
  // The target corners are the source corners sent through the map: by bilinear, (2, 1) becomes
  // (6.842, 2.594). The warp must then find the same map again from the two quadrangles.
  std::array<std::array<double, 2>, 4> to;
  for (int i = 0; i < 4; ++i) {
    const auto [x, y] = map(coefficients, from[i][0], from[i][1]);
    to[i] = {x, y};
  }
  // The first lambda takes a warp function, the second has the arguments of a warp without
  // quadrangles and puts both in their places. The target corners are copied into the lambdas, but
  // from stays a reference, so the caller's quadrangle must live as long as they are used.
  return [&from, to](auto* function) {
    return [&from, to, function](auto src, PxliRoiSize size, int srcStep, PxliRegion srcRegion, auto dst, int dstStep,
                                 PxliRegion dstRegion, int interpolation) {
      return function(src, size, srcStep, srcRegion, from, dst, dstStep, dstRegion,
                      reinterpret_cast<const double(*)[2]>(to.data()), interpolation);
    };
  };
}

// Positions in the source region alone count, also if its quadrangle is larger.
TEST(WarpQuad, CarriesOneQuadrangleToAnother) {
  // Both quadrangles are upright rectangles, and the corners of such a rectangle fix either kind
  // of map. Hence the same expected positions hold for both, although the second reaches outside
  // the source.
  for (const Corners* from : {&region, &beyond}) {
    EXPECT_TYPES(pxliWarpBilinearQuad, betweenQuads(bilinear, *from), inverseOf(bilinear), interpNearest, interpLinear);
    EXPECT_TYPES(pxliWarpPerspectiveQuad, betweenQuads(perspective, *from), inverseOf(perspective), interpNearest,
                 interpLinear);
  }
}

TEST(GetBilinearTransform, FindsTheMapToAQuadrangle) {
  const Corners quad = {{0, 0}, {10, 0}, {12, 12}, {0, 10}}, crossed = {{0, 0}, {10, 0}, {0, 10}, {10, 10}};
  // The region has sides of 10 between its corner pixels. The factor of x y is (12 - 10 - 0 + 0) /
  // 100 = 0.02 for both coordinates, and (10, 10) then goes to 0.02 * 100 + 10 = 12.
  const double want[8] = {0.02, 1, 0, 0, 0.02, 0, 1, 0};
  double coeffs[2][4], found[4][2], bound[2][2];
  ASSERT_EQ(pxlOk, pxliGetBilinearTransform({0, 0, 11, 11}, quad, coeffs));
  for (int i = 0; i < 8; ++i) EXPECT_NEAR(want[i], coeffs[i / 4][i % 4], 1e-15);
  EXPECT_EQ(pxlOk, pxliGetBilinearQuad({0, 0, 11, 11}, found, coeffs));
  for (int i = 0; i < 8; ++i) EXPECT_NEAR(quad[i / 2][i % 2], found[i / 2][i % 2], 1e-13);
  // A region one pixel wide is refused too, but the crossed quadrangle is reported first. The next
  // call has the same region with a good quadrangle.
  EXPECT_EQ(pxlErrQuad, pxliGetBilinearTransform({0, 0, 1, 11}, crossed, coeffs));
  EXPECT_EQ(pxlErrRoiTooSmall, pxliGetBilinearTransform({0, 0, 1, 11}, quad, coeffs));
  EXPECT_EQ(pxlErrSize, pxliGetBilinearTransform({0, 0, 0, 11}, quad, coeffs));
  // Here x becomes x + y - 0.2 x y, whose slope in x, 1 - 0.2 y, changes sign at y = 5: the image
  // folds over. The bound is written in spite of the error; the corners have x = 0, 10, 0 and 10,
  // so its right side is 10.
  const double folding[2][4] = {{-0.2, 1, 1, 0}, {0, 0, 1, 0}};
  EXPECT_EQ(pxlErrCoefficients, pxliGetBilinearBound({0, 0, 11, 11}, bound, folding));
  EXPECT_EQ(10, bound[1][0]);
}

TEST(GetPerspectiveTransform, FindsTheMapToAQuadrangle) {
  const Corners quad = {{10, 20}, {110, 5}, {130, 90}, {0, 100}};
  double coeffs[3][3], found[4][2], bound[2][2];
  ASSERT_EQ(pxlOk, pxliGetPerspectiveTransform({3, 4, 48, 67}, quad, coeffs));
  EXPECT_EQ(pxlOk, pxliGetPerspectiveQuad({3, 4, 48, 67}, found, coeffs));
  for (int i = 0; i < 8; ++i) EXPECT_NEAR(quad[i / 2][i % 2], found[i / 2][i % 2], 1e-11);
  EXPECT_EQ(pxlOk, pxliGetPerspectiveBound({3, 4, 48, 67}, bound, coeffs));
  EXPECT_NEAR(130, bound[1][0], 1e-11);
  // With this matrix the divisor is 0 at all corners.
  const double nothing[3][3] = {};
  EXPECT_EQ(pxlErrCoefficients, pxliGetPerspectiveQuad({3, 4, 48, 67}, found, nothing));
}

// An identity copies, whatever factor it has and however its quadrangles were calculated.
TEST(WarpPerspective, CopiesByTheIdentity) {
  TestImage<Pxl8u> src(40, 30), dst(40, 30);
  src.fillRandom();
  const PxliRegion all = {0, 0, 40, 30};
  // The factor cancels in the division by w. The determinant is its cube, 1e-240 or 1e240, so a
  // fixed threshold for singular matrices would refuse one of these or misjudge it.
  for (const double scale : {1.0, 1e-80, 1e80}) {
    const double identity[3][3] = {{scale, 0, 0}, {0, scale, 0}, {0, 0, scale}};
    // The identity is its own inverse, so both directions must give the same copy.
    for (auto* function : {pxliWarpPerspective_8u_C1R, pxliWarpPerspectiveBack_8u_C1R}) {
      dst.fill([] { return 0; });
      ASSERT_EQ(pxlOk,
                function(src.data(), {40, 30}, src.step(), all, dst.data(), dst.step(), all, identity, interpNearest));
      expectImage(dst, [&](int x, int y) { return src.at(x, y); });
    }
  }
  // The extra term moves the corner (39, 29) by only about 1.1e-13, which must not cost any pixel
  // at the border.
  const double almost[2][4] = {{1e-16, 1, 0, 0}, {1e-16, 0, 1, 0}};
  dst.fill([] { return 0; });
  ASSERT_EQ(pxlOk, pxliWarpBilinear_8u_C1R(src.data(), {40, 30}, src.step(), all, dst.data(), dst.step(), all, almost,
                                           interpNearest));
  expectImage(dst, [&](int x, int y) { return src.at(x, y); });
}

// Of two pixels that are equally near, the one with the even number counts.
TEST(WarpPerspective, TakesEvenPixelsHalfway) {
  const Pxl8u src[8] = {1, 2, 3, 4, 5, 6, 7, 8};
  const double shift[3][3] = {{1, 0, 0.5}, {0, 1, 0}, {0, 0, 1}};
  std::array<Pxl8u, 4> dst = {9, 9, 9, 9};
  EXPECT_EQ(pxlOk, pxliWarpPerspective_8u_C1R(src, {4, 2}, 4, {0, 0, 4, 2}, dst.data(), 4, {0, 0, 4, 1}, shift,
                                              interpNearest));
  // The pixels come from x = -0.5, 0.5, 1.5 and 2.5. The first is outside and keeps its 9; the
  // others round to columns 0, 2 and 2, with the values 1, 3 and 3.
  EXPECT_EQ((std::array<Pxl8u, 4>{9, 1, 3, 3}), dst);
}

// What lies beside the source region counts nowhere, also if it is no number.
TEST(WarpBack, TakesNothingBesideItsRegion) {
  const double straight[3][3] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}}, almost[2][4] = {{1e-16, 1, 0, 0}, {1e-16, 0, 1, 0}};
  // The region is the left 2 x 2 pixels. A position exactly on column 1 gives column 2 the weight
  // 0 in linear interpolation, but 0 * NaN is still NaN, so that neighbour must not enter the sum
  // at all. Steps are in bytes: four floats make 16.
  const Pxl32f src[8] = {1, 2, NAN, NAN, 3, 4, NAN, NAN};
  const auto warped = [&](auto* warp, auto coeffs) {
    std::array<Pxl32f, 8> dst = {};
    EXPECT_EQ(pxlOk, warp(src, {4, 2}, 16, {0, 0, 2, 2}, dst.data(), 16, {0, 0, 4, 2}, coeffs, interpLinear));
    return dst;
  };
  const std::array<Pxl32f, 8> want = {1, 2, 0, 0, 3, 4, 0, 0};
  EXPECT_EQ(want, warped(pxliWarpPerspectiveBack_32f_C1R, straight));
  EXPECT_EQ(want, warped(pxliWarpBilinearBack_32f_C1R, almost));
}

// A plane whose horizon crosses the destination: below it, all pixels have positions.
TEST(WarpPerspectiveBack, FillsUpToTheHorizon) {
  TestImage<Pxl8u> src(50, 50), whole(60, 60), tiles(60, 60);
  src.fillRandom();
  for (auto* image : {&whole, &tiles}) image->fill([] { return 7; });
  // The divisor 0.001 x + 0.06 y - 0.9 is zero at y = 15 on the left and at about y = 14 on the
  // right. The horizon therefore runs through the second row of tiles.
  const double plane[3][3] = {{1, 0.2, -20}, {0.1, 1.5, 4}, {0.001, 0.06, -0.9}};
  const auto warp = [&](TestImage<Pxl8u>& dst, PxliRegion region) {
    return pxliWarpPerspectiveBack_8u_C1R(src.data(), {50, 50}, src.step(), {0, 0, 50, 50}, dst.data(), dst.step(),
                                          region, plane, interpLinear);
  };
  ASSERT_EQ(pxlOk, warp(whole, {0, 0, 60, 60}));
  for (int y = 0; y < 60; y += 10) {
    // Results are not checked because a tile may get no pixel; those in the first row lie wholly
    // above the horizon.
    for (int x = 0; x < 60; x += 20) warp(tiles, {x, y, 20, 10});
  }
  expectImage(tiles, [&](int x, int y) { return whole.at(x, y); });
  const auto [sx, sy] = map(plane, 40, 40);
  // Makes sure that the next check means something: (40, 40) comes from about (18.2, 44.2), well
  // inside the source.
  ASSERT_TRUE(sx > 1 && sx < 48 && sy > 1 && sy < 48);
  // Untouched pixels would add up to 21. Three are taken together because a single random one
  // might be 7 by chance.
  EXPECT_NE(7, whole.at(40, 40) + whole.at(41, 40) + whole.at(42, 40) - 14);
}

// Three corners almost on a line: the positions stay in the image.
TEST(WarpBilinearQuad, ReadsNothingOutside) {
  TestImage<Pxl8u> src(8, 8), dst(30, 20);
  src.fillRandom();
  // The third corner is only 2^-30, about 1e-9, off the line through the first two. At the second
  // corner the edges are almost parallel, so small rounding errors there turn into large shifts of
  // the source position.
  const Corners from = {{0, 0}, {7, 0}, {7, 7}, {0, 7}}, to = {{0, 0}, {7, 0}, {20, 0x1p-30}, {3, 11}};
  EXPECT_EQ(pxlOk, pxliWarpBilinearQuad_8u_C1R(src.data(), {8, 8}, src.step(), {0, 0, 8, 8}, from, dst.data(),
                                               dst.step(), {0, 0, 30, 20}, to, interpCubic));
  dst.expectGuards();
}

// Edges that rounding has moved off whole columns and rows keep their pixels, and are no slanted ones to be smoothed.
TEST(WarpBilinearQuad, TakesAlmostUprightRectanglesAsUpright) {
  TestImage<Pxl8u> src(20, 20), dst(20, 20);
  src.fillRandom();
  // The second list goes round the other way, so the source corner (15, 2) lands on (2, 15) and
  // the image is transposed. That is why src.at(y, x) is expected for it.
  const Corners from = {{2, 2}, {15, 2}, {15, 15}, {2, 15}},
                clockwise = {{2, 2}, {15, 2 + 1e-12}, {15, 15}, {2 + 1e-12, 15}},
                counterclockwise = {{2, 2}, {2 + 1e-12, 15}, {15, 15}, {15, 2 + 1e-12}};
  for (const Corners* to : {&clockwise, &counterclockwise}) {
    // The 7 around the rectangle would show up in its border pixels if interpSmoothEdge blended
    // them.
    dst.fill([] { return 7; });
    ASSERT_EQ(pxlOk, pxliWarpBilinearQuad_8u_C1R(src.data(), {20, 20}, src.step(), {0, 0, 20, 20}, from, dst.data(),
                                                 dst.step(), {0, 0, 20, 20}, *to, interpNearest + interpSmoothEdge));
    expectImage(dst, [&](int x, int y) -> Pxl8u {
      if (x < 2 || x > 15 || y < 2 || y > 15) return 7;
      return to == &clockwise ? src.at(x, y) : src.at(y, x);
    });
  }
}

// A region that stands for all that is right of and below its first pixel, up to the last column that has a number.
TEST(WarpPerspective, FillsRegionsWithoutLimits) {
  TestImage<Pxl8u> src(20, 20), dst(20, 20);
  src.fillRandom();
  constexpr int most = std::numeric_limits<int>::max();
  // The end of the region, left + 3 + most, does not fit into an int and must be calculated in a
  // wider type or cut off. For the second value the columns run out at local x = 10, which has the
  // number most itself; x = 9 is the last one filled.
  for (const int left : {0, most - 10}) {
    const double shift[3][3] = {{1, 0, static_cast<double>(left)}, {0, 1, 0}, {0, 0, 1}};
    dst.fill([] { return 7; });
    // Subtracting left makes column left of the destination the first column of dst, and the shift
    // brings source column 0 there too.
    ASSERT_EQ(pxlOk, pxliWarpPerspective_8u_C1R(src.data(), {20, 20}, src.step(), {0, 0, 20, 20}, dst.data() - left,
                                                dst.step(), {left + 3, 2, most, most}, shift, interpLinear));
    expectImage(dst, [&](int x, int y) { return x < 3 || x >= most - left || y < 2 ? Pxl8u{7} : src.at(x, y); });
  }
}

TEST(WarpQuad, ChecksItsArguments) {
  Pxl8u pixels[64] = {};
  const PxliRegion all = {0, 0, 8, 8}, none = {0, 0, 0, 8}, away = {8, 0, 8, 8}, thin = {7, 0, 8, 8};
  const double flat[3][3] = {{1, 2, 0}, {2, 4, 0}, {0, 0, 1}}, far[3][3] = {{1, 0, 99}, {0, 1, 0}, {0, 0, 1}};
  const double endless[3][3] = {{1, 0, INFINITY}, {0, 1, 0}, {0, 0, 1}};
  const auto warp = [&](const Pxl8u* src, PxliRegion from, int step, int interpolation, const double(*coeffs)[3]) {
    return pxliWarpPerspective_8u_C1R(src, {8, 8}, step, from, pixels, 8, all, coeffs, interpolation);
  };
  // Each call keeps later faults while earlier ones are mended, which shows the order: pointer,
  // size, step, interpolation, singular matrix, regions.
  EXPECT_EQ(pxlErrNullPtr, warp(nullptr, none, 0, 3, flat));
  EXPECT_EQ(pxlErrSize, warp(pixels, none, 0, 3, flat));
  EXPECT_EQ(pxlErrStep, warp(pixels, away, 0, 3, flat));
  EXPECT_EQ(pxlErrInterpolation, warp(pixels, away, 8, 3, flat));
  EXPECT_EQ(pxlErrCoefficients, warp(pixels, away, 8, interpCubicTwoParam, flat));
  EXPECT_EQ(pxlWarnNoIntersection, warp(pixels, away, 8, interpLinear, far));
  EXPECT_EQ(pxlErrRoiTooSmall, warp(pixels, thin, 8, interpLinear, far));
  // An infinite entry is noticed only after the regions, unlike the singular matrix above, which
  // is reported even for a region beside the image.
  EXPECT_EQ(pxlErrRoiTooSmall, warp(pixels, thin, 8, interpLinear, endless));
  EXPECT_EQ(pxlErrCoefficients, warp(pixels, all, 8, interpLinear, endless));
  EXPECT_EQ(pxlWarnQuadOutside, warp(pixels, all, 8, interpLinear, far));
  for (int i = 0; i < 9; ++i) {
    double broken[3][3] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}};
    // Each of the nine entries is spoilt in turn, by NaN at even and by infinity at odd places, as
    // either can slip through comparisons in its own way.
    broken[i / 3][i % 3] = i % 2 == 0 ? NAN : INFINITY;
    EXPECT_EQ(pxlErrCoefficients,
              pxliWarpPerspectiveBack_8u_C1R(pixels, {8, 8}, 8, all, pixels, 8, all, broken, interpLinear));
  }

  // Without a term in x y, a bilinear map is an affine one, whose steps come first.
  const double affine[2][4] = {{0, 1, 0, 0}, {0, 0, 1, 0}}, curved[2][4] = {{0.01, 1, 0, 0}, {0, 0, 1, 0}};
  const auto bend = [&](const Pxl8u* src, int step, const double(*coeffs)[4], int interpolation) {
    return pxliWarpBilinear_8u_C1R(src, {8, 8}, step, all, pixels, 8, all, coeffs, interpolation);
  };
  // Both calls have a null pointer and a step of 0. The affine case reports the step, the curved
  // one the pointer.
  EXPECT_EQ(pxlErrStep, bend(nullptr, 0, affine, interpLinear));
  EXPECT_EQ(pxlErrNullPtr, bend(nullptr, 0, curved, interpLinear));
  // The affine case also accepts an interpolation that the curved one refuses.
  EXPECT_EQ(pxlOk, bend(pixels, 8, affine, interpCubicTwoParam));
  EXPECT_EQ(pxlErrInterpolation, bend(pixels, 8, curved, interpCubicTwoParam));

  // The edges (0, 0) to (7, 7) and (7, 0) to (0, 7) meet at (3.5, 3.5). Here the source quadrangle
  // is the bad one.
  const Corners square = {{0, 0}, {7, 0}, {7, 7}, {0, 7}}, crossed = {{0, 0}, {7, 7}, {7, 0}, {0, 7}};
  EXPECT_EQ(pxlErrQuad,
            pxliWarpPerspectiveQuad_8u_C1R(pixels, {8, 8}, 8, all, crossed, pixels, 8, all, square, interpLinear));
}

TEST(Warp, NeedsItsMap) {
  Pxl8u pixels[64] = {};
  const PxliRegion all = {0, 0, 8, 8};
  const Corners square = {{0, 0}, {7, 0}, {7, 7}, {0, 7}};
  double quad[4][2], bound[2][2], coeffs[3][3];
  // The null pointer is written inside the lambda so that it converts to whichever coefficient
  // type the warp has.
  const auto by = [&](const auto& warp) {
    return warp(pixels, PxliRoiSize{8, 8}, 8, all, pixels, 8, all, nullptr, interpLinear);
  };
  const auto between = [&](const auto& warp, const double(*from)[2], const double(*to)[2]) {
    return warp(pixels, PxliRoiSize{8, 8}, 8, all, from, pixels, 8, all, to, interpLinear);
  };
  // Each call lacks exactly one pointer and has usable values otherwise, so that no other check
  // can answer first.
  const PxlResult results[] = {
      by(pxliWarpAffine_8u_C1R),
      by(pxliWarpAffineBack_8u_C1R),
      by(pxliWarpBilinear_8u_C1R),
      by(pxliWarpBilinearBack_8u_C1R),
      by(pxliWarpPerspective_8u_C1R),
      by(pxliWarpPerspectiveBack_8u_C1R),
      between(pxliWarpAffineQuad_8u_C1R, nullptr, square),
      between(pxliWarpBilinearQuad_8u_C1R, square, nullptr),
      between(pxliWarpPerspectiveQuad_8u_C1R, nullptr, square),
      pxliGetAffineQuad(all, quad, nullptr),
      pxliGetAffineBound(all, bound, nullptr),
      pxliGetAffineTransform(all, nullptr, coeffs),
      pxliGetShearQuad(all, nullptr, 1, 0, 0, 0),
      pxliGetShearBound(all, nullptr, 1, 0, 0, 0),
      pxliGetRotateQuad(all, nullptr, 10, 0, 0),
      pxliGetRotateBound(all, nullptr, 10, 0, 0),
      pxliGetBilinearQuad(all, quad, nullptr),
      pxliGetBilinearBound(all, bound, nullptr),
      pxliGetBilinearTransform(all, square, nullptr),
      pxliGetPerspectiveQuad(all, quad, nullptr),
      pxliGetPerspectiveBound(all, bound, nullptr),
      pxliGetPerspectiveTransform(all, square, nullptr),
  };
  for (const PxlResult result : results) EXPECT_EQ(pxlErrNullPtr, result) << &result - results;
}

}  // namespace
}  // namespace pxli::test
