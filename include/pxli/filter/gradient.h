/* Gradients: the derivatives gx along the rows of an image and gy down its columns, their magnitude, and the angle
 * atan2(gy, gx). Every output may be null. Of three channels, the one with the strongest gradient counts.
 * Borders are constant, replicated or in memory. The border value of the C3C1R functions must not be null, even where
 * it is not used. */
#ifndef PXLI_FILTER_GRADIENT_H
#define PXLI_FILTER_GRADIENT_H

#include "pxli/types.h"

/* Computes the first derivatives of images with three operators, Sobel, Scharr and Prewitt, for
   sources of one or three channels and of 8u, 16s, 16u or 32f pixels. A caller asks the size
   function of the family for the bytes of scratch memory, provides them, and passes that buffer
   with source, region, mask, norm and border to a gradient function, which fills up to four images
   of one channel. The Sobel filter functions go the same way but write one image, the magnitude.
   Code that swaps operators must mind gx: Scharr's has the opposite sign to Sobel's and Prewitt's. */
PXLI_BEGIN_DECLS

/* gx = left columns minus right ones, gy = rows below minus rows above, weighted 1 2 1, or with 5 x 5 pixels. */
PxlResult PXLI_CALL pxliGradientVectorSobel_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* gx, int gxStep, Pxl16s* gy,
                                                      int gyStep, Pxl16s* magnitude, int magnitudeStep, Pxl32f* angle,
                                                      int angleStep, PxliRoiSize roiSize, PxliMaskCode mask,
                                                      PxlNormKind normType, PxliBorderKind borderType,
                                                      Pxl8u borderValue, Pxl8u* buffer);
/* The outputs are 32f because the sums leave the range of 16s: two pixels differ by up to 65535,
   and the weights 1 2 1 let gx reach 4 * 65535 = 262140 with 3 x 3 pixels. A 32f holds integers
   exactly up to 2^24, so such a sum loses nothing. */
PxlResult PXLI_CALL pxliGradientVectorSobel_16s32f_C1R(const Pxl16s* src, int srcStep, Pxl32f* gx, int gxStep,
                                                       Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                       Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                       PxliMaskCode mask, PxlNormKind normType,
                                                       PxliBorderKind borderType, Pxl16s borderValue, Pxl8u* buffer);
/* gx and gy are signed although the source is not; the sign tells on which side of an edge the
   brighter pixels lie. Three equal rows of 1000 2000 3000 give gx = 4 * (1000 - 3000) = -8000 with
   3 x 3 pixels. */
PxlResult PXLI_CALL pxliGradientVectorSobel_16u32f_C1R(const Pxl16u* src, int srcStep, Pxl32f* gx, int gxStep,
                                                       Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                       Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                       PxliMaskCode mask, PxlNormKind normType,
                                                       PxliBorderKind borderType, Pxl16u borderValue, Pxl8u* buffer);
/* Source and outputs share one type, so the name gives it once. The weights are not divided by
   their sum: pixels from 0 to 1 give a gx from -4 to 4 with 3 x 3 pixels, and a threshold must be
   chosen for the range of the source. */
PxlResult PXLI_CALL pxliGradientVectorSobel_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* gx, int gxStep, Pxl32f* gy,
                                                    int gyStep, Pxl32f* magnitude, int magnitudeStep, Pxl32f* angle,
                                                    int angleStep, PxliRoiSize roiSize, PxliMaskCode mask,
                                                    PxlNormKind normType, PxliBorderKind borderType, Pxl32f borderValue,
                                                    Pxl8u* buffer);
/* One channel wins at each pixel, and nothing is summed or averaged over the channels. If their
   gradients have the strengths 40, 90 and 10, the second channel counts. With 3 x 3 pixels, gx of
   an 8u source is at most 4 * 255 = 1020, which fits 16s. */
PxlResult PXLI_CALL pxliGradientVectorSobel_8u16s_C3C1R(const Pxl8u* src, int srcStep, Pxl16s* gx, int gxStep,
                                                        Pxl16s* gy, int gyStep, Pxl16s* magnitude, int magnitudeStep,
                                                        Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                        PxliMaskCode mask, PxlNormKind normType,
                                                        PxliBorderKind borderType, const Pxl8u* borderValue,
                                                        Pxl8u* buffer);
/* borderValue is a pointer here because a border pixel has three channels, while the C1R functions
   take their single value directly. */
