/*
 * Times resizing of a full HD noise picture by fixed factors and relates it to copying a full HD
 * 8u image. For each factor, stateFor prepares the interpolation's state at registration, and
 * resize passes pictures, steps, state and work buffer to a callback. The callbacks come from
 * weighted and plain, which fit them to function signatures with and without border arguments. The
 * benchmarks hold the state by shared pointer, while pictures are filled on first use.
 */
#include <cmath>
#include <memory>

#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class T>
using Resize = PxlResult PXLI_CALL(const T*, int, T*, int, PxliOffset, PxliRoiSize, PxliBorderKind, const T*,
                                   const PxliResizeState*, Pxl8u*);

constexpr int smoothLanczos = interpLanczos | interpAntialias;

// Shared, since a copy at another address is not aligned as the state was.
std::shared_ptr<const std::vector<Pxl8u>> stateFor(PxliRoiSize dst, int interpolation) {
  int size, initSize;
  // The antialiasing bit is masked off and passed as a separate flag, so smoothLanczos is queried
  // as interpLanczos with true. The sizes written here must be known before the two vectors are
  // allocated.
  pxliResizeGetSize_8u(fullHd, dst, interpolation & ~interpAntialias, interpolation == smoothLanczos, &size, &initSize);
  std::vector<Pxl8u> memory(size), init(initSize);
  auto* spec = reinterpret_cast<PxliResizeState*>(memory.data());
  // One initialiser runs, matching the kind whose size was queried. smoothLanczos has an extra
  // bit, so it does not also enter the interpLanczos branch.
  if (interpolation == interpNearest) pxliResizeNearestInit_8u(fullHd, dst, spec);
  if (interpolation == interpLinear) pxliResizeLinearInit_8u(fullHd, dst, spec);
  if (interpolation == interpCubicTwoParam) pxliResizeCubicInit_8u(fullHd, dst, 0, 0.5f, spec, init.data());
  if (interpolation == interpLanczos) pxliResizeLanczosInit_8u(fullHd, dst, 3, spec, init.data());
  if (interpolation == interpSuper) pxliResizeSuperInit_8u(fullHd, dst, spec);
  if (interpolation == smoothLanczos) pxliResizeAntialiasingLanczosInit(fullHd, dst, 3, spec, init.data());
  // Moving the vector hands over its heap block, so the state keeps the address at which it was
  // initialised. The init buffer is released on return.
  return std::make_shared<std::vector<Pxl8u>>(std::move(memory));
}

// run(src, srcStep, dst, dstStep, dstSize, state, buffer)
template <class T, class Run>
void resize(const std::string& name, int channels, int interpolation, double factor, Run run) {
  // Rounding keeps a product just below a whole number from losing a pixel: 0.7 gives 1344 x 756
  // and 1.0 / 3 gives 640 x 360.
  const PxliRoiSize size = {static_cast<int>(std::lround(fullHd.width * factor)),
                            static_cast<int>(std::lround(fullHd.height * factor))};
  const int pixel = channels * static_cast<int>(sizeof(T));
  // std::to_string writes six decimals, so four characters turn 0.700000 into 0.70 and a third
  // into 0.33. The work buffer is a fixed 4 MiB for every kind and size.
  ratioToPicture(name + "/" + std::to_string(factor).substr(0, 4),
                 [=, state = stateFor(size, interpolation), buffer = pixels<Pxl8u>(1 << 22),
                  src = picture<T>(fullHd, channels, noise), dst = picture<T>(size, channels, noise)] {
                   run(src.data(), fullHd.width * pixel, dst.data(), size.width * pixel, size,
                       reinterpret_cast<const PxliResizeState*>(state->data()), buffer.data());
                 });
}

template <class T>
void weighted(const std::string& name, int channels, int interpolation, std::initializer_list<double> factors,
              Resize<T>* function) {
  for (const double factor : factors) {
    resize<T>(name, channels, interpolation, factor, [=](auto* src, int srcStep, auto* dst, int dstStep, auto... more) {
      // The pack is taken apart because the border kind and the null border value go between the
      // size and the state.
      const auto [size, state, buffer] = std::tuple(more...);
      function(src, srcStep, dst, dstStep, {0, 0}, size, borderReplicate, nullptr, state, buffer);
    });
  }
}

template <class T, class Function>
void plain(const std::string& name, int channels, int interpolation, std::initializer_list<double> factors,
           Function* function) {
  for (const double factor : factors) {
    resize<T>(name, channels, interpolation, factor, [=](auto* src, int srcStep, auto* dst, int dstStep, auto... more) {
      // Without border arguments, size, state and buffer follow the offset directly, so the pack
      // goes through unchanged.
      function(src, srcStep, dst, dstStep, {0, 0}, more...);
    });
  }
}

const bool registered = [] {
// Super sampling and antialiasing run only with factors below 1, and plain Lanczos only with 1.5.
// The type and channel count are pasted into both the benchmark's name and the function's.
#define BENCH(type, C)                                                                      \
  weighted<Pxl##type>("ResizeLinear_" #type "_C" #C "R", C, interpLinear, {0.5, 0.7, 1.5},  \
                      pxliResizeLinear_##type##_C##C##R);                                   \
  weighted<Pxl##type>("ResizeCubic_" #type "_C" #C "R", C, interpCubicTwoParam, {0.7, 1.5}, \
                      pxliResizeCubic_##type##_C##C##R);                                    \
  weighted<Pxl##type>("ResizeLanczos_" #type "_C" #C "R", C, interpLanczos, {1.5},          \
                      pxliResizeLanczos_##type##_C##C##R);                                  \
  weighted<Pxl##type>("ResizeAntialiasing_" #type "_C" #C "R", C, smoothLanczos, {0.5},     \
                      pxliResizeAntialiasing_##type##_C##C##R);                             \
  plain<Pxl##type>("ResizeSuper_" #type "_C" #C "R", C, interpSuper, {1.0 / 3, 0.7},        \
                   pxliResizeSuper_##type##_C##C##R);                                       \
  plain<Pxl##type>("ResizeNearest_" #type "_C" #C "R", C, interpNearest, {0.7, 1.5},        \
                   pxliResizeNearest_##type##_C##C##R);
  BENCH(8u, 1)
  BENCH(8u, 3)
  BENCH(8u, 4)
  BENCH(32f, 1)
#undef BENCH
  return true;
}();

}  // namespace
}  // namespace pxli::bench
