/* Exchanges the rows and columns of images. */
#ifndef PXLI_DATA_TRANSPOSE_H
#define PXLI_DATA_TRANSPOSE_H

#include "pxli/types.h"

/* Turns columns into rows: the pixel at column x and row y of the source lands at column y and row
   x of the result. One family reads one image and writes another, whose shape is that of the
   source with width and height exchanged; the other works within a single square image. Pixels
   move whole, their channels in the same order, so the C4 forms carry the fourth channel along. */
PXLI_BEGIN_DECLS

/* dst(y, x) = src(x, y). The size is that of the source region. */
PxlResult PXLI_CALL pxliTranspose_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* Pixels change places, not single elements: the one at column 2 of row 5, elements 6 to 8, goes
   to column 5 of row 2, elements 15 to 17. */
PxlResult PXLI_CALL pxliTranspose_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* The destination needs room for the exchanged shape: a source of 640 columns and 480 rows fills
   480 columns and 640 rows. So srcStep must span 640 pixels but dstStep only 480, and a buffer
   with as many rows as the source has too few. */
PxlResult PXLI_CALL pxliTranspose_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_32s_C1R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_32s_C3R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_32s_C4R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize roiSize);

/* The same in place; the region must be a square. */
PxlResult PXLI_CALL pxliTranspose_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* One step serves for reading and writing, and the result has to fit where the source was, hence
   the square. Pixels trade places across the diagonal: column 2 of row 5 with column 5 of row 2,
   while column 3 of row 3 stays. A second call restores the image. */
PxlResult PXLI_CALL pxliTranspose_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_16s_C4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_32s_C1IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_32s_C3IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_32s_C4IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliTranspose_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);

PXLI_END_DECLS

#endif
