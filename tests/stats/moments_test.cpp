/*
 * Tests the calls that sum pixels times powers of their column and row into a state, and those
 * that read spatial, central, normalized and Hu moments back from it. A state has to be
 * initialized, then filled from an image, then read. Sums of integer pixels are compared with
 * exact sums modulo 2^64, those of 32f pixels with a replay of the additions, and Blob works out
 * central and normalized moments from their definitions. Floats and Integers wrap the two forms of
 * state, so that one image can fill both.
 */
#include "stats/values.h"

namespace pxli::test {
namespace {

// A state of either form at an odd address.
template <class State>
struct Memory {
  // One byte to reach the odd address and 400 for the state, the size that the States test
  // expects. As state points into the object itself, a copy would go on using the bytes of its
  // source.
  Pxl8u bytes[401];
  State* state = reinterpret_cast<State*>(bytes + 1);
};
// The constructor initializes the state, so a test can fill it at once. In moment the value starts
// from -1, so that a call that writes nothing is not taken for a sum of 0.
struct Floats : Memory<PxliMomentState_64f> {
  Floats() { EXPECT_EQ(pxliMomentInit_64f(state, hintNone), pxlOk); }
  double moment(int m, int n, int c = 0) const {
    double value = -1;
    EXPECT_EQ(pxliGetSpatialMoment_64f(state, m, n, c, {0, 0}, &value), pxlOk);
    return value;
  }
};
struct Integers : Memory<PxliMomentState_64s> {
  Integers() { EXPECT_EQ(pxliMomentInit_64s(state, hintNone), pxlOk); }
  int64_t moment(int m, int n, int c = 0) const {
    int64_t value = -1;
    EXPECT_EQ(pxliGetSpatialMoment_64s(state, m, n, c, {0, 0}, &value, 0), pxlOk);
    return value;
  }
};

template <class Run>
void forOrders(Run run) {
  // Runs the ten pairs with m + n of at most 3 and names the pair in the message of a failing
  // check.
  for (int m = 0; m < 4; ++m) {
    for (int n = 0; m + n < 4; ++n) {
      SCOPED_TRACE(::testing::Message() << "order " << m << ", " << n);
      run(m, n);
    }
  }
}

uint64_t power(int x, int exponent) {
  // An exponent of 0 gives 1 for x = 0 too, so column 0 and row 0 count in the moment of order 0,
  // 0.
  uint64_t result = 1;
  for (; exponent > 0; --exponent) result *= x;
  return result;
}

template <class T>
uint64_t exactMoment(const TestImage<T>& src, Layout layout, int c, int m, int n) {
  // Unsigned, so that a sum too large wraps around modulo 2^64 instead of being undefined.
  uint64_t sum = 0;
  for (int y = 0; y < src.height(); ++y) {
    for (int x = 0; x < src.width() / layout.channels; ++x)
      sum += src.at(x * layout.channels + c, y) * power(x, m) * power(y, n);
  }
  return sum;
}

template <class T, class ToFloats, class ToIntegers>
void checkImage(Layout layout, ToFloats toFloats, ToIntegers toIntegers, const TestImage<T>& src) {
  const PxliRoiSize size{src.width() / layout.channels, src.height()};
  Floats floats;
  Integers integers;
  EXPECT_EQ(toFloats(src.data(), src.step(), size, floats.state), pxlOk);
  EXPECT_EQ(toIntegers(src.data(), src.step(), size, integers.state), pxlOk);
  for (int c = 0; c < results(layout); ++c) {
    forOrders([&](int m, int n) {
      const uint64_t want = exactMoment(src, layout, c, m, n);
      EXPECT_EQ(integers.moment(m, n, c), static_cast<int64_t>(want)) << "channel " << c;
      const double value = static_cast<double>(want);
      // A double holds every integer up to 2^53, so smaller sums must match exactly; larger ones
      // may be off by a relative 1e-15 for rounding.
      EXPECT_NEAR(floats.moment(m, n, c), value, value < 0x1p53 ? 0 : 1e-15 * value) << "channel " << c;
    });
  }
}

// White pixels are the largest sums.
template <class T, class... Call>
void checkIntegers(Layout layout, Call... call) {
  // The pack holds two functions, the one that fills the float state first, in the order
  // checkImage takes them.
  forShapes([&](int width, int shift) {
    for (const int height : {1, 10, 23}) {
      TestImage<T> src(width * layout.channels, height, shift, 3, shift % 2);
      checkImage<T>(layout, call..., src.fillRandom());
    }
  });
  // With 1400 columns the 8u sum for order 3, 0 is 255 * 37 * 979300^2, about 9.05e15 and just
  // above 2^53, so even 8-bit pixels reach the tolerance in checkImage. The second region has
  // large rows instead of large columns.
  for (const PxliRoiSize size : {PxliRoiSize{1400, 37}, {3, 1000}}) {
    TestImage<T> src(size.width * layout.channels, size.height);
    checkImage<T>(layout, call..., src.fill([] { return std::numeric_limits<T>::max(); }));
  }
}

TEST(Moments, Integers) {
  checkIntegers<Pxl8u>(C1, pxliMoments64f_8u_C1R, pxliMoments64s_8u_C1R);
  checkIntegers<Pxl8u>(C3, pxliMoments64f_8u_C3R, pxliMoments64s_8u_C3R);
  checkIntegers<Pxl8u>(AC4, pxliMoments64f_8u_AC4R, pxliMoments64s_8u_AC4R);
  checkIntegers<Pxl16u>(C1, pxliMoments64f_16u_C1R, pxliMoments64s_16u_C1R);
  checkIntegers<Pxl16u>(C3, pxliMoments64f_16u_C3R, pxliMoments64s_16u_C3R);
  checkIntegers<Pxl16u>(AC4, pxliMoments64f_16u_AC4R, pxliMoments64s_16u_AC4R);
}

// Sums that no integer holds: those of integers wrap around, those of floats go on.
TEST(Moments, BeyondIntegers) {
  // The column numbers add up to about 2.0e10, whose square, 4.0e20, is above 2^64 even before it
  // is multiplied by the pixel value.
  const int width = 200'000;
  const std::vector<Pxl16u> row(width, 65535);
  Floats floats;
  Integers integers;
  EXPECT_EQ(pxliMoments64f_16u_C1R(row.data(), 2 * width, {width, 1}, floats.state), pxlOk);
  EXPECT_EQ(pxliMoments64s_16u_C1R(row.data(), 2 * width, {width, 1}, integers.state), pxlOk);
  const uint64_t sum = uint64_t{width} * (width - 1) / 2;  // the cubes add up to its square
  // The moment is about 2.6e25, so its quotient with the expected value is compared with 1.
  EXPECT_NEAR(floats.moment(3, 0) / (65535.0 * static_cast<double>(sum) * static_cast<double>(sum)), 1, 1e-14);
  EXPECT_EQ(static_cast<uint64_t>(integers.moment(3, 0)), 65535 * sum * sum);
}

// In a row, the even and the odd pixels of whole groups of four are added up apart.
template <class Call>
void checkFloats(Layout layout, Call call) {
  forShapes([&](int width, int shift) {
    TestImage<float> src(width * layout.channels, 3, shift, 3, shift % 2);
    src.fill(valueOfAnySize<float>);
    Floats floats;
    EXPECT_EQ(call(src.data(), src.step(), PxliRoiSize{width, 3}, floats.state), pxlOk);
    for (int c = 0; c < results(layout); ++c) {
      forOrders([&](int m, int n) {
        double want = 0;
        for (int y = 0; y < 3; ++y) {
          double sum[2] = {};
          for (int x = 0; x < width; ++x) {
            double term = src.at(x * layout.channels + c, y);
            // Multiplies by x one factor at a time, since each product may round and a ready power
            // could round differently.
            for (int k = 0; k < m; ++k) term *= x;
            // Of 7 pixels, the whole group ends at 4: 0 and 2 go to the first sum, 1 and 3 to the
            // second, and the rest, 4 to 6, to the first.
            sum[x < width / 4 * 4 ? x % 2 : 0] += term;
          }
          // The row number multiplies the finished sum of the row, not each pixel. The check below
          // allows no tolerance, so this order counts.
          double term = sum[0] + sum[1];
          for (int k = 0; k < n; ++k) term *= y;
          want += term;
        }
        EXPECT_EQ(floats.moment(m, n, c), want) << "channel " << c;
      });
    }
  });
}

TEST(Moments, OrderOfFloatAdditions) {
  checkFloats(C1, pxliMoments64f_32f_C1R);
  checkFloats(C3, pxliMoments64f_32f_C3R);
  checkFloats(AC4, pxliMoments64f_32f_AC4R);
}

// A picture and, with the definition of each moment, what its moments are about any origin.
struct Blob {
  // Width and height, while the array below has its 7 rows first; the two must agree.
  static constexpr PxliRoiSize size{9, 7};
  Pxl8u pixels[7][9] = {};
  Floats floats;
  Integers integers;

