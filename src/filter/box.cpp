// Box means where the neighbourhood of the region lies in memory. BoxFilter::filter picks how they are rounded.
#include "filter/box.h"

#include <cmath>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/memory.h"
#include "frame/pixel.h"
#include "pxli/filter/box.h"

namespace pxli {
namespace {

// Means of 8u to the nearest, under up to 8100 pixels: the reciprocal has twelve bits and is rounded up.
ByFixedPoint nearest8u(PxliRoiSize mask) {
  const auto reciprocal = static_cast<uint32_t>(std::llrint(double{reciprocalOf(mask)} * UINT32_MAX));
  const int zeros = std::countl_zero(reciprocal), shift = zeros + 12;
  return {(reciprocal << zeros >> 20) + 1, 1u << (shift - 1), shift};
}
// Down, under up to 25 pixels.
ByFixedPoint down8u(PxliRoiSize mask) { return {(1 << 18) / static_cast<uint32_t>(areaOf(mask)) + 1, 0, 18}; }
// Down, under more than 8100. What is added outweighs the rounding of the reciprocal, if that is to nearest.
Vec<int32_t> downLarge8u(Vec<float> mean) { return truncate(mean + 9e-6f); }

// 16s pixels are summed as numbers from 0 on, so that their means are rounded alike on both sides of 0.
template <class T>
constexpr int raise = std::is_same_v<T, int16_t> ? 32768 : 0;
template <class T>
Vec<int32_t> nearest(Vec<float> mean) {
  return toInt(mean) - raise<T>;
}
// Down or toward zero, under up to 49 pixels. What is added outweighs all rounding, whatever the caller's mode, but not
// the distance to the next mean.
Vec<int32_t> down16s(Vec<float> mean) { return truncate(mean + 0.01f) - raise<int16_t>; }
Vec<int32_t> towardZero16s(Vec<float> mean) { return truncate(awayFromZero(mean - raise<int16_t>, 0.01f)); }

// Float sums run along the rows. Only windows of 7 x 7 pixels of one channel and of 3 x 3 pixels of four are added up
// each by itself, the former pixel by pixel, the latter row by row.
template <int side>
struct Square {
  ptrdiff_t n;  // elements of a row
  const float* rows[side] = {};

  void enter(const float* row) {
    std::copy(rows + 1, rows + side, rows);
    rows[side - 1] = row;
  }
  void move(const float* entering, const float*) { enter(entering); }
};

template <Layout layout, int side, class Mean>
void writeMeans(const Square<side>& window, float* dst, const Mean& mean) {
  mapBlocks<16>(window.n, dst, [&](auto load) {
    const auto add = [&](Wide<float, 4> sum, const float* row, int x) {
      for (; x < side; ++x) sum = each(std::plus(), sum, load(row + x * channels(layout)));
      return sum;
    };
    Wide<float, 4> sum = add(load(window.rows[0]), window.rows[0], 1);
    for (int y = 1; y < side; ++y) {
      const float* row = window.rows[y];
      sum = side == 7 ? add(sum, row, 0) : each(std::plus(), sum, add(load(row), row, 1));
    }
    return each(mean, sum);
  });
}

// The rows of a destination. In place, a finished row waits until the window has left the one that it overwrites and
// the next one: the neighbourhood of a region as wide as its image begins in the row above.
template <Layout layout, class T>
class Destination {
 public:
  Destination(Image<T> image, PxliRoiSize size) : image_(image), size_(size) {}

  // False without memory for the rows that wait.
  bool wait(int anchorY) {
    rows_ = std::min(anchorY, size_.height - 2) + 2;
    waiting_ = allocElems<T>(int64_t{rows_} * rowLength());
    return waiting_ != nullptr;
  }

  T* operator()(ptrdiff_t y) const {
    if (!waiting_) return image_.row(y);
    if (y >= rows_) write(y - rows_);
    return waitingRow(y);
  }

  void finish() const {
    if (!waiting_) return;
    for (ptrdiff_t y = size_.height - rows_; y < size_.height; ++y) write(y);
  }

 private:
  ptrdiff_t rowLength() const { return ptrdiff_t{size_.width} * channels(layout); }
  T* waitingRow(ptrdiff_t y) const { return waiting_.get() + y % rows_ * rowLength(); }
  void write(ptrdiff_t y) const {
    copyRegion<layout>({size_.width, 1}, Image<const T>(waitingRow(y), 0), Image(image_.row(y), 0));
  }

  Image<T> image_;
  PxliRoiSize size_;
  ptrdiff_t rows_ = 0;
  Memory<T> waiting_;
};

template <Layout layout, class T>
struct BoxFilter {
  Image<const T> src;  // from the first pixel of the neighbourhood on
  const Destination<layout, T>& dst;
  PxliRoiSize size, mask;

  PxlResult filter() const {
    const int side = mask.width == mask.height ? mask.width : 0;
    if constexpr (std::is_same_v<T, float>) {
      const ByReciprocal<float, Same{}> mean(mask);
      if constexpr (layout == C1) {
        if (side == 7) return moveWindow(Square<7>{size.width}, mean);
      } else if constexpr (layout == C4) {
        if (side == 3) return moveWindow(Square<3>{ptrdiff_t{size.width} * 4}, mean);
      }
      return addColumns<float>(mean);
    } else if constexpr (std::is_same_v<T, uint8_t>) {
      if (side == 3 || (side == 5 && layout == C4)) return addIntegers(down8u(mask));
      if (areaOf(mask) <= 8100) return addIntegers(nearest8u(mask));
      return withRoundToNearest([this] { return addExactly(ByReciprocal<T, downLarge8u>(mask)); });
    } else {
      if constexpr (std::is_same_v<T, int16_t>) {
        if (side == 7 && layout == C1) return addExactly(ByReciprocal<T, towardZero16s>(mask));
        if ((side == 3 || side == 5) && layout == C4) return addExactly(ByReciprocal<T, down16s>(mask));
      }
      return addExactly(ByReciprocal<T, nearest<T>>(mask));
    }
  }

