/* Conversions between pixel types. */
#ifndef PXLI_DATA_CONVERT_H
#define PXLI_DATA_CONVERT_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* The same values in a type that holds them all. */
PxlResult PXLI_CALL pxliConvert_8u16u_C1R(const Pxl8u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u16u_C3R(const Pxl8u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u16u_C4R(const Pxl8u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u16u_AC4R(const Pxl8u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u16s_C3R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u16s_C4R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u16s_AC4R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u32s_C1R(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u32s_C3R(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u32s_C4R(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u32s_AC4R(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u32f_C1R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u32f_C3R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u32f_C4R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8u32f_AC4R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8s32s_C1R(const Pxl8s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8s32s_C3R(const Pxl8s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8s32s_C4R(const Pxl8s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8s32s_AC4R(const Pxl8s* src, int srcStep, Pxl32s* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8s32f_C1R(const Pxl8s* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8s32f_C3R(const Pxl8s* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8s32f_C4R(const Pxl8s* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8s32f_AC4R(const Pxl8s* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16u32s_C1R(const Pxl16u* src, int srcStep, Pxl32s* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16u32s_C3R(const Pxl16u* src, int srcStep, Pxl32s* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16u32s_C4R(const Pxl16u* src, int srcStep, Pxl32s* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16u32s_AC4R(const Pxl16u* src, int srcStep, Pxl32s* dst, int dstStep,
                                            PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16u32f_C1R(const Pxl16u* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16u32f_C3R(const Pxl16u* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16u32f_C4R(const Pxl16u* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16u32f_AC4R(const Pxl16u* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s32s_C1R(const Pxl16s* src, int srcStep, Pxl32s* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s32s_C3R(const Pxl16s* src, int srcStep, Pxl32s* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s32s_C4R(const Pxl16s* src, int srcStep, Pxl32s* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s32s_AC4R(const Pxl16s* src, int srcStep, Pxl32s* dst, int dstStep,
                                            PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s32f_C1R(const Pxl16s* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s32f_C3R(const Pxl16s* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s32f_C4R(const Pxl16s* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s32f_AC4R(const Pxl16s* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16u32u_C1R(const Pxl16u* src, int srcStep, Pxl32u* dst, int dstStep,
                                           PxliRoiSize roiSize);

/* The nearest 32f, or the one that the rounding field of the control register asks for. */
PxlResult PXLI_CALL pxliConvert_32s32f_C1R(const Pxl32s* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_32u32f_C1R(const Pxl32u* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize);

/* Saturated. */
PxlResult PXLI_CALL pxliConvert_16u8u_C1R(const Pxl16u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16u8u_C3R(const Pxl16u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16u8u_C4R(const Pxl16u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16u8u_AC4R(const Pxl16u* src, int srcStep, Pxl8u* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s8u_C1R(const Pxl16s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s8u_C3R(const Pxl16s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s8u_C4R(const Pxl16s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s8u_AC4R(const Pxl16s* src, int srcStep, Pxl8u* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_32s8u_C1R(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_32s8u_C3R(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_32s8u_C4R(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_32s8u_AC4R(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_32s8s_C1R(const Pxl32s* src, int srcStep, Pxl8s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_32s8s_C3R(const Pxl32s* src, int srcStep, Pxl8s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_32s8s_C4R(const Pxl32s* src, int srcStep, Pxl8s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_32s8s_AC4R(const Pxl32s* src, int srcStep, Pxl8s* dst, int dstStep,
                                           PxliRoiSize roiSize);

/* Negative values become 0. */
PxlResult PXLI_CALL pxliConvert_8s8u_C1Rs(const Pxl8s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8s16u_C1Rs(const Pxl8s* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_8s32u_C1Rs(const Pxl8s* src, int srcStep, Pxl32u* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s16u_C1Rs(const Pxl16s* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_16s32u_C1Rs(const Pxl16s* src, int srcStep, Pxl32u* dst, int dstStep,
                                            PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliConvert_32s32u_C1Rs(const Pxl32s* src, int srcStep, Pxl32u* dst, int dstStep,
                                            PxliRoiSize roiSize);

/* Rounded by the mode and saturated; any mode other than 0 and 1 is roundHalfAway. A NaN becomes the highest value, but
 * 0 in the C1R, C3R and C4R forms of 32f16u with roundHalfAway. */
PxlResult PXLI_CALL pxliConvert_32f8u_C1R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f8u_C3R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f8u_C4R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f8u_AC4R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                           PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f8s_C1R(const Pxl32f* src, int srcStep, Pxl8s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f8s_C3R(const Pxl32f* src, int srcStep, Pxl8s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f8s_C4R(const Pxl32f* src, int srcStep, Pxl8s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f8s_AC4R(const Pxl32f* src, int srcStep, Pxl8s* dst, int dstStep, PxliRoiSize roiSize,
                                           PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f16u_C1R(const Pxl32f* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f16u_C3R(const Pxl32f* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f16u_C4R(const Pxl32f* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f16u_AC4R(const Pxl32f* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliRoiSize roiSize, PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f16s_C1R(const Pxl32f* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize roiSize, PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f16s_C3R(const Pxl32f* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize roiSize, PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f16s_C4R(const Pxl32f* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize roiSize, PxlRounding mode);
PxlResult PXLI_CALL pxliConvert_32f16s_AC4R(const Pxl32f* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize roiSize, PxlRounding mode);

/* dst = src / 2^scaleFactor, rounded by the mode and saturated; any mode other than 0 and 1 is roundHalfAway. */
PxlResult PXLI_CALL pxliConvert_8u8s_C1RSfs(const Pxl8u* src, int srcStep, Pxl8s* dst, int dstStep, PxliRoiSize roiSize,
                                            PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_16u8s_C1RSfs(const Pxl16u* src, int srcStep, Pxl8s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_16s8s_C1RSfs(const Pxl16s* src, int srcStep, Pxl8s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_16u16s_C1RSfs(const Pxl16u* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32s16u_C1RSfs(const Pxl32s* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32s16s_C1RSfs(const Pxl32s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32u8u_C1RSfs(const Pxl32u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32u8s_C1RSfs(const Pxl32u* src, int srcStep, Pxl8s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32u16u_C1RSfs(const Pxl32u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32u16s_C1RSfs(const Pxl32u* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32u32s_C1RSfs(const Pxl32u* src, int srcStep, Pxl32s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32f8u_C1RSfs(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32f8s_C1RSfs(const Pxl32f* src, int srcStep, Pxl8s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32f16u_C1RSfs(const Pxl32f* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32f16s_C1RSfs(const Pxl32f* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32f32s_C1RSfs(const Pxl32f* src, int srcStep, Pxl32s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);
PxlResult PXLI_CALL pxliConvert_32f32u_C1RSfs(const Pxl32f* src, int srcStep, Pxl32u* dst, int dstStep,
                                              PxliRoiSize roiSize, PxlRounding mode, int scaleFactor);

/* The same in place: the floats become integers where they lie. */
PxlResult PXLI_CALL pxliConvert_32f32u_C1IRSfs(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, PxlRounding mode,
                                               int scaleFactor);

PXLI_END_DECLS

#endif
