// Resizing by averages over the areas that pixels of the result cover.
#pragma once

#include "frame/checks.h"
#include "resize/separable.h"
#include "resize/taps.h"

namespace pxli {

constexpr PxlResult checkReduction(PxliRoiSize src, PxliRoiSize dst) {
  return require(src.width >= dst.width && src.height >= dst.height, pxlErrSize);
}

// Sums of the rows that a reader gives: row y of the result is position y of `taps`. Rows that are not covered are not
// read.
template <class W, class Reader, class Y>
auto readSums(Reader read, const Y& taps) {
  return [=](int y, ptrdiff_t i, ptrdiff_t n) {
    using Sums = decltype(to<W>(read(0, 0, 0).v[0]));
    Wide<W, sizeof(Sums) / 16> sum{};
    const auto* weight = taps.weightsOf(y);
    for (int t = 0; t < taps.count; ++t) {
      if (Y::sum != TapSum::plain && weight[t] == 0) continue;
      Sums values = to<W>(read(taps.at(y, t), i, n).v[0]);
      if constexpr (Y::sum != TapSum::plain) {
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
TapTable<W, TapSum::plain> summedRows(const Y& taps) {
  const int rows = taps ? taps.length : 0;
  return {rows, 1, rows, [](ptrdiff_t i, W*) { return static_cast<int32_t>(i); }};
}

// The taps of areas that cover `count` whole pixels each, the first of them from pixel `first` on.
template <class W>
auto wholeTaps(int length, int count, int srcLength, ptrdiff_t first) {
  return TapTable<W, TapSum::plain>(length, count, srcLength,
                                    [=](ptrdiff_t i, W*) { return static_cast<int32_t>(first + i * count); });
}

// Where the area of the first pixel begins: its first whole pixel of the source, and the part that it has of the one
// before.
struct Corner {
  double pixel, part;
};

// The areas of pixels one after the other, `ratio` of the source wide: the rest of a source pixel, whole ones, and a
// part of one more. Parts of up to `least` don't count.
inline auto coveredTaps(int length, int srcLength, double ratio, Corner corner, double least) {
  const int count = static_cast<int>(ratio) + 2;
  const auto fill = [=, pixel = corner.pixel - 1, part = corner.part](ptrdiff_t i, double* weights) mutable {
    const double rest = ratio - part, whole = std::floor(part == 0 ? rest : rest + least);
    const int next = static_cast<int>(whole) + 1;
    const auto index = static_cast<int32_t>(pixel);
    std::fill_n(weights, count, 0.0);
    weights[0] = i == 0 || part > least ? part : 0;
    std::fill_n(weights + 1, next - 1, 1.0);
    if (rest - whole > least) weights[next] = rest - whole;
    pixel += next;
    part = 1 - (rest - whole);
    return index;
  };
  return TapTable<double, TapSum::rounded>(length, count, srcLength, fill);
}

// Calls run(W()), or run(uint16_t()) where that holds the sums of so many elements: it is faster.
template <class T, class W, class Run>
auto withSumType(double elements, Run run) {
  if constexpr (sizeof(T) == 1) {
    if (elements * std::numeric_limits<T>::max() <= UINT16_MAX) return run(uint16_t());
  }
  return run(W());
}

// Null where there is no memory.
inline Memory<float> weightsOf(AreaPeriod period) {
  auto weights = allocElems<float>(int64_t{period.dst} * period.taps());
  if (weights) areaWeights(period, weights.get());
  return weights;
}

// Some positions of an axis whose lengths are whole numbers.
struct AreaAxis {
  int srcLength, dstLength;
  const float* weights;  // of a period
  int offset, length;

  AreaPeriod period() const { return {srcLength, dstLength}; }
  auto taps() const {
    const AreaPeriod period = this->period();
    const int count = period.taps();
    // Some areas cover fewer pixels than others. What lies behind the last one need not be in memory.
    const int64_t end = (int64_t{offset + length} * srcLength + dstLength - 1) / dstLength;
    return TapTable<float, TapSum::covered>(weights ? length : 0, count, end, [=, *this](ptrdiff_t i, float* to) {
      std::copy_n(weights + (offset + i) % period.dst * count, count, to);
      return static_cast<int32_t>((offset + i) * int64_t{srcLength} / dstLength);
    });
  }
};

// run(columns, rows, W()) with the tables of the axes and the type of the sums
template <class T, class Run>
auto withAreas(const AreaAxis& x, const AreaAxis& y, Run run) {
  const int width = x.period().src, height = y.period().src;
  if (x.period().dst != 1 || y.period().dst != 1) return run(x.taps(), y.taps(), float());
  return withSumType<T, float>(static_cast<double>(width) * height, [&]<class W>(W sum) {
    return run(wholeTaps<W>(x.length, width, x.srcLength, ptrdiff_t{x.offset} * width),
               wholeTaps<W>(y.length, height, y.srcLength, ptrdiff_t{y.offset} * height), sum);
  });
}

}  // namespace pxli
