// What all warps do alike: checks, the walk over the pixels that lie in a polygon, and smooth edges.
#pragma once

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/mxcsr.h"
#include "warp/geometry.h"
#include "warp/sampling.h"

namespace pxli {

// Channels are side by side, or each in a plane of its own.
struct Format {
  Layout layout;
  int planes;

  constexpr Format(Layout layout, int planes = 1) : layout(layout), planes(planes) {}
};
constexpr Format P3(C1, 3), P4(C1, 4);

// EXPORT(type, format) for every format of a type.
#define PXLI_WARP_FORMATS(EXPORT, type) \
  EXPORT(type, C1) EXPORT(type, C3) EXPORT(type, C4) EXPORT(type, AC4) EXPORT(type, P3) EXPORT(type, P4)

// Binds the name of a warp. Positions may be infinite or no numbers, corners may lie on a horizon: nothing of that
// traps where the caller unmasks exceptions.
#define PXLI_EXPORT_WARP(name, ...) PXLI_EXPORT(name, WithoutTraps<decltype(::name)>::call<__VA_ARGS__>)

template <class F>
struct WithoutTraps;
template <class R, class... A>
struct WithoutTraps<R PXLI_CALL(A...)> {
  template <R (*body)(A...)>
  static R call(A... a) {
    return withoutTraps([&] { return body(a...); });
  }
};

// out = out * dOut + in * dIn, for each channel.
using Mix = void (*)(uint8_t* out, const uint8_t* in, double dOut, double dIn);

// In the precision of P; halves are rounded away from zero.
template <class T, int C, class P = double>
void mixPixels(uint8_t* out, const uint8_t* in, double dOut, double dIn) {
  for (int c = 0; c < C; ++c) {
    const auto at = [c](auto* p) { return static_cast<P>(getElement(reinterpret_cast<const T*>(p) + c)); };
    const P v = at(out) * static_cast<P>(dOut) + at(in) * static_cast<P>(dIn);
    putElement(reinterpret_cast<T*>(out) + c, static_cast<T>(std::is_integral_v<T> ? v + (v < 0 ? -0.5 : 0.5) : v));
  }
}

// The images of a call, of any type.
struct WarpImages {
  bool hasPointers, isPlanar;
  SourcePlanes src;
  PxliRegion srcRegion;
  Target dst;
  ptrdiff_t dstStep;
  PxliRegion dstRegion;
  int pixelSize;
  Sampler (*samplerFor)(Family, int, bool);
  Mix mix;

  PxlResult checkPointers() const { return require(hasPointers, pxlErrNullPtr); }
  PxlResult checkSizes() const {
    return firstError(checkSize(src.size), checkRegion(srcRegion), checkRegion(dstRegion));
  }
  PxlResult checkPlanes() const {
    for (int i = 0; i < src.planeCount; ++i) {
      if (!src.planes[i] || !dst[i]) return pxlErrNullPtr;
    }
    return pxlOk;
  }
  PxlResult checkIntersection() const {
    return require(srcRegion.x < src.size.width && srcRegion.y < src.size.height, pxlWarnNoIntersection);
  }
  // The part of the source region that lies in the image.
  PxliRegion clippedSource() const {
    return {srcRegion.x, srcRegion.y, std::min(src.size.width - srcRegion.x, srcRegion.width),
            std::min(src.size.height - srcRegion.y, srcRegion.height)};
  }
  // Lets linear blending end at the last column and row of that part: what lies beyond them may be no number, which
  // counts even with a weight of 0. Two of each are always read. Affine and forward warps go on to the last ones of the
  // image, which decides the last bits of their results.
  void blendInRegion() {
    const PxliRegion region = clippedSource();
    src.linear = {std::max(region.x + region.width, 2), std::max(region.y + region.height, 2)};
  }
  // Neighbourhoods must lie in the image, so small ones have no room for some interpolations. Affine warps can repeat
  // the edges.
  int interpolationFor(Family family, int interpolation) const {
    const int kind = interpolation & ~interpSmoothEdge, side = std::min(src.size.width, src.size.height);
    if (side == 1) return interpNearest;
    if (side < 4 && !(family == Family::affine && kind == interpCubicTwoParam))
      return std::min<int>(kind, interpLinear);
    return side < 6 && kind == interpLanczos ? +interpCubic : kind;
  }
  Sampler sampler(Family family, int interpolation) const {
    return samplerFor(family, interpolationFor(family, interpolation), isPlanar);
  }

