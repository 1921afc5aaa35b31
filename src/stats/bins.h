// Counts of the pixels between levels, for one channel of an image.
#pragma once

#include <utility>

#include "frame/constants.h"
#include "frame/value_counts.h"

namespace pxli {

// hist[k] is for levels[k] <= value < levels[k + 1]. The levels may lie at any address.
template <class T>
struct Bins {
  const Level<T>* levels;
  int count;
  int* hist;

  bool areInOrder() const {
    for (int k = 0; k < count; ++k) {
      if (getElement(levels + k) > getElement(levels + k + 1)) return false;
    }
    return true;
  }
};

constexpr int values16 = 1 << 16;

// Whether 16-bit pixels are counted by value first, which takes room for values16 counts. In small regions it is faster
// to look for the bin of each pixel.
template <class T>
bool needsCounts(PxliRoiSize size, const Bins<T>& bins) {
  return sizeof(T) == 2 && (int64_t{size.width} * size.height >= 1 << 13 || !bins.areInOrder());
}

// Sums up the values in each bin. They have been counted from the lowest one on; the counts are lost.
template <class T, class Count>
void sumBins(Count* counts, const Bins<T>& bins) {
  constexpr int lowest = std::numeric_limits<T>::min(), values = 1 << 8 * sizeof(T);
  Count sum = 0;  // up to each value
  for (int i = 0; i < values; ++i) putElement(counts + i, sum += getElement(counts + i));
  const auto countBelow = [counts](int level) -> Count {
    return level <= lowest ? 0 : getElement(counts + (std::min(level, lowest + values) - lowest - 1));
  };
  for (int k = 0; k < bins.count; ++k) {
    const int lower = getElement(bins.levels + k), upper = getElement(bins.levels + k + 1);
    bins.hist[k] = lower < upper ? static_cast<int>(countBelow(upper) - countBelow(lower)) : 0;
  }
}

// Finds the bins of values. The way from the first to the last level is cut into parts of one length, and a value meets
// the levels in its part alone. Calculated parts never fall while values rise, so rounding does no harm.
template <class T>
class BinSearch {
 public:
  // The levels must be in order.
  explicit BinSearch(const Bins<T>& bins)
      : levels_(bins.levels), first_(getElement(levels_)), last_(getElement(levels_ + bins.count)) {
    const float length = static_cast<float>(last_) - static_cast<float>(first_);
    scale_ = parts / (length > 0 ? length : 1);  // no value lies between equal levels
    for (int k = 1; k < bins.count; ++k) ++bins_[partOf(getElement(levels_ + k))];
    most_ = *std::max_element(bins_, bins_ + parts);
    int before = 0;
    for (int& bin : bins_) bin = std::min(std::exchange(before, before + bin), bins.count - 1 - most_);
  }

  bool isInside(Level<T> value) const { return value >= first_ && value < last_; }

  // That of the last level up to a value.
  int binOf(Level<T> value) const {
    int bin = bins_[partOf(value)];
    for (int count = most_ + 1; count > 1;) {
      const int half = count / 2;
      bin += half & -static_cast<int>(value >= getElement(levels_ + bin + half));
      count -= half;
    }
    return bin;
  }

 private:
  static constexpr int parts = 1024;

  int partOf(Level<T> value) const {
    const float part = (static_cast<float>(value) - static_cast<float>(first_)) * scale_;
    const float positive = part > 0 ? part : 0;  // also for NaN
    return static_cast<int>(std::min<float>(positive, parts - 1));
  }

  const Level<T>* levels_;
  Level<T> first_, last_;
  float scale_;
  int most_;              // levels in one part
  int bins_[parts] = {};  // of the lowest values
};

template <class T>
void searchChannel(const Image<const T>& src, PxliRoiSize size, ptrdiff_t pixel, const Bins<T>& bins) {
  std::fill_n(bins.hist, bins.count, 0);
  // Bins between levels out of order may overlap: each is looked at alone.
  const int together = bins.areInOrder() ? bins.count : 1;
  for (int k = 0; k < bins.count; k += together) {
    const BinSearch<T> search({bins.levels + k, together, nullptr});
    for (ptrdiff_t y = 0; y < size.height; ++y) {
      const T* row = src.row(y);
      for (ptrdiff_t x = 0; x < size.width; ++x) {
        const Level<T> value = getElement(row + x * pixel);
        bins.hist[k + search.binOf(value)] += search.isInside(value);
      }
    }
  }
}

// The histogram of one channel. `counts` has room for values16 of them, or is null.
template <class T>
void countChannel(const Image<const T>& src, PxliRoiSize size, ptrdiff_t pixel, const Bins<T>& bins, uint32_t* counts) {
  if constexpr (sizeof(T) == 1) {
    size_t ofBytes[256];
    countBytes(src, size, pixel, ofBytes);
    sumBins(ofBytes, bins);
  } else if constexpr (sizeof(T) == 2) {
    if (!counts) return searchChannel(src, size, pixel, bins);
    std::memset(static_cast<void*>(counts), 0, values16 * sizeof *counts);
    uint32_t* zero = counts - std::numeric_limits<T>::min();
    for (ptrdiff_t y = 0; y < size.height; ++y) countRow(src.row(y), size.width, pixel, zero);
    sumBins(counts, bins);
  } else {
    searchChannel(src, size, pixel, bins);
  }
}

template <Layout layout, class T>
void countRegion(const Image<const T>& src, PxliRoiSize size, const Bins<T>* bins, uint32_t* counts) {
  for (int c = 0; c < colourCount(layout); ++c)
    countChannel(Image(src.data + c, src.step), size, channels(layout), bins[c], counts);
}

}  // namespace pxli
