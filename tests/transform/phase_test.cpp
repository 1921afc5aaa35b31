/*
 * Compares phases of complex images and packed spectra to std::atan2, within limits that depend on
 * type and scale. Random numbers go through isPhase, which accepts small deviations; the tables of
 * special values instead demand one exact result for each input. Those tables pin down ties,
 * saturation, signed zeros and inputs that aren't finite.
 */
#include <cmath>

#include "transform/complex.h"

namespace pxli::test {
namespace {

// Whether a result is the phase / 2^scaleFactor, rounded and saturated. The phase itself may be a little off: by some
// last bits, and by up to 0.0713 where the results are whole radians.
template <class T>
bool isPhase(T result, T re, T im, int scaleFactor = 0) {
  const double phase = std::atan2(static_cast<double>(im), static_cast<double>(re));
  if constexpr (std::is_same_v<T, float>) {
    // The sign is compared separately because -0 equals 0: a negative zero as the imaginary part
    // has to give a negative result.
    return std::abs(result - phase) <= 4e-7 * std::abs(phase) && std::signbit(result) == std::signbit(im);
  } else {
    // From factor 2 on every result has to be 0, even that of pi / 4 = 0.785.
    if (scaleFactor >= 2) return result == 0;
    const double exact = std::ldexp(phase, -scaleFactor), rest = sizeof(T) == 4 ? 1e-14 : 4e-7;
    const double wanted = std::clamp<double>(exact, std::numeric_limits<T>::min(), std::numeric_limits<T>::max());
    // Rounding accounts for 0.5, the rest for the phase itself. At factor -14 a 16-bit phase of
    // -pi / 2 is about -25736, which allows another 0.01.
    return std::abs(result - wanted) <= 0.5 + (scaleFactor == 0 ? 0.0713 : std::abs(exact) * rest);
  }
}

#define CHECK(name, Sfs)                         \
  checkNumbers(name##_C1R##Sfs, name##_C3R##Sfs, \
               [](auto result, auto re, auto im, auto... factor) { return isPhase(result, re, im, factor...); })

TEST(Phase, OfImages) {
  CHECK(pxliPhase_16sc16s, Sfs);
  CHECK(pxliPhase_16uc16u, Sfs);
  CHECK(pxliPhase_32sc32s, Sfs);
  CHECK(pxliPhase_32fc32f, );
}

TEST(Phase, OfPackedSpectra) {
  CHECK(pxliPhasePack_16s, Sfs);
  CHECK(pxliPhasePack_32s, Sfs);
  CHECK(pxliPhasePack_32f, );
}

TEST(Phase, SpecialIntegers) {
  // About 0.9273 * 16384, or 15193.
  const int rounded14 = static_cast<int>(std::lround(std::atan2(4.0, 3.0) * 16384));
  // The phase is 0.45, and yet 1 is expected: isPhase would accept that as well, since 0.55 is
  // within 0.5 + 0.0713. Further down, pi * 2^14 = 51472 is beyond 16 bits and saturates.
  const int words[][4] = {{1000, 483, 0, 1},  // the estimate for whole radians, in every place of a row
                          {-5, 0, 0, 3},
                          {-5, 0, 1, 2},
                          {-5, 0, -1, 6},
                          {-5, 0, 2, 0},
                          {0, -7, 0, -2},
                          {0, -7, 1, -1},
                          {0, -7, -1, -3},
                          {0, -7, -14, -25736},
                          {3, 4, -14, rounded14},
                          {-3, -4, -14, -32768},
                          {30000, 1, -29, 17896},
                          {16650, 1, -29, 32245},  // half a unit, away from zero
                          {16650, -1, -29, -32245},
                          {1, 0, -29, 0},
                          {-1, 0, -29, 32767},
                          {0, 0, -14, 0},
                          {0, 0, 0, 0},
                          {0, 0, std::numeric_limits<int>::min(), 0}};
  for (const auto& [re, im, factor, expected] : words) {
    EXPECT_EQ(ofOne(pxliPhase_16sc16s_C1RSfs, re, im, factor), expected) << re << ", " << im << " / 2^" << factor;
  }
  // 40000 has to be read as unsigned; as a negative number it would turn the phase from nearly 0
  // to nearly pi. At factor -16, 100 / 40000 * 65536 = 163.84 gives 164.
  const int unsignedWords[][4] = {{40000, 100, 0, 0}, {0, 40000, 0, 2}, {0, 1, -16, 65535}, {40000, 100, -16, 164}};
  for (const auto& [re, im, factor, expected] : unsignedWords) {
    EXPECT_EQ(ofOne(pxliPhase_16uc16u_C1RSfs, re, im, factor), expected) << re << ", " << im << " / 2^" << factor;
  }
  // pi * 2^20 is 3294198.99. At factor -99 a phase of 0 stays 0, while any other saturates.
  const int integers[][4] = {{0, -65536, 0, -2}, {-1, 0, -20, 3294199}, {-1, 0, -21, 6588397}, {-7, 0, 1, 2},
                             {-7, 0, 2, 0},      {0, 0, -99, 0},        {7, 0, -99, 0},        {0, -1, -99, INT32_MIN}};
  for (const auto& [re, im, factor, expected] : integers) {
    EXPECT_EQ(ofOne(pxliPhase_32sc32s_C1RSfs, re, im, factor), expected) << re << ", " << im << " / 2^" << factor;
  }
}

TEST(Phase, SpecialFloats) {
  constexpr float pi = 3.1415927f, infinity = std::numeric_limits<float>::infinity();
  const float numbers[][3] = {{-5, 0, pi},      {-5, -0.0f, -pi},  {0, -7, -1.5707964f}, {0, 0, 0},
                              {-0.0f, 0, pi},   {0, -0.0f, -0.0f}, {-0.0f, -0.0f, -pi},  {1e-40f, 1e-40f, pi / 4},
                              {3e38f, 0, 0.0f}, {-3e38f, -1, -pi}};
  for (const auto& [re, im, expected] : numbers) {
    // Bits are compared since == can't tell -0 from 0. The pair of 1e-40 shows that denormal
    // inputs aren't taken for zeros.
    EXPECT_TRUE(sameBits(ofOne(pxliPhase_32fc32f_C1R, re, im), expected)) << re << ", " << im;
  }
  // std::atan2 gives finite angles for infinite parts, but here they have to yield NaN, so isPhase
  // can't serve as the reference.
  for (const auto& [re, im] : {Pxl32fc{1, infinity}, {-infinity, 1}, {infinity, infinity}, {NAN, 1}, {1, NAN}}) {
    EXPECT_TRUE(std::isnan(ofOne(pxliPhase_32fc32f_C1R, re, im))) << re << ", " << im;
  }
}

TEST(Phase, Statuses) {
  checkStatuses(pxliPhase_32fc32f_C1R);
  checkStatuses(pxliPhasePack_32f_C3R);
}

}  // namespace
}  // namespace pxli::test
