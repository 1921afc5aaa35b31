/* Random noise added to an image.
 *
 * The word at `seed` decides the noise. A call leaves another word there, so that the next one adds different noise. */
#ifndef PXLI_DATA_NOISE_H
#define PXLI_DATA_NOISE_H

#include "pxli/types.h"

/* Disturbs an image in place with random values drawn from a uniform or a normal distribution. The
   random state lives with the caller, in the word at seed: a call reads it, and leaves the word
   for the next call in the same spot. A sequence of calls therefore passes the same pointer on,
   and its order matters for the result. Storing the starting word and putting it back later makes
   the same noise again for the same call. Threads that share one word would race on it, so each
   needs its own. */
PXLI_BEGIN_DECLS

/* Adds noise that is uniformly distributed between two bounds. Those of unsigned pixels cannot be negative. */
PxlResult PXLI_CALL pxliAddRandUniform_Direct_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u low,
                                                      Pxl8u high, Pxl32u* seed);
/* The bounds are single values and not one for each channel, so all the channels get noise of the
   same range. The region is overwritten; make a copy first, for example with pxliCopy_8u_C3R, if
   the undisturbed image is still needed. */
PxlResult PXLI_CALL pxliAddRandUniform_Direct_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u low,
                                                      Pxl8u high, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandUniform_Direct_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u low,
                                                      Pxl8u high, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandUniform_Direct_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u low,
                                                       Pxl8u high, Pxl32u* seed);
/* Unsigned bounds mean that uniform noise can raise a pixel but not lower it. Bounds of 0 and 20
   lift the average by about 10. A negative argument is converted without an error: -1 arrives as
   65535. */
PxlResult PXLI_CALL pxliAddRandUniform_Direct_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u low,
                                                       Pxl16u high, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandUniform_Direct_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u low,
                                                       Pxl16u high, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandUniform_Direct_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u low,
                                                       Pxl16u high, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandUniform_Direct_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u low,
                                                        Pxl16u high, Pxl32u* seed);
/* Signed bounds allow noise around zero: low = -10 and high = 10 leave the average of the image
   about where it was. */
PxlResult PXLI_CALL pxliAddRandUniform_Direct_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s low,
                                                       Pxl16s high, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandUniform_Direct_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s low,
                                                       Pxl16s high, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandUniform_Direct_16s_C4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s low,
                                                       Pxl16s high, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandUniform_Direct_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s low,
                                                        Pxl16s high, Pxl32u* seed);
/* The bounds are in the units of the image. For floats in 0..1, noise of -0.05..0.05 is a
   twentieth of the range, while bounds of -10 and 10 taken over from integer pixels would drown
   the image. */
PxlResult PXLI_CALL pxliAddRandUniform_Direct_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f low,
                                                       Pxl32f high, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandUniform_Direct_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f low,
                                                       Pxl32f high, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandUniform_Direct_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f low,
                                                       Pxl32f high, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandUniform_Direct_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f low,
                                                        Pxl32f high, Pxl32u* seed);

/* Adds noise with a normal distribution. */
PxlResult PXLI_CALL pxliAddRandGauss_Direct_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u mean,
                                                    Pxl8u stdDev, Pxl32u* seed);
/* The parameters are mean and spread, not bounds, although the types match those of the uniform
   form, so values for one must not be handed to the other. About 95 percent of normally
   distributed values lie within two standard deviations: a mean of 0 and a deviation of 10 give
   mostly -20..20. */
PxlResult PXLI_CALL pxliAddRandGauss_Direct_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u mean,
                                                    Pxl8u stdDev, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandGauss_Direct_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u mean,
                                                    Pxl8u stdDev, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandGauss_Direct_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl8u mean,
                                                     Pxl8u stdDev, Pxl32u* seed);
/* The mean cannot be negative here, but the noise itself can: a normal distribution with mean 0 is
   below zero half of the time. Unlike the uniform form, this one can therefore darken unsigned
   pixels too. */
PxlResult PXLI_CALL pxliAddRandGauss_Direct_16u_C1IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u mean,
                                                     Pxl16u stdDev, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandGauss_Direct_16u_C3IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u mean,
                                                     Pxl16u stdDev, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandGauss_Direct_16u_C4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u mean,
                                                     Pxl16u stdDev, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandGauss_Direct_16u_AC4IR(Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16u mean,
                                                      Pxl16u stdDev, Pxl32u* seed);
/* Mean and deviation have the type of the pixel, so fractions are cut off on the way in: a
   deviation of 0.5 arrives as 0, and 2.9 as 2. */
PxlResult PXLI_CALL pxliAddRandGauss_Direct_16s_C1IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s mean,
                                                     Pxl16s stdDev, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandGauss_Direct_16s_C3IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s mean,
                                                     Pxl16s stdDev, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandGauss_Direct_16s_C4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s mean,
                                                     Pxl16s stdDev, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandGauss_Direct_16s_AC4IR(Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl16s mean,
                                                      Pxl16s stdDev, Pxl32u* seed);
/* Floats keep fractions of both parameters, which makes this the form for weak noise, such as a
   deviation of 0.01 on an image in 0..1. */
PxlResult PXLI_CALL pxliAddRandGauss_Direct_32f_C1IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f mean,
                                                     Pxl32f stdDev, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandGauss_Direct_32f_C3IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f mean,
                                                     Pxl32f stdDev, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandGauss_Direct_32f_C4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f mean,
                                                     Pxl32f stdDev, Pxl32u* seed);
PxlResult PXLI_CALL pxliAddRandGauss_Direct_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, PxliRoiSize roiSize, Pxl32f mean,
                                                      Pxl32f stdDev, Pxl32u* seed);

PXLI_END_DECLS

#endif
