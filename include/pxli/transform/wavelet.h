/* One level of a wavelet transform: an image is split into four bands of half its width and height, and put together
 * again. The caller gives the filters. */
#ifndef PXLI_TRANSFORM_WAVELET_H
#define PXLI_TRANSFORM_WAVELET_H

#include "pxli/types.h"

typedef struct PxliWtFwdState_32f_C1 PxliWtFwdState_32f_C1;
typedef struct PxliWtFwdState_32f_C3 PxliWtFwdState_32f_C3;
typedef struct PxliWtInvState_32f_C1 PxliWtInvState_32f_C1;
typedef struct PxliWtInvState_32f_C3 PxliWtInvState_32f_C3;

PXLI_BEGIN_DECLS

/* Makes a state of a low-pass and a high-pass filter with two taps or more. To split an image, the tap at the anchor
 * weighs pixel 2i for element i of a band, those before it the pixels behind and those behind it the pixels before. */
PxlResult PXLI_CALL pxliWTFwdInitAlloc_32f_C1R(PxliWtFwdState_32f_C1** state, const Pxl32f* tapsLow, int lenLow,
                                               int anchorLow, const Pxl32f* tapsHigh, int lenHigh, int anchorHigh);
PxlResult PXLI_CALL pxliWTFwdInitAlloc_32f_C3R(PxliWtFwdState_32f_C3** state, const Pxl32f* tapsLow, int lenLow,
                                               int anchorLow, const Pxl32f* tapsHigh, int lenHigh, int anchorHigh);

/* The same to put an image together: the tap at the anchor weighs element i of a band for pixel 2i, those before it for
 * the pixels before and those behind it for the pixels behind. {1, 1} and {1, -1} with anchor 0, for example, undo what
 * {0.5, 0.5} and {-0.5, 0.5} with anchor 1 have done. */
PxlResult PXLI_CALL pxliWTInvInitAlloc_32f_C1R(PxliWtInvState_32f_C1** state, const Pxl32f* tapsLow, int lenLow,
                                               int anchorLow, const Pxl32f* tapsHigh, int lenHigh, int anchorHigh);
PxlResult PXLI_CALL pxliWTInvInitAlloc_32f_C3R(PxliWtInvState_32f_C3** state, const Pxl32f* tapsLow, int lenLow,
                                               int anchorLow, const Pxl32f* tapsHigh, int lenHigh, int anchorHigh);

/* Gives back the memory of a state. */
PxlResult PXLI_CALL pxliWTFwdFree_32f_C1R(PxliWtFwdState_32f_C1* state);
PxlResult PXLI_CALL pxliWTFwdFree_32f_C3R(PxliWtFwdState_32f_C3* state);
PxlResult PXLI_CALL pxliWTInvFree_32f_C1R(PxliWtInvState_32f_C1* state);
PxlResult PXLI_CALL pxliWTInvFree_32f_C3R(PxliWtInvState_32f_C3* state);

/* The bytes of the buffer that a transform needs. */
PxlResult PXLI_CALL pxliWTFwdGetBufSize_C1R(const PxliWtFwdState_32f_C1* state, int* size);
PxlResult PXLI_CALL pxliWTFwdGetBufSize_C3R(const PxliWtFwdState_32f_C3* state, int* size);
PxlResult PXLI_CALL pxliWTInvGetBufSize_C1R(const PxliWtInvState_32f_C1* state, int* size);
PxlResult PXLI_CALL pxliWTInvGetBufSize_C3R(const PxliWtInvState_32f_C3* state, int* size);

/* Splits an image into bands of roiSize. The first letter of a band is the filter of its rows, the second that of its
 * columns, low-pass or high-pass. The source must have as many pixels around it as the filters reach. */
PxlResult PXLI_CALL pxliWTFwd_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dstLL, int dstLLStep, Pxl32f* dstLH,
                                      int dstLHStep, Pxl32f* dstHL, int dstHLStep, Pxl32f* dstHH, int dstHHStep,
                                      PxliRoiSize roiSize, const PxliWtFwdState_32f_C1* state, Pxl8u* buffer);
PxlResult PXLI_CALL pxliWTFwd_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dstLL, int dstLLStep, Pxl32f* dstLH,
                                      int dstLHStep, Pxl32f* dstHL, int dstHLStep, Pxl32f* dstHH, int dstHHStep,
                                      PxliRoiSize roiSize, const PxliWtFwdState_32f_C3* state, Pxl8u* buffer);

/* Makes an image of twice that width and height of its bands, which must have as many elements around them as the
 * filters reach. */
PxlResult PXLI_CALL pxliWTInv_32f_C1R(const Pxl32f* srcLL, int srcLLStep, const Pxl32f* srcLH, int srcLHStep,
                                      const Pxl32f* srcHL, int srcHLStep, const Pxl32f* srcHH, int srcHHStep,
                                      PxliRoiSize roiSize, Pxl32f* dst, int dstStep, const PxliWtInvState_32f_C1* state,
                                      Pxl8u* buffer);
PxlResult PXLI_CALL pxliWTInv_32f_C3R(const Pxl32f* srcLL, int srcLLStep, const Pxl32f* srcLH, int srcLHStep,
                                      const Pxl32f* srcHL, int srcHLStep, const Pxl32f* srcHH, int srcHHStep,
                                      PxliRoiSize roiSize, Pxl32f* dst, int dstStep, const PxliWtInvState_32f_C3* state,
                                      Pxl8u* buffer);

PXLI_END_DECLS

#endif
