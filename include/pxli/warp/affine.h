/* Affine warps. The pixels of the source region are moved to where a map carries them; those of the destination region
 * that they do not reach stay as they are.
 *
 * Positions are those of pixel centres in the whole images, the first pixel being (0, 0). A map has the coefficients
 * x' = coeffs[0][0] x + coeffs[0][1] y + coeffs[0][2] and y' = coeffs[1][0] x + coeffs[1][1] y + coeffs[1][2]. Corners
 * of quadrangles start with that of the first pixel and go clockwise. Interpolations are interpNearest, interpLinear
 * and interpCubic; with interpSmoothEdge, slanted edges are blended with the destination. */
#ifndef PXLI_WARP_AFFINE_H
#define PXLI_WARP_AFFINE_H

#include "pxli/types.h"

/* Moves pixels by a 2 x 3 map that can be stated in four ways: from source to destination, from
   destination to source, as a pair of quadrangles, or as shear factors. The pixel calls come in
   variants for element type and channel layout, and each receives its images, regions and map as
   arguments. The helpers at the end handle coordinates only. A caller typically finds with a Bound
   helper where a region lands, chooses the destination region from that, adjusts the shifts, and
   then warps with the same map. 64f images have source-to-destination and shear calls only. */
PXLI_BEGIN_DECLS

/* The map leads from the source to the destination. interpCubicTwoParam is possible, too. */
PxlResult PXLI_CALL pxliWarpAffine_8u_C1R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                          Pxl8u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                          int interpolation);
/* Because positions are pixel centres, a quarter turn of an image 4 rows high needs a shift of 3,
   not 4. With coeffs {0, -1, 3} and {1, 0, 0}, pixel (0, 0) goes to (3, 0) and pixel (0, 3) goes
   to (0, 0). */
PxlResult PXLI_CALL pxliWarpAffine_8u_C3R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                          Pxl8u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                          int interpolation);
/* srcSize describes the whole source image and srcRoi the part of it to be moved. Since the map
   works on whole-image positions, moving srcRoi to another place also changes where its pixels
   land; coordinates do not restart at the corner of the region. */
PxlResult PXLI_CALL pxliWarpAffine_8u_C4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                          Pxl8u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                          int interpolation);
/* The parameter list is identical to that of the C4R form, so a call to the wrong one of the two
   compiles without a message. Only the name selects the behaviour. */
PxlResult PXLI_CALL pxliWarpAffine_8u_AC4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                           Pxl8u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                           int interpolation);
/* Each plane has its own pointer, but one step, one size and one region serve all source planes,
   and likewise one step and region for all destination planes. Planes with different row lengths
   in memory therefore cannot be passed together. */
PxlResult PXLI_CALL pxliWarpAffine_8u_P3R(const Pxl8u* const src[3], PxliRoiSize srcSize, int srcStep,
                                          PxliRegion srcRoi, Pxl8u* const dst[3], int dstStep, PxliRegion dstRoi,
                                          const double coeffs[2][3], int interpolation);
/* The 4 in the brackets is not enforced: an array parameter is a plain pointer to the language, so
   an array of three plane pointers is accepted here and the fourth would be read from beyond its
   end. */
PxlResult PXLI_CALL pxliWarpAffine_8u_P4R(const Pxl8u* const src[4], PxliRoiSize srcSize, int srcStep,
                                          PxliRegion srcRoi, Pxl8u* const dst[4], int dstStep, PxliRegion dstRoi,
                                          const double coeffs[2][3], int interpolation);
/* Steps count bytes, not elements. A row of 640 single-channel 16u pixels takes 1280 bytes, and an
   odd step would put every second row at a misaligned address. */
PxlResult PXLI_CALL pxliWarpAffine_16u_C1R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                           Pxl16u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                           int interpolation);
/* Scaling also works between pixel centres. With coeffs[0] = {2, 0, 0} a row of 10 pixels, centres
   0 to 9, spans 0 to 18 and not 0 to 19. To scale pixel areas instead, use a shift of 0.5, since 2
   (x + 0.5) - 0.5 = 2x + 0.5. */
