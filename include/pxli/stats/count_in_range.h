/* Counts of pixels in a range. */
#ifndef PXLI_STATS_COUNT_IN_RANGE_H
#define PXLI_STATS_COUNT_IN_RANGE_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* The number of pixels with lower <= value <= upper, one for each channel: three for AC4. The bounds are one value for
 * each channel too. */
PxlResult PXLI_CALL pxliCountInRange_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, int* count, Pxl8u lower,
                                            Pxl8u upper);
PxlResult PXLI_CALL pxliCountInRange_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, int count[3],
                                            const Pxl8u lower[3], const Pxl8u upper[3]);
PxlResult PXLI_CALL pxliCountInRange_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, int count[3],
                                             const Pxl8u lower[3], const Pxl8u upper[3]);
PxlResult PXLI_CALL pxliCountInRange_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, int* count,
                                             Pxl32f lower, Pxl32f upper);
PxlResult PXLI_CALL pxliCountInRange_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, int count[3],
                                             const Pxl32f lower[3], const Pxl32f upper[3]);
PxlResult PXLI_CALL pxliCountInRange_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, int count[3],
                                              const Pxl32f lower[3], const Pxl32f upper[3]);

PXLI_END_DECLS

#endif
