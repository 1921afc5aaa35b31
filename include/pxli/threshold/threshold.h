/* Fixed thresholds. Constants come by value for one channel, else as an array with one for each channel (three for
 * AC4). A value equal to a threshold stays. */
#ifndef PXLI_THRESHOLD_THRESHOLD_H
#define PXLI_THRESHOLD_THRESHOLD_H

#include "pxli/types.h"

/* Replaces pixels that lie beyond a fixed limit and passes the others on as they are. There are
   two kinds: clamps, which put the threshold itself in place of the pixel, and Val forms, which
   put a constant of the caller's choice there. The direction is given by cmpOp or is fixed by GT
   and LT in the name, and the LTValGTVal forms handle both ends in one call. Names ending in R
   read src and write dst; those ending in IR overwrite srcDst. Each channel is judged alone,
   unlike in a comparison mask. */
PXLI_BEGIN_DECLS

/* Values above (cmpGreater) or below (cmpLess) the threshold become the threshold. */
PxlResult PXLI_CALL pxliThreshold_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         Pxl8u threshold, PxlCompareOp cmpOp);
/* threshold points to three limits. Channels do not influence each other: with limits (100, 100,
   100) and cmpGreater, the pixel (150, 90, 100) becomes (100, 90, 100). */
PxlResult PXLI_CALL pxliThreshold_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         const Pxl8u* threshold, PxlCompareOp cmpOp);
/* Three limits are enough although pixels have four channels, so the array of a C3 call can be
   reused. */
PxlResult PXLI_CALL pxliThreshold_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl8u* threshold, PxlCompareOp cmpOp);
/* The limit is converted to Pxl16u at the call, without an error: 70000 arrives as 4464, and
   cmpGreater would then cut every pixel above 4464. */
PxlResult PXLI_CALL pxliThreshold_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          Pxl16u threshold, PxlCompareOp cmpOp);
/* Since threshold is a pointer, a literal 0 passed by habit from the C1 form compiles as a null
   pointer. Limits of zero need an array of three zeros. */
PxlResult PXLI_CALL pxliThreshold_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl16u* threshold, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl16u* threshold, PxlCompareOp cmpOp);
/* Limits follow the signed order: cmpLess with 0 turns -7 into 0 and leaves 7, which removes
   negative values. */
PxlResult PXLI_CALL pxliThreshold_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          Pxl16s threshold, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl16s* threshold, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl16s* threshold, PxlCompareOp cmpOp);
/* The limit need not be a whole number: cmpGreater with 0.5 turns 0.75 into 0.5 and leaves 0.25. */
PxlResult PXLI_CALL pxliThreshold_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          Pxl32f threshold, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32f* threshold, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32f* threshold, PxlCompareOp cmpOp);
/* The pixels are lost once replaced: after cmpGreater with 100, a former 150 and a former 100 are
   both 100. Use the form with a separate dst if the source is needed again. */
PxlResult PXLI_CALL pxliThreshold_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u threshold,
                                          PxlCompareOp cmpOp);
/* One step serves reading and writing, as both go to the same rows. The array of three limits is
   only read and can be kept for further calls. */
PxlResult PXLI_CALL pxliThreshold_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* threshold,
                                          PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl8u* threshold,
                                           PxlCompareOp cmpOp);
/* Two calls limit pixels to a range: cmpGreater with 4000 and cmpLess with 1000 turn 5000 into
   4000 and 200 into 1000. The order is free as long as the lower limit is not above the upper one. */
PxlResult PXLI_CALL pxliThreshold_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u threshold,
                                           PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl16u* threshold,
                                           PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl16u* threshold, PxlCompareOp cmpOp);
/* If the lower limit is above the upper one, the last call wins: cmpGreater with -50 and then
   cmpLess with 50 leaves 50 everywhere, the reverse order -50. */
PxlResult PXLI_CALL pxliThreshold_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s threshold,
                                           PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl16s* threshold,
                                           PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl16s* threshold, PxlCompareOp cmpOp);
/* Repeating the call with the same limit and direction changes nothing more, since a replaced
   pixel equals the limit and equal values stay. */
