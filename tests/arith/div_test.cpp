/*
 * Checks division of images by images and by constants against reference quotients computed here,
 * with the same intermediate rounding where a function works through rounded reciprocals.
 * exactQuotient is the basis for real integers; Quotient and QuotientByConstant pick the reference
 * for each type, and the macros pass them to the shared checkers. Image functions take the divisor
 * first and constant functions the dividend first, and the two reference objects follow that
 * order. Later tests aim at rounding modes, ties, special floats, extreme scale factors, trapping
 * exceptions and the order of argument checks. Those that change the rounding mode or the
 * exception mask put it back before they end.
 */
#include <xmmintrin.h>

#include <cfenv>
#include <numeric>

#include "support/combine.h"

namespace pxli::test {
namespace {

constexpr int lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();

// Negative zero counts as zero, and a complex number is zero when both its parts are.
template <class P>
bool isZero(P value) {
  if constexpr (std::is_arithmetic_v<P>) {
    return value == 0;
  } else {
    return value.re == 0 && value.im == 0;
  }
}

// Draws again until the value is not zero, because the constant functions refuse a zero constant
// with pxlErrDivByZero instead of computing anything.
template <class P>
P randomDivisor() {
  for (;;) {
    if (const P value = randomPixel<P>(); !isZero(value)) return value;
  }
}

// The exact quotient of integers / 2^factor, rounded and saturated. Modes are those of <cfenv>, and halfAway.
constexpr int halfAway = -1;

template <class T>
T exactQuotient(T divisor, T dividend, int factor, int mode) {
  using Limits = std::numeric_limits<T>;
  // A zero divisor saturates by the sign of the dividend, whatever the factor and mode; 0 / 0 is
  // 0.
  if (divisor == 0) return dividend > 0 ? Limits::max() : dividend < 0 ? Limits::min() : 0;
  // Past 40 either way, results of 8 and 16 bits no longer change: 1/65535 times 2^40 is above
  // 2^24 and saturates, 65535 / 2^40 is far below a half. The clamp also keeps the negation below
  // from overflowing for the lowest int, and the shifted values within 2^56, so that doubling them
  // fits in 64 bits.
  factor = std::clamp(factor, -40, 40);
  // The sign moves to the dividend so that d is positive. A negative factor scales up x, a
  // positive one d, and no bits are lost.
  const int64_t x = int64_t{dividend} * (divisor < 0 ? -1 : 1) << std::max(-factor, 0);
  const int64_t d = std::abs(int64_t{divisor}) << std::max(factor, 0);
  int64_t q = x / d - (x % d < 0);  // rounded down
  // Twice the remainder, from 0 to below 2d, so comparing it with d tells on which side of a half
  // the quotient lies. For -7 / 2, q is -4 and twice equals d: to nearest keeps the even -4,
  // halves away from zero keep -4 as well, and toward zero gives -3.
  const int64_t twice = 2 * (x - q * d);
  switch (mode) {
    case FE_TONEAREST:
      q += twice > d || (twice == d && q % 2 != 0);
      break;
    case halfAway:
      // For a negative x, rounding down has already gone away from zero, so a tie moves up only
      // when x is positive. 5 / 2 becomes 3, where to nearest gives 2.
      q += twice > d || (twice == d && x > 0);
      break;
    case FE_TOWARDZERO:
      q += twice > 0 && x < 0;
      break;
    // FE_DOWNWARD has no case, as q is already rounded down.
    case FE_UPWARD:
      q += twice > 0;
      break;
  }
  return static_cast<T>(std::clamp<int64_t>(q, Limits::min(), Limits::max()));
}

// The same with a single constant. For 16-bit integers that are rounded to nearest, its reciprocal is rounded as well.
template <class T>
T quotientBySingle(T divisor, T dividend, int factor, int mode) {
  // Bytes, and words in the other rounding modes, are expected to match the exact quotient. This
  // also means that the float arithmetic below runs only when the mode asked for is to nearest.
  if (sizeof(T) == 1 || mode != FE_TONEAREST) return exactQuotient(divisor, dividend, factor, mode);
  // The divisor must not be zero. The rounding shows near ties: the float nearest to 1/14 is
  // slightly too large, so 203 times it lands just above 14.5 and gives 15, where the exact tie
  // goes to 14.
  const float reciprocal = std::ldexp(1.0f, -std::clamp(factor, -40, 40)) / divisor;
  return scaled<T>(dividend * reciprocal, 0);
}

// Unsigned 16-bit integers in AC4 images, and with constants that differ, are rounded to 15 bits of fraction first.
Pxl16u quotientBy15Bits(Pxl16u divisor, Pxl16u dividend, int factor) {
  if (divisor == 0) return dividend == 0 ? 0 : 65535;
  // Counts in units of 2^-15, so the division below yields the quotient with 15 bits of fraction.
  const long double scale = std::ldexp(1.0L, 15 - std::clamp(factor, -40, 40));
  // Rounding twice can differ from rounding once. 49153 / 32769 is just below 1.5, becomes 49152
  // units, exactly 1.5, and then goes to the even 2 instead of 1.
  return scaled<Pxl16u>(std::floor(dividend * scale / divisor + 0.5L), 15);
}

// dividend / divisor
struct Quotient {
  template <class T, class... Factor>
  T operator()(T divisor, T dividend, Factor... factor) const {
    constexpr float inf = HUGE_VALF, nan = std::numeric_limits<float>::quiet_NaN();
    if constexpr (std::is_integral_v<T>) {
      return exactQuotient(divisor, dividend, factor..., FE_TONEAREST);
    } else if constexpr (std::is_floating_point_v<T>) {
      // The sign of a zero divisor is ignored, so 1 / -0 is +inf, unlike in plain float division.
      // A zero or NaN dividend over zero fails both comparisons and gives NaN.
      return divisor != 0 ? dividend / divisor : dividend > 0 ? inf : dividend < 0 ? -inf : nan;
    } else if constexpr (std::is_same_v<T, Pxl32fc>) {
      if (isZero(divisor)) return {nan, nan};
      // In float, the squares would overflow for parts beyond about 1.8e19.
      const long double a = dividend.re, b = dividend.im, c = divisor.re, d = divisor.im, norm = c * c + d * d;
      return {static_cast<float>((a * c + b * d) / norm), static_cast<float>((b * c - a * d) / norm)};
    } else {
      // Both parts are 0 here, whatever the dividend, while real integers saturate.
      if (isZero(divisor)) return {0, 0};
      const double a = dividend.re, b = dividend.im, c = divisor.re, d = divisor.im, reciprocal = 1 / (c * c + d * d);
      return {scaled<Real<T>>((a * c + b * d) * reciprocal, factor...),
              scaled<Real<T>>((b * c - a * d) * reciprocal, factor...)};
    }
  }
};
constexpr Quotient quotient;

// The same with constants. For floats and complex integers, their reciprocals are rounded.
struct QuotientByConstant {
  Layout layout;

