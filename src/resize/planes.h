// Two images as planes. Interleaved pixels are the only one of theirs.
#pragma once

#include "frame/checks.h"
#include "resize/separable.h"

namespace pxli {

template <class T>
struct Planes {
  Layout layout;  // of each plane
  int count;
  const T* const* src;
  int srcStep;
  T* const* dst;
  int dstStep;

  PxlResult check() const { return firstError(checkPlanes(src, count), checkPlanes(dst, count)); }

  // run(src, dst) for each plane
  template <class Run>
  void forEach(Run run) const {
    for (int i = 0; i < count; ++i) run(Image<const T>(src[i], srcStep), Image<T>(dst[i], dstStep));
  }

  // read(src) is a reader of a plane.
  template <class X, class Y, class Read, class Writer>
  PxlResult resize(const X& x, const Y& y, Read read, Writer write) const {
    Resizer<X, Y> resizer(x, y, channels(layout));
    if (!resizer) return pxlErrNoMem;
    forEach([&](const Image<const T>& from, const Image<T>& to) {
      layout == AC4 ? resizer.run(read(from), to, keepAlpha(write)) : resizer.run(read(from), to, write);
    });
    return pxlOk;
  }
};

}  // namespace pxli
