/* The public header compiles as C, and its functions can be called from there. */
#include "pxli.h"

PxlResult addInC(const Pxl8u* src, Pxl8u* srcDst, PxliRoiSize size);

PxlResult addInC(const Pxl8u* src, Pxl8u* srcDst, PxliRoiSize size) {
  return pxliAdd_8u_C1IRSfs(src, size.width, srcDst, size.width, size, 0);
}
