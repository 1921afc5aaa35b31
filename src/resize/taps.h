// What a position of a resized image is made of: the weights of its neighbours, by the kind of interpolation.
#pragma once

#include <array>
#include <cmath>
#include <cstdint>
#include <numeric>

#include "frame/mxcsr.h"
#include "frame/series.h"
#include "pxli/types.h"

namespace pxli {

// Where position i of the result lies in the source.
inline double sourcePosition(int i, double ratio) { return (i + 0.5) * ratio - 0.5; }

// Fills the weights of `count` taps around a source position, and gives the first tap. weigh(fraction, weights) is told
// how far the position lies behind the first of the two middle taps.
template <class W, class Weigh>
int32_t weighAround(double position, int count, Weigh weigh, W* weights) {
  const double whole = std::floor(position);
  weigh(position - whole, weights);
  return static_cast<int32_t>(whole) - count / 2 + 1;
}

// The source position that a tile's pointer addresses, for a tile from position `offset` of the result on. Callers may
// ask for it in one rounding mode and resize in another.
inline int tileSource(int interpolation, int srcLength, int dstLength, int offset) {
  if (interpolation == interpSuper) return static_cast<int>(int64_t{offset} * srcLength / dstLength);
  return withRoundToNearest([=] { return static_cast<int>(offset * (static_cast<double>(srcLength) / dstLength)); });
}

// The kernel with the parameters b and c, for a distance.
inline double cubicKernel(double t, double b, double c) {
  if (t >= 2) return 0;
  if (t < 1) return ((2 - 1.5 * b - c) * t + (-3 + 2 * b + c)) * t * t + (1 - b * (1.0 / 3));
  return (((-b * (1.0 / 6) - c) * t + (b + 5 * c)) * t - (2 * b + 8 * c)) * t + (b * (4.0 / 3) + 4 * c);
}

// The usual parameters have constants of their own, which are exact where the formula rounds.
inline double cubicWeight(double t, float b, float c) {
  if (t >= 2) return 0;
  if (b == 0 && c == 0.5f) return t < 1 ? (1.5 * t - 2.5) * t * t + 1 : ((-0.5 * t + 2.5) * t - 4) * t + 2;
  if (b == 1 && c == 0) {
    return t < 1 ? (0.5 * t * t - t) * t + 2.0 / 3 : ((-1.0 / 6) * t * t + t) * t + (4.0 / 3 - t - t);
  }
  if (b == 0.5f && c == 0.3f) {
    return t < 1 ? (0.95 * t - 1.7) * t * t + 5.0 / 6 : ((-23.0 / 60 * t + 2) * t - 3.4) * t + 28.0 / 15;
  }
  return cubicKernel(t, b, c);
}

// The polynomial through four pixels.
inline double lagrangeWeight(double t) {
  if (t >= 2) return 0;
  return t < 1 ? (0.5 * t * t - t - 0.5) * t + 1 : ((-1.0 / 6) * t * t + t - 11.0 / 6) * t + 1;
}

// The window sinc(t) sinc(t / 3).
inline double lanczosWeight(double t) {
  const auto sinc = [](double x) { return x == 0 ? 1 : seriesSine(x) / x; };
  return t < 3 ? sinc(t * pi) * sinc(t / 3 * pi) : 0;
}

// The weights of the pixels around a position, t behind the middle ones' first.
template <class W, class Kernel>
void kernelWeights(W t, int count, Kernel kernel, W* weights) {
  W distance = static_cast<W>(1 - count / 2) - t;
  for (int k = 0; k < count; ++k, distance += 1) weights[k] = static_cast<W>(kernel(std::fabs(double{distance})));
}

// The window sinc(x) sinc(x / lobes) from 0 to `lobes` and a little further, in steps of 1 / perUnit.
template <int lobes>
class LanczosTable {
 public:
  static constexpr int perUnit = lobes == 2 ? 200 : 100;

  constexpr LanczosTable() {
    for (int k = 1; k < lobes * perUnit; ++k) {
      const double x = pi * k / perUnit;
      if (k % perUnit != 0) values_[k] = static_cast<float>(lobes * seriesSine(x) * seriesSine(x / lobes) / (x * x));
    }
  }
  float operator()(float distance) const {
    if (!(distance > -lobes && distance < lobes)) return 0;
    const auto scaled = static_cast<float>(perUnit * std::fabs(double{distance}));
    const int i = static_cast<int>(scaled);
    return (values_[i + 1] - values_[i]) * (scaled - static_cast<float>(i)) + values_[i];
  }

