/* The smallest and the largest values of a region, and where they are. A result holds one value for each channel: three
 * for AC4. A NaN may hide other values or be the result, but pxliMinIndx and pxliMaxIndx pass over it. */
#ifndef PXLI_STATS_MIN_MAX_H
#define PXLI_STATS_MIN_MAX_H

#include "pxli/types.h"

/* Finds the extremes of a region for each channel on its own, with or without their positions. All
   functions take the same source pointer, step and size and write to memory of the caller: values
   in the type of the pixels, positions as int. pxliMin and pxliMax give one extreme, pxliMinMax
   gives both in one call, and the Indx functions add a column and a row for one extreme. No
   function depends on an earlier call. For floats, the choice between the families also decides
   what a NaN does, so they cannot be exchanged freely. */
PXLI_BEGIN_DECLS

/* The smallest value of each channel. */
PxlResult PXLI_CALL pxliMin_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u* min);
/* The three values may come from different pixels: (10, 200, 30) and (40, 50, 60) give {10, 50,
   30}, which is a colour that neither pixel has. The size in the brackets is not checked by the
   compiler, so the caller must provide the room. */
PxlResult PXLI_CALL pxliMin_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u min[3]);
PxlResult PXLI_CALL pxliMin_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u min[4]);
/* Only three values are written, so an array set up for C4R keeps an old fourth entry when this
   function fills it. */
PxlResult PXLI_CALL pxliMin_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u min[3]);
PxlResult PXLI_CALL pxliMin_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u* min);
PxlResult PXLI_CALL pxliMin_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u min[3]);
PxlResult PXLI_CALL pxliMin_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u min[4]);
PxlResult PXLI_CALL pxliMin_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u min[3]);
/* The order is that of signed numbers, so -5 is smaller than 3. The smallest value is not the one
   closest to 0. */
PxlResult PXLI_CALL pxliMin_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s* min);
PxlResult PXLI_CALL pxliMin_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s min[3]);
PxlResult PXLI_CALL pxliMin_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s min[4]);
PxlResult PXLI_CALL pxliMin_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s min[3]);
/* Where the region may hold NaN, the result cannot be relied on. pxliMinIndx_32f_C1R gives the
   smallest of the other values instead, at the price of two more results to receive. */
PxlResult PXLI_CALL pxliMin_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f* min);
PxlResult PXLI_CALL pxliMin_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f min[3]);
PxlResult PXLI_CALL pxliMin_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f min[4]);
PxlResult PXLI_CALL pxliMin_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f min[3]);

/* The largest value of each channel. */
PxlResult PXLI_CALL pxliMax_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u* max);
/* For the pixels (10, 200, 30) and (40, 50, 60) the result is {40, 200, 60}, again put together
   from both pixels. */
PxlResult PXLI_CALL pxliMax_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u max[3]);
PxlResult PXLI_CALL pxliMax_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u max[4]);
/* The result has three entries, as with pxliMin_8u_AC4R, so the same array type serves both
   functions. */
PxlResult PXLI_CALL pxliMax_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u max[3]);
PxlResult PXLI_CALL pxliMax_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u* max);
PxlResult PXLI_CALL pxliMax_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u max[3]);
PxlResult PXLI_CALL pxliMax_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u max[4]);
PxlResult PXLI_CALL pxliMax_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u max[3]);
/* In a region of negative pixels the result is negative, too: -7 and -2 give -2. The largest
   magnitude is therefore the larger one of this result and of the negated smallest value, and the
   negation of -32768 needs a type wider than Pxl16s. */
PxlResult PXLI_CALL pxliMax_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s* max);
PxlResult PXLI_CALL pxliMax_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s max[3]);
PxlResult PXLI_CALL pxliMax_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s max[4]);
PxlResult PXLI_CALL pxliMax_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s max[3]);
/* A NaN affects this result as it does that of pxliMin_32f_C1R, and pxliMaxIndx_32f_C1R is the way
   around it. */
PxlResult PXLI_CALL pxliMax_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f* max);
PxlResult PXLI_CALL pxliMax_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f max[3]);
PxlResult PXLI_CALL pxliMax_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f max[4]);
PxlResult PXLI_CALL pxliMax_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f max[3]);

