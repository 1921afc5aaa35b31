/* One colour of a picture replaced by another picture. */
#ifndef PXLI_COLOR_COLOR_KEY_H
#define PXLI_COLOR_COLOR_KEY_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* dst = src2 where all channels of src1 equal the key, else src1. */
PxlResult PXLI_CALL pxliCompColorKey_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                            Pxl8u* dst, int dstStep, PxliRoiSize roiSize, Pxl8u colorKey);
PxlResult PXLI_CALL pxliCompColorKey_8u_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                            Pxl8u* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u colorKey[3]);
PxlResult PXLI_CALL pxliCompColorKey_8u_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                            Pxl8u* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u colorKey[4]);
PxlResult PXLI_CALL pxliCompColorKey_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                             Pxl16u* dst, int dstStep, PxliRoiSize roiSize, Pxl16u colorKey);
PxlResult PXLI_CALL pxliCompColorKey_16u_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                             Pxl16u* dst, int dstStep, PxliRoiSize roiSize, const Pxl16u colorKey[3]);
PxlResult PXLI_CALL pxliCompColorKey_16u_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                             Pxl16u* dst, int dstStep, PxliRoiSize roiSize, const Pxl16u colorKey[4]);
PxlResult PXLI_CALL pxliCompColorKey_16s_C1R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                             Pxl16s* dst, int dstStep, PxliRoiSize roiSize, Pxl16s colorKey);
PxlResult PXLI_CALL pxliCompColorKey_16s_C3R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                             Pxl16s* dst, int dstStep, PxliRoiSize roiSize, const Pxl16s colorKey[3]);
PxlResult PXLI_CALL pxliCompColorKey_16s_C4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                             Pxl16s* dst, int dstStep, PxliRoiSize roiSize, const Pxl16s colorKey[4]);

/* dst = src2 where all four channels of src1 equal the key, else src1 over src2 or another operation up to alphaPlus,
 * with one alpha for each picture. The fourth channel of dst keeps its value. */
PxlResult PXLI_CALL pxliAlphaCompColorKey_8u_AC4R(const Pxl8u* src1, int src1Step, Pxl8u alpha1, const Pxl8u* src2,
                                                  int src2Step, Pxl8u alpha2, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize, const Pxl8u colorKey[4], PxlAlphaOp alphaOp);

PXLI_END_DECLS

#endif
