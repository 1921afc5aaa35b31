/* Local binary patterns: codes that tell of each pixel which of its neighbours are not darker, and the comparison of
 * two images of such codes.
 *
 * Each bit of a code stands for a neighbour. From bit 0 on they go clockwise around the pixel, beginning on its upper
 * left. 3 x 3 patterns have its eight neighbours. 5 x 5 patterns of 16 bits have the four diagonal neighbours and the
 * outer ring without its corners; those of 8 bits every other one of these.
 *
 * The region goes on beyond its edges: as it is in memory on the sides that the border type marks, or on all with
 * borderInMemory, and with its edge pixels repeated on all others. The border value is not used and may be null. */
#ifndef PXLI_FEATURE_LBP_H
#define PXLI_FEATURE_LBP_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* The patterns of an image. */
PxlResult PXLI_CALL pxliLBPImage3x3_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                           PxliBorderKind borderType, const Pxl8u* borderValue);
PxlResult PXLI_CALL pxliLBPImage3x3_32f8u_C1R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliBorderKind borderType,
                                              const Pxl32f* borderValue);
PxlResult PXLI_CALL pxliLBPImage5x5_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                           PxliBorderKind borderType, const Pxl8u* borderValue);
PxlResult PXLI_CALL pxliLBPImage5x5_32f8u_C1R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliBorderKind borderType,
                                              const Pxl32f* borderValue);
PxlResult PXLI_CALL pxliLBPImage5x5_8u16u_C1R(const Pxl8u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliBorderKind borderType, const Pxl8u* borderValue);
PxlResult PXLI_CALL pxliLBPImage5x5_32f16u_C1R(const Pxl32f* src, int srcStep, Pxl16u* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliBorderKind borderType,
                                               const Pxl32f* borderValue);

/* The same with another order of bits. Mode 0: counter-clockwise from the first neighbour on. 1: as above. 2: as above,
 * from the highest bit down. 3: clockwise from the last neighbour on. Only the two lowest bits of the mode count. */
PxlResult PXLI_CALL pxliLBPImageMode3x3_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize, int mode, PxliBorderKind borderType,
                                               const Pxl8u* borderValue);
PxlResult PXLI_CALL pxliLBPImageMode3x3_32f8u_C1R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize, int mode, PxliBorderKind borderType,
                                                  const Pxl32f* borderValue);
PxlResult PXLI_CALL pxliLBPImageMode5x5_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize, int mode, PxliBorderKind borderType,
                                               const Pxl8u* borderValue);
PxlResult PXLI_CALL pxliLBPImageMode5x5_32f8u_C1R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize, int mode, PxliBorderKind borderType,
                                                  const Pxl32f* borderValue);
PxlResult PXLI_CALL pxliLBPImageMode5x5_8u16u_C1R(const Pxl8u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                  PxliRoiSize roiSize, int mode, PxliBorderKind borderType,
                                                  const Pxl8u* borderValue);
PxlResult PXLI_CALL pxliLBPImageMode5x5_32f16u_C1R(const Pxl32f* src, int srcStep, Pxl16u* dst, int dstStep,
                                                   PxliRoiSize roiSize, int mode, PxliBorderKind borderType,
                                                   const Pxl32f* borderValue);

/* The number of bits in which the 5 x 5 codes around a pixel of one image differ from those `horizShift` columns to the
 * right in the other one. Shifts beyond the width of the region count as its width. */
PxlResult PXLI_CALL pxliLBPImageHorizCorr_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                                 Pxl8u* dst, int dstStep, PxliRoiSize roiSize, int horizShift,
                                                 PxliBorderKind borderType, const Pxl8u* borderValue);
PxlResult PXLI_CALL pxliLBPImageHorizCorr_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                                  Pxl16u* dst, int dstStep, PxliRoiSize roiSize, int horizShift,
                                                  PxliBorderKind borderType, const Pxl16u* borderValue);

PXLI_END_DECLS

#endif
