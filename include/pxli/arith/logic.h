/* Bitwise operations and shifts. */
#ifndef PXLI_ARITH_LOGIC_H
#define PXLI_ARITH_LOGIC_H

#include "pxli/types.h"

/* Combines images bit by bit, with a second image or with one constant per channel, and moves the
   bits of elements up or down by a count per channel. AND, OR, XOR and NOT fit the element's width
   and shifted-out bits are dropped, so no call takes a scale factor. Calls with dst take const
   sources; calls with srcDst replace what they read. One roiSize serves the images of a call, each
   having its own step. Element type and channel layout are told apart by the function's name,
   since many prototypes otherwise share the same parameters. */
PXLI_BEGIN_DECLS

/* dst = src1 & src2. */
PxlResult PXLI_CALL pxliAnd_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                   int dstStep, PxliRoiSize roiSize);
/* An output bit is set just where both inputs have it: 0xF0 & 0x3C is 0x30. A 0xFF in one image
   thus passes the other's element through and 0x00 clears it. A mask image needs three channels
   too, as src2 has the layout of src1. */
PxlResult PXLI_CALL pxliAnd_8u_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                   int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_8u_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                   int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_8u_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                    int dstStep, PxliRoiSize roiSize);
/* A mask for 16-bit elements needs 0xFFFF to keep an element whole. An 8-bit mask's 0xFF widened
   to 0x00FF keeps only the lower byte: 0x1234 & 0x00FF is 0x0034. */
PxlResult PXLI_CALL pxliAnd_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_16u_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_16u_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_16u_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                     int dstStep, PxliRoiSize roiSize);
/* The sign takes part as an ordinary bit: -4 & 7 is 4, as -4 ends in 100 and 7 is 111. The result
   is negative only if both elements are. */
PxlResult PXLI_CALL pxliAnd_32s_C1R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step, Pxl32s* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_32s_C3R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step, Pxl32s* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_32s_C4R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step, Pxl32s* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_32s_AC4R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step, Pxl32s* dst,
                                     int dstStep, PxliRoiSize roiSize);
/* srcDst = src & srcDst. */
PxlResult PXLI_CALL pxliAnd_8u_C1IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* The order of operands makes no difference to AND, so srcDst can be either the picture or the
   mask; choose the one that may be overwritten. */
PxlResult PXLI_CALL pxliAnd_8u_C3IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_8u_C4IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_8u_AC4IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* Bits can only be cleared by this, so masks applied in turn leave the bits common to them: 0xABCD
   becomes 0x0BCD with 0x0FFF, then 0x00C0 with 0x00F0. */
PxlResult PXLI_CALL pxliAnd_16u_C1IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_16u_C3IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_16u_C4IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_16u_AC4IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                      PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_32s_C1IR(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_32s_C3IR(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_32s_C4IR(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAnd_32s_AC4IR(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                      PxliRoiSize roiSize);

/* dst = src1 | src2. */
PxlResult PXLI_CALL pxliOr_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                  int dstStep, PxliRoiSize roiSize);
/* An output bit is set where at least one input has it: 0x0F | 0x30 is 0x3F. This is no addition:
   0x0F | 0x01 stays 0x0F, where a sum would be 0x10. */
PxlResult PXLI_CALL pxliOr_8u_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                  int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_8u_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                  int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_8u_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                   int dstStep, PxliRoiSize roiSize);
/* Two images whose bits do not overlap can be packed without loss: 0x1200 | 0x0034 is 0x1234.
   Where both use a bit, dst no longer tells which image it came from. */
PxlResult PXLI_CALL pxliOr_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                   int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_16u_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                   int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_16u_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                   int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_16u_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                    int dstStep, PxliRoiSize roiSize);
/* One negative element is enough to make the result negative, as its highest bit is carried over:
   -8 | 3 is -5. */
