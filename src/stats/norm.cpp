// Norms of an image, of the difference of two images, and of that difference relative to the second image.
#include "pxli/stats/norm.h"

#include <cmath>

#include "frame/checks.h"
#include "frame/export.h"
#include "stats/exact_sums.h"
#include "stats/extremes.h"

namespace pxli {
namespace {

// What norms are taken of. The absolute value of an integer is unsigned, so that it fits.
struct Value {
  // Takes registers as well as what they are made of; Lane<V> tells the element type.
  template <class V>
  auto operator()(V x) const {
    using T = Lane<V>;
    if constexpr (std::is_floating_point_v<T>) {
      return absolute(x);
    } else if constexpr (std::is_signed_v<T>) {
      // The negation is done unsigned, where it wraps instead of overflowing. For 16 bits, -32768
      // stays the same bit pattern, the maximum keeps it, and read as unsigned it is the right
      // 32768.
      return as<Bits<T>>(maximum(x, as<T>(-as<Bits<T>>(x))));
    } else {
      return x;
    }
  }
};
struct Difference {
  template <class V>
  auto operator()(V x, V y) const {
    if constexpr (std::is_floating_point_v<Lane<V>>) {
      return Value()(x - y);
    } else {
      // Two signed 16-bit values can be 32767 - (-32768) = 65535 apart, which only fits the
      // unsigned type. That is why measure() chooses its lanes by Bits<T>.
      return absDifference<Lane<V>>(x, y);
    }
  }
};
// Ignores the first image, so that the divisor of a relative norm can be gathered in the same pass
// as the difference.
struct Reference {
  template <class V>
  auto operator()(V, V y) const {
    return Value()(y);
  }
};

// Several of them in one pass, each with lanes of its own.
template <class... Term>
struct Terms {};

template <class Lanes, class Term, class M, class... V>
void feed(Lanes& lanes, Term term, int k, M valid, V... x) {
  // Lanes that accept both images in add() are handed them directly. For other lanes, and for
  // other terms, the term is worked out first and its single result passed on.
  if constexpr (std::is_same_v<Term, Difference> && requires { lanes.add(k, valid, x...); }) {
    lanes.add(k, valid, x...);  // takes the difference itself
  } else {
    lanes.add(k, valid, term(x...));
  }
}

template <class Lanes, class... Term>
struct LanesOfTerms {
  // In the order of the Terms, on which the order of the results of measure() rests.
  Lanes of[sizeof...(Term)];

  template <class M, class... V>
  void add(int k, M valid, V... x) {
    // A fold over the comma runs from left to right, so of[i] is always fed the Term at the same
    // place.
    int i = 0;
    (feed(of[i++], Term(), k, valid, x...), ...);
  }
  // The pass may stop early only when no term can change any more; one finished term is not
  // enough.
  bool isFinal() const {
    return std::all_of(std::begin(of), std::end(of), [](const Lanes& lanes) { return lanes.isFinal(); });
  }
};

template <class Sums, class... Term>
struct SumsOfTerms : LanesOfTerms<Sums, Term...> {
  using Totals = std::array<typename Sums::Totals, sizeof...(Term)>;
  static constexpr int registers = Sums::registers;
  static constexpr ptrdiff_t room = Sums::room;

  // Each term adds to a total of its own, at the same index as its lanes.
  void addTo(Totals& totals) const {
    for (size_t i = 0; i < totals.size(); ++i) this->of[i].addTo(totals[i]);
  }
};

// A square is the product of a value with itself, so the sums of products are used again.
template <int C, class T, int R>
struct SquareSums : SumsOfProducts<C, T, R> {
  void add(int k, Vec<T> valid, Vec<T> x) { SumsOfProducts<C, T, R>::add(k, valid, x, x); }
};

// As many registers at once as leave room for the sums.
template <Norm norm, int C, class T, int terms>
struct IntegerSums {
  // Only single-channel bytes qualify: with more channels, neighbouring elements belong to
  // different channels and must not be added together.
  static constexpr bool addsNeighbours = C == 1 && sizeof(T) == 1;
  // More terms mean fewer registers of pixels at once: single-channel bytes take 4 with one term
  // and 2 with two.
  static constexpr int R = addsNeighbours ? 4 / terms : addedAtOnce<C>(norm == L2 ? 2 * terms : terms);
  using type = std::conditional_t<norm == L2, SquareSums<C, T, R>,
                                  std::conditional_t<addsNeighbours, NeighbourSums<T, R>, LaneSums<T, R>>>;
};

// In 32 bits. L2 gives the sum of the squares, here and below.
template <Norm norm, int C>
struct FloatNorms {
  static constexpr LaneOrder order = normOrder<C>;
  // Zero is neutral both for sums and for the maximum, as the terms give absolute values.
  Wide<float, order.registers> lane{};

