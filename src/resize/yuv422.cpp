// Resizing of interleaved 4:2:2 pictures. The even bytes of a row are one image, the luminance, and the odd ones
// another one, of two channels and half the width.
#include "pxli/resize/yuv422.h"

#include <functional>
#include <utility>

#include "frame/export.h"
#include "resize/yuv.h"

namespace pxli {
namespace {

// Reads the even bytes, or the odd ones.
template <int odd>
auto readHalf(const Image<const uint8_t>& src) {
  // `i` and `n` count bytes of one half, so both are doubled to reach into the row. For n = 5 the
  // first load asks for 10 bytes and the second for -6, so loadPartVec must accept counts below
  // zero.
  return [src](int y, ptrdiff_t i, ptrdiff_t n) {
    const uint8_t* p = src.row(y) + 2 * i;
    const auto half = [](Vec<uint8_t> bytes) {
      const Vec<uint16_t> words = as<uint16_t>(bytes);
      // In a little-endian word the even byte is the low one. Both ways leave values from 0 to
      // 255, which narrow() keeps as they are.
      return as<int16_t>(odd ? words >> 8 : words & 0xff);
    };
    return Wide<uint8_t, 1>{
        narrow<uint8_t, int16_t>({half(loadPartVec(p, 2 * n)), half(loadPartVec(p + 16, 2 * n - 16))})};
  };
}

// Writes these bytes and leaves the others.
template <int odd, class Writer>
auto writeHalf(Writer write) {
  // The values go through a buffer because `write` stores 16 bytes side by side, while here each
  // belongs in every other byte. One call loads and stores 16 words, or 32 bytes, at `to`.
  return [write](uint16_t* to, const auto& sums) {
    uint8_t bytes[16];
    write(bytes, sums);
    const auto words = widen<uint8_t>(loadVec(bytes));
    for (int k = 0; k < 2; ++k) {
      const Vec<uint16_t> old = loadVec(to + 8 * k), fresh = as<uint16_t>(words.v[k]);
      // The bytes of the other half come from what the target holds at that moment, so the two
      // passes over a picture can't run at the same time. `fresh` is at most 255 and needs no
      // mask.
      storeVec(to + 8 * k, odd ? (old & 0xff) | fresh << 8 : (old & 0xff00) | fresh);
    }
  };
}

// read(half) makes the reader of `rows` from that of a half.
template <class X, class Y, class Writer, class Read = std::identity>
PxlResult resizeHalves(const Image<const uint8_t>& src, const X& columns, const X& pairs, const Y& rows,
                       const Image<uint8_t>& dst, Writer write, Read read = {}) {
  // Both halves share `rows`, as 4:2:2 halves the width alone. They differ in their column tables
  // and in the number of channels, 1 and 2.
  Resizer<X, Y> luminance(columns, rows, 1), chrominance(pairs, rows, 2);
  // Both resizers are tested before either runs, so the target is untouched when memory is short.
  if (!luminance || !chrominance) return pxlErrNoMem;
  // Seen as 16-bit words, the target has one word for each value of a half: a luminance byte is
  // the low part of its word, a chrominance byte the high part. Thus both passes count positions
  // alike.
  const Image<uint16_t> both(reinterpret_cast<uint16_t*>(dst.data), dst.step);
  luminance.run(read(readHalf<0>(src)), both, writeHalf<0>(write));
  chrominance.run(read(readHalf<1>(src)), both, writeHalf<1>(write));
  return pxlOk;
}

// Copies the pixels, pairs and rows at given positions. Those outside the image are the nearest ones in it.
template <class Column, class Pair, class Row>
PxlResult copyPairs(const Image<const uint8_t>& src, PxliRoiSize srcSize, const Image<uint8_t>& dst, PxliRoiSize size,
                    Column columnOf, Pair pairOf, Row rowOf) {
  const int pairs = size.width / 2;
  // The offsets are worked out once and serve for each row. Four bytes hold two luminance values
  // and the two chrominance values they share.
  const auto offsets = allocElems<uint32_t>(4ll * pairs);  // of the four bytes of each pair
  if (!offsets) return pxlErrNoMem;
  const auto clamped = [](double position, int length) {
    // The clamp comes before the cast, since a negative double has no defined value as an unsigned
    // integer. The cast then drops the fraction: for a length of 8, -0.3 gives 0, 2.9 gives 2 and
    // 7.6 gives 7.
    return static_cast<uint32_t>(std::clamp<double>(position, 0, length - 1));
  };
  for (int k = 0; k < pairs; ++k) {
    // A pair takes four bytes, so pair 2 begins at byte 8 and its chrominance lies in bytes 9 and
    // 11. The length is at least 1 because std::clamp needs an upper limit that isn't below the
    // lower one.
    const uint32_t pair = 4 * clamped(pairOf(k), std::max(srcSize.width / 2, 1));
    offsets[4 * k] = 2 * clamped(columnOf(2 * k), srcSize.width);
    offsets[4 * k + 1] = pair + 1;
    offsets[4 * k + 2] = 2 * clamped(columnOf(2 * k + 1), srcSize.width);
    offsets[4 * k + 3] = pair + 3;
  }
  for (int y = 0; y < size.height; ++y) {
    // Rows are clamped to the whole image, as columns are, so positions outside it repeat the row
    // at the edge.
    const uint8_t* from = src.row(clamped(rowOf(y), srcSize.height));
    uint8_t* to = dst.row(y);
    for (ptrdiff_t i = 0; i < 4ll * pairs; ++i) to[i] = from[offsets[i]];
  }
  return pxlOk;
}

// By factors

// Corners lie on corners: `length` positions, `step` apart from pixel `first` on. Each is the one before plus a step: a
// product would be another number, and a position half-way between two pixels would be rounded to the other one.
template <class W, TapSum sum, class Weigh>
auto corneredTaps(int srcLength, int first, int srcPart, double factor, int length, int count, Weigh weigh) {
  // Four pixels enlarged by 2 give 8 positions with a step of 3 / 7, so the last one falls on
  // pixel 3. A result of one pixel or less has no second corner, and its step is 0 to avoid
  // dividing by zero or less.
  const double whole = srcPart * factor, step = whole > 1 ? (srcPart - 1) / (whole - 1) : 0;
  // The function ignores the index it gets and carries the position in `next`. The table must
  // therefore call it once for each entry, in rising order, and each table needs a function of its
  // own.
  return TapTable<W, sum>(length, count, srcLength, [=, next = 0.0](ptrdiff_t, W* weights) mutable {
    const double position = std::exchange(next, next + step);
    // Sums that end just below a whole number are lifted to it: 2.99999995 gives cell 3. The
    // fraction passed on is then slightly negative, here -0.00000005, and `weigh` has to cope with
    // that. The upper limit keeps the cast in range.
    const int cell = static_cast<int>(std::min<double>(position + 1e-7, srcLength));
    // The cell is counted from the start of the image and limited by the image's length, not the
    // region's. Neighbours outside the region but inside the image therefore take part.
    return weigh(first + cell, position - cell, srcLength, weights);
  });
}

int blendPixels(int cell, double t, int length, int16_t* weight) {
  *weight = cell < length - 1 ? static_cast<int16_t>(t * 16384 + 1e-7) : 0;
  return std::min(cell, length - 1);
}

// Among four pixels that all lie in the image.
int placePixels(int cell, double t, int length, float* position) {
  // `length` must be at least 4, or the limits of the clamp would cross. The position is counted
  // from the second of the four pixels. With length 8, cell 3 starts at pixel 2 and keeps t, cell
  // 0 starts at 0 with t - 1, and cell 6 starts at 4 with t + 1. From cell 7 on the position is 2,
  // which is the last pixel itself.
  const int first = std::clamp(cell - 1, 0, length - 4);
  *position = static_cast<float>(cell < length - 1 ? t + (cell - 1 - first) : 2);
  return first;
}

// Means of areas that are 1 / factor pixels wide and high, from the region's corner on.
PxlResult resizeByAreas(const Image<const uint8_t>& src, PxliRegion region, const Image<uint8_t>& dst, PxliRoiSize size,
                        double xFactor, double yFactor) {
  // A ratio just above a whole number is taken as that number, so that a factor such as 0.33333333
  // gives areas of exactly 3 pixels and can use the sums of whole pixels below.
  const auto ratioOf = [](double factor) {
    const double ratio = 1 / factor, whole = std::trunc(ratio);
    return ratio - whole < 1e-7 ? whole : ratio;
  };
  const double width = ratioOf(xFactor), height = ratioOf(yFactor);
  const auto run = [&]<class W>(W, auto taps) {
    // `read` refers to this table, so it has to stay alive until resizeHalves has returned. The
    // same table serves for both halves.
    const auto rows = taps(size.height, region.y, region.height, height);
    const auto read = [&](auto half) { return readSums<W>(half, rows.taps()); };
    // The column tables are temporaries. They last to the end of the full expression and thus
    // through the whole call, so they must not be moved out into statements that keep only their
    // taps().
    return resizeHalves(src, taps(size.width, region.x, region.width, width).taps(),
                        taps(size.width / 2, region.x / 2, region.width / 2, width).taps(),
                        summedRows<W>(rows.taps()).taps(), dst, writeScaled(xFactor * yFactor, writeHalfAway(0.5)),
                        read);
  };
  // Both ratios must be whole for this way. The type of the sums then depends on the pixels in an
  // area, for example 12 for ratios of 4 and 3. Otherwise pixels are covered in part and the sums
  // are floats.
  if (width == std::trunc(width) && height == std::trunc(height)) {
    return withSumType<uint8_t, double>(width * height, [&]<class W>(W sum) {
      return run(sum, [](int length, int first, int srcPart, double ratio) {
        return wholeTaps<W>(length, static_cast<int>(ratio), first + srcPart, first);
      });
    });
  }
  return run(float(), [](int length, int first, int srcPart, double ratio) {
    return coveredTaps(length, first + srcPart, ratio, {static_cast<double>(first), 0}, 1e-7);
  });
}

// The pixels of the result; `least` of them where there would be half of that, or none.
PxlResult scaledLength(int length, double factor, int room, int least, int* result) {
  // The small addition makes up for products just below a whole number: 100 * 0.29 is a little
  // less than 29 and would be cut to 28. Lengths that reach `room` are cut to it before the cast,
  // so the cast can't overflow.
  const double exact = length * factor + 1e-7;
  *result = exact >= room ? room : std::max(static_cast<int>(exact), least);
  // With least = 2, a length of 3 and a factor of 0.5 give 1.5, which passes and becomes 2. A
  // length of 2 gives 1 and is an error, although *result has been set.
  return require(exact >= room || exact >= least - 0.5, pxlErrResizeTooSmall);
}

PxlResult resizeByFactors(const uint8_t* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, uint8_t* dst,
                          int dstStep, PxliRoiSize dstRoiSize, double xFactor, double yFactor,
                          PxliInterpolation interpolation) {
  // The ends are summed in 64 bits, as a corner and a width near the limit of int would overflow.
  const int64_t right = int64_t{srcRoi.x} + srcRoi.width, bottom = int64_t{srcRoi.y} + srcRoi.height;
  const bool isSuper = interpolation == interpSuper;
  if (PxlResult error =
          firstError(checkPointers(src, dst), checkSize(srcSize), checkSize(PxliRoiSize{srcRoi.width, srcRoi.height}),
                     checkSize(dstRoiSize),
                     require(areEven(srcSize.width, srcRoi.width, srcRoi.x) && dstRoiSize.width >= 2, pxlErrSize),
                     require(right > 0 && bottom > 0 && srcRoi.x < srcSize.width && srcRoi.y < srcSize.height,
                             pxlWarnNoIntersection),
                     require(xFactor > 0 && yFactor > 0, pxlErrResizeFactor),
                     require(isSuper || interpolation == interpNearest || interpolation == interpLinear ||
                                 interpolation == interpCubic,
                             pxlErrInterpolation))) {
    return error;
  }
  const int x = std::max(srcRoi.x, 0), y = std::max(srcRoi.y, 0);
  // The width is counted from the clipped corner: a region from -4 with a width of 10 in an image
  // of 20 keeps 6 columns. Corner, region and image are all even here, so the halves below are
  // exact.
  const int width = static_cast<int>(std::min<int64_t>(right, srcSize.width) - x);
  const int height = static_cast<int>(std::min<int64_t>(bottom, srcSize.height) - y);
  PxliRoiSize size;
  if (PxlResult error = firstError(scaledLength(width, xFactor, dstRoiSize.width, 2, &size.width),
                                   scaledLength(height, yFactor, dstRoiSize.height, 1, &size.height))) {
    return error;
  }
  // Pixels are written in whole pairs, since two of them share their chrominance.
  const int columns = even(size.width), pairs = columns / 2;
  const Image source(src, srcStep);
  const Image target(dst, dstStep);
  if (isSuper) {
    // Areas only reduce: a factor above 1 would mean an area smaller than a pixel.
    if (xFactor > 1 || yFactor > 1) return pxlErrResizeFactor;
    // The tables of so wide areas would not fit into memory.
    if (std::min(xFactor, yFactor) < 0x1p-28) return pxlErrNoMem;
    return resizeByAreas(source, {x, y, width, height}, target, {columns, size.height}, xFactor, yFactor);
  }
  // Below four columns the chrominance has fewer than two pixels to blend, and below two rows
  // there is no second row. Such images are copied by the nearest pixel whatever was asked for.
  if (interpolation == interpNearest || srcSize.width < 4 || srcSize.height < 2) {
    const auto position = [](int first, double factor) {
      // Takes the pixel under the centre of each result pixel. For a factor of 2, pixel 3 lies at
      // 3.5 / 2 = 1.75 and takes pixel 1. On a border between two pixels the addition picks the
      // later one: for 0.5, pixel 0 lies at 1 and takes pixel 1.
      return [=](int i) { return first + std::trunc((i + 0.5) / factor + 1e-7); };
    };
    return copyPairs(source, srcSize, target, {columns, size.height}, position(x, xFactor), position(x / 2, xFactor),
                     position(y, yFactor));
  }
  const auto run = [&]<class W, TapSum sum>(int count, auto weigh, auto write) {
    // Chrominance gets its own corners from half the width, so its first and last pairs lie on
    // those of the region, rather than at half the luminance positions.
    return resizeHalves(source, corneredTaps<W, sum>(srcSize.width, x, width, xFactor, columns, count, weigh).taps(),
                        corneredTaps<W, sum>(srcSize.width / 2, x / 2, width / 2, xFactor, pairs, count, weigh).taps(),
                        corneredTaps<W, sum>(srcSize.height, y, height, yFactor, size.height, count, weigh).taps(),
                        target, write);
  };
  // placePixels needs four pixels each way, and eight columns are what gives chrominance four.
  // Smaller images are blended instead, even if cubic was asked for.
  if (interpolation == interpLinear || srcSize.width < 8 || srcSize.height < 4) {
    return run.template operator()<int16_t, TapSum::blend>(2, blendPixels, writeValues);
  }
  return run.template operator()<float, TapSum::cubic>(4, placePixels, writeHalfAway(0.5000001f));
}

// To the size of a region

constexpr bool isYCbCrKind(int interpolation) {
  return interpolation == interpNearest || interpolation == interpLinear || interpolation == interpCubic ||
         interpolation == interpCubicTwoParam || interpolation == interpLanczos;
}

PxlResult getRegionBufSize(PxliRegion srcRoi, PxliRoiSize dstRoiSize, PxliInterpolation interpolation,
                           int* bufferSize) {
  const bool isLarge = srcRoi.width >= 2 && dstRoiSize.width >= 2 && srcRoi.height >= 1 && dstRoiSize.height >= 1;
  if (PxlResult error =
          firstError(require(isLarge, pxlErrSize), require(isYCbCrKind(interpolation), pxlErrInterpolation),
                     checkPointers(bufferSize))) {
    return error;
  }
  const int64_t w = even(dstRoiSize.width), h = dstRoiSize.height;
  // Entries for pairs, columns and rows, each list rounded up to 16. A result of 100 x 50 has 64 +
  // 112 + 64 = 240 entries, so the nearest kind needs 4 * 240 + 64 = 1024 bytes.
  const int64_t tables = alignUp(w / 2, 16) + alignUp(w, 16) + alignUp(h, 16);
  // Cuts to a multiple of `unit`. The callers add their slack first: for w = 100, 8 * w + 252 =
  // 1052 becomes 1024.
  const auto down = [](int64_t n, int64_t unit) { return n / unit * unit; };
  int64_t size = 8 * tables + 64;
  if (interpolation == interpNearest) {
    size = 4 * tables + 64;
  } else if (interpolation == interpLinear) {
    size += down(8 * w + 252, 128) + 8 * alignUp(w);
  } else if (interpolation == interpLanczos) {
    size += 8 * down(6 * w + 191, 32) + 12 * down(3 * w + 95, 32) + 4 * down(6 * h + 191, 32);
  } else {
    // Both cubic kinds end here, as the check above lets no others through. For 100 x 50 this adds
    // 2 * 2048 + 3 * 1024 + 1280 = 8448 bytes to the 1984 of the tables.
    size += 2 * down(16 * w + 508, 128) + 3 * down(8 * w + 252, 128) + down(16 * h + 508, 128);
  }
  if (PxlResult error = storeSize(size, bufferSize)) return error;
  // Odd sizes only bring a warning, and the size has been stored by then.
  return areEven(srcRoi.x, srcRoi.width, dstRoiSize.width) ? pxlOk : pxlWarnOddSize;
}

PxlResult resizeRegion(const uint8_t* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, uint8_t* dst,
                       int dstStep, PxliRoiSize dstRoiSize, PxliInterpolation interpolation, Pxl8u* buffer) {
  const bool isLarge = srcSize.width >= 2 && srcRoi.width >= 2 && dstRoiSize.width >= 2 && srcSize.height >= 1 &&
                       srcRoi.height >= 1 && dstRoiSize.height >= 1;
  const bool meets = srcRoi.x < srcSize.width && srcRoi.y < srcSize.height && int64_t{srcRoi.x} + srcRoi.width > 0 &&
                     int64_t{srcRoi.y} + srcRoi.height > 0;
  if (PxlResult error =
          firstError(checkPointers(src, dst, buffer), require(isLarge, pxlErrSize),
                     require(isYCbCrKind(interpolation), pxlErrInterpolation), require(meets, pxlWarnNoIntersection))) {
    return error;
  }
  // Unlike in resizeByFactors, a corner in front of the image isn't moved to 0. The region is cut
  // only at its far ends, and its negative positions are left to the clamp in copyPairs or to the
  // tap tables.
  const int x = srcRoi.x, y = srcRoi.y;
  const int width = static_cast<int>(std::min<int64_t>(srcRoi.width, int64_t{srcSize.width} - x));
  const int height = static_cast<int>(std::min<int64_t>(srcRoi.height, int64_t{srcSize.height} - y));
  const Image source(src, srcStep);
  const Image target(dst, dstStep);
  const int columns = even(dstRoiSize.width), pairs = columns / 2;
  const PxliRoiSize size = {columns, dstRoiSize.height};
  const double yScale = static_cast<double>(height) / size.height;
  PxlResult result;
  if (interpolation == interpNearest) {
    // The small subtraction sends a centre on the border between two pixels to the earlier one:
    // for a scale of 2, pixel 0 lies at 1 and takes pixel 0. The nearest way of resizeByFactors
    // takes the later one.
    const auto position = [](int first, double scale) {
      return [=](int i) { return first + std::trunc((i + 0.5) * scale - 1e-10); };
    };
    // The nearest kind scales by the widths as given, odd or not, while the others below use even
    // ones.
    const double xScale = static_cast<double>(width) / dstRoiSize.width;
    // The shift rounds down for negative corners too: -3 >> 1 is -2, while -3 / 2 would be -1 and
    // name the wrong pair.
    result =
        copyPairs(source, srcSize, target, size, position(x, xScale), position(x >> 1, xScale), position(y, yScale));
  } else {
    const double xScale = static_cast<double>(even(width)) / columns;
    // The kind of sum can't be deduced from the arguments, which is why the calls spell out the
    // operator. Luminance and chrominance share one scale, as both widths are halved alike.
    const auto run = [&]<TapSum sum>(int count, auto weigh) {
      const auto taps = [&](int srcLength, double scale, int start, int length) {
        return centredTaps<float, sum>(srcLength, scale, start, 0, length, count, weigh);
      };
      return resizeHalves(source, taps(srcSize.width, xScale, even(x), columns).taps(),
                          taps(srcSize.width / 2, xScale, x >> 1, pairs).taps(),
                          taps(srcSize.height, yScale, y, size.height).taps(), target, writeHalfAway(0.5000001));
    };
    const auto cubic = [&](auto kernel) {
      return run.template operator()<TapSum::inOrder>(
          4, [kernel](float t, float* weights) { kernelWeights(t, 4, kernel, weights); });
    };
    if (interpolation == interpLinear) {
      // One weight is enough for two pixels: it is the fraction, the share of the second.
      result = run.template operator()<TapSum::blend>(2, [](float t, float* weight) { *weight = t; });
    } else if (interpolation == interpCubic) {
      result = cubic(lagrangeWeight);
    } else if (interpolation == interpCubicTwoParam) {
      result = cubic([](double t) { return cubicWeight(t, 0, 0.5f); });
    } else {
      result = run.template operator()<TapSum::inOrder>(6, lanczosWeightsWithoutState);
    }
  }
  // Errors go first. The warning about odd sizes comes with a picture that has been written.
  if (result != pxlOk) return result;
  return areEven(x, srcSize.width, width, dstRoiSize.width) ? pxlOk : pxlWarnOddSize;
}

// With a state

using State = PxliResizeYUV422State;
// init() puts this into the state. The functions that take a state check it before they use the
// rest.
constexpr uint32_t tag = 0x4b61738b;

PxlResult checkSizes(PxliRoiSize src, PxliRoiSize dst) {
  return firstError(checkNotEmpty(src), checkNotEmpty(dst),
                    require(src.width >= 2 && src.height >= 1 && dst.width >= 2 && dst.height >= 1, pxlErrSize));
}
// Four columns are two pairs, the fewest that chrominance can be blended from.
constexpr PxlResult checkForLinear(PxliRoiSize src) { return require(src.width >= 4 && src.height >= 2, pxlErrSize); }
PxlResult oddWarning(PxliRoiSize src, PxliRoiSize dst) {
  return areEven(src.width, dst.width) ? pxlOk : pxlWarnSizeAdjusted;
}

PxlResult getSize(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliInterpolation interpolation, Pxl32u antialiasing,
                  int* specSize, int* initBufSize) {
  const bool isLinear = interpolation == interpLinear, isNearest = interpolation == interpNearest;
  // Tells kinds that exist but can't be used here from numbers that mean nothing: the former end
  // in pxlErrNotSupported, the latter in pxlErrInterpolation.
  const bool isKnown = isLinear || isNearest || interpolation == 0 || interpolation == interpCubicTwoParam ||
                       interpolation == interpSuper || interpolation == interpLanczos;
  if (PxlResult error = firstError(checkPointers(specSize, initBufSize), checkSizes(srcSize, dstSize),
                                   require(isKnown, pxlErrInterpolation),
                                   require(antialiasing == 0 && (isLinear || isNearest), pxlErrNotSupported),
                                   isLinear ? checkForLinear(srcSize) : pxlOk)) {
    return error;
  }
  // One entry for each column, row and pair. The linear kind counts 8 bytes for each of them, the
  // nearest one 4.
  const int64_t width = alignUp(dstSize.width), table = width + alignUp(dstSize.height) + width / 2;
  if (PxlResult error = storeSize((isLinear ? 8 : 4) * table + 168 + 64, specSize)) return error;
  *initBufSize = 64;
  return oddWarning(srcSize, dstSize);
}

template <int interpolation>
PxlResult init(PxliRoiSize srcSize, PxliRoiSize dstSize, State* spec) {
  if (PxlResult error = firstError(checkPointers(spec), checkSizes(srcSize, dstSize),
                                   interpolation == interpLinear ? checkForLinear(srcSize) : pxlOk)) {
    return error;
  }
  // The state holds the kind and the sizes but no tables. These are built anew in each resizing
  // call, which only reads the state, so one state serves for many tiles.
  yuvStateAt(spec) = {tag, interpolation, 0, srcSize, dstSize};
  return oddWarning(srcSize, dstSize);
}

// Compares the size as asked for, without regard to the tile's offset. The caller gets the warning
// along with a finished result.
PxlResult tileWarning(const YuvState& state, PxliRoiSize size) {
  return size.width % 2 == 0 && size.width <= state.dst.width && size.height <= state.dst.height ? pxlOk
                                                                                                 : pxlWarnSizeAdjusted;
}

PxlResult getBufSize(const State* spec, PxliRoiSize dstSize, int* bufferSize) {
  if (PxlResult error = firstError(checkPointers(spec, bufferSize), checkNotEmpty(dstSize))) return error;
  // The tag lies in the state, so it is checked in a second step: arguments of one firstError are
  // all evaluated, and a null `spec` would be read.
  if (PxlResult error =
          firstError(checkTag(spec, tag), require(dstSize.width >= 2 && dstSize.height >= 1, pxlErrSize))) {
    return error;
  }
  const YuvState& state = yuvStateAt(spec);
  const int64_t w = dstSize.width;
  int64_t size = 4 * (alignUp(w) + alignUp(dstSize.height) + alignUp(w / 2)) + 64;
  // `w / 2 * 2` is the width of whole pairs: 7 becomes 6.
  if (state.interpolation == interpLinear) size += 4 * alignUp(2 * w + 32) + 8 * alignUp(w / 2 * 2 + 32);
  if (PxlResult error = storeSize(size, bufferSize)) return error;
  return tileWarning(state, dstSize);
}

PxlResult getBorderSize(const State* spec, PxliBorderSize* borderSize) {
  if (PxlResult error = checkPointers(spec, borderSize)) return error;
  if (PxlResult error = checkTag(spec, tag)) return error;
  // The names go by place and must keep the order of the fields in YuvState, the same as in
  // init().
  const auto& [id, interpolation, lobes, src, dst] = yuvStateAt(spec);
  // Only the outermost pixels matter: the first one needs something in front of the image if its
  // source position is negative, the last one something behind if it reaches the last pixel.
  // Columns in the result come in twos, as chrominance needs a whole pair.
  const auto isBefore = [](int from, int to) { return sourcePosition(0, static_cast<double>(from) / to) < 0; };
  const auto isBehind = [](int from, int to) {
    return sourcePosition(to - 1, static_cast<double>(from) / to) >= from - 1;
  };
  *borderSize = {};
  // The nearest kind keeps a border of zero, as copyPairs clamps its positions to the image.
  if (interpolation == interpLinear) {
    *borderSize = {isBefore(src.width, dst.width) ? 2u : 0, isBefore(src.height, dst.height) ? 1u : 0,
                   isBehind(src.width, dst.width) ? 2u : 0, isBehind(src.height, dst.height) ? 1u : 0};
  }
  return pxlOk;
}

PxlResult getSrcOffset(const State* spec, PxliOffset dstOffset, PxliOffset* srcOffset) {
  return storeSourceOffset(spec, tag, dstOffset, 1, srcOffset);
}

// run(state, source, size) with the whole source image and the size of the tile that is written
template <class Run>
PxlResult resizeTile(const uint8_t* src, int srcStep, const uint8_t* dst, PxliOffset offset, PxliRoiSize size,
                     const State* spec, const Pxl8u* buffer, int interpolation, PxlResult borderError, Run run) {
  if (PxlResult error = firstError(checkNotEmpty(size), require(size.width >= 2 && size.height >= 1, pxlErrSize),
                                   checkPointers(src, dst, spec, buffer))) {
    return error;
  }
  if (PxlResult error = checkTag(spec, tag)) return error;
  const YuvState& state = yuvStateAt(spec);
  // A state made by the init of one kind is refused by the resizing call of the other.
  if (PxlResult error = firstError(checkOffset(state, offset, 1), borderError,
                                   require(state.interpolation == interpolation, pxlErrNotSupported))) {
    return error;
  }
  const PxliOffset origin = sourceOffset(state, offset, 1);
  // `src` points to the pixel that belongs to the tile's corner. Going back to the start of the
  // image lets tables and clamps work in its own coordinates: for an origin of (8, 4) that is 4
  // rows and 16 bytes.
  const Image<const uint8_t> whole(
      Image<const uint8_t>(src, srcStep).row(-ptrdiff_t{origin.y}) - 2 * ptrdiff_t{origin.x}, srcStep);
  // A tile that sticks out is cut at the end of the result: at offset 96 of 100 columns, 10
  // columns become 4.
  const PxliRoiSize part = {even(std::min(size.width, state.dst.width - offset.x)),
                            std::min(size.height, state.dst.height - offset.y)};
  // If a single column is left there is no whole pair, and nothing is written.
  if (part.width > 0) {
    if (PxlResult error = run(state, whole, part)) return error;
  }
  return tileWarning(state, size);
}

PxlResult resizeNearest(const uint8_t* src, int srcStep, uint8_t* dst, int dstStep, PxliOffset offset, PxliRoiSize size,
                        const State* spec, Pxl8u* buffer) {
  return resizeTile(src, srcStep, dst, offset, size, spec, buffer, interpNearest, pxlOk,
                    [&](const YuvState& state, const auto& whole, PxliRoiSize part) {
                      // The offset is added before the multiplication, so a pixel gets the same
                      // position in a tile as in a whole picture. Going from 100 to 50 columns,
                      // pixel 0 of a tile at 10 lies just below 21 and takes column 20.
                      const auto position = [](int from, int to, int first) {
                        return [=, ratio = static_cast<double>(from) / to](int i) {
                          return (first + i + 0.5) * ratio - 1e-10;
                        };
                      };
                      return copyPairs(whole, state.src, Image(dst, dstStep), part,
                                       position(state.src.width, state.dst.width, offset.x),
                                       position(state.src.width, state.dst.width, offset.x / 2),
                                       position(state.src.height, state.dst.height, offset.y));
                    });
}

PxlResult resizeLinear(const uint8_t* src, int srcStep, uint8_t* dst, int dstStep, PxliOffset offset, PxliRoiSize size,
                       PxliBorderKind border, const uint8_t*, const State* spec, Pxl8u* buffer) {
  // The border kind is checked here but reported by resizeTile, after errors in size, pointers,
  // tag and offset.
  return resizeTile(src, srcStep, dst, offset, size, spec, buffer, interpLinear, checkBorder(border),
                    [&](const YuvState& state, const auto& whole, PxliRoiSize part) {
                      const auto table = [](int srcLength, double ratio, int first, int length) {
                        return centredTaps<float, TapSum::blend>(srcLength, ratio, 0, first, length, 2,
                                                                 [](float t, float* weight) { *weight = t; });
                      };
                      // The ratios come from the full sizes in the state, never from the tile, or
                      // neighbouring tiles would not fit together.
                      const double xRatio = static_cast<double>(state.src.width) / state.dst.width;
                      const double yRatio = static_cast<double>(state.src.height) / state.dst.height;
                      const auto columns = table(state.src.width, xRatio, offset.x, part.width);
                      const auto pairs = table(state.src.width / 2, xRatio, offset.x / 2, part.width / 2);
                      const auto rows = table(state.src.height, yRatio, offset.y, part.height);
                      // These are copies whose limits can change. The tables above them must live
                      // until the resizing is done.
                      auto x = columns.taps(), xOfPairs = pairs.taps(), y = rows.taps();
                      // With the border in memory, one more element may be read on each side. For
                      // pairs that is two columns, which agrees with getBorderSize.
                      for (auto* taps : {&x, &xOfPairs, &y}) {
                        if (border != borderInMemory) break;
                        --taps->begin;
                        // Reductions need nothing behind the image, which half of an odd width's last pair would be.
                        if (taps != &xOfPairs || xRatio <= 1) ++taps->end;
                      }
                      return resizeHalves(whole, x, xOfPairs, y, Image(dst, dstStep), writeRounded);
                    });
}

PXLI_EXPORT(pxliResizeYUV422_8u_C2R, resizeByFactors)
PXLI_EXPORT(pxliResizeYCbCr422GetBufSize, getRegionBufSize)
PXLI_EXPORT(pxliResizeYCbCr422_8u_C2R, resizeRegion)
PXLI_EXPORT(pxliResizeYUV422GetSize, getSize)
PXLI_EXPORT(pxliResizeYUV422NearestInit, init<interpNearest>)
PXLI_EXPORT(pxliResizeYUV422LinearInit, init<interpLinear>)
PXLI_EXPORT(pxliResizeYUV422GetBufSize, getBufSize)
PXLI_EXPORT(pxliResizeYUV422GetBorderSize, getBorderSize)
PXLI_EXPORT(pxliResizeYUV422GetSrcOffset, getSrcOffset)
PXLI_EXPORT(pxliResizeYUV422Nearest_8u_C2R, resizeNearest)
PXLI_EXPORT(pxliResizeYUV422Linear_8u_C2R, resizeLinear)

}  // namespace
}  // namespace pxli
