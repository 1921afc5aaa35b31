// Resizing along rows and columns. Each pixel of the result is a weighted sum of source pixels: tables say of which
// ones, a reader what the source is, a writer how sums are stored:
//
//   const Taps<float, TapSum::blend> x = ..., y = ...;
//   if (!resize(x, y, 3, readRows(src), dst, writeRounded)) return pxlErrNoMem;
//
// Registers hold the same element of several source rows, so the taps of a position are whole registers, whatever the
// number of channels and the ratio. Where a pixel fills registers by itself, they hold the elements of pixels instead:
// then none has to change places. Each source row is filtered once, into a ring of rows that sums are made of. A part()
// of both tables gives the same pixels as that part of the whole result.
//
// Sums are made in the type of their weights. Filtered rows have the type of the weights down columns. Blends of bytes
// are calculated with int16_t, whose weights are in units of 2^-14, and the filtered rows in units of 2^-6.
#pragma once

#include "frame/convert.h"
#include "frame/interleave.h"
#include "frame/memory.h"
#include "frame/round.h"
#include "frame/rows.h"

namespace pxli {

enum class TapSum {
  plain,    // a + b + ..., without weights
  blend,    // a + (b - a) * weight[0], of two taps
  cubic,    // the polynomial through four taps at weight[0], the position behind the second one
  inOrder,  // ((a * weight[0]) + b * weight[1]) + ...
  covered,  // the same without taps whose weight is 0: infinity times 0 is no number
  rounded,  // the same along rows, where each product is rounded to the type of the filtered rows
  inPairs   // down columns, the sum of the even taps and that of the odd ones
};

// The source positions that each position of the result is made of, along one axis.
template <class W, TapSum kind>
struct Taps {
  using Weight = W;
  static constexpr TapSum sum = kind;

  int length;            // positions of the result
  int count;             // taps of each
  const int32_t* index;  // the first tap of each, never descending
  const W* weight;       // those of each position, `weights()` of them
  int begin, end;        // taps outside [begin, end) read the nearest position inside

  // False where there was no memory for the tables.
  explicit operator bool() const { return index && weight; }
  int weights() const { return kind == TapSum::plain ? 0 : kind == TapSum::blend || kind == TapSum::cubic ? 1 : count; }
  const W* weightsOf(ptrdiff_t i) const { return weight + i * weights(); }
  int at(ptrdiff_t i, int tap) const { return std::clamp(index[i] + tap, begin, end - 1); }
  // The first tap where it was, but no further outside than makes a difference.
  int first(ptrdiff_t i) const { return std::clamp(index[i], begin - count + 1, end - 1); }
  Taps part(ptrdiff_t i, int n) const { return {n, count, index + i, weightsOf(i), begin, end}; }
};

// Tables of one call. fill(i, weights) writes the weights of position i and gives its first tap. It is called once for
// each position, in their order: some go on from the one before.
template <class W, TapSum kind>
class TapTable {
 public:
  template <class Fill>
  TapTable(int length, int count, int srcLength, Fill fill)
      : taps_{length, count, nullptr, nullptr, 0, srcLength},
        index_(allocElems<int32_t>(length)),
        weight_(allocElems<W>(int64_t{length} * taps_.weights() + 1)) {
    taps_.index = index_.get();
    taps_.weight = weight_.get();
    if (!taps_) return;
    for (ptrdiff_t i = 0; i < length; ++i) index_[i] = fill(i, weight_.get() + i * taps_.weights());
  }
  const Taps<W, kind>& taps() const { return taps_; }

