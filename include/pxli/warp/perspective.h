/* Perspective warps: x' = (coeffs[0][0] x + coeffs[0][1] y + coeffs[0][2]) / w, y' from coeffs[1] and w from coeffs[2]
 * alike.
 *
 * Corners are pixel centres, clockwise from that of the first pixel. Those of a region are (x, y),
 * (x + width - 1, y) and so on.
 *
 * Interpolations are interpNearest, interpLinear and interpCubic; with interpSmoothEdge, slanted edges are blended with
 * the destination. What else holds for affine warps holds for these, too. */
#ifndef PXLI_WARP_PERSPECTIVE_H
#define PXLI_WARP_PERSPECTIVE_H

#include "pxli/types.h"

/* Warps a region of one image into a region of another by a perspective map, and helps to find
   that map. The map is given as nine coefficients, read forwards by one family of functions and
   backwards by another, or as two quadrangles of corners. There is no state and no buffer to
   prepare: each call gets all it needs in its arguments. The helpers at the end link the two ways,
   since they turn a region and a map into corners or a bound, and a region and corners into a map
   for the forward family. */
PXLI_BEGIN_DECLS

/* The map leads from the source to the destination. interpCubicTwoParam is possible, too. */
PxlResult PXLI_CALL pxliWarpPerspective_8u_C1R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl8u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[3][3],
                                               int interpolation);
/* The division by w is what sets this map apart from an affine one. With coeffs {{1, 0, 0}, {0, 1,
   0}, {0.001, 0, 1}} the point (100, 50) has w = 1.1 and goes to about (90.9, 45.5), while (0, 50)
   has w = 1 and stays. With a last row of 0, 0, 1, w is 1 everywhere and the map is affine. */
PxlResult PXLI_CALL pxliWarpPerspective_8u_C3R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl8u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[3][3],
                                               int interpolation);
/* Multiplying all nine coefficients by one number other than 0 changes nothing, as it cancels in
   the division. Two matrices should thus be compared only after scaling them alike, say to
   coeffs[2][2] = 1 where that is not 0. */
PxlResult PXLI_CALL pxliWarpPerspective_8u_C4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                               Pxl8u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[3][3],
                                               int interpolation);
/* The parameters are exactly those of the C4R form, so the compiler accepts either name for the
   same images. Choose the suffix with care when you copy a call. */
PxlResult PXLI_CALL pxliWarpPerspective_8u_AC4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl8u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[3][3],
                                                int interpolation);
/* Each channel has its own plane here, and all planes share one size, step and region, so they
   must be laid out alike. In C, an array of Pxl8u* needs a cast to be passed as src, because const
   is added below the first level; C++ converts it by itself. */
PxlResult PXLI_CALL pxliWarpPerspective_8u_P3R(const Pxl8u* const src[3], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl8u* const dst[3], int dstStep, PxliRegion dstRoi,
                                               const double coeffs[3][3], int interpolation);
/* The 4 in the brackets is a note to the reader, as an array parameter is a pointer in C. An array
   of three planes would compile, and the fourth pointer would be read from beyond its end. */
PxlResult PXLI_CALL pxliWarpPerspective_8u_P4R(const Pxl8u* const src[4], PxliRoiSize srcSize, int srcStep,
                                               PxliRegion srcRoi, Pxl8u* const dst[4], int dstStep, PxliRegion dstRoi,
                                               const double coeffs[3][3], int interpolation);
/* The size of the source image is given, but not that of the destination. The call cannot check
   dstRoi against the real image, so the caller has to keep the region within the memory behind
   dst. */
PxlResult PXLI_CALL pxliWarpPerspective_16u_C1R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl16u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[3][3],
                                                int interpolation);
PxlResult PXLI_CALL pxliWarpPerspective_16u_C3R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl16u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[3][3],
                                                int interpolation);
/* interpolation is an int here, not a PxliInterpolation as in the affine state functions, for it
   also carries interpSmoothEdge. The affine functions have a parameter of their own for that. */
PxlResult PXLI_CALL pxliWarpPerspective_16u_C4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl16u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[3][3],
                                                int interpolation);
PxlResult PXLI_CALL pxliWarpPerspective_16u_AC4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                 Pxl16u* dst, int dstStep, PxliRegion dstRoi, const double coeffs[3][3],
                                                 int interpolation);
