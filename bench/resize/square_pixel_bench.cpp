/*
 * Benchmarks resize functions that take scale factors directly and need no prepared state. A table
 * pairs six interpolations with their factors; resize registers a benchmark for each pair, and it
 * is called once for each of four pixel formats.
 */
#include <cmath>

#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class T>
using Resize = PxlResult PXLI_CALL(const T*, PxliRoiSize, int, PxliRegion, T*, int, PxliRegion, double, double, double,
                                   double, PxliInterpolation, Pxl8u*);

template <class T>
void resize(const std::string& name, int channels, Resize<T>* function) {
  const struct {
    const char* name;
    int interpolation;
    std::vector<double> factors;
  } kinds[] = {{"Nearest", interpNearest, {0.7}},      {"Linear", interpLinear, {0.5, 0.7, 1.5}},
               {"Cubic", interpCubic, {0.7, 1.5}},     {"Lanczos", interpLanczos, {1.5}},
               {"Super", interpSuper, {1.0 / 3, 0.7}}, {"Smooth", interpCubic | interpAntialias, {0.7}}};
  for (const auto& kind : kinds) {
    for (const double factor : kind.factors) {
      // The size is rounded from the factor that the function also receives, so the two must
      // change together: 0.7 gives 1344 x 756.
      const PxliRoiSize size = {static_cast<int>(std::lround(fullHd.width * factor)),
                                static_cast<int>(std::lround(fullHd.height * factor))};
      const int pixel = channels * static_cast<int>(sizeof(T));
      // The prefix already ends in a slash, which gives names such as
      // ResizeSqrPixel_8u_C1R/Super/0.33. The interpolation is copied into the closure because
      // kinds is gone when the benchmark runs.
      ratioToPicture(name + kind.name + "/" + std::to_string(factor).substr(0, 4),
                     [=, interpolation = kind.interpolation, buffer = pixels<Pxl8u>(64),
                      src = picture<T>(fullHd, channels, noise), dst = picture<T>(size, channels, noise)] {
                       // Both regions cover their whole images, and one factor serves both axes,
                       // which keeps the aspect ratio.
                       function(src.data(), fullHd, fullHd.width * pixel, {0, 0, fullHd.width, fullHd.height},
                                dst.data(), size.width * pixel, {0, 0, size.width, size.height}, factor, factor, 0, 0,
                                interpolation, buffer.data());
                     });
    }
  }
}

const bool registered = [] {
  resize<Pxl8u>("ResizeSqrPixel_8u_C1R/", 1, pxliResizeSqrPixel_8u_C1R);
  resize<Pxl8u>("ResizeSqrPixel_8u_C3R/", 3, pxliResizeSqrPixel_8u_C3R);
  resize<Pxl8u>("ResizeSqrPixel_8u_C4R/", 4, pxliResizeSqrPixel_8u_C4R);
  resize<Pxl32f>("ResizeSqrPixel_32f_C1R/", 1, pxliResizeSqrPixel_32f_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
