/*
 * Checks the general filters, with rectangles, rows and columns of taps, against sums computed
 * from the same products. What differs between the families is the arithmetic: exact or wrapping
 * integers, a reciprocal in single precision, or floats added in a certain order. Each test
 * therefore picks a matching reference, and helpers such as rectangles and lines turn it into a
 * checker that is called with a layout and a library function. Since float sums depend on their
 * order, the references repeat the order of the additions and not just their value. Fixed examples
 * and argument checks follow at the end.
 */
#include "filter/neighbourhoods.h"

namespace pxli::test {
namespace {

struct Shape {
  PxliRoiSize size;
  PxliOffset anchor;
};
// The last anchor lies outside its kernel on both axes, so the pixel at the result's own position
// is not among those read.
constexpr Shape shapes[] = {{{1, 1}, {0, 0}}, {{2, 3}, {1, 0}}, {{3, 3}, {1, 1}}, {{5, 4}, {4, 3}}, {{3, 1}, {-1, 2}}};

// Sums as pixels.

// Powers of two divide exactly. Other divisors are a multiplication with the reciprocal in single precision.
template <class D>
D scaled(int sum, int divisor) {
  // The test for a positive divisor comes first, so -3 goes to the reciprocal. A divisor of 1
  // counts as a power of two.
  const bool isPowerOfTwo = divisor > 0 && (divisor & (divisor - 1)) == 0;
  if (isPowerOfTwo) return rounded<D>(int64_t{sum}, int64_t{divisor}, roundNearest);
  // Two roundings precede the last one, so ties can tip over: 91 / 14 is 6.5, but the product lies
  // just above it and gives 7.
  return rounded<D>(static_cast<float>(sum) * (1 / static_cast<float>(divisor)));
}

template <class D, class F>
D stored(F sum) {
  // Float results are compared as they are, without rounding or saturation; integer pixels go
  // through rounded.
  if constexpr (std::is_floating_point_v<D>) {
    return sum;
  } else {
    return rounded<D>(sum);
  }
}

// With taps that keep the sums within 16 bits, within 32 bits, and beyond: those wrap around.
TEST(Filter, Integers8u) {
  for (int divisor : {1, 4, 9, -3, 1 << 20}) {
    const auto check = [=](Layout layout, auto call) {
      for (const Shape& shape : shapes) {
        // The largest kernel has 20 taps: 20 * 6 * 255 is 30600 and fits in 16 bits, 20 * 30000 *
        // 255 is 153 million and fits in 32, and 2e9 * 255 does not.
        for (double limit : {6.0, 30000.0, 2e9}) {
          checkFilter<Pxl8u, Pxl8u, Pxl32s>(layout, shape.size, shape.anchor, limit, call, [=](const auto& products) {
            // The exact 64-bit sum is reduced modulo 2^32 by the unsigned cast and then read as
            // signed, which is the wrapped sum that gets divided.
            return scaled<Pxl8u>(static_cast<int>(static_cast<uint32_t>(exactSum(products))), divisor);
          });
        }
      }
    };
    CHECK_LAYOUTS(check, pxliFilter_8u, divisor);
  }
}

// One channel divides the sums: those of wide kernels within the limits like 8u, others exactly.
TEST(Filter, Integers16s) {
  for (const Shape& shape : shapes) {
    for (int divisor : {1, 16, 14, -3}) {
      for (double limit : {50.0, 100000.0}) {
        // With taps up to 50 the sum stays below 33 million even for 20 taps, so the cast to int
        // further down loses nothing. With taps up to 100000 one product can already exceed 32
        // bits, and the 64-bit quotient is expected.
        const bool exact = shape.size.width < 3 || limit > 50;
        checkFilter<Pxl16s, Pxl16s, Pxl32s>(C1, shape.size, shape.anchor, limit, CALL(pxliFilter_16s_C1R, divisor),
                                            [=](const auto& products) {
                                              const int64_t sum = exactSum(products);
                                              return exact ? rounded<Pxl16s>(sum, int64_t{divisor}, roundNearest)
                                                           : scaled<Pxl16s>(static_cast<int>(sum), divisor);
                                            });
      }
    }
  }
}

// Checks rectangles of taps; expected(products, columns) is the pixel.
template <class S, class D, class K, class Expected>
auto rectangles(Expected expected) {
  return [=](Layout layout, auto call) {
    for (const Shape& shape : shapes) {
      // The limits depend on the pixel and tap types. The kernel width is passed on because
      // sumOddApart has to know where each row of taps ends.
      for (double limit : tapLimits<S, K>()) {
        checkFilter<S, D, K>(layout, shape.size, shape.anchor, limit, call,
                             [&](const auto& products) { return expected(products, shape.size.width); });
      }
    }
  };
}

// Elsewhere the taps are divided.
TEST(Filter, Integers16) {
  // The factor 1 / 6.0f belongs to the divisor 6 in the calls below; change both together. Single
  // channel 16s is left out here, since Integers16s covers its different arithmetic.
  const auto check16s = rectangles<Pxl16s, Pxl16s, Pxl32s>(
      [](const auto& products, int) { return rounded<Pxl16s>(sumInTurn<float>(products, 1 / 6.0f)); });
  const auto check16u = rectangles<Pxl16u, Pxl16u, Pxl32s>(
      [](const auto& products, int) { return rounded<Pxl16u>(sumInTurn<float>(products, 1 / 6.0f)); });
  check16s(C3, CALL(pxliFilter_16s_C3R, 6));
  check16s(C4, CALL(pxliFilter_16s_C4R, 6));
  check16s(AC4, CALL(pxliFilter_16s_AC4R, 6));
  CHECK_LAYOUTS(check16u, pxliFilter_16u, 6);
}

// F is the type in which the products are added. It follows the tap type unless given, as for 32s
// images, whose float taps are summed in double.
template <class S, class D = S, class K = Pxl32f, class F = K>
auto inTurn() {
  return rectangles<S, D, K>([](const auto& products, int) { return stored<D>(sumInTurn<F>(products)); });
}
template <class S, class D = S, class K = Pxl32f, class F = K>
auto oddApart() {
  return rectangles<S, D, K>(
      [](const auto& products, int columns) { return stored<D>(sumOddApart<F>(products, columns)); });
}

TEST(Filter, Floats) {
  CHECK_LAYOUTS(inTurn<Pxl32f>(), pxliFilter_32f);
  CHECK_LAYOUTS(inTurn<Pxl8u>(), pxliFilter32f_8u);
  CHECK_LAYOUTS(inTurn<Pxl16s>(), pxliFilter32f_16s);
  CHECK_LAYOUTS(inTurn<Pxl16u>(), pxliFilter32f_16u);
  // The additional parentheses keep the commas of the template arguments from splitting the
  // macro's argument.
  CHECK_C1_C3_C4((inTurn<Pxl8u, Pxl16s>()), pxliFilter32f_8u16s);
  // This function takes a work buffer as its last argument. Null will do, as the size query in
  // ChecksInOrder reports 0 bytes for it.
  inTurn<Pxl64f, Pxl64f, Pxl64f>()(C1, CALL(pxliFilter_64f_C1R, nullptr));
  // One channel has an order of its own here.
  oddApart<Pxl8s>()(C1, CALL(pxliFilter32f_8s_C1R));
  inTurn<Pxl8s>()(C3, CALL(pxliFilter32f_8s_C3R));
  inTurn<Pxl8s>()(C4, CALL(pxliFilter32f_8s_C4R));
  oddApart<Pxl8s, Pxl16s>()(C1, CALL(pxliFilter32f_8s16s_C1R));
  inTurn<Pxl8s, Pxl16s>()(C3, CALL(pxliFilter32f_8s16s_C3R));
  inTurn<Pxl8s, Pxl16s>()(C4, CALL(pxliFilter32f_8s16s_C4R));
  // 32s images are summed in double precision.
  CHECK_C1_C3_C4((inTurn<Pxl32s, Pxl32s, Pxl32f, double>()), pxliFilter32f_32s);
}

// Checks rows or columns of taps.
template <class S, class K, class Expected>
auto lines(bool areColumns, Expected expected) {
  return [=](Layout layout, auto call) {
    for (int taps : {1, 3, 10, 17}) {
      // Gives anchors 0, 1, 3 and 5, none of them past the middle, so a mix-up of the two ends of
      // the kernel shows.
      const int anchor = taps / 3;
      const auto kernel = areColumns ? PxliRoiSize{1, taps} : PxliRoiSize{taps, 1};
      const auto offset = areColumns ? PxliOffset{0, anchor} : PxliOffset{anchor, 0};
      // checkFilter calls with a kernel size and a two-dimensional anchor. The adapter drops both
      // and passes the tap count and the single anchor that row and column functions take.
      const auto callLine = [&](const S* src, int srcStep, S* dst, int dstStep, PxliRoiSize size, const K* weights,
                                PxliRoiSize,
                                PxliOffset) { return call(src, srcStep, dst, dstStep, size, weights, taps, anchor); };
      for (double limit : tapLimits<S, K>()) {
        checkFilter<S, S, K>(layout, kernel, offset, limit, callLine,
                             [=](const auto& products) { return stored<S>(expected(products)); });
      }
    }
  };
}

TEST(Filter, RowsAndColumns8u) {
  const auto by9 = [](const auto& products) { return scaled<Pxl8u>(static_cast<int>(exactSum(products)), 9); };
  const auto inTurn = [](const auto& products) { return sumInTurn<float>(products); };
  CHECK_LAYOUTS((lines<Pxl8u, Pxl32s>(false, by9)), pxliFilterRow_8u, 9);
  CHECK_LAYOUTS((lines<Pxl8u, Pxl32s>(true, by9)), pxliFilterColumn_8u, 9);
  CHECK_LAYOUTS((lines<Pxl8u, Pxl32f>(false, inTurn)), pxliFilterRow32f_8u);
  CHECK_LAYOUTS((lines<Pxl8u, Pxl32f>(true, inTurn)), pxliFilterColumn32f_8u);
}

// Sums of groups, each added to the total. The last size is that of all further groups.
template <class F, class S, class K>
F sumInGroups(const Products<S, K>& products, std::vector<size_t> sizes, F factor = 1) {
  F total = 0;
  for (size_t i = 0, group = 0; i < products.size(); ++group) {
    // Once the list is used up its last entry repeats, and the final group is cut to what is left:
    // {8} splits 17 products into 8, 8 and 1. The list must not be empty, and a size of 0 would
    // never end the loop.
    const size_t size = std::min(sizes[std::min(group, sizes.size() - 1)], products.size() - i);
    // Each group is summed from zero before it joins the total. This rounds differently from one
    // running sum.
    total += sumInTurn<F>(Products<S, K>(products.begin() + i, products.begin() + i + size), factor);
    i += size;
  }
  return total;
}

TEST(Filter, RowsAndColumns16) {
  // Integer kernels are divided by 9.
  const auto factorOf = [](const auto& products) {
    return std::is_integral_v<decltype(products[0].weight)> ? 1 / 9.0f : 1;
  };
  const auto inTurn = [=](const auto& products) { return sumInTurn<float>(products, factorOf(products)); };
  const auto inPasses = [=](const auto& products) {
    // The groups for 10 and 17 taps add up to exactly those counts. Kernels of 1 and 3 taps use
    // the second list but end within its first group.
    const auto passes = products.size() == 10 ? std::vector<size_t>{3, 4, 2, 1} : std::vector<size_t>{3, 4, 4, 4, 2};
    return sumInGroups<float>(products, passes, factorOf(products));
  };
  CHECK_LAYOUTS((lines<Pxl16s, Pxl32s>(false, inTurn)), pxliFilterRow_16s, 9);
  CHECK_LAYOUTS((lines<Pxl16u, Pxl32s>(false, inTurn)), pxliFilterRow_16u, 9);
  CHECK_LAYOUTS((lines<Pxl16s, Pxl32f>(false, inTurn)), pxliFilterRow32f_16s);
  CHECK_LAYOUTS((lines<Pxl16u, Pxl32f>(false, inTurn)), pxliFilterRow32f_16u);
  CHECK_LAYOUTS((lines<Pxl16s, Pxl32s>(true, inPasses)), pxliFilterColumn_16s, 9);
  CHECK_LAYOUTS((lines<Pxl16u, Pxl32s>(true, inPasses)), pxliFilterColumn_16u, 9);
  CHECK_LAYOUTS((lines<Pxl16s, Pxl32f>(true, inPasses)), pxliFilterColumn32f_16s);
  CHECK_LAYOUTS((lines<Pxl16u, Pxl32f>(true, inPasses)), pxliFilterColumn32f_16u);
}

TEST(Filter, RowsAndColumnsOfFloats) {
  const auto inTurn = [](const auto& products) {
    // Adds in the type of the taps, so one lambda serves both the float and the double rows.
    return sumInTurn<std::remove_cvref_t<decltype(products[0].weight)>>(products);
  };
  const auto inEights = [](const auto& products) { return sumInGroups<float>(products, {8}); };
  const auto oddApart = [](const auto& products) {
    // A column is passed as if it were one row with as many columns as taps, so the split into odd
    // and even runs over the whole kernel.
    return sumOddApart<double>(products, static_cast<int>(products.size()));
  };
  CHECK_LAYOUTS((lines<Pxl32f, Pxl32f>(false, inTurn)), pxliFilterRow_32f);
  CHECK_LAYOUTS((lines<Pxl32f, Pxl32f>(true, inEights)), pxliFilterColumn_32f);
  lines<Pxl64f, Pxl64f>(false, inTurn)(C1, CALL(pxliFilterRow_64f_C1R));
  lines<Pxl64f, Pxl64f>(true, oddApart)(C1, CALL(pxliFilterColumn_64f_C1R));
}

// A kernel of one tap needs no neighbours, so the source may be the destination.
TEST(Filter, ScalesInPlace) {
  const Pxl32f half = 0.5f;
  for (const int width : {5, 32, 45, 700}) {
    std::vector<Pxl32f> image(width, 6.0f);
    EXPECT_EQ(pxliFilter_32f_C1R(image.data(), 4 * width, image.data(), 4 * width, {width, 1}, &half, {1, 1}, {0, 0}),
              pxlOk);
    // 6 * 0.5 is exact, so the images can be compared for equality. A pixel scaled twice would
    // show as 1.5.
    EXPECT_EQ(image, std::vector<Pxl32f>(width, 3.0f));
  }
}

// The largest sums that 16 bits hold, and the smallest that they do not.
TEST(Filter, WhiteUnderIntegerTaps) {
  const Pxl8u white[] = {255, 255};
  for (const int total : {128, 129}) {
    for (const int sign : {1, -1}) {
      // The totals mark the limit: 128 * 255 is 32640 and fits in 16 signed bits, 129 * 255 is
      // 32895 and does not. An odd total is split into 64 and 65. Taps and divisor share their
      // sign, so the quotient is 255 each time.
      const Pxl32s taps[] = {sign * (total / 2), sign * (total - total / 2)};
      Pxl8u pixel = 0;
      EXPECT_EQ(pxliFilter_8u_C1R(white, 2, &pixel, 1, {1, 1}, taps, {2, 1}, {1, 0}, sign * total), pxlOk);
      EXPECT_EQ(pixel, 255) << "taps that sum to " << sign * total;
    }
  }
}

// A kernel is a true convolution, the reciprocal of 14 is a little too large, and NaN is no pixel.
TEST(Filter, Values) {
  const Pxl8u bytes[] = {10, 20, 30, 40, 50};
  const Pxl32s first[] = {1, 0, 0};
  Pxl8u byte[3];
  // The first tap belongs to the pixel at the anchor's distance to the right, so with anchor 2 the
  // first result is bytes[2].
  EXPECT_EQ(pxliFilter_8u_C1R(bytes, 5, byte, 3, {3, 1}, first, {3, 1}, {2, 0}, 1), pxlOk);
  EXPECT_EQ(byte[0], 30);

  const Pxl16s words[] = {0, 0, 91};
  Pxl16s word;
  // With anchor 0 the other taps reach to the left, hence the start at the third word. The sum is
  // 91 and 91 / 14 a tie: three columns take the reciprocal and give 7, while the single column
  // below rounds the exact 6.5 to the even 6.
  EXPECT_EQ(pxliFilter_16s_C1R(words + 2, 6, &word, 2, {1, 1}, first, {3, 1}, {0, 0}, 14), pxlOk);
  EXPECT_EQ(word, 7) << "multiplied by the reciprocal";
  EXPECT_EQ(pxliFilter_16s_C1R(words + 2, 6, &word, 2, {1, 1}, first, {1, 1}, {0, 0}, 14), pxlOk);
  EXPECT_EQ(word, 6) << "divided";

  const Pxl32f infinite = std::numeric_limits<float>::infinity();
  // Infinity times words[0], which is 0, is NaN, and that is stored as 0.
  EXPECT_EQ(pxliFilter32f_16s_C1R(words, 2, &word, 2, {1, 1}, &infinite, {1, 1}, {0, 0}), pxlOk);
  EXPECT_EQ(word, 0);
}

TEST(Filter, ChecksInOrder) {
  Pxl8u u[16] = {};
  Pxl16u w[16] = {};
  Pxl32f f[16] = {};
  const Pxl32s taps[4] = {1, 1, 1, 1};
  const PxliOffset at = {0, 0};
  EXPECT_EQ(pxliFilter_8u_C1R(u, 0, u, 0, {0, 0}, nullptr, {0, 0}, at, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliFilter_8u_C1R(u, 0, u, 0, {1, 1}, taps, {1, 0}, at, 0), pxlErrSize);
  EXPECT_EQ(pxliFilter_8u_C1R(u, 0, u, 0, {1, 1}, taps, {1, 1}, at, 0), pxlErrDivisor);
  // Two pixels and one neighbour of 3 bytes each make 9 bytes per source row, so 8 is too small
  // although the region itself takes only 6. In the next call it is the destination step, 5, that
  // is too small.
  EXPECT_EQ(pxliFilter_8u_C3R(u, 8, u, 6, {2, 1}, taps, {2, 1}, at, 1), pxlErrStep);
  EXPECT_EQ(pxliFilter_8u_C3R(u, 9, u, 5, {2, 1}, taps, {2, 1}, at, 1), pxlErrStep);
  // Integer kernels that become floats are looked at before the images.
  EXPECT_EQ(pxliFilter_16u_C1R(nullptr, 0, w, 0, {0, 0}, taps, {1, 1}, at, 0), pxlErrDivisor);
  EXPECT_EQ(pxliFilterColumn_16u_C1R(nullptr, 0, w, 0, {0, 0}, taps, 1, 0, 1), pxlErrNullPtr);
  EXPECT_EQ(pxliFilter_16s_C1R(nullptr, 0, nullptr, 0, {0, 0}, taps, {1, 1}, at, 0), pxlErrNullPtr);
  // Columns of several channels: the width comes first. A column needs no pixels beside the region.
  EXPECT_EQ(pxliFilterColumn_32f_C3R(nullptr, 0, f, 0, {0, 1}, f, 1, 0), pxlErrSize);
  EXPECT_EQ(pxliFilterColumn_32f_AC4R(nullptr, 0, f, 0, {0, 1}, f, 1, 0), pxlErrNullPtr);
  // Anchor 0 with three taps reads the pixel and the two rows above it, so the source starts three
  // bytes into the array.
  EXPECT_EQ(pxliFilterColumn_8u_C1R(u + 3, 1, u, 1, {1, 1}, taps, 3, 0, 1), pxlOk);

  int size = 5;
  EXPECT_EQ(pxliFilterGetBufSize_64f_C1R({0, 1}, 1, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliFilterGetBufSize_64f_C1R({1, 1}, 0, &size), pxlErrSize);
  EXPECT_EQ(pxliFilterGetBufSize_64f_C1R({3, 3}, 100, &size), pxlOk);
  EXPECT_EQ(size, 0);
}

}  // namespace
}  // namespace pxli::test
