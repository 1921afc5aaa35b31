/* Mirrors images. */
#ifndef PXLI_DATA_MIRROR_H
#define PXLI_DATA_MIRROR_H

#include "pxli/types.h"

/* Where the mirror stands. */
typedef int PxliMirrorAxis;
/* The names tell the line on which the mirror stands, not the direction in which pixels move, so
   the horizontal axis exchanges top and bottom. The enum has no name and PxliMirrorAxis is an int,
   so the compiler lets other numbers through to the functions. The examples at the values use an
   image with the rows 1 2 3 and 4 5 6. */
enum {
  /* Gives the rows 4 5 6 and 1 2 3; the order within a row stays. */
  mirrorAxisHorizontal = 0,   /* the first row becomes the last */
  /* Gives the rows 3 2 1 and 6 5 4; the order of the rows stays. */
  mirrorAxisVertical = 1,     /* the first column becomes the last */
  /* Gives the rows 6 5 4 and 3 2 1, the same as the two mirrors above one after the other, in
     either order. */
  mirrorAxisBoth = 2,         /* half a turn */
  /* Gives the rows 1 4, 2 5 and 3 6: the first row becomes the first column, and width and height
     change places. */
  mirrorAxisMainDiagonal = 3, /* rows become columns */
  /* Gives the rows 6 3, 5 2 and 4 1: the first row ends up in the last column, read from the
     bottom upwards. */
  mirrorAxisAntiDiagonal = 4  /* rows become columns, the first one the last */
};

PXLI_BEGIN_DECLS

/* A mirrored copy. The diagonals are for one channel alone; with them, the size is that of the destination. */
PxlResult PXLI_CALL pxliMirror_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      PxliMirrorAxis axis);
/* For three and four channels the axis may be horizontal, vertical or both. What moves is the
   pixel as a unit, so with the vertical axis (1,2,3) (4,5,6) becomes (4,5,6) (1,2,3) and not
   6,5,4,3,2,1. */
PxlResult PXLI_CALL pxliMirror_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                      PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
/* With a diagonal axis, a source 640 wide and 480 high needs a size 480 wide and 640 high here,
   because the size describes the destination. Passing the size of the source would read 640 rows
   of 480 pixels from it, beyond its last row. For the other axes both sides have the same size and
   the question does not arise. */
PxlResult PXLI_CALL pxliMirror_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                        PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                        PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32s_C1R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32s_C3R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32s_C4R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32s_AC4R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep, PxliRoiSize roiSize,
                                        PxliMirrorAxis axis);
/* The values are moved and not computed with, so mirroring twice about the same axis gives the
   original image back. With a diagonal, the second call needs the size with width and height
   exchanged. */
PxlResult PXLI_CALL pxliMirror_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                        PxliMirrorAxis axis);

/* The same in place, without the diagonals. */
PxlResult PXLI_CALL pxliMirror_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
/* One pointer and one step serve as source and destination, so the original is gone after the
   call. A second call with the same axis brings it back. */
PxlResult PXLI_CALL pxliMirror_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
/* A diagonal would turn a region of 640 by 480 into one of 480 by 640, which does not fit the
   place it came from. Use the form with a separate destination for that, which exists for one
   channel. */
PxlResult PXLI_CALL pxliMirror_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16s_C4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
/* With an odd count the middle stays where it is: of five rows mirrored about the horizontal axis,
   0 and 4 change places, 1 and 3 do too, and row 2 keeps its position. */
PxlResult PXLI_CALL pxliMirror_32s_C1IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32s_C3IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32s_C4IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32s_AC4IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);
PxlResult PXLI_CALL pxliMirror_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, PxliMirrorAxis axis);

PXLI_END_DECLS

#endif