PxlResult PXLI_CALL pxliOr_32s_C1R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step, Pxl32s* dst,
                                   int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_32s_C3R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step, Pxl32s* dst,
                                   int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_32s_C4R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step, Pxl32s* dst,
                                   int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_32s_AC4R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step, Pxl32s* dst,
                                    int dstStep, PxliRoiSize roiSize);
/* srcDst = src | srcDst. */
PxlResult PXLI_CALL pxliOr_8u_C1IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* srcDst can only gain bits. Starting from 0, it gathers the bits of each image passed as src, and
   an element that has reached 0xFF stays there. */
PxlResult PXLI_CALL pxliOr_8u_C3IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_8u_C4IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_8u_AC4IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_16u_C1IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_16u_C3IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_16u_C4IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_16u_AC4IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_32s_C1IR(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_32s_C3IR(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_32s_C4IR(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOr_32s_AC4IR(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);

/* dst = src1 ^ src2. */
PxlResult PXLI_CALL pxliXor_8u_C1R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                   int dstStep, PxliRoiSize roiSize);
/* An output bit is set where the inputs differ: 0xF0 ^ 0x3C is 0xCC. Equal elements give 0, so dst
   shows where two images differ, but not by how much: 0x80 ^ 0x7F is 0xFF although the values are
   1 apart. */
PxlResult PXLI_CALL pxliXor_8u_C3R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                   int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_8u_C4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                   int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_8u_AC4R(const Pxl8u* src1, int src1Step, const Pxl8u* src2, int src2Step, Pxl8u* dst,
                                    int dstStep, PxliRoiSize roiSize);
/* From dst and one source the other can be had again: 0x1234 ^ 0x00FF is 0x12CB, and 0x12CB ^
   0x00FF is 0x1234. AND and OR have no such way back. */
PxlResult PXLI_CALL pxliXor_16u_C1R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_16u_C3R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_16u_C4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_16u_AC4R(const Pxl16u* src1, int src1Step, const Pxl16u* src2, int src2Step, Pxl16u* dst,
                                     int dstStep, PxliRoiSize roiSize);
/* The result is negative where exactly one of the two elements is: -1 ^ 5 is -6, while -1 ^ -6 is
   5. */
PxlResult PXLI_CALL pxliXor_32s_C1R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step, Pxl32s* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_32s_C3R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step, Pxl32s* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_32s_C4R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step, Pxl32s* dst,
                                    int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_32s_AC4R(const Pxl32s* src1, int src1Step, const Pxl32s* src2, int src2Step, Pxl32s* dst,
                                     int dstStep, PxliRoiSize roiSize);
/* srcDst = src ^ srcDst. */
PxlResult PXLI_CALL pxliXor_8u_C1IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* A second call with the same src undoes the first, so a repeated call matters here, unlike with
   AND and OR, where it changes nothing more. */
PxlResult PXLI_CALL pxliXor_8u_C3IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_8u_C4IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_8u_AC4IR(const Pxl8u* src, int srcStep, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_16u_C1IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_16u_C3IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_16u_C4IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_16u_AC4IR(const Pxl16u* src, int srcStep, Pxl16u* srcDst, int srcDstStep,
                                      PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_32s_C1IR(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_32s_C3IR(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_32s_C4IR(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXor_32s_AC4IR(const Pxl32s* src, int srcStep, Pxl32s* srcDst, int srcDstStep,
                                      PxliRoiSize roiSize);

/* dst = src & value, with a value for each channel (three for AC4). */
PxlResult PXLI_CALL pxliAndC_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u value, Pxl8u* dst, int dstStep,
                                    PxliRoiSize roiSize);
/* value points to three masks, one per channel: { 0xFF, 0x00, 0xF0 } turns a pixel of 0x9A, 0x9A,
   0x9A into 0x9A, 0x00, 0x90. */
PxlResult PXLI_CALL pxliAndC_8u_C3R(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                    PxliRoiSize roiSize);
/* value needs four elements here. An array made for C3 or AC4 compiles as well, since a pointer
   carries no length, but reading a fourth element would run past its end. */
PxlResult PXLI_CALL pxliAndC_8u_C4R(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                    PxliRoiSize roiSize);
/* The fourth channel has no entry in value, so no mask can be given for it here; the C4 form is
   the one that takes four. */
PxlResult PXLI_CALL pxliAndC_8u_AC4R(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                     PxliRoiSize roiSize);
/* One channel takes its mask by value, so a literal can be passed, while the other layouts need an
   array. A literal too wide for 16 bits is cut on the way in: 0x1FFFF arrives as 0xFFFF. */
PxlResult PXLI_CALL pxliAndC_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u value, Pxl16u* dst, int dstStep,
                                     PxliRoiSize roiSize);
/* A mask of 0xFFF0 rounds an element down to a multiple of 16: 0x1237 becomes 0x1230. With a mask
   for each channel the step can differ between them. */
PxlResult PXLI_CALL pxliAndC_16u_C3R(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl16u* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_16u_C4R(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl16u* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_16u_AC4R(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl16u* dst, int dstStep,
                                      PxliRoiSize roiSize);
/* Negative masks clear low bits: -16 ends in four zero bits, so 37 & -16 is 32 and -5 & -16 is
   -16. The rounding goes towards smaller numbers, not towards zero. */
PxlResult PXLI_CALL pxliAndC_32s_C1R(const Pxl32s* src, int srcStep, Pxl32s value, Pxl32s* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_32s_C3R(const Pxl32s* src, int srcStep, const Pxl32s* value, Pxl32s* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_32s_C4R(const Pxl32s* src, int srcStep, const Pxl32s* value, Pxl32s* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_32s_AC4R(const Pxl32s* src, int srcStep, const Pxl32s* value, Pxl32s* dst, int dstStep,
                                      PxliRoiSize roiSize);
/* srcDst = srcDst & value. */
PxlResult PXLI_CALL pxliAndC_8u_C1IR(Pxl8u value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* value comes before srcDst here, while the forms with dst have it after the source's step. Both
   are pointers to Pxl8u, so swapped arguments still compile if the array of masks is not const. */
PxlResult PXLI_CALL pxliAndC_8u_C3IR(const Pxl8u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_8u_C4IR(const Pxl8u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_8u_AC4IR(const Pxl8u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_16u_C1IR(Pxl16u value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_16u_C3IR(const Pxl16u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_16u_C4IR(const Pxl16u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_16u_AC4IR(const Pxl16u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_32s_C1IR(Pxl32s value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* An entry of -1 keeps its channel as it is, so channels can be picked out: { -1, 0, -1 } clears
   the second and leaves the other two. */
PxlResult PXLI_CALL pxliAndC_32s_C3IR(const Pxl32s* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_32s_C4IR(const Pxl32s* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliAndC_32s_AC4IR(const Pxl32s* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* dst = src | value, with a value for each channel (three for AC4). */
PxlResult PXLI_CALL pxliOrC_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u value, Pxl8u* dst, int dstStep,
                                   PxliRoiSize roiSize);
/* Sets the bits of value in each channel: { 0x00, 0xFF, 0x0F } leaves the first as it is, fills
   the second with 255 and turns 0x40 in the third into 0x4F. */
PxlResult PXLI_CALL pxliOrC_8u_C3R(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                   PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_8u_C4R(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                   PxliRoiSize roiSize);
/* The three constants leave no way to set bits in the fourth channel. Forcing that channel to 255
   takes the C4 form with { 0, 0, 0, 255 }, which keeps the other three. */
PxlResult PXLI_CALL pxliOrC_8u_AC4R(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u value, Pxl16u* dst, int dstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_16u_C3R(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl16u* dst, int dstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_16u_C4R(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl16u* dst, int dstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_16u_AC4R(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl16u* dst, int dstStep,
                                     PxliRoiSize roiSize);
/* Setting the highest bit does not negate a number: 5 | -2147483648 is -2147483643, not -5,
   because the elements are in two's complement. */
PxlResult PXLI_CALL pxliOrC_32s_C1R(const Pxl32s* src, int srcStep, Pxl32s value, Pxl32s* dst, int dstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_32s_C3R(const Pxl32s* src, int srcStep, const Pxl32s* value, Pxl32s* dst, int dstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_32s_C4R(const Pxl32s* src, int srcStep, const Pxl32s* value, Pxl32s* dst, int dstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_32s_AC4R(const Pxl32s* src, int srcStep, const Pxl32s* value, Pxl32s* dst, int dstStep,
                                     PxliRoiSize roiSize);
/* srcDst = srcDst | value. */
PxlResult PXLI_CALL pxliOrC_8u_C1IR(Pxl8u value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* The entry that leaves a channel alone is 0 here but 0xFF for AND, where 0 would clear it. An
   array of constants written for one operation cannot be handed to the other unchanged. */
PxlResult PXLI_CALL pxliOrC_8u_C3IR(const Pxl8u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_8u_C4IR(const Pxl8u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_8u_AC4IR(const Pxl8u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_16u_C1IR(Pxl16u value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_16u_C3IR(const Pxl16u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_16u_C4IR(const Pxl16u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_16u_AC4IR(const Pxl16u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_32s_C1IR(Pxl32s value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_32s_C3IR(const Pxl32s* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_32s_C4IR(const Pxl32s* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliOrC_32s_AC4IR(const Pxl32s* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* dst = src ^ value, with a value for each channel (three for AC4). */
PxlResult PXLI_CALL pxliXorC_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u value, Pxl8u* dst, int dstStep,
                                    PxliRoiSize roiSize);
/* Flips the bits that are set in value: { 0xFF, 0x80, 0x00 } inverts the first channel, turns 0x10
   into 0x90 and 0x90 into 0x10 in the second, and keeps the third. */
PxlResult PXLI_CALL pxliXorC_8u_C3R(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_8u_C4R(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                    PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_8u_AC4R(const Pxl8u* src, int srcStep, const Pxl8u* value, Pxl8u* dst, int dstStep,
                                     PxliRoiSize roiSize);
/* A value of 0x8000 turns signed 16-bit patterns into ones that sort as unsigned, and back:
   0x8000, 0x0000 and 0x7FFF, which are -32768, 0 and 32767 when signed, become 0x0000, 0x8000 and
   0xFFFF. */
PxlResult PXLI_CALL pxliXorC_16u_C1R(const Pxl16u* src, int srcStep, Pxl16u value, Pxl16u* dst, int dstStep,
                                     PxliRoiSize roiSize);
/* NOT is declared just for 8u, so for 16-bit images an array of 0xFFFF entries does its job:
   0x1234 becomes 0xEDCB. */
PxlResult PXLI_CALL pxliXorC_16u_C3R(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl16u* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_16u_C4R(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl16u* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_16u_AC4R(const Pxl16u* src, int srcStep, const Pxl16u* value, Pxl16u* dst, int dstStep,
                                      PxliRoiSize roiSize);
/* A value of -1 flips all 32 bits, which gives -x - 1 and not -x: 5 becomes -6 and 0 becomes -1. */
PxlResult PXLI_CALL pxliXorC_32s_C1R(const Pxl32s* src, int srcStep, Pxl32s value, Pxl32s* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_32s_C3R(const Pxl32s* src, int srcStep, const Pxl32s* value, Pxl32s* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_32s_C4R(const Pxl32s* src, int srcStep, const Pxl32s* value, Pxl32s* dst, int dstStep,
                                     PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_32s_AC4R(const Pxl32s* src, int srcStep, const Pxl32s* value, Pxl32s* dst, int dstStep,
                                      PxliRoiSize roiSize);
/* srcDst = srcDst ^ value. */
PxlResult PXLI_CALL pxliXorC_8u_C1IR(Pxl8u value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* Calling it again with the same value brings the image back: 0x5A ^ 0x0F is 0x55, and 0x55 ^ 0x0F
   is 0x5A. No separate inverse constant is needed. */
PxlResult PXLI_CALL pxliXorC_8u_C3IR(const Pxl8u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_8u_C4IR(const Pxl8u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_8u_AC4IR(const Pxl8u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_16u_C1IR(Pxl16u value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_16u_C3IR(const Pxl16u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_16u_C4IR(const Pxl16u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_16u_AC4IR(const Pxl16u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_32s_C1IR(Pxl32s value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_32s_C3IR(const Pxl32s* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_32s_C4IR(const Pxl32s* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliXorC_32s_AC4IR(const Pxl32s* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* dst = ~src. */
PxlResult PXLI_CALL pxliNot_8u_C1R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* For 8-bit unsigned elements ~v equals 255 - v: 0 gives 255 and 200 gives 55. In C, ~ works on
   the promoted int, so ~200 is -201, and it is keeping the low 8 bits that yields 55. */
PxlResult PXLI_CALL pxliNot_8u_C3R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliNot_8u_C4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliNot_8u_AC4R(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize);
/* NOT is its own inverse: 200 becomes 55 and then 200 again, so a second call restores the image
   even though srcDst was overwritten. */
PxlResult PXLI_CALL pxliNot_8u_C1IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliNot_8u_C3IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* The fourth channel is inverted like the others, so if it holds an opacity of 255, that becomes
   0. */
PxlResult PXLI_CALL pxliNot_8u_C4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliNot_8u_AC4IR(Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* dst = src << value, with a count for each channel (three for AC4). Counts from the element's width up give 0. */
PxlResult PXLI_CALL pxliLShiftC_8u_C1R(const Pxl8u* src, int srcStep, Pxl32u value, Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize);
/* Counts are Pxl32u whatever the element type, so value points to three 32-bit numbers here and
   not to Pxl8u. Counts { 1, 4, 8 } turn 0x81, 0x81, 0x81 into 0x02, 0x10, 0x00. */
PxlResult PXLI_CALL pxliLShiftC_8u_C3R(const Pxl8u* src, int srcStep, const Pxl32u* value, Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize);
/* The result is not saturated: 200 << 1 is 400, of which the low 8 bits, 144, remain. A
   brightening that must stop at 255 needs another operation. */
PxlResult PXLI_CALL pxliLShiftC_8u_C4R(const Pxl8u* src, int srcStep, const Pxl32u* value, Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_8u_AC4R(const Pxl8u* src, int srcStep, const Pxl32u* value, Pxl8u* dst, int dstStep,
                                        PxliRoiSize roiSize);
/* A shift multiplies by 2^value as long as the product fits: 300 << 4 is 4800. With a count of 8
   the product 76800 is beyond 16 bits, and 11264 is left. */
PxlResult PXLI_CALL pxliLShiftC_16u_C1R(const Pxl16u* src, int srcStep, Pxl32u value, Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize);
/* A count of 0 passes a channel through unchanged, so { 0, 0, 2 } multiplies only the third
   channel by 4. */
PxlResult PXLI_CALL pxliLShiftC_16u_C3R(const Pxl16u* src, int srcStep, const Pxl32u* value, Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_16u_C4R(const Pxl16u* src, int srcStep, const Pxl32u* value, Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_16u_AC4R(const Pxl16u* src, int srcStep, const Pxl32u* value, Pxl16u* dst, int dstStep,
                                         PxliRoiSize roiSize);
/* C leaves << undefined for counts of 32 and more on a 32-bit integer, yet the rule for large
   counts promises 0. An implementation therefore has to treat them apart before it shifts, while
   callers need no check of their own. */
PxlResult PXLI_CALL pxliLShiftC_32s_C1R(const Pxl32s* src, int srcStep, Pxl32u value, Pxl32s* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_32s_C3R(const Pxl32s* src, int srcStep, const Pxl32u* value, Pxl32s* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_32s_C4R(const Pxl32s* src, int srcStep, const Pxl32u* value, Pxl32s* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_32s_AC4R(const Pxl32s* src, int srcStep, const Pxl32u* value, Pxl32s* dst, int dstStep,
                                         PxliRoiSize roiSize);
/* The count is unsigned, so an int of -1 arrives as 4294967295, which is far beyond the element's
   width and clears the image. It does not shift the other way. */
PxlResult PXLI_CALL pxliLShiftC_8u_C1IR(Pxl32u value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* value and srcDst point to different types, so a C++ compiler rejects swapped arguments, which
   the in-place AND, OR and XOR with constants cannot offer. */
PxlResult PXLI_CALL pxliLShiftC_8u_C3IR(const Pxl32u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_8u_C4IR(const Pxl32u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_8u_AC4IR(const Pxl32u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* Bits pushed out at the top are lost from srcDst, and a right shift by the same count does not
   bring them back: 0x1234 << 8 is 0x3400, and 0x3400 >> 8 is 0x0034. */
PxlResult PXLI_CALL pxliLShiftC_16u_C1IR(Pxl32u value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_16u_C3IR(const Pxl32u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_16u_C4IR(const Pxl32u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_16u_AC4IR(const Pxl32u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* Counts of successive calls add up: 3 and then 4 equals a single 7, and 20 and then 15 gives 0,
   just as 35 does. */
PxlResult PXLI_CALL pxliLShiftC_32s_C1IR(Pxl32u value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_32s_C3IR(const Pxl32u* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_32s_C4IR(const Pxl32u* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliLShiftC_32s_AC4IR(const Pxl32u* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* dst = src >> value, with a count for each channel (three for AC4). Signed elements keep their sign: counts from the
 * element's width up give 0, or -1 for negative elements. */
PxlResult PXLI_CALL pxliRShiftC_8u_C1R(const Pxl8u* src, int srcStep, Pxl32u value, Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize);
/* Divides by 2^value and drops the remainder: 200 >> 3 is 25, and 7 >> 1 is 3, not 4. Zeros come
   in from the top, so an unsigned result never exceeds its source. */
PxlResult PXLI_CALL pxliRShiftC_8u_C3R(const Pxl8u* src, int srcStep, const Pxl32u* value, Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_8u_C4R(const Pxl8u* src, int srcStep, const Pxl32u* value, Pxl8u* dst, int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_8u_AC4R(const Pxl8u* src, int srcStep, const Pxl32u* value, Pxl8u* dst, int dstStep,
                                        PxliRoiSize roiSize);
/* Copies of the sign bit come in from the top: -56 >> 3 is -7. The same bits read as 8u are 200
   and give 25, so the choice of type changes the result. */
PxlResult PXLI_CALL pxliRShiftC_8s_C1R(const Pxl8s* src, int srcStep, Pxl32u value, Pxl8s* dst, int dstStep,
                                       PxliRoiSize roiSize);
/* Signed shifts round towards minus infinity, which differs from C's division for negative odd
   numbers: -5 >> 1 is -3, whereas -5 / 2 is -2. */
PxlResult PXLI_CALL pxliRShiftC_8s_C3R(const Pxl8s* src, int srcStep, const Pxl32u* value, Pxl8s* dst, int dstStep,
                                       PxliRoiSize roiSize);
/* A count of 7 already leaves nothing but the sign: 0 to 127 give 0 and -128 to -1 give -1. Larger
   counts therefore give the same as 7. */
PxlResult PXLI_CALL pxliRShiftC_8s_C4R(const Pxl8s* src, int srcStep, const Pxl32u* value, Pxl8s* dst, int dstStep,
                                       PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_8s_AC4R(const Pxl8s* src, int srcStep, const Pxl32u* value, Pxl8s* dst, int dstStep,
                                        PxliRoiSize roiSize);
/* A count of 8 leaves the upper byte, 0xABCD giving 0x00AB, and 15 leaves just the highest bit as
   0 or 1. From 16 up the result is 0. */
PxlResult PXLI_CALL pxliRShiftC_16u_C1R(const Pxl16u* src, int srcStep, Pxl32u value, Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16u_C3R(const Pxl16u* src, int srcStep, const Pxl32u* value, Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16u_C4R(const Pxl16u* src, int srcStep, const Pxl32u* value, Pxl16u* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16u_AC4R(const Pxl16u* src, int srcStep, const Pxl32u* value, Pxl16u* dst, int dstStep,
                                         PxliRoiSize roiSize);
/* Positive and negative numbers of the same size can end up with different magnitudes: 1001 >> 3
   is 125, but -1001 >> 3 is -126. Only multiples of 8 come out symmetric with this count. */
PxlResult PXLI_CALL pxliRShiftC_16s_C1R(const Pxl16s* src, int srcStep, Pxl32u value, Pxl16s* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16s_C3R(const Pxl16s* src, int srcStep, const Pxl32u* value, Pxl16s* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16s_C4R(const Pxl16s* src, int srcStep, const Pxl32u* value, Pxl16s* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16s_AC4R(const Pxl16s* src, int srcStep, const Pxl32u* value, Pxl16s* dst, int dstStep,
                                         PxliRoiSize roiSize);
/* C leaves >> undefined for counts of 32 and more, so value cannot go straight into the operator.
   Limiting the count to 31 meets the rule for large counts, as that shift leaves 0 for elements
   from 0 up and -1 for negative ones. */
PxlResult PXLI_CALL pxliRShiftC_32s_C1R(const Pxl32s* src, int srcStep, Pxl32u value, Pxl32s* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_32s_C3R(const Pxl32s* src, int srcStep, const Pxl32u* value, Pxl32s* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_32s_C4R(const Pxl32s* src, int srcStep, const Pxl32u* value, Pxl32s* dst, int dstStep,
                                        PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_32s_AC4R(const Pxl32s* src, int srcStep, const Pxl32u* value, Pxl32s* dst, int dstStep,
                                         PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_8u_C1IR(Pxl32u value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_8u_C3IR(const Pxl32u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_8u_C4IR(const Pxl32u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_8u_AC4IR(const Pxl32u* value, Pxl8u* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* Right shifts have 8s and 16s forms and left shifts do not. A left shift yields the same bits for
   signed and unsigned elements, but here the bits 0x80 shifted by 1 become 0xC0 as 8s and 0x40 as
   8u. */
PxlResult PXLI_CALL pxliRShiftC_8s_C1IR(Pxl32u value, Pxl8s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_8s_C3IR(const Pxl32u* value, Pxl8s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_8s_C4IR(const Pxl32u* value, Pxl8s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_8s_AC4IR(const Pxl32u* value, Pxl8s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16u_C1IR(Pxl32u value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16u_C3IR(const Pxl32u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16u_C4IR(const Pxl32u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16u_AC4IR(const Pxl32u* value, Pxl16u* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16s_C1IR(Pxl32u value, Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16s_C3IR(const Pxl32u* value, Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16s_C4IR(const Pxl32u* value, Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_16s_AC4IR(const Pxl32u* value, Pxl16s* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* A count of 31 turns srcDst into a mask of signs, -1 for negative elements and 0 for the rest.
   Combined by pxliAnd_32s_C1R with a copy of the image, it keeps the negative elements and clears
   the others. */
PxlResult PXLI_CALL pxliRShiftC_32s_C1IR(Pxl32u value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_32s_C3IR(const Pxl32u* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
PxlResult PXLI_CALL pxliRShiftC_32s_C4IR(const Pxl32u* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);
/* value holds three counts and none for the fourth channel; where that one is to be shifted as
   well, the C4 form takes four. */
PxlResult PXLI_CALL pxliRShiftC_32s_AC4IR(const Pxl32u* value, Pxl32s* srcDst, int srcDstStep, PxliRoiSize roiSize);

/* Prototypes have to stay above this point, because it ends what PXLI_BEGIN_DECLS started. */
PXLI_END_DECLS

#endif
