// Sums of value * x^m * y^n over the pixels of a region, for m + n up to 3.
#pragma once

#include "frame/constants.h"

namespace pxli {

// of[n][m] is the moment of order m in x and n in y, as far as m + n is up to 3.
template <class V>
struct Moments {
  V of[4][4];

  // Adds the moments of other pixels, moved by (a, b).
  void add(const Moments& other, V a, V b) {
#pragma GCC unroll 4
    for (int n = 0; n < 4; ++n) {
#pragma GCC unroll 4
      for (int m = 0; m < 4 - n; ++m) of[n][m] += other.shifted(m, n, a, b);
    }
  }

  // The moment of the same pixels, moved by (a, b).
  [[gnu::always_inline]] V shifted(int m, int n, V a, V b) const {
    const auto& [M0, M1, M2, M3] = of;
    switch (m * 10 + n) {
      case 0:
        return M0[0];
      case 1:
        return b * M0[0] + M1[0];
      case 2:
        return 2 * b * M1[0] + M2[0] + b * b * M0[0];
      case 3:
        return ((b * M1[0] + M2[0]) * 3 + b * b * M0[0]) * b + M3[0];
      case 10:
        return a * M0[0] + M0[1];
      case 11:
        return (b * M0[0] + M1[0]) * a + (b * M0[1] + M1[1]);
      case 12:
        return ((a * M0[0] + M0[1]) * b + 2 * a * M1[0]) * b + (a * M2[0] + M2[1] + 2 * b * M1[1]);
      case 20:
        return 2 * a * M0[1] + M0[2] + a * a * M0[0];
      case 21:
        return (2 * a * M0[1] + M0[2] + a * a * M0[0]) * b + (2 * a * M1[1] + M1[2] + a * a * M1[0]);
      default:
        return ((a * M0[1] + M0[2]) * 3 + a * a * M0[0]) * a + M0[3];
    }
  }
};

// Integers are weighed by additions alone: of the values v[n - 1] to v[0], added in this order, sum[k] is that of
// v[i] * (i over k).
template <class V>
void addNext(V* sum, V value, int orders = 4) {
  for (int k = orders - 1; k > 0; --k) sum[k] += sum[k - 1];
  sum[0] += value;
}

// The sums of v[i] * i^k by those of v[i] * (i over k), `step` apart.
template <class V>
void toPowers(V* sum, int step) {
  sum[3 * step] = 6 * (sum[3 * step] + sum[2 * step]) + sum[step];
  sum[2 * step] = 2 * sum[2 * step] + sum[step];
}

// A tile of an image of integers. First each column is added up, in elements of twice the width, then the sums of the
// columns, again in elements of twice the width. They are taken in blocks of whole registers and whole pixels, so that
// a lane sees one channel only.
template <int C, class T>
class MomentTile {
  using Sum = Bits<Wider<T>>;
  using Total = Bits<Wider<Sum>>;
  static constexpr int block = (C == 3 ? 3 : 1) * lanes<T>, pixels = block / C;
  static constexpr int halves = std::min(atOnce(4), 2);  // of a register of pixels, whose columns are added up at once

 public:
  // White pixels fill the sums: 255 * (10 over 4) < 2^16, 65535 * (36 over 4) < 2^32, 10 * 255 * (81 over 4) < 2^32.
  static constexpr int width = 81 * pixels, height = sizeof(T) == 1 ? 10 : 36;

  // The tile begins at the first pixel of `src`.
  MomentTile(const Image<const T>& src, PxliRoiSize size) {
    const int blocks = (size.width + pixels - 1) / pixels;
    const ptrdiff_t length = ptrdiff_t{size.width} * C;
    const auto whole = [](const auto* p) { return loadVec(p); };
    for (ptrdiff_t i = 0; i < blocks * block; i += halves * lanes<Sum>) {
      const T* last = src.row(size.height - 1) + i;
      const auto to = [&](int k) { return columns_[k] + i; };
      if (i > length - lanes<T>) {
        const auto part = [rest = length - i](const T* p) { return loadPartVec(p, rest); };
        addUp(size.height, last, src.step, part, 4, to);
      } else if (size.height < height) {
        addUp(size.height, last, src.step, whole, 4, to);
      } else {
        addUp(height, last, src.step, whole, 4, to);  // unrolled, as the height is known
      }
    }
    for (int i = 0; i < block; i += halves * lanes<Total>) {
#pragma GCC unroll 4
      for (int n = 0; n < 4; ++n) {
        addUp(blocks, columns_[n] + (blocks - 1) * block + i, block * sizeof(Sum), whole, 4 - n,
              [&](int m) { return totals_[n][m] + i; });
      }
    }
  }