  template <class T>
  T operator()(T dividend, T divisor) const {
    if constexpr (std::is_floating_point_v<T>) {
      // Two roundings, one of the reciprocal and one of the product, so the last bit can differ
      // from that of dividend / divisor.
      return dividend * (1 / divisor);
    } else {
      // Multiplies by the conjugate over the squared magnitude, all in float, so each step is
      // rounded as it goes.
      const float factor = 1 / (divisor.re * divisor.re + divisor.im * divisor.im);
      const float re = divisor.re * factor, im = -(divisor.im * factor);
      return {dividend.re * re - dividend.im * im, dividend.re * im + dividend.im * re};
    }
  }
  template <class T>
  T operator()(T dividend, T divisor, int factor, bool) const {
    if constexpr (std::is_same_v<T, Pxl32sc>) {
      // A strongly negative factor would lift the error of the rounded reciprocal into the result.
      // Below -20 the numerators are formed first, in the general quotient further down, so that
      // parts that cancel stay 0.
      if (factor >= -20) {
        const double a = dividend.re, b = dividend.im, c = divisor.re, d = divisor.im, norm = c * c + d * d;
        const double re = c * (1 / norm), im = -(d * (1 / norm));
        return {scaled<int>(a * re - b * im, factor), scaled<int>(b * re + a * im, factor)};
      }
    }
    if constexpr (std::is_integral_v<T>) {
      // With several channels, 16-bit signed integers and bytes go on to the exact quotient, and
      // unsigned words to the one with 15 bits.
      if (layout.channels == 1) return quotientBySingle(divisor, dividend, factor, FE_TONEAREST);
    }
    if constexpr (std::is_same_v<T, Pxl16u>) return quotientBy15Bits(divisor, dividend, factor);
    return quotient(divisor, dividend, factor);
  }
};

// Zero divisors in an image earn a warning and the pixels are still written; a zero constant is an
// error.
template <class P, class... Factor>
PxlResult statusOf(P divisor, Factor...) {
  return isZero(divisor) ? pxlWarnDivByZero : pxlOk;
}

#define CHECK_IMAGES(type, layout, Sfs) \
  checkImages(layout, pxliDiv_##type##_##layout##R##Sfs, pxliDiv_##type##_##layout##IR##Sfs, quotient, statusOf)
#define CHECK_CONSTANTS(type, layout, Sfs)                                                        \
  checkConstants(layout, pxliDivC_##type##_##layout##R##Sfs, pxliDivC_##type##_##layout##IR##Sfs, \
                 QuotientByConstant{layout}, randomDivisor)
#define CHECK(type, layout, Sfs)   \
  CHECK_IMAGES(type, layout, Sfs); \
  CHECK_CONSTANTS(type, layout, Sfs)
#define CHECK_LAYOUTS(type, Sfs) \
  CHECK(type, C1, Sfs);          \
  CHECK(type, C3, Sfs);          \
  CHECK(type, AC4, Sfs)

TEST(Div, RealIntegers) {
  CHECK_LAYOUTS(8u, Sfs);
  CHECK(8u, C4, Sfs);
  CHECK_LAYOUTS(16s, Sfs);
  CHECK(16s, C4, Sfs);
  // Unsigned words are listed one by one because their AC4 image function rounds differently from
  // the other three. It has its own check below, where factors above 16 give 0: even 65535 / 2^17
  // is less than a half.
  CHECK(16u, C1, Sfs);
  CHECK(16u, C3, Sfs);
  CHECK(16u, C4, Sfs);
  CHECK_CONSTANTS(16u, AC4, Sfs);
  // With a factor above 16 this one does not look for zeros.
  checkImages(
      AC4, pxliDiv_16u_AC4RSfs, pxliDiv_16u_AC4IRSfs,
      [](Pxl16u d, Pxl16u x, int factor) { return factor > 16 ? Pxl16u{0} : quotientBy15Bits(d, x, factor); },
      [](Pxl16u d, int factor) { return factor > 16 ? pxlOk : statusOf(d); });
}

TEST(Div, ComplexIntegers) {
  CHECK_LAYOUTS(16sc, Sfs);
  CHECK_LAYOUTS(32sc, Sfs);
}

TEST(Div, Floats) {
  // The empty argument leaves the suffix off the function names, which selects functions without a
  // scale factor.
  CHECK_LAYOUTS(32f, );
  CHECK_LAYOUTS(32fc, );
  CHECK(32f, C4, );
}

#undef CHECK_LAYOUTS
#undef CHECK

// Div_Round with halves away from zero, as a function of a scale factor only.
template <class T, auto function>
PxlResult PXLI_CALL round(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep,
                          PxliRoiSize size, int factor) {
  return function(src1, src1Step, src2, src2Step, dst, dstStep, size, roundHalfAway, factor);
}
template <class T, auto function>
PxlResult PXLI_CALL roundInPlace(const T* src, int srcStep, T* srcDst, int srcDstStep, PxliRoiSize size, int factor) {
  return function(src, srcStep, srcDst, srcDstStep, size, roundHalfAway, factor);
}

// Unlike the plain AC4 division of unsigned words, the one with a rounding argument is expected to
// be exact.
#define CHECK(type, layout)                                            \
  checkImages(                                                         \
      layout, round<Pxl##type, pxliDiv_Round_##type##_##layout##RSfs>, \
      roundInPlace<Pxl##type, pxliDiv_Round_##type##_##layout##IRSfs>, \
      [](auto d, auto x, int factor) { return exactQuotient(d, x, factor, halfAway); }, statusOf)
#define CHECK_LAYOUTS(type) \
  CHECK(type, C1);          \
  CHECK(type, C3);          \
  CHECK(type, C4);          \
  CHECK(type, AC4)

TEST(Div, HalvesAwayFromZero) {
  CHECK_LAYOUTS(8u);
  CHECK_LAYOUTS(16u);
  CHECK_LAYOUTS(16s);
}

// The single-channel functions that checkRounding compares for one type. The divisor comes first
// in div and round, while divC takes it by value after the dividends.
template <class T>
struct Functions {
  PxlResult(PXLI_CALL* div)(const T*, int, const T*, int, T*, int, PxliRoiSize, int);
  PxlResult(PXLI_CALL* round)(const T*, int, const T*, int, T*, int, PxliRoiSize, PxlRounding, int);
  PxlResult(PXLI_CALL* divC)(const T*, int, T, T*, int, PxliRoiSize, int);
};

template <class T>
void checkRounding(const Functions<T>& functions) {
  // Blocks with one divisor each, the last one with zeros.
  constexpr int block = 128, n = 64 * block;
  std::vector<T> divisors(n), dividends(n), result(n);
  // Quotients where rounding goes wrong: exact halves and whole numbers, and their nearest neighbours.
  const auto fill = [&](int factor) {
    // A dividend is a multiple of half the scaled divisor, moved by -1, 0 or 1. With divisor 14,
    // factor 0 and 29 halves that is 203, a quotient of exactly 14.5, or its neighbours 202 and
    // 204. In the last block the divisor is 0, so the dividends are -1, 0 or 1 before clamping.
    for (int i = 0; i < n; ++i) {
      divisors[i] = i % block ? divisors[i - 1] : i == n - block ? 0 : randomDivisor<T>();
      const double halves = randomBits()() % 200 * std::exp2(randomBits()() % 9);
      // The clamp comes first because subtracting 1 from the lowest int would overflow.
      const double dividend = std::round(std::ldexp(halves * divisors[i], std::clamp(factor, -20, 20) - 1));
      dividends[i] = static_cast<T>(std::clamp<double>(dividend + static_cast<int>(randomBits()() % 3) - 1,
                                                       std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    }
  };
  const auto expectAll = [&](const char* name, int count, int mode, int factor, auto quotient) {
    for (int i = 0; i < count; ++i) {
      const T expected = quotient(divisors[i], dividends[i], factor, mode);
      // Reports the first mismatch and stops, since a wrong rounding tends to show up in many
      // elements.
      if (result[i] == expected) continue;
      ADD_FAILURE() << name << ", scale factor " << factor << ", mode " << mode << ": " << +dividends[i] << " / "
                    << +divisors[i] << " gives " << +result[i] << ", not " << +expected;
      return;
    }
  };
  for (int factor : {lowest, -32, -31, -30, -17, -16, -15, -12, -8, -7, -6, -4, -3, -2,
                     -1,     0,   1,   2,   3,   5,   8,   9,   14, 15, 16, 17, 18, highest}) {
    for (int mode : {FE_TONEAREST, FE_TOWARDZERO, FE_UPWARD, FE_DOWNWARD}) {
      // The data are made before the mode changes, so they are computed under rounding to nearest.
      fill(factor);
      std::fesetround(mode);
      EXPECT_EQ(functions.div(divisors.data(), n, dividends.data(), n, result.data(), n, {n, 1}, factor),
                pxlWarnDivByZero);
      // This runs while the changed mode is in force. That does not disturb the reference:
      // exactQuotient uses integers, and quotientBySingle turns to floats only when the mode is to
      // nearest.
      expectAll("Div", n, mode, factor, exactQuotient<T>);
      // The modes of Div_Round do not depend on the caller's.
      for (const auto& [rounding, itsMode] :
           {std::pair(roundTowardZero, FE_TOWARDZERO), {roundNearest, FE_TONEAREST}, {roundHalfAway, halfAway}}) {
        EXPECT_EQ(functions.round(divisors.data(), n, dividends.data(), n, result.data(), n, {n, 1}, rounding, factor),
                  pxlWarnDivByZero);
        expectAll("Div_Round", n, itsMode, factor, exactQuotient<T>);
      }
      // One call per block, as each block has a single divisor. The last block is left out because
      // its divisor is zero.
      for (int i = 0; i < n - block; i += block) {
        EXPECT_EQ(functions.divC(&dividends[i], n, divisors[i], &result[i], n, {block, 1}, factor), pxlOk);
      }
      expectAll("DivC", n - block, mode, factor, quotientBySingle<T>);
      // The functions must leave the caller's rounding mode as they found it.
      EXPECT_EQ(std::fegetround(), mode);
      // Comes before the early return, so that a failure does not leave a changed mode to the
      // tests that follow.
      std::fesetround(FE_TONEAREST);
      if (::testing::Test::HasFailure()) return;
    }
  }
}

TEST(Div, RoundsExactQuotients) {
  checkRounding<Pxl8u>({pxliDiv_8u_C1RSfs, pxliDiv_Round_8u_C1RSfs, pxliDivC_8u_C1RSfs});
  checkRounding<Pxl16u>({pxliDiv_16u_C1RSfs, pxliDiv_Round_16u_C1RSfs, pxliDivC_16u_C1RSfs});
  checkRounding<Pxl16s>({pxliDiv_16s_C1RSfs, pxliDiv_Round_16s_C1RSfs, pxliDivC_16s_C1RSfs});
}

// Constants divide by way of reciprocals with so few digits that only all pairs can vouch for them.
TEST(Div, AllBytesByAllConstants) {
  Pxl8u dividends[256], result[256];
  std::iota(dividends, dividends + 256, 0);
  // 9 is the first factor at which every quotient vanishes: 255 / 512 is below a half, while 255 /
  // 256 at factor 8 still rounds to 1.
  for (int factor = 0; factor <= 9; ++factor) {
    for (int divisor = 1; divisor < 256; ++divisor) {
      EXPECT_EQ(pxliDivC_8u_C1RSfs(dividends, 256, divisor, result, 256, {256, 1}, factor), pxlOk);
      for (int x = 0; x < 256; ++x) {
        ASSERT_EQ(result[x], exactQuotient<Pxl8u>(divisor, x, factor, FE_TONEAREST))
            << x << " / " << divisor << ", scale factor " << factor;
      }
    }
  }
}

TEST(Div, UnsignedWordsCloseToHalves) {
  // Rounded once, the first two quotients would both be 1. With 15 bits of fraction they become
  // the ties 1.5 and 0.5, which go to 2 and 0. The third is a true tie that only the reciprocal of
  // equal constants pushes up to 15. The zero fourth divisor raises no warning, as AC4 leaves that
  // channel out.
  const Pxl16u divisors[4] = {32769, 65535, 14}, equal[3] = {14, 14, 14};
  Pxl16u byImage[4] = {49153, 32768, 203}, byConstants[4] = {49153, 32768, 203}, byOne[3] = {203, 203, 203};
  EXPECT_EQ(pxliDiv_16u_AC4IRSfs(divisors, 8, byImage, 8, {1, 1}, 0), pxlOk);
  EXPECT_EQ(pxliDivC_16u_AC4IRSfs(divisors, byConstants, 8, {1, 1}, 0), pxlOk);
  EXPECT_EQ(pxliDivC_16u_C3IRSfs(equal, byOne, 6, {1, 1}, 0), pxlOk);
  for (const Pxl16u* result : {byImage, byConstants}) {
    EXPECT_EQ(result[0], 2);
    EXPECT_EQ(result[1], 0);
    EXPECT_EQ(result[2], 14);
  }
  EXPECT_EQ(byOne[2], 15);
}

TEST(Div, SpecialFloats) {
  constexpr float inf = HUGE_VALF, nan = std::numeric_limits<float>::quiet_NaN(), subnormal = 0x1p-140f;
  // One row of ordinary quotients, one in which every second divisor is zero.
  const float divisors[2][5] = {{inf, subnormal, 0x1p127f, 3, nan}, {-0.0f, 3, -0.0f, 3, 0}};
  const float dividends[2][5] = {{1, subnormal, 0x1p127f, inf, 1}, {1, 1, -1, 1, -0.0f}};
  // The subnormal pair must give 1, which a detour by the reciprocal would miss: 2^140 is beyond a
  // float.
  const float expected[2][5] = {{0, 1, 1, inf, nan}, {inf, 1.0f / 3, -inf, 1.0f / 3, nan}};
  for (int row : {0, 1}) {
    float result[5];
    EXPECT_EQ(pxliDiv_32f_C1R(divisors[row], 20, dividends[row], 20, result, 20, {5, 1}), row ? 6 : 0);
    for (int i = 0; i < 5; ++i) {
      EXPECT_TRUE(sameBits(result[i], expected[row][i])) << "row " << row << ", " << i << ": " << result[i];
    }
  }
  // A complex divisor is zero when its square is. Small and large ones divide as others do.
  const Pxl32fc complexDivisors[4] = {{1e-30f, 1e-30f}, {1e-21f, 0}, {0, 1e30f}, {1, 1}};
  // In float, the square of 1e-30 underflows to 0, so that pixel is NaN, while 1e-42 survives as a
  // subnormal. The square of 1e30 overflows, and still (1e30 + 2e30i) / 1e30i must be 2 - i.
  const Pxl32fc complexDividends[4] = {{1, 1}, {1e-21f, 2e-21f}, {1e30f, 2e30f}, {3, 0}};
  const Pxl32fc complexExpected[4] = {{nan, nan}, {1, 2}, {2, -1}, {1.5f, -1.5f}};
  Pxl32fc result[4];
  EXPECT_EQ(pxliDiv_32fc_C1R(complexDivisors, 32, complexDividends, 32, result, 32, {4, 1}), pxlWarnDivByZero);
  for (int i = 0; i < 4; ++i) EXPECT_TRUE(sameBits(result[i], complexExpected[i])) << i;
}

// Parts far from each other: one is 0 or small, the scale factor lifts the other beyond its type.
TEST(Div, ComplexIntegersWithSmallFactors) {
  const Pxl16sc divisor{30000, 30001}, constant{3, 1};
  Pxl16sc small{1, -1}, halfZero{11, -33};
  // The real part is (30000 - 30001) / 1800060001, and times 2^33 about -4.77, hence -5. The
  // imaginary part has the numerator -60001 and saturates.
  EXPECT_EQ(pxliDiv_16sc_C1IRSfs(&divisor, 4, &small, 4, {1, 1}, -33), pxlOk);
  EXPECT_TRUE(sameBits(small, {-5, -32768}));
  // The real part is 11 * 3 - 33 * 1, which must stay exactly 0 however far it is scaled up; the
  // imaginary part is -11 before scaling.
  EXPECT_EQ(pxliDivC_16sc_C1IRSfs(constant, &halfZero, 4, {1, 1}, lowest), pxlOk);
  EXPECT_TRUE(sameBits(halfZero, {0, -32768}));
  Pxl32sc wide{11, -33};
  EXPECT_EQ(pxliDivC_32sc_C1IRSfs({3, 1}, &wide, 8, {1, 1}, -60), pxlOk);
  EXPECT_TRUE(sameBits(wide, {0, INT32_MIN}));
}

// A caller that lets exceptions trap gets no trap where quotients are saturated or infinite.
TEST(Div, SaturatesWithoutTraps) {
  const Pxl16s one[3] = {1, 1, 1};
  const Pxl16sc complexOne{1, 0};
  Pxl16s byImage = -32768, byRounding = -32768, byConstant = -32768, byConstants[3] = {-32768, -32768, -32768};
  Pxl16sc complexWord{-32768, 0};
  Pxl32sc complex{INT32_MIN, 0};
  const float small = 1e-30f;
  float floats[2] = {1e30f, 1e30f};
  const unsigned before = _mm_getcsr();
  // Clearing a mask bit enables its trap, so an offending instruction in the calls below would end
  // the test program.
  _mm_setcsr(before & ~0x0680u);  // invalid operations, division by zero, overflow
  // -32768 * 2^17 is -2^32, which does not fit a 32-bit integer either, so converting it before
  // clamping would raise an invalid operation.
  pxliDiv_16s_C1IRSfs(one, 2, &byImage, 2, {1, 1}, -17);
  pxliDiv_Round_16s_C1IRSfs(one, 2, &byRounding, 2, {1, 1}, roundNearest, -17);
  pxliDivC_16s_C1IRSfs(1, &byConstant, 2, {1, 1}, -17);
  pxliDivC_16s_C3IRSfs(one, byConstants, 6, {1, 1}, -17);
  pxliDiv_16sc_C1IRSfs(&complexOne, 4, &complexWord, 4, {1, 1}, -17);
  pxliDivC_32sc_C1IRSfs({1, 0}, &complex, 8, {1, 1}, -1);
  pxliDiv_32f_C1IR(&small, 4, &floats[0], 4, {1, 1});
  pxliDivC_32f_C1IR(small, &floats[1], 4, {1, 1});
  // Restored before the expectations, so that the test framework does not run with traps enabled.
  _mm_setcsr(before);
  for (Pxl16s result : {byImage, byRounding, byConstant, byConstants[0], complexWord.re}) EXPECT_EQ(result, -32768);
  EXPECT_EQ(complex.re, INT32_MIN);
  for (float result : floats) EXPECT_EQ(result, HUGE_VALF);
}

TEST(Div, ChecksInOrder) {
  Pxl8u u[4] = {1, 2, 3, 4};
  Pxl16u w[4] = {1, 2, 3, 0};
  Pxl32f f[4] = {1, 2, 3, 4};
  const Pxl8u noneZero[4] = {1, 1, 1, 1}, lastZero[4] = {1, 1, 1, 0};
  const Pxl32f negativeZero[3] = {1, -0.0f, 1};
  // The order shown here is pointers, size, steps, rounding mode and last zero constants. Each
  // call breaks a later rule as well wherever that is needed to tell which check comes first.
  EXPECT_EQ(pxliDiv_8u_C3RSfs(nullptr, 0, u, 0, u, 0, {0, 1}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliDiv_8u_C3RSfs(u, 0, u, 0, u, 0, {1, 0}, 0), pxlErrSize);
  EXPECT_EQ(pxliDiv_8u_C3RSfs(u, 4, u, 0, u, 4, {1, 1}, 0), pxlErrStep);
  EXPECT_EQ(pxliDiv_Round_16u_C1RSfs(w, 8, w, 8, w, 0, {1, 1}, 3, 0), pxlErrStep);
  EXPECT_EQ(pxliDiv_Round_16u_C1RSfs(w, 8, w, 8, w, 8, {1, 1}, 3, 0), pxlErrRoundMode);
  EXPECT_EQ(pxliDiv_Round_8u_C1IRSfs(u, 4, u, 4, {1, 1}, -1, 0), pxlErrRoundMode);
  EXPECT_EQ(pxliDivC_8u_C4IRSfs(nullptr, u, 0, {0, 1}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliDivC_8u_C1IRSfs(0, u, 0, {1, 1}, 0), pxlErrStep);
  EXPECT_EQ(pxliDivC_8u_C4IRSfs(lastZero, u, 4, {1, 1}, highest), pxlErrDivByZero);
  // Negative zero is refused like zero, and so is the complex constant below, whose square
  // underflows to 0.
  EXPECT_EQ(pxliDivC_32f_C3IR(negativeZero, f, 12, {1, 1}), pxlErrDivByZero);
  EXPECT_EQ(pxliDivC_32fc_C1IR({1e-30f, 0}, reinterpret_cast<Pxl32fc*>(f), 8, {1, 1}), pxlErrDivByZero);
  EXPECT_EQ(u[0], 1);
  EXPECT_EQ(f[0], 1);
  // The fourth constant of a layout that keeps the fourth channel is none.
  EXPECT_EQ(pxliDivC_8u_AC4IRSfs(lastZero, u, 4, {1, 1}, 0), pxlOk);
  EXPECT_EQ(pxliDivC_8u_AC4IRSfs(noneZero, u, 4, {1, 1}, 0), pxlOk);

  // Unsigned 16-bit functions take any step, here one towards lower addresses. Three and four channels put the size
  // before the pointers.
  EXPECT_EQ(pxliDiv_16u_C3RSfs(nullptr, 0, w, 0, w, 0, {0, 1}, 0), pxlErrSize);
  EXPECT_EQ(pxliDiv_16u_AC4RSfs(nullptr, 0, w, 0, w, 0, {0, 1}, 0), pxlErrNullPtr);
  // Starts at the third row and steps back by one element. Dividing by 2 with factor -1 doubles
  // again, so the values stay as they are.
  EXPECT_EQ(pxliDivC_16u_C1IRSfs(2, w + 2, -2, {1, 3}, -1), pxlOk);
  EXPECT_EQ(w[0], 1);
  EXPECT_EQ(w[2], 3);
  // Step 0 makes both rows use the same zero divisor. Factor 17 would bring any finite quotient to
  // 0, but division by zero still saturates, unlike in the AC4 function.
  EXPECT_EQ(pxliDiv_16u_C1IRSfs(w + 3, 0, w, 2, {1, 2}, 17), pxlWarnDivByZero);
  EXPECT_EQ(w[0], 65535);
}

}  // namespace
}  // namespace pxli::test
