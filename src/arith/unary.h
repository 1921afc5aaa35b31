// What the functions of one image share.
#pragma once

#include "frame/checks.h"
#include "frame/rows.h"

namespace pxli {

// A family is a type whose run<layout>(roiSize, dst, src) does the work and returns the status, with the scale factor
// last where it has one. dst and src may be one image.
template <Layout layout, class Family, class T, class... ScaleFactor>
PxlResult unary(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, ScaleFactor... scaleFactor) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep)))
    return error;
  return Family::template run<layout>(roiSize, Image(dst, dstStep), Image(src, srcStep), scaleFactor...);
}

// Applies a rule for registers of 32-bit integers to the elements of one register and saturates the results.
template <class T, class Rule>
Vec<T> as32Bit(Vec<T> x, Rule rule) {
  if constexpr (sizeof(T) == 2) {
    return narrow<T>(each(rule, widen<T>(x)));
  } else {
    return narrow<T>(each([rule](auto half) { return as32Bit<Wider<T>>(half, rule); }, widen<T>(x)));
  }
}

}  // namespace pxli
