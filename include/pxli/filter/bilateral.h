/* Smoothing that keeps edges: every pixel becomes the mean of its neighbourhood, in which pixels weigh the less, the
 * farther away they are and the more they differ from it. */
#ifndef PXLI_FILTER_BILATERAL_H
#define PXLI_FILTER_BILATERAL_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

typedef int PxliBilateralType;
enum {
  bilateralStandard = 100,
  bilateralCoarse = 101 /* coarse weights in small square windows; not for the filter with a border */
};

/* The filter with a border. Its neighbourhood is a disc, and the differences of a pixel's channels add up. The
 * variances tell how fast weights fall with the difference and with the distance. */

typedef struct PxliBilateralBorderState PxliBilateralBorderState;

/* The bytes of a state, and of a work buffer for regions of at most this size. The only distance is normL1. */
PxlResult PXLI_CALL pxliFilterBilateralBorderGetBufferSize(PxliBilateralType filter, PxliRoiSize dstRoiSize, int radius,
                                                           PxlPixelType dataType, int numChannels,
                                                           PxlNormKind distMethod, int* specSize, int* bufferSize);

/* Fills a state, which serves any number of calls and threads. */
PxlResult PXLI_CALL pxliFilterBilateralBorderInit(PxliBilateralType filter, PxliRoiSize dstRoiSize, int radius,
                                                  PxlPixelType dataType, int numChannels, PxlNormKind distMethod,
                                                  Pxl32f valSquareSigma, Pxl32f posSquareSigma,
                                                  PxliBilateralBorderState* spec);

/* Filters a region. The kinds of border are borderConstant (of zeros, if no value is given), borderReplicate and
 * borderInMemory. */
PxlResult PXLI_CALL pxliFilterBilateralBorder_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                     PxliRoiSize dstRoiSize, PxliBorderKind border,
                                                     const Pxl8u* borderValue, const PxliBilateralBorderState* spec,
                                                     Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBilateralBorder_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                     PxliRoiSize dstRoiSize, PxliBorderKind border,
                                                     const Pxl8u* borderValue, const PxliBilateralBorderState* spec,
                                                     Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBilateralBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                      PxliRoiSize dstRoiSize, PxliBorderKind border,
                                                      const Pxl32f* borderValue, const PxliBilateralBorderState* spec,
                                                      Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBilateralBorder_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                      PxliRoiSize dstRoiSize, PxliBorderKind border,
                                                      const Pxl32f* borderValue, const PxliBilateralBorderState* spec,
                                                      Pxl8u* buffer);

/* The filter that finds its neighbourhoods in memory around the region. They are rectangles, of which it may take every
 * other row and column, or fewer; the distance is that of the farther coordinate. */

/* The bytes of a state. */
PxlResult PXLI_CALL pxliFilterBilateralGetBufSize_8u_C1R(PxliBilateralType filter, PxliRoiSize dstRoiSize,
                                                         PxliRoiSize kernelSize, int* bufferSize);

/* Fills a state for kernels of at most this size, of which every stepInKernel-th row and column is taken. Kernels of an
 * even size need a state for the next odd one. */
PxlResult PXLI_CALL pxliFilterBilateralInit_8u_C1R(PxliBilateralType filter, PxliRoiSize kernelSize,
                                                   Pxl32f valSquareSigma, Pxl32f posSquareSigma, int stepInKernel,
                                                   Pxl8u* buffer);

/* Filters a region. The kernel reaches half its size in each direction: an even size as far as the next odd one. */
PxlResult PXLI_CALL pxliFilterBilateral_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize dstRoiSize, PxliRoiSize kernelSize, Pxl8u* buffer);

PXLI_END_DECLS

#endif
