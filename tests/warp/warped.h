// Warps compared with their definition.
#pragma once

#include <algorithm>
#include <cmath>
#include <functional>
#include <utility>

#include "support/image.h"

namespace pxli::test {

// Pixels as functions take them: from one image, or from planes.
template <class T>
struct Planes {
  // Not owned: the array of pointers has to outlive the call.
  T* const* pointers;

  // For functions on a single image, which is the first and only entry. The two conversions let
  // one call signature serve packed and planar functions, as the parameter type picks the right
  // one.
  operator T*() const { return *pointers; }
  operator T* const*() const { return pointers; }
};

// A warp with its map.
template <class T>
struct Warp {
  // Takes the source with its size, step and region, then the target with its step and region,
  // then the interpolation. Coefficients are already bound.
  std::function<PxlResult(Planes<const T>, PxliRoiSize, int, PxliRegion, Planes<T>, int, PxliRegion, int)> call;
  Layout layout;
  // Planar formats have several planes of layout C1; packed ones have one plane with all channels.
  int planes = 1;
};

// with(function) binds a function to a map.
#define WARP_FORMATS(name, with)                                                                      \
  {                                                                                                   \
    {with(name##_C1R), C1}, {with(name##_C3R), C3}, {with(name##_C4R), C4}, {with(name##_AC4R), AC4}, \
        {with(name##_P3R), C1, 3}, {with(name##_P4R), C1, 4},                                         \
  }

// Taken by value, so a matrix given as an array arrives as a pointer to its first row, and that
// array must outlive the formats made from it.
template <class Coefficients>
auto withCoefficients(Coefficients coefficients) {
  return [coefficients](auto* function) {
    // Generic in src and dst so that Planes reach the function unchanged and are converted only at
    // its own parameters.
    return [=](auto src, PxliRoiSize size, int srcStep, PxliRegion from, auto dst, int dstStep, PxliRegion to,
               int interpolation) {
      return function(src, size, srcStep, from, dst, dstStep, to, coefficients, interpolation);
    };
  };
}

// The weights of the pixels around a position.
using Weights = std::vector<std::pair<int, double>>;

inline Weights weightsFor(int interpolation, double p, int length) {
  // Cuts towards zero, which equals rounding down only because positions inside the source region
  // are not negative.
  const int cell = static_cast<int>(p);
  if (interpolation == interpNearest) return {{static_cast<int>(p + 0.5), 1}};
  // On the last pixel the right neighbour would be outside, so the index is held back; its weight
  // is 0 there.
  if (interpolation == interpLinear) return {{cell, 1 - (p - cell)}, {std::min(cell + 1, length - 1), p - cell}};
  Weights weights;
  if (interpolation == interpCubic) {  // the polynomial through the four nearest pixels of the image
    // The window is moved into the image instead of repeating edges: for length 23 and p = 21.7 it
    // starts at 19, not 20. The length must be at least 4.
    const int first = std::clamp(cell - 1, 0, length - 4);
    for (int i = first; i < first + 4; ++i) {
      double weight = 1;
      // Each factor is 0 at pixel j and 1 at pixel i, so the product is 1 at its own pixel and 0
      // at the other three.
      for (int j = first; j < first + 4; ++j) weight *= i == j ? 1 : (p - j) / (i - j);
      weights.push_back({i, weight});
    }
  } else {  // the cubic convolution with a = -1/2
    // Reached by any interpolation not handled above, so callers must pass only those that this
    // function knows.
    for (int i = cell - 1; i < cell + 3; ++i) {
      const double d = std::fabs(p - i);
      // Near an edge the same index can occur more than once, and its weights add up in the
      // caller's sum. Halfway between pixels the distances 0.5 and 1.5 give 9/16 and -1/16.
      weights.push_back({std::clamp(i, 0, length - 1),
                         d < 1 ? 1.5 * d * d * d - 2.5 * d * d + 1 : -0.5 * d * d * d + 2.5 * d * d - 4 * d + 2});
    }
  }
  return weights;
}

// Warps part of a random image and compares each pixel with its definition: back(x, y) is its position in the source,
// which is no number where it has none.
template <class T, class Back>
void expectWarped(const std::vector<Warp<T>>& formats, Back back, std::initializer_list<int> interpolations) {
  constexpr PxliRoiSize size = {29, 23};
  constexpr PxliRegion from = {2, 1, 25, 30}, to = {3, 2, 34, 31};  // The source region reaches beyond the image.
  for (const auto& [warp, layout, planes] : formats) {
    const int C = layout.channels;
    std::vector<TestImage<T>> src, dst;
    std::vector<const T*> srcPlanes;
    std::vector<T*> dstPlanes;
    for (int i = 0; i < planes; ++i) {
      src.emplace_back(size.width * C, size.height, 1).fillRandom();
      dst.emplace_back(40 * C, 35, 3).fillRandom();
    }
    // Pointers are collected only after all images exist, since growing the vectors may move them.
    for (int i = 0; i < planes; ++i) {
      srcPlanes.push_back(src[i].data());
      dstPlanes.push_back(dst[i].data());
    }
    for (const int interpolation : interpolations) {
      SCOPED_TRACE(::testing::Message() << C << " channels, " << planes << " planes, interpolation " << interpolation);
      // Taken anew for each interpolation, because the target still holds the result of the
      // previous one.
      const auto before = dst;
      ASSERT_EQ(pxlOk, warp({srcPlanes.data()}, size, src[0].step(), from, {dstPlanes.data()}, dst[0].step(), to,
                            interpolation));
      for (int i = 0; i < planes; ++i) {
        dst[i].expectGuards();
        for (int y = 0; y < dst[i].height(); ++y) {
          for (int x = 0; x < dst[i].width(); ++x) {
            const int column = x / C, channel = x % C;
            const auto [sx, sy] = back(column, y);
            // The right limit is that of the region, column 26, but the lower one is the last row
            // of the image, 22, as the region reaches past it. A position that is no number fails
            // the comparisons and counts as outside.
            const bool isInside = column >= to.x && column < to.x + to.width && y >= to.y && y < to.y + to.height &&
                                  sx >= from.x && sx <= from.x + from.width - 1 && sy >= from.y &&
                                  sy <= size.height - 1;
            double want = static_cast<double>(before[i].at(x, y)), sum = 0;
            if (isInside && !(layout.alpha && channel == 3)) {
              for (const auto& [row, down] : weightsFor(interpolation, sy, size.height)) {
                for (const auto& [index, across] : weightsFor(interpolation, sx, size.width)) {
                  // Indices may lie outside the source region but not outside the image: the
                  // region limits positions, not the pixels weighed.
                  sum += down * across * static_cast<double>(src[i].at(index * C + channel, row));
                }
              }
              // Cubic weights can be negative or overshoot, so sums are cut to the range of the
              // type. The lower limit 0 means that an integer T has to be unsigned.
              want = std::is_integral_v<T> ? std::clamp<double>(sum, 0, std::numeric_limits<T>::max()) : sum;
            }
            // For integers, 1.5 leaves room for either way of rounding and a small error in the
            // position; the other two are for single and double precision.
            const double tolerance = std::is_integral_v<T> ? 1.5 : sizeof(T) == 4 ? 2e-3 : 1e-10;
            ASSERT_NEAR(want, static_cast<double>(dst[i].at(x, y)), tolerance) << "at " << column << ", " << y;
          }
        }
      }
    }
  }
}

}  // namespace pxli::test
