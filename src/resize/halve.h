// Images of bytes at half their size: each pixel is the mean of 2 x 2, halves up.
#pragma once

#include "resize/planes.h"

namespace pxli {

// n pixels of the result, of two rows.
template <int C>
void halveRow(const uint8_t* a, const uint8_t* b, uint8_t* to, ptrdiff_t n) {
  // Means for every pixel, of which every other one is needed.
  const auto means = [=](ptrdiff_t i) {
    const Vec<uint8_t> p = loadVec(a + i), q = loadVec(a + i + C), r = loadVec(b + i), s = loadVec(b + i + C);
    const Vec<uint8_t> x = average<uint8_t>(p, q), y = average<uint8_t>(r, s);
    // A mean of means is rounded up twice. That is once too often where the second time follows a first one.
    return average<uint8_t>(x, y) - (((p ^ q) | (r ^ s)) & (x ^ y) & 1);
  };
  constexpr int block = C == 1 ? 16 : C == 3 ? 2 : 4;
  ptrdiff_t x = 0;
  for (; x < n - block - 1; x += block) {
    const ptrdiff_t i = 2 * C * x;
    if constexpr (C == 1) {
      const auto even = [](Vec<uint8_t> v) { return as<int16_t>(v) & 0xff; };
      store(to + x, narrow<uint8_t>(Wide<int16_t, 2>{even(means(i)), even(means(i + 16))}));
    } else if constexpr (C == 3) {
      const __m128i v = as<long long>(means(i)), first = _mm_set_epi32(0, 0, 0, 0xffffff);
      const __m128i pixels = _mm_or_si128(_mm_and_si128(v, first), _mm_andnot_si128(first, _mm_srli_si128(v, 3)));
      _mm_storel_epi64(reinterpret_cast<__m128i*>(to + 3 * x), pixels);  // and two bytes of the next one
    } else {
      store(to + 4 * x, as<uint8_t>(_mm_shuffle_ps(as<float>(means(i)), as<float>(means(i + 16)), 0x88)));
    }
  }
  for (ptrdiff_t i = C * x; i < C * n; ++i) {
    const ptrdiff_t k = 2 * i - i % C;
    to[i] = static_cast<uint8_t>((a[k] + a[k + C] + b[k] + b[k + C] + 2) / 4);
  }
}

// The source from pixel `first` on. Not for AC4.
inline void halve(const Planes<uint8_t>& planes, PxliOffset first, PxliRoiSize size) {
  const int C = channels(planes.layout);
  const auto row = C == 1 ? halveRow<1> : C == 3 ? halveRow<3> : halveRow<4>;
  planes.forEach([&](const Image<const uint8_t>& src, const Image<uint8_t>& dst) {
    for (ptrdiff_t y = 0; y < size.height; ++y) {
      const ptrdiff_t top = first.y + 2 * y, left = ptrdiff_t{first.x} * C;
      row(src.row(top) + left, src.row(top + 1) + left, dst.row(y), size.width);
    }
  });
}

}  // namespace pxli
