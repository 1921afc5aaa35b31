// Dilation and erosion, with the 3x3 square and with any mask.
#include "pxli/filter/morphology.h"

#include "filter/extreme_filter.h"
#include "frame/checks.h"
#include "frame/export.h"

namespace pxli {
namespace {

// The kernels compute n elements in each of some rows. src begins with the first pixel under the mask.

// The extreme of nine values. The order shows where floats are no numbers, and in the sign of a zero.
template <class Op>
struct ExtremeOfNine {
  template <class V>
  V operator()(V topLeft, V top, V topRight, V left, V centre, V right, V bottomLeft, V bottom, V bottomRight) const {
    const BestOf<Op> best;
    if constexpr (std::is_same_v<V, Vec<double>>) {
      const V above = best(topLeft, top, topRight), below = best(bottomLeft, bottom, bottomRight);
      return best(below, best(best(left, centre, right), above));
    } else {
      return best(best(right, topRight, bottomRight), best(left, topLeft, bottomLeft), best(centre, top, bottom));
    }
  }
};

template <class Op, class T>
struct Square {
  static constexpr ptrdiff_t strip = 64 / sizeof(T);
  ptrdiff_t pixel;  // the distance between neighbours of one channel

  [[gnu::noinline]] void operator()(const Image<const T>& src, const Image<T>& dst, ptrdiff_t n, int height) const {
    if (std::is_integral_v<T> && n >= strip) {
      for (ptrdiff_t i = 0; i < n; i += strip) {
        const ptrdiff_t x = std::min(i, n - strip);  // the last strip ends with the row
        filterStrip(Image(src.data + x, src.step), Image(dst.data + x, dst.step), height);
      }
      return;
    }
    for (int y = 0; y < height; ++y) {
      const auto at = [&](int i, int j) { return rows::Pointer<T>{src.row(y + j) + i * pixel}; };
      mapRow(n, dst.row(y), ExtremeOfNine<Op>(), at(0, 0), at(1, 0), at(2, 0), at(0, 1), at(1, 1), at(2, 1), at(0, 2),
             at(1, 2), at(2, 2));
    }
  }

 private:
  // On the way down, the extreme of three neighbours in a row serves three results.
  void filterStrip(const Image<const T>& src, const Image<T>& dst, int height) const {
    constexpr int L = lanes<T>, K = strip / L;
    const BestOf<Op> best;
    const auto inRow = [=, pixel = pixel](const T* p) {
      return best(loadVec(p), loadVec(p + pixel), loadVec(p + 2 * pixel));
    };
    Vec<T> above[K], own[K];
    for (int k = 0; k < K; ++k) {
      above[k] = inRow(src.row(0) + k * L);
      own[k] = inRow(src.row(1) + k * L);
    }
    for (int y = 0; y < height; ++y) {
      const T* from = src.row(y + 2);
      T* to = dst.row(y);
      // The next strips, in more rows than the processor can foresee.
      _mm_prefetch(reinterpret_cast<const char*>(from) + 128, _MM_HINT_T0);
      for (int k = 0; k < K; ++k) {
        const Vec<T> below = inRow(from + k * L);
        storeVec(to + k * L, best(above[k], own[k], below));
        above[k] = own[k];
        own[k] = below;
      }
    }
  }
};

// A cell of a mask. Integer masks leave out the cells that are 0.
template <class T>
struct Cell {
  ptrdiff_t offset;  // in bytes, from the first pixel under the mask
  T limit;           // of the floats under it: the cells that are 0 let no value through that could be a result
};

// A NaN under any cell becomes the result, until the next value replaces it; or, if nanIsLimit, counts as the limit.
template <class Op, bool nanIsLimit, class T>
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
    if constexpr (std::is_integral_v<T>) return value;
    return nanIsLimit ? Opposite::choose(value, limit) : Opposite::choose(limit, value);
  }
};

// The rows of a region that are worked on together, and stay in the cache.
constexpr int band = 32;

