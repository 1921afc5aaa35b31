/*
 * Checks the sum of absolute differences between a template and each place in a source image where
 * it fits completely. check creates the images, calls the function and compares every result with
 * a callback that computes the same sum pixel by pixel. The callers wrap the library function to
 * append the arguments that differ between integer and float versions. Integer results depend on
 * scaling and rounding, float results also on the order of additions. Separate tests cover
 * saturation, the order of argument checks and the buffer size.
 */
#include "stats/values.h"

namespace pxli::test {
namespace {

template <class T>
using Call = PxlResult(PXLI_CALL*)(const T*, int, PxliRoiSize, const T*, int, PxliRoiSize, Pxl32s*, int, PxliAlgFlags,
                                   int, Pxl8u*);

// Runs on different numbers of positions and template widths; expected(src, tpl, x, y) is a result.
template <class T, class D, class Function, class Expected>
void check(Function call, Expected expected) {
  for (int positions : {1, 3, 4, 7, 8, 15, 16, 17, 31, 33, 64, 65, 81}) {
    for (int width : {1, 3, 4, 5, 13, 289}) {
      SCOPED_TRACE(::testing::Message() << positions << " positions, template width " << width);
      // A source of width + positions - 1 pixels leaves exactly the wanted number of places:
      // template width 5 and 3 positions need 7 pixels. Height 4 against 3 gives the two rows of
      // dst.
      const PxliRoiSize size{width + positions - 1, 4}, tplSize{width, 3};
      TestImage<T> src(size.width, size.height, 1), tpl(width, 3, 2, 1);
      TestImage<D> dst(positions, 2);
      src.fill(valueOfAnySize<T>);
      tpl.fill(valueOfAnySize<T>);
      EXPECT_EQ(call(src.data(), src.step(), size, tpl.data(), tpl.step(), tplSize, dst.data(), dst.step()), pxlOk);
      expectImage(dst, [&](int x, int y) { return expected(src, tpl, x, y); });
    }
  }
}

template <class T>
void checkIntegers(Call<T> call) {
  // Only the scale factor modulo 32 counts, so 33 has to give the same results as 1.
  for (int scaleFactor : {0, 1, 5, 33}) {
    check<T, Pxl32s>([=](auto... a) { return call(a..., algShapeValid, scaleFactor, nullptr); },
                     [=](const TestImage<T>& src, const TestImage<T>& tpl, int x, int y) {
                       double sum = 0;
                       for (int j = 0; j < tpl.height(); ++j) {
                         // Both pixels are promoted to int, so the difference of unsigned ones can
                         // be negative and doesn't wrap.
                         for (int i = 0; i < tpl.width(); ++i) sum += std::abs(src.at(x + i, y + j) - tpl.at(i, j));
                       }
                       // Halves go to the even neighbour in the default rounding mode: with factor
                       // 1 a sum of 5 gives 2 and a sum of 7 gives 4.
                       return static_cast<Pxl32s>(std::nearbyint(std::ldexp(sum, -(scaleFactor % 32))));
                     });
  }
}

TEST(Sad, Integers) {
  checkIntegers<Pxl8u>(pxliSAD_8u32s_C1RSfs);
  checkIntegers<Pxl16u>(pxliSAD_16u32s_C1RSfs);
  checkIntegers<Pxl16s>(pxliSAD_16s32s_C1RSfs);
}

// Four partial sums in each row, then the pixels that are left.
TEST(Sad, OrderOfFloatAdditions) {
  check<Pxl32f, Pxl32f>([](auto... a) { return pxliSAD_32f_C1R(a..., algShapeValid, nullptr); },
                        [](const TestImage<float>& src, const TestImage<float>& tpl, int x, int y) {
                          float sum = 0;
                          for (int j = 0; j < tpl.height(); ++j) {
                            // The total of the rows above enters the first partial sum, so it
                            // takes part in the additions of this row instead of being added at
                            // the end. With fewer than four pixels it passes through unchanged.
                            float part[4] = {sum};
                            int i = 0;
                            for (; i < tpl.width() / 4 * 4; ++i)
                              part[i % 4] += std::abs(tpl.at(i, j) - src.at(x + i, y + j));
                            // Sums 0 and 2 are paired here, then 1 and 3; pairing neighbours could
                            // round differently.
                            sum = (part[0] + part[2]) + (part[1] + part[3]);
                            for (; i < tpl.width(); ++i) sum += std::abs(tpl.at(i, j) - src.at(x + i, y + j));
                          }
                          return sum;
                        });
}

// The sum passes 2^32, the result stays at the largest one.
TEST(Sad, LargeSums) {
  // Source and template have the same size, so there is a single result: 120000 differences of
  // 65535, or 7864200000.
  const PxliRoiSize size{400, 300};
  const std::vector<Pxl16s> low(size.width * size.height, -32768), high(size.width * size.height, 32767);
  const int step = size.width * 2;
  Pxl32s result = 0;
  EXPECT_EQ(
      pxliSAD_16s32s_C1RSfs(low.data(), step, size, high.data(), step, size, &result, 4, algShapeValid, 0, nullptr),
      pxlOk);
  EXPECT_EQ(result, 0x7fffffff);
  // Scaling comes before the limit: 7864200000 / 16 = 491512500 fits, whereas a sum limited first
  // would give about 134 million.
  EXPECT_EQ(
      pxliSAD_16s32s_C1RSfs(low.data(), step, size, high.data(), step, size, &result, 4, algShapeValid, 4, nullptr),
      pxlOk);
  EXPECT_EQ(result, 65535 * 120000.0 / 16);
}

TEST(Sad, ChecksInOrder) {
  // The alignment makes src + 2, four bytes in, a valid place for a Pxl32s when a call below uses
  // it as destination.
  alignas(4) Pxl16u src[8] = {1, 2, 3, 4, 5, 6, 7, 8};
  // Checks look at places around the destination when the template is larger than the source.
  std::vector<Pxl32s> memory(100, -1);
  Pxl32s* dst = memory.data() + 50;
  const auto call = [&](int srcStep, PxliRoiSize size, PxliRoiSize tplSize, Pxl32s* to, int dstStep, int algorithm,
                        int scaleFactor) {
    return pxliSAD_16u32s_C1RSfs(src, srcStep, size, src, 16, tplSize, to, dstStep, algorithm, scaleFactor, nullptr);
  };
  // The scale factor stays at -1 until its own check is reached, so each status before that shows
  // a check that comes earlier.
  EXPECT_EQ(call(15, {0, 1}, {1, 1}, nullptr, 16, 0, -1), pxlErrNullPtr);
  EXPECT_EQ(call(0, {0, 1}, {1, 1}, dst, 16, 0, -1), pxlErrStep);
  // An odd step can't hold whole 2-byte pixels, and below 18 isn't a multiple of the 4-byte
  // results.
  EXPECT_EQ(call(15, {0, 1}, {1, 1}, dst, 16, 0, -1), pxlErrStep);
  EXPECT_EQ(call(16, {0, 1}, {1, 1}, dst, 18, 0, -1), pxlErrStep);
  EXPECT_EQ(call(16, {8, 1}, {1, 0}, dst, 16, 0, -1), pxlErrSize);
  EXPECT_EQ(call(16, {8, 1}, {1, 1}, dst, 16, algShapeFull, -1), pxlErrNotSupported);
  EXPECT_EQ(call(16, {8, 1}, {1, 1}, dst, 16, algShapeValid | algNormScaled, -1), pxlErrNotSupported);
  // The destination lies inside the source here, which is refused before the scale factor is
  // looked at.
  EXPECT_EQ(call(16, {8, 1}, {8, 1}, reinterpret_cast<Pxl32s*>(src + 2), 16, algShapeValid, -1), pxlErrNotSupported);
  EXPECT_EQ(call(16, {8, 1}, {8, 1}, dst, 16, algShapeValid, -1), pxlErrBadArg);
  // Nothing fits, nothing is written.
  EXPECT_EQ(call(16, {4, 1}, {8, 1}, dst, 16, algShapeValid, 0), pxlOk);
  EXPECT_EQ(dst[0], -1);
}

TEST(Sad, BufferSize) {
  int size = -1;
  // Arguments that are wrong for later checks stay in place, so the order is null pointer, size,
  // data type, then channels and algorithm. The two calls with pixelType8u separate the last two:
  // one has 3 channels with a valid shape, the other 1 channel with the wrong shape.
  EXPECT_EQ(pxliSADGetBufferSize({0, 1}, {1, 1}, 2, 3, 0, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliSADGetBufferSize({1, 1}, {1, 0}, 2, 3, 0, &size), pxlErrSize);
  EXPECT_EQ(pxliSADGetBufferSize({1, 1}, {1, 1}, pixelType64f, 3, 0, &size), pxlErrDataType);
  EXPECT_EQ(pxliSADGetBufferSize({1, 1}, {1, 1}, pixelType8u, 3, algShapeValid, &size), pxlErrNotSupported);
  EXPECT_EQ(pxliSADGetBufferSize({1, 1}, {1, 1}, pixelType8u, 1, algShapeSame, &size), pxlErrNotSupported);
  EXPECT_EQ(size, -1);
  // A template larger than the source is no error here either, and the size is 0.
  EXPECT_EQ(pxliSADGetBufferSize({1, 1}, {9, 9}, pixelType32f, 1, algShapeValid, &size), pxlOk);
  EXPECT_EQ(size, 0);
}

}  // namespace
}  // namespace pxli::test
