/* Convolutions of two images. */
#ifndef PXLI_TRANSFORM_CONVOLUTION_H
#define PXLI_TRANSFORM_CONVOLUTION_H

#include "pxli/types.h"

/* Convolves pairs of images through three groups of functions that differ in what the caller
   settles. The first two fix the shape of the result by their name and ask for neither a method
   nor a buffer. The third takes shape and method together as flags and works in memory that the
   caller brings, so there the buffer size is asked for before the convolution is called. No state
   object passes between calls. No function takes a size for dst: the caller works it out from the
   two source sizes and provides that much room. */
PXLI_BEGIN_DECLS

/* The sums of the products of all pixels that meet while one image, turned by half a turn, is moved over the other.
 * The result has a pixel for every position in which they meet: as many as both images together, less one, in each
 * direction. The sums of integers are divided. */
PxlResult PXLI_CALL pxliConvFull_8u_C1R(const Pxl8u* src1, int src1Step, PxliRoiSize src1Size, const Pxl8u* src2,
                                        int src2Step, PxliRoiSize src2Size, Pxl8u* dst, int dstStep, int divisor);
/* For the full shape dst needs src1Size.width + src2Size.width - 1 pixels in a row and as many
   rows by the same rule for heights. An image of 5 x 4 with one of 3 x 3 fills 7 x 6 pixels. A dst
   of the size of src1 is too small as soon as src2 is larger than one pixel. */
PxlResult PXLI_CALL pxliConvFull_8u_C3R(const Pxl8u* src1, int src1Step, PxliRoiSize src1Size, const Pxl8u* src2,
                                        int src2Step, PxliRoiSize src2Size, Pxl8u* dst, int dstStep, int divisor);
PxlResult PXLI_CALL pxliConvFull_8u_AC4R(const Pxl8u* src1, int src1Step, PxliRoiSize src1Size, const Pxl8u* src2,
                                         int src2Step, PxliRoiSize src2Size, Pxl8u* dst, int dstStep, int divisor);
/* The divisor brings sums back into the range of the pixels. Two products of 200 * 200 add up to
   80000, which 16 bits with a sign can't hold; a divisor of 4 makes it 20000. A divisor of 1
   leaves the sums as they are. */
PxlResult PXLI_CALL pxliConvFull_16s_C1R(const Pxl16s* src1, int src1Step, PxliRoiSize src1Size, const Pxl16s* src2,
                                         int src2Step, PxliRoiSize src2Size, Pxl16s* dst, int dstStep, int divisor);
PxlResult PXLI_CALL pxliConvFull_16s_C3R(const Pxl16s* src1, int src1Step, PxliRoiSize src1Size, const Pxl16s* src2,
                                         int src2Step, PxliRoiSize src2Size, Pxl16s* dst, int dstStep, int divisor);
PxlResult PXLI_CALL pxliConvFull_16s_AC4R(const Pxl16s* src1, int src1Step, PxliRoiSize src1Size, const Pxl16s* src2,
                                          int src2Step, PxliRoiSize src2Size, Pxl16s* dst, int dstStep, int divisor);
/* Floats take no divisor, so weights that should add up to 1 must do so before the call. In one
   row, 1 2 3 with 4 5 gives 4, 13, 22, 15: the second is 1 * 5 + 2 * 4, since one of the images is
   turned. Exchanging the two sources gives the same sums. */
