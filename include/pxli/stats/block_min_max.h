/* Extremes of blocks. */
#ifndef PXLI_STATS_BLOCK_MIN_MAX_H
#define PXLI_STATS_BLOCK_MIN_MAX_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* Cuts a region into blocks of blockSize, those at the right and at the bottom smaller, and writes the smallest and the
 * largest value of each block to one element of two images. One of the images may be null. globalMin and globalMax take
 * the values of the whole region; they may be null too. A NaN may hide other values or be the result. */
PxlResult PXLI_CALL pxliBlockMinMax_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize, Pxl8u* blockMin,
                                           int blockMinStep, Pxl8u* blockMax, int blockMaxStep, PxliRoiSize blockSize,
                                           Pxl8u* globalMin, Pxl8u* globalMax);
PxlResult PXLI_CALL pxliBlockMinMax_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize, Pxl16u* blockMin,
                                            int blockMinStep, Pxl16u* blockMax, int blockMaxStep, PxliRoiSize blockSize,
                                            Pxl16u* globalMin, Pxl16u* globalMax);
PxlResult PXLI_CALL pxliBlockMinMax_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize srcSize, Pxl16s* blockMin,
                                            int blockMinStep, Pxl16s* blockMax, int blockMaxStep, PxliRoiSize blockSize,
                                            Pxl16s* globalMin, Pxl16s* globalMax);
PxlResult PXLI_CALL pxliBlockMinMax_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize, Pxl32f* blockMin,
                                            int blockMinStep, Pxl32f* blockMax, int blockMaxStep, PxliRoiSize blockSize,
                                            Pxl32f* globalMin, Pxl32f* globalMax);

PXLI_END_DECLS

#endif
