/*
 * Compares compositing functions with a slow model that computes one element at a time. The model
 * turns an operation and two alphas into the shares of both colours, weights the colours and adds
 * them up, rounding as the type at hand does. The checks run the operations over many image shapes
 * and compare whole images, with the destination apart from the sources or on top of one. Where a
 * source gets overwritten, a copy taken before the call feeds the model. Tests with fixed numbers
 * do without the model, so they also notice a mistake that it shares with the functions.
 */
#include <cmath>

#include "support/image.h"

namespace pxli::test {
namespace {

// The value that stands for a whole: 255 for 8u, 127 for 8s, 1 for floats. Alphas and shares are
// fractions of it.
template <class T>
constexpr T opaque = std::is_integral_v<T> ? std::numeric_limits<T>::max() : 1;

// An alpha as pictures have them: not negative.
template <class T>
T randomAlpha() {
  if constexpr (std::is_integral_v<T>) {
    // Masking with the maximum clears the sign bit of a signed value, so -1 as 8s becomes 127. It
    // changes nothing in an unsigned one.
    return randomValue<T>() & opaque<T>;
  } else {
    return std::uniform_real_distribution<T>(0, 1)(randomBits());
  }
}

// The product of fractions, cut off; but short signed integers go by powers of two, and so mostly down.
template <class Exact, class T>
Exact times(Exact x, Exact y, T one) {
  // The plain division cuts towards zero: 200 * 128 / 255 gives 100. A negative product of 8 or 16
  // bits goes the other way, where dividing by one + 1 and adding the quotient back comes close to
  // a division by one. For -50 * 96 as 8s, -4800 / 128 goes down to -38, and (-4800 - 38 + 1) /
  // 128 goes down to -38 again, where the division by 127 would give -37.
  const Exact product = x * y;
  if (sizeof(T) == 4 || product >= 0) return product / one;
  const auto inPowers = [one](double p) { return std::floor(p / (one + 1.0)); };
  return static_cast<Exact>(inPowers(product + inPowers(product) + 1));
}

// The colour a lets through of itself, and b of itself, as fractions of the whole.
template <class Exact>
std::pair<Exact, Exact> shares(PxlAlphaOp op, Exact alphaA, Exact alphaB, Exact one) {
  // The premultiplied operations follow the six straight ones in the same order and have the same
  // shares, so the remainder picks the case. The default is the sum, in which both colours count
  // fully.
  switch (op % 6) {
    case alphaOver:
      return {one, one - alphaA};
    case alphaIn:
      return {alphaB, 0};
    case alphaOut:
      return {one - alphaB, 0};
    case alphaAtop:
      return {alphaB, one - alphaA};
    case alphaXor:
      return {one - alphaB, one - alphaA};
    default:
      return {one, one};
  }
}

// The expected colour. Straight colours are first weighted with their own alpha, and premultiplied
// ones enter as they are; then both take their shares. Integers are rounded after either step. For
// alphaOver in 8u, 200 with alpha 128 and 100 with alpha 64 become 100 and 25, the second shrinks
// to 25 * 127 / 255 = 12, and the sum is 112.
template <class T>
T colour(PxlAlphaOp op, T a, T b, T alphaA, T alphaB) {
  const bool straight = op < alphaOverPremul;
  // The exact type must hold the product of two extreme values. For 32u that is (2^32 - 1)^2, too
  // much for int64_t but not for uint64_t. The other types need a signed one, as colours may be
  // negative.
  if constexpr (std::is_integral_v<T>) {
    using Exact = std::conditional_t<std::is_same_v<T, Pxl32u>, uint64_t, int64_t>;
    const auto [shareA, shareB] = shares<Exact>(op, alphaA, alphaB, opaque<T>);
    const Exact weightedA = straight ? times<Exact>(a, alphaA, opaque<T>) : a;
    const Exact weightedB = straight ? times<Exact>(b, alphaB, opaque<T>) : b;
    // The sum can leave the type: alphaPlusPremul of 200 and 100 in 8u gives 300, which becomes
    // 255. With signed colours, rounding down can also take it below the minimum.
    return static_cast<T>(std::clamp<Exact>(times(weightedA, shareA, opaque<T>) + times(weightedB, shareB, opaque<T>),
                                            std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
  } else {
    // Only complements bring in double precision.
    const auto [shareA, shareB] = shares<double>(op, alphaA, alphaB, 1);
    // For these two the straight form multiplies the alphas with each other first, in single
    // precision, and then the colour. partA therefore leaves shareA out, which would count alphaB
    // twice. The order matters, as the last bit of a float product depends on it.
    const bool within = op % 6 == alphaIn || op % 6 == alphaAtop;
    const double partA = within ? a * (straight ? alphaA * alphaB : alphaB) : (straight ? a * alphaA : a) * shareA;
    return static_cast<T>(partA + (straight ? b * alphaB : b) * shareB);
  }
}

template <class T>
T alpha(PxlAlphaOp op, T alphaA, T alphaB) {
  // An alpha has no alpha of its own to be weighted with, so it is composited like a premultiplied
  // colour. For alphaAtop the two parts add up to alphaB on paper, but rounding would lose some:
  // 128 and 64 in 8u give 32 + 31 = 63. So alphaB is taken directly.
  return op % 6 == alphaAtop ? alphaB : colour<T>(op % 6 + alphaOverPremul, alphaA, alphaB, alphaA, alphaB);
}

template <class Run>
void forOperations(Run run) {
  forShapes([&](int width, int shift) {
    for (PxlAlphaOp op = alphaOver; op <= alphaPlusPremul; ++op) {
      SCOPED_TRACE(::testing::Message() << "operation " << op);
      run(width, shift, op);
    }
  });
}

// Takes the alphas from the pixels. Functions for images that consist of alphas have the same
// signature.
template <class T>
using Composite = PxlResult(PXLI_CALL*)(const T*, int, const T*, int, T*, int, PxliRoiSize, PxlAlphaOp);
// Here one alpha for the whole picture follows the step of that picture.
template <class T>
using CompositeBy = PxlResult(PXLI_CALL*)(const T*, int, T, const T*, int, T, T*, int, PxliRoiSize, PxlAlphaOp);

// Pictures with their alphas, to an image of its own and to the second picture.
template <class T>
void checkPixels(Composite<T> call, Composite<T> callForAlphas) {
  forOperations([&](int width, int shift, PxlAlphaOp op) {
    const int n = 4 * width;
    TestImage<T> a(n, 2, shift), b(n, 2, 0, 0), dst(n, 2, 1, 0);
    for (auto* image : {&a, &b}) {
      image->fillRandom();
      // Replaces the fourth element of each pixel, so that the alphas are not negative while the
      // colours keep the full range. n is a multiple of 4, so i % n also meets the alphas in the
      // second row.
      for (int i = 3; i < 2 * n; i += 4) image->at(i % n, i / n) = randomAlpha<T>();
    }
    // The second call writes to b, but its result must still follow from the old contents.
    const TestImage<T> under = b;
    const auto expected = [&](int x, int y) {
      // x | 3 is the alpha of the pixel that holds x: 4, 5, 6 and 7 lead to 7.
      const T alphaA = a.at(x | 3, y), alphaB = under.at(x | 3, y);
      return x % 4 == 3 ? alpha(op, alphaA, alphaB) : colour(op, a.at(x, y), under.at(x, y), alphaA, alphaB);
    };
    EXPECT_EQ(call(a.data(), a.step(), b.data(), b.step(), dst.data(), dst.step(), {width, 2}, op), pxlOk);
    expectImage(dst, expected);
    EXPECT_EQ(call(a.data(), a.step(), b.data(), b.step(), b.data(), b.step(), {width, 2}, op), pxlOk);
    expectImage(b, expected);

    // From here on the images hold nothing but alphas, so the width in the call is n elements
    // instead of width pixels.
    for (auto* image : {&a, &b}) image->fill(randomAlpha<T>);
    EXPECT_EQ(callForAlphas(a.data(), a.step(), b.data(), b.step(), dst.data(), dst.step(), {n, 2}, op), pxlOk);
    expectImage(dst, [&](int x, int y) { return alpha(op, a.at(x, y), b.at(x, y)); });
  });
}

TEST(AlphaComp, Pixels) {
  checkPixels(pxliAlphaComp_8u_AC4R, pxliAlphaComp_8u_AC1R);
  checkPixels(pxliAlphaComp_16u_AC4R, pxliAlphaComp_16u_AC1R);
  checkPixels(pxliAlphaComp_8s_AC4R, pxliAlphaComp_8s_AC1R);
  checkPixels(pxliAlphaComp_16s_AC4R, pxliAlphaComp_16s_AC1R);
  checkPixels(pxliAlphaComp_32s_AC4R, pxliAlphaComp_32s_AC1R);
  checkPixels(pxliAlphaComp_32u_AC4R, pxliAlphaComp_32u_AC1R);
  checkPixels(pxliAlphaComp_32f_AC4R, pxliAlphaComp_32f_AC1R);
}

template <class T>
void checkConstants(Layout layout, CompositeBy<T> call) {
  forOperations([&](int width, int shift, PxlAlphaOp op) {
    const int n = width * layout.channels;
    TestImage<T> a(n, 2, shift), b(n, 2, 0, 0), dst(n, 2, 1, 0);
    for (auto* image : {&a, &b, &dst}) image->fillRandom();
    // AC4 functions must leave the fourth channel of dst as it was, which can be seen only against
    // random contents from before the call. With C4 that channel is composited like the other
    // colours.
    const TestImage<T> before = dst;
    const T alphaA = randomAlpha<T>(), alphaB = randomAlpha<T>();
    EXPECT_EQ(call(a.data(), a.step(), alphaA, b.data(), b.step(), alphaB, dst.data(), dst.step(), {width, 2}, op),
              pxlOk);
    expectImage(dst, [&](int x, int y) {
      return layout.alpha && x % 4 == 3 ? before.at(x, y) : colour(op, a.at(x, y), b.at(x, y), alphaA, alphaB);
    });
  });
}

TEST(AlphaCompC, AllTypesAndLayouts) {
  checkConstants(C1, pxliAlphaCompC_8u_C1R);
  checkConstants(C3, pxliAlphaCompC_8u_C3R);
  checkConstants(C4, pxliAlphaCompC_8u_C4R);
  checkConstants(AC4, pxliAlphaCompC_8u_AC4R);
  checkConstants(C1, pxliAlphaCompC_16u_C1R);
  checkConstants(C3, pxliAlphaCompC_16u_C3R);
  checkConstants(C4, pxliAlphaCompC_16u_C4R);
  checkConstants(AC4, pxliAlphaCompC_16u_AC4R);
  checkConstants(C1, pxliAlphaCompC_8s_C1R);
  checkConstants(C1, pxliAlphaCompC_16s_C1R);
  checkConstants(C1, pxliAlphaCompC_32s_C1R);
  checkConstants(C1, pxliAlphaCompC_32u_C1R);
  checkConstants(C1, pxliAlphaCompC_32f_C1R);
}

// Planes of a picture, as one image of four parts.
template <class T>
struct Planes {
  // A row holds the four planes next to each other. Plane c starts c * width elements into it, so
  // the planes share the step of the image, and x / width tells which plane an element belongs to.
  TestImage<T> image;
  // These point into image, so a copy of the struct would still refer to the planes of the
  // original.
  T* plane[4];
  Planes(int width, int shift) : image(4 * width, 2, shift) {
    image.fillRandom();
    for (int c = 0; c < 4; ++c) plane[c] = image.data() + c * width;
  }
};

// The alphas of the destination may be those of a source: they are written last.
template <class T>
void checkPlanes(auto call, auto callWithConstants) {
  forOperations([&](int width, int shift, PxlAlphaOp op) {
    Planes<T> a(width, shift), b(width, 0), dst(width, 1);
    const T *const *srcA = a.plane, *const *srcB = b.plane;
    const int stepA = a.image.step(), stepB = b.image.step(), dstStep = dst.image.step();
    const T alphaA = randomAlpha<T>(), alphaB = randomAlpha<T>();
    const TestImage<T> over = a.image, before = dst.image;
    // The constants stand in for the alpha planes, so the fourth plane of dst must keep its
    // contents.
    EXPECT_EQ(callWithConstants(srcA, stepA, alphaA, srcB, stepB, alphaB, dst.plane, dstStep, {width, 2}, op), pxlOk);
    expectImage(dst.image, [&](int x, int y) {
      return x / width == 3 ? before.at(x, y) : colour(op, over.at(x, y), b.image.at(x, y), alphaA, alphaB);
    });
    // The destination is the first picture itself. Its alphas are needed until the last colour is
    // done, and the model has to read them from over.
    EXPECT_EQ(call(srcA, stepA, srcB, stepB, a.plane, stepA, {width, 2}, op), pxlOk);
    expectImage(a.image, [&](int x, int y) {
      // The element of the fourth plane at the same place: with a width of 5, x = 7 is column 2 of
      // the second plane, and its alpha is at 15 + 2 = 17.
      const int last = 3 * width + x % width;
      const T itsAlpha = over.at(last, y), otherAlpha = b.image.at(last, y);
      return x / width == 3 ? alpha(op, itsAlpha, otherAlpha)
                            : colour(op, over.at(x, y), b.image.at(x, y), itsAlpha, otherAlpha);
    });
  });
}

TEST(AlphaComp, Planes) {
  checkPlanes<Pxl8u>(pxliAlphaComp_8u_AP4R, pxliAlphaCompC_8u_AP4R);
  checkPlanes<Pxl16u>(pxliAlphaComp_16u_AP4R, pxliAlphaCompC_16u_AP4R);
}

// One colour, which functions with alphas in the pixels and with constants must agree about.
template <class T>
T compositeOne(CompositeBy<T> callWithConstants, Composite<T> call, PxlAlphaOp op, T a, T alphaA, T b, T alphaB) {
  // The same colour fills the three colour channels, and the alpha that the other function gets as
  // a constant comes fourth. One size serves for the steps, as there is a single row.
  const T pixelA[] = {a, a, a, alphaA}, pixelB[] = {b, b, b, alphaB};
  T result, pixel[4];
  const int size = sizeof pixel;
  EXPECT_EQ(callWithConstants(&a, size, alphaA, &b, size, alphaB, &result, size, {1, 1}, op), pxlOk);
  EXPECT_EQ(call(pixelA, size, pixelB, size, pixel, size, {1, 1}, op), pxlOk);
  EXPECT_EQ(pixel[0], result);
  return result;
}
// The arguments are the operation, then a colour and its alpha for either picture. That differs
// from colour(), which takes both colours before both alphas.
#define COMPOSITE(type, ...) \
  compositeOne<Pxl##type>(pxliAlphaCompC_##type##_C1R, pxliAlphaComp_##type##_AC4R, __VA_ARGS__)

TEST(AlphaComp, KnownResults) {
  // Rows are indexed by the operation. The first one shows in 8s how negative colours round: 100
  // with alpha 64 gives 50, -50 with alpha 96 gives -38, its share of 63 / 127 goes down to -19,
  // and the sum is 31.
  struct {
    int in8u, in16u, in8s, in16s, in32s, in32u;
    float in32f;
  } results[] = {{112, 449, 31, 54, 276, 187, 0.46875f}, {25, 100, 37, 75, 375, 112, 0.28125f},
                 {74, 299, 12, 24, 124, 37, 0.09375f},   {37, 149, 18, 29, 151, 149, 0.375f},
                 {86, 348, -7, -22, -100, 74, 0.1875f},  {125, 500, 12, 9, 50, 225, 0.5625f},
                 {249, 999, 75, 140, 701, 349, 0.875f},  {50, 200, 75, 150, 750, 225, 0.5625f},
                 {149, 599, 24, 49, 249, 74, 0.1875f},   {99, 399, 50, 90, 451, 274, 0.6875f},
                 {198, 798, -1, -11, -50, 123, 0.3125f}, {255, 1200, 50, 80, 400, 400, 1}};
  for (PxlAlphaOp op = alphaOver; op <= alphaPlusPremul; ++op) {
    SCOPED_TRACE(op);
    EXPECT_EQ(COMPOSITE(8u, op, 200, 128, 100, 64), results[op].in8u);
    EXPECT_EQ(COMPOSITE(16u, op, 800, 32768, 400, 16384), results[op].in16u);
    EXPECT_EQ(COMPOSITE(8s, op, 100, 64, -50, 96), results[op].in8s);
    EXPECT_EQ(COMPOSITE(16s, op, 200, 16384, -120, 24576), results[op].in16s);
    EXPECT_EQ(COMPOSITE(32s, op, 1000, 1 << 30, -600, 3 << 29), results[op].in32s);
    EXPECT_EQ(COMPOSITE(32u, op, 300, 1u << 31, 100, 3u << 30), static_cast<Pxl32u>(results[op].in32u));
    EXPECT_EQ(COMPOSITE(32f, op, 0.75f, 0.5f, 0.25f, 0.75f), results[op].in32f);
  }
}

// Negative alphas are taken as they are, and their results wrap.
TEST(AlphaComp, NegativeAlphas) {
  EXPECT_EQ(COMPOSITE(8s, alphaInPremul, 100, 0, 0, -127), -100);
  // -128 * -127 / 127 is 128, one more than the type holds, and wraps to -128.
  EXPECT_EQ(COMPOSITE(8s, alphaInPremul, -128, 0, 0, -127), -128);
  // b counts with 127 + 128 = 255 parts of 127, which makes 200 of 100. The sum of 300 is expected
  // to stop at the maximum, not to wrap to 44.
  EXPECT_EQ(COMPOSITE(8s, alphaOverPremul, 100, -128, 100, 0), 127);
  EXPECT_EQ(COMPOSITE(16s, alphaOver, 100, -32768, -32768, -32768), -102);
  EXPECT_EQ(COMPOSITE(32s, alphaOut, -0x7fffffff - 1, -0x7fffffff - 1, 0, -0x7fffffff - 1), -1);
  const Pxl8s a = -128, b = -100;
  Pxl8s result;
  EXPECT_EQ(pxliAlphaComp_8s_AC1R(&a, 1, &b, 1, &result, 1, {1, 1}, alphaOverPremul), pxlOk);
  // b counts with 255 / 127 here, so -100 becomes -201 when rounded down. -128 - 201 = -329, and
  // adding 256 gives the result.
  EXPECT_EQ(result, -73);  // -329 without the wrap
}

// Both colours at the minimum can add up to one below it. That must not turn black into white.
TEST(AlphaComp, KeepsTheLowestColour) {
  // The first picture gives -126. The second is weighted to -128, and its share of 2 / 127 goes
  // down to -3. The sum is -129, which would wrap to 127.
  EXPECT_EQ(COMPOSITE(8s, alphaOver, -128, 125, -128, 127), -128);
  // The same two parts with the roles exchanged: -3 from the first picture and -126 from the
  // second.
  EXPECT_EQ(COMPOSITE(8s, alphaAtop, -128, 2, -128, 127), -128);
  EXPECT_EQ(COMPOSITE(16s, alphaOver, -32768, 16384, -32768, 32767), -32768);
  EXPECT_EQ(COMPOSITE(16s, alphaAtop, -32768, 16384, -32768, 32767), -32768);
}

// Where the destination lies one element behind the first picture, each result is an input of the next.
TEST(AlphaCompC, GoesFromElementToElement) {
  const auto check = [](auto call, auto one) {
    using T = decltype(one);
    // The expected values run from 1 to 101, which still fits into 8s. A function that loaded
    // several elements before storing the first result would find old ones there and give 2 again
    // and again.
    std::vector<T> sums(101, one), ones(100, one);
    EXPECT_EQ(call(sums.data(), 0, one, ones.data(), 0, one, sums.data() + 1, 0, {100, 1}, alphaPlusPremul), pxlOk);
    for (int i = 0; i <= 100; ++i) EXPECT_EQ(sums[i], static_cast<T>(i + 1));
  };
  check(pxliAlphaCompC_8s_C1R, Pxl8s{1});
  check(pxliAlphaCompC_16s_C1R, Pxl16s{1});
  check(pxliAlphaCompC_32s_C1R, Pxl32s{1});
  check(pxliAlphaCompC_32u_C1R, Pxl32u{1});
  check(pxliAlphaCompC_32f_C1R, Pxl32f{1});
}

// A picture that has no part in the result may be anywhere.
TEST(AlphaCompC, LeavesUnusedPicturesAlone) {
  // An address that cannot be read on the usual platforms, so touching the picture would crash the
  // test.
  const auto* nowhere = reinterpret_cast<const Pxl8u*>(uintptr_t{64});
  const Pxl8u a[4] = {1, 2, 3, 4};
  // The colours of the second picture are out of reach, but its alphas must be real, since they
  // decide the share of the first.
  const Pxl8u *const planesA[] = {a, a, a, a}, *const planesB[] = {nowhere, nowhere, nowhere, a};
  for (PxlAlphaOp op : {alphaIn, alphaOut, alphaInPremul, alphaOutPremul}) {
    Pxl8u dst[4], alphas[4], *const planes[] = {dst, dst, dst, alphas};
    // Either constant makes the share of the first picture a whole: alphaIn takes alphaB, 255, and
    // alphaOut takes 255 - 0. The result is therefore a itself.
    EXPECT_EQ(pxliAlphaCompC_8u_C4R(a, 4, 255, nowhere, 4, op % 6 == alphaIn ? 255 : 0, dst, 4, {1, 1}, op), pxlOk);
    EXPECT_EQ(std::memcmp(dst, a, 4), 0);
    EXPECT_EQ(pxliAlphaComp_8u_AP4R(planesA, 4, planesB, 4, planes, 4, {4, 1}, op), pxlOk);
  }
}

// The first failing check decides, and nothing is written. Steps are not looked at.
TEST(AlphaComp, ChecksInOrder) {
  Pxl8u u[4] = {1, 2, 3, 4}, *const planes[] = {u, u, u, u}, *const noAlphas[] = {u, u, u, nullptr};
  const Pxl8u *const *src = planes, *const *incomplete = noAlphas;
  // Pointer, size and operation are all wrong here, and the pointer must win. The next call has a
  // good pointer and must report the size.
  EXPECT_EQ(pxliAlphaComp_8u_AC4R(u, 4, u, 4, nullptr, 4, {0, 1}, 12), pxlErrNullPtr);
  EXPECT_EQ(pxliAlphaComp_8u_AC1R(u, 4, u, 4, u, 4, {0, 1}, 12), pxlErrSize);
  // The first numbers outside the valid range on both sides.
  for (PxlAlphaOp op : {12, -1}) {
    EXPECT_EQ(pxliAlphaComp_8u_AC4R(u, 4, u, 4, u, 4, {1, 1}, op), pxlErrAlphaOp);
    EXPECT_EQ(pxliAlphaComp_8u_AP4R(src, 4, src, 4, planes, 4, {1, 1}, op), pxlErrAlphaOp);
    EXPECT_EQ(pxliAlphaCompC_8u_C1R(u, 4, 1, u, 4, 1, u, 4, {1, 1}, op), pxlErrAlphaOp);
    EXPECT_EQ(pxliAlphaCompC_8u_AP4R(src, 4, 1, src, 4, 1, planes, 4, {1, 1}, op), pxlErrAlphaOp);
  }
  EXPECT_EQ(pxliAlphaComp_8u_AP4R(src, 4, src, 4, noAlphas, 4, {0, 1}, 12), pxlErrNullPtr);
  EXPECT_EQ(pxliAlphaCompC_8u_C1R(u, 4, 1, nullptr, 4, 1, u, 4, {0, 1}, alphaIn), pxlErrNullPtr);
  // The fourth source plane must be given even though the alphas are constants.
  EXPECT_EQ(pxliAlphaCompC_8u_AP4R(incomplete, 4, 1, src, 4, 1, planes, 4, {0, 1}, 12), pxlErrNullPtr);
  EXPECT_EQ(pxliAlphaCompC_8u_AP4R(src, 4, 1, src, 4, 1, planes, 4, {1, 0}, 12), pxlErrSize);
  // u is also the destination of the refused calls, so a write would show here.
  for (Pxl8u i = 0; i < 4; ++i) EXPECT_EQ(u[i], i + 1);
}

}  // namespace
}  // namespace pxli::test
