/*
 * Times one level of a wavelet transform and its inverse on float images of one and three
 * channels. A generic lambda lays out the image and its four bands for either channel count, and
 * registers both directions. The filter states are created first and captured by pointer, so they
 * must outlive the registration.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// The filters of 9 and 7 taps that pictures are compressed with, whose values don't matter here.
constexpr Pxl32f taps[9] = {0.03f, -0.02f, -0.08f, 0.27f, 0.6f, 0.27f, -0.08f, -0.02f, 0.03f};

const bool registered = [] {
  // As many pixels around the image as the filters reach.
  constexpr int around = 8;
  constexpr PxliRoiSize band{fullHd.width / 2, fullHd.height / 2};
  const auto bench = [=](const std::string& layout, int channels, auto* forward, auto* inverse, auto split,
                         auto merge) {
    const PxliRoiSize size{fullHd.width + 2 * around, fullHd.height + 2 * around};
    const int step = size.width * channels * 4;
    // Skips 8 rows and then 8 pixels, so that the filters can read before the first pixel: 1937 *
    // 8 = 8 * 1936 + 8.
    const size_t first = static_cast<size_t>(size.width + 1) * around * channels;
    // Both offsets count floats, not bytes. The step is in bytes, so an eighth of it is half a
    // row: 7744 / 8 = 968 floats for one channel at a width of 1936.
    const size_t half = static_cast<size_t>(size.width) * channels * size.height / 2, right = step / 8;
    const auto buffer = pixels<Pxl8u>(1 << 16);
    ratioToPicture("WTFwd_32f_" + layout,
                   [=, src = picture<Pxl32f>(size, channels, noise), dst = picture<Pxl32f>(size, channels, noise)] {
                     // The four bands go to the quarters of one image: upper left, upper right,
                     // lower left and lower right.
                     Pxl32f *const upper = dst.data(), *const lower = upper + half;
                     split(src.data() + first, step, upper, step, upper + right, step, lower, step, lower + right, step,
                           band, forward, buffer.data());
                   });
    ratioToPicture("WTInv_32f_" + layout, [=, src = picture<Pxl32f>(size, channels, noise),
                                           dst = picture<Pxl32f>(size, channels, noise)] {
      // All four bands are read from the same place, as the result's values are of no interest.
      const Pxl32f* const bands = src.data() + first;
      merge(bands, step, bands, step, bands, step, bands, step, band, dst.data(), step, inverse, buffer.data());
    });
  };
  PxliWtFwdState_32f_C1* forward1;
  PxliWtInvState_32f_C1* inverse1;
  PxliWtFwdState_32f_C3* forward3;
  PxliWtInvState_32f_C3* inverse3;
  // The filters of 7 taps use the first seven entries. 4 and 3 are the middle positions of 9 and 7
  // taps, and the inverse swaps the two lengths.
  pxliWTFwdInitAlloc_32f_C1R(&forward1, taps, 9, 4, taps, 7, 3);
  pxliWTInvInitAlloc_32f_C1R(&inverse1, taps, 7, 3, taps, 9, 4);
  pxliWTFwdInitAlloc_32f_C3R(&forward3, taps, 9, 4, taps, 7, 3);
  pxliWTInvInitAlloc_32f_C3R(&inverse3, taps, 7, 3, taps, 9, 4);
  bench("C1R", 1, forward1, inverse1, pxliWTFwd_32f_C1R, pxliWTInv_32f_C1R);
  bench("C3R", 3, forward3, inverse3, pxliWTFwd_32f_C3R, pxliWTInv_32f_C3R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
