/* Local maxima and minima. */
#ifndef PXLI_FILTER_MIN_MAX_H
#define PXLI_FILTER_MIN_MAX_H

#include "pxli/types.h"

/* Declares maximum and minimum filters over a rectangular mask whose size and anchor the caller
   picks on each call. No signature takes a context or a work buffer: image, region and mask come
   in through the arguments, the result goes to dst and a PxlResult comes back. Pixel type and
   channel layout are part of the function name. The two families offer the same suffixes with the
   same parameters, so a maximum and a minimum of one image can be taken with the same arguments
   and a different dst. */
PXLI_BEGIN_DECLS

/* Each channel of a pixel becomes the largest value under the mask. The anchor is the cell of the mask that lies on the
 * pixel; the neighbourhood of the region must be in memory. dst may be src. */
PxlResult PXLI_CALL pxliFilterMax_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliRoiSize maskSize, PxliOffset anchor);
/* The channels are compared apart from one another, so the result can be a colour that no source
   pixel has: (10, 200, 30) and (50, 20, 40) under one mask give (50, 200, 40). */
PxlResult PXLI_CALL pxliFilterMax_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliRoiSize maskSize, PxliOffset anchor);
/* The parameter list is the same as for one or three channels, so the compiler can't notice a form
   that doesn't fit the image. The caller must match the suffix to the data. */
PxlResult PXLI_CALL pxliFilterMax_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliRoiSize maskSize, PxliOffset anchor);
/* Differs from the C4 form in its name alone; mixing the two up compiles without a warning. */
PxlResult PXLI_CALL pxliFilterMax_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMax_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
/* The mask's reach follows from its size and anchor. A 5x3 mask with anchor (2, 1) looks 2 pixels
   left and right and 1 up and down, so a region of 100x50 reads 104x52 pixels. */
PxlResult PXLI_CALL pxliFilterMax_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMax_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
/* src is the first pixel of the region, not of its neighbourhood. With any anchor other than (0,
   0) the filter therefore reads pixels that lie before src. */
PxlResult PXLI_CALL pxliFilterMax_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
/* Values compare with their sign: -9, -2 and -5 under the mask give -2, not 0. */
PxlResult PXLI_CALL pxliFilterMax_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
/* A 1x1 mask with anchor (0, 0) covers the pixel alone, so the result equals the source. */
PxlResult PXLI_CALL pxliFilterMax_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMax_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMax_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
/* The result is one of the values under the mask, so nothing is scaled or rounded, and an image
   within 0 to 1 stays there. */
PxlResult PXLI_CALL pxliFilterMax_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMax_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMax_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMax_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);

/* Each channel of a pixel becomes the smallest value under the mask. */
PxlResult PXLI_CALL pxliFilterMin_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliRoiSize maskSize, PxliOffset anchor);
/* As with the maximum, channels may come from different pixels: (10, 200, 30) and (50, 20, 40)
   give (10, 20, 30). */
PxlResult PXLI_CALL pxliFilterMin_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMin_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMin_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
/* With the same mask and anchor the minimum is at most the maximum, so maximum minus minimum fits
   in Pxl16u, too. */
PxlResult PXLI_CALL pxliFilterMin_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMin_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMin_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMin_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
/* Here the difference between maximum and minimum may not fit in the pixel type: 32767 minus
   -32768 is 65535. Widen the values before subtracting. */
PxlResult PXLI_CALL pxliFilterMin_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMin_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMin_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMin_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
/* A large mask can be split into a row pass and a column pass with the same result. The first pass
   must then cover the rows that the second one reads: for 5x5 and a region 10 rows high, the row
   pass has to fill 14 rows. */
PxlResult PXLI_CALL pxliFilterMin_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMin_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMin_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMin_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);

/* New declarations belong above this line, so that they stay between the two macros. */
PXLI_END_DECLS

#endif
