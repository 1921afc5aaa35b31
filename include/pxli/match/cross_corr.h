/* How much an image looks like a template, for every place of the template on it: the sum of the products of their
 * pixels.
 *
 * Norm divides it by the norms of the template and of the part of the image under it. NormLevel first takes the mean
 * off both, so that neither brightness nor contrast counts: a copy of the template gives 1, its negative -1. Black
 * parts, and for NormLevel those of one colour, give 0.
 *
 * Full has a result for every place where template and image share a pixel, (srcSize.width + tplSize.width - 1) x
 * (srcSize.height + tplSize.height - 1) of them. Same has one for each pixel of the image, on which pixel
 * (tplSize.width / 2, tplSize.height / 2) of the template lies. Valid has those where the template lies on the image as
 * a whole. Beyond the image there are zeros. Sfs rounds results / 2^scaleFactor: with -7, 0 to 1 becomes 0 to 128. */
#ifndef PXLI_MATCH_CROSS_CORR_H
#define PXLI_MATCH_CROSS_CORR_H

#include "pxli/types.h"

/* Scores every allowed place of a template on an image and writes one score per place into memory
   that the caller provides. Three shapes decide which places count, and so how large dst has to
   be, and three measures decide what is done with the sum of products. The functions with shape
   and measure in their names need nothing but the images. The last group takes both as flags and
   also needs a working buffer, whose size must be asked for first with the same sizes and flags.
   Steps are separate for image, template and result, as their rows may be padded differently. */
PXLI_BEGIN_DECLS

/* Full, normalised by the norms. */
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                   const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                   int dstStep);
/* There is no parameter for the number of channels: it is fixed by the name, while srcSize and
   tplSize count pixels. A row of 640 pixels with three 32-bit floats each takes 640 * 3 * 4 = 7680
   bytes before any padding, and srcStep must cover at least that. */
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                   const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                   int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                   const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                   int dstStep);
/* The parameters are the same as those of the C4 function, and the compiler accepts one in place
   of the other. The same is true of C1 and C3, so the name has to be checked against the layout of
   the pixels by hand. */
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                    const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                    int dstStep);
/* Unsigned pixels have no negative products, so the results lie between 0 and 1. A template 1, 2,
   2 has the norm 3. On pixels 2, 4, 4 with the norm 6 the sum is 2 + 8 + 8 = 18, and 18 / (3 * 6)
   = 1: twice the contrast changes nothing. */
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
/* At the edges the template keeps its whole norm, though only a part of it lies on the image. With
   a template 3, 4 in one row and an image that begins with 5, the first result has the 4 on the 5:
   4 * 5 / (5 * 5) = 0.8. */
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_8u32f_C3R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_8u32f_C4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_8u32f_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
/* With signed pixels the norms alone do not keep results above 0. A template 1, 2 on pixels -1, -2
   gives -5 / 5 = -1, so the range is -1 to 1 here, as it is for NormLevel. */
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_8s32f_C1R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_8s32f_C3R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_8s32f_C4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_8s32f_AC4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
/* One product can reach 65535 * 65535 = 4294836225, which just fits 32 unsigned bits, and the sum
   of two such products does not. Sums over 16-bit pixels therefore need a wider type than the
   pixels suggest, even for a template of two pixels. */
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_16u32f_C3R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_16u32f_C4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_16u32f_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
/* The result is a fraction, so an 8-bit dst needs a negative scaleFactor to hold more than 0 and
   1. With -7 a score of 0.8 becomes 102.4 and is stored as 102. With 0 the same score rounds to 1,
   and so does 0.6. */
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_8u_C1RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                     int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_8u_C3RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                     int dstStep, int scaleFactor);
/* With -8 the steps are finer, 1 / 256 in place of 1 / 128, but a perfect match becomes 256, one
   more than 8 bits can hold. That is why -7 is the largest scale at which the whole range from 0
   to 1 fits. */
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_8u_C4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                     int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrFull_Norm_8u_AC4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                      int dstStep, int scaleFactor);

