/*
 * Compares the median filters with medians taken directly from lists of pixel offsets. Source
 * supplies random pixels with just the margin a mask needs, checkMedian gathers each window, and
 * medianOf picks its middle value; the wrappers for rectangles, codes and layouts translate a
 * filter's arguments into such a list. Filters with borders get their expected windows through
 * beyond, and colour filters are checked against a search for the pixel with the smallest sum of
 * distances. Further tests fix the results for signed zeros, NaNs and sums affected by rounding,
 * the order of the argument checks, and the buffer sizes.
 */
#include <algorithm>
#include <array>
#include <cmath>

#include "support/image.h"

namespace pxli::test {
namespace {

// A region with a margin on each side, from an odd address to the end of its memory: the sanitizer sees every read
// beyond it.
template <class T>
class Source {
 public:
  // Margins are in pixels, width_ is in elements and includes them. For 4 pixels of 3 channels
  // with one pixel on each side it is (1 + 4 + 1) x 3 = 18.
  Source(PxliRoiSize size, int channels, PxliOffset before, PxliOffset behind)
      : channels_(channels),
        before_(before),
        width_((before.x + size.width + behind.x) * channels),
        bytes_(1 + sizeof(T) * width_ * (before.y + size.height + behind.y)) {
    // The first byte only shifts the address and belongs to no element, hence the - 1.
    for (size_t i = 0; i < (bytes_.size() - 1) / sizeof(T); ++i) first()[i] = randomValue<T>();
  }

  // The region's first element, not that of the memory: the margin before it is reached with
  // negative indices.
  const T* data() const { return &at(0, 0); }
  // In bytes, as the filters expect, and including both margins.
  int step() const { return width_ * static_cast<int>(sizeof(T)); }
  // Element x of row y, both counted from the region's first element.
  const T& at(int x, int y) const { return first()[(y + before_.y) * width_ + before_.x * channels_ + x]; }
  // as_const selects the overload above; without it this method would call itself.
  T& at(int x, int y) { return const_cast<T&>(std::as_const(*this).at(x, y)); }

 private:
  // Const, so that both versions of at() can share it; the cast gives back the write access that
  // the constructor and the non-const at() need.
  T* first() const { return reinterpret_cast<T*>(const_cast<unsigned char*>(bytes_.data()) + 1); }

