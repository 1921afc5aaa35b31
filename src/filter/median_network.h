// Sorting networks: minima and maxima of whole registers that sort several values in every lane, without a branch. What
// a result does not need, the compiler leaves out.
#pragma once

#include "frame/extremes.h"

namespace pxli {

// Puts the smaller value first. No value is lost where two compare equal or one is a NaN: these stay in their places.
template <class V>
void exchange(V& x, V& y) {
  const V low = minimum(y, x);
  y = maximum(x, y);
  x = low;
}

struct Exchange {
  int first, second;
};

template <int n>
struct SortingNetwork {
  Exchange steps[n * n];
  int count = 0;
};

// Batcher's merge exchange sort of n values.
template <int n>
constexpr SortingNetwork<n> mergeExchangeSort() {
  SortingNetwork<n> network = {};
  for (int p = 1; p < n; p *= 2) {
    for (int k = p; k >= 1; k /= 2) {
      for (int j = k % p; j + k < n; j += 2 * k) {
        for (int i = j; i < std::min(j + k, n - k); ++i) {
          if (i / (2 * p) == (i + k) / (2 * p)) network.steps[network.count++] = {i, i + k};
        }
      }
    }
  }
  return network;
}

template <class V, size_t n>
void sort(V (&v)[n]) {
  static constexpr auto network = mergeExchangeSort<n>();
  [&]<int... step>(std::integer_sequence<int, step...>) {
    (exchange(v[network.steps[step].first], v[network.steps[step].second]), ...);
  }
  (std::make_integer_sequence<int, network.count>());
}

// Doubles that compare equal may still differ: 0 and -0. Which one a median is follows from this way of sorting them:
// the largest of the first values, the later of equal ones only if it is the second, changes places with the last value
// where it is larger, and so on with the values before.
template <size_t n>
void sort(Vec<double> (&v)[n]) {
  for (int last = n - 1; last > 0; --last) {
    Vec<double> largest = v[0];
    Vec<int64_t> larger[n];
    for (int i = 1; i < last; ++i) {
      larger[i] = i == 1 ? ~(v[1] < v[0]) : v[i] > largest;
      largest = select(larger[i], v[i], largest);
    }
    const Vec<double> other = v[last];
    Vec<int64_t> exchanged = largest > other;
    v[last] = select(exchanged, largest, other);
    for (int i = last - 1; i > 0; --i) {
      v[i] = select(exchanged & larger[i], other, v[i]);
      exchanged &= ~larger[i];
    }
    v[0] = select(exchanged, other, v[0]);
  }
}

// The median of three.
template <class V>
V middle(V x, V y, V z) {
  exchange(x, y);
  return maximum(x, minimum(z, y));
}

// The median of a square whose columns are sorted: ranks[r][c] is the r-th value of column c.
template <class V>
V medianOfSorted(const V (&ranks)[3][3]) {
  const auto& [low, mid, high] = ranks;
  return middle(maximum(low[2], maximum(low[0], low[1])), middle(mid[0], mid[1], mid[2]),
                minimum(high[2], minimum(high[0], high[1])));
}

template <class V>
V medianOfSorted(const V (&ranks)[5][5]) {
  V square[5][5];
  for (int r = 0; r < 5; ++r) {
    for (int c = 0; c < 5; ++c) square[r][c] = ranks[r][c];
    sort(square[r]);
  }
  // Now the median is that of the diagonal, held between the largest value before the diagonal and the smallest behind.
  const auto& [a, b, c, d, e] = square;
  V diagonal[] = {a[4], b[3], c[2], d[1], e[0]};
  sort(diagonal);
  return middle(maximum(d[0], maximum(c[1], maximum(a[3], b[2]))), diagonal[2],
                minimum(e[1], minimum(d[2], minimum(b[4], c[3]))));
}

// The middle one of an odd number of values.
template <class V, class... More>
V median(V x, More... more) {
  constexpr int n = 1 + sizeof...(more);
  V v[] = {x, more...};
  if constexpr (!std::is_same_v<V, Vec<double>>) {
    // One value, held between the two in the middle of the others.
    V others[] = {more...};
    sort(others);
    return maximum(others[n / 2 - 1], minimum(x, others[n / 2]));
  } else if constexpr (n <= 5) {
    sort(v);
    return v[n / 2];
  } else {
    static_assert(n == 9);  // a square, row by row
    V ranks[3][3];
    for (int c = 0; c < 3; ++c) {
      V column[] = {v[c], v[3 + c], v[6 + c]};
      sort(column);
      for (int r = 0; r < 3; ++r) ranks[r][c] = column[r];
    }
    return medianOfSorted(ranks);
  }
}

}  // namespace pxli
