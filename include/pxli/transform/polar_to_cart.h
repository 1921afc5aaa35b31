/* Complex pixels made of magnitudes and phases. */
#ifndef PXLI_TRANSFORM_POLAR_TO_CART_H
#define PXLI_TRANSFORM_POLAR_TO_CART_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* Complex pixels with these magnitudes and phases, in radians. Large phases of floats make results less exact: by 1%
 * of the magnitude from 50,000 on, and beyond 10^7 a result may be any number. */
PxlResult PXLI_CALL pxliPolarToCart_32fc_C1R(const Pxl32f* magnitude, const Pxl32f* phase, int srcStep,
                                             PxliRoiSize roiSize, Pxl32fc* dst, int dstStep);
PxlResult PXLI_CALL pxliPolarToCart_32fc_C3R(const Pxl32f* magnitude, const Pxl32f* phase, int srcStep,
                                             PxliRoiSize roiSize, Pxl32fc* dst, int dstStep);
PxlResult PXLI_CALL pxliPolarToCart_32f32fc_P2C1R(const Pxl32f* magnitude, const Pxl32f* phase, int srcStep,
                                                  Pxl32fc* dst, int dstStep, PxliRoiSize roiSize);

/* The same for integers. The last fractionBits bits of a phase are its fraction: up to 15 of 16, 31 of 32. */
PxlResult PXLI_CALL pxliPolarToCart_16sc_C1R(const Pxl16s* magnitude, const Pxl16s* phase, int srcStep,
                                             int fractionBits, PxliRoiSize roiSize, Pxl16sc* dst, int dstStep);
PxlResult PXLI_CALL pxliPolarToCart_16sc_C3R(const Pxl16s* magnitude, const Pxl16s* phase, int srcStep,
                                             int fractionBits, PxliRoiSize roiSize, Pxl16sc* dst, int dstStep);
PxlResult PXLI_CALL pxliPolarToCart_32sc_C1R(const Pxl32s* magnitude, const Pxl32s* phase, int srcStep,
                                             int fractionBits, PxliRoiSize roiSize, Pxl32sc* dst, int dstStep);
PxlResult PXLI_CALL pxliPolarToCart_32sc_C3R(const Pxl32s* magnitude, const Pxl32s* phase, int srcStep,
                                             int fractionBits, PxliRoiSize roiSize, Pxl32sc* dst, int dstStep);

PXLI_END_DECLS

#endif
