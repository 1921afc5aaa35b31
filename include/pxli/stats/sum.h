/* Sums and means of the pixels of a region. A result holds one value for each channel: three for AC4. */
#ifndef PXLI_STATS_SUM_H
#define PXLI_STATS_SUM_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* The sum of each channel: of integers the exact one, for regions of any size. */
PxlResult pxliSum_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* sum);
PxlResult pxliSum_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3]);
PxlResult pxliSum_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[4]);
PxlResult pxliSum_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3]);
PxlResult pxliSum_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* sum);
PxlResult pxliSum_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3]);
PxlResult pxliSum_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[4]);
PxlResult pxliSum_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3]);
PxlResult pxliSum_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f* sum);
PxlResult pxliSum_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3]);
PxlResult pxliSum_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[4]);
PxlResult pxliSum_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3]);

/* hintAccurate adds in 64 bits, any other hint in 32 bits within a row. */
PxlResult pxliSum_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f* sum, PxlHint hint);
PxlResult pxliSum_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3], PxlHint hint);
PxlResult pxliSum_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[4], PxlHint hint);
PxlResult pxliSum_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3], PxlHint hint);

/* The sum of each channel divided by the number of pixels. */
PxlResult pxliMean_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* mean);
PxlResult pxliMean_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3]);
PxlResult pxliMean_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[4]);
PxlResult pxliMean_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3]);
PxlResult pxliMean_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* mean);
PxlResult pxliMean_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3]);
PxlResult pxliMean_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[4]);
PxlResult pxliMean_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3]);
PxlResult pxliMean_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f* mean);
PxlResult pxliMean_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3]);
PxlResult pxliMean_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[4]);
PxlResult pxliMean_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3]);
PxlResult pxliMean_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f* mean, PxlHint hint);
PxlResult pxliMean_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3], PxlHint hint);
PxlResult pxliMean_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[4], PxlHint hint);
PxlResult pxliMean_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3], PxlHint hint);

PXLI_END_DECLS

#endif
