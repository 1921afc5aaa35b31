// Means of discs of colours and floats, whose weights cost more than a load. Two pixels weigh the same for each other:
// a weight is computed with the upper or left one, and kept until the other one needs it.
#pragma once

#include "filter/bilateral_mean.h"
#include "frame/interleave.h"
#include "frame/mxcsr.h"

namespace pxli {

struct DiscNeighbour {
  int x, y;
  float ofDistance;                                   // what its distance contributes to its weight
  const float *values = nullptr, *weights = nullptr;  // the neighbours of a whole row of pixels
};
using Disc = Neighbours<DiscNeighbour>;

// Sums of values times weights, and of the weights, for four pixels of C channels.
template <int C>
struct WeightedSums {
  Vec<float> values[C] = {}, weights = {};

  // `plane` is the distance to a pixel's next channel.
  void add(Vec<float> weight, const float* value, ptrdiff_t plane) {
    weights += weight;
    for (int c = 0; c < C; ++c) values[c] += weight * loadVec(value + c * plane);
  }
};

// Adds up the neighbours of the four pixels from x on, one after another.
struct SumInTurn {
  static constexpr bool weighsMiddle = true;
  template <int C, class WeightsOf>
  static WeightedSums<C> sum(const Disc& disc, ptrdiff_t x, ptrdiff_t plane, WeightsOf weightsOf) {
    WeightedSums<C> sums;
    for (const auto& neighbour : disc) sums.add(weightsOf(neighbour), neighbour.values + x, plane);
    return sums;
  }
};

// dst = the mean of each pixel's disc, for `width` columns from x0 on. `weighing` has the arithmetic, for four pixels:
//
//   weighing.argument(difference);          // the difference is the sum of those of all channels
//   weighing.weigh(argument, ofDistance);
//   weighing.mean(sumOfValues, sumOfWeights);
template <int C, class Sum, class T, class P, class Weighing>
PxlResult meansOfColumns(const BorderRows<P>& source, ptrdiff_t x0, ptrdiff_t width, ptrdiff_t height,
                         const Image<T>& dst, const Disc& disc, const Weighing& weighing) {
  const ptrdiff_t radius = disc.reachX, side = 2 * radius + 1;
  // Weights of very large discs take more room than they are worth. And only if differences are rounded to nearest are
  // those of two pixels sure to be the same from either side.
  const bool isShared = radius <= 16 && roundsToNearest();
  const ptrdiff_t weightRows = isShared ? side * (radius + 1) * (radius + 1) : 0;
  const ptrdiff_t plane = width + 2 * radius + 8;  // up to two registers are computed beyond the last pixel
  const auto memory = allocElems<float>(((side + 2) * C + weightRows) * plane);
  if (!memory) return pxlErrNoMem;
  P* const room = reinterpret_cast<P*>(memory.get());
  T* const line = reinterpret_cast<T*>(memory.get() + C * plane);  // planes of pixels on their way in and out
  float* const rows = memory.get() + 2 * C * plane;
  float* const weights = rows + side * C * plane;
  std::fill(rows, weights, 0.0f);

  // The rows around the current one are kept in a ring, as planes of floats.
  const auto row = [=](ptrdiff_t y) { return rows + (y + 2 * radius) % side * C * plane + radius; };
  const auto planesOf = [plane](auto* first) {
    std::array<decltype(first), C> planes;
    for (int c = 0; c < C; ++c) planes[c] = first + c * plane;
    return planes;
  };
  const auto enter = [&](ptrdiff_t y) {
    const ptrdiff_t n = width + 2 * radius;
    const T* pixels = reinterpret_cast<const T*>(source.row(y, x0 - radius, x0 - radius + n, room));
    if constexpr (C == 1) {
      std::memcpy(row(y) - radius, pixels, n * sizeof(T));
    } else {
      splitRow<C>(pixels, planesOf(line).data(), n);
      for (int c = 0; c < C; ++c) std::copy_n(line + c * plane, n, row(y) - radius + c * plane);
    }
  };
  const auto leave = [&](ptrdiff_t y) {
    T* pixels = dst.row(y) + x0 * C;
    if constexpr (C == 1) {
      std::memcpy(pixels, line, width * sizeof(T));
    } else {
      mergeRow<C>(planesOf(static_cast<const T*>(line)).data(), pixels, width);
    }
  };

  // What the pixels of row y and those at (dx, dy) from them weigh for each other. It is kept for dy more rows.
  const auto weightsOf = [=](ptrdiff_t y, ptrdiff_t dx, ptrdiff_t dy) {
    return weights + ((dy * side + dx) * (radius + 1) + (y + 2 * radius) % (dy + 1)) * plane + radius;
  };
  const auto argument = [&](const float* pixels, const DiscNeighbour& neighbour, ptrdiff_t x) {
    Vec<float> difference{};
    for (int c = 0; c < C; ++c) {
      difference += absolute(loadVec(neighbour.values + c * plane + x) - loadVec(pixels + c * plane + x));
    }
    return weighing.argument(difference);
  };
  const auto weighRow = [&](ptrdiff_t y) {
    const float* pixels = row(y);
    for (auto& neighbour : disc) {
      const ptrdiff_t dx = neighbour.x, dy = neighbour.y;
      if (!Sum::weighsMiddle && dx == 0 && dy == 0) continue;
      if (dy < 0 || (dy == 0 && dx < 0)) {
        neighbour.weights = weightsOf(y + dy, -dx, -dy) + dx;
        continue;
      }
      float* to = weightsOf(y, dx, dy);
      neighbour.weights = to;
      // One of the two pixels may lie beside the columns, and sums read up to three weights too many.
      const ptrdiff_t first = std::min<ptrdiff_t>(-dx, 0), end = width + std::max<ptrdiff_t>(-dx, 0) + 3;
      // Two loops are faster: the processor overlaps more of their shorter chains of operations.
      for (ptrdiff_t x = first; x < end; x += 4) storeVec(to + x, argument(pixels, neighbour, x));
      for (ptrdiff_t x = first; x < end; x += 4)
        storeVec(to + x, weighing.weigh(loadVec(to + x), neighbour.ofDistance));
    }
  };

  for (ptrdiff_t y = -2 * radius; y < height; ++y) {
    enter(y + radius);
    if (y < (isShared ? -radius : 0)) continue;
    for (auto& neighbour : disc) neighbour.values = row(y + neighbour.y) + neighbour.x;
    if (isShared) weighRow(y);
    if (y < 0) continue;
    const float* pixels = row(y);
    for (ptrdiff_t x = 0; x < width; x += 4) {
      const auto sum = [&](auto weightsOf) { return Sum::template sum<C>(disc, x, plane, weightsOf); };
      const auto kept = [=](const DiscNeighbour& neighbour) { return loadVec(neighbour.weights + x); };
      const auto computed = [&](const DiscNeighbour& neighbour) {
        return weighing.weigh(argument(pixels, neighbour, x), neighbour.ofDistance);
      };
      const auto sums = isShared ? sum(kept) : sum(computed);
      for (int c = 0; c < C; ++c) storeFour(line + c * plane + x, weighing.mean(sums.values[c], sums.weights));
    }
    leave(y);
  }
  return pxlOk;
}

// The same for all columns, in strips whose weights stay in the cache.
template <int C, class Sum = SumInTurn, class T, class P, class Weighing>
PxlResult meansOfDiscs(const BorderRows<P>& source, PxliRoiSize size, const Image<T>& dst, const Disc& disc,
                       const Weighing& weighing) {
  if (!disc) return pxlErrNoMem;
  constexpr ptrdiff_t strip = 256;
  PxlResult result = pxlOk;
  for (ptrdiff_t x = 0; x < size.width && result == pxlOk; x += strip) {
    const ptrdiff_t width = std::min(strip, size.width - x);
    result = meansOfColumns<C, Sum>(source, x, width, size.height, dst, disc, weighing);
  }
  return result;
}

}  // namespace pxli
