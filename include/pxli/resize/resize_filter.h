/* Bytes resized by a wide filter, whose weights are tables in a state.
 *
 *   pxliResizeFilterGetSize_8u_C1R(srcSize, dstSize, resizeFilterLanczos, &size);
 *   pxliResizeFilterInit_8u_C1R(state, srcSize, dstSize, resizeFilterLanczos);
 *   pxliResizeFilter_8u_C1R(src, srcStep, srcSize, dst, dstStep, dstSize, state); */
#ifndef PXLI_RESIZE_RESIZE_FILTER_H
#define PXLI_RESIZE_RESIZE_FILTER_H

#include "pxli/types.h"

typedef struct PxliResizeFilterState PxliResizeFilterState;

typedef int PxliResizeFilterKind;
enum { resizeFilterHann = 0, resizeFilterLanczos = 1 };

PXLI_BEGIN_DECLS

PxlResult PXLI_CALL pxliResizeFilterGetSize_8u_C1R(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeFilterKind kind,
                                                   Pxl32u* size);
PxlResult PXLI_CALL pxliResizeFilterInit_8u_C1R(PxliResizeFilterState* state, PxliRoiSize srcSize, PxliRoiSize dstSize,
                                                PxliResizeFilterKind kind);
/* The sizes must be those of the state. */
PxlResult PXLI_CALL pxliResizeFilter_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize, Pxl8u* dst, int dstStep,
                                            PxliRoiSize dstSize, const PxliResizeFilterState* state);

PXLI_END_DECLS

#endif
