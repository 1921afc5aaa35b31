#include "support/image.h"

namespace pxli::test {
namespace {

// The level for a row with so many pixels of each value, between pixels that don't count.
int otsu(const std::vector<std::pair<int, Pxl8u>>& pixels) {
  std::vector<Pxl8u> row;
  for (const auto& [count, value] : pixels) row.insert(row.end(), count, value);
  const int width = static_cast<int>(row.size());
  TestImage<Pxl8u> image(width, 3);
  for (int y = 0; y < 3; ++y) std::copy(row.begin(), row.end(), image.row(y));
  Pxl8u level = 99;
  EXPECT_EQ(pxliComputeThreshold_Otsu_8u_C1R(image.data(), image.step(), {width, 3}, &level), pxlOk);
  return level;
}

TEST(Otsu, BestLevel) {
  EXPECT_EQ(otsu({{1, 7}}), 0);
  EXPECT_EQ(otsu({{5, 0}, {5, 255}}), 0);
  EXPECT_EQ(otsu({{1, 255}, {99, 10}}), 10);
  EXPECT_EQ(otsu({{10, 10}, {10, 11}, {10, 12}, {10, 200}, {10, 201}, {10, 202}}), 12);
  // All levels from 40 to 199 are equally good: the lowest wins.
  EXPECT_EQ(otsu({{50, 200}, {50, 40}}), 40);
}

TEST(Otsu, ChecksInOrder) {
  Pxl8u u[8] = {}, level = 99;
  EXPECT_EQ(pxliComputeThreshold_Otsu_8u_C1R(u, 0, {0, 1}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliComputeThreshold_Otsu_8u_C1R(u, 0, {1, 0}, &level), pxlErrSize);
  EXPECT_EQ(pxliComputeThreshold_Otsu_8u_C1R(u, 4, {5, 1}, &level), pxlErrStep);
  EXPECT_EQ(level, 99);
}

}  // namespace
}  // namespace pxli::test
