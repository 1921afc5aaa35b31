/* Look-up tables. A curve through points that the caller gives replaces each channel's values: values[k] stands for
 * levels[k], and a channel has levelCount levels, at least 2, that should rise. Values below the first level, and from
 * the last one on, stay as they are. Integer results are rounded to nearest, halves up, and saturated.
 *
 * Levels may lie outside the range of the pixel type. Where levels do not rise, the intervals between them can overlap:
 * of those that hold a value, the last one counts for integers and the first one for floats. */
#ifndef PXLI_COLOR_LUT_H
#define PXLI_COLOR_LUT_H

#include "pxli/types.h"

/* Recolours pictures through curves that the caller describes by points, in three shapes: steps,
   straight lines and cubic curves. A call gets a picture, its roiSize and, for each channel it
   maps, an array of values, an array of levels and their count; no table is kept for a later call.
   The value of a channel is placed in an interval between two levels, and the shape decides what
   comes out. For the same pixel type and layout, the shapes have equal argument lists, so one can
   replace another by name, but the last entry of values counts only for lines and cubic curves. */
PXLI_BEGIN_DECLS

/* Steps: values from levels[k] to below levels[k + 1] become values[k]. The last level has no value. */
PxlResult PXLI_CALL pxliLUT_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                   const Pxl32s* values, const Pxl32s* levels, int levelCount);
/* A second call looks up the results of the first one, not the original values. With levels {0,
   100, 200} and values {120, 50, 0}, 30 becomes 120, and another call turns this into 50. */
PxlResult PXLI_CALL pxliLUT_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* values,
                                    const Pxl32s* levels, int levelCount);
/* values[c], levels[c] and levelCounts[c] belong together for channel c. The counts may differ,
   for example {2, 5, 3}, but each must match the arrays of its own channel; the function gets bare
   pointers and cannot check their length. */
PxlResult PXLI_CALL pxliLUT_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                   const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                   const int levelCounts[3]);
/* If a channel has levels {50, 100, 200} and values {10, 90, 0}, 49 stays 49, 50 to 99 become 10,
   100 to 199 become 90, and 200 and above stay as they are. The 0 is not used. */
PxlResult PXLI_CALL pxliLUT_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* const values[3],
                                    const Pxl32s* const levels[3], const int levelCounts[3]);
/* The fourth channel needs a curve of its own here. Where it holds alphas that should not go
   through a curve, AC4 is the form to call. */
PxlResult PXLI_CALL pxliLUT_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                   const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                   const int levelCounts[4]);
/* A channel can be left unchanged by levels that its pixels never reach. With {256, 257}, every 8u
   value lies below the first level and therefore stays. */
PxlResult PXLI_CALL pxliLUT_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* const values[4],
                                    const Pxl32s* const levels[4], const int levelCounts[4]);
/* Only three curves are passed although pixels have four channels, so the arrays must not be
   indexed with the number of channels in a pixel: entry 3 does not exist. */
PxlResult PXLI_CALL pxliLUT_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                    const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                    const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* const values[3],
                                     const Pxl32s* const levels[3], const int levelCounts[3]);
/* Levels are Pxl32s, so the last one can be 65536, one more than a 16u pixel can hold. With 65535
   as the last level, pixels of 65535 would lie outside the last interval and keep their value. */
PxlResult PXLI_CALL pxliLUT_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                    const Pxl32s* values, const Pxl32s* levels, int levelCount);
PxlResult PXLI_CALL pxliLUT_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* values,
                                     const Pxl32s* levels, int levelCount);
/* Values are Pxl32s as well and need not fit the pixel: 70000 is stored as 65535, and -5 as 0. */
PxlResult PXLI_CALL pxliLUT_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                    const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                    const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* const values[3],
                                     const Pxl32s* const levels[3], const int levelCounts[3]);
/* With levels {0, 100, 50, 200} and values {1, 2, 3, 4}, the intervals are 0 to 99, an empty one,
   and 50 to 199. A pixel of 70 is in the first and the third; the last one counts for integers, so
   it becomes 3. */
