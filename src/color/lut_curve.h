// The curves of look-ups: what becomes of a channel's values between the levels that the caller gives.
//
// Step, Linear and Cubic are made for interval k, from levels[k] to below levels[k + 1], and give the new value of each
// of its values. Integers above the range of T are cut off at the highest one: a Step that starts there has no values,
// the other curves (lastStart) still have the highest.
#pragma once

#include <algorithm>
#include <limits>

#include "frame/memory.h"
#include "pxli/types.h"

namespace pxli {

// Levels, and the values at them, are integers for integer images.
template <class T>
using Level = std::conditional_t<std::is_integral_v<T>, Pxl32s, Pxl32f>;

template <class T>
struct Points {
  const Level<T>* values;
  const Level<T>* levels;
  int count;
};

template <class T>
constexpr Level<T> lowest = std::numeric_limits<T>::lowest();
template <class T>
constexpr Level<T> highest = std::numeric_limits<T>::max();

// Exact for integers, rounded to float for floats.
inline double difference(Pxl32s x, Pxl32s y) { return static_cast<double>(x) - y; }
inline double difference(Pxl32f x, Pxl32f y) { return x - y; }

// Integers are rounded down, and come with half a unit more so that halves go up. NaN becomes the lowest.
template <class T>
T result(double v) {
  if constexpr (std::is_integral_v<T>) {
    v = v > lowest<T> ? v : lowest<T>;
    v = v < highest<T> ? v : highest<T>;
    const int whole = static_cast<int>(v);
    return static_cast<T>(std::is_signed_v<T> ? whole - (whole > v) : whole);
  } else {
    return static_cast<T>(v);
  }
}

// Whether interval k has a single integer in the range of T. That gets the value at the level, without a curve.
template <class T>
bool isSingle(const Points<T>& points, int k) {
  if constexpr (!std::is_integral_v<T>) return false;
  return std::min(points.levels[k + 1], highest<T> + 1) == std::clamp(points.levels[k], lowest<T>, highest<T>) + 1;
}

template <class T>
struct Step {
  static constexpr Level<T> lastStart = highest<T> + 1;
  T value;

  Step(const Points<T>& points, int k) : value(points.values[k]) {
    if constexpr (std::is_integral_v<T>) value = std::clamp(points.values[k], lowest<T>, highest<T>);
  }
  T operator()(Level<T>) const { return value; }
};

template <class T>
struct Linear {
  static constexpr Level<T> lastStart = highest<T>;
  double slope = 0, offset;

  Linear(const Points<T>& points, int k) {
    const auto [values, levels, count] = points;
    if (!isSingle(points, k)) slope = difference(values[k + 1], values[k]) / difference(levels[k + 1], levels[k]);
    offset = (values[k] + 0.5) - levels[k] * slope;
  }
  T operator()(Level<T> x) const { return result<T>(x * slope + offset); }
};
template <>
struct Linear<Pxl32f> {
  static constexpr Pxl32f lastStart = highest<Pxl32f>;
  Pxl32f level, value;
  double slope;

  Linear(const Points<Pxl32f>& points, int k) : level(points.levels[k]), value(points.values[k]) {
    const Pxl32f rise = points.values[k + 1] - value, run = points.levels[k + 1] - level;
    slope = rise / run;
  }
  Pxl32f operator()(Pxl32f x) const { return static_cast<Pxl32f>(difference(x, level) * slope + value); }
};

// The polynomial through the points at both ends of the interval and the next one on either side, in powers of the
// distance t from the second of the four.
template <class T>
struct Cubic {
  static constexpr Level<T> lastStart = highest<T>;
  Level<T> level;
  double t0, t1 = 0, t2 = 0, t3 = 0;

