/* Noise removal that adapts to the neighbourhood. */
#ifndef PXLI_FILTER_WIENER_H
#define PXLI_FILTER_WIENER_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* The size in bytes of the buffer that pxliFilterWiener needs. */
PxlResult PXLI_CALL pxliFilterWienerGetBufferSize(PxliRoiSize dstRoiSize, PxliRoiSize maskSize, int channels,
                                                  int* bufferSize);

/* Removes noise: a pixel moves toward the mean under the mask, all the way where the variance there is not above that
 * of the noise. The anchor counts from the right and bottom edge of the mask; the neighbourhood of the region must be
 * in memory. noise has a level from 0 to below 1 for each channel, relative to the square of the range of values. If
 * one of them is 0, or below 2^-23, all are estimated from the image and written back. */
PxlResult PXLI_CALL pxliFilterWiener_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                            Pxl32f* noise, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterWiener_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                            Pxl32f* noise, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterWiener_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliRoiSize dstRoiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                            Pxl32f* noise, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterWiener_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                             Pxl32f* noise, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterWiener_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                             Pxl32f* noise, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterWiener_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                             Pxl32f* noise, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterWiener_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                             Pxl32f* noise, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterWiener_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize dstRoiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                              Pxl32f* noise, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterWiener_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                             Pxl32f* noise, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterWiener_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                             Pxl32f* noise, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterWiener_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize dstRoiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                             Pxl32f* noise, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterWiener_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize dstRoiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                              Pxl32f* noise, Pxl8u* buffer);

PXLI_END_DECLS

#endif
