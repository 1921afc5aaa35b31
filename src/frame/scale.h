// The rule of every integer result with a scale factor: the exact value times 2^-scaleFactor, rounded to the nearest
// integer with ties to even, saturated to the pixel type.
#pragma once

#include "frame/vec.h"

namespace pxli {

// For factors above 0. The value and half a unit must fit its type W.
struct ScaleDown {
  int shift;
  template <class V>
  V operator()(V v) const {
    const auto half = static_cast<Lane<V>>((Lane<V>{1} << (shift - 1)) - 1);
    return shiftRight(v + (shiftRight(v, shift) & 1) + half, shift);
  }
};

// The same where half a unit more does not fit.
struct ScaleDownFull {
  int shift;
  template <class V>
  V operator()(V v) const {
    if constexpr (std::is_same_v<V, Vec<uint32_t>>) {
      return as<uint32_t>(ScaleDownFull{shift - 1}(as<int32_t>(v >> 1), as<int32_t>(v)));  // only for shifts above 1
    } else {
      return (*this)(v, V{});
    }
  }

  // Where `odd` is odd, the value is v + 1/2 for signed integers, and v - 1/2 for unsigned ones of up to 16 bits.
  template <class V>
  V operator()(V v, V odd) const {
    using T = Lane<V>;
    if constexpr (std::is_signed_v<T>) {
      // The rest has room for half a unit.
      const auto ones = [](int n) { return static_cast<Bits<T>>((Bits<T>{1} << n) - 1); };
      const V quotient = shiftRight(v, shift);
      const auto rest = (as<Bits<T>>(v) & ones(shift)) + ones(shift - 1) + (as<Bits<T>>(quotient | odd) & 1);
      return quotient + as<T>(shiftRight(rest, shift));
    } else {
      // Only the lowest bit of the quotient counts: bytes need no mask.
      const auto count = _mm_cvtsi32_si128(shift < 8 * static_cast<int>(sizeof(T)) ? shift : 16);
      const V quotient = as<T>(_mm_srl_epi16(as<long long>(v), count));
      const V less = subSaturated<T>(v, ~(quotient & ~odd) & 1);
      return shiftRight(average<T>(less, splat(static_cast<T>((1 << (shift - 1)) - 1))), shift - 1);
    }
  }
};

// For factors below 0. Beyond the limit the result is saturated whatever the shift; up to it the shifted value fits W.
template <class T>
struct ScaleUp {
  int shift;
  template <class V>
  V operator()(V v) const {
    using W = Lane<V>;
    if constexpr (sizeof(W) == 8) {
      // Registers can't compare these. The limits are the lowest and the highest value whose upper half is but a sign.
      const auto high = __builtin_shufflevector(as<T>(v), as<T>(v), 1, 1, 3, 3), sign = high >> 31;
      v = as<W>(select(high == sign, as<T>(v), sign ^ Vec<T>{-1, 0, -1, 0}));
    } else {
      const auto limit = splat(static_cast<W>((W{std::numeric_limits<T>::max()} >> shift) + 1));
      if constexpr (std::is_signed_v<W>) v = maximum(v, -limit);
      v = minimum(v, limit);
    }
    return as<W>(as<Bits<W>>(v) << shift);  // signed, it would be slow: see shiftRight
  }
};

constexpr int anyScale = std::numeric_limits<int>::max();

// Calls run with the rule of a factor, which works on registers of integers wider than T. Up to factor `room` they have
// room for half a unit more than the value; above it the rule is Large.
template <class T, int room = anyScale, class Large = ScaleDownFull, class Run>
void withScale(int scaleFactor, Run run) {
  constexpr int most = 8 * sizeof(T) - std::is_signed_v<T>;  // saturates all but 0
  if (scaleFactor <= 0) return run(ScaleUp<T>{scaleFactor > -most ? -scaleFactor : most});
  if constexpr (room < anyScale) {
    if (scaleFactor > room) return run(Large{scaleFactor});
  }
  if constexpr (room > 0) run(ScaleDown{scaleFactor});
}

}  // namespace pxli
