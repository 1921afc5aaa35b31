/* Copies into the middle of a larger image whose border is filled.
 *
 * The source region comes to lie topBorderHeight rows below and leftBorderWidth pixels right of the first pixel of the
 * destination, whose size decides how wide the border is on the other two sides. In the in-place forms, and where src
 * equals dst, the pointer addresses the region inside the larger image, and only the border around it is written.
 * pxliCopyConstBorder does not work in place: its images must not overlap. */
#ifndef PXLI_DATA_BORDER_H
#define PXLI_DATA_BORDER_H

#include "pxli/types.h"

/* Declares functions that enlarge an image by a margin, in three families told apart by what the
   margin receives: a constant, the nearest pixel of the region or a periodic repeat. They share
   one geometry, in which the right margin is the destination width less leftBorderWidth less the
   source width, and the bottom margin follows likewise from the heights. A region of 4 x 3 pixels
   placed in 8 x 6 with top 1 and left 2 leaves 2 columns on the right and 2 rows below. The
   destination must therefore be at least left plus source width wide and top plus source height
   high. */
PXLI_BEGIN_DECLS

/* The border takes a constant value, one element for each channel that is written. */
PxlResult PXLI_CALL pxliCopyConstBorder_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst,
                                               int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                               int leftBorderWidth, Pxl8u value);
/* Each border pixel gets the three elements in channel order, so {10, 20, 30} makes every one of
   them 10, 20, 30. The [3] in the parameter is only documentation to the compiler, which sees a
   plain pointer: the length of the caller's array is not checked, and it must really hold three
   elements. */
PxlResult PXLI_CALL pxliCopyConstBorder_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst,
                                               int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                               int leftBorderWidth, const Pxl8u value[3]);
/* The fourth channel is treated like the other three here: it is copied with the region, and the
   border takes value[3] for it. With {0, 0, 0, 255} the border ends up with 255 in the fourth
   channel, which the AC4 form would not write. */
PxlResult PXLI_CALL pxliCopyConstBorder_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst,
                                               int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                               int leftBorderWidth, const Pxl8u value[4]);
/* Three values serve pixels of four elements because the fourth channel is not written. It keeps
   what the destination held before, so a freshly allocated destination needs its fourth channel
   set separately. Pixels are still four elements apart: a left border of 2 moves the region by 8
   elements. */
PxlResult PXLI_CALL pxliCopyConstBorder_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, const Pxl8u value[3]);
/* A single channel takes its constant by value, so the usual C conversion to the element type
   happens before the call: an int of 65536 arrives as 0 and -1 as 65535, without saturation. */
PxlResult PXLI_CALL pxliCopyConstBorder_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16u* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, Pxl16u value);
/* leftBorderWidth counts pixels, not elements. With three channels a left border of 2 shifts the
   region by 6 elements, which is 12 bytes for this type. */
PxlResult PXLI_CALL pxliCopyConstBorder_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16u* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, const Pxl16u value[3]);
/* Neighbouring arguments share a type, so the compiler accepts them in the wrong order: the two
   sizes, and the two border widths, where the vertical one comes first. Top 1 and left 2 put the
   first source pixel in column 2 of row 1; swapped, they would put it in column 1 of row 2. */
PxlResult PXLI_CALL pxliCopyConstBorder_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16u* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, const Pxl16u value[4]);
/* An array of four values prepared for the C4 form can be passed here as well, since both
   parameters are pointers to const elements. Its last element has no effect, as only three
   channels are written. */
PxlResult PXLI_CALL pxliCopyConstBorder_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16u* dst,
                                                 int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                 int leftBorderWidth, const Pxl16u value[3]);
/* The constant is signed, so a negative border such as -1 stays -1, where the 16u form would turn
   the same argument into 65535. */
PxlResult PXLI_CALL pxliCopyConstBorder_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16s* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, Pxl16s value);
PxlResult PXLI_CALL pxliCopyConstBorder_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16s* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, const Pxl16s value[3]);
/* The images have a step each because their rows differ in length: a destination row has to hold
   both side borders besides the region. Passing the source step for both is right only if the two
   buffers really are laid out alike. */
PxlResult PXLI_CALL pxliCopyConstBorder_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16s* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, const Pxl16s value[4]);
PxlResult PXLI_CALL pxliCopyConstBorder_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16s* dst,
                                                 int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                 int leftBorderWidth, const Pxl16s value[3]);
/* With top 0 and left 0 the region starts at the first destination pixel, and the whole border
   lies to the right and below. This is the way to pad an image up to a larger size without moving
   its pixels. */
PxlResult PXLI_CALL pxliCopyConstBorder_32s_C1R(const Pxl32s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32s* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, Pxl32s value);
PxlResult PXLI_CALL pxliCopyConstBorder_32s_C3R(const Pxl32s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32s* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, const Pxl32s value[3]);
PxlResult PXLI_CALL pxliCopyConstBorder_32s_C4R(const Pxl32s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32s* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, const Pxl32s value[4]);
PxlResult PXLI_CALL pxliCopyConstBorder_32s_AC4R(const Pxl32s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32s* dst,
                                                 int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                 int leftBorderWidth, const Pxl32s value[3]);
/* The constant is a float, so an integer argument is rounded if it needs more than 24 significant
   bits: 16777217 arrives as 16777216. The 32s form keeps such a value exact. */
PxlResult PXLI_CALL pxliCopyConstBorder_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32f* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, Pxl32f value);
PxlResult PXLI_CALL pxliCopyConstBorder_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32f* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, const Pxl32f value[3]);
PxlResult PXLI_CALL pxliCopyConstBorder_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32f* dst,
                                                int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                int leftBorderWidth, const Pxl32f value[4]);
