// Quadrangles: where the corners of a region go, and which pixels lie inside of them.
#pragma once

#include <algorithm>
#include <array>
#include <cmath>

#include "pxli/types.h"

namespace pxli {

struct Point {
  double x, y;
};
using Quad = std::array<Point, 4>;

// The centres of the corner pixels, clockwise from the first one.
constexpr Quad cornersOf(PxliRegion r) {
  const double left = r.x, top = r.y, right = left + r.width - 1, bottom = top + r.height - 1;
  return {{{left, top}, {right, top}, {right, bottom}, {left, bottom}}};
}

constexpr Quad unitSquare = {{{0, 0}, {1, 0}, {1, 1}, {0, 1}}};

// Corners as callers give them.
using Corners = const double (*)[2];

inline Quad quadOf(Corners q) {
  return {{{q[0][0], q[0][1]}, {q[1][0], q[1][1]}, {q[2][0], q[2][1]}, {q[3][0], q[3][1]}}};
}

// The first and the last corner of the smallest upright rectangle around a quadrangle.
inline std::array<Point, 2> boundOf(const Quad& q) {
  const auto [left, right] = std::minmax({q[0].x, q[1].x, q[2].x, q[3].x});
  const auto [top, bottom] = std::minmax({q[0].y, q[1].y, q[2].y, q[3].y});
  return {{{left, top}, {right, bottom}}};
}

template <size_t count>
void writePoints(const std::array<Point, count>& points, double (*to)[2]) {
  for (size_t i = 0; i < count; ++i) {
    to[i][0] = points[i].x;
    to[i][1] = points[i].y;
  }
}
inline void writeCorners(const Quad& quad, double (*corners)[2]) { writePoints(quad, corners); }
inline void writeBound(const Quad& quad, double (*bound)[2]) { writePoints(boundOf(quad), bound); }

inline bool contains(PxliRegion region, const Quad& quad) {
  const Quad corners = cornersOf(region);
  return std::all_of(quad.begin(), quad.end(), [&](Point p) {
    return p.x >= corners[0].x && p.x <= corners[2].x && p.y >= corners[0].y && p.y <= corners[2].y;
  });
}

// Equal but for rounding.
inline bool isNear(double a, double b) {
  return std::fabs(a) <= 1e-200 ? std::fabs(b) <= 1e-10 : std::fabs((a - b) / a) <= 1e-10;
}

// x' = m[0][0] x + m[0][1] y + m[0][2], and so on.
struct AffineMatrix {
  double m[2][3];

  Point operator()(Point p) const {
    return {m[0][0] * p.x + m[0][1] * p.y + m[0][2], m[1][0] * p.x + m[1][1] * p.y + m[1][2]};
  }
  // By the closed formula, in which the identity stays what it is.
  AffineMatrix inverse() const {
    const double a = m[0][0], b = m[0][1], c = m[0][2], d = m[1][0], e = m[1][1], f = m[1][2], det = a * e - b * d;
    return {{{e / det, -b / det, (b * f - c * e) / det}, {-d / det, a / det, (c * d - a * f) / det}}};
  }
  bool isFinite() const {
    return std::all_of(m[0], m[0] + 3, [](double c) { return std::isfinite(c); }) &&
           std::all_of(m[1], m[1] + 3, [](double c) { return std::isfinite(c); });
  }
  bool isDegenerate() const { return isNear(m[0][0] * m[1][1], m[0][1] * m[1][0]); }
};

inline AffineMatrix matrixOf(const double (*m)[3]) {
  return {{{m[0][0], m[0][1], m[0][2]}, {m[1][0], m[1][1], m[1][2]}}};
}

template <class Map>
Quad mapped(const Quad& quad, const Map& map) {
  return {map(quad[0]), map(quad[1]), map(quad[2]), map(quad[3])};
}

// The sense in which a convex quadrangle runs. The cross products of its edges tell.
enum class Turn { clockwise, counterclockwise, none };

inline double cross(Point a, Point b, Point c) { return (b.x - a.x) * (c.y - b.y) - (b.y - a.y) * (c.x - b.x); }

inline Turn turnOf(const Quad& q) {
  int positive = 0;
  for (int i = 0; i < 4; ++i) {
    const double turn = cross(q[(i + 3) % 4], q[i], q[(i + 1) % 4]);
    if (turn == 0 || !std::isfinite(turn)) return Turn::none;
    positive += turn > 0;
  }
  return positive == 4 ? Turn::clockwise : positive == 0 ? Turn::counterclockwise : Turn::none;
}

// A run of columns; empty if the last one is before the first.
struct Span {
  int first, last;
};

// The columns whose pixels lie inside a convex polygon in row y, within a region. What misses a pixel by no more than
// rounding has it. The column behind the last one is an int, too.
template <size_t corners>
Span spanOf(const std::array<Point, corners>& polygon, int y, PxliRegion region) {
  constexpr double tolerance = 1e-13;
  double left = INFINITY, right = -INFINITY;
  for (size_t i = 0; i < corners; ++i) {
    const Point a = polygon[i], b = polygon[(i + 1) % corners];
    const double top = std::min(a.y, b.y), bottom = std::max(a.y, b.y);
    if (y < top - tolerance || y > bottom + tolerance) continue;
    const auto add = [&](double x) {
      left = std::min(left, x);
      right = std::max(right, x);
    };
    if (top == bottom) {
      add(a.x);
      add(b.x);
    } else {
      add((std::clamp<double>(y, top, bottom) - a.y) * ((b.x - a.x) / (b.y - a.y)) + a.x);
    }
  }
  const double first = std::max<double>(std::ceil(left - tolerance), region.x);
  const double last = std::min({std::floor(right + tolerance), region.x + (region.width - 1.0), 0x1p31 - 2});
  return first <= last ? Span{static_cast<int>(first), static_cast<int>(last)} : Span{0, -1};
}

}  // namespace pxli
