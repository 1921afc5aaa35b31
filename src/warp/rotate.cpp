// Rotations. Quarter turns by whole pixels only move them.
#include "pxli/warp/rotate.h"

#include "frame/series.h"
#include "frame/transpose.h"
#include "warp/affine.h"

namespace pxli {
namespace {

// An angle from 0 to below 360 degrees.
double reduced(double angle, double turns) {
  // `turns` is the number of whole turns to take off, which callers round towards zero or to
  // nearest. 350 degrees less one turn are -10, which comes back to 350; less none they stay 350.
  const double rest = angle - turns * 360;
  return rest < 0 ? rest + 360 : rest;
}

// Counterclockwise, as the image is seen, about the first pixel.
AffineMatrix rotation(double angle, double xShift, double yShift) {
  double cosine, sine;
  // Exact zeros and ones keep whole positions whole, which `turn` relies on when it casts them to
  // int. The test expects a reduced angle: 270, not -90.
  if (angle == 90 || angle == 180 || angle == 270) {
    cosine = angle == 180 ? -1 : 0;
    sine = angle == 180 ? 0 : angle == 90 ? 1 : -1;
  } else {
    cosine = seriesSine(pi / 2 - angle / 180 * pi);
    sine = seriesSine(angle / 180 * pi);
  }
  // Rows are numbered downwards, so 90 degrees carry (1, 0) to (0, -1), which is up in the image.
  return {{{cosine, sine, xShift}, {-sine, cosine, yShift}}};
}

// The shift that keeps a point in its place.
Point shiftFor(Point center, double angle) {
  // Turned by 90 degrees, a center of (10, 20) goes to (20, -10), so the shift is (-10, 30).
  const Point moved = rotation(reduced(angle, std::trunc(angle / 360)), 0, 0)(center);
  return {center.x - moved.x, center.y - moved.y};
}

// Moves pixel (x, y) of the source to the position that a quarter, a half or three quarters of a turn give it.
template <Format format, class T>
void turnPlane(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size, int quarters) {
  const auto from = pixels<format.layout>(src);
  const auto to = pixels<format.layout>(dst);
  if (quarters == 2) {
    for (ptrdiff_t y = 0; y < size.height; ++y) {
      std::reverse_copy(from.row(y), from.row(y) + size.width, to.row(size.height - 1 - y));
    }
  } else if constexpr (format.layout == AC4) {
    // transposeRegion learns only the size of a pixel, so AC4 is assigned pixel by pixel in its
    // own type. Within a tile, each source column becomes a run in one destination row.
    constexpr ptrdiff_t tile = 16;  // as many rows as the cache holds
    for (ptrdiff_t top = 0; top < size.height; top += tile) {
      for (ptrdiff_t x = 0; x < size.width; ++x) {
        for (ptrdiff_t y = top; y < std::min<ptrdiff_t>(top + tile, size.height); ++y) {
          const bool isLeft = quarters == 1;
          // In an image 3 pixels wide and 2 high, (2, 0) goes to row 0, column 0 with one quarter
          // and to row 2, column 1 with three.
          to.row(isLeft ? size.width - 1 - x : x)[isLeft ? y : size.height - 1 - y] = from.row(y)[x];
        }
      }
    }
  } else if (quarters == 1) {
    // Transposing puts pixel (x, y) into row x, column y. Filling the destination from its last
    // row up makes that row width - 1 - x; reading the source from its last row up, as in the
    // other case, makes it column height - 1 - y.
    transposeRegion<sizeof(*to.data)>(size, from, {to.row(size.width - 1), -to.step});
  } else {
    transposeRegion<sizeof(*to.data)>(size, {from.row(size.height - 1), -from.step}, to);
  }
}

template <Format format, class T>
PxlResult turn(const WarpImages& images, int quarters, const AffineMatrix& matrix) {
  if (PxlResult error =
          firstError(images.checkPointers(), images.checkSizes(), images.checkPlanes(), images.checkIntersection())) {
    return error;
  }
  // The part of the source region whose pixels land in the destination region.
  const Quad region = cornersOf(images.dstRegion);
  // A source region 4 wide and 2 high at (0, 0), turned by 90 degrees and shifted by (0, 3),
  // covers columns 0 to 1 and rows 0 to 3. If the destination region has only rows 0 and 1 of
  // these, the inverse leads back to source columns 2 to 3 and rows 0 to 1.
  const auto target = boundOf(mapped(cornersOf(images.clippedSource()), matrix));
  const Point first = {std::max(target[0].x, region[0].x), std::max(target[0].y, region[0].y)};
  const Point last = {std::min(target[1].x, region[2].x), std::min(target[1].y, region[2].y)};
  // Compared as doubles, before any cast to int, so a huge shift ends here.
  if (first.x > last.x || first.y > last.y) return pxlWarnNoIntersection;
  const Quad common = {{first, {last.x, first.y}, last, {first.x, last.y}}};
  const auto source = boundOf(mapped(common, matrix.inverse()));
  // Both ends belong to the part, hence the 1. This is the size in the source; one or three
  // quarters swap its sides in the destination.
  const PxliRoiSize size = {static_cast<int>(source[1].x - source[0].x) + 1,
                            static_cast<int>(source[1].y - source[0].y) + 1};
  for (int i = 0; i < images.src.planeCount; ++i) {
    const uint8_t* from = images.src.planes[i] + static_cast<ptrdiff_t>(source[0].y) * images.src.step +
                          static_cast<ptrdiff_t>(source[0].x) * images.pixelSize;
    uint8_t* to = images.pixel(i, static_cast<int>(first.x), static_cast<int>(first.y));
    turnPlane<format>(Image(reinterpret_cast<const T*>(from), images.src.step),
                      Image(reinterpret_cast<T*>(to), images.dstStep), size, quarters);
  }
  return pxlOk;
}

template <Format format, class S, class D>
PxlResult rotate(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, D dst, int dstStep, PxliRegion dstRoi,
                 double angle, double xShift, double yShift, int interpolation) {
  if (!std::isfinite(angle)) return pxlErrOutOfRange;
  const WarpImages images = imagesOf<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi);
  const double turned = reduced(angle, std::nearbyint(angle / 360));
  const AffineMatrix matrix = rotation(turned, xShift, yShift);
  const bool isWhole = std::floor(xShift) == xShift && std::floor(yShift) == yShift;
  if (isWhole && (turned == 90 || turned == 180 || turned == 270)) {
    return turn<format, typename ElementOf<D>::type>(images, static_cast<int>(turned) / 90, matrix);
  }
  return warp(images, matrix, interpolation);
}

template <Format format, class S, class D>
PxlResult rotateCenter(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, D dst, int dstStep,
                       PxliRegion dstRoi, double angle, double xCenter, double yCenter, int interpolation) {
  // For 90 degrees about (1.5, 1.5) the shift is (0, 3), which is whole, so pixels are only moved;
  // about (1.5, 1) it is (0.5, 2.5), and `warp` does the work. The angle is not checked yet, but
  // `rotate` returns an error for one that is not finite before it uses the shift.
  const Point shift = shiftFor({xCenter, yCenter}, angle);
  return rotate<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi, angle, shift.x, shift.y, interpolation);
}