PxlResult PXLI_CALL pxliWarpAffine_16u_C3R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                           Pxl16u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                           int interpolation);
/* The destination is an input too. Pixels that the source does not reach keep their value, and
   interpSmoothEdge mixes slanted edges with what is already there, so the region has to be filled
   before the call if the whole of it is to be used afterwards. */
PxlResult PXLI_CALL pxliWarpAffine_16u_C4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                           Pxl16u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                           int interpolation);
/* The smooth-edge flag is the sign bit, so interpLinear | interpSmoothEdge is a negative int. Code
   that wraps these calls has to mask the flag off before it compares the interpolation with a
   code, and must not take a negative value for an error. */
PxlResult PXLI_CALL pxliWarpAffine_16u_AC4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                            Pxl16u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                            int interpolation);
PxlResult PXLI_CALL pxliWarpAffine_16u_P3R(const Pxl16u* const src[3], PxliRoiSize srcSize, int srcStep,
                                           PxliRegion srcRoi, Pxl16u* const dst[3], int dstStep, PxliRegion dstRoi,
                                           const double coeffs[2][3], int interpolation);
/* The pointers in dst are const while the pixels behind them are not: the call writes to the
   planes but cannot make the caller's array point elsewhere. */
PxlResult PXLI_CALL pxliWarpAffine_16u_P4R(const Pxl16u* const src[4], PxliRoiSize srcSize, int srcStep,
                                           PxliRegion srcRoi, Pxl16u* const dst[4], int dstStep, PxliRegion dstRoi,
                                           const double coeffs[2][3], int interpolation);
/* Example for interpLinear: if a destination pixel falls on source position 12.25 in a row and
   pixels 12 and 13 hold 100 and 200, the result is 0.75 * 100 + 0.25 * 200 = 125. interpNearest
   would give 100, a value that occurs in the source, which matters for label or index images. */
PxlResult PXLI_CALL pxliWarpAffine_32f_C1R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                           Pxl32f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                           int interpolation);
/* There is no argument for the B and C of interpCubicTwoParam, so the fixed pair B = 0, C = 0.5
   applies. Results differ from those of interpCubic, which is the Lagrange cubic. */
PxlResult PXLI_CALL pxliWarpAffine_32f_C3R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                           Pxl32f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                           int interpolation);
/* Two warps in a row interpolate twice and blur more than one warp with the combined map. The
   order counts when maps are combined: doubling x and then adding 5 gives {2, 0, 5}, but adding 5
   first and then doubling gives {2, 0, 10}. */
PxlResult PXLI_CALL pxliWarpAffine_32f_C4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                           Pxl32f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                           int interpolation);
/* There is a size for the source image but none for the destination. The call has no means to
   compare dstRoi with the memory behind dst, so the caller must keep the region inside it. */
PxlResult PXLI_CALL pxliWarpAffine_32f_AC4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                            Pxl32f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                            int interpolation);
/* In C++ an array of plain Pxl32f* converts to this src parameter by itself. C before C23 does not
   allow that conversion without a cast, and the same goes for a non-const double[2][3] passed as
   coeffs. */
PxlResult PXLI_CALL pxliWarpAffine_32f_P3R(const Pxl32f* const src[3], PxliRoiSize srcSize, int srcStep,
                                           PxliRegion srcRoi, Pxl32f* const dst[3], int dstStep, PxliRegion dstRoi,
                                           const double coeffs[2][3], int interpolation);
PxlResult PXLI_CALL pxliWarpAffine_32f_P4R(const Pxl32f* const src[4], PxliRoiSize srcSize, int srcStep,
                                           PxliRegion srcRoi, Pxl32f* const dst[4], int dstStep, PxliRegion dstRoi,
                                           const double coeffs[2][3], int interpolation);
