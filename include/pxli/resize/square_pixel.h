/* Resizing by factors and shifts, from any part of an image into any part of another. The source point (x, y) lies at
 * (x * xFactor + xShift, y * yFactor + yShift) of the destination.
 *
 *   pxliGetResizeRect(srcRoi, &dstRoi, 0.7, 0.7, 0, 0, interpCubic);
 *   pxliResizeGetBufSize(srcRoi, dstRoi, 3, interpCubic, &bufferSize);
 *   pxliResizeSqrPixel_8u_C3R(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi, 0.7, 0.7, 0, 0, interpCubic,
 *                             buffer);
 *
 * Pixels around srcRoi are read where an interpolation needs them; those at the edges of the image are repeated.
 *
 * interpAntialias widens the neighbourhoods of reductions, so that no patterns arise. interpSmoothEdge blends the
 * pixels that srcRoi covers in part into what the destination showed before, interpPreciseEdge into black. */
#ifndef PXLI_RESIZE_SQUARE_PIXEL_H
#define PXLI_RESIZE_SQUARE_PIXEL_H

#include "pxli/types.h"

/* The declarations between this macro and PXLI_END_DECLS share whatever the pair sets up. Both
   macros come in through types.h, so that include has to stay above this line. The usual calls
   depend on each other in order: the first yields a region from which dstRoi is chosen, the second
   measures the memory for just that dstRoi, and the resize works in this memory. A srcRoi or an
   interpolation changed in between makes the earlier answers void. */
PXLI_BEGIN_DECLS

/* The part of a destination that a resize writes, if it is large enough. */
PxlResult PXLI_CALL pxliGetResizeRect(PxliRegion srcRoi, PxliRegion* dstRegion, double xFactor, double yFactor,
                                      double xShift, double yShift, PxliInterpolation interpolation);

/* The bytes of a resize's buffer. For planes, numChannels is their number. */
PxlResult PXLI_CALL pxliResizeGetBufSize(PxliRegion srcRoi, PxliRegion dstRoi, Pxl32u numChannels,
                                         PxliInterpolation interpolation, int* bufferSize);
/* The size for the resizes of 64f values, which have a query of their own; the other types share
   the one above. Neither query is given factors or shifts, so a buffer can serve again when only
   these change, but not when a region, the number of channels or the interpolation does. */
PxlResult PXLI_CALL pxliResizeGetBufSize_64f(PxliRegion srcRoi, PxliRegion dstRoi, Pxl32u numChannels,
                                             PxliInterpolation interpolation, int* bufferSize);

/* Resizes srcRoi into dstRoi. */
PxlResult PXLI_CALL pxliResizeSqrPixel_8u_C1R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              Pxl8u* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                              double yFactor, double xShift, double yShift,
                                              PxliInterpolation interpolation, Pxl8u* buffer);
/* For example, with xFactor 0.5 and xShift 3, a srcRoi from x = 10 to x = 110 covers 10 * 0.5 + 3
   = 8 to 110 * 0.5 + 3 = 58 of the destination. The corner of srcRoi is not moved to 0 by itself:
   that would take an xShift of -5 here. */
PxlResult PXLI_CALL pxliResizeSqrPixel_16u_C1R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl16u* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* srcSize is the extent of the whole image and srcRoi a part of it. Both are needed, because
   pixels around srcRoi are read up to the edges that srcSize gives. The destination comes without
   a size, so the caller has to keep dstRoi within the memory behind dst. */
