// Fourier transforms of images of any size.
#include "pxli/transform/dft.h"

#include "frame/export.h"
#include "transform/image_transform.h"

namespace pxli {
namespace {

// Binds exported names to templates and computes nothing itself. The kind given to a template,
// dftComplex, dftReal or dftScaled, is the same for the functions that make, use and free one sort
// of state. Forward and inverse differ only in the last argument, false or true, and each function
// in place is made from its counterpart with a separate destination.
#define EXPORT(kind, suffix)                               \
  PXLI_EXPORT(pxliDFTInitAlloc_##suffix, allocState<kind>) \
  PXLI_EXPORT(pxliDFTFree_##suffix, freeState<kind>)       \
  PXLI_EXPORT(pxliDFTGetBufSize_##suffix, getWorkSize<kind>)
// The scaled kind has no GetSize or Init below, so here its states come from InitAlloc alone.
EXPORT(dftComplex, C_32fc)
EXPORT(dftReal, R_32f)
EXPORT(dftScaled, R_32s)
#undef EXPORT
PXLI_EXPORT(pxliDFTGetSize_C_32fc, getSize<dftComplex>)
PXLI_EXPORT(pxliDFTGetSize_R_32f, getSize<dftReal>)
PXLI_EXPORT(pxliDFTInit_C_32fc, initState<dftComplex>)
PXLI_EXPORT(pxliDFTInit_R_32f, initState<dftReal>)

#define EXPORT(name, ...)           \
  PXLI_EXPORT(name##R, __VA_ARGS__) \
  PXLI_EXPORT(name##IR, transformInPlace<name##R>)
EXPORT(pxliDFTFwd_CToC_32fc_C1, transformComplexImage<dftComplex, false>)
EXPORT(pxliDFTInv_CToC_32fc_C1, transformComplexImage<dftComplex, true>)
#define EXPORT_LAYOUT(kind, layout)                                                                    \
  EXPORT(pxliDFTFwd_RToPack_32f_##layout, transformImage<kind##Real, layout, false>)                   \
  EXPORT(pxliDFTInv_PackToR_32f_##layout, transformImage<kind##Real, layout, true>)                    \
  PXLI_EXPORT(pxliDFTFwd_RToPack_8u32s_##layout##RSfs, transformIntegers<kind##Scaled, layout, false>) \
  PXLI_EXPORT(pxliDFTInv_PackToR_32s8u_##layout##RSfs, transformIntegers<kind##Scaled, layout, true>)
PXLI_C1_C3_C4_AC4(EXPORT_LAYOUT, dft)
#undef EXPORT
#undef EXPORT_LAYOUT

}  // namespace
}  // namespace pxli
