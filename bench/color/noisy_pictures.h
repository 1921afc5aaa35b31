// Benchmarks of functions whose pictures are noise, with the time to copy a picture of bytes as the unit.
#pragma once

#include "support/bench.h"

namespace pxli::bench {

template <class T>
Pixels<T> noisyPicture(int channels) {
  return picture<T>(fullHd, channels, noise,
                    std::is_integral_v<T> ? static_cast<double>(std::numeric_limits<T>::max()) : 1.0);
}

// Measures a function of one picture, with the arguments that follow it.
template <class T, class... More>
void one(const std::string& name, int channels, auto call, More... more) {
  const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
  const auto src = noisyPicture<T>(channels);
  ratioToPicture(name, [=, dst = pixels<T>(src.size())] { call(src.data(), step, more..., dst.data(), step, fullHd); });
}
// Of two pictures, with the arguments that follow the region.
template <class T, class... More>
void two(const std::string& name, int channels, auto call, More... more) {
  const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
  const auto src1 = noisyPicture<T>(channels), src2 = noisyPicture<T>(channels);
  ratioToPicture(name, [=, dst = pixels<T>(src1.size())] {
    call(src1.data(), step, src2.data(), step, dst.data(), step, fullHd, more...);
  });
}

}  // namespace pxli::bench