PxlResult PXLI_CALL pxliThreshold_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f threshold,
                                           PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32f* threshold,
                                           PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl32f* threshold, PxlCompareOp cmpOp);

/* Values above the threshold become the threshold. */
PxlResult PXLI_CALL pxliThreshold_GT_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            Pxl8u threshold);
/* The same as the smaller of pixel and limit, channel by channel: limits (200, 100, 50) turn (210,
   90, 60) into (200, 90, 50). Unequal limits can shift the colour of bright pixels. */
PxlResult PXLI_CALL pxliThreshold_GT_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            const Pxl8u* threshold);
/* The limit array has three elements, not four: no limit belongs to the fourth channel. */
PxlResult PXLI_CALL pxliThreshold_GT_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, const Pxl8u* threshold);
/* A limit of 65535 makes this a plain copy, as no Pxl16u is above it; a limit of 0 makes the
   result 0 throughout. */
PxlResult PXLI_CALL pxliThreshold_GT_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, Pxl16u threshold);
PxlResult PXLI_CALL pxliThreshold_GT_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, const Pxl16u* threshold);
PxlResult PXLI_CALL pxliThreshold_GT_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl16u* threshold);
/* Only the upper end is cut: with a limit of 100, 300 becomes 100, but -300 stays, however large
   its magnitude. Limiting the magnitude takes a pxliThreshold_LT call with -100 as well. */
PxlResult PXLI_CALL pxliThreshold_GT_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, Pxl16s threshold);
PxlResult PXLI_CALL pxliThreshold_GT_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, const Pxl16s* threshold);
PxlResult PXLI_CALL pxliThreshold_GT_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl16s* threshold);
/* Suits values that overshoot a nominal maximum: with a limit of 1, 1.25 becomes 1 while 0.75 and
   -0.25 stay. The lower end needs pxliThreshold_LT_32f_C1R. */
PxlResult PXLI_CALL pxliThreshold_GT_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, Pxl32f threshold);
PxlResult PXLI_CALL pxliThreshold_GT_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, const Pxl32f* threshold);
PxlResult PXLI_CALL pxliThreshold_GT_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl32f* threshold);
/* The limit is converted to Pxl8u first: 300 arrives as 44, so the call darkens the picture to 44
   instead of leaving it alone. The limit that changes nothing is 255. */
PxlResult PXLI_CALL pxliThreshold_GT_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u threshold);
/* Set a channel's limit to 255 to leave that channel alone: (255, 128, 255) caps the second
   channel only. */
PxlResult PXLI_CALL pxliThreshold_GT_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                             const Pxl8u* threshold);
PxlResult PXLI_CALL pxliThreshold_GT_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                              const Pxl8u* threshold);
/* Data with 12 significant bits can be held to their range with a limit of 4095: 4096 becomes
   4095, and 4095 stays. */
PxlResult PXLI_CALL pxliThreshold_GT_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u threshold);
PxlResult PXLI_CALL pxliThreshold_GT_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                              const Pxl16u* threshold);
PxlResult PXLI_CALL pxliThreshold_GT_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                               const Pxl16u* threshold);
/* Use the signed form for signed data even if the limit is positive: read as Pxl16u, -1 is 65535
   and would be cut to the limit. */
PxlResult PXLI_CALL pxliThreshold_GT_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s threshold);
PxlResult PXLI_CALL pxliThreshold_GT_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                              const Pxl16s* threshold);
PxlResult PXLI_CALL pxliThreshold_GT_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                               const Pxl16s* threshold);
/* A limit of positive infinity replaces nothing, since no value is above it. */
PxlResult PXLI_CALL pxliThreshold_GT_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f threshold);
PxlResult PXLI_CALL pxliThreshold_GT_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                              const Pxl32f* threshold);
PxlResult PXLI_CALL pxliThreshold_GT_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                               const Pxl32f* threshold);

/* Values below the threshold become the threshold. */
PxlResult PXLI_CALL pxliThreshold_LT_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            Pxl8u threshold);
/* The same as the larger of pixel and limit, channel by channel: limits (20, 30, 40) turn (10, 30,
   50) into (20, 30, 50). */
