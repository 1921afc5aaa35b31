/*
 * Recomputes box means step by step for integer, float and double pixels and compares them with
 * the library's filters. CHECK_FORMS hands a plain function and its in-place form to a checker,
 * which loops over masks and works out the expected values. Integer means differ in how they round
 * by mask and channel count. Float and double means depend on the order of additions, so the
 * reference code keeps to one fixed order. The other tests cover overwritten neighbours, constant
 * images, means next to whole numbers under several rounding modes, and the order of argument
 * checks.
 */
#include <cfenv>
#include <cmath>
#include <numeric>

#include "filter/windows.h"

namespace pxli::test {
namespace {

template <class T>
int64_t sumOf(const std::vector<T>& window) {
  // The start value sets the type in which accumulate adds, so int64_t{0} keeps the sum wide; a
  // plain 0 would add in int.
  return std::accumulate(window.begin(), window.end(), int64_t{0});
}

// Several rules are different where all of four channels are filtered.
bool isFour(Layout layout) { return layout.channels == 4 && !layout.alpha; }

// The rule of 8u: sums times a multiplier, shifted. Larger masks and those of 3 x 3 round down, in four channels those
// of 5 x 5, too.
struct ByteMask {
  PxliRoiSize size;
  int multiplier, shift;
};
// A multiplier of 0 marks masks whose sum is divided by the area and cut off. Elsewhere multiplier
// / 2^shift is close to 1 / area: for 1 x 3, a sum of 4 gives (10924 + 4096) >> 13 = 1 and a sum
// of 5 gives (13655 + 4096) >> 13 = 2. 90 x 90 and 60 x 135 share the area 8100 and so the same
// rule.
constexpr ByteMask byteMasks[] = {{{1, 1}, 4096, 12},  {{2, 1}, 4096, 13},   {{1, 3}, 2731, 13},    {{3, 3}, 0, 0},
                                  {{4, 4}, 2049, 15},  {{5, 5}, 2622, 16},   {{7, 7}, 2675, 17},    {{9, 9}, 3237, 18},
                                  {{20, 5}, 2622, 18}, {{90, 90}, 2072, 24}, {{60, 135}, 2072, 24}, {{91, 90}, 0, 0},
                                  {{150, 120}, 0, 0}};

template <class Call, class CallInPlace>
void checkBytes(Layout layout, Call call, CallInPlace callInPlace) {
  for (const ByteMask& mask : byteMasks) {
    // Integer division keeps the anchor inside the mask, at (0, 0) for 1 x 1 and at (2, 1) for 5 x
    // 5; 8u calls refuse an anchor outside it.
    const PxliOffset anchor{mask.size.width / 2, mask.size.height / 3};
    const int64_t area = int64_t{mask.size.width} * mask.size.height;
    checkWindows<Pxl8u>(layout, mask.size, anchor, call, [&](const std::vector<Pxl8u>& window) {
      // The product below needs 64 bits: a 90 x 90 window of 255 sums to 2065500, and times 2072
      // that is 4279716000, more than an int holds.
      const int64_t sum = sumOf(window);
      // A 5 x 5 sum of 24 shows the difference: four channels give 24 / 25 = 0, the others (62928
      // + 32768) >> 16 = 1.
      if (mask.multiplier == 0 || (area == 25 && isFour(layout))) return static_cast<Pxl8u>(sum / area);
      return static_cast<Pxl8u>((sum * mask.multiplier + (1 << (mask.shift - 1))) >> mask.shift);
    });
    checkInPlace<Pxl8u>(layout, mask.size, anchor, call, callInPlace);
  }
}

// The squares of 3, 5 and 7 meet the special rules below; the widths 17 and 21 reach the sums by
// sixteen in firstOfRow.
constexpr PxliRoiSize masks[] = {{1, 1}, {2, 1}, {3, 3}, {7, 2}, {5, 5}, {7, 7}, {4, 9}, {17, 15}, {21, 6}};

template <class T, class Call, class CallInPlace, class Expected>
void checkMeans(Layout layout, Call call, CallInPlace callInPlace, Expected expected) {
  for (const PxliRoiSize mask : masks) {
    const PxliOffset anchor{mask.width - 1, mask.height / 2};
    checkWindows<T>(layout, mask, anchor, call,
                    [&](const std::vector<T>& window) { return expected(layout, mask, window); });
    // In place, the anchor's row decides whether a window needs rows that are already overwritten,
    // so several rows are tried: 0, 3 and 6 for a mask 7 high.
    for (int y = 0; y < mask.height; y += 3) checkInPlace<T>(layout, mask, {0, y}, call, callInPlace);
  }
}

// Multiplying by a rounded reciprocal can differ from a division in the last bit, so the float
// results below depend on keeping it a product.
float reciprocal(PxliRoiSize mask) { return 1.0f / static_cast<float>(mask.width * mask.height); }

Pxl16u mean16u(Layout, PxliRoiSize mask, const std::vector<Pxl16u>& window) {
  // The conversion to float is exact for these masks: the largest has 255 pixels, and 255 * 65535
  // = 16711425 is below 2^24. In the default rounding mode ties go to even, so a sum of 3 over two
  // pixels gives 2 and a sum of 1 gives 0.
  return static_cast<Pxl16u>(std::nearbyint(static_cast<float>(sumOf(window)) * reciprocal(mask)));
}

Pxl16s mean16s(Layout layout, PxliRoiSize mask, const std::vector<Pxl16s>& window) {
  const int64_t sum = sumOf(window);
  const int side = mask.width == mask.height ? mask.width : 0;
  // Integer division cuts toward zero, so a sum of -50 gives -1, where rounding down would give
  // -2.
  if (layout.channels == 1 && side == 7) return static_cast<Pxl16s>(sum / 49);
  // Adding 32768 for each pixel makes the sum non-negative, and the same amount leaves the mean at
  // the end. In 3 x 3 of four channels, a sum of -1 becomes 294911, its mean 32767.89 is cut to
  // 32767, and the result is -1.
  const int64_t raised = sum + int64_t{32768} * mask.width * mask.height;
  const float mean = static_cast<float>(raised) * reciprocal(mask);
  const bool isDown = isFour(layout) && (side == 3 || side == 5);
  return static_cast<Pxl16s>((isDown ? std::floor(mean) : std::nearbyint(mean)) - 32768);
}

// The type is pasted into the function names. __VA_OPT__ adds the comma only where there are
// further arguments, so checkBytes gets three arguments and checkMeans four.
#define CHECK_FORMS(check, type, ...)                                                                 \
  do {                                                                                                \
    check(C1, pxliFilterBox_##type##_C1R, pxliFilterBox_##type##_C1IR __VA_OPT__(, ) __VA_ARGS__);    \
    check(C3, pxliFilterBox_##type##_C3R, pxliFilterBox_##type##_C3IR __VA_OPT__(, ) __VA_ARGS__);    \
    check(C4, pxliFilterBox_##type##_C4R, pxliFilterBox_##type##_C4IR __VA_OPT__(, ) __VA_ARGS__);    \
    check(AC4, pxliFilterBox_##type##_AC4R, pxliFilterBox_##type##_AC4IR __VA_OPT__(, ) __VA_ARGS__); \
  } while (false)

TEST(FilterBox, Means8u) { CHECK_FORMS(checkBytes, 8u); }
TEST(FilterBox, Means16u) { CHECK_FORMS(checkMeans<Pxl16u>, 16u, mean16u); }
TEST(FilterBox, Means16s) { CHECK_FORMS(checkMeans<Pxl16s>, 16s, mean16s); }

// Float sums run down the columns and along the rows. In one channel, wide masks begin a row with sixteen sums at a
// time.
float firstOfRow(const float* x, int n, int channels) {
  if (channels > 1) return std::accumulate(x, x + n, 0.0f);
  float sum = 0;
  int i = 0;
  // With n = 21, one block takes x[0] to x[15], the loop by fours takes x[16] to x[19], and x[20]
  // is added alone. With n = 17 the loop by fours is skipped. Other groupings could round
  // differently.
  if (n >= 16) {
    float part[16] = {};
    for (; i <= n - 16; i += 16) {
      for (int k = 0; k < 16; ++k) part[k] += x[i + k];
    }
    float four[4];
    for (int k = 0; k < 4; ++k) four[k] = (part[k] + part[k + 4]) + (part[k + 8] + part[k + 12]);
    sum = (four[0] + four[2]) + (four[1] + four[3]);
    if (n - i >= 4) {
      // The sum so far goes into the first of the four partial sums, the others start at zero, and
      // all are folded in pairs again.
      float rest[4] = {sum};
      for (; i <= n - 4; i += 4) {
        for (int k = 0; k < 4; ++k) rest[k] += x[i + k];
      }
      sum = (rest[0] + rest[2]) + (rest[1] + rest[3]);
    }
  }
  for (; i < n; ++i) sum += x[i];
  return sum;
}

// Squares of 7 in images of one channel, and of 3 in images of four, are added up each by itself: pixel by pixel or row
// by row.
template <class At>
float sumOfSquare(int side, At at) {
  float sum = 0;
  for (int y = 0; y < side; ++y) {
    // A side of 7 carries one running sum through all 49 pixels. A side of 3 starts each row at
    // zero and adds the finished row to the sum, which can round differently.
    float row = side == 7 ? sum : 0;
    for (int x = 0; x < side; ++x) row += at(x, y);
    sum = side == 7 ? row : sum + row;
  }
  return sum;
}

template <class Call, class CallInPlace>
void checkFloats(Layout layout, Call call, CallInPlace callInPlace) {
  for (const PxliRoiSize mask : masks) {
    // 0 matches none of the masks, so other layouts use the running sums for squares too.
    const int side = layout.channels == 1 ? 7 : isFour(layout) ? 3 : 0;
    for (const PxliRoiSize size : windowedRegions) {
      SCOPED_TRACE(::testing::Message() << layout.channels << " channels, mask " << mask.width << " x " << mask.height);
      const auto src = surroundedBy<float>(mask, {0, 0}, layout.channels, size);
      TestImage<float> dst(size.width * layout.channels, size.height), expected = dst;
      expected.fill([] { return 0.0f; });
      // Both images start at zero because the loop below leaves out the alpha channel: its
      // expected value stays 0, and a filter that writes there is noticed.
      dst = expected;
      for (int c = 0; c < layout.channels - layout.alpha; ++c) {
        // One element more than there are columns under the windows. The last update of sum reads
        // it at x = size.width - 1, and it stays zero; that sum isn't used again.
        std::vector<float> columns(size.width + mask.width);
        for (int x = 0; x < size.width + mask.width - 1; ++x) {
          for (int y = 0; y < mask.height; ++y) columns[x] += src.at(x, y, c);
        }
        for (int y = 0; y < size.height; ++y) {
          float sum = firstOfRow(columns.data(), mask.width, layout.channels);
          for (int x = 0; x < size.width; ++x) {
            if (mask.width == side && mask.height == side)
              sum = sumOfSquare(side, [&](int u, int v) { return src.at(x + u, y + v, c); });
            expected.at(x * layout.channels + c, y) = sum * reciprocal(mask);
            // The difference is taken first and then added to the running sum. Rounding errors
            // travel along the row this way, so adding and subtracting in two steps could change
            // later results.
            sum += columns[x + mask.width] - columns[x];
          }
          // The last row has no successor, and row y + mask.height would lie below the lowest
          // window.
          if (y + 1 == size.height) break;
          for (int x = 0; x < size.width + mask.width - 1; ++x)
            columns[x] += src.at(x, y + mask.height, c) - src.at(x, y, c);
        }
      }
      EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), size, mask, PxliOffset{0, 0}), pxlOk);
      expectImage(dst, [&](int x, int y) { return expected.at(x, y); });
      if (::testing::Test::HasFailure()) return;
    }
    for (int y = 0; y < mask.height; y += 3) checkInPlace<float>(layout, mask, {0, y}, call, callInPlace);
  }
}
TEST(FilterBox, Floats) { CHECK_FORMS(checkFloats, 32f); }

// The windows at the ends of a row reach into its neighbours, where results take the place of pixels.
TEST(FilterBox, WholeRowsInPlace) {
  // The step equals the width, so no gap parts the rows: a window at x = 0 covers the last two
  // pixels of the row before. Four spare rows above and below are enough for a mask of three rows.
  constexpr int width = 20;
  constexpr PxliRoiSize size{width, 30}, mask{5, 3};
  for (int y = 0; y < mask.height; ++y) {
    const PxliOffset anchor{2, y};
    std::vector<Pxl8u> image(width * (size.height + 8));
    std::generate(image.begin(), image.end(), randomValue<Pxl8u>);
    std::vector<Pxl8u> expected = image;
    const int region = 4 * width;
    // This call must come first, as the in-place call overwrites its source. The rows outside the
    // region are equal copies, so comparing whole images also shows stray writes.
    EXPECT_EQ(pxliFilterBox_8u_C1R(&image[region], width, &expected[region], width, size, mask, anchor), pxlOk);
    EXPECT_EQ(pxliFilterBox_8u_C1IR(&image[region], width, size, mask, anchor), pxlOk);
    EXPECT_EQ(image, expected) << "anchor in row " << y;
  }
}

template <class T, class Call>
void expectConstant(Call call, T value, PxliRoiSize mask) {
  // Three windows side by side need mask.width + 2 columns, and two below each other need
  // mask.height + 1 rows.
  const int width = mask.width + 2;
  const std::vector<T> src(ptrdiff_t{width} * (mask.height + 1), value);
  T dst[6] = {};
  const int pixel = sizeof(T);
  EXPECT_EQ(call(src.data(), width * pixel, dst, 3 * pixel, PxliRoiSize{3, 2}, mask, PxliOffset{0, 0}), pxlOk);
  for (const T result : dst) EXPECT_EQ(result, value) << mask.width << " x " << mask.height;
}
// The masks lie on both sides of each limit for the heights of columns, for reciprocals and for sums.
TEST(FilterBox, ConstantImagesStayConstant) {
  for (const PxliRoiSize mask :
       {PxliRoiSize{3, 3}, {7, 7}, {5, 128}, {5, 129}, {90, 90}, {129, 127}, {256, 128}, {301, 301}, {2909, 2901}}) {
    // The largest mask runs with 255 alone: its 8439009 pixels then sum to 2151947295, just above
    // the largest 32-bit int.
    const bool isHuge = mask.width > 1000;
    for (int grey = isHuge ? 255 : 1; grey <= 255; ++grey)
      expectConstant<Pxl8u>(pxliFilterBox_8u_C1R, static_cast<Pxl8u>(grey), mask);
    expectConstant<Pxl16u>(pxliFilterBox_16u_C1R, 65535, mask);
    expectConstant<Pxl16s>(pxliFilterBox_16s_C1R, 32767, mask);
    expectConstant<Pxl16s>(pxliFilterBox_16s_C1R, -32768, mask);
  }
}

// Windows whose means are whole, or only just not: there, means that are rounded down or toward zero change.
template <class T, class Call>
void expectNearlyWhole(Call call, int channels, PxliRoiSize mask, bool isTowardZero) {
  const int area = mask.width * mask.height, highest = std::numeric_limits<T>::max();
  std::vector<T> src(area * channels);
  T dst[4];
  // The limits themselves are left out so that mean - 1 and mean + 1 still fit in T; 16-bit types
  // try one mean in seven.
  for (int mean = std::numeric_limits<T>::min() + 1; mean < highest; mean += sizeof(T) == 1 ? 1 : 7) {
    for (const int excess : {-1, 0, 1}) {
      std::fill(src.begin(), src.end(), static_cast<T>(mean));
      src[0] = static_cast<T>(mean + excess);
      const int step = mask.width * channels * static_cast<int>(sizeof(T));
      EXPECT_EQ(call(src.data(), step, dst, sizeof dst, PxliRoiSize{1, 1}, mask, PxliOffset{0, 0}), pxlOk);
      // Only one pixel differs from the mean. For -5 in 7 x 7, an excess of 1 gives -244 / 49 = -4
      // toward zero. Rounded down, the result stays -5, and only an excess of -1 lowers it.
      const int expected = isTowardZero ? (mean * area + excess) / area : mean - (excess < 0);
      ASSERT_EQ(dst[0], expected) << mask.width << " x " << mask.height << ", " << channels << " channels, " << excess;
    }
  }
}
TEST(FilterBox, NearlyWholeMeans) {
  // The results must be the same in whatever rounding mode the caller has set; the expected values
  // are integers and don't depend on it.
  for (const int callersMode : {FE_TONEAREST, FE_UPWARD, FE_TOWARDZERO}) {
    std::fesetround(callersMode);
    expectNearlyWhole<Pxl8u>(pxliFilterBox_8u_C1R, 1, {3, 3}, false);
    expectNearlyWhole<Pxl8u>(pxliFilterBox_8u_C4R, 4, {5, 5}, false);
    expectNearlyWhole<Pxl8u>(pxliFilterBox_8u_C1R, 1, {91, 90}, false);
    expectNearlyWhole<Pxl8u>(pxliFilterBox_8u_C3R, 3, {167, 168}, false);
    expectNearlyWhole<Pxl16s>(pxliFilterBox_16s_C1R, 1, {7, 7}, true);
    expectNearlyWhole<Pxl16s>(pxliFilterBox_16s_C4R, 4, {3, 3}, false);
    expectNearlyWhole<Pxl16s>(pxliFilterBox_16s_C4R, 4, {5, 5}, false);
  }
  // The mode outlives the test, and nearbyint and the float sums of later tests would follow it.
  std::fesetround(FE_TONEAREST);
}

// The sums of each row run along it, and begin with eight sums at a time where the mask is wide.
std::vector<double> rowSums(const double* x, int mask, int width) {
  // sum holds the first mask - 1 pixels, and each window adds its last pixel and then drops its
  // first. For a mask of 3 on 1, 2, 4, 8, sum is 3, the first result 7, the rest 6 and the next
  // result 14.
  double sum = mask == 1 ? 0 : x[0];
  int i = 1;
  if (mask >= 11) {
    double part[8] = {x[0] + x[1]};
    for (i = 2; i + 8 < mask; i += 8) {
      for (int k = 0; k < 8; ++k) part[k] += x[i + k];
    }
    sum = ((part[0] + part[2]) + (part[4] + part[6])) + ((part[1] + part[3]) + (part[5] + part[7]));
  }
  for (; i < mask - 1; ++i) sum += x[i];
  std::vector<double> sums;
  for (int k = 0; k < width; ++k) {
    sums.push_back(sum + x[k + mask - 1]);
    sum = sums[k] - x[k];
  }
  return sums;
}

TEST(FilterBox, Doubles) {
  for (const PxliRoiSize mask : {PxliRoiSize{1, 1}, {2, 1}, {3, 4}, {10, 2}, {11, 5}, {21, 3}}) {
    for (const PxliRoiSize size : windowedRegions) {
      SCOPED_TRACE(::testing::Message() << "mask " << mask.width << " x " << mask.height);
      const auto src = surroundedBy<double>(mask, {mask.width - 1, 0}, 1, size);
      TestImage<double> dst(size.width, size.height), expected = dst;
      // Doubles are summed along the rows first and then down the columns, the other way round
      // than floats.
      std::vector<std::vector<double>> rows;
      for (int y = 0; y < size.height + mask.height - 1; ++y)
        rows.push_back(rowSums(&src.elements[y * src.width], mask.width, size.width));
      for (int x = 0; x < size.width; ++x) {
        // above holds the windows' rows but the last, so it is zero for a mask one row high.
        double above = mask.height == 1 ? 0 : rows[0][x];
        for (int y = 1; y < mask.height - 1; ++y) above += rows[y][x];
        for (int y = 0; y < size.height; ++y) {
          const double sum = mask.height == 1 ? rows[y][x] : above + rows[y + mask.height - 1][x];
          expected.at(x, y) = sum * (1.0 / (mask.width * mask.height));
          above = sum - rows[y][x];
        }
      }
      EXPECT_EQ(pxliFilterBox_64f_C1R(src.data(), src.step(), dst.data(), dst.step(), size, mask, {mask.width - 1, 0}),
                pxlOk);
      expectImage(dst, [&](int x, int y) { return expected.at(x, y); });
    }
  }
}

TEST(FilterBox, ChecksInOrder) {
  Pxl8u p[4] = {};
  const auto call = [&](const Pxl8u* src, int step, PxliRoiSize size, PxliRoiSize mask, PxliOffset anchor) {
    return pxliFilterBox_8u_C1R(src, step, p, 4, size, mask, anchor);
  };
  // Each call keeps the faults that later checks would find, so the result shows which check comes
  // first: pointer, step, size, mask, then anchor.
  EXPECT_EQ(call(nullptr, 0, {0, 1}, {0, 1}, {-1, 0}), pxlErrNullPtr);
  EXPECT_EQ(call(p, 0, {0, 1}, {0, 1}, {-1, 0}), pxlErrStep);
  EXPECT_EQ(call(p, 4, {0, 1}, {0, 1}, {-1, 0}), pxlErrSize);
  EXPECT_EQ(call(p, 4, {1, 1}, {0, 1}, {-1, 0}), pxlErrMaskSize);
  EXPECT_EQ(call(p, 4, {1, 1}, {1, 1}, {-1, 0}), pxlErrAnchor);
  EXPECT_EQ(call(p, 4, {1, 1}, {1, 1}, {0, 1}), pxlErrAnchor);
  // The steps of 64f reach over the rows; its anchor may lie anywhere.
  double d[4] = {1, 2, 3, 4};
  EXPECT_EQ(pxliFilterBox_64f_C1R(d, 15, d + 3, 8, {1, 1}, {0, 1}, {0, 0}), pxlErrSize);
  // One pixel with a mask two wide needs rows of 2 * 8 = 16 bytes, so 15 is refused and 16
  // accepted.
  EXPECT_EQ(pxliFilterBox_64f_C1R(d, 15, d + 3, 8, {1, 1}, {2, 1}, {0, 0}), pxlErrStep);
  EXPECT_EQ(pxliFilterBox_64f_C1R(d, 16, d + 3, 7, {1, 1}, {2, 1}, {0, 0}), pxlErrStep);
  EXPECT_EQ(pxliFilterBox_64f_C1R(d, 16, d + 3, 8, {1, 1}, {2, 1}, {-1, 0}), pxlOk);
  // An anchor at -1 moves the window one pixel to the right, onto 2 and 3.
  EXPECT_EQ(d[3], 2.5);
}

}  // namespace
}  // namespace pxli::test
