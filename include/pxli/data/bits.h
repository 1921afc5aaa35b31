/* Images of one bit a pixel, eight pixels a byte. A bit offset says where in a row the region begins. */
#ifndef PXLI_DATA_BITS_H
#define PXLI_DATA_BITS_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* dst = high where the bit is set, low where not. Bits count from the lowest of a byte, the offset modulo 8. */
PxlResult PXLI_CALL pxliBinToGray_1u8u_C1R(const Pxl8u* src, int srcStep, int srcBitOffset, Pxl8u* dst, int dstStep,
                                           PxliRoiSize roiSize, Pxl8u low, Pxl8u high);
PxlResult PXLI_CALL pxliBinToGray_1u16u_C1R(const Pxl8u* src, int srcStep, int srcBitOffset, Pxl16u* dst, int dstStep,
                                            PxliRoiSize roiSize, Pxl16u low, Pxl16u high);
PxlResult PXLI_CALL pxliBinToGray_1u16s_C1R(const Pxl8u* src, int srcStep, int srcBitOffset, Pxl16s* dst, int dstStep,
                                            PxliRoiSize roiSize, Pxl16s low, Pxl16s high);
PxlResult PXLI_CALL pxliBinToGray_1u32f_C1R(const Pxl8u* src, int srcStep, int srcBitOffset, Pxl32f* dst, int dstStep,
                                            PxliRoiSize roiSize, Pxl32f low, Pxl32f high);

/* Sets the bit where src > threshold and clears it elsewhere. Bits count from the lowest of a byte, the offset
 * modulo 8. */
PxlResult PXLI_CALL pxliGrayToBin_8u1u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, int dstBitOffset,
                                           PxliRoiSize roiSize, Pxl8u threshold);
PxlResult PXLI_CALL pxliGrayToBin_16u1u_C1R(const Pxl16u* src, int srcStep, Pxl8u* dst, int dstStep, int dstBitOffset,
                                            PxliRoiSize roiSize, Pxl16u threshold);
PxlResult PXLI_CALL pxliGrayToBin_16s1u_C1R(const Pxl16s* src, int srcStep, Pxl8u* dst, int dstStep, int dstBitOffset,
                                            PxliRoiSize roiSize, Pxl16s threshold);
PxlResult PXLI_CALL pxliGrayToBin_32f1u_C1R(const Pxl32f* src, int srcStep, Pxl8u* dst, int dstStep, int dstBitOffset,
                                            PxliRoiSize roiSize, Pxl32f threshold);

/* dst = 255 where the bit is set, 0 where not. Bits count from the highest of a byte, the offset in full. */
PxlResult PXLI_CALL pxliConvert_1u8u_C1R(const Pxl8u* src, int srcStep, int srcBitOffset, Pxl8u* dst, int dstStep,
                                         PxliRoiSize roiSize);

PXLI_END_DECLS

#endif
