// Counts of the pixels in a range, for each channel.
#include "pxli/stats/count_in_range.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "stats/exact_sums.h"

namespace pxli {
namespace {

// Counts of the elements outside their channel's range, in every lane.
template <int C, class T>
struct Outside {
  // `size` is a multiple of C, so lane i belongs to channel i % C in every block. Nothing is added
  // to the elements, hence `raised` is 0 and `sumRegion` subtracts nothing.
  static constexpr int registers = C == 3 ? 3 : 4, size = registers * lanes<T>, raised = 0;
  // Each block adds at most 1 to a lane, so a byte lane can take 255 blocks before it must be
  // emptied into the totals.
  static constexpr ptrdiff_t room = sizeof(T) == 1 ? 255 : 1 << 24;
  using Totals = std::array<uint64_t, size>;

  Wide<T, registers> lower, upper;
  Wide<Bits<T>, registers> count{};

  Outside(const T* low, const T* high) : lower(inLanes(low)), upper(inLanes(high)) {}
  static Wide<T, registers> inLanes(const T* bound) {
    T x[size];
    // A fourth channel gets the bounds 0 and 0, so `bound` needs no more than three entries.
    for (int i = 0; i < size; ++i) x[i] = i % C < 3 ? bound[i % C] : T{0};
    return load<size>(x);
  }

  void add(int k, Vec<Bits<T>> valid, Vec<T> x) {
    if constexpr (std::is_integral_v<T>) {
      // x - lower > upper - lower, all moved to where signed bytes compare like unsigned ones
      const auto bytes = [](Vec<T> v) { return as<int8_t>(v - uint8_t{128}); };
      // One comparison tests both bounds, given lower <= upper. For the range 10 to 20, x = 5
      // wraps to 251, which exceeds 10 and is outside; x = 15 gives 5 and is inside.
      valid &= as<uint8_t>(bytes(x - lower.v[k]) > bytes(upper.v[k] - lower.v[k]));
    } else {
      // A lower bound that is NaN does not limit.
      valid &= as<uint32_t>((x < lower.v[k]) | ~(x <= upper.v[k]));
    }
    // A lane that is outside holds all ones, which is -1, so subtracting it adds 1.
    count.v[k] -= valid;
  }
  void addTo(Totals& totals) const {
    Bits<T> x[size];
    store(x, count);
    for (int i = 0; i < size; ++i) totals[i] += x[i];
  }
};

template <Layout layout, class T>
PxlResult countInRange(const T* src, int srcStep, PxliRoiSize roiSize, int* count, const T* lower, const T* upper) {
  if (PxlResult error = firstError(checkPointers(src, count, lower, upper), checkSteps(srcStep), checkSize(roiSize))) {
    return error;
  }
  for (int c = 0; c < colourCount(layout); ++c) {
    // Also a precondition of the wrapping comparison for integers. A NaN bound passes, since the
    // comparison is false.
    if (lower[c] > upper[c]) return pxlErrRange;
  }
  const auto outside =
      sumRegion<channels(layout)>(roiSize, Outside<channels(layout), T>(lower, upper), Image(src, srcStep));
  for (int c = 0; c < colourCount(layout); ++c) {
    // The product is taken in 64 bits. For 640 x 480 pixels with 1200 outside, the count is 307200
    // - 1200 = 306000.
    count[c] = static_cast<int>(int64_t{roiSize.width} * roiSize.height - outside[c]);
  }
  return pxlOk;
}

template <class T>
PxlResult countInRange(const T* src, int srcStep, PxliRoiSize roiSize, int* count, T lower, T upper) {
  return countInRange<C1>(src, srcStep, roiSize, count, &lower, &upper);
}

PXLI_EXPORT(pxliCountInRange_8u_C1R, countInRange)
PXLI_EXPORT(pxliCountInRange_8u_C3R, countInRange<C3>)
PXLI_EXPORT(pxliCountInRange_8u_AC4R, countInRange<AC4>)
PXLI_EXPORT(pxliCountInRange_32f_C1R, countInRange)
PXLI_EXPORT(pxliCountInRange_32f_C3R, countInRange<C3>)
PXLI_EXPORT(pxliCountInRange_32f_AC4R, countInRange<AC4>)

}  // namespace
}  // namespace pxli
