// Pixels blended from neighbourhoods that are known to be readable. Doubles are worked on in double precision,
// everything else in single precision.
#pragma once

#include <functional>

#include "frame/convert.h"
#include "frame/interleave.h"
#include "frame/round.h"
#include "frame/rows.h"

namespace pxli {

// The precision for pixels of a type, which fractions of positions are rounded to.
template <class T>
using Work = std::conditional_t<std::is_same_v<T, double>, double, float>;

// How many positions are worked on together. Registers take them in groups, from any one on and behind the last one.
constexpr int blockSize = 256, groupSize = 16;
constexpr int endOfGroup(int n) { return (n + groupSize - 1) / groupSize * groupSize; }

// What pixels are blended from: the first pixel of each neighbourhood, in bytes from the start of a plane, and the
// distances to the position.
template <class D>
struct Cells {
  int64_t offset[blockSize];
  D x[blockSize], y[blockSize];
};

// Loading and storing

// The even 32-bit words of two registers, and the odd ones.
template <class V>
Wide<int32_t, 2> evenAndOdd(V a, V b) {
  return deinterleave(Wide<int32_t, 2>{as<int32_t>(a), as<int32_t>(b)});
}

template <class T>
int wordAt(const void* p) {
  T value;
  std::memcpy(&value, p, sizeof value);
  return value;
}
inline __m128i load4(const void* p) { return _mm_cvtsi32_si128(wordAt<int>(p)); }
// Eight bytes from a on and eight from b on.
inline __m128i load8(const void* a, const void* b) {
  const auto low = as<double>(_mm_loadl_epi64(static_cast<const __m128i*>(a)));
  return as<long long>(_mm_loadh_pd(low, static_cast<const double*>(b)));
}
inline __m128i wordsOf(__m128i bytes) { return _mm_unpacklo_epi8(bytes, __m128i{}); }

// The words of a pixel and the next one side by side: channel by channel, or for four pixels of one channel. Nothing
// behind them is read.
template <Layout layout>
__m128i pairsAt(const uint8_t* p, const int64_t* at) {
  if constexpr (layout == C1) {
    const auto pair = [=](int k) { return wordAt<uint16_t>(p + at[k]); };
    const __m128i two = _mm_insert_epi16(_mm_cvtsi32_si128(pair(0)), pair(1), 1);
    return wordsOf(_mm_insert_epi16(_mm_insert_epi16(two, pair(2), 2), pair(3), 3));
  } else {
    p += *at;
    const __m128i next = layout == C3 ? _mm_srli_epi32(load4(p + 2), 8) : load4(p + 4);
    return wordsOf(_mm_unpacklo_epi8(load4(p), next));
  }
}

// Stores n pixels. bytes(i) has 16 bytes: pixels from i on of one channel, or four of more channels, with room for a
// fourth one.
template <Layout layout, class Bytes>
void storePixels(uint8_t* dst, int n, Bytes bytes) {
  constexpr int size = channels(layout);
  static constexpr auto colours = colourMask<uint8_t, 1>();
  for (int i = 0; i < n; i += size == 1 ? 16 : 4) {
    Vec<uint8_t> v = bytes(i);
    const int rest = (n - i) * size;
    if constexpr (layout == AC4) v = select(loadVec(colours.table), v, loadPartVec(dst + i * size, rest));
    if constexpr (layout == C3) {  // The next pixels overwrite the last four bytes.
      const Vec<uint64_t> first = splat(uint64_t{0xffffff}), w = as<uint64_t>(v);
      const __m128i pairs = as<long long>((w & first) | (w >> 8 & first << 24));
      v = as<uint8_t>(_mm_or_si128(_mm_move_epi64(pairs), _mm_slli_si128(_mm_srli_si128(pairs, 8), 6)));
    }
    storePart(dst + i * size, v, rest);
  }
}

// four(i) has the channels of pixel i, or pixels i to i + 3 of one channel, as integers.
template <Layout layout, class Four>
void storeBytes(uint8_t* dst, int n, Four four) {
  constexpr int turn = layout == C1 ? 4 : 1;
  storePixels<layout>(dst, n, [&](int i) {
    const auto two = [&](int k) { return narrow<int16_t, int32_t>({four(k), four(k + turn)}); };
    return narrow<uint8_t, int16_t>({two(i), two(i + 2 * turn)});
  });
}

// The channels of a pixel.
template <Layout layout, class T>
Vec<float> floatsAt(const uint8_t* p) {
  constexpr int size = channels(layout) * static_cast<int>(sizeof(T));
  __m128i pixel = size >= 8 ? _mm_loadl_epi64(reinterpret_cast<const __m128i*>(p)) : load4(p);
  if constexpr (size == 16) pixel = as<long long>(loadVec(p));
  if constexpr (size == 12) pixel = _mm_unpacklo_epi64(pixel, load4(p + 8));
  if constexpr (size == 6) pixel = _mm_insert_epi16(pixel, wordAt<uint16_t>(p + 4), 2);
  auto floats = to<float>(as<T>(pixel));
  return part(floats, 0);
}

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

// A register for each channel of some pixels. They are calculated with like a single one.
template <int count>
struct Channels : Wide<float, count> {
  friend Channels operator+(const Channels& x, const Channels& y) { return {each(std::plus(), x, y)}; }
  friend Channels operator-(const Channels& x, const Channels& y) { return {each(std::minus(), x, y)}; }
  friend Channels operator*(const Channels& x, Vec<float> y) {
    return {each([y](Vec<float> v) { return v * y; }, x)};
  }
};

// What registers hold: one channel of four pixels, or, where loading is quicker, the channels of one pixel.
template <Layout layout, class T>
using Pixels = std::conditional_t<layout != C1 && sizeof(T) == 1, Channels<channels(layout)>, Vec<float>>;

// The first bytes of 32-bit words, the second ones and so on. They stay where they are in the words, but for the last
// ones: they count 2^8 or 2^16 times as much, which only changes exponents.
template <int count>
Channels<count> bytesOf(Vec<uint32_t> words) {
  Channels<count> bytes;
  for (int k = 0; k < count; ++k) {
    bytes.v[k] = _mm_cvtepi32_ps(as<long long>(k == 3 ? words >> 24 : words & 0xffu << 8 * k));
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
    for (int k = 0; k < taps; ++k) result[k] = bytes.v[k];
  } else if constexpr (sizeof(T) == 1) {
    const auto pairs = as<uint32_t>(pairsAt<layout>(p, at));
    result = {toFloat(pairs & 0xffff), toFloat(pairs >> 16)};
  } else if constexpr (layout == C1) {
    const auto words = wordsAt<taps * sizeof(T) / 4>(p, at);
    for (int k = 0; k < taps; ++k) {
      if constexpr (std::is_same_v<T, float>) {
        result[k] = as<float>(words[k]);
      } else {
        using Wide = std::conditional_t<std::is_signed_v<T>, int32_t, uint32_t>;
        const auto word = as<Wide>(words[k / 2]);
        result[k] = toFloat((k % 2 == 0 ? word << 16 : word) >> 16);
      }
    }
  } else {
    for (int k = 0; k < taps; ++k) result[k] = floatsAt<layout, T>(p + *at + k * size);
  }
  return result;
}

// What a filter has rounded itself.
inline Vec<int32_t> toInt(Vec<int32_t> x) { return x; }

// Stores pixel i, or pixels i to i + 3 of one channel, of n.
template <Layout layout, class T>
void storeFloats(T* dst, int i, int n, Vec<float> v) {
  constexpr int count = colourCount(layout) == 3 ? 3 : 4;
  Vec<T> elements;
  if constexpr (std::is_same_v<T, float>) {
    elements = v;
  } else {
    elements = narrow<T, int32_t>({toInt(v), toInt(v)});
  }
  if (layout == C1 && n - i < count) return storePart(dst + i, elements, n - i);
  std::memcpy(dst + i * channels(layout), &elements, count * sizeof(T));
}

// Filters blend neighbourhoods, each in its own order of arithmetic: row(k) has the pixels of a row, x(k) and y(k) are
// the weights that the distances give.

// Linear filters weigh rows or columns first, or add parts of differences: from row to row, with rounded results or
// without, or from pixel to pixel.
enum class Order { rows, columns, differences, roundedDifferences, steps };

// The weights are the distances themselves.
template <Order order>
struct LinearFilter {
  static constexpr int taps = 2;

