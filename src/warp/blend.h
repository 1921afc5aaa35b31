// Pixels blended linearly, or by a cubic filter with two parameters, from neighbourhoods that are known to be readable.
// Doubles are worked on in double precision, everything else in single precision.
#pragma once

#include "warp/geometry.h"
#include "warp/sampling.h"

namespace pxli {

template <class T>
using Work = std::conditional_t<std::is_same_v<T, double>, double, float>;

// The positions along a row, in one direction of the source. Each is calculated by itself, so that a tile gets those of
// the whole.
struct Line {
  double slope, start;

  template <class V>
  V at(V column) const {
    return slope * column + start;
  }
};

// What n <= blockSize pixels are blended from: the first pixel of each neighbourhood, in bytes from the start of the
// first one of all, and the distances to the position from its cell, the pixel at or before it.
template <class W>
struct Neighbourhoods {
  int64_t offset[blockSize];
  W x[blockSize], y[blockSize];
};

// Finds the neighbourhoods of n positions, from a column on. Those that are all inside an image are looked up there,
// others in a copy of part of it that holds the neighbourhoods of some columns and rows of cells. Cells before and
// behind these count as the outermost ones.
template <bool areInside, class W>
[[gnu::noinline]] void findNeighbourhoods(Line x, Line y, int column, int n, int pixelSize, ptrdiff_t step,
                                          Neighbourhoods<W>& found, Span columns = {}, Span rows = {}) {
  const auto split = [](Vec<double> p, Span cells, W* distance) {
    if (!areInside) p = minimum(maximum(p, splat(2.0 - 0x1p31)), splat(0x1p31 - 2));  // also what is no number
    Vec<double> cell = _mm_cvtepi32_pd(_mm_cvttpd_epi32(p));
    if (!areInside) cell -= as<double>((cell > p) & as<int64_t>(splat(1.0)));
    const Vec<double> rest = p - cell;
    if constexpr (std::is_same_v<W, double>) {
      storeVec(distance, rest);
    } else {
      _mm_storel_pi(reinterpret_cast<__m64*>(distance), _mm_cvtpd_ps(rest));
    }
    if (areInside) return cell;
    const Vec<double> first = splat<double>(cells.first);
    return minimum(maximum(cell, first), splat<double>(cells.last)) - first;
  };
  // A sum with this number has an integer in its lower bits.
  constexpr double integers = 0x1.8p52;
  const double size = pixelSize, line = static_cast<double>(step);
  Vec<double> at = {static_cast<double>(column), column + 1.0};
  for (int i = 0; i < n; i += 2, at += 2.0) {
    const Vec<double> cellX = split(x.at(at), columns, found.x + i), cellY = split(y.at(at), rows, found.y + i);
    const Vec<double> offset = cellX * size + cellY * line + integers;
    storeVec(found.offset + i, as<int64_t>(offset) - std::bit_cast<int64_t>(integers));
  }
  // Registers are filled up with the last pixel.
  const auto fillUp = [n](auto* p) { std::fill(p + n, p + (n + groupSize - 1) / groupSize * groupSize, p[n - 1]); };
  fillUp(found.offset);
  fillUp(found.x);
  fillUp(found.y);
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
      // What is left by rounding counts as nothing, so that it doesn't spread into empty parts of an image.
      constexpr bool isDouble = std::is_same_v<W, double>;
      const auto above = [t](W limit, V power) { return t > limit ? power : V{}; };
      const V t2 = above(isDouble ? 1e-16 : 1e-8f, t * t), t3 = above(isDouble ? 2.1544e-11 : 4.6416e-6f, t * t * t);
      t = above(isDouble ? 1e-32 : 1e-16f, t);
      return {((outer - t * slope) + outerSquare * t2) + outerCube * t3, (innerSquare * t2 + inner) + innerCube * t3,
              ((t * slope + outer) - nextSquare * t2) - innerCube * t3, V{} - outerCube * t3 - last * t2};
    };
  }
};

