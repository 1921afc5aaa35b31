// Resizing by averages over the areas that pixels of the result cover.
#pragma once

#include "resize/separable.h"
#include "resize/taps.h"

namespace pxli {

// Sums of rows: row y of the result is position y of `taps`. Rows that are not covered are not read.
template <class W, class T, class Y>
auto readSums(const Image<const T>& src, const Y& taps) {
  return [=](int y, ptrdiff_t i, ptrdiff_t n) {
    using Sums = decltype(to<W>(Vec<T>()));
    Wide<W, sizeof(Sums) / 16> sum{};
    const auto* weight = taps.weightsOf(y);
    for (int t = 0; t < taps.count; ++t) {
      if (Y::sum != Sum::plain && weight[t] == 0) continue;
      Sums values = to<W>(loadPartVec(src.row(taps.at(y, t)) + i, n));
      if constexpr (Y::sum != Sum::plain) {
        const auto times = [w = weight[t]](auto v) { return v * w; };
        if (weight[t] != 1) values = to<W>(each(times, to<typename Y::Weight>(values)));
      }
      for (size_t k = 0; k < std::size(sum.v); ++k) sum.v[k] += part(values, static_cast<int>(k));
    }
    return sum;
  };
}

// The rows that readSums() gives: there is nothing left to do down the columns.
template <class W, class Y>
TapTable<W, Sum::plain> summedRows(const Y& taps) {
  const int rows = taps ? taps.length : 0;
  return {rows, 1, rows, [](ptrdiff_t i, W*) { return static_cast<int32_t>(i); }};
}

// The taps of `length` positions, from `offset` on, whose weights repeat with a period.
inline auto areaTable(int srcLength, int dstLength, const float* weights, int offset, int length) {
  const AreaPeriod period(srcLength, dstLength);
  const int count = period.taps();
  return TapTable<float, Sum::covered>(length, count, srcLength, [=](ptrdiff_t i, float* to) {
    std::copy_n(weights + (offset + i) % period.dst * count, count, to);
    return static_cast<int32_t>((offset + i) * int64_t{srcLength} / dstLength);
  });
}

// The same for whole images.
inline auto areaTable(int srcLength, int dstLength) {
  const AreaPeriod period(srcLength, dstLength);
  const auto weights = allocElems<float>(int64_t{period.dst} * period.taps());
  if (weights) areaWeights(period, weights.get());
  return areaTable(srcLength, dstLength, weights.get(), 0, weights ? dstLength : 0);
}

}  // namespace pxli
