// Complex images made of magnitudes and phases.
#include "pxli/transform/polar_to_cart.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/pixel.h"
#include "frame/round.h"
#include "transform/complex.h"

namespace pxli {
namespace {

// pi in parts that are short enough for exact products with small integers, and the sine of an angle up to pi / 2 as
// y + y^3 (c3 + y^2 (c5 + ...)), highest coefficient first.
template <class F>
struct Series;
template <>
struct Series<float> {
  static constexpr float inverseOfPi = 0x1.45f306p-2f;
  // The first part is 3.140625 and has few digits, so its product with a small integer is exact.
  // The others add what is missing from pi, the largest first.
  static constexpr float piParts[] = {0x1.92p+1f, 0x1.fb4p-11f, 0x1.444p-23f, 0x1.68p-38f, 0x1.846988p-47f};
  static constexpr float sine[] = {0x1.60ff46p-19f, -0x1.9fab62p-13f, 0x1.111014p-7f, -0x1.555554p-3f};
};
template <>
struct Series<double> {
  static constexpr double inverseOfPi = 0x1.45f306dc9c883p-2;
  // The first part, 3.1416016, is above pi, so the others are negative.
  static constexpr double piParts[] = {0x1.922p+1, -0x1.2aeef48p-17, -0x1.cf72cecp-44, -0x1.ccebd4p-73};
  static constexpr double sine[] = {0x1.546b224e379bcp-33,  -0x1.ae1a119fe1562p-26, 0x1.71dd6bffce7p-19,
                                    -0x1.a019ff79c1c14p-13, 0x1.1111110ea21c3p-7,   -0x1.5555555552107p-3};
};

// How many half turns there are in an angle, and the sign that they give to its sine and cosine.
template <class V>
struct HalfTurns {
  // The quotient angle / pi rounded to the nearest integer, the same cut off toward zero, and a
  // sign bit that is set where nearest is odd.
  V nearest, whole, sign;
};
inline HalfTurns<Vec<float>> halfTurnsOf(Vec<float> angle) {
  const Vec<float> q = angle * Series<float>::inverseOfPi;
  // The quotient has to fit in 32 bits; beyond that the conversion gives the lowest integer, and
  // the results mean nothing.
  const __m128i n = _mm_cvtps_epi32(q);
  // The shift moves the lowest bit of n, which tells odd from even, to the place of the sign.
  // Angle 4 is 1.273 half turns: nearest 1, whole 1, sign negative.
  return {_mm_cvtepi32_ps(n), _mm_cvtepi32_ps(_mm_cvttps_epi32(q)), as<float>(_mm_slli_epi32(n, 31))};
}
inline HalfTurns<Vec<double>> halfTurnsOf(Vec<double> angle) {
  const Vec<double> q = angle * Series<double>::inverseOfPi;
  const __m128i n = _mm_cvtpd_epi32(q);
  // Each integer is doubled to fill 64 bits, so that the shift by 63 brings its lowest bit to the
  // sign of a double.
  return {_mm_cvtepi32_pd(n), _mm_cvtepi32_pd(_mm_cvttpd_epi32(q)),
          as<double>(_mm_slli_epi64(_mm_unpacklo_epi32(n, n), 63))};
}

template <class V>
V turnBack(V angle, V halfTurns) {
  // The largest part goes first: it cancels most of the angle, and the small parts then correct
  // the rest. One product with a rounded pi would lose those digits.
  for (const auto part : Series<Lane<V>>::piParts) angle -= halfTurns * part;
  return angle;
}

// sign * sin y, for y from -pi / 2 to pi / 2.
template <class V>
V sine(V y, V sign) {
  const V y2 = y * y;
  V sum = {};
  for (const auto coefficient : Series<Lane<V>>::sine) sum = sum * y2 + coefficient;
  // y is added last, so that a small y isn't rounded along with the powers.
  return changeSign(sum * (y2 * y) + y, sign);
}

struct Real {
  template <class V>
  V operator()(V magnitude, V phase) const {
    // The distance from the nearest angle whose cosine is 0.
    const auto turns = halfTurnsOf(phase);
    const V half = changeSign(V{} + Lane<V>{0.5}, signOf(phase));
    // This distance is at most pi / 2, and its sine is the size of the cosine, accurate also where
    // that is near 0. For phase 2, whole + half is 0.5, the distance 0.4292 and its sine 0.4161;
    // nearest is 1, so the result is -0.4161.
    return sine(absolute(turnBack(phase, turns.whole + half)), turns.sign) * magnitude;
  }
};
struct Imaginary {
  template <class V>
  V operator()(V magnitude, V phase) const {
    const auto turns = halfTurnsOf(phase);
    // For phase 2, nearest is 1 and 2 - pi = -1.1416 has the sine -0.9093; the odd half turn makes
    // it 0.9093.
    return sine(turnBack(phase, turns.nearest), turns.sign) * magnitude;
  }
};

template <class T>
struct ToCartesian {
  using F = Exact<T>;
  F unit;  // of phases, in radians

