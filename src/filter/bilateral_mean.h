// Means of neighbourhoods in which a pixel weighs the less, the more it differs from the one in the middle. Both
// bilateral filters consist of them.
#pragma once

#include "frame/border_rows.h"
#include "frame/interleave.h"
#include "frame/memory.h"
#include "frame/pixel.h"
#include "frame/round.h"

namespace pxli {

// A pixel of the neighbourhood, seen from the middle, with what its distance contributes to its weight.
template <class T, class W>
struct Neighbour {
  int x, y;
  W weight;
  const T* row;  // the neighbours of a whole row of pixels
};

// The neighbours in a rectangle, row by row: every step-th one for which isIn(x, y).
template <class T, class W>
class Neighbours {
 public:
  template <class IsIn, class WeightOf>
  Neighbours(int reachX, int reachY, int step, IsIn isIn, WeightOf weightOf)
      : reachX(reachX),
        reachY(reachY),
        list_(allocElems<Neighbour<T, W>>((int64_t{2} * reachX / step + 1) * (int64_t{2} * reachY / step + 1))) {
    if (!list_) return;
    for (int y = -reachY; y <= reachY; y += step) {
      for (int x = -reachX; x <= reachX; x += step) {
        if (isIn(x, y)) list_[count_++] = {x, y, weightOf(x, y), nullptr};
      }
    }
  }

  explicit operator bool() const { return list_ != nullptr; }
  Neighbour<T, W>* begin() const { return list_.get(); }
  Neighbour<T, W>* end() const { return begin() + count_; }

  const int reachX, reachY;

 private:
  Memory<Neighbour<T, W>> list_;
  ptrdiff_t count_ = 0;
};

// Four elements.
inline Vec<int32_t> loadFour(const Pxl8u* p) {
  int32_t bytes;
  std::memcpy(&bytes, p, sizeof bytes);
  const __m128i words = _mm_unpacklo_epi8(_mm_cvtsi32_si128(bytes), __m128i{});
  return as<int32_t>(_mm_unpacklo_epi16(words, __m128i{}));
}
inline Vec<float> loadFour(const Pxl32f* p) { return loadVec(p); }

inline void storeFour(Pxl8u* p, Vec<int32_t> x) {
  const __m128i words = _mm_packs_epi32(as<long long>(x), __m128i{});
  const int32_t bytes = _mm_cvtsi128_si32(_mm_packus_epi16(words, words));
  std::memcpy(p, &bytes, sizeof bytes);
}
inline void storeFour(Pxl32f* p, Vec<float> x) { storeVec(p, x); }

// The elements that four pointers point at.
template <class W>
Vec<W> gather(const W* p0, const W* p1, const W* p2, const W* p3) {
  const auto element = [](const W* p) { return _mm_load_ss(reinterpret_cast<const float*>(p)); };
  return as<W>(_mm_movelh_ps(_mm_unpacklo_ps(element(p0), element(p1)), _mm_unpacklo_ps(element(p2), element(p3))));
}

// How much neighbours weigh whose difference from the pixel has a weight in a table: for 8u pixels of one channel.
struct WeightsOfDifferences {
  float weight[511];  // from -255 on

