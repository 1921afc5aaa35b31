/*
 * Measures the Wiener filter over masks of 5 and 101 pixels, with the work buffer allocated
 * beforehand.
 */
#include "filter/windows.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  for (const int side : {5, 101}) {
    const PxliRoiSize mask{side, side};
    int size;
    pxliFilterWienerGetBufferSize(fullHd, mask, 1, &size);
    window<Pxl8u>("FilterWiener_8u_C1R", 1, mask, [=, buffer = pixels<Pxl8u>(size)](auto... image) mutable {
      // Set anew in each run, because the filter receives its address.
      Pxl32f noise = 0.01f;
      pxliFilterWiener_8u_C1R(image..., fullHd, mask, {side - 1, side - 1}, &noise, buffer.data());
    });
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
