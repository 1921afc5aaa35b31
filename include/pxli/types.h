/* The records, code sets and status values that every function shares. */
#ifndef PXLI_TYPES_H
#define PXLI_TYPES_H

#include <stdint.h>

/* Every header of the library declares its functions between these two. */
#ifdef __cplusplus
#define PXLI_EXTERN_C_BEGIN extern "C" {
#define PXLI_EXTERN_C_END }
#else
#define PXLI_EXTERN_C_BEGIN
#define PXLI_EXTERN_C_END
#endif
#if defined(__GNUC__) && !defined(_WIN32)
#define PXLI_BEGIN_DECLS PXLI_EXTERN_C_BEGIN _Pragma("GCC visibility push(default)")
#define PXLI_END_DECLS _Pragma("GCC visibility pop") PXLI_EXTERN_C_END
#else
#define PXLI_BEGIN_DECLS PXLI_EXTERN_C_BEGIN
#define PXLI_END_DECLS PXLI_EXTERN_C_END
#endif

/* Every function is declared with this between its type and its name. 32-bit Windows has the convention of its own
 * libraries there: the callee takes the arguments off the stack. */
#if defined(_WIN32) && !defined(_WIN64)
#define PXLI_CALL __stdcall
#else
#define PXLI_CALL
#endif

/* Pixel elements. A suffix such as _8u or _32fc in a function's name is the element type of its images. */
typedef uint8_t Pxl8u;
typedef int8_t Pxl8s;
typedef uint16_t Pxl16u;
typedef int16_t Pxl16s;
typedef uint32_t Pxl32u;
typedef int32_t Pxl32s;
typedef uint64_t Pxl64u;
typedef int64_t Pxl64s;
typedef float Pxl32f;
typedef double Pxl64f;

typedef struct {
  Pxl16s re, im;
} Pxl16sc;
typedef struct {
  Pxl16u re, im;
} Pxl16uc;
typedef struct {
  Pxl32s re, im;
} Pxl32sc;
typedef struct {
  Pxl32f re, im;
} Pxl32fc;
typedef struct {
  Pxl64f re, im;
} Pxl64fc;

/* The size of a region in pixels. */
typedef struct {
  int width, height;
} PxliRoiSize;

typedef struct {
  int x, y;
} PxliOffset;

typedef struct {
  int x, y, width, height;
} PxliRegion;

/* The status that nearly every function returns: 0 for success, negative for an error (nothing was done), positive for
 * a warning (the work was done, or there was none to do). */
typedef int PxlResult;
enum {
  pxlOk = 0,                    /* success */
  pxlWarnNoOperation = 1,       /* zero-size destination or tile, or an empty mapped rectangle: nothing done */
  pxlWarnSqrtNegative = 3,      /* a negative square-root argument met (result 0) */
  pxlWarnDivByZero = 6,         /* division by zero met; relative norm with a zero reference */
  pxlWarnLnZero = 7,            /* logarithm of 0 met */
  pxlWarnLnNegative = 8,        /* logarithm of a negative value met */
  pxlWarnNotParallelogram = 28, /* the quadrangle is none that the map gives: its last corner is not met */
  pxlWarnNoIntersection = 29,   /* the source region does not meet the source image: nothing done */
  pxlWarnQuadOutside = 30,      /* the transformed quadrangle misses the destination */
  pxlWarnOddSize = 35,          /* an odd 4:2:x size or offset was rounded down to even */
  pxlWarnEvenWeight = 39,       /* an even centre weight was lowered by one */
  pxlWarnAntialiasIgnored = 46, /* antialiasing requested with nearest or super-sampling interpolation */
  pxlWarnSizeAdjusted = 48,     /* a tile was clipped, an odd 4:2:x size rounded, or histogram bins are empty */
  pxlErrBadArg = -5,            /* another argument out of its range */
  pxlErrSize = -6,              /* a width or height below 1, or sizes that do not fit together */
  pxlErrRange = -7,             /* bounds or levels out of order */
  pxlErrNullPtr = -8,           /* a required pointer is null */
  pxlErrNoMem = -9,             /* an internal allocation failed */
  pxlErrDivByZero = -10,        /* a zero division constant */
  pxlErrOutOfRange = -11,       /* an offset, an angle or a palette's bit size out of its range */
  pxlErrDataType = -12,         /* a data-type code not accepted */
  pxlErrScaleRange = -13,       /* an empty or inverted scaling range */
  pxlErrStep = -14,             /* a step below 1 (some families: below the row length, or odd for 16-bit data) */
  pxlErrFftOrder = -15,         /* a transform order out of range */
  pxlErrFftFlag = -16,          /* a normalisation flag not accepted */
  pxlErrStateMismatch = -17,    /* the state record is not the one this function expects */
  pxlErrThresholdOrder = -18,   /* the lower threshold lies above the upper one */
  pxlErrZeroMoment = -20,       /* the zeroth moment is zero */
  pxlErrMirrorAxis = -21,       /* a mirror axis that the function does not have */
  pxlErrInterpolation = -22,    /* an interpolation code or flag combination not accepted */
  pxlErrResizeFactor = -23,     /* a resize factor not above 0 */
  pxlErrMaskSize = -33,         /* a mask size below 1 or a mask code not accepted */
  pxlErrAnchor = -34,           /* an anchor outside the mask */
  pxlErrEpsilon = -36,          /* a negative tolerance */
  pxlErrStepTooSmall = -37,     /* a step smaller than the bytes the kernel reads */
  pxlErrChannel = -47,          /* a channel count outside 1 to 4, or a channel index not present */
  pxlErrAlphaOp = -50,          /* an alpha-compositing operation code not accepted */
  pxlErrDivisor = -51,          /* a zero kernel divisor */
  pxlErrChannelCount = -53,     /* a number of channels not supported */
  pxlErrCoefficients = -56,     /* a degenerate transform */
  pxlErrRoiTooSmall = -57,      /* a region narrower or lower than 2 */
  pxlErrQuad = -58,             /* a degenerate or non-convex quadrangle */
  pxlErrZeroMask = -59,         /* a morphology mask without a non-zero element */
  pxlErrChannelOrder = -60,     /* a channel order element out of range */
  pxlErrLutLevels = -106,       /* fewer than 2 look-up levels */
  pxlErrHistLevels = -107,      /* fewer than 2 histogram levels */
  pxlErrStepAlign = -108,       /* a step that is not a multiple of the element size */
  pxlErrNoiseRange = -125,      /* a noise level outside [0, 1) */
  pxlErrResizeTooSmall = -201,  /* a 4:2:2 resize region too small for its factor */
  pxlErrQualityIndex = -210,    /* the quality index is undefined (zero denominator) */
  pxlErrMedianWeight = -211,    /* a centre weight below 1 */
  pxlErrDecimation = -212,      /* a decimation fraction code not accepted */
  pxlErrRoundMode = -213,       /* a rounding mode not accepted */
  pxlErrBorder = -225,          /* a border kind not accepted */
  pxlErrOddOffset = -227,       /* an odd offset in a 4:2:x resize */
  pxlErrAlgorithm = -228,       /* algorithm, shape or normalisation flags not accepted */
  pxlErrWarpDirection = -231,   /* a warp direction other than 0 or 1 */
  pxlErrNotSupported = -9999,   /* a mode this function does not support */
};

