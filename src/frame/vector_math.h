// Mathematics on runs of n numbers, for other groups. The elementary functions have an arithmetic of their own, so
// their results don't depend on the platform's library. dst may be a source.
#pragma once

#include <cstddef>

#include "pxli/types.h"

namespace pxli {

void expVector_32f(const Pxl32f* src, Pxl32f* dst, ptrdiff_t n);
void lnVector_32f(const Pxl32f* src, Pxl32f* dst, ptrdiff_t n);

// The angles of the points (x, y), from -pi to pi, with the sign of y.
void atan2Vector_32f(const Pxl32f* srcY, const Pxl32f* srcX, Pxl32f* dst, ptrdiff_t n);

}  // namespace pxli
