// Reductions of whole images to the means of areas.
#include "pxli/resize/super_sampling.h"

#include "frame/export.h"
#include "frame/pixel.h"
#include "frame/work_buffer.h"
#include "resize/area.h"
#include "resize/whole_planes.h"

namespace pxli {
namespace {

PxlResult getBufSize(PxliRoiSize src, PxliRoiSize dst, int channels, int* bufferSize) {
  if (PxlResult error = firstError(checkSize(src), checkSize(dst), checkPointers(bufferSize), checkReduction(src, dst),
                                   checkChannels(channels))) {
    return error;
  }
  const AreaPeriod x(src.width, dst.width), y(src.height, dst.height);
  // Multiplied in 64 bits, as the entries of a wide image could exceed an int.
  const int64_t table = int64_t{x.dst} * x.taps();
  // One row of 2^29 elements is too large already, and products with more could overflow.
  const int64_t row = std::min<int64_t>(channels * alignUp(src.width, 16), 1 << 29);
  // A row at the limit already takes 4 * 2^29 = 2^31 bytes, one more than an int can count, so
  // storeSize gets a size that is too large and not a wrapped product.
  return storeSize(4 * (y.dst * (row + 3ll * y.taps() + 1) + table + alignUp(table, 16)) + 64, bufferSize);
}

template <class T>
PxlResult reduce(const Planes<T>& planes, PxliRoiSize srcSize, PxliRoiSize dstSize, const Pxl8u* buffer) {
  if (PxlResult error = firstError(planes.check(), checkPointers(buffer), checkSteps(planes.srcStep, planes.dstStep),
                                   checkSize(srcSize), checkSize(dstSize), checkReduction(srcSize, dstSize))) {
    return error;
  }
  // At equal sizes each area is a single pixel and its own mean, so a copy does.
  if (srcSize.width == dstSize.width && srcSize.height == dstSize.height) {
    planes.forEach([&](const Image<const T>& src, const Image<T>& dst) {
      // AC4 needs its own copy, which leaves alpha out. In the other layouts all channels are
      // copied, so a row is treated as width * channels single values.
      if (planes.layout == AC4) return copyRegion<AC4>(dstSize, src, dst);
      copyRegion<C1>({dstSize.width * channels(planes.layout), dstSize.height}, src, dst);
    });
    return pxlOk;
  }
  const AreaPeriod x(srcSize.width, dstSize.width), y(srcSize.height, dstSize.height);
  if constexpr (sizeof(T) == 1) {
    // Reducing 400 by 200 to 100 by 100 has the ratios 4 and 2. Blocks start at {0, 0} because the
    // whole image is reduced. Sizes that canAverageBlocks turns down go on to the weighted sums.
    const int columns = wholeRatio(x.src, x.dst), rows = wholeRatio(y.src, y.dst);
    if (planes.layout != AC4 && canAverageBlocks(columns, rows)) {
      averageBlocks(planes, {0, 0}, columns, rows, dstSize);
      return pxlOk;
    }
  }
  // Both tables have to outlive the call of withAreas below, which gets plain pointers to them.
  const auto columnWeights = weightsOf(x), rowWeights = weightsOf(y);
  // The last argument is there only for its type W, that of the sums. Rows are added up while they
  // are read, then columns, and the product of both scales makes means of the sums when pixels are
  // written.
  const auto run = [&, scale = x.scale() * y.scale()]<class W>(const auto& columns, const auto& rows, W) {
    const auto read = [&](const Image<const T>& src) { return readSums<W>(readRows(src), rows.taps()); };
    return planes.resize(columns.taps(), summedRows<W>(rows.taps()).taps(), read,
                         writeScaled(scale, writeHalfAway(0.5)));
  };
  return withAreas<T>({srcSize.width, dstSize.width, columnWeights.get(), 0, dstSize.width},
                      {srcSize.height, dstSize.height, rowWeights.get(), 0, dstSize.height}, run);
}

template <Layout layout, class T>
PxlResult reducePixels(const T* src, int srcStep, PxliRoiSize srcSize, T* dst, int dstStep, PxliRoiSize dstSize,
                       Pxl8u* buffer) {
  return reduce<T>({layout, 1, &src, srcStep, &dst, dstStep}, srcSize, dstSize, buffer);
}

// Each plane is reduced as an image of one channel, and the weights are computed once for all.
template <int count, class T>
PxlResult reducePlanes(const T* const* src, int srcStep, PxliRoiSize srcSize, T* const* dst, int dstStep,
                       PxliRoiSize dstSize, Pxl8u* buffer) {
  return reduce<T>({C1, count, src, srcStep, dst, dstStep}, srcSize, dstSize, buffer);
}

#define EXPORT(type)                                              \
  PXLI_EXPORT(pxliSuperSampling_##type##_C1R, reducePixels<C1>)   \
  PXLI_EXPORT(pxliSuperSampling_##type##_C3R, reducePixels<C3>)   \
  PXLI_EXPORT(pxliSuperSampling_##type##_C4R, reducePixels<C4>)   \
  PXLI_EXPORT(pxliSuperSampling_##type##_AC4R, reducePixels<AC4>) \
  PXLI_EXPORT(pxliSuperSampling_##type##_P3R, reducePlanes<3>)    \
  PXLI_EXPORT(pxliSuperSampling_##type##_P4R, reducePlanes<4>)
EXPORT(8u)
EXPORT(16u)
EXPORT(16s)
EXPORT(32f)
#undef EXPORT
PXLI_EXPORT(pxliSuperSamplingGetBufSize, getBufSize)

}  // namespace
}  // namespace pxli
