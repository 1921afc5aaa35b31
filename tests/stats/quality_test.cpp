/*
 * Recomputes two image similarity measures, the quality index and SSIM, and compares them with the
 * library's results, so the additions and roundings here have to follow the library's order.
 * checkIndex takes the means from the library's own mean functions, builds sums row by row with
 * productSum and squareSum, and combines them for each channel. The Ssim fixture holds five source
 * images, which fill must set before run passes them on. The other tests pin values worked out by
 * hand, undefined results and the error that wins when several apply.
 */
#include <bit>

#include "stats/values.h"

namespace pxli::test {
namespace {

template <class T>
using Index = PxlResult(PXLI_CALL*)(const T*, int, const T*, int, PxliRoiSize, Pxl32f*);

// Sums of products of two rows, in the order that is part of the result.
float productSum(const std::vector<float>& x, const std::vector<float>& y) {
  const size_t n = x.size(), blocks = n / 16 * 16;
  float p[16] = {};
  // Complete blocks of 16 spread over all partial sums, later pixels alternate between p[0] and
  // p[1]. In a row without a complete block the last pixel goes to p[1] wherever it stands: n = 3
  // uses sums 0, 1, 1, but the last three pixels of n = 19 use 0, 1, 0. Float addition isn't
  // associative, so another assignment can change the last bits.
  for (size_t i = 0; i < n; ++i) p[i < blocks ? i % 16 : n < 16 && i == n - 1 ? 1 : (i - blocks) % 2] += x[i] * y[i];
  if (n == 1) return x[0] * y[0];
  for (int i = 0; i < 4; ++i) p[i] = (p[i] + p[i + 4]) + (p[i + 8] + p[i + 12]);
  return (p[1] + p[3]) + (p[0] + p[2]);
}

// Works with eight partial sums instead of sixteen, so the result can differ in the last bits from
// productSum(x, x).
float squareSum(const std::vector<float>& x) {
  float p[8] = {};
  size_t i = 0;
  for (; i < x.size() / 8 * 8; ++i) p[i % 8] += x[i] * x[i];
  // The rest is taken in groups of 4, 2 and 1, and each group starts again at p[0]. With 15
  // pixels, 8 to 11 go to sums 0 to 3, 12 and 13 to sums 0 and 1, and 14 to sum 0.
  for (size_t part : {4, 2, 1}) {
    if (x.size() - i < part) continue;
    for (size_t k = 0; k < part; ++k, ++i) p[k] += x[i] * x[i];
  }
  for (int k = 0; k < 4; ++k) p[k] += p[k + 4];
  return (p[1] + p[3]) + (p[0] + p[2]);
}

// Expects 4 * ab * meanA * meanB / ((aa + bb) * (meanA^2 + meanB^2)) for each channel. The sums
// aren't divided by the number of pixels because it would cancel out. A layout may have three
// results at most, since the last entry of index must keep its 7.
template <class T, class Mean>
void checkIndex(Layout layout, Index<T> call, Mean mean) {
  forShapes([&](int width, int shift) {
    const PxliRoiSize size{width, 3};
    TestImage<T> a(width * layout.channels, 3, shift), b(width * layout.channels, 3);
    a.fillRandom();
    b.fillRandom();
    double meanA[4], meanB[4];
    mean(a.data(), a.step(), size, meanA);
    mean(b.data(), b.step(), size, meanB);
    float index[4] = {7, 7, 7, 7};
    EXPECT_EQ(call(a.data(), a.step(), b.data(), b.step(), size, index), pxlOk);
    for (int c = 0; c < results(layout); ++c) {
      float ab = 0, aa = 0, bb = 0;
      for (int y = 0; y < 3; ++y) {
        std::vector<float> p(width), q(width);
        for (int x = 0; x < width; ++x) {
          // The mean is rounded to float before the subtraction; a difference taken in double
          // could end in other bits.
          p[x] = static_cast<float>(a.at(x * layout.channels + c, y)) - static_cast<float>(meanA[c]);
          q[x] = static_cast<float>(b.at(x * layout.channels + c, y)) - static_cast<float>(meanB[c]);
        }
        const float rootA = std::sqrt(squareSum(p)), rootB = std::sqrt(squareSum(q));
        ab += productSum(p, q);
        aa += rootA * rootA;
        bb += rootB * rootB;
      }
      // aa + bb is still a float addition. Only its result is widened, and the quotient is rounded
      // to float once at the end.
      const double denominator = double{aa + bb} * (meanA[c] * meanA[c] + meanB[c] * meanB[c]);
      EXPECT_EQ(index[c], static_cast<float>(4 * double{ab} * meanA[c] * meanB[c] / denominator)) << "channel " << c;
    }
    EXPECT_EQ(index[3], 7);
  });
}

// Appends the hint, so that a float mean can be called with the same four arguments as an integer
// one.
constexpr auto fast = [](auto mean) { return [mean](auto... a) { return mean(a..., hintFast); }; };

TEST(QualityIndex, AllTypes) {
  checkIndex<Pxl8u>(C1, pxliQualityIndex_8u32f_C1R, pxliMean_8u_C1R);
  checkIndex<Pxl8u>(C3, pxliQualityIndex_8u32f_C3R, pxliMean_8u_C3R);
  checkIndex<Pxl8u>(AC4, pxliQualityIndex_8u32f_AC4R, pxliMean_8u_AC4R);
  checkIndex<Pxl16u>(C1, pxliQualityIndex_16u32f_C1R, pxliMean_16u_C1R);
  checkIndex<Pxl16u>(C3, pxliQualityIndex_16u32f_C3R, pxliMean_16u_C3R);
  checkIndex<Pxl16u>(AC4, pxliQualityIndex_16u32f_AC4R, pxliMean_16u_AC4R);
  checkIndex<Pxl32f>(C1, pxliQualityIndex_32f_C1R, fast(pxliMean_32f_C1R));
  checkIndex<Pxl32f>(C3, pxliQualityIndex_32f_C3R, fast(pxliMean_32f_C3R));
  checkIndex<Pxl32f>(AC4, pxliQualityIndex_32f_AC4R, fast(pxliMean_32f_AC4R));
}

TEST(QualityIndex, KnownValues) {
  const auto index = [](const Pxl8u* a, const Pxl8u* b, PxliRoiSize size) {
    float result;
    EXPECT_EQ(pxliQualityIndex_8u32f_C1R(a, size.width, b, size.width, size, &result), pxlOk);
    return result;
  };
  const Pxl8u up[4] = {0, 1, 2, 3}, down[4] = {3, 2, 1, 0}, flat[2] = {100, 100}, steep[2] = {0, 200};
  // The deviations from 1.5 are -1.5, -0.5, 0.5 and 1.5, so ab, aa and bb are 5 and the index is 4
  // * 5 * 2.25 / (10 * 4.5) = 1. Reversing one row only turns ab into -5.
  EXPECT_EQ(index(up, up, {4, 1}), 1);
  EXPECT_EQ(index(up, down, {4, 1}), -1);
  // A flat row has no deviations, so ab is 0, but the steep row keeps the denominator above zero.
  EXPECT_EQ(index(flat, steep, {2, 1}), 0);
  // The norm of a row is rounded before it is squared again.
  EXPECT_EQ(index(up + 1, up + 1, {2, 1}), 1.0000001f);
  // As two rows of one pixel, each square sum is 0.25 with the exact root 0.5. In the single row
  // above, 0.5 becomes about 0.49999997 after the root and the square.
  EXPECT_EQ(index(up + 1, up + 1, {1, 2}), 1);
}

// Channels without an index don't touch the others.
TEST(QualityIndex, Undefined) {
  const Pxl16u src[2][3] = {{1, 5, 0}, {2, 5, 0}};
  float index[3];
  EXPECT_EQ(pxliQualityIndex_16u32f_C3R(src[0], 6, src[0], 6, {1, 2}, index), pxlErrQualityIndex);
  EXPECT_EQ(index[0], 1);
  // Channel 1 has equal pixels and channel 2 only zeros, so both divide 0 by 0. NaN never compares
  // equal, hence the comparison of bits, which also fixes the sign.
  EXPECT_EQ(std::bit_cast<uint32_t>(index[1]), 0xffc00000);
  EXPECT_TRUE(std::isnan(index[2]));
}

TEST(QualityIndex, ChecksInOrder) {
  const Pxl8u src[1] = {1};
  float index = 7;
  // Each call breaks several rules at once, and the status shows which check comes first: null
  // pointer, then size, then step.
  EXPECT_EQ(pxliQualityIndex_8u32f_C1R(src, 0, src, 1, {0, 1}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliQualityIndex_8u32f_C1R(src, 0, src, 1, {0, 1}, &index), pxlErrSize);
  EXPECT_EQ(pxliQualityIndex_8u32f_C1R(src, 1, src, 0, {1, 1}, &index), pxlErrStep);
  EXPECT_EQ(index, 7);
}

class Ssim : public ::testing::Test {
 protected:
  // The size of dst is also the size of the region, so the sources must be at least as large.
  PxlResult run(TestImage<float>& dst, PxlHint hint, float c1 = 0.01f, float c2 = 0.03f) {
    return pxliSSIM_32f_C1R(in[0].data(), in[0].step(), in[1].data(), in[1].step(), in[2].data(), in[2].step(),
                            in[3].data(), in[3].step(), in[4].data(), in[4].step(), dst.data(), dst.step(),
                            {dst.width(), dst.height()}, c1, c2, hint);
  }
  // Local means as an image and a slightly different one give them.
  void fill(int width, int shift) {
    in.assign(5, TestImage<float>(width, 3, shift));
    for (int y = 0; y < 3; ++y) {
      for (int x = 0; x < width; ++x) {
        const float a = randomValue<float>(), b = a + randomValue<float>() / 50;
        in[0].at(x, y) = a;
        in[1].at(x, y) = b;
        // The local variances come out near 30 and 31 and the covariance near 29, which keeps the
        // denominator well above zero.
        in[2].at(x, y) = a * a + 30;
        in[3].at(x, y) = b * b + 31;
        in[4].at(x, y) = a * b + 29;
      }
    }
  }
  std::vector<TestImage<float>> in;
};

TEST_F(Ssim, EveryPixelInOneOrder) {
  forShapes([&](int width, int shift) {
    fill(width, shift);
    // The second run overwrites in[3], so expected values have to come from this copy.
    const auto before = in;
    const auto at = [&](int i, int x, int y) { return before[i].at(x, y); };
    TestImage<float> dst(width, 3);
    EXPECT_EQ(run(dst, hintNone), pxlOk);
    expectImage(dst, [&](int x, int y) {
      const float a = at(0, x, y), b = at(1, x, y), ab = a * b, twice = ab + ab, squares = a * a + b * b;
      const float xy = at(4, x, y);
      return (((xy + xy) - twice) + 0.03f) * (twice + 0.01f) /
             ((((at(2, x, y) + at(3, x, y)) - squares) + 0.03f) * (squares + 0.01f));
    });
    EXPECT_EQ(run(in[3], hintAccurate), pxlOk);  // into one of the sources
    expectImage(in[3], [&](int x, int y) {
      const double a = at(0, x, y), b = at(1, x, y), twice = a * b + a * b, squares = a * a + b * b;
      // These are the float constants widened to double, not the doubles 0.01 and 0.03, which have
      // other values. The terms are also added in another order than in the float formula above.
      const double xy = at(4, x, y), c1 = 0.01f, c2 = 0.03f;
      return static_cast<float>((c1 + twice) * (((c2 - twice) + xy) + xy) /
                                ((c1 + squares) * (((c2 - squares) + at(2, x, y)) + at(3, x, y))));
    });
  });
}

TEST_F(Ssim, ChecksInOrder) {
  fill(2, 0);
  TestImage<float> dst(2, 3);
  const float epsilon = std::numeric_limits<float>::epsilon(), nan = std::numeric_limits<float>::quiet_NaN();
  EXPECT_EQ(run(dst, hintFast, epsilon), pxlErrBadArg);
  EXPECT_EQ(run(dst, hintFast, 1, epsilon), pxlErrBadArg);
  EXPECT_EQ(run(dst, 3), pxlErrBadArg);
  EXPECT_EQ(run(dst, -1), pxlErrBadArg);
  // The constants must be greater than epsilon: epsilon itself is refused, the next float is
  // accepted. NaN is accepted too.
  EXPECT_EQ(run(dst, hintFast, std::nextafter(epsilon, 1.0f)), pxlOk);
  EXPECT_EQ(run(dst, hintFast, nan), pxlOk);
  const float* p = in[0].data();
  EXPECT_EQ(pxliSSIM_32f_C1R(p, 4, p, 4, p, 4, p, 4, p, 4, nullptr, 0, {0, 1}, 1, 1, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliSSIM_32f_C1R(p, 4, p, 4, p, 4, p, 4, p, 4, dst.data(), 0, {0, 1}, 1, 1, 0), pxlErrSize);
  EXPECT_EQ(pxliSSIM_32f_C1R(p, 4, p, 4, p, 4, p, 4, p, 4, dst.data(), 0, {1, 1}, 0, 1, 0), pxlErrStep);
}

}  // namespace
}  // namespace pxli::test
