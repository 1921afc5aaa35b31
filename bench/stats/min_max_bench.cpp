/*
 * Benchmarks minima and maxima, with and without their positions, relative to reading the image
 * once. values supplies an array with a result for each channel, and positions builds on it to add
 * coordinates. MinMax bypasses both because it writes two separate results.
 */
#include "stats/reduce.h"

namespace pxli::bench {
namespace {

template <class T, class Call>
void values(const std::string& name, int channels, Call call) {
  reduceImage<T>(name, channels, withResult<T>(call));
}

template <class T, class Call>
void positions(const std::string& name, int channels, Call call) {
  values<T>(name, channels, [call](auto... a) {
    // Four entries cover the widest format used, C4. The results array is already in the pack, so
    // the coordinates come after it.
    int x[4], y[4];
    call(a..., x, y);
  });
}

const bool registered = [] {
  values<Pxl8u>("Min_8u_C1R", 1, pxliMin_8u_C1R);
  values<Pxl8u>("Max_8u_C3R", 3, pxliMax_8u_C3R);
  reduceImage<Pxl8u>("MinMax_8u_C1R", 1, [](auto... a) {
    Pxl8u min, max;
    pxliMinMax_8u_C1R(a..., &min, &max);
  });
  values<Pxl16u>("Min_16u_C1R", 1, pxliMin_16u_C1R);
  values<Pxl16s>("Max_16s_C4R", 4, pxliMax_16s_C4R);
  values<Pxl32f>("Min_32f_C1R", 1, pxliMin_32f_C1R);
  values<Pxl32f>("Max_32f_C3R", 3, pxliMax_32f_C3R);
  positions<Pxl8u>("MinIndx_8u_C1R", 1, pxliMinIndx_8u_C1R);
  positions<Pxl8u>("MaxIndx_8u_C3R", 3, pxliMaxIndx_8u_C3R);
  positions<Pxl16u>("MaxIndx_16u_C1R", 1, pxliMaxIndx_16u_C1R);
  positions<Pxl32f>("MinIndx_32f_C1R", 1, pxliMinIndx_32f_C1R);
  positions<Pxl32f>("MaxIndx_32f_C4R", 4, pxliMaxIndx_32f_C4R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
