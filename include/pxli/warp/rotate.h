/* Rotations, counterclockwise and in degrees. What holds for affine warps holds for them, too. */
#ifndef PXLI_WARP_ROTATE_H
#define PXLI_WARP_ROTATE_H

#include "pxli/types.h"

/* Turns a region of one image into a region of another, by an angle and either a shift or a
   centre. The two families do the same work: turning about a centre equals turning about the first
   pixel and then shifting by what pxliGetRotateShift gives for that centre. The helpers at the end
   touch no pixels; they tell beforehand where a region will land and which shift is needed, so
   they are called before the rotation, with the same angle. pxliAddRotateShift adds to the values
   its pointers lead to, so these must be set before the call. */
PXLI_BEGIN_DECLS

/* About the first pixel of the image, and then shifted. Quarter turns with whole shifts only move pixels. */
PxlResult PXLI_CALL pxliRotate_8u_C1R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, Pxl8u* dst,
                                      int dstStep, PxliRegion dstRoi, double angle, double xShift, double yShift,
                                      int interpolation);
/* The shift comes after the turn and so runs along the axes of the destination, whatever the
   angle. With 180 degrees and a shift of (10, 0), the point (3, 2) first goes to (-3, -2) and then
   to (7, -2). */
PxlResult PXLI_CALL pxliRotate_8u_C3R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, Pxl8u* dst,
                                      int dstStep, PxliRegion dstRoi, double angle, double xShift, double yShift,
                                      int interpolation);
/* Without a shift, much of the picture may land at negative positions. Half a turn of a 640 by 480
   image sends its last pixel from (639, 479) to (-639, -479); a shift of (639, 479) brings that
   pixel to (0, 0) and the first one to (639, 479). */
PxlResult PXLI_CALL pxliRotate_8u_C4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, Pxl8u* dst,
                                      int dstStep, PxliRegion dstRoi, double angle, double xShift, double yShift,
                                      int interpolation);
/* Takes the same parameter types as the C4 call, so a mix-up of the two compiles without a
   complaint. */
PxlResult PXLI_CALL pxliRotate_8u_AC4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl8u* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                       double yShift, int interpolation);
/* The source comes with the size of its whole image, but the destination only with a region.
   Nothing here tells the function how large the destination is, so the caller must make sure that
   dstRoi lies within it. */
PxlResult PXLI_CALL pxliRotate_8u_P3R(const Pxl8u* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl8u* const dst[3], int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                      double yShift, int interpolation);
/* Both arrays need four plane pointers. The compiler takes a shorter array just as well, since an
   array parameter is only a pointer. */
PxlResult PXLI_CALL pxliRotate_8u_P4R(const Pxl8u* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                      Pxl8u* const dst[4], int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                      double yShift, int interpolation);
/* Whole shifts matter for the quarter turns that only move pixels. With 90 degrees and a shift of
   0.5, the positions fall between pixels, and an interpolation such as the linear one mixes
   neighbours and softens the picture. */
PxlResult PXLI_CALL pxliRotate_16u_C1R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl16u* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                       double yShift, int interpolation);
/* The pivot is the first pixel of the image and not of srcRoi. Choosing another source region
   changes which pixels take part, but not where a given pixel goes, so a picture can be turned in
   pieces with the same angle and shift. */
PxlResult PXLI_CALL pxliRotate_16u_C3R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl16u* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                       double yShift, int interpolation);
/* Angles are in degrees, unlike those of the C maths functions. Passing pi / 2 for a quarter turn
   would turn the picture by about 1.57 degrees. */
PxlResult PXLI_CALL pxliRotate_16u_C4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl16u* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                       double yShift, int interpolation);
PxlResult PXLI_CALL pxliRotate_16u_AC4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                        Pxl16u* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                        double yShift, int interpolation);
/* The const in front of the source planes' type matters to callers in C: an array of pointers to
   writable pixels does not convert to this parameter by itself as it does in C++, and needs a
   cast. The dst array needs none. */
PxlResult PXLI_CALL pxliRotate_16u_P3R(const Pxl16u* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl16u* const dst[3], int dstStep, PxliRegion dstRoi, double angle,
                                       double xShift, double yShift, int interpolation);
/* The planes share their size, steps and regions, so all four must be laid out alike. */
PxlResult PXLI_CALL pxliRotate_16u_P4R(const Pxl16u* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl16u* const dst[4], int dstStep, PxliRegion dstRoi, double angle,
                                       double xShift, double yShift, int interpolation);
