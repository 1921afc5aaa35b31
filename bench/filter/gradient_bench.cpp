/*
 * Measures the Sobel gradient vector on full HD images, with the magnitude under two norms and
 * with or without the angle. The closure owns source, outputs and work buffer, and the reference
 * is a copy of the bytes that the chosen outputs take.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class S, class D, class Value, class Call>
void gradient(const char* name, int channels, bool withAngle, PxlNormKind norm, Value value, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height;
  int bufferSize = 0;
  pxliGradientVectorGetBufferSize(fullHd, mask3x3, pixelType32f, channels, &bufferSize);
  // Written bytes count per pixel, since the outputs have one channel whatever the source has. A
  // 16-bit magnitude alone takes 2 bytes, with the angle 2 + 4 = 6.
  ratioToCopy(name, n * channels * sizeof(S), n * (sizeof(D) + (withAngle ? sizeof(Pxl32f) : 0)),
              [=, src = pixels<S>(n * channels), magnitude = pixels<D>(n), angle = pixels<Pxl32f>(n),
               buffer = pixels<Pxl8u>(bufferSize)]() mutable {
                const int step = fullHd.width * static_cast<int>(sizeof(D));
                // Two outputs ahead of the magnitude are left out with a null pointer and step 0.
                // The angle is left out the same way unless asked for, although its memory is
                // allocated in either case.
                call(src.data(), fullHd.width * channels * static_cast<int>(sizeof(S)), nullptr, 0, nullptr, 0,
                     magnitude.data(), step, withAngle ? angle.data() : nullptr, fullHd.width * 4, fullHd, mask3x3,
                     norm, borderReplicate, value, buffer.data());
              });
}

const bool registered = [] {
  // Static, because Value becomes a pointer to this array and the registered closure uses it after
  // this lambda has returned.
  static constexpr Pxl8u black[3] = {};
  gradient<Pxl8u, Pxl16s>("GradientVectorSobel_8u16s_C1R/L1", 1, false, normL1, Pxl8u{},
                          pxliGradientVectorSobel_8u16s_C1R);
  gradient<Pxl8u, Pxl16s>("GradientVectorSobel_8u16s_C1R/L2", 1, false, normL2, Pxl8u{},
                          pxliGradientVectorSobel_8u16s_C1R);
  gradient<Pxl8u, Pxl16s>("GradientVectorSobel_8u16s_C1R/angle", 1, true, normL2, Pxl8u{},
                          pxliGradientVectorSobel_8u16s_C1R);
  gradient<Pxl8u, Pxl16s>("GradientVectorSobel_8u16s_C3C1R/L2", 3, false, normL2, black,
                          pxliGradientVectorSobel_8u16s_C3C1R);
  gradient<Pxl32f, Pxl32f>("GradientVectorSobel_32f_C1R/L2", 1, false, normL2, Pxl32f{},
                           pxliGradientVectorSobel_32f_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
