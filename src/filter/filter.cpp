// Convolution with rectangles, rows and columns of taps.
#include "pxli/filter/filter.h"

#include "filter/call.h"
#include "filter/integer_kernel.h"
#include "frame/export.h"
#include "frame/pixel.h"

namespace pxli {
namespace {

// Orders of additions in columns. Each group is summed by itself.

template <class GroupSize>
struct InGroups {
  static constexpr bool someTogether = true;
  template <class Put>
  void operator()(PxliRoiSize size, Put put) const {
    // GroupSize gets the first row not yet taken and the number of rows left, and must answer at
    // least 1, or the loop would never end. Only column 0 is visited, so this order suits kernels
    // that are one column wide.
    for (int first = 0; first < size.height;) {
      const int count = GroupSize()(first, size.height - first);
      // The last argument counts down to 1 at the end of its group. A column of 10 taps in groups
      // of Eight gives 8 to 1, then 2 and 1.
      for (int i = 0; i < count; ++i) put(0, first + i, count - i);
      first += count;
    }
  }
};

struct Eight {
  int operator()(int, int rest) const { return std::min(rest, 8); }
};

// The first three, then four at a time, then two that are left, then one.
struct Pass {
  // Ten rows are split as 3, 4, 2, 1 and nine as 3, 4, 2. The minimum keeps short columns right:
  // with two rows in all, the first group has two rows rather than three.
  int operator()(int first, int rest) const {
    const int pass = first == 0 ? 3 : rest >= 4 ? 4 : 2;
    return std::min(rest, pass);
  }
};

struct OddRowsTogether {
  static constexpr bool someTogether = true;
  template <class Put>
  void operator()(PxliRoiSize size, Put put) const {
    // A column is handed to OddTogether as if it were a row, with width and height exchanged. The
    // lambda exchanges the coordinates again, so put still gets x before y.
    OddTogether()({size.height, size.width}, [put](int y, int x, int together) { put(x, y, together); });
  }
};

// dst = sums, without prepared rows: for images of the type of the sums, with rows of at least one block. Not in place,
// as the last two blocks of a row may overlap.
template <class Arithmetic, Layout layout, class F, class K>
PxlResult sumFromImageToImage(const FilterCall<layout, F, F, K>& call) {
  constexpr ptrdiff_t N = sumsAtOnce<Arithmetic>, C = channels(layout);
  // The taps are prepared for the step of the source, so they fit images of this step and this
  // channel count only. They test as false if their memory could not be had.
  const KernelTaps<Arithmetic> taps(call.kernel, C, call.srcStep);
  if (!taps) return pxlErrNoMem;
  const auto src = neighbourhoodOf<layout>(Image(call.src, call.srcStep), call.kernel.centre());
  const Image dst(call.dst, call.dstStep);
  // Lengths are in elements, not pixels. With N = 8, seven pixels of three channels make n = 21
  // and whole = 16.
  const ptrdiff_t n = call.size.width * C, whole = n - n % N;
  for (ptrdiff_t y = 0; y < call.size.height; ++y) {
    taps.sumRow(src.row(y), dst.row(y), whole);
    // The rest is summed as one full block that ends with the row. In the example it covers
    // elements 13 to 20 and writes 13 to 15 a second time, with the same values. With n below N it
    // would begin before the row.
    if (whole < n) taps.sumRow(src.row(y) + n - N, dst.row(y) + n - N, N);
  }
  return pxlOk;
}

// What the families make of a kernel.

struct IntegerSums {
  template <class Call>
  static PxlResult run(const Call& call, int divisor) {
    if (PxlResult error = call.check(divisor)) return error;
    // withIntegers8u hands the lambda the arithmetic for this kernel. It comes as a type of its
    // own, hence the generic lambda.
    return withIntegers8u(call.kernel,
                          [&](auto integers) { return call.convolve(integers, scaleSums<Pxl8u>(divisor)); });
  }
};

// 16s images of one channel: as above, if the kernel is one of at least three columns and keeps the sums within 32
// bits. Otherwise the quotient is exact.
struct IntegerSums16s {
  template <class Call>
  static PxlResult run(const Call& call, int divisor) {
    if (PxlResult error = call.check(divisor)) return error;
    const auto divide = divideSums<Pxl16s>(static_cast<float>(divisor), roundNearest);
    // This test has to come before both uses of IntegerPairs. Doubles hold integers exactly up to
    // 2^53, so they take the kernels whose sums may leave 32 bits.
    if (!fitsInt32(call.kernel)) return call.convolve(Floats<double>(), divide);
    if (call.kernel.size.width < 3) return call.convolve(IntegerPairs(), divide);
    return call.convolve(IntegerPairs(), scaleSums<Pxl16s>(divisor));
  }
};

// Sums in floating point. A divisor goes into the taps. Integer results are rounded to the nearest, or as the control
// register says.
template <class F, class Order, bool asRegisterSays = false>
struct FloatSums {
  template <Layout layout, class S, class D, class K>
  static PxlResult run(FilterCall<layout, S, D, K> call, int divisor) {
    // The call is taken by value because its kernel is changed below. The divisor is checked
    // before it is divided by; the other arguments are checked in the run that follows, so faults
    // of the kernel are reported first.
    if (PxlResult error = call.checkKernel(divisor)) return error;
    call.kernel.factor = 1 / static_cast<float>(divisor);
    return run(call);
  }

