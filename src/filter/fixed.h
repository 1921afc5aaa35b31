// Filters with a fixed kernel, most of which are the product of one that runs down the columns of a neighbourhood and
// one that runs along its rows:
//
//   filterRegion<C1, Separable<3, SmoothDown, SmoothAlong, 16>>(Image(src, srcStep), Image(dst, dstStep), roiSize);
//
// A kernel computes blocks of several rows from the source rows around them. Where these come from, and what lies
// beyond the border of an image, is a matter of the caller.
#pragma once

#include <array>
#include <bit>
#include <utility>

#include "frame/convert.h"
#include "frame/interleave.h"
#include "frame/rows.h"
#include "frame/scale.h"

namespace pxli {

// The type that holds every sum of a fixed kernel exactly, if there is one.
template <class T>
using SumOf = std::conditional_t<std::is_same_v<T, float>, float, Wider<T>>;

// Kernels of three or five pixels. Their order of additions decides the last bit of float results and must stay.

struct Box {
  template <class V>
  V operator()(V a, V b, V c) const {
    return a + b + c;
  }
};

struct SmoothDown {
  template <class V>
  V operator()(V a, V b, V c) const {
    return a + c + (b + b);
  }
  template <class V>
  V operator()(V a, V b, V c, V d, V e) const {
    return c * 6 + (b + d) * 4 + (a + e);
  }
};

struct SmoothAlong {
  template <class V>
  V operator()(V a, V b, V c) const {
    return a + (b + b) + c;
  }
  template <class V>
  V operator()(V a, V b, V c, V d, V e) const {
    return a + e + c * 6 + (b + d) * 4;
  }
};

struct ScharrSmooth {
  template <class V>
  V operator()(V a, V b, V c) const {
    return (a + c) * 3 + b * 10;
  }
};

// The first pixels minus the last ones.
struct Fall {
  template <class V>
  V operator()(V a, V, V c) const {
    return a - c;
  }
  template <class V>
  V operator()(V a, V b, V, V d, V e) const {
    return a - e + (b - d) * 2;
  }
};

struct Rise {
  template <class V>
  V operator()(V a, V b, V c) const {
    return Fall()(c, b, a);
  }
  template <class V>
  V operator()(V a, V b, V c, V d, V e) const {
    return Fall()(e, d, c, b, a);
  }
};

struct Curve {
  template <class V>
  V operator()(V a, V b, V c) const {
    return a + c - (b + b);
  }
  template <class V>
  V operator()(V a, V, V c, V, V e) const {
    return a + e - (c + c);
  }
};

// Sums and pixels

// (a + 2 b + c) / 4 of bytes. Both of its roundings go upwards.
inline Vec<uint8_t> mean(Vec<uint8_t> a, Vec<uint8_t> b, Vec<uint8_t> c) {
  return average<uint8_t>(average<uint8_t>(a, c), b);
}

// The elements of a register as sums: floats as they are, integers widened, those at even places in one register and
// those at odd places in the other.
template <class S>
using Sums = Wide<SumOf<S>, sizeof(SumOf<S>) / sizeof(S)>;

template <class S>
Sums<S> toSums(Vec<S> x) {
  using I = SumOf<S>;
  if constexpr (std::is_same_v<S, I>) {
    return {x};
  } else {
    constexpr int bits = 8 * sizeof(S);
    if constexpr (std::is_signed_v<S>) return {as<I>(x) << bits >> bits, as<I>(x) >> bits};
    using U = std::make_unsigned_t<I>;
    return {as<I>(as<U>(x) & std::numeric_limits<S>::max()), as<I>(as<U>(x) >> bits)};
  }
}

// Divides sums by the sum of a kernel's weights. Integers are rounded to the nearest, ties to even, whatever the
// rounding mode; floats are multiplied by the reciprocal. The quotients are pixels of D.
template <class D, int divisor, class V>
V divide(V x) {
  using I = Lane<V>;
  if constexpr (divisor == 1) {
    return x;
  } else if constexpr (std::is_same_v<I, float>) {
    constexpr float reciprocal = 1.0f / divisor;
    return x * reciprocal;
  } else if constexpr (std::has_single_bit(unsigned{divisor})) {
    constexpr int shift = std::countr_zero(unsigned{divisor});
    return ScaleDown{shift}(x);
  } else {
    // No odd divisor has ties. The reciprocal is rounded down, which the addition of one makes up for.
    using U = std::make_unsigned_t<I>;
    constexpr int shift = std::bit_width(unsigned{divisor}) - 1;
    constexpr auto reciprocal = static_cast<U>((uint64_t{1} << (8 * sizeof(U) + shift)) / divisor);
    constexpr int lowest = std::numeric_limits<D>::min();
    constexpr auto bias = static_cast<U>(divisor / 2 + 1 - lowest * divisor);
    return as<I>(mulHigh<U>(as<U>(x) + bias, splat(reciprocal)) >> shift) + static_cast<I>(lowest);
  }
}

template <class D, int divisor, class I, int K>
auto toPixels(const Wide<I, K>& sums) {
  const Wide<I, K> x = each(divide<D, divisor, Vec<I>>, sums);
  if constexpr (K == 1) {
    return x.v[0];
  } else {
    return to<D>(interleave(x));
  }
}

// The pixels that a rule makes of others, or of sums, and a division of the result.
template <class D, int divisor, class I, class Rule>
struct Finished {
  template <class... V>
  auto operator()(const V&... x) const {
    return to<D>(each(divide<D, divisor, Vec<I>>, each(Rule(), to<I>(x)...)));
  }
};

// Kernels
//
// apply<D, R, C>(rows, i, put) calls put(r, pixels) with a block of pixels of each of R rows. rows[r] is the first row
// of the neighbourhoods that row r has, and element i of it the first pixel of the block's first one.

template <class Rows>
using SourceElement = std::remove_cvref_t<decltype(*std::declval<Rows>()[0])>;

// The K pixels that a row adds to each neighbourhood of a block.
template <int K, int C, class S>
std::array<Sums<S>, K> neighbours(const S* row) {
  std::array<Sums<S>, K> x;
  constexpr bool shared = C == 1 && !std::is_same_v<S, float>;
  for (int k = 0; k < K; k += shared ? 2 : 1) x[k] = toSums<S>(loadVec(row + k * C));
  // The odd places of one are the even places of the next.
  if constexpr (shared) {
    for (int k = 1; k < K; k += 2) x[k] = {x[k - 1].v[1], x[k + 1].v[0]};
  }
  return x;
}

// rule(x[0], ..., x[K - 1])
template <int K, class Rule, class V>
V applyRule(Rule rule, const V* x) {
  return [&]<int... k>(std::integer_sequence<int, k...>) { return each(rule, x[k]...); }
  (std::make_integer_sequence<int, K>());
}

// One kernel along the rows, then another down the columns.
template <int K, class Down, class Along, int divisor_ = 1>
struct AlongFirst {
  static constexpr int size = K, divisor = divisor_;

