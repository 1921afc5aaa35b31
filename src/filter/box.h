// What the box filters share: means over a window that moves down an image.
#pragma once

#include "filter/box_bytes.h"
#include "frame/round.h"

namespace pxli {

constexpr int64_t areaOf(PxliRoiSize mask) { return int64_t{mask.width} * mask.height; }

// Means in single precision: the sum times the rounded reciprocal of the area, made an integer by a rule.
inline float reciprocalOf(PxliRoiSize mask) { return 1.0f / static_cast<float>(areaOf(mask)); }

template <class T, class Rule>
struct ByReciprocal {
  static constexpr uint32_t factor = 1, offset = 0;
  float reciprocal;
  Rule rule;

  Vec<int32_t> finish(Vec<uint32_t> sum) const { return rule(to<float>(as<int32_t>(sum)) * reciprocal); }
  template <class V>
  auto operator()(const V& sums) const {
    return to<T>(each([this](Vec<float> sum) { return rule(sum * reciprocal); }, to<float>(sums)));
  }
};

template <class Rule>
struct ByReciprocal<float, Rule> {
  float reciprocal;
  Rule rule;

  Vec<float> operator()(Vec<float> sum) const { return sum * reciprocal; }
};

// Toward zero, after an offset that is added to means of at least 0 and taken from others.
template <bool isSigned>
struct Truncate {
  float offset;
  Vec<int32_t> operator()(Vec<float> mean) const {
    auto step = as<int32_t>(splat(offset));
    if (isSigned) step |= as<int32_t>(mean) & INT32_MIN;
    return as<int32_t>(_mm_cvttps_epi32(mean + as<float>(step)));
  }
};

// Means of 16s that are rounded as those of unsigned pixels, 32768 above them. The sums are that much higher, too.
template <class Rule>
struct AboveLowest {
  Rule rule;
  Vec<int32_t> operator()(Vec<float> mean) const { return rule(mean) - 32768; }
};

// What a column sum begins at, for each row of the mask.
template <class Mean>
constexpr int startOf = 0;
template <class T, class Rule>
constexpr int startOf<ByReciprocal<T, AboveLowest<Rule>>> = 32768;

// A sum as `finish` of a mean takes it.
template <class Mean>
Vec<uint32_t> scale(Vec<int32_t> sum, const Mean& mean) {
  return as<uint32_t>(sum) * mean.factor + mean.offset;
}

// (sum * factor + offset) / 2^shift. For means of 8u the products fit 32 bits.
struct ByFixedPoint {
  uint32_t factor, offset;
  int shift;

  Vec<int32_t> finish(Vec<uint32_t> sum) const { return as<int32_t>(sum >> shift); }
  Vec<uint8_t> operator()(const Wide<int32_t, 4>& sums) const {
    return to<uint8_t>(each([this](Vec<int32_t> sum) { return finish(scale(sum, *this)); }, sums));
  }
};

// (2 * sum + offset) / (2 * area), truncated: rounds means of 8u down for an offset of 1, to nearest for one of the
// area.
struct ByHalves {
  static constexpr int64_t maxArea = 1 << 14;  // the offset still outweighs the rounding of the reciprocal
  static constexpr uint32_t factor = 2;
  uint32_t offset;
  float half;

  ByHalves(PxliRoiSize mask, int64_t offset) : offset(static_cast<uint32_t>(offset)), half(reciprocalOf(mask) / 2) {}
  Vec<int32_t> finish(Vec<uint32_t> sum) const {
    return as<int32_t>(_mm_cvttps_epi32(to<float>(as<int32_t>(sum)) * half));
  }
  Vec<uint8_t> operator()(const Wide<int32_t, 4>& sums) const {
    return to<uint8_t>(each([this](Vec<int32_t> sum) { return finish(scale(sum, *this)); }, sums));
  }
};

// Calls use(mean) with the quickest way to the means of 8u that ByReciprocal gives with an offset of one half. No mean
// of an odd area is a half itself, so that all ways to the nearest integer are the same.
template <class Use>
void withNearestMean(PxliRoiSize mask, Use use) {
  const int64_t area = areaOf(mask);
  if (area % 2 != 0 && area <= ByHalves::maxArea) {
    for (int shift = 24; shift >= 14; --shift) {
      const int64_t one = int64_t{1} << shift, factor = (one + area - 1) / area, excess = factor * area - one;
      // The factor is one of pmaddwd, and what it is too large by moves no sum to the next half.
      if (factor <= INT16_MAX && 2 * 255 * area * excess < one)
        return use(ByFixedPoint{static_cast<uint32_t>(factor), static_cast<uint32_t>(one / 2), shift});
    }
    return use(ByHalves(mask, area));
  }
  use(ByReciprocal<uint8_t, Truncate<false>>{reciprocalOf(mask), {0.5f}});
}

// Writes the means of a row.
template <Layout layout, int C, class Sum, class D, class Mean>
void writeMeans(const ColumnSums<C, Sum>& columns, D* dst, const Mean& mean) {
  const auto write = [=](ptrdiff_t x, ptrdiff_t n, const Sum* sums) {
    mapRegion<layout>({static_cast<int>(n), 1}, Image(dst + x * C, 0), mean, Image(sums, 0));
  };
  forWindowSums<C, Sum>(columns.sums, columns.mask, columns.width, columns.addFirst, write);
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
