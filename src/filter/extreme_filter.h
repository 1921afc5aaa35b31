// The largest or smallest value under a full rectangular mask: first along each row, then down the columns of the rows
// under the mask. A result is written after all rows under its mask were read, so dst may be the source.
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
class ExtremeFilter {
 public:
  // src begins with the first pixel under the mask.
  ExtremeFilter(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size, PxliRoiSize mask)
      : src_(src), dst_(dst), size_(size), mask_(mask), n_(ptrdiff_t{size.width} * C) {}

  PxlResult filter() const {
    if constexpr (std::is_integral_v<T>) {  // in any order
      constexpr int smallSides = 16;
      if (mask_.width + mask_.height > smallSides) return filterInBlocks();
    }
    return filterDirectly();
  }

  // Looks at every value under the mask.
  PxlResult filterDirectly() const {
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
        for (ptrdiff_t k = height - 2; k >= 0; --k) combine(n_, row(k), row(k), row(k + 1));
        copyRegion<layout>({size_.width, 1}, Image<const T>(row(0), 0), to);
      } else {
        combine(n_, first, place == 1 ? entering : first, entering);
        mapRegion<layout>({size_.width, 1}, to, BestOf<Op>(), Image<const T>(row(place), 0), Image<const T>(first, 0));
      }
    }
    return pxlOk;
  }

 private:
  static void combine(ptrdiff_t n, T* to, const T* x, const T* y) {
    mapRow(n, to, BestOf<Op>(), rows::Pointer<T>{x}, rows::Pointer<T>{y});
  }

  // Two windows of half the width make up one, and may overlap.
  void slideAlong(const T* row, T* extremes, T* scratch) const {
    const ptrdiff_t width = ptrdiff_t{mask_.width} * C;
    ptrdiff_t found = C;
    for (; 2 * found < width; found *= 2) {
      combine(n_ + width - 2 * found, scratch, row, row + found);
      row = scratch;
    }
    combine(n_, extremes, row, row + (width - found));
  }

  static constexpr int C = channels(layout);
  Image<const T> src_;
  Image<T> dst_;
  PxliRoiSize size_, mask_;
  ptrdiff_t n_;
};

}  // namespace pxli
