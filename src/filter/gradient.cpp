// Gradients of images with a border.
#include "pxli/filter/gradient.h"

#include "filter/fixed.h"
#include "filter/fixed_border.h"
#include "frame/constants.h"
#include "frame/export.h"
#include "frame/strongest_channel.h"
#include "frame/vector_math.h"
#include "frame/work_buffer.h"

namespace pxli {
namespace {

// Computes the two derivatives of an image and, from them, the magnitude and angle of its
// gradient, each output being optional. gradient checks the arguments and picks an operator by the
// mask; gradients then splits the image into an inside, read straight from memory, and a border,
// read through rows kept in the caller's buffer. Both hand tiles to the same work step, which
// derives into the outputs or into scratch, reduces three channels to one and measures the result.
// sobelMagnitude takes this path with the magnitude as its one output. Callers get the size of the
// buffer from the two size queries first.
template <int K, class DerivativeAcross, class Smoothing>
struct Operator {
  static constexpr int size = K;
  using Gx = Separable<K, Smoothing, DerivativeAcross>;
  using Gy = Separable<K, Rise, Smoothing>;
};
// Gx of Sobel and Prewitt is left minus right, that of Scharr right minus left: rows of 0 0 1 give
// -4, -3 and 16 with 3 x 3 pixels. Gy is the lower rows minus the upper ones for all three.
template <int K>
using Sobel = Operator<K, Fall, SmoothDown>;
using Scharr = Operator<3, Rise, ScharrSmooth>;
using Prewitt = Operator<3, Fall, Box>;

struct L1 {
  template <class V>
  V operator()(V x, V y) const {
    // The sum fits 16 bits, which are used for byte sources alone. The largest weights are those
    // of the 5 x 5 Sobel: 16 * 3 * 255 = 12240 for each derivative, 24480 for both.
    return absolute(x) + absolute(y);
  }
};

struct L2 {
  Vec<float> operator()(Vec<float> x, Vec<float> y) const { return _mm_sqrt_ps(strength(x, y)); }
  // The nearest integer. The float root may be too small or too large by one, not more.
  Vec<int16_t> operator()(Vec<int16_t> x, Vec<int16_t> y) const {
    // Cuts the float root to an integer r, then adds one if square - r > r * r, that is, if the
    // true root lies above r + 0.5. For 7, r is 2 and 5 > 4 gives 3; for 6, 4 > 4 fails and 2
    // stays. A true comparison is -1, hence the subtraction. The multiplication of 16-bit halves
    // gives r * r as long as r is below 32768.
    const auto root = [](Vec<int32_t> square) {
      const __m128i root = _mm_cvttps_epi32(_mm_sqrt_ps(_mm_cvtepi32_ps(as<long long>(square))));
      const auto isAbove = square - as<int32_t>(root) > as<int32_t>(_mm_madd_epi16(root, root));
      return as<int32_t>(root) - as<int32_t>(isAbove);
    };
    return narrow<int16_t>(each(root, strength(x, y)));
  }
};

// Images are worked on in tiles whose derivatives stay in the first-level cache.
constexpr int tileWidth = 256;

template <class D>
void angles(const D* gx, const D* gy, float* angle, int width) {
  if constexpr (std::is_same_v<D, float>) {
    atan2Vector_32f(gy, gx, angle, width);
  } else {
    // Room for one row of a tile: width must not exceed tileWidth, which both callers of work see
    // to.
    float floatGx[tileWidth], floatGy[tileWidth];
    mapRow(width, floatGx, To<float>(), rows::Pointer<const D>{gx});
    mapRow(width, floatGy, To<float>(), rows::Pointer<const D>{gy});
    atan2Vector_32f(floatGy, floatGx, angle, width);
  }
}

template <class Operator, Layout layout, class S, class D>
void gradients(const Image<const S>& src, const Image<D>& gx, const Image<D>& gy, const Image<D>& magnitude,
               const Image<float>& angle, PxliRoiSize size, PxlNormKind norm, PxliBorderKind border,
               const S* borderValue, Pxl8u* buffer) {
  using Gx = typename Operator::Gx;
  using Gy = typename Operator::Gy;
  // With another height filterRegion would compute rows twice: tiles of 6 rows in blocks of 4
  // would repeat two of them.
  constexpr int C = channels(layout), tileHeight = Operator::size == 3 ? 4 : 8;  // what filterRegion does at once
  using Tile = D[tileWidth * tileHeight];
  // derive(Kernel(), image) writes what a kernel makes of the tile.
  const auto work = [&](PxliRegion tile, auto derive) {
    Tile room[2];
    // A wanted output is written in place, an unwanted one to scratch. Either way row 0 of the
    // returned image is the first row of the tile, so the code below need not know which it is.
    const auto target = [&](const Image<D>& output, D* room) {
      return output.data ? Image(output.row(tile.y) + tile.x, output.step) : Image(room, tileWidth * sizeof(D));
    };
    const Image<D> dx = target(gx, room[0]), dy = target(gy, room[1]);
    if constexpr (C == 1) {
      derive(Gx(), dx);
      derive(Gy(), dy);
    } else {
      // Derivatives of three channels lie interleaved, C values to a pixel, so the rows are C
      // times as long. They cannot go to the outputs, which have one value per pixel.
      Tile room3[2][C];
      const Image<D> dx3(room3[0][0], C * tileWidth * sizeof(D)), dy3(room3[1][0], dx3.step);
      derive(Gx(), dx3);
      derive(Gy(), dy3);
      for (int y = 0; y < tile.height; ++y) chooseStrongest(dx3.row(y), dy3.row(y), dx.row(y), dy.row(y), tile.width);
    }
    for (int y = 0; y < tile.height; ++y) {
      const auto measure = [&](auto norm) {
        mapRow(tile.width, magnitude.row(tile.y + y) + tile.x, norm, rows::Pointer<const D>{dx.row(y)},
               rows::Pointer<const D>{dy.row(y)});
      };
      // The norm is checked only if a magnitude is wanted, so it may hold anything here when
      // magnitude.data is null.
      if (magnitude.data && norm == normL1) measure(L1());
      if (magnitude.data && norm != normL1) measure(L2());
      if (angle.data) angles(dx.row(y), dy.row(y), angle.row(tile.y + y) + tile.x, tile.width);
    }
  };
  const auto inside = [&](PxliRegion part) {
    for (int y = 0; y < part.height; y += tileHeight) {
      for (int x = 0; x < part.width; x += tileWidth) {
        // The last tiles take what is left: a part 600 pixels wide gives 256, 256 and 88.
        const PxliRegion tile = {part.x + x, part.y + y, std::min(tileWidth, part.width - x),
                                 std::min(tileHeight, part.height - y)};
        // Neighbourhoods reach beyond the tile into source pixels of the next ones, so no output
        // may overwrite the source on this path.
        work(tile, [&](auto kernel, const Image<D>& to) {
          filterRegion<layout, decltype(kernel)>(Image(src.row(tile.y) + ptrdiff_t{tile.x} * C, src.step), to,
                                                 {tile.width, tile.height});
        });
      }
    }
  };
  constexpr Reach reach = Reach::square(Operator::size);
  const auto atBorder = [&](PxliRegion part) {
    // The window is taken by value, as its pointers move along the row below.
    forBorderedRows<reach, layout>(src, size, part, border, borderValue, buffer, [&](auto rows, ptrdiff_t y) {
      for (int x = 0; x < part.width; x += tileWidth) {
        const PxliRegion tile = {part.x + x, static_cast<int>(y), std::min(tileWidth, part.width - x), 1};
        work(tile, [&](auto kernel, const Image<D>& to) {
          filterRows<decltype(kernel), 1, layout, S, D>(rows, {to.data}, tile.width * C);
        });
        // Moves each row on by a whole tile. The pointers keep their lead of reach.left pixels,
        // which filterRows counts on.
        for (const S*& row : rows) row += tileWidth * C;
      }
    });
  };
  const auto isSource = [&](const void* output) { return output == src.data; };
  // One output in place of the source is enough to send the whole image through the buffer, where
  // rows are copied before work overwrites them.
  if (isSource(gx.data) || isSource(gy.data) || isSource(magnitude.data) || isSource(angle.data)) {
    atBorder({0, 0, size.width, size.height});
  } else {
    forParts<reach, lanes<S>>(size, inside, atBorder);
  }
}

template <class T>
constexpr PxlResult checkStep(int step) {
  return firstError(checkSteps(step), require(step % sizeof(T) == 0, pxlErrStepAlign));
}

template <class T>
constexpr PxlResult checkOutput(const T* output, int step) {
  // A null output is one the caller does not want. Its step is not looked at and may be 0, as
  // sobelMagnitude passes it.
  return output ? checkStep<T>(step) : pxlOk;
}

constexpr PxlResult checkNorm(PxlNormKind norm) { return require(norm == normL1 || norm == normL2, pxlErrBadArg); }

constexpr PxlResult checkBorder(PxliBorderKind border) { return require(hasUsualKind(border), pxlErrBadArg); }

// Three-channel functions take a pointer to a border value for each channel.
template <class Operator3, class Operator5 = void, class S, class D, class Value>
PxlResult gradient(const S* src, int srcStep, D* gx, int gxStep, D* gy, int gyStep, D* magnitude, int magnitudeStep,
                   Pxl32f* angle, int angleStep, PxliRoiSize roiSize, PxliMaskCode mask, PxlNormKind normType,
                   PxliBorderKind borderType, Value borderValue, Pxl8u* buffer) {
  // The type of the border value tells the layouts apart: a pointer means three channels, a plain
  // value one.
  constexpr Layout layout = std::is_pointer_v<Value> ? C3 : C1;
  const S* value = pixelOf(borderValue);
  using Operators = ByMask<Operator3, Operator5>;
  if (PxlResult error =
          firstError(checkPointers(src), checkStep<S>(srcStep), checkPointers(buffer), checkOutput(gx, gxStep),
                     checkOutput(gy, gyStep), checkOutput(magnitude, magnitudeStep),
                     magnitude ? checkNorm(normType) : pxlOk, checkOutput(angle, angleStep), checkSize(roiSize),
                     checkBorder(borderType), checkPointers(value), Operators::check(mask)))
    return error;
  Operators::run(mask, [&]<class Operator>(Operator) {
    gradients<Operator, layout>(Image(src, srcStep), Image(gx, gxStep), Image(gy, gyStep),
                                Image(magnitude, magnitudeStep), Image(angle, angleStep), roiSize, normType, borderType,
                                value, buffer);
  });
  return pxlOk;
}

template <class S, class D>
PxlResult sobelMagnitude(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, PxliMaskCode mask,
                         PxlNormKind normType, PxliBorderKind borderType, S borderValue, Pxl8u* buffer) {
  // Has to refuse a null dst itself: gradient would take it for an unwanted output and return
  // pxlOk without a result.
  if (PxlResult error =
          firstError(checkPointers(src, dst, buffer), checkSize(roiSize), checkAlignment<S, D>(srcStep, dstStep),
                     checkMask(mask), checkNorm(normType), checkBorder(borderType)))
    return error;
  // Typed, because D cannot be deduced from a bare nullptr.
  D* const none = nullptr;
  return gradient<Sobel<3>, Sobel<5>>(src, srcStep, none, 0, none, 0, dst, dstStep, static_cast<Pxl32f*>(nullptr), 0,
                                      roiSize, mask, normType, borderType, borderValue, buffer);
}

PxlResult bufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType type, int channels, int* size) {
  if (PxlResult error = firstError(checkPointers(size), checkSize(roiSize), checkMask(mask), checkType(type),
                                   require(channels == 1 || channels == 3, pxlErrChannelCount)))
    return error;
  const int bytes = elementSizeOf(type);
  const int64_t longer = std::max(roiSize.width, roiSize.height), shorter = std::min(roiSize.width, roiSize.height);
  const int around = mask == mask3x3 ? 2 : 4;
  // Three rows for a 3 x 3 mask and six for 5 x 5, but images with a short side below 2 * around
  // count that side plus around: a side of 3 gives 5 rows with a 3 x 3 mask.
  const int64_t rows = shorter < 2 * around ? shorter + around : around / 2 * 3;
  const int64_t spare = int64_t{roiSize.width} * 2 * (bytes == 1 ? 2 : 4);
  // For 640 x 480 bytes of one channel and a 3 x 3 mask: 642 * 3 + 640 * 2 * 2 = 4486.
  return storeSize(channels * bytes * (longer + around) * rows + spare, size);
}

PxlResult sobelBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlNormKind normType, PxlPixelType srcType,
                          PxlPixelType dstType, int channels, int* size) {
  const bool hasTypes =
      (srcType == pixelType8u && dstType == pixelType16s) ||
      ((srcType == pixelType16s || srcType == pixelType16u || srcType == pixelType32f) && dstType == pixelType32f);
  // These come before the checks of bufferSize, so a wrong mask or norm is reported ahead of a
  // null size. The norm and the destination type have no effect on the size.
  if (PxlResult error = firstError(checkMask(mask), checkNorm(normType), require(hasTypes, pxlErrDataType),
                                   require(channels == 1, pxlErrChannelCount)))
    return error;
  return bufferSize(roiSize, mask, srcType, channels, size);
}

#define EXPORT_LAYOUTS(name, types, ...)                   \
  PXLI_EXPORT(name##_##types##_C1R, gradient<__VA_ARGS__>) \
  PXLI_EXPORT(name##_##types##_C3C1R, gradient<__VA_ARGS__>)
// Scharr and Prewitt name no second operator, so gradient refuses the 5 x 5 mask for them.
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
