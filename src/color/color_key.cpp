// One colour of a picture replaced by another picture.
#include "pxli/color/color_key.h"

#include "color/alpha_math.h"
#include "frame/checks.h"
#include "frame/constants.h"
#include "frame/export.h"
#include "frame/pixel.h"

namespace pxli {
namespace {

// On pixels that are one element each.
template <class P>
struct ReplaceKey {
  P key;
  Vec<P> operator()(Vec<P> x, Vec<P> y) const { return select(x == splat(key), y, x); }
};

template <Layout layout, class T, class Key>
PxlResult compColorKey(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep,
                       PxliRoiSize roiSize, Key colorKey) {
  if (PxlResult error = firstError(checkPointers(src1, src2, dst, pixelOf(colorKey)), checkSize(roiSize),
                                   checkSteps(src1Step, src2Step, dstStep))) {
    return error;
  }
  const auto a = pixels<layout>(Image(src1, src1Step)), b = pixels<layout>(Image(src2, src2Step));
  const auto to = pixels<layout>(Image(dst, dstStep));
  const T* key = pixelOf(colorKey);
  if constexpr (layout == C3) {
    const T key0 = key[0], key1 = key[1], key2 = key[2];
    const auto row = [&](ptrdiff_t n, ptrdiff_t y) {
      const PixelOf<C3, T>* const sources[] = {a.row(y), b.row(y)};
      auto* result = to.row(y);
      for (ptrdiff_t x = 0; x < n; ++x) {
        const T* pixel = reinterpret_cast<const T*>(sources[0] + x);
        // No branch: in noise and along edges the processor would guess it wrong.
        const bool isKey =
            ((getElement(pixel) ^ key0) | (getElement(pixel + 1) ^ key1) | (getElement(pixel + 2) ^ key2)) == 0;
        result[x] = sources[isKey][x];
      }
    };
    forRows(roiSize, 1, row, to, a, b);
  } else {
    using P = Bits<PixelOf<layout, T>>;
    const P whole = getElement(reinterpret_cast<const P*>(key));
    mapRegion<C1>(roiSize, bits(to), ReplaceKey<P>{whole}, bits(a), bits(b));
  }
  return pxlOk;
}

// The key takes the second picture as it is; other pixels get the operation.
template <PxlAlphaOp op>
struct CompositeOthers {
  Vec<uint8_t> alphaA, alphaB;
  uint32_t key;
  Vec<uint8_t> operator()(Vec<uint8_t> a, Vec<uint8_t> b) const {
    return select(as<uint32_t>(a) == key, b, composite<op>(a, b, operand(alphaA), operand(alphaB)));
  }
};

PxlResult alphaCompColorKey(const Pxl8u* src1, int src1Step, Pxl8u alpha1, const Pxl8u* src2, int src2Step,
                            Pxl8u alpha2, Pxl8u* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* colorKey,
                            PxlAlphaOp op) {
  if (PxlResult error = firstError(checkPointers(src1, src2, dst, colorKey), checkSize(roiSize),
                                   require(op >= alphaOver && op <= alphaPlus, pxlErrAlphaOp))) {
    return error;
  }
  const auto key = getElement(reinterpret_cast<const uint32_t*>(colorKey));
  withOperation<6>(op, [&](auto constant) {
    const CompositeOthers<constant> compositeOthers{splat(alpha1), splat(alpha2), key};
    mapRegion<AC4>(roiSize, Image(dst, dstStep), compositeOthers, Image(src1, src1Step), Image(src2, src2Step));
  });
  return pxlOk;
}

#define EXPORT(type)                                           \
  PXLI_EXPORT(pxliCompColorKey_##type##_C1R, compColorKey<C1>) \
  PXLI_EXPORT(pxliCompColorKey_##type##_C3R, compColorKey<C3>) \
  PXLI_EXPORT(pxliCompColorKey_##type##_C4R, compColorKey<C4>)
EXPORT(8u)
EXPORT(16u)
EXPORT(16s)
#undef EXPORT

PXLI_EXPORT(pxliAlphaCompColorKey_8u_AC4R, alphaCompColorKey)

}  // namespace
}  // namespace pxli
