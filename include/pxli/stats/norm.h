/* Norms of each channel of a region: the largest absolute value (Inf), the sum of the absolute values (L1) and the
 * square root of the sum of the squares (L2). A result holds one value for each channel: three for AC4. Sums of 32f
 * pixels are formed in 64 bits with hintAccurate, in 32 bits with any other hint.
 *
 * NormRel divides the norm of the difference of two images by that of the second one. Where this is 0 in any channel,
 * the status is pxlWarnDivByZero and no channel is divided: the norms of the difference are stored as they are. With
 * several channels, Inf of 16u and 16s then stores nothing, and L2 of 16u the sums of the squares. */
#ifndef PXLI_STATS_NORM_H
#define PXLI_STATS_NORM_H

#include "pxli/types.h"

/* The pixel type and the channel count are part of each name, as C cannot overload one. The
   compiler can catch a pointer to the wrong pixel type but not a wrong channel count: within one
   group, C1R, C3R, C4R and AC4R of a pixel type take the same parameter types, since value[3] and
   value[4] in a parameter list are plain Pxl64f pointers. */
PXLI_BEGIN_DECLS

/* The largest absolute value. */
PxlResult PXLI_CALL pxliNorm_Inf_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value);
/* Each channel has its own maximum, so the three results may come from different pixels: (10, 200,
   30) and (90, 5, 30) give 90, 200, 30. The caller provides room for three Pxl64f. */
PxlResult PXLI_CALL pxliNorm_Inf_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* The fourth channel counts like the others and has its own result. An array of three, enough for
   C3R and AC4R, is one too short here, and the language does not check it. */
PxlResult PXLI_CALL pxliNorm_Inf_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[4]);
/* A pixel takes four values in memory, as in C4R, yet only three results come out. Reading
   value[3] after this call gives nothing that the call has stored. */
PxlResult PXLI_CALL pxliNorm_Inf_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* The result is at most 65535. Pxl64f holds every integer of this size exactly, so it can be
   compared with == or cast back to Pxl16u without loss. */
PxlResult PXLI_CALL pxliNorm_Inf_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNorm_Inf_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNorm_Inf_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNorm_Inf_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* The sign is dropped: -300 and 200 give 300. The pixel -32768 gives 32768, one more than a Pxl16s
   can hold, so a caller that stores the result in that type loses this case. */
PxlResult PXLI_CALL pxliNorm_Inf_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value);
/* A channel gives 0 only when all its pixels are 0; one that holds nothing but negative values
   still has a positive norm. */
PxlResult PXLI_CALL pxliNorm_Inf_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNorm_Inf_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNorm_Inf_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* There is no hint here, unlike in L1 and L2 of 32f: a maximum is picked out and not summed up, so
   there is no sum whose width could be chosen. */
PxlResult PXLI_CALL pxliNorm_Inf_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNorm_Inf_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNorm_Inf_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNorm_Inf_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* This is the only function for 32s pixels here, so L1, L2, NormDiff and NormRel have no
   counterpart of it. The pixel -2147483648 gives 2147483648, which is too large for a Pxl32s but
   exact in a Pxl64f with its 53 significant bits. */
PxlResult PXLI_CALL pxliNorm_Inf_32s_C1R(const Pxl32s* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value);

/* The sum of the absolute values. */
PxlResult PXLI_CALL pxliNorm_L1_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value);
/* The channels are summed apart: (1, 2, 3) and (4, 5, 6) give 5, 7, 9. The result grows with the
   region; divided by the number of pixels it is the mean absolute value, here 2.5, 3.5 and 4.5. */
PxlResult PXLI_CALL pxliNorm_L1_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* To get one norm over all channels, add the four results. For Inf take the largest of them
   instead, and for L2 the square root of the sum of their squares. */
PxlResult PXLI_CALL pxliNorm_L1_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNorm_L1_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* For unsigned pixels this is simply their sum. A white region of 1000 x 1000 gives 65535000000,
   more than a 32-bit integer can hold, so the result must not be narrowed to one. */
PxlResult PXLI_CALL pxliNorm_L1_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNorm_L1_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNorm_L1_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNorm_L1_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* Opposite signs do not cancel: -5 and 5 give 10, where a plain sum would give 0. For signed
   pixels the result divided by the number of pixels is therefore not the mean brightness. */
PxlResult PXLI_CALL pxliNorm_L1_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNorm_L1_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNorm_L1_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNorm_L1_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* The hint matters for large regions. A 32-bit float has 24 significant bits, so a running sum
   that has reached 16777216 no longer changes when 1 is added to it. 5000 x 5000 pixels of 1.0 sum
   to 25000000, which is beyond that point; hintAccurate keeps such a sum exact. */
PxlResult PXLI_CALL pxliNorm_L1_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value,
                                        PxlHint hint);
