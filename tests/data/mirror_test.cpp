/*
 * Tests pxliMirror against a coordinate formula that names the source element for each destination
 * element. checkMirror covers the horizontal, vertical and combined axes, both from image to image
 * and in place, for each layout and element type. checkDiagonals compares the two diagonal axes
 * with small written-out results, because there width and height change places. The other tests
 * fix the order of the argument checks and which images count as overlapping.
 */
#include "support/image.h"
#include "support/layouts.h"
#include "support/repeated_memory.h"

namespace pxli::test {
namespace {

template <class T, class Call, class CallInPlace>
void checkMirror(Layout layout, Call call, CallInPlace callInPlace) {
  const int channels = layout.channels;
  const auto check = [&](int width, int shift) {
    // An even and an odd height: with 5 rows the middle one maps to itself. A height of 1 would be
    // refused for the axes that reverse rows.
    for (int height : {2, 5}) {
      for (int axis : {mirrorAxisHorizontal, mirrorAxisVertical, mirrorAxisBoth}) {
        // A single column cannot be reversed: these axes return pxlErrSize for it, as
        // ChecksInOrder expects.
        if (width == 1 && axis != mirrorAxisHorizontal) continue;
        SCOPED_TRACE(::testing::Message() << "axis " << axis);
        TestImage<T> src(width * channels, height, shift), dst(width * channels, height, 3 - shift, 0);
        src.fillRandom();
        dst.fillRandom();
        const auto expectMirrored = [&](const TestImage<T>& result, const TestImage<T>& before) {
          expectImage(result, [&](int x, int y) {
            // The horizontal axis keeps columns and reverses rows, the vertical one does the
            // opposite. Channels keep their order within a pixel: with 4 pixels of 3 channels,
            // element 1 mirrored vertically comes from (4 - 1 - 0) * 3 + 1 = 10.
            const int c = x % channels, pixel = x / channels;
            if (layout.alpha && c == 3) return before.at(x, y);
            return src.at((axis == mirrorAxisHorizontal ? pixel : width - 1 - pixel) * channels + c,
                          axis == mirrorAxisVertical ? y : height - 1 - y);
          });
        };
        const TestImage<T> before = dst;
        EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), {width, height}, axis), pxlOk);
        expectMirrored(dst, before);
        // The work is done on a copy, so that src remains the reference. It also serves as the
        // state before the call, which means alpha must stay at its own pixel and not move with
        // the colours.
        TestImage<T> srcDst = src;
        EXPECT_EQ(callInPlace(srcDst.data(), srcDst.step(), {width, height}, axis), pxlOk);
        expectMirrored(srcDst, src);
      }
    }
  };
  forShapes(check);
  check(2100, 1);  // wider than what is exchanged at once
}

// The layout argument is used twice, as a Layout object and as part of the function names, so both
// have to be spelled alike.
#define CHECK(type, layout) \
  checkMirror<Pxl##type>(layout, pxliMirror_##type##_##layout##R, pxliMirror_##type##_##layout##IR)

TEST(Mirror, ReversesRowsAndColumns) {
  FOR_LAYOUTS(CHECK, 8u);
  FOR_LAYOUTS(CHECK, 16u);
  FOR_LAYOUTS(CHECK, 16s);
  FOR_LAYOUTS(CHECK, 32s);
  FOR_LAYOUTS(CHECK, 32f);
}

// The size is that of the destination: the source is three columns wide and two rows high.
template <class T, class Call>
void checkDiagonals(Call call) {
  // Five elements per row: three pixels and two fillers, so the second source row starts at the 4.
  const int step = 5 * sizeof(T);
  const T src[] = {1, 2, 3, 0, 0, 4, 5, 6};
  const T expected[2][3][2] = {{{1, 4}, {2, 5}, {3, 6}}, {{6, 3}, {5, 2}, {4, 1}}};
  for (int axis : {mirrorAxisMainDiagonal, mirrorAxisAntiDiagonal}) {
    TestImage<T> dst(2, 3);
    EXPECT_EQ(call(src, step, dst.data(), dst.step(), {2, 3}, axis), pxlOk);
    // The index works only while the constant of the anti-diagonal is one above that of the main
    // diagonal.
    expectImage(dst, [&](int x, int y) { return expected[axis - mirrorAxisMainDiagonal][y][x]; });
  }
}

TEST(Mirror, Diagonals) {
  checkDiagonals<Pxl8u>(pxliMirror_8u_C1R);
  checkDiagonals<Pxl16u>(pxliMirror_16u_C1R);
  checkDiagonals<Pxl16s>(pxliMirror_16s_C1R);
  checkDiagonals<Pxl32s>(pxliMirror_32s_C1R);
  checkDiagonals<Pxl32f>(pxliMirror_32f_C1R);
}

