/* Conversions between packed spectra, which pxliDFTFwd_RToPack describes, and complex images. */
#ifndef PXLI_TRANSFORM_PACK_CONVERT_H
#define PXLI_TRANSFORM_PACK_CONVERT_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* The packed spectrum of an image, made of the complex one. Only the half that is kept is read. */
PxlResult PXLI_CALL pxliCplxExtendToPack_16sc16s_C1R(const Pxl16sc* src, int srcStep, PxliRoiSize roiSize, Pxl16s* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCplxExtendToPack_16sc16s_C3R(const Pxl16sc* src, int srcStep, PxliRoiSize roiSize, Pxl16s* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCplxExtendToPack_32fc32f_C1R(const Pxl32fc* src, int srcStep, PxliRoiSize roiSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCplxExtendToPack_32fc32f_C3R(const Pxl32fc* src, int srcStep, PxliRoiSize roiSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCplxExtendToPack_32sc32s_C1R(const Pxl32sc* src, int srcStep, PxliRoiSize roiSize, Pxl32s* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCplxExtendToPack_32sc32s_C3R(const Pxl32sc* src, int srcStep, PxliRoiSize roiSize, Pxl32s* dst,
                                                     int dstStep);

/* The complex spectrum of an image, made of the packed one. */
PxlResult PXLI_CALL pxliPackToCplxExtend_32f32fc_C1R(const Pxl32f* src, PxliRoiSize roiSize, int srcStep, Pxl32fc* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliPackToCplxExtend_32s32sc_C1R(const Pxl32s* src, PxliRoiSize roiSize, int srcStep, Pxl32sc* dst,
                                                     int dstStep);

PXLI_END_DECLS

#endif
