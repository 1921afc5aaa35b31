/*
 * Tests the pxliSet functions, which fill an image, its masked pixels or one of its channels with
 * a constant. checkFill makes the comparison; checkSet and checkSetChannel wrap a function in a
 * lambda taking only the destination, step and size, and add a predicate for the elements to be
 * written. The CHECK macros build these calls for each type and layout from one bit pattern. Two
 * more tests cover very long fills and the argument checks.
 */
#include "support/image.h"
#include "support/repeated_memory.h"

namespace pxli::test {
namespace {

// Runs `call` on random images and expects the value in the elements for which written(x, y) holds and the old bits in
// all others. x counts elements.
template <class T, class Call, class Written>
void checkFill(const T* value, int channels, int width, int shift, Call call, Written written) {
  TestImage<T> dst(width * channels, 3, shift);
  dst.fillRandom();
  const TestImage<T> before = dst;
  EXPECT_EQ(call(dst.data(), dst.step(), PxliRoiSize{width, 3}), pxlOk);
  // The value repeats per pixel: with 3 channels, element 7 must hold value[1].
  expectImage(dst, [&](int x, int y) { return written(x, y) ? value[x % channels] : before.at(x, y); });
}

template <class T, class Set, class SetMasked>
void checkSet(const T* value, Layout layout, Set set, SetMasked setMasked) {
  forShapes([&](int width, int shift) {
    const int n = layout.channels;
    // Of the alpha layout's four elements only the first three may be written. The same predicate
    // serves the plain and the masked fill.
    const auto colour = [&](int x, int) { return !layout.alpha || x % n < 3; };
    checkFill(value, n, width, shift, set, colour);
    // Selected pixels come alone and in long runs, and any value but 0 selects.
    TestImage<Pxl8u> mask(width, 3, shift, 5);
    // At least about a quarter of the pixels are unselected at random. This pattern survives whole
    // in row 0 only; the next two loops overwrite the rest of rows 1 and 2 from a quarter of the
    // width on.
    mask.fill([] { return randomBits()() % 4 ? randomValue<Pxl8u>() : 0; });
    // A long selected run whose bytes differ. In a row wide enough, x = 255 wraps to 0 and leaves
    // that one pixel out.
    for (int x = width / 4; x < width; ++x) mask.at(x, 1) = static_cast<Pxl8u>(1 + x);
    for (int x = width / 4; x < width; ++x) mask.at(x, 2) = 0;
    // Appends the mask and its step, which turns the masked function into the three-argument form
    // checkFill calls.
    const auto masked = [&](auto... dst) { return setMasked(dst..., mask.data(), mask.step()); };
    checkFill(value, n, width, shift, masked, [&](int x, int y) { return colour(x, y) && mask.at(x / n, y) != 0; });
  });
}

template <class T, class Set>
void checkSetChannel(const T* value, int channels, Set set) {
  forShapes([&](int width, int shift) {
    for (int c = 0; c < channels; ++c) {
      // The function receives a single value and a pointer to the first element of its channel.
      // checkFill still compares the full image, so a write to a neighbouring channel is found.
      const auto call = [&](T* dst, int step, PxliRoiSize size) { return set(value[c], dst + c, step, size); };
      checkFill(value, channels, width, shift, call, [&](int x, int) { return x % channels == c; });
    }
  });
}

// Relies on a variable named value at the place of use. The lambdas put it in front of the
// arguments that checkFill passes.
#define CHECK(type, layout)                                                                      \
  checkSet(                                                                                      \
      value, layout, [&](auto... args) { return pxliSet_##type##_##layout##R(value, args...); }, \
      [&](auto... args) { return pxliSet_##type##_##layout##MR(value, args...); })
// Copying bytes rather than converting keeps the patterns intact, and it takes as many as four
// elements need: 4 of the 16 bytes in bits for 8u, 8 for 16u and 16s, all 16 for 32s and 32f. The
// braces give each type its own value. C1 is written out because its functions take the value
// itself, not a pointer.
#define CHECK_TYPE(type)                                                                  \
  {                                                                                       \
    SCOPED_TRACE(#type);                                                                  \
    Pxl##type value[4];                                                                   \
    std::memcpy(value, bits, sizeof value);                                               \
    CHECK(type, C3);                                                                      \
    CHECK(type, C4);                                                                      \
    CHECK(type, AC4);                                                                     \
    checkSet(                                                                             \
        value, C1, [&](auto... args) { return pxliSet_##type##_C1R(value[0], args...); }, \
        [&](auto... args) { return pxliSet_##type##_C1MR(value[0], args...); });          \
    checkSetChannel(value, 3, pxliSet_##type##_C3CR);                                     \
    checkSetChannel(value, 4, pxliSet_##type##_C4CR);                                     \
  }

TEST(Set, WritesTheValueAndNothingElse) {
  // As floats these are two signalling NaNs, the smallest subnormal and -0.0: a fill keeps every bit.
  const uint32_t bits[] = {0x7f812345, 0xff854321, 1, 0x80000000};
  CHECK_TYPE(8u);
  CHECK_TYPE(16u);
  CHECK_TYPE(16s);
  CHECK_TYPE(32s);
  CHECK_TYPE(32f);
}

#ifdef __linux__
// Rows that follow one another are filled as one, whose length exceeds an int here.
TEST(Set, MoreThanAnIntCounts) {
  const Repeated dst;
  // Step and width are equal, so the rows form one stretch of 65536 * 32768 = 2^31 bytes, just
  // beyond the largest int.
  EXPECT_EQ(pxliSet_8u_C1R(7, dst.data, 1 << 16, {1 << 16, 1 << 15}), pxlOk);
  EXPECT_EQ(dst.data[0], 7);
}
#endif

TEST(Set, ChecksPointersThenSize) {
  Pxl8u dst[4] = {1, 2, 3, 4}, mask[1] = {1};
  const Pxl8u value[4] = {9, 9, 9, 9};
  // A null destination, value or mask is reported even though the size is empty as well.
  EXPECT_EQ(pxliSet_8u_C1R(9, nullptr, 1, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliSet_8u_C4R(nullptr, dst, 4, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliSet_8u_AC4MR(value, dst, 4, {1, 0}, nullptr, 1), pxlErrNullPtr);
  EXPECT_EQ(pxliSet_8u_C1R(9, dst, 1, {0, 1}), pxlErrSize);
  EXPECT_EQ(pxliSet_8u_C3CR(9, dst, 1, {1, 0}), pxlErrSize);
  EXPECT_EQ(pxliSet_8u_C4MR(value, dst, 4, {1, -1}, mask, 1), pxlErrSize);
  // The refused calls had 9 to write, so the old 1 shows that they wrote nothing here.
  EXPECT_EQ(dst[0], 1);
  // Any step is taken: these rows run towards lower addresses.
  EXPECT_EQ(pxliSet_8u_C1R(9, dst + 3, -2, {1, 2}), pxlOk);
  // Two rows of one pixel start at dst + 3 and, two bytes lower, at dst + 1. The byte between them
  // belongs to neither and keeps its 3.
  EXPECT_EQ(dst[3], 9);
  EXPECT_EQ(dst[2], 3);
  EXPECT_EQ(dst[1], 9);
}

}  // namespace
}  // namespace pxli::test
