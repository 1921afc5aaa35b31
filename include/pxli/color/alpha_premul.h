/* Colours multiplied by their alpha, as the operations from alphaOverPremul on take them. */
#ifndef PXLI_COLOR_ALPHA_PREMUL_H
#define PXLI_COLOR_ALPHA_PREMUL_H

#include "pxli/types.h"

/* Scales colours by opacity ahead of compositing, either with the alpha of each pixel or with one
   alpha for the whole picture. Every function comes in two forms: one reads src and writes dst,
   the other, with IR at the end of its name, overwrites its input. A picture must pass through
   just once before it is composited with one of the premultiplied operations, as nothing in it
   marks that its colours are already scaled. Rounding down keeps each scaled colour at or below
   its alpha. */
PXLI_BEGIN_DECLS

/* dst = src * alpha / 255 (16u: 65535), rounded down, with the alpha of each pixel: the fourth channel or plane, which
 * dst gets, too. */
PxlResult PXLI_CALL pxliAlphaPremul_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliRoiSize roiSize);
/* Running this twice scales twice: a colour of 200 with alpha 128 becomes 200 * 128 / 255 = 100,
   and a second call makes it 50. The alpha stays 128 both times. */
PxlResult PXLI_CALL pxliAlphaPremul_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* The colours of planes 0 to 2 are multiplied by the value at the same place in src[3]. */
PxlResult PXLI_CALL pxliAlphaPremul_8u_AP4R(const Pxl8u* const src[4], int srcStep, Pxl8u* const dst[4], int dstStep,
                                            PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremul_8u_AP4IR(Pxl8u* const srcDst[4], int srcDstStep, PxliRoiSize roiSize);
/* With alpha 32768, a colour of 40000 becomes 40000 * 32768 / 65535 = 20000. The largest product,
   65535 * 65535, does not fit a signed 32-bit integer but does fit an unsigned one. */
PxlResult PXLI_CALL pxliAlphaPremul_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremul_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremul_16u_AP4R(const Pxl16u* const src[4], int srcStep, Pxl16u* const dst[4], int dstStep,
                                             PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremul_16u_AP4IR(Pxl16u* const srcDst[4], int srcDstStep, PxliRoiSize roiSize);

/* The same with one alpha. AC4, AP4: it also becomes the alpha of dst. C4: the fourth channel is a colour, too. */
PxlResult PXLI_CALL pxliAlphaPremulC_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u alpha, Pxl8u* dst, int dstStep,
                                            PxliRoiSize roiSize);
/* In the forms that work in place, alpha comes first, ahead of the picture; in the others it
   follows srcStep. An alpha of 255 changes nothing, and 0 makes every value 0. */
PxlResult PXLI_CALL pxliAlphaPremulC_8u_C1IR(Pxl8u alpha, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u alpha, Pxl8u* dst, int dstStep,
                                            PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_8u_C3IR(Pxl8u alpha, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* With alpha 128, the pixel (200, 100, 50, 80) becomes (100, 50, 25, 40): the last channel is
   scaled like the rest. */
PxlResult PXLI_CALL pxliAlphaPremulC_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u alpha, Pxl8u* dst, int dstStep,
                                            PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_8u_C4IR(Pxl8u alpha, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* With alpha 128, the pixel (200, 100, 50, 80) becomes (100, 50, 25, 128). The old 80 has no
   influence on the colours. */
PxlResult PXLI_CALL pxliAlphaPremulC_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u alpha, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize);
/* The alphas in the picture are overwritten and cannot be recovered afterwards. To scale by them
   instead, use pxliAlphaPremul_8u_AC4IR. */
PxlResult PXLI_CALL pxliAlphaPremulC_8u_AC4IR(Pxl8u alpha, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_8u_AP4R(const Pxl8u* const src[4], int srcStep, Pxl8u alpha, Pxl8u* const dst[4],
                                             int dstStep, PxliRoiSize roiSize);
/* srcDst[3] is filled with alpha, so it must be a writable plane even though its old contents do
   not matter. */
PxlResult PXLI_CALL pxliAlphaPremulC_8u_AP4IR(Pxl8u alpha, Pxl8u* const srcDst[4], int srcDstStep, PxliRoiSize roiSize);
/* Here alpha is on the 16u scale: 255 would nearly blacken the picture, as 40000 * 255 / 65535 is
   155. */
PxlResult PXLI_CALL pxliAlphaPremulC_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u alpha, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_16u_C1IR(Pxl16u alpha, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u alpha, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_16u_C3IR(Pxl16u alpha, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u alpha, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_16u_C4IR(Pxl16u alpha, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u alpha, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_16u_AC4IR(Pxl16u alpha, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_16u_AP4R(const Pxl16u* const src[4], int srcStep, Pxl16u alpha,
                                              Pxl16u* const dst[4], int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAlphaPremulC_16u_AP4IR(Pxl16u alpha, Pxl16u* const srcDst[4], int srcDstStep,
                                               PxliRoiSize roiSize);

/* Ends the block that PXLI_BEGIN_DECLS opened; declarations go between the two. */
PXLI_END_DECLS

#endif
