/* Phases of complex numbers. */
#ifndef PXLI_TRANSFORM_PHASE_H
#define PXLI_TRANSFORM_PHASE_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* The phases of complex pixels, from -pi to pi. Those of integers are divided by 2^scaleFactor and rounded to the
 * nearest; a factor of 2 or more gives 0. Whole radians (factor 0) are estimates: near a half they may be one off. */
PxlResult PXLI_CALL pxliPhase_16sc16s_C1RSfs(const Pxl16sc* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliPhase_16sc16s_C3RSfs(const Pxl16sc* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliPhase_16uc16u_C1RSfs(const Pxl16uc* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliPhase_16uc16u_C3RSfs(const Pxl16uc* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliPhase_32sc32s_C1RSfs(const Pxl32sc* src, int srcStep, Pxl32s* dst, int dstStep,
                                             PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliPhase_32sc32s_C3RSfs(const Pxl32sc* src, int srcStep, Pxl32s* dst, int dstStep,
                                             PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliPhase_32fc32f_C1R(const Pxl32fc* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliPhase_32fc32f_C3R(const Pxl32fc* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize roiSize);

/* The phases of all frequencies of a packed spectrum, which pxliDFTFwd_RToPack describes. */
PxlResult PXLI_CALL pxliPhasePack_16s_C1RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliPhasePack_16s_C3RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliPhasePack_32s_C1RSfs(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                             PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliPhasePack_32s_C3RSfs(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                             PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliPhasePack_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliPhasePack_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize roiSize);

PXLI_END_DECLS

#endif