  template <class V>
  static V join(V x, V y) {
    return norm == Inf ? maximum(x, y) : x + y;
  }
  void add(int k, Vec<uint32_t> valid, Vec<float> x) {
    // For L2 the square is added; the root is left to the callers of measure().
    const Vec<float> next = join(lane.v[k], norm == L2 ? x * x : x);
    // The zeros beside a last pixel of one channel do not clear a NaN.
    if (C == 1 && !valid[1]) {
      // Here only the first element is a pixel, so the other three sums are left untouched.
      lane.v[k][0] = next[0];
    } else {
      lane.v[k] = next;
    }
  }
  // Later pixels can still alter any float result, so the whole region has to be read.
  static bool isFinal() { return false; }

  std::array<float, C> values() const {
    float x[order.registers * 4];
    store(x, lane);
    std::array<float, C> result;
    // With four channels the lanes are the channels already. Otherwise channel c is picked out of
    // four whole pixels and joined in pairs. Float addition depends on the order, so regrouping
    // these can change the last bits of the result.
    for (int c = 0; c < C; ++c) {
      const auto at = [&](int pair) { return x[normPairs[c][pair] * C + c]; };
      result[c] = C == 4 ? x[c] : join(join(at(0), at(1)), join(at(2), at(3)));
    }
    return result;
  }
};

// The norms of each term, one after the other, each of all channels.
template <Norm norm, int C, class... Term, class T, class... More>
auto measure(Terms<Term...>, PxliRoiSize size, const Image<const T>& src, const More&... more) {
  // With three channels and two terms, the first term fills entries 0 to 2 and the second 3 to 5.
  std::array<double, C * sizeof...(Term)> result;
  auto to = result.begin();
  if constexpr (std::is_integral_v<T> && norm != Inf) {
    using Sums = typename IntegerSums<norm, C, Bits<T>, sizeof...(Term)>::type;
    for (const auto& totals : totalsOfRegion<C>(size, SumsOfTerms<Sums, Term...>(), src, more...)) {
      to = std::ranges::copy(sumOfChannels<C>(totals), to).out;
    }
  } else if constexpr (std::is_integral_v<T> && std::is_signed_v<T> && sizeof...(more) == 0) {
    // Faster than the extreme of all absolute values.
    using Lowest = Extremes<Min, C, T, 2>;
    using Highest = Extremes<Max, C, T, 2>;
    // The largest absolute value lies at one of the two ends: a lowest value of -32768 and a
    // highest of 5 give 32768. The comparison is made in double, where negating the lowest integer
    // cannot overflow.
    Searches<Lowest, Highest> found;
    takeRegion<found.order, C>(found, size, src);
    std::ranges::transform(found.Lowest::values(), found.Highest::values(), to,
                           [](double low, double high) { return std::max(std::abs(low), std::abs(high)); });
  } else {
    using Lanes = std::conditional_t<std::is_integral_v<T>, Extremes<Max, C, Bits<T>>, FloatNorms<norm, C>>;
    // Serves the maximum of unsigned values and of integer differences, and all three norms of
    // floats.
    LanesOfTerms<Lanes, Term...> lanes;
    takeRegion<Lanes::order, C>(lanes, size, src, more...);
    for (const Lanes& term : lanes.of) to = std::ranges::copy(term.values(), to).out;
  }
  return result;
}

// The norms of one image or of the difference of two, in 64 bits.
template <Norm norm, Layout layout, TotalOrder order, class... Floats>
auto measureAccurately(PxliRoiSize size, const Floats&... src) {
  // There may be several partial sums for each channel, laid out in turn: with three channels,
  // total[4] belongs to channel 1. They are put together after the last row.
  double total[order.totals] = {};
  for (int y = 0; y < size.height; ++y) {
    addRow<order>(total, ptrdiff_t{size.width} * channels(layout), [... row = src.row(y)](ptrdiff_t i) {
      // With one image the fold is just its value, with two it is their difference. The elements
      // become double before the subtraction, so it is not rounded to float.
      const double x = std::abs((double{getElement(row + i)} - ...));
      return norm == L2 ? x * x : x;
    });
  }
  std::array<double, channels(layout)> result{};
  for (int i = 0; i < order.totals; ++i) result[i % channels(layout)] += total[i];
  return result;
}

// Decides which error is reported when both the size and a step are wrong: the step for Pxl16u,
// the size for the other types.
template <class T, class... Step>
PxlResult checkShape(PxliRoiSize size, Step... step) {
  return std::is_same_v<T, Pxl16u> ? firstError(checkSteps(step...), checkSize(size))
                                   : firstError(checkSize(size), checkSteps(step...));
}

template <Norm norm, Layout layout, TotalOrder accurateOrder, class Term, class T, class... More>
PxlResult storeNorms(Pxl64f* value, bool accurate, PxliRoiSize size, const Image<const T>& src, const More&... more) {
  const auto store = [value](const auto& measured) {
    // measure() and measureAccurately() return sums of squares for L2, so the root is due here.
    // Only colourCount(layout) entries are written, though all stored channels were measured.
    for (int c = 0; c < colourCount(layout); ++c) value[c] = norm == L2 ? std::sqrt(measured[c]) : measured[c];
    return pxlOk;
  };
  // Integers have a single way of being measured, so `accurate` matters for floats only.
  if constexpr (std::is_floating_point_v<T>) {
    if (accurate) return store(measureAccurately<norm, layout, accurateOrder>(size, src, more...));
  }
  return store(measure<norm, channels(layout)>(Terms<Term>(), size, src, more...));
}

template <Norm norm, Layout layout, class T, class... Hint>
PxlResult normOfImage(const T* src, int srcStep, PxliRoiSize roiSize, Pxl64f* value, Hint... hint) {
  // These look at the step even before the pointers.
  if (norm == L1 && std::is_same_v<T, Pxl16u> && srcStep < 1) return pxlErrStep;
  if (PxlResult error = firstError(checkPointers(src, value), checkShape<T>(roiSize, srcStep))) return error;
  // For functions without a hint the fold over the empty pack is false, which selects the faster
  // way.
  return storeNorms<norm, layout, valueOrder<norm, layout>, Value>(value, (... || (hint == hintAccurate)), roiSize,
                                                                   Image(src, srcStep));
}

template <Norm norm, Layout layout, class T, class... Hint>
PxlResult normOfDifference(const T* src1, int src1Step, const T* src2, int src2Step, PxliRoiSize roiSize, Pxl64f* value,
                           Hint... hint) {
  if (PxlResult error = firstError(checkPointers(src1, src2, value), checkShape<T>(roiSize, src1Step, src2Step))) {
    return error;
  }
  // The images are passed in this order as the minuend and the subtrahend, but the absolute value
  // makes the result the same for both orders.
  return storeNorms<norm, layout, differenceOrder<norm, layout>, Difference>(
      value, (... || (hint == hintAccurate)), roiSize, Image(src1, src1Step), Image(src2, src2Step));
}

template <Norm norm, Layout layout, class T, class... Hint>
PxlResult relativeNorm(const T* src1, int src1Step, const T* src2, int src2Step, PxliRoiSize roiSize, Pxl64f* value,
                       Hint... hint) {
  if (PxlResult error = firstError(checkPointers(src1, src2, value), checkShape<T>(roiSize, src1Step, src2Step))) {
    return error;
  }
  constexpr int C = channels(layout);
  const Image a(src1, src1Step), b(src2, src2Step);
  const bool accurate = (... || (hint == hintAccurate));
  // The differences take the first C entries and the reference the next C, whichever way they are
  // measured.
  std::array<double, 2 * C> measured;
  if constexpr (std::is_floating_point_v<T>) {
    if (accurate) {
      // The accurate way reads the second image twice, once for the difference and once by itself,
      // as the two sums have orders of their own.
      std::ranges::copy(measureAccurately<norm, layout, dividendOrder<norm, layout>>(roiSize, a, b), measured.begin());
      std::ranges::copy(measureAccurately<norm, layout, divisorOrder<norm, layout>>(roiSize, b), measured.begin() + C);
    }
  }
  if (!accurate) measured = measure<norm, C>(Terms<Difference, Reference>(), roiSize, a, b);

  // An L2 norm is the root of a quotient or a quotient of roots, which may differ in the last bit.
  constexpr bool is16u = std::is_same_v<T, Pxl16u>, severalChannels = layout != C1;
  // Floats take the roots first for C3, and for the other layouts of several channels only when
  // accurate. Of the integers, 8u and 16s do so with several channels and 16u never does. One
  // channel always gets the root of the quotient.
  const bool ofRoots =
      std::is_same_v<T, Pxl32f> ? layout == C3 || (accurate && severalChannels) : severalChannels && !is16u;
  if (norm == L2 && ofRoots) {
    for (double& v : measured) v = std::sqrt(v);
  }
  // Leaves the value alone if the roots were taken above, so that none is taken twice.
  const auto rootOf = [&](double v) { return norm == L2 && !ofRoots ? std::sqrt(v) : v; };

  const double *difference = measured.data(), *reference = difference + C;
  // Only the reported channels are searched for a zero. A single one is enough to end the call
  // with the warning, and then no channel gets a quotient.
  if (std::find(reference, reference + colourCount(layout), 0.0) != reference + colourCount(layout)) {
    // What callers find after the warning: nothing new, sums of squares, or the norms of the difference.
    if (norm == Inf && sizeof(T) == 2 && severalChannels) return pxlWarnDivByZero;
    // For 16u with several channels, L2 leaves the bare sums of squares here; in the other cases
    // rootOf() completes the norm of the difference.
    for (int c = 0; c < colourCount(layout); ++c)
      value[c] = is16u && severalChannels ? difference[c] : rootOf(difference[c]);
    return pxlWarnDivByZero;
  }
  // Sums of squares of 9 and 36 give 0.5 both ways: the root of 9 / 36, or 3 / 6 if the roots came
  // first.
  for (int c = 0; c < colourCount(layout); ++c) value[c] = rootOf(difference[c] / reference[c]);
  return pxlOk;
}

#define EXPORT(norm, type, layout)                                                        \
  PXLI_EXPORT(pxliNorm_##norm##_##type##_##layout##R, normOfImage<norm, layout>)          \
  PXLI_EXPORT(pxliNormDiff_##norm##_##type##_##layout##R, normOfDifference<norm, layout>) \
  PXLI_EXPORT(pxliNormRel_##norm##_##type##_##layout##R, relativeNorm<norm, layout>)
// Three norms by three kinds of function make nine exports for each type and layout.
#define EXPORT_NORMS(type, layout) EXPORT(Inf, type, layout) EXPORT(L1, type, layout) EXPORT(L2, type, layout)
PXLI_C1_C3_C4_AC4(EXPORT_NORMS, 8u)
PXLI_C1_C3_C4_AC4(EXPORT_NORMS, 16u)
PXLI_C1_C3_C4_AC4(EXPORT_NORMS, 16s)
PXLI_C1_C3_C4_AC4(EXPORT_NORMS, 32f)
PXLI_EXPORT(pxliNorm_Inf_32s_C1R, normOfImage<Inf, C1>)
#undef EXPORT
#undef EXPORT_NORMS

}  // namespace
}  // namespace pxli
