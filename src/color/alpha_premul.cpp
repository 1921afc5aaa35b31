// Colours multiplied by their alpha.
#include "pxli/color/alpha_premul.h"

#include "color/alpha_math.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/pixel.h"

namespace pxli {
namespace {

// The fourth channel becomes the alpha.
struct PixelsTimesAlpha {
  template <class X>
  X operator()(X pixels, X alpha) const {
    // With all bits set the fourth channel stands for 1, and 1 times alpha is alpha: for 8u, 255 *
    // 51 / 255 = 51. What the source held there is ignored.
    return fraction(pixels | alphaMask<Lane<X>>(), alpha);
  }
};

struct TimesOwnAlpha {
  template <class X>
  X operator()(X pixels) const {
    // The fourth channel has the weight 1 in premultiplied() and comes back unchanged.
    return element(premultiplied(pixels));
  }
};

template <Layout layout, class T>
PxlResult premultiplyBy(const T* src, int srcStep, T alpha, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize))) return error;
  using Op = std::conditional_t<layout == AC4, PixelsTimesAlpha, MulScale>;
  // The operation for AC4 puts alpha into the fourth channel, so that has to be written too: the
  // images are mapped as C4.
  constexpr Layout written = layout == AC4 ? C4 : layout;
  mapRegion<written>(roiSize, Image(dst, dstStep), Op(), Image(src, srcStep), Repeat<T, 1>(&alpha));
  return pxlOk;
}

template <class T>
PxlResult premultiplyPlanesBy(const T* const* src, int srcStep, T alpha, T* const* dst, int dstStep,
                              PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPlanes(src, 4), checkPlanes(dst, 4), checkSize(roiSize))) return error;
  // The status can be dropped, as planes and size have been checked above.
  for (int c = 0; c < 3; ++c) premultiplyBy<C1>(src[c], srcStep, alpha, dst[c], dstStep, roiSize);
  // Plane 3 gets alpha everywhere, as the fourth channel does for AC4; src[3] is not read.
  fillRegion<C1>(roiSize, &alpha, Image(dst[3], dstStep));
  return pxlOk;
}

template <class T>
PxlResult premultiply(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize))) return error;
  // C4 writes the alphas along with the colours, which a separate dst needs.
  mapRegion<C4>(roiSize, Image(dst, dstStep), TimesOwnAlpha(), Image(src, srcStep));
  return pxlOk;
}

template <class T>
PxlResult premultiplyPlanes(const T* const* src, int srcStep, T* const* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPlanes(src, 4), checkPlanes(dst, 4), checkSize(roiSize))) return error;
  // Three passes read the alphas, so dst[3] is written after them. With 8u, colour 200 and alpha
  // 51 give 200 * 51 / 255 = 40.
  const Image alphas(src[3], srcStep);
  for (int c = 0; c < 3; ++c) {
    mapRegion<C1>(roiSize, Image(dst[c], dstStep), fraction, Image(src[c], srcStep), alphas);
  }
  // In place, the alphas are only read.
  if (dst[3] != src[3] || dstStep != srcStep) copyRegion<C1>(roiSize, alphas, Image(dst[3], dstStep));
  return pxlOk;
}

#define EXPORT(type)                                                     \
  PXLI_EXPORT_R_IR(pxliAlphaPremulC_##type##_C1, , premultiplyBy<C1>)    \
  PXLI_EXPORT_R_IR(pxliAlphaPremulC_##type##_C3, , premultiplyBy<C3>)    \
  PXLI_EXPORT_R_IR(pxliAlphaPremulC_##type##_C4, , premultiplyBy<C4>)    \
  PXLI_EXPORT_R_IR(pxliAlphaPremulC_##type##_AC4, , premultiplyBy<AC4>)  \
  PXLI_EXPORT_R_IR(pxliAlphaPremulC_##type##_AP4, , premultiplyPlanesBy) \
  PXLI_EXPORT_R_IR(pxliAlphaPremul_##type##_AC4, , premultiply)          \
  PXLI_EXPORT_R_IR(pxliAlphaPremul_##type##_AP4, , premultiplyPlanes)
EXPORT(8u)
EXPORT(16u)
#undef EXPORT

}  // namespace
}  // namespace pxli
