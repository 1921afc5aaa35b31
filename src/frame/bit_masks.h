// Bytes that stand for bits.
#pragma once

#include "frame/vec.h"

namespace pxli {

// The bit of a byte that stands for the first of eight.
enum class First { lowest, highest };

// All ones where the bit is set, for the 16 bits of the lowest two bytes.
template <First first>
Vec<int8_t> masksOfBits(unsigned twoBytes) {
  static constexpr auto bits = [] {
    std::array<uint8_t, 16> b{};
    for (int i = 0; i < 16; ++i) b[i] = static_cast<uint8_t>(first == First::lowest ? 1 << i % 8 : 0x80 >> i % 8);
    return b;
  }();
  __m128i v = _mm_cvtsi32_si128(static_cast<int>(twoBytes));
  v = _mm_shuffle_epi32(_mm_shufflelo_epi16(_mm_unpacklo_epi8(v, v), 0x50), 0x50);
  const auto each = loadVec(bits.data());
  return (as<uint8_t>(v) & each) == each;
}

}  // namespace pxli
