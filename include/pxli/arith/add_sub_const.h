/* Sums and differences of an image and constants: one constant, or one for each channel. */
#ifndef PXLI_ARITH_ADD_SUB_CONST_H
#define PXLI_ARITH_ADD_SUB_CONST_H

#include "pxli/types.h"

/* The declarations have to stay between this macro and PXLI_END_DECLS at the end. Sums come first,
   then differences, and each half lists the functions with a separate destination before those in
   place. */
PXLI_BEGIN_DECLS

/* dst = (src + value) / 2^scaleFactor, rounded to nearest with ties to even and saturated. 32sc functions with several
 * constants round ties away from zero. */
PxlResult PXLI_CALL pxliAddC_8u_C1RSfs(const Pxl8u* src, int srcStep, Pxl8u value, Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize, int scaleFactor);
/* The constants stand in the order of the interleaved channels. A pixel {10, 20, 250} plus {5, 6,
   7} gives {15, 26, 255} with scale factor 0. With 1 it gives {8, 13, 128}, as 7.5 and 128.5 both
   go to the even neighbour. */
PxlResult PXLI_CALL pxliAddC_8u_C3RSfs(const Pxl8u* src, int srcStep, const Pxl8u value[3], Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize, int scaleFactor);
/* Here the fourth channel is a value like the others and gets its own constant. The array
   parameter is a plain pointer to the compiler, so passing three constants by mistake may go
   unnoticed. */
PxlResult PXLI_CALL pxliAddC_8u_C4RSfs(const Pxl8u* src, int srcStep, const Pxl8u value[4], Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize, int scaleFactor);
/* Three constants are enough, as the fourth channel takes no part in the sum. Pixels still lie
   four values apart, so the step is that of a C4 image. */
