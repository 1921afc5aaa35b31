/* Filters with a fixed kernel of 3 x 3 or 5 x 5 pixels. They read the neighbourhood of the region from the memory
 * around it: one or two rows above and below, and as many pixels left and right. Kernels are laid over the image as
 * they are written. A function without a mask code has a kernel of 3 x 3 pixels. */
#ifndef PXLI_FILTER_FIXED_H
#define PXLI_FILTER_FIXED_H

#include "pxli/types.h"

/* Blurs, sharpens and finds edges with weights that are built in, so a call passes only the
   images, their steps, the region and, for some filters, a mask code for the kernel size. The
   caller must own readable pixels around the source region: for 100 x 50 pixels a 5 x 5 kernel
   reads 104 x 54, beginning two rows above and two pixels left of src. Edge filters differ in sign
   and scale, so check both before exchanging one for another. The size functions at the end serve
   the Sobel filters with border, not the filters declared here. */
PXLI_BEGIN_DECLS

/* Blurs: weighted means, 1 2 1 / 2 4 2 / 1 2 1 or a wider bell. */
PxlResult PXLI_CALL pxliFilterGauss_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                           PxliMaskCode mask);
/* The margin counts in whole pixels. With three channels, one pixel to the left is three elements
   before src, and a 5 x 5 mask needs six. */
PxlResult PXLI_CALL pxliFilterGauss_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                           PxliMaskCode mask);
/* The nine weights of the small kernel add up to 16, so a flat area keeps its value. A lone pixel
   of 160 on 0 leaves 160 * 4 / 16 = 40 in its place, 20 at each side and 10 at each corner. */
PxlResult PXLI_CALL pxliFilterGauss_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                           PxliMaskCode mask);
/* The parameters match those of the C4 form, so only the name keeps the two apart; a mix-up
   compiles. */
PxlResult PXLI_CALL pxliFilterGauss_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            PxliMaskCode mask);
/* A weighted mean lies between the smallest and the largest pixel under the kernel, so the source
   type is wide enough for the result. */
PxlResult PXLI_CALL pxliFilterGauss_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterGauss_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask);
/* Means of integers are often not whole: a lone 100 on 0 gives 100 * 2 / 16 = 12.5 at its sides,
   which an integer destination has to store as a whole number. */
PxlResult PXLI_CALL pxliFilterGauss_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterGauss_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
/* Signed pixels are averaged with their sign, so a lone -160 on 0 leaves -40 in its place with the
   3 x 3 mask. */
PxlResult PXLI_CALL pxliFilterGauss_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterGauss_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterGauss_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterGauss_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
/* Floats keep the fraction: a lone 1.0 on 0 leaves 0.25 in its place, 0.125 at the sides and
   0.0625 at the corners with the 3 x 3 mask. */
PxlResult PXLI_CALL pxliFilterGauss_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterGauss_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterGauss_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask);
/* A NaN in the source, even in the margin, spreads to the results whose kernel covers it: up to 9
   pixels with a 3 x 3 mask and 25 with a 5 x 5 one. */
PxlResult PXLI_CALL pxliFilterGauss_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);

/* Plain means. */
PxlResult PXLI_CALL pxliFilterLowpass_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
/* The pixel itself counts no more than its corners, unlike in the Gauss filters. With the 3 x 3
   mask a lone 90 on 0 gives 90 / 9 = 10 in all nine places the kernel reaches. */
PxlResult PXLI_CALL pxliFilterLowpass_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
/* Four-channel images have only this AC4 form here; the plain means come without a C4 one. */
PxlResult PXLI_CALL pxliFilterLowpass_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterLowpass_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
/* With the 5 x 5 mask the sum is divided by 25: a lone 100 on 0 becomes 4 in 25 places. */
PxlResult PXLI_CALL pxliFilterLowpass_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
/* Going from the 3 x 3 to the 5 x 5 mask widens the margin that is read from one pixel to two on
   every side. Make sure the source has it before changing the code. */
PxlResult PXLI_CALL pxliFilterLowpass_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterLowpass_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
/* Values of opposite sign cancel: a 3 x 3 neighbourhood with three pixels each of -300, 0 and 300
   has the mean 0. */
PxlResult PXLI_CALL pxliFilterLowpass_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterLowpass_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterLowpass_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
/* The step between two flat areas is spread over as many columns as the kernel reaches across it.
   From 0 to 9, a 3 x 3 mask gives 0, 3, 6, 9. */
PxlResult PXLI_CALL pxliFilterLowpass_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterLowpass_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliMaskCode mask);

