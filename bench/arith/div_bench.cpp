/*
 * Registers benchmarks of dividing one image by another, and then of dividing an image by a
 * constant, as a side effect of initialising a static flag. Integer forms end with a scale factor;
 * floating-point forms have none.
 */
#include "support/combine.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  images("Div_8u_C1RSfs/0", 1, pxliDiv_8u_C1RSfs, 0);
  images("Div_16u_C1RSfs/0", 1, pxliDiv_16u_C1RSfs, 0);
  images("Div_16s_C1RSfs/0", 1, pxliDiv_16s_C1RSfs, 0);
  images("Div_16s_C1RSfs/-10", 1, pxliDiv_16s_C1RSfs, -10);
  images("Div_16sc_C1RSfs/0", 1, pxliDiv_16sc_C1RSfs, 0);
  images("Div_32sc_C1RSfs/0", 1, pxliDiv_32sc_C1RSfs, 0);
  images("Div_32f_C1R", 1, pxliDiv_32f_C1R);
  images("Div_32f_AC4R", 4, pxliDiv_32f_AC4R);
  images("Div_32fc_C1R", 1, pxliDiv_32fc_C1R);
  images("Div_Round_8u_C1RSfs/away/0", 1, pxliDiv_Round_8u_C1RSfs, roundHalfAway, 0);

  constants("DivC_8u_C1RSfs/0", 1, pxliDivC_8u_C1RSfs, 3, 0);
  constants("DivC_16u_C1RSfs/0", 1, pxliDivC_16u_C1RSfs, 3, 0);
  // A braced pair has no type from which a template could deduce the constant's type, so that type
  // must come from elsewhere for this call to compile.
  constants("DivC_16sc_C1RSfs/0", 1, pxliDivC_16sc_C1RSfs, {1, 2}, 0);
  constants("DivC_32sc_C1RSfs/0", 1, pxliDivC_32sc_C1RSfs, {1, 2}, 0);
  constants("DivC_32f_C1R", 1, pxliDivC_32f_C1R, 3);
  constants("DivC_32fc_C1R", 1, pxliDivC_32fc_C1R, {1, 2});
  return true;
}();

}  // namespace
}  // namespace pxli::bench