/* The hint is one for the whole call and covers all three channels. It comes after the results in
   the parameter list, and there is no default for it. */
PxlResult PXLI_CALL pxliNorm_L1_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3],
                                        PxlHint hint);
PxlResult PXLI_CALL pxliNorm_L1_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[4],
                                        PxlHint hint);
PxlResult PXLI_CALL pxliNorm_L1_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3],
                                         PxlHint hint);

/* The square root of the sum of the squares. */
PxlResult PXLI_CALL pxliNorm_L2_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value);
/* The root is taken for each channel after its squares have been added: (3, 0, 1) and (4, 0, 1)
   give 5, 0 and about 1.414. */
PxlResult PXLI_CALL pxliNorm_L2_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* L2 also grows with the region, but with the square root of its size. Divided by the square root
   of the number of pixels it is the root mean square: 3 and 4 give 5, and 5 / sqrt(2) is about
   3.54. */
PxlResult PXLI_CALL pxliNorm_L2_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNorm_L2_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* One white pixel has the square 4294836225, which just fits 32 unsigned bits; two already sum to
   8589672450. Anyone who changes how these sums are formed needs a wider type for them. The root
   is small again, about 92680.5 for the two. */
PxlResult PXLI_CALL pxliNorm_L2_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNorm_L2_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNorm_L2_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNorm_L2_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* Squaring removes the sign, so -3 and 4 give 5 just as 3 and 4 do. */
PxlResult PXLI_CALL pxliNorm_L2_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNorm_L2_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNorm_L2_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNorm_L2_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3]);
/* Squares leave the range of 32 bits sooner than the pixels do. A pixel of 1e20 has the square
   1e40, above the largest 32-bit float of about 3.4e38, and one of 1e-30 has the square 1e-60,
   which becomes 0 there. A 64-bit sum holds both, so hintAccurate matters for very large and very
   small pixels, not only for large regions. */
PxlResult PXLI_CALL pxliNorm_L2_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value,
                                        PxlHint hint);
PxlResult PXLI_CALL pxliNorm_L2_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3],
                                        PxlHint hint);
PxlResult PXLI_CALL pxliNorm_L2_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[4],
                                        PxlHint hint);
PxlResult PXLI_CALL pxliNorm_L2_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl64f value[3],
                                         PxlHint hint);

/* The largest absolute difference of two images. */
PxlResult PXLI_CALL pxliNormDiff_Inf_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f* value);
/* The order of the images makes no difference: 10 and 250 give 240 either way. Both share one
   region size but have a step each, so their rows may lie at different distances in memory. */
PxlResult PXLI_CALL pxliNormDiff_Inf_8u_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
/* A result of 0 means that the two images are equal in that channel over the whole region, which
   makes this a test for equality that takes in the fourth channel too. */
PxlResult PXLI_CALL pxliNormDiff_Inf_8u_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[4]);
/* Since only three channels are measured, images that differ solely in the channel left out give
   0, 0, 0 and count as equal here; C4R tells them apart. */
PxlResult PXLI_CALL pxliNormDiff_Inf_8u_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_Inf_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNormDiff_Inf_16u_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_Inf_16u_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormDiff_Inf_16u_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                              PxliRoiSize roiSize, Pxl64f value[3]);
/* The difference can be twice as large as the pixels themselves: -32768 and 32767 lie 65535 apart.
   This does not fit a Pxl16s, so a caller must not store the result in one. */
PxlResult PXLI_CALL pxliNormDiff_Inf_16s_C1R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNormDiff_Inf_16s_C3R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_Inf_16s_C4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormDiff_Inf_16s_AC4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                              PxliRoiSize roiSize, Pxl64f value[3]);
/* With floating-point pixels it is usual to compare this result with a tolerance rather than with
   0: 0.25 and 0.75 give 0.5, which passes a limit of 0.6 and fails one of 0.4. */
PxlResult PXLI_CALL pxliNormDiff_Inf_32f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNormDiff_Inf_32f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_Inf_32f_C4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormDiff_Inf_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                              PxliRoiSize roiSize, Pxl64f value[3]);

/* The sum of the absolute differences. */
PxlResult PXLI_CALL pxliNormDiff_L1_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* value);
/* This is not the difference of the two L1 norms. The pixels 1, 4 and 4, 1 both have the norm 5,
   yet their differences of 3 and 3 add up to 6. */
PxlResult PXLI_CALL pxliNormDiff_L1_8u_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[3]);
/* Divided by the number of pixels, each result is the mean absolute difference of its channel,
   which can be compared between regions of different sizes. */
