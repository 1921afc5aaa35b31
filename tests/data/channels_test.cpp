/*
 * Tests the functions that reorder the channels of pixels and those that repeat a single channel
 * three or four times. For each shape a random order is drawn, and an expected element is found by
 * following that order into the source, or into a copy made before the call when the image is
 * changed in place. Fixed examples cover the sequence of argument checks, rows that run upwards,
 * equal pointers with different steps and an image whose size in bytes exceeds an int.
 */
#include <array>

#include "support/image.h"
#include "support/repeated_memory.h"

namespace pxli::test {
namespace {

// Channel orders at random, each element below `limit`.
std::array<int, 4> randomOrder(int limit) {
  // An order need not be a permutation: {2, 2, 0, 1} may come up and repeats a channel. There are
  // four elements even for three channels, where the checks use the first three.
  std::array<int, 4> order;
  for (int& channel : order) channel = static_cast<int>(randomBits()() % limit);
  return order;
}

// With three source channels an order element of 3 stands for the value, a larger one for a channel that is kept.
template <class T, class Call>
void checkOrders(int srcChannels, Layout dstLayout, int limit, Call call, T value = {}) {
  const int channels = dstLayout.channels;
  forShapes([&](int width, int shift) {
    const auto order = randomOrder(limit);
    SCOPED_TRACE(::testing::PrintToString(order));
    TestImage<T> src(width * srcChannels, 3, shift, 3, 1), dst(width * channels, 3, 3 - shift, 3, shift);
    src.fillRandom();
    dst.fillRandom();
    const TestImage<T> before = dst;
    EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), PxliRoiSize{width, 3}, order.data()), pxlOk);
    expectImage(dst, [&](int x, int y) {
      const int c = x % channels, from = order[c];
      // Orders reach 4 and 5 only with a limit of 6, so the first condition concerns the form from
      // three to four channels. There {5, 3, 0, 1} keeps channel 0, sets channel 1 to the value
      // and fills the rest from source channels 0 and 1.
      if (from > 3 || (dstLayout.alpha && c == 3)) return before.at(x, y);
      return from < srcChannels ? src.at(x / channels * srcChannels + from, y) : value;
    });
  });
}

template <class T, class Call>
void checkInPlace(int channels, Call call) {
  forShapes([&](int width, int shift) {
    // In place there is neither a value nor a kept channel, so the order stays below the channel
    // count.
    const auto order = randomOrder(channels);
    TestImage<T> srcDst(width * channels, 3, shift, 3, shift);
    srcDst.fillRandom();
    const TestImage<T> before = srcDst;
    EXPECT_EQ(call(srcDst.data(), srcDst.step(), PxliRoiSize{width, 3}, order.data()), pxlOk);
    // x - x % channels is the first element of the pixel. With 3 channels and order {2, 0, 1},
    // element 7 comes from 6 + 0, read from the copy because the call has overwritten its own
    // source.
    expectImage(srcDst, [&](int x, int y) { return before.at(x - x % channels + order[x % channels], y); });
  });
}

// Gives a function with two pointers the parameters of an in-place one by passing the image as
// both source and destination.
template <class Call>
auto samePointer(Call call) {
  return [call](auto* image, int step, PxliRoiSize size, const int* order) {
    return call(image, step, image, step, size, order);
  };
}

