/* Draws test images. All channels of a pixel take one value. */
#ifndef PXLI_DATA_TEST_IMAGE_H
#define PXLI_DATA_TEST_IMAGE_H

#include "pxli/types.h"

/* The coordinate that a ramp follows. */
typedef int PxliRampAxis;
/* These are int constants, and the type above is int as well, so the compiler lets any number
   through as an axis; one outside 0 to 2 leaves the image undrawn. The enum has no name of its
   own, and its constants go straight into the scope that includes the header. */
enum {
  rampAxisHorizontal = 0, /* the column */
  rampAxisVertical = 1,   /* the row */
  /* At column 3 and row 4 the ramp follows 12. Where one of the coordinates is 0 the product is 0
     too, so row 0 and column 0 hold just the offset, and along a row the value changes faster the
     farther down that row lies. */
  rampAxisBoth = 2        /* their product */
};

PXLI_BEGIN_DECLS

/* Rings about the centre, narrower and narrower outwards, over the whole range of the type (from 0 to 1 for floats). */
PxlResult PXLI_CALL pxliImageJaehne_8u_C1R(Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* The three channels get equal values, so the picture is grey. Only the size of the region
   describes the picture: an image drawn in tiles gets rings about the centre of each tile, not one
   pattern across them all. */
PxlResult PXLI_CALL pxliImageJaehne_8u_C3R(Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_8u_C4R(Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_8u_AC4R(Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* The whole range is -128 to 127 here, so part of the picture is negative, and code that reads it
   as unsigned bytes sees other values. */
PxlResult PXLI_CALL pxliImageJaehne_8s_C1R(Pxl8s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_8s_C3R(Pxl8s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_8s_C4R(Pxl8s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_8s_AC4R(Pxl8s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_16u_C1R(Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_16u_C3R(Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_16u_C4R(Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_16u_AC4R(Pxl16u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_16s_C1R(Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_16s_C3R(Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_16s_C4R(Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_16s_AC4R(Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_32s_C1R(Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_32s_C3R(Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_32s_C4R(Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_32s_AC4R(Pxl32s* dst, int dstStep, PxliRoiSize roiSize);
/* Floats run from 0 to 1, not over the range of their type as the integers do. To compare this
   picture with the one of 8 unsigned bits, scale it by 255 first. */
PxlResult PXLI_CALL pxliImageJaehne_32f_C1R(Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_32f_C3R(Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_32f_C4R(Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliImageJaehne_32f_AC4R(Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* offset + slope * coordinate, rounded and saturated. Another axis draws nothing. */
PxlResult PXLI_CALL pxliImageRamp_8u_C1R(Pxl8u* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                         PxliRampAxis axis);
/* With offset 10 and slope 0.25, column 9 of a horizontal ramp gives 10 + 2.25 = 12.25, stored as
   12 in all three channels. The coordinate counts pixels, not elements, so a slope needs no change
   when the number of channels does. */
PxlResult PXLI_CALL pxliImageRamp_8u_C3R(Pxl8u* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                         PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_8u_C4R(Pxl8u* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                         PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_8u_AC4R(Pxl8u* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
/* Saturation works at both ends: offset 0 and slope -20 give -140 at column 7, stored as -128,
   while offset 100 and slope 10 give 170 there, stored as 127. Beyond such a point the ramp is
   flat; it does not wrap around. */
PxlResult PXLI_CALL pxliImageRamp_8s_C1R(Pxl8s* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                         PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_8s_C3R(Pxl8s* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                         PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_8s_C4R(Pxl8s* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                         PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_8s_AC4R(Pxl8s* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_16u_C1R(Pxl16u* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_16u_C3R(Pxl16u* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_16u_C4R(Pxl16u* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_16u_AC4R(Pxl16u* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                           PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_16s_C1R(Pxl16s* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_16s_C3R(Pxl16s* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_16s_C4R(Pxl16s* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_16s_AC4R(Pxl16s* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                           PxliRampAxis axis);
/* Offset and slope are floats even for integers of 32 bits. A float holds every whole number only
   up to 16777216, 2 to the power of 24; above that some are skipped, so an offset of 16777217
   arrives as 16777216. */
PxlResult PXLI_CALL pxliImageRamp_32s_C1R(Pxl32s* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_32s_C3R(Pxl32s* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_32s_C4R(Pxl32s* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_32s_AC4R(Pxl32s* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                           PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_32f_C1R(Pxl32f* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_32f_C3R(Pxl32f* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
/* The forms for one element type have the same parameters, so the compiler does not notice a wrong
   number of channels. A row of 100 pixels has 400 elements here but 100 in the C1 form, and dst
   must have room for them. */
PxlResult PXLI_CALL pxliImageRamp_32f_C4R(Pxl32f* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                          PxliRampAxis axis);
PxlResult PXLI_CALL pxliImageRamp_32f_AC4R(Pxl32f* dst, int dstStep, PxliRoiSize roiSize, float offset, float slope,
                                           PxliRampAxis axis);

PXLI_END_DECLS

#endif