/* The map is double for all element types, so the choice of the element type does not change where
   pixels land, only how their values are stored. */
PxlResult PXLI_CALL pxliWarpAffine_64f_C1R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                           Pxl64f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                           int interpolation);
/* Three 64f channels take 24 bytes a pixel, so 640 pixels need a step of at least 15360. The step
   should stay a multiple of 8, or the rows after the first start at misaligned addresses. */
PxlResult PXLI_CALL pxliWarpAffine_64f_C3R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                           Pxl64f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                           int interpolation);
/* Byte offsets can outgrow int even though the step is an int. With 1920 pixels of 32 bytes the
   step is 61440, and row 40000 begins at byte 2457600000, above the int maximum of 2147483647.
   Code that computes row addresses needs a pointer-sized type. */
PxlResult PXLI_CALL pxliWarpAffine_64f_C4R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                           Pxl64f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                           int interpolation);
PxlResult PXLI_CALL pxliWarpAffine_64f_AC4R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                            Pxl64f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                            int interpolation);
PxlResult PXLI_CALL pxliWarpAffine_64f_P3R(const Pxl64f* const src[3], PxliRoiSize srcSize, int srcStep,
                                           PxliRegion srcRoi, Pxl64f* const dst[3], int dstStep, PxliRegion dstRoi,
                                           const double coeffs[2][3], int interpolation);
PxlResult PXLI_CALL pxliWarpAffine_64f_P4R(const Pxl64f* const src[4], PxliRoiSize srcSize, int srcStep,
                                           PxliRegion srcRoi, Pxl64f* const dst[4], int dstStep, PxliRegion dstRoi,
                                           const double coeffs[2][3], int interpolation);

/* The map leads from the destination to the source. Edges are always sharp. */
PxlResult PXLI_CALL pxliWarpAffineBack_8u_C1R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              Pxl8u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                              int interpolation);
/* To get the result of a source-to-destination map {a, b, c}, {d, e, f} from this family, pass its
   inverse. With D = ae - bd it is {e, -b, bf - ce} / D and {-d, a, cd - af} / D. The shifts have
   to be recomputed as well; negating them is right only when the other four coefficients are those
   of the identity. */
PxlResult PXLI_CALL pxliWarpAffineBack_8u_C3R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              Pxl8u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                              int interpolation);
/* Example: the quarter turn {0, -1, 3}, {1, 0, 0} has D = 1 and the inverse {0, 1, 0}, {-1, 0, 3}.
   Destination pixel (3, 0) then takes its value from source position (0, 0), the same pairing as
   with the other direction. */
PxlResult PXLI_CALL pxliWarpAffineBack_8u_C4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              Pxl8u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                              int interpolation);
/* Doubling the size takes coefficients of 0.5 here, and halving it takes 2. A matrix passed to the
   wrong direction still compiles and yields a picture, only with the inverse movement, so check
   the direction first when a result is scaled or turned the wrong way. */
PxlResult PXLI_CALL pxliWarpAffineBack_8u_AC4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl8u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                               int interpolation);
/* pxliGetAffineBound merely applies a map to the corners of a region, so it also serves this
   direction: given dstRoi and this map, it returns the part of the source that the destination
   region draws on. */
PxlResult PXLI_CALL pxliWarpAffineBack_8u_P3R(const Pxl8u* const src[3], PxliRoiSize srcSize, int srcStep,
                                              PxliRegion srcRoi, Pxl8u* const dst[3], int dstStep, PxliRegion dstRoi,
                                              const double coeffs[2][3], int interpolation);
PxlResult PXLI_CALL pxliWarpAffineBack_8u_P4R(const Pxl8u* const src[4], PxliRoiSize srcSize, int srcStep,
                                              PxliRegion srcRoi, Pxl8u* const dst[4], int dstStep, PxliRegion dstRoi,
                                              const double coeffs[2][3], int interpolation);
