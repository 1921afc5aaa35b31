// How often each value occurs in one channel of an image, whose elements are `pixel` elements apart.
#pragma once

#include "frame/memory.h"
#include "frame/rows.h"

namespace pxli {

// Adds the 16-bit elements of n pixels to counts[value]. The counts may lie at any address. Equal neighbours would wait
// for each other's count, so four of them are counted at once.
template <class T>
void countRow(const T* p, ptrdiff_t n, ptrdiff_t pixel, uint32_t* counts) {
  const auto add = [counts](T value, uint32_t number) {
    putElement(counts + value, getElement(counts + value) + number);
  };
  ptrdiff_t x = 0;
  constexpr int perWord = sizeof(size_t) / 2;  // neighbours in memory are loaded as whole words
  for (; x <= n - 4; x += 4, p += 4 * pixel) {
    size_t four[4 / perWord] = {};
    for (int k = 0; k < 4; ++k) {
      four[k / perWord] |= size_t{static_cast<uint16_t>(getElement(p + k * pixel))} << (16 * (k % perWord));
    }
    if (four[0] == four[4 / perWord - 1] && four[0] == std::rotl(four[0], 16)) {
      add(static_cast<T>(four[0]), 4);
    } else {
      for (int k = 0; k < 4; ++k) add(getElement(p + k * pixel), 1);
    }
  }
  for (; x < n; ++x, p += pixel) add(getElement(p), 1);
}

// Large images of one channel are counted by pairs of neighbours, if there is memory for that.
inline bool countPairs(const Image<const uint8_t>& src, PxliRoiSize size, size_t (&counts)[256]) {
  constexpr int64_t manyPixels = 1 << 19;
  const int64_t pixels = int64_t{size.width} * size.height;
  if (pixels < manyPixels || pixels > UINT32_MAX) return false;
  const Memory<uint32_t> pairs = allocElems<uint32_t>(256 * 256);
  if (!pairs) return false;
  std::fill_n(&pairs[0], 256 * 256, 0);
  for (ptrdiff_t y = 0; y < size.height; ++y) {
    const uint8_t* row = src.row(y);
    countRow(reinterpret_cast<const uint16_t*>(row), size.width / 2, 1, &pairs[0]);
    if (size.width % 2 != 0) ++counts[row[size.width - 1]];
  }
  uint32_t firsts[256] = {};
  for (int i = 0; i < 256; ++i) {
    uint32_t seconds = 0;
    for (int k = 0; k < 256; ++k) {
      seconds += pairs[256 * i + k];
      firsts[k] += pairs[256 * i + k];
    }
    counts[i] += seconds;
  }
  for (int i = 0; i < 256; ++i) counts[i] += firsts[i];
  return true;
}

// Sets counts[value] for a region of bytes. Each of four neighbours has a table of its own, so that equal ones need not
// wait.
inline void countBytes(const Image<const uint8_t>& src, PxliRoiSize size, ptrdiff_t pixel, size_t (&counts)[256]) {
  std::fill_n(counts, 256, 0);
  if (pixel == 1 && countPairs(src, size, counts)) return;
  size_t tables[4][256] = {};
  for (ptrdiff_t y = 0; y < size.height; ++y) {
    const uint8_t* p = src.row(y);
    ptrdiff_t x = 0;
    for (; x <= size.width - 4; x += 4, p += 4 * pixel) {
      for (int k = 0; k < 4; ++k) ++tables[k][p[k * pixel]];
    }
    for (; x < size.width; ++x, p += pixel) ++tables[0][*p];
  }
  for (const auto& table : tables) {
    for (int i = 0; i < 256; ++i) counts[i] += table[i];
  }
}

}  // namespace pxli