  Blob() {
    for (int y = 0; y < 7; ++y) {
      // At most 64 + 30 + 6 = 100, at x = 8 and y = 6, so the cast to 8 bits loses nothing.
      for (int x = 0; x < 9; ++x) pixels[y][x] = static_cast<Pxl8u>(x * x + 5 * y + (x * y) % 7);
    }
    EXPECT_EQ(pxliMoments64f_8u_C1R(pixels[0], 9, size, floats.state), pxlOk);
    EXPECT_EQ(pxliMoments64s_8u_C1R(pixels[0], 9, size, integers.state), pxlOk);
  }
  double about(double a, double b, int m, int n) const {
    double sum = 0;
    for (int y = 0; y < 7; ++y) {
      // The origin is added to the coordinates, not subtracted. std::pow gives 1 for 0 to the
      // power of 0, as order 0 needs.
      for (int x = 0; x < 9; ++x) sum += pixels[y][x] * std::pow(x + a, m) * std::pow(y + b, n);
    }
    return sum;
  }
  double central(int m, int n) const {
    const double mass = about(0, 0, 0, 0);
    // The first moments divided by the mass are the centre; their minus signs move the origin
    // there.
    return about(-about(0, 0, 1, 0) / mass, -about(0, 0, 0, 1) / mass, m, n);
  }
  // The mass to the power of -(order / 2 + 1), which is 1 / mass^2 for order 2.
  double normalizer(int order) const { return std::pow(about(0, 0, 0, 0), -0.5 * order - 1); }
};

TEST(Moments, AboutAnyOrigin) {
  const Blob blob;
  const auto near = [](double value, double want) { EXPECT_NEAR(value, want, 1e-9 * (1 + std::fabs(want))); };
  // A factor of -10 keeps ten bits of the fraction.
  const auto nearScaled = [](int64_t value, double want) { EXPECT_LE(std::fabs(value - 1024 * want), 1.001); };
  const PxliOffset offset{-30, 7};
  forOrders([&](int m, int n) {
    double value;
    int64_t integer;
    EXPECT_EQ(pxliGetSpatialMoment_64f(blob.floats.state, m, n, 0, offset, &value), pxlOk);
    // Pixels, shifted coordinates and their products are whole numbers far below 2^53, so equality
    // is exact.
    EXPECT_EQ(value, blob.about(-30, 7, m, n));
    EXPECT_EQ(pxliGetSpatialMoment_64s(blob.integers.state, m, n, 0, offset, &integer, 1), pxlOk);
    // A factor of 1 halves the moment, and the cast cuts toward zero. This matters because columns
    // less 30 are negative, and so are their odd powers.
    EXPECT_EQ(integer, static_cast<int64_t>(value / 2));
    // Keeps the spatial moment, as the calls below overwrite value.
    const double spatial = value, central = blob.central(m, n), normalizer = blob.normalizer(m + n);

    EXPECT_EQ(pxliGetCentralMoment_64f(blob.floats.state, m, n, 0, &value), pxlOk);
    near(value, central);
    EXPECT_EQ(pxliGetCentralMoment_64s(blob.integers.state, m, n, 0, &integer, -10), pxlOk);
    nearScaled(integer, central);

    EXPECT_EQ(pxliGetNormalizedSpatialMoment_64f(blob.floats.state, m, n, 0, offset, &value), pxlOk);
    near(value, spatial * normalizer);
    EXPECT_EQ(pxliGetNormalizedCentralMoment_64f(blob.floats.state, m, n, 0, &value), pxlOk);
    near(value, central * normalizer);
    // These are made of whole moments.
    EXPECT_EQ(pxliGetNormalizedSpatialMoment_64s(blob.integers.state, m, n, 0, offset, &integer, -10), pxlOk);
    nearScaled(integer, spatial * normalizer);
    // The integer form normalizes a central moment that is already a whole number, so that number
    // is fetched first with a factor of 0 and used for the expected result.
    EXPECT_EQ(pxliGetCentralMoment_64s(blob.integers.state, m, n, 0, &integer, 0), pxlOk);
    const double whole = static_cast<double>(integer);
    EXPECT_EQ(pxliGetNormalizedCentralMoment_64s(blob.integers.state, m, n, 0, &integer, -40), pxlOk);
    EXPECT_NEAR(static_cast<double>(integer), std::ldexp(whole * normalizer, 40), 2);
  });
}

// A picture that is turned, moved and twice as large has the same invariants, as far as its pixels allow.
TEST(Moments, HuInvariants) {
  const auto invariants = [](bool isTurned) {
    const int scale = isTurned ? 2 : 1, side = 64 * scale;
    TestImage<Pxl8u> src(side, side);
    for (int y = 0; y < side; ++y) {
      for (int x = 0; x < side; ++x) {
        // Integer division gives two neighbouring pixels of the large picture the same u, so each
        // pixel of the small one becomes a block of 2 by 2.
        const double u = x / scale - 20, v = y / scale - 30;
        const double along = isTurned ? v : u, across = isTurned ? -u : v;
        // An ellipse with half axes of about 14 and 7, cut off by a slanted line. Without the cut
        // its symmetry would make the third-order moments vanish, and with them invariants that
        // must not be zero below.
        const bool isInside = across * across * 4 + along * along < 200 && along + across < 9;
        src.at(x, y) = isInside ? 200 : 0;
      }
    }
    Floats floats;
    EXPECT_EQ(pxliMoments64f_8u_C1R(src.data(), src.step(), {side, side}, floats.state), pxlOk);
    std::vector<double> values(7);
    EXPECT_EQ(pxliGetHuMoments_64f(floats.state, 0, values.data()), pxlOk);
    return values;
  };
  const auto plain = invariants(false), turned = invariants(true);
  for (int i = 0; i < 7; ++i) {
    EXPECT_NE(plain[i], 0);
    EXPECT_NEAR(turned[i], plain[i], 0.02 * std::fabs(plain[i])) << i;
  }
}

TEST(Moments, SmallSquare) {
  const Pxl8u ones[4] = {1, 1, 1, 1};
  Floats floats;
  Integers integers;
  EXPECT_EQ(pxliMoments64f_8u_C1R(ones, 2, {2, 2}, floats.state), pxlOk);
  EXPECT_EQ(pxliMoments64s_8u_C1R(ones, 2, {2, 2}, integers.state), pxlOk);
  double value, hu[7];
  int64_t integer, huIntegers[7];
  // The mass is 4 and the centre 0.5, so the central moment is 4 * 0.25 = 1 and the normalized one
  // 1 / 4^2 = 0.0625. A factor of -8 multiplies it by 256, which gives 16.
  EXPECT_EQ(pxliGetNormalizedCentralMoment_64f(floats.state, 2, 0, 0, &value), pxlOk);
  EXPECT_EQ(value, 0.0625);
  EXPECT_EQ(pxliGetNormalizedCentralMoment_64s(integers.state, 2, 0, 0, &integer, -8), pxlOk);
  EXPECT_EQ(integer, 16);
  EXPECT_EQ(pxliGetHuMoments_64f(floats.state, 0, hu), pxlOk);
  EXPECT_EQ(pxliGetHuMoments_64s(integers.state, 0, huIntegers, -8), pxlOk);
  // The first invariant is the sum of the moments of orders 2, 0 and 0, 2, thus 0.125, and 32 when
  // multiplied by 256.
  EXPECT_TRUE(hu[0] == 0.125 && huIntegers[0] == 32);
  for (int i = 1; i < 7; ++i) EXPECT_TRUE(hu[i] == 0 && huIntegers[i] == 0);
  // What does not fit is the lowest integer.
  for (const auto& [factor, want] : {std::pair(0, int64_t{1}),
                                     {-1, 2},
                                     {1, 0},
                                     {-31, 1ll << 31},
                                     {-62, 1ll << 62},
                                     {-63, INT64_MIN},
                                     {INT32_MIN, INT64_MIN},
                                     {INT32_MAX, 0}}) {
    // The moment is 1, so the result is 2 to the power of minus the factor: 2^62 still fits, 2^63
    // does not, and the half from a factor of 1 becomes 0.
    EXPECT_EQ(pxliGetCentralMoment_64s(integers.state, 2, 0, 0, &integer, factor), pxlOk);
    EXPECT_EQ(integer, want) << factor;
  }
}

TEST(Moments, ChecksInOrder) {
  // Only the first byte of white is 255, which is enough for the region of one pixel below.
  const Pxl8u black[32] = {}, white[32] = {255};
  Floats floats;
  Integers integers;
  // A state of the other form.
  auto* const wrong = reinterpret_cast<PxliMomentState_64s*>(floats.state);
  double value = -1;
  int64_t integer = -1;
  // The calls break several rules at once and mend them one by one, which shows the order:
  // pointer, form of the state, step, size, length of a row.
  EXPECT_EQ(pxliMoments64s_8u_C3R(nullptr, 0, {0, 0}, wrong), pxlErrNullPtr);
  EXPECT_EQ(pxliMoments64s_8u_C3R(black, 0, {0, 0}, wrong), pxlErrStateMismatch);
  EXPECT_EQ(pxliMoments64f_8u_C3R(black, 0, {0, 0}, floats.state), pxlErrStep);
  EXPECT_EQ(pxliMoments64f_8u_C3R(black, 1, {0, 1}, floats.state), pxlErrSize);
  EXPECT_EQ(pxliMoments64f_8u_C3R(black, 5, {2, 1}, floats.state), pxlErrStepTooSmall);
  const float pixel[4] = {};
  // A row takes (2^28 + 1) * 16 = 2^32 + 16 bytes, which 32 bits would cut down to 16, exactly the
  // step given.
  EXPECT_EQ(pxliMoments64f_32f_AC4R(pixel, 16, {(1 << 28) + 1, 1}, floats.state), pxlErrStepTooSmall);
  // No image has been summed into the state yet, so it lacks even channel 0.
  EXPECT_EQ(pxliGetHuMoments_64f(floats.state, 0, &value), pxlErrChannel);

  EXPECT_EQ(pxliMoments64f_8u_C3R(black, 6, {2, 1}, floats.state), pxlOk);
  EXPECT_EQ(pxliMoments64s_8u_C1R(white, 1, {1, 1}, integers.state), pxlOk);
  EXPECT_EQ(pxliGetSpatialMoment_64s(nullptr, 4, 0, 3, {0, 0}, &integer, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliGetSpatialMoment_64s(wrong, 4, 0, 3, {0, 0}, &integer, 0), pxlErrStateMismatch);
  // Channel 3 is wrong as well, so the order is checked first. -1 and 2 add up to a valid order
  // and must still be refused, and the sum of the last pair does not fit an int.
  for (const auto& [m, n] : {std::pair(2, 2), {4, 0}, {-1, 2}, {2, -1}, {INT32_MAX, INT32_MAX}}) {
    EXPECT_EQ(pxliGetSpatialMoment_64f(floats.state, m, n, 3, {0, 0}, &value), pxlErrSize);
    EXPECT_EQ(pxliGetNormalizedCentralMoment_64f(floats.state, m, n, 3, &value), pxlErrSize);
  }
  EXPECT_EQ(pxliGetCentralMoment_64f(floats.state, 1, 1, 3, &value), pxlErrChannel);
  EXPECT_EQ(pxliGetCentralMoment_64s(integers.state, 1, 1, 1, &integer, 0), pxlErrChannel);
  // A black channel has no mass to divide by and so no centre, while the plain sum read at the end
  // is simply 0.
  EXPECT_EQ(pxliGetCentralMoment_64f(floats.state, 1, 1, 2, &value), pxlErrZeroMoment);
  EXPECT_EQ(pxliGetNormalizedSpatialMoment_64f(floats.state, 1, 1, 2, {0, 0}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliGetNormalizedSpatialMoment_64f(floats.state, 1, 1, 2, {0, 0}, &value), pxlErrZeroMoment);
  EXPECT_EQ(pxliGetHuMoments_64f(floats.state, 2, &value), pxlErrZeroMoment);
  EXPECT_TRUE(value == -1 && integer == -1);
  EXPECT_EQ(floats.moment(1, 1, 2), 0);
}

TEST(Moments, States) {
  int size = 0;
  EXPECT_EQ(pxliMomentGetStateSize_64f(hintNone, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliMomentGetStateSize_64f(hintNone, &size) + pxliMomentGetStateSize_64s(hintNone, &size), pxlOk);
  EXPECT_EQ(size, 400);
  PxliMomentState_64f* floats = nullptr;
  PxliMomentState_64s* integers = nullptr;
  EXPECT_EQ(pxliMomentInitAlloc_64f(nullptr, hintNone), pxlErrNullPtr);
  EXPECT_EQ(pxliMomentInitAlloc_64f(&floats, hintNone), pxlOk);
  EXPECT_EQ(pxliMomentInitAlloc_64s(&integers, hintFast), pxlOk);
  // A free through the wrong form is refused and leaves the state allocated, so the matching call
  // at the end still has to release it.
  EXPECT_EQ(pxliMomentFree_64f(reinterpret_cast<PxliMomentState_64f*>(integers)), pxlErrStateMismatch);
  EXPECT_EQ(pxliMomentFree_64f(nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliMomentFree_64f(floats), pxlOk);
  EXPECT_EQ(pxliMomentFree_64s(integers), pxlOk);
}

}  // namespace
}  // namespace pxli::test
