/* Interlaced frames made progressive. */
#ifndef PXLI_FILTER_DEINTERLACE_H
#define PXLI_FILTER_DEINTERLACE_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* Keeps rows 0, 2, 4 ... and rebuilds the others from them, with the detail that the other field shows. A pixel whose
 * detail is below the threshold stays between the pixels above and below it. The height is even and at least 8. */
PxlResult PXLI_CALL pxliDeinterlaceFilterCAVT_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                     Pxl16u threshold, PxliRoiSize roiSize);

PXLI_END_DECLS

#endif
