/*
 * Tests the pxliCopy functions by copying random images and comparing the whole destination with
 * values computed element by element. checkCopy handles copies between pixel layouts and of single
 * channels, checkPlanes splitting and merging, and checkMasked copies under a mask. Macros
 * instantiate these templates for each element type, while forShapes supplies the widths and
 * shifts. The remaining tests use small arrays or repeated memory for unusual steps, very long
 * copies and the order of the argument checks.
 */
#include <array>

#include "support/image.h"
#include "support/layouts.h"
#include "support/repeated_memory.h"

namespace pxli::test {
namespace {

// Elements whose last one ends the memory block, so that the sanitizer sees every read behind them.
template <class T>
struct Source {
  // Members are initialised in the order of their declaration, and data is computed from block, so
  // block must stay declared before data. With a width of 6, a height of 3 and a shift of 1 the
  // block has 19 elements and data starts at the second. A copied Source would still point into
  // the block of the original.
  Source(int width, int height, int shift) : width(width), block(shift + width * height), data(block.data() + shift) {
    for (T& value : block) value = randomValue<T>();
  }
  // x counts elements, not pixels, and the range is not checked.
  const T& at(int x, int y) const { return data[y * width + x]; }
  // In bytes. Rows have no gap between them, so a read beyond any row but the last lands in the
  // next row, where only wrong values can reveal it.
  int step() const { return width * static_cast<int>(sizeof(T)); }

