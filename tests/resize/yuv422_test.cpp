/*
 * Checks the resizing of rows in which two pixels share four bytes: luminances at 0 and 2,
 * chrominances at 1 and 3. An Axis carries positions of the result to the source and a Kernel
 * weighs the distances to them; sample joins these into the expected byte, and expectPicture
 * compares a whole result with it. Luminance, pairs and rows each have an Axis, and much of what
 * differs between the functions is how it is built: centres on centres, or corners on corners.
 * Functions with a state need it initialised, and the buffer size and source offset asked for,
 * before they resize. Other tests place single bytes by hand or fix sizes and the order of checks.
 */
#include <algorithm>
#include <cmath>
#include <functional>
#include <numbers>
#include <tuple>

#include "support/image.h"

namespace pxli::test {
namespace {

// Where positions lie in the source, and what is made of them.
struct Axis {
  std::function<double(int)> position;
  // Counted in the axis's own unit, pixels, pairs or rows, and for the whole picture rather than a
  // region of it.
  int length;  // of the source
};
using Kernel = std::function<double(double)>;  // for the distance of a pixel

double linear(double d) { return std::max(0.0, 1 - std::fabs(d)); }
double catmullRom(double d) {
  d = std::fabs(d);
  // The curve is 1 at 0 and 0 at 1 and 2, so it runs through the pixels. Half-way between two, the
  // weights are 0.5625 twice and -0.0625 twice, which add up to 1.
  if (d < 1) return 1.5 * d * d * d - 2.5 * d * d + 1;
  return d < 2 ? -0.5 * d * d * d + 2.5 * d * d - 4 * d + 2 : 0;
}
double lanczos(double d) {
  d = std::fabs(d) * std::numbers::pi;
  // The first case avoids 0 / 0 at the centre; from a distance of 3 on, the weight is 0.
  return d < 1e-9 ? 1 : d < 3 * std::numbers::pi ? std::sin(d) / d * std::sin(d / 3) / (d / 3) : 0;
}
// The nearest pixel, of two the lower one.
double nearest(double d) { return d >= -0.5 && d < 0.5 ? 1 : 0; }
// Of two the upper one, also where rounding has moved the position.
double nearestAbove(double d) { return d > -0.5 + 1e-7 && d <= 0.5 + 1e-7 ? 1 : 0; }

// The luminance or the two chrominances of a pixel (x, y) of the result, byte 0 to 3 of a pair.
double sample(const TestImage<Pxl8u>& src, const Axis& columns, const Axis& pairs, const Axis& rows, int x, int y,
              const Kernel& kernel) {
  const bool isLuminance = x % 2 == 0;
  const Axis& across = isLuminance ? columns : pairs;
  // A luminance is found by its pixel, x / 2, a chrominance by its pair, x / 4. Byte 7, for
  // example, belongs to pair 1.
  const double px = across.position(isLuminance ? x / 2 : x / 4), py = rows.position(y);
  double sum = 0, weights = 0;
  // Reaches at least 3 pixels to either side, as far as the widest kernel here, also when a
  // position just below 0 is truncated to 0.
  for (int j = static_cast<int>(py) - 4; j < py + 5; ++j) {
    for (int i = static_cast<int>(px) - 4; i < px + 5; ++i) {
      const double w = kernel(i - px) * kernel(j - py);
      // Clamps at the edges of the picture, so pixels beside a region but inside the picture take
      // part in the result.
      const int column = std::clamp(i, 0, across.length - 1), row = std::clamp(j, 0, rows.length - 1);
      weights += w;
      // In the source, x % 4 is again 1 or 3, which keeps the two chrominances apart.
      sum += w * src.at(isLuminance ? 2 * column : 4 * column + x % 4, row);
    }
  }
  // The cubic and Lanczos kernels have negative weights and can overshoot the range of a byte.
  return std::clamp(sum / weights, 0.0, 255.0);
}

void expectPicture(const TestImage<Pxl8u>& src, const TestImage<Pxl8u>& dst, const TestImage<Pxl8u>& before,
                   const Axis& columns, const Axis& pairs, const Axis& rows, PxliRoiSize written,
                   const Kernel& kernel) {
  dst.expectGuards();
  for (int y = 0; y < dst.height(); ++y) {
    for (int x = 0; x < dst.width(); ++x) {
      // The width is in pixels of 2 bytes. Bytes to the right and below must be what they were
      // before the call.
      const bool isWritten = x < 2 * written.width && y < written.height;
      const double want = isWritten ? sample(src, columns, pairs, rows, x, y, kernel) : before.at(x, y);
      ASSERT_NEAR(want, dst.at(x, y), 0.6) << x << ", " << y;
    }
  }
}

// For a region that starts at 6 and a ratio of 26 / 18, result 0 lies at 0.5 * 1.444 - 0.5 + 6 =
// 6.22. The lambda copies its values, so the Axis may outlive this call.
Axis centred(int length, double ratio, double start = 0) {
  return {[=](int i) { return (i + 0.5) * ratio - 0.5 + start; }, length};
}

TEST(ResizeYCbCr422, ResizesARegion) {
  TestImage<Pxl8u> src(2 * 40, 30, 1);
  src.fillRandom();
  const PxliRegion region = {6, 3, 26, 24};
  for (const auto& [interpolation, kernel] : {std::pair<int, Kernel>(interpNearest, nearest),
                                              {interpLinear, linear},
                                              {interpCubicTwoParam, catmullRom},
                                              {interpLanczos, lanczos}}) {
    // One size enlarges the region and is odd, the other reduces it.
    for (const PxliRoiSize size : {PxliRoiSize{37, 31}, {18, 13}}) {
      SCOPED_TRACE(::testing::Message() << "interpolation " << interpolation << ", width " << size.width);
      const PxlResult expected = size.width % 2 == 0 ? pxlOk : pxlWarnOddSize;
      int bytes = 0;
      ASSERT_EQ(expected, pxliResizeYCbCr422GetBufSize(region, size, interpolation, &bytes));
      std::vector<Pxl8u> buffer(bytes);
      TestImage<Pxl8u> dst(2 * size.width, size.height, 3);
      dst.fillRandom();
      const auto before = dst;
      ASSERT_EQ(expected, pxliResizeYCbCr422_8u_C2R(src.data(), {40, 30}, src.step(), region, dst.data(), dst.step(),
                                                    size, interpolation, buffer.data()));
      const int width = size.width / 2 * 2;
      // An odd width of 37 loses its last column, and the ratio follows the 36 that remain, except
      // for the nearest pixel, where it stays 26 / 37.
      const double x = 26.0 / (interpolation == interpNearest ? size.width : width), y = 24.0 / size.height;
      // Pairs start at 3, half of the region's 6, and have the same ratio as pixels, since both
      // lengths are halved.
      expectPicture(src, dst, before, centred(40, x, 6), centred(20, x, 3), centred(30, y, 3), {width, size.height},
                    kernel);
    }
  }
}

TEST(ResizeYUV422, ResizesByFactors) {
  TestImage<Pxl8u> src(2 * 40, 30, 1);
  src.fillRandom();
  const PxliRegion region = {6, 3, 26, 24};
  const auto run = [&](TestImage<Pxl8u>& dst, double x, double y, int interpolation) {
    return pxliResizeYUV422_8u_C2R(src.data(), {40, 30}, src.step(), region, dst.data(), dst.step(),
                                   {dst.width() / 2, dst.height()}, x, y, interpolation);
  };
  // Corners lie on corners, unless the nearest pixel is taken.
  for (const auto& [x, y, size] : {std::tuple(1.5, 2.0, PxliRoiSize{39, 48}), {0.7, 0.55, {18, 13}}}) {
    // Larger than either result (39 x 48 and 18 x 13), so there are bytes around it that must stay
    // unchanged.
    TestImage<Pxl8u> dst(2 * 41, 50), before = dst.fillRandom();
    ASSERT_EQ(pxlOk, run(dst, x, y, interpLinear));
    const auto cornered = [](int length, int first, int part, double factor) -> Axis {
      // Divides by the exact product and not by the size made from it: 26 * 0.7 = 18.2 gives steps
      // of 25 / 17.2, so the last of 18 pixels falls a little short of the corner. With 26 * 1.5 =
      // 39, pixel 38 lies exactly on it.
      return {[=](int i) { return first + i * (part - 1) / (part * factor - 1); }, length};
    };
    const int columns = size.width / 2 * 2;
    const Axis across = cornered(40, 6, 26, x), pairs = cornered(20, 3, 13, x), rows = cornered(30, 3, 24, y);
    expectPicture(src, dst, before, across, pairs, rows, {columns, size.height}, linear);
    // Restores the old bytes, or the first result would be taken for untouched memory.
    dst = before;
    ASSERT_EQ(pxlOk, run(dst, x, y, interpNearest));
    // Here the ratio is the inverse of the factor, and not the quotient of the two sizes.
    expectPicture(src, dst, before, centred(40, 1 / x, 6), centred(20, 1 / x, 3), centred(30, 1 / y, 3),
                  {columns, size.height}, nearestAbove);
  }
  // Steps add up to a little less than the 1000.5 where the 500th result would lie half-way between 0 and 255.
  std::vector<Pxl8u> line(2 * 2002), halved(2 * 1001);
  line[2 * 1001] = 255;
  // The steps of 0 make both rows the same line. A step is 2001 / 1000 pixels, so result 500 lies
  // at 1000.5, and 255 / 2 = 127.5 must come out as 127 and not 128.
  ASSERT_EQ(pxlOk, pxliResizeYUV422_8u_C2R(line.data(), {2002, 2}, 0, {0, 0, 2002, 2}, halved.data(), 0, {1001, 2}, 0.5,
                                           1, interpLinear));
  EXPECT_EQ(127, halved[2 * 500]);
  // A cubic runs through the pixels.
  TestImage<Pxl8u> copy(2 * 26, 24);
  ASSERT_EQ(pxlOk, run(copy, 1, 1, interpCubic));
  // The region starts at pixel 6, byte 12, and at row 3.
  expectImage(copy, [&](int x, int y) { return src.at(x + 12, y + 3); });
  // Between them and up to the edges it follows a parabola.
  TestImage<Pxl8u> parabola(2 * 16, 4), stretched(2 * 24, 6);
  for (int y = 0; y < 4; ++y) {
    // Pixels hold their index squared, up to 15 * 15 = 225, and chrominances that of their pair.
    // The rows are all alike, so only the direction across matters.
    for (int x = 0; x < 32; ++x) parabola.at(x, y) = static_cast<Pxl8u>(x % 2 == 0 ? x / 2 * (x / 2) : x / 4 * (x / 4));
  }
  ASSERT_EQ(pxlOk, pxliResizeYUV422_8u_C2R(parabola.data(), {16, 4}, parabola.step(), {0, 0, 16, 4}, stretched.data(),
                                           stretched.step(), {24, 6}, 1.5, 1.5, interpCubic));
  for (int y = 0; y < 6; ++y) {
    for (int x = 0; x < 48; ++x) {
      // Corners on corners: 16 pixels become 24, steps of 15 / 23, and 8 pairs become 12, steps of
      // 7 / 11. Merely repeating the edge pixel would bend the curve away from the parabola near
      // the end.
      const double position = x % 2 == 0 ? x / 2 * 15 / 23.0 : x / 4 * 7 / 11.0;
      ASSERT_NEAR(position * position, stretched.at(x, y), 0.51) << x << ", " << y;
    }
  }
  // Means of areas: first the sums of rows, then those along them, each product rounded to a float.
  for (const double factor : {0.5, 0.4, 0.75}) {
    const double ratio = 1 / factor;
    // The overlap of result i with source k in source pixels, negative where they don't meet. For
    // one i the positive ones add up to the ratio.
    const auto covered = [=](int i, int k) {
      return std::min((i + 1) * ratio, k + 1.0) - std::max(i * ratio, 1.0 * k);
    };
    // The width follows from the 13 pairs of the region: a factor of 0.4 gives 5 whole pairs, 20
    // bytes, and 9 rows.
    TestImage<Pxl8u> reduced(2 * static_cast<int>(13 * factor) * 2, static_cast<int>(24 * factor));
    ASSERT_EQ(pxlOk, run(reduced, factor, factor, interpSuper));
    // The comparison is exact, so the sums must be made in the same order and in float, as
    // rounding depends on both.
    expectImage(reduced, [&](int x, int y) {
      // Bytes from one sample to the next of its kind, and the first of them: the region begins at
      // byte 12, and a chrominance adds its place in the pair, 1 or 3.
      const int stride = x % 2 == 0 ? 2 : 4, start = x % 2 == 0 ? 12 : 12 + x % 4;
      float sum = 0;
      for (int u = 0; u < 52 / stride; ++u) {
        float column = 0;
        for (int v = 0; v < 24; ++v) {
          // The bound drops areas that don't meet, and slivers that exist only because 1 / factor
          // is inexact.
          if (covered(y, v) > 1e-7) column += static_cast<float>(covered(y, v) * src.at(start + u * stride, v + 3));
        }
        if (covered(x / stride, u) > 1e-7) sum += static_cast<float>(covered(x / stride, u) * column);
      }
      // Each direction has added up to the ratio, so the factor squared turns the sum into a mean.
      // Adding 0.5 before the cast rounds it.
      return static_cast<Pxl8u>(sum * (factor * factor) + 0.5);
    });
  }
}

// One byte unlike the others shows up where it belongs.
TEST(ResizeYUV422, RoundsSizesAndPositions) {
  // The x of `from` and `to` counts bytes. In the third case 10 pixels become 31, in steps of 9 /
  // 30, so pixel 15 (byte 30) lies at 4.5. Half of the 255 in pixel 5 (byte 10) is then rounded to
  // 128.
  const struct {
    PxliRoiSize src;
    double x, y;
    int interpolation;
    Pxl8u others;
    PxliOffset from, to;
    int expected;
  } cases[] = {
      // What lies a little beside a whole number counts as that: the width of 58, pixels, halves, areas of 2 or 3.
      {{50, 1}, 1.16, 1, interpNearest, 0, {96, 0}, {112, 0}, 255},
      {{18, 1}, 1.1, 1, interpNearest, 0, {30, 0}, {32, 0}, 255},
      {{10, 2}, 3.1, 1, interpLinear, 0, {10, 0}, {30, 0}, 128},
      {{924, 2}, 1.5, 1.5, interpLinear, 0, {1846, 1}, {2770, 1}, 128},
      {{4, 1}, 1 / 2.00000009, 1, interpSuper, 0, {6, 0}, {2, 0}, 127},
      {{6, 2}, 1.0f / 3, 0.5, interpSuper, 255, {6, 0}, {2, 0}, 212},
      // Small pictures are resized linearly, or by their nearest pixels.
      {{6, 4}, 0.5, 1, interpCubic, 0, {6, 2}, {2, 2}, 128},
      {{8, 2}, 0.2, 1.5, interpCubic, 0, {14, 0}, {2, 1}, 128},
      {{4, 1}, 0.4, 1, interpLinear, 0, {1, 0}, {1, 0}, 0},
      {{2, 2}, 2, 1, interpLinear, 0, {2, 0}, {2, 0}, 0},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(::testing::Message() << c.src.width << " x " << c.src.height << " times " << c.x);
    // The result may be larger than this and is then cut off: 10 * 3.1 = 31 pixels go into 20.
    TestImage<Pxl8u> src(2 * c.src.width, c.src.height), dst(4 * c.src.width, 2 * c.src.height);
    src.fill([&] { return c.others; });
    // The odd byte is the opposite of the others, 255 among zeros or 0 among 255s.
    src.at(c.from.x, c.from.y) = static_cast<Pxl8u>(255 - c.others);
    EXPECT_EQ(pxlOk,
              pxliResizeYUV422_8u_C2R(src.data(), c.src, src.step(), {0, 0, c.src.width, c.src.height}, dst.data(),
                                      dst.step(), {dst.width() / 2, dst.height()}, c.x, c.y, c.interpolation));
    EXPECT_EQ(dst.at(c.to.x, c.to.y), c.expected);
  }
}

TEST(ResizeYUV422, MakesTilesWithAState) {
  const PxliRoiSize from = {40, 30};
  TestImage<Pxl8u> src(2 * 40, 30, 1);
  src.fillRandom();
  for (const PxliRoiSize to : {PxliRoiSize{54, 44}, {20, 12}}) {
    for (const bool isLinear : {false, true}) {
      int size, initSize;
      ASSERT_EQ(pxlOk, pxliResizeYUV422GetSize(from, to, isLinear ? interpLinear : interpNearest, 0, &size, &initSize));
      std::vector<Pxl8u> memory(size);
      auto* spec = reinterpret_cast<PxliResizeYUV422State*>(memory.data());
      // Both functions have the same signature, so one call serves for either. Neither takes the
      // work memory that initSize speaks of.
      ASSERT_EQ(pxlOk, (isLinear ? pxliResizeYUV422LinearInit : pxliResizeYUV422NearestInit)(from, to, spec));
      for (const auto& [offset, tile] : {std::pair(PxliOffset{0, 0}, to), {PxliOffset{6, 5}, PxliRoiSize{10, 7}}}) {
        // Reuses the variable for the buffer, whose size depends on the tile; the state already
        // has its memory.
        ASSERT_EQ(pxlOk, pxliResizeYUV422GetBufSize(spec, tile, &size));
        std::vector<Pxl8u> buffer(size);
        PxliOffset at;
        ASSERT_EQ(pxlOk, pxliResizeYUV422GetSrcOffset(spec, offset, &at));
        TestImage<Pxl8u> dst(2 * tile.width, tile.height, 3);
        const Pxl8u* start = &src.at(2 * at.x, at.y);
        ASSERT_EQ(pxlOk, isLinear ? pxliResizeYUV422Linear_8u_C2R(start, src.step(), dst.data(), dst.step(), offset,
                                                                  tile, borderReplicate, nullptr, spec, buffer.data())
                                  : pxliResizeYUV422Nearest_8u_C2R(start, src.step(), dst.data(), dst.step(), offset,
                                                                   tile, spec, buffer.data()));
        const double x = 40.0 / to.width, y = 30.0 / to.height;
        // Starting at offset * ratio gives pixel i of the tile the position of pixel offset + i of
        // the whole result. The tile is written completely, so `before` is never looked at and dst
        // can stand in for it.
        expectPicture(src, dst, dst, centred(40, x, offset.x * x), centred(20, x, offset.x / 2 * x),
                      centred(30, y, offset.y * y), tile, isLinear ? linear : nearest);
      }
    }
  }
}

// A row of a black picture among grey pixels. In pictures of odd width, half of the last pair lies outside.
TEST(ResizeYUV422, ReadsSidesInMemory) {
  const auto resize = [](int from, int to) {
    // One pair of 100s lies before the row and two behind it. With steps of 0 both rows of the
    // picture are this one.
    std::vector<Pxl8u> memory(1000), buffer(2000), pixels(4 + 2 * from + 8, 100), result(2 * to);
    std::fill_n(&pixels[4], 2 * from, Pxl8u{0});
    auto* spec = reinterpret_cast<PxliResizeYUV422State*>(memory.data());
    pxliResizeYUV422LinearInit({from, 2}, {to, 2}, spec);
    EXPECT_EQ(pxlOk, pxliResizeYUV422Linear_8u_C2R(&pixels[4], 0, result.data(), 0, {0, 0}, {to, 2}, borderInMemory,
                                                   nullptr, spec, buffer.data()));
    return result;
  };
  // Pixel 0 lies at 0.5 * 0.5 - 0.5 = -0.25 and takes a quarter of the 100 outside; pixel 7 does
  // so at the other end. So do the first and last pairs, in both chrominances.
  EXPECT_EQ(resize(4, 8), (std::vector<Pxl8u>{25, 25, 0, 25, 0, 0, 0, 0, 0, 0, 0, 0, 0, 25, 25, 25}));
  // The last byte of the third pair lies beyond the 10 black ones and holds 100. It must not be
  // mixed into the result.
  EXPECT_EQ(resize(5, 4), std::vector<Pxl8u>(8));
}

// A row has more bytes than an int can count.
TEST(ResizeYUV422, MakesTheLastTileOfAWidePicture) {
  if (sizeof(void*) < 8) return;  // There is no room for such a row.
  // 1537 * 2^20 pixels still fit an int, but twice as many bytes don't.
  constexpr int ratio = 1537, width = 1 << 20;
  int size, initSize;
  ASSERT_EQ(pxlOk, pxliResizeYUV422GetSize({ratio * width, 1}, {width, 1}, interpNearest, 0, &size, &initSize));
  // Only the end of the row is in memory, the 2 * 1537 pixels that the last two results cover. The
  // source pointer belongs to the start of the tile, so the rest is never needed.
  std::vector<Pxl8u> memory(size), pixels(2 * 2 * ratio), buffer(1000);
  for (size_t i = 0; i < pixels.size(); ++i) pixels[i] = static_cast<Pxl8u>(i % 251);
  auto* spec = reinterpret_cast<PxliResizeYUV422State*>(memory.data());
  ASSERT_EQ(pxlOk, pxliResizeYUV422NearestInit({ratio * width, 1}, {width, 1}, spec));
  Pxl8u pair[4];
  ASSERT_EQ(pxlOk,
            pxliResizeYUV422Nearest_8u_C2R(pixels.data(), 0, pair, 0, {width - 2, 0}, {2, 1}, spec, buffer.data()));
  // The ratio is odd, so the middle of an area is a whole pixel: 1537 / 2 = 768. The second result
  // lies one ratio further on, and the chrominances come from pair 768, at 4 bytes each.
  EXPECT_EQ(pair[0], pixels[2 * (ratio / 2)]);
  EXPECT_EQ(pair[1], pixels[4 * (ratio / 2) + 1]);
  EXPECT_EQ(pair[2], pixels[2 * (ratio + ratio / 2)]);
  EXPECT_EQ(pair[3], pixels[4 * (ratio / 2) + 3]);
}

TEST(ResizeYUV422, ReportsSizesAndChecksItsArguments) {
  int size = 0, initSize = 0;
  const auto bufferFor = [&](PxliRoiSize to, int interpolation) {
    EXPECT_EQ(pxlOk, pxliResizeYCbCr422GetBufSize({0, 0, 2, 1}, to, interpolation, &size));
    return size;
  };
  // Each row has the interpolation, the size for 640 x 480 and the size for 2 x 1.
  const int sizes[5][3] = {{interpNearest, 5824, 256},
                           {interpLinear, 21952, 960},
                           {interpCubic, 56640, 2752},
                           {interpCubicTwoParam, 56640, 2752},
                           {interpLanczos, 79552, 3904}};
  for (const auto& [interpolation, large, small] : sizes) {
    EXPECT_EQ(large, bufferFor({640, 480}, interpolation));
    EXPECT_EQ(small, bufferFor({2, 1}, interpolation));
  }
  const auto getSize = [&](PxliRoiSize from, int interpolation, Pxl32u antialiasing) {
    return pxliResizeYUV422GetSize(from, {100, 50}, interpolation, antialiasing, &size, &initSize);
  };
  // Several arguments are wrong at once, and each call mends the first of them. This fixes the
  // order: empty, too small, unknown interpolation, antialiasing, too small for linear.
  EXPECT_EQ(pxlWarnNoOperation, getSize({0, 1}, 3, 1));
  EXPECT_EQ(pxlErrSize, getSize({1, 1}, 3, 1));
  EXPECT_EQ(pxlErrInterpolation, getSize({2, 1}, 3, 1));
  EXPECT_EQ(pxlErrNotSupported, getSize({2, 1}, interpLinear, 1));
  EXPECT_EQ(pxlErrSize, getSize({2, 1}, interpLinear, 0));
  EXPECT_EQ(pxlWarnSizeAdjusted, getSize({3, 1}, interpNearest, 0));
  // A warning doesn't keep the size from being written.
  EXPECT_EQ(1256, size);
  EXPECT_EQ(pxlOk, getSize({4, 2}, interpLinear, 0));
  EXPECT_EQ(2280, size);

  // Takes the size of the last call, the linear one, so that call has to stay the last before this
  // line.
  std::vector<Pxl8u> memory(size), pixels(4096);
  auto* spec = reinterpret_cast<PxliResizeYUV422State*>(memory.data());
  PxliBorderSize border;
  EXPECT_EQ(pxlErrStateMismatch, pxliResizeYUV422GetBorderSize(spec, &border));
  EXPECT_EQ(pxlOk, pxliResizeYUV422LinearInit({4, 2}, {8, 1}, spec));
  EXPECT_EQ(pxlOk, pxliResizeYUV422GetBorderSize(spec, &border));
  // Result 0 lies at -0.25, between pair -1 and pair 0, so a whole pair is needed on the left. The
  // single row lies at 0.5 * 2 - 0.5 = 0.5, between two rows of the picture, and needs none above.
  EXPECT_EQ(2u, border.borderLeft);
  EXPECT_EQ(0u, border.borderTop);
  const auto run = [&](PxliOffset offset, PxliRoiSize tile, int kind) {
    return pxliResizeYUV422Linear_8u_C2R(pixels.data(), 8, pixels.data(), 16, offset, tile, kind, nullptr, spec,
                                         pixels.data());
  };
  // The same method for the resize: nothing to do, a tile too narrow, an odd offset, an unknown
  // border, an unsupported one. An odd width only gives a warning.
  EXPECT_EQ(pxlWarnNoOperation, run({1, 0}, {0, 1}, 8));
  EXPECT_EQ(pxlErrSize, run({1, 0}, {1, 1}, 8));
  EXPECT_EQ(pxlErrOddOffset, run({1, 0}, {2, 1}, 8));
  EXPECT_EQ(pxlErrBorder, run({0, 0}, {2, 1}, 8));
  EXPECT_EQ(pxlErrNotSupported, run({0, 0}, {2, 1}, borderTransparent));
  EXPECT_EQ(pxlWarnSizeAdjusted, run({0, 0}, {9, 1}, borderReplicate));

  // Source and result share one array; the result starts at byte 2048, well behind the 8 * 16
  // bytes of the source.
  const auto scale = [&](PxliRegion region, PxliRoiSize to, double factor, int interpolation) {
    return pxliResizeYUV422_8u_C2R(pixels.data(), {8, 8}, 16, region, pixels.data() + 2048, 16, to, factor, factor,
                                   interpolation);
  };
  EXPECT_EQ(pxlErrSize, scale({3, 0, 2, 2}, {8, 8}, 0, 3));
  // A region outside the picture is reported before the factor of 0 and the unknown interpolation.
  EXPECT_EQ(pxlWarnNoIntersection, scale({8, 0, 2, 2}, {8, 8}, 0, 3));
  EXPECT_EQ(pxlErrResizeFactor, scale({0, 0, 2, 2}, {8, 8}, 0, 3));
  EXPECT_EQ(pxlErrInterpolation, scale({0, 0, 2, 2}, {8, 8}, 0.7, 3));
  // 2 * 0.7 = 1.4 pixels are too few for a result, while the 1.52 of the next call are enough.
  EXPECT_EQ(pxlErrResizeTooSmall, scale({0, 0, 2, 2}, {8, 8}, 0.7, interpLinear));
  EXPECT_EQ(pxlOk, scale({0, 0, 2, 2}, {8, 8}, 0.76, interpLinear));
  // Means of areas can only reduce, so a factor above 1 is an error here though linear takes it.
  EXPECT_EQ(pxlErrResizeFactor, scale({0, 0, 4, 4}, {8, 8}, 1.5, interpSuper));
}

}  // namespace
}  // namespace pxli::test
