/* Convolution with a kernel of the caller's: any rectangle of taps, a row or a column.
 *
 * A kernel's rows follow one another without a gap. It is applied reversed: the tap at the anchor weighs the pixel
 * itself, the taps before it weigh the pixels to the right and below. Every pixel that the kernel reaches around the
 * source region must be there in memory. Integer results are rounded to the nearest integer, ties to even, and
 * saturated. Source and destination must not overlap. */
#ifndef PXLI_FILTER_FILTER_H
#define PXLI_FILTER_FILTER_H

#include "pxli/types.h"

/* Replaces each pixel by a weighted sum of its neighbourhood, with weights that the caller
   supplies. The row and column functions follow the same rule as the rectangle with a height or
   width of 1, and take a plain length and a single anchor instead of a size and an offset. Integer
   taps come with a divisor; float taps have none and must carry their scale themselves. The size
   function belongs to pxliFilter_64f_C1R alone: as it gives 0, an allocation of that size may
   return null, which is no failure and can be passed on. */
PXLI_BEGIN_DECLS

/* Integer kernels: the sum divided by a divisor other than 0. */
PxlResult PXLI_CALL pxliFilter_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                      const Pxl32s* kernel, PxliRoiSize kernelSize, PxliOffset anchor, int divisor);
/* For a kernel w wide with anchor (ax, ay), tap number j * w + i weighs the pixel at (x + ax - i,
   y + ay - j). In a 3 x 3 kernel anchored at (1, 1), tap 5 has i = 2 and j = 1, so it weighs the
   pixel just left of the centre. The kernel has no step argument, so a part of a larger table must
   first be copied into a compact one. */
PxlResult PXLI_CALL pxliFilter_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                      const Pxl32s* kernel, PxliRoiSize kernelSize, PxliOffset anchor, int divisor);
/* A lopsided kernel shows the reversal. Taps 1, 2, 3 in one row with anchor 1, on the pixels 10,
   20, 30, give 1 * 30 + 2 * 20 + 3 * 10 = 100 for the middle pixel; with divisor 6 that is 16.67,
   stored as 17. Taken in reading order the sum would be 140 and the result 23. Kernels that are
   symmetric about the anchor give the same either way. */
PxlResult PXLI_CALL pxliFilter_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                      const Pxl32s* kernel, PxliRoiSize kernelSize, PxliOffset anchor, int divisor);
/* The reach follows from the reversal too: as many columns to the right as the anchor's horizontal
   part, and the rest of the width to the left. A kernel 5 wide with anchor 1 needs 1 column to the
   right of the region and 3 to the left. Taps of 0 count as well, so padding a kernel with zeros
   widens the border that must be in memory. */
PxlResult PXLI_CALL pxliFilter_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                       const Pxl32s* kernel, PxliRoiSize kernelSize, PxliOffset anchor, int divisor);
/* Signed results suit difference kernels. Taps -1, 0, 1 with anchor 1 compute left minus right:
   the pixels 10, 20, 30 give 10 - 30 = -20 with divisor 1. For right minus left, pass 1, 0, -1. */
PxlResult PXLI_CALL pxliFilter_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize dstRoiSize,
                                       const Pxl32s* kernel, PxliRoiSize kernelSize, PxliOffset anchor, int divisor);
/* Ties go to the even neighbour, for negative quotients as well: with divisor 2, a sum of 5 gives
   2, a sum of 7 gives 4 and a sum of -5 gives -2. Adding half the divisor and dividing would give
   3 for the first, so such a replacement would change results. */
PxlResult PXLI_CALL pxliFilter_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize dstRoiSize,
                                       const Pxl32s* kernel, PxliRoiSize kernelSize, PxliOffset anchor, int divisor);
/* Only 0 is ruled out as divisor. A negative one turns the sign of the result: a sum of -10 with
   divisor -2 gives 5. */
PxlResult PXLI_CALL pxliFilter_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize dstRoiSize,
                                       const Pxl32s* kernel, PxliRoiSize kernelSize, PxliOffset anchor, int divisor);
/* Saturation comes after the division, so a large sum does no harm to the result if its quotient
   fits: 80000 with divisor 4 is stored as 20000, but with divisor 2 it is 40000 and becomes 32767. */