 private:
  Taps<W, kind> taps_;
  Memory<int32_t> index_;
  Memory<W> weight_;
};

// Readers give elements i to i + n of row y, in registers that may have room for more.
template <class T>
auto readRows(const Image<const T>& src) {
  return [=](int y, ptrdiff_t i, ptrdiff_t n) { return Wide<T, 1>{loadPartVec(src.row(y) + i, n)}; };
}

// Writers store 16 sums.

// As they are, where the result is of floating point, and otherwise whole numbers, which are saturated.
inline constexpr auto writeValues = []<class T>(T* to, const auto& sums) { store(to, pxli::to<T>(sums)); };

// Rounded as the control register says and saturated. What int32_t can't hold becomes the lowest value.
inline constexpr auto writeRounded = []<class T>(T* to, const auto& sums) {
  const auto whole = [](Vec<float> v) { return as<int32_t>(_mm_cvtps_epi32(v)); };
  if constexpr (std::is_floating_point_v<T>) {
    writeValues(to, sums);
  } else {
    writeValues(to, each(whole, sums));
  }
};

// Rounded to the nearest integer, halves away from zero, and saturated. The half is added to the magnitude as an F.
template <class F>
auto writeHalfAway(F half) {
  return [half]<class T>(T* to, const auto& sums) {
    if constexpr (std::is_floating_point_v<T>) {
      writeValues(to, sums);
    } else {
      const auto away = [half](Vec<F> v) {
        if constexpr (std::is_unsigned_v<T>) return v + half;
        return awayFromZero(v, half);
      };
      const auto values = each(away, pxli::to<F>(sums));
      if constexpr (std::is_same_v<F, float>) {
        writeValues(to, each(truncate, values));
      } else {
        const auto whole = [](const Wide<double, 2>& v) {
          return as<int32_t>(_mm_unpacklo_epi64(_mm_cvttpd_epi32(v.v[0]), _mm_cvttpd_epi32(v.v[1])));
        };
        writeValues(to, packEach(whole, values));
      }
    }
  };
}

// Multiplied in the type of the scale before they are written.
template <class F, class Writer>
auto writeScaled(F scale, Writer write) {
  return [=]<class T>(T* to, const auto& sums) {
    write(to, each([scale](Vec<F> v) { return v * scale; }, pxli::to<F>(sums)));
  };
}

// Leaves the fourth of four channels as it was.
template <class Writer>
auto keepAlpha(Writer write) {
  return [write]<class T>(T* to, const auto& sums) {
    static constexpr auto colours = colourMask<Bits<T>, 1>();
    T pixels[16];
    write(pixels, sums);
    for (int i = 0; i < 16; i += lanes<T>) {
      storeVec(to + i, select(loadVec(colours.table + i % 4), loadVec(pixels + i), loadVec(to + i)));
    }
  };
}

// A weight as registers hold it.
template <class W>
W factor(W weight) {
  return weight;
}
// 1 - weight beside the weight, for multiplications that add up pairs.
inline int32_t factor(int16_t weight) { return weight * 0x10000 + (1 << 14) - weight; }

// TapSum::blend of two rows or columns
template <int shift, class V>
V blend(V a, V b, V weight) {
  return a + (b - a) * weight;
}
// The result is in units 2^(shift - 14) times as large as those of a and b, halves up.
template <int shift>
Vec<int16_t> blend(Vec<int16_t> a, Vec<int16_t> b, Vec<int32_t> weights) {
  const auto sum = [weights](__m128i pairs) {
    return _mm_srai_epi32(
        _mm_add_epi32(_mm_madd_epi16(pairs, as<long long>(weights)), _mm_set1_epi32(1 << (shift - 1))), shift);
  };
  const __m128i x = as<long long>(a), y = as<long long>(b);
  return as<int16_t>(_mm_packs_epi32(sum(_mm_unpacklo_epi16(x, y)), sum(_mm_unpackhi_epi16(x, y))));
}

// TapSum::cubic, by differences
template <class V>
V cubic(V a, V b, V c, V d, V t) {
  const V linear = t + 1, square = 0.5f * t * linear, cube = (t - 1) * square * 0x1.555554p-2f;
  const V first = b - a, second = (c - b) - first, third = (d - second) + (b - 2 * c);
  return (a + linear * first) + (square * second + cube * third);
}

template <class X, class Y>
class Resizer {
  using W = typename Y::Weight;
  using FactorX = decltype(factor(typename X::Weight()));
  using FactorY = decltype(factor(W()));
  static constexpr int L = lanes<W>, block = 16;  // rows that are filtered at once, and elements that are stored

