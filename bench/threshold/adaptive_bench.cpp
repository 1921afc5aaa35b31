/*
 * Times adaptive thresholding of 8-bit images with box and Gaussian masks of several sides, and
 * the search for an Otsu level. Each case asks for its buffer sizes first, then hands unary a
 * closure that owns the memory the call works in.
 */
#include "arith/unary.h"

namespace pxli::bench {
namespace {

void box(int mask) {
  int size = 0;
  pxliThresholdAdaptiveBoxGetBufferSize(fullHd, {mask, mask}, pixelType8u, 1, &size);
  unary<Pxl8u>(("ThresholdAdaptiveBox_8u_C1R/" + std::to_string(mask)).c_str(), 1,
               [mask, buffer = pixels<Pxl8u>(size)](auto... image) mutable {
                 pxliThresholdAdaptiveBox_8u_C1R(image..., {mask, mask}, 3, 255, 0, borderReplicate, 0, buffer.data());
               });
}

void gauss(int mask) {
  int stateSize = 0, size = 0;
  pxliThresholdAdaptiveGaussGetBufferSize(fullHd, {mask, mask}, pixelType8u, 1, &stateSize, &size);
  // Doubles keep the state aligned for 8-byte values, and the extra one makes up for the division
  // rounding down: 100 bytes give 13 doubles, or 104 bytes.
  auto memory = pixels<double>(stateSize / 8 + 1);
  // A function rather than a pointer, so that the benchmark finds the state in the memory its
  // closure holds, not in the local variable.
  const auto state = [](auto& memory) { return reinterpret_cast<PxliThresholdAdaptiveGaussState*>(memory.data()); };
  pxliThresholdAdaptiveGaussInit(fullHd, {mask, mask}, pixelType8u, 1, 0, state(memory));
  unary<Pxl8u>(("ThresholdAdaptiveGauss_8u_C1R/" + std::to_string(mask)).c_str(), 1,
               [state, memory, buffer = pixels<Pxl8u>(size)](auto... image) mutable {
                 pxliThresholdAdaptiveGauss_8u_C1R(image..., 3, 255, 0, borderReplicate, 0, state(memory),
                                                   buffer.data());
               });
}

const bool registered = [] {
  box(3);
  box(101);
  gauss(3);
  gauss(5);
  gauss(21);
  // The result is a single level, so it goes to the first pixel of the destination image, and the
  // destination step is ignored.
  unary<Pxl8u>("ComputeThreshold_Otsu_8u_C1R", 1,
               [](const Pxl8u* src, int srcStep, Pxl8u* level, int, PxliRoiSize size) {
                 pxliComputeThreshold_Otsu_8u_C1R(src, srcStep, size, level);
               });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
