/*
 * Registers a single squared-distance benchmark, with a 64 x 64 template, during static
 * initialisation.
 */
#include "match/templates.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  ratioOfMatch("SqrDistanceValid_Norm_8u32f_C1R", pxliSqrDistanceValid_Norm_8u32f_C1R, 64);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
