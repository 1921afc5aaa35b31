/* Pictures laid over each other. */
#ifndef PXLI_COLOR_ALPHA_COMP_H
#define PXLI_COLOR_ALPHA_COMP_H

#include "pxli/types.h"

/* Composites two pictures pixel by pixel into a third, by the operation that the caller picks with
   alphaOp. Functions of the pxliAlphaComp family take opacity from the pixels, those of
   pxliAlphaCompC from one number for each picture. Both apply one roiSize to src1, src2 and dst,
   each of which has a step of its own, and no handle or context passes between calls. For over,
   src1 is the upper picture, so swapping the sources changes the result. Operations from
   alphaOverPremul on expect colours already multiplied by alpha, which the functions in
   alpha_premul.h can prepare. */
PXLI_BEGIN_DECLS

/* dst = src1 over src2, or another operation on them, with the alphas of their pixels. The highest value of an integer
 * type is opaque, and 1 of floats. AC4: the alpha is the fourth channel; dst gets that of the result. AC1: images of
 * alphas alone. AP4: three planes of colours and one of alphas. */
PxlResult PXLI_CALL pxliAlphaComp_8u_AC1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                          int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
/* Opaque is 255 here. For over, a src1 pixel of alpha 255 hides src2 and one of alpha 0 lets src2
   through, so the fourth channel of both sources must hold real alphas and not padding. */
PxlResult PXLI_CALL pxliAlphaComp_8u_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                          int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
/* Colours are at index 0 to 2 of each array and the alphas at 3. One step serves all four planes
   of a picture, so these must share the same row spacing. C passes the arrays as bare pointers and
   does not enforce their length. */
PxlResult PXLI_CALL pxliAlphaComp_8u_AP4R(const Pxl8u* const src1[4], int src1Step, const Pxl8u* const src2[4],
                                          int src2Step, Pxl8u* const dst[4], int dstStep, PxliRoiSize roiSize,
                                          PxlAlphaOp alphaOp);
/* The alpha scale grows with the type. Opaque is 65535, so an alpha of 255 carried over from an 8u
   picture would be almost transparent: 255 / 65535, or about 0.4 %. */
PxlResult PXLI_CALL pxliAlphaComp_16u_AC1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                           Pxl16u* dst, int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaComp_16u_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                           Pxl16u* dst, int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
/* dst[3] receives the alphas of the result, so it needs a plane as large as the colour planes even
   if the caller has no use for it. */
PxlResult PXLI_CALL pxliAlphaComp_16u_AP4R(const Pxl16u* const src1[4], int src1Step, const Pxl16u* const src2[4],
                                           int src2Step, Pxl16u* const dst[4], int dstStep, PxliRoiSize roiSize,
                                           PxlAlphaOp alphaOp);
/* Opaque is 127 for 8s, not 255. Alphas of an 8u picture have to be rescaled before they are used
   here. */
