// Convolution that makes the pixels around the region itself.
#include "pxli/filter/filter_border.h"

#include "filter/integer_kernel.h"
#include "frame/border_rows.h"
#include "frame/export.h"
#include "frame/pixel.h"
#include "frame/work_buffer.h"

// Lies at the first multiple of 64 in the caller's block. The kernel follows, with taps of 16 bits or floats.
struct PxliFilterBorderState {
  // One of Kind, kept as an int because filterBorder reads it from memory that may never have been
  // filled. It also tells whether the taps behind the state are Pxl16s or Pxl32f.
  int kind;
  PxliRoiSize kernelSize;
  // Is 1 for float kernels, whose taps have already been divided.
  int divisor;
  PxlRounding rounding;

  template <class K>
  K* taps() {
    // The taps begin right behind the state, so K must not need a stricter alignment than the
    // state's size and place give.
    return reinterpret_cast<K*>(this + 1);
  }
  // Its anchor is the middle; of an even number of taps, more lie to the left or above.
  template <class K>
  pxli::Kernel<K> kernel() const {
    // Five taps have their anchor at 2, four at 1 and a single one at 0.
    const PxliOffset anchor = {(kernelSize.width - 1) / 2, (kernelSize.height - 1) / 2};
    return {kernelSize, anchor, reinterpret_cast<const K*>(this + 1)};
  }
};

