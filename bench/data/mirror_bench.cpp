/*
 * Registers benchmarks of mirroring, once for each of three axes, through `conversion` with equal
 * source and destination types.
 */
#include "data/conversion.h"

namespace pxli::bench {
namespace {

template <class T, class Call>
void mirror(const std::string& name, int channels, Call call) {
  for (const int axis : {mirrorAxisHorizontal, mirrorAxisVertical, mirrorAxisBoth}) {
    // The axis goes behind the size, and its number into the name.
    conversion<T, T>(name + "/" + std::to_string(axis), channels, [=](auto... args) { call(args..., axis); });
  }
}

const bool registered = [] {
  mirror<Pxl8u>("Mirror_8u_C1R", 1, pxliMirror_8u_C1R);
  mirror<Pxl8u>("Mirror_8u_C3R", 3, pxliMirror_8u_C3R);
  mirror<Pxl8u>("Mirror_8u_AC4R", 4, pxliMirror_8u_AC4R);
  mirror<Pxl16u>("Mirror_16u_C1R", 1, pxliMirror_16u_C1R);
  mirror<Pxl16u>("Mirror_16u_C3R", 3, pxliMirror_16u_C3R);
  mirror<Pxl32f>("Mirror_32f_C1R", 1, pxliMirror_32f_C1R);
  // The in-place form ignores the source and mirrors the destination buffer, so each call turns
  // the previous result around again.
  conversion<Pxl8u, Pxl8u>("Mirror_8u_C1IR/1", 1, [](const Pxl8u*, int, Pxl8u* image, int step, PxliRoiSize size) {
    pxliMirror_8u_C1IR(image, step, size, mirrorAxisVertical);
  });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
