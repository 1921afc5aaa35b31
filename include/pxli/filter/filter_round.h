/* Convolution of integer images with a rounding mode of the caller's.
 *
 * Kernel and anchor are those of pxliFilter. A name says the type of the kernel, then that of the images. */
#ifndef PXLI_FILTER_FILTER_ROUND_H
#define PXLI_FILTER_FILTER_ROUND_H

#include "pxli/types.h"

/* Convolves 8-bit and 16-bit integer images and lets the caller choose how a result that is not a
   whole number becomes one. Filters and size functions pair up by kernel type, image type and
   channel suffix: ask the size function with the kernel size and the width of the destination
   region, set aside that many bytes, then hand them to the filter as its buffer. No state object
   links one call to the next, so kernel, anchor and rounding are given each time. Integer kernels
   bring a divisor, while float kernels carry their scale in the weights. */
PXLI_BEGIN_DECLS

/* Integer kernels: the sum divided by a divisor other than 0. */
PxlResult PXLI_CALL pxliFilter_Round16s_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize dstRoiSize, const Pxl16s* kernel, PxliRoiSize kernelSize,
                                               PxliOffset anchor, int divisor, PxlRounding rounding, Pxl8u* buffer);
/* The parameter list is that of the C1 form, so the compiler cannot notice a wrong channel count;
   the suffix alone says how many elements make up a pixel. */
PxlResult PXLI_CALL pxliFilter_Round16s_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize dstRoiSize, const Pxl16s* kernel, PxliRoiSize kernelSize,
                                               PxliOffset anchor, int divisor, PxlRounding rounding, Pxl8u* buffer);
/* The rounding mode matters as soon as the division leaves a remainder. Weights 1 2 1 with the
   divisor 4 over the pixels 10, 11, 11 sum to 10 + 22 + 11 = 43, and 43 / 4 = 10.75 becomes 10 or
   11 by the mode. */
PxlResult PXLI_CALL pxliFilter_Round16s_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize dstRoiSize, const Pxl16s* kernel, PxliRoiSize kernelSize,
                                               PxliOffset anchor, int divisor, PxlRounding rounding, Pxl8u* buffer);
/* An AC4 call takes the same arguments as a C4 call, so swapping the two names compiles without
   complaint. When the suffix of a call changes, change it in the matching size call too. */
PxlResult PXLI_CALL pxliFilter_Round16s_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl16s* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, int divisor, PxlRounding rounding, Pxl8u* buffer);
/* From here on integer weights are Pxl32s, not Pxl16s. A kernel array made for the 8u filters has
   to be copied into the wider type before it can be used here. */
PxlResult PXLI_CALL pxliFilter_Round32s_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32s* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, int divisor, PxlRounding rounding, Pxl8u* buffer);
/* A flat area keeps its value when the weights add up to the divisor: nine weights of 1 with the
   divisor 9 turn a flat 700 into 6300 / 9 = 700. */
PxlResult PXLI_CALL pxliFilter_Round32s_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32s* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, int divisor, PxlRounding rounding, Pxl8u* buffer);
/* Signed pixels can make the sum negative even under positive weights, and there rounding down and
   cutting towards zero part ways: -7 / 2 = -3.5 becomes -4 by the first and -3 by the second. */
PxlResult PXLI_CALL pxliFilter_Round32s_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32s* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, int divisor, PxlRounding rounding, Pxl8u* buffer);
/* Only 0 is ruled out as a divisor, so a negative one is allowed and turns the sign of the result:
   a sum of 600 with the divisor -4 gives -150. */
PxlResult PXLI_CALL pxliFilter_Round32s_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize dstRoiSize, const Pxl32s* kernel, PxliRoiSize kernelSize,
                                                 PxliOffset anchor, int divisor, PxlRounding rounding, Pxl8u* buffer);
/* The kernel type is the same as for 16s images, so one array of weights serves both. Negative
   weights can still take the sum below what Pxl16u holds: -1 over 500 and 1 over 200 give -300. */
