/*
 * Tests the functions that find the least and the greatest value of each channel, with or without
 * its position. Integers and positions are compared with a scan pixel by pixel, 32f values with
 * FloatLanes, which repeats the order of comparisons because NaN and zeros of both signs make the
 * result depend on it. Macros build the function names from type and layout and hand them to the
 * two check templates. The last tests cover argument checks and odd addresses.
 */
#include <algorithm>

#include "stats/values.h"
#include "support/layouts.h"

namespace pxli::test {
namespace {

constexpr float infinity = std::numeric_limits<float>::infinity(), nan = std::numeric_limits<float>::quiet_NaN();

// The order of comparisons in 32f regions: lanes take the elements of a row, and the lanes that a partly filled group
// of four leaves out take the starting value.
class FloatLanes {
 public:
  // The lanes are filled only here and takeRow never resets them, so one object stands for one
  // region and one extreme.
  FloatLanes(Layout layout, bool max, float start) : layout_(layout), max_(max), start_(start) {
    std::fill_n(lane_, 12, start);
  }

  // With one channel, what whole blocks leave over goes in parts of 4, 2 and 1 that each begin at
  // lane 0. Of 15 elements, 0 to 7 fill eight lanes, 8 to 11 go to lanes 0 to 3, 12 and 13 to
  // lanes 0 and 1, and 14 to lane 0.
  void takeRow(const float* row, int width) {
    const int n = width * layout_.channels, block = layout_.channels == 3 ? 12 : 8;
    int i = 0;
    for (; i + block <= n; i += block) take(row + i, block);
    // With several channels the rest is taken in one piece from lane 0, so a lane still belongs to
    // one channel. An empty rest touches no lane.
    if (layout_.channels != 1) return take(row + i, n - i);
    for (int part : {4, 2, 1}) {
      if (n - i >= part) {
        take(row + i, part);
        i += part;
      }
    }
  }

  // Joins the lanes of channel c: every third one for three channels, c and c + 4 for four. The
  // nesting and the order of arguments are part of the expected result, as they can decide which
  // zero or NaN survives.
  float result(int c) const {
    const float* l = lane_;
    const auto of = [this](float a, float b) { return extremeOf(max_, a, b); };
    switch (layout_.channels) {
      case 1:
        return of(of(of(l[1], l[5]), of(l[3], l[7])), of(of(l[0], l[4]), of(l[2], l[6])));
      case 3:
        return c == 0   ? of(of(l[3], l[9]), of(l[6], l[0]))
               : c == 1 ? of(of(l[7], l[1]), of(l[10], l[4]))
                        : of(of(l[11], l[5]), of(l[2], l[8]));
      default:
        return of(l[c], l[4 + c]);
    }
  }

 private:
  void take(const float* x, int n) {
    // Rounds n up to whole groups of four: 2 elements touch lanes 0 to 3, and lanes 2 and 3 are
    // compared with the start.
    for (int i = 0; i < (n + 3) / 4 * 4; ++i) lane_[i] = extremeOf(max_, lane_[i], i < n ? x[i] : start_);
  }

