// Sums over a window that slides over an image, in a time that does not depend on its size.
//
// The sum of every column under the window is carried from row to row, and the sum of the window slides along these
// column sums. Integer sums are exact. Float sums are rounded at each step, so the order of the additions is part of
// every result that is made of them.
#pragma once

#include <functional>
#include <numeric>

#include "frame/convert.h"
#include "frame/rows.h"

namespace pxli {

// sums[i] += x[i] for each whole group of so many pixels. x and n are left with the pixels behind them.
template <int pixels, int C, class Sum, class T>
void addGroups(const T*& x, ptrdiff_t& n, Sum* sums) {
  for (; n >= pixels; n -= pixels, x += pixels * C) {
    for (int i = 0; i < pixels * C; ++i) sums[i] += getElement(x + i);
  }
}

// Orders of additions. Each gives the sums of n pixels for each of their C channels.

template <int C, class Sum, class T>
std::array<Sum, C> addInTurn(const T* x, ptrdiff_t n) {
  Sum sums[C] = {};
  addGroups<1, C>(x, n, sums);
  return std::to_array(sums);
}

// The even pixels and the odd ones, each by themselves, and then a last one without a partner.
template <int C, class Sum, class T>
std::array<Sum, C> addInPairs(const T* x, ptrdiff_t n) {
  Sum pair[2 * C] = {}, sums[C];
  addGroups<2, C>(x, n, pair);
  for (int c = 0; c < C; ++c) sums[c] = pair[c] + pair[C + c];
  addGroups<1, C>(x, n, sums);
  return std::to_array(sums);
}

// From 16 pixels on in sixteen sums, the rest in four, what is left one by one.
template <int C, class Sum, class T>
std::array<Sum, C> addInBlocks(const T* x, ptrdiff_t n) {
  Sum sums[C] = {}, part[16 * C] = {};
  const auto fold = [&] {
    for (int c = 0; c < C; ++c) sums[c] = (part[c] + part[2 * C + c]) + (part[C + c] + part[3 * C + c]);
  };
  if (n >= 16) {
    addGroups<16, C>(x, n, part);
    for (int i = 0; i < 4 * C; ++i) part[i] = (part[i] + part[4 * C + i]) + (part[8 * C + i] + part[12 * C + i]);
    fold();
    if (n >= 4) {
      std::fill(std::copy_n(sums, C, part), part + 4 * C, Sum{0});
      addGroups<4, C>(x, n, part);
      fold();
    }
  }
  addGroups<1, C>(x, n, sums);
  return std::to_array(sums);
}

// x[i] = the sum of the elements up to x[i].
template <class V>
V runningSums(V x) {
  using T = Lane<V>;
  static_assert(sizeof(T) == 2 || sizeof(T) == 4);
  if constexpr (sizeof(T) == 2) x += as<T>(_mm_slli_si128(as<long long>(x), 2));
  x += as<T>(_mm_slli_si128(as<long long>(x), 4));
  return x + as<T>(_mm_slli_si128(as<long long>(x), 8));
}

// The sums of the columns under a window, C for each pixel of a row: those of the region and those that the window
// reaches on its sides. `left` and `right` of them lie beyond the rows that enter and leave. Each begins at `start`.
// `addFirst` gives the first window of a row.
template <int C, class Sum, auto addFirst = addInBlocks<C, Sum, Sum>>
class ColumnSums {
 public:
  ColumnSums(PxliRoiSize size, PxliRoiSize mask, Sum* room, Sum start = 0, ptrdiff_t left = 0, ptrdiff_t right = 0)
      : width(size.width),
        mask(mask.width),
        sums(room),
        first_(room + left * C),
        last_(room + (width + mask.width - 1 - right) * C),
        left_(left),
        right_(right) {
    std::fill_n(room, (width + mask.width - 1) * C, start);
  }

  template <class T>
  void enter(const T* row) {
    const auto add = [](const auto& sums, const auto& x) { return each(std::plus(), sums, to<Sum>(x)); };
    mapRow(last_ - first_, first_, add, rows::Pointer<const Sum>{first_}, rows::Pointer<const T>{row});
  }

