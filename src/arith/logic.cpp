// Bitwise operations of images with images and with constants, and shifts.
#include "pxli/arith/logic.h"

#include "arith/combine.h"
#include "frame/export.h"

namespace pxli {
namespace {

// Combines images bit by bit with images or constants, inverts them, and shifts their elements by
// constant counts. Not runs through invert, the shifts through the function shift. There, equal
// counts lead to one ShiftLeft or ShiftRight for the whole image; different counts lead to
// ShiftBytes for bytes and to ShiftChannels for wider types. Both of these build on ShiftLeft and
// ShiftRight: ShiftBytes uses their factor and multiply, ShiftChannels whole objects.
struct And {
  template <class V>
  V operator()(V x, V y) const {
    return x & y;
  }
};

struct Or {
  template <class V>
  V operator()(V x, V y) const {
    return x | y;
  }
};

struct Xor {
  template <class V>
  V operator()(V x, V y) const {
    return x ^ y;
  }
};

struct Not {
  template <class V>
  V operator()(V x) const {
    return ~x;
  }
};

// Shifts by any 32-bit count. The processor's shifts take the whole count and leave zeros, or signs, beyond the width.
// It has none for bytes: with one count for all, 16-bit lanes are shifted without the bits that would reach a
// neighbour; otherwise a byte in the high half of a lane is multiplied by a power of two.

template <class T>
struct ShiftLeft {
  __m128i count, kept;

  // For n = 3, kept is 0x1f: the upper three bits of a byte would land in the byte above, so they
  // are cleared before the 16-bit shift. From 8 on the mask is 0, and so are the bytes.
  explicit ShiftLeft(uint32_t n = 0) : count(_mm_cvtsi32_si128(n)), kept(_mm_set1_epi8(n < 8 ? 0xff >> n : 0)) {}

  Vec<T> operator()(Vec<T> x) const {
    const __m128i v = as<long long>(x);
    if constexpr (sizeof(T) == 1) return as<T>(_mm_sll_epi16(v & kept, count));
    if constexpr (sizeof(T) == 2) return as<T>(_mm_sll_epi16(v, count));
    if constexpr (sizeof(T) == 4) return as<T>(_mm_sll_epi32(v, count));
  }

  static uint16_t factor(uint32_t n) { return n < 8 ? 1 << n : 0; }
  // With the byte in the high half, bits beyond it drop out of the low product, and the last shift
  // brings it down: 0x81 with n = 1 gives 0x8100 * 2, cut to 0x0200, then 2.
  static __m128i multiply(__m128i x, __m128i factor) { return _mm_srli_epi16(_mm_mullo_epi16(x, factor), 8); }
};

template <class T>
struct ShiftRight {
  __m128i count, kept;
  Vec<uint8_t> sign;  // where a signed byte's sign goes

  explicit ShiftRight(uint32_t n = 0) {
    // A signed byte shifted by 7 is already nothing but its sign, so larger counts can stop there.
    // This also keeps `sign` from becoming 0.
    if (std::is_same_v<T, int8_t>) n = std::min(n, 7u);
    count = _mm_cvtsi32_si128(n);
    kept = _mm_set1_epi8(n < 8 ? 0xff << n : 0);
    sign = splat(static_cast<uint8_t>(n < 8 ? 0x80 >> n : 0));
  }

  Vec<T> operator()(Vec<T> x) const {
    const __m128i v = as<long long>(x);
    if constexpr (std::is_same_v<T, uint8_t>) return as<T>(_mm_srl_epi16(v & kept, count));
    // The shift brings in zeros; flipping the moved sign bit and subtracting it extends the sign.
    // With n = 3, -16 is 0xf0, then 0x1e, 0x0e and 0xfe, which is -2.
    if constexpr (std::is_same_v<T, int8_t>) return as<T>((as<uint8_t>(_mm_srl_epi16(v & kept, count)) ^ sign) - sign);
    if constexpr (std::is_same_v<T, uint16_t>) return as<T>(_mm_srl_epi16(v, count));
    if constexpr (std::is_same_v<T, int16_t>) return as<T>(_mm_sra_epi16(v, count));
    if constexpr (std::is_same_v<T, int32_t>) return as<T>(_mm_sra_epi32(v, count));
  }

