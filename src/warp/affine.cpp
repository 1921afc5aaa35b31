// Affine warps: by a matrix, by its inverse, by two quadrangles, and shears.
#include "pxli/warp/affine.h"

#include "warp/affine.h"

namespace pxli {
namespace {

using Matrix = const double (*)[3];

// The map that carries the first three corners of one quadrangle to those of another.
AffineMatrix mapBetween(const Quad& from, const Quad& to) {
  // Two edges that follow each other, (a, b) and (c, d), fix the linear part of the map. The
  // fourth corners have no influence on it.
  const double a = from[1].x - from[0].x, b = from[1].y - from[0].y, c = from[2].x - from[1].x,
               d = from[2].y - from[1].y;
  // This is 0 if the three corners lie on one line, and `row` divides by it, so warpAffineQuad
  // tests its quadrangles with turnOf before it calls this.
  const double area = a * d - c * b;
  // Solves x * a + y * b = p and x * c + y * d = q by Cramer's rule, then sets the shift so that
  // the third corner meets `end`. From (0, 0), (2, 0), (2, 2) to (0, 0), (4, 0), (4, 2), area is 4
  // and the first row becomes 2, 0, 0.
  const auto row = [&](double p, double q, double end) {
    const double x = (d * p - b * q) / area, y = (a * q - c * p) / area;
    return std::array{x, y, end - from[2].x * x - from[2].y * y};
  };
  const auto x = row(to[1].x - to[0].x, to[2].x - to[1].x, to[2].x);
  const auto y = row(to[1].y - to[0].y, to[2].y - to[1].y, to[2].y);
  return {{{x[0], x[1], x[2]}, {y[0], y[1], y[2]}}};
}

// Whether a point is the last corner of a quadrangle, up to rounding.
bool isLastCorner(Point p, const Quad& quad) {
  const auto distance = [](Point a, Point b) { return std::max(std::fabs(a.x - b.x), std::fabs(a.y - b.y)); };
  // The tolerance grows with the longer diagonal, measured by its larger coordinate difference:
  // for 1000 it is 1e-7.
  return distance(p, quad[3]) <= 1e-10 * std::max(distance(quad[0], quad[2]), distance(quad[1], quad[3]));
}

PxlResult checkInterpolation(int interpolation, std::initializer_list<int> known) {
  // The flag for smooth edges may be added to any kind, so it is taken off for the comparison.
  // Callers go on with the value that still has it.
  const int kind = interpolation & ~interpSmoothEdge;
  return require(std::find(known.begin(), known.end(), kind) != known.end(), pxlErrInterpolation);
}

}  // namespace

PxlResult warp(const WarpImages& images, const AffineMatrix& matrix, int interpolation) {
  if (PxlResult error = firstError(
          images.checkPointers(), images.checkSizes(),
          checkInterpolation(interpolation, {interpNearest, interpLinear, interpCubic, interpCubicTwoParam}),
          images.checkPlanes(), require(!matrix.isDegenerate(), pxlErrCoefficients), images.checkIntersection())) {
    return error;
  }
  // The part of the source region that lies in the image decides what is drawn. Its corners are
  // centres of pixels, so a region one pixel wide would have no extent; it gets an error of its
  // own before the quadrangle is tested.
  const PxliRegion region = images.clippedSource();
  if (region.width < 2 || region.height < 2) return pxlErrRoiTooSmall;
  const Quad quad = mapped(cornersOf(region), matrix);
  if (turnOf(quad) == Turn::none) return pxlErrCoefficients;
  // The quadrangle lies in the destination, while pixels are looked up from there in the source.
  // That is why the corners go through the matrix and the sampler gets its inverse.
  return warpQuad(images, images.sampler(Family::affine, interpolation), AffineMap{matrix.inverse()}, quad,
                  interpolation);
}

PxlResult warpBack(const WarpImages& images, const AffineMatrix& matrix, int interpolation) {
  if (PxlResult error = firstError(images.checkPointers(), images.checkSizes(),
                                   checkInterpolation(interpolation, {interpNearest, interpLinear, interpCubic}),
                                   images.checkPlanes(), require(!matrix.isDegenerate(), pxlErrCoefficients),
                                   images.checkIntersection())) {
    return error;
  }
  // Here the roles are swapped: the matrix already leads to the source and serves the lookup as it
  // is, and its inverse places the corners in the destination.
  const Quad quad = mapped(cornersOf(images.clippedSource()), matrix.inverse());
  if (turnOf(quad) == Turn::none) return pxlErrCoefficients;
  return warpQuads(images, images.sampler(Family::affine, interpolation), AffineMap{matrix}, quad);
}

namespace {

template <Format format, class S, class D>
PxlResult warpAffine(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, D dst, int dstStep, PxliRegion dstRoi,
                     Matrix coeffs, int interpolation) {
  // matrixOf needs the coefficients, so they are tested ahead of the checks in warp, which cover
  // the images.
  if (PxlResult error = checkPointers(coeffs)) return error;
  return warp(imagesOf<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi), matrixOf(coeffs), interpolation);
}

template <Format format, class S, class D>
PxlResult shear(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, D dst, int dstStep, PxliRegion dstRoi,
                double xShear, double yShear, double xShift, double yShift, int interpolation) {
  // Steps are tested before anything else, so a bad step is reported even if a pointer is null as
  // well.
  if (PxlResult error = checkSteps(srcStep, dstStep)) return error;
  // x' = x + xShear * y + xShift, and y' likewise: with xShear = 0.5 and no shift, (2, 4) goes to
  // (4, 4). Shears whose product is 1 make the determinant 0, which warp refuses.
  return warp(imagesOf<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi),
              {{{1, xShear, xShift}, {yShear, 1, yShift}}}, interpolation);
}

