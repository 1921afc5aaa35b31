/* Resizing with a state, whole images or tiles of them.
 *
 *   pxliResizeGetSize_8u(srcSize, dstSize, interpLinear, 0, &specSize, &initBufSize);
 *   pxliResizeLinearInit_8u(srcSize, dstSize, spec);
 *   pxliResizeGetBufferSize_8u(spec, dstSize, 3, &bufferSize);
 *   pxliResizeLinear_8u_C3R(src, srcStep, dst, dstStep, offset, dstSize, borderReplicate, 0, spec, buffer);
 *
 * A state serves any number of calls and threads. A tile is a part of the result, from dstOffset on; its source pointer
 * addresses the source pixel that pxliResizeGetSrcOffset gives for dstOffset. */
#ifndef PXLI_RESIZE_RESIZE_H
#define PXLI_RESIZE_RESIZE_H

#include "pxli/types.h"

/* Declares the resizing of images of 1, 3 or 4 channels, by way of a state that holds what depends
   on the two image sizes and the interpolation. The caller owns all memory: it asks for the sizes,
   allocates, lets one of the Init functions fill the state, asks the filled state for the size of
   the work buffer, and then resizes as often as it likes. The resizing functions take the state as
   const and are not given the size of the source, so the sizes given to the Init settle the scale.
   Tiles add queries between Init and resizing, for where their source begins, how large it is and
   how far around it is read. Suffixes tie the calls together: the same pixel type from the size
   query to the resizing, and the same interpolation from Init to resizing. */
typedef struct PxliResizeState PxliResizeState;
/* States for 64f pixels have a type of their own, so the compiler can tell them from the others.
   The remaining pixel types share PxliResizeState, and there only the suffixes of the calls show
   which pixels a state was filled for. Both types are incomplete here: a caller can hold pointers
   to them, but neither use sizeof nor copy by assignment, and has to get the size from
   pxliResizeGetSize. */
typedef struct PxliResizeState_64f PxliResizeState_64f;

/* Stands in a pair with PXLI_END_DECLS at the end. A new function belongs between the two, so that
   it is declared in the same way as the others. */
PXLI_BEGIN_DECLS

/* The bytes of a state, and of a buffer that its initialisation needs. antialiasing is 1 for states that a
 * pxliResizeAntialiasing...Init fills, otherwise 0; interpolation is the one in the Init's name: interpNearest,
 * interpLinear, interpCubicTwoParam, interpSuper or interpLanczos. */
PxlResult PXLI_CALL pxliResizeGetSize_8u(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliInterpolation interpolation,
                                         Pxl32u antialiasing, int* specSize, int* initBufSize);
/* Each pixel type has its own query, and an answer holds for the Init and the resizing of the same
   suffix only. The two image sizes have to be those that the Init gets later, as the bytes are
   reckoned for them. */
PxlResult PXLI_CALL pxliResizeGetSize_16u(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliInterpolation interpolation,
                                          Pxl32u antialiasing, int* specSize, int* initBufSize);
/* Both results come back through pointers to int: specSize is for the memory passed as spec,
   initBufSize for the memory passed as initBuf. */
PxlResult PXLI_CALL pxliResizeGetSize_16s(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliInterpolation interpolation,
                                          Pxl32u antialiasing, int* specSize, int* initBufSize);
/* The Inits for antialiasing have no pixel type in their names, but this query does, so take the
   one for the pixels to be resized. For pxliResizeAntialiasing_32f_C3R with three lobes, that is
   this function with interpLanczos and antialiasing 1. */
PxlResult PXLI_CALL pxliResizeGetSize_32f(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliInterpolation interpolation,
                                          Pxl32u antialiasing, int* specSize, int* initBufSize);
/* For 64f, a linear Init is the only one declared, so interpLinear with antialiasing 0 is the
   combination that leads to a state that can be filled and used. */
PxlResult PXLI_CALL pxliResizeGetSize_64f(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliInterpolation interpolation,
                                          Pxl32u antialiasing, int* specSize, int* initBufSize);

