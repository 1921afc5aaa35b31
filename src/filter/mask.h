// Rectangular masks: checks that filters share, and where the neighbourhoods begin.
#pragma once

#include "frame/checks.h"
#include "frame/rows.h"

namespace pxli {

constexpr PxlResult checkMask(PxliRoiSize mask) { return mask.width < 1 || mask.height < 1 ? pxlErrMaskSize : pxlOk; }

constexpr PxlResult checkOddMask(PxliRoiSize mask) {
  return firstError(checkMask(mask), mask.width % 2 == 0 || mask.height % 2 == 0 ? pxlErrMaskSize : pxlOk);
}

// Masks that go by their code.
constexpr PxlResult checkMask(PxliMaskCode mask) { return mask == mask3x3 || mask == mask5x5 ? pxlOk : pxlErrMaskSize; }

// The anchor is the cell of the mask that lies on the pixel.
constexpr PxlResult checkAnchor(PxliRoiSize mask, PxliOffset anchor) {
  const bool isInside = anchor.x >= 0 && anchor.x < mask.width && anchor.y >= 0 && anchor.y < mask.height;
  return isInside ? pxlOk : pxlErrAnchor;
}

// The image from the first pixel under the mask on.
template <Layout layout, class T>
Image<const T> neighbourhoodOf(const Image<const T>& src, PxliOffset anchor) {
  return {src.row(-ptrdiff_t{anchor.y}) - ptrdiff_t{anchor.x} * channels(layout), src.step};
}

}  // namespace pxli
