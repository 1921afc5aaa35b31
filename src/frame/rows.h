// The walk over the pixels of a region, written once for every pointwise function:
//
//   mapRegion<C3>(roiSize, Image(dst, dstStep), op, Image(src1, src1Step), Image(src2, src2Step));
//
// computes dst = op(src1, src2). op takes and returns registers (or blocks of them, where the element types differ in
// size). An operand is an image or a constant that repeats with every pixel. dst may be one of the sources.
#pragma once

#include <array>
#include <numeric>

#include "frame/vec.h"
#include "pxli/types.h"

namespace pxli {

// The channels of a pixel. The fourth channel of an AC4 destination keeps its bits.
enum Layout { C1 = 1, C2 = 2, C3 = 3, C4 = 4, AC4 = 0x14 };
constexpr int channels(Layout layout) { return layout & 0xf; }
// Without that fourth one.
constexpr int colourCount(Layout layout) { return layout == AC4 ? 3 : channels(layout); }

// Complex elements are pairs of real ones.
template <class T>
struct RealOf {
  using type = T;
};
template <class T>
requires requires(T z) { z.re; }
struct RealOf<T> {
  using type = decltype(T::re);
};
template <class T>
using Real = typename RealOf<std::remove_const_t<T>>::type;
template <class T>
constexpr int parts = sizeof(T) / sizeof(Real<T>);

template <class T>
struct Image {
  T* data;
  ptrdiff_t step;  // bytes

  Image(T* data, ptrdiff_t step) : data(data), step(step) {}

  T* row(ptrdiff_t y) const {
    using Byte = std::conditional_t<std::is_const_v<T>, const char, char>;
    return reinterpret_cast<T*>(reinterpret_cast<Byte*>(data) + y * step);
  }
};

// The image from the first pixel under a mask on. The anchor is the cell of the mask that lies on the pixel.
template <Layout layout, class T>
Image<const T> neighbourhoodOf(const Image<const T>& src, PxliOffset anchor) {
  return {src.row(-ptrdiff_t{anchor.y}) - ptrdiff_t{anchor.x} * channels(layout), src.step};
}

// P elements that repeat along a row, with room to load a block from any of them.
template <class T, int P>
struct Repeat {
  T table[P + 15];

