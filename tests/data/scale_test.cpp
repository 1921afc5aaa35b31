/*
 * Tests the pxliScale conversions between bytes and wider integers or floats against formulas
 * evaluated per element. checkScale runs a call on random images and leaves alpha to the old
 * contents; checkUp, checkDown, checkToInterval and checkFromInterval each give it a formula and,
 * where needed, a lambda that appends the extra arguments. CHECK_LAYOUTS repeats a check for the
 * four layouts. The remaining tests feed chosen values to reach rounding ties, infinities, NaN and
 * degenerate intervals.
 */
#include <xmmintrin.h>

#include <cmath>

#include "support/image.h"

namespace pxli::test {
namespace {

template <class S, class D, class Call, class Expected>
void checkScale(Layout layout, Call call, Expected expected) {
  forShapes([&](int width, int shift) {
    // Both images have a gap or neither does, so rows that follow one another directly are tested
    // too.
    const int elements = width * layout.channels, gap = shift == 0 ? 0 : 3;
    TestImage<S> src(elements, 3, shift, gap);
    TestImage<D> dst(elements, 3, 1, gap);
    src.fillRandom();
    dst.fillRandom();
    const TestImage<D> before = dst;
    EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), PxliRoiSize{width, 3}), pxlOk);
    expectImage(dst, [&](int x, int y) {
      return layout.alpha && x % 4 == 3 ? before.at(x, y) : static_cast<D>(expected(src.at(x, y)));
    });
  });
}