PxlResult PXLI_CALL pxliThreshold_LT_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            const Pxl8u* threshold);
/* Like the other AC4 forms, it takes three limits; the array has no place for an alpha limit. */
PxlResult PXLI_CALL pxliThreshold_LT_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, const Pxl8u* threshold);
/* A limit of 0 makes this a plain copy, since nothing unsigned is below 0; a limit of 65535 makes
   the result 65535 throughout. */
PxlResult PXLI_CALL pxliThreshold_LT_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, Pxl16u threshold);
PxlResult PXLI_CALL pxliThreshold_LT_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, const Pxl16u* threshold);
PxlResult PXLI_CALL pxliThreshold_LT_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl16u* threshold);
/* A limit of -32768 changes nothing, being the lowest Pxl16s. A limit of 0 keeps the positive
   part: -5 becomes 0, 5 stays. */
PxlResult PXLI_CALL pxliThreshold_LT_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, Pxl16s threshold);
PxlResult PXLI_CALL pxliThreshold_LT_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, const Pxl16s* threshold);
PxlResult PXLI_CALL pxliThreshold_LT_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl16s* threshold);
/* Helps before a division or a logarithm: a small positive limit such as 0.001 lifts 0 and
   negative values to 0.001, and larger values pass unchanged. */
PxlResult PXLI_CALL pxliThreshold_LT_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, Pxl32f threshold);
PxlResult PXLI_CALL pxliThreshold_LT_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, const Pxl32f* threshold);
PxlResult PXLI_CALL pxliThreshold_LT_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl32f* threshold);
/* Together with pxliThreshold_GT_8u_C1IR it limits pixels to a range in place: LT with 16 and GT
   with 235 turn 3 into 16 and 250 into 235. */
PxlResult PXLI_CALL pxliThreshold_LT_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u threshold);
/* A limit of 0 leaves its channel alone: (0, 64, 0) lifts the second channel only. */
PxlResult PXLI_CALL pxliThreshold_LT_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                             const Pxl8u* threshold);
PxlResult PXLI_CALL pxliThreshold_LT_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                              const Pxl8u* threshold);
PxlResult PXLI_CALL pxliThreshold_LT_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u threshold);
PxlResult PXLI_CALL pxliThreshold_LT_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                              const Pxl16u* threshold);
PxlResult PXLI_CALL pxliThreshold_LT_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                               const Pxl16u* threshold);
/* The limit may be negative: with -100, -250 becomes -100, while -50 and 50 stay. */
PxlResult PXLI_CALL pxliThreshold_LT_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s threshold);
PxlResult PXLI_CALL pxliThreshold_LT_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                              const Pxl16s* threshold);
PxlResult PXLI_CALL pxliThreshold_LT_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                               const Pxl16s* threshold);
/* A limit of negative infinity replaces nothing, since no value is below it. */
PxlResult PXLI_CALL pxliThreshold_LT_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f threshold);
PxlResult PXLI_CALL pxliThreshold_LT_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                              const Pxl32f* threshold);
PxlResult PXLI_CALL pxliThreshold_LT_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                               const Pxl32f* threshold);

/* Values above (cmpGreater) or below (cmpLess) the threshold become `value`. */
PxlResult PXLI_CALL pxliThreshold_Val_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, Pxl8u threshold, Pxl8u value, PxlCompareOp cmpOp);
/* threshold and value are two arrays of three elements and of the same type, so swapped arguments
   compile without a warning. The limits come first, the replacements second. */
PxlResult PXLI_CALL pxliThreshold_Val_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, const Pxl8u* threshold, const Pxl8u* value,
                                             PxlCompareOp cmpOp);
/* Both arrays need three elements. Giving a channel the same number in both makes it a clamp:
   threshold 100 and value 100 with cmpGreater turn 150 into 100, as pxliThreshold_8u_AC4R does. */
PxlResult PXLI_CALL pxliThreshold_Val_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl8u* threshold, const Pxl8u* value,
                                              PxlCompareOp cmpOp);
