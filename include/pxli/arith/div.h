/* Quotients of two images, and of an image and a constant.
 *
 * The first image is the divisor. Where it is zero, the work goes on and the result is pxlWarnDivByZero: integers
 * become the largest or smallest value of their type by the sign of the dividend, and 0 for 0 / 0; floats become
 * infinite or NaN; complex integers become 0, complex floats NaN. A zero constant is an error. */
#ifndef PXLI_ARITH_DIV_H
#define PXLI_ARITH_DIV_H

#include "pxli/types.h"

/* Divides images pixel by pixel, either by a second image or by a constant, through plain
   functions that differ in pixel type, channel layout, and whether the result goes to dst or back
   over the dividend. Integer forms take a scaleFactor and reduce the quotient to the pixel type by
   rounding and saturating; float forms take neither step. The pxliDiv_Round group takes its
   rounding as an argument, whereas the other integer forms mostly depend on the rounding mode set
   in the processor, which is state outside the argument list. The place of the divisor among the
   arguments changes from group to group, so it must be checked at each call. Nothing has to be
   called beforehand, and the outcome comes back as a PxlResult. */
PXLI_BEGIN_DECLS

/* dst = src2 / src1 / 2^scaleFactor, saturated, and rounded as the processor is set: by default to nearest with ties to
 * even. 32sc, 16u in AC4, and 16u by constants that differ are always rounded to nearest. */
