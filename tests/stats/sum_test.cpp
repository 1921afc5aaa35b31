/*
 * Checks sums and means of image channels against totals computed here. checkSums runs a sum and a
 * mean function on the same random image and takes the expected sum from a callback, from which it
 * also derives the mean. Integer totals are exact, so their order doesn't matter. Float totals
 * depend on the order of additions, which fastTotal and accurateTotal reproduce, and checkFloats
 * chooses between them by the hint. The remaining tests cover very large sums, the ignored fourth
 * channel and argument checks.
 */
#include "stats/values.h"

namespace pxli::test {
namespace {

// Hint is empty for the integer functions and a single PxlHint for the float ones.
template <class T, class... Hint>
using Call = PxlResult(PXLI_CALL*)(const T*, int, PxliRoiSize, Pxl64f*, Hint...);

// Calls both functions on random images of all shapes and compares with total(row, width, c), the sum of a channel.
template <class T, class Sum, class Mean, class Total>
void checkSums(Layout layout, Sum sum, Mean mean, Total total) {
  forShapes([&](int width, int shift) {
    const PxliRoiSize size{width, 5};
    TestImage<T> src(width * layout.channels, size.height, shift);
    src.fill(valueOfAnySize<T>);
    double sums[4] = {-1, -1, -1, -1}, means[4] = {-1, -1, -1, -1};
    EXPECT_EQ(sum(src.data(), src.step(), size, sums), pxlOk);
    EXPECT_EQ(mean(src.data(), src.step(), size, means), pxlOk);
    for (int c = 0; c < results(layout); ++c) {
      const double want = total(src, width, c), count = width * size.height;
      EXPECT_EQ(sums[c], want) << "channel " << c;
      // One channel is divided by the count, several are multiplied by its rounded reciprocal. The
      // two can differ in the last bit, so they can't be swapped.
      EXPECT_EQ(means[c], layout.channels == 1 ? want / count : want * (1 / count)) << "channel " << c;
    }
    // Entries past the results of the layout must keep their -1 in both arrays, which makes -2.
    for (int c = results(layout); c < 4; ++c) EXPECT_EQ(sums[c] + means[c], -2) << "result " << c << " was written";
  });
}

template <class T>
void checkIntegers(Layout layout, Call<T> sum, Call<T> mean) {
  checkSums<T>(layout, sum, mean, [layout](const TestImage<T>& src, int width, int c) {
    int64_t total = 0;
    for (int y = 0; y < src.height(); ++y) {
      for (int x = 0; x < width; ++x) total += src.at(x * layout.channels + c, y);
    }
    return static_cast<double>(total);
  });
}

TEST(Sum, Integers) {
  checkIntegers<Pxl8u>(C1, pxliSum_8u_C1R, pxliMean_8u_C1R);
  checkIntegers<Pxl8u>(C3, pxliSum_8u_C3R, pxliMean_8u_C3R);
  checkIntegers<Pxl8u>(C4, pxliSum_8u_C4R, pxliMean_8u_C4R);
  checkIntegers<Pxl8u>(AC4, pxliSum_8u_AC4R, pxliMean_8u_AC4R);
  checkIntegers<Pxl16u>(C1, pxliSum_16u_C1R, pxliMean_16u_C1R);
  checkIntegers<Pxl16u>(C3, pxliSum_16u_C3R, pxliMean_16u_C3R);
  checkIntegers<Pxl16u>(C4, pxliSum_16u_C4R, pxliMean_16u_C4R);
  checkIntegers<Pxl16u>(AC4, pxliSum_16u_AC4R, pxliMean_16u_AC4R);
  checkIntegers<Pxl16s>(C1, pxliSum_16s_C1R, pxliMean_16s_C1R);
  checkIntegers<Pxl16s>(C3, pxliSum_16s_C3R, pxliMean_16s_C3R);
  checkIntegers<Pxl16s>(C4, pxliSum_16s_C4R, pxliMean_16s_C4R);
  checkIntegers<Pxl16s>(AC4, pxliSum_16s_AC4R, pxliMean_16s_AC4R);
}

// Extreme pixels, more than any partial sum can hold: in one long row, and in many rows that are all the same.
template <class T>
void checkLarge(Layout layout, Call<T> sum, T value) {
  // One pixel more than a multiple of 16, so a pixel is left over after whole blocks. A row of
  // 65535 adds up to 196605065535, far beyond 32 bits; with 255 it takes the seven rows to get
  // there.
  const int width = 3'000'001;
  const std::vector<T> row(static_cast<size_t>(width) * layout.channels, value);
  for (int height : {1, 7}) {
    double sums[4];
    // Step 0 makes each row read the same memory, so one row is enough for any height.
    EXPECT_EQ(sum(row.data(), 0, {width, height}, sums), pxlOk);
    for (int c = 0; c < results(layout); ++c) EXPECT_EQ(sums[c], static_cast<double>(value) * width * height);
  }
}

TEST(Sum, ExactForLargeImages) {
  checkLarge<Pxl8u>(C1, pxliSum_8u_C1R, 255);
  checkLarge<Pxl8u>(C3, pxliSum_8u_C3R, 255);
  checkLarge<Pxl8u>(AC4, pxliSum_8u_AC4R, 255);
  checkLarge<Pxl16u>(C1, pxliSum_16u_C1R, 65535);
  checkLarge<Pxl16u>(C3, pxliSum_16u_C3R, 65535);
  checkLarge<Pxl16s>(C1, pxliSum_16s_C1R, -32768);
  checkLarge<Pxl16s>(C1, pxliSum_16s_C1R, 32767);
  checkLarge<Pxl16s>(C4, pxliSum_16s_C4R, -32768);
}

// The order of the fast sums: the partial sum that takes pixel x of a row.
int partOfPixel(int channels, int x, int width) {
  if (channels == 4) return x % 2;
  if (channels == 3) return x % 4;
  // Whole blocks of 16 fill all sums in turn. The rest is split into groups of 8, 4, 2 and 1,
  // which start at sums 0, 8, 12 and 8. With width 31, pixels 16 to 23 go to sums 0 to 7, 24 to 27
  // to 8 to 11, 28 and 29 to 12 and 13, and 30 to 8.
  int rest = width % 16, first = width - rest;
  if (x < first) return x % 16;
  for (const auto& [pixels, part] : {std::pair(8, 0), {4, 8}, {2, 12}, {1, 8}}) {
    if (rest < pixels) continue;
    if (x < first + pixels) return part + x - first;
    first += pixels;
    rest -= pixels;
  }
  // Not reached for 0 <= x < width, because the groups together cover the whole rest.
  return -1;
}

double fastTotal(const TestImage<float>& src, int width, int c) {
  const int channels = src.width() / width;
  double total = 0;
  for (int y = 0; y < src.height(); ++y) {
    // Partial sums are floats and start at zero in each row; only the total over the rows is a
    // double.
    float p[16] = {};
    for (int x = 0; x < width; ++x) p[partOfPixel(channels, x, width)] += src.at(x * channels + c, y);
    if (channels == 1) {
      for (int i = 0; i < 4; ++i) p[i] = (p[i] + p[i + 4]) + (p[i + 8] + p[i + 12]);
      // One channel adds its two halves to the double total separately. With more channels the
      // halves are first added as floats, which rounds once more.
      total += p[0] + p[2];
      total += p[1] + p[3];
    } else {
      total += (p[0] + p[2]) + (p[1] + p[3]);
    }
  }
  return total;
}

// The order of the accurate sums.
double accurateTotal(const TestImage<float>& src, int width, int c, bool alpha) {
  const int channels = src.width() / width;
  double total[2] = {};  // of one channel: even and odd pixels
  for (int y = 0; y < src.height(); ++y) {
    const auto pixel = [&](int x) -> double { return src.at(x * channels + c, y); };
    int x = 0;
    if (channels == 1) {
      // The running totals enter the first partial sums, so earlier rows take part in the
      // additions of this one.
      double even[8] = {total[0]}, odd[2] = {total[1]};
      for (; x + 16 <= width; x += 16) {
        for (int i = 0; i < 8; ++i) even[i] += pixel(x + 2 * i);
        // Even pixels have eight partial sums, odd ones only two: pixels 1, 5, 9 and 13 of a block
        // go to odd[0], and 3, 7, 11 and 15 to odd[1].
        for (int i = 0; i < 8; ++i) odd[i % 2] += pixel(x + 2 * i + 1);
      }
      total[0] = ((even[0] + even[2]) + (even[4] + even[6])) + ((even[1] + even[3]) + (even[5] + even[7]));
      total[1] = odd[0] + odd[1];
      // x is a multiple of 16 here, so x % 2 still separates even from odd pixels.
      for (; x < width; ++x) total[x % 2] += pixel(x);
    } else {
      // Four real channels work in blocks of 2 pixels, three channels with or without alpha in
      // blocks of 8. With width 13 and blocks of 8, pixels 0 to 7 alternate between two sums and 8
      // to 12 are added one by one.
      const int block = channels == 4 && !alpha ? 2 : 8;
      double part[2] = {total[0], 0};
      for (; x < width / block * block; ++x) part[x % 2] += pixel(x);
      total[0] = part[0] + part[1];
      for (; x < width; ++x) total[0] += pixel(x);
    }
  }
  // total[1] is still 0 when there are several channels.
  return total[1] + total[0];
}

void checkFloats(Layout layout, Call<Pxl32f, PxlHint> sum, Call<Pxl32f, PxlHint> mean) {
  // Unknown hints such as 3 and -1 are no error here: like hintNone they give the fast order. The
  // conversions to int give the list a single element type.
  for (const PxlHint hint : {int{hintNone}, int{hintFast}, int{hintAccurate}, 3, -1}) {
    // Binds the hint as the last argument, so checkSums can call float functions the way it calls
    // integer ones.
    const auto withHint = [hint](auto f) { return [f, hint](auto... args) { return f(args..., hint); }; };
    checkSums<Pxl32f>(layout, withHint(sum), withHint(mean), [&](const TestImage<float>& src, int width, int c) {
      return hint == hintAccurate ? accurateTotal(src, width, c, layout.alpha) : fastTotal(src, width, c);
    });
  }
}

TEST(Sum, OrderOfFloatAdditions) {
  checkFloats(C1, pxliSum_32f_C1R, pxliMean_32f_C1R);
  checkFloats(C3, pxliSum_32f_C3R, pxliMean_32f_C3R);
  checkFloats(C4, pxliSum_32f_C4R, pxliMean_32f_C4R);
  checkFloats(AC4, pxliSum_32f_AC4R, pxliMean_32f_AC4R);
}

// What a fourth channel holds stays out of the other sums.
TEST(Sum, AlphaDoesNotCount) {
  const float nan = std::numeric_limits<float>::quiet_NaN();
  const float src[8] = {1, 2, 3, nan, 4, 5, 6, nan};
  for (const PxlHint hint : {hintFast, hintAccurate}) {
    double sum[4] = {};
    EXPECT_EQ(pxliSum_32f_AC4R(src, 0, {2, 1}, sum, hint), pxlOk);
    // The sums 5, 7 and 9 make 579 in one comparison, and a NaN that got into any of them would
    // make it fail.
    EXPECT_EQ(sum[0] * 100 + sum[1] * 10 + sum[2], 579);
  }
}

TEST(Sum, ChecksInOrder) {
  const Pxl16s src[3] = {1, 2, 4};
  double result = -1;
  // A null pointer is reported before an empty size, whichever pointer it is, and no failed call
  // may change result.
  EXPECT_EQ(pxliSum_16s_C1R(nullptr, 2, {0, 1}, &result), pxlErrNullPtr);
  EXPECT_EQ(pxliSum_16s_C1R(src, 2, {0, 1}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliSum_16s_C1R(src, 2, {0, 1}, &result), pxlErrSize);
  EXPECT_EQ(pxliMean_16s_C1R(src, 2, {1, 0}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliMean_16s_C1R(nullptr, 2, {1, 0}, &result), pxlErrNullPtr);
  EXPECT_EQ(pxliMean_16s_C1R(src, 2, {1, 0}, &result), pxlErrSize);
  EXPECT_EQ(result, -1);
  // Any step will do.
  EXPECT_EQ(pxliSum_16s_C1R(src + 2, -2, {1, 3}, &result), pxlOk);
  // The step of -2 bytes goes back one pixel per row from src + 2, so the sum is 4 + 2 + 1.
  EXPECT_EQ(result, 7);
}

}  // namespace
}  // namespace pxli::test