  int channels_;
  PxliOffset before_;
  // Has to stay declared before bytes_: members are initialized in the order of declaration, and
  // the size of bytes_ is computed from this one.
  int width_;
  std::vector<unsigned char> bytes_;
};

// Works on a copy because nth_element reorders it. The element at index size / 2 is the true
// middle for an odd count, which the callers here keep to; for 9 values it is index 4.
template <class T>
T medianOf(std::vector<T> values) {
  const auto less = [](T x, T y) {
    if constexpr (std::is_floating_point_v<T>) {
      // Puts -0.0 before 0.0. With a plain < the two would be equal and either could end up in the
      // middle.
      if (x == y) return std::signbit(x) > std::signbit(y);
    }
    return x < y;
  };
  const auto middle = values.begin() + values.size() / 2;
  std::nth_element(values.begin(), middle, values.end(), less);
  return *middle;
}

// call(source, destination) must give the median of the source's elements at the offsets, in pixels, around each pixel.
template <class T, class Call>
void checkMedian(PxliRoiSize size, int shift, Layout layout, const std::vector<PxliOffset>& mask, Call call) {
  // Finds how far the mask reaches on each side, so that the source has no spare pixels. Offsets 0
  // to 2 in a row give a margin of 0 before and 2 behind. Starting from 0 keeps a margin from
  // becoming negative.
  PxliOffset before = {0, 0}, behind = {0, 0};
  for (const PxliOffset at : mask) {
    before = {std::max(before.x, -at.x), std::max(before.y, -at.y)};
    behind = {std::max(behind.x, at.x), std::max(behind.y, at.y)};
  }
  const int channels = layout.channels;
  Source<T> src(size, channels, before, behind);
  TestImage<T> dst(size.width * channels, size.height, shift);
  // A copy of what the destination held before the call, for the elements that the filter must
  // leave alone.
  const TestImage<T> old = dst.fillRandom();
  ASSERT_EQ(call(src, dst), pxlOk);
  expectImage(dst, [&](int x, int y) {
    // With an alpha layout the last channel of each pixel has to keep its old value.
    if (layout.alpha && x % channels == channels - 1) return old.at(x, y);
    std::vector<T> window;
    // x counts elements, so a step of one pixel is `channels` elements and the window stays within
    // one channel.
    for (const PxliOffset at : mask) window.push_back(src.at(x + at.x * channels, y + at.y));
    return medianOf(window);
  });
}

// Lists the offsets row by row from the top left; a 3 x 3 mask with anchor {1, 1} runs from {-1,
// -1} to {1, 1}. checkColours relies on this order to settle ties.
std::vector<PxliOffset> rectangle(PxliRoiSize size, PxliOffset anchor) {
  std::vector<PxliOffset> mask;
  for (int y = 0; y < size.height; ++y) {
    for (int x = 0; x < size.width; ++x) mask.push_back({x - anchor.x, y - anchor.y});
  }
  return mask;
}

// Buffer is empty for filters without a work buffer and a single pointer type for the others, so
// one call expression below fits both.
template <class T, class... Buffer>
void checkRectangles(Layout layout, PxlResult(PXLI_CALL* filter)(const T*, int, T*, int, PxliRoiSize, PxliRoiSize,
                                                                 PxliOffset, Buffer...)) {
  Pxl8u buffer = 0;
  const auto check = [&](PxliRoiSize size, int shift, PxliRoiSize mask) {
    SCOPED_TRACE(::testing::Message() << "mask " << mask.width << " x " << mask.height);
    // Any pixel of the mask may be the anchor, so its margins are usually uneven and a mix-up of
    // the sides shows.
    const PxliOffset anchor = {static_cast<int>(randomBits()() % mask.width),
                               static_cast<int>(randomBits()() % mask.height)};
    checkMedian<T>(size, shift, layout, rectangle(mask, anchor), [&](const auto& src, auto& dst) {
      return filter(src.data(), src.step(), dst.data(), dst.step(), size, mask, anchor, Buffer(&buffer)...);
    });
  };
  for (const PxliRoiSize mask : {PxliRoiSize{3, 3}, {5, 5}})
    forShapes([&](int width, int shift) { check({width, 2}, shift, mask); });
  check({300, 20}, 0, {5, 5});
  // 257 x 257 is 66049 values, more than a 16-bit count can hold, in case they are all alike.
  // Limited to one-byte types.
  if (sizeof(T) == 1) check({3, 2}, 0, {257, 257});
  // Masks of one pixel, one row or one column and uneven ones, on regions that are themselves a
  // single pixel, row or column.
  for (const PxliRoiSize mask : {PxliRoiSize{1, 1}, {3, 1}, {1, 5}, {7, 1}, {1, 7}, {3, 5}, {9, 7}, {35, 3}, {3, 35}}) {
    for (const PxliRoiSize size : {PxliRoiSize{1, 1}, {40, 1}, {1, 40}}) check(size, 1, mask);
  }
  check({140, 36}, 1, {9, 7});
}

// CHECK is a parameter here: each test passes its own macro of that name, which pastes the type
// into the function names, and undefines it afterwards.
#define FOR_TYPES(CHECK) \
  CHECK(8u);             \
  CHECK(16u);            \
  CHECK(16s)

TEST(Median, Rectangles) {
#define CHECK(type)                                   \
  checkRectangles(C1, pxliFilterMedian_##type##_C1R); \
  checkRectangles(C3, pxliFilterMedian_##type##_C3R); \
  checkRectangles(C4, pxliFilterMedian_##type##_C4R); \
  checkRectangles(AC4, pxliFilterMedian_##type##_AC4R)
  FOR_TYPES(CHECK);
#undef CHECK
  checkRectangles(C1, pxliFilterMedian_32f_C1R);
  checkRectangles(C3, pxliFilterMedian_32f_C3R);
  checkRectangles(C4, pxliFilterMedian_32f_C4R);
  checkRectangles(C1, pxliFilterMedian_64f_C1R);
}

// For filters that take a code instead of a size and an anchor. The caller must pass the offsets
// that belong to the code, centred on the pixel, since nothing here derives one from the other.
template <class T>
void checkCode(Layout layout, PxliMaskCode code, const std::vector<PxliOffset>& mask,
               PxlResult(PXLI_CALL* filter)(const T*, int, T*, int, PxliRoiSize, PxliMaskCode)) {
  SCOPED_TRACE(::testing::Message() << "mask " << code);
  forShapes([&](int width, int shift) {
    const PxliRoiSize size = {width, 2};
    checkMedian<T>(size, shift, layout, mask, [&](const auto& src, auto& dst) {
      return filter(src.data(), src.step(), dst.data(), dst.step(), size, code);
    });
  });
}

// The anchors are the middle of each line, 1 of 3 and 2 of 5, because these functions take none.
TEST(Median, Lines) {
#define CHECK_LAYOUT(type, layout)                                                                   \
  checkCode(layout, mask3x1, rectangle({3, 1}, {1, 0}), pxliFilterMedianHoriz_##type##_##layout##R); \
  checkCode(layout, mask5x1, rectangle({5, 1}, {2, 0}), pxliFilterMedianHoriz_##type##_##layout##R); \
  checkCode(layout, mask1x3, rectangle({1, 3}, {0, 1}), pxliFilterMedianVert_##type##_##layout##R);  \
  checkCode(layout, mask1x5, rectangle({1, 5}, {0, 2}), pxliFilterMedianVert_##type##_##layout##R)
#define CHECK(type)       \
  CHECK_LAYOUT(type, C1); \
  CHECK_LAYOUT(type, C3); \
  CHECK_LAYOUT(type, C4); \
  CHECK_LAYOUT(type, AC4)
  FOR_TYPES(CHECK);
#undef CHECK
#undef CHECK_LAYOUT
}

TEST(Median, Crosses) {
  const std::vector<PxliOffset> small = {{0, -1}, {-1, 0}, {0, 0}, {1, 0}, {0, 1}};
  std::vector<PxliOffset> large = small;
  // Adds the outer tips to the small cross, which makes 9 pixels rather than the 25 of the full
  // square.
  large.insert(large.end(), {{0, -2}, {-2, 0}, {2, 0}, {0, 2}});
#define CHECK_LAYOUT(type, layout)                                               \
  checkCode(layout, mask3x3, small, pxliFilterMedianCross_##type##_##layout##R); \
  checkCode(layout, mask5x5, large, pxliFilterMedianCross_##type##_##layout##R)
#define CHECK(type)       \
  CHECK_LAYOUT(type, C1); \
  CHECK_LAYOUT(type, C3); \
  CHECK_LAYOUT(type, AC4)
  FOR_TYPES(CHECK);
#undef CHECK
#undef CHECK_LAYOUT
}

// The centre counts `weight` times; an even weight is lowered, with a warning.
TEST(Median, WeightedCentre) {
  for (int weight = 1; weight <= 12; ++weight) {
    SCOPED_TRACE(::testing::Message() << "weight " << weight);
    std::vector<PxliOffset> mask = rectangle({3, 3}, {1, 1});
    // The rectangle already has the centre once, so weight - 1 copies are added, rounded down to
    // an even number: weight 3 adds 2, weight 4 also 2, weight 12 adds 10. The window thus keeps
    // an odd count.
    mask.insert(mask.end(), (weight - 1) / 2 * 2, {0, 0});
    forShapes([&](int width, int shift) {
      const PxliRoiSize size = {width, 2};
      checkMedian<Pxl8u>(size, shift, C1, mask, [&](const auto& src, auto& dst) {
        const PxlResult result =
            pxliFilterMedianWeightedCenter3x3_8u_C1R(src.data(), src.step(), dst.data(), dst.step(), size, weight);
        // Subtracts the result that is due, so a correct call leaves 0, which checkMedian accepts
        // as pxlOk. An even weight without its warning fails, and so does a warning for an odd
        // one.
        return result - (weight % 2 == 0 ? pxlWarnEvenWeight : pxlOk);
      });
    });
  }
}

TEST(Median, Planes) {
  forShapes([](int width, int shift) {
    TestImage<Pxl8u> a(width, 2, shift), b(width, 2, 5), c(width, 2), dst(width, 2, 2);
    a.fillRandom(), b.fillRandom(), c.fillRandom();
    // Captures a copy of a, because the second call below overwrites the original; b and c do not
    // change and are taken by reference.
    const auto expected = [&, a = a](int x, int y) { return medianOf<Pxl8u>({a.at(x, y), b.at(x, y), c.at(x, y)}); };
    const Pxl8u* const planes[] = {a.data(), b.data(), c.data()};
    // The function takes one step for all three planes, so a, b and c need equal steps although
    // they start at different shifts.
    ASSERT_EQ(pxliMedian_8u_P3C1R(planes, a.step(), dst.data(), dst.step(), {width, 2}), pxlOk);
    expectImage(dst, expected);
    ASSERT_EQ(pxliMedian_8u_P3C1R(planes, a.step(), a.data(), a.step(), {width, 2}), pxlOk);
    expectImage(a, expected);
  });
}

// What a filter with a border sees: memory on the sides that have it, elsewhere the value or the nearest pixel.
template <class T>
T beyond(const Source<T>& src, PxliRoiSize size, int border, T value, int x, int y) {
  const auto inMemory = [=](int side) { return (border & 0xf) == borderInMemory || border & side; };
  // For each side, the coordinate to use beyond it: the requested one if there is memory,
  // otherwise that of the nearest edge. In a region 4 pixels wide without memory on the right, x =
  // 5 becomes 3.
  const int left = inMemory(borderInMemoryLeft) ? x : 0, right = inMemory(borderInMemoryRight) ? x : size.width - 1;
  const int top = inMemory(borderInMemoryTop) ? y : 0, bottom = inMemory(borderInMemoryBottom) ? y : size.height - 1;
  const int nearX = x < 0 ? left : x >= size.width ? right : x, nearY = y < 0 ? top : y >= size.height ? bottom : y;
  // A pixel is made up as soon as one coordinate had to move. In a corner with memory on the left
  // but not above, a constant border gives the value, and replication takes row 0 at the negative
  // x.
  const bool made = nearX != x || nearY != y;
  return made && (border & 0xf) == borderConstant ? value : src.at(nearX, nearY);
}

template <class T>
void checkBorder(PxlPixelType type, PxlResult(PXLI_CALL* filter)(const T*, int, T*, int, PxliRoiSize, PxliRoiSize,
                                                                 PxliBorderKind, T, Pxl8u*)) {
  for (const PxliRoiSize mask : {PxliRoiSize{1, 1}, {3, 1}, {1, 5}, {3, 3}, {5, 5}, {3, 5}, {7, 7}, {1, 9}}) {
    for (const PxliRoiSize size : {PxliRoiSize{1, 1}, {4, 3}, {5, 40}, {33, 6}, {50, 45}}) {
      // Kinds with and without flags for single sides, also several at once.
      for (const int border : {0x00, 0x01, 0x06, 0x50, 0x81, 0x30, 0xf1}) {
        SCOPED_TRACE(::testing::Message() << "mask " << mask.width << " x " << mask.height << ", region " << size.width
                                          << " x " << size.height << ", border " << border);
        const PxliOffset margin = {mask.width / 2, mask.height / 2};
        Source<T> src(size, 1, margin, margin);
        // The pass in place overwrites src, so the expected medians are read from this copy.
        const Source<T> original = src;
        const T value = randomValue<T>();
        const auto expected = [&](int x, int y) {
          std::vector<T> window;
          for (const PxliOffset at : rectangle(mask, margin))
            window.push_back(beyond(original, size, border, value, x + at.x, y + at.y));
          return medianOf(window);
        };
        int bufferSize = 0;
        ASSERT_EQ(pxliFilterMedianBorderGetBufferSize(size, mask, type, 1, &bufferSize), pxlOk);
        // Has exactly the size that the query returned, so a filter that needs more runs past the
        // end of the vector.
        std::vector<Pxl8u> buffer(bufferSize);
        TestImage<T> dst(size.width, size.height, 1);
        ASSERT_EQ(filter(src.data(), src.step(), dst.data(), dst.step(), size, mask, border, value, buffer.data()),
                  pxlOk);
        expectImage(dst, expected);
        // In place.
        T* image = &src.at(0, 0);
        ASSERT_EQ(filter(image, src.step(), image, src.step(), size, mask, border, value, buffer.data()), pxlOk);
        // Brings the result into dst, row by row without the margins, to compare it in the same
        // way.
        for (int y = 0; y < size.height; ++y) std::copy_n(&src.at(0, y), size.width, dst.row(y));
        expectImage(dst, expected);
        if (::testing::Test::HasFailure()) return;
      }
    }
  }
}

TEST(Median, Borders) {
  checkBorder(pixelType8u, pxliFilterMedianBorder_8u_C1R);
  checkBorder(pixelType16u, pxliFilterMedianBorder_16u_C1R);
  checkBorder(pixelType16s, pxliFilterMedianBorder_16s_C1R);
  checkBorder(pixelType32f, pxliFilterMedianBorder_32f_C1R);
}

// Nothing is written under a mask of one pixel: this image is read-only.
TEST(Median, SinglePixelsInPlaceWithBorders) {
  static const Pxl8u image[] = {3, 1, 2};
  Pxl8u buffer[256];
  Pxl8u* const srcDst = const_cast<Pxl8u*>(image);
  EXPECT_EQ(pxliFilterMedianBorder_8u_C1R(srcDst, 3, srcDst, 3, {3, 1}, {1, 1}, borderReplicate, 0, buffer), pxlOk);
}

// Under most masks zeros have an order, and so have numbers that are not.
TEST(Median, OrdersAllFloats) {
  // Takes the window by value, so shuffling it leaves the caller's list in order for the next
  // change. The 15 values form 5 rows of 3, each 24 bytes long, and the median is at index 7 of
  // the sorted order.
  const auto run = [](std::vector<Pxl64f> window) {
    std::shuffle(window.begin(), window.end(), randomBits());
    Pxl8u buffer;
    Pxl64f median = 0;
    pxliFilterMedian_64f_C1R(window.data(), 24, &median, 8, {1, 1}, {3, 5}, {0, 0}, &buffer);
    return median;
  };
  std::vector<Pxl64f> zeros(15, 0.0);
  // 7 negative and 8 positive zeros: index 7 is the first positive one. One more negative zero
  // below moves the boundary, and the median becomes -0.0.
  std::fill_n(zeros.begin(), 7, -0.0);
  EXPECT_TRUE(sameBits(run(zeros), 0.0));
  zeros[7] = -0.0;
  EXPECT_TRUE(sameBits(run(zeros), -0.0));
  std::vector<Pxl64f> nans(15, std::numeric_limits<double>::quiet_NaN());
  // 7 infinities, a 1 and 7 NaNs: the 1 is the median only if these NaNs sort above all numbers.
  std::fill_n(nans.begin(), 7, -std::numeric_limits<double>::infinity());
  nans[7] = 1;
  EXPECT_EQ(run(nans), 1);
  // With the sign changed they sort below everything. The order is then 7 NaNs, 7 negative
  // infinities and the 1, so index 7 is the first infinity.
  for (int i = 8; i < 15; ++i) nans[i] = -nans[i];
  EXPECT_EQ(run(nans), -std::numeric_limits<double>::infinity());
}

// Sorts as 64f masks of few elements do: the largest of the first values, of equal ones the earliest but for the
// second, changes places with the last value where it is larger.
void sortByExchange(double* v, int n) {
  for (int last = n - 1; last > 0; --last) {
    // Starts at index 1 unless v[0] is larger; when only two values are left, v[1] is the last one
    // itself and the start is 0. For 0.0, -0.0, -1.0 the first round picks the -0.0 and swaps it
    // to the end, the second leaves -1.0, 0.0, -0.0. The middle is 0.0, where an order by sign
    // would give -0.0.
    int largest = last > 1 && !(v[1] < v[0]);
    for (int i = 2; i < last; ++i) {
      if (v[i] > v[largest]) largest = i;
    }
    if (v[largest] > v[last]) std::swap(v[largest], v[last]);
  }
}

// Of zeros with different signs, the one that this procedure leaves in the middle is the median.
TEST(Median, ChoosesBetweenZeros) {
  // Both return the second argument when the two compare equal, so the order of the arguments
  // decides which zero survives. std::min and std::max would return the first.
  const auto lower = [](double a, double b) { return a < b ? a : b; };
  const auto higher = [](double a, double b) { return a > b ? a : b; };
  for (int i = 0; i < 2000; ++i) {
    std::array<double, 9> v;
    // Few distinct values make zeros of both signs meet in the middle often.
    for (double& x : v) x = std::array{-1.0, -0.0, 0.0, 1.0}[randomBits()() % 4];
    Pxl8u buffer;
    for (const int n : {3, 5}) {
      double median, sorted[5];
      // The mask is one column wide with a step of one double, so the window is simply the first n
      // values of v.
      pxliFilterMedian_64f_C1R(v.data(), 8, &median, 8, {1, 1}, {1, n}, {0, 0}, &buffer);
      std::copy_n(v.data(), n, sorted);
      sortByExchange(sorted, n);
      ASSERT_TRUE(sameBits(median, sorted[n / 2]));
    }
    double median, s[3][3];
    pxliFilterMedian_64f_C1R(v.data(), 24, &median, 8, {1, 1}, {3, 3}, {0, 0}, &buffer);
    for (int x = 0; x < 3; ++x) {
      // s[x] is column x from top to bottom, and after sorting holds its smallest, middle and
      // largest value.
      for (int y = 0; y < 3; ++y) s[x][y] = v[y * 3 + x];
      sortByExchange(s[x], 3);
    }
    // The median of the three column medians. Of nine values the median is the middle one of this,
    // the largest column minimum and the smallest column maximum, so the other values need no
    // sorting.
    const double middle = higher(lower(s[1][1], s[0][1]), lower(s[2][1], higher(s[0][1], s[1][1])));
    const double low = higher(s[2][0], higher(s[0][0], s[1][0])), high = lower(s[2][2], lower(s[0][2], s[1][2]));
    // Again a median of three. Changing the order of the arguments would keep the number but could
    // return the other zero.
    ASSERT_TRUE(sameBits(median, higher(lower(middle, low), lower(high, higher(low, middle)))));
  }
}

// A window has the same median in every row of an image, also where it lies between equal zeros or beside NaNs.
TEST(Median, IsTheSameInEveryRow) {
  static constexpr int width = 9, height = 40;
  // zero passes the element type as well as the value, and its negation gives -0.0 in that type.
  const auto check = [](auto zero, int n, auto filter) {
    using T = decltype(zero);
    const T values[] = {-1, -zero, zero, 1, std::numeric_limits<T>::quiet_NaN()};
    // The anchor is the window's first pixel, so all additional rows and columns lie to the right
    // and below, n - 1 of each.
    TestImage<T> src(width + n - 1, height + n - 1), all(width, height), one(width, 1);
    src.fill([&] { return values[randomBits()() % 5]; });
    ASSERT_EQ(filter(src.data(), src.step(), all.data(), all.step(), PxliRoiSize{width, height}), pxlOk);
    for (int y = 0; y < height; ++y) {
      // Filters a region of one row starting at row y. This has no rows before it to carry
      // anything over from, unlike the same row in the full image.
      ASSERT_EQ(filter(src.row(y), src.step(), one.data(), one.step(), PxliRoiSize{width, 1}), pxlOk);
      expectImage(one, [&](int x, int) { return all.at(x, y); });
    }
  };
  for (const int n : {3, 5, 7}) {
    // a... stands for source, step, destination, step and size; mask and anchor are added here,
    // and for 64f the buffer as well.
    check(0.0f, n, [n](auto... a) { return pxliFilterMedian_32f_C1R(a..., {n, n}, {0, 0}); });
    Pxl8u buffer;
    check(0.0, n, [&](auto... a) { return pxliFilterMedian_64f_C1R(a..., {n, n}, {0, 0}, &buffer); });
  }
}

// The first pixel, row by row, with the smallest sum of distances to the others.
template <class T>
void checkColours(Layout layout, PxlResult(PXLI_CALL* filter)(const T*, int, T*, int, PxliRoiSize, PxliMaskCode)) {
  const int channels = layout.channels;
  for (const int n : {3, 5}) {
    for (const PxliRoiSize size : {PxliRoiSize{1, 1}, {2, 3}, {40, 5}}) {
      Source<T> src(size, channels, {n / 2, n / 2}, {n / 2, n / 2});
      TestImage<T> dst(size.width * channels, size.height, 1);
      if (std::is_floating_point_v<T>) {
        // Distances of whole numbers are exact.
        for (int y = -n / 2; y < size.height + n / 2; ++y) {
          // -n / 2 is (-n) / 2, which truncates to -1 for 3 and -2 for 5, so the margins are
          // filled too. The values are 0 to 8.
          for (int x = -n / 2 * channels; x < (size.width + n / 2) * channels; ++x) src.at(x, y) = randomBits()() % 9;
        }
      }
      const TestImage<T> old = dst.fillRandom();
      // The mask code is n written twice as decimal digits: 11 x 3 = 33 and 11 x 5 = 55.
      ASSERT_EQ(filter(src.data(), src.step(), dst.data(), dst.step(), size, 11 * n), pxlOk);
      expectImage(dst, [&](int x, int y) {
        const int c = x % channels;
        // Alpha is neither part of the distances nor written.
        if (c == 3) return old.at(x, y);
        const auto window = rectangle({n, n}, {n / 2, n / 2});
        const auto sum = [&](PxliOffset p) {
          double sum = 0;
          for (const PxliOffset q : window) {
            for (int k = 0; k < 3; ++k) {
              // x - c is the first channel of the pixel, so the sum is the same for all three
              // channels and they are taken from one and the same pixel.
              const int i = x - c + k;
              sum += std::abs(1.0 * src.at(i + p.x * channels, y + p.y) - src.at(i + q.x * channels, y + q.y));
            }
          }
          return sum;
        };
        // min_element returns the first of equal minima, and the window is listed row by row,
        // which gives the required pixel on a tie.
        const auto best = *std::min_element(window.begin(), window.end(),
                                            [&](PxliOffset p, PxliOffset q) { return sum(p) < sum(q); });
        return src.at(x + best.x * channels, y + best.y);
      });
    }
  }
}

TEST(Median, Colours) {
  checkColours(C3, pxliFilterMedianColor_8u_C3R);
  checkColours(AC4, pxliFilterMedianColor_8u_AC4R);
  checkColours(C3, pxliFilterMedianColor_16s_C3R);
  checkColours(AC4, pxliFilterMedianColor_16s_AC4R);
  checkColours(C3, pxliFilterMedianColor_32f_C3R);
  checkColours(AC4, pxliFilterMedianColor_32f_AC4R);
}

// Rounding decides between colours that are equally near to the others, so the order in which float distances are added
// shows. The sums of the choices come from a plain program that adds them in that order, one at a time.
TEST(Median, AddsFloatDistancesInOrder) {
  constexpr int width = 100, height = 20;
  for (const auto& [mask, expected] : {std::pair{mask3x3, 2439307092u}, {mask5x5, 3637310674u}}) {
    // The last digit of the code is the mask's side: 33 gives 3 / 2 = 1, 55 gives 5 / 2 = 2.
    const int margin = mask % 10 / 2;
    Source<Pxl32f> src({width, height}, 3, {margin, margin}, {margin, margin});
    // The standard fixes the sequence of this generator and its default seed, so the pixels are
    // the same everywhere. The expected sums depend on drawing the values in just this order,
    // margins included.
    std::minstd_rand bits;
    for (int y = -margin; y < height + margin; ++y) {
      // Most multiples of 0.1f are not exact in binary, so adding them in another order can change
      // the last bits of a sum.
      for (int x = -margin * 3; x < (width + margin) * 3; ++x) src.at(x, y) = 0.1f * (bits() % 10);
    }
    TestImage<Pxl32f> dst(width * 3, height);
    pxliFilterMedianColor_32f_C3R(src.data(), src.step(), dst.data(), dst.step(), {width, height}, mask);
    unsigned sum = 0;
    for (int y = 0; y < height; ++y) {
      // Mixes in the exact bits and the position of each element; the unsigned arithmetic may
      // wrap.
      for (int x = 0; x < width * 3; ++x) sum = 31 * sum + std::bit_cast<unsigned>(dst.at(x, y));
    }
    EXPECT_EQ(sum, expected);
  }
}

// An infinite value is in the sums of all pixels around it. When it has left the window, these are not numbers.
TEST(Median, ChoosesAmongSumsThatAreNotNumbers) {
  // 3 rows of 5 pixels with 3 channels. The region is the two pixels from image[1][1]; their
  // windows are columns 0 to 2 and 1 to 3.
  Pxl32f image[3][5][3] = {}, dst[3][3];
  image[1][0][0] = std::numeric_limits<float>::infinity();
  // No other pixel has 7 in channel 1, so finding it in the result identifies the first pixel of
  // the first window.
  image[0][0][1] = 7;
  // Marks the rows of column 1, the first of the second window, with 1, 2, 3 in channel 2; a 3 in
  // the result therefore means the last row.
  for (int y = 0; y < 3; ++y) image[y][1][2] = static_cast<float>(y + 1);
  image[0][3][0] = image[1][3][0] = 9;  // the entering pixel of the last row is the nearest to the others
  pxliFilterMedianColor_32f_C3R(image[1][1], sizeof image[0], dst[0], sizeof dst, {2, 1}, mask3x3);
  EXPECT_EQ(dst[0][1], 7);  // the first pixel
  EXPECT_EQ(dst[1][2], 3);  // the first pixel of the last row
}

// The first failing check decides, and nothing is written.
TEST(Median, ChecksInOrder) {
  Pxl8u u[200] = {1, 2, 3};
  Pxl16u w[9] = {};
  Pxl32f f[200] = {};
  Pxl64f d[9] = {};
  // Up to the next comment each call repairs the fault that the previous one reported, so the
  // errors appear in the order of the checks: pointers, region, step, mask, anchor.
  EXPECT_EQ(pxliFilterMedian_8u_C1R(u, 0, nullptr, 3, {0, 1}, {3, 3}, {1, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliFilterMedian_8u_C1R(u, 0, u, 3, {0, 1}, {3, 3}, {1, 1}), pxlErrSize);
  EXPECT_EQ(pxliFilterMedian_8u_C1R(u, 0, u, 3, {1, 1}, {2, 3}, {1, 1}), pxlErrStep);
  EXPECT_EQ(pxliFilterMedian_8u_C1R(u, 3, u, 3, {1, 1}, {3, 4}, {3, 1}), pxlErrMaskSize);
  EXPECT_EQ(pxliFilterMedian_8u_C1R(u, 3, u, 3, {1, 1}, {3, -1}, {3, 1}), pxlErrMaskSize);
  EXPECT_EQ(pxliFilterMedian_8u_C1R(u, 3, u, 3, {1, 1}, {3, 3}, {3, 1}), pxlErrAnchor);
  // Functions with a buffer compare the step with the row of the neighbourhoods, after the anchor.
  EXPECT_EQ(pxliFilterMedian_32f_C3R(f, 35, f, 12, {1, 1}, {3, 1}, {3, 0}, nullptr), pxlErrAnchor);
  // A row of the neighbourhood has 3 pixels x 3 channels x 4 bytes = 36 bytes, so 35 is one too
  // few and 36 is accepted below.
  EXPECT_EQ(pxliFilterMedian_32f_C3R(f, 35, f, 12, {1, 1}, {3, 1}, {1, 0}, nullptr), pxlErrStep);
  EXPECT_EQ(pxliFilterMedian_32f_C3R(f, 36, f + 100, 12, {1, 1}, {3, 1}, {0, 0}, nullptr), pxlOk);
  // This one rejects a null buffer, while the 32f call above succeeds with it.
  EXPECT_EQ(pxliFilterMedian_64f_C1R(d, 24, d, 24, {1, 1}, {3, 1}, {0, 0}, nullptr), pxlErrNullPtr);

  EXPECT_EQ(pxliFilterMedianHoriz_8u_C1R(u, 3, u, 0, {1, 1}, mask1x3), pxlErrStep);
  // A column's code is no valid mask for the horizontal filter, although the code itself exists.
  EXPECT_EQ(pxliFilterMedianHoriz_8u_C1R(u, 3, u, 3, {1, 1}, mask1x3), pxlErrMaskSize);
  EXPECT_EQ(pxliFilterMedianVert_8u_C1R(u, 3, u, 3, {1, 1}, mask3x3), pxlErrMaskSize);
  EXPECT_EQ(pxliFilterMedianCross_8u_C1R(u, 3, u, 3, {1, 1}, mask3x1), pxlErrMaskSize);
  EXPECT_EQ(pxliFilterMedianColor_8u_C3R(u, 3, u, 0, {1, 1}, 35), pxlErrStep);
  EXPECT_EQ(pxliFilterMedianColor_8u_C3R(u, 3, u, 3, {1, 1}, 35), pxlErrMaskSize);
  EXPECT_EQ(pxliFilterMedianWeightedCenter3x3_8u_C1R(u, 0, u, 3, {1, 1}, 0), pxlErrStep);
  EXPECT_EQ(pxliFilterMedianWeightedCenter3x3_8u_C1R(u, 3, u, 3, {1, 1}, 0), pxlErrMedianWeight);

  const Pxl8u* const planes[] = {u, u, nullptr};
  // The pointers in the array are looked at after the region, so the null plane shows up only once
  // the region is valid.
  EXPECT_EQ(pxliMedian_8u_P3C1R(planes, 1, u, 1, {0, 1}), pxlErrSize);
  EXPECT_EQ(pxliMedian_8u_P3C1R(planes, 1, u, 1, {1, 1}), pxlErrNullPtr);

  // Again one fault fewer in each call: region, alignment of the step, mask, border.
  EXPECT_EQ(pxliFilterMedianBorder_16u_C1R(w, 3, w, 2, {0, 1}, {2, 1}, 3, 0, u), pxlErrSize);
  EXPECT_EQ(pxliFilterMedianBorder_16u_C1R(w, 3, w, 2, {1, 1}, {2, 1}, 3, 0, u), pxlErrStepAlign);
  EXPECT_EQ(pxliFilterMedianBorder_16u_C1R(w, 2, w, 2, {1, 1}, {2, 1}, 3, 0, u), pxlErrMaskSize);
  EXPECT_EQ(pxliFilterMedianBorder_16u_C1R(w, 2, w, 2, {1, 1}, {1, 1}, 3, 0, u), pxlErrBadArg);
  EXPECT_EQ(u[0], 1);
}

TEST(Median, BufferSizes) {
  // An arbitrary start value that the failed queries must leave as it is.
  int size = 7;
  EXPECT_EQ(pxliFilterMedianGetBufferSize_32f({0, 1}, {5, 5}, 2, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliFilterMedianGetBufferSize_32f({0, 1}, {5, 4}, 2, &size), pxlErrSize);
  EXPECT_EQ(pxliFilterMedianGetBufferSize_32f({9, 9}, {5, 4}, 2, &size), pxlErrMaskSize);
  EXPECT_EQ(pxliFilterMedianGetBufferSize_32f({9, 9}, {5, 5}, 2, &size), pxlErrChannelCount);
  // The region is small here; the error comes from the mask of about 16 million pixels.
  EXPECT_EQ(pxliFilterMedianGetBufferSize_64f({9, 9}, {4001, 4001}, 1, &size), pxlErrSize);
  EXPECT_EQ(pxliFilterMedianBorderGetBufferSize({9, 9}, {5, 5}, pixelType32s, 3, &size), pxlErrDataType);
  EXPECT_EQ(pxliFilterMedianBorderGetBufferSize({9, 9}, {5, 5}, pixelType8u, 3, &size), pxlErrChannelCount);
  EXPECT_EQ(pxliFilterMedianBorderGetBufferSize({1 << 30, 9}, {5, 5}, pixelType8u, 1, &size), pxlErrSize);
  EXPECT_EQ(size, 7);
  // The query is an argument, so it has finished and stored its result before the body reads size.
  const auto is = [&](PxlResult result, int expected) {
    EXPECT_EQ(result, pxlOk);
    EXPECT_EQ(size, expected);
  };
  is(pxliFilterMedianGetBufferSize_32f({9, 9}, {5, 5}, 3, &size), 100);
  is(pxliFilterMedianGetBufferSize_64f({9, 9}, {3, 3}, 1, &size), 1360);
  is(pxliFilterMedianGetBufferSize_64f({9, 9}, {7, 7}, 4, &size), 6800);
  // The sizes are fixed as exact numbers, so a change in how a filter uses its buffer shows up
  // here even if the medians stay right.
  is(pxliFilterMedianBorderGetBufferSize({100, 50}, {5, 5}, pixelType8u, 1, &size), 2720);
  is(pxliFilterMedianBorderGetBufferSize({100, 50}, {7, 7}, pixelType8u, 1, &size), 4064);
  is(pxliFilterMedianBorderGetBufferSize({100, 50}, {1, 3}, pixelType16u, 1, &size), 2592);
  is(pxliFilterMedianBorderGetBufferSize({4, 3}, {5, 5}, pixelType16s, 1, &size), 128);
  is(pxliFilterMedianBorderGetBufferSize({20, 10}, {3, 3}, pixelType32f, 1, &size), 1248);
}

}  // namespace
}  // namespace pxli::test
