/* Fourier transforms of images: DFT of any size, FFT of sides that are powers of two. */
#ifndef PXLI_TRANSFORM_IMAGE_TRANSFORM_H
#define PXLI_TRANSFORM_IMAGE_TRANSFORM_H

#include "pxli/types.h"

/* Computes spectra of images and images from spectra, in two families built alike: DFT functions
   take a width and a height, FFT functions the exponents of two. Work starts with a state, which
   holds what was chosen for size, flag and hint. It is either sized with GetSize and filled by
   Init in the caller's memory, or made by InitAlloc and given back by Free. Transforms then take
   it as const, together with a work buffer. Complex images keep a full complex spectrum; real ones
   use a packed form that needs no more numbers than the image has. */
typedef struct PxliDftState_C_32fc PxliDftState_C_32fc;
typedef struct PxliDftState_R_32f PxliDftState_R_32f;
/* States for integers can only be had from InitAlloc: there is no GetSize or Init for them,
   neither here nor in the FFT family. */
typedef struct PxliDftState_R_32s PxliDftState_R_32s;
/* A type apart from that of the DFT, although both families look alike. Since the types are
   distinct, a compiler objects when a state of one family is passed to a function of the other. */
typedef struct PxliFftState_C_32fc PxliFftState_C_32fc;
typedef struct PxliFftState_R_32f PxliFftState_R_32f;
typedef struct PxliFftState_R_32s PxliFftState_R_32s;

PXLI_BEGIN_DECLS

/* The bytes of a state, of a buffer that its initialisation needs, and of one for its transforms.
 * C is for complex images, R for real ones. */
PxlResult PXLI_CALL pxliDFTGetSize_C_32fc(int width, int height, PxlFftFlag flag, PxlHint hint, int* specSize,
                                          int* initBufSize, int* bufSize);
/* The three sizes belong to three separate pieces of memory. That of the state must last as long
   as transforms use it; the one for initialisation matters only to Init; the last is the buffer
   argument of the transforms. Neither this function nor the transforms' states are told a number
   of channels. */
PxlResult PXLI_CALL pxliDFTGetSize_R_32f(int width, int height, PxlFftFlag flag, PxlHint hint, int* specSize,
                                         int* initBufSize, int* bufSize);

/* Fills a state in memory of the caller's. Every other function but Free takes the same pointer. */
PxlResult PXLI_CALL pxliDFTInit_C_32fc(int width, int height, PxlFftFlag flag, PxlHint hint, Pxl8u* spec,
                                       Pxl8u* initBuf);
/* Width, height, flag and hint must be those that GetSize was asked with, or the memory may not
   fit. The state is passed here as bytes, but the transforms want a PxliDftState_R_32f pointer, so
   the caller casts the same address. Such a state must not go to pxliDFTFree, which is for memory
   of the library's. */
PxlResult PXLI_CALL pxliDFTInit_R_32f(int width, int height, PxlFftFlag flag, PxlHint hint, Pxl8u* spec,
                                      Pxl8u* initBuf);

/* Makes a state in memory of the library's, which pxliDFTFree gives back. R_32s is for integers. */
PxlResult PXLI_CALL pxliDFTInitAlloc_C_32fc(PxliDftState_C_32fc** spec, int width, int height, PxlFftFlag flag,
                                            PxlHint hint);
/* Takes the address of the caller's pointer, because the new state is handed back through it. */
PxlResult PXLI_CALL pxliDFTInitAlloc_R_32f(PxliDftState_R_32f** spec, int width, int height, PxlFftFlag flag,
                                           PxlHint hint);
PxlResult PXLI_CALL pxliDFTInitAlloc_R_32s(PxliDftState_R_32s** spec, int width, int height, PxlFftFlag flag,
                                           PxlHint hint);
PxlResult PXLI_CALL pxliDFTFree_C_32fc(PxliDftState_C_32fc* spec);
/* The last use of the state: no transform may run with it during or after this call. Each kind of
   state has a Free of its own, chosen by the type of the pointer. */
PxlResult PXLI_CALL pxliDFTFree_R_32f(PxliDftState_R_32f* spec);
PxlResult PXLI_CALL pxliDFTFree_R_32s(PxliDftState_R_32s* spec);

/* The bytes of the buffer for transforms with this state. The buffer may also be null. */
PxlResult PXLI_CALL pxliDFTGetBufSize_C_32fc(const PxliDftState_C_32fc* spec, int* size);
/* With a state from InitAlloc this is the way to learn the size, as no GetSize call came before
   it. */
