/*
 * Times affine warps that work from a prepared state, for each combination of function and border
 * kind. The template queries the sizes, lets the initialiser for the interpolation fill the state,
 * and then registers a closure that owns a copy of it. The steps must keep this order, as the
 * sizes determine the memory that the initialiser writes to.
 */
#include <cmath>

#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class T>
using Warp = PxlResult PXLI_CALL(const T*, int, T*, int, PxliOffset, PxliRoiSize, const PxliWarpState*, Pxl8u*);

// The picture turned by 20 degrees about its centre.
template <class T>
void warp(const std::string& name, Warp<T>* function, PxlPixelType type, int channels, int interpolation) {
  // 0.349 radians are about 20 degrees. The last column keeps the centre in place: for x = 960 and
  // y = 540 the first row gives 960c + 540s + 960 - 960c - 540s = 960, and the second gives 540 in
  // the same way.
  const double c = std::cos(0.349), s = std::sin(0.349),
               coeffs[2][3] = {{c, s, 960 - 960 * c - 540 * s}, {-s, c, 540 + 960 * s - 540 * c}};
  for (const auto& [border, kind] : {std::pair("constant", +borderConstant), std::pair("replicate", +borderReplicate),
                                     std::pair("transparent", +borderTransparent)}) {
    int size, initSize;
    pxliWarpAffineGetSize(fullHd, fullHd, type, coeffs, interpolation, 0, kind, &size, &initSize);
    std::vector<Pxl8u> memory(size), init(initSize);
    auto* spec = reinterpret_cast<PxliWarpState*>(memory.data());
    // One border value for each of up to four channels, all zero.
    const double value[4] = {};
    // The nearest and linear initialisers take the same arguments, so they share this call. The
    // cubic one also takes two coefficients and a work buffer.
    const auto fill = [&](auto* initialise) {
      initialise(fullHd, fullHd, type, coeffs, 0, channels, kind, value, 0, spec);
    };
    // The interpolation must be one of these three, or the state would stay unfilled, and it must
    // match the function being timed.
    if (interpolation == interpNearest) fill(pxliWarpAffineNearestInit);
    if (interpolation == interpLinear) fill(pxliWarpAffineLinearInit);
    if (interpolation == interpCubicTwoParam) {
      pxliWarpAffineCubicInit(fullHd, fullHd, type, coeffs, 0, channels, 0, 0.5, kind, value, 0, spec, init.data());
    }
    const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
    // The vector is copied into the closure, and the state's address is taken from that copy at
    // each call. spec points into the local vector, which is gone after this pass of the loop.
    ratioToPicture(name + "/" + border,
                   [=, src = picture<T>(fullHd, channels, noise), dst = picture<T>(fullHd, channels, noise)]() mutable {
                     Pxl8u buffer[64];
                     function(src.data(), step, dst.data(), step, {0, 0}, fullHd,
                              reinterpret_cast<const PxliWarpState*>(memory.data()), buffer);
                   });
  }
}

const bool registered = [] {
  warp<Pxl8u>("WarpStateNearest_8u_C1R", pxliWarpAffineNearest_8u_C1R, pixelType8u, 1, interpNearest);
  warp<Pxl8u>("WarpStateLinear_8u_C1R", pxliWarpAffineLinear_8u_C1R, pixelType8u, 1, interpLinear);
  warp<Pxl8u>("WarpStateLinear_8u_C3R", pxliWarpAffineLinear_8u_C3R, pixelType8u, 3, interpLinear);
  warp<Pxl8u>("WarpStateLinear_8u_C4R", pxliWarpAffineLinear_8u_C4R, pixelType8u, 4, interpLinear);
  warp<Pxl32f>("WarpStateLinear_32f_C1R", pxliWarpAffineLinear_32f_C1R, pixelType32f, 1, interpLinear);
  warp<Pxl8u>("WarpStateCubic_8u_C1R", pxliWarpAffineCubic_8u_C1R, pixelType8u, 1, interpCubicTwoParam);
  warp<Pxl8u>("WarpStateCubic_8u_C3R", pxliWarpAffineCubic_8u_C3R, pixelType8u, 3, interpCubicTwoParam);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
