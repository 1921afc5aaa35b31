// What bilinear and perspective warps have in common.
#pragma once

#include "warp/warp.h"

namespace pxli {

inline PxlResult checkWarp(const WarpImages& images, int interpolation, int last = interpCubic) {
  const int kind = interpolation & ~interpSmoothEdge;
  const bool isKnown = kind == interpNearest || kind == interpLinear || kind == interpCubic || kind == last;
  return firstError(images.checkPointers(), images.checkSizes(), checkSteps(images.src.step, images.dstStep),
                    require(isKnown, pxlErrInterpolation), images.checkPlanes());
}

// Whether the upright rectangle around a quadrangle misses a region.
inline bool misses(const Quad& quad, PxliRegion region) {
  const Quad corners = cornersOf(region);
  const auto [first, last] = boundOf(quad);
  return first.x > corners[2].x || first.y > corners[2].y || last.x < corners[0].x || last.y < corners[0].y;
}

// Warps what lies in one quadrangle to another one. mapBetween(to, from) makes the map of positions.
template <class MapBetween>
PxlResult warpQuadToQuad(WarpImages images, const Quad& from, const Quad& to, int interpolation,
                         MapBetween mapBetween) {
  if (PxlResult error = checkWarp(images, interpolation)) return error;
  if (turnOf(from) == Turn::none || turnOf(to) == Turn::none) return pxlErrQuad;
  if (PxlResult error = images.checkIntersection()) return error;
  images.blendInRegion();
  const PxliRegion region = images.clippedSource();
  if (misses(from, region)) return pxlWarnQuadOutside;
  const Sampler sample = images.sampler(Family::quads, interpolation);
  const auto map = mapBetween(to, from);
  if (!contains(region, from)) return warpQuadInside(images, sample, map, to, region);
  return warpQuad(images, sample, map, to, interpolation);
}

}  // namespace pxli
