// The constants of a pixel, as exported functions take them: one given by value, or an array with one for each channel
// that is worked on.
#pragma once

#include "frame/rows.h"

namespace pxli {

template <class T>
const T* pixelOf(const T& value) {
  return &value;
}
template <class T>
const T* pixelOf(const T* const& value) {
  return value;
}

// The constants as an operand of mapRegion. One constant is repeated like four, which share their code. What the fourth
// one of AC4 gives is not stored.
template <Layout layout, class T>
auto repeated(const T* constants) {
  constexpr int n = layout == C3 ? 3 : 4;
  T pixel[n];
  for (int i = 0; i < n; ++i) pixel[i] = constants[i % colourCount(layout)];
  return Repeat<Real<T>, n * parts<T>>(reinterpret_cast<const Real<T>*>(pixel));
}

// The levels that callers divide the values of a channel by, and what they give for them: integers for integer images.
template <class T>
using Level = std::conditional_t<std::is_integral_v<T>, Pxl32s, Pxl32f>;

}  // namespace pxli
