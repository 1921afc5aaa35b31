// The states of resizes, and the tiles that are made with them.
#pragma once

#include "frame/checks.h"
#include "frame/rows.h"
#include "frame/work_buffer.h"
#include "pxli/resize/resize.h"
#include "resize/separable.h"
#include "resize/taps.h"

namespace pxli {

// Rows or columns. The tables have entries for each position of the result.
struct ResizeAxis {
  int32_t srcLength, dstLength;
  int32_t taps;           // 0 for the nearest pixel alone
  int32_t index, weight;  // where the tables are, in bytes from the state

  double ratio() const { return static_cast<double>(srcLength) / dstLength; }
  AreaPeriod period() const { return {srcLength, dstLength}; }
};

struct ResizeState {
  uint32_t tag;
  int32_t interpolation;  // interpAntialias for every kernel of antialiasing
  ResizeAxis y, x;

  static constexpr uint32_t tagOfFloats = 0x4b617389, tagOfDoubles = 0x4b61738c;

  template <class T = int32_t>
  T* table(int32_t offset) const {
    return reinterpret_cast<T*>(reinterpret_cast<char*>(const_cast<ResizeState*>(this)) + offset);
  }

  template <class W, TapSum sum>
  Taps<W, sum> taps(const ResizeAxis& axis) const {
    return {axis.dstLength, axis.taps, table(axis.index), table<W>(axis.weight), 0, axis.srcLength};
  }

  // The source pixel that a tile's source pointer addresses.
  int sourceOffset(const ResizeAxis& axis, int offset) const {
    return tileSource(interpolation, axis.srcLength, axis.dstLength, offset);
  }
};

template <class State>
constexpr uint32_t tagOf =
    std::is_same_v<State, PxliResizeState> ? ResizeState::tagOfFloats : ResizeState::tagOfDoubles;

// States lie at the next multiple of 64 behind the caller's pointer.
template <class State>
const ResizeState& stateAt(const State* spec) {
  return *reinterpret_cast<const ResizeState*>(alignUp(spec, 64));
}

template <class State>
PxlResult checkTag(const State* spec) {
  return require(stateAt(spec).tag == tagOf<State>, pxlErrStateMismatch);
}

constexpr PxlResult checkOffset(const ResizeState& state, PxliOffset offset) {
  const bool isInside = offset.x >= 0 && offset.y >= 0 && offset.x < state.x.dstLength && offset.y < state.y.dstLength;
  return require(isInside, pxlErrOutOfRange);
}

// The part of a tile that lies in the image, and a warning where it is larger than the whole image.
inline PxliRoiSize clipTile(const ResizeState& state, PxliOffset offset, PxliRoiSize size) {
  return {std::min(size.width, state.x.dstLength - offset.x), std::min(size.height, state.y.dstLength - offset.y)};
}
inline PxlResult sizeWarning(const ResizeState& state, PxliRoiSize size) {
  return size.width > state.x.dstLength || size.height > state.y.dstLength ? pxlWarnSizeAdjusted : pxlOk;
}

template <class T, class State>
PxlResult checkTile(const T* src, int srcStep, T* dst, int dstStep, PxliOffset offset, PxliRoiSize size,
                    const State* spec, const Pxl8u* buffer, int interpolation) {
  if (PxlResult error = firstError(checkPointers(src, dst, spec, buffer), checkNotEmpty(size))) return error;
  if (PxlResult error = checkTag(spec)) return error;
  const ResizeState& state = stateAt(spec);
  const auto isMultiple = [](int step) { return step % static_cast<int>(sizeof(T)) == 0; };
  return firstError(checkSize(size), require(isMultiple(srcStep) && isMultiple(dstStep), pxlErrStep),
                    checkOffset(state, offset), require(state.interpolation == interpolation, pxlErrNotSupported));
}

// The edge pixels are repeated, or read from memory on all sides or on some.
constexpr PxlResult checkResizeBorder(PxliBorderKind border) {
  const int kind = borderKindOf(border);
  return firstError(require((border & ~0xf7) == 0, pxlErrBorder),
                    require(kind == borderReplicate || kind == borderInMemory, pxlErrNotSupported));
}

// The whole source image, of which a tile's pointer addresses the pixel where the tile begins.
template <int C, class T>
Image<const T> wholeSource(const ResizeState& state, const T* src, int srcStep, PxliOffset offset) {
  const Image<const T> tile(src, srcStep);
  return {tile.row(-ptrdiff_t{state.sourceOffset(state.y, offset.y)}) -
              ptrdiff_t{state.sourceOffset(state.x, offset.x)} * C,
          srcStep};
}

// The taps of a tile along one axis. Sides in memory are read as far as they reach.
template <class W, TapSum sum>
Taps<W, sum> tileTaps(const ResizeState& state, const ResizeAxis& axis, int offset, int length, bool before,
                      bool behind) {
  Taps<W, sum> taps = state.taps<W, sum>(axis).part(offset, length);
  if (before) taps.begin -= axis.taps;
  if (behind) taps.end += axis.taps;
  return taps;
}

template <TapSum alongX, TapSum alongY, int C, class T, class State, class Writer>
PxlResult resizeTile(const T* src, int srcStep, T* dst, int dstStep, PxliOffset offset, PxliRoiSize size,
                     PxliBorderKind border, const State* spec, Writer write) {
  using W = std::conditional_t<std::is_same_v<T, double>, double, float>;
  const ResizeState& state = stateAt(spec);
  const PxliRoiSize part = clipTile(state, offset, size);
  const auto x = tileTaps<W, alongX>(state, state.x, offset.x, part.width, isInMemory(border, borderInMemoryLeft),
                                     isInMemory(border, borderInMemoryRight));
  const auto y = tileTaps<W, alongY>(state, state.y, offset.y, part.height, isInMemory(border, borderInMemoryTop),
                                     isInMemory(border, borderInMemoryBottom));
  const auto read = readRows(wholeSource<C>(state, src, srcStep, offset));
  if (!resize(x, y, C, read, Image(dst, dstStep), write)) return pxlErrNoMem;
  return sizeWarning(state, size);
}

}  // namespace pxli
