/* Derivatives with a fixed kernel that see an image beyond its border as a border kind says. */
#ifndef PXLI_FILTER_FIXED_BORDER_H
#define PXLI_FILTER_FIXED_BORDER_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* Left columns minus right ones, weighted 1 2 1, or with 5 x 5 pixels. */
PxlResult pxliFilterSobelVertBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                              Pxl8u borderValue, Pxl8u* buffer);
PxlResult pxliFilterSobelVertBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                            Pxl16s borderValue, Pxl8u* buffer);
PxlResult pxliFilterSobelVertBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                            Pxl32f borderValue, Pxl8u* buffer);

/* Rows below minus rows above, weighted 1 2 1, or with 5 x 5 pixels. */
PxlResult pxliFilterSobelHorizBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                               Pxl8u borderValue, Pxl8u* buffer);
PxlResult pxliFilterSobelHorizBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                             Pxl16s borderValue, Pxl8u* buffer);
PxlResult pxliFilterSobelHorizBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                             Pxl32f borderValue, Pxl8u* buffer);

/* The right column minus the left one, weighted 3 10 3. */
PxlResult pxliFilterScharrVertMaskBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                   Pxl8u borderValue, Pxl8u* buffer);
PxlResult pxliFilterScharrVertMaskBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                 Pxl16s borderValue, Pxl8u* buffer);
PxlResult pxliFilterScharrVertMaskBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                 Pxl32f borderValue, Pxl8u* buffer);

/* The row below minus the row above, weighted 3 10 3. */
PxlResult pxliFilterScharrHorizMaskBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                    PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                    Pxl8u borderValue, Pxl8u* buffer);
PxlResult pxliFilterScharrHorizMaskBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                  Pxl16s borderValue, Pxl8u* buffer);
PxlResult pxliFilterScharrHorizMaskBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                  Pxl32f borderValue, Pxl8u* buffer);

/* The left column minus the right one. */
PxlResult pxliFilterPrewittVertBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                Pxl8u borderValue, Pxl8u* buffer);
PxlResult pxliFilterPrewittVertBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                              Pxl16s borderValue, Pxl8u* buffer);
PxlResult pxliFilterPrewittVertBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                              Pxl32f borderValue, Pxl8u* buffer);

/* The row below minus the row above. */
PxlResult pxliFilterPrewittHorizBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                 Pxl8u borderValue, Pxl8u* buffer);
PxlResult pxliFilterPrewittHorizBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                               Pxl16s borderValue, Pxl8u* buffer);
PxlResult pxliFilterPrewittHorizBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                               Pxl32f borderValue, Pxl8u* buffer);

/* The pixel minus the one to its upper left. */
PxlResult pxliFilterRobertsDownBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                Pxl8u borderValue, Pxl8u* buffer);
PxlResult pxliFilterRobertsDownBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                              Pxl16s borderValue, Pxl8u* buffer);
PxlResult pxliFilterRobertsDownBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                              Pxl32f borderValue, Pxl8u* buffer);

/* The pixel minus the one to its upper right. */
PxlResult pxliFilterRobertsUpBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                              Pxl8u borderValue, Pxl8u* buffer);
PxlResult pxliFilterRobertsUpBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                            Pxl16s borderValue, Pxl8u* buffer);
PxlResult pxliFilterRobertsUpBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                            Pxl32f borderValue, Pxl8u* buffer);

/* The bytes that the buffer of these filters must have. */
PxlResult pxliFilterSobelVertBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType srcType,
                                                 PxlPixelType dstType, int channels, int* bufferSize);
PxlResult pxliFilterSobelHorizBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType srcType,
                                                  PxlPixelType dstType, int channels, int* bufferSize);
PxlResult pxliFilterScharrVertMaskBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType srcType,
                                                      PxlPixelType dstType, int channels, int* bufferSize);
PxlResult pxliFilterScharrHorizMaskBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType srcType,
                                                       PxlPixelType dstType, int channels, int* bufferSize);
PxlResult pxliFilterPrewittVertBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType srcType,
                                                   PxlPixelType dstType, int channels, int* bufferSize);
PxlResult pxliFilterPrewittHorizBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType srcType,
                                                    PxlPixelType dstType, int channels, int* bufferSize);
PxlResult pxliFilterRobertsDownBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType srcType,
                                                   PxlPixelType dstType, int channels, int* bufferSize);
PxlResult pxliFilterRobertsUpBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType srcType,
                                                 PxlPixelType dstType, int channels, int* bufferSize);

PXLI_END_DECLS

#endif