PxlResult PXLI_CALL pxliResizeSqrPixel_16s_C1R(const Pxl16s* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl16s* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* Factors are doubles, and most decimal fractions are not exact in them: 3 * 0.7 gives slightly
   less than 2.1. An edge meant to fall on a whole pixel can thus miss it by a hair. Take the
   region from pxliGetResizeRect rather than from a rounding of your own. */
PxlResult PXLI_CALL pxliResizeSqrPixel_32f_C1R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl32f* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* The buffer has to be measured by pxliResizeGetBufSize_64f, here with 1 channel. It is passed as
   Pxl8u* for every type, so the compiler does not notice a buffer that was measured for another
   one. */
PxlResult PXLI_CALL pxliResizeSqrPixel_64f_C1R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl64f* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* The three values of a pixel lie side by side, while regions and sizes count pixels: pixel 10 of
   a row begins at value 30. The buffer is measured with numChannels 3. */
PxlResult PXLI_CALL pxliResizeSqrPixel_8u_C3R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              Pxl8u* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                              double yFactor, double xShift, double yShift,
                                              PxliInterpolation interpolation, Pxl8u* buffer);
/* The parameters are the same as for the C1R, C4R and AC4R functions of this type. A call with the
   wrong suffix therefore compiles, and only the name decides how the values of a row are grouped
   into pixels. */
PxlResult PXLI_CALL pxliResizeSqrPixel_16u_C3R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl16u* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* The four doubles go by kind, not by axis: both factors first, then both shifts. Written as
   xFactor, xShift, yFactor, yShift, they would still compile, but the shift in x would be taken as
   the factor in y. */
PxlResult PXLI_CALL pxliResizeSqrPixel_16s_C3R(const Pxl16s* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl16s* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* With interpSmoothEdge the result depends on what dst held before, so dst must be filled before
   the call. Repeating the call blends the edge pixels once more, now with the first result. */
PxlResult PXLI_CALL pxliResizeSqrPixel_32f_C3R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl32f* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* Measure the buffer with pxliResizeGetBufSize_64f and numChannels 3. */
PxlResult PXLI_CALL pxliResizeSqrPixel_64f_C3R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl64f* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* Whether edge pixels are covered in part follows from the mapping: with a factor of 0.5 and no
   shift, a srcRoi from 0 to 100 ends at 50, on a whole pixel, but one from 0 to 101 ends at 50.5
   and covers half of pixel 50. Only in such cases do the two edge modes have something to blend. */
PxlResult PXLI_CALL pxliResizeSqrPixel_8u_C4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              Pxl8u* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                              double yFactor, double xShift, double yShift,
                                              PxliInterpolation interpolation, Pxl8u* buffer);
/* The buffer is not const: it is working memory for the length of a call. Calls that run at the
   same time need one each, even if they read the same source. */
PxlResult PXLI_CALL pxliResizeSqrPixel_16u_C4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl16u* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* Solved for the source, the mapping is x = (dstX - xShift) / xFactor: with a factor of 0.5 and a
   shift of 3, destination point 28 shows source point 50. A factor of 0 has no such solution.
   Factors above 1 enlarge, those below 1 reduce, and each axis has its own. */
PxlResult PXLI_CALL pxliResizeSqrPixel_16s_C4R(const Pxl16s* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl16s* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* At a factor of 0.25, one result stands for four source pixels along an axis. A neighbourhood of
   fixed width would pass over some of them at stronger reductions, which is where interpAntialias
   matters. Give it to the buffer query, too, as that depends on the interpolation. */
PxlResult PXLI_CALL pxliResizeSqrPixel_32f_C4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl32f* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSqrPixel_64f_C4R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl64f* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* The signature is that of pxliResizeSqrPixel_8u_C4R, so exchanging the two compiles without a
   word; choose by the name. */
PxlResult PXLI_CALL pxliResizeSqrPixel_8u_AC4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl8u* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                               double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSqrPixel_16u_AC4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl16u* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                                double yFactor, double xShift, double yShift,
                                                PxliInterpolation interpolation, Pxl8u* buffer);
/* The mapping does not depend on dstRoi, so a large result can be made in strips: a dstRoi from
   row 0 to 50 and one from 50 to 100, with the same factors and shifts, show adjoining parts of
   one picture. The buffer is measured for each dstRoi. */
