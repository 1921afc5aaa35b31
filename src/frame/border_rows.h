// The rows of an image that goes on beyond its edges, as filters with a border kind see it:
//
//   const BorderRows rows(Image(src, srcStep), roiSize, border, value);
//   rows.copy(y, -radius, roiSize.width + radius, line);
//   const auto* pixels = rows.row(y, -radius, roiSize.width + radius, line);  // copied only if it has to be
//
// Filters that work in place, or look at each row several times, keep them in a RowRing. A pixel of several channels is
// one element, a Pixel of their size. Neither the image nor the memory for copies has to be aligned.
#pragma once

#include "frame/checks.h"
#include "frame/rows.h"

namespace pxli {

// Rows or columns, of which `size` lie in the image. Beyond it, a side is either in memory or made up.
struct BorderAxis {
  ptrdiff_t size;
  bool inMemoryBefore, inMemoryBehind;

  bool has(ptrdiff_t i) const { return (i >= 0 || inMemoryBefore) && (i < size || inMemoryBehind); }

  // The row or column that i repeats. One that is there repeats itself.
  ptrdiff_t source(ptrdiff_t i, PxliBorderKind kind) const {
    if (has(i)) return i;
    if (kind == borderReplicate) return i < 0 ? 0 : size - 1;
    const int edge = kind == borderMirrorEdge;
    do {  // a mirror may lead beyond the other edge
      i = i < 0 ? -edge - i : 2 * size - 2 + edge - i;
      if (size == 1 && !has(i)) return 0;
    } while (!has(i));
    return i;
  }
};

template <class P>
class BorderRows {
 public:
  // A kind that the filter accepts, with its side flags.
  BorderRows(Image<const P> image, PxliRoiSize size, PxliBorderKind border, P value)
      : image_(image), kind_(borderKindOf(border)), value_(value) {
    rows_ = {size.height, isInMemory(border, borderInMemoryTop), isInMemory(border, borderInMemoryBottom)};
    columns_ = {size.width, isInMemory(border, borderInMemoryLeft), isInMemory(border, borderInMemoryRight)};
  }

  // The row that row y repeats. One in memory or of the border value repeats none but itself.
  ptrdiff_t source(ptrdiff_t y) const { return kind_ == borderConstant ? y : rows_.source(y, kind_); }

  // Copies the pixels from x up to `end` of row y, which may lie on any side of the image.
  void copy(ptrdiff_t y, ptrdiff_t x, ptrdiff_t end, P* to) const {
    if (kind_ == borderConstant && !rows_.has(y)) return fill(value_, end - x, to);
    const P* row = image_.row(source(y));
    const ptrdiff_t first = columns_.inMemoryBefore ? x : std::clamp<ptrdiff_t>(0, x, end);
    const ptrdiff_t last = columns_.inMemoryBehind ? end : std::clamp(columns_.size, first, end);
    makeUp(row, x, first, to);
    copyPixels(row + first, last - first, to + (first - x));
    makeUp(row, last, end, to + (last - x));
  }

  // The same pixels where they lie in the image, or copied to `room` where some of them are made up.
  const P* row(ptrdiff_t y, ptrdiff_t x, ptrdiff_t end, P* room) const {
    const bool hasRow = kind_ != borderConstant || rows_.has(y);
    if (hasRow && columns_.has(x) && columns_.has(end - 1)) return image_.row(source(y)) + x;
    copy(y, x, end, room);
    return room;
  }

  static void copyPixels(const P* from, ptrdiff_t n, P* to) {
    std::memcpy(static_cast<void*>(to), static_cast<const void*>(from), n * sizeof(P));
  }

 private:
  static void fill(P value, ptrdiff_t n, P* to) {
    for (ptrdiff_t i = 0; i < n; ++i) putElement(to + i, value);
  }

  // Columns beyond one edge of the image.
  void makeUp(const P* row, ptrdiff_t x, ptrdiff_t end, P* to) const {
    if (kind_ == borderMirror || kind_ == borderMirrorEdge) {
      for (; x < end; ++x) putElement(to++, getElement(row + columns_.source(x, kind_)));
    } else if (x < end) {
      fill(kind_ == borderConstant ? value_ : getElement(row + columns_.source(x, borderReplicate)), end - x, to);
    }
  }

  Image<const P> image_;
  PxliBorderKind kind_;
  BorderAxis rows_, columns_;
  P value_;
};

// The rows from `first` on, in a ring of the last `count` of them. Each is copied from the image once, when it or a
// later one is first asked for: a filter may write to every row of the image that it has asked for. The ring must hold
// the rows that those below the image repeat.
template <class P>
class RowRing {
 public:
  // Pixels from x up to `end`. There must be room for `count` times as many.
  RowRing(const BorderRows<P>& source, ptrdiff_t first, ptrdiff_t x, ptrdiff_t end, P* room, ptrdiff_t count)
      : source_(source), next_(first), first_(first), x_(x), end_(end), room_(room), count_(count) {}

  const P* operator()(ptrdiff_t y) {
    for (; next_ <= y; ++next_) {
      const ptrdiff_t repeated = source_.source(next_);
      if (repeated < next_) {  // by now, the image may have a result there
        source_.copyPixels(at(repeated), end_ - x_, at(next_));
      } else {
        source_.copy(next_, x_, end_, at(next_));
      }
    }
    return at(y);
  }

 private:
  P* at(ptrdiff_t y) const { return room_ + (y - first_) % count_ * (end_ - x_); }

  BorderRows<P> source_;
  ptrdiff_t next_, first_, x_, end_;
  P* room_;
  ptrdiff_t count_;
};

}  // namespace pxli