PxlResult PXLI_CALL pxliDFTGetBufSize_R_32f(const PxliDftState_R_32f* spec, int* size);
PxlResult PXLI_CALL pxliDFTGetBufSize_R_32s(const PxliDftState_R_32s* spec, int* size);

/* The spectrum of a complex image, and the image of a spectrum. */
PxlResult PXLI_CALL pxliDFTFwd_CToC_32fc_C1R(const Pxl32fc* src, int srcStep, Pxl32fc* dst, int dstStep,
                                             const PxliDftState_C_32fc* spec, Pxl8u* buffer);
/* Source and result share one pointer and one step, so the image is lost once its spectrum is
   written. Keep a copy where both are needed. */
PxlResult PXLI_CALL pxliDFTFwd_CToC_32fc_C1IR(Pxl32fc* srcDst, int srcDstStep, const PxliDftState_C_32fc* spec,
                                              Pxl8u* buffer);
/* The inverse takes the same type of state as the forward transform, so one state serves both
   directions. The flag was fixed when the state was made and can't be chosen for a single call. */
PxlResult PXLI_CALL pxliDFTInv_CToC_32fc_C1R(const Pxl32fc* src, int srcStep, Pxl32fc* dst, int dstStep,
                                             const PxliDftState_C_32fc* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTInv_CToC_32fc_C1IR(Pxl32fc* srcDst, int srcDstStep, const PxliDftState_C_32fc* spec,
                                              Pxl8u* buffer);

/* The packed spectrum of a real image, and back. It has the size of the image. Its first column, and that of an even
 * width the last one, hold the frequencies 0 and width / 2: first a real part, then pairs of a real and an imaginary
 * part, last, of an even height, the real part for height / 2. The other columns are pairs: real parts, then imaginary
 * ones. */
PxlResult PXLI_CALL pxliDFTFwd_RToPack_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               const PxliDftState_R_32f* spec, Pxl8u* buffer);
/* The state knows no number of channels, and the variants for 1, 3 and 4 channels all take the
   same type, so one state serves them all for images of one size. */
PxlResult PXLI_CALL pxliDFTFwd_RToPack_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               const PxliDftState_R_32f* spec, Pxl8u* buffer);
/* The packed form works because the spectrum of a real image repeats itself: the value at (width -
   u, height - v) is the conjugate of that at (u, v). For 4 x 4 pixels, column 0 holds frequency 0,
   columns 1 and 2 the real and imaginary parts of frequency 1, column 3 frequency 2. That is 4 + 8
   + 4 = 16 numbers, as many as pixels. In 5 x 3 no last column stands alone: 3 numbers for
   frequency 0 and 12 for the pairs of 1 and 2 make 15. */
