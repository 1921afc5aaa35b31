// Squares and square roots.
#include "pxli/arith/sqr_sqrt.h"

#include <cmath>

#include "arith/unary.h"
#include "frame/export.h"
#include "frame/mxcsr.h"

namespace pxli {
namespace {

template <class T>
constexpr int bits = 8 * sizeof(T);

// The exact squares, as unsigned numbers of twice the width.
template <class T>
Wide<Bits<Wider<T>>, 2> squares(Vec<T> x) {
  return each([](auto square) { return as<Bits<Wider<T>>>(square); }, products<T>(x, x));
}

template <class T, class W>
Vec<T> narrowSquares(const Wide<W, 2>& x) {
  return narrow<T>(each([](auto v) { return as<Wider<T>>(v); }, x));
}

struct Square {
  Vec<Pxl32f> operator()(Vec<Pxl32f> x) const { return x * x; }
};

// No square lies half way between two multiples of 4^n. Half way between two multiples of 2 * 4^n, the even one is
// always the lower. So the rule for scaled squares, for shift > 0, is: halves up, from one less where the shift is odd.
Vec<uint16_t> scaledSquare(Vec<uint16_t> square, int shift) {
  const Vec<uint16_t> lower = subSaturated<uint16_t>(square, splat<uint16_t>(shift & 1));
  return average<uint16_t>(lower, splat<uint16_t>((1 << (shift - 1)) - 1)) >> (shift - 1);
}
Vec<uint32_t> scaledSquare(Vec<uint32_t> square, int shift) {
  const Vec<uint32_t> lower = square + (as<uint32_t>(square != 0) & -(shift & 1u));
  return ((lower >> (shift - 1)) + 1) >> 1;
}

// For factors above 0.
template <class T>
struct SquareDown {
  int shift;
  Vec<T> operator()(Vec<T> x) const {
    return narrowSquares<T>(each([this](auto square) { return scaledSquare(square, shift); }, squares<T>(x)));
  }
};

// For other factors. Magnitudes from `limit` up give the largest result.
template <class T, class Shift>
struct SquareUp {
  Shift shift;
  T limit = static_cast<T>(std::ceil(std::sqrt((std::numeric_limits<T>::max() >> shift) + 1.0)));

  Vec<T> operator()(Vec<T> x) const {
    x = minimum(x, splat(limit));
    if constexpr (std::is_signed_v<T>) x = maximum(x, splat<T>(-limit));
    return narrowSquares<T>(each([this](auto square) { return square << int{shift}; }, squares<T>(x)));
  }
};

struct Sqr {
  template <Layout layout>
  static PxlResult run(PxliRoiSize size, Image<Pxl32f> dst, Image<const Pxl32f> src) {
    mapRegion<layout>(size, dst, Square(), src);
    return pxlOk;
  }

  template <Layout layout, class T>
  static PxlResult run(PxliRoiSize size, Image<T> dst, Image<const T> src, int scaleFactor) {
    if (scaleFactor > 2 * bits<T>) {
      mapRegion<layout>(size, dst, Zero<T>());
    } else if (scaleFactor > 0) {
      mapRegion<layout>(size, dst, SquareDown<T>{scaleFactor}, src);
    } else if (scaleFactor == 0) {
      mapRegion<layout>(size, dst, SquareUp<T, std::integral_constant<int, 0>>(), src);
    } else {
      mapRegion<layout>(size, dst, SquareUp<T, int>{-std::max(scaleFactor, -bits<T>)}, src);
    }
    return pxlOk;
  }
};

struct Root {
  // Signalling NaNs without a sign are made quiet: they would set the flag that tells of negative numbers.
  Vec<Pxl32f> operator()(Vec<Pxl32f> x) const {
    const auto bits = as<int32_t>(x);
    return _mm_sqrt_ps(as<float>(bits | ((bits > 0x7f800000) & 0x400000)));
  }
};

inline Vec<float> scaledRoot(Vec<int32_t> x, float scale) {
  return _mm_sqrt_ps(__builtin_convertvector(x, Vec<float>)) * scale;
}

// Negative numbers have no root; the processor converts what they have to the smallest integer.
template <class T>
Vec<T> withoutNegative(Vec<T> roots) {
  return std::is_signed_v<T> ? maximum(roots, Vec<T>{}) : roots;
}

// A float is exact enough to tell the root of a 16-bit integer from a half where the results are below 2^10.
template <class T>
struct SmallRoot {
  float scale;

