/* Dilation and erosion: each channel of a pixel becomes the largest or the smallest value of its neighbourhood, which
 * must be in memory around the region, too. */
#ifndef PXLI_FILTER_MORPHOLOGY_H
#define PXLI_FILTER_MORPHOLOGY_H

#include "pxli/types.h"

/* Declares dilation and erosion in two kinds: one with a fixed 3x3 neighbourhood, and one where
   the caller passes a mask of cells, its size and its anchor. Both kinds come with separate source
   and destination or with a single srcDst image that is overwritten. No signature carries a
   context or a work buffer, so passes are joined only through the images they read and write. When
   passes are chained, an earlier one must cover a larger region than a later one, because each
   reads beyond the region it fills. */
PXLI_BEGIN_DECLS

/* The largest value among a pixel and its eight neighbours. */
PxlResult PXLI_CALL pxliDilate3x3_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* The largest value is found for each channel by itself, so the three channels of a result may
   come from three different neighbours. */
PxlResult PXLI_CALL pxliDilate3x3_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* The neighbourhood is fixed, so there is neither mask nor anchor to pass. It reaches one pixel to
   each side: a region of 10x10 reads 12x12 pixels. */
PxlResult PXLI_CALL pxliDilate3x3_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* Takes the same arguments as the C4 form, so only the name tells the compiler which layout is
   meant. */
PxlResult PXLI_CALL pxliDilate3x3_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* A pixel belongs to its own neighbourhood, so the result is at least as large as the source.
   Bright areas grow by one pixel to each side and dark spots up to two pixels wide are filled. */
PxlResult PXLI_CALL pxliDilate3x3_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize roiSize);
/* src points at the first pixel of the region. The row above it and the pixel to its left are read
   as well, so for a whole image the caller has to provide a border first or shrink the region by
   one pixel on each side. */
PxlResult PXLI_CALL pxliDilate3x3_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize);
/* The largest value is picked, not computed, so it is a value of the source without any rounding. */
PxlResult PXLI_CALL pxliDilate3x3_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize);
/* Pxl64f is offered for one channel and with a separate destination; the in-place forms end with
   Pxl32f. */
PxlResult PXLI_CALL pxliDilate3x3_64f_C1R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                          PxliRoiSize roiSize);

/* The same in place. */
PxlResult PXLI_CALL pxliDilate3x3_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* Results are those of the original values, not of neighbours already overwritten. A row of 0 9 0
   0 0, with rows above and below that are no brighter, gives 9 9 9 0 0; reading back new values
   would carry the 9 on to the end. */
PxlResult PXLI_CALL pxliDilate3x3_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* The border around the region is input here, too. A second call on the same region reads a border
   that the first one did not dilate, so pixels at the edge can differ from those of a true 5x5
   dilation. */
PxlResult PXLI_CALL pxliDilate3x3_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* The source is lost after the call. Keep a copy, or use the form with its own dst, if a later
   step compares the result with the original. */
PxlResult PXLI_CALL pxliDilate3x3_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDilate3x3_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* The smallest value among a pixel and its eight neighbours. */
PxlResult PXLI_CALL pxliErode3x3_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* Channels are treated apart here as well: (10, 200, 30) next to (50, 20, 40) can give (10, 20,
   30). */
PxlResult PXLI_CALL pxliErode3x3_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* Erosion is dilation of the inverted image, inverted again. For 16 bits, values 100 and 300
   become 65435 and 65235; the largest is 65435, which inverts to 100, the smallest of the two. */
PxlResult PXLI_CALL pxliErode3x3_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
/* As for dilation, this form and the C4 form can be exchanged without an error from the compiler. */
PxlResult PXLI_CALL pxliErode3x3_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize roiSize);
/* A pixel is among the values compared, so the result is at most as large as the source. Bright
   spots up to two pixels wide vanish. */
PxlResult PXLI_CALL pxliErode3x3_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize roiSize);
/* The only erosion for Pxl64f: one channel, with a separate destination. */
PxlResult PXLI_CALL pxliErode3x3_64f_C1R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep, PxliRoiSize roiSize);

/* The same in place. */
PxlResult PXLI_CALL pxliErode3x3_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* Erosion followed by dilation removes small bright spots and keeps larger shapes. For a final
   region of 10x10 the erosion must fill 12x12 pixels, which in turn needs 14x14 source pixels. */