  template <Layout layout, class S, class D, class K>
  static PxlResult run(const FilterCall<layout, S, D, K>& call) {
    using Arithmetic = Floats<F, Order>;
    if (PxlResult error = call.check()) return error;
    // Sums that already have the type of the destination need no rounding, and may be written
    // straight into the image.
    if constexpr (std::is_same_v<D, F>) {
      // The direct path writes each row as one unbroken run of elements, so AC4 keeps to convolve.
      if constexpr (layout != AC4) {
        // The product is taken in 64 bits: 2^30 pixels of four channels would overflow an int.
        const bool fillsBlock = int64_t{call.size.width} * channels(layout) >= sumsAtOnce<Arithmetic>;
        if (fillsBlock && call.src != call.dst) return sumFromImageToImage<Arithmetic>(call);
      }
      // A finishing step is given a callback and passes it the operation for the sums. Same leaves
      // them as they are.
      return call.convolve(Arithmetic(), [](auto map) { map(Same()); });
    } else if constexpr (asRegisterSays) {
      return call.convolve(Arithmetic(), roundSumsAsRegisterSays<D>());
    } else {
      return call.convolve(Arithmetic(), roundSums<D>(roundNearest));
    }
  }

  // The work buffer of a 64f filter has no use.
  template <class Call>
  static PxlResult run(const Call& call, Pxl8u*) {
    // A pointer as second argument selects this overload, an int the one with a divisor. The
    // buffer is not looked at, so a null one passes.
    return run(call);
  }
};

// The exported shapes.

template <Layout layout, class Sums, class S, class D, class K, class... More>
PxlResult filter(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize dstRoiSize, const K* kernel,
                 PxliRoiSize kernelSize, PxliOffset anchor, More... more) {
  const FilterCall<layout, S, D, K> call = {src, srcStep, dst, dstStep, dstRoiSize, {kernelSize, anchor, kernel}};
  // What follows the anchor, be it nothing, a divisor or a work buffer, selects the overload of
  // run.
  return Sums::run(call, more...);
}

template <Layout layout, class Sums, class S, class D, class K, class... More>
PxlResult filterRow(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize dstRoiSize, const K* kernel,
                    int kernelSize, int xAnchor, More... more) {
  // A row is a rectangle of height 1 with its anchor in row 0, so it shares all checks and sums
  // with the rectangles.
  return filter<layout, Sums>(src, srcStep, dst, dstStep, dstRoiSize, kernel, PxliRoiSize{kernelSize, 1},
                              PxliOffset{xAnchor, 0}, more...);
}

template <Layout layout, class Sums, class S, class D, class K, class... More>
PxlResult filterColumn(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize dstRoiSize, const K* kernel,
                       int kernelSize, int yAnchor, More... more) {
  // For C3 and C4 a bad width is reported ahead of every other error, even a null pointer. The
  // other layouts keep the order of the checks in filter.
  if (PxlResult error = layout == C3 || layout == C4 ? checkWidth(dstRoiSize) : pxlOk) return error;
  return filter<layout, Sums>(src, srcStep, dst, dstStep, dstRoiSize, kernel, PxliRoiSize{1, kernelSize},
                              PxliOffset{0, yAnchor}, more...);
}

PxlResult getBufferSize(PxliRoiSize kernelSize, int dstWidth, int* size) {
  // The arguments are checked although the answer is 0 for all of them. The height of 1 only
  // completes the size whose width is tested.
  if (PxlResult error = firstError(checkPointers(size), checkSize(kernelSize), checkWidth({dstWidth, 1}))) return error;
  *size = 0;
  return pxlOk;
}

using InTurn32f = FloatSums<float, InTurn>;
using InTurn64f = FloatSums<double, InTurn>;
using OddTogether32f = FloatSums<float, OddTogether>;
using Row32f = FloatSums<float, InTurn, true>;
using Column16 = FloatSums<float, InGroups<Pass>, true>;
using Column32f = FloatSums<float, InGroups<Eight>>;
using Column64f = FloatSums<double, OddRowsTogether>;

// The types of source, destination and kernel are not given here; they are left to be deduced.
// EXPORT(pxliFilter_8u, filter, IntegerSums, C1) defines pxliFilter_8u_C1R.
#define EXPORT(name, shape, sums, layout) PXLI_EXPORT(name##_##layout##R, shape<layout, sums>)
// Images of one channel may use another family than those of several. AC4 is not covered and needs
// a line of its own, as for pxliFilter_16s.
#define EXPORT_C1_C3_C4(name, shape, one, several) \
  EXPORT(name, shape, one, C1) EXPORT(name, shape, several, C3) EXPORT(name, shape, several, C4)

PXLI_C1_C3_C4_AC4(EXPORT, pxliFilter_8u, filter, IntegerSums)
EXPORT_C1_C3_C4(pxliFilter_16s, filter, IntegerSums16s, InTurn32f)
EXPORT(pxliFilter_16s, filter, InTurn32f, AC4)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilter_16u, filter, InTurn32f)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilter_32f, filter, InTurn32f)
EXPORT(pxliFilter_64f, filter, InTurn64f, C1)
PXLI_EXPORT(pxliFilterGetBufSize_64f_C1R, getBufferSize)

