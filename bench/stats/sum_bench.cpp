/*
 * Benchmarks sums and means of full HD images, relative to reading them once, with a Pxl64f result
 * for each channel.
 */
#include "stats/reduce.h"

namespace pxli::bench {
namespace {

template <class T, class Call>
void sum(const std::string& name, int channels, Call call) {
  reduceImage<T>(name, channels, withResult<Pxl64f>(call));
}

const bool registered = [] {
  sum<Pxl8u>("Sum_8u_C1R", 1, pxliSum_8u_C1R);
  sum<Pxl8u>("Sum_8u_C3R", 3, pxliSum_8u_C3R);
  sum<Pxl8u>("Mean_8u_AC4R", 4, pxliMean_8u_AC4R);
  sum<Pxl16u>("Sum_16u_C1R", 1, pxliSum_16u_C1R);
  sum<Pxl16s>("Mean_16s_C3R", 3, pxliMean_16s_C3R);
  for (const PxlHint hint : {hintFast, hintAccurate}) {
    const std::string accurate = hint == hintAccurate ? "/accurate" : "";
    // The hint follows the result array. It is captured by value because the loop has ended when
    // the benchmark runs.
    sum<Pxl32f>("Sum_32f_C1R" + accurate, 1, [hint](auto... a) { pxliSum_32f_C1R(a..., hint); });
    sum<Pxl32f>("Sum_32f_C3R" + accurate, 3, [hint](auto... a) { pxliSum_32f_C3R(a..., hint); });
    sum<Pxl32f>("Mean_32f_C4R" + accurate, 4, [hint](auto... a) { pxliMean_32f_C4R(a..., hint); });
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
