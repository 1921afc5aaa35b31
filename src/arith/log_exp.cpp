// Exponentials and natural logarithms.
#include "pxli/arith/log_exp.h"

#include <bit>
#include <cmath>
#include <numeric>

#include "arith/unary.h"
#include "frame/export.h"
#include "frame/mxcsr.h"
#include "frame/series.h"
#include "frame/vector_math.h"

namespace pxli {
namespace {

// e^x / 2^scaleFactor for integers x is a short staircase from 0 to the largest result.
template <class T>
struct Stairs {
  static constexpr double highest = std::numeric_limits<T>::max(), lowest = std::numeric_limits<T>::min();
  static constexpr int maxCount = 13;  // from 1/2 on, e^12 times as much is above every type
  int count = 0;
  Vec<T> start[maxCount], rise[maxCount];

  explicit Stairs(int scaleFactor) {
    // The exact values reach 1/2 at x = (scaleFactor - 1) ln 2.
    const double half = (scaleFactor - 1.0) * ln2;
    double x = std::ceil(half), exact = seriesExp(x - half) / 2;
    for (T height = 0; height < highest && x <= highest; ++x, exact *= 2.718281828459045) {
      const T result = static_cast<T>(std::min(exact + 0.5, highest));
      start[count] = splat(static_cast<T>(std::max(x, lowest)));
      rise[count++] = splat<T>(result - height);
      height = result;
    }
  }
};

template <class T>
struct Climb {
  const Stairs<T>& stairs;
  Vec<T> operator()(Vec<T> x) const {
    Vec<T> height{};
    for (int i = 0; i < stairs.count; ++i) height += as<T>(x >= stairs.start[i]) & stairs.rise[i];
    return height;
  }
};

struct Exp {
  template <Layout layout>
  static PxlResult run(PxliRoiSize size, Image<Pxl32f> dst, Image<const Pxl32f> src) {
    const auto row = [&](ptrdiff_t n, ptrdiff_t y) { expVector_32f(src.row(y), dst.row(y), n); };
    forRows(size, channels(layout), row, dst, src);
    return pxlOk;
  }

  template <Layout layout, class T>
  static PxlResult run(PxliRoiSize size, Image<T> dst, Image<const T> src, int scaleFactor) {
    const Stairs<T> stairs(scaleFactor);
    mapRegion<layout>(size, dst, Climb<T>{stairs}, src);
    return pxlOk;
  }
};

// ln(x) / 2^scaleFactor, with x = 2^e m and ln(m) = 2 atanh((m - 1) / (m + 1)). The order of the operations decides
// some of the results.
template <class T>
struct ScaledLn {
  float scale;

  Vec<T> operator()(Vec<T> x) const {
    const Vec<T> result = as32Bit<T>(x, [this](auto v) { return rounded(__builtin_convertvector(v, Vec<float>)); });
    return x > 0 ? result : splat(std::numeric_limits<T>::min());
  }

