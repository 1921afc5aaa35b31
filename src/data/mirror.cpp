// Mirrored images.
#include "pxli/data/mirror.h"

#include "data/reverse.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/place.h"
#include "frame/transpose.h"

namespace pxli {
namespace {

// The same region, walked from its last row to its first.
template <class T>
Image<T> upsideDown(const Image<T>& image, ptrdiff_t height) {
  // With a height of 4, row 0 of the result is row 3 of the image and row 3 is row 0. The height
  // must be at least 1.
  return {image.row(height - 1), -image.step};
}

template <Layout layout, class T>
void mirrorRegion(PxliRoiSize size, const Image<const T>& src, const Image<T>& dst, PxliMirrorAxis axis) {
  // A vertical axis reverses each row, a horizontal one the order of the rows, and mirrorAxisBoth
  // does both. The order of rows is turned on the destination side only.
  const Image<T> to = axis == mirrorAxisVertical ? dst : upsideDown(dst, size.height);
  if (axis == mirrorAxisHorizontal) return copyRegion<layout>(size, src, to);
  const auto from = pixels<layout>(src);
  const auto rows = pixels<layout>(to);
  // This distance serves only prefetching in reverseRow and doesn't change the result.
  const ptrdiff_t ahead = axis == mirrorAxisVertical ? dst.step : 0;
  for (ptrdiff_t y = 0; y < size.height; ++y) reverseRow(from.row(y), rows.row(y), size.width, ahead);
}

PxlResult checkMirror(PxliRoiSize size, PxliMirrorAxis axis) {
  // Only the direction that gets mirrored needs two pixels: a region 1 wide and 5 high passes for
  // the horizontal axis but not for the vertical one.
  const bool isLarge =
      (axis == mirrorAxisVertical || size.height >= 2) && (axis == mirrorAxisHorizontal || size.width >= 2);
  // The check is a range, so it depends on the order of the enumerators.
  return firstError(require(axis >= mirrorAxisHorizontal && axis <= mirrorAxisBoth, pxlErrMirrorAxis),
                    require(isLarge, pxlErrSize));
}

// Two rows, or the halves of one, change places through a buffer.
template <Layout layout, class T>
void exchange(T* a, T* b, ptrdiff_t width, PxliMirrorAxis axis) {
  constexpr int C = channels(layout), chunk = 512;
  T kept[chunk * C];
  for (ptrdiff_t x = 0; x < width; x += chunk) {
    const PxliRoiSize size{static_cast<int>(std::min<ptrdiff_t>(chunk, width - x)), 1};
    T* front = a + x * C;
    // Mirrored chunks are taken from the far end. A width of 1200 gives chunks of 512, 512 and 176
    // pixels, whose partners start at 688, 176 and 0.
    T* back = b + (axis == mirrorAxisHorizontal ? x : width - x - size.width) * C;
    const auto move = [&](const T* src, T* dst) {
      mirrorRegion<layout>(size, Image<const T>(src, 0), Image<T>(dst, 0), axis);
    };
    // `front` must be saved before the first move overwrites it. a and b must not overlap.
    std::memcpy(kept, front, size.width * C * sizeof(T));
    move(back, front);
    move(kept, back);
  }
}

template <Layout layout, class T>
PxlResult mirrorInPlace(T* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis) {
  if (PxlResult error = firstError(checkPointers(srcDst), checkSize(roiSize), checkMirror(roiSize, axis))) return error;
  const Image image(srcDst, srcDstStep);
  const auto reverse = [&](T* row) {
    // A width of 7 exchanges pixels 0 to 2 with 4 to 6; pixel 3 stays where it is.
    const ptrdiff_t half = roiSize.width / 2;
    exchange<layout>(row, row + (roiSize.width - half) * channels(layout), half, mirrorAxisVertical);
  };
  if (axis == mirrorAxisVertical) {
    for (ptrdiff_t y = 0; y < roiSize.height; ++y) reverse(image.row(y));
    return pxlOk;
  }
  for (ptrdiff_t y = 0; y < roiSize.height / 2; ++y) {
    exchange<layout>(image.row(y), image.row(roiSize.height - 1 - y), roiSize.width, axis);
  }
  // With an odd height the middle row has no partner in the loop above, yet its pixels still have
  // to be reversed. For the horizontal axis it is already in place.
  if (axis == mirrorAxisBoth && roiSize.height % 2 != 0) reverse(image.row(roiSize.height / 2));
  return pxlOk;
}

template <Layout layout, class T>
PxlResult mirror(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliMirrorAxis axis) {
  // With one image for both, mirrorRegion would overwrite pixels that it still has to read. Two
  // null pointers with equal steps come this way too and meet checkPointers there.
  if (src == dst && srcStep == dstStep) return mirrorInPlace<layout>(dst, dstStep, roiSize, axis);
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkMirror(roiSize, axis)))
    return error;
  mirrorRegion<layout>(roiSize, Image(src, srcStep), Image(dst, dstStep), axis);
  return pxlOk;
}