PxlResult PXLI_CALL pxliNormDiff_L1_8u_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormDiff_L1_8u_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_L1_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNormDiff_L1_16u_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_L1_16u_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormDiff_L1_16u_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_L1_16s_C1R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNormDiff_L1_16s_C3R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_L1_16s_C4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormDiff_L1_16s_AC4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3]);
/* When two images are nearly alike, many small differences are added to a growing sum. From
   16777216 on, neighbouring 32-bit floats lie 2 apart, so a further difference of 0.5 is lost
   without a trace; with hintAccurate it still counts. */
PxlResult PXLI_CALL pxliNormDiff_L1_32f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f* value, PxlHint hint);
PxlResult PXLI_CALL pxliNormDiff_L1_32f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3], PxlHint hint);
PxlResult PXLI_CALL pxliNormDiff_L1_32f_C4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[4], PxlHint hint);
PxlResult PXLI_CALL pxliNormDiff_L1_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3], PxlHint hint);

/* The square root of the sum of the squared differences. */
PxlResult PXLI_CALL pxliNormDiff_L2_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* value);
/* A single large difference weighs more here than in L1. Four differences of 1 and one of 4 both
   have the L1 norm 4, but L2 gives 2 for the first and 4 for the second. */
PxlResult PXLI_CALL pxliNormDiff_L2_8u_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[3]);
/* The mean squared error of a channel is its result squared and divided by the number of pixels:
   differences of 3 and 4 give 5, and 25 / 2 is 12.5. */
PxlResult PXLI_CALL pxliNormDiff_L2_8u_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormDiff_L2_8u_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_L2_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f* value);
/* The results are roots in every case, as nothing is divided. This differs from NormRel_L2 of 16u,
   which can leave sums of squares in the same kind of array. */
PxlResult PXLI_CALL pxliNormDiff_L2_16u_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_L2_16u_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormDiff_L2_16u_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_L2_16s_C1R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNormDiff_L2_16s_C3R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_L2_16s_C4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormDiff_L2_16s_AC4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormDiff_L2_32f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f* value, PxlHint hint);
PxlResult PXLI_CALL pxliNormDiff_L2_32f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3], PxlHint hint);
PxlResult PXLI_CALL pxliNormDiff_L2_32f_C4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[4], PxlHint hint);
PxlResult PXLI_CALL pxliNormDiff_L2_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3], PxlHint hint);

/* The largest absolute difference relative to the largest absolute value. */
PxlResult PXLI_CALL pxliNormRel_Inf_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* value);
/* One empty channel decides for all three. If the differences are 20, 7, 10 and the maxima of src2
   are 200, 0, 100, the results are 20, 7, 10 and not 0.1 and 0.1 for the two channels that could
   be divided. Only the status tells the two meanings apart. */
PxlResult PXLI_CALL pxliNormRel_Inf_8u_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[3]);
/* src2 is the reference, so the images cannot be swapped: 50 against 100 gives 0.5, but 100
   against 50 gives 1. The result is not limited to 1 either: 110 against 10 gives 10. */
PxlResult PXLI_CALL pxliNormRel_Inf_8u_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormRel_Inf_8u_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
/* With one channel the norm of the difference is stored even when src2 is all 0: 7 against 0 gives
   7 with the warning. Without a look at the status this reads like a ratio of 7. */
PxlResult PXLI_CALL pxliNormRel_Inf_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f* value);
/* When a channel of src2 is all 0, the array keeps what it held before the call. A caller has to
   look at the status before reading it, or fill it beforehand, since otherwise it may read old or
   uninitialised values. */
PxlResult PXLI_CALL pxliNormRel_Inf_16u_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormRel_Inf_16u_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormRel_Inf_16u_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormRel_Inf_16s_C1R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f* value);
/* The divisor is a largest absolute value, so a channel of -5 and 5 has the divisor 5. Only a
   channel of nothing but zeros leads to the case in which the array is left untouched. */
PxlResult PXLI_CALL pxliNormRel_Inf_16s_C3R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormRel_Inf_16s_C4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormRel_Inf_16s_AC4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3]);
/* Only a divisor of 0 raises the warning. A tiny one is still used: a difference of 1 against a
   maximum of 1e-30 gives about 1e30 with no division by zero reported. */
PxlResult PXLI_CALL pxliNormRel_Inf_32f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f* value);
/* Unlike Inf of 16u and 16s, this stores the norms of the difference when a divisor is 0, so code
   shared between the pixel types cannot treat the array alike after the warning. */
PxlResult PXLI_CALL pxliNormRel_Inf_32f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormRel_Inf_32f_C4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormRel_Inf_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                             PxliRoiSize roiSize, Pxl64f value[3]);

/* The sum of the absolute differences relative to the sum of the absolute values. */
PxlResult PXLI_CALL pxliNormRel_L1_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                          PxliRoiSize roiSize, Pxl64f* value);
/* The sums are formed first and then divided: 10, 20 against 8, 25 gives (2 + 5) / (8 + 25), about
   0.212. Inf gives 5 / 25 = 0.2 for the same pixels. */
