// The arithmetic of laying one picture over another.
//
//   composite<alphaOver>(a, b, operand(alphaA), operand(alphaB))
//
// takes and returns one register of 8u or 16u elements, or one element of another type. An alpha is a fraction whose 1
// is the highest value of the type. Every product is rounded on its own, in the order in which it stands here.
#pragma once

#include <utility>

#include "frame/fraction.h"
#include "pxli/types.h"

namespace pxli {

// One element in the width that it is calculated with. What exceeds it wraps, which only negative alphas bring about.
template <class T>
struct Fraction {
  using Value = std::conditional_t<sizeof(T) < 4, int32_t, std::conditional_t<std::is_signed_v<T>, int64_t, uint64_t>>;
  using Wrapping = std::make_unsigned_t<Value>;
  Value value;
};

// Elements as operands of the functions below: bytes as even and odd ones with 16 bits each.
inline Wide<uint16_t, 2> operand(Vec<uint8_t> x) { return {as<uint16_t>(x) & 255, as<uint16_t>(x) >> 8}; }
inline Vec<uint16_t> operand(Vec<uint16_t> x) { return x; }
inline float operand(float x) { return x; }
template <class T>
requires std::is_integral_v<T> Fraction<T> operand(T x) { return {x}; }

template <class X>
using Operand = decltype(operand(X()));

// Results as elements again. Integers saturate.
inline Vec<uint8_t> element(Vec<uint8_t> x) { return x; }
inline Vec<uint8_t> element(const Wide<uint16_t, 2>& x) { return as<uint8_t>(x.v[0] | x.v[1] << 8); }
inline Vec<uint16_t> element(Vec<uint16_t> x) { return x; }
inline float element(double x) { return static_cast<float>(x); }
template <class T>
T element(Fraction<T> x) {
  using Limits = std::numeric_limits<T>;
  return static_cast<T>(std::clamp<typename Fraction<T>::Value>(x.value, Limits::min(), Limits::max()));
}

inline Wide<uint16_t, 2> product(const Wide<uint16_t, 2>& x, const Wide<uint16_t, 2>& y) {
  return each(byteFraction, x, y);
}
inline Vec<uint16_t> product(Vec<uint16_t> x, Vec<uint16_t> y) { return fraction(x, y); }
template <class T>
Fraction<T> product(Fraction<T> x, Fraction<T> y) {
  using Value = typename Fraction<T>::Value;
  using Wrapping = typename Fraction<T>::Wrapping;
  constexpr int digits = std::numeric_limits<T>::digits;
  const auto p = static_cast<Value>(static_cast<Wrapping>(x.value) * static_cast<Wrapping>(y.value));
  if (std::is_same_v<T, int32_t> && p < 0) return {p / std::numeric_limits<T>::max()};
  return {static_cast<Value>(static_cast<Wrapping>(p) + static_cast<Wrapping>(p >> digits) + 1) >> digits};
}
// In double precision where a complement takes part.
template <class X, class Y>
requires std::is_floating_point_v<X>
auto product(X x, Y y) { return x * y; }

inline Wide<uint16_t, 2> complement(const Wide<uint16_t, 2>& alpha) {
  return each([](auto v) { return v ^ 255; }, alpha);
}
inline Vec<uint16_t> complement(Vec<uint16_t> alpha) { return ~alpha; }
template <class T>
Fraction<T> complement(Fraction<T> alpha) {
  return {std::numeric_limits<T>::max() - alpha.value};
}
inline double complement(float alpha) { return 1 - double{alpha}; }

inline Vec<uint8_t> sum(const Wide<uint16_t, 2>& x, const Wide<uint16_t, 2>& y) {
  return addSaturated<uint8_t>(element(x), element(y));
}
inline Vec<uint16_t> sum(Vec<uint16_t> x, Vec<uint16_t> y) { return addSaturated<uint16_t>(x, y); }
template <class T>
Fraction<T> sum(Fraction<T> x, Fraction<T> y) {
  return {x.value + y.value};
}
template <class X, class Y>
requires std::is_floating_point_v<X>
auto sum(X x, Y y) { return x + y; }

// The operations on colours that are multiplied by their alpha, and on the alphas themselves.
template <PxlAlphaOp op, class V>
auto blend(V a, V b, V alphaA, V alphaB) {
  if constexpr (op == alphaOver) return sum(a, product(b, complement(alphaA)));
  if constexpr (op == alphaIn) return product(a, alphaB);
  if constexpr (op == alphaOut) return product(a, complement(alphaB));
  if constexpr (op == alphaAtop) return sum(product(a, alphaB), product(b, complement(alphaA)));
  if constexpr (op == alphaXor) return sum(product(a, complement(alphaB)), product(b, complement(alphaA)));
  if constexpr (op == alphaPlus) return sum(a, b);
}

// Sums of weighted colours stay in their range where no alpha is negative. Otherwise operations that don't saturate
// wrap.
template <bool saturates, class V, class Alpha>
auto elementFor(const V& x, [[maybe_unused]] const Alpha& alphaA, [[maybe_unused]] const Alpha& alphaB) {
  if constexpr (!saturates && requires { x.value; }) {
    using T = decltype(element(x));
    if (std::is_signed_v<T> && (alphaA.value | alphaB.value) < 0) return static_cast<T>(x.value);
  }
  return element(x);
}

template <PxlAlphaOp op, class X>
X composite(X x, X y, Operand<X> alphaA, Operand<X> alphaB) {
  constexpr PxlAlphaOp blending = op % 6;
  auto a = operand(x), b = operand(y);
  if constexpr (op < alphaOverPremul) {
    b = product(b, alphaB);
    if constexpr (std::is_same_v<X, float> && (op == alphaIn || op == alphaAtop)) {
      alphaB = product(alphaA, alphaB);  // floats multiply the two alphas first
    } else {
      a = product(a, alphaA);
    }
  }
  constexpr bool saturates = op >= alphaPlus && op != alphaInPremul && op != alphaOutPremul;
  return elementFor<saturates>(blend<blending>(a, b, alphaA, alphaB), alphaA, alphaB);
}

// The alpha of the result.
template <PxlAlphaOp op, class X>
X compositeAlpha(X alphaA, X alphaB) {
  constexpr PxlAlphaOp blending = op % 6;
  if constexpr (blending == alphaAtop) return alphaB;
  const auto a = operand(alphaA), b = operand(alphaB);
  return elementFor<blending == alphaPlus>(blend<blending>(a, b, a, b), a, b);
}

// Pixels of four channels in one register

// The alpha of each pixel, for all of its channels.
inline Wide<uint16_t, 2> alphasOf(Vec<uint8_t> pixels) {
  const auto odd = as<long long>(as<uint16_t>(pixels) >> 8);
  const auto alphas = as<uint16_t>(_mm_shufflehi_epi16(_mm_shufflelo_epi16(odd, 0xf5), 0xf5));
  return {alphas, alphas};
}
inline Vec<uint16_t> alphasOf(Vec<uint16_t> pixels) {
  return as<uint16_t>(_mm_shufflehi_epi16(_mm_shufflelo_epi16(as<long long>(pixels), 0xff), 0xff));
}

// All bits of the fourth channels.
template <class T>
Vec<T> alphaMask() {
  return as<T>(Vec<uint64_t>{} + (sizeof(T) == 1 ? 0xff000000ff000000 : 0xffff000000000000));
}

// The colours multiplied by the alpha of their pixel, which stays.
inline Wide<uint16_t, 2> premultiplied(Vec<uint8_t> pixels) {
  auto weights = alphasOf(pixels);
  weights.v[1] |= operand(alphaMask<uint8_t>()).v[1];
  return product(operand(pixels), weights);
}
inline Vec<uint16_t> premultiplied(Vec<uint16_t> pixels) {
  return product(pixels, alphasOf(pixels) | alphaMask<uint16_t>());
}

// Calls work with the operation, one of the first `count`, as a constant.
template <PxlAlphaOp count, class Work>
void withOperation(PxlAlphaOp op, Work work) {
  [&]<PxlAlphaOp... each>(std::integer_sequence<PxlAlphaOp, each...>) {
    static_cast<void>((... || (op == each && (work(std::integral_constant<PxlAlphaOp, each>()), true))));
  }
  (std::make_integer_sequence<PxlAlphaOp, count>());
}

}  // namespace pxli
