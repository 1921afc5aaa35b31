// Images multiplied by windows.
#include <cmath>
#include <numbers>

#include "support/image.h"

namespace pxli::test {
namespace {

enum class Window { bartlett, hamming };

template <class T>
using Apply = PxlResult(PXLI_CALL*)(const T*, int, T*, int, PxliRoiSize);
template <class T>
using ApplyInPlace = PxlResult(PXLI_CALL*)(T*, int, PxliRoiSize);

// The weight at a distance from the centre, 1 being an edge.
double weightAt(Window window, double distance) {
  // Corners of an elliptic window are farther away than 1. They keep the weight of the edge, where
  // the Bartlett line would turn negative and the cosine would rise again.
  if (distance >= 1) return window == Window::bartlett ? 0 : 0.08;
  return window == Window::bartlett ? 1 - distance : 0.54 + 0.46 * std::cos(std::numbers::pi * distance);
}

// Both ends have distance 1: for n = 5 the distances are 1, 0.5, 0, 0.5 and 1. n must be greater
// than 1.
double weightInLine(Window window, int i, int n) { return weightAt(window, std::abs(2.0 * i / (n - 1) - 1)); }

// An odd size has a middle row or column, which is weighted like a line. Elsewhere distances are
// fractions of the size and not of the size less one: for w = 5, x = 1 is at 0.5 in the middle
// row, but dx is 0.6 in the others. For w = 4 the values of dx are 1, 0.5, 0.5 and 1.
double weightInEllipse(Window window, int x, int y, PxliRoiSize size) {
  const auto [w, h] = size;
  if (2 * y + 1 == h) return weightInLine(window, x, w);
  if (2 * x + 1 == w) return weightInLine(window, y, h);
  const double dx = 1 - 2.0 * std::min(x, w - 1 - x) / w, dy = 1 - 2.0 * std::min(y, h - 1 - y) / h;
  return weightAt(window, std::hypot(dx, dy));
}

template <class T>
void testWindow(Window window, bool isSeparable, Apply<T> apply, ApplyInPlace<T> applyInPlace) {
  forShapes([=](int width, int shift) {
    // The library refuses sizes below 3, see Statuses. The heights below run from 3 to 8, odd and
    // even.
    if (width < 3) return;
    const int height = 3 + (width + shift) % 6;
    TestImage<T> src(width, height, shift), dst(width, height, 3 - shift);
    src.fill([] { return static_cast<T>(std::abs(randomValue<T>())); });
    EXPECT_EQ(apply(src.data(), src.step(), dst.data(), dst.step(), {width, height}), pxlOk);
    for (int y = 0; y < height; ++y) {
      for (int x = 0; x < width; ++x) {
        const double weight = isSeparable ? weightInLine(window, x, width) * weightInLine(window, y, height)
                                          : weightInEllipse(window, x, y, {width, height});
        const double expected = src.at(x, y) * weight, rounding = std::is_integral_v<T> ? 0.5 : 0;
        // Integers may be off by half a unit of rounding. The rest scales with the pixel, as the
        // error of single precision does.
        ASSERT_NEAR(dst.at(x, y), expected, rounding + 1e-6 * std::abs(src.at(x, y))) << x << ' ' << y;
      }
    }
    // The source is overwritten from here on, so this has to follow the comparison above. Both
    // variants must agree.
    EXPECT_EQ(applyInPlace(src.data(), src.step(), {width, height}), pxlOk);
    expectImage(dst, [&](int x, int y) { return src.at(x, y); });
    src.expectGuards();
  });
}

TEST(Window, EveryTypeAndShape) {
#define CHECK(type)                                                                                                 \
  testWindow<Pxl##type>(Window::bartlett, true, pxliWinBartlettSep_##type##_C1R, pxliWinBartlettSep_##type##_C1IR); \
  testWindow<Pxl##type>(Window::hamming, true, pxliWinHammingSep_##type##_C1R, pxliWinHammingSep_##type##_C1IR);    \
  testWindow<Pxl##type>(Window::bartlett, false, pxliWinBartlett_##type##_C1R, pxliWinBartlett_##type##_C1IR);      \
  testWindow<Pxl##type>(Window::hamming, false, pxliWinHamming_##type##_C1R, pxliWinHamming_##type##_C1IR)
  CHECK(8u);
  CHECK(16u);
  CHECK(32f);
#undef CHECK
}

// The weights of images of ones, to the last bit.
TEST(Window, Weights) {
  // An image of ones turns into the weights themselves.
  const auto weightsOf = [](ApplyInPlace<Pxl32f> apply, int width, int height) {
    std::vector<Pxl32f> ones(static_cast<size_t>(width) * height, 1);
    EXPECT_EQ(apply(ones.data(), 4 * width, {width, height}), pxlOk);
    return ones;
  };
  // Of three rows the middle one has the vertical weight 1, which leaves the horizontal weights
  // alone.
  const auto middleRow = [&](ApplyInPlace<Pxl32f> apply, int width) {
    const auto weights = weightsOf(apply, width, 3);
    return std::vector<Pxl32f>(weights.begin() + width, weights.begin() + 2 * width);
  };
  // Steps are added up in single precision, unless the window is very long.
  EXPECT_EQ(middleRow(pxliWinBartlettSep_32f_C1IR, 21)[7], 0.700000048f);
  // Column 13 mirrors column 7: 14 / 20 = 0.7. The float nearest to 0.7 is 0.699999988f; the value
  // wanted is the next one, a trace of the additions.
  EXPECT_EQ(middleRow(pxliWinBartlett_32f_C1IR, 21)[13], 0.700000048f);
  const auto longRow = middleRow(pxliWinBartlett_32f_C1IR, 1283);
  // The step is rounded to a float, but multiplied in double precision and rounded once more at
  // the end.
  for (int i = 0; i < 641; ++i) EXPECT_EQ(longRow[i], static_cast<float>(i * double{2.0f / 1282})) << i;

  EXPECT_EQ(middleRow(pxliWinHammingSep_32f_C1IR, 3), (std::vector<Pxl32f>{0.0799999982f, 1, 0.0799999982f}));
  // Beyond an ellipse a weight is not quite that of the end of a line.
  EXPECT_EQ(weightsOf(pxliWinHamming_32f_C1IR, 3, 3),
            (std::vector<Pxl32f>{0.0800000429f, 0.0799999982f, 0.0800000429f, 0.0799999982f, 1, 0.0799999982f,
                                 0.0800000429f, 0.0799999982f, 0.0800000429f}));
}

// A constant image keeps its symmetry: each pixel is multiplied in single precision, wherever it is in a row.
TEST(Window, SameProductsInEveryColumn) {
  for (int width = 3; width < 40; ++width) {
    TestImage<Pxl32f> image(width, 9);
    // Products with 3.1f are generally rounded, so columns computed in another precision would
    // differ from their mirror images.
    image.fill([] { return 3.1f; });
    EXPECT_EQ(pxliWinHammingSep_32f_C1IR(image.data(), image.step(), {width, 9}), pxlOk);
    for (int y = 0; y < 9; ++y) {
      for (int x = 0; x < width; ++x) EXPECT_EQ(image.at(x, y), image.at(width - 1 - x, y)) << x << ' ' << y;
    }
  }
}

TEST(Window, RoundsTiesToEven) {
  std::vector<Pxl8u> image(25, 255);
  EXPECT_EQ(pxliWinBartlettSep_8u_C1IR(image.data(), 5, {5, 5}), pxlOk);
  // Pixel 7 is in row 1 and column 2, with the weight 0.5 * 1. Cutting off would give 127 here,
  // and rounding halves up would give 1 for the 0.5 below.
  EXPECT_EQ(image[7], 128);  // 127.5
  image.assign(25, 1);
  EXPECT_EQ(pxliWinBartlettSep_8u_C1IR(image.data(), 5, {5, 5}), pxlOk);
  EXPECT_EQ(image[7], 0);  // 0.5
}

TEST(Window, Statuses) {
  Pxl16u image[9] = {};
  // Wrong sizes and steps are added to show the order: pointers, then size, then steps.
  EXPECT_EQ(pxliWinBartlett_16u_C1R(nullptr, 6, image, 6, {2, 3}), pxlErrNullPtr);
  EXPECT_EQ(pxliWinHamming_16u_C1IR(nullptr, 0, {3, 3}), pxlErrNullPtr);
  EXPECT_EQ(pxliWinHammingSep_16u_C1IR(image, 0, {3, 2}), pxlErrSize);
  EXPECT_EQ(pxliWinHamming_16u_C1IR(image, 0, {2, 3}), pxlErrSize);
  EXPECT_EQ(pxliWinBartlettSep_16u_C1R(image, 6, image, 0, {3, 3}), pxlErrStep);
}

}  // namespace
}  // namespace pxli::test
