// From floating point to integers: rounded by a mode of the caller's, or as the control register says, and saturated.
//
//   withRounding(mode, [&](auto rule) { ... roundTo<uint8_t>(x, rule) ... });
#pragma once

#include <cmath>

#include "frame/convert.h"
#include "frame/mxcsr.h"
#include "pxli/types.h"

namespace pxli {

// Leaves the rounding to the control register.
struct AsRegisterSays {
  template <class D, class V>
  static V prepare(V x) {
    return x;
  }
};

// Values moved away from zero by so much.
template <class V>
V awayFromZero(V x, Lane<V> step) {
  const auto sign = as<int32_t>(splat(Lane<V>{-0.0}));
  return x + as<Lane<V>>((as<int32_t>(x) & sign) | as<int32_t>(splat(step)));
}

// Halves away from zero. The register must round toward zero: otherwise the sum itself could round up.
struct HalfAway {
  template <class D, class V>
  static V prepare(V x) {
    using F = Lane<V>;
    if constexpr (std::is_unsigned_v<D>) return x + F{0.5};
    return awayFromZero(x, F{0.5});
  }
};

// Calls work with the rule of a rounding mode, under the control register that it needs: numbers that don't fit trap
// nowhere. Every mode other than 0 and 1 is half away from zero.
template <class Work>
void withRounding(PxlRounding mode, Work work) {
  const unsigned direction = mode == roundNearest ? 0 : mxcsrRounding;
  withMxcsr(direction | mxcsrMaskAll, mxcsrRounding | mxcsrMaskAll, [&] {
    if (mode == roundNearest || mode == roundTowardZero) {
      work(AsRegisterSays());
    } else {
      work(HalfAway());
    }
  });
}

// The nearest integers, for values whose size is less than a third of `integers`: their sums with it have no fraction.
template <class V>
V nearestWhole(V x) {
  using F = Lane<V>;
  constexpr F integers = F{1.5} / std::numeric_limits<F>::epsilon();
  return x + integers - integers;
}

// Four values as integers. NaN and what int32_t can't hold give its lowest value.
inline Vec<int32_t> toInt(Vec<float> x) { return as<int32_t>(_mm_cvtps_epi32(x)); }
inline Vec<int32_t> toInt(const Wide<double, 2>& x) {
  return as<int32_t>(_mm_unpacklo_epi64(_mm_cvtpd_epi32(x.v[0]), _mm_cvtpd_epi32(x.v[1])));
}

inline Vec<int32_t> truncate(Vec<float> x) { return as<int32_t>(_mm_cvttps_epi32(x)); }
// For values from 0 on.
inline Vec<int32_t> roundHalfUp(Vec<float> x) { return truncate(x + 0.5f); }

// Four values rounded and saturated at D's highest value. Those below D are still to be saturated.
template <class D, class Rule, class V>
Vec<int32_t> toIntUpTo(const V& x) {
  using F = Element<V>;
  if constexpr (std::is_same_v<F, float> && std::is_same_v<D, int32_t>) {
    // The highest int32_t is no float. It is the complement of the lowest, which all floats from 2^31 on give.
    return toInt(Rule::template prepare<D>(x)) ^ (as<int32_t>(x) > 0x4effffff);
  } else {
    constexpr F highest = std::numeric_limits<D>::max();
    return toInt(each([](Vec<F> v) { return Rule::template prepare<D>(minimum(v, splat(highest))); }, x));
  }
}

// A block of D with the rounded and saturated values of x, or one value. NaN becomes the highest value; as an int32_t
// made of floats the lowest if its sign bit is set.
template <class D, class V, class Rule = AsRegisterSays>
auto roundTo(const V& x, Rule = {}) {
  if constexpr (std::is_floating_point_v<V>) {
    const int32_t whole = toIntUpTo<D, Rule>(Block<V, 4>{x})[0];
    return static_cast<D>(std::max<int32_t>(whole, std::numeric_limits<D>::min()));
  } else if constexpr (std::is_same_v<Element<V>, float>) {
    return to<D>(each(toIntUpTo<D, Rule, Vec<float>>, x));
  } else {
    return to<D>(packEach(toIntUpTo<D, Rule, Wide<double, 2>>, x));
  }
}

template <class V>
V nanToZero(const V& x) {
  return each([](auto v) { return as<float>(as<int32_t>(v) & (v == v)); }, x);
}

template <class D, class Rule, bool nanIsZero>
struct Round {
  template <class V>
  auto operator()(const V& x) const {
    if constexpr (nanIsZero) return roundTo<D>(nanToZero(x), Rule());
    return roundTo<D>(x, Rule());
  }
};

// x * 2^-scaleFactor, exact for every factor whose result does not saturate or vanish: in two steps, because the power
// itself may not be an F.
template <class F>
struct Scale {
  F first, second;

  explicit Scale(int scaleFactor) {
    const int exponent = -std::clamp(scaleFactor, -252, 252);
    first = std::ldexp(F{1}, exponent / 2);
    second = std::ldexp(F{1}, exponent - exponent / 2);
  }
  Vec<F> operator()(Vec<F> x) const { return x * first * second; }
};

// Integers that float can't hold are scaled as doubles.
template <class S>
using Exact = std::conditional_t<std::is_integral_v<S> && sizeof(S) == 4, double, float>;

template <class S, class D, class Rule>
struct ScaleAndRound {
  Scale<Exact<S>> scale;

  template <class V>
  auto operator()(const V& x) const {
    constexpr bool nanIsZero =
        std::is_same_v<S, float> && (!std::is_same_v<Rule, HalfAway> || std::is_same_v<D, uint16_t>);
    return Round<D, Rule, nanIsZero>()(each(scale, to<Exact<S>>(x)));
  }
};

}  // namespace pxli
