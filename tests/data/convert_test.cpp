/*
 * Tests the conversions between element types: those that keep or saturate a value, those that
 * round floats by a mode, and those that also scale by a power of two. `checkRegion` makes one
 * call on random data and compares the result with a model function that its caller passes in. The
 * models compute in 64-bit integers or in double, wide enough to be exact until the one final
 * rounding. Two further tests watch the processor's control register around calls and the sequence
 * of argument checks.
 */
#include <xmmintrin.h>

#include <algorithm>
#include <cmath>

#include "support/image.h"

namespace pxli::test {
namespace {

constexpr float nan = std::numeric_limits<float>::quiet_NaN(), infinity = std::numeric_limits<float>::infinity();

// Integers of any size. Floats with the values that careless rounding gets wrong, and many halves.
template <class S>
S sourceValue() {
  if constexpr (std::is_integral_v<S>) {
    return randomValue<S>();
  } else {
    // 0.49999997 is the float just below 0.5: adding 0.5 and truncating would make it 1. For
    // 8388609, which is 2^23 + 1, the same trick gives 8388610, as floats of this size have no
    // halves. The pair 2147483520 and 2147483648 lies on either side of the highest signed 32-bit
    // integer.
    static constexpr float special[] = {0.49999997f,  -0.49999997f, 0.5f,         -0.5f, 2.5f,   8388609.f,
                                        2147483520.f, 2147483648.f, 4294967040.f, 3e38f, -3e38f, 1e-40f,
                                        -0.f,         infinity,     -infinity,    nan,   -nan};
    auto& bits = randomBits();
    if (bits() % 4 == 0) return special[bits() % std::size(special)];
    // An integer from -512 to 511 times a power of two from 2^-2 to 2^21. At 2^-1 the odd integers
    // become halves, such as 5 to 2.5.
    return std::ldexp(static_cast<float>(static_cast<int>(bits() % 1024) - 512), static_cast<int>(bits() % 24) - 2);
  }
}

template <class S, class D, class Call, class Expected>
void checkRegion(Layout layout, int width, int shift, Call call, Expected expected) {
  const int elements = width * layout.channels, gap = shift == 0 ? 0 : 3;
  TestImage<S> src(elements, 3, shift, gap);
  TestImage<D> dst(elements, 3, 1, gap);
  src.fill(sourceValue<S>);
  dst.fillRandom();
  const TestImage<D> before = dst;
  EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), PxliRoiSize{width, 3}), pxlOk);
  expectImage(dst, [&](int x, int y) {
    return layout.alpha && x % 4 == 3 ? before.at(x, y) : static_cast<D>(expected(src.at(x, y)));
  });
}

// The limits of D are converted to V and clamping happens there, so V must hold both exactly, as
// int64_t and double do for integers up to 32 bits. A NaN must be dealt with before: clamping
// doesn't remove it, and casting it to an integer is undefined.
template <class D, class V>
D saturated(V value) {
  if constexpr (std::is_floating_point_v<D>) {
    return static_cast<D>(value);
  } else {
    return static_cast<D>(std::clamp<V>(value, std::numeric_limits<D>::min(), std::numeric_limits<D>::max()));
  }
}

template <class D>
D rounded(double value, int mode) {
  // `nearbyint` follows the current rounding mode, by default to the nearest with ties to even, so
  // 2.5 gives 2. `round` takes halves away from zero and gives 3; it also serves mode values that
  // aren't defined, such as -1.
  return saturated<D>(mode == roundTowardZero ? std::trunc(value)
                      : mode == roundNearest  ? std::nearbyint(value)
                                              : std::round(value));
}

template <class S, class D>
void checkSaturated(Layout layout, PxlResult(PXLI_CALL* call)(const S*, int, D*, int, PxliRoiSize)) {
  forShapes([&](int width, int shift) {
    // int64_t holds each source integer exactly, including the highest 32u, which int could not. A
    // float result is then rounded once, in the final cast.
    checkRegion<S, D>(layout, width, shift, call, [](S x) { return saturated<D>(static_cast<int64_t>(x)); });
  });
}