/* The matrix is a pointer to rows of three doubles. A flat array of nine doubles, or a matrix of
   floats, does not fit this type and has to be copied into a double[3][3] first. */
PxlResult PXLI_CALL pxliWarpPerspective_16u_P3R(const Pxl16u* const src[3], PxliRoiSize srcSize, int srcStep,
                                                PxliRegion srcRoi, Pxl16u* const dst[3], int dstStep, PxliRegion dstRoi,
                                                const double coeffs[3][3], int interpolation);
PxlResult PXLI_CALL pxliWarpPerspective_16u_P4R(const Pxl16u* const src[4], PxliRoiSize srcSize, int srcStep,
                                                PxliRegion srcRoi, Pxl16u* const dst[4], int dstStep, PxliRegion dstRoi,
                                                const double coeffs[3][3], int interpolation);
/* interpCubicTwoParam can be asked for, but there is no parameter for its two values, unlike in
   pxliWarpAffineCubicInit. */
PxlResult PXLI_CALL pxliWarpPerspective_32f_C1R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl32f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[3][3],
                                                int interpolation);
PxlResult PXLI_CALL pxliWarpPerspective_32f_C3R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl32f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[3][3],
                                                int interpolation);
PxlResult PXLI_CALL pxliWarpPerspective_32f_C4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                Pxl32f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[3][3],
                                                int interpolation);
PxlResult PXLI_CALL pxliWarpPerspective_32f_AC4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                                 Pxl32f* dst, int dstStep, PxliRegion dstRoi, const double coeffs[3][3],
                                                 int interpolation);
/* Points where w is 0 have no image. With a last row of 0.01, 0, -1 this is the line x = 100, and
   on its two sides w has opposite signs. A map for a picture should keep that line out of the
   source region. */
PxlResult PXLI_CALL pxliWarpPerspective_32f_P3R(const Pxl32f* const src[3], PxliRoiSize srcSize, int srcStep,
                                                PxliRegion srcRoi, Pxl32f* const dst[3], int dstStep, PxliRegion dstRoi,
                                                const double coeffs[3][3], int interpolation);
PxlResult PXLI_CALL pxliWarpPerspective_32f_P4R(const Pxl32f* const src[4], PxliRoiSize srcSize, int srcStep,
                                                PxliRegion srcRoi, Pxl32f* const dst[4], int dstStep, PxliRegion dstRoi,
                                                const double coeffs[3][3], int interpolation);

/* The map leads from the destination to the source. Edges are always sharp. */
PxlResult PXLI_CALL pxliWarpPerspectiveBack_8u_C1R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep,
                                                   PxliRegion srcRoi, Pxl8u* dst, int dstStep, PxliRegion dstRoi,
                                                   const double coeffs[3][3], int interpolation);
/* The matrix is the inverse of the one that the forward family takes for the same picture. To move
   a picture 10 pixels to the right, coeffs[0][2] is 10 there and -10 here; to enlarge it by 2, the
   factors are 2 there and 0.5 here. */
PxlResult PXLI_CALL pxliWarpPerspectiveBack_8u_C3R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep,
                                                   PxliRegion srcRoi, Pxl8u* dst, int dstStep, PxliRegion dstRoi,
                                                   const double coeffs[3][3], int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveBack_8u_C4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep,
                                                   PxliRegion srcRoi, Pxl8u* dst, int dstStep, PxliRegion dstRoi,
                                                   const double coeffs[3][3], int interpolation);
/* The parameter list is the same as that of the forward form, so a call with the wrong family
   compiles and warps the other way round. When you change one to the other, invert the matrix as
   well. */
PxlResult PXLI_CALL pxliWarpPerspectiveBack_8u_AC4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, Pxl8u* dst, int dstStep, PxliRegion dstRoi,
                                                    const double coeffs[3][3], int interpolation);
/* The same map holds for all three planes. Planes of different sizes, such as colour at half the
   resolution, need a call for each size with a matrix scaled to it. */