/* Both. */
PxlResult PXLI_CALL pxliMinMax_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u* min, Pxl8u* max);
/* The smallest values come first. Both arrays have the same type, so the compiler does not notice
   when they are swapped. A channel with a single value throughout gives min equal to max, and a
   caller that scales by max - min must be ready for 0. */
PxlResult PXLI_CALL pxliMinMax_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u min[3], Pxl8u max[3]);
PxlResult PXLI_CALL pxliMinMax_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u min[4], Pxl8u max[4]);
/* Both arrays have three entries; neither has one for a fourth channel. */
PxlResult PXLI_CALL pxliMinMax_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u min[3], Pxl8u max[3]);
PxlResult PXLI_CALL pxliMinMax_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u* min, Pxl16u* max);
PxlResult PXLI_CALL pxliMinMax_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u min[3],
                                       Pxl16u max[3]);
PxlResult PXLI_CALL pxliMinMax_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u min[4],
                                       Pxl16u max[4]);
PxlResult PXLI_CALL pxliMinMax_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u min[3],
                                        Pxl16u max[3]);
/* The distance max - min can reach 32767 + 32768 = 65535, which does not fit Pxl16s. Keep it in an
   int. */
PxlResult PXLI_CALL pxliMinMax_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s* min, Pxl16s* max);
PxlResult PXLI_CALL pxliMinMax_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s min[3],
                                       Pxl16s max[3]);
PxlResult PXLI_CALL pxliMinMax_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s min[4],
                                       Pxl16s max[4]);
PxlResult PXLI_CALL pxliMinMax_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s min[3],
                                        Pxl16s max[3]);
/* With NaN in the region, min and max are both uncertain, and max - min is NaN as soon as one of
   them is. Two calls, of pxliMinIndx_32f_C1R and pxliMaxIndx_32f_C1R, give both extremes without
   that. */
PxlResult PXLI_CALL pxliMinMax_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f* min, Pxl32f* max);
PxlResult PXLI_CALL pxliMinMax_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f min[3],
                                       Pxl32f max[3]);
PxlResult PXLI_CALL pxliMinMax_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f min[4],
                                       Pxl32f max[4]);
PxlResult PXLI_CALL pxliMinMax_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f min[3],
                                        Pxl32f max[3]);

/* The smallest value of each channel and the column and row of the first pixel that holds it, counted from 0. NaN is
 * passed over; a channel of nothing but NaN gives NaN at 0, 0. */
PxlResult PXLI_CALL pxliMinIndx_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u* min, int* indexX,
                                       int* indexY);
/* Entry c of min, indexX and indexY belong together, and each channel has its own position. For a
   row of the two pixels (10, 200, 30) and (40, 50, 60), min is {10, 50, 30}, indexX is {0, 1, 0}
   and indexY is {0, 0, 0}. */
PxlResult PXLI_CALL pxliMinIndx_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u min[3], int indexX[3],
                                       int indexY[3]);
PxlResult PXLI_CALL pxliMinIndx_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u min[4], int indexX[4],
                                       int indexY[4]);
/* All three result arrays shrink to three entries here, not only the one with the values. */
PxlResult PXLI_CALL pxliMinIndx_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u min[3], int indexX[3],
                                        int indexY[3]);
/* When a value occurs more than once, the first pixel counts: a single row of 7, 3, 5, 3 gives min
   = 3, indexX = 1 and indexY = 0. The position says nothing about how often the value occurs. */
PxlResult PXLI_CALL pxliMinIndx_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u* min, int* indexX,
                                        int* indexY);
PxlResult PXLI_CALL pxliMinIndx_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u min[3],
                                        int indexX[3], int indexY[3]);
PxlResult PXLI_CALL pxliMinIndx_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u min[4],
                                        int indexX[4], int indexY[4]);
PxlResult PXLI_CALL pxliMinIndx_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u min[3],
                                         int indexX[3], int indexY[3]);
/* Positions are relative to the region, not to the picture it was cut from. For a region that
   begins at column 64 and row 32, a result of 5, 2 means column 69 and row 34 of the picture. */
