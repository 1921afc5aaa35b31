/* Affine warps with a state, for many pictures or tiles with one map.
 *
 *   pxliWarpAffineGetSize(srcSize, dstSize, pixelType8u, coeffs, interpLinear, 0, borderReplicate, &size, &initSize);
 *   pxliWarpAffineLinearInit(srcSize, dstSize, pixelType8u, coeffs, 0, 3, borderReplicate, 0, 0, spec);
 *   pxliWarpGetBufferSize(spec, tileSize, &bufferSize);
 *   pxliWarpAffineLinear_8u_C3R(src, srcStep, dst, dstStep, tileOffset, tileSize, spec, buffer);
 *
 * The map leads from the source to the destination if direction is 0, and back if it is 1:
 * x' = coeffs[0][0] x + coeffs[0][1] y + coeffs[0][2], y' = coeffs[1][0] x + coeffs[1][1] y + coeffs[1][2].
 * A state serves any number of calls and threads. A tile is a part of the result, from dstOffset on; the source is
 * always the whole image. pxlWarnQuadOutside says that a tile gets nothing of the source, and keeps what it has. */
#ifndef PXLI_WARP_AFFINE_STATE_H
#define PXLI_WARP_AFFINE_STATE_H

#include "pxli/types.h"

/* Warps images by one affine map whose settings are worked out once and kept in an opaque state.
   The caller asks for the sizes, provides the memory, fills the state with the initialisation for
   its interpolation, asks that state for the size of a work buffer, and then warps the whole
   result or single tiles. Outside the library the struct stays incomplete: callers hold a pointer
   to it, but can neither declare one nor take its sizeof, so its layout may change without
   touching them. The warps take the state as const, which lets threads share it. */
typedef struct PxliWarpState PxliWarpState;

/* C has no overloading, so each warp carries its interpolation, pixel type and channel count in
   its name. The state is passed as the same pointer type to all of them, so the compiler cannot
   tell whether it was filled for the warp that is called. That match is up to the caller. */
PXLI_BEGIN_DECLS

/* The bytes of a state, and of the buffer that the cubic initialisation needs. The interpolations are interpNearest,
 * interpLinear and interpCubicTwoParam. */
PxlResult PXLI_CALL pxliWarpAffineGetSize(PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType dataType,
                                          const double coeffs[2][3], PxliInterpolation interpolation, int direction,
                                          PxliBorderKind borderType, int* specSize, int* initBufSize);

/* Fill a state. The borders are borderConstant, with a value for each channel, borderReplicate, borderInMemory and
 * borderTransparent. smoothEdge must be 0. */
PxlResult PXLI_CALL pxliWarpAffineNearestInit(PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType dataType,
                                              const double coeffs[2][3], int direction, int numChannels,
                                              PxliBorderKind borderType, const Pxl64f* borderValue, int smoothEdge,
                                              PxliWarpState* spec);
/* Only the name says which interpolation is meant, so the specSize must come from
   pxliWarpAffineGetSize called with interpLinear and with the same sizes, type, map, direction and
   border. The number of channels comes in here for the first time. With borderConstant,
   borderValue holds numChannels doubles, whatever the pixel type; with borderReplicate it may be
   0, as in the example at the top. There is no initBuf here, since only the cubic initialisation
   takes one. */
PxlResult PXLI_CALL pxliWarpAffineLinearInit(PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType dataType,
                                             const double coeffs[2][3], int direction, int numChannels,
                                             PxliBorderKind borderType, const Pxl64f* borderValue, int smoothEdge,
                                             PxliWarpState* spec);
/* valueB comes before valueC; swapping them compiles and gives another filter. initBuf has to hold
   the initBufSize bytes that pxliWarpAffineGetSize reported for interpCubicTwoParam. It is a
   parameter of this call alone: the warps get a separate buffer, whose size comes from
   pxliWarpGetBufferSize once the state is filled. */
PxlResult PXLI_CALL pxliWarpAffineCubicInit(PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType dataType,
                                            const double coeffs[2][3], int direction, int numChannels, double valueB,
                                            double valueC, PxliBorderKind borderType, const Pxl64f* borderValue,
                                            int smoothEdge, PxliWarpState* spec, Pxl8u* initBuf);

/* The bytes of the buffer that a tile of this size needs. */
PxlResult PXLI_CALL pxliWarpGetBufferSize(const PxliWarpState* spec, PxliRoiSize dstSize, int* bufferSize);
/* What is read around an image in memory. */
PxlResult PXLI_CALL pxliWarpGetBorderSize(const PxliWarpState* spec, PxliBorderSize* borderSize);

/* The nearest pixel. */
PxlResult PXLI_CALL pxliWarpAffineNearest_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
/* The parameters are the same as in the forms for one and four channels, so a wrong suffix
   compiles without a word. The state must have been filled with numChannels 3 and pixelType8u. */
PxlResult PXLI_CALL pxliWarpAffineNearest_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
/* A constant border needs four values in the state here, one for each channel, the fourth
   included. */
PxlResult PXLI_CALL pxliWarpAffineNearest_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
/* The nearest pixel is taken over as it is, so inside the image no new values arise. That suits
   pictures of labels: between labels 3 and 7 a result is 3 or 7, while the linear warp could give
   5. */