#define CHECK_LAYOUTS(check, types)     \
  check(C1, pxliConvert_##types##_C1R); \
  check(C3, pxliConvert_##types##_C3R); \
  check(C4, pxliConvert_##types##_C4R); \
  check(AC4, pxliConvert_##types##_AC4R)

TEST(Convert, IntegersKeepTheirValueOrSaturate) {
  CHECK_LAYOUTS(checkSaturated, 8u16u);
  CHECK_LAYOUTS(checkSaturated, 8u16s);
  CHECK_LAYOUTS(checkSaturated, 8u32s);
  CHECK_LAYOUTS(checkSaturated, 8u32f);
  CHECK_LAYOUTS(checkSaturated, 8s32s);
  CHECK_LAYOUTS(checkSaturated, 8s32f);
  CHECK_LAYOUTS(checkSaturated, 16u32s);
  CHECK_LAYOUTS(checkSaturated, 16u32f);
  CHECK_LAYOUTS(checkSaturated, 16s32s);
  CHECK_LAYOUTS(checkSaturated, 16s32f);
  CHECK_LAYOUTS(checkSaturated, 16u8u);
  CHECK_LAYOUTS(checkSaturated, 16s8u);
  CHECK_LAYOUTS(checkSaturated, 32s8u);
  CHECK_LAYOUTS(checkSaturated, 32s8s);
  checkSaturated(C1, pxliConvert_8s16s_C1R);
  checkSaturated(C1, pxliConvert_16u32u_C1R);
  checkSaturated(C1, pxliConvert_32s32f_C1R);
  checkSaturated(C1, pxliConvert_32u32f_C1R);
  // From here on signed values go to unsigned types, and the model clamps negative ones to 0: -5
  // becomes 0, not 251.
  checkSaturated(C1, pxliConvert_8s8u_C1Rs);
  checkSaturated(C1, pxliConvert_8s16u_C1Rs);
  checkSaturated(C1, pxliConvert_8s32u_C1Rs);
  checkSaturated(C1, pxliConvert_16s16u_C1Rs);
  checkSaturated(C1, pxliConvert_16s32u_C1Rs);
  checkSaturated(C1, pxliConvert_32s32u_C1Rs);
}

template <class D>
void checkRounded(Layout layout, PxlResult(PXLI_CALL* call)(const float*, int, D*, int, PxliRoiSize, PxlRounding)) {
  for (int mode : {0, 1, 2, -1}) {
    SCOPED_TRACE(::testing::Message() << "mode " << mode);
    const bool halfAway = mode != 0 && mode != 1;
    // A NaN gives the highest value of D. The exception is 16u in a layout without alpha when
    // halves go away from zero, where it gives 0.
    const D ofNan = halfAway && std::is_same_v<D, Pxl16u> && !layout.alpha ? 0 : std::numeric_limits<D>::max();
    forShapes([&](int width, int shift) {
      checkRegion<float, D>(
          layout, width, shift, [=](auto... args) { return call(args..., mode); },
          [=](float x) { return std::isnan(x) ? ofNan : rounded<D>(x, mode); });
    });
  }
}

TEST(Convert, FloatsAreRoundedByTheMode) {
  CHECK_LAYOUTS(checkRounded, 32f8u);
  CHECK_LAYOUTS(checkRounded, 32f8s);
  CHECK_LAYOUTS(checkRounded, 32f16u);
  CHECK_LAYOUTS(checkRounded, 32f16s);
}

#undef CHECK_LAYOUTS

constexpr int lowestInt = std::numeric_limits<int>::min(), highestInt = std::numeric_limits<int>::max();

// What a NaN becomes.
template <class D>
D scaledNan(float x, int mode, int factor) {
  const bool halfAway = mode != 0 && mode != 1;
  if (std::is_same_v<D, Pxl32u>) {
    // For 32u the factor matters too. Below -159 a NaN gives 0 in all modes, and from there up to
    // 128, apart from 0, it does so in mode 0 only: factor 1 gives 0 in mode 0 but 4294967295 in
    // mode 1.
    const bool isZero = factor < -159 || (factor <= 128 && factor != 0 && mode == 0);
    return isZero ? 0 : std::numeric_limits<D>::max();
  }
  if (!halfAway || std::is_same_v<D, Pxl16u>) return 0;
  // Reached only when halves go away from zero. For 32s the sign of the NaN then picks the end of
  // the range; the other types take their highest value.
  return std::is_same_v<D, Pxl32s> && std::signbit(x) ? std::numeric_limits<D>::min() : std::numeric_limits<D>::max();
}

template <class S, class D>
void checkScaled(PxlResult(PXLI_CALL* call)(const S*, int, D*, int, PxliRoiSize, PxlRounding, int)) {
  for (int mode : {0, 1, 2, -1}) {
    // Includes both sides of the limits in `scaledNan`, 128 and 129 as well as -159 and -160, and
    // the ends of int, where negating the lowest value would overflow.
    for (int factor : {0,   1,          2,  7,  8,   15,  16,  17,   31,   32,   33,   100,      128,
                       129, highestInt, -1, -7, -15, -16, -31, -100, -130, -159, -160, lowestInt}) {
      SCOPED_TRACE(::testing::Message() << "mode " << mode << ", scale factor " << factor);
      checkRegion<S, D>(
          C1, 211, 1, [=](auto... args) { return call(args..., mode, factor); },
          [=](S x) {
            // Only a NaN differs from itself. For integer sources the condition is false, so the
            // line can serve all types.
            if (x != x) return scaledNan<D>(static_cast<float>(x), mode, factor);
            // The factor divides by a power of two: 5 with factor 1 is 2.5, with factor -1 it is
            // 10. Clamping allows the negation and keeps the result within the range of double
            // without changing the outcome, since at 400 a nonzero value already rounds to 0 or
            // saturates. The scaling is exact, so `rounded` does the only rounding.
            return rounded<D>(std::ldexp(static_cast<double>(x), -std::clamp(factor, -400, 400)), mode);
          });
    }
  }
}

// In place, the integers overwrite the floats.
PxlResult PXLI_CALL convertInPlace(const float* src, int srcStep, Pxl32u* dst, int dstStep, PxliRoiSize size,
                                   PxlRounding mode, int factor) {
  // Works on its own copy, as the source is const. This gives the in-place function the parameters
  // that `checkScaled` expects.
  TestImage<float> image(size.width, size.height);
  for (int y = 0; y < size.height; ++y) {
    // Steps count bytes while the pointer counts elements of 4 bytes, hence the division.
    std::copy_n(src + y * (srcStep / 4), size.width, image.row(y));
  }
  const PxlResult result = pxliConvert_32f32u_C1IRSfs(image.data(), image.step(), size, mode, factor);
  // The image is typed as float but now holds the bits of integers. They are moved as bytes, since
  // assigning element by element would convert them as if they were floats.
  for (int y = 0; y < size.height; ++y) std::memcpy(dst + y * (dstStep / 4), image.row(y), size.width * 4);
  return result;
}

TEST(Convert, ScaledResultsAreRoundedOnceFromTheExactValue) {
  checkScaled(pxliConvert_8u8s_C1RSfs);
  checkScaled(pxliConvert_16u8s_C1RSfs);
  checkScaled(pxliConvert_16s8s_C1RSfs);
  checkScaled(pxliConvert_16u16s_C1RSfs);
  checkScaled(pxliConvert_32s16u_C1RSfs);
  checkScaled(pxliConvert_32s16s_C1RSfs);
  checkScaled(pxliConvert_32u8u_C1RSfs);
  checkScaled(pxliConvert_32u8s_C1RSfs);
  checkScaled(pxliConvert_32u16u_C1RSfs);
  checkScaled(pxliConvert_32u16s_C1RSfs);
  checkScaled(pxliConvert_32u32s_C1RSfs);
  checkScaled(pxliConvert_32f8u_C1RSfs);
  checkScaled(pxliConvert_32f8s_C1RSfs);
  checkScaled(pxliConvert_32f16u_C1RSfs);
  checkScaled(pxliConvert_32f16s_C1RSfs);
  checkScaled(pxliConvert_32f32s_C1RSfs);
  checkScaled(pxliConvert_32f32u_C1RSfs);
  checkScaled(convertInPlace);
}

// The mode decides how floats are rounded; integers too large for 32f follow the caller's control register. After a
// call the register is as it was, also the bits that nothing here needs. Floats that don't fit never trap.
TEST(Convert, TheControlRegisterStaysTheCallers) {
  const unsigned usual = _mm_getcsr();
  constexpr unsigned towardZero = 0x6000, up = 0x4000, denormalsAreZero = 0x40, maskInvalid = 0x80;
  const float src[] = {2.5f, -2.5f, nan, 3e9f};
  for (unsigned rounding : {towardZero, up}) {
    // The low six bits are flags that record exceptions; they start cleared and are left out of
    // the comparison below, as conversions may set them. With the invalid exception unmasked,
    // converting the NaN or 3e9 to an integer under these settings would trap.
    const unsigned callers = (usual & ~0x3fu & ~maskInvalid) | rounding | denormalsAreZero;
    const auto call = [&](auto work) {
      _mm_setcsr(callers);
      work();
      const unsigned after = _mm_getcsr();
      // The usual settings come back before the check, so that the test framework doesn't run with
      // the altered ones.
      _mm_setcsr(usual);
      EXPECT_EQ(after & ~0x3fu, callers);
    };
    for (int mode : {0, 1, 2}) {
      Pxl16s dst[4], scaled[4];
      call([&] { pxliConvert_32f16s_C1R(src, 16, dst, 8, {4, 1}, mode); });
      call([&] { pxliConvert_32f16s_C1RSfs(src, 16, scaled, 8, {4, 1}, mode, 0); });
      for (const Pxl16s* result : {dst, scaled}) {
        // If the caller's rounding upwards leaked in, 2.5 would give 3 in the first two modes as
        // well.
        EXPECT_EQ(result[0], mode == 2 ? 3 : 2);
        EXPECT_EQ(result[1], mode == 2 ? -3 : -2);
      }
    }
    const Pxl32s large = 2147483647;
    const Pxl32u larger = 4294967295;
    float fromSigned, fromUnsigned;
    call([&] { pxliConvert_32s32f_C1R(&large, 4, &fromSigned, 4, {1, 1}); });
    call([&] { pxliConvert_32u32f_C1R(&larger, 4, &fromUnsigned, 4, {1, 1}); });
    // 2147483647 lies between these two neighbouring floats. Rounding to the nearest would also
    // give the upper one, so it is the case towards zero that proves the caller's register is
    // followed.
    EXPECT_EQ(fromSigned, rounding == up ? 2147483648.f : 2147483520.f);
    EXPECT_EQ(fromUnsigned, rounding == up ? 4294967296.f : 4294967040.f);
  }
}

TEST(Convert, ChecksInOrder) {
  const Pxl8u u[4] = {1, 2, 3, 4};
  const Pxl16s s[4] = {1, 2, 3, 4};
  const float f[4] = {1, 2, 3, 4};
  Pxl32s wide[4] = {};
  Pxl8u narrow[4] = {};
  // Null pointers win over an empty size, and the size over a bad step.
  EXPECT_EQ(pxliConvert_8u32s_C1R(nullptr, 0, wide, 0, {0, 0}), pxlErrNullPtr);
  EXPECT_EQ(pxliConvert_8u32s_C1R(u, 0, wide, 0, {0, 1}), pxlErrSize);
  EXPECT_EQ(pxliConvert_8u32s_AC4R(u, 0, wide, 16, {1, 1}), pxlErrStep);
  EXPECT_EQ(pxliConvert_16s8u_C3R(s, 8, narrow, -1, {1, 1}), pxlErrStep);
  EXPECT_EQ(pxliConvert_32f8u_C1R(f, 16, nullptr, 0, {0, 0}, 1), pxlErrNullPtr);
  EXPECT_EQ(pxliConvert_32f8u_C1R(f, 16, narrow, 0, {1, 0}, 1), pxlErrSize);
  EXPECT_EQ(pxliConvert_32f8u_C1R(f, 16, narrow, 0, {1, 1}, 1), pxlErrStep);
  EXPECT_EQ(pxliConvert_32f8u_C1RSfs(f, 0, narrow, 0, {1, 0}, 1, 0), pxlErrSize);
  EXPECT_EQ(pxliConvert_32f32u_C1IRSfs(nullptr, 0, {1, 1}, 1, 0), pxlErrNullPtr);
  EXPECT_EQ(wide[0] | narrow[0], 0);
  // These take any step: the source row repeats, the destination's rows run towards lower addresses.
  EXPECT_EQ(pxliConvert_16s32s_C1R(s + 2, 0, wide + 2, -8, {2, 2}), pxlOk);
  // Both rows read 3 and 4 from s[2] and s[3]. The first is written to wide[2] and the second 8
  // bytes lower, to wide[0].
  EXPECT_EQ(std::vector<Pxl32s>(wide, wide + 4), (std::vector<Pxl32s>{3, 4, 3, 4}));
}

}  // namespace
}  // namespace pxli::test
