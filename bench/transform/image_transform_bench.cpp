/*
 * Times forward Fourier transforms of whole images, from real to packed and from complex to
 * complex, at several sizes. Each size gets its own two states, made before the timing starts. The
 * lambdas hold them by pointer, so they must remain allocated while the benchmarks run.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  for (const auto size : {PxliRoiSize{64, 64}, {512, 512}, {1024, 1024}, {1000, 1000}, {1920, 1080}, {1009, 1009}}) {
    const std::string name =
        std::string("/").append(std::to_string(size.width)).append("x").append(std::to_string(size.height));
    const int step = size.width * 4;
    PxliDftState_R_32f* real;
    pxliDFTInitAlloc_R_32f(&real, size.width, size.height, fftNoDiv, hintNone);
    ratioToPicture("DFTFwd_RToPack_32f_C1R" + name,
                   [=, src = picture<float>(size, 1, noise), dst = picture<float>(size, 1, noise)] {
                     pxliDFTFwd_RToPack_32f_C1R(src.data(), step, dst.data(), step, real, nullptr);
                   });
    PxliDftState_C_32fc* complex;
    pxliDFTInitAlloc_C_32fc(&complex, size.width, size.height, fftNoDiv, hintNone);
    // A complex number is two floats, so a picture of two channels holds the image and its step
    // doubles: 512 bytes for a width of 64.
    ratioToPicture("DFTFwd_CToC_32fc_C1R" + name,
                   [=, src = picture<float>(size, 2, noise), dst = picture<float>(size, 2, noise)] {
                     pxliDFTFwd_CToC_32fc_C1R(reinterpret_cast<const Pxl32fc*>(src.data()), 2 * step,
                                              reinterpret_cast<Pxl32fc*>(dst.data()), 2 * step, complex, nullptr);
                   });
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
