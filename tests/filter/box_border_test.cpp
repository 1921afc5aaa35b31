/*
 * Checks the box filter with borders against means of windows gathered pixel by pixel, and pins
 * what such a comparison can't show: rounding near halves, the order of float additions, buffer
 * sizes and the order of error checks. checkBorders covers the types and layouts. For each pixel
 * it gathers the window, lets origin redirect coordinates beyond an edge, and has meanOf round as
 * the filter does. The filter then runs again in place and must give the same pixels. The later
 * tests use inputs whose sums a float can't hold exactly, where the result depends on how they are
 * added up.
 */
#include <cmath>
#include <numeric>

#include "filter/bordered.h"
#include "filter/box.h"
#include "filter/windows.h"

namespace pxli::test {
namespace {

constexpr PxliRoiSize masks[] = {{1, 1}, {2, 1}, {3, 3}, {4, 5}, {1, 6}, {15, 2}};
// In 0xf3 all four side flags are set, so origin finds each coordinate in memory and the kind, 3,
// plays no part. The last two mix sides in memory with sides that are made up.
constexpr PxliBorderKind borders[] = {borderConstant,
                                      borderReplicate,
                                      borderInMemory,
                                      0xf3,
                                      borderReplicate | borderInMemoryTop | borderInMemoryRight,
                                      borderConstant | borderInMemoryBottom | borderInMemoryLeft};

// Even masks reach farther to the right and down: a width of 4 gives 1, so the window has one
// column before the pixel and two behind it.
PxliOffset anchorOf(PxliRoiSize mask) { return {(mask.width - 1) / 2, (mask.height - 1) / 2}; }

// Where a row or column beyond an edge comes from, or -1 - size for the border value.
int origin(int i, int size, PxliBorderKind border, int before, int behind) {
  const bool inMemory = border == borderInMemory;
  if ((i >= 0 || inMemory || (border & before)) && (i < size || inMemory || (border & behind))) return i;
  // The lowest int stands for the border value. It can't be mistaken for a position in memory,
  // which may be negative as well.
  return (border & 0xf) == borderConstant ? std::numeric_limits<int>::min() : std::clamp(i, 0, size - 1);
}

WorkBuffer bufferFor(PxliRoiSize size, PxliRoiSize mask, PxlPixelType type, int channels) {
  return WorkBuffer([=](int* bytes) { return pxliFilterBoxBorderGetBufferSize(size, mask, type, channels, bytes); });
}

template <class T>
constexpr PxlPixelType typeOf = std::is_same_v<T, Pxl8u>    ? pixelType8u
                                : std::is_same_v<T, Pxl16u> ? pixelType16u
                                : std::is_same_v<T, Pxl16s> ? pixelType16s
                                                            : pixelType32f;

// Sums of eighths are exact in floats.
template <class T>
T value() {
  if constexpr (std::is_same_v<T, float>) {
    return std::floor(randomValue<float>()) / 8;
  } else {
    return randomValue<T>();
  }
}

// Halves are rounded away from zero, in 16s images of four channels up.
template <class T>
T meanOf(const std::vector<T>& window, int channels) {
  // Shifting samples to 0 and up turns rounding away from zero into rounding up. For -3 and -2 the
  // mean is -2.5: four channels give 32765.5 + 0.5 - 32768 = -2, fewer channels give -3.
  const int lowest = std::is_same_v<T, Pxl16s> && channels == 4 ? -32768 : 0;
  float sum = 0;
  for (const T x : window) sum += x - lowest;
  // Multiplies by the reciprocal, as a division could differ in the last bit and the results are
  // compared exactly.
  const float mean = sum * (1.0f / static_cast<float>(window.size()));
  if constexpr (std::is_same_v<T, float>) {
    return mean;
  } else {
    return static_cast<T>(static_cast<int>(sum < 0 ? mean - 0.5f : mean + 0.5f) + lowest);
  }
}

template <class T, class Call>
void checkBorders(Layout layout, Call call) {
  const T values[4] = {value<T>(), value<T>(), value<T>(), value<T>()};
  for (const PxliRoiSize mask : masks) {
    for (const PxliRoiSize size : windowedRegions) {
      for (const PxliBorderKind border : borders) {
        if (size.width > 2000 && border != borderReplicate) continue;  // takes too long
        SCOPED_TRACE(::testing::Message() << layout.channels << " channels, " << size.width << " x " << size.height
                                          << ", mask " << mask.width << " x " << mask.height << ", border " << border);
        const PxliOffset anchor = anchorOf(mask);
        auto src = surroundedBy<T>(mask, anchor, layout.channels, size);
        std::generate(src.elements.begin(), src.elements.end(), value<T>);
        WorkBuffer buffer = bufferFor(size, mask, typeOf<T>, layout.channels);
        TestImage<T> dst(size.width * layout.channels, size.height);
        // The copy keeps the random contents from before the call, which the alpha channel must
        // still have after it.
        const TestImage<T> before = dst.fill(value<T>);
        EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), size, mask, border, values, buffer.data()),
                  pxlOk);
        expectImage(dst, [&](int x, int y) -> T {
          const int channel = x % layout.channels;
          if (layout.alpha && channel == 3) return before.at(x, y);
          const std::vector<T> window = under<T>(mask, anchor, x / layout.channels, y, [&](int i, int j) {
            const int column = origin(i, size.width, border, borderInMemoryLeft, borderInMemoryRight);
            const int row = origin(j, size.height, border, borderInMemoryTop, borderInMemoryBottom);
            // One marked coordinate is enough for the border value. Real positions stay well above
            // the bound, as these masks reach at most 7 columns and 2 rows before the region.
            return std::min(column, row) < -size.width - size.height - 100 ? values[channel]
                                                                           : src.at(column, row, channel);
          });
          return meanOf(window, layout.channels);
        });
        // Runs the filter in place on a copy. The results in dst, already checked, are then put
        // into src, and comparing all elements shows that the surroundings and any skipped alpha
        // are untouched too.
        Surrounded<T> image = src;
        EXPECT_EQ(
            call(image.data(), src.step(), regionOf(image), src.step(), size, mask, border, values, buffer.data()),
            pxlOk);
        for (int y = 0; y < size.height; ++y) {
          for (int x = 0; x < size.width * layout.channels; ++x) {
            if (!layout.alpha || x % 4 != 3) regionOf(src)[y * src.width + x] = dst.at(x, y);
          }
        }
        EXPECT_TRUE(std::memcmp(image.elements.data(), src.elements.data(), src.elements.size() * sizeof(T)) == 0);
        if (::testing::Test::HasFailure()) return;
      }
    }
  }
}

