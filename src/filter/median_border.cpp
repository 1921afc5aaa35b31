// Medians of an image that goes on beyond its edges.
#include "pxli/filter/median.h"

#include "filter/median.h"
#include "frame/border_rows.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/work_buffer.h"

namespace pxli {
namespace {

// The reported size is part of the functions' contract. They keep as many rows in the buffer as it holds, and those are
// enough: always 2 x mask height - 1, or the whole region with its border.
PxlResult bufferSizeFor(PxliRoiSize roi, PxliRoiSize mask, int64_t elementSize, int* bufferSize) {
  const int64_t w = mask.width, h = mask.height, rx = w / 2, ry = h / 2;
  const int64_t width = roi.width + w - 1, height = roi.height + h - 1;
  // The size is larger than each of these; with them in 32 bits, it stays in 64.
  if (std::max({w * h, roi.width * h, roi.height * w}) > INT32_MAX) return pxlErrSize;
  int64_t size = w <= 5 && h <= 5 && (w == 1 || h == 1 || w == h) ? 0 : alignUp(4 * w * h);
  if (w < roi.width && h < roi.height) {
    size += 2 * h * alignUp(roi.width * elementSize) + 2 * alignUp(roi.width * ry * elementSize) +
            2 * alignUp(roi.height * rx * elementSize) +
            alignUp(std::max(width * (ry + h), height * (rx + w)) * elementSize);
  } else {
    size += alignUp(width * height * elementSize);
  }
  return storeSize(size, bufferSize);
}

PxlResult getBufferSize(PxliRoiSize roiSize, PxliRoiSize maskSize, PxlPixelType dataType, int numChannels,
                        int* bufferSize) {
  if (PxlResult error = firstError(checkPointers(bufferSize), checkSize(roiSize), checkOddMask(maskSize),
                                   checkType(dataType), require(numChannels == 1, pxlErrChannelCount)))
    return error;
  return bufferSizeFor(roiSize, maskSize, elementSizeOf(dataType), bufferSize);
}

template <class T>
PxlResult filterBorder(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                       PxliBorderKind borderType, T borderValue, Pxl8u* buffer) {
  if (PxlResult error =
          firstError(checkPointers(src, dst, buffer), checkSize(roiSize), checkAlignment<T, T>(srcStep, dstStep),
                     checkOddMask(maskSize), require(hasUsualKind(borderType), pxlErrBadArg)))
    return error;
  if (src == dst && maskSize.width == 1 && maskSize.height == 1) return pxlOk;  // the image may be read-only
  int bufferSize;
  if (PxlResult error = bufferSizeFor(roiSize, maskSize, sizeof(T), &bufferSize)) return error;

  // The buffer holds a ring of source rows with their border, so src may be dst.
  const ptrdiff_t rx = maskSize.width / 2, ry = maskSize.height / 2, width = roiSize.width + 2 * rx;
  const ptrdiff_t ringRows = bufferSize / (width * sizeof(T));
  RowRing<T> ring({Image(src, srcStep), roiSize, borderType, borderValue}, -ry, -rx, roiSize.width + rx,
                  reinterpret_cast<T*>(buffer), ringRows);
  const auto row = [&](ptrdiff_t y) { return ring(y - ry); };
  const ptrdiff_t rowsAtOnce = ringRows - (maskSize.height - 1);
  return filterMedian<C1>(roiSize, maskSize, row, Image(dst, dstStep), rowsAtOnce);
}

PXLI_EXPORT(pxliFilterMedianBorderGetBufferSize, getBufferSize)
PXLI_EXPORT(pxliFilterMedianBorder_8u_C1R, filterBorder)
PXLI_EXPORT(pxliFilterMedianBorder_16u_C1R, filterBorder)
PXLI_EXPORT(pxliFilterMedianBorder_16s_C1R, filterBorder)
PXLI_EXPORT(pxliFilterMedianBorder_32f_C1R, filterBorder)

}  // namespace
}  // namespace pxli