/* Full, without the means. */
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
/* A template 1, 2, 3 without its mean is -1, 0, 1, and so are the pixels 11, 12, 13, which gives 2
   / 2 = 1. Norm gives only 74 / 77.95 = 0.949 for the same pair. On pixels 3, 2, 1 the result is
   -1 here, while Norm still gives 10 / 14 = 0.714. */
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl32f* dst, int dstStep);
/* The zeros beyond the image take part in the mean, so an edge can look like a match. A template
   3, 4 is -0.5, 0.5 without its mean. Where it hangs over the left edge of an image that begins
   with 5, it sees 0, 5, or -2.5, 2.5, and the result is 1. */
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_8u32f_C3R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_8u32f_C4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_8u32f_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
/* Taking 128 off unsigned pixels to make them signed leaves the inner results as they are: 100,
   130, 160 and -28, 2, 32 both become -30, 0, 30 without their mean. At the edges the results do
   change, since the zeros beyond the image are not moved along with the pixels. */
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_8s32f_C1R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_8s32f_C3R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_8s32f_C4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_8s32f_AC4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
/* Widening 8-bit images to 16 bits by a factor changes no score beyond rounding, since the factor
   appears in the sum and in the norms alike. The pixels 10, 20, 30 times 257 are 2570, 5140, 7710
   and match the same template equally well, and zeros beyond the edge stay zeros. */
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_16u32f_C3R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_16u32f_C4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_16u32f_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                            const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                            Pxl32f* dst, int dstStep);
/* Scores run from -1 to 1, but an unsigned dst has no place for those below 0: with -7 a score of
   -0.5 would be -64. Where negatives of the template have to be found, or told from places without
   likeness, the 8u32f function keeps the sign. */
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_8u_C1RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl8u* dst, int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_8u_C3RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl8u* dst, int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_8u_C4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl8u* dst, int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_8u_AC4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl8u* dst, int dstStep, int scaleFactor);
/* Double precision comes for NormLevel in the shapes Full and Valid, with one channel. Same can be
   cut out of this result: its column x is column x + tplSize.width - 1 - tplSize.width / 2 of
   Full, and rows go likewise. For a width of 5 that is x + 2, for a width of 4 it is x + 1. */
PxlResult PXLI_CALL pxliCrossCorrFull_NormLevel_64f_C1R(const Pxl64f* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl64f* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl64f* dst, int dstStep);

/* Same, normalised by the norms. */
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                   const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                   int dstStep);
/* The division drops the remainder, so a template of even width does not lie evenly about its
   pixel. With a width of 4 it covers columns x - 2 to x + 1, with a width of 5 columns x - 2 to x
   + 2. A change to this rule would move all results for even sizes by one pixel. */
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                   const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                   int dstStep);
/* A position in the result is not the corner of the template but the place of its middle pixel. If
   the best score for a template of 32 x 16 is at (100, 60), the template begins at (100 - 16, 60 -
   8) = (84, 52). Near the left or top edge this corner can be negative. */
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                   const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                   int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                    const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                    int dstStep);
/* Scores near the edge are not comparable with those inside. For a template 1, 2, 2 on an image of
   5s, the inner results are 25 / 25.98 = 0.962. The first one sees 0, 5, 5 and gives 20 / 21.21 =
   0.943, the last one sees 5, 5, 0 and gives 15 / 21.21 = 0.707. */
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_8u32f_C3R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_8u32f_C4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_8u32f_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
/* dst has the width and height of srcSize whatever the size of the template, so one result image
   can be used again for several templates on the same image. Full and Valid need a new size for
   each size of template. */
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_8s32f_C1R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_8s32f_C3R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_8s32f_C4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_8s32f_AC4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
/* Image and result have the same number of pixels but not of bytes: 640 pixels of 16 bits are 1280
   bytes, 640 floats are 2560. srcStep can therefore not be passed on as dstStep, even though the
   sizes agree. */
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_16u32f_C3R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_16u32f_C4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_16u32f_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
/* Here the result has both the size and the pixel type of the image, so it can be shown or masked
   like the image itself. At a scaleFactor of -7 the brightest value is 128 and not 255, which a
   threshold has to allow for. */
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_8u_C1RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                     int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_8u_C3RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                     int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_8u_C4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                     int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrSame_Norm_8u_AC4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                      int dstStep, int scaleFactor);