template <Format format, class S, class D>
PxlResult warpAffineBack(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, D dst, int dstStep,
                         PxliRegion dstRoi, Matrix coeffs, int interpolation) {
  if (PxlResult error = checkPointers(coeffs)) return error;
  return warpBack(imagesOf<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi), matrixOf(coeffs),
                  interpolation);
}

template <Format format, class S, class D>
PxlResult warpAffineQuad(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, Corners srcQuad, D dst,
                         int dstStep, PxliRegion dstRoi, Corners dstQuad, int interpolation) {
  if (PxlResult error = checkPointers(srcQuad, dstQuad)) return error;
  const WarpImages images = imagesOf<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi);
  if (PxlResult error = firstError(images.checkPointers(), images.checkSizes(),
                                   checkInterpolation(interpolation, {interpNearest, interpLinear, interpCubic}),
                                   images.checkPlanes())) {
    return error;
  }
  const Quad from = quadOf(srcQuad), to = quadOf(dstQuad);
  // Bad quadrangles are reported ahead of regions that miss their images. The order of these
  // checks decides which error a caller sees.
  if (turnOf(from) == Turn::none || turnOf(to) == Turn::none) return pxlErrQuad;
  if (PxlResult error = images.checkIntersection()) return error;
  const AffineMatrix forward = mapBetween(from, to);
  // The last corner is where the map carries from[3], not to[3], so that the outline fits the
  // pixels that the map yields.
  const Quad quad = {to[0], to[1], to[2], forward(from[3])};
  const PxliRegion region = images.clippedSource();
  // The way back is calculated from the corners themselves rather than as the inverse of
  // `forward`. The second quadrangle is the clipped source region as it lies in the destination.
  const PxlResult result = warpQuads(images, images.sampler(Family::affine, interpolation),
                                     AffineMap{mapBetween(to, from)}, quad, mapped(cornersOf(region), forward));
  if (result != pxlOk) return result;
  // If `from` reaches beyond the region, its edges aren't all edges of the drawn picture, and they
  // are left as they are.
  if (contains(region, from) && interpolation & interpSmoothEdge) smoothEdges(images, quad);
  // The warning comes after the pixels have been written. For a unit square that goes to (0, 0),
  // (2, 0), (2, 2), (0, 3), the map puts the last corner at (0, 2), so the picture is drawn that
  // way and the caller is told.
  return isLastCorner(quad[3], to) ? pxlOk : pxlWarnNotParallelogram;
}

