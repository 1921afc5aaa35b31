// Resizing by copies of single pixels.
#pragma once

#include "frame/pixel.h"

namespace pxli {

// Pixel x of row y becomes pixel column[x] of row row[y].
template <Layout layout, class T>
void copyNearest(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size, const int32_t* column,
                 const int32_t* row) {
  const auto from = pixels<layout>(src);
  const auto to = pixels<layout>(dst);
  for (ptrdiff_t y = 0; y < size.height; ++y) {
    if (y > 0 && row[y] == row[y - 1]) {
      std::copy_n(to.row(y - 1), size.width, to.row(y));
      continue;
    }
    const auto* pixels = from.row(row[y]);
    for (ptrdiff_t x = 0; x < size.width; ++x) to.row(y)[x] = pixels[column[x]];
  }
}

}  // namespace pxli