PxlResult PXLI_CALL pxliLUT_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                    const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                    const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* const values[4],
                                     const Pxl32s* const levels[4], const int levelCounts[4]);
/* Two equal levels next to each other enclose nothing, so the value of the first one is not used:
   with levels {0, 500, 500, 900}, a pixel of 500 gets values[2]. */
PxlResult PXLI_CALL pxliLUT_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                     const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                      const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                      const int levelCounts[3]);
/* Levels can be negative here. To cover every 16s value, the first level has to be -32768 or less
   and the last one 32768 or more. */
PxlResult PXLI_CALL pxliLUT_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                    const Pxl32s* values, const Pxl32s* levels, int levelCount);
PxlResult PXLI_CALL pxliLUT_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* values,
                                     const Pxl32s* levels, int levelCount);
/* Results saturate at both ends of the signed range: 40000 becomes 32767, and -40000 becomes
   -32768. */
PxlResult PXLI_CALL pxliLUT_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                    const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                    const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* const values[3],
                                     const Pxl32s* const levels[3], const int levelCounts[3]);
/* To give several channels the same curve, the caller can repeat one pointer in values and in
   levels, as the tables are declared const. */
PxlResult PXLI_CALL pxliLUT_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                    const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                    const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_16s_C4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* const values[4],
                                     const Pxl32s* const levels[4], const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                     const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                      const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                      const int levelCounts[3]);
/* Float tables have float levels and values, and results are neither rounded nor limited to a
   range such as 0 to 1. With levels {0, 0.5, 1}, a pixel of exactly 1 keeps its value; a last
   level above 1 would include it. */
PxlResult PXLI_CALL pxliLUT_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                    const Pxl32f* values, const Pxl32f* levels, int levelCount);
PxlResult PXLI_CALL pxliLUT_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32f* values,
                                     const Pxl32f* levels, int levelCount);
/* The first matching interval wins for floats. Levels {0, 100, 50, 200} with values {1, 2, 3, 4}
   turn 70 into 1, while the integer functions give 3. Tables that do not rise therefore cannot be
   moved between the types unchanged. */
PxlResult PXLI_CALL pxliLUT_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                    const Pxl32f* const values[3], const Pxl32f* const levels[3],
                                    const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32f* const values[3],
                                     const Pxl32f* const levels[3], const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                    const Pxl32f* const values[4], const Pxl32f* const levels[4],
                                    const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32f* const values[4],
                                     const Pxl32f* const levels[4], const int levelCounts[4]);
/* As in the integer AC4 forms, the three curves belong to the first three channels, and the fourth
   has no entry in any of the arrays. */
PxlResult PXLI_CALL pxliLUT_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                     const Pxl32f* const values[3], const Pxl32f* const levels[3],
                                     const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                      const Pxl32f* const values[3], const Pxl32f* const levels[3],
                                      const int levelCounts[3]);

/* Straight lines between the points. */
PxlResult PXLI_CALL pxliLUT_Linear_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32s* values, const Pxl32s* levels, int levelCount);
/* With levels {0, 100, 200} and values {0, 50, 250}, 25 lies a quarter along the first line and
   gives 12.5, stored as 13; 150 gives 50 + 200 * 50 / 100 = 150. The last value shapes the second
   line, but a pixel of 200 is already outside and stays 200, not 250. */
PxlResult PXLI_CALL pxliLUT_Linear_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* values,
                                           const Pxl32s* levels, int levelCount);
/* To invert a channel, levels {0, 256} and values {255, -1} work: 100 becomes 155 and 255 becomes
   0. Levels {0, 255} with values {255, 0} would leave pixels of 255 as they are, since the last
   level is not part of the interval. */
PxlResult PXLI_CALL pxliLUT_Linear_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                          const int levelCounts[3]);
/* Each channel is looked up by its own value alone; the other two channels of the pixel have no
   influence on it. */
