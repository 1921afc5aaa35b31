// Elements that change places: rows of pixels taken apart into planes and put together from them, rows that become
// columns.
#pragma once

#include <utility>

#include "frame/vec.h"

namespace pxli {

// The elements of the low halves of x and y in turn, or of halves that begin with another one.
template <class T, int first = 0>
Vec<T> interleaveLow(Vec<T> x, Vec<T> y) {
  return [=]<int... i>(std::integer_sequence<int, i...>)->Vec<T> {
    return __builtin_shufflevector(x, y, (first + i / 2 + i % 2 * lanes<T>)...);
  }
  (std::make_integer_sequence<int, lanes<T>>());
}
template <class T>
Vec<T> interleaveHigh(Vec<T> x, Vec<T> y) {
  return interleaveLow<T, lanes<T> / 2>(x, y);
}

// A perfect shuffle: the elements of the first half and of the second half in turn. It moves element i of n to
// 2i mod (n - 1).
template <class T, int K>
Wide<T, K> shuffle(const Wide<T, K>& x) {
  Wide<T, K> y;
  for (int k = 0; k < K / 2; ++k) {
    y.v[2 * k] = interleaveLow<T>(x.v[k], x.v[k + K / 2]);
    y.v[2 * k + 1] = interleaveHigh<T>(x.v[k], x.v[k + K / 2]);
  }
  return y;
}
template <class T>
Wide<T, 3> shuffle(const Wide<T, 3>& x) {
  const auto high = [](Vec<T> v) { return as<T>(_mm_srli_si128(as<long long>(v), 8)); };
  return {interleaveLow<T>(x.v[0], high(x.v[1])), interleaveLow<T>(high(x.v[0]), x.v[2]),
          interleaveLow<T>(x.v[1], high(x.v[2]))};
}

// lanes<T> pixels of K channels, taken apart into a register for each channel: channel c of pixel p moves from element
// K * p + c to c * lanes<T> + p, which is lanes<T> times as far mod (n - 1).
template <class T, int K>
Wide<T, K> deinterleave(Wide<T, K> x) {
  if constexpr (K == 2 && sizeof(T) == 4) {
    return {__builtin_shufflevector(x.v[0], x.v[1], 0, 2, 4, 6), __builtin_shufflevector(x.v[0], x.v[1], 1, 3, 5, 7)};
  }
  for (int factor = 1; factor < lanes<T>; factor *= 2) x = shuffle(x);
  return x;
}

// Pixels put together from a register for each of K channels, K a power of two. As many registers as lanes are rows
// that become columns.
template <class T, int K>
Wide<T, K> interleave(Wide<T, K> x) {
  for (int factor = 1; factor < K; factor *= 2) x = shuffle(x);
  return x;
}

// The first three of every four elements, one after another. Up to two elements behind them are written too.
template <class T>
void storeTriples(T* p, Vec<T> x) {
  if constexpr (sizeof(T) == 4) {
    store(p, x);
  } else {
    auto half = as<uint64_t>(x);
    if (sizeof(T) == 1) half = (half & 0xffffff) | ((half >> 8) & 0xffffff000000);
    const auto put = [](T* p, Vec<uint64_t> v) { _mm_storel_epi64(reinterpret_cast<__m128i*>(p), as<long long>(v)); };
    put(p, half);
    put(p + 6 / sizeof(T), interleaveHigh<uint64_t>(half, half));
  }
}

// lanes<T> pixels put together from a register for each channel. For three channels up to two elements behind them are
// written too.
template <class T>
void storeInterleaved(T* p, const Wide<T, 4>& x) {
  store(p, interleave(x));
}
template <class T>
void storeInterleaved(T* p, const Wide<T, 3>& x) {
  const Wide<T, 4> padded = interleave(Wide<T, 4>{{x.v[0], x.v[1], x.v[2]}});
  for (int k = 0; k < 4; ++k) storeTriples(p + k * 3 * lanes<T> / 4, padded.v[k]);
}

// planes[c][i] = channel c of pixel i, for n pixels.
template <int C, class T>
void splitRow(const T* src, T* const* planes, ptrdiff_t n) {
  constexpr int N = lanes<T>;
  ptrdiff_t i = 0;
  for (; i <= n - N; i += N) {
    const Wide<T, C> x = deinterleave(load<C * N>(src + C * i));
    for (int c = 0; c < C; ++c) store(planes[c] + i, x.v[c]);
  }
  if (i == n) return;
  const Wide<T, C> x = deinterleave(loadPart<C * N>(src + C * i, C * (n - i)));
  for (int c = 0; c < C; ++c) storePart(planes[c] + i, x.v[c], n - i);
}

// Channel c of pixel i = planes[c][i], for n pixels.
template <int C, class T>
void mergeRow(const T* const* planes, T* dst, ptrdiff_t n) {
  constexpr int N = lanes<T>;
  Wide<T, C> x;
  ptrdiff_t i = 0;
  for (; i < n - N; i += N) {
    for (int c = 0; c < C; ++c) x.v[c] = load<N>(planes[c] + i);
    storeInterleaved(dst + C * i, x);
  }
  for (int c = 0; c < C; ++c) x.v[c] = loadPartVec(planes[c] + i, n - i);
  T last[C * N + 2];
  storeInterleaved(last, x);
  std::memcpy(dst + C * i, last, C * (n - i) * sizeof(T));
}

// Every channel of pixel i = src[i], for n pixels.
template <int C, class T>
void repeatRow(const T* src, T* dst, ptrdiff_t n) {
  const T* planes[] = {src, src, src, src};
  mergeRow<C>(planes, dst, n);
}

// dst[i] = the first channel of pixel i, for n pixels. Nothing behind the last of these elements is read.
template <int C, class T>
void extractRow(const T* src, T* dst, ptrdiff_t n) {
  constexpr int N = lanes<T>;
  ptrdiff_t i = 0;
  for (; i < n - N; i += N) store(dst + i, deinterleave(load<C * N>(src + C * i)).v[0]);
  storePart(dst + i, deinterleave(loadPart<C * N>(src + C * i, C * (n - i - 1) + 1)).v[0], n - i);
}

// The first three channels of n four-channel pixels.
template <class T>
void dropFourthRow(const T* src, T* dst, ptrdiff_t n) {
  constexpr int N = lanes<T> / 4;
  ptrdiff_t i = 0;
  for (; i < n - N; i += N) storeTriples(dst + 3 * i, loadVec(src + 4 * i));
  for (; i < n; ++i) std::memcpy(dst + 3 * i, src + 4 * i, 3 * sizeof(T));
}

}  // namespace pxli
