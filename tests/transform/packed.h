// Packed spectra, by the list of their places and the symmetry of the whole spectrum.
#pragma once

#include <array>

#include "support/image.h"

namespace pxli::test {

// A part of the complex number in column u and row v of the whole spectrum.
struct Place {
  int u, v;
  bool isImaginary;
};

// Which number a packed spectrum has at (x, y).
inline Place placeOf(PxliRoiSize size, int x, int y) {
  const bool isLast = x == size.width - 1 && size.width % 2 == 0;
  if (x != 0 && !isLast) return {(x + 1) / 2, y, x % 2 == 0};
  const bool isReal = y == 0 || (y == size.height - 1 && size.height % 2 == 0);
  return {(x + 1) / 2, (y + 1) / 2, !isReal && y % 2 == 0};
}

template <class T>
T opposite(T x) {
  if constexpr (std::is_floating_point_v<T>) return -x;
  return x == std::numeric_limits<T>::min() ? x : static_cast<T>(-x);
}

// All numbers of the spectrum that a channel of an image holds: {real part, imaginary part}.
template <class T>
class WholeSpectrum {
 public:
  using Number = std::array<T, 2>;

  WholeSpectrum(const TestImage<T>& packed, int channels, int channel)
      : size_{packed.width() / channels, packed.height()}, numbers_(size_.width * size_.height) {
    std::vector<bool> isKept(numbers_.size());
    for (int y = 0; y < size_.height; ++y) {
      for (int x = 0; x < size_.width; ++x) {
        const Place place = placeOf(size_, x, y);
        numbers_[index(place.u, place.v)][place.isImaginary] = packed.at(x * channels + channel, y);
        isKept[index(place.u, place.v)] = true;
      }
    }
    for (int v = 0; v < size_.height; ++v) {
      for (int u = 0; u < size_.width; ++u) {
        if (isKept[index(u, v)]) continue;
        const auto [re, im] = at((size_.width - u) % size_.width, (size_.height - v) % size_.height);
        numbers_[index(u, v)] = {re, opposite(im)};
      }
    }
  }

  const Number& at(int u, int v) const { return numbers_[index(u, v)]; }

 private:
  PxliRoiSize size_;
  std::vector<Number> numbers_;

  size_t index(int u, int v) const { return static_cast<size_t>(v) * size_.width + u; }
};

// Calls run(size, shift) for every parity and number of pairs in both directions.
template <class Run>
void forSpectra(Run run) {
  for (int width : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 17, 18, 35, 66}) {
    for (int height : {1, 2, 3, 4, 7, 8}) {
      SCOPED_TRACE(::testing::Message() << width << " x " << height);
      run(PxliRoiSize{width, height}, (width + height) % 4);
      if (::testing::Test::HasFailure()) return;
    }
  }
}

}  // namespace pxli::test
