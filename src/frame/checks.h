// Argument checks. Their order is part of each family's contract and stands in one line of its body:
//
//   if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep)))
//     return error;
//
// What only one family asks for stands there as require(weight >= 1, pxlErrMedianWeight).
#pragma once

#include <algorithm>

#include "pxli/types.h"

namespace pxli {

constexpr PxlResult require(bool condition, PxlResult error) { return condition ? pxlOk : error; }

template <class... Result>
constexpr PxlResult firstError(Result... result) {
  PxlResult error = pxlOk;
  static_cast<void>((... || (error = result)));
  return error;
}

template <class... Pointer>
constexpr PxlResult checkPointers(Pointer... pointer) {
  return require((... && pointer), pxlErrNullPtr);
}

// An image in planes: an array with a pointer to each.
template <class T>
constexpr PxlResult checkPlanes(T* const* planes, int count) {
  return require(planes && std::all_of(planes, planes + count, [](T* plane) { return plane; }), pxlErrNullPtr);
}

// Regions and steps

constexpr PxlResult checkWidth(PxliRoiSize size) { return require(size.width >= 1, pxlErrSize); }

constexpr PxlResult checkSize(PxliRoiSize size) { return require(size.width >= 1 && size.height >= 1, pxlErrSize); }

constexpr PxlResult checkRegion(PxliRegion region) {
  return require(region.x >= 0 && region.y >= 0 && region.width >= 1 && region.height >= 1, pxlErrSize);
}

// For functions that have nothing to do where there are no pixels.
constexpr PxlResult checkNotEmpty(PxliRoiSize size) {
  return require(size.width != 0 && size.height != 0, pxlWarnNoOperation);
}

template <class... Step>
constexpr PxlResult checkSteps(Step... step) {
  return require((... && (step >= 1)), pxlErrStep);
}

// For families that test steps for nothing but this.
template <class S, class D>
constexpr PxlResult checkAlignment(int srcStep, int dstStep) {
  return require(srcStep % sizeof(S) == 0 && dstStep % sizeof(D) == 0, pxlErrStepAlign);
}

// Pixels

// In bytes; 0 for types that filters do not take.
constexpr int elementSizeOf(PxlPixelType type) {
  switch (type) {
    case pixelType8u:
      return 1;
    case pixelType16u:
    case pixelType16s:
      return 2;
    case pixelType32f:
      return 4;
    default:
      return 0;
  }
}

constexpr PxlResult checkType(PxlPixelType type) { return require(elementSizeOf(type) != 0, pxlErrDataType); }

constexpr PxlResult checkChannels(int channels) {
  return require(channels == 1 || channels == 3 || channels == 4, pxlErrChannelCount);
}

constexpr PxlResult checkRounding(PxlRounding mode) {
  return require(mode >= roundTowardZero && mode <= roundHalfAway, pxlErrRoundMode);
}

// Masks and borders of filters

constexpr PxlResult checkMask(PxliRoiSize mask) { return require(mask.width >= 1 && mask.height >= 1, pxlErrMaskSize); }

constexpr PxlResult checkOddMask(PxliRoiSize mask) {
  return firstError(checkMask(mask), require(mask.width % 2 != 0 && mask.height % 2 != 0, pxlErrMaskSize));
}

// Masks that go by their code.
constexpr PxlResult checkMask(PxliMaskCode mask) { return require(mask == mask3x3 || mask == mask5x5, pxlErrMaskSize); }

// The anchor is the cell of the mask that lies on the pixel.
constexpr PxlResult checkAnchor(PxliRoiSize mask, PxliOffset anchor) {
  const bool isInside = anchor.x >= 0 && anchor.x < mask.width && anchor.y >= 0 && anchor.y < mask.height;
  return require(isInside, pxlErrAnchor);
}

constexpr PxlResult checkDivisor(int divisor) { return require(divisor != 0, pxlErrDivisor); }

// The kind of a border without its flags for single sides.
constexpr int borderKindOf(PxliBorderKind border) { return border & 0xf; }

constexpr int allSides = borderInMemoryTop | borderInMemoryBottom | borderInMemoryLeft | borderInMemoryRight;

// Whether what lies beyond one of the sides is read from memory.
constexpr bool isInMemory(PxliBorderKind border, int side) {
  return borderKindOf(border) == borderInMemory || (border & side) != 0;
}

// Whether a border is of one of the kinds that all filters take. The mirrors are for few of them.
constexpr bool hasUsualKind(PxliBorderKind border) {
  const int kind = borderKindOf(border);
  return kind == borderConstant || kind == borderReplicate || kind == borderInMemory;
}

}  // namespace pxli
