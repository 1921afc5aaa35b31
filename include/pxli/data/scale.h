/* Maps of one pixel type's whole range onto another's. */
#ifndef PXLI_DATA_SCALE_H
#define PXLI_DATA_SCALE_H

#include "pxli/types.h"

/* Converts between 8 bits and wider pixels by a linear map, so that the ends of one range meet the
   ends of the other. Integer types bring their range with them, whereas floats have no natural one
   and need vMin and vMax from the caller. Widening and then narrowing with the same range leads
   back to 8 bits, but narrowing first loses detail for good. To move values without scaling, use
   the copies. */
PXLI_BEGIN_DECLS

/* 0..255 spread over the destination type's whole range. */
PxlResult PXLI_CALL pxliScale_8u16u_C1R(const Pxl8u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
/* The factor is 65535 / 255 = 257 exactly, so no rounding is needed: 0 stays 0, 128 becomes 32896
   and 255 becomes 65535. */
PxlResult PXLI_CALL pxliScale_8u16u_C3R(const Pxl8u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliScale_8u16u_C4R(const Pxl8u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliScale_8u16u_AC4R(const Pxl8u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
/* The signed range starts below zero, so black is not 0 here: 0 becomes -32768, 128 becomes 32896
   - 32768 = 128, and 255 becomes 32767. */
PxlResult PXLI_CALL pxliScale_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliScale_8u16s_C3R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliScale_8u16s_C4R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliScale_8u16s_AC4R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
/* The factor is 4294967295 / 255 = 16843009, again a whole number. 0 becomes -2147483648, 128
   becomes 8421504 and 255 becomes 2147483647. */
PxlResult PXLI_CALL pxliScale_8u32s_C1R(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliScale_8u32s_C3R(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliScale_8u32s_C4R(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliScale_8u32s_AC4R(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);

/* 0..255 spread over vMin..vMax. */
PxlResult PXLI_CALL pxliScale_8u32f_C1R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                        Pxl32f vMin, Pxl32f vMax);
/* A value v lands at vMin + v * (vMax - vMin) / 255. With 0 and 1, 51 becomes 0.2; with -1 and 1,
   it becomes -0.6. The two bounds hold for all channels alike. */
PxlResult PXLI_CALL pxliScale_8u32f_C3R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                        Pxl32f vMin, Pxl32f vMax);
PxlResult PXLI_CALL pxliScale_8u32f_C4R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                        Pxl32f vMin, Pxl32f vMax);
PxlResult PXLI_CALL pxliScale_8u32f_AC4R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                         Pxl32f vMin, Pxl32f vMax);

/* The source type's whole range compressed to 0..255: the nearest value with hintAccurate, else in faster arithmetic
 * that can be off by one. */
PxlResult PXLI_CALL pxliScale_16u8u_C1R(const Pxl16u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        PxlHint hint);
/* The exact quotient is v / 257: 1000 gives 3.89, so the accurate result is 4. As 257 is odd, no
   16-bit value falls halfway between two results, and the nearest one is unambiguous. */
PxlResult PXLI_CALL pxliScale_16u8u_C3R(const Pxl16u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        PxlHint hint);
PxlResult PXLI_CALL pxliScale_16u8u_C4R(const Pxl16u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        PxlHint hint);
PxlResult PXLI_CALL pxliScale_16u8u_AC4R(const Pxl16u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         PxlHint hint);
/* The lower end of the signed range goes to 0, so -32768 becomes 0 and 32767 becomes 255. A source
   value of 0 sits in the middle, at 32768 / 257 = 127.502, and accurately gives 128. */
PxlResult PXLI_CALL pxliScale_16s8u_C1R(const Pxl16s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        PxlHint hint);
PxlResult PXLI_CALL pxliScale_16s8u_C3R(const Pxl16s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        PxlHint hint);
PxlResult PXLI_CALL pxliScale_16s8u_C4R(const Pxl16s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        PxlHint hint);
PxlResult PXLI_CALL pxliScale_16s8u_AC4R(const Pxl16s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         PxlHint hint);
/* The whole 32-bit range counts, not the one that the image happens to use. One step of the result
   spans 16843009 source values, so an image with values in 0..1000 comes out as a uniform grey. */
PxlResult PXLI_CALL pxliScale_32s8u_C1R(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        PxlHint hint);
PxlResult PXLI_CALL pxliScale_32s8u_C3R(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        PxlHint hint);
PxlResult PXLI_CALL pxliScale_32s8u_C4R(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        PxlHint hint);
PxlResult PXLI_CALL pxliScale_32s8u_AC4R(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         PxlHint hint);

/* vMin..vMax compressed to 0..255, rounded to nearest with ties to even. Values outside saturate, a NaN becomes 255. */
PxlResult PXLI_CALL pxliScale_32f8u_C1R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        Pxl32f vMin, Pxl32f vMax);
/* Use the bounds that were given to pxliScale_8u32f to get back to the 8-bit values. There is no
   hint here, as the rounding is fixed. With bounds 0 and 255, 2.5 becomes 2 and 3.5 becomes 4,
   while -7 becomes 0 and 300 becomes 255. */
PxlResult PXLI_CALL pxliScale_32f8u_C3R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        Pxl32f vMin, Pxl32f vMax);
PxlResult PXLI_CALL pxliScale_32f8u_C4R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                        Pxl32f vMin, Pxl32f vMax);
/* A NaN cannot be told from a bright pixel afterwards, so look for NaNs in the float image before
   the conversion if they matter. */
PxlResult PXLI_CALL pxliScale_32f8u_AC4R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         Pxl32f vMin, Pxl32f vMax);

PXLI_END_DECLS

#endif
