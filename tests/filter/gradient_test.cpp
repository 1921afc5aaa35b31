/*
 * Compares the gradient filters with a plain model that sums the weighted pixels around each
 * position in double precision. The model applies an Operator to a function that delivers pixels;
 * check keeps the gradient of the strongest channel for each pixel, calls the filter, and compares
 * gx, gy, magnitude and angle with it. The CHECK macro runs this for several source types with one
 * and with three channels. Separate tests cover the rounding of magnitudes, ties between channels,
 * work in place, the order of the argument checks and the buffer sizes. A work buffer is sized by
 * the query that belongs to the filter called.
 */
#include <cmath>

#include "filter/bordered.h"
#include "support/image.h"

namespace pxli::test {
namespace {

// Weights for gx: those of the columns, and the ones that smooth down. gy has them the other way round, and the rows
// below minus those above.
struct Operator {
  // Both need the same length, 3 or 5, since gradient() takes the kernel's width and height from
  // across alone.
  std::vector<int> across, smooth;
  // Any length other than 3 counts as 5x5.
  PxliMaskCode mask() const { return across.size() == 3 ? mask3x3 : mask5x5; }
};
// The signs of across set the direction of gx: left minus right for Sobel and Prewitt, right minus
// left for Scharr. With 0, 1, 2 in each row, sobel3 gives (0 - 2) x (1 + 2 + 1) = -8 and scharr (2
// - 0) x (3 + 10 + 3) = 32. The direction of gy does not come from here and is the same for all.
const Operator sobel3{{1, 0, -1}, {1, 2, 1}}, sobel5{{1, 2, 0, -2, -1}, {1, 4, 6, 4, 1}},
    scharr{{-1, 0, 1}, {3, 10, 3}}, prewitt{{1, 0, -1}, {1, 1, 1}};

struct Gradient {
  double x, y;
  // Compares strengths without a root, so whole-number gradients stay exact.
  double square() const { return x * x + y * y; }
};

// Sums over the full kernel in one pass. pixel(dx, dy) gets offsets from the centre, -1 to 1 or -2
// to 2, and has to settle itself what lies beyond the image.
template <class Pixel>
Gradient gradient(const Operator& op, Pixel pixel) {
  // Row weights of gy for 5x5. They are no straight ramp: the rows next to the centre weigh 2, the
  // outer ones 1. For 3x3, y - 1 already gives -1, 0, 1.
  constexpr int rise5[] = {-1, -2, 0, 2, 1};
  const int size = static_cast<int>(op.across.size());
  Gradient g{};
  for (int y = 0; y < size; ++y) {
    const int down = size == 3 ? y - 1 : rise5[y];
    for (int x = 0; x < size; ++x) {
      const double p = pixel(x - size / 2, y - size / 2);
      g.x += op.smooth[y] * op.across[x] * p;
      g.y += down * op.smooth[x] * p;
    }
  }
  return g;
}

// Small whole numbers: so every sum of floats is exact.
template <class S>
S smallValue() {
  return static_cast<S>(randomBits()() % 200);
}

// Calls a function with all outputs and with each one alone, with every border.
template <class S, class D, class Value, class Function>
void check(const Operator& op, PxlPixelType type, Function function) {
  // A pointer as Value means one border value per channel, and so three channels; a plain number
  // means one channel.
  constexpr int channels = std::is_pointer_v<Value> ? 3 : 1;
  const S values[3] = {7, 100, 3};
  const Value value = byValueOrPointer<Value>(values);
  for (PxliRoiSize size : {PxliRoiSize{1, 1}, {3, 2}, {4, 5}, {9, 8}, {195, 6}}) {
    BorderedImage<S> src(size, channels);
    // Fills a margin of two pixels as well, the reach of a 5x5 kernel, because borderInMemory
    // reads real pixels there.
    for (int y = -2; y < size.height + 2; ++y) {
      for (int x = -2; x < size.width + 2; ++x) {
        for (int c = 0; c < channels; ++c) src.at(x, y, c) = smallValue<S>();
      }
    }
    WorkBuffer buffer(
        [&](int* bytes) { return pxliGradientVectorGetBufferSize(size, op.mask(), type, channels, bytes); });
    // The channel is chosen by the sum of squares, whatever norm the magnitude uses. The
    // comparison is strict, so the earlier of two equally strong channels stays.
    const auto findStrongest = [&](int x, int y, PxliBorderKind border) {
      Gradient best{};
      for (int c = 0; c < channels; ++c) {
        const Gradient g = gradient(op, [&](int dx, int dy) { return src.seen(x + dx, y + dy, c, border, values); });
        if (c == 0 || g.square() > best.square()) best = g;
      }
      return best;
    };
    forBorders({borderConstant, borderReplicate, borderInMemory}, [&](PxliBorderKind border) {
      // The expected gradients depend on the border but not on the outputs or the norm, so they
      // are computed once here, row by row, and serve all ten calls below.
      std::vector<Gradient> found;
      for (int i = 0; i < size.width * size.height; ++i)
        found.push_back(findStrongest(i % size.width, i / size.width, border));
      const auto strongest = [&](int x, int y) { return found[y * size.width + x]; };
      // Each bit requests one output: 1 is gx, 2 gy, 4 the magnitude, 8 the angle. The others get
      // a null pointer but still a valid step.
      for (int outputs : {0xf, 1, 2, 4, 8}) {
        for (PxlNormKind norm : {normL1, normL2}) {
          SCOPED_TRACE(::testing::Message() << size.width << " x " << size.height << ", " << channels
                                            << " channels, border " << border << ", outputs " << outputs);
          TestImage<D> gx(size.width, size.height), gy = gx, magnitude = gx;
          TestImage<Pxl32f> angle(size.width, size.height);
          ASSERT_EQ(function(src.data(), src.step(), outputs & 1 ? gx.data() : nullptr, gx.step(),
                             outputs & 2 ? gy.data() : nullptr, gy.step(), outputs & 4 ? magnitude.data() : nullptr,
                             magnitude.step(), outputs & 8 ? angle.data() : nullptr, angle.step(), size, op.mask(),
                             norm, border, value, buffer.data()),
                    pxlOk);
          if (outputs & 1) expectImage(gx, [&](int x, int y) -> D { return strongest(x, y).x + 0.0; });
          if (outputs & 2) expectImage(gy, [&](int x, int y) -> D { return strongest(x, y).y + 0.0; });
          if (outputs & 4) {
            expectImage(magnitude, [&](int x, int y) -> D {
              const Gradient g = strongest(x, y);
              if (norm == normL1) return std::abs(g.x) + std::abs(g.y);
              // A 16s magnitude is the root rounded to the nearest whole number.
              if (std::is_same_v<D, Pxl16s>) return std::round(std::sqrt(g.square()));
              // Squares and sum are taken in float here, as a double sum could end in another last
              // bit once the squares exceed 24 bits.
              return std::sqrt(static_cast<float>(g.x) * static_cast<float>(g.x) +
                               static_cast<float>(g.y) * static_cast<float>(g.y));
            });
          }
          if (outputs & 8) {
            for (int y = 0; y < size.height; ++y) {
              for (int x = 0; x < size.width; ++x) {
                const Gradient g = strongest(x, y);
                ASSERT_NEAR(angle.at(x, y), std::atan2(g.y, g.x + 0.0), 1e-6) << x << ", " << y;
              }
            }
          }
          buffer.expectGuards();
        }
      }
    });
    // A failed ASSERT leaves just the lambda around it, so this check is what stops the remaining
    // sizes.
    if (::testing::Test::HasFailure()) return;
  }
}

// The template arguments are source, destination and border value; a pointer as the last one
// selects three channels. The final statement has no semicolon, so the place of use adds it.
#define CHECK(family, op)                                                                            \
  check<Pxl8u, Pxl16s, Pxl8u>(op, pixelType8u, pxliGradientVector##family##_8u16s_C1R);              \
  check<Pxl16s, Pxl32f, Pxl16s>(op, pixelType16s, pxliGradientVector##family##_16s32f_C1R);          \
  check<Pxl16u, Pxl32f, Pxl16u>(op, pixelType16u, pxliGradientVector##family##_16u32f_C1R);          \
  check<Pxl32f, Pxl32f, Pxl32f>(op, pixelType32f, pxliGradientVector##family##_32f_C1R);             \
  check<Pxl8u, Pxl16s, const Pxl8u*>(op, pixelType8u, pxliGradientVector##family##_8u16s_C3C1R);     \
  check<Pxl16s, Pxl32f, const Pxl16s*>(op, pixelType16s, pxliGradientVector##family##_16s32f_C3C1R); \
  check<Pxl16u, Pxl32f, const Pxl16u*>(op, pixelType16u, pxliGradientVector##family##_16u32f_C3C1R); \
  check<Pxl32f, Pxl32f, const Pxl32f*>(op, pixelType32f, pxliGradientVector##family##_32f_C3C1R)

TEST(GradientVector, Sobel) {
  CHECK(Sobel, sobel3);
  CHECK(Sobel, sobel5);
}
TEST(GradientVector, Scharr) { CHECK(Scharr, scharr); }
TEST(GradientVector, Prewitt) { CHECK(Prewitt, prewitt); }

// The root of every sum of squares that the largest kernel reaches is rounded correctly, also next to a half.
TEST(GradientVector, NearestIntegerMagnitude) {
  // Two pixels beside an edge: gx takes every multiple of 2 up to 1020 x 12, gy one of 48.
  for (int left = 0; left < 256; ++left) {
    Pxl8u src[25], buffer[256];
    // The two left columns hold `left`, the others 0 down to the middle row and 255 below. So gy
    // stays at 255 x 3 x 11 = 8415, while gx is 48 x left - 3825 and runs from -3825 to 8415.
    for (int i = 0; i < 25; ++i) src[i] = i % 5 < 2 ? left : i / 5 > 2 ? 255 : 0;
    Pxl16s gx, gy, magnitude;
    ASSERT_EQ(pxliGradientVectorSobel_8u16s_C1R(src + 12, 5, &gx, 2, &gy, 2, &magnitude, 2, nullptr, 0, {1, 1}, mask5x5,
                                                normL2, borderInMemory, 0, buffer),
              pxlOk);
    // Uses the gx and gy that the filter returned, so this tests the root alone. The root of a
    // whole number is never exactly halfway between two whole numbers, so the nearest one is
    // unique.
    EXPECT_EQ(magnitude, std::lround(std::hypot(gx, gy))) << gx << ", " << gy;
  }
}

// Of channels with the same strength, the first counts.
TEST(GradientVector, EqualChannels) {
  // Channel 1 grows downwards as much as channel 0 grows along the row.
  Pxl8u src[27] = {}, buffer[64];
  // Channel 0 gives gx = (0 - 2) x 4 = -8 and gy = 0, channel 1 gives gx = 0 and gy = 8. Both
  // squares are 64, so the results show which channel was taken.
  for (int i = 0; i < 9; ++i) src[3 * i] = i % 3, src[3 * i + 1] = i / 3;
  Pxl16s gx, gy;
  EXPECT_EQ(pxliGradientVectorSobel_8u16s_C3C1R(src + 12, 9, &gx, 2, &gy, 2, nullptr, 0, nullptr, 0, {1, 1}, mask3x3, 0,
                                                borderInMemory, src, buffer),
            pxlOk);
  EXPECT_EQ(gx, -8);
  EXPECT_EQ(gy, 0);
}

TEST(GradientVector, SobelMagnitude) {
  const PxliRoiSize size{9, 5};
  BorderedImage<Pxl8u> src(size, 1);
  WorkBuffer buffer([&](int* bytes) {
    return pxliFilterSobelGetBufferSize(size, mask5x5, normL1, pixelType8u, pixelType16s, 1, bytes);
  });
  TestImage<Pxl16s> magnitude(size.width, size.height);
  EXPECT_EQ(pxliFilterSobel_8u16s_C1R(src.data(), src.step(), magnitude.data(), magnitude.step(), size, mask5x5, normL1,
                                      borderConstant, 9, buffer.data()),
            pxlOk);
  // The model reads border values through a pointer, the single-channel filter takes them by
  // value.
  const Pxl8u nine = 9;
  expectImage(magnitude, [&](int x, int y) -> Pxl16s {
    const Gradient g =
        gradient(sobel5, [&](int dx, int dy) { return src.seen(x + dx, y + dy, 0, borderConstant, &nine); });
    return std::abs(g.x) + std::abs(g.y);
  });
}

TEST(GradientVector, ReplacesItsSource) {
  const PxliRoiSize size{200, 5};  // not all of it is near a border
  TestImage<Pxl32f> image(size.width, size.height), magnitude = image;
  image.fillRandom();
  WorkBuffer buffer([&](int* bytes) {
    return pxliFilterSobelGetBufferSize(size, mask3x3, normL1, pixelType32f, pixelType32f, 1, bytes);
  });
  // The order matters: the first pass needs the untouched image, the second overwrites it. The two
  // results are then compared with each other, not with the model.
  for (TestImage<Pxl32f>* dst : {&magnitude, &image}) {
    EXPECT_EQ(pxliFilterSobel_32f_C1R(image.data(), image.step(), dst->data(), dst->step(), size, mask3x3, normL1,
                                      borderReplicate, 0, buffer.data()),
              pxlOk);
  }
  expectImage(image, [&](int x, int y) { return magnitude.at(x, y); });
}

TEST(GradientVector, ChecksInOrder) {
  Pxl16s src[9] = {};
  Pxl32f out[1] = {5};
  Pxl8u buffer[256];
  // Starts as a valid call for one pixel: 6 bytes are three 16s channels, 4 bytes one float.
  struct Arguments {
    int srcStep = 6;
    Pxl8u* buffer;
    int gxStep = 4, gyStep = 4, magnitudeStep = 4;
    PxlNormKind norm = normL2;
    int angleStep = 4, width = 1;
    PxliBorderKind border = borderInMemory;
    const Pxl16s* value;
    PxliMaskCode mask = mask3x3;
  } a{.buffer = buffer, .value = src};
  // The assignment in the first argument runs before the body, so the field is already changed
  // when the filter is called. Changes stay in place, and the calls below therefore go from the
  // last check back to the first.
  const auto expect = [&](auto, PxlResult error) {
    const PxlResult status =
        pxliGradientVectorScharr_16s32f_C3C1R(src, a.srcStep, out, a.gxStep, out, a.gyStep, out, a.magnitudeStep, out,
                                              a.angleStep, {a.width, 1}, a.mask, a.norm, a.border, a.value, a.buffer);
    EXPECT_EQ(status, error);
  };
  // Each error comes before those set earlier.
  expect(a.mask = mask5x5, pxlErrMaskSize);
  expect(a.value = nullptr, pxlErrNullPtr);
  expect(a.border = borderMirror, pxlErrBadArg);
  expect(a.width = 0, pxlErrSize);
  expect(a.angleStep = 6, pxlErrStepAlign);
  expect(a.norm = 3, pxlErrBadArg);
  expect(a.magnitudeStep = 0, pxlErrStep);
  expect(a.gyStep = 6, pxlErrStepAlign);
  expect(a.gxStep = -4, pxlErrStep);
  expect(a.buffer = nullptr, pxlErrNullPtr);
  expect(a.srcStep = 3, pxlErrStepAlign);
  // All four outputs share this element, so a write by any of the calls would show.
  EXPECT_EQ(out[0], 5);

  const auto magnitude = [&](int step, PxliMaskCode mask, PxlNormKind norm, PxliBorderKind border) {
    return pxliFilterSobel_16s32f_C1R(src, step, out, 4, {1, 1}, mask, norm, border, 0, buffer);
  };
  // Here it goes the other way: each call repairs the fault that the one before reported. A step
  // of 0 passes the alignment check, which comes first, and is rejected only after mask, norm and
  // border.
  EXPECT_EQ(magnitude(3, 35, 3, borderMirror), pxlErrStepAlign);
  EXPECT_EQ(magnitude(0, 35, 3, borderMirror), pxlErrMaskSize);
  EXPECT_EQ(magnitude(0, mask5x5, 3, borderMirror), pxlErrBadArg);
  EXPECT_EQ(magnitude(0, mask5x5, normL1, borderMirror), pxlErrBadArg);
  EXPECT_EQ(magnitude(0, mask5x5, normL1, borderReplicate), pxlErrStep);
}

TEST(GradientVector, BufferSizes) {
  int size = -1;
  const auto query = [&](PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType type, int channels) {
    EXPECT_EQ(pxliGradientVectorGetBufferSize(roiSize, mask, type, channels, &size), pxlOk);
    return size;
  };
  EXPECT_EQ(query({100, 100}, mask3x3, pixelType8u, 1), 706);
  EXPECT_EQ(query({100, 100}, mask5x5, pixelType16s, 1), 2048);
  EXPECT_EQ(query({640, 480}, mask3x3, pixelType8u, 3), 8338);
  EXPECT_EQ(query({3, 2}, mask3x3, pixelType16u, 1), 64);
  // The need does not simply grow with the region: 3 x 3 takes 124 bytes and 4 x 4 takes 104. A
  // buffer must be sized for the very region it is used with.
  EXPECT_EQ(query({3, 3}, mask3x3, pixelType32f, 1), 124);
  EXPECT_EQ(query({4, 4}, mask3x3, pixelType32f, 1), 104);
  EXPECT_EQ(query({8, 8}, mask5x5, pixelType16s, 1), 208);
  EXPECT_EQ(query({7, 100}, mask5x5, pixelType8u, 1), 1172);
  EXPECT_EQ(query({1, 1}, mask5x5, pixelType32f, 3), 308);

  // Failed queries must leave this value alone, which the last line confirms.
  size = -1;
  const auto vector = pxliGradientVectorGetBufferSize;
  EXPECT_EQ(vector({0, 1}, 35, pixelType64f, 2, nullptr), pxlErrNullPtr);
  EXPECT_EQ(vector({0, 1}, 35, pixelType64f, 2, &size), pxlErrSize);
  EXPECT_EQ(vector({1, 1}, 35, pixelType64f, 2, &size), pxlErrMaskSize);
  EXPECT_EQ(vector({1, 1}, mask3x3, pixelType64f, 2, &size), pxlErrDataType);
  EXPECT_EQ(vector({1, 1}, mask3x3, pixelType8u, 2, &size), pxlErrChannelCount);
  EXPECT_EQ(vector({1 << 28, 1 << 28}, mask3x3, pixelType8u, 3, &size), pxlErrSize);
  const auto sobel = pxliFilterSobelGetBufferSize;
  // The null pointer is reported after mask, norm, types and channels here, whereas the query
  // above reports it first. The empty region is in all of these calls and never decides.
  EXPECT_EQ(sobel({0, 1}, 35, 3, pixelType8u, pixelType32f, 3, nullptr), pxlErrMaskSize);
  EXPECT_EQ(sobel({0, 1}, mask3x3, 3, pixelType8u, pixelType32f, 3, nullptr), pxlErrBadArg);
  EXPECT_EQ(sobel({0, 1}, mask3x3, normL1, pixelType8u, pixelType32f, 3, nullptr), pxlErrDataType);
  EXPECT_EQ(sobel({0, 1}, mask3x3, normL1, pixelType8u, pixelType16s, 3, nullptr), pxlErrChannelCount);
  EXPECT_EQ(sobel({0, 1}, mask3x3, normL1, pixelType8u, pixelType16s, 1, nullptr), pxlErrNullPtr);
  EXPECT_EQ(size, -1);
}

}  // namespace
}  // namespace pxli::test
