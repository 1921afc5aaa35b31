// Palettes: the lowest bits of an element are the index of its new value.
#include "pxli/color/palette.h"

#include <array>
#include <optional>

#include "color/lut_apply.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/pixel.h"

namespace pxli {
namespace {

// A bitSize of 3 gives 7, and the full 16 bits of a 16u element give 65535. The shift is done in
// int, where 1 << 16 still fits, before the cast to T.
template <class T>
constexpr T maskOf(int bitSize) {
  return static_cast<T>((1 << bitSize) - 1);
}

// srcPixel and dstPixel are sizes in bytes, of a pixel as read and as written. The pointers are
// checked in a step of their own, since the search for a null table reads the array behind
// `tables`.
template <int srcPixel, int dstPixel, class S, class D>
PxlResult check(const S* src, int srcStep, const D* dst, int dstStep, PxliRoiSize roiSize, const D* const* tables,
                int tableCount, int bitSize) {
  if (PxlResult error = firstError(checkPointers(src, dst, tables), checkSize(roiSize))) return error;
  const bool hasTables = std::find(tables, tables + tableCount, nullptr) == tables + tableCount;
  // 64 bits keep width * srcPixel from overflowing. A row has to fit into its step: 100 pixels of
  // three 16-bit channels need 600 bytes, so a step of 599 is refused.
  const int64_t width = roiSize.width;
  return firstError(require(hasTables, pxlErrNullPtr),
                    require(bitSize >= 1 && bitSize <= 8 * int{sizeof(S)}, pxlErrOutOfRange),
                    require(width * srcPixel <= srcStep && width * dstPixel <= dstStep, pxlErrStep));
}

// Several channels have a table each.
template <Layout layout, class Entry, class S, class D>
PxlResult lookUp(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, const D* const* tables,
                 int bitSize) {
  constexpr int C = channels(layout), count = colourCount(layout);
  if (PxlResult error =
          check<C * sizeof(S), C * sizeof(Entry)>(src, srcStep, dst, dstStep, roiSize, tables, count, bitSize)) {
    return error;
  }
  const S mask = maskOf<S>(bitSize);
  if constexpr (sizeof(S) == 1 && sizeof(Entry) == 1) {
    // The mask goes into full tables of 256 entries, so that replaceBytes can look up whole bytes.
    // With bitSize 2 the mask is 3 and all[c][5] is tables[c][1]; nothing behind the first 1 <<
    // bitSize entries of a caller's table is read.
    uint8_t all[count][256];
    for (int c = 0; c < count; ++c) {
      for (int x = 0; x < 256; ++x) all[c][x] = tables[c][x & mask];
    }
    replaceBytes<layout>(roiSize, Image(src, srcStep), Image(dst, dstStep), all);
  } else {
    std::array<const Entry*, count> entries;
    for (int c = 0; c < count; ++c) entries[c] = reinterpret_cast<const Entry*>(tables[c]);
    replaceRegion<layout>(roiSize, Image(src, srcStep), Image(reinterpret_cast<Entry*>(dst), dstStep),
                          [=](int c, S x) { return getElement(entries[c] + (x & mask)); });
  }
  return pxlOk;
}

template <Layout layout, class Entry, class S, class D>
PxlResult lookUp(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, const D* table, int bitSize) {
  // A null table becomes a null array, which is caught with the other pointers and before the size
  // is looked at.
  return lookUp<layout, Entry>(src, srcStep, dst, dstStep, roiSize, table ? &table : nullptr, bitSize);
}

// Pixels of three channels become alpha and their three entries, or the same in reverse order.
template <bool reversed, class T>
void addAlphaToRow(ptrdiff_t n, const T* src, T* dst, std::array<const T*, 3> tables, T mask, std::optional<T> alpha) {
  for (; n > 0; --n, src += 3, dst += 4) {
    // c counts alpha as 0 and the entries as 1 to 3. Reversed, alpha lands in element 3 and the
    // entry from tables[0] in element 2.
    const auto put = [dst](int c, T value) { putElement(dst + (reversed ? 3 - c : c), value); };
    if (alpha) put(0, *alpha);
    for (int c = 0; c < 3; ++c) put(c + 1, getElement(tables[c] + (getElement(src + c) & mask)));
  }
}

template <bool reversed, class T>
PxlResult lookUpAddingAlpha(const T* src, int srcStep, int alpha, T* dst, int dstStep, PxliRoiSize roiSize,
                            const T* const* tables, int bitSize) {
  if (PxlResult error = check<3 * sizeof(T), 4 * sizeof(T)>(src, srcStep, dst, dstStep, roiSize, tables, 3, bitSize)) {
    return error;
  }
  // An alpha outside the range of T, such as -1 or 256 for bytes, leaves `written` empty;
  // addAlphaToRow then skips that element and dst keeps what it had there.
  std::optional<T> written;
  if (alpha >= 0 && alpha <= std::numeric_limits<T>::max()) written = static_cast<T>(alpha);
  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  const auto row = [&](ptrdiff_t n, ptrdiff_t y) {
    addAlphaToRow<reversed>(n, from.row(y), to.row(y), {tables[0], tables[1], tables[2]}, maskOf<T>(bitSize), written);
  };
  forRows(roiSize, 1, row, pixels<C3>(from), pixels<C4>(to));
  return pxlOk;
}

// Entry is the source's own type here, so 8u takes the byte tables in lookUp and 16u the general
// way.
#define EXPORT(type, layout) PXLI_EXPORT(pxliLUTPalette_##type##_##layout##R, lookUp<layout, Pxl##type>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
#undef EXPORT
PXLI_EXPORT(pxliLUTPalette_8u24u_C1R, lookUp<C1, Pixel<3>>)
PXLI_EXPORT(pxliLUTPalette_8u32u_C1R, lookUp<C1, Pxl32u>)
PXLI_EXPORT(pxliLUTPalette_16u8u_C1R, lookUp<C1, Pxl8u>)
PXLI_EXPORT(pxliLUTPalette_16u24u_C1R, lookUp<C1, Pixel<3>>)
PXLI_EXPORT(pxliLUTPalette_16u32u_C1R, lookUp<C1, Pxl32u>)

PXLI_EXPORT(pxliLUTPalette_8u_C3A0C4R, lookUpAddingAlpha<false>)
PXLI_EXPORT(pxliLUTPalette_16u_C3A0C4R, lookUpAddingAlpha<false>)
PXLI_EXPORT(pxliLUTPaletteSwap_8u_C3A0C4R, lookUpAddingAlpha<true>)
PXLI_EXPORT(pxliLUTPaletteSwap_16u_C3A0C4R, lookUpAddingAlpha<true>)

}  // namespace
}  // namespace pxli
