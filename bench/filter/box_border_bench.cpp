/*
 * Measures the box filter that makes up its own border, with replicated edges, over square masks
 * from 3 to 101 pixels wide.
 */
#include "filter/windows.h"

namespace pxli::bench {
namespace {

template <class T, class Filter>
void bordered(const std::string& name, int channels, PxliRoiSize mask, Filter filter) {
  int size;
  pxliFilterBoxBorderGetBufferSize(fullHd, mask, pixelType8u, channels, &size);
  window<T>(name, channels, mask,
            [=, buffer = pixels<Pxl8u>(size)](const T* src, int srcStep, T* dst, int dstStep) mutable {
              filter(src, srcStep, dst, dstStep, fullHd, mask, borderReplicate, nullptr, buffer.data());
            });
}

const bool registered = [] {
  for (const int side : {3, 5, 17, 101}) {
    const PxliRoiSize mask{side, side};
    bordered<Pxl8u>("FilterBoxBorder_8u_C1R", 1, mask, pxliFilterBoxBorder_8u_C1R);
    bordered<Pxl8u>("FilterBoxBorder_8u_C3R", 3, mask, pxliFilterBoxBorder_8u_C3R);
    bordered<Pxl32f>("FilterBoxBorder_32f_C1R", 1, mask, pxliFilterBoxBorder_32f_C1R);
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
