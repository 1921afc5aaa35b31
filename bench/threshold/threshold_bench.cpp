/*
 * Times thresholding functions whose signatures differ only in what follows the region. A small
 * adapter binds those last arguments, so that unary can call each function with just the images,
 * steps and size.
 */
#include "arith/unary.h"

namespace pxli::bench {
namespace {

template <class T>
constexpr T levels[] = {1, 2, 3, 4};

// Calls a function with thresholds and other arguments behind the region.
template <class Call, class... Argument>
auto with(Call call, Argument... argument) {
  // The arguments are copied into the closure, as it runs after with has returned. Bound to 2 and
  // cmpGreater, a call with (src, srcStep, dst, dstStep, size) passes these five, then 2, then
  // cmpGreater.
  return [=](auto... images) { call(images..., argument...); };
}

const bool registered = [] {
  unary<Pxl8u>("Threshold_8u_C1R", 1, with(pxliThreshold_8u_C1R, 2, cmpGreater));
  unary<Pxl16u>("Threshold_16u_C1R", 1, with(pxliThreshold_16u_C1R, 2, cmpGreater));
  unary<Pxl32f>("Threshold_32f_C1R", 1, with(pxliThreshold_32f_C1R, 2, cmpLess));
  unary<Pxl8u>("Threshold_LTVal_8u_C1R", 1, with(pxliThreshold_LTVal_8u_C1R, 2, 3));
  unary<Pxl16u>("Threshold_GTVal_16u_C1R", 1, with(pxliThreshold_GTVal_16u_C1R, 2, 3));
  unary<Pxl16s>("Threshold_GTVal_16s_AC4R", 4, with(pxliThreshold_GTVal_16s_AC4R, levels<Pxl16s>, levels<Pxl16s>));
  // One array serves as all four pointer arguments, so it needs an entry for each channel.
  const auto all = [](auto call, auto* v) { return with(call, v, v, v, v); };
  unary<Pxl8u>("Threshold_LTValGTVal_8u_C3R", 3, all(pxliThreshold_LTValGTVal_8u_C3R, levels<Pxl8u>));
  unary<Pxl16u>("Threshold_LTValGTVal_16u_C3R", 3, all(pxliThreshold_LTValGTVal_16u_C3R, levels<Pxl16u>));
  unary<Pxl32f>("Threshold_LTValGTVal_32f_C3R", 3, all(pxliThreshold_LTValGTVal_32f_C3R, levels<Pxl32f>));
  return true;
}();

}  // namespace
}  // namespace pxli::bench