PxlResult PXLI_CALL pxliFilter_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                        PxliRoiSize dstRoiSize, const Pxl32s* kernel, PxliRoiSize kernelSize,
                                        PxliOffset anchor, int divisor);
/* A flat area keeps its value when the divisor equals the sum of the taps. Taps 1, 2, 1 with
   divisor 4 turn a flat 100 into 400 / 4 = 100; with divisor 3 it would become 133. In 16u,
   quotients below 0 become 0 and those above 65535 become 65535. */
PxlResult PXLI_CALL pxliFilter_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                       const Pxl32s* kernel, PxliRoiSize kernelSize, PxliOffset anchor, int divisor);
/* The anchor and the kernel size count whole pixels. In C3 the neighbour that a tap weighs lies 3
   elements away from the pixel, not 1, and a channel is summed only with its like. */
PxlResult PXLI_CALL pxliFilter_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                       const Pxl32s* kernel, PxliRoiSize kernelSize, PxliOffset anchor, int divisor);
/* An image cannot be filtered onto itself: the kernel still needs the old value of a pixel for its
   neighbours after the new one has been written. For the same reason, tiles written to a separate
   destination can be done in any order and fit together without seams. */
PxlResult PXLI_CALL pxliFilter_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                       const Pxl32s* kernel, PxliRoiSize kernelSize, PxliOffset anchor, int divisor);
/* A kernel written for use without reversal can be converted: reverse the order of all its taps
   and replace the anchor a by size - 1 - a in both directions. For 4 taps with anchor 1, the
   reversed kernel takes anchor 2, and each pixel again meets the tap it met before. */
PxlResult PXLI_CALL pxliFilter_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                        PxliRoiSize dstRoiSize, const Pxl32s* kernel, PxliRoiSize kernelSize,
                                        PxliOffset anchor, int divisor);

/* Float images: the sum as it is. */
PxlResult PXLI_CALL pxliFilter_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize dstRoiSize,
                                       const Pxl32f* kernel, PxliRoiSize kernelSize, PxliOffset anchor);
/* Nothing is rounded to whole numbers or cut to a range here, so negative sums and fractions
   survive. That makes 32f the fitting type for results that a second filter will read. */
PxlResult PXLI_CALL pxliFilter_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize dstRoiSize,
                                       const Pxl32f* kernel, PxliRoiSize kernelSize, PxliOffset anchor);
/* There is no divisor argument, unlike in the integer functions. Divide the taps beforehand: 1, 2,
   1 over 4 becomes 0.25, 0.5, 0.25. */
PxlResult PXLI_CALL pxliFilter_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize dstRoiSize,
                                       const Pxl32f* kernel, PxliRoiSize kernelSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                        PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                        PxliOffset anchor);
/* The buffer is not used and may be null. */
PxlResult PXLI_CALL pxliFilter_64f_C1R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep, PxliRoiSize dstRoiSize,
                                       const Pxl64f* kernel, PxliRoiSize kernelSize, PxliOffset anchor, Pxl8u* buffer);

/* The bytes of that buffer: 0. */
PxlResult PXLI_CALL pxliFilterGetBufSize_64f_C1R(PxliRoiSize kernelSize, int dstWidth, int* size);

/* Float kernels on integer images. */
PxlResult PXLI_CALL pxliFilter32f_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                         const Pxl32f* kernel, PxliRoiSize kernelSize, PxliOffset anchor);
/* The sum is rounded and saturated as with integer taps, only without a division. Taps 0.25, 0.5,
   0.25 on the pixels 10, 20, 40 give 2.5 + 10 + 10 = 22.5, a tie that goes to 22, just as 1, 2, 1
   with divisor 4 gives 90 / 4. */
PxlResult PXLI_CALL pxliFilter32f_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                         const Pxl32f* kernel, PxliRoiSize kernelSize, PxliOffset anchor);
/* Fractions such as 0.1 have no exact 32f value. Where a sum lies at or very near a half, the
   result may therefore differ by 1 from that of integer taps with divisor 10. */
