/* How far an image is from a template, for every place of the template on it: the sum of the squared differences. Norm
 * divides it by the norms of the template and of the part of the image under it; a copy of the template gives 0. Where
 * that part is black, Norm multiplies the sum by 2^23 instead.
 *
 * Full has a result for every place where template and image share a pixel, (srcSize.width + tplSize.width - 1) x
 * (srcSize.height + tplSize.height - 1) of them. Same has one for each pixel of the image, on which pixel
 * (tplSize.width / 2, tplSize.height / 2) of the template lies. Valid has those where the template lies on the image as
 * a whole. Beyond the image there are zeros. Sfs rounds results / 2^scaleFactor. */
#ifndef PXLI_MATCH_SQR_DISTANCE_H
#define PXLI_MATCH_SQR_DISTANCE_H

#include "pxli/types.h"

/* None of the functions is given the size of dst, so the caller has to work it out from the shape
   and allocate enough. For an image of 640 x 480 and a template of 16 x 16, Full writes 655 x 495
   results, Same 640 x 480 and Valid 625 x 465. A dst made for Valid is therefore too small for the
   other two. */
PXLI_BEGIN_DECLS

/* Full, normalised. */
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
/* The number of channels stands only in the name. The pixel pointers have the same type as in the
   one-channel function, so the compiler accepts an image with the wrong number of channels, and
   its values are then paired wrongly. */
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
/* Full moves a match by the template's size less one. A copy of the template whose top left pixel
   is (x, y) in the image gives its 0 at (x + tplSize.width - 1, y + tplSize.height - 1). With a
   template of 16 x 16, a copy at (100, 50) is found at (115, 65). */
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
/* The arguments have the same types as those of pxliSqrDistanceFull_Norm_32f_C4R, so calling one
   in place of the other compiles, and only the results can show it. */
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
/* Zeros beyond the image count in the sum but add nothing to the norm of the part. With a template
   of one row, 3 4, and an image that begins 3 4, the first place has the part 0 3: the sum is 9 +
   1 = 10, the norms are 5 and 3, and the result is 10 / 15, about 0.67. The next place has the
   part 3 4 and gives 0. */
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_8u32f_C3R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
/* At the corners of Full only one pixel of the image lies under the template. If that pixel is
   black, the whole part is black and the factor 2^23 applies, even when the rest of the image is
   bright. For the template 3 4 the sum is then 25 and the result 25 * 8388608 = 209715200. Code
   that looks for the largest result, or scales results for display, has to expect such values at
   the border. */
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_8u32f_C4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_8u32f_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                        int dstStep);
/* With signed pixels the part counts as black when its values are 0, not when they are -128,
   because it is the norm that becomes 0. Values of opposite sign also raise the upper end: the
   template 3 4 over -3 -4 gives a sum of 36 + 64 = 100 and norms of 5 and 5, so the result is 4.
   Pixels that are never negative stay at 2 or below when both norms are equal. */
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_8s32f_C1R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_8s32f_C3R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_8s32f_C4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_8s32f_AC4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                        int dstStep);
/* Multiplying image and template by the same factor leaves the normalised result as it is, so a
   threshold found on small values also holds for 16-bit data. The template 3 4 over 4 3 gives 2 /
   25 = 0.08, and 768 1024 over 1024 768 gives 131072 / 1638400 = 0.08 as well. Over a black part
   this does not hold, since there the sum itself is scaled. */
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_16u32f_C3R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_16u32f_C4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_16u32f_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl32f* dst, int dstStep);
/* Normalised results are mostly small fractions, so a scaleFactor of 0 leaves hardly any steps
   between them. A negative one multiplies: with -6 a result of 0.08 becomes 5.12 and is stored as
   5, and 0.5 becomes 32. Pxl8u ends at 255, so with -6 results of 4 and more no longer fit, and
   those over black parts are far beyond that. */
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_8u_C1RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                       int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_8u_C3RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                       int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_8u_C4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                       int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliSqrDistanceFull_Norm_8u_AC4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                        int dstStep, int scaleFactor);

/* Same, normalised. */
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
/* The halves are integer divisions, so a template with an even width does not lie evenly about its
   pixel. A width of 5 covers 2 columns on either side, a width of 4 covers 2 to the left and 1 to
   the right. A copy of the template with its top left pixel at (x, y) gives its 0 at (x +
   tplSize.width / 2, y + tplSize.height / 2). */
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
/* Same is a cut-out of Full. Its result at column x is the one Full has at column x +
   tplSize.width - 1 - tplSize.width / 2, which is x + 1 for a width of 4 and x + 2 for a width of
   5. Rows follow the height in the same way. */
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
/* Results near the border are drawn away from 0 by the zeros beyond the image, even if the image
   is uniform. With the template 10 10 over an image of 10s, the first place has the part 0 10: the
   sum is 100, the norms are about 14.14 and 10, and the result is about 0.71. The places further
   in give 0. */
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_8u32f_C3R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_8u32f_C4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_8u32f_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                        int dstStep);
/* The image ends where srcSize says. If src points into a larger image, the pixels around the
   region are not used; the template meets zeros there. To have the real neighbours count, pass a
   region larger by the template's overhang and use the inner results. */
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_8s32f_C1R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_8s32f_C3R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_8s32f_C4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_8s32f_AC4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                        int dstStep);
/* Norm evens out a common scale but not a difference in brightness between image and template. If
   the part is k times the template, the result is k + 1/k - 2: 0.5 for twice as bright, the same
   0.5 for half as bright, and 8.1 for ten times. So there is no fixed upper limit, and a good
   match in shape can still lie well above 0. */
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_16u32f_C3R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_16u32f_C4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_16u32f_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl32f* dst, int dstStep);
/* To keep results over black parts within Pxl8u, scaleFactor would have to be large: 209715200 /
   2^20 = 200. All ordinary results then round to 0 and look like perfect matches, so one
   scaleFactor cannot serve both kinds. */
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_8u_C1RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                       int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_8u_C3RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                       int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_8u_C4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                       int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliSqrDistanceSame_Norm_8u_AC4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                        int dstStep, int scaleFactor);

