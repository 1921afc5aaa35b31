/* Medians: each pixel takes the middle one of the values around it, channel by channel. Speckles vanish, edges stay.
 *
 * The source must hold the neighbourhoods of all pixels of the region, except in the functions with a border. A mask
 * has an odd width and height. Source and destination are different images, except where a function says otherwise. */
#ifndef PXLI_FILTER_MEDIAN_H
#define PXLI_FILTER_MEDIAN_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* The median of a rectangle. The anchor is the mask's element that lies on the pixel. */
PxlResult PXLI_CALL pxliFilterMedian_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMedian_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMedian_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMedian_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMedian_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMedian_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMedian_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMedian_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMedian_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMedian_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMedian_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMedian_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);
PxlResult PXLI_CALL pxliFilterMedian_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor);

/* The same with a work buffer, which may be null for 32f pixels. 64f values are taken in the order -NaN, -infinity ...
 * -0, 0 ... infinity, NaN under all masks but those of 3 or 5 elements, 3 x 3 and 5 x 5. */
PxlResult PXLI_CALL pxliFilterMedian_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                             Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterMedian_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                             Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterMedian_64f_C1R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliRoiSize maskSize, PxliOffset anchor,
                                             Pxl8u* buffer);

/* The bytes of that buffer, for 1, 3 or 4 channels. */
PxlResult PXLI_CALL pxliFilterMedianGetBufferSize_32f(PxliRoiSize roiSize, PxliRoiSize maskSize, int numChannels,
                                                      int* bufferSize);
PxlResult PXLI_CALL pxliFilterMedianGetBufferSize_64f(PxliRoiSize roiSize, PxliRoiSize maskSize, int numChannels,
                                                      int* bufferSize);

/* The median of 3 or 5 pixels of a row, the pixel in their middle: mask3x1 or mask5x1. */
PxlResult PXLI_CALL pxliFilterMedianHoriz_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianHoriz_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianHoriz_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianHoriz_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianHoriz_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianHoriz_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianHoriz_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianHoriz_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianHoriz_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianHoriz_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianHoriz_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianHoriz_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliMaskCode mask);

/* The median of 3 or 5 pixels of a column, the pixel in their middle: mask1x3 or mask1x5. */
PxlResult PXLI_CALL pxliFilterMedianVert_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianVert_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianVert_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianVert_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianVert_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianVert_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianVert_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianVert_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianVert_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianVert_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianVert_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianVert_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);

/* The median of a cross: the pixel and its neighbours in its row and column, one to each side (mask3x3) or two
 * (mask5x5). */
PxlResult PXLI_CALL pxliFilterMedianCross_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianCross_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianCross_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianCross_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianCross_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianCross_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianCross_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianCross_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianCross_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliMaskCode mask);

/* The whole pixel, of 3 x 3 or 5 x 5 (mask3x3, mask5x5), whose colour differs least from all others: the sum of the
 * absolute differences of the channels is the smallest. No colour appears that the source does not have. */
PxlResult PXLI_CALL pxliFilterMedianColor_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianColor_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianColor_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianColor_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianColor_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterMedianColor_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliMaskCode mask);

/* The median of 3 x 3 pixels of which the middle one counts `weight` times. The larger the weight, the more of the
 * source remains. An even weight is lowered by one, with a warning. */
PxlResult PXLI_CALL pxliFilterMedianWeightedCenter3x3_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                             PxliRoiSize roiSize, int weight);

/* The median of a rectangle around the pixel. What lies beyond the region is a constant (borderConstant), the nearest
 * pixel (borderReplicate), or read from memory (borderInMemory, and single sides by their flags). src may be dst. */
PxlResult PXLI_CALL pxliFilterMedianBorder_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind borderType,
                                                  Pxl8u borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterMedianBorder_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind borderType,
                                                   Pxl16u borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterMedianBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind borderType,
                                                   Pxl16s borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterMedianBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind borderType,
                                                   Pxl32f borderValue, Pxl8u* buffer);

/* The bytes of the work buffer of these functions, for one channel. */
PxlResult PXLI_CALL pxliFilterMedianBorderGetBufferSize(PxliRoiSize roiSize, PxliRoiSize maskSize,
                                                        PxlPixelType dataType, int numChannels, int* bufferSize);

/* The median of three planes, pixel by pixel. dst may be one of them. */
PxlResult PXLI_CALL pxliMedian_8u_P3C1R(const Pxl8u* const src[3], int srcStep, Pxl8u* dst, int dstStep,
                                        PxliRoiSize roiSize);

PXLI_END_DECLS

#endif
