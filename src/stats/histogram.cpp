// Histograms between levels that come with each call.
#include "pxli/stats/histogram.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "stats/bins.h"

namespace pxli {
namespace {

// Each channel's bins are checked before those of the next one.
template <Layout layout, class Levels>
PxlResult checkBins(int* const* hist, Levels* const* levels, const int* nLevels) {
  for (int c = 0; c < colourCount(layout); ++c) {
    // n levels bound n - 1 bins, so two levels are the least that give a bin. Later code relies on
    // this when it divides by the number of bins.
    if (PxlResult error = firstError(checkPointers(hist[c], levels[c]), require(nLevels[c] >= 2, pxlErrHistLevels)))
      return error;
  }
  return pxlOk;
}

template <Layout layout, class T>
PxlResult histogramRange(const T* src, int srcStep, PxliRoiSize roiSize, int* const* hist,
                         const Level<T>* const* levels, const int* nLevels) {
  // The arrays themselves must be known to exist before `checkBins` reads their entries.
  if (PxlResult error = checkPointers(src, hist, levels, nLevels)) return error;
  if (PxlResult error = firstError(checkBins<layout>(hist, levels, nLevels), checkSize(roiSize), checkSteps(srcStep)))
    return error;
  Bins<T> bins[colourCount(layout)];
  for (int c = 0; c < colourCount(layout); ++c) bins[c] = {levels[c], nLevels[c] - 1, hist[c]};
  Memory<uint32_t> counts;
  // The table of counters is allocated only if at least one channel profits from it; otherwise
  // `countRegion` gets a null pointer.
  if (std::any_of(std::begin(bins), std::end(bins), [=](const auto& b) { return needsCounts(roiSize, b); })) {
    counts = allocElems<uint32_t>(values16);
    if (!counts) {
      // When the allocation fails, the caller finds zeros in the histograms rather than their old
      // contents.
      for (const auto& b : bins) std::fill_n(b.hist, b.count, 0);
      return pxlErrNoMem;
    }
  }
  countRegion<layout>(Image(src, srcStep), roiSize, bins, counts.get());
  return pxlOk;
}

template <Layout layout, class T>
PxlResult histogramRange(const T* src, int srcStep, PxliRoiSize roiSize, int* hist, const Level<T>* levels,
                         int nLevels) {
  // Size and step are checked before the number of levels here, so they win when several arguments
  // are bad; the overload for several channels reports bad bins first.
  if (PxlResult error = firstError(checkPointers(src, hist, levels), checkSize(roiSize), checkSteps(srcStep)))
    return error;
  return histogramRange<layout>(src, srcStep, roiSize, &hist, &levels, &nLevels);
}

void spaceEvenly(int64_t lower, int64_t upper, int bins, int* levels) {
  // 64 bits keep the difference of two ints from overflowing. Division truncates towards zero, so
  // `rest` has the sign of the difference.
  const int64_t width = (upper - lower) / bins, rest = (upper - lower) % bins;
  const int more = rest > 0 ? 1 : width < 0 ? -1 : 0;  // in as many bins as the rest needs
  // The first |rest| bins are one wider. From 0 to 10 in 4 bins, width and rest are both 2, which
  // gives 0, 3, 6, 8, 10; from 10 down to 0 it gives 10, 7, 4, 2, 0.
  for (int64_t i = 0; i <= bins; ++i)
    levels[i] = static_cast<int>(lower + i * width + more * std::min(i, std::abs(rest)));
}

template <Layout layout, class T>
PxlResult histogramEven(const T* src, int srcStep, PxliRoiSize roiSize, int* const* hist, int* const* levels,
                        const int* nLevels, const int* lower, const int* upper) {
  if (PxlResult error = checkPointers(src, hist, levels, nLevels, lower, upper)) return error;
  // `histogramRange` repeats these checks, but they must also pass here, before `spaceEvenly`
  // divides by the number of bins and writes to the caller's levels.
  if (PxlResult error = firstError(checkBins<layout>(hist, levels, nLevels), checkSize(roiSize), checkSteps(srcStep)))
    return error;
  // The levels are an output as well: they stay in the caller's arrays and are then read back as
  // the bounds of the bins.
  for (int c = 0; c < colourCount(layout); ++c) spaceEvenly(lower[c], upper[c], nLevels[c] - 1, levels[c]);
  return histogramRange<layout>(src, srcStep, roiSize, hist, levels, nLevels);
}

template <Layout layout, class T>
PxlResult histogramEven(const T* src, int srcStep, PxliRoiSize roiSize, int* hist, int* levels, int nLevels, int lower,
                        int upper) {
  if (PxlResult error = firstError(checkPointers(src, hist, levels), checkSize(roiSize), checkSteps(srcStep)))
    return error;
  // The single channel is passed as arrays of one entry, by the addresses of the parameters.
  return histogramEven<layout>(src, srcStep, roiSize, &hist, &levels, &nLevels, &lower, &upper);
}

#define EXPORT(type, layout) PXLI_EXPORT(pxliHistogramRange_##type##_##layout##R, histogramRange<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
#undef EXPORT
#define EXPORT(type, layout) PXLI_EXPORT(pxliHistogramEven_##type##_##layout##R, histogramEven<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
#undef EXPORT

}  // namespace
}  // namespace pxli
