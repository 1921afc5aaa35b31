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
struct SourcePlanes {
  std::array<const uint8_t*, maxPlanes> planes;
  int planeCount;
  ptrdiff_t step;
  int width, height;
  PxliRoiSize linear = {width, height};  // what linear blending reads of it, except in double precision
};
using Target = std::array<uint8_t*, maxPlanes>;

// Writes n <= blockSize pixels, from the first one of `to` on.
using Sampler = void (*)(const SourcePlanes& src, const double* x, const double* y, int n, const Target& to);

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
void findPixels(const SourcePlanes& src, int n, int pixelSize, int64_t* offset, Column column, Row row) {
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
[[gnu::noinline]] void findCells(const SourcePlanes& src, const double* x, const double* y, int n, int pixelSize,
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
[[gnu::noinline]] void findNearest(const SourcePlanes& src, const double* x, const double* y, int n, int pixelSize,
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

// Any type, in double precision

// The pixels that a position is made of along both axes. Each register has a number for x and one for y.
template <int taps>
struct Window {
  Vec<double> first, weight[taps];
};

inline Vec<double> wholeOf(Vec<double> p) { return _mm_cvtepi32_pd(_mm_cvttpd_epi32(p)); }
template <class P>
Vec<double> rounded(Vec<double> v) {
  return std::is_same_v<P, double> ? v : Vec<double>(_mm_cvtps_pd(_mm_cvtpd_ps(v)));
}

// Rules give the window for a position from 0 to `last`. P is what fractions are rounded to.

// The polynomial through four pixels, the outermost ones at the edges of the image.
template <class P>
struct CubicRule {
  static constexpr int taps = 4;
  static Window<taps> at(Vec<double> p, Vec<double> last) {
    const Vec<double> cell = minimum(maximum(wholeOf(p) - 1.0, Vec<double>{}), last - 3.0);
    const Vec<double> t = rounded<P>(p - 1.0 - cell), square = rounded<P>(t * t);
    constexpr double third = 1.0 / 3, sixth = 1.0 / 6;
    const bool isDouble = std::is_same_v<P, double>;
    return {cell,
            {((-sixth * t + 0.5) * t - third) * t,
             isDouble ? ((0.5 * t) * t - t - 0.5) * t + 1.0 : 0.5 * (t * t * t - t) + (1.0 - square),
             ((-0.5 * t + 0.5) * t) * t + t, (t * t * t - t) * sixth}};
  }
};

// A smooth curve through the two middle ones of four pixels. Beyond the edges of the image, its edge pixels are
// repeated.
template <class P>
struct CatmullRomRule {
  static constexpr int taps = 4;
  static Window<taps> at(Vec<double> p, Vec<double>) {
    const Vec<double> cell = wholeOf(p), t = rounded<P>(p - cell), square = rounded<P>(t * t);
    const bool isDouble = std::is_same_v<P, double>;
    return {cell - 1.0,
            {isDouble ? (((-0.5 * t) * t + t) - 0.5) * t : ((-0.5 * t) * t - 0.5) * t + square,
             ((1.5 * t - 2.5) * t) * t + 1.0, ((-1.5 * t) * t + (t + t) + 0.5) * t, ((t * t - t) * t) * 0.5}};
  }
};

// Three lobes: sin(pi d) sin(pi q) / (d q) for a distance d and the rounded third of it, q.
template <class P>
struct LanczosRule {
  static constexpr int taps = 6;

  // The weights around a pixel that is met. Sines of multiples of pi aren't quite 0.
  static constexpr auto atPixel = [] {
    const auto sinc = [](double x) { return x == 0 ? 1 : seriesSine(x) / x; };
    std::array<double, taps> weight{};
    for (int k = 0; k < 5; ++k) weight[k] = sinc(pi * (k - 2)) * sinc(pi * double{P(k - 2) / 3});
    return weight;
  }();

  // sin(pi x / 3) for x from 0 to 1.
  static Vec<double> sine(Vec<double> x) {
    constexpr double unit = pi / 3;
    x *= unit;
    Vec<double> sum = splat(1.0);
    for (int n = 17; n > 1; n -= 2) sum = 1.0 - x * x * reciprocals[n * (n - 1)] * sum;
    return x * sum;
  }

  static Window<taps> at(Vec<double> p, Vec<double>) {
    // Distances are rounded, which may lead to the next pixel.
    p = wholeOf(p) - (rounded<P>(wholeOf(p) - 2.0 - p) + 2.0);
    const Vec<double> cell = wholeOf(p), t = p - cell, a = sine(t), b = sine(1.0 - t);
    // But for its sign, sin(pi d) is the same for all pixels and counts for nothing. With that sign, sin(pi d / 3)
    // comes back after three pixels; its slope tells what rounding changes.
    constexpr double third = 1.0 / 3, unit = pi / 1.7320508075688772;  // the root of 3
    const Vec<double> sines[] = {b, -a - b, a}, slopes[] = {(a + a + b) * unit, (b - a) * unit, (-a - b - b) * unit};
    Window<taps> w;
    w.first = cell - 2.0;
    Vec<double> sum = {};
    for (int k = 0; k < taps; ++k) {
      const Vec<double> d = k - 2.0 - t, exact = d * third, q = rounded<P>(exact);
      const Vec<double> weight = (sines[k % 3] + slopes[k % 3] * (q - exact)) / (d * q);
      w.weight[k] = t == 0.0 ? splat(atPixel[k]) : weight;
      sum += w.weight[k];
    }
    const Vec<double> scale = 1.0 / sum;
    for (Vec<double>& weight : w.weight) weight *= scale;
    return w;
  }
};

// What lies between integers is rounded, halves away from zero.
template <class T>
T pixelOf(double v) {
  if constexpr (std::is_floating_point_v<T>) return static_cast<T>(v);
  constexpr double lowest = std::numeric_limits<T>::min(), highest = std::numeric_limits<T>::max();
  return static_cast<T>(std::clamp(v + std::copysign(0.5, v), lowest, highest));
}

// Two or four elements of two rows: register k has number k of both.
template <int count, class T>
auto pairsAt(const T* upper, const T* lower) {
  const auto load = [](const T* p) {
    constexpr int size = count * sizeof(T);
    if constexpr (size == 16) return loadVec(p);
    return as<T>(size == 8 ? load8(p, p) : size == 4 ? load4(p) : _mm_cvtsi32_si128(wordAt<uint16_t>(p)));
  };
  using Exact = std::conditional_t<std::is_integral_v<T>, int32_t, T>;
  return to<double>(to<Exact>(shuffle(Wide<T, 2>{load(upper), load(lower)})));
}

// Blends the pixels of a window row by row, two rows at a time.
template <Layout layout, class T, int taps>
void blendExactly(Image<const T> pixels, const Window<taps>& w, T* dst) {
  constexpr int size = channels(layout), count = taps * size, atOnce = count % 4 == 0 && sizeof(T) < 8 ? 4 : 2;
  double value[size] = {};
  for (int r = 0; r < taps; r += 2) {
    Vec<double> rows[size] = {};
    for (int i = 0; i < count; i += atOnce) {
      const auto pairs = pairsAt<atOnce>(pixels.row(r) + i, pixels.row(r + 1) + i);
      for (int k = i; k < i + atOnce; ++k) rows[k % size] += pairs.v[k - i] * splat(w.weight[k / size][0]);
    }
    for (int c = 0; c < size; ++c) {
      const Vec<double> weighed = rows[c] * Vec<double>{w.weight[r][1], w.weight[r + 1][1]};
      value[c] = value[c] + weighed[0] + weighed[1];
    }
  }
  for (int c = 0; c < colourCount(layout); ++c) putElement(dst + c, pixelOf<T>(value[c]));
}

template <class Rule>
[[gnu::noinline]] void findWindows(const SourcePlanes& src, const double* x, const double* y, int n,
                                   Window<Rule::taps>* to) {
  const Vec<double> last = {src.width - 1.0, src.height - 1.0};
  for (int i = 0; i < n; ++i) {
    const Vec<double> p = {x[i], y[i]};
    to[i] = Rule::at(minimum(maximum(p, Vec<double>{}), last), last);  // also of what is no number
  }
}

// Copies a window that reaches beyond the edges of the image, which are repeated.
template <int taps, int pixelSize>
[[gnu::noinline]] void copyWindow(const SourcePlanes& src, const uint8_t* plane, int column, int row, void* to) {
  for (int r = 0; r < taps; ++r) {
    const uint8_t* from = plane + std::clamp(row + r, 0, src.height - 1) * src.step;
    for (int k = 0; k < taps; ++k) {
      const ptrdiff_t at = std::clamp(column + k, 0, src.width - 1);
      std::memcpy(static_cast<uint8_t*>(to) + (r * taps + k) * pixelSize, from + at * pixelSize, pixelSize);
    }
  }
}

template <Layout layout, class T, template <class> class Rule>
[[gnu::flatten]] void sampleExactly(const SourcePlanes& src, const double* x, const double* y, int n,
                                    const Target& to) {
  constexpr int taps = Rule<Work<T>>::taps, size = channels(layout), pixelSize = size * sizeof(T);
  Window<taps> windows[groupSize];
  for (int i = 0; i < n; ++i) {
    if (i % groupSize == 0) findWindows<Rule<Work<T>>>(src, x + i, y + i, std::min(n - i, groupSize), windows);
    const Window<taps>& w = windows[i % groupSize];
    const int column = static_cast<int>(w.first[0]), row = static_cast<int>(w.first[1]);
    const bool isInside = column >= 0 && row >= 0 && column <= src.width - taps && row <= src.height - taps;
    for (int plane = 0; plane < src.planeCount; ++plane) {
      T copy[taps * taps * size];
      Image<const T> pixels(copy, taps * pixelSize);
      if (isInside) {
        const uint8_t* first = src.planes[plane] + row * src.step + ptrdiff_t{column} * pixelSize;
        pixels = {reinterpret_cast<const T*>(first), src.step};
      } else {
        copyWindow<taps, pixelSize>(src, src.planes[plane], column, row, copy);
      }
      blendExactly<layout>(pixels, w, reinterpret_cast<T*>(to[plane]) + ptrdiff_t{i} * size);
    }
  }
}

// Linear results are cut off.
template <Layout layout, class T>
void sampleLinearExactly(const SourcePlanes& src, const double* x, const double* y, int n, const Target& to) {
  constexpr int size = channels(layout);
  const auto split = [](double p, int length) {
    const double inside = p > 0 ? std::min(p, length - 1.0) : 0;
    const int cell = std::min(static_cast<int>(inside), length - 2);
    return std::pair<int, double>(cell, static_cast<Work<T>>(inside - cell));
  };
  const auto mix = [](double p, double q, double t) { return p + (q - p) * t; };
  for (int i = 0; i < n; ++i) {
    const auto [column, across] = split(x[i], src.width);
    const auto [row, down] = split(y[i], src.height);
    for (int plane = 0; plane < src.planeCount; ++plane) {
      const Image<const T> image(reinterpret_cast<const T*>(src.planes[plane]), src.step);
      for (int c = 0; c < colourCount(layout); ++c) {
        const auto at = [&](int r) {
          const T* p = image.row(r) + ptrdiff_t{column} * size + c;
          return mix(getElement(p), getElement(p + size), across);
        };
        putElement(reinterpret_cast<T*>(to[plane]) + ptrdiff_t{i} * size + c,
                   static_cast<T>(mix(at(row), at(row + 1), down)));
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
