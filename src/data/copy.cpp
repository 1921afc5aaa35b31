// Copies: whole pixels, the pixels that a mask selects, single channels, and planes to interleaved channels and back.
#include "pxli/data/copy.h"

#include "data/masked.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/interleave.h"
#include "frame/pixel.h"

namespace pxli {
namespace {

// Moves pixel values unchanged: whole regions, pixels under a mask, single channels, or planes to
// and from interleaved pixels. The functions check pointers and size first; then copy leaves the
// region to copyRegion, while the others mostly hand forRows a lambda that treats the n pixels of
// row y. copyManaged falls back to copy unless streaming is asked for, and a streamed copy ends
// with a fence. The macro at the end instantiates the templates for each element type.
template <Layout layout, class T>
PxlResult copy(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize))) return error;
  copyRegion<layout>(roiSize, Image(src, srcStep), Image(dst, dstStep));
  return pxlOk;
}

// Whole cache lines go past the caches, the rest of the row through them.
void streamRow(const Pxl8u* src, Pxl8u* dst, ptrdiff_t n) {
  // The bytes up to the next 64-byte boundary of dst, since _mm_stream_si128 needs an aligned
  // address. If dst lies 16 bytes past a boundary, head is 48; a row of 200 bytes then streams two
  // lines and leaves 24 bytes for the last memmove. The minimum keeps a short row from being
  // overrun.
  const ptrdiff_t head = std::min<ptrdiff_t>(n, -reinterpret_cast<uintptr_t>(dst) % 64);
  std::memmove(dst, src, head);
  ptrdiff_t i = head;
  for (; i <= n - 64; i += 64) {
    const auto line = load<64>(src + i);
    // Four stores of 16 bytes fill the line completely, so it can go to memory without being read
    // first.
    for (int k = 0; k < 4; ++k) _mm_stream_si128(reinterpret_cast<__m128i*>(dst + i) + k, as<long long>(line.v[k]));
  }
  std::memmove(dst + i, src + i, n - i);
}

PxlResult copyManaged(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize, int flags) {
  // Only this one bit of flags is looked at; others have no effect.
  if ((flags & copyStreaming) == 0) return copy<C1>(src, srcStep, dst, dstStep, roiSize);
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize))) return error;
  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  forRows(
      roiSize, 1, [&](ptrdiff_t n, ptrdiff_t y) { streamRow(from.row(y), to.row(y), n); }, from, to);
  // Streaming stores are weakly ordered. Without the fence, another thread could see a later
  // "done" flag before it sees the copied pixels.
  _mm_sfence();
  return pxlOk;
}

template <Layout layout, class T>
PxlResult copyMasked(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                     int maskStep) {
  if (PxlResult error = firstError(checkPointers(src, dst, mask), checkSize(roiSize))) return error;
  const Image selection(mask, maskStep);
  if constexpr (layout == C1 && sizeof(T) == 1) {
    // The inputs follow Select's parameters: mask, x, y. The destination appears twice, as the
    // target and as y, so elements that aren't selected are written back with their own value.
    mapRegion<C1>(roiSize, Image(dst, dstStep), Select(), selection, Image(src, srcStep), Image(dst, dstStep));
  } else {
    const auto from = bits(Image(src, srcStep));
    const auto to = bits(Image(dst, dstStep));
    const auto row = [&](ptrdiff_t n, ptrdiff_t y) {
      putSelected<layout>(selection.row(y), n, from.row(y), to.row(y));
    };
    // The images are passed as pixels, so n counts pixels and matches the mask, which has one byte
    // for each pixel and not for each channel.
    forRows(roiSize, 1, row, pixels<layout>(from), pixels<layout>(to), selection);
  }
  return pxlOk;
}

// `count` channels of each pixel, from the one that the pointers address. The other channels of dst are not written,
// not even with their own values: threads may fill the channels of one image at the same time.
template <Layout srcLayout, Layout dstLayout, int count, class T>
PxlResult copyChannels(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize))) return error;
  const auto from = bits(Image(src, srcStep));
  const auto to = bits(Image(dst, dstStep));
  const auto row = [&](ptrdiff_t n, ptrdiff_t y) {
    const Bits<T>* in = from.row(y);
    Bits<T>* out = to.row(y);
    // The first two cases write every element of the destination row, so they can use whole-row
    // routines. The last one must leave gaps and goes pixel by pixel.
    if constexpr (dstLayout == C1) {
      extractRow<srcLayout>(in, out, n);
    } else if constexpr (srcLayout == C4 && dstLayout == C3) {
      dropFourthRow(in, out, n);
    } else {
      // From C3 to C4 with count 3, pixel 2 reads elements 6 to 8 and writes 8 to 10; element 11,
      // its fourth channel, stays untouched.
      for (ptrdiff_t i = 0; i < n; ++i) std::memcpy(out + i * dstLayout, in + i * srcLayout, count * sizeof(T));
    }
  };
  forRows(roiSize, 1, row, pixels<srcLayout>(from), pixels<dstLayout>(to));
  return pxlOk;
}

