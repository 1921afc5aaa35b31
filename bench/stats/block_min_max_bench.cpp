/*
 * Benchmarks finding minima and maxima in square blocks of 8, 16 and 64 pixels, relative to
 * reading the source once.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class T, class Call>
void blocks(const std::string& name, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height;
  for (const int size : {8, 16, 64}) {
    ratioToRead(name + "/" + std::to_string(size), n * sizeof(T),
                [=, src = pixels<T>(n), low = pixels<T>(n), high = pixels<T>(n)]() mutable {
                  const int step = fullHd.width * static_cast<int>(sizeof(T));
                  // Both outputs reuse the source's size and step, which leaves ample room: blocks
                  // of 8 make only 240 x 135.
                  call(src.data(), step, fullHd, low.data(), step, high.data(), step, {size, size}, nullptr, nullptr);
                });
  }
}

const bool registered = [] {
  blocks<Pxl8u>("BlockMinMax_8u_C1R", pxliBlockMinMax_8u_C1R);
  blocks<Pxl32f>("BlockMinMax_32f_C1R", pxliBlockMinMax_32f_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
