// What the tests of filters with a kernel of the caller's share: sources, kernels, and the sums written plainly.
#pragma once

#include <algorithm>
#include <cmath>

#include "support/image.h"

namespace pxli::test {

// The products of one neighbourhood, row by row.
template <class S, class K>
struct Product {
  K weight;
  S pixel;
};
template <class S, class K>
using Products = std::vector<Product<S, K>>;

// Pixels from -left, -top on around a region. Their memory ends with the last one that a kernel may read.
template <class S>
struct Surrounded {
  int channels, left, top;
  ptrdiff_t width;
  std::vector<S> elements;

  Surrounded(int channels, PxliRoiSize size, PxliRoiSize kernel, PxliOffset anchor)
      : channels(channels),
        left(kernel.width - 1 - anchor.x),
        top(kernel.height - 1 - anchor.y),
        width(channels * (size.width + kernel.width - 1)),
        elements(width * (size.height + kernel.height - 1)) {
    std::generate(elements.begin(), elements.end(), randomValue<S>);
  }

  int step() const { return static_cast<int>(width * sizeof(S)); }
  const S* data() const { return elements.data() + top * width + left * channels; }
  S at(int x, int y, int channel) const { return data()[y * width + x * channels + channel]; }
};

// pixel(x, y) times the weight that the kernel has for it, for the neighbourhood of a pixel.
template <class K, class Pixel>
auto neighbourhood(int x, int y, const std::vector<K>& taps, PxliRoiSize kernel, PxliOffset anchor, Pixel pixel) {
  Products<decltype(pixel(0, 0)), K> products;
  for (int i = kernel.height - 1; i >= 0; --i) {
    for (int j = kernel.width - 1; j >= 0; --j) {
      products.push_back({taps[i * kernel.width + j], pixel(x + anchor.x - j, y + anchor.y - i)});
    }
  }
  return products;
}

template <class K>
std::vector<K> randomTaps(PxliRoiSize kernel, double limit) {
  std::vector<K> taps(kernel.width * kernel.height);
  for (K& tap : taps) tap = static_cast<K>(std::uniform_real_distribution<double>(-limit, limit)(randomBits()));
  return taps;
}

// Limits for the taps of a kernel over pixels of type S: float taps that leave most sums within the range of the
// pixels, and such that let the order of additions show in the pixels that are left.
template <class S, class K>
std::vector<double> tapLimits() {
  if (std::is_integral_v<K>) return {50};
  return {0.7, sizeof(S) == 1 ? 2000.0 : 20.0};
}

// Regions below and above a block of the library's loops, in both directions.
constexpr PxliRoiSize regions[] = {{1, 1}, {3, 2}, {5, 1}, {16, 3}, {6, 15}, {580, 2}};

// Runs call(src, srcStep, dst, dstStep, size, kernel, kernelSize, anchor) and compares with expected(products).
template <class S, class D, class K, class Call, class Expected>
void checkFilter(Layout layout, PxliRoiSize kernel, PxliOffset anchor, double limit, Call call, Expected expected) {
  for (const PxliRoiSize size : regions) {
    SCOPED_TRACE(::testing::Message() << layout.channels << " channels, kernel of " << kernel.width << " x "
                                      << kernel.height << " up to " << limit);
    const Surrounded<S> src(layout.channels, size, kernel, anchor);
    const std::vector<K> taps = randomTaps<K>(kernel, limit);
    TestImage<D> dst(size.width * layout.channels, size.height, 1);
    const TestImage<D> before = dst.fillRandom();
    EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), size, taps.data(), kernel, anchor), pxlOk);
    expectImage(dst, [&](int x, int y) {
      const int channel = x % layout.channels;
      if (layout.alpha && channel == 3) return before.at(x, y);
      return static_cast<D>(expected(neighbourhood(x / layout.channels, y, taps, kernel, anchor,
                                                   [&](int u, int v) { return src.at(u, v, channel); })));
    });
    if (::testing::Test::HasFailure()) return;
  }
}

template <class S, class K>
int64_t exactSum(const Products<S, K>& products) {
  int64_t sum = 0;
  for (const auto& p : products) sum += int64_t{p.weight} * p.pixel;
  return sum;
}

// Float sums: products are rounded to F, and added one by one.
template <class F, class S, class K>
F sumInTurn(const Products<S, K>& products, F factor = 1) {
  F sum = 0;
  for (const auto& p : products) sum += static_cast<F>(p.weight) * factor * static_cast<F>(p.pixel);
  return sum;
}

// In each row, pixels 0, 2, 4 ... one by one, then the sum of 1, 3, 5 ..., then a last one without a partner.
template <class F, class S, class K>
F sumOddApart(const Products<S, K>& products, int columns) {
  F sum = 0;
  for (size_t row = 0; row < products.size(); row += columns) {
    const auto product = [&](int i) { return F(products[row + i].weight) * F(products[row + i].pixel); };
    F odd = 0;
    for (int i = 0; i + 1 < columns; i += 2) {
      sum += product(i);
      odd += product(i + 1);
    }
    sum += odd;
    if (columns % 2 != 0) sum += product(columns - 1);
  }
  return sum;
}

// Calls check(layout, call) for the functions of a family. More arguments come at the end of every call.
#define CALL(name, ...) [=](auto... a) { return name(a... __VA_OPT__(, ) __VA_ARGS__); }
#define CHECK_C1_C3_C4(check, name, ...)                    \
  do {                                                      \
    check(C1, CALL(name##_C1R __VA_OPT__(, ) __VA_ARGS__)); \
    check(C3, CALL(name##_C3R __VA_OPT__(, ) __VA_ARGS__)); \
    check(C4, CALL(name##_C4R __VA_OPT__(, ) __VA_ARGS__)); \
  } while (false)
#define CHECK_LAYOUTS(check, name, ...)                       \
  do {                                                        \
    CHECK_C1_C3_C4(check, name __VA_OPT__(, ) __VA_ARGS__);   \
    check(AC4, CALL(name##_AC4R __VA_OPT__(, ) __VA_ARGS__)); \
  } while (false)

// The value of a float as a D, rounded by a mode.
template <class D>
D rounded(double value, PxlRounding mode = roundNearest) {
  const double whole = mode == roundTowardZero ? std::trunc(value)
                       : mode == roundNearest  ? std::nearbyint(value)
                                               : std::round(value);
  return static_cast<D>(std::clamp<double>(whole, std::numeric_limits<D>::min(), std::numeric_limits<D>::max()));
}

// The value of a fraction as a D.
template <class D>
D rounded(int64_t sum, int64_t divisor, PxlRounding mode) {
  const bool negative = (sum < 0) != (divisor < 0);
  const int64_t n = std::abs(sum), d = std::abs(divisor), rest = n % d;
  int64_t whole = n / d;
  if (mode == roundHalfAway) whole += 2 * rest >= d;
  if (mode == roundNearest) whole += 2 * rest > d || (2 * rest == d && whole % 2 != 0);
  return static_cast<D>(
      std::clamp<int64_t>(negative ? -whole : whole, std::numeric_limits<D>::min(), std::numeric_limits<D>::max()));
}

}  // namespace pxli::test
