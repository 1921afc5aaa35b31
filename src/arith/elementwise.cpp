// Absolute values, maxima and minima of two images.
#include "pxli/arith/elementwise.h"

#include "arith/unary.h"
#include "frame/export.h"

namespace pxli {
namespace {

// Takes absolute values, recodes the signs of 32-bit integers, and keeps the larger or smaller of
// two elements. Each operation is a small functor on registers that mapRegion applies to a region.
// Abs::run checks nothing itself, whereas complement and every check their arguments before they
// touch an image. Absolute values of 16-bit integers subtract from 0 with saturation, so -32768
// gives 32767.
struct Magnitude {
  Vec<Pxl16s> operator()(Vec<Pxl16s> x) const { return maximum(x, subSaturated<Pxl16s>(Vec<Pxl16s>{}, x)); }
  Vec<Pxl32f> operator()(Vec<Pxl32f> x) const { return absolute(x); }
};

struct Abs {
  template <Layout layout, class T>
  static PxlResult run(PxliRoiSize size, Image<T> dst, Image<const T> src) {
    mapRegion<layout>(size, dst, Magnitude(), src);
    return pxlOk;
  }
};

// The mask `negative` is all ones below zero, so flipping by it and subtracting it negates just
// those lanes. The sign bit is then put back: -5 becomes 0x80000005, and the same steps turn that
// into -5 again. Unsigned lanes let the lowest integer wrap; it comes out unchanged.
struct SignAndMagnitude {
  Vec<int32_t> operator()(Vec<int32_t> x) const {
    const Vec<uint32_t> bits = as<uint32_t>(x), negative = as<uint32_t>(x >> 31);
    return as<int32_t>(((bits ^ negative) - negative) | (bits & 0x80000000));
  }
};

PxlResult complement(Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(srcDst), checkSteps(srcDstStep), checkSize(roiSize))) return error;
  const Image image(srcDst, srcDstStep);
  mapRegion<C1>(roiSize, image, SignAndMagnitude(), image);
  return pxlOk;
}

// In the order of the operands lies the rule for NaNs and zeros: where neither is greater, srcDst stays.
struct Max {
  template <class V>
  V operator()(V src, V srcDst) const {
    return src > srcDst ? src : srcDst;
  }
};
struct Min {
  template <class V>
  V operator()(V src, V srcDst) const {
    return src < srcDst ? src : srcDst;
  }
};

template <Layout layout, class Op, class T>
PxlResult every(const T* src, int srcStep, T* srcDst, int srcDstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(src, srcDst), checkSize(roiSize), checkSteps(srcStep, srcDstStep)))
    return error;
  // One image is both destination and second operand, which makes srcDst the right-hand side in
  // Max and Min.
  const Image image(srcDst, srcDstStep);
  mapRegion<layout>(roiSize, image, Op(), Image(src, srcStep), image);
  return pxlOk;
}

#define EXPORT_ABS(type, layout) PXLI_EXPORT_R_IR(pxliAbs_##type##_##layout, , unary<layout, Abs>)
#define EXPORT_EVERY(type, layout)                                    \
  PXLI_EXPORT(pxliMaxEvery_##type##_##layout##IR, every<layout, Max>) \
  PXLI_EXPORT(pxliMinEvery_##type##_##layout##IR, every<layout, Min>)
PXLI_C1_C3_C4_AC4(EXPORT_ABS, 16s)
PXLI_C1_C3_C4_AC4(EXPORT_ABS, 32f)
PXLI_C1_C3_C4_AC4(EXPORT_EVERY, 8u)
PXLI_C1_C3_C4_AC4(EXPORT_EVERY, 16u)
PXLI_C1_C3_C4_AC4(EXPORT_EVERY, 16s)
PXLI_C1_C3_C4_AC4(EXPORT_EVERY, 32f)
PXLI_EXPORT(pxliComplement_32s_C1IR, complement)
#undef EXPORT_ABS
#undef EXPORT_EVERY

}  // namespace
}  // namespace pxli
