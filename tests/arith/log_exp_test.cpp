/*
 * Checks the exponential and natural logarithm functions against references computed in double
 * precision, recorded float results and expected status codes. The two integer references serve
 * both the runs over whole value ranges and the runs over pixel layouts. Float layouts are instead
 * compared with the function's own result for a single pixel, which recorded constants then pin to
 * the last bit. Tests that alter the SSE control register restore it before their expectations
 * run.
 */
#include <xmmintrin.h>

#include "arith/forms.h"

namespace pxli::test {
namespace {

// The logarithm of the scaled result is tested first, which keeps huge powers out of the
// arithmetic. Above 12 the result exceeds 162754 and saturates 8 and 16 bits alike; below -1 it is
// under 0.37 and rounds to 0. In between, halves round up: x = 0 at scale factor 1 is 0.5 and
// gives 1.
template <class T>
int exponential(int x, int scaleFactor) {
  constexpr int highest = std::numeric_limits<T>::max();
  const double exponent = x - scaleFactor * std::log(2.0);
  if (exponent > 12) return highest;
  if (exponent < -1) return 0;
  return static_cast<int>(std::min<double>(std::floor(scaled(std::exp(x), scaleFactor) + 0.5), highest));
}
// Zero and negative values give the lowest value of T: 0 for unsigned types, -32768 for Pxl16s.
// From 1 on the logarithm is not negative, so only the upper end needs a limit. For example, 2 at
// scale factor -3 is 0.693 * 8 = 5.55 and gives 6.
template <class T>
int logarithm(int x, int scaleFactor) {
  if (x <= 0) return std::numeric_limits<T>::min();
  return static_cast<int>(
      std::min<double>(std::nearbyint(scaled(std::log(x), scaleFactor)), std::numeric_limits<T>::max()));
}

TEST(LogExp, EveryIntegerAndScaleFactor) {
  checkAllValues(pxliExp_8u_C1RSfs, exponential<Pxl8u>);
  checkAllValues(pxliExp_16u_C1RSfs, exponential<Pxl16u>);
  checkAllValues(pxliExp_16s_C1RSfs, exponential<Pxl16s>);
  checkAllValues(pxliLn_8u_C1RSfs, logarithm<Pxl8u>);
  // The arithmetic of single precision is part of these results.
  EXPECT_EQ(checkAllValues(pxliLn_16u_C1RSfs, logarithm<Pxl16u>, true), 254);
  // With `near` set, results one off are counted over all 56 scale factors instead of failing, so
  // the exact total is what pins the behaviour.
  EXPECT_EQ(checkAllValues(pxliLn_16s_C1RSfs, logarithm<Pxl16s>, true), 69);
}

TEST(LogExp, ScaleFactorsFarFromZero) {
  // 1000 * ln 2 is about 693.15, so 692 stands for e^-1.15 = 0.32 and gives 0, 693 for e^-0.15 =
  // 0.86 and gives 1, and 704 for e^10.85, which saturates.
  const Pxl16s src[] = {692, 693, 703, 704}, expected[] = {0, 1, 19012, 32767};
  Pxl16s dst[4];
  EXPECT_EQ(pxliExp_16s_C1RSfs(src, 8, dst, 8, {4, 1}, 1000), pxlOk);
  EXPECT_EQ(std::memcmp(dst, expected, sizeof dst), 0);
}

TEST(LogExp, IntegerLayouts) {
// The -1 inside the lambda and the -1 passed on to the function must stay the same.
#define CHECK(function, expected, type, layout)                                                    \
  checkUnary<Pxl##type, int>(                                                                      \
      layout, pxli##function##_##type##_##layout##RSfs, pxli##function##_##type##_##layout##IRSfs, \
      [](int x) { return expected<Pxl##type>(x, -1); }, -1)
#define CHECK_TYPE(type)             \
  CHECK(Exp, exponential, type, C1); \
  CHECK(Exp, exponential, type, C3); \
  CHECK(Ln, logarithm, type, C1);    \
  CHECK(Ln, logarithm, type, C3)
  CHECK_TYPE(8u);
  CHECK_TYPE(16u);
  CHECK_TYPE(16s);
}

// Large images of bytes go through a table.
TEST(LogExp, LargeImage) {
  TestImage<Pxl8u> src(999, 7), dst(999, 7);
  src.fillRandom();
  // The expected warning needs at least one zero among the 6993 random bytes.
  EXPECT_EQ(pxliLn_8u_C3RSfs(src.data(), src.step(), dst.data(), dst.step(), {333, 7}, -5), pxlWarnLnZero);
  expectImage(dst, [&](int x, int y) { return logarithm<Pxl8u>(src.at(x, y), -5); });
}

// The function's result for one pixel: wherever a value lies, it has the same result.
template <auto call>
float alone(float x) {
  float y;
  // The status is dropped because arguments such as 0 give a warning along with a valid result.
  call(&x, 4, &y, 4, {1, 1});
  return y;
}

TEST(LogExp, FloatLayouts) {
  checkUnary(C1, pxliExp_32f_C1R, pxliExp_32f_C1IR, alone<pxliExp_32f_C1R>);
  checkUnary(C3, pxliExp_32f_C3R, pxliExp_32f_C3IR, alone<pxliExp_32f_C1R>);
  checkUnary(C1, pxliLn_32f_C1R, pxliLn_32f_C1IR, alone<pxliLn_32f_C1R>);
  checkUnary(C3, pxliLn_32f_C3R, pxliLn_32f_C3IR, alone<pxliLn_32f_C1R>);
}

// These are not always the floats next to the exact values, and must not change.
TEST(LogExp, FloatResultsToTheLastBit) {
  const float infinity = std::numeric_limits<float>::infinity();
  // Neighbouring floats mark the limits: 88.7228317 is the last with a finite result, results turn
  // denormal between the two values near -87.33654, and -103.278931 is the last that gives more
  // than 0.
  const float exponentials[][2] = {
      {0, 1},
      {-0.0f, 1},
      {1, 2.71828175f},
      {0.3f, 1.34985888f},
      {-0.7f, 0.49658528f},
      {10, 22026.4668f},
      {-20.25f, 1.60522806e-09f},
      {88.71f, 3.35941059e+38f},
      {88.7228317f, 3.40279852e+38f},
      {88.7228394f, infinity},
      {infinity, infinity},
      {-87.3365402f, 1.17549968e-38f},
      {-87.3365479f, 1.17549071e-38f},
      {-90, 8.19400869e-40f},
      {-100, 3.78350585e-44f},
      {-103.278931f, 1.40129846e-45f},
      {-103.278938f, 0},
      {-infinity, 0},
  };
  for (const auto [x, y] : exponentials) EXPECT_EQ(alone<pxliExp_32f_C1R>(x), y) << "for " << x;
  const float logarithms[][2] = {
      {1, 0},
      {2, 0.693147182f},
      {3, 1.09861231f},
      {0.1f, -2.30258512f},
      {0.7f, -0.356674969f},
      {1.01f, 0.00995032117f},
      {1619.86f, 7.39009476f},
      {2409.81f, 7.78730297f},
      {3e20f, 47.1503143f},
      {1e-40f, -92.1034088f},
      {1.40129846e-45f, -103.278931f},
      {1.17549435e-38f, -87.3365479f},
      {3.40282347e+38f, 88.7228394f},
      {infinity, infinity},
      {0, -infinity},
      {-0.0f, -infinity},
  };
  for (const auto [x, y] : logarithms) EXPECT_EQ(alone<pxliLn_32f_C1R>(x), y) << "for " << x;
  const float nan = std::numeric_limits<float>::quiet_NaN();
  // NaN equals nothing, so these results cannot stand in the table above.
  for (const float x : {-1.0f, -infinity, -1e-40f, nan}) EXPECT_TRUE(std::isnan(alone<pxliLn_32f_C1R>(x))) << x;
  EXPECT_TRUE(std::isnan(alone<pxliExp_32f_C1R>(nan)));
}

// The first row with a zero or a negative value decides: among integers by the first, among floats by the last of them.
TEST(LogExp, Warnings) {
  float real[3][4] = {{1, 2, std::numeric_limits<float>::quiet_NaN(), 4}, {1, 0, -1, 1}, {-1, 0, 1, 1}}, realDst[4];
  const auto realStatus = [&](int row) { return pxliLn_32f_C1R(real[row], 16, realDst, 16, {4, 1}); };
  EXPECT_EQ(realStatus(0), pxlOk);
  EXPECT_EQ(realStatus(1), pxlWarnLnNegative);
  EXPECT_EQ(realStatus(2), pxlWarnLnZero);
  // This call overwrites its source, so it has to follow the checks of single rows. Row 0 has
  // nothing to warn of, and row 1 decides before row 2 is considered.
  EXPECT_EQ(pxliLn_32f_C1IR(real[0], 16, {4, 3}), pxlWarnLnNegative);

  Pxl16s integer[3][4] = {{1, 2, 3, 4}, {1, 0, -1, 1}, {-1, 0, 1, 1}}, dst[4];
  const auto status = [&](int row) { return pxliLn_16s_C1RSfs(integer[row], 8, dst, 8, {4, 1}, 0); };
  EXPECT_EQ(status(0), pxlOk);
  EXPECT_EQ(status(1), pxlWarnLnZero);
  EXPECT_EQ(status(2), pxlWarnLnNegative);
  EXPECT_EQ(pxliLn_16s_C1IRSfs(integer[0], 8, {4, 3}, -3), pxlWarnLnZero);
}

// The rounding that the caller has set counts only for the middle scale factors of 16-bit images.
TEST(LogExp, RoundingOfTheCaller) {
  const Pxl16u two = 2;
  const Pxl8u byte = 2;
  Pxl16u middle, small;
  Pxl8u other;
  const unsigned before = _mm_getcsr();
  // Setting this one bit selects rounding down only if the rounding field was 0, to nearest,
  // before.
  _mm_setcsr(before | 0x2000);  // down
  pxliLn_16u_C1RSfs(&two, 2, &middle, 2, {1, 1}, -3);
  pxliLn_16u_C1RSfs(&two, 2, &small, 2, {1, 1}, 0);
  pxliLn_8u_C1RSfs(&byte, 1, &other, 1, {1, 1}, -3);
  const unsigned after = _mm_getcsr();
  _mm_setcsr(before);
  EXPECT_EQ(middle, 5);  // of 5.55
  EXPECT_EQ(small, 1);   // of 0.69
  EXPECT_EQ(other, 6);
  EXPECT_EQ(after & 0x6000, 0x2000u);
}

// A caller that lets invalid operations trap gets no trap, and one that takes denormals for zeros the warning of the
// numbers as they are.
TEST(LogExp, WarnsWhateverTheControlRegisterSays) {
  const float nan = std::numeric_limits<float>::quiet_NaN();
  const struct {
    float x;
    PxlResult warning;
  } cases[] = {{nan, pxlOk}, {-nan, pxlOk}, {1e-40f, pxlOk}, {-1e-40f, pxlWarnLnNegative}, {-0.0f, pxlWarnLnZero}};
  for (const auto& [x, warning] : cases) {
    float y;
    const unsigned before = _mm_getcsr();
    // Clearing 0x0080 unmasks the invalid operation exception, and 0x0040 makes denormal operands
    // count as zeros. Even so, -1e-40 must be reported as negative and not as zero.
    _mm_setcsr((before & ~0x0080u) | 0x0040);
    const PxlResult status = pxliLn_32f_C1R(&x, 4, &y, 4, {1, 1});
    _mm_setcsr(before);
    EXPECT_EQ(status, warning) << "for " << x;
  }
}

TEST(LogExp, ChecksInOrder) {
  Pxl8u x[4] = {1, 1, 1, 1};
  // A null pointer outranks the size, and the size outranks the step. The last check shows that
  // nothing was written, as e would have been stored as 3.
  EXPECT_EQ(pxliLn_8u_C1RSfs(x, 0, nullptr, 0, {0, 1}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliExp_8u_C3IRSfs(x, 0, {1, 0}, 0), pxlErrSize);
  EXPECT_EQ(pxliExp_8u_C1RSfs(x, 4, x, 0, {1, 1}, 0), pxlErrStep);
  EXPECT_EQ(x[0], 1);
}

}  // namespace
}  // namespace pxli::test