PxlResult PXLI_CALL pxliFilter32f_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                         const Pxl32f* kernel, PxliRoiSize kernelSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                          PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                          PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                          PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                          PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                           PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                          PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                          PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                          PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                           PxliOffset anchor);
/* Negative sums of 8u pixels are kept here, where an 8u destination would store 0. Taps -1, 0, 1
   on 10, 20, 30 give -20. As long as the absolute values of the taps add up to at most 128,
   nothing can saturate, since 255 * 128 = 32640 is below 32767. */
PxlResult PXLI_CALL pxliFilter32f_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                            PxliOffset anchor);
/* Source and destination elements differ in size, so a row of the same width takes twice as many
   bytes in dst as in src. The two steps must be worked out separately. */
PxlResult PXLI_CALL pxliFilter32f_8u16s_C3R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                            PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_8u16s_C4R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                            PxliOffset anchor);
/* The range is -128 to 127: two taps of 1 on two pixels of 100 give 127, not 200. There is no row
   or column function for 8s; a row of n taps goes through here as a kernel n wide and 1 high, with
   0 as the vertical part of the anchor. */
PxlResult PXLI_CALL pxliFilter32f_8s_C1R(const Pxl8s* src, int srcStep, Pxl8s* dst, int dstStep, PxliRoiSize dstRoiSize,
                                         const Pxl32f* kernel, PxliRoiSize kernelSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_8s_C3R(const Pxl8s* src, int srcStep, Pxl8s* dst, int dstStep, PxliRoiSize dstRoiSize,
                                         const Pxl32f* kernel, PxliRoiSize kernelSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_8s_C4R(const Pxl8s* src, int srcStep, Pxl8s* dst, int dstStep, PxliRoiSize dstRoiSize,
                                         const Pxl32f* kernel, PxliRoiSize kernelSize, PxliOffset anchor);
/* Takes sums that an 8s destination would cut off: two taps of 1 on two pixels of 100 give 200
   here. */
PxlResult PXLI_CALL pxliFilter32f_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                            PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_8s16s_C3R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                            PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_8s16s_C4R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                            PxliOffset anchor);
/* A 32f tap has 24 significant bits, fewer than a large 32s pixel may need. The tap 0.1 is really
   about 0.1000000015, so for a pixel of 2000000000 even an exact product comes to about 200000003
   instead of 200000000. Taps that are powers of two, such as 0.5, are free of this error. */
PxlResult PXLI_CALL pxliFilter32f_32s_C1R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                          PxliOffset anchor);
PxlResult PXLI_CALL pxliFilter32f_32s_C3R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                          PxliOffset anchor);
/* The 8s and 32s images and the two pairs with a 16s destination have C1, C3 and C4 forms, but
   none for AC4. */
PxlResult PXLI_CALL pxliFilter32f_32s_C4R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                          PxliOffset anchor);

/* Rows. Integer kernels: the sum divided by a divisor other than 0. */
PxlResult PXLI_CALL pxliFilterRow_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                         const Pxl32s* kernel, int kernelSize, int xAnchor, int divisor);
/* Gives what pxliFilter gives for a kernel of height 1. Tap i weighs the pixel at x + xAnchor - i,
   so the source needs xAnchor pixels to the right of the region and kernelSize - 1 - xAnchor to
   the left: for 4 taps with anchor 1, that is 1 to the right and 2 to the left. No rows above or
   below are read. */
PxlResult PXLI_CALL pxliFilterRow_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                         const Pxl32s* kernel, int kernelSize, int xAnchor, int divisor);
PxlResult PXLI_CALL pxliFilterRow_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                         const Pxl32s* kernel, int kernelSize, int xAnchor, int divisor);
PxlResult PXLI_CALL pxliFilterRow_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int xAnchor,
                                          int divisor);
/* A rectangle whose taps are products of a column and a row can be done in two passes, rows first
   and columns after. Taps 1, 2, 1 both ways make the 3 x 3 kernel 1, 2, 1, 2, 4, 2, 1, 2, 1, and
   the divisors multiply, 4 * 4 = 16. A 9 x 9 kernel then costs 18 taps a pixel instead of 81. */
PxlResult PXLI_CALL pxliFilterRow_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int xAnchor,
                                          int divisor);
