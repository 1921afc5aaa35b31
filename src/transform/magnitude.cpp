// Magnitudes of complex images and of packed spectra.
#include "pxli/transform/magnitude.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/round.h"
#include "transform/complex.h"

namespace pxli {
namespace {

struct Magnitude {
  // Each 64-bit element is one complex number, so two registers of them give one of four
  // magnitudes. The squares are floats: parts beyond about 1.8e19 overflow to infinity.
  Vec<float> operator()(const Wide<uint64_t, 2>& z) const {
    const auto [re, im] = partsOf<float>(z);
    return _mm_sqrt_ps(re * re + im * im);
  }
};

template <class T>
struct ScaledMagnitude {
  Scale<double> scale;

  template <class V>
  Vec<T> operator()(const V& z) const {
    const auto [re, im] = partsOf<T>(z);
    // Doubles hold 32-bit parts exactly, and scaling comes before the single rounding in roundTo.
    // If both parts are -32768, the magnitude is about 46341, which exceeds a signed 16-bit result
    // unless the scale reduces it.
    const auto magnitude = [this](Vec<double> x, Vec<double> y) { return scale(_mm_sqrt_pd(x * x + y * y)); };
    return roundTo<T>(each(magnitude, to<double>(re), to<double>(im)));
  }
};

template <Layout layout, class S, class D, class... Factor>
PxlResult magnitude(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, Factor... scaleFactor) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep))) {
    return error;
  }
  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  if constexpr (std::is_same_v<D, float>) {
    mapNumbers<layout, true>(roiSize, to, Magnitude(), from);
  } else {
    // The pack must hold exactly one scale factor here. For floats it can stay empty, as this
    // branch is then discarded.
    const ScaledMagnitude<D> scaled{Scale<double>(scaleFactor...)};
    withRoundToNearest([&] { mapNumbers<layout, true>(roiSize, to, scaled, from); });
  }
  return pxlOk;
}

// Sfs is empty for floats, which gives names such as pxliMagnitude_32fc32f_C1R.
#define EXPORT(name, Sfs)                     \
  PXLI_EXPORT(name##_C1R##Sfs, magnitude<C1>) \
  PXLI_EXPORT(name##_C3R##Sfs, magnitude<C3>)
EXPORT(pxliMagnitude_16sc16s, Sfs)
EXPORT(pxliMagnitude_16uc16u, Sfs)
EXPORT(pxliMagnitude_32sc32s, Sfs)
EXPORT(pxliMagnitude_32fc32f, )
EXPORT(pxliMagnitudePack_16s, Sfs)
EXPORT(pxliMagnitudePack_32s, Sfs)
EXPORT(pxliMagnitudePack_32f, )
#undef EXPORT

}  // namespace
}  // namespace pxli
