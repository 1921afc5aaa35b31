// Checks of functions that combine two images, or an image and constants, element by element.
#pragma once

#include <algorithm>
#include <cmath>

#include "support/image.h"

namespace pxli::test {

// The scale factors around which some integer type changes its way of working.
inline int nextScaleFactor() {
  constexpr int lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
  static constexpr int factors[] = {0,  1,  2,  3,  7,  8,  9,  10, 15,  16,  17,  18,  30,  31,  32,     33,
                                    62, 63, 64, 65, -1, -7, -8, -9, -14, -15, -16, -30, -31, -32, lowest, highest};
  static size_t next = 0;
  return factors[next++ % std::size(factors)];
}

// The exact value / 2^scaleFactor, rounded and saturated. A long double holds 64 bits.
template <class T>
T scaled(long double exact, int scaleFactor, bool tiesAway = false) {
  const long double value = std::ldexp(exact, -std::clamp(scaleFactor, -200, 200));
  return static_cast<T>(std::clamp<long double>(tiesAway ? std::round(value) : std::nearbyint(value),
                                                std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
}

// Now and then 0, also where that is rare in a type.
template <class P>
P randomPixel() {
  if (randomBits()() % 64 == 0) return P();
  if constexpr (std::is_arithmetic_v<P>) {
    return randomValue<P>();
  } else {
    const auto re = randomValue<Real<P>>();
    return {re, randomValue<Real<P>>()};
  }
}

// x + y and x - y, for floats or with a scale factor. Complex numbers add part by part.
template <int sign>
struct Sum {
  template <class T, class... Rule>
  T operator()(T x, T y, Rule... rule) const {
    if constexpr (!std::is_arithmetic_v<T>) {
      return {(*this)(x.re, y.re, rule...), (*this)(x.im, y.im, rule...)};
    } else if constexpr (std::is_floating_point_v<T>) {
      return sign > 0 ? x + y : x - y;
    } else {
      return scaled<T>(static_cast<int64_t>(x) + sign * static_cast<int64_t>(y), rule...);
    }
  }
};
constexpr Sum<1> add;
constexpr Sum<-1> sub;

// Both forms of a function of two images must give expected(src1, src2, scaleFactor...) for every element, and return
// what statusOf(src1, scaleFactor...) gives for some element, or pxlOk.
template <class P, class... Factor, class Expected>
void checkImages(
    Layout layout, PxlResult(PXLI_CALL* call)(const P*, int, const P*, int, P*, int, PxliRoiSize, Factor...),
    PxlResult(PXLI_CALL* callInPlace)(const P*, int, P*, int, PxliRoiSize, Factor...), Expected expected,
    PxlResult (*statusOf)(std::type_identity_t<P>, std::type_identity_t<Factor>...) = [](P, Factor...) -> PxlResult {
      return pxlOk;
    }) {
  forShapes([&](int width, int shift) {
    const int n = width * layout.channels, factor = nextScaleFactor();
    SCOPED_TRACE(::testing::Message() << "scale factor " << factor);
    TestImage<P> src1(n, 3, shift), src2(n, 3, 0, 0), dst(n, 3, 1, 0);
    for (auto* image : {&src1, &src2, &dst}) image->fill(randomPixel<P>);
    const auto isKept = [&](int x) { return layout.alpha && x % 4 == 3; };
    PxlResult status = pxlOk;
    for (int i = 0; i < 3 * n; ++i) {
      if (!isKept(i % n)) status = std::max(status, statusOf(src1.at(i % n, i / n), static_cast<Factor>(factor)...));
    }
    const auto expectAll = [&](const TestImage<P>& result, const TestImage<P>& before) {
      expectImage(result, [&](int x, int y) {
        return isKept(x) ? before.at(x, y) : expected(src1.at(x, y), src2.at(x, y), static_cast<Factor>(factor)...);
      });
    };
    const TestImage<P> before = dst;
    EXPECT_EQ(call(src1.data(), src1.step(), src2.data(), src2.step(), dst.data(), dst.step(), {width, 3},
                   static_cast<Factor>(factor)...),
              status);
    expectAll(dst, before);
    TestImage<P> srcDst = src2;
    EXPECT_EQ(
        callInPlace(src1.data(), src1.step(), srcDst.data(), srcDst.step(), {width, 3}, static_cast<Factor>(factor)...),
        status);
    expectAll(srcDst, src2);
  });
}

// The type of the constants, which a function takes by value or through a pointer.
template <class Value>
using ConstantOf = std::remove_cv_t<std::remove_pointer_t<Value>>;

// Both forms of a function of an image and constants must give expected(src, constant) for every element, or
// expected(src, constant, scaleFactor, tiesAway). One-channel functions take the constant as it is, others a pointer.
template <class P, class Value, class... Factor, class Expected>
void checkConstants(Layout layout, PxlResult(PXLI_CALL* call)(const P*, int, Value, P*, int, PxliRoiSize, Factor...),
                    PxlResult(PXLI_CALL* callInPlace)(Value, P*, int, PxliRoiSize, Factor...), Expected expected,
                    ConstantOf<Value> (*randomConstant)() = randomPixel<ConstantOf<Value>>) {
  forShapes([&](int width, int shift) {
    const int n = width * layout.channels, factor = nextScaleFactor();
    SCOPED_TRACE(::testing::Message() << "scale factor " << factor);
    TestImage<P> src(n, 3, shift), dst(n, 3, 1, 0);
    src.fill(randomPixel<P>);
    dst.fill(randomPixel<P>);
    std::vector<ConstantOf<Value>> constants(layout.channels - layout.alpha);
    std::generate(constants.begin(), constants.end(), randomConstant);
    Value value;
    if constexpr (std::is_pointer_v<Value>) {
      value = constants.data();
    } else {
      value = constants[0];
    }
    const auto expectAll = [&](const TestImage<P>& result, const TestImage<P>& before) {
      expectImage(result, [&](int x, int y) {
        const size_t channel = x % layout.channels;
        if (channel == constants.size()) return before.at(x, y);
        if constexpr (sizeof...(Factor) == 0) {
          return expected(src.at(x, y), constants[channel]);
        } else {
          const bool tiesAway = std::is_same_v<P, Pxl32sc> && std::is_pointer_v<Value>;
          return expected(src.at(x, y), constants[channel], factor, tiesAway);
        }
      });
    };
    const TestImage<P> before = dst;
    EXPECT_EQ(call(src.data(), src.step(), value, dst.data(), dst.step(), {width, 3}, static_cast<Factor>(factor)...),
              pxlOk);
    expectAll(dst, before);
    TestImage<P> srcDst = src;
    EXPECT_EQ(callInPlace(value, srcDst.data(), srcDst.step(), {width, 3}, static_cast<Factor>(factor)...), pxlOk);
    expectAll(srcDst, src);
  });
}

}  // namespace pxli::test
