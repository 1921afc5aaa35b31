// Look-up tables: stepwise, linear and cubic.
#include "pxli/color/lut.h"

#include "color/lut_apply.h"
#include "color/lut_curve.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/mxcsr.h"

namespace pxli {
namespace {

// All functions here take the points of each channel.

template <Layout layout, template <class> class Curve, class T>
PxlResult replaceBySearch(PxliRoiSize roiSize, const Image<const T>& src, const Image<T>& dst,
                          const Points<T>* points) {
  // One search for each colour: AC4 has three, and its fourth channel is not written.
  Search<Curve, T> searches[colourCount(layout)];
  for (auto& search : searches) {
    // All searches are prepared before the first pixel, so dst is untouched if memory runs out.
    if (!search.prepare(*points++)) return pxlErrNoMem;
  }
  replaceRegion<layout>(roiSize, src, dst, [&searches](int c, T x) { return searches[c](x); });
  return pxlOk;
}

template <Layout layout, template <class> class Curve, class T>
PxlResult replaceByTable(PxliRoiSize roiSize, const Image<const T>& src, const Image<T>& dst, const Points<T>* points) {
  constexpr int count = colourCount(layout), entries = highest<T> - lowest<T> + 1;
  if constexpr (sizeof(T) == 1) {
    // Tables of 256 bytes go on the stack. Those of 65536 entries are allocated, which can fail.
    T tables[count][entries];
    for (T* table : tables) fillTable<Curve>(*points++, table);
    replaceBytes<layout>(roiSize, src, dst, tables);
  } else {
    const auto tables = allocElems<T>(count * entries);
    if (!tables) return pxlErrNoMem;
    for (int c = 0; c < count; ++c) fillTable<Curve>(points[c], &tables[c * entries]);
    // Points at the entry for 0, so that negative values can be an index. For 16s, x = -5 in
    // channel 1 reads zero[65531], which is tables[98299]: entry 32763 of the second table, and -5
    // + 32768 = 32763.
    const T* zero = &tables[-lowest<T>];
    replaceRegion<layout>(roiSize, src, dst, [zero](int c, T x) { return zero[c * entries + x]; });
  }
  return pxlOk;
}

template <Layout layout, template <class> class Curve, class T>
PxlResult replace(PxliRoiSize roiSize, const Image<const T>& src, const Image<T>& dst, const Points<T>* points) {
  const Points<T>* end = points + colourCount(layout);
  if constexpr (std::is_same_v<Curve<T>, Cubic<T>>) {
    const auto hasNoCubic = [](const Points<T>& p) { return p.count < 4; };
    // One channel with fewer than four points makes all channels linear.
    if (std::any_of(points, end, hasNoCubic)) return replace<layout, Linear>(roiSize, src, dst, points);
  }
  // No cubic goes through equal levels. What comes of dividing by 0 then is saturated, and traps nowhere.
  return withoutTraps([&] {
    if constexpr (std::is_integral_v<T>) {
      // Bytes get a table for any image that isn't empty. With 16 bits, 64 x 64 pixels may still
      // be searched, while 65 x 64 = 4160 get the table.
      constexpr int64_t fewPixels = sizeof(T) == 1 ? 0 : 4096;  // take less time than the table
      // Points that isOrderly turns down go to the table whatever the size. For the others both
      // ways have to give the same values, or results would change with the size of the image. The
      // product is taken in 64 bits, as it can exceed an int.
      if (int64_t{roiSize.width} * roiSize.height > fewPixels || !std::all_of(points, end, isOrderly<T>)) {
        return replaceByTable<layout, Curve>(roiSize, src, dst, points);
      }
    }
    // Floats have too many values for a table and are always searched.
    return replaceBySearch<layout, Curve>(roiSize, src, dst, points);
  });
}

// replace reads one Points for each colour, and here there is a single one: this overload is for
// C1.
template <Layout layout, template <class> class Curve, class T>
PxlResult lookUp(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, const Level<T>* values,
                 const Level<T>* levels, int levelCount) {
  if (PxlResult error = firstError(checkPointers(src, dst, values, levels), checkSize(roiSize),
                                   checkSteps(srcStep, dstStep), require(levelCount >= 2, pxlErrLutLevels))) {
    return error;
  }
  const Points<T> points{values, levels, levelCount};
  return replace<layout, Curve>(roiSize, Image(src, srcStep), Image(dst, dstStep), &points);
}

// Several channels have their points checked first, each channel's before the next one's.
template <Layout layout, template <class> class Curve, class T>
PxlResult lookUp(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, const Level<T>* const* values,
                 const Level<T>* const* levels, const int* levelCounts) {
  // These come first because the loop reads from the three arrays.
  if (PxlResult error = checkPointers(src, dst, values, levels, levelCounts)) return error;
  Points<T> points[colourCount(layout)];
  for (int c = 0; c < colourCount(layout); ++c) {
    points[c] = {values[c], levels[c], levelCounts[c]};
    if (PxlResult error =
            firstError(checkPointers(values[c], levels[c]), require(levelCounts[c] >= 2, pxlErrLutLevels)))
      return error;
  }
  // Size and steps come after the points, so an error in the points is the one reported if both
  // are wrong.
  if (PxlResult error = firstError(checkSize(roiSize), checkSteps(srcStep, dstStep))) return error;
  return replace<layout, Curve>(roiSize, Image(src, srcStep), Image(dst, dstStep), points);
}

#define EXPORT(type, layout)                                                   \
  PXLI_EXPORT_R_IR(pxliLUT_##type##_##layout, , lookUp<layout, Step>)          \
  PXLI_EXPORT_R_IR(pxliLUT_Linear_##type##_##layout, , lookUp<layout, Linear>) \
  PXLI_EXPORT_R_IR(pxliLUT_Cubic_##type##_##layout, , lookUp<layout, Cubic>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
#undef EXPORT

}  // namespace
}  // namespace pxli
