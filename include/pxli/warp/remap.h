/* Pictures whose pixels come from anywhere in another one, as correcting a lens needs it.
 *
 * Two maps as large as the destination region hold a position in the source image for each of its pixels; (0, 0) is the
 * centre of the image's first pixel. Pixels whose positions lie outside the source region stay as they are; with
 * interpSmoothEdge, those less than one pixel outside are blended with its edge. The interpolations are interpNearest,
 * interpLinear, interpCubic, interpCubicTwoParam and interpLanczos. */
#ifndef PXLI_WARP_REMAP_H
#define PXLI_WARP_REMAP_H

#include "pxli/types.h"

/* Fills a destination region by looking up, for each of its pixels, a position in the source image
   and sampling the source there. The caller computes the two maps first, one with the x and one
   with the y positions, and hands both to a single call. The maps therefore run from destination
   to source: to undo a distortion, they tell where the lens has put each point of the corrected
   picture. There is a function for each pairing of five sample types with six channel layouts, as
   C has no overloading, and the name gives the type before the layout. */
PXLI_BEGIN_DECLS

PxlResult PXLI_CALL pxliRemap_8u_C1R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                     const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl8u* dst,
                                     int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* A map has one entry for a pixel, not one for a channel. A destination region of 640 by 480 needs
   640 by 480 values in each map, here as for one channel. */
PxlResult PXLI_CALL pxliRemap_8u_C3R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                     const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl8u* dst,
                                     int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* Map values count from the first pixel of the image, not of the region. If the source region
   begins at column 10, an x of 12 means column 12 of the image, which is the third column of the
   region, so the caller must not subtract the region's offset. */
PxlResult PXLI_CALL pxliRemap_8u_C4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                     const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl8u* dst,
                                     int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* The parameter types are those of the C4 call, so the compiler cannot notice when one is called
   in place of the other; only the name tells them apart. */
PxlResult PXLI_CALL pxliRemap_8u_AC4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl8u* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* One pair of maps, one size and one step serve the three planes. Planes of different sizes, such
   as subsampled chroma, do not fit into one call. */
PxlResult PXLI_CALL pxliRemap_8u_P3R(const Pxl8u* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                     const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep,
                                     Pxl8u* const dst[3], int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* An array parameter is a pointer in C, so the 4 is not enforced. An array of only three plane
   pointers compiles as well, though a fourth entry is expected in both src and dst. */
PxlResult PXLI_CALL pxliRemap_8u_P4R(const Pxl8u* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                     const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep,
                                     Pxl8u* const dst[4], int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* Positions may fall between pixels. An x of 2.5 with a y of 4 lies halfway between the third and
   the fourth pixel of the fifth row; if these hold 1000 and 2000, linear interpolation gives 1500. */
PxlResult PXLI_CALL pxliRemap_16u_C1R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl16u* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* The region decides, not the image, whether a position counts. With an image 640 pixels wide and
   a region of its first 320 columns, an x of 500 is inside the image, yet the destination pixel
   keeps its old value. Fill the destination beforehand if old contents must not show through. */
PxlResult PXLI_CALL pxliRemap_16u_C3R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl16u* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* A map can leave out chosen pixels on purpose by giving them a position outside the source
   region. It should be at least one whole pixel away, as interpSmoothEdge would blend closer ones
   with the edge. */
PxlResult PXLI_CALL pxliRemap_16u_C4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl16u* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_16u_AC4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl16u* dst,
                                       int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* As the planes share the maps, they are all sampled at the same positions. Shifting the colours
   against each other, as for the colour fringes of a lens, takes a one-channel call with its own
   maps for each plane. */
PxlResult PXLI_CALL pxliRemap_16u_P3R(const Pxl16u* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep,
                                      Pxl16u* const dst[3], int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_16u_P4R(const Pxl16u* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep,
                                      Pxl16u* const dst[4], int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* The samples are signed here, but the maps are floating point as in the other calls; the type in
   the name speaks of the pixels alone. */
PxlResult PXLI_CALL pxliRemap_16s_C1R(const Pxl16s* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl16s* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_16s_C3R(const Pxl16s* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl16s* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_16s_C4R(const Pxl16s* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl16s* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* There is no argument for the edges of their own: interpolation is the only one through which
   interpSmoothEdge can be asked for, together with the kernel. */
PxlResult PXLI_CALL pxliRemap_16s_AC4R(const Pxl16s* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl16s* dst,
                                       int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_16s_P3R(const Pxl16s* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep,
                                      Pxl16s* const dst[3], int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_16s_P4R(const Pxl16s* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep,
                                      Pxl16s* const dst[4], int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* Positions in 32-bit floats get coarser as the image grows. Between 4096 and 8192 neighbouring
   values are 1/2048 of a pixel apart, and from 8192 on 1/1024. */
PxlResult PXLI_CALL pxliRemap_32f_C1R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl32f* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* Cubic and Lanczos kernels have negative weights, so next to a hard edge a result can lie outside
   the range of the pixels it was made from. Code that expects values from 0 to 1 afterwards has to
   allow for this. */
PxlResult PXLI_CALL pxliRemap_32f_C3R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl32f* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_32f_C4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl32f* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_32f_AC4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep, Pxl32f* dst,
                                       int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_32f_P3R(const Pxl32f* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep,
                                      Pxl32f* const dst[3], int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_32f_P4R(const Pxl32f* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl32f* xMap, int xMapStep, const Pxl32f* yMap, int yMapStep,
                                      Pxl32f* const dst[4], int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* The maps change their type along with the pixels from here on: they hold 64-bit floats, so maps
   made for the other calls cannot be passed and have to be converted first. */
PxlResult PXLI_CALL pxliRemap_64f_C1R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl64f* xMap, int xMapStep, const Pxl64f* yMap, int yMapStep, Pxl64f* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_64f_C3R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl64f* xMap, int xMapStep, const Pxl64f* yMap, int yMapStep, Pxl64f* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_64f_C4R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl64f* xMap, int xMapStep, const Pxl64f* yMap, int yMapStep, Pxl64f* dst,
                                      int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_64f_AC4R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       const Pxl64f* xMap, int xMapStep, const Pxl64f* yMap, int yMapStep, Pxl64f* dst,
                                       int dstStep, PxliRoiSize dstRoiSize, int interpolation);
/* Each map has its own step, so the two may lie in buffers with different row padding, while the
   planes of src must agree in theirs, and so must those of dst. */
PxlResult PXLI_CALL pxliRemap_64f_P3R(const Pxl64f* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl64f* xMap, int xMapStep, const Pxl64f* yMap, int yMapStep,
                                      Pxl64f* const dst[3], int dstStep, PxliRoiSize dstRoiSize, int interpolation);
PxlResult PXLI_CALL pxliRemap_64f_P4R(const Pxl64f* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      const Pxl64f* xMap, int xMapStep, const Pxl64f* yMap, int yMapStep,
                                      Pxl64f* const dst[4], int dstStep, PxliRoiSize dstRoiSize, int interpolation);

/* New variants belong above this line, so that they are declared in the same way as the others. */
PXLI_END_DECLS

#endif