/* Two integer passes round twice and may miss the result of the rectangle by 1. Take the rows 1, 2
   and 1, 1 with taps 1, 1 and divisor 2 both ways: the row pass gives 1.5 and 1, stored as 2 and
   1, and the column pass makes 3 / 2 = 1.5 into 2. The rectangle gives 5 / 4 = 1.25, stored as 1. */
PxlResult PXLI_CALL pxliFilterRow_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int xAnchor,
                                          int divisor);
/* The row pass must also cover the rows that the column pass will read around the region. For a
   column kernel of 5 taps with anchor 1, that is 3 rows above and 1 below, so the first pass makes
   4 rows more than the final height, and the second starts at row 3 of its output. */
PxlResult PXLI_CALL pxliFilterRow_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int xAnchor,
                                          int divisor);
PxlResult PXLI_CALL pxliFilterRow_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int xAnchor,
                                           int divisor);
/* Rounding between passes can be put off while the range allows it. With taps 1, 2, 1 both ways,
   give the row pass divisor 1 and the column pass 16: pixels up to 16383 give at most 65532 in
   between, which still fits 16u. */
PxlResult PXLI_CALL pxliFilterRow_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int xAnchor,
                                          int divisor);
PxlResult PXLI_CALL pxliFilterRow_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int xAnchor,
                                          int divisor);
PxlResult PXLI_CALL pxliFilterRow_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int xAnchor,
                                          int divisor);
PxlResult PXLI_CALL pxliFilterRow_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int xAnchor,
                                           int divisor);
/* Float images: the sum as it is. */
PxlResult PXLI_CALL pxliFilterRow_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
/* As the first of two passes on float images, this keeps fractions and negative sums for the
   column pass. */
PxlResult PXLI_CALL pxliFilterRow_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
PxlResult PXLI_CALL pxliFilterRow_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
PxlResult PXLI_CALL pxliFilterRow_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
/* Unlike pxliFilter_64f_C1R, this takes no buffer argument, and neither does the 64f column
   function. */
PxlResult PXLI_CALL pxliFilterRow_64f_C1R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                          PxliRoiSize dstRoiSize, const Pxl64f* kernel, int kernelSize, int xAnchor);
/* Float kernels on integer images. */
PxlResult PXLI_CALL pxliFilterRow32f_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
/* The output is cut to 8u, so a difference kernel loses its negative half here, and a later column
   pass cannot bring it back. pxliFilter32f_8u16s with a kernel of height 1 keeps the sign. */
PxlResult PXLI_CALL pxliFilterRow32f_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
PxlResult PXLI_CALL pxliFilterRow32f_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
PxlResult PXLI_CALL pxliFilterRow32f_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
/* With a single tap no neighbour is read and the filter is a plain gain: the tap 1.5 turns 5 into
   7.5, stored as 8, and 3 into 4.5, stored as 4. */
PxlResult PXLI_CALL pxliFilterRow32f_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
PxlResult PXLI_CALL pxliFilterRow32f_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
PxlResult PXLI_CALL pxliFilterRow32f_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
PxlResult PXLI_CALL pxliFilterRow32f_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                              int xAnchor);
/* The two extreme anchors read on one side only: with xAnchor 0 the kernel covers the pixel and
   those to its left, with kernelSize - 1 the pixel and those to its right. */
PxlResult PXLI_CALL pxliFilterRow32f_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
PxlResult PXLI_CALL pxliFilterRow32f_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
PxlResult PXLI_CALL pxliFilterRow32f_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int xAnchor);
PxlResult PXLI_CALL pxliFilterRow32f_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                              int xAnchor);

/* Columns. Integer kernels: the sum divided by a divisor other than 0. */
PxlResult PXLI_CALL pxliFilterColumn_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int yAnchor,
                                            int divisor);
/* Gives what pxliFilter gives for a kernel of width 1. Tap i weighs the pixel at row y + yAnchor -
   i, so tap 0 falls on the lowest row. The source needs yAnchor rows below the region and
   kernelSize - 1 - yAnchor above it, and no columns to the sides. */
PxlResult PXLI_CALL pxliFilterColumn_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int yAnchor,
                                            int divisor);
