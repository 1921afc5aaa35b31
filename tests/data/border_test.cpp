/*
 * Tests the functions that copy a region into a larger image and fill the border around it, or
 * fill the border around a region that is already there. For a destination pixel, the checks map
 * its position back to the source pixel it must repeat, or to a constant if it lies outside the
 * region. Replicating and wrapping share one check, which differs only in that mapping and which
 * goes on from separate images to several calls within one image. A table of bad arguments then
 * runs through both the copying and the in-place forms.
 */
#include <algorithm>

#include "support/image.h"
#include "support/layouts.h"

namespace pxli::test {
namespace {

// The outer size is derived from the region and its margins, so the two can't disagree: {2, 2, 5,
// 5, 7, 9} is 5 + 2 + 9 = 16 wide and 5 + 2 + 7 = 14 high.
struct Shape {
  int width, height, top, left, bottom, right;
  PxliRoiSize inner() const { return {width, height}; }
  PxliRoiSize outer() const { return {left + width + right, top + height + bottom}; }
};

template <class Run>
void forBorders(Run run) {
  // Among these are a shape without a border, some with a border on certain sides only, and some
  // with margins wider than the region, where wrapping has to repeat it more than once.
  const Shape shapes[] = {{1, 1, 1, 1, 1, 1}, {3, 2, 0, 0, 0, 0}, {3, 2, 1, 1, 1, 1},  {2, 2, 5, 5, 7, 9},
                          {1, 3, 0, 4, 2, 0}, {4, 1, 3, 0, 0, 2}, {33, 5, 2, 3, 1, 40}};
  for (const Shape& shape : shapes) {
    SCOPED_TRACE(::testing::Message() << shape.width << " x " << shape.height << " in " << shape.outer().width << " x "
                                      << shape.outer().height << " at " << shape.left << ", " << shape.top);
    run(shape);
  }
}

// Where a pixel of the border comes from, in one direction.
int nearest(int i, int n) { return std::clamp(i, 0, n - 1); }
// The remainder of a negative number is negative or zero, hence the second step: with n = 3, i =
// -1 gives -1, then 2, and i = -3 gives 0, then 3, then 0 again.
int periodic(int i, int n) { return (i % n + n) % n; }

// The last two parameters are the top and left margins. Bottom and right follow from the
// difference of the two sizes.
template <class T>
using CopyWithBorder = PxlResult(PXLI_CALL*)(const T*, int, PxliRoiSize, T*, int, PxliRoiSize, int, int);
// The pointer is to the region's first pixel, not to the corner of the outer image.
template <class T>
using Surround = PxlResult(PXLI_CALL*)(T*, int, PxliRoiSize, PxliRoiSize, int, int);

// `origin` turns a position counted from the region's start into one within the region. It is
// applied to columns and rows separately, which settles the corners too: for a width of 3, the
// column just left of the region takes column 0 when replicated and column 2 when wrapped.
template <class T>
void checkBorder(Layout layout, int (*origin)(int, int), CopyWithBorder<T> copy, Surround<T> surround) {
  forBorders([&](const Shape& s) {
    const int channels = layout.channels;
    TestImage<T> src(s.width * channels, s.height), dst(s.outer().width * channels, s.outer().height);
    src.fillRandom();
    const TestImage<T> before = dst.fillRandom();
    const auto expectBordered = [&](const TestImage<T>& image) {
      expectImage(image, [&](int x, int y) {
        if (layout.alpha && x % 4 == 3) return before.at(x, y);
        // x counts elements, not pixels. With 3 channels and a left margin of 1, element 7 is
        // channel 1 of pixel 2, which is column 1 of the region.
        return src.at(origin(x / channels - s.left, s.width) * channels + x % channels, origin(y - s.top, s.height));
      });
    };
    EXPECT_EQ(copy(src.data(), src.step(), s.inner(), dst.data(), dst.step(), s.outer(), s.top, s.left), pxlOk);
    expectBordered(dst);

    // The region already in its place: completed in place, by either function, or copied onto itself.
    TestImage<T> placed = before;
    for (int y = 0; y < s.height; ++y) {
      for (int x = 0; x < s.width * channels; ++x) {
        // Alpha keeps its old value here, because the expectation wants the old alpha inside the
        // region as well.
        if (!layout.alpha || x % 4 != 3) placed.at(s.left * channels + x, s.top + y) = src.at(x, y);
      }
    }
    TestImage<T> image = placed;
    T* region = &image.at(s.left * channels, s.top);
    EXPECT_EQ(surround(region, image.step(), s.inner(), s.outer(), s.top, s.left), pxlOk);
    expectBordered(image);
    image = placed;
    // Taken anew after the assignment: the old pointer would dangle if the image's storage had
    // changed.
    region = &image.at(s.left * channels, s.top);
    // With equal pointers the destination, too, is the region rather than the outer corner, so
    // this call must do the same as the in-place form. The source step of 1 would be too short for
    // a row if it were used.
    EXPECT_EQ(copy(region, 1, s.inner(), region, image.step(), s.outer(), s.top, s.left), pxlOk);
    expectBordered(image);
    image = placed;
    region = &image.at(s.left * channels, s.top);
    // Without a top and a left margin the region starts at the image's corner. The pointers would
    // be equal again, which is the case just checked, so this shape ends here.
    if (region == image.data()) return;
    // The destination is the outer corner now, and the source lies within it at its final place. A
    // border written too early could overwrite pixels that are still to be read.
    EXPECT_EQ(copy(region, image.step(), s.inner(), image.data(), image.step(), s.outer(), s.top, s.left), pxlOk);
    expectBordered(image);
  });
}

// Joins type and layout into function names: 8u and C3 give pxliCopyReplicateBorder_8u_C3R and
// pxliCopyReplicateBorder_8u_C3IR.
#define CHECK_REPLICATE(type, layout)                                                   \
  checkBorder<Pxl##type>(layout, nearest, pxliCopyReplicateBorder_##type##_##layout##R, \
                         pxliCopyReplicateBorder_##type##_##layout##IR)
TEST(CopyReplicateBorder, RepeatsTheNearestPixel) {
  FOR_LAYOUTS(CHECK_REPLICATE, 8u);
  FOR_LAYOUTS(CHECK_REPLICATE, 16u);
  FOR_LAYOUTS(CHECK_REPLICATE, 16s);
  FOR_LAYOUTS(CHECK_REPLICATE, 32s);
  FOR_LAYOUTS(CHECK_REPLICATE, 32f);
}

TEST(CopyWrapBorder, RepeatsTheRegion) {
  checkBorder<Pxl32s>(C1, periodic, pxliCopyWrapBorder_32s_C1R, pxliCopyWrapBorder_32s_C1IR);
  checkBorder<Pxl32f>(C1, periodic, pxliCopyWrapBorder_32f_C1R, pxliCopyWrapBorder_32f_C1IR);
}

template <class T, class Copy>
void checkConstant(Layout layout, Copy copy) {
  // The values differ, so a channel that takes its neighbour's constant is noticed. The -1 becomes
  // the highest value of an unsigned type.
  const T value[4] = {static_cast<T>(-1), 2, 3, 4};
  forBorders([&](const Shape& s) {
    const int channels = layout.channels;
    TestImage<T> src(s.width * channels, s.height), dst(s.outer().width * channels, s.outer().height);
    src.fillRandom();
    const TestImage<T> before = dst.fillRandom();
    EXPECT_EQ(copy(src.data(), src.step(), s.inner(), dst.data(), dst.step(), s.outer(), s.top, s.left, value), pxlOk);
    expectImage(dst, [&](int x, int y) {
      if (layout.alpha && x % 4 == 3) return before.at(x, y);
      // Counted in elements from the region's corner, so negative to the left of it or above. With
      // 3 channels and a left margin of 1, x = 2 gives column -1 and expects value[2].
      const int column = x - s.left * channels, row = y - s.top;
      const bool inside = column >= 0 && column < s.width * channels && row >= 0 && row < s.height;
      return inside ? src.at(column, row) : value[x % channels];
    });
  });
}

// The one-channel function takes its constant by value. The lambda gives it the pointer parameter
// of the others, so that `checkConstant` can call them alike.
#define CHECK_CONSTANT(type)                                                                                           \
  checkConstant<Pxl##type>(C1, [](const Pxl##type* src, int srcStep, PxliRoiSize srcSize, Pxl##type* dst, int dstStep, \
                                  PxliRoiSize dstSize, int top, int left, const Pxl##type* value) {                    \
    return pxliCopyConstBorder_##type##_C1R(src, srcStep, srcSize, dst, dstStep, dstSize, top, left, *value);          \
  });                                                                                                                  \
  checkConstant<Pxl##type>(C3, pxliCopyConstBorder_##type##_C3R);                                                      \
  checkConstant<Pxl##type>(C4, pxliCopyConstBorder_##type##_C4R);                                                      \
  checkConstant<Pxl##type>(AC4, pxliCopyConstBorder_##type##_AC4R)
