/*
 * Measures filters with fixed kernels against a copy of the region's bytes. The helper allocates
 * images with a border of two pixels, and passes a source pointer to the first pixel of the
 * region, so that 3 by 3 and 5 by 5 masks find their neighbours in memory. Cases differ in type,
 * channels and mask, and a small adapter adds the mask to the arguments.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// The image has a border of two pixels in memory.
template <class S, class D, class Call>
void filter(const char* name, int channels, Call call) {
  // The width counts elements, not pixels: three channels at 1920 pixels give 1924 * 3 = 5772.
  const int width = (fullHd.width + 4) * channels, elements = width * (fullHd.height + 4);
  const int srcStep = width * static_cast<int>(sizeof(S)), dstStep = width * static_cast<int>(sizeof(D));
  // Just the region counts for the copy, without the border.
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height * channels;
  ratioToCopy(name, n * sizeof(S), n * sizeof(D), [=, src = pixels<S>(elements), dst = pixels<D>(elements)]() mutable {
    // Skips two rows and two pixels: with three channels and a width of 5772 elements that is 2 *
    // (5772 + 3) = 11550 elements. Pointer arithmetic is in elements here, while the steps are in
    // bytes.
    call(src.data() + 2 * (width + channels), srcStep, dst.data(), dstStep, fullHd);
  });
}

const bool registered = [] {
  // Adapts a call that takes a mask last to the five arguments that filter passes. The returned
  // closure holds copies of the function and the mask, so it may outlive this lambda.
  const auto masked = [](auto function, PxliMaskCode mask) { return [=](auto... a) { function(a..., mask); }; };
  filter<Pxl8u, Pxl8u>("FilterGauss_8u_C1R/3", 1, masked(pxliFilterGauss_8u_C1R, mask3x3));
  filter<Pxl8u, Pxl8u>("FilterGauss_8u_C1R/5", 1, masked(pxliFilterGauss_8u_C1R, mask5x5));
  filter<Pxl8u, Pxl8u>("FilterGauss_8u_C3R/3", 3, masked(pxliFilterGauss_8u_C3R, mask3x3));
  filter<Pxl8u, Pxl8u>("FilterGauss_8u_AC4R/3", 4, masked(pxliFilterGauss_8u_AC4R, mask3x3));
  filter<Pxl16s, Pxl16s>("FilterGauss_16s_C1R/5", 1, masked(pxliFilterGauss_16s_C1R, mask5x5));
  filter<Pxl32f, Pxl32f>("FilterGauss_32f_C1R/3", 1, masked(pxliFilterGauss_32f_C1R, mask3x3));
  filter<Pxl32f, Pxl32f>("FilterGauss_32f_C1R/5", 1, masked(pxliFilterGauss_32f_C1R, mask5x5));
  filter<Pxl8u, Pxl8u>("FilterLowpass_8u_C1R/3", 1, masked(pxliFilterLowpass_8u_C1R, mask3x3));
  filter<Pxl8u, Pxl8u>("FilterLowpass_8u_C1R/5", 1, masked(pxliFilterLowpass_8u_C1R, mask5x5));
  filter<Pxl32f, Pxl32f>("FilterHipass_32f_C4R/5", 4, masked(pxliFilterHipass_32f_C4R, mask5x5));
  filter<Pxl8u, Pxl8u>("FilterLaplace_8u_C1R/5", 1, masked(pxliFilterLaplace_8u_C1R, mask5x5));
  // This call has no mask parameter and takes the five arguments as they are.
  filter<Pxl8u, Pxl8u>("FilterSharpen_8u_C1R", 1, [](auto... a) { pxliFilterSharpen_8u_C1R(a...); });
  // The result is wider than the source, so the destination step is twice the source step and the
  // copy writes two bytes for each one read.
  filter<Pxl8u, Pxl16s>("FilterSobelVert_8u16s_C1R/3", 1, masked(pxliFilterSobelVert_8u16s_C1R, mask3x3));
  filter<Pxl8u, Pxl16s>("FilterSobelHoriz_8u16s_C1R/3", 1, masked(pxliFilterSobelHoriz_8u16s_C1R, mask3x3));
  filter<Pxl8u, Pxl16s>("FilterSobelVert_8u16s_C1R/5", 1, masked(pxliFilterSobelVert_8u16s_C1R, mask5x5));
  filter<Pxl32f, Pxl32f>("FilterSobelVertMask_32f_C1R/5", 1, masked(pxliFilterSobelVertMask_32f_C1R, mask5x5));
  return true;
}();

}  // namespace
}  // namespace pxli::bench
