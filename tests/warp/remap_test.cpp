/*
 * Checks the remap functions, which fetch each target pixel from the source position that two maps
 * give for it, one with columns and one with rows. A helper turns a list of columns into a list of
 * results, so tests can state their sources and expectations as short rows. Expected values are
 * worked numbers, the Lanczos formula computed here or, for several channels, what the one-channel
 * function makes of each plane. Targets are filled before a call, because pixels whose position
 * lies outside the region must keep their content or be blended with it.
 */
#include <array>
#include <cmath>
#include <type_traits>

#include "support/image.h"

namespace pxli::test {
namespace {

// Positions are double only for Pxl64f pixels and float for the rest, so expectations about the
// last bits of a position differ between the two.
template <class T>
using Maps = std::conditional_t<std::is_same_v<T, Pxl64f>, Pxl64f, Pxl32f>;
// Being a function type, it lets T be deduced from the function handed over; the type of the maps
// then follows from T.
template <class T>
using Remap = PxlResult PXLI_CALL(const T*, PxliRoiSize, int, PxliRegion, const Maps<T>*, int, const Maps<T>*, int, T*,
                                  int, PxliRoiSize, int);

// One row of pixels from given columns of the middle row of an image whose rows are alike.
template <class T, class M = Maps<T>>
std::vector<T> remapped(Remap<T>* remap, std::vector<T> row, std::vector<M> columns, int interpolation, T before = 0,
                        PxliRegion region = {0, 0, 99, 99}) {
  // The default region is larger than the images used here, so calls without a region rely on the
  // function to cut it to the image.
  const int width = static_cast<int>(row.size()), n = static_cast<int>(columns.size());
  TestImage<T> src(width, 9), dst(n, 1);
  // Row 4 of 9 leaves room for the six rows of a Lanczos window, 2 to 7, and since all rows are
  // equal the vertical weights do not change the value.
  for (int y = 0; y < 9; ++y) std::copy(row.begin(), row.end(), src.row(y));
  // Pixels that the function skips still hold this value afterwards, which shows that their
  // position was refused.
  dst.fill([=] { return before; });
  const std::vector<M> rows(n, 4);
  // Map steps count bytes: 8 * n is exactly a row of n doubles and twice a row of n floats, which
  // makes no difference with a single row.
  EXPECT_EQ(pxlOk, remap(src.data(), {width, 9}, src.step(), region, columns.data(), 8 * n, rows.data(), 8 * n,
                         dst.data(), dst.step(), {n, 1}, interpolation));
  dst.expectGuards();
  return {dst.row(0), dst.row(0) + n};
}

TEST(Remap, InterpolatesByTheRuleOfEachType) {
  const auto linear = [](auto* remap, auto row, auto columns) { return remapped(remap, row, columns, interpLinear); };
  using Floats = std::vector<float>;
  // Halfway between two pixels, exactly on a pixel, and on the last pixel, which has no right
  // neighbour.
  const Floats between = {0.5f, 1, 3};
  // Halves are treated differently by type: 127.5 becomes 127 here, while 32767.5 becomes 32768
  // for 16u and -2.5 becomes -2 for 16s.
  EXPECT_EQ((std::vector<Pxl8u>{127, 255, 7}), linear(pxliRemap_8u_C1R, std::vector<Pxl8u>{0, 255, 0, 7}, between));
  EXPECT_EQ((std::vector<Pxl16u>{32768, 65535, 7}),
            linear(pxliRemap_16u_C1R, std::vector<Pxl16u>{0, 65535, 0, 7}, between));
  EXPECT_EQ((std::vector<Pxl16s>{-2, -2, 7}), linear(pxliRemap_16s_C1R, std::vector<Pxl16s>{-3, -2, 0, 7}, between));
  EXPECT_EQ((Floats{1.25f, 2, 7}), linear(pxliRemap_32f_C1R, Floats{0.5f, 2, 0, 7}, between));
  EXPECT_EQ((std::vector<double>{1.25, 2, 7}),
            linear(pxliRemap_64f_C1R, std::vector<double>{0.5, 2, 0, 7}, std::vector<double>{0.5, 1, 3}));

  // Cubic convolution repeats the edges of the image and cuts off what lies beyond the type's range.
  const std::vector<Pxl8u> steps = {10, 20, 30, 40, 50, 60, 70}, bump = {0, 255, 255, 0};
  // At 0.5 the weights are -1/16, 9/16, 9/16, -1/16 and the missing pixel on the left repeats the
  // 10: (-10 + 90 + 180 - 30) / 16 = 14.375, so 14.
  EXPECT_EQ((std::vector<Pxl8u>{14, 30, 70}), remapped(pxliRemap_8u_C1R, steps, {0.5f, 2, 6}, interpCubicTwoParam));
  // Both middle pixels weigh 9/16, which gives 286.875 and has to stop at 255 instead of wrapping
  // round.
  EXPECT_EQ((std::vector<Pxl8u>{255}), remapped(pxliRemap_8u_C1R, bump, {1.5f}, interpCubicTwoParam));
  // The pixels lie on a straight line, so the cubic meets -2.5 and 2.5 exactly. Both round away
  // from zero, unlike the -2.5 of linear interpolation above.
  EXPECT_EQ((std::vector<Pxl16s>{-3, 3}),
            remapped(pxliRemap_16s_C1R, std::vector<Pxl16s>{-5, 0, 5, 10, 15, 20, 25}, {0.5f, 1.5f}, interpCubic));
  // Where an image has no room for an interpolation, the next simpler one serves.
  EXPECT_EQ((std::vector<Pxl8u>{50}), remapped(pxliRemap_8u_C1R, {0, 100, 40}, {0.5f}, interpCubic));
  // Three columns are too few for the four of a cubic, and linear gives 50. Cubic convolution with
  // a repeated edge would give 53.75, so the result tells the two apart.
  EXPECT_EQ((std::vector<Pxl8u>{50}), remapped(pxliRemap_8u_C1R, {0, 100, 40}, {0.5f}, interpCubicTwoParam));
  // Five columns are one short of the six that Lanczos needs, so it must give the same as cubic.
  EXPECT_EQ(remapped(pxliRemap_8u_C1R, {0, 10, 200, 30, 90}, {1.5f}, interpCubic),
            remapped(pxliRemap_8u_C1R, {0, 10, 200, 30, 90}, {1.5f}, interpLanczos));
  // Lanczos weights of a middle position, by the definition.
  const std::vector<double> spike = {0, 0, 0, 1, 0, 0, 0, 0};
  double weights[6], sum = 0;
  for (int i = 0; i < 6; ++i) {
    // The distances run from -2.5 to 2.5 in whole steps and are never 0, so the divisions below
    // need no special case.
    const double d = std::acos(-1.0) * (i - 2.5);
    sum += weights[i] = std::sin(d) / d * std::sin(d / 3) / (d / 3);
  }
  // The only nonzero pixel is number 3, so each result is the weight of that pixel alone. Position
  // 3.5 has the window 1 to 6 with the spike third, 2.5 has it fourth and 1.5 fifth; position 3
  // lies on the spike and gives 1.
  const auto lanczos = remapped(pxliRemap_64f_C1R, spike, {3.5, 3, 2.5, 1.5}, interpLanczos);
  // The six weights do not add up to exactly 1, hence the division by their sum.
  EXPECT_NEAR(weights[2] / sum, lanczos[0], 1e-14);
  EXPECT_NEAR(1, lanczos[1], 1e-14);
  EXPECT_NEAR(weights[3] / sum, lanczos[2], 1e-14);
  EXPECT_NEAR(weights[4] / sum, lanczos[3], 1e-14);
  // In single precision a third of each distance is rounded, which decides the last bit here.
  EXPECT_EQ((Floats{0x1.7a3b62p-1f}),
            remapped(pxliRemap_32f_C1R, Floats{0, 0, 0, 1, 0, 0, 0, 0}, {3.4f}, interpLanczos));
}

// The definition, with what is rounded to the precision of the positions.
template <class T>
T lanczosAt(const std::vector<T>& row, T x) {
  // The small addition makes a position just before a pixel belong to it: the float below 1 is
  // about 6e-8 short and gives pixel 1, whereas the float below 8 is about 5e-7 short and stays in
  // cell 7.
  const int pixel = static_cast<int>(x + 1e-7), last = static_cast<int>(row.size()) - 1;
  const auto sinc = [](double d) { return d == 0 ? 1 : std::sin(d) / d; };
  double value = 0, sum = 0;
  // Kept in T on purpose: for float, the difference has to be rounded to single precision for the
  // results to agree to the last bit.
  T distance = static_cast<T>(pixel - 2) - x;
  for (int i = pixel - 2; i <= pixel + 3; ++i, ++distance) {
    // On a pixel, the last of the six is exactly 3 away and outside the window. Its computed sine
    // is not quite 0, so it has to be skipped explicitly.
    if (!(std::fabs(distance) < 3)) continue;
    // The braces keep the third of the distance in T, so it is rounded once more before the sine
    // is taken in double.
    const double weight = sinc(std::acos(-1.0) * distance) * sinc(std::acos(-1.0) * T{distance / 3});
    // Pixels beyond an end of the row take the value of the end pixel, but their weights still
    // count in the sum.
    value += weight * row[std::clamp(i, 0, last)];
    sum += weight;
  }
  return static_cast<T>(value / sum);
}

// On pixels, as close to them as numbers are, and farther away, at the edges of the image, too.
TEST(Remap, WeighsLanczosWindowsByTheirDefinition) {
  // The argument none serves only to pass on the pixel type.
  const auto expect = [](auto* remap, auto none, double tolerance) {
    using T = decltype(none);
    std::vector<T> row(9), columns;
    for (T& v : row) v = randomValue<T>();
    for (int i = 0; i < 9; ++i) {
      const T pixel = static_cast<T>(i);
      for (const T x : {pixel, std::nextafter(pixel, T{-1}), std::nextafter(pixel, T{9}), pixel + T{0.5},
                        pixel + static_cast<T>(0.8)}) {
        // The neighbours of the first and last pixel can fall outside the image, where the
        // function would leave the target untouched and there is nothing to compare.
        if (x >= 0 && x <= 8) columns.push_back(x);
      }
    }
    const auto result = remapped(remap, row, columns, interpLanczos);
    for (size_t i = 0; i < columns.size(); ++i) {
      EXPECT_NEAR(lanczosAt(row, columns[i]), result[i], tolerance) << "at " << columns[i];
    }
  };
  // A tolerance of 0 demands equality to the last bit in single precision.
  expect(pxliRemap_32f_C1R, 0.0f, 0);
  expect(pxliRemap_64f_C1R, 0.0, 1e-13);
}

// In double precision, a position that rounding has moved to just before a pixel lies on it: what is behind it counts.
TEST(Remap, TakesPositionsJustBeforePixelsForThem) {
  EXPECT_EQ((std::vector<Pxl16s>{2}),
            remapped(pxliRemap_16s_C1R, {1, 2, 2, 2}, {std::nextafter(1.0f, 0.0f)}, interpLinear));
  for (const int interpolation : {interpLinear, interpCubic}) {
    // Taken for pixel 3, the position has the fraction -5e-8, which pixel 4 gets as its weight.
    // Counted to cell 2 instead, linear would give 0 and cubic about -1.7e-8.
    const auto result = remapped(pxliRemap_64f_C1R, {0, 0, 0, 0, 1, 0, 0}, {3 - 5e-8}, interpolation);
    EXPECT_NEAR(-5e-8, result[0], 1e-14);
  }
  // On the last pixel there is nothing behind to weigh, so the result is exactly 1, not 1 - 5e-8.
  EXPECT_EQ((std::vector<double>{1}), remapped(pxliRemap_64f_C1R, {0, 0, 0, 1}, {3 - 5e-8}, interpLinear));
}

TEST(Remap, TakesOnlyPositionsInTheRegion) {
  const std::vector<Pxl8u> row = {1, 2, 3, 4, 5, 6, 7, 8};
  // The region covers columns 2 to 5 and ends at the centres of its outer pixels: 5 is inside,
  // while 5.25 is outside although its nearest pixel is 5. Positions that are no finite numbers
  // are outside as well.
  const std::vector<float> columns = {1.99f, 2, 2.5f, 2.4999f, 5, 5.25f, NAN, INFINITY, -INFINITY, 3};
  EXPECT_EQ((std::vector<Pxl8u>{99, 3, 4, 3, 6, 99, 99, 99, 99, 4}),
            remapped(pxliRemap_8u_C1R, row, columns, interpNearest, Pxl8u{99}, {2, 0, 4, 9}));
  // Differs from the nearest pixel only at 2.5, where 3.5 is cut to 3.
  EXPECT_EQ((std::vector<Pxl8u>{99, 3, 3, 3, 6, 99, 99, 99, 99, 4}),
            remapped(pxliRemap_8u_C1R, row, columns, interpLinear, Pxl8u{99}, {2, 0, 4, 9}));
  // What lies beside the region counts nowhere, also if it is no number.
  EXPECT_EQ((std::vector<float>{3, 3.5f, 4}),
            remapped(pxliRemap_32f_C1R, {1, NAN, 3, 4, NAN}, {2, 2.5f, 3}, interpLinear, 0.0f, {2, 0, 2, 9}));
  // Just below one half, the sum with one half is 1 in single precision.
  EXPECT_EQ((std::vector<Pxl8u>{2}), remapped(pxliRemap_8u_C1R, row, {std::nextafter(0.5f, 0.0f)}, interpNearest));
  // In double precision the sum is 0.99999997, which stays at pixel 0. Nearest pixels thus get
  // none of the slack that linear and cubic positions have just before a pixel.
  EXPECT_EQ((std::vector<double>{1}),
            remapped(pxliRemap_64f_C1R, std::vector<double>{1, 2, 3}, {0.49999997}, interpNearest));
}

TEST(Remap, BlendsPixelsBesideTheRegion) {
  const std::vector<float> columns = {1, 1.25f, 1.5f, 2, 5.001f, 5.5f, 6, 6.1f};
  // Apart from the outer columns 2 and 5 of the region all pixels are 0, so a value taken from
  // beyond the region would show.
  const std::vector<Pxl8u> row = {0, 0, 201, 0, 0, 100, 0, 0};
  // Within one pixel of the region its edge pixel fades into the old content: 1.25 is 0.75 away,
  // so 201 * 0.25 + 10 * 0.75 = 57.75 gives 58. From a distance of 1 on, as at 1 and 6, the old 10
  // stays.
  EXPECT_EQ((std::vector<Pxl8u>{10, 58, 106, 201, 100, 55, 10, 10}),
            remapped(pxliRemap_8u_C1R, row, columns, interpNearest | interpSmoothEdge, Pxl8u{10}, {2, 0, 4, 9}));
  // Half of -101 over an old 0 is -50.5, which becomes -51.
  EXPECT_EQ((std::vector<Pxl16s>{-51}), remapped(pxliRemap_16s_C1R, std::vector<Pxl16s>{0, -101, 0, 0}, {1.5f},
                                                 interpLinear | interpSmoothEdge, Pxl16s{0}, {0, 0, 2, 9}));
  // A corner takes the product of both weights.
  TestImage<Pxl8u> src(4, 4), dst(1, 1);
  src.fill([] { return 200; });
  dst.fill([] { return 100; });
  const float half = 0.5f;
  // The position is half a pixel before the region in both directions, so the source weighs 0.25:
  // 200 * 0.25 + 100 * 0.75 = 125.
  EXPECT_EQ(pxlOk, pxliRemap_8u_C1R(src.data(), {4, 4}, src.step(), {1, 1, 2, 2}, &half, 4, &half, 4, dst.data(),
                                    dst.step(), {1, 1}, interpLinear | interpSmoothEdge));
  EXPECT_EQ(125, dst.at(0, 0));
  // A position that is no number has no distance to the region, so nothing is blended and the 125
  // from the call before must remain.
  const float none = NAN;
  EXPECT_EQ(pxlOk, pxliRemap_8u_C1R(src.data(), {4, 4}, src.step(), {1, 1, 2, 2}, &none, 4, &half, 4, dst.data(),
                                    dst.step(), {1, 1}, interpLinear | interpSmoothEdge));
  EXPECT_EQ(125, dst.at(0, 0));
}

// Long rows whose positions enter and leave the region, against the same in one plane. Linear blending of several
// channels rounds in another order, but nothing where whole numbers are weighed by eighths.
template <class T, class Function, class Plane>
void expectChannels(Function* remap, Remap<T>* remapPlane, Layout layout, Plane isPlanar) {
  using M = Maps<T>;
  const PxliRoiSize size = {40, 30}, dstSize = {300, 5};
  const PxliRegion region = {2, 3, 33, 25};
  const int C = layout.channels;
  TestImage<M> xs(dstSize.width, dstSize.height), ys(dstSize.width, dstSize.height);
  for (int y = 0; y < dstSize.height; ++y) {
    for (int x = 0; x < dstSize.width; ++x) {
      // Columns run from -2 to 38 and rows from 0 to 28, past the region of columns 2 to 34 and
      // rows 3 to 27 on each side. Eighths are exact in float and double alike.
      xs.at(x, y) = static_cast<M>(std::round(144 + 160 * std::sin(x * 0.05 + y)) / 8);
      ys.at(x, y) = static_cast<M>(std::round(112 + 112 * std::cos(x * 0.03 - y)) / 8);
    }
  }
  std::vector<TestImage<T>> src(C, {size.width, size.height}), dst(C, {dstSize.width, dstSize.height});
  TestImage<T> packed(size.width * C, size.height, 1), result(dstSize.width * C, dstSize.height, 3);
  const T* srcPlanes[4];
  T* dstPlanes[4];
  // The plus signs turn the enumerators into int, like the combined flags at the end, so that the
  // list has a single type.
  for (const int interpolation : {+interpNearest, +interpLinear, +interpCubic, interpLanczos | interpSmoothEdge}) {
    for (int c = 0; c < C; ++c) {
      // Going through Pxl16s gives whole numbers to the floating types too, which keeps linear
      // sums by eighths exact.
      src[c].fill([] { return static_cast<T>(randomValue<Pxl16s>()); });
      dst[c].fillRandom();
      srcPlanes[c] = src[c].data();
      dstPlanes[c] = dst[c].data();
      for (int y = 0; y < size.height; ++y) {
        for (int x = 0; x < size.width; ++x) packed.at(x * C + c, y) = src[c].at(x, y);
      }
      for (int y = 0; y < dstSize.height; ++y) {
        for (int x = 0; x < dstSize.width; ++x) result.at(x * C + c, y) = dst[c].at(x, y);
      }
    }
    // Holds the random content from before the call, so pixels outside the region are compared as
    // well.
    const auto want = dst;
    // With alpha the last channel is left out here, so the function under test is expected to
    // leave it as it was.
    for (int c = 0; c < C - layout.alpha; ++c) {
      ASSERT_EQ(pxlOk, remapPlane(src[c].data(), size, src[c].step(), region, xs.data(), xs.step(), ys.data(),
                                  ys.step(), const_cast<T*>(want[c].data()), want[c].step(), dstSize, interpolation));
    }
    // The choice is made at compile time because remap takes either an array of planes or one
    // image, and the other call would not compile.
    if constexpr (isPlanar) {
      ASSERT_EQ(pxlOk, remap(srcPlanes, size, src[0].step(), region, xs.data(), xs.step(), ys.data(), ys.step(),
                             dstPlanes, dst[0].step(), dstSize, interpolation));
      for (int c = 0; c < C; ++c) expectImage(dst[c], [&](int x, int y) { return want[c].at(x, y); });
    } else {
      ASSERT_EQ(pxlOk, remap(packed.data(), size, packed.step(), region, xs.data(), xs.step(), ys.data(), ys.step(),
                             result.data(), result.step(), dstSize, interpolation));
      expectImage(result, [&](int x, int y) { return want[x % C].at(x / C, y); });
    }
  }
}

TEST(Remap, TreatsAllChannelsAlike) {
  constexpr std::bool_constant<false> packed;
  constexpr std::bool_constant<true> planar;
// Each format with several channels is held against the C1R function of the same type, so this
// test relies on the one-channel results being right.
#define EXPECT_FORMATS(type)                                                               \
  expectChannels<Pxl##type>(pxliRemap_##type##_C3R, pxliRemap_##type##_C1R, C3, packed);   \
  expectChannels<Pxl##type>(pxliRemap_##type##_C4R, pxliRemap_##type##_C1R, C4, packed);   \
  expectChannels<Pxl##type>(pxliRemap_##type##_AC4R, pxliRemap_##type##_C1R, AC4, packed); \
  expectChannels<Pxl##type>(pxliRemap_##type##_P3R, pxliRemap_##type##_C1R, C3, planar);   \
  expectChannels<Pxl##type>(pxliRemap_##type##_P4R, pxliRemap_##type##_C1R, C4, planar)
  EXPECT_FORMATS(8u);
  EXPECT_FORMATS(16u);
  EXPECT_FORMATS(16s);
  EXPECT_FORMATS(32f);
  EXPECT_FORMATS(64f);
#undef EXPECT_FORMATS
}

TEST(Remap, ChecksItsArguments) {
  Pxl8u pixels[64] = {};
  const Pxl32f map[64] = {};
  const Pxl8u* const src[3] = {pixels, pixels, pixels};
  // The missing third plane matters only in the planar calls at the end.
  Pxl8u* const dst[3] = {pixels, pixels, nullptr};
  const auto remap = [&](const Pxl32f* xMap, PxliRegion region, int interpolation, int step) {
    return pxliRemap_8u_C1R(pixels, {8, 8}, 8, region, xMap, 32, map, 32, pixels, step, {8, 8}, interpolation);
  };
  const PxliRegion all = {0, 0, 8, 8}, beyond = {8, 0, 8, 8};
  // Each call drops the fault reported by the one before and keeps later ones, which fixes the
  // order of the checks: pointers, sizes, interpolation, step and last the intersection.
  EXPECT_EQ(pxlErrNullPtr, remap(nullptr, {-1, 0, 8, 8}, 3, 0));
  EXPECT_EQ(pxlErrSize, remap(map, {-1, 0, 8, 8}, 3, 0));
  EXPECT_EQ(pxlErrInterpolation, remap(map, beyond, 3, 0));
  EXPECT_EQ(pxlErrInterpolation, remap(map, beyond, interpLinear | interpAntialias, 0));
  EXPECT_EQ(pxlErrStep, remap(map, beyond, interpLinear, 0));
  EXPECT_EQ(pxlWarnNoIntersection, remap(map, beyond, interpLinear, 8));
  // A missing plane is reported only if the region meets the image; otherwise the warning comes
  // first.
  for (const auto& [region, status] : {std::pair(beyond, +pxlWarnNoIntersection), std::pair(all, +pxlErrNullPtr)}) {
    EXPECT_EQ(status, pxliRemap_8u_P3R(src, {8, 8}, 8, region, map, 32, map, 32, dst, 8, {8, 8}, interpLinear));
  }
}

}  // namespace
}  // namespace pxli::test
