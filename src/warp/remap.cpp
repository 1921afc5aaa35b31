// Pixels from anywhere: two maps give their positions.
#include "pxli/warp/remap.h"

#include "warp/warp.h"

namespace pxli {
namespace {

// Blends a pixel less than one pixel beside the region with the nearest one in it.
template <class M>
void blendOutside(const WarpImages& images, PxliRegion region, M px, M py, int x, int y) {
  // The distance is 0 from the first to the last pixel and grows beyond them. For a position that
  // is no number it is no number either, since every comparison fails.
  const auto distanceTo = [](M p, int first, int size) {
    const double last = first + (size - 1.0);
    return p >= first && p <= last ? M{0} : p < first ? static_cast<M>(first) - p : p - static_cast<M>(last);
  };
  const M dx = distanceTo(px, region.x, region.width), dy = distanceTo(py, region.y, region.height);
  // Written as a negation so that a distance that is no number returns here too, before pixelOf
  // casts the position to int. Where both distances are 0, the sampler has filled the pixel
  // already.
  if (!(dx <= 1 && dy <= 1) || (dx == 0 && dy == 0)) return;
  // With dx = 0.25 and dy = 0.5 the inside pixel counts 0.75 * 0.5 = 0.375, and what the
  // destination holds counts 0.625. Beside one edge alone, the distance itself is the outer
  // weight.
  const M inside = (1 - dx) * (1 - dy), outside = dx == 0 ? dy : dy == 0 ? dx : 1 - inside;
  const auto pixelOf = [](M p, int first, int size) {
    return static_cast<int>(std::clamp<double>(p, first, first + (size - 1.0)));
  };
  const ptrdiff_t offset = pixelOf(py, region.y, region.height) * images.src.step +
                           ptrdiff_t{pixelOf(px, region.x, region.width)} * images.pixelSize;
  for (int i = 0; i < images.src.planeCount; ++i) {
    images.mix(images.pixel(i, x, y), images.src.planes[i] + offset, outside, inside);
  }
}

template <class M>
void remapRows(const WarpImages& images, const Image<const M>& xMap, const Image<const M>& yMap, int interpolation) {
  const Sampler sample = images.sampler(Family::remap, interpolation);
  const PxliRegion region = images.clippedSource();
  Positions at;
  for (int y = 0; y < images.dstRegion.height; ++y) {
    const M *px = xMap.row(y), *py = yMap.row(y);
    for (int n, x = 0; x < images.dstRegion.width; x += n) {
      n = std::min(blockSize, images.dstRegion.width - x);
      for (int i = 0; i < n; ++i) {
        at.x[i] = getElement(px + x + i);
        at.y[i] = getElement(py + x + i);
      }
      sampleInside(images, sample, region, at, x, y, n);
    }
    // Reads the maps again, as `at` holds just the last block of the row by now.
    if (interpolation & interpSmoothEdge) {
      for (int x = 0; x < images.dstRegion.width; ++x) {
        blendOutside(images, region, getElement(px + x), getElement(py + x), x, y);
      }
    }
  }
}

template <Format format, class S, class M, class D>
PxlResult remap(S src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, const M* xMap, int xMapStep, const M* yMap,
                int yMapStep, D dst, int dstStep, PxliRoiSize dstSize, int interpolation) {
  // The destination region starts at (0, 0), so x and y index the maps and the destination alike.
  WarpImages images =
      imagesOf<format>(src, srcSize, srcStep, srcRoi, dst, dstStep, {0, 0, dstSize.width, dstSize.height});
  // Replaces the mix in double precision that imagesOf sets by one in the precision of the maps.
  images.mix = mixPixels<typename ElementOf<D>::type, colourCount(format.layout), M>;
  const int kind = interpolation & ~interpSmoothEdge;
  if (PxlResult error = firstError(images.checkPointers(), pxli::checkPointers(xMap, yMap), images.checkSizes(),
                                   require(kind == interpNearest || kind == interpLinear || kind == interpCubic ||
                                               kind == interpCubicTwoParam || kind == interpLanczos,
                                           pxlErrInterpolation),
                                   checkSteps(srcStep, dstStep, xMapStep, yMapStep), images.checkIntersection(),
                                   images.checkPlanes())) {
    return error;
  }
  // Needs the overlap that the checks have made sure of. For a region of columns 10 to 14, linear
  // blending gets a width of 15: position 14 then reads columns 13 and 14 at distance 1, and not
  // column 15.
  images.blendInRegion();
  remapRows<M>(images, {xMap, xMapStep}, {yMap, yMapStep}, interpolation);
  return pxlOk;
}

// The declared signature of each name picks S, M and D of the template.
#define EXPORT(type, format) PXLI_EXPORT_WARP(pxliRemap_##type##_##format##R, remap<format>)
PXLI_WARP_FORMATS(EXPORT, 8u)
PXLI_WARP_FORMATS(EXPORT, 16u)
PXLI_WARP_FORMATS(EXPORT, 16s)
PXLI_WARP_FORMATS(EXPORT, 32f)
PXLI_WARP_FORMATS(EXPORT, 64f)
#undef EXPORT

}  // namespace
}  // namespace pxli
