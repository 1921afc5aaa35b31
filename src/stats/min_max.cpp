// The smallest and the largest value of each channel, and where they are.
#include "pxli/stats/min_max.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "stats/extremes.h"

namespace pxli {
namespace {

// Every Op has a result of its own.
template <Layout layout, class... Op, class T>
PxlResult extremes(const T* src, int srcStep, PxliRoiSize roiSize, std::conditional_t<true, T, Op>*... result) {
  // In a list of checks like this the null test on the pointers comes first, ahead of the test of
  // the size. Nothing is written to the results unless both pass.
  if (PxlResult error = firstError(checkPointers(src, result...), checkSize(roiSize))) return error;
  constexpr int C = channels(layout);
  // There is one search for each Op, and all of them are fed in the same pass, so asking for both
  // extremes reads the image once. The searches cover all C stored channels, but only the first
  // colourCount(layout) values are copied out.
  Searches<Extremes<Op, C, T, sizeof...(Op)>...> found;
  takeRegion<found.order, C>(found, roiSize, Image(src, srcStep));
  (std::copy_n(found.Extremes<Op, C, T, sizeof...(Op)>::values().begin(), colourCount(layout), result), ...);
  return pxlOk;
}

// The sign of a zero is that of the first pixel in several channels; otherwise it follows from the order in the row.
template <Layout layout, class Op>
float zeroIn(const Image<const float>& image, int y, ptrdiff_t rowLength, int c) {
  // With several channels a zero in the first pixel settles the sign at once. In the other cases
  // the whole row is searched again.
  const float first = getElement(image.data + c);
  if (layout != C1 && first == 0) return first;
  using Lanes = Extremes<Op, channels(layout), float>;
  Lanes lanes;
  takeRow<Lanes::order, channels(layout)>(lanes, rowLength, image.row(y));
  const float zero = lanes.values()[c];
  return zero == 0 ? zero : 0.0f;  // NaN may have hidden it
}

// Works in two steps. The first pass over the rows keeps the best value of each channel and the
// row that last improved it. Then locate() scans from that row for the column. This spares the
// fast pass from tracking positions.
template <Layout layout, class Op, class T>
PxlResult position(const T* src, int srcStep, PxliRoiSize roiSize, T* value, int* indexX, int* indexY) {
  if (PxlResult error = firstError(checkPointers(src, value, indexX, indexY), checkSize(roiSize))) return error;
  constexpr int C = channels(layout);
  const ptrdiff_t rowLength = ptrdiff_t{roiSize.width} * C;
  const Image image(src, srcStep);

  T best[colourCount(layout)];
  std::fill_n(best, colourCount(layout), Op::template worstOfAll<T>);
  // If no value beats the starting one, the row stays 0 and locate() starts at the top of the
  // image.
  int row[colourCount(layout)] = {};
  // The lanes are kept from row to row, so values() gives the extreme of all rows so far, not of
  // the current one.
  Extremes<Op, C, T, 1, false> found(Op::template worstOfAll<T>);
  for (int y = 0; y < roiSize.height; ++y) {
    const auto before = found.lane;
    takeRow<found.order, C>(found, rowLength, image.row(y));
    // A row that changed no lane cannot have improved a channel, so the costlier joining of the
    // lanes is skipped.
    if (allSame(found.lane, before)) continue;
    const auto now = found.values();
    // Only integers can stop early, and only when every reported channel has reached the best
    // value of its type. For floats this starts as false and stays so.
    bool final = std::is_integral_v<T>;
    for (int c = 0; c < colourCount(layout); ++c) {
      if (Op::better(now[c], best[c])) {
        best[c] = now[c];
        row[c] = y;
      }
      final = final && best[c] == Op::template best<T>;
    }
    if (final) break;
  }

  // The order is row by row, left to right, so the first match from row[c] on wins. NaN equals
  // nothing, so a channel without a match runs through to the end.
  const auto locate = [&](int c) {
    for (int y = row[c]; y < roiSize.height; ++y) {
      const T* p = image.row(y) + c;
      for (int x = 0; x < roiSize.width; ++x) {
        if (getElement(p + ptrdiff_t{x} * C) == best[c]) return PxliOffset{x, y};
      }
    }
    best[c] = getElement(src + c);  // a channel of nothing but NaN
    return PxliOffset{0, 0};
  };
  for (int c = 0; c < colourCount(layout); ++c) {
    const PxliOffset at = locate(c);
    value[c] = best[c];
    // Both zeros compare equal, so best[c] may carry either sign. This has to follow locate(),
    // which can still replace best[c].
    if constexpr (std::is_floating_point_v<T>) {
      if (best[c] == 0) value[c] = zeroIn<layout, Op>(image, row[c], rowLength, c);
    }
    indexX[c] = at.x;
    indexY[c] = at.y;
  }
  return pxlOk;
}

#define EXPORT(type, layout)                                               \
  PXLI_EXPORT(pxliMin_##type##_##layout##R, extremes<layout, Min>)         \
  PXLI_EXPORT(pxliMax_##type##_##layout##R, extremes<layout, Max>)         \
  PXLI_EXPORT(pxliMinMax_##type##_##layout##R, extremes<layout, Min, Max>) \
  PXLI_EXPORT(pxliMinIndx_##type##_##layout##R, position<layout, Min>)     \
  PXLI_EXPORT(pxliMaxIndx_##type##_##layout##R, position<layout, Max>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
#undef EXPORT

}  // namespace
}  // namespace pxli
