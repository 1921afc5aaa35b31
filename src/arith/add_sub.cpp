// Sums and differences of two images.
#include "pxli/arith/add_sub.h"

#include "arith/combine.h"
#include "arith/sum.h"
#include "frame/export.h"

namespace pxli {
namespace {

// Pairs each sum with its difference over one shared body, combine, which hands src1 to the
// operation as x and src2 as y.
#define EXPORT(type, Sfs, layout)                                        \
  PXLI_EXPORT_R_IR(pxliAdd_##type##_##layout, Sfs, combine<layout, Add>) \
  PXLI_EXPORT_R_IR(pxliSub_##type##_##layout, Sfs, combine<layout, Sub>)
// With Sfs left empty there is no scale factor, and combine runs the operation directly.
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
