/* Images multiplied by a window, which is 1 in their centre and falls towards their edges. */
#ifndef PXLI_TRANSFORM_WINDOW_H
#define PXLI_TRANSFORM_WINDOW_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* The window falls to 0 along a line in both directions. Both sides are at least 3 pixels long. */
PxlResult PXLI_CALL pxliWinBartlettSep_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                              PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinBartlettSep_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinBartlettSep_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                               PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinBartlettSep_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinBartlettSep_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinBartlettSep_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* It falls to 0.08 along a wave of a cosine in both directions. */
PxlResult PXLI_CALL pxliWinHammingSep_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinHammingSep_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinHammingSep_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinHammingSep_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinHammingSep_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinHammingSep_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* It falls with the distance from the centre, to 0 on the ellipse that touches the edges and beyond it. A central row
 * or column of pixels has the weights of the other kind. */
PxlResult PXLI_CALL pxliWinBartlett_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinBartlett_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinBartlett_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinBartlett_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinBartlett_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinBartlett_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* The same down to 0.08, along a wave of a cosine. */
PxlResult PXLI_CALL pxliWinHamming_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinHamming_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinHamming_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinHamming_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinHamming_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliWinHamming_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);

PXLI_END_DECLS

#endif
