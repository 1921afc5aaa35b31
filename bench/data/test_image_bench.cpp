/*
 * Times the ramp and Jaehne test image generators on one full HD image against a copy of as many
 * bytes as they write. The initialiser of a namespace-scope constant registers the cases, and
 * nothing counts as read because the calls take no source.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class T, class Call>
void draw(const char* name, int channels, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height * channels;
  const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
  ratioToCopy(name, 0, n * sizeof(T), [=, dst = pixels<T>(n)]() mutable { call(dst.data(), step, fullHd); });
}

const bool registered = [] {
  // The pack holds the pointer, the step and the size that draw passes; the last argument is the
  // number after the slash in the name.
  draw<Pxl8u>("ImageRamp_8u_C1R/0", 1, [](auto... dst) { pxliImageRamp_8u_C1R(dst..., 0, 0.1f, 0); });
  draw<Pxl8u>("ImageRamp_8u_C3R/1", 3, [](auto... dst) { pxliImageRamp_8u_C3R(dst..., 0, 0.1f, 1); });
  draw<Pxl8u>("ImageRamp_8u_C1R/2", 1, [](auto... dst) { pxliImageRamp_8u_C1R(dst..., 0, 0.1f, 2); });
  draw<Pxl8u>("ImageJaehne_8u_C1R", 1, pxliImageJaehne_8u_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