/* Same, without the means. */
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
/* A flat image gives 0 inside but not at the edges, where zeros lie beside its colour. A template
   1, 2, 3 on an image of 5s sees 0, 5, 5 at the first pixel, and the result is 5 / 5.77 = 0.866. A
   search for the highest score should leave out this border, or use Valid, which has none. */
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl32f* dst, int dstStep);
/* A template of one pixel is of no use here: what lies under it is a single pixel, and so of one
   colour, and every result is 0. Norm gives 1 for it on every pixel that is not black, as 7 * 9 /
   (7 * 9) shows, if the template is not black itself. */
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_8u32f_C3R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_8u32f_C4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_8u32f_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_8s32f_C1R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_8s32f_C3R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_8s32f_C4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_8s32f_AC4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
/* src and tpl have the same type, and so have their sizes, so a call with the two exchanged
   compiles. In this shape the mistake shows in the size of the result, which follows whatever is
   passed as srcSize. */
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_16u32f_C3R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_16u32f_C4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_16u32f_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                            const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                            Pxl32f* dst, int dstStep);
/* A threshold on the stored value covers a small range of scores. With -7 the value 102 stands for
   scores from about 0.793 to 0.801, since 101.5 / 128 and 102.5 / 128 are the limits of its
   rounding. Scores of 0.999 and 1 both become 128 and cannot be told apart. */
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_8u_C1RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl8u* dst, int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_8u_C3RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl8u* dst, int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_8u_C4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl8u* dst, int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrSame_NormLevel_8u_AC4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl8u* dst, int dstStep, int scaleFactor);

/* Valid, normalised by the norms. */
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                    const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                    int dstStep);
/* The result has (srcSize.width - tplSize.width + 1) x (srcSize.height - tplSize.height + 1)
   pixels: 609 x 465 for an image of 640 x 480 and a template of 32 x 16. Equal sizes leave a
   single result. A template larger than the image in either direction has no place at all, so the
   sizes are worth comparing before the call. */
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                    const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                    int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                    const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                    int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                     const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                     int dstStep);
/* pxliMalloc_32f_C1 with the size of the result gives a fitting dst, and its step is the dstStep
   to pass. For 609 results a row holds 2436 bytes, and as rows begin at multiples of 64 they lie
   at least 2496 bytes apart. */
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_8u32f_C3R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_8u32f_C4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_8u32f_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
/* These results are the inner part of Full, which begins tplSize.width - 1 columns and
   tplSize.height - 1 rows from its corner. With a template of 32 x 16, result (0, 0) here is
   result (31, 15) there, and (16, 8) in Same. */
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_8s32f_C1R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_8s32f_C3R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_8s32f_C4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                      int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_8s32f_AC4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
/* The number of products grows with both sizes. For 609 x 465 places and a template of 32 x 16 it
   is 283185 * 512, or about 145 million when each is taken directly. Halving both sides of image
   and template brings it down to about a sixteenth. */
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_16u32f_C3R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_16u32f_C4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                       int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_16u32f_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                        const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                        Pxl32f* dst, int dstStep);
/* The three shapes have the same parameters, and nothing but the name says how much is written.
   For an image of 640 x 480 and a template of 32 x 16 this one writes 283185 results, Same 307200
   and Full 332145. A dst measured for Valid is too small for the other two. */
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_8u_C1RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                      int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_8u_C3RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                      int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_8u_C4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                      const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                      int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrValid_Norm_8u_AC4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                       const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize, Pxl8u* dst,
                                                       int dstStep, int scaleFactor);

