// Pixels that are moved and not looked at: copies, fills, mirrors, channel orders. Such code keeps every bit, so it
// depends on the size of a pixel alone, and its pixels lie at any address.
#pragma once

#include "frame/rows.h"

namespace pxli {

template <int size>
struct [[gnu::may_alias]] Pixel {
  uint8_t bytes[size];
};

// A pixel of an AC4 image. An assignment leaves its fourth channel as it was; a copy made of it has all four.
template <int size>
struct [[gnu::may_alias]] AlphaPixel {
  uint8_t bytes[size];

  AlphaPixel() = default;
  AlphaPixel(const AlphaPixel&) = default;
  AlphaPixel& operator=(const AlphaPixel& other) {
    std::memcpy(bytes, other.bytes, size / 4 * 3);
    return *this;
  }
};

template <Layout layout, class T>
using PixelOf =
    std::conditional_t<layout == AC4, AlphaPixel<4 * sizeof(T)>, Pixel<channels(layout) * static_cast<int>(sizeof(T))>>;

// An image of elements as one of pixels. Its rows are arrays for std::reverse, std::fill_n and the like.
template <Layout layout, class T>
auto pixels(const Image<T>& image) {
  using P = PixelOf<layout, T>;
  using Q = std::conditional_t<std::is_const_v<T>, const P, P>;
  return Image<Q>(reinterpret_cast<Q*>(image.data), image.step);
}

// The elements of an image as integers of their width, so that types of one width share their code.
template <class T>
auto bits(const Image<T>& image) {
  using B = std::conditional_t<std::is_const_v<T>, const Bits<T>, Bits<T>>;
  return Image<B>(reinterpret_cast<B*>(image.data), image.step);
}

// The operation of a copy or a fill.
struct Same {
  template <class V>
  V operator()(V x) const {
    return x;
  }
};

// dst = src for every pixel of a region, which may be empty. A source step of 0 repeats one row.
template <Layout layout, class T>
void copyRegion(PxliRoiSize size, const Image<const T>& src, const Image<T>& dst) {
  if (size.width < 1 || size.height < 1) return;
  if constexpr (layout == AC4) {
    mapRegion<AC4>(size, bits(dst), Same(), bits(src));
  } else {
    const auto row = [&](ptrdiff_t n, ptrdiff_t y) { std::memmove(dst.row(y), src.row(y), n * sizeof(T)); };
    forRows(size, channels(layout), row, src, dst);
  }
}

// dst = value for every pixel of a region, which may be empty. The value has an element for each channel that is
// written, three for AC4.
template <Layout layout, class T>
void fillRegion(PxliRoiSize size, const T* value, const Image<T>& dst) {
  if (size.width < 1 || size.height < 1) return;
  Bits<T> pixel[channels(layout)] = {};
  std::memcpy(pixel, value, colourCount(layout) * sizeof(T));
  const auto* bytes = reinterpret_cast<const uint8_t*>(pixel);
  if (layout != AC4 && std::all_of(bytes, bytes + sizeof pixel, [=](uint8_t b) { return b == bytes[0]; })) {
    const auto row = [&](ptrdiff_t n, ptrdiff_t y) { std::memset(dst.row(y), bytes[0], n * sizeof(T)); };
    return forRows(size, channels(layout), row, dst);
  }
  mapRegion<layout>(size, bits(dst), Same(), Repeat<Bits<T>, channels(layout)>(pixel));
}

}  // namespace pxli