  explicit WeightsOfDifferences(const float* ofMagnitude) {
    for (int i = -255; i <= 255; ++i) weight[i + 255] = ofMagnitude[i < 0 ? -i : i];
  }
  auto around(const Pxl8u* pixels, ptrdiff_t) const {
    const float* zero = weight + 255;
    return [p0 = zero - pixels[0], p1 = zero - pixels[1], p2 = zero - pixels[2], p3 = zero - pixels[3]](
               const Pxl8u* p, float weight) { return gather(p0 + p[0], p1 + p[1], p2 + p[2], p3 + p[3]) * weight; };
  }
};

// Sums of values times weights, and of the weights, for four pixels of C channels.
template <class W, int C>
struct WeightedSums {
  Vec<W> values[C] = {}, weights = {};
};

inline void addProduct(Vec<float>& sum, Vec<float> weight, Vec<float> value) { sum += weight * value; }
inline void addProduct(Vec<float>& sum, Vec<float> weight, Vec<int32_t> value) { sum += weight * to<float>(value); }
// Weights and values of up to 15 bits.
inline void addProduct(Vec<int32_t>& sum, Vec<int32_t> weight, Vec<int32_t> value) {
  sum += as<int32_t>(_mm_madd_epi16(as<long long>(weight), as<long long>(value)));
}

// Adds up the neighbours of four pixels one after another. `plane` is the distance to a pixel's next channel.
struct SumInTurn {
  template <int C, class T, class W, class Weigh>
  static auto sum(const Neighbours<T, W>& neighbours, ptrdiff_t x, ptrdiff_t plane, const Weigh& weigh) {
    WeightedSums<Lane<decltype(weigh(neighbours.begin()->row, W()))>, C> sums;
    for (const auto& neighbour : neighbours) {
      const T* pixels = neighbour.row + x;
      const auto weights = weigh(pixels, neighbour.weight);
      sums.weights += weights;
      for (int c = 0; c < C; ++c) addProduct(sums.values[c], weights, loadFour(pixels + c * plane));
    }
    return sums;
  }
};

// dst = the mean of each pixel's neighbours. `weighing` has the arithmetic, for four pixels at a time:
//
//   const auto weigh = weighing.around(pixels, plane);
//   ... weigh(neighbours, weight) ...            // what they weigh, given a Neighbour's weight
//   weighing.mean(sumOfValues, sumOfWeights);
//
// The rows around the current one are kept in a ring, taken apart into planes. Behind each there is room for reading
// whole registers.
template <int C, class Sum = SumInTurn, class T, class W, class P, class Weighing>
PxlResult bilateralMeans(const BorderRows<P>& source, PxliRoiSize size, const Image<T>& dst,
                         const Neighbours<T, W>& neighbours, const Weighing& weighing) {
  const int64_t rowsAround = int64_t{2} * neighbours.reachY + 1;
  const int64_t longPlane = int64_t{size.width} + int64_t{2} * neighbours.reachX + lanes<T>;
  const Memory<T> memory = allocElems<T>((rowsAround + 1) * longPlane * C);
  if (!neighbours || !memory) return pxlErrNoMem;
  const ptrdiff_t plane = static_cast<ptrdiff_t>(longPlane), left = neighbours.reachX, width = size.width;
  T* const means = memory.get();
  const auto row = [&](ptrdiff_t y) {
    return means + (1 + (y + neighbours.reachY) % static_cast<ptrdiff_t>(rowsAround)) * plane * C;
  };
  const auto planes = [plane](auto* first) {
    std::array<decltype(first), C> all;
    for (int c = 0; c < C; ++c) all[c] = first + c * plane;
    return all;
  };
  const auto enter = [&](ptrdiff_t y) {
    if constexpr (C == 1) {
      source.copy(y, -left, width + left, reinterpret_cast<P*>(row(y)));
    } else {
      constexpr ptrdiff_t piece = 256;
      P room[piece];
      for (ptrdiff_t x = 0; x < width + 2 * left; x += piece) {
        const ptrdiff_t n = std::min(piece, width + 2 * left - x);
        const P* pixels = source.row(y, x - left, x - left + n, room);
        splitRow<C>(reinterpret_cast<const T*>(pixels), planes(row(y) + x).data(), n);
      }
    }
  };

  for (ptrdiff_t y = -neighbours.reachY; y < neighbours.reachY; ++y) enter(y);

  // Two pixels weigh the same for each other: a weight that the upper one has computed serves the lower one.
  if constexpr (std::is_same_v<Sum, SumInTurn> && !std::is_pointer_v<W>) {
    const ptrdiff_t middle = (neighbours.end() - neighbours.begin()) / 2, kept = neighbours.reachY + 1;
    const auto weightRows = allocElems<float>((middle * kept + 1) * plane);
    if (!weightRows) return pxlErrNoMem;
    // Those of the neighbours behind the middle, the first one being 0.
    const auto weightsOf = [&](ptrdiff_t k, ptrdiff_t y) {
      return weightRows.get() + (k * kept + (y + kept) % kept) * plane + left;
    };
    const auto numbers = allocElems<float>(rowsAround * longPlane * C);
    if (!numbers) return pxlErrNoMem;
    const auto numbersOf = [&](ptrdiff_t y) {
      return numbers.get() + (y + neighbours.reachY) % static_cast<ptrdiff_t>(rowsAround) * plane * C;
    };
    const auto convert = [&](ptrdiff_t y) {
      const T* from = row(y);
      float* to = numbersOf(y);
      for (ptrdiff_t i = 0; i < plane * C; ++i) to[i] = from[i];
    };
    for (ptrdiff_t y = -neighbours.reachY; y < neighbours.reachY; ++y) convert(y);
    const auto see = [&](ptrdiff_t y) {
      for (auto& neighbour : neighbours) neighbour.row = row(y + neighbour.y) + left + neighbour.x;
    };
    const auto weighRow = [&](ptrdiff_t y) {
      const T* pixels = row(y) + left;
      const auto* later = neighbours.begin() + middle + 1;
      float* to[512];
      for (ptrdiff_t k = 0; k < middle; ++k) to[k] = weightsOf(k, y);
      for (ptrdiff_t x = -left; x < width + left; x += 4) {
        const auto weigh = weighing.around(pixels + x, plane);
        for (ptrdiff_t k = 0; k < middle; ++k) storeVec(to[k] + x, weigh(later[k].row + x, later[k].weight));
      }
    };
    for (ptrdiff_t y = -neighbours.reachY; y < 0; ++y) {
      for (auto* n = neighbours.begin() + middle; n != neighbours.end(); ++n) n->row = row(y + n->y) + left + n->x;
      weighRow(y);
    }
    for (ptrdiff_t y = 0; y < size.height; ++y) {
      enter(y + neighbours.reachY);
      convert(y + neighbours.reachY);
      see(y);
      weighRow(y);
      const float *weightRow[1024], *numberRow[1024];
      for (ptrdiff_t k = 0; k <= 2 * middle; ++k) {
        const auto& neighbour = neighbours.begin()[k];
        numberRow[k] = numbersOf(y + neighbour.y) + left + neighbour.x;
      }
      for (ptrdiff_t k = 0; k < middle; ++k) {
        const auto& earlier = neighbours.begin()[k];
        weightRow[k] = weightsOf(middle - 1 - k, y + earlier.y) + earlier.x;
        weightRow[middle + 1 + k] = weightsOf(k, y);
      }
      const Vec<float> own =
          weighing.around(row(y) + left, plane)(neighbours.begin()[middle].row, neighbours.begin()[middle].weight);
      const ptrdiff_t count = 2 * middle + 1;
      for (ptrdiff_t x = 0; x < width; x += 4) {
        WeightedSums<float, C> sums;
        for (ptrdiff_t k = 0; k < count; ++k) {
          const Vec<float> weights = k == middle ? own : loadVec(weightRow[k] + x);
          const float* values = numberRow[k] + x;
          sums.weights += weights;
          for (int c = 0; c < C; ++c) sums.values[c] += weights * loadVec(values + c * plane);
        }
        for (int c = 0; c < C; ++c) storeFour(means + c * plane + x, weighing.mean(sums.values[c], sums.weights));
      }
      if constexpr (C == 1) {
        std::memcpy(dst.row(y), means, width * sizeof(T));
      } else {
        mergeRow<C>(planes(const_cast<const T*>(means)).data(), dst.row(y), width);
      }
    }
    return pxlOk;
  }

  for (ptrdiff_t y = 0; y < size.height; ++y) {
    enter(y + neighbours.reachY);
    for (auto& neighbour : neighbours) neighbour.row = row(y + neighbour.y) + left + neighbour.x;
    const T* pixels = row(y) + left;
    for (ptrdiff_t x = 0; x < width; x += 4) {
      const auto sums = Sum::template sum<C>(neighbours, x, plane, weighing.around(pixels + x, plane));
      for (int c = 0; c < C; ++c) storeFour(means + c * plane + x, weighing.mean(sums.values[c], sums.weights));
    }
    if constexpr (C == 1) {
      std::memcpy(dst.row(y), means, width * sizeof(T));
    } else {
      mergeRow<C>(planes(const_cast<const T*>(means)).data(), dst.row(y), width);
    }
  }
  return pxlOk;
}

}  // namespace pxli
