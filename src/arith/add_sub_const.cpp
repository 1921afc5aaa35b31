// Sums and differences of an image and constants.
#include "pxli/arith/add_sub_const.h"

#include "arith/combine.h"
#include "arith/sum.h"
#include "frame/export.h"

namespace pxli {
namespace {

#define EXPORT(type, layout, Sfs)                                                       \
  PXLI_EXPORT(pxliAddC_##type##_##layout##R##Sfs, combineConstant<layout, Add>)         \
  PXLI_EXPORT(pxliSubC_##type##_##layout##R##Sfs, combineConstant<layout, Sub>)         \
  PXLI_EXPORT(pxliAddC_##type##_##layout##IR##Sfs, combineConstantInPlace<layout, Add>) \
  PXLI_EXPORT(pxliSubC_##type##_##layout##IR##Sfs, combineConstantInPlace<layout, Sub>)
#define EXPORT_LAYOUTS(type, Sfs) EXPORT(type, C1, Sfs) EXPORT(type, C3, Sfs) EXPORT(type, AC4, Sfs)

EXPORT_LAYOUTS(8u, Sfs)
EXPORT_LAYOUTS(16u, Sfs)
EXPORT_LAYOUTS(16s, Sfs)
EXPORT_LAYOUTS(16sc, Sfs)
EXPORT_LAYOUTS(32sc, Sfs)
EXPORT_LAYOUTS(32f, )
EXPORT_LAYOUTS(32fc, )
EXPORT(8u, C4, Sfs)
EXPORT(16u, C4, Sfs)
EXPORT(16s, C4, Sfs)
EXPORT(32f, C4, )

#undef EXPORT
#undef EXPORT_LAYOUTS

}  // namespace
}  // namespace pxli
