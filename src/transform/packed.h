// Where a packed spectrum has its numbers. Each channel of an image is a spectrum of its own.
//
// The first column and, where the width is even, the last one are edges: from the top a number that is real alone, then
// real and imaginary parts in turn, last, where the height is even, a real number again. Between the edges, each row is
// real and imaginary parts in turn. The edges hold the frequencies 0 and width / 2 of the rows.
#pragma once

#include "frame/rows.h"

namespace pxli {

// Calls real(x, y) for the real numbers of the edges, and pair(x, y) for the complex ones, which end in row y + 1.
template <class Real, class Pair>
void forEdges(PxliRoiSize size, Real real, Pair pair) {
  for (ptrdiff_t x = 0; x < size.width; x += std::max(size.width - 1, 1)) {
    if (x > 0 && size.width % 2 != 0) return;
    real(x, 0);
    for (ptrdiff_t y = 1; y + 1 < size.height; y += 2) pair(x, y);
    if (size.height % 2 == 0) real(x, size.height - 1);
  }
}

// The complex numbers of a row between the edges.
constexpr ptrdiff_t pairsOf(PxliRoiSize size) { return (ptrdiff_t{size.width} - 1) / 2; }

}  // namespace pxli
