// Images sampled at calculated positions. A map gives the positions of a run of pixels in the source, a sampler blends
// the pixels around each of them:
//
//   const Sampler sample = samplerOf<Pxl8u, C3>(Family::affine, interpLinear, false);
//   sample(source, x, y, n, {dst});
//
// Samplers read nothing outside the source image: positions beyond its edges, and those that are no numbers, are those
// of the nearest edge.
#pragma once

#include "frame/series.h"
#include "warp/blend.h"

namespace pxli {

struct Positions {
  double x[blockSize + groupSize] = {}, y[blockSize + groupSize] = {};
};

constexpr int maxPlanes = 4;

// An image whose pixels are in one plane, or whose channels have planes of their own.
struct Source {
  std::array<const uint8_t*, maxPlanes> planes;
  int planeCount;
  ptrdiff_t step;
  int width, height;
  PxliRoiSize linear = {width, height};  // what linear blending reads of it, except in double precision
};
using Target = std::array<uint8_t*, maxPlanes>;

// Writes n <= blockSize pixels, from the first one of `to` on.
using Sampler = void (*)(const Source& src, const double* x, const double* y, int n, const Target& to);

// What a sampler takes of a position: the distance to the first of `taps` pixels, which all lie in the image, in steps
// of 1 / units.
template <int taps, int units, class D>
struct Axis {
  Vec<double> last, lastCell;

  explicit Axis(int length) : last(splat(length - 1.0)), lastCell(splat(static_cast<double>(length - taps))) {}

