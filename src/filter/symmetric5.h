// Filters with a kernel of 5 x 5 pixels that is symmetric in both directions, but no product. Rows 0 and 4 have the
// outer weights, 1 and 3 the inner ones, 2 the central ones; so do columns.
#pragma once

#include "filter/fixed.h"

namespace pxli {

// weigh(a, b, c) gives the sums of a row or column by its three kinds of weights, where a, b and c are the sums of its
// pixels two, one and none away.

struct LaplaceWeights {
  static constexpr int divisor = 1;

  template <class V>
  static std::array<V, 3> weigh(V a, V b, V c) {
    return {V{} - a - b * 3 - c * 4, (V{} - a) * 3 + c * 3 * 2, (V{} - a) * 4 + b * 3 * 2 + (c * 8 + c * 3 * 4)};
  }
};

struct GaussWeights {
  static constexpr int divisor = 571;
  // How much less than the mean of the 3 x 3 pixels in the centre the result for bytes can be: the pixels around them
  // weigh 112, which makes 50, and the roundings add up to 2.
  static constexpr int belowMean = 255 * 112 / divisor + 2;

  template <class V>
  static std::array<V, 3> weigh(V a, V b, V c) {
    if constexpr (std::is_same_v<V, Vec<float>>) {
      return {a * 2 + b * 7 + c * 12, a * 7 + b * 31 + c * 52, a * 12 + b * 52 + c * 127};
    } else {
      // The same without multiplications.
      const V ab = a + b, bc = b + c, c2 = c + c;
      const V half = a + (bc << 2) + c2, outer = half + half - b;
      return {outer, ((outer + bc) << 2) - ab, ((outer + outer - ab + (c2 << 2)) << 2) - c};
    }
  }
};

template <class Weights>
struct SymmetricKernel5 {
  static constexpr int size = 5;

  template <class D, int R, int C, class Rows, class Put>
  static void apply(const Rows& rows, ptrdiff_t i, Put put) {
    using V = Sums<SourceElement<Rows>>;
    // Sums that lack the last one to four rows. The loop is unrolled, so that the first and last rows do only what is
    // needed of them.
    V begun[4] = {};
#pragma GCC unroll 12
    for (int r = 0; r < R + 4; ++r) {
      const auto taps = neighbours<5, C>(rows[r] + i);
      V sums;
      for (int h = 0; h < static_cast<int>(sizeof(V) / 16); ++h) {
        const auto tap = [&](int k) { return taps[k].v[h]; };
        const auto [outer, inner, central] = Weights::weigh(tap(0) + tap(4), tap(1) + tap(3), tap(2));
        // Adding 0 turns a sum of -0 into +0.
        sums.v[h] = begun[0].v[h] + outer + decltype(tap(0)){};
        begun[0].v[h] = begun[1].v[h] + inner;
        begun[1].v[h] = begun[2].v[h] + central;
        begun[2].v[h] = begun[3].v[h] + inner;
        begun[3].v[h] = outer;
      }
      if (r >= 4) put(r - 4, toPixels<D, Weights::divisor>(sums));
    }
  }
};

// Bytes go down the columns first, a row at a time. Sums are modulo 65536.

// Makes a result of the sums by the outer, the inner and the central weights two, one and no column away, and of the
// means of the three pixels in the middle of the columns.
template <class D, class Weights>
struct AlongSums {
  template <class V, class... M>
  auto operator()(V outer1, V outer2, V inner1, V inner2, V central, M... means) const {
    const auto add = [](auto a, auto b, auto c, auto d, auto e) { return a + b + (c + d) + e; };
    const auto sums = each(add, outer1, outer2, inner1, inner2, central);
    if constexpr (Weights::divisor == 1) {
      return to<D>(each(as<int16_t, Vec<uint16_t>>, sums));
    } else {
      // Sums need 18 bits. An estimate is close enough for the lower 16 bits to tell what it lacks.
      constexpr int below = Weights::belowMean, divisor = Weights::divisor;
      const Vec<uint8_t> estimate = mean(means...);
      const auto difference = [](Vec<uint16_t> sum, Vec<int16_t> estimate) {
        const auto rest = sum - as<uint16_t>(estimate) * uint16_t{divisor} + uint16_t{below * divisor + divisor / 2};
        return as<int16_t>(mulHigh<uint16_t>(rest, splat<uint16_t>(65536 * 512 / divisor + 1)) >> 9);
      };
      return narrow<uint8_t>(each(difference, sums, widen<uint8_t>(estimate))) + estimate - below;
    }
  }
};

template <class Weights, Layout layout, class S, class D>
void filterBytes(std::array<const S*, 5> rows, D* dst, ptrdiff_t n) {
  constexpr ptrdiff_t C = channels(layout);
  constexpr ptrdiff_t room = stripLength + 4 * C + 16;
  uint16_t outer[room], inner[room], central[room];
  uint8_t means[room];
  for (ptrdiff_t x = 0; x < n; x += stripLength) {
    const ptrdiff_t length = std::min(stripLength, n - x), around = length + 4 * C;
    for (ptrdiff_t i = 0; i < around; i += 16) {
      Vec<S> pixels[5];
      Wide<int16_t, 2> wide[5];
      for (int r = 0; r < 5; ++r) {
        const S* p = rows[r] + x + i;
        pixels[r] = around - i < 16 ? loadPart<16>(p, around - i) : load<16>(p);
        wide[r] = widen<S>(pixels[r]);
      }
      if constexpr (Weights::divisor > 1) store(means + i, mean(pixels[1], pixels[2], pixels[3]));
      for (int h = 0; h < 2; ++h) {
        const auto row = [&](int r) { return as<uint16_t>(wide[r].v[h]); };
        const auto [two, one, none] = Weights::weigh(row(0) + row(4), row(1) + row(3), row(2));
        store(outer + i + 8 * h, two);
        store(inner + i + 8 * h, one);
        store(central + i + 8 * h, none);
      }
    }
    const auto finish = [&](auto... mean) {
      const auto at = [&](const uint16_t* sums, int k) { return Image(sums + k * C, 0); };
      mapRegion<layout>({static_cast<int>(length / C), 1}, Image(dst + x, 0), AlongSums<D, Weights>(), at(outer, 0),
                        at(outer, 4), at(inner, 1), at(inner, 3), at(central, 2), mean...);
    };
    if constexpr (Weights::divisor == 1) {
      finish();
    } else {
      const auto at = [&](int k) { return Image<const uint8_t>(means + k * C, 0); };
      finish(at(1), at(2), at(3));
    }
  }
}

template <class Weights>
struct Symmetric5 {
  template <Layout layout, class S, class D>
  static PxlResult filter(const Image<const S>& src, const Image<D>& dst, PxliRoiSize size) {
    if constexpr (sizeof(S) > 1) {
      filterRegion<layout, SymmetricKernel5<Weights>>(src, dst, size);
    } else {
      constexpr int C = channels(layout);
      for (ptrdiff_t y = 0; y < size.height; ++y) {
        std::array<const S*, 5> rows;
        for (int r = 0; r < 5; ++r) rows[r] = src.row(y + r - 2) - 2 * C;
        filterBytes<Weights, layout>(rows, dst.row(y), ptrdiff_t{size.width} * C);
      }
    }
    return pxlOk;
  }
};

}  // namespace pxli
