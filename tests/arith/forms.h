// Functions of one image, in all their forms.
#pragma once

#include <cmath>
#include <numeric>

#include "support/image.h"

namespace pxli::test {

// Any float, unusual ones often.
inline float anyFloat() {
  constexpr float infinity = std::numeric_limits<float>::infinity();
  constexpr float unusual[] = {0.0f, -0.0f, infinity, -infinity, 1e-40f, -1e-40f, 1.0f, 3e38f};
  const auto choice = randomBits()() % 32;
  return choice < std::size(unusual) ? unusual[choice] : randomValue<float>();
}

// Calls a function and its form in place on images of every shape, and compares every element with expected(x), or with
// expected(x, channel).
template <class T, class... More>
void checkUnary(Layout layout, PxlResult(PXLI_CALL* call)(const T*, int, T*, int, PxliRoiSize, More...),
                PxlResult(PXLI_CALL* callInPlace)(T*, int, PxliRoiSize, More...), auto expected,
                std::type_identity_t<More>... more) {
  forShapes([&](int width, int shift) {
    const PxliRoiSize size{width, 3};
    TestImage<T> src(width * layout.channels, 3, shift), dst(width * layout.channels, 3, 1, 0);
    for (TestImage<T>* image : {&src, &dst}) {
      if constexpr (std::is_same_v<T, float>) {
        image->fill(anyFloat);
      } else {
        image->fillRandom();
      }
    }
    const auto expectAll = [&](const TestImage<T>& result, const TestImage<T>& before) {
      expectImage(result, [&](int x, int y) {
        const int channel = x % layout.channels;
        if (layout.alpha && channel == 3) return before.at(x, y);
        if constexpr (std::is_invocable_v<decltype(expected), T, int>) {
          return static_cast<T>(expected(src.at(x, y), channel));
        } else {
          return static_cast<T>(expected(src.at(x, y)));
        }
      });
    };
    TestImage<T> before = dst, srcDst = src;
    if (call) {
      EXPECT_GE(call(src.data(), src.step(), dst.data(), dst.step(), size, more...), pxlOk);
      expectAll(dst, before);
    }
    EXPECT_GE(callInPlace(srcDst.data(), srcDst.step(), size, more...), pxlOk);
    expectAll(srcDst, src);
  });
}

// value / 2^scaleFactor, exact as far as a double goes.
inline double scaled(double value, int scaleFactor) { return std::ldexp(value, -std::clamp(scaleFactor, -1000, 1000)); }

// Calls a function with every value of its type and many scale factors, and compares with expected(x, scaleFactor).
// Returns the number of results that are one off, which is an error unless `near` is set.
template <class T>
int checkAllValues(PxlResult(PXLI_CALL* call)(const T*, int, T*, int, PxliRoiSize, int), int (*expected)(int, int),
                   bool near = false) {
  constexpr int first = std::numeric_limits<T>::min(), count = std::numeric_limits<T>::max() - first + 1;
  std::vector<T> src(count), dst(count);
  std::iota(src.begin(), src.end(), std::numeric_limits<T>::min());
  std::vector<int> factors{std::numeric_limits<int>::min(), std::numeric_limits<int>::max()};
  for (int factor = -18; factor <= 35; ++factor) factors.push_back(factor);
  int off = 0;
  for (int factor : factors) {
    EXPECT_GE(call(src.data(), 1, dst.data(), 1, {count, 1}, factor), pxlOk);
    for (int i = 0; i < count; ++i) {
      const int want = expected(src[i], factor);
      if (dst[i] == want) continue;
      ++off;
      if (near && std::abs(dst[i] - want) == 1) continue;
      ADD_FAILURE() << int{src[i]} << " gives " << int{dst[i]} << ", not " << want << " at scale factor " << factor;
      return off;
    }
  }
  return off;
}

}  // namespace pxli::test
