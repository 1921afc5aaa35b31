// Noise removal that adapts to the mean and the variance under a mask.
//
// The sums of the values and of their squares are carried from row to row. Those of 32f and 16s are rounded, so the
// order of their additions is part of the result; doubles hold those of 8u exactly.
#include "pxli/filter/wiener.h"

#include <cmath>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/round.h"
#include "frame/rows.h"
#include "frame/work_buffer.h"
#include "pxli/stats/min_max.h"

namespace pxli {
namespace {

// The mean of at(0) to at(n - 1), added up in blocks.
template <class At>
float meanOf(ptrdiff_t n, At at) {
  constexpr ptrdiff_t block = 32768;
  double total = 0;
  for (ptrdiff_t start = 0; start < n; start += block) {
    const ptrdiff_t end = std::min(n, start + block);
    ptrdiff_t i = start;
    float part[16] = {};
    for (; i <= end - 16; i += 16) {
      for (int k = 0; k < 16; ++k) part[k] += at(i + k);
    }
    for (int k = 0; k < 4; ++k) part[k] = (part[k] + part[k + 8]) + (part[k + 4] + part[k + 12]);
    const ptrdiff_t rest = end - i;
    for (ptrdiff_t k = 0; k < rest; ++k) part[k < rest / 4 * 4 ? k % 4 : k % 2] += at(i + k);
    total = (total + (part[0] + part[2])) + (part[1] + part[3]);
  }
  return static_cast<float>(total / static_cast<double>(n));
}

// The sums of the values under the mask and of their squares, for the windows of a row.
template <int C, class T>
class WindowMoments {
 public:
  using Sum = std::conditional_t<std::is_same_v<T, uint8_t>, double, float>;

  // `src` begins with the first pixel of the first window.
  WindowMoments(Image<const T> src, PxliRoiSize size, PxliRoiSize mask, Sum* room)
      : src_(src), width_(size.width), mask_(mask), sums_(room), squares_(room + width_ * C) {}

  const Sum* sums() const { return sums_; }
  const Sum* squares() const { return squares_; }

  void start() {
    for (int c = 0; c < C; ++c) {
      for (ptrdiff_t x = 0; x < width_; ++x) startAt(x, c);
    }
  }

  // From the windows of row y to those of the next one.
  void moveDown(ptrdiff_t y) {
    const T *leaving = src_.row(y), *entering = src_.row(y + mask_.height);
    if constexpr (std::is_same_v<Sum, float>) {
      if (mask_.width == 3) return addColumns<3>(leaving, entering);
      if (mask_.width == 5) return addColumns<5>(leaving, entering);
    }
    for (int c = 0; c < C; ++c) slideAlong(leaving + c, entering + c, sums_ + c, squares_ + c);
  }

 private:
  static Sum value(const T* x) { return static_cast<Sum>(getElement(x)); }
  static Sum square(const T* x) { return value(x) * value(x); }

  // The first four windows are added up by themselves, the others are made of those before them.
  void startAt(ptrdiff_t x, int c) {
    Sum sum = 0, squares = 0;
    const ptrdiff_t i = x * C + c;
    for (ptrdiff_t y = 0; y < mask_.height; ++y) {
      const T* row = src_.row(y) + i;
      if (x < 4) {
        for (ptrdiff_t k = 0; k < mask_.width; ++k) {
          sum += value(row + k * C);
          squares += square(row + k * C);
        }
      } else {
        const T *leaving = row - C, *entering = row + (ptrdiff_t{mask_.width} - 1) * C;
        sum = (sum - value(leaving)) + value(entering);
        squares = (squares - square(leaving)) + square(entering);
      }
    }
    sums_[i] = x < 4 ? sum : sums_[i - C] + sum;
    squares_[i] = x < 4 ? squares : squares_[i - C] + squares;
  }

