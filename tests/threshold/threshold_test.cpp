/*
 * Runs the threshold functions for four pixel types, out of place and in place, and compares the
 * images with what small lambdas make of one value of one channel. CHECK_TYPE declares the pixel
 * type and the constants that the macros above it refer to by name, so those macros work only
 * inside it. The last two tests call functions directly: one pins what becomes of NaNs, the other
 * which error wins when several arguments are wrong.
 */
#include "arith/forms.h"

namespace pxli::test {
namespace {

// Thresholds and the values beyond them, for each of four channels. The test images often hold a 0, a 1 and the
// extremes.
template <class T>
constexpr T low[] = {1, 0, std::numeric_limits<T>::lowest(), 100};
// No high threshold lies under the low one of its channel, since such a pair is refused with
// pxlErrThresholdOrder. In channel 0 both are 1, which is allowed.
template <class T>
constexpr T high[] = {1, 1, 0, std::numeric_limits<T>::max()};
// In channel 0 the replacement 2 lies above the high threshold 1. A 0 must become 2 and stay so; a
// function that compared its own result again would turn it into 6.
template <class T>
constexpr T below[] = {2, 3, 4, 5};
template <class T>
constexpr T above[] = {6, 7, 8, 9};

// The constants of a pixel become what a function takes: the first one by value, or a pointer.
template <class T>
struct Constants {
  const T* values;
  // A parameter of type T gets the constant of channel 0, and a const T* gets all four, so the
  // same object fits both kinds of signature.
  operator T() const { return *values; }
  operator const T*() const { return values; }
};

// What becomes of a value x of channel c.
const auto clampAbove = []<class T>(T x, int c) { return x < low<T>[c] ? x : low<T>[c]; };
const auto clampBelow = []<class T>(T x, int c) { return x > low<T>[c] ? x : low<T>[c]; };
const auto replaceAbove = []<class T>(T x, int c) { return x > low<T>[c] ? above<T>[c] : x; };
const auto replaceBelow = []<class T>(T x, int c) { return x < low<T>[c] ? below<T>[c] : x; };
const auto replaceOutside = []<class T>(T x, int c) { return x > high<T>[c] ? above<T>[c] : replaceBelow(x, c); };

// The variant may be empty: CHECK(, 8u, C1, ...) pastes pxliThreshold_8u_C1R and
// pxliThreshold_8u_C1IR. The constants after the lambda stand in the order in which the functions
// take them.
#define CHECK(variant, type, layout, ...)                                                                           \
  checkUnary(layout, pxliThreshold##variant##_##type##_##layout##R, pxliThreshold##variant##_##type##_##layout##IR, \
             __VA_ARGS__)
#define CHECK_VALUES(type, layout)                          \
  CHECK(_GTVal, type, layout, replaceAbove, t, valueAbove); \
  CHECK(_LTVal, type, layout, replaceBelow, t, valueBelow)
#define CHECK_ALL(type, layout)                                                       \
  CHECK(, type, layout, clampAbove, t, cmpGreater);                                   \
  CHECK(, type, layout, clampBelow, t, cmpLess);                                      \
  CHECK(_GT, type, layout, clampAbove, t);                                            \
  CHECK(_LT, type, layout, clampBelow, t);                                            \
  CHECK(_Val, type, layout, replaceAbove, t, valueAbove, cmpGreater);                 \
  CHECK(_Val, type, layout, replaceBelow, t, valueBelow, cmpLess);                    \
  CHECK(_LTValGTVal, type, layout, replaceOutside, t, valueBelow, tHigh, valueAbove); \
  CHECK_VALUES(type, layout)
// Declares names in the enclosing scope, so a test body can use it once.
#define CHECK_TYPE(type)                                                                    \
  using T = Pxl##type;                                                                      \
  const Constants<T> t{low<T>}, tHigh{high<T>}, valueBelow{below<T>}, valueAbove{above<T>}; \
  CHECK_ALL(type, C1);                                                                      \
  CHECK_ALL(type, C3);                                                                      \
  CHECK_ALL(type, AC4);                                                                     \
  CHECK_VALUES(type, C4)

TEST(Threshold, Unsigned8) { CHECK_TYPE(8u); }
TEST(Threshold, Unsigned16) { CHECK_TYPE(16u); }
TEST(Threshold, Signed16) { CHECK_TYPE(16s); }
TEST(Threshold, Floats) { CHECK_TYPE(32f); }

// A comparison with a NaN is false, and that decides what becomes of a value.
TEST(Threshold, NoNumbers) {
  const Pxl32f src[] = {NAN, -1, 3};
  const auto check = [&](const std::vector<Pxl32f>& expected, auto call, auto... argument) {
    std::vector<Pxl32f> dst(3);
    EXPECT_EQ(call(src, 12, dst.data(), 12, PxliRoiSize{3, 1}, argument...), pxlOk);
    // Bits are compared because a NaN is not equal to itself.
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(sameBits(dst[i], expected[i])) << dst[i] << ", not " << expected[i];
  };
  // NaN < 2 is false, which selects the threshold, so the NaN becomes 2.
  check({2, -1, 2}, pxliThreshold_GT_32f_C1R, 2);
  check({2, 2, 3}, pxliThreshold_LT_32f_C1R, 2);
  check({NAN, -1, 5}, pxliThreshold_GTVal_32f_C1R, 2, 5);
  // Here the NaN is replaced, unlike in replaceBelow: a value stays if it is >= the threshold, and
  // a NaN never is.
  check({5, 5, 3}, pxliThreshold_LTVal_32f_C1R, 2, 5);
  check({5, 5, 6}, pxliThreshold_LTValGTVal_32f_C1R, 0, 5, 2, 6);
  check({NAN, NAN, NAN}, pxliThreshold_GT_32f_C1R, NAN);
  check({NAN, NAN, NAN}, pxliThreshold_LT_32f_C1R, NAN);
  check({NAN, -1, 3}, pxliThreshold_GTVal_32f_C1R, NAN, 5);
  check({5, 5, 5}, pxliThreshold_LTVal_32f_C1R, NAN, 5);
  // The lower test decides first: 3 is above the high threshold 0, yet it becomes 5 and not 6.
  check({5, 5, 5}, pxliThreshold_LTValGTVal_32f_C1R, NAN, 5, 0, 6);
  check({5, -1, 3}, pxliThreshold_LTValGTVal_32f_C1R, -2, 5, NAN, 6);
}

// The first failing check decides, and nothing is written.
TEST(Threshold, ChecksInOrder) {
  Pxl8u u[4] = {9, 9, 9, 9};
  const Pxl8u lows[] = {10, 20, 30}, highs[] = {10, 19, 40}, *none = nullptr;
  // Each of these five calls mends the error that the one before it reported and keeps the later
  // ones.
  EXPECT_EQ(pxliThreshold_8u_C3R(u, 0, nullptr, 4, {0, 1}, none, cmpEq), pxlErrNullPtr);
  EXPECT_EQ(pxliThreshold_8u_C3R(u, 0, u, 4, {0, 1}, none, cmpEq), pxlErrSize);
  EXPECT_EQ(pxliThreshold_8u_C3R(u, 0, u, 4, {1, 1}, none, cmpEq), pxlErrStep);
  EXPECT_EQ(pxliThreshold_8u_C3R(u, 4, u, 4, {1, 1}, none, cmpEq), pxlErrNullPtr);
  EXPECT_EQ(pxliThreshold_8u_C3R(u, 4, u, 4, {1, 1}, lows, cmpEq), pxlErrNotSupported);
  // With a value the comparison comes first.
  EXPECT_EQ(pxliThreshold_Val_8u_C3IR(nullptr, 0, {0, 1}, none, none, cmpEq), pxlErrNotSupported);
  EXPECT_EQ(pxliThreshold_Val_8u_C3IR(u, 4, {1, 1}, lows, none, cmpLess), pxlErrNullPtr);
  EXPECT_EQ(pxliThreshold_LTVal_8u_C4IR(u, 0, {0, 1}, none, none), pxlErrSize);
  EXPECT_EQ(pxliThreshold_LTValGTVal_8u_C3R(u, 4, u, 4, {1, 1}, lows, lows, highs, none), pxlErrNullPtr);
  // Channel 1 alone is out of order, 20 over 19. Had the call run, the 9 in u[0] would be below 10
  // and become 10.
  EXPECT_EQ(pxliThreshold_LTValGTVal_8u_C3R(u, 4, u, 4, {1, 1}, lows, lows, highs, lows), pxlErrThresholdOrder);
  EXPECT_EQ(u[0], 9);
}

}  // namespace
}  // namespace pxli::test
