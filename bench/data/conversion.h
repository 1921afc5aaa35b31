// A change of the pixel type on a full-HD image, against copying the same bytes.
#pragma once

#include "support/bench.h"

namespace pxli::bench {

template <class S, class D, class Call>
void conversion(const std::string& name, int channels, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height * channels;
  const int step = fullHd.width * channels;
  ratioToCopy(name, n * sizeof(S), n * sizeof(D), [=, src = pixels<S>(n), dst = pixels<D>(n)]() mutable {
    call(src.data(), step * static_cast<int>(sizeof(S)), dst.data(), step * static_cast<int>(sizeof(D)), fullHd);
  });
}

}  // namespace pxli::bench
