// The median of a region under any mask. Masks of few elements have their own code, which sorts in registers.
#pragma once

#include <array>

#include "filter/median_histogram.h"
#include "filter/median_network.h"
#include "filter/median_order.h"
#include "frame/pixel.h"

namespace pxli {

// Computes n elements in each of some rows. rows[j] is row j of the first element's window, from its left end on;
// `pixel` is the distance between neighbours of one channel.
template <class T>
using MedianRows = void (*)(const T* const* rows, int pixel, ptrdiff_t n, const Image<T>& dst, int height);

// The elements of a mask, counted from its top left one.
template <int width, int height>
constexpr auto rectangleTaps = [] {
  std::array<PxliOffset, width* height> taps = {};
  for (int i = 0; i < width * height; ++i) taps[i] = {i % width, i / width};
  return taps;
}();

struct Median {
  template <class... V>
  auto operator()(V... x) const {
    using T = std::common_type_t<Lane<V>...>;
    return inOrder<T>(median(inOrder<InOrder<T>>(x)...));
  }
};

// op on the elements of a mask.
template <const auto& taps, class Op = Median, class T>
void combineTaps(const T* const* rows, int pixel, ptrdiff_t n, const Image<T>& dst, int height) {
  for (int y = 0; y < height; ++y) {
    [&]<size_t... i>(std::index_sequence<i...>) {
      mapRow(n, dst.row(y), Op(), rows::Pointer<T>{rows[y + taps[i].y] + taps[i].x * pixel}...);
    }
    (std::make_index_sequence<std::size(taps)>());
  }
}

constexpr int bandHeight = 8;

// A square of N x N elements, in strips of one register's width. On the way down, the N neighbours in a row are sorted
// once for all windows that the row belongs to.
template <int N, class T>
[[gnu::noinline, gnu::flatten]] void medianOfSquare(const T* const* rows, int pixel, ptrdiff_t n, const Image<T>& dst,
                                                    int height) {
  // For doubles, it makes a difference that columns are sorted first.
  if constexpr (std::is_same_v<T, double> && N == 3)
    return combineTaps<rectangleTaps<N, N>>(rows, pixel, n, dst, height);
  constexpr int L = lanes<T>;
  if (n < L) {
    // Widened by way of buffers.
    T wide[bandHeight + N - 1][L + 4 * (N - 1)] = {}, medians[bandHeight][L];
    const T* wideRows[bandHeight + N - 1] = {};
    for (int y = 0; y < height + N - 1; ++y) {
      std::memcpy(wide[y], rows[y], (n + (N - 1) * pixel) * sizeof(T));
      wideRows[y] = wide[y];
    }
    medianOfSquare<N>(wideRows, pixel, L, Image(medians[0], sizeof(medians[0])), height);
    for (int y = 0; y < height; ++y) std::memcpy(dst.row(y), medians[y], n * sizeof(T));
    return;
  }
  for (ptrdiff_t i = 0; i < n; i += L) {
    const ptrdiff_t x = std::min(i, n - L);  // the last strip ends with the row
    Image<T> to(dst.data + x, dst.step);
    Vec<InOrder<T>> ranks[N][N];  // the r-th value of a row is in ranks[r]
    const auto enter = [&](int y, int place) {
      Vec<InOrder<T>> row[N];
      for (int k = 0; k < N; ++k) row[k] = inOrder<InOrder<T>>(loadVec(rows[y] + x + k * pixel));
      sort(row);
      for (int r = 0; r < N; ++r) ranks[r][place] = row[r];
    };
    for (int y = 0; y < N - 1; ++y) enter(y, y);
    int y = 0;
    const auto step = [&](int place) {
      enter(y + N - 1, place);
      // From the top row of the window down: which of equal zeros is found, or which NaN, depends on their order.
      Vec<InOrder<T>> window[N][N];
      for (int r = 0; r < N; ++r) {
        for (int k = 0; k < N; ++k) window[r][k] = ranks[r][(place + 1 + k) % N];
      }
      storeVec(to.data, inOrder<T>(medianOfSorted(window)));
      to.data = to.row(1);
      return ++y < height;
    };
    // In rounds of N rows, so that each has its fixed registers.
    const auto round = [&]<int... k>(std::integer_sequence<int, k...>) { return (... && step((k + N - 1) % N)); };
    while (round(std::make_integer_sequence<int, N>())) continue;
  }
}

// Medians band by band. Row y of the region's neighbourhood begins at row(y).
template <Layout layout, class T, class Row>
void filterBands(MedianRows<T> median, PxliRoiSize size, int maskHeight, Row row, const Image<T>& dst,
                 int rowsAtOnce = bandHeight) {
  constexpr int C = channels(layout);
  const ptrdiff_t n = ptrdiff_t{size.width} * C;
  // Rows that lie a multiple of 4096 bytes apart share one place in the first-level cache, which holds few of them. But
  // under masks of 5 rows, lower bands are more additional work than they save.
  const bool isLow = maskHeight <= 3 && dst.step % 4096 == 0;
  const int band = std::min(rowsAtOnce, isLow ? bandHeight / 2 : bandHeight);
  for (ptrdiff_t y = 0; y < size.height; y += band) {
    const int height = static_cast<int>(std::min<ptrdiff_t>(band, size.height - y));
    const int rowCount = height + maskHeight - 1;
    const T* rows[bandHeight + 4];
    for (int j = 0; j < rowCount; ++j) rows[j] = row(y + j);
    if constexpr (layout == AC4) {
      // By way of a buffer, from which the destination takes the colours.
      constexpr int piece = 256;
      T medians[bandHeight][piece];
      const Image buffer(medians[0], sizeof(medians[0]));
      for (ptrdiff_t x = 0; x < n; x += piece) {
        const ptrdiff_t length = std::min<ptrdiff_t>(piece, n - x);
        median(rows, C, length, buffer, height);
        copyRegion<AC4>({static_cast<int>(length / C), height}, Image<const T>(buffer.data, buffer.step),
                        Image(dst.row(y) + x, dst.step));
        for (int j = 0; j < rowCount; ++j) rows[j] += length;
      }
    } else {
      median(rows, C, n, Image(dst.row(y), dst.step), height);
    }
  }
}

// The code for a mask of few elements, or null.
template <class T>
MedianRows<T> smallMedian(PxliRoiSize mask) {
  switch (mask.width <= 5 && mask.height <= 5 ? 10 * mask.width + mask.height : 0) {
    case 11:
      return combineTaps<rectangleTaps<1, 1>, Same>;
    case mask3x1:
      return combineTaps<rectangleTaps<3, 1>>;
    case mask5x1:
      return combineTaps<rectangleTaps<5, 1>>;
    case mask1x3:
      return combineTaps<rectangleTaps<1, 3>>;
    case mask1x5:
      return combineTaps<rectangleTaps<1, 5>>;
    case mask3x3:
      return medianOfSquare<3>;
    case mask5x5:
      return medianOfSquare<5>;
    default:
      return nullptr;
  }
}

// Medians tile by tile, for masks without code of their own.
template <class Tile, Layout layout, class T, class Row>
PxlResult filterTiles(PxliRoiSize size, PxliRoiSize mask, Row row, const Image<T>& dst, int rowsAtOnce) {
  constexpr int C = channels(layout);
  const PxliRoiSize best = Tile::tileSize(mask);
  const PxliRoiSize tileSize = {std::min(size.width, best.width), std::min({size.height, best.height, rowsAtOnce})};
  Tile tile(tileSize, mask);
  if (!tile.hasMemory()) return pxlErrNoMem;
  for (ptrdiff_t y = 0; y < size.height; y += tileSize.height) {
    for (ptrdiff_t x = 0; x < size.width; x += tileSize.width) {
      const PxliRoiSize part = {static_cast<int>(std::min<ptrdiff_t>(tileSize.width, size.width - x)),
                                static_cast<int>(std::min<ptrdiff_t>(tileSize.height, size.height - y))};
      for (int c = 0; c < colourCount(layout); ++c) {
        const ptrdiff_t first = x * C + c;
        const auto from = [&](ptrdiff_t j) { return row(y + j) + first; };
        tile.filter(part, from, C, Image(dst.row(y) + first, dst.step));
      }
    }
  }
  return pxlOk;
}

// The median under any mask. Row y of the region's neighbourhood begins at row(y). A caller who makes these rows on the
// way relies on this: a result is written after all rows of its window were asked for, and no row is asked for again
// after one that lies maskHeight - 1 + rowsAtOnce further down.
template <Layout layout, class T, class Row>
PxlResult filterMedian(PxliRoiSize size, PxliRoiSize mask, Row row, const Image<T>& dst, int rowsAtOnce = INT32_MAX) {
  if (const auto median = smallMedian<T>(mask)) {
    filterBands<layout>(median, size, mask.height, row, dst, rowsAtOnce);
    return pxlOk;
  }
  if constexpr (sizeof(T) == 1) {
    if (MedianHistogram::holds(mask)) return filterTiles<MedianHistogram, layout>(size, mask, row, dst, rowsAtOnce);
  }
  return filterTiles<MedianOrder<T>, layout>(size, mask, row, dst, rowsAtOnce);
}

}  // namespace pxli