PxlResult PXLI_CALL pxliNormRel_L1_8u_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                          PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormRel_L1_8u_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                          PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormRel_L1_8u_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[3]);
/* This is a ratio of sums and not the mean of the ratios of the pixels: 2, 100 against 1, 100
   gives 1 / 101, about 0.01, though the first pixel is off by its whole value. Single pixels of 0
   in src2 do no harm, as only the whole sum is divided by. */
PxlResult PXLI_CALL pxliNormRel_L1_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* value);
/* After pxlWarnDivByZero the three norms of 16u leave different things with several channels: L1
   the norms of the difference, Inf nothing, L2 sums of squares. */
PxlResult PXLI_CALL pxliNormRel_L1_16u_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormRel_L1_16u_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormRel_L1_16u_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
/* The divisor adds absolute values, so -5 and 5 in src2 make 10. A plain sum would be 0 there and
   would look like an empty image. */
PxlResult PXLI_CALL pxliNormRel_L1_16s_C1R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* value);
PxlResult PXLI_CALL pxliNormRel_L1_16s_C3R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormRel_L1_16s_C4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormRel_L1_16s_AC4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
/* Two sums are formed here, of the differences and of src2, and the hint governs both. In a large
   region the sum of src2 is often much the larger of the two and so the first to lose digits in 32
   bits. */
PxlResult PXLI_CALL pxliNormRel_L1_32f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* value, PxlHint hint);
PxlResult PXLI_CALL pxliNormRel_L1_32f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[3], PxlHint hint);
PxlResult PXLI_CALL pxliNormRel_L1_32f_C4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[4], PxlHint hint);
PxlResult PXLI_CALL pxliNormRel_L1_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3], PxlHint hint);

/* The square root of the sum of the squared differences relative to that of the sum of the squares. */
PxlResult PXLI_CALL pxliNormRel_L2_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                          PxliRoiSize roiSize, Pxl64f* value);
/* The pixels 10, 20 against 8, 25 give sqrt(4 + 25) / sqrt(64 + 625), about 0.205. It is the root
   of a ratio of sums, so the number of pixels cancels out and regions of different sizes can be
   compared. */
PxlResult PXLI_CALL pxliNormRel_L2_8u_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                          PxliRoiSize roiSize, Pxl64f value[3]);
/* Multiplying both images by the same factor leaves the results as they are, because the factor
   appears in both norms. NormDiff_L2 would grow with it. */
PxlResult PXLI_CALL pxliNormRel_L2_8u_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                          PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormRel_L2_8u_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[3]);
/* With one channel the root is stored even when src2 is all 0: differences of 3 and 4 give 5. */
PxlResult PXLI_CALL pxliNormRel_L2_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* value);
/* If any channel of src2 is all 0, differences of 3 and 4 are stored as 25 and not as 5. A caller
   that wants the norm takes the root itself, but only after this warning; in the normal case the
   results are finished ratios. */
PxlResult PXLI_CALL pxliNormRel_L2_16u_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormRel_L2_16u_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormRel_L2_16u_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormRel_L2_16s_C1R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* value);
/* The exception for 16u does not hold here: after the warning, differences of 3 and 4 are stored
   as 5. */
PxlResult PXLI_CALL pxliNormRel_L2_16s_C3R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[3]);
PxlResult PXLI_CALL pxliNormRel_L2_16s_C4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[4]);
PxlResult PXLI_CALL pxliNormRel_L2_16s_AC4R(const Pxl16s* src1, int src1Step, const Pxl16s* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3]);
/* With a 32-bit sum, the squares of very small pixels can vanish: if src2 holds only values near
   1e-30, its sum becomes 0 and the divisor counts as 0 although the image is not empty. In 64 bits
   the squares of about 1e-60 survive. */
PxlResult PXLI_CALL pxliNormRel_L2_32f_C1R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f* value, PxlHint hint);
PxlResult PXLI_CALL pxliNormRel_L2_32f_C3R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[3], PxlHint hint);
PxlResult PXLI_CALL pxliNormRel_L2_32f_C4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                           PxliRoiSize roiSize, Pxl64f value[4], PxlHint hint);
/* To divide the channels that can be divided although another one is 0, call NormDiff_L2 and
   Norm_L2 of src2 with the same hint and form the ratios channel by channel. */
PxlResult PXLI_CALL pxliNormRel_L2_32f_AC4R(const Pxl32f* src1, int src1Step, const Pxl32f* src2, int src2Step,
                                            PxliRoiSize roiSize, Pxl64f value[3], PxlHint hint);

/* This closes what PXLI_BEGIN_DECLS opens, so new declarations belong above it. */
PXLI_END_DECLS

#endif