/* value need not lie on either side of the threshold: cmpGreater with threshold 1000 and value 0
   blanks bright pixels, so 1001 becomes 0 while 1000 stays. */
PxlResult PXLI_CALL pxliThreshold_Val_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize, Pxl16u threshold, Pxl16u value, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_Val_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl16u* threshold, const Pxl16u* value,
                                              PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_Val_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                               PxliRoiSize roiSize, const Pxl16u* threshold, const Pxl16u* value,
                                               PxlCompareOp cmpOp);
/* cmpLess with threshold 0 and value -1 turns all negative pixels into the single mark -1, while 0
   and above are kept. */
PxlResult PXLI_CALL pxliThreshold_Val_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, Pxl16s threshold, Pxl16s value, PxlCompareOp cmpOp);
/* Replacement is done per channel, not per pixel: with cmpGreater, thresholds of 100 and values of
   0, (150, 20, 30) becomes (0, 20, 30), not (0, 0, 0). */
PxlResult PXLI_CALL pxliThreshold_Val_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl16s* threshold, const Pxl16s* value,
                                              PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_Val_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                               PxliRoiSize roiSize, const Pxl16s* threshold, const Pxl16s* value,
                                               PxlCompareOp cmpOp);
/* value may be any Pxl32f, also one outside the range of the data, which keeps replaced pixels
   apart from real ones: -1 can mark them in data that run from 0 to 1. */
PxlResult PXLI_CALL pxliThreshold_Val_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, Pxl32f threshold, Pxl32f value, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_Val_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl32f* threshold, const Pxl32f* value,
                                              PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_Val_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize, const Pxl32f* threshold, const Pxl32f* value,
                                               PxlCompareOp cmpOp);
/* The order of two calls in place matters when one writes a value that the next one replaces:
   cmpLess with 50 and value 255, then cmpGreater with 200 and value 0, turns 10 into 255 and then
   into 0. */
PxlResult PXLI_CALL pxliThreshold_Val_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u threshold,
                                              Pxl8u value, PxlCompareOp cmpOp);
/* To leave a channel alone, give it a threshold that nothing passes, such as 255 for cmpGreater or
   0 for cmpLess; its entry in value is then without effect. */
PxlResult PXLI_CALL pxliThreshold_Val_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                              const Pxl8u* threshold, const Pxl8u* value, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_Val_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                               const Pxl8u* threshold, const Pxl8u* value, PxlCompareOp cmpOp);
/* Thresholds are exclusive. To replace 4095 as well, cmpGreater needs the threshold 4094; with
   4095 the replacement starts at 4096. */
PxlResult PXLI_CALL pxliThreshold_Val_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u threshold,
                                               Pxl16u value, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_Val_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                               const Pxl16u* threshold, const Pxl16u* value, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_Val_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                const Pxl16u* threshold, const Pxl16u* value, PxlCompareOp cmpOp);
/* The constants are converted to Pxl16s one by one, so both must lie from -32768 to 32767; 40000
   does not fit. */
PxlResult PXLI_CALL pxliThreshold_Val_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s threshold,
                                               Pxl16s value, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_Val_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                               const Pxl16s* threshold, const Pxl16s* value, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_Val_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                const Pxl16s* threshold, const Pxl16s* value, PxlCompareOp cmpOp);
/* cmpOp decides which side is replaced, value does not: with threshold 0.5 and value 0, cmpGreater
   blanks 0.75 and keeps 0.25, cmpLess does the reverse. */
PxlResult PXLI_CALL pxliThreshold_Val_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f threshold,
                                               Pxl32f value, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_Val_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                               const Pxl32f* threshold, const Pxl32f* value, PxlCompareOp cmpOp);
PxlResult PXLI_CALL pxliThreshold_Val_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                const Pxl32f* threshold, const Pxl32f* value, PxlCompareOp cmpOp);

/* Values above the threshold become `value`. */
PxlResult PXLI_CALL pxliThreshold_GTVal_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize, Pxl8u threshold, Pxl8u value);
/* The direction is part of the name, so there is no cmpOp. With threshold (200, 200, 200) and
   value (0, 0, 255), (210, 210, 210) becomes (0, 0, 255), but (210, 10, 10) becomes (0, 10, 10). */
