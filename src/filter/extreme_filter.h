// The largest or smallest value under a mask, and the way through a region that all such filters share.
//
//   filter<layout>(src, dst, roiSize, maskSize, anchor, kernel)
//
// A kernel computes n elements in each of some rows: kernel(src, dst, n, height). Its src begins with the first pixel
// under the mask. dst may be the image that src is.
#pragma once

#include "frame/extremes.h"
#include "frame/memory.h"
#include "frame/pixel.h"

namespace pxli {

// Min or Max of several values, one after another.
template <class Op>
struct BestOf {
  template <class V, class... More>
  V operator()(V x, V y, More... more) const {
    const V best = Op::choose(x, y);
    if constexpr (sizeof...(more) == 0) {
      return best;
    } else {
      return (*this)(best, more...);
    }
  }
};

template <class Op, class T>
void combineRows(ptrdiff_t n, T* to, const T* x, const T* y) {
  mapRow(n, to, BestOf<Op>(), rows::Pointer<T>{x}, rows::Pointer<T>{y});
}

// Whether values may be compared in any grouping that keeps their order, and some of them twice. Only floats that are
// no numbers forbid it: of equal zeros, the last one stays in any case.
template <Layout layout, class T>
bool allFinite(const Image<const T>& src, PxliRoiSize size, PxliRoiSize mask) {
  if constexpr (std::is_floating_point_v<T>) {
    const ptrdiff_t n = (ptrdiff_t{size.width} + mask.width - 1) * channels(layout);
    for (ptrdiff_t y = 0; y < ptrdiff_t{size.height} + mask.height - 1; ++y) {
      const T* row = src.row(y);
      // By the bits, as a comparison could raise an exception. An exponent of all ones overflows into the sign.
      uint32_t overflow = 0;
      for (ptrdiff_t i = 0; i < n; ++i)
        overflow |= (std::bit_cast<uint32_t>(getElement(row + i)) & INT32_MAX) + (1 << 23);
      if (overflow >> 31 != 0) return false;
    }
  }
  return true;
}

// The rows of a region that are worked on together, and stay in the cache.
constexpr int band = 32;
// Those that lie a multiple of 4096 bytes apart share one place in the first-level cache, which holds few of them. AC4
// has a buffer between.
template <Layout layout>
constexpr int rowsInCache(ptrdiff_t srcStep, ptrdiff_t dstStep) {
  const auto apart = [=](int bytes) { return srcStep % bytes != 0 && dstStep % bytes != 0; };
  return layout == AC4 || apart(2048) ? band : apart(4096) ? 8 : 4;
}

template <Layout layout, class T, class Kernel>
void filterRegion(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size, const Kernel& kernel) {
  const ptrdiff_t n = ptrdiff_t{size.width} * channels(layout);
  const int rows = rowsInCache<layout>(src.step, dst.step);
  for (ptrdiff_t y = 0; y < size.height; y += rows) {
    const int height = static_cast<int>(std::min<ptrdiff_t>(rows, size.height - y));
    const Image<const T> from(src.row(y), src.step);
    const Image<T> to(dst.row(y), dst.step);
    if constexpr (layout == AC4) {
      // By way of a buffer, from which the destination takes the colours.
      constexpr ptrdiff_t piece = 256 / sizeof(T);
      T buffer[band][piece];
      for (ptrdiff_t x = 0; x < n; x += piece) {
        const ptrdiff_t length = std::min(piece, n - x);
        kernel(Image(from.data + x, from.step), Image(buffer[0], sizeof(buffer[0])), length, height);
        copyRegion<AC4>({static_cast<int>(length / 4), height}, Image<const T>(buffer[0], sizeof(buffer[0])),
                        Image(to.data + x, to.step));
      }
    } else {
      kernel(from, to, n, height);
    }
  }
}

// In place, the kernel works on copies of some rows, which follow one another without a gap.
template <Layout layout, class T, class Kernel>
PxlResult filter(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size, PxliRoiSize mask, PxliOffset anchor,
                 const Kernel& kernel) {
  const Image<const T> under = neighbourhoodOf<layout>(src, anchor);
  if (src.data != dst.data) {
    filterRegion<layout>(under, dst, size, kernel);
    return pxlOk;
  }
  const int64_t n = (int64_t{size.width} + mask.width - 1) * channels(layout);
  const auto memory = allocElems<T>((int64_t{mask.height} - 1 + std::min(band, size.height)) * n);
  if (!memory) return pxlErrNoMem;
  const Image<T> copy(memory.get(), n * sizeof(T));
  for (ptrdiff_t y = 0; y < size.height; y += band) {
    const int height = static_cast<int>(std::min<ptrdiff_t>(band, size.height - y));
    // By now, the image has results in the rows above.
    const ptrdiff_t kept = y == 0 ? 0 : anchor.y;
    std::memmove(copy.data, copy.row(band), kept * copy.step);
    for (ptrdiff_t j = kept; j < height + ptrdiff_t{mask.height} - 1; ++j)
      std::memcpy(copy.row(j), under.row(y + j), copy.step);
    filterRegion<layout>(Image<const T>(copy.data, copy.step), Image(dst.row(y), dst.step), {size.width, height},
                         kernel);
  }
  return pxlOk;
}

// Rectangles

// A square of N x N cells. On the way down, the extreme of the N neighbours in a row serves N results.
template <int N, class Op, class T>
struct Square {
  static constexpr int L = lanes<T>, K = std::min(atOnce(N - 1), 4), strip = K * L;
  ptrdiff_t pixel;  // the distance between neighbours of one channel