/* A change from pxliWarpAffine to this family loses the blending of slanted edges, even if the
   inverted map is exact. interpCubicTwoParam is named for the other direction only. */
PxlResult PXLI_CALL pxliWarpAffineBack_16u_C1R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl16u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                               int interpolation);
PxlResult PXLI_CALL pxliWarpAffineBack_16u_C3R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl16u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                               int interpolation);
/* There is no 64f form in this family. For such images invert the map and call the matching
   pxliWarpAffine_64f function. */
PxlResult PXLI_CALL pxliWarpAffineBack_16u_C4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl16u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                               int interpolation);
PxlResult PXLI_CALL pxliWarpAffineBack_16u_AC4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl16u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                                int interpolation);
PxlResult PXLI_CALL pxliWarpAffineBack_16u_P3R(const Pxl16u* const src[3], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl16u* const dst[3], int dstStep, PxliRegion dstRoi,
                                               const double coeffs[2][3], int interpolation);
PxlResult PXLI_CALL pxliWarpAffineBack_16u_P4R(const Pxl16u* const src[4], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl16u* const dst[4], int dstStep, PxliRegion dstRoi,
                                               const double coeffs[2][3], int interpolation);
/* A map from destination to source gives the sampling position directly: with coeffs[0] = {0.5, 0,
   0}, destination column 5 samples source column 2.5, halfway between two pixels, so interpLinear
   takes their mean. */
PxlResult PXLI_CALL pxliWarpAffineBack_32f_C1R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl32f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                               int interpolation);
PxlResult PXLI_CALL pxliWarpAffineBack_32f_C3R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl32f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                               int interpolation);
PxlResult PXLI_CALL pxliWarpAffineBack_32f_C4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl32f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                               int interpolation);
PxlResult PXLI_CALL pxliWarpAffineBack_32f_AC4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl32f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[2][3],
                                                int interpolation);
PxlResult PXLI_CALL pxliWarpAffineBack_32f_P3R(const Pxl32f* const src[3], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl32f* const dst[3], int dstStep, PxliRegion dstRoi,
                                               const double coeffs[2][3], int interpolation);
PxlResult PXLI_CALL pxliWarpAffineBack_32f_P4R(const Pxl32f* const src[4], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl32f* const dst[4], int dstStep, PxliRegion dstRoi,
                                               const double coeffs[2][3], int interpolation);

/* Carries one quadrangle to another. If the second one is not the image of the first, its last corner is not met and
 * the result is pxlWarnNotParallelogram. */
PxlResult PXLI_CALL pxliWarpAffineQuad_8u_C1R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              const double srcQuad[4][2], Pxl8u* dst, int dstStep, PxliRegion dstRoi,
                                              const double dstQuad[4][2], int interpolation);
/* An affine map has six coefficients and each pair of corners gives two equations, so three
   corners settle it completely. That is why the fourth can only be checked and not honoured. */
PxlResult PXLI_CALL pxliWarpAffineQuad_8u_C3R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              const double srcQuad[4][2], Pxl8u* dst, int dstStep, PxliRegion dstRoi,
                                              const double dstQuad[4][2], int interpolation);
/* Example: (0, 0), (9, 0), (9, 9), (0, 9) to (0, 0), (18, 0), (18, 18), (0, 15). The first three
   pairs double both axes, which sends the last corner to (0, 18) instead of (0, 15), and the
   result is the warning. */
PxlResult PXLI_CALL pxliWarpAffineQuad_8u_C4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              const double srcQuad[4][2], Pxl8u* dst, int dstStep, PxliRegion dstRoi,
                                              const double dstQuad[4][2], int interpolation);
/* If the source quadrangle is a rectangle or another parallelogram, its image is one too, and the
   last corner must equal first + third - second. Computing it that way in the caller avoids the
   warning. */
PxlResult PXLI_CALL pxliWarpAffineQuad_8u_AC4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               const double srcQuad[4][2], Pxl8u* dst, int dstStep, PxliRegion dstRoi,
                                               const double dstQuad[4][2], int interpolation);
