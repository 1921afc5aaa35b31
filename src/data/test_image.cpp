// Synthetic images: rings that grow narrower outwards, and ramps. Every pixel follows from its place alone.
#include "pxli/data/test_image.h"

#include <cmath>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/interleave.h"
#include "frame/pixel.h"
#include "frame/series.h"

namespace pxli {
namespace {

// All channels of the pixels in column x take value(x).
template <Layout layout, class T, class Value>
void drawColumns(PxliRoiSize roiSize, const Image<T>& dst, Value value) {
  constexpr int C = channels(layout), chunk = 256;
  T values[chunk], pixels[chunk * C];
  for (ptrdiff_t x = 0; x < roiSize.width; x += chunk) {
    const int width = static_cast<int>(std::min<ptrdiff_t>(chunk, roiSize.width - x));
    for (int i = 0; i < width; ++i) values[i] = value(static_cast<int>(x + i));
    if constexpr (C > 1) repeatRow<C>(values, pixels, width);
    copyRegion<layout>({width, roiSize.height}, Image<const T>(C > 1 ? pixels : values, 0),
                       {dst.data + x * C, dst.step});
  }
}

template <class T>
PxlResult check(const T* dst, int dstStep, PxliRoiSize roiSize) {
  return firstError(checkPointers(dst), checkSteps(dstStep), checkSize(roiSize));
}

// The highest value, or half of the range for unsigned types. It stays short of the next integer.
template <class T>
constexpr double amplitude = sizeof(T) == 1   ? 127.99999
                             : sizeof(T) == 2 ? 32767.99999
                                              : 2147483647.99999;
template <>
constexpr double amplitude<float> = 0.49999;

template <Layout layout, class T>
PxlResult drawRings(T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = check(dst, dstStep, roiSize)) return error;
  constexpr double middle = std::is_integral_v<T> && std::is_signed_v<T> ? 0 : 1;
  const Image image(dst, dstStep);
  const ptrdiff_t half = roiSize.width / 2;
  // The lower half is the upper one upside down, the right half the left one mirrored: four pixels take one sine.
  for (int top = 0, bottom = roiSize.height - 1; top <= bottom; ++top, --bottom) {
    const double dy = top - (roiSize.height - 1) * 0.5;
    const Image<T> rows(image.row(top), (bottom - top) * image.step);
    drawColumns<layout>({static_cast<int>(roiSize.width - half), top < bottom ? 2 : 1}, rows, [=](int x) {
      const double dx = x - 0.5 * (roiSize.width - 1);
      const double wave = seriesSine((dx * dx + dy * dy) * 6.283185307179586 / (4.0 * roiSize.height));
      return static_cast<T>((wave + middle) * amplitude<T>);
    });
    for (const int y : {top, bottom}) {
      const auto row = pixels<layout>(image).row(y);
      std::reverse_copy(row, row + half, row + roiSize.width - half);
    }
  }
  return pxlOk;
}

// Halves away from zero; the sum is rounded as the caller's control register says. NaN gives 0, as an int32_t the
// lowest value.
template <class T>
T toPixel(float value) {
  if constexpr (std::is_floating_point_v<T>) return value;
  constexpr T lowest = std::numeric_limits<T>::min(), highest = std::numeric_limits<T>::max();
  constexpr float beyond = 2.0f * (highest / 2 + 1);
  const float sum = value + std::copysign(0.5f, value);
  if (sum >= beyond) return highest;
  if (sum <= lowest) return lowest;
  return static_cast<T>(_mm_cvttss_si32(_mm_set_ss(sum)));
}

template <Layout layout, class T>
PxlResult drawRamp(T* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope, PxliRampAxis axis) {
  if (PxlResult error = check(dst, dstStep, roiSize)) return error;
  const Image image(dst, dstStep);
  const auto row = [&](int y) { return Image<T>(image.row(y), 0); };
  const auto ramp = [=](int place) { return toPixel<T>(static_cast<float>(place) * slope + offset); };
  const PxliRoiSize rowSize{roiSize.width, 1};
  if (axis == rampAxisHorizontal) {
    drawColumns<layout>(roiSize, image, ramp);
  } else if (axis == rampAxisVertical) {
    for (int y = 0; y < roiSize.height; ++y) {
      // Floats begin with the offset itself: the sum would lose a -0.0, and be NaN for an infinite slope.
      const T value = y == 0 && std::is_floating_point_v<T> ? static_cast<T>(offset) : ramp(y);
      const T pixel[] = {value, value, value, value};
      fillRegion<layout>(rowSize, pixel, row(y));
    }
  } else if (axis == rampAxisBoth) {
    for (unsigned y = 0; y < static_cast<unsigned>(roiSize.height); ++y) {
      drawColumns<layout>(rowSize, row(y), [=](unsigned x) { return ramp(static_cast<int>(x * y)); });
    }
  }
  return pxlOk;
}

#define EXPORT(type, layout)                                           \
  PXLI_EXPORT(pxliImageJaehne_##type##_##layout##R, drawRings<layout>) \
  PXLI_EXPORT(pxliImageRamp_##type##_##layout##R, drawRamp<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 8s)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
#undef EXPORT

}  // namespace
}  // namespace pxli
