// How far an image is from a template: the sum of their squared differences at every place, plain or normalised.
#include "pxli/match/sqr_distance.h"

#include "frame/export.h"
#include "match/match.h"

namespace pxli {
namespace {

// The squares of differences are those of the image and of the template, less twice their product.
template <class D>
PxlResult measure(const Match<D>& match, bool isNormalised) {
  // Both the energy below which a window counts as empty and the lower limit of the template's
  // norm, so that no divisor is 0.
  constexpr float least = 0x1p-23;
  if (!isNormalised) {
    // Plain energies leave the mean in the template's numbers, so `energy` is the sum of their
    // squares. The outer lambda runs once for each channel, the inner one for each register of
    // results.
    return forResults<plainEnergies>(match, [](double energy) {
      return [tpl = static_cast<float>(energy)](Vec<float> product, Vec<float> window) {
        // Where window and template are equal, say with an energy of 25, the product is 25 too: 25
        // - 50 + 25 = 0.
        return (window - 2 * product) + tpl;
      };
    });
  }
  // What has no divisor keeps its size, whatever the scale factor.
  const float unscaled = std::ldexp(1 / least, match.results.scaleFactor);
  // The factor for empty windows uses the scale factor as Match has clamped it, the one that
  // store() divides by: for 3 it is 2^26, and 2^23 is left after the division by 8.
  return forResults<plainEnergies>(match, [=](double energy) {
    const float tpl = static_cast<float>(energy), norm = std::max(least, static_cast<float>(std::sqrt(energy)));
    return [=](Vec<float> product, Vec<float> window) {
      const Vec<float> distance = (window - 2 * product) + tpl;
      // Energies that don't exceed the rounding of the sums arrive here as 0, so they count as
      // empty too.
      const auto isEmpty = !(window >= least);
      // Energies 4 and 9 with a product of 6 give a distance of 1 and a divisor of 2 * 3, hence
      // 1/6. Separate roots keep the product of two large energies from overflowing a float. The 1
      // only stands in where the quotient is dropped.
      const Vec<float> divisor = squareRoot(select(isEmpty, splat(1.0f), window)) * norm;
      return select(isEmpty, distance * unscaled, distance / divisor);
    };
  });
}

template <PxliAlgFlags algorithm, Layout layout, class S, class D, class... Scale>
PxlResult sqrDistance(const S* src, int srcStep, PxliRoiSize srcSize, const S* tpl, int tplStep, PxliRoiSize tplSize,
                      D* dst, int dstStep, Scale... scale) {
  if (PxlResult error = checkMatch(src, srcStep, srcSize, tpl, tplStep, tplSize, dst, dstStep)) return error;
  // Without a scale argument the fold gives 0.
  return measure(Match<D>(layout, algorithm, Image(src, srcStep), srcSize, Image(tpl, tplStep), tplSize,
                          Image(dst, dstStep), (0 + ... + scale)),
                 true);
}

// Even plain distances need the energy of each window, hence at least one sum for each column.
constexpr BufferUse bufferUse = {algNormScaled, 1, false};

template <class S, class D>
PxlResult sqrDistanceNormSfs(const S* src, int srcStep, PxliRoiSize srcSize, const S* tpl, int tplStep,
                             PxliRoiSize tplSize, D* dst, int dstStep, int scaleFactor, PxliAlgFlags algorithm,
                             Pxl8u* buffer) {
  if (PxlResult error =
          checkMatch(bufferUse, src, srcStep, srcSize, tpl, tplStep, tplSize, dst, dstStep, algorithm, buffer))
    return error;
  // The check has turned away unknown algorithms, so whatever isn't algNormScaled here gets plain
  // distances.
  return measure(Match<D>(C1, algorithm, Image(src, srcStep), srcSize, Image(tpl, tplStep), tplSize,
                          Image(dst, dstStep), scaleFactor),
                 normalisationOf(algorithm) == algNormScaled);
}

template <class S>
PxlResult sqrDistanceNorm(const S* src, int srcStep, PxliRoiSize srcSize, const S* tpl, int tplStep,
                          PxliRoiSize tplSize, Pxl32f* dst, int dstStep, PxliAlgFlags algorithm, Pxl8u* buffer) {
  return sqrDistanceNormSfs(src, srcStep, srcSize, tpl, tplStep, tplSize, dst, dstStep, 0, algorithm, buffer);
}

// Shares `bufferUse` with the calls themselves, so both accept the same sizes and algorithms.
PxlResult sqrDistanceBufferSize(PxliRoiSize srcSize, PxliRoiSize tplSize, PxliAlgFlags algorithm, int* size) {
  return getBufferSize(bufferUse, srcSize, tplSize, algorithm, size);
}

// `algorithm` is a shape alone, as sqrDistance() normalises in any case.
#define EXPORT(name, algorithm, layout)                                  \
  PXLI_EXPORT(name##_32f_##layout##R, sqrDistance<algorithm, layout>)    \
  PXLI_EXPORT(name##_8u32f_##layout##R, sqrDistance<algorithm, layout>)  \
  PXLI_EXPORT(name##_8s32f_##layout##R, sqrDistance<algorithm, layout>)  \
  PXLI_EXPORT(name##_16u32f_##layout##R, sqrDistance<algorithm, layout>) \
  PXLI_EXPORT(name##_8u_##layout##RSfs, sqrDistance<algorithm, layout>)
PXLI_C1_C3_C4_AC4(EXPORT, pxliSqrDistanceFull_Norm, algShapeFull)
PXLI_C1_C3_C4_AC4(EXPORT, pxliSqrDistanceSame_Norm, algShapeSame)
PXLI_C1_C3_C4_AC4(EXPORT, pxliSqrDistanceValid_Norm, algShapeValid)
#undef EXPORT

PXLI_EXPORT(pxliSqrDistanceNormGetBufferSize, sqrDistanceBufferSize)
PXLI_EXPORT(pxliSqrDistanceNorm_32f_C1R, sqrDistanceNorm)
PXLI_EXPORT(pxliSqrDistanceNorm_16u32f_C1R, sqrDistanceNorm)
PXLI_EXPORT(pxliSqrDistanceNorm_8u32f_C1R, sqrDistanceNorm)
PXLI_EXPORT(pxliSqrDistanceNorm_8u_C1RSfs, sqrDistanceNormSfs)

}  // namespace
}  // namespace pxli
