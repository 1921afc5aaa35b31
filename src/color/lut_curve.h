// The curves of look-ups: what becomes of a channel's values between the levels that the caller gives.
//
// Step, Linear and Cubic are made for interval k, from levels[k] to below levels[k + 1]. They are evaluated for single
// values, and for registers of them where an integer type gets a table.
#pragma once

#include <algorithm>
#include <array>
#include <limits>

#include "frame/constants.h"
#include "frame/convert.h"
#include "frame/memory.h"
#include "pxli/types.h"

namespace pxli {
namespace {  // other folders have curves of these names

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

// Of floats, rounded to float; of integers, exact.
inline double difference(float x, float y) { return x - y; }
inline double difference(double x, double y) { return x - y; }
inline Vec<double> difference(Vec<double> x, double y) { return x - y; }

// Four values rounded down and saturated. NaN gives the lowest value.
template <class T>
Vec<int32_t> roundDown(const Wide<double, 2>& x) {
  const auto saturate = [](Vec<double> v) {
    return minimum(maximum(v, splat<double>(lowest<T>)), splat<double>(highest<T>));
  };
  const auto v = each(saturate, x);
  const auto whole = as<int32_t>(_mm_unpacklo_epi64(_mm_cvttpd_epi32(v.v[0]), _mm_cvttpd_epi32(v.v[1])));
  if constexpr (std::is_unsigned_v<T>) return whole;
  const auto isAbove = each([](Vec<double> a, Vec<double> b) { return as<float>(a > b); }, toDoubles(whole), v);
  return whole + as<int32_t>(_mm_shuffle_ps(isAbove.v[0], isAbove.v[1], 0x88));
}

// Whether interval k has a single integer in the range of T. That gets the value at the level, without a curve.
template <class T>
bool isSingle(const Points<T>& points, int k) {
  if constexpr (!std::is_integral_v<T>) return false;
  return std::min(points.levels[k + 1], highest<T> + 1) == std::clamp(points.levels[k], lowest<T>, highest<T>) + 1;
}

template <class T>
struct Step {
  T value;

  Step(const Points<T>& points, int k) : value(points.values[k]) {
    if constexpr (std::is_integral_v<T>) value = std::clamp(points.values[k], lowest<T>, highest<T>);
  }
};

// The results for integers are half a unit too high and are to be rounded down: halves go up.
template <class T>
struct Linear {
  double slope = 0, offset;

  Linear(const Points<T>& points, int k) {
    const double level = points.levels[k], value = points.values[k];
    if (!isSingle(points, k)) slope = (points.values[k + 1] - value) / (points.levels[k + 1] - level);
    offset = (value + 0.5) - level * slope;
  }
  template <class V>
  V operator()(V x) const {
    return x * slope + offset;
  }
};
template <>
struct Linear<Pxl32f> {
  Pxl32f level, value;
  double slope;

  Linear(const Points<Pxl32f>& points, int k) : level(points.levels[k]), value(points.values[k]) {
    const Pxl32f rise = points.values[k + 1] - value, run = points.levels[k + 1] - level;
    slope = rise / run;
  }
  double operator()(Pxl32f x) const { return difference(x, level) * slope + value; }
};

// The polynomial through the points at both ends of the interval and the next one on either side, in powers of the
// distance t from the second of the four.
template <class T>
struct Cubic {
  using X = std::conditional_t<std::is_integral_v<T>, double, Pxl32f>;
  X level;
  double t0, t1 = 0, t2 = 0, t3 = 0;

