/*
 * Measures the CAVT deinterlacing filter through the shared unary helper; the lambda puts the
 * argument 100 before the size.
 */
#include "arith/unary.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  unary<Pxl8u>("DeinterlaceFilterCAVT_8u_C1R", 1,
               [](const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize size) {
                 pxliDeinterlaceFilterCAVT_8u_C1R(src, srcStep, dst, dstStep, 100, size);
               });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
