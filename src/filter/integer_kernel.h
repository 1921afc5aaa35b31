// Integer kernels with a divisor: exact sums, and the ways from a sum to a pixel.
#pragma once

#include <bit>
#include <cmath>
#include <functional>

#include "filter/convolve.h"

namespace pxli {

// scale(sum, by) in F, rounded and saturated.
template <class D, class F, class Scale, class Rule>
struct ScaledSum {
  F by;
  Rule rule;
  template <class V>
  auto operator()(const V& sum) const {
    return roundTo<D>(each([this](Vec<F> v) { return Scale()(v, splat(by)); }, to<F>(sum)), rule);
  }
};

// The exact quotient, rounded by a mode of the caller's.
template <class D>
auto divideSums(double divisor, PxlRounding mode) {
  int exponent;
  const bool isPowerOfTwo = std::abs(std::frexp(divisor, &exponent)) == 0.5;
  return [=](auto map) {
    withRounding(mode, [&]<class Rule>(Rule rule) {
      const auto divide = [&]<class F>(F by) {
        // No quotient by an odd number lies on a half. Small ones keep so far away from it that the reciprocal will do.
        const bool isSmallAndOdd = sizeof(D) == 1 && std::abs(divisor) < 0x1p14 && std::fmod(divisor, 2) != 0;
        if (isPowerOfTwo || (isSmallAndOdd && mode != roundTowardZero)) {
          map(ScaledSum<D, F, std::multiplies<>, Rule>{1 / by, rule});
        } else {
          map(ScaledSum<D, F, std::divides<>, Rule>{by, rule});
        }
      };
      // Single precision is enough for 8u: up to 255, quotients by 16 bits lie on the right side of each half and each
      // integer.
      if (sizeof(D) == 1 && std::abs(divisor) < 0x1p16) {
        divide(static_cast<float>(divisor));
      } else {
        divide(divisor);
      }
    });
  };
}

// The sum is multiplied by the reciprocal in single precision, which lies on the other side of a half now and then.
template <class D>
auto multiplySums(int divisor) {
  return [reciprocal = 1 / static_cast<float>(divisor)](auto map) {
    map(ScaledSum<D, float, std::multiplies<>, AsRegisterSays>{reciprocal, {}});
  };
}

// The rule of the plain integer filters: only powers of two divide exactly.
template <class D>
auto scaleSums(int divisor) {
  return [=](auto map) {
    const bool isPowerOfTwo = divisor > 0 && std::has_single_bit(static_cast<unsigned>(divisor));
    isPowerOfTwo ? divideSums<D>(divisor, roundNearest)(map) : multiplySums<D>(divisor)(map);
  };
}

// Integer kernels keep their sums exact, with the quickest arithmetic that holds them.

// The sum of the taps' magnitudes, or INT64_MAX if one of them lies outside first to last.
template <class K>
int64_t magnitude(const Kernel<K>& kernel, int first, int last) {
  int64_t total = 0;
  for (int64_t i = 0; i < kernel.count(); ++i) {
    const int64_t tap = kernel.taps[i];
    if (tap < first || tap > last) return INT64_MAX;
    total += std::abs(tap);
  }
  return total;
}

// Calls run with the arithmetic for a kernel over 8u pixels. Sums beyond 32 bits wrap around.
template <class K, class Run>
PxlResult withIntegers8u(const Kernel<K>& kernel, Run run) {
  const int64_t total = magnitude(kernel, INT16_MIN, INT16_MAX);
  if (total <= INT16_MAX / UINT8_MAX) return run(Integers<int16_t>());
  if constexpr (sizeof(K) > 2) {
    if (total == INT64_MAX) return run(Integers<int32_t>());
  }
  return run(IntegerPairs());
}

// Whether IntegerPairs hold every sum over 16s pixels. The limits are part of the results: beyond them, and for kernels
// of one or two columns, divisors take effect in another way.
template <class K>
bool fitsInt32(const Kernel<K>& kernel) {
  return magnitude(kernel, -32767, 32766) <= 65534;
}

// Calls run with the arithmetic for a kernel over 16s pixels, and the divisor as it acts on its sums.
template <class K, class Run>
PxlResult withIntegers16s(const Kernel<K>& kernel, int divisor, Run run) {
  if (!fitsInt32(kernel)) return run(Floats<double>(), divisor);
  return run(IntegerPairs(), kernel.size.width < 3 ? divisor : static_cast<double>(static_cast<float>(divisor)));
}

}  // namespace pxli
