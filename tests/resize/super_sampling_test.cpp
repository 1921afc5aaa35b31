// Reductions of whole images.
#include <cmath>

#include "resize/layouts.h"

namespace pxli::test {
namespace {

// This names a function type, not a pointer, so users write Reduce<T>*. With that, T follows from
// the function passed in.
template <class T>
using Reduce = PxlResult PXLI_CALL(const T*, int, PxliRoiSize, T*, int, PxliRoiSize, Pxl8u*);
template <class T>
using ReducePlanes = PxlResult PXLI_CALL(const T* const*, int, PxliRoiSize, T* const*, int, PxliRoiSize, Pxl8u*);

// How much of pixel k the area of the result's pixel i covers, of all that it covers.
double covered(int k, int i, int src, int dst) {
  // Clips pixel k to the area from i * src / dst to (i + 1) * src / dst. For 8 to 3, area 0 ends
  // at 2.667, so pixel 2 gives 0.667 * 3 / 8 = 0.25. A pixel outside has end < begin and counts as
  // 0.
  const double begin = std::max<double>(k, static_cast<double>(i) * src / dst);
  const double end = std::min<double>(k + 1, static_cast<double>(i + 1) * src / dst);
  return std::max(0.0, end - begin) * dst / src;
}

template <class T>
void testType(const Layouts<Reduce<T>, ReducePlanes<T>>& functions) {
  // Fractional ratios (8 to 3), whole ones (20 to 10), one side left as it is (33 x 12 to 23 x
  // 12), a single column as the result, and equal sizes.
  const PxliRoiSize sizes[][2] = {{{8, 8}, {3, 3}},    {{20, 9}, {10, 3}}, {{33, 12}, {23, 12}}, {{80, 6}, {40, 3}},
                                  {{17, 30}, {17, 7}}, {{50, 5}, {1, 5}},  {{9, 7}, {9, 7}}};
  for (const auto& [srcSize, dstSize] : sizes) {
    SCOPED_TRACE(::testing::Message() << srcSize.width << " x " << srcSize.height << " to " << dstSize.width << " x "
                                      << dstSize.height);
    // The auto parameters let one lambda call both function types, with a pointer to pixels or an
    // array of planes.
    const auto run = [from = srcSize, to = dstSize](auto* function, auto src, int srcStep, auto dst, int dstStep) {
      Pxl8u buffer[1];  // functions have memory of their own
      EXPECT_EQ(function(src, srcStep, from, dst, dstStep, to, buffer), pxlOk);
    };
    const auto [src, dst] = resizeLayouts<T>(functions, srcSize, dstSize, run);
    for (int y = 0; y < dstSize.height; ++y) {
      for (int x = 0; x < dstSize.width; ++x) {
        double mean = 0;
        for (int v = 0; v < srcSize.height; ++v) {
          for (int u = 0; u < srcSize.width; ++u) {
            // The weights of a row and of a column each add up to 1, so the sum is already the
            // mean and needs no division.
            mean += covered(v, y, srcSize.height, dstSize.height) * covered(u, x, srcSize.width, dstSize.width) *
                    src.at(u, v);
          }
        }
        // Rounding to an integer moves a mean by up to 0.5, which leaves 0.05 for the arithmetic.
        // Floats aren't rounded to whole numbers, so their bound is far tighter.
        ASSERT_NEAR(dst.at(x, y), mean, std::is_integral_v<T> ? 0.55 : 1e-4) << x << ' ' << y;
      }
    }
  }
}

TEST(SuperSampling, EveryTypeAndLayout) {
// The initializers go by position, so their order must stay that of the members of Layouts.
#define TEST_TYPE(type)                                                                                                \
  testType<Pxl##type>({pxliSuperSampling_##type##_C1R, pxliSuperSampling_##type##_C3R, pxliSuperSampling_##type##_C4R, \
                       pxliSuperSampling_##type##_AC4R, pxliSuperSampling_##type##_P3R,                                \
                       pxliSuperSampling_##type##_P4R});
  TEST_TYPE(8u)
  TEST_TYPE(16u)
  TEST_TYPE(16s)
  TEST_TYPE(32f)
#undef TEST_TYPE
}

// Treats the vector as an image one row high. The step of 64 bytes never has to lead to a second
// row, so it may be shorter than the row, as with 7179 bytes below.
template <class T>
std::vector<T> reduceRow(Reduce<T>* reduce, std::vector<T> src, int width) {
  std::vector<T> dst(width);
  Pxl8u buffer[1];
  EXPECT_EQ(reduce(src.data(), 64, {static_cast<int>(src.size()), 1}, dst.data(), 64, {width, 1}, buffer), pxlOk);
  return dst;
}

TEST(SuperSampling, Values) {
  using Bytes = std::vector<Pxl8u>;
  using Shorts = std::vector<Pxl16s>;
  using Floats = std::vector<Pxl32f>;
  // Halves are rounded away from zero.
  EXPECT_EQ(reduceRow(pxliSuperSampling_8u_C1R, Bytes{1, 2, 2, 3}, 2), (Bytes{2, 3}));
  // The means are -1.5, -0.5, 0.5 and 0. Plain truncation after adding 0.5 would give -1 for the
  // first.
  EXPECT_EQ(reduceRow(pxliSuperSampling_16s_C1R, Shorts{-1, -2, -1, 0, 1, 0, 0, 0}, 4), (Shorts{-2, -1, 1, 0}));
  // Each result covers 1.5 pixels: (10 + 20 / 2) / 1.5 = 13.33 and (20 / 2 + 30) / 1.5 = 26.67.
  EXPECT_EQ(reduceRow(pxliSuperSampling_8u_C1R, Bytes{10, 20, 30}, 2), (Bytes{13, 27}));
  EXPECT_EQ(reduceRow(pxliSuperSampling_32f_C1R, Floats{10, 20, 30}, 2), (Floats{13.333334f, 26.666668f}));
  // Images of the same size are copied, with every bit.
  EXPECT_TRUE(std::signbit(reduceRow(pxliSuperSampling_32f_C1R, Floats{-0.0f}, 1)[0]));
  // Ratios whose period is thousands of pixels long cover each pixel as much as any other.
  for (const auto& [from, to] : {std::pair(3228, 3227), {4201, 4199}, {7179, 7177}}) {
    // A row of 200s stays so only while the weights of a result add up to 1 within 0.5 / 200, a
    // quarter of a percent.
    EXPECT_EQ(reduceRow(pxliSuperSampling_8u_C1R, Bytes(from, 200), to), Bytes(to, 200));
  }
}

TEST(SuperSampling, SizesAndStatuses) {
  int size = -1;
  const auto bufSize = [&](PxliRoiSize src, PxliRoiSize dst, int channels) {
    // Reset before each call, so that a size left by an earlier success can't pass for the result
    // of this one.
    size = -1;
    return pxliSuperSamplingGetBufSize(src, dst, channels, &size);
  };
  const struct {
    PxliRoiSize src, dst;
    int channels, size;
  } sizes[] = {{{5, 5}, {5, 5}, 1, 212},
               {{8, 8}, {3, 3}, 1, 524},
               {{640, 480}, {320, 240}, 3, 7844},
               {{1000, 1000}, {999, 999}, 4, 16155900}};
  for (const auto& [src, dst, channels, expected] : sizes) {
    EXPECT_EQ(bufSize(src, dst, channels), pxlOk);
    EXPECT_EQ(size, expected);
  }
  // These calls are wrong in two ways at once and fix the order of checks: empty sizes, the null
  // pointer, enlargement, then the number of channels.
  EXPECT_EQ(pxliSuperSamplingGetBufSize({0, 1}, {1, 1}, 1, nullptr), pxlErrSize);
  EXPECT_EQ(pxliSuperSamplingGetBufSize({1, 1}, {2, 1}, 1, nullptr), pxlErrNullPtr);
  EXPECT_EQ(bufSize({1, 1}, {2, 1}, 2), pxlErrSize);
  EXPECT_EQ(bufSize({2, 1}, {2, 1}, 2), pxlErrChannelCount);
  EXPECT_EQ(bufSize({12000, 12000}, {11999, 11999}, 4), pxlErrSize);
  EXPECT_EQ(bufSize({INT32_MAX, INT32_MAX}, {INT32_MAX - 1, INT32_MAX - 1}, 4), pxlErrSize);
  EXPECT_EQ(bufSize({1, 1431655766}, {1, 1}, 1), pxlErrSize);
  // Holds for the last call only, since bufSize resets the value: a failure leaves the size
  // unwritten.
  EXPECT_EQ(size, -1);

  // Only the fourth plane is null. P4R must report it before the zero step, while P3R has three
  // good planes and gets as far as the step.
  Pxl8u pixel[1] = {}, *planes[] = {pixel, pixel, pixel, nullptr};
  const auto run = [&](int step, PxliRoiSize src, PxliRoiSize dst, Pxl8u* buffer) {
    return pxliSuperSampling_8u_C1R(pixel, step, src, pixel, 1, dst, buffer);
  };
  // Each call mends the error that the one before reported, which shows the order: pointers,
  // steps, empty sizes, enlargement.
  EXPECT_EQ(run(0, {0, 1}, {1, 1}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(run(0, {0, 1}, {1, 1}, pixel), pxlErrStep);
  EXPECT_EQ(run(1, {0, 1}, {1, 1}, pixel), pxlErrSize);
  EXPECT_EQ(run(1, {1, 1}, {1, 2}, pixel), pxlErrSize);
  EXPECT_EQ(pxliSuperSampling_8u_P4R(planes, 0, {1, 1}, planes, 1, {1, 1}, pixel), pxlErrNullPtr);
  EXPECT_EQ(pxliSuperSampling_8u_P3R(planes, 0, {1, 1}, planes, 1, {1, 1}, pixel), pxlErrStep);
}

}  // namespace
}  // namespace pxli::test
