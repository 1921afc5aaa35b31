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

// For factors below 0. Beyond the limit the result is saturated whatever the shift; up to it the shifted value fits W.
template <class T>
struct ScaleUp {
  int shift;
  template <class V>
  V operator()(V v) const {
    const auto limit = splat(static_cast<Lane<V>>((Lane<V>{std::numeric_limits<T>::max()} >> shift) + 1));
    return minimum(maximum(v, -limit), limit) << shift;
  }
};

// Calls run with the rule of a factor other than 0, which works on registers of integers wider than T.
template <class T, class Run>
void withScale(int scaleFactor, Run run) {
  constexpr int bits = 8 * sizeof(T);
  if (scaleFactor > 0) {
    run(ScaleDown{scaleFactor});
  } else {
    run(ScaleUp<T>{scaleFactor > -bits ? -scaleFactor : bits});
  }
}

}  // namespace pxli
