/*
 * Checks products of float and complex vectors with constants and with each other, both in place
 * and into a separate destination. Small vectors with hand-computed results suffice, and a last
 * test fixes which error is reported first.
 */
#include "arith/vector_mul.h"

#include "support/image.h"

namespace pxli::test {
namespace {

constexpr float infinity = std::numeric_limits<float>::infinity();

// 1 and 0 are no factors: they copy and clear infinities and NaNs, too.
TEST(VectorMul, RealConstant) {
  const std::vector<float> x{1, -2, infinity, std::numeric_limits<float>::quiet_NaN()};
  const auto product = [&](float value) {
    std::vector<float> y(4, 5), z = x;
    EXPECT_EQ(mulConstVector_32f(x.data(), value, y.data(), 4), pxlOk);
    EXPECT_EQ(mulConstVector_32f_I(value, z.data(), 4), pxlOk);
    // Bytes are compared because a NaN would not equal itself. Starting y at 5 exposes elements
    // that were never written.
    EXPECT_EQ(std::memcmp(y.data(), z.data(), 16), 0);
    return y;
  };
  EXPECT_EQ(std::memcmp(product(1).data(), x.data(), 16), 0);
  // Multiplying infinity by -0 would give NaN, so zeros here prove that the vector was cleared.
  // The comparison accepts zeros of either sign.
  EXPECT_EQ(product(-0.0f), std::vector<float>(4));
  EXPECT_EQ(product(0.5f)[1], -1);
}

void expectNumbers(const Pxl32fc* z, float re0, float im0, float re1, float im1) {
  EXPECT_EQ((std::vector<float>{z[0].re, z[0].im, z[1].re, z[1].im}), (std::vector<float>{re0, im0, re1, im1}));
}

TEST(VectorMul, Complex) {
  const Pxl32fc x[2] = {{1, 2}, {3, 4}}, y[2] = {{3, 4}, {0, 1}};
  Pxl32fc z[2] = {{3, 4}, {0, 1}};
  // (1 + 2i)(3 + 4i) = -5 + 10i, and (3 + 4i)i = -4 + 3i.
  EXPECT_EQ(mulVector_32fc_I(x, z, 2), pxlOk);
  expectNumbers(z, -5, 10, -4, 3);
  EXPECT_EQ(mulVector_32fc(x, y, z, 1), pxlOk);
  // Each of these two calls has length 1 and fills one element of z; this one computes (3 + 4i) *
  // 2i = -8 + 6i.
  EXPECT_EQ(mulConstVector_32fc(x + 1, {0, 2}, z + 1, 1), pxlOk);
  expectNumbers(z, -5, 10, -8, 6);
}

// A null pointer counts before the length, also where the source does not matter.
TEST(VectorMul, Checks) {
  float x[1] = {7};
  Pxl32fc z[1] = {{1, 2}};
  // 0 and 1 do not need a multiplication, yet must check their pointers just as 2 does.
  for (float value : {0.0f, 1.0f, 2.0f}) {
    EXPECT_EQ(mulConstVector_32f(nullptr, value, x, 0), pxlErrNullPtr);
    EXPECT_EQ(mulConstVector_32f(x, value, nullptr, 0), pxlErrNullPtr);
    EXPECT_EQ(mulConstVector_32f_I(value, x, 0), pxlErrSize);
  }
  EXPECT_EQ(mulVector_32fc(z, nullptr, z, 0), pxlErrNullPtr);
  EXPECT_EQ(mulVector_32fc_I(z, z, 0), pxlErrSize);
  EXPECT_EQ(mulConstVector_32fc(z, {1, 1}, z, 0), pxlErrSize);
  EXPECT_EQ(x[0], 7);
}

}  // namespace
}  // namespace pxli::test