PxlResult PXLI_CALL pxliLUT_Linear_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                           const int levelCounts[3]);
/* Two levels are enough for a channel, and they give one line. A channel that should stay as it is
   can have {0, 256} for both levels and values. */
PxlResult PXLI_CALL pxliLUT_Linear_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                          const int levelCounts[4]);
/* The picture is overwritten, so rounding adds up over repeated calls. A curve that halves turns
   25 into 13 and then 13 into 7, where a quarter of 25 would round to 6. */
PxlResult PXLI_CALL pxliLUT_Linear_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                           const int levelCounts[4]);
/* Pixels are four values apart, but curves are three. Code that steps through both has to keep
   these two numbers separate. */
PxlResult PXLI_CALL pxliLUT_Linear_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                           const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                           const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Linear_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                            const int levelCounts[3]);
/* The last level should be 65536 if the brightest pixels are to follow the line. Levels {0, 65536}
   with values {0, 32768} halve each value: 40000 becomes 20000. */
PxlResult PXLI_CALL pxliLUT_Linear_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32s* values, const Pxl32s* levels,
                                           int levelCount);
PxlResult PXLI_CALL pxliLUT_Linear_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* values,
                                            const Pxl32s* levels, int levelCount);
/* A line may leave the range of the type between its points. With levels {0, 100} and values {-50,
   50}, the result for 20 is -30 and is stored as 0, while 80 gives 30. */
PxlResult PXLI_CALL pxliLUT_Linear_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32s* const values[3],
                                           const Pxl32s* const levels[3], const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Linear_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                            const int levelCounts[3]);
/* Overlapping intervals give the result of the last line for integers. With levels {0, 100, 50,
   200} and values {0, 100, 0, 150}, 75 lies on the first line at 75 and on the third at 0 + 150 *
   25 / 150 = 25, so 25 is stored. */
PxlResult PXLI_CALL pxliLUT_Linear_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32s* const values[4],
                                           const Pxl32s* const levels[4], const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_Linear_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                            const int levelCounts[4]);
/* Equal levels make a sharp jump between two lines: with levels {0, 100, 100, 200} and values {0,
   10, 60, 100}, 99 gives 9.9, stored as 10, and 100 starts the next line at 60. */
PxlResult PXLI_CALL pxliLUT_Linear_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliRoiSize roiSize, const Pxl32s* const values[3],
                                            const Pxl32s* const levels[3], const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Linear_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                             const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                             const int levelCounts[3]);
/* Halves go up for negative results, too, and not away from zero. With levels {-100, 0} and values
   {-50, 0}, -25 gives -12.5, which is stored as -12. */
PxlResult PXLI_CALL pxliLUT_Linear_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32s* values, const Pxl32s* levels,
                                           int levelCount);
PxlResult PXLI_CALL pxliLUT_Linear_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* values,
                                            const Pxl32s* levels, int levelCount);
/* A difference of two levels or of two values can exceed the 16s range, as the span from -32768 to
   32768 is 65536. Its products with a value difference can exceed even 32 bits. */
PxlResult PXLI_CALL pxliLUT_Linear_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32s* const values[3],
                                           const Pxl32s* const levels[3], const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Linear_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                            const int levelCounts[3]);
/* As all four channels are mapped, levelCounts needs four entries, each at least 2, even where the
   fourth channel holds nothing of interest. */
PxlResult PXLI_CALL pxliLUT_Linear_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32s* const values[4],
                                           const Pxl32s* const levels[4], const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_Linear_16s_C4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                            const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_Linear_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize roiSize, const Pxl32s* const values[3],
                                            const Pxl32s* const levels[3], const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Linear_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                             const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                             const int levelCounts[3]);
/* The result keeps its fraction: with levels {0, 1} and values {0, 0.5}, 0.25 becomes 0.125.
   Pixels below 0, or from 1 upward, pass unchanged, so there is a jump at 1 from nearly 0.5 to 1. */