/* Fills a state for the nearest pixel, for which a pixel centre between two counts as the lower one. */
PxlResult PXLI_CALL pxliResizeNearestInit_8u(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec);
/* Four columns reduced to two show the rule for ties. The centre of result column 0 falls at 0.5 *
   4 / 2 = 1.0, on the edge between source columns 0 and 1, and takes column 0; the centre of
   column 1 falls at 3.0 and takes column 2. */
PxlResult PXLI_CALL pxliResizeNearestInit_16u(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec);
/* Enlarging two columns to four has no ties: the centres fall at 0.25, 0.75, 1.25 and 1.75, so
   each source column is taken twice. */
PxlResult PXLI_CALL pxliResizeNearestInit_16s(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec);
/* As pixels are chosen and not mixed, the result holds no value that the source does not hold.
   This suits labels and masks, where a mean of two values would have no meaning. */
PxlResult PXLI_CALL pxliResizeNearestInit_32f(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec);

/* Fills a state for the two nearest rows and columns, weighted by their distance. */
PxlResult PXLI_CALL pxliResizeLinearInit_8u(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec);
/* No buffer is passed here, in contrast to the cubic and Lanczos Inits, so the initBufSize from
   the size query has no use for this kind of state. */
PxlResult PXLI_CALL pxliResizeLinearInit_16u(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec);
/* Two rows and two columns make four source pixels for each result pixel. A point a quarter of the
   way from one column to the next weighs them 0.75 and 0.25: between -100 and 100 this gives -75 +
   25 = -50. Such weights are not negative and add up to 1, so a result stays between the smallest
   and the largest of its source pixels. */
PxlResult PXLI_CALL pxliResizeLinearInit_16s(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec);
/* The neighbourhood stays at two rows and columns however much the image shrinks. From 400 columns
   to 100, no more than two of every four take part, and fine detail can turn into patterns; the
   antialiasing states and those for means take in the rest. */
PxlResult PXLI_CALL pxliResizeLinearInit_32f(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec);
/* The one Init for 64f. It fills a PxliResizeState_64f, which the functions with the suffix 64f
   take and the others do not. */
PxlResult PXLI_CALL pxliResizeLinearInit_64f(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState_64f* spec);

/* Fills a state for four rows and columns. The parameters 0 and 0.5 are sharp, 1 and 0 smooth. */
PxlResult PXLI_CALL pxliResizeCubicInit_8u(PxliRoiSize srcSize, PxliRoiSize dstSize, Pxl32f valueB, Pxl32f valueC,
                                           PxliResizeState* spec, Pxl8u* initBuf);
/* In the usual family of cubics with two parameters, 0 and 0.5 weigh the four pixels -1/16, 9/16,
   9/16 and -1/16 halfway between two of them, and leave a pixel as it is where the point falls on
   its centre. With 1 and 0, the weights on a centre are 1/6, 4/6 and 1/6, so the image is blurred
   even where no pixel moves. */
PxlResult PXLI_CALL pxliResizeCubicInit_16u(PxliRoiSize srcSize, PxliRoiSize dstSize, Pxl32f valueB, Pxl32f valueC,
                                            PxliResizeState* spec, Pxl8u* initBuf);
/* The buffer serves the initialisation alone. No resizing function takes it, so it can be released
   or used for something else once this call has returned, whereas spec has to live as long as it
   is used. */
PxlResult PXLI_CALL pxliResizeCubicInit_16s(PxliRoiSize srcSize, PxliRoiSize dstSize, Pxl32f valueB, Pxl32f valueC,
                                            PxliResizeState* spec, Pxl8u* initBuf);
/* Both parameters are Pxl32f for every pixel type. They are given here and not to pxliResizeCubic,
   so other parameters need another Init, and two sets in use at the same time need two states. */
PxlResult PXLI_CALL pxliResizeCubicInit_32f(PxliRoiSize srcSize, PxliRoiSize dstSize, Pxl32f valueB, Pxl32f valueC,
                                            PxliResizeState* spec, Pxl8u* initBuf);