  template <class V>
  static auto weights() {
    return [](V t) { return std::array{t}; };
  }
  template <class Row, class X, class Y>
  static auto blend(Row row, X x, Y y) {
    const auto [a, b] = row(0);
    const auto [c, d] = row(1);
    const auto mix = [](auto p, auto q, auto w) { return p * (1.0f - w) + q * w; };
    if constexpr (order == Order::rows) {
      return mix(mix(a, b, x(0)), mix(c, d, x(0)), y(0));
    } else if constexpr (order == Order::columns) {
      return mix(mix(a, c, y(0)), mix(b, d, y(0)), x(0));
    } else {
      const auto top = a + (b - a) * x(0);
      if constexpr (order == Order::steps) {
        return top + ((c - top) + (d - c) * x(0)) * y(0);
      } else if constexpr (order == Order::differences) {
        return top + (c + (d - c) * x(0) - top) * y(0);
      } else {
        return truncate(0.5f + top + (c + (d - c) * x(0) - top) * y(0));
      }
    }
  }
};

// The polynomial through four pixels, with the weights for a position t behind the first one.
struct LagrangeFilter {
  static constexpr int taps = 4;

  template <class Row, class X, class Y>
  static auto blend(Row row, X x, Y y) {
    const auto sum = [=](int k) {
      const auto [a, b, c, d] = row(k);
      return ((a * x(0) + b * x(1)) + (c * x(2) + d * x(3))) * y(k);
    };
    return (sum(0) + sum(2)) + (sum(1) + sum(3));
  }

