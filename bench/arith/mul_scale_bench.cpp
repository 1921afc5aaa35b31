/*
 * Registers benchmarks of the MulScale functions, which, unlike the Sfs ones, take no scale
 * factor; MulCScale gets one constant for each channel.
 */
#include "support/combine.h"

namespace pxli::bench {
namespace {

constexpr Pxl8u bytes[] = {100, 200, 250};

const bool registered = [] {
  images("MulScale_8u_C1R", 1, pxliMulScale_8u_C1R);
  images("MulScale_8u_AC4R", 4, pxliMulScale_8u_AC4R);
  images("MulScale_16u_C1R", 1, pxliMulScale_16u_C1R);
  constants("MulCScale_8u_C3R", 3, pxliMulCScale_8u_C3R, bytes);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
