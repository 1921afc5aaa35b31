// Local maxima and minima.
#include "pxli/filter/min_max.h"

#include "filter/extreme_filter.h"
#include "frame/checks.h"
#include "frame/export.h"

namespace pxli {
namespace {

// After the checks there are two ways to the result: filterRectangle where comparison order cannot
// matter, and filterInOrder where it may. T stays open in the exports below.
template <Layout layout, class Op, class T>
PxlResult filterExtreme(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                        PxliOffset anchor) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep),
                                   checkMask(maskSize), checkAnchor(maskSize, anchor)))
    return error;
  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  // The anchor is already applied here, so Rectangle takes `under` without one, whereas
  // filterRectangle takes `from` and the anchor.
  const Image<const T> under = neighbourhoodOf<layout>(from, anchor);
  // Of small rectangles, only squares have a quicker way than in order.
  const bool inOrder = isSmall(maskSize) && maskSize.width != maskSize.height;
  // The cheap test comes first: a small 3 x 5 mask goes in order without the scan for values that
  // are not finite, while a small 3 x 3 one is scanned.
  if (!inOrder && allFinite<layout>(under, roiSize, maskSize))
    return filterRectangle<layout, Op>(from, to, roiSize, maskSize, anchor);
  return Rectangle<layout, Op, T>(under, to, roiSize, maskSize).filterInOrder();
}

#define EXPORT(type, layout)                                                  \
  PXLI_EXPORT(pxliFilterMax_##type##_##layout##R, filterExtreme<layout, Max>) \
  PXLI_EXPORT(pxliFilterMin_##type##_##layout##R, filterExtreme<layout, Min>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
#undef EXPORT

}  // namespace
}  // namespace pxli
