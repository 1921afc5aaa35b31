#include <algorithm>
#include <cmath>

#include "support/image.h"

namespace pxli::test {
namespace {

// Runs both forms of a function on images of random elements and compares every element with expected(x, y).
// A complex pixel is two elements.
template <class P, class Call, class CallInPlace, class Expected>
void checkForms(Layout layout, Call call, CallInPlace callInPlace, Expected expected) {
  using T = Real<P>;
  constexpr int parts = sizeof(P) / sizeof(T);
  const int elements = layout.channels * parts;
  forShapes([&](int width, int shift) {
    const PxliRoiSize size{width, 3};
    TestImage<T> src1(width * elements, 3, shift), src2(width * elements, 3, 0, 0), dst(width * elements, 3, 1, 0);
    src1.fillRandom();
    src2.fillRandom();
    dst.fillRandom();
    const auto expectAll = [&](const TestImage<T>& result, const TestImage<T>& before) {
      expectImage(result, [&](int x, int y) {
        const bool kept = layout.alpha && x % elements >= 3 * parts;
        return kept ? before.at(x, y) : static_cast<T>(expected(src1.at(x, y), src2.at(x, y)));
      });
    };
    const auto* p1 = reinterpret_cast<const P*>(src1.data());
    const auto* p2 = reinterpret_cast<const P*>(src2.data());
    const TestImage<T> before = dst;
    EXPECT_EQ(call(p1, src1.step(), p2, src2.step(), reinterpret_cast<P*>(dst.data()), dst.step(), size), pxlOk);
    expectAll(dst, before);
    TestImage<T> srcDst = src2;
    EXPECT_EQ(callInPlace(p1, src1.step(), reinterpret_cast<P*>(srcDst.data()), srcDst.step(), size), pxlOk);
    expectAll(srcDst, src2);
  });
}

template <class P>
using Scaled = PxlResult (*)(const P*, int, const P*, int, P*, int, PxliRoiSize, int);
template <class P>
using ScaledInPlace = PxlResult (*)(const P*, int, P*, int, PxliRoiSize, int);

constexpr int minFactor = std::numeric_limits<int>::min(), maxFactor = std::numeric_limits<int>::max();

template <class P>
void checkScaled(Layout layout, int sign, Scaled<P> call, ScaledInPlace<P> callInPlace) {
  using T = Real<P>;
  for (int factor :
       {0, 1, 2, 7, 8, 9, 10, 15, 16, 17, 18, 31, 32, 33, maxFactor, -1, -7, -8, -15, -16, -31, minFactor}) {
    SCOPED_TRACE(::testing::Message() << "scale factor " << factor);
    const auto withFactor = [factor](auto f) { return [f, factor](auto... args) { return f(args..., factor); }; };
    checkForms<P>(layout, withFactor(call), withFactor(callInPlace), [&](int64_t x, int64_t y) {
      // A double holds the exact value, and rounds ties to even.
      const double value = std::ldexp(static_cast<double>(y + sign * x), -std::clamp(factor, -100, 100));
      return std::clamp<double>(std::nearbyint(value), std::numeric_limits<T>::min(), std::numeric_limits<T>::max());
    });
    if (::testing::Test::HasFailure()) return;
  }
}

template <class P>
using Float = PxlResult (*)(const P*, int, const P*, int, P*, int, PxliRoiSize);
template <class P>
using FloatInPlace = PxlResult (*)(const P*, int, P*, int, PxliRoiSize);

template <class P>
void checkFloat(Layout layout, int sign, Float<P> call, FloatInPlace<P> callInPlace) {
  checkForms<P>(layout, call, callInPlace, [sign](float x, float y) { return y + sign * x; });
}

#define CHECK_SCALED(type, layout)                                                                      \
  checkScaled<Pxl##type>(layout, 1, pxliAdd_##type##_##layout##RSfs, pxliAdd_##type##_##layout##IRSfs); \
  checkScaled<Pxl##type>(layout, -1, pxliSub_##type##_##layout##RSfs, pxliSub_##type##_##layout##IRSfs);
#define CHECK_FLOAT(type, layout)                                                                \
  checkFloat<Pxl##type>(layout, 1, pxliAdd_##type##_##layout##R, pxliAdd_##type##_##layout##IR); \
  checkFloat<Pxl##type>(layout, -1, pxliSub_##type##_##layout##R, pxliSub_##type##_##layout##IR);
#define CHECK_LAYOUTS(CHECK, type) CHECK(type, C1) CHECK(type, C3) CHECK(type, AC4)

TEST(AddSub, Unsigned8){CHECK_LAYOUTS(CHECK_SCALED, 8u) CHECK_SCALED(8u, C4)} TEST(AddSub, Unsigned16){
    CHECK_LAYOUTS(CHECK_SCALED, 16u) CHECK_SCALED(16u, C4)} TEST(AddSub, Signed16){
    CHECK_LAYOUTS(CHECK_SCALED, 16s) CHECK_SCALED(16s, C4)} TEST(AddSub, ComplexIntegers){
    CHECK_LAYOUTS(CHECK_SCALED, 16sc) CHECK_LAYOUTS(CHECK_SCALED, 32sc)} TEST(AddSub, Floats){
    CHECK_LAYOUTS(CHECK_FLOAT, 32f) CHECK_FLOAT(32f, C4) CHECK_LAYOUTS(CHECK_FLOAT, 32fc)}

// The first failing check decides: three- and four-channel functions look at the width before the pointers, only the
// complex ones look at the steps. Nothing is written.
TEST(AddSub, ChecksInOrder) {
  Pxl8u u[4] = {1, 2, 3, 4};
  Pxl32fc z[1] = {{1, 2}};
  EXPECT_EQ(pxliAdd_8u_C1RSfs(nullptr, 4, u, 4, u, 4, {0, 1}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliAdd_8u_C3RSfs(nullptr, 4, u, 4, u, 4, {0, 1}, 0), pxlErrSize);
  EXPECT_EQ(pxliAdd_8u_C3RSfs(nullptr, 4, u, 4, u, 4, {1, 0}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliSub_8u_AC4IRSfs(u, 4, u, 4, {1, 0}, 0), pxlErrSize);
  EXPECT_EQ(pxliAdd_32fc_C1R(z, 8, z, 8, z, 0, {1, 0}), pxlErrSize);
  EXPECT_EQ(pxliAdd_32fc_C1R(z, 8, z, 8, z, 0, {1, 1}), pxlErrStep);
  EXPECT_EQ(u[0], 1);
  EXPECT_EQ(z[0].re, 1);
  // Real functions take any step: here the rows run towards lower addresses.
  EXPECT_EQ(pxliAdd_8u_C1IRSfs(u, 1, u + 3, -1, {1, 4}, 0), pxlOk);
  EXPECT_EQ(u[3], 5);
  EXPECT_EQ(u[0], 1 + 5);
}

}  // namespace
}  // namespace pxli::test