PxlResult PXLI_CALL pxliFilter_Round32s_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32s* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, int divisor, PxlRounding rounding, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilter_Round32s_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32s* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, int divisor, PxlRounding rounding, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilter_Round32s_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32s* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, int divisor, PxlRounding rounding, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilter_Round32s_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliRoiSize dstRoiSize, const Pxl32s* kernel, PxliRoiSize kernelSize,
                                                 PxliOffset anchor, int divisor, PxlRounding rounding, Pxl8u* buffer);

/* Float kernels. */
PxlResult PXLI_CALL pxliFilter_Round32f_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                               PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer);
/* There is no divisor to correct the scale, so the weights must hold it. Four weights of 0.25 over
   a flat 10 give 10, while four weights of 1 would give 40. */
PxlResult PXLI_CALL pxliFilter_Round32f_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                               PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer);
/* The mode acts on the float sum: 0.5 * 10 + 0.5 * 11 = 10.5 lies halfway between two pixel
   values, and the mode settles which one is stored. */
PxlResult PXLI_CALL pxliFilter_Round32f_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                               PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilter_Round32f_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer);
/* Float weights have one type for 8u, 16s and 16u images, so the same array can be passed to all
   three, unlike integer weights. */
PxlResult PXLI_CALL pxliFilter_Round32f_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilter_Round32f_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilter_Round32f_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer);
/* Weights such as 0.1 have no exact binary form. A sum that is a tie on paper may lie a little to
   one side in floats, which can change what a mode makes of it. */
PxlResult PXLI_CALL pxliFilter_Round32f_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                                 PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer);
/* Weights that are not negative and add up to no more than 1 keep the sum within the range of the
   pixels. A single weight of 1.5 over 65535 already gives 98302.5, more than Pxl16u holds. */
PxlResult PXLI_CALL pxliFilter_Round32f_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilter_Round32f_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilter_Round32f_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                                PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilter_Round32f_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliRoiSize dstRoiSize, const Pxl32f* kernel, PxliRoiSize kernelSize,
                                                 PxliOffset anchor, PxlRounding rounding, Pxl8u* buffer);

/* The bytes of the buffer that a filter needs. */
PxlResult PXLI_CALL pxliFilterRoundGetBufSize16s_8u_C1R(PxliRoiSize kernelSize, int dstWidth, int* size);
/* No height is asked for: a size got for a width of 640 fits regions of 640 x 1 and 640 x 480
   alike, as long as the kernel size stays the same. */
PxlResult PXLI_CALL pxliFilterRoundGetBufSize16s_8u_C3R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize16s_8u_C4R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize16s_8u_AC4R(PxliRoiSize kernelSize, int dstWidth, int* size);
/* The first type is the kernel's, so this size belongs to pxliFilter_Round32f_8u_C1R. */
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32f_8u_C1R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32f_8u_C3R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32f_8u_C4R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32f_8u_AC4R(PxliRoiSize kernelSize, int dstWidth, int* size);
/* The size comes back through the pointer because the return value carries the result code. Look
   at the code before using the size. */
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32f_16s_C1R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32f_16s_C3R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32f_16s_C4R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32f_16s_AC4R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32f_16u_C1R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32f_16u_C3R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32f_16u_C4R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32f_16u_AC4R(PxliRoiSize kernelSize, int dstWidth, int* size);
/* These sizes are for Pxl32s kernels. The names differ from the float ones above by a single
   letter, and the parameters not at all. */
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32s_16s_C1R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32s_16s_C3R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32s_16s_C4R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32s_16s_AC4R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32s_16u_C1R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32s_16u_C3R(PxliRoiSize kernelSize, int dstWidth, int* size);
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32s_16u_C4R(PxliRoiSize kernelSize, int dstWidth, int* size);
/* A buffer shared by several filters, one after the other, must be as large as the largest size
   among them: with answers of 4000 and 6500 bytes it takes 6500. */
PxlResult PXLI_CALL pxliFilterRoundGetBufSize32s_16u_AC4R(PxliRoiSize kernelSize, int dstWidth, int* size);

PXLI_END_DECLS

#endif
