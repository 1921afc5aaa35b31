// Elementary functions by their series, right to about the last bit of a double: for tables, and for arguments too rare
// to deserve a faster way. Unlike those of the platform's library, their results are the same in every build.
#pragma once

#include <algorithm>
#include <array>
#include <cmath>

namespace pxli {

constexpr double pi = 3.141592653589793, ln2 = 0.6931471805599453;

// reciprocals[n] = 1 / n, rounded to nearest whatever the caller's rounding mode.
inline constexpr auto reciprocals = [] {
  std::array<double, 343> table{};
  for (int n = 1; n < 343; ++n) table[n] = 1.0 / n;
  return table;
}();

// e^x for x from -1 to 1.
constexpr double seriesExp(double x) {
  double sum = 1;
  for (int k = 19; k > 0; --k) sum = 1 + x / k * sum;
  return sum;
}

// r + r q / 3 + r q^2 / 5 + ... for |q| < 0.2: the arc tangent of r for q = -r^2, the hyperbolic one for q = r^2.
constexpr double seriesArcTangent(double r, double q) {
  double sum = 0;
  for (int k = 45; k > 0; k -= 2) sum = reciprocals[k] + q * sum;
  return r * sum;
}

// The angle of the point (x, y), which is not the origin, from -pi to pi.
inline double seriesAngle(double y, double x) {
  double ay = std::abs(y), ax = std::abs(x);
  if (std::isinf(ay) || std::isinf(ax)) {
    ay = std::isinf(ay);
    ax = std::isinf(ax);
  }
  const double t = std::min(ay, ax) / std::max(ay, ax);
  const bool steep = t > 0.4;
  const double r = steep ? (t - 1) / (t + 1) : t;
  double angle = (steep ? pi / 4 : 0) + seriesArcTangent(r, -r * r);
  if (ay > ax) angle = pi / 2 - angle;
  if (std::signbit(x)) angle = pi - angle;
  return std::copysign(angle, y);
}

// The natural logarithm of x from 1/2 to 2.
constexpr double seriesLn(double x) {
  const double r = (x - 1) / (x + 1);
  return 2 * seriesArcTangent(r, r * r);
}

// e^x for any x.
inline double exponential(double x) {
  constexpr double ln2High = 0x1.62e42fefa2p-1, ln2Low = 0x1.9ef35793c7673p-41;
  x = std::clamp(x, -1000.0, 1000.0);  // a NaN stays one
  const double k = std::floor(std::fmax(x, -1000) / ln2 + 0.5);
  return std::ldexp(seriesExp((x - k * ln2High) - k * ln2Low), static_cast<int>(k));
}

// sin x, by the distance from the next multiple of pi / 2.
constexpr double seriesSine(double x) {
  if (!(x >= -0x1p20 && x <= 0x1p20)) return std::sin(x);  // also a NaN, which is no int
  const double turns = x * (2 / pi) + 0.5, whole = static_cast<int>(turns), k = whole > turns ? whole - 1 : whole;
  const double coarse = x - k * 0x1.921fb544p+0, turn = k * 0x1.0b4611a6p-34;
  const double r = coarse - turn, rest = ((coarse - r) - turn) - k * 2.0222662487959506e-21;
  // What follows the first term: 1 - r^2 / ((n - 1) n) (1 - ...) down to n = last.
  const auto series = [z = r * r](int n, int last) {
    double sum = 1;
    for (; n > last; n -= 2) sum = 1 - z * reciprocals[n * (n - 1)] * sum;
    return z * reciprocals[last * (last - 1)] * sum;
  };
  const int quadrant = static_cast<int>(k) & 3;
  const double value = quadrant % 2 == 0 ? r + (rest - r * series(19, 3)) : 1 - (series(18, 2) + r * rest);
  return quadrant < 2 ? value : -value;
}

}  // namespace pxli