  Cubic(const Points<T>& points, int k) {
    const int first = std::clamp(k - 1, 0, points.count - 4);
    const Level<T>*x = points.levels + first, *y = points.values + first;
    level = x[1];
    t0 = isSingle(points, k) ? points.values[k] : y[1];
    if constexpr (std::is_integral_v<T>) t0 += 0.5;
    if (isSingle(points, k)) return;

    // Cramer's rule, for the three points other than the second.
    const double a = difference(x[0], x[1]), b = difference(x[2], x[1]), c = difference(x[3], x[1]);
    const double ya = difference(y[0], y[1]), yb = difference(y[2], y[1]), yc = difference(y[3], y[1]);
    const double a2 = a * a, b2 = b * b, c2 = c * c, a3 = a2 * a, b3 = b2 * b, c3 = c2 * c;
    const double ab = a3 * b2 - a2 * b3, ca = a2 * c3 - a3 * c2, bc = b3 * c2 - b2 * c3;
    const double r = 1 / (c * ab + b * ca + a * bc);
    t3 = ((a2 * b - a * b2) * yc + (a * c2 - a2 * c) * yb + (b2 * c - b * c2) * ya) * r;
    t2 = ((a3 * c - a * c3) * yb + (a * b3 - a3 * b) * yc + (b * c3 - b3 * c) * ya) * r;
    t1 = (ab * yc + ca * yb + bc * ya) * r;
  }
  T operator()(Level<T> x) const {
    const double t = difference(x, level), tt = t * t;
    return result<T>((t3 * tt + t1) * t + (t2 * tt + t0));
  }
};

// Makes the table of an integer type. The first entry is that of the lowest value. Later intervals replace what earlier
// ones have in common with them.
template <template <class> class Curve, class T>
void fillTable(const Points<T>& points, T* table) {
  constexpr int end = highest<T> + 1;
  const auto fill = [table](int x, int to, auto curve) {
    for (; x < to; ++x) table[x - lowest<T>] = curve(x);
  };
  const auto same = [](int x) { return static_cast<T>(x); };
  const auto [values, levels, count] = points;
  fill(lowest<T>, std::min(levels[0], end), same);
  for (int k = 0; k < count - 1; ++k) {
    const int from = std::clamp(levels[k], lowest<T>, Curve<T>::lastStart), to = std::min(levels[k + 1], end);
    if (levels[k] < levels[k + 1] && from < to) fill(from, to, Curve<T>(points, k));
  }
  fill(std::max(levels[count - 1], lowest<T>), end, same);
}

template <class T>
bool isRising(const Points<T>& points) {
  const auto isNotBelow = [](Level<T> x, Level<T> y) { return !(x < y); };
  return std::adjacent_find(points.levels, points.levels + points.count, isNotBelow) == points.levels + points.count;
}

// Replaces value by value, where a table would be too large: the levels of floats, or rising ones of integers.
template <template <class> class Curve, class T>
class Search {
 public:
  // False if there is no memory.
  bool prepare(const Points<T>& points) {
    points_ = points;
    isRising_ = isRising(points);
    if (isStep) return true;
    curves_ = allocElems<Curve<T>>(int64_t{points.count} - 1);
    if (!curves_) return false;
    for (int k = 0; k < points.count - 1; ++k) {
      if (points.levels[k] < points.levels[k + 1]) curves_[k] = Curve<T>(points, k);
    }
    return true;
  }

  T operator()(T x) const {
    const int k = isRising_ ? bisect(x) : findFirst(x);
    if (k < 0) return x;
    if constexpr (isStep) return Curve<T>(points_, k)(x);
    return curves_[k](x);
  }

 private:
  static constexpr bool isStep = std::is_same_v<Curve<T>, Step<T>>;

  int bisect(T x) const {
    const Level<T>* levels = points_.levels;
    if (!(x >= levels[0] && x < levels[points_.count - 1])) return -1;
    int k = 0;
    for (int count = points_.count - 1; count > 1;) {
      const int middle = count / 2;
      k += std::min(levels[k + middle], Curve<T>::lastStart) <= x ? middle : 0;
      count -= middle;
    }
    return k;
  }

  int findFirst(T x) const {
    for (int k = 0; k < points_.count - 1; ++k) {
      if (x >= points_.levels[k] && x < points_.levels[k + 1]) return k;
    }
    return -1;
  }

  Points<T> points_;
  bool isRising_;
  Memory<Curve<T>> curves_;
};

}  // namespace pxli