PxlResult PXLI_CALL pxliThreshold_GTVal_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize, const Pxl8u* threshold, const Pxl8u* value);
/* The fourth channel has its own threshold and value, so both arrays need four elements. This form
   exists for the Val calls with GT or LT in the name, not for the clamps or those with cmpOp. */
PxlResult PXLI_CALL pxliThreshold_GTVal_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize, const Pxl8u* threshold, const Pxl8u* value);
/* Needs three elements in each array. Arrays of four made for the C4 form can be passed too, but
   their last element has no channel to act on. */
PxlResult PXLI_CALL pxliThreshold_GTVal_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl8u* threshold, const Pxl8u* value);
/* A threshold of 65535 replaces nothing, so that value itself can only be caught with 65534: then
   65535 is replaced and 65534 stays. */
PxlResult PXLI_CALL pxliThreshold_GTVal_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize roiSize, Pxl16u threshold, Pxl16u value);
PxlResult PXLI_CALL pxliThreshold_GTVal_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl16u* threshold, const Pxl16u* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl16u* threshold, const Pxl16u* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliRoiSize roiSize, const Pxl16u* threshold, const Pxl16u* value);
/* Large negative values are not above a positive threshold: with threshold 1000 and value 0, 1500
   becomes 0, but -1500 stays. */
PxlResult PXLI_CALL pxliThreshold_GTVal_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, Pxl16s threshold, Pxl16s value);
PxlResult PXLI_CALL pxliThreshold_GTVal_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl16s* threshold, const Pxl16s* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl16s* threshold, const Pxl16s* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize, const Pxl16s* threshold, const Pxl16s* value);
/* Between threshold and replacement there is no transition: with threshold 1 and value 0, 1 stays
   1 while the next larger Pxl32f becomes 0. */
PxlResult PXLI_CALL pxliThreshold_GTVal_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, Pxl32f threshold, Pxl32f value);
PxlResult PXLI_CALL pxliThreshold_GTVal_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl32f* threshold, const Pxl32f* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl32f* threshold, const Pxl32f* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliRoiSize roiSize, const Pxl32f* threshold, const Pxl32f* value);
/* Repeating the call with the same constants changes nothing more: a written value is either not
   above the threshold, and stays, or is replaced by itself. */
PxlResult PXLI_CALL pxliThreshold_GTVal_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u threshold,
                                                Pxl8u value);
PxlResult PXLI_CALL pxliThreshold_GTVal_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                const Pxl8u* threshold, const Pxl8u* value);
/* To leave the fourth channel alone, set its threshold to 255, since no Pxl8u is above that. The
   three-element arrays of the AC4 form are too short here. */
PxlResult PXLI_CALL pxliThreshold_GTVal_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                const Pxl8u* threshold, const Pxl8u* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl8u* threshold, const Pxl8u* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u threshold,
                                                 Pxl16u value);
/* The arrays are parallel: value[1] replaces pixels that exceed threshold[1]. Entries must
   therefore be in the order of the channels in memory. */
PxlResult PXLI_CALL pxliThreshold_GTVal_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl16u* threshold, const Pxl16u* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl16u* threshold, const Pxl16u* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                  const Pxl16u* threshold, const Pxl16u* value);
/* Raising the threshold in a later call does not bring pixels back: what an earlier call replaced
   is gone from srcDst. */
PxlResult PXLI_CALL pxliThreshold_GTVal_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s threshold,
                                                 Pxl16s value);
PxlResult PXLI_CALL pxliThreshold_GTVal_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl16s* threshold, const Pxl16s* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_16s_C4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl16s* threshold, const Pxl16s* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                  const Pxl16s* threshold, const Pxl16s* value);
/* With positive infinity as the threshold no pixel is replaced; to catch infinite pixels, use the
   largest finite Pxl32f. */
PxlResult PXLI_CALL pxliThreshold_GTVal_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f threshold,
                                                 Pxl32f value);
