/*
 * Registers benchmarks of absolute values, which go from one image to another, and of MaxEvery and
 * MinEvery, which combine two images and leave the result in the second.
 */
#include "arith/unary.h"

namespace pxli::bench {
namespace {

template <class T, class Call>
void every(const char* name, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height;
  const int step = fullHd.width * static_cast<int>(sizeof(T));
  // Two images are read and one is written, hence 2 * n against n. The closure is mutable and
  // keeps b, so a later call starts from the result of the one before.
  ratioToCopy(name, 2 * n * sizeof(T), n * sizeof(T),
              [=, a = pixels<T>(n), b = pixels<T>(n)]() mutable { call(a.data(), step, b.data(), step, fullHd); });
}

const bool registered = [] {
  unary<Pxl16s>("Abs_16s_C1R", 1, pxliAbs_16s_C1R);
  unary<Pxl32f>("Abs_32f_C1R", 1, pxliAbs_32f_C1R);
  unary<Pxl32f>("Abs_32f_AC4R", 4, pxliAbs_32f_AC4R);
  every<Pxl8u>("MaxEvery_8u_C1IR", pxliMaxEvery_8u_C1IR);
  every<Pxl16u>("MaxEvery_16u_C1IR", pxliMaxEvery_16u_C1IR);
  every<Pxl32f>("MaxEvery_32f_C1IR", pxliMaxEvery_32f_C1IR);
  every<Pxl32f>("MinEvery_32f_C1IR", pxliMinEvery_32f_C1IR);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