  template <class V>
  static auto weights() {
    constexpr float third = 1.0f / 3, sixth = 1.0f / 6;
    return [](V t) -> std::array<V, 4> {
      t -= 1.0f;
      const V t2 = t * t, t3 = t * t2;
      const auto polynomial = [=](float c3, float c2, float c1, float c0) {
        return (t3 * c3 + t2 * c2) + (t * c1 + c0);
      };
      return {polynomial(-sixth, 0.5f, -third, 0), polynomial(0.5f, -1, -0.5f, 1), polynomial(-0.5f, 0.5f, 1, 0),
              polynomial(sixth, 0, -sixth, 0)};
    };
  }
};

// The cubic filters of Mitchell and Netravali, for a position t behind the second pixel. B = 0 goes through the pixels.
struct CubicFilter {
  static constexpr int taps = 4;
  double b, c;

  template <class Row, class X, class Y>
  static auto blend(Row row, X x, Y y) {
    const auto sum = [=](int k) {
      const auto [a, b, c, d] = row(k);
      return (((a * x(0) + b * x(1)) + c * x(2)) + d * x(3)) * y(k);
    };
    return ((sum(1) + sum(2)) + sum(0)) + sum(3);
  }

  template <class V>
  auto weights() const {
    using W = std::conditional_t<std::is_same_v<V, double>, double, float>;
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

// Fills n pixels from neighbourhoods, the first of which begins at src.
template <Layout layout, class T, class Filter>
[[gnu::flatten, gnu::noinline]] void blend(const uint8_t* src, ptrdiff_t step, const Cells<float>& from, int n, T* dst,
                                           const Filter& filter) {
  constexpr bool isBytes = sizeof(T) == 1, holdsPixels = layout == C1 || isBytes;
  constexpr int taps = Filter::taps;
  float across[taps][blockSize], down[taps][blockSize];
  if constexpr (taps == 4) {
    const auto weights = filter.template weights<Vec<float>>();
    for (int i = 0; i < endOfGroup(n); i += 4) {
      const auto x = weights(loadVec(from.x + i)), y = weights(loadVec(from.y + i));
      for (int k = 0; k < taps; ++k) {
        storeVec(across[k] + i, layout == C1 && isBytes ? x[k] * byteUnits[k] : x[k]);
        storeVec(down[k] + i, y[k]);
      }
    }
  }
  const auto value = [&](int i) {
    const auto at = [i](const float* p) { return holdsPixels ? loadVec(p + i) : splat(p[i]); };
    return Filter::blend([&](int k) { return tapsAt<layout, T, taps>(src + k * step, from.offset + i); },
                         [&](int k) { return at(taps == 2 ? from.x : across[k]); },
                         [&](int k) { return at(taps == 2 ? from.y : down[k]); });
  };
  if constexpr (isBytes && layout != C1) {
    storePixels<layout>(dst, n, [&](int i) {
      const auto pixels = value(i);
      const auto channel = [&](int c) {
        return c < channels(layout) ? toInt(pixels.v[c] * byteUnits[c]) : Vec<int32_t>{};
      };
      const auto two = [&](int c) { return narrow<int16_t, int32_t>({channel(c), channel(c + 1)}); };
      const __m128i v = as<long long>(narrow<uint8_t, int16_t>({two(0), two(2)})), next = _mm_srli_si128(v, 4);
      return as<uint8_t>(_mm_unpacklo_epi16(_mm_unpacklo_epi8(v, next), _mm_unpackhi_epi8(v, next)));
    });
  } else if constexpr (isBytes) {
    storeBytes<layout>(dst, n, [&](int i) { return toInt(value(i)); });
  } else {
    for (int i = 0; i < n; i += layout == C1 ? 4 : 1) storeFloats<layout>(dst, i, n, value(i));
  }
}

// Doubles are blended one by one.
template <Layout layout, class Filter>
void blend(const uint8_t* src, ptrdiff_t step, const Cells<double>& from, int n, double* dst, const Filter& filter) {
  constexpr int C = channels(layout);
  const auto weights = filter.template weights<double>();
  for (int i = 0; i < n; ++i) {
    const auto x = weights(from.x[i]), y = weights(from.y[i]);
    for (int c = 0; c < C; ++c, ++dst) {
      const auto row = [&](int k) {
        std::array<double, Filter::taps> pixels;
        for (int t = 0; t < Filter::taps; ++t) {
          pixels[t] = getElement(reinterpret_cast<const double*>(src + k * step + from.offset[i]) + t * C + c);
        }
        return pixels;
      };
      putElement(dst, Filter::blend(
                          row, [&](int k) { return x[k]; }, [&](int k) { return y[k]; }));
    }
  }
}

}  // namespace pxli
