// Convolution of integer images with a rounding mode of the caller's.
#include "pxli/filter/filter_round.h"

#include "filter/call.h"
#include "filter/integer_kernel.h"
#include "frame/export.h"
#include "frame/work_buffer.h"

namespace pxli {
namespace {

// The work buffer is asked for, and has no use.
template <class Call>
PxlResult check(const Call& call, int divisor, PxlRounding rounding, const Pxl8u* buffer) {
  // The first failure counts: errors of the call come before a bad rounding mode, and that before
  // a null buffer.
  return firstError(call.check(divisor), checkRounding(rounding), checkPointers(buffer));
}

template <Layout layout, class T, class K>
PxlResult filterByIntegers(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize dstRoiSize, const K* kernel,
                           PxliRoiSize kernelSize, PxliOffset anchor, int divisor, PxlRounding rounding,
                           Pxl8u* buffer) {
  const FilterCall<layout, T, T, K> call = {src, srcStep, dst, dstStep, dstRoiSize, {kernelSize, anchor, kernel}};
  if (PxlResult error = check(call, divisor, rounding, buffer)) return error;
  const auto finish = divideSums<T>(divisor, rounding);
  if constexpr (std::is_same_v<T, Pxl8u>) {
    // The divisor is applied to the finished sum, so rounding happens once per result, in the
    // caller's mode.
    return withIntegers8u(call.kernel, [&](auto integers) { return call.convolve(integers, finish); });
  } else if constexpr (std::is_same_v<T, Pxl16s>) {
    // withIntegers16s hands back the divisor that goes with the arithmetic it chose. The finishing
    // step has to be built from that one, not from the caller's.
    return withIntegers16s(call.kernel, divisor, [&](auto integers, double by) {
      return call.convolve(integers, divideSums<T>(by, rounding));
    });
  } else {
    // Single precision holds integers up to 2^24.
    if (magnitude(call.kernel, -256, 256) <= 256) return call.convolve(Floats<float>(), finish);
    // A 16u pixel of 65535 times a magnitude of 256 is 16776960, just below 2^24 = 16777216. With
    // 257 it would be 16842495, so larger kernels are summed in double precision.
    return call.convolve(Floats<double>(), finish);
  }
}

template <Layout layout, class T>
PxlResult filterByFloats(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize dstRoiSize, const Pxl32f* kernel,
                         PxliRoiSize kernelSize, PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer) {
  const FilterCall<layout, T, T, Pxl32f> call = {src, srcStep, dst, dstStep, dstRoiSize, {kernelSize, anchor, kernel}};
  // Float kernels have no divisor; 1 lets them share the check.
  if (PxlResult error = check(call, 1, rounding, buffer)) return error;
  const auto finish = roundSums<T>(rounding);
  if (kernelSize.width >= 3) return call.convolve(Floats<float>(), finish);
  // Narrow kernels are summed in double precision; 8u sums come back to single precision before they are rounded.
  using Sum = std::conditional_t<std::is_same_v<T, Pxl8u>, float, double>;
  // The way back to single precision can change a result: 2.50000001 becomes 2.5, which the
  // rounding mode then treats as a tie.
  return call.convolve(Floats<float, InTurn, double, Sum>(), finish);
}

// Callers may have been built with these sizes in mind, so they stay what they always were.
template <int bytesPerPixel, int slack>
PxlResult getBufferSize(PxliRoiSize kernelSize, int dstWidth, int* size) {
  if (PxlResult error = firstError(checkPointers(size), checkSize(kernelSize), checkWidth({dstWidth, 1}))) return error;
  const int64_t taps = int64_t{kernelSize.width} * kernelSize.height;
  // Tested before the multiplication by 16, which could overflow even 64 bits, as the taps alone
  // may number almost 2^62.
  if (taps > INT32_MAX / 16) return pxlErrSize;
  // For 3 x 3 taps of 16s and a row of 100 pixels of 8u in C3, this is 144 + 1200 + 15 = 1359
  // bytes.
  return storeSize(16 * taps + int64_t{bytesPerPixel} * dstWidth + slack, size);
}

// In the names, the first type is that of the kernel and the second that of both images.
#define EXPORT(images, body, layout) PXLI_EXPORT(pxliFilter_Round##images##_##layout##R, body<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 16s_8u, filterByIntegers)
PXLI_C1_C3_C4_AC4(EXPORT, 32s_16s, filterByIntegers)
PXLI_C1_C3_C4_AC4(EXPORT, 32s_16u, filterByIntegers)
PXLI_C1_C3_C4_AC4(EXPORT, 32f_8u, filterByFloats)
PXLI_C1_C3_C4_AC4(EXPORT, 32f_16s, filterByFloats)
PXLI_C1_C3_C4_AC4(EXPORT, 32f_16u, filterByFloats)
#undef EXPORT

#define EXPORT_SIZES(name, one, three, four, slack, slackOfFour) \
  PXLI_EXPORT(name##_C1R, getBufferSize<one, slack>)             \
  PXLI_EXPORT(name##_C3R, getBufferSize<three, slack>)           \
  PXLI_EXPORT(name##_C4R, getBufferSize<four, slackOfFour>)      \
  PXLI_EXPORT(name##_AC4R, getBufferSize<four, slackOfFour>)
EXPORT_SIZES(pxliFilterRoundGetBufSize16s_8u, 4, 12, 16, 15, 15)
EXPORT_SIZES(pxliFilterRoundGetBufSize32f_8u, 8, 24, 32, 43, 15)
EXPORT_SIZES(pxliFilterRoundGetBufSize32f_16s, 8, 24, 32, 43, 15)
EXPORT_SIZES(pxliFilterRoundGetBufSize32f_16u, 8, 24, 32, 43, 15)
EXPORT_SIZES(pxliFilterRoundGetBufSize32s_16s, 4, 12, 16, 31, 31)
EXPORT_SIZES(pxliFilterRoundGetBufSize32s_16u, 8, 24, 32, 43, 43)
#undef EXPORT_SIZES

}  // namespace
}  // namespace pxli
