// Products of complex numbers.
#pragma once

#include "frame/vec.h"

namespace pxli {

// Registers hold real and imaginary parts in turn.
struct MulComplex {
  // The product of -im is added: under a directed rounding mode, subtracting that of im gives something else.
  Vec<float> operator()(Vec<float> x, Vec<float> y) const {
    const Vec<uint32_t> signs = {0x80000000, 0, 0x80000000, 0};
    const Vec<float> re = __builtin_shufflevector(x, x, 0, 0, 2, 2);
    const Vec<float> im = as<float>(as<uint32_t>(__builtin_shufflevector(x, x, 1, 1, 3, 3)) ^ signs);
    return re * y + im * __builtin_shufflevector(y, y, 1, 0, 3, 2);
  }

  // The imaginary part is one too high for its type where all four parts are the lowest value. The highest value of the
  // type stands for it, which no other product reaches and which every scale factor turns into the same result.
  template <class T>
  static Wide<Wider<T>, 2> exact(Vec<T> x, Vec<T> y) {
    if constexpr (sizeof(T) == 2) {
      // x.re * y.re + ~x.im * y.im + y.im, because -x.im may not fit. The sums wrap and come back.
      const Vec<int16_t> conjugate = x ^ Vec<int16_t>{0, -1, 0, -1, 0, -1, 0, -1};
      const Vec<int16_t> swapped = __builtin_shufflevector(x, x, 1, 0, 3, 2, 5, 4, 7, 6);
      const __m128i b = as<long long>(y);
      const __m128i re = _mm_add_epi32(_mm_madd_epi16(as<long long>(conjugate), b), _mm_srai_epi32(b, 16));
      const auto sums = as<int32_t>(_mm_madd_epi16(as<long long>(swapped), b));
      const __m128i im = as<long long>(sums ^ (sums == std::numeric_limits<int32_t>::min()));
      return {as<int32_t>(_mm_unpacklo_epi32(re, im)), as<int32_t>(_mm_unpackhi_epi32(re, im))};
    } else {
      const auto number = [&](int k) {
        const int64_t a = x[k], b = x[k + 1], c = y[k], d = y[k + 1], re = a * c - b * d;
        int64_t im;
        if (__builtin_add_overflow(a * d, b * c, &im)) im = std::numeric_limits<int64_t>::max();
        if constexpr (sizeof(size_t) == 8) return Vec<int64_t>{re, im};
        // The 32-bit code has them in halves. It waits where it writes these to memory and reads a whole.
        const auto half = [](int64_t v) { return static_cast<int32_t>(v); };
        return as<int64_t>(Vec<int32_t>{half(re), half(re >> 32), half(im), half(im >> 32)});
      };
      return {number(0), number(2)};
    }
  }

  template <class T>
  static Vec<T> saturated(Vec<T> x, Vec<T> y) {
    return narrow<T>(exact<T>(x, y));
  }

  template <class T>
  static constexpr int maxScale = 16 * sizeof(T) - 1;
  template <class T>
  static constexpr int room = 0;
};

}  // namespace pxli
