#include "frame/export.h"
#include "support/combine.h"

namespace pxli::test {
namespace {

#define CHECK(type, Sfs, layout)                                                                        \
  checkConstants(layout, pxliAddC_##type##_##layout##R##Sfs, pxliAddC_##type##_##layout##IR##Sfs, add); \
  checkConstants(layout, pxliSubC_##type##_##layout##R##Sfs, pxliSubC_##type##_##layout##IR##Sfs, sub);

TEST(AddSubConst, EveryTypeAndLayout) {
  PXLI_C1_C3_C4_AC4(CHECK, 8u, Sfs)
  PXLI_C1_C3_C4_AC4(CHECK, 16u, Sfs)
  PXLI_C1_C3_C4_AC4(CHECK, 16s, Sfs)
  PXLI_C1_C3_C4_AC4(CHECK, 32f, )
  PXLI_C1_C3_AC4(CHECK, 16sc, Sfs)
  PXLI_C1_C3_AC4(CHECK, 32sc, Sfs)
  PXLI_C1_C3_AC4(CHECK, 32fc, )
}

// The largest sums, at the largest scale factors that leave something of them.
TEST(AddSubConst, SumsBeyondTheirType) {
  constexpr int low = std::numeric_limits<int>::min();
  const Pxl32sc lowest = {low, low}, constants[3] = {lowest, lowest, lowest};
  Pxl32sc z[3];
  // -2^32 / 2^33 is a tie: to 0 with one constant, away from it with several.
  EXPECT_EQ(pxliAddC_32sc_C1RSfs(&lowest, 8, lowest, z, 8, {1, 1}, 33), pxlOk);
  EXPECT_EQ(z[0].re, 0);
  EXPECT_EQ(pxliAddC_32sc_C3RSfs(constants, 24, constants, z, 24, {1, 1}, 33), pxlOk);
  EXPECT_EQ(z[2].im, -1);
  EXPECT_EQ(pxliAddC_32sc_C3RSfs(constants, 24, constants, z, 24, {1, 1}, 34), pxlOk);
  EXPECT_EQ(z[2].im, 0);
  const Pxl16u top = 65535;
  Pxl16u u;
  EXPECT_EQ(pxliAddC_16u_C1RSfs(&top, 2, top, &u, 2, {1, 1}, 17), pxlOk);
  EXPECT_EQ(u, 1);
}

// Where the constants alone decide, nothing is read from the source; where they change nothing, the image in place is
// neither read nor written.
TEST(AddSubConst, LeavesAloneWhatDoesNotMatter) {
  auto* const nowhere = reinterpret_cast<Pxl16u*>(64);
  const Pxl16u zeros[4] = {}, fives[4] = {5, 5, 5, 5};
  EXPECT_EQ(pxliAddC_16u_C1IRSfs(0, nowhere, 2, {1, 1}, 0), pxlOk);
  EXPECT_EQ(pxliSubC_16u_C4IRSfs(zeros, nowhere, 8, {1, 1}, 0), pxlOk);
  Pxl16u u[4] = {1, 2, 3, 4};
  EXPECT_EQ(pxliAddC_16u_C1RSfs(nowhere, 2, 5, u, 2, {1, 1}, 18), pxlOk);
  EXPECT_EQ(u[0], 0);
  EXPECT_EQ(pxliAddC_16u_C3RSfs(nowhere, 8, fives, u, 8, {1, 1}, -16), pxlOk);
  EXPECT_EQ(u[2], 65535);
  EXPECT_EQ(u[3], 4);
}

TEST(AddSubConst, ChecksInOrder) {
  Pxl8u u[4] = {1, 2, 3, 4};
  Pxl32fc z[1] = {{1, 2}};
  EXPECT_EQ(pxliAddC_8u_C1RSfs(nullptr, 4, 5, u, 4, {0, 1}, 20), pxlErrNullPtr);
  EXPECT_EQ(pxliAddC_8u_C3IRSfs(nullptr, u, 4, {0, 1}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliSubC_8u_AC4IRSfs(u, u, 4, {1, 0}, 0), pxlErrSize);
  EXPECT_EQ(pxliAddC_32fc_C1IR({1, 1}, z, 0, {0, 1}), pxlErrSize);
  EXPECT_EQ(pxliAddC_32fc_C1IR({1, 1}, z, 0, {1, 1}), pxlErrStep);
  EXPECT_EQ(u[0], 1);
  EXPECT_EQ(z[0].re, 1);
}

// -0 + 0 is 0. The fourth channel keeps its sign.
TEST(AddSubConst, ZeroIsAddedToFloats) {
  const Pxl32f zeros[3] = {};
  Pxl32f pixel[4] = {-0.0f, -0.0f, -0.0f, -0.0f};
  EXPECT_EQ(pxliAddC_32f_AC4IR(zeros, pixel, 16, {1, 1}), pxlOk);
  for (int c = 0; c < 4; ++c) EXPECT_EQ(std::signbit(pixel[c]), c == 3) << "channel " << c;
}

}  // namespace
}  // namespace pxli::test
