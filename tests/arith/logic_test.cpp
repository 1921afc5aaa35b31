/*
 * Checks the bitwise and shift functions against small lambdas that compute one element, for
 * images, constants and in-place forms in several layouts. The macros build the function names
 * from operation, type and layout and pass them to the shared checkers together with the lambda.
 * They pick that lambda up by name from the test around them, so it must be called `op` or
 * `shifted`. The remaining tests cover the order of argument checks and rows longer than an int
 * can count.
 */
#include <algorithm>

#include "arith/forms.h"
#include "support/combine.h"
#include "support/repeated_memory.h"

namespace pxli::test {
namespace {

#define CHECK_LAYOUT(Op, type, layout)                                                        \
  checkImages(layout, pxli##Op##_##type##_##layout##R, pxli##Op##_##type##_##layout##IR, op); \
  checkConstants(layout, pxli##Op##C_##type##_##layout##R, pxli##Op##C_##type##_##layout##IR, op)
#define CHECK_TYPE(Op, type)  \
  CHECK_LAYOUT(Op, type, C1); \
  CHECK_LAYOUT(Op, type, C3); \
  CHECK_LAYOUT(Op, type, C4); \
  CHECK_LAYOUT(Op, type, AC4)
#define CHECK(Op)      \
  CHECK_TYPE(Op, 8u);  \
  CHECK_TYPE(Op, 16u); \
  CHECK_TYPE(Op, 32s)

TEST(Logic, And) {
  const auto op = []<class T>(T x, T y) -> T { return x & y; };
  CHECK(And);
}

TEST(Logic, Or) {
  const auto op = []<class T>(T x, T y) -> T { return x | y; };
  CHECK(Or);
}

TEST(Logic, Xor) {
  const auto op = []<class T>(T x, T y) -> T { return x ^ y; };
  CHECK(Xor);
}

TEST(Logic, Not) {
  // The operand is promoted to int, so ~5 is -6; checkUnary casts that back to the element type,
  // which gives 250.
  const auto inverted = [](Pxl8u x) { return ~x; };
  checkUnary(C1, pxliNot_8u_C1R, pxliNot_8u_C1IR, inverted);
  checkUnary(C3, pxliNot_8u_C3R, pxliNot_8u_C3IR, inverted);
  checkUnary(C4, pxliNot_8u_C4R, pxliNot_8u_C4IR, inverted);
  checkUnary(AC4, pxliNot_8u_AC4R, pxliNot_8u_AC4IR, inverted);
}

// From 0 to beyond every width, often the same for all channels.
Pxl32u randomCount() {
  constexpr Pxl32u counts[] = {0, 1, 2, 3, 7, 8, 9, 15, 16, 17, 31, 32, 33, 300, ~0u};
  // The count outlives the call and only about one call in three draws anew, which is what makes
  // neighbouring channels often share it.
  static Pxl32u count;
  if (randomBits()() % 3 == 0) count = counts[randomBits()() % std::size(counts)];
  return count;
}

#define CHECK_SHIFT(Op, type, layout) \
  checkConstants(layout, pxli##Op##_##type##_##layout##R, pxli##Op##_##type##_##layout##IR, shifted, randomCount)
#define CHECK_SHIFTS(Op, type) \
  CHECK_SHIFT(Op, type, C1);   \
  CHECK_SHIFT(Op, type, C3);   \
  CHECK_SHIFT(Op, type, C4);   \
  CHECK_SHIFT(Op, type, AC4)

TEST(Logic, LeftShift) {
  // Multiplying in 64 bits keeps negative values defined, and below 32 the product cannot
  // overflow. The return type then drops the high bits: 200 shifted by 1 as a byte is 400 and
  // gives 144.
  const auto shifted = []<class T>(T x, Pxl32u count) -> T { return count < 32 ? x * (int64_t{1} << count) : 0; };
  CHECK_SHIFTS(LShiftC, 8u);
  CHECK_SHIFTS(LShiftC, 16u);
  CHECK_SHIFTS(LShiftC, 32s);
}

TEST(Logic, RightShift) {
  // Widening keeps the sign, and the limit of 63 keeps the shift itself valid. A count of 300
  // therefore turns -5 into -1 and unsigned values into 0.
  const auto shifted = []<class T>(T x, Pxl32u count) -> T { return int64_t{x} >> std::min(count, 63u); };
  CHECK_SHIFTS(RShiftC, 8u);
  CHECK_SHIFTS(RShiftC, 8s);
  CHECK_SHIFTS(RShiftC, 16u);
  CHECK_SHIFTS(RShiftC, 16s);
  CHECK_SHIFTS(RShiftC, 32s);
}

// The first failing check decides. Functions without constants look at the sizes first where pixels have three or four
// channels.
TEST(Logic, ChecksInOrder) {
  Pxl8u u[4] = {1, 2, 3, 4};
  const Pxl32u counts[3] = {1, 1, 1};
  EXPECT_EQ(pxliAnd_8u_C1R(nullptr, 0, u, 4, u, 4, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliAnd_8u_C1R(u, 4, u, 4, u, 0, {0, 1}), pxlErrStep);
  EXPECT_EQ(pxliAnd_8u_AC4IR(u, 4, u, 4, {1, 0}), pxlErrSize);
  EXPECT_EQ(pxliAnd_8u_C3R(nullptr, 0, u, 4, u, 4, {0, 1}), pxlErrSize);
  EXPECT_EQ(pxliAnd_8u_C3R(nullptr, 0, u, 4, u, 4, {1, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliNot_8u_C4IR(nullptr, 0, {1, 0}), pxlErrSize);
  EXPECT_EQ(pxliNot_8u_C4IR(u, 0, {1, 1}), pxlErrStep);
  // Here the step is reported although the height is 0, unlike the plain four-channel form above,
  // where the size comes before the pointer.
  EXPECT_EQ(pxliNot_8u_AC4IR(u, 0, {1, 0}), pxlErrStep);
  EXPECT_EQ(pxliXorC_8u_C3R(u, 0, nullptr, u, 4, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliXorC_8u_C3IR(u, u, 0, {0, 1}), pxlErrStep);
  EXPECT_EQ(pxliLShiftC_8u_C3R(u, 0, nullptr, u, 4, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliRShiftC_8u_AC4IR(counts, u, 0, {0, 1}), pxlErrStep);
  EXPECT_EQ(pxliRShiftC_8u_C1IR(1, u, 4, {1, 0}), pxlErrSize);
  EXPECT_EQ(u[0], 1);
}

#ifdef __linux__
TEST(Logic, RowsOfMoreElementsThanAnIntCounts) {
  Repeated zeros, inverted;
  // 2^29 pixels of four channels are 2^31 elements, one more than the largest int. The steps can
  // be 1 because there is only one row.
  EXPECT_EQ(pxliNot_8u_C4R(zeros.data, 1, inverted.data, 1, {1 << 29, 1}), pxlOk);
  EXPECT_EQ(std::count(inverted.data, inverted.data + Repeated::part, 255), Repeated::part);
}
#endif

}  // namespace
}  // namespace pxli::test