 private:
  // A double holds what is too much for 32 bits.
  template <class Mean>
  PxlResult addExactly(const Mean& mean) const {
    const bool fits = areaOf(mask) <= INT32_MAX / std::numeric_limits<std::make_unsigned_t<T>>::max();
    return fits ? addIntegers(mean) : addColumns<double>(mean);
  }

  template <class Mean>
  PxlResult addIntegers(const Mean& mean) const {
    if constexpr (std::is_same_v<T, uint8_t>) {
      if (mask.height <= maxHeightOfBytes) return addColumns<int16_t>(mean);
    }
    return addColumns<int32_t>(mean);
  }

  template <class Sum, class Mean>
  PxlResult addColumns(const Mean& mean) const {
    constexpr int C = channels(layout);
    const auto room = allocElems<Sum>((int64_t{size.width} + mask.width - 1) * C + 4);
    if (!room) return pxlErrNoMem;
    using Window = ColumnSums<C, Sum, C == 1 ? addInBlocks<C, Sum, Sum> : addInTurn<C, Sum, Sum>>;
    return moveWindow(Window(size, mask, room.get(), Sum{raise<T>} * mask.height), mean);
  }

  template <class Window, class Mean>
  PxlResult moveWindow(const Window& window, const Mean& mean) const {
    const auto row = [this](ptrdiff_t y, int) { return src.row(y); };
    filterBox<layout>(
        size, mask.height, window, mean, row, [this](ptrdiff_t y) { return dst(y); }, [](Window&) {});
    dst.finish();
    return pxlOk;
  }
};

template <Layout layout, class T>
PxlResult filter(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                 PxliOffset anchor) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSteps(srcStep, dstStep), checkSize(roiSize),
                                   checkMask(maskSize), checkAnchor(maskSize, anchor)))
    return error;
  const bool inPlace = src == dst;
  Destination<layout, T> to(Image(dst, dstStep), roiSize);
  if (inPlace && !to.wait(anchor.y)) return pxlErrNoMem;
  const Image from(src, inPlace ? dstStep : srcStep);
  return BoxFilter<layout, T>{neighbourhoodOf<layout>(from, anchor), to, roiSize, maskSize}.filter();
}

// The sums of a row's windows, one after another.
class RowSums {
 public:
  RowSums(const double* row, int mask) : first_(row), last_(row + mask - 1), sum_(addUp(row, mask - 1)) {}

  double next() {
    const double sum = sum_ + getElement(last_++);
    sum_ = sum - getElement(first_++);
    return sum;
  }

 private:
  static double addUp(const double* row, ptrdiff_t n) {
    if (n == 0) return 0;
    const auto x = [row](ptrdiff_t i) { return getElement(row + i); };
    double sum = x(0);
    ptrdiff_t i = 1;
    if (n >= 10) {
      double part[8] = {x(0) + x(1)};
      for (i = 2; i <= n - 8; i += 8) {
        for (int k = 0; k < 8; ++k) part[k] += x(i + k);
      }
      sum = ((part[0] + part[2]) + (part[4] + part[6])) + ((part[1] + part[3]) + (part[5] + part[7]));
    }
    for (; i < n; ++i) sum += x(i);
    return sum;
  }

  const double *first_, *last_;
  double sum_;
};

// The last row of the destination holds the sums of the windows without their last rows until its own turn comes.
PxlResult filter64f(const double* src, int srcStep, double* dst, int dstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                    PxliOffset anchor) {
  const int64_t reach = int64_t{roiSize.width} + maskSize.width - 1;
  const bool reachOverRows = srcStep >= reach * 8 && dstStep >= int64_t{roiSize.width} * 8;
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize), checkSize(maskSize),
                                   require(reachOverRows, pxlErrStep)))
    return error;
  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  const auto sums = [&](ptrdiff_t y) { return RowSums(from.row(y - anchor.y) - anchor.x, maskSize.width); };
  const double reciprocal = 1.0 / (static_cast<double>(maskSize.width) * maskSize.height);
  const ptrdiff_t width = roiSize.width, last = roiSize.height - 1, below = maskSize.height - 1;
  if (below == 0) {
    for (ptrdiff_t y = 0; y <= last; ++y) {
      RowSums row = sums(y);
      for (ptrdiff_t x = 0; x < width; ++x) putElement(to.row(y) + x, reciprocal * row.next());
    }
    return pxlOk;
  }
  double* above = to.row(last);
  for (ptrdiff_t y = 0; y < below; ++y) {
    RowSums row = sums(y);
    for (ptrdiff_t x = 0; x < width; ++x)
      putElement(above + x, y == 0 ? row.next() : getElement(above + x) + row.next());
  }
  for (ptrdiff_t y = 0; y <= last; ++y) {
    RowSums leaving = sums(y), entering = sums(y + below);
    double* means = to.row(y);
    for (ptrdiff_t x = 0; x < width; ++x) {
      const double sum = getElement(above + x) + entering.next();
      putElement(above + x, sum - leaving.next());
      putElement(means + x, sum * reciprocal);
    }
  }
  return pxlOk;
}

#define EXPORT(type, layout) PXLI_EXPORT_R_IR(pxliFilterBox_##type##_##layout, , filter<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
PXLI_EXPORT(pxliFilterBox_64f_C1R, filter64f)
#undef EXPORT

}  // namespace
}  // namespace pxli
