/* Images made shorter in one direction by a fixed fraction, without aliasing.
 *
 * The filter reads up to 4 pixels before and behind the region in that direction. What remains of the length after
 * whole groups of pixels gives no result. */
#ifndef PXLI_FILTER_DECIMATE_H
#define PXLI_FILTER_DECIMATE_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* How many pixels remain of how many. */
typedef int PxliDecimationFraction;
enum { fraction1_2 = 0, fraction3_5 = 1, fraction2_3 = 2, fraction7_10 = 3, fraction3_4 = 4 };

/* Makes the rows shorter. */
PxlResult PXLI_CALL pxliDecimateFilterRow_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst,
                                                 int dstStep, PxliDecimationFraction fraction);

/* Makes the columns shorter. */
PxlResult PXLI_CALL pxliDecimateFilterColumn_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst,
                                                    int dstStep, PxliDecimationFraction fraction);

PXLI_END_DECLS

#endif
