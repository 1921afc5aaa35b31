// Pixel types in registers: to<D>(x) is the value of each element as a D.
#pragma once

#include "frame/vec.h"

namespace pxli {

// Register k of a block.
template <class V>
auto& part(V& block, int k) {
  if constexpr (requires { block.v; }) {
    return block.v[k];
  } else {
    return block;
  }
}
template <class V>
using Element = Lane<decltype(part(std::declval<V&>(), 0))>;

// op makes two registers of each register of x.
template <class Op, class V>
auto unpackEach(Op op, const V& x) {
  constexpr int K = sizeof(V) / 16;
  Wide<Element<decltype(op(part(x, 0)))>, 2 * K> y;
  for (int k = 0; k < K; ++k) {
    const auto two = op(part(x, k));
    y.v[2 * k] = two.v[0];
    y.v[2 * k + 1] = two.v[1];
  }
  return y;
}

// op makes one register of each two of x.
template <class Op, class T, int K>
auto packEach(Op op, const Wide<T, K>& x) {
  using R = Lane<decltype(op(Wide<T, 2>()))>;
  Block<R, K / 2 * lanes<R>> y;
  for (int k = 0; k < K / 2; ++k) part(y, k) = op(Wide<T, 2>{x.v[2 * k], x.v[2 * k + 1]});
  return y;
}

inline Wide<double, 2> toDoubles(Vec<float> x) { return {_mm_cvtps_pd(x), _mm_cvtps_pd(_mm_movehl_ps(x, x))}; }
inline Wide<double, 2> toDoubles(Vec<int32_t> x) {
  const __m128i v = as<long long>(x);
  return {_mm_cvtepi32_pd(v), _mm_cvtepi32_pd(_mm_unpackhi_epi64(v, v))};
}
inline Wide<double, 2> toDoubles(Vec<uint32_t> x) {
  return each([](Vec<double> v) { return v + 0x1p31; }, toDoubles(as<int32_t>(x) ^ INT32_MIN));
}

// A block of D with the values of x. Integers that D can't hold become its lowest or highest value; a float is rounded
// as the control register says. From floating point to integers see round.h.
template <class D, class V>
auto to(const V& x) {
  using S = Element<V>;
  if constexpr (std::is_same_v<S, D>) {
    return x;
  } else if constexpr (sizeof(S) < 4 && sizeof(S) < sizeof(D)) {
    // Unsigned as long as a step follows: that step is shorter then.
    constexpr bool isUnsigned = std::is_unsigned_v<S> && (std::is_unsigned_v<D> || sizeof(D) > 2 * sizeof(S));
    using Next = std::conditional_t<isUnsigned, std::make_unsigned_t<Wider<S>>, Wider<S>>;
    return to<D>(unpackEach([](Vec<S> v) { return each(as<Next, Vec<Wider<S>>>, widen<S>(v)); }, x));
  } else if constexpr (std::is_same_v<D, double>) {
    return unpackEach([](Vec<S> v) { return toDoubles(v); }, x);
  } else if constexpr (std::is_same_v<S, double>) {
    static_assert(std::is_same_v<D, float>);
    return packEach(
        [](const Wide<double, 2>& v) -> Vec<float> {
          return _mm_movelh_ps(_mm_cvtpd_ps(v.v[0]), _mm_cvtpd_ps(v.v[1]));
        },
        x);
  } else if constexpr (std::is_same_v<D, float>) {
    if constexpr (std::is_unsigned_v<S>) return to<float>(to<double>(x));
    return each([](Vec<S> v) -> Vec<float> { return _mm_cvtepi32_ps(as<long long>(v)); }, x);
  } else if constexpr (std::is_unsigned_v<S>) {
    constexpr S highest = std::numeric_limits<std::make_signed_t<S>>::max();
    const auto saturate = [](Vec<S> v) { return as<std::make_signed_t<S>>(v - subSaturated<S>(v, splat(highest))); };
    return to<D>(each(saturate, x));
  } else if constexpr (sizeof(S) == sizeof(D)) {
    return each([](Vec<S> v) { return as<D>(v & (v >= 0)); }, x);
  } else {
    using Next = std::conditional_t<sizeof(S) == 4 && sizeof(D) == 1, int16_t, D>;
    return to<D>(packEach([](const Wide<S, 2>& v) { return narrow<Next>(v); }, x));
  }
}

// The same as an operation.
template <class D>
struct To {
  template <class V>
  auto operator()(const V& x) const {
    return to<D>(x);
  }
};

}  // namespace pxli