PxlResult PXLI_CALL pxliWarpAffineNearest_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                  Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineNearest_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                  Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineNearest_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                  Pxl8u* buffer);
/* The compiler tells a pointer to 16s from one to 16u, but not a state filled for one from a state
   filled for the other. The dataType given to the initialisation has to follow the suffix. */
PxlResult PXLI_CALL pxliWarpAffineNearest_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                  Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineNearest_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                  Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineNearest_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                  Pxl8u* buffer);
/* The buffer stays a pointer to Pxl8u for every pixel type, since its size is counted in bytes and
   not in pixels. */
PxlResult PXLI_CALL pxliWarpAffineNearest_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                  Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineNearest_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                  Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineNearest_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                  Pxl8u* buffer);
/* Sizes asked for with another dataType do not carry over to this form: the type is an argument of
   pxliWarpAffineGetSize, and so may change what a state needs. */
PxlResult PXLI_CALL pxliWarpAffineNearest_64f_C1R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                  Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineNearest_64f_C3R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                  Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineNearest_64f_C4R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                                  PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                  Pxl8u* buffer);

/* The four pixels around each position, weighted by their distance. */
PxlResult PXLI_CALL pxliWarpAffineLinear_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
/* Each channel is mixed on its own with the same four weights. For the source position (2.25, 3.5)
   the pixels (2, 3) and (2, 4) count 0.75 * 0.5 = 0.375 each, and (3, 3) and (3, 4) count 0.25 *
   0.5 = 0.125 each; together they make 1, so an even area keeps its value. */
PxlResult PXLI_CALL pxliWarpAffineLinear_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineLinear_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
/* dstOffset places the tile in the whole result, so the map needs no change from tile to tile.
   Take a map from source to destination that adds 10 to x: in a tile at offset (256, 0) the first
   pixel stands for x' = 256 and comes from the source at x = 246. */
PxlResult PXLI_CALL pxliWarpAffineLinear_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineLinear_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineLinear_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
/* Halfway between 3 and 4 the weighted value is 3.5, which an integer type cannot hold. Compare
   results of the integer forms with those of the floating point forms with a tolerance. */
PxlResult PXLI_CALL pxliWarpAffineLinear_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineLinear_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineLinear_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
/* The direction given to the initialisation decides how the same numbers are read. With coeffs
   {{1, 0, 10}, {0, 1, 0}} and direction 0, the source pixel (5, 3) lands on (15, 3); with
   direction 1, the destination pixel (15, 3) is read from (25, 3). */
PxlResult PXLI_CALL pxliWarpAffineLinear_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineLinear_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineLinear_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
/* A weighted mean of four pixels lies between the smallest and the largest of them, so this warp
   cannot overshoot as the cubic one can. */
PxlResult PXLI_CALL pxliWarpAffineLinear_64f_C1R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineLinear_64f_C3R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineLinear_64f_C4R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                                 PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                 Pxl8u* buffer);

/* Sixteen pixels. The parameters 0 and 0.5 are sharp, 1 and 0 smooth. */
PxlResult PXLI_CALL pxliWarpAffineCubic_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                               Pxl8u* buffer);
/* Sixteen pixels are four by four around the position, so near an edge more results depend on the
   border than with the linear warp. With borderInMemory, that many more pixels must be readable;
   pxliWarpGetBorderSize gives the extent. */
PxlResult PXLI_CALL pxliWarpAffineCubic_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                               Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineCubic_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                               PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                               Pxl8u* buffer);
/* The sharp parameters have negative weights: halfway between two pixels they are -1/16, 9/16,
   9/16 and -1/16 in each direction. A row of 0, 60000, 60000, 0 then comes to 67500, more than 16
   bits without a sign can hold. */
PxlResult PXLI_CALL pxliWarpAffineCubic_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineCubic_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineCubic_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
/* Below the smallest neighbour there is an undershoot as well. With the sharp parameters, 800, 0,
   0, 800 gives -100 halfway, which a signed type can hold. */
PxlResult PXLI_CALL pxliWarpAffineCubic_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineCubic_16s_C3R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineCubic_16s_C4R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
/* With the smooth parameters 1 and 0 the weights at a pixel's own position are 1/6, 4/6 and 1/6 in
   each direction. Even a map that moves nothing therefore blurs the picture, while 0 and 0.5 give
   such a pixel back as it was. */
PxlResult PXLI_CALL pxliWarpAffineCubic_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineCubic_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineCubic_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
/* The buffer is not const, unlike the state. Threads that warp tiles at the same time share the
   state, but each needs a buffer of its own, sized for its largest tile. */
PxlResult PXLI_CALL pxliWarpAffineCubic_64f_C1R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineCubic_64f_C3R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliWarpAffineCubic_64f_C4R(const Pxl64f* src, int srcStep, Pxl64f* dst, int dstStep,
                                                PxliOffset dstOffset, PxliRoiSize dstSize, const PxliWarpState* spec,
                                                Pxl8u* buffer);

/* New warps belong above this line, so that they are declared in the same way as the others. */
PXLI_END_DECLS

#endif
