// Filters of the sum of 5 x 5 pixels. The sums down the columns run from row to row, which float results show.
#pragma once

#include "filter/fixed.h"
#include "frame/memory.h"

namespace pxli {

// What becomes of the pixel in the centre and the sum.

struct SumAlone {
  template <class V>
  V operator()(V, V sum) const {
    return sum;
  }
};

// On a flat area of value 10 this gives 10 * 25 - 250 = 0.
struct CentreMinusSum {
  template <class V>
  V operator()(V centre, V sum) const {
    return centre * 25 - sum;
  }
};

struct SumDown {
  template <class V>
  V operator()(V a, V b, V c, V d, V e) const {
    return a + b + c + d + e;
  }
};

// The order of additions differs from SumDown's. Float rounding depends on it, so regrouping the
// terms can change results.
struct SumAlong {
  template <class V>
  V operator()(V a, V b, V c, V d, V e) const {
    return a + e + (b + c) + d;
  }
};

struct Slide {
  template <class V>
  V operator()(V sum, V leaving, V entering) const {
    return sum - leaving + entering;
  }
};

// Float sums of four channels run along the rows, too.
inline void slideAlong(const float* line, float* sums, ptrdiff_t width) {
  // `line` must hold width + 4 pixels, and width must be at least 1, as the first sum is stored
  // unconditionally.
  const auto pixel = [line](ptrdiff_t x) { return loadVec(line + 4 * x); };
  Vec<float> sum = SumDown()(pixel(0), pixel(1), pixel(2), pixel(3), pixel(4));
  store(sums, sum);
  for (ptrdiff_t x = 1; x < width; ++x) {
    // For x = 1 pixel 0 leaves and pixel 5 enters. Rounding errors of floats carry on to the sums
    // that follow.
    sum = Slide()(sum, pixel(x - 1), pixel(x + 4));
    store(sums + 4 * x, sum);
  }
}

template <class Finish, int divisor>
struct OfRunningSum5 {
  template <Layout layout, class S, class D>
  static PxlResult filter(const Image<const S>& src, const Image<D>& dst, PxliRoiSize size) {
    using I = SumOf<S>;
    constexpr ptrdiff_t C = channels(layout);
    // Two more pixels on either side: 10 pixels of 3 channels make n = 30 and around = 42.
    const ptrdiff_t n = size.width * C, around = n + 4 * C;
    const Memory<I> line = allocElems<I>(around), sums = allocElems<I>(n);
    if (!line || !sums) return pxlErrNoMem;

    const auto row = [&](ptrdiff_t y) { return rows::Pointer<const S>{src.row(y) - 2 * C}; };
    const auto column = [&](ptrdiff_t k) { return rows::Pointer<const I>{line.get() + k * C}; };
    mapRow(around, line.get(), Finished<I, 1, I, SumDown>(), row(-2), row(-1), row(0), row(1), row(2));
    for (ptrdiff_t y = 0; y < size.height; ++y) {
      // Updates the sums in place: for y = 1 row -2 leaves and row 3 enters. A source row is thus
      // read again three rows after it was the centre, so dst must not overwrite src.
      if (y > 0) mapRow(around, line.get(), Finished<I, 1, I, Slide>(), column(0), row(y - 3), row(y + 2));
      if constexpr (std::is_same_v<S, float> && C == 4) {
        slideAlong(line.get(), sums.get(), size.width);
      } else {
        // Added afresh for each pixel, so no error runs along the row.
        mapRow(n, sums.get(), SumAlong(), column(0), column(1), column(2), column(3), column(4));
      }
      mapRegion<layout>({size.width, 1}, Image(dst.row(y), 0), Finished<D, divisor, I, Finish>(), Image(src.row(y), 0),
                        Image<const I>(sums.get(), 0));
    }
    return pxlOk;
  }
};

}  // namespace pxli