// The diagonals turn the region: its size is that of the destination.
template <class T>
PxlResult mirrorDiagonal(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliMirrorAxis axis) {
  const bool stepsFit = srcStep % sizeof(T) == 0 && dstStep % sizeof(T) == 0;
  if (PxlResult error = firstError(checkPointers(src, dst), checkSteps(srcStep, dstStep), require(stepsFit, pxlErrStep),
                                   checkSize(roiSize)))
    return error;
  const PxliRoiSize srcSize{roiSize.height, roiSize.width};
  const Place read(src, srcStep, srcSize.width, srcSize.height), written(dst, dstStep, roiSize.width, roiSize.height);
  // Both directions are tested because a region that lies wholly inside the other has corners in
  // it, but not the reverse.
  if (read.hasCornerIn(written) || written.hasCornerIn(read)) return pxlErrNotSupported;
  const Image<const T> from(src, srcStep);
  const Image<T> to(dst, dstStep);
  const bool flip = axis == mirrorAxisAntiDiagonal;
  // Turning both sides upside down makes the transposition run along the other diagonal. For a
  // destination 2 wide and 3 high, the source's top left pixel moves to row 1, is transposed to
  // row 0, column 1, and ends in row 2, column 1: the bottom right.
  transposeRegion<sizeof(T)>(srcSize, pixels<C1>(flip ? upsideDown(from, srcSize.height) : from),
                             pixels<C1>(flip ? upsideDown(to, roiSize.height) : to));
  return pxlOk;
}

template <class T>
PxlResult mirrorOneChannel(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliMirrorAxis axis) {
  const bool diagonal = axis == mirrorAxisMainDiagonal || axis == mirrorAxisAntiDiagonal;
  // Both functions have the same signature, so the axis merely selects which one is called.
  return (diagonal ? mirrorDiagonal<T> : mirror<C1, T>)(src, srcStep, dst, dstStep, roiSize, axis);
}

#define EXPORT(type, layout) PXLI_EXPORT(pxliMirror_##type##_##layout##IR, mirrorInPlace<layout>)
// Only C1R goes through mirrorOneChannel, so the diagonal axes reach mirrorDiagonal from there
// alone.
#define EXPORT_TYPE(type)                                \
  PXLI_EXPORT(pxliMirror_##type##_C1R, mirrorOneChannel) \
  PXLI_EXPORT(pxliMirror_##type##_C3R, mirror<C3>)       \
  PXLI_EXPORT(pxliMirror_##type##_C4R, mirror<C4>)       \
  PXLI_EXPORT(pxliMirror_##type##_AC4R, mirror<AC4>)     \
  PXLI_C1_C3_C4_AC4(EXPORT, type)
EXPORT_TYPE(8u)
EXPORT_TYPE(16u)
EXPORT_TYPE(16s)
EXPORT_TYPE(32s)
EXPORT_TYPE(32f)
#undef EXPORT
#undef EXPORT_TYPE

}  // namespace
}  // namespace pxli
