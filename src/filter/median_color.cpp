// The colour median: a window of whole pixels, each with the sum of its distances to all others.
//
// The window slides along a row. The sums are carried: a column that leaves takes its distances with it, one that
// enters brings new ones. Float sums are rounded at every step, so the order of all additions is part of the result.
#include "pxli/filter/median.h"

#include <cmath>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/pixel.h"

namespace pxli {
namespace {

// N x N pixels. S holds sums of distances. All columns but the last lie side by side in registers.
template <class S, int N>
class ColourWindow {
 public:
  // Begins with all columns but the last.
  template <class T>
  ColourWindow(const Image<const T>& src, int pixel) {
    for (int x = 0; x < N - 1; ++x) {
      loadColumn(Image(src.data + x * pixel, src.step));
      for (int y = 0; y < N; ++y) {
        for (int c = 0; c < 3; ++c) channels_[c][y][x] = last_[c][y];
      }
    }
    for (int x = 0; x < N - 1; ++x) {
      for (int y = 0; y < N; ++y) sums_[y][x] = firstSum(y, x);
    }
  }

  // The last column enters, with the pixels at src.
  template <class T>
  void enter(const Image<const T>& src) {
    loadColumn(src);
    for (int y = 0; y < N; ++y) {
      Vec<S> toColumns = {};
      for (int row = 0; row < N; ++row) {
        Vec<S> distances = {};
        for (int c = 0; c < 3; ++c) distances += absolute(channels_[c][row] - splat(last_[c][y]));
        toColumns += distances;
        sums_[row] += distances;
      }
      lastToColumns_[y] = toColumns;
      S sum = N == 3 ? addOwnColumn(0, y, last_) : 0;
      for (int x = 0; x < N - 1; ++x) sum += toColumns[x];
      lastSums_[y] = N == 3 ? sum : addOwnColumn(sum, y, last_);
    }
  }

  // The pixel with the smallest sum, the first of equal ones. A sum that is not a number is passed over where another
  // one follows in its row.
  PxliOffset best() const {
    const auto sum = [this](int y, int x) { return x < N - 1 ? sums_[y][x] : lastSums_[y]; };
    const auto smaller = [](S a, S b) { return a < b ? a : b; };
    PxliOffset best = {0, 0};
    S least = 0;
    for (int y = 0; y < N; ++y) {
      S leastOfRow = sum(y, 0);
      for (int x = 1; x < N; ++x) leastOfRow = smaller(leastOfRow, sum(y, x));
      if (y > 0 && least > leastOfRow) best.y = y;
      least = y > 0 ? smaller(least, leastOfRow) : leastOfRow;
    }
    least = sum(best.y, 0);
    for (int x = 1; x < N; ++x) {
      const S next = sum(best.y, x);
      if (least > next) best.x = x;
      least = smaller(least, next);
    }
    return best;
  }

  // The first column leaves, the others move up.
  void leave() {
    for (int y = 0; y < N; ++y) {
      sums_[y] = moveUp(sums_[y] - toColumn_[0][y], lastSums_[y] - lastToColumns_[y][0]);
      for (int c = 0; c < 3; ++c) channels_[c][y] = moveUp(channels_[c][y], last_[c][y]);
      for (int x = 1; x < N - 1; ++x) toColumn_[x - 1][y] = moveUp(toColumn_[x][y], lastToColumns_[y][x]);
    }
  }

 private:
  static Vec<S> moveUp(Vec<S> columns, S last) {
    constexpr Vec<int32_t> place = {0, N == 3 ? -1 : 0, 0, N == 5 ? -1 : 0};
    return select(place, splat(last), as<S>(_mm_srli_si128(as<long long>(columns), 4)));
  }

  template <class T>
  void loadColumn(const Image<const T>& src) {
    for (int y = 0; y < N; ++y) {
      for (int c = 0; c < 3; ++c) last_[c][y] = getElement(src.row(y) + c);
    }
  }