  uint8_t* pixel(int plane, int x, int y) const { return dst[plane] + y * dstStep + ptrdiff_t{x} * pixelSize; }
  Target at(int x, int y) const {
    Target pixels = {};
    for (int i = 0; i < src.planeCount; ++i) pixels[i] = pixel(i, x, y);
    return pixels;
  }
};

template <class P>
struct ElementOf {
  using type = std::remove_const_t<std::remove_pointer_t<std::remove_const_t<P>>>;
};
template <class P>
struct ElementOf<P**> : ElementOf<P*> {};
template <class P>
struct ElementOf<P* const*> : ElementOf<P*> {};

// src and dst are pointers to pixels, or to arrays with a pointer for each plane.
template <Format format, class S, class D>
WarpImages imagesOf(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRegion, D dst, int dstStep,
                    PxliRegion dstRegion) {
  using T = typename ElementOf<D>::type;
  constexpr int C = channels(format.layout);
  WarpImages images = {src && dst,
                       format.planes > 1,
                       {{}, format.planes, srcStep, srcSize},
                       srcRegion,
                       {},
                       dstStep,
                       dstRegion,
                       C * static_cast<int>(sizeof(T)),
                       samplerOf<T, format.layout>,
                       mixPixels<T, colourCount(format.layout)>};
  for (int i = 0; i < format.planes && images.hasPointers; ++i) {
    if constexpr (format.planes > 1) {
      images.src.planes[i] = reinterpret_cast<const uint8_t*>(src[i]);
      images.dst[i] = reinterpret_cast<uint8_t*>(dst[i]);
    } else {
      images.src.planes[i] = reinterpret_cast<const uint8_t*>(src);
      images.dst[i] = reinterpret_cast<uint8_t*>(dst);
    }
  }
  return images;
}

// Calls fill(x, y, n) for the pixels that lie in all of some convex quadrangles, for up to blockSize of a row at once.
// A warning if there are none.
template <class Fill, class... Quads>
PxlResult forQuads(const WarpImages& images, Fill fill, const Quads&... quads) {
  const PxliRegion region = images.dstRegion;
  double top = region.y, bottom = region.y + (region.height - 1.0);
  for (const Quad& quad : {quads...}) {
    const auto [first, last] = boundOf(quad);
    top = std::max(top, std::floor(first.y));
    bottom = std::min(bottom, std::ceil(last.y));
  }
  if (top > bottom) return pxlWarnQuadOutside;  // Rows from 2^63 on are no integers.
  bool isEmpty = true;
  for (int64_t y = static_cast<int64_t>(top); y <= bottom; ++y) {
    Span span = {region.x, std::numeric_limits<int>::max()};  // spanOf limits it to the region.
    for (const Quad& quad : {quads...}) {
      const Span inside = spanOf(quad, static_cast<int>(y), region);
      span = {std::max(span.first, inside.first), std::min(span.last, inside.last)};
    }
    for (int n, x = span.first; x <= span.last; x += n) {
      isEmpty = false;
      n = std::min(blockSize, span.last - x + 1);
      fill(x, static_cast<int>(y), n);
    }
  }
  return isEmpty ? pxlWarnQuadOutside : pxlOk;
}

// Fills these pixels. map(x, y, n, positions) gives the source positions of n of them.
template <class Map, class... Quads>
PxlResult warpQuads(const WarpImages& images, Sampler sample, const Map& map, const Quads&... quads) {
  Positions at;
  const auto fill = [&, map](int x, int y, int n) {  // A copy of the map stays in registers.
    map(x, y, n, at);
    sample(images.src, at.x, at.y, n, images.at(x, y));
  };
  return forQuads(images, fill, quads...);
}

// Calls run(first, end, isInside) for those of n positions that lie in a region, up to the centres of its outermost
// pixels, and for those between them, as many at once as follow each other.
template <class Run>
void forRuns(const Positions& at, int n, PxliRegion region, Run run) {
  const Quad corners = cornersOf(region);
  const auto isBetween = [](const double* p, double low, double high) {
    const Vec<double> v = loadVec(p);
    return _mm_and_pd(_mm_cmpge_pd(v, splat(low)), _mm_cmple_pd(v, splat(high)));
  };
  const auto insideFrom = [&](int i) {
    return _mm_and_pd(isBetween(at.x + i, corners[0].x, corners[2].x), isBetween(at.y + i, corners[0].y, corners[2].y));
  };
  __m128d all = insideFrom(0);
  for (int i = 2; i < n; i += 2) all = _mm_and_pd(all, insideFrom(i));
  if (_mm_movemask_pd(all) == 3) return run(0, n, true);
  const auto isInside = [&](int i) { return (_mm_movemask_pd(insideFrom(i)) & 1) != 0; };
  for (int first = 0, end = 0; first < n; first = end) {
    const bool isFirstInside = isInside(first);
    while (end < n && isInside(end) == isFirstInside) ++end;
    run(first, end, isFirstInside);
  }
}

// Fills those of n pixels from (x, y) on whose positions lie in a region.
inline void sampleInside(const WarpImages& images, Sampler sample, PxliRegion region, const Positions& at, int x, int y,
                         int n) {
  forRuns(at, n, region, [&](int first, int end, bool isInside) {
    if (isInside) sample(images.src, at.x + first, at.y + first, end - first, images.at(x + first, y));
  });
}

// The same as warpQuads, but only for pixels whose positions lie in a region.
template <class Map>
PxlResult warpQuadInside(const WarpImages& images, Sampler sample, const Map& map, const Quad& quad,
                         PxliRegion region) {
  Positions at;
  const auto fill = [&, map](int x, int y, int n) {
    map(x, y, n, at);
    sampleInside(images, sample, region, at, x, y, n);
  };
  return forQuads(images, fill, quad);
}

// The positions that an affine matrix gives.
struct AffineMap {
  AffineMatrix matrix;

