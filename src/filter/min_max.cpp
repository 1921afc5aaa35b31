// Local maxima and minima.
#include "pxli/filter/min_max.h"

#include "filter/extreme_filter.h"
#include "filter/mask.h"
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

#define EXPORT_LAYOUT(type, layout)                                    \
  PXLI_EXPORT(pxliFilterMax_##type##_##layout##R, filter<layout, Max>) \
  PXLI_EXPORT(pxliFilterMin_##type##_##layout##R, filter<layout, Min>)
#define EXPORT_TYPE(type) \
  EXPORT_LAYOUT(type, C1) \
  EXPORT_LAYOUT(type, C3) \
  EXPORT_LAYOUT(type, C4) \
  EXPORT_LAYOUT(type, AC4)
EXPORT_TYPE(8u)
EXPORT_TYPE(16u)
EXPORT_TYPE(16s)
EXPORT_TYPE(32f)
#undef EXPORT_TYPE
#undef EXPORT_LAYOUT

}  // namespace
}  // namespace pxli