  // Adds the distances of a pixel to the others of its column, from the top down, but for the top pixel of five.
  static S addOwnColumn(S sum, int y, const S (&column)[3][N]) {
    S distances[N] = {};
    for (int other = 0; other < N; ++other) {
      for (int c = 0; c < 3; ++c) distances[other] += std::abs(column[c][y] - column[c][other]);
    }
    if (N == 5 && y == 0) std::swap(distances[3], distances[4]);
    for (int other = 0; other < N; ++other) {
      if (other != y) sum += distances[other];
    }
    return sum;
  }

  // A sum over the columns that a row begins with.
  S firstSum(int y, int x) {
    const auto distance = [&](int row, int column) {
      S sum = 0;
      for (const auto& channel : channels_) sum += std::abs(channel[y][x] - channel[row][column]);
      return sum;
    };
    for (int left = 0; left < x; ++left) {
      S sum = 0;
      for (int row = 0; row < N; ++row) sum += distance(row, left);
      toColumn_[left][y][x] = sum;
    }
    S sum = 0;
    const auto add = [&](int row, int column) {
      if (row != y || column != x) sum += distance(row, column);
    };
    S own[3][N];
    for (int c = 0; c < 3; ++c) {
      for (int row = 0; row < N; ++row) own[c][row] = channels_[c][row][x];
    }
    if (N == 5) {
      for (int left = 0; left < x; ++left) sum += toColumn_[left][y][x];
      for (int row = 0; row < N; ++row) {
        for (int right = x + 1; right < N - 1; ++right) add(row, right);
      }
      return addOwnColumn(sum, y, own);
    }
    if (y == 2 && x == 1) return addOwnColumn(0, y, own) + toColumn_[0][y][x];
    const bool byColumns = y == 1 && x == 1;
    for (int i = 0; i < 6; ++i) byColumns ? add(i % 3, i / 3) : add(i / 2, i % 2);
    return sum;
  }

  Vec<S> channels_[3][N] = {};
  Vec<S> sums_[N] = {};
  Vec<S> toColumn_[N - 1][N] = {};  // [k][y][x]: the distances of pixel (x, y) to column k, left of it
  S last_[3][N];                    // the same of the last column
  S lastSums_[N];
  Vec<S> lastToColumns_[N];
};

template <int N, class T>
void filter(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size, int pixel) {
  using Sum = std::conditional_t<std::is_same_v<T, float>, float, int32_t>;
  for (ptrdiff_t y = 0; y < size.height; ++y) {
    const T* from = src.row(y - N / 2) - N / 2 * pixel;
    T* to = dst.row(y);
    ColourWindow<Sum, N> window(Image(from, src.step), pixel);
    for (ptrdiff_t x = 0;; from += pixel, to += pixel) {
      window.enter(Image(from + (N - 1) * pixel, src.step));
      const PxliOffset best = window.best();
      std::memcpy(to, Image(from, src.step).row(best.y) + best.x * pixel, 3 * sizeof(T));
      if (++x == size.width) break;
      window.leave();
    }
  }
}

template <Layout layout, class T>
PxlResult colourMedian(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliMaskCode mask) {
  if (PxlResult error =
          firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep), checkMask(mask)))
    return error;
  const auto run = mask == mask3x3 ? filter<3, T> : filter<5, T>;
  run(Image(src, srcStep), Image(dst, dstStep), roiSize, channels(layout));
  return pxlOk;
}

#define EXPORT(type)                                                \
  PXLI_EXPORT(pxliFilterMedianColor_##type##_C3R, colourMedian<C3>) \
  PXLI_EXPORT(pxliFilterMedianColor_##type##_AC4R, colourMedian<AC4>)

EXPORT(8u)
EXPORT(16s)
EXPORT(32f)

#undef EXPORT

}  // namespace
}  // namespace pxli
