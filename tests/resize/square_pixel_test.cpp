// Resizing by factors and shifts.
#include <cmath>

#include "frame/series.h"
#include "resize/layouts.h"

namespace pxli::test {
namespace {

constexpr int kinds[] = {interpNearest,       interpLinear,      interpCubic, interpCubicBSpline,
                         interpCubicTwoParam, interpCubicB05C03, interpSuper, interpLanczos};

template <class T>
using Resize = PxlResult PXLI_CALL(const T*, PxliRoiSize, int, PxliRegion, T*, int, PxliRegion, double, double, double,
                                   double, PxliInterpolation, Pxl8u*);
template <class T>
using ResizePlanes = PxlResult PXLI_CALL(const T* const*, PxliRoiSize, int, PxliRegion, T* const*, int, PxliRegion,
                                         double, double, double, double, PxliInterpolation, Pxl8u*);

// A source position s lands at s * factor + shift in the destination. With factor 0.7 and shift
// 2.3, a width of 23 spans 2.3 to 18.4.
struct Mapping {
  double xFactor, yFactor, xShift = 0, yShift = 0;
};

// Everything that a call is about, but its images.
struct Call {
  PxliRoiSize srcSize;
  PxliRegion srcRoi, dstRoi;
  Mapping map;
  int interpolation;

