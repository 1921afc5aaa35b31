// Phases of complex images and of packed spectra.
#include "pxli/transform/phase.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/round.h"
#include "frame/series.h"
#include "transform/complex.h"

namespace pxli {
namespace {

// The angle whose tangent is z, for z from 0 to 1.
inline Vec<float> arcTangent(Vec<float> z) {
  const Vec<float> w = z * z;
  const Vec<float> p = ((0.008561189f * w + 0.28050455f) * w + 1.120234f) * w + 1.0f;
  const Vec<float> q = ((0.04901759f * w + 0.565031f) * w + 1.4535671f) * w + 1.0f;
  // At z = 1 this is 2.4093 / 3.0676 = 0.7854, which is pi / 4. The polynomials both end in 1, so
  // for small z the result approaches z.
  return p * z / q;
}
inline Vec<double> arcTangent(Vec<double> z) {
  // Horner's rule in w, highest coefficient first: three arguments a, b, c give (a * w + b) * w +
  // c.
  const auto polynomial = [w = z * z](auto highest, auto... lower) {
    Vec<double> sum = splat(highest);
    ((sum = sum * w + lower), ...);
    return sum;
  };
  const Vec<double> p = polynomial(0.0009414835173563631, 0.020223169232592816, 0.10477690485043023,
                                   0.18615749847026156, 0.10446061975454465, 8.623069998289055e-16);
  const Vec<double> q = polynomial(0.001063583575029237, 0.030253417424014557, 0.22195595522024278, 0.62792517112745,
                                   0.7465016109179713, 0.3133818592645407);
  // The quotient is a correction of about z^3 / 3, so a small z keeps its digits.
  return z - p * z / q;
}

// From -pi to pi. Signs of zeros count.
template <class V>
V phaseOf(V re, V im) {
  using F = Lane<V>;
  const V x = absolute(re), y = absolute(im);
  // The integer comparison looks at the sign bit, so a real part of -0.0 counts as left and gives
  // pi, where re < 0 would give 0.
  const auto isSteep = y > x, isLeft = as<std::make_signed_t<Bits<F>>>(re) < 0;
  // Dividing the shorter part by the longer one keeps the quotient from 0 to 1, the range of
  // arcTangent. The divisor 1 makes the origin 0 / 1 instead of 0 / 0.
  const V shorter = isSteep ? x : y, longer = isSteep ? y : x, divisor = longer == 0 ? V{} + 1 : longer;
  // An infinite part leaves no number.
  const V acute = arcTangent(shorter / divisor + (longer - longer));
  const V right = isSteep ? static_cast<F>(pi / 2) - acute : acute;
  // The steps undo the folding in reverse order. For -1 - 2i the quotient 0.5 gives 0.4636, steep
  // turns that into 1.1071, left into 2.0344, and the sign of im into -2.0344.
  return changeSign(isLeft ? static_cast<F>(pi) - right : right, signOf(im));
}

struct Phase {
  Vec<float> operator()(const Wide<uint64_t, 2>& z) const {
    const auto [re, im] = partsOf<float>(z);
    return phaseOf(re, im);
  }
};

template <class T>
struct ScaledPhase {
  using F = Exact<T>;
  Scale<F> scale;

