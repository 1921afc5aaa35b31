// Affine warps with a state, for many pictures or tiles with one map.
#include "pxli/warp/affine_state.h"

#include "frame/export.h"
#include "frame/round.h"
#include "frame/state_block.h"
#include "warp/blend.h"
#include "warp/warp.h"

namespace pxli {
namespace {

constexpr uint32_t stateTag = 0x70726177;
constexpr int maxLength = std::numeric_limits<int>::max() - 8;  // Pixels around an image can be counted, too.

struct State {
  uint32_t tag;  // 0 unless the map is valid
  PxliRoiSize src, dst;
  int32_t type, channels, interpolation;
  PxliBorderKind border;
  double borderValue[4];
  AffineMatrix toSource;
  Quad covered;  // where the destination gets anything of the source
  CubicFilter cubic;
  PxlResult status;

  int kind() const { return border & 7; }
  bool fillsOutside() const { return kind() == borderConstant || kind() == borderReplicate; }
  // The source pixels that may be read. Around an image in memory, the cubic interpolation reads what it needs.
  PxliRegion readable() const {
    const auto reads = [this](int side) { return interpolation == interpCubicTwoParam && border & side; };
    const int left = reads(borderInMemoryLeft) ? -1 : 0, right = reads(borderInMemoryRight) ? src.width + 2 : src.width;
    const int top = reads(borderInMemoryTop) ? -1 : 0,
              bottom = reads(borderInMemoryBottom) ? src.height + 2 : src.height;
    return {left, top, right - left, bottom - top};
  }
};

const State* stateIn(const PxliWarpState* spec) {
  const State* found = findState<State>(spec);
  return found && getElement(reinterpret_cast<const uint32_t*>(found)) == stateTag ? found : nullptr;
}

constexpr int allSides = borderInMemoryTop | borderInMemoryBottom | borderInMemoryLeft | borderInMemoryRight;

// Whether the part of a convex quadrangle that lies in an image extends over the centres of a column and of a row.
bool reaches(const Quad& quad, PxliRoiSize size) {
  const auto hasColumn = [](const Quad& quad, double right, double bottom) {
    constexpr double tolerance = 1e-13;
    double first = right + 1, last = -1;
    for (int i = 0; i < 4; ++i) {
      Point a = quad[i], b = quad[(i + 1) % 4];
      if (a.y > b.y) std::swap(a, b);
      if (b.y < 0 || a.y > bottom) continue;
      const double slope = a.y < b.y ? (b.x - a.x) / (b.y - a.y) : 0;
      const double top = a.x + slope * std::max(-a.y, 0.0), end = b.x - slope * std::max(b.y - bottom, 0.0);
      first = std::min({first, top, end});
      last = std::max({last, top, end});
    }
    return std::ceil(std::max(first, 0.0) - tolerance) <= std::floor(std::min(last, right) + tolerance);
  };
  const auto turned = [](Point p) { return Point{p.y, p.x}; };
  return hasColumn(quad, size.width - 1, size.height - 1) &&
         hasColumn(mapped(quad, turned), size.height - 1, size.width - 1);
}

// What both the size and the initialisation ask of a map, and what it gives.
PxlResult setMap(State& state, const AffineMatrix& coeffs, int direction, PxliBorderKind border) {
  const bool isCubic = state.interpolation == interpCubicTwoParam;
  state.border = border;
  if ((border & allSides) == allSides) state.border = borderInMemory | allSides;
  if (state.kind() == borderInMemory) state.border |= allSides;
  if ((!isCubic || !state.fillsOutside()) && (state.src.width < 2 || state.src.height < 2)) return pxlErrCoefficients;
  state.toSource = direction == 0 ? coeffs.inverse() : coeffs;
  const double margin = !state.fillsOutside() ? 0 : isCubic ? 2 : state.interpolation == interpLinear ? 1 : 0.5;
  const double right = state.src.width - 1 + margin, bottom = state.src.height - 1 + margin;
  state.covered = mapped(Quad{{{-margin, -margin}, {right, -margin}, {right, bottom}, {-margin, bottom}}},
                         direction == 0 ? coeffs : coeffs.inverse());
  if (turnOf(state.covered) == Turn::none) return pxlErrCoefficients;
  state.status = state.fillsOutside() || reaches(state.covered, state.dst) ? pxlOk : pxlWarnQuadOutside;
  state.tag = stateTag;
  return pxlOk;
}

PxlResult checkDirection(int direction) { return require(direction == 0 || direction == 1, pxlErrWarpDirection); }
PxlResult checkCoefficients(const AffineMatrix& m) {
  return require(m.isFinite() && !m.isDegenerate(), pxlErrCoefficients);
}

template <class T>
constexpr PxlPixelType pixelTypeOf = std::is_same_v<T, double>     ? pixelType64f
                                     : std::is_same_v<T, float>    ? pixelType32f
                                     : std::is_same_v<T, uint8_t>  ? pixelType8u
                                     : std::is_same_v<T, uint16_t> ? pixelType16u
                                                                   : pixelType16s;
int bytesOf(PxlPixelType type) { return type == pixelType64f ? 8 : elementSizeOf(type); }
PxlResult checkPixelType(PxlPixelType type) { return require(bytesOf(type) != 0, pxlErrDataType); }

PxlResult getSize(PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType type, const double (*coeffs)[3],
                  PxliInterpolation interpolation, int direction, PxliBorderKind border, int* specSize,
                  int* initBufSize) {
  const int kind = border & ~allSides;
  if (PxlResult error = firstError(checkPointers(specSize, initBufSize, coeffs), checkSize(srcSize), checkSize(dstSize),
                                   checkPixelType(type),
                                   require(interpolation == interpNearest || interpolation == interpLinear ||
                                               interpolation == interpCubicTwoParam,
                                           pxlErrInterpolation),
                                   checkDirection(direction), checkCoefficients(matrixOf(coeffs)),
                                   require(kind == borderConstant || kind == borderReplicate ||
                                               kind == borderInMemory || kind == borderTransparent,
                                           pxlErrBorder),
                                   require(int64_t{srcSize.height} * bytesOf(type) < 1 << 30, pxlErrSize))) {
    return error;
  }
  State state = {};
  state.src = {std::min(srcSize.width, maxLength), std::min(srcSize.height, maxLength)};
  state.dst = dstSize;
  state.interpolation = interpolation;
  if (PxlResult error = setMap(state, matrixOf(coeffs), direction, border)) return error;
  *specSize = sizeof(State) + 8;
  *initBufSize = 64;
  return state.status;
}

PxlResult init(PxliInterpolation interpolation, PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType type,
               const double (*coeffs)[3], int direction, int channels, PxliBorderKind border, const double* borderValue,
               int smoothEdge, PxliWarpState* spec, const CubicFilter& cubic, PxlResult bufferError) {
  const int kind = border & ~allSides;
  if (PxlResult error = firstError(checkPointers(spec, coeffs), checkSize(srcSize), checkSize(dstSize),
                                   checkPixelType(type), checkDirection(direction), checkCoefficients(matrixOf(coeffs)),
                                   require(border == borderConstant || border == borderReplicate ||
                                               kind == borderInMemory || kind == borderTransparent,
                                           pxlErrBorder),
                                   require(border != borderConstant || borderValue, pxlErrNullPtr),
                                   require(channels == 1 || channels == 3 || channels == 4, pxlErrChannelCount),
                                   require(smoothEdge == 0, pxlErrNotSupported), bufferError)) {
    return error;
  }
  State state = {};
  state.src = {std::min(srcSize.width, maxLength), std::min(srcSize.height, maxLength)};
  state.dst = dstSize;
  state.type = type;
  state.channels = channels;
  state.interpolation = interpolation;
  state.cubic = cubic;
  if (border == borderConstant) std::copy_n(borderValue, channels, state.borderValue);
  const PxlResult error = setMap(state, matrixOf(coeffs), direction, border);
  placeState<State>(spec) = error ? State{} : state;
  return error ? error : state.status;
}

PxlResult initNearest(PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType type, const double (*coeffs)[3],
                      int direction, int channels, PxliBorderKind border, const double* borderValue, int smoothEdge,
                      PxliWarpState* spec) {
  return init(interpNearest, srcSize, dstSize, type, coeffs, direction, channels, border, borderValue, smoothEdge, spec,
              {}, pxlOk);
}
PxlResult initLinear(PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType type, const double (*coeffs)[3],
                     int direction, int channels, PxliBorderKind border, const double* borderValue, int smoothEdge,
                     PxliWarpState* spec) {
  return init(interpLinear, srcSize, dstSize, type, coeffs, direction, channels, border, borderValue, smoothEdge, spec,
              {}, pxlOk);
}
PxlResult initCubic(PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType type, const double (*coeffs)[3],
                    int direction, int channels, double valueB, double valueC, PxliBorderKind border,
                    const double* borderValue, int smoothEdge, PxliWarpState* spec, Pxl8u* initBuf) {
  return init(interpCubicTwoParam, srcSize, dstSize, type, coeffs, direction, channels, border, borderValue, smoothEdge,
              spec, {valueB, valueC}, checkPointers(initBuf));
}

PxlResult getBufferSize(const PxliWarpState* spec, PxliRoiSize dstSize, int* bufferSize) {
  if (PxlResult error =
          firstError(checkPointers(spec, bufferSize), require(dstSize.width >= 0 && dstSize.height >= 0, pxlErrSize))) {
    return error;
  }
  const State* state = stateIn(spec);
  if (!state) return pxlErrStateMismatch;
  if (dstSize.width == 0 || dstSize.height == 0) return pxlWarnNoOperation;
  *bufferSize = 64;
  return dstSize.width > state->dst.width || dstSize.height > state->dst.height ? pxlWarnSizeAdjusted : pxlOk;
}

PxlResult getBorderSize(const PxliWarpState* spec, PxliBorderSize* borderSize) {
  if (PxlResult error = checkPointers(spec, borderSize)) return error;
  const State* state = stateIn(spec);
  if (!state) return pxlErrStateMismatch;
  const bool isCubic = state->interpolation == interpCubicTwoParam;
  *borderSize = isCubic ? PxliBorderSize{1, 1, 2, 2} : PxliBorderSize{};
  return pxlOk;
}

// Fills n pixels whose neighbourhoods reach beyond what may be read. These are put together from edge pixels or from
// the border value, and then blended like all others.
template <Layout layout, class T, int taps>
void blendAtBorder(const State& state, const T* src, ptrdiff_t step, const T* border, const double* x, const double* y,
                   int n, T* dst) {
  constexpr int size = channels(layout) * static_cast<int>(sizeof(T)), before = taps / 2 - 1;
  constexpr ptrdiff_t patchStep = groupSize * taps * size;
  const PxliRegion readable = state.readable();
  uint8_t patches[taps * patchStep];
  Blocks<Work<T>> cells = {};
  for (int i = 0; i < n; ++i) {
    int column[taps], row[taps];
    const auto split = [](double p, int* index) {
      p = std::clamp(p, -1e9, 1e9);
      const int cell = static_cast<int>(std::floor(p));
      for (int k = 0; k < taps; ++k) {
        // The second pixel of two doesn't count if the position is on the first one.
        index[k] = taps == 2 && p == cell ? cell : cell + k - before;
      }
      return static_cast<Work<T>>(p - cell);
    };
    cells.x[i] = split(x[i], column);
    cells.y[i] = split(y[i], row);
    cells.offset[i] = i * taps * size;
    const auto clamped = [](int i, int first, int length) { return std::clamp(i, first, first + length - 1); };
    for (int r = 0; r < taps; ++r) {
      const int sy = clamped(row[r], readable.y, readable.height);
      const uint8_t* line = reinterpret_cast<const uint8_t*>(src) + sy * step;
      uint8_t* to = patches + r * patchStep + cells.offset[i];
      for (int k = 0; k < taps; ++k, to += size) {
        const int sx = clamped(column[k], readable.x, readable.width);
        const bool isBorder = border && (sx != column[k] || sy != row[r]);
        std::memcpy(to, isBorder ? reinterpret_cast<const uint8_t*>(border) : line + ptrdiff_t{sx} * size, size);
      }
    }
  }
  blend<layout, T, taps>(patches, patchStep, cells, n, dst, state.cubic);
}

template <Layout layout, class T, PxliInterpolation interpolation>
void warpRow(const State& state, const T* src, ptrdiff_t step, const T* border, int x, int y, int n, T* dst) {
  constexpr int taps = interpolation == interpCubicTwoParam ? 4
                       : interpolation == interpLinear      ? 2
                                                            : 1,
                C = channels(layout);
  const uint8_t* pixels = reinterpret_cast<const uint8_t*>(src);
  const Source source = {{pixels}, 1, step, state.src.width, state.src.height};
  const uint8_t* firstTap = pixels - (taps / 2 - 1) * (step + ptrdiff_t{C * sizeof(T)});
  const PxliRegion readable = state.readable();
  // Positions whose whole neighbourhoods may be read. Whole numbers blend to a pixel exactly, so that a position on the
  // last one may count as one behind the pixel before it.
  const int reach = taps == 2 && std::is_integral_v<T> ? 0 : taps / 2;
  const PxliRegion inner = {readable.x + taps / 2 - 1, readable.y + taps / 2 - 1, readable.width - taps / 2 + 1 - reach,
                            readable.height - taps / 2 + 1 - reach};
  const PxliOffset lastCell = {readable.x + readable.width - 1 - taps / 2, readable.y + readable.height - 1 - taps / 2};
  const auto clampTo = [](double last, double* p, int n) {
    for (int i = 0; i < n; ++i) p[i] = p[i] > 0 ? std::min(p[i], last) : 0;
  };
  Positions at;
  for (int count; n > 0; n -= count, x += count, dst += count * C) {
    count = std::min(n, blockSize);
    AffineMap{state.toSource}(x, y, count, at);
    if constexpr (taps == 1) {
      constexpr int size = C * sizeof(T);
      sampleNearest<size, size, false>(source, at.x, at.y, count, {reinterpret_cast<uint8_t*>(dst)});
    } else {
      if (taps == 2 && state.kind() == borderReplicate) {  // which makes no difference
        clampTo(source.width - 1, at.x, count);
        clampTo(source.height - 1, at.y, count);
      }
      forRuns(at, count, inner, [&](int first, int end, bool isInside) {
        if (isInside) {
          Blocks<Work<T>> cells;
          splitPositions(source, inner, lastCell, at.x + first, at.y + first, end - first, C * sizeof(T), cells);
          blend<layout, T, taps>(firstTap, step, cells, end - first, dst + first * C, state.cubic);
        } else {
          for (int i = first; i < end; i += groupSize) {
            blendAtBorder<layout, T, taps>(state, src, step, border, at.x + i, at.y + i, std::min(end - i, groupSize),
                                           dst + i * C);
          }
        }
      });
    }
  }
}

template <Layout layout, PxliInterpolation interpolation, class T>
PxlResult warpTile(const T* src, int srcStep, T* dst, int dstStep, PxliOffset dstOffset, PxliRoiSize dstSize,
                   const PxliWarpState* spec, Pxl8u* buffer) {
  constexpr int C = channels(layout);
  if (PxlResult error = firstError(checkPointers(src, dst, spec, buffer),
                                   require(dstSize.width != 0 && dstSize.height != 0, pxlWarnNoOperation))) {
    return error;
  }
  const State* found = stateIn(spec);
  if (!found) return pxlErrStateMismatch;
  const State& state = *found;
  if (PxlResult error = firstError(
          require(state.interpolation == interpolation && state.type == pixelTypeOf<T> && state.channels == C,
                  pxlErrStateMismatch),
          checkSize(dstSize), require(srcStep % sizeof(T) == 0 && dstStep % sizeof(T) == 0, pxlErrStep),
          require(
              dstOffset.x >= 0 && dstOffset.y >= 0 && dstOffset.x < state.dst.width && dstOffset.y < state.dst.height,
              pxlErrOutOfRange),
          state.status)) {
    return error;
  }
  const PxliRegion tile = {dstOffset.x, dstOffset.y, std::min(dstSize.width, state.dst.width - dstOffset.x),
                           std::min(dstSize.height, state.dst.height - dstOffset.y)};
  T value[C];
  const bool isConstant = state.kind() == borderConstant;
  for (int c = 0; c < C; ++c) {
    if constexpr (std::is_integral_v<T>) {
      value[c] = roundTo<T>(state.borderValue[c]);
    } else {
      value[c] = static_cast<T>(state.borderValue[c]);
    }
  }
  const Image<T> target(dst, dstStep);
  bool isEmpty = !state.fillsOutside();
  for (int y = 0; y < tile.height; ++y) {
    T* row = target.row(y);
    const auto fill = [&](int from, int to) {
      for (T* p = row + ptrdiff_t{from - tile.x} * C; from < to; ++from, p += C) std::memcpy(p, value, sizeof value);
    };
    Span span = {tile.x, tile.x + tile.width - 1};
    if (state.kind() != borderReplicate) span = spanOf(state.covered, tile.y + y, tile);
    if (span.first > span.last) {
      if (isConstant) fill(tile.x, tile.x + tile.width);
      continue;
    }
    isEmpty = false;
    if (isConstant) {
      fill(tile.x, span.first);
      fill(span.last + 1, tile.x + tile.width);
    }
    warpRow<layout, T, interpolation>(state, src, srcStep, isConstant ? value : nullptr, span.first, tile.y + y,
                                      span.last - span.first + 1, row + ptrdiff_t{span.first - tile.x} * C);
  }
  if (isEmpty) return pxlWarnQuadOutside;
  return tile.width < dstSize.width || tile.height < dstSize.height ? pxlWarnSizeAdjusted : pxlOk;
}

#define EXPORT(type, layout)                                                               \
  PXLI_EXPORT(pxliWarpAffineNearest_##type##_##layout##R, warpTile<layout, interpNearest>) \
  PXLI_EXPORT(pxliWarpAffineLinear_##type##_##layout##R, warpTile<layout, interpLinear>)   \
  PXLI_EXPORT(pxliWarpAffineCubic_##type##_##layout##R, warpTile<layout, interpCubicTwoParam>)
#define EXPORT_TYPE(type) EXPORT(type, C1) EXPORT(type, C3) EXPORT(type, C4)
EXPORT_TYPE(8u)
EXPORT_TYPE(16u)
EXPORT_TYPE(16s)
EXPORT_TYPE(32f)
EXPORT_TYPE(64f)
#undef EXPORT_TYPE
#undef EXPORT
PXLI_EXPORT(pxliWarpAffineGetSize, getSize)
PXLI_EXPORT(pxliWarpAffineNearestInit, initNearest)
PXLI_EXPORT(pxliWarpAffineLinearInit, initLinear)
PXLI_EXPORT(pxliWarpAffineCubicInit, initCubic)
PXLI_EXPORT(pxliWarpGetBufferSize, getBufferSize)
PXLI_EXPORT(pxliWarpGetBorderSize, getBorderSize)

}  // namespace
}  // namespace pxli
