// Maps of one pixel type's whole range onto another's.
#include "pxli/data/scale.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/round.h"
#include "frame/rows.h"

namespace pxli {
namespace {

// The byte repeated in all bytes of D, with the top bit inverted for signed types: the exact map of 0..255 onto D.
template <class D>
struct Widen {
  auto operator()(Vec<uint8_t> x) const {
    using U = std::make_unsigned_t<D>;
    constexpr U lowest = static_cast<U>(std::numeric_limits<D>::min());
    return each(
        [](Vec<U> v) {
          v |= v << 8;
          if constexpr (sizeof(D) == 4) v |= v << 16;
          return as<D>(v ^ lowest);
        },
        to<U>(x));
  }
};

struct WidenToInterval {
  float unit, vMin;
  auto operator()(Vec<uint8_t> x) const {
    return each([this](Vec<float> v) { return v * unit + vMin; }, to<float>(x));
  }
};

// Close to the rounded quotient, but not equal to it: results depend on these very shifts.
template <class S>
struct NarrowFast {
  template <class V>
  Vec<uint8_t> operator()(const V& x) const {
    using I = std::make_signed_t<S>;
    constexpr I middle = std::is_signed_v<S> ? 0 : std::numeric_limits<I>::min();
    return to<uint8_t>(each(
        [](Vec<S> s) {
          const Vec<I> v = as<I>(s) ^ middle;
          return ((v - (v >> 8)) >> (8 * sizeof(S) - 8)) + 128;
        },
        x));
  }
};

// The nearest integer. No input comes as close to a tie as the rounding errors reach.
template <class S>
struct NarrowAccurately {
  template <class V>
  Vec<uint8_t> operator()(const V& x) const {
    using U = std::make_unsigned_t<S>;
    using F = std::conditional_t<sizeof(S) == 4, double, float>;
    constexpr F unit = F{255} / std::numeric_limits<U>::max();
    const auto aboveLowest = each([](Vec<S> v) { return as<U>(v) ^ static_cast<U>(std::numeric_limits<S>::min()); }, x);
    return roundTo<uint8_t>(each([](Vec<F> v) { return v * unit; }, to<F>(aboveLowest)));
  }
};

// One limit before the product and one behind it give what limits of vMin and vMax would: rounded products and sums
// never decrease with the value. A NaN becomes what vMax does.
struct NarrowFromInterval {
  float vMin, factor, offset, highest;

  NarrowFromInterval(float vMin, float vMax)
      : vMin(vMin),
        factor(255 / (vMax - vMin)),
        offset(-(vMin * factor)),
        highest(std::min(255.0f, vMax * factor + offset)) {}  // 255 also where that is no number

  Vec<uint8_t> operator()(const Wide<float, 4>& x) const {
    const auto scale = [this](Vec<float> v) {
      return toInt(minimum(maximum(splat(vMin), v) * factor + offset, splat(highest)));
    };
    return to<uint8_t>(each(scale, x));
  }
};

template <Layout layout, class S, class D, class Op>
PxlResult scale(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, Op op) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep))) {
    return error;
  }
  mapRegion<layout>(roiSize, Image(dst, dstStep), op, Image(src, srcStep));
  return pxlOk;
}

template <Layout layout, class D>
PxlResult scaleUp(const Pxl8u* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize) {
  return scale<layout>(src, srcStep, dst, dstStep, roiSize, Widen<D>());
}

template <Layout layout, class S>
PxlResult scaleDown(const S* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize, PxlHint hint) {
  if (hint != hintAccurate) return scale<layout>(src, srcStep, dst, dstStep, roiSize, NarrowFast<S>());
  return withRoundToNearest([&] { return scale<layout>(src, srcStep, dst, dstStep, roiSize, NarrowAccurately<S>()); });
}

template <Layout layout>
PxlResult scaleToInterval(const Pxl8u* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize, Pxl32f vMin,
                          Pxl32f vMax) {
  if (vMax - vMin <= 0) return pxlErrScaleRange;
  return scale<layout>(src, srcStep, dst, dstStep, roiSize, WidenToInterval{(vMax - vMin) / 255, vMin});
}

template <Layout layout>
PxlResult scaleFromInterval(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize, Pxl32f vMin,
                            Pxl32f vMax) {
  if (vMax - vMin <= 0) return pxlErrScaleRange;
  return withRoundToNearest(
      [&] { return scale<layout>(src, srcStep, dst, dstStep, roiSize, NarrowFromInterval(vMin, vMax)); });
}

#define EXPORT(types, body, layout) PXLI_EXPORT(pxliScale_##types##_##layout##R, body<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u16u, scaleUp)
PXLI_C1_C3_C4_AC4(EXPORT, 8u16s, scaleUp)
PXLI_C1_C3_C4_AC4(EXPORT, 8u32s, scaleUp)
PXLI_C1_C3_C4_AC4(EXPORT, 8u32f, scaleToInterval)
PXLI_C1_C3_C4_AC4(EXPORT, 16u8u, scaleDown)
PXLI_C1_C3_C4_AC4(EXPORT, 16s8u, scaleDown)
PXLI_C1_C3_C4_AC4(EXPORT, 32s8u, scaleDown)
PXLI_C1_C3_C4_AC4(EXPORT, 32f8u, scaleFromInterval)
#undef EXPORT

}  // namespace
}  // namespace pxli
