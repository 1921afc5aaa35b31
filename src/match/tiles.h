// Correlates an image with a small one by Fourier transforms, tile by tile:
//
//   result(x, y) = the sum of kernel(i, j) * source(x + i, y + j)
//
// A convolution is the same with the kernel turned by half a turn: its last pixel first, steps and strides negative.
// Two tiles that lie side by side are the real and the imaginary parts of one complex tile: the kernel is real, so
// their results come out apart again.
#pragma once

#include "frame/round.h"
#include "transform/fourier.h"

namespace pxli {

// One channel of an image, as numbers of type T, with zeros all around it.
template <class T>
class Channel {
 public:
  // `image` begins with the channel; its pixels are `stride` elements apart. `corner` is where the first one lies.
  template <class S>
  Channel(const Image<const S>& image, ptrdiff_t stride, PxliRoiSize size, PxliOffset corner = {0, 0})
      : bytes_(reinterpret_cast<const char*>(image.data), image.step),
        element_(sizeof(S)),
        stride_(stride * element_),
        size_(size),
        corner_(corner),
        convert_(stride == 1 ? convert<S, sizeof(S)> : convert<S, 0>) {}

  void toNext() { bytes_.data += element_; }

  // n numbers of row y from column x on.
  void read(ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, T* to) const {
    x -= corner_.x;
    y -= corner_.y;
    const bool hasRow = y >= 0 && y < size_.height;
    const ptrdiff_t first = hasRow ? std::clamp<ptrdiff_t>(-x, 0, n) : n;
    const ptrdiff_t last = std::clamp<ptrdiff_t>(size_.width - x, first, n);
    std::fill(to, to + first, T{0});
    if (first < last) convert_(bytes_.row(y) + (x + first) * stride_, stride_, last - first, to + first);
    std::fill(to + last, to + n, T{0});
  }

 private:
  template <class S, int knownStride>
  static void convert(const char* from, ptrdiff_t stride, ptrdiff_t n, T* to) {
    if (knownStride != 0) stride = knownStride;
    for (ptrdiff_t i = 0; i < n; ++i) to[i] = static_cast<T>(getElement(reinterpret_cast<const S*>(from + i * stride)));
  }

  Image<const char> bytes_;
  ptrdiff_t element_, stride_;
  PxliRoiSize size_;
  PxliOffset corner_;
  void (*convert_)(const char*, ptrdiff_t, ptrdiff_t, T*);
};

// The next length of a transform that has small factors, and whole strips of columns.
constexpr int64_t tileLength(int64_t n) {
  int64_t unit = 16;
  while (n > 15 * unit) unit *= 2;
  for (int factor : {1, 2, 3, 4, 5, 6, 8, 9, 10, 12}) {
    if (factor * unit >= n) return factor * unit;
  }
  return 15 * unit;
}

struct TileSize {
  int64_t width, height;
};

// The size of the tiles that take the shortest time. By measurement, a number costs the more the larger they are: about
// as the square of the logarithm.
inline TileSize tileSizeFor(PxliRoiSize kernel, PxliRoiSize results) {
  const auto forLengths = [](int64_t kernel, int64_t results, auto use) {
    for (int64_t length = tileLength(kernel);; length = tileLength(length + 1)) {
      const int64_t fresh = length - kernel + 1;
      use(length, (results + fresh - 1) / fresh);
      if (fresh >= results) return;
    }
  };
  TileSize best{};
  double shortest = std::numeric_limits<double>::max();
  forLengths(kernel.width, (int64_t{results.width} + 1) / 2, [&](int64_t width, int64_t across) {
    forLengths(kernel.height, results.height, [&](int64_t height, int64_t down) {
      const double area = static_cast<double>(width) * static_cast<double>(height);
      const int digits = std::ilogb(area);
      const double time = static_cast<double>(across) * static_cast<double>(down) * area * (digits * digits);
      if (time < shortest) shortest = time, best = {width, height};
    });
  });
  return best;
}

template <class T>
class TileCorrelation {
 public:
  TileCorrelation(PxliRoiSize kernel, PxliRoiSize results)
      : TileCorrelation(kernel, results, tileSizeFor(kernel, results)) {}
  // False where memory can't be had.
  explicit operator bool() const { return tile_ && spectrum_ && row_ && column_ && work_ && lines_; }

  // The results of a pair of tiles.
  ptrdiff_t resultColumns() const { return std::min<ptrdiff_t>(2 * (width() - kernel_.width + 1), results_.width); }
  ptrdiff_t resultRows() const { return height() - kernel_.height + 1; }

  void setKernel(const Channel<T>& kernel) {
    transformRows(kernel, 0, 0, kernel_.height, width());
    const Vec<T> factor = splat(T{1} / (static_cast<T>(width()) * static_cast<T>(height())));
    forStrips([&](P* columns, ptrdiff_t n, ptrdiff_t i) {
      const P* z = column_(columns, together);
      for (ptrdiff_t k = 0; k < n; ++k) spectrum_[i + k] = {z[k].re * factor, -z[k].im * factor};
    });
  }

