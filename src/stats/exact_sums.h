// Exact sums over regions of integers, of any size.
#pragma once

#include "stats/reduce.h"

namespace pxli {

// How many registers of whole pixels are added up at once, each for so many sums.
template <int C>
constexpr int addedAtOnce(int sums) {
  return C == 3 ? 3 : atOnce(3 * sums);
}

// Sums in every lane of R registers. An element is one half of a word twice as wide; the sums of whole words and of
// their upper halves give those of both halves, as long as there are no more than `room` of them. Signed elements are
// raised to unsigned ones.
template <class T, int R>
struct LaneSums {
  using U = Bits<T>;
  using Word = std::make_unsigned_t<Wider<T>>;
  static constexpr int registers = R, bits = 8 * sizeof(T), words = R * lanes<Word>;
  static constexpr ptrdiff_t room = 1 << std::min(bits, 24);
  static constexpr U raised = std::is_signed_v<T> ? U{1} << (bits - 1) : 0;

  struct Totals {
    uint64_t lower[words], upper[words];
    uint64_t operator[](size_t i) const { return i % 2 ? upper[i / 2] : lower[i / 2]; }
    static constexpr size_t size() { return 2 * words; }
  };

  Wide<Word, R> all{}, upper{};

  void add(int k, Vec<U> valid, Vec<T> x) {
    const auto word = as<Word>(raised == 0 ? as<U>(x) : (as<U>(x) ^ raised) & valid);
    all.v[k] += word;
    upper.v[k] += word >> bits;
  }
  void addTo(Totals& totals) const {
    Word a[words], u[words];
    store(a, all);
    store(u, upper);
    for (int i = 0; i < words; ++i) totals.lower[i] += static_cast<Word>(a[i] - (u[i] << bits));
    for (int i = 0; i < words; ++i) totals.upper[i] += u[i];
  }
};

// Sums of the elements of one channel, where one instruction adds neighbours; for bytes also sums of absolute
// differences.
template <class T, int R>
struct NeighbourSums {
  using Word = std::conditional_t<std::is_same_v<T, uint8_t>, int64_t, int32_t>;
  using Totals = std::array<uint64_t, 1>;
  static constexpr int registers = R, raised = 0;
  static constexpr ptrdiff_t room = 1 << 15;

  Wide<Word, R> sums{};

  void add(int k, Vec<uint8_t>, Vec<uint8_t> x, Vec<uint8_t> y = Vec<uint8_t>{}) {
    sums.v[k] += as<Word>(_mm_sad_epu8(as<long long>(x), as<long long>(y)));
  }
  void add(int k, Vec<uint16_t>, Vec<int16_t> x) {
    sums.v[k] += as<Word>(_mm_madd_epi16(as<long long>(x), _mm_set1_epi16(1)));
  }
  void addTo(Totals& totals) const {
    for (const auto& v : sums.v) {
      for (int i = 0; i < lanes<Word>; ++i) totals[0] += v[i];
    }
  }
};

// Sums of the products of 8-bit or 16-bit elements. Of each block, two registers of products go to one of sums.
template <class T, int R>
struct ProductSums : LaneSums<std::conditional_t<std::is_signed_v<T>, Wider<T>, Bits<Wider<T>>>, R> {
  using Product = std::conditional_t<std::is_signed_v<T>, Wider<T>, Bits<Wider<T>>>;
  static constexpr ptrdiff_t room = LaneSums<Product, R>::room / 2;

  void add(int k, Vec<Bits<T>> valid, Vec<T> x, Vec<T> y) {
    using Mask = std::make_signed_t<T>;
    const auto product = products<T>(x, y);
    const auto mask = widen<Mask>(as<Mask>(valid));
    for (int half = 0; half < 2; ++half) {
      LaneSums<Product, R>::add((2 * k + half) % R, as<Bits<Product>>(mask.v[half]), product.v[half]);
    }
  }
};

// Sums of the products of bytes of one channel, of which one instruction adds neighbours.
template <int R>
struct NeighbourProductSums {
  using Totals = std::array<uint64_t, 1>;
  static constexpr int registers = R, raised = 0;
  static constexpr ptrdiff_t room = 1 << 14;

  Wide<uint32_t, R> sums{};

  void add(int k, Vec<uint8_t>, Vec<uint8_t> x, Vec<uint8_t> y) {
    const auto products = [](Vec<uint16_t> a, Vec<uint16_t> b) {
      return as<uint32_t>(_mm_madd_epi16(as<long long>(a), as<long long>(b)));
    };
    const auto a = as<uint16_t>(x), b = as<uint16_t>(y);
    sums.v[k] += products(a & 0xff, b & 0xff) + products(a >> 8, b >> 8);
  }
  void addTo(Totals& totals) const {
    for (const auto& v : sums.v) {
      for (int i = 0; i < 4; ++i) totals[0] += v[i];
    }
  }
};

template <int C, class T, int R>
using SumsOfProducts =
    std::conditional_t<C == 1 && std::is_same_v<T, uint8_t>, NeighbourProductSums<R>, ProductSums<T, R>>;

template <class T>
Vec<Bits<T>> absDifference(Vec<T> x, Vec<T> y) {
  if constexpr (std::is_signed_v<T>) return as<Bits<T>>(maximum(x, y)) - as<Bits<T>>(minimum(x, y));
  return as<Bits<T>>(subSaturated<T>(x, y) | subSaturated<T>(y, x));
}

// What `empty`, sums like those above, takes from the rows of one or more images.
template <int C, class Sums, class T, class... More>
typename Sums::Totals totalsOfRegion(PxliRoiSize size, const Sums& empty, const Image<T>& src,
                                     const Image<More>&... more) {
  constexpr LaneOrder order{Sums::registers};
  constexpr ptrdiff_t block = order.registers * lanes<Real<T>>;
  typename Sums::Totals totals{};
  Sums sums = empty;
  ptrdiff_t room = Sums::room;
  const auto takeAll = [&](ptrdiff_t n, ptrdiff_t y) {
    for (ptrdiff_t i = 0, part; i < n; i += part) {
      if (room == 0) {
        sums.addTo(totals);
        sums = empty;
        room = Sums::room;
      }
      part = std::min(n - i, room * block);
      takeRow<order, C>(sums, part, src.row(y) + i, (more.row(y) + i)...);
      room -= (part + block - 1) / block;
    }
  };
  forRows(size, C, takeAll, src, more...);
  sums.addTo(totals);
  return totals;
}

template <int C>
std::array<uint64_t, C> sumOfChannels(const auto& totals) {
  std::array<uint64_t, C> sum{};
  for (size_t i = 0; i < totals.size(); ++i) sum[i % C] += totals[i];
  return sum;
}

// The sum of each channel.
template <int C, class Sums, class... T>
std::array<int64_t, C> sumRegion(PxliRoiSize size, const Sums& empty, const Image<T>&... src) {
  const auto sum = sumOfChannels<C>(totalsOfRegion<C>(size, empty, src...));
  const uint64_t raised = uint64_t{Sums::raised} * size.width * size.height;
  std::array<int64_t, C> exact;
  for (int c = 0; c < C; ++c) exact[c] = static_cast<int64_t>(sum[c] - raised);
  return exact;
}

}  // namespace pxli
