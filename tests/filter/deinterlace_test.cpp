/*
 * Recomputes the deinterlacing filter pixel by pixel and compares it with the library: even rows
 * are copied, odd rows are rebuilt from three rows on either side. A second test covers null
 * pointers and refused sizes.
 */
#include <algorithm>

#include "support/image.h"

namespace pxli::test {
namespace {

TEST(DeinterlaceFilter, RebuildsOddRows) {
  for (int height : {8, 10, 14}) {
    // detail is at most 8 * 255 = 2040 in size, so 2041 limits each value, and 0 limits none.
    for (int threshold : {0, 4, 500, 2040, 2041, 65535}) {
      forShapes([=](int width, int shift) {
        SCOPED_TRACE(::testing::Message() << "height " << height << ", threshold " << threshold);
        TestImage<Pxl8u> src(width, height, shift), dst(width, height);
        src.fillRandom();
        EXPECT_EQ(pxliDeinterlaceFilterCAVT_8u_C1R(src.data(), src.step(), dst.data(), dst.step(),
                                                   static_cast<Pxl16u>(threshold), {width, height}),
                  pxlOk);
        expectImage(dst, [&](int x, int y) {
          if (y % 2 == 0) return src.at(x, y);
          // Steps of two keep a row odd or even: in 8 rows, row 9 becomes 7 and row 10 becomes 6.
          const auto s = [&](int row) -> int {
            while (row < 0) row += 2;
            while (row >= height) row -= 2;
            return src.at(x, row);
          };
          const int a = s(y - 1), b = s(y + 1), detail = 8 * s(y) - 4 * s(y - 2) - 4 * s(y + 2);
          // With even rows of 100, s(y) = 110 and its odd neighbours 100, detail is 80 and value
          // (1600 + 80 + 8) >> 4 = 105; a threshold of 500 brings it back to 100.
          int value = (7 * (a + b) + s(y - 3) + s(y + 3) + detail + 8) >> 4;
          if (threshold > std::abs(detail)) value = std::clamp(value, std::min(a, b), std::max(a, b));
          return static_cast<Pxl8u>(std::clamp(value, 0, 255));
        });
      });
    }
  }
}

TEST(DeinterlaceFilter, ChecksArgumentsInOrder) {
  Pxl8u image[64] = {};
  EXPECT_EQ(pxliDeinterlaceFilterCAVT_8u_C1R(nullptr, 0, image, 0, 0, {0, 0}), pxlErrNullPtr);
  EXPECT_EQ(pxliDeinterlaceFilterCAVT_8u_C1R(image, 0, nullptr, 0, 0, {0, 0}), pxlErrNullPtr);
  // Heights must be even and at least 8.
  for (PxliRoiSize size : {PxliRoiSize{0, 8}, {1, 0}, {1, 6}, {1, 7}, {1, 9}}) {
    EXPECT_EQ(pxliDeinterlaceFilterCAVT_8u_C1R(image, 1, image, 1, 0, size), pxlErrSize) << size.height;
  }
}

}  // namespace
}  // namespace pxli::test