PxlResult PXLI_CALL pxliLUT_Linear_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32f* values, const Pxl32f* levels,
                                           int levelCount);
PxlResult PXLI_CALL pxliLUT_Linear_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32f* values,
                                            const Pxl32f* levels, int levelCount);
/* Where float levels do not rise, the first line that holds the value counts. With levels {0, 100,
   50, 200} and values {0, 100, 0, 150}, 75 gives 75 here but 25 in the integer functions. */
PxlResult PXLI_CALL pxliLUT_Linear_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32f* const values[3],
                                           const Pxl32f* const levels[3], const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Linear_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl32f* const values[3], const Pxl32f* const levels[3],
                                            const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Linear_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32f* const values[4],
                                           const Pxl32f* const levels[4], const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_Linear_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl32f* const values[4], const Pxl32f* const levels[4],
                                            const int levelCounts[4]);
/* Each of the three curves may cover a different range of levels, which suits channels that are on
   different scales. */
PxlResult PXLI_CALL pxliLUT_Linear_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliRoiSize roiSize, const Pxl32f* const values[3],
                                            const Pxl32f* const levels[3], const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Linear_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                             const Pxl32f* const values[3], const Pxl32f* const levels[3],
                                             const int levelCounts[3]);

/* Cubic curves, each through the two points of its interval and their neighbours. If a channel has fewer than four
 * levels, all channels get straight lines. */
PxlResult PXLI_CALL pxliLUT_Cubic_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         const Pxl32s* values, const Pxl32s* levels, int levelCount);
/* With levels {0, 64, 128, 192} and values {0, 16, 64, 144}, a pixel of 96 lies midway between the
   two inner points. The cubic through all four gives (-0 + 9 * 16 + 9 * 64 - 144) / 16 = 36, where
   a straight line would give 40. */
PxlResult PXLI_CALL pxliLUT_Cubic_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* values,
                                          const Pxl32s* levels, int levelCount);
/* One short table changes the whole call: with levelCounts {4, 6, 3}, the first two channels get
   straight lines as well, although they have enough points for cubic curves. */
PxlResult PXLI_CALL pxliLUT_Cubic_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                         const int levelCounts[3]);
/* A curve can rise above the points it joins. With levels {0, 64, 128, 192} and values {0, 240,
   240, 0}, 96 gives (9 * 240 + 9 * 240) / 16 = 270, which is stored as 255. */
PxlResult PXLI_CALL pxliLUT_Cubic_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                          const int levelCounts[3]);
/* The fourth count takes part in the choice between cubic curves and lines, so a simple table of
   two levels for that channel takes the cubic shape from the colours, too. */
PxlResult PXLI_CALL pxliLUT_Cubic_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                         const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                         const int levelCounts[4]);
/* Curves can also dip below their points: levels {0, 64, 128, 192} with values {240, 0, 0, 240}
   give (-240 - 240) / 16 = -30 at 96, which 8u stores as 0. */
PxlResult PXLI_CALL pxliLUT_Cubic_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                          const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                          const int levelCounts[4]);
/* Only the three curves passed here decide whether the call is cubic; the fourth channel has no
   count that could force straight lines. */
PxlResult PXLI_CALL pxliLUT_Cubic_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                          const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Cubic_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                           const int levelCounts[3]);
/* With levels {0, 100, 200, 300} and values {0, 1000, 4000, 9000}, 150 becomes (9 * 1000 + 9 *
   4000 - 9000) / 16 = 2250; a straight line would give 2500. */
PxlResult PXLI_CALL pxliLUT_Cubic_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32s* values, const Pxl32s* levels, int levelCount);
PxlResult PXLI_CALL pxliLUT_Cubic_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* values,
                                           const Pxl32s* levels, int levelCount);
/* Moving one point alters more than the two intervals that meet there, since it is also a
   neighbour for the intervals next to them. */
