/* Magnitudes of complex numbers. */
#ifndef PXLI_TRANSFORM_MAGNITUDE_H
#define PXLI_TRANSFORM_MAGNITUDE_H

#include "pxli/types.h"

/* Turns complex numbers a+bi into their real magnitudes, the square root of a*a + b*b. One group
   of calls reads complex images, the other reads packed spectra, whose elements have the same type
   as the magnitudes. Integer forms take a scaleFactor to fit results into the destination type,
   while float forms take none. One roiSize serves source and destination, and each has its own
   step. */
PXLI_BEGIN_DECLS

/* The magnitudes of complex pixels. Those of integers are divided by 2^scaleFactor and rounded to the nearest. */
PxlResult PXLI_CALL pxliMagnitude_16sc16s_C1RSfs(const Pxl16sc* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize, int scaleFactor);
/* 5+12i has the magnitude 13, so a scaleFactor of 2 gives 13 / 4 = 3.25, which is stored as 3. */
PxlResult PXLI_CALL pxliMagnitude_16sc16s_C3RSfs(const Pxl16sc* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMagnitude_16uc16u_C1RSfs(const Pxl16uc* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMagnitude_16uc16u_C3RSfs(const Pxl16uc* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMagnitude_32sc32s_C1RSfs(const Pxl32sc* src, int srcStep, Pxl32s* dst, int dstStep,
                                                 PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMagnitude_32sc32s_C3RSfs(const Pxl32sc* src, int srcStep, Pxl32s* dst, int dstStep,
                                                 PxliRoiSize roiSize, int scaleFactor);
/* Without a scaleFactor nothing is divided or rounded to a whole number: 1+1i gives about 1.41421. */
PxlResult PXLI_CALL pxliMagnitude_32fc32f_C1R(const Pxl32fc* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMagnitude_32fc32f_C3R(const Pxl32fc* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize);

/* The magnitudes of all frequencies of a packed spectrum, which pxliDFTFwd_RToPack describes. */
PxlResult PXLI_CALL pxliMagnitudePack_16s_C1RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize, int scaleFactor);
/* The spectrum of a real image consists of conjugate pairs, and a+bi and a-bi have the same
   magnitude. So the half that packing leaves out follows from the half that it keeps. */
PxlResult PXLI_CALL pxliMagnitudePack_16s_C3RSfs(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMagnitudePack_32s_C1RSfs(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                                 PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMagnitudePack_32s_C3RSfs(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                                 PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMagnitudePack_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMagnitudePack_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize);

PXLI_END_DECLS

#endif
