/*
 * Benchmarks image moments on a smooth full HD picture. moments deduces the pixel and state types
 * from the two function pointers it gets, so both must agree on the state.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class T, class State>
void moments(const char* name, int channels, PxlResult(PXLI_CALL* init)(State*, PxlHint),
             PxlResult(PXLI_CALL* call)(const T*, int, PxliRoiSize, State*)) {
  const auto image = picture<T>(fullHd, channels, smooth);
  // Fifty doubles give the state 400 bytes, aligned for doubles.
  ratioToPicture(name, [=, memory = std::vector<double>(50)]() mutable {
    auto* state = reinterpret_cast<State*>(memory.data());
    // Initialising inside the timed work starts each run from a fresh state, and its cost counts
    // too.
    init(state, hintNone);
    call(image.data(), fullHd.width * channels * static_cast<int>(sizeof(T)), fullHd, state);
  });
}

const bool registered = [] {
  moments("Moments64f_8u_C1R", 1, pxliMomentInit_64f, pxliMoments64f_8u_C1R);
  moments("Moments64s_8u_C1R", 1, pxliMomentInit_64s, pxliMoments64s_8u_C1R);
  moments("Moments64s_8u_C3R", 3, pxliMomentInit_64s, pxliMoments64s_8u_C3R);
  moments("Moments64s_8u_AC4R", 4, pxliMomentInit_64s, pxliMoments64s_8u_AC4R);
  moments("Moments64s_16u_C1R", 1, pxliMomentInit_64s, pxliMoments64s_16u_C1R);
  moments("Moments64f_32f_C1R", 1, pxliMomentInit_64f, pxliMoments64f_32f_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
