/*
 * Tests the norms of an image, of the difference of two images, and of that difference relative to
 * the second image: the largest absolute value, the sum, and the root of the sum of squares. For
 * random pixels, check compares each function with a model: exactly for integers, inSlots for 32f
 * sums in 32 bits, and inTotals for hintAccurate. The float models repeat the order of additions,
 * as another order would round differently. Further tests use fixed pixels for rounding, large
 * sums, divisors of 0 and the order of argument checks.
 */
#include "stats/values.h"
#include "support/layouts.h"

namespace pxli::test {
namespace {

// The macros below paste these names into those of the functions, so they must match them.
enum Norm { Inf, L1, L2 };

// The norm of some terms as the functions find it, without the root of L2: one term for each pixel of a channel.
using Terms = std::vector<std::vector<double>>;  // rows

double exactly(Norm norm, const Terms& rows) {
  uint64_t sum = 0, largest = 0;
  for (const auto& row : rows) {
    for (const double x : row) {
      // The terms are whole and never negative, so the cast loses nothing.
      const auto value = static_cast<uint64_t>(x);
      sum += norm == L2 ? value * value : value;
      largest = std::max(largest, value);
    }
  }
  return static_cast<double>(norm == Inf ? largest : sum);
}

// 32f terms in 32 bits: pixels go to four slots in turns, of four channels to one. Pixels left over at the end of a row
// go to the first slots, two at a time, and the slots beside them, which are filled up with zeros, differ by channel.
double inSlots(Norm norm, int channels, int c, const Terms& rows) {
  float slot[4] = {};
  const auto join = [norm](float x, float y) { return norm == Inf ? extremeOf(true, x, y) : x + y; };
  for (const auto& row : rows) {
    const size_t whole = row.size() / 4 * 4, rest = row.size() - whole;
    const auto take = [&](int i, double x) {
      const float term = static_cast<float>(x);
      // Both the conversion and the square are rounded to 32 bits, before anything is added.
      slot[i] = join(slot[i], norm == L2 ? term * term : term);
    };
    if (channels == 4) {
      for (const double x : row) take(0, x);
      continue;
    }
    for (size_t i = 0; i < whole; ++i) take(i % 4, row[i]);
    if (rest >= 2) {
      take(0, row[whole]);
      take(1, row[whole + 1]);
      // A zero leaves a sum alone but can replace a NaN in a maximum. In the row 1, 1, 1, NaN, 5,
      // 6 the NaN sits in slot 3, 5 and 6 go to slots 0 and 1, and the zero taken by slot 3 clears
      // the NaN, so the result is 6.
      if (channels == 1 || c < 2) take(2, 0);
      if (channels == 1) take(3, 0);
    }
    if (rest % 2 == 1) {
      take(0, row.back());
      if (channels == 3 && c == 0) take(1, 0);
    }
  }
  if (channels == 4) return slot[0];
  // The second and third of three channels join slots 3 and 1 the other way round, which makes a
  // difference to a maximum if one of them holds NaN.
  const bool lastFirst = channels == 3 && c > 0;
  return join(join(slot[0], slot[2]), lastFirst ? join(slot[3], slot[1]) : join(slot[1], slot[3]));
}

// In 64 bits: one total, or one of the even and one of the odd pixels. In whole blocks of a row the terms of a total go
// in turns to so many parts, the first of which starts from the total.
struct Order {
  // There are at most 4 parts, as inTotals has room for no more, and the second number of parts is
  // read only with two totals. A block must be a multiple of the totals, or even and odd pixels
  // would change places after the whole blocks.
  int totals, block, parts[2];
};

double inTotals(Norm norm, const Order& order, const Terms& rows) {
  double total[2] = {};
  for (const auto& row : rows) {
    const auto term = [&](size_t i) { return norm == L2 ? row[i] * row[i] : row[i]; };
    const size_t whole = row.size() / order.block * order.block;
    for (int t = 0; t < order.totals; ++t) {
      double p[4] = {total[t]};
      // With Order{2, 16, {4, 2}} the even pixels 0, 2, 4 and 6 go to parts 0 to 3 and pixel 8 to
      // part 0 again, while the odd pixels 1, 3 and 5 go to parts 0, 1 and 0.
      for (size_t i = t, k = 0; i < whole; i += order.totals, ++k) p[k % order.parts[t]] += term(i);
      total[t] = (p[0] + p[2]) + (p[1] + p[3]);
      // Pixels after the last whole block are added to the total one by one; a row shorter than a
      // block has only these.
      for (size_t i = whole + t; i < row.size(); i += order.totals) total[t] += term(i);
    }
  }
  return total[0] + total[1];
}

enum Role { OfImage, OfDifference, Dividend, Divisor };

// For L1 and L2 only. The same differences may be added in another order as a dividend than as a
// result of their own: L1 with one channel has two totals in blocks of 4 for the difference, but
// one total in blocks of 8 for the dividend.
Order accurateOrder(Norm norm, Layout layout, Role role) {
  const bool ofValues = role == OfImage || role == Divisor;
  if (layout.channels > 1) return {1, ofValues && norm == L1 && (layout.channels == 3 || layout.alpha) ? 8 : 2, {2}};
  switch (role) {
    case OfImage:
      return {2, 16, {4, 2}};
    case OfDifference:
      return norm == L1 ? Order{2, 4, {2, 2}} : Order{1, 8, {4}};
    case Dividend:
      return norm == L1 ? Order{1, 8, {4}} : Order{1, 2, {2}};
    default:
      return norm == L1 ? Order{1, 8, {2}} : Order{1, 2, {2}};
  }
}

template <class T>
T value(Norm norm) {
  // The largest value involves no sum, so extreme pixels can be used here.
  if (norm == Inf) return extremeValue<T>();
  if constexpr (std::is_floating_point_v<T>) return std::ldexp(valueOfAnySize<T>(), -30);  // whose square is finite
  return randomValue<T>();
}

void expectSame(double got, double want, const char* what, int c) {
  // An expected NaN must be met by a NaN, which == alone would refuse. Zeros of both signs count
  // as equal.
  EXPECT_TRUE(got == want || (got != got && want != want))
      << what << " of channel " << c << ": " << got << ", not " << want;
}

// The functions take `hint` where they have one.
template <class T, class... Hint>
void check(Norm norm, Layout layout, auto ofImage, auto ofDifference, auto relative, Hint... hint) {
  // Without a hint the fold over the empty pack is false, so functions that take none are checked
  // against the 32-bit model.
  const bool accurate = (... || (hint == hintAccurate)), isFloat = std::is_floating_point_v<T>;
  const int channels = layout.channels;
  forShapes([&](int width, int shift) {
    const PxliRoiSize size{width, 3};
    TestImage<T> a(width * channels, size.height, shift), b(width * channels, size.height, 0, 0);
    a.fill([norm] { return value<T>(norm); });
    b.fill([norm] { return value<T>(norm); });
    for (int i = 3; layout.alpha && i < 3 * a.width(); i += 4) {  // must not count
      // Were the fourth channel counted, these pixels would spoil the norms of a, and the zeros in
      // b would give a divisor of 0.
      a.at(i % a.width(), i / a.width()) =
          isFloat ? std::numeric_limits<T>::quiet_NaN() : std::numeric_limits<T>::max();
      b.at(i % a.width(), i / a.width()) = 0;
    }
    double image[4] = {-1, -1, -1, -1}, difference[4] = {-1, -1, -1, -1}, quotient[4] = {-1, -1, -1, -1};
    EXPECT_EQ(ofImage(a.data(), a.step(), size, image, hint...), pxlOk);
    EXPECT_EQ(ofDifference(a.data(), a.step(), b.data(), b.step(), size, difference, hint...), pxlOk);
    // Kept for later, as only the divisors measured below tell whether a warning is right.
    const PxlResult status = relative(a.data(), a.step(), b.data(), b.step(), size, quotient, hint...);

    const auto measure = [&](int c, Role role) {
      Terms rows(size.height);
      for (int y = 0; y < size.height; ++y) {
        for (int x = 0; x < width; ++x) {
          using Exact = std::conditional_t<std::is_floating_point_v<T>, float, int>;
          const Exact p = a.at(x * channels + c, y), q = b.at(x * channels + c, y);
          // A double keeps what the 32-bit difference p - q rounds off: 2^24 less -1 is 16777217
          // here, but 16777216 in float. For integers both are the same, since int holds the
          // difference of any two 16-bit values.
          const double exact = static_cast<double>(p) - static_cast<double>(q);
          rows[y].push_back(std::abs(role == OfImage   ? p
                                     : role == Divisor ? q
                                     : accurate        ? exact
                                                       : static_cast<double>(p - q)));
        }
      }
      return !isFloat   ? exactly(norm, rows)
             : accurate ? inTotals(norm, accurateOrder(norm, layout, role), rows)
                        : inSlots(norm, channels, c, rows);
    };
    const auto root = [norm](double x) { return norm == L2 ? std::sqrt(x) : x; };
    // A quotient of roots and the root of a quotient can differ in the last bit, so the formula
    // must be chosen by type, channels and hint. Inf and L1 have no root, and for them both are
    // the same.
    const bool ofRoots =
        isFloat ? channels == 3 || (accurate && channels > 1) : channels > 1 && !std::is_same_v<T, Pxl16u>;
    bool zero = false;
    // One divisor of 0 in any channel turns the status of the whole call into a warning. The
    // quotients are then skipped here and left to checkZeroReference.
    for (int c = 0; c < results(layout); ++c) zero = zero || measure(c, Divisor) == 0;
    EXPECT_EQ(status, zero ? pxlWarnDivByZero : pxlOk);
    for (int c = 0; c < results(layout); ++c) {
      const double dividend = measure(c, Dividend), divisor = measure(c, Divisor);
      expectSame(image[c], root(measure(c, OfImage)), "norm", c);
      expectSame(difference[c], root(measure(c, OfDifference)), "difference", c);
      if (!zero)
        expectSame(quotient[c], ofRoots ? root(dividend) / root(divisor) : root(dividend / divisor), "quotient", c);
    }
    // All three still hold the -1 they started with, hence -3.
    for (int c = results(layout); c < 4; ++c) EXPECT_EQ(image[c] + difference[c] + quotient[c], -3) << "was written";
  });
}

// Expands to the first five arguments of check: norm, layout and the three functions.
#define FUNCTIONS(norm, type, layout)                                                               \
  norm, layout, pxliNorm_##norm##_##type##_##layout##R, pxliNormDiff_##norm##_##type##_##layout##R, \
      pxliNormRel_##norm##_##type##_##layout##R
#define CHECK(norm, type, layout) check<Pxl##type>(FUNCTIONS(norm, type, layout))
// Apart from hintAccurate, check expects the same 32-bit result for each of these hints, 7 and -1
// included.
#define CHECK_HINTS(norm, type, layout)                                         \
  for (PxlHint hint : {int{hintNone}, int{hintFast}, int{hintAccurate}, 7, -1}) \
  check<Pxl##type>(FUNCTIONS(norm, type, layout), hint)
// CHECK is a parameter here and takes any macro with the arguments norm, type and layout.
#define NORMS(CHECK, type)       \
  FOR_LAYOUTS(CHECK, Inf, type); \
  FOR_LAYOUTS(CHECK, L1, type);  \
  FOR_LAYOUTS(CHECK, L2, type)

TEST(Norm, Integers) {
  NORMS(CHECK, 8u);
  NORMS(CHECK, 16u);
  NORMS(CHECK, 16s);
}

TEST(Norm, OrderOfFloats) {
  FOR_LAYOUTS(CHECK, Inf, 32f);
  FOR_LAYOUTS(CHECK_HINTS, L1, 32f);
  FOR_LAYOUTS(CHECK_HINTS, L2, 32f);
}

TEST(Norm, FloatExamples) {
  // From 2^24 on a float no longer counts by ones: 2^24 + 1 rounds back to 2^24.
  const float nan = std::numeric_limits<float>::quiet_NaN(), large = 1 << 24;
  const struct {
    Norm norm;
    std::vector<float> row;
    double want;
  } examples[] = {
      {Inf, {-3.5f}, 3.5},
      {Inf, {1, 2, 3, nan}, nan},
      {Inf, {nan, 2, 3, 4}, 4},
      {Inf, {1, 2, 3, 4, nan}, 4},
      {Inf, {1, 2, 3, nan, 5}, nan},
      {Inf, {5, 1, nan, 2}, 2},
      {Inf, {1, 1, 1, nan, 5, 6}, 6},
      {L1, {large, 1, 1, 1, 1, 1, 1, 1}, large + 6.0},
      {L1, {large, 0, 1, 0, 1, 0, 1}, large},
      {L2, {4096, 1, 1, 1, 1, 1, 1, 1}, std::sqrt(large + 6.0)},
      {L2, {4097}, std::sqrt(large + 8192.0)},
  };
  // In 2^24 followed by seven ones, slot 0 loses its second pixel, so the slots hold 2^24, 2, 2
  // and 2, and the sum ends in 6, not 7. With ones at pixels 2, 4 and 6, each one meets 2^24 alone
  // and is lost. The square of 4097 is 2^24 + 8193, which rounds to 2^24 + 8192.
  for (const auto& [norm, row, want] : examples) {
    const PxliRoiSize size{static_cast<int>(row.size()), 1};
    double got = -1;
    // There is a single row, so a step of 1 byte never has to lead to another.
    const auto call = [&](auto f, auto... hint) { EXPECT_EQ(f(row.data(), 1, size, &got, hint...), pxlOk); };
    if (norm == Inf) call(pxliNorm_Inf_32f_C1R);
    if (norm == L1) call(pxliNorm_L1_32f_C1R, hintFast);
    if (norm == L2) call(pxliNorm_L2_32f_C1R, hintFast);
    expectSame(got, want, ::testing::PrintToString(row).c_str(), 0);
  }
}

TEST(Norm, LargestOf32s) {
  forShapes([](int width, int shift) {
    for (const auto& [extreme, want] :
         {std::pair(INT32_MIN, 2147483648.0), {INT32_MAX, 2147483647.0}, {-7, 7.0}, {0, 0.0}}) {
      TestImage<Pxl32s> src(width, 2, shift);
      src.fill([extreme] { return extreme / 2; });
      // The extreme is the very last pixel, so a search that stops short would return half of it.
      // The absolute value of INT32_MIN, 2^31, does not fit in 32 signed bits.
      src.at(width - 1, 1) = extreme;
      double got = -1;
      EXPECT_EQ(pxliNorm_Inf_32s_C1R(src.data(), src.step(), {width, 2}, &got), pxlOk);
      EXPECT_EQ(got, want);
      // EXPECT_EQ takes -0 for 0, so the sign is checked apart.
      EXPECT_FALSE(std::signbit(got));
    }
  });
}

// Extreme pixels, more than a partial sum can hold.
template <class T>
void checkLarge(Layout layout, auto sum, auto squares, auto sumOfDifferences, auto squaresOfDifferences, T value,
                T other) {
  const PxliRoiSize size{32768, 150};
  // Each row starts one element after the one before, so the rows overlap, and elements for one
  // row plus the height are enough. This works because all pixels are equal.
  const int step = sizeof(T);
  const std::vector<T> a(size.width * layout.channels + size.height, value), b(a.size(), other);
  // The count is 75 * 2^16, so even 65535^2 * n, about 2.1e16 and above 2^53, is exact in a
  // double, and only the root rounds.
  const double n = size.width * size.height, v = std::abs(static_cast<double>(value)),
               d = std::abs(static_cast<double>(value) - other);
  double result[4][4];
  EXPECT_EQ(sum(a.data(), step, size, result[0]), pxlOk);
  EXPECT_EQ(squares(a.data(), step, size, result[1]), pxlOk);
  EXPECT_EQ(sumOfDifferences(a.data(), step, b.data(), step, size, result[2]), pxlOk);
  EXPECT_EQ(squaresOfDifferences(a.data(), step, b.data(), step, size, result[3]), pxlOk);
  for (int c = 0; c < results(layout); ++c) {
    EXPECT_EQ(result[0][c], n * v);
    EXPECT_EQ(result[1][c], std::sqrt(n * (v * v)));
    EXPECT_EQ(result[2][c], n * d);
    EXPECT_EQ(result[3][c], std::sqrt(n * (d * d)));
  }
}

#define CHECK_LARGE(type, layout, ...)                                                              \
  checkLarge<Pxl##type>(layout, pxliNorm_L1_##type##_##layout##R, pxliNorm_L2_##type##_##layout##R, \
                        pxliNormDiff_L1_##type##_##layout##R, pxliNormDiff_L2_##type##_##layout##R, __VA_ARGS__)

TEST(Norm, ExactForLargeImages) {
  CHECK_LARGE(8u, C1, 255, 0);
  CHECK_LARGE(8u, C3, 255, 0);
  CHECK_LARGE(8u, AC4, 255, 0);
  CHECK_LARGE(16u, C1, 65535, 0);
  CHECK_LARGE(16u, C3, 65535, 0);
  CHECK_LARGE(16s, C1, -32768, 32767);
  CHECK_LARGE(16s, C3, -32768, 32767);
  CHECK_LARGE(16s, C4, -32768, 32767);
}

// The root of the exact sum of squares, however wide the region is.
TEST(Norm, WideRegions) {
  const int width = 32769;
  const std::vector<Pxl8u> grey(3 * width, 128), black(3 * width, 0);
  // The sum of squares is 128^2 * 32769 = 536887296.
  const double want = 23170.828556614026;  // 128 times the root of the width
  double result[3];
  pxliNorm_L2_8u_C1R(grey.data(), 1, {width, 1}, result);
  EXPECT_EQ(result[0], want);
  pxliNormDiff_L2_8u_C3R(grey.data(), 1, black.data(), 1, {width, 1}, result);
  EXPECT_EQ(result[2], want);
}

// Two pixels of 3 relative to pixels of 1, whose last channel is 0: nothing is divided.
template <class T, class... Hint>
void checkZeroReference(Norm norm, Layout layout, auto, auto, auto relative, Hint... hint) {
  const int n = layout.channels, last = results(layout) - 1;
  const std::vector<T> src(2 * n, 3);
  std::vector<T> reference(2 * n, 1);
  // Only the last channel with a result becomes 0, in both pixels, so the other channels have a
  // divisor that could be used.
  reference[last] = reference[n + last] = 0;
  double value[4] = {-1, -1, -1, -1};
  EXPECT_EQ(relative(src.data(), 1, reference.data(), 1, PxliRoiSize{2, 1}, value, hint...), pxlWarnDivByZero);
  const bool is16Bit = sizeof(T) == 2;
  for (int c = 0; c < 4; ++c) {
    // One zero keeps all channels from being divided. With 8u and C3, L1 gives 4, 4 and 6, and L2
    // the roots of 8, 8 and 18. 16u with several channels leaves out the root and gives 8, 8 and
    // 18, and Inf with 16-bit pixels of several channels writes nothing.
    const double d = c == last ? 3 : 2;
    const double want = c > last || (norm == Inf && is16Bit && n > 1) ? -1
                        : norm == Inf                                 ? d
                        : norm == L1                                  ? 2 * d
                        : std::is_same_v<T, Pxl16u> && n > 1          ? 2 * d * d
                                                                      : std::sqrt(2 * d * d);
    EXPECT_EQ(value[c], want) << "norm " << norm << " of channel " << c << " of " << n << ", " << sizeof(T) << " bytes";
  }
}

#define CHECK_ZERO(norm, type, layout) checkZeroReference<Pxl##type>(FUNCTIONS(norm, type, layout))
// The undivided results must be the same with either hint.
#define CHECK_ZERO_HINTS(norm, type, layout)                              \
  checkZeroReference<Pxl##type>(FUNCTIONS(norm, type, layout), hintFast); \
  checkZeroReference<Pxl##type>(FUNCTIONS(norm, type, layout), hintAccurate)

TEST(Norm, ZeroReference) {
  NORMS(CHECK_ZERO, 8u);
  NORMS(CHECK_ZERO, 16u);
  NORMS(CHECK_ZERO, 16s);
  FOR_LAYOUTS(CHECK_ZERO, Inf, 32f);
  FOR_LAYOUTS(CHECK_ZERO_HINTS, L1, 32f);
  FOR_LAYOUTS(CHECK_ZERO_HINTS, L2, 32f);
}

// Pointers, size, steps; 16u has the steps before the size, and its L1 norm of one image has them first of all.
TEST(Norm, ChecksInOrder) {
  const auto check = [](auto src, bool stepsFirst, PxlResult noPointer, auto ofImage, auto ofDifference,
                        auto relative) {
    const auto* p = &src;
    const decltype(p) null = nullptr;
    // Width and step are both 0 in the calls that expect this, so the status tells which of them
    // is checked first.
    const PxlResult noSize = stepsFirst ? pxlErrStep : pxlErrSize;
    double value = -1;
    EXPECT_EQ(ofImage(null, 0, PxliRoiSize{0, 1}, &value), noPointer);
    EXPECT_EQ(ofImage(p, 0, PxliRoiSize{0, 1}, nullptr), noPointer);
    // With a valid step the null pointer is reported in each case, also where a step of 0 would
    // come first.
    EXPECT_EQ(ofImage(null, 1, PxliRoiSize{0, 1}, &value), pxlErrNullPtr);
    EXPECT_EQ(ofImage(p, 0, PxliRoiSize{0, 1}, &value), noSize);
    EXPECT_EQ(ofImage(p, 1, PxliRoiSize{1, 0}, &value), pxlErrSize);
    // A norm refuses a negative step, unlike the functions for minima and maxima.
    EXPECT_EQ(ofImage(p, -1, PxliRoiSize{1, 1}, &value), pxlErrStep);
    // The two have the same type, without which the braces would not form a list to loop over.
    for (auto f : {ofDifference, relative}) {
      EXPECT_EQ(f(null, 0, p, 1, PxliRoiSize{0, 1}, &value), pxlErrNullPtr);
      EXPECT_EQ(f(p, 1, null, 0, PxliRoiSize{0, 1}, &value), pxlErrNullPtr);
      EXPECT_EQ(f(p, 0, p, 1, PxliRoiSize{0, 1}, nullptr), pxlErrNullPtr);
      EXPECT_EQ(f(p, 0, p, 1, PxliRoiSize{0, 1}, &value), noSize);
      EXPECT_EQ(f(p, 1, p, 1, PxliRoiSize{1, 0}, &value), pxlErrSize);
      EXPECT_EQ(f(p, 1, p, 0, PxliRoiSize{1, 1}, &value), pxlErrStep);
    }
    EXPECT_EQ(value, -1);
  };
#define CHECK_ORDER(norm, type, ...)                                                                   \
  check(Pxl##type{1}, __VA_ARGS__, pxliNorm_##norm##_##type##_C1R, pxliNormDiff_##norm##_##type##_C1R, \
        pxliNormRel_##norm##_##type##_C1R)
  // The arguments after the type say whether steps are checked before the size, and what the norm
  // of one image reports when both a pointer and the step are wrong.
  CHECK_ORDER(Inf, 8u, false, pxlErrNullPtr);
  CHECK_ORDER(L1, 16s, false, pxlErrNullPtr);
  CHECK_ORDER(Inf, 32f, false, pxlErrNullPtr);
  CHECK_ORDER(Inf, 16u, true, pxlErrNullPtr);
  CHECK_ORDER(L1, 16u, true, pxlErrStep);
  CHECK_ORDER(L2, 16u, true, pxlErrNullPtr);
}

}  // namespace
}  // namespace pxli::test