PxlResult PXLI_CALL pxliConvFull_32f_C1R(const Pxl32f* src1, int src1Step, PxliRoiSize src1Size, const Pxl32f* src2,
                                         int src2Step, PxliRoiSize src2Size, Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliConvFull_32f_C3R(const Pxl32f* src1, int src1Step, PxliRoiSize src1Size, const Pxl32f* src2,
                                         int src2Step, PxliRoiSize src2Size, Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliConvFull_32f_AC4R(const Pxl32f* src1, int src1Step, PxliRoiSize src1Size, const Pxl32f* src2,
                                          int src2Step, PxliRoiSize src2Size, Pxl32f* dst, int dstStep);

/* The same only for the positions in which the smaller image lies inside of the other one. */
PxlResult PXLI_CALL pxliConvValid_8u_C1R(const Pxl8u* src1, int src1Step, PxliRoiSize src1Size, const Pxl8u* src2,
                                         int src2Step, PxliRoiSize src2Size, Pxl8u* dst, int dstStep, int divisor);
/* For this shape dst needs the difference of the widths plus 1, and the same for heights: 5 x 4
   with 3 x 3 fills 3 x 2 pixels. One image has to fit into the other in both directions. With 5 x
   2 and 3 x 4 neither does, and there is no such position. */
PxlResult PXLI_CALL pxliConvValid_8u_C3R(const Pxl8u* src1, int src1Step, PxliRoiSize src1Size, const Pxl8u* src2,
                                         int src2Step, PxliRoiSize src2Size, Pxl8u* dst, int dstStep, int divisor);
PxlResult PXLI_CALL pxliConvValid_8u_AC4R(const Pxl8u* src1, int src1Step, PxliRoiSize src1Size, const Pxl8u* src2,
                                          int src2Step, PxliRoiSize src2Size, Pxl8u* dst, int dstStep, int divisor);
PxlResult PXLI_CALL pxliConvValid_16s_C1R(const Pxl16s* src1, int src1Step, PxliRoiSize src1Size, const Pxl16s* src2,
                                          int src2Step, PxliRoiSize src2Size, Pxl16s* dst, int dstStep, int divisor);
PxlResult PXLI_CALL pxliConvValid_16s_C3R(const Pxl16s* src1, int src1Step, PxliRoiSize src1Size, const Pxl16s* src2,
                                          int src2Step, PxliRoiSize src2Size, Pxl16s* dst, int dstStep, int divisor);
PxlResult PXLI_CALL pxliConvValid_16s_AC4R(const Pxl16s* src1, int src1Step, PxliRoiSize src1Size, const Pxl16s* src2,
                                           int src2Step, PxliRoiSize src2Size, Pxl16s* dst, int dstStep, int divisor);
/* Gives the middle part of the full result: of the sums 4, 13, 22, 15 for the rows 1 2 3 and 4 5,
   only 13 and 22 remain, because only there do both numbers of the shorter row meet a pixel. */
PxlResult PXLI_CALL pxliConvValid_32f_C1R(const Pxl32f* src1, int src1Step, PxliRoiSize src1Size, const Pxl32f* src2,
                                          int src2Step, PxliRoiSize src2Size, Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliConvValid_32f_C3R(const Pxl32f* src1, int src1Step, PxliRoiSize src1Size, const Pxl32f* src2,
                                          int src2Step, PxliRoiSize src2Size, Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliConvValid_32f_AC4R(const Pxl32f* src1, int src1Step, PxliRoiSize src1Size, const Pxl32f* src2,
                                           int src2Step, PxliRoiSize src2Size, Pxl32f* dst, int dstStep);

/* Both with a choice: algDirect or algFft, or algAuto, which takes the quicker one; and algShapeFull or algShapeValid.
 * The buffer must have the size that pxliConvGetBufferSize tells for the same images. */
PxlResult PXLI_CALL pxliConvGetBufferSize(PxliRoiSize src1Size, PxliRoiSize src2Size, PxlPixelType dataType,
                                          int numChannels, PxliAlgFlags algType, int* bufferSize);
/* The algType given here should be the one that pxliConvGetBufferSize was asked with, as should
   both sizes; dataType and numChannels there have to describe this function, here bytes and 1
   channel. The shape flag also decides how much of dst is written, so a change from algShapeValid
   to algShapeFull needs a larger dst as well. */
PxlResult PXLI_CALL pxliConv_8u_C1R(const Pxl8u* src1, int src1Step, PxliRoiSize src1Size, const Pxl8u* src2,
                                    int src2Step, PxliRoiSize src2Size, Pxl8u* dst, int dstStep, int divisor,
                                    PxliAlgFlags algType, Pxl8u* buffer);
PxlResult PXLI_CALL pxliConv_8u_C3R(const Pxl8u* src1, int src1Step, PxliRoiSize src1Size, const Pxl8u* src2,
                                    int src2Step, PxliRoiSize src2Size, Pxl8u* dst, int dstStep, int divisor,
                                    PxliAlgFlags algType, Pxl8u* buffer);
/* This group has four channels as C4R, while the two groups above have them as AC4R. Moving a call
   from one group to the other is therefore also a change of the pixel kind, not only of the
   arguments. */
PxlResult PXLI_CALL pxliConv_8u_C4R(const Pxl8u* src1, int src1Step, PxliRoiSize src1Size, const Pxl8u* src2,
                                    int src2Step, PxliRoiSize src2Size, Pxl8u* dst, int dstStep, int divisor,
                                    PxliAlgFlags algType, Pxl8u* buffer);
PxlResult PXLI_CALL pxliConv_16s_C1R(const Pxl16s* src1, int src1Step, PxliRoiSize src1Size, const Pxl16s* src2,
                                     int src2Step, PxliRoiSize src2Size, Pxl16s* dst, int dstStep, int divisor,
                                     PxliAlgFlags algType, Pxl8u* buffer);
PxlResult PXLI_CALL pxliConv_16s_C3R(const Pxl16s* src1, int src1Step, PxliRoiSize src1Size, const Pxl16s* src2,
                                     int src2Step, PxliRoiSize src2Size, Pxl16s* dst, int dstStep, int divisor,
                                     PxliAlgFlags algType, Pxl8u* buffer);
PxlResult PXLI_CALL pxliConv_16s_C4R(const Pxl16s* src1, int src1Step, PxliRoiSize src1Size, const Pxl16s* src2,
                                     int src2Step, PxliRoiSize src2Size, Pxl16s* dst, int dstStep, int divisor,
                                     PxliAlgFlags algType, Pxl8u* buffer);
/* Without a divisor, algType follows dstStep directly. The buffer stays a pointer to bytes
   whatever the pixels are, since its size is told in bytes and not in elements. */
PxlResult PXLI_CALL pxliConv_32f_C1R(const Pxl32f* src1, int src1Step, PxliRoiSize src1Size, const Pxl32f* src2,
                                     int src2Step, PxliRoiSize src2Size, Pxl32f* dst, int dstStep, PxliAlgFlags algType,
                                     Pxl8u* buffer);
PxlResult PXLI_CALL pxliConv_32f_C3R(const Pxl32f* src1, int src1Step, PxliRoiSize src1Size, const Pxl32f* src2,
                                     int src2Step, PxliRoiSize src2Size, Pxl32f* dst, int dstStep, PxliAlgFlags algType,
                                     Pxl8u* buffer);
PxlResult PXLI_CALL pxliConv_32f_C4R(const Pxl32f* src1, int src1Step, PxliRoiSize src1Size, const Pxl32f* src2,
                                     int src2Step, PxliRoiSize src2Size, Pxl32f* dst, int dstStep, PxliAlgFlags algType,
                                     Pxl8u* buffer);

PXLI_END_DECLS

#endif
