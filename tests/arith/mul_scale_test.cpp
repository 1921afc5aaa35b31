/*
 * Checks multiplication in which the highest value of the type stands for one, both between images
 * and with constants. A single integer reference, `fraction`, serves all types and layouts, and a
 * separate test aims at quotients where rounding could slip.
 */
#include "support/combine.h"

namespace pxli::test {
namespace {

template <class T>
T fraction(T x, T y) {
  return static_cast<T>(static_cast<uint64_t>(x) * y / std::numeric_limits<T>::max());
}

#define CHECK(type, layout)                                                                                        \
  checkImages(layout, pxliMulScale_##type##_##layout##R, pxliMulScale_##type##_##layout##IR, fraction<Pxl##type>); \
  checkConstants(layout, pxliMulCScale_##type##_##layout##R, pxliMulCScale_##type##_##layout##IR, fraction<Pxl##type>)
#define CHECK_LAYOUTS(type) \
  CHECK(type, C1);          \
  CHECK(type, C3);          \
  CHECK(type, C4);          \
  CHECK(type, AC4)

TEST(MulScale, AllTypesAndLayouts) {
  CHECK_LAYOUTS(8u);
  CHECK_LAYOUTS(16u);
}

// The quotient is rounded down and never one too low: only products just below and at multiples of 65535 tell.
TEST(MulScale, RoundsDownExactly) {
  // 257 * 255 is exactly 65535 and gives 1, 256 * 255 = 65280 still gives 0, and 32768 * 2 = 65536
  // gives 1 again.
  const Pxl16u x[6] = {65535, 257, 256, 32768, 65534, 65535}, y[6] = {65535, 255, 255, 2, 65535, 1234};
  Pxl16u dst[6];
  EXPECT_EQ(pxliMulScale_16u_C1R(x, 12, y, 12, dst, 12, {6, 1}), pxlOk);
  for (int i = 0; i < 6; ++i) EXPECT_EQ(dst[i], fraction(x[i], y[i])) << x[i] << " * " << y[i];
}

TEST(MulScale, ChecksInOrder) {
  Pxl8u u[4] = {1, 2, 3, 4};
  EXPECT_EQ(pxliMulScale_8u_C3R(nullptr, 0, u, 4, u, 4, {1, 0}), pxlErrSize);
  EXPECT_EQ(pxliMulScale_8u_C3R(nullptr, 0, u, 4, u, 4, {1, 1}), pxlErrNullPtr);
  // One channel puts the null pointer before the size, the reverse of the three-channel calls
  // above.
  EXPECT_EQ(pxliMulScale_8u_C1R(u, 4, u, 4, nullptr, 0, {1, 0}), pxlErrNullPtr);
  EXPECT_EQ(pxliMulScale_8u_AC4IR(u, 0, u, 4, {0, 1}), pxlErrStep);
  EXPECT_EQ(pxliMulCScale_8u_C3IR(nullptr, u, 0, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliMulCScale_8u_C3IR(u, u, 0, {0, 1}), pxlErrStep);
  EXPECT_EQ(pxliMulCScale_8u_C1IR(1, u, 4, {0, 1}), pxlErrSize);
  EXPECT_EQ(u[0], 1);
}

}  // namespace
}  // namespace pxli::test
