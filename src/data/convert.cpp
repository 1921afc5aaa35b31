// Conversions between pixel types.
#include "pxli/data/convert.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/round.h"
#include "frame/rows.h"

namespace pxli {
namespace {

// Converts regions element by element: each function checks its arguments, returns an error before
// any pixel is written, and otherwise gives mapRegion an operation to run from src to dst.
// Conversions without a rounding mode use To<D>; convert merely puts a step check in front of
// convertAnyStep. Where the caller chooses the rounding, withRounding turns the mode into a type,
// so the operation is compiled for one rule at a time. Scaled conversions also carry a factor, and
// float to 32u has its own operation because results from 2^31 up don't fit a signed conversion.
template <class Rule>
struct ScaleAndRoundTo32u {
  Scale<double> scale;
  double nan;

  Vec<uint32_t> operator()(Vec<float> x) const {
    const Wide<double, 2> v = each(
        [this](auto v) {
          // Only a NaN differs from itself. It has to be replaced before the limits are applied,
          // because on x86 the minimum or maximum with a NaN depends on the order of the operands.
          v = select(v == v, scale(v), splat(nan));
          return maximum(minimum(v, splat(4294967295.0)), splat(0.0));
        },
        to<double>(x));
    // int32_t takes the lower half of the range. All values of the upper half are whole: floats have 24 bits.
    const Wide<double, 2> upper = each([](auto v) { return select(v >= 0x1p31, splat(0x1p31), splat(0.0)); }, v);
    const auto rest = each([](auto v, auto u) { return Rule::template prepare<uint32_t>(v - u); }, v, upper);
    // Minus 2^31 fits int32_t while plus 2^31 doesn't, and both are the same word modulo 2^32. For
    // v = 3000000000, upper is 2147483648 and rest is 852516352; toInt(-upper) gives 0x80000000,
    // and the unsigned sum is 3000000000 again.
    return as<uint32_t>(toInt(rest)) + as<uint32_t>(toInt(each([](auto u) { return -u; }, upper)));
  }
};

// Some families take any step, zero and negative ones too.
template <Layout layout, class S, class D>
PxlResult convertAnyStep(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize))) return error;
  mapRegion<layout>(roiSize, Image(dst, dstStep), To<D>(), Image(src, srcStep));
  return pxlOk;
}

template <Layout layout, class S, class D>
PxlResult convert(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep))) {
    return error;
  }
  return convertAnyStep<layout>(src, srcStep, dst, dstStep, roiSize);
}

template <Layout layout, class D>
PxlResult convertRounded(const Pxl32f* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, PxlRounding mode) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep))) {
    return error;
  }
  // The lambda uses only the type of its argument, never a value. That lets nanIsZero be a
  // compile-time constant.
  withRounding(mode, [&]<class Rule>(Rule) {
    // NaN becomes the highest value, with one exception that callers may know.
    constexpr bool nanIsZero = std::is_same_v<Rule, HalfAway> && std::is_same_v<D, Pxl16u> && layout != AC4;
    mapRegion<layout>(roiSize, Image(dst, dstStep), Round<D, Rule, nanIsZero>(), Image(src, srcStep));
  });
  return pxlOk;
}

template <class S, class D>
PxlResult convertScaled(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, PxlRounding mode,
                        int scaleFactor) {
  // Steps aren't checked here or in convertScaledTo32u, so zero and negative ones go on to
  // mapRegion.
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize))) return error;
  withRounding(mode, [&]<class Rule>(Rule) {
    // The scale is built once, before the rows are walked. Its number type follows from S through
    // Exact, whereas the float to 32u path computes in double.
    const ScaleAndRound<S, D, Rule> op{Scale<Exact<S>>(scaleFactor)};
    mapRegion<C1>(roiSize, Image(dst, dstStep), op, Image(src, srcStep));
  });
  return pxlOk;
}

PxlResult convertScaledTo32u(const Pxl32f* src, int srcStep, Pxl32u* dst, int dstStep, PxliRoiSize roiSize,
                             PxlRounding mode, int scaleFactor) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize))) return error;
  // What a NaN becomes depends on the factor; beyond these limits every normal float saturates or vanishes.
  const bool nanIsZero = scaleFactor < -159 || (mode == roundTowardZero && scaleFactor != 0 && scaleFactor <= 128);
  const double nan = nanIsZero ? 0.0 : std::numeric_limits<Pxl32u>::max();
  withRounding(mode, [&]<class Rule>(Rule) {
    const ScaleAndRoundTo32u<Rule> op{Scale<double>(scaleFactor), nan};
    mapRegion<C1>(roiSize, Image(dst, dstStep), op, Image(src, srcStep));
  });
  return pxlOk;
}