  // Source and destination are template parameters so that the same call serves single images and
  // arrays of planes. Steps are in bytes and may be negative for images stored from the bottom up.
  template <class Function, class Src, class Dst>
  PxlResult run(Function* function, Src src, int srcStep, Dst dst, int dstStep) const {
    Pxl8u buffer[64];  // functions have memory of their own
    return function(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi, map.xFactor, map.yFactor, map.xShift,
                    map.yShift, interpolation, buffer);
  }
};

// Serves only the kinds that have a continuous kernel: weightsOf deals with nearest and super
// itself, so the default here is left to Lanczos. The argument is a distance in source pixels,
// already divided by any stretch.
double kernel(int kind, double t) {
  t = std::abs(t);
  const auto sinc = [](double x) { return x == 0 ? 1 : std::sin(pi * x) / (pi * x); };
  // The family of cubics with two parameters, zero from a distance of 2 on. With b = 1 and c = 0
  // the weight at 0 is (6 - 2) / 6 = 2/3, so the B-spline blurs even at whole positions; with b =
  // 0 it is 1.
  const auto cubic = [t](double b, double c) {
    if (t >= 2) return 0.0;
    return (t < 1 ? (12 - 9 * b - 6 * c) * t * t * t + (-18 + 12 * b + 6 * c) * t * t + 6 - 2 * b
                  : (-b - 6 * c) * t * t * t + (6 * b + 30 * c) * t * t + (-12 * b - 48 * c) * t + 8 * b + 24 * c) /
           6;
  };
  switch (kind) {
    case interpLinear:
      return std::max(0.0, 1 - t);
    case interpCubic:
      return t < 1 ? (1 - t * t) * (2 - t) / 2 : t < 2 ? (1 - t) * (2 - t) * (3 - t) / 6 : 0;
    case interpCubicBSpline:
      return cubic(1, 0);
    case interpCubicTwoParam:
      return cubic(0, 0.5);
    case interpCubicB05C03:
      return cubic(0.5, 0.3);
    default:
      return t < 3 ? sinc(t) * sinc(t / 3) : 0;
  }
}

// The weight of each of `src` pixels for the destination's pixel i.
std::vector<double> weightsOf(int kind, bool smooth, int i, int src, double factor, double shift) {
  std::vector<double> weights(src);
  double sum = 0;
  // Weights that fall outside the image go to the nearest edge pixel, which amounts to repeating
  // the border. The sum includes them, so the division at the end keeps the total at 1.
  const auto add = [&](int k, double weight) {
    weights[std::clamp(k, 0, src - 1)] += weight;
    sum += weight;
  };
  // The destination pixel is mapped back to the stretch of source that it covers. For i = 0,
  // factor 0.5 and no shift this is 0 to 2 with its centre at 1.
  const double begin = (i - shift) / factor, end = (i + 1 - shift) / factor, centre = (begin + end) / 2;
  // Pixel k has its centre at k + 0.5, hence the half taken off the position; smooth kinds leave
  // it in. Only smooth reductions widen the kernel: a factor of 0.5 doubles its reach, while
  // enlargements keep a stretch of 1.
  const double stretch = smooth ? std::max(1 / factor, 1.0) : 1, position = smooth ? centre : centre - 0.5;
  // The range has to hold the widest kernel. At factor 0.02 Lanczos reaches 3 * 50 = 150 pixels to
  // either side, and for a size of 30 the loop runs from -170 to 199.
  for (int k = -4 * src - 50; k < 5 * src + 50; ++k) {
    if (kind == interpNearest) {
      // A centre on the boundary between two pixels belongs to the lower one: a centre of 1
      // chooses k = 0. The 1e-9 keeps that choice when rounding puts the centre slightly above.
      add(k, k < centre - 1e-9 && centre - 1e-9 <= k + 1);
    } else if (kind == interpSuper) {
      // The weight is the length shared by the covered stretch and pixel k. At factor 0.4 the
      // first result covers 0 to 2.5 and has the weights 1, 1 and 0.5, which become 0.4, 0.4 and
      // 0.2.
      add(k, std::max(0.0, std::min(end, k + 1.0) - std::max(begin, k + 0.0)));
    } else {
      add(k, kernel(kind, (k - position) / stretch));
    }
  }
  for (double& weight : weights) weight /= sum;
  return weights;
}

template <class T>
void testType(const Layouts<Resize<T>, ResizePlanes<T>>& functions) {
  const double range = std::is_floating_point_v<T> ? 100 : std::numeric_limits<T>::max();
  const struct {
    PxliRoiSize src;
    Mapping map;
  } cases[] = {{{40, 13}, {0.5, 0.5}},
               {{40, 12}, {0.5, 0.5}},
               {{16, 12}, {1, 1}},
               {{23, 17}, {0.7, 0.4, 2.3, -1.2}},
               {{9, 7}, {1.5, 2.25}},
               {{20, 6}, {0.11, 1, 0, 3}},
               {{7, 8}, {3, 0.34, -4.75, 0.5}},
               {{6, 31}, {0.9, 1.0 / 3, 5}},
               {{30, 30}, {0.02, 0.02, 3, 4}}};
  // Inside the 26 x 22 destination this leaves a margin on every side, so writes beyond the region
  // show up as lost sevens.
  const PxliRegion dstRoi = {1, 2, 24, 19};
  for (const auto& [size, map] : cases) {
    for (const int kind : kinds) {
      for (const bool antialias : {false, true}) {
        // Super only reduces; a factor above 1 on either axis is an error, which the Statuses test
        // covers.
        if (kind == interpSuper && std::max(map.xFactor, map.yFactor) > 1) continue;
        SCOPED_TRACE(::testing::Message() << "kind " << kind << (antialias ? ", antialiasing, " : ", ") << size.width
                                          << " x " << size.height << " by " << map.xFactor << ", " << map.yFactor);
        // Nearest and super have no smooth form. With the flag they must return a warning and
        // still give the same pixels as without it, so the expected weights ignore the flag too.
        const bool smooth = antialias && kind != interpNearest && kind != interpSuper;
        const PxlResult status = antialias && !smooth ? pxlWarnAntialiasIgnored : pxlOk;
        const Call call = {
            size, {0, 0, size.width, size.height}, dstRoi, map, kind | (antialias ? interpAntialias : 0)};
        const auto run = [&](auto... more) { EXPECT_EQ(call.run(more...), status); };
        const auto [src, dst] = resizeLayouts<T>(functions, size, {26, 22}, run);

        // A pixel is written when it is in the region and its centre lies within the mapped image.
        // For an image from 2.3 to 18.4 these are the pixels 2 to 17, as 18.5 is beyond the end.
        // The slack of 1e-9 lets centres exactly on an edge count as inside.
        const auto isWritten = [](int i, int from, int length, int src, double factor, double shift) {
          return i >= from && i < from + length && i + 0.5 > shift - 1e-9 && i + 0.5 < src * factor + shift + 1e-9;
        };
        for (int y = 0; y < dst.height(); ++y) {
          // Rows beyond the image get weights too, and these may be NaN when no source pixel is in
          // reach and the sum is 0. The check of isWritten must therefore come before any use of
          // them.
          const auto rows = weightsOf(kind, smooth, y, size.height, map.yFactor, map.yShift);
          for (int x = 0; x < dst.width(); ++x) {
            if (!isWritten(x, dstRoi.x, dstRoi.width, size.width, map.xFactor, map.xShift) ||
                !isWritten(y, dstRoi.y, dstRoi.height, size.height, map.yFactor, map.yShift)) {
              ASSERT_EQ(dst.at(x, y), T(7)) << x << ' ' << y;
              continue;
            }
            const auto columns = weightsOf(kind, smooth, x, size.width, map.xFactor, map.xShift);
            double sum = 0;
            for (int v = 0; v < size.height; ++v) {
              for (int u = 0; u < size.width; ++u) {
                if (rows[v] * columns[u] != 0) sum += rows[v] * columns[u] * src.at(u, v);
              }
            }
            // The window of Lanczos comes from a table; bytes are blended with weights of 14 bits.
            double tolerance = range * (kind == interpLanczos ? 3e-4 : 3e-6);
            // Otherwise bytes would be allowed 255 * 3e-6, less than a thousandth. Together with
            // the half for rounding that is added below, this permits 0.55.
            if (sizeof(T) == 1 && kind == interpLinear && !smooth) tolerance = 0.05;
            // Kernels with negative weights can overshoot the range of the type, so the expected
            // value is saturated as the result must be. Rounding to a whole number then accounts
            // for up to a half.
            if constexpr (std::is_integral_v<T>) {
              sum = std::clamp<double>(sum, std::numeric_limits<T>::min(), std::numeric_limits<T>::max());
              tolerance += 0.5;
            }
            ASSERT_NEAR(dst.at(x, y), sum, tolerance) << x << ' ' << y;
          }
        }
      }
    }
  }
}

TEST(ResizeSqrPixel, EveryKindTypeAndLayout) {
// The argument is pasted into both the element type and the function names, so 8u gives Pxl8u and
// pxliResizeSqrPixel_8u_C1R. The functions are matched by position: C1, C3, C4, AC4, then three
// and four planes.
#define TEST_TYPE(type)                                                                   \
  testType<Pxl##type>({pxliResizeSqrPixel_##type##_C1R, pxliResizeSqrPixel_##type##_C3R,  \
                       pxliResizeSqrPixel_##type##_C4R, pxliResizeSqrPixel_##type##_AC4R, \
                       pxliResizeSqrPixel_##type##_P3R, pxliResizeSqrPixel_##type##_P4R});
  TEST_TYPE(8u)
  TEST_TYPE(16u)
  TEST_TYPE(16s)
  TEST_TYPE(32f)
  TEST_TYPE(64f)
#undef TEST_TYPE
}

// One row, resized into 8 pixels that were 0.
template <class T>
std::vector<T> resizeRow(Resize<T>* function, std::vector<T> src, double factor, double shift, int interpolation,
                         PxlResult status = pxlOk) {
  // Pixels that the resized row doesn't reach keep their 0, so the expected vectors also show how
  // many pixels were written.
  std::vector<T> dst(8);
  const int width = static_cast<int>(src.size());
  const Call call = {{width, 1}, {0, 0, width, 1}, {0, 0, 8, 1}, {factor, 1, shift}, interpolation};
  EXPECT_EQ(call.run(function, src.data(), width * static_cast<int>(sizeof(T)), dst.data(), 64), status);
  return dst;
}

TEST(ResizeSqrPixel, Values) {
  const auto bytes = [](auto... more) { return resizeRow<Pxl8u>(pxliResizeSqrPixel_8u_C1R, more...); };
  const auto shorts = [](auto... more) { return resizeRow<Pxl16s>(pxliResizeSqrPixel_16s_C1R, more...); };
  const auto floats = [](auto... more) { return resizeRow<Pxl32f>(pxliResizeSqrPixel_32f_C1R, more...); };
  using Bytes = std::vector<Pxl8u>;
  using Shorts = std::vector<Pxl16s>;
  using Floats = std::vector<Pxl32f>;
  const Bytes ramp = {10, 20, 30, 40};

  // Between two pixels the lower one is nearest.
  EXPECT_EQ(bytes(ramp, 0.5, 0, interpNearest), (Bytes{10, 30, 0, 0, 0, 0, 0, 0}));
  EXPECT_EQ(bytes(ramp, 2, 0, interpNearest), (Bytes{10, 10, 20, 20, 30, 30, 40, 40}));
  // Halves are rounded away from zero.
  EXPECT_EQ(bytes(Bytes{0, 255}, 0.5, 0, interpLinear), (Bytes{128, 0, 0, 0, 0, 0, 0, 0}));
  // The means are -2.5 and 2.5, which tell rounding away from zero from rounding up or to even.
  EXPECT_EQ(shorts(Shorts{0, -5, 0, 5}, 0.5, 0, interpLinear), (Shorts{-3, 3, 0, 0, 0, 0, 0, 0}));
  EXPECT_EQ(shorts(Shorts{-2, -3, 2, 3}, 0.5, 0, interpSuper), (Shorts{-3, 3, 0, 0, 0, 0, 0, 0}));
  // Twice in bytes: first to 1/64, then to whole numbers. 0 + 1 * 8192 / 16384 is a half, and the next less is not.
  EXPECT_EQ(bytes(Bytes{0, 1, 0, 1}, 0.5, 0, interpLinear), (Bytes{1, 1, 0, 0, 0, 0, 0, 0}));
  // An area has the weights of its parts.
  EXPECT_EQ(floats(Floats{1, 2, 4, 8, 16}, 0.4, 0, interpSuper), (Floats{2, 10.4f, 0, 0, 0, 0, 0, 0}));
  // A start that lies next to nothing before a pixel is that pixel's.
  for (double distance : {1e-17, 1e-10, 1e-8}) {
    // The shift puts the start of the first pixel at -distance in the source. Counting that sliver
    // as a pixel of its own would bring in something before the row; the results must equal those
    // without a shift, (10 + 20) / 2 and (30 + 40) / 2.
    EXPECT_EQ(bytes(ramp, 0.5, distance * 0.5, interpSuper), (Bytes{15, 35, 0, 0, 0, 0, 0, 0})) << distance;
    EXPECT_EQ(bytes(Bytes{10, 20, 40, 80, 160}, 0.4, distance * 0.4, interpSuper), (Bytes{20, 104, 0, 0, 0, 0, 0, 0}))
        << distance;
  }
  // Smooth results lie half a pixel further on: at the same size they are means of neighbours.
  EXPECT_EQ(bytes(ramp, 1, 0, interpLinear | interpAntialias), (Bytes{15, 25, 35, 40, 0, 0, 0, 0}));
  EXPECT_EQ(bytes(ramp, 0.5, 0, interpSuper | interpAntialias, pxlWarnAntialiasIgnored),
            (Bytes{15, 35, 0, 0, 0, 0, 0, 0}));
  // Infinity stays where it has a weight.
  constexpr float infinity = std::numeric_limits<float>::infinity();
  // Zero times infinity is NaN, so a result that merely multiplies the first pixel by a weight of
  // 0 would be spoiled. Result 3 is centred at 7 in the source and has to remain exactly 1.
  const Floats some = {infinity, 1, 1, 1, 1, 1, 1, 1};
  for (int kind : std::initializer_list<int>{interpSuper, interpLinear | interpAntialias}) {
    const Floats result = floats(some, 0.5, 0, kind);
    EXPECT_EQ(result[0], infinity);
    EXPECT_EQ(result[3], 1);
  }
}

// The weights of a Lanczos window, to the last bit: what they make of one white column.
TEST(ResizeSqrPixel, WeightsOfLanczos) {
  std::vector<Pxl32f> src(12 * 6), dst(12 * 6);
  for (int y = 0; y < 6; ++y) src[12 * y + 6] = 1;
  // The shift moves the sampling positions to i + 1/32, so pixels 3 to 8 lie 3 - 1/32 down to -2 -
  // 1/32 from the white column and show the six weights in turn. All rows are alike and there is
  // no vertical shift, so the first row is enough.
  const Call call = {{12, 6}, {0, 0, 12, 6}, {0, 0, 12, 6}, {1, 1, -1.0 / 32}, interpLanczos};
  EXPECT_EQ(call.run(pxliResizeSqrPixel_32f_C1R, src.data(), 48, dst.data(), 48), pxlOk);
  EXPECT_EQ(std::vector<Pxl32f>(&dst[3], &dst[9]), (std::vector<Pxl32f>{0.000111897731f, -0.00678296899f, 0.0269735027f,
                                                                        0.998265028f, -0.0246960875f, 0.00612871861f}));
}

// Reductions of bytes by whole ratios have a way of their own.
TEST(ResizeSqrPixel, BlocksOfBytes) {
  forShapes([](int width, int shift) {
    for (const auto& [channels, function] : {std::pair<int, Resize<Pxl8u>*>(1, pxliResizeSqrPixel_8u_C1R),
                                             {3, pxliResizeSqrPixel_8u_C3R},
                                             {4, pxliResizeSqrPixel_8u_C4R},
                                             {4, pxliResizeSqrPixel_8u_AC4R}}) {
      // At a ratio of 2 a linear position falls midway between two pixels on each axis, so its
      // result is the mean of the 2 x 2 block, just as for super. At 3 that would no longer hold,
      // hence super alone.
      for (const auto& [ratio, kind] : {std::pair(2, interpLinear), {2, interpSuper}, {3, interpSuper}}) {
        const PxliRoiSize size = {ratio * width + 1, ratio * 2 + 1};
        TestImage<Pxl8u> src(size.width * channels, size.height, shift, 0), dst(width * channels, 2, shift);
        // Values from 126 to 129 keep the means close together, so errors in rounding aren't
        // hidden by large differences.
        src.fill([] { return static_cast<Pxl8u>(randomBits()() % 4 + 126); });
        dst.fill([] { return Pxl8u{7}; });
        // From the second column and row on
        const double factor = 1.0 / ratio;
        // The region starts at source pixel 1, which maps to 1 * factor; the shift of -factor
        // brings it back to 0. Blocks thus start at an odd address for one channel and never at
        // the start of a row.
        const Call call = {
            size, {1, 1, ratio * width, ratio * 2}, {0, 0, width, 2}, {factor, factor, -factor, -factor}, kind};
        EXPECT_EQ(call.run(function, src.data(), src.step(), dst.data(), dst.step()), pxlOk);
        expectImage(dst, [&, c = channels, n = ratio, isAlpha = function == pxliResizeSqrPixel_8u_AC4R](int x, int y) {
          // AC4 functions leave the fourth channel of the destination alone, so it still has the 7
          // of the fill.
          if (isAlpha && x % c == 3) return Pxl8u{7};
          int sum = 0;
          for (int i = 0; i < n * n; ++i) sum += src.at((n * (x / c) + 1 + i % n) * c + x % c, n * y + 1 + i / n);
          // Whole-number rounding with halves upwards: a sum of 506 over four pixels is 126.5, and
          // (1012 + 4) / 8 = 127.
          return static_cast<Pxl8u>((2 * sum + n * n) / (2 * n * n));
        });
      }
    }
  });
}

// Sums of large areas need more than the 24 bits of a float, and results must not wrap.
TEST(ResizeSqrPixel, MeansOfLargeAreas) {
  for (int size : {512, 647}) {
    std::vector<Pxl16u> white(size * size, 65535), dst(4);
    // 512 gives one result from whole pixels, 647 gives results that cover 323.5 pixels each way
    // and so have fractional weights. A mean that drifts up to 65535.5 would round to 65536, which
    // doesn't fit 16 bits.
    const double factor = size == 512 ? 1.0 / 512 : 2.0 / 647;
    const Call call = {{size, size}, {0, 0, size, size}, {0, 0, 2, 2}, {factor, factor}, interpSuper};
    EXPECT_EQ(call.run(pxliResizeSqrPixel_16u_C1R, white.data(), 2 * size, dst.data(), 4), pxlOk);
    EXPECT_EQ(dst[0], 65535) << size;
  }
  // Means that come as close to a half as those of few bytes can.
  for (const int more : {128, 129}) {
    // With 128 pixels raised the mean is 254 + 128 / 257, about 254.498, and goes down; with 129
    // it is about 254.502 and goes up.
    std::vector<Pxl8u> row(257, 254), dst(1);
    for (int i = 0; i < more; ++i) ++row[i];
    const Call call = {{257, 1}, {0, 0, 257, 1}, {0, 0, 1, 1}, {1.0 / 257, 1}, interpSuper};
    EXPECT_EQ(call.run(pxliResizeSqrPixel_8u_C1R, row.data(), 257, dst.data(), 1), pxlOk);
    EXPECT_EQ(dst[0], more == 128 ? 254 : 255);
  }
  // The mean is 0.5 less a hundred thousandth.
  std::vector<Pxl8u> half(320 * 320), dst(1);
  for (size_t i = 0; i < half.size(); i += 2) half[i] = 1;
  half[0] = 0;
  const Call call = {{320, 320}, {0, 0, 320, 320}, {0, 0, 1, 1}, {1.0 / 320, 1.0 / 320}, interpSuper};
  // The base is added to the pixels left by the previous round, which works because the first base
  // is 0. The 51199 ones among 102400 pixels give a mean of base + 0.49999, so a result of base +
  // 1 reveals lost precision.
  for (Pxl8u base : {0, 254}) {
    for (Pxl8u& value : half) value = static_cast<Pxl8u>(value + base);
    EXPECT_EQ(call.run(pxliResizeSqrPixel_8u_C1R, half.data(), 320, dst.data(), 1), pxlOk);
    EXPECT_EQ(dst[0], base);
  }
}

// Positions that rounding moves out of the image, and images from the bottom up.
TEST(ResizeSqrPixel, ReadsOnlyTheImage) {
  for (int kind : kinds) {
    SCOPED_TRACE(kind);
    const TestImage<Pxl8u> src = TestImage<Pxl8u>(10, 10, 0, 0).fill([] { return Pxl8u{9}; });
    Pxl8u dst[4] = {};
    // The first map puts the centre of pixel 0 at 10 + 1e-9 in the source, just behind the last
    // pixel. The second loses digits to its large shift, and the third makes one destination pixel
    // 1e7 source pixels wide.
    for (const Mapping& map :
         {Mapping{0.05, 0.05, -5e-11, -5e-11}, Mapping{0.1, 0.1, 100000.2, 100000.2}, Mapping{1e-7, 1e-7, 0.5, 0.5}}) {
      const int at = static_cast<int>(map.xShift);
      const Call call = {{10, 10}, {0, 0, 10, 10}, {at, at, 1, 1}, map, kind};
      // A pixel that is a million times as wide as the image
      if (map.xFactor < 1e-6 && kind == interpSuper) {
        EXPECT_EQ(call.run(pxliResizeSqrPixel_8u_C1R, src.data(), 10, dst - at, 0), pxlErrResizeFactor);
        continue;
      }
      // The single pixel of the region is at column and row `at`. Taking `at` from the pointer
      // cancels the column, and a step of 0 cancels the row, so the result arrives in dst[0].
      EXPECT_EQ(call.run(pxliResizeSqrPixel_8u_C1R, src.data(), 10, dst - at, 0), pxlOk);
      EXPECT_EQ(dst[0], 9);
    }
    TestImage<Pxl8u> from(20, 20), down(13, 13), up(13, 13);
    from.fillRandom();
    const Call call = {{20, 20}, {0, 0, 20, 20}, {0, 0, 13, 13}, {0.65, 0.65}, kind};
    std::vector<Pxl8u> turned(400);
    for (int y = 0; y < 20; ++y) std::copy_n(from.row(y), 20, &turned[(19 - y) * 20]);
    EXPECT_EQ(call.run(pxliResizeSqrPixel_8u_C1R, from.data(), from.step(), down.data(), down.step()), pxlOk);
    // The rows are stored in reverse, so the one at 380 is the first of the image and a step of
    // -20 leads to the next. Both calls see the same picture and must agree exactly.
    EXPECT_EQ(call.run(pxliResizeSqrPixel_8u_C1R, &turned[380], -20, up.data(), up.step()), pxlOk);
    expectImage(up, [&](int x, int y) { return down.at(x, y); });
  }
}

// The pixels that are covered in part, around a 2 x 2 image of 200 that lies from (1.25, 1.5) to (3.25, 3.5).
TEST(ResizeSqrPixel, Edges) {
  const std::vector<Pxl8u> src(4 * 4, 200);
  // Returns the first channel of each of the 25 pixels. On the way it checks that the fourth
  // channel keeps its old value and that the first and third are equal.
  const auto run = [&](int flag, Pxl8u old, double xShift = 1.25) {
    std::vector<Pxl8u> dst(5 * 5 * 4, old);
    const Call call = {{2, 2}, {0, 0, 2, 2}, {0, 0, 5, 5}, {1, 1, xShift, 1.5}, interpLinear | flag};
    EXPECT_EQ(call.run(pxliResizeSqrPixel_8u_AC4R, src.data(), 8, dst.data(), 20), pxlOk);
    std::vector<int> colours;
    for (size_t i = 0; i < dst.size(); i += 4) {
      EXPECT_EQ(dst[i + 3], old);
      EXPECT_EQ(dst[i], dst[i + 2]);
      colours.push_back(dst[i]);
    }
    return colours;
  };
  // Smooth edges blend with what was there, by the covered share. Pixel (1, 1) is covered 0.75 by
  // 0.5, so it becomes 100 + 0.375 * 100 = 137.5, rounded to 138.
  EXPECT_EQ(run(interpSmoothEdge, 100), (std::vector<int>{100, 100, 100, 100, 100,  //
                                                          100, 138, 150, 113, 100,  //
                                                          100, 175, 200, 125, 100,  //
                                                          100, 138, 150, 113, 100,  //
                                                          100, 100, 100, 100, 100}));
  // Precise edges scale the new value by the covered share and drop the old one: 0.375 * 200 = 75
  // at pixel (1, 1). Pixels without any cover keep their 100.
  EXPECT_EQ(run(interpPreciseEdge, 100), (std::vector<int>{100, 100, 100, 100, 100,  //
                                                           100, 75,  100, 25,  100,  //
                                                           100, 150, 200, 50,  100,  //
                                                           100, 75,  100, 25,  100,  //
                                                           100, 100, 100, 100, 100}));
  // Edges 1e-10 before a pixel: the one on the left covers next to nothing of the pixel before, and the one on the
  // right nothing of the pixel behind.
  const std::vector<int> rows = run(interpPreciseEdge, 100, 2 - 1e-10);
  // This is row 2, which is covered in full vertically. Pixel 1 is written, with a share of 1e-10
  // that rounds to 0, whereas pixel 4 must keep its 100.
  EXPECT_EQ(std::vector<int>(&rows[10], &rows[15]), (std::vector<int>{100, 0, 200, 200, 100}));

  Pxl64f value = 236.812, dst[9] = {};
  const Call call = {{1, 1}, {0, 0, 1, 1}, {0, 0, 3, 3}, {2.2, 2.4, 0.3, 0.3}, interpNearest | interpPreciseEdge};
  EXPECT_EQ(call.run(pxliResizeSqrPixel_64f_C1R, &value, 8, dst, 24), pxlOk);
  for (int i = 0; i < 9; ++i) {
    // The image spans 0.3 to 2.5 across and 0.3 to 2.7 down, so the outer columns are covered by
    // 0.7 and 0.5 and the outer rows by 0.7 each.
    const double columns[] = {0.7, 1, 0.5}, rows[] = {0.7, 1, 0.7};
    EXPECT_DOUBLE_EQ(dst[i], value * columns[i % 3] * rows[i / 3]);
  }
}

TEST(ResizeSqrPixel, SmallImagesHaveSimplerKinds) {
  // A width below the reach of the kernel selects a narrower kind, and for the whole image: the 20
  // rows would be enough for the kind asked for, yet the result must equal that of the simpler
  // kind on both axes.
  for (const auto& [width, asked, used] : {std::tuple(5, interpLanczos, interpCubic),
                                           {3, interpLanczos, interpLinear},
                                           {3, interpCubicBSpline, interpLinear}}) {
    TestImage<Pxl32f> src(width, 20), one(30, 30), other(30, 30);
    src.fillRandom();
    Call call = {{width, 20}, {0, 0, width, 20}, {0, 0, 30, 30}, {30.0 / width, 1.5}, asked};
    EXPECT_EQ(call.run(pxliResizeSqrPixel_32f_C1R, src.data(), src.step(), one.data(), one.step()), pxlOk);
    call.interpolation = used;
    EXPECT_EQ(call.run(pxliResizeSqrPixel_32f_C1R, src.data(), src.step(), other.data(), other.step()), pxlOk);
    expectImage(one, [&](int x, int y) { return other.at(x, y); });
  }
}

TEST(ResizeSqrPixel, Statuses) {
  const double nan = std::numeric_limits<double>::quiet_NaN(), infinity = std::numeric_limits<double>::infinity();
  const Call good = {{8, 8}, {0, 0, 8, 8}, {0, 0, 8, 8}, {1, 1}, interpLinear};
  const auto run = [&](auto change) {
    Call call = good;
    change(call);
    Pxl8u src[64] = {}, dst[64];
    std::fill_n(dst, 64, Pxl8u{7});
    const PxlResult status = call.run(pxliResizeSqrPixel_8u_C1R, src, 8, dst, 8);
    // The source is all zeros, so success must replace every 7, while errors and warnings must
    // leave all 64 bytes untouched.
    EXPECT_EQ(std::count(dst, dst + 64, 7), status == pxlOk ? 0 : 64);
    return status;
  };
  EXPECT_EQ(run([](Call&) {}), pxlOk);
  // Several cases spoil two things at once to fix the order of the checks: sizes come before
  // factors, and factors before the interpolation.
  EXPECT_EQ(run([](Call& c) { c.srcSize.height = 0, c.map.xFactor = 0; }), pxlErrSize);
  EXPECT_EQ(run([](Call& c) { c.srcRoi.x = -1; }), pxlErrSize);
  EXPECT_EQ(run([](Call& c) { c.dstRoi.width = 0; }), pxlErrSize);
  EXPECT_EQ(run([](Call& c) { c.map.xFactor = 0, c.interpolation = 3; }), pxlErrResizeFactor);
  EXPECT_EQ(run([=](Call& c) { c.map.yFactor = nan; }), pxlErrResizeFactor);
  EXPECT_EQ(run([=](Call& c) { c.map.yFactor = infinity; }), pxlErrResizeFactor);
  // The smallest positive double is a valid number, but its reciprocal overflows to infinity.
  EXPECT_EQ(run([](Call& c) { c.map = {5e-324, 1, 0.5}; }), pxlErrResizeFactor);
  EXPECT_EQ(run([=](Call& c) { c.map.yShift = nan; }), pxlErrResizeFactor);
  for (int interpolation : {0, 3, 9, 17, interpLinear | interpAntialias | interpSmoothEdge,
                            interpLinear | interpPreciseEdge | interpSmoothEdge}) {
    // A source region that starts at 8 misses the image, which alone gives a warning; the bad
    // interpolation has to be reported first.
    EXPECT_EQ(run([=](Call& c) { c.interpolation = interpolation, c.srcRoi.x = 8; }), pxlErrInterpolation);
  }
  EXPECT_EQ(run([](Call& c) { c.interpolation = interpSuper, c.map.xFactor = 1.0000001; }), pxlErrResizeFactor);
  EXPECT_EQ(run([](Call& c) { c.srcRoi.x = 8, c.map.xShift = -100; }), pxlWarnNoIntersection);
  EXPECT_EQ(run([](Call& c) { c.map.xShift = -100; }), pxlWarnNoOperation);
  EXPECT_EQ(run([](Call& c) { c.map.xShift = 1e300; }), pxlWarnNoOperation);
  // The image measures 0.8 x 0.8 pixels and covers no pixel entirely; with smooth edges that
  // counts as nothing to do.
  EXPECT_EQ(run([](Call& c) { c.map = {0.1, 0.1, 0.05}, c.interpolation |= interpSmoothEdge; }), pxlWarnNoOperation);

  // A plane that is missing comes before all else.
  Pxl8u pixel[1] = {}, *planes[] = {pixel, pixel, pixel, nullptr};
  const Call bad = {{0, 0}, {0, 0, 0, 0}, {0, 0, 0, 0}, {0, 0}, 0};
  const Pxl8u* const* from = planes;
  // The fourth plane is null, which only the function for four planes notices. The one for three
  // gets past its pointers and reports the empty size instead.
  EXPECT_EQ(bad.run(pxliResizeSqrPixel_8u_P4R, from, 1, planes, 1), pxlErrNullPtr);
  EXPECT_EQ(bad.run(pxliResizeSqrPixel_8u_P3R, from, 1, planes, 1), pxlErrSize);
  EXPECT_EQ(bad.run(pxliResizeSqrPixel_8u_P3R, from, 1, static_cast<Pxl8u* const*>(nullptr), 1), pxlErrNullPtr);
  EXPECT_EQ(pxliResizeSqrPixel_8u_C1R(pixel, {1, 1}, 1, {0, 0, 1, 1}, pixel, 1, {0, 0, 1, 1}, 1, 1, 0, 0, interpLinear,
                                      nullptr),
            pxlErrNullPtr);
}

TEST(GetResizeRect, RectanglesAndStatuses) {
  const PxliRegion ten = {0, 0, 10, 10};
  // Without edge flags a pixel counts if its centre is in the mapped image: from 0.7 to 20.7 these
  // are 1 to 20, while precise edges add pixel 0, which is covered in part. Failures and empty
  // results go with a rectangle of zeros.
  const struct {
    PxliRegion src;
    Mapping map;
    int interpolation;
    PxlResult status;
    PxliRegion expected;
  } cases[] = {
      {ten, {2, 2}, interpLinear, pxlOk, {0, 0, 20, 20}},
      {ten, {2, 2}, interpLinear | interpSmoothEdge, pxlOk, {0, 0, 20, 20}},
      {ten, {2, 2, 0.5}, interpLinear, pxlOk, {0, 0, 21, 20}},
      {ten, {2, 2, 0.7}, interpLinear, pxlOk, {1, 0, 20, 20}},
      {ten, {2, 2, 0.7}, interpLinear | interpPreciseEdge, pxlOk, {0, 0, 21, 20}},
      {{3, 0, 4, 4}, {0.5, 1}, interpLinear, pxlOk, {1, 0, 3, 4}},
      {ten, {3, 1}, interpSuper, pxlOk, {0, 0, 30, 10}},
      {ten, {1, 1, -100}, interpLinear, pxlWarnNoOperation, {}},
      {ten, {1e9, 1}, interpLinear, pxlErrSize, {}},
      {{-1, 0, 1, 1}, {0, 1}, interpLinear, pxlErrSize, {}},
      {ten, {0, 1}, 3, pxlErrResizeFactor, {}},
      {ten, {1, 1}, 3, pxlErrInterpolation, {}},
  };
  for (const auto& [src, map, interpolation, status, expected] : cases) {
    PxliRegion region = {};
    EXPECT_EQ(pxliGetResizeRect(src, &region, map.xFactor, map.yFactor, map.xShift, map.yShift, interpolation), status);
    EXPECT_TRUE(sameBits(region, expected))
        << region.x << ' ' << region.y << ' ' << region.width << ' ' << region.height;
  }
  EXPECT_EQ(pxliGetResizeRect({-1, 0, 0, 0}, nullptr, 0, 0, 0, 0, 0), pxlErrNullPtr);
}

TEST(ResizeGetBufSize, SizesAndStatuses) {
  const PxliRegion src = {0, 0, 100, 60}, dst = {0, 0, 50, 33};
  const struct {
    int channels, interpolation, size, size64f;
    PxlResult status;
  } cases[] = {
      {1, interpNearest, 464, 464, pxlOk},
      {3, interpNearest | interpAntialias, 464, 464, pxlWarnAntialiasIgnored},
      {3, interpLinear, 3280, 6096, pxlOk},
      {4, interpCubic | interpSmoothEdge, 10448, 20432, pxlOk},
      {1, interpLanczos, 6352, 12240, pxlOk},
      {3, interpSuper, 2704, 5392, pxlOk},
      {1, interpLinear | interpAntialias, 28432, 54800, pxlOk},
      {4, interpLanczos | interpAntialias, 106192, 207696, pxlOk},
  };
  for (const auto& [channels, interpolation, size, size64f, status] : cases) {
    // The -1 shows whether a size was stored. A warning about antialiasing must still deliver one,
    // equal to that of plain nearest.
    int bytes = -1, bytes64f = -1;
    EXPECT_EQ(pxliResizeGetBufSize(src, dst, channels, interpolation, &bytes), status);
    EXPECT_EQ(pxliResizeGetBufSize_64f(src, dst, channels, interpolation, &bytes64f), status);
    EXPECT_EQ(bytes, size) << interpolation;
    EXPECT_EQ(bytes64f, size64f) << interpolation;
  }
  int bytes = -1;
  EXPECT_EQ(pxliResizeGetBufSize({-1, 0, 1, 1}, dst, 2, 3, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliResizeGetBufSize(src, {0, 0, 0, 1}, 2, 3, &bytes), pxlErrSize);
  EXPECT_EQ(pxliResizeGetBufSize(src, dst, 2, 3, &bytes), pxlErrChannelCount);
  EXPECT_EQ(pxliResizeGetBufSize(src, dst, 1, 3, &bytes), pxlErrInterpolation);
  // None of the rejected arguments above may touch the output. An overflowing size below differs:
  // it is an error too, but stores 0.
  EXPECT_EQ(bytes, -1);
  const PxliRegion huge = {0, 0, INT32_MAX, INT32_MAX};
  for (int interpolation : std::initializer_list<int>{interpSuper, interpLinear, interpLanczos | interpAntialias}) {
    bytes = -1;
    EXPECT_EQ(pxliResizeGetBufSize(huge, huge, 4, interpolation, &bytes), pxlErrSize);
    EXPECT_EQ(bytes, 0);
  }
}

}  // namespace
}  // namespace pxli::test
