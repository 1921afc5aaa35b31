// Reductions by whole ratios: each pixel of the result is the mean of a block of pixels.
#pragma once

#include "frame/interleave.h"
#include "frame/round.h"
#include "frame/rows.h"

namespace pxli {

// The pixels that each one of the result covers, or 0 if that is no whole number.
constexpr int wholeRatio(int src, int dst) { return src % dst == 0 ? src / dst : 0; }

// The mean of four, rounded to nearest with halves to even or, as `halvesUp`, up.
template <bool halvesUp>
struct MeanOfFour {
  template <class V>
  V operator()(V a, V b, V c, V d) const {
    using T = Lane<V>;
    const auto ab = average<T>(a, b), cd = average<T>(c, d), mean = average<T>(ab, cd);
    // Averages of odd sums are rounded up. With the lowest bits of these, the mean is (p + q + 2 r) / 4 too high.
    const auto p = a ^ b, q = c ^ d, r = ab ^ cd;
    if constexpr (halvesUp) return mean - ((p | q) & r & 1);
    return mean - (((r & (p | q | mean)) | (p & q & mean)) & 1);
  }
  Vec<int16_t> operator()(Vec<int16_t> a, Vec<int16_t> b, Vec<int16_t> c, Vec<int16_t> d) const {
    const auto raised = [](Vec<int16_t> v) { return as<uint16_t>(v) ^ 0x8000; };
    return as<int16_t>((*this)(raised(a), raised(b), raised(c), raised(d)) ^ 0x8000);
  }
  // In the order of linear interpolation.
  Vec<float> operator()(Vec<float> a, Vec<float> b, Vec<float> c, Vec<float> d) const {
    const auto middle = [](Vec<float> x, Vec<float> y) { return x + (y - x) * 0.5f; };
    return middle(middle(a, b), middle(c, d));
  }
};

// The mean of floats in the order of averages over areas, which add up rows first. Of four times -0 they make 0.
struct MeanOfRows {
  Vec<float> operator()(Vec<float> a, Vec<float> b, Vec<float> c, Vec<float> d) const {
    return ((a + c) + (b + d) + 0.0f) * 0.25f;
  }
};

// The first pixels of pairs, and the second ones.
template <int C, class T>
Wide<T, 2> splitPairs(const Wide<T, 2>& x) {
  if constexpr (C * sizeof(T) == 16) {
    return x;
  } else if constexpr (C * sizeof(T) >= 4) {
    using P = Bits<T[C]>;
    return each(as<T, Vec<P>>, deinterleave(each(as<P, Vec<T>>, x)));
  } else if constexpr (C * sizeof(T) == 2) {
    // The middle two of every four pixels change places, which makes first and second halves of twice the size.
    const auto swapped = [](Vec<T> v) {
      return as<T>(_mm_shufflehi_epi16(_mm_shufflelo_epi16(as<long long>(v), 0xd8), 0xd8));
    };
    return splitPairs<4 / sizeof(T)>(Wide<T, 2>{swapped(x.v[0]), swapped(x.v[1])});
  } else {
    const auto first = [](Vec<T> v) { return as<int16_t>(as<uint16_t>(v) & 0xff); };
    const auto second = [](Vec<T> v) { return as<int16_t>(as<uint16_t>(v) >> 8); };
    return {narrow<T>(each(first, x)), narrow<T>(each(second, x))};
  }
}

// The first three of every six elements, one after another. Elements behind them are written, too.
template <class T>
void storeHalfTriples(T* p, Vec<T> x) {
  store(p, x);
}
inline void storeHalfTriples(uint8_t* p, Vec<uint8_t> x) {
  const __m128i v = as<long long>(x);
  _mm_storeu_si32(p, v);
  _mm_storeu_si32(p + 3, _mm_srli_si128(v, 6));
  _mm_storeu_si32(p + 6, _mm_srli_si128(v, 12));
}

// A row of n elements, each the mean of those of two by two pixels.
template <int C, class Mean, class T>
[[gnu::noinline]] void halveRow(const T* above, const T* below, T* dst, ptrdiff_t n) {
  constexpr int L = lanes<T>, N = C == 3 ? (L + 3) / 6 * 3 : L;
  // Elements i to i + N. Of three-channel pixels, the means at all places are made and every second pixel is kept.
  const auto means = [=](ptrdiff_t i, auto load) {
    const auto pairs = [=](const T* row) -> Wide<T, 2> {
      if constexpr (C == 3) {
        return {load(row, 2 * i), load(row, 2 * i + 3)};
      } else {
        return splitPairs<C>(Wide<T, 2>{load(row, 2 * i), load(row, 2 * i + L)});
      }
    };
    const Wide<T, 2> a = pairs(above), b = pairs(below);
    return Mean()(a.v[0], a.v[1], b.v[0], b.v[1]);
  };
  const auto put = [](T* to, Vec<T> mean) { C == 3 ? storeHalfTriples(to, mean) : store(to, mean); };
  ptrdiff_t i = 0;
  for (; i < n - L; i += N) put(dst + i, means(i, [](const T* row, ptrdiff_t at) { return loadVec(row + at); }));
  for (; i < n; i += N) {
    T last[L];
    put(last, means(i, [n](const T* row, ptrdiff_t at) { return loadPartVec(row + at, 2 * n - at); }));
    std::memcpy(dst + i, last, std::min<ptrdiff_t>(N, n - i) * sizeof(T));
  }
}

// Means of two by two pixels, by default those of linear interpolation.
template <int C, class Mean = MeanOfFour<false>, class T>
void halve(const Image<const T>& src, const Image<T>& dst, PxliRoiSize size) {
  for (ptrdiff_t y = 0; y < size.height; ++y) {
    halveRow<C, Mean>(src.row(2 * y), src.row(2 * y + 1), dst.row(y), ptrdiff_t{size.width} * C);
  }
}

// sums[i] = src[i] + the elements below it in `rows` rows.
[[gnu::noinline]] inline void sumRows(const Image<const uint8_t>& src, int rows, uint16_t* sums, ptrdiff_t n) {
  mapBlocks<32>(n, sums, [rows, p = src.data, step = src.step](auto load) {
    const uint8_t* row = p;
    auto sum = to<uint16_t>(load(row));
    for (int t = 1; t < rows; ++t) {
      sum = each([](auto a, auto b) { return a + b; }, sum, to<uint16_t>(load(row += step)));
    }
    return sum;
  });
}

// The sums of every `columns` pixels, for n pixels of the result.
template <int C>
[[gnu::noinline]] void sumColumns(const uint16_t* src, int columns, uint16_t* sums, ptrdiff_t n) {
  // One addition does all channels. What it adds up behind them is overwritten by the next pixel, or not used.
  const auto add = [=]<int N>(std::integral_constant<int, N>, ptrdiff_t x) {
    uint64_t sum[N] = {};
    const uint16_t* p = src + x * columns * C;
    for (int t = 0; t < columns; ++t, p += C) {
      for (int k = 0; k < N; ++k) sum[k] += getElement(reinterpret_cast<const uint64_t*>(p + k * columns * C));
    }
    for (int k = 0; k < N; ++k) putElement(reinterpret_cast<uint64_t*>(sums + (x + k) * C), sum[k]);
  };
  ptrdiff_t x = 0;
  for (; x <= n - 4; x += 4) add(std::integral_constant<int, 4>(), x);
  for (; x < n; ++x) add(std::integral_constant<int, 1>(), x);
}

// Whether there are blocks, and no sum is too large.
constexpr bool canAverageBlocks(int columns, int rows) {
  return columns != 0 && rows != 0 && int64_t{columns} * rows * 255 <= UINT16_MAX;
}

// Each pixel of dst is the mean of columns x rows pixels of src, rounded as the control register says or, as
// `halvesUp`, to nearest with halves up.
template <int C, bool halvesUp = false>
void averageBlocks(const Image<const uint8_t>& src, int columns, int rows, const Image<uint8_t>& dst,
                   PxliRoiSize size) {
  if (columns == 2 && rows == 2 && (halvesUp || roundsToNearest()))
    return halve<C, MeanOfFour<halvesUp>>(src, dst, size);
  constexpr int room = 4096;  // for strips that stay in the nearest cache
  uint16_t sums[room + 4], blocks[room + 4];
  const int strip = room / (columns * C);
  // Rounded in the same steps as for ratios that are not whole.
  const auto scale = splat(1.0f / static_cast<float>(columns) * (1.0f / static_cast<float>(rows)));
  const auto mean = [scale](Vec<float> sum) {
    const Vec<float> exact = sum * scale;
    if constexpr (!halvesUp) return toInt(exact);
    // The part that is cut off is exact, while a sum with 0.5 could be rounded up to the next whole number.
    const auto whole = truncate(exact);
    return whole - (exact - Vec<float>(_mm_cvtepi32_ps(as<long long>(whole))) >= 0.5f);
  };
  for (ptrdiff_t y = 0; y < size.height; ++y) {
    for (ptrdiff_t x = 0; x < size.width; x += strip) {
      const ptrdiff_t n = std::min<ptrdiff_t>(strip, size.width - x);
      sumRows({src.row(y * rows) + x * columns * C, src.step}, rows, sums, n * columns * C);
      sumColumns<C>(sums, columns, blocks, n);
      mapBlocks<16>(n * C, dst.row(y) + x * C,
                    [&](auto load) { return to<uint8_t>(each(mean, to<float>(load(blocks)))); });
    }
  }
}

}  // namespace pxli
