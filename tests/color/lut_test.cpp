/*
 * Checks three kinds of lookup, by steps, along straight lines and along cubics, which change a
 * value according to the interval of levels that holds it. Layouts with several channels are held
 * against the function for one channel. That one is in turn compared with an exact curve for every
 * 8-bit and 16-bit value, and with examples worked out by hand. Inputs go through small and large
 * images, since large ones may be computed in another way but must give the same results. Floats
 * have their own test because overlapping intervals follow a different rule there.
 */
#include <cfenv>
#include <numeric>

#include "arith/forms.h"
#include "support/layouts.h"
#include "support/repeated_memory.h"

namespace pxli::test {
namespace {

// Integer images have 32-bit levels and values, so both may lie outside the range of the pixels.
template <class T>
using Level = std::conditional_t<std::is_integral_v<T>, Pxl32s, Pxl32f>;
// The values come before the levels, and the count is that of the levels.
template <class T>
using OneChannel = PxlResult(PXLI_CALL*)(const T*, int, T*, int, PxliRoiSize, const Level<T>*, const Level<T>*, int);

// Converts to what a function takes for one channel or for several.
template <class T>
struct Lists {
  std::vector<T> lists[4];
  // These point into the vectors of the same object, so they are set after lists, and a copy of
  // the object would still point into the original.
  const T* pointers[4] = {lists[0].data(), lists[1].data(), lists[2].data(), lists[3].data()};
  // The parameter type of the called function picks the conversion: the list of channel 0 for one
  // channel, or the array of four lists for several.
  operator const T*() const { return pointers[0]; }
  operator const T* const*() const { return pointers; }
};
struct Counts {
  int counts[4];
  operator int() const { return counts[0]; }
  operator const int*() const { return counts; }
};

// Every layout replaces the values of channel c like a function of one channel with the points of that channel.
template <class T, class... More>
void checkLayout(Layout layout, PxlResult(PXLI_CALL* call)(const T*, int, T*, int, PxliRoiSize, More...),
                 PxlResult(PXLI_CALL* callInPlace)(T*, int, PxliRoiSize, More...), OneChannel<T> single) {
  // The lists differ in length and contents from channel to channel, so that mixed up channels or
  // counts show in the result.
  const Lists<Level<T>> levels{{{-90, -30, 0, 20, 90}, {0, 10, 50, 300}, {-1, 0, 1, 2, 3, 4}, {-99, 20, 21, 99}}};
  const Lists<Level<T>> values{{{1, 2, 30, 4, 5}, {99, 0, 77, 9}, {1, -1, 1, 3, 9, 27}, {50, 255, 0, 1000}}};
  const Counts counts{{5, 4, 6, 4}};
  // Looks up one value as an image of a single pixel, with the points of channel c.
  const auto expected = [&](T x, int c) {
    T result;
    single(&x, sizeof x, &result, sizeof x, {1, 1}, values.pointers[c], levels.pointers[c], counts.counts[c]);
    return result;
  };
  checkUnary(layout, call, callInPlace, expected, values, levels, counts);
  // Tables for 16-bit values are only made for more pixels.
  if (sizeof(T) != 2) return;
  // 4100 pixels, in contrast to the few of the shapes before.
  TestImage<T> src(1025 * layout.channels, 4), dst(src.width(), 4);
  src.fillRandom();
  // In AC4 the fourth channel of the destination must survive, so its random contents are kept for
  // comparison.
  const TestImage<T> before = dst.fillRandom();
  EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), {1025, 4}, values, levels, counts), pxlOk);
  expectImage(dst, [&](int x, int y) {
    const int c = x % layout.channels;
    return layout.alpha && c == 3 ? before.at(x, y) : expected(src.at(x, y), c);
  });
}

