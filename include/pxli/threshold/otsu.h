/* Otsu's threshold. */
#ifndef PXLI_THRESHOLD_OTSU_H
#define PXLI_THRESHOLD_OTSU_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* The highest level of the dark class where dark and bright pixels are told apart best. */
PxlResult PXLI_CALL pxliComputeThreshold_Otsu_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize,
                                                     Pxl8u* threshold);

PXLI_END_DECLS

#endif
