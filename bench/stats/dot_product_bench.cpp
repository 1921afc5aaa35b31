/*
 * Benchmarks dot products of two full HD images, relative to reading both, with a Pxl64f result
 * for each channel.
 */
#include "stats/reduce.h"

namespace pxli::bench {
namespace {

template <class T, class Call>
void dotProduct(const std::string& name, int channels, Call call) {
  reduceTwoImages<T>(name, channels, withResult<Pxl64f>(call));
}

const bool registered = [] {
  dotProduct<Pxl8u>("DotProd_8u64f_C1R", 1, pxliDotProd_8u64f_C1R);
  dotProduct<Pxl8u>("DotProd_8u64f_C3R", 3, pxliDotProd_8u64f_C3R);
  dotProduct<Pxl16s>("DotProd_16s64f_C1R", 1, pxliDotProd_16s64f_C1R);
  dotProduct<Pxl32s>("DotProd_32s64f_C1R", 1, pxliDotProd_32s64f_C1R);
  // The 32f functions take a hint after the result array, so a lambda appends it to the arguments.
  dotProduct<Pxl32f>("DotProd_32f64f_C1R", 1, [](auto... a) { pxliDotProd_32f64f_C1R(a..., hintFast); });
  dotProduct<Pxl32f>("DotProd_32f64f_C3R", 3, [](auto... a) { pxliDotProd_32f64f_C3R(a..., hintFast); });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
