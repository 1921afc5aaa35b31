/*
 * Resizes pictures made of a luminance plane and a plane of interleaved chrominance pairs, half as
 * wide and high, and compares the results with weighted means worked out in double. weight gives
 * the share of a source sample in one direction, and expectPlane multiplies two such shares and
 * checks one plane, so the tests call it once for each. The first test uses the function that
 * needs only a buffer. The others go mainly through a state: ask for its size, initialise it, ask
 * for the size of the buffer, then resize. The last test fixes buffer sizes and the order in which
 * arguments are checked.
 */
#include <algorithm>
#include <cmath>
#include <numbers>
#include <tuple>

#include "support/image.h"

namespace pxli::test {
namespace {

// Both planes start with random bytes, so a result that was never written can be told from one
// that was. The width of uv counts bytes: 41 columns have 20 pairs, 40 bytes, while y keeps its
// odd last column.
struct Picture {
  PxliRoiSize size;
  TestImage<Pxl8u> y, uv;

  explicit Picture(PxliRoiSize size)
      : size(size), y(size.width, size.height, 1), uv(size.width / 2 * 2, size.height / 2, 3) {
    y.fillRandom();
    uv.fillRandom();
  }
};

// The weight of source sample k for position i of the result: of a Lanczos window, or of the area that i covers.
double weight(int k, int i, int src, int dst, int lobes) {
  const double ratio = static_cast<double>(src) / dst;
  // No lobes stand for the mean of an area. From 40 to 28 the ratio is 1.43, so position 0 takes 1
  // / 1.43 = 0.7 of sample 0 and 0.3 of sample 1.
  if (lobes == 0) return std::max(0.0, std::min((i + 1) * ratio, k + 1.0) - std::max(i * ratio, double{1} * k)) / ratio;
  // The centre of pixel i is carried to the source and its distance to k taken in source pixels.
  // The window isn't widened when a picture is reduced.
  const double d = std::numbers::pi * std::fabs(k - ((i + 0.5) * ratio - 0.5));
  // At the centre the formula below would be 0 / 0; its limit is 1.
  if (d < 1e-9) return 1;
  return d < lobes * std::numbers::pi ? std::sin(d) / d * std::sin(d / lobes) / (d / lobes) : 0;
}

// Compares a plane from `offset` on with its definition, up to the rounding of weights.
void expectPlane(const TestImage<Pxl8u>& from, const TestImage<Pxl8u>& to, const TestImage<Pxl8u>& before, int channels,
                 PxliRoiSize src, PxliRoiSize dst, PxliOffset offset, PxliRoiSize written, int lobes) {
  to.expectGuards();
  for (int y = 0; y < to.height(); ++y) {
    for (int x = 0; x < to.width() / channels * channels; ++x) {
      // Bytes outside the written part are expected to keep what they held before the call.
      double want = before.at(x, y), sum = 0, weights = 0;
      if (x / channels < written.width && y < written.height) {
        // Starts and ends 8 samples beyond the picture, more than the 3 lobes of the widest window
        // reach there.
        for (int j = -8; j < src.height + 8; ++j) {
          const double row = weight(j, y + offset.y, src.height, dst.height, lobes);
          if (row == 0) continue;
          for (int k = -8; k < src.width + 8; ++k) {
            const double w = row * weight(k, x / channels + offset.x, src.width, dst.width, lobes);
            if (w == 0) continue;
            weights += w;
            // Samples outside repeat those of the edge. The clamp works on pixels and x % channels
            // is added afterwards, so a chrominance never mixes with its neighbour in the pair.
            sum += w *
                   from.at(std::clamp(k, 0, src.width - 1) * channels + x % channels, std::clamp(j, 0, src.height - 1));
          }
        }
        // Sampled Lanczos weights don't add up to exactly 1, hence the division. Its negative
        // lobes can lead beyond 0 and 255, hence the clamp.
        want = std::clamp(sum / weights, 0.0, 255.0);
      }
      // Rounding to a byte takes up to 0.5 of this; 0.1 is left for inexact weights.
      ASSERT_NEAR(want, to.at(x, y), 0.6) << x << ", " << y;
    }
  }
}

constexpr PxliRoiSize half(PxliRoiSize size) { return {size.width / 2, size.height / 2}; }
constexpr PxliRoiSize even(PxliRoiSize size) { return {size.width & ~1, size.height & ~1}; }

TEST(ResizeYUV420, ResizesBothPlanes) {
  // Reductions and an enlargement, a whole ratio (2 across and 3 down), and an odd width on either
  // side. The unary plus turns the enumerator into an int.
  for (const auto& [src, dst, interpolation] : {std::tuple(PxliRoiSize{40, 30}, PxliRoiSize{28, 18}, +interpLanczos),
                                                {{22, 18}, {47, 31}, +interpLanczos},
                                                {{40, 30}, {20, 10}, +interpSuper},
                                                {{40, 30}, {28, 18}, +interpSuper},
                                                {{41, 30}, {40, 30}, +interpLanczos}}) {
    SCOPED_TRACE(::testing::Message() << src.width << " to " << dst.width << ", interpolation " << interpolation);
    const Picture from(src);
    Picture to(dst);
    const Picture before = to;
    int size = 0;
    // Looking at widths is enough here, as the only odd height, 31, comes with the odd width 47.
    const bool isEven = src.width % 2 == 0 && dst.width % 2 == 0;
    // An odd size is a warning and not an error: the size is still written and the resize below
    // still done.
    ASSERT_EQ(isEven ? pxlOk : pxlWarnOddSize, pxliResizeYUV420GetBufSize(src, dst, interpolation, &size));
    std::vector<Pxl8u> buffer(size);
    ASSERT_EQ(isEven ? pxlOk : pxlWarnOddSize,
              pxliResizeYUV420_8u_P2R(from.y.data(), from.y.step(), from.uv.data(), from.uv.step(), src, to.y.data(),
                                      to.y.step(), to.uv.data(), to.uv.step(), dst, interpolation, buffer.data()));
    const int lobes = interpolation == interpLanczos ? 3 : 0;
    // Sizes are made even before the ratio is taken. So 41 to 40 becomes 40 to 40, a copy, and of
    // a result 47 wide the last column stays as it was.
    expectPlane(from.y, to.y, before.y, 1, even(src), even(dst), {0, 0}, even(dst), lobes);
    expectPlane(from.uv, to.uv, before.uv, 2, half(src), half(dst), {0, 0}, half(dst), lobes);
  }
}

TEST(ResizeYUV420, MakesTilesWithAState) {
  const PxliRoiSize src = {40, 30}, dst = {28, 18};
  const Picture from(src);
  for (const int lobes : {0, 2, 3}) {
    SCOPED_TRACE(::testing::Message() << lobes << " lobes");
    int size, initSize;
    ASSERT_EQ(pxlOk, pxliResizeYUV420GetSize(src, dst, lobes == 0 ? interpSuper : interpLanczos, 0, &size, &initSize));
    std::vector<Pxl8u> memory(size), init(initSize);
    auto* spec = reinterpret_cast<PxliResizeYUV420State*>(memory.data());
    ASSERT_EQ(pxlOk, lobes == 0 ? pxliResizeYUV420SuperInit(src, dst, spec)
                                : pxliResizeYUV420LanczosInit(src, dst, lobes, spec, init.data()));
    // This overwrites the size of the state, whose memory has been allocated by now. The buffer is
    // measured for the whole result and serves the smaller tiles too.
    ASSERT_EQ(pxlOk, pxliResizeYUV420GetBufferSize(spec, dst, &size));
    std::vector<Pxl8u> buffer(size);
    // Source offsets are found in chrominance samples and doubled, so they are even: x = 4 is pair
    // 2, 2 * 20 / 14 = 2.86 goes down to 2, which is column 4. The last tile sticks out of the
    // result, and only 28 - 20 = 8 columns and 18 - 10 = 8 rows of it are written.
    for (const auto& [offset, source, tile, written] : {std::tuple(PxliOffset{0, 0}, PxliOffset{0, 0}, dst, dst),
                                                        {{4, 2}, {4, 2}, {10, 8}, {10, 8}},
                                                        {{20, 10}, {28, 16}, {10, 10}, {8, 8}}}) {
      PxliOffset at;
      ASSERT_EQ(pxlOk, pxliResizeYUV420GetSrcOffset(spec, offset, &at));
      EXPECT_EQ(at.x, source.x);
      EXPECT_EQ(at.y, source.y);
      Picture to(tile);
      const Picture before = to;
      // The pack is empty for areas, and for Lanczos holds the kind of border and its value, which
      // go between the tile and the state.
      const auto run = [&](auto* function, auto... border) {
        // The same x serves both planes: at.x / 2 pairs of 2 bytes are at.x bytes. Only the row is
        // halved.
        return function(&from.y.at(at.x, at.y), from.y.step(), &from.uv.at(at.x, at.y / 2), from.uv.step(), to.y.data(),
                        to.y.step(), to.uv.data(), to.uv.step(), offset, tile, border..., spec, buffer.data());
      };
      ASSERT_EQ(pxlOk, lobes == 0
                           ? run(pxliResizeYUV420Super_8u_P2R)
                           : run(pxliResizeYUV420Lanczos_8u_P2R, +borderReplicate, static_cast<const Pxl8u*>(nullptr)));
      // The expectation is made from the whole source, so a tile inside must use the real pixels
      // beside its start. Replication applies at the edges of the picture only.
      expectPlane(from.y, to.y, before.y, 1, src, dst, offset, written, lobes);
      expectPlane(from.uv, to.uv, before.uv, 2, half(src), half(dst), {offset.x / 2, offset.y / 2}, half(written),
                  lobes);
    }
  }
}

// With its sides in memory, a part of a picture becomes what it is in the whole one.
TEST(ResizeYUV420, ResizesPartsOfPictures) {
  const Picture picture({48, 48});
  for (const int lobes : {2, 3}) {
    // Enlarges the square of `length` pixels at (first, first). The checks inside are EXPECT, as
    // ASSERT can't be used in a function that returns a value.
    const auto twiceAsLarge = [&](int first, int length) {
      const PxliRoiSize src = {length, length}, dst = {2 * length, 2 * length};
      int size, initSize;
      EXPECT_EQ(pxlOk, pxliResizeYUV420GetSize(src, dst, interpLanczos, 0, &size, &initSize));
      std::vector<Pxl8u> memory(size), init(initSize);
      auto* spec = reinterpret_cast<PxliResizeYUV420State*>(memory.data());
      EXPECT_EQ(pxlOk, pxliResizeYUV420LanczosInit(src, dst, lobes, spec, init.data()));
      EXPECT_EQ(pxlOk, pxliResizeYUV420GetBufferSize(spec, dst, &size));
      std::vector<Pxl8u> buffer(size);
      Picture result(dst);
      // The whole picture has nothing around it and repeats its edge. The part has 16 luminance
      // and 8 chrominance samples on every side, more than 3 lobes need.
      EXPECT_EQ(pxlOk, pxliResizeYUV420Lanczos_8u_P2R(
                           &picture.y.at(first, first), picture.y.step(), &picture.uv.at(first, first / 2),
                           picture.uv.step(), result.y.data(), result.y.step(), result.uv.data(), result.uv.step(),
                           {0, 0}, dst, first == 0 ? borderReplicate : borderInMemory, nullptr, spec, buffer.data()));
      return result;
    };
    const Picture whole = twiceAsLarge(0, 48), part = twiceAsLarge(16, 16);
    expectImage(part.y, [&](int x, int y) { return whole.y.at(32 + x, 32 + y); });
    // The part starts at chrominance sample 8, which is 16 in the result: 32 bytes across, but 16
    // rows down.
    expectImage(part.uv, [&](int x, int y) { return whole.uv.at(32 + x, 16 + y); });
  }
}

TEST(ResizeYUV420, ReportsSizesAndChecksItsArguments) {
  int size = 0, initSize = 0;
  // Errors are negative and warnings positive, so a size that comes with a warning, as for the
  // height of 5 below, is still returned.
  const auto bufferFor = [&](PxliRoiSize src, PxliRoiSize dst, int interpolation) {
    const PxlResult result = pxliResizeYUV420GetBufSize(src, dst, interpolation, &size);
    return result < 0 ? result : size;
  };
  EXPECT_EQ(5284, bufferFor({640, 480}, {320, 240}, interpSuper));
  EXPECT_EQ(30920, bufferFor({1920, 1080}, {1280, 720}, interpSuper));
  EXPECT_EQ(96768, bufferFor({1920, 1080}, {1280, 720}, interpLanczos));
  EXPECT_EQ(2752, bufferFor({2, 2}, {2, 2}, interpLanczos));
  EXPECT_EQ(276, bufferFor({4, 4}, {4, 5}, interpSuper));
  EXPECT_EQ(pxlErrSize, bufferFor({30002, 30002}, {30000, 30000}, interpSuper));
  // The largest even int, so that no warning about odd sizes gets in the way.
  constexpr int most = INT32_MAX - 1;
  EXPECT_EQ(pxlErrSize, bufferFor({most, most}, {2, most - 646}, interpSuper));
  EXPECT_EQ(pxlErrInterpolation, bufferFor({4, 4}, {4, 4}, interpCubic));

  const auto getSize = [&](PxliRoiSize src, int interpolation, Pxl32u antialiasing) {
    return pxliResizeYUV420GetSize(src, {16, 16}, interpolation, antialiasing, &size, &initSize);
  };
  // From here each call drops the first error of the one before: an empty size, one too small, an
  // unknown interpolation, antialiasing, a known but unsupported interpolation. Last come sizes
  // that don't suit the interpolation.
  EXPECT_EQ(pxlWarnNoOperation, getSize({0, 1}, 3, 1));
  EXPECT_EQ(pxlErrSize, getSize({1, 9}, 3, 1));
  EXPECT_EQ(pxlErrInterpolation, getSize({6, 9}, 3, 1));
  EXPECT_EQ(pxlErrNotSupported, getSize({6, 9}, interpLanczos, 1));
  EXPECT_EQ(pxlErrNotSupported, getSize({6, 9}, interpLinear, 0));
  EXPECT_EQ(pxlErrSize, getSize({6, 9}, interpLanczos, 0));
  EXPECT_EQ(pxlErrSize, getSize({14, 16}, interpSuper, 0));
  EXPECT_EQ(pxlWarnSizeAdjusted, getSize({17, 16}, interpSuper, 0));

  ASSERT_EQ(pxlOk, getSize({8, 8}, interpLanczos, 0));
  std::vector<Pxl8u> memory(size), init(initSize), pixels(1024);
  auto* spec = reinterpret_cast<PxliResizeYUV420State*>(memory.data());
  PxliOffset at;
  PxliBorderSize border;
  // The memory is still all zeros, which must not pass for a state.
  EXPECT_EQ(pxlErrStateMismatch, pxliResizeYUV420GetSrcOffset(spec, {0, 0}, &at));
  // The chrominance of 8 x 8 is 4 x 4, less than the 6 samples that 3 lobes span, but enough for
  // the 4 of 2 lobes. The failed call must not leave a usable state behind.
  EXPECT_EQ(pxlErrSize, pxliResizeYUV420LanczosInit({8, 8}, {16, 16}, 3, spec, init.data()));
  EXPECT_EQ(pxlErrStateMismatch, pxliResizeYUV420GetBorderSize(spec, &border));
  EXPECT_EQ(pxlOk, pxliResizeYUV420LanczosInit({8, 8}, {16, 16}, 2, spec, init.data()));
  EXPECT_EQ(pxlOk, pxliResizeYUV420GetBorderSize(spec, &border));
  EXPECT_EQ(2u, border.borderRight);
  EXPECT_EQ(pxlErrOddOffset, pxliResizeYUV420GetSrcOffset(spec, {1, 0}, &at));
  // Being out of range counts before the odd y.
  EXPECT_EQ(pxlErrOutOfRange, pxliResizeYUV420GetSrcOffset(spec, {16, 1}, &at));
  // Only statuses are compared, so sources and results may share their memory.
  const auto run = [&](PxliRoiSize tile, int kind) {
    return pxliResizeYUV420Lanczos_8u_P2R(pixels.data(), 8, pixels.data(), 8, pixels.data(), 16, pixels.data(), 16,
                                          {0, 0}, tile, kind, nullptr, spec, init.data());
  };
  EXPECT_EQ(pxlWarnNoOperation, run({0, 1}, 9));
  EXPECT_EQ(pxlErrSize, run({4, 1}, 9));
  EXPECT_EQ(pxlErrBorder, run({4, 4}, 9));
  EXPECT_EQ(pxlErrNotSupported, run({4, 4}, borderInMemory | borderInMemoryTop));
  EXPECT_EQ(pxlWarnSizeAdjusted, run({5, 4}, borderReplicate));

  // The state can describe such a picture; it is the size of the buffer that no longer fits an
  // int.
  ASSERT_EQ(pxlOk, pxliResizeYUV420SuperInit({most, most}, {most - 2, most - 2}, spec));
  EXPECT_EQ(pxlErrSize, pxliResizeYUV420GetBufferSize(spec, {most - 2, most - 2}, &size));
}

}  // namespace
}  // namespace pxli::test
