/* Fills regions with a pixel value. */
#ifndef PXLI_DATA_SET_H
#define PXLI_DATA_SET_H

#include "pxli/types.h"

/* Writes one constant into the pixels of a rectangular region, without a source image. The
   functions fall into three families: whole pixels, a single channel of interleaved pixels, and
   whole pixels picked by a mask. Each family repeats over the same five element types, which the
   middle of a name gives, while the suffix gives the channels. None takes a state or a work buffer
   from another function, so the order of calls matters only where regions overlap and the later
   value replaces the earlier one. */
PXLI_BEGIN_DECLS

/* Every pixel takes the value: one element for each channel, three for AC4. */
PxlResult PXLI_CALL pxliSet_8u_C1R(Pxl8u value, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* The value comes by pointer because it has three elements: with 10, 20, 30 a row begins 10, 20,
   30, 10, 20, 30. The array must hold all three, as a pointer tells the function nothing about its
   length. */
PxlResult PXLI_CALL pxliSet_8u_C3R(const Pxl8u* value, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* Four elements are taken from value. The parameters have the same types as those of the C3 and
   AC4 forms, so the compiler accepts an array made for one of them, although three elements are
   too few here. */
PxlResult PXLI_CALL pxliSet_8u_C4R(const Pxl8u* value, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* Pixels are four elements wide but value has three, so the caller has no value to give for the
   fourth channel. The C4 form is the one that sets that channel as well. */
PxlResult PXLI_CALL pxliSet_8u_AC4R(const Pxl8u* value, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_16u_C1R(Pxl16u value, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_16u_C3R(const Pxl16u* value, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_16u_C4R(const Pxl16u* value, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_16u_AC4R(const Pxl16u* value, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_16s_C1R(Pxl16s value, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_16s_C3R(const Pxl16s* value, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_16s_C4R(const Pxl16s* value, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_16s_AC4R(const Pxl16s* value, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_32s_C1R(Pxl32s value, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_32s_C3R(const Pxl32s* value, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_32s_C4R(const Pxl32s* value, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_32s_AC4R(const Pxl32s* value, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_32f_C1R(Pxl32f value, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_32f_C3R(const Pxl32f* value, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_32f_C4R(const Pxl32f* value, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_32f_AC4R(const Pxl32f* value, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* One channel of every pixel takes the value; dst points at that channel of the first pixel. */
PxlResult PXLI_CALL pxliSet_8u_C3CR(Pxl8u value, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* Channels lie side by side, so dst + 2 and a value of 255 set the third channel: elements 2, 6,
   10 and so on of each row. The C3 form goes on by three and would hit 2, 5, 8. Both have the
   parameters of the C1 form, so only the name tells them apart. */
PxlResult PXLI_CALL pxliSet_8u_C4CR(Pxl8u value, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_16u_C3CR(Pxl16u value, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_16u_C4CR(Pxl16u value, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_16s_C3CR(Pxl16s value, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_16s_C4CR(Pxl16s value, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_32s_C3CR(Pxl32s value, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_32s_C4CR(Pxl32s value, Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_32f_C3CR(Pxl32f value, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSet_32f_C4CR(Pxl32f value, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* The pixels whose mask byte is not 0 take the value. */
PxlResult PXLI_CALL pxliSet_8u_C1MR(Pxl8u value, Pxl8u* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                    int maskStep);
/* The mask has one byte for each pixel, not for each channel: the byte at column 5 decides over
   elements 15, 16 and 17 of the row in dst. A byte of 1 selects just as one of 255 does. */
PxlResult PXLI_CALL pxliSet_8u_C3MR(const Pxl8u* value, Pxl8u* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                    int maskStep);
PxlResult PXLI_CALL pxliSet_8u_C4MR(const Pxl8u* value, Pxl8u* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                    int maskStep);
PxlResult PXLI_CALL pxliSet_8u_AC4MR(const Pxl8u* value, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, int maskStep);
/* The mask stays an image of 8 bits whatever the type of dst, which is why it has a step of its
   own: its rows need not be as long as those of dst. */
PxlResult PXLI_CALL pxliSet_16u_C1MR(Pxl16u value, Pxl16u* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                     int maskStep);
PxlResult PXLI_CALL pxliSet_16u_C3MR(const Pxl16u* value, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliSet_16u_C4MR(const Pxl16u* value, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliSet_16u_AC4MR(const Pxl16u* value, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliSet_16s_C1MR(Pxl16s value, Pxl16s* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                     int maskStep);
PxlResult PXLI_CALL pxliSet_16s_C3MR(const Pxl16s* value, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliSet_16s_C4MR(const Pxl16s* value, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliSet_16s_AC4MR(const Pxl16s* value, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliSet_32s_C1MR(Pxl32s value, Pxl32s* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                     int maskStep);
PxlResult PXLI_CALL pxliSet_32s_C3MR(const Pxl32s* value, Pxl32s* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliSet_32s_C4MR(const Pxl32s* value, Pxl32s* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliSet_32s_AC4MR(const Pxl32s* value, Pxl32s* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliSet_32f_C1MR(Pxl32f value, Pxl32f* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                     int maskStep);
PxlResult PXLI_CALL pxliSet_32f_C3MR(const Pxl32f* value, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, int maskStep);
PxlResult PXLI_CALL pxliSet_32f_C4MR(const Pxl32f* value, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, int maskStep);
/* As without a mask, value has three elements. The mask decides over whole pixels and cannot
   choose between channels; the functions for one channel do that, but they take no mask. */
PxlResult PXLI_CALL pxliSet_32f_AC4MR(const Pxl32f* value, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, int maskStep);

PXLI_END_DECLS

#endif
