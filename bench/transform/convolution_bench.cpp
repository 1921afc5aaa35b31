/*
 * Times full and valid convolution of a picture with square kernels of growing side, then two
 * deconvolutions with a 7 x 7 kernel. The convolutions share one template that sizes the images
 * and adds a divisor for integer types. The deconvolutions need states that are set up once,
 * before their benchmarks are registered.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// The sums of integers are divided so that they fit their type.
template <class T, class Call>
void add(const char* name, int channels, int kernelSide, Call call) {
  const PxliRoiSize kernelSize = {kernelSide, kernelSide};
  const int pixel = channels * static_cast<int>(sizeof(T)), kernelStep = kernelSide * pixel;
  // A full convolution is width + side - 1 pixels wide, so this leaves one to spare: 1920 and 7
  // need 1926 and get 1927. The valid result is smaller and fits too.
  const int dstStep = (fullHd.width + kernelSide) * pixel;
  ratioToPicture(std::string(name).append("/").append(std::to_string(kernelSide)),
                 [=, src = picture<T>(fullHd, channels, noise), kernel = picture<T>(kernelSize, channels, noise),
                  dst = pixels<T>(static_cast<size_t>(dstStep) * (fullHd.height + kernelSide) / sizeof(T))] {
                   const auto convolve = [&](auto... divisor) {
                     call(src.data(), fullHd.width * pixel, fullHd, kernel.data(), kernelStep, kernelSize, dst.data(),
                          dstStep, divisor...);
                   };
                   // The float functions take no divisor, so the choice must be made at compile
                   // time: the other call would not compile for them.
                   if constexpr (std::is_same_v<T, float>) {
                     convolve();
                   } else {
                     // For a side of 3 this is 1152: the mean of the nine products, divided by
                     // 128.
                     convolve(128 * kernelSide * kernelSide);
                   }
                 });
}

const bool registered = [] {
  for (int side : {3, 7, 10, 15, 31, 100}) {
    add<Pxl32f>("ConvFull_32f_C1R", 1, side, pxliConvFull_32f_C1R);
    add<Pxl32f>("ConvValid_32f_C1R", 1, side, pxliConvValid_32f_C1R);
    add<Pxl8u>("ConvFull_8u_C1R", 1, side, pxliConvFull_8u_C1R);
    add<Pxl8u>("ConvFull_8u_C3R", 3, side, pxliConvFull_8u_C3R);
    add<Pxl16s>("ConvFull_16s_C1R", 1, side, pxliConvFull_16s_C1R);
  }

  constexpr PxliRoiSize size = {640, 400};
  PxliDeconvLrState* iteration;
  PxliDeconvFftState* division;
  // The 49 equal weights add up to 1, so blurring with them keeps the brightness.
  const std::vector<Pxl32f> kernel(7 * 7, 1.0f / 49);
  // The size given here is the image plus side - 1 in each direction: 640 + 6 and 400 + 6.
  pxliDeconvLRInitAlloc_32f_C1R(&iteration, kernel.data(), 7, {646, 406}, 0);
  pxliDeconvFFTInitAlloc_32f_C1R(&division, kernel.data(), 7, 10, 1e-3f);
  const auto src = picture<float>(size, 1, smooth), dst = picture<float>(size, 1, smooth);
  // Only the state's pointer is copied, so the state must stay allocated until the benchmarks have
  // run.
  ratioToPicture("DeconvLR_32f_C1R/10", [=] {
    pxliDeconvLR_32f_C1R(src.data(), 4 * size.width, dst.data(), 4 * size.width, size, 10, iteration);
  });
  ratioToPicture("DeconvFFT_32f_C1R/10", [=] {
    pxliDeconvFFT_32f_C1R(src.data(), 4 * size.width, dst.data(), 4 * size.width, size, division);
  });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
