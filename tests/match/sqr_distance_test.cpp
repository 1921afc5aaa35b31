#include <cmath>
#include <vector>

#include "match/windows.h"

namespace pxli::test {
namespace {

Quotient plain(const Sums& s) { return {s.differences, 1}; }
// The norm of the template is at least 2^-23. Where the window has none, that is the whole divisor.
Quotient byNorms(const Sums& s) {
  const double norm = std::max(std::sqrt(s.tplSquares), 0x1p-23);
  return {s.differences, s.windowSquares == 0 ? 0x1p-23 : std::sqrt(s.windowSquares) * norm};
}

TEST(SqrDistance, FollowsItsDefinition) {
  CHECK_MATCH(pxliSqrDistanceFull_Norm, algShapeFull, byNorms);
  CHECK_MATCH(pxliSqrDistanceSame_Norm, algShapeSame, byNorms);
  CHECK_MATCH(pxliSqrDistanceValid_Norm, algShapeValid, byNorms);
}

// One interface takes the shape as an argument, and also leaves out the division.
TEST(SqrDistance, TakesTheAlgorithmAsArgument) {
  const auto getSize = pxliSqrDistanceNormGetBufferSize;
  checkMatch<Pxl32f, Pxl32f>(algShapeFull | algNormScaled, pxliSqrDistanceNorm_32f_C1R, getSize, byNorms);
  checkMatch<Pxl16u, Pxl32f>(algShapeSame | algDirect, pxliSqrDistanceNorm_16u32f_C1R, getSize, plain);
  checkMatch<Pxl8u, Pxl32f>(algShapeValid | algFft, pxliSqrDistanceNorm_8u32f_C1R, getSize, plain);
  checkMatch<Pxl8u, Pxl8u>(algNormScaled | 0x1000000, pxliSqrDistanceNorm_8u_C1RSfs, getSize, byNorms);
  checkMatch<Pxl8u, Pxl8u>(algShapeValid, pxliSqrDistanceNorm_8u_C1RSfs, getSize, plain);
}

// The scale factor changes the divisor. Where there is none, it changes nothing.
TEST(SqrDistance, ScaleFactors) {
  const Pxl8u src[] = {0, 10, 40}, tpl = 20;
  const auto expect = [&](int scaleFactor, std::array<Pxl8u, 3> expected) {
    std::array<Pxl8u, 3> dst;
    EXPECT_EQ(pxliSqrDistanceSame_Norm_8u_C1RSfs(src, 3, {3, 1}, &tpl, 1, {1, 1}, dst.data(), 3, scaleFactor), pxlOk);
    EXPECT_EQ(dst, expected) << scaleFactor;
  };
  // 100 / 200 and 400 / 800
  expect(-7, {255, 64, 64});
  expect(-200, {255, 255, 255});
  expect(3, {255, 0, 0});
  expect(200, {255, 0, 0});
}

TEST(SqrDistance, ChecksInOrder) {
  checkOrderOfChecks(pxliSqrDistanceNorm_8u32f_C1R, pxliSqrDistanceFull_Norm_8u32f_C3R,
                     pxliSqrDistanceNormGetBufferSize, {3, algNormZeroMean, 0x30000});
  checkLargeSizes(pxliSqrDistanceNorm_8u32f_C1R, pxliSqrDistanceFull_Norm_8u32f_C1R,
                  pxliSqrDistanceValid_Norm_8u32f_C1R, pxliSqrDistanceNormGetBufferSize);
}

// Unlike those for correlation, these don't depend on the normalisation, nor on a template as large as the image.
TEST(SqrDistance, BufferSizes) {
  for (const BufferCase& c : {BufferCase{{10, 10}, {5, 5}, algShapeFull, 4, 4, {14, 14}, 1},
                              BufferCase{{1000, 300}, {20, 40}, algShapeValid | algNormScaled, 7, 7, {109, 89}, 1},
                              BufferCase{{5, 100}, {5, 100}, algShapeValid, 4, 8, {12, 157}, 1}}) {
    c.check(pxliSqrDistanceNormGetBufferSize);
  }
}

}  // namespace
}  // namespace pxli::test
