/*
 * Compares general linear filters with the time their multiplications and additions would need at
 * a given rate. The helper counts the products for a kernel, divides them by the products per
 * cycle, and lets a chain of dependent additions take that many cycles as the reference. The cases
 * pass their kernel anchor and other trailing arguments through small lambdas.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// Takes so many cycles of the processor: each addition waits for the one before it.
void spend(double cycles) {
  uint64_t sum = 0;
  // One round has eight additions of one cycle each, so 80 cycles take 10 rounds; a remainder
  // below eight is dropped.
  for (int64_t i = 0; i < static_cast<int64_t>(cycles / 8); ++i) {
    // The volatile assembly with sum as input and output keeps the compiler from folding the
    // additions into one.
    asm volatile("add $1, %0\nadd $1, %0\nadd $1, %0\nadd $1, %0\nadd $1, %0\nadd $1, %0\nadd $1, %0\nadd $1, %0"
                 : "+r"(sum));
  }
}

// The ratio to the time of the kernel's multiplications and additions, so many of which begin with each cycle.
template <class T, class K, class Call>
void filtering(const char* name, int channels, PxliRoiSize kernel, int productsPerCycle, Call call) {
  // The source is larger by the kernel size less one, so a region 1920 pixels wide needs 1922 with
  // a 3 by 3 kernel.
  const int width = fullHd.width + kernel.width - 1, height = fullHd.height + kernel.height - 1;
  const int step = width * channels * static_cast<int>(sizeof(T));
  const size_t n = static_cast<size_t>(width) * height * channels;
  const double values = static_cast<double>(fullHd.width) * fullHd.height * channels;
  // For one channel of 1920 by 1080, a 3 by 3 kernel and 8 products per cycle this is 2073600 * 9
  // / 8 = 2332800 cycles.
  const double cycles = values * kernel.width * kernel.height / productsPerCycle;
  ratio(
      name,
      [=, src = pixels<T>(n), dst = pixels<T>(n), taps = pixels<K>(kernel.width * kernel.height)]() mutable {
        call(src.data(), step, dst.data(), step, fullHd, taps.data(), kernel);
      },
      [=] { spend(cycles); });
}

const bool registered = [] {
  // The anchor is the kernel's last cell, which goes with a source pointer at the image's first
  // pixel: the extra columns and rows lie to the right and below.
  const auto at = [](PxliRoiSize kernel) { return PxliOffset{kernel.width - 1, kernel.height - 1}; };
  for (int size : {3, 5}) {
    const PxliRoiSize kernel = {size, size};
    const auto name = [size](const char* function) { return std::string(function) + "/" + std::to_string(size); };
    // The temporary string lives until the end of the full expression, so c_str() stays valid
    // throughout the call to filtering.
    filtering<Pxl8u, Pxl32s>(name("Filter_8u_C1R").c_str(), 1, kernel, 8,
                             [=](auto... a) { pxliFilter_8u_C1R(a..., at(kernel), 9); });
    filtering<Pxl8u, Pxl32s>(name("Filter_8u_C3R").c_str(), 3, kernel, 8,
                             [=](auto... a) { pxliFilter_8u_C3R(a..., at(kernel), 9); });
    filtering<Pxl16s, Pxl32s>(name("Filter_16s_C1R").c_str(), 1, kernel, 8,
                              [=](auto... a) { pxliFilter_16s_C1R(a..., at(kernel), 9); });
    filtering<Pxl8u, Pxl32f>(name("Filter32f_8u_C1R").c_str(), 1, kernel, 4,
                             [=](auto... a) { pxliFilter32f_8u_C1R(a..., at(kernel)); });
    filtering<Pxl16u, Pxl32f>(name("Filter32f_16u_C1R").c_str(), 1, kernel, 4,
                              [=](auto... a) { pxliFilter32f_16u_C1R(a..., at(kernel)); });
    filtering<Pxl32f, Pxl32f>(name("Filter_32f_C1R").c_str(), 1, kernel, 4,
                              [=](auto... a) { pxliFilter_32f_C1R(a..., at(kernel)); });
    filtering<Pxl64f, Pxl64f>(name("Filter_64f_C1R").c_str(), 1, kernel, 2,
                              [=](auto... a) { pxliFilter_64f_C1R(a..., at(kernel), nullptr); });
    filtering<Pxl8u, Pxl32s>(
        name("FilterColumn_8u_C1R").c_str(), 1, {1, size}, 8,
        [=](auto src, int srcStep, auto dst, int dstStep, PxliRoiSize roi, auto taps, PxliRoiSize) {
          pxliFilterColumn_8u_C1R(src, srcStep, dst, dstStep, roi, taps, size, size - 1, 9);
        });
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
