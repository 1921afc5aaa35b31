/*
 * Benchmarks norms of an image, of a difference and relative to a second image. BENCH pastes the
 * three function names together, and norms registers one benchmark for each.
 */
#include "stats/reduce.h"

namespace pxli::bench {
namespace {

template <class T, class... Hint>
void norms(const std::string& name, int channels, auto ofImage, auto ofDifference, auto relative, Hint... hint) {
  // Hints go after the result array; with an empty pack the function gets just the image arguments
  // and the results.
  const auto with = [hint...](auto f) { return withResult<Pxl64f>([=](auto... a) { f(a..., hint...); }); };
  reduceImage<T>("Norm_" + name, channels, with(ofImage));
  reduceTwoImages<T>("NormDiff_" + name, channels, with(ofDifference));
  reduceTwoImages<T>("NormRel_" + name, channels, with(relative));
}

// The ## before __VA_ARGS__ drops the comma when no hint is given, as for the integer types.
#define BENCH(norm, type, channels, ...)                                                                        \
  norms<Pxl##type>(#norm "_" #type "_C" #channels "R", channels, pxliNorm_##norm##_##type##_C##channels##R,     \
                   pxliNormDiff_##norm##_##type##_C##channels##R, pxliNormRel_##norm##_##type##_C##channels##R, \
                   ##__VA_ARGS__);
#define BENCH_NORMS(type, channels) BENCH(Inf, type, channels) BENCH(L1, type, channels) BENCH(L2, type, channels)

const bool registered = [] {
  BENCH_NORMS(8u, 1)
  BENCH_NORMS(8u, 3)
  BENCH_NORMS(16u, 1)
  BENCH_NORMS(16s, 4)
  BENCH(Inf, 32f, 1)
  BENCH(L1, 32f, 3, hintFast)
  BENCH(L2, 32f, 1, hintFast)
  BENCH(L2, 32f, 4, hintFast)
  return true;
}();

}  // namespace
}  // namespace pxli::bench
