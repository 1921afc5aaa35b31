/* Products of images as fractions of the full range: 255 and 65535 count as 1. */
#ifndef PXLI_ARITH_MUL_SCALE_H
#define PXLI_ARITH_MUL_SCALE_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* dst = src1 * src2 / 255 (16u: 65535), rounded down. */
PxlResult PXLI_CALL pxliMulScale_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_8u_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_8u_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_8u_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                         int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                         Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_16u_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                         Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_16u_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                         Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_16u_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                          Pxl16u* dst, int dstStep, PxliRoiSize roiSize);

/* srcDst = srcDst * src / 255 (16u: 65535), rounded down. */
PxlResult PXLI_CALL pxliMulScale_8u_C1IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_8u_C3IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_8u_C4IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_8u_AC4IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_16u_C1IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_16u_C3IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_16u_C4IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulScale_16u_AC4IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                           PxliRoiSize roiSize);

/* dst = src * value / 255 (16u: 65535), rounded down. */
PxlResult PXLI_CALL pxliMulCScale_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u value, Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_8u_C3R(const Pxl8u* src, int srcStep, const Pxl8u value[3], Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_8u_C4R(const Pxl8u* src, int srcStep, const Pxl8u value[4], Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_8u_AC4R(const Pxl8u* src, int srcStep, const Pxl8u value[3], Pxl8u* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u value, Pxl16u* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_16u_C3R(const Pxl16u* src, int srcStep, const Pxl16u value[3], Pxl16u* dst,
                                          int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_16u_C4R(const Pxl16u* src, int srcStep, const Pxl16u value[4], Pxl16u* dst,
                                          int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_16u_AC4R(const Pxl16u* src, int srcStep, const Pxl16u value[3], Pxl16u* dst,
                                           int dstStep, PxliRoiSize roiSize);

/* srcDst = srcDst * value / 255 (16u: 65535), rounded down. */
PxlResult PXLI_CALL pxliMulCScale_8u_C1IR(Pxl8u value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_8u_C3IR(const Pxl8u value[3], Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_8u_C4IR(const Pxl8u value[4], Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_8u_AC4IR(const Pxl8u value[3], Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_16u_C1IR(Pxl16u value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_16u_C3IR(const Pxl16u value[3], Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_16u_C4IR(const Pxl16u value[4], Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulCScale_16u_AC4IR(const Pxl16u value[3], Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);

PXLI_END_DECLS

#endif
