// Elementary functions by their series, right to about the last bit of a double: for tables, and for arguments too rare
// to deserve a faster way.
#pragma once

namespace pxli {

constexpr double pi = 3.141592653589793, ln2 = 0.6931471805599453;

// e^x for x from -1 to 1.
constexpr double seriesExp(double x) {
  double sum = 1;
  for (int k = 19; k > 0; --k) sum = 1 + x / k * sum;
  return sum;
}

// r + r q / 3 + r q^2 / 5 + ... for |q| < 0.2: the arc tangent of r for q = -r^2, the hyperbolic one for q = r^2.
constexpr double seriesArcTangent(double r, double q) {
  double sum = 0;
  for (int k = 45; k > 0; k -= 2) sum = 1.0 / k + q * sum;
  return r * sum;
}

// The natural logarithm of x from 1/2 to 2.
constexpr double seriesLn(double x) {
  const double r = (x - 1) / (x + 1);
  return 2 * seriesArcTangent(r, r * r);
}

}  // namespace pxli
