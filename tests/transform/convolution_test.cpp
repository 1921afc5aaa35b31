/*
 * Compares two-dimensional convolutions with sums taken directly from the definition.
 * withoutBuffer and withBuffer wrap the library functions into the one signature Convolve,
 * checkSizes runs such a wrapper over a table of size pairs, and check fills the images, calls it
 * and compares each result within a tolerance. The later tests use chosen numbers instead, to pin
 * rounding, exactness, saturation, buffer sizes and the order of the error checks.
 */
#include <cfenv>
#include <cmath>
#include <functional>

#include "support/image.h"

namespace pxli::test {
namespace {

// True if a exceeds b in at least one direction, so it can hold both ways round: 10 x 5 and 8 x 9
// are each wider than the other.
bool isWider(PxliRoiSize a, PxliRoiSize b) { return a.width > b.width || a.height > b.height; }

// The result by its definition.
template <class T>
double sumAt(const TestImage<T>& a, PxliRoiSize aSize, const TestImage<T>& b, PxliRoiSize bSize, int C, int x, int y,
             int c) {
  double sum = 0;
  // The bounds keep both v and y - v inside their images. With heights 9 and 4 and y = 10, v runs
  // from 7 to 8 and meets rows 3 and 2 of b. Coordinates are those of the full convolution;
  // callers add an offset for valid ones.
  for (int v = std::max(0, y - bSize.height + 1); v <= std::min(y, aSize.height - 1); ++v) {
    for (int u = std::max(0, x - bSize.width + 1); u <= std::min(x, aSize.width - 1); ++u) {
      sum += static_cast<double>(a.at(u * C + c, v)) * b.at((x - u) * C + c, y - v);
    }
  }
  return sum;
}

// The divisor is part of the signature for all types, so that check can call each function alike.
template <class T>
using Convolve = std::function<PxlResult(const T*, int, PxliRoiSize, const T*, int, PxliRoiSize, T*, int, int divisor)>;

// Sums are divided so that most results are within the range of their type.
template <class T>
void check(Layout layout, bool isValid, PxliRoiSize aSize, PxliRoiSize bSize, Convolve<T> convolve) {
  SCOPED_TRACE(::testing::Message() << aSize.width << " x " << aSize.height << " with " << bSize.width << " x "
                                    << bSize.height << ", " << layout.channels << " channels, valid: " << isValid);
  const int C = layout.channels;
  // If each image is wider than the other, this takes a. For 40 x 3 and 4 x 17 that counts 120
  // products although at most 4 x 3 overlap, so the bounds below are merely generous.
  const PxliRoiSize small = isWider(bSize, aSize) ? aSize : bSize;
  // For 23 x 9 and 5 x 3 the full result has 27 x 11 pixels and the valid one 19 x 7.
  PxliRoiSize size = {aSize.width + bSize.width - 1, aSize.height + bSize.height - 1};
  if (isValid) size = {std::abs(aSize.width - bSize.width) + 1, std::abs(aSize.height - bSize.height) + 1};
  TestImage<T> a(aSize.width * C, aSize.height, 1), b(bSize.width * C, bSize.height, 3),
      dst(size.width * C, size.height, 1);
  const auto value = [] {
    if constexpr (std::is_same_v<T, Pxl16s>) return static_cast<T>(static_cast<int>(randomBits()() % 401) - 200);
    return randomValue<T>();
  };
  a.fill(value);
  b.fill(value);
  dst.fill(value);
  // For bytes and a 5 x 3 kernel the divisor is 15 * 70 = 1050. The largest possible quotient,
  // 65025 / 70 or about 929, still saturates.
  const int divisor = std::is_same_v<T, float> ? 1 : small.width * small.height * (sizeof(T) == 1 ? 70 : 1);
  // Transforms spread the rounding of the largest sums.
  const double highest = std::is_same_v<T, float> ? 100 : std::is_same_v<T, Pxl16s> ? 200 : 255;
  const double largest = highest * highest * small.width * small.height;
  // Integers may be off by half a unit from rounding, plus a share of the largest possible sum.
  // For bytes that share is 5e-7 * 65025 / 70, or about 0.0005; for floats it grows with the
  // kernel, by 0.005 for each product.
  const double tolerance = (std::is_same_v<T, float> ? 0 : 0.5) + 5e-7 * largest / divisor;
  const TestImage<T> before = dst;
  ASSERT_EQ(convolve(a.data(), a.step(), aSize, b.data(), b.step(), bSize, dst.data(), dst.step(), divisor), pxlOk);
  // Valid results start where the smaller image first lies wholly inside the larger one: for 5 x 3
  // that is at 4, 2 of the full result.
  const PxliOffset corner = isValid ? PxliOffset{small.width - 1, small.height - 1} : PxliOffset{0, 0};
  for (int y = 0; y < size.height; ++y) {
    for (int i = 0; i < size.width * C; ++i) {
      const int x = i / C, c = i % C;
      if (layout.alpha && c == 3) {
        // The fourth channel of such layouts must keep what dst held before the call, hence the
        // copy.
        ASSERT_TRUE(sameBits(dst.at(i, y), before.at(i, y)));
        continue;
      }
      double want = sumAt(a, aSize, b, bSize, C, x + corner.x, y + corner.y, c) / divisor;
      if (!std::is_same_v<T, float>) {
        // The sum is saturated but not rounded, as the tolerance already allows for the rounding.
        // Floats must not get here, because their min() is positive and would cut off negative
        // sums.
        want = std::clamp<double>(want, std::numeric_limits<T>::min(), std::numeric_limits<T>::max());
      }
      ASSERT_NEAR(dst.at(i, y), want, tolerance) << "channel " << c << " of " << x << ", " << y;
    }
  }
  dst.expectGuards();
}

// Few and many products, images that change places, images narrower than the blocks of the kernel, kernels that are
// higher than the image, and several tiles.
constexpr PxliRoiSize sizes[][2] = {{{1, 1}, {1, 1}},      {{3, 9}, {2, 4}},     {{23, 9}, {5, 3}},
                                    {{5, 3}, {23, 9}},     {{40, 3}, {4, 17}},   {{130, 40}, {1, 3}},
                                    {{90, 80}, {13, 11}},  {{21, 20}, {21, 20}}, {{30, 27}, {22, 21}},
                                    {{100, 70}, {20, 21}}, {{9, 3}, {9, 7}}};

// Floats have no divisor.
template <class T, class Call>
Convolve<T> withoutBuffer(Call call) {
  return [=](const T* a, int aStep, PxliRoiSize aSize, const T* b, int bStep, PxliRoiSize bSize, T* dst, int dstStep,
             int divisor) {
    // The choice has to be made at compile time: the float functions take no divisor, and the call
    // with one would not compile for them.
    if constexpr (std::is_same_v<T, float>) {
      return call(a, aStep, aSize, b, bStep, bSize, dst, dstStep);
    } else {
      return call(a, aStep, aSize, b, bStep, bSize, dst, dstStep, divisor);
    }
  };
}

// Asks for the buffer size with the same sizes, type, channels and algorithm as the call that
// follows, because the size depends on them. The buffer lives for that one call.
template <class T, class Call>
Convolve<T> withBuffer(Call call, PxlPixelType type, int channels, PxliAlgFlags algorithm) {
  return [=](const T* a, int aStep, PxliRoiSize aSize, const T* b, int bStep, PxliRoiSize bSize, T* dst, int dstStep,
             int divisor) {
    int size = 0;
    EXPECT_EQ(pxliConvGetBufferSize(aSize, bSize, type, channels, algorithm, &size), pxlOk);
    std::vector<Pxl8u> buffer(size);
    if constexpr (std::is_same_v<T, float>) {
      return call(a, aStep, aSize, b, bStep, bSize, dst, dstStep, algorithm, buffer.data());
    } else {
      return call(a, aStep, aSize, b, bStep, bSize, dst, dstStep, divisor, algorithm, buffer.data());
    }
  };
}

template <class T>
void checkSizes(Layout layout, bool isValid, const Convolve<T>& convolve) {
  for (const auto& [a, b] : sizes) {
    // A valid convolution needs one image to fit inside the other in both directions. That leaves
    // out 40 x 3 with 4 x 17, which is checked as a full one only.
    if (!isValid || !isWider(a, b) || !isWider(b, a)) check<T>(layout, isValid, a, b, convolve);
  }
}

#define CHECK(type, layout)                                                                          \
  checkSizes<Pxl##type>(layout, false, withoutBuffer<Pxl##type>(pxliConvFull_##type##_##layout##R)); \
  checkSizes<Pxl##type>(layout, true, withoutBuffer<Pxl##type>(pxliConvValid_##type##_##layout##R))
#define CHECK_LAYOUTS(type) \
  CHECK(type, C1);          \
  CHECK(type, C3);          \
  CHECK(type, AC4)

TEST(Convolution, FullAndValid) {
  CHECK_LAYOUTS(8u);
  CHECK_LAYOUTS(16s);
  CHECK_LAYOUTS(32f);
}
#undef CHECK
#undef CHECK_LAYOUTS

// Each use expands to whole loops, so the lines of the test below need no semicolons. The method
// and the shape are flags combined into one argument.
#define CHECK(type, layout)                                                                                        \
  for (int method : {algAuto, algDirect, algFft}) {                                                                \
    for (int shape : {algShapeFull, algShapeValid}) {                                                              \
      checkSizes<Pxl##type>(                                                                                       \
          layout, shape == algShapeValid,                                                                          \
          withBuffer<Pxl##type>(pxliConv_##type##_##layout##R, pixelType##type, layout.channels, method | shape)); \
    }                                                                                                              \
  }
TEST(Convolution, EveryMethod) {
  CHECK(8u, C1)
  CHECK(8u, C3)
  CHECK(8u, C4)
  CHECK(16s, C1)
  CHECK(16s, C3)
  CHECK(16s, C4)
  CHECK(32f, C1)
  CHECK(32f, C3)
  CHECK(32f, C4)
}
#undef CHECK

// The quotients are products with the reciprocal in single precision, rounded to even.
TEST(Convolution, RoundingOfIntegers) {
  // The kernel is a single 1, so each sum is the pixel itself and what is left to see is the
  // division. Full and valid convolutions have to agree.
  const auto bytes = [](std::vector<Pxl8u> a, int divisor) {
    const Pxl8u one = 1;
    const int n = static_cast<int>(a.size());
    std::vector<Pxl8u> full(n), valid(n);
    EXPECT_EQ(pxliConvFull_8u_C1R(a.data(), n, {n, 1}, &one, 1, {1, 1}, full.data(), n, divisor), pxlOk);
    EXPECT_EQ(pxliConvValid_8u_C1R(a.data(), n, {n, 1}, &one, 1, {1, 1}, valid.data(), n, divisor), pxlOk);
    EXPECT_EQ(full, valid);
    return full;
  };
  // 3 / 6 is a tie and goes to the even 0, while 5 / 6 goes to 1.
  EXPECT_EQ(bytes({3, 5}, 6), (std::vector<Pxl8u>{0, 1}));
  // 91 / 14 is exactly 6.5 and would go to 6. But 1 / 14 is rounded up in single precision, and
  // the product comes out just above 6.5.
  EXPECT_EQ(bytes({91}, 14), (std::vector<Pxl8u>{7}));
  EXPECT_EQ(bytes({5, 7}, 2), (std::vector<Pxl8u>{2, 4}));
  EXPECT_EQ(bytes({5, 15, 25, 35, 200}, 10), (std::vector<Pxl8u>{0, 2, 2, 4, 20}));
  // A negative divisor is accepted; the negative quotients saturate at 0.
  EXPECT_EQ(bytes({5, 200}, -1), (std::vector<Pxl8u>{0, 0}));

  // In valid convolutions of one channel, the kernel is divided before it is applied.
  const Pxl16s a[] = {15, 15, 15}, b[] = {5, 5, 5};
  Pxl16s full, valid, colours[3];
  EXPECT_EQ(pxliConvFull_16s_C1R(a, 2, {1, 1}, b, 2, {1, 1}, &full, 2, 6), pxlOk);
  EXPECT_EQ(pxliConvValid_16s_C1R(a, 2, {1, 1}, b, 2, {1, 1}, &valid, 2, 6), pxlOk);
  EXPECT_EQ(pxliConvValid_16s_C3R(a, 6, {1, 1}, b, 6, {1, 1}, colours, 6, 6), pxlOk);
  // 15 * 5 / 6 is 12.5, which goes to the even 12 if the finished sum is divided. Dividing the
  // kernel first makes 5 * (1 / 6) slightly too large in single precision, and 15 times that lies
  // above 12.5 and becomes 13.
  EXPECT_EQ(full, 12);
  EXPECT_EQ(valid, 13);
  EXPECT_EQ(colours[1], 12);

  // Direct sums are rounded as the caller has set, whatever the divisor; those of transforms always to even.
  std::fesetround(FE_UPWARD);
  EXPECT_EQ(bytes({5, 7}, 2), (std::vector<Pxl8u>{3, 4}));
  // Upwards, 5 / 6 becomes 1 and 7 / 6 becomes 2. To the nearest, both would be 1.
  EXPECT_EQ(bytes({5, 7}, 6), (std::vector<Pxl8u>{1, 2}));
  EXPECT_EQ(pxliConvFull_16s_C1R(a, 2, {1, 1}, b, 2, {1, 1}, &full, 2, 8), pxlOk);
  EXPECT_EQ(full, 10);
  const Pxl8u odd[] = {13, 21}, one = 1;
  Pxl8u halves[2], buffer;
  EXPECT_EQ(pxliConv_8u_C1R(odd, 2, {2, 1}, &one, 1, {1, 1}, halves, 2, 2, algFft, &buffer), pxlOk);
  // 6.5 and 10.5 go to even numbers although the mode is still upwards.
  EXPECT_EQ(halves[0], 6);
  EXPECT_EQ(halves[1], 10);
  // The mode belongs to the thread, so without this the tests that run later would inherit it.
  std::fesetround(FE_TONEAREST);
}

// Convolves an image and a square of such pixels by transforms. Sums are exact wherever they lie.
template <class T, class Pixel, class Weight>
void checkExactSums(Convolve<T> convolve, int side, int divisor, Pixel pixel, Weight weight) {
  const PxliRoiSize size = {150, 90}, square = {side, side};
  TestImage<T> a(size.width, size.height), b(side, side), dst(size.width - side + 1, size.height - side + 1);
  a.fill(pixel);
  b.fill(weight);
  ASSERT_EQ(convolve(a.data(), a.step(), size, b.data(), b.step(), square, dst.data(), dst.step(), divisor), pxlOk);
  expectImage(dst, [&](int x, int y) {
    // The sum is exact in double and rounded once to float, then multiplied by the reciprocal,
    // just as the functions are expected to do. This allows a comparison without a tolerance.
    // Adding side - 1 turns valid coordinates into full ones.
    const auto sum = static_cast<float>(sumAt(a, size, b, square, 1, x + side - 1, y + side - 1, 0));
    const float quotient = std::nearbyint(sum * (1 / static_cast<float>(divisor)));
    return static_cast<T>(std::clamp<float>(quotient, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
  });
}

TEST(Convolution, SumsOfIntegersAreExact) {
  const auto words = withoutBuffer<Pxl16s>(pxliConvValid_16s_C1R);
  const auto bytes = withoutBuffer<Pxl8u>(pxliConvValid_8u_C1R);
  const auto white = [] { return Pxl8u{255}; };
  // The sum is 361 * 65025 = 23474025. It is odd and above 2^24, where floats are two apart, so it
  // has to be rounded before the division.
  checkExactSums<Pxl8u>(bytes, 19, 184110, white, white);  // 127.5, and so is the next one
  checkExactSums<Pxl16s>(words, 20, 1 << 18, randomValue<Pxl16s>, randomValue<Pxl16s>);
}

// Slanted stripes: each row continues the pattern slope pixels further on. With slope 8 and width
// 6, row 1 starts at 8 / 6 = 1, an odd stripe, and changes at x = 4.
template <class T>
TestImage<T> stripes(int side, int slope, int width, T even, T odd) {
  TestImage<T> image(side, side);
  for (int y = 0; y < side; ++y) {
    for (int x = 0; x < side; ++x) image.at(x, y) = (x + slope * y) / width % 2 == 0 ? even : odd;
  }
  return image;
}

// Stripes are the worst for transforms.
TEST(Convolution, SumsOfStripesAreExact) {
  // The largest weight that floats are used for: four white pixels, in the corners of the kernel.
  constexpr int last = 76;
  const auto image = stripes<Pxl8u>(272, 28, 19, 0, 255);
  TestImage<Pxl8u> corners(last + 1, last + 1), white(272 - last, 272 - last);
  corners.fill([] { return Pxl8u{0}; });
  corners.at(0, 0) = corners.at(last, 0) = corners.at(0, last) = corners.at(last, last) = 255;
  EXPECT_EQ(pxliConvValid_8u_C1R(image.data(), image.step(), {272, 272}, corners.data(), corners.step(),
                                 {last + 1, last + 1}, white.data(), white.step(), 1),
            pxlOk);
  // A white pixel under any corner adds 65025, which saturates at 255, so the result is the
  // largest of the four pixels. Where all four are black, a rounded error of 1 in the sum would
  // show. The kernel is symmetric, so its reversal makes no difference.
  expectImage(white, [&](int x, int y) {
    return std::max({image.at(x, y), image.at(x + last, y), image.at(x, y + last), image.at(x + last, y + last)});
  });

  // Up to kernels of about this size, sums of 16 bits are exact, too. Every sixth of each row is 0.
  constexpr int side = 504, width = 957, results = width - side + 1;
  const auto words = stripes<Pxl16s>(width, 8, 6, 32767, -32767), kernel = stripes<Pxl16s>(side, 8, 6, 32767, -32767);
  TestImage<Pxl16s> sums(results, results);
  EXPECT_EQ(pxliConvValid_16s_C1R(words.data(), words.step(), {width, width}, kernel.data(), kernel.step(),
                                  {side, side}, sums.data(), sums.step(), 1),
            pxlOk);
  for (int y = 0; y < results; ++y) {
    // A row of the kernel holds 42 whole periods of 12, so the products cancel where the stripes
    // are a quarter period apart. Each row moves those places two columns to the left: row 0
    // starts at 5, row 1 at 3. Other sums are far beyond 16 bits and saturate, so they would hide
    // errors.
    for (int x = (5 + 4 * y) % 6; x < results; x += 6) ASSERT_EQ(sums.at(x, y), 0) << x << ", " << y;
  }
}

// Sums at the limits of what they are kept in.
TEST(Convolution, LargeSums) {
  const std::vector<Pxl16s> lowest(4, -32768);
  Pxl16s words[7];
  EXPECT_EQ(pxliConvFull_16s_C1R(lowest.data(), 8, {4, 1}, lowest.data(), 8, {4, 1}, words, 14, 1 << 17), pxlOk);
  // Each product is 2^30, or 8192 after the division by 2^17. One to four of them overlap, and
  // four give 32768, which saturates at 32767.
  EXPECT_EQ(std::vector<Pxl16s>(words, words + 7),
            (std::vector<Pxl16s>{8192, 16384, 24576, 32767, 24576, 16384, 8192}));
  // What does not even fit 32 bits must not trap where the caller wants that.
  std::feclearexcept(FE_INVALID);
  const std::vector<Pxl16s> highest(4, 32767);
  EXPECT_EQ(pxliConvFull_16s_C1R(lowest.data(), 8, {4, 1}, highest.data(), 8, {4, 1}, words, 14, 1), pxlOk);
  EXPECT_EQ(words[3], -32768);
  // Converting a float beyond the range of int would raise this flag, so the quotient, about
  // -4.3e9, has to be limited before it is converted.
  EXPECT_FALSE(std::fetestexcept(FE_INVALID));

  constexpr int side = 182;  // more products than 32 bits hold
  const std::vector<Pxl8u> white(3 * (side + 1) * (side + 1), 255);
  Pxl8u one[4], three[12];
  EXPECT_EQ(pxliConvValid_8u_C1R(white.data(), side + 1, {side + 1, side + 1}, white.data(), side, {side, side}, one, 2,
                                 1 << 24),
            pxlOk);
  EXPECT_EQ(pxliConvValid_8u_C3R(white.data(), 3 * side + 3, {side + 1, side + 1}, white.data(), 3 * side, {side, side},
                                 three, 6, 1 << 24),
            pxlOk);
  // 182 * 182 * 65025 is 2153888100, just over 2^31 - 1, and gives 128.4 after the division by
  // 2^24. A sum that wrapped round to a negative number would end up as 0.
  for (int i = 0; i < 4; ++i) EXPECT_EQ(one[i], 128);
  for (int i = 0; i < 12; ++i) EXPECT_EQ(three[i], 128);
}

TEST(Convolution, InfiniteNumbersReachOnlyTheirNeighbours) {
  constexpr float infinity = std::numeric_limits<float>::infinity();
  const float image[] = {1, 2, 3, 4, 5}, kernel[] = {1, infinity, 1};
  float dst[7];
  // The infinity is the middle weight, so it reaches results 1 to 5 and neither end. A transform
  // mixes all pixels into all results and would spoil the ends, too.
  EXPECT_EQ(pxliConvFull_32f_C1R(image, 20, {5, 1}, kernel, 12, {3, 1}, dst, 28), pxlOk);
  const float expected[] = {1, infinity, infinity, infinity, infinity, infinity, 5};
  for (int i = 0; i < 7; ++i) EXPECT_EQ(dst[i], expected[i]) << i;

  // Three channels are convolved some rows at a time.
  const std::vector<float> column(3 * 99, 1);
  const float below[] = {2, 2, 2, infinity, infinity, infinity, 3, 3, 3};
  float sums[3 * 101];
  EXPECT_EQ(pxliConvFull_32f_C3R(column.data(), 12, {1, 99}, below, 12, {1, 3}, sums, 12), pxlOk);
  // Rows 1 to 99 meet the infinite weight. Row 0 has just the weight 2, and row 100, from element
  // 300 on, just the weight 3.
  for (int i = 0; i < 3 * 101; ++i) EXPECT_EQ(sums[i], i < 3 ? 2 : i < 300 ? infinity : 3) << i;
}

TEST(Convolution, BufferSizes) {
  const struct {
    PxliRoiSize a, b;
    PxlPixelType type;
    int channels;
    PxliAlgFlags algorithm;
    PxlResult status;
    int size;
  } cases[] = {
      {{10, 10}, {3, 3}, pixelType32f, 1, algAuto, pxlOk, 64},
      {{10, 10}, {3, 3}, pixelType8u, 3, algAuto, pxlOk, 256},
      {{100, 100}, {15, 15}, pixelType16s, 1, algShapeValid, pxlOk, 1024},
      {{30, 25}, {20, 20}, pixelType16s, 1, algShapeValid, pxlOk, 128},
      {{30, 25}, {20, 20}, pixelType32f, 1, algShapeValid, pxlOk, 448},
      {{20, 20}, {30, 25}, pixelType32f, 1, algShapeValid | algDirect, pxlOk, 1664},
      {{10, 10}, {3, 3}, pixelType32f, 1, algNormScaled, pxlOk, 64},
      // -1 is what was there before.
      {{0, 10}, {3, 3}, pixelType32f, 2, 3, pxlErrSize, -1},
      {{10, 10}, {3, 3}, pixelType32f, 2, 3, pxlErrAlgorithm, -1},
      {{10, 10}, {3, 3}, pixelType16u, 2, algShapeSame, pxlErrChannelCount, -1},
      {{10, 10}, {3, 3}, pixelType16u, 1, algShapeSame, pxlErrAlgorithm, 0},
      {{10, 5}, {8, 9}, pixelType16u, 1, algShapeValid, pxlErrDataType, 0},
      {{10, 5}, {8, 9}, pixelType32f, 1, algShapeValid, pxlErrSize, 0},
      // More than 32 bits can tell.
      {{20000, 20000}, {9000, 9000}, pixelType32f, 4, algAuto, pxlErrSize, 0},
      {{INT32_MAX, 1}, {2, 1}, pixelType8u, 1, algAuto, pxlErrSize, 0},
  };
  EXPECT_EQ(pxliConvGetBufferSize({0, 0}, {0, 0}, 0, 0, 0, nullptr), pxlErrNullPtr);
  // A size of -1 means that the call failed before it touched the result; later failures leave 0.
  // The cases show the order: empty images, algorithm 3, the channel count, then algShapeSame, the
  // data type and whether the images fit.
  for (const auto& [a, b, type, channels, algorithm, status, expected] : cases) {
    int size = -1;
    EXPECT_EQ(pxliConvGetBufferSize(a, b, type, channels, algorithm, &size), status) << expected;
    EXPECT_EQ(size, expected) << a.width << " x " << a.height << ", " << algorithm;
  }
}

TEST(Convolution, Statuses) {
  const Pxl8u a[100] = {}, b[100] = {};
  Pxl8u dst[400] = {7}, buffer[4096];
  const auto classic = [&](const Pxl8u* src, PxliRoiSize aSize, PxliRoiSize bSize, int step, int divisor) {
    return pxliConvValid_8u_C1R(src, 10, aSize, b, step, bSize, dst, 10, divisor);
  };
  // From call to call one error is mended: null pointer, empty image, step, divisor. The last call
  // has valid arguments, but neither image fits inside the other.
  EXPECT_EQ(classic(nullptr, {0, 5}, {8, 9}, 0, 0), pxlErrNullPtr);
  EXPECT_EQ(classic(a, {0, 5}, {8, 9}, 0, 0), pxlErrSize);
  EXPECT_EQ(classic(a, {10, 5}, {8, 9}, 0, 0), pxlErrStep);
  EXPECT_EQ(classic(a, {10, 5}, {8, 9}, 8, 0), pxlErrDivisor);
  EXPECT_EQ(classic(a, {10, 5}, {8, 9}, 8, 1), pxlErrSize);

  const auto buffered = [&](int step, Pxl8u* memory, int divisor, PxliAlgFlags algorithm) {
    return pxliConv_8u_C1R(a, 10, {10, 5}, b, step, {8, 9}, dst, 20, divisor, algorithm, memory);
  };
  // The buffer is checked after the steps and before the divisor. The algorithm follows, and the
  // fit of the sizes comes last.
  EXPECT_EQ(buffered(0, nullptr, 0, 3), pxlErrStep);
  EXPECT_EQ(buffered(8, nullptr, 0, 3), pxlErrNullPtr);
  EXPECT_EQ(buffered(8, buffer, 0, 3), pxlErrDivisor);
  EXPECT_EQ(buffered(8, buffer, 1, 3), pxlErrAlgorithm);
  EXPECT_EQ(buffered(8, buffer, 1, algShapeSame), pxlErrAlgorithm);
  EXPECT_EQ(buffered(8, buffer, 1, algShapeValid), pxlErrSize);
  EXPECT_EQ(dst[0], 7);
}

// Only direct sums of one channel look at the lengths of rows, and they do so before they write.
TEST(Convolution, ShortSteps) {
  const std::vector<Pxl32f> image(30 * 25, 1.0f);
  std::vector<Pxl32f> dst(30 * 25, 7.0f);
  const auto valid = [&](int imageStep, PxliRoiSize kernel, int dstStep) {
    return pxliConvValid_32f_C1R(image.data(), imageStep, {30, 25}, image.data(), 4 * kernel.width, kernel, dst.data(),
                                 dstStep);
  };
  // A row of the image takes 30 * 4 = 120 bytes and one of the 28 results 112. Here the first is
  // too short, in the next call the second.
  EXPECT_EQ(valid(116, {3, 3}, 112), pxlErrStep);
  EXPECT_EQ(valid(120, {3, 3}, 108), pxlErrStep);
  EXPECT_EQ(valid(116, {20, 20}, 44), pxlErrStep);
  EXPECT_EQ(dst, std::vector<Pxl32f>(30 * 25, 7.0f));
  // The result is a single row of 11 numbers, so its step is never used to reach another and may
  // be shorter than the row.
  EXPECT_EQ(valid(120, {20, 25}, 4), pxlOk);
  EXPECT_EQ(dst[10], 500);
  const std::vector<Pxl16s> words(30 * 25, 1);
  std::vector<Pxl16s> sums(30 * 25);
  EXPECT_EQ(pxliConvValid_16s_C1R(words.data(), 58, {30, 25}, words.data(), 6, {3, 3}, sums.data(), 56, 1), pxlErrStep);
  // The same image step of 58, too short for 30 words, is accepted with this larger kernel, whose
  // sums are not direct.
  EXPECT_EQ(pxliConvValid_16s_C1R(words.data(), 58, {30, 25}, words.data(), 40, {20, 20}, sums.data(), 22, 1), pxlOk);
}

}  // namespace
}  // namespace pxli::test
