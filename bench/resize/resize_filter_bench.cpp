/*
 * Benchmarks Lanczos filter resizing of a full HD 8u image to 0.5, 0.7 and 1.5 times its size,
 * with a state prepared for each size before registration.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  for (const PxliRoiSize size : {PxliRoiSize{960, 540}, {1344, 756}, {2880, 1620}}) {
    Pxl32u bytes;
    // The query writes the state's size into bytes, so it comes before the allocation and the
    // initialisation.
    pxliResizeFilterGetSize_8u_C1R(fullHd, size, resizeFilterLanczos, &bytes);
    std::vector<Pxl8u> memory(bytes);
    pxliResizeFilterInit_8u_C1R(reinterpret_cast<PxliResizeFilterState*>(memory.data()), fullHd, size,
                                resizeFilterLanczos);
    ratioToPicture("ResizeFilter_8u_C1R/" + std::to_string(size.width),
                   [=, src = picture<Pxl8u>(fullHd, 1, noise), dst = picture<Pxl8u>(size, 1, noise)] {
                     // With one Pxl8u channel, widths serve as steps in bytes.
                     pxliResizeFilter_8u_C1R(src.data(), fullHd.width, fullHd, dst.data(), size.width, size,
                                             reinterpret_cast<const PxliResizeFilterState*>(memory.data()));
                   });
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
