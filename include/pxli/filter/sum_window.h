/* Sums of neighbouring pixels in rows and columns. */
#ifndef PXLI_FILTER_SUM_WINDOW_H
#define PXLI_FILTER_SUM_WINDOW_H

#include "pxli/types.h"

/* Declares sums over a one-dimensional window, along a row or along a column, for 8-bit and 16-bit
   integer pixels. The sums are written as Pxl32f, since they soon exceed the source type. Window
   length and anchor are plain integers because only one direction is involved. The column
   functions take integer pixels as well, so the output of a row function can't be passed to them
   to build the sum of a rectangle. */
PXLI_BEGIN_DECLS

/* Each channel of a pixel becomes the sum of maskSize source pixels in its row. The anchor is the place of the pixel
 * among them; all of them must be in memory. */
PxlResult PXLI_CALL pxliSumWindowRow_8u32f_C1R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize, int maskSize, int anchor);
/* The sum is not divided by maskSize: 10, 20 and 60 give 90, and the caller divides by 3 for a
   mean. */
PxlResult PXLI_CALL pxliSumWindowRow_8u32f_C3R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize, int maskSize, int anchor);
/* With maskSize 5 and anchor 1, the window holds 1 pixel before the current one and 3 after it. */
PxlResult PXLI_CALL pxliSumWindowRow_8u32f_C4R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize, int maskSize, int anchor);
/* A 32-bit float holds whole numbers exactly up to 16777216. Full 16-bit values reach that soon:
   256 times 65535 is 16776960, but 257 of them exceed it and the sum may be rounded. */
PxlResult PXLI_CALL pxliSumWindowRow_16u32f_C1R(const Pxl16u* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, int maskSize, int anchor);
PxlResult PXLI_CALL pxliSumWindowRow_16u32f_C3R(const Pxl16u* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, int maskSize, int anchor);
PxlResult PXLI_CALL pxliSumWindowRow_16u32f_C4R(const Pxl16u* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, int maskSize, int anchor);
/* Negative values count with their sign, so -300, 100 and 200 cancel out to 0. */
PxlResult PXLI_CALL pxliSumWindowRow_16s32f_C1R(const Pxl16s* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, int maskSize, int anchor);
PxlResult PXLI_CALL pxliSumWindowRow_16s32f_C3R(const Pxl16s* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, int maskSize, int anchor);
PxlResult PXLI_CALL pxliSumWindowRow_16s32f_C4R(const Pxl16s* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, int maskSize, int anchor);

/* Each channel of a pixel becomes the sum of maskSize source pixels in its column. */
PxlResult PXLI_CALL pxliSumWindowColumn_8u32f_C1R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliRoiSize roiSize, int maskSize, int anchor);
/* The window runs across rows here, so rows above and below the region must be in memory, but no
   extra columns. */
PxlResult PXLI_CALL pxliSumWindowColumn_8u32f_C3R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliRoiSize roiSize, int maskSize, int anchor);
PxlResult PXLI_CALL pxliSumWindowColumn_8u32f_C4R(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliRoiSize roiSize, int maskSize, int anchor);
/* For maskSize 5 and anchor 2, a region 50 rows high reads 54 rows. */
PxlResult PXLI_CALL pxliSumWindowColumn_16u32f_C1R(const Pxl16u* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize, int maskSize, int anchor);
PxlResult PXLI_CALL pxliSumWindowColumn_16u32f_C3R(const Pxl16u* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize, int maskSize, int anchor);
PxlResult PXLI_CALL pxliSumWindowColumn_16u32f_C4R(const Pxl16u* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize, int maskSize, int anchor);
/* dst needs its own step: a row of 100 values takes 200 bytes as Pxl16s and 400 as Pxl32f. */
PxlResult PXLI_CALL pxliSumWindowColumn_16s32f_C1R(const Pxl16s* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize, int maskSize, int anchor);
PxlResult PXLI_CALL pxliSumWindowColumn_16s32f_C3R(const Pxl16s* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize, int maskSize, int anchor);
PxlResult PXLI_CALL pxliSumWindowColumn_16s32f_C4R(const Pxl16s* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize, int maskSize, int anchor);

/* Ends the block of declarations; the macro at the top needs this counterpart. */
PXLI_END_DECLS

#endif
