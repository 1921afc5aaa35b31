/*
 * Compares magnitudes of complex images and packed spectra to a direct computation, then to a
 * table of edge cases. The reference works in float for float results, and in double with one
 * final scaling for integers. Random comparisons go through checkNumbers for one and three
 * channels; the edge cases are single pixels or one short row, with results worked out by hand.
 */
#include <cmath>

#include "transform/complex.h"

namespace pxli::test {
namespace {

// For integers divided by 2^scaleFactor, rounded and saturated. The sum of 16-bit squares is exact.
template <class T, class... Factor>
T magnitude(T re, T im, Factor... scaleFactor) {
  if constexpr (sizeof...(Factor) == 0) {
    return std::sqrt(re * re + im * im);
  } else {
    // Doubles keep the squares from overflowing an integer type: -32768 squared twice already adds
    // up to 2^31.
    const double x = re, y = im;
    return rounded<T>(std::sqrt(x * x + y * y), scaleFactor...);
  }
}

// Sfs is pasted onto the names and stays empty for floats. The lambda's pack then holds two parts
// alone, or two parts and a scale factor, which selects the branch in magnitude.
#define CHECK(name, Sfs) \
  checkNumbers(name##_C1R##Sfs, name##_C3R##Sfs, [](auto result, auto... x) { return result == magnitude(x...); })

TEST(Magnitude, OfImages) {
  CHECK(pxliMagnitude_16sc16s, Sfs);
  CHECK(pxliMagnitude_16uc16u, Sfs);
  CHECK(pxliMagnitude_32sc32s, Sfs);
  CHECK(pxliMagnitude_32fc32f, );
}

TEST(Magnitude, OfPackedSpectra) {
  CHECK(pxliMagnitudePack_16s, Sfs);
  CHECK(pxliMagnitudePack_32s, Sfs);
  CHECK(pxliMagnitudePack_32f, );
}

TEST(Magnitude, SpecialValues) {
  const auto check = [](auto call, int re, int im, int scaleFactor, int expected) {
    EXPECT_EQ(ofOne(call, re, im, scaleFactor), expected) << re << ", " << im << " / 2^" << scaleFactor;
  };
  constexpr int lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
  // Halves go to the even neighbour: 5 / 2 gives 2, 3 / 2 gives 2, 13 / 2 gives 6. With -32768 and
  // 0, factor 16 gives exactly 0.5 and thus 0; an imaginary part of 1 lifts it just above, to 1.
  const int words[][4] = {{-32768, -32768, 0, 32767},
                          {-32768, -32768, 16, 1},
                          {-32768, -32768, 17, 0},
                          {3, 4, 1, 2},
                          {0, 3, 1, 2},
                          {5, 12, 1, 6},
                          {20, 21, 1, 14},
                          {1, 1, -1, 3},
                          {0, 1, -14, 16384},
                          {0, 1, -15, 32767},
                          {0, 0, lowest, 0},
                          {-32768, 0, 16, 0},
                          {-32768, 1, 16, 1},
                          {9, 9, highest, 0}};
  for (const auto& [re, im, factor, expected] : words) check(pxliMagnitude_16sc16s_C1RSfs, re, im, factor, expected);
  const int unsignedWords[][4] = {{65535, 65535, 0, 65535}, {65535, 65535, 1, 46340}, {32768, 0, 16, 0},
                                  {32769, 0, 16, 1},        {1, 0, -15, 32768},       {1, 0, -16, 65535}};
  for (const auto& [re, im, factor, expected] : unsignedWords)
    check(pxliMagnitude_16uc16u_C1RSfs, re, im, factor, expected);
  const int integers[][4] = {{lowest, lowest, 0, highest},
                             {lowest, lowest, 32, 1},
                             {lowest, lowest, 33, 0},
                             {0, 1, -30, 1 << 30},
                             {0, 1, -31, highest}};
  for (const auto& [re, im, factor, expected] : integers) check(pxliMagnitude_32sc32s_C1RSfs, re, im, factor, expected);

  // Whatever lies beside them.
  constexpr float infinity = std::numeric_limits<float>::infinity();
  // The square of 2e19 is beyond the range of floats, so infinity is expected, and that of 1e-23
  // vanishes. No rescaling may rescue them.
  const Pxl32fc numbers[] = {{infinity, 1}, {0, -infinity}, {2e19f, 0}, {0, 0}, {3, 4}, {1e-23f, 0}, {1, NAN}};
  float magnitudes[7];
  EXPECT_EQ(pxliMagnitude_32fc32f_C1R(numbers, 1, magnitudes, 1, {7, 1}), pxlOk);
  const float expected[] = {infinity, infinity, infinity, 0, 5, std::sqrt(1e-23f * 1e-23f)};
  for (int i = 0; i < 6; ++i) EXPECT_EQ(magnitudes[i], expected[i]) << i;
  // NaN equals nothing, itself included, so the loop above stops before it.
  EXPECT_TRUE(std::isnan(magnitudes[6]));
}

TEST(Magnitude, Statuses) {
  checkStatuses(pxliMagnitude_32fc32f_C1R);
  checkStatuses(pxliMagnitudePack_32f_C3R);
}

}  // namespace
}  // namespace pxli::test
