// Bilinear warps: straight edges stay straight, and are divided evenly.
#include "pxli/warp/bilinear.h"

#include "warp/affine.h"
#include "warp/quads.h"

namespace pxli {
namespace {

using Coefficients = const double (*)[4];

// x' = m[0][0] x y + m[0][1] x + m[0][2] y + m[0][3], and so on.
struct BilinearMatrix {
  double m[2][4];

  // For a fixed y this is a straight line in x, which is what lets warpBilinearBack work out slope
  // and offset once for each row.
  Point operator()(Point p) const {
    return {(m[0][0] * p.y + m[0][1]) * p.x + (m[0][2] * p.y + m[0][3]),
            (m[1][0] * p.y + m[1][1]) * p.x + (m[1][2] * p.y + m[1][3])};
  }
  // The comparison is exact: however small an xy term is, it keeps the matrix on the bilinear
  // path.
  bool isAffine() const { return m[0][0] == 0 && m[1][0] == 0; }
  AffineMatrix affinePart() const { return {{{m[0][1], m[0][2], m[0][3]}, {m[1][1], m[1][2], m[1][3]}}}; }
};

BilinearMatrix matrixOf(Coefficients c) {
  return {{{c[0][0], c[0][1], c[0][2], c[0][3]}, {c[1][0], c[1][1], c[1][2], c[1][3]}}};
}

// Carries the corners of an upright rectangle to those of a quadrangle.
BilinearMatrix matrixBetween(const Quad& rectangle, const Quad& quad) {
  const auto [left, top] = rectangle[0];
  const auto [right, bottom] = rectangle[2];
  // The rectangle must have a width and a height other than zero, or k isn't finite. Callers pass
  // the unit square or the corners of a region.
  const double k = 1 / ((right - left) * (bottom - top));
  BilinearMatrix result;
  // The names from the structured bindings are captured as copies, because C++ before C++20
  // doesn't let a lambda capture such bindings directly. The member pointer makes one formula
  // serve both x and y.
  const auto row = [&, left = left, top = top, right = right, bottom = bottom](double(&c)[4], double Point::*axis) {
    const double v0 = quad[0].*axis, v1 = quad[1].*axis, v2 = quad[2].*axis, v3 = quad[3].*axis;
    // The differences run once around the quadrangle, so they add up to zero. For the unit square
    // the row becomes v0 - v1 + v2 - v3, v1 - v0, v3 - v0, v0: corner values 0, 4, 2, 0 give -2,
    // 4, 0, 0.
    const double a1 = v1 - v0, a2 = v2 - v1, a3 = v3 - v2, a4 = v0 - v3;
    c[0] = -((a1 + a3) * k);
    c[1] = (a1 * bottom + a3 * top) * k;
    c[2] = (-(a4 * right) - a2 * left) * k;
    // The constant is chosen last, so that the corner at left and top comes to v0 with the other
    // three coefficients as they are.
    c[3] = (-c[1] - c[0] * top) * left + (v0 - c[2] * top);
  };
  row(result.m[0], &Point::x);
  row(result.m[1], &Point::y);
  return result;
}

// A quadrangle that is an upright rectangle but for rounding becomes one, so that its edges keep all their pixels.
Quad straightened(const Quad& q) {
  const auto isStraight = [&q](double Point::*across, double Point::*down) {
    return isNear(q[0].*across, q[3].*across) && isNear(q[1].*across, q[2].*across) && isNear(q[0].*down, q[1].*down) &&
           isNear(q[2].*down, q[3].*down);
  };
  // Corners 0 and 2 stay as they are, and the other two are put together from their coordinates.
  const Point a = {q[2].x, q[0].y}, b = {q[0].x, q[2].y};
  if (isStraight(&Point::x, &Point::y)) return {{q[0], a, q[2], b}};
  // Here the edge from corner 0 to corner 1 runs down instead of across, as after a quarter turn,
  // so a and b change places.
  if (isStraight(&Point::y, &Point::x)) return {{q[0], b, q[2], a}};
  return q;
}

// Positions in one quadrangle for pixels in another, by way of the unit square.
class QuadMap {
 public:
  // Pixels lie in the quadrangle "to", positions in "from". The inverse of a bilinear map isn't
  // bilinear in general, so operator() solves for the point of the unit square, and source_
  // carries that point on.
  QuadMap(const Quad& to, const Quad& from) : start_(to[0]), source_(matrixBetween(unitSquare, from)) {
    const auto edge = [&to](int i, int k) { return Point{to[k].x - to[i].x, to[k].y - to[i].y}; };
    const auto product = [](Point a, Point b) { return a.x * b.y - a.y * b.x; };
    across_ = edge(0, 1);
    down_ = edge(0, 3);
    const Point opposite = edge(3, 2);
    // The bend is how far the edge opposite to across_ differs from it. It is zero for a
    // parallelogram.
    bend_ = {opposite.x - across_.x, opposite.y - across_.y};
    area_ = product(across_, down_);
    curve_ = product(across_, bend_);
  }

