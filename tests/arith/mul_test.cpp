#include <cfenv>

#include "frame/export.h"
#include "support/combine.h"

namespace pxli::test {
namespace {

// x * y, for floats or with a scale factor.
struct Product {
  template <class T, class... Rule>
  T operator()(T x, T y, Rule... rule) const {
    if constexpr (std::is_same_v<T, Pxl32f>) {
      return x * y;
    } else if constexpr (std::is_same_v<T, Pxl32fc>) {
      return {x.re * y.re - x.im * y.im, x.re * y.im + x.im * y.re};
    } else if constexpr (std::is_arithmetic_v<T>) {
      return scaled<T>(static_cast<long double>(x) * y, rule...);
    } else {
      const long double a = x.re, b = x.im, c = y.re, d = y.im;
      return {scaled<Real<T>>(a * c - b * d, rule...), scaled<Real<T>>(a * d + b * c, rule...)};
    }
  }
};
constexpr Product product;

#define CHECK(type, Sfs, layout)                                                                       \
  checkImages(layout, pxliMul_##type##_##layout##R##Sfs, pxliMul_##type##_##layout##IR##Sfs, product); \
  checkConstants(layout, pxliMulC_##type##_##layout##R##Sfs, pxliMulC_##type##_##layout##IR##Sfs, product);

TEST(Mul, EveryTypeAndLayout) {
  PXLI_C1_C3_C4_AC4(CHECK, 8u, Sfs)
  PXLI_C1_C3_C4_AC4(CHECK, 16u, Sfs)
  PXLI_C1_C3_C4_AC4(CHECK, 16s, Sfs)
  PXLI_C1_C3_C4_AC4(CHECK, 32f, )
  PXLI_C1_C3_AC4(CHECK, 16sc, Sfs)
  PXLI_C1_C3_AC4(CHECK, 32sc, Sfs)
  PXLI_C1_C3_AC4(CHECK, 32fc, )
}

// Every product of two bytes at every scale factor: rounding must not overflow 16 bits.
TEST(Mul, AllBytes) {
  TestImage<Pxl8u> x(256, 256), y(256, 256), dst(256, 256);
  for (int i = 0; i < 65536; ++i) {
    x.at(i % 256, i / 256) = static_cast<Pxl8u>(i % 256);
    y.at(i % 256, i / 256) = static_cast<Pxl8u>(i / 256);
  }
  for (int factor = -8; factor <= 17; ++factor) {
    SCOPED_TRACE(::testing::Message() << "scale factor " << factor);
    EXPECT_EQ(pxliMul_8u_C1RSfs(x.data(), x.step(), y.data(), y.step(), dst.data(), dst.step(), {256, 256}, factor),
              pxlOk);
    expectImage(dst, [&](int a, int b) { return scaled<Pxl8u>(a * b, factor); });
  }
}

// The square of the lowest complex number has an imaginary part of +2^31 or +2^63, which no signed type of that width
// holds.
TEST(Mul, SquareOfTheLowestComplexNumber) {
  constexpr Pxl16s low16 = -32768;
  constexpr Pxl32s low32 = -2147483647 - 1;
  const Pxl16sc s = {low16, low16};
  const Pxl32sc l[3] = {{low32, low32}, {low32, low32}, {low32, low32}};
  for (int factor : {-32, -16, -1, 0, 1, 2, 16, 17, 31, 32, 33, 62, 63, 64, 65}) {
    SCOPED_TRACE(::testing::Message() << "scale factor " << factor);
    Pxl16sc z16;
    Pxl32sc z32[3];
    EXPECT_EQ(pxliMul_16sc_C1RSfs(&s, 4, &s, 4, &z16, 4, {1, 1}, factor), pxlOk);
    EXPECT_TRUE(sameBits(z16, product(s, s, factor)));
    EXPECT_EQ(pxliMul_32sc_C1RSfs(l, 8, l, 8, z32, 8, {1, 1}, factor), pxlOk);
    EXPECT_TRUE(sameBits(z32[0], product(l[0], l[0], factor)));
    EXPECT_EQ(pxliMulC_32sc_C3RSfs(l, 24, l, z32, 24, {1, 1}, factor), pxlOk);
    EXPECT_TRUE(sameBits(z32[2], product(l[0], l[0], factor, true)));
  }
}

// Where half a unit more does not fit the products: 1/2 gives 0, the next higher product 1, and 3/2 gives 2.
TEST(Mul, HalvesAtLargeScaleFactors) {
  const Pxl16u x[] = {512, 3, 512}, y[] = {256, 43691, 768};
  const Pxl32sc z[] = {{65536, 0}, {641, 0}, {65536, 0}},
                w[] = {{65536, -65536}, {6700417, -6700417}, {196608, -196608}};
  Pxl16u xy[3];
  Pxl32sc zw[3];
  EXPECT_EQ(pxliMul_16u_C1RSfs(x, 6, y, 6, xy, 6, {3, 1}, 18), pxlOk);
  EXPECT_EQ(pxliMul_32sc_C1RSfs(z, 24, w, 24, zw, 24, {3, 1}, 33), pxlOk);
  for (int i = 0; i < 3; ++i) {
    EXPECT_EQ(xy[i], i);
    EXPECT_EQ(zw[i].re, i);
    EXPECT_EQ(zw[i].im, -i);
  }
}

TEST(Mul, ComplexFloatsAreNotRepaired) {
  constexpr float inf = std::numeric_limits<float>::infinity();
  const Pxl32fc x[2] = {{inf, 0}, {0, 1e-30f}}, i = {0, 1};
  Pxl32fc z[2];
  EXPECT_EQ(pxliMulC_32fc_C1R(x, 8, i, z, 8, {1, 1}), pxlOk);
  EXPECT_TRUE(std::isnan(z[0].re));
  EXPECT_EQ(z[0].im, inf);
  // Rounded upwards, the negated product of the imaginary parts is -0.
  std::fesetround(FE_UPWARD);
  EXPECT_EQ(pxliMul_32fc_C1R(x, 16, x, 16, z, 16, {2, 1}), pxlOk);
  std::fesetround(FE_TONEAREST);
  EXPECT_EQ(z[1].re, 0);
}

// Where the constants alone decide, nothing is read from the source; where they change nothing, the image in place is
// neither read nor written. Floats are multiplied by every constant.
TEST(Mul, SpecialConstants) {
  auto* const nowhere = reinterpret_cast<Pxl16s*>(64);
  Pxl16s s = 7;
  EXPECT_EQ(pxliMulC_16s_C1IRSfs(1, nowhere, 2, {1, 1}, 0), pxlOk);
  EXPECT_EQ(pxliMulC_16s_C1RSfs(nowhere, 2, 0, &s, 2, {1, 1}, -3), pxlOk);
  EXPECT_EQ(s, 0);
  Pxl32f x[2] = {-3, std::numeric_limits<float>::infinity()};
  EXPECT_EQ(pxliMulC_32f_C1IR(0, x, 8, {2, 1}), pxlOk);
  EXPECT_TRUE(sameBits(x[0], -0.0f));
  EXPECT_TRUE(std::isnan(x[1]));
}

TEST(Mul, ChecksInOrder) {
  Pxl8u u[4] = {1, 2, 3, 4};
  Pxl16u w[4] = {1, 2, 3, 4};
  Pxl32sc z[1] = {{1, 2}};
  EXPECT_EQ(pxliMul_8u_C1RSfs(u, 4, nullptr, 4, u, 4, {0, 1}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliMul_8u_C3RSfs(u, 4, nullptr, 4, u, 4, {0, 1}, 0), pxlErrSize);
  EXPECT_EQ(pxliMul_8u_C4IRSfs(u, 4, nullptr, 4, {1, 0}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliMul_16u_C4IRSfs(w, 4, nullptr, 4, {1, 0}, 0), pxlErrSize);
  EXPECT_EQ(pxliMul_16u_C1IRSfs(w, 4, nullptr, 4, {1, 0}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliMul_32sc_AC4IRSfs(z, 0, z, 8, {0, 1}, 0), pxlErrSize);
  EXPECT_EQ(pxliMul_32sc_AC4IRSfs(z, 0, z, 8, {1, 1}, 0), pxlErrStep);
  EXPECT_EQ(pxliMulC_8u_C3RSfs(u, 4, nullptr, u, 4, {0, 1}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliMulC_32sc_C1IRSfs({1, 1}, z, 0, {1, 1}, 0), pxlErrStep);
  EXPECT_EQ(u[0], 1);
  EXPECT_EQ(z[0].re, 1);
}

}  // namespace
}  // namespace pxli::test
