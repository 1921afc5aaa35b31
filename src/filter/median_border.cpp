// Medians of an image that goes on beyond its edges.
#include "pxli/filter/median.h"

#include "filter/border_rows.h"
#include "filter/mask.h"
#include "filter/median.h"
#include "frame/export.h"

namespace pxli {
namespace {

constexpr int64_t align32(int64_t bytes) { return (bytes + 31) & -32; }

// The reported size is part of the functions' contract. They keep as many rows in the buffer as it holds, and those are
// enough: always 2 x mask height - 1, or the whole region with its border.
PxlResult bufferSizeFor(PxliRoiSize roi, PxliRoiSize mask, int64_t elementSize, int* bufferSize) {
  const int64_t w = mask.width, h = mask.height, rx = w / 2, ry = h / 2;
  const int64_t width = roi.width + w - 1, height = roi.height + h - 1;
  // The size is larger than each of these; with them in 32 bits, it stays in 64.
  if (std::max({w * h, roi.width * h, roi.height * w}) > INT32_MAX) return pxlErrSize;
  int64_t size = w <= 5 && h <= 5 && (w == 1 || h == 1 || w == h) ? 0 : align32(4 * w * h);
  if (w < roi.width && h < roi.height) {
    size += 2 * h * align32(roi.width * elementSize) + 2 * align32(roi.width * ry * elementSize) +
            2 * align32(roi.height * rx * elementSize) +
            align32(std::max(width * (ry + h), height * (rx + w)) * elementSize);
  } else {
    size += align32(width * height * elementSize);
  }
  if (size > INT32_MAX) return pxlErrSize;
  *bufferSize = static_cast<int>(size);
  return pxlOk;
}

constexpr int elementSizeOf(PxlPixelType type) {
  switch (type) {
    case pixelType8u:
      return 1;
    case pixelType16u:
    case pixelType16s:
      return 2;
    case pixelType32f:
      return 4;
    default:
      return 0;
  }
}

PxlResult getBufferSize(PxliRoiSize roiSize, PxliRoiSize maskSize, PxlPixelType dataType, int numChannels,
                        int* bufferSize) {
  const int elementSize = elementSizeOf(dataType);
  if (PxlResult error =
          firstError(checkPointers(bufferSize), checkSize(roiSize), checkOddMask(maskSize),
                     elementSize == 0 ? pxlErrDataType : pxlOk, numChannels != 1 ? pxlErrChannelCount : pxlOk))
    return error;
  return bufferSizeFor(roiSize, maskSize, elementSize, bufferSize);
}

template <class T>
PxlResult filterBorder(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                       PxliBorderKind borderType, T borderValue, Pxl8u* buffer) {
  const int kind = borderType & 0xf;
  const bool aligned = srcStep % sizeof(T) == 0 && dstStep % sizeof(T) == 0;
  const bool kindKnown = kind == borderConstant || kind == borderReplicate || kind == borderInMemory;
  if (PxlResult error =
          firstError(checkPointers(src, dst, buffer), checkSize(roiSize), aligned ? pxlOk : pxlErrStepAlign,
                     checkOddMask(maskSize), kindKnown ? pxlOk : pxlErrBadArg))
    return error;
  int bufferSize;
  if (PxlResult error = bufferSizeFor(roiSize, maskSize, sizeof(T), &bufferSize)) return error;

  // The buffer is a ring of source rows with their border. Each is copied before a result takes its place, so src may
  // be dst.
  const BorderRows<T> source(Image(src, srcStep), roiSize, borderType, borderValue);
  const ptrdiff_t rx = maskSize.width / 2, ry = maskSize.height / 2, width = roiSize.width + 2 * rx;
  const ptrdiff_t ringRows = bufferSize / (width * sizeof(T));
  const Image<T> ring(reinterpret_cast<T*>(buffer), width * sizeof(T));
  ptrdiff_t filled = 0;
  const auto row = [&](ptrdiff_t y) -> const T* {
    for (; filled <= y; ++filled) source.copy(filled - ry, -rx, roiSize.width + rx, ring.row(filled % ringRows));
    return ring.row(y % ringRows);
  };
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
