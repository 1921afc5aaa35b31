/* Cosine transforms of blocks of 8 x 8 elements, the kind that codecs of pictures use. */
#ifndef PXLI_TRANSFORM_DCT8X8_H
#define PXLI_TRANSFORM_DCT8X8_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* A block is 64 elements, row by row. That of a transform has the vertical frequencies as its rows; its first element
 * is 8 times the mean of the block. Integer pixels must be from -256 to 255: others give a wrong transform. */
PxlResult PXLI_CALL pxliDCT8x8Fwd_32f_C1(const Pxl32f* src, Pxl32f* dst);
PxlResult PXLI_CALL pxliDCT8x8Fwd_32f_C1I(Pxl32f* srcDst);
PxlResult PXLI_CALL pxliDCT8x8Fwd_16s_C1(const Pxl16s* src, Pxl16s* dst);
PxlResult PXLI_CALL pxliDCT8x8Fwd_16s_C1I(Pxl16s* srcDst);

/* The transform of a block that is part of an image. */
PxlResult PXLI_CALL pxliDCT8x8Fwd_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst);
PxlResult PXLI_CALL pxliDCT8x8Fwd_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst);

/* The same after addVal has been added to each pixel. The sums must be from -256 to 255. */
PxlResult PXLI_CALL pxliDCT8x8FwdLS_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, Pxl16s addVal);

/* The block of a transform. Integers are limited to -512 to 511. */
PxlResult PXLI_CALL pxliDCT8x8Inv_32f_C1(const Pxl32f* src, Pxl32f* dst);
PxlResult PXLI_CALL pxliDCT8x8Inv_32f_C1I(Pxl32f* srcDst);
PxlResult PXLI_CALL pxliDCT8x8Inv_16s_C1(const Pxl16s* src, Pxl16s* dst);
PxlResult PXLI_CALL pxliDCT8x8Inv_16s_C1I(Pxl16s* srcDst);
PxlResult PXLI_CALL pxliDCT8x8Inv_16s_C1R(const Pxl16s* src, Pxl16s* dst, int dstStep);
PxlResult PXLI_CALL pxliDCT8x8Inv_16s8u_C1R(const Pxl16s* src, Pxl8u* dst, int dstStep);

/* The same with levelShift added to each pixel, which is then brought between the bounds. */
PxlResult PXLI_CALL pxliDCT8x8InvLSClip_16s8u_C1R(const Pxl16s* src, Pxl8u* dst, int dstStep, Pxl16s levelShift,
                                                  Pxl8u lowerBound, Pxl8u upperBound);

/* Pixels of ten bits and a sign, from -1024 to 1023. */
PxlResult PXLI_CALL pxliDCT8x8Inv_A10_16s_C1(const Pxl16s* src, Pxl16s* dst);
PxlResult PXLI_CALL pxliDCT8x8Inv_A10_16s_C1I(Pxl16s* srcDst);

/* The block of a transform of which only the first 2 x 2 or 4 x 4 elements count. */
PxlResult PXLI_CALL pxliDCT8x8Inv_2x2_16s_C1(const Pxl16s* src, Pxl16s* dst);
PxlResult PXLI_CALL pxliDCT8x8Inv_2x2_16s_C1I(Pxl16s* srcDst);
PxlResult PXLI_CALL pxliDCT8x8Inv_4x4_16s_C1(const Pxl16s* src, Pxl16s* dst);
PxlResult PXLI_CALL pxliDCT8x8Inv_4x4_16s_C1I(Pxl16s* srcDst);

/* The block made smaller: 4 x 4 means of 2 x 2 pixels each, or 2 x 2 means of 4 x 4. In place, the other elements keep
 * their values. Means of 4 x 4 pixels are limited to -256 to 255. */
PxlResult PXLI_CALL pxliDCT8x8To4x4Inv_16s_C1(const Pxl16s* src, Pxl16s* dst);
PxlResult PXLI_CALL pxliDCT8x8To4x4Inv_16s_C1I(Pxl16s* srcDst);
PxlResult PXLI_CALL pxliDCT8x8To2x2Inv_16s_C1(const Pxl16s* src, Pxl16s* dst);
PxlResult PXLI_CALL pxliDCT8x8To2x2Inv_16s_C1I(Pxl16s* srcDst);

PXLI_END_DECLS

#endif
