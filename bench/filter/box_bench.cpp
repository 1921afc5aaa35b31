/*
 * Measures the box filter over square masks for several pixel types and channel counts, through
 * the shared helper for masked filters.
 */
#include "filter/windows.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  // From side 3 to side 101 the mask area grows from 9 to 10201 pixels, so a cost that follows the
  // area would stand out between these cases.
  for (const int side : {3, 5, 17, 101}) {
    const PxliRoiSize mask{side, side};
    masked<Pxl8u>("FilterBox_8u_C1R", 1, mask, pxliFilterBox_8u_C1R);
  }
  for (const int side : {5, 101}) {
    const PxliRoiSize mask{side, side};
    masked<Pxl8u>("FilterBox_8u_C3R", 3, mask, pxliFilterBox_8u_C3R);
    masked<Pxl8u>("FilterBox_8u_AC4R", 4, mask, pxliFilterBox_8u_AC4R);
    masked<Pxl16u>("FilterBox_16u_C1R", 1, mask, pxliFilterBox_16u_C1R);
    masked<Pxl32f>("FilterBox_32f_C1R", 1, mask, pxliFilterBox_32f_C1R);
    masked<Pxl32f>("FilterBox_32f_C3R", 3, mask, pxliFilterBox_32f_C3R);
  }
  masked<Pxl32f>("FilterBox_32f_C1R", 1, {7, 7}, pxliFilterBox_32f_C1R);
  masked<Pxl64f>("FilterBox_64f_C1R", 1, {5, 5}, pxliFilterBox_64f_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
