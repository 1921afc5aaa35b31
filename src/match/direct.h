// Correlation without means of a template and a narrow image, without transforms.
//
// Sums over bytes are exact, and what follows is calculated with floats if there is enough contrast; everything else
// with doubles.
#pragma once

#include "match/match.h"

namespace pxli {

constexpr bool isNarrow(PxliRoiSize src, PxliRoiSize tpl) {
  const int results = src.width - tpl.width + 1;
  return int64_t{tpl.width} * tpl.height < 32512 &&
         (results <= 27 || (results <= 64 && (tpl.width <= 10 || src.width <= 44)));
}

// What a lane multiplies: a pair of bytes as 16-bit integers, or a double.
inline Vec<int32_t> multiply(Vec<int32_t> x, Vec<int32_t> y) {
  return as<int32_t>(_mm_madd_epi16(as<long long>(x), as<long long>(y)));
}
inline Vec<double> multiply(Vec<double> x, Vec<double> y) { return x * y; }

// The sums of the products of a template and each of up to 64 windows that lie side by side.
template <class S>
class Products {
 public:
  using Term = std::conditional_t<sizeof(S) == 1, int32_t, double>;

  template <class T>
  Products(const Image<const S>& src, ptrdiff_t width, const Image<const T>& tpl, PxliRoiSize tplSize)
      : src_(src),
        width_(width),
        size_(tplSize),
        rows_(allocElems<Term>(size_.height * (width + room))),
        tpl_(allocElems<Term>(size_.height * taps())) {
    if (!*this) return;
    std::fill_n(rows_.get(), size_.height * (width + room), Term{0});
    for (ptrdiff_t y = 0; y < size_.height; ++y) {
      for (ptrdiff_t k = 0; k < taps(); ++k) tpl_[y * taps() + k] = termAt(tpl.row(y), k * step, size_.width);
      if (y > 0) readRow(y - 1);
    }
  }
  explicit operator bool() const { return rows_ && tpl_; }

  // For the windows of row y, one row after another.
  void read(ptrdiff_t y, Term* sums) {
    constexpr int L = lanes<Term>;
    readRow(y + size_.height - 1);
    for (ptrdiff_t x = 0; x <= width_ - size_.width; x += 4 * L) {
      Vec<Term> sum[4] = {};
      for (ptrdiff_t r = 0; r < size_.height; ++r) {
        const Term *row = rowAt(y + r) + x, *tap = &tpl_[r * taps()];
        for (ptrdiff_t k = 0; k < taps(); ++k, row += step) {
          for (int i = 0; i < 4; ++i) sum[i] += multiply(loadVec(row + i * L), splat(tap[k]));
        }
      }
      for (int i = 0; i < 4; ++i) storeVec(sums + x + i * L, sum[i]);
    }
  }

 private:
  static constexpr ptrdiff_t step = sizeof(S) == 1 ? 2 : 1, room = 16;

  Image<const S> src_;
  ptrdiff_t width_;
  PxliRoiSize size_;
  Memory<Term> rows_, tpl_;  // the rows under the template, in a ring

  ptrdiff_t taps() const { return (size_.width + step - 1) / step; }
  Term* rowAt(ptrdiff_t y) const { return &rows_[y % size_.height * (width_ + room)]; }
  void readRow(ptrdiff_t y) {
    for (ptrdiff_t x = 0; x < width_; ++x) rowAt(y)[x] = termAt(src_.row(y), x, width_);
  }

  // Behind the n elements of a row there are zeros.
  template <class T>
  static Term termAt(const T* row, ptrdiff_t i, ptrdiff_t n) {
    if constexpr (step == 2) {
      const int next = i + 1 < n ? getElement(row + i + 1) : 0;
      return next * 65536 + (getElement(row + i) & 0xffff);
    } else {
      return getElement(row + i);
    }
  }
};

// A template has at least the energy `least`. That of a window without its mean is nothing below this part of it, nor
// where it can be a matter of rounding.
template <class S, class D>
PxlResult correlateDirectly(const Image<const S>& src, PxliRoiSize srcSize, const Image<const S>& tpl,
                            PxliRoiSize tplSize, const Image<D>& dst, int scaleFactor, double least) {
  constexpr bool isExact = sizeof(S) == 1;
  const PxliRoiSize size = resultsOf(algShapeValid, srcSize, tplSize);
  const int area = tplSize.width * tplSize.height;
  const auto numbers = allocElems<double>(area);
  WindowSums<double> windows(tplSize, size.width);
  if (!numbers || !windows) return pxlErrNoMem;
  const auto [tplMean, tplEnergy] = readTemplate(Channel<double>(tpl, 1, tplSize), tplSize, true, numbers.get());
  const double norm = std::sqrt(std::max(least, tplEnergy)), level = isExact ? 0 : least * norm * norm;

  // Bytes are multiplied as they are; what the mean adds is taken off the sums.
  const double mean = isExact ? tplMean : 0;
  auto products = [&] {
    if constexpr (isExact) {
      return Products<S>(src, srcSize.width, tpl, tplSize);
    } else {
      const Image<const double> centred(numbers.get(), tplSize.width * static_cast<ptrdiff_t>(sizeof(double)));
      return Products<S>(src, srcSize.width, centred, tplSize);
    }
  }();
  if (!products) return pxlErrNoMem;

  const double scale = std::ldexp(1.0, std::clamp(scaleFactor, -60, 60));
  const auto resultFor = [=]<class F>(F product, F sum, F energy) {
    const F centred = product - static_cast<F>(mean) * sum, tplNorm = static_cast<F>(norm);
    if constexpr (sizeof(D) == 1) {
      // Unlike everywhere else, halves are rounded up.
      const F quotient = centred / (tplNorm * static_cast<F>(scale) * std::sqrt(energy));
      return static_cast<D>(std::clamp(quotient, F{0}, F{255}) + 0.5);
    } else {
      return static_cast<D>(centred / (std::sqrt(energy) * tplNorm));
    }
  };
  // With less contrast, floats keep too few digits of what differs from the mean.
  constexpr double leastContrast = 0x1p-16;
  const bool canUseFloats = isExact && tplEnergy > leastContrast * area * tplMean * tplMean;
  const float reciprocal = 1 / static_cast<float>(area);

  const Channel<double> source(src, 1, srcSize);
  for (ptrdiff_t y = 0; y < size.height; ++y) {
    typename Products<S>::Term product[64];
    products.read(y, product);
    windows.read(source, 0, y, size.width, y == 0, [&](ptrdiff_t, ptrdiff_t n, const double* sums) {
      for (ptrdiff_t x = 0; x < n; ++x) {
        const double sum = sums[2 * x], squares = sums[2 * x + 1];
        D result = 0;
        if (canUseFloats && area * squares - sum * sum > leastContrast * sum * sum) {
          const float s = static_cast<float>(sum);
          result = resultFor(static_cast<float>(product[x]), s, static_cast<float>(squares) - reciprocal * s * s);
        } else if (const double energy = squares - sum * sum / area; !(energy <= std::max(level, 0x1p-44 * squares))) {
          result = resultFor(static_cast<double>(product[x]), sum, energy);
        }
        putElement(dst.row(y) + x, result);
      }
    });
  }
  return pxlOk;
}

}  // namespace pxli