PxlResult PXLI_CALL pxliThreshold_GTVal_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl32f* threshold, const Pxl32f* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl32f* threshold, const Pxl32f* value);
PxlResult PXLI_CALL pxliThreshold_GTVal_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                  const Pxl32f* threshold, const Pxl32f* value);

/* Values below the threshold, and NaN, become `value`. */
PxlResult PXLI_CALL pxliThreshold_LTVal_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize, Pxl8u threshold, Pxl8u value);
/* Zero in a threshold switches its channel off, as no Pxl8u is below 0: (0, 10, 0) acts on the
   second channel only, turning 9 into value[1] and leaving 10. */
PxlResult PXLI_CALL pxliThreshold_LTVal_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize, const Pxl8u* threshold, const Pxl8u* value);
/* Thresholds and values come in fours. If the fourth channel is alpha, (0, 0, 0, 1) as threshold
   replaces just an alpha of 0 by value[3] and leaves the colours alone. */
PxlResult PXLI_CALL pxliThreshold_LTVal_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize, const Pxl8u* threshold, const Pxl8u* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl8u* threshold, const Pxl8u* value);
/* Suits a noise floor: with threshold 64 and value 0, 63 becomes 0 and 64 stays.
   pxliThreshold_LT_16u_C1R with the same threshold would lift 63 to 64 instead. */
PxlResult PXLI_CALL pxliThreshold_LTVal_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize roiSize, Pxl16u threshold, Pxl16u value);
PxlResult PXLI_CALL pxliThreshold_LTVal_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl16u* threshold, const Pxl16u* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl16u* threshold, const Pxl16u* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliRoiSize roiSize, const Pxl16u* threshold, const Pxl16u* value);
/* The comparison is signed, so with threshold -100 and value 0 the pixel -101 becomes 0, while
   -100 and -1 stay. */
PxlResult PXLI_CALL pxliThreshold_LTVal_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, Pxl16s threshold, Pxl16s value);
PxlResult PXLI_CALL pxliThreshold_LTVal_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl16s* threshold, const Pxl16s* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl16s* threshold, const Pxl16s* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize, const Pxl16s* threshold, const Pxl16s* value);
/* Negative infinity as the threshold replaces nothing but NaN, as no number is below it. This
   cleans data before a sum or mean, where a single NaN would make the result NaN. */
PxlResult PXLI_CALL pxliThreshold_LTVal_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, Pxl32f threshold, Pxl32f value);
/* NaN is judged by channel: with value (0, 0, 0) and thresholds of 0, (NaN, 0.5, -1) becomes (0,
   0.5, 0). */
PxlResult PXLI_CALL pxliThreshold_LTVal_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl32f* threshold, const Pxl32f* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, const Pxl32f* threshold, const Pxl32f* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliRoiSize roiSize, const Pxl32f* threshold, const Pxl32f* value);
/* Threshold 1 replaces just the zeros: with value 255, 0 becomes 255 and 1 stays. */
PxlResult PXLI_CALL pxliThreshold_LTVal_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u threshold,
                                                Pxl8u value);
PxlResult PXLI_CALL pxliThreshold_LTVal_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                const Pxl8u* threshold, const Pxl8u* value);
/* Both arrays are read for four channels, so a shorter one would be read past its end, though only
   srcDst is written. */
PxlResult PXLI_CALL pxliThreshold_LTVal_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                const Pxl8u* threshold, const Pxl8u* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl8u* threshold, const Pxl8u* value);
/* After this call a replaced pixel may equal a real one: with threshold 100 and value 500, a
   former 20 and a true 500 look the same. Choose a value that the data do not contain if they must
   be told apart. */
PxlResult PXLI_CALL pxliThreshold_LTVal_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u threshold,
                                                 Pxl16u value);
PxlResult PXLI_CALL pxliThreshold_LTVal_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl16u* threshold, const Pxl16u* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl16u* threshold, const Pxl16u* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                  const Pxl16u* threshold, const Pxl16u* value);
/* To keep only positive pixels, use threshold 1 and value 0: -5 and 0 become 0, 1 stays. Threshold
   0 gives the same result, since 0 is then kept as it is. */
