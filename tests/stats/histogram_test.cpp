/*
 * Tests the histograms that take their levels with each call, either given by the caller or
 * computed evenly between two bounds. Random images and levels go through Bins, which counts again
 * by definition, while small cases with written results pin down the limits of bins and the
 * rounding of levels. One overload of call serves a single channel and the other several, so the
 * checks are shared between layouts. The last test fixes the order of the argument checks.
 */
#include <cfenv>

#include "stats/bins.h"
#include "support/layouts.h"

namespace pxli::test {
namespace {

constexpr float nan = std::numeric_limits<float>::quiet_NaN(), infinity = std::numeric_limits<float>::infinity();

// Levels of integer pixels are int, so a limit may lie above the pixel type: 65536 lets a bin
// include 65535.
template <class T>
using OfOne = PxlResult(PXLI_CALL*)(const T*, int, PxliRoiSize, int*, const Level<T>*, int);
template <class T>
using OfMany = PxlResult(PXLI_CALL*)(const T*, int, PxliRoiSize, int* const*, const Level<T>* const*, const int*);

template <class T>
PxlResult call(OfOne<T> range, const TestImage<T>& src, PxliRoiSize size, Bins<T>& bins) {
  return range(src.data(), src.step(), size, bins.hist[0], bins.levelsOf[0], bins.nLevels[0]);
}
template <class T>
PxlResult call(OfMany<T> range, const TestImage<T>& src, PxliRoiSize size, Bins<T>& bins) {
  return range(src.data(), src.step(), size, bins.hist, bins.levelsOf, bins.nLevels);
}

// Levels that rise, fall and repeat, inside and outside the range of the type; many and few of them, close together and
// far apart.
template <class T>
std::vector<std::vector<Level<T>>> randomLevels(int width) {
  std::vector<std::vector<Level<T>>> sets(4);
  for (auto& levels : sets) {
    const auto random = randomBits()() % 2 == 0 ? randomValue<T> : valueOfAnySize<T>;
    // At least two levels, the fewest that enclose a bin, and at most 2 * width + 1. The width
    // must not be 0.
    levels.resize(2 + randomBits()() % (2 * width));
    // One level in eight is doubled and may leave the range of the pixels, as 40000 becomes 80000
    // for 16u.
    for (auto& level : levels) level = static_cast<Level<T>>(random()) * (randomBits()() % 8 == 0 ? 2 : 1);
    // One set in four stays unsorted, so bins may be empty or overlap.
    if (randomBits()() % 4 != 0) std::sort(levels.begin(), levels.end());
  }
  return sets;
}

template <class T, class Range>
void checkRange(Layout layout, Range range) {
  forShapes([&](int width, int shift) {
    Bins<T> bins(randomLevels<T>(width));
    TestImage<T> src(width * layout.channels, 5, shift, 3, shift % 2);
    src.fill([&] {
      const auto& levels = bins.levels[randomBits()() % 4];
      // About half of the pixels are copies of levels, converted to the pixel type, so that many
      // lie exactly on the limit of a bin.
      return randomBits()() % 2 == 0 ? extremeValue<T>() : static_cast<T>(levels[randomBits()() % levels.size()]);
    });
    EXPECT_EQ(call(range, src, {width, 5}, bins), pxlOk);
    bins.expectCountsOf(src, layout);
  });
}

TEST(Histogram, Range) {
#define CHECK(type, layout) checkRange<Pxl##type>(layout, pxliHistogramRange_##type##_##layout##R)
  FOR_LAYOUTS(CHECK, 8u);
  FOR_LAYOUTS(CHECK, 16u);
  FOR_LAYOUTS(CHECK, 16s);
  FOR_LAYOUTS(CHECK, 32f);
#undef CHECK
}

// Large images are counted in another way, and equal neighbours too.
template <class T, class Range>
void checkLarge(Layout layout, Range range, PxliRoiSize size) {
  TestImage<T> src(size.width * layout.channels, size.height, 1, 3, 1);
  int left = 0;
  T value = 0;
  src.fill([&] {
    // Starts a run of 1 to 40 equal values, as left is drawn from 0 to 39 after the first is due.
    // The runs go over values, not pixels, and so across channels.
    if (left-- == 0) {
      left = static_cast<int>(randomBits()() % 40);
      value = randomValue<T>();
    }
    return value;
  });
  const int low = std::numeric_limits<T>::min(), high = std::numeric_limits<T>::max();
  // The level high + 1 still fits an int and brings the largest pixel into the last bin. In the
  // third set, 60 counts both from 0 to 100 and from 50 to 200, while the bin from 100 to 50 stays
  // empty.
  Bins<T> bins({{low, low + 1, 0, 1, high, high + 1}, {-100000, 3, 100000}, {0, 100, 50, 200}});
  EXPECT_EQ(call(range, src, size, bins), pxlOk);
  bins.expectCountsOf(src, layout);
}

TEST(Histogram, LargeImages) {
  checkLarge<Pxl8u>(C1, pxliHistogramRange_8u_C1R, {1031, 520});
  checkLarge<Pxl8u>(C3, pxliHistogramRange_8u_C3R, {1031, 520});
  checkLarge<Pxl16u>(C1, pxliHistogramRange_16u_C1R, {131, 130});
  checkLarge<Pxl16u>(AC4, pxliHistogramRange_16u_AC4R, {131, 130});
  checkLarge<Pxl16s>(C3, pxliHistogramRange_16s_C3R, {131, 130});
}

template <class T>
void expectHistogram(OfOne<T> range, const std::vector<T>& pixels, const std::vector<Level<T>>& levels,
                     const std::vector<int>& want) {
  std::vector<int> hist(levels.size() - 1, -1);
  const int width = static_cast<int>(pixels.size());
  // With a single row a step of 1 is enough, even for pixels of several bytes.
  EXPECT_EQ(range(pixels.data(), 1, {width, 1}, hist.data(), levels.data(), static_cast<int>(levels.size())), pxlOk);
  EXPECT_EQ(hist, want) << ::testing::PrintToString(levels);
}

// A bin includes its lower limit and excludes its upper one: 65535 is missed with that number as
// the last level and counted with 65536. With falling levels a pixel can count twice, as 7 does in
// 0 to 10 and 5 to 20. NaN falls into no bin, nor does infinity below an upper limit of infinity.
TEST(Histogram, LimitsOfBins) {
  expectHistogram<Pxl8u>(pxliHistogramRange_8u_C1R, {0, 127, 128, 255}, {0, 128, 300}, {2, 2});
  expectHistogram<Pxl8u>(pxliHistogramRange_8u_C1R, {0, 1, 2, 3}, {-5, 3}, {3});
  expectHistogram<Pxl8u>(pxliHistogramRange_8u_C1R, {7}, {0, 10, 5, 20}, {1, 0, 1});
  expectHistogram<Pxl16u>(pxliHistogramRange_16u_C1R, {0, 65534, 65535}, {0, 65535}, {2});
  expectHistogram<Pxl16u>(pxliHistogramRange_16u_C1R, {0, 65534, 65535}, {0, 65536}, {3});
  expectHistogram<Pxl16s>(pxliHistogramRange_16s_C1R, {-32768, -1, 0, 32767}, {-100000, 0, 100000}, {2, 2});
  expectHistogram<Pxl16s>(pxliHistogramRange_16s_C1R, {32767}, {40000, 50000}, {0});
  expectHistogram<Pxl32f>(pxliHistogramRange_32f_C1R, {nan, -infinity, -1, 0, 3e38f, infinity},
                          {-infinity, 0, infinity}, {2, 2});
}

template <class T, class Even>
void checkEven(Layout layout, Even even) {
  // Channel 3 has its bounds reversed, 20 to 19, and its last level is expected to be 20, not the
  // upper bound.
  const int lower[4] = {0, -10, 3, 20}, upper[4] = {200, 100, 50, 19};
  for (const PxliRoiSize size : {PxliRoiSize{67, 3}, {150, 110}}) {
    TestImage<T> src(size.width * layout.channels, size.height);
    src.fill([] { return static_cast<T>(randomBits()() % 256); });
    // The levels are only placeholders here. The function overwrites them through levelsOf, and
    // expectCountsOf then counts with what it wrote.
    Bins<T> bins({std::vector(12, -1), std::vector(112, -1), std::vector(2, -1), std::vector(9, -1)});
    // One-channel functions take their bounds by value; the signature decides at compile time
    // which call is built.
    if constexpr (std::is_invocable_v<Even, const T*, int, PxliRoiSize, int*, int*, int, int, int>) {
      EXPECT_EQ(even(src.data(), src.step(), size, bins.hist[0], bins.levelsOf[0], 12, lower[0], upper[0]), pxlOk);
    } else {
      EXPECT_EQ(even(src.data(), src.step(), size, bins.hist, bins.levelsOf, bins.nLevels, lower, upper), pxlOk);
    }
    for (int c = 0; c < results(layout); ++c) {
      EXPECT_EQ(bins.levels[c].front(), lower[c]);
      EXPECT_EQ(bins.levels[c].back(), c == 3 ? 20 : upper[c]);
    }
    bins.expectCountsOf(src, layout);
  }
}

TEST(Histogram, Even) {
#define CHECK(type, layout) checkEven<Pxl##type>(layout, pxliHistogramEven_##type##_##layout##R)
  FOR_LAYOUTS(CHECK, 8u);
  FOR_LAYOUTS(CHECK, 16u);
  FOR_LAYOUTS(CHECK, 16s);
#undef CHECK
}

// A distance that does not divide evenly is spread from the front: 10 in three steps becomes 4, 3
// and 3. Falling bounds need not reach the upper one, as 0 to -2 gives four zeros. The last case
// spans 2^32 - 1, more than an int holds.
TEST(Histogram, EvenLevels) {
  const struct {
    int lower, upper;
    std::vector<int> levels;
  } cases[] = {{0, 10, {0, 4, 7, 10}}, {0, -10, {0, -4, -7, -10}},
               {0, 2, {0, 1, 2, 2}},   {0, -2, {0, 0, 0, 0}},
               {5, 5, {5, 5, 5, 5}},   {INT32_MIN, INT32_MAX, {INT32_MIN, -715827883, 715827882, INT32_MAX}}};
  for (const auto& [lower, upper, want] : cases) {
    const Pxl16s pixel = 1;
    std::vector<int> levels(4), hist(3, -1);
    // The flag is sticky and may be left over from earlier code, so it is cleared right before the
    // call.
    std::feclearexcept(FE_DIVBYZERO);
    EXPECT_EQ(pxliHistogramEven_16s_C1R(&pixel, 2, {1, 1}, hist.data(), levels.data(), 4, lower, upper), pxlOk);
    EXPECT_FALSE(std::fetestexcept(FE_DIVBYZERO));  // which would trap where the caller wants it
    EXPECT_EQ(levels, want);
    // Pixel 1 counts only where levels rise across it; equal or falling levels give 0.
    for (int k = 0; k < 3; ++k) EXPECT_EQ(hist[k], levels[k] <= 1 && 1 < levels[k + 1]);
  }
}

TEST(Histogram, ChecksInOrder) {
  const Pxl8u src[4] = {};
  int levels[2] = {0, 9}, count = -1;
  int* const hist[3] = {&count, &count, &count};
  int* const noHist[3] = {&count, nullptr, &count};
  int* const levelsOf[3] = {levels, levels, levels};
  const int two[3] = {2, 2, 2}, few[3] = {1, 2, 2}, bound[3] = {};
  const auto one = pxliHistogramRange_8u_C1R;
  EXPECT_EQ(one(src, 0, {0, 1}, nullptr, levels, 1), pxlErrNullPtr);
  EXPECT_EQ(one(src, 0, {0, 1}, &count, levels, 1), pxlErrSize);
  EXPECT_EQ(one(src, 0, {1, 1}, &count, levels, 1), pxlErrStep);
  EXPECT_EQ(one(src, 1, {1, 1}, &count, levels, 1), pxlErrHistLevels);
  // The levels of several channels come first.
  const auto three = pxliHistogramRange_8u_AC4R;
  EXPECT_EQ(three(src, 0, {0, 1}, hist, levelsOf, nullptr), pxlErrNullPtr);
  // The number of levels is judged before the pointers to the counts, so the null entry in noHist
  // shows up only in the next call.
  EXPECT_EQ(three(src, 0, {0, 1}, noHist, levelsOf, few), pxlErrHistLevels);
  EXPECT_EQ(three(src, 0, {0, 1}, noHist, levelsOf, two), pxlErrNullPtr);
  EXPECT_EQ(three(src, 0, {0, 1}, hist, levelsOf, two), pxlErrSize);
  EXPECT_EQ(three(src, 0, {1, 1}, hist, levelsOf, two), pxlErrStep);
  EXPECT_EQ(pxliHistogramEven_8u_C1R(src, 0, {1, 1}, &count, levels, 1, 1, 2), pxlErrStep);
  EXPECT_EQ(pxliHistogramEven_8u_C1R(src, 1, {1, 1}, &count, levels, 1, 1, 2), pxlErrHistLevels);
  EXPECT_EQ(pxliHistogramEven_8u_C3R(src, 0, {0, 1}, hist, levelsOf, few, bound, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliHistogramEven_8u_C3R(src, 0, {0, 1}, hist, levelsOf, few, bound, bound), pxlErrHistLevels);
  EXPECT_EQ(pxliHistogramEven_8u_C3R(src, 0, {0, 1}, hist, levelsOf, two, bound, bound), pxlErrSize);
  // The functions for even levels would write levels too, but a refused call must leave them and
  // the counts alone.
  EXPECT_TRUE(count == -1 && levels[1] == 9);
}

}  // namespace
}  // namespace pxli::test
