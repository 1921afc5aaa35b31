/* Adaptive thresholds: a pixel is compared with the mean of the square around it. Good for pictures in uneven light. */
#ifndef PXLI_THRESHOLD_ADAPTIVE_H
#define PXLI_THRESHOLD_ADAPTIVE_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* dst is valueAbove where src > mean - delta, else valueOtherwise. The mask is square and its side odd. The border is
 * constant, replicated or in memory; GetBufferSize tells the size of the work buffer. */
PxlResult PXLI_CALL pxliThresholdAdaptiveBoxGetBufferSize(PxliRoiSize roiSize, PxliRoiSize maskSize,
                                                          PxlPixelType dataType, int channels, int* bufferSize);
PxlResult PXLI_CALL pxliThresholdAdaptiveBox_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                    PxliRoiSize roiSize, PxliRoiSize maskSize, Pxl32f delta,
                                                    Pxl8u valueAbove, Pxl8u valueOtherwise, PxliBorderKind borderType,
                                                    Pxl8u borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliThresholdAdaptiveBox_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                     PxliRoiSize maskSize, Pxl32f delta, Pxl8u valueAbove,
                                                     Pxl8u valueOtherwise, PxliBorderKind borderType, Pxl8u borderValue,
                                                     Pxl8u* buffer);

/* The same with a Gaussian mean. Its weights are kept in a state that Init makes in the caller's memory, for any number
 * of calls. A sigma of 0 or below chooses one that suits the mask. */
typedef struct PxliThresholdAdaptiveGaussState PxliThresholdAdaptiveGaussState;
PxlResult PXLI_CALL pxliThresholdAdaptiveGaussGetBufferSize(PxliRoiSize roiSize, PxliRoiSize maskSize,
                                                            PxlPixelType dataType, int channels, int* stateSize,
                                                            int* bufferSize);
PxlResult PXLI_CALL pxliThresholdAdaptiveGaussInit(PxliRoiSize roiSize, PxliRoiSize maskSize, PxlPixelType dataType,
                                                   int channels, Pxl32f sigma, PxliThresholdAdaptiveGaussState* state);
PxlResult PXLI_CALL pxliThresholdAdaptiveGauss_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                      PxliRoiSize roiSize, Pxl32f delta, Pxl8u valueAbove,
                                                      Pxl8u valueOtherwise, PxliBorderKind borderType,
                                                      Pxl8u borderValue, const PxliThresholdAdaptiveGaussState* state,
                                                      Pxl8u* buffer);
PxlResult PXLI_CALL pxliThresholdAdaptiveGauss_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f delta,
                                                       Pxl8u valueAbove, Pxl8u valueOtherwise,
                                                       PxliBorderKind borderType, Pxl8u borderValue,
                                                       const PxliThresholdAdaptiveGaussState* state, Pxl8u* buffer);

PXLI_END_DECLS

#endif
