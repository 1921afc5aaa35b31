// How much an image looks like a template: their products at every place, plain or normalised.
#include "pxli/match/cross_corr.h"

#include "frame/export.h"
#include "match/direct.h"
#include "match/match.h"

namespace pxli {
namespace {

// The product of a template of this norm and a window, divided by both norms. Windows with an energy below the level
// have nothing to compare: the result is 0.
template <class T>
auto normalise(T norm, T level) {
  return [=](Vec<T> product, Vec<T> energy) {
    // The negated comparison also holds for a NaN energy, so such a window counts as empty and
    // gives 0.
    const auto isEmpty = !(energy >= level);
    // The division runs in all lanes, the empty ones too. An energy of 1 takes their place under
    // the root, so a zero or slightly negative energy raises no exception there. With product 6,
    // energy 4 and norm 3 the result is 6 / (2 * 3) = 1.
    return select(isEmpty, Vec<T>{}, product / (squareRoot(select(isEmpty, splat(T{1}), energy)) * norm));
  };
}

// A template has at least the energy `least`. That of a window without its mean is nothing below this part of it.
template <PxliAlgFlags normalisation, class D, class T>
PxlResult correlateByTransforms(const Match<D>& match, T least) {
  if constexpr (normalisation == algNormScaled) {
    return forResults<plainEnergies>(match, [](double tplEnergy) {
      // Serves twice: as the smallest norm, so that a template of zeros doesn't divide by 0, and
      // as the level for the energy of a window.
      constexpr T nothing = 0x1p-23;
      return normalise(std::max(nothing, static_cast<T>(std::sqrt(tplEnergy))), nothing);
    });
  } else if constexpr (normalisation == algNormZeroMean) {
    // The lambda is mutable because `level` has to outlive a call: the first call sets it and
    // later ones read it, while the norm is taken anew for each.
    return forResults<centredEnergies>(match, [least, level = T{0}](double tplEnergy) mutable {
      const T energy = std::max(least, static_cast<T>(tplEnergy));
      // 0 can mean "not set yet" because least * energy is at least the square of `least`, which
      // stays above zero: 2^-46 gives 2^-92, still a normal float. With least = 2^-23 and energy 4
      // the level is 2^-21.
      if (level == 0) level = least * energy;  // that of the first channel is for all
      return normalise(std::sqrt(energy), level);
    });
  } else {
    // The 0 fills the place of the function that the other branches return. Plain products are
    // divided by nothing.
    return forResults<noEnergies>(match, [](double) { return 0; });
  }
}

template <PxliAlgFlags normalisation, Layout layout, class S, class D>
PxlResult correlate(const Image<const S>& src, PxliRoiSize srcSize, const Image<const S>& tpl, PxliRoiSize tplSize,
                    const Image<D>& dst, int scaleFactor, PxliAlgFlags algorithm, double least) {
  // Settled at compile time, so correlateDirectly is not instantiated for 16-bit sources, several
  // channels or other normalisations.
  if constexpr (normalisation == algNormZeroMean && layout == C1 && !std::is_same_v<S, uint16_t>) {
    // isNarrow also keeps the results of a row to 64, the length of the product array in
    // correlateDirectly. A source 40 wide and a template of 20 x 20 give 21 results and go the
    // direct way; 70 and 20 give 51, which is too many for a template wider than 10.
    if (shapeOf(algorithm) == algShapeValid && (algorithm & 0xff) != algFft && isNarrow(srcSize, tplSize))
      return correlateDirectly(src, srcSize, tpl, tplSize, dst, scaleFactor, least);
  }
  const Match<D> match(layout, algorithm, src, srcSize, tpl, tplSize, dst, scaleFactor);
  // The values passed as `least` are powers of two in the range of normal floats, so the
  // conversion is exact.
  return correlateByTransforms<normalisation>(match, static_cast<typename Match<D>::T>(least));
}

template <PxliAlgFlags algorithm, Layout layout, class S, class D, class... Scale>
PxlResult crossCorr(const S* src, int srcStep, PxliRoiSize srcSize, const S* tpl, int tplStep, PxliRoiSize tplSize,
                    D* dst, int dstStep, Scale... scale) {
  if (PxlResult error = checkMatch(src, srcStep, srcSize, tpl, tplStep, tplSize, dst, dstStep)) return error;
  constexpr bool isCoarse =
      sizeof(D) == 1 || (std::is_same_v<S, uint16_t> && layout == C1 && algorithm == (algShapeValid | algNormZeroMean));
  // The size of D is tested first: doubles get 2^-104. Of the rest, 8-bit results get 2^-23 and
  // floats 2^-46, except those of the 16-bit single-channel valid zero-mean case, which is coarse
  // too.
  constexpr double least = sizeof(D) == 8 ? 0x1p-104 : isCoarse ? 0x1p-23 : 0x1p-46;
  // The fold gives 0 for an empty pack, as in the functions without a scale factor, and otherwise
  // the factor itself.
  return correlate<normalisationOf(algorithm), layout>(Image(src, srcStep), srcSize, Image(tpl, tplStep), tplSize,
                                                       Image(dst, dstStep), (0 + ... + scale), algorithm, least);
}

// Shared by the argument check and the size query, so that both go by the same rules.
constexpr BufferUse bufferUse = {algNormZeroMean, 0, true};

template <class S, class D>
PxlResult crossCorrNormSfs(const S* src, int srcStep, PxliRoiSize srcSize, const S* tpl, int tplStep,
                           PxliRoiSize tplSize, D* dst, int dstStep, int scaleFactor, PxliAlgFlags algorithm,
                           Pxl8u* buffer) {
  if (PxlResult error =
          checkMatch(bufferUse, src, srcStep, srcSize, tpl, tplStep, tplSize, dst, dstStep, algorithm, buffer))
    return error;
  // Turns the run-time flag into a template argument: the value is part of the parameter's type,
  // so it can be used as a constant inside the lambda.
  const auto run = [&](auto normalisation) {
    // `least` is 2^-46 here for 8-bit results as well, where crossCorr takes 2^-23.
    return correlate<normalisation, C1>(Image(src, srcStep), srcSize, Image(tpl, tplStep), tplSize, Image(dst, dstStep),
                                        scaleFactor, algorithm, 0x1p-46);
  };
  using std::integral_constant;
  switch (normalisationOf(algorithm)) {
    case algNormScaled:
      return run(integral_constant<int, algNormScaled>());
    case algNormZeroMean:
      return run(integral_constant<int, algNormZeroMean>());
    default:
      return run(integral_constant<int, 0>());
  }
}

template <class S>
PxlResult crossCorrNorm(const S* src, int srcStep, PxliRoiSize srcSize, const S* tpl, int tplStep, PxliRoiSize tplSize,
                        Pxl32f* dst, int dstStep, PxliAlgFlags algorithm, Pxl8u* buffer) {
  return crossCorrNormSfs(src, srcStep, srcSize, tpl, tplStep, tplSize, dst, dstStep, 0, algorithm, buffer);
}

PxlResult crossCorrBufferSize(PxliRoiSize srcSize, PxliRoiSize tplSize, PxliAlgFlags algorithm, int* size) {
  return getBufferSize(bufferUse, srcSize, tplSize, algorithm, size);
}

// Only the algorithm and the layout are given; the element types and the optional scale factor are
// left to deduction.
#define EXPORT(name, algorithm, layout)                                \
  PXLI_EXPORT(name##_32f_##layout##R, crossCorr<algorithm, layout>)    \
  PXLI_EXPORT(name##_8u32f_##layout##R, crossCorr<algorithm, layout>)  \
  PXLI_EXPORT(name##_8s32f_##layout##R, crossCorr<algorithm, layout>)  \
  PXLI_EXPORT(name##_16u32f_##layout##R, crossCorr<algorithm, layout>) \
  PXLI_EXPORT(name##_8u_##layout##RSfs, crossCorr<algorithm, layout>)
PXLI_C1_C3_C4_AC4(EXPORT, pxliCrossCorrFull_Norm, algShapeFull | algNormScaled)
PXLI_C1_C3_C4_AC4(EXPORT, pxliCrossCorrFull_NormLevel, algShapeFull | algNormZeroMean)
PXLI_C1_C3_C4_AC4(EXPORT, pxliCrossCorrSame_Norm, algShapeSame | algNormScaled)
PXLI_C1_C3_C4_AC4(EXPORT, pxliCrossCorrSame_NormLevel, algShapeSame | algNormZeroMean)
PXLI_C1_C3_C4_AC4(EXPORT, pxliCrossCorrValid_Norm, algShapeValid | algNormScaled)
PXLI_C1_C3_C4_AC4(EXPORT, pxliCrossCorrValid_NormLevel, algShapeValid | algNormZeroMean)
#undef EXPORT
PXLI_EXPORT(pxliCrossCorrFull_NormLevel_64f_C1R, crossCorr<algShapeFull | algNormZeroMean, C1>)
PXLI_EXPORT(pxliCrossCorrValid_NormLevel_64f_C1R, crossCorr<algShapeValid | algNormZeroMean, C1>)
PXLI_EXPORT(pxliCrossCorrValid_32f_C1R, crossCorr<algShapeValid, C1>)
PXLI_EXPORT(pxliCrossCorrValid_8u32f_C1R, crossCorr<algShapeValid, C1>)
PXLI_EXPORT(pxliCrossCorrValid_8s32f_C1R, crossCorr<algShapeValid, C1>)
PXLI_EXPORT(pxliCrossCorrValid_16u32f_C1R, crossCorr<algShapeValid, C1>)

PXLI_EXPORT(pxliCrossCorrNormGetBufferSize, crossCorrBufferSize)
PXLI_EXPORT(pxliCrossCorrNorm_32f_C1R, crossCorrNorm)
PXLI_EXPORT(pxliCrossCorrNorm_16u32f_C1R, crossCorrNorm)
PXLI_EXPORT(pxliCrossCorrNorm_8u32f_C1R, crossCorrNorm)
PXLI_EXPORT(pxliCrossCorrNorm_8u_C1RSfs, crossCorrNormSfs)

}  // namespace
}  // namespace pxli
