/*
 * Tests the filters that give the greatest or smallest value under a rectangular mask. Ordinary
 * values go through checkWindows, which gets the function to call and a lambda that finds the
 * expected value with the standard library. NaN, signed zeros and error codes have small inputs
 * made by hand.
 */
#include <cmath>

#include "filter/windows.h"

namespace pxli::test {
namespace {

constexpr PxliRoiSize masks[] = {{1, 1}, {3, 1}, {1, 4}, {5, 5}, {2, 17}, {20, 3}, {16, 9}, {1, 30}};

template <class T, class Call>
void checkExtremes(Layout layout, Call call, bool greatest) {
  for (const PxliRoiSize mask : masks) {
    // The anchor lies in the bottom row, a third of the way across and rounded down, so {20, 3}
    // gets {6, 2} and masks one wide get column 0.
    checkWindows<T>(layout, mask, {mask.width / 3, mask.height - 1}, call, [greatest](const std::vector<T>& window) {
      return greatest ? *std::max_element(window.begin(), window.end())
                      : *std::min_element(window.begin(), window.end());
    });
  }
}

#define CHECK(type, layout)                                                   \
  checkExtremes<Pxl##type>(layout, pxliFilterMax_##type##_##layout##R, true); \
  checkExtremes<Pxl##type>(layout, pxliFilterMin_##type##_##layout##R, false)
#define CHECK_TYPE(type) \
  CHECK(type, C1);       \
  CHECK(type, C3);       \
  CHECK(type, C4);       \
  CHECK(type, AC4)

TEST(FilterMinMax, AllTypes) {
  CHECK_TYPE(8u);
  CHECK_TYPE(16u);
  CHECK_TYPE(16s);
  CHECK_TYPE(32f);
}

// A value replaces a NaN before it, a NaN any value. Of equal zeros the last one stays. Every window is read alike.
TEST(FilterMinMax, UnusualFloats) {
  constexpr float nan = std::numeric_limits<float>::quiet_NaN();
  const std::pair<std::vector<float>, float> cases[] = {
      {{5, nan, 3}, 3}, {{5, 3, nan}, nan}, {{nan, 5, 3}, 5}, {{1, 0.0f, -0.0f}, 1}, {{-0.0f, -0.0f, 0.0f}, 0.0f}};
  for (const auto& [column, expected] : cases) {
    std::vector<float> image;
    // The windows that start in rows 0 and 3 hold the three values in their written order. Those
    // in rows 1 and 2 hold them rotated, so their results are not looked at.
    for (int y = 0; y < 6; ++y) image.push_back(column[y % 3]);
    float dst[4];
    EXPECT_EQ(pxliFilterMax_32f_C1R(image.data(), 4, dst, 4, {1, 4}, {1, 3}, {0, 0}), pxlOk);
    for (const int y : {0, 3})
      EXPECT_TRUE(std::isnan(expected) ? std::isnan(dst[y]) : sameBits(dst[y], expected)) << dst[y] << " in row " << y;
    EXPECT_EQ(pxliFilterMax_32f_C1R(column.data(), 12, dst, 4, {1, 1}, {3, 1}, {0, 0}), pxlOk);
    EXPECT_TRUE(std::isnan(expected) ? std::isnan(dst[0]) : sameBits(dst[0], expected)) << dst[0];
  }
}

TEST(FilterMinMax, ChecksInOrder) {
  Pxl8u p[4] = {};
  const auto call = [&](const Pxl8u* src, PxliRoiSize size, int step, PxliRoiSize mask, PxliOffset anchor) {
    return pxliFilterMax_8u_C1R(src, step, p, 4, size, mask, anchor);
  };
  // Each call mends what the one before reported and leaves later arguments wrong, which fixes the
  // order of the checks. The last anchor equals the mask's width and so lies just outside.
  EXPECT_EQ(call(nullptr, {0, 1}, 0, {0, 1}, {-1, 0}), pxlErrNullPtr);
  EXPECT_EQ(call(p, {0, 1}, 0, {0, 1}, {-1, 0}), pxlErrSize);
  EXPECT_EQ(call(p, {1, 1}, 0, {0, 1}, {-1, 0}), pxlErrStep);
  EXPECT_EQ(call(p, {1, 1}, 4, {0, 1}, {-1, 0}), pxlErrMaskSize);
  EXPECT_EQ(call(p, {1, 1}, 4, {1, 1}, {1, 0}), pxlErrAnchor);
}

}  // namespace
}  // namespace pxli::test
