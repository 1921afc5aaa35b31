// Images sampled at calculated positions. A map gives the positions of a run of pixels in the source, a sampler blends
// the pixels around each of them:
//
//   const Sampler sample = samplerOf<Pxl8u, C3>(Family::affine, interpLinear, false);
//   sample(source, x, y, n, {dst});
//
// Samplers read nothing outside the source image: positions beyond its edges, and those that are no numbers, are those
// of the nearest edge.
#pragma once

#include "warp/exact_sampling.h"

namespace pxli {

// Writes n <= blockSize pixels, from the first one of `to` on.
using Sampler = void (*)(const SourcePlanes& src, const double* x, const double* y, int n, const Target& to);

// The nearest pixel, of two the further one or the one with the even number. As a float, a position just before the
// middle counts as the middle.
enum class Nearest { further, furtherOfFloats, even };
template <Nearest rule>
[[gnu::noinline]] void findNearest(const SourcePlanes& src, const double* x, const double* y, int n, int pixelSize,
                                   int64_t* offset) {
  const auto nearest = [](const double* p, int length) {
    const Vec<double> last = splat(length - 1.0);
    const auto two = [=](const double* p) {
      const Vec<double> v = inImage(loadVec(p), last);
      if (rule == Nearest::even) return _mm_cvtpd_epi32(v);
      const Vec<double> next = rule == Nearest::further ? v + 0.5 : _mm_cvtps_pd(Vec<float>(_mm_cvtpd_ps(v)) + 0.5f);
      return _mm_cvttpd_epi32(minimum(next, last));
    };
    return _mm_unpacklo_epi64(two(p), two(p + 2));
  };
  findPixels(
      src, n, pixelSize, offset, [&](int i) { return nearest(x + i, src.size.width); },
      [&](int i) { return nearest(y + i, src.size.height); });
}

// Pixels of any type, by their size. Where fewer bytes are copied, the destination keeps its others.
template <int size, int copied, Nearest rule>
void sampleNearest(const SourcePlanes& src, const double* x, const double* y, int n, const Target& to) {
  int64_t offset[blockSize];
  findNearest<rule>(src, x, y, n, size, offset);
  for (int plane = 0; plane < src.planeCount; ++plane) {
    for (int i = 0; i < n; ++i) std::memcpy(to[plane] + i * size, src.planes[plane] + offset[i], copied);
  }
}

// Bytes, in whole numbers

// Sums of the products of neighbouring words.
template <class V, class W>
Vec<int32_t> pairSums(V a, W b) {
  return as<int32_t>(_mm_madd_epi16(as<long long>(a), as<long long>(b)));
}

// Linear, with weights of 14 bits. Sums are in units of 2^-20, and `added` rounds them: 1 << 19 to nearest, 33 down but
// for what is at most 33 units below a whole number.
template <Layout layout, int added>
[[gnu::flatten]] void sampleLinearBytes(const SourcePlanes& src, const double* x, const double* y, int n,
                                        const Target& to) {
  constexpr int one = 1 << 14;
  Cells<int32_t> c;
  findCells<2, one>(src, x, y, n, channels(layout), c);
  for (int i = 0; i < n; i += 4) {
    for (int32_t* p : {c.x + i, c.y + i}) {
      const Vec<int32_t> right = loadVec(p);
      storeVec(p, (one - right) | right << 16);
    }
  }
  for (int plane = 0; plane < src.planeCount; ++plane) {
    const uint8_t *upper = src.planes[plane], *lower = upper + src.step;
    storeBytes<layout>(to[plane], n, [&](int i) {
      const auto weights = [i](const int32_t* w) { return layout == C1 ? loadVec(w + i) : splat(w[i]); };
      const int64_t* offset = c.offset + i;
      const auto across = weights(c.x);
      const auto row = [&](const uint8_t* p) { return pairSums(pairsAt<layout>(p, offset), across); };
      const Vec<int32_t> a = row(upper), b = row(lower);
      return (pairSums((a >> 8) | (b << 8 & ~0xffff), weights(c.y)) + added) >> 20;
    });
  }
}

// Cubic: the polynomial through four pixels. At the edges of the image these are the four outermost ones, so a position
// may lie anywhere between them.
struct CubicWeights {
  static constexpr int perPixel = 512;
  int16_t of[3 * perPixel + 1][4];

