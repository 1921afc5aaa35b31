// Quotients of two images, and of an image and constants. The first image is the divisor.
#include "pxli/arith/div.h"

#include <cmath>

#include "arith/combine.h"
#include "frame/export.h"
#include "frame/interleave.h"
#include "frame/round.h"

namespace pxli {
namespace {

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

// Quotients rounded and saturated to T. Those in single precision fit int32_t.
template <class T, class Rule = AsRegisterSays, class V>
auto integers(const V& quotients) {
  if constexpr (std::is_same_v<Element<V>, float>) {
    return to<T>(each([](auto q) { return toInt(Rule::template prepare<T>(q)); }, quotients));
  } else {
    return roundTo<T>(quotients, Rule());
  }
}

// Unsigned 16-bit integers of AC4 images, and those divided by constants that differ, are rounded to nearest by way of
// 15 bits of fraction: quotients closer than 2^-16 to a half count as halves.
struct NearHalves {
  template <class T>
  static Vec<double> prepare(Vec<double> x) {
    constexpr double bits = 0x1.0000000000001p37;  // odd, so that the upper of two equally close numbers is taken
    return x + bits - bits;
  }
};

// A scale that costs nothing: with bytes, it is the processor's arithmetic that takes the time.
struct One {
  template <class V>
  friend V operator*(V x, One) {
    return x;
  }
};

// Rounds the exact quotient of integers. In single precision no quotient becomes a half or a whole number that it is
// not, as long as dividend * scale is below 2^23 or the result saturated.
template <class F, class Rule, class Scale = F>
struct DivideIntegers {
  Scale scale;
  ZeroDivisors* zeros;