/* What a plain mean takes away: 8 or 24 times the pixel, less its neighbours. */
PxlResult PXLI_CALL pxliFilterHipass_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            PxliMaskCode mask);
/* The weights add up to 0, so flat areas vanish. A pixel of 12 among 10s gives 8 * 12 - 8 * 10 =
   16 with the 3 x 3 mask and 24 * 12 - 24 * 10 = 48 with the 5 x 5 one. */
PxlResult PXLI_CALL pxliFilterHipass_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            PxliMaskCode mask);
/* The result is not scaled down: it is 9 or 25 times the difference between the pixel and its
   plain mean. For 12 among 10s the mean is 92 / 9, and 9 * 12 - 92 = 16. */
PxlResult PXLI_CALL pxliFilterHipass_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                            PxliMaskCode mask);
/* A pixel darker than its neighbours gives a negative value: 10 among 12s is 80 - 96 = -16, which
   Pxl8u cannot hold. Where the dark side matters, use the 16s or 32f forms. */
PxlResult PXLI_CALL pxliFilterHipass_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
/* Values of 0 to 255 kept in Pxl16s stay within 2040 either way with the 3 x 3 mask and 6120 with
   the 5 x 5 one. Pixels of the full 16-bit range do not fit: 8 * 32767 is 262136. */
PxlResult PXLI_CALL pxliFilterHipass_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterHipass_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterHipass_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterHipass_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
/* Small detail on a large offset is hard on floats. Near 1000000 the 5 x 5 sum starts from about
   24000000, where neighbouring Pxl32f values are already 2 apart; take the offset away first if
   such detail counts. */
PxlResult PXLI_CALL pxliFilterHipass_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterHipass_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterHipass_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterHipass_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);

/* Detail: the pixel against its surroundings, 0 where the image is flat. */
PxlResult PXLI_CALL pxliFilterLaplace_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
/* Since a flat image gives 0, the weights add up to 0. Adding the same constant to every pixel,
   margin included, therefore leaves the result as it was, as long as the pixels can hold the sum. */
PxlResult PXLI_CALL pxliFilterLaplace_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterLaplace_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, PxliMaskCode mask);
/* The response has one sign on the bright side of an edge and the other on the dark side, and
   Pxl8u has room for only one of them. For a single channel, pxliFilterLaplace_8u16s_C1R keeps
   both. */
PxlResult PXLI_CALL pxliFilterLaplace_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
/* Convert 8-bit images to Pxl16s for this form when they have to keep negative responses; the
   margin must be converted along with the region. */
PxlResult PXLI_CALL pxliFilterLaplace_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterLaplace_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterLaplace_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterLaplace_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliMaskCode mask);
/* Float results keep their sign and fraction, so zero crossings can be found between pixels from
   two neighbouring results: -1 and 3 cross a quarter of the way along. */
PxlResult PXLI_CALL pxliFilterLaplace_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterLaplace_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterLaplace_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask);
PxlResult PXLI_CALL pxliFilterLaplace_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliMaskCode mask);
/* The destination element is twice as wide as the source element, so the two images need steps of
   their own: a row of 640 pixels takes 640 bytes in and at least 1280 out. */
PxlResult PXLI_CALL pxliFilterLaplace_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliMaskCode mask);
/* The pixels are signed, from -128 to 127. Unsigned data passed through a cast would turn 200 into
   -56 and show edges that are not in the picture. */
PxlResult PXLI_CALL pxliFilterLaplace_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliMaskCode mask);

/* Sharpens: (16 times the pixel, less its neighbours) / 8. */
PxlResult PXLI_CALL pxliFilterSharpen_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize);
/* In a flat area (16 - 8) / 8 = 1 leaves the pixel alone. A pixel of 18 among 10s becomes (288 -
   80) / 8 = 26: its distance from the neighbours doubles from 8 to 16. */
PxlResult PXLI_CALL pxliFilterSharpen_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize);
/* Strong contrast overshoots the pixel type: 255 among 0s gives 4080 / 8 = 510, and 0 among 255s
   gives -2040 / 8 = -255. */
PxlResult PXLI_CALL pxliFilterSharpen_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSharpen_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                              PxliRoiSize roiSize);
/* Values of 0 to 255 held in Pxl16s have room for the overshoot, which runs from -255 to 510, so
   they can be brought back into range after filtering. */
PxlResult PXLI_CALL pxliFilterSharpen_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSharpen_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize);
/* The division by 8 often leaves a fraction. A pixel of 10 with seven neighbours of 10 and one of
   11 gives (160 - 81) / 8 = 9.875, which the integer forms have to store as a whole number. */