  int width;
  std::vector<T> block;
  const T* data;
};

// Each pixel's `count` channels from `srcChannel` on must come to dstChannel and the following ones, and nothing else
// may change.
template <class T, class Copy>
void checkCopy(Copy copy, int srcChannels, int dstChannels, int count, int srcChannel = 0, int dstChannel = 0) {
  forShapes([&](int width, int shift) {
    const Source<T> src(width * srcChannels, 3, shift);
    TestImage<T> dst(width * dstChannels, 3, 2 * shift, shift);
    // The snapshot has to precede the call, since it supplies the expected value of everything the
    // copy must leave alone.
    const TestImage<T> before = dst.fillRandom();
    const PxliRoiSize size{width, 3};
    EXPECT_EQ(copy(src.data + srcChannel, src.step(), dst.data() + dstChannel, dst.step(), size), pxlOk);
    expectImage(dst, [&](int x, int y) {
      // c is the element's place among the copied channels. For C4CR with srcChannel 0 and
      // dstChannel 3, element 7 gives c = 0 and expects source element 7 / 4 * 4 + 0 + 0 = 4,
      // while element 6 gives c = -1 and keeps its old value.
      const int c = x % dstChannels - dstChannel;
      return c < 0 || c >= count ? before.at(x, y) : src.at(x / dstChannels * srcChannels + srcChannel + c, y);
    });
  });
}

// The numbers are the channels per source pixel, per destination pixel, and copied. Where AC4 is
// the destination only 3 of 4 are copied, so the fourth is expected to keep its old value.
#define CHECK_PIXELS(type)                                 \
  checkCopy<Pxl##type>(pxliCopy_##type##_C1R, 1, 1, 1);    \
  checkCopy<Pxl##type>(pxliCopy_##type##_C3R, 3, 3, 3);    \
  checkCopy<Pxl##type>(pxliCopy_##type##_C4R, 4, 4, 4);    \
  checkCopy<Pxl##type>(pxliCopy_##type##_AC4R, 4, 4, 3);   \
  checkCopy<Pxl##type>(pxliCopy_##type##_AC4C3R, 4, 3, 3); \
  checkCopy<Pxl##type>(pxliCopy_##type##_C3AC4R, 3, 4, 3)
TEST(Copy, Pixels) { FOR_TYPES(CHECK_PIXELS); }
// The last two numbers are the source and destination channel, added to the pointers before the
// call. An omitted destination channel is 0.
#define CHECK_CHANNELS(type)                                    \
  checkCopy<Pxl##type>(pxliCopy_##type##_C3CR, 3, 3, 1, 2, 0);  \
  checkCopy<Pxl##type>(pxliCopy_##type##_C4CR, 4, 4, 1, 0, 3);  \
  checkCopy<Pxl##type>(pxliCopy_##type##_C3C1R, 3, 1, 1, 1);    \
  checkCopy<Pxl##type>(pxliCopy_##type##_C4C1R, 4, 1, 1, 3);    \
  checkCopy<Pxl##type>(pxliCopy_##type##_C1C3R, 1, 3, 1, 0, 2); \
  checkCopy<Pxl##type>(pxliCopy_##type##_C1C4R, 1, 4, 1, 0, 1)
TEST(Copy, OneChannel) { FOR_TYPES(CHECK_CHANNELS); }

template <class T, int K>
void checkPlanes(PxlResult(PXLI_CALL* split)(const T*, int, T* const*, int, PxliRoiSize),
                 PxlResult(PXLI_CALL* merge)(const T* const*, int, T*, int, PxliRoiSize)) {
  forShapes([&](int width, int shift) {
    const Source<T> src(width * K, 3, shift);
    std::vector<TestImage<T>> planes;
    std::array<T*, K> addresses;
    for (int c = 0; c < K; ++c) planes.emplace_back(width, 3, c, shift);
    // Addresses are taken in a second loop because a growing vector moves its images, which could
    // leave earlier addresses stale.
    for (int c = 0; c < K; ++c) addresses[c] = planes[c].data();
    // One step serves all planes, so they have to be built with the same width and the same last
    // argument.
    EXPECT_EQ(split(src.data, src.step(), addresses.data(), planes[0].step(), {width, 3}), pxlOk);
    // Plane c holds every K-th element from c on: with K = 3, pixel 2 of plane 1 is source element
    // 7.
    for (int c = 0; c < K; ++c) expectImage(planes[c], [&](int x, int y) { return src.at(K * x + c, y); });
    TestImage<T> merged(width * K, 3, shift, shift);
    // The planes just written by split are the input here, so a wrong split makes this comparison
    // fail as well.
    EXPECT_EQ(merge(addresses.data(), planes[0].step(), merged.data(), merged.step(), {width, 3}), pxlOk);
    expectImage(merged, [&](int x, int y) { return src.at(x, y); });
  });
}

#define CHECK_PLANES(type)                                                     \
  checkPlanes<Pxl##type, 3>(pxliCopy_##type##_C3P3R, pxliCopy_##type##_P3C3R); \
  checkPlanes<Pxl##type, 4>(pxliCopy_##type##_C4P4R, pxliCopy_##type##_P4C4R)
TEST(Copy, Planes) { FOR_TYPES(CHECK_PLANES); }

template <class T>
void checkMasked(Layout layout, PxlResult(PXLI_CALL* copy)(const T*, int, T*, int, PxliRoiSize, const Pxl8u*, int)) {
  forShapes([&](int width, int shift) {
    const Source<T> src(width * layout.channels, 3, shift);
    // The random bytes are replaced below, counting along the block and across row ends. Elements
    // 0 to 39 become 0, elements 40 to 79 become 41 to 80, and elements 80 to 119 repeat 2, 0, 1.
    // The term 1 + i % 255 is never 0, so the middle run has no holes.
    Source<Pxl8u> mask(width, 3, shift);
    // Long runs, selected and not, among single pixels.
    for (size_t i = 0; i < mask.block.size(); ++i)
      mask.block[i] = i / 40 % 3 == 0 ? 0 : i / 40 % 3 == 1 ? 1 + i % 255 : i % 3;
    TestImage<T> dst(width * layout.channels, 3, 2 * shift, shift);
    const TestImage<T> before = dst.fillRandom();
    EXPECT_EQ(copy(src.data, src.step(), dst.data(), dst.step(), {width, 3}, mask.data, mask.step()), pxlOk);
    expectImage(dst, [&](int x, int y) {
      // One mask byte decides for a whole pixel, hence the division by the channels. Alpha stays
      // even in selected pixels.
      const bool kept = mask.at(x / layout.channels, y) == 0 || (layout.alpha && x % 4 == 3);
      return kept ? before.at(x, y) : src.at(x, y);
    });
  });
}

#define CHECK_MASKED(type)                            \
  checkMasked<Pxl##type>(C1, pxliCopy_##type##_C1MR); \
  checkMasked<Pxl##type>(C3, pxliCopy_##type##_C3MR); \
  checkMasked<Pxl##type>(C4, pxliCopy_##type##_C4MR); \
  checkMasked<Pxl##type>(AC4, pxliCopy_##type##_AC4MR)
TEST(Copy, Masked) { FOR_TYPES(CHECK_MASKED); }

TEST(Copy, ManagedGivesTheSameImageForAllFlags) {
  for (int flags : {0, 1, 2, -1}) {
    checkCopy<Pxl8u>([flags](auto... args) { return pxliCopyManaged_8u_C1R(args..., flags); }, 1, 1, 1);
  }
}

// Steps are taken as they are: rows may run towards lower addresses, repeat, or begin at odd ones.
TEST(Copy, AnyStep) {
  const Pxl16s src[] = {1, 2, 3, 4, 5, 6};
  Pxl16s dst[6];
  // The step is in bytes: -4 moves back two Pxl16s, so the rows read are {5, 6}, {3, 4} and {1,
  // 2}.
  EXPECT_EQ(pxliCopy_16s_C1R(src + 4, -4, dst, 4, {2, 3}), pxlOk);
  EXPECT_EQ(std::vector(dst, dst + 6), (std::vector<Pxl16s>{5, 6, 3, 4, 1, 2}));
  EXPECT_EQ(pxliCopy_16s_C1R(src, 0, dst, 4, {2, 3}), pxlOk);
  EXPECT_EQ(std::vector(dst, dst + 6), (std::vector<Pxl16s>{1, 2, 1, 2, 1, 2}));

  const struct {
    PxlResult(PXLI_CALL* copy)(const Pxl32f*, int, Pxl32f*, int, PxliRoiSize);
    int srcPixel, dstPixel, copied;  // bytes
  } forms[] = {{pxliCopy_32f_C1R, 4, 4, 4},    {pxliCopy_32f_AC4R, 16, 16, 12},   {pxliCopy_32f_C3CR, 12, 12, 4},
               {pxliCopy_32f_C3C1R, 12, 4, 4}, {pxliCopy_32f_AC4C3R, 16, 12, 12}, {pxliCopy_32f_C3AC4R, 12, 16, 12}};
  for (const auto& form : forms) {
    // The extra bytes put the second row at an address that is not a multiple of four; for C1R the
    // steps are 37 and 39.
    const int srcStep = 9 * form.srcPixel + 1, dstStep = 9 * form.dstPixel + 3;
    const Source<Pxl8u> from(srcStep, 2, 0);
    // Both buffers start as zeros, so bytes between rows and channels that are not copied must
    // still be 0 in the final comparison.
    std::vector<Pxl8u> to(2 * dstStep), expected(to);
    for (int y = 0; y < 2; ++y) {
      for (int x = 0; x < 9; ++x)
        std::copy_n(&from.at(x * form.srcPixel, y), form.copied, &expected[y * dstStep + x * form.dstPixel]);
    }
    form.copy(reinterpret_cast<const Pxl32f*>(from.data), srcStep, reinterpret_cast<Pxl32f*>(to.data()), dstStep,
              {9, 2});
    EXPECT_EQ(to, expected) << form.srcPixel << " to " << form.dstPixel;
  }
}

#ifdef __linux__
// Rows that follow one another are copied as one, whose length exceeds an int here.
TEST(Copy, MoreThanAnIntCounts) {
  const Repeated src, dst;
  src.data[0] = 1;
  // The step equals the width, and 65536 * 32768 is 2^31 bytes, one more than the largest int.
  EXPECT_EQ(pxliCopy_8u_C1R(src.data, 1 << 16, dst.data, 1 << 16, {1 << 16, 1 << 15}), pxlOk);
  EXPECT_EQ(dst.data[0], 1);
}
#endif

TEST(Copy, ChecksPointersBeforeTheSize) {
  Pxl8u a[12] = {1, 2, 3}, b[12] = {}, *planes[4] = {b, b + 1, b + 2, nullptr};
  // Each of the first calls combines a null pointer with a width of 0 and must report the pointer.
  EXPECT_EQ(pxliCopy_8u_C1R(nullptr, 4, b, 4, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliCopy_8u_C3C1R(a, 4, nullptr, 4, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliCopy_8u_C1MR(a, 4, b, 4, {0, 1}, nullptr, 4), pxlErrNullPtr);
  // The null fourth plane matters to C4P4R only. C3P3R gets the same array further down and
  // proceeds to the size check.
  EXPECT_EQ(pxliCopy_8u_C4P4R(a, 4, planes, 1, {1, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliCopy_8u_C3P3R(a, 4, nullptr, 1, {1, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliCopy_8u_P4C4R(planes, 1, a, 4, {1, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliCopyManaged_8u_C1R(a, 4, nullptr, 4, {0, 1}, copyStreaming), pxlErrNullPtr);
  EXPECT_EQ(pxliCopy_8u_C1R(a, 4, b, 4, {1, 0}), pxlErrSize);
  EXPECT_EQ(pxliCopy_8u_AC4R(a, 4, b, 4, {-1, 1}), pxlErrSize);
  EXPECT_EQ(pxliCopy_8u_C3P3R(a, 4, planes, 1, {0, 1}), pxlErrSize);
  EXPECT_EQ(pxliCopyManaged_8u_C1R(a, 4, b, 4, {1, 0}, copyStreaming), pxlErrSize);
  // a[0] is 1, so a refused copy that wrote anyway would show here.
  EXPECT_EQ(b[0], 0);
}

}  // namespace
}  // namespace pxli::test
