/*
 * Registers benchmarks of composing two noise pictures by their alpha, for several pixel types and
 * operations. Functions that find alpha in the pixels go straight to `two`, and those with a
 * constant alpha for each picture go through `twoBy`.
 */
#include "color/noisy_pictures.h"

namespace pxli::bench {
namespace {

// `two` puts further arguments behind the region, but these functions want each alpha right behind
// its picture's step. The wrapper therefore holds both alphas and the operation and puts them in
// place. T is given by the caller, so literals such as 100 become the pixel type.
template <class T>
void twoBy(const std::string& name, int channels, auto call, T alpha1, T alpha2, PxlAlphaOp op) {
  two<T>(name, channels,
         [=](const T* src1, int step1, const T* src2, int step2, T* dst, int dstStep, PxliRoiSize size) {
           call(src1, step1, alpha1, src2, step2, alpha2, dst, dstStep, size, op);
         });
}

const bool registered = [] {
  two<Pxl8u>("AlphaComp_8u_AC4R over premultiplied", 4, pxliAlphaComp_8u_AC4R, alphaOverPremul);
  two<Pxl8u>("AlphaComp_8u_AC4R over", 4, pxliAlphaComp_8u_AC4R, alphaOver);
  two<Pxl8u>("AlphaComp_8u_AC4R xor", 4, pxliAlphaComp_8u_AC4R, alphaXor);
  two<Pxl16u>("AlphaComp_16u_AC4R over", 4, pxliAlphaComp_16u_AC4R, alphaOver);
  two<Pxl16s>("AlphaComp_16s_AC4R over", 4, pxliAlphaComp_16s_AC4R, alphaOver);
  two<Pxl32s>("AlphaComp_32s_AC4R over", 4, pxliAlphaComp_32s_AC4R, alphaOver);
  two<Pxl32f>("AlphaComp_32f_AC4R over", 4, pxliAlphaComp_32f_AC4R, alphaOver);
  twoBy<Pxl8u>("AlphaCompC_8u_C3R over", 3, pxliAlphaCompC_8u_C3R, 100, 200, alphaOver);
  twoBy<Pxl32f>("AlphaCompC_32f_C1R over", 1, pxliAlphaCompC_32f_C1R, 0.25f, 0.75f, alphaOver);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
