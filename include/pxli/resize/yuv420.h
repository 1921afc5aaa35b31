/* Resizing of 4:2:0 pictures: a plane of luminance, and one of chrominance pairs with half of its width and height.
 *
 * All sizes and offsets are those of the luminance. Odd sizes are rounded down, with a warning. */
#ifndef PXLI_RESIZE_YUV420_H
#define PXLI_RESIZE_YUV420_H

#include "pxli/types.h"

typedef struct PxliResizeYUV420State PxliResizeYUV420State;

PXLI_BEGIN_DECLS

/* In one call, by interpLanczos or, to reduce, by interpSuper. */
PxlResult PXLI_CALL pxliResizeYUV420GetBufSize(PxliRoiSize srcSize, PxliRoiSize dstSize,
                                               PxliInterpolation interpolation, int* bufferSize);
PxlResult PXLI_CALL pxliResizeYUV420_8u_P2R(const Pxl8u* srcY, int srcYStep, const Pxl8u* srcUV, int srcUVStep,
                                            PxliRoiSize srcSize, Pxl8u* dstY, int dstYStep, Pxl8u* dstUV, int dstUVStep,
                                            PxliRoiSize dstSize, PxliInterpolation interpolation, Pxl8u* buffer);

/* With a state, whole pictures or tiles of them. A tile's source pointers address the luminance pixel, and the pair at
 * half of its position, that pxliResizeYUV420GetSrcOffset gives for dstOffset. */
PxlResult PXLI_CALL pxliResizeYUV420GetSize(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliInterpolation interpolation,
                                            Pxl32u antialiasing, int* specSize, int* initBufSize);
PxlResult PXLI_CALL pxliResizeYUV420LanczosInit(PxliRoiSize srcSize, PxliRoiSize dstSize, Pxl32u numLobes,
                                                PxliResizeYUV420State* spec, Pxl8u* initBuf);
PxlResult PXLI_CALL pxliResizeYUV420SuperInit(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeYUV420State* spec);
PxlResult PXLI_CALL pxliResizeYUV420GetBufferSize(const PxliResizeYUV420State* spec, PxliRoiSize dstSize,
                                                  int* bufferSize);
PxlResult PXLI_CALL pxliResizeYUV420GetBorderSize(const PxliResizeYUV420State* spec, PxliBorderSize* borderSize);
PxlResult PXLI_CALL pxliResizeYUV420GetSrcOffset(const PxliResizeYUV420State* spec, PxliOffset dstOffset,
                                                 PxliOffset* srcOffset);
/* The border is borderReplicate or borderInMemory; its value is not used. */
PxlResult PXLI_CALL pxliResizeYUV420Lanczos_8u_P2R(const Pxl8u* srcY, int srcYStep, const Pxl8u* srcUV, int srcUVStep,
                                                   Pxl8u* dstY, int dstYStep, Pxl8u* dstUV, int dstUVStep,
                                                   PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                   const Pxl8u* borderValue, const PxliResizeYUV420State* spec,
                                                   Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeYUV420Super_8u_P2R(const Pxl8u* srcY, int srcYStep, const Pxl8u* srcUV, int srcUVStep,
                                                 Pxl8u* dstY, int dstYStep, Pxl8u* dstUV, int dstUVStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize,
                                                 const PxliResizeYUV420State* spec, Pxl8u* buffer);

PXLI_END_DECLS

#endif
