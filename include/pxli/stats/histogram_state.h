/* Histograms of many images between the same levels, which a state holds in the caller's memory. Levels are given as
 * floats; for images of integers their fractions are cut off. */
#ifndef PXLI_STATS_HISTOGRAM_STATE_H
#define PXLI_STATS_HISTOGRAM_STATE_H

#include "pxli/types.h"

typedef struct PxliHistogramState PxliHistogramState;

PXLI_BEGIN_DECLS

/* The bytes of a state for 1, 3 or 4 channels with so many levels each, and of the work buffer for pxliHistogram. They
 * do not depend on roiSize and `reserved`. */
PxlResult PXLI_CALL pxliHistogramGetBufferSize(PxlPixelType dataType, PxliRoiSize roiSize, const int* nLevels,
                                               int numChannels, int reserved, int* stateSize, int* bufferSize);

/* Fills a state with levels that rise, or with evenly spaced ones from lower to upper. The latter gives
 * pxlWarnSizeAdjusted where integer levels are less than 1 apart, and bins between them are empty. */
PxlResult PXLI_CALL pxliHistogramInit(PxlPixelType dataType, const Pxl32f* const* levels, const int* nLevels,
                                      int numChannels, PxliHistogramState* state);
PxlResult PXLI_CALL pxliHistogramUniformInit(PxlPixelType dataType, const Pxl32f* lower, const Pxl32f* upper,
                                             const int* nLevels, int numChannels, PxliHistogramState* state);

/* The levels of a state, to an array for each channel. */
PxlResult PXLI_CALL pxliHistogramGetLevels(const PxliHistogramState* state, Pxl32f* const* levels);

/* Counts between the levels of a state: hist[k] is the number of pixels with levels[k] <= value < levels[k + 1]. Images
 * of floats need no work buffer. */
PxlResult PXLI_CALL pxliHistogram_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* hist,
                                         const PxliHistogramState* state, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHistogram_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[3],
                                         const PxliHistogramState* state, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHistogram_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[4],
                                         const PxliHistogramState* state, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHistogram_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* hist,
                                          const PxliHistogramState* state, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHistogram_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[3],
                                          const PxliHistogramState* state, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHistogram_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[4],
                                          const PxliHistogramState* state, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHistogram_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl32s* hist,
                                          const PxliHistogramState* state, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHistogram_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[3],
                                          const PxliHistogramState* state, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHistogram_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[4],
                                          const PxliHistogramState* state, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHistogram_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32s* hist,
                                          const PxliHistogramState* state, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHistogram_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[3],
                                          const PxliHistogramState* state, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHistogram_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32s* const hist[4],
                                          const PxliHistogramState* state, Pxl8u* buffer);

PXLI_END_DECLS

#endif