PxlResult PXLI_CALL pxliFilterColumn_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int yAnchor,
                                            int divisor);
PxlResult PXLI_CALL pxliFilterColumn_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int yAnchor,
                                             int divisor);
/* Taps 1, 0, -1 with anchor 1 give the pixel below minus the one above: 10, 20, 60 from top to
   bottom make 60 - 10 = 50 with divisor 1. In the order -1, 0, 1 the result is -50, which 16s
   holds but an unsigned type turns into 0. */
PxlResult PXLI_CALL pxliFilterColumn_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int yAnchor,
                                             int divisor);
PxlResult PXLI_CALL pxliFilterColumn_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int yAnchor,
                                             int divisor);
PxlResult PXLI_CALL pxliFilterColumn_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int yAnchor,
                                             int divisor);
PxlResult PXLI_CALL pxliFilterColumn_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int yAnchor,
                                              int divisor);
/* The sum is divided once, after all taps have been added, so parts below 1 are not lost on the
   way. Taps 1, 1 with divisor 2 on the pixels 1 and 2 give 3 / 2 = 1.5, stored as 2. */
PxlResult PXLI_CALL pxliFilterColumn_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int yAnchor,
                                             int divisor);
PxlResult PXLI_CALL pxliFilterColumn_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int yAnchor,
                                             int divisor);
PxlResult PXLI_CALL pxliFilterColumn_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int yAnchor,
                                             int divisor);
PxlResult PXLI_CALL pxliFilterColumn_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize dstRoiSize, const Pxl32s* kernel, int kernelSize, int yAnchor,
                                              int divisor);
/* Float images: the sum as it is. */
PxlResult PXLI_CALL pxliFilterColumn_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int yAnchor);
/* As the second pass, src must point to the first row of the region inside the output of the row
   pass, not to the first row of that output, or the kernel would reach above it. */
PxlResult PXLI_CALL pxliFilterColumn_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int yAnchor);
PxlResult PXLI_CALL pxliFilterColumn_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize, int yAnchor);
PxlResult PXLI_CALL pxliFilterColumn_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                              int yAnchor);
/* 64f images have only C1 functions, in the rectangle, row and column families alike. */
PxlResult PXLI_CALL pxliFilterColumn_64f_C1R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, const Pxl64f* kernel, int kernelSize, int yAnchor);
/* Float kernels on integer images. */
PxlResult PXLI_CALL pxliFilterColumn32f_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                               int yAnchor);
/* Averaging n rows takes n taps of 1 / n, as there is no divisor: four taps of 0.25 on 10, 20, 30,
   41 give 25.25, stored as 25. */
PxlResult PXLI_CALL pxliFilterColumn32f_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                               int yAnchor);
PxlResult PXLI_CALL pxliFilterColumn32f_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                               int yAnchor);
PxlResult PXLI_CALL pxliFilterColumn32f_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                                int yAnchor);
/* A float tap can do what needs a divisor in pxliFilterColumn_16s, but the argument lists differ:
   kernel is a Pxl32f pointer here, and the call ends with yAnchor. */
PxlResult PXLI_CALL pxliFilterColumn32f_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                                int yAnchor);
PxlResult PXLI_CALL pxliFilterColumn32f_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                                int yAnchor);
PxlResult PXLI_CALL pxliFilterColumn32f_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                                int yAnchor);
PxlResult PXLI_CALL pxliFilterColumn32f_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                                 int yAnchor);
/* Taps that add up to more than 1 brighten and may saturate: three taps of 0.5 turn a flat 50000
   into 75000, stored as 65535. */
PxlResult PXLI_CALL pxliFilterColumn32f_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                                int yAnchor);
PxlResult PXLI_CALL pxliFilterColumn32f_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                                int yAnchor);
PxlResult PXLI_CALL pxliFilterColumn32f_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                                int yAnchor);
/* The row and column functions with float taps cover 8u, 16s and 16u only. Other integer types go
   through pxliFilter32f with a kernel of width or height 1. */
PxlResult PXLI_CALL pxliFilterColumn32f_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliRoiSize dstRoiSize, const Pxl32f* kernel, int kernelSize,
                                                 int yAnchor);

PXLI_END_DECLS

#endif
