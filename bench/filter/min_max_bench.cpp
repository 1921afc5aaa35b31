/*
 * Measures maximum and minimum filters over square masks from 3 to 101 pixels wide, for bytes in
 * one and three channels and for floats.
 */
#include "filter/windows.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  for (const int side : {3, 5, 15, 101}) {
    const PxliRoiSize mask{side, side};
    masked<Pxl8u>("FilterMax_8u_C1R", 1, mask, pxliFilterMax_8u_C1R);
    masked<Pxl8u>("FilterMin_8u_C3R", 3, mask, pxliFilterMin_8u_C3R);
    masked<Pxl32f>("FilterMax_32f_C1R", 1, mask, pxliFilterMax_32f_C1R);
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