// Pastes the names of three functions: with a destination, in place, and the one for a single
// channel that serves as the reference.
#define CHECK_FAMILY(name, type, layout) \
  checkLayout(layout, name##type##_##layout##R, name##type##_##layout##IR, name##type##_C1R)
#define CHECK(type, layout)                    \
  CHECK_FAMILY(pxliLUT_, type, layout);        \
  CHECK_FAMILY(pxliLUT_Linear_, type, layout); \
  CHECK_FAMILY(pxliLUT_Cubic_, type, layout)

TEST(Lut, EveryLayout) {
  FOR_LAYOUTS(CHECK, 8u);
  FOR_LAYOUTS(CHECK, 16u);
  FOR_LAYOUTS(CHECK, 16s);
  FOR_LAYOUTS(CHECK, 32f);
}

// Large images of bytes are looked up in pairs.
TEST(Lut, LargeImagesLikeTheirRows) {
  // The width is odd, so one byte of each row has no partner in that row.
  const int values[] = {99, 0, 77, 9}, levels[] = {0, 10, 50, 300}, width = 1025, height = 1024;
  TestImage<Pxl8u> src(width, height), dst(width, height), rows(width, height);
  src.fillRandom();
  EXPECT_EQ(pxliLUT_Linear_8u_C1R(src.data(), src.step(), dst.data(), dst.step(), {width, height}, values, levels, 4),
            pxlOk);
  // The same call for single rows gives the expected image. Rows of 1025 pixels stay small, while
  // the whole has more than a million.
  for (int y = 0; y < height; ++y) {
    pxliLUT_Linear_8u_C1R(src.row(y), src.step(), rows.row(y), rows.step(), {width, 1}, values, levels, 4);
  }
  expectImage(dst, [&](int x, int y) { return rows.at(x, y); });
}

// An image of 65,536 pixels with every value, as a whole and a few rows at a time.
template <class T>
void checkEveryValue(OneChannel<T> call, const std::vector<int>& values, const std::vector<int>& levels,
                     auto expected) {
  std::vector<T> src(1 << 16), dst(src.size());
  // The counter wraps at the end of the type. Bytes therefore run through their 256 values 256
  // times, while 16-bit types meet each value once, with 16s going from 32767 on to -32768.
  std::iota(src.begin(), src.end(), T());
  // First the whole image at once, then pieces of 8 rows, which are 2048 pixels.
  for (int rows : {256, 8}) {
    for (int y = 0; y < 256; y += rows) {
      const int count = static_cast<int>(levels.size());
      ASSERT_EQ(call(&src[y * 256], 256 * sizeof(T), &dst[y * 256], 256 * sizeof(T), {256, rows}, values.data(),
                     levels.data(), count),
                pxlOk);
    }
    for (size_t i = 0; i < src.size(); ++i) {
      // Stops at the first difference, as a wrong curve could otherwise fail for thousands of
      // values.
      ASSERT_EQ(dst[i], expected(src[i])) << "for " << int{src[i]} << ", " << rows << " rows at a time";
    }
  }
}

template <class T>
T rounded(long double value) {
  // Halves go up, also below zero: 2.5 becomes 3 and -1.5 becomes -1. The limits are applied after
  // that.
  return static_cast<T>(
      std::clamp<long double>(std::floor(value + 0.5L), std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
}

// The curve through `count` points around the interval that holds x. No exact result lies half-way between integers.
template <class T>
auto throughPoints(const std::vector<int>& values, const std::vector<int>& levels, int count) {
  return [=](T x) {
    const int n = static_cast<int>(levels.size());
    // The last level that is not above x starts its interval. The search needs ascending levels.
    const int k = static_cast<int>(std::upper_bound(levels.begin(), levels.end(), x) - levels.begin()) - 1;
    // Below the first level and from the last one on, values stay as they are.
    if (k < 0 || k == n - 1) return x;
    // A cubic takes one point before the interval and two from its end on. At the ends of the list
    // the window is moved inwards: with 6 levels, k = 0 uses points 0 to 3 and k = 4 uses points 2
    // to 5.
    const int first = count == 4 ? std::clamp(k - 1, 0, n - 4) : k;
    long double sum = 0;
    for (int i = first; i < first + count; ++i) {
      // Sums up the polynomial in Lagrange's form: each term is the value of one point times a
      // factor that is 1 at its level and 0 at the other levels of the window. With one point no
      // factor remains and the result is a step, with two it is a straight line.
      long double term = values[i];
      for (int j = first; j < first + count; ++j) {
        if (j != i)
          term *= (static_cast<long double>(x) - levels[j]) / (static_cast<long double>(levels[i]) - levels[j]);
      }
      sum += term;
    }
    return rounded<T>(sum);
  };
}

TEST(Lut, EveryValue) {
  // The unit stretches one set of points over the range of each type. The last level lies beyond
  // the maximum in all three, 301 for 8u, 77101 for 16u and 45301 for 16s, so an interval is cut
  // off by the type. Values beyond the limits test the clamping.
  const auto check = []<class T>(OneChannel<T> step, OneChannel<T> linear, OneChannel<T> cubic, int unit) {
    const std::vector<int> levels{-201 * unit, -100 * unit, 3 * unit, 38 * unit, 101 * unit, 300 * unit + 1},
        values{-150 * unit, 40 * unit, -17 * unit, 140 * unit, 300 * unit, 20 * unit};
    checkEveryValue<T>(step, values, levels, throughPoints<T>(values, levels, 1));
    checkEveryValue<T>(linear, values, levels, throughPoints<T>(values, levels, 2));
    checkEveryValue<T>(cubic, values, levels, throughPoints<T>(values, levels, 4));
  };
  check.operator()<Pxl8u>(pxliLUT_8u_C1R, pxliLUT_Linear_8u_C1R, pxliLUT_Cubic_8u_C1R, 1);
  check.operator()<Pxl16u>(pxliLUT_16u_C1R, pxliLUT_Linear_16u_C1R, pxliLUT_Cubic_16u_C1R, 257);
  check.operator()<Pxl16s>(pxliLUT_16s_C1R, pxliLUT_Linear_16s_C1R, pxliLUT_Cubic_16s_C1R, 151);
}

// Values and what becomes of them, in an image of few pixels and in one of many.
struct Example {
  std::vector<int> levels, values;
  // Pairs of an input and its expected result.
  std::vector<std::pair<int, int>> results;
};
template <class T>
void checkExamples(OneChannel<T> call, const std::vector<Example>& examples) {
  for (const Example& example : examples) {
    SCOPED_TRACE("levels " + ::testing::PrintToString(example.levels));
    for (const auto& [x, want] : example.results) {
      // The same value goes through an image of one pixel and one of 65,536.
      for (int width : {1, 1 << 16}) {
        const std::vector<T> src(width, static_cast<T>(x));
        std::vector<T> dst(width);
        const int step = width * static_cast<int>(sizeof(T)), count = static_cast<int>(example.levels.size());
        EXPECT_EQ(
            call(src.data(), step, dst.data(), step, {width, 1}, example.values.data(), example.levels.data(), count),
            pxlOk);
        // Looks at the last pixel, which is also the first one in the small image.
        EXPECT_EQ(dst.back(), want) << "for " << x << " in " << width << " pixels";
      }
    }
  }
}

TEST(Lut, Steps) {
  // Steps need one value fewer than levels, as the last level only ends an interval. In the first
  // example the interval from 100 to 50 is empty, while 0 to 100 and 50 to 150 overlap, so 50
  // gives 3.
  const std::vector<Example> all{
      {{0, 100, 50, 150}, {1, 2, 3}, {{0, 1}, {49, 1}, {50, 3}, {149, 3}, {150, 150}}},  // the later interval counts
      {{0, 200, 100}, {9, 4}, {{99, 9}, {100, 100}, {150, 150}}},  // nothing changes from the last level on
      {{100, 50, 200}, {1, 2}, {{49, 49}, {50, 2}, {199, 2}}},
      {{300, 0, 100}, {5, 6}, {{0, 6}, {99, 6}, {100, 100}}},
      {{-9, 0}, {5}, {{0, 0}}}};
  checkExamples<Pxl8u>(pxliLUT_8u_C1R, all);
  checkExamples<Pxl16u>(pxliLUT_16u_C1R, all);
  checkExamples<Pxl16s>(pxliLUT_16s_C1R, all);
  // A level of 256 lets the last interval include 255. The values 300 and -1 are cut to 255 and 0.
  checkExamples<Pxl8u>(pxliLUT_8u_C1R, {{{0, 256}, {300}, {{0, 255}, {255, 255}}},
                                        {{0, 255}, {-1}, {{254, 0}, {255, 255}}},
                                        {{256, 300}, {7}, {{255, 255}}}});
  checkExamples<Pxl16u>(pxliLUT_16u_C1R, {{{0, 65536}, {70000}, {{65535, 65535}, {0, 65535}}},
                                          {{0, 65535}, {-1}, {{65534, 0}, {65535, 65535}}},
                                          {{65536, 70000}, {7}, {{65535, 65535}}}});
  // The limits of the type may lie inside an interval or on its first or last level. In the last
  // example -32768 is the end of the interval and so stays as it is.
  checkExamples<Pxl16s>(pxliLUT_16s_C1R, {{{-65536, 65536}, {5}, {{-32768, 5}, {32767, 5}}},
                                          {{-32768, 0, 9}, {40000, -65536}, {{-1, 32767}, {0, -32768}}},
                                          {{-40000, -32768}, {5}, {{-32768, -32768}}}});
}

TEST(Lut, Lines) {
  // Lines run from the value at one level to that at the next. With equal levels 10 and 10 the
  // first interval is empty, so 10 starts at 5. Where intervals overlap the later one counts
  // again: 60 lies 10 above the level 50 and gives 0 + 10, while 40 still follows the first line.
  const std::vector<Example> all{{{0, 2}, {0, 1}, {{1, 1}}},     // halves go up
                                 {{0, 22}, {0, 15}, {{11, 7}}},  // but for the rounding of the slope
                                 {{10, 10, 20}, {1, 5, 9}, {{9, 9}, {10, 5}, {15, 7}, {19, 9}, {20, 20}}},
                                 {{0, 100, 50, 200}, {0, 100, 0, 150}, {{40, 40}, {60, 10}, {150, 100}, {200, 200}}},
                                 {{-50, 50}, {0, 100}, {{0, 50}, {49, 99}, {50, 50}}}};
  checkExamples<Pxl8u>(pxliLUT_Linear_8u_C1R, all);
  checkExamples<Pxl16u>(pxliLUT_Linear_16u_C1R, all);
  checkExamples<Pxl16s>(pxliLUT_Linear_16s_C1R, all);
  // A single value of an interval within the type gets the value at the level, also where the interval lies above.
  checkExamples<Pxl8u>(pxliLUT_Linear_8u_C1R, {{{0, 128, 300, 400}, {0, 50, 100, 200}, {{254, 87}, {255, 100}}},
                                               {{-10, 1}, {7, 100}, {{0, 7}, {1, 1}}},
                                               {{300, 400, 500}, {7, 9, 0}, {{254, 254}, {255, 9}}},
                                               {{0, 256}, {255, 0}, {{1, 254}, {128, 128}, {255, 1}}},
                                               {{0, 10}, {-20, 300}, {{0, 0}, {1, 12}, {9, 255}, {10, 10}}}});
  // 65534 follows the line to 70000: 100 + 100 * 35534 / 40000 is 188.8, so 189. 65535 is all that
  // the type has left for the next interval, and it gets that interval's first value, 200.
  checkExamples<Pxl16u>(pxliLUT_Linear_16u_C1R,
                        {{{0, 30000, 70000, 80000}, {0, 100, 200, 300}, {{65534, 189}, {65535, 200}}},
                         {{0, 65536}, {65535, 0}, {{1, 65534}, {32767, 32768}, {32768, 32768}, {65535, 1}}}});
  // The third example shows the rounding below zero: the line gives -0.75, -1.5 and -2.25, which
  // become -1, -1 and -2.
  checkExamples<Pxl16s>(pxliLUT_Linear_16s_C1R,
                        {{{0, 30000, 40000, 50000}, {0, 100, 200, 300}, {{32766, 128}, {32767, 200}}},
                         {{-65536, -32767}, {0, 1000}, {{-32768, 0}, {-32767, -32767}}},
                         {{0, 4}, {0, -3}, {{1, -1}, {2, -1}, {3, -2}}},
                         {{-32768, 32768}, {32767, -32768}, {{-1, 0}, {0, 0}, {1, -1}, {32767, -32767}}}});
}

TEST(Lut, Cubics) {
  // The curve through these points is 1.275 * x * (30 - x). At 3 it gives 103.275 and at 12 it
  // gives 275.4, which bytes cut to 255 and 16-bit types keep as 275.
  const std::vector<int> levels{0, 10, 20, 30}, values{0, 255, 255, 0};
  checkExamples<Pxl8u>(pxliLUT_Cubic_8u_C1R, {{levels, values, {{3, 103}, {6, 184}, {12, 255}, {29, 37}, {30, 30}}},
                                              {{0, 10, 20}, {0, 100, 0}, {{5, 50}, {15, 50}}}});  // too few points
  checkExamples<Pxl16u>(pxliLUT_Cubic_16u_C1R, {{levels, values, {{12, 275}, {15, 287}}},
                                                {{0, 100, 70000, 80000}, {5, 6, 7, 8}, {{65535, 7}}}});
  // At a level the curve gives that point's own value, even where neighbours are close and far
  // apart in value, as with -100 at 5 and 50 at 6.
  checkExamples<Pxl16s>(
      pxliLUT_Cubic_16s_C1R,
      {{{-20, -10, 0, 10}, {-30, -100, -5, 7}, {{-21, -21}, {-15, -101}, {-5, -58}, {3, 19}, {9, 17}, {10, 10}}},
       {{0, 5, 6, 20}, {0, -100, 50, 10}, {{5, -100}, {6, 50}}},
       {{0, 5, 7, 20}, {0, -100, 50, 10}, {{5, -100}, {6, -33}}}});
  // One channel with too few points gives all of them straight lines.
  const int few[] = {0, 10, 20}, *allLevels[] = {levels.data(), few, levels.data()}, counts[] = {4, 3, 4};
  const int* allValues[] = {values.data(), values.data(), values.data()};
  const Pxl8u src[] = {5, 5, 5};
  Pxl8u dst[3];
  // At 5 the straight line gives 127.5, rounded to 128. A cubic would give 159 in channels 0 and
  // 2, so the result shows that these follow channel 1.
  EXPECT_EQ(pxliLUT_Cubic_8u_C3R(src, 3, dst, 3, {1, 1}, allValues, allLevels, counts), pxlOk);
  for (Pxl8u x : dst) EXPECT_EQ(x, 128);
  // Equal levels have no cubic, which must not trap where the caller wants that.
  std::feclearexcept(FE_ALL_EXCEPT);
  // Two levels of 10 would lead to a division by zero in the formula for the cubic.
  const int jump[] = {0, 10, 10, 20};
  EXPECT_EQ(pxliLUT_Cubic_8u_C1R(src, 3, dst, 3, {3, 1}, values.data(), jump, 4), pxlOk);
  // Dividing a number by zero raises the first flag, and zero by zero the second. They were
  // cleared before the call, so a set flag could come only from it.
  EXPECT_FALSE(std::fetestexcept(FE_DIVBYZERO | FE_INVALID));
}

TEST(Lut, Floats) {
  const auto check = [](OneChannel<Pxl32f> call, const std::vector<Pxl32f>& levels, const std::vector<Pxl32f>& values,
                        Pxl32f x, Pxl32f want) {
    // Source and destination are the same variable, so x holds the result afterwards.
    EXPECT_EQ(call(&x, 4, &x, 4, {1, 1}, values.data(), levels.data(), static_cast<int>(levels.size())), pxlOk);
    // Compares bits, since a NaN is not equal to itself, and 0 and -0 would count as equal.
    EXPECT_TRUE(sameBits(x, want)) << x << ", not " << want;
  };
  const Pxl32f payload = std::bit_cast<Pxl32f>(0x7fa12345), infinity = INFINITY;
  // The first interval that holds a value counts, also beyond the last level.
  for (auto [x, want] : {std::pair{70.0f, 1.0f}, {120, 3}, {150, 150}, {-1, -1}})
    check(pxliLUT_32f_C1R, {0, 100, 50, 150}, {1, 2, 3}, x, want);
  // 150 is beyond the last level, 100, but inside the interval from 0 to 200. The same points
  // leave an integer of 150 unchanged.
  check(pxliLUT_32f_C1R, {0, 200, 100}, {9, 4}, 150, 9);
  // -0 is not below 0, so it belongs to the interval, and the NaN must arrive with its bits
  // intact.
  check(pxliLUT_32f_C1R, {0, 1}, {payload}, -0.0f, payload);
  // Comparisons with NaN are false, so neither interval next to that level holds 0, and the value
  // stays.
  check(pxliLUT_32f_C1R, {-infinity, NAN, 5, 9}, {1, 2, 3}, 0, 0);
  for (auto call : {pxliLUT_32f_C1R, pxliLUT_Linear_32f_C1R, pxliLUT_Cubic_32f_C1R}) {
    // None of these lies in an interval: 4 is the last level itself, and a NaN is not in any
    // range.
    for (Pxl32f x : {payload, infinity, -infinity, 4.0f, -0.5f}) check(call, {0, 1, 2, 4}, {5, 6, 7, 8}, x, x);
  }
  check(pxliLUT_Linear_32f_C1R, {0, 10, 20}, {0, 100, 0}, 15, 50);
  // 60 lies in two intervals, and the first one gives 60. Integers take the later one and get 10.
  check(pxliLUT_Linear_32f_C1R, {0, 100, 50, 200}, {0, 100, 0, 150}, 60, 60);
  check(pxliLUT_Linear_32f_C1R, {0, 100, 50, 200}, {0, 100, 0, 150}, 150, 100);
  // The interval from 5 to 5 is empty, so the line starts with the second value: 2 + 2.5 / 5 =
  // 2.5.
  check(pxliLUT_Linear_32f_C1R, {5, 5, 10}, {1, 2, 3}, 7.5f, 2.5f);
  // The slope is a float: 1 / 3 and its multiple are rounded.
  check(pxliLUT_Linear_32f_C1R, {0, 3}, {0, 1}, 1.5f, static_cast<Pxl32f>(1.5 * static_cast<double>(1 / 3.0f)));
  // A parabola is its own curve.
  check(pxliLUT_Cubic_32f_C1R, {0, 1, 2, 4, 8}, {0, 1, 4, 16, 64}, 3, 9);
  // 6 is in the last interval, whose window is moved back to the levels 1, 2, 4 and 8. A straight
  // line would give 40.
  check(pxliLUT_Cubic_32f_C1R, {0, 1, 2, 4, 8}, {0, 1, 4, 16, 64}, 6, 36);
}

TEST(Lut, ChecksInOrder) {
  Pxl8u u[4] = {9, 9, 9, 9};
  const int points[] = {0, 10}, *lists[] = {points, points, points}, *holes[] = {points, nullptr, points};
  const int counts[] = {2, 2, 2}, few[] = {1, 2, 2};
  // Pointer, size, step and count are wrong together. The next calls repair one fault at a time,
  // which brings up the next error in the order.
  EXPECT_EQ(pxliLUT_8u_C1R(u, 0, u, 4, {0, 1}, points, nullptr, 1), pxlErrNullPtr);
  EXPECT_EQ(pxliLUT_8u_C1R(u, 0, u, 4, {0, 1}, points, points, 1), pxlErrSize);
  EXPECT_EQ(pxliLUT_8u_C1R(u, 4, u, 0, {1, 1}, points, points, 1), pxlErrStep);
  // One level does not enclose an interval, so at least two are needed.
  EXPECT_EQ(pxliLUT_8u_C1R(u, 4, u, 4, {1, 1}, points, points, 1), pxlErrLutLevels);
  // Several channels look at their points first, at those of channel 0 before those of channel 1.
  EXPECT_EQ(pxliLUT_8u_C3R(u, 0, u, 4, {0, 1}, lists, holes, nullptr), pxlErrNullPtr);
  // Channel 0 has too few levels and channel 1 has no list. The count is reported, so the first
  // channel is checked completely before the second.
  EXPECT_EQ(pxliLUT_8u_C3R(u, 0, u, 4, {0, 1}, lists, holes, few), pxlErrLutLevels);
  EXPECT_EQ(pxliLUT_8u_C3R(u, 0, u, 4, {0, 1}, lists, holes, counts), pxlErrNullPtr);
  // With valid points, the size is reached next, and after it the step.
  EXPECT_EQ(pxliLUT_8u_C3R(u, 0, u, 4, {0, 1}, lists, lists, counts), pxlErrSize);
  EXPECT_EQ(pxliLUT_8u_C3IR(u, 0, {1, 1}, lists, lists, counts), pxlErrStep);
  EXPECT_EQ(u[0], 9);
}

#ifdef __linux__
// The memory for so many curves has a size beyond 32 bits.
TEST(Lut, ManyLevels) {
  const Repeated memory;
  auto* levels = reinterpret_cast<Pxl32f*>(memory.data);
  for (int i = 0; i < 5; ++i) levels[i] = 8.0f * static_cast<Pxl32f>(i);
  Pxl32f x = 2;
  const PxlResult status = pxliLUT_Cubic_32f_C1IR(&x, 4, {1, 1}, levels + 1, levels, 178956972);
  // Running out of memory is an accepted outcome, but then x must still have its old value.
  EXPECT_TRUE(status == pxlOk ? x == 10 : status == pxlErrNoMem && x == 2) << status << ", " << x;
}
#endif

}  // namespace
}  // namespace pxli::test
