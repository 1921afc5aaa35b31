/*
 * Checks the 32-bit float row resampler, which changes the rate of a row by up / down. A Resampler
 * asks for the sizes of state and buffer, allocates both and then initialises the state, and the
 * tests pass them on to the row functions. One test compares the results with a cubic convolution
 * computed in doubles; the other fixes the reported sizes and which error wins when several
 * arguments are bad.
 */
#include <cmath>
#include <functional>
#include <numeric>
#include <tuple>

#include "support/image.h"

namespace pxli::test {
namespace {

struct Resampler {
  std::vector<Pxl8u> memory, buffer;

  Resampler(int up, int down) {
    int size = 0, bufferSize = 0;
    EXPECT_EQ(pxlOk, pxliResampleRowGetSize_32f(up, down, &size, &bufferSize));
    // The extra byte lets state() begin one byte into the vector, so the functions have to work
    // with a state at an odd offset.
    memory.resize(size + 1);
    buffer.resize(bufferSize);
    EXPECT_EQ(pxlOk, pxliResampleRowInit_32f(state(), 0, up, down));
  }
  PxliResampleRowState* state() { return reinterpret_cast<PxliResampleRowState*>(memory.data() + 1); }
};

// Weights are those of the cubic convolution, as wide as the sparser samples demand, with a sum of 1.
double sampleAt(int64_t n, int up, int down, int64_t first, const std::function<double(int64_t)>& x) {
  const double width = std::max(up, down);
  double sum = 0, weights = 0;
  // Positions count in steps of 1 / up of a source sample, so sample i lies at i * up. Weights end
  // 2 * width steps away, which is at most 2 * down samples; the 4 more cover the truncated
  // division.
  for (int64_t i = n / up - 2 * down - 4; i <= n / up + 2 * down + 4; ++i) {
    const double d = std::fabs(static_cast<double>(i * up - n) / width);
    if (d >= 2) continue;
    const double w = d < 1 ? 1.5 * d * d * d - 2.5 * d * d + 1 : -0.5 * d * d * d + 2.5 * d * d - 4 * d + 2;
    weights += w;
    sum += w * x(i - first);
  }
  return sum / weights;
}

TEST(ResampleRow, WeighsSamplesByTheirDistance) {
  for (const auto& [up, down, start] : {std::tuple(2, 1, 0), {1, 2, 0}, {3, 2, 7}, {6, 4, 13}, {5, 7, 0}, {4, 4, 0}}) {
    SCOPED_TRACE(::testing::Message() << up << " / " << down);
    Resampler resampler(up, down);
    const int divisor = static_cast<int>(std::gcd(up, down)), u = up / divisor, d = down / divisor;
    for (const int length : {9, 400}) {
      const int64_t from = (start + divisor - 1) / divisor, end = (start + length + divisor - 1) / divisor;
      // For 3 / 2 with start 7 and length 9, the samples at 9, 12 and 15 give first = 3 and count
      // = 3, and the results at 8, 10, 12 and 14 make 4.
      const int64_t first = (from + u - 1) / u, count = (end + u - 1) / u - first;
      const int results = static_cast<int>((end + d - 1) / d - (from + d - 1) / d);
      constexpr int around = 32;
      TestImage<Pxl32f> src(static_cast<int>(count) + 2 * around, 2, 1), dst(results, 2);
      src.fillRandom();
      for (const bool inMemory : {false, true}) {
        auto* function = inMemory ? pxliResampleRowReplicateBorder_32f_C1R : pxliResampleRow_32f_C1;
        ASSERT_EQ(pxlOk, function(src.data() + around, src.step(), dst.data(), dst.step(), start, length, 2,
                                  resampler.state(), resampler.buffer.data()));
        dst.expectGuards();
        for (int i = 0; i < 2 * results; ++i) {
          const int j = i % results, y = i / results;
          const auto x = [&](int64_t k) -> double {
            if (!inMemory) k = std::clamp<int64_t>(k, 0, count - 1);
            // Clamped indices never get here negative. In memory, results in whole groups of u see
            // the left side mirrored, -1 as 0 and -2 as 1, while the remaining ones read the
            // samples that really lie there.
            if (k < 0 && j < results / u * u) k = -1 - k;
            return src.at(static_cast<int>(k) + around, y);
          };
          ASSERT_NEAR(sampleAt(((from + d - 1) / d + j) * d, u, d, first, x), dst.at(j, y), 1e-4) << j;
        }
      }
    }
  }
}

TEST(ResampleRow, ReportsSizesAndChecksItsArguments) {
  int size = 0, bufferSize = 0;
  const auto bufferFor = [&](int up, int down, int taps) {
    EXPECT_EQ(pxlOk, pxliResampleRowGetSize_32f(up, down, &size, &bufferSize));
    return bufferSize - 4 * taps;
  };
  EXPECT_EQ(16672, bufferFor(1, 1, 4));
  EXPECT_EQ(16784, bufferFor(2, 1, 4));
  EXPECT_EQ(16880, bufferFor(1, 2, 8));
  EXPECT_EQ(16944, bufferFor(3, 2, 4));
  EXPECT_EQ(pxlErrNullPtr, pxliResampleRowGetSize_32f(0, 1, nullptr, &size));
  EXPECT_EQ(pxlErrSize, pxliResampleRowGetSize_32f(0, 1, &size, &size));
  EXPECT_EQ(pxlErrSize, pxliResampleRowGetSize_32f(1 << 29, 1 << 29, &size, &size));

  Resampler resampler(1, 2);
  int left = 0, right = 0;
  EXPECT_EQ(pxlOk, pxliResampleRowGetBorderWidth_32f(resampler.state(), &left, &right));
  EXPECT_EQ(4, left);
  EXPECT_EQ(4, right);
  EXPECT_EQ(pxlErrSize, pxliResampleRowInit_32f(resampler.state(), 1, 0, 1));
  EXPECT_EQ(pxlErrBadArg, pxliResampleRowInit_32f(resampler.state(), 1, 1, 1));
  EXPECT_EQ(pxlErrSize, pxliResampleRowInit_32f(resampler.state(), 0, 1 << 29, 3));
  Pxl32f x[8] = {}, y[8];
  const auto run = [&](int start, int length) {
    return pxliResampleRow_32f_C1(x, 32, y, 32, start, length, 1, resampler.state(), resampler.buffer.data());
  };
  EXPECT_EQ(pxlErrSize, run(-1, 0));
  *resampler.memory.data() = resampler.memory[1] = 0;
  // The first byte of the state is now cleared, yet a negative start is still reported before the
  // mismatch.
  EXPECT_EQ(pxlErrOutOfRange, run(-1, 1));
  EXPECT_EQ(pxlErrStateMismatch, run(0, 1));
}

}  // namespace
}  // namespace pxli::test
