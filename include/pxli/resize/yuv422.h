/* Resizing of interleaved 4:2:2 pictures: the luminance of an even pixel, the first chrominance of the pair, the
 * luminance of the odd pixel, the second chrominance. Only whole pairs are written. */
#ifndef PXLI_RESIZE_YUV422_H
#define PXLI_RESIZE_YUV422_H

#include "pxli/types.h"

typedef struct PxliResizeYUV422State PxliResizeYUV422State;

PXLI_BEGIN_DECLS

/* A region, by factors: interpNearest, interpLinear, interpCubic or, to reduce, interpSuper. Positions and widths must
 * be even. */
PxlResult PXLI_CALL pxliResizeYUV422_8u_C2R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                            Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize, double xFactor,
                                            double yFactor, PxliInterpolation interpolation);

/* A region to the size of another one: interpNearest, interpLinear, interpCubic, interpCubicTwoParam or interpLanczos.
 */
PxlResult PXLI_CALL pxliResizeYCbCr422GetBufSize(PxliRegion srcRoi, PxliRoiSize dstRoiSize,
                                                 PxliInterpolation interpolation, int* bufferSize);
PxlResult PXLI_CALL pxliResizeYCbCr422_8u_C2R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize,
                                              PxliInterpolation interpolation, Pxl8u* buffer);

/* With a state, whole pictures or tiles of them, by interpNearest or interpLinear. A tile's source pointer addresses
 * the pixel that pxliResizeYUV422GetSrcOffset gives for dstOffset. */
PxlResult PXLI_CALL pxliResizeYUV422GetSize(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliInterpolation interpolation,
                                            Pxl32u antialiasing, int* specSize, int* initBufSize);
PxlResult PXLI_CALL pxliResizeYUV422NearestInit(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeYUV422State* spec);
PxlResult PXLI_CALL pxliResizeYUV422LinearInit(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeYUV422State* spec);
PxlResult PXLI_CALL pxliResizeYUV422GetBufSize(const PxliResizeYUV422State* spec, PxliRoiSize dstSize, int* bufferSize);
PxlResult PXLI_CALL pxliResizeYUV422GetBorderSize(const PxliResizeYUV422State* spec, PxliBorderSize* borderSize);
PxlResult PXLI_CALL pxliResizeYUV422GetSrcOffset(const PxliResizeYUV422State* spec, PxliOffset dstOffset,
                                                 PxliOffset* srcOffset);
PxlResult PXLI_CALL pxliResizeYUV422Nearest_8u_C2R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                   PxliOffset dstOffset, PxliRoiSize dstSize,
                                                   const PxliResizeYUV422State* spec, Pxl8u* buffer);
/* The border is borderReplicate or borderInMemory; its value is not used. */
PxlResult PXLI_CALL pxliResizeYUV422Linear_8u_C2R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                  const Pxl8u* borderValue, const PxliResizeYUV422State* spec,
                                                  Pxl8u* buffer);

PXLI_END_DECLS

#endif
