// Weighted sums over the neighbourhoods of a region's pixels, for every filter with a kernel of the caller's.
//
//   return convolve<layout>(Floats<float>(), roiSize, source, Image(dst, dstStep),
//                           Kernel<float>{kernelSize, anchor, taps}, roundSums<D>(roundNearest));
//
// The rows that a few output rows need are first prepared: brought to the type that the multiplication takes, a piece
// short enough for the first-level cache at a time. That costs a few instructions for each pixel and leaves the loop
// over the taps with a load, a multiplication and an addition. Where the rows come from, and what lies beyond the
// border of an image, is a matter of their source alone.
#pragma once

#include "frame/interleave.h"
#include "frame/memory.h"
#include "frame/round.h"
#include "frame/rows.h"

namespace pxli {

// A rectangle of taps, row by row. It is applied reversed: the last tap weighs the first pixel of the neighbourhood,
// and the tap at the anchor the pixel itself.
template <class K>
struct Kernel {
  PxliRoiSize size;
  PxliOffset anchor;
  const K* taps;
  float factor = 1;  // what float arithmetic multiplies the taps by

  int64_t count() const { return int64_t{size.width} * size.height; }
  // The place of the pixel itself in its neighbourhood.
  PxliOffset centre() const { return {size.width - 1 - anchor.x, size.height - 1 - anchor.y}; }
  // The tap for pixel x in row y of the neighbourhood.
  K operator()(ptrdiff_t x, ptrdiff_t y) const { return taps[count() - 1 - (y * size.width + x)]; }
};

// The order of additions decides the last bit of a float sum, so each filter has one and keeps it. An order calls
// put(x, y, together) for every pixel of a neighbourhood. Where `together` is more than 1, so many products are summed
// by themselves, and their sum is added to the total.
struct InTurn {
  static constexpr bool someTogether = false;
  template <class Put>
  void operator()(PxliRoiSize size, Put put) const {
    for (int y = 0; y < size.height; ++y) {
      for (int x = 0; x < size.width; ++x) put(x, y, 1);
    }
  }
};

// In each row, pixels 0, 2, 4 ... one by one, then 1, 3, 5 ... together. A last one without a partner comes at the end.
struct OddTogether {
  static constexpr bool someTogether = true;
  template <class Put>
  void operator()(PxliRoiSize size, Put put) const {
    const int pairs = size.width / 2;
    for (int y = 0; y < size.height; ++y) {
      for (int i = 0; i < pairs; ++i) put(2 * i, y, 1);
      for (int i = 0; i < pairs; ++i) put(2 * i + 1, y, pairs - i);
      if (size.width % 2 != 0) put(size.width - 1, y, 1);
    }
  }
};

// An arithmetic says what prepared rows hold, how a pixel of them is weighed and how the products are added.

// Products are rounded to F, their sums to T, and the whole to S.
template <class F, class Order = InTurn, class T = F, class S = T>
struct Floats {
  using Element = F;
  using Total = T;
  using Sum = S;
  using Additions = Order;

  template <class K>
  static F weight(const Kernel<K>& kernel, int x, int y) {
    return static_cast<F>(kernel(x, y)) * static_cast<F>(kernel.factor);
  }
  static Vec<F> multiply(Vec<F> x, Vec<F> weight) { return x * weight; }
  static Vec<T> add(Vec<T> x, Vec<T> y) { return x + y; }
};

// Modulo 2^16 or 2^32.
template <class I>
struct Integers {
  using Element = I;
  using Total = I;
  using Sum = I;
  using Additions = InTurn;

  template <class K>
  static I weight(const Kernel<K>& kernel, int x, int y) {
    return static_cast<I>(kernel(x, y));
  }
  static Vec<I> multiply(Vec<I> x, Vec<I> weight) { return as<I>(as<Bits<I>>(x) * as<Bits<I>>(weight)); }
  static Vec<I> add(Vec<I> x, Vec<I> y) { return as<I>(as<Bits<I>>(x) + as<Bits<I>>(y)); }
};

// Weights of 16 bits, modulo 2^32. An element is a pixel with the one below, and one multiplication weighs both.
struct IntegerPairs : Integers<int32_t> {
  struct Additions {
    static constexpr bool someTogether = false;
    template <class Put>
    void operator()(PxliRoiSize size, Put put) const {
      for (int y = 0; y < size.height; y += 2) {
        for (int x = 0; x < size.width; ++x) put(x, y, 1);
      }
    }
  };

