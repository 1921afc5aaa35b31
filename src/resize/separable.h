// Resizing along rows and columns. Each pixel of the result is a weighted sum of source pixels: tables say of which
// ones, a reader what the source is, a writer how sums are stored:
//
//   const Taps<float> x = ..., y = ...;
//   if (!resize(x, y, 3, readRows(src), dst, writeRounded)) return pxlErrNoMem;
//
// Registers hold the same element of several source rows, so the taps of a position are whole registers, whatever the
// number of channels and the ratio. Each source row is filtered once, into a ring of rows that sums are made of. A
// part() of both tables gives the same pixels as that part of the whole result.
#pragma once

#include "frame/convert.h"
#include "frame/memory.h"
#include "frame/rows.h"

namespace pxli {

enum class Sum {
  blend,    // a + (b - a) * weight[0], of two taps
  inOrder,  // ((a * weight[0]) + b * weight[1]) + ...
  covered,  // the same along rows, without taps whose weight is 0: infinity times 0 is no number
  inPairs   // down columns, the sum of the even taps and that of the odd ones
};

// The source positions that each position of the result is made of, along one axis. W is what is calculated with.
template <class W>
struct Taps {
  Sum sum;
  int length;            // positions of the result
  int count;             // taps of each
  const int32_t* index;  // the first tap of each, never descending
  const W* weight;       // those of each position, `weights()` of them
  int begin, end;        // taps outside [begin, end) read the nearest position inside

  int weights() const { return sum == Sum::blend ? 1 : count; }
  const W* weightsOf(ptrdiff_t i) const { return weight + i * weights(); }
  int at(ptrdiff_t i, int tap) const { return std::clamp(index[i] + tap, begin, end - 1); }
  // The first tap where it was, but no further outside than makes a difference.
  int first(ptrdiff_t i) const { return std::clamp(index[i], begin - count + 1, end - 1); }
  Taps part(ptrdiff_t i, int n) const { return {sum, n, count, index + i, weightsOf(i), begin, end}; }
};

// Squares of elements mirrored at their diagonals: register i of the result has element i of each register.
template <class T, int L>
Wide<T, L> mirrorRows(const Wide<T, L>& x) {
  const auto zip = [](Vec<T> a, Vec<T> b) -> Wide<T, 2> {
    const __m128i v = as<long long>(a), w = as<long long>(b);
    if constexpr (sizeof(T) == 1) return {as<T>(_mm_unpacklo_epi8(v, w)), as<T>(_mm_unpackhi_epi8(v, w))};
    if constexpr (sizeof(T) == 2) return {as<T>(_mm_unpacklo_epi16(v, w)), as<T>(_mm_unpackhi_epi16(v, w))};
    if constexpr (sizeof(T) == 4) return {as<T>(_mm_unpacklo_epi32(v, w)), as<T>(_mm_unpackhi_epi32(v, w))};
    if constexpr (sizeof(T) == 8) return {as<T>(_mm_unpacklo_epi64(v, w)), as<T>(_mm_unpackhi_epi64(v, w))};
  };
  if constexpr (L == 2) {
    return zip(x.v[0], x.v[1]);
  } else {
    const Wide<T, 2> even = zip(x.v[0], x.v[2]), odd = zip(x.v[1], x.v[3]);
    const Wide<T, 2> low = zip(even.v[0], odd.v[0]), high = zip(even.v[1], odd.v[1]);
    return {low.v[0], low.v[1], high.v[0], high.v[1]};
  }
}

// Readers give elements i to i + n of row y, in registers that may have room for more.
template <class T>
auto readRows(const Image<const T>& src) {
  return [=](int y, ptrdiff_t i, ptrdiff_t n) { return Wide<T, 1>{loadPartVec(src.row(y) + i, n)}; };
}

// Writers store four registers of sums.

// Rounded as the control register says and saturated. What int32_t can't hold becomes the lowest value.
inline constexpr auto writeRounded = []<class T, class W>(T* to, const Wide<W, 4>& sums) {
  const auto whole = [](Vec<float> v) { return as<int32_t>(_mm_cvtps_epi32(v)); };
  if constexpr (std::is_floating_point_v<T>) {
    store(to, sums);
  } else {
    store(to, pxli::to<T>(each(whole, sums)));
  }
};

template <class W>
class Resizer {
  static constexpr int L = lanes<W>, block = 4 * L;  // rows that are filtered at once, and elements that are stored

