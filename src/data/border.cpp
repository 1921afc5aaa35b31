// Copies into the middle of a larger image whose border is filled.
#include "pxli/data/border.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/pixel.h"

namespace pxli {
namespace {

// A region inside a larger one. Coordinates count from the first pixel of the inner region.
struct Frame {
  PxliRoiSize inner, outer;
  int top, left;

  // check() has to pass before right() and bottom() are used, as it keeps them from being
  // negative. An outer width of 10 with an inner width of 6 and left = 1 leaves 3 on the right.
  int right() const { return outer.width - left - inner.width; }
  int bottom() const { return outer.height - top - inner.height; }

  PxlResult check() const {
    // The sums are made in 64 bits, as left + inner.width could overflow an int and then seem to
    // fit.
    const bool fits = top >= 0 && left >= 0 && int64_t{left} + inner.width <= outer.width &&
                      int64_t{top} + inner.height <= outer.height;
    return firstError(checkSize(inner), checkSize(outer), require(fits, pxlErrSize));
  }
};

// The same image, addressed at another pixel.
template <Layout layout, class T>
Image<T> at(const Image<T>& image, ptrdiff_t x, ptrdiff_t y) {
  // x counts pixels while a row is addressed in elements, hence the product. Negative coordinates
  // reach into the border when `image` begins at the inner region.
  return {image.row(y) + x * channels(layout), image.step};
}

// `image` begins at the inner region's first pixel. The four rectangles do not overlap: those
// above and below take the outer width with the corners, those at the sides take just the inner
// rows.
template <Layout layout, class T>
void surroundByConstant(const Image<T>& image, const Frame& frame, const T* value) {
  const auto fill = [&](int width, int height, int x, int y) {
    fillRegion<layout>({width, height}, value, at<layout>(image, x, y));
  };
  fill(frame.outer.width, frame.top, -frame.left, -frame.top);
  fill(frame.left, frame.inner.height, -frame.left, 0);
  fill(frame.right(), frame.inner.height, frame.inner.width, 0);
  fill(frame.outer.width, frame.bottom(), -frame.left, frame.inner.height);
}

struct Replicate {
  // Tells copyAndSurround whether srcStep still matters when src is dst, where nothing is read
  // with it.
  static constexpr bool checksUnusedStep = false;

  template <Layout layout, class T>
  static void surround(const Image<T>& image, const Frame& frame) {
    // The sides come first, since repeat() copies rows over the full outer width and takes the
    // corners from them.
    for (int y = 0; y < frame.inner.height; ++y) {
      auto* row = pixels<layout>(image).row(y);
      const auto first = row[0], last = row[frame.inner.width - 1];
      std::fill_n(row - frame.left, frame.left, first);
      std::fill_n(row + frame.inner.width, frame.right(), last);
    }
    // Above and below, the finished first and last row are repeated.
    const auto repeat = [&](int from, int to, int height) {
      // With a step of 0, each row that copyRegion reads is the same one.
      const Image<const T> row(at<layout>(image, -frame.left, from).data, 0);
      copyRegion<layout>({frame.outer.width, height}, row, at<layout>(image, -frame.left, to));
    };
    repeat(0, -frame.top, frame.top);
    repeat(frame.inner.height - 1, frame.inner.height, frame.bottom());
  }
};

// Every pixel of the border is a copy of the one that lies the region's width or height further in. Where the border is
// wider than the region, that one is itself a copy.
struct Wrap {
  static constexpr bool checksUnusedStep = true;

