/*
 * Times comparisons of an image with constants and of two images, for several pixel types and
 * channel counts. The macros build the benchmark's name and the function's name from the same type
 * and layout, and wrap the call in a lambda. The templates allocate the images and supply pointers
 * and steps to that lambda.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// Four entries, so that the array serves layouts of three and of four channels.
template <class T>
constexpr T values[] = {1, 2, 3, 4};

template <class T, class Call>
void constant(const char* name, int channels, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height;
  const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
  // The result has one byte for each pixel whatever the channels: three channels of 32f read 12
  // bytes and write 1.
  ratioToCopy(name, n * channels * sizeof(T), n, [=, src = pixels<T>(n * channels), dst = pixels<Pxl8u>(n)]() mutable {
    call(src.data(), step, dst.data(), fullHd.width);
  });
}

template <class T, class Call>
void images(const char* name, int channels, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height;
  const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
  ratioToCopy(name, 2 * n * channels * sizeof(T), n,
              [=, a = pixels<T>(n * channels), b = pixels<T>(n * channels), dst = pixels<Pxl8u>(n)]() mutable {
                call(a.data(), step, b.data(), step, dst.data(), fullHd.width);
              });
}

// The pack dst stands for the result's pointer and step. The last macro argument is a plain number
// for C1 and a pointer to one constant per channel for the other layouts.
#define CONSTANT(type, layout, channels, values)                                                             \
  constant<Pxl##type>("CompareC_" #type "_" #layout "R", channels, [](auto* src, int srcStep, auto... dst) { \
    pxliCompareC_##type##_##layout##R(src, srcStep, values, dst..., fullHd, cmpGreater);                     \
  });
#define IMAGES(type, layout, channels)                          \
  images<Pxl##type>("Compare_" #type "_" #layout "R", channels, \
                    [](auto... image) { pxliCompare_##type##_##layout##R(image..., fullHd, cmpLessEq); });

const bool registered = [] {
  CONSTANT(8u, C1, 1, 2)
  CONSTANT(16u, C1, 1, 2)
  CONSTANT(32f, C1, 1, 2)
  CONSTANT(8u, C3, 3, values<Pxl8u>)
  CONSTANT(16s, C3, 3, values<Pxl16s>)
  CONSTANT(32f, C3, 3, values<Pxl32f>)
  CONSTANT(8u, AC4, 4, values<Pxl8u>)
  IMAGES(8u, C1, 1)
  IMAGES(16s, C1, 1)
  IMAGES(8u, C3, 3)
  IMAGES(8u, C4, 4)
  return true;
}();

}  // namespace
}  // namespace pxli::bench