/* Each turn by an odd angle interpolates anew and loses detail. Ten turns of 9 degrees about the
   same point are better summed up and done as one of 90, which can simply move the pixels. */
PxlResult PXLI_CALL pxliRotate_32f_C1R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl32f* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                       double yShift, int interpolation);
/* A negative angle turns clockwise. Turning by 30 and then by -30 degrees brings the positions
   back, but not the exact pixels, because they have been interpolated twice. */
PxlResult PXLI_CALL pxliRotate_32f_C3R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl32f* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                       double yShift, int interpolation);
PxlResult PXLI_CALL pxliRotate_32f_C4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl32f* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                       double yShift, int interpolation);
PxlResult PXLI_CALL pxliRotate_32f_AC4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                        Pxl32f* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                        double yShift, int interpolation);
/* The two regions are independent of each other and need not have the same size; a turned region
   usually needs a larger one to be seen whole. pxliGetRotateBound tells how large. */
PxlResult PXLI_CALL pxliRotate_32f_P3R(const Pxl32f* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl32f* const dst[3], int dstStep, PxliRegion dstRoi, double angle,
                                       double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliRotate_32f_P4R(const Pxl32f* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl32f* const dst[4], int dstStep, PxliRegion dstRoi, double angle,
                                       double xShift, double yShift, int interpolation);
/* Only the pixels change their type here. Angle and shift are doubles in every variant, so the
   same values can be used for pictures of different types and give the same geometry. */
PxlResult PXLI_CALL pxliRotate_64f_C1R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl64f* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                       double yShift, int interpolation);
PxlResult PXLI_CALL pxliRotate_64f_C3R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl64f* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                       double yShift, int interpolation);
PxlResult PXLI_CALL pxliRotate_64f_C4R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl64f* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                       double yShift, int interpolation);
PxlResult PXLI_CALL pxliRotate_64f_AC4R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                        Pxl64f* dst, int dstStep, PxliRegion dstRoi, double angle, double xShift,
                                        double yShift, int interpolation);
PxlResult PXLI_CALL pxliRotate_64f_P3R(const Pxl64f* const src[3], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl64f* const dst[3], int dstStep, PxliRegion dstRoi, double angle,
                                       double xShift, double yShift, int interpolation);
PxlResult PXLI_CALL pxliRotate_64f_P4R(const Pxl64f* const src[4], PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                       Pxl64f* const dst[4], int dstStep, PxliRegion dstRoi, double angle,
                                       double xShift, double yShift, int interpolation);

/* About any point. */
PxlResult PXLI_CALL pxliRotateCenter_8u_C1R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                            Pxl8u* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                            double yCenter, int interpolation);
/* The last two doubles are a centre here and a shift in pxliRotate. The parameter types of both
   families are the same, so exchanging the functions compiles but moves the picture elsewhere. */
PxlResult PXLI_CALL pxliRotateCenter_8u_C3R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                            Pxl8u* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                            double yCenter, int interpolation);
/* The centre is the one point that stays where it is, unless the angle is a multiple of 360
   degrees and every point does. It has the same coordinates in the source and in the destination. */
PxlResult PXLI_CALL pxliRotateCenter_8u_C4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                            Pxl8u* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                            double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_8u_AC4R(const Pxl8u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                             Pxl8u* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                             double yCenter, int interpolation);
/* One centre holds for the three planes, which keeps them aligned with each other. */
PxlResult PXLI_CALL pxliRotateCenter_8u_P3R(const Pxl8u* const src[3], PxliRoiSize srcSize, int srcStep,
                                            PxliRegion srcRoi, Pxl8u* const dst[3], int dstStep, PxliRegion dstRoi,
                                            double angle, double xCenter, double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_8u_P4R(const Pxl8u* const src[4], PxliRoiSize srcSize, int srcStep,
                                            PxliRegion srcRoi, Pxl8u* const dst[4], int dstStep, PxliRegion dstRoi,
                                            double angle, double xCenter, double yCenter, int interpolation);
/* As pixels are counted from 0, the middle of an image 640 pixels wide and 480 high is at (319.5,
   239.5) and not at (320, 240). Half a turn about the former maps column 0 to 639; about the
   latter it would go to 640, just outside. */
PxlResult PXLI_CALL pxliRotateCenter_16u_C1R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                             Pxl16u* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                             double yCenter, int interpolation);
/* A centre between pixels can still amount to a whole shift. For a quarter turn about (319.5,
   239.5), the matching shift is made of the sum and the difference of the two numbers, 559 and 80.
   About (319.5, 239) they would be 558.5 and 80.5, and pixels would no longer fall on pixels. */