 public:
  Resizer(const Taps<W>& x, const Taps<W>& y, int channels) : x_(x), y_(y), channels_(channels) {
    ringRows_ = y.count + L - 1;
    // Strips are of whole blocks, and so narrow that the ring stays in the nearest cache.
    const int most = std::max(4096 / L / channels / ringRows_, 1);
    strip_ = block * std::min(most, (x.length - 1) / block + 1);
    rowLength_ = ptrdiff_t{strip_} * channels / L;
    int64_t samples = 0;
    for (ptrdiff_t left = 0; left < x.length; left += strip_) {
      samples = std::max<int64_t>(samples, int64_t{x.first(lastOf(left))} - x.first(left) + x.count);
    }
    const int64_t elements = (int64_t{x.length} * channels + block - 1) / block * block;
    ring_ = allocElems<Vec<W>>(ringRows_ * rowLength_);
    samples_ = allocElems<Vec<W>>(samples * channels + 16);
    tap_ = allocElems<int32_t>(elements);
    weight_ = allocElems<Vec<W>>(elements / L * x.weights());
    needed_ = allocElems<int32_t>(std::min<int64_t>(y.end - y.begin, int64_t{y.length} * y.count) + L);
    rows_ = allocElems<const Vec<W>*>(y.count);
    rowWeights_ = allocElems<Vec<W>>(y.weights());
    if (!*this) return;
    for (ptrdiff_t i = 0; i < elements; ++i) {
      const ptrdiff_t position = std::min<ptrdiff_t>(i / channels, x.length - 1);
      tap_[i] = static_cast<int32_t>((x.first(position) - x.first(0)) * channels + i % channels);
      for (int t = 0; t < x.weights(); ++t) weight_[i / L * x.weights() + t][i % L] = x.weightsOf(position)[t];
    }
    // The source rows that results are made of, ascending.
    int rows = 0;
    for (ptrdiff_t i = 0; i < y.length; ++i) {
      for (int t = 0; t < y.count; ++t) {
        if (rows == 0 || y.at(i, t) > needed_[rows - 1]) needed_[rows++] = y.at(i, t);
      }
    }
    std::fill_n(needed_.get() + rows, L - 1, needed_[rows - 1]);  // rows are read together
  }

  // False where memory can't be had.
  explicit operator bool() const { return ring_ && samples_ && tap_ && weight_ && needed_ && rows_ && rowWeights_; }

  template <class Reader, class T, class Writer>
  void run(Reader read, const Image<T>& dst, Writer write) const {
    for (ptrdiff_t left = 0; left < x_.length; left += strip_) {
      const ptrdiff_t right = lastOf(left), start = left * channels_, n = (right + 1) * channels_ - start;
      int last = 0, filtered = 0;  // of the needed rows
      for (ptrdiff_t i = 0; i < y_.length; ++i) {
        while (needed_[last] < y_.at(i, y_.count - 1)) ++last;
        for (; filtered <= last; filtered += L) {
          readTogether(read, needed_.get() + filtered, left, right);
          if (x_.sum == Sum::blend) filterRows<Sum::blend>(left, n, filtered);
          if (x_.sum == Sum::inOrder) filterRows<Sum::inOrder>(left, n, filtered);
          if (x_.sum == Sum::covered) filterRows<Sum::covered>(left, n, filtered);
        }
        for (int t = 0; t < y_.count; ++t) rows_[t] = ringRow(last - (needed_[last] - y_.at(i, t)));
        for (int t = 0; t < y_.weights(); ++t) rowWeights_[t] = splat(y_.weightsOf(i)[t]);
        T* to = dst.row(i) + start;
        if (y_.sum == Sum::blend) combineRows<Sum::blend>(n, to, write);
        if (y_.sum == Sum::inOrder) combineRows<Sum::inOrder>(n, to, write);
        if (y_.sum == Sum::inPairs) combineRows<Sum::inPairs>(n, to, write);
      }
    }
  }

 private:
  Taps<W> x_, y_;
  int channels_, ringRows_, strip_;
  ptrdiff_t rowLength_;
  Memory<Vec<W>> ring_, samples_;
  Memory<int32_t> tap_;    // for each element of a result row its first sample, in the order of the source
  Memory<Vec<W>> weight_;  // for every L elements a register of each tap
  Memory<int32_t> needed_;
  Memory<const Vec<W>*> rows_;  // filtered, for the taps of one row of the result
  Memory<Vec<W>> rowWeights_;

  ptrdiff_t lastOf(ptrdiff_t left) const { return std::min<ptrdiff_t>(left + strip_, x_.length) - 1; }
  Vec<W>* ringRow(ptrdiff_t i) const { return ring_.get() + i % ringRows_ * rowLength_; }
  // The first channel of column i; the samples are those of the strip that begins at `left`.
  Vec<W>* sample(ptrdiff_t left, ptrdiff_t i) const { return samples_.get() + (i - x_.first(left)) * channels_; }

