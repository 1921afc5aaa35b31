// The search for the smallest and the largest value of each channel.
#pragma once

#include "frame/extremes.h"
#include "stats/reduce.h"

namespace pxli {

inline bool allSame(const auto& x, const auto& y) {
  Vec<int32_t> different{};
  for (size_t k = 0; k < std::size(x.v); ++k) different |= as<int32_t>(x.v[k]) ^ as<int32_t>(y.v[k]);
  return _mm_movemask_epi8(as<long long>(different == 0)) == 0xffff;
}

// The best value that each lane has seen. Where the order of comparisons does not matter, NaN is passed over. Several
// searches in one pass share the registers.
template <class Op, int C, class T, int searches = 1, bool ordered = std::is_floating_point_v<T>>
struct Extremes {
  using S = InOrder<T>;
  static constexpr LaneOrder order = ordered ? extremeOrder<C> : LaneOrder{std::min(atOnce(searches), 6)};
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

  std::array<T, C> values() const {
    constexpr int size = order.registers * lanes<T>;
    T x[size];
    for (int k = 0; k < order.registers; ++k) storeVec(x + k * lanes<T>, inOrder<T>(lane.v[k]));
    std::array<T, C> result;
    if constexpr (!ordered) {
      std::copy_n(x, C, result.begin());
      for (int i = C; i < size; ++i) result[i % C] = Op::choose(result[i % C], x[i]);
    } else if constexpr (C == 4) {
      for (int c = 0; c < 4; ++c) result[c] = Op::choose(x[c], x[c + 4]);
    } else {
      if constexpr (C == 1) store(x, Op::choose(lane.v[0], lane.v[1]));
      for (int c = 0; c < C; ++c) {
        const auto at = [&](int pair) { return x[extremePairs<C>[c][pair] * C + c]; };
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
