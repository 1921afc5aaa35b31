/*
 * Compares premultiplication of unsigned 8-bit and 16-bit colours with a model that computes one
 * element at a time. A shared check gives equal contents to the form with a separate destination
 * and to the form in place, and expects the same image from both. Alphas from the pixels and
 * constant alphas use it with different models, while planes have a check of their own because
 * they come as arrays of pointers. The last test settles which wrong argument is reported first.
 */
#include "support/image.h"

namespace pxli::test {
namespace {

template <class T>
T fraction(T x, T y) {
  // The division cuts off: 100 * 200 / 255 is 78. The wide type is needed because 65535 * 65535
  // does not fit into an int.
  return static_cast<T>(static_cast<uint64_t>(x) * y / std::numeric_limits<T>::max());
}

// Both forms of a function must give expected(src, x, y).
template <class T>
void checkForms(int channels, auto call, auto callInPlace, auto expected) {
  forShapes([&](int width, int shift) {
    TestImage<T> src(channels * width, 2, shift), dst(channels * width, 2, 1, 0);
    src.fillRandom();
    // The call in place gets its own copy, so src keeps the contents from which the model computes
    // both results.
    TestImage<T> srcDst = src;
    const auto wanted = [&](int x, int y) { return expected(src, x, y); };
    EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), {width, 2}), pxlOk);
    expectImage(dst, wanted);
    EXPECT_EQ(callInPlace(srcDst.data(), srcDst.step(), {width, 2}), pxlOk);
    expectImage(srcDst, wanted);
  });
}

template <class T>
void checkPixels(auto call, auto callInPlace) {
  checkForms<T>(4, call, callInPlace, [](const TestImage<T>& src, int x, int y) {
    const T alpha = src.at(x | 3, y);
    // The alpha passes through as it is, it is not multiplied by itself.
    return x % 4 == 3 ? alpha : fraction(src.at(x, y), alpha);
  });
}

template <class T>
void checkConstant(Layout layout, auto call, auto callInPlace) {
  // The ends of the range are special: 0 clears the colours and the maximum keeps them. An alpha
  // of 1 leaves 1 of the largest value and 0 of any smaller one.
  for (T alpha : {T{0}, T{1}, T{100}, std::numeric_limits<T>::max()}) {
    // The lambdas hide the constant, so that checkForms can call these functions like those
    // without one. It comes after the source step in one form and first in the other.
    checkForms<T>(
        layout.channels,
        [=](const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize size) {
          return call(src, srcStep, alpha, dst, dstStep, size);
        },
        [=](T* srcDst, int step, PxliRoiSize size) { return callInPlace(alpha, srcDst, step, size); },
        [=](const TestImage<T>& src, int x, int y) {
          // AC4 stores the constant in the fourth channel, while C4 multiplies that channel like
          // the others.
          return layout.alpha && x % 4 == 3 ? alpha : fraction(src.at(x, y), alpha);
        });
  }
}

// The layout is used twice: as the object that describes the channels and, pasted, as a part of
// the function names.
#define CHECK_CONSTANT(type, layout) \
  checkConstant<Pxl##type>(layout, pxliAlphaPremulC_##type##_##layout##R, pxliAlphaPremulC_##type##_##layout##IR)
#define CHECK_TYPE(type)                                                                 \
  checkPixels<Pxl##type>(pxliAlphaPremul_##type##_AC4R, pxliAlphaPremul_##type##_AC4IR); \
  CHECK_CONSTANT(type, C1);                                                              \
  CHECK_CONSTANT(type, C3);                                                              \
  CHECK_CONSTANT(type, C4);                                                              \
  CHECK_CONSTANT(type, AC4)

TEST(AlphaPremul, AllTypesAndLayouts) {
  CHECK_TYPE(8u);
  CHECK_TYPE(16u);
}