// AC4 has a limit of 3, since its functions refuse an order that names the alpha channel. The
// lambda appends 77 to the arguments, as `checkOrders` ends its call with the order.
#define CHECK(type)                                                                                  \
  {                                                                                                  \
    SCOPED_TRACE(#type);                                                                             \
    using T = Pxl##type;                                                                             \
    checkOrders<T>(3, C3, 3, pxliSwapChannels_##type##_C3R);                                         \
    checkOrders<T>(4, C4, 4, pxliSwapChannels_##type##_C4R);                                         \
    checkOrders<T>(4, AC4, 3, pxliSwapChannels_##type##_AC4R);                                       \
    checkOrders<T>(4, C3, 4, pxliSwapChannels_##type##_C4C3R);                                       \
    checkOrders<T>(                                                                                  \
        3, C4, 6, [](auto... args) { return pxliSwapChannels_##type##_C3C4R(args..., 77); }, T{77}); \
    checkInPlace<T>(3, samePointer(pxliSwapChannels_##type##_C3R));                                  \
    checkInPlace<T>(4, samePointer(pxliSwapChannels_##type##_C4R));                                  \
  }

TEST(SwapChannels, TakesEachChannelFromWhereTheOrderSays) {
  CHECK(8u);
  CHECK(16u);
  CHECK(16s);
  CHECK(32s);
  CHECK(32f);
  checkInPlace<Pxl8u>(3, pxliSwapChannels_8u_C3IR);
  checkInPlace<Pxl8u>(4, pxliSwapChannels_8u_C4IR);
}

#ifdef __linux__
TEST(SwapChannels, MoreThanAnIntCounts) {
  const Repeated image;
  image.data[0] = 7;
  const int first[] = {0, 0, 0, 0};
  // Rows of 2^14 pixels are 2^16 bytes long, and 2^15 of them make 2^31 bytes, one more than the
  // highest int. Applying this order again to a pixel changes nothing more, as all its channels
  // already equal the first.
  EXPECT_EQ(pxliSwapChannels_8u_C4IR(image.data, 1 << 16, {1 << 14, 1 << 15}, first), pxlOk);
  EXPECT_EQ(image.data[3], 7);
}
#endif

// Forms look at the step before the size and at the order last, or at the pointers, the size and the step in turn.
TEST(SwapChannels, ChecksInOrder) {
  Pxl8u a[8] = {1, 2, 3, 4}, b[8] = {};
  Pxl16u w[8] = {}, v[8] = {};
  // `wrong` has an element too large for four channels and `negative` one below 0. `alpha` names
  // channel 3, which exists but which the form that leaves alpha alone doesn't accept as a source.
  const int order[] = {2, 1, 0, 3}, wrong[] = {0, 1, 4, 0}, negative[] = {0, 0, -1, 0}, alpha[] = {0, 3, 0, 0};
  EXPECT_EQ(pxliSwapChannels_16u_C3R(w, 0, nullptr, 6, {0, 1}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliSwapChannels_16u_C3R(w, 0, v, 6, {0, 1}, nullptr), pxlErrStep);
  EXPECT_EQ(pxliSwapChannels_8u_AC4R(a, 4, b, 4, {0, 1}, nullptr), pxlErrSize);
  EXPECT_EQ(pxliSwapChannels_8u_C4R(a, 4, b, 4, {1, 1}, nullptr), pxlErrNullPtr);
  // The null order wins over the empty size here, whereas the forms with four channels just above
  // report the size first.
  EXPECT_EQ(pxliSwapChannels_8u_C3R(a, 0, b, 3, {0, 1}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliSwapChannels_8u_C3R(a, 0, b, 3, {0, 1}, order), pxlErrSize);
  EXPECT_EQ(pxliSwapChannels_8u_C4C3R(a, 4, b, 0, {1, 1}, wrong), pxlErrStep);
  EXPECT_EQ(pxliSwapChannels_8u_C3C4R(a, 0, b, 4, {1, 0}, wrong, 9), pxlErrSize);
  EXPECT_EQ(pxliSwapChannels_8u_C3IR(a, 0, {0, 1}, nullptr), pxlErrStep);
  EXPECT_EQ(pxliSwapChannels_8u_C3IR(a, 3, {1, 1}, nullptr), pxlErrNullPtr);
  // In place with four channels the null order wins over the step; with three channels it is the
  // other way round.
  EXPECT_EQ(pxliSwapChannels_8u_C4IR(a, 0, {0, 1}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliSwapChannels_8u_C4IR(a, 0, {0, 1}, order), pxlErrStep);
  EXPECT_EQ(pxliSwapChannels_8u_C4R(a, 4, b, 4, {1, 1}, wrong), pxlErrChannelOrder);
  EXPECT_EQ(pxliSwapChannels_8u_AC4R(a, 4, b, 4, {1, 1}, alpha), pxlErrChannelOrder);
  EXPECT_EQ(pxliSwapChannels_8u_C4C3R(a, 4, b, 3, {1, 1}, negative), pxlErrChannelOrder);
  EXPECT_EQ(pxliSwapChannels_8u_C3C4R(a, 3, b, 4, {1, 1}, negative, 9), pxlErrChannelOrder);
  EXPECT_EQ(b[0], 0);
  // The highest int and 4 both mean kept, and 3 means the value 9, so the pixel becomes 0, 9, 1,
  // 0.
  const int keptAndValue[] = {std::numeric_limits<int>::max(), 3, 0, 4};
  EXPECT_EQ(pxliSwapChannels_8u_C3C4R(a, 3, b, 4, {1, 1}, keptAndValue, 9), pxlOk);
  EXPECT_EQ(b[0], 0);
  EXPECT_EQ(b[1], 9);
  // Rows may run upwards.
  EXPECT_EQ(pxliSwapChannels_8u_C4R(a, 4, b + 4, -4, {1, 2}, order), pxlOk);
  // Row 0 goes to b[4] and following as 3, 2, 1, 4, and row 1 goes 4 bytes lower, to b[0].
  EXPECT_EQ(b[4], 3);
}

// Three bytes a pixel are ordered in place whenever the pointers are the same; the rows are those of the destination.
TEST(SwapChannels, SamePointerWithAnotherStep) {
  Pxl8u image[] = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10};
  const int order[] = {2, 1, 0};
  // The second row starts at element 7, so 8, 9, 10 become 10, 9, 8. By the source step it would
  // start at element 3.
  EXPECT_EQ(pxliSwapChannels_8u_C3R(image, 3, image, 7, {1, 2}, order), pxlOk);
  EXPECT_EQ(image[0], 3);
  EXPECT_EQ(image[7], 10);
  EXPECT_EQ(image[9], 8);
}

TEST(Dup, RepeatsTheChannel) {
  forShapes([](int width, int shift) {
    TestImage<Pxl8u> src(width, 3, shift), three(width * 3, 3, shift), four(width * 4, 3, shift);
    src.fillRandom();
    EXPECT_EQ(pxliDup_8u_C1C3R(src.data(), src.step(), three.data(), three.step(), {width, 3}), pxlOk);
    EXPECT_EQ(pxliDup_8u_C1C4R(src.data(), src.step(), four.data(), four.step(), {width, 3}), pxlOk);
    // Element 7 belongs to pixel 7 / 3 = 2, whichever channel it is.
    expectImage(three, [&](int x, int y) { return src.at(x / 3, y); });
    expectImage(four, [&](int x, int y) { return src.at(x / 4, y); });
  });
  Pxl8u a[4] = {};
  EXPECT_EQ(pxliDup_8u_C1C3R(a, 1, nullptr, 3, {0, 0}), pxlErrNullPtr);
  EXPECT_EQ(pxliDup_8u_C1C4R(a, 1, a, 4, {0, 1}), pxlErrSize);
}

}  // namespace
}  // namespace pxli::test
