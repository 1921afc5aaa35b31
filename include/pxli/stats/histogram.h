/* Histograms. A channel with nLevels levels, at least 2, has nLevels - 1 bins: hist[k] is the number of pixels with
 * levels[k] <= value < levels[k + 1]. Levels may lie outside the range of the pixel type, and bins between levels that
 * do not rise may overlap or stay empty. Functions of several channels take arrays with an entry for each; AC4 has
 * three. */
#ifndef PXLI_STATS_HISTOGRAM_H
#define PXLI_STATS_HISTOGRAM_H

#include "pxli/types.h"

/* Counts how many pixels of a region fall between neighbouring levels, separately for each
   channel. The two families differ in where the levels come from: pxliHistogramRange only reads
   them, while pxliHistogramEven works them out from two bounds and writes them to the caller's
   array before they can be used elsewhere. Levels stored by the latter have the type that the
   former reads for integer pixels, so one image can set the bins and further images can be counted
   into the same ones. Counts are Pxl32s, which limits a bin to 2147483647 pixels. */
PXLI_BEGIN_DECLS

/* Counts between the caller's levels. */
PxlResult PXLI_CALL pxliHistogramRange_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* hist,
                                              const Pxl32s* levels, int nLevels);
/* Each channel has its own number of levels, so the arrays behind the pointers may differ in
   length: nLevels of {257, 17, 2} calls for hist arrays of 256, 16 and 1 elements. In C, passing
   levels as an array of pointers to non-const values needs a cast. */
PxlResult PXLI_CALL pxliHistogramRange_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[3],
                                              const Pxl32s* const levels[3], const int nLevels[3]);
PxlResult PXLI_CALL pxliHistogramRange_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[4],
                                              const Pxl32s* const levels[4], const int nLevels[4]);
/* All three arrays of parameters have three entries here, against four for C4R, although the
   pixels have four channels in both. */
PxlResult PXLI_CALL pxliHistogramRange_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize,
                                               Pxl32s* const hist[3], const Pxl32s* const levels[3],
                                               const int nLevels[3]);
/* The last level is not part of a bin, so to count the value 65535 it must be 65536. That does not
   fit the pixel type, but it does fit the Pxl32s of the levels. */
PxlResult PXLI_CALL pxliHistogramRange_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* hist,
                                               const Pxl32s* levels, int nLevels);
PxlResult PXLI_CALL pxliHistogramRange_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize,
                                               Pxl32s* const hist[3], const Pxl32s* const levels[3],
                                               const int nLevels[3]);
PxlResult PXLI_CALL pxliHistogramRange_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize,
                                               Pxl32s* const hist[4], const Pxl32s* const levels[4],
                                               const int nLevels[4]);
PxlResult PXLI_CALL pxliHistogramRange_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize,
                                                Pxl32s* const hist[3], const Pxl32s* const levels[3],
                                                const int nLevels[3]);
/* Levels may be negative. To count the whole range of the type they run from -32768 to 32768; with
   {-32768, 0, 32768}, the first bin takes the negative pixels and the second takes 0 and the
   positive ones. */
PxlResult PXLI_CALL pxliHistogramRange_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl32s* hist,
                                               const Pxl32s* levels, int nLevels);
PxlResult PXLI_CALL pxliHistogramRange_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize,
                                               Pxl32s* const hist[3], const Pxl32s* const levels[3],
                                               const int nLevels[3]);
PxlResult PXLI_CALL pxliHistogramRange_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize,
                                               Pxl32s* const hist[4], const Pxl32s* const levels[4],
                                               const int nLevels[4]);
PxlResult PXLI_CALL pxliHistogramRange_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize,
                                                Pxl32s* const hist[3], const Pxl32s* const levels[3],
                                                const int nLevels[3]);
/* Levels are floats here, so bins can be narrower than 1. A NaN is neither above nor below a level
   and falls into no bin, and neither does a positive infinity. The counts may therefore add up to
   less than the number of pixels, even with wide levels. */
