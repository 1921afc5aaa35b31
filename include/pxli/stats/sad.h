/* Sums of absolute differences. */
#ifndef PXLI_STATS_SAD_H
#define PXLI_STATS_SAD_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* dst(x, y) is the sum of |src(x + i, y + j) - tpl(i, j)| over the template, for every position where the template lies
 * inside the source: dst is srcSize - tplSize + 1 in both directions, and nothing is written for a larger template.
 * Integer sums are divided by 2^scaleFactor, for factors from 0 to 31, rounded to nearest with ties to even, and
 * saturated. algorithm is algShapeValid; buffer is not used. */
PxlResult PXLI_CALL pxliSAD_8u32s_C1RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize, const Pxl8u* tpl,
                                         int tplStep, PxliRoiSize tplSize, Pxl32s* dst, int dstStep,
                                         PxliAlgFlags algorithm, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSAD_16u32s_C1RSfs(const Pxl16u* src, int srcStep, PxliRoiSize srcSize, const Pxl16u* tpl,
                                          int tplStep, PxliRoiSize tplSize, Pxl32s* dst, int dstStep,
                                          PxliAlgFlags algorithm, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSAD_16s32s_C1RSfs(const Pxl16s* src, int srcStep, PxliRoiSize srcSize, const Pxl16s* tpl,
                                          int tplStep, PxliRoiSize tplSize, Pxl32s* dst, int dstStep,
                                          PxliAlgFlags algorithm, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliSAD_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize, const Pxl32f* tpl, int tplStep,
                                    PxliRoiSize tplSize, Pxl32f* dst, int dstStep, PxliAlgFlags algorithm,
                                    Pxl8u* buffer);

/* The size of the buffer: 0. */
PxlResult PXLI_CALL pxliSADGetBufferSize(PxliRoiSize srcSize, PxliRoiSize tplSize, PxlPixelType dataType,
                                         int numChannels, PxliAlgFlags algorithm, int* bufferSize);

PXLI_END_DECLS

#endif