  template <Layout layout, class T>
  static void surround(const Image<T>& image, const Frame& frame) {
    const ptrdiff_t width = frame.inner.width, height = frame.inner.height;
    for (ptrdiff_t y = 0; y < height; ++y) {
      auto* row = pixels<layout>(image).row(y);
      // Going outwards, a pixel is written before another is copied from it. With a width of 2,
      // row[-3] takes row[-1], which took row[1] two turns before.
      for (ptrdiff_t x = -1; x >= -frame.left; --x) row[x] = row[x + width];
      for (ptrdiff_t x = width; x < width + frame.right(); ++x) row[x] = row[x - width];
    }
    const auto copyRow = [&](ptrdiff_t from, ptrdiff_t to) {
      // Rows are copied over the outer width, so the corners wrap both ways; the sides must be
      // done by then.
      const auto rows = at<layout>(image, -frame.left, 0);
      std::memcpy(rows.row(to), rows.row(from), frame.outer.width * sizeof(PixelOf<layout, T>));
    };
    // Outwards again: with a height of 2, row 4 copies row 2, which is already a copy of row 0.
    for (ptrdiff_t y = height; y < height + frame.bottom(); ++y) copyRow(y - height, y);
    for (ptrdiff_t y = -1; y >= -frame.top; --y) copyRow(y + height, y);
  }
};

template <Layout layout, class T>
PxlResult copyWithConstant(const T* src, int srcStep, PxliRoiSize srcRoiSize, T* dst, int dstStep,
                           PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth, const T* value) {
  const Frame frame = {srcRoiSize, dstRoiSize, topBorderHeight, leftBorderWidth};
  if (PxlResult error =
          firstError(checkPointers(src, dst), checkSteps(srcStep, dstStep), frame.check(), checkPointers(value)))
    return error;
  // `region` is the larger image addressed at the inner region, the origin that Frame's
  // coordinates count from.
  const auto region = at<layout>(Image(dst, dstStep), leftBorderWidth, topBorderHeight);
  copyRegion<layout>(srcRoiSize, Image(src, srcStep), region);
  surroundByConstant<layout>(region, frame, value);
  return pxlOk;
}

template <class T>
PxlResult copyWithConstantC1(const T* src, int srcStep, PxliRoiSize srcRoiSize, T* dst, int dstStep,
                             PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth, T value) {
  return copyWithConstant<C1>(src, srcStep, srcRoiSize, dst, dstStep, dstRoiSize, topBorderHeight, leftBorderWidth,
                              &value);
}

// srcDst is the first pixel of the inner region, not of the larger image: the border is written up
// to topBorderHeight rows above it and leftBorderWidth pixels before it, and that memory has to
// belong to the image.
template <Layout layout, class Border, class T>
PxlResult surround(T* srcDst, int srcDstStep, PxliRoiSize srcRoiSize, PxliRoiSize dstRoiSize, int topBorderHeight,
                   int leftBorderWidth) {
  const Frame frame = {srcRoiSize, dstRoiSize, topBorderHeight, leftBorderWidth};
  if (PxlResult error = firstError(checkPointers(srcDst), checkSteps(srcDstStep), frame.check())) return error;
  Border::template surround<layout>(bits(Image(srcDst, srcDstStep)), frame);
  return pxlOk;
}

// Where src is dst, the region already lies in its place inside the larger image and its step is dstStep.
template <Layout layout, class Border, class T>
PxlResult copyAndSurround(const T* src, int srcStep, PxliRoiSize srcRoiSize, T* dst, int dstStep,
                          PxliRoiSize dstRoiSize, int topBorderHeight, int leftBorderWidth) {
  // In place, dst is the region's first pixel; otherwise it is the larger image's, and the region
  // starts topBorderHeight rows and leftBorderWidth pixels further in. Wrap with a srcStep of 0 or
  // less goes on to the checks below, which include that step; Replicate ignores it.
  if (src == dst && (srcStep > 0 || !Border::checksUnusedStep))
    return surround<layout, Border>(dst, dstStep, srcRoiSize, dstRoiSize, topBorderHeight, leftBorderWidth);
  const Frame frame = {srcRoiSize, dstRoiSize, topBorderHeight, leftBorderWidth};
  if (PxlResult error = firstError(checkPointers(src, dst), checkSteps(srcStep, dstStep), frame.check())) return error;
  const auto region = at<layout>(bits(Image(dst, dstStep)), leftBorderWidth, topBorderHeight);
  copyRegion<layout>(srcRoiSize, bits(Image(src, srcStep)), region);
  Border::template surround<layout>(region, frame);
  return pxlOk;
}

// Names in R take a source and a destination, those in IR a region that is already in its place.
#define EXPORT(type, layout)                                                                    \
  PXLI_EXPORT(pxliCopyReplicateBorder_##type##_##layout##R, copyAndSurround<layout, Replicate>) \
  PXLI_EXPORT(pxliCopyReplicateBorder_##type##_##layout##IR, surround<layout, Replicate>)
#define EXPORT_TYPE(type)                                               \
  PXLI_EXPORT(pxliCopyConstBorder_##type##_C1R, copyWithConstantC1)     \
  PXLI_EXPORT(pxliCopyConstBorder_##type##_C3R, copyWithConstant<C3>)   \
  PXLI_EXPORT(pxliCopyConstBorder_##type##_C4R, copyWithConstant<C4>)   \
  PXLI_EXPORT(pxliCopyConstBorder_##type##_AC4R, copyWithConstant<AC4>) \
  PXLI_C1_C3_C4_AC4(EXPORT, type)
EXPORT_TYPE(8u)
EXPORT_TYPE(16u)
EXPORT_TYPE(16s)
EXPORT_TYPE(32s)
EXPORT_TYPE(32f)
#undef EXPORT
#undef EXPORT_TYPE

PXLI_EXPORT(pxliCopyWrapBorder_32s_C1R, copyAndSurround<C1, Wrap>)
PXLI_EXPORT(pxliCopyWrapBorder_32f_C1R, copyAndSurround<C1, Wrap>)
PXLI_EXPORT(pxliCopyWrapBorder_32s_C1IR, surround<C1, Wrap>)
PXLI_EXPORT(pxliCopyWrapBorder_32f_C1IR, surround<C1, Wrap>)

}  // namespace
}  // namespace pxli