  Vec<int32_t> rounded(Vec<float> x) const {
    constexpr int32_t one = 0x3f800000, root2 = 0x3504f2;
    const Vec<int32_t> fraction = as<int32_t>(x) & 0x7fffff;
    const Vec<int32_t> upper = fraction >= root2;
    const Vec<float> e = __builtin_convertvector((as<int32_t>(x) >> 23) - 127 - upper, Vec<float>);
    const Vec<float> m = as<float>((fraction | one) + (upper & -(1 << 23)));
    const Vec<float> s = (m - 1.0f) / (m + 1.0f), z = s * s;
    const Vec<float> p =
        (((0.23762455582618713f * z + 0.2852538228034973f) * z + 0.400005966424942f) * z + 0.6666666269302368f) * z +
        2.0f;
    return as<int32_t>(_mm_cvtps_epi32(p * (s * scale) + e * (scale * 0.6931471824645996f)));
  }
};

// -1, 0 or 1. Floats go by their bits: comparing them would trap at a NaN, or take a denormal for zero, where the
// caller has set the processor so. NaNs count as positive.
template <class T>
int signOf(T x) {
  if constexpr (std::is_integral_v<T>) {
    return (x > 0) - (x < 0);
  } else {
    constexpr int32_t lowest = std::bit_cast<int32_t>(-std::numeric_limits<float>::infinity());
    const int32_t bits = std::bit_cast<int32_t>(x);
    return (bits > lowest) & (bits != 0) ? 1 : -(bits << 1 != 0);
  }
}

// The warning of a row. Among integers the first element without a logarithm decides, among floats the last one.
template <class T>
PxlResult lnWarning(const T* row, ptrdiff_t n) {
  const auto special = [row](ptrdiff_t i) { return signOf(getElement(row + i)) <= 0; };
  Bits<T> any = 0;
  for (ptrdiff_t i = 0; i < n; ++i) any |= special(i);
  if (!any) return pxlOk;
  constexpr int step = std::is_integral_v<T> ? 1 : -1;
  ptrdiff_t decisive = step > 0 ? 0 : n - 1;
  while (!special(decisive)) decisive += step;
  return signOf(getElement(row + decisive)) == 0 ? pxlWarnLnZero : pxlWarnLnNegative;
}

struct Ln {
  template <Layout layout>
  static PxlResult run(PxliRoiSize size, Image<Pxl32f> dst, Image<const Pxl32f> src) {
    return eachRow<layout>(size, dst, src, lnVector_32f);
  }

  template <Layout layout, class T>
  static PxlResult run(PxliRoiSize size, Image<T> dst, Image<const T> src, int scaleFactor) {
    const auto work = [&] {
      // Beyond these factors, all results are 0 or saturated.
      const ScaledLn<T> op{std::ldexp(1.0f, -std::clamp(scaleFactor, -17, 17))};
      const auto row = [op](const T* from, T* to, ptrdiff_t n) { mapRow(n, to, op, rows::Pointer<const T>{from}); };
      if constexpr (sizeof(T) == 1) {
        if (static_cast<int64_t>(size.width) * size.height > 1024) {
          T table[256];
          std::iota(table, table + 256, 0);
          row(table, table, 256);
          return eachRow<layout>(size, dst, src, [&table](const T* from, T* to, ptrdiff_t n) {
            std::transform(from, from + n, to, [&table](T x) { return table[x]; });
          });
        }
      }
      return eachRow<layout>(size, dst, src, row);
    };
    return roundsAsCaller<T>(scaleFactor) ? work() : withRoundToNearest(work);
  }

 private:
  // Results of 16-bit images with more than a few digits are rounded as the caller has set the processor, all others to
  // nearest.
  template <class T>
  static bool roundsAsCaller(int scaleFactor) {
    constexpr int last = std::is_signed_v<T> ? -1 : -2;
    return sizeof(T) == 2 && scaleFactor <= last && scaleFactor > last - 13;
  }

  template <Layout layout, class T, class Row>
  static PxlResult eachRow(PxliRoiSize size, Image<T> dst, Image<const T> src, Row row) {
    const ptrdiff_t n = static_cast<ptrdiff_t>(size.width) * channels(layout);
    PxlResult warning = pxlOk;
    for (ptrdiff_t y = 0; y < size.height; ++y) {
      if (!warning) warning = lnWarning(src.row(y), n);
      row(src.row(y), dst.row(y), n);
    }
    return warning;
  }
};

#define EXPORT(type, Sfs, layout)                                      \
  PXLI_EXPORT_R_IR(pxliExp_##type##_##layout, Sfs, unary<layout, Exp>) \
  PXLI_EXPORT_R_IR(pxliLn_##type##_##layout, Sfs, unary<layout, Ln>)
#define EXPORT_C1_C3(type, Sfs) EXPORT(type, Sfs, C1) EXPORT(type, Sfs, C3)
EXPORT_C1_C3(8u, Sfs)
EXPORT_C1_C3(16u, Sfs)
EXPORT_C1_C3(16s, Sfs)
EXPORT_C1_C3(32f, )
#undef EXPORT
#undef EXPORT_C1_C3

}  // namespace
}  // namespace pxli
