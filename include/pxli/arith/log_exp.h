/* Exponentials and natural logarithms. */
#ifndef PXLI_ARITH_LOG_EXP_H
#define PXLI_ARITH_LOG_EXP_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* dst = e^src / 2^scaleFactor, rounded to nearest with halves up and saturated. */
PxlResult PXLI_CALL pxliExp_8u_C1RSfs(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      int scaleFactor);
PxlResult PXLI_CALL pxliExp_8u_C3RSfs(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      int scaleFactor);
PxlResult PXLI_CALL pxliExp_16u_C1RSfs(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);
PxlResult PXLI_CALL pxliExp_16u_C3RSfs(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);
PxlResult PXLI_CALL pxliExp_16s_C1RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);
PxlResult PXLI_CALL pxliExp_16s_C3RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);

/* srcDst = e^srcDst / 2^scaleFactor, rounded to nearest with halves up and saturated. */
PxlResult PXLI_CALL pxliExp_8u_C1IRSfs(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliExp_8u_C3IRSfs(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliExp_16u_C1IRSfs(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliExp_16u_C3IRSfs(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliExp_16s_C1IRSfs(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliExp_16s_C3IRSfs(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);

/* dst = e^src */
PxlResult PXLI_CALL pxliExp_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliExp_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* srcDst = e^srcDst */
PxlResult PXLI_CALL pxliExp_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliExp_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* dst = ln(src) / 2^scaleFactor, rounded to nearest and saturated. Zeros and negative values give the type's smallest
 * value, and pxlWarnLnZero or pxlWarnLnNegative, by the first one met. */
PxlResult PXLI_CALL pxliLn_8u_C1RSfs(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                     int scaleFactor);
PxlResult PXLI_CALL pxliLn_8u_C3RSfs(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                     int scaleFactor);
PxlResult PXLI_CALL pxliLn_16u_C1RSfs(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                      int scaleFactor);
PxlResult PXLI_CALL pxliLn_16u_C3RSfs(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                      int scaleFactor);
PxlResult PXLI_CALL pxliLn_16s_C1RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                      int scaleFactor);
PxlResult PXLI_CALL pxliLn_16s_C3RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                      int scaleFactor);

/* srcDst = ln(srcDst) / 2^scaleFactor, with the rules of dst = ln(src) / 2^scaleFactor. */
PxlResult PXLI_CALL pxliLn_8u_C1IRSfs(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliLn_8u_C3IRSfs(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliLn_16u_C1IRSfs(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliLn_16u_C3IRSfs(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliLn_16s_C1IRSfs(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliLn_16s_C3IRSfs(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);

/* dst = ln(src). Zeros give minus infinity and pxlWarnLnZero, negative values NaN and pxlWarnLnNegative; the last one
 * of the first row that has any decides. */
PxlResult PXLI_CALL pxliLn_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLn_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* srcDst = ln(srcDst), with the rules of dst = ln(src). */
PxlResult PXLI_CALL pxliLn_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLn_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);

PXLI_END_DECLS

#endif
