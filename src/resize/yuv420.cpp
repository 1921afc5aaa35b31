// Resizing of 4:2:0 pictures. Both planes have the same ratios, so that one set of positions serves them.
#include "pxli/resize/yuv420.h"

#include <span>

#include "frame/export.h"
#include "frame/pixel.h"
#include "resize/whole_ratios.h"
#include "resize/yuv.h"

namespace pxli {
namespace {

using State = PxliResizeYUV420State;
// setState writes this tag, and the calls that take a finished state compare it first. A state
// without it gives pxlErrStateMismatch before its sizes are used.
constexpr uint32_t tag = 0x4b61738a;

// A part of the result, counted in pixels of one plane: the tile of luma pixels, or its half for
// the chrominance.
struct Tile {
  PxliOffset offset;
  PxliRoiSize size;

  // Nothing is lost in these divisions, because offsets are checked to be even and sizes are made
  // even before a tile is built.
  Tile half() const { return {{offset.x / 2, offset.y / 2}, {size.width / 2, size.height / 2}}; }
};
constexpr PxliRoiSize half(PxliRoiSize size) { return {size.width / 2, size.height / 2}; }

// Source pixels per pixel of the result. Halving two even lengths leaves it as it is: 12 to 8 and
// 6 to 4 both give 1.5.
double ratioOf(int src, int dst) { return static_cast<double>(src) / dst; }

struct Plane {
  // Taps and areas count from the whole image even for a tile, so a caller's tile pointer has to
  // be moved back before it is put here.
  Image<const uint8_t> src;  // from the first pixel of the whole image on
  PxliRoiSize srcSize;
  Image<uint8_t> dst;  // from the first pixel of the tile on
  // The size of the whole result, which sets the ratio. How much is written is up to tile.size.
  PxliRoiSize dstSize;
  Tile tile;
  int channels;
};
using Planes = std::span<const Plane>;

// Planes are written when there is memory for all of them: resizeOthers() is false where there is none.
template <class X, class Y, class Reader, class Writer, class Next>
bool resizePlane(const Plane& plane, const X& x, const Y& y, Reader read, Writer write, Next resizeOthers) {
  Resizer<X, Y> resizer(x, y, plane.channels);
  // The other planes are resized between the construction of this resizer and its run. So the
  // calls nest until each plane has its resizer, and only then is the last plane written, then the
  // one before it. Running first would leave a half-written picture when a later plane finds no
  // memory.
  if (!resizer || !resizeOthers()) return false;
  resizer.run(read, plane.dst, write);
  return true;
}

// weigh(fraction, weights) fills the weights of 2 x lobes pixels.
template <class Writer>
bool resizeByLanczos(Planes planes, int lobes, void (*weigh)(float, float*), bool inMemory, Writer write) {
  // The end of the recursion. True lets the innermost plane start to write.
  if (planes.empty()) return true;
  const Plane& plane = planes[0];
  // Taps for a stretch of the result that begins at `offset`. For 12 to 8 pixels with 3 lobes,
  // position 2 lies at 2.5 * 1.5 - 0.5 = 3.25 in the source, so that its six taps are the pixels 1
  // to 6 and weigh gets the fraction 0.25.
  const auto table = [=](int srcLength, int dstLength, int offset, int length) {
    return centredTaps<float, TapSum::inOrder>(srcLength, ratioOf(srcLength, dstLength), 0, offset, length, 2 * lobes,
                                               weigh);
  };
  const auto columns = table(plane.srcSize.width, plane.dstSize.width, plane.tile.offset.x, plane.tile.size.width);
  const auto rows = table(plane.srcSize.height, plane.dstSize.height, plane.tile.offset.y, plane.tile.size.height);
  auto x = columns.taps(), y = rows.taps();
  // With the border in memory, the limits move out at both ends, so that taps may address pixels
  // beside the image. Positions lie less than half a pixel outside, so that taps begin at -lobes
  // at the lowest and end at length + lobes - 1 at the highest. 2 x lobes covers both.
  for (auto* taps : {&x, &y}) {
    if (!inMemory) break;
    taps->begin -= 2 * lobes;
    taps->end += 2 * lobes;
  }
  return resizePlane(plane, x, y, readRows(plane.src), write,
                     [&] { return resizeByLanczos(planes.subspan(1), lobes, weigh, inMemory, write); });
}

template <class Writer>
bool resizeByAreas(Planes planes, Writer write) {
  if (planes.empty()) return true;
  const Plane& plane = planes[0];
  const auto& [offset, size] = plane.tile;
  // 12 to 8 pixels reduce to a period of 3 to 2, and so do the 6 to 4 of the chrominance. The
  // weights are needed for one period only.
  const AreaPeriod x(plane.srcSize.width, plane.dstSize.width), y(plane.srcSize.height, plane.dstSize.height);
  // These own the weights, while withAreas is given bare pointers to them. They have to live until
  // it returns.
  const auto columnWeights = weightsOf(x), rowWeights = weightsOf(y);
  // The last argument matters only by its type W, in which sums are kept. Rows are summed while
  // they are read, and the product of both scales turns the sums into means: 2/3 * 2/3 for 3 to 2
  // in both directions.
  const auto run = [&]<class W>(const auto& columns, const auto& rows, W) {
    return resizePlane(plane, columns.taps(), summedRows<W>(rows.taps()).taps(),
                       readSums<W>(readRows(plane.src), rows.taps()), writeScaled(x.scale() * y.scale(), write),
                       [&] { return resizeByAreas(planes.subspan(1), write); });
  };
  return withAreas<uint8_t>({plane.srcSize.width, plane.dstSize.width, columnWeights.get(), offset.x, size.width},
                            {plane.srcSize.height, plane.dstSize.height, rowWeights.get(), offset.y, size.height}, run);
}

// False where an area is no block of whole pixels.
template <bool halvesUp>
bool resizeByBlocks(Planes planes) {
  const auto blockOf = [](const Plane& plane) {
    return PxliRoiSize{wholeRatio(plane.srcSize.width, plane.dstSize.width),
                       wholeRatio(plane.srcSize.height, plane.dstSize.height)};
  };
  // All planes are checked before any is written, so that after false the caller can start afresh
  // with areas. Blocks of 16 x 16 pass, as 256 * 255 = 65280 fits 16 bits, while 17 x 16 do not.
  for (const Plane& plane : planes) {
    if (!canAverageBlocks(blockOf(plane).width, blockOf(plane).height)) return false;
  }
  for (const Plane& plane : planes) {
    const auto [columns, rows] = blockOf(plane);
    const auto& [offset, size] = plane.tile;
    // A tile begins where the block of its first pixel does. For offset.x = 6, blocks of 4 columns
    // and 2 channels, that is 48 bytes into the row.
    const uint8_t* first = plane.src.row(ptrdiff_t{offset.y} * rows) + ptrdiff_t{offset.x} * columns * plane.channels;
    const auto average = plane.channels == 1 ? averageBlocks<1, halvesUp> : averageBlocks<2, halvesUp>;
    average({first, plane.src.step}, columns, rows, plane.dst, size);
  }
  return true;
}

// In one call

constexpr PxlResult checkAtLeast2(PxliRoiSize a, PxliRoiSize b) {
  // A length of 1 would become 0 when made even, and later divisions need lengths that are not 0.
  // From 2 on, half of the even length is at least 1.
  return require(a.width >= 2 && a.height >= 2 && b.width >= 2 && b.height >= 2, pxlErrSize);
}
// Odd lengths are no error: the work is done for the even part, and the warning tells of it. The
// caller chooses which one.
constexpr PxlResult oddWarning(PxliRoiSize src, PxliRoiSize dst, PxlResult warning) {
  return areEven(src.width, src.height, dst.width, dst.height) ? pxlOk : warning;
}

// One row of 2^28 elements is too large already, and products with more could overflow.
int64_t rowsSize(int64_t width, int alignment, int rows) {
  // The limit keeps the product below 2^62, whatever number of rows an int holds.
  return 8 * std::min<int64_t>(alignUp(width, alignment), 1 << 28) * rows;
}

PxlResult getBufSize(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliInterpolation interpolation, int* bufferSize) {
  const PxliRoiSize src = even(srcSize), dst = even(dstSize);
  if (PxlResult error =
          firstError(checkAtLeast2(srcSize, dstSize),
                     require(interpolation == interpLanczos || interpolation == interpSuper, pxlErrInterpolation),
                     checkPointers(bufferSize), interpolation == interpSuper ? checkReduction(src, dst) : pxlOk)) {
    return error;
  }
  int64_t size;
  if (interpolation == interpSuper) {
    // For 12 x 12 to 8 x 8 pixels, both periods are 3 to 2 with 2 taps, so taps is 4. The rows
    // take 8 * 16 * 2 = 256 bytes and the weights 4 * (4 + 16 + 12 + 2) = 136, which makes 392,
    // and 456 with the 64 added below.
    const AreaPeriod x(src.width, dst.width), y(src.height, dst.height);
    const int64_t taps = int64_t{x.dst} * x.taps();
    size = rowsSize(src.width, 16, y.dst) + 4 * (taps + alignUp(taps, 16) + 3ll * y.dst * y.taps() + y.dst);
  } else {
    // The division cuts to a multiple of 32 that is at least 160 above 6 n: 8 positions give 239 /
    // 32 * 32 = 224.
    const auto weights = [](int64_t n) { return (6 * n + 191) / 32 * 32; };
    size = 8 * weights(dst.width) + 4 * (alignUp(dst.width, 16) + alignUp(dst.height, 16) + alignUp(dst.width) +
                                         alignUp(dst.height) + weights(dst.height));
  }
  if (PxlResult error = storeSize(size + 64, bufferSize)) return error;
  return oddWarning(srcSize, dstSize, pxlWarnOddSize);
}

PxlResult resizePicture(const uint8_t* srcY, int srcYStep, const uint8_t* srcUV, int srcUVStep, PxliRoiSize srcSize,
                        uint8_t* dstY, int dstYStep, uint8_t* dstUV, int dstUVStep, PxliRoiSize dstSize,
                        PxliInterpolation interpolation, Pxl8u* buffer) {
  if (PxlResult error =
          firstError(checkPointers(srcY, srcUV, dstY, dstUV), checkAtLeast2(srcSize, dstSize),
                     require(interpolation == interpLanczos || interpolation == interpSuper, pxlErrInterpolation),
                     interpolation == interpSuper ? checkReduction(srcSize, dstSize) : pxlOk, checkPointers(buffer))) {
    return error;
  }
  // From here on only even sizes count. Of an odd length, the last column or row is neither read
  // nor written.
  const PxliRoiSize src = even(srcSize), dst = even(dstSize);
  const Tile tile = {{0, 0}, dst};
  // The chrominance is one plane of byte pairs, with half the columns and half the rows. For 12 x
  // 12 pixels it has 6 x 6 pairs.
  const Plane planes[] = {{{srcY, srcYStep}, src, {dstY, dstYStep}, dst, tile, 1},
                          {{srcUV, srcUVStep}, half(src), {dstUV, dstUVStep}, half(dst), tile.half(), 2}};
  // The even sizes are compared, so 7 x 7 to 6 x 6 is a copy, too. Pairs are copied as single
  // bytes, hence the width times the channels.
  if (src.width == dst.width && src.height == dst.height) {
    for (const Plane& plane : planes) {
      copyRegion<C1>({plane.dstSize.width * plane.channels, plane.dstSize.height}, plane.src, plane.dst);
    }
  } else if (interpolation == interpSuper) {
    // Blocks are tried first. Their false means only that the ratios do not suit, whereas false
    // from the areas means that there was no memory.
    if (!resizeByBlocks<true>(planes) && !resizeByAreas(planes, writeHalfAway(0.5))) return pxlErrNoMem;
  } else if (!resizeByLanczos(planes, 3, lanczosWeightsWithoutState, false, writeHalfAway(0.5000001f))) {
    return pxlErrNoMem;
  }
  return oddWarning(srcSize, dstSize, pxlWarnOddSize);
}

// With a state

PxlResult checkSizes(PxliRoiSize src, PxliRoiSize dst) {
  // The order decides which error is given for a size that fails several checks.
  return firstError(checkNotEmpty(src), checkNotEmpty(dst), checkAtLeast2(src, dst));
}
constexpr PxlResult checkLeast(PxliRoiSize src, int least) {
  return require(src.width >= least && src.height >= least, pxlErrSize);
}

PxlResult getSize(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliInterpolation interpolation, Pxl32u antialiasing,
                  int* specSize, int* initBufSize) {
  const bool isLanczos = interpolation == interpLanczos, isSuper = interpolation == interpSuper;
  // Kinds that are known but not offered for these pictures pass this check and give
  // pxlErrNotSupported in the next one. Others give pxlErrInterpolation.
  const bool isKnown = isLanczos || isSuper || interpolation == 0 || interpolation == interpNearest ||
                       interpolation == interpLinear || interpolation == interpCubicTwoParam;
  // The number of lobes is not known here, so the smaller limit of 8 is asked for. A source 10
  // pixels wide gets a size, but initLanczos refuses it for 3 lobes, which need 12.
  if (PxlResult error = firstError(checkPointers(specSize, initBufSize), checkSizes(srcSize, dstSize),
                                   require(isKnown, pxlErrInterpolation),
                                   require(antialiasing == 0 && (isLanczos || isSuper), pxlErrNotSupported),
                                   isLanczos ? checkLeast(srcSize, 8) : checkReduction(srcSize, dstSize))) {
    return error;
  }
  const PxliRoiSize src = even(srcSize), dst = even(dstSize);
  const int64_t indices = alignUp(dst.width) + alignUp(dst.height);
  // The state begins at a multiple of 64, which can lie up to 63 bytes behind the caller's
  // pointer.
  int64_t size = 4 * indices + 64, init = 64;
  if (isLanczos) {
    init += 4 * indices;
    // Six weights for each position, which is enough for 3 lobes and for 2. With 8 positions: 241
    // / 32 * 32 = 224 weights, or 896 bytes.
    for (const int64_t n : {dst.width, dst.height}) size += 4 * ((6 * n + 193) / 32 * 32);
  } else {
    for (const AreaPeriod period : {AreaPeriod(src.width, dst.width), AreaPeriod(src.height, dst.height)}) {
      const int64_t taps = int64_t{period.dst} * period.taps();
      size += 4 * (taps + alignUp(taps));
    }
  }
  // This has to come before the casts, which would cut larger numbers. Neither output is written
  // on an error.
  if (size > INT32_MAX || init > INT32_MAX) return pxlErrSize;
  *specSize = static_cast<int>(size);
  *initBufSize = static_cast<int>(init);
  return oddWarning(srcSize, dstSize, pxlWarnSizeAdjusted);
}

PxlResult setState(State* spec, int interpolation, int lobes, PxliRoiSize src, PxliRoiSize dst) {
  // The sizes are stored even, so that later calls need not round them again and halves for the
  // chrominance are exact.
  yuvStateAt(spec) = {tag, interpolation, lobes, even(src), even(dst)};
  return oddWarning(src, dst, pxlWarnSizeAdjusted);
}

PxlResult initLanczos(PxliRoiSize srcSize, PxliRoiSize dstSize, Pxl32u lobes, State* spec, Pxl8u* initBuf) {
  if (PxlResult error =
          firstError(checkPointers(spec, initBuf), checkSizes(srcSize, dstSize),
                     require(lobes == 2 || lobes == 3, pxlErrNotSupported), checkLeast(srcSize, lobes == 2 ? 8 : 12))) {
    return error;
  }
  return setState(spec, interpLanczos, static_cast<int>(lobes), srcSize, dstSize);
}

PxlResult initSuper(PxliRoiSize srcSize, PxliRoiSize dstSize, State* spec) {
  if (PxlResult error =
          firstError(checkPointers(spec), checkSizes(srcSize, dstSize), checkReduction(srcSize, dstSize))) {
    return error;
  }
  // Areas have no lobes. The calls that use the number for Lanczos look at the interpolation, too.
  return setState(spec, interpSuper, 0, srcSize, dstSize);
}

// The tile is compared with the whole result, regardless of its offset.
PxlResult tileWarning(const YuvState& state, PxliRoiSize size) {
  return areEven(size.width, size.height) && size.width <= state.dst.width && size.height <= state.dst.height
             ? pxlOk
             : pxlWarnSizeAdjusted;
}

PxlResult getBufferSize(const State* spec, PxliRoiSize dstSize, int* bufferSize) {
  if (PxlResult error = firstError(checkPointers(spec, bufferSize), checkNotEmpty(dstSize))) return error;
  // A step of its own, because the arguments of firstError are all evaluated, whichever of them
  // fails: the tag may be read only once the pointers have been checked.
  if (PxlResult error = firstError(checkTag(spec, tag), checkAtLeast2(dstSize, dstSize))) return error;
  const YuvState& state = yuvStateAt(spec);
  // A tile never takes more than the whole result, so a larger request gets the size for that, and
  // a warning.
  const int64_t width = std::min(state.dst.width, even(dstSize.width));
  const int64_t height = std::min(state.dst.height, even(dstSize.height));
  int64_t size;
  if (state.interpolation == interpLanczos) {
    const int taps = 2 * state.lobes;
    size = 4 * (alignUp(width) + alignUp(height) + (taps * width + 32 * taps - 1) / 32 * 32);
  } else {
    const AreaPeriod x(state.src.width, state.dst.width), y(state.src.height, state.dst.height);
    // The periods that a tile can touch, wherever it begins. With 4 positions in a period, a tile
    // of 6 may cover positions 3 to 8 and so touch 3 periods: 6 / 4 + 2. A rest of 1 adds just
    // one.
    const int64_t periods = width / x.dst + std::min<int64_t>(width % x.dst, 2);
    size = 4ll * y.dst * (1 + y.taps()) + rowsSize(std::min<int64_t>(state.src.width, x.src * periods), 32, y.dst);
  }
  if (PxlResult error = storeSize(size + 64, bufferSize)) return error;
  return tileWarning(state, dstSize);
}

PxlResult getBorderSize(const State* spec, PxliBorderSize* borderSize) {
  if (PxlResult error = checkPointers(spec, borderSize)) return error;
  if (PxlResult error = checkTag(spec, tag)) return error;
  const YuvState& state = yuvStateAt(spec);
  // The first tap lies before the image if the position is below lobes - 1, and the last one
  // behind it from src - lobes on. With 3 lobes, 12 to 8 begins at 0.25 and needs 3 pixels, while
  // 48 to 8 begins at 2.5 and needs none. The distance to an edge follows from the ratio alone, so
  // the answer suits both planes.
  const auto reach = [&](int src, int dst, int i, bool isBefore) -> Pxl32u {
    const double position = sourcePosition(i, ratioOf(src, dst));
    const bool isOutside = isBefore ? position < state.lobes - 1 : position >= src - state.lobes;
    return state.interpolation == interpLanczos && isOutside ? static_cast<Pxl32u>(state.lobes) : 0;
  };
  const auto [src, dst] = std::pair(state.src, state.dst);
  *borderSize = {reach(src.width, dst.width, 0, true), reach(src.height, dst.height, 0, true),
                 reach(src.width, dst.width, dst.width - 1, false),
                 reach(src.height, dst.height, dst.height - 1, false)};
  return pxlOk;
}

// Both coordinates are rounded down to even ones, so that the chrominance has a whole pixel there:
// for 12 to 8, offset 2 gives 3 and then 2.
PxlResult getSrcOffset(const State* spec, PxliOffset dstOffset, PxliOffset* srcOffset) {
  return storeSourceOffset(spec, tag, dstOffset, 2, srcOffset);
}

// run(planes, lobes) is false where there is no memory.
template <class Run>
PxlResult resizeTile(const uint8_t* srcY, int srcYStep, const uint8_t* srcUV, int srcUVStep, uint8_t* dstY,
                     int dstYStep, uint8_t* dstUV, int dstUVStep, PxliOffset dstOffset, PxliRoiSize dstSize,
                     const State* spec, const Pxl8u* buffer, int interpolation, PxlResult borderError, Run run) {
  if (PxlResult error = firstError(checkNotEmpty(dstSize), checkAtLeast2(dstSize, dstSize),
                                   checkPointers(srcY, srcUV, dstY, dstUV, spec, buffer))) {
    return error;
  }
  if (PxlResult error = checkTag(spec, tag)) return error;
  const YuvState& state = yuvStateAt(spec);
  // The state is read here, so its tag had to be checked before. A state that was set for the
  // other interpolation is refused.
  if (PxlResult error = firstError(checkOffset(state, dstOffset, 2),
                                   require(state.interpolation == interpolation, pxlErrNotSupported), borderError)) {
    return error;
  }
  // What sticks out of the result is cut off, then the rest is made even. At least 2 x 2 pixels
  // remain, as the offset is even and inside an even size.
  const Tile tile = {dstOffset, even(PxliRoiSize{std::min(state.dst.width - dstOffset.x, dstSize.width),
                                                 std::min(state.dst.height - dstOffset.y, dstSize.height)})};
  // The same calculation as in getSrcOffset. The caller's source pointers have to address this
  // very pixel.
  const PxliOffset origin = sourceOffset(state, dstOffset, 2);
  // Goes back from the tile's pixel to the first one of the image: for (2, 2), two rows and two
  // bytes.
  const auto whole = [&](const uint8_t* src, int step, int x, int y) {
    return Image<const uint8_t>(Image<const uint8_t>(src, step).row(-ptrdiff_t{y}) - x, step);
  };
  // In the chrominance, origin.x / 2 pairs are origin.x bytes, so x stays as it is and only y is
  // halved. The destination pointers stay at the tile.
  const Plane planes[] = {{whole(srcY, srcYStep, origin.x, origin.y), state.src, {dstY, dstYStep}, state.dst, tile, 1},
                          {whole(srcUV, srcUVStep, origin.x, origin.y / 2),
                           half(state.src),
                           {dstUV, dstUVStep},
                           half(state.dst),
                           tile.half(),
                           2}};
  return run(planes, state.lobes) ? tileWarning(state, dstSize) : pxlErrNoMem;
}

PxlResult resizeLanczos(const uint8_t* srcY, int srcYStep, const uint8_t* srcUV, int srcUVStep, uint8_t* dstY,
                        int dstYStep, uint8_t* dstUV, int dstUVStep, PxliOffset dstOffset, PxliRoiSize dstSize,
                        PxliBorderKind border, const uint8_t*, const State* spec, Pxl8u* buffer) {
  // The border is checked before the call, but its error is reported after those of pointers,
  // sizes, state and offset.
  return resizeTile(srcY, srcYStep, srcUV, srcUVStep, dstY, dstYStep, dstUV, dstUVStep, dstOffset, dstSize, spec,
                    buffer, interpLanczos, checkBorder(border), [=](Planes planes, int lobes) {
                      return resizeByLanczos(planes, lobes, lobes == 2 ? lanczosWeights<2> : lanczosWeights<3>,
                                             border == borderInMemory, writeRounded);
                    });
}

PxlResult resizeSuper(const uint8_t* srcY, int srcYStep, const uint8_t* srcUV, int srcUVStep, uint8_t* dstY,
                      int dstYStep, uint8_t* dstUV, int dstUVStep, PxliOffset dstOffset, PxliRoiSize dstSize,
                      const State* spec, Pxl8u* buffer) {
  // Both ways leave the rounding to the control register, unlike resizePicture, whose blocks round
  // halves up.
  return resizeTile(
      srcY, srcYStep, srcUV, srcUVStep, dstY, dstYStep, dstUV, dstUVStep, dstOffset, dstSize, spec, buffer, interpSuper,
      pxlOk, [](Planes planes, int) { return resizeByBlocks<false>(planes) || resizeByAreas(planes, writeRounded); });
}

// The first two work without a state. For the others the order is GetSize, one Init, then the
// queries for buffer, border and offset, and the resizing of tiles with the function that belongs
// to that Init.
PXLI_EXPORT(pxliResizeYUV420GetBufSize, getBufSize)
PXLI_EXPORT(pxliResizeYUV420_8u_P2R, resizePicture)
PXLI_EXPORT(pxliResizeYUV420GetSize, getSize)
PXLI_EXPORT(pxliResizeYUV420LanczosInit, initLanczos)
PXLI_EXPORT(pxliResizeYUV420SuperInit, initSuper)
PXLI_EXPORT(pxliResizeYUV420GetBufferSize, getBufferSize)
PXLI_EXPORT(pxliResizeYUV420GetBorderSize, getBorderSize)
PXLI_EXPORT(pxliResizeYUV420GetSrcOffset, getSrcOffset)
PXLI_EXPORT(pxliResizeYUV420Lanczos_8u_P2R, resizeLanczos)
PXLI_EXPORT(pxliResizeYUV420Super_8u_P2R, resizeSuper)

}  // namespace
}  // namespace pxli
