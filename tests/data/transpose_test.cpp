/*
 * Checks the exchange of rows and columns, both into a second image and in place, for one, three
 * and four channels. checkTranspose compares random images element by element, and the last test
 * covers argument checks and calls whose source and destination coincide.
 */
#include "support/image.h"

namespace pxli::test {
namespace {

template <class T, class Call, class CallInPlace>
void checkTranspose(int channels, Call call, CallInPlace callInPlace) {
  // Pixels move as a whole, with their channels in order. With 3 channels, element 7 of row 4 is
  // channel 1 of pixel 2, so it comes from row 2, element 4 * 3 + 1 = 13.
  const auto expectTransposed = [channels](const TestImage<T>& dst, const TestImage<T>& src) {
    expectImage(dst, [&](int x, int y) { return src.at(y * channels + x % channels, x / channels); });
  };
  forShapes([&](int width, int shift) {
    for (int height : {1, 7, 37}) {
      TestImage<T> src(width * channels, height, shift), dst(height * channels, width, 3 - shift);
      src.fillRandom();
      EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), {width, height}), pxlOk);
      expectTransposed(dst, src);
    }
    // In place the image must be square, and the copy is needed because the call overwrites its
    // source.
    TestImage<T> srcDst(width * channels, width, shift);
    srcDst.fillRandom();
    const TestImage<T> before = srcDst;
    EXPECT_EQ(callInPlace(srcDst.data(), srcDst.step(), {width, width}), pxlOk);
    expectTransposed(srcDst, before);
  });
}

#define CHECK(type)                                                                      \
  checkTranspose<Pxl##type>(1, pxliTranspose_##type##_C1R, pxliTranspose_##type##_C1IR); \
  checkTranspose<Pxl##type>(3, pxliTranspose_##type##_C3R, pxliTranspose_##type##_C3IR); \
  checkTranspose<Pxl##type>(4, pxliTranspose_##type##_C4R, pxliTranspose_##type##_C4IR)

TEST(Transpose, ExchangesRowsAndColumns) {
  CHECK(8u);
  CHECK(16u);
  CHECK(16s);
  CHECK(32s);
  CHECK(32f);
}

TEST(Transpose, ChecksPointersThenSize) {
  Pxl8u a[6] = {1, 2, 3, 4, 5, 6}, b[6] = {};
  EXPECT_EQ(pxliTranspose_8u_C1R(nullptr, 3, b, 2, {0, 2}), pxlErrNullPtr);
  EXPECT_EQ(pxliTranspose_8u_C1R(a, 3, b, 2, {0, 2}), pxlErrSize);
  EXPECT_EQ(pxliTranspose_8u_C1IR(nullptr, 3, {2, 3}), pxlErrNullPtr);
  EXPECT_EQ(pxliTranspose_8u_C1IR(a, 3, {3, 2}), pxlErrSize);
  // The same pointer and step mean in place, with its demand for a square; the pointer alone doesn't.
  EXPECT_EQ(pxliTranspose_8u_C1R(a, 3, a, 3, {3, 2}), pxlErrSize);
  EXPECT_EQ(pxliTranspose_8u_C1R(a, 3, a, 3, {2, 2}), pxlOk);
  EXPECT_EQ(a[1], 4);
  EXPECT_EQ(a[3], 2);
  // A different step makes this an ordinary transpose, so a size that isn't square is accepted.
  EXPECT_EQ(pxliTranspose_8u_C1R(a, 3, a, 1, {1, 2}), pxlOk);
}

}  // namespace
}  // namespace pxli::test
