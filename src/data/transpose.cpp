// Transposed images.
#include "pxli/data/transpose.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/transpose.h"

namespace pxli {
namespace {

// A square image changes places with itself tile by tile, each through a buffer.
template <Layout layout, class T>
PxlResult transposeInPlace(T* srcDst, int srcDstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(srcDst), checkSize(roiSize))) return error;
  // The result has width and height exchanged, so only a square fits back into its own place.
  if (roiSize.width != roiSize.height) return pxlErrSize;
  constexpr int size = channels(layout) * sizeof(T), tile = 32;
  const auto image = pixels<layout>(Image(srcDst, srcDstStep));
  Pixel<size> buffer[tile * tile];
  const Image<Pixel<size>> kept(buffer, tile * size);
  for (ptrdiff_t y = 0; y < roiSize.height; y += tile) {
    // Starting at the diagonal visits each pair of mirrored tiles once; starting at 0 would swap
    // them back.
    for (ptrdiff_t x = y; x < roiSize.width; x += tile) {
      const int width = std::min<ptrdiff_t>(tile, roiSize.width - x);
      const int height = std::min<ptrdiff_t>(tile, roiSize.height - y);
      // For a side of 70, y = 0 and x = 64 give an upper tile 6 wide and 32 high, and a lower one
      // 32 wide and 6 high.
      const Image<Pixel<size>> upper(image.row(y) + x, image.step), lower(image.row(x) + y, image.step);
      // The upper tile must be saved before the next line overwrites it. On the diagonal both
      // tiles are the same, so the buffer alone supplies the result.
      transposeRegion<size>({width, height}, {upper.data, upper.step}, kept);
      if (x != y) transposeRegion<size>({height, width}, {lower.data, lower.step}, upper);
      copyRegion<C1>({height, width}, {kept.data, kept.step}, lower);
    }
  }
  return pxlOk;
}

template <Layout layout, class T>
PxlResult transpose(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  // The general path reads src while it writes dst, so the same image goes through the buffered
  // version, which also demands a square.
  if (src == dst && srcStep == dstStep) return transposeInPlace<layout>(dst, dstStep, roiSize);
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize))) return error;
  // roiSize is that of the source. Pixels move as blocks of bytes, 6 for three 16-bit channels, so
  // channels keep their order.
  transposeRegion<channels(layout) * sizeof(T)>(roiSize, pixels<layout>(Image(src, srcStep)),
                                                pixels<layout>(Image(dst, dstStep)));
  return pxlOk;
}

#define EXPORT(type)                                             \
  PXLI_EXPORT(pxliTranspose_##type##_C1R, transpose<C1>)         \
  PXLI_EXPORT(pxliTranspose_##type##_C3R, transpose<C3>)         \
  PXLI_EXPORT(pxliTranspose_##type##_C4R, transpose<C4>)         \
  PXLI_EXPORT(pxliTranspose_##type##_C1IR, transposeInPlace<C1>) \
  PXLI_EXPORT(pxliTranspose_##type##_C3IR, transposeInPlace<C3>) \
  PXLI_EXPORT(pxliTranspose_##type##_C4IR, transposeInPlace<C4>)

EXPORT(8u)
EXPORT(16u)
EXPORT(16s)
EXPORT(32s)
EXPORT(32f)

#undef EXPORT

}  // namespace
}  // namespace pxli
