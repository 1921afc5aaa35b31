/* Sums and means of the pixels of a region. A result holds one value for each channel: three for AC4. */
#ifndef PXLI_STATS_SUM_H
#define PXLI_STATS_SUM_H

#include "pxli/types.h"

/* Reduces a pixel region to one double for each channel, either as a plain sum or as that sum
   divided by the pixel count. The caller names the first pixel, the row step and the region, and
   supplies the small array that receives the result. Integer forms take no hint, since their sums
   are exact; the 32f forms end with one, since there the width of the additions can change the
   result. No signature carries a state or a work buffer. */
PXLI_BEGIN_DECLS

/* The sum of each channel: of integers the exact one, for regions of any size. */
PxlResult PXLI_CALL pxliSum_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* sum);
/* In a parameter list sum[3] is only a pointer, so its length is not enforced: the caller must
   provide room for three doubles. */
PxlResult PXLI_CALL pxliSum_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3]);
PxlResult PXLI_CALL pxliSum_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[4]);
/* The pixels have four channels but the result three, so an array made for the C3 form fits here
   as well. */
PxlResult PXLI_CALL pxliSum_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3]);
/* The total soon outgrows 32 bits: 65537 pixels of 65535 add up to 4294967295, the largest
   unsigned 32-bit value. */
PxlResult PXLI_CALL pxliSum_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* sum);
PxlResult PXLI_CALL pxliSum_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3]);
PxlResult PXLI_CALL pxliSum_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[4]);
PxlResult PXLI_CALL pxliSum_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3]);
/* Signed pixels can cancel out: -300, 100 and 200 give 0, so a sum of 0 does not prove a region of
   zeros. */
PxlResult PXLI_CALL pxliSum_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f* sum);
PxlResult PXLI_CALL pxliSum_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3]);
PxlResult PXLI_CALL pxliSum_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[4]);
PxlResult PXLI_CALL pxliSum_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3]);

/* hintAccurate adds in 64 bits, any other hint in 32 bits within a row. */
PxlResult PXLI_CALL pxliSum_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f* sum, PxlHint hint);
PxlResult PXLI_CALL pxliSum_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3], PxlHint hint);
PxlResult PXLI_CALL pxliSum_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[4], PxlHint hint);
PxlResult PXLI_CALL pxliSum_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f sum[3], PxlHint hint);

/* The sum of each channel divided by the number of pixels. */
PxlResult PXLI_CALL pxliMean_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* mean);
/* The divisor counts pixels, not samples: (10, 20, 30) and (20, 50, 90) give 15, 35 and 60. */
PxlResult PXLI_CALL pxliMean_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3]);
PxlResult PXLI_CALL pxliMean_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[4]);
PxlResult PXLI_CALL pxliMean_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3]);
PxlResult PXLI_CALL pxliMean_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* mean);
PxlResult PXLI_CALL pxliMean_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3]);
PxlResult PXLI_CALL pxliMean_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[4]);
PxlResult PXLI_CALL pxliMean_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3]);
/* The mean keeps its fraction: -3 and 4 give 0.5. */
PxlResult PXLI_CALL pxliMean_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f* mean);
PxlResult PXLI_CALL pxliMean_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3]);
PxlResult PXLI_CALL pxliMean_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[4]);
PxlResult PXLI_CALL pxliMean_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3]);
PxlResult PXLI_CALL pxliMean_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f* mean, PxlHint hint);
PxlResult PXLI_CALL pxliMean_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3], PxlHint hint);
PxlResult PXLI_CALL pxliMean_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[4], PxlHint hint);
PxlResult PXLI_CALL pxliMean_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f mean[3],
                                      PxlHint hint);

PXLI_END_DECLS

#endif
