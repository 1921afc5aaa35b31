// What the box filters share: means over a window that moves down an image.
#pragma once

#include "filter/box_bytes.h"
#include "frame/round.h"

namespace pxli {

constexpr int64_t areaOf(PxliRoiSize mask) { return int64_t{mask.width} * mask.height; }
inline float reciprocalOf(PxliRoiSize mask) { return 1.0f / static_cast<float>(areaOf(mask)); }

// Means in single precision: the sum times the rounded reciprocal of the area, made a T by `round`.
template <class T, auto round>
struct ByReciprocal {
  static constexpr uint32_t factor = 1, offset = 0;
  float reciprocal;

  explicit ByReciprocal(PxliRoiSize mask) : reciprocal(reciprocalOf(mask)) {}
  Vec<int32_t> finish(Vec<uint32_t> sum) const { return round(to<float>(as<int32_t>(sum)) * reciprocal); }
  template <class V>
  auto operator()(const V& sums) const {
    return to<T>(each([this](Vec<float> sum) { return round(sum * reciprocal); }, to<float>(sums)));
  }
};

// (sum * factor + offset) / 2^shift. For means of 8u the products fit 32 bits.
struct ByFixedPoint {
  uint32_t factor, offset;
  int shift;

  Vec<int32_t> finish(Vec<uint32_t> sum) const { return as<int32_t>(sum >> shift); }
  Vec<uint8_t> operator()(const Wide<int32_t, 4>& sums) const {
    return to<uint8_t>(each([this](Vec<int32_t> sum) { return finish(as<uint32_t>(sum) * factor + offset); }, sums));
  }
};

// Calls use(mean) with the quickest way to means of 8u whose halves are rounded up. No mean of an odd area is a half
// itself, so that all ways to the nearest integer are the same.
template <class Use>
void withNearestMean(PxliRoiSize mask, Use use) {
  const int64_t area = areaOf(mask);
  for (int shift = 24; area % 2 != 0 && shift >= 14; --shift) {
    const int64_t one = int64_t{1} << shift, factor = (one + area - 1) / area, excess = factor * area - one;
    // The factor is one of pmaddwd, and what it is too large by moves no sum to the next half.
    if (factor <= INT16_MAX && 2 * 255 * area * excess < one)
      return use(ByFixedPoint{static_cast<uint32_t>(factor), static_cast<uint32_t>(one / 2), shift});
  }
  use(ByReciprocal<uint8_t, roundHalfUp>(mask));
}

// Writes the means of a row.
template <Layout layout, int C, class Sum, auto addFirst, class D, class Mean>
void writeMeans(const ColumnSums<C, Sum, addFirst>& columns, D* dst, const Mean& mean) {
  const auto write = [=](ptrdiff_t x, ptrdiff_t n, const Sum* sums) {
    mapRegion<layout>({static_cast<int>(n), 1}, Image(dst + x * C, 0), mean, Image(sums, 0));
  };
  forWindowSums<C, Sum>(columns.sums, columns.mask, columns.width, addFirst, write);
}

// Fills the rows that out(y) gives with the means of the window over the rows that in(y, room) gives. There is room for
// two of these at a time. complete(window) is called whenever it has moved.
template <Layout layout, class Window, class Mean, class In, class Out, class Complete>
void filterBox(PxliRoiSize size, int maskHeight, Window window, const Mean& mean, In in, Out out, Complete complete) {
  for (ptrdiff_t y = 0; y < maskHeight; ++y) window.enter(in(y, 0));
  for (ptrdiff_t y = 0;; ++y) {
    complete(window);
    writeMeans<layout>(window, out(y), mean);
    if (y + 1 == size.height) return;
    window.move(in(y + maskHeight, 0), in(y, 1));
  }
}

}  // namespace pxli
