// Products of fractions: the highest value of the type counts as 1.
#include "pxli/arith/mul_scale.h"

#include "arith/combine.h"
#include "frame/export.h"
#include "frame/fraction.h"

namespace pxli {
namespace {

// Steps come before the size, except that functions of two images with three and four channels begin with the size.
template <Layout layout, class T>
PxlResult mulScale(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(layout == C3 || layout == C4 ? checkSize(roiSize) : pxlOk,
                                   checkPointers(src1, src2, dst), checkSteps(src1Step, src2Step, dstStep))) {
    return error;
  }
  return combine<layout, MulScale>(src1, src1Step, src2, src2Step, dst, dstStep, roiSize);
}

template <Layout layout, class T, class Value>
PxlResult mulConstantScale(const T* src, int srcStep, Value value, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(src, pixelOf(value), dst), checkSteps(srcStep, dstStep))) return error;
  return combineConstant<layout, MulScale>(src, srcStep, value, dst, dstStep, roiSize);
}

#define EXPORT(type, layout)                                           \
  PXLI_EXPORT_R_IR(pxliMulScale_##type##_##layout, , mulScale<layout>) \
  PXLI_EXPORT_R_IR(pxliMulCScale_##type##_##layout, , mulConstantScale<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
#undef EXPORT

}  // namespace
}  // namespace pxli
