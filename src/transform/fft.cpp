// Fourier transforms of images whose sides are powers of two.
#include "pxli/transform/fft.h"

#include "frame/export.h"
#include "transform/image_transform.h"

namespace pxli {
namespace {

// Gives exported names to templates that are chosen by a kind, a layout and a direction. The kind
// links a transform to the functions for its state: CToC goes with fftComplex, RToPack and PackToR
// on floats with fftReal, those between 8u and 32s with fftScaled. Floats and complex numbers also
// get a variant in place; the integer transforms, whose source and destination differ in type, do
// not.
#define EXPORT(kind, suffix)                               \
  PXLI_EXPORT(pxliFFTInitAlloc_##suffix, allocState<kind>) \
  PXLI_EXPORT(pxliFFTFree_##suffix, freeState<kind>)       \
  PXLI_EXPORT(pxliFFTGetBufSize_##suffix, getWorkSize<kind>)
// Only the first two kinds also get GetSize and Init; for fftScaled, InitAlloc is the one way to a
// state here.
EXPORT(fftComplex, C_32fc)
EXPORT(fftReal, R_32f)
EXPORT(fftScaled, R_32s)
#undef EXPORT
PXLI_EXPORT(pxliFFTGetSize_C_32fc, getSize<fftComplex>)
PXLI_EXPORT(pxliFFTGetSize_R_32f, getSize<fftReal>)
PXLI_EXPORT(pxliFFTInit_C_32fc, initState<fftComplex>)
PXLI_EXPORT(pxliFFTInit_R_32f, initState<fftReal>)

#define EXPORT(name, ...)           \
  PXLI_EXPORT(name##R, __VA_ARGS__) \
  PXLI_EXPORT(name##IR, transformInPlace<name##R>)
EXPORT(pxliFFTFwd_CToC_32fc_C1, transformComplexImage<fftComplex, false>)
EXPORT(pxliFFTInv_CToC_32fc_C1, transformComplexImage<fftComplex, true>)
#define EXPORT_LAYOUT(kind, layout)                                                                    \
  EXPORT(pxliFFTFwd_RToPack_32f_##layout, transformImage<kind##Real, layout, false>)                   \
  EXPORT(pxliFFTInv_PackToR_32f_##layout, transformImage<kind##Real, layout, true>)                    \
  PXLI_EXPORT(pxliFFTFwd_RToPack_8u32s_##layout##RSfs, transformIntegers<kind##Scaled, layout, false>) \
  PXLI_EXPORT(pxliFFTInv_PackToR_32s8u_##layout##RSfs, transformIntegers<kind##Scaled, layout, true>)
PXLI_C1_C3_C4_AC4(EXPORT_LAYOUT, fft)
#undef EXPORT
#undef EXPORT_LAYOUT

}  // namespace
}  // namespace pxli