  template <class K>
  static int32_t weight(const Kernel<K>& kernel, int x, int y) {
    const auto below = static_cast<uint32_t>(y + 1 < kernel.size.height ? kernel(x, y + 1) : 0);
    return static_cast<int32_t>((kernel(x, y) & 0xffff) | below << 16);
  }
  static Vec<int32_t> multiply(Vec<int32_t> x, Vec<int32_t> weights) {
    return as<int32_t>(_mm_madd_epi16(as<long long>(x), as<long long>(weights)));
  }
};

struct PreparePairs {
  Wide<int32_t, 4> operator()(Vec<uint8_t> x, Vec<uint8_t> y) const {
    return each(as<int32_t, Vec<int16_t>>, unpackEach(widen<uint8_t>, interleave(Wide<uint8_t, 2>{x, y})));
  }
  Wide<int32_t, 2> operator()(Vec<int16_t> x, Vec<int16_t> y) const {
    return each(as<int32_t, Vec<int16_t>>, interleave(Wide<int16_t, 2>{x, y}));
  }
};

// How many sums are computed at once. Those of products that are added together take two registers each.
template <class Arithmetic>
constexpr int sumsAtOnce =
    std::min(atOnce(Arithmetic::Additions::someTogether ? 2 : 1), 8) * lanes<typename Arithmetic::Total>;

// The taps of a kernel in the order of additions, for rows that lie `step` bytes apart.
template <class Arithmetic>
class KernelTaps {
 public:
  using E = typename Arithmetic::Element;
  using T = typename Arithmetic::Total;
  using S = typename Arithmetic::Sum;

  template <class K>
  KernelTaps(const Kernel<K>& kernel, int channels, ptrdiff_t step)
      : taps_(allocElems<Tap>(kernel.count())), end_(taps_.get()) {
    if (!taps_) return;
    typename Arithmetic::Additions()(kernel.size, [&](int x, int y, int together) {
      storeVec(end_->weight, splat(Arithmetic::weight(kernel, x, y)));
      end_->way = y * step + x * channels * static_cast<ptrdiff_t>(sizeof(E));
      end_++->together = together;
    });
  }

  // Whether there was memory for them.
  explicit operator bool() const { return taps_ != nullptr; }

  // sums[i] = the sum of the neighbourhood that begins at row[i], for n sums and those that fill the last block.
  [[gnu::noinline]] void sumRow(const E* row, S* sums, ptrdiff_t n) const {
    constexpr int L = lanes<E>, K = sumsAtOnce<Arithmetic> / L;
    using Sums = Block<T, L>[K];
    for (ptrdiff_t i = 0; i < n; i += K * L) {
      const auto product = [&](const Tap* tap, int k) {
        const auto* pixels = reinterpret_cast<const E*>(reinterpret_cast<const char*>(row + i) + tap->way);
        return to<T>(Arithmetic::multiply(loadVec(pixels + k * L), loadVec(tap->weight)));
      };
      // One product after another, so that they share a register.
      const auto addProducts = [&](Sums& sums, const Tap* tap) {
        for (int k = 0; k < K; ++k) sums[k] = each(Arithmetic::add, sums[k], product(tap, k));
      };
      Sums total = {};
      for (const Tap* tap = taps_.get(); tap != end_; ++tap) {
        if (!Arithmetic::Additions::someTogether || tap->together == 1) {
          addProducts(total, tap);
          continue;
        }
        Sums part;
        for (int k = 0; k < K; ++k) part[k] = product(tap, k);
        for (int rest = tap->together; rest > 1; --rest) addProducts(part, ++tap);
        for (int k = 0; k < K; ++k) total[k] = each(Arithmetic::add, total[k], part[k]);
      }
      for (int k = 0; k < K; ++k) store(sums + i + k * L, to<S>(total[k]));
    }
  }

 private:
  struct Tap {
    E weight[lanes<E>];  // a register of them
    ptrdiff_t way;       // in bytes, from the first pixel of the neighbourhood
    int together;
  };

  Memory<Tap> taps_;
  Tap* end_;
};

// A function that someone else owns. Loops over rows are compiled once for all the callers that differ in such
// functions.
template <class Result, class... Argument>
class Callback {
 public:
  template <class Function>
  Callback(const Function& function)
      : function_(&function), call_([](const void* f, Argument... argument) -> Result {
          return (*static_cast<const Function*>(f))(argument...);
        }) {}
  Result operator()(Argument... argument) const { return call_(function_, argument...); }

 private:
  const void* function_;
  Result (*call_)(const void*, Argument...);
};

// n elements of row y, from x on. They may be made in `room`.
template <class S>
using Source = Callback<const S*, ptrdiff_t, ptrdiff_t, ptrdiff_t, S*>;

// Takes n sums, those of row y from x on.
template <class S>
using Sink = Callback<void, ptrdiff_t, ptrdiff_t, ptrdiff_t, const S*>;

// The loops over the pieces of a region, compiled once for each arithmetic and type of pixels. Coordinates are elements
// here, not pixels.
template <class Arithmetic>
class Convolution {
 public:
  using E = typename Arithmetic::Element;
  using S = typename Arithmetic::Sum;

