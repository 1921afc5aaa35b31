/*
 * Compares the correlation functions with sums computed directly from the pixels. The quotient
 * functions at the top turn the Sums of one window into the expected numerator and divisor, and
 * checkMatch walks over sizes and layouts with them. The later tests use match() on small or
 * specially built images, where rounding, flat areas or large neighbouring sums decide the result.
 * The last ones cover argument checks and buffer sizes, through helpers shared with the squared
 * distances.
 */
#include <cmath>
#include <vector>

#include "match/windows.h"

namespace pxli::test {
namespace {

Quotient plain(const Sums& s) { return {s.products, 1}; }
Quotient byNorms(const Sums& s) { return {s.products, std::sqrt(s.windowSquares * s.tplSquares)}; }
// Both means are removed from the sums alone: for the window {0, 2} and the template {0, 2} the
// numerator is 4 - 2 * 2 / 2 = 2, the divisor sqrt(2 * 2) = 2, and the result 1. Rounding can push
// the product of the energies below 0, so it is clamped before the root. A divisor of 0 makes
// checkMatch expect exactly 0.
Quotient withoutMeans(const Sums& s) {
  const double window = s.windowSquares - s.window * s.window / s.area;
  return {s.products - s.window * s.tpl / s.area,
          std::sqrt(std::max(0.0, window * (s.tplSquares - s.tpl * s.tpl / s.area)))};
}

TEST(CrossCorr, FollowsItsDefinition) {
  CHECK_MATCH(pxliCrossCorrFull_Norm, algShapeFull, byNorms);
  CHECK_MATCH(pxliCrossCorrSame_Norm, algShapeSame, byNorms);
  CHECK_MATCH(pxliCrossCorrValid_Norm, algShapeValid, byNorms);
  CHECK_MATCH(pxliCrossCorrFull_NormLevel, algShapeFull, withoutMeans);
  CHECK_MATCH(pxliCrossCorrSame_NormLevel, algShapeSame, withoutMeans);
  CHECK_MATCH(pxliCrossCorrValid_NormLevel, algShapeValid, withoutMeans);
  // CHECK_MATCH covers the 32f, 8u, 8s and 16u sources in four layouts. Doubles and the plain
  // products are checked for one channel, one by one.
  checkMatch<Pxl64f, Pxl64f>(C1, Shape{algShapeFull}, pxliCrossCorrFull_NormLevel_64f_C1R, withoutMeans);
  checkMatch<Pxl64f, Pxl64f>(C1, Shape{algShapeValid}, pxliCrossCorrValid_NormLevel_64f_C1R, withoutMeans);
  checkMatch<Pxl32f, Pxl32f>(C1, Shape{algShapeValid}, pxliCrossCorrValid_32f_C1R, plain);
  checkMatch<Pxl8u, Pxl32f>(C1, Shape{algShapeValid}, pxliCrossCorrValid_8u32f_C1R, plain);
  checkMatch<Pxl8s, Pxl32f>(C1, Shape{algShapeValid}, pxliCrossCorrValid_8s32f_C1R, plain);
  checkMatch<Pxl16u, Pxl32f>(C1, Shape{algShapeValid}, pxliCrossCorrValid_16u32f_C1R, plain);
}

// Calls a function for a source and a template of one row after another, without gaps.
template <class S, class D, class... More>
std::vector<D> match(PxlResult(PXLI_CALL* call)(const S*, int, PxliRoiSize, const S*, int, PxliRoiSize, D*, int,
                                                More...),
                     PxliRoiSize size, const std::vector<S>& src, PxliRoiSize tplSize, const std::vector<S>& tpl,
                     PxliRoiSize results, std::type_identity_t<More>... more) {
  // The 7 makes a result that was never written stand out, above all where zeros are expected.
  std::vector<D> dst(results.width * results.height, D{7});
  const int step = sizeof(S);
  EXPECT_EQ(call(src.data(), size.width * step, size, tpl.data(), tplSize.width * step, tplSize, dst.data(),
                 results.width * static_cast<int>(sizeof(D)), more...),
            pxlOk);
  return dst;
}

// Narrow images of bytes take a way of their own: exact sums, then floats in a fixed order. Where there is little
// contrast, these would not be enough.
template <class S>
void checkBytes(PxlResult(PXLI_CALL* call)(const S*, int, PxliRoiSize, const S*, int, PxliRoiSize, Pxl32f*, int)) {
  struct Case {
    PxliRoiSize src, tpl;
  };
  // The last template has 30000 pixels, so a sum of squared bytes can reach 30000 * 65025 =
  // 1950750000. That is beyond 2^24, up to which a float holds every integer, so it matters when
  // sums become floats.
  for (const Case& sizes : {Case{{27, 9}, {1, 3}}, Case{{64, 7}, {1, 7}}, Case{{73, 6}, {10, 2}},
                            Case{{44, 12}, {17, 5}}, Case{{326, 101}, {300, 100}}}) {
    SCOPED_TRACE(::testing::Message() << sizes.src.width << " and " << sizes.tpl.width);
    const PxliRoiSize size = Shape{algShapeValid}.size(sizes.src, sizes.tpl);
    TestImage<S> src(sizes.src.width, sizes.src.height, 1), tpl(sizes.tpl.width, sizes.tpl.height, 3);
    TestImage<Pxl32f> dst(size.width, size.height, 1);
    src.fillRandom();
    tpl.fillRandom();
    EXPECT_EQ(call(src.data(), src.step(), sizes.src, tpl.data(), tpl.step(), sizes.tpl, dst.data(), dst.step()),
              pxlOk);
    expectImage(dst, [&](int x, int y) {
      const Sums sums(src, tpl, 1, 0, x, y);
      // The left side is the variance times area^2, the right one the squared mean times area^2 /
      // 2^16. So contrast means a standard deviation above 1/256 of the mean; for a mean of 128
      // that is 0.5.
      const auto hasContrast = [&](double sum, double squares) {
        return sums.area * squares - sum * sum > 0x1p-16 * sum * sum;
      };
      // Returning the result itself compares it with itself, which leaves such pixels out.
      if (!hasContrast(sums.tpl, sums.tplSquares) || !hasContrast(sums.window, sums.windowSquares)) return dst.at(x, y);
      const double reciprocal = 1 / sums.area;
      const auto mean = static_cast<float>(sums.tpl * reciprocal);
      // The template's part is computed in double and rounded once, unlike the window's part
      // below, which is float throughout.
      auto norm = static_cast<float>(std::sqrt(sums.tplSquares - sums.tpl * sums.tpl * reciprocal));
      if (norm * norm < 0x1p-23f) norm = std::sqrt(0x1p-23f);
      const auto window = static_cast<float>(sums.window), squares = static_cast<float>(sums.windowSquares);
      // The order of the factors counts: the reciprocal times window is rounded before the second
      // multiplication, and another grouping could end in a neighbouring float.
      const float variance = squares - 1 / static_cast<float>(sums.area) * window * window;
      const float product = static_cast<float>(sums.products) - mean * window;
      // Too small a variance gives 0. This also catches one that rounding made negative, before it
      // gets to the root.
      return norm * 0x1p-23f > variance ? 0 : product / (std::sqrt(variance) * norm);
    });
  }
}

TEST(CrossCorr, NarrowImagesOfBytes) {
  checkBytes<Pxl8u>(pxliCrossCorrValid_NormLevel_8u32f_C1R);
  checkBytes<Pxl8s>(pxliCrossCorrValid_NormLevel_8s32f_C1R);
}

// Only there, halves are rounded up, and not to even.
TEST(CrossCorr, RoundsHalvesOfNarrowImagesUp) {
  const std::vector<Pxl8u> step{0, 0, 2, 2};
  // The image equals the template, so the unscaled result is 1. A factor of 1 halves it to 0.5,
  // which goes up to 1; a factor of 2 gives 0.25 and so 0; -8 gives 256, which saturates at 255.
  const auto result = [&](int scaleFactor) {
    return match(pxliCrossCorrValid_NormLevel_8u_C1RSfs, {4, 1}, step, {4, 1}, step, {1, 1}, scaleFactor)[0];
  };
  EXPECT_EQ(result(0), 1);
  EXPECT_EQ(result(1), 1);
  EXPECT_EQ(result(2), 0);
  EXPECT_EQ(result(-7), 128);
  EXPECT_EQ(result(-8), 255);
  // In the Same shape the window of result 2 starts 4 / 2 = 2 pixels earlier, at the first one,
  // and again matches perfectly. Here 0.5 goes to the even 0.
  EXPECT_EQ(match(pxliCrossCorrSame_NormLevel_8u_C1RSfs, {6, 1}, {0, 0, 2, 2, 3, 7}, {4, 1}, step, {6, 1}, 1)[2], 0);
}

// An image whose right half has one colour, and a template from its left half.
template <class S>
struct HalfFlat {
  static constexpr PxliRoiSize size{200, 60}, tplSize{7, 7}, results{194, 54};
  std::vector<S> src, tpl;

