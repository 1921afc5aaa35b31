// Quotients of two images, and of an image and constants. The first image is the divisor.
#include "pxli/arith/div.h"

#include <cmath>

#include "arith/combine.h"
#include "frame/export.h"
#include "frame/interleave.h"
#include "frame/round.h"

namespace pxli {
namespace {

// How quotients of integers are rounded: by these rules and those of round.h. The list of names at the end of this file
// says which function has which.

struct ToNearest : AsRegisterSays {};

// Quotients closer than 2^-16 to a half count as halves.
struct NearHalves : ToNearest {
  // The largest divisor whose quotients are all halves or farther from them.
  static double largestFar(double scale) { return 0x1p15 * std::min(scale, 1.0); }

  template <class V>
  static V quotient(V dividend, V divisor) {
    using F = Lane<V>;
    const V q = dividend / divisor, half = nearestWhole(q - F{0.5}) + F{0.5};
    // The difference is exact where it is that small.
    return absolute(dividend - half * divisor) < divisor * F{0x1p-16} ? half : q;
  }
};

// The product with the reciprocal in single precision, which can miss a half. Quotients that are not rounded to nearest
// are exact.
struct ByReciprocal : AsRegisterSays {};

// Quotients that don't fit are saturated or infinite, which traps nowhere.
template <class Rule, class Work>
auto withRule(Work work) {
  constexpr unsigned direction = std::is_base_of_v<ToNearest, Rule> ? mxcsrRounding : 0;
  return withMxcsr(mxcsrMaskAll, mxcsrMaskAll | direction, work);
}

// Remembers whether a divisor was zero, apart from those that don't count: what is in an alpha channel and in the
// unused end of a register.
class ZeroDivisors {
 public:
  template <class Mask, class Counted>
  void note(Mask zero, Counted counted) {
    met_ |= as<int32_t>(zero) & as<int32_t>(counted);
  }
  PxlResult result() const { return any(met_) ? pxlWarnDivByZero : pxlOk; }

 private:
  Vec<int32_t> met_ = {};
};

// Integers as floating-point numbers. By way of int32_t, zero is +0 in every rounding mode.
template <class F, class V>
auto numbers(V integers) {
  return to<F>(to<int32_t>(integers));
}

// Rounds the exact quotient of integers. In single precision no quotient becomes a half or a whole number that it is
// not, as long as dividend * scale is below 2^23 or the result saturated.
template <class F, class Rule, class Scale = F>
struct DivideIntegers {
  Scale scale;
  ZeroDivisors* zeros;

  template <class Counted, class V>
  V operator()(Counted counted, V divisor, V dividend) const {
    using T = Lane<V>;
    if constexpr (std::is_same_v<Rule, NearHalves>) {
      // Quotients by smaller divisors are halves or farther from them, and take less than half the time.
      if (!any(divisor > splat(static_cast<T>(NearHalves::largestFar(scale)))))
        return DivideIntegers<F, ToNearest, Scale>{scale, zeros}(counted, divisor, dividend);
    }
    const V zero = as<T>(divisor == V{});
    const auto divide = [this](auto d, auto x) {
      const F factor = scale;
      if constexpr (std::is_same_v<Rule, NearHalves>) return Rule::quotient(x * factor, d);
      return x / d * factor;
    };
    if (!any(zero)) return roundTo<T>(each(divide, numbers<F>(divisor), numbers<F>(dividend)), Rule());
    zeros->note(zero, counted);
    const V quotient = roundTo<T>(each(divide, numbers<F>(divisor - zero), numbers<F>(dividend)), Rule());
    return select(zero, limit(dividend), quotient);
  }

  // The highest or lowest value by the sign of x, or 0.
  template <class V>
  static V limit(V x) {
    using T = Lane<V>;
    const V nonZero = ~as<T>(x == V{});
    if constexpr (std::is_unsigned_v<T>) return nonZero;
    return nonZero & ((x >> (8 * sizeof(T) - 1)) ^ std::numeric_limits<T>::max());
  }
};

struct DivideFloats {
  ZeroDivisors* zeros;

