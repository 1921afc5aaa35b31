/*
 * Checks the filters that shrink images by a fraction along rows or columns. The row filter is
 * compared with fixed results for each fraction, and the column filter with the row filter on the
 * transposed image. Source provides the margin of four pixels that the filters may read at both
 * ends. A last test fixes the order of argument checks.
 */
#include "support/image.h"

namespace pxli::test {
namespace {

constexpr struct {
  // Each group of input pixels gives yield output pixels.
  PxliDecimationFraction fraction;
  int group, yield;
} fractions[] = {
    {fraction1_2, 2, 1}, {fraction3_5, 5, 3}, {fraction2_3, 3, 2}, {fraction7_10, 10, 7}, {fraction3_4, 4, 3}};

// All that a filter may read: 4 pixels before the region and 4 behind it in one direction.
struct Source {
  PxliRoiSize size;
  std::vector<Pxl8u> pixels;

  template <class Value>
  Source(PxliRoiSize size, Value value) : size(size), pixels((size.width + 8) * size.height) {
    for (int y = 0; y < size.height; ++y) {
      // x counts from the region's first pixel, so value also gets -4 to -1 for the margin, and
      // adding 4 turns x into an index.
      for (int x = -4; x < size.width + 4; ++x) pixels[y * step() + x + 4] = value(x, y);
    }
  }
  int step() const { return size.width + 8; }
  const Pxl8u* data() const { return pixels.data() + 4; }
  // The same with rows and columns exchanged.
  std::vector<Pxl8u> transposed() const {
    // The margin is turned too: columns become rows of size.height pixels, and the region then
    // starts four rows down.
    std::vector<Pxl8u> all(pixels.size());
    pxliTranspose_8u_C1R(pixels.data(), step(), all.data(), size.height, {step(), size.height});
    return all;
  }
};

TEST(DecimateFilter, FiltersEachPhase) {
  const std::vector<Pxl8u> smooth[] = {{111, 43, 109, 146, 151, 80, 120, 148, 189, 173},
                                       {105, 81, 39, 148, 138, 157, 98, 66, 190, 113, 217, 179},
                                       {108, 89, 21, 144, 124, 178, 109, 96, 74, 203, 104, 215},
                                       {105, 99, 14, 128, 132, 162, 139, 103, 51, 183, 128, 156, 229, 155},
                                       {102, 112, 14, 95, 155, 124, 185, 90, 106, 51, 225, 91, 184, 227, 149}};
  // The filter overshoots at an edge.
  const std::vector<Pxl8u> edge[] = {{0, 0, 0, 0, 14, 241, 255, 255, 255, 255},
                                     {0, 0, 0, 0, 0, 0, 225, 255, 255, 255, 255, 255},
                                     {0, 0, 0, 0, 1, 0, 82, 255, 253, 255, 255, 255},
                                     {0, 0, 0, 0, 0, 0, 11, 244, 255, 255, 255, 255, 255, 255},
                                     {0, 0, 0, 0, 0, 2, 0, 128, 255, 253, 255, 255, 255, 255, 255}};
  // Row 0 is a square modulo 256, which is 16 * 37 = 592, so 80, at x = 0. Row 1 jumps from 0 to
  // 255 at x = 10.
  const Source image({20, 2}, [](int x, int y) {
    return static_cast<Pxl8u>(y == 0 ? (x + 4) * (x + 4) * 37 : x >= 10 ? 255 : 0);
  });
  for (const auto& f : fractions) {
    SCOPED_TRACE(f.fraction);
    // Division comes first, as only whole groups count: 20 pixels at 2/3 make 6 groups and 12
    // results, not 13.
    TestImage<Pxl8u> dst(20 / f.group * f.yield, 2);
    EXPECT_EQ(pxliDecimateFilterRow_8u_C1R(image.data(), image.step(), image.size, dst.data(), dst.step(), f.fraction),
              pxlOk);
    // The fraction's value is the index, so both tables must list their rows in the order of those
    // values.
    expectImage(dst, [&](int x, int y) { return (y == 0 ? smooth : edge)[f.fraction][x]; });
  }
}

TEST(DecimateFilter, TreatsColumnsLikeRows) {
  // Width 1 has no whole group in any fraction, and width 9 none for 7/10; such calls have no
  // output and still return pxlOk.
  for (PxliRoiSize size : {PxliRoiSize{1, 3}, {9, 1}, {10, 17}, {23, 64}, {170, 65}, {331, 7}, {640, 16}}) {
    const Source image(size, [](int, int) { return randomValue<Pxl8u>(); });
    const std::vector<Pxl8u> turned = image.transposed();
    for (const auto& f : fractions) {
      SCOPED_TRACE(::testing::Message() << size.width << " x " << size.height << ", fraction " << f.fraction);
      const int length = size.width / f.group * f.yield;
      TestImage<Pxl8u> rows(length, size.height, 1), columns(size.height, length, 1);
      EXPECT_EQ(pxliDecimateFilterRow_8u_C1R(image.data(), image.step(), size, rows.data(), rows.step(), f.fraction),
                pxlOk);
      // Skipping 4 * size.height pixels passes the four rows that were the left margin.
      EXPECT_EQ(pxliDecimateFilterColumn_8u_C1R(turned.data() + 4 * size.height, size.height, {size.height, size.width},
                                                columns.data(), columns.step(), f.fraction),
                pxlOk);
      expectImage(columns, [&](int x, int y) { return rows.at(y, x); });
      // rows serves only as the reference here, so its guards need a check of their own.
      rows.expectGuards();
    }
  }
}

TEST(DecimateFilter, ChecksArgumentsInOrder) {
  Pxl8u image[64] = {};
  for (auto* decimate : {pxliDecimateFilterRow_8u_C1R, pxliDecimateFilterColumn_8u_C1R}) {
    // Later arguments stay wrong while earlier ones are put right, which shows the order:
    // pointers, steps, size, fraction. 5 is one past the last fraction.
    EXPECT_EQ(decimate(nullptr, 0, {0, 0}, image, 0, 5), pxlErrNullPtr);
    EXPECT_EQ(decimate(image, 0, {0, 0}, nullptr, 0, 5), pxlErrNullPtr);
    EXPECT_EQ(decimate(image, 0, {0, 0}, image, 1, 5), pxlErrStep);
    EXPECT_EQ(decimate(image, 1, {0, 0}, image, 0, 5), pxlErrStep);
    EXPECT_EQ(decimate(image, 1, {0, 1}, image, 1, 5), pxlErrSize);
    EXPECT_EQ(decimate(image, 1, {1, 0}, image, 1, 5), pxlErrSize);
    EXPECT_EQ(decimate(image, 1, {1, 1}, image, 1, 5), pxlErrDecimation);
    EXPECT_EQ(decimate(image, 1, {1, 1}, image, 1, -1), pxlErrDecimation);
  }
}

}  // namespace
}  // namespace pxli::test
