// Images whose values are replaced one by one, and tables of bytes.
#pragma once

#include "frame/constants.h"
#include "frame/memory.h"
#include "frame/rows.h"

namespace pxli {

// dst = op(src) for n elements. Results that are put together in registers take less time than a store for each; for
// bytes that is not so. dst may be src.
template <class S, class D, class Op>
[[gnu::flatten]] void replaceRow(ptrdiff_t n, const S* src, D* dst, Op op) {
  if constexpr (sizeof(D) % 2 == 0) {
    for (; n >= lanes<D>; n -= lanes<D>, src += lanes<D>, dst += lanes<D>) {
      Vec<D> results;
      for (int i = 0; i < lanes<D>; ++i) results[i] = op(getElement(src + i));
      store(dst, results);
    }
  }
#pragma GCC unroll 4
  for (; n > 0; --n) putElement(dst++, op(getElement(src++)));
}

// The same for pixels, with op(c, src) for the first `count` of their channels.
template <int count, int channels, class S, class D, class Op>
[[gnu::flatten]] void replacePixels(ptrdiff_t n, const S* src, D* dst, Op op) {
  for (; n > 0; --n, src += channels, dst += channels) {
    for (int c = 0; c < count; ++c) putElement(dst + c, op(c, getElement(src + c)));
  }
}

template <Layout layout, class S, class D, class Op>
void replaceRegion(PxliRoiSize size, const Image<const S>& src, const Image<D>& dst, Op op) {
  constexpr int C = channels(layout);
  const auto row = [&](ptrdiff_t n, ptrdiff_t y) {
    if constexpr (layout == C1) {
      replaceRow(n, src.row(y), dst.row(y), [op](S x) { return op(0, x); });
    } else {
      replacePixels<colourCount(layout), C>(n / C, src.row(y), dst.row(y), op);
    }
  };
  forRows(size, C, row, src, dst);
}

// One channel, two bytes at a time: pictures have few different pairs of neighbours. False if there is no memory.
inline bool replacePairs(PxliRoiSize size, const Image<const uint8_t>& src, const Image<uint8_t>& dst,
                         const uint8_t* table) {
  const auto pairs = allocElems<uint16_t>(1 << 16);
  if (!pairs) return false;
  uint16_t* next = pairs.get();
  for (int second = 0; second < 256; ++second) {
    const int high = table[second] << 8;
    for (int first = 0; first < 256; ++first) next[first] = high | table[first];
    next += 256;
  }
  const auto row = [&](ptrdiff_t n, ptrdiff_t y) {
    const uint8_t* from = src.row(y);
    uint8_t* to = dst.row(y);
    replaceRow(n / 2, reinterpret_cast<const uint16_t*>(from), reinterpret_cast<uint16_t*>(to),
               [pairs = pairs.get()](uint16_t x) { return pairs[x]; });
    if (n % 2 != 0) to[n - 1] = table[from[n - 1]];
  };
  forRows(size, 1, row, src, dst);
  return true;
}

// dst = tables[c][src] for each channel c. Four bytes are put together from tables that hold them in their places.
template <Layout layout>
void replaceBytes(PxliRoiSize size, const Image<const uint8_t>& src, const Image<uint8_t>& dst,
                  const uint8_t (*tables)[256]) {
  constexpr int C = channels(layout), turn = 12;
  if constexpr (layout == AC4) {
    return replaceRegion<AC4>(size, src, dst, [tables](int c, uint8_t x) { return tables[c][x]; });
  }
  constexpr int64_t manyPixels = 1 << 20;  // save more time than new memory for the table takes
  if (layout == C1 && int64_t{size.width} * size.height >= manyPixels && replacePairs(size, src, dst, *tables)) return;

  uint32_t placed[turn][256];
  for (int i = 0; i < turn; ++i) {
    for (int x = 0; x < 256; ++x) placed[i][x] = uint32_t{tables[i % C][x]} << i % 4 * 8;
  }
  const auto row = [&](ptrdiff_t n, ptrdiff_t y) {
    const uint8_t* from = src.row(y);
    uint8_t* to = dst.row(y);
    ptrdiff_t i = 0;
    for (; i <= n - turn; i += turn) {
      for (int k = 0; k < turn; k += 4) {
        const uint32_t x = getElement(reinterpret_cast<const uint32_t*>(from + i + k));
        uint32_t word = 0;
        for (int j = 0; j < 4; ++j) word |= placed[k + j][x >> 8 * j & 0xff];
        putElement(reinterpret_cast<uint32_t*>(to + i + k), word);
      }
    }
    for (; i < n; ++i) to[i] = tables[i % C][from[i]];
  };
  forRows(size, C, row, src, dst);
}

}  // namespace pxli
