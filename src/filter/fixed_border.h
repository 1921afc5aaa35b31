// The neighbourhoods of a bordered image for filters that keep their scratch in a buffer of the caller's.
#pragma once

#include <array>

#include "frame/border_rows.h"
#include "frame/checks.h"
#include "frame/pixel.h"

namespace pxli {

// How far a neighbourhood goes beyond its pixel.
struct Reach {
  int left, right, above, below;

  static constexpr Reach square(int size) { return {size / 2, size / 2, size / 2, size / 2}; }
};

// A filter by the size of its kernel. Where At5 is void, there is none of 5 x 5 pixels.
template <class At3, class At5>
struct ByMask {
  static constexpr PxlResult check(PxliMaskCode mask) {
    return std::is_void_v<At5> && mask == mask5x5 ? pxlErrMaskSize : checkMask(mask);
  }
  template <class Run>
  static void run(PxliMaskCode mask, Run run) {
    if constexpr (!std::is_void_v<At5>) {
      if (mask == mask5x5) return run(At5());
    }
    run(At3());
  }
};

// Calls inside(part) for the pixels of an image whose neighbourhoods lie in it, and atBorder(part) for those around
// them. The borders at the sides are `edge` pixels wide. In a narrow image they would cost more than a short way inside
// saves: it is all border.
template <Reach reach, int edge, class Inside, class AtBorder>
void forParts(PxliRoiSize size, Inside inside, AtBorder atBorder) {
  static_assert(edge >= reach.left && edge >= reach.right);
  constexpr int narrow = 160 / reach.left;
  const PxliRegion inner = {edge, reach.above, size.width - 2 * edge, size.height - reach.above - reach.below};
  if (inner.width < narrow || inner.height < 1) return atBorder(PxliRegion{0, 0, size.width, size.height});
  inside(inner);
  atBorder(PxliRegion{0, 0, size.width, reach.above});
  atBorder(PxliRegion{0, inner.y + inner.height, size.width, reach.below});
  atBorder(PxliRegion{0, inner.y, edge, inner.height});
  atBorder(PxliRegion{edge + inner.width, inner.y, edge, inner.height});
}

// Calls work(rows, y) for each row of a part of an image: rows[k] is row y - reach.above + k, from reach.left pixels
// before the part on. Every row is copied to the buffer once, before the one that lies reach.below above it is worked
// on. So work may write to the image.
template <Reach reach, Layout layout, class S, class Work>
void forBorderedRows(const Image<const S>& image, PxliRoiSize size, PxliRegion part, PxliBorderKind border,
                     const S* value, void* buffer, Work work) {
  using P = PixelOf<layout, S>;
  constexpr int K = reach.above + 1 + reach.below;
  const BorderRows<P> source(pixels<layout>(image), size, border, getElement(reinterpret_cast<const P*>(value)));
  const ptrdiff_t end = ptrdiff_t{part.x} + part.width + reach.right;
  RowRing<P> rows(source, part.y - reach.above, part.x - reach.left, end, static_cast<P*>(buffer), K);
  for (ptrdiff_t y = part.y; y < ptrdiff_t{part.y} + part.height; ++y) {
    std::array<const S*, K> window;
    for (int k = 0; k < K; ++k) window[k] = reinterpret_cast<const S*>(rows(y - reach.above + k));
    work(window, y);
  }
}

}  // namespace pxli
