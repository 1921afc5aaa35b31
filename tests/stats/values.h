// Pixel values that show in which order a function works.
#pragma once

#include <cmath>

#include "support/image.h"

namespace pxli::test {

// Floats of many sizes, so that every addition rounds; any integer.
template <class T>
T valueOfAnySize() {
  if constexpr (std::is_floating_point_v<T>) {
    return std::ldexp(randomValue<T>(), static_cast<int>(randomBits()() % 60));
  } else {
    return randomValue<T>();
  }
}

// Floats among which zeros of both signs, infinities and NaN are frequent; any integer.
template <class T>
T extremeValue() {
  if constexpr (std::is_floating_point_v<T>) {
    constexpr T infinity = std::numeric_limits<T>::infinity(), nan = std::numeric_limits<T>::quiet_NaN();
    const T often[] = {0.0f, -0.0f, 1, -1, 2, -2, nan, infinity, -infinity};
    const unsigned i = randomBits()() % 64;
    if (i < std::size(often)) return often[i];
  }
  return randomValue<T>();
}

// A running extreme meets the next value: the next one wins between equal zeros and where either is NaN.
template <class T>
T extremeOf(bool max, T running, T next) {
  return (max ? running > next : running < next) ? running : next;
}

// The number of results of a function with one for each channel.
inline int results(Layout layout) { return layout.alpha ? 3 : layout.channels; }

}  // namespace pxli::test
