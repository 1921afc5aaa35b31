// Dilation and erosion, with the 3x3 square and with any mask.
#include "pxli/filter/morphology.h"

#include "filter/extreme_filter.h"
#include "frame/checks.h"
#include "frame/export.h"

namespace pxli {
namespace {

// The 3x3 square on floats. The order of comparisons shows where they are no numbers, and in the sign of a zero.
template <class Op, class T>
struct FloatSquare {
  ptrdiff_t pixel;  // the distance between neighbours of one channel

  void operator()(const Image<const T>& src, const Image<T>& dst, ptrdiff_t n, int height) const {
    constexpr ptrdiff_t piece = 256;  // short, so that reading and writing of the images overlap
    T columns[piece + 2 * C4];        // the extremes of each column's three rows
    for (int y = 0; y < height; ++y) {
      for (ptrdiff_t x = 0; x < n; x += piece) {
        const ptrdiff_t length = std::min(piece, n - x);
        const auto row = [&](int j) { return rows::Pointer<T>{src.row(y + j) + x}; };
        const auto column = [&](int i) { return rows::Pointer<T>{columns + i * pixel}; };
        mapRow(length + 2 * pixel, columns, BestOf<Op>(), row(1), row(0), row(2));
        mapRow(length, dst.row(y) + x, BestOf<Op>(), column(2), column(0), column(1));
      }
    }
  }
};

template <class Op>
struct FloatSquare<Op, double> {
  ptrdiff_t pixel;

  void operator()(const Image<const double>& src, const Image<double>& dst, ptrdiff_t n, int height) const {
    const auto extreme = [](auto topLeft, auto top, auto topRight, auto left, auto centre, auto right, auto bottomLeft,
                            auto bottom, auto bottomRight) {
      const BestOf<Op> best;
      return best(best(bottomLeft, bottom, bottomRight), best(best(left, centre, right), best(topLeft, top, topRight)));
    };
    for (int y = 0; y < height; ++y) {
      const auto at = [&](int i, int j) { return rows::Pointer<double>{src.row(y + j) + i * pixel}; };
      mapRow(n, dst.row(y), extreme, at(0, 0), at(1, 0), at(2, 0), at(0, 1), at(1, 1), at(2, 1), at(0, 2), at(1, 2),
             at(2, 2));
    }
  }
};

// Rows must have room for the neighbourhood and for the results.
constexpr PxlResult checkRows(int srcStep, int dstStep, PxliRoiSize size, PxliRoiSize mask, int64_t pixelBytes) {
  return require((int64_t{size.width} + mask.width - 1) * pixelBytes <= srcStep && size.width * pixelBytes <= dstStep,
                 pxlErrStepTooSmall);
}

template <Layout layout, class Op, class T>
PxlResult filterSquare(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  constexpr int C = channels(layout);
  constexpr PxliRoiSize mask = {3, 3};
  if (PxlResult error = firstError(checkPointers(src, dst), checkSteps(srcStep, dstStep), checkSize(roiSize),
                                   checkRows(srcStep, dstStep, roiSize, mask, C * sizeof(T))))
    return error;
  using Kernel = std::conditional_t<std::is_integral_v<T>, Square<3, Op, T>, FloatSquare<Op, T>>;
  return filter<layout>(Image(src, srcStep), Image(dst, dstStep), roiSize, mask, {1, 1}, Kernel{C});
}

// Any mask

// How the cells of a mask treat values that are not finite. Results are finite, unless a NaN comes last.
enum class Limits {
  none,      // all values are finite
  passNan,   // a NaN under any cell becomes the result, until the next value replaces it
  limitNan,  // a NaN counts as the limit
};

template <class T>
struct Cell {
  ptrdiff_t offset;  // in bytes, from the first pixel under the mask
  T limit;           // of the value under it: the cells that are 0 let none through that could be a result
};

template <class Op, Limits limits, class T>
struct Cells {
  const Cell<T>* cells;
  ptrdiff_t count;

  [[gnu::noinline]] void operator()(const Image<const T>& src, const Image<T>& dst, ptrdiff_t n, int height) const {
    for (int y = 0; y < height; ++y) {
      const char* from = reinterpret_cast<const char*>(src.row(y));
      mapBlocks<64 / sizeof(T)>(n, dst.row(y), [=, this](auto load) {
        return extremes([=](ptrdiff_t offset) { return load(reinterpret_cast<const T*>(from + offset)); });
      });
    }
  }

