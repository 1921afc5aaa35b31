/*
 * Registers benchmarks of reordering, adding, dropping and duplicating channels. `swapChannels`
 * sizes the source and the destination separately, as their channel counts can differ, and lambdas
 * append the channel order where a function needs one.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// The first order exchanges two channels and undoes itself when applied twice; the second moves
// three in a cycle. The closing 3 leaves a fourth channel in place, and calls for three channels
// pass the same arrays.
const int reversed[] = {2, 1, 0, 3}, turned[] = {1, 2, 0, 3};

template <class T, class Call>
void swapChannels(const char* name, int srcChannels, int dstChannels, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height;
  const int srcPixel = srcChannels * static_cast<int>(sizeof(T)), dstPixel = dstChannels * static_cast<int>(sizeof(T));
  // Bytes are counted by each side's own pixel: three byte channels to four read 6220800 and write
  // 8294400.
  ratioToCopy(name, n * srcPixel, n * dstPixel,
              [=, src = pixels<T>(n * srcChannels), dst = pixels<T>(n * dstChannels)]() mutable {
                call(src.data(), fullHd.width * srcPixel, dst.data(), fullHd.width * dstPixel, fullHd);
              });
}

const bool registered = [] {
  // The orders are at namespace scope, so the lambdas use them without a capture and the pointers
  // stay valid.
  swapChannels<Pxl8u>("SwapChannels_8u_C3R/210", 3, 3, [](auto... a) { pxliSwapChannels_8u_C3R(a..., reversed); });
  swapChannels<Pxl8u>("SwapChannels_8u_C3R/120", 3, 3, [](auto... a) { pxliSwapChannels_8u_C3R(a..., turned); });
  swapChannels<Pxl8u>("SwapChannels_8u_C4R/2103", 4, 4, [](auto... a) { pxliSwapChannels_8u_C4R(a..., reversed); });
  swapChannels<Pxl8u>("SwapChannels_8u_C4R/1203", 4, 4, [](auto... a) { pxliSwapChannels_8u_C4R(a..., turned); });
  swapChannels<Pxl8u>("SwapChannels_8u_AC4R/210", 4, 4, [](auto... a) { pxliSwapChannels_8u_AC4R(a..., reversed); });
  // A source of three channels has no channel 3, so this form takes one more argument, the value
  // 255.
  swapChannels<Pxl8u>("SwapChannels_8u_C3C4R/2103", 3, 4,
                      [](auto... a) { pxliSwapChannels_8u_C3C4R(a..., reversed, 255); });
  swapChannels<Pxl8u>("SwapChannels_8u_C4C3R/210", 4, 3, [](auto... a) { pxliSwapChannels_8u_C4C3R(a..., reversed); });
  swapChannels<Pxl16u>("SwapChannels_16u_C3R/210", 3, 3, [](auto... a) { pxliSwapChannels_16u_C3R(a..., reversed); });
  swapChannels<Pxl32f>("SwapChannels_32f_C4R/2103", 4, 4, [](auto... a) { pxliSwapChannels_32f_C4R(a..., reversed); });
  // Duplication takes no order, so the function fits without a wrapper.
  swapChannels<Pxl8u>("Dup_8u_C1C3R", 1, 3, pxliDup_8u_C1C3R);
  swapChannels<Pxl8u>("Dup_8u_C1C4R", 1, 4, pxliDup_8u_C1C4R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