  Vec<T> operator()(Vec<T> x) const {
    return withoutNegative<T>(
        as32Bit<T>(x, [this](auto v) { return as<int32_t>(_mm_cvtps_epi32(scaledRoot(v, scale))); }));
  }
};

// The root of x * 4^shift, with the remainder to decide on the last unit. Numbers from `limit` up give 2^16.
template <class T>
struct LargeRoot {
  int shift;
  float scale = static_cast<float>(1 << shift);
  T limit = static_cast<T>(std::min<int64_t>(int64_t{1} << (32 - 2 * shift), std::numeric_limits<T>::max()));

  Vec<T> operator()(Vec<T> x) const {
    return withoutNegative<T>(as32Bit<T>(minimum(x, splat(limit)), [this](auto v) {
      const auto root = __builtin_convertvector(scaledRoot(v, scale), Vec<int32_t>);
      const auto remainder = as<int32_t>((as<uint32_t>(v) << (2 * shift)) - as<uint32_t>(root) * as<uint32_t>(root));
      return root - (remainder > root);
    }));
  }
};

// For AC4: the unused channel has no say in the warning.
template <class Op>
struct OfColours {
  Op op;
  template <class V, class Mask>
  V operator()(V x, Mask colour) const {
    return op(as<Lane<V>>(as<Lane<Mask>>(x) & colour));
  }
};

struct Sqrt {
  template <Layout layout, class T>
  static PxlResult run(PxliRoiSize size, Image<T> dst, Image<const T> src) {
    return map<layout>(size, dst, Root(), src);
  }

  template <Layout layout, class T>
  static PxlResult run(PxliRoiSize size, Image<T> dst, Image<const T> src, int scaleFactor) {
    // Beyond these factors, all results are 0 or saturated.
    const int shift = -std::clamp(scaleFactor, -16, 16);
    return withRoundToNearest([&] {
      return sizeof(T) == 1 || shift <= 2 ? map<layout>(size, dst, SmallRoot<T>{std::ldexp(1.0f, shift)}, src)
                                          : map<layout>(size, dst, LargeRoot<T>{shift}, src);
    });
  }

 private:
  // The processor notes in a flag that it met the root of a negative number.
  template <Layout layout, class T, class Op>
  static PxlResult map(PxliRoiSize size, Image<T> dst, Op op, Image<const T> src) {
    const unsigned negative = withMxcsr(mxcsrMaskAll, mxcsrMaskAll | mxcsrInvalid, [&] {
      if constexpr (layout == AC4) {
        static constexpr auto colours = colourMask<Bits<T>, 1>();
        mapRegion<AC4>(size, dst, OfColours<Op>{op}, src, colours);
      } else {
        mapRegion<layout>(size, dst, op, src);
      }
      return _mm_getcsr() & mxcsrInvalid;
    });
    return negative ? pxlWarnSqrtNegative : pxlOk;
  }
};

#define EXPORT_SQR(type, Sfs, layout) PXLI_EXPORT_R_IR(pxliSqr_##type##_##layout, Sfs, unary<layout, Sqr>)
#define EXPORT_SQRT(type, Sfs, layout) PXLI_EXPORT_R_IR(pxliSqrt_##type##_##layout, Sfs, unary<layout, Sqrt>)
PXLI_C1_C3_C4_AC4(EXPORT_SQR, 8u, Sfs)
PXLI_C1_C3_C4_AC4(EXPORT_SQR, 16u, Sfs)
PXLI_C1_C3_C4_AC4(EXPORT_SQR, 16s, Sfs)
PXLI_C1_C3_C4_AC4(EXPORT_SQR, 32f, )
PXLI_C1_C3_AC4(EXPORT_SQRT, 8u, Sfs)
PXLI_C1_C3_AC4(EXPORT_SQRT, 16u, Sfs)
PXLI_C1_C3_AC4(EXPORT_SQRT, 16s, Sfs)
PXLI_C1_C3_AC4(EXPORT_SQRT, 32f, )
PXLI_EXPORT(pxliSqrt_32f_C4IR, inPlace<unary<C4, Sqrt, Pxl32f>>)
#undef EXPORT_SQR
#undef EXPORT_SQRT

}  // namespace

}  // namespace pxli