PxlResult PXLI_CALL pxliErode3x3_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* Dilation followed by erosion closes small dark gaps instead. The order matters, as the second
   step does not undo the first. */
PxlResult PXLI_CALL pxliErode3x3_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliErode3x3_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* The largest value under the cells of a mask that are not 0. The mask's rows follow one another without a gap; the
 * anchor is the cell that lies on the pixel. Floats are limited to finite values. */
PxlResult PXLI_CALL pxliDilate_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
/* One mask serves all three channels; it has one cell for a pixel, not one for a channel. */
PxlResult PXLI_CALL pxliDilate_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
/* As the mask has no step of its own, cell (x, y) is at y * width + x: in a mask 5 wide, cell (2,
   1) is mask[7]. A mask cut out of a larger image must be copied together first. */
PxlResult PXLI_CALL pxliDilate_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliDilate_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
/* The mask stays Pxl8u whatever the pixel type is. Its cells are only tested against 0, so 1 and
   255 mean the same and a cell does not weight the pixel under it. */
PxlResult PXLI_CALL pxliDilate_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliDilate_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
/* The mask 0 1 0, 1 1 1, 0 1 0 with size 3x3 and anchor (1, 1) compares the pixel with its four
   direct neighbours and leaves the diagonal ones out. */
PxlResult PXLI_CALL pxliDilate_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliDilate_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                        const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
/* The limit to finite values matters for Pxl32f alone, since the integer types have no infinities. */
PxlResult PXLI_CALL pxliDilate_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliDilate_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
/* With a mask that has no 0, the integer forms give the same as pxliFilterMax of that size and
   anchor. A mask is worth passing when the shape is not a full rectangle. */
PxlResult PXLI_CALL pxliDilate_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliDilate_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                        const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);

/* The same in place. */
PxlResult PXLI_CALL pxliDilate_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                       PxliRoiSize maskSize, PxliOffset anchor);
/* The in-place forms with a mask go from three channels to AC4. Four full channels are handled by
   the C4R form, which has a separate dst. */
PxlResult PXLI_CALL pxliDilate_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                       PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliDilate_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                        PxliRoiSize maskSize, PxliOffset anchor);
/* If the cell under the anchor is 0, the pixel itself is not compared and its result can be
   smaller than its old value. */
PxlResult PXLI_CALL pxliDilate_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                        PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliDilate_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                        PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliDilate_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                         PxliRoiSize maskSize, PxliOffset anchor);
/* The original values count here, too, even where a large mask reaches many pixels that the call
   itself replaces. */
PxlResult PXLI_CALL pxliDilate_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                        PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliDilate_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                        PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliDilate_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                         PxliRoiSize maskSize, PxliOffset anchor);

/* The smallest value under the cells of a mask that are not 0, with the same mask and limits. */
PxlResult PXLI_CALL pxliErode_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
/* The mask picks the same pixels for each channel, but the smallest value may come from a
   different one of them in each. */
PxlResult PXLI_CALL pxliErode_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
/* A cell that is 0 takes its pixel out of the comparison; it does not add a 0 to it. Otherwise any
   gap in the mask would pull the result of an unsigned image down to 0. */
PxlResult PXLI_CALL pxliErode_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
/* Let the border follow the mask's size and anchor: 7x7 with anchor (3, 3) needs 3 pixels on each
   side, so a region of 20x20 reads from 26x26. */
PxlResult PXLI_CALL pxliErode_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                      const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                       const Pxl8u* mask, PxliRoiSize maskSize, PxliOffset anchor);

/* The same in place. */
PxlResult PXLI_CALL pxliErode_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                      PxliRoiSize maskSize, PxliOffset anchor);
/* Mask and image are separate arguments, and only the image is written: mask is const and can be
   used again for the next call. */
PxlResult PXLI_CALL pxliErode_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                      PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                       PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                       PxliRoiSize maskSize, PxliOffset anchor);
/* To follow an erosion with a dilation by the same mask, enlarge the first region by the mask's
   reach, or the second pass reads pixels that were not eroded. */
PxlResult PXLI_CALL pxliErode_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                       PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                        PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                       PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                       PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliErode_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                                        PxliRoiSize maskSize, PxliOffset anchor);

/* Closes the block opened by PXLI_BEGIN_DECLS; further forms go above it. */
PXLI_END_DECLS

#endif