PxlResult PXLI_CALL pxliWarpPerspectiveBack_8u_P3R(const Pxl8u* const src[3], PxliRoiSize srcSize, int srcStep,
                                                   PxliRegion srcRoi, Pxl8u* const dst[3], int dstStep,
                                                   PxliRegion dstRoi, const double coeffs[3][3], int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveBack_8u_P4R(const Pxl8u* const src[4], PxliRoiSize srcSize, int srcStep,
                                                   PxliRegion srcRoi, Pxl8u* const dst[4], int dstStep,
                                                   PxliRegion dstRoi, const double coeffs[3][3], int interpolation);
/* A map from the destination gives a source position for each destination pixel directly, so
   nothing has to be inverted and a matrix without an inverse can still be evaluated. */
PxlResult PXLI_CALL pxliWarpPerspectiveBack_16u_C1R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, Pxl16u* dst, int dstStep, PxliRegion dstRoi,
                                                    const double coeffs[3][3], int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveBack_16u_C3R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, Pxl16u* dst, int dstStep, PxliRegion dstRoi,
                                                    const double coeffs[3][3], int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveBack_16u_C4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, Pxl16u* dst, int dstStep, PxliRegion dstRoi,
                                                    const double coeffs[3][3], int interpolation);
/* Since edges are sharp here, interpSmoothEdge has no blending to ask for. Use the forward family
   with the inverse matrix where a slanted edge should be blended with the destination. */
PxlResult PXLI_CALL pxliWarpPerspectiveBack_16u_AC4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep,
                                                     PxliRegion srcRoi, Pxl16u* dst, int dstStep, PxliRegion dstRoi,
                                                     const double coeffs[3][3], int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveBack_16u_P3R(const Pxl16u* const src[3], PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, Pxl16u* const dst[3], int dstStep,
                                                    PxliRegion dstRoi, const double coeffs[3][3], int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveBack_16u_P4R(const Pxl16u* const src[4], PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, Pxl16u* const dst[4], int dstStep,
                                                    PxliRegion dstRoi, const double coeffs[3][3], int interpolation);
/* Positions count from pixel centres, so whole numbers fall on pixels. An enlargement by 2 takes
   the centres 0 to 99 to 0 to 198, which is 199 pixels and not 200. To fill 200 pixels from corner
   to corner, the factor is 199 / 99. */
PxlResult PXLI_CALL pxliWarpPerspectiveBack_32f_C1R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, Pxl32f* dst, int dstStep, PxliRegion dstRoi,
                                                    const double coeffs[3][3], int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveBack_32f_C3R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, Pxl32f* dst, int dstStep, PxliRegion dstRoi,
                                                    const double coeffs[3][3], int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveBack_32f_C4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, Pxl32f* dst, int dstStep, PxliRegion dstRoi,
                                                    const double coeffs[3][3], int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveBack_32f_AC4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep,
                                                     PxliRegion srcRoi, Pxl32f* dst, int dstStep, PxliRegion dstRoi,
                                                     const double coeffs[3][3], int interpolation);
/* Weights depend on the position alone and not on the pixel values, so planes warped in one call
   stay in register with each other. */
PxlResult PXLI_CALL pxliWarpPerspectiveBack_32f_P3R(const Pxl32f* const src[3], PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, Pxl32f* const dst[3], int dstStep,
                                                    PxliRegion dstRoi, const double coeffs[3][3], int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveBack_32f_P4R(const Pxl32f* const src[4], PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, Pxl32f* const dst[4], int dstStep,
                                                    PxliRegion dstRoi, const double coeffs[3][3], int interpolation);

/* Carries one quadrangle to another. */
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_8u_C1R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep,
                                                   PxliRegion srcRoi, const double srcQuad[4][2], Pxl8u* dst,
                                                   int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                   int interpolation);
/* Corner k of srcQuad goes to corner k of dstQuad, so both lists must start at the same corner of
   the picture and run the same way. If dstQuad begins one corner later, a square picture comes out
   turned by a quarter. */
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_8u_C3R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep,
                                                   PxliRegion srcRoi, const double srcQuad[4][2], Pxl8u* dst,
                                                   int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                   int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_8u_C4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep,
                                                   PxliRegion srcRoi, const double srcQuad[4][2], Pxl8u* dst,
                                                   int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                   int interpolation);
/* A tilted page with corners (12, 8), (205, 20), (198, 290) and (5, 270) is set upright on 200 by
   300 pixels with a dstQuad of (0, 0), (199, 0), (199, 299) and (0, 299). The last centre is one
   less than the size. */
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_8u_AC4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, const double srcQuad[4][2], Pxl8u* dst,
                                                    int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                    int interpolation);