  // Narrow masks have an order of their own.
  template <int width>
  void addColumns(const T* leaving, const T* entering) const {
    const auto add = [=, this](Sum* sums, auto of) {
      const auto change = [=](ptrdiff_t i) { return of(entering + i) - of(leaving + i); };
#pragma GCC ivdep
      for (ptrdiff_t i = 0; i < width_ * C; ++i) {
        const Sum first = change(i) + change(i + C);
        sums[i] = width == 3 ? first + (change(i + 2 * C) + sums[i])
                             : (change(i + 4 * C) + sums[i]) + (first + (change(i + 2 * C) + change(i + 3 * C)));
      }
    };
    add(sums_, value);
    add(squares_, square);
  }

  void slideAlong(const T* leaving, const T* entering, Sum* sums, Sum* squares) const {
    const ptrdiff_t reach = ptrdiff_t{mask_.width} * C;
    Sum change = 0, squaresChange = 0;
    for (ptrdiff_t i = 0; i < reach; i += C) {
      change = (change - value(leaving + i)) + value(entering + i);
      squaresChange = (squaresChange - square(leaving + i)) + square(entering + i);
    }
    for (ptrdiff_t i = 0;; i += C) {
      sums[i] += change;
      squares[i] += squaresChange;
      if (i == (width_ - 1) * C) return;
      const T *top = leaving + i, *nextTop = top + reach, *bottom = entering + i, *nextBottom = bottom + reach;
      change += ((value(top) - value(nextTop)) + value(nextBottom)) - value(bottom);
      squaresChange += (square(nextBottom) - square(bottom)) - (square(nextTop) - square(top));
    }
  }

  Image<const T> src_;
  ptrdiff_t width_;
  PxliRoiSize mask_;
  Sum *sums_, *squares_;
};

// The area times the variance, from the sums of values and squares.
template <class V>
V varianceOf(V sum, V squares, float reciprocal) {
  return squares - sum * sum * reciprocal;
}

// Moves a pixel toward the mean, the less the more the variance is above that of the noise.
template <class T>
struct Smooth {
  float reciprocal;

