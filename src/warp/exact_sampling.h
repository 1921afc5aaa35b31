// Images sampled in double precision: those of every type by Catmull-Rom and Lanczos windows, and those of 16s and 64f
// pixels in any way but by the nearest pixel.
#pragma once

#include "frame/series.h"
#include "warp/positions.h"

namespace pxli {

// The pixels that a position is made of along both axes. Each register has a number for x and one for y.
template <int taps>
struct Window {
  Vec<double> first, weight[taps];
};

// A position this little before a pixel lies on it: only rounding has moved it.
constexpr double pixelTolerance = 1e-7;
inline Vec<double> pixelAt(Vec<double> p) { return wholeOf(p + pixelTolerance); }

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
    const Vec<double> cell = minimum(maximum(pixelAt(p) - 1.0, Vec<double>{}), last - 3.0);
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
    const Vec<double> cell = pixelAt(p), t = rounded<P>(p - cell), square = rounded<P>(t * t);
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
    const Vec<double> whole = wholeOf(p);
    p = whole - (rounded<P>(whole - 2.0 - p) + 2.0);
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
  const Vec<double> last = {src.size.width - 1.0, src.size.height - 1.0};
  for (int i = 0; i < n; ++i) {
    const Vec<double> p = {x[i], y[i]};
    to[i] = Rule::at(inImage(p, last), last);
  }
}

// Copies a window that reaches beyond the edges of the image, which are repeated.
template <int taps, int pixelSize>
[[gnu::noinline]] void copyWindow(const SourcePlanes& src, const uint8_t* plane, int column, int row, void* to) {
  for (int r = 0; r < taps; ++r) {
    const uint8_t* from = plane + std::clamp(row + r, 0, src.size.height - 1) * src.step;
    for (int k = 0; k < taps; ++k) {
      const ptrdiff_t at = std::clamp(column + k, 0, src.size.width - 1);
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
    const bool isInside = column >= 0 && row >= 0 && column <= src.size.width - taps && row <= src.size.height - taps;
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
    const int cell = static_cast<int>(inside + pixelTolerance);
    if (cell >= length - 1) return std::pair<int, double>(length - 2, 1);
    return std::pair<int, double>(cell, static_cast<Work<T>>(inside - cell));
  };
  const auto mix = [](double p, double q, double t) { return p + (q - p) * t; };
  for (int i = 0; i < n; ++i) {
    const auto [column, across] = split(x[i], src.size.width);
    const auto [row, down] = split(y[i], src.size.height);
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

}  // namespace pxli
