// Gradients of pixels with three channels: that of the channel in which it is strongest counts.
#pragma once

#include "frame/interleave.h"

namespace pxli {

// The square of the magnitude.
inline Vec<float> strength(Vec<float> x, Vec<float> y) { return x * x + y * y; }
inline Wide<int32_t, 2> strength(Vec<int16_t> x, Vec<int16_t> y) {
  const auto square = [](Vec<int16_t> pairs) {
    return as<int32_t>(_mm_madd_epi16(as<long long>(pairs), as<long long>(pairs)));
  };
  return each(square, interleave(Wide<int16_t, 2>{x, y}));
}

inline Vec<int32_t> isGreater(Vec<float> x, Vec<float> y) { return as<int32_t>(x > y); }
inline Vec<int16_t> isGreater(const Wide<int32_t, 2>& x, const Wide<int32_t, 2>& y) {
  return narrow<int16_t>(each([](auto a, auto b) { return as<int32_t>(a > b); }, x, y));
}

// The gradient of each pixel's strongest channel, the lowest of equals. It may take the place of those of all channels.
template <class T>
void chooseStrongest(const T* gx3, const T* gy3, T* gx, T* gy, ptrdiff_t n) {
  constexpr int N = lanes<T>;
  for (ptrdiff_t i = 0; i < n; i += N) {
    const auto planes = [&](const T* g) {
      return deinterleave(n - i < N ? loadPart<3 * N>(g + 3 * i, 3 * (n - i)) : load<3 * N>(g + 3 * i));
    };
    const Wide<T, 3> x = planes(gx3), y = planes(gy3);
    const auto first = strength(x.v[0], y.v[0]), second = strength(x.v[1], y.v[1]), third = strength(x.v[2], y.v[2]);
    const auto isSecond = isGreater(second, first), isThird = isGreater(third, first) & isGreater(third, second);
    const auto choose = [&](const Wide<T, 3>& g) { return select(isThird, g.v[2], select(isSecond, g.v[1], g.v[0])); };
    storePart<T>(gx + i, choose(x), n - i);
    storePart<T>(gy + i, choose(y), n - i);
  }
}

}  // namespace pxli
