// Perspective warps, as a plane is seen from different places.
#include "pxli/warp/perspective.h"

#include "warp/quads.h"

namespace pxli {
namespace {

using Coefficients = const double (*)[3];

// x' = (m[0][0] x + m[0][1] y + m[0][2]) / w and y' alike, with w = m[2][0] x + m[2][1] y + m[2][2].
struct PerspectiveMatrix {
  double m[3][3];

  // The sign tells on which side of the horizon a point lies. It is relative: multiplying the
  // matrix by -1 flips it, yet leaves the mapped points as they are.
  double depth(Point p) const { return m[2][0] * p.x + m[2][1] * p.y + m[2][2]; }
  Point operator()(Point p) const {
    const double w = depth(p);
    return {(m[0][0] * p.x + m[0][1] * p.y + m[0][2]) / w, (m[1][0] * p.x + m[1][1] * p.y + m[1][2]) / w};
  }
  // Its horizon, where w is 0, doesn't cross a quadrangle.
  bool isWhole(const Quad& quad) const {
    // The depth is linear, so corners on one side of the horizon have the area between them on
    // that side too. A depth of 0 counts as not in front.
    const auto isInFront = [this](Point p) { return depth(p) > 0; };
    return std::all_of(quad.begin(), quad.end(), isInFront) || std::none_of(quad.begin(), quad.end(), isInFront);
  }

  // Up to a factor, which does not matter.
  PerspectiveMatrix inverse() const {
    PerspectiveMatrix result;
    for (int r = 0; r < 3; ++r) {
      for (int c = 0; c < 3; ++c) {
        // Cofactors of the transposed matrix. Taking the indices cyclically brings the alternating
        // signs along: for r = 0, c = 1 this is m[2][1] * m[0][2] - m[2][2] * m[0][1]. There is no
        // division by the determinant, so the sign of w may be flipped; the quotients in
        // operator() cancel that.
        const int r1 = (c + 1) % 3, r2 = (c + 2) % 3, c1 = (r + 1) % 3, c2 = (r + 2) % 3;
        result.m[r][c] = m[r1][c1] * m[r2][c2] - m[r1][c2] * m[r2][c1];
      }
    }
    return result;
  }
  PerspectiveMatrix after(const PerspectiveMatrix& first) const {
    PerspectiveMatrix result;
    for (int r = 0; r < 3; ++r) {
      for (int c = 0; c < 3; ++c) {
        // The product this * first, which maps a point by `first` and then by this matrix.
        result.m[r][c] = m[r][0] * first.m[0][c] + m[r][1] * first.m[1][c] + m[r][2] * first.m[2][c];
      }
    }
    return result;
  }

  // Where the affine part is degenerate, the rest of the determinant must be above 0. The last coefficient is never 0.
  bool isUsable() const {
    const auto& [a, b, c] = m;
    const AffineMatrix upper = {{{a[0], a[1], 0}, {b[0], b[1], 0}}};
    // The determinant expanded along the last row, without the term of c[2], which nearly vanishes
    // when the affine part is degenerate. The negated comparison also refuses NaN.
    if (upper.isDegenerate() && !((a[1] * b[2] - b[1] * a[2]) * c[0] - (a[0] * b[2] - b[0] * a[2]) * c[1] >= 1e-10)) {
      return false;
    }
    return std::fabs(c[2]) > 1e-200;
  }
  bool isFinite() const {
    return std::all_of(m, m + 3, [](const double(&row)[3]) {
      return std::all_of(row, row + 3, [](double c) { return std::isfinite(c); });
    });
  }
  // With its largest number near 1, so that products neither vanish nor overflow.
  PerspectiveMatrix scaled() const {
    // Takes a coefficient other than 0, which isUsable() ensures, because ilogb(0) is no usable
    // exponent. Scaling by a power of two keeps the digits: with 12 as the largest number, ilogb
    // gives 3 and 12 becomes 1.5.
    double largest = 0;
    for (const auto& row : m) {
      for (const double c : row) largest = std::max(largest, std::fabs(c));
    }
    PerspectiveMatrix result = *this;
    for (auto& row : result.m) {
      for (double& c : row) c = std::ldexp(c, -std::ilogb(largest));
    }
    return result;
  }

