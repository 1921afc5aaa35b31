/*
 * Benchmarks resizing of full HD YUV 4:2:2 images with four interpolations, passing the factors
 * straight to the function without a prepared state.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  for (const auto& [name, interpolation] : {std::pair("Nearest", +interpNearest),
                                            {"Linear", +interpLinear},
                                            {"Cubic", +interpCubic},
                                            {"Super", +interpSuper}}) {
    for (const double factor : {0.5, 0.7, 1.5}) {
      // Super sampling is measured for shrinking only, so it skips 1.5.
      if (interpolation == interpSuper && factor > 1) continue;
      // Adding 0.5 before truncation rounds to the nearest size, 1344 x 756 for 0.7.
      const PxliRoiSize size = {static_cast<int>(fullHd.width * factor + 0.5),
                                static_cast<int>(fullHd.height * factor + 0.5)};
      ratioToPicture(
          std::string("ResizeYUV422_8u_C2R/") + name + "/" + std::to_string(factor).substr(0, 3),
          [=, kind = interpolation, src = picture<Pxl8u>(fullHd, 2, noise), dst = picture<Pxl8u>(size, 2, noise)] {
            // Each pixel takes two bytes, so the source step is 3840.
            pxliResizeYUV422_8u_C2R(src.data(), fullHd, 2 * fullHd.width, {0, 0, fullHd.width, fullHd.height},
                                    dst.data(), 2 * size.width, size, factor, factor, kind);
          });
    }
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
