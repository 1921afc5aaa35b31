/*
 * Times window functions applied to a full picture of one channel, measured against a copy of as
 * many bytes.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// T follows from the function pointer, so the pictures and the step cannot disagree with the
// function's pixel type.
template <class T>
void bench(const char* name, PxlResult(PXLI_CALL* apply)(const T*, int, T*, int, PxliRoiSize)) {
  constexpr int step = fullHd.width * sizeof(T);
  constexpr size_t bytes = static_cast<size_t>(step) * fullHd.height;
  ratioToCopy(name, bytes, bytes, [=, src = picture<T>(fullHd, 1, noise), dst = picture<T>(fullHd, 1, noise)] {
    apply(src.data(), step, dst.data(), step, fullHd);
  });
}

const bool registered = [] {
  bench("WinBartlettSep_8u_C1R", pxliWinBartlettSep_8u_C1R);
  bench("WinHamming_8u_C1R", pxliWinHamming_8u_C1R);
  bench("WinHammingSep_32f_C1R", pxliWinHammingSep_32f_C1R);
  bench("WinHamming_32f_C1R", pxliWinHamming_32f_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