PxlResult PXLI_CALL pxliGradientVectorSobel_16s32f_C3C1R(const Pxl16s* src, int srcStep, Pxl32f* gx, int gxStep,
                                                         Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                         Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                         PxliMaskCode mask, PxlNormKind normType,
                                                         PxliBorderKind borderType, const Pxl16s* borderValue,
                                                         Pxl8u* buffer);
/* The winning channel can change from one pixel to the next, so neighbouring values of gx may stem
   from different channels. Where one channel has gx = 500 and another -510, with gy = 0, the
   result is -510; if the first rises to 520 at the next pixel, the sign flips. */
PxlResult PXLI_CALL pxliGradientVectorSobel_16u32f_C3C1R(const Pxl16u* src, int srcStep, Pxl32f* gx, int gxStep,
                                                         Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                         Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                         PxliMaskCode mask, PxlNormKind normType,
                                                         PxliBorderKind borderType, const Pxl16u* borderValue,
                                                         Pxl8u* buffer);
/* normType sets how gx and gy combine into the magnitude. For gx = -60 and gy = 80 the sum of the
   absolute values is 140 but the Euclidean length is 100, so a threshold tuned for one norm does
   not suit another. */
PxlResult PXLI_CALL pxliGradientVectorSobel_32f_C3C1R(const Pxl32f* src, int srcStep, Pxl32f* gx, int gxStep,
                                                      Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                      Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                      PxliMaskCode mask, PxlNormKind normType,
                                                      PxliBorderKind borderType, const Pxl32f* borderValue,
                                                      Pxl8u* buffer);

/* gx = the right column minus the left one, gy = the row below minus the row above, weighted 3 10 3. */
PxlResult PXLI_CALL pxliGradientVectorScharr_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* gx, int gxStep,
                                                       Pxl16s* gy, int gyStep, Pxl16s* magnitude, int magnitudeStep,
                                                       Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                       PxliMaskCode mask, PxlNormKind normType,
                                                       PxliBorderKind borderType, Pxl8u borderValue, Pxl8u* buffer);
/* The weights 3 10 3 add up to 16, so gx can reach 16 * 65535 = 1048560. That is far beyond 16s
   but still below 2^24, hence exact in 32f. */
PxlResult PXLI_CALL pxliGradientVectorScharr_16s32f_C1R(const Pxl16s* src, int srcStep, Pxl32f* gx, int gxStep,
                                                        Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                        Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                        PxliMaskCode mask, PxlNormKind normType,
                                                        PxliBorderKind borderType, Pxl16s borderValue, Pxl8u* buffer);
/* Neither thresholds nor angles carry over from Sobel. Rows of 1000 2000 3000 give gx = 16 * (3000
   - 1000) = 32000 here, against -8000 from Sobel's 3 x 3 pixels: four times as large and of the
   other sign. */
PxlResult PXLI_CALL pxliGradientVectorScharr_16u32f_C1R(const Pxl16u* src, int srcStep, Pxl32f* gx, int gxStep,
                                                        Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                        Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                        PxliMaskCode mask, PxlNormKind normType,
                                                        PxliBorderKind borderType, Pxl16u borderValue, Pxl8u* buffer);
/* With these signs the angle points towards the brighter pixels, with y running down the image.
   Brighter to the right gives atan2(0, positive) = 0, brighter below gives atan2(positive, 0) = pi
   / 2. */
PxlResult PXLI_CALL pxliGradientVectorScharr_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* gx, int gxStep, Pxl32f* gy,
                                                     int gyStep, Pxl32f* magnitude, int magnitudeStep, Pxl32f* angle,
                                                     int angleStep, PxliRoiSize roiSize, PxliMaskCode mask,
                                                     PxlNormKind normType, PxliBorderKind borderType,
                                                     Pxl32f borderValue, Pxl8u* buffer);
/* 16s is wide enough for an 8u source: gx and gy are at most 16 * 255 = 4080 in size, and even the
   sum of their absolute values stays within 8160. */
PxlResult PXLI_CALL pxliGradientVectorScharr_8u16s_C3C1R(const Pxl8u* src, int srcStep, Pxl16s* gx, int gxStep,
                                                         Pxl16s* gy, int gyStep, Pxl16s* magnitude, int magnitudeStep,
                                                         Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                         PxliMaskCode mask, PxlNormKind normType,
                                                         PxliBorderKind borderType, const Pxl8u* borderValue,
                                                         Pxl8u* buffer);