#define CHECK_LAYOUTS(check, types)   \
  check(C1, pxliScale_##types##_C1R); \
  check(C3, pxliScale_##types##_C3R); \
  check(C4, pxliScale_##types##_C4R); \
  check(AC4, pxliScale_##types##_AC4R)

template <class D>
void checkUp(Layout layout, PxlResult(PXLI_CALL* call)(const Pxl8u*, int, D*, int, PxliRoiSize)) {
  // The range of Pxl32s does not fit in its own type, hence 64 bits. The division by 255 below is
  // exact: for 16 bits the factor is 257, so as Pxl16s byte 1 becomes -32511 and byte 255 becomes
  // 32767.
  constexpr int64_t lowest = std::numeric_limits<D>::min(), highest = std::numeric_limits<D>::max();
  checkScale<Pxl8u, D>(layout, call, [](int64_t x) { return lowest + x * ((highest - lowest) / 255); });
}

TEST(Scale, BytesSpreadOverTheWholeRange) {
  CHECK_LAYOUTS(checkUp, 8u16u);
  CHECK_LAYOUTS(checkUp, 8u16s);
  CHECK_LAYOUTS(checkUp, 8u32s);
}

template <class S>
void checkDown(Layout layout, PxlResult(PXLI_CALL* call)(const S*, int, Pxl8u*, int, PxliRoiSize, PxlHint)) {
  constexpr int64_t lowest = std::numeric_limits<S>::min(), highest = std::numeric_limits<S>::max();
  // Rounds to the nearest integer by halving twice the quotient plus one. For Pxl16u, 129 * 510 /
  // 65535 is 1 and gives (1 + 1) / 2 = 1, while 128 gives 0.
  checkScale<S, Pxl8u>(
      layout, [call](auto... args) { return call(args..., hintAccurate); },
      [](int64_t x) { return ((x - lowest) * 510 / (highest - lowest) + 1) / 2; });
  for (PxlHint hint : {0, 1, -1}) {
    // The value moved into the signed range, less its 256th part, both rounded down.
    checkScale<S, Pxl8u>(
        layout, [call, hint](auto... args) { return call(args..., hint); },
        [](int64_t x) {
          // For Pxl16u, 40000 gives v = 7232, then (7232 - 28) >> 8 = 28 and the result 156. The
          // formula is not the accurate one: 128 gives v = -32640 and the result 1, where
          // hintAccurate gives 0. The shifts must round negative values down, as signed shifts do.
          const int64_t v = x - lowest - (highest - lowest + 1) / 2;
          return ((v - (v >> 8)) >> (8 * sizeof(S) - 8)) + 128;
        });
  }
}

TEST(Scale, WholeRangesCompressToBytes) {
  CHECK_LAYOUTS(checkDown, 16u8u);
  CHECK_LAYOUTS(checkDown, 16s8u);
  CHECK_LAYOUTS(checkDown, 32s8u);
}

// Every 16-bit value, against the quotient in integers.
TEST(Scale, AccurateMeansTheNearestInteger) {
  std::vector<Pxl16u> src(65536);
  std::vector<Pxl8u> dst(65536);
  for (int i = 0; i < 65536; ++i) src[i] = static_cast<Pxl16u>(i);
  EXPECT_EQ(pxliScale_16u8u_C1R(src.data(), 512, dst.data(), 256, {256, 256}, hintAccurate), pxlOk);
  // 65535 / 255 is 257, and adding 128 before the division rounds to nearest. Since 257 is odd
  // there are no ties.
  for (int i = 0; i < 65536; ++i) ASSERT_EQ(dst[i], (i + 128) / 257) << i;
}

void checkToInterval(Layout layout,
                     PxlResult(PXLI_CALL* call)(const Pxl8u*, int, Pxl32f*, int, PxliRoiSize, Pxl32f, Pxl32f)) {
  const float vMin = -1.7f, vMax = 100.1f, unit = (vMax - vMin) / 255;
  checkScale<Pxl8u, Pxl32f>(
      layout, [=](auto... args) { return call(args..., vMin, vMax); }, [=](float x) { return x * unit + vMin; });
}

void checkFromInterval(Layout layout,
                       PxlResult(PXLI_CALL* call)(const Pxl32f*, int, Pxl8u*, int, PxliRoiSize, Pxl32f, Pxl32f)) {
  // The offset takes vMin to 0 and vMax to 255. Clamping comes first, so the rounded result always
  // fits a byte.
  const float vMin = -33.3f, vMax = 70.1f, factor = 255 / (vMax - vMin), offset = -(vMin * factor);
  checkScale<Pxl32f, Pxl8u>(
      layout, [=](auto... args) { return call(args..., vMin, vMax); },
      [=](float x) { return std::nearbyint(std::clamp(x, vMin, vMax) * factor + offset); });
}

TEST(Scale, IntervalsOfFloats) {
  CHECK_LAYOUTS(checkToInterval, 8u32f);
  CHECK_LAYOUTS(checkFromInterval, 32f8u);

  // A tie goes to the even value whatever the caller's rounding, which stays as it was.
  const float infinity = std::numeric_limits<float>::infinity();
  const float src[] = {0.5f, -3, 7, std::numeric_limits<float>::quiet_NaN(), infinity, -infinity};
  Pxl8u dst[6];
  // Both rounding bits set make the processor cut off fractions. 0.5 scales to 127.5, which would
  // then become 127 instead of the expected 128.
  const unsigned usual = _mm_getcsr(), towardZero = 0x6000;
  _mm_setcsr(usual | towardZero);
  pxliScale_32f8u_C1R(src, 24, dst, 6, {6, 1}, 0, 1);
  // Read before the old state is restored, because the call itself must leave the caller's mode in
  // place.
  const unsigned after = _mm_getcsr();
  _mm_setcsr(usual);
  EXPECT_EQ(after & towardZero, towardZero);
  EXPECT_EQ(std::vector<int>(dst, dst + 6), (std::vector<int>{128, 0, 255, 255, 255, 0}));
}

#undef CHECK_LAYOUTS

// Values beyond the interval become what its ends do, whatever that is in the arithmetic of single floats.
TEST(Scale, BeyondAnInterval) {
  const float infinity = std::numeric_limits<float>::infinity(), nan = std::numeric_limits<float>::quiet_NaN();
  const float largest = std::numeric_limits<float>::max();
  // The results follow from factor = 255 / (vMax - vMin) in single floats. Just below 1 the factor
  // is about 28 million, where floats lie two apart, so 254 comes out instead of 255. An infinite
  // difference makes the factor 0, and infinity times 0 is NaN, which becomes 255. For the tiny
  // interval the factor itself overflows, and infinity minus infinity gives NaN for each input.
  const struct {
    float vMin, vMax;
    std::vector<int> expected;
  } cases[] = {
      {0, 1, {0, 0, 255, 255, 255}},
      {0.999991f, 1, {0, 0, 254, 254, 254}},
      {0, infinity, {0, 0, 0, 255, 255}},
      {-largest, largest, {0, 0, 0, 0, 0}},
      {1e-37f, 2e-37f, {255, 255, 255, 255, 255}},
  };
  for (const auto& [vMin, vMax, expected] : cases) {
    // The same order as in the expected lists. NaN comes last and ends up like the upper end.
    const float src[] = {-infinity, -7, 7, infinity, nan};
    Pxl8u dst[5];
    EXPECT_EQ(pxliScale_32f8u_C1R(src, 20, dst, 5, {5, 1}, vMin, vMax), pxlOk);
    EXPECT_EQ(std::vector<int>(dst, dst + 5), expected) << vMin << " to " << vMax;
  }
}

TEST(Scale, ChecksInOrder) {
  const Pxl8u bytes[4] = {};
  const float floats[4] = {};
  float dst[4] = {1};
  Pxl8u narrow[4] = {1};
  // The interval is checked before anything else: equal or reversed ends are reported even with a
  // null pointer and an empty size.
  EXPECT_EQ(pxliScale_8u32f_C1R(nullptr, 0, dst, 0, {0, 0}, 1, 1), pxlErrScaleRange);
  EXPECT_EQ(pxliScale_32f8u_AC4R(nullptr, 0, narrow, 0, {0, 0}, 2, 1), pxlErrScaleRange);
  EXPECT_EQ(pxliScale_8u32f_C1R(nullptr, 0, dst, 0, {0, 0}, 0, 1), pxlErrNullPtr);
  EXPECT_EQ(pxliScale_8u32f_C1R(bytes, 0, dst, 0, {0, 1}, 0, 1), pxlErrSize);
  // The step is the last check, so the size has to be valid to reach it.
  EXPECT_EQ(pxliScale_8u32f_C1R(bytes, 4, dst, 0, {1, 1}, 0, 1), pxlErrStep);
  EXPECT_EQ(pxliScale_32f8u_C1R(floats, 0, narrow, 4, {1, 1}, 0, 1), pxlErrStep);
  EXPECT_EQ(dst[0], 1);
  EXPECT_EQ(narrow[0], 1);
}

}  // namespace
}  // namespace pxli::test