  Vec<float> operator()(Vec<uint32_t> counted, Vec<float> divisor, Vec<float> dividend) const {
    using Limits = std::numeric_limits<float>;
    const auto zero = divisor == 0;
    if (!any(zero)) return dividend / divisor;
    zeros->note(zero, counted);
    // The sign of the zero plays no part.
    const auto infinite = select(dividend > 0, splat(Limits::infinity()), splat(-Limits::infinity()));
    const auto limit = select((dividend > 0) | (dividend < 0), infinite, splat(Limits::quiet_NaN()));
    return select(zero, limit, dividend / select(zero, splat(1.0f), divisor));
  }
};

// (a, b, c, d) to (a, c, b, d) and back: the parts of two complex numbers by kind, or in turn.
template <class V>
V regroup(V x) {
  return as<Lane<V>>(_mm_shuffle_epi32(as<long long>(x), _MM_SHUFFLE(3, 1, 2, 0)));
}

// The quotient of two complex numbers is re / norm and im / norm. Floats go through here as well: products of theirs
// are exact, so the quotient is the nearest float, but for a few in a thousand million.
struct ComplexQuotient {
  Vec<double> re, im, norm;

  template <class V>
  ComplexQuotient(V divisor, V dividend) {
    const auto [c, d] = to<double>(regroup(divisor)).v;
    const auto [a, b] = to<double>(regroup(dividend)).v;
    re = a * c + b * d;
    im = b * c - a * d;
    norm = c * c + d * d;
  }
};

struct DivideComplexIntegers {
  double scale;
  ZeroDivisors* zeros;

  Vec<int32_t> operator()(Vec<uint32_t> counted, Vec<int32_t> divisor, Vec<int32_t> dividend) const {
    const ComplexQuotient q(divisor, dividend);
    const auto zero = q.norm == 0;
    zeros->note(zero, counted);
    const auto factor = scale / select(zero, splat(1.0), q.norm);
    return regroup(roundTo<int32_t>(Wide<double, 2>{q.re * factor, q.im * factor}));
  }
  Vec<int16_t> operator()(Vec<uint16_t> counted, Vec<int16_t> divisor, Vec<int16_t> dividend) const {
    return to<int16_t>(each(*this, to<uint32_t>(counted), to<int32_t>(divisor), to<int32_t>(dividend)));
  }
};

struct DivideComplexFloats {
  ZeroDivisors* zeros;

  Vec<float> operator()(Vec<uint32_t> counted, Vec<float> divisor, Vec<float> dividend) const {
    // A divisor whose square vanishes in single precision is zero.
    const auto squares = divisor * divisor;
    const auto zero = squares + _mm_shuffle_ps(squares, squares, _MM_SHUFFLE(2, 3, 0, 1)) == 0;
    if (!any(zero)) return quotient(divisor, dividend);
    zeros->note(zero, counted);
    return select(zero, splat(std::numeric_limits<float>::quiet_NaN()),
                  quotient(select(zero, splat(1.0f), divisor), dividend));
  }

