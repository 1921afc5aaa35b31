#include "frame/export.h"
#include "support/combine.h"

namespace pxli::test {
namespace {

// The second image is the minuend.
constexpr auto subFromSecond = [](auto x, auto y, auto... rule) { return sub(y, x, rule...); };

#define CHECK(type, Sfs, layout)                                                                   \
  checkImages(layout, pxliAdd_##type##_##layout##R##Sfs, pxliAdd_##type##_##layout##IR##Sfs, add); \
  checkImages(layout, pxliSub_##type##_##layout##R##Sfs, pxliSub_##type##_##layout##IR##Sfs, subFromSecond);

TEST(AddSub, EveryTypeAndLayout) {
  PXLI_C1_C3_C4_AC4(CHECK, 8u, Sfs)
  PXLI_C1_C3_C4_AC4(CHECK, 16u, Sfs)
  PXLI_C1_C3_C4_AC4(CHECK, 16s, Sfs)
  PXLI_C1_C3_C4_AC4(CHECK, 32f, )
  PXLI_C1_C3_AC4(CHECK, 16sc, Sfs)
  PXLI_C1_C3_AC4(CHECK, 32sc, Sfs)
  PXLI_C1_C3_AC4(CHECK, 32fc, )
}

// The first failing check decides: three- and four-channel functions look at the width before the pointers, those of
// unsigned 16-bit integers at the whole size, only the complex ones look at the steps. Nothing is written.
TEST(AddSub, ChecksInOrder) {
  Pxl8u u[4] = {1, 2, 3, 4};
  Pxl32fc z[1] = {{1, 2}};
  EXPECT_EQ(pxliAdd_8u_C1RSfs(nullptr, 4, u, 4, u, 4, {0, 1}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliAdd_8u_C3RSfs(nullptr, 4, u, 4, u, 4, {0, 1}, 0), pxlErrSize);
  EXPECT_EQ(pxliAdd_8u_C3RSfs(nullptr, 4, u, 4, u, 4, {1, 0}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliAdd_16u_C3RSfs(nullptr, 4, nullptr, 4, nullptr, 4, {1, 0}, 0), pxlErrSize);
  EXPECT_EQ(pxliSub_16u_C4IRSfs(nullptr, 4, nullptr, 4, {1, 0}, 0), pxlErrSize);
  EXPECT_EQ(pxliSub_16u_AC4IRSfs(nullptr, 4, nullptr, 4, {1, 0}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliSub_8u_AC4IRSfs(u, 4, u, 4, {1, 0}, 0), pxlErrSize);
  EXPECT_EQ(pxliAdd_32fc_C1R(z, 8, z, 8, z, 0, {1, 0}), pxlErrSize);
  EXPECT_EQ(pxliAdd_32fc_C1R(z, 8, z, 8, z, 0, {1, 1}), pxlErrStep);
  EXPECT_EQ(u[0], 1);
  EXPECT_EQ(z[0].re, 1);
  // Real functions take any step: here the rows run towards lower addresses.
  EXPECT_EQ(pxliAdd_8u_C1IRSfs(u, 1, u + 3, -1, {1, 4}, 0), pxlOk);
  EXPECT_EQ(u[3], 5);
  EXPECT_EQ(u[0], 1 + 5);
}

}  // namespace
}  // namespace pxli::test
