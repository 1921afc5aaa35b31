/*
 * Benchmarks histograms with explicit levels on noise, smooth and constant pictures. Levels holds
 * the bounds and the counts, one registers single-channel functions for a chosen size and number
 * of bins, and three registers three-channel functions at full HD with 256 bins.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// Levels from one end of the values to the other.
template <class T>
struct Levels {
  using Level = std::conditional_t<std::is_integral_v<T>, int, float>;
  // Holds one more entry than hist, since n bins have n + 1 bounds.
  std::vector<Level> levels;
  std::vector<int> hist;

  explicit Levels(int bins) : hist(bins) {
    // Every type wider than a byte, 32f included, gets the 16-bit range.
    const double range = sizeof(T) == 1 ? 256 : 65536;
    // The inclusive end adds the last upper bound: 8 bins over 65536 give 0, 8192 and so on up to
    // 65536.
    for (int k = 0; k <= bins; ++k) levels.push_back(static_cast<Level>(range * k / bins));
  }
};

template <class T>
void one(const std::string& name, int bins, PxliRoiSize size,
         PxlResult(PXLI_CALL* range)(const T*, int, PxliRoiSize, int*, const typename Levels<T>::Level*, int)) {
  for (const auto& [scene, suffix] : {std::pair(noise, "/noise"), {smooth, "/smooth"}, {constant, "/constant"}}) {
    // Values end at 255 or 65535, below the last level of 256 or 65536, so none lies beyond the
    // bins.
    const auto image = picture<T>(size, 1, scene, sizeof(T) == 1 ? 255 : 65535);
    // Inside the closure, bins names the Levels object instead of the number. The closure is
    // mutable because the counts are written.
    ratioToPicture(name + suffix, [=, bins = Levels<T>(bins)]() mutable {
      range(image.data(), size.width * static_cast<int>(sizeof(T)), size, bins.hist.data(), bins.levels.data(),
            static_cast<int>(bins.levels.size()));
    });
  }
}

template <class T>
void three(const std::string& name, PxlResult(PXLI_CALL* range)(const T*, int, PxliRoiSize, int* const*,
                                                                const typename Levels<T>::Level* const*, const int*)) {
  for (const auto& [scene, suffix] : {std::pair(noise, "/noise"), {smooth, "/smooth"}, {constant, "/constant"}}) {
    const auto image = picture<T>(fullHd, 3, scene, sizeof(T) == 1 ? 255 : 65535);
    ratioToPicture(name + suffix, [=, bins = Levels<T>(256)]() mutable {
      // The channels share one array of counts and one of levels, as only the time is used.
      int* const hist[3] = {bins.hist.data(), bins.hist.data(), bins.hist.data()};
      const typename Levels<T>::Level* const levels[3] = {bins.levels.data(), bins.levels.data(), bins.levels.data()};
      // 256 bins have 257 bounds.
      const int nLevels[3] = {257, 257, 257};
      range(image.data(), fullHd.width * 3 * static_cast<int>(sizeof(T)), fullHd, hist, levels, nLevels);
    });
  }
}

const bool registered = [] {
  one<Pxl8u>("HistogramRange_8u_C1R", 256, fullHd, pxliHistogramRange_8u_C1R);
  three<Pxl8u>("HistogramRange_8u_C3R", pxliHistogramRange_8u_C3R);
  one<Pxl16u>("HistogramRange_16u_C1R", 256, fullHd, pxliHistogramRange_16u_C1R);
  three<Pxl16u>("HistogramRange_16u_C3R", pxliHistogramRange_16u_C3R);
  one<Pxl32f>("HistogramRange_32f_C1R", 256, fullHd, pxliHistogramRange_32f_C1R);
  one<Pxl32f>("HistogramRange_32f_C1R/8_bins", 8, fullHd, pxliHistogramRange_32f_C1R);
  // On both sides of the size from which values are counted in a table.
  one<Pxl16u>("HistogramRange_16u_C1R/90x90", 256, {90, 90}, pxliHistogramRange_16u_C1R);
  // 90 x 90 is 8100 pixels and 91 x 91 is 8281, so the switch lies between these counts.
  one<Pxl16u>("HistogramRange_16u_C1R/91x91", 256, {91, 91}, pxliHistogramRange_16u_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