/* Valid, without the means. */
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl32f* dst, int dstStep);
/* A position in this result is the upper left corner of the template on the image, with nothing to
   take off. Two equal copies of the template in the image give two equal peaks, apart from
   rounding, so a search has to decide which of them it keeps. */
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_32f_C3R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl32f* dst, int dstStep);
/* No result here depends on what lies beyond the image, so a large image can be worked on in
   strips that overlap by tplSize.height - 1 rows. With 480 rows and a template of 16, rows 0 to
   247 give 233 results and rows 233 to 479 give 232, together the 465 of the whole. In Same and
   Full the cut would bring in zeros. */
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_32f_C4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_32f_AC4R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize,
                                                          const Pxl32f* tpl, int tplStep, PxliRoiSize tplSize,
                                                          Pxl32f* dst, int dstStep);
/* To search only a part of an image, src can point at the first pixel of that part, with srcSize
   as its size and srcStep still that of the whole image. Results then count from that pixel: with
   a part that begins at (100, 50), a best score at (7, 3) means (107, 53) in the image. */
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_8u32f_C3R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_8u32f_C4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_8u32f_AC4R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                            const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                            Pxl32f* dst, int dstStep);
/* Image and template must go through the same conversion to signed pixels only as far as contrast
   is concerned: a constant taken off one of them vanishes with its mean. A change of sign in one
   of them does not vanish and turns 1 into -1. */
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_8s32f_C1R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_8s32f_C3R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_8s32f_C4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_8s32f_AC4R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize,
                                                            const Pxl8s* tpl, int tplStep, PxliRoiSize tplSize,
                                                            Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                            const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                            Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_16u32f_C3R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                            const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                            Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_16u32f_C4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                            const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                            Pxl32f* dst, int dstStep);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_16u32f_AC4R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                             const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize,
                                                             Pxl32f* dst, int dstStep);
/* As every place has the template wholly on the image, a flat part gives 0 here and no score comes
   from an edge. A 0 in dst can still mean a flat part or plain lack of likeness, and rounding with
   -7 adds scores below about 0.004 to these. */
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_8u_C1RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl8u* dst, int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_8u_C3RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl8u* dst, int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_8u_C4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                           const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                           Pxl8u* dst, int dstStep, int scaleFactor);
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_8u_AC4RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize,
                                                            const Pxl8u* tpl, int tplStep, PxliRoiSize tplSize,
                                                            Pxl8u* dst, int dstStep, int scaleFactor);
/* Pixels, template and results are all doubles, so a row of dst takes twice the bytes of the 32f
   result: 609 results are 4872 bytes. The gain counts most where a small contrast sits on a large
   mean, since taking the mean off then leaves few of the digits. */
PxlResult PXLI_CALL pxliCrossCorrValid_NormLevel_64f_C1R(const Pxl64f* src, int srcStep, PxliRoiSize srcSize,
                                                         const Pxl64f* tpl, int tplStep, PxliRoiSize tplSize,
                                                         Pxl64f* dst, int dstStep);

/* The products as they are. */
PxlResult PXLI_CALL pxliCrossCorrValid_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize, const Pxl32f* tpl,
                                               int tplStep, PxliRoiSize tplSize, Pxl32f* dst, int dstStep);
/* The highest sum is not the best match. A template 1, 2, 3 gives 14 on its own copy but 60 on a
   flat 10, 10, 10. One product is at most 65025, so up to 258 pixels of template the sum stays
   below 2^24, where a float still holds every whole number. A template of 17 x 17 can go beyond
   that. */
PxlResult PXLI_CALL pxliCrossCorrValid_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize, const Pxl8u* tpl,
                                                 int tplStep, PxliRoiSize tplSize, Pxl32f* dst, int dstStep);