  constexpr CubicWeights() : of() {
    for (int i = 0; i <= 3 * perPixel; ++i) {
      for (int k = 0; k < 4; ++k) {
        double weight = 1 << 14;
        for (int j = 0; j < 4; ++j) {
          if (j != k) weight *= (static_cast<double>(i) / perPixel - j) / (k - j);
        }
        of[i][k] = static_cast<int16_t>(weight < 0 ? weight - 0.5 : weight + 0.5);
      }
    }
  }
};
inline constexpr CubicWeights cubicWeightTable;

template <Layout layout>
[[gnu::flatten]] void sampleCubicBytes(const SourcePlanes& src, const double* x, const double* y, int n,
                                       const Target& to) {
  constexpr int size = channels(layout);
  const auto& w = cubicWeightTable.of;
  Cells<int32_t> c;
  findCells<4, CubicWeights::perPixel>(src, x, y, n, size, c);
  for (int plane = 0; plane < src.planeCount; ++plane) {
    const uint8_t* first = src.planes[plane];
    const ptrdiff_t step = src.step;
    storeBytes<layout>(to[plane], n, [&](int i) {
      const int64_t* offset = c.offset + i;
      const int32_t *u = c.x + i, *v = c.y + i;
      const auto two = [=](auto row, const uint8_t* p) {
        return (row(p) >> 8 & 0xffff) | (row(p + step) << 8 & ~0xffff);
      };
      const auto sum = [=](auto row, auto y01, auto y23) {
        return (pairSums(two(row, first), y01) + pairSums(two(row, first + 2 * step), y23) + (1 << 19)) >> 20;
      };
      if constexpr (layout == C1) {
        const __m128i x0 = load8(w[u[0]], w[u[1]]), x2 = load8(w[u[2]], w[u[3]]);
        const __m128i y0 = load8(w[v[0]], w[v[1]]), y2 = load8(w[v[2]], w[v[3]]);
        const auto row = [=](const uint8_t* p) {
          const auto taps = [=](int k) {
            return wordsOf(_mm_unpacklo_epi32(load4(p + offset[k]), load4(p + offset[k + 1])));
          };
          const auto [even, odd] = evenAndOdd(pairSums(taps(0), x0), pairSums(taps(2), x2)).v;
          return even + odd;
        };
        const auto [y01, y23] = evenAndOdd(y0, y2).v;
        return sum(row, y01, y23);
      } else {
        const auto pair = [](const int16_t* w) { return _mm_shuffle_epi32(load4(w), 0); };
        const auto row = [=, x01 = pair(w[*u]), x23 = pair(w[*u] + 2)](const uint8_t* p) {
          return pairSums(pairsAt<layout>(p, offset), x01) + pairSums(pairsAt<layout>(p + 2 * size, offset), x23);
        };
        return sum(row, pair(w[*v]), pair(w[*v] + 2));
      }
    });
  }
}

// In single precision

template <Layout layout, class T, class Filter>
void sampleFloats(const SourcePlanes& src, const double* x, const double* y, int n, const Target& to) {
  Cells<float> c;
  findCells<Filter::taps>(src, x, y, n, channels(layout) * sizeof(T), c);
  for (int plane = 0; plane < src.planeCount; ++plane) {
    blend<layout>(src.planes[plane], src.step, c, n, reinterpret_cast<T*>(to[plane]), Filter());
  }
}

// Where a family of warps rounds in its own way.
enum class Family {
  affine,  // and all others whose positions are in double precision
  remap,
  quads  // bilinear and perspective warps, with positions in single precision
};

template <class T, Layout layout>
Sampler samplerOf(Family family, int interpolation, bool isPlanar) {
  constexpr int size = channels(layout) * static_cast<int>(sizeof(T));
  constexpr int copied = layout == AC4 ? size / 4 * 3 : size;
  constexpr bool isExact = std::is_same_v<T, int16_t> || std::is_same_v<T, double>;
  switch (interpolation) {
    case interpNearest:
      if (family == Family::quads) return sampleNearest<size, copied, Nearest::even>;
      return family == Family::remap && !std::is_same_v<T, double>
                 ? sampleNearest<size, copied, Nearest::furtherOfFloats>
                 : sampleNearest<size, copied, Nearest::further>;
    case interpLinear:
      if constexpr (isExact) {
        return sampleLinearExactly<layout, T>;
      } else if constexpr (std::is_same_v<T, uint8_t>) {
        if (family != Family::affine) return sampleLinearBytes<layout, 33>;
        return layout == C1 && !isPlanar ? sampleFloats<C1, T, LinearFilter<Order::roundedDifferences>>
                                         : sampleLinearBytes<layout, 1 << 19>;
      } else {
        if (layout != C1 || isPlanar) return sampleFloats<layout, T, LinearFilter<Order::differences>>;
        constexpr Order order = std::is_same_v<T, uint16_t> ? Order::columns : Order::rows;
        return family == Family::affine ? sampleFloats<C1, T, LinearFilter<order>>
                                        : sampleFloats<C1, T, LinearFilter<Order::rows>>;
      }
    case interpCubic:
      if constexpr (isExact) {
        return sampleExactly<layout, T, CubicRule>;
      } else if constexpr (std::is_same_v<T, uint8_t>) {
        return sampleCubicBytes<layout>;
      } else {
        return sampleFloats<layout, T, LagrangeFilter>;
      }
    case interpCubicTwoParam:
      return sampleExactly<layout, T, CatmullRomRule>;
    default:
      return sampleExactly<layout, T, LanczosRule>;
  }
}

}  // namespace pxli
