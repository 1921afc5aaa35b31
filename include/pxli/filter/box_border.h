/* Box means of images that go on beyond their edges. */
#ifndef PXLI_FILTER_BOX_BORDER_H
#define PXLI_FILTER_BOX_BORDER_H

#include "pxli/types.h"

/* Averages a centred window around each pixel and makes up the neighbours beyond the edges by the
   rule that the caller picks. A call takes two steps: the size function turns region, mask, pixel
   type and channel count into a number of bytes, and the filter then gets a buffer of that size
   from the caller. When one of those four changes, ask for the size again. The mask's position
   follows from its size, so there is no anchor argument as in pxliFilterBox. */
PXLI_BEGIN_DECLS

/* The size in bytes of the buffer that pxliFilterBoxBorder needs. */
PxlResult PXLI_CALL pxliFilterBoxBorderGetBufferSize(PxliRoiSize roiSize, PxliRoiSize maskSize, PxlPixelType dataType,
                                                     int numChannels, int* bufferSize);

/* Each pixel becomes the mean of the pixels under the mask, rounded to nearest. The mask is centred; one of even size
 * reaches a pixel further to the right or down. The border is constant, replicated or in memory, also by sides. src may
 * be dst. */
PxlResult PXLI_CALL pxliFilterBoxBorder_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                               const Pxl8u* borderValue, Pxl8u* buffer);
/* A mask 5 wide reads 2 pixels on either side; one 4 wide reads 1 to the left and 2 to the right.
   The same holds for rows above and below. */
PxlResult PXLI_CALL pxliFilterBoxBorder_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                               const Pxl8u* borderValue, Pxl8u* buffer);
/* A constant border pulls the edges toward its value. In an image of 90s with a border of 0 and a
   3 x 3 mask, a corner has 4 image pixels under the mask and becomes 360 / 9 = 40, a pixel on an
   edge has 6 and becomes 60, and the inside stays 90. */
PxlResult PXLI_CALL pxliFilterBoxBorder_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                               const Pxl8u* borderValue, Pxl8u* buffer);
/* A replicated border keeps flat areas flat up to the edge, but gives the edge pixels more weight:
   under a 3 x 3 mask the corner pixel counts 4 times out of 9. */
PxlResult PXLI_CALL pxliFilterBoxBorder_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                const Pxl8u* borderValue, Pxl8u* buffer);
/* The buffer is a Pxl8u pointer for all pixel types because its size is in bytes, while
   borderValue has the type of the pixels. */
PxlResult PXLI_CALL pxliFilterBoxBorder_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                const Pxl16u* borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBoxBorder_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                const Pxl16u* borderValue, Pxl8u* buffer);
/* Sides in memory serve tiles: where a tile meets its neighbour the real pixels are read, and only
   the outer sides of the image are made up. Those pixels must then exist as far as the mask
   reaches, 2 rows or columns for 5 x 5. */
PxlResult PXLI_CALL pxliFilterBoxBorder_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                const Pxl16u* borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBoxBorder_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                 const Pxl16u* borderValue, Pxl8u* buffer);
/* Results can differ by 1 from those of pxliFilterBox with the same mask: a sum of -48 under 7 x 7
   gives -1 here and 0 in pxliFilterBox_16s_C1R. */
PxlResult PXLI_CALL pxliFilterBoxBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                const Pxl16s* borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBoxBorder_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                const Pxl16s* borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBoxBorder_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                const Pxl16s* borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBoxBorder_16s_AC4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                 const Pxl16s* borderValue, Pxl8u* buffer);
/* There is no 64f form with a made-up border; pxliFilterBox_64f_C1R needs its neighbours in
   memory. */
PxlResult PXLI_CALL pxliFilterBoxBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                const Pxl32f* borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBoxBorder_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                const Pxl32f* borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBoxBorder_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                const Pxl32f* borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFilterBoxBorder_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliRoiSize roiSize, PxliRoiSize maskSize, PxliBorderKind border,
                                                 const Pxl32f* borderValue, Pxl8u* buffer);

PXLI_END_DECLS

#endif
