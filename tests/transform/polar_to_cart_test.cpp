/*
 * Compares conversions of magnitude and phase images to complex images with cosines and sines
 * computed in double precision. check() runs a conversion on random images over the sizes and
 * shifts of forShapes; Images uses it for floats and for integers whose phases are scaled by a
 * power of two. The other tests pin the exact bits of single pixels and which of several wrong
 * arguments decides the status.
 */
#include <cmath>

#include "support/image.h"

namespace pxli::test {
namespace {

// call converts images whose phases are multiples of a unit. Those of floats are up to some turns.
template <class T, class Z, class Call>
void check(int C, double unit, Call call) {
  // Rounding to the nearest integer is off by up to 0.5; 0.01 more is left for the computation
  // before it.
  const double tolerance = std::is_same_v<T, float> ? 5e-5 : 0.51;
  forShapes([&](int width, int shift) {
    const int n = C * width;
    TestImage<T> magnitude(n, 3, shift), phase(n, 3, 1);
    TestImage<Z> dst(n, 3, shift, 0);
    // The lowest 32-bit integer has no opposite: see below.
    magnitude.fill([] { return std::max(randomValue<T>(), static_cast<T>(-std::numeric_limits<T>::max())); });
    phase.fill([] { return std::is_same_v<T, float> ? randomValue<T>() / 10 : randomValue<T>(); });
    EXPECT_EQ(call(magnitude.data(), phase.data(), magnitude.step(), PxliRoiSize{width, 3}, dst.data(), dst.step()),
              pxlOk);
    for (int y = 0; y < 3; ++y) {
      for (int x = 0; x < n; ++x) {
        const double m = magnitude.at(x, y), angle = phase.at(x, y) * unit;
        const auto isNear = [&](double part, double expected) {
          if (!std::is_same_v<T, float>) expected = std::min<double>(expected, std::numeric_limits<T>::max());
          return std::abs(part - expected) <= tolerance;
        };
        const Z& z = dst.at(x, y);
        ASSERT_TRUE(isNear(z.re, m * std::cos(angle)) && isNear(z.im, m * std::sin(angle)))
            << m << " at " << angle << " gives (" << z.re << ", " << z.im << ")";
      }
    }
    dst.expectGuards();
  });
}

TEST(PolarToCart, Images) {
  check<Pxl32f, Pxl32fc>(1, 1, pxliPolarToCart_32fc_C1R);
  check<Pxl32f, Pxl32fc>(3, 1, pxliPolarToCart_32fc_C3R);
  const auto checkIntegers = [](auto call, auto callC3, auto z, int bits) {
    using Z = decltype(z);
    for (int C : {1, 3}) {
      // A phase counts steps of 2^-bits radians: at 13 bits, 25736 is 25736 / 8192, about 3.1416.
      // The lambda adds bits to the arguments that check() passes.
      check<Real<Z>, Z>(C, std::ldexp(1.0, -bits), [&](auto* m, auto* phase, int step, auto size, Z* dst, int dstStep) {
        return (C == 1 ? call : callC3)(m, phase, step, bits, size, dst, dstStep);
      });
    }
  };
  for (int bits : {10, 13, 15}) checkIntegers(pxliPolarToCart_16sc_C1R, pxliPolarToCart_16sc_C3R, Pxl16sc(), bits);
  for (int bits : {20, 29, 31}) checkIntegers(pxliPolarToCart_32sc_C1R, pxliPolarToCart_32sc_C3R, Pxl32sc(), bits);
}

TEST(PolarToCart, SpecialValues) {
  const auto check = [](float magnitude, float phase, float re, float im) {
    Pxl32fc z;
    EXPECT_EQ(pxliPolarToCart_32f32fc_P2C1R(&magnitude, &phase, 4, &z, 8, {1, 1}), pxlOk);
    EXPECT_TRUE(sameBits(z, {re, im})) << magnitude << " at " << phase << ": " << z.re << ", " << z.im;
  };
  // Not what the functions of a mathematical library give.
  check(1, 0, 0.99999994f, 0);
  check(-1, 0, -0.99999994f, -0.0f);
  // The float 1.5707964f lies just above a quarter turn, where the cosine is about -4.37e-08; the
  // value wanted here has the other sign.
  check(1, 1.5707964f, 4.3711388e-08f, 0.99999994f);

  const auto word = [](Pxl16s magnitude, Pxl16s phase, int bits) {
    Pxl16sc z = {};
    EXPECT_EQ(pxliPolarToCart_16sc_C1R(&magnitude, &phase, 2, bits, {1, 1}, &z, 4), pxlOk);
    return z;
  };
  // At about half a turn -32768 becomes 32768, which is limited to 32767. The product with the
  // sine is about 0.29 and rounds to 0.
  EXPECT_TRUE(sameBits(word(-32768, 25736, 13), {32767, 0}));
  EXPECT_TRUE(sameBits(word(1234, 0, 0), {1234, 0}));
  const Pxl32s magnitude[] = {INT32_MIN, 1 << 30}, phase[] = {1686629713, 1 << 30};
  Pxl32sc z[2];
  EXPECT_EQ(pxliPolarToCart_32sc_C1R(magnitude, phase, 8, 29, {1, 1}, z, 16), pxlOk);
  // The product is 2^31, which does not fit. Unlike with 16 bits, the result is then INT32_MIN and
  // not the largest value.
  EXPECT_TRUE(sameBits(z[0], {INT32_MIN, 0}));
  // At 31 bits the phase 2^30 is 0.5 radians.
  EXPECT_EQ(pxliPolarToCart_32sc_C1R(magnitude + 1, phase + 1, 8, 31, {1, 1}, z, 16), pxlOk);
  EXPECT_EQ(z[0].re, std::lround(std::cos(0.5) * (1 << 30)));
}

TEST(PolarToCart, Statuses) {
  const Pxl16s x[4] = {};
  Pxl16sc dst[4] = {{7, 7}};
  const auto call = [&](const Pxl16s* magnitude, const Pxl16s* phase, int step, int bits, int width, Pxl16sc* to,
                        int dstStep) {
    return pxliPolarToCart_16sc_C1R(magnitude, phase, step, bits, {width, 1}, to, dstStep);
  };
  // Calls with several wrong arguments show the order of the checks: pointers, size, steps and
  // last the bits, of which 16 and -1 are refused.
  EXPECT_EQ(call(nullptr, x, 0, 16, 0, dst, 16), pxlErrNullPtr);
  EXPECT_EQ(call(x, nullptr, 8, 13, 4, dst, 16), pxlErrNullPtr);
  EXPECT_EQ(call(x, x, 8, 13, 4, nullptr, 16), pxlErrNullPtr);
  EXPECT_EQ(call(x, x, 0, 16, 0, dst, 16), pxlErrSize);
  EXPECT_EQ(call(x, x, 0, 16, 4, dst, 16), pxlErrStep);
  EXPECT_EQ(call(x, x, 8, 16, 4, dst, 0), pxlErrStep);
  EXPECT_EQ(call(x, x, 8, 16, 4, dst, 16), pxlErrSize);
  EXPECT_EQ(call(x, x, 8, -1, 4, dst, 16), pxlErrSize);

  // None of the refused calls has written to the destination.
  EXPECT_EQ(dst[0].re, 7);
}

}  // namespace
}  // namespace pxli::test