  // The point (u, v) of the unit square that comes to a pixel p solves p = start + across u + down v + bend u v. Of the
  // two solutions of each quadratic equation, the smaller one lies in the square; this form of it divides by no
  // difference, and holds for parallelograms, too.
  void operator()(int x, int y, int n, Positions& at) const {
    const auto& m = source_.m;
    // The root takes the sign of the area, so that for either orientation it adds to the linear
    // term instead of cancelling it.
    const double dy = y - start_.y, sign = area_ < 0 ? -1 : 1;
    // Two pixels are done at a time, so an odd n also writes the element behind the last one, and
    // the arrays in at need room for it.
    for (int i = 0; i < n; i += 2) {
      const Vec<double> dx = Vec<double>{x + i + 0.0, x + i + 1.0} - start_.x;
      const Vec<double> bent = bend_.y * dx - bend_.x * dy;
      const Vec<double> forU = down_.y * dx - down_.x * dy, forV = across_.x * dy - across_.y * dx;
      const Vec<double> linear = area_ - bent;
      // Without the maximum, a value below zero would turn into NaN. The equation for v has the
      // same discriminant as the one for u, so one root serves both.
      const Vec<double> root =
          Vec<double>(_mm_sqrt_pd(maximum(linear * linear + 4 * curve_ * forU, Vec<double>{}))) * sign;
      // With across (4, 0), down (0, 2) and bend (-2, 0), area is 8 and curve 0. The point (1.5,
      // 1) behind the start gives bent 2, forU 3, forV 4 and root 6, so u = 6 / 12 and v = 8 / 16,
      // both 0.5.
      const Vec<double> u = 2 * forU / (linear + root), v = 2 * forV / (area_ + bent + root);
      // Positions are rounded to single precision but stored as doubles, as in the map of
      // warpBilinearBack.
      const auto put = [](double* p, Vec<double> v) { storeVec<double>(p, _mm_cvtps_pd(_mm_cvtpd_ps(v))); };
      put(at.x + i, (m[0][0] * v + m[0][1]) * u + (m[0][2] * v + m[0][3]));
      put(at.y + i, (m[1][0] * v + m[1][1]) * u + (m[1][2] * v + m[1][3]));
    }
  }

 private:
  Point start_, across_, down_, bend_;
  // Cross products of across_ with down_ and with bend_. They don't depend on the pixel, so they
  // are worked out once.
  double area_, curve_;
  BilinearMatrix source_;
};

// The matrix leads from the source to the destination.
template <Format format, class S, class D>
PxlResult warpBilinear(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, D dst, int dstStep,
                       PxliRegion dstRoi, Coefficients coeffs, int interpolation) {
  // This has to come first, as matrixOf reads the coefficients.
  if (PxlResult error = checkPointers(coeffs)) return error;
  const WarpImages images = imagesOf<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi);
  const BilinearMatrix matrix = matrixOf(coeffs);
  if (matrix.isAffine()) {
    if (PxlResult error = checkSteps(srcStep, dstStep)) return error;
    return warp(images, matrix.affinePart(), interpolation);
  }
  if (PxlResult error = firstError(checkWarp(images, interpolation), images.checkIntersection())) return error;
  const PxliRegion region = images.clippedSource();
  // The size is tested after clipping, so a larger srcRoi is refused, too, if fewer than two
  // columns or rows of it are left.
  if (region.width < 2 || region.height < 2) return pxlErrRoiTooSmall;
  // Four corners determine a bilinear map of an upright rectangle, so the matrix isn't needed
  // after this: QuadMap finds the way back from the two quadrangles alone.
  const Quad corners = cornersOf(region), quad = mapped(corners, matrix);
  if (turnOf(quad) == Turn::none) return pxlErrCoefficients;
  return warpQuad(images, images.sampler(Family::quads, interpolation), QuadMap(quad, corners), quad, interpolation);
}

// It leads from the destination to the source.
template <Format format, class S, class D>
PxlResult warpBilinearBack(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, D dst, int dstStep,
                           PxliRegion dstRoi, Coefficients coeffs, int interpolation) {
  if (PxlResult error = checkPointers(coeffs)) return error;
  WarpImages images = imagesOf<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi);
  const BilinearMatrix matrix = matrixOf(coeffs);
  if (matrix.isAffine()) {
    if (PxlResult error = firstError(images.checkPointers(), images.checkSizes(), checkSteps(srcStep, dstStep)))
      return error;
    return warpBack(images, matrix.affinePart(), interpolation);
  }
  // The affine part has to be usable by itself: if it is degenerate, the matrix is refused
  // whatever its xy terms are.
  if (PxlResult error =
          firstError(checkWarp(images, interpolation), require(!matrix.affinePart().isDegenerate(), pxlErrCoefficients),
                     images.checkIntersection())) {
    return error;
  }
  images.blendInRegion();
  const PxliRegion region = images.clippedSource();
  // The matrix already leads to the source, so the corners of dstRoi give the outline of the
  // positions to be read, and no equation has to be solved.
  const Quad corners = cornersOf(dstRoi), positions = mapped(corners, matrix);
  if (turnOf(positions) == Turn::none) return pxlErrCoefficients;
  if (misses(positions, region)) return pxlWarnQuadOutside;
  const auto map = [&m = matrix.m](int x, int y, int n, Positions& at) {
    // Along a row only x changes. With a first matrix row of 0.01, 1, 0, 5 and y = 100, the slope
    // is 2 and the offset 5, so x = 10 reads at 25.
    const double xSlope = m[0][0] * y + m[0][1], x0 = m[0][2] * y + m[0][3];
    const double ySlope = m[1][0] * y + m[1][1], y0 = m[1][2] * y + m[1][3];
    for (int i = 0; i < n; ++i) {
      at.x[i] = static_cast<float>(xSlope * (x + i) + x0);
      at.y[i] = static_cast<float>(ySlope * (x + i) + y0);
    }
  };
  const Sampler sample = images.sampler(Family::quads, interpolation);
  // Each position within the corners is a weighted mean of the four mapped ones, so a rectangle
  // that contains those contains all of them. Otherwise the region is passed on as well.
  return contains(region, positions) ? warpQuads(images, sample, map, corners)
                                     : warpQuadInside(images, sample, map, corners, region);
}