namespace pxli {
namespace {

// What a state was made for, by numbers that other memory hardly begins with. Float kernels go with images of any type.
enum Kind { integers8u = 0x62726430, integers16s, floats8u, floats16s, floats16u, floats32f };

// The caller judges the types and passes the verdict. A bad type is reported before a bad channel
// count.
PxlResult checkTypes(bool accepted, int channels) {
  return firstError(require(accepted, pxlErrDataType), require(channels >= 1 && channels <= 4, pxlErrChannel));
}

// Decides whether the 16-bit taps are kept or turned into floats. getSize and initWithIntegers
// both ask here, so that the size and the contents of a state go together. 16s images of three
// channels get floats, for example.
bool takesIntegers(PxlPixelType type, int channels) {
  return type == pixelType8u || (type == pixelType16s && channels <= 2);
}

// Sizes. Callers may have been built with them in mind, so they stay what they always were, whatever is used today.

// Anything above 2^31 is as good as 2^31: a size of that many bytes can't be told.
int64_t product(int64_t a, int64_t b) {
  constexpr int64_t limit = int64_t{1} << 31;
  // Both factors are cut to 2^31 first, so their product is at most 2^62 and fits 64 bits. Cutting
  // the product again lets results be passed on as factors or multiplied by small numbers.
  return std::min(std::min(a, limit) * std::min(b, limit), limit);
}

// The order of the cases matters, as each relies on those before it having returned. An integer
// kernel of 3 x 3 on 8u pixels of one channel, 100 wide, gives 4 * alignUp(72 + 100, 8) = 704, and
// 832 with the addition at the end.
int64_t scratchSize(int64_t taps, int64_t width, PxlPixelType type, bool integers, int channels) {
  const int64_t n = width * channels;
  const auto size = [=]() -> int64_t {
    if (channels == 2) return 0;
    if (type == pixelType32f) return integers ? 0 : (channels == 1 ? 32 : 16) * taps;
    if (integers && channels == 4) return 16 * (taps + width);
    if (integers && channels == 1 && type == pixelType8u) return 4 * alignUp(8 * taps + n, 8);
    if (integers) return 4 * alignUp(4 * taps + n, 4);
    if (channels == 4) return ((32 * width + 24) & ~31) + 4 * (4 * taps + 8 * width);
    return 8 * alignUp(n, 4) + 4 * ((4 * taps + 2 * n + 10) & ~3);
  };
  // Zero stays zero: cases without scratch memory do not get the 128 bytes either.
  return size() == 0 ? 0 : alignUp(size() + 128, 64);
}

PxlResult getSize(PxliRoiSize kernelSize, PxliRoiSize roiSize, PxlPixelType dataType, PxlPixelType kernelType,
                  int numChannels, int* specSize, int* bufferSize) {
  const bool accepted = elementSizeOf(dataType) != 0 && (kernelType == pixelType16s || kernelType == pixelType32f);
  if (PxlResult error = firstError(checkSize(kernelSize), checkSize(roiSize), checkTypes(accepted, numChannels),
                                   checkPointers(specSize, bufferSize)))
    return error;
  // initWithIntegers refuses 32f images, so their case here matters for the sizes alone.
  const bool integers =
      kernelType == pixelType16s && (dataType == pixelType32f || takesIntegers(dataType, numChannels));
  const int64_t kw = kernelSize.width, kh = kernelSize.height, taps = product(kw, kh);
  const int64_t pixel = numChannels * elementSizeOf(dataType);

  // The total has to cover up to 63 bytes lost to alignment, the state and its taps. An integer
  // kernel of 3 x 3 gives 191 + 192 + 64 = 447; its width counts as 4, the next even number.
  const int64_t spec = 191 + alignUp(16 * product((kw + 1) & ~1, kh), 64) + alignUp(taps * (integers ? 2 : 4), 64) +
                       (integers || numChannels == 2 ? 0 : alignUp(16 * taps, 64));
  const int64_t rows = product(2 * kh - 2, alignUp((roiSize.width + kw - 1) * pixel, 64));
  const int64_t columns = product(roiSize.height, alignUp((3 * kw - 2) * pixel, 64));
  // Only the larger of rows and columns is counted. For the example at scratchSize and a region 50
  // high, rows are 4 * 128 = 512 and columns 50 * 64 = 3200, so the buffer has 63 + 832 + 3200 =
  // 4095 bytes.
  const int64_t buffer =
      63 + scratchSize(taps, roiSize.width, dataType, integers, numChannels) + std::max(rows, columns);
  // A product cut to 2^31 is just above INT32_MAX, so whatever reached the limit ends here.
  // Neither size is stored unless both fit.
  if (spec > INT32_MAX || buffer > INT32_MAX) return pxlErrSize;
  *specSize = static_cast<int>(spec);
  *bufferSize = static_cast<int>(buffer);
  return pxlOk;
}

// Whatever is not named counts as 32f, so the type must have been checked before.
Kind floatKind(PxlPixelType type) {
  return type == pixelType8u    ? floats8u
         : type == pixelType16s ? floats16s
         : type == pixelType16u ? floats16u
                                : floats32f;
}

PxlResult initWithIntegers(const Pxl16s* kernel, PxliRoiSize kernelSize, int divisor, PxlPixelType dataType,
                           int numChannels, PxlRounding rounding, PxliFilterBorderState* spec) {
  // Integer kernels are for integer images only; 32f images need initWithFloats.
  const bool accepted = elementSizeOf(dataType) != 0 && dataType != pixelType32f;
  if (PxlResult error = firstError(checkPointers(kernel, spec), checkSize(kernelSize),
                                   checkTypes(accepted, numChannels), checkRounding(rounding), checkDivisor(divisor)))
    return error;
  // filterBorder rounds the address up in the same way. A block copied to an address with another
  // remainder by 64 would therefore be read at the wrong place.
  PxliFilterBorderState* state = alignUp(spec, 64);
  // Widened before the multiplication, as the product of two ints may overflow.
  const ptrdiff_t taps = static_cast<ptrdiff_t>(kernelSize.width) * kernelSize.height;
  if (takesIntegers(dataType, numChannels)) {
    std::copy_n(kernel, taps, state->taps<Pxl16s>());
    *state = {dataType == pixelType8u ? integers8u : integers16s, kernelSize, divisor, rounding};
  } else {
    // The divisor goes into the taps here, so the state gets 1 and must not divide again. Taps of
    // 1, 2 and 1 with a divisor of 4 become 0.25, 0.5 and 0.25.
    const double factor = 1.0 / divisor;
    std::transform(kernel, kernel + taps, state->taps<Pxl32f>(),
                   [=](Pxl16s tap) { return static_cast<Pxl32f>(tap * factor); });
    *state = {floatKind(dataType), kernelSize, 1, rounding};
  }
  return pxlOk;
}

PxlResult initWithFloats(const Pxl32f* kernel, PxliRoiSize kernelSize, PxlPixelType dataType, int numChannels,
                         PxlRounding rounding, PxliFilterBorderState* spec) {
  if (PxlResult error = firstError(checkPointers(kernel, spec), checkSize(kernelSize),
                                   checkTypes(elementSizeOf(dataType) != 0, numChannels), checkRounding(rounding)))
    return error;
  PxliFilterBorderState* state = alignUp(spec, 64);
  std::copy_n(kernel, static_cast<ptrdiff_t>(kernelSize.width) * kernelSize.height, state->taps<Pxl32f>());
  *state = {floatKind(dataType), kernelSize, 1, rounding};
  return pxlOk;
}

template <Layout layout, class S>
PxlResult filterBorder(const S* src, int srcStep, S* dst, int dstStep, PxliRoiSize roiSize, PxliBorderKind border,
                       const S* borderValue, const PxliFilterBorderState* spec, Pxl8u* buffer) {
  constexpr bool is8u = std::is_same_v<S, Pxl8u>, is16s = std::is_same_v<S, Pxl16s>, is32f = std::is_same_v<S, Pxl32f>;
  // Several channels do not enter the test of the destination's step.
  const bool fit = srcStep >= 1 && dstStep >= int64_t{roiSize.width} * int64_t{sizeof(S)};
  // The border value must not be null even if the border is not constant. The buffer is only
  // tested for null.
  if (PxlResult error = firstError(checkPointers(src, dst, borderValue, spec, buffer), checkSize(roiSize),
                                   require(fit, pxlErrStep), require(hasUsualKind(border), pxlErrBorder)))
    return error;

  const PxliFilterBorderState& state = *alignUp(spec, 64);
  // Both init functions refuse a bad kernel size, so a state that holds one did not come from
  // them.
  if (checkSize(state.kernelSize)) return pxlErrStateMismatch;  // it was never filled
  constexpr ptrdiff_t C = channels(layout);
  using P = PixelOf<layout, S>;
  P value = {};
  // The border value is read for constant borders only; for the others the pixel stays zero.
  if (borderKindOf(border) == borderConstant) std::memcpy(&value, borderValue, sizeof value);
  const BorderRows<P> rows(pixels<layout>(Image(src, srcStep)), roiSize, border, value);
  // The convolution counts in elements, BorderRows in pixels. x and n must be multiples of C: with
  // three channels, x = -3 and n = 12 ask for the pixels from -1 up to, but not including, 3.
  const auto row = [&](ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, S* room) {
    return reinterpret_cast<const S*>(rows.row(y, x / C, (x + n) / C, reinterpret_cast<P*>(room)));
  };

  // The branches below differ only in arithmetic, kernel and finishing step, and all end here.
  const auto filter = [&](auto arithmetic, const auto& kernel, auto finish) {
    return convolve<layout>(arithmetic, roiSize, Source<S>(row), Image(dst, dstStep), kernel, finish);
  };
  if constexpr (is8u) {
    if (state.kind == integers8u) {
      const auto kernel = state.kernel<Pxl16s>();
      const auto divide = divideSums<S>(state.divisor, state.rounding);
      return withIntegers8u(kernel, [&](auto integers) { return filter(integers, kernel, divide); });
    }
  }
  if constexpr (is16s) {
    if (state.kind == integers16s) {
      const auto kernel = state.kernel<Pxl16s>();
      // The divisor to use is the one handed to the lambda, not the one in the state.
      return withIntegers16s(kernel, state.divisor, [&](auto arithmetic, double divisor) {
        return filter(arithmetic, kernel, divideSums<S>(divisor, state.rounding));
      });
    }
  }
  // The float kinds are the last four in a row, so a range test finds them. A state with integers
  // for images of another type has not been taken above and fails here, as its taps would be
  // misread as floats.
  if (state.kind < floats8u || state.kind > floats32f) return pxlErrStateMismatch;
  using Order = std::conditional_t<layout == C1 || (is32f && layout == C3), OddTogether, InTurn>;
  if constexpr (is32f) {
    return filter(Floats<float, Order>(), state.kernel<Pxl32f>(), [](auto map) { map(Same()); });
  } else {
    // Only the rounding is left to do, as the divisor is in the taps.
    return filter(Floats<float, Order>(), state.kernel<Pxl32f>(), roundSums<S>(state.rounding));
  }
}

// The channel count given to the init functions is not stored in the state, so the function called
// decides on the layout.
#define EXPORT_TYPE(type)                                      \
  PXLI_EXPORT(pxliFilterBorder_##type##_C1R, filterBorder<C1>) \
  PXLI_EXPORT(pxliFilterBorder_##type##_C3R, filterBorder<C3>) \
  PXLI_EXPORT(pxliFilterBorder_##type##_C4R, filterBorder<C4>)
EXPORT_TYPE(8u)
EXPORT_TYPE(16s)
EXPORT_TYPE(16u)
EXPORT_TYPE(32f)
#undef EXPORT_TYPE

PXLI_EXPORT(pxliFilterBorderGetSize, getSize)
PXLI_EXPORT(pxliFilterBorderInit_16s, initWithIntegers)
PXLI_EXPORT(pxliFilterBorderInit_32f, initWithFloats)

}  // namespace
}  // namespace pxli