TEST(Mirror, ChecksInOrder) {
  Pxl8u a[32] = {1, 2, 3}, b[32] = {};
  // Pointer, size and axis are all wrong here. The next two calls correct one argument at a time,
  // which shows the order of the checks.
  EXPECT_EQ(pxliMirror_8u_C1R(nullptr, 8, b, 8, {0, 1}, 9), pxlErrNullPtr);
  EXPECT_EQ(pxliMirror_8u_C1R(a, 8, b, 8, {0, 1}, 9), pxlErrSize);
  EXPECT_EQ(pxliMirror_8u_C1R(a, 8, b, 8, {1, 1}, 5), pxlErrMirrorAxis);
  // The size must be at least 2 in each direction that is reversed.
  EXPECT_EQ(pxliMirror_8u_C1R(a, 8, b, 8, {2, 1}, mirrorAxisHorizontal), pxlErrSize);
  EXPECT_EQ(pxliMirror_8u_C1R(a, 8, b, 8, {1, 2}, mirrorAxisVertical), pxlErrSize);
  EXPECT_EQ(pxliMirror_8u_C1R(a, 8, b, 8, {1, 2}, mirrorAxisBoth), pxlErrSize);
  EXPECT_EQ(pxliMirror_8u_C3R(a, 8, b, 8, {2, 2}, mirrorAxisMainDiagonal), pxlErrMirrorAxis);
  EXPECT_EQ(pxliMirror_8u_C1IR(a, 8, {2, 2}, mirrorAxisAntiDiagonal), pxlErrMirrorAxis);
  EXPECT_EQ(pxliMirror_8u_C4IR(a, 8, {2, 1}, mirrorAxisBoth), pxlErrSize);
  // The same pointer and step mean in place.
  EXPECT_EQ(pxliMirror_8u_C1R(a, 8, a, 8, {3, 1}, mirrorAxisVertical), pxlOk);
  // The row {1, 2, 3} has become {3, 2, 1}.
  EXPECT_EQ(a[0], 3);
}

#if defined(__linux__) && defined(__LP64__)
// The low halves of their addresses are the same.
TEST(Mirror, ImagesFourGibibytesApartDoNotOverlap) {
  const size_t distance = size_t{1} << 32, page = 1 << 16;
  // Without reserving swap space, the mapping of more than 4 GiB only needs memory for the pages
  // touched.
  const int flags = MAP_PRIVATE | MAP_ANONYMOUS | MAP_NORESERVE;
  auto* src = static_cast<Pxl8u*>(mmap(nullptr, distance + page, PROT_READ | PROT_WRITE, flags, -1, 0));
  ASSERT_NE(src, MAP_FAILED);
  src[1] = 7;
  EXPECT_EQ(pxliMirror_8u_C1R(src, 8, src + distance, 8, {2, 2}, mirrorAxisMainDiagonal), pxlOk);
  // Column 1 of row 0 becomes column 0 of row 1, which lies one step of 8 bytes further on.
  EXPECT_EQ(src[distance + 8], 7);
  munmap(src, distance + page);
}
#endif

TEST(Mirror, ChecksOfTheDiagonalsInOrder) {
  Pxl16u a[64] = {}, b[64] = {};
  const int axis = mirrorAxisMainDiagonal;
  EXPECT_EQ(pxliMirror_16u_C1R(a, 0, nullptr, 16, {0, 1}, axis), pxlErrNullPtr);
  EXPECT_EQ(pxliMirror_16u_C1R(a, 0, b, 16, {0, 1}, axis), pxlErrStep);
  // A step of 15 is no multiple of the two bytes of an element. It is reported although the width
  // is 0 too, so steps come before the size.
  EXPECT_EQ(pxliMirror_16u_C1R(a, 16, b, 15, {0, 1}, axis), pxlErrStep);
  EXPECT_EQ(pxliMirror_16u_C1R(a, 16, b, 16, {0, 1}, axis), pxlErrSize);
  EXPECT_EQ(pxliMirror_16u_C1R(a, 16, b, 16, {1, 1}, axis), pxlOk);
  // Images that share memory are refused, the same one too.
  EXPECT_EQ(pxliMirror_16u_C1R(a, 16, a, 16, {4, 4}, axis), pxlErrNotSupported);
  // A step of 16 bytes is 8 elements, so this image starts in column 3 of row 1 and shares that
  // column with the other. Starting at a + 4 instead, the images occupy columns 0 to 3 and 4 to 7
  // of the same rows and share nothing.
  EXPECT_EQ(pxliMirror_16u_C1R(a, 16, a + 8 + 3, 16, {4, 4}, axis), pxlErrNotSupported);
  EXPECT_EQ(pxliMirror_16u_C1R(a + 8 + 3, 16, a, 16, {4, 4}, axis), pxlErrNotSupported);
  EXPECT_EQ(pxliMirror_16u_C1R(a, 16, a + 4, 16, {4, 4}, axis), pxlOk);
}

}  // namespace
}  // namespace pxli::test
