/* Images that were blurred by a known square kernel, made sharp again. Results whose absolute value is not above
 * the threshold are 0. A state serves one call at a time. */
#ifndef PXLI_TRANSFORM_DECONVOLUTION_H
#define PXLI_TRANSFORM_DECONVOLUTION_H

#include "pxli/types.h"

typedef struct PxliDeconvFftState PxliDeconvFftState;
typedef struct PxliDeconvLrState PxliDeconvLrState;

PXLI_BEGIN_DECLS

/* Divides the spectrum of the image by that of the kernel, except where the kernel's is not above the threshold.
 * Transforms have 2^order numbers in each direction: at least those of the image and of the kernel, less one. */
PxlResult PXLI_CALL pxliDeconvFFTInitAlloc_32f_C1R(PxliDeconvFftState** state, const Pxl32f* kernel, int kernelSize,
                                                   int order, Pxl32f threshold);
PxlResult PXLI_CALL pxliDeconvFFTInitAlloc_32f_C3R(PxliDeconvFftState** state, const Pxl32f* kernel, int kernelSize,
                                                   int order, Pxl32f threshold);
PxlResult PXLI_CALL pxliDeconvFFTFree_32f_C1R(PxliDeconvFftState* state);
PxlResult PXLI_CALL pxliDeconvFFTFree_32f_C3R(PxliDeconvFftState* state);
PxlResult PXLI_CALL pxliDeconvFFT_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliDeconvFftState* state);
PxlResult PXLI_CALL pxliDeconvFFT_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliDeconvFftState* state);

/* Lucy-Richardson: comes nearer to the image that, blurred, would be the given one, step by step. maxRoi is the size of
 * the largest image and of the kernel together, less one. */
PxlResult PXLI_CALL pxliDeconvLRInitAlloc_32f_C1R(PxliDeconvLrState** state, const Pxl32f* kernel, int kernelSize,
                                                  PxliRoiSize maxRoi, Pxl32f threshold);
PxlResult PXLI_CALL pxliDeconvLRInitAlloc_32f_C3R(PxliDeconvLrState** state, const Pxl32f* kernel, int kernelSize,
                                                  PxliRoiSize maxRoi, Pxl32f threshold);
PxlResult PXLI_CALL pxliDeconvLRFree_32f_C1R(PxliDeconvLrState* state);
PxlResult PXLI_CALL pxliDeconvLRFree_32f_C3R(PxliDeconvLrState* state);
PxlResult PXLI_CALL pxliDeconvLR_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                         int numIter, PxliDeconvLrState* state);
PxlResult PXLI_CALL pxliDeconvLR_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                         int numIter, PxliDeconvLrState* state);

PXLI_END_DECLS

#endif
