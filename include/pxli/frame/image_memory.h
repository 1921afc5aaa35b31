/* Memory for images, and the version of the library. */
#ifndef PXLI_FRAME_IMAGE_MEMORY_H
#define PXLI_FRAME_IMAGE_MEMORY_H

#include "pxli/types.h"

/* Gives out memory for images whose rows start on 64-byte boundaries, takes it back, and tells
   which build of the library is in use. Pixel type and channel count sit in the name of each
   allocator, so width counts pixels and not channels. The step has to be kept with the pointer:
   row y begins y steps after the first row, and not y times the width, because of the padding. */
PXLI_BEGIN_DECLS

/* Memory for an image, to be released with pxliFree, or null. The rows begin at multiples of 64 bytes; *step becomes
 * the distance between them, or 0 where a size is below 1 or too large. */
Pxl8u* PXLI_CALL pxliMalloc_8u_C1(int width, int height, int* step);
Pxl8u* PXLI_CALL pxliMalloc_8u_C2(int width, int height, int* step);
/* A row of 100 pixels holds 300 bytes here, so for the next row to begin at a multiple of 64 the
   distance is at least 320 bytes. */
Pxl8u* PXLI_CALL pxliMalloc_8u_C3(int width, int height, int* step);
Pxl8u* PXLI_CALL pxliMalloc_8u_C4(int width, int height, int* step);
Pxl8u* PXLI_CALL pxliMalloc_8u_AC4(int width, int height, int* step);
Pxl16u* PXLI_CALL pxliMalloc_16u_C1(int width, int height, int* step);
Pxl16u* PXLI_CALL pxliMalloc_16u_C2(int width, int height, int* step);
Pxl16u* PXLI_CALL pxliMalloc_16u_C3(int width, int height, int* step);
Pxl16u* PXLI_CALL pxliMalloc_16u_C4(int width, int height, int* step);
Pxl16u* PXLI_CALL pxliMalloc_16u_AC4(int width, int height, int* step);
Pxl16s* PXLI_CALL pxliMalloc_16s_C1(int width, int height, int* step);
Pxl16s* PXLI_CALL pxliMalloc_16s_C2(int width, int height, int* step);
Pxl16s* PXLI_CALL pxliMalloc_16s_C3(int width, int height, int* step);
Pxl16s* PXLI_CALL pxliMalloc_16s_C4(int width, int height, int* step);
Pxl16s* PXLI_CALL pxliMalloc_16s_AC4(int width, int height, int* step);
Pxl32s* PXLI_CALL pxliMalloc_32s_C1(int width, int height, int* step);
Pxl32s* PXLI_CALL pxliMalloc_32s_C2(int width, int height, int* step);
Pxl32s* PXLI_CALL pxliMalloc_32s_C3(int width, int height, int* step);
Pxl32s* PXLI_CALL pxliMalloc_32s_C4(int width, int height, int* step);
Pxl32s* PXLI_CALL pxliMalloc_32s_AC4(int width, int height, int* step);
Pxl32f* PXLI_CALL pxliMalloc_32f_C1(int width, int height, int* step);
Pxl32f* PXLI_CALL pxliMalloc_32f_C2(int width, int height, int* step);
Pxl32f* PXLI_CALL pxliMalloc_32f_C3(int width, int height, int* step);
Pxl32f* PXLI_CALL pxliMalloc_32f_C4(int width, int height, int* step);
Pxl32f* PXLI_CALL pxliMalloc_32f_AC4(int width, int height, int* step);
Pxl32sc* PXLI_CALL pxliMalloc_32sc_C1(int width, int height, int* step);
Pxl32sc* PXLI_CALL pxliMalloc_32sc_C2(int width, int height, int* step);
Pxl32sc* PXLI_CALL pxliMalloc_32sc_C3(int width, int height, int* step);
Pxl32sc* PXLI_CALL pxliMalloc_32sc_C4(int width, int height, int* step);
Pxl32sc* PXLI_CALL pxliMalloc_32sc_AC4(int width, int height, int* step);
Pxl32fc* PXLI_CALL pxliMalloc_32fc_C1(int width, int height, int* step);
Pxl32fc* PXLI_CALL pxliMalloc_32fc_C2(int width, int height, int* step);
Pxl32fc* PXLI_CALL pxliMalloc_32fc_C3(int width, int height, int* step);
Pxl32fc* PXLI_CALL pxliMalloc_32fc_C4(int width, int height, int* step);
Pxl32fc* PXLI_CALL pxliMalloc_32fc_AC4(int width, int height, int* step);

/* Releases what the library has allocated. Null is nothing to release. */
void PXLI_CALL pxliFree(void* block);

typedef struct {
  int major, minor, majorBuild, build;
  /* Room for four characters with no promise of a terminating zero, so printing should stop after
     four, as %.4s does. */
  char targetCpu[4];
  const char* name;
  const char* version;
  const char* buildDate;
} PxlLibVersion;

/* The const pointer is for reading and does not fit the void* of pxliFree without a cast. A copy
   of the struct still shares its three strings. */
const PxlLibVersion* PXLI_CALL pxliGetLibVersion(void);

PXLI_END_DECLS

#endif
