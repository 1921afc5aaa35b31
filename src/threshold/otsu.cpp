// Otsu's threshold: the grey level that leaves the largest variance between the classes up to it and above it.
#include "pxli/threshold/otsu.h"

#include <algorithm>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/value_counts.h"

namespace pxli {
namespace {

constexpr int levels = 256;

// Where levels are equally good the lowest one wins, which holds only as long as each step is rounded as written.
Pxl8u bestLevel(const size_t (&counts)[levels], double pixels) {
  constexpr double least = 0x1p-23;
  const double share = 1 / pixels;
  double mean = 0;
  for (int i = 0; i < levels; ++i) mean += (i + 0.5) * static_cast<double>(counts[i]);
  mean *= share;
  double darkWeight = 0, darkMoment = 0, bestVariance = 0;
  int best = 0;
  for (int i = 0; i < levels; ++i) {
    const double weight = static_cast<double>(counts[i]) * share;
    darkWeight += weight;
    darkMoment += weight * (i + 0.5);
    const double brightWeight = 1 - darkWeight;
    if (std::min(darkWeight, brightWeight) < least || std::max(darkWeight, brightWeight) > 1 - least) continue;
    const double darkMean = darkMoment / darkWeight;
    const double brightMean = (mean - darkWeight * darkMean) / brightWeight;
    const double variance = brightWeight * darkWeight * (darkMean - brightMean) * (darkMean - brightMean);
    if (variance > bestVariance) {
      bestVariance = variance;
      best = i;
    }
  }
  return static_cast<Pxl8u>(best);
}

PxlResult computeThreshold(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u* threshold) {
  if (PxlResult error =
          firstError(checkPointers(src, threshold), checkSize(roiSize), require(roiSize.width <= srcStep, pxlErrStep)))
    return error;
  size_t counts[levels];
  countBytes(Image(src, srcStep), roiSize, 1, counts);
  *threshold = bestLevel(counts, static_cast<double>(roiSize.width) * roiSize.height);
  return pxlOk;
}

PXLI_EXPORT(pxliComputeThreshold_Otsu_8u_C1R, computeThreshold)

}  // namespace
}  // namespace pxli