PxlResult PXLI_CALL pxliDiv_8u_C1RSfs(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                      int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* The scale belongs to the quotient before it is rounded. For src2 = 11, src1 = 2 and scaleFactor
   = 1 the value is 11 / 2 / 2 = 2.75, which is stored as 3. */
PxlResult PXLI_CALL pxliDiv_8u_C3RSfs(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                      int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* With scaleFactor 0 an unsigned quotient cannot exceed its dividend, because the smallest divisor
   other than zero is 1. Saturation matters when a negative scaleFactor enlarges the result: 200 /
   1 / 2^-1 = 400 is stored as 255. */
PxlResult PXLI_CALL pxliDiv_8u_C4RSfs(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                      int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* On a zero divisor, a dividend of 9 gives 255 and a dividend of 0 gives 0. The warning therefore
   does not mean that dst was left unwritten. */
PxlResult PXLI_CALL pxliDiv_8u_AC4RSfs(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                       int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* Two calls with the same arguments can differ if the processor's rounding mode was changed
   between them. By default 5 / 2 = 2.5 becomes 2 and 7 / 2 = 3.5 becomes 4, since ties go to the
   even neighbour. */
PxlResult PXLI_CALL pxliDiv_16u_C1RSfs(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                       int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_16u_C3RSfs(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                       int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_16u_C4RSfs(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                       int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* This layout ignores the processor's rounding mode, unlike the other 16u layouts. If the mode is
   set to round toward zero, 11 / 4 = 2.75 gives 2 in pxliDiv_16u_C4RSfs but 3 here. */
PxlResult PXLI_CALL pxliDiv_16u_AC4RSfs(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                        int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* Signed division can overflow even with scaleFactor 0: -32768 / -1 = 32768 does not fit and is
   stored as 32767. */
PxlResult PXLI_CALL pxliDiv_16s_C1RSfs(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step, Pxl16s* dst,
                                       int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* The sign of the dividend picks the limit when the divisor is zero: 5 / 0 gives 32767, -5 / 0
   gives -32768, and 0 / 0 gives 0. */
PxlResult PXLI_CALL pxliDiv_16s_C3RSfs(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step, Pxl16s* dst,
                                       int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* Ties go to the even neighbour below zero as well, in the default mode: -5 / 2 = -2.5 becomes -2
   and -7 / 2 = -3.5 becomes -4. */
PxlResult PXLI_CALL pxliDiv_16s_C4RSfs(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step, Pxl16s* dst,
                                       int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* The fixed rounding of 16u in AC4 does not extend to 16s, so this form follows the processor's
   mode like its C1, C3 and C4 counterparts. */
PxlResult PXLI_CALL pxliDiv_16s_AC4RSfs(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step, Pxl16s* dst,
                                        int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* The quotient is a complex one, not a division of real by real and imaginary by imaginary. For
   src2 = 3+4i and src1 = 1+2i it is (3+4i)(1-2i) / 5 = 2.2-0.4i, which rounds to 2+0i. */
PxlResult PXLI_CALL pxliDiv_16sc_C1RSfs(const Pxl16sc* src1, int src1Step, const Pxl16sc* src2, int src2Step,
                                        Pxl16sc* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* A divisor counts as zero only when both of its parts are zero. With src1 = 0+1i and src2 = 4+2i
   the division is ordinary and gives 2-4i. */
PxlResult PXLI_CALL pxliDiv_16sc_C3RSfs(const Pxl16sc* src1, int src1Step, const Pxl16sc* src2, int src2Step,
                                        Pxl16sc* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* Complex pixels come in C1, C3 and AC4 but have no C4 form, here and in the other groups that
   take them. */
PxlResult PXLI_CALL pxliDiv_16sc_AC4RSfs(const Pxl16sc* src1, int src1Step, const Pxl16sc* src2, int src2Step,
                                         Pxl16sc* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* Rounding is to nearest whatever mode the processor is in, so these results do not vary with that
   setting as the 16sc ones can. Saturation still applies: -2147483648+0i divided by -1+0i gives
   2147483647 in the real part. */
PxlResult PXLI_CALL pxliDiv_32sc_C1RSfs(const Pxl32sc* src1, int src1Step, const Pxl32sc* src2, int src2Step,
                                        Pxl32sc* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* The scale divides both parts alike: (8+4i) / (2+0i) / 2^1 = 2+1i. */
PxlResult PXLI_CALL pxliDiv_32sc_C3RSfs(const Pxl32sc* src1, int src1Step, const Pxl32sc* src2, int src2Step,
                                        Pxl32sc* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_32sc_AC4RSfs(const Pxl32sc* src1, int src1Step, const Pxl32sc* src2, int src2Step,
                                         Pxl32sc* dst, int dstStep, PxliRoiSize roiSize, int scaleFactor);

/* srcDst = srcDst / src / 2^scaleFactor, rounded and saturated in the same way. */
PxlResult PXLI_CALL pxliDiv_8u_C1IRSfs(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                       PxliRoiSize roiSize, int scaleFactor);
/* Here src takes the role of src1 and srcDst that of src2 and dst together. The divisor still
   comes first, so swapping the two images compiles but inverts the quotient: with src = 4 and
   srcDst = 200 the result is 50, while the swapped call computes 4 / 200 and stores 0 in the other
   image. */
PxlResult PXLI_CALL pxliDiv_8u_C3IRSfs(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                       PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_8u_C4IRSfs(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                       PxliRoiSize roiSize, int scaleFactor);
/* After pxlWarnDivByZero the dividend has already been overwritten. Calling again with a corrected
   divisor would divide the first result, so a caller who may need to retry must keep a copy of
   srcDst. */
PxlResult PXLI_CALL pxliDiv_8u_AC4IRSfs(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
/* As in the form with a separate dst, a dividend other than 0 over a zero divisor becomes 65535,
   which cannot afterwards be told from a true quotient of 65535. */
PxlResult PXLI_CALL pxliDiv_16u_C1IRSfs(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_16u_C3IRSfs(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_16u_C4IRSfs(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
/* The fixed rounding to nearest of 16u in AC4 holds in place too, so this form can differ from
   pxliDiv_16u_C4IRSfs once the processor's mode has been changed. */
PxlResult PXLI_CALL pxliDiv_16u_AC4IRSfs(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
/* A divisor of -1 negates srcDst except at the lower limit, where -32768 becomes 32767. Applying
   it twice therefore does not restore such a pixel: it ends as -32767. */
PxlResult PXLI_CALL pxliDiv_16s_C1IRSfs(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_16s_C3IRSfs(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_16s_C4IRSfs(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_16s_AC4IRSfs(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
/* Each part of a complex quotient depends on both parts of the dividend. Working in place
   therefore requires the old real and imaginary parts to be read before either one is replaced. */
PxlResult PXLI_CALL pxliDiv_16sc_C1IRSfs(const Pxl16sc* src, int srcStep, Pxl16sc* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_16sc_C3IRSfs(const Pxl16sc* src, int srcStep, Pxl16sc* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_16sc_AC4IRSfs(const Pxl16sc* src, int srcStep, Pxl16sc* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize, int scaleFactor);
/* A zero divisor turns the pixel into 0+0i rather than a limit of the type, since a complex
   dividend has no single sign to choose one by. */
PxlResult PXLI_CALL pxliDiv_32sc_C1IRSfs(const Pxl32sc* src, int srcStep, Pxl32sc* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_32sc_C3IRSfs(const Pxl32sc* src, int srcStep, Pxl32sc* srcDst, int srcDstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_32sc_AC4IRSfs(const Pxl32sc* src, int srcStep, Pxl32sc* srcDst, int srcDstStep,
                                          PxliRoiSize roiSize, int scaleFactor);

/* dst = src2 / src1. */
PxlResult PXLI_CALL pxliDiv_32f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step, Pxl32f* dst,
                                    int dstStep, PxliRoiSize roiSize);
/* Fractions are kept, so there is no scaleFactor and no rounding to whole numbers: 7 / 2 is stored
   as 3.5. */
PxlResult PXLI_CALL pxliDiv_32f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step, Pxl32f* dst,
                                    int dstStep, PxliRoiSize roiSize);
/* Over a zero divisor a dividend other than 0 becomes infinite and 0 / 0 becomes NaN. The result
   is still the warning, as for integers, not an error. */
PxlResult PXLI_CALL pxliDiv_32f_C4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step, Pxl32f* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDiv_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step, Pxl32f* dst,
                                     int dstStep, PxliRoiSize roiSize);
/* Any dividend over 0+0i becomes NaN here, where a real 32f pixel could become infinite. A check
   for infinities alone would miss these pixels. */
PxlResult PXLI_CALL pxliDiv_32fc_C1R(const Pxl32fc* src1, int src1Step, const Pxl32fc* src2, int src2Step, Pxl32fc* dst,
                                     int dstStep, PxliRoiSize roiSize);
/* NaN spreads through later arithmetic and is not equal even to itself, so affected pixels must be
   found with a NaN test and not by comparison. The integer complex forms leave a plain 0 instead. */
PxlResult PXLI_CALL pxliDiv_32fc_C3R(const Pxl32fc* src1, int src1Step, const Pxl32fc* src2, int src2Step, Pxl32fc* dst,
                                     int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDiv_32fc_AC4R(const Pxl32fc* src1, int src1Step, const Pxl32fc* src2, int src2Step,
                                      Pxl32fc* dst, int dstStep, PxliRoiSize roiSize);

/* srcDst = srcDst / src. */
PxlResult PXLI_CALL pxliDiv_32f_C1IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
/* An infinite result does not prove that the divisor was zero. For example, 3e38 / 0.5 = 6e38 lies
   above the largest 32-bit float, about 3.4e38, and overflows to infinity in the default mode. */
PxlResult PXLI_CALL pxliDiv_32f_C3IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDiv_32f_C4IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDiv_32f_AC4IR(const Pxl32f* src, int srcStep, Pxl32f* srcDst, int srcDstStep,
                                      PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDiv_32fc_C1IR(const Pxl32fc* src, int srcStep, Pxl32fc* srcDst, int srcDstStep,
                                      PxliRoiSize roiSize);
/* Where src is zero the old value of srcDst is replaced by NaN and cannot be worked back from the
   result. */
PxlResult PXLI_CALL pxliDiv_32fc_C3IR(const Pxl32fc* src, int srcStep, Pxl32fc* srcDst, int srcDstStep,
                                      PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDiv_32fc_AC4IR(const Pxl32fc* src, int srcStep, Pxl32fc* srcDst, int srcDstStep,
                                       PxliRoiSize roiSize);

/* dst = src2 / src1 / 2^scaleFactor, rounded as rounding says and saturated. */
PxlResult PXLI_CALL pxliDiv_Round_8u_C1RSfs(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                            Pxl8u* dst, int dstStep, PxliRoiSize roiSize, PxlRounding rounding,
                                            int scaleFactor);
/* The rounding argument takes the place of the processor's mode, so the caller decides whether a
   quotient such as 5 / 2 = 2.5 ends as 2 or 3. */
PxlResult PXLI_CALL pxliDiv_Round_8u_C3RSfs(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                            Pxl8u* dst, int dstStep, PxliRoiSize roiSize, PxlRounding rounding,
                                            int scaleFactor);
/* What gets rounded is the scaled quotient. With 10 / 2 the quotient is exactly 5, but scaleFactor
   = 1 makes it 2.5, and then rounding does affect the result. */
PxlResult PXLI_CALL pxliDiv_Round_8u_C4RSfs(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                            Pxl8u* dst, int dstStep, PxliRoiSize roiSize, PxlRounding rounding,
                                            int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_8u_AC4RSfs(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                             Pxl8u* dst, int dstStep, PxliRoiSize roiSize, PxlRounding rounding,
                                             int scaleFactor);
/* Explicit rounding is offered for 8u, 16u and 16s only. The complex and float types have no form
   in this group. */
PxlResult PXLI_CALL pxliDiv_Round_16u_C1RSfs(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                             Pxl16u* dst, int dstStep, PxliRoiSize roiSize, PxlRounding rounding,
                                             int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_16u_C3RSfs(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                             Pxl16u* dst, int dstStep, PxliRoiSize roiSize, PxlRounding rounding,
                                             int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_16u_C4RSfs(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                             Pxl16u* dst, int dstStep, PxliRoiSize roiSize, PxlRounding rounding,
                                             int scaleFactor);
/* Unlike pxliDiv_16u_AC4RSfs, which is fixed to nearest, this form obeys rounding like the other
   layouts. */
PxlResult PXLI_CALL pxliDiv_Round_16u_AC4RSfs(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                              Pxl16u* dst, int dstStep, PxliRoiSize roiSize, PxlRounding rounding,
                                              int scaleFactor);
/* For negative quotients the direction matters: -5 / 2 = -2.5 becomes -3 when rounded down but -2
   when rounded toward zero. */
PxlResult PXLI_CALL pxliDiv_Round_16s_C1RSfs(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                             Pxl16s* dst, int dstStep, PxliRoiSize roiSize, PxlRounding rounding,
                                             int scaleFactor);
/* Rounding has no say where the divisor is zero, because there is no quotient to round; the sign
   of the dividend alone settles the value. */
PxlResult PXLI_CALL pxliDiv_Round_16s_C3RSfs(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                             Pxl16s* dst, int dstStep, PxliRoiSize roiSize, PxlRounding rounding,
                                             int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_16s_C4RSfs(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                             Pxl16s* dst, int dstStep, PxliRoiSize roiSize, PxlRounding rounding,
                                             int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_16s_AC4RSfs(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                              Pxl16s* dst, int dstStep, PxliRoiSize roiSize, PxlRounding rounding,
                                              int scaleFactor);

/* srcDst = srcDst / src / 2^scaleFactor, rounded as rounding says and saturated. */
PxlResult PXLI_CALL pxliDiv_Round_8u_C1IRSfs(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                             PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor);
/* The operands are placed as in pxliDiv_8u_C3IRSfs, divisor first, with rounding added between
   roiSize and scaleFactor. */
PxlResult PXLI_CALL pxliDiv_Round_8u_C3IRSfs(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                             PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_8u_C4IRSfs(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                             PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_8u_AC4IRSfs(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep,
                                              PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_16u_C1IRSfs(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                              PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_16u_C3IRSfs(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                              PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_16u_C4IRSfs(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                              PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_16u_AC4IRSfs(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                               PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor);
/* Saturation is needed in every rounding mode: -32768 / -1 is exactly 32768, which no choice of
   rounding brings back into range. */
PxlResult PXLI_CALL pxliDiv_Round_16s_C1IRSfs(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                              PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_16s_C3IRSfs(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                              PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_16s_C4IRSfs(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                              PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor);
PxlResult PXLI_CALL pxliDiv_Round_16s_AC4IRSfs(const Pxl16s* src, int srcStep, Pxl16s* srcDst, int srcDstStep,
                                               PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor);

/* dst = src / value / 2^scaleFactor, rounded and saturated as by pxliDiv. Several channels have a value each. With a
 * single 16-bit value, or several equal ones of 16u, some halves are rounded the other way. */
PxlResult PXLI_CALL pxliDivC_8u_C1RSfs(const Pxl8u* src, int srcStep, Pxl8u value, Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize, int scaleFactor);
/* The divisor now follows the image, whereas pxliDiv takes it first. value points to one divisor
   for each channel: with {1, 2, 4} the pixel {100, 100, 100} becomes {100, 50, 25}. A zero among
   them is an error, not the warning that a zero pixel in a divisor image brings. */
PxlResult PXLI_CALL pxliDivC_8u_C3RSfs(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDivC_8u_C4RSfs(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDivC_8u_AC4RSfs(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
/* Results may differ by one from pxliDiv_16u_C1RSfs with an image filled with the same value. Only
   exact halves are affected: 5 / 2 = 2.5 may give 3 instead of 2, while 11 / 4 = 2.75 gives 3
   either way in the default mode. */
PxlResult PXLI_CALL pxliDivC_16u_C1RSfs(const Pxl16u* src, int srcStep, Pxl16u value, Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
/* The constants together decide how halves are rounded. With {2, 2, 2} some go the other way,
   while with {2, 2, 3} rounding is to nearest whatever the processor's mode. Changing the third
   constant can thus alter the first channel by one, although its own divisor is still 2. */
PxlResult PXLI_CALL pxliDivC_16u_C3RSfs(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16u_C4RSfs(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16u_AC4RSfs(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl16u* dst, int dstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16s_C1RSfs(const Pxl16s* src, int srcStep, Pxl16s value, Pxl16s* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
/* The exception for equal constants concerns 16u only. Several 16s constants follow the
   processor's mode whether or not they are equal. */
PxlResult PXLI_CALL pxliDivC_16s_C3RSfs(const Pxl16s* src, int srcStep, const Pxl16s* value, Pxl16s* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16s_C4RSfs(const Pxl16s* src, int srcStep, const Pxl16s* value, Pxl16s* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16s_AC4RSfs(const Pxl16s* src, int srcStep, const Pxl16s* value, Pxl16s* dst, int dstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
/* The constant is a complex number passed by value, and it may have a zero real part: (6+2i) /
   (0+2i) = 1-3i. */
PxlResult PXLI_CALL pxliDivC_16sc_C1RSfs(const Pxl16sc* src, int srcStep, Pxl16sc value, Pxl16sc* dst, int dstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16sc_C3RSfs(const Pxl16sc* src, int srcStep, const Pxl16sc* value, Pxl16sc* dst,
                                         int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16sc_AC4RSfs(const Pxl16sc* src, int srcStep, const Pxl16sc* value, Pxl16sc* dst,
                                          int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* As in the 32sc forms of pxliDiv, rounding is to nearest regardless of the processor's mode. */
PxlResult PXLI_CALL pxliDivC_32sc_C1RSfs(const Pxl32sc* src, int srcStep, Pxl32sc value, Pxl32sc* dst, int dstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDivC_32sc_C3RSfs(const Pxl32sc* src, int srcStep, const Pxl32sc* value, Pxl32sc* dst,
                                         int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliDivC_32sc_AC4RSfs(const Pxl32sc* src, int srcStep, const Pxl32sc* value, Pxl32sc* dst,
                                          int dstStep, PxliRoiSize roiSize, int scaleFactor);

/* srcDst = srcDst / value / 2^scaleFactor, rounded and saturated as by pxliDiv. */
PxlResult PXLI_CALL pxliDivC_8u_C1IRSfs(Pxl8u value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
/* In place, value moves to the front, ahead of the image, the reverse of pxliDivC_8u_C3RSfs. Both
   arguments are pointers to Pxl8u, so the compiler may not catch a swap. */
PxlResult PXLI_CALL pxliDivC_8u_C3IRSfs(const Pxl8u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
/* Repeated calls round at each step and can drift from a single scaled one. Dividing 5 by 2 three
   times gives 2, 1 and 0 in the default mode, while value 2 with scaleFactor = 2 gives 5 / 2 / 4 =
   0.625, stored as 1. */
PxlResult PXLI_CALL pxliDivC_8u_C4IRSfs(const Pxl8u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
PxlResult PXLI_CALL pxliDivC_8u_AC4IRSfs(const Pxl8u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16u_C1IRSfs(Pxl16u value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16u_C3IRSfs(const Pxl16u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16u_C4IRSfs(const Pxl16u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16u_AC4IRSfs(const Pxl16u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
/* A single constant is passed as a number and not through a pointer, unlike in the C3, C4 and AC4
   forms below. */
PxlResult PXLI_CALL pxliDivC_16s_C1IRSfs(Pxl16s value, Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16s_C3IRSfs(const Pxl16s* value, Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16s_C4IRSfs(const Pxl16s* value, Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16s_AC4IRSfs(const Pxl16s* value, Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16sc_C1IRSfs(Pxl16sc value, Pxl16sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16sc_C3IRSfs(const Pxl16sc* value, Pxl16sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliDivC_16sc_AC4IRSfs(const Pxl16sc* value, Pxl16sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           int scaleFactor);
/* Both parts of the constant act on both parts of the pixel: dividing 4+2i by 0+1i gives 2-4i, so
   the parts change places and one changes sign. */
PxlResult PXLI_CALL pxliDivC_32sc_C1IRSfs(Pxl32sc value, Pxl32sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliDivC_32sc_C3IRSfs(const Pxl32sc* value, Pxl32sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliDivC_32sc_AC4IRSfs(const Pxl32sc* value, Pxl32sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           int scaleFactor);

/* dst = src / value. */
PxlResult PXLI_CALL pxliDivC_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f value, Pxl32f* dst, int dstStep,
                                     PxliRoiSize roiSize);
/* A zero constant is an error for floats too, even though an infinite or NaN result could be
   stored. Only a divisor image gives such pixels together with a warning. */
PxlResult PXLI_CALL pxliDivC_32f_C3R(const Pxl32f* src, int srcStep, const Pxl32f* value, Pxl32f* dst, int dstStep,
                                     PxliRoiSize roiSize);
/* Constants below 1 enlarge the pixel: with {2, 4, 8, 0.5} the pixel {1, 1, 1, 1} becomes {0.5,
   0.25, 0.125, 2}. */
PxlResult PXLI_CALL pxliDivC_32f_C4R(const Pxl32f* src, int srcStep, const Pxl32f* value, Pxl32f* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDivC_32f_AC4R(const Pxl32f* src, int srcStep, const Pxl32f* value, Pxl32f* dst, int dstStep,
                                      PxliRoiSize roiSize);
/* The constant is complex, so it can turn a pixel as well as scale it: (1+0i) / (0+1i) = 0-1i. */
PxlResult PXLI_CALL pxliDivC_32fc_C1R(const Pxl32fc* src, int srcStep, Pxl32fc value, Pxl32fc* dst, int dstStep,
                                      PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDivC_32fc_C3R(const Pxl32fc* src, int srcStep, const Pxl32fc* value, Pxl32fc* dst, int dstStep,
                                      PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDivC_32fc_AC4R(const Pxl32fc* src, int srcStep, const Pxl32fc* value, Pxl32fc* dst, int dstStep,
                                       PxliRoiSize roiSize);

/* srcDst = srcDst / value. */
PxlResult PXLI_CALL pxliDivC_32f_C1IR(Pxl32f value, Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* As in the integer forms that work in place, value comes before srcDst. Dividing by a constant
   and then by its inverse may not restore the pixels exactly, since a float quotient is itself
   rounded to the nearest value the type can hold. */
PxlResult PXLI_CALL pxliDivC_32f_C3IR(const Pxl32f* value, Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDivC_32f_C4IR(const Pxl32f* value, Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDivC_32f_AC4IR(const Pxl32f* value, Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDivC_32fc_C1IR(Pxl32fc value, Pxl32fc* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDivC_32fc_C3IR(const Pxl32fc* value, Pxl32fc* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliDivC_32fc_AC4IR(const Pxl32fc* value, Pxl32fc* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* Closes the block opened by PXLI_BEGIN_DECLS; a new function must be declared above this line to
   get the same treatment as the rest. */
PXLI_END_DECLS

#endif
