// Where a packed spectrum has its numbers. Each channel of an image is a spectrum of its own.
//
// The first column and, where the width is even, the last one are edges: from the top a number that is real alone, then
// real and imaginary parts in turn, last, where the height is even, a real number again. Between the edges, each row is
// real and imaginary parts in turn. The edges hold the frequencies 0 and width / 2 of the rows.
#pragma once

#include "data/reverse.h"

namespace pxli {

// Calls use(x) for the columns at the edges.
template <class Use>
void forEdgeColumns(PxliRoiSize size, Use use) {
  use(ptrdiff_t{0});
  if (size.width % 2 == 0) use(ptrdiff_t{size.width} - 1);
}

// Calls real(x, y) for the real numbers of the edges, and pair(x, y) for the complex ones, which end in row y + 1.
template <class Real, class Pair>
void forEdges(PxliRoiSize size, Real real, Pair pair) {
  forEdgeColumns(size, [&](ptrdiff_t x) {
    real(x, 0);
    for (ptrdiff_t y = 1; y + 1 < size.height; y += 2) pair(x, y);
    if (size.height % 2 == 0) real(x, size.height - 1);
  });
}

// The complex numbers of a row between the edges.
constexpr ptrdiff_t pairsOf(PxliRoiSize size) { return (ptrdiff_t{size.width} - 1) / 2; }

// The conjugates of complex pixels, which are integers of their size. Parts of type T.
template <class T, class Z>
Vec<Z> conjugate(Vec<Z> z) {
  constexpr Z imaginary = ~Z{0} << (4 * sizeof(Z));
  if constexpr (std::is_floating_point_v<T>) return z ^ (imaginary & ~(imaginary >> 1));
  return as<Z>(as<Bits<T>>(z ^ imaginary) - as<Bits<T>>(splat(imaginary)));
}

// dst = op(z) for all frequencies z of packed spectra, C for each pixel. op takes blocks of complex pixels as integers
// of their size. The half that isn't kept is the conjugate of the other one, seen from the opposite corner. Where op
// gives the same for conjugates, isEven tells so.
template <int C, bool isEven, class T, class D, class Op>
void mapPacked(PxliRoiSize size, const Image<const T>& packed, const Image<D>& dst, Op op) {
  using B = Bits<T>;
  using Z = Bits<T[2]>;
  constexpr ptrdiff_t room = 256;
  const Image<const B> image = bits(packed);
  const ptrdiff_t height = size.height, pairs = pairsOf(size);
  B parts[2 * C * room];
  D results[C * room];
  // For n pixels, and for their conjugates: gives the place of the results.
  const auto map = [op](ptrdiff_t n, const B* numbers, D* to) {
    mapRow(C * n, to, op, rows::Pointer<const Z>{reinterpret_cast<const Z*>(numbers)});
    return to;
  };
  const auto mapConjugates = [&, op](ptrdiff_t n, const B* numbers, D* same) {
    if (isEven) return same;
    const auto ofConjugate = [op](const auto& z) { return op(each(conjugate<T, Z>, z)); };
    mapRow(C * n, results, ofConjugate, rows::Pointer<const Z>{reinterpret_cast<const Z*>(numbers)});
    return results;
  };

  forEdgeColumns(size, [&](ptrdiff_t x) {
    for (ptrdiff_t first = 0; 2 * first <= height; first += room) {
      const ptrdiff_t n = std::min(height / 2 + 1 - first, room);
      for (ptrdiff_t i = 0; i < n; ++i) {
        const ptrdiff_t v = first + i, y = std::clamp<ptrdiff_t>(2 * v - 1, 0, height - 1);
        const bool isReal = v == 0 || 2 * v == height;
        for (int c = 0; c < C; ++c) {
          parts[2 * (C * i + c)] = getElement(image.row(y) + C * x + c);
          parts[2 * (C * i + c) + 1] = isReal ? B{0} : getElement(image.row(y + 1) + C * x + c);
        }
      }
      const auto put = [&](ptrdiff_t i, ptrdiff_t v) {
        for (int c = 0; c < C; ++c) putElement(dst.row(v) + (x + 1) / 2 * C + c, results[C * i + c]);
      };
      map(n, parts, results);
      for (ptrdiff_t i = 0; i < n; ++i) put(i, first + i);
      mapConjugates(n, parts, results);
      for (ptrdiff_t i = 0; i < n; ++i) {
        if (first + i > 0 && 2 * (first + i) < height) put(i, height - first - i);
      }
    }
  });
  for (ptrdiff_t y = 0; y < height; ++y) {
    for (ptrdiff_t first = 0; first < pairs; first += room) {
      const ptrdiff_t n = std::min(pairs - first, room);
      const B* numbers = image.row(y) + C * (2 * first + 1);
      if (C > 1) {
        for (ptrdiff_t i = 0; i < 2 * C * n; i += 2 * C) {
          for (int c = 0; c < C; ++c) {
            parts[i + 2 * c] = getElement(numbers + i + c);
            parts[i + 2 * c + 1] = getElement(numbers + i + C + c);
          }
        }
        numbers = parts;
      }
      const auto pixelsOf = [](D* row) { return reinterpret_cast<Pixel<C * sizeof(D)>*>(row); };
      D* const kept = map(n, numbers, dst.row(y) + C * (first + 1));
      D* const opposite = dst.row(y == 0 ? 0 : height - y) + C * (size.width - first - n);
      reverseRow(pixelsOf(mapConjugates(n, numbers, kept)), pixelsOf(opposite), n, -dst.step);
    }
  }
}

}  // namespace pxli
