/*
 * Compares the 8u bilateral filter, in its standard and coarse types, with means computed in
 * double precision, and pins its limits, state sizes and order of error checks. The library is
 * used in three steps: ask for the size of the state, initialise it for a kernel, then filter with
 * a kernel that the state covers. There is no border kind here, so check makes the source larger
 * than the region by the reach of the kernel. Its model of the weights follows the filter's
 * cut-offs and rounding, not just the plain formula.
 */
#include <cmath>

#include "filter/bordered.h"

namespace pxli::test {
namespace {

struct Kernel {
  PxliRoiSize size;
  int step;
};

// Filters a random image with so many levels of grey, and compares with means in double precision.
void check(PxliBilateralType type, PxliRoiSize size, Kernel kernel, int levels, Pxl32f valSquareSigma,
           Pxl32f posSquareSigma) {
  SCOPED_TRACE(::testing::Message() << "type " << type << ", kernel " << kernel.size.width << " x "
                                    << kernel.size.height << ", step " << kernel.step);
  // The farthest offset that is a multiple of the step: a width of 7 with step 3 gives 3, while a
  // width of 3 with step 2 gives 0 and leaves the centre alone.
  const int reachX = kernel.size.width / 2 / kernel.step * kernel.step;
  const int reachY = kernel.size.height / 2 / kernel.step * kernel.step;
  TestImage<Pxl8u> src(size.width + 2 * reachX, size.height + 2 * reachY, 1), dst(size.width, size.height, 1);
  src.fill([levels] { return static_cast<Pxl8u>(randomBits()() % levels); });
  WorkBuffer state([&](int* bytes) { return pxliFilterBilateralGetBufSize_8u_C1R(type, size, kernel.size, bytes); });
  EXPECT_EQ(
      pxliFilterBilateralInit_8u_C1R(type, kernel.size, valSquareSigma, posSquareSigma, kernel.step, state.data()),
      pxlOk);
  EXPECT_EQ(pxliFilterBilateral_8u_C1R(&src.at(reachX, reachY), src.step(), dst.data(), dst.step(), size, kernel.size,
                                       state.data()),
            pxlOk);
  state.expectGuards();

  // Small squares have weights in units of a fraction.
  const bool isSmallSquare = reachX == reachY && reachX >= 1 && reachX <= 4 && kernel.step <= 2;
  const double unit = type == bilateralCoarse ? 16 : 16384;
  // Both differences and distances from here on weigh nothing.
  const double taps = kernel.size.width * kernel.size.height;
  // For a variance of 40 and a 3 x 3 kernel this is 22. The variance of differences limits
  // distances too: with 1 and 11 x 11 the end is 4, so the two outer rings drop out, even where
  // posSquareSigma is 50.
  const int end = static_cast<int>(std::sqrt(valSquareSigma * 1.42 * (6.3 + std::log(taps)))) + 1;
  const auto weightOf = [&](int difference, int distance) {
    if (difference >= end || distance >= end) return 0.0;
    const double weight =
        std::exp(-0.5 * difference * difference / valSquareSigma - 0.5 * distance * distance / posSquareSigma);
    // In sixteenths a weight of 0.6 becomes 10 / 16, and one below 1 / 32 vanishes.
    return isSmallSquare ? std::nearbyint(weight * unit) / unit : weight;
  };
  expectImage(dst, [&](int x, int y) {
    double sum = 0, weights = 0;
    for (int dy = -reachY; dy <= reachY; dy += kernel.step) {
      for (int dx = -reachX; dx <= reachX; dx += kernel.step) {
        const int pixel = src.at(x + reachX + dx, y + reachY + dy);
        // The distance is the larger of the two offsets, so weights are constant along square
        // rings and a diagonal neighbour counts like a direct one.
        const double weight =
            weightOf(std::abs(pixel - src.at(x + reachX, y + reachY)), std::max(std::abs(dx), std::abs(dy)));
        weights += weight;
        sum += weight * pixel;
      }
    }
    const double mean = sum / weights;
    // A value too far off is compared with the rounded mean, which then differs from it: for a
    // mean of 5.9, a 5 fails against 6.
    return std::abs(dst.at(x, y) - mean) < 0.5001 ? dst.at(x, y) : static_cast<Pxl8u>(mean + 0.5);
  });
}

TEST(FilterBilateral, MakesWeightedMeans) {
  const Kernel kernels[] = {{{3, 3}, 1}, {{5, 5}, 1}, {{5, 5}, 2}, {{7, 7}, 1}, {{9, 9}, 1},   {{9, 9}, 2},
                            {{5, 3}, 1}, {{1, 1}, 1}, {{3, 3}, 2}, {{7, 7}, 3}, {{11, 11}, 1}, {{1, 9}, 4}};
  for (PxliBilateralType type : {bilateralStandard, bilateralCoarse}) {
    for (const Kernel& kernel : kernels) {
      for (PxliRoiSize size : {PxliRoiSize{1, 1}, {15, 2}, {16, 9}, {61, 30}}) {
        check(type, size, kernel, 256, 9000, 4);
        check(type, size, kernel, 30, 40, 2);
        check(type, size, kernel, 4, 1, 50);
        // One failing region is enough; the others would repeat the report.
        if (HasFailure()) return;
      }
    }
  }
}

// The widest kernel fills its state to the end.
TEST(FilterBilateral, LimitsRadii) {
  const auto init = [](PxliRoiSize kernel, int step, Pxl8u* buffer) {
    return pxliFilterBilateralInit_8u_C1R(bilateralStandard, kernel, 100, 1, step, buffer);
  };
  WorkBuffer wide([](int* bytes) {
    return pxliFilterBilateralGetBufSize_8u_C1R(bilateralStandard, {1, 1}, {512, 1}, bytes);
  });
  EXPECT_EQ(init({513, 1}, 1, wide.data()), pxlErrMaskSize);
  EXPECT_EQ(init({512, 1}, 1, wide.data()), pxlOk);
  wide.expectGuards();

  // An even kernel reaches farther in a call than in the state.
  const Pxl8u src[25] = {};
  Pxl8u dst;
  const auto filter = [&](PxliRoiSize kernel) {
    return pxliFilterBilateral_8u_C1R(src + 12, 5, &dst, 1, {1, 1}, kernel, wide.data());
  };
  EXPECT_EQ(init({4, 4}, 1, wide.data()), pxlOk);
  // The state for 4 x 4 covers a reach of 1, as the call with 3 x 3 shows. A call with a side of 4
  // reaches 4 / 2 = 2 and is refused in either direction.
  EXPECT_EQ(filter({4, 3}), pxlErrMaskSize);
  EXPECT_EQ(filter({3, 4}), pxlErrMaskSize);
  EXPECT_EQ(filter({3, 3}), pxlOk);
}

TEST(FilterBilateral, ReportsSizes) {
  int bytes = 0;
  EXPECT_EQ(pxliFilterBilateralGetBufSize_8u_C1R(bilateralCoarse, {100, 1}, {5, 5}, &bytes), pxlOk);
  EXPECT_EQ(bytes, 3753);
  EXPECT_EQ(pxliFilterBilateralGetBufSize_8u_C1R(bilateralStandard, {1, 1}, {1, 1}, &bytes), pxlOk);
  EXPECT_EQ(bytes, 2297);
  // The kernel's area is 2 to the power of 32, which would be 0 in 32 bits.
  EXPECT_EQ(pxliFilterBilateralGetBufSize_8u_C1R(bilateralStandard, {1, 1}, {65536, 65536}, &bytes), pxlErrSize);
}

TEST(FilterBilateral, ChecksArgumentsInOrder) {
  int bytes = 0;
  EXPECT_EQ(pxliFilterBilateralGetBufSize_8u_C1R(0, {0, 0}, {0, 0}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliFilterBilateralGetBufSize_8u_C1R(0, {0, 1}, {0, 0}, &bytes), pxlErrSize);
  EXPECT_EQ(pxliFilterBilateralGetBufSize_8u_C1R(0, {1, 1}, {1, 0}, &bytes), pxlErrMaskSize);
  EXPECT_EQ(pxliFilterBilateralGetBufSize_8u_C1R(102, {1, 1}, {1, 1}, &bytes), pxlErrNotSupported);

  std::vector<Pxl8u> buffer(2400);
  Pxl8u* state = buffer.data();
  EXPECT_EQ(pxliFilterBilateralInit_8u_C1R(0, {0, 0}, 0, 0, 0, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliFilterBilateralInit_8u_C1R(0, {0, 1}, 0, 0, 0, state), pxlErrMaskSize);
  EXPECT_EQ(pxliFilterBilateralInit_8u_C1R(0, {1, 1}, 0, 1, 1, state), pxlErrBadArg);
  EXPECT_EQ(pxliFilterBilateralInit_8u_C1R(0, {1, 1}, 1, NAN, 1, state), pxlErrBadArg);
  EXPECT_EQ(pxliFilterBilateralInit_8u_C1R(0, {1, 1}, 1, 1, 0, state), pxlErrBadArg);
  // Type 0 is reported although a width of 999 is over the limit as well.
  EXPECT_EQ(pxliFilterBilateralInit_8u_C1R(0, {999, 1}, 1, 1, 1, state), pxlErrNotSupported);
  // None of the failed calls may have written to the state. The check for pxlErrStateMismatch
  // below also relies on these zeros.
  EXPECT_EQ(buffer, std::vector<Pxl8u>(2400));

  Pxl8u image[1] = {};
  EXPECT_EQ(pxliFilterBilateral_8u_C1R(nullptr, 0, image, 0, {0, 0}, {0, 0}, state), pxlErrNullPtr);
  EXPECT_EQ(pxliFilterBilateral_8u_C1R(image, 0, nullptr, 0, {0, 0}, {0, 0}, state), pxlErrNullPtr);
  EXPECT_EQ(pxliFilterBilateral_8u_C1R(image, 0, image, 0, {0, 0}, {0, 0}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliFilterBilateral_8u_C1R(image, 0, image, 0, {1, 0}, {0, 0}, state), pxlErrSize);
  EXPECT_EQ(pxliFilterBilateral_8u_C1R(image, 1, image, 0, {1, 1}, {0, 0}, state), pxlErrStep);
  EXPECT_EQ(pxliFilterBilateral_8u_C1R(image, 1, image, 1, {1, 1}, {1, 0}, state), pxlErrMaskSize);
  EXPECT_EQ(pxliFilterBilateral_8u_C1R(image, 1, image, 1, {1, 1}, {1, 1}, state), pxlErrStateMismatch);
  // A variance beyond all differences.
  EXPECT_EQ(pxliFilterBilateralInit_8u_C1R(bilateralStandard, {1, 1}, 1e38f, 1, 1, state), pxlOk);
  EXPECT_EQ(pxliFilterBilateral_8u_C1R(image, 1, image, 1, {1, 1}, {1, 1}, state), pxlOk);
}

}  // namespace
}  // namespace pxli::test
