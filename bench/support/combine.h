// Benchmarks of functions that combine two images, or an image and constants, element by element.
#pragma once

#include "support/bench.h"

namespace pxli::bench {

template <class T>
struct FullHdImage {
  explicit FullHdImage(int channels)
      : step(fullHd.width * channels * static_cast<int>(sizeof(T))),
        data(pixels(static_cast<size_t>(fullHd.width) * fullHd.height * channels, ordinary())) {}
  size_t bytes() const { return data.size() * sizeof(T); }

  // A number that is neither 0 nor extreme, in every type.
  static T ordinary() {
    T value;
    std::memset(&value, 0x3f, sizeof value);
    return value;
  }

  int step;
  Pixels<T> data;
};

template <class T, class... Factor>
void images(const char* name, int channels,
            PxlResult(PXLI_CALL* call)(const T*, int, const T*, int, T*, int, PxliRoiSize, Factor...),
            std::type_identity_t<Factor>... scaleFactor) {
  const FullHdImage<T> image(channels);
  ratioToCopy(name, 2 * image.bytes(), image.bytes(), [=, src1 = image, src2 = image, dst = image]() mutable {
    call(src1.data.data(), src1.step, src2.data.data(), src2.step, dst.data.data(), dst.step, fullHd, scaleFactor...);
  });
}

// Functions of several constants take a pointer to them.
template <class T, class Value, class... Factor>
void constants(const char* name, int channels,
               PxlResult(PXLI_CALL* call)(const T*, int, Value, T*, int, PxliRoiSize, Factor...),
               std::type_identity_t<Value> value, std::type_identity_t<Factor>... scaleFactor) {
  const FullHdImage<T> image(channels);
  ratioToCopy(name, image.bytes(), image.bytes(), [=, src = image, dst = image]() mutable {
    call(src.data.data(), src.step, value, dst.data.data(), dst.step, fullHd, scaleFactor...);
  });
}

}  // namespace pxli::bench
