// The bytes that a caller provides for the transforms of rows and columns. Callers may keep memory of the sizes that
// they know, so these stay what they are, whatever the transforms use; their tables always fit.
#pragma once

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>

#include "frame/work_buffer.h"
#include "transform/fourier.h"

namespace pxli {

// Counts of bytes. A zero means that no memory is needed, so the functions below add their margins
// to sizes above zero.
struct TransformSizes {
  int64_t state = 0, init = 0, work = 0;
  int64_t ownWork = 0;  // the work memory for a state that the library has allocated
};

// The flags can't be combined: exactly one of the four values passes.
constexpr PxlResult checkFlag(PxlFftFlag flag) {
  return require(flag == fftDivFwd || flag == fftDivInv || flag == fftDivBySqrt || flag == fftNoDiv, pxlErrFftFlag);
}

// The tables and the work of 2^order complex numbers from order 16 on: blocks of rows, which may be blocks of rows.
inline void addLargeOrder(int order, TransformSizes& sizes) {
  const int rows = order < 19 ? 4 : order < 22 ? 6 : 8;
  const int block = order == 16 ? 9 : order < 19 ? 10 : order < 22 ? 13 : 14;
  // The rest, order - rows, first reaches 16 at order 24, so lower orders don't recurse. The
  // innermost call assigns work, while state adds up over the levels.
  if (order - rows < 16) {
    sizes.state += (8ll << (order - rows)) + 64;
    sizes.work = 8ll << (order - rows);
  } else {
    addLargeOrder(order - rows, sizes);
  }
  sizes.state += 4ll << order;
  // The levels share their work memory, so the largest need counts. For order 24 the inner order
  // 16 needs 32768 bytes, and the block of 2^14 numbers, 131072, wins.
  sizes.work = std::max<int64_t>(sizes.work, 8ll << block);
}

// For 2^order complex or real numbers.
inline PxlResult fftSizes(bool isReal, int order, PxlFftFlag flag, TransformSizes* sizes) {
  // The limit for the kind of transform is tested after the flag: with a wrong flag, a complex
  // order 29 reports the flag, but order 31 reports the order. On an error, sizes stays untouched.
  if (PxlResult error = firstError(require(order >= 0 && order <= 30, pxlErrFftOrder), checkFlag(flag),
                                   require(order <= (isReal ? 29 : 28), pxlErrFftOrder))) {
    return error;
  }
  TransformSizes s;
  const int64_t n = 1ll << order;
  const int half = order - isReal;  // Two reals are one complex number.
  if (order < (isReal ? 5 : 6)) {
    s.state = 152;
  } else {
    if (half >= 16) {
      addLargeOrder(half, s);
      s.state += half == 16 ? (1 << 16) + 64 : (1ll << half) / 1024 + 4160;
      if (half > 16) s.work = std::max<int64_t>(s.work, 65536);
    } else if (half >= 6) {
      // For 1024 complex numbers, half is 10: state is 8192 + 64 + 1024 + 64, with 192 more below,
      // 9536 in all. Work is 8192 + 64, and init stays 0, as the order isn't above 10.
      s.state = (8ll << half) + 64 + (1ll << half) + 64;
      s.work = 8ll << half;
    }
    if (s.work > 0) s.work += 64;
    if (isReal) s.state += order < 19 ? 4 * n : n / 256 + 16384;
    s.state += 192;
    if (order > 10) s.init = n + 128;
  }
  s.ownWork = s.work;
  *sizes = s;
  return pxlOk;
}

// The factors of a length, and the sizes that follow from them.
class MixedRadixSizes {
 public:
  explicit MixedRadixSizes(int length) : n_(length) {
    int n = length;
    for (; n % 4 == 0; n /= 4) append(4);
    // At most one 2 is left after the fours. It takes the first place, and a 4 that stood there
    // moves to the end: 24 gives 4, then 2, 4.
    if (n % 2 == 0) {
      n /= 2;
      append(4);
      radix_[0] = 2;
    }
    // Trial division by odd numbers. When it ends with n < d * d, n has no smaller divisor and is
    // itself the last factor.
    for (int d = 3; n >= d * d;) {
      if (n % d == 0) {
        append(d);
        n /= d;
      } else if ((d += 2) > 50) {
        return;
      }
    }
    // A length without a factor, such as a prime, isn't factorable, nor is one whose last factor
    // is too large: 596 = 4 * 149 passes, but 106 = 2 * 53 doesn't.
    if (count_ == 0 || n > (length % 4 == 0 ? 150 : 50)) return;
    append(n);
    isFactorable_ = true;
    // A leading 2 or 4 is joined with the 4 behind it into 8 or 16. For 24, the factors 2, 4, 3
    // become 8, 3, and the swap below makes them 3, 8.
    if (radix_[1] == 4 && radix_[0] != 6) {
      radix_[0] *= 4;
      std::copy(radix_.begin() + 2, radix_.end(), radix_.begin() + 1);
      --count_;
    }
    if (radix_[0] % 2 == 0) std::swap(radix_[0], radix_[count_ - 1]);
    addTables();
  }

