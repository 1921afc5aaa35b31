/*
 * Tests the conversions from packed bits to gray elements and back. Expected values are worked out
 * one bit at a time by two small readers, one for each order of bits within a byte. Towards gray,
 * the source rows hold just the bytes that offset and width require; towards bits, the destination
 * starts out random, and the bits around the region must survive. A last test fixes which of
 * several bad arguments is reported.
 */
#include <cmath>

#include "support/image.h"

namespace pxli::test {
namespace {

// A row of bits without a byte to spare: the sanitizer sees a read beyond them.
std::vector<Pxl8u> randomRow(int offset, int width) {
  // Rounds up to whole bytes: offset 7 and width 2 touch 9 bits and get (7 + 2 + 7) / 8 = 2 bytes.
  std::vector<Pxl8u> row((offset + width + 7) / 8);
  for (Pxl8u& byte : row) byte = static_cast<Pxl8u>(randomBits()());
  return row;
}

// Bit 0 of a row is the lowest of its first byte, so of the byte 0x01 only i = 0 is set.
bool lowestFirst(const Pxl8u* row, int i) { return row[i / 8] >> i % 8 & 1; }
// Here the byte 0x80 has only i = 0 set. The shift is done in int, and the mask drops what moves
// above bit 7.
bool highestFirst(const Pxl8u* row, int i) { return row[i / 8] << i % 8 & 0x80; }

template <class T, class Call>
void checkBinToGray(Call call, T low, T high) {
  forShapes([&](int width, int shift) {
    for (int offset : {0, 1, 7, 8, 13}) {
      // Only the offset within a byte counts for these functions: 13 must act like 5 from the same
      // pointer, and a call that skipped a whole byte would read past the row.
      const auto src = randomRow(offset % 8, width);
      TestImage<T> dst(width, 1, shift);
      EXPECT_EQ(call(src.data(), 1, offset, dst.data(), dst.step(), PxliRoiSize{width, 1}, low, high), pxlOk);
      expectImage(dst, [&](int x, int) { return lowestFirst(src.data(), offset % 8 + x) ? high : low; });
    }
  });
}

TEST(Bits, BecomeOneOfTwoValues) {
  checkBinToGray<Pxl8u>(pxliBinToGray_1u8u_C1R, 200, 7);
  checkBinToGray<Pxl16u>(pxliBinToGray_1u16u_C1R, 1, 40000);
  checkBinToGray<Pxl16s>(pxliBinToGray_1u16s_C1R, -300, 300);
  Pxl32f signalling;
  // An exponent of all ones and a fraction that isn't zero but has its top bit clear make a
  // signalling NaN. Arithmetic would turn it into a quiet one, so it is put together from its
  // bits.
  const uint32_t bits = 0x7f812345;
  std::memcpy(&signalling, &bits, sizeof bits);
  checkBinToGray<Pxl32f>(pxliBinToGray_1u32f_C1R, -0.0f, signalling);
}

TEST(Bits, ConvertFromTheHighestAtTheWholeOffset) {
  forShapes([](int width, int shift) {
    for (int offset : {0, 1, 7, 8, 13, 29}) {
      // The row covers the whole offset, unlike above: at offset 29 the first pixel lies in byte
      // 3, as 29 / 8 = 3.
      const auto src = randomRow(offset, width);
      TestImage<Pxl8u> dst(width, 1, shift);
      EXPECT_EQ(pxliConvert_1u8u_C1R(src.data(), 1, offset, dst.data(), dst.step(), {width, 1}), pxlOk);
      expectImage(dst, [&](int x, int) { return highestFirst(src.data(), offset + x) ? 255 : 0; });
    }
  });
}

template <class T, class Call>
void checkGrayToBin(Call call, T threshold, std::initializer_list<T> values) {
  forShapes([&](int width, int shift) {
    for (int offset : {0, 1, 7, 8, 13}) {
      TestImage<T> src(width, 2, shift);
      // Drawing from a short list makes elements equal to the threshold and above it frequent.
      src.fill([&] { return values.begin()[randomBits()() % values.size()]; });
      TestImage<Pxl8u> dst((offset % 8 + width + 7) / 8, 2);
      dst.fillRandom();
      const TestImage<Pxl8u> before = dst;
      EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), offset, PxliRoiSize{width, 2}, threshold), pxlOk);
      expectImage(dst, [&](int byte, int y) {
        int expected = 0;
        for (int bit = 0; bit < 8; ++bit) {
          // Offset 13 counts as 5, so bit 0 of byte 0 gives x = -5, outside the region, and bit 5
          // gives x = 0.
          const int x = 8 * byte + bit - offset % 8;
          const bool inside = x >= 0 && x < width;
          expected |= (inside ? src.at(x, y) > threshold : lowestFirst(before.row(y), 8 * byte + bit)) << bit;
        }
        return expected;
      });
    }
  });
}

TEST(Bits, AreSetAboveTheThreshold) {
  checkGrayToBin<Pxl8u>(pxliGrayToBin_8u1u_C1R, 127, {0, 127, 128, 255});
  checkGrayToBin<Pxl16u>(pxliGrayToBin_16u1u_C1R, 32767, {0, 32767, 32768, 65535});
  checkGrayToBin<Pxl16s>(pxliGrayToBin_16s1u_C1R, -1, {-32768, -1, 0, 32767});
  // An element equal to the threshold gives 0, and so does a NaN, for which the comparison is
  // false.
  checkGrayToBin<Pxl32f>(pxliGrayToBin_32f1u_C1R, 0.5f, {0.5f, 0.50001f, std::nanf(""), -INFINITY, INFINITY});
}

TEST(Bits, ChecksInOrder) {
  Pxl8u a[4] = {1, 2, 3, 4}, b[4] = {};
  // The null pointer wins over the empty size, the size over the bad step, and the step over the
  // negative offset, which by itself is reported as a size error.
  EXPECT_EQ(pxliBinToGray_1u8u_C1R(a, 0, -1, nullptr, 1, {0, 1}, 0, 1), pxlErrNullPtr);
  EXPECT_EQ(pxliGrayToBin_8u1u_C1R(a, 0, b, 1, -1, {0, 1}, 0), pxlErrSize);
  EXPECT_EQ(pxliGrayToBin_8u1u_C1R(a, 1, b, 0, -1, {1, 1}, 0), pxlErrStep);
  EXPECT_EQ(pxliConvert_1u8u_C1R(a, 1, -1, b, 1, {1, 1}), pxlErrSize);
  EXPECT_EQ(b[0], 0);
}

}  // namespace
}  // namespace pxli::test