// Queries

template <auto write>
PxlResult getRotate(PxliRegion srcRoi, double (*to)[2], double angle, double xShift, double yShift) {
  if (PxlResult error = firstError(checkPointers(to), checkRegion(srcRoi))) return error;
  write(mapped(cornersOf(srcRoi), rotation(reduced(angle, std::trunc(angle / 360)), xShift, yShift)), to);
  return pxlOk;
}
PxlResult addRotateShift(double xCenter, double yCenter, double angle, double* xShift, double* yShift) {
  if (PxlResult error = checkPointers(xShift, yShift)) return error;
  const Point shift = shiftFor({xCenter, yCenter}, angle);
  *xShift += shift.x;
  *yShift += shift.y;
  return pxlOk;
}
PxlResult getRotateShift(double xCenter, double yCenter, double angle, double* xShift, double* yShift) {
  // Checked here as well, since the zeros are written before addRotateShift makes its own check.
  if (PxlResult error = checkPointers(xShift, yShift)) return error;
  *xShift = *yShift = 0;
  return addRotateShift(xCenter, yCenter, angle, xShift, yShift);
}

#define EXPORT(type, format)                                        \
  PXLI_EXPORT_WARP(pxliRotate_##type##_##format##R, rotate<format>) \
  PXLI_EXPORT_WARP(pxliRotateCenter_##type##_##format##R, rotateCenter<format>)
PXLI_WARP_FORMATS(EXPORT, 8u)
PXLI_WARP_FORMATS(EXPORT, 16u)
PXLI_WARP_FORMATS(EXPORT, 32f)
PXLI_WARP_FORMATS(EXPORT, 64f)
#undef EXPORT
PXLI_EXPORT_WARP(pxliGetRotateQuad, getRotate<writeCorners>)
PXLI_EXPORT_WARP(pxliGetRotateBound, getRotate<writeBound>)
PXLI_EXPORT_WARP(pxliGetRotateShift, getRotateShift)
PXLI_EXPORT_WARP(pxliAddRotateShift, addRotateShift)

}  // namespace
}  // namespace pxli