TEST(CopyConstBorder, SurroundsWithTheValue) { FOR_TYPES(CHECK_CONSTANT); }

// Pointers, steps, sizes; a null value comes last.
TEST(CopyBorder, ChecksInOrder) {
  // Sums with this number leave the range of int. If they wrapped, huge + 1 would be negative and
  // seem to fit an outer width of 1, and the difference -huge - huge would become 2, enough for a
  // region one pixel wide.
  constexpr int huge = std::numeric_limits<int>::max();
  Pxl32s a[4] = {}, b[4] = {};
  const struct {
    const Pxl32s* src;
    int srcStep, dstStep;
    PxliRoiSize inner, outer;
    int top, left;
    PxlResult status;
  } cases[] = {
      {nullptr, 0, 0, {0, 0}, {0, 0}, -1, -1, pxlErrNullPtr},
      {a, 0, 4, {0, 1}, {1, 1}, 0, 0, pxlErrStep},
      {a, 4, -4, {0, 1}, {1, 1}, 0, 0, pxlErrStep},
      {a, 4, 4, {0, 1}, {1, 1}, 0, 0, pxlErrSize},
      {a, 4, 4, {1, 1}, {1, 1}, -1, 0, pxlErrSize},
      {a, 4, 4, {1, 1}, {2, 1}, 0, 2, pxlErrSize},
      {a, 4, 4, {1, 1}, {1, 2}, 2, 0, pxlErrSize},
      {a, 4, 4, {1, 1}, {-huge, 1}, 0, huge, pxlErrSize},
      {a, 4, 4, {1, 1}, {1, 1}, huge, 0, pxlErrSize},
      {a, 4, 4, {1, 1}, {1, 1}, 0, huge, pxlErrSize},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(&c - cases);
    const auto check = [&](auto copy, auto... value) {
      EXPECT_EQ(copy(c.src, c.srcStep, c.inner, b, c.dstStep, c.outer, c.top, c.left, value...), c.status);
    };
    check(pxliCopyReplicateBorder_32s_C1R);
    check(pxliCopyWrapBorder_32s_C1R);
    check(pxliCopyConstBorder_32s_C1R, 1);
    // The cases fail before the constant is looked at, so the null pointer must not change the
    // status.
    check(pxliCopyConstBorder_32s_C3R, nullptr);
    // The in-place forms have a single step and get the bad one of the two: 0 from the case with
    // steps 0 and 4, -4 from the case with 4 and -4.
    const int step = c.srcStep < 1 ? c.srcStep : c.dstStep;
    EXPECT_EQ(pxliCopyReplicateBorder_32s_C1IR(c.src ? b : nullptr, step, c.inner, c.outer, c.top, c.left), c.status);
    EXPECT_EQ(pxliCopyWrapBorder_32s_C1IR(c.src ? b : nullptr, step, c.inner, c.outer, c.top, c.left), c.status);
  }
  // All else is valid here, so the null constant is what gets reported.
  EXPECT_EQ(pxliCopyConstBorder_32s_C3R(a, 12, {1, 1}, b, 12, {1, 1}, 0, 0, nullptr), pxlErrNullPtr);
  // With one pointer for both, the unused source step counts for wrapped borders only.
  EXPECT_EQ(pxliCopyReplicateBorder_32s_C1R(b, 0, {1, 1}, b, 4, {1, 1}, 0, 0), pxlOk);
  EXPECT_EQ(pxliCopyWrapBorder_32s_C1R(b, 0, {1, 1}, b, 4, {1, 1}, 0, 0), pxlErrStep);
}

}  // namespace
}  // namespace pxli::test
