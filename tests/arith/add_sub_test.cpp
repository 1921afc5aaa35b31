#include "support/combine.h"

namespace pxli::test {
namespace {

// The second image is the minuend.
constexpr auto subFromSecond = [](auto x, auto y, auto... rule) { return sub(y, x, rule...); };

#define CHECK(type, layout, Sfs)                                                                   \
  checkImages(layout, pxliAdd_##type##_##layout##R##Sfs, pxliAdd_##type##_##layout##IR##Sfs, add); \
  checkImages(layout, pxliSub_##type##_##layout##R##Sfs, pxliSub_##type##_##layout##IR##Sfs, subFromSecond)
#define CHECK_LAYOUTS(type, Sfs) \
  CHECK(type, C1, Sfs);          \
  CHECK(type, C3, Sfs);          \
  CHECK(type, AC4, Sfs)

TEST(AddSub, RealIntegers) {
  CHECK_LAYOUTS(8u, Sfs);
  CHECK_LAYOUTS(16u, Sfs);
  CHECK_LAYOUTS(16s, Sfs);
  CHECK(8u, C4, Sfs);
  CHECK(16u, C4, Sfs);
  CHECK(16s, C4, Sfs);
}

TEST(AddSub, ComplexIntegers) {
  CHECK_LAYOUTS(16sc, Sfs);
  CHECK_LAYOUTS(32sc, Sfs);
}

TEST(AddSub, Floats) {
  CHECK_LAYOUTS(32f, );
  CHECK_LAYOUTS(32fc, );
  CHECK(32f, C4, );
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
