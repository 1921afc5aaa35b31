// Operations on packed spectra and complex images.
#include "support/combine.h"

namespace pxli::bench {
namespace {

// The types are deduced from the function pointer alone. type_identity_t keeps the trailing
// arguments out of the deduction, so they simply convert to the types that the function declares.
template <class S, class D, class... Factor>
void numbers(const char* name, int channels, PxlResult(PXLI_CALL* call)(const S*, int, D*, int, PxliRoiSize, Factor...),
             std::type_identity_t<Factor>... scaleFactor) {
  // Source and result can differ in type, so each image works out its own step and byte count.
  // Numbers of 8 bytes turned into 4-byte ones make rows of 15360 and 7680 bytes at a width of
  // 1920.
  const FullHdImage<S> src(channels);
  const FullHdImage<D> dst(channels);
  ratioToCopy(name, src.bytes(), dst.bytes(),
              [=]() mutable { call(src.data.data(), src.step, dst.data.data(), dst.step, fullHd, scaleFactor...); });
}

const bool registered = [] {
  images("MulPack_32f_C1R", 1, pxliMulPack_32f_C1R);
  images("MulPack_32f_C3R", 3, pxliMulPack_32f_C3R);
  images("MulPack_32f_AC4R", 4, pxliMulPack_32f_AC4R);
  images("MulPackConj_32f_C1R", 1, pxliMulPackConj_32f_C1R);
  images("MulPack_16s_C1RSfs", 1, pxliMulPack_16s_C1RSfs, 3);
  images("MulPack_16s_C3RSfs", 3, pxliMulPack_16s_C3RSfs, 3);
  images("MulPack_32s_C1RSfs", 1, pxliMulPack_32s_C1RSfs, 3);

  numbers("MagnitudePack_32f_C1R", 1, pxliMagnitudePack_32f_C1R);
  numbers("MagnitudePack_32f_C3R", 3, pxliMagnitudePack_32f_C3R);
  numbers("Magnitude_32fc32f_C1R", 1, pxliMagnitude_32fc32f_C1R);
  numbers("Magnitude_16sc16s_C1RSfs", 1, pxliMagnitude_16sc16s_C1RSfs, 0);
  numbers("Magnitude_32sc32s_C1RSfs", 1, pxliMagnitude_32sc32s_C1RSfs, 0);
  numbers("Phase_32fc32f_C1R", 1, pxliPhase_32fc32f_C1R);
  numbers("Phase_16sc16s_C1RSfs", 1, pxliPhase_16sc16s_C1RSfs, -13);
  numbers("Phase_32sc32s_C1RSfs", 1, pxliPhase_32sc32s_C1RSfs, -13);
  numbers("PhasePack_32f_C1R", 1, pxliPhasePack_32f_C1R);

  const FullHdImage<Pxl32f> magnitude(1), phase(1);
  const FullHdImage<Pxl32fc> dst(1);
  // The function takes one step for both sources. The step of phase fits magnitude too, as they
  // have the same type and channels.
  ratioToCopy("PolarToCart_32fc_C1R", 2 * phase.bytes(), dst.bytes(), [=]() mutable {
    pxliPolarToCart_32fc_C1R(magnitude.data.data(), phase.data.data(), phase.step, fullHd, dst.data.data(), dst.step);
  });
  // The images change roles: dst is the complex source and phase the packed result. The source
  // counts with the bytes of phase, half of its own size.
  ratioToCopy("CplxExtendToPack_32fc32f_C1R", phase.bytes(), phase.bytes(), [=]() mutable {
    pxliCplxExtendToPack_32fc32f_C1R(dst.data.data(), dst.step, fullHd, phase.data.data(), phase.step);
  });
  // The size stands between the source and its step in this signature.
  ratioToCopy("PackToCplxExtend_32f32fc_C1R", phase.bytes(), dst.bytes(), [=]() mutable {
    pxliPackToCplxExtend_32f32fc_C1R(phase.data.data(), fullHd, phase.step, dst.data.data(), dst.step);
  });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
