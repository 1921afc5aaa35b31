// Local maxima and minima: first along each row, then down the columns of the rows under the mask.
#include "pxli/filter/min_max.h"

#include "data/pixel.h"
#include "filter/mask.h"
#include "frame/export.h"
#include "frame/memory.h"

namespace pxli {
namespace {

struct Max {
  template <class V>
  V operator()(V x, V y) const {
    return maximum(x, y);
  }
};
struct Min {
  template <class V>
  V operator()(V x, V y) const {
    return minimum(x, y);
  }
};

// dst[i] = the extreme of src[0][i] to src[count - 1][i] for n elements. Where floats are no numbers, the order shows.
template <class Op, class T>
[[gnu::noinline]] void findExtremes(ptrdiff_t n, T* dst, int count, const T* const* src) {
  constexpr int N = 64 / sizeof(T);
  const auto extremes = [=](auto load) {
    auto found = load(src[0]);
    for (int k = 1; k < count; ++k) found = each(Op(), found, load(src[k]));
    return found;
  };
  if (n < N) return storePart(dst, extremes([n](const T* row) { return loadPart<N>(row, n); }), n);
  for (ptrdiff_t i = 0; i < n; i += N) {
    i = std::min(i, n - N);
    store(dst + i, extremes([i](const T* row) { return load<N>(row + i); }));
  }
}

template <Layout layout, class Op, class T>
struct Extremes {
  static constexpr int C = channels(layout);
  Image<const T> src;  // from the first pixel of the neighbourhood on
  Image<T> dst;
  PxliRoiSize size, mask;
  ptrdiff_t n = ptrdiff_t{size.width} * C;

  // Looks at every value under the mask.
  PxlResult filterDirectly() const {
    const ptrdiff_t width = mask.width, height = mask.height;
    // A ring of the rows under the mask, and a finished row. The table of the ring goes round twice.
    const auto memory = allocElems<T>((int64_t{height} + 1) * n);
    const auto table = allocElems<const T*>(2 * int64_t{height} + width);
    if (!memory || !table) return pxlErrNoMem;
    const T **ring = table.get(), **columns = ring + 2 * height;
    for (ptrdiff_t y = 0; y < 2 * height; ++y) ring[y] = memory.get() + y % height * n;
    for (ptrdiff_t y = 1 - height; y < size.height; ++y) {
      const ptrdiff_t last = y + height - 1;
      for (ptrdiff_t x = 0; x < width; ++x) columns[x] = src.row(last) + x * C;
      findExtremes<Op, T>(n, memory.get() + last % height * n, mask.width, columns);
      if (y < 0) continue;
      T* extremes = layout == AC4 ? memory.get() + n * height : dst.row(y);
      findExtremes<Op, T>(n, extremes, mask.height, ring + y % height);
      if (layout == AC4) copyRegion<AC4>({size.width, 1}, Image<const T>(extremes, 0), Image(dst.row(y), 0));
    }
    return pxlOk;
  }

  // For large masks, in a time that hardly depends on them. Rows make up blocks as high as the mask, so that a window
  // has the last rows of one block and the first rows of the next.
  PxlResult filterInBlocks() const {
    const ptrdiff_t height = mask.height, reach = n + (ptrdiff_t{mask.width} - 1) * C;
    const auto memory = allocElems<T>((int64_t{height} + 1) * n + reach);
    if (!memory) return pxlErrNoMem;
    T *first = memory.get() + height * n, *scratch = first + n;
    const auto row = [&](ptrdiff_t k) { return memory.get() + k * n; };
    for (ptrdiff_t y = 1 - height; y < size.height; ++y) {
      const ptrdiff_t place = (y + height) % height;
      // Takes the place of the row that has just left the window.
      T* entering = row((place + height - 1) % height);
      slideAlong(src.row(y + height - 1), entering, scratch);
      if (y < 0) continue;
      const Image to(dst.row(y), 0);
      if (place == 0) {
        for (ptrdiff_t k = height - 2; k >= 0; --k) combine(n, row(k), row(k), row(k + 1));
        copyRegion<layout>({size.width, 1}, Image<const T>(row(0), 0), to);
      } else {
        combine(n, first, place == 1 ? entering : first, entering);
        mapRegion<layout>({size.width, 1}, to, Op(), Image<const T>(row(place), 0), Image<const T>(first, 0));
      }
    }
    return pxlOk;
  }

 private:
  static void combine(ptrdiff_t n, T* to, const T* x, const T* y) {
    mapRow(n, to, Op(), rows::Pointer<T>{x}, rows::Pointer<T>{y});
  }

  // Two windows of half the width make up one, and may overlap.
  void slideAlong(const T* row, T* extremes, T* scratch) const {
    const ptrdiff_t width = ptrdiff_t{mask.width} * C;
    ptrdiff_t found = C;
    for (; 2 * found < width; found *= 2) {
      combine(n + width - 2 * found, scratch, row, row + found);
      row = scratch;
    }
    combine(n, extremes, row, row + (width - found));
  }
};

template <Layout layout, class Op, class T>
PxlResult filter(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                 PxliOffset anchor) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep),
                                   checkMask(maskSize), checkAnchor(maskSize, anchor)))
    return error;
  const T* first = Image(src, srcStep).row(-ptrdiff_t{anchor.y}) - ptrdiff_t{anchor.x} * channels(layout);
  const Extremes<layout, Op, T> extremes{{first, srcStep}, {dst, dstStep}, roiSize, maskSize};
  if constexpr (std::is_integral_v<T>) {  // in any order
    constexpr int smallSides = 16;
    if (maskSize.width + maskSize.height > smallSides) return extremes.filterInBlocks();
  }
  return extremes.filterDirectly();
}

#define EXPORT_LAYOUT(type, layout)                                    \
  PXLI_EXPORT(pxliFilterMax_##type##_##layout##R, filter<layout, Max>) \
  PXLI_EXPORT(pxliFilterMin_##type##_##layout##R, filter<layout, Min>)
#define EXPORT_TYPE(type) \
  EXPORT_LAYOUT(type, C1) \
  EXPORT_LAYOUT(type, C3) \
  EXPORT_LAYOUT(type, C4) \
  EXPORT_LAYOUT(type, AC4)
EXPORT_TYPE(8u)
EXPORT_TYPE(16u)
EXPORT_TYPE(16s)
EXPORT_TYPE(32f)
#undef EXPORT_TYPE
#undef EXPORT_LAYOUT

}  // namespace
}  // namespace pxli