  // The cells of four positions.
  __m128i split(const double* p, D* distance) const {
    __m128i cell[2], rest[2];
    for (int k = 0; k < 2; ++k) {
      Vec<double> v = minimum(maximum(loadVec(p + 2 * k), Vec<double>{}), last);  // also of what is no number
      Vec<double> whole = _mm_cvtepi32_pd(_mm_cvttpd_epi32(v));
      if (taps > 2) whole = maximum(whole - 1.0, Vec<double>{});
      whole = minimum(whole, lastCell);
      v -= whole;
      cell[k] = _mm_cvttpd_epi32(whole);
      v *= double{units};
      rest[k] = std::is_integral_v<D> ? _mm_cvtpd_epi32(v) : as<long long>(Vec<float>(_mm_cvtpd_ps(v)));
    }
    storeVec(distance, as<D>(_mm_unpacklo_epi64(rest[0], rest[1])));
    return _mm_unpacklo_epi64(cell[0], cell[1]);
  }
};

// Finds the pixels of n positions, up to the end of a group. column(i) and row(i) give four numbers from i on.
template <class Column, class Row>
void findPixels(const Source& src, int n, int pixelSize, int64_t* offset, Column column, Row row) {
  const __m128i size = _mm_set1_epi64x(pixelSize), step = _mm_set1_epi64x(std::abs(src.step)), zero = {};
  const bool isUpwards = src.step < 0;
  for (int i = 0; i < n; i += groupSize) {
    for (int k = i; k < i + groupSize; k += 4) {
      const __m128i x = column(k), y = row(k);
      const auto store = [&](int64_t* p, __m128i x, __m128i y) {
        const auto across = as<int64_t>(_mm_mul_epu32(x, size)), down = as<int64_t>(_mm_mul_epu32(y, step));
        storeVec(p, isUpwards ? across - down : across + down);
      };
      store(offset + k, _mm_unpacklo_epi32(x, zero), _mm_unpacklo_epi32(y, zero));
      store(offset + k + 2, _mm_unpackhi_epi32(x, zero), _mm_unpackhi_epi32(y, zero));
    }
  }
}

template <int taps, int units = 1, class D>
[[gnu::noinline]] void findCells(const Source& src, const double* x, const double* y, int n, int pixelSize,
                                 Cells<D>& cells) {
  const PxliRoiSize size = taps == 2 ? src.linear : PxliRoiSize{src.width, src.height};
  const Axis<taps, units, D> columns(size.width), rows(size.height);
  findPixels(
      src, n, pixelSize, cells.offset, [&](int i) { return columns.split(x + i, cells.x + i); },
      [&](int i) { return rows.split(y + i, cells.y + i); });
}

// The nearest pixel, of two the further one or the one with the even number. As a float, a position just before the
// middle counts as the middle.
enum class Nearest { further, furtherOfFloats, even };
template <Nearest rule>
[[gnu::noinline]] void findNearest(const Source& src, const double* x, const double* y, int n, int pixelSize,
                                   int64_t* offset) {
  const auto nearest = [](const double* p, int length) {
    const Vec<double> last = splat(length - 1.0);
    const auto two = [=](const double* p) {
      const Vec<double> v = minimum(maximum(loadVec(p), Vec<double>{}), last);
      if (rule == Nearest::even) return _mm_cvtpd_epi32(v);
      const Vec<double> next = rule == Nearest::further ? v + 0.5 : _mm_cvtps_pd(Vec<float>(_mm_cvtpd_ps(v)) + 0.5f);
      return _mm_cvttpd_epi32(minimum(next, last));
    };
    return _mm_unpacklo_epi64(two(p), two(p + 2));
  };
  findPixels(
      src, n, pixelSize, offset, [&](int i) { return nearest(x + i, src.width); },
      [&](int i) { return nearest(y + i, src.height); });
}

// Pixels of any type, by their size. Where fewer bytes are copied, the destination keeps its others.
template <int size, int copied, Nearest rule>
void sampleNearest(const Source& src, const double* x, const double* y, int n, const Target& to) {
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

// Linear, with weights of 14 bits; `added` rounds.
template <Layout layout, int added>
[[gnu::flatten]] void sampleLinearBytes(const Source& src, const double* x, const double* y, int n, const Target& to) {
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
[[gnu::flatten]] void sampleCubicBytes(const Source& src, const double* x, const double* y, int n, const Target& to) {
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
void sampleFloats(const Source& src, const double* x, const double* y, int n, const Target& to) {
  Cells<float> c;
  findCells<Filter::taps>(src, x, y, n, channels(layout) * sizeof(T), c);
  for (int plane = 0; plane < src.planeCount; ++plane) {
    blend<layout>(src.planes[plane], src.step, c, n, reinterpret_cast<T*>(to[plane]), Filter());
  }
}

// Any type, in double precision

// The pixels that a position is made of along one axis.
template <int taps>
struct Window {
  int index[taps];
  double weight[taps];
};

template <int taps>
void repeatEdges(int first, int length, Window<taps>& w) {
  for (int k = 0; k < taps; ++k) w.index[k] = std::clamp(first + k, 0, length - 1);
}

// Rules fill a window for a position p from 0 to length - 1. P is what fractions are rounded to.

template <class P>
struct LinearRule {
  static constexpr int taps = 2;
  static void fill(double p, int length, Window<taps>& w) {
    const int cell = std::min(static_cast<int>(p), length - 2);
    w = {{cell, cell + 1}, {0, static_cast<P>(p - cell)}};
  }
};

// The polynomial through four pixels, the outermost ones at the edges of the image.
template <class P>
struct CubicRule {
  static constexpr int taps = 4;
  static void fill(double p, int length, Window<taps>& w) {
    const int cell = std::min(std::max(static_cast<int>(p) - 1, 0), length - taps);
    const P rounded = static_cast<P>(p - 1 - cell), square = rounded * rounded;
    const double t = rounded;
    constexpr double third = 1.0 / 3, sixth = 1.0 / 6;
    const bool isDouble = std::is_same_v<P, double>;
    w = {{cell, cell + 1, cell + 2, cell + 3},
         {((-sixth * t + 0.5) * t - third) * t,
          isDouble ? ((0.5 * t) * t - t - 0.5) * t + 1 : 0.5 * (t * t * t - t) + (1 - double{square}),
          ((-0.5 * t + 0.5) * t) * t + t, (t * t * t - t) * sixth}};
  }
};

// A smooth curve through the two middle ones of four pixels. Beyond the edges of the image, its edge pixels are
// repeated.
template <class P>
struct CatmullRomRule {
  static constexpr int taps = 4;
  static void fill(double p, int length, Window<taps>& w) {
    const int cell = static_cast<int>(p);
    const P rounded = static_cast<P>(p - cell), square = rounded * rounded;
    const double t = rounded;
    repeatEdges(cell - 1, length, w);
    w.weight[0] =
        std::is_same_v<P, double> ? (((-0.5 * t) * t + t) - 0.5) * t : ((-0.5 * t) * t - 0.5) * t + double{square};
    w.weight[1] = ((1.5 * t - 2.5) * t) * t + 1;
    w.weight[2] = ((-1.5 * t) * t + (t + t) + 0.5) * t;
    w.weight[3] = ((t * t - t) * t) * 0.5;
  }
};

// Three lobes.
template <class P>
struct LanczosRule {
  static constexpr int taps = 6;
  static void fill(double p, int length, Window<taps>& w) {
    const int cell = static_cast<int>(p);
    repeatEdges(cell - 2, length, w);
    const auto sinc = [](double x) { return x == 0 ? 1 : seriesSine(x) / x; };
    double sum = 0;
    P distance = static_cast<P>(cell - 2 - p);
    for (int k = 0; k < taps; ++k, distance += 1) {
      const bool isNear = distance > -3 && distance < 3;
      w.weight[k] = isNear ? sinc(pi * double{distance}) * sinc(pi * double{distance / 3}) : 0;
      sum += w.weight[k];
    }
    for (double& weight : w.weight) weight /= sum;
  }
};

// What lies between integers is rounded, halves away from zero; linear results are cut off.
template <class T, bool isLinear>
T pixelOf(double v) {
  if constexpr (std::is_floating_point_v<T>) return static_cast<T>(v);
  constexpr double lowest = std::numeric_limits<T>::min(), highest = std::numeric_limits<T>::max();
  return static_cast<T>(std::clamp(isLinear ? v : v > 0 ? v + 0.5 : v - 0.5, lowest, highest));
}

template <Layout layout, class T, template <class> class Rule>
void sampleExactly(const Source& src, const double* x, const double* y, int n, const Target& to) {
  using Fractions = Rule<std::conditional_t<std::is_same_v<T, double>, double, float>>;
  constexpr int taps = Fractions::taps, C = colourCount(layout), size = channels(layout);
  const auto blend = [](const double* weight, auto value) {
    if constexpr (taps == 2) {
      const double first = value(0);
      return first + (value(1) - first) * weight[1];
    } else {
      double sum = 0;
      for (int k = 0; k < taps; ++k) sum += weight[k] * value(k);
      return sum;
    }
  };
  for (int i = 0; i < n; ++i) {
    const auto inside = [](double p, int length) { return p > 0 ? std::min(p, length - 1.0) : 0; };
    Window<taps> columns, rows;
    Fractions::fill(inside(x[i], src.width), src.width, columns);
    Fractions::fill(inside(y[i], src.height), src.height, rows);
    for (int plane = 0; plane < src.planeCount; ++plane) {
      const Image<const T> image(reinterpret_cast<const T*>(src.planes[plane]), src.step);
      for (int c = 0; c < C; ++c) {
        const double v = blend(rows.weight, [&](int r) {
          const T* row = image.row(rows.index[r]) + c;
          return blend(columns.weight,
                       [&](int k) -> double { return getElement(row + ptrdiff_t{columns.index[k]} * size); });
        });
        putElement(reinterpret_cast<T*>(to[plane]) + ptrdiff_t{i} * size + c, pixelOf<T, taps == 2>(v));
      }
    }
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
        return sampleExactly<layout, T, LinearRule>;
      } else if constexpr (std::is_same_v<T, uint8_t>) {
        if (family != Family::affine) return sampleLinearBytes<layout, 33>;
        return layout == C1 && !isPlanar ? sampleFloats<C1, T, Linear<Order::roundedDifferences>>
                                         : sampleLinearBytes<layout, 1 << 19>;
      } else {
        if (layout != C1 || isPlanar) return sampleFloats<layout, T, Linear<Order::differences>>;
        constexpr Order order = std::is_same_v<T, uint16_t> ? Order::columns : Order::rows;
        return family == Family::affine ? sampleFloats<C1, T, Linear<order>> : sampleFloats<C1, T, Linear<Order::rows>>;
      }
    case interpCubic:
      if constexpr (isExact) {
        return sampleExactly<layout, T, CubicRule>;
      } else if constexpr (std::is_same_v<T, uint8_t>) {
        return sampleCubicBytes<layout>;
      } else {
        return sampleFloats<layout, T, Lagrange>;
      }
    case interpCubicTwoParam:
      return sampleExactly<layout, T, CatmullRomRule>;
    default:
      return sampleExactly<layout, T, LanczosRule>;
  }
}

}  // namespace pxli