  Cubic(const Points<T>& points, int k) {
    const int first = std::clamp(k - 1, 0, points.count - 4);
    const Level<T>*x = points.levels + first, *y = points.values + first;
    level = x[1];
    const bool single = isSingle(points, k);
    t0 = single ? points.values[k] : y[1];
    if constexpr (std::is_integral_v<T>) t0 += 0.5;
    if (single) return;

    // Cramer's rule, for the three points other than the second.
    const auto from = [](X v, X w) { return difference(v, w); };
    const double a = from(x[0], x[1]), b = from(x[2], x[1]), c = from(x[3], x[1]);
    const double ya = from(y[0], y[1]), yb = from(y[2], y[1]), yc = from(y[3], y[1]);
    const double a2 = a * a, b2 = b * b, c2 = c * c, a3 = a2 * a, b3 = b2 * b, c3 = c2 * c;
    const double ab = a3 * b2 - a2 * b3, ca = a2 * c3 - a3 * c2, bc = b3 * c2 - b2 * c3;
    const double r = 1 / (c * ab + b * ca + a * bc);
    t3 = ((a2 * b - a * b2) * yc + (a * c2 - a2 * c) * yb + (b2 * c - b * c2) * ya) * r;
    t2 = ((a3 * c - a * c3) * yb + (a * b3 - a3 * b) * yc + (b * c3 - b3 * c) * ya) * r;
    t1 = (ab * yc + ca * yb + bc * ya) * r;
  }
  template <class V>
  auto operator()(V x) const {
    const auto t = difference(x, level), tt = t * t;
    return (t3 * tt + t1) * t + (t2 * tt + t0);
  }
};

template <template <class> class Curve, class T>
constexpr bool isStep = std::is_same_v<Curve<T>, Step<T>>;

// Makes the table of an integer type, from the entry of the lowest value on. Later intervals replace what earlier ones
// have in common with them.
template <template <class> class Curve, class T>
void fillTable(const Points<T>& points, T* table) {
  constexpr int N = lanes<T>, end = highest<T> + 1;
  using Values = Block<int32_t, N>;
  static constexpr auto first = [] {
    std::array<int32_t, N> numbers;
    for (int i = 0; i < N; ++i) numbers[i] = i;
    return numbers;
  }();
  const auto fill = [table](int x, int to, auto entries) {
    for (; x < to; x += N) {
      const Values values = each([x](auto v) { return v + x; }, load<N>(first.data()));
      storePart(table + (x - lowest<T>), entries(values), to - x);
    }
  };
  const auto same = [](const Values& x) { return to<T>(x); };

  const auto [values, levels, count] = points;
  fill(lowest<T>, std::min(levels[0], end), same);
  for (int k = 0; k < count - 1; ++k) {
    // An interval above the type as a whole still gives the highest value its own, unless it is a step.
    const int from = std::clamp(levels[k], lowest<T>, isStep<Curve, T> ? end : end - 1);
    const int to = std::min(levels[k + 1], end);
    if (levels[k] >= levels[k + 1] || from >= to) continue;
    const Curve<T> curve(points, k);
    if constexpr (isStep<Curve, T>) {
      std::fill(table + (from - lowest<T>), table + (to - lowest<T>), curve.value);
    } else {
      fill(from, to,
           [&curve](const Values& x) { return pxli::to<T>(packEach(roundDown<T>, each(curve, pxli::to<double>(x)))); });
    }
  }
  fill(std::max(levels[count - 1], lowest<T>), end, same);
}

// Whether each value belongs to one interval: levels rise, and none but the last lies above the type.
template <class T>
bool isOrderly(const Points<T>& points) {
  const Level<T>* end = points.levels + points.count;
  const auto isNotBelow = [](Level<T> x, Level<T> y) { return !(x < y); };
  return std::adjacent_find(points.levels, end, isNotBelow) == end && end[-2] <= highest<T>;
}

// Finds the interval of each value: of floats, and of a few integers with orderly levels, which need no table then.
template <template <class> class Curve, class T>
class Search {
 public:
  // False if there is no memory.
  bool prepare(const Points<T>& points) {
    points_ = points;
    isOrderly_ = isOrderly(points);
    if (isStep<Curve, T>) return true;
    curves_ = allocElems<Curve<T>>(int64_t{points.count} - 1);
    if (!curves_) return false;
    for (int k = 0; k < points.count - 1; ++k) {
      if (points.levels[k] < points.levels[k + 1]) curves_[k] = Curve<T>(points, k);
    }
    return true;
  }

  T operator()(T x) const {
    const int k = isOrderly_ ? bisect(x) : findFirst(x);
    if (k < 0) return x;
    if constexpr (isStep<Curve, T>) {
      return Step<T>(points_, k).value;
    } else if constexpr (std::is_integral_v<T>) {
      const double result = curves_[k](static_cast<double>(x));
      return static_cast<T>(roundDown<T>({Vec<double>{result}})[0]);
    } else {
      return static_cast<T>(curves_[k](x));
    }
  }

 private:
  int bisect(T x) const {
    const Level<T>* level = points_.levels;
    if (!(x >= level[0] && x < level[points_.count - 1])) return -1;
    for (int count = points_.count - 1; count > 1;) {
      const int half = count / 2;
      level += x < level[half] ? 0 : half;
      count -= half;
    }
    return static_cast<int>(level - points_.levels);
  }

  int findFirst(T x) const {
    for (int k = 0; k < points_.count - 1; ++k) {
      if (x >= points_.levels[k] && x < points_.levels[k + 1]) return k;
    }
    return -1;
  }

  Points<T> points_;
  bool isOrderly_;
  Memory<Curve<T>> curves_;
};

}  // namespace
}  // namespace pxli
