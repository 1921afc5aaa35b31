// The warp that affine warps, shears and rotations stand on.
#pragma once

#include "warp/warp.h"

namespace pxli {

// The matrix leads from the source to the destination.
PxlResult warp(const WarpImages& images, const AffineMatrix& matrix, int interpolation);
// It leads from the destination to the source.
PxlResult warpBack(const WarpImages& images, const AffineMatrix& matrix, int interpolation);

}  // namespace pxli
