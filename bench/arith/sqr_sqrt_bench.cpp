/*
 * Registers benchmarks of squares and square roots of one image. Lambdas append the scale factor
 * to the five arguments that `unary` passes, while float functions fit as they are.
 */
#include "arith/unary.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  unary<Pxl8u>("Sqr_8u_C1RSfs/0", 1, [](auto... a) { pxliSqr_8u_C1RSfs(a..., 0); });
  unary<Pxl8u>("Sqr_8u_C1RSfs/8", 1, [](auto... a) { pxliSqr_8u_C1RSfs(a..., 8); });
  unary<Pxl16u>("Sqr_16u_C1RSfs/16", 1, [](auto... a) { pxliSqr_16u_C1RSfs(a..., 16); });
  unary<Pxl16s>("Sqr_16s_C1RSfs/0", 1, [](auto... a) { pxliSqr_16s_C1RSfs(a..., 0); });
  unary<Pxl32f>("Sqr_32f_C1R", 1, pxliSqr_32f_C1R);
  // A negative factor enlarges the result: the root of 255 is about 15.97, and times 2^4 about
  // 255.5, so the roots use the range of a byte.
  unary<Pxl8u>("Sqrt_8u_C1RSfs/-4", 1, [](auto... a) { pxliSqrt_8u_C1RSfs(a..., -4); });
  unary<Pxl16u>("Sqrt_16u_C1RSfs/0", 1, [](auto... a) { pxliSqrt_16u_C1RSfs(a..., 0); });
  unary<Pxl16s>("Sqrt_16s_AC4RSfs/1", 4, [](auto... a) { pxliSqrt_16s_AC4RSfs(a..., 1); });
  unary<Pxl32f>("Sqrt_32f_C1R", 1, pxliSqrt_32f_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