  Layout layout_;
  bool max_;
  float start_, lane_[12];
};

template <class T>
using One = PxlResult(PXLI_CALL*)(const T*, int, PxliRoiSize, T*);
template <class T>
using Both = PxlResult(PXLI_CALL*)(const T*, int, PxliRoiSize, T*, T*);

template <class T>
void checkValues(Layout layout, One<T> min, One<T> max, Both<T> minMax) {
  forShapes([&](int width, int shift) {
    const int height = 3;
    TestImage<T> src(width * layout.channels, height, shift);
    src.fill(extremeValue<T>);
    // Marks the outputs, so that the last loop notices a write to a channel without a result.
    const T untouched = 77;
    T low[4], high[4], lowest[4], highest[4];
    for (T* p : {low, high, lowest, highest}) std::fill_n(p, 4, untouched);
    EXPECT_EQ(min(src.data(), src.step(), {width, height}, low), pxlOk);
    EXPECT_EQ(max(src.data(), src.step(), {width, height}, high), pxlOk);
    EXPECT_EQ(minMax(src.data(), src.step(), {width, height}, lowest, highest), pxlOk);
    for (int c = 0; c < results(layout); ++c) {
      T want[2];
      for (bool isMax : {false, true}) {
        const T start = isMax ? std::numeric_limits<T>::lowest() : std::numeric_limits<T>::max();
        if constexpr (std::is_integral_v<T>) {
          want[isMax] = start;
          for (int y = 0; y < height; ++y) {
            for (int x = 0; x < width; ++x)
              want[isMax] = extremeOf(isMax, want[isMax], src.at(x * layout.channels + c, y));
          }
        } else {
          FloatLanes lanes(layout, isMax, start);
          for (int y = 0; y < height; ++y) lanes.takeRow(src.row(y), width);
          want[isMax] = lanes.result(c);
        }
      }
      // Compares bits, since == would accept a zero of the wrong sign and refuse an expected NaN.
      // The unary plus prints 8-bit values as numbers.
      EXPECT_TRUE(sameBits(low[c], want[0])) << +low[c] << ", not " << +want[0] << " in channel " << c;
      EXPECT_TRUE(sameBits(high[c], want[1])) << +high[c] << ", not " << +want[1] << " in channel " << c;
      EXPECT_TRUE(sameBits(lowest[c], low[c]) && sameBits(highest[c], high[c])) << "channel " << c;
    }
    for (int c = results(layout); c < 4; ++c) {
      EXPECT_TRUE(low[c] == untouched && high[c] == untouched && lowest[c] == untouched && highest[c] == untouched);
    }
  });
}

#define CHECK_VALUES(type, layout)                                                           \
  checkValues<Pxl##type>(layout, pxliMin_##type##_##layout##R, pxliMax_##type##_##layout##R, \
                         pxliMinMax_##type##_##layout##R)

TEST(MinMax, Integers) {
  FOR_LAYOUTS(CHECK_VALUES, 8u);
  FOR_LAYOUTS(CHECK_VALUES, 16u);
  FOR_LAYOUTS(CHECK_VALUES, 16s);
}

TEST(MinMax, OrderOfFloatComparisons) { FOR_LAYOUTS(CHECK_VALUES, 32f); }

template <class T>
using Indx = PxlResult(PXLI_CALL*)(const T*, int, PxliRoiSize, T*, int*, int*);

template <class T, class Value>
void checkPositions(Layout layout, bool max, Indx<T> find, Value pixelValue) {
  forShapes([&](int width, int shift) {
    const int height = 4;
    TestImage<T> src(width * layout.channels, height, shift);
    src.fill(pixelValue);
    T value[4] = {77, 77, 77, 77};
    int column[4] = {-1, -1, -1, -1}, row[4] = {-1, -1, -1, -1};
    EXPECT_EQ(find(src.data(), src.step(), {width, height}, value, column, row), pxlOk);
    for (int c = 0; c < results(layout); ++c) {
      int bestX = 0, bestY = 0;
      const auto at = [&](int x, int y) { return src.at(x * layout.channels + c, y); };
      for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
          const T v = at(x, y), best = at(bestX, bestY);
          // Strict comparisons keep the first of equal pixels in reading order, and any number
          // replaces a NaN. For the maximum of NaN, 2, 2 the result is column 1. An image of NaN
          // alone keeps column 0 and row 0.
          if ((max ? v > best : v < best) || (best != best && v == v)) bestX = x, bestY = y;
        }
      }
      const T best = at(bestX, bestY);
      EXPECT_EQ(column[c], bestX) << "channel " << c;
      EXPECT_EQ(row[c], bestY) << "channel " << c;
      EXPECT_TRUE(value[c] == best || (value[c] != value[c] && best != best)) << +value[c] << ", not " << +best;
      if constexpr (std::is_floating_point_v<T>) {
        // In a row with zeros of both signs the order of comparisons decides, unless the very first pixel is one.
        if (best == 0 && std::none_of(src.row(bestY), src.row(bestY) + src.width(), [](T v) { return v != v; })) {
          // Only the row of the best pixel is replayed. An infinite start cannot win against the
          // zero that was found, so lanes filled up with it do not affect the sign.
          FloatLanes lanes(layout, max, max ? -infinity : infinity);
          lanes.takeRow(src.row(bestY), width);
          // With several channels a zero in the first pixel keeps its sign whatever follows; with
          // one channel the lanes decide even then.
          const T want = layout.channels > 1 && at(0, 0) == 0 ? at(0, 0) : lanes.result(c);
          EXPECT_TRUE(sameBits(value[c], want)) << "sign of zero in channel " << c;
        }
      }
    }
    for (int c = results(layout); c < 4; ++c) EXPECT_TRUE(value[c] == 77 && column[c] == -1 && row[c] == -1);
  });
}

#define CHECK_RANDOM(type, layout)                                                                     \
  checkPositions<Pxl##type>(layout, false, pxliMinIndx_##type##_##layout##R, extremeValue<Pxl##type>); \
  checkPositions<Pxl##type>(layout, true, pxliMaxIndx_##type##_##layout##R, extremeValue<Pxl##type>)

TEST(MinMaxIndx, FirstPixelWithTheValue) {
  FOR_LAYOUTS(CHECK_RANDOM, 8u);
  FOR_LAYOUTS(CHECK_RANDOM, 16u);
  FOR_LAYOUTS(CHECK_RANDOM, 16s);
  FOR_LAYOUTS(CHECK_RANDOM, 32f);
}