  template <class K>
  [[gnu::noinline]] Convolution(PxliRoiSize size, int channels, const Kernel<K>& kernel)
      : width_(int64_t{size.width} * channels),
        height_(size.height),
        around_((kernel.size.width - 1) * int64_t{channels}),
        below_(kernel.size.height - 1),
        left_(kernel.centre().x * int64_t{channels}),
        top_(kernel.centre().y),
        rows_(std::min(height_, below_ + 8)),
        stride_(std::min(width_, piece) + around_ + sumsAtOnce<Arithmetic>),
        taps_(kernel, channels, stride_ * sizeof(E)),
        prepared_(allocElems<E>((rows_ + below_) * stride_)) {
    // The last block of a row takes in what lies behind it. Whatever that is, it must be numbers.
    if (prepared_) std::fill_n(prepared_.get(), (rows_ + below_) * stride_, E{});
  }

  template <class T>
  [[gnu::noinline, gnu::noclone]] PxlResult run(Source<T> source, Sink<S> sink) const {
    const auto room = allocElems<T>(2 * stride_);
    if (!taps_ || !prepared_ || !room) return pxlErrNoMem;
    alignas(16) S sums[piece];
    for (int64_t y = 0; y < height_; y += rows_) {
      const int64_t rows = std::min(rows_, height_ - y);
      for (int64_t x = 0; x < width_; x += piece) {
        const int64_t n = std::min(piece, width_ - x);
        prepare(source, x - left_, y - top_, n + around_, rows + below_, room.get());
        for (int64_t i = 0; i < rows; ++i) {
          taps_.sumRow(prepared_.get() + i * stride_, sums, n);
          sink(x, y + i, n, sums);
        }
      }
    }
    return pxlOk;
  }

 private:
  // A piece of a row has whole pixels of every layout and whole blocks of sums. So many rows are computed together that
  // preparing those around them does not count.
  static constexpr int64_t piece = 576;

  template <class T>
  void prepare(Source<T> source, int64_t x, int64_t y, int64_t n, int64_t rows, T* room) const {
    for (int64_t i = 0; i < rows; ++i) {
      const PxliRoiSize size = {static_cast<int>(n), 1};
      const Image<E> to(prepared_.get() + i * stride_, 0);
      const Image<const T> row(source(x, y + i, n, room), 0);
      if constexpr (std::is_same_v<Arithmetic, IntegerPairs>) {
        // The last row has none below.
        const Image<const T> below(i + 1 < rows ? source(x, y + i + 1, n, room + stride_) : row.data, 0);
        mapRegion<C1>(size, to, PreparePairs(), row, below);
      } else {
        mapRegion<C1>(size, to, To<E>(), row);
      }
    }
  }

  int64_t width_, height_, around_, below_, left_, top_, rows_, stride_;
  KernelTaps<Arithmetic> taps_;
  Memory<E> prepared_;
};

// dst = op(sums of the source's neighbourhoods). finish(map) calls map(op) under the control register that op needs:
// only this last step runs under it, the sums are the caller's.
template <Layout layout, class Arithmetic, class T, class D, class K, class Finish>
PxlResult convolve(Arithmetic, PxliRoiSize size, Source<T> source, const Image<D>& dst, const Kernel<K>& kernel,
                   Finish finish) {
  using S = typename Arithmetic::Sum;
  return Convolution<Arithmetic>(size, channels(layout), kernel)
      .template run<T>(source, [&](ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, const S* sums) {
        const PxliRoiSize part = {static_cast<int>(n / channels(layout)), 1};
        finish([&](auto op) { mapRegion<layout>(part, Image(dst.row(y) + x, 0), op, Image<const S>(sums, 0)); });
      });
}

// Float sums as pixels. NaN becomes 0.
template <class D, class Rule>
struct RoundedSum {
  Rule rule;
  template <class V>
  auto operator()(const V& sum) const {
    return roundTo<D>(each([](auto v) { return select(v == v, v, decltype(v){}); }, sum), rule);
  }
};

template <class D>
auto roundSums(PxlRounding mode) {
  return [mode](auto map) { withRounding(mode, [&]<class Rule>(Rule rule) { map(RoundedSum<D, Rule>{rule}); }); };
}

template <class D>
auto roundSumsAsRegisterSays() {
  return [](auto map) { map(RoundedSum<D, AsRegisterSays>()); };
}

}  // namespace pxli
