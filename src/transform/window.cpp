// Images multiplied by windows.
#include "pxli/transform/window.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/memory.h"
#include "frame/round.h"
#include "frame/rows.h"
#include "frame/series.h"

namespace pxli {
namespace {

// A window has the weights of a line, of which fillHalf finds the first n / 2, and those of an ellipse, by the distance
// from its centre in pixels of a row.

class Bartlett {
 public:
  // Single precision and its steps are part of the weights.
  static void fillHalf(float* weights, int n) {
    // The weights rise from 0 in equal steps: for n = 9 the step is 0.25 and the half is 0, 0.25,
    // 0.5, 0.75. The callers ask for n >= 3, so n - 1 isn't 0.
    const int half = n / 2;
    const auto step = static_cast<float>(2.0 / (n - 1));
    float next[4] = {0, step, 2 * step, 3 * step};
    int i = 0;
    // A half of up to 640 weights comes from four single precision sums, each raised by 4 * step.
    // A longer one skips this loop and is rounded differently, so the limit is part of the
    // weights, too.
    if (half <= 640) {
      for (; i + 4 <= half; i += 4) {
        for (int k = 0; k < 4; ++k) {
          weights[i + k] = next[k];
          next[k] += 4 * step;
        }
      }
    }
    // next[0] is now the weight after the last group of four, or 0 if there was none. The sum goes
    // on in double precision.
    for (double weight = next[0]; i < half; ++i, weight += step) weights[i] = static_cast<float>(weight);
  }

  explicit Bartlett(int width) : scale_(2 / static_cast<float>(width)) {}
  Vec<float> operator()(Vec<float> distance, Vec<int32_t> isInside) const {
    return isInside ? 1 - distance * scale_ : Vec<float>{};
  }

 private:
  float scale_;
};

class Hamming {
 public:
  // Finds 0.54 - 0.46 cos(i x), where x = 2 pi / (n - 1), without a cosine for each i. For n = 5
  // the half is 0.08, 0.54.
  static void fillHalf(float* weights, int n) {
    const auto cosine = [](double x) { return seriesSine(pi / 2 - x); };
    const double cos1 = cosine(2 * pi / (n - 1)), cos2 = cosine(4 * pi / (n - 1));
    // 0.46 cos(i x) for the next four i.
    double wave[4] = {0.46};
    wave[1] = 0.46 * (2 * cos1) - 0.46 * cos1;
    wave[2] = wave[1] * (2 * cos1) - 0.46;
    wave[3] = 2 * cos1 * wave[2] - wave[1];
    for (int i = 0; i < n / 2; ++i) {
      weights[i] = static_cast<float>(0.54 - wave[i % 4]);
      // cos((i + 4) x) = 2 cos(2 x) cos((i + 2) x) - cos(i x). The slot two further on must still
      // hold the value for i + 2, so the slots move on one at a time and in order.
      wave[i % 4] = 2 * cos2 * wave[(i + 2) % 4] - wave[i % 4];
    }
  }

  explicit Hamming(int width)
      : radius_(static_cast<float>(width) / 2), scale_(static_cast<float>(2 * pi / static_cast<double>(width))) {}
  // The angle is pi at the centre and 0 at the rim, so the weight falls from 1 to 0.08. Pixels
  // outside get the angle 0 and keep 0.08, where Bartlett gives 0.
  Vec<float> operator()(Vec<float> distance, Vec<int32_t> isInside) const {
    return 0.54f - 0.46f * cosine(isInside ? (radius_ - distance) * scale_ : Vec<float>{});
  }

 private:
  // For x from 0 to pi: the sine of its distance from pi / 2, which is taken off in parts.
  static Vec<float> cosine(Vec<float> x) {
    Vec<float> rest = x;
    // The parts add up to pi. The largest comes first and has few bits, so that close to pi / 2
    // its difference is exact and the small parts still count.
    for (const float part : {3.140625f, 0.000967502593994140625f, 1.50990672409534454345703125e-7f,
                             5.1159076974727213382720947265625e-12f, 1.07806051e-14f}) {
      rest -= part / 2;
    }
    const Vec<float> a = absolute(rest), z = a * a;
    const Vec<float> series = ((2.6300338e-06f * z - 0.000198206646f) * z + 0.00833321549f) * z - 0.166666657f;
    const Vec<float> sine = series * (z * a) + a;
    // The series gives the sine of |x - pi / 2|, which lacks the sign: where x / pi is over 0.5,
    // the cosine is negative.
    return x * 0.318309873f > 0.5f ? -sine : sine;
  }

  float radius_, scale_;
};

template <class Window>
void fillLine(float* weights, int n) {
  Window::fillHalf(weights, n);
  weights[n / 2] = 1;  // unless n is even
  // For n = 4 the copy starts at weights[2] and replaces the 1; for n = 5 it starts at weights[3]
  // and the 1 stays in the middle.
  std::reverse_copy(weights, weights + n / 2, weights + (n + 1) / 2);
}

// Every pixel of a row times a factor and then a weight of its own.
template <class T>
struct Weigh {
  float factor;

