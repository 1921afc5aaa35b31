// Resizing by averages over the areas that pixels of the result cover.
#pragma once

#include <numeric>

#include "resize/separable.h"
#include "resize/taps.h"

namespace pxli {

// Sums of rows: row y of the result is position y of `taps`. Rows that are not covered are not read.
template <class T, class W>
auto readSums(const Image<const T>& src, const Taps<W>& taps) {
  return [=](int y, ptrdiff_t i, ptrdiff_t n) {
    using Sums = decltype(to<W>(Vec<T>()));
    Wide<W, sizeof(Sums) / 16> sum{};
    const W* weight = taps.weightsOf(y);
    for (int t = 0; t < taps.count; ++t) {
      if (weight[t] == 0) continue;
      const Sums values = to<W>(loadPartVec(src.row(taps.at(y, t)) + i, n));
      for (size_t k = 0; k < std::size(sum.v); ++k) sum.v[k] += part(values, static_cast<int>(k)) * weight[t];
    }
    return sum;
  };
}

// The taps of `length` positions, from `offset` on, whose weights repeat with a period.
template <class W>
class AreaTaps {
 public:
  AreaTaps(int srcLength, int dstLength, const W* weights, int offset, int length)
      : index_(allocElems<int32_t>(length)) {
    const int divisor = std::gcd(srcLength, dstLength), period = dstLength / divisor;
    const int count = areaTaps(srcLength / divisor, period);
    scale_ = static_cast<W>(period) / static_cast<W>(srcLength / divisor);
    weight_ = allocElems<W>(int64_t{length} * count);
    if (!*this) return;
    for (int i = 0; i < length; ++i) {
      index_[i] = static_cast<int32_t>(int64_t{offset + i} * srcLength / dstLength);
      std::copy_n(weights + (offset + i) % period * ptrdiff_t{count}, count, weight_.get() + i * ptrdiff_t{count});
    }
    taps_ = {Sum::inOrder, length, count, index_.get(), weight_.get(), 0, srcLength};
  }

  // False where memory can't be had.
  explicit operator bool() const { return index_ && weight_; }
  // What makes a mean of a sum.
  W scale() const { return scale_; }
  const Taps<W>& taps() const { return taps_; }

 private:
  Memory<int32_t> index_;
  Memory<W> weight_;
  Taps<W> taps_;
  W scale_;
};

// False where memory can't be had; then nothing is written.
template <class W, class T, class Writer>
bool resizeAreas(const AreaTaps<W>& x, const AreaTaps<W>& y, int channels, const Image<const T>& src,
                 const Image<T>& dst, Writer write) {
  // The reader adds up the rows. What is left to do down the columns is to scale each of its sums.
  const int rows = y.taps().length;
  const auto index = allocElems<int32_t>(rows);
  const auto scale = allocElems<W>(rows);
  if (!x || !y || !index || !scale) return false;
  std::iota(index.get(), index.get() + rows, 0);
  std::fill_n(scale.get(), rows, x.scale() * y.scale());
  const Taps<W> sums = {Sum::inOrder, rows, 1, index.get(), scale.get(), 0, rows};
  Taps<W> columns = x.taps();
  if constexpr (std::is_floating_point_v<T>) columns.sum = Sum::covered;
  return resize(columns, sums, channels, readSums(src, y.taps()), dst, write);
}

}  // namespace pxli
