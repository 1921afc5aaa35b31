/* Copies of regions: whole pixels, the pixels that a mask selects, single channels, and between interleaved channels
 * and planes. Steps may be zero or negative. */
#ifndef PXLI_DATA_COPY_H
#define PXLI_DATA_COPY_H

#include "pxli/types.h"

/* Moves pixel values between regions without changing them: in each function here the source and
   the destination have the same element type, so nothing is rounded or scaled. The groups differ
   in the part of a pixel that they carry, from whole pixels through single channels to the split
   into planes and back. They share one calling pattern: a pointer and a step for each side, and
   one size that holds for both. The interface hands no state from one call to the next, so
   splitting an image and joining it again are two calls with the caller's own buffers in between. */
PXLI_BEGIN_DECLS

/* dst = src. */
PxlResult PXLI_CALL pxliCopy_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* Each side has its own signed step. With a zero source step each row of the region reads the same
   source row, so a single row can fill a whole destination. With a negative step the pointer has
   to address the row that is to come first, which is then the one highest in memory: pointing src
   at the last row and negating its step gives a copy that is upside down. */
PxlResult PXLI_CALL pxliCopy_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* The C1, C3 and C4 forms of a pixel type take identical parameters, so the compiler cannot notice
   a call of the wrong one. The size counts pixels in all of them: a region 100 pixels wide covers
   100 elements of a row with C1, 300 with C3 and 400 with C4. */
PxlResult PXLI_CALL pxliCopy_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* Only the name tells this apart from the C4 form. In the mixed copies further down, AC4 stands
   for pixels whose first three channels take part, so the C4 form is the one to call when the
   fourth channel has to arrive as well. */
PxlResult PXLI_CALL pxliCopy_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_C1R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_C3R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_C4R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_AC4R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
/* Floats are carried over as they are and not brought into another range. To get from floats to 8
   bits, use pxliScale_32f8u, which takes the bounds of the source range. */
PxlResult PXLI_CALL pxliCopy_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* dst = src where the mask is not 0. */
PxlResult PXLI_CALL pxliCopy_8u_C1MR(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, int maskStep);
/* One mask element stands for a whole pixel, not for a channel. With the pixels (1,2,3) (4,5,6)
   and the mask 0, 255, the first destination pixel is not assigned and the second becomes (4,5,6).
   The mask row therefore has as many elements as the region has pixels, whatever the channel
   count. */