  HalfFlat(double lowest, double highest, double colour) {
    std::uniform_real_distribution<double> value(lowest, highest);
    for (int i = 0; i < size.width * size.height; ++i) {
      // For integers the cast cuts off the fraction, so a range from 0 to 256 gives the bytes 0 to
      // 255.
      src.push_back(static_cast<S>(i % size.width < 100 ? value(randomBits()) : colour));
    }
    // The template is the window at column 30 and row 20, which is where check() looks for the
    // match.
    for (int i = 0; i < tplSize.width * tplSize.height; ++i) tpl.push_back(src[(i / 7 + 20) * size.width + i % 7 + 30]);
  }

  template <class D, class... More>
  void check(PxlResult(PXLI_CALL* call)(const S*, int, PxliRoiSize, const S*, int, PxliRoiSize, D*, int, More...),
             double atMatch, std::type_identity_t<More>... more) const {
    const std::vector<D> dst = match(call, size, src, tplSize, tpl, results, more...);
    EXPECT_NEAR(dst[20 * results.width + 30], atMatch, atMatch * 0.01);
    for (int i = 0; i < results.width * results.height; ++i) {
      // Windows from column 100 on lie wholly in the flat half: the last one starts at 193 and
      // ends at 199. They must give exactly 0, as a tolerance would hide leftovers.
      if (i % results.width < 100) continue;
      ASSERT_EQ(dst[i], 0) << i % results.width << ", " << i / results.width;
    }
  }
};

// What is left of larger sums beside them is no energy.
TEST(CrossCorr, OneColourIsNoMatch) {
  // Without removal of the mean, only black has no energy, so the colour is 0 for the Norm
  // functions. NormLevel must give 0 for other colours too.
  HalfFlat<Pxl32f>(0, 65535, 0).check(pxliCrossCorrValid_Norm_32f_C1R, 1);
  HalfFlat<Pxl32f>(0.85, 0.95, 0.9).check(pxliCrossCorrValid_NormLevel_32f_C1R, 1);
  HalfFlat<Pxl64f>(0.85, 0.95, 0.9).check(pxliCrossCorrValid_NormLevel_64f_C1R, 1);
  HalfFlat<Pxl32f>(-1e15, 1e15, 0).check(pxliCrossCorrValid_NormLevel_32f_C1R, 1);
  HalfFlat<Pxl16u>(60000, 60010, 60004).check(pxliCrossCorrValid_NormLevel_16u32f_C1R, 1);
  HalfFlat<Pxl8u>(0, 256, 252).check(pxliCrossCorrValid_NormLevel_8u_C1RSfs, 128, -7);
  // A large scale doesn't hide the difference between little and nothing.
  Pxl8u buffer;
  HalfFlat<Pxl8u>(240, 256, 252).check(pxliCrossCorrNorm_8u_C1RSfs, 128, -7, algShapeValid | algNormZeroMean, &buffer);
  // With a factor of -200 even a tiny leftover would saturate at 255, so the zeros show that
  // nothing is left before scaling.
  HalfFlat<Pxl8u>(0, 256, 0).check(pxliCrossCorrValid_Norm_8u_C1RSfs, 255, -200);
  // Nor is what is left of larger sums above.
  EXPECT_EQ(match(pxliCrossCorrSame_NormLevel_32f_C1R, {2, 2}, {1e6, 3e5, 0.1f, 0.1f}, {2, 1}, {1, 2}, {2, 2})[3], 0);
}

// Small differences, alone and of large numbers, on an image narrow enough to be correlated directly.
template <class T>
void checkSmallDifferences(PxlResult(PXLI_CALL* call)(const T*, int, PxliRoiSize, const T*, int, PxliRoiSize, Pxl32f*,
                                                      int),
                           double lowest, double highest) {
  const PxliRoiSize size{40, 40}, tplSize{20, 20}, results{21, 21};
  std::uniform_real_distribution<double> value(lowest, highest);
  std::vector<T> src, tpl;
  for (int i = 0; i < 1600; ++i) src.push_back(static_cast<T>(value(randomBits())));
  // Copies the window at column 8 and row 5, hence the match at index 5 * 21 + 8.
  for (int i = 0; i < 400; ++i) tpl.push_back(src[(i / 20 + 5) * 40 + i % 20 + 8]);
  const auto dst = match(call, size, src, tplSize, tpl, results);
  for (int i = 0; i < 441; ++i) {
    if (i == 5 * 21 + 8) {
      EXPECT_NEAR(dst[i], 1, 1e-5);
    } else {
      // Unrelated windows of 400 random pixels correlate by about 1 / sqrt(400) = 0.05, so 0.3
      // leaves ample room.
      EXPECT_LT(std::abs(dst[i]), 0.3) << i;
    }
  }
}

TEST(CrossCorr, SmallDifferences) {
  checkSmallDifferences(pxliCrossCorrValid_NormLevel_32f_C1R, 1000, 1001);
  // These windows have an energy of about 400 * 1e-10 / 12 = 3e-9. A fixed limit like the 2^-23
  // for bytes would take them for flat.
  checkSmallDifferences(pxliCrossCorrValid_NormLevel_32f_C1R, 0, 1e-5);
  checkSmallDifferences(pxliCrossCorrValid_NormLevel_8u32f_C1R, 250, 252);
}

// Of 16u images, one function is less exact about what has no contrast beside that of the template.
TEST(CrossCorr, LittleContrast) {
  const std::vector<Pxl16u> src{0, 65535, 0, 100, 110}, tpl{0, 65535};
  // Result 3 is the window {100, 110}. By the definition it matches perfectly, as any two rising
  // pixels do, but its contrast is tiny beside the template's 65535, so Valid gives 0. Same
  // reaches that window at result 4, one pixel later, and gives about 1.
  const auto valid = match(pxliCrossCorrValid_NormLevel_16u32f_C1R, {5, 1}, src, {2, 1}, tpl, {4, 1});
  const auto same = match(pxliCrossCorrSame_NormLevel_16u32f_C1R, {5, 1}, src, {2, 1}, tpl, {5, 1});
  EXPECT_NEAR(valid[0], 1, 1e-5);
  EXPECT_EQ(valid[3], 0);
  EXPECT_NEAR(same[4], 1, 0.02);
}

// Templates of one colour have nothing to look for, not even in one pixel.
TEST(CrossCorr, OneColourMatchesNothing) {
  const std::vector<Pxl32f> src{1, 2, 3, 4, 5, 6}, tpl{0.1f, 0.1f};
  EXPECT_EQ(match(pxliCrossCorrFull_NormLevel_32f_C1R, {3, 2}, src, {2, 1}, tpl, {4, 2}), std::vector<Pxl32f>(8));
  EXPECT_EQ(match(pxliCrossCorrSame_NormLevel_32f_C1R, {3, 2}, src, {1, 1}, tpl, {3, 2}), std::vector<Pxl32f>(6));
  EXPECT_EQ(match(pxliCrossCorrValid_NormLevel_32f_C1R, {3, 2}, src, {1, 1}, tpl, {3, 2}), std::vector<Pxl32f>(6));
  // 0.1 has no exact binary form, so removing the mean from these sums can leave a rounding error,
  // which must not count as contrast.
  const std::vector<Pxl64f> values{1, 2, 4, 7, 5, 9, 3}, tenths{0.1, 0.1, 0.1, 0.1, 0.1, 0.1};
  EXPECT_EQ(match(pxliCrossCorrFull_NormLevel_64f_C1R, {7, 1}, values, {6, 1}, tenths, {12, 1}),
            std::vector<Pxl64f>(12));
  EXPECT_EQ(match(pxliCrossCorrValid_NormLevel_64f_C1R, {7, 1}, values, {6, 1}, tenths, {2, 1}),
            std::vector<Pxl64f>(2));
}

// One interface takes the shape and the normalisation as an argument.
TEST(CrossCorr, TakesTheAlgorithmAsArgument) {
  const auto getSize = pxliCrossCorrNormGetBufferSize;
  const PxliAlgFlags validLevel = algShapeValid | algNormZeroMean;
  // checkMatch takes the shape from the flags, asks getSize for the buffer, and passes both on
  // with each call. Flags without a normalisation are expected to give plain products.
  checkMatch<Pxl32f, Pxl32f>(algShapeFull | algNormScaled, pxliCrossCorrNorm_32f_C1R, getSize, byNorms);
  checkMatch<Pxl32f, Pxl32f>(algShapeValid | algFft, pxliCrossCorrNorm_32f_C1R, getSize, plain);
  checkMatch<Pxl16u, Pxl32f>(algShapeSame | algNormZeroMean, pxliCrossCorrNorm_16u32f_C1R, getSize, withoutMeans);
  checkMatch<Pxl8u, Pxl32f>(validLevel | algDirect, pxliCrossCorrNorm_8u32f_C1R, getSize, withoutMeans);
  checkMatch<Pxl8u, Pxl32f>(validLevel | algFft, pxliCrossCorrNorm_8u32f_C1R, getSize, withoutMeans);
  checkMatch<Pxl8u, Pxl8u>(algNormScaled | 0x1000000, pxliCrossCorrNorm_8u_C1RSfs, getSize, byNorms);
}

// Products of bytes, divided by powers of two. Halves are rounded to even.
TEST(CrossCorr, ScalesPlainProducts) {
  Pxl8u buffer;
  // 10 * 100 + 200 * 255 = 52000, and divided by 2^11 that is 25.4. The second window gives 85025
  // / 2048 = 41.5, just above the half, so 42.
  EXPECT_EQ(match(pxliCrossCorrNorm_8u_C1RSfs, {3, 1}, {10, 200, 255}, {2, 1}, {100, 255}, {2, 1}, 11, algShapeValid,
                  &buffer),
            (std::vector<Pxl8u>{25, 42}));
  EXPECT_EQ(match(pxliCrossCorrNorm_8u_C1RSfs, {2, 1}, {4, 7}, {1, 1}, {1}, {2, 1}, 1, algShapeValid, &buffer),
            (std::vector<Pxl8u>{2, 4}));
}

// The same bytes match alike wherever they lie in the image. Here, perfect matches are halves.
TEST(CrossCorr, RepeatsResultsOfRepeatedBytes) {
  constexpr PxliRoiSize size{200, 100};
  std::vector<Pxl8u> src(size.width * size.height);
  for (int i = 0; i < 40; ++i) {
    const int side = i % 2 == 0 ? 21 : 8;
    const PxliRoiSize results{size.width - side + 1, size.height - side + 1};
    std::vector<Pxl8u> tpl(side * side, 255);
    // The first round keeps the template at 255 throughout, which has energy but no contrast.
    if (i > 0) std::generate(tpl.begin(), tpl.end(), randomValue<Pxl8u>);
    for (int k = 0; k < size.width * size.height; ++k) {
      // Tiles the image with the template, so the windows at x and x + side hold the same bytes,
      // and likewise for rows.
      src[k] = tpl[k / size.width % side * side + k % size.width % side];
    }
    for (const auto call : {pxliCrossCorrValid_Norm_8u_C1RSfs, pxliCrossCorrValid_NormLevel_8u_C1RSfs}) {
      // The factor of 1 turns a perfect match into 0.5. An error that depends on the position,
      // however small, would tip some copies to 0 and others to 1.
      const std::vector<Pxl8u> dst = match(call, size, src, {side, side}, tpl, results, 1);
      for (int y = 0; y < results.height; ++y) {
        for (int x = 0; x < results.width; ++x) {
          ASSERT_EQ(dst[y * results.width + x], dst[y % side * results.width + x % side]) << x << ", " << y;
        }
      }
    }
  }
}

TEST(CrossCorr, ChecksInOrder) {
  // Each of the three values must be refused as an algorithm, but only after null pointers, sizes
  // and steps have been checked.
  checkOrderOfChecks(pxliCrossCorrNorm_8u32f_C1R, pxliCrossCorrFull_Norm_8u32f_C3R, pxliCrossCorrNormGetBufferSize,
                     {3, 0x300, 0x30000});
  // The images behind these sizes are single bytes, so the functions must give up before they read
  // a row.
  checkLargeSizes(pxliCrossCorrNorm_8u32f_C1R, pxliCrossCorrFull_Norm_8u32f_C1R, pxliCrossCorrValid_NormLevel_8u32f_C1R,
                  pxliCrossCorrNormGetBufferSize);
}

TEST(CrossCorr, BufferSizes) {
  // The orders are those of the tile: 7 and 7 make 128 x 128, which leaves 128 - 20 + 1 = 109 by
  // 128 - 40 + 1 = 89 results for a template of 20 x 40. The last number is 0 for plain products,
  // 1 with algNormScaled and 2 with algNormZeroMean, which needs the sums of the pixels besides
  // those of their squares.
  for (const BufferCase& c : {BufferCase{{10, 10}, {5, 5}, algShapeFull | algNormScaled, 4, 4, {14, 14}, 1},
                              BufferCase{{1000, 300}, {20, 40}, algShapeValid | algNormZeroMean, 7, 7, {109, 89}, 2},
                              BufferCase{{2000, 300}, {2, 1}, algShapeSame | algNormZeroMean | algFft, 3, 2, {7, 4}, 2},
                              BufferCase{{100, 2}, {1, 1}, algShapeValid | 0x7000000, 2, 1, {4, 2}, 0},
                              BufferCase{{5, 100}, {5, 100}, algShapeValid | algNormScaled, 4, 7, {12, 29}, 1}}) {
    c.check(pxliCrossCorrNormGetBufferSize);
  }
}

}  // namespace
}  // namespace pxli::test
