/* Palettes. The lowest bitSize bits of an element are the index of its new value in a table: 1 to 8 bits for 8u
 * sources, 1 to 16 for 16u ones. A table has 2^bitSize entries; several channels have a table each. */
#ifndef PXLI_COLOR_PALETTE_H
#define PXLI_COLOR_PALETTE_H

#include "pxli/types.h"

PXLI_BEGIN_DECLS

/* Entries have the type of the source. */
PxlResult PXLI_CALL pxliLUTPalette_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl8u* table, int bitSize);
PxlResult PXLI_CALL pxliLUTPalette_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl8u* const tables[3], int bitSize);
PxlResult PXLI_CALL pxliLUTPalette_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                          const Pxl8u* const tables[4], int bitSize);
PxlResult PXLI_CALL pxliLUTPalette_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                                           const Pxl8u* const tables[3], int bitSize);
PxlResult PXLI_CALL pxliLUTPalette_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl16u* table, int bitSize);
PxlResult PXLI_CALL pxliLUTPalette_16u_C3R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl16u* const tables[3], int bitSize);
PxlResult PXLI_CALL pxliLUTPalette_16u_C4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                           PxliRoiSize roiSize, const Pxl16u* const tables[4], int bitSize);
PxlResult PXLI_CALL pxliLUTPalette_16u_AC4R(const Pxl16u* src, int srcStep, Pxl16u* dst, int dstStep,
                                            PxliRoiSize roiSize, const Pxl16u* const tables[3], int bitSize);

/* Entries of another type, which is the second one of the name. 24u is three bytes. */
PxlResult PXLI_CALL pxliLUTPalette_8u24u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, const Pxl8u* table, int bitSize);
PxlResult PXLI_CALL pxliLUTPalette_8u32u_C1R(const Pxl8u* src, int srcStep, Pxl32u* dst, int dstStep,
                                             PxliRoiSize roiSize, const Pxl32u* table, int bitSize);
PxlResult PXLI_CALL pxliLUTPalette_16u8u_C1R(const Pxl16u* src, int srcStep, Pxl8u* dst, int dstStep,
                                             PxliRoiSize roiSize, const Pxl8u* table, int bitSize);
PxlResult PXLI_CALL pxliLUTPalette_16u24u_C1R(const Pxl16u* src, int srcStep, Pxl8u* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl8u* table, int bitSize);
PxlResult PXLI_CALL pxliLUTPalette_16u32u_C1R(const Pxl16u* src, int srcStep, Pxl32u* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl32u* table, int bitSize);

/* Pixels of three channels become pixels of four: alpha and the three entries. An alpha outside the range of its type
 * leaves that of the destination as it is. */
PxlResult PXLI_CALL pxliLUTPalette_8u_C3A0C4R(const Pxl8u* src, int srcStep, int alpha, Pxl8u* dst, int dstStep,
                                              PxliRoiSize roiSize, const Pxl8u* const tables[3], int bitSize);
PxlResult PXLI_CALL pxliLUTPalette_16u_C3A0C4R(const Pxl16u* src, int srcStep, int alpha, Pxl16u* dst, int dstStep,
                                               PxliRoiSize roiSize, const Pxl16u* const tables[3], int bitSize);

/* The same four elements in reverse order. */
PxlResult PXLI_CALL pxliLUTPaletteSwap_8u_C3A0C4R(const Pxl8u* src, int srcStep, int alpha, Pxl8u* dst, int dstStep,
                                                  PxliRoiSize roiSize, const Pxl8u* const tables[3], int bitSize);
PxlResult PXLI_CALL pxliLUTPaletteSwap_16u_C3A0C4R(const Pxl16u* src, int srcStep, int alpha, Pxl16u* dst, int dstStep,
                                                   PxliRoiSize roiSize, const Pxl16u* const tables[3], int bitSize);

PXLI_END_DECLS

#endif