PxlResult PXLI_CALL pxliFilterSharpen_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSharpen_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                               PxliRoiSize roiSize);
/* Here the same 9.875 is kept as it is. There is no mask code, so a margin of one pixel is enough. */
PxlResult PXLI_CALL pxliFilterSharpen_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSharpen_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSharpen_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSharpen_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize);

/* Horizontal edges: the row below minus the row above, with the weights 1 1 1. */
PxlResult PXLI_CALL pxliFilterPrewittHoriz_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize);
/* A row of 10s above and a row of 20s below give 60 - 30 = 30; the step is tripled, not averaged.
   The pixel's own row has no weight, so a line one pixel high gives 0 on itself and shows up in
   the rows next to it. */
PxlResult PXLI_CALL pxliFilterPrewittHoriz_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittHoriz_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize);
/* Where the upper row is the brighter one the result is negative, -30 for the same step, and an
   unsigned destination cannot hold it. */
PxlResult PXLI_CALL pxliFilterPrewittHoriz_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                   PxliRoiSize roiSize);
/* For values of 0 to 255 the result stays within 765 either way. Over the full 16-bit range it can
   reach 3 * 65535 = 196605, far beyond Pxl16s. */
PxlResult PXLI_CALL pxliFilterPrewittHoriz_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittHoriz_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittHoriz_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittHoriz_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                    PxliRoiSize roiSize);
/* The two rows compared lie two rows apart, so the slope per row is the result divided by 6: a
   ramp that rises by 5 a row gives 3 * 10 = 30, and 30 / 6 = 5. */
PxlResult PXLI_CALL pxliFilterPrewittHoriz_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittHoriz_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittHoriz_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittHoriz_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                    PxliRoiSize roiSize);

/* Vertical edges: the left column minus the right one, with the weights 1 1 1. */
PxlResult PXLI_CALL pxliFilterPrewittVert_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize);
/* A left column of 20s and a right one of 10s give 60 - 30 = 30, so an image that brightens to the
   right comes out negative. The horizontal-edge filter has the opposite habit: it is positive
   where the image brightens downwards. */
PxlResult PXLI_CALL pxliFilterPrewittVert_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittVert_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize);
/* Taking the negative of the image turns the sign of each difference, so in an unsigned
   destination the edges of the other direction come to the fore. */
PxlResult PXLI_CALL pxliFilterPrewittVert_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize);
/* The edge strength from both filters does not depend on the sign: 30 and -40 give sqrt(900 +
   1600) = 50. The direction does, so negate this result before working out an angle. */
PxlResult PXLI_CALL pxliFilterPrewittVert_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittVert_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittVert_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittVert_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize);
/* Differences of a float image keep their fraction: columns of 0.25 on the left and 0.5 on the
   right give 0.75 - 1.5 = -0.75. */
PxlResult PXLI_CALL pxliFilterPrewittVert_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittVert_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittVert_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterPrewittVert_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize);

/* Horizontal edges: the row below minus the row above, with the weights 1 2 1. */
PxlResult PXLI_CALL pxliFilterSobelHoriz_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize roiSize);
/* The middle column counts double, so the weights of a row add up to 4: 10s above and 20s below
   give 80 - 40 = 40, where Prewitt gives 30. A threshold moved from one filter to the other has to
   be scaled by 4 / 3. */
PxlResult PXLI_CALL pxliFilterSobelHoriz_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelHoriz_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize roiSize);
/* An edge from bright above to dark below has a negative result, which is out of reach of Pxl8u;
   the 16s form of the same suffix can hold it. */
PxlResult PXLI_CALL pxliFilterSobelHoriz_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize);
/* Values of 0 to 255 give at most 4 * 255 = 1020 either way, well within Pxl16s. */
PxlResult PXLI_CALL pxliFilterSobelHoriz_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelHoriz_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelHoriz_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelHoriz_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize);
/* This form has the 3 x 3 kernel only; pxliFilterSobelHorizMask_32f_C1R is the one that takes a
   mask code. */
PxlResult PXLI_CALL pxliFilterSobelHoriz_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelHoriz_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelHoriz_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelHoriz_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliRoiSize roiSize);

/* Vertical edges: the left column minus the right one, with the weights 1 2 1. */
PxlResult PXLI_CALL pxliFilterSobelVert_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize);
/* With 10s on the left and 20s on the right the result is 40 - 80 = -40. Keep this sign in mind
   when the values are to serve as a derivative along the row. */