template <Format format, class S, class D>
PxlResult warpBilinearQuad(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, Corners srcQuad, D dst,
                           int dstStep, PxliRegion dstRoi, Corners dstQuad, int interpolation) {
  if (PxlResult error = checkPointers(srcQuad, dstQuad)) return error;
  // Only the destination is straightened; the source quadrangle is used as given.
  return warpQuadToQuad(imagesOf<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi), quadOf(srcQuad),
                        straightened(quadOf(dstQuad)), interpolation,
                        [](const Quad& to, const Quad& from) { return QuadMap(to, from); });
}

// Queries

template <auto write>
PxlResult getBilinear(PxliRegion srcRoi, double (*to)[2], Coefficients coeffs) {
  if (PxlResult error = checkPointers(to, coeffs)) return error;
  // The template argument decides what is written about the mapped region: its corners or its
  // bound.
  return writeMapped<write>(srcRoi, matrixOf(coeffs), to);
}
PxlResult getBilinearTransform(PxliRegion srcRoi, Corners corners, double (*coeffs)[4]) {
  if (PxlResult error = checkPointers(corners, coeffs)) return error;
  const Quad quad = quadOf(corners);
  // The check precedes matrixBetween, which divides by the area of the rectangle.
  if (PxlResult error = checkRegionAndQuad(srcRoi, quad)) return error;
  const BilinearMatrix matrix = matrixBetween(cornersOf(srcRoi), quad);
  std::copy_n(matrix.m[0], 4, coeffs[0]);
  std::copy_n(matrix.m[1], 4, coeffs[1]);
  return pxlOk;
}

// The type only goes into the name, while the format is also the template argument: EXPORT(8u, C1)
// names pxliWarpBilinear_8u_C1R and takes warpBilinear<C1>.
#define EXPORT(type, format)                                                            \
  PXLI_EXPORT_WARP(pxliWarpBilinear_##type##_##format##R, warpBilinear<format>)         \
  PXLI_EXPORT_WARP(pxliWarpBilinearBack_##type##_##format##R, warpBilinearBack<format>) \
  PXLI_EXPORT_WARP(pxliWarpBilinearQuad_##type##_##format##R, warpBilinearQuad<format>)
PXLI_WARP_FORMATS(EXPORT, 8u)
PXLI_WARP_FORMATS(EXPORT, 16u)
PXLI_WARP_FORMATS(EXPORT, 32f)
#undef EXPORT
PXLI_EXPORT_WARP(pxliGetBilinearQuad, getBilinear<writeCorners>)
PXLI_EXPORT_WARP(pxliGetBilinearBound, getBilinear<writeBound>)
PXLI_EXPORT_WARP(pxliGetBilinearTransform, getBilinearTransform)

}  // namespace
}  // namespace pxli
