/* Absolute values, maxima and minima of two images. */
#ifndef PXLI_ARITH_ELEMENTWISE_H
#define PXLI_ARITH_ELEMENTWISE_H

#include "pxli/types.h"

/* Takes absolute values of an image, folds one image into another by the larger or smaller
   element, and rewrites integers as sign and magnitude. Forms with src and dst keep the source
   const, while those with srcDst write over what they read, so the old values are gone afterwards.
   Maxima and minima exist only in the second form, which lets one srcDst collect the extremes of a
   series of images over repeated calls. A single roiSize covers the images of a call, each of
   which has its own step. */
PXLI_BEGIN_DECLS

/* dst = |src|; -32768 gives 32767. */
PxlResult PXLI_CALL pxliAbs_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
/* A signed 16-bit element reaches 32767 but not 32768, so the magnitude of -32768 has no exact
   form and comes out one too small. After the call, -32767 and -32768 can no longer be told apart
   in dst. */
PxlResult PXLI_CALL pxliAbs_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAbs_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
/* The parameter list is that of the C1, C3 and C4 forms, so a call to the wrong one still
   compiles; the name alone picks the layout. */
PxlResult PXLI_CALL pxliAbs_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
/* Floats have a range symmetric about zero, so the special case of -32768 has no counterpart here:
   -32768.0f gives 32768.0f. */
PxlResult PXLI_CALL pxliAbs_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAbs_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAbs_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAbs_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* srcDst = |srcDst|; -32768 gives 32767. */
PxlResult PXLI_CALL pxliAbs_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* Running it a second time changes nothing, since 0 to 32767 map to themselves. The signs cannot
   be recovered from srcDst, so copy the image first if they matter later. */
PxlResult PXLI_CALL pxliAbs_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAbs_16s_C4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAbs_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAbs_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAbs_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAbs_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAbs_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* srcDst = max(src, srcDst). In images of floats, a NaN on either side leaves srcDst as it is. */
PxlResult PXLI_CALL pxliMaxEvery_8u_C1IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize);
/* With srcDst starting at 0, the smallest 8-bit value, calls with 10, 40 and 25 leave 10, then 40,
   then 40 again. */
PxlResult PXLI_CALL pxliMaxEvery_8u_C3IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMaxEvery_8u_C4IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMaxEvery_8u_AC4IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
/* Elements compare as unsigned, so 65535 beats 1. The same bits read as 16s are -1 and lose to 1,
   so the function's type has to match the image's. */
PxlResult PXLI_CALL pxliMaxEvery_16u_C1IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMaxEvery_16u_C3IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMaxEvery_16u_C4IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMaxEvery_16u_AC4IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                           PxliRoiSize roiSize);
/* A running maximum has to start from -32768 here; a start of 0 would hide images that hold only
   negative values, as max(-7, 0) is 0. */
PxlResult PXLI_CALL pxliMaxEvery_16s_C1IR(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMaxEvery_16s_C3IR(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMaxEvery_16s_C4IR(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMaxEvery_16s_AC4IR(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                           PxliRoiSize roiSize);
/* The two images are not interchangeable once NaN occurs: 3 in srcDst with NaN in src stays 3, but
   NaN in srcDst stays NaN whatever src holds. A srcDst that collects maxima must therefore start
   without NaN. */
PxlResult PXLI_CALL pxliMaxEvery_32f_C1IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMaxEvery_32f_C3IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMaxEvery_32f_C4IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMaxEvery_32f_AC4IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                           PxliRoiSize roiSize);

/* srcDst = min(src, srcDst). In images of floats, a NaN on either side leaves srcDst as it is. */
PxlResult PXLI_CALL pxliMinEvery_8u_C1IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize);
/* A running minimum over 8-bit images has to start from 255. From 0 it could never move, as no
   unsigned element is smaller. */
PxlResult PXLI_CALL pxliMinEvery_8u_C3IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_8u_C4IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_8u_AC4IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_16u_C1IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_16u_C3IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_16u_C4IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_16u_AC4IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                           PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_16s_C1IR(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_16s_C3IR(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_16s_C4IR(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_16s_AC4IR(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                           PxliRoiSize roiSize);
/* Starting srcDst at positive infinity lets the first image's numbers through: min(2.5, infinity)
   is 2.5. An element that is NaN in each src stays at infinity, because NaN is not taken over. */
PxlResult PXLI_CALL pxliMinEvery_32f_C1IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_32f_C3IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_32f_C4IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMinEvery_32f_AC4IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                           PxliRoiSize roiSize);

/* Rewrites two's complement as sign and magnitude: -5 becomes 5 with the highest bit set. */
PxlResult PXLI_CALL pxliComplement_32s_C1IR(Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* Pairs with PXLI_BEGIN_DECLS near the top; a new prototype belongs between the two. */
PXLI_END_DECLS

#endif