  static Vec<float> quotient(Vec<float> divisor, Vec<float> dividend) {
    const ComplexQuotient q(divisor, dividend);
    return regroup(to<float>(Wide<double, 2>{q.re / q.norm, q.im / q.norm}));
  }
};

template <Layout layout, class T>
constexpr auto countedElements() {
  using Mask = Bits<Real<T>>;
  if constexpr (layout == AC4) {
    return colourMask<Mask, parts<T>>();
  } else {
    const Mask all = static_cast<Mask>(-1);
    return Repeat<Mask, 1>(&all);
  }
}

// 2^-scaleFactor. Factors beyond these limits change nothing: every result is saturated, or 0.
template <class T>
double scaleOf(int scaleFactor) {
  return std::ldexp(1.0, -std::clamp(scaleFactor, parts<T> == 2 ? -100 : -16 * static_cast<int>(sizeof(T)), 40));
}

template <Layout layout, class Rule = AsRegisterSays, class T, class Divisors>
PxlResult divide(PxliRoiSize size, Image<T> dst, const Divisors& divisors, Image<const T> dividends,
                 int scaleFactor = 0) {
  static constexpr auto counted = countedElements<layout, T>();
  ZeroDivisors zeros;
  const auto map = [&](auto op) { mapRegion<layout>(size, dst, op, counted, divisors, dividends); };
  if constexpr (std::is_same_v<T, Pxl32f>) {
    map(DivideFloats{&zeros});
  } else if constexpr (std::is_same_v<T, Pxl32fc>) {
    map(DivideComplexFloats{&zeros});
  } else if constexpr (parts<T> == 2) {
    map(DivideComplexIntegers{scaleOf<T>(scaleFactor), &zeros});
  } else if (scaleFactor == 0) {
    map(DivideIntegers<float, Rule, std::integral_constant<int, 1>>{{}, &zeros});  // saves a sixth of the time
  } else if (sizeof(T) == 1 || scaleFactor >= -7) {
    map(DivideIntegers<float, Rule>{static_cast<float>(scaleOf<T>(scaleFactor)), &zeros});
  } else {
    map(DivideIntegers<double, Rule>{scaleOf<T>(scaleFactor), &zeros});
  }
  return zeros.result();
}

template <Layout layout, class Rule, class T, class... ScaleFactor>
PxlResult divideImages(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep,
                       PxliRoiSize roiSize, ScaleFactor... scaleFactor) {
  // Unsigned 16-bit functions take any step; those for three and four channels look at the size first.
  constexpr bool is16u = std::is_same_v<T, Pxl16u>;
  if (PxlResult error = firstError(is16u ? checkEarlySize<layout>(roiSize) : pxlOk, checkPointers(src1, src2, dst),
                                   checkSize(roiSize), is16u ? pxlOk : checkSteps(src1Step, src2Step, dstStep))) {
    return error;
  }
  if constexpr (is16u && layout == AC4) {
    // Here zero divisors are not looked for.
    if ((... || (scaleFactor > 16))) {
      mapRegion<layout>(roiSize, Image(dst, dstStep), Zero<T>());
      return pxlOk;
    }
  }
  return withRule<Rule>([&] {
    return divide<layout, Rule>(roiSize, Image(dst, dstStep), Image(src1, src1Step), Image(src2, src2Step),
                                scaleFactor...);
  });
}

template <Layout layout, class T>
PxlResult divideRounded(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep,
                        PxliRoiSize roiSize, PxlRounding rounding, int scaleFactor) {
  if (PxlResult error = firstError(checkPointers(src1, src2, dst), checkSize(roiSize),
                                   checkSteps(src1Step, src2Step, dstStep), checkRounding(rounding))) {
    return error;
  }
  PxlResult result = pxlOk;
  withRounding(rounding, [&]<class Rule>(Rule) {
    result =
        divide<layout, Rule>(roiSize, Image(dst, dstStep), Image(src1, src1Step), Image(src2, src2Step), scaleFactor);
  });
  return result;
}

// Division by constants is multiplication by their reciprocals, except for complex 16-bit integers.

// A product with a reciprocal is up to three units in the last place off the quotient. Rounded to eight units it is the
// quotient again where that is a half or a whole number, and in single precision does not become one where it is not,
// as long as x * scale is below 2^19 or the result saturated.
struct RestoreQuotient {
  template <class T, class V>
  static V prepare(V product) {
    using B = Bits<Lane<V>>;
    return as<Lane<V>>((as<B>(product) + 4) & ~B{7});
  }
};

template <class F, class Rule>
struct MultiplyIntegers {
  template <class V, class R>
  V operator()(V x, const R& reciprocal) const {
    return roundTo<Lane<V>>(each(std::multiplies<>(), numbers<F>(x), reciprocal), Rule());
  }
};

// Rounds the exact quotient of bytes and their constants to nearest, for scale factors from 0 on. The quotient has 8
// bits of fraction. An offset to the dividend keeps halves what they are and everything else off them.
struct MultiplyBytes {
  int scaleFactor;

  static uint16_t reciprocal(uint8_t divisor) { return 65535 / divisor; }
  static uint8_t offset(uint8_t divisor) { return (65536 - reciprocal(divisor) * divisor + divisor) / 2; }

