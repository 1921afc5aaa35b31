// Box means of 8u, the fast way: the sums of columns are 16-bit integers, and those of windows go no way through
// memory. They are kept times the factor of the mean and with its offset, which leaves `finish` to do for each of them.
// The mean comes by value: as far as the compiler knows, a store of bytes may change what a reference refers to.
#pragma once

#include "frame/interleave.h"
#include "frame/pixel.h"
#include "frame/window_sums.h"

namespace pxli {

// Up to this height of the mask, differences of two column sums fit 16 bits.
constexpr int maxHeightOfBytes = 128;

// One channel: sixteen windows at a time, those at odd places apart from the others.
template <Layout layout, auto addFirst, class Mean>
void writeMeans(const ColumnSums<1, int16_t, addFirst>& columns, uint8_t* dst, Mean mean) {
  const int16_t *leaving = columns.sums, *entering = leaving + columns.mask;
  const __m128i factor = _mm_set1_epi16(static_cast<short>(mean.factor)), second = _mm_slli_epi32(factor, 16);
  const uint32_t first = std::accumulate(leaving, entering, 0u);
  auto before = splat(first * mean.factor + mean.offset);
  *dst++ = static_cast<uint8_t>(mean.finish(before)[0]);

  // The sums behind `before`, and their means.
  const auto next = [&](const Wide<int16_t, 2>& enters, const Wide<int16_t, 2>& leaves) {
    Wide<uint32_t, 4> sums;
    for (int k = 0; k < 2; ++k) {
      const __m128i change = as<long long>(enters.v[k] - leaves.v[k]);
      const auto even = runningSums(as<uint32_t>(_mm_madd_epi16(change, factor))) + before;
      sums.v[k] = even - as<uint32_t>(_mm_madd_epi16(change, second));
      sums.v[k + 2] = even;
      before = as<uint32_t>(_mm_shuffle_epi32(as<long long>(even), 0xff));
    }
    return sums;
  };
  const auto finish = [&](const Wide<uint32_t, 4>& sums) {
    const auto means = each([&](Vec<uint32_t> sum) { return mean.finish(sum); }, sums);
    return as<uint8_t>(narrow<int16_t>(Wide<int32_t, 2>{means.v[0], means.v[1]}) |
                       narrow<int16_t>(Wide<int32_t, 2>{means.v[2], means.v[3]}) << 8);
  };
  const ptrdiff_t n = columns.width - 1;
  ptrdiff_t i = 0;
  if (n >= 16) {
    // A turn finishes the means of the one before: waiting for its own sums would take longer.
    auto sums = next(load<16>(entering), load<16>(leaving));
    for (i = 16; i <= n - 16; i += 16) {
      const auto means = finish(sums);
      sums = next(load<16>(entering + i), load<16>(leaving + i));
      storeVec(dst + i - 16, means);
    }
    storeVec(dst + i - 16, finish(sums));
  }
  if (i < n) {
    const auto sums = next(loadPart<16>(entering + i, n - i), loadPart<16>(leaving + i, n - i));
    storePart(dst + i, finish(sums), n - i);
  }
}

// Several channels: four pixels at a time, each in a register. Reads four elements behind the column sums.
template <Layout layout, int C, auto addFirst, class Mean>
void writeMeans(const ColumnSums<C, int16_t, addFirst>& columns, uint8_t* dst, Mean mean) {
  const __m128i factor = _mm_set1_epi16(static_cast<short>(mean.factor));
  const auto pixel = [&](ptrdiff_t x) {
    return _mm_loadl_epi64(reinterpret_cast<const __m128i*>(columns.sums + x * C));
  };
  const auto scaled = [=](__m128i pixel) {
    return as<uint32_t>(_mm_madd_epi16(_mm_unpacklo_epi16(pixel, __m128i{}), factor));
  };
  auto sum = splat(uint32_t{mean.offset});
  for (ptrdiff_t x = 0; x < columns.mask; ++x) sum += scaled(pixel(x));

  const auto next = [&](ptrdiff_t x, ptrdiff_t n) {
    Wide<int32_t, 4> means{};
    for (ptrdiff_t k = 0; k < n; ++k) {
      means.v[k] = mean.finish(sum);
      sum += scaled(_mm_sub_epi16(pixel(x + k + columns.mask), pixel(x + k)));
    }
    return to<uint8_t>(means);
  };
  ptrdiff_t x = 0;
  for (; x < columns.width - 4; x += 4) {
    const auto means = next(x, 4);
    if constexpr (layout == C3) {
      storeTriples(dst + x * C, means);
    } else if constexpr (layout == C4) {
      storeVec(dst + x * C, means);
    } else {
      storeVec(dst + x * C, select(splat(0xff000000), loadVec(dst + x * C), means));
    }
  }
  uint8_t last[16];
  const auto means = next(x, columns.width - x);
  layout == C3 ? storeTriples(last, means) : storeVec(last, means);
  copyRegion<layout>({static_cast<int>(columns.width - x), 1}, Image<const uint8_t>(last, 0), Image(dst + x * C, 0));
}

}  // namespace pxli
