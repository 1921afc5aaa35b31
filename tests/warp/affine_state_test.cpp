/*
 * Checks affine warps that work from a prepared state. stateFor asks for the size of a state and
 * fills it, and expectWarp runs a warp with it and recomputes each destination pixel in double
 * precision from the inverse position, the filter and the border rule. Further tests compare tiles
 * with a whole image and repeated edges with real pixels, and pin the last bit of single results.
 * The last two run warps with floating-point exceptions unmasked and go through the order in which
 * arguments are checked.
 */
#include <xmmintrin.h>

#include <algorithm>
#include <cmath>
#include <functional>

#include "support/image.h"

namespace pxli::test {
namespace {

constexpr int allSides = borderInMemoryTop | borderInMemoryBottom | borderInMemoryLeft | borderInMemoryRight;

// With direction 0 the coefficients lead from source to destination and have to be inverted to
// find a source position; with direction 1 they give the source position directly.
struct Map {
  double coeffs[2][3];
  int direction;
};
const Map toDestination = {{{0.93, -0.41, 9.37}, {0.31, 0.84, 1.29}}, 0},
          toSource = {{{0.7113, 0.2317, -5.3719}, {-0.1913, 0.8011, 2.7123}}, 1};

// The 33.4 is no whole number on purpose: integer images must use it rounded, as 33.
constexpr double border[4] = {33.4, 77, 5, 60};

// A state for an image of 29 x 23 pixels that is warped to one of 45 x 40.
constexpr PxliRoiSize srcSize = {29, 23}, dstSize = {45, 40};

// Returns memory whose state starts at its second byte; use specIn to get at it. The query for the
// size and the filling must both return `expected`, which may be a warning. If it is an error, the
// memory holds no usable state.
std::vector<Pxl8u> stateFor(PxlPixelType type, int channels, int interpolation, const Map& map, PxliBorderKind kind,
                            double b, double c, PxlResult expected = pxlOk, PxliRoiSize from = srcSize) {
  int size = 0, initSize = 0;
  EXPECT_EQ(expected, pxliWarpAffineGetSize(from, dstSize, type, map.coeffs, interpolation, map.direction, kind, &size,
                                            &initSize));
  // The extra byte moves the state to an address that is not aligned, which the library has to
  // cope with.
  std::vector<Pxl8u> memory(size + 1), init(initSize);
  auto* spec = reinterpret_cast<PxliWarpState*>(memory.data() + 1);
  // The functions for nearest and linear share one signature. The cubic one also takes b, c and a
  // buffer for its initialisation.
  const auto fill = [&](auto* function) {
    return function(from, dstSize, type, map.coeffs, map.direction, channels, kind, border, 0, spec);
  };
  EXPECT_EQ(expected, interpolation == interpNearest ? fill(pxliWarpAffineNearestInit)
                      : interpolation == interpLinear
                          ? fill(pxliWarpAffineLinearInit)
                          : pxliWarpAffineCubicInit(from, dstSize, type, map.coeffs, map.direction, channels, b, c,
                                                    kind, border, 0, spec, init.data()));
  return memory;
}
// The offset of 1 has to match the one in stateFor. The pointer is valid as long as the vector is.
const PxliWarpState* specIn(const std::vector<Pxl8u>& memory) {
  return reinterpret_cast<const PxliWarpState*>(memory.data() + 1);
}

// The cubic filter of Mitchell and Netravali.
double cubic(double x, double b, double c) {
  // The filter reaches 2 pixels to either side. With b = 0 it is 1 at distance 0 and 0 at 1, so
  // whole positions reproduce a pixel. With b = c = 1/3 the weights there are 8/9 and 1/18, which
  // blur even an image that is not moved.
  x = std::fabs(x);
  const double x2 = x * x, x3 = x2 * x;
  if (x < 1) return ((12 - 9 * b - 6 * c) * x3 + (-18 + 12 * b + 6 * c) * x2 + (6 - 2 * b)) / 6;
  return x < 2 ? ((-b - 6 * c) * x3 + (6 * b + 30 * c) * x2 + (-12 * b - 48 * c) * x + (8 * b + 24 * c)) / 6 : 0;
}

template <class T>
using Warp = PxlResult PXLI_CALL(const T*, int, T*, int, PxliOffset, PxliRoiSize, const PxliWarpState*, Pxl8u*);

// Warps a random image and compares each pixel with its definition.
template <class T>
void expectWarp(Warp<T>* warp, PxlPixelType type, int C, int interpolation, const Map& map, PxliBorderKind kind,
                double b = 0, double c = 0.5) {
  SCOPED_TRACE(::testing::Message() << "type " << type << ", " << C << " channels, interpolation " << interpolation
                                    << ", border " << kind);
  constexpr int around = 3;  // pixels in memory around the image
  // The pixels around the image are random too, so reading them where the border rule forbids it
  // changes the result.
  TestImage<T> memory((srcSize.width + 2 * around) * C, srcSize.height + 2 * around, 1),
      dst(dstSize.width * C, dstSize.height);
  memory.fillRandom();
  dst.fillRandom();
  // Pixels that a warp must leave alone are compared with this copy.
  const auto before = dst;
  const auto state = stateFor(type, C, interpolation, map, kind, b, c);
  Pxl8u buffer[64];
  ASSERT_EQ(pxlOk, warp(memory.row(around) + around * C, memory.step(), dst.data(), dst.step(), {0, 0}, dstSize,
                        specIn(state), buffer));
  dst.expectGuards();
  const auto& m = map.coeffs;
  const double det = m[0][0] * m[1][1] - m[0][1] * m[1][0];
  const bool isCubic = interpolation == interpCubicTwoParam;
  // Moves a row or column to the nearest one that may be read. A cubic filter may use one pixel
  // before the image and two behind it on sides that are marked as being in memory; on other
  // sides, and for other filters, the last pixel of the image is the limit. For a length of 29 the
  // range is -1 to 30, or 0 to 28.
  const auto limit = [&](int i, int length, int low, int high) {
    return std::clamp(i, isCubic && kind & low ? -1 : 0, isCubic && kind & high ? length + 1 : length - 1);
  };
  for (int y = 0; y < dstSize.height; ++y) {
    for (int i = 0; i < dstSize.width * C; ++i) {
      const int x = i / C, channel = i % C;
      // The centre of destination pixel (x, y) in the source. Direction 0 solves the two equations
      // by means of the determinant.
      const double sx = map.direction == 1 ? m[0][0] * x + m[0][1] * y + m[0][2]
                                           : (m[1][1] * (x - m[0][2]) - m[0][1] * (y - m[1][2])) / det;
      const double sy = map.direction == 1 ? m[1][0] * x + m[1][1] * y + m[1][2]
                                           : (m[0][0] * (y - m[1][2]) - m[1][0] * (x - m[0][2])) / det;
      double want = 0;
      // The lower three bits are the kind, the others mark sides in memory. From borderInMemory
      // upwards, a pixel whose position is outside the centres of the outermost source pixels
      // keeps its old value, even if the filter would still reach the image.
      if ((kind & 7) >= borderInMemory && (sx < 0 || sx > srcSize.width - 1 || sy < 0 || sy > srcSize.height - 1)) {
        want = static_cast<double>(before.at(i, y));
      } else {
        // Covers the whole reach of the cubic filter and a little more: for sy = 4.3 the rows are
        // 2 to 7. Those too far away have weight 0, so one loop serves all three filters.
        for (int row = static_cast<int>(std::floor(sy)) - 2; row < sy + 3; ++row) {
          for (int column = static_cast<int>(std::floor(sx)) - 2; column < sx + 3; ++column) {
            const auto weight = [&](double distance) {
              // A position halfway between two pixels takes the higher one: for 2.5, column 3 has
              // distance 0.5 and counts, while column 2 has -0.5 and does not.
              if (interpolation == interpNearest) return distance > -0.5 && distance <= 0.5 ? 1.0 : 0.0;
              return isCubic ? cubic(distance, b, c) : std::max(0.0, 1 - std::fabs(distance));
            };
            const int nearX = limit(column, srcSize.width, borderInMemoryLeft, borderInMemoryRight);
            const int nearY = limit(row, srcSize.height, borderInMemoryTop, borderInMemoryBottom);
            // With a constant border, a place that had to be moved is outside the image and takes
            // the border's value instead of the nearest pixel.
            const bool isBorder = kind == borderConstant && (nearX != column || nearY != row);
            const double value = isBorder
                                     ? std::is_integral_v<T> ? std::nearbyint(border[channel]) : border[channel]
                                     : static_cast<double>(memory.at((nearX + around) * C + channel, nearY + around));
            want += value * weight(column - sx) * weight(row - sy);
          }
        }
        // Cubic weights can be negative, so a sum may leave the range of the type. It has to be
        // limited, not wrapped.
        if (std::is_integral_v<T>) {
          want = std::clamp<double>(want, std::numeric_limits<T>::min(), std::numeric_limits<T>::max());
        }
      }
      // Integers may be off by half a unit of rounding and a little error before it; floats and
      // doubles are given what their precision needs.
      const double tolerance = std::is_integral_v<T> ? 0.53 : sizeof(T) == 4 ? 1e-3 : 1e-10;
      ASSERT_NEAR(want, static_cast<double>(dst.at(i, y)), tolerance) << x << ", " << y;
    }
  }
}

// Builds the function and the type constant from the same word, so that the two cannot disagree.
// The arguments after `type` go to expectWarp from its interpolation on.
#define EXPECT_LAYOUTS(kind, type, ...)                                                        \
  expectWarp<Pxl##type>(pxliWarpAffine##kind##_##type##_C1R, pixelType##type, 1, __VA_ARGS__); \
  expectWarp<Pxl##type>(pxliWarpAffine##kind##_##type##_C3R, pixelType##type, 3, __VA_ARGS__); \
  expectWarp<Pxl##type>(pxliWarpAffine##kind##_##type##_C4R, pixelType##type, 4, __VA_ARGS__)
#define EXPECT_ALL(kind, ...)             \
  EXPECT_LAYOUTS(kind, 8u, __VA_ARGS__);  \
  EXPECT_LAYOUTS(kind, 16u, __VA_ARGS__); \
  EXPECT_LAYOUTS(kind, 16s, __VA_ARGS__); \
  EXPECT_LAYOUTS(kind, 32f, __VA_ARGS__); \
  EXPECT_LAYOUTS(kind, 64f, __VA_ARGS__)

TEST(WarpAffineState, FillsEveryBorder) {
  for (const Map& map : {toDestination, toSource}) {
    // The unary plus turns the constants into ints, which can be combined with the flags for sides
    // below.
    for (const int kind : {+borderConstant, +borderReplicate, +borderInMemory, +borderTransparent}) {
      EXPECT_ALL(Nearest, interpNearest, map, kind);
      EXPECT_ALL(Linear, interpLinear, map, kind);
      // A cubic filter needs pixels beyond the edge, so for borderInMemory all sides are marked as
      // available. Nearest and linear need no such flags, since positions outside the image are
      // skipped.
      EXPECT_ALL(Cubic, interpCubicTwoParam, map, kind | (kind == borderInMemory ? allSides : 0), 1.0 / 3, 1.0 / 3);
    }
    // Two sides in memory and two that are not: the pixels beyond the left and the bottom edge are
    // read, while those beyond the top and the right edge are replaced by the nearest ones.
    EXPECT_ALL(Cubic, interpCubicTwoParam, map, borderTransparent | borderInMemoryLeft | borderInMemoryBottom);
  }
}

TEST(WarpAffineState, FillsTilesLikeTheWhole) {
  const auto state = stateFor(pixelType32f, 1, interpCubicTwoParam, toDestination, borderConstant, 0, 0.5);
  TestImage<Pxl32f> src(srcSize.width, srcSize.height), whole(dstSize.width, dstSize.height),
      tiles(dstSize.width, dstSize.height);
  src.fillRandom();
  Pxl8u buffer[64];
  // The destination pointer is that of the tile's first pixel, while the offset tells the library
  // where the tile lies in the whole destination. Both have to be moved together.
  const auto warp = [&](TestImage<Pxl32f>& dst, PxliOffset offset, PxliRoiSize size) {
    return pxliWarpAffineCubic_32f_C1R(src.data(), src.step(), &dst.at(offset.x, offset.y), dst.step(), offset, size,
                                       specIn(state), buffer);
  };
  EXPECT_EQ(pxlOk, warp(whole, {0, 0}, dstSize));
  for (int y = 0; y < dstSize.height; y += 7) {
    for (int x = 0; x < dstSize.width; x += 11) {
      // The destination is 45 x 40, so the tiles at x = 44 and y = 35 stick out. They are
      // shortened and reported with a warning, but still filled.
      const bool isCut = x + 11 > dstSize.width || y + 7 > dstSize.height;
      EXPECT_EQ(isCut ? pxlWarnSizeAdjusted : pxlOk, warp(tiles, {x, y}, {11, 7}));
    }
  }
  // Equality is exact: positions must be computed from the place in the whole image and not be
  // accumulated from the start of a tile.
  expectImage(tiles, [&](int x, int y) { return whole.at(x, y); });
}

// Repeated edges are blended like an image that has these pixels, down to the last bit.
TEST(WarpAffineState, RepeatsEdgesLikePixels) {
  constexpr int around = 10;
  constexpr PxliRoiSize size = {7, 5}, wideSize = {size.width + 2 * around, size.height + 2 * around};
  // The coefficients are multiples of 1/256 and the offsets differ by exactly the 10 pixels
  // around, so both maps give the same fractions without rounding. Positions in the small image
  // run from -4 to about 12.9, which stays inside the wide one even with the reach of the cubic
  // filter.
  const Map map = {{{0x41p-8, 0x1fp-8, -4}, {-0x1fp-8, 0x41p-8, 3}}, 1},
            wideMap = {{{0x41p-8, 0x1fp-8, 6}, {-0x1fp-8, 0x41p-8, 13}}, 1};
  TestImage<Pxl32f> src(size.width, size.height), wide(wideSize.width, wideSize.height),
      dst(dstSize.width, dstSize.height), expected(dstSize.width, dstSize.height);
  for (int y = 0; y < size.height; ++y) {
    for (int x = 0; x < size.width; ++x) src.at(x, y) = (x + y) % 2 ? 3.9f : 0.6f;  // Sums of these are often rounded.
  }
  for (int y = 0; y < wideSize.height; ++y) {
    for (int x = 0; x < wideSize.width; ++x) {
      // Writes the repeated edges out as real pixels, so that the wide image never needs its
      // border.
      wide.at(x, y) = src.at(std::clamp(x - around, 0, size.width - 1), std::clamp(y - around, 0, size.height - 1));
    }
  }
  for (const auto& [warp, interpolation] : {std::pair(&pxliWarpAffineLinear_32f_C1R, +interpLinear),
                                            std::pair(&pxliWarpAffineCubic_32f_C1R, +interpCubicTwoParam)}) {
    Pxl8u buffer[64];
    const auto fill = [&, warp = warp, interpolation = interpolation](TestImage<Pxl32f>& to, TestImage<Pxl32f>& from,
                                                                      const Map& map, PxliRoiSize fromSize) {
      const auto state =
          stateFor(pixelType32f, 1, interpolation, map, borderReplicate, 1.0 / 3, 1.0 / 3, pxlOk, fromSize);
      EXPECT_EQ(pxlOk, warp(from.data(), from.step(), to.data(), to.step(), {0, 0}, dstSize, specIn(state), buffer));
    };
    fill(dst, src, map, size);
    fill(expected, wide, wideMap, wideSize);
    expectImage(dst, [&](int x, int y) { return expected.at(x, y); });
  }
}

// Pictures of one pixel, a border that is no number, and a position that is whole but for rounding.
TEST(WarpAffineState, ReadsOnlyWhatCounts) {
  const Map identity = {{{1, 0, 0}, {0, 1, 0}}, 0};
  Pxl8u buffer[64];
  TestImage<Pxl8u> dot(1, 1), spread(dstSize.width, dstSize.height);
  dot.at(0, 0) = 90;
  // A source of one pixel has no neighbours, so every weight falls on the same value and the whole
  // destination must become 90.
  const auto cubicState =
      stateFor(pixelType8u, 1, interpCubicTwoParam, identity, borderReplicate, 0, 0.5, pxlOk, {1, 1});
  EXPECT_EQ(pxlOk, pxliWarpAffineCubic_8u_C1R(dot.data(), dot.step(), spread.data(), spread.step(), {0, 0}, dstSize,
                                              specIn(cubicState), buffer));
  expectImage(spread, [](int, int) { return Pxl8u{90}; });

  int size, initSize;
  ASSERT_EQ(pxlOk, pxliWarpAffineGetSize({5, 5}, {5, 5}, pixelType32f, identity.coeffs, interpLinear, 0, borderConstant,
                                         &size, &initSize));
  std::vector<Pxl8u> memory(size);
  auto* spec = reinterpret_cast<PxliWarpState*>(memory.data());
  // The identity puts every position on a pixel, and the neighbours outside the image have weight
  // 0. But 0 * NaN is NaN, so the border must not even be multiplied.
  const double nan = NAN;
  ASSERT_EQ(pxlOk, pxliWarpAffineLinearInit({5, 5}, {5, 5}, pixelType32f, identity.coeffs, 0, 1, borderConstant, &nan,
                                            0, spec));
  TestImage<Pxl32f> src(5, 5), dst(5, 5);
  src.fillRandom();
  EXPECT_EQ(pxlOk,
            pxliWarpAffineLinear_32f_C1R(src.data(), src.step(), dst.data(), dst.step(), {0, 0}, {5, 5}, spec, buffer));
  expectImage(dst, [&](int x, int y) { return src.at(x, y); });

  // The position is 2 + 1e-9, which puts pixel 4 just inside the reach of the filter with a tiny
  // weight other than 0. The exact 0 wanted below means that the position is taken as 2, where
  // that weight vanishes.
  const auto nearlyWhole = stateFor(pixelType32f, 1, interpCubicTwoParam, {{{1, 0, 2 + 1e-9}, {0, 1, 0}}, 1},
                                    borderReplicate, 0, 0.5, pxlOk, {5, 5});
  src.fill([] { return 0.0f; });
  src.at(4, 0) = 1000;
  EXPECT_EQ(pxlOk, pxliWarpAffineCubic_32f_C1R(src.data(), src.step(), dst.data(), dst.step(), {0, 0}, {1, 1},
                                               specIn(nearlyWhole), buffer));
  EXPECT_EQ(0, dst.at(0, 0));
}

// The order of float operations decides the last bit. Warps without a state have orders of their own, one for a single
// channel and one for several.
TEST(WarpAffineState, RoundsInOneOrder) {
  const float pixels[16] = {1.4f, 0.4f, 0.2f, 4.4f, 4.8f, 1.7f, 5,    0.6f,
                            0.3f, 2.8f, 3.7f, 4.3f, 1.7f, 9.3f, 0.3f, 1.5f};
  // Position (1.3, 1.7). The linear result by hand: 1.7 + 0.3 * 3.3 = 2.69 in row 1 and 2.8 + 0.3
  // * 0.9 = 3.07 in row 2, then 2.69 + 0.7 * 0.38 = 2.956.
  const Map map = {{{1, 0, 1.3}, {0, 1, 1.7}}, 1};
  float result;
  const auto byState = [&](auto* warp, int interpolation) {
    const auto state = stateFor(pixelType32f, 1, interpolation, map, borderReplicate, 0, 0.5, pxlOk, {4, 4});
    Pxl8u buffer[64];
    EXPECT_EQ(pxlOk, warp(pixels, 16, &result, 4, {0, 0}, {1, 1}, specIn(state), buffer));
    return result;
  };
  const auto byMatrix = [&](int interpolation) {
    EXPECT_EQ(pxlOk, pxliWarpAffineBack_32f_C1R(pixels, {4, 4}, 16, {0, 0, 4, 4}, &result, 4, {0, 0, 1, 1}, map.coeffs,
                                                interpolation));
    return result;
  };
  // The linear results with and without a state differ by one unit in the last place. The cubic
  // ones, about 2.764 and 2.912, are further apart than rounding explains: interpCubic is not the
  // filter with b = 0 and c = 0.5.
  EXPECT_EQ(0x1.7a5e36p+1f, byState(pxliWarpAffineLinear_32f_C1R, interpLinear));
  EXPECT_EQ(0x1.61d5acp+1f, byState(pxliWarpAffineCubic_32f_C1R, interpCubicTwoParam));
  EXPECT_EQ(0x1.7a5e34p+1f, byMatrix(interpLinear));
  EXPECT_EQ(0x1.74ca9p+1f, byMatrix(interpCubic));
  const float* const planes[3] = {pixels, pixels, pixels};
  float row[2];
  // The three planes are the same, and so are their destinations: each plane writes the same value
  // to the same row.
  float* const rows[3] = {row, row, row};
  // The rectangle starts at x = 1, so the source position is (2.3, 1.7) and the result, about
  // 3.82, lands in row[1]. The pointers are those of the whole destination, not of the rectangle.
  EXPECT_EQ(pxlOk, pxliWarpAffineBack_32f_P3R(planes, {4, 4}, 16, {0, 0, 4, 4}, rows, 8, {1, 0, 1, 1}, map.coeffs,
                                              interpLinear));
  EXPECT_EQ(0x1.e8f5c2p+1f, row[1]);
}

// Tiny pixels, positions that are none, corners on a horizon and what lies behind the last pixel of a row raise nothing
// where the caller lets exceptions trap.
TEST(WarpAffineState, NeedsNoMaskedExceptions) {
  const Map halfway = {{{1, 0, 0.5}, {0, 1, 0}}, 0};
  const double converging[2][4] = {{0, 1, 0, 0}, {-1 / 22.0, 0, 29 / 22.0, 0}};  // Lines meet behind the first row.
  const double receding[3][3] = {{1, 0, 0}, {0, 1, 0}, {1 / 16.0, 0, 1}};  // Column 16 of the source is the horizon.
  std::vector<Pxl32f> positions(dstSize.width * dstSize.height, 9);
  // A position that is no number belongs to the first pixel only; the pixel checked at the end,
  // (9, 9), reads from position (9, 9).
  positions[0] = NAN;
  TestImage<Pxl32f> src(srcSize.width, srcSize.height), dst(dstSize.width, dstSize.height);
  // The smallest normal float: multiplied by a weight below 1 it becomes subnormal, which would
  // raise an underflow.
  src.fill([] { return 0x1p-126f; });
  const auto state = stateFor(pixelType32f, 1, interpCubicTwoParam, halfway, borderReplicate, 0, 0.5);
  Pxl8u buffer[64];
  const std::function<PxlResult()> warps[] = {
      [&] {
        return pxliWarpAffine_32f_C1R(src.data(), srcSize, src.step(), {0, 0, 29, 23}, dst.data(), dst.step(),
                                      {0, 0, 45, 40}, halfway.coeffs, interpLinear);
      },
      [&] {
        return pxliWarpAffineCubic_32f_C1R(src.data(), src.step(), dst.data(), dst.step(), {0, 0}, dstSize,
                                           specIn(state), buffer);
      },
      [&] {
        return pxliWarpBilinear_32f_C1R(src.data(), srcSize, src.step(), {0, 0, 29, 23}, dst.data(), dst.step(),
                                        {0, 0, 45, 40}, converging, interpLinear);
      },
      [&] {
        return pxliWarpPerspectiveBack_32f_C1R(src.data(), srcSize, src.step(), {0, 0, 17, 17}, dst.data(), dst.step(),
                                               {0, 0, 45, 40}, receding, interpNearest);
      },
      [&] {
        const int step = 4 * dstSize.width;
        return pxliRemap_32f_C1R(src.data(), srcSize, src.step(), {0, 0, 29, 23}, positions.data(), step,
                                 positions.data(), step, dst.data(), dst.step(), dstSize, interpLinear);
      }};
  for (const auto& warp : warps) {
    // Clears the result of the warp before, which would otherwise satisfy the last check.
    dst.fill([] { return 0.0f; });
    const unsigned caller = _mm_getcsr();
    // A cleared mask bit makes the processor trap, so a single such operation ends the test
    // program. Inexact results and subnormal operands stay masked, since ordinary arithmetic on
    // these images produces them.
    _mm_setcsr(caller & ~0x0e80u);  // underflow, overflow, divisions by zero, invalid operations
    const PxlResult status = warp();
    const unsigned after = _mm_getcsr();
    // Restored before the checks, so that the test framework does not run with traps enabled.
    _mm_setcsr(caller);
    EXPECT_EQ(pxlOk, status);
    // The whole register is compared: the library must neither leave the exceptions masked nor add
    // status flags of its own.
    EXPECT_EQ(caller & ~0x0e80u, after);
    // The image is constant, so every interpolation must return its value exactly. A result
    // flushed to zero would show here.
    EXPECT_EQ(0x1p-126f, dst.at(9, 9));
  }
}

TEST(WarpAffineState, ChecksItsArguments) {
  // The determinant of flat is 1 * 4 - 2 * 2 = 0, so it cannot be inverted. The map away moves the
  // image 500 columns to the right, past a destination that is 45 wide.
  const Map identity = {{{1, 0, 0}, {0, 1, 0}}, 0}, flat = {{{1, 2, 0}, {2, 4, 0}}, 0},
            away = {{{1, 0, 500}, {0, 1, 0}}, 0}, broken = {{{1, 0, NAN}, {0, 1, 0}}, 0};
  int size, initSize;
  const auto getSize = [&](PxliRoiSize from, PxlPixelType type, const Map& map, int interpolation, int direction,
                           int kind) {
    return pxliWarpAffineGetSize(from, dstSize, type, map.coeffs, interpolation, direction, kind, &size, &initSize);
  };
  // Each call corrects the argument that was refused before and keeps the later ones wrong. The
  // order is pointers, size, type, interpolation, direction, coefficients and border.
  EXPECT_EQ(pxlErrNullPtr, pxliWarpAffineGetSize({0, 9}, dstSize, 2, nullptr, 4, 2, 3, &size, &initSize));
  EXPECT_EQ(pxlErrSize, getSize({0, 9}, 2, flat, 4, 2, 3));
  EXPECT_EQ(pxlErrDataType, getSize({9, 9}, 2, flat, 4, 2, 3));
  EXPECT_EQ(pxlErrInterpolation, getSize({9, 9}, pixelType64f, flat, 4, 2, 3));
  EXPECT_EQ(pxlErrWarpDirection, getSize({9, 9}, pixelType64f, flat, interpLinear, 2, 3));
  EXPECT_EQ(pxlErrCoefficients, getSize({9, 9}, pixelType64f, flat, interpLinear, 1, 3));
  EXPECT_EQ(pxlErrCoefficients, getSize({9, 9}, pixelType64f, broken, interpLinear, 1, 3));
  EXPECT_EQ(pxlErrBorder, getSize({9, 9}, pixelType64f, identity, interpLinear, 1, 3));
  EXPECT_EQ(pxlErrSize, getSize({9, 1 << 27}, pixelType64f, identity, interpLinear, 1, borderConstant));
  EXPECT_EQ(pxlErrCoefficients, getSize({1, 9}, pixelType64f, identity, interpLinear, 0, borderConstant));
  // At once, however many rows there are.
  EXPECT_EQ(pxlWarnQuadOutside,
            pxliWarpAffineGetSize({9, 9}, {9, std::numeric_limits<int>::max()}, pixelType8u, away.coeffs, interpLinear,
                                  0, borderTransparent, &size, &initSize));

  // A valid linear state, which is used until the end of the test. The refused initialisations
  // below get the same memory and must not damage it.
  std::vector<Pxl8u> memory = stateFor(pixelType16u, 1, interpLinear, identity, borderTransparent, 0, 0);
  auto* spec = reinterpret_cast<PxliWarpState*>(memory.data() + 1);
  // The buffer for the initialisation is missing in every call, yet it is reported last, after the
  // border kind, its value, the number of channels and smoothing.
  const auto init = [&](int channels, int kind, const double* value, int smooth) {
    return pxliWarpAffineCubicInit(srcSize, dstSize, pixelType16u, identity.coeffs, 0, channels, 0, 0.5, kind, value,
                                   smooth, spec, nullptr);
  };
  EXPECT_EQ(pxlErrNullPtr, pxliWarpAffineNearestInit({0, 9}, dstSize, 2, nullptr, 2, 2, 3, nullptr, 1, spec));
  EXPECT_EQ(pxlErrBorder, init(2, borderReplicate | borderInMemoryTop, nullptr, 1));
  EXPECT_EQ(pxlErrNullPtr, init(2, borderConstant, nullptr, 1));
  EXPECT_EQ(pxlErrChannelCount, init(2, borderConstant, border, 1));
  EXPECT_EQ(pxlErrNotSupported, init(1, borderConstant, border, 1));
  EXPECT_EQ(pxlErrNullPtr, init(1, borderConstant, border, 0));

  // A row of the source takes 29 * 2 = 58 bytes, so a step of 57 is one too few and 58 just
  // enough.
  Pxl16u src[29 * 23] = {}, dst[4] = {1, 2, 3, 4};
  Pxl8u buffer[64];
  const auto warp = [&](int step, PxliOffset offset, PxliRoiSize tile, const PxliWarpState* state) {
    return pxliWarpAffineLinear_16u_C1R(src, step, dst, 8, offset, tile, state, buffer);
  };
  const auto other = stateFor(pixelType16u, 3, interpLinear, identity, borderTransparent, 0, 0);
  const std::vector<Pxl8u> unfilled(64), foreign(size, 1);
  EXPECT_EQ(pxlErrNullPtr, warp(57, {0, 0}, {0, 1}, nullptr));
  // An empty tile ends the call before the state is looked at, whereas a negative size is noticed
  // only after it.
  EXPECT_EQ(pxlWarnNoOperation, warp(57, {0, 0}, {0, 1}, specIn(unfilled)));
  EXPECT_EQ(pxlErrStateMismatch, warp(57, {0, 0}, {-1, 1}, specIn(unfilled)));
  EXPECT_EQ(pxlErrStateMismatch, warp(57, {0, 0}, {-1, 1}, specIn(other)));
  EXPECT_EQ(pxlErrSize, warp(57, {0, 0}, {-1, 1}, spec));
  EXPECT_EQ(pxlErrStep, warp(57, {45, 0}, {4, 1}, spec));
  // Column 45 is the first one behind the destination. The call before shows that the step is
  // checked earlier than the offset.
  EXPECT_EQ(pxlErrOutOfRange, warp(58, {45, 0}, {4, 1}, spec));
  // The tile lies in the destination, but the identity leads it to column 40 of a source that has
  // 29.
  EXPECT_EQ(pxlWarnQuadOutside, warp(58, {40, 30}, {4, 1}, spec));

  const auto missed = stateFor(pixelType16u, 1, interpLinear, away, borderTransparent, 0, 0, pxlWarnQuadOutside);
  EXPECT_EQ(pxlWarnQuadOutside, warp(58, {0, 0}, {4, 1}, specIn(missed)));
  // Two by two pixels become a lozenge that lies between the centres of four others.
  const Map lozenge = {{{0.5, 0.5, 10}, {-0.5, 0.5, 10.5}}, 0};
  // The corners go to (10, 10.5), (10.5, 10), (10.5, 11) and (11, 10.5). The lozenge does meet the
  // destination, so creating the state gives pxlOk; only the warp finds that no pixel centre is
  // inside.
  const auto between = stateFor(pixelType16u, 1, interpLinear, lozenge, borderTransparent, 0, 0, pxlOk, {2, 2});
  EXPECT_EQ(pxlWarnQuadOutside, warp(58, {9, 10}, {4, 1}, specIn(between)));
  // Still the initial value: calls that return an error or such a warning leave the destination
  // alone.
  EXPECT_EQ(4, dst[3]);

  EXPECT_EQ(pxlErrSize, pxliWarpGetBufferSize(spec, {-1, 0}, &size));
  EXPECT_EQ(pxlWarnNoOperation, pxliWarpGetBufferSize(spec, {1, 0}, &size));
  // A tile that is too wide is cut to the destination and still gets a size. The 64 bytes are what
  // the buffers in the other tests rely on.
  EXPECT_EQ(pxlWarnSizeAdjusted, pxliWarpGetBufferSize(spec, {99, 1}, &size));
  EXPECT_EQ(64, size);
  PxliBorderSize around;
  EXPECT_EQ(pxlOk, pxliWarpGetBorderSize(spec, &around));
  EXPECT_EQ(0u, around.borderRight);
  // The temporary vector lives until the call is over, so the pointer into it is valid here, but
  // must not be kept.
  EXPECT_EQ(pxlOk,
            pxliWarpGetBorderSize(specIn(stateFor(pixelType8u, 1, interpCubicTwoParam, identity, 0, 0, 0)), &around));
  // One pixel before and two behind, the same numbers that the limits in expectWarp assume.
  EXPECT_EQ(1u, around.borderLeft);
  EXPECT_EQ(2u, around.borderRight);
  // Memory that no initialisation has filled, be it zeros or ones, must be recognised and not be
  // read as a state.
  EXPECT_EQ(pxlErrStateMismatch, pxliWarpGetBorderSize(specIn(unfilled), &around));
  EXPECT_EQ(pxlErrStateMismatch, pxliWarpGetBorderSize(specIn(foreign), &around));
}

}  // namespace
}  // namespace pxli::test
