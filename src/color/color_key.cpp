// One colour of a picture replaced by another picture.
#include "pxli/color/color_key.h"

#include "color/alpha_math.h"
#include "frame/bit_masks.h"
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
  // Whole pixels are compared as integers, so one differing channel, the fourth included, is
  // enough to keep x.
  Vec<P> operator()(Vec<P> x, Vec<P> y) const { return select(equal(x, splat(key)), y, x); }
};

// On pixels of three channels, which fill three registers.
template <class T>
struct ReplaceKeyC3 {
  Wide<T, 3> keys;  // for each pixel

  Wide<T, 3> operator()(const Wide<T, 3>& x, const Wide<T, 3>& y) const {
    constexpr int element = sizeof(T);
    // A bit for each byte, 24 for half of the pixels. Those of a pixel are joined in its first, which is then repeated.
    const auto equalBytes = [&](int k) { return _mm_movemask_epi8(as<long long>(x.v[k] == keys.v[k])); };
    const auto isKey = [](uint32_t bits) {
      // For bytes, pixel is 7 and firstBits 0x249249, one bit in three. For 16-bit elements, which
      // have two bits each, they are 63 and 0x41041.
      constexpr uint32_t pixel = (1 << 3 * element) - 1, firstBits = 0xffffff / pixel;
      // A first bit survives if all three channels match, and the product spreads it over its
      // pixel. With bytes, 110111 becomes 000001 and then 000111: the second pixel differs in its
      // first channel and stays. The spread bits never overlap, so nothing carries.
      return (bits & bits >> element & bits >> 2 * element & firstBits) * pixel;
    };
    // 24 bytes hold eight pixels of bytes or four of 16-bit elements, so no pixel straddles the
    // halves. The surplus bits above them have no effect, since no shift brings them down to one
    // of firstBits.
    const uint32_t low = isKey(equalBytes(0) | equalBytes(1) << 16);
    const uint32_t high = isKey(equalBytes(1) >> 8 | equalBytes(2) << 8);
    // Back to 16 bits for each register: the middle one takes the last 8 of low and the first 8 of
    // high.
    const uint32_t replaced[] = {low, low >> 16 | high << 8, high >> 8};
    Wide<T, 3> result;
    for (int k = 0; k < 3; ++k) result.v[k] = select(masksOfBits<First::lowest>(replaced[k]), y.v[k], x.v[k]);
    return result;
  }
};

template <Layout layout, class T, class Key>
PxlResult compColorKey(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep,
                       PxliRoiSize roiSize, Key colorKey) {
  if (PxlResult error = firstError(checkPointers(src1, src2, dst, pixelOf(colorKey)), checkSize(roiSize),
                                   checkSteps(src1Step, src2Step, dstStep))) {
    return error;
  }
  const Image a(src1, src1Step), b(src2, src2Step);
  const Image to(dst, dstStep);
  const T* key = pixelOf(colorKey);
  if constexpr (layout == C3) {
    // Three registers are the shortest run that ends with a whole pixel: 48 elements for 8u, which
    // are 16 pixels.
    constexpr int N = 3 * lanes<T>;
    T keys[N];
    for (int i = 0; i < N; ++i) keys[i] = key[i % 3];
    const ReplaceKeyC3<T> replaceKey{load<N>(keys)};
    const auto row = [&](ptrdiff_t n, ptrdiff_t y) {
      const T *first = a.row(y), *second = b.row(y);
      mapBlocks<N>(n, to.row(y), [=, &replaceKey](auto load) { return replaceKey(load(first), load(second)); });
    };
    forRows(roiSize, 3, row, to, a, b);
  } else {
    // Pixels of C1 and C4 become integers of their size, 32 bits for four bytes, so both layouts
    // are mapped as C1 below.
    const auto whole = [](const auto& image) { return bits(pixels<layout>(image)); };
    using P = Bits<PixelOf<layout, T>>;
    const ReplaceKey<P> replaceKey{getElement(reinterpret_cast<const P*>(key))};
    mapRegion<C1>(roiSize, whole(to), replaceKey, whole(a), whole(b));
  }
  return pxlOk;
}

// The key takes the second picture as it is; other pixels get the operation.
template <PxlAlphaOp op>
struct CompositeOthers {
  Vec<uint8_t> alphaA, alphaB;
  uint32_t key;
  Vec<uint8_t> operator()(Vec<uint8_t> a, Vec<uint8_t> b) const {
    // All four bytes must equal the key: a pixel with its colours but another fourth byte gets the
    // operation.
    return select(as<uint32_t>(a) == key, b, composite<op>(a, b, operand(alphaA), operand(alphaB)));
  }
};

PxlResult alphaCompColorKey(const Pxl8u* src1, int src1Step, Pxl8u alpha1, const Pxl8u* src2, int src2Step,
                            Pxl8u alpha2, Pxl8u* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* colorKey,
                            PxlAlphaOp op) {
  // The Premul operations are refused, and withOperation<6> below would run nothing for them.
  if (PxlResult error = firstError(checkPointers(src1, src2, dst, colorKey), checkSize(roiSize),
                                   require(op >= alphaOver && op <= alphaPlus, pxlErrAlphaOp))) {
    return error;
  }
  const auto key = getElement(reinterpret_cast<const uint32_t*>(colorKey));
  withOperation<6>(op, [&](auto constant) {
    const CompositeOthers<constant> compositeOthers{splat(alpha1), splat(alpha2), key};
    // Even alphaIn and alphaOut need the second picture here, since pixels of the key's colour are
    // taken from it.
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
