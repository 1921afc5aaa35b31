// Sums and differences of an image and constants.
#include "pxli/arith/add_sub_const.h"

#include "arith/combine.h"
#include "arith/sum.h"
#include "frame/export.h"

namespace pxli {
namespace {

// The constants take the place of the first image: combineConstant hands them to the operation as
// x and the source as y.
#define EXPORT(type, Sfs, layout)                                                 \
  PXLI_EXPORT_R_IR(pxliAddC_##type##_##layout, Sfs, combineConstant<layout, Add>) \
  PXLI_EXPORT_R_IR(pxliSubC_##type##_##layout, Sfs, combineConstant<layout, Sub>)
// Of these, just 8u, 16u and 16s can finish in settled, which skips reading the source.
PXLI_C1_C3_C4_AC4(EXPORT, 8u, Sfs)
PXLI_C1_C3_C4_AC4(EXPORT, 16u, Sfs)
PXLI_C1_C3_C4_AC4(EXPORT, 16s, Sfs)
PXLI_C1_C3_C4_AC4(EXPORT, 32f, )
PXLI_C1_C3_AC4(EXPORT, 16sc, Sfs)
PXLI_C1_C3_AC4(EXPORT, 32sc, Sfs)
PXLI_C1_C3_AC4(EXPORT, 32fc, )
#undef EXPORT

}  // namespace
}  // namespace pxli