  template <class D, int R, int C, class Rows, class Put>
  static void apply(const Rows& rows, ptrdiff_t i, Put put) {
    Sums<SourceElement<Rows>> x[K - 1 + R];
    for (int r = 0; r < K - 1 + R; ++r) x[r] = applyRule<K>(Along(), neighbours<K, C>(rows[r] + i).data());
    for (int r = 0; r < R; ++r) put(r, toPixels<D, divisor>(applyRule<K>(Down(), x + r)));
  }
};

// The same, but floats go down the columns first: the order of their additions is part of the results. OfColumns makes
// a sum of the pixel in the centre and what FloatsDown makes of the columns.
template <int K, class Down, class Along, int divisor = 1>
struct Separable : AlongFirst<K, Down, Along, divisor> {
  using FloatsDown = Down;
  struct OfColumns {
    template <class V, class... Column>
    V operator()(V, Column... column) const {
      return Along()(column...);
    }
  };
};

// The difference of two columns is made of the pixels themselves, quicker than of sums that are stored between.
template <class Down, class Along, int divisor>
requires std::is_same_v<Along, Fall> || std::is_same_v<Along, Rise>
struct Separable<3, Down, Along, divisor> : AlongFirst<3, Down, Along, divisor> {
  template <class D, int R, int C, class Rows, class Put>
  static void apply(const Rows& rows, ptrdiff_t i, Put put) {
    if constexpr (std::is_same_v<SourceElement<Rows>, float>) {
      Vec<float> left[R + 2], right[R + 2];
      for (int r = 0; r < R + 2; ++r) {
        left[r] = loadVec(rows[r] + i);
        right[r] = loadVec(rows[r] + i + 2 * C);
      }
      const auto down = [](const Vec<float>* x) { return Down()(x[0], x[1], x[2]); };
      for (int r = 0; r < R; ++r) put(r, divide<D, divisor>(Along()(down(left + r), Vec<float>{}, down(right + r))));
    } else {
      AlongFirst<3, Down, Along, divisor>::template apply<D, R, C>(rows, i, put);
    }
  }
};

template <class Kernel, class S>
constexpr bool goesDownFirst = false;
template <class Kernel>
requires requires { typename Kernel::FloatsDown; }
constexpr bool goesDownFirst<Kernel, float> = true;

// The walk

// Kernels with sums of columns take rows in strips: whole pixels of every layout, few enough for the first-level cache.
constexpr ptrdiff_t stripLength = 960;

template <class Kernel, Layout layout>
void filterDownFirst(std::array<const float*, Kernel::size> rows, float* dst, ptrdiff_t n) {
  constexpr int K = Kernel::size, C = channels(layout);
  float columns[stripLength + (K - 1) * C];
  const auto filterStrip = [&]<int... k>(ptrdiff_t i, std::integer_sequence<int, k...>) {
    const ptrdiff_t length = std::min(stripLength, n - i);
    mapRow(length + (K - 1) * C, columns, typename Kernel::FloatsDown(), rows::Pointer<const float>{rows[k] + i}...);
    mapRegion<layout>({static_cast<int>(length / C), 1}, Image(dst + i, 0),
                      Finished<float, Kernel::divisor, float, typename Kernel::OfColumns>(),
                      Image(rows[K / 2] + i + K / 2 * C, 0), Image<const float>(columns + k * C, 0)...);
  };
  for (ptrdiff_t i = 0; i < n; i += stripLength) filterStrip(i, std::make_integer_sequence<int, K>());
}

// The results of R rows, of n elements each.
template <class Kernel, int R, Layout layout, class S, class D>
[[gnu::noinline, gnu::flatten]] void filterRows(std::array<const S*, Kernel::size - 1 + R> rows, std::array<D*, R> dst,
                                                ptrdiff_t n) {
  constexpr int N = lanes<S>, C = channels(layout), around = (Kernel::size - 1) * C;
  if constexpr (goesDownFirst<Kernel, S>) return filterDownFirst<Kernel, layout>(rows, dst[0], n);
  if (n < N) {
    // Too short for a register: copies of the rows have room for one.
    S copies[rows.size()][N + around] = {};
    D results[R][N];
    std::array<D*, R> to;
    for (size_t k = 0; k < rows.size(); ++k) {
      std::memcpy(copies[k], rows[k], (n + around) * sizeof(S));
      rows[k] = copies[k];
    }
    for (int r = 0; r < R; ++r) {
      std::memcpy(results[r], dst[r], n * sizeof(D));
      to[r] = results[r];
    }
    filterRows<Kernel, R, layout>(rows, to, N);
    for (int r = 0; r < R; ++r) std::memcpy(dst[r], results[r], n * sizeof(D));
    return;
  }
  // The last block of a row ends with it.
  for (ptrdiff_t i = 0;; i = std::min(i + N, n - N)) {
    Kernel::template apply<D, R, C>(rows, i, [&](int r, const auto& pixels) {
      if constexpr (layout == AC4) {
        static constexpr auto colours = colourMask<Bits<D>, 1>();
        store(dst[r] + i, select(loadVec(colours.table), pixels, loadVec(dst[r] + i)));
      } else {
        store(dst[r] + i, pixels);
      }
    });
    if (i == n - N) break;
  }
}

// The neighbourhoods lie in memory around the region.
template <Layout layout, class Kernel, class S, class D>
void filterRegion(const Image<const S>& src, const Image<D>& dst, PxliRoiSize size) {
  constexpr int C = channels(layout), radius = Kernel::size / 2;
  // More rows at once share more work, but also registers.
  constexpr int R = goesDownFirst<Kernel, S> ? 1 : Kernel::size == 3 ? 4 : 8;
  for (ptrdiff_t y = 0; y < size.height; y += R) {
    // The last rows are computed with some above them once more. Where there are none, row 0 takes their place, and its
    // own result comes last.
    const ptrdiff_t top = std::min<ptrdiff_t>(y, size.height - R);
    std::array<const S*, Kernel::size - 1 + R> rows;
    std::array<D*, R> results;
    for (int k = 0; k < Kernel::size - 1 + R; ++k) {
      rows[k] = src.row(std::max<ptrdiff_t>(top + k, 0) - radius) - radius * C;
    }
    for (int r = 0; r < R; ++r) results[r] = dst.row(std::max<ptrdiff_t>(top + r, 0));
    filterRows<Kernel, R, layout>(rows, results, ptrdiff_t{size.width} * C);
  }
}

}  // namespace pxli
