// Resizes with a state: what the state holds, and what callers can ask of it.
#include "frame/export.h"
#include "resize/area.h"
#include "resize/nearest.h"
#include "resize/state.h"
#include "resize/taps.h"
#include "resize/whole_ratios.h"

namespace pxli {
namespace {

// The bytes of both tables of an axis, without the weights.
int64_t indexBytes(PxliRoiSize dst) { return 4 * (alignUp(dst.width) + alignUp(dst.height)); }

// The number of taps along an axis, with perSide pixels on either side before stretching. A
// reduction widens that by the ratio and rounds up: 5 pixels to 2 with perSide 1 gives 2.5, so 3
// on a side and 6 taps. Enlargements keep 2 * perSide.
int64_t stretchedTaps(int src, int dst, int perSide) {
  if (dst >= src) return 2 * perSide;
  // Counted in 64 bits, because a strong reduction can give more taps than an int holds; getSize()
  // turns such sizes down before a caller makes a state.
  return 2 * static_cast<int64_t>(std::ceil(static_cast<double>(src) / dst * perSide));
}

// The smallest source that an interpolation takes; for averages over areas it is the result's size.
PxlResult checkSource(PxliRoiSize src, PxliRoiSize dst, int interpolation) {
  // Nearest pixels keep this least size, as one pixel is enough for them.
  PxliRoiSize least = {1, 1};
  if (interpolation == interpLinear) least = {2, 2};
  if (interpolation == interpCubicTwoParam || interpolation == interpLanczos) least = {4, 4};
  if (interpolation == interpSuper) least = dst;
  return require(src.width >= least.width && src.height >= least.height, pxlErrSize);
}

// An empty size is reported before one that checkSize() turns down, and the source before the
// result in either case.
PxlResult checkSizes(PxliRoiSize src, PxliRoiSize dst) {
  return firstError(checkNotEmpty(src), checkNotEmpty(dst), checkSize(src), checkSize(dst));
}

// Antialiasing goes with linear, cubic and Lanczos interpolation. An unknown interpolation is
// reported first, whatever antialiasing says.
PxlResult checkInterpolation(int interpolation, Pxl32u antialiasing) {
  // 0 passes as known here, so that both callers answer it with pxlErrNotSupported and not with
  // pxlErrInterpolation.
  bool isKnown = interpolation == 0;
  for (int known : {interpNearest, interpLinear, interpCubicTwoParam, interpSuper, interpLanczos}) {
    isKnown |= interpolation == known;
  }
  return firstError(require(isKnown, pxlErrInterpolation),
                    require(antialiasing == 0 || (interpolation != interpNearest && interpolation != interpSuper),
                            pxlErrNotSupported));
}

// Works out the bytes of a state and of the buffer for its initialisation. These have to cover
// what placeTables() lays out for the same sizes, so a change to the tables there needs a look at
// the matching branch here. Both results are written at the very end, so an error leaves them as
// they were.
PxlResult getSize(PxliRoiSize src, PxliRoiSize dst, PxliInterpolation interpolation, Pxl32u antialiasing, int* specSize,
                  int* initBufSize) {
  if (PxlResult error = firstError(
          checkPointers(specSize, initBufSize), checkSizes(src, dst), checkInterpolation(interpolation, antialiasing),
          require(interpolation != 0, pxlErrNotSupported), checkSource(src, dst, interpolation))) {
    return error;
  }
  // The start for most branches is one index of 4 bytes for each result column and row. Nearest
  // pixels need no more than that.
  int64_t tables = indexBytes(dst), init = 0;
  if (antialiasing != 0) {
    const int taps = interpolation == interpLinear ? 2 : interpolation == interpLanczos ? 6 : 4;
    const auto room = [taps](int from, int to) {
      // Room for the weights of an axis, 4 bytes each. Here `taps` counts both sides but is passed
      // as one side, so reductions get more than initAntialiasing() uses: 100 pixels to 50,
      // linear, gives 2 * ceil(2 * 2) = 8 taps and 1600 bytes before rounding, while the table
      // takes 4 taps.
      return alignUp(int64_t{4} * to * (from > to ? stretchedTaps(from, to, taps) : taps));
    };
    tables += room(src.width, dst.width) + room(src.height, dst.height);
    init = 2 * indexBytes(dst);
  } else if (interpolation == interpLinear) {
    // One float for each position, as large as its index, so the weights double the size.
    tables *= 2;
  } else if (interpolation == interpCubicTwoParam) {
    init = tables;
    // Four floats for each position, and 96 more for each axis.
    tables += 4 * (alignUp(4ll * dst.width + 96) + alignUp(4ll * dst.height + 96));
  } else if (interpolation == interpLanczos) {
    init = tables;
    // Six floats for each position, which is enough for three lobes. The number of lobes is not
    // known before initLanczos().
    tables += 4 * (alignUp(6ll * dst.width + 160) + alignUp(6ll * dst.height + 160));
  } else if (interpolation == interpSuper) {
    // Averages over areas store one period of weights instead of one set for each result, so the
    // size starts again from 0.
    tables = 0;
    for (const auto& [from, to] : {std::pair(src.width, dst.width), std::pair(src.height, dst.height)}) {
      const AreaPeriod period(from, to);
      const int64_t n = int64_t{period.dst} * period.taps();
      // One n is for the weights of a period. The other leaves room for the indices that
      // placeTables() sets aside, one for each result of the period, which has at least one
      // weight.
      tables += 4 * (n + alignUp(n));
    }
  }
  // The sums are in 64 bits up to here, so sizes beyond an int are noticed before the casts below
  // could cut them.
  if (tables + 180 + 64 > INT32_MAX || init + 64 > INT32_MAX) return pxlErrSize;
  *specSize = static_cast<int>(tables + 180 + 64);
  *initBufSize = static_cast<int>(init + 64);
  return pxlOk;
}

// The sizes for doubles, which have linear interpolation alone.
PxlResult getSize64f(PxliRoiSize src, PxliRoiSize dst, PxliInterpolation interpolation, Pxl32u antialiasing,
                     int* specSize, int* initBufSize) {
  if (PxlResult error = firstError(checkPointers(specSize, initBufSize), checkSizes(src, dst),
                                   checkInterpolation(interpolation, antialiasing))) {
    return error;
  }
  const bool isLinear = interpolation == interpLinear;
  // For linear and super, a source that is too small is reported first; the other interpolations
  // get pxlErrNotSupported whatever the source.
  if (PxlResult error =
          firstError(isLinear || interpolation == interpSuper ? checkSource(src, dst, interpolation) : pxlOk,
                     require(isLinear, pxlErrNotSupported))) {
    return error;
  }
  // Each position has an index of 4 bytes and one weight of 8, which makes three times the bytes
  // of the indices.
  if (PxlResult error = storeSize(3 * indexBytes(dst) + 128 + 64, specSize)) return error;
  *initBufSize = 64;
  return pxlOk;
}

// Initialisation. Nothing is written if it fails, and the tag last.

// Fills the tables of an axis, with `weights` weights for each position.
template <class W, class Weigh>
void fillAxis(ResizeState& state, const ResizeAxis& axis, int weights, Weigh weigh) {
  // Result i has its index at entry i and its weights from i * weights on. weighAround() returns
  // the index and has `weigh` fill the weights.
  for (int i = 0; i < axis.dstLength; ++i) {
    state.table(axis.index)[i] = weighAround(sourcePosition(i, axis.ratio()), axis.taps, weigh,
                                             state.table<W>(axis.weight) + ptrdiff_t{i} * weights);
  }
}

// Starts a state with a tag of 0, which stays until the caller has filled the tables and sets the
// real one. Taps and table offsets are 0 as well, so an initialisation has to set what it uses.
// The arguments must have been checked, since this already overwrites the state.
template <class State>
ResizeState& newState(State* spec, PxliRoiSize src, PxliRoiSize dst, int interpolation) {
  ResizeState& state = const_cast<ResizeState&>(stateAt(spec));
  state = {0, interpolation, {src.height, dst.height, 0, 0, 0}, {src.width, dst.width, 0, 0, 0}};
  return state;
}

// The indices of rows and of columns, the weights of rows, and those of columns.
template <class W>
void placeTables(ResizeState& state, int64_t rows, int64_t columns, int rowWeights) {
  // Offsets count bytes from the start of the state, so they stay valid if its address changes.
  // With 3 rows and 5 columns, the column indices begin 12 bytes after those of the rows, and the
  // weights of rows 20 bytes later, rounded up. The weights of columns come last, which is why
  // their number is not asked for.
  state.y.index = sizeof(ResizeState);
  state.x.index = static_cast<int32_t>(state.y.index + 4 * rows);
  state.y.weight = static_cast<int32_t>(alignUp(state.x.index + 4 * columns));
  state.x.weight = static_cast<int32_t>(alignUp(state.y.weight + rows * rowWeights * sizeof(W)));
}

PxlResult initNearest(PxliRoiSize src, PxliRoiSize dst, PxliResizeState* spec) {
  if (PxlResult error = firstError(checkPointers(spec), checkSizes(src, dst))) return error;
  ResizeState& state = newState(spec, src, dst, interpNearest);
  // With no weights for rows, both weight tables are empty and share one offset.
  placeTables<float>(state, dst.height, dst.width, 0);
  for (const ResizeAxis& axis : {state.y, state.x}) {
    // A position between two pixels belongs to the lower one.
    for (int i = 0; i < axis.dstLength; ++i) {
      // With a ratio of 1.5, results 0 and 1 lie at 0.75 and 2.25 and take pixels 0 and 2. With a
      // ratio of 2, result 0 lies at exactly 1, and the small subtraction brings it down to pixel
      // 0. The cast drops the fraction.
      state.table(axis.index)[i] = static_cast<int32_t>((i + 0.5) * axis.ratio() - 1e-10);
    }
  }
  state.tag = ResizeState::tagOfFloats;
  return pxlOk;
}

// W is the type of the weights: float for the states of the smaller types, double for those of
// doubles. The tag follows the type of the state, so the two kinds are told apart later.
template <class W, class State>
PxlResult initLinear(PxliRoiSize src, PxliRoiSize dst, State* spec) {
  if (PxlResult error = firstError(checkPointers(spec), checkSizes(src, dst), checkSource(src, dst, interpLinear))) {
    return error;
  }
  ResizeState& state = newState(spec, src, dst, interpLinear);
  state.x.taps = state.y.taps = 2;
  placeTables<W>(state, dst.height, dst.width, 1);
  // The braces copy both axes, so taps and table offsets must be set before this loop; the tables
  // themselves are still written through `state`.
  for (const ResizeAxis& axis : {state.y, state.x}) {
    // One weight is enough for two taps: the fraction t is the share of the upper pixel, and the
    // lower one has the rest.
    fillAxis<W>(state, axis, 1, [](double t, W* weight) { *weight = static_cast<W>(t); });
  }
  state.tag = tagOf<State>;
  return pxlOk;
}

// weigh(axis, fraction, weights). Weights too small for a normal number become 0, but not those of antialiasing.
template <class Weigh>
void fillWeighted(ResizeState& state, Weigh weigh) {
  // The taps of both axes must be set by now: they give the tables their size here and fillAxis()
  // its stride below.
  placeTables<float>(state, state.y.dstLength, state.x.dstLength, state.y.taps);
  // Flushing to zero takes effect on x86 only while underflow is masked, so both bits are set
  // together.
  const unsigned bits = mxcsrMaskUnderflow | (state.interpolation == interpAntialias ? 0 : mxcsrFlushToZero);
  withMxcsr(bits, bits, [&] {
    for (const ResizeAxis& axis : {state.y, state.x}) {
      fillAxis<float>(state, axis, axis.taps, [&](double t, float* weights) { weigh(axis, t, weights); });
    }
  });
  state.tag = ResizeState::tagOfFloats;
}

// Four taps for each result. The fraction is narrowed to float before the kernel sees it, and the
// distances are doubles.
PxlResult initCubic(PxliRoiSize src, PxliRoiSize dst, Pxl32f b, Pxl32f c, PxliResizeState* spec, Pxl8u* initBuf) {
  if (PxlResult error =
          firstError(checkPointers(spec, initBuf), checkSizes(src, dst), checkSource(src, dst, interpCubicTwoParam))) {
    return error;
  }
  ResizeState& state = newState(spec, src, dst, interpCubicTwoParam);
  state.x.taps = state.y.taps = 4;
  fillWeighted(state, [=](const ResizeAxis&, double t, float* weights) {
    kernelWeights(
        static_cast<float>(t), 4, [=](double distance) { return cubicWeight(distance, b, c); }, weights);
  });
  return pxlOk;
}

// Takes an unsigned number, so a negative count from initAntialiasingLanczos() becomes a huge one
// and is turned down too.
PxlResult checkLobes(Pxl32u lobes) { return require(lobes == 2 || lobes == 3, pxlErrNotSupported); }

PxlResult initLanczos(PxliRoiSize src, PxliRoiSize dst, Pxl32u lobes, PxliResizeState* spec, Pxl8u* initBuf) {
  // Two lobes need a source of at least 4 x 4 pixels and three need 6 x 6. getSize() does not know
  // the lobes and asks for 4 x 4, so a size that it takes can still fail here. An odd value of
  // `lobes` does no harm to the cast, as checkLobes() comes before the test that uses it.
  const auto taps = static_cast<int>(2 * lobes);
  if (PxlResult error = firstError(checkPointers(spec, initBuf), checkSizes(src, dst), checkLobes(lobes),
                                   require(src.width >= taps && src.height >= taps, pxlErrSize))) {
    return error;
  }
  ResizeState& state = newState(spec, src, dst, interpLanczos);
  state.x.taps = state.y.taps = taps;
  fillWeighted(state, [=](const ResizeAxis&, double t, float* weights) {
    (lobes == 2 ? lanczosWeights<2> : lanczosWeights<3>)(static_cast<float>(t), weights);
  });
  return pxlOk;
}

PxlResult initSuper(PxliRoiSize src, PxliRoiSize dst, PxliResizeState* spec) {
  if (PxlResult error = firstError(checkPointers(spec), checkSizes(src, dst), checkSource(src, dst, interpSuper))) {
    return error;
  }
  ResizeState& state = newState(spec, src, dst, interpSuper);
  // The weights repeat with the ratio's period.
  const AreaPeriod rows = state.y.period(), columns = state.x.period();
  // The taps come from the period and must be set before placeTables(), which needs those of the
  // rows to find where the weights of columns begin.
  state.y.taps = rows.taps();
  state.x.taps = columns.taps();
  placeTables<float>(state, rows.dst, columns.dst, state.y.taps);
  areaWeights(rows, state.table<float>(state.y.weight));
  areaWeights(columns, state.table<float>(state.x.weight));
  state.tag = ResizeState::tagOfFloats;
  return pxlOk;
}

// Reduced axes have a wider kernel.
template <class Kernel>
PxlResult initAntialiasing(PxliRoiSize src, PxliRoiSize dst, int perSide, Kernel kernel, PxliResizeState* spec) {
  // The checks are up to the callers. The state is marked interpAntialias whatever the kernel, so
  // resizeAntialiasing() serves all three kernels and needs nothing but the weights.
  ResizeState& state = newState(spec, src, dst, interpAntialias);
  state.x.taps = static_cast<int>(stretchedTaps(src.width, dst.width, perSide));
  state.y.taps = static_cast<int>(stretchedTaps(src.height, dst.height, perSide));
  fillWeighted(state, [=](const ResizeAxis& axis, double t, float* weights) {
    // Distances shrink by this factor before they reach the kernel, in step with the wider taps:
    // 100 pixels to 50 gives 0.5, so the kernel spans twice as many pixels. Enlargements stay at
    // 1.
    const double scale = std::min(static_cast<double>(axis.dstLength) / axis.srcLength, 1.0);
    stretchedWeights(t, axis.taps / 2, scale, kernel, weights);
  });
  return pxlOk;
}

PxlResult initAntialiasingLinear(PxliRoiSize src, PxliRoiSize dst, PxliResizeState* spec, Pxl8u* initBuf) {
  if (PxlResult error = firstError(checkPointers(spec, initBuf), checkSizes(src, dst))) return error;
  return initAntialiasing(src, dst, 1, triangle, spec);
}

PxlResult initAntialiasingCubic(PxliRoiSize src, PxliRoiSize dst, Pxl32f b, Pxl32f c, PxliResizeState* spec,
                                Pxl8u* initBuf) {
  if (PxlResult error = firstError(checkPointers(spec, initBuf), checkSizes(src, dst))) return error;
  // Two pixels on a side, before stretching, cover the whole cubic kernel.
  const auto kernel = [=](float t) { return static_cast<float>(cubicKernel(t, b, c)); };
  return initAntialiasing(src, dst, 2, kernel, spec);
}

PxlResult initAntialiasingLanczos(PxliRoiSize src, PxliRoiSize dst, int lobes, PxliResizeState* spec, Pxl8u* initBuf) {
  if (PxlResult error = firstError(checkPointers(spec, initBuf), checkSizes(src, dst), checkLobes(lobes))) return error;
  const auto kernel = [=](float t) { return lanczos(t, lobes); };
  return initAntialiasing(src, dst, lobes, kernel, spec);
}

// Queries

int reachOf(const ResizeState& state, const ResizeAxis& axis) {
  // Pixels needed on either side of a source position: 2 for four taps, 1 for linear, and 0 for
  // nearest, whose taps stay 0. Areas lie within the image and need no border, though their taps
  // are not 0.
  return state.interpolation == interpSuper ? 0 : axis.taps / 2;
}

template <class State>
PxlResult getBorderSize(const State* spec, PxliBorderSize* border) {
  if (PxlResult error = checkPointers(spec, border)) return error;
  // The tag is read from the state, so this cannot join the check above: firstError() gets its
  // arguments already worked out, and a null `spec` would be read.
  if (PxlResult error = checkTag(spec)) return error;
  const ResizeState& state = stateAt(spec);
  const auto x = static_cast<Pxl32u>(reachOf(state, state.x)), y = static_cast<Pxl32u>(reachOf(state, state.y));
  *border = {x, y, x, y};
  return pxlOk;
}

template <class State>
PxlResult getSrcOffset(const State* spec, PxliOffset dstOffset, PxliOffset* srcOffset) {
  if (PxlResult error = checkPointers(spec, srcOffset)) return error;
  if (PxlResult error = checkTag(spec)) return error;
  const ResizeState& state = stateAt(spec);
  // The offset has to be checked before sourceOffset() uses it to look up a position.
  if (PxlResult error = checkOffset(state, dstOffset)) return error;
  *srcOffset = {state.sourceOffset(state.x, dstOffset.x), state.sourceOffset(state.y, dstOffset.y)};
  return pxlOk;
}

// The last source position that the results up to `end` need, without the reach of the interpolation.
int lastSource(const ResizeState& state, const ResizeAxis& axis, int end) {
  if (state.interpolation == interpSuper) {
    // Rounds the end of the area up to whole pixels. From 10 pixels to 4, the first result ends at
    // 2.5, so (10 + 3) / 4 = 3 and the last pixel is 2. The product can exceed an int, hence 64
    // bits.
    return static_cast<int>((int64_t{end} * axis.srcLength + axis.dstLength - 1) / axis.dstLength) - 1;
  }
  // The table has the first tap. If four taps start at pixel 7, this gives 8, the lower of the
  // middle two, and the border of 2 from getBorderSize() reaches the last tap, 10. The maximum
  // keeps nearest pixels, with 0 taps, from ending one too low. `end` must be at least 1.
  return state.table(axis.index)[end - 1] + std::max(axis.taps / 2 - 1, 0);
}

template <class State>
PxlResult getSrcRoi(const State* spec, PxliOffset dstOffset, PxliRoiSize dstSize, PxliOffset* srcOffset,
                    PxliRoiSize* srcSize) {
  if (PxlResult error = firstError(checkPointers(spec, srcOffset, srcSize), checkSize(dstSize))) return error;
  // Also checks the tag and the offset, which the lines below rely on.
  if (PxlResult error = getSrcOffset(spec, dstOffset, srcOffset)) return error;
  const ResizeState& state = stateAt(spec);
  const PxliRoiSize part = clipTile(state, dstOffset, dstSize);
  *srcSize = {lastSource(state, state.x, dstOffset.x + part.width) - srcOffset->x + 1,
              lastSource(state, state.y, dstOffset.y + part.height) - srcOffset->y + 1};
  // The source region is already written here, for the part of the tile that lies in the result.
  return sizeWarning(state, dstSize);
}

template <class State>
PxlResult getBufferSize(const State* spec, PxliRoiSize dstSize, Pxl32u numChannels, int* bufferSize) {
  if (PxlResult error = firstError(checkPointers(spec, bufferSize), checkNotEmpty(dstSize))) return error;
  if (PxlResult error = firstError(checkTag(spec), checkChannels(static_cast<int>(numChannels)), checkSize(dstSize))) {
    return error;
  }
  const ResizeState& state = stateAt(spec);
  // The tile's offset is not known here. At offset 0 the least is cut off, so the size is enough
  // for a tile of this size anywhere.
  const PxliRoiSize part = clipTile(state, {0, 0}, dstSize);
  const int64_t width = part.width, height = part.height, channels = numChannels;
  const int64_t positions = alignUp(4 * height) + alignUp(4 * width);
  int64_t size;
  if (tagOf<State> == ResizeState::tagOfDoubles) {
    size = 4 * (alignUp(height) + alignUp(width)) + 8 * channels * alignUp(2 * width + 32) + 64;
  } else if (state.interpolation == interpSuper) {
    // Areas need rows of sums for one period, not for the whole tile.
    const int64_t period = state.y.period().dst;
    const auto from = static_cast<float>(state.x.period().src), to = static_cast<float>(state.x.period().dst);
    // The source columns under the tile, with 3 to spare but no more than there are. For a period
    // of 5 pixels to 2 and a tile 2 wide, that is 5 * 2 / 2 + 3 = 8. The steps are in float, so
    // whole numbers could give another size for large images.
    const int64_t columns =
        std::min<int64_t>(static_cast<int64_t>(from * static_cast<float>(width) / to + 3.0f), state.x.srcLength);
    size = 4 * channels * period * alignUp(columns) + 4 * period + 4 * period * state.y.taps + 32 + 64;
  } else {
    // The indices of both axes, and one row of 4-byte values for each vertical tap.
    size = positions + state.y.taps * alignUp(4 * channels * width) + 64;
    if (state.interpolation == interpAntialias) {
      // Room for the weights of results whose taps reach beyond the image. With 4 taps and 100
      // pixels, a first tap of -1 counts as before it and one of 97 as behind it, while 96 still
      // fits. A result that reaches beyond both ends counts twice.
      const auto bands = [&](const ResizeAxis& axis) {
        const int32_t *index = state.table(axis.index), *end = index + axis.dstLength;
        const int64_t before = std::count_if(index, end, [](int i) { return i < 0; });
        const int64_t behind = std::count_if(index, end, [&](int i) { return i + axis.taps > axis.srcLength; });
        return alignUp(4 * axis.taps * before) + alignUp(4 * axis.taps * behind);
      };
      size += alignUp(4 * state.y.taps + 4) + bands(state.x) + bands(state.y) + alignUp(4 * channels * width);
    }
  }
  if (PxlResult error = storeSize(size, bufferSize)) return error;
  return sizeWarning(state, dstSize);
}

// Tiles

template <int C, class T>
PxlResult resizeNearest(const T* src, int srcStep, T* dst, int dstStep, PxliOffset dstOffset, PxliRoiSize dstSize,
                        const PxliResizeState* spec, Pxl8u* buffer) {
  if (PxlResult error = checkTile(src, srcStep, dst, dstStep, dstOffset, dstSize, spec, buffer, interpNearest)) {
    return error;
  }
  const ResizeState& state = stateAt(spec);
  const PxliRoiSize part = clipTile(state, dstOffset, dstSize);
  // The tables count from the first pixel of the whole image, while `src` is at the tile's own, so
  // wholeSource() has to undo the offset. `dst` is at the tile as well, so the tables are entered
  // at dstOffset and the results written from 0 on.
  copyNearest<static_cast<Layout>(C)>(wholeSource<C>(state, src, srcStep, dstOffset), Image(dst, dstStep), part,
                                      state.table(state.x.index) + dstOffset.x,
                                      state.table(state.y.index) + dstOffset.y);
  return sizeWarning(state, dstSize);
}

// Whether results are means of four pixels that halve() rounds like other ratios.
template <class T>
bool isHalving(const ResizeState& state) {
  // Both axes must be halved: 100 x 100 to 50 x 50 counts, 100 x 100 to 50 x 100 does not.
  const auto isHalved = [](const ResizeAxis& axis) { return wholeRatio(axis.srcLength, axis.dstLength) == 2; };
  // Whole numbers are rounded in the current mode on the general path, so the shortcut may stand
  // in for it just when that mode is to nearest. Floats are not rounded to whole numbers and need
  // no such test.
  return isHalved(state.x) && isHalved(state.y) && (std::is_same_v<T, Pxl32f> || roundsToNearest());
}

template <int interpolation, int C, class T, class State>
PxlResult resizeWeighted(const T* src, int srcStep, T* dst, int dstStep, PxliOffset dstOffset, PxliRoiSize dstSize,
                         PxliBorderKind border, const T*, const State* spec, Pxl8u* buffer) {
  if (PxlResult error = checkTile(src, srcStep, dst, dstStep, dstOffset, dstSize, spec, buffer, interpolation)) {
    return error;
  }
  if (PxlResult error = checkResizeBorder(border)) return error;
  // At half the size, linear results lie halfway between pixels: result 3 is at (3 + 0.5) * 2 -
  // 0.5 = 6.5, so pixels 6 and 7 weigh the same and the result is a mean of 2 x 2. These lie
  // inside the image, so the border plays no part. Doubles take the general path.
  if constexpr (interpolation == interpLinear && !std::is_same_v<T, Pxl64f>) {
    const ResizeState& state = stateAt(spec);
    if (isHalving<T>(state)) {
      // `src` is already at the first source pixel of the tile, so the blocks start there and
      // dstOffset serves for clipping alone.
      halve<C>(Image(src, srcStep), Image(dst, dstStep), clipTile(state, dstOffset, dstSize));
      return sizeWarning(state, dstSize);
    }
  }
  // Linear tables have one weight for two taps, so they need a sum that blends; the others have a
  // weight for each tap.
  constexpr TapSum sum = interpolation == interpLinear ? TapSum::blend : TapSum::inOrder;
  return resizeTile<sum, sum, C>(src, srcStep, dst, dstStep, dstOffset, dstSize, border, spec, writeRounded);
}

// Cut off and saturated. NaN becomes the lowest value.
constexpr auto writeTruncated = []<class T>(T* to, const auto& sums) {
  // Limits come before the conversion, since a float beyond an int has no useful whole value. For
  // bytes, 12.9 becomes 12, -3 becomes 0 and 300 becomes 255. `v` has to be the first operand of
  // the maximum: SSE gives the second one if either is NaN.
  const auto whole = [](Vec<float> v) {
    constexpr float lowest = std::numeric_limits<T>::min(), highest = std::numeric_limits<T>::max();
    return truncate(minimum(maximum(v, splat(lowest)), splat(highest)));
  };
  // Floats are neither cut off nor limited.
  if constexpr (std::is_same_v<T, float>) {
    store(to, sums);
  } else {
    store(to, pxli::to<T>(each(whole, sums)));
  }
};

template <int C, class T>
PxlResult resizeAntialiasing(const T* src, int srcStep, T* dst, int dstStep, PxliOffset dstOffset, PxliRoiSize dstSize,
                             PxliBorderKind border, const T*, const PxliResizeState* spec, Pxl8u* buffer) {
  if (PxlResult error = checkTile(src, srcStep, dst, dstStep, dstOffset, dstSize, spec, buffer, interpAntialias)) {
    return error;
  }
  if (PxlResult error = checkResizeBorder(border)) return error;
  // Unlike the weighted results without antialiasing, these are cut off and not rounded.
  return resizeTile<TapSum::inOrder, TapSum::inPairs, C>(src, srcStep, dst, dstStep, dstOffset, dstSize, border, spec,
                                                         writeTruncated);
}

template <int C, class T>
PxlResult resizeSuper(const T* src, int srcStep, T* dst, int dstStep, PxliOffset dstOffset, PxliRoiSize dstSize,
                      const PxliResizeState* spec, Pxl8u* buffer) {
  if (PxlResult error = checkTile(src, srcStep, dst, dstStep, dstOffset, dstSize, spec, buffer, interpSuper)) {
    return error;
  }
  const ResizeState& state = stateAt(spec);
  const PxliRoiSize part = clipTile(state, dstOffset, dstSize);
  // The mean over an area of 2 x 2 is that of four pixels. This comes before the general blocks
  // below, which are for bytes.
  if (isHalving<T>(state)) {
    using Mean = std::conditional_t<std::is_same_v<T, Pxl32f>, MeanOfRows, MeanOfFour<false>>;
    halve<C, Mean>(Image(src, srcStep), Image(dst, dstStep), part);
    return sizeWarning(state, dstSize);
  }
  if constexpr (std::is_same_v<T, Pxl8u>) {
    const int columns = wholeRatio(state.x.srcLength, state.x.dstLength);
    const int rows = wholeRatio(state.y.srcLength, state.y.dstLength);
    // Whole ratios make each result the mean of its own block, such as 3 x 2 pixels for 12 x 8 to
    // 4 x 4, so no weights are needed if the block's size is suitable.
    if (canAverageBlocks(columns, rows)) {
      averageBlocks<C>(Image(src, srcStep), columns, rows, Image(dst, dstStep), part);
      return sizeWarning(state, dstSize);
    }
  }
  // The weights cover a period of the whole axis, so the tile's offset goes along to find where in
  // the period it starts.
  const auto axis = [&](const ResizeAxis& whole, int offset, int length) {
    return AreaAxis{whole.srcLength, whole.dstLength, state.table<float>(whole.weight), offset, length};
  };
  // Turns weighted sums over both axes into means. It is applied once, when results are written,
  // so rounding happens once too.
  const float scale = state.x.period().scale() * state.y.period().scale();
  // withAreas() picks the kinds of both axes and the type W of the sums, and calls this with them.
  // Rows are summed while reading, then columns are summed from those.
  const auto run = [&]<class W>(const auto& columns, const auto& rows, W) {
    const auto read = readSums<W>(readRows(wholeSource<C>(state, src, srcStep, dstOffset)), rows.taps());
    return resize(columns.taps(), summedRows<W>(rows.taps()).taps(), C, read, Image(dst, dstStep),
                  writeScaled(scale, writeRounded));
  };
  if (!withAreas<T>(axis(state.x, dstOffset.x, part.width), axis(state.y, dstOffset.y, part.height), run)) {
    return pxlErrNoMem;
  }
  return sizeWarning(state, dstSize);
}

// The queries and initialisations are the same functions for each type here, as the state does not
// depend on the type of the pixels. EXPORT_LAYOUT may be defined after this, because macros are
// expanded where EXPORT is used.
#define EXPORT(type)                                          \
  PXLI_EXPORT(pxliResizeGetSize_##type, getSize)              \
  PXLI_EXPORT(pxliResizeGetBorderSize_##type, getBorderSize)  \
  PXLI_EXPORT(pxliResizeGetSrcOffset_##type, getSrcOffset)    \
  PXLI_EXPORT(pxliResizeGetSrcRoi_##type, getSrcRoi)          \
  PXLI_EXPORT(pxliResizeGetBufferSize_##type, getBufferSize)  \
  PXLI_EXPORT(pxliResizeNearestInit_##type, initNearest)      \
  PXLI_EXPORT(pxliResizeLinearInit_##type, initLinear<float>) \
  PXLI_EXPORT(pxliResizeCubicInit_##type, initCubic)          \
  PXLI_EXPORT(pxliResizeLanczosInit_##type, initLanczos)      \
  PXLI_EXPORT(pxliResizeSuperInit_##type, initSuper)          \
  EXPORT_LAYOUT(type, 1)                                      \
  EXPORT_LAYOUT(type, 3)                                      \
  EXPORT_LAYOUT(type, 4)
// C is both part of the name and the template argument: 8u and 3 give pxliResizeNearest_8u_C3R
// from resizeNearest<3>. The type of the pixels is left open in the argument.
#define EXPORT_LAYOUT(type, C)                                                          \
  PXLI_EXPORT(pxliResizeNearest_##type##_C##C##R, resizeNearest<C>)                     \
  PXLI_EXPORT(pxliResizeLinear_##type##_C##C##R, resizeWeighted<interpLinear, C>)       \
  PXLI_EXPORT(pxliResizeCubic_##type##_C##C##R, resizeWeighted<interpCubicTwoParam, C>) \
  PXLI_EXPORT(pxliResizeLanczos_##type##_C##C##R, resizeWeighted<interpLanczos, C>)     \
  PXLI_EXPORT(pxliResizeSuper_##type##_C##C##R, resizeSuper<C>)                         \
  PXLI_EXPORT(pxliResizeAntialiasing_##type##_C##C##R, resizeAntialiasing<C>)
EXPORT(8u)
EXPORT(16u)
EXPORT(16s)
EXPORT(32f)
#undef EXPORT
#undef EXPORT_LAYOUT
PXLI_EXPORT(pxliResizeAntialiasingLinearInit, initAntialiasingLinear)
PXLI_EXPORT(pxliResizeAntialiasingCubicInit, initAntialiasingCubic)
PXLI_EXPORT(pxliResizeAntialiasingLanczosInit, initAntialiasingLanczos)

PXLI_EXPORT(pxliResizeGetSize_64f, getSize64f)
PXLI_EXPORT(pxliResizeGetBorderSize_64f, getBorderSize)
PXLI_EXPORT(pxliResizeGetSrcOffset_64f, getSrcOffset)
PXLI_EXPORT(pxliResizeGetSrcRoi_64f, getSrcRoi)
PXLI_EXPORT(pxliResizeGetBufferSize_64f, getBufferSize)
PXLI_EXPORT(pxliResizeLinearInit_64f, initLinear<double>)
PXLI_EXPORT(pxliResizeLinear_64f_C1R, resizeWeighted<interpLinear, 1>)
PXLI_EXPORT(pxliResizeLinear_64f_C3R, resizeWeighted<interpLinear, 3>)
PXLI_EXPORT(pxliResizeLinear_64f_C4R, resizeWeighted<interpLinear, 4>)

}  // namespace
}  // namespace pxli
