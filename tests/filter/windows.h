// What the tests of filters with a rectangular mask share.
#pragma once

#include "filter/neighbourhoods.h"

namespace pxli::test {

// The pixels around a region that a mask reaches. The anchor is the cell of the mask that lies on the pixel.
template <class T>
Surrounded<T> surroundedBy(PxliRoiSize mask, PxliOffset anchor, int channels, PxliRoiSize size) {
  return {channels, size, mask, {mask.width - 1 - anchor.x, mask.height - 1 - anchor.y}};
}

// The region for functions that work in place.
template <class T>
T* regionOf(Surrounded<T>& image) {
  return const_cast<T*>(image.data());
}

// The values under the mask, row by row.
template <class T>
std::vector<T> under(PxliRoiSize mask, PxliOffset anchor, int x, int y, auto at) {
  std::vector<T> window;
  for (int j = 0; j < mask.height; ++j) {
    for (int i = 0; i < mask.width; ++i) window.push_back(at(x - anchor.x + i, y - anchor.y + j));
  }
  return window;
}

// Below, at and above the sizes of masks; longer than the blocks of the library's loops.
constexpr PxliRoiSize windowedRegions[] = {{1, 1}, {2, 9}, {5, 1}, {16, 3}, {17, 4}, {38, 8}, {2100, 2}};

// Every element of dst must be expected(window) after call(src, srcStep, dst, dstStep, size, mask, anchor). Both images
// begin at odd addresses.
template <class T, class D = T>
void checkWindows(Layout layout, PxliRoiSize mask, PxliOffset anchor, auto call, auto expected) {
  for (const PxliRoiSize size : windowedRegions) {
    if (int64_t{size.width} * mask.width * mask.height > 300000) continue;  // takes too long
    SCOPED_TRACE(::testing::Message() << layout.channels << " channels, " << size.width << " x " << size.height
                                      << ", mask " << mask.width << " x " << mask.height);
    const auto src = surroundedBy<T>(mask, anchor, layout.channels, size);
    const size_t bytes = src.elements.size() * sizeof(T);
    std::vector<char> copy(1 + bytes);
    std::memcpy(copy.data() + 1, src.elements.data(), bytes);
    const T* region = reinterpret_cast<const T*>(copy.data() + 1) + (src.data() - src.elements.data());
    TestImage<D> dst(size.width * layout.channels, size.height, 1);
    const TestImage<D> before = dst.fillRandom();
    EXPECT_EQ(call(region, src.step(), dst.data(), dst.step(), size, mask, anchor), pxlOk);
    expectImage(dst, [&](int x, int y) -> D {
      const int channel = x % layout.channels;
      if (layout.alpha && channel == 3) return before.at(x, y);
      return expected(
          under<T>(mask, anchor, x / layout.channels, y, [&](int i, int j) { return src.at(i, j, channel); }));
    });
    if (::testing::Test::HasFailure()) return;
  }
}

// The same image as source and destination: the region must become what it becomes elsewhere, the rest must not change.
template <class T>
void checkInPlace(Layout layout, PxliRoiSize mask, PxliOffset anchor, auto call, auto callInPlace) {
  for (const PxliRoiSize size : windowedRegions) {
    SCOPED_TRACE(::testing::Message() << layout.channels << " channels, " << size.width << " x " << size.height
                                      << ", mask " << mask.width << " x " << mask.height << " at " << anchor.x << ", "
                                      << anchor.y);
    auto image = surroundedBy<T>(mask, anchor, layout.channels, size), expected = image;
    EXPECT_EQ(call(image.data(), image.step(), regionOf(expected), image.step(), size, mask, anchor), pxlOk);
    EXPECT_EQ(callInPlace(regionOf(image), image.step(), size, mask, anchor), pxlOk);
    EXPECT_TRUE(std::memcmp(image.elements.data(), expected.elements.data(), image.elements.size() * sizeof(T)) == 0);
    if (::testing::Test::HasFailure()) return;
  }
}

}  // namespace pxli::test
