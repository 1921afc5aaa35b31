/*
 * Compares dilation and erosion, by a fixed 3x3 square or a mask of cells, to the greatest and
 * smallest member of each neighbourhood. Ordinary values go through checkForms, which reduces a
 * window to its members; the adapters onImage and inPlace give functions with and without a mask
 * one signature for it. NaN, infinities and signed zeros go through checkEverywhere with results
 * written out by hand, because there the order of comparison matters. Other tests cover tall
 * images, unusual steps, error codes and failed allocation.
 */
#include <cmath>

#include "filter/windows.h"

namespace pxli::test {
namespace {

constexpr float inf = std::numeric_limits<float>::infinity(), nan = std::numeric_limits<float>::quiet_NaN(),
                largest = std::numeric_limits<float>::max();

// Cells go row by row, and any value but 0 makes a member. At least one must be set, since
// greatest and smallest dereference what would be the end iterator of an empty list.
struct Mask {
  PxliRoiSize size;
  PxliOffset anchor;
  std::vector<Pxl8u> cells;
};

const Mask square{{3, 3}, {1, 1}, std::vector<Pxl8u>(9, 1)};
// Values such as 7, 128 and 255 check that a cell need not be 1 to count. In the 4x2 mask the
// anchor {3, 0} is on a 0 cell, so a pixel need not belong to its own neighbourhood.
const Mask masks[] = {{{1, 1}, {0, 0}, {255}},
                      {{3, 3}, {1, 1}, {0, 1, 0, 1, 1, 1, 0, 1, 0}},
                      {{4, 2}, {3, 0}, {0, 0, 7, 0, 0, 0, 0, 1}},
                      {{2, 5}, {0, 4}, {1, 0, 0, 1, 0, 0, 0, 0, 128, 1}},
                      // Cells side by side are looked at together: 1 to 9 of them, at both ends and with gaps.
                      {{9, 5}, {3, 1}, {1, 1, 1, 1, 1, 1, 1, 1, 1,  //
                                        0, 1, 1, 1, 1, 1, 1, 1, 0,  //
                                        0, 0, 0, 9, 1, 1, 0, 0, 0,  //
                                        1, 0, 1, 1, 1, 1, 1, 1, 1,  //
                                        1, 1, 1, 1, 0, 1, 1, 1, 1}},
                      {{5, 5}, {2, 2}, std::vector<Pxl8u>(25, 1)},
                      {{11, 4}, {5, 2}, std::vector<Pxl8u>(44, 1)},
                      {{6, 12}, {2, 9}, std::vector<Pxl8u>(72, 1)}};

constexpr auto greatest = [](const auto& values) { return *std::max_element(values.begin(), values.end()); };
constexpr auto smallest = [](const auto& values) { return *std::min_element(values.begin(), values.end()); };

// The values under the cells that are not 0.
template <class T>
std::vector<T> members(const Mask& mask, const std::vector<T>& window) {
  std::vector<T> values;
  for (size_t i = 0; i < window.size(); ++i) {
    if (mask.cells[i] != 0) values.push_back(window[i]);
  }
  return values;
}

// The functions of one name, for an image and in place.
template <class T>
void checkForms(Layout layout, const Mask& mask, auto extreme, auto call, auto... callInPlace) {
  // The pack may be empty. The fold below then does nothing, which is how masked C4 and 64f are
  // checked without an in-place function.
  checkWindows<T>(layout, mask.size, mask.anchor, call,
                  [&](const std::vector<T>& window) { return extreme(members(mask, window)); });
  (checkInPlace<T>(layout, mask.size, mask.anchor, call, callInPlace), ...);
}

// For functions without a mask, or with `mask` as its last arguments.
constexpr auto onImage = [](auto f, auto... mask) {
  // The mask's size and anchor at the end are dropped: a 3x3 function has no use for them, and a
  // masked one gets them from the captured arguments. The cells are captured as a pointer, so the
  // Mask must outlive the call.
  return [=](auto* src, int srcStep, auto* dst, int dstStep, PxliRoiSize size, PxliRoiSize, PxliOffset) {
    return f(src, srcStep, dst, dstStep, size, mask...);
  };
};
constexpr auto inPlace = [](auto f, auto... mask) {
  return
      [=](auto* srcDst, int step, PxliRoiSize size, PxliRoiSize, PxliOffset) { return f(srcDst, step, size, mask...); };
};

#define CHECK(type, layout)                                                                    \
  checkForms<Pxl##type>(layout, square, greatest, onImage(pxliDilate3x3_##type##_##layout##R), \
                        inPlace(pxliDilate3x3_##type##_##layout##IR));                         \
  checkForms<Pxl##type>(layout, square, smallest, onImage(pxliErode3x3_##type##_##layout##R),  \
                        inPlace(pxliErode3x3_##type##_##layout##IR))
#define CHECK_TYPE(type) \
  CHECK(type, C1);       \
  CHECK(type, C3);       \
  CHECK(type, C4);       \
  CHECK(type, AC4)

TEST(Morphology, Square) {
  CHECK_TYPE(8u);
  CHECK_TYPE(16u);
  CHECK_TYPE(32f);
  checkForms<Pxl64f>(C1, square, greatest, onImage(pxliDilate3x3_64f_C1R));
  checkForms<Pxl64f>(C1, square, smallest, onImage(pxliErode3x3_64f_C1R));
}

#undef CHECK
#undef CHECK_TYPE

#define MASK mask.cells.data(), mask.size, mask.anchor
// The optional third argument is the in-place suffix. CHECK(8u, C1, IR) adds pxliDilate_8u_C1IR,
// while for CHECK(8u, C4) __VA_OPT__ drops the comma together with the in-place call.
#define CHECK(type, layout, ...)                                                                     \
  checkForms<Pxl##type>(layout, mask, greatest,                                                      \
                        onImage(pxliDilate_##type##_##layout##R, MASK)                               \
                            __VA_OPT__(, inPlace(pxliDilate_##type##_##layout##__VA_ARGS__, MASK))); \
  checkForms<Pxl##type>(layout, mask, smallest,                                                      \
                        onImage(pxliErode_##type##_##layout##R, MASK)                                \
                            __VA_OPT__(, inPlace(pxliErode_##type##_##layout##__VA_ARGS__, MASK)))
#define CHECK_TYPE(type) \
  CHECK(type, C1, IR);   \
  CHECK(type, C3, IR);   \
  CHECK(type, C4);       \
  CHECK(type, AC4, IR)

TEST(Morphology, Masks) {
  for (const Mask& mask : masks) {
    CHECK_TYPE(8u);
    CHECK_TYPE(16u);
    CHECK_TYPE(32f);
  }
}

// Higher than the bands that the functions work in.
TEST(Morphology, ManyRows) {
  const PxliRoiSize size{90, 75};
  for (const Mask& mask : masks) {
    auto image = surroundedBy<Pxl8u>(mask.size, mask.anchor, 4, size);
    const auto before = image;
    TestImage<Pxl8u> dst(4 * size.width, size.height);
    const TestImage<Pxl8u> dstBefore = dst.fillRandom();
    // Here x counts elements, four to a pixel: x = 6 is channel 2 of pixel 1. It reads the copy,
    // because the in-place call below overwrites image.
    const auto expected = [&](int x, int y) {
      return smallest(members(
          mask, under<Pxl8u>(mask.size, mask.anchor, x / 4, y, [&](int i, int j) { return before.at(i, j, x % 4); })));
    };
    EXPECT_EQ(pxliErode_8u_AC4R(image.data(), image.step(), dst.data(), dst.step(), size, mask.cells.data(), mask.size,
                                mask.anchor),
              pxlOk);
    expectImage(dst, [&](int x, int y) { return x % 4 == 3 ? dstBefore.at(x, y) : expected(x, y); });
    EXPECT_EQ(pxliErode_8u_AC4IR(regionOf(image), image.step(), size, mask.cells.data(), mask.size, mask.anchor),
              pxlOk);
    int wrong = 0;
    for (int y = 0; y < size.height; ++y) {
      for (int x = 0; x < 4 * size.width; ++x)
        wrong += image.at(x / 4, y, x % 4) != (x % 4 == 3 ? before.at(x / 4, y, 3) : expected(x, y));
    }
    EXPECT_EQ(wrong, 0);
  }
}

// Rows that share places in the cache make for lower bands.
TEST(Morphology, RowsOfPages) {
  const PxliRoiSize size{90, 19};
  for (const Mask& mask : masks) {
    for (int step : {2048, 4096}) {
      const auto src = surroundedBy<Pxl8u>(mask.size, mask.anchor, 1, size);
      // An element is one byte, so 1958 or 4006 more after a row of 90 put rows 2048 or 4096 bytes
      // apart. Every second row, or each one, then begins at the same offset modulo 4096.
      TestImage<Pxl8u> dst(size.width, size.height, 0, step - size.width);
      EXPECT_EQ(
          pxliErode_8u_C1R(src.data(), src.step(), dst.data(), step, size, mask.cells.data(), mask.size, mask.anchor),
          pxlOk);
      expectImage(dst, [&](int x, int y) {
        return smallest(
            members(mask, under<Pxl8u>(mask.size, mask.anchor, x, y, [&](int i, int j) { return src.at(i, j, 0); })));
      });
    }
  }
}

// A neighbourhood that repeats along an image, in all channels, must give one result everywhere; and so must its
// negative for the opposite function.
template <class T>
void checkEverywhere(int channels, const std::vector<float>& window, PxliRoiSize mask, PxliOffset anchor, T expected,
                     auto dilate, auto erode) {
  // Eroding the negated window must give the negated dilation, so one expected value serves both.
  // Multiplying by sign again before comparing also restores the sign of a zero.
  for (const bool negative : {false, true}) {
    const T sign = negative ? -1 : 1;
    // The window repeats 13 times across. The output is mask.width - 1 pixels narrower, so that no
    // neighbourhood leaves the source: with width 3 and one channel, 39 elements give 37.
    TestImage<T> src(13 * mask.width * channels, mask.height), dst(src.width() - (mask.width - 1) * channels, 1);
    for (int y = 0; y < src.height(); ++y) {
      for (int x = 0; x < src.width(); ++x) src.at(x, y) = sign * window[y * mask.width + x / channels % mask.width];
    }
    const T* first = src.row(anchor.y) + anchor.x * channels;
    const PxliRoiSize size{dst.width() / channels, 1};
    EXPECT_EQ(negative ? erode(first, src.step(), dst.data(), dst.step(), size)
                       : dilate(first, src.step(), dst.data(), dst.step(), size),
              pxlOk);
    for (int x = 0; x < dst.width(); ++x) {
      // Only every mask.width-th pixel sees the window in its written order. Between them its
      // columns are rotated, which can change the result when there are NaNs or equal zeros. With
      // width 3, pixels 0, 3 and so on to 36 remain. The fourth channel is passed over for C4 as
      // well as AC4, since only the number of channels is known here.
      if (x / channels % mask.width != 0 || (channels == 4 && x % 4 == 3)) continue;
      const T found = sign * dst.at(x, 0);
      EXPECT_TRUE(std::isnan(expected) ? std::isnan(found) : sameBits(found, expected))
          << found << ", not " << expected << ", in element " << x << " of " << channels << " channels"
          << (negative ? ", eroded" : "");
    }
  }
}

// A NaN takes the place of what was found before it, and the next value takes its place. Of equal zeros the last stays.
TEST(Morphology, UnusualFloatsInSquare) {
  struct Case {
    std::vector<float> window;
    float ofFloats, ofDoubles;
  };
  // Float and double functions compare in different orders, so one window can have two results:
  // with the NaN in the eighth place, floats end in NaN and doubles in 9.
  const Case cases[] = {
      {{1, 2, 3, 4, 5, 6, 7, nan, 9}, nan, 9},     {{1, nan, 3, 4, 9, 6, 7, 5, 2}, 7, 9},
      {{1, 2, 9, 4, 5, 6, nan, 3, 8}, 5, 9},       {{7, 8, nan, 4, 5, 6, 1, 2, 3}, 8, nan},
      {{1, 2, 3, 4, 5, 6, 7, 9, nan}, 9, 6},       {{0, 0, 0, 0, 0, 0, 0, -0.0f, 0}, -0.0f, 0},
      {{0, 0, -0.0f, 0, 0, 0, 0, 0, 0}, 0, -0.0f},
  };
  for (const Case& c : cases) {
    const auto check = [&](int channels, auto expected, auto dilate, auto erode) {
      checkEverywhere(channels, c.window, {3, 3}, {1, 1}, expected, dilate, erode);
    };
    check(1, c.ofFloats, pxliDilate3x3_32f_C1R, pxliErode3x3_32f_C1R);
    check(3, c.ofFloats, pxliDilate3x3_32f_C3R, pxliErode3x3_32f_C3R);
    check(4, c.ofFloats, pxliDilate3x3_32f_C4R, pxliErode3x3_32f_C4R);
    check(4, c.ofFloats, pxliDilate3x3_32f_AC4R, pxliErode3x3_32f_AC4R);
    // The braces make the expected value a double, from which checkEverywhere deduces T and so the
    // type of its images.
    check(1, double{c.ofDoubles}, pxliDilate3x3_64f_C1R, pxliErode3x3_64f_C1R);
  }
}

// Results are finite, unless a NaN comes last. It matters under cells that are 0, too, except with three channels,
// where it counts as the largest number.
TEST(Morphology, UnusualFloatsUnderMask) {
  struct Case {
    std::vector<float> window;
    Mask mask;
    float expected, ofThreeChannels;
  };
  const Mask all{{3, 1}, {0, 0}, {1, 1, 1}}, ends{{3, 1}, {0, 0}, {1, 0, 1}};
  // In the third case the NaN lies under a 0 cell. It still wipes out the 3 before it and leaves
  // 2, but with three channels it is left out and the 3 stays. With that cell set, as in the first
  // case, three channels give largest.
  const Case cases[] = {
      {{3, nan, 2}, all, 2, largest},
      {{1, 2, nan}, all, nan, largest},
      {{3, nan, 2}, ends, 2, 3},
      {{1, inf, 2}, ends, 2, 2},
      {{inf, 1, 2}, all, largest, largest},
      {{-inf, -inf, -inf}, all, -largest, -largest},
      {{0, -0.0f, -1}, all, -0.0f, -0.0f},
  };
  for (const Case& c : cases) {
    const auto check = [&](int channels, float expected, auto dilate, auto erode) {
      const auto withMask = [&](auto f) {
        return [&c, f](auto... a) { return f(a..., c.mask.cells.data(), c.mask.size, c.mask.anchor); };
      };
      checkEverywhere(channels, c.window, c.mask.size, c.mask.anchor, expected, withMask(dilate), withMask(erode));
    };
    check(1, c.expected, pxliDilate_32f_C1R, pxliErode_32f_C1R);
    check(3, c.ofThreeChannels, pxliDilate_32f_C3R, pxliErode_32f_C3R);
    check(4, c.expected, pxliDilate_32f_C4R, pxliErode_32f_C4R);
    check(4, c.expected, pxliDilate_32f_AC4R, pxliErode_32f_AC4R);
  }
}

// One infinite value anywhere under the masks changes the way in which a region is filtered, and is no result.
TEST(Morphology, FindsLastInfinity) {
  const std::vector<Pxl8u> mask(9, 1);
  for (const int width : {1, 2, 19}) {
    TestImage<float> src(width + 2, 3), dst(width, 1);
    src.fill([] { return -largest; });
    // This is the last column of the last row. With the anchor at {0, 0}, output x covers columns
    // x to x + 2, so x = width - 1 alone reaches the infinity, and it gives largest instead.
    src.at(width + 1, 2) = inf;
    EXPECT_EQ(
        pxliDilate_32f_C1R(src.data(), src.step(), dst.data(), dst.step(), {width, 1}, mask.data(), {3, 3}, {0, 0}),
        pxlOk);
    expectImage(dst, [=](int x, int) { return x == width - 1 ? largest : -largest; });
  }
}

TEST(Morphology, ChecksInOrder) {
  Pxl8u p[64] = {};
  const Pxl8u none[2] = {}, some[2] = {0, 1};
  const auto square = [&](const Pxl8u* src, int srcStep, int dstStep, PxliRoiSize size) {
    return pxliDilate3x3_8u_C3R(src, srcStep, p, dstStep, size);
  };
  EXPECT_EQ(square(nullptr, 0, 6, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(square(p + 16, 0, 6, {0, 1}), pxlErrStep);
  EXPECT_EQ(square(p + 16, 1, 6, {0, 1}), pxlErrSize);
  // Two pixels of three channels take 6 bytes, and 12 with a neighbour on either side, so 11 and
  // then 5 are one byte short.
  EXPECT_EQ(square(p + 16, 11, 6, {2, 1}), pxlErrStepTooSmall);
  EXPECT_EQ(square(p + 16, 12, 5, {2, 1}), pxlErrStepTooSmall);
  EXPECT_EQ(square(p + 16, 12, 6, {2, 1}), pxlOk);
  EXPECT_EQ(pxliErode3x3_8u_C3IR(p, 11, {2, 1}), pxlErrStepTooSmall);

  const auto masked = [&](int srcStep, int dstStep, PxliRoiSize size, const Pxl8u* mask, PxliRoiSize maskSize,
                          PxliOffset anchor) {
    return pxliErode_8u_C1R(p + 16, srcStep, p, dstStep, size, mask, maskSize, anchor);
  };
  // From here on each call corrects what was reported, which gives the order: pointers, step,
  // size, mask size, empty mask, anchor, and at last the steps against the widths.
  EXPECT_EQ(masked(0, 4, {0, 1}, nullptr, {0, 1}, {2, 0}), pxlErrNullPtr);
  EXPECT_EQ(masked(0, 4, {0, 1}, none, {0, 1}, {2, 0}), pxlErrStep);
  EXPECT_EQ(masked(4, 4, {0, 1}, none, {0, 1}, {2, 0}), pxlErrSize);
  EXPECT_EQ(masked(4, 4, {4, 1}, none, {0, 1}, {2, 0}), pxlErrMaskSize);
  EXPECT_EQ(masked(4, 4, {4, 1}, none, {2, 1}, {2, 0}), pxlErrZeroMask);
  EXPECT_EQ(masked(4, 4, {4, 1}, some, {2, 1}, {2, 0}), pxlErrAnchor);
  // Four pixels under a mask 2 wide reach over 4 + 2 - 1 = 5 bytes, so a source step of 4 fails
  // and 5 passes. The target needs only 4.
  EXPECT_EQ(masked(4, 4, {4, 1}, some, {2, 1}, {1, 0}), pxlErrStepTooSmall);
  EXPECT_EQ(masked(5, 3, {4, 1}, some, {2, 1}, {1, 0}), pxlErrStepTooSmall);
  EXPECT_EQ(masked(5, 4, {4, 1}, some, {2, 1}, {1, 0}), pxlOk);
}

// Rows may lie at any distance.
TEST(Morphology, StepsInBytes) {
  // Neither is a multiple of the 8 bytes of a double, so rows can't all be aligned, and values go
  // in and out through memcpy.
  constexpr int srcStep = 29, dstStep = 11;
  char src[4 * srcStep], dst[2 * dstStep];
  for (int i = 0; i < 12; ++i) {
    const double value = i;
    std::memcpy(src + i / 3 * srcStep + i % 3 * sizeof value, &value, sizeof value);
  }
  // Row 1, column 1 of a grid of 4 rows and 3 columns holding 0 to 11. The two neighbourhoods
  // cover rows 0 to 2 and 1 to 3, whose greatest values are 8 and 11.
  const auto first = reinterpret_cast<const double*>(src + srcStep + sizeof(double));
  EXPECT_EQ(pxliDilate3x3_64f_C1R(first, srcStep, reinterpret_cast<double*>(dst), dstStep, {1, 2}), pxlOk);
  for (int y = 0; y < 2; ++y) {
    double found;
    std::memcpy(&found, dst + y * dstStep, sizeof found);
    EXPECT_EQ(found, 8 + 3 * y);
  }
}

// Sizes whose bytes an int can't count.
#if INTPTR_MAX > INT32_MAX
extern "C" [[gnu::weak]] void __asan_init();
#endif

TEST(Morphology, HugeSizes) {
  float p[64] = {};
  const Pxl8u one = 1;
  // These floats take nearly 2^33 bytes. The 1 << 28 pixels of four floats below take exactly
  // 2^32, which would wrap to 0 in 32 bits and seem to fit a step of 64.
  EXPECT_EQ(pxliDilate3x3_32f_C1R(p + 16, 64, p, 64, {0x7fffffff, 1}), pxlErrStepTooSmall);
  EXPECT_EQ(pxliDilate_32f_AC4R(p + 16, 64, p, 64, {1 << 28, 1}, &one, {1, 1}, {0, 0}), pxlErrStepTooSmall);
#if INTPTR_MAX > INT32_MAX
  // The copies of rows would take 128 TiB and some megabytes. Sanitizers stop where others get no memory.
  if (__asan_init) return;
  // The image is 2^24 bytes wide and the mask as high as its 2^23 + 1 rows. With a step equal to
  // the width and a mask one wide, the step is just large enough, so the call gets as far as
  // asking for memory.
  const int rows = (1 << 23) + 1, step = 1 << 24;
  const std::vector<Pxl8u> mask(rows, 1);
  // One byte stands for the whole image, so the call must fail before it touches any other pixel,
  // and must leave this one as it was.
  Pxl8u image = 1;
  EXPECT_EQ(pxliErode_8u_C1IR(&image, step, {step, rows}, mask.data(), {1, rows}, {0, rows - 1}), pxlErrNoMem);
  EXPECT_EQ(image, 1);
#endif
}

}  // namespace
}  // namespace pxli::test