// The 32-bit words at four addresses, and those behind them: one register for each.
template <size_t count>
std::array<Vec<int32_t>, count> wordsAt(const uint8_t* p, const int64_t* at) {
  if constexpr (count == 1) {
    const auto two = [=](int k) { return _mm_unpacklo_epi32(load4(p + at[k]), load4(p + at[k + 1])); };
    return {as<int32_t>(_mm_unpacklo_epi64(two(0), two(2)))};
  } else {
    std::array<Vec<int32_t>, count> words;
    for (size_t k = 0; k < count; k += 2, p += 8) {
      const auto two = evenAndOdd(load8(p + at[0], p + at[1]), load8(p + at[2], p + at[3]));
      words[k] = two.v[0];
      words[k + 1] = two.v[1];
    }
    return words;
  }
}

// What registers hold: one channel of four pixels, or, where loading is quicker, the channels of one pixel. Bytes take
// a register for each of their channels.
template <Layout layout, class T>
constexpr bool holdsPixels = layout == C1 || sizeof(T) == 1;
template <Layout layout, class T>
using Pixels = std::array<Vec<float>, sizeof(T) == 1 ? channels(layout) : 1>;

// The first bytes of 32-bit words, the second ones and so on. They stay where they are in the words, but for the last
// ones: they count 2^8 or 2^16 times as much, which only changes exponents.
template <size_t count>
std::array<Vec<float>, count> bytesOf(Vec<uint32_t> words) {
  std::array<Vec<float>, count> bytes;
  for (size_t k = 0; k < count; ++k) {
    bytes[k] = _mm_cvtepi32_ps(as<long long>(k == 3 ? words >> 24 : words & 0xffu << 8 * k));
  }
  return bytes;
}
constexpr float byteUnits[4] = {1, 0x1p-8f, 0x1p-16f, 1};

// Neighbours in a row, from p + at[0] on and from those behind it.
template <Layout layout, class T, int taps>
std::array<Pixels<layout, T>, taps> tapsAt(const uint8_t* p, const int64_t* at) {
  constexpr int size = channels(layout) * static_cast<int>(sizeof(T));
  const auto toFloat = [](auto v) { return Vec<float>(_mm_cvtepi32_ps(as<long long>(v))); };
  std::array<Pixels<layout, T>, taps> result;
  if constexpr (sizeof(T) == 1 && layout != C1) {
    for (int k = 0; k < taps; ++k) {
      const bool isLast = layout == C3 && k == taps - 1;  // Nothing behind it is read.
      const auto words = as<uint32_t>(wordsAt<1>(p + k * size - isLast, at)[0]);
      result[k] = bytesOf<size>(isLast ? words >> 8 : words);
    }
  } else if constexpr (sizeof(T) == 1 && taps == 4) {
    const auto bytes = bytesOf<4>(as<uint32_t>(wordsAt<1>(p, at)[0]));
    for (int k = 0; k < taps; ++k) result[k] = {bytes[k]};
  } else if constexpr (sizeof(T) == 1) {
    const auto pairs = as<uint32_t>(pairsAt<layout>(p, at));
    result = {{{toFloat(pairs & 0xffff)}, {toFloat(pairs >> 16)}}};
  } else if constexpr (layout == C1) {
    const auto words = wordsAt<taps * sizeof(T) / 4>(p, at);
    for (int k = 0; k < taps; ++k) {
      if constexpr (std::is_same_v<T, float>) {
        result[k] = {as<float>(words[k])};
      } else {
        using Wide = std::conditional_t<std::is_signed_v<T>, int32_t, uint32_t>;
        const auto word = as<Wide>(words[k / 2]);
        result[k] = {toFloat((k % 2 == 0 ? word << 16 : word) >> 16)};
      }
    }
  } else {
    for (int k = 0; k < taps; ++k) result[k] = {floatsAt<layout, T>(p + k * size, at)};
  }
  return result;
}