TEST(FilterBoxBorder, AllTypes) {
  CHECK_LAYOUTS(checkBorders<Pxl8u>, pxliFilterBoxBorder_8u);
  CHECK_LAYOUTS(checkBorders<Pxl16u>, pxliFilterBoxBorder_16u);
  CHECK_LAYOUTS(checkBorders<Pxl16s>, pxliFilterBoxBorder_16s);
  CHECK_LAYOUTS(checkBorders<Pxl32f>, pxliFilterBoxBorder_32f);
}

// The quick ways to a mean give what the general one gives, for all sums around the halves.
TEST(FilterBoxBorder, QuickMeansAreTheSame) {
  for (int area = 1; area <= 25000; ++area) {
    const PxliRoiSize mask{area, 1};
    const ByReciprocal<Pxl8u, roundHalfUp> general(mask);
    withNearestMean(mask, [&](const auto& quick) {
      for (int mean = 0; mean < 255; mean += 1 + area / 1000) {
        // Four sums around the point where the rounded mean goes up by one. For area 4 and mean 5
        // they are 20 to 23, and 22, exactly a half, must give 6. The maximum keeps sums from
        // going below 0, which would happen for mean 0 and areas up to 3.
        const Vec<int32_t> sums = maximum(splat(mean * area + area / 2) + Vec<int32_t>{-2, -1, 0, 1}, Vec<int32_t>{});
        const auto meansBy = [&](const auto& way) { return way.finish(as<uint32_t>(sums) * way.factor + way.offset); };
        const auto difference = meansBy(quick) != meansBy(general);
        ASSERT_EQ(_mm_movemask_epi8(as<long long>(difference)), 0) << "area " << area << ", mean " << mean;
      }
    });
    // ASSERT_EQ leaves just the lambda, so without this the loop would go on through the remaining
    // areas.
    if (HasFatalFailure()) return;
  }
}