/* Products lie between -16256 and 16384, so bright and dark areas can cancel out, and a sum near 0
   does not mean a black image. Templates of up to 1024 pixels keep the sum within 2^24, which a
   float holds without rounding. */
PxlResult PXLI_CALL pxliCrossCorrValid_8s32f_C1R(const Pxl8s* src, int srcStep, PxliRoiSize srcSize, const Pxl8s* tpl,
                                                 int tplStep, PxliRoiSize tplSize, Pxl32f* dst, int dstStep);
/* A single product of two large pixels already needs more than the 24 bits of precision a float
   has, so the stored sums are rounded for bright images. Tests should allow for a relative
   difference and not compare whole numbers. */
PxlResult PXLI_CALL pxliCrossCorrValid_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize,
                                                  const Pxl16u* tpl, int tplStep, PxliRoiSize tplSize, Pxl32f* dst,
                                                  int dstStep);

/* All of these for one channel. algorithm is a shape, or that and one of algNormScaled (Norm) and algNormZeroMean
 * (NormLevel). With algFft added, NormLevel uses transforms for narrow images, too: last bits may differ. */
PxlResult PXLI_CALL pxliCrossCorrNormGetBufferSize(PxliRoiSize srcSize, PxliRoiSize tplSize, PxliAlgFlags algorithm,
                                                   int* bufferSize);
/* The buffer comes from pxliCrossCorrNormGetBufferSize, called before with the same srcSize,
   tplSize and algorithm, since a different shape or measure may need a different size. That call
   is not told the pixel type, so its answer serves all four functions of this group. With a shape
   alone as algorithm the sums are left as they are, which is the way to get them for Full and
   Same. */
PxlResult PXLI_CALL pxliCrossCorrNorm_32f_C1R(const Pxl32f* src, int srcStep, PxliRoiSize srcSize, const Pxl32f* tpl,
                                              int tplStep, PxliRoiSize tplSize, Pxl32f* dst, int dstStep,
                                              PxliAlgFlags algorithm, Pxl8u* buffer);
/* The buffer is written to, so calls that run at the same time each need their own, while calls
   that follow one another can share one that is large enough for the largest. dst depends on the
   shape in algorithm: changing that flag means measuring dst anew as well as the buffer. */
PxlResult PXLI_CALL pxliCrossCorrNorm_16u32f_C1R(const Pxl16u* src, int srcStep, PxliRoiSize srcSize, const Pxl16u* tpl,
                                                 int tplStep, PxliRoiSize tplSize, Pxl32f* dst, int dstStep,
                                                 PxliAlgFlags algorithm, Pxl8u* buffer);
/* As algFft may change the last bits, a copy of the template need not give exactly 1. A check for
   a perfect match should accept a small distance from 1, and results of runs with and without the
   flag should be compared in the same way. */
PxlResult PXLI_CALL pxliCrossCorrNorm_8u32f_C1R(const Pxl8u* src, int srcStep, PxliRoiSize srcSize, const Pxl8u* tpl,
                                                int tplStep, PxliRoiSize tplSize, Pxl32f* dst, int dstStep,
                                                PxliAlgFlags algorithm, Pxl8u* buffer);
/* The right scaleFactor depends on algorithm. Norm wants -7, but plain sums have to be made
   smaller: a template of 32 x 16 can reach 512 * 65025 = 33292800, and it takes a factor of 17 to
   bring that to 254, while 16 would leave 508. When the flags change, this number has to change
   with them. */
PxlResult PXLI_CALL pxliCrossCorrNorm_8u_C1RSfs(const Pxl8u* src, int srcStep, PxliRoiSize srcSize, const Pxl8u* tpl,
                                                int tplStep, PxliRoiSize tplSize, Pxl8u* dst, int dstStep,
                                                int scaleFactor, PxliAlgFlags algorithm, Pxl8u* buffer);

/* Closes what PXLI_BEGIN_DECLS has opened, so new declarations belong above this line. */
PXLI_END_DECLS

#endif
