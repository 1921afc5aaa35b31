// What the tests of all transforms of images share.
#pragma once

#include "support/image.h"

namespace pxli::test {

// A state in memory of exactly the size that is asked for, at any address.
template <class State>
class PlacedState {
 public:
  template <class GetSize, class Init>
  PlacedState(GetSize getSize, Init init, int x, int y, PxlFftFlag flag, int shift) {
    int specSize = 0, initSize = 0, workSize = 0;
    EXPECT_EQ(getSize(x, y, flag, hintNone, &specSize, &initSize, &workSize), pxlOk);
    memory_.assign(shift + specSize + 16, 0xa5);
    state_ = memory_.data() + shift;
    buffer_.resize(workSize);
    std::vector<Pxl8u> initBuffer(initSize);
    EXPECT_EQ(init(x, y, flag, hintNone, state_, initSize == 0 ? nullptr : initBuffer.data()), pxlOk);
    for (int i = 0; i < 16; ++i) EXPECT_EQ(state_[specSize + i], 0xa5) << "the state is larger than its size";
  }
  operator const State*() const { return reinterpret_cast<const State*>(state_); }
  Pxl8u* buffer() { return buffer_.data(); }

 private:
  std::vector<Pxl8u> memory_, buffer_;
  Pxl8u* state_;
};

template <class T>
auto randomImage(int width, int height, int shift, T range) {
  TestImage<T> image(width, height, shift);
  image.fill([&] { return static_cast<T>(std::uniform_real_distribution<double>(0, range)(randomBits())); });
  return image;
}

// Every channel is transformed like an image of its own, to the last bit, and the fourth one of AC4 keeps its value.
template <class S, class D, class Transform>
void testLayout(Layout layout, Transform one, Transform several) {
  const int width = 13, height = 11, C = layout.channels;
  const auto src = randomImage<S>(width * C, height, 1, 200);
  TestImage<D> dst(width * C, height, 3);
  dst.fillRandom();
  const TestImage<D> old = dst;
  several(src.data(), src.step(), dst.data(), dst.step());
  for (int c = 0; c < C; ++c) {
    TestImage<S> channel(width, height);
    TestImage<D> expected(width, height);
    for (int y = 0; y < height; ++y) {
      for (int x = 0; x < width; ++x) channel.at(x, y) = src.at(x * C + c, y);
    }
    one(channel.data(), channel.step(), expected.data(), expected.step());
    for (int y = 0; y < height; ++y) {
      for (int x = 0; x < width; ++x) {
        const bool isKept = c == 3 && layout.alpha;
        EXPECT_EQ(dst.at(x * C + c, y), isKept ? old.at(x * C + c, y) : expected.at(x, y)) << c << ' ' << x << ' ' << y;
      }
    }
  }
  dst.expectGuards();
}

}  // namespace pxli::test
