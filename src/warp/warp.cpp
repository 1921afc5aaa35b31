/*
 * Softens the slanted edges of a quadrangle that has already been filled: along each edge it finds
 * the neighbouring pixels that the edge passes between and blends the inner one into the outer
 * one. Both are read from the destination, so the fill must come first, and a pair that is not
 * wholly in the destination region is left out.
 */
#include "warp/warp.h"

namespace pxli {

void smoothEdges(const WarpImages& images, const Quad& quad) {
  const PxliRegion region = images.dstRegion;
  const double right = region.x + (region.width - 1.0), bottom = region.y + (region.height - 1.0);
  const auto mix = [&](double x, double y, double xInside, double yInside, double dOut, double dIn) {
    const auto isInRegion = [&](double x, double y) {
      return x >= region.x && x <= right && y >= region.y && y <= bottom;
    };
    if (!isInRegion(x, y) || !isInRegion(xInside, yInside)) return;
    for (int i = 0; i < images.src.planeCount; ++i) {
      images.mix(images.pixel(i, static_cast<int>(x), static_cast<int>(y)),
                 images.pixel(i, static_cast<int>(xInside), static_cast<int>(yInside)), dOut, dIn);
    }
  };
  const bool isClockwise = turnOf(quad) == Turn::clockwise;
  for (int i = 0; i < 4; ++i) {
    const Point a = quad[i], b = quad[(i + 1) % 4];
    const double dx = b.x - a.x, dy = b.y - a.y;
    if (dx == 0 || dy == 0) continue;
    // Walks the longer side of the edge; `insideIsNext` tells which of the two pixels that it crosses lies inside.
    const auto walk = [&](double from, double to, double first, double last, bool insideIsNext, auto crossing,
                          auto pixels) {
      for (double k = std::max(std::ceil(std::min(from, to)), first);
           k <= std::min(std::floor(std::max(from, to)), last); ++k) {
        const double c = crossing(k), low = std::floor(c), high = std::ceil(c);
        if (low == high) continue;
        // An edge at 4.25 with the inside at 5 gives pixel 4 a weight of 0.25 for itself and 0.75
        // for pixel 5.
        const double outside = insideIsNext ? low : high, inside = insideIsNext ? high : low;
        pixels(k, outside, inside, std::fabs(c - outside), std::fabs(c - inside));
      }
    };
    // One step for each row of a steep edge, or each column of a flat one, leaves no gaps. In a
    // clockwise quadrangle an edge that runs down has its inside on the left, at the lower x.
    if (std::fabs(dy) > std::fabs(dx)) {
      walk(
          a.y, b.y, region.y, bottom, isClockwise == (dy <= 0), [&](double y) { return (y - a.y) * (dx / dy) + a.x; },
          [&](double y, double out, double in, double dOut, double dIn) { mix(out, y, in, y, dOut, dIn); });
    } else {
      walk(
          a.x, b.x, region.x, right, isClockwise == (dx > 0), [&](double x) { return (x - a.x) * (dy / dx) + a.y; },
          [&](double x, double out, double in, double dOut, double dIn) { mix(x, out, x, in, dOut, dIn); });
    }
  }
}

}  // namespace pxli
