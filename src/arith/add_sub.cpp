// Sums and differences of two images.
#include "pxli/arith/add_sub.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/rows.h"
#include "frame/scale.h"

namespace pxli {
namespace {

struct Add {
  template <class V>
  V operator()(V x, V y) const {
    return x + y;
  }
  template <class T>
  static Vec<T> saturated(Vec<T> x, Vec<T> y) {
    return addSaturated<T>(x, y);
  }
  // The largest scale factor that leaves a result other than 0.
  template <class T>
  static constexpr int maxScale = 8 * sizeof(T) + 1 - std::is_signed_v<T>;
};

// The second image is the minuend.
struct Sub {
  template <class V>
  V operator()(V x, V y) const {
    return y - x;
  }
  template <class T>
  static Vec<T> saturated(Vec<T> x, Vec<T> y) {
    return subSaturated<T>(y, x);
  }
  template <class T>
  static constexpr int maxScale = 8 * sizeof(T);
};

template <class Op>
struct Saturated {
  template <class V>
  V operator()(V x, V y) const {
    return Op::template saturated<Lane<V>>(x, y);
  }
};

template <class Op, class Scale>
struct Scaled {
  Scale scale;
  template <class V>
  V operator()(V x, V y) const {
    using T = Lane<V>;
    return narrow<T>(each([this](auto a, auto b) { return scale(Op()(a, b)); }, widen<T>(x), widen<T>(y)));
  }
};

// Three- and four-channel functions look at the width before anything else, complex ones also at the steps.
template <Layout layout, class T>
PxlResult check(const T* src1, int src1Step, const T* src2, int src2Step, const T* dst, int dstStep,
                PxliRoiSize roiSize) {
  return firstError(layout == C3 || layout == C4 ? checkWidth(roiSize) : pxlOk, checkPointers(src1, src2, dst),
                    checkSize(roiSize), parts<T> == 2 ? checkSteps(src1Step, src2Step, dstStep) : pxlOk);
}

template <Layout layout, class Op, class T>
PxlResult combine(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = check<layout>(src1, src1Step, src2, src2Step, dst, dstStep, roiSize)) return error;
  mapRegion<layout>(roiSize, Image(dst, dstStep), Op(), Image(src1, src1Step), Image(src2, src2Step));
  return pxlOk;
}

template <Layout layout, class Op, class T>
PxlResult combineScaled(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep,
                        PxliRoiSize roiSize, int scaleFactor) {
  if (PxlResult error = check<layout>(src1, src1Step, src2, src2Step, dst, dstStep, roiSize)) return error;
  using R = Real<T>;
  const auto map = [&](auto op) {
    mapRegion<layout>(roiSize, Image(dst, dstStep), op, Image(src1, src1Step), Image(src2, src2Step));
  };
  if (scaleFactor == 0) {
    map(Saturated<Op>());
  } else if (scaleFactor > Op::template maxScale<R>) {
    mapRegion<layout>(roiSize, Image(dst, dstStep), Zero<R>());
  } else {
    withScale<R>(scaleFactor, [&]<class Scale>(Scale scale) { map(Scaled<Op, Scale>{scale}); });
  }
  return pxlOk;
}

template <Layout layout, class Op, class T>
PxlResult combineInPlace(const T* src, int srcStep, T* srcDst, int srcDstStep, PxliRoiSize roiSize) {
  return combine<layout, Op>(src, srcStep, srcDst, srcDstStep, srcDst, srcDstStep, roiSize);
}

template <Layout layout, class Op, class T>
PxlResult combineScaledInPlace(const T* src, int srcStep, T* srcDst, int srcDstStep, PxliRoiSize roiSize,
                               int scaleFactor) {
  return combineScaled<layout, Op>(src, srcStep, srcDst, srcDstStep, srcDst, srcDstStep, roiSize, scaleFactor);
}

#define EXPORT_FLOAT(type, layout)                                        \
  PXLI_EXPORT(pxliAdd_##type##_##layout##R, combine<layout, Add>)         \
  PXLI_EXPORT(pxliSub_##type##_##layout##R, combine<layout, Sub>)         \
  PXLI_EXPORT(pxliAdd_##type##_##layout##IR, combineInPlace<layout, Add>) \
  PXLI_EXPORT(pxliSub_##type##_##layout##IR, combineInPlace<layout, Sub>)
#define EXPORT_SCALED(type, layout)                                                \
  PXLI_EXPORT(pxliAdd_##type##_##layout##RSfs, combineScaled<layout, Add>)         \
  PXLI_EXPORT(pxliSub_##type##_##layout##RSfs, combineScaled<layout, Sub>)         \
  PXLI_EXPORT(pxliAdd_##type##_##layout##IRSfs, combineScaledInPlace<layout, Add>) \
  PXLI_EXPORT(pxliSub_##type##_##layout##IRSfs, combineScaledInPlace<layout, Sub>)
#define EXPORT_LAYOUTS(EXPORT, type) EXPORT(type, C1) EXPORT(type, C3) EXPORT(type, AC4)

EXPORT_LAYOUTS(EXPORT_SCALED, 8u)
EXPORT_LAYOUTS(EXPORT_SCALED, 16u)
EXPORT_LAYOUTS(EXPORT_SCALED, 16s)
EXPORT_LAYOUTS(EXPORT_SCALED, 16sc)
EXPORT_LAYOUTS(EXPORT_SCALED, 32sc)
EXPORT_LAYOUTS(EXPORT_FLOAT, 32f)
EXPORT_LAYOUTS(EXPORT_FLOAT, 32fc)
EXPORT_SCALED(8u, C4)
EXPORT_SCALED(16u, C4)
EXPORT_SCALED(16s, C4)
EXPORT_FLOAT(32f, C4)

#undef EXPORT_FLOAT
#undef EXPORT_SCALED
#undef EXPORT_LAYOUTS

}  // namespace
}  // namespace pxli
