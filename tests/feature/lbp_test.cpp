/*
 * Checks codes that give each neighbour of a pixel one bit, set when the neighbour isn't below the
 * pixel, and a correlation that counts differing bits between two code images. Tables say which
 * neighbour owns which bit, and check rebuilds the codes from them for 3 by 3 and 5 by 5
 * surroundings. The same codes, with their bits reordered, are then expected from the functions
 * that take a mode. checkCorrelation does its own counting over 5 by 5 pixels with a horizontal
 * shift.
 */
#include <bit>
#include <cmath>

#include "filter/bordered.h"
#include "support/image.h"

namespace pxli::test {
namespace {

// The bit of each neighbour, row by row around the pixel; -1 for pixels that don't count.
using Bits3x3 = int[3][3];
using Bits5x5 = int[5][5];
// The numbers run clockwise, so a right neighbour that isn't below the centre adds 1 << 3 = 8. The
// code type must have room for the highest bit, which is 15 in the last table.
constexpr Bits3x3 bits3x3 = {{0, 1, 2}, {7, -1, 3}, {6, 5, 4}};
constexpr Bits5x5 eightOf5x5 = {
    {-1, -1, 1, -1, -1}, {-1, 0, -1, 2, -1}, {7, -1, -1, -1, 3}, {-1, 6, -1, 4, -1}, {-1, -1, 5, -1, -1}};
constexpr Bits5x5 sixteenOf5x5 = {
    {-1, 2, 3, 4, -1}, {0, 1, -1, 5, 6}, {15, -1, -1, -1, 7}, {14, 13, -1, 9, 8}, {-1, 12, 11, 10, -1}};

bool isNotBelow(Pxl8u x, Pxl8u y) { return x >= y; }
// Comparisons with NaN are false, so its bit stays clear on either side. Equal infinities count as
// below, although equal finite values don't.
bool isNotBelow(Pxl32f x, Pxl32f y) { return x >= y && !(std::isinf(x) && x == y); }

// Few values, so that many are equal.
template <class S>
S anyValue() {
  if constexpr (std::is_same_v<S, Pxl8u>) {
    constexpr Pxl8u values[] = {0, 1, 127, 128, 255};
    return values[randomBits()() % std::size(values)];
  } else {
    constexpr Pxl32f infinity = std::numeric_limits<Pxl32f>::infinity();
    // The two zeros compare as equal, and the difference between 3e38 and -3e38 is beyond the
    // range of a float.
    constexpr Pxl32f values[] = {0, -0.0f, 1, 1e-45f, -2, 3e38f, -3e38f, infinity, -infinity, NAN};
    return values[randomBits()() % std::size(values)];
  }
}

constexpr PxliRoiSize sizes[] = {{1, 1}, {2, 1}, {1, 3}, {3, 2}, {5, 5}, {15, 1}, {16, 2}, {37, 3}, {513, 1}, {600, 2}};

// Whatever the kind of border is, edge pixels are repeated where there is no memory.
PxliBorderKind seenAs(PxliBorderKind border) {
  // The low four bits hold the kind and are replaced, while the next four are kept. This also
  // holds for borderConstant, so no border value is needed and the calls pass null.
  return (border & 0xf) == borderInMemory ? border : (border & 0xf0) | borderReplicate;
}

template <class D>
D rotate(D code) {
  // The top bit returns at the bottom: 0x81 becomes 0x03. The shift is done in int, and the cast
  // drops the bit that has left the type.
  return static_cast<D>(code << 1 | code >> (8 * sizeof(D) - 1));
}
template <class D>
D reverse(D code) {
  D result = 0;
  for (size_t i = 0; i < 8 * sizeof(D); ++i) result = static_cast<D>(result << 1 | ((code >> i) & 1));
  return result;
}

template <int N, class S, class D>
void check(const int (&bits)[N][N],
           PxlResult(PXLI_CALL* call)(const S*, int, D*, int, PxliRoiSize, PxliBorderKind, const S*),
           PxlResult(PXLI_CALL* callMode)(const S*, int, D*, int, PxliRoiSize, int, PxliBorderKind, const S*)) {
  for (PxliRoiSize size : sizes) {
    // The border is as wide as the reach of the surroundings, 1 or 2 pixels, and is filled too,
    // for the kinds that read it.
    BorderedImage<S> src(size, 1, N / 2);
    for (int y = -(N / 2); y < size.height + N / 2; ++y) {
      for (int x = -(N / 2); x < size.width + N / 2; ++x) src.at(x, y) = anyValue<S>();
    }
    forBorders({borderConstant, 2, borderInMemory, borderTransparent}, [&](PxliBorderKind border) {
      SCOPED_TRACE(::testing::Message() << size.width << " x " << size.height << ", " << N << " x " << N << ", border "
                                        << border);
      const auto code = [&](int x, int y) {
        const S centre = src.at(x, y);
        D code = 0;
        for (int i = 0; i < N * N; ++i) {
          const int bit = bits[i / N][i % N];
          // Index i walks the N by N square row by row. For N = 5, i = 7 is row 1, column 2, which
          // is the pixel straight above the centre.
          const S neighbour = src.seen(x + i % N - N / 2, y + i / N - N / 2, 0, seenAs(border), nullptr);
          if (bit >= 0 && isNotBelow(neighbour, centre)) code |= static_cast<D>(1 << bit);
        }
        return code;
      };
      TestImage<D> dst(size.width, size.height);
      ASSERT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), size, border, nullptr), pxlOk);
      expectImage(dst, code);
      // Each mode overwrites dst, so the plain codes are kept to derive the expected ones from.
      const TestImage<D> codes = dst;
      const auto checkMode = [&](int mode, auto expected) {
        SCOPED_TRACE(::testing::Message() << "mode " << mode);
        ASSERT_EQ(callMode(src.data(), src.step(), dst.data(), dst.step(), size, mode, border, nullptr), pxlOk);
        expectImage(dst, [&](int x, int y) { return expected(codes.at(x, y)); });
      };
      // Reversing and then rotating moves bit i of 8 to (8 - i) % 8: bit 0 stays, and the others
      // run round the other way. Mode 2 reverses without rotating, so bit 0 goes to bit 7.
      checkMode(0, [](D code) { return rotate(reverse(code)); });
      checkMode(5, [](D code) { return code; });
      checkMode(2, reverse<D>);
      checkMode(-1, rotate<D>);
    });
    if (::testing::Test::HasFailure()) return;
  }
}

