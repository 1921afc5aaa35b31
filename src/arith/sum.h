// Sums and differences as operations for combine.h.
#pragma once

#include <optional>

#include "frame/scale.h"

namespace pxli {

// Adds and subtracts registers in several forms: plain, exact in wider lanes, saturated, and
// scaled down without widening. Sum takes the derived class as Op, so that exact applies the
// operator() of Add or Sub to the widened operands. scaledDown needs a shift of at least 1,
// because it may halve first and pass on shift - 1.
template <class Op>
struct Sum {
  template <class T>
  static auto exact(Vec<T> x, Vec<T> y) {
    return each(Op(), widen<T>(x), widen<T>(y));
  }
  template <class T>
  static constexpr int room = anyScale;
  static constexpr int neutral = 0;
};

// For signed integers: 2 half / 2^shift, or where `odd` is odd, (2 half + 1) / 2^shift.
template <class V>
V scaledHalf(V half, V odd, int shift) {
  // Ties go to the even number: 3.5 to 4, 2.5 to 2. Saturation catches 32767.5 in 16 bits.
  return shift == 1 ? addSaturated<Lane<V>>(half, half & odd & 1) : ScaleDownFull{shift - 1}(half, odd);
}

struct Add : Sum<Add> {
  template <class V>
  V operator()(V x, V y) const {
    return x + y;
  }
  template <class T>
  static Vec<T> saturated(Vec<T> x, Vec<T> y) {
    return addSaturated<T>(x, y);
  }
  // Half of the sum always fits.
  template <class V>
  static V scaledDown(V x, V y, int shift) {
    const V odd = x ^ y;
    if constexpr (std::is_signed_v<Lane<V>>) {
      // Common bits count fully, differing ones half: 7 and 4 give 4 + 1 = 5, with 11 = 2 * 5 + 1.
      return scaledHalf((x & y) + (odd >> 1), odd, shift);
    } else {
      const V half = average<Lane<V>>(x, y);
      // Here half is rounded up, so a tie is corrected downwards: 2 and 3 give 3, then 2.
      return shift == 1 ? half - (half & odd & 1) : ScaleDownFull{shift - 1}(half, odd);
    }
  }
  template <class T>
  static constexpr int maxScale = 8 * sizeof(T) + 1 - std::is_signed_v<T>;

  template <class T>
  static std::optional<T> resultFor(T constant, int scaleFactor) {
    // For bytes, a factor of -8 multiplies by 256, so with a constant of 1 or more even a pixel of
    // 0 saturates.
    if (std::is_signed_v<T> || constant == 0 || scaleFactor > -8 * static_cast<int>(sizeof(T))) return std::nullopt;
    return std::numeric_limits<T>::max();
  }
};

// The second operand is the minuend.
struct Sub : Sum<Sub> {
  template <class V>
  V operator()(V x, V y) const {
    return y - x;
  }
  template <class T>
  static Vec<T> saturated(Vec<T> x, Vec<T> y) {
    return subSaturated<T>(y, x);
  }
  template <class V>
  static V scaledDown(V x, V y, int shift) {
    if constexpr (std::is_signed_v<Lane<V>>) {
      const V odd = x ^ y;
      // y - x equals odd - 2 (x & ~y): for x = 3 and y = 8, half is 5 - 3 = 2, with 5 = 2 * 2 + 1.
      return scaledHalf((odd >> 1) - (x & ~y), odd, shift);
    } else {
      return ScaleDownFull{shift}(subSaturated<Lane<V>>(y, x));  // negative differences end at 0 in any case
    }
  }
  template <class T>
  static constexpr int maxScale = 8 * sizeof(T);

  template <class T>
  static std::optional<T> resultFor(T, int) {
    // A pixel equal to the constant gives 0 under any factor, so no other result could hold for
    // all pixels.
    return std::nullopt;
  }
};

}  // namespace pxli