// Fills n pixels from neighbourhoods, the first of which begins at src.
template <Layout layout, class T, int taps>
[[gnu::flatten, gnu::noinline]] void blend(const uint8_t* src, ptrdiff_t step, const Neighbourhoods<float>& from, int n,
                                           T* dst, const CubicFilter& cubic) {
  constexpr size_t K = std::tuple_size_v<Pixels<layout, T>>;
  float across[taps][blockSize], down[taps][blockSize];
  if constexpr (taps == 4) {
    const auto weights = cubic.weights<float, Vec<float>>();
    for (int i = 0; i < n; i += 4) {
      const auto x = weights(loadVec(from.x + i)), y = weights(loadVec(from.y + i));
      for (int k = 0; k < taps; ++k) {
        storeVec(across[k] + i, layout == C1 && sizeof(T) == 1 ? x[k] * byteUnits[k] : x[k]);
        storeVec(down[k] + i, y[k]);
      }
    }
  }
  const auto value = [&](int i) {
    const auto at = [i](const float* p) { return holdsPixels<layout, T> ? loadVec(p + i) : splat(p[i]); };
    const auto row = [&](int k) { return tapsAt<layout, T, taps>(src + k * step, from.offset + i); };
    Pixels<layout, T> result;
    if constexpr (taps == 2) {
      const Vec<float> x = at(from.x), y = at(from.y);
      const auto upper = row(0), lower = row(1);
      for (size_t c = 0; c < K; ++c) {
        const Vec<float> top = upper[0][c] + (upper[1][c] - upper[0][c]) * x;
        result[c] = top + y * ((lower[0][c] - top) + (lower[1][c] - lower[0][c]) * x);
      }
    } else {
      const auto sum = [&, w0 = at(across[0]), w1 = at(across[1]), w2 = at(across[2]), w3 = at(across[3])](int k) {
        const auto pixel = row(k);
        const Vec<float> weight = at(down[k]);
        Pixels<layout, T> sums;
        for (size_t c = 0; c < K; ++c) {
          sums[c] = (((pixel[0][c] * w0 + pixel[1][c] * w1) + pixel[2][c] * w2) + pixel[3][c] * w3) * weight;
        }
        return sums;
      };
      const auto add = [&](const Pixels<layout, T>& sums) {
        for (size_t c = 0; c < K; ++c) result[c] += sums[c];
      };
      result = sum(1);
      add(sum(2));
      add(sum(0));
      add(sum(3));
    }
    return result;
  };
  const auto whole = [](Vec<float> v) { return as<int32_t>(_mm_cvtps_epi32(v)); };
  if constexpr (K > 1) {
    storePixels<layout>(dst, n, [&](int i) {
      const auto pixels = value(i);
      const auto channel = [&](size_t c) { return c < K ? whole(pixels[c] * byteUnits[c]) : Vec<int32_t>{}; };
      const auto two = [&](size_t c) { return narrow<int16_t, int32_t>({channel(c), channel(c + 1)}); };
      const __m128i v = as<long long>(narrow<uint8_t, int16_t>({two(0), two(2)})), next = _mm_srli_si128(v, 4);
      return as<uint8_t>(_mm_unpacklo_epi16(_mm_unpacklo_epi8(v, next), _mm_unpackhi_epi8(v, next)));
    });
  } else if constexpr (sizeof(T) == 1) {
    storeBytes<layout>(dst, n, [&](int i) { return whole(value(i)[0]); });
  } else {
    for (int i = 0; i < n; i += layout == C1 ? 4 : 1) storeFloats<layout>(dst, i, n, value(i)[0]);
  }
}

// Doubles are blended one by one, in the same order.
template <Layout layout, class T, int taps>
void blend(const uint8_t* src, ptrdiff_t step, const Neighbourhoods<double>& from, int n, T* dst,
           const CubicFilter& cubic) {
  constexpr int C = channels(layout);
  const auto weights = cubic.weights<double, double>();
  for (int i = 0; i < n; ++i) {
    const double x = from.x[i], y = from.y[i];
    std::array<double, 4> across, down;
    if constexpr (taps == 4) {
      across = weights(x);
      down = weights(y);
    }
    for (int c = 0; c < C; ++c, ++dst) {
      const auto pixel = [&](int k, int row) {
        return getElement(reinterpret_cast<const double*>(src + row * step + from.offset[i]) + k * C + c);
      };
      if constexpr (taps == 2) {
        const double top = pixel(0, 0) + (pixel(1, 0) - pixel(0, 0)) * x;
        putElement(dst, top + y * ((pixel(0, 1) - top) + (pixel(1, 1) - pixel(0, 1)) * x));
      } else {
        const auto sum = [&](int k) {
          return (((pixel(0, k) * across[0] + pixel(1, k) * across[1]) + pixel(2, k) * across[2]) +
                  pixel(3, k) * across[3]) *
                 down[k];
        };
        putElement(dst, ((sum(1) + sum(2)) + sum(0)) + sum(3));
      }
    }
  }
}

}  // namespace pxli