/* Fills a state for four or six rows and columns: 2 or 3 lobes. */
PxlResult PXLI_CALL pxliResizeLanczosInit_8u(PxliRoiSize srcSize, PxliRoiSize dstSize, Pxl32u numLobes,
                                             PxliResizeState* spec, Pxl8u* initBuf);
/* Two lobes reach over 4 * 4 = 16 source pixels for each result pixel, three over 6 * 6 = 36.
   Three keep more detail, but cost more time and a wider border around tiles. */
PxlResult PXLI_CALL pxliResizeLanczosInit_16u(PxliRoiSize srcSize, PxliRoiSize dstSize, Pxl32u numLobes,
                                              PxliResizeState* spec, Pxl8u* initBuf);
/* Some Lanczos weights are negative. Next to a sharp edge, the weighted sum can therefore fall
   below the smallest or rise above the largest source pixel, which shows as a faint ring along the
   edge. */
PxlResult PXLI_CALL pxliResizeLanczosInit_16s(PxliRoiSize srcSize, PxliRoiSize dstSize, Pxl32u numLobes,
                                              PxliResizeState* spec, Pxl8u* initBuf);
/* pxliResizeGetSize is told interpLanczos but not the number of lobes, so its answer has to do for
   2 as well as for 3. */
PxlResult PXLI_CALL pxliResizeLanczosInit_32f(PxliRoiSize srcSize, PxliRoiSize dstSize, Pxl32u numLobes,
                                              PxliResizeState* spec, Pxl8u* initBuf);

/* Fills a state for reductions, each pixel of which is the mean of the area that it covers. */
PxlResult PXLI_CALL pxliResizeSuperInit_8u(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec);
/* Where the factor is whole, the areas are whole pixels: from 4 by 4 to 2 by 2, each result pixel
   is the mean of four source pixels, and each source pixel counts once. */
PxlResult PXLI_CALL pxliResizeSuperInit_16u(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec);
/* Where it is not, pixels at the edge of an area count in part. From three columns to two, each
   result column covers 1.5 source columns: the first weighs columns 0 and 1 by 2/3 and 1/3, the
   second columns 1 and 2 by 1/3 and 2/3. */
PxlResult PXLI_CALL pxliResizeSuperInit_16s(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec);
/* The destination must not be larger than the source here. To enlarge an image, take one of the
   states that interpolate between pixels. */
PxlResult PXLI_CALL pxliResizeSuperInit_32f(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec);

/* Fills a state for reductions without patterns: the neighbourhoods of the other interpolations, as many times as large
 * as the image becomes smaller. */
PxlResult PXLI_CALL pxliResizeAntialiasingLinearInit(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeState* spec,
                                                     Pxl8u* initBuf);
/* At half the size, the four rows and columns of the cubic become eight; at a quarter, sixteen.
   The parameters mean the same as in pxliResizeCubicInit. */
PxlResult PXLI_CALL pxliResizeAntialiasingCubicInit(PxliRoiSize srcSize, PxliRoiSize dstSize, Pxl32f valueB,
                                                    Pxl32f valueC, PxliResizeState* spec, Pxl8u* initBuf);
/* Three lobes take six rows and columns, and so 18 when the image shrinks to a third. The number
   of lobes is an int here but a Pxl32u in the other Lanczos Inits, which matters when they are
   called through function pointers or a template. Whichever of the three antialiasing Inits filled
   a state, the same pxliResizeAntialiasing functions use it. */
PxlResult PXLI_CALL pxliResizeAntialiasingLanczosInit(PxliRoiSize srcSize, PxliRoiSize dstSize, int numLobes,
                                                      PxliResizeState* spec, Pxl8u* initBuf);

/* What a state reads around the pixels of a tile. */
PxlResult PXLI_CALL pxliResizeGetBorderSize_8u(const PxliResizeState* spec, PxliBorderSize* borderSize);
/* The state has to be filled before this is asked. No tile is passed, as the border follows from
   the interpolation and the scale and is the same for all tiles of a state. */
