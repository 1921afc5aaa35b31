/*
 * Registers benchmarks of filling an image with a value, with and without a mask. The lambdas put
 * the value before the destination arguments that `fill` passes, and a mask with its step behind
 * them.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class T, class Set>
void fill(const char* name, int channels, Set set) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height * channels;
  const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
  // No source is read, so the count of bytes read is 0; a mask isn't counted either.
  ratioToCopy(name, 0, n * sizeof(T), [=, dst = pixels<T>(n)]() mutable { set(dst.data(), step, fullHd); });
}

const Pxl32f value[4] = {1, 2, 3, 4};
const Pxl8u bytes[4] = {1, 2, 3, 4};
// Both masks are defined before `registered`, so they are ready when its lambda runs. The closures
// use them without a copy, with one byte for a pixel and a step of 1920.
const auto mask = pixels<Pxl8u>(1920 * 1080);
const auto mixedMask = picture<Pxl8u>(fullHd, 1, noise, 2);

const bool registered = [] {
  fill<Pxl8u>("Set_8u_C1R", 1, [](auto... dst) { pxliSet_8u_C1R(7, dst...); });
  fill<Pxl8u>("Set_8u_C3R", 3, [](auto... dst) { pxliSet_8u_C3R(bytes, dst...); });
  fill<Pxl8u>("Set_8u_AC4R", 4, [](auto... dst) { pxliSet_8u_AC4R(bytes, dst...); });
  // One value is passed for pixels of four channels, yet the bytes are counted for whole pixels.
  fill<Pxl8u>("Set_8u_C4CR", 4, [](auto... dst) { pxliSet_8u_C4CR(7, dst...); });
  fill<Pxl8u>("Set_8u_C1MR", 1, [](auto... dst) { pxliSet_8u_C1MR(7, dst..., mask.data(), 1920); });
  fill<Pxl8u>("Set_8u_C3MR", 3, [](auto... dst) { pxliSet_8u_C3MR(bytes, dst..., mask.data(), 1920); });
  fill<Pxl32f>("Set_32f_C1R", 1, [](auto... dst) { pxliSet_32f_C1R(7, dst...); });
  fill<Pxl16u>("Set_16u_C1MR/mixed", 1, [](auto... dst) { pxliSet_16u_C1MR(7, dst..., mixedMask.data(), 1920); });
  fill<Pxl32f>("Set_32f_C4MR", 4, [](auto... dst) { pxliSet_32f_C4MR(value, dst..., mask.data(), 1920); });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