 public:
  Resizer(const X& x, const Y& y, int channels) : x_(x), y_(y), channels_(channels) {
    if (!x || !y) return;
    ringRows_ = y.count + L - 1;
    // Strips are of whole blocks, and so narrow that the ring stays in the nearest cache.
    const int most = std::max(static_cast<int>(65536 / sizeof(W)) / block / channels / ringRows_, 1);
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
    weight_ = allocElems<Block<FactorX, L>>(elements / L * x.weights() + 1);
    needed_ = allocElems<int32_t>(std::min<int64_t>(y.end - y.begin, int64_t{y.length} * y.count) + L);
    rows_ = allocElems<const Vec<W>*>(y.count);
    rowWeights_ = allocElems<Vec<FactorY>>(y.weights() + 1);
    if (!*this) return;
    for (ptrdiff_t i = 0; i < elements; ++i) {
      const ptrdiff_t position = std::min<ptrdiff_t>(i / channels, x.length - 1);
      const int firstOfStrip = x.first(position / strip_ * strip_);
      tap_[i] = static_cast<int32_t>((x.first(position) - firstOfStrip) * channels + i % channels);
      for (int t = 0; t < x.weights(); ++t) {
        constexpr int N = lanes<FactorX>;
        part(weight_[i / L * x.weights() + t], i % L / N)[i % N] = factor(x.weightsOf(position)[t]);
      }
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
  void run(Reader read, const Image<T>& dst, Writer write) {
    for (ptrdiff_t left = 0; left < x_.length; left += strip_) {
      const ptrdiff_t right = lastOf(left), start = left * channels_, n = (right + 1) * channels_ - start;
      int last = 0, filtered = 0;  // of the needed rows
      for (ptrdiff_t i = 0; i < y_.length; ++i) {
        while (needed_[last] < y_.at(i, y_.count - 1)) ++last;
        for (; filtered <= last; filtered += L) {
          const int32_t* const rows = needed_.get() + filtered;
          if (channels_ % L == 0) {
            readTogether<true>(read, rows, left, right);
            filterRows<true, std::is_floating_point_v<T>>(left, n, filtered);
          } else {
            readTogether<false>(read, rows, left, right);
            filterRows<false, std::is_floating_point_v<T>>(left, n, filtered);
          }
        }
        const W* weights = y_.weightsOf(i);
        int terms = 0;
        for (int t = 0; t < y_.count; ++t) {
          if (Y::sum == TapSum::covered && weights[t] == 0) continue;
          if (t < y_.weights()) rowWeights_[terms] = splat(factor(weights[t]));
          // Taps are neighbouring rows, so they are neighbours among the needed rows, too.
          rows_[terms++] = ringRow(last - (needed_[last] - y_.at(i, t)));
        }
        combineRows(terms, n, dst.row(i) + start, write);
      }
    }
  }

 private:
  X x_;
  Y y_;
  int channels_, ringRows_, strip_;
  ptrdiff_t rowLength_;
  Memory<Vec<W>> ring_, samples_;
  Memory<int32_t> tap_;               // for each element of a result row its first sample, among those of its strip
  Memory<Block<FactorX, L>> weight_;  // for every L elements a block of each tap
  Memory<int32_t> needed_;
  Memory<const Vec<W>*> rows_;  // filtered, for the taps of one row of the result
  Memory<Vec<FactorY>> rowWeights_;

  static FactorX lane(const Block<FactorX, L>& factors, ptrdiff_t i) {
    return part(factors, i / lanes<FactorX>)[i % lanes<FactorX>];
  }
  ptrdiff_t lastOf(ptrdiff_t left) const { return std::min<ptrdiff_t>(left + strip_, x_.length) - 1; }
  Vec<W>* ringRow(ptrdiff_t i) const { return ring_.get() + i % ringRows_ * rowLength_; }
  // The first channel of column i; the samples are those of the strip that begins at `left`.
  Vec<W>* sample(ptrdiff_t left, ptrdiff_t i) const { return samples_.get() + (i - x_.first(left)) * channels_; }

  // What lies outside the image repeats the pixels at its edges.
  template <bool ofPixels, class Reader>
  [[gnu::noinline, gnu::flatten]] void readTogether(Reader read, const int32_t* rows, ptrdiff_t left, ptrdiff_t right) {
    using Read = decltype(read(0, 0, 0));
    using T = Lane<decltype(Read().v[0])>;
    constexpr int N = sizeof(Read) / sizeof(T);
    const ptrdiff_t from = x_.at(left, 0), to = x_.at(right, x_.count - 1), n = (to - from + 1) * channels_;
    const auto copy = [=, start = from * channels_, p = sample(left, from)](ptrdiff_t i, ptrdiff_t count) {
      std::array<Read, L> blocks;
      for (int l = 0; l < L; ++l) blocks[l] = read(rows[l], start + i, count);
      Vec<W>* out = p + i;
      if constexpr (ofPixels) {
        for (int l = 0; l < L; ++l) {
          const auto samples = pxli::to<W>(blocks[l]);
          for (size_t k = 0; k < std::size(samples.v); ++k) out[k * L + l] = samples.v[k];
        }
      } else {
        for (size_t k = 0; k < std::size(blocks[0].v); ++k) {
          Wide<T, L> v;
          for (int l = 0; l < L; ++l) v.v[l] = blocks[l].v[k];
          const auto samples = pxli::to<W>(interleave(v));
          for (const Vec<W>& x : samples.v) *out++ = x;
        }
      }
    };
    for (ptrdiff_t i = 0; i < n - N; i += N) copy(i, N);
    n < N ? copy(0, n) : copy(n - N, N);
    for (ptrdiff_t i = x_.first(left); i < from; ++i) std::copy_n(sample(left, from), channels_, sample(left, i));
    for (ptrdiff_t i = x_.first(right) + x_.count; --i > to;) {
      std::copy_n(sample(left, to), channels_, sample(left, i));
    }
  }

  // Along the rows: n elements from column `left` on, to L rows of the ring. Only floats can be infinite.
  template <bool ofPixels, bool ofFloats>
  [[gnu::noinline]] void filterRows(ptrdiff_t left, ptrdiff_t n, ptrdiff_t row) {
    Vec<W>* out[L];
    for (int l = 0; l < L; ++l) out[l] = ringRow(row + l);
    const ptrdiff_t start = left * channels_, step = channels_;
    const int32_t* first = tap_.get() + start;
    const Vec<W>* const samples = samples_.get();
    const Block<FactorX, L>* weight = weight_.get() + start / L * x_.weights();
    const auto add = [](auto a, auto b) { return a + b; };
    const auto product = [](Vec<W> x, Vec<FactorX> w) {
      const auto times = [w](Vec<FactorX> v) {
        if constexpr (X::sum == TapSum::inOrder || !ofFloats) return v * w;
        return as<FactorX>(as<int32_t>(v * w) & as<int32_t>(w != 0));
      };
      const auto exact = each(times, to<FactorX>(x));
      if constexpr (X::sum == TapSum::rounded) {
        return to<W>(exact);
      } else {
        return exact;
      }
    };
    for (ptrdiff_t i = 0; i < (n + block - 1) / block * (block / L); ++i, ++weight, first += L) {
      const Vec<W>* p[L];
      for (int l = 0; l < L; ++l) p[l] = samples + (ofPixels ? first[0] + l : first[l]);
      const auto weightAt = [&weight](int l) { return splat(lane(*weight, ofPixels ? 0 : l)); };
      Wide<W, L> sums;
      if constexpr (X::sum == TapSum::blend) {
        for (int l = 0; l < L; ++l) sums.v[l] = blend<8>(*p[l], p[l][step], weightAt(l));
      } else if constexpr (X::sum == TapSum::cubic) {
        for (int l = 0; l < L; ++l) {
          sums.v[l] = cubic(*p[l], p[l][step], p[l][2 * step], p[l][3 * step], weightAt(l));
        }
      } else if constexpr (X::sum == TapSum::plain) {
        for (int l = 0; l < L; ++l) sums.v[l] = *p[l];
        for (int t = 1; t < x_.count; ++t) {
          for (int l = 0; l < L; ++l) sums.v[l] += *(p[l] += step);
        }
      } else {
        decltype(product(Vec<W>(), Vec<FactorX>())) sum[L];
        for (int l = 0; l < L; ++l) sum[l] = product(*p[l], weightAt(l));
        for (int t = 1; t < x_.count; ++t) {
          ++weight;
          for (int l = 0; l < L; ++l) {
            p[l] += step;
            sum[l] = each(add, sum[l], product(*p[l], weightAt(l)));
          }
        }
        for (int l = 0; l < L; ++l) sums.v[l] = to<W>(sum[l]);
      }
      const auto rows = ofPixels ? sums : interleave(sums);
      for (int l = 0; l < L; ++l) out[l][i] = rows.v[l];
    }
  }

  // Down the columns: n elements of a row of the result, of so many rows.
  template <class T, class Writer>
  [[gnu::noinline, gnu::flatten]] void combineRows(int count, ptrdiff_t n, T* to, Writer write) const {
    // Copies: for all the compiler knows, members change whenever results are stored.
    const Vec<W>* const* const rows = rows_.get();
    const Vec<FactorY>* const weights = rowWeights_.get();
    const auto sums = [=](ptrdiff_t i) {
      constexpr int K = block / L;
      Wide<W, K> v;
      if constexpr (Y::sum == TapSum::blend) {
        for (int k = 0; k < K; ++k) v.v[k] = blend<20>(rows[0][i + k], rows[1][i + k], weights[0]);
      } else if constexpr (Y::sum == TapSum::cubic) {
        for (int k = 0; k < K; ++k) {
          v.v[k] = cubic(rows[0][i + k], rows[1][i + k], rows[2][i + k], rows[3][i + k], weights[0]);
        }
      } else {
        const auto term = [=](int t, int k) {
          if constexpr (Y::sum == TapSum::plain) return rows[t][i + k];
          return rows[t][i + k] * weights[t];
        };
        constexpr bool inPairs = Y::sum == TapSum::inPairs;
        Wide<W, K> odd;
        for (int k = 0; k < K; ++k) {
          v.v[k] = term(0, k);
          if constexpr (inPairs) odd.v[k] = term(1, k);
        }
        for (int t = inPairs ? 2 : 1; t < count; ++t) {
          auto& sum = inPairs && t % 2 != 0 ? odd : v;
          for (int k = 0; k < K; ++k) sum.v[k] += term(t, k);
        }
        if constexpr (inPairs) v = each([](auto a, auto b) { return a + b; }, v, odd);
      }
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
template <class X, class Y, class Reader, class T, class Writer>
bool resize(const X& x, const Y& y, int channels, Reader read, const Image<T>& dst, Writer write) {
  Resizer<X, Y> resizer(x, y, channels);
  if (resizer) resizer.run(read, dst, write);
  return static_cast<bool>(resizer);
}

}  // namespace pxli
