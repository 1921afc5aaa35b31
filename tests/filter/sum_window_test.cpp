#include <numeric>

#include "filter/windows.h"

namespace pxli::test {
namespace {

// Sums that a float holds are exact. Those of 16u rows are rounded once.
template <class T, class Call>
void checkSums(Layout layout, Call call, bool inRow, std::initializer_list<int> lengths) {
  for (const int length : lengths) {
    const PxliRoiSize mask = inRow ? PxliRoiSize{length, 1} : PxliRoiSize{1, length};
    const int anchor = length / 3;
    checkWindows<T, float>(
        layout, mask, inRow ? PxliOffset{anchor, 0} : PxliOffset{0, anchor},
        [&](const T* src, int srcStep, float* dst, int dstStep, PxliRoiSize size, PxliRoiSize, PxliOffset) {
          return call(src, srcStep, dst, dstStep, size, length, anchor);
        },
        [](const std::vector<T>& window) {
          return static_cast<float>(std::accumulate(window.begin(), window.end(), int64_t{0}));
        });
  }
}

template <class T>
void checkRows(Layout layout, auto call) {
  checkSums<T>(layout, call, true, {1, 2, 19, std::is_same_v<T, Pxl16u> ? 40000 : 512});
}
template <class T>
void checkColumns(Layout layout, auto call) {
  checkSums<T>(layout, call, false, {1, 2, 19, 256});
}

TEST(SumWindow, AllTypes) {
  CHECK_C1_C3_C4(checkRows<Pxl8u>, pxliSumWindowRow_8u32f);
  CHECK_C1_C3_C4(checkRows<Pxl16u>, pxliSumWindowRow_16u32f);
  CHECK_C1_C3_C4(checkRows<Pxl16s>, pxliSumWindowRow_16s32f);
  CHECK_C1_C3_C4(checkColumns<Pxl8u>, pxliSumWindowColumn_8u32f);
  CHECK_C1_C3_C4(checkColumns<Pxl16u>, pxliSumWindowColumn_16u32f);
  CHECK_C1_C3_C4(checkColumns<Pxl16s>, pxliSumWindowColumn_16s32f);
}

// On both sides of the limit from which on 32 bits are too few.
TEST(SumWindow, WhiteRowsOf16u) {
  for (const int mask : {32768, 32769}) {
    const std::vector<Pxl16u> src(mask + 1, 65535);
    float dst[2];
    EXPECT_EQ(pxliSumWindowRow_16u32f_C1R(src.data(), 1, dst, sizeof dst, {2, 1}, mask, 0), pxlOk);
    for (const float sum : dst) EXPECT_EQ(sum, static_cast<float>(mask * 65535.0));
  }
}

// From 513 pixels of 16s on, sums run along the row as floats.
TEST(SumWindow, LongRowsOf16s) {
  constexpr int mask = 534, width = 9;
  const auto src = surroundedBy<Pxl16s>({mask, 1}, {0, 0}, 1, {width, 1});
  float part[16] = {}, dst[width];
  for (int i = 0; i < 528; ++i) part[i % 16] += src.elements[i];
  float four[4];
  for (int k = 0; k < 4; ++k) {
    four[k] = (part[k] + part[k + 4]) + (part[k + 8] + part[k + 12]);
    four[k] += src.elements[528 + k];
  }
  const float rest = static_cast<float>(src.elements[532]) + src.elements[533];
  float sum = ((four[0] + four[2]) + (four[1] + four[3])) + rest;
  EXPECT_EQ(pxliSumWindowRow_16s32f_C1R(src.data(), src.step(), dst, sizeof dst, {width, 1}, mask, 0), pxlOk);
  for (int x = 0; x < width; ++x) {
    EXPECT_EQ(dst[x], sum) << x;
    if (x + 1 < width) sum += src.elements[x + mask] - src.elements[x];
  }
}

// No function looks at the steps. Some look at the size first, some at the width alone, some not at all.
TEST(SumWindow, ChecksInOrder) {
  const Pxl8u u[4] = {1, 2, 3, 4};
  const Pxl16u w[4] = {1, 2, 3, 4};
  const Pxl16s s[4] = {1, 2, 3, 4};
  float dst[4] = {9, 9, 9, 9};
  EXPECT_EQ(pxliSumWindowRow_8u32f_C1R(nullptr, 4, dst, 4, {0, 1}, 0, -1), pxlErrNullPtr);
  EXPECT_EQ(pxliSumWindowRow_8u32f_C1R(u, 4, dst, 4, {0, 1}, 0, -1), pxlErrMaskSize);
  EXPECT_EQ(pxliSumWindowRow_8u32f_C1R(u, 4, dst, 4, {0, 1}, 1, 1), pxlErrAnchor);
  EXPECT_EQ(pxliSumWindowRow_8u32f_C1R(u, 4, dst, 4, {0, 1}, 1, 0), pxlOk);
  EXPECT_EQ(pxliSumWindowRow_16u32f_C1R(w, 4, dst, 4, {0, 1}, 0, 0), pxlErrSize);
  EXPECT_EQ(pxliSumWindowColumn_8u32f_C1R(u, 4, dst, 4, {0, 1}, 1, 0), pxlErrNoMem);
  EXPECT_EQ(pxliSumWindowColumn_8u32f_C1R(u, 4, dst, 4, {1, 0}, 1, 0), pxlOk);
  EXPECT_EQ(pxliSumWindowColumn_16s32f_C3R(nullptr, 4, dst, 4, {0, 1}, 1, 0), pxlErrSize);
  EXPECT_EQ(pxliSumWindowColumn_16s32f_C1R(nullptr, 4, dst, 4, {0, 1}, 1, 0), pxlErrNullPtr);
  EXPECT_EQ(dst[0], 9);
  EXPECT_EQ(pxliSumWindowRow_16s32f_C1R(s + 3, -2, dst, 4, {1, 3}, 2, 1), pxlOk);
  EXPECT_EQ(dst[2], 1 + 2);
}

}  // namespace
}  // namespace pxli::test
