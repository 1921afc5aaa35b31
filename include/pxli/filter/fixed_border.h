/* Derivatives with a fixed kernel that see an image beyond its border as a border kind says. */
#ifndef PXLI_FILTER_FIXED_BORDER_H
#define PXLI_FILTER_FIXED_BORDER_H

#include "pxli/types.h"

/* Declares first-derivative image filters in four families (Sobel, Scharr, Prewitt and Roberts),
   each in two directions and for three pairs of pixel types. A caller first asks the size function
   that matches the chosen filter for a byte count, then provides that much memory and passes it as
   buffer with the source, destination and region. The border kind and border value settle what the
   filter sees where its mask reaches past the image. The two calls are tied together only by their
   arguments, so region, mask and pixel types must agree between them. */
PXLI_BEGIN_DECLS

/* Left columns minus right ones, weighted 1 2 1, or with 5 x 5 pixels. */
PxlResult PXLI_CALL pxliFilterSobelVertBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                        PxliRoiSize roiSize, PxliMaskCode mask,
                                                        PxliBorderKind borderType, Pxl8u borderValue, Pxl8u* buffer);
/* Source and result are both 16-bit, so there is less headroom than in the 8-bit form, whose 1 2 1
   sum reaches at most 4 * 255 = 1020. Here a left column of 10000 beside a right column of 0
   already makes 40000, past the 32767 a signed 16-bit result can hold. */
PxlResult PXLI_CALL pxliFilterSobelVertBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                      PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                      Pxl16s borderValue, Pxl8u* buffer);
/* borderValue is in source units and takes the place of a pixel before weighting. If 0 is seen
   outside a flat image of 1.0, the 1 2 1 form gives 0 - 4 * 1.0 = -4.0 in the left column, not the
   0 found inside. */
PxlResult PXLI_CALL pxliFilterSobelVertBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                      PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                      Pxl32f borderValue, Pxl8u* buffer);

/* Rows below minus rows above, weighted 1 2 1, or with 5 x 5 pixels. */
PxlResult PXLI_CALL pxliFilterSobelHorizBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                         PxliRoiSize roiSize, PxliMaskCode mask,
                                                         PxliBorderKind borderType, Pxl8u borderValue, Pxl8u* buffer);
/* The result is positive when values grow downward: 10 above and 30 below give 4 * (30 - 10) = 80.
   The vertical filter has the other habit and turns negative when values grow to the right. */
PxlResult PXLI_CALL pxliFilterSobelHorizBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                       PxliRoiSize roiSize, PxliMaskCode mask,
                                                       PxliBorderKind borderType, Pxl16s borderValue, Pxl8u* buffer);
/* The mask decides how much of the result depends on the border: 3 x 3 pixels reach one row or
   column out, 5 x 5 reach two. */
PxlResult PXLI_CALL pxliFilterSobelHorizBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                       PxliRoiSize roiSize, PxliMaskCode mask,
                                                       PxliBorderKind borderType, Pxl32f borderValue, Pxl8u* buffer);

/* The right column minus the left one, weighted 3 10 3. */
PxlResult PXLI_CALL pxliFilterScharrVertMaskBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                             PxliRoiSize roiSize, PxliMaskCode mask,
                                                             PxliBorderKind borderType, Pxl8u borderValue,
                                                             Pxl8u* buffer);
/* The sign is opposite to that of the vertical Sobel and Prewitt filters. With 10 on the left and
   20 on the right this gives 16 * (20 - 10) = 160, where Sobel with 1 2 1 gives -40, so swapping
   one for the other also flips the direction of an edge. */
PxlResult PXLI_CALL pxliFilterScharrVertMaskBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                           PxliRoiSize roiSize, PxliMaskCode mask,
                                                           PxliBorderKind borderType, Pxl16s borderValue,
                                                           Pxl8u* buffer);
/* The weights sum to 16 against 4 for 1 2 1, so thresholds do not carry over: a step of 0.5 gives
   8.0 here and 2.0 in size there. */