PxlResult PXLI_CALL pxliResizeSqrPixel_16s_AC4R(const Pxl16s* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl16s* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                                double yFactor, double xShift, double yShift,
                                                PxliInterpolation interpolation, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSqrPixel_32f_AC4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl32f* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                                double yFactor, double xShift, double yShift,
                                                PxliInterpolation interpolation, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSqrPixel_64f_AC4R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl64f* dst, int dstStep, PxliRegion dstRoi, double xFactor,
                                                double yFactor, double xShift, double yShift,
                                                PxliInterpolation interpolation, Pxl8u* buffer);
/* Each channel has an image of its own, and src and dst are arrays of three pointers to them. One
   step, size and region serves all planes of a side. The buffer is measured once, with numChannels
   3, and not once for each plane. */
PxlResult PXLI_CALL pxliResizeSqrPixel_8u_P3R(const Pxl8u* const src[3], PxliRoiSize srcSize, int srcStep,
                                              PxliRegion srcRoi, Pxl8u* const dst[3], int dstStep, PxliRegion dstRoi,
                                              double xFactor, double yFactor, double xShift, double yShift,
                                              PxliInterpolation interpolation, Pxl8u* buffer);
/* The inner const keeps the function from changing the caller's pointers. C++ turns an array of
   Pxl16u* into this src type by itself; C compilers may ask for a cast. */
PxlResult PXLI_CALL pxliResizeSqrPixel_16u_P3R(const Pxl16u* const src[3], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl16u* const dst[3], int dstStep, PxliRegion dstRoi,
                                               double xFactor, double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSqrPixel_16s_P3R(const Pxl16s* const src[3], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl16s* const dst[3], int dstStep, PxliRegion dstRoi,
                                               double xFactor, double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* Planes of unequal size, such as colour planes stored at half the width, do not fit this call, as
   there is only one srcSize and one srcRoi. Resize them one by one with the C1R function. */
PxlResult PXLI_CALL pxliResizeSqrPixel_32f_P3R(const Pxl32f* const src[3], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl32f* const dst[3], int dstStep, PxliRegion dstRoi,
                                               double xFactor, double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSqrPixel_64f_P3R(const Pxl64f* const src[3], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl64f* const dst[3], int dstStep, PxliRegion dstRoi,
                                               double xFactor, double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* The 4 in the brackets is not checked by the language, since array parameters are plain pointers.
   An array of three planes would compile, and a fourth pointer would be read beyond its end. */
PxlResult PXLI_CALL pxliResizeSqrPixel_8u_P4R(const Pxl8u* const src[4], PxliRoiSize srcSize, int srcStep,
                                              PxliRegion srcRoi, Pxl8u* const dst[4], int dstStep, PxliRegion dstRoi,
                                              double xFactor, double yFactor, double xShift, double yShift,
                                              PxliInterpolation interpolation, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSqrPixel_16u_P4R(const Pxl16u* const src[4], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl16u* const dst[4], int dstStep, PxliRegion dstRoi,
                                               double xFactor, double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSqrPixel_16s_P4R(const Pxl16s* const src[4], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl16s* const dst[4], int dstStep, PxliRegion dstRoi,
                                               double xFactor, double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSqrPixel_32f_P4R(const Pxl32f* const src[4], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl32f* const dst[4], int dstStep, PxliRegion dstRoi,
                                               double xFactor, double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);
/* As for the other 64f functions, the buffer comes from pxliResizeGetBufSize_64f, here with
   numChannels 4 for the four planes. */
PxlResult PXLI_CALL pxliResizeSqrPixel_64f_P4R(const Pxl64f* const src[4], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl64f* const dst[4], int dstStep, PxliRegion dstRoi,
                                               double xFactor, double yFactor, double xShift, double yShift,
                                               PxliInterpolation interpolation, Pxl8u* buffer);

/* This has to stay inside the include guard: a second include then skips both macros together, and
   the pair remains balanced. */
PXLI_END_DECLS

#endif
