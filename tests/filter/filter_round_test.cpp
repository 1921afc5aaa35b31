/*
 * Compares the rounding variants of the general filters with reference results worked out from the
 * products of taps and pixels. checkIntegers and checkFloats go through kernels and rounding modes
 * and hand checkFilter two callables: one runs the library, the other turns the products into the
 * wanted pixel. The other tests pin down single cases: sums at the edge of single precision,
 * quotients next to a rounding limit, the order of the argument checks and the sizes that the
 * buffer queries report.
 */
#include "filter/neighbourhoods.h"

namespace pxli::test {
namespace {

constexpr PxlRounding modes[] = {roundTowardZero, roundNearest, roundHalfAway};
// Widths 1 and 2 take the double precision path of checkFloats, 3 and 5 the float one, so both
// sides of that limit are covered.
constexpr PxliRoiSize kernels[] = {{1, 1}, {2, 3}, {3, 3}, {5, 4}};
// For the 1 x 1 kernel this anchor lies outside the kernel, so the pixel read is the right
// neighbour of the result's position.
constexpr PxliOffset anchor = {1, 0};
// A null work buffer is refused, so the calls need an address; with one byte behind it, no filter
// called here may use more.
Pxl8u buffer[1];

// Exact quotients, with kernels for each arithmetic.
template <class T, class K, class Call>
void checkIntegers(Layout layout, Call call) {
  struct Scale {
    double limit;
    int divisor;
  };
  for (const PxliRoiSize kernel : kernels) {
    for (const PxlRounding mode : modes) {
      // The limits must fit the narrowest tap type used, Pxl16s.
      for (const auto [limit, divisor] : {Scale{8, 14}, {30, -8}, {3000, 4096}, {30000, 99999}}) {
        checkFilter<T, T, K>(
            layout, kernel, anchor, limit, [=](auto... a) { return call(a..., divisor, mode, buffer); },
            [=](const auto& products) { return rounded<T>(exactSum(products), int64_t{divisor}, mode); });
      }
    }
  }
}

// Narrow kernels are summed in double precision.
template <class T, class Call>
void checkFloats(Layout layout, Call call) {
  const bool is8u = std::is_same_v<T, Pxl8u>;
  for (const PxliRoiSize kernel : kernels) {
    for (const PxlRounding mode : modes) {
      checkFilter<T, T, Pxl32f>(
          layout, kernel, anchor, 0.7, [=](auto... a) { return call(a..., mode, buffer); },
          [=](const auto& products) {
            if (kernel.width > 2) return rounded<T>(sumInTurn<float>(products), mode);
            double sum = 0;
            // Each product is still rounded to float, as both factors are floats; only the adding
            // is done in double.
            for (const auto& p : products) sum += p.weight * static_cast<float>(p.pixel);
            // For 8u the sum is narrowed to float before it is rounded to a pixel, which can move
            // it onto a tie.
            return rounded<T>(is8u ? static_cast<float>(sum) : sum, mode);
          });
    }
  }
}

TEST(FilterRound, Integers) {
  // The lambdas hide the comma between the template arguments, which the macro would take for the
  // end of its own argument.
  const auto check8u = [](Layout layout, auto call) { checkIntegers<Pxl8u, Pxl16s>(layout, call); };
  const auto check16s = [](Layout layout, auto call) { checkIntegers<Pxl16s, Pxl32s>(layout, call); };
  const auto check16u = [](Layout layout, auto call) { checkIntegers<Pxl16u, Pxl32s>(layout, call); };
  CHECK_LAYOUTS(check8u, pxliFilter_Round16s_8u);
  CHECK_LAYOUTS(check16s, pxliFilter_Round32s_16s);
  CHECK_LAYOUTS(check16u, pxliFilter_Round32s_16u);
}

TEST(FilterRound, Floats) {
  CHECK_LAYOUTS(checkFloats<Pxl8u>, pxliFilter_Round32f_8u);
  CHECK_LAYOUTS(checkFloats<Pxl16s>, pxliFilter_Round32f_16s);
  CHECK_LAYOUTS(checkFloats<Pxl16u>, pxliFilter_Round32f_16u);
}

// Only double precision keeps the 1 beside 2^24.
TEST(FilterRound, ColoursAreAddedUpAsGreys) {
  const Pxl8u pixels[9] = {1, 1, 1, 1, 1, 1, 1, 1, 1};
  // In float, 2^24 + 1 rounds back to 2^24, so adding from that end would leave 0 instead of 1.
  const Pxl32f taps[] = {-0x1p24f, 1, 0x1p24f};
  Pxl8u dst[3] = {};
  EXPECT_EQ(pxliFilter_Round32f_8u_C1R(pixels, 1, dst, 1, {1, 1}, taps, {1, 3}, {0, 2}, roundNearest, buffer), pxlOk);
  EXPECT_EQ(dst[0], 1);
  EXPECT_EQ(pxliFilter_Round32f_8u_C3R(pixels, 3, dst, 3, {1, 1}, taps, {1, 3}, {0, 2}, roundNearest, buffer), pxlOk);
  // The C1 call wrote dst[0] only, so the last channel shows what the C3 call did.
  EXPECT_EQ(dst[2], 1);
}

TEST(FilterRound, ChecksInOrder) {
  Pxl8u u[4] = {};
  const Pxl16s tap = 1;
  const Pxl32f one = 1;
  const auto integers = [&](const Pxl16s* kernel, int divisor, int step, PxlRounding mode, Pxl8u* work) {
    return pxliFilter_Round16s_8u_C1R(u, step, u, 1, {1, 1}, kernel, {1, 1}, {0, 0}, divisor, mode, work);
  };
  // Each call mends the fault reported before it. The work buffer comes last: its null is reported
  // only once the mode is valid.
  EXPECT_EQ(integers(nullptr, 0, 0, 3, nullptr), pxlErrNullPtr);
  EXPECT_EQ(integers(&tap, 0, 0, 3, nullptr), pxlErrDivisor);
  EXPECT_EQ(integers(&tap, 1, 0, 3, nullptr), pxlErrStep);
  EXPECT_EQ(integers(&tap, 1, 1, 3, nullptr), pxlErrRoundMode);
  EXPECT_EQ(integers(&tap, 1, 1, -1, u), pxlErrRoundMode);
  EXPECT_EQ(integers(&tap, 1, 1, 0, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliFilter_Round32f_8u_C1R(u, 1, u, 1, {1, 1}, &one, {1, 1}, {0, 0}, 3, u), pxlErrRoundMode);
}

// Quotients as close to a half or to an integer as the divisor lets them be, with divisors on both sides of the limits
// up to which reciprocals and single precision will do.
TEST(FilterRound, QuotientsThatAlmostRoundOtherwise) {
  const Pxl8u pixels[] = {255, 255, 255, 255, 1};
  for (const int divisor : {3, 16383, 16385, 65533, 65534, 65535, 65537, 100003}) {
    // Half steps of the quotient, from 0.5 to 254.5. With divisor 3 and one half, middle is 1 and
    // the sums 0, 1 and 2 lie around 1.5.
    for (int halves = 1; halves < 510; ++halves) {
      const int middle = static_cast<int>(int64_t{halves} * divisor / 2);
      for (const int sum : {middle - 1, middle, middle + 1}) {
        std::vector<Pxl16s> taps = {static_cast<Pxl16s>(sum % 255)};  // for the last pixel
        // Four taps share sum / 255: 33 becomes 8, 8, 8 and 9. The largest share, 99806, makes
        // taps of up to 24952; split in three it would overflow Pxl16s.
        for (int i = 0; i < 4; ++i) taps.push_back(static_cast<Pxl16s>((sum / 255 + i) / 4));
        for (const PxlRounding mode : modes) {
          Pxl8u pixel = 0;
          pxliFilter_Round16s_8u_C1R(pixels, 5, &pixel, 1, {1, 1}, taps.data(), {5, 1}, {4, 0}, divisor, mode, buffer);
          ASSERT_EQ(pixel, rounded<Pxl8u>(int64_t{sum}, int64_t{divisor}, mode))
              << sum << " / " << divisor << ", mode " << mode;
        }
      }
    }
  }
}

// The smallest taps whose sums single precision does not hold.
TEST(FilterRound, SumsBeyondSinglePrecision) {
  // 65533 * 257 is 16841981, odd and above 2^24. Float would make it 16841980, and the quotient
  // would be truncated to 65532.
  const Pxl16u pixels[] = {65533, 65533};
  const Pxl32s taps[] = {256, 1};
  Pxl16u pixel = 0;
  EXPECT_EQ(
      pxliFilter_Round32s_16u_C1R(pixels, 4, &pixel, 2, {1, 1}, taps, {2, 1}, {1, 0}, 257, roundTowardZero, buffer),
      pxlOk);
  EXPECT_EQ(pixel, 65533);
}

TEST(FilterRound, BufferSizes) {
  struct Family {
    PxlResult(PXLI_CALL* query[4])(PxliRoiSize, int, int*);  // for C1, C3, C4, AC4
    int bytesPerElement;
    int slack[4];
  };
#define QUERIES(name) \
  { name##_C1R, name##_C3R, name##_C4R, name##_AC4R }
  const Family families[] = {
      {QUERIES(pxliFilterRoundGetBufSize16s_8u), 4, {15, 15, 15, 15}},
      {QUERIES(pxliFilterRoundGetBufSize32f_8u), 8, {43, 43, 15, 15}},
      {QUERIES(pxliFilterRoundGetBufSize32f_16s), 8, {43, 43, 15, 15}},
      {QUERIES(pxliFilterRoundGetBufSize32f_16u), 8, {43, 43, 15, 15}},
      {QUERIES(pxliFilterRoundGetBufSize32s_16s), 4, {31, 31, 31, 31}},
      {QUERIES(pxliFilterRoundGetBufSize32s_16u), 8, {43, 43, 43, 43}},
  };
#undef QUERIES
  constexpr int channels[] = {1, 3, 4, 4};
  int size = 0;
  for (const Family& family : families) {
    for (int i = 0; i < 4; ++i) {
      EXPECT_EQ(family.query[i]({3, 2}, 10, &size), pxlOk);
      // For 8u with 16s taps and C3 that is 96 + 4 * 3 * 10 + 15 = 231 bytes. AC4 counts its alpha
      // like C4.
      EXPECT_EQ(size, 16 * 6 + family.bytesPerElement * channels[i] * 10 + family.slack[i])
          << "family " << &family - families << ", layout " << i;
    }
  }
  // A size that does not fit is told as such.
  size = 7;
  // 2^16 * 2^16 taps, and below 2^27 pixels of 4 * 8 bytes, both reach 2^32. The 7 must survive
  // both failures.
  EXPECT_EQ(pxliFilterRoundGetBufSize16s_8u_C1R({1 << 16, 1 << 16}, 1, &size), pxlErrSize);
  EXPECT_EQ(pxliFilterRoundGetBufSize32f_8u_C4R({1, 1}, 1 << 27, &size), pxlErrSize);
  EXPECT_EQ(size, 7);
}

}  // namespace
}  // namespace pxli::test