/* The warning is positive and the picture has been written, whereas errors are negative. A caller
   that treats every non-zero result as a failure would throw away a finished warp. */
PxlResult PXLI_CALL pxliWarpAffineQuad_8u_P3R(const Pxl8u* const src[3], PxliRoiSize srcSize, int srcStep,
                                              PxliRegion srcRoi, const double srcQuad[4][2], Pxl8u* const dst[3],
                                              int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                              int interpolation);
/* A fit that needs all four corners independently, such as a trapezium made from a rectangle, is
   beyond a 2 x 3 map, whichever planes or types are used. */
PxlResult PXLI_CALL pxliWarpAffineQuad_8u_P4R(const Pxl8u* const src[4], PxliRoiSize srcSize, int srcStep,
                                              PxliRegion srcRoi, const double srcQuad[4][2], Pxl8u* const dst[4],
                                              int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                              int interpolation);
/* The corner order carries the orientation. Sending (0, 0), (9, 0), (9, 9), (0, 9) to (9, 0), (0,
   0), (0, 9), (9, 9) gives x' = 9 - x, a mirrored picture, without any corner being missed. */
PxlResult PXLI_CALL pxliWarpAffineQuad_16u_C1R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               const double srcQuad[4][2], Pxl16u* dst, int dstStep, PxliRegion dstRoi,
                                               const double dstQuad[4][2], int interpolation);
/* Corners are centres of pixels, so a region 10 pixels wide that starts at 0 ends at 9. Writing 10
   in only one of the two quadrangles slips in a scale of 10/9 or 9/10, which shows as slight
   resampling where a plain copy was meant. */
PxlResult PXLI_CALL pxliWarpAffineQuad_16u_C3R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               const double srcQuad[4][2], Pxl16u* dst, int dstStep, PxliRegion dstRoi,
                                               const double dstQuad[4][2], int interpolation);
PxlResult PXLI_CALL pxliWarpAffineQuad_16u_C4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               const double srcQuad[4][2], Pxl16u* dst, int dstStep, PxliRegion dstRoi,
                                               const double dstQuad[4][2], int interpolation);
/* Both quadrangles are in whole-image positions, as the regions are. They do not move along when
   srcRoi or dstRoi is changed, so the map stays the same while a destination is worked off in
   tiles. */
PxlResult PXLI_CALL pxliWarpAffineQuad_16u_AC4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                const double srcQuad[4][2], Pxl16u* dst, int dstStep, PxliRegion dstRoi,
                                                const double dstQuad[4][2], int interpolation);
PxlResult PXLI_CALL pxliWarpAffineQuad_16u_P3R(const Pxl16u* const src[3], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, const double srcQuad[4][2], Pxl16u* const dst[3],
                                               int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                               int interpolation);
PxlResult PXLI_CALL pxliWarpAffineQuad_16u_P4R(const Pxl16u* const src[4], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, const double srcQuad[4][2], Pxl16u* const dst[4],
                                               int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                               int interpolation);
/* The first three corners of a quadrangle must not lie on one line. They would then fix no unique
   map; types.h has pxlErrQuad for such degenerate shapes. */
PxlResult PXLI_CALL pxliWarpAffineQuad_32f_C1R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               const double srcQuad[4][2], Pxl32f* dst, int dstStep, PxliRegion dstRoi,
                                               const double dstQuad[4][2], int interpolation);
PxlResult PXLI_CALL pxliWarpAffineQuad_32f_C3R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               const double srcQuad[4][2], Pxl32f* dst, int dstStep, PxliRegion dstRoi,
                                               const double dstQuad[4][2], int interpolation);
/* For a 64f image, which has no form here, pxliGetAffineTransform yields the map when the source
   quadrangle is an upright region. That map can go to pxliWarpAffine_64f. */
PxlResult PXLI_CALL pxliWarpAffineQuad_32f_C4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               const double srcQuad[4][2], Pxl32f* dst, int dstStep, PxliRegion dstRoi,
                                               const double dstQuad[4][2], int interpolation);
