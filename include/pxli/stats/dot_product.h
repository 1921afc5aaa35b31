/* Dot products. */
#ifndef PXLI_STATS_DOT_PRODUCT_H
#define PXLI_STATS_DOT_PRODUCT_H

#include "pxli/types.h"

/* Multiplies two images of the same pixel type value by value and adds up the products, or sums a
   list of vectors under weights. The pxliDotProd functions take two images, each with its own
   step, and one size for both; their results are Pxl64f whatever the pixel type, so the results of
   several regions can be added by the caller. The pxliDotProdCol functions work on plain arrays
   without steps and store elements of the type they read. No function here takes a state, so none
   needs another one called first. */
PXLI_BEGIN_DECLS

/* The sum of the products of the pixels of two images, one for each channel: three for AC4. The hint changes nothing.
 */
PxlResult PXLI_CALL pxliDotProd_8u64f_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                          PxliRoiSize roiSize, Pxl64f* dotProduct);
/* Channels are not mixed. For the two pixels (1, 2, 3) and (4, 5, 6) in src1 and (7, 8, 9) and (1,
   0, 2) in src2, the results are 7 + 4 = 11, 16 + 0 = 16 and 27 + 12 = 39. The compiler treats
   dotProduct as a plain pointer, so the caller must see to it that there is room for three values. */
PxlResult PXLI_CALL pxliDotProd_8u64f_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                          PxliRoiSize roiSize, Pxl64f dotProduct[3]);
PxlResult PXLI_CALL pxliDotProd_8u64f_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                          PxliRoiSize roiSize, Pxl64f dotProduct[4]);
/* The array is one shorter than that of C4R although both read pixels of four channels, so code
   that reads dotProduct[3] after a change from C4R to AC4R goes past the end. */
PxlResult PXLI_CALL pxliDotProd_8u64f_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f dotProduct[3]);
/* Products of signed pixels can cancel: -128 * -128 = 16384 and -128 * 127 = -16256 add up to 128.
   A small result therefore does not mean small pixels. */
PxlResult PXLI_CALL pxliDotProd_8s64f_C1R(const Pxl8s* src1, int src1Step, const Pxl8s* src2, int src2Step,
                                          PxliRoiSize roiSize, Pxl64f* dotProduct);
PxlResult PXLI_CALL pxliDotProd_8s64f_C3R(const Pxl8s* src1, int src1Step, const Pxl8s* src2, int src2Step,
                                          PxliRoiSize roiSize, Pxl64f dotProduct[3]);
PxlResult PXLI_CALL pxliDotProd_8s64f_C4R(const Pxl8s* src1, int src1Step, const Pxl8s* src2, int src2Step,
                                          PxliRoiSize roiSize, Pxl64f dotProduct[4]);
PxlResult PXLI_CALL pxliDotProd_8s64f_AC4R(const Pxl8s* src1, int src1Step, const Pxl8s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f dotProduct[3]);
/* A product is at most 65535 * 65535 = 4294836225, and a double holds each integer up to 2^53
   exactly. An exact sum is thus sure to fit for about 2.1 million pixels of the largest value, a
   little more than 1920 x 1080. */
PxlResult PXLI_CALL pxliDotProd_16u64f_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* dotProduct);
PxlResult PXLI_CALL pxliDotProd_16u64f_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f dotProduct[3]);
PxlResult PXLI_CALL pxliDotProd_16u64f_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f dotProduct[4]);
PxlResult PXLI_CALL pxliDotProd_16u64f_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f dotProduct[3]);
PxlResult PXLI_CALL pxliDotProd_16s64f_C1R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* dotProduct);
PxlResult PXLI_CALL pxliDotProd_16s64f_C3R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f dotProduct[3]);
PxlResult PXLI_CALL pxliDotProd_16s64f_C4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f dotProduct[4]);
PxlResult PXLI_CALL pxliDotProd_16s64f_AC4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f dotProduct[3]);
/* One product can come close to 2^64, which is more than the 53 bits of a double hold, so even the
   result of a single pixel may be rounded. Do not compare such results for equality with sums of
   64-bit integers. */
PxlResult PXLI_CALL pxliDotProd_32u64f_C1R(const Pxl32u* src1, int src1Step, const Pxl32u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* dotProduct);
PxlResult PXLI_CALL pxliDotProd_32u64f_C3R(const Pxl32u* src1, int src1Step, const Pxl32u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f dotProduct[3]);
PxlResult PXLI_CALL pxliDotProd_32u64f_C4R(const Pxl32u* src1, int src1Step, const Pxl32u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f dotProduct[4]);
PxlResult PXLI_CALL pxliDotProd_32u64f_AC4R(const Pxl32u* src1, int src1Step, const Pxl32u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f dotProduct[3]);
PxlResult PXLI_CALL pxliDotProd_32s64f_C1R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* dotProduct);
PxlResult PXLI_CALL pxliDotProd_32s64f_C3R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f dotProduct[3]);
PxlResult PXLI_CALL pxliDotProd_32s64f_C4R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f dotProduct[4]);
PxlResult PXLI_CALL pxliDotProd_32s64f_AC4R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f dotProduct[3]);
/* The product of two floats fits a double without rounding, 24 + 24 bits in 53, but the sum may
   still be rounded. A NaN in either image, or an infinity times 0, makes the result of its channel
   NaN. */
PxlResult PXLI_CALL pxliDotProd_32f64f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* dotProduct, PxlHint hint);
PxlResult PXLI_CALL pxliDotProd_32f64f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f dotProduct[3], PxlHint hint);
PxlResult PXLI_CALL pxliDotProd_32f64f_C4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f dotProduct[4], PxlHint hint);
PxlResult PXLI_CALL pxliDotProd_32f64f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f dotProduct[3], PxlHint hint);

/* dst[i] = weights[0] * src[0][i] + weights[1] * src[1][i] + ... for `count` vectors of `length` elements. */
PxlResult PXLI_CALL pxliDotProdCol_32f_L2(const Pxl32f* const* src, const Pxl32f* weights, int count, Pxl32f* dst,
                                          int length);
/* The sum runs across the vectors, not along them: with weights 0.5 and 2, src[0][i] = 4 and
   src[1][i] = 3 give dst[i] = 2 + 6 = 8. Both src and weights need `count` entries, and each
   vector needs `length` elements. In C, an array of pointers to non-const vectors needs a cast to
   be passed as src; in C++ it does not. */
PxlResult PXLI_CALL pxliDotProdCol_64f_L2(const Pxl64f* const* src, const Pxl64f* weights, int count, Pxl64f* dst,
                                          int length);

PXLI_END_DECLS

#endif
