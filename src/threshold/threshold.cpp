// Fixed thresholds: values beyond a threshold become the threshold or a given value.
//
// A value equal to a threshold stays. Comparisons are made as written here: the results for NaN follow from them, and
// of unsigned integers, x <= y takes an instruction less than y < x.
#include "pxli/threshold/threshold.h"

#include "frame/checks.h"
#include "frame/constants.h"
#include "frame/export.h"

namespace pxli {
namespace {

// For bytes and a threshold of 100, 99 and 100 stay and 101 becomes 100.
struct ClampAbove {
  template <class V>
  V operator()(V x, V threshold) const {
    return minimum(x, threshold);
  }
};

struct ClampBelow {
  template <class V>
  V operator()(V x, V threshold) const {
    return maximum(x, threshold);
  }
};

struct ReplaceAbove {
  template <class V>
  V operator()(V x, V threshold, V value) const {
    // The test is negated to keep NaN: threshold < NaN is false, so the mask is all ones and x
    // stays. Written as x <= threshold, it would turn NaN into the value.
    return select(~(threshold < x), x, value);
  }
};

// Values for which no comparison holds count as low.
struct ReplaceBelow {
  template <class V>
  V operator()(V x, V threshold, V value) const {
    return select(threshold <= x, x, value);
  }
};

struct ReplaceOutside {
  template <class V>
  V operator()(V x, V low, V valueBelow, V high, V valueAbove) const {
    // The lower bound is tested first and fails for NaN, so NaN becomes valueBelow. With bounds of
    // 50 and 200, 49 becomes valueBelow, 50 and 200 stay, and 201 becomes valueAbove.
    return select(low <= x, select(~(high < x), x, valueAbove), valueBelow);
  }
};

template <class T, class... Constants>
PxlResult check(const T* src, int srcStep, const T* dst, int dstStep, PxliRoiSize roiSize,
                const Constants&... constants) {
  // The order decides which error a caller gets when several arguments are wrong: images first,
  // then size and steps, and the constants last.
  return firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep),
                    checkPointers(pixelOf(constants)...));
}

// Each constant is a value for C1, else an array with a value per channel.
template <Layout layout, class Op, class T, class... Constants>
PxlResult threshold(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, Constants... constants) {
  if (PxlResult error = check(src, srcStep, dst, dstStep, roiSize, constants...)) return error;
  // The constants reach Op in the order of the arguments, after x, so callers must pass them in
  // the order of its operator(). For C1, pixelOf points into this call's own parameters, which
  // live until mapRegion is done.
  mapRegion<layout>(roiSize, Image(dst, dstStep), Op(), Image(src, srcStep), repeated<layout>(pixelOf(constants))...);
  return pxlOk;
}

template <Layout layout, class T, class Constant>
PxlResult clamp(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, Constant level, PxlCompareOp op) {
  if (op == cmpGreater) return threshold<layout, ClampAbove>(src, srcStep, dst, dstStep, roiSize, level);
  if (op == cmpLess) return threshold<layout, ClampBelow>(src, srcStep, dst, dstStep, roiSize, level);
  // Another comparison is reported only if the other arguments are right, unlike in replace, where
  // it comes first.
  return firstError(check(src, srcStep, dst, dstStep, roiSize, level), PxlResult{pxlErrNotSupported});
}

// Looks at the comparison before all else.
template <Layout layout, class T, class Constant>
PxlResult replace(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, Constant level, Constant value,
                  PxlCompareOp op) {
  if (op == cmpGreater) return threshold<layout, ReplaceAbove>(src, srcStep, dst, dstStep, roiSize, level, value);
  if (op == cmpLess) return threshold<layout, ReplaceBelow>(src, srcStep, dst, dstStep, roiSize, level, value);
  return pxlErrNotSupported;
}

template <Layout layout, class T, class Constant>
PxlResult replaceOutside(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, Constant low,
                         Constant valueBelow, Constant high, Constant valueAbove) {
  // The loop below reads the arrays of low and high, so their pointers have to be checked before
  // it. threshold repeats these checks without effect on the result.
  if (PxlResult error = check(src, srcStep, dst, dstStep, roiSize, low, valueBelow, high, valueAbove)) return error;
  for (int c = 0; c < colourCount(layout); ++c) {
    // Equal bounds are allowed and leave just that one value unchanged. A bound that is NaN passes
    // as well, as no comparison with it holds.
    if (pixelOf(low)[c] > pixelOf(high)[c]) return pxlErrThresholdOrder;
  }
  return threshold<layout, ReplaceOutside>(src, srcStep, dst, dstStep, roiSize, low, valueBelow, high, valueAbove);
}

#define EXPORT_VALUES(type, layout)                                                          \
  PXLI_EXPORT_R_IR(pxliThreshold_GTVal_##type##_##layout, , threshold<layout, ReplaceAbove>) \
  PXLI_EXPORT_R_IR(pxliThreshold_LTVal_##type##_##layout, , threshold<layout, ReplaceBelow>)
// These functions are made for C1, C3 and AC4, those of EXPORT_VALUES for C4 too.
#define EXPORT_OTHERS(type, layout)                                                     \
  PXLI_EXPORT_R_IR(pxliThreshold_##type##_##layout, , clamp<layout>)                    \
  PXLI_EXPORT_R_IR(pxliThreshold_GT_##type##_##layout, , threshold<layout, ClampAbove>) \
  PXLI_EXPORT_R_IR(pxliThreshold_LT_##type##_##layout, , threshold<layout, ClampBelow>) \
  PXLI_EXPORT_R_IR(pxliThreshold_Val_##type##_##layout, , replace<layout>)              \
  PXLI_EXPORT_R_IR(pxliThreshold_LTValGTVal_##type##_##layout, , replaceOutside<layout>)
#define EXPORT_TYPE(type)                \
  PXLI_C1_C3_C4_AC4(EXPORT_VALUES, type) \
  PXLI_C1_C3_AC4(EXPORT_OTHERS, type)
EXPORT_TYPE(8u)
EXPORT_TYPE(16u)
EXPORT_TYPE(16s)
EXPORT_TYPE(32f)
#undef EXPORT_VALUES
#undef EXPORT_OTHERS
#undef EXPORT_TYPE

}  // namespace
}  // namespace pxli