PxlResult PXLI_CALL pxliResizeGetBorderSize_16u(const PxliResizeState* spec, PxliBorderSize* borderSize);
/* For a tile inside the image, the pixels of this border have to be readable around its source. A
   program that loads only a part of an image has to load the border with it. */
PxlResult PXLI_CALL pxliResizeGetBorderSize_16s(const PxliResizeState* spec, PxliBorderSize* borderSize);
/* Expect more than a pixel or two for antialiasing states: their neighbourhoods grow with the
   reduction, and the border grows with them. */
PxlResult PXLI_CALL pxliResizeGetBorderSize_32f(const PxliResizeState* spec, PxliBorderSize* borderSize);
PxlResult PXLI_CALL pxliResizeGetBorderSize_64f(const PxliResizeState_64f* spec, PxliBorderSize* borderSize);

/* The source pixel that the source pointer of a tile at dstOffset addresses. */
PxlResult PXLI_CALL pxliResizeGetSrcOffset_8u(const PxliResizeState* spec, PxliOffset dstOffset, PxliOffset* srcOffset);
/* Ask for the offset instead of scaling dstOffset by hand. From three columns to two, result
   column 1 begins at 1.5 in the source, and only the state settles which whole pixel the pointer
   has to address. */
PxlResult PXLI_CALL pxliResizeGetSrcOffset_16u(const PxliResizeState* spec, PxliOffset dstOffset,
                                               PxliOffset* srcOffset);
/* The offset counts pixels, not values. In a C3R image, one pixel to the right is three values
   further on. */
PxlResult PXLI_CALL pxliResizeGetSrcOffset_16s(const PxliResizeState* spec, PxliOffset dstOffset,
                                               PxliOffset* srcOffset);
/* Pass the same dstOffset here and to the resizing. The state works out positions from dstOffset
   relative to the pixel addressed, so a pointer made for another offset would shift the image. */
PxlResult PXLI_CALL pxliResizeGetSrcOffset_32f(const PxliResizeState* spec, PxliOffset dstOffset,
                                               PxliOffset* srcOffset);
/* Takes the state for 64f; the offsets are of the same type as for the other pixels. */
PxlResult PXLI_CALL pxliResizeGetSrcOffset_64f(const PxliResizeState_64f* spec, PxliOffset dstOffset,
                                               PxliOffset* srcOffset);

/* The same, and the size of the source of a tile, without its border. */
PxlResult PXLI_CALL pxliResizeGetSrcRoi_8u(const PxliResizeState* spec, PxliOffset dstOffset, PxliRoiSize dstSize,
                                           PxliOffset* srcOffset, PxliRoiSize* srcSize);
/* The sources of neighbouring tiles can overlap. From three columns to two, in tiles of one column
   each, both means need source column 1, so the sources cannot simply be cut apart without a
   shared part. */
PxlResult PXLI_CALL pxliResizeGetSrcRoi_16u(const PxliResizeState* spec, PxliOffset dstOffset, PxliRoiSize dstSize,
                                            PxliOffset* srcOffset, PxliRoiSize* srcSize);
/* dstOffset and dstSize are those of the tile as the resizing gets them. Both results are written
   through pointers, so one call gives what pxliResizeGetSrcOffset gives and the size as well. */
PxlResult PXLI_CALL pxliResizeGetSrcRoi_16s(const PxliResizeState* spec, PxliOffset dstOffset, PxliRoiSize dstSize,
                                            PxliOffset* srcOffset, PxliRoiSize* srcSize);
/* The resizing itself does not ask for this size. It is for the caller, who needs it to load, copy
   or lock the right part of the source, with the border from pxliResizeGetBorderSize added on the
   sides that are read from memory. */
PxlResult PXLI_CALL pxliResizeGetSrcRoi_32f(const PxliResizeState* spec, PxliOffset dstOffset, PxliRoiSize dstSize,
                                            PxliOffset* srcOffset, PxliRoiSize* srcSize);
/* The counterpart for 64f states, for use with the pxliResizeLinear_64f functions. */
PxlResult PXLI_CALL pxliResizeGetSrcRoi_64f(const PxliResizeState_64f* spec, PxliOffset dstOffset, PxliRoiSize dstSize,
                                            PxliOffset* srcOffset, PxliRoiSize* srcSize);

