/*
 * Holds the block minimum and maximum functions against a plain model that scans the source again
 * in a set order of comparisons. A single check routine, run for four pixel types, compares the
 * two reduced images, the extremes of the whole image and a second call with some results left
 * out. The last test breaks several argument rules at once, so the returned code shows which check
 * comes first.
 */
#include <algorithm>

#include "stats/values.h"

namespace pxli::test {
namespace {

template <class T>
using Call = PxlResult(PXLI_CALL*)(const T*, int, PxliRoiSize, T*, int, T*, int, PxliRoiSize, T*, T*);

// The extreme of one block, in the order that decides about NaN and zeros of both signs.
template <class T>
T ofBlock(bool max, const TestImage<T>& src, int x0, int x1, int y0, int y1) {
  T r = src.at(x0, y0);
  for (int y = y0; y < y1; ++y) {
    T lane[4] = {r, r, r, r};
    int x = x0;
    // Columns go to four lanes in turn as far as full groups of eight reach; a block 17 wide puts
    // 16 through the lanes and one through the loop below.
    for (; x < x0 + (x1 - x0) / 8 * 8; ++x) lane[(x - x0) % 4] = extremeOf(max, lane[(x - x0) % 4], src.at(x, y));
    if (x > x0) r = extremeOf(max, extremeOf(max, lane[0], lane[2]), extremeOf(max, lane[1], lane[3]));
    for (; x < x1; ++x) r = extremeOf(max, r, src.at(x, y));
  }
  return r;
}

template <class T>
void check(Call<T> call) {
  const PxliRoiSize blocks[] = {{1, 1}, {5, 2}, {8, 3}, {16, 16}, {17, 4}, {200, 100}};
  const auto run = [&](int width, int shift) {
    TestImage<T> src(width, 19, shift, 3, shift);
    src.fill(extremeValue<T>);
    for (const PxliRoiSize block : blocks) {
      // Rounded up, since a block cut off by the border still gives a pixel: 19 rows in blocks of
      // 16 make 2, the second from 3 rows.
      const int columns = (width + block.width - 1) / block.width, rows = (19 + block.height - 1) / block.height;
      TestImage<T> low(columns, rows), high(columns, rows, 1, 3, 1);
      T min, max, minOnly;
      EXPECT_EQ(call(src.data(), src.step(), {width, 19}, low.data(), low.step(), high.data(), high.step(), block, &min,
                     &max),
                pxlOk);
      T wantMin = src.at(0, 0), wantMax = wantMin;
      const auto expected = [&](bool isMax) {
        // isMax is captured by value because the returned lambda outlives the parameter.
        return [&, isMax](int j, int i) {
          const int x = j * block.width, y = i * block.height;
          const T value = ofBlock(isMax, src, x, std::min(width, x + block.width), y, std::min(19, y + block.height));
          T& whole = isMax ? wantMax : wantMin;
          // The whole image's extreme builds up while expectImage asks for blocks, so it is
          // complete only after both calls.
          whole = extremeOf(isMax, whole, value);
          return value;
        };
      };
      expectImage(low, expected(false));
      expectImage(high, expected(true));
      EXPECT_TRUE(sameBits(min, wantMin) && sameBits(max, wantMax));
      // Every result but one of the images may be left out.
      EXPECT_EQ(
          call(src.data(), src.step(), {width, 19}, nullptr, 0, high.data(), high.step(), block, &minOnly, nullptr),
          pxlOk);
      EXPECT_TRUE(sameBits(min, minOnly));
    }
  };
  forShapes(run);
  run(2100, 0);  // integers are read in pieces, which end within blocks
}

TEST(BlockMinMax, AllTypes) {
  check(pxliBlockMinMax_8u_C1R);
  check(pxliBlockMinMax_16u_C1R);
  check(pxliBlockMinMax_16s_C1R);
  check(pxliBlockMinMax_32f_C1R);
}

TEST(BlockMinMax, ChecksInOrder) {
  const Pxl16u src[4] = {1, 2, 3, 4};
  Pxl16u a[2] = {9, 9}, b[2] = {9, 9};
  const auto call = pxliBlockMinMax_16u_C1R;
  EXPECT_EQ(call(src, 8, {0, 1}, nullptr, 4, nullptr, 4, {2, 1}, a, b), pxlErrNullPtr);
  // A block height of 0 is reported before the source step of 7, which is one byte short of four
  // pixels.
  EXPECT_EQ(call(src, 7, {4, 1}, a, 4, b, 4, {2, 0}, nullptr, nullptr), pxlErrSize);
  EXPECT_EQ(call(src, 7, {4, 1}, a, 4, b, 4, {2, 1}, nullptr, nullptr), pxlErrStep);
  EXPECT_EQ(call(src, 8, {4, 1}, a, 3, b, 4, {2, 1}, nullptr, nullptr), pxlErrStep);
  EXPECT_EQ(call(src, 8, {4, 1}, a, 4, b, 3, {2, 1}, nullptr, nullptr), pxlErrStep);
  EXPECT_EQ(a[0], 9);
  // Without a high image its step of 3 does not matter.
  EXPECT_EQ(call(src, 8, {4, 1}, a, 4, nullptr, 3, {2, 1}, nullptr, nullptr), pxlOk);
  EXPECT_EQ(a[1], 3);
}

}  // namespace
}  // namespace pxli::test
