/*
 * Registers benchmarks of multiplying two images and then an image by constants, during static
 * initialisation. Many integer functions appear with scale factor 0 and with a larger one, so that
 * both cases are measured.
 */
#include "support/combine.h"

namespace pxli::bench {
namespace {

// One value for each of three channels; the calls for one channel pass a literal instead.
constexpr Pxl8u bytes[] = {2, 3, 4};
constexpr Pxl16u words[] = {2, 3, 4};
constexpr Pxl32f floats[] = {2, 3, 4};
constexpr Pxl32fc complexes[] = {{1, 2}, {3, 4}, {5, 6}};

const bool registered = [] {
  images("Mul_8u_C1RSfs/0", 1, pxliMul_8u_C1RSfs, 0);
  // Scaling by 2^-8 brings each product of two bytes back into a byte: 255 * 255 = 65025 becomes
  // 254. With factor 0 such a product doesn't fit.
  images("Mul_8u_C1RSfs/8", 1, pxliMul_8u_C1RSfs, 8);
  images("Mul_8u_AC4RSfs/8", 4, pxliMul_8u_AC4RSfs, 8);
  images("Mul_16u_C1RSfs/0", 1, pxliMul_16u_C1RSfs, 0);
  // The same for 16 bits: 65535 * 65535 scaled by 2^-16 is about 65534.
  images("Mul_16u_C1RSfs/16", 1, pxliMul_16u_C1RSfs, 16);
  images("Mul_16s_C1RSfs/0", 1, pxliMul_16s_C1RSfs, 0);
  images("Mul_16s_C1RSfs/8", 1, pxliMul_16s_C1RSfs, 8);
  images("Mul_16sc_C1RSfs/8", 1, pxliMul_16sc_C1RSfs, 8);
  images("Mul_32sc_C1RSfs/8", 1, pxliMul_32sc_C1RSfs, 8);
  images("Mul_32f_C1R", 1, pxliMul_32f_C1R);
  images("Mul_32fc_C1R", 1, pxliMul_32fc_C1R);
  images("Mul_32fc_AC4R", 4, pxliMul_32fc_AC4R);

  constants("MulC_8u_C1RSfs/0", 1, pxliMulC_8u_C1RSfs, 3, 0);
  constants("MulC_8u_C1RSfs/8", 1, pxliMulC_8u_C1RSfs, 3, 8);
  constants("MulC_8u_C3RSfs/0", 3, pxliMulC_8u_C3RSfs, bytes, 0);
  constants("MulC_8u_C3RSfs/8", 3, pxliMulC_8u_C3RSfs, bytes, 8);
  constants("MulC_16u_C3RSfs/8", 3, pxliMulC_16u_C3RSfs, words, 8);
  constants("MulC_16s_C1RSfs/0", 1, pxliMulC_16s_C1RSfs, 3, 0);
  constants("MulC_16s_C1RSfs/8", 1, pxliMulC_16s_C1RSfs, 3, 8);
  constants("MulC_32f_C1R", 1, pxliMulC_32f_C1R, 3);
  constants("MulC_32f_C3R", 3, pxliMulC_32f_C3R, floats);
  constants("MulC_32fc_C1R", 1, pxliMulC_32fc_C1R, {1, 2});
  constants("MulC_32fc_C3R", 3, pxliMulC_32fc_C3R, complexes);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