/* The bytes of the buffer for tiles of at most this size. */
PxlResult PXLI_CALL pxliResizeGetBufferSize_8u(const PxliResizeState* spec, PxliRoiSize dstSize, Pxl32u numChannels,
                                               int* bufferSize);
/* An image of 1000 rows in tiles of 300 has tiles of 300, 300, 300 and 100 rows. Asking once for
   300 gives a buffer that does for all four. */
PxlResult PXLI_CALL pxliResizeGetBufferSize_16u(const PxliResizeState* spec, PxliRoiSize dstSize, Pxl32u numChannels,
                                                int* bufferSize);
/* numChannels is the digit after the C in the name of the resizing function: 1, 3 or 4. A buffer
   reckoned for one channel does not do for C3R or C4R. */
PxlResult PXLI_CALL pxliResizeGetBufferSize_16s(const PxliResizeState* spec, PxliRoiSize dstSize, Pxl32u numChannels,
                                                int* bufferSize);
/* Threads can share a state, which the resizing takes as const, but not a buffer, which it may
   write to. Allocate one of this size for each tile that is resized at the same time. */
PxlResult PXLI_CALL pxliResizeGetBufferSize_32f(const PxliResizeState* spec, PxliRoiSize dstSize, Pxl32u numChannels,
                                                int* bufferSize);
/* The size is in bytes here too, although the pixels are 64f, and the buffer is passed as Pxl8u. */
PxlResult PXLI_CALL pxliResizeGetBufferSize_64f(const PxliResizeState_64f* spec, PxliRoiSize dstSize,
                                                Pxl32u numChannels, int* bufferSize);

/* Resizes a tile, with a state of the same kind. */
PxlResult PXLI_CALL pxliResizeNearest_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                             Pxl8u* buffer);
/* There are no parameters for a border, as the nearest pixel of a point in the image is itself in
   the image. Tiles need only the source that pxliResizeGetSrcRoi gives. */
PxlResult PXLI_CALL pxliResizeNearest_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                             Pxl8u* buffer);
/* One position is chosen for the pixel as a whole, so its four channels come from the same source
   pixel. */
PxlResult PXLI_CALL pxliResizeNearest_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                             Pxl8u* buffer);
/* The state has to come from pxliResizeNearestInit_16u. One from the Init for 8u has the same type
   and would compile just as well. */
PxlResult PXLI_CALL pxliResizeNearest_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                              Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeNearest_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                              Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeNearest_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                              Pxl8u* buffer);
/* For a whole image, dstOffset is 0, 0 and dstSize the size given to the Init. For a tile,
   dstOffset counts from the first pixel of the whole result, and the tile must not reach beyond
   that result. */
PxlResult PXLI_CALL pxliResizeNearest_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                              Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeNearest_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                              Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeNearest_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                              Pxl8u* buffer);
/* Nearest states exist for 8u, 16u, 16s and 32f, but not for 64f. */
PxlResult PXLI_CALL pxliResizeNearest_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                              Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeNearest_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                              Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeNearest_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                              Pxl8u* buffer);
/* Needs a state from pxliResizeSuperInit_8u. The area of a result pixel lies within the source, so
   nothing beyond the edges is read and no border is passed. */
PxlResult PXLI_CALL pxliResizeSuper_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliOffset dstOffset,
                                           PxliRoiSize dstSize, const PxliResizeState* spec, Pxl8u* buffer);
/* The mean is taken for each channel on its own, with the same weights for all three. */
PxlResult PXLI_CALL pxliResizeSuper_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliOffset dstOffset,
                                           PxliRoiSize dstSize, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSuper_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliOffset dstOffset,
                                           PxliRoiSize dstSize, const PxliResizeState* spec, Pxl8u* buffer);
/* A mean lies between the smallest and the largest pixel of its area, so reducing in this way
   cannot produce the rings that cubic and Lanczos weights can. */