  [[gnu::noinline]] void operator()(const Image<const T>& src, const Image<T>& dst, ptrdiff_t n, int height) const {
    if (n < strip) return filterShortRows(src, dst, n, height);
    for (ptrdiff_t i = 0; i < n; i += strip) {
      const ptrdiff_t x = std::min(i, n - strip);  // the last strip ends with the row
      filterStrip(Image(src.data + x, src.step), Image(dst.data + x, dst.step), height);
    }
  }

 private:
  Vec<T> extremeInRow(const T* row) const {
    Vec<T> found = loadVec(row);
    for (int i = 1; i < N; ++i) found = Op::choose(found, loadVec(row + i * pixel));
    return found;
  }

  void filterStrip(const Image<const T>& src, const Image<T>& dst, int height) const {
    Vec<T> above[N - 1][K];
    for (int j = 0; j < N - 1; ++j) {
      for (int k = 0; k < K; ++k) above[j][k] = extremeInRow(src.row(j) + k * L);
    }
    for (int y = 0; y < height; ++y) {
      const T* from = src.row(y + N - 1);
      T* to = dst.row(y);
      // The next strips, in more rows than the processor can foresee.
      _mm_prefetch(reinterpret_cast<const char*>(from) + 128, _MM_HINT_T0);
      for (int k = 0; k < K; ++k) {
        const Vec<T> last = extremeInRow(from + k * L);
        Vec<T> found = above[0][k];
        for (int j = 1; j < N - 1; ++j) {
          found = Op::choose(found, above[j][k]);
          above[j - 1][k] = above[j][k];
        }
        above[N - 2][k] = last;
        storeVec(to + k * L, Op::choose(found, last));
      }
    }
  }

  void filterShortRows(const Image<const T>& src, const Image<T>& dst, ptrdiff_t n, int height) const {
    for (int y = 0; y < height; ++y) {
      mapBlocks<strip>(n, dst.row(y), [&](auto load) {
        auto found = load(src.row(y));
        for (int i = 1; i < N * N; ++i) found = each(BestOf<Op>(), found, load(src.row(y + i / N) + i % N * pixel));
        return found;
      });
    }
  }
};

// dst[i] = the extreme of src[0][i] to src[count - 1][i] for n elements. Where floats are no numbers, the order shows.
template <class Op, class T>
[[gnu::noinline]] void findExtremes(ptrdiff_t n, T* dst, int count, const T* const* src) {
  mapBlocks<64 / sizeof(T)>(n, dst, [=](auto load) {
    auto found = load(src[0]);
    for (int k = 1; k < count; ++k) found = each(BestOf<Op>(), found, load(src[k]));
    return found;
  });
}

template <Layout layout, class Op, class T>
class Rectangle {
 public:
  // src begins with the first pixel under the mask.
  Rectangle(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size, PxliRoiSize mask)
      : src_(src), dst_(dst), size_(size), mask_(mask), n_(ptrdiff_t{size.width} * C) {}