 private:
  template <class Load>
  Wide<T, 4> extremes(Load load) const {
    const Vec<T> worst = splat(Op::template worst<T>);
    Wide<T, 4> found = {worst, worst, worst, worst};
    for (ptrdiff_t k = 0; k < count; ++k) {
      const Vec<T> limit = splat(cells[k].limit);
      const auto choose = [=](Vec<T> best, Vec<T> value) { return Op::choose(best, limited(value, limit)); };
      found = each(choose, found, load(cells[k].offset));
    }
    return found;
  }

  static Vec<T> limited(Vec<T> value, Vec<T> limit) {
    using Opposite = std::conditional_t<std::is_same_v<Op, Max>, Min, Max>;
    if constexpr (limits == Limits::none) return value;
    return limits == Limits::limitNan ? Opposite::choose(value, limit) : Opposite::choose(limit, value);
  }
};

// Looks at the cells one by one: at those that are 0 only for their effect on values that are not finite.
template <Layout layout, class Op, Limits limits, class T>
PxlResult filterCells(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size, const Pxl8u* mask,
                      PxliRoiSize maskSize, PxliOffset anchor, ptrdiff_t count) {
  constexpr ptrdiff_t C = channels(layout);
  const auto cells = allocElems<Cell<T>>(count);
  if (!cells) return pxlErrNoMem;
  // In place, `filter` reads copies of the rows.
  const ptrdiff_t step = src.data == dst.data ? (ptrdiff_t{size.width} + maskSize.width - 1) * C * sizeof(T) : src.step;
  Cell<T>* cell = cells.get();
  for (ptrdiff_t y = 0; y < maskSize.height; ++y) {
    for (ptrdiff_t x = 0; x < maskSize.width; ++x) {
      const bool isMember = *mask++ != 0;
      if (!isMember && limits == Limits::none) continue;
      const T limit = isMember ? Op::template best<T> : Op::template worst<T>;
      *cell++ = {y * step + x * C * static_cast<ptrdiff_t>(sizeof(T)), limit};
    }
  }
  return filter<layout>(src, dst, size, maskSize, anchor, Cells<Op, limits, T>{cells.get(), count});
}

// Members of a mask that stand side by side are covered by one window of 1, 2, 4 ... pixels, or by two that overlap.
// Calls put(x, y, level) for each window of 1 << level pixels.
template <class Put>
void coverMembers(const Pxl8u* mask, PxliRoiSize size, Put put) {
  for (int y = 0; y < size.height; ++y, mask += size.width) {
    const Pxl8u* const end = mask + size.width;
    for (const Pxl8u *first = mask, *last; first != end; first = last) {
      last = std::find_if(first, end, [=](Pxl8u cell) { return (cell != 0) != (*first != 0); });
      if (*first == 0) continue;
      const ptrdiff_t width = last - first;
      const int level = std::bit_width(static_cast<size_t>(width)) - 1;
      put(first - mask, y, level);
      if (width > ptrdiff_t{1} << level) put(last - mask - (ptrdiff_t{1} << level), y, level);
    }
  }
}

// Finds the extremes of all windows of 2, 4, 8 ... neighbours in each row, which then stand for as many cells.
template <class Op, class T>
struct Windows {
  static constexpr ptrdiff_t piece = 1024 / sizeof(T);  // of a row, so that all levels stay in the cache
  PxliRoiSize mask;
  ptrdiff_t pixel;
  int levels;
  T* room;  // for the levels of each row, one after another
  Cells<Op, Limits::none, T> cells;

  ptrdiff_t reach(ptrdiff_t n) const { return n + (ptrdiff_t{mask.width} - 1) * pixel; }
  int64_t rowSize() const { return int64_t{levels} * reach(piece); }