  auto operator()(Vec<T> magnitude, Vec<T> phase) const {
    const auto m = to<F>(magnitude), angle = each([this](Vec<F> x) { return x * unit; }, to<F>(phase));
    return complexOf<T>(finish(each(Real(), m, angle)), finish(each(Imaginary(), m, angle)));
  }

 private:
  // Float results stay as they are; the integer types differ in how they treat values out of
  // range.
  template <class V>
  static Vec<T> finish(const V& x) {
    if constexpr (std::is_same_v<T, float>) return x;
    if constexpr (std::is_same_v<T, int16_t>) return roundTo<T>(x);
    // Not saturated: 2^31 becomes the lowest value.
    if constexpr (std::is_same_v<T, int32_t>) return toInt(x);
  }
};

template <Layout layout, class T, class Z>
PxlResult polarToCart(const T* magnitude, const T* phase, int srcStep, int fractionBits, PxliRoiSize roiSize, Z* dst,
                      int dstStep) {
  // The fraction can take all bits but the sign: up to 15 for 16-bit phases, 31 for 32-bit ones,
  // and none for float.
  constexpr int mostBits = std::is_integral_v<T> ? 8 * sizeof(T) - 1 : 0;
  if (PxlResult error =
          firstError(checkPointers(magnitude, phase, dst), checkSize(roiSize), checkSteps(srcStep, dstStep),
                     require(fractionBits >= 0 && fractionBits <= mostBits, pxlErrSize))) {
    return error;
  }
  // With 12 fraction bits, a phase of 8192 is 8192 / 4096 = 2 radians. Float phases have unit 1.
  const ToCartesian<T> op{std::ldexp(Exact<T>{1}, -fractionBits)};
  mapRegion<layout>(roiSize, bits(Image(dst, dstStep)), op, Image(magnitude, srcStep), Image(phase, srcStep));
  return pxlOk;
}

template <Layout layout>
PxlResult floatPolarToCart(const Pxl32f* magnitude, const Pxl32f* phase, int srcStep, PxliRoiSize roiSize, Pxl32fc* dst,
                           int dstStep) {
  return polarToCart<layout>(magnitude, phase, srcStep, 0, roiSize, dst, dstStep);
}
// The same as floatPolarToCart for one channel, but with the size as the last parameter.
PxlResult planesPolarToCart(const Pxl32f* magnitude, const Pxl32f* phase, int srcStep, Pxl32fc* dst, int dstStep,
                            PxliRoiSize roiSize) {
  return polarToCart<C1>(magnitude, phase, srcStep, 0, roiSize, dst, dstStep);
}

PXLI_EXPORT(pxliPolarToCart_16sc_C1R, polarToCart<C1>)
PXLI_EXPORT(pxliPolarToCart_16sc_C3R, polarToCart<C3>)
PXLI_EXPORT(pxliPolarToCart_32sc_C1R, polarToCart<C1>)
PXLI_EXPORT(pxliPolarToCart_32sc_C3R, polarToCart<C3>)
PXLI_EXPORT(pxliPolarToCart_32fc_C1R, floatPolarToCart<C1>)
PXLI_EXPORT(pxliPolarToCart_32fc_C3R, floatPolarToCart<C3>)
PXLI_EXPORT(pxliPolarToCart_32f32fc_P2C1R, planesPolarToCart)

}  // namespace
}  // namespace pxli