// Pointers to row y of each plane; all planes share one step. The array is returned by value, so
// the data() pointer that split and merge take from it is valid only until the end of that call
// expression.
template <Layout layout, class T>
auto planeRows(T* const* planes, int step, ptrdiff_t y) {
  std::array<decltype(bits(Image(planes[0], step)).data), layout> rows;
  for (int c = 0; c < layout; ++c) rows[c] = bits(Image(planes[c], step)).row(y);
  return rows;
}

template <Layout layout, class T>
PxlResult split(const T* src, int srcStep, T* const* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(src), checkPlanes(dst, layout), checkSize(roiSize))) return error;
  const auto from = bits(Image(src, srcStep));
  const auto row = [&](ptrdiff_t n, ptrdiff_t y) {
    splitRow<layout>(from.row(y), planeRows<layout>(dst, dstStep, y).data(), n);
  };
  // The first plane stands for all of them, as they have the same step. Reading dst[0] is allowed
  // only after checkPlanes has passed.
  forRows(roiSize, 1, row, pixels<layout>(from), Image(dst[0], dstStep));
  return pxlOk;
}

template <Layout layout, class T>
PxlResult merge(const T* const* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPlanes(src, layout), checkPointers(dst), checkSize(roiSize))) return error;
  const auto to = bits(Image(dst, dstStep));
  const auto row = [&](ptrdiff_t n, ptrdiff_t y) {
    // Here the planes are the source: the row pointers are computed anew for each y, and mergeRow
    // writes whole pixels.
    mergeRow<layout>(planeRows<layout>(src, srcStep, y).data(), to.row(y), n);
  };
  forRows(roiSize, 1, row, Image(src[0], srcStep), pixels<layout>(to));
  return pxlOk;
}

// copyChannels uses the layout itself as the distance between pixels. The AC4 variants therefore
// pass C4 and leave out the fourth channel through a count of 3.
#define EXPORT_TYPE(type)                                        \
  PXLI_EXPORT(pxliCopy_##type##_C1R, copy<C1>)                   \
  PXLI_EXPORT(pxliCopy_##type##_C3R, copy<C3>)                   \
  PXLI_EXPORT(pxliCopy_##type##_C4R, copy<C4>)                   \
  PXLI_EXPORT(pxliCopy_##type##_AC4R, copy<AC4>)                 \
  PXLI_EXPORT(pxliCopy_##type##_C1MR, copyMasked<C1>)            \
  PXLI_EXPORT(pxliCopy_##type##_C3MR, copyMasked<C3>)            \
  PXLI_EXPORT(pxliCopy_##type##_C4MR, copyMasked<C4>)            \
  PXLI_EXPORT(pxliCopy_##type##_AC4MR, copyMasked<AC4>)          \
  PXLI_EXPORT(pxliCopy_##type##_C3CR, copyChannels<C3, C3, 1>)   \
  PXLI_EXPORT(pxliCopy_##type##_C4CR, copyChannels<C4, C4, 1>)   \
  PXLI_EXPORT(pxliCopy_##type##_C3C1R, copyChannels<C3, C1, 1>)  \
  PXLI_EXPORT(pxliCopy_##type##_C4C1R, copyChannels<C4, C1, 1>)  \
  PXLI_EXPORT(pxliCopy_##type##_C1C3R, copyChannels<C1, C3, 1>)  \
  PXLI_EXPORT(pxliCopy_##type##_C1C4R, copyChannels<C1, C4, 1>)  \
  PXLI_EXPORT(pxliCopy_##type##_AC4C3R, copyChannels<C4, C3, 3>) \
  PXLI_EXPORT(pxliCopy_##type##_C3AC4R, copyChannels<C3, C4, 3>) \
  PXLI_EXPORT(pxliCopy_##type##_C3P3R, split<C3>)                \
  PXLI_EXPORT(pxliCopy_##type##_C4P4R, split<C4>)                \
  PXLI_EXPORT(pxliCopy_##type##_P3C3R, merge<C3>)                \
  PXLI_EXPORT(pxliCopy_##type##_P4C4R, merge<C4>)
EXPORT_TYPE(8u)
EXPORT_TYPE(16u)
EXPORT_TYPE(16s)
EXPORT_TYPE(32s)
EXPORT_TYPE(32f)
#undef EXPORT_TYPE

PXLI_EXPORT(pxliCopyManaged_8u_C1R, copyManaged)

}  // namespace
}  // namespace pxli