/* Turning the source grey first would not give the same result. Where one channel rises from 100
   to 200 and another falls from 200 to 100, their average is flat, but here the stronger channel
   still yields a gx of 1600 in size. */
PxlResult PXLI_CALL pxliGradientVectorScharr_16s32f_C3C1R(const Pxl16s* src, int srcStep, Pxl32f* gx, int gxStep,
                                                          Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                          Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                          PxliMaskCode mask, PxlNormKind normType,
                                                          PxliBorderKind borderType, const Pxl16s* borderValue,
                                                          Pxl8u* buffer);
/* The channel count that sizes the buffer is that of the source, 3 for this function, although its
   outputs have one channel. */
PxlResult PXLI_CALL pxliGradientVectorScharr_16u32f_C3C1R(const Pxl16u* src, int srcStep, Pxl32f* gx, int gxStep,
                                                          Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                          Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                          PxliMaskCode mask, PxlNormKind normType,
                                                          PxliBorderKind borderType, const Pxl16u* borderValue,
                                                          Pxl8u* buffer);
/* To compare the result with a plain difference of two pixels, divide it by 16, the sum of the
   weights: a step from 0.25 to 0.75 between the left and right columns gives gx = 16 * 0.5 = 8. */
PxlResult PXLI_CALL pxliGradientVectorScharr_32f_C3C1R(const Pxl32f* src, int srcStep, Pxl32f* gx, int gxStep,
                                                       Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                       Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                       PxliMaskCode mask, PxlNormKind normType,
                                                       PxliBorderKind borderType, const Pxl32f* borderValue,
                                                       Pxl8u* buffer);

/* gx = the left column minus the right one, gy = the row below minus the row above. */
PxlResult PXLI_CALL pxliGradientVectorPrewitt_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* gx, int gxStep,
                                                        Pxl16s* gy, int gyStep, Pxl16s* magnitude, int magnitudeStep,
                                                        Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                        PxliMaskCode mask, PxlNormKind normType,
                                                        PxliBorderKind borderType, Pxl8u borderValue, Pxl8u* buffer);
/* All rows count alike, so with 3 x 3 pixels gx reaches at most 3 * 65535 = 196605: too much for
   16s, exact in 32f. */
PxlResult PXLI_CALL pxliGradientVectorPrewitt_16s32f_C1R(const Pxl16s* src, int srcStep, Pxl32f* gx, int gxStep,
                                                         Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                         Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                         PxliMaskCode mask, PxlNormKind normType,
                                                         PxliBorderKind borderType, Pxl16s borderValue, Pxl8u* buffer);
/* gx has Sobel's sign, not Scharr's: rows of 1000 2000 3000 give 3 * (1000 - 3000) = -6000 with 3
   x 3 pixels. */
PxlResult PXLI_CALL pxliGradientVectorPrewitt_16u32f_C1R(const Pxl16u* src, int srcStep, Pxl32f* gx, int gxStep,
                                                         Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                         Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                         PxliMaskCode mask, PxlNormKind normType,
                                                         PxliBorderKind borderType, Pxl16u borderValue, Pxl8u* buffer);
/* The angle inherits the sign of gx. An image that brightens to the right has a negative gx, and
   with gy = 0 its angle is pi, or -pi if that zero is negative, where Scharr gives 0. For an angle
   towards the brighter pixels, take atan2(gy, -gx). */
PxlResult PXLI_CALL pxliGradientVectorPrewitt_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* gx, int gxStep,
                                                      Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                      Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                      PxliMaskCode mask, PxlNormKind normType,
                                                      PxliBorderKind borderType, Pxl32f borderValue, Pxl8u* buffer);
/* Without weights, a speckle counts the same in any row of the mask. One that is 30 too bright in
   the middle of the left column shifts gx by 30 here, by 60 with Sobel's 1 2 1 and by -300 with
   Scharr's 3 10 3. */
PxlResult PXLI_CALL pxliGradientVectorPrewitt_8u16s_C3C1R(const Pxl8u* src, int srcStep, Pxl16s* gx, int gxStep,
                                                          Pxl16s* gy, int gyStep, Pxl16s* magnitude, int magnitudeStep,
                                                          Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                          PxliMaskCode mask, PxlNormKind normType,
                                                          PxliBorderKind borderType, const Pxl8u* borderValue,
                                                          Pxl8u* buffer);