PxlResult PXLI_CALL pxliMinIndx_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s* min, int* indexX,
                                        int* indexY);
PxlResult PXLI_CALL pxliMinIndx_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s min[3],
                                        int indexX[3], int indexY[3]);
PxlResult PXLI_CALL pxliMinIndx_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s min[4],
                                        int indexX[4], int indexY[4]);
PxlResult PXLI_CALL pxliMinIndx_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s min[3],
                                         int indexX[3], int indexY[3]);
/* A position of 0, 0 is also a regular result, so it does not show that the channel holds nothing
   but NaN. Test the value itself for NaN to find that out. */
PxlResult PXLI_CALL pxliMinIndx_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f* min, int* indexX,
                                        int* indexY);
PxlResult PXLI_CALL pxliMinIndx_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f min[3],
                                        int indexX[3], int indexY[3]);
PxlResult PXLI_CALL pxliMinIndx_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f min[4],
                                        int indexX[4], int indexY[4]);
/* Channels are judged one by one: a pixel with NaN in its first channel still counts for the
   second and the third. */
PxlResult PXLI_CALL pxliMinIndx_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f min[3],
                                         int indexX[3], int indexY[3]);

/* The same for the largest value. */
PxlResult PXLI_CALL pxliMaxIndx_8u_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u* max, int* indexX,
                                       int* indexY);
/* For a row of (10, 200, 30) and (40, 50, 60), max is {40, 200, 60} and indexX is {1, 0, 1}, the
   other pixel in each channel than pxliMinIndx_8u_C3R gives. */
PxlResult PXLI_CALL pxliMaxIndx_8u_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u max[3], int indexX[3],
                                       int indexY[3]);
PxlResult PXLI_CALL pxliMaxIndx_8u_C4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u max[4], int indexX[4],
                                       int indexY[4]);
PxlResult PXLI_CALL pxliMaxIndx_8u_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, Pxl8u max[3], int indexX[3],
                                        int indexY[3]);
/* In a region of one value throughout, the largest value is also the smallest, and both searches
   report the first pixel, 0, 0. */
PxlResult PXLI_CALL pxliMaxIndx_16u_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u* max, int* indexX,
                                        int* indexY);
PxlResult PXLI_CALL pxliMaxIndx_16u_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u max[3],
                                        int indexX[3], int indexY[3]);
PxlResult PXLI_CALL pxliMaxIndx_16u_C4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u max[4],
                                        int indexX[4], int indexY[4]);
PxlResult PXLI_CALL pxliMaxIndx_16u_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, Pxl16u max[3],
                                         int indexX[3], int indexY[3]);
/* To merge the results of several regions, compare the values first and take over the position
   together with the winning value, after adding the origin of its region. The indices alone cannot
   be compared. */
PxlResult PXLI_CALL pxliMaxIndx_16s_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s* max, int* indexX,
                                        int* indexY);
PxlResult PXLI_CALL pxliMaxIndx_16s_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s max[3],
                                        int indexX[3], int indexY[3]);
PxlResult PXLI_CALL pxliMaxIndx_16s_C4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s max[4],
                                        int indexX[4], int indexY[4]);
PxlResult PXLI_CALL pxliMaxIndx_16s_AC4R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, Pxl16s max[3],
                                         int indexX[3], int indexY[3]);
/* An infinity is an ordinary value in this search: a positive one is the maximum, while NaN is
   left out. A row of NaN, 2, 9 gives max = 9 and indexX = 2, as columns with NaN are still
   counted. */
PxlResult PXLI_CALL pxliMaxIndx_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f* max, int* indexX,
                                        int* indexY);
PxlResult PXLI_CALL pxliMaxIndx_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f max[3],
                                        int indexX[3], int indexY[3]);
PxlResult PXLI_CALL pxliMaxIndx_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f max[4],
                                        int indexX[4], int indexY[4]);
/* As in the other AC4R functions of this header, room for three entries is enough, here in each of
   the three result arrays. */
PxlResult PXLI_CALL pxliMaxIndx_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, Pxl32f max[3],
                                         int indexX[3], int indexY[3]);

PXLI_END_DECLS

#endif
