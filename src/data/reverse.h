// Rows of pixels in reverse order.
#pragma once

#include "frame/pixel.h"

namespace pxli {

// A register of pixels in reverse order.
template <int size>
__m128i reversed(__m128i v) {
  if constexpr (size < 16) v = _mm_shuffle_epi32(v, size == 4 ? 0x1b : 0x4e);
  if constexpr (size < 4) v = _mm_shufflehi_epi16(_mm_shufflelo_epi16(v, 0x1b), 0x1b);
  if constexpr (size == 1) v = _mm_or_si128(_mm_slli_epi16(v, 8), _mm_srli_epi16(v, 8));
  return v;
}

template <class P>
void reverseBlock(const P* src, P* dst) {
  const auto v = reversed<sizeof(P)>(_mm_loadu_si128(reinterpret_cast<const __m128i*>(src)));
  const auto to = reinterpret_cast<__m128i*>(dst);
  if constexpr (std::is_same_v<P, AlphaPixel<sizeof(P)>>) {
    static constexpr auto colours = colourMask<uint8_t, sizeof(P) / 4>();
    _mm_storeu_si128(to, select(load<16>(colours.table), v, _mm_loadu_si128(to)));
  } else {
    _mm_storeu_si128(to, v);
  }
}

// The same for 16 single bytes, in words.
inline void reverseWords(const void* src, void* dst) {
  for (int i = 0; i < 16; i += 8) {
    uint64_t word;
    std::memcpy(&word, static_cast<const char*>(src) + i, 8);
    word = __builtin_bswap64(word);
    std::memcpy(static_cast<char*>(dst) + 8 - i, &word, 8);
  }
}

// dst[n - 1 - i] = src[i]. The next row to be written lies `step` bytes further: the processor doesn't foresee the jump
// to its end.
template <class P>
[[gnu::flatten]] void reverseRow(const P* src, P* dst, ptrdiff_t n, ptrdiff_t step) {
  constexpr int size = sizeof(P);
  P* end = dst + n;
  if constexpr (16 % size == 0) {
    constexpr ptrdiff_t lanes = 16 / size;
    if (n < lanes) {
      std::reverse_copy(src, src + n, dst);
      return;
    }
    ptrdiff_t i = 0;
    for (; i <= n - 4 * lanes; i += 4 * lanes) {
      __builtin_prefetch(reinterpret_cast<char*>(end - i - 4 * lanes) + step);
      for (ptrdiff_t k = i; k < i + 4 * lanes; k += lanes) {
        // Single bytes take so many shuffles that it pays to leave every second block to the scalar units.
        if (size == 1 && k % 32 != 0) {
          reverseWords(src + k, end - k - lanes);
        } else {
          reverseBlock(src + k, end - k - lanes);
        }
      }
    }
    for (; i <= n - lanes; i += lanes) reverseBlock(src + i, end - i - lanes);
    reverseBlock(src + n - lanes, dst);
  } else {
    // One wide move a pixel. It carries bytes of the pixel before, which the next move overwrites.
    constexpr int more = size / 3;
    const auto move = [=](ptrdiff_t i) {
      std::memcpy(reinterpret_cast<char*>(end - 1 - i) - more, reinterpret_cast<const char*>(src + i) - more,
                  size + more);
    };
    end[-1] = src[0];
    ptrdiff_t i = 1;
    for (; i < n - 8; i += 8) {
      __builtin_prefetch(reinterpret_cast<char*>(end - 8 - i) + step);
      for (int k = 0; k < 8; ++k) move(i + k);
    }
    for (; i < n - 1; ++i) move(i);
    dst[0] = src[n - 1];
  }
}

}  // namespace pxli
