// Products of fractions: the highest value of the type counts as 1.
#include "pxli/arith/mul_scale.h"

#include "arith/combine.h"
#include "frame/export.h"
#include "frame/fraction.h"

namespace pxli {
namespace {

#define EXPORT(type, layout)                                                              \
  PXLI_EXPORT_R_IR(pxliMulScale_##type##_##layout, , combineStepsFirst<layout, MulScale>) \
  PXLI_EXPORT_R_IR(pxliMulCScale_##type##_##layout, , combineConstantStepsFirst<layout, MulScale>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
#undef EXPORT

}  // namespace
}  // namespace pxli