// NaN never hides a value, and no position lies outside the image.
#define CHECK_NAN(type, layout)                                                              \
  for (unsigned rare : {1, 2, 10}) {                                                         \
    for (float other : {infinity, -infinity, 0.0f, -0.0f}) {                                 \
      const auto value = [rare, other] { return randomBits()() % rare == 0 ? nan : other; }; \
      checkPositions<Pxl32f>(layout, false, pxliMinIndx_##type##_##layout##R, value);        \
      checkPositions<Pxl32f>(layout, true, pxliMaxIndx_##type##_##layout##R, value);         \
    }                                                                                        \
  }

// The rates 1, 2 and 10 give images of NaN alone, of about half and of about a tenth. The other
// pixels include both infinities, for which a strict comparison with an infinite start would find
// no position.
TEST(MinMaxIndx, PassesOverNan) { FOR_LAYOUTS(CHECK_NAN, 32f); }

TEST(MinMaxIndx, ZerosOfBothSigns) {
  // All pixels compare equal, so column 0 and row 0 are expected everywhere. What remains is the
  // sign: that of the first pixel for C3 and AC4, that of the lanes for C1.
  const auto zero = [] { return randomBits()() % 2 ? 0.0f : -0.0f; };
  checkPositions<Pxl32f>(C1, false, pxliMinIndx_32f_C1R, zero);
  checkPositions<Pxl32f>(C1, true, pxliMaxIndx_32f_C1R, zero);
  checkPositions<Pxl32f>(C3, false, pxliMinIndx_32f_C3R, zero);
  checkPositions<Pxl32f>(AC4, true, pxliMaxIndx_32f_AC4R, zero);
}

// A later row counts although the first one holds the type's extreme in some channels.
TEST(MinMaxIndx, StopsOnlyWhenNothingCanChange) {
  // Two rows of one pixel: two channels reach 255, the greatest 8u, at once, but the third rises
  // from 7 to 9 in the second row.
  const Pxl8u src[2][3] = {{255, 255, 7}, {0, 255, 9}};
  Pxl8u value[3];
  int x[3], y[3];
  EXPECT_EQ(pxliMaxIndx_8u_C3R(src[0], 3, {1, 2}, value, x, y), pxlOk);
  EXPECT_EQ(value[2], 9);
  EXPECT_EQ(y[0] * 100 + y[1] * 10 + y[2], 1);
}

TEST(MinMax, ChecksInOrder) {
  const Pxl32f src[3] = {1, 2, 4};
  Pxl32f a = -1, b = -1;
  int x = -1, y = -1;
  // Where a null pointer and an empty size meet, the pointer is reported.
  EXPECT_EQ(pxliMin_32f_C1R(nullptr, 4, {0, 1}, &a), pxlErrNullPtr);
  EXPECT_EQ(pxliMinMax_32f_C1R(src, 4, {0, 1}, &a, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliMinMax_32f_C1R(src, 4, {1, 0}, &a, &b), pxlErrSize);
  EXPECT_EQ(pxliMaxIndx_32f_C1R(src, 4, {0, 1}, &a, &x, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliMaxIndx_32f_C1R(src, 4, {0, 1}, &a, &x, &y), pxlErrSize);
  EXPECT_TRUE(a == -1 && b == -1 && x == -1 && y == -1);
  // Any step will do; rows are counted in the order in which they are read.
  EXPECT_EQ(pxliMaxIndx_32f_C1R(src + 2, -4, {1, 3}, &a, &x, &y), pxlOk);
  // The rows are read as 4, 2 and 1, so the maximum is in row 0 although it lies last in memory.
  EXPECT_TRUE(a == 4 && x == 0 && y == 0);
}

// Elements may lie at any address, also an odd one.
TEST(MinMax, OddAddresses) {
  char bytes[1 + 4 * 40];
  for (int i = 0; i < 40; ++i) {
    // 7 and 40 have no common factor, so each value from 0 to 39 occurs once. 39 comes at i = 28,
    // as 28 * 7 + 3 = 199, which is column 8 of row 1 when a row has 20.
    const float value = static_cast<float>((i * 7 + 3) % 40);
    std::memcpy(bytes + 1 + 4 * i, &value, 4);
  }
  const auto* src = reinterpret_cast<const float*>(bytes + 1);
  float min, max, at;
  int x, y;
  EXPECT_EQ(pxliMinMax_32f_C1R(src, 80, {20, 2}, &min, &max), pxlOk);
  EXPECT_EQ(pxliMaxIndx_32f_C1R(src, 80, {20, 2}, &at, &x, &y), pxlOk);
  EXPECT_TRUE(min == 0 && max == 39 && at == 39);
  EXPECT_TRUE(x == 8 && y == 1) << x << ", " << y;
}

}  // namespace
}  // namespace pxli::test
