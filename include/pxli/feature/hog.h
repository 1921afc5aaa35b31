/* Histograms of oriented gradients, which describe the shape of what a window of an image shows.
 *
 * Square blocks cover the window. Each has 2 x 2 cells, and each cell a histogram of the gradients' directions, in
 * which opposite ones are the same. The four histograms of a block are normalised together. */
#ifndef PXLI_FEATURE_HOG_H
#define PXLI_FEATURE_HOG_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

typedef struct {
  int columnMajorBlocks;  /* the order of blocks in a descriptor: 0 row by row, else column by column */
  int cellSize;           /* 2 to 16 pixels */
  int blockSize;          /* twice the size of a cell */
  int blockStride;        /* from one block to the next, a multiple of the size of a cell */
  int binCount;           /* 2 to 16 directions */
  Pxl32f sigma;           /* pixels weigh the less, the farther they are from the centre of their block */
  Pxl32f clipThreshold;   /* the highest value in a block after the first of two normalisations */
  PxliRoiSize windowSize; /* a whole number of strides more than a block */
} PxliHogConfig;

/* What a configuration becomes. It may be copied as bytes, and needs no alignment. */
typedef struct PxliHogState PxliHogState;

/* The bytes of a state. */
PxlResult PXLI_CALL pxliHOGGetSize(const PxliHogConfig* config, int* size);

/* Fills a state, which serves any number of calls and threads. */
PxlResult PXLI_CALL pxliHOGInit(const PxliHogConfig* config, PxliHogState* state);

/* The bytes of the work buffer for a region. */
PxlResult PXLI_CALL pxliHOGGetBufferSize(const PxliHogState* state, PxliRoiSize roiSize, int* size);

/* The bytes of one descriptor. */
PxlResult PXLI_CALL pxliHOGGetDescriptorSize(const PxliHogState* state, int* size);

/* The descriptors of the windows whose upper left corners are listed; without a list, of the one at (0, 0). A
 * descriptor has the blocks of its window, a block its upper left, lower left, upper right and lower right cell, a cell
 * its directions.
 *
 * The region counts only as far as blocks cover it, and its border lies there. Windows that reach beyond are left out:
 * the descriptors of the others follow one another without a gap. The types of border are borderConstant,
 * borderReplicate, borderMirror and borderInMemory. */
PxlResult PXLI_CALL pxliHOG_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, const PxliOffset* location,
                                      int locationCount, Pxl32f* dst, const PxliHogState* state,
                                      PxliBorderKind borderType, Pxl8u borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHOG_8u32f_C3R(const Pxl8u* src, int srcStep, PxliRoiSize roiSize, const PxliOffset* location,
                                      int locationCount, Pxl32f* dst, const PxliHogState* state,
                                      PxliBorderKind borderType, const Pxl8u* borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHOG_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, const PxliOffset* location,
                                       int locationCount, Pxl32f* dst, const PxliHogState* state,
                                       PxliBorderKind borderType, Pxl16u borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHOG_16u32f_C3R(const Pxl16u* src, int srcStep, PxliRoiSize roiSize, const PxliOffset* location,
                                       int locationCount, Pxl32f* dst, const PxliHogState* state,
                                       PxliBorderKind borderType, const Pxl16u* borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHOG_16s32f_C1R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, const PxliOffset* location,
                                       int locationCount, Pxl32f* dst, const PxliHogState* state,
                                       PxliBorderKind borderType, Pxl16s borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHOG_16s32f_C3R(const Pxl16s* src, int srcStep, PxliRoiSize roiSize, const PxliOffset* location,
                                       int locationCount, Pxl32f* dst, const PxliHogState* state,
                                       PxliBorderKind borderType, const Pxl16s* borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHOG_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, const PxliOffset* location,
                                    int locationCount, Pxl32f* dst, const PxliHogState* state,
                                    PxliBorderKind borderType, Pxl32f borderValue, Pxl8u* buffer);
PxlResult PXLI_CALL pxliHOG_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize roiSize, const PxliOffset* location,
                                    int locationCount, Pxl32f* dst, const PxliHogState* state,
                                    PxliBorderKind borderType, const Pxl32f* borderValue, Pxl8u* buffer);

PXLI_END_DECLS

#endif