  // What lies outside the image repeats the pixels at its edges.
  template <class Reader>
  [[gnu::noinline, gnu::flatten]] void readTogether(Reader read, const int32_t* rows, ptrdiff_t left,
                                                    ptrdiff_t right) const {
    using Read = decltype(read(0, 0, 0));
    using T = Lane<decltype(Read().v[0])>;
    constexpr int N = sizeof(Read) / sizeof(T);
    const ptrdiff_t from = x_.at(left, 0), to = x_.at(right, x_.count - 1), n = (to - from + 1) * channels_;
    const auto copy = [=, start = from * channels_, p = sample(left, from)](ptrdiff_t i, ptrdiff_t count) {
      std::array<Read, L> blocks;
      for (int l = 0; l < L; ++l) blocks[l] = read(rows[l], start + i, count);
      Vec<W>* out = p + i;
      for (size_t k = 0; k < std::size(blocks[0].v); ++k) {
        Wide<T, L> v;
        for (int l = 0; l < L; ++l) v.v[l] = blocks[l].v[k];
        const auto samples = pxli::to<W>(mirrorRows(v));
        for (const Vec<W>& x : samples.v) *out++ = x;
      }
    };
    for (ptrdiff_t i = 0; i < n - N; i += N) copy(i, N);
    n < N ? copy(0, n) : copy(n - N, N);
    for (ptrdiff_t i = x_.first(left); i < from; ++i) std::copy_n(sample(left, from), channels_, sample(left, i));
    for (ptrdiff_t i = x_.first(right) + x_.count; --i > to;) {
      std::copy_n(sample(left, to), channels_, sample(left, i));
    }
  }

  // Along the rows: n elements from column `left` on, to L rows of the ring.
  template <Sum kind>
  [[gnu::noinline]] void filterRows(ptrdiff_t left, ptrdiff_t n, ptrdiff_t row) const {
    Vec<W>* out[L];
    for (int l = 0; l < L; ++l) out[l] = ringRow(row + l);
    const ptrdiff_t start = left * channels_, step = channels_;
    const int32_t* first = tap_.get() + start;
    const Vec<W>* samples = samples_.get() - ptrdiff_t{tap_[start]};
    const Vec<W>* weight = weight_.get() + start / L * x_.weights();
    const auto product = [](Vec<W> x, Vec<W> w) {
      return kind == Sum::covered ? as<W>(as<int32_t>(x * w) & as<int32_t>(w != 0)) : x * w;
    };
    for (ptrdiff_t i = 0; i < (n + block - 1) / block * 4; ++i, ++weight, first += L) {
      const Vec<W>* p[L];
      Wide<W, L> sum;
      for (int l = 0; l < L; ++l) {
        p[l] = samples + first[l];
        const Vec<W> w = splat((*weight)[l]);
        sum.v[l] = kind == Sum::blend ? *p[l] + (p[l][step] - *p[l]) * w : product(*p[l], w);
      }
      for (int t = 1; kind != Sum::blend && t < x_.count; ++t) {
        ++weight;
        for (int l = 0; l < L; ++l) {
          p[l] += step;
          sum.v[l] += product(*p[l], splat((*weight)[l]));
        }
      }
      const auto rows = mirrorRows(sum);
      for (int l = 0; l < L; ++l) out[l][i] = rows.v[l];
    }
  }

  // Down the columns: n elements of a row of the result.
  template <Sum kind, class T, class Writer>
  [[gnu::noinline, gnu::flatten]] void combineRows(ptrdiff_t n, T* to, Writer write) const {
    // Copies: for all the compiler knows, members change whenever results are stored.
    const Vec<W>*const *const rows = rows_.get(), *const weights = rowWeights_.get();
    const auto sums = [=, count = y_.count](ptrdiff_t i) {
      const auto term = [=](int t, int k) { return rows[t][i + k] * weights[t]; };
      Wide<W, 4> v, odd;
      for (int k = 0; k < 4; ++k) {
        const Vec<W> a = rows[0][i + k];
        v.v[k] = kind == Sum::blend ? a + (rows[1][i + k] - a) * weights[0] : term(0, k);
        if constexpr (kind == Sum::inPairs) odd.v[k] = term(1, k);
      }
      for (int t = kind == Sum::inPairs ? 2 : 1; kind != Sum::blend && t < count; ++t) {
        auto& sum = kind == Sum::inPairs && t % 2 != 0 ? odd : v;
        for (int k = 0; k < 4; ++k) sum.v[k] += term(t, k);
      }
      if constexpr (kind == Sum::inPairs) v = each([](auto a, auto b) { return a + b; }, v, odd);
      return v;
    };
    ptrdiff_t i = 0;
    for (; i <= n - block; i += block) write(to + i, sums(i / L));
    if (i == n) return;
    T last[block];
    std::memcpy(last, to + i, (n - i) * sizeof(T));
    write(last, sums(i / L));
    std::memcpy(to + i, last, (n - i) * sizeof(T));
  }
};

// False where memory can't be had; then nothing is written.
template <class W, class Reader, class T, class Writer>
bool resize(const Taps<W>& x, const Taps<W>& y, int channels, Reader read, const Image<T>& dst, Writer write) {
  const Resizer<W> resizer(x, y, channels);
  if (resizer) resizer.run(read, dst, write);
  return static_cast<bool>(resizer);
}

}  // namespace pxli