  Vec<uint8_t> operator()(Vec<uint8_t> x, const Wide<uint16_t, 2>& reciprocal, Vec<uint8_t> offset) const {
    const auto dividend = each(as<uint16_t, Vec<uint8_t>>, interleave(Wide<uint8_t, 2>{offset, x}));
    return narrow<uint8_t>(each(ScaleDownFull{8 + scaleFactor}, each(mulHigh<uint16_t>, dividend, reciprocal)));
  }
};

// Complex numbers, real and imaginary parts in turn.
struct MultiplyComplex {
  double scale = 1;

  static Vec<float> multiply(Vec<float> x, Vec<float> y) {
    const Vec<float> re = _mm_shuffle_ps(y, y, _MM_SHUFFLE(2, 2, 0, 0)),
                     im = _mm_shuffle_ps(y, y, _MM_SHUFFLE(3, 3, 1, 1));
    return x * re + _mm_shuffle_ps(x, x, _MM_SHUFFLE(2, 3, 0, 1)) * (im * Vec<float>{-1, 1, -1, 1});
  }
  static Vec<double> multiply(Vec<double> x, Vec<double> y) {
    return x * _mm_unpacklo_pd(y, y) + _mm_shuffle_pd(x, x, 1) * (_mm_unpackhi_pd(y, y) * Vec<double>{-1, 1});
  }

