/*
 * Multiplies packed spectra and compares every stored part to a product worked out from the whole
 * spectra. Each source is unpacked by WholeSpectrum, placeOf tells which number and part a
 * position holds, and product computes it. The same check covers a separate destination, the
 * in-place function and a destination that is the first source. Overflow and the order of argument
 * checks have tests of their own.
 */
#include <cmath>

#include "support/layouts.h"
#include "transform/packed.h"

namespace pxli::test {
namespace {

// A part of the product of two numbers: of floats with every step rounded, of integers exactly, then divided by
// 2^scaleFactor, rounded down and saturated. A long double holds 64 bits.
template <class T, class... Factor>
T product(const std::array<T, 2>& x, const std::array<T, 2>& y, Place place, bool isReal, bool conjugate,
          Factor... scaleFactor) {
  using Exact = std::conditional_t<std::is_same_v<T, float>, float, long double>;
  // The numbers are a + bi and c + di. Integers need the long double: two products of up to 2^62
  // add up to 2^63, which 64 bits of precision hold exactly.
  const Exact a = x[0], b = x[1], c = y[0], d = y[1];
  // Conjugation applies to the second number. For 1 + 2i and 3 + 4i the product is -5 + 10i, with
  // conjugation 11 + 2i.
  Exact value =
      place.isImaginary ? (conjugate ? b * c - a * d : a * d + b * c) : (conjugate ? a * c + b * d : a * c - b * d);
  // A number without an imaginary part takes one multiplication, with no second product added or
  // subtracted.
  if (isReal) value = a * c;
  if constexpr (sizeof...(Factor) == 0) {
    return value;
  } else {
    // The clamp comes before the minus sign because the lowest int has no opposite. A shift by 200
    // already leaves 0 or -1, or saturates, so nothing is lost. Rounding down turns -3 / 2 into
    // -2.
    const long double scaled = std::floor(std::ldexp(value, -std::clamp(scaleFactor..., -200, 200)));
    // Saturation has to precede the conversion, which is undefined for values outside the type.
    return static_cast<T>(
        std::clamp<long double>(scaled, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
  }
}

int nextScaleFactor() {
  static constexpr int factors[] = {0,
                                    1,
                                    3,
                                    15,
                                    16,
                                    17,
                                    30,
                                    31,
                                    32,
                                    33,
                                    62,
                                    63,
                                    64,
                                    65,
                                    -1,
                                    -8,
                                    -15,
                                    -16,
                                    -17,
                                    -32,
                                    -40,
                                    std::numeric_limits<int>::min(),
                                    std::numeric_limits<int>::max()};
  // One counter serves all checks, so consecutive sizes meet different factors. A full run over 90
  // sizes moves it by 90 % 23 = 21 places, and the next function pairs sizes and factors
  // differently.
  static size_t next = 0;
  return factors[next++ % std::size(factors)];
}

template <class T, class... Factor>
void check(Layout layout, bool conjugate,
           PxlResult(PXLI_CALL* call)(const T*, int, const T*, int, T*, int, PxliRoiSize, Factor...),
           PxlResult(PXLI_CALL* callInPlace)(const T*, int, T*, int, PxliRoiSize, Factor...)) {
  const int C = layout.channels;
  forSpectra([&](PxliRoiSize size, int shift) {
    // Drawn for floats too, where the empty pack Factor drops it from every call.
    const int factor = nextScaleFactor();
    SCOPED_TRACE(::testing::Message() << "scale factor " << factor);
    // Channels are interleaved, so a row holds C values for each position.
    TestImage<T> src1(C * size.width, size.height, shift, 0), src2(C * size.width, size.height, 1),
        dst(C * size.width, size.height, 2);
    for (auto* image : {&src1, &src2, &dst}) image->fillRandom();
    std::vector<WholeSpectrum<T>> x, y;
    for (int c = 0; c < C; ++c) {
      // The spectra keep copies of the numbers, so they still describe the sources after src1 is
      // overwritten below.
      x.emplace_back(src1, C, c);
      y.emplace_back(src2, C, c);
    }
    const auto expectAll = [&](const TestImage<T>& result, const TestImage<T>& before) {
      expectImage(result, [&](int i, int row) {
        const int c = i % C;
        // The alpha channel has to keep what the destination held before the call.
        if (layout.alpha && c == 3) return before.at(i, row);
        const Place place = placeOf(size, i / C, row);
        // These numbers are their own mirror images, which makes them real. For 4 x 3 they are
        // columns 0 and 2 of row 0.
        const bool isReal = 2 * place.u % size.width == 0 && 2 * place.v % size.height == 0;
        return product(x[c].at(place.u, place.v), y[c].at(place.u, place.v), place, isReal, conjugate,
                       static_cast<Factor>(factor)...);
      });
    };
    const TestImage<T> before = dst;
    const auto run = [&](TestImage<T>& to) {
      EXPECT_EQ(call(src1.data(), src1.step(), src2.data(), src2.step(), to.data(), to.step(), size,
                     static_cast<Factor>(factor)...),
                pxlOk);
    };
    run(dst);
    expectAll(dst, before);
    TestImage<T> srcDst = src2;
    EXPECT_EQ(callInPlace(src1.data(), src1.step(), srcDst.data(), srcDst.step(), size, static_cast<Factor>(factor)...),
              pxlOk);
    expectAll(srcDst, src2);
    const TestImage<T> first = src1;
    // This run destroys src1 and therefore comes last; the copy made before it supplies the
    // expected alpha values.
    run(src1);
    expectAll(src1, first);
  });
}

#define CHECK(name, Sfs, conjugate, layout) check(layout, conjugate, name##_##layout##R##Sfs, name##_##layout##IR##Sfs)

TEST(MulPack, EveryNumberOfTheSpectrum) {
  FOR_LAYOUTS(CHECK, pxliMulPack_32f, , false);
  FOR_LAYOUTS(CHECK, pxliMulPackConj_32f, , true);
  FOR_LAYOUTS(CHECK, pxliMulPack_16s, Sfs, false);
  FOR_LAYOUTS(CHECK, pxliMulPack_32s, Sfs, false);
}

// The one sum that is too high for its type is that of four lowest values.
template <class T>
void checkLowestValues(PxlResult(PXLI_CALL* call)(const T*, int, const T*, int, T*, int, PxliRoiSize, int), int bits) {
  constexpr T lowest = std::numeric_limits<T>::min(), highest = std::numeric_limits<T>::max();
  // As a packed row this is 0 and one number with both parts lowest. Its square has the real part
  // 0 and the imaginary part 2^(bits - 1).
  const T src[] = {0, lowest, lowest};
  T dst[3];
  for (int factor : {-100, -1, 0, 1, bits / 2, bits / 2 + 1, bits - 2, bits - 1, bits, 100}) {
    EXPECT_EQ(call(src, 1, src, 1, dst, 1, {3, 1}, factor), pxlOk);
    EXPECT_EQ(dst[1], 0);
    // For 16-bit values the sum is 2^31: factor 16 leaves 2^15, one too high, factor 17 leaves
    // 2^14, factor 31 leaves 1, and factor 32 leaves a half, rounded down to 0.
    EXPECT_EQ(dst[2], factor <= bits / 2 ? highest : factor < bits ? T(1) << (bits - 1 - factor) : 0) << factor;
  }
}

TEST(MulPack, Overflow) {
  checkLowestValues(pxliMulPack_16s_C1RSfs, 32);
  checkLowestValues(pxliMulPack_32s_C1RSfs, 64);
}

TEST(MulPack, Statuses) {
  Pxl32f x[4] = {}, y[4] = {}, dst[4] = {7};
  EXPECT_EQ(pxliMulPack_32f_C1R(nullptr, 0, y, 16, dst, 16, {4, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliMulPack_32f_C1R(x, 16, nullptr, 16, dst, 16, {4, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliMulPack_32f_C1R(x, 16, y, 16, nullptr, 16, {4, 1}), pxlErrNullPtr);
  // Both the step and the width are wrong here, and the step is reported first.
  EXPECT_EQ(pxliMulPack_32f_C1R(x, 0, y, 16, dst, 16, {0, 1}), pxlErrStep);
  EXPECT_EQ(pxliMulPack_32f_C1R(x, 16, y, -16, dst, 16, {4, 1}), pxlErrStep);
  EXPECT_EQ(pxliMulPack_32f_C1R(x, 16, y, 16, dst, 0, {4, 1}), pxlErrStep);
  EXPECT_EQ(pxliMulPack_32f_C1R(x, 16, y, 16, dst, 16, {0, 1}), pxlErrSize);
  EXPECT_EQ(pxliMulPack_32f_C1R(x, 16, y, 16, dst, 16, {4, -1}), pxlErrSize);
  EXPECT_EQ(dst[0], 7);
}

}  // namespace
}  // namespace pxli::test
