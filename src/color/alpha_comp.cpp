// Pictures laid over each other, with the alphas of their pixels or one for each picture.
#include "pxli/color/alpha_comp.h"

#include <array>

#include "color/alpha_math.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/pixel.h"

namespace pxli {
namespace {

// An operation on images of alphas.
template <PxlAlphaOp op>
struct Alphas {
  // The formulas for premultiplied colours serve alphas too, each alpha being both value and
  // weight. With 8u and alphaOver, 102 over 85 gives 102 + 85 * 153 / 255 = 153.
  template <class X>
  X operator()(X alphaA, X alphaB) const {
    return compositeAlpha<op>(alphaA, alphaB);
  }
};

// On images of colours and images of their alphas.
template <PxlAlphaOp op>
struct Planes {
  template <class X>
  X operator()(X a, X alphaA, X b, X alphaB) const {
    return composite<op>(a, b, operand(alphaA), operand(alphaB));
  }
};

// On images of colours, with one alpha for each.
template <PxlAlphaOp op, class X>
struct Colours {
  // Registers for 8u and 16u, single elements otherwise, as repeated() makes them: X has to be the
  // type that map hands to the operator.
  X alphaA, alphaB;
  X operator()(X a, X b) const { return composite<op>(a, b, operand(alphaA), operand(alphaB)); }
};

// On pixels of four channels.
template <PxlAlphaOp op>
struct Pixels {
  template <class X>
  X operator()(X a, X b) const {
    constexpr PxlAlphaOp blending = op % 6;
    auto x = operand(a), y = operand(b);
    // Colours for the Premul operations already hold their alpha, and multiplying again would
    // darken them.
    if constexpr (op < alphaOverPremul) x = premultiplied(a), y = premultiplied(b);
    // The fourth channel goes through the same formula as the colours: premultiplied() leaves it
    // as it is and alphasOf() gives each channel the alpha of its pixel. So one blend yields
    // colours and alpha together.
    const X result = element(blend<blending>(x, y, alphasOf(a), alphasOf(b)));
    // The alpha of alphaAtop is that of b. It is taken from there, without relying on two rounded
    // products to add up to it.
    return blending == alphaAtop ? select(alphaMask<Lane<X>>(), b, result) : result;
  }
  // Arrays match both overloads and get this one, which is more specialised. The alpha has a
  // formula of its own here.
  template <class T>
  std::array<T, 4> operator()(std::array<T, 4> a, std::array<T, 4> b) const {
    std::array<T, 4> result;
    for (int c = 0; c < 3; ++c) result[c] = composite<op>(a[c], b[c], operand(a[3]), operand(b[3]));
    result[3] = compositeAlpha<op>(a[3], b[3]);
    return result;
  }
};

// Types for which there are vector instructions.
template <class T>
constexpr bool inRegisters = std::is_same_v<T, uint8_t> || std::is_same_v<T, uint16_t>;
template <class T>
auto repeated(T value) {
  if constexpr (inRegisters<T>) {
    return splat(value);
  } else {
    return value;
  }
}

// dst = op(src1, src2), one element after the other: dst may lie anywhere on the sources.
template <class T, class Op>
[[gnu::flatten]] void mapElements(PxliRoiSize size, Image<T> dst, Op op, Image<const T> src1, Image<const T> src2) {
  for (ptrdiff_t y = 0; y < size.height; ++y) {
    T* to = dst.row(y);
    const T *a = src1.row(y), *b = src2.row(y);
    for (ptrdiff_t x = 0; x < size.width; ++x) putElement(to + x, op(getElement(a + x), getElement(b + x)));
  }
}

// Types without registers have two ways only: single elements for C1, and pixels of four for any
// other layout. C3 would be read in groups of four, so those types may come with C1 and C4 alone.
template <Layout layout, class T, class Op>
void map(PxliRoiSize size, Image<T> dst, Op op, Image<const T> src1, Image<const T> src2) {
  if constexpr (inRegisters<T>) {
    mapRegion<layout>(size, dst, op, src1, src2);
  } else if constexpr (layout == C1) {
    mapElements(size, dst, op, src1, src2);
  } else {
    using Pixel = std::array<T, 4>;
    // An array is one pixel, so the width counts pixels and op sees the colours together with
    // their alpha.
    mapElements(size, Image(reinterpret_cast<Pixel*>(dst.data), dst.step), op,
                Image(reinterpret_cast<const Pixel*>(src1.data), src1.step),
                Image(reinterpret_cast<const Pixel*>(src2.data), src2.step));
  }
}

// withOperation does nothing for a value outside its count. An unknown operation has to be turned
// away here, or the call would return pxlOk with dst unwritten.
PxlResult checkOperation(PxlAlphaOp op) { return require(op >= alphaOver && op <= alphaPlusPremul, pxlErrAlphaOp); }

// Whether an operation leaves out the colours of the second picture. They are not read then: callers may pass any
// pointer but null.
constexpr bool readsFirstOnly(PxlAlphaOp op) { return op % 6 == alphaIn || op % 6 == alphaOut; }

// An operation and its Premul partner lie six apart and treat alphas alike, so op % 6 tells
// enough.
template <class T>
void compositeAlphas(PxliRoiSize size, Image<T> dst, Image<const T> src1, Image<const T> src2, PxlAlphaOp op) {
  if (op % 6 == alphaAtop) return copyRegion<C1>(size, src2, dst);
  withOperation<6>(op % 6, [&](auto constant) { map<C1>(size, dst, Alphas<constant>(), src1, src2); });
}

template <Layout layout, class T>
PxlResult alphaComp(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep, PxliRoiSize roiSize,
                    PxlAlphaOp op) {
  if (PxlResult error = firstError(checkPointers(src1, src2, dst), checkSize(roiSize), checkOperation(op))) {
    return error;
  }
  const Image a(src1, src1Step), b(src2, src2Step);
  const Image to(dst, dstStep);
  if constexpr (layout == C1) {
    compositeAlphas(roiSize, to, a, b, op);
  } else {
    // Colours differ between an operation and its Premul partner, hence all twelve.
    withOperation<12>(op, [&](auto constant) { map<C4>(roiSize, to, Pixels<constant>(), a, b); });
  }
  return pxlOk;
}

template <class T>
PxlResult alphaCompPlanes(const T* const* src1, int src1Step, const T* const* src2, int src2Step, T* const* dst,
                          int dstStep, PxliRoiSize roiSize, PxlAlphaOp op) {
  if (PxlResult error = firstError(checkPlanes(src1, 4), checkPlanes(src2, 4), checkPlanes(dst, 4), checkSize(roiSize),
                                   checkOperation(op))) {
    return error;
  }
  const auto a = [=](int plane) { return Image(src1[plane], src1Step); };
  const auto b = [=](int plane) { return Image(src2[plane], src2Step); };
  for (int c = 0; c < 3; ++c) {
    withOperation<12>(op, [&](auto constant) {
      // alphaIn and alphaOut weight a by alphas only, so a(c) can take the place of b(c) without
      // changing the result.
      mapRegion<C1>(roiSize, Image(dst[c], dstStep), Planes<constant>(), a(c), a(3), readsFirstOnly(op) ? a(c) : b(c),
                    b(3));
    });
  }
  // Last: its place may be that of a source.
  compositeAlphas(roiSize, Image(dst[3], dstStep), a(3), b(3), op);
  return pxlOk;
}

// The two alphas hold for all elements, the fourth channel of C4 included. With 8u, alphaOver,
// alpha1 = 51 and alpha2 = 255, the elements 100 and 200 give 100 * 51 / 255 + 200 * 204 / 255 =
// 20 + 160 = 180.
template <Layout layout, class T>
PxlResult alphaCompC(const T* src1, int src1Step, T alpha1, const T* src2, int src2Step, T alpha2, T* dst, int dstStep,
                     PxliRoiSize roiSize, PxlAlphaOp op) {
  if (PxlResult error = firstError(checkPointers(src1, src2, dst), checkSize(roiSize), checkOperation(op))) {
    return error;
  }
  const Image a(src1, src1Step);
  withOperation<12>(op, [&](auto constant) {
    const Colours<constant, decltype(repeated(alpha1))> colours{repeated(alpha1), repeated(alpha2)};
    map<layout>(roiSize, Image(dst, dstStep), colours, a, readsFirstOnly(op) ? a : Image(src2, src2Step));
  });
  return pxlOk;
}

template <class T>
PxlResult alphaCompCPlanes(const T* const* src1, int src1Step, T alpha1, const T* const* src2, int src2Step, T alpha2,
                           T* const* dst, int dstStep, PxliRoiSize roiSize, PxlAlphaOp op) {
  // The fourth planes have to be there, but are neither read nor written.
  PxlResult error = firstError(checkPlanes(src1, 4), checkPlanes(src2, 4), checkPlanes(dst, 4));
  // alphaCompC checks size and operation. These are the same for each plane, so a bad one fails in
  // the first call, before a pixel is written.
  for (int c = 0; c < 3 && !error; ++c) {
    error = alphaCompC<C1>(src1[c], src1Step, alpha1, src2[c], src2Step, alpha2, dst[c], dstStep, roiSize, op);
  }
  return error;
}

#define EXPORT(type)                                      \
  PXLI_EXPORT(pxliAlphaComp_##type##_AC1R, alphaComp<C1>) \
  PXLI_EXPORT(pxliAlphaComp_##type##_AC4R, alphaComp<C4>) \
  PXLI_EXPORT(pxliAlphaCompC_##type##_C1R, alphaCompC<C1>)
// The planes go straight to mapRegion, and map has no way but that for C3 and AC4, so these
// functions are for types with registers. 32u is unsigned too, but not among those, and gets
// EXPORT alone.
#define EXPORT_UNSIGNED(type)                                \
  EXPORT(type)                                               \
  PXLI_EXPORT(pxliAlphaComp_##type##_AP4R, alphaCompPlanes)  \
  PXLI_EXPORT(pxliAlphaCompC_##type##_C3R, alphaCompC<C3>)   \
  PXLI_EXPORT(pxliAlphaCompC_##type##_C4R, alphaCompC<C4>)   \
  PXLI_EXPORT(pxliAlphaCompC_##type##_AC4R, alphaCompC<AC4>) \
  PXLI_EXPORT(pxliAlphaCompC_##type##_AP4R, alphaCompCPlanes)
EXPORT_UNSIGNED(8u)
EXPORT_UNSIGNED(16u)
EXPORT(8s)
EXPORT(16s)
EXPORT(32s)
EXPORT(32u)
EXPORT(32f)
#undef EXPORT
#undef EXPORT_UNSIGNED

}  // namespace
}  // namespace pxli