// Float sums begin anew inside and along each edge: the same means as those of five filters without a border.
TEST(FilterBoxBorder, FloatSumsBeginAnewAlongTheEdges) {
  constexpr PxliRoiSize size{40, 30}, mask{18, 7}, whole{size.width + 17, size.height + 6};
  constexpr PxliOffset anchor{8, 3};
  TestImage<float> src(size.width, size.height), dst = src, bordered(whole.width, whole.height), expected = dst;
  src.fillRandom();
  pxliCopyReplicateBorder_32f_C1R(src.data(), src.step(), size, bordered.data(), bordered.step(), whole, anchor.y,
                                  anchor.x);
  // The mask reaches 17 - 8 = 9 columns to the right and 3 rows down, so windows from column 31 or
  // row 27 on touch the border.
  const int right = size.width - 9, bottom = size.height - 3;
  // The bordered image is shifted by the anchor, so the window of pixel (x, y) begins at (x, y)
  // there. That is why the anchor passed on is {0, 0}.
  const auto filter = [&](int x, int y, int endX, int endY) {
    pxliFilterBox_32f_C1R(&bordered.at(x, y), bordered.step(), &expected.at(x, y), expected.step(),
                          {endX - x, endY - y}, mask, {0, 0});
  };
  // The inside comes first, columns 8 to 30 and rows 3 to 26. Then follow the top and bottom
  // strips in full width, and the left and right strips between them. Together they cover the
  // region once. Other cuts would start the sums elsewhere and could change the last bits.
  filter(anchor.x, anchor.y, right, bottom);
  filter(0, 0, size.width, anchor.y);
  filter(0, bottom, size.width, size.height);
  filter(0, anchor.y, anchor.x, bottom);
  filter(right, anchor.y, size.width, bottom);
  WorkBuffer buffer = bufferFor(size, mask, pixelType32f, 1);
  EXPECT_EQ(pxliFilterBoxBorder_32f_C1R(src.data(), src.step(), dst.data(), dst.step(), size, mask, borderReplicate,
                                        nullptr, buffer.data()),
            pxlOk);
  expectImage(dst, [&](int x, int y) { return expected.at(x, y); });
  // Has to come last, as it overwrites src with the result.
  EXPECT_EQ(pxliFilterBoxBorder_32f_C1R(src.data(), src.step(), src.data(), src.step(), size, mask, borderReplicate,
                                        nullptr, buffer.data()),
            pxlOk);
  expectImage(src, [&](int x, int y) { return expected.at(x, y); });
}

// The order of additions shows in the first window of a row: one channel would give 0.25.
TEST(FilterBoxBorder, ColoursAddUpOddColumnsApart) {
  // The first channel is 2^24, 1, -2^24, 1. Added in order, the first 1 is lost, as a float can't
  // hold 2^24 + 1, and the sum is 1. With columns 0 and 2 apart from 1 and 3 it is 0 + 2, and 2 /
  // 4 gives 0.5.
  const float src[] = {0x1p24f, 0, 0, 1, 0, 0, -0x1p24f, 0, 0, 1, 0, 0};
  float dst[3];
  WorkBuffer buffer = bufferFor({1, 1}, {4, 1}, pixelType32f, 3);
  EXPECT_EQ(pxliFilterBoxBorder_32f_C3R(src + 3, 48, dst, 12, {1, 1}, {4, 1}, borderInMemory, nullptr, buffer.data()),
            pxlOk);
  EXPECT_EQ(dst[0], 0.5f);
}

