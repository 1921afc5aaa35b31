/*
 * Counts pixels between two bounds, channel by channel, and compares the library's counts with a
 * direct loop over the same image. The bounds come as arrays of three, which an adapter cuts down
 * to single values for the one-channel functions. Separate tests cover a very long row and the
 * order of the argument checks.
 */
#include "stats/values.h"

namespace pxli::test {
namespace {

constexpr float nan = std::numeric_limits<float>::quiet_NaN();

template <class T>
bool inRange(T x, T lower, T upper) {
  // The lower bound is tested by negation, so a NaN there excludes nothing: 10 counts from NaN to
  // 20, while lower <= x would refuse it.
  return !(x < lower) && x <= upper;
}

template <class T, class Call>
void check(Layout layout, Call call, const T (&lower)[3], const T (&upper)[3]) {
  forShapes([&](int width, int shift) {
    TestImage<T> src(width * layout.channels, 3, shift);
    src.fill(extremeValue<T>);
    int count[3] = {-1, -1, -1};
    EXPECT_EQ(call(src.data(), src.step(), PxliRoiSize{width, 3}, count, lower, upper), pxlOk);
    for (int c = 0; c < results(layout); ++c) {
      int want = 0;
      for (int y = 0; y < 3; ++y) {
        for (int x = 0; x < width; ++x) want += inRange(src.at(x * layout.channels + c, y), lower[c], upper[c]);
      }
      // The unary plus turns bytes into int, which would otherwise print as characters.
      EXPECT_EQ(count[c], want) << "channel " << c << ", " << +lower[c] << " to " << +upper[c];
    }
  });
}

// One-channel functions take their bounds by value.
constexpr auto byValue = [](auto call) {
  // The arrays decay to pointers in the pack, so entries 4 and 5 are the bounds, and their first
  // elements belong to channel 0.
  return [call](auto... a) {
    const auto bounds = std::tuple(a...);
    return call(std::get<0>(bounds), std::get<1>(bounds), std::get<2>(bounds), std::get<3>(bounds),
                std::get<4>(bounds)[0], std::get<5>(bounds)[0]);
  };
};

TEST(CountInRange, Bytes) {
  const Pxl8u bounds[][2][3] = {
      {{0, 1, 100}, {255, 254, 200}}, {{255, 0, 128}, {255, 0, 128}}, {{5, 0, 0}, {127, 127, 128}}};
  for (const auto& [lower, upper] : bounds) {
    check<Pxl8u>(C1, byValue(pxliCountInRange_8u_C1R), lower, upper);
    check<Pxl8u>(C3, pxliCountInRange_8u_C3R, lower, upper);
    check<Pxl8u>(AC4, pxliCountInRange_8u_AC4R, lower, upper);
  }
}

// NaN is never counted; as a lower bound it sets no limit, as an upper bound it lets nothing pass.
TEST(CountInRange, Floats) {
  const float infinity = std::numeric_limits<float>::infinity();
  const Pxl32f bounds[][2][3] = {{{-50, 0, 10}, {50, 0, infinity}}, {{nan, -infinity, 0}, {20, infinity, nan}}};
  for (const auto& [lower, upper] : bounds) {
    check<Pxl32f>(C1, byValue(pxliCountInRange_32f_C1R), lower, upper);
    check<Pxl32f>(C3, pxliCountInRange_32f_C3R, lower, upper);
    check<Pxl32f>(AC4, pxliCountInRange_32f_AC4R, lower, upper);
  }
}

TEST(CountInRange, LongRows) {
  const int width = 1'000'003;
  const std::vector<Pxl8u> src(3 * width, 7);
  // The pixels are all 7: channel 0 accepts just that value, channel 1 starts above it, and
  // channel 2 takes the full range.
  const Pxl8u lower[3] = {7, 8, 0}, upper[3] = {7, 9, 255};
  int count[3];
  // A step of 1 is accepted for a single row of 3000009 bytes.
  EXPECT_EQ(pxliCountInRange_8u_C3R(src.data(), 1, {width, 1}, count, lower, upper), pxlOk);
  EXPECT_TRUE(count[0] == width && count[1] == 0 && count[2] == width);
}

TEST(CountInRange, ChecksInOrder) {
  const Pxl8u src[3] = {1, 2, 3}, low[3] = {0, 0, 5}, high[3] = {9, 9, 4};
  int count[3] = {-1, -1, -1};
  EXPECT_EQ(pxliCountInRange_8u_C3R(src, 0, {0, 1}, count, low, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliCountInRange_8u_C3R(src, 0, {0, 1}, count, low, high), pxlErrStep);
  EXPECT_EQ(pxliCountInRange_8u_C3R(src, 1, {0, 1}, count, low, high), pxlErrSize);
  // Only channel 2 has its bounds reversed, 5 to 4, and that is enough to refuse the call.
  EXPECT_EQ(pxliCountInRange_8u_C3R(src, 1, {1, 1}, count, low, high), pxlErrRange);
  EXPECT_EQ(count[0], -1);
}

}  // namespace
}  // namespace pxli::test
