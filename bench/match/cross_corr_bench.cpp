/*
 * Registers cross-correlation benchmarks while static objects are initialised, sweeping square
 * templates of 8, 64 and 500 columns over full HD noise for two functions, and adding single sizes
 * for the rest, such as a 10 x 10 template in a 64 x 1080 image.
 */
#include "match/templates.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  for (const int width : {8, 64, 500}) {
    ratioOfMatch("CrossCorrValid_NormLevel_32f_C1R", pxliCrossCorrValid_NormLevel_32f_C1R, width);
    ratioOfMatch("CrossCorrValid_NormLevel_8u32f_C1R", pxliCrossCorrValid_NormLevel_8u32f_C1R, width);
  }
  ratioOfMatch("CrossCorrSame_Norm_8u32f_C3R", pxliCrossCorrSame_Norm_8u32f_C3R, 64, 3);
  ratioOfMatch("CrossCorrValid_32f_C1R", pxliCrossCorrValid_32f_C1R, 64);
  ratioOfMatch("CrossCorrValid_NormLevel_64f_C1R", pxliCrossCorrValid_NormLevel_64f_C1R, 64);
  // Narrow images go without transforms.
  ratioOfMatch("CrossCorrValid_NormLevel_8u32f_C1R", pxliCrossCorrValid_NormLevel_8u32f_C1R, 10, 1, {64, 1080});
  return true;
}();

}  // namespace
}  // namespace pxli::bench
