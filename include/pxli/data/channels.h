/* Brings the channels of images into another order, drops, adds or repeats them. */
#ifndef PXLI_DATA_CHANNELS_H
#define PXLI_DATA_CHANNELS_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* Channel c of dst = channel order[c] of src. AC4 takes three order elements. */
PxlResult PXLI_CALL pxliSwapChannels_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            const int* order);
PxlResult PXLI_CALL pxliSwapChannels_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            const int* order);
PxlResult PXLI_CALL pxliSwapChannels_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_8u_C4C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                              PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_16u_C4C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                               PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_16s_C4C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                               PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_32s_C3R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                             PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_32s_C4R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                             PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_32s_AC4R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                              PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_32s_C4C3R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                               PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_32f_C4C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize, const int* order);

/* Channel c of dst = channel order[c] of src, or the value where order[c] is 3. A larger order[c] keeps that channel of
 * dst. */
PxlResult PXLI_CALL pxliSwapChannels_8u_C3C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                              PxliRoiSize roiSize, const int* order, Pxl8u value);
PxlResult PXLI_CALL pxliSwapChannels_16u_C3C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                               PxliRoiSize roiSize, const int* order, Pxl16u value);
PxlResult PXLI_CALL pxliSwapChannels_16s_C3C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                               PxliRoiSize roiSize, const int* order, Pxl16s value);
PxlResult PXLI_CALL pxliSwapChannels_32s_C3C4R(const Pxl32s* src, int srcStep, Pxl32s* dst, int dstStep,
                                               PxliRoiSize roiSize, const int* order, Pxl32s value);
PxlResult PXLI_CALL pxliSwapChannels_32f_C3C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize, const int* order, Pxl32f value);

/* The channels of an image in another order in place. */
PxlResult PXLI_CALL pxliSwapChannels_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const int* order);
PxlResult PXLI_CALL pxliSwapChannels_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const int* order);

/* Every channel of dst = src. */
PxlResult PXLI_CALL pxliDup_8u_C1C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDup_8u_C1C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);

PXLI_END_DECLS

#endif
