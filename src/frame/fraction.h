// Products of fractions in one register: the highest value of the type counts as 1. They are rounded down.
#pragma once

#include "frame/vec.h"

namespace pxli {

// x * y / 255, of bytes that have 16 bits each. For every such product n, n / 255 = (n + 1) * 257 / 65536.
constexpr auto byteFraction = [](auto x, auto y) {
  return mulHigh<uint16_t>(as<uint16_t>(x) * as<uint16_t>(y) + 1, splat<uint16_t>(257));
};

// x * y / 255 and x * y / 65535.
struct MulScale {
  Vec<uint8_t> operator()(Vec<uint8_t> x, Vec<uint8_t> y) const {
    return narrow<uint8_t>(each(byteFraction, widen<uint8_t>(x), widen<uint8_t>(y)));
  }
  Vec<uint16_t> operator()(Vec<uint16_t> x, Vec<uint16_t> y) const {
    // x * y = 65535 * high + (high + low)
    const auto high = mulHigh<uint16_t>(x, y);
    return high - as<uint16_t>(addSaturated<uint16_t>(x * y, high) == 65535);
  }
};
constexpr MulScale fraction;

}  // namespace pxli