  bool isFactorable() const { return isFactorable_; }
  int64_t tables() const { return tables_; }
  int64_t work() const { return (n_ + scratch_) * 8 + 128; }

 private:
  int64_t n_, tables_ = 0, scratch_ = 0;
  // Places not in use have to be 0, because append and the constructor look at radix_[1] before it
  // is known to be filled.
  std::array<int, 21> radix_{};
  int count_ = 0;
  bool isFactorable_ = false;

  void append(int radix) {
    // A single 2 and the first 3 are a 6.
    if (radix == 3 && radix_[0] == 2 && radix_[1] != 4) {
      // The 3 joins the 2 in its place, so count_ stays. Behind 2, 4 it gets a place of its own,
      // as those two become an 8.
      radix_[0] = 6;
    } else {
      radix_[count_++] = radix;
    }
  }

  void addTables() {
    int known = 1;
    const auto addPrime = [&](int radix) {
      if (radix % 2 == 0 || radix <= 13) return;
      // Equal primes in a row share a table, so a repeated one adds nothing.
      if (radix != known) tables_ += alignUp(16ll * radix, 64);
      scratch_ = std::max<int64_t>(scratch_, radix);
    };
    int64_t left = n_, span = 1;
    // The last factor has no turn of its own; it is what left holds in the final one. For 24 = 3 *
    // 8 there is one turn, which adds 64 for the span and 192 for the length, 256 in all.
    for (int k = 0; k < count_ - 1; ++k) {
      const int radix = radix_[k];
      addPrime(radix);
      if (radix % 2 != 0 && radix > 13) known = radix;
      const int64_t length = left;
      left /= radix;
      if (k == count_ - 2) {
        addPrime(static_cast<int>(left));
        tables_ += alignUp(4 * span, 64);
      }
      tables_ += alignUp(8 * length, 64);
      // For 136 = 17 * 8, left is 8, so the scratch grows from 17 to 68 numbers, and work() is
      // (136 + 68) * 8 + 128 = 1760.
      if (radix > 13 && left % 4 == 0) scratch_ = std::max<int64_t>(scratch_, 4 * radix);
      span = length > 2000 ? 1 : span * radix;
    }
  }
};

// For n complex or real numbers.
inline PxlResult dftSizes(bool isReal, int n, PxlFftFlag flag, TransformSizes* sizes) {
  if (PxlResult error = firstError(require(n >= 1, pxlErrSize), checkFlag(flag))) return error;
  constexpr int64_t record = 576;
  const auto roundUp = [](int64_t size) { return alignUp(size, 64); };
  TransformSizes s;
  s.state = record;
  if (n > 16 && std::has_single_bit(static_cast<unsigned>(n))) {
    TransformSizes fft;
    if (PxlResult error = fftSizes(isReal, std::countr_zero(static_cast<unsigned>(n)), flag, &fft)) return error;
    s.state += roundUp(fft.state);
    s.init = roundUp(fft.init);
    s.work = roundUp(fft.work);
    s.ownWork = fft.ownWork;
  } else if (n > 16) {
    if (n >= 1 << 27) return pxlErrSize;
    s.init = roundUp(8ll * n);
    // A real transform of even length is sized as a complex one of half the length, with two more
    // tables.
    const bool isHalved = isReal && n % 2 == 0;
    if (isHalved) s.state += 2 * roundUp((n + 3) / 4 * 8ll);
    const int m = isHalved ? n / 2 : n;
    // The plan is made first, as the next branch asks it too. Halved lengths up to 16 need no
    // tables or work beyond what is counted above.
    if (const MixedRadixSizes plan(m); isHalved && m <= 16) {
      // nothing more
    } else if (plan.isFactorable()) {
      s.state += plan.tables();
      s.work = roundUp(plan.work());
      s.ownWork = plan.work();
    } else if (m <= 50) {
      s.state += roundUp(16ll * m);
      s.work = roundUp((isReal && !isHalved ? 4ll : 8ll) * m);
      s.ownWork = (isReal && !isHalved ? 4ll : 8ll) * m + 64;
    } else {
      if (m >= 1 << 26) return pxlErrSize;
      const int padded = convolutionLength(m);
      TransformSizes inner;
      // The padded length is sized by this same function, and its state, init and work become part
      // of the sizes here.
      if (PxlResult error = dftSizes(false, padded, fftNoDiv, &inner)) return error;
      const int64_t work = roundUp(roundUp(inner.work) + 8ll * padded + 64);
      s.state += roundUp(8ll * m) + roundUp(8ll * padded) + roundUp(inner.state);
      s.init += roundUp(2ll * m) + roundUp(inner.init) + work;
      s.work = roundUp(inner.work) + work;
      s.ownWork = inner.ownWork + 8ll * padded + 64;
    }
  }
  // Sizes of 0 stay 0: for n = 16, state is 576 + 64 = 640, and init and work are 0. ownWork gets
  // no margin here.
  for (int64_t* size : {&s.state, &s.init, &s.work}) *size += *size > 0 ? 64 : 0;
  *sizes = s;
  return pxlOk;
}

// For the cosine transform of n numbers.
inline PxlResult dctSizes(int n, TransformSizes* sizes) {
  const auto length = static_cast<unsigned>(n);
  const bool isPowerOfTwo = std::has_single_bit(length);
  // These limits also keep the orders passed to fftSizes valid, at most 27 for real and 26 for
  // complex numbers, so its results needn't be checked below.
  if (n >= 1 << (isPowerOfTwo ? 28 : 25)) return pxlErrSize;
  TransformSizes s;
  if (isPowerOfTwo && n <= 8) {
    s.state = 132;
  } else {
    if (isPowerOfTwo) {
      fftSizes(true, std::countr_zero(length), fftNoDiv, &s);
      s.state += 4ll * n;
      s.work += 4ll * n;
    } else if (n <= 45) {
      s.state = 16ll * n;
      s.work = 4ll * n;
    } else {
      const int64_t complex = n % 2 == 0 ? n / 2 : n;
      // The lowest power of two above 2 * complex - 2. For n = 100, complex is 50, and 98 has 7
      // bits, so the order is 7 and the length 128.
      const int order = std::bit_width(static_cast<uint64_t>(2 * complex - 2));
      fftSizes(false, order, fftNoDiv, &s);
      s.state += 8 * (3 * complex + (1ll << order));
      // This has to come before work grows: init must cover the work of the inner transform alone.
      s.init = std::max(s.init, s.work);
      s.work += 8ll << order;
    }
    s.state += 192;
    s.init += s.init > 0 ? 64 : 0;
    s.work += 64;
  }
  *sizes = s;
  return pxlOk;
}

}  // namespace pxli
