// The loops that reduce rows of one, three or four channels to a few numbers.
#pragma once

#include "stats/orders.h"

namespace pxli {

// Masks with all bits set in the lanes of the first n elements, or in all.
template <class T>
Vec<Bits<T>> allLanes() {
  return ~Vec<Bits<T>>{};
}
template <class T>
Vec<Bits<T>> firstLanes(ptrdiff_t n) {
  static constexpr auto ones = [] {
    std::array<Bits<T>, 2 * lanes<T>> table{};
    std::fill_n(table.begin(), lanes<T>, static_cast<Bits<T>>(-1));
    return table;
  }();
  return loadVec(ones.data() + std::max<ptrdiff_t>(lanes<T> - n, 0));
}

// Feeds n elements of one or more rows to `sink`: add(k, valid, x...) takes elements into the lanes of register k,
// where `valid` marks them; the others are zero.
template <LaneOrder order, int C, class Sink, class T, class... More>
[[gnu::noinline]] void takeRow(Sink& sink, ptrdiff_t n, const T* x, const More*... more) {
  constexpr int L = lanes<T>, N = order.registers * L;
  ptrdiff_t i = 0;
  if (n >= N) {
    Sink inRegisters = sink;
    for (; i <= n - N; i += N) {
      for (int k = 0; k < order.registers; ++k) {
        inRegisters.add(k, allLanes<T>(), loadVec(x + i + k * L), loadVec(more + i + k * L)...);
      }
    }
    sink = inRegisters;
    if (i == n) return;
  }
  const auto takePart = [&](ptrdiff_t count, int k) {
    const ptrdiff_t end = i + count;
    for (; i < end; i += L, ++k) {
      sink.add(k, firstLanes<T>(end - i), loadPartVec(x + i, end - i), loadPartVec(more + i, end - i)...);
    }
    i = end;
  };
  if constexpr (order.rest[0].pixels > 0) {
    for (const auto& rest : order.rest) {
      while (rest.pixels > 0 && n - i >= rest.pixels * C) takePart(rest.pixels * C, rest.to);
    }
  }
  if (i < n) takePart(n - i, order.last);
}

// Feeds the rows of a region of one or more images to `sink` until that is final.
template <LaneOrder order, int C, class Sink, class T, class... More>
void takeRegion(Sink& sink, PxliRoiSize size, const Image<T>& src, const Image<More>&... more) {
  const auto take = [&](ptrdiff_t n, ptrdiff_t y) {
    constexpr ptrdiff_t part = 49152;  // whole blocks in every order
    for (ptrdiff_t i = 0; i < n && !sink.isFinal(); i += part) {
      takeRow<order, C>(sink, std::min(n - i, part), src.row(y) + i, (more.row(y) + i)...);
    }
  };
  if constexpr (std::is_integral_v<T>) {
    forRows(size, C, take, src, more...);
  } else {
    for (int y = 0; y < size.height; ++y) take(ptrdiff_t{size.width} * C, y);
  }
}

// Adds term(0) to term(n - 1), the terms of one row. A is a float, or a register of several that are added alike.
template <TotalOrder order, class A, class Term>
void addRow(A (&total)[order.totals], ptrdiff_t n, Term term) {
  constexpr int turn = order.totals * *std::max_element(order.partials, order.partials + order.totals);
  A partial[order.totals][8] = {};
  for (int c = 0; c < order.totals; ++c) partial[c][0] = total[c];
  ptrdiff_t i = 0;
  for (const ptrdiff_t end = n - n % order.block; i < end; i += turn) {
#pragma GCC unroll 32
    for (int k = 0; k < turn; ++k) {
      const int c = k % order.totals;
      partial[c][k / order.totals % order.partials[c]] += term(i + k);
    }
  }
  for (int c = 0; c < order.totals; ++c) {
    const A* p = partial[c];
    total[c] = ((p[0] + p[2]) + (p[4] + p[6])) + ((p[1] + p[3]) + (p[5] + p[7]));
  }
  for (int c = 0; i < n; ++i, c = c + 1 < order.totals ? c + 1 : 0) total[c] += term(i);
}

}  // namespace pxli