// Planes side by side in one image. The alphas of the result are those of the source, or the constant.
template <class T>
void checkPlanes(auto call, auto callInPlace, auto callBy, auto callByInPlace) {
  constexpr int width = 37;
  constexpr T alpha = 200;
  constexpr PxliRoiSize size{width, 3};
  TestImage<T> src(4 * width, 3, 1), dst(4 * width, 3);
  src.fillRandom();
  // Two copies, since both calls in place must start from the original contents.
  TestImage<T> srcDst = src, srcDstBy = src;
  // The array is returned by value. Passed on directly, it lives until the end of the full
  // expression and so through the call. A pointer that is kept, such as in, needs a named array
  // behind it.
  const auto planes = [](TestImage<T>& image) {
    return std::array{image.data(), image.data() + width, image.data() + 2 * width, image.data() + 3 * width};
  };
  const auto from = planes(src), to = planes(dst);
  const T* const* in = from.data();
  const auto own = [&](int x, int y) {
    // The alpha at the same place of the fourth plane: x = 40 is column 3 of the second plane, so
    // its alpha is at 111 + 3 = 114.
    const T itsAlpha = src.at(3 * width + x % width, y);
    return x < 3 * width ? fraction(src.at(x, y), itsAlpha) : itsAlpha;
  };
  const auto constant = [&](int x, int y) { return x < 3 * width ? fraction(src.at(x, y), alpha) : alpha; };
  EXPECT_EQ(call(in, src.step(), to.data(), dst.step(), size), pxlOk);
  expectImage(dst, own);
  EXPECT_EQ(callInPlace(planes(srcDst).data(), srcDst.step(), size), pxlOk);
  expectImage(srcDst, own);
  // dst still holds the first result. Its alpha plane must now be filled with the constant, so
  // none of the old alphas may remain.
  EXPECT_EQ(callBy(in, src.step(), alpha, to.data(), dst.step(), size), pxlOk);
  expectImage(dst, constant);
  EXPECT_EQ(callByInPlace(alpha, planes(srcDstBy).data(), srcDstBy.step(), size), pxlOk);
  expectImage(srcDstBy, constant);
}

TEST(AlphaPremul, Planes) {
  checkPlanes<Pxl8u>(pxliAlphaPremul_8u_AP4R, pxliAlphaPremul_8u_AP4IR, pxliAlphaPremulC_8u_AP4R,
                     pxliAlphaPremulC_8u_AP4IR);
  checkPlanes<Pxl16u>(pxliAlphaPremul_16u_AP4R, pxliAlphaPremul_16u_AP4IR, pxliAlphaPremulC_16u_AP4R,
                      pxliAlphaPremulC_16u_AP4IR);
}

TEST(AlphaPremul, ChecksInOrder) {
  Pxl16u u[4] = {1, 2, 3, 4}, *const planes[] = {u, u, u, u}, *const noAlphas[] = {u, u, u, nullptr};
  const Pxl16u* const* incomplete = noAlphas;
  // The width is wrong too, but the pointers are looked at first.
  EXPECT_EQ(pxliAlphaPremul_16u_AC4R(u, 8, nullptr, 8, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliAlphaPremul_16u_AC4IR(u, 8, {0, 1}), pxlErrSize);
  EXPECT_EQ(pxliAlphaPremul_16u_AP4IR(noAlphas, 8, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliAlphaPremul_16u_AP4IR(planes, 8, {1, 0}), pxlErrSize);
  EXPECT_EQ(pxliAlphaPremulC_16u_C3IR(1, nullptr, 8, {0, 1}), pxlErrNullPtr);
  // A negative height is refused just like an empty one.
  EXPECT_EQ(pxliAlphaPremulC_16u_C3IR(1, u, 8, {1, -1}), pxlErrSize);
  // The fourth source plane must be there although its alphas are replaced by the constant.
  EXPECT_EQ(pxliAlphaPremulC_16u_AP4R(incomplete, 8, 1, planes, 8, {1, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliAlphaPremulC_16u_AP4IR(1, planes, 8, {0, 1}), pxlErrSize);
  // u is source and destination at once, so this shows that the refused calls wrote nothing.
  for (int i = 0; i < 4; ++i) EXPECT_EQ(u[i], i + 1);
}

}  // namespace
}  // namespace pxli::test