PxlResult PXLI_CALL pxliCopy_8u_C3MR(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_8u_C4MR(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_8u_AC4MR(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
/* The mask stays Pxl8u for the wider pixel types too. Where it is 0 there is no assignment, so a
   new destination buffer needs its background written before this call. */
PxlResult PXLI_CALL pxliCopy_16u_C1MR(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_16u_C3MR(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_16u_C4MR(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_16u_AC4MR(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_16s_C1MR(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_16s_C3MR(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_16s_C4MR(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_16s_AC4MR(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, int maskStep);
/* The mask has a step of its own, which must not be taken from the image: its elements have 8 bits
   and those of the image 32, so tightly packed rows of the two differ in length. All three steps
   are plain int, and exchanged ones compile without a complaint. */
PxlResult PXLI_CALL pxliCopy_32s_C1MR(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_32s_C3MR(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_32s_C4MR(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_32s_AC4MR(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, int maskStep);
/* The mask is a yes or no and not a weight. A mask value of 1, 128 or 255 gives the same full copy
   of the pixel, so soft edges in a mask become hard ones here. */
PxlResult PXLI_CALL pxliCopy_32f_C1MR(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_32f_C3MR(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_32f_C4MR(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliCopy_32f_AC4MR(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, int maskStep);

/* One channel into another one. Each pointer addresses the channel that it stands for, in the first pixel. */
PxlResult PXLI_CALL pxliCopy_8u_C3CR(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* Both images have four channels, and the offsets of the two pointers choose the channels. With
   src + 0 and dst + 2, the elements 0, 4, 8 of a source row go to the elements 2, 6, 10 of the
   destination row. */
PxlResult PXLI_CALL pxliCopy_8u_C4CR(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* The channel offset is counted in elements, as pointer arithmetic on Pxl16u* does by itself: src
   + 1 is the second channel. An offset of 1 added to a byte pointer before a cast would land in
   the middle of the first channel. */
PxlResult PXLI_CALL pxliCopy_16u_C3CR(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16u_C4CR(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_C3CR(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_C4CR(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_C3CR(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_C4CR(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
/* There is no parameter for the channel number, so the caller must keep each offset in 0..2 here
   and in 0..3 for the C4 form. A larger one addresses the next pixel: src + 3 is the first channel
   again, shifted by one pixel. */
PxlResult PXLI_CALL pxliCopy_32f_C3CR(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_C4CR(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* One channel out of an image, whose pointer addresses that channel of the first pixel. */
PxlResult PXLI_CALL pxliCopy_8u_C3C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* With src + 3 this takes the fourth channel out as an image of its own: the elements 3, 7, 11 of
   a source row become the elements 0, 1, 2 of the destination row. The two rows thus differ in
   length by a factor of four, and so do tightly packed steps. */
PxlResult PXLI_CALL pxliCopy_8u_C4C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16u_C3C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16u_C4C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
/* Calling this once for each channel, with src, src + 1 and src + 2, gives the same planes as the
   C3P3R form. It is the way to go when the planes have different steps, since that form has one
   dstStep for all of them. */
PxlResult PXLI_CALL pxliCopy_16s_C3C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_C4C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_C3C1R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_C4C1R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_C3C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_C4C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* One channel into an image, whose pointer addresses that channel of the first pixel. The others keep their values. */
PxlResult PXLI_CALL pxliCopy_8u_C1C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* A call with dst + 3 sets the fourth channel alone: the pixel (10,20,30,40) and the source value
   99 give (10,20,30,99). The source has one element for each pixel, so its rows are a quarter as
   long as those of the destination. */
PxlResult PXLI_CALL pxliCopy_8u_C1C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16u_C1C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16u_C1C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
/* To build a whole image this way takes one call for each channel, and until the last of them the
   remaining channels hold whatever the buffer held before. The order of these calls does not
   matter, because each one writes a different channel. */
PxlResult PXLI_CALL pxliCopy_16s_C1C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_C1C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_C1C3R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_C1C4R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_C1C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_C1C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* The first three channels of four. */
PxlResult PXLI_CALL pxliCopy_8u_AC4C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* Drops the fourth channel and closes the gap: a row of (1,2,3,4) (5,6,7,8) becomes 1,2,3,5,6,7.
   The fourth values are lost for the destination, so take them out with the C4C1R form and src + 3
   if they are needed later. */
PxlResult PXLI_CALL pxliCopy_16u_AC4C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_AC4C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_AC4C3R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_AC4C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* Three channels into the first three of four. The fourth keeps its value. */
PxlResult PXLI_CALL pxliCopy_8u_C3AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* Opens the gap again: the row 1,2,3,5,6,7, written over pixels whose fourth channel is 9, gives
   (1,2,3,9) (5,6,7,9). In a fresh buffer that fourth channel has no defined value, so it has to be
   set separately, for example by the C1C4R form with dst + 3. */
PxlResult PXLI_CALL pxliCopy_16u_C3AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_C3AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_C3AC4R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_C3AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* Interleaved channels into planes, which share one step. */
PxlResult PXLI_CALL pxliCopy_8u_C3P3R(const Pxl8u* src, int srcStep, Pxl8u* const dst[3], int dstStep,
                                      PxliRoiSize roiSize);
/* The row 1,2,3,4,5,6 becomes 1,4 in dst[0], 2,5 in dst[1] and 3,6 in dst[2]. The const belongs to
   the pointers in the array and not to the pixels, so the planes are written while the caller's
   array stays as it is. */
PxlResult PXLI_CALL pxliCopy_16u_C3P3R(const Pxl16u* src, int srcStep, Pxl16u* const dst[3], int dstStep,
                                       PxliRoiSize roiSize);
/* An array parameter is a plain pointer in C and C++, and the 3 in the brackets is not enforced.
   The caller has to supply that many valid plane pointers, as a shorter array compiles as well. */
PxlResult PXLI_CALL pxliCopy_16s_C3P3R(const Pxl16s* src, int srcStep, Pxl16s* const dst[3], int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_C3P3R(const Pxl32s* src, int srcStep, Pxl32s* const dst[3], int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_C3P3R(const Pxl32f* src, int srcStep, Pxl32f* const dst[3], int dstStep,
                                       PxliRoiSize roiSize);
/* The order of the pointers decides where each channel goes. Exchanging dst[0] and dst[2] in the
   array swaps the first and the third channel on the way, without a further pass over the pixels. */
PxlResult PXLI_CALL pxliCopy_8u_C4P4R(const Pxl8u* src, int srcStep, Pxl8u* const dst[4], int dstStep,
                                      PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16u_C4P4R(const Pxl16u* src, int srcStep, Pxl16u* const dst[4], int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_C4P4R(const Pxl16s* src, int srcStep, Pxl16s* const dst[4], int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_C4P4R(const Pxl32s* src, int srcStep, Pxl32s* const dst[4], int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_C4P4R(const Pxl32f* src, int srcStep, Pxl32f* const dst[4], int dstStep,
                                       PxliRoiSize roiSize);

/* Planes, which share one step, into interleaved channels. */
PxlResult PXLI_CALL pxliCopy_8u_P3C3R(const Pxl8u* const src[3], int srcStep, Pxl8u* dst, int dstStep,
                                      PxliRoiSize roiSize);
/* The reverse of the C3P3R form: the planes 1,4 and 2,5 and 3,6 become the row 1,2,3,4,5,6. With
   the same pointer order in both calls, splitting and joining restore the image. */
PxlResult PXLI_CALL pxliCopy_16u_P3C3R(const Pxl16u* const src[3], int srcStep, Pxl16u* dst, int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_P3C3R(const Pxl16s* const src[3], int srcStep, Pxl16s* dst, int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32s_P3C3R(const Pxl32s* const src[3], int srcStep, Pxl32s* dst, int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_P3C3R(const Pxl32f* const src[3], int srcStep, Pxl32f* dst, int dstStep,
                                       PxliRoiSize roiSize);
/* Here the pixels of the planes are const too. C++ converts an array of Pxl8u* to this parameter
   by itself, whereas C traditionally wants a cast or an array declared with const Pxl8u*. */
PxlResult PXLI_CALL pxliCopy_8u_P4C4R(const Pxl8u* const src[4], int srcStep, Pxl8u* dst, int dstStep,
                                      PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16u_P4C4R(const Pxl16u* const src[4], int srcStep, Pxl16u* dst, int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_16s_P4C4R(const Pxl16s* const src[4], int srcStep, Pxl16s* dst, int dstStep,
                                       PxliRoiSize roiSize);
/* All four planes are read with srcStep. Planes with different steps can be joined by four calls
   of the C1C4R form instead, with dst, dst + 1, dst + 2 and dst + 3. */
PxlResult PXLI_CALL pxliCopy_32s_P4C4R(const Pxl32s* const src[4], int srcStep, Pxl32s* dst, int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliCopy_32f_P4C4R(const Pxl32f* const src[4], int srcStep, Pxl32f* dst, int dstStep,
                                       PxliRoiSize roiSize);

/* How pxliCopyManaged writes: through the caches, or past them for images that are not read again soon. */
enum { copyCached = 0, copyStreaming = 1 };

/* dst = src. The lowest bit of `flags` decides how it is written, the others have no meaning. */
PxlResult PXLI_CALL pxliCopyManaged_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                           int flags);

/* Closes what PXLI_BEGIN_DECLS opened, so a new declaration belongs above this line. Of
   pxliCopyManaged just before it, note that flags is tested by its lowest bit: 3 streams like
   copyStreaming, and 2 goes through the caches like copyCached. */
PXLI_END_DECLS

#endif
