// Sums of neighbouring pixels in rows and columns, as floats.
#include "pxli/filter/sum_window.h"

#include <functional>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/window_sums.h"

namespace pxli {
namespace {

PxlResult checkWindow(int mask, int anchor) {
  return firstError(checkMask({mask, 1}), checkAnchor({mask, 1}, {anchor, 0}));
}

// The first sum of a row, where floats don't hold the sums exactly. Each layout has an order of its own; that of one
// channel is in sixteen sums, then in four, the last apart.
template <int C, class T>
std::array<float, C> addFirst(const T* x, ptrdiff_t n) {
  if constexpr (C == 4 && std::is_same_v<T, int16_t>) return addInTurn<C, float>(x, n);
  if constexpr (C > 1) return addInPairs<C, float>(x, n);
  float part[16] = {}, rest = 0;
  addGroups<16, 1>(x, n, part);
  for (int k = 0; k < 4; ++k) part[k] = (part[k] + part[k + 4]) + (part[k + 8] + part[k + 12]);
  addGroups<4, 1>(x, n, part);
  addGroups<1, 1>(x, n, &rest);
  return {((part[0] + part[2]) + (part[1] + part[3])) + rest};
}

template <int C, class Sum, class T, class First>
void addRows(const Image<const T>& src, const Image<float>& dst, PxliRoiSize size, int mask, First first) {
  for (ptrdiff_t y = 0; y < size.height; ++y) {
    forWindowSums<C, Sum>(src.row(y), mask, size.width, first, [&](ptrdiff_t x, ptrdiff_t n, const Sum* sums) {
      mapRegion<C1>({static_cast<int>(n * C), 1}, Image(dst.row(y) + x * C, 0), To<float>(), Image(sums, 0));
    });
  }
}

template <Layout layout, class T>
PxlResult sumRow(const T* src, int srcStep, float* dst, int dstStep, PxliRoiSize roiSize, int maskSize, int anchor) {
  // An empty region is an error for 16u alone, and leaves the others nothing to do.
  constexpr bool checksSize = std::is_same_v<T, uint16_t>;
  const PxlResult size = checkSize(roiSize);
  if (PxlResult error = firstError(checkPointers(src, dst), checksSize ? size : pxlOk, checkWindow(maskSize, anchor)))
    return error;
  if (size != pxlOk) return pxlOk;
  constexpr int C = channels(layout);
  const Image from(src - ptrdiff_t{anchor} * C, srcStep);
  const Image to(dst, dstStep);
  const int64_t highest = maskSize * (int64_t{std::numeric_limits<T>::max()} + std::is_signed_v<T>);
  if constexpr (std::is_same_v<T, uint16_t>) {
    if (highest > INT32_MAX) {
      addRows<C, double>(from, to, roiSize, maskSize, addInBlocks<C, double, T>);
      return pxlOk;
    }
  } else if (highest > 1 << 24) {
    addRows<C, float>(from, to, roiSize, maskSize, addFirst<C, T>);
    return pxlOk;
  }
  addRows<C, int32_t>(from, to, roiSize, maskSize, addInTurn<C, int32_t, T>);
  return pxlOk;
}

// Each row of sums is made of the one above it. A region without columns is pxlErrNoMem, and one without rows leaves
// nothing to do; 16-bit images of three channels have pxlErrSize for both.
template <Layout layout, class T>
PxlResult sumColumn(const T* src, int srcStep, float* dst, int dstStep, PxliRoiSize roiSize, int maskSize, int anchor) {
  constexpr bool checksSize = layout == C3 && sizeof(T) == 2;
  if (PxlResult error = firstError(checksSize ? checkSize(roiSize) : pxlOk, checkPointers(src, dst),
                                   checkWindow(maskSize, anchor), require(roiSize.width >= 1, pxlErrNoMem)))
    return error;
  if (roiSize.height < 1) return pxlOk;
  const ptrdiff_t n = ptrdiff_t{roiSize.width} * channels(layout);
  const Image from(src, srcStep);
  const Image sumsOf(dst, dstStep);
  const auto row = [&](ptrdiff_t y) { return rows::Pointer<const T>{from.row(y - anchor)}; };
  const auto sums = [&](ptrdiff_t y) { return rows::Pointer<float>{sumsOf.row(y)}; };
  const auto enter = [](const auto& sum, const auto& x) { return each(std::plus(), sum, to<float>(x)); };
  const auto move = [](const auto& sum, const auto& entering, const auto& leaving) {
    return each(std::plus(), sum, to<float>(each(std::minus(), to<int32_t>(entering), to<int32_t>(leaving))));
  };
  std::memset(dst, 0, n * sizeof *dst);
  for (ptrdiff_t y = 0; y < maskSize; ++y) mapRow(n, dst, enter, sums(0), row(y));
  for (ptrdiff_t y = 1; y < roiSize.height; ++y)
    mapRow(n, sumsOf.row(y), move, sums(y - 1), row(y - 1 + maskSize), row(y - 1));
  return pxlOk;
}

#define EXPORT_LAYOUT(type, layout)                                     \
  PXLI_EXPORT(pxliSumWindowRow_##type##32f_##layout##R, sumRow<layout>) \
  PXLI_EXPORT(pxliSumWindowColumn_##type##32f_##layout##R, sumColumn<layout>)
#define EXPORT_TYPE(type) EXPORT_LAYOUT(type, C1) EXPORT_LAYOUT(type, C3) EXPORT_LAYOUT(type, C4)
EXPORT_TYPE(8u)
EXPORT_TYPE(16u)
EXPORT_TYPE(16s)
#undef EXPORT_TYPE
#undef EXPORT_LAYOUT

}  // namespace
}  // namespace pxli