 private:
  std::array<float, lobes* perUnit + 2> values_ = {1};
};

template <int lobes>
inline constexpr LanczosTable<lobes> lanczosTable;

// The weights of 2 x lobes pixels, t behind the middle ones' first. Their sum is 1.
template <int lobes>
void lanczosWeights(float t, float* weights) {
  float distance = 1 - lobes - t, sum = 0;
  for (int k = 0; k < 2 * lobes; ++k, distance += 1) sum += weights[k] = lanczosTable<lobes>(distance);
  for (int k = 0; k < 2 * lobes; ++k) weights[k] /= sum;
}

// Three lobes for resizes without a state. They add up the weights in another order, which shows in last digits.
inline void lanczosWeightsWithoutState(float t, float* weights) {
  kernelWeights(
      t, 6, [](double distance) { return lanczosTable<3>(static_cast<float>(distance)); }, weights);
  const float sum = weights[0] + weights[1] + weights[3] + weights[2] + weights[4] + weights[5];
  for (int k = 0; k < 6; ++k) weights[k] /= sum;
}

// Kernels for reductions, which are stretched over more pixels.
inline float triangle(float t) { return t < 1 ? 1 - t : 0; }
inline float lanczos(float t, int lobes) {
  if (t >= static_cast<float>(lobes)) return 0;
  const auto sinc = [](float x) { return x == 0 ? 1 : static_cast<float>(seriesSine(x) / x); };
  const float part = lobes == 2 ? 0.5f * t : t / 3;
  return sinc(static_cast<float>(t * pi)) * sinc(static_cast<float>(pi * part));
}

// The weights of 2 n pixels, t behind the middle ones' first, by a kernel that is 1 / scale times as wide.
template <class Kernel>
void stretchedWeights(double t, int n, double scale, Kernel kernel, float* weights) {
  auto distance = static_cast<float>(1 - n - t);
  float sum = 0;
  for (int k = 0; k < 2 * n; ++k, distance += 1) {
    const auto scaled = static_cast<float>(std::fabs(distance * scale));
    sum += weights[k] = static_cast<float>(kernel(scaled) * scale);
  }
  for (int k = 0; k < 2 * n; ++k) weights[k] /= sum;
}

// Lengths without a common divisor: the areas of `dst` positions cover `src` pixels, and their weights repeat then.
struct AreaPeriod {
  int src, dst;

  AreaPeriod(int srcLength, int dstLength) {
    // Unsigned, because GCC 12 fails to take the magnitudes of signed numbers where two such calls meet.
    const auto divisor = static_cast<int>(std::gcd<unsigned, unsigned>(srcLength, dstLength));
    src = srcLength / divisor;
    dst = dstLength / divisor;
  }
  // The pixels that an area covers at most.
  int taps() const { return src / dst + std::min(src % dst, 2); }
  // What makes a mean of a sum.
  float scale() const { return static_cast<float>(dst) / static_cast<float>(src); }
};

// How much of each pixel the areas of a period cover.
inline void areaWeights(AreaPeriod period, float* weights) {
  const auto [src, dst] = period;
  const int taps = period.taps();
  const float ratio = static_cast<float>(src) / static_cast<float>(dst);
  // Short runs carry the rest of a pixel on from position to position; in long ones its errors would add up.
  const bool isLong = int64_t{src} * dst >= 1 << 23;
  float carry = 1;
  for (int64_t i = 0; i < dst; ++i, weights += taps) {
    const int64_t first = i * src / dst;
    if (isLong) carry = static_cast<float>((first + 1) * dst - i * src) / static_cast<float>(dst);
    std::fill_n(weights, taps, 0.0f);
    weights[0] = carry;
    float rest = ratio - carry;
    int k = 1;
    for (; k < taps - 1 && rest >= 1; ++k, rest -= 1) weights[k] = 1;
    if (k < taps && first + k < src) weights[k] = rest;
    carry = 1 - rest;
  }
}

}  // namespace pxli
