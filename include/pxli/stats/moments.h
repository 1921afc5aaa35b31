/* Moments of the brightness in an image: where it lies, how far it spreads and in which directions. The moment of order
 * (m, n) is the sum of value * x^m * y^n over the pixels of a region, with m + n up to 3.
 *
 * A state takes the moments of an image; the functions after that read them from it. 64s states are for integers, in
 * which results are scaled by 2^-scaleFactor and cut off toward zero; where one does not fit it is the lowest Pxl64s.
 * Large images need a 64f state. Sums in a 64s state wrap around: those of order 3 from 2705 x 2705 white pixels of 8u
 * on, from 892 x 892 of 16u, and earlier in long rows or columns. */
#ifndef PXLI_STATS_MOMENTS_H
#define PXLI_STATS_MOMENTS_H

#include "pxli/types.h"

typedef struct PxliMomentState_64f PxliMomentState_64f;
typedef struct PxliMomentState_64s PxliMomentState_64s;

PXLI_BEGIN_DECLS

/* The bytes of a state. */
PxlResult PXLI_CALL pxliMomentGetStateSize_64f(PxlHint hint, int* stateSize);
PxlResult PXLI_CALL pxliMomentGetStateSize_64s(PxlHint hint, int* stateSize);

/* Makes a state in memory of the caller's. The hint changes nothing. */
PxlResult PXLI_CALL pxliMomentInit_64f(PxliMomentState_64f* state, PxlHint hint);
PxlResult PXLI_CALL pxliMomentInit_64s(PxliMomentState_64s* state, PxlHint hint);

/* Makes a state in memory of the library's, which pxliMomentFree gives back. */
PxlResult PXLI_CALL pxliMomentInitAlloc_64f(PxliMomentState_64f** state, PxlHint hint);
PxlResult PXLI_CALL pxliMomentInitAlloc_64s(PxliMomentState_64s** state, PxlHint hint);
PxlResult PXLI_CALL pxliMomentFree_64f(PxliMomentState_64f* state);
PxlResult PXLI_CALL pxliMomentFree_64s(PxliMomentState_64s* state);

/* Puts the moments of each channel into a state. AC4 has three channels. */
PxlResult PXLI_CALL pxliMoments64f_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize,
                                          PxliMomentState_64f* state);
PxlResult PXLI_CALL pxliMoments64f_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize,
                                          PxliMomentState_64f* state);
PxlResult PXLI_CALL pxliMoments64f_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize,
                                           PxliMomentState_64f* state);
PxlResult PXLI_CALL pxliMoments64f_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize,
                                           PxliMomentState_64f* state);
PxlResult PXLI_CALL pxliMoments64f_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize,
                                           PxliMomentState_64f* state);
PxlResult PXLI_CALL pxliMoments64f_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize,
                                            PxliMomentState_64f* state);
PxlResult PXLI_CALL pxliMoments64f_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize,
                                           PxliMomentState_64f* state);
PxlResult PXLI_CALL pxliMoments64f_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize,
                                           PxliMomentState_64f* state);
PxlResult PXLI_CALL pxliMoments64f_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize,
                                            PxliMomentState_64f* state);
PxlResult PXLI_CALL pxliMoments64s_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize,
                                          PxliMomentState_64s* state);
PxlResult PXLI_CALL pxliMoments64s_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize,
                                          PxliMomentState_64s* state);
PxlResult PXLI_CALL pxliMoments64s_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize,
                                           PxliMomentState_64s* state);
PxlResult PXLI_CALL pxliMoments64s_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize,
                                           PxliMomentState_64s* state);
PxlResult PXLI_CALL pxliMoments64s_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize,
                                           PxliMomentState_64s* state);
PxlResult PXLI_CALL pxliMoments64s_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize,
                                            PxliMomentState_64s* state);

/* A moment of one channel, where the first pixel of the region lies at `offset`. */
PxlResult PXLI_CALL pxliGetSpatialMoment_64f(const PxliMomentState_64f* state, int mOrder, int nOrder, int channel,
                                             PxliOffset offset, Pxl64f* value);
PxlResult PXLI_CALL pxliGetSpatialMoment_64s(const PxliMomentState_64s* state, int mOrder, int nOrder, int channel,
                                             PxliOffset offset, Pxl64s* value, int scaleFactor);

/* The moment about the centre of the brightness. */
PxlResult PXLI_CALL pxliGetCentralMoment_64f(const PxliMomentState_64f* state, int mOrder, int nOrder, int channel,
                                             Pxl64f* value);
PxlResult PXLI_CALL pxliGetCentralMoment_64s(const PxliMomentState_64s* state, int mOrder, int nOrder, int channel,
                                             Pxl64s* value, int scaleFactor);

/* The same divided by M^((m + n) / 2 + 1), where M is the moment of order (0, 0): they do not depend on the scale of
 * the picture. 64s results are made of 64s moments, and small: they need a negative scale factor. */
PxlResult PXLI_CALL pxliGetNormalizedSpatialMoment_64f(const PxliMomentState_64f* state, int mOrder, int nOrder,
                                                       int channel, PxliOffset offset, Pxl64f* value);
PxlResult PXLI_CALL pxliGetNormalizedSpatialMoment_64s(const PxliMomentState_64s* state, int mOrder, int nOrder,
                                                       int channel, PxliOffset offset, Pxl64s* value, int scaleFactor);
PxlResult PXLI_CALL pxliGetNormalizedCentralMoment_64f(const PxliMomentState_64f* state, int mOrder, int nOrder,
                                                       int channel, Pxl64f* value);
PxlResult PXLI_CALL pxliGetNormalizedCentralMoment_64s(const PxliMomentState_64s* state, int mOrder, int nOrder,
                                                       int channel, Pxl64s* value, int scaleFactor);

/* Hu's seven invariants, which stay the same when the picture is moved, scaled and turned. */
PxlResult PXLI_CALL pxliGetHuMoments_64f(const PxliMomentState_64f* state, int channel, Pxl64f values[7]);
PxlResult PXLI_CALL pxliGetHuMoments_64s(const PxliMomentState_64s* state, int channel, Pxl64s values[7],
                                         int scaleFactor);

PXLI_END_DECLS

#endif