PxlResult PXLI_CALL pxliWarpAffineQuad_32f_AC4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                const double srcQuad[4][2], Pxl32f* dst, int dstStep, PxliRegion dstRoi,
                                                const double dstQuad[4][2], int interpolation);
PxlResult PXLI_CALL pxliWarpAffineQuad_32f_P3R(const Pxl32f* const src[3], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, const double srcQuad[4][2], Pxl32f* const dst[3],
                                               int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                               int interpolation);
PxlResult PXLI_CALL pxliWarpAffineQuad_32f_P4R(const Pxl32f* const src[4], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, const double srcQuad[4][2], Pxl32f* const dst[4],
                                               int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                               int interpolation);

/* x' = x + xShear y + xShift, y' = yShear x + y + yShift */
PxlResult PXLI_CALL pxliShear_8u_C1R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, Pxl8u* dst,
                                     int dstStep, PxliRegion dstRoi, double xShear, double yShear, double xShift,
                                     double yShift, int interpolation);
/* Equals pxliWarpAffine with coeffs {1, xShear, xShift} and {yShear, 1, yShift}. The shears are
   therefore pixels of shift per row or column, not angles: a slant of 30 degrees from the vertical
   needs tan 30, about 0.577. */
PxlResult PXLI_CALL pxliShear_8u_C3R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, Pxl8u* dst,
                                     int dstStep, PxliRegion dstRoi, double xShear, double yShear, double xShift,
                                     double yShift, int interpolation);
/* Example: with xShear = 0.5 and the rest 0, row 0 stays in place and row 100 moves 50 pixels to
   the right, so the destination must be 50 pixels wider than the source for nothing to be cut off. */
PxlResult PXLI_CALL pxliShear_8u_C4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, Pxl8u* dst,
                                     int dstStep, PxliRegion dstRoi, double xShear, double yShear, double xShift,
                                     double yShift, int interpolation);
/* Four doubles follow each other, both shears first and then both shifts. The compiler cannot
   notice a swapped pair, for instance xShear, xShift, yShear, yShift. */
PxlResult PXLI_CALL pxliShear_8u_AC4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, Pxl8u* dst,
                                      int dstStep, PxliRegion dstRoi, double xShear, double yShear, double xShift,
                                      double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_8u_P3R(const Pxl8u* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                     Pxl8u* const dst[3], int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                     double xShift, double yShift, int interpolation);
/* A negative shear moves rows to positions below 0, outside the image. With xShear = -0.5 and a
   last row of 100, an xShift of 50 brings the leftmost pixel back to column 0. */
PxlResult PXLI_CALL pxliShear_8u_P4R(const Pxl8u* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                     Pxl8u* const dst[4], int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                     double xShift, double yShift, int interpolation);
/* Both shears act at once on the original x and y; this is not one shear followed by another. The
   determinant is 1 - xShear * yShear, so areas change when both are non-zero, and a product of 1
   flattens the image to a line, which has no inverse. */
PxlResult PXLI_CALL pxliShear_16u_C1R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl16u* dst, int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                      double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_16u_C3R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl16u* dst, int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                      double xShift, double yShift, int interpolation);
/* Row 0 and column 0 are the fixed lines of the shears. To slant about another row r instead, set
   xShift = -xShear * r: with xShear = 0.5 and r = 40, the shift is -20 and row 40 stays where it
   is. */
