/*
 * Registers benchmarks of pixel type conversions through `conversion`, which passes source,
 * destination and size. Functions that need no more are handed over directly; those from float to
 * integer get their rounding mode, and some a scale factor, from a lambda.
 */
#include "data/conversion.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  conversion<Pxl8u, Pxl16u>("Convert_8u16u_C1R", 1, pxliConvert_8u16u_C1R);
  conversion<Pxl8u, Pxl32f>("Convert_8u32f_C1R", 1, pxliConvert_8u32f_C1R);
  conversion<Pxl8u, Pxl32f>("Convert_8u32f_AC4R", 4, pxliConvert_8u32f_AC4R);
  conversion<Pxl16u, Pxl8u>("Convert_16u8u_C1R", 1, pxliConvert_16u8u_C1R);
  conversion<Pxl16s, Pxl8u>("Convert_16s8u_C3R", 3, pxliConvert_16s8u_C3R);
  conversion<Pxl16u, Pxl32f>("Convert_16u32f_C1R", 1, pxliConvert_16u32f_C1R);
  conversion<Pxl16s, Pxl32f>("Convert_16s32f_C1R", 1, pxliConvert_16s32f_C1R);
  // The mode is captured by value, since the closure can outlive the loop variable. Its number
  // becomes part of the name, which keeps the two runs apart.
  for (PxlRounding mode : {roundNearest, roundHalfAway}) {
    const std::string suffix = "_C1R/" + std::to_string(mode);
    conversion<Pxl32f, Pxl8u>("Convert_32f8u" + suffix, 1, [mode](auto... a) { pxliConvert_32f8u_C1R(a..., mode); });
    conversion<Pxl32f, Pxl16u>("Convert_32f16u" + suffix, 1, [mode](auto... a) { pxliConvert_32f16u_C1R(a..., mode); });
    conversion<Pxl32f, Pxl16s>("Convert_32f16s" + suffix, 1, [mode](auto... a) { pxliConvert_32f16s_C1R(a..., mode); });
  }
  conversion<Pxl32f, Pxl8u>("Convert_32f8u_AC4R/1", 4, [](auto... a) { pxliConvert_32f8u_AC4R(a..., roundNearest); });
  conversion<Pxl32f, Pxl8u>("Convert_32f8u_C1RSfs/1/2", 1,
                            [](auto... a) { pxliConvert_32f8u_C1RSfs(a..., roundNearest, 2); });
  // The scale factor 2 divides by 2^2, so 10 becomes 2.5 and the rounding mode has to settle the
  // result.
  conversion<Pxl32s, Pxl16s>("Convert_32s16s_C1RSfs/1/2", 1,
                             [](auto... a) { pxliConvert_32s16s_C1RSfs(a..., roundNearest, 2); });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
