// Regions filled with one pixel value: whole pixels, one channel of them, or those that a mask selects. A value is
// written bit for bit.
#include "pxli/data/set.h"

#include "data/masked.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/pixel.h"

namespace pxli {
namespace {

// Checks pointers and size, then writes a constant over a region, so a refused call leaves the
// destination as it was. Whole-pixel fills hand a pointer to the value to a shared region filler.
// Single-channel entries take the value itself and pass on the address of their parameter, which
// lives as long as the call. Masked fills prepare a short run of repeated pixels, then go through
// mask and destination row by row.
template <Layout layout, class T>
PxlResult set(const T* value, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(value, dst), checkSize(roiSize))) return error;
  fillRegion<layout>(roiSize, value, Image(dst, dstStep));
  return pxlOk;
}

template <class T>
PxlResult setElement(T value, T* dst, int dstStep, PxliRoiSize roiSize) {
  return set<C1>(&value, dst, dstStep, roiSize);
}

template <Layout layout, class T>
PxlResult setChannel(T value, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(dst), checkSize(roiSize))) return error;
  // dst points at the channel to set, not necessarily at the start of a pixel. With C3 and dst one
  // element in, the steps of three elements reach elements 1, 4, 7 of the row.
  const auto image = pixels<layout>(Image(dst, dstStep));
  for (ptrdiff_t y = 0; y < roiSize.height; ++y) {
    auto* row = image.row(y);
    // Only the first element of each pixel-sized stride is written, so the other channels keep
    // their values.
    for (ptrdiff_t x = 0; x < roiSize.width; ++x) std::memcpy(row[x].bytes, &value, sizeof value);
  }
  return pxlOk;
}

template <Layout layout, class T>
PxlResult setMasked(const T* value, T* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* mask, int maskStep) {
  if (PxlResult error = firstError(checkPointers(value, dst, mask), checkSize(roiSize))) return error;
  constexpr int C = channels(layout);
  // Sixteen whole pixels, 48 elements for C3. Elements that the loop below does not fill stay
  // zero.
  Bits<T> run[16 * C] = {};
  for (int i = 0; i < 16 * C; i += C) std::memcpy(run + i, value, colourCount(layout) * sizeof(T));
  const auto to = bits(Image(dst, dstStep));
  const Image selection(mask, maskStep);
  const auto row = [&](ptrdiff_t n, ptrdiff_t y) { putSelected<layout>(selection.row(y), n, run, to.row(y), 0); };
  forRows(roiSize, 1, row, pixels<layout>(to), selection);
  return pxlOk;
}

template <class T>
PxlResult setElementMasked(T value, T* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* mask, int maskStep) {
  return setMasked<C1>(&value, dst, dstStep, roiSize, mask, maskStep);
}

#define EXPORT(type)                                   \
  PXLI_EXPORT(pxliSet_##type##_C1R, setElement)        \
  PXLI_EXPORT(pxliSet_##type##_C3R, set<C3>)           \
  PXLI_EXPORT(pxliSet_##type##_C4R, set<C4>)           \
  PXLI_EXPORT(pxliSet_##type##_AC4R, set<AC4>)         \
  PXLI_EXPORT(pxliSet_##type##_C3CR, setChannel<C3>)   \
  PXLI_EXPORT(pxliSet_##type##_C4CR, setChannel<C4>)   \
  PXLI_EXPORT(pxliSet_##type##_C1MR, setElementMasked) \
  PXLI_EXPORT(pxliSet_##type##_C3MR, setMasked<C3>)    \
  PXLI_EXPORT(pxliSet_##type##_C4MR, setMasked<C4>)    \
  PXLI_EXPORT(pxliSet_##type##_AC4MR, setMasked<AC4>)

EXPORT(8u)
EXPORT(16u)
EXPORT(16s)
EXPORT(32s)
EXPORT(32f)

#undef EXPORT

}  // namespace
}  // namespace pxli
