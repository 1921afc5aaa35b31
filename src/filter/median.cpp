// Medians whose neighbourhoods lie in memory.
#include "pxli/filter/median.h"

#include "filter/median.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/work_buffer.h"

namespace pxli {
namespace {

// The source as rows of windows whose element `anchor` lies on the pixel.
template <Layout layout, class T>
auto windowRows(const T* src, ptrdiff_t srcStep, PxliOffset anchor) {
  // The lambda keeps its own Image, already shifted up and left by the anchor. Row 0 is thus the
  // top row of the first window, as filterMedian and filterBands expect.
  return [image = neighbourhoodOf<layout>(Image(src, srcStep), anchor)](ptrdiff_t y) { return image.row(y); };
}

template <Layout layout, class T>
PxlResult rectangle(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                    PxliOffset anchor) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep),
                                   checkOddMask(maskSize), checkAnchor(maskSize, anchor)))
    return error;
  // The result is passed on because masks without code of their own go through filterTiles, which
  // returns pxlErrNoMem if its tile gets no memory.
  return filterMedian<layout>(roiSize, maskSize, windowRows<layout>(src, srcStep, anchor), Image(dst, dstStep));
}

// These have a work buffer, which the caller of the 32f functions may leave out. Its size is part of their contract; it
// is too small for the way in which medians are found here.
template <Layout layout>
PxlResult rectangle(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                    PxliOffset anchor, Pxl8u*) {
  // Bytes from the first window's left end to the last one's right end. With 10 pixels of C1 and a
  // mask 3 wide, that is (10 + 3 - 1) * 1 * 4 = 48.
  const int64_t rowBytes = (int64_t{roiSize.width} + maskSize.width - 1) * channels(layout) * sizeof(Pxl32f);
  if (PxlResult error =
          firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep), checkOddMask(maskSize),
                     checkAnchor(maskSize, anchor), require(srcStep >= rowBytes, pxlErrStep)))
    return error;
  // Seven arguments select the general template above, as the overloads with a buffer take eight.
  return rectangle<layout>(src, srcStep, dst, dstStep, roiSize, maskSize, anchor);
}

template <Layout layout>
PxlResult rectangle(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                    PxliOffset anchor, Pxl8u* buffer) {
  // A bad buffer is reported ahead of errors in the other arguments. The pointer goes no further
  // than this check.
  if (PxlResult error = checkPointers(buffer)) return error;
  return rectangle<layout>(src, srcStep, dst, dstStep, roiSize, maskSize, anchor);
}

template <class T>
PxlResult getBufferSize(PxliRoiSize roiSize, PxliRoiSize maskSize, int numChannels, int* bufferSize) {
  if (PxlResult error =
          firstError(checkPointers(bufferSize), checkSize(roiSize), checkOddMask(maskSize), checkChannels(numChannels)))
    return error;
  // An area beyond 32 bits gives a size beyond them.
  const int64_t area = std::min<int64_t>(int64_t{maskSize.width} * maskSize.height, INT32_MAX);
  // A 3 x 3 mask gives 4 * 9 = 36 bytes for 32f and 136 * (9 + 1) = 1360 for 64f. The cap on the
  // area keeps the product by 136 within 64 bits. The region and the channels are checked but do
  // not change the size.
  return storeSize(std::is_same_v<T, Pxl32f> ? 4 * area : 136 * (area + 1), bufferSize);
}

// A mask that goes by its code: 10 x width + height.
template <Layout layout, PxliMaskCode small, PxliMaskCode large, class T>
PxlResult line(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliMaskCode mask) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep),
                                   require(mask == small || mask == large, pxlErrMaskSize)))
    return error;
  // 51 becomes 5 x 1 with the anchor at {2, 0}, and 13 becomes 1 x 3 with {0, 1}.
  const PxliRoiSize size = {mask / 10, mask % 10};
  return rectangle<layout>(src, srcStep, dst, dstStep, roiSize, size, {size.width / 2, size.height / 2});
}

// Offsets {x, y} from the top left element of the mask, not from its centre. Their number is odd,
// so one element is the middle one.
constexpr PxliOffset cross3x3[] = {{1, 0}, {0, 1}, {1, 1}, {2, 1}, {1, 2}};
constexpr PxliOffset cross5x5[] = {{2, 0}, {2, 1}, {0, 2}, {1, 2}, {2, 2}, {3, 2}, {4, 2}, {2, 3}, {2, 4}};

template <Layout layout, class T>
PxlResult cross(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliMaskCode mask) {
  if (PxlResult error =
          firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep), checkMask(mask)))
    return error;
  // Goes to filterBands directly, since filterMedian picks its code by the mask's width and height
  // and would take the full square.
  const MedianRows<T> median = mask == mask3x3 ? combineTaps<cross3x3, Median, T> : combineTaps<cross5x5, Median, T>;
  const int size = mask % 10;
  filterBands<layout>(median, roiSize, size, windowRows<layout>(src, srcStep, {size / 2, size / 2}),
                      Image(dst, dstStep));
  return pxlOk;
}