  Vec<float> operator()(Vec<float> x, Vec<float> reciprocal) const { return multiply(x, reciprocal); }
  Vec<int32_t> operator()(Vec<int32_t> x, const Wide<double, 2>& reciprocal) const {
    return roundTo<int32_t>(each([this](auto v, auto r) { return multiply(v, r) * scale; }, to<double>(x), reciprocal));
  }
};

template <class T>
auto norm(T z) {
  using F = std::conditional_t<std::is_same_v<T, Pxl32fc>, float, double>;
  const F re = z.re, im = z.im;
  return re * re + im * im;
}

template <class T>
bool isZero(T value) {
  if constexpr (parts<T> == 2) {
    return norm(value) == 0;
  } else {
    return value == 0;
  }
}

template <class Z>
Z reciprocal(Z z) {
  const auto factor = 1 / norm(z);
  return {z.re * factor, -(z.im * factor)};
}

// function(constant) for each constant, as an operand.
template <Layout layout, class T, class Function>
auto ofEach(const T* constants, Function function) {
  decltype(function(*constants)) results[colourCount(layout)];
  std::transform(constants, constants + colourCount(layout), results, function);
  return repeated<layout>(results);
}

template <Layout layout, class Rule, class T>
void divideIntegers(PxliRoiSize size, Image<T> dst, Image<const T> src, const T* constants, int scaleFactor) {
  const double scale = scaleOf<T>(scaleFactor);
  const auto multiply = [&]<class F, class R>(MultiplyIntegers<F, R> op) {
    mapRegion<layout>(size, dst, op, src, ofEach<layout>(constants, [=](T v) { return static_cast<F>(scale / v); }));
  };
  if constexpr (std::is_same_v<Rule, ByReciprocal>) {
    if (roundsToNearest()) return multiply(MultiplyIntegers<float, AsRegisterSays>());
  }
  if constexpr (std::is_same_v<Rule, NearHalves>) {
    if (*std::max_element(constants, constants + colourCount(layout)) > Rule::largestFar(scale)) {
      return void(divide<layout, Rule>(size, dst, repeated<layout>(constants), src, scaleFactor));
    }
  }
  if constexpr (sizeof(T) == 1) {
    // Half the time of what follows.
    if (scaleFactor >= 0 && roundsToNearest()) {
      return mapRegion<layout>(size, dst, MultiplyBytes{std::min(scaleFactor, 9)}, src,
                               ofEach<layout>(constants, MultiplyBytes::reciprocal),
                               ofEach<layout>(constants, MultiplyBytes::offset));
    }
  }
  if (sizeof(T) == 1 || scaleFactor >= -3) {
    multiply(MultiplyIntegers<float, RestoreQuotient>());
  } else {
    multiply(MultiplyIntegers<double, RestoreQuotient>());
  }
}

template <Layout layout, class Rule, class T>
void divideByConstants(PxliRoiSize size, Image<T> dst, Image<const T> src, const T* constants, int scaleFactor = 0) {
  const auto multiply = [&](auto op, auto reciprocal) {
    mapRegion<layout>(size, dst, op, src, ofEach<layout>(constants, reciprocal));
  };
  if constexpr (std::is_same_v<T, Pxl32f>) {
    multiply([](auto x, auto r) { return x * r; }, [](float v) { return 1 / v; });
  } else if constexpr (std::is_same_v<T, Pxl32fc>) {
    multiply(MultiplyComplex(), reciprocal<Pxl32fc>);
  } else if constexpr (parts<T> == 1) {
    divideIntegers<layout, Rule>(size, dst, src, constants, scaleFactor);
  } else if (std::is_same_v<T, Pxl16sc> || scaleFactor < -20) {
    // Results would show how the reciprocals were rounded.
    divide<layout>(size, dst, repeated<layout>(constants), src, scaleFactor);
  } else if constexpr (std::is_same_v<T, Pxl32sc>) {
    multiply(MultiplyComplex{scaleOf<T>(scaleFactor)}, [](T z) {
      return reciprocal(Pxl64fc{double(z.re), double(z.im)});
    });
  }
}

template <Layout layout, class Rule, class T, class Value, class... ScaleFactor>
PxlResult divideByConstant(const T* src, int srcStep, Value value, T* dst, int dstStep, PxliRoiSize roiSize,
                           ScaleFactor... scaleFactor) {
  const T* constants = pixelOf(value);
  if (PxlResult error = firstError(checkPointers(src, dst, constants), checkSize(roiSize),
                                   std::is_same_v<T, Pxl16u> ? pxlOk : checkSteps(srcStep, dstStep))) {
    return error;
  }
  const T* end = constants + colourCount(layout);
  if (std::any_of(constants, end, isZero<T>)) return pxlErrDivByZero;
  const auto divideBy = [&]<class R>(R) {
    withRule<R>([&] {
      divideByConstants<layout, R>(roiSize, Image(dst, dstStep), Image(src, srcStep), constants, scaleFactor...);
    });
    return pxlOk;
  };
  if constexpr (std::is_same_v<Rule, NearHalves> && layout != AC4) {
    // Constants that are all the same count as one.
    if (std::count(constants, end, *constants) == end - constants) return divideBy(ByReciprocal());
  }
  return divideBy(Rule());
}

// Types and layouts, with the rules of Div and DivC.
#define EXPORT(type, Sfs, DivRule, DivCRule, layout)                              \
  PXLI_EXPORT_R_IR(pxliDiv_##type##_##layout, Sfs, divideImages<layout, DivRule>) \
  PXLI_EXPORT_R_IR(pxliDivC_##type##_##layout, Sfs, divideByConstant<layout, DivCRule>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u, Sfs, AsRegisterSays, AsRegisterSays)
EXPORT(16u, Sfs, AsRegisterSays, ByReciprocal, C1)
EXPORT(16u, Sfs, AsRegisterSays, NearHalves, C3)
EXPORT(16u, Sfs, AsRegisterSays, NearHalves, C4)
EXPORT(16u, Sfs, NearHalves, NearHalves, AC4)
EXPORT(16s, Sfs, AsRegisterSays, ByReciprocal, C1)
EXPORT(16s, Sfs, AsRegisterSays, AsRegisterSays, C3)
EXPORT(16s, Sfs, AsRegisterSays, AsRegisterSays, C4)
EXPORT(16s, Sfs, AsRegisterSays, AsRegisterSays, AC4)
PXLI_C1_C3_AC4(EXPORT, 16sc, Sfs, AsRegisterSays, AsRegisterSays)
PXLI_C1_C3_AC4(EXPORT, 32sc, Sfs, ToNearest, ToNearest)
PXLI_C1_C3_C4_AC4(EXPORT, 32f, , AsRegisterSays, AsRegisterSays)
PXLI_C1_C3_AC4(EXPORT, 32fc, , AsRegisterSays, AsRegisterSays)
#undef EXPORT

#define EXPORT(type, layout) PXLI_EXPORT_R_IR(pxliDiv_Round_##type##_##layout, Sfs, divideRounded<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
#undef EXPORT

}  // namespace
}  // namespace pxli
