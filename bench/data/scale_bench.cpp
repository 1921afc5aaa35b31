/*
 * Registers benchmarks of scaling between integer and float pixel types; lambdas append the ends
 * of the float range, 0 and 1, or a hint.
 */
#include "data/conversion.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  conversion<Pxl8u, Pxl16u>("Scale_8u16u_C1R", 1, pxliScale_8u16u_C1R);
  conversion<Pxl8u, Pxl32f>("Scale_8u32f_C1R", 1, [](auto... a) { pxliScale_8u32f_C1R(a..., 0, 1); });
  conversion<Pxl32f, Pxl8u>("Scale_32f8u_C1R", 1, [](auto... a) { pxliScale_32f8u_C1R(a..., 0, 1); });
  for (PxlHint hint : {hintFast, hintAccurate}) {
    // The hint's number in the name keeps the two runs apart.
    conversion<Pxl16u, Pxl8u>("Scale_16u8u_C1R/" + std::to_string(hint), 1,
                              [hint](auto... a) { pxliScale_16u8u_C1R(a..., hint); });
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