/* How a filter sees what lies beyond the image. The low four bits name the kind; the flags mark single sides whose
 * neighbourhood is read from memory. */
typedef int PxliBorderKind;
enum {
  borderConstant = 0,    /* a value that the caller gives */
  borderReplicate = 1,   /* the edge pixel repeated */
  borderMirror = 3,      /* reflected about the edge pixel, which is not repeated */
  borderMirrorEdge = 4,  /* reflected with the edge pixel repeated */
  borderInMemory = 6,    /* read from memory around the region */
  borderTransparent = 7, /* warps only: destination pixels without a source keep their value */
  borderInMemoryTop = 0x10,
  borderInMemoryBottom = 0x20,
  borderInMemoryLeft = 0x40,
  borderInMemoryRight = 0x80
};

typedef int PxliInterpolation;
enum {
  interpNearest = 1,
  interpLinear = 2,
  interpCubic = 4,         /* four-point Lagrange cubic */
  interpCubicBSpline = 5,  /* B = 1, C = 0 */
  interpCubicTwoParam = 6, /* the caller's B and C, or B = 0, C = 0.5 where a function takes none */
  interpCubicB05C03 = 7,   /* B = 0.5, C = 0.3 */
  interpSuper = 8,         /* area averaging, down-scaling only */
  interpLanczos = 16,
  interpAntialias = 0x20000000,
  interpPreciseEdge = 0x40000000,
  interpSmoothEdge = -0x7fffffff - 1 /* the highest bit */
};

typedef int PxlRounding;
enum {
  roundTowardZero = 0,
  roundNearest = 1, /* ties to even */
  roundHalfAway = 2 /* ties away from zero */
};

typedef int PxlHint;
enum {
  hintNone = 0,
  hintFast = 1,
  hintAccurate = 2 /* the more exact way where a function has two, such as 64f sums of 32f pixels */
};

/* How many source columns and rows an interpolation reads beyond the pixels of a tile. */
typedef struct {
  Pxl32u borderLeft, borderTop, borderRight, borderBottom;
} PxliBorderSize;

typedef int PxlPixelType;
enum { pixelType8u = 1, pixelType16u = 5, pixelType16s = 7, pixelType32s = 11, pixelType32f = 13, pixelType64f = 19 };

typedef int PxlCompareOp;
enum { cmpLess = 0, cmpLessEq = 1, cmpEq = 2, cmpGreaterEq = 3, cmpGreater = 4 };

/* How a picture A is laid over a picture B. The first six take colours as they are, the others colours that are already
 * multiplied by their alpha; the resulting colours always are. */
typedef int PxlAlphaOp;
enum {
  alphaOver = 0, /* A before B */
  alphaIn = 1,   /* A where B is */
  alphaOut = 2,  /* A where B is not */
  alphaAtop = 3, /* A before B, where B is */
  alphaXor = 4,  /* A and B, each where the other is not */
  alphaPlus = 5, /* the sum */
  alphaOverPremul = 6,
  alphaInPremul = 7,
  alphaOutPremul = 8,
  alphaAtopPremul = 9,
  alphaXorPremul = 10,
  alphaPlusPremul = 11
};

typedef int PxlNormKind;
enum { normL1 = 2, normL2 = 4 };

/* Fixed filter masks: 10 x width + height. */
typedef int PxliMaskCode;
enum { mask1x3 = 13, mask1x5 = 15, mask3x1 = 31, mask3x3 = 33, mask5x1 = 51, mask5x5 = 55 };

/* Where a transform of length N divides its result. */
typedef int PxlFftFlag;
enum {
  fftDivFwd = 1,    /* forward, by N */
  fftDivInv = 2,    /* inverse, by N */
  fftDivBySqrt = 4, /* both, by the square root of N */
  fftNoDiv = 8
};

/* The algorithm, normalisation and output shape of convolution and matching, combined with |. */
typedef int PxliAlgFlags;
enum {
  algAuto = 0,
  algDirect = 1,
  algFft = 2,
  algNormScaled = 0x100,
  algNormZeroMean = 0x200,
  algShapeFull = 0,
  algShapeValid = 0x10000,
  algShapeSame = 0x20000
};

#endif
