/* Squares and square roots. */
#ifndef PXLI_ARITH_SQR_SQRT_H
#define PXLI_ARITH_SQR_SQRT_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* dst = src^2 / 2^scaleFactor, rounded to nearest with ties to even and saturated. */
PxlResult PXLI_CALL pxliSqr_8u_C1RSfs(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      int scaleFactor);
PxlResult PXLI_CALL pxliSqr_8u_C3RSfs(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      int scaleFactor);
PxlResult PXLI_CALL pxliSqr_8u_C4RSfs(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      int scaleFactor);
PxlResult PXLI_CALL pxliSqr_8u_AC4RSfs(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16u_C1RSfs(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16u_C3RSfs(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16u_C4RSfs(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16u_AC4RSfs(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16s_C1RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16s_C3RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16s_C4RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16s_AC4RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                        int scaleFactor);

/* srcDst = srcDst^2 / 2^scaleFactor, rounded to nearest with ties to even and saturated. */
PxlResult PXLI_CALL pxliSqr_8u_C1IRSfs(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqr_8u_C3IRSfs(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqr_8u_C4IRSfs(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqr_8u_AC4IRSfs(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16u_C1IRSfs(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16u_C3IRSfs(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16u_C4IRSfs(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16u_AC4IRSfs(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16s_C1IRSfs(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16s_C3IRSfs(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16s_C4IRSfs(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqr_16s_AC4IRSfs(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);

/* dst = src^2 */
PxlResult PXLI_CALL pxliSqr_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSqr_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSqr_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSqr_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* srcDst = srcDst^2 */
PxlResult PXLI_CALL pxliSqr_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSqr_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSqr_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSqr_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* dst = sqrt(src) / 2^scaleFactor, rounded to nearest with ties to even and saturated. Negative values give 0 and
 * pxlWarnSqrtNegative. */
PxlResult PXLI_CALL pxliSqrt_8u_C1RSfs(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_8u_C3RSfs(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                       int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_8u_AC4RSfs(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_16u_C1RSfs(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_16u_C3RSfs(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_16u_AC4RSfs(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_16s_C1RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_16s_C3RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_16s_AC4RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                         int scaleFactor);

/* srcDst = sqrt(srcDst) / 2^scaleFactor, with the rules of dst = sqrt(src) / 2^scaleFactor. */
PxlResult PXLI_CALL pxliSqrt_8u_C1IRSfs(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_8u_C3IRSfs(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_8u_AC4IRSfs(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_16u_C1IRSfs(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_16u_C3IRSfs(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_16u_AC4IRSfs(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_16s_C1IRSfs(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_16s_C3IRSfs(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSqrt_16s_AC4IRSfs(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, int scaleFactor);

/* dst = sqrt(src), correctly rounded. Negative values give NaN and pxlWarnSqrtNegative. */
PxlResult PXLI_CALL pxliSqrt_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSqrt_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSqrt_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* srcDst = sqrt(srcDst), correctly rounded. Negative values give NaN and pxlWarnSqrtNegative. */
PxlResult PXLI_CALL pxliSqrt_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSqrt_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSqrt_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSqrt_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);

PXLI_END_DECLS

#endif