// Queries

template <auto write>
PxlResult getAffine(PxliRegion srcRoi, double (*to)[2], Matrix coeffs) {
  // `write` is chosen at the export and decides what goes to `to`: the mapped corners or their
  // bound.
  if (PxlResult error = checkPointers(to, coeffs)) return error;
  return writeMapped<write>(srcRoi, matrixOf(coeffs), to);
}
template <auto write>
PxlResult getShear(PxliRegion srcRoi, double (*to)[2], double xShear, double yShear, double xShift, double yShift) {
  if (PxlResult error = checkPointers(to)) return error;
  return writeMapped<write>(srcRoi, AffineMatrix{{{1, xShear, xShift}, {yShear, 1, yShift}}}, to);
}

PxlResult getAffineTransform(PxliRegion srcRoi, Corners corners, double (*coeffs)[3]) {
  if (PxlResult error = checkPointers(corners, coeffs)) return error;
  const Quad quad = quadOf(corners);
  if (PxlResult error = checkRegionAndQuad(srcRoi, quad)) return error;
  // The order of these operations is part of the result: a mere shift comes out as it went in.
  const double right = 1 / (srcRoi.width - 1.0), down = 1 / (srcRoi.height - 1.0);
  // The upper edge gives the steps per column, the right edge those per row. A region of 5 by 3 at
  // (0, 0) that goes to (10, 20), (18, 20), (18, 24), (10, 24) has right = 0.25 and down = 0.5,
  // hence a = d = 2, b = c = 0 and the shifts 10 and 20.
  const double a = (quad[1].x - quad[0].x) * right, b = (quad[2].x - quad[1].x) * down;
  const double c = (quad[1].y - quad[0].y) * right, d = (quad[2].y - quad[1].y) * down;
  const AffineMatrix matrix = {
      {{a, b, quad[0].x - b * srcRoi.y - a * srcRoi.x}, {c, d, quad[0].y - c * srcRoi.x - d * srcRoi.y}}};
  std::copy_n(matrix.m[0], 3, coeffs[0]);
  std::copy_n(matrix.m[1], 3, coeffs[1]);
  // The coefficients have been written by now, and stay so when the fourth corner doesn't fit and
  // the warning is returned.
  return isLastCorner(matrix(cornersOf(srcRoi)[3]), quad) ? pxlOk : pxlWarnNotParallelogram;
}

#define EXPORT(type, format)                                                        \
  PXLI_EXPORT_WARP(pxliWarpAffine_##type##_##format##R, warpAffine<format>)         \
  PXLI_EXPORT_WARP(pxliWarpAffineBack_##type##_##format##R, warpAffineBack<format>) \
  PXLI_EXPORT_WARP(pxliWarpAffineQuad_##type##_##format##R, warpAffineQuad<format>) \
  PXLI_EXPORT_WARP(pxliShear_##type##_##format##R, shear<format>)
// Images of doubles have the forward warp and the shear, but neither the backward warp nor that by
// quadrangles.
#define EXPORT_64F(type, format)                                            \
  PXLI_EXPORT_WARP(pxliWarpAffine_##type##_##format##R, warpAffine<format>) \
  PXLI_EXPORT_WARP(pxliShear_##type##_##format##R, shear<format>)
PXLI_WARP_FORMATS(EXPORT, 8u)
PXLI_WARP_FORMATS(EXPORT, 16u)
PXLI_WARP_FORMATS(EXPORT, 32f)
PXLI_WARP_FORMATS(EXPORT_64F, 64f)
#undef EXPORT
#undef EXPORT_64F
PXLI_EXPORT_WARP(pxliGetAffineQuad, getAffine<writeCorners>)
PXLI_EXPORT_WARP(pxliGetAffineBound, getAffine<writeBound>)
PXLI_EXPORT_WARP(pxliGetAffineTransform, getAffineTransform)
PXLI_EXPORT_WARP(pxliGetShearQuad, getShear<writeCorners>)
PXLI_EXPORT_WARP(pxliGetShearBound, getShear<writeBound>)

}  // namespace
}  // namespace pxli
