// Rows become columns, for pixels of any size.
#pragma once

#include "frame/interleave.h"
#include "frame/pixel.h"

namespace pxli {

// Pixels of these sizes are turned in registers, a column of a block in each.
template <int size>
constexpr bool isWord = size == 1 || size == 2 || size == 4 || size == 8;
template <int size>
constexpr int blockRows = isWord<size> ? 16 / size : 4;
template <int size>
constexpr int blockColumns = std::min(blockRows<size>, 8);

template <int size>
void transposeBlock(Image<const Pixel<size>> src, Image<Pixel<size>> dst) {
  constexpr int rows = blockRows<size>, columns = blockColumns<size>;
  if constexpr (isWord<size>) {
    using T = Bits<Pixel<size>>;
    const auto row = [&src](int y) { return reinterpret_cast<const __m128i*>(src.row(y)); };
    Wide<T, columns> x;
    for (int i = 0; i < columns; ++i) {
      if constexpr (rows == columns) {
        x.v[i] = as<T>(_mm_loadu_si128(row(i)));
      } else {
        x.v[i] = interleaveLow<T>(as<T>(_mm_loadl_epi64(row(i))), as<T>(_mm_loadl_epi64(row(i + columns))));
      }
    }
    x = interleave(x);
    for (int i = 0; i < columns; ++i) _mm_storeu_si128(reinterpret_cast<__m128i*>(dst.row(i)), as<long long>(x.v[i]));
  } else {
    for (int x = 0; x < columns; ++x) {
      for (int y = 0; y < rows; ++y) dst.row(x)[y] = src.row(y)[x];
    }
  }
}

// Calls tile(x, y) for the first pixels of tiles that cover a region. The last ones reach back over pixels that others
// hold, so there is no remainder.
template <int width, int height, class Tile>
void forTiles(PxliRoiSize roiSize, Tile tile) {
  for (ptrdiff_t x = 0; x < roiSize.width; x += width) {
    for (ptrdiff_t y = 0; y < roiSize.height; y += height) {
      tile(std::min<ptrdiff_t>(x, roiSize.width - width), std::min<ptrdiff_t>(y, roiSize.height - height));
    }
  }
}

// dst(y, x) = src(x, y). The size is that of the source region; the images must not overlap.
template <int size>
[[gnu::flatten]] void transposeRegion(PxliRoiSize roiSize, Image<const Pixel<size>> src, Image<Pixel<size>> dst) {
  constexpr int rows = blockRows<size>, columns = blockColumns<size>;
  // Tiles a cache line wide and high use each line that they touch whole; of single bytes the cache would not hold so
  // many rows.
  constexpr int width = std::max(64 / size / columns, 1) * columns;
  constexpr int height = size == 1 ? rows : std::max(64 / size / rows, 1) * rows;
  const auto block = [&](ptrdiff_t x, ptrdiff_t y) {
    transposeBlock<size>({src.row(y) + x, src.step}, {dst.row(x) + y, dst.step});
  };
  if (roiSize.width >= width && roiSize.height >= height) {
    forTiles<width, height>(roiSize, [&](ptrdiff_t left, ptrdiff_t top) {
      // The processor doesn't foresee reads that are a row apart.
      for (int y = 0; y < height; ++y) __builtin_prefetch(src.row(top + y + 32) + left);
      for (int x = 0; x < width; x += columns) {
        for (int y = 0; y < height; y += rows) block(left + x, top + y);
      }
    });
  } else if (roiSize.width >= columns && roiSize.height >= rows) {
    forTiles<columns, rows>(roiSize, block);
  } else {
    forTiles<1, 1>(roiSize, [&](ptrdiff_t x, ptrdiff_t y) { dst.row(x)[y] = src.row(y)[x]; });
  }
}

}  // namespace pxli
