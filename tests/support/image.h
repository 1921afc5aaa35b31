// Images for tests: any size, address and step, random contents, guard bytes all around.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <bit>
#include <cstring>
#include <limits>
#include <random>
#include <type_traits>
#include <vector>

#include "pxli.h"

namespace pxli::test {

// The channels of a pixel; where alpha is set, the last one of a destination keeps its value.
struct Layout {
  int channels;
  bool alpha = false;
};
constexpr Layout C1{1}, C3{3}, C4{4}, AC4{4, true};

// The type of a pixel's real and imaginary parts; of a real pixel, itself.
template <class T>
struct RealOf {
  using type = T;
};
template <class T>
requires requires(T z) { z.re; }
struct RealOf<T> {
  using type = decltype(T::re);
};
template <class T>
using Real = typename RealOf<T>::type;

// Equal bits: tells -0.0 from 0.0, takes a NaN as equal to itself.
template <class T>
bool sameBits(const T& x, const T& y) {
  return std::memcmp(&x, &y, sizeof(T)) == 0;
}

inline std::mt19937& randomBits() {
  static std::mt19937 bits(20141009);
  return bits;
}

// Any value of an integer type, extremes often; a float of moderate size.
template <class T>
T randomValue() {
  auto& bits = randomBits();
  if constexpr (std::is_floating_point_v<T>) {
    return std::uniform_real_distribution<T>(-100, 100)(bits);
  } else {
    switch (bits() % 16) {
      case 0:
        return std::numeric_limits<T>::max();
      case 1:
        return std::numeric_limits<T>::min();
      case 2:
        return 0;
      default:
        return static_cast<T>(bits() ^ static_cast<uint64_t>(bits()) << 32);
    }
  }
}

// `width` elements in each of `height` rows, the first one `shift` elements and an odd byte behind a 64-byte boundary
// (on it if shift is 0). Between the rows are `gap` guard elements and `more` guard bytes, for functions that take any
// step. Every byte outside the rows must keep its value until `expectGuards`.
template <class T>
class TestImage {
 public:
  TestImage(int width, int height, int shift = 0, int gap = 3, int more = 0)
      : width_(width),
        height_(height),
        step_((width + gap) * static_cast<int>(sizeof(T)) + more),
        block_(margin + shift * sizeof(T) + 1 + static_cast<size_t>(step_) * height + margin, guard) {
    const size_t misaligned = reinterpret_cast<uintptr_t>(block_.data()) % 64;
    start_ = margin - misaligned + shift * sizeof(T) + (shift != 0);
  }

  T* data() { return reinterpret_cast<T*>(block_.data() + start_); }
  const T* data() const { return const_cast<TestImage*>(this)->data(); }
  int step() const { return step_; }
  int width() const { return width_; }
  int height() const { return height_; }
  T* row(int y) { return reinterpret_cast<T*>(block_.data() + start_ + static_cast<ptrdiff_t>(y) * step_); }
  const T* row(int y) const { return const_cast<TestImage*>(this)->row(y); }
  T& at(int x, int y) { return row(y)[x]; }
  const T& at(int x, int y) const { return row(y)[x]; }

  template <class Value>
  TestImage& fill(Value value) {
    for (int y = 0; y < height_; ++y) {
      for (int x = 0; x < width_; ++x) at(x, y) = value();
    }
    return *this;
  }
  TestImage& fillRandom() { return fill(randomValue<T>); }

  void expectGuards() const {
    size_t i = 0;
    for (int y = 0; y <= height_; ++y) {
      const size_t rowStart = y < height_ ? start_ + static_cast<size_t>(y) * step_ : block_.size();
      for (; i < rowStart; ++i) {
        if (block_[i] != guard) {
          ADD_FAILURE() << "byte " << static_cast<ptrdiff_t>(i - start_) << " outside the " << width_ << " x "
                        << height_ << " region (step " << step_ << ") was written";
          return;
        }
      }
      i += width_ * sizeof(T);
    }
  }

 private:
  static constexpr size_t margin = 128;
  static constexpr unsigned char guard = 0xa5;
  int width_, height_, step_;
  std::vector<unsigned char> block_;
  size_t start_;
};

// Compares with expected(x, y), reports the first wrong element, and looks at the guards.
template <class T, class Expected>
void expectImage(const TestImage<T>& image, Expected expected) {
  for (int y = 0; y < image.height(); ++y) {
    for (int x = 0; x < image.width(); ++x) {
      const T want = expected(x, y);
      if (!sameBits(want, image.at(x, y))) {
        ADD_FAILURE() << "element " << x << " of row " << y << " in " << image.width() << " x " << image.height()
                      << " is " << ::testing::PrintToString(image.at(x, y)) << ", not "
                      << ::testing::PrintToString(want);
        return;
      }
    }
  }
  image.expectGuards();
}

// Calls run(width, shift) with row widths around every block length and first elements at different addresses.
template <class Run>
void forShapes(Run run) {
  for (int width : {1, 2, 3, 4, 5, 7, 8, 9, 11, 15, 16, 17, 23, 31, 32, 33, 47, 48, 49, 63, 64, 67, 100, 131}) {
    for (int shift : {0, 1, 3}) {
      SCOPED_TRACE(::testing::Message() << "width " << width << ", shift " << shift);
      run(width, shift);
      if (::testing::Test::HasFailure()) return;
    }
  }
}

}  // namespace pxli::test
