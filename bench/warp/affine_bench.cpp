/*
 * Times rotation of a full picture about its centre, for three interpolations and several pixel
 * layouts, and then turns of 90 and 180 degrees. One template allocates the pictures and passes
 * the whole image as both source and destination region.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

constexpr PxliRegion whole = {0, 0, fullHd.width, fullHd.height};

// A function type, not a pointer type, hence the star where rotate takes it.
template <class T>
using Rotate = PxlResult PXLI_CALL(const T*, PxliRoiSize, int, PxliRegion, T*, int, PxliRegion, double, double, double,
                                   int);

template <class T>
void rotate(const std::string& name, int channels, Rotate<T>* function, double angle, int interpolation) {
  const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
  ratioToPicture(name, [=, src = picture<T>(fullHd, channels, noise), dst = picture<T>(fullHd, channels, noise)] {
    // 960 and 540 are half of 1920 and 1080, so they must change together with fullHd.
    function(src.data(), fullHd, step, whole, dst.data(), step, whole, angle, 960, 540, interpolation);
  });
}

const bool registered = [] {
  // The unary plus turns the enumerators into int, the type that rotate expects.
  for (const auto& [kind, interpolation] :
       {std::pair("Nearest", +interpNearest), std::pair("Linear", +interpLinear), std::pair("Cubic", +interpCubic)}) {
    const std::string name = std::string("Rotate") + kind;
    rotate<Pxl8u>(name + "_8u_C1R", 1, pxliRotateCenter_8u_C1R, 10, interpolation);
    rotate<Pxl8u>(name + "_8u_C3R", 3, pxliRotateCenter_8u_C3R, 10, interpolation);
    rotate<Pxl8u>(name + "_8u_C4R", 4, pxliRotateCenter_8u_C4R, 10, interpolation);
    rotate<Pxl16u>(name + "_16u_C1R", 1, pxliRotateCenter_16u_C1R, 10, interpolation);
    rotate<Pxl32f>(name + "_32f_C1R", 1, pxliRotateCenter_32f_C1R, 10, interpolation);
  }
  // Quarter and half turns carry whole coordinates to whole coordinates, which the turn by 10
  // degrees above does not.
  rotate<Pxl8u>("RotateQuarter_8u_C1R", 1, pxliRotate_8u_C1R, 90, interpLinear);
  rotate<Pxl8u>("RotateHalf_8u_C1R", 1, pxliRotate_8u_C1R, 180, interpLinear);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