PxlResult PXLI_CALL pxliFilterSobelVert_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelVert_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize);
/* An unsigned destination has room only for edges that go from bright on the left to dark on the
   right. */
PxlResult PXLI_CALL pxliFilterSobelVert_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize roiSize);
/* A ramp that rises by 5 a pixel gives 4 * -10 = -40. Dividing by -8 turns it back into the slope
   of 5 along the row. */
PxlResult PXLI_CALL pxliFilterSobelVert_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelVert_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelVert_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelVert_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize);
/* Only the 3 x 3 kernel is to be had under this name; the form with a mask code is
   pxliFilterSobelVertMask_32f_C1R. */
PxlResult PXLI_CALL pxliFilterSobelVert_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelVert_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelVert_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterSobelVert_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliRoiSize roiSize);

/* Horizontal edges: the row below minus the row above, with the weights 3 10 3. */
PxlResult PXLI_CALL pxliFilterScharrHoriz_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                    PxliRoiSize roiSize);
/* The weights add up to 16 and two pixels differ by at most 255, signed or not, so the result
   stays within 16 * 255 = 4080 either way and fits Pxl16s. */
PxlResult PXLI_CALL pxliFilterScharrHoriz_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                    PxliRoiSize roiSize);
/* The result is 16 times the difference between two rows that lie two apart. Divide by 32 for the
   slope per row: a rise of 0.5 a row gives 16 * 1.0 = 16, and 16 / 32 = 0.5. */
PxlResult PXLI_CALL pxliFilterScharrHoriz_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliRoiSize roiSize);

/* Vertical edges: the right column minus the left one, with the weights 3 10 3. */
PxlResult PXLI_CALL pxliFilterScharrVert_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize);
/* The sign is opposite to that of the Sobel and Prewitt filters for vertical edges. With 10s on
   the left and 20s on the right this gives 320 - 160 = 160, where Sobel gives -40, so an exchange
   needs a factor of -4, not 4. */
PxlResult PXLI_CALL pxliFilterScharrVert_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize);
/* Together with pxliFilterScharrHoriz_32f_C1R this is positive towards the right and towards the
   bottom, so the two results can go into an angle without turning a sign. */
PxlResult PXLI_CALL pxliFilterScharrVert_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliRoiSize roiSize);

/* Derivatives with Sobel's kernels of both sizes: rows below minus rows above. */
PxlResult PXLI_CALL pxliFilterSobelHoriz_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliMaskCode mask);
/* Adding 128 to each signed pixel and using the 8u16s form gives the same derivative, because the
   weights of a difference cancel the constant. */
PxlResult PXLI_CALL pxliFilterSobelHoriz_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliMaskCode mask);
/* The name has Mask in it because pxliFilterSobelHoriz_32f_C1R is taken by the form without a mask
   code, and C cannot overload a name. */
PxlResult PXLI_CALL pxliFilterSobelHorizMask_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                     PxliRoiSize roiSize, PxliMaskCode mask);

/* Left columns minus right ones. */
PxlResult PXLI_CALL pxliFilterSobelVert_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
/* The two kernel sizes answer on different scales, so a threshold found with one mask does not
   hold for the other. */
PxlResult PXLI_CALL pxliFilterSobelVert_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize, PxliMaskCode mask);
/* The sign is that of pxliFilterSobelVert_32f_C1R: brightening to the right is negative. Negate
   the result for a derivative along the row. */
PxlResult PXLI_CALL pxliFilterSobelVertMask_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                    PxliRoiSize roiSize, PxliMaskCode mask);

/* Second derivatives down the image. */
PxlResult PXLI_CALL pxliFilterSobelHorizSecond_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                         PxliRoiSize roiSize, PxliMaskCode mask);
/* A steady ramp vanishes, not only a flat area: rows of 10, 20, 30 give 10 - 2 * 20 + 30 = 0,
   while 10, 20, 40 give 10. With the 3 x 3 mask the weights 1 2 1 along the row then multiply this
   by 4. */
PxlResult PXLI_CALL pxliFilterSobelHorizSecond_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                         PxliRoiSize roiSize, PxliMaskCode mask);
/* Turning the image upside down leaves a second derivative as it is, so there is no question of
   sign between above and below as with the first derivatives. */
PxlResult PXLI_CALL pxliFilterSobelHorizSecond_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                       PxliRoiSize roiSize, PxliMaskCode mask);

/* Second derivatives along the rows. */
PxlResult PXLI_CALL pxliFilterSobelVertSecond_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                        PxliRoiSize roiSize, PxliMaskCode mask);
/* A thin bright line down the image answers on the line itself: 0, 50, 0 along a row give 0 - 100
   + 0 = -100, where the first derivative is 0. */
