/*
 * Checks squares and square roots of integers and floats against references computed per element.
 * Integer results are compared for whole value ranges and then by layout with a few scale factors,
 * floats by layout only. Further tests cover the warning for negative roots, the order of argument
 * checks, and calls made under an unusual SSE control register, which is restored before anything
 * is expected.
 */
#include <xmmintrin.h>

#include "arith/forms.h"

namespace pxli::test {
namespace {

// Starting from a double avoids int overflow, as 65535 squared is 4294836225. Halves go to the
// even neighbour under the default rounding: 3 at scale factor 1 is 4.5 and gives 4.
template <class T>
int square(int x, int scaleFactor) {
  return static_cast<int>(
      std::min<double>(std::nearbyint(scaled(double{1} * x * x, scaleFactor)), std::numeric_limits<T>::max()));
}
template <class T>
int root(int x, int scaleFactor) {
  return static_cast<int>(
      std::min<double>(std::nearbyint(scaled(std::sqrt(std::max(x, 0)), scaleFactor)), std::numeric_limits<T>::max()));
}

TEST(SqrSqrt, EveryIntegerAndScaleFactor) {
  checkAllValues(pxliSqr_8u_C1RSfs, square<Pxl8u>);
  checkAllValues(pxliSqr_16u_C1RSfs, square<Pxl16u>);
  checkAllValues(pxliSqr_16s_C1RSfs, square<Pxl16s>);
  checkAllValues(pxliSqrt_8u_C1RSfs, root<Pxl8u>);
  checkAllValues(pxliSqrt_16u_C1RSfs, root<Pxl16u>);
  checkAllValues(pxliSqrt_16s_C1RSfs, root<Pxl16s>);
}

// Factors of each sign take ways of their own.
template <class T>
void checkLayout(Layout layout, PxlResult(PXLI_CALL* call)(const T*, int, T*, int, PxliRoiSize, int),
                 PxlResult(PXLI_CALL* callInPlace)(T*, int, PxliRoiSize, int), int (*expected)(int, int)) {
  // At 40 every expected result is 0, since even the square of 65535 is below 2^32.
  for (int scaleFactor : {-5, 0, 3, 40}) {
    checkUnary<T, int>(
        layout, call, callInPlace, [=](int x) { return expected(x, scaleFactor); }, scaleFactor);
  }
}

TEST(SqrSqrt, IntegerLayouts) {
#define CHECK(function, expected, type, layout)                                                                       \
  checkLayout<Pxl##type>(layout, pxli##function##_##type##_##layout##RSfs, pxli##function##_##type##_##layout##IRSfs, \
                         expected<Pxl##type>)
#define CHECK_TYPE(type)         \
  CHECK(Sqr, square, type, C1);  \
  CHECK(Sqr, square, type, C3);  \
  CHECK(Sqr, square, type, C4);  \
  CHECK(Sqr, square, type, AC4); \
  CHECK(Sqrt, root, type, C1);   \
  CHECK(Sqrt, root, type, C3);   \
  CHECK(Sqrt, root, type, AC4)
  CHECK_TYPE(8u);
  CHECK_TYPE(16u);
  CHECK_TYPE(16s);
}

TEST(SqrSqrt, Floats) {
  const auto square = [](float x) { return x * x; };
  checkUnary(C1, pxliSqr_32f_C1R, pxliSqr_32f_C1IR, square);
  checkUnary(C3, pxliSqr_32f_C3R, pxliSqr_32f_C3IR, square);
  checkUnary(C4, pxliSqr_32f_C4R, pxliSqr_32f_C4IR, square);
  checkUnary(AC4, pxliSqr_32f_AC4R, pxliSqr_32f_AC4IR, square);
  // -0 and NaN are not below 0, so they go through std::sqrt, which returns them as -0 and NaN.
  const auto root = [](float x) { return x < 0 ? -std::numeric_limits<float>::quiet_NaN() : std::sqrt(x); };
  checkUnary(C1, pxliSqrt_32f_C1R, pxliSqrt_32f_C1IR, root);
  checkUnary(C3, pxliSqrt_32f_C3R, pxliSqrt_32f_C3IR, root);
  // The first argument is a null function pointer of the right type: checkUnary still deduces its
  // types from it but runs only the in-place form.
  checkUnary(C4, decltype (&pxliSqrt_32f_C1R)(), pxliSqrt_32f_C4IR, root);
  checkUnary(AC4, pxliSqrt_32f_AC4R, pxliSqrt_32f_AC4IR, root);
}

TEST(SqrSqrt, WarnsOfNegativeRoots) {
  using Limits = std::numeric_limits<float>;
  // The only negative value that counts is the -1 at the end of row 0. AC4 takes it for alpha and
  // gives no warning, while C1 reads it as a pixel; -0 and NaNs of either sign do not warn.
  float real[2][4] = {{4, -0.0f, Limits::signaling_NaN(), -1}, {9, -Limits::quiet_NaN(), 1e-40f, 16}}, realDst[2][4];
  EXPECT_EQ(pxliSqrt_32f_AC4R(real[0], 16, realDst[0], 16, {1, 2}), pxlOk);
  EXPECT_EQ(pxliSqrt_32f_C1R(real[0], 16, realDst[0], 16, {4, 2}), pxlWarnSqrtNegative);
  // The warning from row 0 must not stop the work: the last pixel of row 1 still gets its root.
  EXPECT_EQ(realDst[1][3], 4);
  Pxl16s integer[2][4] = {{4, 0, 9, -1}, {1, 2, -3, -1}}, dst[2][4];
  for (int scaleFactor : {-20, -7, 0, 1, 40}) {
    EXPECT_EQ(pxliSqrt_16s_AC4RSfs(integer[0], 8, dst[0], 8, {1, 1}, scaleFactor), pxlOk);
    // The second row adds -3 in a colour channel, which must warn even at 40, where all the
    // results are 0.
    EXPECT_EQ(pxliSqrt_16s_AC4RSfs(integer[0], 8, dst[0], 8, {1, 2}, scaleFactor), pxlWarnSqrtNegative);
  }
}

// A caller that lets invalid operations trap gets no trap; its control register is afterwards what it was.
TEST(SqrSqrt, KeepsTheControlRegister) {
  const unsigned before = _mm_getcsr();
  const unsigned caller = (before & ~0x0080u) | 0x8040 | 0x4000;  // invalid traps, denormals are zero, rounds up
  const float two = 2, negative[] = {-1, 1e-40f};
  const Pxl16u nine = 9;
  float up, dst[2];
  Pxl16u half;
  _mm_setcsr(caller);
  const PxlResult status = pxliSqrt_32f_C1R(negative, 8, dst, 8, {2, 1});
  pxliSqrt_32f_C1R(&two, 4, &up, 4, {1, 1});
  pxliSqrt_16u_C1RSfs(&nine, 2, &half, 2, {1, 1}, 1);
  const unsigned after = _mm_getcsr();
  _mm_setcsr(before);
  EXPECT_EQ(status, pxlWarnSqrtNegative);
  // This is the float just above the root of 2; rounding to nearest would give the one below, so
  // the caller's rounding counts here.
  EXPECT_EQ(up, 1.4142136573791504f);
  // 1.5 gives 2 both upwards and to the nearest even number.
  EXPECT_EQ(half, 2);
  // The whole register is compared, so exception flags newly raised by the calls would fail as
  // well.
  EXPECT_EQ(after, caller);
}

TEST(SqrSqrt, ChecksInOrder) {
  Pxl8u x[4] = {2, 2, 2, 2};
  EXPECT_EQ(pxliSqr_8u_C1RSfs(nullptr, 0, x, 0, {0, 1}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliSqr_8u_AC4IRSfs(x, 0, {1, 0}, 0), pxlErrSize);
  EXPECT_EQ(pxliSqrt_8u_C1RSfs(x, 0, x, 4, {1, 1}, 0), pxlErrStep);
  EXPECT_EQ(x[0], 2);
}

}  // namespace
}  // namespace pxli::test
