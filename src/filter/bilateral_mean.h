// Means of neighbourhoods in which a pixel weighs the less, the more it differs from the one in the middle: what both
// bilateral filters share, and the means of grey bytes.
#pragma once

#include "frame/border_rows.h"
#include "frame/convert.h"
#include "frame/memory.h"
#include "frame/pixel.h"

namespace pxli {

// A pixel of the neighbourhood, seen from the middle, with what its distance contributes to its weight.
template <class W>
struct GreyNeighbour {
  int x, y;
  W weight;
  const Pxl8u* row = nullptr;  // the neighbours of a whole row of pixels
};

// The neighbours in a rectangle, row by row: every step-th one for which isIn(x, y).
template <class Neighbour>
class Neighbours {
 public:
  template <class IsIn, class WeightOf>
  Neighbours(int reachX, int reachY, int step, IsIn isIn, WeightOf weightOf)
      : reachX(reachX),
        reachY(reachY),
        list_(allocElems<Neighbour>((int64_t{2} * reachX / step + 1) * (int64_t{2} * reachY / step + 1))) {
    if (!list_) return;
    for (int y = -reachY; y <= reachY; y += step) {
      for (int x = -reachX; x <= reachX; x += step) {
        if (isIn(x, y)) list_[count_++] = {x, y, weightOf(x, y)};
      }
    }
  }

  explicit operator bool() const { return list_ != nullptr; }
  Neighbour* begin() const { return list_.get(); }
  Neighbour* end() const { return begin() + count_; }

  const int reachX, reachY;

 private:
  Memory<Neighbour> list_;
  ptrdiff_t count_ = 0;
};

// Four elements.
inline Vec<int32_t> loadFour(const Pxl8u* p) {
  const __m128i words =
      _mm_unpacklo_epi8(_mm_cvtsi32_si128(getElement(reinterpret_cast<const int32_t*>(p))), __m128i{});
  return as<int32_t>(_mm_unpacklo_epi16(words, __m128i{}));
}
inline void storeFour(Pxl8u* p, Vec<int32_t> x) {
  const __m128i words = _mm_packs_epi32(as<long long>(x), __m128i{});
  putElement(reinterpret_cast<int32_t*>(p), _mm_cvtsi128_si32(_mm_packus_epi16(words, words)));
}
inline void storeFour(Pxl32f* p, Vec<float> x) { storeVec(p, x); }

// The elements that four pointers point at.
template <class W>
Vec<W> gather(const W* p0, const W* p1, const W* p2, const W* p3) {
  const auto element = [](const W* p) { return _mm_load_ss(reinterpret_cast<const float*>(p)); };
  return as<W>(_mm_movelh_ps(_mm_unpacklo_ps(element(p0), element(p1)), _mm_unpacklo_ps(element(p2), element(p3))));
}

// How much neighbours weigh whose difference from the pixel has a weight in a table.
struct WeightsOfDifferences {
  float weight[511];  // from -255 on

  explicit WeightsOfDifferences(const float* ofMagnitude) {
    for (int i = -255; i <= 255; ++i) weight[i + 255] = ofMagnitude[i < 0 ? -i : i];
  }
  auto around(const Pxl8u* pixels) const {
    const float* zero = weight + 255;
    return [p0 = zero - pixels[0], p1 = zero - pixels[1], p2 = zero - pixels[2], p3 = zero - pixels[3]](
               const Pxl8u* p, float weight) { return gather(p0 + p[0], p1 + p[1], p2 + p[2], p3 + p[3]) * weight; };
  }
};

inline Vec<float> product(Vec<float> weight, Vec<int32_t> value) { return weight * to<float>(value); }
// Weights and values of up to 15 bits.
inline Vec<int32_t> product(Vec<int32_t> weight, Vec<int32_t> value) {
  return as<int32_t>(_mm_madd_epi16(as<long long>(weight), as<long long>(value)));
}

// dst = the mean of each pixel's neighbours. `weighing` has the arithmetic, for four pixels at a time:
//
//   const auto weigh = weighing.around(pixels);
//   ... weigh(neighbours, weight) ...            // what they weigh, given a neighbour's weight
//   weighing.mean(sumOfValues, sumOfWeights);
template <class W, class Weighing>
PxlResult meansOfGreys(const BorderRows<Pixel<1>>& source, PxliRoiSize size, const Image<Pxl8u>& dst,
                       const Neighbours<GreyNeighbour<W>>& neighbours, const Weighing& weighing) {
  const int64_t rowsAround = int64_t{2} * neighbours.reachY + 1;
  const int64_t longRow = int64_t{size.width} + int64_t{2} * neighbours.reachX;
  // The last four pixels may reach three beyond their row.
  const Memory<Pixel<1>> around = allocElems<Pixel<1>>(rowsAround * longRow + 3);
  const Memory<Pxl8u> means = allocElems<Pxl8u>(int64_t{size.width} + 3);
  if (!neighbours || !around || !means) return pxlErrNoMem;
  const ptrdiff_t left = neighbours.reachX, width = size.width;
  RowRing ring(source, -neighbours.reachY, -left, width + left, around.get(), static_cast<ptrdiff_t>(rowsAround));
  const auto row = [&](ptrdiff_t y) { return reinterpret_cast<const Pxl8u*>(ring(y)) + left; };

  for (ptrdiff_t y = 0; y < size.height; ++y) {
    for (auto& neighbour : neighbours) neighbour.row = row(y + neighbour.y) + neighbour.x;
    const Pxl8u* pixels = row(y);
    for (ptrdiff_t x = 0; x < width; x += 4) {
      const auto weigh = weighing.around(pixels + x);
      decltype(weigh(pixels, W())) values{}, weights{};
      for (const auto& neighbour : neighbours) {
        const auto weight = weigh(neighbour.row + x, neighbour.weight);
        weights += weight;
        values += product(weight, loadFour(neighbour.row + x));
      }
      storeFour(means.get() + x, weighing.mean(values, weights));
    }
    std::memcpy(dst.row(y), means.get(), width);
  }
  return pxlOk;
}

}  // namespace pxli
