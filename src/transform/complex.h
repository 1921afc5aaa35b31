// Complex pixels in registers, with the real and the imaginary parts in registers of their own. Rows of them are rows
// of integers of their size, as bits() in frame/pixel.h gives them: so a pixel is one element, like the number that is
// made of it.
#pragma once

#include "frame/interleave.h"
#include "frame/pixel.h"
#include "transform/packed.h"

namespace pxli {

template <class V>
struct Parts {
  V re, im;
};

// T is the type of the parts. Those of 16 bits come as 32-bit integers.
template <class T>
auto partsOf(const Wide<uint32_t, 2>& x) {
  static_assert(sizeof(T) == 2);
  using Number = std::conditional_t<std::is_signed_v<T>, int32_t, uint32_t>;
  const auto upper = [](Vec<uint32_t> v) { return as<int32_t>(as<Number>(v) >> 16); };
  return Parts<Wide<int32_t, 2>>{each([=](auto v) { return upper(v << 16); }, x), each(upper, x)};
}
template <class T>
Parts<Vec<T>> partsOf(const Wide<uint64_t, 2>& x) {
  static_assert(sizeof(T) == 4);
  const auto [re, im] = deinterleave(Wide<T, 2>{as<T>(x.v[0]), as<T>(x.v[1])}).v;
  return {re, im};
}

template <class T>
auto complexOf(Vec<T> re, Vec<T> im) {
  using Z = Bits<T[2]>;
  return each(as<Z, Vec<T>>, interleave(Wide<T, 2>{re, im}));
}

// The sign bits of floating-point numbers alone, and x with the sign changed where `sign` has it.
template <class V>
V signOf(V x) {
  return as<Lane<V>>(as<int32_t>(x) & as<int32_t>(splat(Lane<V>{-0.0})));
}
template <class V>
V changeSign(V x, V sign) {
  return as<Lane<V>>(as<int32_t>(x) ^ as<int32_t>(sign));
}

// dst = op(z) for the numbers z of a complex image, or for all frequencies of a packed spectrum.
template <Layout layout, bool isEven, class S, class D, class Op>
void mapNumbers(PxliRoiSize size, const Image<D>& dst, Op op, const Image<const S>& src) {
  if constexpr (parts<S> == 2) {
    mapRegion<layout>(size, dst, op, bits(src));
  } else {
    mapPacked<layout, isEven>(size, src, dst, op);
  }
}

}  // namespace pxli
