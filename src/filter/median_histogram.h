// Medians of 8-bit elements under large masks, at a cost per pixel that does not depend on the mask.
//
// Every column of the source has a histogram of the elements that the windows of the current row take from it: from row
// to row one element leaves it and one joins it. A window's histogram is the sum of its columns' histograms: from pixel
// to pixel one is added and one subtracted. To save most of that work, a histogram has 16 parts of 16 counts, and the
// sums of the parts. The window's sums tell in which part the median lies, and only that part is brought up to date.
#pragma once

#include <bit>

#include "frame/memory.h"
#include "frame/rows.h"
#include "frame/window_sums.h"

namespace pxli {

class MedianHistogram {
 public:
  // So many results make up for the beginning of a tile.
  static PxliRoiSize tileSize(PxliRoiSize mask) { return {std::max(128, mask.width), INT32_MAX}; }

  // Counts have 16 bits.
  static bool holds(PxliRoiSize mask) { return int64_t{mask.width} * mask.height <= UINT16_MAX; }

  // A tile has so many results. The memory may not be had.
  MedianHistogram(PxliRoiSize size, PxliRoiSize mask)
      : mask_(mask),
        columns_(ptrdiff_t{size.width} + mask.width - 1),
        counts_(allocElems<uint16_t>(17 * 16 * columns_)) {}

  bool hasMemory() const { return counts_ != nullptr; }

  // Row y of the source begins at row(y), its elements are `pixel` apart; so are those of dst.
  template <class Row>
  void filter(PxliRoiSize size, Row row, int pixel, const Image<Pxl8u>& dst) {
    std::memset(&counts_[0], 0, 17 * 16 * columns_ * sizeof(uint16_t));
    for (ptrdiff_t y = 0; y < mask_.height - 1; ++y) count(row(y), size.width, pixel, 1);
    for (ptrdiff_t y = 0; y < size.height; ++y) {
      count(row(y + mask_.height - 1), size.width, pixel, 1);
      filterRow(size.width, pixel, dst.row(y));
      count(row(y), size.width, pixel, -1);
    }
  }

 private:
  using Counts = Wide<uint16_t, 2>;  // 16 of them

  // Part 0 to 15 of a column's histogram, or the sums of these parts.
  static constexpr int sums = 16;
  uint16_t* counts(int part, ptrdiff_t column) const { return &counts_[(part * columns_ + column) * 16]; }

  static Counts add(const Counts& x, const Counts& y) { return {x.v[0] + y.v[0], x.v[1] + y.v[1]}; }
  static Counts subtract(const Counts& x, const Counts& y) { return {x.v[0] - y.v[0], x.v[1] - y.v[1]}; }

  void count(const Pxl8u* row, ptrdiff_t width, int pixel, int change) {
    for (ptrdiff_t x = 0; x < width + mask_.width - 1; ++x, row += pixel) {
      counts(*row / 16, x)[*row % 16] += change;
      counts(sums, x)[*row / 16] += change;
    }
  }

  // The counts of the window that begins at column x.
  Counts window(int part, ptrdiff_t x) const {
    Counts total = {};
    for (ptrdiff_t i = x; i < x + mask_.width; ++i) total = add(total, load<16>(counts(part, i)));
    return total;
  }
  // The same from those of the window before.
  Counts next(int part, ptrdiff_t x, const Counts& before) const {
    return subtract(add(before, load<16>(counts(part, x + mask_.width - 1))), load<16>(counts(part, x - 1)));
  }

  // The place of the count that holds the value of a rank, which then counts from that place on.
  static int find(const Counts& counts, int& rank) {
    const auto low = runningSums(counts.v[0]), high = runningSums(counts.v[1]) + low[7];
    const auto notAbove = [limit = splat(static_cast<uint16_t>(rank))](Vec<uint16_t> sum) {
      return as<long long>(subSaturated<uint16_t>(sum, limit) == 0);
    };
    const int passed = _mm_movemask_epi8(_mm_packs_epi16(notAbove(low), notAbove(high)));
    const int place = std::countr_one(static_cast<unsigned>(passed));
    uint16_t before[17] = {};
    storeVec(before + 1, low);
    storeVec(before + 9, high);
    rank -= before[place];
    return place;
  }

  [[gnu::noinline]] void filterRow(ptrdiff_t width, int pixel, Pxl8u* dst) const {
    Counts total = window(sums, 0);
    Counts parts[16];
    ptrdiff_t windows[16];  // whose counts the parts hold
    std::fill_n(windows, 16, -mask_.width);
    for (ptrdiff_t x = 0;; dst += pixel) {
      int rank = mask_.width * mask_.height / 2;
      const int part = find(total, rank);
      ptrdiff_t& i = windows[part];
      Counts counts = parts[part];
      if (2 * (x - i) >= mask_.width) {
        counts = window(part, x);
      } else {
        while (i < x) counts = next(part, ++i, counts);
      }
      i = x;
      parts[part] = counts;
      *dst = static_cast<Pxl8u>(16 * part + find(counts, rank));
      if (++x == width) return;
      total = next(sums, x, total);
    }
  }

  PxliRoiSize mask_;
  ptrdiff_t columns_;
  Memory<uint16_t> counts_;
};

}  // namespace pxli
