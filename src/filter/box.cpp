// Box means where the neighbourhood of the region lies in memory.
//
// How a mean is rounded depends on the pixel type, the layout and the size of the mask.
#include "filter/box.h"

#include <cmath>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/memory.h"
#include "pxli/filter/box.h"

namespace pxli {
namespace {

constexpr bool isSquare(PxliRoiSize mask, int side) { return mask.width == side && mask.height == side; }

// Means of 8u for areas up to 8100: the reciprocal has twelve bits and is rounded up.
constexpr int maxAreaOfFixedPoint = 8100;
ByFixedPoint fixedPointOf(Layout layout, PxliRoiSize mask) {
  // These means are rounded down.
  if (isSquare(mask, 3)) return {29128, 0, 18};
  if (isSquare(mask, 5) && layout == C4) return {10486, 0, 18};
  const auto reciprocal = static_cast<uint32_t>(std::llrint(double{reciprocalOf(mask)} * UINT32_MAX));
  const int zeros = std::countl_zero(reciprocal), shift = zeros + 12;
  return {(reciprocal << zeros >> 20) + 1, 1u << (shift - 1), shift};
}

struct Nearest {
  Vec<int32_t> operator()(Vec<float> mean) const { return toInt(mean); }
};

// Float sums run along the rows. Only windows of 7 x 7 pixels of one channel, and of 3 x 3 pixels of four, are added up
// each by itself.

struct SquareOf7 {
  ptrdiff_t width;
  const float* rows[7] = {};

  void enter(const float* row) {
    std::copy(rows + 1, rows + 7, rows);
    rows[6] = row;
  }
  void move(const float* entering, const float*) { enter(entering); }
};

template <Layout layout, class Mean>
void writeMeans(const SquareOf7& window, float* dst, const Mean& mean) {
  mapBlocks<16>(window.width, dst, [&](auto load) {
    Wide<float, 4> sum = load(window.rows[0]);
    for (int i = 0; i < 7; ++i) {
      for (int j = i == 0; j < 7; ++j) sum = each(std::plus(), sum, load(window.rows[i] + j));
    }
    return each(mean, sum);
  });
}

struct SquareOf3 {
  static constexpr auto add = [](Vec<float> x, Vec<float> y, Vec<float> z) { return x + y + z; };
  ptrdiff_t n;
  float* sums[3];  // of three pixels side by side, in the rows under the window

  void enter(const float* row) {
    using Pixels = rows::Pointer<const float>;
    std::rotate(sums, sums + 1, sums + 3);
    mapRow(n, sums[2], add, Pixels{row}, Pixels{row + 4}, Pixels{row + 8});
  }
  void move(const float* entering, const float*) { enter(entering); }
};

template <Layout layout, class Mean>
void writeMeans(const SquareOf3& window, float* dst, const Mean& mean) {
  const auto sums = [&](int row) { return rows::Pointer<const float>{window.sums[row]}; };
  const auto meanOf = [mean](auto x, auto y, auto z) { return mean(SquareOf3::add(x, y, z)); };
  mapRow(window.n, dst, meanOf, sums(0), sums(1), sums(2));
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
    if constexpr (std::is_same_v<T, float>) {
      const ByReciprocal<float, Nearest> mean{reciprocalOf(mask), {}};
      if constexpr (layout == C1) {
        if (isSquare(mask, 7)) return moveWindow(SquareOf7{size.width}, mean);
      } else if constexpr (layout == C4) {
        if (isSquare(mask, 3)) {
          const auto room = allocElems<float>(int64_t{size.width} * 12);
          if (!room) return pxlErrNoMem;
          const ptrdiff_t n = ptrdiff_t{size.width} * 4;
          return moveWindow(SquareOf3{n, {room.get(), room.get() + n, room.get() + 2 * n}}, mean);
        }
      }
      return addColumns<float>(mean);
    } else if constexpr (std::is_same_v<T, uint8_t>) {
      if (areaOf(mask) <= maxAreaOfFixedPoint) return addIntegers(fixedPointOf(layout, mask));
      if (areaOf(mask) <= ByHalves::maxArea) return addIntegers(ByHalves(mask, 1));
      return addExactly(ByReciprocal<uint8_t, Truncate<false>>{reciprocalOf(mask), {9e-6f}});
    } else if constexpr (std::is_same_v<T, uint16_t>) {
      return addExactly(ByReciprocal<uint16_t, Nearest>{reciprocalOf(mask), {}});
    } else {
      const float reciprocal = reciprocalOf(mask);
      if constexpr (layout == C1) {
        if (isSquare(mask, 7)) return addExactly(ByReciprocal<int16_t, Truncate<true>>{reciprocal, {0}});
      } else if constexpr (layout == C4) {
        if (isSquare(mask, 3) || isSquare(mask, 5))
          return addExactly(ByReciprocal<int16_t, AboveLowest<Truncate<false>>>{reciprocal, {0}});
      }
      return addExactly(ByReciprocal<int16_t, AboveLowest<Nearest>>{reciprocal, {}});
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
    return moveWindow(ColumnSums<C, Sum>(size, mask, room.get(), 0, 0, Sum{startOf<Mean>} * mask.height), mean);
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