PxlResult PXLI_CALL pxliHistogramRange_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32s* hist,
                                               const Pxl32f* levels, int nLevels);
PxlResult PXLI_CALL pxliHistogramRange_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize,
                                               Pxl32s* const hist[3], const Pxl32f* const levels[3],
                                               const int nLevels[3]);
PxlResult PXLI_CALL pxliHistogramRange_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize,
                                               Pxl32s* const hist[4], const Pxl32f* const levels[4],
                                               const int nLevels[4]);
PxlResult PXLI_CALL pxliHistogramRange_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize,
                                                Pxl32s* const hist[3], const Pxl32f* const levels[3],
                                                const int nLevels[3]);

/* Counts between levels from lower to upper that are as far apart as integers can be, the first ones by 1 more than the
 * others where that is needed. The levels are stored, too. */
PxlResult PXLI_CALL pxliHistogramEven_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* hist,
                                             Pxl32s* levels, int nLevels, Pxl32s lower, Pxl32s upper);
/* Here levels is written to, unlike in pxliHistogramRange: each array needs room for nLevels
   values, one more than the hist array of its channel. With lower = 0, upper = 10 and nLevels = 4,
   the distance of 10 is shared out as 4 + 3 + 3, so the levels are 0, 4, 7 and 10. A pixel of 10
   is not counted. */
PxlResult PXLI_CALL pxliHistogramEven_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[3],
                                             Pxl32s* const levels[3], const int nLevels[3], const Pxl32s lower[3],
                                             const Pxl32s upper[3]);
PxlResult PXLI_CALL pxliHistogramEven_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[4],
                                             Pxl32s* const levels[4], const int nLevels[4], const Pxl32s lower[4],
                                             const Pxl32s upper[4]);
PxlResult PXLI_CALL pxliHistogramEven_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[3],
                                              Pxl32s* const levels[3], const int nLevels[3], const Pxl32s lower[3],
                                              const Pxl32s upper[3]);
/* For bins that take each 16-bit value, lower is 0 and upper is 65536, not 65535. With nLevels =
   257, each of the 256 bins is then 256 values wide. */
PxlResult PXLI_CALL pxliHistogramEven_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* hist,
                                              Pxl32s* levels, int nLevels, Pxl32s lower, Pxl32s upper);
PxlResult PXLI_CALL pxliHistogramEven_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize,
                                              Pxl32s* const hist[3], Pxl32s* const levels[3], const int nLevels[3],
                                              const Pxl32s lower[3], const Pxl32s upper[3]);
PxlResult PXLI_CALL pxliHistogramEven_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize,
                                              Pxl32s* const hist[4], Pxl32s* const levels[4], const int nLevels[4],
                                              const Pxl32s lower[4], const Pxl32s upper[4]);
PxlResult PXLI_CALL pxliHistogramEven_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize,
                                               Pxl32s* const hist[3], Pxl32s* const levels[3], const int nLevels[3],
                                               const Pxl32s lower[3], const Pxl32s upper[3]);
/* The bounds may lie on both sides of 0: from -32768 to 32768 with nLevels = 5, the levels are
   -32768, -16384, 0, 16384 and 32768. */
PxlResult PXLI_CALL pxliHistogramEven_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl32s* hist,
                                              Pxl32s* levels, int nLevels, Pxl32s lower, Pxl32s upper);
PxlResult PXLI_CALL pxliHistogramEven_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize,
                                              Pxl32s* const hist[3], Pxl32s* const levels[3], const int nLevels[3],
                                              const Pxl32s lower[3], const Pxl32s upper[3]);
PxlResult PXLI_CALL pxliHistogramEven_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize,
                                              Pxl32s* const hist[4], Pxl32s* const levels[4], const int nLevels[4],
                                              const Pxl32s lower[4], const Pxl32s upper[4]);
PxlResult PXLI_CALL pxliHistogramEven_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize,
                                               Pxl32s* const hist[3], Pxl32s* const levels[3], const int nLevels[3],
                                               const Pxl32s lower[3], const Pxl32s upper[3]);

PXLI_END_DECLS

#endif
