/* Comparisons. dst is a mask of one byte per pixel: 255 where the comparison holds in every channel (the first three of
 * AC4), else 0. Codes that are none of PxlCompareOp write nothing, but return pxlOk, too. */
#ifndef PXLI_THRESHOLD_COMPARE_H
#define PXLI_THRESHOLD_COMPARE_H

#include "pxli/types.h"

/* Turns a comparison of pixels into an 8-bit mask, whatever the type of the pixels. The second
   operand is either another image, read at the same position, or a constant, and the test is
   either a PxlCompareOp code or a distance of at most eps. Results of the channels are joined by a
   logical and, so a pixel yields a single byte. The caller provides dst, with a step of its own
   because its rows differ in size from those of most sources. */
PXLI_BEGIN_DECLS

/* src1 against src2. */
PxlResult PXLI_CALL pxliCompare_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                       int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
/* The channels are joined into one byte: (1, 5, 9) against (2, 6, 9) with cmpLess gives 0, because
   9 is not below 9. Note that 0 does not mean that the opposite comparison holds: (1, 5, 9)
   against (5, 5, 5) gives 0 for cmpLess and for cmpGreater alike. */
PxlResult PXLI_CALL pxliCompare_8u_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                       int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
/* The fourth channel counts like the others. Where it holds alpha that should not affect the mask,
   the AC4 form is the one to call. */
PxlResult PXLI_CALL pxliCompare_8u_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                       int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
/* The sources still advance by four channels per pixel, though the fourth has no say: (1, 2, 3,
   200) against (4, 5, 6, 0) gives 255 for cmpLess. */
PxlResult PXLI_CALL pxliCompare_8u_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
/* The mask stays 8-bit while the sources are 16-bit, so a step that suits src1 is not a measure
   for dst. A buffer for the mask needs one byte per pixel of a row, not two. */
PxlResult PXLI_CALL pxliCompare_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompare_16u_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompare_16u_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompare_16u_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl8u* dst,
                                         int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
/* The order is the signed one: -1 is below 0 here, while the same bits read as Pxl16u are 65535
   and above it. Pick the form by the meaning of the data, not by its size. */
PxlResult PXLI_CALL pxliCompare_16s_C1R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompare_16s_C3R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompare_16s_C4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompare_16s_AC4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step, Pxl8u* dst,
                                         int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
/* Values are compared as they are, with no tolerance, so a test for equality fails on the smallest
   rounding difference. pxliCompareEqualEps_32f_C1R takes a tolerance instead. */
PxlResult PXLI_CALL pxliCompare_32f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompare_32f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompare_32f_C4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step, Pxl8u* dst,
                                        int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompare_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step, Pxl8u* dst,
                                         int dstStep, PxliRoiSize roiSize, PxlCompareOp cmpOp);

/* src against a value for each channel (three for AC4). */
PxlResult PXLI_CALL pxliCompareC_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u value, Pxl8u* dst, int dstStep,
                                        PxliRoiSize roiSize, PxlCompareOp cmpOp);
/* value points to three constants, one per channel, unlike the C1 form, which takes the constant
   itself. A literal 0 compiles here too, but as a null pointer and not as the constant zero. */
PxlResult PXLI_CALL pxliCompareC_8u_C3R(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                        PxliRoiSize roiSize, PxlCompareOp cmpOp);
/* Needs four constants. An array of three, as for the C3 and AC4 forms, would be read past its
   end. */
PxlResult PXLI_CALL pxliCompareC_8u_C4R(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                        PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompareC_8u_AC4R(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize, PxlCompareOp cmpOp);
/* The constant is converted to Pxl16u at the call: 70000 arrives as 4464, and the mask is then
   made against 4464. */
PxlResult PXLI_CALL pxliCompareC_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u value, Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompareC_16u_C3R(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompareC_16u_C4R(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompareC_16u_AC4R(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl8u* dst, int dstStep,
                                          PxliRoiSize roiSize, PxlCompareOp cmpOp);
/* A negative constant is meaningful here: cmpLess with -100 marks -101, but not -100. */
PxlResult PXLI_CALL pxliCompareC_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s value, Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompareC_16s_C3R(const Pxl16s* src, int srcStep, const Pxl16s* value, Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompareC_16s_C4R(const Pxl16s* src, int srcStep, const Pxl16s* value, Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompareC_16s_AC4R(const Pxl16s* src, int srcStep, const Pxl16s* value, Pxl8u* dst, int dstStep,
                                          PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompareC_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f value, Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompareC_32f_C3R(const Pxl32f* src, int srcStep, const Pxl32f* value, Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompareC_32f_C4R(const Pxl32f* src, int srcStep, const Pxl32f* value, Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliCompareC_32f_AC4R(const Pxl32f* src, int srcStep, const Pxl32f* value, Pxl8u* dst, int dstStep,
                                          PxliRoiSize roiSize, PxlCompareOp cmpOp);

/* |src1 - src2| <= eps. */
PxlResult PXLI_CALL pxliCompareEqualEps_32f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                                Pxl8u* dst, int dstStep, PxliRoiSize roiSize, Pxl32f eps);
/* One eps serves the three channels, and each difference must keep to it: with eps 0.25,
   differences of 0, 0.125 and 0.5 give 0. */
PxlResult PXLI_CALL pxliCompareEqualEps_32f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                                Pxl8u* dst, int dstStep, PxliRoiSize roiSize, Pxl32f eps);
/* A difference in the fourth channel alone is enough to turn the byte to 0. */
PxlResult PXLI_CALL pxliCompareEqualEps_32f_C4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                                Pxl8u* dst, int dstStep, PxliRoiSize roiSize, Pxl32f eps);
PxlResult PXLI_CALL pxliCompareEqualEps_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                                 Pxl8u* dst, int dstStep, PxliRoiSize roiSize, Pxl32f eps);

/* |src - value| <= eps. */
PxlResult PXLI_CALL pxliCompareEqualEpsC_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f value, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize, Pxl32f eps);
/* The constants differ by channel, the tolerance does not. Channels of unlike scale need a common
   eps that suits them all, or separate C1 calls. */
PxlResult PXLI_CALL pxliCompareEqualEpsC_32f_C3R(const Pxl32f* src, int srcStep, const Pxl32f* value, Pxl8u* dst,
                                                 int dstStep, PxliRoiSize roiSize, Pxl32f eps);
PxlResult PXLI_CALL pxliCompareEqualEpsC_32f_C4R(const Pxl32f* src, int srcStep, const Pxl32f* value, Pxl8u* dst,
                                                 int dstStep, PxliRoiSize roiSize, Pxl32f eps);
/* value needs three elements, since the fourth channel is not tested. */
PxlResult PXLI_CALL pxliCompareEqualEpsC_32f_AC4R(const Pxl32f* src, int srcStep, const Pxl32f* value, Pxl8u* dst,
                                                  int dstStep, PxliRoiSize roiSize, Pxl32f eps);

PXLI_END_DECLS

#endif