  // The positions that it gives. As floats, products with a reciprocal hit whole numbers and halves like quotients do.
  void operator()(int x, int y, int n, Positions& at) const {
    // These parts stay the same along a row. The rest is computed from the column itself and not
    // summed up step by step, so rounding errors don't grow along the run.
    const double x0 = m[0][1] * y + m[0][2], y0 = m[1][1] * y + m[1][2], w0 = m[2][1] * y + m[2][2];
    for (int i = 0; i < n; ++i) {
      const double column = x + i, scale = 1 / (m[2][0] * column + w0);
      at.x[i] = static_cast<float>((m[0][0] * column + x0) * scale);
      at.y[i] = static_cast<float>((m[1][0] * column + y0) * scale);
    }
  }
};

PerspectiveMatrix matrixOf(Coefficients c) {
  return {{{c[0][0], c[0][1], c[0][2]}, {c[1][0], c[1][1], c[1][2]}, {c[2][0], c[2][1], c[2][2]}}};
}

// Carries the corners of an upright rectangle to those of a quadrangle.
PerspectiveMatrix matrixBetween(const Quad& rectangle, const Quad& q) {
  // Corners 0 and 2 of the rectangle must differ in both x and y, or the scales are infinite.
  const auto [left, top] = rectangle[0];
  const double xScale = 1 / (rectangle[2].x - left), yScale = 1 / (rectangle[2].y - top);
  // Solves for the unit square first. (sx, sy) is q0 - q1 + q2 - q3, which is 0 for a
  // parallelogram; g and h are then 0 and the map is affine. r needs edges at corner 2 that aren't
  // parallel.
  const double ax = q[3].x - q[2].x, ay = q[3].y - q[2].y, bx = q[2].x - q[1].x, by = q[2].y - q[1].y;
  const double sx = bx + (q[0].x - q[3].x), sy = by + (q[0].y - q[3].y), r = 1 / (ax * by - bx * ay);
  const double g = (ay * sx - ax * sy) * r, h = (by * sx - bx * sy) * r;
  PerspectiveMatrix result;
  // Before C++20, lambdas can't capture structured bindings by reference, hence the copies of left
  // and top.
  const auto row = [&, left = left, top = top](double(&c)[3], double Point::*axis) {
    const double v0 = q[0].*axis, v1 = q[1].*axis, v3 = q[3].*axis;
    c[0] = (v1 * g + (v1 - v0)) * xScale;
    c[1] = (v3 * h - (v0 - v3)) * yScale;
    // Together with m[2][2] below, this makes w equal 1 at the first corner, which lands on q[0].
    // For x from 5 to 9 going to 10 to 30 without g and h, c[0] is 20 / 4 = 5 and c[2] is 10 - 25
    // = -15.
    c[2] = v0 - c[0] * left - c[1] * top;
  };
  row(result.m[0], &Point::x);
  row(result.m[1], &Point::y);
  result.m[2][0] = g * xScale;
  result.m[2][1] = h * yScale;
  result.m[2][2] = 1 - left * result.m[2][0] - top * result.m[2][1];
  return result;
}

// The matrix leads from the source to the destination.
template <Format format, class S, class D>
PxlResult warpPerspective(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, D dst, int dstStep,
                          PxliRegion dstRoi, Coefficients coeffs, int interpolation) {
  if (PxlResult error = checkPointers(coeffs)) return error;
  const WarpImages images = imagesOf<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi);
  const PerspectiveMatrix given = matrixOf(coeffs);
  if (PxlResult error = firstError(checkWarp(images, interpolation, interpCubicTwoParam),
                                   require(given.isUsable(), pxlErrCoefficients), images.checkIntersection())) {
    return error;
  }
  const PxliRegion region = images.clippedSource();
  // Corners are pixel centres, so a region one pixel wide or high would have no area.
  if (region.width < 2 || region.height < 2) return pxlErrRoiTooSmall;
  const PerspectiveMatrix matrix = given.scaled();
  const Quad quad = mapped(cornersOf(region), matrix);
  // The cross product at a mapped corner has the sign of the determinant times the signs of the
  // three depths involved. If the horizon separates the corners, the signs are mixed and this
  // gives Turn::none, as it does for corners at infinity.
  if (turnOf(quad) == Turn::none) return pxlErrCoefficients;
  return warpQuad(images, images.sampler(Family::quads, interpolation), matrix.inverse(), quad, interpolation);
}

// It leads from the destination to the source.
template <Format format, class S, class D>
PxlResult warpPerspectiveBack(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, D dst, int dstStep,
                              PxliRegion dstRoi, Coefficients coeffs, int interpolation) {
  if (PxlResult error = checkPointers(coeffs)) return error;
  WarpImages images = imagesOf<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi);
  const PerspectiveMatrix given = matrixOf(coeffs);
  // isUsable() lets an infinite last coefficient through, and Turn::none is no error here that
  // would stop it later, so finiteness is checked up front.
  if (PxlResult error =
          firstError(checkWarp(images, interpolation),
                     require(given.isUsable() && given.isFinite(), pxlErrCoefficients), images.checkIntersection())) {
    return error;
  }
  images.blendInRegion();
  const PxliRegion region = images.clippedSource();
  const PerspectiveMatrix matrix = given.scaled();
  // `quad` is the outline of the source region in the destination, hence the inverse; `target` is
  // already there. The warps below take the matrix as given.
  const Quad quad = mapped(cornersOf(region), matrix.inverse()), target = cornersOf(dstRoi);
  const Sampler sample = images.sampler(Family::quads, interpolation);
  if (turnOf(quad) != Turn::none) return warpQuads(images, sample, matrix, quad);
  // The region comes to no quadrangle: one pixel of it is none, and the horizon tears it apart.
  if (matrix.isWhole(target) && misses(mapped(target, matrix), region)) return pxlWarnQuadOutside;
  // Mapped corners bound the target only if the horizon doesn't cross it, so the test above asks
  // isWhole() first. What remains is crossed by the horizon or wasn't found to miss the region.
  return warpQuadInside(images, sample, matrix, target, region);
}

