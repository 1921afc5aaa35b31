/*
 * Compares dot products of images and weighted sums of vectors with models that repeat the
 * library's order of additions, because floating-point sums depend on it. The image functions go
 * through one check for several layouts and pixel types, and results are compared exactly, without
 * a tolerance. The vector functions are checked for rounding after each step, for a first weight
 * of zero and for their argument checks.
 */
#include "stats/values.h"
#include "support/layouts.h"

namespace pxli::test {
namespace {

template <class T, class... Hint>
using Call = PxlResult(PXLI_CALL*)(const T*, int, const T*, int, PxliRoiSize, Pxl64f*, Hint...);

// The order of additions: eight partial sums in one channel, pixel after pixel in several.
template <class T>
double dotProduct(const TestImage<T>& a, const TestImage<T>& b, int channels, int c) {
  double total = 0;
  const int width = a.width() / channels;
  for (int y = 0; y < a.height(); ++y) {
    const auto product = [&](int x) {
      // Both factors are widened before the product, which in 32-bit integers could overflow:
      // 65535 * 65533 is already too large for an int.
      return static_cast<double>(a.at(x * channels + c, y)) * static_cast<double>(b.at(x * channels + c, y));
    };
    int x = 0;
    if (channels == 1 && width >= 8) {
      // The first partial sum starts with the total of the rows above and the other seven with 0,
      // so the rows are chained and not summed apart.
      double s[8] = {total};
      for (; x < width / 8 * 8; ++x) s[x % 8] += product(x);
      // The grouping is part of the expected result; another one may change the last bits. In a
      // row of 19 pixels, 16 come through here and 3 are added singly below.
      total = ((s[0] + s[2]) + (s[4] + s[6])) + ((s[1] + s[3]) + (s[5] + s[7]));
    }
    for (; x < width; ++x) total += product(x);
  }
  return total;
}

template <class T, class Function>
void check(Layout layout, Function call) {
  forShapes([&](int width, int shift) {
    TestImage<T> a(width * layout.channels, 3, shift), b(width * layout.channels, 3, 0, 0);
    a.fill(valueOfAnySize<T>);
    b.fill(valueOfAnySize<T>);
    double result[4] = {-1, -1, -1, -1};
    EXPECT_EQ(call(a.data(), a.step(), b.data(), b.step(), PxliRoiSize{width, 3}, result), pxlOk);
    for (int c = 0; c < 4; ++c) {
      const bool reported = c < results(layout);
      // Entries beyond the reported channels must still hold the -1 from before the call.
      EXPECT_EQ(result[c], reported ? dotProduct(a, b, layout.channels, c) : -1) << "channel " << c;
    }
  });
}

#define CHECK(type, layout) check<Pxl##type>(layout, pxliDotProd_##type##64f_##layout##R)
// The 32f functions take one argument more, which the lambda appends so that check can call them
// with the same six as the others.
#define CHECK_FLOAT(type, layout) \
  check<Pxl##type>(layout, [](auto... a) { return pxliDotProd_##type##64f_##layout##R(a..., 7); })

TEST(DotProduct, AllTypes) {
  FOR_LAYOUTS(CHECK, 8u);
  FOR_LAYOUTS(CHECK, 8s);
  FOR_LAYOUTS(CHECK, 16u);
  FOR_LAYOUTS(CHECK, 16s);
  FOR_LAYOUTS(CHECK, 32u);
  FOR_LAYOUTS(CHECK, 32s);
  FOR_LAYOUTS(CHECK_FLOAT, 32f);
}

// Sums beyond 2^53 are rounded, and then the order of additions shows again.
TEST(DotProduct, LargeImages) {
  const int width = 3'000'000;
  const std::vector<Pxl16u> large(width, 65535), odd(width, 65533);
  double sum = 0, result;
  double s[8] = {};
  // Each partial sum takes 375000 products and stays near 1.6e15, below 2^53. One running sum
  // would reach about 1.3e16 and round on the way, as the product is odd.
  for (int x = 0; x < width; ++x) s[x % 8] += 65535.0 * 65533;
  sum = ((s[0] + s[2]) + (s[4] + s[6])) + ((s[1] + s[3]) + (s[5] + s[7]));
  EXPECT_EQ(pxliDotProd_16u64f_C1R(large.data(), 1, odd.data(), 1, {width, 1}, &result), pxlOk);
  EXPECT_EQ(result, sum);
  const std::vector<Pxl8u> white(width, 255);
  EXPECT_EQ(pxliDotProd_8u64f_C1R(white.data(), 1, white.data(), 1, {width, 1}, &result), pxlOk);
  EXPECT_EQ(result, 65025.0 * width);
  const std::vector<Pxl8s> low(width, -128);
  EXPECT_EQ(pxliDotProd_8s64f_C1R(low.data(), 1, low.data(), 1, {width, 1}, &result), pxlOk);
  EXPECT_EQ(result, 16384.0 * width);
}

TEST(DotProduct, ChecksInOrder) {
  const Pxl8u src[2] = {3, 4};
  double result = -1;
  EXPECT_EQ(pxliDotProd_8u64f_C1R(src, 0, src, 1, {0, 1}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliDotProd_8u64f_C1R(src, 1, src, 1, {1, 0}, &result), pxlErrSize);
  // A step of 0 is reported as a wrong size, not as a wrong step.
  EXPECT_EQ(pxliDotProd_8u64f_C1R(src, 1, src, 0, {1, 1}, &result), pxlErrSize);
  EXPECT_EQ(result, -1);
  // Negative steps are valid: the first image is read upwards, 4 then 3, which gives 4 * 3 + 3 * 4
  // = 24.
  EXPECT_EQ(pxliDotProd_8u64f_C1R(src + 1, -1, src, 1, {1, 2}, &result), pxlOk);
  EXPECT_EQ(result, 24);
}

TEST(DotProductCol, RoundsAfterEveryVector) {
  const auto check = [](auto call, auto type) {
    using T = decltype(type);
    for (int length : {1, 7, 8, 33}) {
      TestImage<T> src(length, 3, 1), dst(length, 1, 1);
      src.fill(valueOfAnySize<T>);
      const T* vectors[3] = {src.row(0), src.row(1), src.row(2)};
      const T weights[3] = {T(0.3), 1, T(-1.7)};
      EXPECT_EQ(call(vectors, weights, 3, dst.data(), length), pxlOk);
      expectImage(dst, [&](int x, int) {
        // Storing each sum in a T rounds it to that type before the next vector is added; a 32f
        // sum kept in double could end in other bits.
        const T first = src.at(x, 0) * weights[0], second = src.at(x, 1) * weights[1] + first;
        return src.at(x, 2) * weights[2] + second;
      });
    }
  };
  check(pxliDotProdCol_32f_L2, Pxl32f());
  check(pxliDotProdCol_64f_L2, Pxl64f());
}

// In 32f, the first vector is copied for a weight of 1 and not looked at for a weight of 0.
TEST(DotProductCol, FirstWeight) {
  const float infinity = std::numeric_limits<float>::infinity();
  // The weight is -0, which compares equal to 0 and so has to count as a zero weight too.
  const float first[2] = {-infinity, -1}, *vectors[1] = {first}, zero = -0.0f;
  float dst[2];
  EXPECT_EQ(pxliDotProdCol_32f_L2(vectors, &zero, 1, dst, 2), pxlOk);
  EXPECT_TRUE(sameBits(dst[0], 0.0f) && sameBits(dst[1], 0.0f));
  const double wide[2] = {-infinity, -1}, *wideVectors[1] = {wide}, wideZero = 0;
  double wideDst[2];
  EXPECT_EQ(pxliDotProdCol_64f_L2(wideVectors, &wideZero, 1, wideDst, 2), pxlOk);
  // In 64f the product is formed: -infinity times 0 is NaN, and -1 times 0 is -0.
  EXPECT_TRUE(std::isnan(wideDst[0]) && sameBits(wideDst[1], -0.0));
}

TEST(DotProductCol, ChecksInOrder) {
  const float a[1] = {1}, *vectors[3] = {a, nullptr, a};
  float dst = -1;
  EXPECT_EQ(pxliDotProdCol_32f_L2(vectors, a, 1, nullptr, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliDotProdCol_32f_L2(vectors, a, 2, &dst, 0), pxlErrSize);
  EXPECT_EQ(pxliDotProdCol_32f_L2(vectors, a, 0, &dst, 1), pxlErrSize);
  EXPECT_EQ(pxliDotProdCol_32f_L2(vectors, a, 2, &dst, 1), pxlErrNullPtr);
  EXPECT_EQ(dst, -1);
  // With a count of 1 the null pointer in the second place is not looked at.
  EXPECT_EQ(pxliDotProdCol_32f_L2(vectors, a, 1, &dst, 1), pxlOk);
}

}  // namespace
}  // namespace pxli::test
