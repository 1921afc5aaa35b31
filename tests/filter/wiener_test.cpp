/*
 * Compares the Wiener filters with a plain model that computes each output pixel from its own
 * window of source pixels. A source of small random values goes through the filter with given
 * noise levels and, for regions one pixel wide, again with a level of 0, which makes the filter
 * estimate the noise and write it back. The model takes the mean and the scaled variance of a
 * window and pulls the pixel towards the mean by the share of noise in that variance. Further
 * tests take an image of known noise, constant images and bad arguments.
 */
#include <cfenv>
#include <cmath>

#include "filter/bordered.h"
#include "filter/windows.h"

namespace pxli::test {
namespace {

// The filter gets the anchor as it stands, while under() counts cells from the left and top, so
// left() and above() convert. For a mask of 5 x 4 with anchor {4, 0} they give 0 and 3, the bottom
// left cell.
struct Case {
  PxliRoiSize mask;
  PxliOffset anchor;  // counted from the right and bottom edge
  int left() const { return mask.width - 1 - anchor.x; }
  int above() const { return mask.height - 1 - anchor.y; }
};
constexpr Case cases[] = {{{2, 2}, {0, 0}}, {{3, 3}, {1, 1}}, {{5, 4}, {4, 0}}, {{4, 7}, {1, 6}}, {{12, 3}, {2, 2}}};

// The sums of such values and of their squares are exact in floats.
template <class T>
T smallValue() {
  // Unsigned values are 0 to 199, signed ones and floats -100 to 99. The largest mask has 36
  // cells, so squares add up to at most 36 * 199 * 199 = 1425636, below 2^24, and the order of
  // additions cannot show.
  return static_cast<T>(randomBits()() % 200) - (std::is_signed_v<T> ? 100 : 0);
}

WorkBuffer bufferFor(PxliRoiSize size, PxliRoiSize mask, int channels) {
  return WorkBuffer([=](int* bytes) { return pxliFilterWienerGetBufferSize(size, mask, channels, bytes); });
}

// The area times the variance, and the mean.
template <class T>
std::pair<float, float> momentsOf(const std::vector<T>& window) {
  float sum = 0, squares = 0;
  for (const T x : window) {
    sum += static_cast<float>(x);
    squares += static_cast<float>(x) * static_cast<float>(x);
  }
  const float reciprocal = 1.0f / static_cast<float>(window.size());
  // The window {1, 3} has the sum 4 and the squares 10: 10 - 16 / 2 = 2 is twice its variance of
  // 1. Rounding can push the difference slightly below 0.
  return {squares - sum * sum * reciprocal, sum * reciprocal};
}

// `noise` is the variance of the noise times the area.
template <class T>
T smoothed(const std::vector<T>& window, const Case& c, float noise) {
  const auto [variance, mean] = momentsOf(window);
  const float x = static_cast<float>(window[c.above() * c.mask.width + c.left()]), most = std::max(variance, noise);
  // Where the noise reaches the variance the factor is 0 and the mean remains; without noise the
  // pixel stays. With mean 100, x 110, variance 40 and noise 10 the result is 100 + 10 * 30 / 40 =
  // 107.5, which becomes 108 as an integer. The test for 0 avoids 0 / 0.
  const float y = most == 0 ? x : mean + (x - mean) * ((most - noise) / most);
  if constexpr (std::is_same_v<T, float>) {
    return y;
  } else {
    return static_cast<T>(std::nearbyint(y));
  }
}

// Noise levels are relative to this square. Integers use their full range, 255 * 255 or 65535 *
// 65535 as a float holds it. Floats use the span of the source, with the pixels around the region
// but without alpha, which is each fourth element.
template <class T>
float squaredRange(const Surrounded<T>& src, Layout layout) {
  if constexpr (std::is_same_v<T, float>) {
    float lowest = src.elements[0], highest = lowest;
    for (size_t i = 0; i < src.elements.size(); ++i) {
      if (layout.alpha && i % 4 == 3) continue;
      lowest = std::min(lowest, src.elements[i]);
      highest = std::max(highest, src.elements[i]);
    }
    return (highest - lowest) * (highest - lowest);
  } else {
    return sizeof(T) == 1 ? 65025.0f : 4294836224.0f;
  }
}

template <class T, class Call>
void checkWiener(Layout layout, Call call) {
  for (const Case& c : cases) {
    for (const PxliRoiSize size : windowedRegions) {
      SCOPED_TRACE(::testing::Message() << layout.channels << " channels, " << size.width << " x " << size.height
                                        << ", mask " << c.mask.width << " x " << c.mask.height);
      Surrounded<T> src(layout.channels, size, c.mask, c.anchor);
      std::generate(src.elements.begin(), src.elements.end(), smallValue<T>);
      const auto windowAt = [&](int x, int y, int channel) {
        return under<T>(c.mask, {c.left(), c.above()}, x, y, [&](int i, int j) { return src.at(i, j, channel); });
      };
      const auto width = static_cast<float>(c.mask.width), height = static_cast<float>(c.mask.height);
      // 3000 is close to the variance of 200 equally likely values, about 3333, so windows fall on
      // both sides of the noise. The cap of 0.4 keeps the doubled level below 1, which the filter
      // rejects, and also covers a range of 0.
      const float range = squaredRange(src, layout), about = std::min(3000 / range, 0.4f);
      // Neighbouring channels get different levels, so that a mixed-up channel shows.
      const float levels[4] = {about, 2 * about, about / 2, about};
      TestImage<T> dst(size.width * layout.channels, size.height);
      const TestImage<T> before = dst.fillRandom();
      float noise[4], given[4];
      std::copy_n(levels, 4, noise);
      WorkBuffer buffer = bufferFor(size, c.mask, layout.channels);
      const auto filter = [&] {
        return call(src.data(), src.step(), dst.data(), dst.step(), size, c.mask, c.anchor, noise, buffer.data());
      };
      EXPECT_EQ(filter(), pxlOk);
      // Levels that are given must come back unchanged; the filter writes to them only when it
      // estimates.
      EXPECT_TRUE(std::equal(noise, noise + 4, levels));
      // Scales the levels to the area times the variance, as smoothed() expects. The order of the
      // factors differs by type because each product is rounded.
      for (int k = 0; k < 4; ++k)
        given[k] = std::is_same_v<T, float> ? height * width * noise[k] * range : range * width * height * noise[k];
      expectImage(dst, [&](int x, int y) {
        const int channel = x % layout.channels;
        if (layout.alpha && channel == 3) return before.at(x, y);
        return smoothed(windowAt(x / layout.channels, y, channel), c, given[channel]);
      });
      if (size.width > 1) continue;

      // One level of 0 has all of them estimated: the mean of the variances.
      noise[0] = 0;
      EXPECT_EQ(filter(), pxlOk);
      for (int k = 0; k < layout.channels - layout.alpha; ++k) {
        double total = 0;
        // Rounding can make the moment of a flat window negative, so it counts as 0 at least.
        for (int y = 0; y < size.height; ++y) total += std::max(momentsOf(windowAt(0, y, k)).first, 0.0f);
        given[k] = static_cast<float>(total / size.height);
        // The estimate comes back as a level, without the area and the range. Floats that are all
        // equal have a range of 0 and cannot be divided by it.
        if (range > 0) {
          EXPECT_FLOAT_EQ(noise[k], given[k] / (width * height) / range);
        }
      }
      // The region is one pixel wide here, so x is the channel itself.
      expectImage(dst, [&](int x, int y) {
        return layout.alpha && x == 3 ? before.at(x, y) : smoothed(windowAt(0, y, x), c, given[x]);
      });
      if (::testing::Test::HasFailure()) return;
    }
  }
}

#define CHECK_TYPE(type)                                     \
  checkWiener<Pxl##type>(C1, pxliFilterWiener_##type##_C1R); \
  checkWiener<Pxl##type>(C3, pxliFilterWiener_##type##_C3R); \
  checkWiener<Pxl##type>(C4, pxliFilterWiener_##type##_C4R); \
  checkWiener<Pxl##type>(AC4, pxliFilterWiener_##type##_AC4R)
TEST(FilterWiener, AllTypes) {
  CHECK_TYPE(8u);
  CHECK_TYPE(16s);
  CHECK_TYPE(32f);
}

// The noise of a wide image with some noise and one bright edge is estimated near its true level, and smoothed.
TEST(FilterWiener, EstimatesNoise) {
  constexpr PxliRoiSize size{3000, 20}, mask{7, 7};
  Surrounded<Pxl8u> src(1, size, mask, {3, 3});
  // The values 100 to 110 are equally likely, with mean 105 and variance 10.
  std::generate(src.elements.begin(), src.elements.end(), [] { return 100 + randomBits()() % 11; });
  TestImage<Pxl8u> dst(size.width, size.height);
  WorkBuffer buffer = bufferFor(size, mask, 1);
  float noise = 0;
  EXPECT_EQ(pxliFilterWiener_8u_C1R(src.data(), src.step(), dst.data(), dst.step(), size, mask, {3, 3}, &noise,
                                    buffer.data()),
            pxlOk);
  EXPECT_NEAR(noise * 65025, 10, 0.5);  // ((11 * 11) - 1) / 12
  // Source pixels lie up to 5 away from 105, so a filter that only copied them would fail here.
  for (int x = 0; x < size.width; ++x) ASSERT_NEAR(dst.at(x, 0), 105, 4);
}

// Without noise and variance there is nothing to divide by: 0 / 0 would end programs that have that exception unmasked.
TEST(FilterWiener, ConstantImagesStayConstant) {
  const std::vector<Pxl8u> src(100, 77);
  const std::vector<Pxl16s> src16(100, -5);
  const std::vector<float> floats(100, 0.1f);
  Pxl8u dst[4] = {};
  Pxl16s dst16[4] = {};
  float dst32[4] = {};
  // The size of the buffer does not depend on the pixel type, so one serves all three calls.
  // Anchor {2, 2} puts the pixel in the top left cell of the mask, so the sources can start at
  // their first element.
  WorkBuffer buffer = bufferFor({4, 1}, {3, 3}, 1);
  float noise = 0;
  // The flag is sticky: cleared once here, it shows an invalid operation in any of the three
  // calls.
  std::feclearexcept(FE_INVALID);
  EXPECT_EQ(pxliFilterWiener_8u_C1R(src.data(), 6, dst, 4, {4, 1}, {3, 3}, {2, 2}, &noise, buffer.data()), pxlOk);
  EXPECT_EQ(noise, 0);
  EXPECT_EQ(pxliFilterWiener_16s_C1R(src16.data(), 12, dst16, 8, {4, 1}, {3, 3}, {2, 2}, &noise, buffer.data()), pxlOk);
  EXPECT_EQ(pxliFilterWiener_32f_C1R(floats.data(), 24, dst32, 16, {4, 1}, {3, 3}, {2, 2}, &noise, buffer.data()),
            pxlOk);
  EXPECT_EQ(noise, 0);
  EXPECT_FALSE(std::fetestexcept(FE_INVALID));
  for (int x = 0; x < 4; ++x) {
    EXPECT_EQ(dst[x], 77);
    EXPECT_EQ(dst16[x], -5);
    EXPECT_EQ(dst32[x], 0.1f);
  }
}

// Each call keeps the faults that are checked later, so its error tells which check comes first.
// The 9 in dst must survive them all.
TEST(FilterWiener, ChecksInOrder) {
  Pxl8u src[16] = {}, dst[4] = {9}, buffer[1000];
  const auto call = [&](PxliRoiSize size, PxliRoiSize mask, PxliOffset anchor, int step, float level, Pxl8u* room) {
    return pxliFilterWiener_8u_C1R(src, step, dst, 4, size, mask, anchor, &level, room);
  };
  EXPECT_EQ(call({0, 1}, {1, 2}, {-1, 0}, 0, 1, nullptr), pxlErrNullPtr);
  EXPECT_EQ(call({0, 1}, {1, 2}, {-1, 0}, 0, 1, buffer), pxlErrSize);
  EXPECT_EQ(call({1, 1}, {1, 2}, {-1, 0}, 0, 1, buffer), pxlErrMaskSize);
  EXPECT_EQ(call({1, 1}, {2, 2}, {-1, 0}, 0, 1, buffer), pxlErrAnchor);
  EXPECT_EQ(call({1, 1}, {2, 2}, {1, 1}, 0, 1, buffer), pxlErrStep);
  // A level of 1 is already too high, while 0 is valid and asks for an estimate.
  EXPECT_EQ(call({1, 1}, {2, 2}, {1, 1}, 4, 1, buffer), pxlErrNoiseRange);
  EXPECT_EQ(call({1, 1}, {2, 2}, {1, 1}, 4, -0.1f, buffer), pxlErrNoiseRange);
  EXPECT_EQ(dst[0], 9);

  int bytes = -1;
  EXPECT_EQ(pxliFilterWienerGetBufferSize({0, 1}, {1, 2}, 2, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliFilterWienerGetBufferSize({0, 1}, {1, 2}, 2, &bytes), pxlErrSize);
  EXPECT_EQ(pxliFilterWienerGetBufferSize({1, 1}, {1, 2}, 2, &bytes), pxlErrChannelCount);
  EXPECT_EQ(pxliFilterWienerGetBufferSize({1, 1}, {1, 2}, 1, &bytes), pxlErrMaskSize);
  // Failed calls leave the result as it was.
  EXPECT_EQ(bytes, -1);
  for (const auto& [channels, size] : {std::pair{1, 271}, {3, 591}, {4, 719}}) {
    EXPECT_EQ(pxliFilterWienerGetBufferSize({10, 1}, {3, 3}, channels, &bytes), pxlOk);
    EXPECT_EQ(bytes, size);
  }
}

}  // namespace
}  // namespace pxli::test
