// Images that warps sample, and the pixels around positions in them.
#pragma once

#include "warp/blend.h"

namespace pxli {

struct Positions {
  double x[blockSize + groupSize] = {}, y[blockSize + groupSize] = {};
};

constexpr int maxPlanes = 4;

// An image whose pixels are in one plane, or whose channels have planes of their own.
struct SourcePlanes {
  std::array<const uint8_t*, maxPlanes> planes;
  int planeCount;
  ptrdiff_t step;
  PxliRoiSize size;
  PxliRoiSize linear = size;  // what linear blending reads of it, except in double precision
};
using Target = std::array<uint8_t*, maxPlanes>;

// Positions beyond the edges of an image, and those that are no numbers, are those of the nearest edge.
inline Vec<double> inImage(Vec<double> p, Vec<double> last) { return minimum(maximum(p, Vec<double>{}), last); }

inline Vec<double> wholeOf(Vec<double> p) { return _mm_cvtepi32_pd(_mm_cvttpd_epi32(p)); }

// What a sampler takes of a position: the distance to the first of `taps` pixels, which all lie in the image, in steps
// of 1 / units.
template <int taps, int units, class D>
struct Axis {
  Vec<double> last, lastCell;

  explicit Axis(int length) : last(splat(length - 1.0)), lastCell(splat(static_cast<double>(length - taps))) {}

  // The cells of four positions.
  __m128i split(const double* p, D* distance) const {
    __m128i cell[2], rest[2];
    for (int k = 0; k < 2; ++k) {
      Vec<double> v = inImage(loadVec(p + 2 * k), last);
      Vec<double> whole = wholeOf(v);
      if (taps > 2) whole = maximum(whole - 1.0, Vec<double>{});
      whole = minimum(whole, lastCell);
      v -= whole;
      cell[k] = _mm_cvttpd_epi32(whole);
      v *= double{units};
      rest[k] = std::is_integral_v<D> ? _mm_cvtpd_epi32(v) : as<long long>(Vec<float>(_mm_cvtpd_ps(v)));
    }
    storeVec(distance, as<D>(_mm_unpacklo_epi64(rest[0], rest[1])));
    return _mm_unpacklo_epi64(cell[0], cell[1]);
  }
};

// Finds the pixels of n positions, up to the end of a group. column(i) and row(i) give four numbers from i on.
template <class Column, class Row>
void findPixels(const SourcePlanes& src, int n, int pixelSize, int64_t* offset, Column column, Row row) {
  const __m128i size = _mm_set1_epi64x(pixelSize), step = _mm_set1_epi64x(std::abs(src.step)), zero = {};
  const bool isUpwards = src.step < 0;
  for (int i = 0; i < n; i += groupSize) {
    for (int k = i; k < i + groupSize; k += 4) {
      const __m128i x = column(k), y = row(k);
      const auto store = [&](int64_t* p, __m128i x, __m128i y) {
        const auto across = as<int64_t>(_mm_mul_epu32(x, size)), down = as<int64_t>(_mm_mul_epu32(y, step));
        storeVec(p, isUpwards ? across - down : across + down);
      };
      store(offset + k, _mm_unpacklo_epi32(x, zero), _mm_unpacklo_epi32(y, zero));
      store(offset + k + 2, _mm_unpackhi_epi32(x, zero), _mm_unpackhi_epi32(y, zero));
    }
  }
}

template <int taps, int units = 1, class D>
[[gnu::noinline]] void findCells(const SourcePlanes& src, const double* x, const double* y, int n, int pixelSize,
                                 Cells<D>& cells) {
  const PxliRoiSize size = taps == 2 ? src.linear : src.size;
  const Axis<taps, units, D> columns(size.width), rows(size.height);
  findPixels(
      src, n, pixelSize, cells.offset, [&](int i) { return columns.split(x + i, cells.x + i); },
      [&](int i) { return rows.split(y + i, cells.y + i); });
}

}  // namespace pxli