PxlResult PXLI_CALL pxliResizeSuper_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                            Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSuper_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                            Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSuper_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                            Pxl8u* buffer);
/* Negative and positive pixels can cancel out: an area that is half -200 and half 200 has the mean
   0. */
PxlResult PXLI_CALL pxliResizeSuper_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                            Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSuper_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                            Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSuper_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                            Pxl8u* buffer);
/* Every source pixel in an area takes part in its mean, so a single NaN or infinity in the source
   spreads to each result pixel that covers it. */
PxlResult PXLI_CALL pxliResizeSuper_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                            Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSuper_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                            Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeSuper_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, const PxliResizeState* spec,
                                            Pxl8u* buffer);

/* The same. Beyond its edges, the image is repeated (borderReplicate) or in memory (borderInMemory, or borderReplicate
 * with flags for single sides). borderValue is not used. */
PxlResult PXLI_CALL pxliResizeLinear_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                            const Pxl8u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* The call in the example at the top. The border is borderReplicate, which suits a whole image,
   and as borderValue is not used, 0 is passed for it. */
PxlResult PXLI_CALL pxliResizeLinear_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                            const Pxl8u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* For tiles, borders are decided side by side. If an image is cut into a left and a right tile,
   the right side of the left tile has its neighbours in memory, while its other three sides are
   edges of the image and are repeated. */
PxlResult PXLI_CALL pxliResizeLinear_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                            const Pxl8u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* borderValue has the type of the pixels, so the signatures differ from one pixel type to the next
   in this parameter as well as in src and dst. */
PxlResult PXLI_CALL pxliResizeLinear_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl16u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLinear_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl16u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLinear_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl16u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* Treating every side of a tile as an edge gives visible seams: pixels along the cut would be
   mixed with copies of the last row or column instead of their real neighbours. */
PxlResult PXLI_CALL pxliResizeLinear_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl16s* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLinear_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl16s* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLinear_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl16s* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* With borderInMemory, the pixels around the source are read as they are. The caller has to have
   filled them, as far as pxliResizeGetBorderSize says, before the call. */
PxlResult PXLI_CALL pxliResizeLinear_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl32f* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLinear_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl32f* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLinear_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl32f* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* Takes a PxliResizeState_64f from pxliResizeLinearInit_64f. These three functions are the only
   ones that resize 64f pixels. */
PxlResult PXLI_CALL pxliResizeLinear_64f_C1R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl64f* borderValue, const PxliResizeState_64f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLinear_64f_C3R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl64f* borderValue, const PxliResizeState_64f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLinear_64f_C4R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl64f* borderValue, const PxliResizeState_64f* spec, Pxl8u* buffer);
/* The state comes from pxliResizeCubicInit_8u and brings the two parameters with it. The four rows
   and columns reach further than the two of the linear kind, so more pixels along the edges depend
   on the border. */
PxlResult PXLI_CALL pxliResizeCubic_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliOffset dstOffset,
                                           PxliRoiSize dstSize, PxliBorderKind border, const Pxl8u* borderValue,
                                           const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeCubic_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliOffset dstOffset,
                                           PxliRoiSize dstSize, PxliBorderKind border, const Pxl8u* borderValue,
                                           const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeCubic_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliOffset dstOffset,
                                           PxliRoiSize dstSize, PxliBorderKind border, const Pxl8u* borderValue,
                                           const PxliResizeState* spec, Pxl8u* buffer);
/* With parameters such as 0 and 0.5, the outer weights are negative, so the weighted sum can leave
   the range of the source pixels near sharp edges. With 1 and 0, no weight is negative and it
   cannot. */
PxlResult PXLI_CALL pxliResizeCubic_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                            const Pxl16u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeCubic_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                            const Pxl16u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeCubic_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                            const Pxl16u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* A buffer reckoned for a linear state should not be passed here. The size depends on the state,
   so ask again with the cubic one. */
PxlResult PXLI_CALL pxliResizeCubic_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                            const Pxl16s* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeCubic_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                            const Pxl16s* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeCubic_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                            const Pxl16s* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* Floating-point results can lie a little below 0 or above 1 even if the source lies between them,
   as sharp cubics overshoot. Code that relies on the range has to limit the values after the call. */
