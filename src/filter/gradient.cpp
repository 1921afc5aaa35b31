// Gradients of images with a border.
#include "pxli/filter/gradient.h"

#include "filter/fixed.h"
#include "filter/fixed_border.h"
#include "frame/export.h"
#include "frame/interleave.h"
#include "frame/vector_math.h"
#include "frame/work_buffer.h"

namespace pxli {
namespace {

template <int K, class DerivativeAcross, class Smoothing>
struct Operator {
  static constexpr int size = K;
  using Gx = Separable<K, Smoothing, DerivativeAcross>;
  using Gy = Separable<K, Rise, Smoothing>;
};
template <int K>
using Sobel = Operator<K, Fall, SmoothDown>;
using Scharr = Operator<3, Rise, ScharrSmooth>;
using Prewitt = Operator<3, Fall, Box>;

// The square of the magnitude.
Vec<float> strength(Vec<float> x, Vec<float> y) { return x * x + y * y; }
Wide<int32_t, 2> strength(Vec<int16_t> x, Vec<int16_t> y) {
  const auto square = [](Vec<int16_t> pairs) {
    return as<int32_t>(_mm_madd_epi16(as<long long>(pairs), as<long long>(pairs)));
  };
  return {square(interleaveLow<int16_t>(x, y)), square(interleaveHigh<int16_t>(x, y))};
}

Vec<int32_t> isGreater(Vec<float> x, Vec<float> y) { return as<int32_t>(x > y); }
Vec<int16_t> isGreater(const Wide<int32_t, 2>& x, const Wide<int32_t, 2>& y) {
  return narrow<int16_t>(each([](auto a, auto b) { return as<int32_t>(a > b); }, x, y));
}

// The gradient of each pixel's strongest channel, the lowest of equals.
template <class T>
void chooseStrongest(const T* gx3, const T* gy3, T* gx, T* gy, ptrdiff_t n) {
  constexpr int N = lanes<T>;
  for (ptrdiff_t i = 0; i < n; i += N) {
    const auto planes = [&](const T* g) {
      return deinterleave(n - i < N ? loadPart<3 * N>(g + 3 * i, 3 * (n - i)) : load<3 * N>(g + 3 * i));
    };
    const Wide<T, 3> x = planes(gx3), y = planes(gy3);
    const auto first = strength(x.v[0], y.v[0]), second = strength(x.v[1], y.v[1]), third = strength(x.v[2], y.v[2]);
    const auto isSecond = isGreater(second, first), isThird = isGreater(third, first) & isGreater(third, second);
    const auto choose = [&](const Wide<T, 3>& g) { return select(isThird, g.v[2], select(isSecond, g.v[1], g.v[0])); };
    storePart<T>(gx + i, choose(x), n - i);
    storePart<T>(gy + i, choose(y), n - i);
  }
}

struct L1 {
  template <class V>
  V operator()(V x, V y) const {
    return absolute(x) + absolute(y);
  }
};

struct L2 {
  Vec<float> operator()(Vec<float> x, Vec<float> y) const { return _mm_sqrt_ps(strength(x, y)); }
  // The nearest integer. The float root may be too small or too large by one, not more.
  Vec<int16_t> operator()(Vec<int16_t> x, Vec<int16_t> y) const {
    const auto root = [](Vec<int32_t> square) {
      const __m128i root = _mm_cvttps_epi32(_mm_sqrt_ps(_mm_cvtepi32_ps(as<long long>(square))));
      const auto isAbove = square - as<int32_t>(root) > as<int32_t>(_mm_madd_epi16(root, root));
      return as<int32_t>(root) - as<int32_t>(isAbove);
    };
    return narrow<int16_t>(each(root, strength(x, y)));
  }
};

// Calls work(x, n) for pieces of a row of n pixels, from pixel x on, whose scratch stays in the first-level cache.
constexpr ptrdiff_t pieceLength = 512;
template <class Work>
void forPieces(ptrdiff_t width, Work work) {
  for (ptrdiff_t x = 0; x < width; x += pieceLength) work(x, std::min(pieceLength, width - x));
}

template <class D>
void angles(const D* gx, const D* gy, float* angle, ptrdiff_t width) {
  if constexpr (std::is_same_v<D, float>) {
    atan2Vector_32f(gy, gx, angle, width);
  } else {
    forPieces(width, [&](ptrdiff_t x, ptrdiff_t n) {
      float floatGx[pieceLength], floatGy[pieceLength];
      mapRow(n, floatGx, To<float>(), rows::Pointer<const D>{gx + x});
      mapRow(n, floatGy, To<float>(), rows::Pointer<const D>{gy + x});
      atan2Vector_32f(floatGy, floatGx, angle + x, n);
    });
  }
}

template <int channels, class Operator, class S, class D>
void gradientRow(std::array<const S*, Operator::size> rows, D* gx, D* gy, ptrdiff_t width) {
  const auto derive = [&](D* x, D* y, ptrdiff_t n) {
    filterRows<typename Operator::Gx, 1, channels, false, S, D>(rows, {x}, n * channels);
    filterRows<typename Operator::Gy, 1, channels, false, S, D>(rows, {y}, n * channels);
  };
  if constexpr (channels == 1) {
    derive(gx, gy, width);
  } else {
    forPieces(width, [&](ptrdiff_t x, ptrdiff_t n) {
      D gx3[3 * pieceLength], gy3[3 * pieceLength];
      derive(gx3, gy3, n);
      chooseStrongest(gx3, gy3, gx + x, gy + x, n);
      for (const S*& row : rows) row += 3 * n;
    });
  }
}

template <class Operator, int channels, class S, class D>
void gradients(const Image<const S>& src, const Image<D>& gx, const Image<D>& gy, const Image<D>& magnitude,
               const Image<float>& angle, PxliRoiSize size, PxlNormKind norm, PxliBorderKind border,
               const S* borderValue, Pxl8u* buffer) {
  // Missing derivatives go to the start of the buffer.
  const ptrdiff_t width = size.width;
  D* const spare = reinterpret_cast<D*>(buffer);
  constexpr Reach reach = Reach::square(Operator::size);
  const auto row = [&](const auto& rows, ptrdiff_t y) {
    D* const dx = gx.data ? gx.row(y) : spare;
    D* const dy = gy.data ? gy.row(y) : spare + width;
    gradientRow<channels, Operator, S>(rows, dx, dy, width);
    const auto measure = [&](auto norm) {
      mapRow(width, magnitude.row(y), norm, rows::Pointer<const D>{dx}, rows::Pointer<const D>{dy});
    };
    if (magnitude.data && norm == normL1) measure(L1());
    if (magnitude.data && norm != normL1) measure(L2());
    if (angle.data) angles(dx, dy, angle.row(y), width);
  };
  forBorderedRows<reach, channels>(src, size, {0, 0, size.width, size.height}, border, borderValue, spare + 2 * width,
                                   row);
}

template <class T>
constexpr PxlResult checkStep(int step) {
  return firstError(checkSteps(step), step % sizeof(T) != 0 ? pxlErrStepAlign : pxlOk);
}

template <class T>
constexpr PxlResult checkOutput(const T* output, int step) {
  return output ? checkStep<T>(step) : pxlOk;
}

constexpr PxlResult checkNorm(PxlNormKind norm) { return norm == normL1 || norm == normL2 ? pxlOk : pxlErrBadArg; }

constexpr PxlResult checkBorder(PxliBorderKind border) { return hasUsualKind(border) ? pxlOk : pxlErrBadArg; }

// Three-channel functions take a pointer to a border value for each channel.
template <class Operator3, class Operator5 = void, class S, class D, class Value>
PxlResult gradient(const S* src, int srcStep, D* gx, int gxStep, D* gy, int gyStep, D* magnitude, int magnitudeStep,
                   Pxl32f* angle, int angleStep, PxliRoiSize roiSize, PxliMaskCode mask, PxlNormKind normType,
                   PxliBorderKind borderType, Value borderValue, Pxl8u* buffer) {
  constexpr int channels = std::is_pointer_v<Value> ? 3 : 1;
  const S* value;
  if constexpr (channels == 3) {
    value = borderValue;
  } else {
    value = &borderValue;
  }
  using Operators = ByMask<Operator3, Operator5>;
  if (PxlResult error =
          firstError(checkPointers(src), checkStep<S>(srcStep), checkPointers(buffer), checkOutput(gx, gxStep),
                     checkOutput(gy, gyStep), checkOutput(magnitude, magnitudeStep),
                     magnitude ? checkNorm(normType) : pxlOk, checkOutput(angle, angleStep), checkSize(roiSize),
                     checkBorder(borderType), checkPointers(value), Operators::check(mask)))
    return error;
  Operators::run(mask, [&]<class Operator>(Operator) {
    gradients<Operator, channels>(Image(src, srcStep), Image(gx, gxStep), Image(gy, gyStep),
                                  Image(magnitude, magnitudeStep), Image(angle, angleStep), roiSize, normType,
                                  borderType, value, buffer);
  });
  return pxlOk;
}

template <class S, class D>
PxlResult sobelMagnitude(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, PxliMaskCode mask,
                         PxlNormKind normType, PxliBorderKind borderType, S borderValue, Pxl8u* buffer) {
  if (PxlResult error =
          firstError(checkPointers(src, dst, buffer), checkSize(roiSize), checkAlignment<S, D>(srcStep, dstStep),
                     checkMask(mask), checkNorm(normType), checkBorder(borderType)))
    return error;
  D* const none = nullptr;
  return gradient<Sobel<3>, Sobel<5>>(src, srcStep, none, 0, none, 0, dst, dstStep, static_cast<Pxl32f*>(nullptr), 0,
                                      roiSize, mask, normType, borderType, borderValue, buffer);
}

PxlResult bufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType type, int channels, int* size) {
  if (PxlResult error = firstError(checkPointers(size), checkSize(roiSize), checkMask(mask), checkType(type),
                                   channels == 1 || channels == 3 ? pxlOk : pxlErrChannelCount))
    return error;
  const int bytes = elementSizeOf(type);
  const int64_t longer = std::max(roiSize.width, roiSize.height), shorter = std::min(roiSize.width, roiSize.height);
  const int around = mask == mask3x3 ? 2 : 4;
  const int64_t rows = shorter < 2 * around ? shorter + around : around / 2 * 3;
  const int64_t spare = int64_t{roiSize.width} * 2 * (bytes == 1 ? 2 : 4);
  return storeSize(channels * bytes * (longer + around) * rows + spare, size);
}

PxlResult sobelBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlNormKind normType, PxlPixelType srcType,
                          PxlPixelType dstType, int channels, int* size) {
  const bool hasTypes =
      (srcType == pixelType8u && dstType == pixelType16s) ||
      ((srcType == pixelType16s || srcType == pixelType16u || srcType == pixelType32f) && dstType == pixelType32f);
  if (PxlResult error = firstError(checkMask(mask), checkNorm(normType), hasTypes ? pxlOk : pxlErrDataType,
                                   channels == 1 ? pxlOk : pxlErrChannelCount))
    return error;
  return bufferSize(roiSize, mask, srcType, channels, size);
}

#define EXPORT_LAYOUTS(name, types, ...)                   \
  PXLI_EXPORT(name##_##types##_C1R, gradient<__VA_ARGS__>) \
  PXLI_EXPORT(name##_##types##_C3C1R, gradient<__VA_ARGS__>)
#define EXPORT_TYPES(types)                                          \
  EXPORT_LAYOUTS(pxliGradientVectorSobel, types, Sobel<3>, Sobel<5>) \
  EXPORT_LAYOUTS(pxliGradientVectorScharr, types, Scharr)            \
  EXPORT_LAYOUTS(pxliGradientVectorPrewitt, types, Prewitt)          \
  PXLI_EXPORT(pxliFilterSobel_##types##_C1R, sobelMagnitude)

EXPORT_TYPES(8u16s)
EXPORT_TYPES(16s32f)
EXPORT_TYPES(16u32f)
EXPORT_TYPES(32f)
PXLI_EXPORT(pxliGradientVectorGetBufferSize, bufferSize)
PXLI_EXPORT(pxliFilterSobelGetBufferSize, sobelBufferSize)

#undef EXPORT_LAYOUTS
#undef EXPORT_TYPES

}  // namespace
}  // namespace pxli
