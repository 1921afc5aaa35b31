/* Products of packed spectra, which pxliDFTFwd_RToPack describes. */
#ifndef PXLI_TRANSFORM_MUL_PACK_H
#define PXLI_TRANSFORM_MUL_PACK_H

#include "pxli/types.h"

/* Multiplies two packed spectra of the same size, either as they are or with the second one
   conjugated. Between a forward and an inverse transform, the plain product gives the circular
   convolution of two images and the conjugate one their circular correlation. Each operation has
   forms that write to a third image and forms that overwrite one factor. Integer forms also take a
   scaleFactor and exist here for the plain product only. One roiSize covers all images of a call,
   so both spectra must be packed for that size. */
PXLI_BEGIN_DECLS

/* The product of two spectra, number by number. */
PxlResult PXLI_CALL pxliMulPack_32f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step, Pxl32f* dst,
                                        int dstStep, PxliRoiSize roiSize);
/* In place, srcDst is a factor on entry and holds the product afterwards. A caller that still
   needs that spectrum, say to multiply it by several others, must keep a copy or use the form with
   a separate dst. */
PxlResult PXLI_CALL pxliMulPack_32f_C1IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize);
/* The factors are complex numbers, not single elements: (1+2i) * (3+4i) = (3-8) + (4+6)i = -5+10i.
   Multiplying element by element would give 3 and 8 instead, so an ordinary image multiplication
   can't replace these calls. */
PxlResult PXLI_CALL pxliMulPack_32f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step, Pxl32f* dst,
                                        int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulPack_32f_C3IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulPack_32f_C4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step, Pxl32f* dst,
                                        int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulPack_32f_C4IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulPack_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                         Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulPack_32f_AC4IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize);

/* The product of the first spectrum and the conjugate of the second one. */
PxlResult PXLI_CALL pxliMulPackConj_32f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulPackConj_32f_C1IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                             PxliRoiSize roiSize);
/* Here the order of the factors matters, unlike in the plain product. With 1+2i first and 3+4i
   second, the result is (1+2i) * (3-4i) = 11+2i; swapped, it is the conjugate, 11-2i. */
PxlResult PXLI_CALL pxliMulPackConj_32f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulPackConj_32f_C3IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                             PxliRoiSize roiSize);
/* A spectrum multiplied by its own conjugate gives squared magnitudes: (3+4i) * (3-4i) = 25, with
   an imaginary part of 0. */
PxlResult PXLI_CALL pxliMulPackConj_32f_C4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulPackConj_32f_C4IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                             PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulPackConj_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                             Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliMulPackConj_32f_AC4IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                              PxliRoiSize roiSize);

/* Products of integers, divided by 2^scaleFactor and rounded down. */
PxlResult PXLI_CALL pxliMulPack_16s_C1RSfs(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           Pxl16s* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* Rounding down goes towards minus infinity, not towards 0 as the division of C does. The real
   part -5 with a scaleFactor of 1 is -2.5 and becomes -3. Magnitudes round to the nearest instead,
   so 7 / 4 is 1 here but 2 there. */
PxlResult PXLI_CALL pxliMulPack_16s_C1IRSfs(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                            PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMulPack_16s_C3RSfs(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           Pxl16s* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMulPack_16s_C3IRSfs(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                            PxliRoiSize roiSize, int scaleFactor);
/* Products soon outgrow 16 bits: 300 * 300 = 90000 is above 32767, while a scaleFactor of 2 brings
   it down to 22500. Each part of a result is also a sum or difference of two products, which may
   need one more bit. */
PxlResult PXLI_CALL pxliMulPack_16s_C4RSfs(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           Pxl16s* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMulPack_16s_C4IRSfs(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                            PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMulPack_16s_AC4RSfs(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            Pxl16s* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMulPack_16s_AC4IRSfs(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                             PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMulPack_32s_C1RSfs(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step,
                                           Pxl32s* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMulPack_32s_C1IRSfs(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                            PxliRoiSize roiSize, int scaleFactor);
/* The same holds for 32 bits: 100000 * 100000 = 10^10 is above 2147483647, and a scaleFactor of 3
   gives 1250000000. */
PxlResult PXLI_CALL pxliMulPack_32s_C3RSfs(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step,
                                           Pxl32s* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMulPack_32s_C3IRSfs(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                            PxliRoiSize roiSize, int scaleFactor);
/* This form has the same parameter types as its C1, C3 and AC4 counterparts, so the compiler
   accepts a call to the wrong one. The name must be matched to the image by hand. */
PxlResult PXLI_CALL pxliMulPack_32s_C4RSfs(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step,
                                           Pxl32s* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMulPack_32s_C4IRSfs(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                            PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMulPack_32s_AC4RSfs(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step,
                                            Pxl32s* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliMulPack_32s_AC4IRSfs(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                             PxliRoiSize roiSize, int scaleFactor);

PXLI_END_DECLS

#endif
