// Conversions between packed spectra and complex images.
#include "pxli/transform/pack_convert.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/pixel.h"
#include "transform/packed.h"

namespace pxli {
namespace {

// Takes the half of a complex image that a packed spectrum keeps, columns 0 to width / 2.
// Imaginary parts that the packed form has no place for are dropped without a check.
template <Layout layout, class S, class D>
PxlResult cplxExtendToPack(const S* src, int srcStep, PxliRoiSize roiSize, D* dst, int dstStep) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep))) {
    return error;
  }
  constexpr int C = channels(layout);
  // Both images are handled as integers, so floats are copied bit by bit.
  const auto from = bits(reals(Image(src, srcStep)));
  const auto to = bits(Image(dst, dstStep));
  // The real part of number (u, v), and the imaginary one behind it, go to the channels of a pixel.
  const auto put = [&](ptrdiff_t x, ptrdiff_t y, ptrdiff_t u, ptrdiff_t v, int part) {
    for (int c = 0; c < C; ++c) putElement(to.row(y) + x * C + c, getElement(from.row(v) + 2 * (u * C + c) + part));
  };
  // Packed positions 2k - 1 and 2k belong to frequency k, hence (x + 1) / 2. For width 8 and
  // height 6, column 7 comes from u = 4, rows 1 and 2 from v = 1, and row 5 from v = 3.
  forEdges(
      roiSize, [&](ptrdiff_t x, ptrdiff_t y) { put(x, y, (x + 1) / 2, (y + 1) / 2, 0); },
      [&](ptrdiff_t x, ptrdiff_t y) {
        put(x, y, (x + 1) / 2, (y + 1) / 2, 0);
        put(x, y + 1, (x + 1) / 2, (y + 1) / 2, 1);
      });
  for (ptrdiff_t y = 0; y < roiSize.height; ++y) {
    if (C == 1) {
      // One real number is skipped in the destination, but a whole complex one, two elements, in
      // the source.
      std::memcpy(to.row(y) + 1, from.row(y) + 2, 2 * pairsOf(roiSize) * sizeof(D));
      continue;
    }
    for (ptrdiff_t u = 1; u <= pairsOf(roiSize); ++u) {
      put(2 * u - 1, y, u, y, 0);
      put(2 * u, y, u, y, 1);
    }
  }
  return pxlOk;
}

// Here the size comes before the source step, unlike in the function above.
template <class S, class D>
PxlResult packToCplxExtend(const S* src, PxliRoiSize roiSize, int srcStep, D* dst, int dstStep) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep))) {
    return error;
  }
  // The false says that conjugates give different results, so mapPacked computes the mirrored half
  // from conjugated numbers instead of copying it.
  mapPacked<1, false>(roiSize, Image(src, srcStep), bits(Image(dst, dstStep)), Same());
  return pxlOk;
}

#define EXPORT(types)                                                   \
  PXLI_EXPORT(pxliCplxExtendToPack_##types##_C1R, cplxExtendToPack<C1>) \
  PXLI_EXPORT(pxliCplxExtendToPack_##types##_C3R, cplxExtendToPack<C3>)
EXPORT(16sc16s)
EXPORT(32fc32f)
EXPORT(32sc32s)
#undef EXPORT
PXLI_EXPORT(pxliPackToCplxExtend_32f32fc_C1R, packToCplxExtend)
PXLI_EXPORT(pxliPackToCplxExtend_32s32sc_C1R, packToCplxExtend)

}  // namespace
}  // namespace pxli
