// Fourier transforms of images of any size, and of those whose sides are powers of two.
#include "transform/image_transform.h"

#include "frame/export.h"
#include "pxli/transform/image_transform.h"

namespace pxli {
namespace {

#define EXPORT_STATE(name, kind, suffix)                        \
  PXLI_EXPORT(pxli##name##InitAlloc_##suffix, allocState<kind>) \
  PXLI_EXPORT(pxli##name##Free_##suffix, freeState<kind>)       \
  PXLI_EXPORT(pxli##name##GetBufSize_##suffix, getWorkSize<kind>)
// The in-place function takes the R function as a template argument, so R has to be exported
// first. The rest is variadic because template argument lists contain commas, at which the
// preprocessor would split them.
#define EXPORT_R_IR(name, ...)      \
  PXLI_EXPORT(name##R, __VA_ARGS__) \
  PXLI_EXPORT(name##IR, transformInPlace<name##R>)
// Floats use a state of the Real kind and integers one of the Scaled kind, so checkState refuses a
// state made for the other. Integers get no IR form: their pixels differ in size before and after,
// and transformInPlace passes no scale factor.
#define EXPORT_LAYOUT(name, kind, layout)                                                                   \
  EXPORT_R_IR(pxli##name##Fwd_RToPack_32f_##layout, transformImage<kind##Real, layout, false>)              \
  EXPORT_R_IR(pxli##name##Inv_PackToR_32f_##layout, transformImage<kind##Real, layout, true>)               \
  PXLI_EXPORT(pxli##name##Fwd_RToPack_8u32s_##layout##RSfs, transformIntegers<kind##Scaled, layout, false>) \
  PXLI_EXPORT(pxli##name##Inv_PackToR_32s8u_##layout##RSfs, transformIntegers<kind##Scaled, layout, true>)
// R_32s gets no GetSize or Init here: such a state comes from InitAlloc, where allocState adds the
// room for integers to the work size.
#define EXPORT(name, kind)                                                               \
  EXPORT_STATE(name, kind##Complex, C_32fc)                                              \
  EXPORT_STATE(name, kind##Real, R_32f)                                                  \
  EXPORT_STATE(name, kind##Scaled, R_32s)                                                \
  PXLI_EXPORT(pxli##name##GetSize_C_32fc, getSize<kind##Complex>)                        \
  PXLI_EXPORT(pxli##name##GetSize_R_32f, getSize<kind##Real>)                            \
  PXLI_EXPORT(pxli##name##Init_C_32fc, initState<kind##Complex>)                         \
  PXLI_EXPORT(pxli##name##Init_R_32f, initState<kind##Real>)                             \
  EXPORT_R_IR(pxli##name##Fwd_CToC_32fc_C1, transformComplexImage<kind##Complex, false>) \
  EXPORT_R_IR(pxli##name##Inv_CToC_32fc_C1, transformComplexImage<kind##Complex, true>)  \
  PXLI_C1_C3_C4_AC4(EXPORT_LAYOUT, name, kind)
EXPORT(DFT, dft)
EXPORT(FFT, fft)
#undef EXPORT
#undef EXPORT_LAYOUT
#undef EXPORT_R_IR
#undef EXPORT_STATE

}  // namespace
}  // namespace pxli
