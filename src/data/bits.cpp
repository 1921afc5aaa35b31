// One-bit images: eight pixels a byte, from the lowest bit or from the highest.
#include "pxli/data/bits.h"

#include <bit>

#include "frame/bit_masks.h"
#include "frame/checks.h"
#include "frame/convert.h"
#include "frame/export.h"
#include "frame/pixel.h"

namespace pxli {
namespace {

// A row taken 16 pixels at a time, from where two bytes of bits begin, `offset` pixels before its first pixel. Calls
// block(i, begin, end) for the pixels i + begin to i + end.
template <class Block>
void forBytePairs(ptrdiff_t n, ptrdiff_t offset, Block block) {
  // Cuts a block to the row. With n = 20 and offset = 3 the first block has i = -3, begin 3 and
  // end 16, which is pixels 0 to 12; the last has i = 13, begin 0 and end 7, which is pixels 13 to
  // 19.
  const auto part = [&](ptrdiff_t i) {
    block(i, static_cast<int>(std::max<ptrdiff_t>(0, -i)), static_cast<int>(std::min<ptrdiff_t>(16, n - i)));
  };
  ptrdiff_t i = -offset;
  if (offset > 0) {
    part(i);
    i += 16;
  }
  for (; i <= n - 16; i += 16) block(i, 0, 16);  // with constants it takes half the time, or less
  if (i < n) part(i);
}

// src moves on by two bytes a block, which relies on forBytePairs calling in order. low and high
// are bit patterns, so floats are chosen in the same way as integers.
template <First first, class T>
[[gnu::flatten]] void expandRow(const Pxl8u* src, int bitOffset, T* dst, ptrdiff_t n, T low, T high) {
  forBytePairs(n, bitOffset, [&](ptrdiff_t i, int begin, int end) {
    // The second byte is read only when a pixel lies in it; otherwise it may be behind the end of
    // the row's data.
    const unsigned bits = src[0] | (end > 8 ? src[1] << 8 : 0);
    src += 2;
    const auto choose = [=](auto mask) { return select(mask, splat(high), splat(low)); };
    const auto pixels = each(choose, to<std::make_signed_t<T>>(masksOfBits<first>(bits)));
    if (end - begin == 16) return store(dst + i, pixels);
    // All 16 pixels are made, but just those from begin to end belong to the row; storing them
    // whole would write outside it.
    T some[16];
    store(some, pixels);
    std::memcpy(dst + i + begin, some + begin, (end - begin) * sizeof(T));
  });
}

template <class T>
[[gnu::flatten]] void thresholdRow(const T* src, Pxl8u* dst, int bitOffset, ptrdiff_t n, T threshold) {
  forBytePairs(n, bitOffset, [&](ptrdiff_t i, int begin, int end) {
    const T* first = src + i + begin;
    const auto pixels = end - begin < 16 ? loadPart<16>(first, end - begin) : load<16>(first);
    // A pixel sets its bit when it is above the threshold; an equal one or a NaN gives 0.
    const auto above = each([=](Vec<T> v) { return as<std::make_signed_t<Bits<T>>>(v > threshold); }, pixels);
    // The first pixel loaded sits in lane 0 even where the block starts at bit `begin`, hence the
    // shift.
    const int bits = _mm_movemask_epi8(as<long long>(to<int8_t>(above))) << begin;
    // The neighbours' bits keep their values; a byte without a pixel is not touched.
    const int written = (1 << end) - (1 << begin);
    // With begin = 3 and end = 8, `written` is 0xf8: bits 0 to 2 of the first byte stay, and the
    // second byte is neither read nor written.
    for (int byte = 0; byte < (end > 8 ? 2 : 1); ++byte) {
      const int ours = written >> 8 * byte;
      dst[byte] = static_cast<Pxl8u>((dst[byte] & ~ours) | (bits >> 8 * byte & ours));
    }
    dst += 2;
  });
}

// A negative offset would stay negative after the callers' % 8 and make forBytePairs begin inside
// the row.
PxlResult check(const void* src, int srcStep, const void* dst, int dstStep, PxliRoiSize roiSize, int bitOffset) {
  return firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep),
                    require(bitOffset >= 0, pxlErrSize));
}

// Whole bytes in the offset are not skipped.
template <class T>
PxlResult binToGray(const Pxl8u* src, int srcStep, int srcBitOffset, T* dst, int dstStep, PxliRoiSize roiSize, T low,
                    T high) {
  if (PxlResult error = check(src, srcStep, dst, dstStep, roiSize, srcBitOffset)) return error;
  const Image from(src, srcStep);
  const auto to = bits(Image(dst, dstStep));
  for (ptrdiff_t y = 0; y < roiSize.height; ++y) {
    // An offset of 11 begins at bit 3 of the row's first byte, just as 3 does.
    expandRow<First::lowest>(from.row(y), srcBitOffset % 8, to.row(y), roiSize.width, std::bit_cast<Bits<T>>(low),
                             std::bit_cast<Bits<T>>(high));
  }
  return pxlOk;
}

template <class T>
PxlResult grayToBin(const T* src, int srcStep, Pxl8u* dst, int dstStep, int dstBitOffset, PxliRoiSize roiSize,
                    T threshold) {
  if (PxlResult error = check(src, srcStep, dst, dstStep, roiSize, dstBitOffset)) return error;
  for (ptrdiff_t y = 0; y < roiSize.height; ++y) {
    thresholdRow(Image(src, srcStep).row(y), Image(dst, dstStep).row(y), dstBitOffset % 8, roiSize.width, threshold);
  }
  return pxlOk;
}

PxlResult convertBits(const Pxl8u* src, int srcStep, int srcBitOffset, Pxl8u* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = check(src, srcStep, dst, dstStep, roiSize, srcBitOffset)) return error;
  // Whole bytes are skipped here, unlike in binToGray: an offset of 11 starts one byte further on,
  // at the fourth bit from the top.
  const Image from(src + srcBitOffset / 8, srcStep);
  const Image to(dst, dstStep);
  for (ptrdiff_t y = 0; y < roiSize.height; ++y) {
    expandRow<First::highest, Pxl8u>(from.row(y), srcBitOffset % 8, to.row(y), roiSize.width, 0, 255);
  }
  return pxlOk;
}

PXLI_EXPORT(pxliBinToGray_1u8u_C1R, binToGray)
PXLI_EXPORT(pxliBinToGray_1u16u_C1R, binToGray)
PXLI_EXPORT(pxliBinToGray_1u16s_C1R, binToGray)
PXLI_EXPORT(pxliBinToGray_1u32f_C1R, binToGray)
PXLI_EXPORT(pxliGrayToBin_8u1u_C1R, grayToBin)
PXLI_EXPORT(pxliGrayToBin_16u1u_C1R, grayToBin)
PXLI_EXPORT(pxliGrayToBin_16s1u_C1R, grayToBin)
PXLI_EXPORT(pxliGrayToBin_32f1u_C1R, grayToBin)
PXLI_EXPORT(pxliConvert_1u8u_C1R, convertBits)

}  // namespace
}  // namespace pxli