PxlResult PXLI_CALL pxliAlphaComp_8s_AC1R(const Pxl8s* src1, int src1Step, const Pxl8s* src2, int src2Step, Pxl8s* dst,
                                          int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
/* Signed types, 32u and 32f have AC1 and AC4 forms but no planar one. */
PxlResult PXLI_CALL pxliAlphaComp_8s_AC4R(const Pxl8s* src1, int src1Step, const Pxl8s* src2, int src2Step, Pxl8s* dst,
                                          int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaComp_16s_AC1R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           Pxl16s* dst, int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaComp_16s_AC4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           Pxl16s* dst, int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
/* Opaque is 2147483647. The product of two such values needs 62 bits, so blending cannot be done
   in 32-bit integers without loss. */
PxlResult PXLI_CALL pxliAlphaComp_32s_AC1R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step,
                                           Pxl32s* dst, int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaComp_32s_AC4R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step,
                                           Pxl32s* dst, int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
/* Opaque is 4294967295. The same bits read as 32s are -1, so 32s pictures must not be passed here
   through a cast. */
PxlResult PXLI_CALL pxliAlphaComp_32u_AC1R(const Pxl32u* src1, int src1Step, const Pxl32u* src2, int src2Step,
                                           Pxl32u* dst, int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaComp_32u_AC4R(const Pxl32u* src1, int src1Step, const Pxl32u* src2, int src2Step,
                                           Pxl32u* dst, int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
/* Alphas on a scale of 0 to 255 have to be divided by 255 before they come here, since 1 already
   means opaque. */
PxlResult PXLI_CALL pxliAlphaComp_32f_AC1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                           Pxl32f* dst, int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
/* By the usual rule for over, the resulting alpha is a1 + a2 * (1 - a1). An alpha of 0.5 over
   another of 0.5 gives 0.5 + 0.5 * 0.5 = 0.75. */
PxlResult PXLI_CALL pxliAlphaComp_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                           Pxl32f* dst, int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);

/* The same with one alpha for each picture. C4: the fourth channel is a colour, too. AC4, AP4: alphas are neither used
 * nor written. */
PxlResult PXLI_CALL pxliAlphaCompC_8u_C1R(const Pxl8u* src1, int src1Step, Pxl8u alpha1, const Pxl8u* src2,
                                          int src2Step, Pxl8u alpha2, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaCompC_8u_C3R(const Pxl8u* src1, int src1Step, Pxl8u alpha1, const Pxl8u* src2,
                                          int src2Step, Pxl8u alpha2, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxlAlphaOp alphaOp);
/* All four channels are blended with alpha1 and alpha2. If the fourth one holds alphas, they would
   be mixed like a colour; AC4 is the form for such pictures. */
PxlResult PXLI_CALL pxliAlphaCompC_8u_C4R(const Pxl8u* src1, int src1Step, Pxl8u alpha1, const Pxl8u* src2,
                                          int src2Step, Pxl8u alpha2, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          PxlAlphaOp alphaOp);
/* The fourth channel of dst holds after the call what it held before, so the caller has to fill it
   in a new picture. pxliAlphaComp_8u_AC4R differs in that it writes this channel. */
PxlResult PXLI_CALL pxliAlphaCompC_8u_AC4R(const Pxl8u* src1, int src1Step, Pxl8u alpha1, const Pxl8u* src2,
                                           int src2Step, Pxl8u alpha2, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                           PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaCompC_8u_AP4R(const Pxl8u* const src1[4], int src1Step, Pxl8u alpha1,
                                           const Pxl8u* const src2[4], int src2Step, Pxl8u alpha2, Pxl8u* const dst[4],
                                           int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
/* Each alpha stands right after the step of its picture. Steps and alphas are both integers, so C
   converts them without an error if a caller swaps the two. */
PxlResult PXLI_CALL pxliAlphaCompC_16u_C1R(const Pxl16u* src1, int src1Step, Pxl16u alpha1, const Pxl16u* src2,
                                           int src2Step, Pxl16u alpha2, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                           PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaCompC_16u_C3R(const Pxl16u* src1, int src1Step, Pxl16u alpha1, const Pxl16u* src2,
                                           int src2Step, Pxl16u alpha2, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                           PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaCompC_16u_C4R(const Pxl16u* src1, int src1Step, Pxl16u alpha1, const Pxl16u* src2,
                                           int src2Step, Pxl16u alpha2, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                           PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaCompC_16u_AC4R(const Pxl16u* src1, int src1Step, Pxl16u alpha1, const Pxl16u* src2,
                                            int src2Step, Pxl16u alpha2, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                            PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaCompC_16u_AP4R(const Pxl16u* const src1[4], int src1Step, Pxl16u alpha1,
                                            const Pxl16u* const src2[4], int src2Step, Pxl16u alpha2,
                                            Pxl16u* const dst[4], int dstStep, PxliRoiSize roiSize, PxlAlphaOp alphaOp);
/* From 8s on, this family has C1 alone. As one alpha holds for a whole picture, interleaved
   colours can be treated as a single channel of a wider picture: three channels of 100 pixels are
   300 values in a row. */
PxlResult PXLI_CALL pxliAlphaCompC_8s_C1R(const Pxl8s* src1, int src1Step, Pxl8s alpha1, const Pxl8s* src2,
                                          int src2Step, Pxl8s alpha2, Pxl8s* dst, int dstStep, PxliRoiSize roiSize,
                                          PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaCompC_16s_C1R(const Pxl16s* src1, int src1Step, Pxl16s alpha1, const Pxl16s* src2,
                                           int src2Step, Pxl16s alpha2, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                           PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaCompC_32s_C1R(const Pxl32s* src1, int src1Step, Pxl32s alpha1, const Pxl32s* src2,
                                           int src2Step, Pxl32s alpha2, Pxl32s* dst, int dstStep, PxliRoiSize roiSize,
                                           PxlAlphaOp alphaOp);
PxlResult PXLI_CALL pxliAlphaCompC_32u_C1R(const Pxl32u* src1, int src1Step, Pxl32u alpha1, const Pxl32u* src2,
                                           int src2Step, Pxl32u alpha2, Pxl32u* dst, int dstStep, PxliRoiSize roiSize,
                                           PxlAlphaOp alphaOp);
/* With alpha1 = 0.25 and alpha2 = 1, plain over turns 0.8 in src1 and 0.4 in src2 into 0.8 * 0.25
   + 0.4 * 0.75 = 0.5. */
PxlResult PXLI_CALL pxliAlphaCompC_32f_C1R(const Pxl32f* src1, int src1Step, Pxl32f alpha1, const Pxl32f* src2,
                                           int src2Step, Pxl32f alpha2, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                           PxlAlphaOp alphaOp);

/* Pairs with PXLI_BEGIN_DECLS, so new declarations belong above it. */
PXLI_END_DECLS

#endif
