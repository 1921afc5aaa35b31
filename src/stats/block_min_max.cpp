// The smallest and the largest value of every block of a region.
#include "pxli/stats/block_min_max.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/extremes.h"
#include "stats/reduce.h"

namespace pxli {
namespace {

// Splits an image into a grid of blocks and writes each block's minimum, maximum or both, plus
// optional extremes of the whole image. `blockMinMax` checks the arguments and walks the rows of
// blocks; for each row `rangesOfBlocks` works out one `Range` per block and hands it to a
// callback, which stores it and merges it into the running total. Integer pixels are reduced
// column by column over all blocks of the row at once, while float pixels go block by block
// through `rangeOf`, whose fixed order of comparisons is part of the result.
template <class T>
struct Range {
  T min, max;

  explicit Range(T first) : min(first), max(first) {}
  // The value held so far is the first argument of `choose` and the new one the second; for floats
  // this order matters, so keep it.
  void take(T low, T high) {
    min = Min::choose(min, low);
    max = Max::choose(max, high);
  }
  void take(T value) { take(value, value); }
};

// Calls store(j, range) for each block of one row of blocks. Integers don't mind the order: all columns come first.
template <class T, class Store>
void rangesOfBlocks(const Image<const T>& src, ptrdiff_t width, int height, int blockWidth, Store store) {
  constexpr ptrdiff_t most = 2048;
  T low[most], high[most];
  Range<T> block(getElement(src.data));
  // Strips of at most `most` columns bound the stack arrays. `x` and `j` run on across strips,
  // because a block may span several of them.
  for (ptrdiff_t first = 0, x = 0, j = 0; first < width; first += most) {
    const ptrdiff_t n = std::min(most, width - first);
    // Row 0 seeds both arrays, so the loop over rows starts at 1 and `height` must be at least 1.
    std::memcpy(low, src.data + first, n * sizeof(T));
    std::memcpy(high, low, n * sizeof(T));
    for (int y = 1; y < height; ++y) {
      const T* row = src.row(y) + first;
      for (ptrdiff_t i = 0; i < n; ++i) {
        const T value = getElement(row + i);
        low[i] = std::min(low[i], value);
        high[i] = std::max(high[i], value);
      }
    }
    // Cuts the strip into blocks. With width 5000 and blockWidth 3000, the strip 0..2047 only
    // starts block 0; the next one finishes it at 3000 and starts block 1, which the third strip
    // completes at 5000.
    while (x < first + n) {
      const ptrdiff_t end = std::min((j + 1) * blockWidth, width);
      Range<T> part(low[x - first]);  // stays in registers, unlike `block`
      // Only the strip where a block begins replaces `block`; later strips merge into what it
      // already holds.
      if (x == j * blockWidth) block = part;
      for (; x < std::min(end, first + n); ++x) part.take(low[x - first], high[x - first]);
      block.take(part.min, part.max);
      if (x == end) store(j++, block);
    }
  }
}

// The order of comparisons, which decides about NaN and about zeros of both signs: four lanes that start from what the
// rows above gave take the pixels in whole blocks of eight; the others follow one by one.
Range<float> rangeOf(const Image<const float>& block, int width, int height) {
  Range<float> range(getElement(block.data));
  for (int y = 0; y < height; ++y) {
    const float* row = block.row(y);
    int x = 0;
    if (width >= 8) {
      Vec<float> low = splat(range.min), high = splat(range.max);
      // Width 21 puts 16 pixels through the lanes and leaves 5 for the scalar loop.
      for (; x < width / 8 * 8; x += 4) {
        low = Min::choose(low, loadVec(row + x));
        high = Max::choose(high, loadVec(row + x));
      }
      // Lanes are folded 0 with 2 and 1 with 3, then the two results; another pairing could change
      // the outcome for NaN or signed zeros.
      range.min = Min::choose(Min::choose(low[0], low[2]), Min::choose(low[1], low[3]));
      range.max = Max::choose(Max::choose(high[0], high[2]), Max::choose(high[1], high[3]));
    }
    for (; x < width; ++x) range.take(getElement(row + x));
  }
  return range;
}

template <class Store>
void rangesOfBlocks(const Image<const float>& src, ptrdiff_t width, int height, int blockWidth, Store store) {
  for (ptrdiff_t x = 0, j = 0; x < width; x += blockWidth, ++j) {
    // The last block of a row is narrower when blockWidth does not divide the width.
    const int n = static_cast<int>(std::min<ptrdiff_t>(blockWidth, width - x));
    store(j, rangeOf(Image(src.data + x, src.step), n, height));
  }
}

template <class T>
PxlResult blockMinMax(const T* src, int srcStep, PxliRoiSize srcSize, T* blockMin, int blockMinStep, T* blockMax,
                      int blockMaxStep, PxliRoiSize blockSize, T* globalMin, T* globalMax) {
  // One of the two block outputs may be null, but not both. The global outputs are optional.
  if (!src || (!blockMin && !blockMax)) return pxlErrNullPtr;
  if (PxlResult error = firstError(checkSize(srcSize), checkSize(blockSize))) return error;
  // The size is cast to a signed type so that a negative step compares as too short instead of
  // turning into a huge unsigned number.
  const auto isShort = [](int step, ptrdiff_t elements) { return step < elements * ptrdiff_t{sizeof(T)}; };
  // Rounds up: width 10 with blocks of 4 gives 9 / 4 + 1 = 3 columns.
  const ptrdiff_t columns = (srcSize.width - 1) / blockSize.width + 1;
  if (isShort(srcStep, srcSize.width) || (blockMin && isShort(blockMinStep, columns)) ||
      (blockMax && isShort(blockMaxStep, columns))) {
    return pxlErrStep;
  }

  const Image image(src, srcStep);
  const Image<T> minima(blockMin, blockMinStep), maxima(blockMax, blockMaxStep);
  Range<T> whole(getElement(src));
  for (ptrdiff_t y = 0, i = 0; y < srcSize.height; y += blockSize.height, ++i) {
    const int height = static_cast<int>(std::min<ptrdiff_t>(blockSize.height, srcSize.height - y));
    // For float pixels the overload for `Image<const float>` is more specialised and is chosen
    // here; other types take the column-wise one.
    rangesOfBlocks(Image(image.row(y), srcStep), srcSize.width, height, blockSize.width, [&](ptrdiff_t j, auto block) {
      whole.take(block.min, block.max);
      if (blockMin) putElement(minima.row(i) + j, block.min);
      if (blockMax) putElement(maxima.row(i) + j, block.max);
    });
  }
  if (globalMin) *globalMin = whole.min;
  if (globalMax) *globalMax = whole.max;
  return pxlOk;
}

PXLI_EXPORT(pxliBlockMinMax_8u_C1R, blockMinMax)
PXLI_EXPORT(pxliBlockMinMax_16u_C1R, blockMinMax)
PXLI_EXPORT(pxliBlockMinMax_16s_C1R, blockMinMax)
PXLI_EXPORT(pxliBlockMinMax_32f_C1R, blockMinMax)

}  // namespace
}  // namespace pxli