  // The window moves down by a row.
  template <class T>
  void move(const T* entering, const T* leaving) {
    const auto add = [](const auto& sums, const auto& x, const auto& y) {
      return each([](auto sum, auto in, auto out) { return sum + (in - out); }, sums, to<Sum>(x), to<Sum>(y));
    };
    mapRow(last_ - first_, first_, add, rows::Pointer<const Sum>{first_}, rows::Pointer<const T>{entering},
           rows::Pointer<const T>{leaving});
  }

  // The columns beyond the rows get the sums of the first and last one in them, or others.
  void repeatEdges() { fillEdges(first_, last_ - C); }
  void fillEdges(const Sum* left, const Sum* right) {
    const auto fill = [](Sum* to, ptrdiff_t n, const Sum* pixel) {
      for (; n > 0; --n) to = std::copy_n(pixel, C, to);
    };
    fill(sums, left_, left);
    fill(last_, right_, right);
  }

  const ptrdiff_t width, mask;
  Sum* const sums;

 private:
  Sum *first_, *last_;
  ptrdiff_t left_, right_;
};

// Fills sums[C] to sums[n * C - 1] from the pixel before them, for windows of `mask` columns.
template <int C, class Sum, class T>
void slide(const T* columns, ptrdiff_t mask, ptrdiff_t n, Sum* sums) {
  const T *leaving = columns, *entering = columns + mask * C;
  const ptrdiff_t end = (n - 1) * C;
  ptrdiff_t i = 0;
  // What enters less what leaves, for a register of sums.
  const auto change = [=](auto i) {
    const auto at = [](const T* p) {
      if constexpr (std::is_same_v<T, Sum>) {
        return loadVec(p);
      } else if constexpr (sizeof(T) == 1) {
        return widen<int16_t>(widen<T>(loadVec(p)).v[0]).v[0];
      } else {
        return widen<T>(loadVec(p)).v[0];
      }
    };
    return at(entering + i) - at(leaving + i);
  };
  if constexpr (C == 1 && std::is_same_v<Sum, int32_t>) {
    Vec<Sum> before = splat(sums[0]);
    for (; i <= end - lanes<T>; i += 4) {
      const Vec<Sum> changes = runningSums(change(i));
      storeVec(sums + i + 1, before + changes);
      before += as<int32_t>(_mm_shuffle_epi32(as<long long>(changes), 0xff));
    }
  } else if constexpr (C > 1 && C <= lanes<Sum>) {
    // A pixel in a register. That of three channels is followed by an element of the next one.
    Vec<Sum> pixel = loadVec(sums);
    for (; i <= end - lanes<T>; i += C) {
      pixel += to<Sum>(change(i));
      storeVec(sums + i + C, pixel);
    }
  }
  // Channel by channel, so that the sum stays in a register.
  for (const ptrdiff_t rest = i; i < rest + C; ++i) {
    Sum sum = sums[i];
    for (ptrdiff_t k = i; k < end; k += C) sums[k + C] = sum += getElement(entering + k) - getElement(leaving + k);
  }
}

// Calls use(x, n, sums) with the sums of the windows at x to x + n - 1, for runs of pixels that make up a row.
template <int C, class Sum, class T, class First, class Use>
void forWindowSums(const T* columns, ptrdiff_t mask, ptrdiff_t width, First first, Use use) {
  constexpr ptrdiff_t run = 2048 / C;
  Sum sums[(run + 1) * C + 4];
  std::fill_n(sums, 4, Sum{0});  // may be read as one register
  const std::array<Sum, C> start = first(columns, mask);
  std::copy_n(start.begin(), C, sums);
  for (ptrdiff_t x = 0;; x += run) {
    const ptrdiff_t n = std::min(run, width - x);
    const bool isLast = x + n == width;
    slide<C>(columns + x * C, mask, isLast ? n : n + 1, sums);
    use(x, n, static_cast<const Sum*>(sums));
    if (isLast) return;
    std::copy_n(sums + n * C, C, sums);
  }
}

}  // namespace pxli