template <Layout layout, class T, class Kernel>
void filterRegion(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size, const Kernel& kernel) {
  const ptrdiff_t n = ptrdiff_t{size.width} * channels(layout);
  for (ptrdiff_t y = 0; y < size.height; y += band) {
    const int height = static_cast<int>(std::min<ptrdiff_t>(band, size.height - y));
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

template <class T>
bool isSame(const Image<const T>& src, const Image<T>& dst) {
  return src.data == dst.data && src.step == dst.step;
}

// In place, the kernel works on copies of some rows, which follow one another without a gap.
template <Layout layout, class T, class Kernel>
PxlResult filter(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size, PxliRoiSize mask, PxliOffset anchor,
                 const Kernel& kernel) {
  const Image<const T> under = neighbourhoodOf<layout>(src, anchor);
  if (!isSame(src, dst)) {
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

// Rows must have room for the neighbourhood and for the results.
constexpr PxlResult checkRows(int srcStep, int dstStep, PxliRoiSize size, PxliRoiSize mask, int64_t pixelBytes) {
  const bool fit = (int64_t{size.width} + mask.width - 1) * pixelBytes <= srcStep && size.width * pixelBytes <= dstStep;
  return fit ? pxlOk : pxlErrStepTooSmall;
}

template <Layout layout, class Op, class T>
PxlResult filterSquare(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  constexpr int pixel = channels(layout);
  constexpr PxliRoiSize mask = {3, 3};
  if (PxlResult error = firstError(checkPointers(src, dst), checkSteps(srcStep, dstStep), checkSize(roiSize),
                                   checkRows(srcStep, dstStep, roiSize, mask, pixel * sizeof(T))))
    return error;
  return filter<layout>(Image(src, srcStep), Image(dst, dstStep), roiSize, mask, {1, 1}, Square<Op, T>{pixel});
}

// The members of a mask's row: a disc has one run of them in each.
struct Run {
  int start, width;
};

bool findRuns(const Pxl8u* mask, PxliRoiSize size, Run* runs) {
  for (int y = 0; y < size.height; ++y, mask += size.width) {
    const auto isMember = [](Pxl8u cell) { return cell != 0; };
    const Pxl8u *end = mask + size.width, *first = std::find_if(mask, end, isMember), *last = std::find(first, end, 0);
    if (first == end || std::find_if(last, end, isMember) != end) return false;
    runs[y] = {static_cast<int>(first - mask), static_cast<int>(last - first)};
  }
  return true;
}

// Each row is reduced once for every width among the runs; then a result takes one value from each row of the mask.
template <Layout layout, class Op, class T>
PxlResult filterRuns(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size, PxliRoiSize mask,
                     const Run* runs) {
  constexpr ptrdiff_t C = channels(layout), strip = 512;
  const ptrdiff_t height = mask.height, around = (ptrdiff_t{mask.width} - 1) * C, stride = strip * C + around;
  int widths[64], place[64], kinds = 0, longest = 0;
  for (int j = 0; j < height; ++j) {
    place[j] = static_cast<int>(std::find(widths, widths + kinds, runs[j].width) - widths);
    if (place[j] == kinds) widths[kinds++] = runs[j].width;
    longest = std::max(longest, runs[j].width);
  }
  constexpr int levels = 32;
  const auto memory = allocElems<T>((kinds * int64_t{height} + levels) * stride);
  if (!memory) return pxlErrNoMem;
  const auto combine = [](ptrdiff_t n, T* to, const T* x, const T* y) {
    mapRow(n, to, BestOf<Op>(), rows::Pointer<T>{x}, rows::Pointer<T>{y});
  };
  const auto row = [&](ptrdiff_t kind, ptrdiff_t y) { return memory.get() + (kind * height + y % height) * stride; };
  const ptrdiff_t all = size.width * C;
  for (ptrdiff_t x = 0; x < all; x += strip * C) {
    const ptrdiff_t n = std::min(strip * C, all - x);
    for (ptrdiff_t last = 0; last < size.height + height - 1; ++last) {
      const T* window[levels] = {src.row(last) + x};  // of 1, 2, 4 ... pixels
      for (int k = 1; 1 << k <= longest; ++k) {
        T* to = memory.get() + (kinds * height + k) * stride;
        combine(n + around - ((ptrdiff_t{1} << k) - 1) * C, to, window[k - 1], window[k - 1] + (C << (k - 1)));
        window[k] = to;
      }
      for (int kind = 0; kind < kinds; ++kind) {
        const int width = widths[kind], k = std::bit_width(static_cast<unsigned>(width)) - 1;
        combine(n + around - (width - 1) * C, row(kind, last), window[k], window[k] + (width - (1 << k)) * C);
      }
      const ptrdiff_t y = last - height + 1;
      if (y < 0) continue;
      const T* under[64];
      for (int j = 0; j < height; ++j) under[j] = row(place[j], y + j) + runs[j].start * C;
      findExtremes<Op, T>(n, dst.row(y) + x, mask.height, under);
    }
  }
  return pxlOk;
}

template <Layout layout, class T>
bool allFinite(const Image<const T>& src, PxliRoiSize size) {
  if constexpr (std::is_floating_point_v<T>) {
    constexpr int N = 64 / sizeof(T);
    const ptrdiff_t n = ptrdiff_t{size.width} * channels(layout);
    if (n < N) return false;
    for (ptrdiff_t y = 0; y < size.height; ++y) {
      const T* row = src.row(y);
      Vec<int32_t> wrong[4] = {};
      for (ptrdiff_t i = 0; i < n; i += N) {
        const auto x = load<N>(row + std::min(i, n - N));
        for (int k = 0; k < 4; ++k) wrong[k] |= as<int32_t>((x.v[k] - x.v[k]) != 0);  // NaN - NaN, inf - inf
      }
      if (_mm_movemask_epi8(as<long long>((wrong[0] | wrong[1]) | (wrong[2] | wrong[3]))) != 0) return false;
    }
  }
  return true;
}

template <Layout layout, class Op, class T>
PxlResult filterMask(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, const Pxl8u* mask,
                     PxliRoiSize maskSize, PxliOffset anchor) {
  constexpr ptrdiff_t pixelBytes = channels(layout) * sizeof(T);
  if (PxlResult error = firstError(checkPointers(src, dst, mask), checkSteps(srcStep, dstStep), checkSize(roiSize),
                                   checkMask(maskSize)))
    return error;
  const int64_t area = int64_t{maskSize.width} * maskSize.height, members = area - std::count(mask, mask + area, 0);
  if (PxlResult error = firstError(members == 0 ? pxlErrZeroMask : pxlOk, checkAnchor(maskSize, anchor),
                                   checkRows(srcStep, dstStep, roiSize, maskSize, pixelBytes)))
    return error;

  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  if (members == area) {
    const Image<const T> under = neighbourhoodOf<layout>(from, anchor);
    const ExtremeFilter<layout, Op, T> rectangle(under, to, roiSize, maskSize);
    if constexpr (std::is_integral_v<T>) return rectangle.filter();
    // Among numbers, the order of comparisons is that of the cells in any case.
    const PxliRoiSize reach = {roiSize.width + maskSize.width - 1, roiSize.height + maskSize.height - 1};
    if (!isSame(from, to) && allFinite<layout>(under, reach)) return rectangle.filterInBlocks();
  }
  if constexpr (std::is_integral_v<T> && layout != AC4) {
    if (!isSame(from, to) && maskSize.height <= 64 && members > 4 * maskSize.height) {
      Run runs[64];
      if (findRuns(mask, maskSize, runs))
        return filterRuns<layout, Op, T>(neighbourhoodOf<layout>(from, anchor), to, roiSize, maskSize, runs);
    }
  }
  const int64_t count = std::is_integral_v<T> ? members : area;
  Cell<T> few[32], *cells = few;
  Memory<Cell<T>> many;
  if (count > std::ssize(few)) {
    many = allocElems<Cell<T>>(count);
    if (!many) return pxlErrNoMem;
    cells = many.get();
  }
  const ptrdiff_t step = isSame(from, to) ? (ptrdiff_t{roiSize.width} + maskSize.width - 1) * pixelBytes : srcStep;
  Cell<T>* cell = cells;
  for (ptrdiff_t y = 0; y < maskSize.height; ++y) {
    for (ptrdiff_t x = 0; x < maskSize.width; ++x) {
      const bool isMember = *mask++ != 0;
      if (isMember || !std::is_integral_v<T>)
        *cell++ = {y * step + x * pixelBytes, isMember ? Op::template best<T> : Op::template worst<T>};
    }
  }
  constexpr bool nanIsLimit = std::is_floating_point_v<T> && layout == C3;
  return filter<layout>(from, to, roiSize, maskSize, anchor, Cells<Op, nanIsLimit, T>{cells, cell - cells});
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