/* In a flat area gx and gy are 0, and atan2(0, 0) is 0 in the C library, the same angle as for a
   gradient along the row. Look at the magnitude before relying on the angle. */
PxlResult PXLI_CALL pxliGradientVectorPrewitt_16s32f_C3C1R(const Pxl16s* src, int srcStep, Pxl32f* gx, int gxStep,
                                                           Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                           Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                           PxliMaskCode mask, PxlNormKind normType,
                                                           PxliBorderKind borderType, const Pxl16s* borderValue,
                                                           Pxl8u* buffer);
/* Each image has its own step because their rows differ in length: 640 pixels are 1920 values of
   16u in the source but 640 values of 32f in each output. */
PxlResult PXLI_CALL pxliGradientVectorPrewitt_16u32f_C3C1R(const Pxl16u* src, int srcStep, Pxl32f* gx, int gxStep,
                                                           Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                           Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                           PxliMaskCode mask, PxlNormKind normType,
                                                           PxliBorderKind borderType, const Pxl16u* borderValue,
                                                           Pxl8u* buffer);
/* A constant border makes edges of its own at the rim of the region. In a flat image of 0.5 with a
   border of 0, the leftmost pixels away from the corners get gx = 3 * (0 - 0.5) = -1.5 with 3 x 3
   pixels; a replicated border gives 0 there. */
PxlResult PXLI_CALL pxliGradientVectorPrewitt_32f_C3C1R(const Pxl32f* src, int srcStep, Pxl32f* gx, int gxStep,
                                                        Pxl32f* gy, int gyStep, Pxl32f* magnitude, int magnitudeStep,
                                                        Pxl32f* angle, int angleStep, PxliRoiSize roiSize,
                                                        PxliMaskCode mask, PxlNormKind normType,
                                                        PxliBorderKind borderType, const Pxl32f* borderValue,
                                                        Pxl8u* buffer);

/* The magnitude of Sobel's gradient alone. */
PxlResult PXLI_CALL pxliFilterSobel_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                              PxliRoiSize roiSize, PxliMaskCode mask, PxlNormKind normType,
                                              PxliBorderKind borderType, Pxl8u borderValue, Pxl8u* buffer);
/* The direction of an edge is lost in dst: gx = -80 and gx = 80, each with gy = 0, both give 80. */
PxlResult PXLI_CALL pxliFilterSobel_16s32f_C1R(const Pxl16s* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliMaskCode mask, PxlNormKind normType,
                                               PxliBorderKind borderType, Pxl16s borderValue, Pxl8u* buffer);
/* dst is not negative, yet 16u would be too narrow for it: gx alone can reach 262140 in size with
   3 x 3 pixels. */
PxlResult PXLI_CALL pxliFilterSobel_16u32f_C1R(const Pxl16u* src, int srcStep, Pxl32f* dst, int dstStep,
                                               PxliRoiSize roiSize, PxliMaskCode mask, PxlNormKind normType,
                                               PxliBorderKind borderType, Pxl16u borderValue, Pxl8u* buffer);
/* These filters take one channel. For the magnitude alone of three channels, call
   pxliGradientVectorSobel_32f_C3C1R with null for gx, gy and angle. */
PxlResult PXLI_CALL pxliFilterSobel_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                            PxliRoiSize roiSize, PxliMaskCode mask, PxlNormKind normType,
                                            PxliBorderKind borderType, Pxl32f borderValue, Pxl8u* buffer);

/* The bytes that the buffer of these functions must have. */
PxlResult PXLI_CALL pxliGradientVectorGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType dataType,
                                                    int channels, int* bufferSize);
/* Unlike pxliGradientVectorGetBufferSize, this one also depends on the norm and on both pixel
   types, so the size from one function does not stand for the other. dstType goes with the filter:
   16s for an 8u source, 32f for the rest. Ask again when the region, the mask, the norm or a type
   changes, and check the result before using bufferSize. */
PxlResult PXLI_CALL pxliFilterSobelGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlNormKind normType,
                                                 PxlPixelType srcType, PxlPixelType dstType, int channels,
                                                 int* bufferSize);

/* Ends what PXLI_BEGIN_DECLS starts. New prototypes belong above this line, so that they are
   declared in the same way as the others. */
PXLI_END_DECLS

#endif