PxlResult PXLI_CALL pxliLUT_Cubic_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                          const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Cubic_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                           const int levelCounts[3]);
/* A channel that should stay unchanged needs four points to keep the call cubic. Points on a
   straight line do this, for example {0, 20000, 40000, 65536} for both levels and values, as the
   cubic through them is that line. */
PxlResult PXLI_CALL pxliLUT_Cubic_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                          const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_Cubic_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                           const int levelCounts[4]);
/* From the last level on, pixels stay as they are in this shape as well, so the final point bends
   the curve but is not itself a result unless its value equals its level. */
PxlResult PXLI_CALL pxliLUT_Cubic_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32s* const values[3],
                                           const Pxl32s* const levels[3], const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Cubic_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                            const int levelCounts[3]);
/* Levels {-300, -100, 100, 300} with values {-27000, -1000, 1000, 27000} follow a cube exactly: 50
   becomes 125, where a straight line would give 500. */
PxlResult PXLI_CALL pxliLUT_Cubic_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32s* values, const Pxl32s* levels, int levelCount);
PxlResult PXLI_CALL pxliLUT_Cubic_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32s* values,
                                           const Pxl32s* levels, int levelCount);
/* A dip below zero is kept here, unlike in the unsigned types: the curve that gives -30 for 8u,
   stored there as 0, is stored as -30 in 16s. */
PxlResult PXLI_CALL pxliLUT_Cubic_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                          const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Cubic_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                           const int levelCounts[3]);
/* Neighbouring pieces meet at their common point but come from different sets of neighbours, so
   the slope can change there. */
PxlResult PXLI_CALL pxliLUT_Cubic_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                          const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_Cubic_16s_C4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           const Pxl32s* const values[4], const Pxl32s* const levels[4],
                                           const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_Cubic_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32s* const values[3],
                                           const Pxl32s* const levels[3], const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Cubic_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl32s* const values[3], const Pxl32s* const levels[3],
                                            const int levelCounts[3]);
/* Overshoot is not cut off for floats. With levels {0, 1, 2, 3} and values {0, 1, 1, 0}, 1.5
   becomes (9 + 9) / 16 = 1.125, above every value in the table, so a caller who needs 0 to 1 has
   to clamp afterwards. */
PxlResult PXLI_CALL pxliLUT_Cubic_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32f* values, const Pxl32f* levels, int levelCount);
PxlResult PXLI_CALL pxliLUT_Cubic_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, const Pxl32f* values,
                                           const Pxl32f* levels, int levelCount);
/* The rule of four levels holds for floats, too: counts of {4, 4, 2} give three sets of straight
   lines. */
PxlResult PXLI_CALL pxliLUT_Cubic_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32f* const values[3], const Pxl32f* const levels[3],
                                          const int levelCounts[3]);
PxlResult PXLI_CALL pxliLUT_Cubic_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           const Pxl32f* const values[3], const Pxl32f* const levels[3],
                                           const int levelCounts[3]);
/* Levels of floats can lie at uneven distances, such as {0, 0.1, 0.5, 2}. The short weights of 9
   and -1 for the midpoint hold only for even spacing. */
PxlResult PXLI_CALL pxliLUT_Cubic_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl32f* const values[4], const Pxl32f* const levels[4],
                                          const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_Cubic_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                           const Pxl32f* const values[4], const Pxl32f* const levels[4],
                                           const int levelCounts[4]);
PxlResult PXLI_CALL pxliLUT_Cubic_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl32f* const values[3],
                                           const Pxl32f* const levels[3], const int levelCounts[3]);
/* Results replace the input, so a curve that overshoots can push a value out of the levels it came
   from; in a second call that value then stays as it is. */
PxlResult PXLI_CALL pxliLUT_Cubic_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize,
                                            const Pxl32f* const values[3], const Pxl32f* const levels[3],
                                            const int levelCounts[3]);

/* Closes the declarations opened by PXLI_BEGIN_DECLS; a new shape or pixel type has to be declared
   before this point. */
PXLI_END_DECLS

#endif