  template <class X, class S, class F>
  auto operator()(const X& pixel, const S& sum, const S& squares, const F& noise) const {
    const auto smooth = [this](Vec<float> x, Vec<float> sum, Vec<float> squares, Vec<float> noise) {
      const Vec<float> mean = sum * reciprocal, variance = maximum(varianceOf(sum, squares, reciprocal), noise);
      // Without noise and variance there is nothing to divide by. 0 / 0 would trap where that exception is unmasked.
      const auto isFlat = variance == 0;
      const Vec<float> smoothed = mean + (x - mean) * ((variance - noise) / select(isFlat, splat(1.0f), variance));
      return select(isFlat, x, smoothed);
    };
    const auto result = each(smooth, to<float>(pixel), to<float>(sum), to<float>(squares), noise);
    if constexpr (std::is_same_v<T, float>) {
      return result;
    } else {
      return roundTo<T>(result);
    }
  }
};

// The square of the range of values, to which noise levels are relative.
template <Layout layout, class T>
float squaredRange(const Image<const T>& src, PxliRoiSize size) {
  float range;
  if constexpr (std::is_same_v<T, float>) {
    const int step = static_cast<int>(src.step);
    float lowest[3], highest[3];
    if constexpr (layout == AC4) {
      pxliMinMax_32f_AC4R(src.data, step, size, lowest, highest);
      range = *std::max_element(highest, highest + 3) - *std::min_element(lowest, lowest + 3);
    } else {
      pxliMinMax_32f_C1R(src.data, step, {size.width * channels(layout), size.height}, lowest, highest);
      range = *highest - *lowest;
    }
  } else {
    range = std::numeric_limits<std::make_unsigned_t<T>>::max();
  }
  return range * range;
}

PxlResult checkNoise(const float* levels, int count) {
  const auto isOutside = [](float level) { return level < 0 || level >= 1; };
  return require(std::none_of(levels, levels + count, isOutside), pxlErrNoiseRange);
}

// One row or column is not enough.
PxlResult checkMaskOfWiener(PxliRoiSize mask) { return require(mask.width >= 2 && mask.height >= 2, pxlErrMaskSize); }

template <Layout layout, class T>
PxlResult filter(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize dstRoiSize, PxliRoiSize maskSize,
                 PxliOffset anchor, float* noise, Pxl8u* buffer) {
  if (PxlResult error =
          firstError(checkPointers(src, dst, noise, buffer), checkSize(dstRoiSize), checkMaskOfWiener(maskSize),
                     checkAnchor(maskSize, anchor), checkSteps(srcStep, dstStep)))
    return error;
  constexpr int C = channels(layout), colours = colourCount(layout);
  if (PxlResult error = checkNoise(noise, colours)) return error;

  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  // Here the anchor counts from the last cell of the mask.
  const Image<const T> neighbourhood =
      neighbourhoodOf<layout>(from, {maskSize.width - 1 - anchor.x, maskSize.height - 1 - anchor.y});
  using Sum = typename WindowMoments<C, T>::Sum;
  auto* room = reinterpret_cast<Sum*>(alignUp(buffer, 16));
  WindowMoments<C, T> moments(neighbourhood, dstRoiSize, maskSize, room);
  const auto forWindows = [&](auto use) {
    moments.start();
    for (ptrdiff_t y = 0;; ++y) {
      use(y);
      if (y + 1 == dstRoiSize.height) return;
      moments.moveDown(y);
    }
  };

  const float width = static_cast<float>(maskSize.width), height = static_cast<float>(maskSize.height);
  const float reciprocal = 1.0f / static_cast<float>(int64_t{maskSize.width} * maskSize.height);
  const float range = squaredRange<layout>(
      neighbourhood, {dstRoiSize.width + maskSize.width - 1, dstRoiSize.height + maskSize.height - 1});
  // Variances times the area, like those of the windows. Each product is rounded, in an order that floats and integers
  // have of their own.
  float variances[4] = {};
  if (std::any_of(noise, noise + colours, [](float level) { return level < std::numeric_limits<float>::epsilon(); })) {
    double totals[4] = {};
    forWindows([&](ptrdiff_t) {
      for (int c = 0; c < colours; ++c) {
        totals[c] += meanOf(dstRoiSize.width, [&, c](ptrdiff_t x) {
          const auto sum = static_cast<float>(moments.sums()[x * C + c]);
          return std::max(varianceOf(sum, static_cast<float>(moments.squares()[x * C + c]), reciprocal), 0.0f);
        });
      }
    });
    for (int c = 0; c < colours; ++c) {
      variances[c] = static_cast<float>(totals[c] / dstRoiSize.height);
      if constexpr (std::is_same_v<T, float>) {
        // Constant images, or nearly constant ones, have no level that a call takes. 0 lets the next one estimate it.
        const float variance = variances[c] * reciprocal;
        noise[c] = variance < range ? variance / range : 0;
      } else {
        noise[c] = 1 / range * reciprocal * variances[c];
      }
    }
  } else {
    for (int c = 0; c < colours; ++c)
      variances[c] = std::is_same_v<T, float> ? height * width * noise[c] * range : range * width * height * noise[c];
  }
  const Repeat<float, C> thresholds(variances);
  forWindows([&](ptrdiff_t y) {
    mapRegion<layout>({dstRoiSize.width, 1}, Image(to.row(y), 0), Smooth<T>{reciprocal}, Image(from.row(y), 0),
                      Image(moments.sums(), 0), Image(moments.squares(), 0), thresholds);
  });
  return pxlOk;
}

PxlResult getBufferSize(PxliRoiSize dstRoiSize, PxliRoiSize maskSize, int channels, int* bufferSize) {
  if (PxlResult error = firstError(checkPointers(bufferSize), checkSize(dstRoiSize), checkChannels(channels),
                                   checkMaskOfWiener(maskSize)))
    return error;
  const int64_t width = dstRoiSize.width;
  const int64_t row = (channels == 1   ? width + maskSize.width + 6
                       : channels == 3 ? 3 * width + 6
                                       : 4 * width + 4) /
                      4 * 4;
  return storeSize(16 * row + 15, bufferSize);
}

#define EXPORT(type, layout) PXLI_EXPORT(pxliFilterWiener_##type##_##layout##R, filter<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
PXLI_EXPORT(pxliFilterWienerGetBufferSize, getBufferSize)
#undef EXPORT

}  // namespace
}  // namespace pxli