PxlResult convertScaledTo32uInPlace(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, PxlRounding mode,
                                    int scaleFactor) {
  // Both element types take 4 bytes and the step is shared, so each result lands on the element it
  // comes from. This relies on mapRegion reading elements before it writes to their place.
  return convertScaledTo32u(srcDst, srcDstStep, reinterpret_cast<Pxl32u*>(srcDst), srcDstStep, roiSize, mode,
                            scaleFactor);
}

// `types` only becomes part of the name, while `layout` goes into both the name and the template.
// S and D stay open here.
#define EXPORT(types, body, layout) PXLI_EXPORT(pxliConvert_##types##_##layout##R, body<layout>)
// The last argument fixes what callers may pass: convert applies checkSteps, convertAnyStep
// doesn't, and convertRounded also expects a rounding mode. 16u32s and 16s32s differ from their
// neighbours in this.
PXLI_C1_C3_C4_AC4(EXPORT, 8u16u, convert)
PXLI_C1_C3_C4_AC4(EXPORT, 8u16s, convert)
PXLI_C1_C3_C4_AC4(EXPORT, 8u32s, convert)
PXLI_C1_C3_C4_AC4(EXPORT, 8u32f, convert)
PXLI_C1_C3_C4_AC4(EXPORT, 8s32s, convert)
PXLI_C1_C3_C4_AC4(EXPORT, 8s32f, convert)
PXLI_C1_C3_C4_AC4(EXPORT, 16u32f, convert)
PXLI_C1_C3_C4_AC4(EXPORT, 16s32f, convert)
PXLI_C1_C3_C4_AC4(EXPORT, 16u32s, convertAnyStep)
PXLI_C1_C3_C4_AC4(EXPORT, 16s32s, convertAnyStep)

PXLI_C1_C3_C4_AC4(EXPORT, 16u8u, convert)
PXLI_C1_C3_C4_AC4(EXPORT, 16s8u, convert)
PXLI_C1_C3_C4_AC4(EXPORT, 32s8u, convert)
PXLI_C1_C3_C4_AC4(EXPORT, 32s8s, convert)

PXLI_C1_C3_C4_AC4(EXPORT, 32f8u, convertRounded)
PXLI_C1_C3_C4_AC4(EXPORT, 32f8s, convertRounded)
PXLI_C1_C3_C4_AC4(EXPORT, 32f16u, convertRounded)
PXLI_C1_C3_C4_AC4(EXPORT, 32f16s, convertRounded)
#undef EXPORT

PXLI_EXPORT(pxliConvert_8s8u_C1Rs, convertAnyStep<C1>)
PXLI_EXPORT(pxliConvert_8s16u_C1Rs, convertAnyStep<C1>)
PXLI_EXPORT(pxliConvert_8s32u_C1Rs, convertAnyStep<C1>)
PXLI_EXPORT(pxliConvert_16s16u_C1Rs, convertAnyStep<C1>)
PXLI_EXPORT(pxliConvert_16s32u_C1Rs, convertAnyStep<C1>)
PXLI_EXPORT(pxliConvert_32s32u_C1Rs, convertAnyStep<C1>)
PXLI_EXPORT(pxliConvert_8s16s_C1R, convertAnyStep<C1>)
PXLI_EXPORT(pxliConvert_16u32u_C1R, convertAnyStep<C1>)
PXLI_EXPORT(pxliConvert_32s32f_C1R, convertAnyStep<C1>)
PXLI_EXPORT(pxliConvert_32u32f_C1R, convertAnyStep<C1>)

PXLI_EXPORT(pxliConvert_8u8s_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_16u8s_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_16s8s_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_16u16s_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_32s16u_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_32s16s_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_32u8u_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_32u8s_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_32u16u_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_32u16s_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_32u32s_C1RSfs, convertScaled)

PXLI_EXPORT(pxliConvert_32f8u_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_32f8s_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_32f16u_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_32f16s_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_32f32s_C1RSfs, convertScaled)
PXLI_EXPORT(pxliConvert_32f32u_C1RSfs, convertScaledTo32u)
PXLI_EXPORT(pxliConvert_32f32u_C1IRSfs, convertScaledTo32uInPlace)

}  // namespace
}  // namespace pxli
