// Benchmarks of functions of one image.
#pragma once

#include "support/bench.h"

namespace pxli::bench {

// The function gets source, step, destination, step and size, so one with more arguments needs a
// wrapper. Steps are in bytes: 1920 pixels of four floats take 30720.
template <class T, class Call>
void unary(const char* name, int channels, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height * channels;
  const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
  ratioToCopy(name, n * sizeof(T), n * sizeof(T), [=, src = pixels<T>(n), dst = pixels<T>(n)]() mutable {
    call(src.data(), step, dst.data(), step, fullHd);
  });
}

}  // namespace pxli::bench