  // A byte counts 256-fold in its lane and the high product divides by 65536, so 256 >> n leaves x
  // / 2^n rounded down: for n = 3, -16 * 256 * 32 / 65536 = -2. Beyond 7, signed bytes keep the
  // factor of n = 7.
  static uint16_t factor(uint32_t n) { return n < 8 ? 256 >> n : std::is_signed_v<T> ? 2 : 0; }
  static __m128i multiply(__m128i x, __m128i factor) {
    return std::is_signed_v<T> ? _mm_mulhi_epi16(x, factor) : _mm_mulhi_epu16(x, factor);
  }
};

// A count for each channel: the second operand holds the factors of bytes, or numbers the channels.

template <class Shift>
struct ShiftBytes {
  template <class V>
  V operator()(V x, const Wide<uint16_t, 2>& factor) const {
    const __m128i v = as<long long>(x), zero{};
    const auto half = [](__m128i x, Vec<uint16_t> f) { return as<int16_t>(Shift::multiply(x, as<long long>(f))); };
    // The products already fit the byte type, so narrowing alters no value.
    return narrow<Lane<V>>(
        Wide<int16_t, 2>{half(_mm_unpacklo_epi8(zero, v), factor.v[0]), half(_mm_unpackhi_epi8(zero, v), factor.v[1])});
  }
};

template <class Shift, int n>
struct ShiftChannels {
  Shift shift[n];

  template <class V>
  V operator()(V x, V channel) const {
    V result{};
    // Each count shifts the whole register, and only the lanes with its channel number are kept.
    // Lanes numbered n or above end as 0.
    for (int c = 0; c < n; ++c) result |= shift[c](x) & as<Lane<V>>(channel == static_cast<Lane<V>>(c));
    return result;
  }
};

template <Layout layout, class T>
PxlResult invert(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkEarlySize<layout>(roiSize), checkPointers(src, dst),
                                   checkSteps(srcStep, dstStep), checkSize(roiSize)))
    return error;
  mapRegion<layout>(roiSize, Image(dst, dstStep), Not(), Image(src, srcStep));
  return pxlOk;
}

template <Layout layout, template <class> class ShiftOf, class T, class Value>
PxlResult shift(const T* src, int srcStep, Value value, T* dst, int dstStep, PxliRoiSize roiSize) {
  const Pxl32u* counts = pixelOf(value);
  if (PxlResult error = firstError(checkPointers(src, counts, dst), checkSteps(srcStep, dstStep), checkSize(roiSize))) {
    return error;
  }
  using Shift = ShiftOf<T>;
  constexpr int n = colourCount(layout);
  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  // Where n is 1 this always holds, so the other branches serve several colours only.
  if (std::all_of(counts, counts + n, [counts](Pxl32u count) { return count == counts[0]; })) {
    mapRegion<layout>(roiSize, to, Shift(counts[0]), from);
  } else if constexpr (sizeof(T) == 1) {
    // Left shifts by 1, 3 and 9 get the factors 2, 8 and 0.
    uint16_t factors[n];
    std::transform(counts, counts + n, factors, Shift::factor);
    mapRegion<layout>(roiSize, to, ShiftBytes<Shift>(), from, repeated<layout>(factors));
  } else {
    constexpr T channel[] = {0, 1, 2, 3};
    // The array starts with shifts by 0, for which the constructors need their default count.
    ShiftChannels<Shift, n> op;
    std::transform(counts, counts + n, op.shift, [](Pxl32u count) { return Shift(count); });
    mapRegion<layout>(roiSize, to, op, from, repeated<layout>(channel));
  }
  return pxlOk;
}

#define EXPORT(type, layout)                                                             \
  PXLI_EXPORT_R_IR(pxliAnd_##type##_##layout, , combineStepsFirst<layout, And>)          \
  PXLI_EXPORT_R_IR(pxliAndC_##type##_##layout, , combineConstantStepsFirst<layout, And>) \
  PXLI_EXPORT_R_IR(pxliOr_##type##_##layout, , combineStepsFirst<layout, Or>)            \
  PXLI_EXPORT_R_IR(pxliOrC_##type##_##layout, , combineConstantStepsFirst<layout, Or>)   \
  PXLI_EXPORT_R_IR(pxliXor_##type##_##layout, , combineStepsFirst<layout, Xor>)          \
  PXLI_EXPORT_R_IR(pxliXorC_##type##_##layout, , combineConstantStepsFirst<layout, Xor>) \
  PXLI_EXPORT_R_IR(pxliLShiftC_##type##_##layout, , shift<layout, ShiftLeft>)
#define EXPORT_NOT(type, layout) PXLI_EXPORT_R_IR(pxliNot_##type##_##layout, , invert<layout>)
#define EXPORT_RIGHT(type, layout) PXLI_EXPORT_R_IR(pxliRShiftC_##type##_##layout, , shift<layout, ShiftRight>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 32s)
PXLI_C1_C3_C4_AC4(EXPORT_NOT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT_RIGHT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT_RIGHT, 8s)
PXLI_C1_C3_C4_AC4(EXPORT_RIGHT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT_RIGHT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT_RIGHT, 32s)
#undef EXPORT
#undef EXPORT_NOT
#undef EXPORT_RIGHT

}  // namespace
}  // namespace pxli
