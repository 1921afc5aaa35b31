// Mathematics on runs of n numbers, for other groups. The elementary functions have an arithmetic of their own, so
// their results don't depend on the platform's library. dst may be a source.
#pragma once

#include <cstddef>

#include "pxli/arith/log_exp.h"
#include "pxli/arith/sqr_sqrt.h"

namespace pxli {

void expVector_32f(const Pxl32f* src, Pxl32f* dst, ptrdiff_t n);
void lnVector_32f(const Pxl32f* src, Pxl32f* dst, ptrdiff_t n);

// The angles of the points (x, y), from -pi to pi, with the sign of y.
void atan2Vector_32f(const Pxl32f* srcY, const Pxl32f* srcX, Pxl32f* dst, ptrdiff_t n);

// For angles from 0 to pi/4, all that roots of unity need.
void sinVector_32f(const Pxl32f* src, Pxl32f* dst, ptrdiff_t n);
void cosVector_32f(const Pxl32f* src, Pxl32f* dst, ptrdiff_t n);
void sinVector_64f(const Pxl64f* src, Pxl64f* dst, ptrdiff_t n);
void cosVector_64f(const Pxl64f* src, Pxl64f* dst, ptrdiff_t n);

// The square roots; tells whether a number was negative.
bool sqrtKernel_64f(const Pxl64f* src, Pxl64f* dst, int n);

// Images of one row.
inline PxlResult expVector_32f_I(Pxl32f* srcDst, int n) { return pxliExp_32f_C1IR(srcDst, sizeof *srcDst, {n, 1}); }
inline PxlResult sqrtVector_32f_I(Pxl32f* srcDst, int n) { return pxliSqrt_32f_C1IR(srcDst, sizeof *srcDst, {n, 1}); }
inline PxlResult sqrVector_16u_ISfs(Pxl16u* srcDst, int n, int scaleFactor) {
  return pxliSqr_16u_C1IRSfs(srcDst, sizeof *srcDst, {n, 1}, scaleFactor);
}

}  // namespace pxli
