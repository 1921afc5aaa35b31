/* Reducing whole images: each pixel of the result is the mean of the area that it covers. */
#ifndef PXLI_RESIZE_SUPER_SAMPLING_H
#define PXLI_RESIZE_SUPER_SAMPLING_H

#include "pxli/types.h"

/* As above, the pair of macros encloses all declarations and needs types.h first. The buffer is
   measured before the reduction, with the same two sizes and number of channels. Note the order of
   parameters: the step comes before the size here, while the resizes by factors take srcSize
   before srcStep. */
PXLI_BEGIN_DECLS

/* The bytes of a reduction's buffer. For planes, numChannels is their number. */
PxlResult PXLI_CALL pxliSuperSamplingGetBufSize(PxliRoiSize srcSize, PxliRoiSize dstSize, int numChannels,
                                                int* bufferSize);

/* Reduces src to dstSize, which is nowhere larger than srcSize. */
PxlResult PXLI_CALL pxliSuperSampling_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize, Pxl8u* dst,
                                             int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
/* A result may cover source pixels in part, which then count by their share. From 3 pixels to 2,
   each result covers 1.5: for 10, 40, 70 the first is (10 + 0.5 * 40) / 1.5 = 20 and the second
   (0.5 * 40 + 70) / 1.5 = 60. */
PxlResult PXLI_CALL pxliSuperSampling_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize, Pxl16u* dst,
                                              int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
/* A mean lies between the least and the greatest of its values, so a reduction needs no range
   beyond that of its source. Values of opposite sign cancel: -100 and 100 give 0. */
PxlResult PXLI_CALL pxliSuperSampling_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize srcSize, Pxl16s* dst,
                                              int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
/* The buffer query is not told the type of the values, so the size it gives for two image sizes
   and a number of channels is the same for this function as for the 8u one. */
PxlResult PXLI_CALL pxliSuperSampling_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize, Pxl32f* dst,
                                              int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
/* Sizes count pixels, not values: a row 100 pixels wide holds 300 values. The buffer is measured
   with numChannels 3. */
PxlResult PXLI_CALL pxliSuperSampling_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize, Pxl8u* dst,
                                             int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize, Pxl16u* dst,
                                              int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize srcSize, Pxl16s* dst,
                                              int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize, Pxl32f* dst,
                                              int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
/* The limit on dstSize holds for each axis: 100 x 100 to 50 x 120 is not allowed, although the
   area shrinks. Along an axis of equal length, each result covers just one source pixel. */
PxlResult PXLI_CALL pxliSuperSampling_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize, Pxl8u* dst,
                                             int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize, Pxl16u* dst,
                                              int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize srcSize, Pxl16s* dst,
                                              int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
/* There are no factors to pass, as the two sizes imply them: 1920 to 1280 makes each result 1.5
   source pixels wide. The axes are independent, so unequal ratios change the proportions of the
   picture. */
PxlResult PXLI_CALL pxliSuperSampling_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize, Pxl32f* dst,
                                              int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
/* The parameters are those of the C4R function, so only the name tells the two apart. */
PxlResult PXLI_CALL pxliSuperSampling_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize, Pxl8u* dst,
                                              int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize, Pxl16u* dst,
                                               int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize srcSize, Pxl16s* dst,
                                               int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize, Pxl32f* dst,
                                               int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
/* All three planes share one step and one size on each side, and a single buffer, measured with
   numChannels 3. Planes of unequal size need a C1R call each. */
PxlResult PXLI_CALL pxliSuperSampling_8u_P3R(const Pxl8u* const src[3], int srcStep, PxliRoiSize srcSize,
                                             Pxl8u* const dst[3], int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_16u_P3R(const Pxl16u* const src[3], int srcStep, PxliRoiSize srcSize,
                                              Pxl16u* const dst[3], int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_16s_P3R(const Pxl16s* const src[3], int srcStep, PxliRoiSize srcSize,
                                              Pxl16s* const dst[3], int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_32f_P3R(const Pxl32f* const src[3], int srcStep, PxliRoiSize srcSize,
                                              Pxl32f* const dst[3], int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
/* Both arrays must hold four pointers; the compiler does not check the count. */
PxlResult PXLI_CALL pxliSuperSampling_8u_P4R(const Pxl8u* const src[4], int srcStep, PxliRoiSize srcSize,
                                             Pxl8u* const dst[4], int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_16u_P4R(const Pxl16u* const src[4], int srcStep, PxliRoiSize srcSize,
                                              Pxl16u* const dst[4], int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_16s_P4R(const Pxl16s* const src[4], int srcStep, PxliRoiSize srcSize,
                                              Pxl16s* const dst[4], int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSuperSampling_32f_P4R(const Pxl32f* const src[4], int srcStep, PxliRoiSize srcSize,
                                              Pxl32f* const dst[4], int dstStep, PxliRoiSize dstSize, Pxl8u* buffer);

/* Closes what PXLI_BEGIN_DECLS opened, within the include guard, so that neither macro is ever met
   without the other. */
PXLI_END_DECLS

#endif