PxlResult PXLI_CALL pxliRotateCenter_16u_C3R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                             Pxl16u* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                             double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_16u_C4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                             Pxl16u* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                             double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_16u_AC4R(const Pxl16u* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              Pxl16u* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                              double yCenter, int interpolation);
/* The centre need not lie on a pixel or even within the image; a far one moves the picture along a
   wide arc as it turns. */
PxlResult PXLI_CALL pxliRotateCenter_16u_P3R(const Pxl16u* const src[3], PxliRoiSize srcSize, int srcStep,
                                             PxliRegion srcRoi, Pxl16u* const dst[3], int dstStep, PxliRegion dstRoi,
                                             double angle, double xCenter, double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_16u_P4R(const Pxl16u* const src[4], PxliRoiSize srcSize, int srcStep,
                                             PxliRegion srcRoi, Pxl16u* const dst[4], int dstStep, PxliRegion dstRoi,
                                             double angle, double xCenter, double yCenter, int interpolation);
/* There is no shift besides the centre. To have both, set the shift wanted, let pxliAddRotateShift
   add that of the centre, and call pxliRotate with the sum. For 180 degrees about (10, 20) it adds
   (20, 40), so (3, 4) becomes (23, 44). */
PxlResult PXLI_CALL pxliRotateCenter_32f_C1R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                             Pxl32f* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                             double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_32f_C3R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                             Pxl32f* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                             double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_32f_C4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                             Pxl32f* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                             double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_32f_AC4R(const Pxl32f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              Pxl32f* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                              double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_32f_P3R(const Pxl32f* const src[3], PxliRoiSize srcSize, int srcStep,
                                             PxliRegion srcRoi, Pxl32f* const dst[3], int dstStep, PxliRegion dstRoi,
                                             double angle, double xCenter, double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_32f_P4R(const Pxl32f* const src[4], PxliRoiSize srcSize, int srcStep,
                                             PxliRegion srcRoi, Pxl32f* const dst[4], int dstStep, PxliRegion dstRoi,
                                             double angle, double xCenter, double yCenter, int interpolation);
/* Even with 64-bit pixels, a centre given as a float is only widened to double and gains no
   accuracy, so it is best computed in double from the start. */
PxlResult PXLI_CALL pxliRotateCenter_64f_C1R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                             Pxl64f* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                             double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_64f_C3R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                             Pxl64f* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                             double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_64f_C4R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                             Pxl64f* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                             double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_64f_AC4R(const Pxl64f* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi,
                                              Pxl64f* dst, int dstStep, PxliRegion dstRoi, double angle, double xCenter,
                                              double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_64f_P3R(const Pxl64f* const src[3], PxliRoiSize srcSize, int srcStep,
                                             PxliRegion srcRoi, Pxl64f* const dst[3], int dstStep, PxliRegion dstRoi,
                                             double angle, double xCenter, double yCenter, int interpolation);
PxlResult PXLI_CALL pxliRotateCenter_64f_P4R(const Pxl64f* const src[4], PxliRoiSize srcSize, int srcStep,
                                             PxliRegion srcRoi, Pxl64f* const dst[4], int dstStep, PxliRegion dstRoi,
                                             double angle, double xCenter, double yCenter, int interpolation);

/* Where the corners of a region go, and the smallest upright rectangle around them (its first and its last corner). */
PxlResult PXLI_CALL pxliGetRotateQuad(PxliRegion srcRoi, double quad[4][2], double angle, double xShift, double yShift);
/* The shift moves the bound without changing its size, so a fitting shift can be found by asking
   with a shift of zero first and then negating the first corner. If the bound runs from (-639,
   -479) to (0, 0), a shift of (639, 479) moves it to begin at (0, 0). At odd angles it is larger
   than the region: a square with sides of 100 needs about 141.4 each way at 45 degrees. */
PxlResult PXLI_CALL pxliGetRotateBound(PxliRegion srcRoi, double bound[2][2], double angle, double xShift,
                                       double yShift);

/* The shift after which a rotation leaves a point in its place. */
PxlResult PXLI_CALL pxliGetRotateShift(double xCenter, double yCenter, double angle, double* xShift, double* yShift);
/* Adds it to a shift. */
PxlResult PXLI_CALL pxliAddRotateShift(double xCenter, double yCenter, double angle, double* xShift, double* yShift);

/* Has to stay the counterpart of PXLI_BEGIN_DECLS above, behind the last declaration. */
PXLI_END_DECLS

#endif