  void operator()(int x, int y, int n, Positions& at) const {
    const auto& m = matrix.m;
    const double x0 = m[0][1] * y + m[0][2], y0 = m[1][1] * y + m[1][2];
    for (int i = 0; i < n; ++i) {
      at.x[i] = m[0][0] * (x + i) + x0;
      at.y[i] = m[1][0] * (x + i) + y0;
    }
  }
};

// Blends the pixels that the edges of a quadrangle cross with those inside of it. Edges along rows and columns are
// sharp.
void smoothEdges(const WarpImages& images, const Quad& quad);

// Fills one quadrangle, with smooth edges if the interpolation says so.
template <class Map>
PxlResult warpQuad(const WarpImages& images, Sampler sample, const Map& map, const Quad& quad, int interpolation) {
  const PxlResult result = warpQuads(images, sample, map, quad);
  if (result == pxlOk && interpolation & interpSmoothEdge) smoothEdges(images, quad);
  return result;
}

// Queries

// Where a map carries a region: `write` is writeCorners or writeBound. Written also where that is no quadrangle.
template <auto write, class Map>
PxlResult writeMapped(PxliRegion region, const Map& map, double (*to)[2]) {
  if (PxlResult error = checkRegion(region)) return error;
  const Quad quad = mapped(cornersOf(region), map);
  write(quad, to);
  return require(turnOf(quad) != Turn::none, pxlErrCoefficients);
}

// For the map that carries a region to a quadrangle.
inline PxlResult checkRegionAndQuad(PxliRegion region, const Quad& quad) {
  return firstError(checkRegion(region), require(turnOf(quad) != Turn::none, pxlErrQuad),
                    require(region.width >= 2 && region.height >= 2, pxlErrRoiTooSmall));
}

}  // namespace pxli