  template <class Counted, class V>
  V operator()(Counted counted, V divisor, V dividend) const {
    using T = Lane<V>;
    const V zero = as<T>(divisor == V{});
    const auto divide = [this](auto d, auto x) { return x / d * scale; };
    if (!any(zero)) return integers<T, Rule>(each(divide, numbers<F>(divisor), numbers<F>(dividend)));
    zeros->note(zero, counted);
    const V quotient = integers<T, Rule>(each(divide, numbers<F>(divisor - zero), numbers<F>(dividend)));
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

// 32sc functions round to nearest, and saturate without a trap. Others work as the caller has set the processor.
template <class T, class Work>
auto withRoundingOf(Work work) {
  if constexpr (std::is_same_v<T, Pxl32sc>) {
    return withMxcsr(mxcsrMaskAll, mxcsrMaskAll | mxcsrRounding, work);
  } else {
    return work();
  }
}

template <Layout layout, class Rule = AsRegisterSays, class T, class Divisors>
PxlResult divide(PxliRoiSize size, Image<T> dst, const Divisors& divisors, Image<const T> dividends,
                 int scaleFactor = 0) {
  static constexpr auto counted = countedElements<layout, T>();
  ZeroDivisors zeros;
  const auto map = [&](auto op) { mapRegion<layout>(size, dst, op, counted, divisors, dividends); };
  // What int32_t can't hold is saturated: no fault, even where the caller lets invalid operations trap.
  const auto mapMasked = [&](auto op) { withMxcsr(mxcsrMaskAll, mxcsrMaskAll, [&] { map(op); }); };
  if constexpr (std::is_same_v<T, Pxl32f>) {
    map(DivideFloats{&zeros});
  } else if constexpr (std::is_same_v<T, Pxl32fc>) {
    map(DivideComplexFloats{&zeros});
  } else if constexpr (parts<T> == 2) {
    mapMasked(DivideComplexIntegers{scaleOf<T>(scaleFactor), &zeros});
  } else if constexpr (std::is_same_v<Rule, NearHalves>) {
    withRoundToNearest([&] { map(DivideIntegers<double, Rule>{scaleOf<T>(scaleFactor), &zeros}); });
  } else if (scaleFactor == 0) {
    map(DivideIntegers<float, Rule, One>{{}, &zeros});
  } else if (sizeof(T) == 1 || scaleFactor >= -7) {
    map(DivideIntegers<float, Rule>{static_cast<float>(scaleOf<T>(scaleFactor)), &zeros});
  } else {
    mapMasked(DivideIntegers<double, Rule>{scaleOf<T>(scaleFactor), &zeros});
  }
  return zeros.result();
}

template <Layout layout, class T, class... ScaleFactor>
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
  using Rule = std::conditional_t<is16u && layout == AC4, NearHalves, AsRegisterSays>;
  return withRoundingOf<T>([&] {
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

// Rounds the exact quotient of integers. A product with a reciprocal is up to three units in the last place off the
// quotient. Rounded to eight units it is the quotient again where that is a half or a whole number, and in single
// precision does not become one where it is not, as long as x * scale is below 2^19 or the result saturated.
template <class F>
struct MultiplyIntegers {
  template <class V, class R>
  V operator()(V x, const R& reciprocal) const {
    const auto multiply = [](auto v, auto r) { return as<F>((as<Bits<F>>(v * r) + 4) & ~Bits<F>{7}); };
    return integers<Lane<V>>(each(multiply, numbers<F>(x), reciprocal));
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

struct MultiplyFloats {
  Vec<float> operator()(Vec<float> x, Vec<float> reciprocal) const { return x * reciprocal; }

  // 16-bit integers and a single constant: the product is rounded as it is, though it can miss a half.
  template <class V>
  V operator()(V x, const Wide<float, 2>& reciprocal) const {
    return roundTo<Lane<V>>(each(*this, numbers<float>(x), reciprocal));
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

template <Layout layout, class T>
void divideByConstants(PxliRoiSize size, Image<T> dst, Image<const T> src, const T* value, int scaleFactor = 0) {
  const auto perConstant = [&](auto function) {
    decltype(function(*value)) results[colourCount(layout)];
    std::transform(value, value + colourCount(layout), results, function);
    return repeated<layout>(results);
  };
  const auto multiply = [&](auto op, auto reciprocal) {
    mapRegion<layout>(size, dst, op, src, perConstant(reciprocal));
  };
  if constexpr (std::is_same_v<T, Pxl8u>) {
    if (scaleFactor >= 0 && roundsToNearest()) {
      return mapRegion<layout>(size, dst, MultiplyBytes{std::min(scaleFactor, 9)}, src,
                               perConstant(MultiplyBytes::reciprocal), perConstant(MultiplyBytes::offset));
    }
  }
  if constexpr (std::is_same_v<T, Pxl16u> || (std::is_same_v<T, Pxl16s> && layout == C1)) {
    // Constants that are all the same count as one, but for AC4.
    const T* end = value + colourCount(layout);
    const bool single = layout != AC4 && std::count(value, end, *value) == end - value;
    const double scale = scaleOf<T>(scaleFactor);
    if (single && roundsToNearest()) {
      // Larger reciprocals would only make products that int32_t can't hold.
      return multiply(MultiplyFloats(),
                      [scale](T v) { return static_cast<float>(std::clamp(scale / v, -0x1p16, 0x1p16)); });
    }
    // Quotients by smaller constants are halves or far from them.
    const bool large = *std::max_element(value, end) > 0x1p15 * std::min(scale, 1.0);
    if (!single && (large || !roundsToNearest())) {
      return void(divide<layout, NearHalves>(size, dst, repeated<layout>(value), src, scaleFactor));
    }
  }
  if constexpr (std::is_same_v<T, Pxl32f>) {
    multiply(MultiplyFloats(), [](float v) { return 1 / v; });
  } else if constexpr (std::is_same_v<T, Pxl32fc>) {
    multiply(MultiplyComplex(), reciprocal<Pxl32fc>);
  } else if constexpr (std::is_same_v<T, Pxl16sc>) {
    divide<layout>(size, dst, repeated<layout>(value), src, scaleFactor);
  } else if constexpr (std::is_same_v<T, Pxl32sc>) {
    // Below, results would show how the reciprocals were rounded.
    if (scaleFactor < -20) return void(divide<layout>(size, dst, repeated<layout>(value), src, scaleFactor));
    multiply(MultiplyComplex{scaleOf<T>(scaleFactor)}, [](Pxl32sc z) {
      return reciprocal(Pxl64fc{double(z.re), double(z.im)});
    });
  } else if (sizeof(T) == 1 || scaleFactor >= -3) {
    multiply(MultiplyIntegers<float>(),
             [scale = static_cast<float>(scaleOf<T>(scaleFactor))](T v) { return scale / v; });
  } else {
    multiply(MultiplyIntegers<double>(),
             [scale = scaleOf<T>(scaleFactor)](T v) { return std::clamp(scale / v, -0x1p16, 0x1p16); });
  }
}

template <Layout layout, class T, class Value, class... ScaleFactor>
PxlResult divideByConstant(const T* src, int srcStep, Value value, T* dst, int dstStep, PxliRoiSize roiSize,
                           ScaleFactor... scaleFactor) {
  const T* constants = pixelOf(value);
  if (PxlResult error = firstError(checkPointers(src, dst, constants), checkSize(roiSize),
                                   std::is_same_v<T, Pxl16u> ? pxlOk : checkSteps(srcStep, dstStep))) {
    return error;
  }
  if (std::any_of(constants, constants + colourCount(layout), isZero<T>)) return pxlErrDivByZero;
  withRoundingOf<T>(
      [&] { divideByConstants<layout>(roiSize, Image(dst, dstStep), Image(src, srcStep), constants, scaleFactor...); });
  return pxlOk;
}

#define EXPORT(type, Sfs, layout)                                        \
  PXLI_EXPORT_R_IR(pxliDiv_##type##_##layout, Sfs, divideImages<layout>) \
  PXLI_EXPORT_R_IR(pxliDivC_##type##_##layout, Sfs, divideByConstant<layout>)
#define EXPORT_ROUNDED(type, layout) \
  EXPORT(type, Sfs, layout)          \
  PXLI_EXPORT_R_IR(pxliDiv_Round_##type##_##layout, Sfs, divideRounded<layout>)
PXLI_C1_C3_C4_AC4(EXPORT_ROUNDED, 8u)
PXLI_C1_C3_C4_AC4(EXPORT_ROUNDED, 16u)
PXLI_C1_C3_C4_AC4(EXPORT_ROUNDED, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f, )
PXLI_C1_C3_AC4(EXPORT, 16sc, Sfs)
PXLI_C1_C3_AC4(EXPORT, 32sc, Sfs)
PXLI_C1_C3_AC4(EXPORT, 32fc, )
#undef EXPORT
#undef EXPORT_ROUNDED

}  // namespace
}  // namespace pxli