template <Format format, class S, class D>
PxlResult warpPerspectiveQuad(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, Corners srcQuad, D dst,
                              int dstStep, PxliRegion dstRoi, Corners dstQuad, int interpolation) {
  if (PxlResult error = checkPointers(srcQuad, dstQuad)) return error;
  return warpQuadToQuad(imagesOf<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi), quadOf(srcQuad),
                        quadOf(dstQuad), interpolation, [&](const Quad& to, const Quad& from) {
                          // Goes from `to` back to the unit square and on to `from`, since
                          // matrixBetween() can only start from an upright rectangle. The unknown
                          // factor of the inverse carries through the product and cancels in the
                          // quotients.
                          return matrixBetween(unitSquare, from).after(matrixBetween(unitSquare, to).inverse());
                        });
}

// Queries

template <auto write>
PxlResult getPerspective(PxliRegion srcRoi, double (*to)[2], Coefficients coeffs) {
  if (PxlResult error = checkPointers(to, coeffs)) return error;
  return writeMapped<write>(srcRoi, matrixOf(coeffs), to);
}
PxlResult getPerspectiveTransform(PxliRegion srcRoi, Corners corners, double (*coeffs)[3]) {
  if (PxlResult error = checkPointers(corners, coeffs)) return error;
  const Quad quad = quadOf(corners);
  if (PxlResult error = checkRegionAndQuad(srcRoi, quad)) return error;
  // The coefficients are handed out unscaled, with w equal to 1 at the first corner of the region.
  const PerspectiveMatrix matrix = matrixBetween(cornersOf(srcRoi), quad);
  for (int i = 0; i < 3; ++i) std::copy_n(matrix.m[i], 3, coeffs[i]);
  return pxlOk;
}

// `type` goes only into the exported name, while `format` also picks the template instance.
#define EXPORT(type, format)                                                                  \
  PXLI_EXPORT_WARP(pxliWarpPerspective_##type##_##format##R, warpPerspective<format>)         \
  PXLI_EXPORT_WARP(pxliWarpPerspectiveBack_##type##_##format##R, warpPerspectiveBack<format>) \
  PXLI_EXPORT_WARP(pxliWarpPerspectiveQuad_##type##_##format##R, warpPerspectiveQuad<format>)
PXLI_WARP_FORMATS(EXPORT, 8u)
PXLI_WARP_FORMATS(EXPORT, 16u)
PXLI_WARP_FORMATS(EXPORT, 32f)
#undef EXPORT
PXLI_EXPORT_WARP(pxliGetPerspectiveQuad, getPerspective<writeCorners>)
PXLI_EXPORT_WARP(pxliGetPerspectiveBound, getPerspective<writeBound>)
PXLI_EXPORT_WARP(pxliGetPerspectiveTransform, getPerspectiveTransform)

}  // namespace
}  // namespace pxli
