// What resizes of pictures with subsampled chrominance have in common.
#pragma once

#include "frame/work_buffer.h"
#include "resize/area.h"

namespace pxli {

constexpr int even(int n) { return n & ~1; }
constexpr PxliRoiSize even(PxliRoiSize size) { return {even(size.width), even(size.height)}; }
template <class... Number>
constexpr bool areEven(Number... n) {
  return (... && (n % 2 == 0));
}

// What is resized to what. The weights are made for each call.
struct YuvState {
  uint32_t tag;
  int32_t interpolation, lobes;
  PxliRoiSize src, dst;
};

// States lie at the next multiple of 64 behind the caller's pointer.
inline YuvState& yuvStateAt(const void* spec) { return *static_cast<YuvState*>(const_cast<void*>(alignUp(spec, 64))); }

inline PxlResult checkTag(const void* spec, uint32_t tag) {
  return require(yuvStateAt(spec).tag == tag, pxlErrStateMismatch);
}

inline PxlResult checkBorder(PxliBorderKind border) {
  return firstError(require((border & ~0xf7) == 0, pxlErrBorder),
                    require(border == borderReplicate || border == borderInMemory, pxlErrNotSupported));
}

// Tiles begin with whole pairs of columns, and at a multiple of `rows`.
inline PxlResult checkOffset(const YuvState& state, PxliOffset offset, int rows) {
  const bool isInside = offset.x >= 0 && offset.y >= 0 && offset.x < state.dst.width && offset.y < state.dst.height;
  return firstError(require(isInside, pxlErrOutOfRange),
                    require(offset.x % 2 == 0 && offset.y % rows == 0, pxlErrOddOffset));
}

// The source pixel that a tile's pointers address, which lies at such a place, too.
inline PxliOffset sourceOffset(const YuvState& state, PxliOffset offset, int rows) {
  const auto position = [&](int src, int dst, int i, int unit) {
    return tileSource(state.interpolation, src, dst, i) / unit * unit;
  };
  return {position(state.src.width, state.dst.width, offset.x, 2),
          position(state.src.height, state.dst.height, offset.y, rows)};
}

inline PxlResult storeSourceOffset(const void* spec, uint32_t tag, PxliOffset dstOffset, int rows,
                                   PxliOffset* srcOffset) {
  if (PxlResult error = checkPointers(spec, srcOffset)) return error;
  if (PxlResult error = checkTag(spec, tag)) return error;
  const YuvState& state = yuvStateAt(spec);
  if (PxlResult error = checkOffset(state, dstOffset, rows)) return error;
  *srcOffset = sourceOffset(state, dstOffset, rows);
  return pxlOk;
}

// The taps of `length` positions from `offset` on. `start` is where the source of position 0 begins.
template <class W, TapSum sum, class Weigh>
auto centredTaps(int srcLength, double ratio, double start, int offset, int length, int count, Weigh weigh) {
  return TapTable<W, sum>(length, count, srcLength, [=](ptrdiff_t i, W* weights) {
    return weighAround((static_cast<double>(offset + i) + 0.5) * ratio + (start - 0.5), count, weigh, weights);
  });
}

}  // namespace pxli
