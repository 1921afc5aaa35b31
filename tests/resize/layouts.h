// The layouts of images that are resized: interleaved pixels, with and without alpha, and planes.
#pragma once

#include "support/image.h"

namespace pxli::test {

template <class Pixels, class Planes>
struct Layouts {
  Pixels *c1, *c3, *c4, *ac4;
  Planes *p3, *p4;
};

template <class T>
struct Resized {
  TestImage<T> src, dst;
};

// Resizes random planes in every layout, into images that were 7, and expects the same planes each time. Gives the
// first one. run(function, src, srcStep, dst, dstStep) calls one of the functions.
template <class T, class Pixels, class Planes, class Run>
Resized<T> resizeLayouts(const Layouts<Pixels, Planes>& functions, PxliRoiSize srcSize, PxliRoiSize dstSize, Run run) {
  const auto old = [] { return T(7); };
  std::vector<Resized<T>> planes;
  for (int i = 0; i < 4; ++i) {
    planes.push_back({TestImage<T>(srcSize.width, srcSize.height, 1), TestImage<T>(dstSize.width, dstSize.height, 1)});
    auto& [src, dst] = planes.back();
    src.fillRandom();
    dst.fill(old);
    run(functions.c1, src.data(), src.step(), dst.data(), dst.step());
    dst.expectGuards();
  }
  for (const auto& [C, function] : {std::pair(3, functions.c3), {4, functions.c4}, {4, functions.ac4}}) {
    TestImage<T> src(srcSize.width * C, srcSize.height, 3), dst(dstSize.width * C, dstSize.height);
    for (int y = 0; y < src.height(); ++y) {
      for (int x = 0; x < src.width(); ++x) src.at(x, y) = planes[x % C].src.at(x / C, y);
    }
    dst.fill(old);
    run(function, src.data(), src.step(), dst.data(), dst.step());
    expectImage(dst, [&, c = C, isAlpha = function == functions.ac4](int x, int y) {
      return isAlpha && x % c == 3 ? T(7) : planes[x % c].dst.at(x / c, y);
    });
  }
  const T* src[4];
  for (int i = 0; i < 4; ++i) src[i] = planes[i].src.data();
  for (const auto& [count, function] : {std::pair(3, functions.p3), {4, functions.p4}}) {
    std::vector<TestImage<T>> images(4, TestImage<T>(dstSize.width, dstSize.height).fill(old));
    T* const dst[] = {images[0].data(), images[1].data(), images[2].data(), images[3].data()};
    run(function, static_cast<const T* const*>(src), planes[0].src.step(), dst, images[0].step());
    for (int i = 0; i < 4; ++i) {
      expectImage(images[i], [&, n = count](int x, int y) { return i < n ? planes[i].dst.at(x, y) : T(7); });
    }
  }
  return planes[0];
}

}  // namespace pxli::test
