/*
 * Checks the comparisons that turn two images, or an image and constants, into a mask of 255 and
 * 0. checkMasks draws sources from a few values, calls both functions for many shapes and
 * recomputes each mask pixel with a rule passed in: holds for the five operations, a distance for
 * the tolerance functions. The last two tests cover special floats and the order of the argument
 * checks.
 */
#include <cmath>

#include "support/image.h"
#include "support/layouts.h"

namespace pxli::test {
namespace {

// One constant per channel. The middle two change with the type: 32768 and 65535 in 16u, but
// -32768 and -1 in 16s, so a comparison with the wrong signedness shows. In 8u they are 0 and 255.
template <class T>
constexpr T constants[] = {1, static_cast<T>(0x8000), static_cast<T>(-1), 3};

// Equal in most channels: a pixel passes often, and fails in one channel alone.
template <class T>
T nearConstants() {
  // One draw in 16 is a constant plus 1, which wraps from 255 to 0 in 8u. Floats are also NaN now
  // and then.
  auto& bits = randomBits();
  if (std::is_floating_point_v<T> && bits() % 16 == 0) return static_cast<T>(NAN);
  return static_cast<T>(constants<T>[bits() % 4] + static_cast<T>(bits() % 16 == 0));
}

template <class T>
bool holds(PxlCompareOp op, T x, T y) {
  // All five are false where either value is NaN, so such a channel makes the mask 0.
  switch (op) {
    case cmpLess:
      return x < y;
    case cmpLessEq:
      return x <= y;
    case cmpEq:
      return x == y;
    case cmpGreaterEq:
      return x >= y;
    default:
      return x > y;
  }
}

// The functions for two images and for an image and constants must give 255 where passes(x, y) for all channels of a
// pixel but alpha, else 0.
template <class T, class Value, class Rule>
void checkMasks(Layout layout, PxlResult(PXLI_CALL* call)(const T*, int, const T*, int, Pxl8u*, int, PxliRoiSize, Rule),
                PxlResult(PXLI_CALL* callWithConstants)(const T*, int, Value, Pxl8u*, int, PxliRoiSize, Rule),
                std::type_identity_t<Rule> rule, auto passes) {
  forShapes([&](int width, int shift) {
    const PxliRoiSize size{width, 3};
    const int n = width * layout.channels;
    TestImage<T> src(n, 3, shift), other(n, 3, 0, 0);
    TestImage<Pxl8u> dst(width, 3, 1);
    src.fill(nearConstants<T>);
    other = src;
    // The images start out equal; every fifth column then gets a new value in one row, 0, 2, 1 and
    // so on in turn.
    for (int i = 0; i < n; i += 5) other.at(i, i % 3) = nearConstants<T>();
    const auto expectMask = [&](auto y) {
      expectImage(dst, [&](int column, int row) -> Pxl8u {
        // Alpha is skipped: in AC4, pixel 2 depends on elements 8 to 10, not on 11.
        for (int c = 0; c < layout.channels - layout.alpha; ++c) {
          const int i = column * layout.channels + c;
          if (!passes(src.at(i, row), y(i, row))) return 0;
        }
        return 255;
      });
    };
    EXPECT_EQ(call(src.data(), src.step(), other.data(), other.step(), dst.data(), dst.step(), size, rule), pxlOk);
    expectMask([&](int i, int row) { return other.at(i, row); });
    Value value;
    // One-channel functions take the constant by value, the others a pointer to one per channel.
    if constexpr (std::is_pointer_v<Value>) {
      value = constants<T>;
    } else {
      value = *constants<T>;
    }
    EXPECT_EQ(callWithConstants(src.data(), src.step(), value, dst.data(), dst.step(), size, rule), pxlOk);
    expectMask([&](int i, int) { return constants<T>[i % layout.channels]; });
  });
}

// The layout argument is used twice, as the Layout constant and as part of the function names.
#define CHECK(type, layout)                                                                     \
  for (PxlCompareOp op : {cmpLess, cmpLessEq, cmpEq, cmpGreaterEq, cmpGreater}) {               \
    SCOPED_TRACE(::testing::Message() << "operation " << op);                                   \
    checkMasks(layout, pxliCompare_##type##_##layout##R, pxliCompareC_##type##_##layout##R, op, \
               [op](auto x, auto y) { return holds(op, x, y); });                               \
  }

TEST(Compare, Unsigned8) { FOR_LAYOUTS(CHECK, 8u); }
TEST(Compare, Unsigned16) { FOR_LAYOUTS(CHECK, 16u); }
TEST(Compare, Signed16) { FOR_LAYOUTS(CHECK, 16s); }
TEST(Compare, Floats) { FOR_LAYOUTS(CHECK, 32f); }

TEST(Compare, WithinATolerance) {
  // The bound is inclusive, and the sources reach it: 1 and 2 differ by exactly 1.
  const auto near = [](Pxl32f x, Pxl32f y) { return std::fabs(x - y) <= 1; };
  checkMasks(C1, pxliCompareEqualEps_32f_C1R, pxliCompareEqualEpsC_32f_C1R, 1, near);
  checkMasks(C3, pxliCompareEqualEps_32f_C3R, pxliCompareEqualEpsC_32f_C3R, 1, near);
  checkMasks(C4, pxliCompareEqualEps_32f_C4R, pxliCompareEqualEpsC_32f_C4R, 1, near);
  checkMasks(AC4, pxliCompareEqualEps_32f_AC4R, pxliCompareEqualEpsC_32f_AC4R, 1, near);
}

// The difference is rounded to single precision before it is compared.
TEST(Compare, ToleranceOfSpecialValues) {
  // A tolerance of -0.0 doesn't count as negative, and NaN isn't an error but matches nothing.
  // Infinity minus infinity is NaN, hence not near; 3e38 - -3e38 overflows to infinity, which is
  // within an infinite tolerance.
  struct {
    Pxl32f x, y, eps;
    bool near;
  } cases[] = {{0.3f, 0.1f, 0.2f, false}, {0.4f, 0.2f, 0.2f, true},       {0, -0.0f, -0.0f, true},
               {1, 1, NAN, false},        {INFINITY, INFINITY, 1, false}, {3e38f, -3e38f, INFINITY, true}};
  for (const auto& [x, y, eps, near] : cases) {
    // Neither 255 nor 0, so a mask that isn't written fails.
    Pxl8u mask = 1;
    EXPECT_EQ(pxliCompareEqualEpsC_32f_C1R(&x, 4, y, &mask, 1, {1, 1}, eps), pxlOk);
    EXPECT_EQ(mask, near ? 255 : 0) << x << " and " << y << " within " << eps;
  }
}

// The first failing check decides. Steps come before sizes; an unknown operation does nothing.
TEST(Compare, ChecksInOrder) {
  const Pxl32f f[4] = {};
  Pxl8u mask = 7;
  EXPECT_EQ(pxliCompareC_32f_C3R(f, 0, nullptr, &mask, 1, {0, 1}, cmpEq), pxlErrNullPtr);
  EXPECT_EQ(pxliCompareC_32f_C3R(f, 0, f, &mask, 1, {0, 1}, cmpEq), pxlErrStep);
  EXPECT_EQ(pxliCompare_32f_C1R(f, 4, f, 4, &mask, 1, {0, 1}, cmpEq), pxlErrSize);
  // The negative tolerance is reported only once the size is valid.
  EXPECT_EQ(pxliCompareEqualEps_32f_C4R(f, 16, f, 16, &mask, 1, {1, 0}, -1), pxlErrSize);
  EXPECT_EQ(pxliCompareEqualEps_32f_C4R(f, 16, f, 16, &mask, 1, {1, 1}, -1e-30f), pxlErrEpsilon);
  EXPECT_EQ(pxliCompareEqualEpsC_32f_C1R(f, 4, 0, &mask, 1, {1, 1}, -1), pxlErrEpsilon);
  // All of f is 0, so treating the operation as equality would write 255 over the 7.
  for (PxlCompareOp op : {5, -1}) EXPECT_EQ(pxliCompare_32f_C1R(f, 4, f, 4, &mask, 1, {1, 1}, op), pxlOk);
  EXPECT_EQ(mask, 7);
}

}  // namespace
}  // namespace pxli::test
