/*
 * Shows what it costs a filter to make up its border, as a ratio to the plain filter on the same
 * image. The helper asks for the state and buffer sizes, then builds two closures: one initialises
 * the state and runs the border filter, the other runs the plain filter with the same kernel size.
 * The cases supply the initialiser, as integer and float kernels need different calls.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// The ratio to the plain filter, whose neighbourhoods lie in memory.
template <class T, class K, class Init, class Border, class Plain>
void bordering(const std::string& name, int channels, int size, Init init, Border border, Plain plain) {
  const PxliRoiSize kernel = {size, size};
  // The extra columns and rows are for the plain filter, which reads its neighbours from memory.
  // The border filter gets the same pointer, step and region.
  const int width = fullHd.width + size - 1, height = fullHd.height + size - 1;
  const int step = width * channels * static_cast<int>(sizeof(T));
  const auto src = pixels<T>(static_cast<size_t>(width) * height * channels);
  const auto taps = pixels<K>(size * size);
  const int type = sizeof(T) == 1 ? pixelType8u : pixelType32f;
  // The border filter's integer taps are 16-bit, as integers() below makes them, while the plain
  // filter takes its taps as K, here Pxl32s.
  const int kernelType = sizeof(T) == 1 ? pixelType16s : pixelType32f;
  int specSize, bufferSize;
  pxliFilterBorderGetSize(kernel, fullHd, type, kernelType, channels, &specSize, &bufferSize);
  ratio(
      name + "/" + std::to_string(size),
      [=, dst = src, spec = pixels(specSize), buffer = pixels<Pxl8u>(bufferSize)]() mutable {
        auto* state = reinterpret_cast<PxliFilterBorderState*>(spec.data());
        // Initialising inside the closure makes the state's setup part of the ratio, and places
        // the state in the closure's own memory.
        init(kernel, state);
        border(src.data(), step, dst.data(), step, fullHd, borderReplicate, src.data(), state, buffer.data());
      },
      [=, dst = src]() mutable {
        plain(src.data(), step, dst.data(), step, fullHd, taps.data(), kernel, PxliOffset{size - 1, size - 1});
      });
}

const bool registered = [] {
  for (int size : {3, 5}) {
    // Returns an initialiser with the signature that bordering calls. It copies the channel count,
    // as the parameter is gone by the time the closure runs.
    const auto integers = [](int channels) {
      return [channels](PxliRoiSize kernel, PxliFilterBorderState* state) {
        const auto taps = pixels<Pxl16s>(kernel.width * kernel.height);
        pxliFilterBorderInit_16s(taps.data(), kernel, 9, pixelType8u, channels, roundNearest, state);
      };
    };
    // Needs no factory like the one above, since the float case has just one channel.
    const auto floats = [](PxliRoiSize kernel, PxliFilterBorderState* state) {
      const auto taps = pixels<Pxl32f>(kernel.width * kernel.height);
      pxliFilterBorderInit_32f(taps.data(), kernel, pixelType32f, 1, roundNearest, state);
    };
    bordering<Pxl8u, Pxl32s>("FilterBorder_8u_C1R", 1, size, integers(1), pxliFilterBorder_8u_C1R,
                             [](auto... a) { pxliFilter_8u_C1R(a..., 9); });
    bordering<Pxl8u, Pxl32s>("FilterBorder_8u_C3R", 3, size, integers(3), pxliFilterBorder_8u_C3R,
                             [](auto... a) { pxliFilter_8u_C3R(a..., 9); });
    bordering<Pxl32f, Pxl32f>("FilterBorder_32f_C1R", 1, size, floats, pxliFilterBorder_32f_C1R, pxliFilter_32f_C1R);
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