PxlResult PXLI_CALL pxliAddC_8u_AC4RSfs(const Pxl8u* src, int srcStep, const Pxl8u value[3], Pxl8u* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
/* The pointer counts in 16-bit values but the step in bytes: a packed row of 640 pixels has a step
   of 1280, and the next row starts 640 elements further on. */
PxlResult PXLI_CALL pxliAddC_16u_C1RSfs(const Pxl16u* src, int srcStep, Pxl16u value, Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16u_C3RSfs(const Pxl16u* src, int srcStep, const Pxl16u value[3], Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
/* Sums saturate at 65535: 65000 + 1000 gives 65535 with scale factor 0, but 33000 with 1, because
   the division comes before the limit. */
PxlResult PXLI_CALL pxliAddC_16u_C4RSfs(const Pxl16u* src, int srcStep, const Pxl16u value[4], Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16u_AC4RSfs(const Pxl16u* src, int srcStep, const Pxl16u value[3], Pxl16u* dst,
                                         int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* The constant is signed, so this sum can also darken: 100 plus -300 gives -200, which the pixel
   type can hold. */
PxlResult PXLI_CALL pxliAddC_16s_C1RSfs(const Pxl16s* src, int srcStep, Pxl16s value, Pxl16s* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
/* Saturation works at both ends of the range: -32000 plus -1000 gives -32768 with scale factor 0. */
PxlResult PXLI_CALL pxliAddC_16s_C3RSfs(const Pxl16s* src, int srcStep, const Pxl16s value[3], Pxl16s* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
/* Ties go to the even neighbour below zero too: a sum of -5 with scale factor 1 gives -2. An
   arithmetic shift to the right would give -3, so it can't stand in for the division. */
PxlResult PXLI_CALL pxliAddC_16s_C4RSfs(const Pxl16s* src, int srcStep, const Pxl16s value[4], Pxl16s* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16s_AC4RSfs(const Pxl16s* src, int srcStep, const Pxl16s value[3], Pxl16s* dst,
                                         int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* Complex numbers add part by part, and the formula holds for the real and the imaginary part
   alone. One part can saturate while the other doesn't. */
PxlResult PXLI_CALL pxliAddC_16sc_C1RSfs(const Pxl16sc* src, int srcStep, Pxl16sc value, Pxl16sc* dst, int dstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16sc_C3RSfs(const Pxl16sc* src, int srcStep, const Pxl16sc value[3], Pxl16sc* dst,
                                         int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* Complex pixels have C1, C3 and AC4 forms in this header but no C4 form, so a fourth complex
   channel can't get a constant of its own here. */
PxlResult PXLI_CALL pxliAddC_16sc_AC4RSfs(const Pxl16sc* src, int srcStep, const Pxl16sc value[3], Pxl16sc* dst,
                                          int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* With its single constant this function rounds ties to even: a part that adds up to 5 gives 2
   with scale factor 1. */
PxlResult PXLI_CALL pxliAddC_32sc_C1RSfs(const Pxl32sc* src, int srcStep, Pxl32sc value, Pxl32sc* dst, int dstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
/* Here a part that adds up to 5 gives 3 with scale factor 1, and -5 gives -3. So three equal
   constants don't always match the C1 function on rows of three times the width, as they do for
   the 8-bit and 16-bit types. */
PxlResult PXLI_CALL pxliAddC_32sc_C3RSfs(const Pxl32sc* src, int srcStep, const Pxl32sc value[3], Pxl32sc* dst,
                                         int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* Three constants count as several, so ties go away from zero here as well. */
PxlResult PXLI_CALL pxliAddC_32sc_AC4RSfs(const Pxl32sc* src, int srcStep, const Pxl32sc value[3], Pxl32sc* dst,
                                          int dstStep, PxliRoiSize roiSize, int scaleFactor);

/* dst = src + value. */
PxlResult PXLI_CALL pxliAddC_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f value, Pxl32f* dst, int dstStep,
                                     PxliRoiSize roiSize);
/* Floats have neither scale factor nor saturation: 200 + 100 stays 300, beyond what an 8-bit pixel
   holds. The limit has to come with a later conversion. */
PxlResult PXLI_CALL pxliAddC_32f_C3R(const Pxl32f* src, int srcStep, const Pxl32f value[3], Pxl32f* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAddC_32f_C4R(const Pxl32f* src, int srcStep, const Pxl32f value[4], Pxl32f* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAddC_32f_AC4R(const Pxl32f* src, int srcStep, const Pxl32f value[3], Pxl32f* dst, int dstStep,
                                      PxliRoiSize roiSize);
/* A pixel takes 8 bytes, a float for each part, so a packed row of 640 has a step of 5120. {1, 2}
   plus {3, -1} gives {4, 1}. */
PxlResult PXLI_CALL pxliAddC_32fc_C1R(const Pxl32fc* src, int srcStep, Pxl32fc value, Pxl32fc* dst, int dstStep,
                                      PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAddC_32fc_C3R(const Pxl32fc* src, int srcStep, const Pxl32fc value[3], Pxl32fc* dst,
                                      int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAddC_32fc_AC4R(const Pxl32fc* src, int srcStep, const Pxl32fc value[3], Pxl32fc* dst,
                                       int dstStep, PxliRoiSize roiSize);

/* srcDst = (srcDst + value) / 2^scaleFactor, rounded and saturated in the same way. */
PxlResult PXLI_CALL pxliAddC_8u_C1IRSfs(Pxl8u value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
/* The constant comes first and one pointer serves as source and destination. For a region of 100 x
   50 pixels at (20, 10) in a packed picture 640 wide, pass the address of byte 10 * 1920 + 20 * 3
   = 19260, the step 1920 and the size {100, 50}. The size counts pixels, not channels. */
PxlResult PXLI_CALL pxliAddC_8u_C3IRSfs(const Pxl8u value[3], Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
/* The constant is added before the division. To halve a channel and then raise it by 5, pass 10
   with scale factor 1: (100 + 10) / 2 = 55. */
PxlResult PXLI_CALL pxliAddC_8u_C4IRSfs(const Pxl8u value[4], Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
PxlResult PXLI_CALL pxliAddC_8u_AC4IRSfs(const Pxl8u value[3], Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
/* An unsigned constant can't lower a pixel. A negative argument would turn into a large positive
   one, -10 into 65526, and push most sums to the upper limit. Use the SubC functions for that. */
PxlResult PXLI_CALL pxliAddC_16u_C1IRSfs(Pxl16u value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16u_C3IRSfs(const Pxl16u value[3], Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16u_C4IRSfs(const Pxl16u value[4], Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16u_AC4IRSfs(const Pxl16u value[3], Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
/* The old pixels are overwritten, and saturation can't be undone: 32760 + 10 becomes 32767, and
   subtracting 10 afterwards gives 32757. */
PxlResult PXLI_CALL pxliAddC_16s_C1IRSfs(Pxl16s value, Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16s_C3IRSfs(const Pxl16s value[3], Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16s_C4IRSfs(const Pxl16s value[4], Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16s_AC4IRSfs(const Pxl16s value[3], Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16sc_C1IRSfs(Pxl16sc value, Pxl16sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16sc_C3IRSfs(const Pxl16sc value[3], Pxl16sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliAddC_16sc_AC4IRSfs(const Pxl16sc value[3], Pxl16sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           int scaleFactor);
PxlResult PXLI_CALL pxliAddC_32sc_C1IRSfs(Pxl32sc value, Pxl32sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
/* Ties follow the rule for several constants, away from zero, in place as well. */
PxlResult PXLI_CALL pxliAddC_32sc_C3IRSfs(const Pxl32sc value[3], Pxl32sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliAddC_32sc_AC4IRSfs(const Pxl32sc value[3], Pxl32sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           int scaleFactor);

/* srcDst = srcDst + value. */
PxlResult PXLI_CALL pxliAddC_32f_C1IR(Pxl32f value, Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* Without rounding to integers or saturation, a later SubC with the same constants brings the
   pixels back, up to the precision of floats. */
PxlResult PXLI_CALL pxliAddC_32f_C3IR(const Pxl32f value[3], Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAddC_32f_C4IR(const Pxl32f value[4], Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAddC_32f_AC4IR(const Pxl32f value[3], Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAddC_32fc_C1IR(Pxl32fc value, Pxl32fc* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAddC_32fc_C3IR(const Pxl32fc value[3], Pxl32fc* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAddC_32fc_AC4IR(const Pxl32fc value[3], Pxl32fc* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* dst = (src - value) / 2^scaleFactor, rounded to nearest with ties to even and saturated. 32sc functions with several
 * constants round ties away from zero. */
PxlResult PXLI_CALL pxliSubC_8u_C1RSfs(const Pxl8u* src, int srcStep, Pxl8u value, Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize, int scaleFactor);
/* The constant is taken from the pixel, not the other way round. Unsigned results stop at 0: {10,
   20, 250} minus {20, 5, 50} gives {0, 15, 200}. */
PxlResult PXLI_CALL pxliSubC_8u_C3RSfs(const Pxl8u* src, int srcStep, const Pxl8u value[3], Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSubC_8u_C4RSfs(const Pxl8u* src, int srcStep, const Pxl8u value[4], Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSubC_8u_AC4RSfs(const Pxl8u* src, int srcStep, const Pxl8u value[3], Pxl8u* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
/* To keep differences below zero, convert to a signed or float type first, since an unsigned
   destination turns them all into 0. */
PxlResult PXLI_CALL pxliSubC_16u_C1RSfs(const Pxl16u* src, int srcStep, Pxl16u value, Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16u_C3RSfs(const Pxl16u* src, int srcStep, const Pxl16u value[3], Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16u_C4RSfs(const Pxl16u* src, int srcStep, const Pxl16u value[4], Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
/* The fourth channel has no constant and stays out of the difference, so value needs three
   elements. */
PxlResult PXLI_CALL pxliSubC_16u_AC4RSfs(const Pxl16u* src, int srcStep, const Pxl16u value[3], Pxl16u* dst,
                                         int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* This isn't quite AddC with the sign changed, since -32768 has no positive counterpart in 16
   bits. Subtracting it from 0 gives 32768, which saturates to 32767. */
PxlResult PXLI_CALL pxliSubC_16s_C1RSfs(const Pxl16s* src, int srcStep, Pxl16s value, Pxl16s* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16s_C3RSfs(const Pxl16s* src, int srcStep, const Pxl16s value[3], Pxl16s* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16s_C4RSfs(const Pxl16s* src, int srcStep, const Pxl16s value[4], Pxl16s* dst, int dstStep,
                                        PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16s_AC4RSfs(const Pxl16s* src, int srcStep, const Pxl16s value[3], Pxl16s* dst,
                                         int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16sc_C1RSfs(const Pxl16sc* src, int srcStep, Pxl16sc value, Pxl16sc* dst, int dstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16sc_C3RSfs(const Pxl16sc* src, int srcStep, const Pxl16sc value[3], Pxl16sc* dst,
                                         int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16sc_AC4RSfs(const Pxl16sc* src, int srcStep, const Pxl16sc value[3], Pxl16sc* dst,
                                          int dstStep, PxliRoiSize roiSize, int scaleFactor);
/* As with the sums, one constant means ties to even: a difference of -5 gives -2 with scale factor
   1. */
PxlResult PXLI_CALL pxliSubC_32sc_C1RSfs(const Pxl32sc* src, int srcStep, Pxl32sc value, Pxl32sc* dst, int dstStep,
                                         PxliRoiSize roiSize, int scaleFactor);
/* The same difference of -5 gives -3 here. */
PxlResult PXLI_CALL pxliSubC_32sc_C3RSfs(const Pxl32sc* src, int srcStep, const Pxl32sc value[3], Pxl32sc* dst,
                                         int dstStep, PxliRoiSize roiSize, int scaleFactor);
PxlResult PXLI_CALL pxliSubC_32sc_AC4RSfs(const Pxl32sc* src, int srcStep, const Pxl32sc value[3], Pxl32sc* dst,
                                          int dstStep, PxliRoiSize roiSize, int scaleFactor);

/* dst = src - value. */
PxlResult PXLI_CALL pxliSubC_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f value, Pxl32f* dst, int dstStep,
                                     PxliRoiSize roiSize);
/* Negative results are kept, so this can centre each channel around zero by subtracting its mean. */
PxlResult PXLI_CALL pxliSubC_32f_C3R(const Pxl32f* src, int srcStep, const Pxl32f value[3], Pxl32f* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSubC_32f_C4R(const Pxl32f* src, int srcStep, const Pxl32f value[4], Pxl32f* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSubC_32f_AC4R(const Pxl32f* src, int srcStep, const Pxl32f value[3], Pxl32f* dst, int dstStep,
                                      PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSubC_32fc_C1R(const Pxl32fc* src, int srcStep, Pxl32fc value, Pxl32fc* dst, int dstStep,
                                      PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSubC_32fc_C3R(const Pxl32fc* src, int srcStep, const Pxl32fc value[3], Pxl32fc* dst,
                                      int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSubC_32fc_AC4R(const Pxl32fc* src, int srcStep, const Pxl32fc value[3], Pxl32fc* dst,
                                       int dstStep, PxliRoiSize roiSize);

/* srcDst = (srcDst - value) / 2^scaleFactor, rounded and saturated in the same way. */
PxlResult PXLI_CALL pxliSubC_8u_C1IRSfs(Pxl8u value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
/* Subtraction comes before the division: (100 - 20) / 2 gives 40 with scale factor 1, not 100 / 2
   - 20 = 30. */
PxlResult PXLI_CALL pxliSubC_8u_C3IRSfs(const Pxl8u value[3], Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
PxlResult PXLI_CALL pxliSubC_8u_C4IRSfs(const Pxl8u value[4], Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                        int scaleFactor);
PxlResult PXLI_CALL pxliSubC_8u_AC4IRSfs(const Pxl8u value[3], Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16u_C1IRSfs(Pxl16u value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
/* The step is in bytes here too: three channels of 16 bits make 6 bytes a pixel, so a packed row
   of 640 pixels has a step of 3840. */
PxlResult PXLI_CALL pxliSubC_16u_C3IRSfs(const Pxl16u value[3], Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16u_C4IRSfs(const Pxl16u value[4], Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16u_AC4IRSfs(const Pxl16u value[3], Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16s_C1IRSfs(Pxl16s value, Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
/* A difference of 40000, as from 20000 minus -20000, saturates to 32767 with scale factor 0 and
   fits as 20000 with 1. */
PxlResult PXLI_CALL pxliSubC_16s_C3IRSfs(const Pxl16s value[3], Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16s_C4IRSfs(const Pxl16s value[4], Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                         int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16s_AC4IRSfs(const Pxl16s value[3], Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16sc_C1IRSfs(Pxl16sc value, Pxl16sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
/* value holds three complex numbers, thus six parts, in the order of the channels. */
PxlResult PXLI_CALL pxliSubC_16sc_C3IRSfs(const Pxl16sc value[3], Pxl16sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliSubC_16sc_AC4IRSfs(const Pxl16sc value[3], Pxl16sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           int scaleFactor);
PxlResult PXLI_CALL pxliSubC_32sc_C1IRSfs(Pxl32sc value, Pxl32sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
PxlResult PXLI_CALL pxliSubC_32sc_C3IRSfs(const Pxl32sc value[3], Pxl32sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          int scaleFactor);
/* Ties go away from zero, and the fourth channel is left out of the difference. */
PxlResult PXLI_CALL pxliSubC_32sc_AC4IRSfs(const Pxl32sc value[3], Pxl32sc* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           int scaleFactor);

/* srcDst = srcDst - value. */
PxlResult PXLI_CALL pxliSubC_32f_C1IR(Pxl32f value, Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSubC_32f_C3IR(const Pxl32f value[3], Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSubC_32f_C4IR(const Pxl32f value[4], Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSubC_32f_AC4IR(const Pxl32f value[3], Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* The constant is passed by value, while the C3 and AC4 forms below take a pointer to three of
   them. */
PxlResult PXLI_CALL pxliSubC_32fc_C1IR(Pxl32fc value, Pxl32fc* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSubC_32fc_C3IR(const Pxl32fc value[3], Pxl32fc* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliSubC_32fc_AC4IR(const Pxl32fc value[3], Pxl32fc* srcDst, int srcDstStep, PxliRoiSize roiSize);

PXLI_END_DECLS

#endif