  explicit constexpr Repeat(const T* value) : table() {
    for (int i = 0; i < P + 15; ++i) table[i] = value[i % P];
  }
};

namespace rows {

// How a row reads an operand: elements i to i + N, or the first n < N.
template <class T>
struct Pointer {
  using Element = std::remove_const_t<T>;
  static constexpr int period = 1;
  const T* p;
  template <int N>
  Block<Element, N> at(ptrdiff_t i) const {
    return load<N>(p + i);
  }
  template <int N>
  Block<Element, N> first(ptrdiff_t n) const {
    return loadPart<N>(p, n);
  }
  template <int N, int turn>
  auto inTurns() const {
    return [p = p](ptrdiff_t i, int k) { return load<N>(p + i + k * N); };
  }
};

template <class T, int P>
struct Constant {
  using Element = T;
  static constexpr int period = P;
  const Repeat<T, P>& repeat;
  template <int N>
  Block<T, N> at(ptrdiff_t i) const {
    return load<N>(repeat.table + i % P);
  }
  template <int N>
  Block<T, N> first(ptrdiff_t n) const {
    return loadPart<N>(repeat.table, n);
  }
  // The registers that a turn of the loop needs, loaded once.
  template <int N, int turn>
  auto inTurns() const {
    std::array<Block<T, N>, turn> blocks;
    for (int k = 0; k < turn; ++k) blocks[k] = at<N>(k * N);
    return [blocks](ptrdiff_t, int k) { return blocks[k]; };
  }
};

template <class T>
Pointer<T> operand(const Image<T>& image, ptrdiff_t y) {
  return {image.row(y)};
}
template <class T, int P>
Constant<T, P> operand(const Repeat<T, P>& repeat, ptrdiff_t) {
  return {repeat};
}

}  // namespace rows

// dst[i] = op(src[i]...) for n elements. The last block is computed before the loop overwrites its inputs, so a row
// needs no scalar remainder. `flatten` puts op into the loop whatever its size. The function itself is not inlined:
// where op is of a named type, the layouts of a family share it.
template <class D, class Op, class... Src>
[[gnu::noinline, gnu::flatten]] void mapRow(ptrdiff_t n, D* dst, Op op, Src... src) {
  constexpr int N = 16 / std::min({sizeof(D), sizeof(typename Src::Element)...});
  constexpr int blocks = std::max({1, Src::period / std::gcd(Src::period, N)...});
  constexpr int turn = blocks == 1 ? 2 : blocks;
  if (n < N) return storePart(dst, op(src.template first<N>(n)...), n);
  const auto last = op(src.template at<N>(n - N)...);
  ptrdiff_t i = 0;
  [&](auto... get) {
    for (; i <= n - turn * N; i += turn * N) {
      for (int k = 0; k < turn; ++k) store(dst + i + k * N, op(get(i, k)...));
    }
  }(src.template inTurns<N, turn>()...);
  for (; i <= n - N; i += N) store(dst + i, op(src.template at<N>(i)...));
  store(dst + n - N, last);
}

// dst[i] = at(load), for n elements in blocks of N, of which the last ends with the row. load(p) gives the elements
// that row p has there: for operations that read a number of rows, or of places in them, which only the call knows.
template <int N, class D, class At>
void mapBlocks(ptrdiff_t n, D* dst, At at) {
  if (n < N) return storePart(dst, at([n](const auto* row) { return loadPart<N>(row, n); }), n);
  for (ptrdiff_t i = 0; i < n; i += N) {
    i = std::min(i, n - N);
    store(dst + i, at([i](const auto* row) { return load<N>(row + i); }));
  }
}

// The same region as an image of real elements.
template <class T>
auto reals(const Image<T>& image) {
  using R = std::conditional_t<std::is_const_v<T>, const Real<T>, Real<T>>;
  return Image<R>(reinterpret_cast<R*>(image.data), image.step);
}
template <class T, int P>
const Repeat<T, P>& reals(const Repeat<T, P>& repeat) {
  return repeat;
}

template <class T>
bool fillsStep(const Image<T>& image, ptrdiff_t elements) {
  return image.step == elements * static_cast<ptrdiff_t>(sizeof(T));
}
template <class T, int P>
bool fillsStep(const Repeat<T, P>&, ptrdiff_t) {
  return true;
}

// Calls row(n, y) for each row of a region whose pixels have so many elements. Where the rows of all images follow one
// another without a gap, the region is one long row.
template <class Row, class... Operand>
void forRows(PxliRoiSize size, int elements, Row row, const Operand&... operand) {
  const ptrdiff_t n = static_cast<ptrdiff_t>(size.width) * elements;
  if ((... && fillsStep(operand, n))) return row(n * size.height, 0);
  for (ptrdiff_t y = 0; y < size.height; ++y) row(n, y);
}

// All ones for the elements of three channels, zeros for those of the fourth.
template <class Mask, int parts>
constexpr Repeat<Mask, 4 * parts> colourMask() {
  Mask pixel[4 * parts] = {};
  std::fill_n(pixel, 3 * parts, static_cast<Mask>(-1));
  return Repeat<Mask, 4 * parts>(pixel);
}

// dst = op(src...) for every pixel of a region. Complex pixels come to op as real parts and imaginary parts in turn.
template <Layout layout, class D, class Op, class... Src>
void mapRegion(PxliRoiSize size, Image<D> dst, Op op, const Src&... src) {
  if constexpr (layout == AC4) {
    static constexpr auto colours = colourMask<Bits<Real<D>>, parts<D>>();
    const auto keepAlpha = [op](const auto& colour, const auto& old, const auto&... x) {
      return each([](auto mask, auto v, auto kept) { return select(mask, v, kept); }, colour, op(x...), old);
    };
    mapRegion<C4>(size, dst, keepAlpha, colours, dst, src...);
  } else {
    const auto walk = [&](const auto& to, const auto&... from) {
      const auto row = [&](ptrdiff_t n, ptrdiff_t y) { mapRow(n, to.row(y), op, rows::operand(from, y)...); };
      forRows(size, channels(layout) * parts<D>, row, to, from...);
    };
    walk(reals(dst), reals(src)...);
  }
}

template <class T>
struct Zero {
  Vec<T> operator()() const { return Vec<T>{}; }
};

}  // namespace pxli
