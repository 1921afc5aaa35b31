// Products of runs of n elements, for transforms, convolution and filters. dst may be a source. The status is
// pxlErrNullPtr for a null pointer, pxlErrSize for n below 1.
#pragma once

#include "data/vector.h"
#include "pxli/arith/mul.h"

namespace pxli {

inline PxlResult mulVector_32fc(const Pxl32fc* src1, const Pxl32fc* src2, Pxl32fc* dst, int n) {
  constexpr int step = sizeof(Pxl32fc);
  return pxliMul_32fc_C1R(src1, step, src2, step, dst, step, {n, 1});
}
inline PxlResult mulVector_32fc_I(const Pxl32fc* src, Pxl32fc* srcDst, int n) {
  return mulVector_32fc(src, srcDst, srcDst, n);
}

inline PxlResult mulConstVector_32fc(const Pxl32fc* src, Pxl32fc value, Pxl32fc* dst, int n) {
  constexpr int step = sizeof(Pxl32fc);
  return pxliMulC_32fc_C1R(src, step, value, dst, step, {n, 1});
}

// 1 copies every bit and 0 clears, whatever the elements are.
inline PxlResult mulConstVector_32f(const Pxl32f* src, Pxl32f value, Pxl32f* dst, int n) {
  if (value == 1) return copyVector(src, dst, n);
  if (value == 0) return src ? zeroVector(dst, n) : pxlErrNullPtr;
  return pxliMulC_32f_C1R(src, 0, value, dst, 0, {n, 1});
}
inline PxlResult mulConstVector_32f_I(Pxl32f value, Pxl32f* srcDst, int n) {
  return mulConstVector_32f(srcDst, value, srcDst, n);
}

}  // namespace pxli
