/*
 * Registers benchmarks of adding a constant to an image or subtracting one, during static
 * initialisation. One channel takes a plain number, several channels an array with a value for
 * each.
 */
#include "support/combine.h"

namespace pxli::bench {
namespace {

constexpr Pxl8u bytes[] = {2, 3, 4};
constexpr Pxl32f floats[] = {2, 3, 4};
constexpr Pxl32fc complexes[] = {{1, 2}, {3, 4}, {5, 6}};

const bool registered = [] {
  constants("AddC_8u_C1RSfs/0", 1, pxliAddC_8u_C1RSfs, 3, 0);
  constants("AddC_8u_C1RSfs/2", 1, pxliAddC_8u_C1RSfs, 3, 2);
  constants("AddC_8u_C3RSfs/0", 3, pxliAddC_8u_C3RSfs, bytes, 0);
  constants("SubC_16s_C1RSfs/0", 1, pxliSubC_16s_C1RSfs, 3, 0);
  constants("SubC_16s_C1RSfs/2", 1, pxliSubC_16s_C1RSfs, 3, 2);
  constants("AddC_32f_C1R", 1, pxliAddC_32f_C1R, 3);
  constants("AddC_32f_C3R", 3, pxliAddC_32f_C3R, floats);
  // The AC4R form shares the three constants of the C3R form, although its pixels have four
  // channels.
  constants("AddC_32f_AC4R", 4, pxliAddC_32f_AC4R, floats);
  constants("SubC_32fc_C3R", 3, pxliSubC_32fc_C3R, complexes);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
