/* Rows of floats with another number of samples, by a factor of up / down.
 *
 * Source sample i lies at position i * up, result j at j * down. A call takes the samples from position `start` to
 * before start + length and makes all results there, about length / down. src and dst address the first of them. */
#ifndef PXLI_RESIZE_ROW_RESAMPLING_H
#define PXLI_RESIZE_ROW_RESAMPLING_H

#include "pxli/types.h"

typedef struct PxliResampleRowState PxliResampleRowState;

PXLI_BEGIN_DECLS

/* The bytes of a state, and of the buffer that each call needs. */
PxlResult PXLI_CALL pxliResampleRowGetSize_32f(int up, int down, int* stateSize, int* bufferSize);
/* The filter must be 0, a cubic one. */
PxlResult PXLI_CALL pxliResampleRowInit_32f(PxliResampleRowState* state, int filter, int up, int down);
/* How many samples beyond the ends of a row results depend on. */
PxlResult PXLI_CALL pxliResampleRowGetBorderWidth_32f(const PxliResampleRowState* state, int* left, int* right);

/* Beyond its ends, a row goes on with its first and its last sample. */
PxlResult PXLI_CALL pxliResampleRow_32f_C1(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, int start,
                                           int length, int rows, const PxliResampleRowState* state, Pxl8u* buffer);
/* Beyond its end, a row goes on as it lies in memory. Before its first sample it is reflected, but not for the last
 * results of a row, fewer than `up`: so the samples before it must be there, too. */
PxlResult PXLI_CALL pxliResampleRowReplicateBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                           int start, int length, int rows,
                                                           const PxliResampleRowState* state, Pxl8u* buffer);

PXLI_END_DECLS

#endif
