/*
 * Checks that the zigzag scan of an 8 by 8 block gives the expected order, that the inverse
 * restores the block, and that null pointers are refused.
 */
#include <numeric>

#include "support/image.h"

namespace pxli::test {
namespace {

TEST(Zigzag, ScansTheDiagonalsAndBack) {
  Pxl16s block[64], scanned[64], back[64];
  // Each element holds its own position, so the scanned values are source indices: the third is 8,
  // which is row 1, column 0.
  std::iota(block, block + 64, 0);
  EXPECT_EQ(pxliZigzagFwd8x8_16s_C1(block, scanned), pxlOk);
  const Pxl16s expected[64] = {0,  1,  8,  16, 9,  2,  3,  10, 17, 24, 32, 25, 18, 11, 4,  5,  12, 19, 26, 33, 40, 48,
                               41, 34, 27, 20, 13, 6,  7,  14, 21, 28, 35, 42, 49, 56, 57, 50, 43, 36, 29, 22, 15, 23,
                               30, 37, 44, 51, 58, 59, 52, 45, 38, 31, 39, 46, 53, 60, 61, 54, 47, 55, 62, 63};
  EXPECT_TRUE(sameBits(scanned, expected));
  EXPECT_EQ(pxliZigzagInv8x8_16s_C1(scanned, back), pxlOk);
  EXPECT_TRUE(sameBits(back, block));
  EXPECT_EQ(pxliZigzagFwd8x8_16s_C1(nullptr, scanned), pxlErrNullPtr);
  EXPECT_EQ(pxliZigzagInv8x8_16s_C1(scanned, nullptr), pxlErrNullPtr);
}

}  // namespace
}  // namespace pxli::test