PXLI_C1_C3_C4_AC4(EXPORT, pxliFilter32f_8u, filter, InTurn32f)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilter32f_16s, filter, InTurn32f)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilter32f_16u, filter, InTurn32f)
EXPORT_C1_C3_C4(pxliFilter32f_8u16s, filter, InTurn32f, InTurn32f)
EXPORT_C1_C3_C4(pxliFilter32f_8s, filter, OddTogether32f, InTurn32f)
EXPORT_C1_C3_C4(pxliFilter32f_8s16s, filter, OddTogether32f, InTurn32f)
EXPORT_C1_C3_C4(pxliFilter32f_32s, filter, InTurn64f, InTurn64f)

PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterRow_8u, filterRow, IntegerSums)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterRow_16s, filterRow, Row32f)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterRow_16u, filterRow, Row32f)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterRow_32f, filterRow, InTurn32f)
EXPORT(pxliFilterRow_64f, filterRow, InTurn64f, C1)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterRow32f_8u, filterRow, Row32f)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterRow32f_16s, filterRow, Row32f)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterRow32f_16u, filterRow, Row32f)

PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterColumn_8u, filterColumn, IntegerSums)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterColumn_16s, filterColumn, Column16)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterColumn_16u, filterColumn, Column16)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterColumn_32f, filterColumn, Column32f)
EXPORT(pxliFilterColumn_64f, filterColumn, Column64f, C1)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterColumn32f_8u, filterColumn, InTurn32f)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterColumn32f_16s, filterColumn, Column16)
PXLI_C1_C3_C4_AC4(EXPORT, pxliFilterColumn32f_16u, filterColumn, Column16)

#undef EXPORT
#undef EXPORT_C1_C3_C4

}  // namespace
}  // namespace pxli
