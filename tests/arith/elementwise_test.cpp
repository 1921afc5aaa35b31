/*
 * Checks functions that work on each value by itself: absolute values, the larger or smaller of
 * two images, and a conversion of negative integers to sign and magnitude. The first two are
 * compared with small reference lambdas over several layouts, the last with a fixed table. The
 * final test fixes which argument error wins when several apply, and that the data stay untouched.
 */
#include "arith/forms.h"

namespace pxli::test {
namespace {

TEST(Elementwise, Abs) {
  // The magnitude of -32768 does not fit 16 bits and saturates to 32767.
  const auto integer = [](int x) { return std::min(std::abs(x), 32767); };
  checkUnary(C1, pxliAbs_16s_C1R, pxliAbs_16s_C1IR, integer);
  checkUnary(C3, pxliAbs_16s_C3R, pxliAbs_16s_C3IR, integer);
  checkUnary(C4, pxliAbs_16s_C4R, pxliAbs_16s_C4IR, integer);
  checkUnary(AC4, pxliAbs_16s_AC4R, pxliAbs_16s_AC4IR, integer);
  // Clears the sign bit itself, so -0 becomes 0, which a test for x < 0 would miss.
  const auto real = [](float x) { return std::copysign(x, 1.0f); };
  checkUnary(C1, pxliAbs_32f_C1R, pxliAbs_32f_C1IR, real);
  checkUnary(C3, pxliAbs_32f_C3R, pxliAbs_32f_C3IR, real);
  checkUnary(C4, pxliAbs_32f_C4R, pxliAbs_32f_C4IR, real);
  checkUnary(AC4, pxliAbs_32f_AC4R, pxliAbs_32f_AC4IR, real);
}

template <class T>
using Every = PxlResult(PXLI_CALL*)(const T*, int, T*, int, PxliRoiSize);

template <class T>
void checkEvery(Layout layout, Every<T> max, Every<T> min) {
  // About one float in eight is NaN, drawn separately for both images, so a NaN turns up on either
  // side and sometimes on both.
  const auto value = [] {
    if constexpr (std::is_same_v<T, float>) {
      return randomBits()() % 8 ? anyFloat() : std::numeric_limits<float>::quiet_NaN();
    } else {
      return randomValue<T>();
    }
  };
  forShapes([&](int width, int shift) {
    TestImage<T> src(width * layout.channels, 3, shift), old(width * layout.channels, 3, 2);
    src.fill(value);
    old.fill(value);
    // Where neither is greater, the old value stays: beside a NaN, and among zeros of either sign.
    const auto check = [&](Every<T> call, auto replaces) {
      // Starts from a fresh copy, so the check of min does not see what max has written.
      TestImage<T> srcDst = old;
      EXPECT_EQ(call(src.data(), src.step(), srcDst.data(), srcDst.step(), {width, 3}), pxlOk);
      expectImage(srcDst, [&](int x, int y) {
        // x counts single values, not pixels, so every fourth one is the channel that AC4 leaves
        // alone.
        const bool kept = layout.alpha && x % 4 == 3;
        return !kept && replaces(src.at(x, y), old.at(x, y)) ? src.at(x, y) : old.at(x, y);
      });
    };
    check(max, [](T x, T y) { return x > y; });
    check(min, [](T x, T y) { return x < y; });
  });
}

TEST(Elementwise, MaxEveryAndMinEvery) {
#define CHECK_LAYOUT(type, layout) \
  checkEvery<Pxl##type>(layout, pxliMaxEvery_##type##_##layout##IR, pxliMinEvery_##type##_##layout##IR)
#define CHECK_TYPE(type)  \
  CHECK_LAYOUT(type, C1); \
  CHECK_LAYOUT(type, C3); \
  CHECK_LAYOUT(type, C4); \
  CHECK_LAYOUT(type, AC4)
  CHECK_TYPE(8u);
  CHECK_TYPE(16u);
  CHECK_TYPE(16s);
  CHECK_TYPE(32f);
}

TEST(Elementwise, Complement) {
  constexpr Pxl32s lowest = std::numeric_limits<Pxl32s>::min();
  Pxl32s values[2][4] = {{0, 7, -1, -5}, {lowest, lowest + 1, 2147483647, 99}};
  // A negative value keeps its sign bit and gets its magnitude in the other 31 bits: -5 becomes
  // lowest | 5, and lowest + 1, with all magnitude bits set, becomes -1. The magnitude of lowest
  // does not fit, and it stays as it is.
  const Pxl32s expected[2][4] = {{0, 7, lowest | 1, lowest | 5}, {lowest, -1, 2147483647, 99}};
  // Covers three of the four columns, so the -5 beside them must survive until the second call
  // converts the last column.
  EXPECT_EQ(pxliComplement_32s_C1IR(values[0], sizeof values[0], {3, 2}), pxlOk);
  EXPECT_EQ(values[0][3], -5);
  EXPECT_EQ(pxliComplement_32s_C1IR(values[0] + 3, sizeof values[0], {1, 2}), pxlOk);
  EXPECT_EQ(std::memcmp(values, expected, sizeof values), 0);
}

TEST(Elementwise, ChecksInOrder) {
  Pxl16s x[4] = {-1, -2, -3, -4};
  Pxl32s y = -1;
  EXPECT_EQ(pxliAbs_16s_C1R(x, 0, nullptr, 0, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliAbs_16s_AC4IR(x, 0, {1, 0}), pxlErrSize);
  EXPECT_EQ(pxliAbs_16s_C1R(x, 2, x, 0, {1, 1}), pxlErrStep);
  EXPECT_EQ(pxliMaxEvery_16s_C1IR(nullptr, 0, x, 0, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliMaxEvery_16s_C1IR(x, 0, x, 2, {0, 1}), pxlErrSize);
  EXPECT_EQ(pxliMinEvery_16s_C1IR(x, 0, x, 2, {1, 1}), pxlErrStep);
  // Here the step is checked before the size, the reverse of the functions above.
  EXPECT_EQ(pxliComplement_32s_C1IR(&y, 0, {0, 1}), pxlErrStep);
  EXPECT_EQ(pxliComplement_32s_C1IR(&y, 4, {0, 1}), pxlErrSize);
  EXPECT_EQ(x[0], -1);
  EXPECT_EQ(y, -1);
}

}  // namespace
}  // namespace pxli::test