  template <class V>
  Vec<T> operator()(const V& z) const {
    const auto [re, im] = partsOf<T>(z);
    // The phase is scaled while it is still a floating-point number and rounded once, at the end.
    // For factor -10, pi becomes 3216.99 and then 3217.
    return roundTo<T>(each([this](Vec<F> x, Vec<F> y) { return scale(phaseOf(x, y)); }, to<F>(re), to<F>(im)));
  }
};

// An estimate without a curve, good enough for whole radians: right at the multiples of pi / 4.
template <class T>
struct WholePhase {
  template <class V>
  Vec<T> operator()(const V& z) const {
    const auto [re, im] = partsOf<T>(z);
    const auto estimate = [](Vec<float> re, Vec<float> im) {
      constexpr float eighth = static_cast<float>(pi / 4), threeEighths = static_cast<float>(3 * pi / 4);
      const Vec<float> x = maximum(absolute(re), splat(0x1p-30f)), y = absolute(im);  // 0 for the origin
      // t runs from pi / 4 on the real axis to -pi / 4 on the imaginary one. For -3 + i it is
      // 0.3927, so the angle is 2.7489 where the true one is 2.8198; both round to 3. The origin
      // gets t = pi / 4 and so the angle 0.
      const Vec<float> t = (x - y) / (x + y) * eighth;
      const Vec<float> angle = re < 0 ? threeEighths + t : eighth - t;
      return im < 0 ? -angle : angle;
    };
    return roundTo<T>(each(estimate, to<float>(re), to<float>(im)));
  }
};

// Highly magnified phases need more digits than the quick formula has. Halves are rounded away from zero.
template <class T>
struct MagnifiedPhase {
  using F = Exact<T>;
  // Factors below this one go to MagnifiedPhase. INT32_MIN keeps the other types out, as no int is
  // lower.
  static constexpr int leastFactor = std::is_same_v<T, int16_t> ? -28 : std::is_same_v<T, int32_t> ? -20 : INT32_MIN;
  int scaleFactor;

  template <class V>
  Vec<T> operator()(const V& z) const {
    const auto [re, im] = partsOf<T>(z);
    Vec<T> result = {};
    for (int k = 0; k < lanes<T>; ++k) {
      const double x = part(re, k / 4)[k % 4], y = part(im, k / 4)[k % 4];
      // Positive real numbers and the origin have phase 0, which the result already holds.
      if (y == 0 && x >= 0) continue;
      // The limit of -100 keeps the power of two finite. It changes no result: the smallest phase
      // that 32-bit parts can give is near 2^-31, and 2^100 times that is far out of range anyway.
      const F phase = std::ldexp(static_cast<F>(seriesAngle(y, x)), -std::max(scaleFactor, -100));
      constexpr F lowest = std::numeric_limits<T>::min(), highest = std::numeric_limits<T>::max();
      // The cast cuts off the fraction, so half a unit is added away from zero first: 2.5 gives 3
      // and -2.5 gives -3. The clamp has to precede the cast, which is undefined for values out of
      // range.
      result[k] = static_cast<T>(std::clamp(phase + std::copysign(F{0.5}, phase), lowest, highest));
    }
    return result;
  }
};

template <Layout layout, class S, class D, class... Factor>
PxlResult phase(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, Factor... scaleFactor) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep))) {
    return error;
  }
  const auto map = [&](auto op) {
    mapNumbers<layout, false>(roiSize, Image(dst, dstStep), op, Image(src, srcStep));
    return pxlOk;
  };
  if constexpr (std::is_same_v<D, float>) {
    return map(Phase());
  } else {
    // The pack holds a single number here, and the fold takes it out.
    const int factor = (scaleFactor, ...);
    if (factor == 0) return map(WholePhase<D>());
    if (factor >= 2) {
      constexpr D zeros[4] = {};
      fillRegion<layout>(roiSize, zeros, Image(dst, dstStep));
      return pxlOk;
    }
    if (factor < MagnifiedPhase<D>::leastFactor) return map(MagnifiedPhase<D>{factor});
    // What remains is factor 1 and the negative ones down to leastFactor.
    return map(ScaledPhase<D>{Scale<Exact<D>>(factor)});
  }
}

#define EXPORT(name, Sfs)                 \
  PXLI_EXPORT(name##_C1R##Sfs, phase<C1>) \
  PXLI_EXPORT(name##_C3R##Sfs, phase<C3>)
EXPORT(pxliPhase_16sc16s, Sfs)
EXPORT(pxliPhase_16uc16u, Sfs)
EXPORT(pxliPhase_32sc32s, Sfs)
EXPORT(pxliPhase_32fc32f, )
EXPORT(pxliPhasePack_16s, Sfs)
EXPORT(pxliPhasePack_32s, Sfs)
EXPORT(pxliPhasePack_32f, )
#undef EXPORT

}  // namespace
}  // namespace pxli
