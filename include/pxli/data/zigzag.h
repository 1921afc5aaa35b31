/* Blocks of 8 x 8 coefficients in zigzag order. */
#ifndef PXLI_DATA_ZIGZAG_H
#define PXLI_DATA_ZIGZAG_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* 64 elements, row by row, into the scan order of JPEG. */
PxlResult PXLI_CALL pxliZigzagFwd8x8_16s_C1(const Pxl16s* src, Pxl16s* dst);

/* And back. */
PxlResult PXLI_CALL pxliZigzagInv8x8_16s_C1(const Pxl16s* src, Pxl16s* dst);

PXLI_END_DECLS

#endif