PxlResult PXLI_CALL pxliThreshold_LTVal_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s threshold,
                                                 Pxl16s value);
PxlResult PXLI_CALL pxliThreshold_LTVal_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl16s* threshold, const Pxl16s* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_16s_C4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl16s* threshold, const Pxl16s* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                  const Pxl16s* threshold, const Pxl16s* value);
/* If value is itself NaN, low pixels are marked as missing; a later call with a real value then
   replaces these marks together with any NaN from the source. */
PxlResult PXLI_CALL pxliThreshold_LTVal_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f threshold,
                                                 Pxl32f value);
PxlResult PXLI_CALL pxliThreshold_LTVal_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl32f* threshold, const Pxl32f* value);
/* Four thresholds and four values; NaN in the fourth channel is replaced by value[3] and does not
   affect the other three. */
PxlResult PXLI_CALL pxliThreshold_LTVal_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                 const Pxl32f* threshold, const Pxl32f* value);
PxlResult PXLI_CALL pxliThreshold_LTVal_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                  const Pxl32f* threshold, const Pxl32f* value);

/* Values below thresholdLT, and NaN, become valueLT; values above thresholdGT become valueGT. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                    PxliRoiSize roiSize, Pxl8u thresholdLT, Pxl8u valueLT,
                                                    Pxl8u thresholdGT, Pxl8u valueGT);
/* Four arrays of three elements each, in the order limit and replacement for the low end, then for
   the high end. As they share one type, a wrong order compiles silently. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                    PxliRoiSize roiSize, const Pxl8u* thresholdLT, const Pxl8u* valueLT,
                                                    const Pxl8u* thresholdGT, const Pxl8u* valueGT);
/* Values between the limits, and those equal to one, pass: with limits 50 and 200, values 0 and
   255, the pixel (49, 50, 201) of the first three channels becomes (0, 50, 255). */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                     PxliRoiSize roiSize, const Pxl8u* thresholdLT,
                                                     const Pxl8u* valueLT, const Pxl8u* thresholdGT,
                                                     const Pxl8u* valueGT);