// Sums that a float doesn't hold are rounded in the order of float images, from the first mask on that needs it.
TEST(FilterBoxBorder, LargeSumsOf16uAreThoseOfFloats) {
  constexpr PxliRoiSize size{90, 50};
  // 256 pixels of 65535 add up to 16776960, just below 2^24, so the first mask still has exact
  // sums. With 260 pixels even the darkest value used, 64536, gives 16779360, which is above it.
  for (const PxliRoiSize mask : {PxliRoiSize{16, 16}, {26, 10}, {32, 32}}) {
    TestImage<Pxl16u> src(size.width, size.height), dst = src;
    TestImage<float> floats(size.width, size.height), means = floats;
    src.fill([] { return static_cast<Pxl16u>(65535 - randomBits()() % 1000); });
    for (int y = 0; y < size.height; ++y) std::copy_n(src.row(y), size.width, floats.row(y));
    WorkBuffer buffer = bufferFor(size, mask, pixelType16u, 1);
    EXPECT_EQ(pxliFilterBoxBorder_16u_C1R(src.data(), src.step(), dst.data(), dst.step(), size, mask, borderReplicate,
                                          nullptr, buffer.data()),
              pxlOk);
    EXPECT_EQ(pxliFilterBoxBorder_32f_C1R(floats.data(), floats.step(), means.data(), means.step(), size, mask,
                                          borderReplicate, nullptr, buffer.data()),
              pxlOk);
    expectImage(dst, [&](int x, int y) { return static_cast<Pxl16u>(means.at(x, y) + 0.5f); });
  }
}

// What leaves a sum after an infinite value is no number, in the same places as elsewhere.
TEST(FilterBoxBorder, InfiniteBorderValueInPlace) {
  constexpr PxliRoiSize size{12, 10}, mask{5, 5};
  const float infinity = std::numeric_limits<float>::infinity();
  TestImage<float> image(size.width, size.height), expected = image.fillRandom();
  WorkBuffer buffer = bufferFor(size, mask, pixelType32f, 1);
  const auto filter = [&](TestImage<float>& dst) {
    return pxliFilterBoxBorder_32f_C1R(image.data(), image.step(), dst.data(), dst.step(), size, mask, borderConstant,
                                       &infinity, buffer.data());
  };
  // This call must come before the one in place, since both read image and the second overwrites
  // it.
  EXPECT_EQ(filter(expected), pxlOk);
  EXPECT_EQ(filter(image), pxlOk);
  expectImage(image, [&](int x, int y) { return expected.at(x, y); });
}

// Rounded sums of bright columns are below zero after they have left the window. Black stays black.
TEST(FilterBoxBorder, SumsThatAreNotExactDoNotWrap) {
  constexpr PxliRoiSize size{4000, 1}, mask{31, 31};
  std::vector<Pxl16u> src(size.width), dst(size.width);
  // Columns 0 to 2499 rise from 60000 to 62499 and the rest stays 0. With 961 pixels in a window,
  // sums come near 60 million, where floats are 4 apart.
  std::iota(src.begin(), src.begin() + 2500, 60000);
  WorkBuffer buffer = bufferFor(size, mask, pixelType16u, 1);
  const int step = size.width * 2;
  EXPECT_EQ(pxliFilterBoxBorder_16u_C1R(src.data(), step, dst.data(), step, size, mask, borderReplicate, nullptr,
                                        buffer.data()),
            pxlOk);
  // The mask reaches 15 columns to the left, so windows are black from column 2515 on. A small
  // negative remainder that wrapped would show up as a large value.
  for (int x = 2520; x < size.width; ++x) ASSERT_LE(dst[x], 1) << x;
}