  // Adds the tile's moments to those of an image in which it lies at (x, y).
  template <class V>
  void addTo(Moments<V>* total, int x, int y) const {
    for (int c = 0; c < std::min(C, 3); ++c) {
      Moments<uint64_t> tile = {};
      for (int i = c; i < block; i += C) tile.add(ofLane(i), i / C, 0);
      Moments<V> converted;
      for (int n = 0; n < 4; ++n) std::copy_n(tile.of[n], 4, converted.of[n]);
      total[c].add(converted, static_cast<V>(x), static_cast<V>(y));
    }
  }

 private:
  // Adds up registers that lie `step` bytes apart, the last one first, in elements of twice the width. to(k) is where
  // the sums of order k belong.
  template <class S, class Load, class To>
  [[gnu::always_inline]] static void addUp(int count, const S* last, ptrdiff_t step, Load load, int orders, To to) {
    using W = Bits<Wider<S>>;
    Vec<W> sum[halves][4] = {};
#pragma GCC unroll 10
    for (int i = 0; i < count; ++i) {
      const auto x = widen<S>(load(last));
      for (int half = 0; half < halves; ++half) addNext(sum[half], as<W>(x.v[half]), orders);
      last = reinterpret_cast<const S*>(reinterpret_cast<const char*>(last) - step);
    }
    for (int k = 0; k < orders; ++k) {
      for (int half = 0; half < halves; ++half) store(to(k) + half * lanes<W>, sum[half][k]);
    }
  }

  // The moments of the pixels in one lane, the first of which is the origin.
  Moments<uint64_t> ofLane(int i) const {
    Moments<uint64_t> lane = {};
    for (int n = 0; n < 4; ++n) {
      for (int m = 0; m < 4 - n; ++m) lane.of[n][m] = totals_[n][m][i];
      toPowers(lane.of[n], 1);
    }
    for (int m = 0, scale = 1; m < 4; ++m, scale *= pixels) {
      toPowers(&lane.of[0][m], 4);
      for (auto& row : lane.of) row[m] *= scale;
    }
    return lane;
  }

  Sum columns_[4][81 * block + lanes<Total>];
  Total totals_[4][4][block];
};

// Floats are added up in each row: the even and the odd pixels of whole groups of four apart, then the others to the
// even ones.
template <int C>
void addFloatRow(const float* row, int width, int y, Moments<double>& total) {
  Vec<double> sum[4] = {}, at = {0, 1};
  const auto add = [&](Vec<double> term) {
    for (auto& s : sum) {
      s += term;
      term *= at;
    }
    at += 2;
  };
  const auto pixel = [row](ptrdiff_t x) -> double { return getElement(row + x * C); };
  int x = 0;
  for (const int end = width - width % 4; x < end; x += 2) add(Vec<double>{pixel(x), pixel(x + 1)});
  for (; x < width; ++x) {
    at = Vec<double>{static_cast<double>(x), 0};
    add(Vec<double>{pixel(x), 0});
  }
  for (int m = 0; m < 4; ++m) {
    double term = sum[m][0] + sum[m][1];
    for (int n = 0; m + n < 4; ++n) {
      total.of[n][m] += term;
      term *= y;
    }
  }
}

// Adds the moments of each channel to `total`.
template <Layout layout, class T, class V>
void addMoments(const Image<const T>& src, PxliRoiSize size, Moments<V>* total) {
  constexpr int C = channels(layout);
  if constexpr (std::is_floating_point_v<T>) {
    for (int y = 0; y < size.height; ++y) {
      for (int c = 0; c < colourCount(layout); ++c) addFloatRow<C>(src.row(y) + c, size.width, y, total[c]);
    }
  } else {
    using Tile = MomentTile<C, T>;
    for (int y = 0; y < size.height; y += std::min(Tile::height, size.height - y)) {
      for (int x = 0; x < size.width; x += std::min(Tile::width, size.width - x)) {
        const PxliRoiSize rest{std::min(Tile::width, size.width - x), std::min(Tile::height, size.height - y)};
        Tile(Image<const T>(src.row(y) + ptrdiff_t{x} * C, src.step), rest).addTo(total, x, y);
      }
    }
  }
}

}  // namespace pxli
