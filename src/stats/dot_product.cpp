// Dot products of two images, and of the columns of a list of vectors with one vector of weights.
#include "pxli/stats/dot_product.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "stats/exact_sums.h"

namespace pxli {
namespace {

template <Layout layout, class T, class... Hint>
PxlResult dotProduct(const T* src1, int src1Step, const T* src2, int src2Step, PxliRoiSize roiSize, Pxl64f* result,
                     Hint...) {
  if (PxlResult error = firstError(checkPointers(src1, src2, result), checkSize(roiSize),
                                   require(src1Step != 0 && src2Step != 0, pxlErrSize)))
    return error;
  const Image a(src1, src1Step), b(src2, src2Step);
  if constexpr (std::is_integral_v<T> && sizeof(T) <= 2) {
    // These products add up without rounding, in any order, as long as a 64-bit float holds the sum.
    if (int64_t{roiSize.width} * roiSize.height <= int64_t{1} << (53 - 16 * sizeof(T))) {
      constexpr int C = channels(layout);
      const auto sums = sumRegion<C>(roiSize, SumsOfProducts<C, T, addedAtOnce<C>(2)>(), a, b);
      std::copy_n(sums.begin(), colourCount(layout), result);
      return pxlOk;
    }
  }
  constexpr TotalOrder order = dotProductOrder<layout>;
  double total[order.totals] = {};
  for (int y = 0; y < roiSize.height; ++y) {
    addRow<order>(total, ptrdiff_t{roiSize.width} * channels(layout), [p = a.row(y), q = b.row(y)](ptrdiff_t i) {
      return static_cast<double>(getElement(p + i)) * static_cast<double>(getElement(q + i));
    });
  }
  std::copy_n(total, colourCount(layout), result);
  return pxlOk;
}

template <class T>
PxlResult columnDotProducts(const T* const* src, const T* weights, int count, T* dst, int length) {
  if (PxlResult error = checkPointers(src, weights, dst)) return error;
  if (length < 1 || count < 1) return pxlErrSize;
  if (std::find(src, src + count, nullptr) != src + count) return pxlErrNullPtr;
  // The first weight of 32f vectors copies every bit where it is 1, and clears where it is 0.
  const bool isFactor = std::is_same_v<T, Pxl64f> || (weights[0] != 0 && weights[0] != 1);
  const auto start = [=, weight = weights[0]](Vec<T> x) { return isFactor ? x * weight : weight == 0 ? Vec<T>{} : x; };
  mapRow(length, dst, start, rows::Pointer<T>{src[0]});
  for (int k = 1; k < count; ++k) {
    const auto add = [weight = weights[k]](Vec<T> x, Vec<T> sum) { return x * weight + sum; };
    mapRow(length, dst, add, rows::Pointer<T>{src[k]}, rows::Pointer<T>{dst});
  }
  return pxlOk;
}

#define EXPORT(type, layout) PXLI_EXPORT(pxliDotProd_##type##64f_##layout##R, dotProduct<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 8s)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32u)
PXLI_C1_C3_C4_AC4(EXPORT, 32s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
PXLI_EXPORT(pxliDotProdCol_32f_L2, columnDotProducts)
PXLI_EXPORT(pxliDotProdCol_64f_L2, columnDotProducts)
#undef EXPORT

}  // namespace
}  // namespace pxli
