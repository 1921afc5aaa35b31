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

// The first sum of a row: in sixteen sums, then in four, the last pixels apart.
float addInBlocks(const std::vector<float>& x) {
  const size_t n = x.size(), blocks = n / 16 * 16, groups = n / 4 * 4;
  float part[16] = {}, four[4], rest = 0;
  for (size_t i = 0; i < blocks; ++i) part[i % 16] += x[i];
  for (int k = 0; k < 4; ++k) four[k] = (part[k] + part[k + 4]) + (part[k + 8] + part[k + 12]);
  for (size_t i = blocks; i < groups; ++i) four[i % 4] += x[i];
  for (size_t i = groups; i < n; ++i) rest += x[i];
  return ((four[0] + four[2]) + (four[1] + four[3])) + rest;
}
// Odd pixels apart from even ones.
float addInPairs(const std::vector<float>& x) {
  float part[2] = {};
  for (size_t i = 0; i < x.size() / 2 * 2; ++i) part[i % 2] += x[i];
  const float sum = part[0] + part[1];
  return x.size() % 2 == 0 ? sum : sum + x.back();
}
float addInTurn(const std::vector<float>& x) { return std::accumulate(x.begin(), x.end(), 0.0f); }

// From 513 pixels of 16s on, sums run along the row as floats. Each layout begins a row in its own order.
TEST(SumWindow, LongRowsOf16s) {
  constexpr int width = 9;
  const auto check = [](int channels, auto call, auto addFirst) {
    for (const int mask : {534, 535}) {
      const auto src = surroundedBy<Pxl16s>({mask, 1}, {0, 0}, channels, {width, 1});
      std::vector<float> dst(width * channels);
      EXPECT_EQ(call(src.data(), src.step(), dst.data(), 4 * width * channels, PxliRoiSize{width, 1}, mask, 0), pxlOk);
      for (int c = 0; c < channels; ++c) {
        std::vector<float> window(mask);
        for (int x = 0; x < mask; ++x) window[x] = src.at(x, 0, c);
        float sum = addFirst(window);
        for (int x = 0; x < width; ++x) {
          EXPECT_EQ(dst[x * channels + c], sum) << mask << " of " << channels << " channels, " << x;
          if (x + 1 < width) sum += static_cast<float>(src.at(x + mask, 0, c) - src.at(x, 0, c));
        }
      }
    }
  };
  check(1, pxliSumWindowRow_16s32f_C1R, addInBlocks);
  check(3, pxliSumWindowRow_16s32f_C3R, addInPairs);
  check(4, pxliSumWindowRow_16s32f_C4R, addInTurn);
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