TEST(FilterBoxBorder, BufferSize) {
  int bytes = -1;
  const auto size = [&](PxliRoiSize roi, PxliRoiSize mask, int type, int channels) {
    return pxliFilterBoxBorderGetBufferSize(roi, mask, type, channels, &bytes);
  };
  EXPECT_EQ(pxliFilterBoxBorderGetBufferSize({0, 1}, {0, 1}, 0, 0, nullptr), pxlErrNullPtr);
  EXPECT_EQ(size({0, 1}, {0, 1}, 0, 0), pxlErrSize);
  EXPECT_EQ(size({1, 1}, {0, 1}, 0, 0), pxlErrMaskSize);
  EXPECT_EQ(size({1, 1}, {1, 1}, pixelType64f, 0), pxlErrDataType);
  EXPECT_EQ(size({1, 1}, {1, 1}, pixelType8u, 2), pxlErrChannelCount);
  EXPECT_EQ(size({32766, 32766}, {3, 3}, pixelType8u, 1), pxlErrSize);  // more than an int holds
  // The failed calls above must leave the result alone.
  EXPECT_EQ(bytes, -1);
  EXPECT_EQ(size({10, 8}, {3, 3}, pixelType16s, 1), pxlOk);
  EXPECT_EQ(bytes, 1072);
  EXPECT_EQ(size({10, 8}, {3, 3}, pixelType32f, 4), pxlOk);
  EXPECT_EQ(bytes, 4264);
  EXPECT_EQ(size({1, 1}, {1, 1}, pixelType8u, 1), pxlOk);
  EXPECT_EQ(bytes, 20);
}

TEST(FilterBoxBorder, ChecksInOrder) {
  // The 9 in dst shows further down that calls with errors write nothing there.
  Pxl8u src[16] = {}, dst[16] = {9}, buffer[2000];
  const auto call = [&](int step, PxliRoiSize size, PxliRoiSize mask, PxliBorderKind border, Pxl8u* room) {
    return pxliFilterBoxBorder_8u_C1R(src, step, dst, 4, size, mask, border, nullptr, room);
  };
  EXPECT_EQ(call(0, {0, 1}, {0, 1}, 0, nullptr), pxlErrNullPtr);
  EXPECT_EQ(call(0, {0, 1}, {0, 1}, 0, buffer), pxlErrStep);
  EXPECT_EQ(call(4, {0, 1}, {0, 1}, 0, buffer), pxlErrSize);
  EXPECT_EQ(call(4, {4, 4}, {0, 1}, 0, buffer), pxlErrMaskSize);
  // A constant border needs a value: a null pointer is an error here and doesn't stand for zeros.
  EXPECT_EQ(call(4, {4, 4}, {3, 3}, borderConstant, buffer), pxlErrNullPtr);
  EXPECT_EQ(call(4, {4, 4}, {3, 3}, borderMirror, buffer), pxlErrBorder);
  // Side flags beside borderInMemory change nothing, but only floats take them for regions not larger than the mask.
  constexpr PxliBorderKind withTop = borderInMemory | borderInMemoryTop;
  EXPECT_EQ(call(4, {2, 1}, {2, 1}, withTop, buffer), pxlErrBorder);
  EXPECT_EQ(dst[0], 9);
  EXPECT_EQ(call(4, {3, 2}, {2, 1}, withTop, buffer), pxlOk);
  // The region of one pixel is smaller than the mask, yet floats accept it: the window is f[0] and
  // f[1], and (1 + 2) / 2 goes to f[3].
  float f[4] = {1, 2, 3};
  EXPECT_EQ(pxliFilterBoxBorder_32f_C1R(f, 4, f + 3, 4, {1, 1}, {2, 1}, withTop, nullptr, buffer), pxlOk);
  EXPECT_EQ(f[3], 1.5f);
}

}  // namespace
}  // namespace pxli::test
