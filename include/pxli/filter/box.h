/* Box means where the neighbourhood of the region lies in memory. */
#ifndef PXLI_FILTER_BOX_H
#define PXLI_FILTER_BOX_H

#include "pxli/types.h"

/* Averages a rectangular window around the pixels of a region, for callers whose image has
   readable pixels around that region. The name gives the element type and the channel count, and
   the arguments give the region, the mask and where the mask lies on the pixel. The window begins
   as far to the left and above as the anchor says: a mask 5 wide with anchor 1 reads 1 column
   before the region and 3 behind it. The first group writes to dst; the second has a single image
   pointer, overwrites the region and has no 64f form. */
PXLI_BEGIN_DECLS

/* Each pixel becomes the mean of the pixels under the mask. The anchor is the cell of the mask that lies on the pixel;
 * the neighbourhood of the region must be in memory. Where dst is src, all but pxliFilterBox_64f work in place.
 *
 * Means of integers are rounded to nearest, but those of 8u may go up from a fraction of 3/8 on. For some masks they
 * are rounded down: 8u means for 3 x 3, for 5 x 5 in C4, and for more than 8100 pixels; 16s means for 3 x 3 and 5 x 5
 * in C4. Those of 16s in C1 are rounded toward zero for 7 x 7. */
PxlResult PXLI_CALL pxliFilterBox_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliRoiSize maskSize, PxliOffset anchor);
/* C3R, C4R and AC4R take arguments of the same types, so a call with the wrong channel count still
   compiles. Mask and anchor count pixels, not elements: a 3 x 3 mask anchored in its middle
   reaches one pixel to the left, which in C3 is 3 elements before src. */
PxlResult PXLI_CALL pxliFilterBox_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliRoiSize maskSize, PxliOffset anchor);
/* Rounding down shows in C4 with a 5 x 5 mask: a sum of 24 gives 24 / 25 = 0, where the nearest
   integer is 1. With 3 x 3 a sum of 8 gives 8 / 9 = 0 in the same way. */
PxlResult PXLI_CALL pxliFilterBox_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
/* None of the exceptions above concerns 16u: a sum of 8 under a 3 x 3 mask gives 1 here, but 0 in
   8u. Code that compares the two types must allow for that. */
PxlResult PXLI_CALL pxliFilterBox_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
/* Rounding toward zero matters for negative sums: in C1 with 7 x 7, a sum of -48 gives -48 / 49 =
   0, though the nearest integer is -1. */
PxlResult PXLI_CALL pxliFilterBox_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
/* Rounding down moves negative means away from zero: in C4 with 5 x 5, a sum of -1 gives -1, and a
   sum of 24 gives 0. */
PxlResult PXLI_CALL pxliFilterBox_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
/* Here dst must be another image than src, because the mask of the next pixel still covers the one
   just written. Take the row 0, 9, 0, 9, 0 and a 3 x 1 mask: the second pixel becomes 3 and the
   third should be (9 + 0 + 9) / 3 = 6, but with the 3 already in place it would be 4. */
PxlResult PXLI_CALL pxliFilterBox_64f_C1R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliRoiSize maskSize, PxliOffset anchor);

/* The same in place. */
PxlResult PXLI_CALL pxliFilterBox_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                          PxliOffset anchor);
/* An image filtered in place tile by tile differs along the seams from one filtered whole, since a
   later tile reads neighbours that an earlier call has already averaged. Write tiles to a second
   image if they must match. */
PxlResult PXLI_CALL pxliFilterBox_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                          PxliOffset anchor);
/* The limit of 8100 pixels is the product of the mask's sides: 90 x 90 is still within it, while
   91 x 90 = 8190 is rounded down. */
PxlResult PXLI_CALL pxliFilterBox_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                          PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                           PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                           PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                           PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                           PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                            PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                           PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                           PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16s_C4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                           PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                            PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                           PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                           PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                           PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterBox_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                                            PxliOffset anchor);

PXLI_END_DECLS

#endif