  // Compares every value under the mask, first along each row, then down the columns.
  PxlResult filterInOrder() const {
    const ptrdiff_t width = mask_.width, height = mask_.height;
    // A ring of the rows under the mask, and a finished row. The table of the ring goes round twice.
    const auto memory = allocElems<T>((int64_t{height} + 1) * n_);
    const auto table = allocElems<const T*>(2 * int64_t{height} + width);
    if (!memory || !table) return pxlErrNoMem;
    const T **ring = table.get(), **columns = ring + 2 * height;
    for (ptrdiff_t y = 0; y < 2 * height; ++y) ring[y] = memory.get() + y % height * n_;
    for (ptrdiff_t y = 1 - height; y < size_.height; ++y) {
      const ptrdiff_t last = y + height - 1;
      for (ptrdiff_t x = 0; x < width; ++x) columns[x] = src_.row(last) + x * C;
      findExtremes<Op, T>(n_, memory.get() + last % height * n_, mask_.width, columns);
      if (y < 0) continue;
      T* extremes = layout == AC4 ? memory.get() + n_ * height : dst_.row(y);
      findExtremes<Op, T>(n_, extremes, mask_.height, ring + y % height);
      if (layout == AC4) copyRegion<AC4>({size_.width, 1}, Image<const T>(extremes, 0), Image(dst_.row(y), 0));
    }
    return pxlOk;
  }

  // For large masks, in a time that hardly depends on them. Rows make up blocks as high as the mask, so that a window
  // has the last rows of one block and the first rows of the next.
  PxlResult filterInBlocks() const {
    const ptrdiff_t height = mask_.height, reach = n_ + (ptrdiff_t{mask_.width} - 1) * C;
    const auto memory = allocElems<T>((int64_t{height} + 1) * n_ + reach);
    if (!memory) return pxlErrNoMem;
    T *first = memory.get() + height * n_, *scratch = first + n_;
    const auto row = [&](ptrdiff_t k) { return memory.get() + k * n_; };
    for (ptrdiff_t y = 1 - height; y < size_.height; ++y) {
      const ptrdiff_t place = (y + height) % height;
      // Takes the place of the row that has just left the window.
      T* entering = row((place + height - 1) % height);
      slideAlong(src_.row(y + height - 1), entering, scratch);
      if (y < 0) continue;
      const Image to(dst_.row(y), 0);
      if (place == 0) {
        for (ptrdiff_t k = height - 2; k >= 0; --k) combineRows<Op>(n_, row(k), row(k), row(k + 1));
        copyRegion<layout>({size_.width, 1}, Image<const T>(row(0), 0), to);
      } else {
        combineRows<Op>(n_, first, place == 1 ? entering : first, entering);
        mapRegion<layout>({size_.width, 1}, to, BestOf<Op>(), Image<const T>(row(place), 0), Image<const T>(first, 0));
      }
    }
    return pxlOk;
  }

 private:
  // Two windows of half the width make up one, and may overlap.
  void slideAlong(const T* row, T* extremes, T* scratch) const {
    const ptrdiff_t width = ptrdiff_t{mask_.width} * C;
    ptrdiff_t found = C;
    for (; 2 * found < width; found *= 2) {
      combineRows<Op>(n_ + width - 2 * found, scratch, row, row + found);
      row = scratch;
    }
    combineRows<Op>(n_, extremes, row, row + (width - found));
  }

  static constexpr int C = channels(layout);
  Image<const T> src_;
  Image<T> dst_;
  PxliRoiSize size_, mask_;
  ptrdiff_t n_;
};

// Comparing all values one after another is quicker than other ways, except those of squares.
constexpr bool isSmall(PxliRoiSize mask) { return mask.width + mask.height <= 12; }

// The extremes of finite values.
template <Layout layout, class Op, class T>
PxlResult filterRectangle(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size, PxliRoiSize mask,
                          PxliOffset anchor) {
  constexpr int C = channels(layout);
  if (mask.width == 3 && mask.height == 3) return filter<layout>(src, dst, size, mask, anchor, Square<3, Op, T>{C});
  // With few rows at once, the four above them are too much additional work.
  if (mask.width == 5 && mask.height == 5 && rowsInCache<layout>(src.step, dst.step) == band)
    return filter<layout>(src, dst, size, mask, anchor, Square<5, Op, T>{C});
  const Rectangle<layout, Op, T> rectangle(neighbourhoodOf<layout>(src, anchor), dst, size, mask);
  return isSmall(mask) ? rectangle.filterInOrder() : rectangle.filterInBlocks();
}

}  // namespace pxli
