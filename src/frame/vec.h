// One SSE2 register of elements, and blocks of several.
//
// The operators of the language work on registers: x + y, x > y ? x : y, x & y. The functions here are what the
// language has no word for: loads and stores at any address, parts of registers, widening, saturation. Two are there
// because the operator is slow: `equal` for 64-bit integers, and `shiftRight` for counts that are not constant.
#pragma once

#include <emmintrin.h>

#include <algorithm>
#include <array>
#include <bit>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <limits>
#include <type_traits>

namespace pxli {

template <class T>
struct VecOf {
  typedef T type __attribute__((vector_size(16)));
};
template <class T>
using Vec = typename VecOf<T>::type;

template <class T>
constexpr int lanes = 16 / sizeof(T);

constexpr int registerCount = sizeof(void*) == 8 ? 16 : 8;

// How many registers of pixels an inner loop takes at once where each needs so many others, for its results and on the
// way to them. A quarter of all is left for what the loop reads.
constexpr int atOnce(int needed) { return std::max(registerCount * 3 / 4 / needed, 1); }

// The element type of a register.
template <class V>
using Lane = std::remove_cvref_t<decltype(std::declval<V>()[0])>;

// The unsigned integer as wide as T.
template <class T>
using Bits = std::conditional_t<
    sizeof(T) == 1, uint8_t,
    std::conditional_t<sizeof(T) == 2, uint16_t, std::conditional_t<sizeof(T) == 4, uint32_t, uint64_t>>>;

// K registers that are worked on together.
template <class T, int K>
struct Wide {
  Vec<T> v[K];
};

// N elements: one register, or as many as they fill.
template <class T, int N>
using Block = std::conditional_t<N * sizeof(T) == 16, Vec<T>, Wide<T, N * sizeof(T) / 16>>;

template <class To, class V>
Vec<To> as(V v) {
  return reinterpret_cast<Vec<To>>(v);
}

// By way of an integer: a float minus 0 would be calculated.
template <class T>
Vec<T> splat(T value) {
  return as<T>(std::bit_cast<Bits<T>>(value) - Vec<Bits<T>>{});
}

// op on every register of some blocks.
template <class Op, class T, int K, class... More>
auto each(Op op, const Wide<T, K>& x, const More&... more) {
  Wide<Lane<decltype(op(x.v[0], more.v[0]...))>, K> result;
  for (int k = 0; k < K; ++k) result.v[k] = op(x.v[k], more.v[k]...);
  return result;
}
template <class Op, class V, class... More>
requires requires(V v) { v[0]; }
auto each(Op op, V x, More... more) { return op(x, more...); }

// mask ? x : y, lane by lane, for masks of all ones or all zeros.
template <class M, class V>
V select(M mask, V x, V y) {
  const auto a = as<int32_t>(x), b = as<int32_t>(y);
  return as<Lane<V>>(b ^ ((a ^ b) & as<int32_t>(mask)));
}

// Such a mask of x == y. The compiler compares 64-bit integers one by one.
template <class V>
V equal(V x, V y) {
  if constexpr (sizeof(Lane<V>) < 8) return as<Lane<V>>(x == y);
  const auto halves = as<int32_t>(x) == as<int32_t>(y);
  return as<Lane<V>>(halves & __builtin_shufflevector(halves, halves, 1, 0, 3, 2));
}

// Any lane of such a mask.
template <class M>
bool any(M mask) {
  return _mm_movemask_epi8(as<long long>(mask)) != 0;
}

// The elements of a register as indices, taken out two at a time.
inline std::array<size_t, 4> indices(Vec<uint32_t> v) {
  const uint64_t low = as<uint64_t>(v)[0], high = as<uint64_t>(v)[1];
  return {static_cast<uint32_t>(low), static_cast<size_t>(low >> 32), static_cast<uint32_t>(high),
          static_cast<size_t>(high >> 32)};
}

// Memory

// One element at any address: steps may be odd, so a typed pointer may not be followed.
template <class T>
std::remove_const_t<T> getElement(T* p) {
  std::remove_const_t<T> value;
  std::memcpy(&value, static_cast<const void*>(p), sizeof value);
  return value;
}
template <class T>
void putElement(T* p, std::type_identity_t<T> value) {
  std::memcpy(static_cast<void*>(p), &value, sizeof value);
}

template <class T>
Vec<T> loadVec(const T* p) {
  return as<T>(_mm_loadu_si128(reinterpret_cast<const __m128i*>(p)));
}

template <class T>
void storeVec(T* p, Vec<T> v) {
  _mm_storeu_si128(reinterpret_cast<__m128i*>(p), as<long long>(v));
}

// The first n of a register's bytes, 0 < n < 16, without touching others: two overlapping words cover them.
[[gnu::noinline]] inline __m128i loadBytes(const void* from, ptrdiff_t n) {
  const char* p = static_cast<const char*>(from);
  const auto eight = [p](ptrdiff_t at) { return _mm_loadl_epi64(reinterpret_cast<const __m128i*>(p + at)); };
  const auto four = [p](ptrdiff_t at) { return _mm_cvtsi32_si128(getElement(reinterpret_cast<const int*>(p + at))); };
  const auto bits = [](ptrdiff_t bytes) { return _mm_cvtsi32_si128(static_cast<int>(8 * bytes)); };
  if (n > 8) return _mm_unpacklo_epi64(eight(0), _mm_srl_epi64(eight(n - 8), bits(16 - n)));
  if (n >= 4) return four(0) | _mm_sll_epi64(four(n - 4), bits(n - 4));
  const auto byte = [p](ptrdiff_t at) { return static_cast<uint8_t>(p[at]) << 8 * at; };
  return _mm_cvtsi32_si128(byte(0) | byte(n / 2) | byte(n - 1));
}

[[gnu::noinline]] inline void storeBytes(void* to, __m128i v, ptrdiff_t n) {
  char* p = static_cast<char*>(to);
  uint64_t word[2];
  _mm_storeu_si128(reinterpret_cast<__m128i*>(word), v);
  const char* bytes = reinterpret_cast<const char*>(word);
  const auto copy = [p, bytes](auto size, ptrdiff_t at) { std::memcpy(p + at, bytes + at, size); };
  using std::integral_constant;
  if (n >= 8) {
    copy(integral_constant<size_t, 8>(), 0);
    copy(integral_constant<size_t, 8>(), n - 8);
  } else if (n >= 4) {
    copy(integral_constant<size_t, 4>(), 0);
    copy(integral_constant<size_t, 4>(), n - 4);
  } else {
    p[0] = bytes[0];
    p[n / 2] = bytes[n / 2];
    p[n - 1] = bytes[n - 1];
  }
}

template <int N, class T>
Block<T, N> load(const T* p) {
  if constexpr (N == lanes<T>) {
    return loadVec(p);
  } else {
    Block<T, N> x;
    for (int k = 0; k * lanes<T> < N; ++k) x.v[k] = loadVec(p + k * lanes<T>);
    return x;
  }
}

template <class T>
void store(T* p, Vec<T> x) {
  storeVec(p, x);
}
template <class T, int K>
void store(T* p, const Wide<T, K>& x) {
  for (int k = 0; k < K; ++k) storeVec(p + k * lanes<T>, x.v[k]);
}

// The first n elements of a block, 0 < n < N; the others are zero, or are not written.
template <class T>
Vec<T> loadPartVec(const T* p, ptrdiff_t n) {
  if (n >= lanes<T>) return loadVec(p);
  return n > 0 ? as<T>(loadBytes(p, n * sizeof(T))) : Vec<T>{};
}

template <int N, class T>
Block<T, N> loadPart(const T* p, ptrdiff_t n) {
  if constexpr (N == lanes<T>) {
    return as<T>(loadBytes(p, n * sizeof(T)));
  } else {
    Block<T, N> x;
    for (int k = 0; k * lanes<T> < N; ++k) x.v[k] = loadPartVec(p + k * lanes<T>, n - k * lanes<T>);
    return x;
  }
}

template <class T>
void storePart(T* p, Vec<T> x, ptrdiff_t n) {
  if (n >= lanes<T>) return storeVec(p, x);
  if (n > 0) storeBytes(p, as<long long>(x), n * sizeof(T));
}
template <class T, int K>
void storePart(T* p, const Wide<T, K>& x, ptrdiff_t n) {
  for (int k = 0; k < K; ++k) storePart(p + k * lanes<T>, x.v[k], n - k * lanes<T>);
}

// Wider and narrower integers

// The signed type of twice the width, which holds every value of T.
template <class T>
using Wider = std::conditional_t<sizeof(T) == 1, int16_t, std::conditional_t<sizeof(T) == 2, int32_t, int64_t>>;

template <class T>
Wide<Wider<T>, 2> widen(Vec<T> x) {
  const __m128i v = as<long long>(x);
  const __m128i high = as<long long>(std::is_signed_v<T> ? as<T>(x < Vec<T>{}) : Vec<T>{});
  if constexpr (sizeof(T) == 1) {
    return {as<int16_t>(_mm_unpacklo_epi8(v, high)), as<int16_t>(_mm_unpackhi_epi8(v, high))};
  } else if constexpr (sizeof(T) == 2) {
    return {as<int32_t>(_mm_unpacklo_epi16(v, high)), as<int32_t>(_mm_unpackhi_epi16(v, high))};
  } else {
    return {as<int64_t>(_mm_unpacklo_epi32(v, high)), as<int64_t>(_mm_unpackhi_epi32(v, high))};
  }
}

// x < y ? x : y and x > y ? x : y, also in that a NaN gives y. The compiler does not find all the instructions.
template <class V>
V minimum(V x, V y) {
  if constexpr (std::is_same_v<V, Vec<float>>) {
    return _mm_min_ps(x, y);
  } else if constexpr (std::is_same_v<V, Vec<double>>) {
    return _mm_min_pd(x, y);
  } else if constexpr (std::is_same_v<V, Vec<uint16_t>>) {
    return x - as<uint16_t>(_mm_subs_epu16(as<long long>(x), as<long long>(y)));
  } else {
    return x < y ? x : y;
  }
}
template <class V>
V maximum(V x, V y) {
  if constexpr (std::is_same_v<V, Vec<float>>) {
    return _mm_max_ps(x, y);
  } else if constexpr (std::is_same_v<V, Vec<double>>) {
    return _mm_max_pd(x, y);
  } else {
    return x > y ? x : y;
  }
}

// Two registers of integers twice as wide as T, saturated to T. Unsigned ones must be below half of their range.
template <class T, class W>
Vec<T> narrow(const Wide<W, 2>& x) {
  const __m128i lo = as<long long>(x.v[0]), hi = as<long long>(x.v[1]);
  if constexpr (std::is_same_v<T, uint8_t>) {
    return as<T>(_mm_packus_epi16(lo, hi));
  } else if constexpr (std::is_same_v<T, int8_t>) {
    return as<T>(_mm_packs_epi16(lo, hi));
  } else if constexpr (std::is_same_v<T, int16_t>) {
    return as<T>(_mm_packs_epi32(lo, hi));
  } else if constexpr (std::is_same_v<T, uint16_t>) {
    // There is no unsigned form: shift the range down and back. First the upper half of each value is raised to -1 or
    // more, which no result shows and which keeps the subtraction from wrapping.
    const auto shifted = [](Vec<W> v) {
      const auto raised = _mm_max_epi16(as<long long>(v), _mm_set1_epi32(-32768));
      return _mm_sub_epi32(raised, _mm_set1_epi32(32768));
    };
    return as<T>(as<int16_t>(_mm_packs_epi32(shifted(x.v[0]), shifted(x.v[1]))) ^ int16_t{-32768});
  } else {
    static_assert(std::is_same_v<T, int32_t>);
    // A value fits where its upper half repeats the sign of the lower one.
    const auto a = as<int32_t>(x.v[0]), b = as<int32_t>(x.v[1]);
    const Vec<T> low = __builtin_shufflevector(a, b, 0, 2, 4, 6), high = __builtin_shufflevector(a, b, 1, 3, 5, 7);
    return select(high == low >> 31, low, (high >> 31) ^ std::numeric_limits<T>::max());
  }
}

// The upper halves of the products of 16-bit integers, and of unsigned 32-bit ones.
template <class T>
Vec<T> mulHigh(Vec<T> x, Vec<T> y) {
  static_assert(sizeof(T) == 2 || std::is_same_v<T, uint32_t>);
  const __m128i a = as<long long>(x), b = as<long long>(y);
  if constexpr (sizeof(T) == 4) {
    const auto even = as<uint64_t>(_mm_mul_epu32(a, b));
    const auto odd = as<uint64_t>(_mm_mul_epu32(_mm_srli_epi64(a, 32), _mm_srli_epi64(b, 32)));
    return as<T>(even >> 32 | (odd & 0xffffffff00000000));
  }
  return as<T>(std::is_signed_v<T> ? _mm_mulhi_epi16(a, b) : _mm_mulhi_epu16(a, b));
}

// The exact products of 8-bit or 16-bit integers, in signed elements of twice the width for signed ones.
template <class T>
auto products(Vec<T> x, Vec<T> y) {
  using Product = std::conditional_t<std::is_signed_v<T>, Wider<T>, Bits<Wider<T>>>;
  if constexpr (sizeof(T) == 1) {
    return each([](auto a, auto b) { return as<Product>(as<uint16_t>(a) * as<uint16_t>(b)); }, widen<T>(x),
                widen<T>(y));
  } else {
    const __m128i low = as<long long>(as<Bits<T>>(x) * as<Bits<T>>(y)), high = as<long long>(mulHigh<T>(x, y));
    return Wide<Product, 2>{as<Product>(_mm_unpacklo_epi16(low, high)), as<Product>(_mm_unpackhi_epi16(low, high))};
  }
}

// The magnitude. That of the lowest integer is itself.
template <class V>
V absolute(V x) {
  if constexpr (std::is_same_v<Lane<V>, float>) {
    return as<float>(as<int32_t>(x) & std::numeric_limits<int32_t>::max());
  } else {
    return maximum(x, V{} - x);
  }
}

// (x + y + 1) / 2 of unsigned integers, without overflow.
template <class T>
Vec<T> average(Vec<T> x, Vec<T> y) {
  static_assert(std::is_unsigned_v<T> && sizeof(T) <= 2);
  const __m128i a = as<long long>(x), b = as<long long>(y);
  return as<T>(sizeof(T) == 1 ? _mm_avg_epu8(a, b) : _mm_avg_epu16(a, b));
}

// x >> count where count is not a constant. With signed integers, both operators take it through memory in the 32-bit
// code; bytes have no such instruction. The count of unsigned bytes and 16-bit integers may be their width.
template <class V>
V shiftRight(V x, int count) {
  using T = Lane<V>;
  const __m128i v = as<long long>(x), n = _mm_cvtsi32_si128(count);
  if constexpr (std::is_same_v<T, uint8_t>) return as<T>(_mm_srl_epi16(v, n)) & splat(static_cast<T>(0xff >> count));
  if constexpr (std::is_same_v<T, uint16_t>) return as<T>(_mm_srl_epi16(v, n));
  if constexpr (std::is_same_v<T, uint32_t>) return as<T>(_mm_srl_epi32(v, n));
  if constexpr (std::is_same_v<T, uint64_t>) return as<T>(_mm_srl_epi64(v, n));
  if constexpr (std::is_same_v<T, int16_t>) return as<T>(_mm_sra_epi16(v, n));
  if constexpr (std::is_same_v<T, int32_t>) return as<T>(_mm_sra_epi32(v, n));
  if constexpr (std::is_same_v<T, int64_t>) return as<T>(shiftRight(as<uint64_t>(x ^ x >> 63), count)) ^ x >> 63;
}

// Saturating sums and differences in one register.

template <class T>
Vec<T> addSaturated(Vec<T> x, Vec<T> y) {
  const __m128i a = as<long long>(x), b = as<long long>(y);
  if constexpr (std::is_same_v<T, uint8_t>) return as<T>(_mm_adds_epu8(a, b));
  if constexpr (std::is_same_v<T, uint16_t>) return as<T>(_mm_adds_epu16(a, b));
  if constexpr (std::is_same_v<T, int16_t>) return as<T>(_mm_adds_epi16(a, b));
  if constexpr (std::is_same_v<T, int32_t>) {
    // An overflow has a sign that neither operand has; the limit is on the side of x.
    const Vec<int32_t> sum = as<int32_t>(_mm_add_epi32(a, b));
    const Vec<int32_t> overflow = (~(x ^ y) & (x ^ sum)) >> 31;
    return select(overflow, (x >> 31) ^ std::numeric_limits<int32_t>::max(), sum);
  }
}

template <class T>
Vec<T> subSaturated(Vec<T> x, Vec<T> y) {
  const __m128i a = as<long long>(x), b = as<long long>(y);
  if constexpr (std::is_same_v<T, uint8_t>) return as<T>(_mm_subs_epu8(a, b));
  if constexpr (std::is_same_v<T, uint16_t>) return as<T>(_mm_subs_epu16(a, b));
  if constexpr (std::is_same_v<T, int16_t>) return as<T>(_mm_subs_epi16(a, b));
  if constexpr (std::is_same_v<T, int32_t>) {
    const Vec<int32_t> difference = as<int32_t>(_mm_sub_epi32(a, b));
    const Vec<int32_t> overflow = ((x ^ y) & (x ^ difference)) >> 31;
    return select(overflow, (x >> 31) ^ std::numeric_limits<int32_t>::max(), difference);
  }
}

}  // namespace pxli