/* For a picture of two levels, let the limits meet without a gap: thresholdLT 1000 and thresholdGT
   999 send 999 to valueLT and 1000 to valueGT. With 1000 for both, a pixel of 1000 would remain as
   a third level. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                     PxliRoiSize roiSize, Pxl16u thresholdLT, Pxl16u valueLT,
                                                     Pxl16u thresholdGT, Pxl16u valueGT);
/* Limits must not overlap in any channel. With thresholdLT 150 and thresholdGT 100, a pixel of 120
   meets both rules, and the result would depend on which is applied first. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                     PxliRoiSize roiSize, const Pxl16u* thresholdLT,
                                                     const Pxl16u* valueLT, const Pxl16u* thresholdGT,
                                                     const Pxl16u* valueGT);
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                      PxliRoiSize roiSize, const Pxl16u* thresholdLT,
                                                      const Pxl16u* valueLT, const Pxl16u* thresholdGT,
                                                      const Pxl16u* valueGT);
/* Three classes around zero: limits -10 and 10 with values -1 and 1 turn -50 into -1 and 50 into
   1. Pixels from -10 to 10 keep their own values, so -1 and 1 may also be pixels that passed. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                     PxliRoiSize roiSize, Pxl16s thresholdLT, Pxl16s valueLT,
                                                     Pxl16s thresholdGT, Pxl16s valueGT);
/* With valueLT equal to thresholdLT and valueGT equal to thresholdGT, channel by channel, this
   limits pixels to a range in a single call. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                     PxliRoiSize roiSize, const Pxl16s* thresholdLT,
                                                     const Pxl16s* valueLT, const Pxl16s* thresholdGT,
                                                     const Pxl16s* valueGT);
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                      PxliRoiSize roiSize, const Pxl16s* thresholdLT,
                                                      const Pxl16s* valueLT, const Pxl16s* thresholdGT,
                                                      const Pxl16s* valueGT);
/* Limits 0 and 1 with values 0 and 1 hold data to the range from 0 to 1: -0.5 becomes 0, 1.5
   becomes 1, 0.5 stays, and NaN becomes 0, the low value. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                     PxliRoiSize roiSize, Pxl32f thresholdLT, Pxl32f valueLT,
                                                     Pxl32f thresholdGT, Pxl32f valueGT);
/* For Pxl32f the limits may be equal but must not cross: the trick of limits one apart works for
   integers only, as 999.5 is both below 1000 and above 999. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                     PxliRoiSize roiSize, const Pxl32f* thresholdLT,
                                                     const Pxl32f* valueLT, const Pxl32f* thresholdGT,
                                                     const Pxl32f* valueGT);
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                      PxliRoiSize roiSize, const Pxl32f* thresholdLT,
                                                      const Pxl32f* valueLT, const Pxl32f* thresholdGT,
                                                      const Pxl32f* valueGT);
/* One call is not the same as an LTVal call followed by a GTVal call in place. With limits 50 and
   200 and values 255 and 0, a pixel of 10 becomes 255 here; in two calls the second would see 255
   and write 0. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                     Pxl8u thresholdLT, Pxl8u valueLT, Pxl8u thresholdGT,
                                                     Pxl8u valueGT);
/* A single end can be switched off for a channel: thresholdLT 0 replaces nothing low, thresholdGT
   255 nothing high. Both together leave that channel as it is. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                     const Pxl8u* thresholdLT, const Pxl8u* valueLT,
                                                     const Pxl8u* thresholdGT, const Pxl8u* valueGT);
/* The four arrays hold three elements each, as for the C3 form; there is no C4 form with two
   limits, so a fourth channel with limits of its own needs separate LTVal and GTVal calls. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                      const Pxl8u* thresholdLT, const Pxl8u* valueLT,
                                                      const Pxl8u* thresholdGT, const Pxl8u* valueGT);
/* Marks both ends of the range: limits 1 and 65534 with value 0 for each leave 1 to 65534 alone
   and turn 65535 into 0, so that pixels at either end read as 0. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                      Pxl16u thresholdLT, Pxl16u valueLT, Pxl16u thresholdGT,
                                                      Pxl16u valueGT);
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                      const Pxl16u* thresholdLT, const Pxl16u* valueLT,
                                                      const Pxl16u* thresholdGT, const Pxl16u* valueGT);
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                       const Pxl16u* thresholdLT, const Pxl16u* valueLT,
                                                       const Pxl16u* thresholdGT, const Pxl16u* valueGT);
/* The limits that switch an end off are -32768 for thresholdLT and 32767 for thresholdGT, not 0,
   which would replace all negative pixels at the low end. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                      Pxl16s thresholdLT, Pxl16s valueLT, Pxl16s thresholdGT,
                                                      Pxl16s valueGT);
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                      const Pxl16s* thresholdLT, const Pxl16s* valueLT,
                                                      const Pxl16s* thresholdGT, const Pxl16s* valueGT);
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                       const Pxl16s* thresholdLT, const Pxl16s* valueLT,
                                                       const Pxl16s* thresholdGT, const Pxl16s* valueGT);
/* NaN goes with the low end. If valueLT is a usual pixel value, missing data can no longer be told
   from low data; a call of pxliThreshold_LTVal_32f_C1IR with negative infinity beforehand can give
   NaN a value of its own. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                      Pxl32f thresholdLT, Pxl32f valueLT, Pxl32f thresholdGT,
                                                      Pxl32f valueGT);
/* The two ends may use different replacements in each channel: valueLT[2] and valueGT[2] apply to
   the third channel alone. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                      const Pxl32f* thresholdLT, const Pxl32f* valueLT,
                                                      const Pxl32f* thresholdGT, const Pxl32f* valueGT);
/* Infinite limits switch an end off here: positive infinity as thresholdGT leaves the high end
   alone. Negative infinity as thresholdLT still lets NaN become valueLT. */
PxlResult PXLI_CALL pxliThreshold_LTValGTVal_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                                       const Pxl32f* thresholdLT, const Pxl32f* valueLT,
                                                       const Pxl32f* thresholdGT, const Pxl32f* valueGT);

PXLI_END_DECLS

#endif