  void operator()(const Image<const T>& src, const Image<T>& dst, ptrdiff_t n, int height) const {
    for (ptrdiff_t x = 0; x < n; x += piece) {
      const ptrdiff_t length = std::min(piece, n - x);
      for (ptrdiff_t y = 0; y < ptrdiff_t{height} + mask.height - 1; ++y) {
        T* row = room + y * rowSize();
        ptrdiff_t left = reach(length);
        std::memcpy(row, src.row(y) + x, left * sizeof(T));
        for (int level = 1; level < levels; ++level, row += reach(piece)) {
          const ptrdiff_t half = pixel << (level - 1);
          combineRows<Op>(left -= half, row + reach(piece), row, row + half);
        }
      }
      cells(Image<const T>(room, rowSize() * sizeof(T)), Image(dst.data + x, dst.step), length, height);
    }
  }
};

template <Layout layout, class Op, class T>
PxlResult filterMask(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                     PxliRoiSize maskSize, PxliOffset anchor) {
  constexpr int C = channels(layout);
  if (PxlResult error = firstError(checkPointers(src, dst, mask), checkSteps(srcStep, dstStep), checkSize(roiSize),
                                   checkMask(maskSize)))
    return error;
  const ptrdiff_t area = ptrdiff_t{maskSize.width} * maskSize.height, members = area - std::count(mask, mask + area, 0);
  if (PxlResult error = firstError(require(members != 0, pxlErrZeroMask), checkAnchor(maskSize, anchor),
                                   checkRows(srcStep, dstStep, roiSize, maskSize, C * sizeof(T))))
    return error;

  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  if constexpr (std::is_floating_point_v<T>) {
    constexpr Limits limits = layout == C3 ? Limits::limitNan : Limits::passNan;
    if (!allFinite<layout>(neighbourhoodOf<layout>(from, anchor), roiSize, maskSize))
      return filterCells<layout, Op, limits>(from, to, roiSize, mask, maskSize, anchor, area);
  }
  if (members == area) return filterRectangle<layout, Op>(from, to, roiSize, maskSize, anchor);

  ptrdiff_t count = 0;
  int levels = 0;
  coverMembers(mask, maskSize, [&](ptrdiff_t, ptrdiff_t, int level) {
    ++count;
    levels = std::max(levels, level + 1);
  });
  if (2 * count > members)
    return filterCells<layout, Op, Limits::none>(from, to, roiSize, mask, maskSize, anchor, members);
  const auto cells = allocElems<Cell<T>>(count);
  Windows<Op, T> windows = {maskSize, C, levels, nullptr, {cells.get(), count}};
  const auto room = allocElems<T>((int64_t{maskSize.height} - 1 + band) * windows.rowSize());
  if (!cells || !room) return pxlErrNoMem;
  windows.room = room.get();
  Cell<T>* cell = cells.get();
  coverMembers(mask, maskSize, [&](ptrdiff_t x, ptrdiff_t y, int level) {
    const ptrdiff_t place = y * windows.rowSize() + level * windows.reach(windows.piece) + x * C;
    *cell++ = {place * static_cast<ptrdiff_t>(sizeof(T)), Op::template best<T>};
  });
  return filter<layout>(from, to, roiSize, maskSize, anchor, windows);
}

#define EXPORT_SQUARE(type, layout)                                              \
  PXLI_EXPORT_R_IR(pxliDilate3x3_##type##_##layout, , filterSquare<layout, Max>) \
  PXLI_EXPORT_R_IR(pxliErode3x3_##type##_##layout, , filterSquare<layout, Min>)
#define EXPORT_MASK(type, layout)                                           \
  PXLI_EXPORT_R_IR(pxliDilate_##type##_##layout, , filterMask<layout, Max>) \
  PXLI_EXPORT_R_IR(pxliErode_##type##_##layout, , filterMask<layout, Min>)
#define EXPORT_TYPE(type)                                   \
  PXLI_C1_C3_C4_AC4(EXPORT_SQUARE, type)                    \
  PXLI_C1_C3_AC4(EXPORT_MASK, type)                         \
  PXLI_EXPORT(pxliDilate_##type##_C4R, filterMask<C4, Max>) \
  PXLI_EXPORT(pxliErode_##type##_C4R, filterMask<C4, Min>)
EXPORT_TYPE(8u)
EXPORT_TYPE(16u)
EXPORT_TYPE(32f)
PXLI_EXPORT(pxliDilate3x3_64f_C1R, filterSquare<C1, Max>)
PXLI_EXPORT(pxliErode3x3_64f_C1R, filterSquare<C1, Min>)
#undef EXPORT_SQUARE
#undef EXPORT_MASK
#undef EXPORT_TYPE

}  // namespace
}  // namespace pxli
