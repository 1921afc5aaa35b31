// Argument checks. Their order is part of each family's contract and stands in one line of its body:
//
//   if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep)))
//     return error;
#pragma once

#include "pxli/types.h"

namespace pxli {

template <class... Pointer>
constexpr PxlResult checkPointers(Pointer... pointer) {
  return (... || !pointer) ? pxlErrNullPtr : pxlOk;
}

constexpr PxlResult checkWidth(PxliRoiSize size) { return size.width < 1 ? pxlErrSize : pxlOk; }

constexpr PxlResult checkSize(PxliRoiSize size) { return size.width < 1 || size.height < 1 ? pxlErrSize : pxlOk; }

template <class... Step>
constexpr PxlResult checkSteps(Step... step) {
  return (... || (step < 1)) ? pxlErrStep : pxlOk;
}

template <class... Result>
constexpr PxlResult firstError(Result... result) {
  PxlResult error = pxlOk;
  static_cast<void>((... || (error = result)));
  return error;
}

}  // namespace pxli
