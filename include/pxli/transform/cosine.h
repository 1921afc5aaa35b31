/* Cosine transforms of images of any size. */
#ifndef PXLI_TRANSFORM_COSINE_H
#define PXLI_TRANSFORM_COSINE_H

#include "pxli/types.h"

typedef struct PxliDctFwdState_32f PxliDctFwdState_32f;
typedef struct PxliDctInvState_32f PxliDctInvState_32f;

PXLI_BEGIN_DECLS

/* The bytes of a state, of a buffer that its initialisation needs, and of one for its transforms.
 * Fwd is for forward transforms, Inv for those back. */
PxlResult PXLI_CALL pxliDCTFwdGetSize_32f(PxliRoiSize roiSize, int* specSize, int* initBufSize, int* bufSize);
PxlResult PXLI_CALL pxliDCTInvGetSize_32f(PxliRoiSize roiSize, int* specSize, int* initBufSize, int* bufSize);

/* Fills a state in memory of the caller's. Every other function but Free takes the same pointer. */
PxlResult PXLI_CALL pxliDCTFwdInit_32f(PxliDctFwdState_32f* spec, PxliRoiSize roiSize, Pxl8u* initBuf);
PxlResult PXLI_CALL pxliDCTInvInit_32f(PxliDctInvState_32f* spec, PxliRoiSize roiSize, Pxl8u* initBuf);

/* Makes a state in memory of the library's, which pxliDCTFwdFree or pxliDCTInvFree gives back. */
PxlResult PXLI_CALL pxliDCTFwdInitAlloc_32f(PxliDctFwdState_32f** spec, PxliRoiSize roiSize, PxlHint hint);
PxlResult PXLI_CALL pxliDCTInvInitAlloc_32f(PxliDctInvState_32f** spec, PxliRoiSize roiSize, PxlHint hint);
PxlResult PXLI_CALL pxliDCTFwdFree_32f(PxliDctFwdState_32f* spec);
PxlResult PXLI_CALL pxliDCTInvFree_32f(PxliDctInvState_32f* spec);

/* The bytes of the buffer for transforms with this state. The buffer may also be null. */
PxlResult PXLI_CALL pxliDCTFwdGetBufSize_32f(const PxliDctFwdState_32f* spec, int* size);
PxlResult PXLI_CALL pxliDCTInvGetBufSize_32f(const PxliDctInvState_32f* spec, int* size);

/* The cosine transform of an image, which has its size: frequencies grow with rows and columns. The first pixel is the
 * sum of the image divided by sqrt(width * height); the sum of all squares stays what it is. */
PxlResult PXLI_CALL pxliDCTFwd_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                       const PxliDctFwdState_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDCTFwd_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                       const PxliDctFwdState_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDCTFwd_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                       const PxliDctFwdState_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDCTFwd_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                        const PxliDctFwdState_32f* spec, Pxl8u* buffer);

/* The image of a transform. */
PxlResult PXLI_CALL pxliDCTInv_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                       const PxliDctInvState_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDCTInv_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                       const PxliDctInvState_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDCTInv_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                       const PxliDctInvState_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDCTInv_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                        const PxliDctInvState_32f* spec, Pxl8u* buffer);

PXLI_END_DECLS

#endif
