/* How alike two images are. */
#ifndef PXLI_STATS_QUALITY_H
#define PXLI_STATS_QUALITY_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* The universal quality index of each channel, from -1 to 1: 1 for equal images. Images without contrast or brightness
 * have none; their result is NaN and the status pxlErrQualityIndex. */
PxlResult PXLI_CALL pxliQualityIndex_8u32f_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                               PxliRoiSize roiSize, Pxl32f* qualityIndex);
PxlResult PXLI_CALL pxliQualityIndex_8u32f_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                               PxliRoiSize roiSize, Pxl32f qualityIndex[3]);
PxlResult PXLI_CALL pxliQualityIndex_8u32f_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                                PxliRoiSize roiSize, Pxl32f qualityIndex[3]);
PxlResult PXLI_CALL pxliQualityIndex_16u32f_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                                PxliRoiSize roiSize, Pxl32f* qualityIndex);
PxlResult PXLI_CALL pxliQualityIndex_16u32f_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                                PxliRoiSize roiSize, Pxl32f qualityIndex[3]);
PxlResult PXLI_CALL pxliQualityIndex_16u32f_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                                 PxliRoiSize roiSize, Pxl32f qualityIndex[3]);
PxlResult PXLI_CALL pxliQualityIndex_32f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl32f* qualityIndex);
PxlResult PXLI_CALL pxliQualityIndex_32f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl32f qualityIndex[3]);
PxlResult PXLI_CALL pxliQualityIndex_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                              PxliRoiSize roiSize, Pxl32f qualityIndex[3]);

/* The structural similarity of two images x and y at every pixel, from local means of x, y, x * x, y * y and x * y. The
 * constants c1 and c2 are above 2^-23. hintAccurate computes in 64 bits. */
PxlResult PXLI_CALL pxliSSIM_32f_C1R(const Pxl32f* meanX, int meanXStep, const Pxl32f* meanY, int meanYStep,
                                     const Pxl32f* meanXX, int meanXXStep, const Pxl32f* meanYY, int meanYYStep,
                                     const Pxl32f* meanXY, int meanXYStep, Pxl32f* dst, int dstStep,
                                     PxliRoiSize roiSize, Pxl32f c1, Pxl32f c2, PxlHint hint);

PXLI_END_DECLS

#endif
