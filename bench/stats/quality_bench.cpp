/*
 * Benchmarks image quality measures: QualityIndex against reading its two images, and SSIM, which
 * writes a whole image, against copying.
 */
#include "stats/reduce.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height;
  reduceTwoImages<Pxl8u>("QualityIndex_8u32f_C1R", 1, withResult<Pxl32f>(pxliQualityIndex_8u32f_C1R));
  reduceTwoImages<Pxl8u>("QualityIndex_8u32f_C3R", 3, withResult<Pxl32f>(pxliQualityIndex_8u32f_C3R));
  for (const PxlHint hint : {hintFast, hintAccurate}) {
    // Five 32f inputs make 5 * 4 = 20 bytes read per pixel and the result 4 written, so the limit
    // copies (20 + 4) / 2 = 12.
    ratioToCopy(hint == hintFast ? "SSIM_32f_C1R" : "SSIM_32f_C1R/accurate", 20 * n, 4 * n,
                [=, a = pixels<Pxl32f>(n), b = pixels<Pxl32f>(n), aa = pixels<Pxl32f>(n), bb = pixels<Pxl32f>(n),
                 ab = pixels<Pxl32f>(n), dst = pixels<Pxl32f>(n)]() mutable {
                  const int step = 4 * fullHd.width;
                  pxliSSIM_32f_C1R(a.data(), step, b.data(), step, aa.data(), step, bb.data(), step, ab.data(), step,
                                   dst.data(), step, fullHd, 1, 1, hint);
                });
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