/* Both quadrangles apply to all planes, in pixels of those planes. Each corner is x first and then
   y, the other way round from an index by row and column. */
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_8u_P3R(const Pxl8u* const src[3], PxliRoiSize srcSize, int srcStep,
                                                   PxliRegion srcRoi, const double srcQuad[4][2], Pxl8u* const dst[3],
                                                   int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                   int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_8u_P4R(const Pxl8u* const src[4], PxliRoiSize srcSize, int srcStep,
                                                   PxliRegion srcRoi, const double srcQuad[4][2], Pxl8u* const dst[4],
                                                   int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                   int interpolation);
/* Four pairs of corners give eight equations, two for each pair, and a perspective map has eight
   free values, nine without the common scale. So four pairs are just enough, and there is no spare
   one to even out a badly measured corner. */
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_16u_C1R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, const double srcQuad[4][2], Pxl16u* dst,
                                                    int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                    int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_16u_C3R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, const double srcQuad[4][2], Pxl16u* dst,
                                                    int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                    int interpolation);
/* Corners may lie between pixels, as they are doubles, while the regions are given apart from
   them. Moving a corner changes the map; changing a region does not. */
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_16u_C4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, const double srcQuad[4][2], Pxl16u* dst,
                                                    int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                    int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_16u_AC4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep,
                                                     PxliRegion srcRoi, const double srcQuad[4][2], Pxl16u* dst,
                                                     int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                     int interpolation);
/* No three corners of a quadrangle may lie on one line. The eight equations then have no single
   solution that can be inverted, as when (0, 0), (50, 0) and (100, 0) are all corners of one side. */
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_16u_P3R(const Pxl16u* const src[3], PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, const double srcQuad[4][2], Pxl16u* const dst[3],
                                                    int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                    int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_16u_P4R(const Pxl16u* const src[4], PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, const double srcQuad[4][2], Pxl16u* const dst[4],
                                                    int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                    int interpolation);
/* If both quadrangles are the same, the map moves nothing, which makes a simple test for a change
   in this family. */
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_32f_C1R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, const double srcQuad[4][2], Pxl32f* dst,
                                                    int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                    int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_32f_C3R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, const double srcQuad[4][2], Pxl32f* dst,
                                                    int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                    int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_32f_C4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, const double srcQuad[4][2], Pxl32f* dst,
                                                    int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                    int interpolation);
/* To warp many pictures with the same corners, the map can be found once: for a source quadrangle
   that is an upright region, pxliGetPerspectiveTransform gives the matrix that the forward family
   takes. */
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_32f_AC4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep,
                                                     PxliRegion srcRoi, const double srcQuad[4][2], Pxl32f* dst,
                                                     int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                     int interpolation);
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_32f_P3R(const Pxl32f* const src[3], PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, const double srcQuad[4][2], Pxl32f* const dst[3],
                                                    int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                    int interpolation);
/* Here, too, the four stands for planes in src and dst, but for corners in srcQuad and dstQuad. */
PxlResult PXLI_CALL pxliWarpPerspectiveQuad_32f_P4R(const Pxl32f* const src[4], PxliRoiSize srcSize, int srcStep,
                                                    PxliRegion srcRoi, const double srcQuad[4][2], Pxl32f* const dst[4],
                                                    int dstStep, PxliRegion dstRoi, const double dstQuad[4][2],
                                                    int interpolation);

/* Where the corners of a region go, and the smallest upright rectangle around them (its first and its last corner). */
PxlResult PXLI_CALL pxliGetPerspectiveQuad(PxliRegion srcRoi, double quad[4][2], const double coeffs[3][3]);
/* bound[0] has the smallest x and y, bound[1] the largest. Corners at (0, 0), (10, 5), (8, 12) and
   (-2, 7) give (-2, 0) and (10, 12). These are centres, so an image that holds them all is 10 + 2
   + 1 = 13 wide and 13 high. Four corners speak for the whole region only while w keeps one sign
   in it, for then straight edges stay straight and the inside stays inside. */
PxlResult PXLI_CALL pxliGetPerspectiveBound(PxliRegion srcRoi, double bound[2][2], const double coeffs[3][3]);

/* The map that carries the corners of a region to those of a quadrangle. */
PxlResult PXLI_CALL pxliGetPerspectiveTransform(PxliRegion srcRoi, const double quad[4][2], double coeffs[3][3]);

/* The functions that take a region and a map expect the map from source to destination. A matrix
   made for the Back family has to be inverted before it goes to pxliGetPerspectiveQuad or
   pxliGetPerspectiveBound. */
PXLI_END_DECLS

#endif