PxlResult PXLI_CALL pxliCopyConstBorder_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32f* dst,
                                                 int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                 int leftBorderWidth, const Pxl32f value[3]);

/* The border repeats the nearest pixel of the region. */
PxlResult PXLI_CALL pxliCopyReplicateBorder_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst,
                                                   int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                   int leftBorderWidth);
/* A destination pixel in column x takes source column x - left, limited to the range 0 to width -
   1, and rows work the same way. For a region 4 wide in a destination 8 wide with left 2, columns
   0 to 7 take source columns 0, 0, 0, 1, 2, 3, 3, 3. Each corner of the border is thus filled with
   the corner pixel of the region. The channels of a pixel stay together. */
PxlResult PXLI_CALL pxliCopyReplicateBorder_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst,
                                                   int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                   int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst,
                                                   int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                   int leftBorderWidth);
/* Only the first three channels are repeated. The fourth is left as it was in the border as well
   as in the region, so it does not follow the edge pixels the way it does in the C4 form. */
PxlResult PXLI_CALL pxliCopyReplicateBorder_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
/* The meaning of dst depends on whether it equals src. With separate images it is the first pixel
   of the larger image; when equal, it is the first pixel of the region, which for top 1 and left 2
   lies one row and two pixels further on. Code that switches between the two uses must move the
   pointer too. */
PxlResult PXLI_CALL pxliCopyReplicateBorder_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16u* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16u* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
/* The border holds nothing but copies of edge pixels, so it brings in no value that the region
   lacks. The minimum and maximum of each channel stay the same over the enlarged image, which a
   constant border does not ensure. */
PxlResult PXLI_CALL pxliCopyReplicateBorder_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16u* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize srcRoiSize,
                                                     Pxl16u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                                     int topBorderHeight, int leftBorderWidth);
/* The region needs at least one pixel, since an empty one has no nearest pixel to repeat. */
PxlResult PXLI_CALL pxliCopyReplicateBorder_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16s* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16s* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl16s* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize srcRoiSize,
                                                     Pxl16s* dst, int dstStep, PxliRoiSize dstRoiSize,
                                                     int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32s_C1R(const Pxl32s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32s* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32s_C3R(const Pxl32s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32s* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32s_C4R(const Pxl32s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32s* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32s_AC4R(const Pxl32s* src, int srcStep, PxliRoiSize srcRoiSize,
                                                     Pxl32s* dst, int dstStep, PxliRoiSize dstRoiSize,
                                                     int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32f* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32f* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32f* dst,
                                                    int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                                    int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize srcRoiSize,
                                                     Pxl32f* dst, int dstStep, PxliRoiSize dstRoiSize,
                                                     int topBorderHeight, int leftBorderWidth);
/* Writing begins before the pointer: the first border pixel lies topBorderHeight rows above and
   leftBorderWidth pixels left of srcDst. That memory must belong to the same buffer, so srcDst
   cannot be the start of an allocation unless both widths are 0. */
PxlResult PXLI_CALL pxliCopyReplicateBorder_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                    PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                    PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* The single step is that of the larger image, as the region is a window in it. With a destination
   8 pixels wide a row of this type takes 32 bytes, even if the region covers only 4 pixels of it. */
PxlResult PXLI_CALL pxliCopyReplicateBorder_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                    PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* dstRoiSize is the size of the whole enlarged image, not of the margin. A region of 4 x 3 in 8 x
   6 has 48 - 12 = 36 border pixels to fill. */
PxlResult PXLI_CALL pxliCopyReplicateBorder_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                      PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* The border depends on the region alone and the region is not changed, so the call can be
   repeated whenever the region has new contents. It has to come after those are written, because
   the border does not follow later changes by itself. */
PxlResult PXLI_CALL pxliCopyReplicateBorder_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_16s_C4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                      PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32s_C1IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32s_C3IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32s_C4IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32s_AC4IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                      PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                     PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
PxlResult PXLI_CALL pxliCopyReplicateBorder_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                      PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);

/* The border continues the region periodically, as if it were one of many equal tiles. */
PxlResult PXLI_CALL pxliCopyWrapBorder_32s_C1R(const Pxl32s* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32s* dst,
                                               int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                               int leftBorderWidth);
/* Column x takes source column x - left modulo the width, with the remainder counted as
   non-negative. For a region 4 wide in a destination 8 wide with left 2, columns 0 to 7 take 2, 3,
   0, 1, 2, 3, 0, 1. The % operator of C gives -2 for -2 % 4, so code that reproduces the mapping
   has to add the width to a negative result. */
PxlResult PXLI_CALL pxliCopyWrapBorder_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcRoiSize, Pxl32f* dst,
                                               int dstStep, PxliRoiSize dstRoiSize, int topBorderHeight,
                                               int leftBorderWidth);
/* The left border is read from the right part of the region and the top border from its bottom
   rows. With a region of 4 x 3, top 1 and left 2, the first pixel of the larger image takes column
   2 of row 2. These sources stay intact, as nothing inside the region is written. */
PxlResult PXLI_CALL pxliCopyWrapBorder_32s_C1IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);
/* Wrapping is declared for one channel only, but interleaved channels fit if widths are counted in
   elements. Three channels with 4 pixels and left 2 become width 12 and left 6; element 0 then
   takes element 6, the first channel of pixel 2. This works because the period is a multiple of
   the channel count. Replication has no such shortcut, as the nearest element may belong to
   another channel. */
PxlResult PXLI_CALL pxliCopyWrapBorder_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize srcRoiSize,
                                                PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth);

PXLI_END_DECLS

#endif