PxlResult PXLI_CALL pxliDFTFwd_RToPack_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               const PxliDftState_R_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTFwd_RToPack_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                const PxliDftState_R_32f* spec, Pxl8u* buffer);
/* Possible in place because the packed spectrum has exactly as many floats as the image. */
PxlResult PXLI_CALL pxliDFTFwd_RToPack_32f_C1IR(Pxl32f* srcDst, int srcDstStep, const PxliDftState_R_32f* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTFwd_RToPack_32f_C3IR(Pxl32f* srcDst, int srcDstStep, const PxliDftState_R_32f* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTFwd_RToPack_32f_C4IR(Pxl32f* srcDst, int srcDstStep, const PxliDftState_R_32f* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTFwd_RToPack_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, const PxliDftState_R_32f* spec,
                                                 Pxl8u* buffer);
/* Code that changes a spectrum before this call must respect the pairs, which lie one below the
   other in the single columns and side by side elsewhere. The product of 1 + 2i and 3 + 4i is -5 +
   10i; multiplying element by element would give 3 and 8. Only the lone real parts may be
   multiplied directly. */
PxlResult PXLI_CALL pxliDFTInv_PackToR_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               const PxliDftState_R_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTInv_PackToR_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               const PxliDftState_R_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTInv_PackToR_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               const PxliDftState_R_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTInv_PackToR_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                const PxliDftState_R_32f* spec, Pxl8u* buffer);
/* Overwrites the spectrum with the image. To apply several filters to one spectrum, use the form
   with a separate dst. */
PxlResult PXLI_CALL pxliDFTInv_PackToR_32f_C1IR(Pxl32f* srcDst, int srcDstStep, const PxliDftState_R_32f* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTInv_PackToR_32f_C3IR(Pxl32f* srcDst, int srcDstStep, const PxliDftState_R_32f* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTInv_PackToR_32f_C4IR(Pxl32f* srcDst, int srcDstStep, const PxliDftState_R_32f* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTInv_PackToR_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, const PxliDftState_R_32f* spec,
                                                 Pxl8u* buffer);

/* The same between bytes and spectra of integers. Results are divided by 2^scaleFactor and rounded. */
PxlResult PXLI_CALL pxliDFTFwd_RToPack_8u32s_C1RSfs(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep,
                                                    const PxliDftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
/* There is no form in place here, since an element grows from one byte to four. With scaleFactor 4
   a result of 2000000 is stored as 125000. */
PxlResult PXLI_CALL pxliDFTFwd_RToPack_8u32s_C3RSfs(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep,
                                                    const PxliDftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTFwd_RToPack_8u32s_C4RSfs(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep,
                                                    const PxliDftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTFwd_RToPack_8u32s_AC4RSfs(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep,
                                                     const PxliDftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
/* There and back without any division, each pixel comes out multiplied by width * height. For 100
   x 100 that is 10000, which is no power of two, so scaleFactor alone can't take it away exactly.
   What the forward call rounded off doesn't come back either. */
PxlResult PXLI_CALL pxliDFTInv_PackToR_32s8u_C1RSfs(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep,
                                                    const PxliDftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTInv_PackToR_32s8u_C3RSfs(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep,
                                                    const PxliDftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTInv_PackToR_32s8u_C4RSfs(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep,
                                                    const PxliDftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliDFTInv_PackToR_32s8u_AC4RSfs(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep,
                                                     const PxliDftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);

/* The same for images of 2^orderX x 2^orderY pixels. */
PxlResult PXLI_CALL pxliFFTGetSize_C_32fc(int orderX, int orderY, PxlFftFlag flag, PxlHint hint, int* specSize,
                                          int* initBufSize, int* bufSize);
/* The orders are exponents: 9 and 8 stand for 512 x 256 pixels. The DFT function takes plain sides
   as ints in the same places, so a side passed here by mistake compiles without complaint. */
PxlResult PXLI_CALL pxliFFTGetSize_R_32f(int orderX, int orderY, PxlFftFlag flag, PxlHint hint, int* specSize,
                                         int* initBufSize, int* bufSize);

PxlResult PXLI_CALL pxliFFTInit_C_32fc(int orderX, int orderY, PxlFftFlag flag, PxlHint hint, Pxl8u* spec,
                                       Pxl8u* initBuf);
/* As with the DFT, the bytes filled here are later passed as a PxliFftState_R_32f pointer, and the
   orders, flag and hint must repeat those given to pxliFFTGetSize_R_32f. */
PxlResult PXLI_CALL pxliFFTInit_R_32f(int orderX, int orderY, PxlFftFlag flag, PxlHint hint, Pxl8u* spec,
                                      Pxl8u* initBuf);

PxlResult PXLI_CALL pxliFFTInitAlloc_C_32fc(PxliFftState_C_32fc** spec, int orderX, int orderY, PxlFftFlag flag,
                                            PxlHint hint);
PxlResult PXLI_CALL pxliFFTInitAlloc_R_32f(PxliFftState_R_32f** spec, int orderX, int orderY, PxlFftFlag flag,
                                           PxlHint hint);
/* The only source of a state for the functions between bytes and integers further down. */
PxlResult PXLI_CALL pxliFFTInitAlloc_R_32s(PxliFftState_R_32s** spec, int orderX, int orderY, PxlFftFlag flag,
                                           PxlHint hint);
PxlResult PXLI_CALL pxliFFTFree_C_32fc(PxliFftState_C_32fc* spec);
/* For states from pxliFFTInitAlloc_R_32f only; one that Init filled lies in the caller's memory
   and goes away with it. */
PxlResult PXLI_CALL pxliFFTFree_R_32f(PxliFftState_R_32f* spec);
PxlResult PXLI_CALL pxliFFTFree_R_32s(PxliFftState_R_32s* spec);

PxlResult PXLI_CALL pxliFFTGetBufSize_C_32fc(const PxliFftState_C_32fc* spec, int* size);
/* Sizes are in bytes, though the transforms work on floats. A buffer used by several states has to
   be as large as the largest size told for them. */
PxlResult PXLI_CALL pxliFFTGetBufSize_R_32f(const PxliFftState_R_32f* spec, int* size);
PxlResult PXLI_CALL pxliFFTGetBufSize_R_32s(const PxliFftState_R_32s* spec, int* size);

/* The result has 2^orderX x 2^orderY complex numbers and is not packed: a complex image lacks the
   symmetry that makes half of a spectrum redundant. */
PxlResult PXLI_CALL pxliFFTFwd_CToC_32fc_C1R(const Pxl32fc* src, int srcStep, Pxl32fc* dst, int dstStep,
                                             const PxliFftState_C_32fc* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTFwd_CToC_32fc_C1IR(Pxl32fc* srcDst, int srcDstStep, const PxliFftState_C_32fc* spec,
                                              Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTInv_CToC_32fc_C1R(const Pxl32fc* src, int srcStep, Pxl32fc* dst, int dstStep,
                                             const PxliFftState_C_32fc* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTInv_CToC_32fc_C1IR(Pxl32fc* srcDst, int srcDstStep, const PxliFftState_C_32fc* spec,
                                              Pxl8u* buffer);

/* Sides of 2 and more are even here, so the last column and the last row of the packed form are
   always the special ones. With orders 3 and 2, an image of 8 x 4, frequency u from 1 to 3 lies in
   columns 2u - 1 and 2u, and column 7 holds frequency 4. Down that column come the real part for
   row frequency 0, the real and the imaginary part for 1, and the real part for 2. */
PxlResult PXLI_CALL pxliFFTFwd_RToPack_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               const PxliFftState_R_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTFwd_RToPack_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               const PxliFftState_R_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTFwd_RToPack_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               const PxliFftState_R_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTFwd_RToPack_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                const PxliFftState_R_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTFwd_RToPack_32f_C1IR(Pxl32f* srcDst, int srcDstStep, const PxliFftState_R_32f* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTFwd_RToPack_32f_C3IR(Pxl32f* srcDst, int srcDstStep, const PxliFftState_R_32f* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTFwd_RToPack_32f_C4IR(Pxl32f* srcDst, int srcDstStep, const PxliFftState_R_32f* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTFwd_RToPack_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, const PxliFftState_R_32f* spec,
                                                 Pxl8u* buffer);
/* Expects the layout that the forward function writes, for the same orders. A full complex
   spectrum has to be packed first. */
PxlResult PXLI_CALL pxliFFTInv_PackToR_32f_C1R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               const PxliFftState_R_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTInv_PackToR_32f_C3R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               const PxliFftState_R_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTInv_PackToR_32f_C4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                               const PxliFftState_R_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTInv_PackToR_32f_AC4R(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep,
                                                const PxliFftState_R_32f* spec, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTInv_PackToR_32f_C1IR(Pxl32f* srcDst, int srcDstStep, const PxliFftState_R_32f* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTInv_PackToR_32f_C3IR(Pxl32f* srcDst, int srcDstStep, const PxliFftState_R_32f* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTInv_PackToR_32f_C4IR(Pxl32f* srcDst, int srcDstStep, const PxliFftState_R_32f* spec,
                                                Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTInv_PackToR_32f_AC4IR(Pxl32f* srcDst, int srcDstStep, const PxliFftState_R_32f* spec,
                                                 Pxl8u* buffer);

/* The first element is the largest that an image of bytes can give, as it is the sum of all pixels
   when nothing is divided. For orders 12 and 12 it can reach 255 * 2^24 = 4278190080, too much for
   32 bits with a sign; scaleFactor 1 halves it to 2139095040, which fits. */
PxlResult PXLI_CALL pxliFFTFwd_RToPack_8u32s_C1RSfs(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep,
                                                    const PxliFftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTFwd_RToPack_8u32s_C3RSfs(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep,
                                                    const PxliFftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTFwd_RToPack_8u32s_C4RSfs(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep,
                                                    const PxliFftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTFwd_RToPack_8u32s_AC4RSfs(const Pxl8u* src, int srcStep, Pxl32s* dst, int dstStep,
                                                     const PxliFftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
/* Here the number of pixels is a power of two, so scaleFactor can undo it exactly. If neither
   direction divides otherwise, the two factors together should be orderX + orderY: for 64 x 64
   pixels that is 12, so after a forward call with 3 the inverse takes 9. A larger forward factor
   keeps fewer bits of the spectrum. */
PxlResult PXLI_CALL pxliFFTInv_PackToR_32s8u_C1RSfs(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep,
                                                    const PxliFftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTInv_PackToR_32s8u_C3RSfs(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep,
                                                    const PxliFftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTInv_PackToR_32s8u_C4RSfs(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep,
                                                    const PxliFftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);
PxlResult PXLI_CALL pxliFFTInv_PackToR_32s8u_AC4RSfs(const Pxl32s* src, int srcStep, Pxl8u* dst, int dstStep,
                                                     const PxliFftState_R_32s* spec, int scaleFactor, Pxl8u* buffer);

PXLI_END_DECLS

#endif