  // Calls use(x, y, n, results) for n results from (x, y) on: the rows of a pair of tiles from top to bottom, then
  // those of the next one.
  template <class Use>
  void correlate(const Channel<T>& source, Use use) {
    const ptrdiff_t w = width() - kernel_.width + 1;
    for (ptrdiff_t y = 0; y < results_.height; y += resultRows()) {
      const ptrdiff_t rows = std::min(resultRows(), results_.height - y);
      for (ptrdiff_t x = 0; x < results_.width; x += 2 * w) {
        transformRows(source, x, y, rows + kernel_.height - 1, w);
        forStrips([&](P* columns, ptrdiff_t n, ptrdiff_t i) {
          const P* z = column_(columns, together);
          for (ptrdiff_t k = 0; k < n; ++k) columns[k] = (z[k] * spectrum_[i + k]).swapped();
          std::copy_n(column_(columns, together), n, &tile_[i]);
        });
        transformBack(w, rows, [&](ptrdiff_t r, T* line) { use(x, y + r, std::min(2 * w, results_.width - x), line); });
      }
    }
  }

 private:
  using P = Pair<T>;
  static constexpr int L = lanes<T>;

  PxliRoiSize kernel_, results_;
  Memory<P> tile_, spectrum_;
  OwnFourier<T> row_, column_;
  Memory<P> work_;
  Memory<T> lines_;

  // Without tiles there is no use for long tables.
  TileCorrelation(PxliRoiSize kernel, PxliRoiSize results, TileSize tile)
      : kernel_(kernel),
        results_(results),
        tile_(allocElems<P>(std::max(tile.width, tile.height) > 1 << 30 ? 0 : tile.width * tile.height / L)),
        spectrum_(tile_ ? allocElems<P>(tile.width * tile.height / L) : nullptr),
        row_(spectrum_ ? static_cast<int>(tile.width) : 1),
        column_(spectrum_ ? static_cast<int>(tile.height) : 1),
        work_(allocElems<P>(std::max(row_.workLength(), together * column_.workLength()))),
        lines_(allocElems<T>(L * lineLength())) {}

  ptrdiff_t width() const { return row_.length(); }
  ptrdiff_t height() const { return column_.length(); }
  ptrdiff_t lineLength() const { return 2 * width() + 16; }
  T* line(ptrdiff_t i) const { return &lines_[i * lineLength()]; }

  // The tile is kept in strips that are transformed at once.
  P& at(ptrdiff_t x, ptrdiff_t y) const {
    const ptrdiff_t i = x / L;
    return tile_[(i / together * height() + y) * together + i % together];
  }

  // Carries L registers of rows to L registers of columns, or back.
  template <class From, class To>
  static void turn(From from, To to) {
    Wide<T, L> re, im;
    for (int l = 0; l < L; ++l) {
      const P p = from(l);
      re.v[l] = p.re;
      im.v[l] = p.im;
    }
    re = interleave(re);
    im = interleave(im);
    for (int l = 0; l < L; ++l) to(l, P{re.v[l], im.v[l]});
  }

  // The second tile lies `apart` columns further right.
  void transformRows(const Channel<T>& source, ptrdiff_t x, ptrdiff_t y, ptrdiff_t rows, ptrdiff_t apart) {
    ptrdiff_t r = 0;
    for (; r < rows; r += L) {
      for (ptrdiff_t l = 0; l < L; ++l) source.read(x, y + r + l, apart + width(), line(l));
      P* z = work_.get();
      for (ptrdiff_t i = 0; i < width(); i += L) {
        turn(
            [&](int l) {
              return P{loadVec(line(l) + i), loadVec(line(l) + apart + i)};
            },
            [&](int l, P p) { z[i + l] = p; });
      }
      z = row_(z, 1);
      for (ptrdiff_t i = 0; i < width(); i += L) {
        turn([&](int l) { return z[i + l]; }, [&](int l, P p) { at(i, r + l) = p; });
      }
    }
    for (; r < height(); ++r) {
      for (ptrdiff_t i = 0; i < width(); i += L) at(i, r) = P{};
    }
  }

  template <class Use>
  void transformBack(ptrdiff_t apart, ptrdiff_t rows, Use use) {
    for (ptrdiff_t r = 0; r < rows; r += L) {
      P* z = work_.get();
      for (ptrdiff_t i = 0; i < width(); i += L) {
        turn([&](int l) { return at(i, r + l); }, [&](int l, P p) { z[i + l] = p; });
      }
      z = row_(z, 1);
      // From right to left: the last register of the first tile reaches into the second one.
      for (ptrdiff_t i = (apart - 1) / L * L; i >= 0; i -= L) {
        turn([&](int l) { return z[i + l].swapped(); },
             [&](int l, P p) {
               storeVec(line(l) + i, p.re);
               storeVec(line(l) + apart + i, p.im);
             });
      }
      for (ptrdiff_t l = 0; l < L && r + l < rows; ++l) use(r + l, line(l));
    }
  }

  template <class Work>
  void forStrips(Work work) {
    const ptrdiff_t n = together * height();
    for (ptrdiff_t i = 0; i < width() * height() / L; i += n) {
      std::copy_n(&tile_[i], n, work_.get());
      work(work_.get(), n, i);
    }
  }
};

// What images are correlated as for results of type D. Those that are integers need exact sums: what a transform adds
// to them depends on the place in the tile, and would decide how a half is rounded.
template <class D>
using TileNumber = std::conditional_t<std::is_same_v<D, float>, float, double>;

// Makes sums of products of integers whole again after the transforms. By measurement, these are wrong by up to a third
// for stripes of 16-bit extremes, 500 x 500 of them, and by more than a half from 700 x 700 on. Bytes are far from
// that, also where the caller doesn't round to nearest.
template <class T>
void roundSums(ptrdiff_t n, T* sums) {
  const auto round = [](Vec<T> x) { return nearestWhole(x); };
  withRoundToNearest([&] { mapRow(n, sums, round, rows::Pointer<const T>{sums}); });
}

}  // namespace pxli