PxlResult PXLI_CALL pxliFilterSobelVertSecond_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                        PxliRoiSize roiSize, PxliMaskCode mask);
/* Adding this result to that of pxliFilterSobelHorizSecond_32f_C1R for the same mask gives a
   Laplacian, which is strong for lines of either direction. */
PxlResult PXLI_CALL pxliFilterSobelVertSecond_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                      PxliRoiSize roiSize, PxliMaskCode mask);

/* Mixed derivatives. */
PxlResult PXLI_CALL pxliFilterSobelCross_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliMaskCode mask);
/* A mixed derivative is 0 where the image changes along one axis only, so straight upright or
   level edges leave nothing while corners and slanting edges stand out. */
PxlResult PXLI_CALL pxliFilterSobelCross_8s16s_C1R(const Pxl8s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize, PxliMaskCode mask);
/* With the two second derivatives of the same mask, this makes up the matrix of second derivatives
   at a pixel, from which the direction of a ridge can be found. */
PxlResult PXLI_CALL pxliFilterSobelCross_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliMaskCode mask);

/* The pixel minus the one to its upper left. */
PxlResult PXLI_CALL pxliFilterRobertsDown_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize);
/* A pixel of 30 with 10 to its upper left gives 20; the reverse gives -20. Only two pixels take
   part and nothing is averaged, so noise passes straight into the result. */
PxlResult PXLI_CALL pxliFilterRobertsDown_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliRoiSize roiSize);
/* There is no C4 form for these differences. The values run from -255 to 255 for 8-bit pixels, and
   Pxl8u can hold just the upper half. */
PxlResult PXLI_CALL pxliFilterRobertsDown_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize);
/* Differences of values from 0 to 255 fit here with their sign, but two pixels at the ends of the
   16-bit range differ by 65535, which does not fit. */
PxlResult PXLI_CALL pxliFilterRobertsDown_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterRobertsDown_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterRobertsDown_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliRoiSize roiSize);
/* The difference belongs to the point midway between the two pixels, half a pixel up and left of
   where it is stored. Allow for this when edges from other filters are laid over it. */
PxlResult PXLI_CALL pxliFilterRobertsDown_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterRobertsDown_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterRobertsDown_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliRoiSize roiSize);

/* The pixel minus the one to its upper right. */
PxlResult PXLI_CALL pxliFilterRobertsUp_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize);
/* The last pixel of a row is compared with one that lies in the row above and one pixel past the
   right side of the region, so the margin on the right must be there as well. */
PxlResult PXLI_CALL pxliFilterRobertsUp_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize);
/* The result is positive where the image brightens towards the lower left: 30 with 10 to its upper
   right gives 20. */
PxlResult PXLI_CALL pxliFilterRobertsUp_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize roiSize);
/* Combined with pxliFilterRobertsDown_16s_C1R this covers both diagonals: with 10 at the upper
   left and 30 at the upper right, a pixel of 30 gives 20 there and 0 here, so one filter alone can
   miss an edge. */
PxlResult PXLI_CALL pxliFilterRobertsUp_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterRobertsUp_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterRobertsUp_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize);
/* This difference lies half a pixel up and right, not up and left, so the two Roberts results for
   a pixel do not belong to quite the same point. */
PxlResult PXLI_CALL pxliFilterRobertsUp_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterRobertsUp_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliFilterRobertsUp_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliRoiSize roiSize);

/* The buffer size of the Sobel filter with border of the same types; the filters here take no buffer. */
PxlResult PXLI_CALL pxliFilterSobelHorizGetBufferSize_8u16s_C1R(PxliRoiSize roiSize, PxliMaskCode mask,
                                                                int* bufferSize);
/* The size is for a region and a mask together, so ask again when either changes. */
PxlResult PXLI_CALL pxliFilterSobelHorizGetBufferSize_32f_C1R(PxliRoiSize roiSize, PxliMaskCode mask, int* bufferSize);
/* Sizes for the two directions have functions of their own; use the one that goes with the filter
   to be run, not the other's answer. */
PxlResult PXLI_CALL pxliFilterSobelVertGetBufferSize_8u16s_C1R(PxliRoiSize roiSize, PxliMaskCode mask, int* bufferSize);
/* To run both directions one after the other in one buffer, ask for both sizes and take the
   larger. */
PxlResult PXLI_CALL pxliFilterSobelVertGetBufferSize_32f_C1R(PxliRoiSize roiSize, PxliMaskCode mask, int* bufferSize);

PXLI_END_DECLS

#endif
