// Benchmarks of functions that reduce images to a few numbers.
#pragma once

#include "support/bench.h"

namespace pxli::bench {

// call(src, step, size)
template <class T, class Call>
void reduceImage(const std::string& name, int channels, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height * channels;
  const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
  ratioToRead(name, n * sizeof(T), [=, src = pixels<T>(n)] { call(src.data(), step, fullHd); });
}

// call(src1, step1, src2, step2, size)
template <class T, class Call>
void reduceTwoImages(const std::string& name, int channels, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height * channels;
  const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
  ratioToRead(name, 2 * n * sizeof(T),
              [=, src1 = pixels<T>(n), src2 = pixels<T>(n)] { call(src1.data(), step, src2.data(), step, fullHd); });
}

// Passes an array for the results of every channel.
template <class Result, class Call>
auto withResult(Call call) {
  return [call](auto... a) {
    Result result[4];
    call(a..., result);
    benchmark::DoNotOptimize(result);
  };
}

}  // namespace pxli::bench