/* Valid, normalised. */
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
/* Valid has (srcSize.width - tplSize.width + 1) x (srcSize.height - tplSize.height + 1) results, a
   single one when both sizes are equal. A template wider or higher than the image has no place at
   all: a width of 10 on an image of 8 gives -1. Check this before allocating dst. */
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
/* No zeros from beyond the image enter here, so a result is found at the top left pixel of the
   place itself: a copy of the template at (100, 50) gives its 0 at (100, 50), with no shift to
   take off. */
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                        int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_8u32f_C3R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                        int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_8u32f_C4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                        int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_8u32f_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl32f* dst, int dstStep);
/* The step from nearly black to black is abrupt. The template 3 4 over 0 1 gives 18 / 5 = 3.6,
   while over 0 0 it gives 209715200. One pixel of noise in a dark area therefore decides between
   an ordinary result and a huge one. */
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_8s32f_C1R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                        int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_8s32f_C3R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                        int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_8s32f_C4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                        int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_8s32f_AC4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_16u32f_C3R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_16u32f_C4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_16u32f_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
/* The best match is the smallest value, and rounding can make several places share it. With a
   scaleFactor of -6 every result below about 0.0078 becomes 0, so a 0 in dst does not prove an
   exact copy. */
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_8u_C1RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                        int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_8u_C3RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                        int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_8u_C4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                        int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliSqrDistanceValid_Norm_8u_AC4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                         int dstStep, int scaleFactor);

/* All of these for one channel. algorithm is a shape, or that and algNormScaled (Norm). */
PxlResult PXLI_CALL pxliSqrDistanceNormGetBufferSize(PxliRoiSize srcSize, PxliRoiSize tplSize, PxliAlgFlags algorithm,
                                                     int* bufferSize);
/* Call pxliSqrDistanceNormGetBufferSize first, with the same sizes and the same algorithm, and
   pass a buffer of at least that size. It takes no pixel type, so the one size goes for each of
   the functions below. Without algNormScaled the result is the plain sum, and neither the norms
   nor the factor 2^23 come in: the template 3 4 over 4 3 gives 2, with the flag 0.08. */
PxlResult PXLI_CALL pxliSqrDistanceNorm_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize, const Pxl32f* tpl,
                                                int tplStep, PxliRoiSize tplSize, Pxl32f* dst, int dstStep,
                                                PxliAlgFlags algorithm, Pxl8u* buffer);
/* Plain sums of 16-bit pixels grow fast: a single difference of 65535 already adds 4294836225, and
   two of them exceed 32 bits. A Pxl32f keeps about 24 bits, so large sums are rounded and places
   that differ slightly can come out equal. */
PxlResult PXLI_CALL pxliSqrDistanceNorm_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                   const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                   int dstStep, PxliAlgFlags algorithm, Pxl8u* buffer);
/* One pixel adds at most 255 * 255 = 65025 to the plain sum. A template of 16 x 16 stays at or
   below 16646400, under 2^24, so a Pxl32f can hold each such sum exactly; from 17 x 17 on, with up
   to 18792225, it may not. */
PxlResult PXLI_CALL pxliSqrDistanceNorm_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize, const Pxl8u* tpl,
                                                  int tplStep, PxliRoiSize tplSize, Pxl32f* dst, int dstStep,
                                                  PxliAlgFlags algorithm, Pxl8u* buffer);
/* scaleFactor has to change along with algorithm. The plain sum of a 16 x 16 template reaches
   16646400 and needs a scaleFactor of 16 to fit, giving 254, whereas normalised results need a
   negative one to be told apart. Note that scaleFactor comes before algorithm here. */
PxlResult PXLI_CALL pxliSqrDistanceNorm_8u_C1RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize, const Pxl8u* tpl,
                                                  int tplStep, PxliRoiSize tplSize, Pxl8u* dst, int dstStep,
                                                  int scaleFactor, PxliAlgFlags algorithm, Pxl8u* buffer);

/* Closes PXLI_BEGIN_DECLS; new declarations belong above this line, so that they are wrapped like
   the others. */
PXLI_END_DECLS

#endif