PxlResult PXLI_CALL pxliFilterScharrVertMaskBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                           PxliRoiSize roiSize, PxliMaskCode mask,
                                                           PxliBorderKind borderType, Pxl32f borderValue,
                                                           Pxl8u* buffer);

/* The row below minus the row above, weighted 3 10 3. */
PxlResult PXLI_CALL pxliFilterScharrHorizMaskBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                              PxliRoiSize roiSize, PxliMaskCode mask,
                                                              PxliBorderKind borderType, Pxl8u borderValue,
                                                              Pxl8u* buffer);
/* An even difference between the rows is multiplied by 16, so 2047 gives 32752 and still fits 16
   bits, while 2048 gives 32768, one too many. */
PxlResult PXLI_CALL pxliFilterScharrHorizMaskBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                            PxliRoiSize roiSize, PxliMaskCode mask,
                                                            PxliBorderKind borderType, Pxl16s borderValue,
                                                            Pxl8u* buffer);
/* Unlike the vertical pair, this has the same sign as the horizontal Sobel filter, so on a
   straight horizontal edge the 1 2 1 result differs only by a factor of four. */
PxlResult PXLI_CALL pxliFilterScharrHorizMaskBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                            PxliRoiSize roiSize, PxliMaskCode mask,
                                                            PxliBorderKind borderType, Pxl32f borderValue,
                                                            Pxl8u* buffer);

/* The left column minus the right one. */
PxlResult PXLI_CALL pxliFilterPrewittVertBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                          PxliRoiSize roiSize, PxliMaskCode mask,
                                                          PxliBorderKind borderType, Pxl8u borderValue, Pxl8u* buffer);
/* The three rows count equally, so 100 on the left and 40 on the right give 3 * 60 = 180. The sign
   matches the vertical Sobel filter, not the Scharr one. */
PxlResult PXLI_CALL pxliFilterPrewittVertBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                        PxliRoiSize roiSize, PxliMaskCode mask,
                                                        PxliBorderKind borderType, Pxl16s borderValue, Pxl8u* buffer);
/* Adding a constant to the whole image leaves inner results unchanged but for rounding, since it
   cancels between the columns. At the edge it does not cancel against a fixed borderValue. */
PxlResult PXLI_CALL pxliFilterPrewittVertBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                        PxliRoiSize roiSize, PxliMaskCode mask,
                                                        PxliBorderKind borderType, Pxl32f borderValue, Pxl8u* buffer);

/* The row below minus the row above. */
PxlResult PXLI_CALL pxliFilterPrewittHorizBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                           PxliRoiSize roiSize, PxliMaskCode mask,
                                                           PxliBorderKind borderType, Pxl8u borderValue, Pxl8u* buffer);
/* An even difference between the rows is tripled: 10922 gives 32766 and fits, 10923 gives 32769
   and does not. */
PxlResult PXLI_CALL pxliFilterPrewittHorizBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                         PxliRoiSize roiSize, PxliMaskCode mask,
                                                         PxliBorderKind borderType, Pxl16s borderValue, Pxl8u* buffer);
/* The middle row has no weight. A line one pixel high with value 1.0 on 0 therefore gives 3.0 just
   above it, 0 on it and -3.0 just below. */
PxlResult PXLI_CALL pxliFilterPrewittHorizBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                         PxliRoiSize roiSize, PxliMaskCode mask,
                                                         PxliBorderKind borderType, Pxl32f borderValue, Pxl8u* buffer);

/* The pixel minus the one to its upper left. */
PxlResult PXLI_CALL pxliFilterRobertsDownBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                          PxliRoiSize roiSize, PxliMaskCode mask,
                                                          PxliBorderKind borderType, Pxl8u borderValue, Pxl8u* buffer);
/* Only two pixels enter, so a pixel of 200 with 50 to its upper left gives 150. The border matters
   just for the top row and the left column. */
PxlResult PXLI_CALL pxliFilterRobertsDownBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                        PxliRoiSize roiSize, PxliMaskCode mask,
                                                        PxliBorderKind borderType, Pxl16s borderValue, Pxl8u* buffer);
