/* Convolution with a kernel of the caller's that makes the pixels around the region itself.
 *
 * The kernel is applied reversed, its middle over the pixel; of an even number of taps the larger half lies on the left
 * or above. What lies beyond the region is a constant (borderConstant), the nearest pixel of the region
 * (borderReplicate), or read from memory (borderInMemory, and the single sides whose flags are added to the kind).
 * A state serves any number of calls and threads; each call needs a work buffer of its own. */
#ifndef PXLI_FILTER_FILTER_BORDER_H
#define PXLI_FILTER_FILTER_BORDER_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

typedef struct PxliFilterBorderState PxliFilterBorderState;

/* The bytes of a state and of a work buffer, for kernels and regions of at most these sizes. The kernel's type is
 * pixelType16s or pixelType32f. */
PxlResult PXLI_CALL pxliFilterBorderGetSize(PxliRoiSize kernelSize, PxliRoiSize roiSize, PxlPixelType dataType,
                                            PxlPixelType kernelType, int numChannels, int* specSize, int* bufferSize);

/* Fills a state for images of a type. An integer kernel has a divisor other than 0. */
PxlResult PXLI_CALL pxliFilterBorderInit_16s(const Pxl16s* kernel, PxliRoiSize kernelSize, int divisor,
                                             PxlPixelType dataType, int numChannels, PxlRounding rounding,
                                             PxliFilterBorderState* spec);
PxlResult PXLI_CALL pxliFilterBorderInit_32f(const Pxl32f* kernel, PxliRoiSize kernelSize, PxlPixelType dataType,
                                             int numChannels, PxlRounding rounding, PxliFilterBorderState* spec);

/* Filters a region. The border value has an element for each channel; it must be there for every kind of border. */
PxlResult PXLI_CALL pxliFilterBorder_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            PxliBorderKind border, const Pxl8u borderValue[1],
                                            const PxliFilterBorderState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBorder_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            PxliBorderKind border, const Pxl8u borderValue[3],
                                            const PxliFilterBorderState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBorder_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            PxliBorderKind border, const Pxl8u borderValue[4],
                                            const PxliFilterBorderState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliBorderKind border, const Pxl16s borderValue[1],
                                             const PxliFilterBorderState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBorder_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliBorderKind border, const Pxl16s borderValue[3],
                                             const PxliFilterBorderState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBorder_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliBorderKind border, const Pxl16s borderValue[4],
                                             const PxliFilterBorderState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBorder_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliBorderKind border, const Pxl16u borderValue[1],
                                             const PxliFilterBorderState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBorder_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliBorderKind border, const Pxl16u borderValue[3],
                                             const PxliFilterBorderState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBorder_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliBorderKind border, const Pxl16u borderValue[4],
                                             const PxliFilterBorderState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliBorderKind border, const Pxl32f borderValue[1],
                                             const PxliFilterBorderState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBorder_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliBorderKind border, const Pxl32f borderValue[3],
                                             const PxliFilterBorderState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBorder_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliBorderKind border, const Pxl32f borderValue[4],
                                             const PxliFilterBorderState* spec, Pxl8u* buffer);

PXLI_END_DECLS

#endif
