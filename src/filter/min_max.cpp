// Local maxima and minima.
#include "pxli/filter/min_max.h"

#include "filter/extreme_filter.h"
#include "frame/checks.h"
#include "frame/export.h"

namespace pxli {
namespace {

template <Layout layout, class Op, class T>
PxlResult filter(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                 PxliOffset anchor) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep),
                                   checkMask(maskSize), checkAnchor(maskSize, anchor)))
    return error;
  const Image<const T> neighbourhood = neighbourhoodOf<layout>(Image(src, srcStep), anchor);
  return ExtremeFilter<layout, Op, T>(neighbourhood, Image(dst, dstStep), roiSize, maskSize).filter();
}

#define EXPORT(type, layout)                                           \
  PXLI_EXPORT(pxliFilterMax_##type##_##layout##R, filter<layout, Max>) \
  PXLI_EXPORT(pxliFilterMin_##type##_##layout##R, filter<layout, Min>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
#undef EXPORT

}  // namespace
}  // namespace pxli
