// Minimum and maximum as operations, and the search for them.
#pragma once

#include "stats/reduce.h"

namespace pxli {

// choose takes the better one, and y between equal zeros or where either is NaN. best and worst are finite.
struct Min {
  template <class V>
  static V choose(V x, V y) {
    return minimum(x, y);
  }
  static bool better(auto x, auto y) { return x < y; }
  template <class T>
  static constexpr T best = std::numeric_limits<T>::lowest();
  template <class T>
  static constexpr T worst = std::numeric_limits<T>::max();
  template <class T>
  static constexpr T worstOfAll = std::is_integral_v<T> ? worst<T> : std::numeric_limits<T>::infinity();
};

struct Max {
  template <class V>
  static V choose(V x, V y) {
    return maximum(x, y);
  }
  static bool better(auto x, auto y) { return x > y; }
  template <class T>
  static constexpr T best = std::numeric_limits<T>::max();
  template <class T>
  static constexpr T worst = std::numeric_limits<T>::lowest();
  template <class T>
  static constexpr T worstOfAll = std::is_integral_v<T> ? worst<T> : -std::numeric_limits<T>::infinity();
};

// SSE2 compares elements of more than 8 bits as signed ones only. inOrder turns unsigned ones into signed ones of the
// same order, and back.
template <class T>
using InOrder = typename std::conditional_t<std::is_unsigned_v<T> && (sizeof(T) > 1), std::make_signed<T>,
                                            std::type_identity<T>>::type;

template <class To, class V>
Vec<To> inOrder(V x) {
  if constexpr (std::is_same_v<To, Lane<V>>) {
    return x;
  } else {
    constexpr auto sign = Bits<To>{1} << (8 * sizeof(To) - 1);
    return as<To>(as<Bits<To>>(x) ^ static_cast<Bits<To>>(sign));
  }
}

inline bool allSame(const auto& x, const auto& y) {
  Vec<int32_t> different{};
  for (size_t k = 0; k < std::size(x.v); ++k) different |= as<int32_t>(x.v[k]) ^ as<int32_t>(y.v[k]);
  return _mm_movemask_epi8(as<long long>(different == 0)) == 0xffff;
}

// The best value that each lane has seen. Where the order of comparisons does not matter, NaN is passed over.
template <class Op, int channels, class T, bool ordered = std::is_floating_point_v<T>>
struct Extremes {
  using S = InOrder<T>;
  static constexpr LaneOrder order = ordered ? extremeOrder<channels> : LaneOrder{channels == 3 ? 6 : 4};
  T start;
  Wide<S, order.registers> lane;

  explicit Extremes(T start = Op::template worst<T>) : start(start) {
    for (auto& v : lane.v) v = inOrder<S>(splat(start));
  }
  void add(int k, Vec<Bits<T>> valid, Vec<T> x) {
    const Vec<S> next = inOrder<S>(select(valid, x, splat(start)));
    lane.v[k] = ordered ? Op::choose(lane.v[k], next) : Op::choose(next, lane.v[k]);
  }

  // Nothing better can come: every lane holds the type's extreme.
  bool isFinal() const { return std::is_integral_v<T> && allSame(lane, Extremes(Op::template best<T>).lane); }

  std::array<T, channels> values() const {
    constexpr int size = order.registers * lanes<T>;
    T x[size];
    for (int k = 0; k < order.registers; ++k) storeVec(x + k * lanes<T>, inOrder<T>(lane.v[k]));
    std::array<T, channels> result;
    if constexpr (!ordered) {
      std::copy_n(x, channels, result.begin());
      for (int i = channels; i < size; ++i) result[i % channels] = Op::choose(result[i % channels], x[i]);
    } else if constexpr (channels == 4) {
      for (int c = 0; c < 4; ++c) result[c] = Op::choose(x[c], x[c + 4]);
    } else {
      if constexpr (channels == 1) store(x, Op::choose(lane.v[0], lane.v[1]));
      for (int c = 0; c < channels; ++c) {
        const auto at = [&](int pair) { return x[extremePairs<channels>[c][pair] * channels + c]; };
        result[c] = Op::choose(Op::choose(at(0), at(1)), Op::choose(at(2), at(3)));
      }
    }
    return result;
  }
};

// Several searches in one pass.
template <class... Search>
struct Searches : Search... {
  static constexpr LaneOrder order = std::array{Search::order...}[0];

  template <class M, class V>
  void add(int k, M valid, V x) {
    (Search::add(k, valid, x), ...);
  }
  bool isFinal() const { return (... && Search::isFinal()); }
};

}  // namespace pxli