PxlResult PXLI_CALL pxliShear_16u_C4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl16u* dst, int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                      double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_16u_AC4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl16u* dst, int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                       double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_16u_P3R(const Pxl16u* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl16u* const dst[3], int dstStep, PxliRegion dstRoi, double xShear,
                                      double yShear, double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_16u_P4R(const Pxl16u* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl16u* const dst[4], int dstStep, PxliRegion dstRoi, double xShear,
                                      double yShear, double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_32f_C1R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl32f* dst, int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                      double xShift, double yShift, int interpolation);
/* Fractional shifts resample the whole image. If xShear is 0.5, every odd row lands halfway
   between columns, and interpNearest then shows steps along edges that interpLinear smooths. */
PxlResult PXLI_CALL pxliShear_32f_C3R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl32f* dst, int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                      double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_32f_C4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl32f* dst, int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                      double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_32f_AC4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl32f* dst, int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                       double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_32f_P3R(const Pxl32f* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl32f* const dst[3], int dstStep, PxliRegion dstRoi, double xShear,
                                      double yShear, double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_32f_P4R(const Pxl32f* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl32f* const dst[4], int dstStep, PxliRegion dstRoi, double xShear,
                                      double yShear, double xShift, double yShift, int interpolation);
/* Shears have a 64f form although the destination-to-source and quadrangle calls have none. */
PxlResult PXLI_CALL pxliShear_64f_C1R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl64f* dst, int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                      double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_64f_C3R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl64f* dst, int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                      double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_64f_C4R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl64f* dst, int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                      double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_64f_AC4R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl64f* dst, int dstStep, PxliRegion dstRoi, double xShear, double yShear,
                                       double xShift, double yShift, int interpolation);
/* To undo a shear along x only, negate both xShear and xShift; likewise for y. If both shears are
   non-zero the inverse is no longer a shear with ones on the diagonal, and pxliWarpAffineBack or
   an inverted matrix is needed. */
PxlResult PXLI_CALL pxliShear_64f_P3R(const Pxl64f* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl64f* const dst[3], int dstStep, PxliRegion dstRoi, double xShear,
                                      double yShear, double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliShear_64f_P4R(const Pxl64f* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl64f* const dst[4], int dstStep, PxliRegion dstRoi, double xShear,
                                      double yShear, double xShift, double yShift, int interpolation);

/* Where the corners of a region go, and the smallest upright rectangle around them (its first and its last corner). */
PxlResult PXLI_CALL pxliGetAffineQuad(PxliRegion srcRoi, double quad[4][2], const double coeffs[2][3]);
/* The bound is not simply corners 0 and 2 of the quadrangle. Region {2, 3, 10, 5} under {0, -1,
   7}, {1, 0, 0} has its first corner at (4, 2), but the bound is (0, 2) to (4, 11). The values are
   centres and may be fractional: from -3.5 to 10.2, round outwards to -4 and 11, which makes 11 +
   4 + 1 = 16 columns. */
PxlResult PXLI_CALL pxliGetAffineBound(PxliRegion srcRoi, double bound[2][2], const double coeffs[2][3]);
/* Provide room for four corners. A double[2][2] meant for a Bound helper has the same parameter
   type and is accepted here, but the last two corners would be written past its end. Example:
   region {0, 0, 10, 101} with xShear = 0.5 gives (0, 0), (9, 0), (59, 100), (50, 100). */
PxlResult PXLI_CALL pxliGetShearQuad(PxliRegion srcRoi, double quad[4][2], double xShear, double yShear, double xShift,
                                     double yShift);
/* The region of that example gives the bound (0, 0) to (59, 100), hence 60 columns and 101 rows.
   Use the same four factors for the warp, or add the same correction to the shifts of both, so
   that the chosen dstRoi still fits. */
PxlResult PXLI_CALL pxliGetShearBound(PxliRegion srcRoi, double bound[2][2], double xShear, double yShear,
                                      double xShift, double yShift);

/* The map that carries the corners of a region to those of a quadrangle. */
PxlResult PXLI_CALL pxliGetAffineTransform(PxliRegion srcRoi, const double quad[4][2], double coeffs[2][3]);

/* Has to follow the last declaration. It restores the symbol visibility and then closes the extern
   "C" block, the reverse of the opening order; a function declared below it would get a C++
   mangled name in C++ callers and not link with the C one. */
PXLI_END_DECLS

#endif