PxlResult PXLI_CALL pxliResizeCubic_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                            const Pxl32f* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeCubic_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                            const Pxl32f* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeCubic_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                            const Pxl32f* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* Whether two or three lobes are used is fixed in the state by pxliResizeLanczosInit_8u; the call
   is the same for both. */
PxlResult PXLI_CALL pxliResizeLanczos_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl8u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLanczos_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl8u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLanczos_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                             const Pxl8u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* Tiles of one image have to use the same state, or at least the same sizes and number of lobes.
   Otherwise their pixels are weighed differently and the tiles do not match where they meet. */
PxlResult PXLI_CALL pxliResizeLanczos_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                              const Pxl16u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLanczos_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                              const Pxl16u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLanczos_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                              const Pxl16u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* Six rows and columns, for three lobes, reach up to three pixels to either side of a point. This
   is the widest neighbourhood of the states without antialiasing that interpolate. */
PxlResult PXLI_CALL pxliResizeLanczos_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                              const Pxl16s* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLanczos_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                              const Pxl16s* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLanczos_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                              const Pxl16s* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* As with the cubic, results can go beyond the range of the source, since some weights are
   negative. */
PxlResult PXLI_CALL pxliResizeLanczos_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                              const Pxl32f* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLanczos_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                              const Pxl32f* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeLanczos_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                              PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                              const Pxl32f* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* Serves the linear, cubic and Lanczos kinds alike; which one is used depends on the Init that
   filled the state. That state has to be allocated by pxliResizeGetSize_8u with antialiasing 1. */
PxlResult PXLI_CALL pxliResizeAntialiasing_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                  const Pxl8u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeAntialiasing_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                  const Pxl8u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeAntialiasing_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                  const Pxl8u* borderValue, const PxliResizeState* spec, Pxl8u* buffer);
/* The cost grows with the reduction, as each result pixel gathers more source pixels: at half the
   size, a linear state reads four rows and columns instead of two, at a tenth twenty. */
PxlResult PXLI_CALL pxliResizeAntialiasing_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                   PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                   const Pxl16u* borderValue, const PxliResizeState* spec,
                                                   Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeAntialiasing_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                   PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                   const Pxl16u* borderValue, const PxliResizeState* spec,
                                                   Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeAntialiasing_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                   PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                   const Pxl16u* borderValue, const PxliResizeState* spec,
                                                   Pxl8u* buffer);
/* With wide neighbourhoods, the border matters for more than the outermost pixels. Small tiles can
   need more source pixels for their border than for themselves, so large tiles waste less. */
PxlResult PXLI_CALL pxliResizeAntialiasing_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                   const Pxl16s* borderValue, const PxliResizeState* spec,
                                                   Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeAntialiasing_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                   const Pxl16s* borderValue, const PxliResizeState* spec,
                                                   Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeAntialiasing_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                   PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                   const Pxl16s* borderValue, const PxliResizeState* spec,
                                                   Pxl8u* buffer);
/* The Init does not say which pixels the state is for, but the size query did, so memory reckoned
   by pxliResizeGetSize_32f belongs with this function. */
PxlResult PXLI_CALL pxliResizeAntialiasing_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                   const Pxl32f* borderValue, const PxliResizeState* spec,
                                                   Pxl8u* buffer);
PxlResult PXLI_CALL pxliResizeAntialiasing_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                   const Pxl32f* borderValue, const PxliResizeState* spec,
                                                   Pxl8u* buffer);
/* The buffer is reckoned by pxliResizeGetBufferSize_32f, with the antialiasing state and 4
   channels. */
PxlResult PXLI_CALL pxliResizeAntialiasing_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                   PxliOffset dstOffset, PxliRoiSize dstSize, PxliBorderKind border,
                                                   const Pxl32f* borderValue, const PxliResizeState* spec,
                                                   Pxl8u* buffer);

/* Closes the pair opened by PXLI_BEGIN_DECLS above; no function may be declared after it if it is
   to match the others. */
PXLI_END_DECLS

#endif
