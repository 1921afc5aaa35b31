// Sums and means of each channel.
#include "pxli/stats/sum.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "stats/exact_sums.h"

namespace pxli {
namespace {

// Adds up each channel of an image, and divides by the number of pixels where a mean is wanted.
// Integers go through the shared lane sums. Floats have two ways, chosen by the hint: float lanes
// that start anew in each row and feed a double total, or double totals throughout. The mean is
// built on the sum and passes on its errors before it writes a result.
template <int C, class T>
void addAll(const Image<const T>& src, PxliRoiSize size, double* sum) {
  using Sums =
      std::conditional_t<C == 1 && !std::is_same_v<T, Pxl16u>, NeighbourSums<T, 4>, LaneSums<T, addedAtOnce<C>(1)>>;
  std::ranges::copy(sumRegion<C>(size, Sums(), src), sum);
}

template <int registers>
struct FloatSums : Wide<float, registers> {
  // The mask is not needed: lanes past the end of a row are zero and add nothing.
  void add(int k, Vec<uint32_t>, Vec<float> x) { this->v[k] += x; }
};

// 32-bit sums in each row, a 64-bit total of the rows.
template <int C>
void addFast(const Image<const float>& src, PxliRoiSize size, double* sum) {
  constexpr LaneOrder order = rowSumOrder<C>;
  std::fill_n(sum, C, 0.0);
  for (int y = 0; y < size.height; ++y) {
    FloatSums<order.registers> row{};
    takeRow<order, C>(row, ptrdiff_t{size.width} * C, src.row(y));
    const Vec<float>* v = row.v;
    if constexpr (C == 1) {
      const Vec<float> x = (v[0] + v[1]) + (v[2] + v[3]);
      // Even pixels enter the total before odd ones, in two additions that each round.
      sum[0] += x[0] + x[2];
      sum[0] += x[1] + x[3];
    } else if constexpr (C == 3) {
      // Three registers hold four pixels, so channel 0 is in elements 0, 3, 6 and 9: lanes 0 and 3
      // of the first register, 2 of the second, 1 of the third.
      sum[0] += (v[0][0] + v[1][2]) + (v[0][3] + v[2][1]);
      sum[1] += (v[0][1] + v[1][3]) + (v[1][0] + v[2][2]);
      sum[2] += (v[0][2] + v[2][0]) + (v[1][1] + v[2][3]);
    } else {
      const Vec<float> x = v[0] + v[1];
      for (int c = 0; c < 4; ++c) sum[c] += x[c];
    }
  }
}

template <Layout layout>
void addAccurately(const Image<const float>& src, PxliRoiSize size, double* sum) {
  constexpr TotalOrder order = sumOrder<layout>;
  double total[order.totals] = {};
  for (int y = 0; y < size.height; ++y) {
    addRow<order>(total, ptrdiff_t{size.width} * channels(layout),
                  [row = src.row(y)](ptrdiff_t i) -> double { return getElement(row + i); });
  }
  if constexpr (layout == C1) {
    // The two totals are of the even and the odd pixels; each row starts again with the even one.
    sum[0] = total[1] + total[0];
  } else {
    std::copy_n(total, channels(layout), sum);
  }
}

template <Layout layout, class T, class... Hint>
PxlResult sum(const T* src, int srcStep, PxliRoiSize roiSize, Pxl64f* result, Hint... hint) {
  if (PxlResult error = firstError(checkPointers(src, result), checkSize(roiSize))) return error;
  const Image image(src, srcStep);
  // Has room for alpha, which is summed with the colours but not copied to the result.
  double sums[channels(layout)];
  if constexpr (std::is_integral_v<T>) {
    // The hint plays no part for integers.
    addAll<channels(layout)>(image, roiSize, sums);
  } else if ((... || (hint == hintAccurate))) {
    addAccurately<layout>(image, roiSize, sums);
  } else {
    addFast<channels(layout)>(image, roiSize, sums);
  }
  std::copy_n(sums, colourCount(layout), result);
  return pxlOk;
}

template <Layout layout, class T, class... Hint>
PxlResult mean(const T* src, int srcStep, PxliRoiSize roiSize, Pxl64f* result, Hint... hint) {
  if (PxlResult error = checkPointers(result)) return error;
  double sums[colourCount(layout)];
  if (PxlResult error = sum<layout>(src, srcStep, roiSize, sums, hint...)) return error;
  // Multiplied in 64 bits, since 65536 * 65536 overflows an int.
  const double count = static_cast<double>(int64_t{roiSize.width} * roiSize.height);
  // The two forms can differ in the last bit: 49 / 49 is 1, but 49 * (1.0 / 49) is slightly less.
  for (int c = 0; c < colourCount(layout); ++c) result[c] = layout == C1 ? sums[c] / count : sums[c] * (1 / count);
  return pxlOk;
}

#define EXPORT(type, layout)                             \
  PXLI_EXPORT(pxliSum_##type##_##layout##R, sum<layout>) \
  PXLI_EXPORT(pxliMean_##type##_##layout##R, mean<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
#undef EXPORT

}  // namespace
}  // namespace pxli
