// The bodies of functions that combine two images, or an image and constants: checks, choice by scale factor, walk.
//
// An operation computes op(x, y) from registers of x, the first image or the constants, and of y, the second image. One
// for integers has these members:
//
//   exact<T>(x, y)      the results in elements twice as wide
//   saturated<T>(x, y)  the results saturated to T, for scale factor 0
//   maxScale<T>         the largest scale factor that leaves a result other than 0
//   room<T>             the largest scale factor for which half a unit more than the exact results fits their elements
//
// It may have a quicker way to results with a factor above 0:
//
//   scaledDown(x, y, shift)  the results scaled and saturated
//
// and has, where it is used with constants of real images:
//
//   neutral                           the constant that changes nothing
//   resultFor(constant, scaleFactor)  the result, where it is one and the same for every element
#pragma once

#include <optional>

#include "frame/checks.h"
#include "frame/constants.h"
#include "frame/pixel.h"
#include "frame/scale.h"

namespace pxli {
namespace {  // an exported body is local to its file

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
    if constexpr (std::is_same_v<Scale, ScaleDown> && requires { Op::scaledDown(x, y, scale.shift); }) {
      return Op::scaledDown(x, y, scale.shift);
    } else {
      return narrow<T>(each(scale, Op::template exact<T>(x, y)));
    }
  }
};

template <Layout layout, class Op, class Large = ScaleDownFull, class D, class X, class Y>
void apply(PxliRoiSize roiSize, Image<D> dst, const X& x, const Y& y, int scaleFactor) {
  using T = Real<D>;
  if (scaleFactor == 0) {
    mapRegion<layout>(roiSize, dst, Saturated<Op>(), x, y);
  } else if (scaleFactor > Op::template maxScale<T>) {
    mapRegion<layout>(roiSize, dst, Zero<T>());
  } else {
    withScale<T, Op::template room<T>, Large>(scaleFactor, [&]<class Scale>(Scale scale) {
      mapRegion<layout>(roiSize, dst, Scaled<Op, Scale>{scale}, x, y);
    });
  }
}

// Functions without a scale factor: those of floats, of bits and of fractions.
template <Layout layout, class Op, class D, class X, class Y>
void apply(PxliRoiSize roiSize, Image<D> dst, const X& x, const Y& y) {
  mapRegion<layout>(roiSize, dst, Op(), x, y);
}

// Functions of two images

// For functions that look at the size before anything else where pixels have three or four channels.
template <Layout layout>
constexpr PxlResult checkEarlySize(PxliRoiSize roiSize) {
  return layout == C3 || layout == C4 ? checkSize(roiSize) : pxlOk;
}

// Arithmetic looks early only at the width, except that of unsigned 16-bit integers. Only that of complex numbers looks
// at the steps.
template <Layout layout, class Op, class T, class... Factor>
PxlResult combine(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep, PxliRoiSize roiSize,
                  Factor... scaleFactor) {
  const PxliRoiSize early{roiSize.width, std::is_same_v<T, Pxl16u> ? roiSize.height : 1};
  if (PxlResult error = firstError(checkEarlySize<layout>(early), checkPointers(src1, src2, dst), checkSize(roiSize),
                                   parts<T> == 2 ? checkSteps(src1Step, src2Step, dstStep) : pxlOk)) {
    return error;
  }
  apply<layout, Op>(roiSize, Image(dst, dstStep), Image(src1, src1Step), Image(src2, src2Step), scaleFactor...);
  return pxlOk;
}

// Functions of an image and constants

// 32sc functions with several constants round ties away from zero, all others to even.
struct ScaleDownAway {
  int shift;
  Vec<int64_t> operator()(Vec<int64_t> v) const {
    const Vec<int64_t> sign = v >> 63;
    auto magnitude = as<uint64_t>((v ^ sign) - sign);
    magnitude += (magnitude + 1) >> 63;  // 2^63 - 1 stands for 2^63
    return (as<int64_t>(((magnitude >> (shift - 1)) + 1) >> 1) ^ sign) - sign;
  }
};
template <class Op>
struct TiesAway : Op {
  template <class T>
  static constexpr int maxScale = 64;
  template <class T>
  static constexpr int room = 0;
};

// Does the work of calls whose result is known without the source, which is not read, and of those that leave an image
// as it is. False for all others.
template <Layout layout, class Op, class T>
bool settled(PxliRoiSize roiSize, const Image<T>& dst, const T* constants, const Image<const T>& src, int scaleFactor) {
  const T constant = *constants;
  if (std::count(constants, constants + colourCount(layout), constant) != colourCount(layout)) return false;
  if (const std::optional<T> result = Op::resultFor(constant, scaleFactor)) {
    const T pixel[] = {*result, *result, *result, *result};
    fillRegion<layout>(roiSize, pixel, dst);
    return true;
  }
  return scaleFactor == 0 && constant == Op::neutral && src.data == dst.data && src.step == dst.step;
}

template <Layout layout, class Op, class T, class Value, class... Factor>
PxlResult combineConstant(const T* src, int srcStep, Value value, T* dst, int dstStep, PxliRoiSize roiSize,
                          Factor... scaleFactor) {
  const T* constants = pixelOf(value);
  if (PxlResult error = firstError(checkPointers(src, constants, dst), checkSize(roiSize),
                                   parts<T> == 2 ? checkSteps(srcStep, dstStep) : pxlOk)) {
    return error;
  }
  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  if constexpr (std::is_integral_v<T> && sizeof...(Factor) > 0) {
    if (settled<layout, Op>(roiSize, to, constants, from, scaleFactor...)) return pxlOk;
  }
  if constexpr (std::is_same_v<T, Pxl32sc> && layout != C1) {
    apply<layout, TiesAway<Op>, ScaleDownAway>(roiSize, to, repeated<layout>(constants), from, scaleFactor...);
  } else {
    apply<layout, Op>(roiSize, to, repeated<layout>(constants), from, scaleFactor...);
  }
  return pxlOk;
}

// Functions that look at the steps before the size

template <Layout layout, class Op, class T>
PxlResult combineStepsFirst(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep,
                            PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkEarlySize<layout>(roiSize), checkPointers(src1, src2, dst),
                                   checkSteps(src1Step, src2Step, dstStep))) {
    return error;
  }
  return combine<layout, Op>(src1, src1Step, src2, src2Step, dst, dstStep, roiSize);
}

template <Layout layout, class Op, class T, class Value>
PxlResult combineConstantStepsFirst(const T* src, int srcStep, Value value, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(src, pixelOf(value), dst), checkSteps(srcStep, dstStep))) return error;
  return combineConstant<layout, Op>(src, srcStep, value, dst, dstStep, roiSize);
}

}  // namespace
}  // namespace pxli
