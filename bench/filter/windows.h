// Benchmarks of filters with a rectangular mask.
#pragma once

#include "support/bench.h"

namespace pxli::bench {

// A filter of a full HD image with the pixels around it that the mask reaches.
template <class T, class D = T, class Call>
void window(const std::string& name, int channels, PxliRoiSize mask, Call call) {
  const int width = (fullHd.width + mask.width - 1) * channels, height = fullHd.height + mask.height - 1;
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height * channels;
  ratioToCopy(name + "/" + std::to_string(std::max(mask.width, mask.height)), n * sizeof(T), n * sizeof(D),
              [=, src = pixels<T>(static_cast<size_t>(width) * height), dst = pixels<D>(n)]() mutable {
                call(src.data(), width * static_cast<int>(sizeof(T)), dst.data(),
                     fullHd.width * channels * static_cast<int>(sizeof(D)));
              });
}

template <class T, class Filter>
void masked(const std::string& name, int channels, PxliRoiSize mask, Filter filter) {
  window<T>(name, channels, mask, [=](const T* src, int srcStep, T* dst, int dstStep) {
    filter(src, srcStep, dst, dstStep, fullHd, mask, PxliOffset{0, 0});
  });
}

}  // namespace pxli::bench
