// Checks of functions that make a real number of each complex one, in images or in packed spectra.
#pragma once

#include <cmath>

#include "transform/packed.h"

namespace pxli::test {

// value / 2^scaleFactor, rounded to the nearest integer and saturated.
template <class T>
T rounded(double value, int scaleFactor) {
  // Clamping the factor first keeps its negation from overflowing for the lowest int. Ties follow
  // the current rounding mode, by default to even: 5 with factor 1 is 2.5 and gives 2. T must be
  // an integer type, as min() of a floating type is its smallest positive number.
  const double scaled = std::nearbyint(std::ldexp(value, -std::clamp(scaleFactor, -1000, 1000)));
  return static_cast<T>(std::clamp<double>(scaled, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
}

inline constexpr int scaleFactors[] = {0, 1, -1, 2, -3, 5, -9, 14, -14, 16, -16, 17, -20, -28, -31, 32, 33, -40};

// isRight(result, re, im, scaleFactor...) must hold for all numbers, in both layouts of a function.
template <class S, class D, class... Factor, class IsRight>
void checkNumbers(PxlResult(PXLI_CALL* call)(const S*, int, D*, int, PxliRoiSize, Factor...),
                  PxlResult(PXLI_CALL* callC3)(const S*, int, D*, int, PxliRoiSize, Factor...), IsRight isRight) {
  int next = 0;
  for (int C : {1, 3}) {
    forSpectra([&](PxliRoiSize size, int shift) {
      // The count runs on through all sizes and both layouts, so each call takes the next factor
      // instead of every size being tried with every factor.
      const int factor = scaleFactors[next++ % std::size(scaleFactors)];
      SCOPED_TRACE(::testing::Message() << "scale factor " << factor);
      TestImage<S> src(C * size.width, size.height, shift);
      TestImage<D> dst(C * size.width, size.height, 1, 0);
      if constexpr (std::is_arithmetic_v<S>) {
        src.fillRandom();
      } else {
        src.fill([] {
          const auto re = randomValue<D>();
          return S{re, randomValue<D>()};
        });
      }
      // Factor is an empty pack for functions without a scale factor; the expansion then adds no
      // argument.
      EXPECT_EQ((C == 1 ? call : callC3)(src.data(), src.step(), dst.data(), dst.step(), size,
                                         static_cast<Factor>(factor)...),
                pxlOk);
      std::vector<WholeSpectrum<D>> spectra;
      // Arithmetic elements mean packed spectra, which are unpacked once for each channel. Other
      // sources hold one complex number for each result.
      if constexpr (std::is_arithmetic_v<S>) {
        for (int c = 0; c < C; ++c) spectra.emplace_back(src, C, c);
      }
      for (int y = 0; y < size.height; ++y) {
        for (int x = 0; x < C * size.width; ++x) {
          std::array<D, 2> number;
          if constexpr (std::is_arithmetic_v<S>) {
            // x counts elements and not pixels: with three channels, element 7 is channel 1 of
            // column 2.
            number = spectra[x % C].at(x / C, y);
          } else {
            number = {src.at(x, y).re, src.at(x, y).im};
          }
          // A failed assertion leaves only the lambda, so the remaining sizes are still checked.
          ASSERT_TRUE(isRight(dst.at(x, y), number[0], number[1], static_cast<Factor>(factor)...))
              << dst.at(x, y) << " for (" << number[0] << ", " << number[1] << ")";
        }
      }
      dst.expectGuards();
    });
  }
}

// The result for one number. It must be the same among others.
template <class Z, class D, class... Factor>
D ofOne(PxlResult(PXLI_CALL* call)(const Z*, int, D*, int, PxliRoiSize, Factor...), double re, double im,
        Factor... scaleFactor) {
  const Z z = {static_cast<Real<Z>>(re), static_cast<Real<Z>>(im)};
  const std::vector<Z> numbers(21, z);
  std::vector<D> results(21);
  // A step of 1 is shorter than the row. That is enough for a single row, whose step just has to
  // be positive.
  EXPECT_EQ(call(numbers.data(), 1, results.data(), 1, {21, 1}, scaleFactor...), pxlOk);
  for (const D& result : results) EXPECT_TRUE(sameBits(result, results[0]));
  return results[0];
}

// The calls pin the order of the checks: null pointers before sizes, sizes before steps. Several
// arguments are wrong at once in the first and third call, and the earlier check must win.
template <class S>
void checkStatuses(PxlResult(PXLI_CALL* call)(const S*, int, Pxl32f*, int, PxliRoiSize)) {
  const S src[4] = {};
  Pxl32f dst[4] = {7};
  EXPECT_EQ(call(nullptr, 0, dst, 16, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(call(src, 16, nullptr, 16, {1, 1}), pxlErrNullPtr);
  EXPECT_EQ(call(src, 0, dst, 16, {0, 1}), pxlErrSize);
  EXPECT_EQ(call(src, 16, dst, 16, {1, -1}), pxlErrSize);
  EXPECT_EQ(call(src, 0, dst, 16, {1, 1}), pxlErrStep);
  EXPECT_EQ(call(src, 16, dst, -4, {1, 1}), pxlErrStep);
  EXPECT_EQ(dst[0], 7);
}

}  // namespace pxli::test
