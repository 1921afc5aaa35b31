// Cosine transforms of blocks of 8 x 8 elements. Those of integers are compared with the arithmetic that defines them,
// one element at a time; those of floats with the sums of cosines.
#include <array>
#include <cmath>
#include <numbers>

#include "support/image.h"

namespace pxli::test {
namespace {

using Integers = std::array<Pxl16s, 64>;
using Floats = std::array<Pxl32f, 64>;

// The orthonormal transform, exact but for rounding.
std::array<double, 64> sumsOfCosines(const auto& x, bool inverse) {
  // The factors sqrt(1/8) for frequency 0 and 1/2 for the others make the 8 x 8 matrix of these
  // values orthonormal, so its transpose undoes it and one loop serves both directions.
  const auto basis = [](int k, int n) {
    return k == 0 ? std::sqrt(0.125) : 0.5 * std::cos((2 * n + 1) * k * std::numbers::pi / 16);
  };
  std::array<double, 64> sums{};
  for (int i = 0; i < 64; ++i) {
    for (int j = 0; j < 64; ++j) {
      // The result is indexed by frequency going forward and by element going back. Exchanging k
      // and n transposes the matrix.
      const int k = inverse ? j : i, n = inverse ? i : j;
      sums[i] += x[j] * basis(k / 8, n / 8) * basis(k % 8, n % 8);
    }
  }
  return sums;
}

// Stands for one 16-bit step with signed saturation. Where forward() and inverse() apply it is
// part of the expected result, as a sum limited midway can differ from one limited at its end.
int saturate(int64_t x) { return static_cast<int>(std::clamp<int64_t>(x, -32768, 32767)); }
// A factor acts as factor / 65536 and the result is rounded down, also below zero: high(-1, 13036)
// is -1, not 0.
int high(int a, int factor) { return (a * factor) >> 16; }
// Wraps where saturate() would limit: shiftLeft(5000, 3) is 40000 - 65536 = -25536.
int shiftLeft(int a, int count) { return static_cast<Pxl16s>(a << count); }

// The weights of frequencies 1 to 7 in rows 0 to 4 of a transform. Those of frequency 0 are those of 4.
constexpr int cosines[5][8] = {{16384, 22725, 21407, 19266, 16384, 12873, 8867, 4520},
                               {22725, 31521, 29692, 26722, 22725, 17855, 12299, 6270},
                               {21407, 29692, 27969, 25172, 21407, 16819, 11585, 5906},
                               {19266, 26722, 25172, 22654, 19266, 15137, 10426, 5315},
                               {16384, 22725, 21407, 19266, 16384, 12873, 8867, 4520}};

// The weight of frequency k at element n.
int weight(int row, int k, int n) {
  // The table holds magnitudes in steps of pi / 16, so the sign comes from the real angle and the
  // index from folding it. For k = 3 and n = 2 the angle is 15 steps, which folds to 1, and the
  // cosine is negative. With k below 8, turn is 0 only for k = 0 and never 8.
  const double sign = k == 0 ? 1 : std::cos((2 * n + 1) * k * std::numbers::pi / 16);
  const int turn = (2 * n + 1) * k % 16;
  // Rows 5, 6 and 7 share the weights of 3, 2 and 1. Rows differ by a factor because the column
  // passes work with tangents and leave a cosine out: 31521 in row 1 is 22725 times sqrt(2) *
  // cos(pi / 16).
  return (sign < 0 ? -1 : 1) * cosines[std::min(row, 8 - row)][turn > 8 ? 16 - turn : turn];
}

// Columns come first, in 16-bit steps, then rows by weight(). A block of ones shows the scale:
// each column gives 64 in row 0, the weighed row is 512 * 16384, and the shift by 20 leaves 8.
Integers forward(const Integers& x) {
  int column[64];
  for (int i = 0; i < 8; ++i) {
    const auto sum = [&](int r) { return saturate(x[8 * r + i] + x[8 * (7 - r) + i]); };
    const auto difference = [&](int r) { return saturate(x[8 * r + i] - x[8 * (7 - r) + i]); };
    const int a = shiftLeft(sum(1), 3), b = shiftLeft(sum(2), 3), e = saturate(a - b), s = saturate(a + b);
    const int m = shiftLeft(saturate(sum(0) - sum(3)), 3), n = shiftLeft(saturate(sum(0) + sum(3)), 3);
    // These get one bit more than d0 and d3 because 23170 / 65536 is only half of cos(pi / 4).
    // After high(), p and q are on the same scale as the others.
    const int d1 = shiftLeft(difference(1), 4), d2 = shiftLeft(difference(2), 4);
    // Setting the lowest bit raises even values by one and leaves odd ones, which offsets on
    // average what high() rounds down. So even a block of zeros has p = 1, which vanishes only in
    // the last shift.
    const int p = high(saturate(d1 + d2), 23170) | 1, q = high(saturate(d1 - d2), 23170);
    const int d3 = shiftLeft(difference(3), 3), d0 = shiftLeft(difference(0), 3);
    const int r1 = saturate(d3 + q), r2 = saturate(d3 - q), u0 = saturate(d0 + p), u1 = saturate(d0 - p);
    column[i] = saturate(n + s);
    // 13036 / 65536 is tan(pi / 16), and 27146 / 65536 below is tan(pi / 8).
    column[8 + i] = saturate(high(r1, 13036) + u0) | 1;
    column[16 + i] = saturate(high(e, 27146) + m) | 1;
    // The tangent of 3 * pi / 16 would be 43790 / 65536, too large for a signed 16-bit factor.
    // Hence 43790 - 65536 = -21746, with the value itself added back.
    column[24 + i] = saturate(u1 - saturate(high(r2, -21746) + r2));
    column[32 + i] = saturate(n - s);
    column[40 + i] = saturate(saturate(high(u1, -21746) + u1) + r2);
    column[48 + i] = saturate(high(m, 27146) - e) | 1;
    column[56 + i] = saturate(high(u0, 13036) - r1);
  }
  Integers y;
  for (int i = 0; i < 64; ++i) {
    const int *row = column + i / 8 * 8, k = i % 8;
    int64_t sum = 1 << 19;
    for (int j = 0; j < 4; ++j) {
      // Weights are symmetric about the middle of a row for even k and antisymmetric for odd k, so
      // four products do. The pair saturates before it is weighed.
      sum += weight(i / 8, k, j) * int64_t{saturate(k % 2 == 0 ? row[j] + row[7 - j] : row[j] - row[7 - j])};
    }
    // The cast wraps as a 32-bit accumulator does, and the shift then leaves -2048 to 2047, so the
    // saturation cannot undo a wrapped sum.
    y[i] = static_cast<Pxl16s>(saturate(static_cast<int32_t>(sum) >> 20));
  }
  return y;
}

// What the odd rows r1, r3, r5, r7 of a column give to its elements 0 to 3.
std::array<int, 4> oddRows(int r1, int r3, int r5, int r7) {
  const int q3 = saturate(r3 + high(r3, -21746)), q5 = saturate(r5 + high(r5, -21746));
  const int p35 = saturate(q5 + r3), m35 = saturate(r5 - q3);
  const int p17 = saturate(r1 + high(r7, 13036)), m17 = saturate(high(r1, 13036) - r7);
  // Elements 1 and 2 need w1 and w2 times cos(pi / 4), or 46341 / 65536. That factor is again too
  // large, hence 46341 - 65536 = -19195 plus the value.
  const int u = saturate(p17 - p35), t = saturate(m17 - m35), w1 = saturate(u + t), w2 = saturate(u - t);
  return {saturate(p35 + p17), saturate(w1 + high(w1, -19195)), saturate(w2 + high(w2, -19195)), saturate(m17 + m35)};
}

// Rows come first here, then columns. The two shifts add up to 17 for either rowShift; 12 keeps
// one bit less between the passes but lets values twice as large through before r saturates.
Integers inverse(const Integers& x, int rowShift = 11) {
  // The entry of row 0 also carries the half for the last shift: 65536 >> 11 is 32, half of 1 <<
  // 6, and 65536 >> 12 is 16, half of 1 << 5.
  constexpr int rounding[2][8] = {{65536, 2901, 2260, 1704, 1024, 455, 512, 373},
                                  {65536, 5802, 4520, 3408, 2048, 910, 1024, 746}};
  int r[64];
  for (int i = 0; i < 64; ++i) {
    int64_t sum = rounding[rowShift - 11][i / 8];
    for (int k = 0; k < 8; ++k) sum += int64_t{x[i / 8 * 8 + k]} * weight(i / 8, k, i % 8);
    r[i] = saturate(static_cast<int32_t>(sum) >> rowShift);
  }
  Integers y;
  for (int i = 0; i < 8; ++i) {
    const auto odd = oddRows(r[8 + i], r[24 + i], r[40 + i], r[56 + i]);
    const int p26 = saturate(r[16 + i] + high(r[48 + i], 27146)), m26 = saturate(high(r[16 + i], 27146) - r[48 + i]);
    const int s = saturate(r[i] + r[32 + i]), d = saturate(r[i] - r[32 + i]);
    const int even[] = {saturate(s + p26), saturate(d + m26), saturate(d - m26), saturate(s - p26)};
    // Elements j and 7 - j share the even part and take the odd part with opposite signs.
    for (int j = 0; j < 4; ++j) {
      y[8 * j + i] = static_cast<Pxl16s>(saturate(even[j] + odd[j]) >> (17 - rowShift));
      y[8 * (7 - j) + i] = static_cast<Pxl16s>(saturate(even[j] - odd[j]) >> (17 - rowShift));
    }
  }
  return y;
}

// Blocks of pixels, of larger elements that saturate, and of any.
template <class Test>
void forRandomBlocks(Test test) {
  for (int i = 0; i < 3000; ++i) {
    // The range runs from 8 to 65536 values around zero, the last being all that 16 bits hold.
    const int range = 1 << (3 + i % 14);
    Integers x;
    for (auto& v : x) v = static_cast<Pxl16s>(static_cast<int>(randomBits()() % range) - range / 2);
    test(x);
    if (::testing::Test::HasFailure()) return;
  }
}

using Transform = PxlResult(PXLI_CALL*)(const Pxl16s*, Pxl16s*);
using InPlace = PxlResult(PXLI_CALL*)(Pxl16s*);

// The result in another block, at an odd address, which in place has to be the same.
Integers result(Transform transform, InPlace inPlace, const Integers& x, int size = 64) {
  TestImage<Pxl16s> src(64, 1, 1), dst(size, 1, 3);
  std::memcpy(src.data(), x.data(), sizeof x);
  EXPECT_EQ(transform(src.data(), dst.data()), pxlOk);
  dst.expectGuards();
  EXPECT_EQ(inPlace(src.data()), pxlOk);
  src.expectGuards();
  // Because y starts as the input, a transform with fewer than 64 results must also leave the rest
  // of the block alone when it runs in place.
  Integers y = x, other;
  std::memcpy(y.data(), dst.data(), size * sizeof(Pxl16s));
  std::memcpy(other.data(), src.data(), sizeof other);
  EXPECT_EQ(y, other) << "in place";
  return y;
}

TEST(Dct8x8, ForwardIntegers) {
  forRandomBlocks([](const Integers& x) {
    const Integers y = forward(x);
    EXPECT_EQ(result(pxliDCT8x8Fwd_16s_C1, pxliDCT8x8Fwd_16s_C1I, x), y);

    TestImage<Pxl16s> part(8, 8, 1, 2, 1);
    TestImage<Pxl8u> bytes(8, 8, 3);
    Integers fromPart, fromBytes, shifted, shiftedBefore;
    const auto addVal = x[0];
    for (int i = 0; i < 64; ++i) {
      std::memcpy(&part.at(i % 8, i / 8), &x[i], 2);
      bytes.at(i % 8, i / 8) = static_cast<Pxl8u>(x[i]);
      fromBytes[i] = static_cast<Pxl8u>(x[i]);
      // The level is added with 16-bit wrapping before the transform: 255 + 32767 becomes -32514.
      shiftedBefore[i] = static_cast<Pxl16s>(fromBytes[i] + addVal);
    }
    EXPECT_EQ(pxliDCT8x8Fwd_16s_C1R(part.data(), part.step(), fromPart.data()), pxlOk);
    EXPECT_EQ(fromPart, y);
    EXPECT_EQ(pxliDCT8x8FwdLS_8u16s_C1R(bytes.data(), bytes.step(), shifted.data(), addVal), pxlOk);
    EXPECT_EQ(shifted, forward(shiftedBefore));
    EXPECT_EQ(pxliDCT8x8Fwd_8u16s_C1R(bytes.data(), bytes.step(), shifted.data()), pxlOk);
    EXPECT_EQ(shifted, forward(fromBytes));
  });
}

TEST(Dct8x8, InverseIntegers) {
  forRandomBlocks([](const Integers& x) {
    const Integers y = inverse(x);
    EXPECT_EQ(result(pxliDCT8x8Inv_16s_C1, pxliDCT8x8Inv_16s_C1I, x), y);
    EXPECT_EQ(result(pxliDCT8x8Inv_A10_16s_C1, pxliDCT8x8Inv_A10_16s_C1I, x), inverse(x, 12));
    for (const int size : {2, 4}) {
      Integers corner{};
      // The functions get all of x but must act as if everything outside the low corner were zero.
      for (int i = 0; i < size * size; ++i) corner[i / size * 8 + i % size] = x[i / size * 8 + i % size];
      EXPECT_EQ(size == 2 ? result(pxliDCT8x8Inv_2x2_16s_C1, pxliDCT8x8Inv_2x2_16s_C1I, x)
                          : result(pxliDCT8x8Inv_4x4_16s_C1, pxliDCT8x8Inv_4x4_16s_C1I, x),
                inverse(corner));
    }

    TestImage<Pxl16s> part(8, 8, 1, 2, 1);
    TestImage<Pxl8u> bytes(8, 8, 3), clipped(8, 8, 1);
    const Pxl16s levelShift = x[1];
    const auto lower = static_cast<Pxl8u>(x[2]), upper = static_cast<Pxl8u>(x[3]);
    EXPECT_EQ(pxliDCT8x8Inv_16s_C1R(x.data(), part.data(), part.step()), pxlOk);
    EXPECT_EQ(pxliDCT8x8Inv_16s8u_C1R(x.data(), bytes.data(), bytes.step()), pxlOk);
    EXPECT_EQ(pxliDCT8x8InvLSClip_16s8u_C1R(x.data(), clipped.data(), clipped.step(), levelShift, lower, upper), pxlOk);
    expectImage(part, [&](int i, int j) { return y[8 * j + i]; });
    expectImage(bytes, [&](int i, int j) { return static_cast<Pxl8u>(std::clamp<int>(y[8 * j + i], 0, 255)); });
    expectImage(clipped, [&](int i, int j) {
      const auto shifted = static_cast<Pxl16s>(y[8 * j + i] + levelShift);
      // The bounds come from random elements, so lower may exceed upper. This order then gives
      // upper, where std::clamp would be undefined.
      return std::min(std::max(static_cast<Pxl8u>(std::clamp<int>(shifted, 0, 255)), lower), upper);
    });
  });
}

// Smaller blocks are the means of larger ones, within the roundings of both, and some frequencies have no part in them.
TEST(Dct8x8, InverseToSmallerBlocks) {
  for (int round = 0; round < 2000; ++round) {
    Integers pixels, small[2];
    for (auto& v : pixels) v = static_cast<Pxl16s>(randomBits()() % 256);
    Integers x = forward(pixels);
    const auto full = sumsOfCosines(x, true);
    small[0] = result(pxliDCT8x8To4x4Inv_16s_C1, pxliDCT8x8To4x4Inv_16s_C1I, x, 16);
    small[1] = result(pxliDCT8x8To2x2Inv_16s_C1, pxliDCT8x8To2x2Inv_16s_C1I, x, 4);
    for (const int size : {4, 2}) {
      const int side = 8 / size;
      for (int i = 0; i < size * size; ++i) {
        double mean = 0;
        for (int j = 0; j < side * side; ++j) {
          // Element i covers side x side elements of the full block. For size 4, element 5 is the
          // mean of rows 2 and 3 in columns 2 and 3.
          mean += full[(i / size * side + j / side) * 8 + i % size * side + j % side] / (side * side);
        }
        ASSERT_NEAR(small[size == 2][i], mean, 0.6) << size;
      }
    }
    // Frequency 4 cancels in the mean of two neighbours: at elements 0 and 1 its cosines are those
    // of pi / 4 and 3 * pi / 4. Random values there must not change the 4 x 4 result.
    for (int i = 0; i < 64; ++i) {
      if (i / 8 == 4 || i % 8 == 4) x[i] = randomValue<Pxl16s>();
    }
    const Integers without4 = result(pxliDCT8x8To4x4Inv_16s_C1, pxliDCT8x8To4x4Inv_16s_C1I, x, 16);
    ASSERT_TRUE(std::equal(small[0].begin(), small[0].begin() + 16, without4.begin()));
  }
}

TEST(Dct8x8, ConstantBlocks) {
  const auto constant = [](int value) {
    Integers x;
    x.fill(static_cast<Pxl16s>(value));
    return x;
  };
  const auto first = [](int value) { return Integers{static_cast<Pxl16s>(value)}; };
  // Beyond this range a row's pairs saturate: 256 gives 128 * 256 = 32768, which is limited to
  // 32767.
  for (int v = -256; v < 256; ++v) {
    EXPECT_EQ(result(pxliDCT8x8Fwd_16s_C1, pxliDCT8x8Fwd_16s_C1I, constant(v)), first(8 * v));
  }
  // Here the pairs saturate to 32767, and 4 * 16384 * 32767 plus the rounding exceeds 32 bits, so
  // the sum wraps to the lowest result.
  EXPECT_EQ(result(pxliDCT8x8Fwd_16s_C1, pxliDCT8x8Fwd_16s_C1I, constant(511))[0], -2048);

  for (int v = -1024; v < 1024; ++v) {
    const Integers x = first(8 * v);
    // Between the passes v is 64 * v + 32, which fits 16 bits from -512 to 511. With a row shift
    // of 12 it is 32 * v + 16, so the whole loop fits.
    const int limited = std::clamp(v, -512, 511), small = std::clamp(v, -256, 255);
    EXPECT_EQ(result(pxliDCT8x8Inv_16s_C1, pxliDCT8x8Inv_16s_C1I, x), constant(limited));
    EXPECT_EQ(result(pxliDCT8x8Inv_2x2_16s_C1, pxliDCT8x8Inv_2x2_16s_C1I, x), constant(limited));
    EXPECT_EQ(result(pxliDCT8x8Inv_A10_16s_C1, pxliDCT8x8Inv_A10_16s_C1I, x), constant(v));
    EXPECT_EQ(result(pxliDCT8x8To4x4Inv_16s_C1, pxliDCT8x8To4x4Inv_16s_C1I, x, 16)[15], limited);
    EXPECT_EQ(result(pxliDCT8x8To2x2Inv_16s_C1, pxliDCT8x8To2x2Inv_16s_C1I, x, 4)[3], small);
  }

  // Half a pixel is rounded up in some rows and down in others.
  const Integers half = result(pxliDCT8x8Inv_2x2_16s_C1, pxliDCT8x8Inv_2x2_16s_C1I, first(4));
  // Row 0 becomes 64 after the first pass, and the roundings alone put 1 in rows 1 and 2. The
  // middle rows then reach 64 - 1 = 63, which the shift by 6 turns into 0, while the others reach
  // at least 64.
  for (int i = 0; i < 64; ++i) EXPECT_EQ(half[i], i / 8 != 3 && i / 8 != 4) << i;

  Pxl8u pixels[64];
  // With lower above upper, 128 is raised to 200 and then cut to 100.
  EXPECT_EQ(pxliDCT8x8InvLSClip_16s8u_C1R(first(0).data(), pixels, 8, 128, 200, 100), pxlOk);
  EXPECT_EQ(pixels[63], 100);
  // The pixel is 1, and 1 + 32767 wraps to -32768, which is clipped to 0.
  EXPECT_EQ(pxliDCT8x8InvLSClip_16s8u_C1R(first(8).data(), pixels, 8, 32767, 0, 255), pxlOk);
  EXPECT_EQ(pixels[63], 0);
}

TEST(Dct8x8, Floats) {
  for (int round = 0; round < 500; ++round) {
    Floats x;
    for (auto& v : x) v = randomValue<float>();
    for (const bool inverse : {false, true}) {
      TestImage<Pxl32f> src(64, 1, 1), dst(64, 1, 3);
      std::memcpy(src.data(), x.data(), sizeof x);
      EXPECT_EQ((inverse ? pxliDCT8x8Inv_32f_C1 : pxliDCT8x8Fwd_32f_C1)(src.data(), dst.data()), pxlOk);
      EXPECT_EQ((inverse ? pxliDCT8x8Inv_32f_C1I : pxliDCT8x8Fwd_32f_C1I)(src.data()), pxlOk);
      const auto expected = sumsOfCosines(x, inverse);
      for (int i = 0; i < 64; ++i) ASSERT_NEAR(dst.at(i, 0), expected[i], 1e-4) << i;
      // Both forms must agree exactly, though the sums of cosines only bound them to 1e-4.
      expectImage(dst, [&](int i, int) { return src.at(i, 0); });
    }
  }

  // The order of the additions decides the last bits.
  Floats x, y, z;
  for (int i = 0; i < 64; ++i) x[i] = static_cast<float>(i * i % 37) / 8;
  EXPECT_EQ(pxliDCT8x8Fwd_32f_C1(x.data(), y.data()), pxlOk);
  EXPECT_EQ(pxliDCT8x8Inv_32f_C1(x.data(), z.data()), pxlOk);
  constexpr float frequencies[] = {0x1.244p+4, -0x1.6a84f8p-1, -0x1.a29b74p-2, -0x1.135a18p+0,
                                   -0x1.28p-1, -0x1.4fc92p-1,  0x1.a29b72p-2,  0x1.c10252p-1};
  constexpr float pixels[] = {0x1.01d8ecp+4,  -0x1.411a64p-1, 0x1.dc8186p+0, -0x1.4e4dd4p-1,
                              -0x1.45d93cp-1, -0x1.899e64p-2, 0x1.fbd8a2p-2, -0x1.7fc05p-5};
  for (int i = 0; i < 8; ++i) {
    // Index 9 * i walks the diagonal, so each row and each column is met once.
    EXPECT_EQ(y[9 * i], frequencies[i]) << i;
    EXPECT_EQ(z[9 * i], pixels[i]) << i;
  }

  // A constant block must come out without any residue: exactly zero beyond the first element, and
  // exactly itself after the way back.
  x.fill(-3.7f);
  EXPECT_EQ(pxliDCT8x8Fwd_32f_C1(x.data(), y.data()), pxlOk);
  EXPECT_EQ(y, Floats{-3.7f * 8});
  EXPECT_EQ(pxliDCT8x8Inv_32f_C1I(y.data()), pxlOk);
  EXPECT_EQ(y, x);
}

TEST(Dct8x8, Statuses) {
  Pxl16s block[64] = {};
  Pxl32f floats[64] = {};
  Pxl8u bytes[64] = {};
  EXPECT_EQ(pxliDCT8x8Fwd_32f_C1(nullptr, floats), pxlErrNullPtr);
  EXPECT_EQ(pxliDCT8x8Inv_32f_C1I(nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliDCT8x8Fwd_16s_C1(block, nullptr), pxlErrNullPtr);
  // A null pointer is reported before the step of 0.
  EXPECT_EQ(pxliDCT8x8Fwd_8u16s_C1R(nullptr, 0, block), pxlErrNullPtr);
  EXPECT_EQ(pxliDCT8x8FwdLS_8u16s_C1R(bytes, 0, block, 0), pxlErrStep);
  EXPECT_EQ(pxliDCT8x8Inv_16s8u_C1R(block, nullptr, 0), pxlErrNullPtr);
  // The step is as long as a row of 8 elements, so it is its sign that is refused.
  EXPECT_EQ(pxliDCT8x8Inv_16s_C1R(block, block, -16), pxlErrStep);
  EXPECT_EQ(pxliDCT8x8To4x4Inv_16s_C1(nullptr, block), pxlErrNullPtr);
  EXPECT_EQ(pxliDCT8x8To2x2Inv_16s_C1I(nullptr), pxlErrNullPtr);
}

}  // namespace
}  // namespace pxli::test
