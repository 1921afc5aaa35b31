/*
 * Measures sums over sliding windows of 5 and 101 pixels, along rows and along columns. The window
 * shape given to the helper, length by 1 or 1 by length, follows the direction of the sum.
 */
#include "filter/windows.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  for (const int length : {5, 101}) {
    window<Pxl8u, Pxl32f>("SumWindowRow_8u32f_C1R", 1, {length, 1},
                          [=](auto... image) { pxliSumWindowRow_8u32f_C1R(image..., fullHd, length, 0); });
    window<Pxl8u, Pxl32f>("SumWindowColumn_8u32f_C1R", 1, {1, length},
                          [=](auto... image) { pxliSumWindowColumn_8u32f_C1R(image..., fullHd, length, 0); });
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
