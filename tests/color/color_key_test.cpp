/*
 * Checks functions that show a second picture wherever the first has the key colour. Random
 * pictures are made of the key with occasional deviations, so that both outcomes are frequent even
 * with four channels. Without alphas the result is a plain choice between the pictures, and it is
 * compared for a separate destination and on top of either source. With alphas, the matching
 * function without a key supplies what is expected of the other pixels.
 */
#include "support/image.h"

namespace pxli::test {
namespace {

// One value per channel, of which a layout uses as many as it has channels. In bytes -1 becomes
// 255 and 0x0100 becomes 0, while 16-bit types keep 256 for the latter.
template <class T>
constexpr T key[] = {1, static_cast<T>(-1), static_cast<T>(0x0100), 3};

// Pixels that equal the key, and others that differ in one channel.
template <class T>
void fillWithKeys(TestImage<T>& image, int channels) {
  for (int i = 0; i < image.width() * image.height(); ++i) {
    // The chance falls with the number of channels, so that the key stays common: half of the
    // pixels with one channel, and (7/8)^4, about 59 percent, with four. The cast lets 255 + 1
    // wrap to 0.
    const bool differs = randomBits()() % (2 * channels) == 0;
    image.at(i % image.width(), i / image.width()) = static_cast<T>(key<T>[i % image.width() % channels] + differs);
  }
}

template <class T>
bool isKey(const TestImage<T>& image, int x, int y, int channels) {
  // Goes back to the first channel of the pixel. A pixel is the key only if all its channels
  // match, so one deviation is enough to keep it.
  const T* pixel = &image.at(x - x % channels, y);
  return std::equal(pixel, pixel + channels, key<T>);
}

template <class T, class Key>
void check(Layout layout, PxlResult(PXLI_CALL* call)(const T*, int, const T*, int, T*, int, PxliRoiSize, Key)) {
  forShapes([&](int width, int shift) {
    const int C = layout.channels, n = width * C;
    TestImage<T> a(n, 2, shift), b(n, 2, 0, 0), dst(n, 2, 1, 0);
    fillWithKeys(a, C);
    b.fillRandom();
    Key colorKey;
    // Functions for one channel take the key as a value, the others as a pointer to one value per
    // channel.
    if constexpr (std::is_pointer_v<Key>) {
      colorKey = key<T>;
    } else {
      colorKey = *key<T>;
    }
    EXPECT_EQ(call(a.data(), a.step(), b.data(), b.step(), dst.data(), dst.step(), {width, 2}, colorKey), pxlOk);
    // Both sources get overwritten below, so the expected image is computed from copies.
    const TestImage<T> front = a, behind = b;
    const auto expected = [&](int x, int y) { return isKey(front, x, y, C) ? behind.at(x, y) : front.at(x, y); };
    expectImage(dst, expected);
    EXPECT_EQ(call(a.data(), a.step(), b.data(), b.step(), b.data(), b.step(), {width, 2}, colorKey), pxlOk);
    expectImage(b, expected);
    // The call before replaced the second picture, which must be restored before the first becomes
    // the destination.
    b = behind;
    EXPECT_EQ(call(a.data(), a.step(), b.data(), b.step(), a.data(), a.step(), {width, 2}, colorKey), pxlOk);
    expectImage(a, expected);
  });
}

TEST(CompColorKey, AllTypesAndLayouts) {
  check(C1, pxliCompColorKey_8u_C1R);
  check(C3, pxliCompColorKey_8u_C3R);
  check(C4, pxliCompColorKey_8u_C4R);
  check(C1, pxliCompColorKey_16u_C1R);
  check(C3, pxliCompColorKey_16u_C3R);
  check(C4, pxliCompColorKey_16u_C4R);
  check(C1, pxliCompColorKey_16s_C1R);
  check(C3, pxliCompColorKey_16s_C3R);
  check(C4, pxliCompColorKey_16s_C4R);
}

// Pixels other than the key are composited, like those of functions without a key.
TEST(CompColorKey, WithAlphas) {
  forShapes([](int width, int shift) {
    // Ends at the last straight operation, as the premultiplied ones are refused.
    for (PxlAlphaOp op = alphaOver; op <= alphaPlus; ++op) {
      SCOPED_TRACE(::testing::Message() << "operation " << op);
      const PxliRoiSize size{width, 2};
      TestImage<Pxl8u> a(4 * width, 2, shift), b(4 * width, 2, 0, 0), dst(4 * width, 2, 1);
      fillWithKeys(a, 4);
      b.fillRandom();
      dst.fillRandom();
      // Starts as a copy of dst, so the fourth channel, which neither function may touch, has the
      // same random contents in both.
      TestImage<Pxl8u> expected = dst;
      pxliAlphaCompC_8u_AC4R(a.data(), a.step(), 128, b.data(), b.step(), 64, expected.data(), expected.step(), size,
                             op);
      EXPECT_EQ(pxliAlphaCompColorKey_8u_AC4R(a.data(), a.step(), 128, b.data(), b.step(), 64, dst.data(), dst.step(),
                                              size, key<Pxl8u>, op),
                pxlOk);
      // Where the key matches, the colours of b come through without any alpha. The fourth channel
      // of a takes part in the comparison, but that of dst stays as it was.
      expectImage(dst, [&](int x, int y) { return x % 4 != 3 && isKey(a, x, y, 4) ? b.at(x, y) : expected.at(x, y); });
    }
  });
}

TEST(CompColorKey, ChecksInOrder) {
  Pxl8u u[4] = {1, 2, 3, 4};
  EXPECT_EQ(pxliCompColorKey_8u_C3R(u, 0, u, 4, u, 4, {0, 1}, nullptr), pxlErrNullPtr);
  // The step of 0 is wrong as well, but the size is reported before it. The last 0 is a valid key.
  EXPECT_EQ(pxliCompColorKey_8u_C1R(u, 0, u, 4, u, 4, {0, 1}, 0), pxlErrSize);
  EXPECT_EQ(pxliCompColorKey_8u_C4R(u, 4, u, 4, u, 0, {1, 1}, u), pxlErrStep);
  const auto withAlphas = [&](const Pxl8u* colorKey, int width, PxlAlphaOp op) {
    // The steps are 0 throughout, so the calls below also show that the operation is checked
    // before the steps.
    return pxliAlphaCompColorKey_8u_AC4R(u, 0, 1, u, 0, 1, u, 0, {width, 1}, colorKey, op);
  };
  EXPECT_EQ(withAlphas(nullptr, 0, alphaOverPremul), pxlErrNullPtr);
  EXPECT_EQ(withAlphas(u, 0, alphaOverPremul), pxlErrSize);
  EXPECT_EQ(withAlphas(u, 1, alphaOverPremul), pxlErrAlphaOp);
  EXPECT_EQ(withAlphas(u, 1, -1), pxlErrAlphaOp);
  for (Pxl8u i = 0; i < 4; ++i) EXPECT_EQ(u[i], i + 1);
}

}  // namespace
}  // namespace pxli::test
