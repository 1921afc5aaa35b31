/*
 * Times perspective and bilinear warps of an 8-bit picture, each with the function and its Back
 * counterpart on the same coefficients.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// The column count tells the two kinds apart: 3 for perspective and 4 for bilinear. The number of
// rows is not part of the type.
template <int columns>
using Warp = PxlResult PXLI_CALL(const Pxl8u*, PxliRoiSize, int, PxliRegion, Pxl8u*, int, PxliRegion,
                                 const double (*)[columns], int);

template <int columns>
void warp(const std::string& name, Warp<columns>* function, const double (*coeffs)[columns]) {
  constexpr PxliRegion whole = {0, 0, fullHd.width, fullHd.height};
  // The closure copies just the pointer to the coefficients, so they must live as long as the
  // benchmarks, as the arrays below do.
  ratioToPicture(name, [=, src = picture<Pxl8u>(fullHd, 1, noise), dst = picture<Pxl8u>(fullHd, 1, noise)] {
    function(src.data(), fullHd, fullHd.width, whole, dst.data(), fullHd.width, whole, coeffs, interpLinear);
  });
}

// Turned by 20 degrees, and tilted or bent a little.
const double perspective[3][3] = {{0.94, 0.342, -127}, {-0.342, 0.94, 361}, {1e-5, 1e-5, 1}},
             bilinear[2][4] = {{1e-5, 0.94, 0.342, -127}, {1e-5, -0.342, 0.94, 361}};

const bool registered = [] {
  // The last row makes the divisor 1e-5 * x + 1e-5 * y + 1, which grows from 1 at the origin to
  // 1.03 at (1920, 1080).
  warp<3>("WarpPerspectiveLinear_8u_C1R", pxliWarpPerspective_8u_C1R, perspective);
  warp<3>("WarpPerspectiveBackLinear_8u_C1R", pxliWarpPerspectiveBack_8u_C1R, perspective);
  warp<4>("WarpBilinearLinear_8u_C1R", pxliWarpBilinear_8u_C1R, bilinear);
  warp<4>("WarpBilinearBackLinear_8u_C1R", pxliWarpBilinearBack_8u_C1R, bilinear);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
