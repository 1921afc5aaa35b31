// Minimum and maximum as operations.
#pragma once

#include "frame/vec.h"

namespace pxli {

// choose takes the better one, and y between equal zeros or where either is NaN. best and worst are finite.
struct Min {
  template <class V>
  static V choose(V x, V y) {
    return minimum(x, y);
  }
  static bool better(auto x, auto y) { return x < y; }
  template <class T>
  static constexpr T best = std::numeric_limits<T>::lowest();
  template <class T>
  static constexpr T worst = std::numeric_limits<T>::max();
  template <class T>
  static constexpr T worstOfAll = std::is_integral_v<T> ? worst<T> : std::numeric_limits<T>::infinity();
};

struct Max {
  template <class V>
  static V choose(V x, V y) {
    return maximum(x, y);
  }
  static bool better(auto x, auto y) { return x > y; }
  template <class T>
  static constexpr T best = std::numeric_limits<T>::max();
  template <class T>
  static constexpr T worst = std::numeric_limits<T>::lowest();
  template <class T>
  static constexpr T worstOfAll = std::is_integral_v<T> ? worst<T> : -std::numeric_limits<T>::infinity();
};

// SSE2 compares elements of more than 8 bits as signed ones only. inOrder turns unsigned ones into signed ones of the
// same order, and back.
template <class T>
using InOrder = typename std::conditional_t<std::is_unsigned_v<T> && (sizeof(T) > 1), std::make_signed<T>,
                                            std::type_identity<T>>::type;

template <class To, class V>
Vec<To> inOrder(V x) {
  if constexpr (std::is_same_v<To, Lane<V>>) {
    return x;
  } else {
    constexpr auto sign = Bits<To>{1} << (8 * sizeof(To) - 1);
    return as<To>(as<Bits<To>>(x) ^ static_cast<Bits<To>>(sign));
  }
}

}  // namespace pxli
