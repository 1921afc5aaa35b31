/* Filters with a fixed kernel of 3 x 3 or 5 x 5 pixels. They read the neighbourhood of the region from the memory
 * around it: one or two rows above and below, and as many pixels left and right. Kernels are laid over the image as
 * they are written. A function without a mask code has a kernel of 3 x 3 pixels. */
#ifndef PXLI_FILTER_FIXED_H
#define PXLI_FILTER_FIXED_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* Blurs: weighted means, 1 2 1 / 2 4 2 / 1 2 1 or a wider bell. */
PxlResult pxliFilterGauss_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                 PxliMaskCode mask);
PxlResult pxliFilterGauss_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                 PxliMaskCode mask);
PxlResult pxliFilterGauss_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                 PxliMaskCode mask);
PxlResult pxliFilterGauss_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterGauss_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterGauss_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterGauss_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterGauss_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterGauss_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterGauss_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterGauss_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterGauss_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterGauss_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterGauss_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterGauss_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterGauss_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);

/* Plain means. */
PxlResult pxliFilterLowpass_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterLowpass_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterLowpass_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLowpass_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLowpass_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLowpass_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep, PxliRoiSize roiSize,
                                     PxliMaskCode mask);
PxlResult pxliFilterLowpass_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLowpass_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLowpass_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                     PxliMaskCode mask);
PxlResult pxliFilterLowpass_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLowpass_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLowpass_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                     PxliMaskCode mask);

/* What a plain mean takes away: 8 or 24 times the pixel, less its neighbours. */
PxlResult pxliFilterHipass_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterHipass_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterHipass_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                  PxliMaskCode mask);
PxlResult pxliFilterHipass_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterHipass_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterHipass_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterHipass_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterHipass_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterHipass_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterHipass_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterHipass_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterHipass_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);

/* Detail: the pixel against its surroundings, 0 where the image is flat. */
PxlResult pxliFilterLaplace_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterLaplace_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterLaplace_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                   PxliMaskCode mask);
PxlResult pxliFilterLaplace_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLaplace_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLaplace_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLaplace_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLaplace_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                     PxliMaskCode mask);
PxlResult pxliFilterLaplace_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLaplace_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLaplace_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                    PxliMaskCode mask);
PxlResult pxliFilterLaplace_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                     PxliMaskCode mask);
PxlResult pxliFilterLaplace_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                      PxliMaskCode mask);
PxlResult pxliFilterLaplace_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                      PxliMaskCode mask);

/* Sharpens: (16 times the pixel, less its neighbours) / 8. */
PxlResult pxliFilterSharpen_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSharpen_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSharpen_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSharpen_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSharpen_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSharpen_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSharpen_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSharpen_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSharpen_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSharpen_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSharpen_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSharpen_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* Horizontal edges: the row below minus the row above, with the weights 1 1 1. */
PxlResult pxliFilterPrewittHoriz_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittHoriz_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittHoriz_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittHoriz_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittHoriz_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittHoriz_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittHoriz_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittHoriz_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                          PxliRoiSize roiSize);
PxlResult pxliFilterPrewittHoriz_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittHoriz_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittHoriz_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittHoriz_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                          PxliRoiSize roiSize);

/* Vertical edges: the left column minus the right one, with the weights 1 1 1. */
PxlResult pxliFilterPrewittVert_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittVert_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittVert_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittVert_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittVert_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittVert_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittVert_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittVert_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittVert_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittVert_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittVert_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterPrewittVert_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* Horizontal edges: the row below minus the row above, with the weights 1 2 1. */
PxlResult pxliFilterSobelHoriz_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelHoriz_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelHoriz_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelHoriz_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelHoriz_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelHoriz_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelHoriz_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelHoriz_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelHoriz_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelHoriz_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelHoriz_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelHoriz_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* Vertical edges: the left column minus the right one, with the weights 1 2 1. */
PxlResult pxliFilterSobelVert_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelVert_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelVert_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelVert_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelVert_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelVert_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelVert_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelVert_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelVert_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelVert_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelVert_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterSobelVert_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* Horizontal edges: the row below minus the row above, with the weights 3 10 3. */
PxlResult pxliFilterScharrHoriz_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterScharrHoriz_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterScharrHoriz_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* Vertical edges: the right column minus the left one, with the weights 3 10 3. */
PxlResult pxliFilterScharrVert_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterScharrVert_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterScharrVert_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* Derivatives with Sobel's kernels of both sizes: rows below minus rows above. */
PxlResult pxliFilterSobelHoriz_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliMaskCode mask);
PxlResult pxliFilterSobelHoriz_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliMaskCode mask);
PxlResult pxliFilterSobelHorizMask_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                           PxliRoiSize roiSize, PxliMaskCode mask);

/* Left columns minus right ones. */
PxlResult pxliFilterSobelVert_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                        PxliMaskCode mask);
PxlResult pxliFilterSobelVert_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                        PxliMaskCode mask);
PxlResult pxliFilterSobelVertMask_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                          PxliMaskCode mask);

/* Second derivatives down the image. */
PxlResult pxliFilterSobelHorizSecond_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult pxliFilterSobelHorizSecond_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult pxliFilterSobelHorizSecond_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);

/* Second derivatives along the rows. */
PxlResult pxliFilterSobelVertSecond_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult pxliFilterSobelVertSecond_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult pxliFilterSobelVertSecond_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask);

/* Mixed derivatives. */
PxlResult pxliFilterSobelCross_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliMaskCode mask);
PxlResult pxliFilterSobelCross_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize,
                                         PxliMaskCode mask);
PxlResult pxliFilterSobelCross_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                                       PxliMaskCode mask);

/* The pixel minus the one to its upper left. */
PxlResult pxliFilterRobertsDown_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsDown_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsDown_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsDown_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsDown_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsDown_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsDown_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsDown_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsDown_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* The pixel minus the one to its upper right. */
PxlResult pxliFilterRobertsUp_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsUp_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsUp_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsUp_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsUp_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsUp_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsUp_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsUp_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);
PxlResult pxliFilterRobertsUp_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize);

/* The buffer size of the Sobel filter with border of the same types; the filters here take no buffer. */
PxlResult pxliFilterSobelHorizGetBufferSize_8u16s_C1R(PxliRoiSize roiSize, PxliMaskCode mask, int* bufferSize);
PxlResult pxliFilterSobelHorizGetBufferSize_32f_C1R(PxliRoiSize roiSize, PxliMaskCode mask, int* bufferSize);
PxlResult pxliFilterSobelVertGetBufferSize_8u16s_C1R(PxliRoiSize roiSize, PxliMaskCode mask, int* bufferSize);
PxlResult pxliFilterSobelVertGetBufferSize_32f_C1R(PxliRoiSize roiSize, PxliMaskCode mask, int* bufferSize);

PXLI_END_DECLS

#endif
