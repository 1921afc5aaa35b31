// Pixels blended linearly, or by a cubic filter with two parameters, from neighbourhoods that are known to be readable.
// Doubles are worked on in double precision, everything else in single precision.
#pragma once

#include "warp/sampling.h"

namespace pxli {

template <class T>
using Work = std::conditional_t<std::is_same_v<T, double>, double, float>;

// Positions: the pixel at or before each one, in bytes from the start of the image, and the distances to it.
template <class W>
struct Blocks {
  int64_t offset[blockSize];
  W x[blockSize], y[blockSize];
};

// Positions outside a region count as those on its edge, so that registers may be filled up with anything. Cells behind
// the last one count as that one.
template <class W>
void splitPositions(const Source& src, PxliRegion region, PxliOffset lastCell, const double* x, const double* y, int n,
                    int pixelSize, Blocks<W>& cells) {
  const auto split = [](const double* p, int first, int length, int lastCell, W* distance) {
    __m128i cell[2];
    for (int k = 0; k < 2; ++k) {
      const Vec<double> v = minimum(maximum(loadVec(p + 2 * k), splat<double>(first)), splat(first + (length - 1.0)));
      cell[k] = _mm_cvttpd_epi32(minimum(v, splat<double>(lastCell)));
      const Vec<double> rest = v - Vec<double>(_mm_cvtepi32_pd(cell[k]));
      if constexpr (std::is_same_v<W, double>) {
        storeVec(distance + 2 * k, rest);
      } else {
        _mm_storel_pi(reinterpret_cast<__m64*>(distance + 2 * k), _mm_cvtpd_ps(rest));
      }
    }
    return _mm_unpacklo_epi64(cell[0], cell[1]);
  };
  findPixels(
      src, n, pixelSize, cells.offset,
      [&](int i) { return split(x + i, region.x, region.width, lastCell.x, cells.x + i); },
      [&](int i) { return split(y + i, region.y, region.height, lastCell.y, cells.y + i); });
}

// The cubic filters of Mitchell and Netravali. B = 0 goes through the pixels.
struct CubicFilter {
  double b, c;

  // weights(t) gives those of four pixels for a position t behind the second one, in this order of rounding.
  template <class W, class V>
  auto weights() const {
    constexpr double third = 1.0 / 3, sixth = 1.0 / 6;
    const auto rounded = [](double k) { return V{} + static_cast<W>(k); };
    return [slope = rounded(0.5 * b + c), outer = rounded(sixth * b), outerSquare = rounded(c + (0.5 * b + c)),
            outerCube = rounded(-sixth * b - c), innerSquare = rounded(((b - 3) + b) + c),
            inner = rounded(-third * b + 1), innerCube = rounded((-1.5 * b + 2) - c),
            nextSquare = rounded(((2.5 * b - 3) + c) + c), last = rounded(c)](V t) -> std::array<V, 4> {
      const V t2 = t * t, t3 = t2 * t;
      return {((outer - t * slope) + outerSquare * t2) + outerCube * t3, (innerSquare * t2 + inner) + innerCube * t3,
              ((t * slope + outer) - nextSquare * t2) - innerCube * t3, V{} - outerCube * t3 - last * t2};
    };
  }
};

// Two neighbouring pixels: of one channel, four pixels and the four behind them, else the channels of one pixel.
template <Layout layout, class T>
std::array<Vec<float>, 2> pairAt(const uint8_t* p, const int64_t* offset, int) {
  if constexpr (sizeof(T) == 1) {
    const auto pairs = as<uint32_t>(pairsAt<layout>(p, offset));
    const auto floats = [](auto v) { return Vec<float>(_mm_cvtepi32_ps(as<long long>(v))); };
    return {floats(pairs & 0xffff), floats(pairs >> 16)};
  } else {
    return {floatsAt<layout, T>(p, offset), floatsAt<layout, T>(p + channels(layout) * sizeof(T), offset)};
  }
}
// Doubles come one by one.
template <Layout layout, class T>
requires std::is_same_v<T, double> std::array<double, 2> pairAt(const uint8_t* p, const int64_t* offset, int channel) {
  const T* pixel = reinterpret_cast<const T*>(p + *offset) + channel;
  return {getElement(pixel), getElement(pixel + channels(layout))};
}

template <Layout layout, class T, int taps>
[[gnu::flatten]] void blend(const uint8_t* src, ptrdiff_t step, const Blocks<Work<T>>& cells, int n, T* dst,
                            const CubicFilter& cubic) {
  using W = Work<T>;
  constexpr bool isDouble = std::is_same_v<T, double>;
  constexpr int C = channels(layout), size = C * static_cast<int>(sizeof(T));
  using V = std::conditional_t<isDouble, double, Vec<float>>;
  const auto weights = cubic.weights<W, V>();
  for (int i = 0; i < n; i += isDouble || layout != C1 ? 1 : 4) {
    const auto distance = [i](const W* p) -> V {
      if constexpr (isDouble) {
        return p[i];
      } else {
        return layout == C1 ? loadVec(p + i) : splat(p[i]);
      }
    };
    const V x = distance(cells.x), y = distance(cells.y);
    const int64_t* offset = cells.offset + i;
    const auto store = [&](V v, int channel) {
      if constexpr (isDouble) {
        putElement(dst + i * C + channel, v);
      } else {
        storeFloats<layout>(dst, i, n, v);
      }
    };
    if constexpr (taps == 2) {
      for (int c = 0; c < (isDouble ? C : 1); ++c) {
        const auto upper = pairAt<layout, T>(src, offset, c), lower = pairAt<layout, T>(src + step, offset, c);
        const V top = upper[0] + (upper[1] - upper[0]) * x;
        store(top + y * ((lower[0] - top) + (lower[1] - lower[0]) * x), c);
      }
    } else {
      const auto across = weights(x), down = weights(y);
      for (int c = 0; c < (isDouble ? C : 1); ++c) {
        const auto row = [&](int k) {
          const uint8_t* p = src + k * step;
          const auto left = pairAt<layout, T>(p, offset, c), right = pairAt<layout, T>(p + 2 * size, offset, c);
          return ((left[0] * across[0] + left[1] * across[1]) + right[0] * across[2]) + right[1] * across[3];
        };
        store(((row(1) * down[1] + row(2) * down[2]) + row(0) * down[0]) + row(3) * down[3], c);
      }
    }
  }
}

}  // namespace pxli