// The centre comes first because WeightedMedian takes it as its first argument. The others may
// follow in any order, as they are sorted.
constexpr PxliOffset centreAndNeighbours[] = {{1, 1}, {0, 0}, {1, 0}, {2, 0}, {0, 1}, {2, 1}, {0, 2}, {1, 2}, {2, 2}};

// The median of eight neighbours and a centre that counts `weight` times is the centre, held between two of them.
template <int weight>
struct WeightedMedian {
  template <class V, class... More>
  V operator()(V centre, More... neighbours) const {
    V v[] = {neighbours...};
    sort(v);
    // With weight 3 there are 11 values, and the sixth is the median. A centre below all
    // neighbours fills three places, which leaves v[2]; one above them all leaves v[5]. For
    // neighbours 10, 20 to 80 and a centre of 90, the result is v[5] = 60; a centre of 45 stays
    // 45.
    return maximum(v[(7 - weight) / 2], minimum(centre, v[(9 + weight) / 2 - 1]));
  }
};

PxlResult weightedCentre(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize, int weight) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep),
                                   require(weight >= 1, pxlErrMedianWeight)))
    return error;
  // Indexed by (weight - 1) / 2, so an even weight shares the entry of the odd one below it: 3 and
  // 4 both use WeightedMedian<3>. Weight 1 is the plain median of nine.
  constexpr MedianRows<Pxl8u> medians[] = {medianOfSquare<3>, combineTaps<centreAndNeighbours, WeightedMedian<3>>,
                                           combineTaps<centreAndNeighbours, WeightedMedian<5>>,
                                           combineTaps<centreAndNeighbours, WeightedMedian<7>>};
  // From 9 on, the centre outnumbers its eight neighbours and is itself the median. This also
  // keeps the index into the table at 3 or less.
  if (weight > 8) {
    copyRegion<C1>(roiSize, Image(src, srcStep), Image(dst, dstStep));
  } else {
    filterBands<C1>(medians[(weight - 1) / 2], roiSize, 3, windowRows<C1>(src, srcStep, {1, 1}), Image(dst, dstStep));
  }
  // An even weight still gives a complete result; the warning comes after the pixels are written.
  return weight % 2 == 0 ? pxlWarnEvenWeight : pxlOk;
}

PxlResult planes(const Pxl8u* const* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize))) return error;
  // A check of its own, since src must be known to be valid before its three elements are read.
  if (PxlResult error = checkPointers(src[0], src[1], src[2])) return error;
  // Each result is the median of three values at the same place, one from each plane. The planes
  // share one step.
  mapRegion<C1>(roiSize, Image(dst, dstStep), Median(), Image(src[0], srcStep), Image(src[1], srcStep),
                Image(src[2], srcStep));
  return pxlOk;
}

#define EXPORT(type, layout)                                                              \
  PXLI_EXPORT(pxliFilterMedian_##type##_##layout##R, rectangle<layout>)                   \
  PXLI_EXPORT(pxliFilterMedianHoriz_##type##_##layout##R, line<layout, mask3x1, mask5x1>) \
  PXLI_EXPORT(pxliFilterMedianVert_##type##_##layout##R, line<layout, mask1x3, mask1x5>)
#define EXPORT_CROSS(type, layout) PXLI_EXPORT(pxliFilterMedianCross_##type##_##layout##R, cross<layout>)
// The crosses have no C4 variant, unlike the rectangles and lines.
#define EXPORT_TYPE(type)         \
  PXLI_C1_C3_C4_AC4(EXPORT, type) \
  PXLI_C1_C3_AC4(EXPORT_CROSS, type)
EXPORT_TYPE(8u)
EXPORT_TYPE(16u)
EXPORT_TYPE(16s)
PXLI_EXPORT(pxliFilterMedian_32f_C1R, rectangle<C1>)
PXLI_EXPORT(pxliFilterMedian_32f_C3R, rectangle<C3>)
PXLI_EXPORT(pxliFilterMedian_32f_C4R, rectangle<C4>)
PXLI_EXPORT(pxliFilterMedian_64f_C1R, rectangle<C1>)
PXLI_EXPORT(pxliFilterMedianGetBufferSize_32f, getBufferSize<Pxl32f>)
PXLI_EXPORT(pxliFilterMedianGetBufferSize_64f, getBufferSize<Pxl64f>)
PXLI_EXPORT(pxliFilterMedianWeightedCenter3x3_8u_C1R, weightedCentre)
PXLI_EXPORT(pxliMedian_8u_P3C1R, planes)
#undef EXPORT
#undef EXPORT_CROSS
#undef EXPORT_TYPE

}  // namespace
}  // namespace pxli