/* With no weighting across neighbours, noise in either pixel passes straight into the result,
   unlike the filters above that sum three rows or columns. */
PxlResult PXLI_CALL pxliFilterRobertsDownBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                        PxliRoiSize roiSize, PxliMaskCode mask,
                                                        PxliBorderKind borderType, Pxl32f borderValue, Pxl8u* buffer);

/* The pixel minus the one to its upper right. */
PxlResult PXLI_CALL pxliFilterRobertsUpBorder_8u16s_C1R(const Pxl8u* src, int srcStep, Pxl16s* dst, int dstStep,
                                                        PxliRoiSize roiSize, PxliMaskCode mask,
                                                        PxliBorderKind borderType, Pxl8u borderValue, Pxl8u* buffer);
/* The border matters for the top row and the right column here, not the left one as in the other
   diagonal. */
PxlResult PXLI_CALL pxliFilterRobertsUpBorder_16s_C1R(const Pxl16s* src, int srcStep, Pxl16s* dst, int dstStep,
                                                      PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                      Pxl16s borderValue, Pxl8u* buffer);
/* For 2.0 above and 5.0 below, both diagonals give 3.0. For 2.0 on the left and 5.0 on the right,
   this one gives -3.0 at the left pixel while the other gives 3.0 at the right pixel, so the pair
   must be combined with care for sign and place. */
PxlResult PXLI_CALL pxliFilterRobertsUpBorder_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                      PxliRoiSize roiSize, PxliMaskCode mask, PxliBorderKind borderType,
                                                      Pxl32f borderValue, Pxl8u* buffer);

/* The bytes that the buffer of these filters must have. */
PxlResult PXLI_CALL pxliFilterSobelVertBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType srcType,
                                                           PxlPixelType dstType, int channels, int* bufferSize);
/* No border kind or value is taken, so the size cannot depend on them and one buffer serves
   whichever border is chosen later. */
PxlResult PXLI_CALL pxliFilterSobelHorizBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask,
                                                            PxlPixelType srcType, PxlPixelType dstType, int channels,
                                                            int* bufferSize);
/* srcType and dstType must name the types of the filter to be called, such as 8-bit source and
   signed 16-bit result for the 8u16s form. */
PxlResult PXLI_CALL pxliFilterScharrVertMaskBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask,
                                                                PxlPixelType srcType, PxlPixelType dstType,
                                                                int channels, int* bufferSize);
/* The return value is a status and the size comes back through bufferSize, so check the status
   before using the number to allocate. */
PxlResult PXLI_CALL pxliFilterScharrHorizMaskBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask,
                                                                 PxlPixelType srcType, PxlPixelType dstType,
                                                                 int channels, int* bufferSize);
/* Pass the same mask here as to the filter, because the size may depend on how far the mask
   reaches. */
PxlResult PXLI_CALL pxliFilterPrewittVertBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask,
                                                             PxlPixelType srcType, PxlPixelType dstType, int channels,
                                                             int* bufferSize);
/* Ask again when the region changes, since the size is given for the roiSize passed in. */
PxlResult PXLI_CALL pxliFilterPrewittHorizBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask,
                                                              PxlPixelType srcType, PxlPixelType dstType, int channels,
                                                              int* bufferSize);
/* Use this for its own filter only; nothing here promises that a size from another family or
   direction is enough. */
PxlResult PXLI_CALL pxliFilterRobertsDownBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask,
                                                             PxlPixelType srcType, PxlPixelType dstType, int channels,
                                                             int* bufferSize);
/* Source type comes before result type and both have the same C type, so the compiler will not
   notice if they are swapped. */
PxlResult PXLI_CALL pxliFilterRobertsUpBorderGetBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType srcType,
                                                           PxlPixelType dstType, int channels, int* bufferSize);

/* Closes the block opened by PXLI_BEGIN_DECLS; the two must stay paired, and new declarations
   belong above this line. */
PXLI_END_DECLS

#endif