TEST(LocalBinaryPatterns, Codes) {
  check(bits3x3, pxliLBPImage3x3_8u_C1R, pxliLBPImageMode3x3_8u_C1R);
  check(bits3x3, pxliLBPImage3x3_32f8u_C1R, pxliLBPImageMode3x3_32f8u_C1R);
  check(eightOf5x5, pxliLBPImage5x5_8u_C1R, pxliLBPImageMode5x5_8u_C1R);
  check(eightOf5x5, pxliLBPImage5x5_32f8u_C1R, pxliLBPImageMode5x5_32f8u_C1R);
  check(sixteenOf5x5, pxliLBPImage5x5_8u16u_C1R, pxliLBPImageMode5x5_8u16u_C1R);
  check(sixteenOf5x5, pxliLBPImage5x5_32f16u_C1R, pxliLBPImageMode5x5_32f16u_C1R);
}

template <class T>
void checkCorrelation(PxlResult(PXLI_CALL* call)(const T*, int, const T*, int, T*, int, PxliRoiSize, int,
                                                 PxliBorderKind, const T*)) {
  constexpr int lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
  for (PxliRoiSize size : sizes) {
    // The second image needs a border of width + 2: the shift is limited to the width, and the 5
    // by 5 square reaches 2 further.
    const BorderedImage<T> src1(size, 1), src2(size, 1, size.width + 2);
    forBorders({borderConstant, borderInMemory}, [&](PxliBorderKind border) {
      for (int shift : {0, 1, -3, size.width, lowest, highest}) {
        SCOPED_TRACE(::testing::Message()
                     << size.width << " x " << size.height << ", border " << border << ", shift " << shift);
        TestImage<T> dst(size.width, size.height);
        ASSERT_EQ(call(src1.data(), src1.step(), src2.data(), src2.step(), dst.data(), dst.step(), size, shift, border,
                       nullptr),
                  pxlOk);
        // The limit also keeps u + columns from overflowing for the extreme shifts.
        const int columns = std::clamp(shift, -size.width, size.width);
        expectImage(dst, [&](int x, int y) {
          int different = 0;
          for (int i = 0; i < 25; ++i) {
            const int u = x + i % 5 - 2, v = y + i / 5 - 2;
            const T code1 = src1.seen(u, v, 0, seenAs(border), nullptr);
            const T code2 = src2.seen(u + columns, v, 0, seenAs(border), nullptr);
            // Counting the set bits of the exclusive or gives the number of neighbours on which
            // two codes disagree.
            different += std::popcount(static_cast<T>(code1 ^ code2));
          }
          return static_cast<T>(different);
        });
      }
    });
    if (::testing::Test::HasFailure()) return;
  }
}

TEST(LocalBinaryPatterns, Correlation) {
  checkCorrelation(pxliLBPImageHorizCorr_8u_C1R);
  checkCorrelation(pxliLBPImageHorizCorr_16u_C1R);

  // The largest sums.
  const Pxl8u none[1] = {0}, all[1] = {255};
  const Pxl16u none16[1] = {0}, all16[1] = {65535};
  Pxl8u sum = 0;
  Pxl16u sum16 = 0;
  EXPECT_EQ(pxliLBPImageHorizCorr_8u_C1R(none, 1, all, 1, &sum, 1, {1, 1}, 0, 0, nullptr), pxlOk);
  EXPECT_EQ(pxliLBPImageHorizCorr_16u_C1R(none16, 2, all16, 2, &sum16, 2, {1, 1}, 0, 0, nullptr), pxlOk);
  // With the single pixel repeated, 25 pairs differ in 8 bits each, which is 200 and still fits a
  // byte. With 16 bits the sum is 400.
  EXPECT_EQ(sum, 200);
  EXPECT_EQ(sum16, 400);
}

TEST(LocalBinaryPatterns, ChecksInOrder) {
  const Pxl8u src[1] = {};
  Pxl8u dst[1] = {9};
  EXPECT_EQ(pxliLBPImage3x3_8u_C1R(nullptr, 0, dst, 0, {0, 1}, 0, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliLBPImage3x3_8u_C1R(src, 0, nullptr, 0, {0, 1}, 0, nullptr), pxlErrNullPtr);
  // The steps of 0 are too small as well, but the empty size is what gets reported.
  EXPECT_EQ(pxliLBPImage3x3_8u_C1R(src, 0, dst, 0, {0, 1}, 0, nullptr), pxlErrSize);
  EXPECT_EQ(pxliLBPImageMode5x5_8u_C1R(src, 0, dst, 0, {1, 0}, 0, 0, nullptr), pxlErrSize);
  EXPECT_EQ(pxliLBPImageHorizCorr_8u_C1R(src, 0, nullptr, 0, dst, 0, {0, 1}, 0, 0, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliLBPImageHorizCorr_8u_C1R(src, 0, src, 0, dst, 0, {0, 1}, 0, 0, nullptr), pxlErrSize);
  EXPECT_EQ(dst[0], 9);
}

}  // namespace
}  // namespace pxli::test
