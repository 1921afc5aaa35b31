/*
 * Registers benchmarks of exponentials and logarithms. The float forms are timed against a plain
 * loop over the standard function on the same arguments, and the integer forms against a copy
 * through `unary`.
 */
#include <cmath>

#include "arith/unary.h"

namespace pxli::bench {
namespace {

// The ratio to a loop over the standard library's function, for arguments from `first` to `last`.
template <class Call, class Standard>
void againstStandard(const char* name, float first, float last, Call call, Standard standard) {
  std::vector<float> src(static_cast<size_t>(fullHd.width) * fullHd.height), dst(src.size());
  // As 7919 is odd, 65536 successive indices give each remainder once, in a scattered order. The
  // arguments include `first` but stop short of `last`: from -80 to 80, index 1 gives -80 + 160 *
  // 7919 / 65536, about -60.67.
  for (size_t i = 0; i < src.size(); ++i)
    src[i] = first + (last - first) * static_cast<float>(i * 7919 % 65536) / 65536;
  const int step = fullHd.width * static_cast<int>(sizeof(float));
  ratio(
      name, [=]() mutable { call(src.data(), step, dst.data(), step, fullHd); },
      [=]() mutable {
        for (size_t i = 0; i < src.size(); ++i) dst[i] = standard(src[i]);
        // Without these two calls the compiler could drop the stores, as nothing reads dst.
        benchmark::DoNotOptimize(dst.data());
        benchmark::ClobberMemory();
      });
}

const bool registered = [] {
  againstStandard("Exp_32f_C1R (to std::exp)", -80, 80, pxliExp_32f_C1R, [](float x) { return std::exp(x); });
  againstStandard("Ln_32f_C1R (to std::log)", 0.01f, 1000, pxliLn_32f_C1R, [](float x) { return std::log(x); });
  // `unary` passes five arguments, so the lambda appends the scale factor.
  unary<Pxl8u>("Exp_8u_C1RSfs/0", 1, [](auto... a) { pxliExp_8u_C1RSfs(a..., 0); });
  unary<Pxl16s>("Exp_16s_C1RSfs/0", 1, [](auto... a) { pxliExp_16s_C1RSfs(a..., 0); });
  unary<Pxl8u>("Ln_8u_C1RSfs/-5", 1, [](auto... a) { pxliLn_8u_C1RSfs(a..., -5); });
  unary<Pxl16u>("Ln_16u_C1RSfs/-10", 1, [](auto... a) { pxliLn_16u_C1RSfs(a..., -10); });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
