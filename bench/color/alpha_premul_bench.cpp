/*
 * Registers benchmarks of alpha premultiplication; a constant alpha goes between the source and
 * destination arguments.
 */
#include "color/noisy_pictures.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  one<Pxl8u>("AlphaPremul_8u_AC4R", 4, pxliAlphaPremul_8u_AC4R);
  one<Pxl8u>("AlphaPremulC_8u_C3R", 3, pxliAlphaPremulC_8u_C3R, Pxl8u{100});
  return true;
}();

}  // namespace
}  // namespace pxli::bench
