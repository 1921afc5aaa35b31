/*
 * Checks rotation about the origin with a shift, rotation about a centre, and the functions that
 * compute shifts, corners and bounds. Quarter turns with whole shifts only move pixels, so they
 * are compared exactly with the source. Other turns are compared with the affine warp given the
 * matching matrix, so that test depends on the warp being right. A positive angle turns
 * counterclockwise with y pointing down: x' = c * x + s * y + xShift and y' = -s * x + c * y +
 * yShift.
 */
#include <array>
#include <cmath>

#include "support/image.h"

namespace pxli::test {
namespace {

template <class T>
using Rotate = PxlResult PXLI_CALL(const T*, PxliRoiSize, int, PxliRegion, T*, int, PxliRegion, double, double, double,
                                   int);

template <class T>
void expectQuarterTurns(Rotate<T>* rotate, Layout layout) {
  const int C = layout.channels;
  // Widths count single values, so a row of pixels with C channels is C times as wide.
  TestImage<T> src(37 * C, 21, 1), dst(50 * C, 45, 3);
  src.fillRandom();
  for (const int quarters : {1, 2, 3}) {
    SCOPED_TRACE(::testing::Message() << C << " channels, " << quarters << " quarters");
    const auto before = dst.fillRandom();
    // Size of the turned image: one or three quarters swap width and height.
    const int width = quarters == 2 ? 37 : 21, height = quarters == 2 ? 21 : 37;
    // Both regions cut off some pixels, so clipping in the source and in the target is tested
    // along with the turn.
    const PxliRegion from = {3, 1, 34, 20}, to = {5, 2, 30, 40};
    // The shifts bring the corner of the turned image to (4, 3). One quarter sends column x to row
    // yShift - x, so with yShift = 3 + 36 the columns 36 to 0 land in rows 3 to 39.
    const double xShift = 4 + (quarters == 1 ? 0 : width - 1), yShift = 3 + (quarters == 3 ? 0 : height - 1);
    // Taking off two full turns gives negative angles, such as -630 for one quarter, which must
    // act like 90.
    ASSERT_EQ(pxlOk, rotate(src.data(), {37, 21}, src.step(), from, dst.data(), dst.step(), to, 90.0 * quarters - 720,
                            xShift, yShift, interpLinear));
    expectImage(dst, [&](int i, int y) {
      const int x = i / C - 4, row = y - 3, channel = i % C;
      // Runs the turn backwards, from target to source: after one quarter, target (4, 3) comes
      // from column 36 of row 0.
      const int sx = quarters == 1 ? 36 - row : quarters == 2 ? 36 - x : row;
      const int sy = quarters == 1 ? x : quarters == 2 ? 20 - row : 20 - x;
      const bool isInside = sx >= 3 && sx < 37 && sy >= 1 && sy < 21 && i / C >= 5 && i / C < 35 && y >= 2 && y < 42;
      // Pixels outside either region, and the fourth channel with alpha, must keep their random
      // content.
      return isInside && !(layout.alpha && channel == 3) ? src.at(sx * C + channel, sy) : before.at(i, y);
    });
  }
}

TEST(Rotate, MovesPixelsInQuarterTurns) {
  expectQuarterTurns(pxliRotate_8u_C1R, C1);
  expectQuarterTurns(pxliRotate_8u_C3R, C3);
  expectQuarterTurns(pxliRotate_8u_C4R, C4);
  expectQuarterTurns(pxliRotate_8u_AC4R, AC4);
  expectQuarterTurns(pxliRotate_16u_C3R, C3);
  expectQuarterTurns(pxliRotate_32f_C1R, C1);
  expectQuarterTurns(pxliRotate_32f_AC4R, AC4);
  expectQuarterTurns(pxliRotate_64f_C4R, C4);
}

// Any other turn is the affine warp with its sine and cosine; so is a quarter turn by parts of pixels.
TEST(Rotate, TurnsCounterclockwiseByAnyAngle) {
  const PxliRegion all = {0, 0, 30, 30}, whole = {0, 0, 50, 50};
  TestImage<Pxl32f> src(90, 30), dst(150, 50), want(150, 50);
  src.fillRandom();
  // 390 degrees is a full turn and 30 more. The quarter turns have a shift of 29.5, which puts
  // pixels between rows or columns, so they need interpolation.
  for (const auto& [angle, xShift, yShift] : {std::array{390.0, 4.0, 20.0}, {90, 0, 29.5}, {270, 29.5, 0}}) {
    const double radians = angle / 180 * std::acos(-1.0), c = std::cos(radians), s = std::sin(radians),
                 matrix[2][3] = {{c, s, xShift}, {-s, c, yShift}};
    // Both start from the same content, so pixels that neither function writes agree.
    for (auto* image : {&dst, &want}) image->fill([] { return 0.0f; });
    EXPECT_EQ(pxlOk, pxliRotate_32f_C3R(src.data(), {30, 30}, src.step(), all, dst.data(), dst.step(), whole, angle,
                                        xShift, yShift, interpLinear));
    EXPECT_EQ(pxlOk, pxliWarpAffine_32f_C3R(src.data(), {30, 30}, src.step(), all, want.data(), want.step(), whole,
                                            matrix, interpLinear));
    for (int y = 0; y < 50; ++y) {
      for (int x = 0; x < 150; ++x) ASSERT_NEAR(want.at(x, y), dst.at(x, y), 1e-3) << x << ", " << y;
    }
  }
}

TEST(RotateCenter, KeepsItsCentre) {
  // A quarter turn about the middle of an even image only moves pixels.
  TestImage<Pxl8u> src(4, 4), dst(4, 4);
  src.fillRandom();
  EXPECT_EQ(pxlOk, pxliRotateCenter_8u_C1R(src.data(), {4, 4}, src.step(), {0, 0, 4, 4}, dst.data(), dst.step(),
                                           {0, 0, 4, 4}, 90, 1.5, 1.5, interpNearest));
  // The top right corner moves to the top left, as a counterclockwise turn has it.
  expectImage(dst, [&](int x, int y) { return src.at(3 - y, x); });
  double x = 10, y = 20;
  // The shift that keeps (2.5, 1.5) in place is 2.5 - 1.5 = 1 and 1.5 + 2.5 = 4. It is added to 10
  // and 20 here, while pxliGetRotateShift below overwrites them.
  EXPECT_EQ(pxlOk, pxliAddRotateShift(2.5, 1.5, 90, &x, &y));
  EXPECT_EQ(11, x);
  EXPECT_EQ(24, y);
  EXPECT_EQ(pxlOk, pxliGetRotateShift(2.5, 1.5, 90, &x, &y));
  EXPECT_EQ(1, x);
  EXPECT_EQ(4, y);
  EXPECT_EQ(pxlErrNullPtr, pxliGetRotateShift(2.5, 1.5, 90, &x, nullptr));
}

TEST(GetRotateQuad, TurnsTheCornersOfARegion) {
  double quad[4][2], bound[2][2];
  // Corners are centres of pixels, so a width of 10 reaches to 9 and a height of 5 to 4. A quarter
  // turn takes (x, y) to (y, -x): (9, 4) becomes (4, -9).
  const double want[4][2] = {{0, 0}, {0, -9}, {4, -9}, {4, 0}};
  EXPECT_EQ(pxlOk, pxliGetRotateQuad({0, 0, 10, 5}, quad, 90, 0, 0));
  for (int i = 0; i < 8; ++i) EXPECT_EQ(want[i / 2][i % 2], quad[i / 2][i % 2]);
  // The bound holds the least and the greatest corner, shifted by (1, 2): columns 0 to 4 become 1
  // to 5 and rows -9 to 0 become -7 to 2.
  EXPECT_EQ(pxlOk, pxliGetRotateBound({0, 0, 10, 5}, bound, 90, 1, 2));
  EXPECT_EQ(1, bound[0][0]);
  EXPECT_EQ(-7, bound[0][1]);
  EXPECT_EQ(5, bound[1][0]);
  EXPECT_EQ(2, bound[1][1]);
  EXPECT_EQ(pxlErrSize, pxliGetRotateBound({0, -1, 10, 5}, bound, 90, 1, 2));
}

TEST(Rotate, ChecksItsArguments) {
  Pxl8u pixels[64] = {};
  const auto rotate = [&](double angle, double shift, int interpolation) {
    return pxliRotate_8u_C1R(pixels, {8, 8}, 8, {0, 0, 8, 8}, pixels, 8, {0, 0, 8, 8}, angle, shift, shift,
                             interpolation);
  };
  // Both the angle and the interpolation are wrong, and the angle is reported first.
  EXPECT_EQ(pxlErrOutOfRange, rotate(INFINITY, 0, 99));
  for (const double angle : {INFINITY, -INFINITY, NAN}) {
    EXPECT_EQ(pxlErrOutOfRange, pxliRotateCenter_8u_C1R(pixels, {8, 8}, 8, {0, 0, 8, 8}, pixels, 8, {0, 0, 8, 8}, angle,
                                                        4, 4, interpLinear));
  }
  EXPECT_EQ(pxlErrInterpolation, rotate(10, 0, 99));
  // The shift moves the whole image out of the target, which is a warning and not an error.
  EXPECT_EQ(pxlWarnNoIntersection, rotate(90, 1000, interpLinear));
}

}  // namespace
}  // namespace pxli::test
