/*
 * Converts between whole and packed spectra and checks that each value arrives unchanged at its
 * place. Packing is compared to placeOf, unpacking to WholeSpectrum, which also fills in the
 * mirrored half. Unpacked spectra are then packed again and have to give back the source.
 */
#include "transform/packed.h"

namespace pxli::test {
namespace {

// Floats with every kind of bits.
template <class T>
T anyBits() {
  // Random bits include NaNs, infinities and denormals, which a conversion that only moves values
  // has to pass on.
  if constexpr (std::is_same_v<T, float>) return std::bit_cast<float>(static_cast<uint32_t>(randomBits()()));
  return randomValue<T>();
}

template <class T, class Z>
void checkPack(int C, PxlResult(PXLI_CALL* pack)(const Z*, int, PxliRoiSize, T*, int)) {
  forSpectra([&](PxliRoiSize size, int shift) {
    TestImage<Z> src(C * size.width, size.height, shift);
    TestImage<T> dst(C * size.width, size.height, 1, 0);
    // The numbers have no symmetry, unlike a real image's spectrum, so reading a mirrored number
    // instead of the listed one shows up as a difference.
    src.fill([] {
      const T re = anyBits<T>();
      return Z{re, anyBits<T>()};
    });
    EXPECT_EQ(pack(src.data(), src.step(), size, dst.data(), dst.step()), pxlOk);
    expectImage(dst, [&](int x, int y) {
      const Place place = placeOf(size, x / C, y);
      // Channels are interleaved: with three of them and a width of 4, x = 7 is channel 1 of
      // packed column 2, the imaginary part of number 1, found at 1 * 3 + 1 = 4.
      const Z& z = src.at(place.u * C + x % C, place.v);
      return place.isImaginary ? z.im : z.re;
    });
  });
}

template <class T, class Z>
void checkUnpack(PxlResult(PXLI_CALL* unpack)(const T*, PxliRoiSize, int, Z*, int),
                 PxlResult(PXLI_CALL* pack)(const Z*, int, PxliRoiSize, T*, int)) {
  forSpectra([&](PxliRoiSize size, int shift) {
    TestImage<T> src(size.width, size.height, shift), again(size.width, size.height);
    TestImage<Z> dst(size.width, size.height, 1, 0);
    src.fill(anyBits<T>);
    EXPECT_EQ(unpack(src.data(), size, src.step(), dst.data(), dst.step()), pxlOk);
    const WholeSpectrum<T> whole(src, 1, 0);
    // The cast keeps the bits of both parts, so even NaNs aren't altered on the way to the
    // comparison.
    expectImage(dst, [&](int u, int v) { return std::bit_cast<Z>(whole.at(u, v)); });
    // Every packed value has a place in the whole spectrum, so packing loses nothing that the
    // source held.
    EXPECT_EQ(pack(dst.data(), dst.step(), size, again.data(), again.step()), pxlOk);
    expectImage(again, [&](int x, int y) { return src.at(x, y); });
  });
}

TEST(PackConvert, EveryNumber) {
  checkPack(1, pxliCplxExtendToPack_16sc16s_C1R);
  checkPack(3, pxliCplxExtendToPack_16sc16s_C3R);
  checkPack(1, pxliCplxExtendToPack_32fc32f_C1R);
  checkPack(3, pxliCplxExtendToPack_32fc32f_C3R);
  checkPack(1, pxliCplxExtendToPack_32sc32s_C1R);
  checkPack(3, pxliCplxExtendToPack_32sc32s_C3R);
  checkUnpack(pxliPackToCplxExtend_32f32fc_C1R, pxliCplxExtendToPack_32fc32f_C1R);
  checkUnpack(pxliPackToCplxExtend_32s32sc_C1R, pxliCplxExtendToPack_32sc32s_C1R);
}

TEST(PackConvert, Statuses) {
  Pxl32f packed[4] = {7};
  Pxl32fc whole[4] = {{7, 7}};
  EXPECT_EQ(pxliCplxExtendToPack_32fc32f_C1R(nullptr, 0, {0, 1}, packed, 16), pxlErrNullPtr);
  EXPECT_EQ(pxliCplxExtendToPack_32fc32f_C1R(whole, 32, {4, 1}, nullptr, 16), pxlErrNullPtr);
  // Height and step are both wrong, and the size is reported first.
  EXPECT_EQ(pxliCplxExtendToPack_32fc32f_C1R(whole, 0, {4, 0}, packed, 16), pxlErrSize);
  EXPECT_EQ(pxliCplxExtendToPack_32fc32f_C1R(whole, 0, {4, 1}, packed, 16), pxlErrStep);
  EXPECT_EQ(pxliCplxExtendToPack_32fc32f_C1R(whole, 32, {4, 1}, packed, -1), pxlErrStep);
  EXPECT_EQ(pxliPackToCplxExtend_32f32fc_C1R(nullptr, {0, 1}, 0, whole, 32), pxlErrNullPtr);
  EXPECT_EQ(pxliPackToCplxExtend_32f32fc_C1R(packed, {4, 1}, 16, nullptr, 32), pxlErrNullPtr);
  EXPECT_EQ(pxliPackToCplxExtend_32f32fc_C1R(packed, {0, 1}, 0, whole, 32), pxlErrSize);
  EXPECT_EQ(pxliPackToCplxExtend_32f32fc_C1R(packed, {4, 1}, 0, whole, 32), pxlErrStep);
  EXPECT_EQ(pxliPackToCplxExtend_32f32fc_C1R(packed, {4, 1}, 16, whole, 0), pxlErrStep);
  // The sevens are still there because failed calls write nothing.
  EXPECT_EQ(packed[0], 7);
  EXPECT_EQ(whole[0].re, 7);
}

}  // namespace
}  // namespace pxli::test