  template <class V, class W>
  auto operator()(const V& pixels, const W& weights) const {
    const auto products =
        each([this](Vec<float> x, Vec<float> w) { return x * factor * w; }, to<float>(pixels), weights);
    if constexpr (std::is_same_v<T, float>) return products;
    if constexpr (std::is_integral_v<T>) return roundTo<T>(products);
  }
};

template <class T>
void weighRow(ptrdiff_t y, const Image<const T>& src, const Image<T>& dst, int width, const float* weights,
              float factor = 1) {
  mapRow(width, dst.row(y), Weigh<T>{factor}, rows::Pointer<T>{src.row(y)}, rows::Pointer<float>{weights});
}

template <class T>
PxlResult check(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  // With n = 1 a line would divide by 0, and with n = 2 both Bartlett weights would be 0.
  return firstError(checkPointers(src, dst), require(roiSize.width >= 3 && roiSize.height >= 3, pxlErrSize),
                    checkSteps(srcStep, dstStep));
}

template <class Window, class T>
PxlResult applySeparable(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = check(src, srcStep, dst, dstStep, roiSize)) return error;
  const auto [width, height] = roiSize;
  const auto row = allocElems<float>(width), column = allocElems<float>(height);
  if (!row || !column) return pxlErrNoMem;
  fillLine<Window>(row.get(), width);
  fillLine<Window>(column.get(), height);
  // A pixel's weight is row[x] * column[y]; the second goes in as the factor, so one line serves
  // every row.
  for (int y = 0; y < height; ++y) weighRow(y, Image(src, srcStep), Image(dst, dstStep), width, row.get(), column[y]);
  return pxlOk;
}

template <class Window, class T>
PxlResult applyElliptical(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = check(src, srcStep, dst, dstStep, roiSize)) return error;
  const auto [width, height] = roiSize;
  const int halfWidth = width / 2, halfHeight = height / 2;
  const auto column = allocElems<float>(height), row = allocElems<float>(width), squares = allocElems<float>(halfWidth);
  if (!column || !row || !squares) return pxlErrNoMem;
  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  // The loop over pairs of rows leaves out the middle row of an odd height, which takes the plain
  // line. Later `row` is overwritten for each pair.
  if (height % 2 != 0) {
    fillLine<Window>(row.get(), width);
    weighRow(halfHeight, from, to, width, row.get());
  }
  fillLine<Window>(column.get(), height);
  const float radiusX = static_cast<float>(width) / 2, radiusY = static_cast<float>(height) / 2;
  // A distance in y times ratio is one in pixels of a row. That turns the ellipse into a circle of
  // the width that the window is made for.
  const float ratio = radiusX / radiusY, perX = 1 / (radiusX * radiusX), perY = 1 / (radiusY * radiusY);
  const auto squareOf = [](float radius, int i) {
    const float distance = radius - static_cast<float>(i);
    return distance * distance;
  };
  for (int x = 0; x < halfWidth; ++x) squares[x] = squareOf(radiusX, x);
  // A quarter has all weights.
  for (int y = 0; y < halfHeight; ++y) {
    // For 8 by 4 pixels, y = 1 gives square 1, part 0.25 and inRow 4. At x = 2 the square is 4: 4
    // / 16 + 0.25 is below 1, so the pixel is inside, at the distance sqrt(8), and Bartlett gives
    // it about 0.29.
    const float square = squareOf(radiusY, y), part = square * perY, inRow = square * (ratio * ratio);
    const auto weight = [=, window = Window(width)](Vec<float> x) {
      return window(_mm_sqrt_ps(x + inRow), x * perX + part < 1);
    };
    mapRow(halfWidth, row.get(), weight, rows::Pointer<float>{squares.get()});
    row[halfWidth] = column[y];  // unless the width is even
    std::reverse_copy(row.get(), row.get() + halfWidth, row.get() + (width + 1) / 2);
    weighRow(y, from, to, width, row.get());
    weighRow(height - 1 - y, from, to, width, row.get());
  }
  return pxlOk;
}

#define EXPORT(type)                                                           \
  PXLI_EXPORT_R_IR(pxliWinBartlettSep_##type##_C1, , applySeparable<Bartlett>) \
  PXLI_EXPORT_R_IR(pxliWinHammingSep_##type##_C1, , applySeparable<Hamming>)   \
  PXLI_EXPORT_R_IR(pxliWinBartlett_##type##_C1, , applyElliptical<Bartlett>)   \
  PXLI_EXPORT_R_IR(pxliWinHamming_##type##_C1, , applyElliptical<Hamming>)
EXPORT(8u)
EXPORT(16u)
EXPORT(32f)
#undef EXPORT

}  // namespace
}  // namespace pxli
