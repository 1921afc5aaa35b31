/*
 * Registers benchmarks of bitwise operations and shifts, with two images, one image, or an image
 * and constants.
 */
#include "arith/unary.h"
#include "support/combine.h"

namespace pxli::bench {
namespace {

const Pxl8u bytes[] = {1, 2, 3};
// The counts differ between channels, so one shift count can't serve a whole pixel. Functions of
// three channels get the same array and have no use for the last count.
const Pxl32u mixed[] = {1, 2, 3, 4};

const bool registered = [] {
  images("And_8u_C1R", 1, pxliAnd_8u_C1R);
  unary<Pxl8u>("Not_8u_C1R", 1, pxliNot_8u_C1R);
  constants("AndC_8u_C3R", 3, pxliAndC_8u_C3R, bytes);
  constants("AndC_8u_AC4R", 4, pxliAndC_8u_AC4R, bytes);
  constants("LShiftC_8u_C1R", 1, pxliLShiftC_8u_C1R, 3);
  constants("RShiftC_8s_C1R", 1, pxliRShiftC_8s_C1R, 3);
  constants("RShiftC_16s_C1R", 1, pxliRShiftC_16s_C1R, 3);
  constants("RShiftC_8s_C4R, mixed counts", 4, pxliRShiftC_8s_C4R, mixed);
  constants("RShiftC_16s_C3R, mixed counts", 3, pxliRShiftC_16s_C3R, mixed);
  constants("RShiftC_32s_C4R, mixed counts", 4, pxliRShiftC_32s_C4R, mixed);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
