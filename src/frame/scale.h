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
    return (v + ((v >> shift) & 1) + half) >> shift;
  }
};

// The same where half a unit more does not fit.
struct ScaleDownFull {
  int shift;
  template <class V>
  V operator()(V v) const {
    const auto half = static_cast<Lane<V>>((Lane<V>{1} << (shift - 1)) - 1);
    if constexpr (std::is_same_v<Lane<V>, uint16_t>) {
      // One instruction computes (x + y + 1) / 2.
      const V odd = as<uint16_t>(_mm_srl_epi16(as<long long>(v), _mm_cvtsi32_si128(shift)));
      const V less = subSaturated<uint16_t>(v, ~odd & 1);
      return as<uint16_t>(_mm_avg_epu16(as<long long>(less), as<long long>(splat(half)))) >> (shift - 1);
    } else {
      const V more = (v >> (shift - 1) >> 1 & 1) + half;
      return ((v & more) + ((v ^ more) >> 1)) >> (shift - 1);  // half of v + more, without the sum
    }
  }
};

// For factors below 0. Beyond the limit the result is saturated whatever the shift; up to it the shifted value fits W.
template <class T>
struct ScaleUp {
  int shift;
  template <class V>
  V operator()(V v) const {
    const auto limit = splat(static_cast<Lane<V>>((Lane<V>{std::numeric_limits<T>::max()} >> shift) + 1));
    if constexpr (std::is_signed_v<Lane<V>>) v = maximum(v, -limit);
    return minimum(v, limit) << shift;
  }
};

constexpr int anyScale = std::numeric_limits<int>::max();

// Calls run with the rule of a factor, which works on registers of integers wider than T. Up to factor `room` they have
// room for half a unit more than the value; above it the rule is Large.
template <class T, int room = anyScale, class Large = ScaleDownFull, class Run>
void withScale(int scaleFactor, Run run) {
  constexpr int bits = 8 * sizeof(T);
  if (scaleFactor <= 0) return run(ScaleUp<T>{scaleFactor > -bits ? -scaleFactor : bits});
  if constexpr (room < anyScale) {
    if (scaleFactor > room) return run(Large{scaleFactor});
  }
  if constexpr (room > 0) run(ScaleDown{scaleFactor});
}

}  // namespace pxli
