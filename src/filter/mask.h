// Rectangular masks: checks that filters share.
#pragma once

#include "frame/checks.h"

namespace pxli {

constexpr PxlResult checkMask(PxliRoiSize mask) { return mask.width < 1 || mask.height < 1 ? pxlErrMaskSize : pxlOk; }

constexpr PxlResult checkOddMask(PxliRoiSize mask) {
  return firstError(checkMask(mask), mask.width % 2 == 0 || mask.height % 2 == 0 ? pxlErrMaskSize : pxlOk);
}

// The anchor is the cell of the mask that lies on the pixel.
constexpr PxlResult checkAnchor(PxliRoiSize mask, PxliOffset anchor) {
  const bool isInside = anchor.x >= 0 && anchor.x < mask.width && anchor.y >= 0 && anchor.y < mask.height;
  return isInside ? pxlOk : pxlErrAnchor;
}

}  // namespace pxli
