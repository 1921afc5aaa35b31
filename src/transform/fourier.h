// Fourier transforms of any length and of images of any size. Several transforms run at once, one in each lane of the
// registers, so nothing is shuffled inside of them:
//
//   const OwnFourier<float> row(width), column(height);
//   transformReal(Image(src, srcStep), Image(dst, dstStep), row, column, 1.0f);  // forward, to the packed spectrum
//
// A plan is a list of factors; one pass over the numbers serves each of them. Prime factors above 149 are left to a
// convolution. Backward transforms are forward ones of numbers whose real and imaginary parts are swapped.
#pragma once

#include <complex>

#include "frame/interleave.h"
#include "frame/memory.h"
#include "frame/rows.h"
#include "frame/series.h"

namespace pxli {

// A complex number of each of several transforms.
template <class T>
struct Pair {
  Vec<T> re, im;
  friend Pair operator+(Pair a, Pair b) { return {a.re + b.re, a.im + b.im}; }
  friend Pair operator-(Pair a, Pair b) { return {a.re - b.re, a.im - b.im}; }
  friend Pair operator*(Pair a, Vec<T> b) { return {a.re * b, a.im * b}; }
  friend Pair operator*(Pair a, Pair b) { return {a.re * b.re - a.im * b.im, a.re * b.im + a.im * b.re}; }
  Pair turned() const { return {im, -re}; }  // times -i
  Pair swapped() const { return {im, re}; }
};

template <class T>
Pair<T> spread(std::complex<T> c) {
  return {splat(c.real()), splat(c.imag())};
}

// exp(-2 pi i k / n), with exact zeros, ones and equal parts.
inline std::complex<double> unitRoot(int64_t k, int64_t n) {
  const int64_t quarter = (4 * k + n / 2) / n;
  const double angle = pi / 2 * static_cast<double>(4 * k - quarter * n) / static_cast<double>(n);
  const double c = seriesSine(pi / 2 - std::fabs(angle)), s = seriesSine(angle);
  switch (quarter & 3) {
    case 0:
      return {c, -s};
    case 1:
      return {-s, -c};
    case 2:
      return {-c, s};
    default:
      return {s, c};
  }
}

// The length of the transforms that a convolution takes for one of n numbers.
constexpr int convolutionLength(int n) {
  for (int length : {128,  144,  160,  192,  200,  256,  288,  320,  384,  400,  512,  576,  640,  768,  800, 1024,
                     1152, 1280, 1536, 1600, 2048, 2304, 2560, 3072, 3200, 4096, 4608, 5120, 6144, 6400, 8192}) {
    if (length >= 2 * int64_t{n} - 1) return length;
  }
  return static_cast<int>(std::bit_ceil(2 * static_cast<uint64_t>(n) - 1));
}

// Forward transforms of n numbers. The object only refers to its tables.
template <class T>
class Fourier {
 public:
  using P = Pair<T>;
  using Complex = std::complex<T>;

  Fourier(int n, const Complex* tables) : n_(n), rest_(n) {
    for (int r = 4; rest_ > 1 && r <= largestRadix; r = r == 4 ? 2 : r == 2 ? 3 : r + 2) {
      for (; rest_ % r == 0; rest_ /= r) radices_[count_++] = static_cast<uint8_t>(r);
    }
    if (!tables) return;  // Only lengths are asked for.
    coarse_ = tables;
    fine_ = coarse_ + coarseRoots();
    chirp_ = fine_ + fineRoots();
  }

  int length() const { return n_; }

  // The numbers of the tables, and how they are filled.
  int64_t tableLength() const {
    const int64_t roots = coarseRoots() + fineRoots();
    if (rest_ == 1) return roots;
    const int m = convolutionLength(rest_);
    return roots + rest_ + m + Fourier(m, nullptr).tableLength();
  }
  // False where memory for it can't be had.
  bool fillTables(Complex* tables) const {
    for (int64_t i = 0; i < coarseRoots(); ++i) *tables++ = Complex(unitRoot(i << shift(), n_));
    for (int64_t i = 0; i < fineRoots(); ++i) *tables++ = Complex(unitRoot(i, n_));
    if (rest_ == 1) return true;
    // A transform of n numbers is their convolution with exp(pi i k^2 / n), between two products.
    const int m = convolutionLength(rest_);
    Complex *const chirp = tables, *const spectrum = chirp + rest_, *const roots = spectrum + m;
    const Fourier inner(m, roots);
    inner.fillTables(roots);
    const auto work = allocElems<P>(inner.workLength());
    if (!work) return false;
    std::fill_n(work.get(), m, P{});
    for (int64_t k = 0; k < rest_; ++k) {
      chirp[k] = Complex(unitRoot(k * k % (2 * int64_t{rest_}), 2 * int64_t{rest_}));
      work[k] = work[(m - k) % m] = spread(std::conj(chirp[k]) / static_cast<T>(m));
    }
    const P* z = inner(work.get(), 1);
    for (int k = 0; k < m; ++k) spectrum[k] = {z[k].re[0], z[k].im[0]};
    return true;
  }

  // The pairs of work memory that each register's transforms need, the numbers themselves included.
  int64_t workLength() const {
    return 2 * (int64_t{n_} + (rest_ > 1 ? int64_t{n_} / rest_ * convolutionLength(rest_) : 0));
  }

  // Transforms s registers of numbers: number k of them is x[s k] to x[s k + s - 1], also in the result, which is
  // somewhere in the work memory that begins with x.
  P* operator()(P* x, ptrdiff_t s) const {
    P *y = x + s * n_, *const behind = y + s * n_;
    int m = n_;
    for (int i = 0; i < count_; ++i) {
      m /= radices_[i];
      (this->*passOf(radices_[i]))(x, y, m, s, radices_[i]);
      s *= radices_[i];
      std::swap(x, y);
    }
    return rest_ == 1 ? x : convolve(x, behind, s);
  }

 private:
  static constexpr int largestRadix = 149;

  int n_, rest_, count_ = 0;
  uint8_t radices_[20];
  const Complex *coarse_ = nullptr, *fine_ = nullptr, *chirp_ = nullptr;

  // Half of the roots are enough, the others are their conjugates. Of very many, two tables have the factors.
  int shift() const { return n_ > 1 << 18 ? 9 : 0; }
  int64_t coarseRoots() const { return rest_ == n_ ? 0 : (n_ / 2 >> shift()) + 1; }
  int64_t fineRoots() const { return rest_ == n_ || shift() == 0 ? 0 : 1 << shift(); }

  Complex root(int k) const {
    const bool isConjugate = 2 * k > n_;
    if (isConjugate) k = n_ - k;
    Complex c = coarse_[k >> shift()];
    if (shift() != 0) {
      const Complex f = fine_[k & ((1 << shift()) - 1)];
      c = {c.real() * f.real() - c.imag() * f.imag(), c.real() * f.imag() + c.imag() * f.real()};
    }
    return {c.real(), isConjugate ? -c.imag() : c.imag()};
  }

  using Pass = void (Fourier::*)(const P*, P*, int, ptrdiff_t, int) const;
  static Pass passOf(int radix) {
    switch (radix) {
      case 2:
        return &Fourier::pass<2>;
      case 3:
        return &Fourier::pass<3>;
      case 4:
        return &Fourier::pass<4>;
      case 5:
        return &Fourier::pass<5>;
      case 7:
        return &Fourier::pass<7>;
      case 11:
        return &Fourier::pass<11>;
      case 13:
        return &Fourier::pass<13>;
      default:
        return &Fourier::pass<0>;
    }
  }

  // The transform of r numbers, r being R unless that is 0: in(i) gives them, out(i, z) takes the results. unit[j] is
  // exp(-2 pi i j / r).
  template <int R, class In, class Out>
  [[gnu::always_inline]] static void transform(In in, const P* unit, int r, Out out) {
    if constexpr (R == 2) {
      const P a = in(0), b = in(1);
      out(0, a + b);
      out(1, a - b);
    } else if constexpr (R == 4) {
      const P a = in(0), b = in(1), c = in(2), d = in(3);
      const P s = a + c, t = b + d;
      out(0, s + t);
      out(2, s - t);
      const P u = a - c, v = (b - d).turned();
      out(1, u + v);
      out(3, u - v);
    } else {
      if constexpr (R != 0) r = R;
      const int half = r / 2;
      P sum[(R == 0 ? largestRadix : R) / 2 + 1], difference[(R == 0 ? largestRadix : R) / 2 + 1];
      const P first = in(0);
      P total = first;
      for (int j = 1; j <= half; ++j) {
        const P a = in(j), b = in(r - j);
        sum[j] = a + b;
        difference[j] = (a - b).turned();
        total = total + sum[j];
      }
      out(0, total);
      for (int k = 1; k <= half; ++k) {
        P even = first + sum[1] * unit[k].re, odd = difference[1] * unit[k].im;
        for (int j = 2, i = k; j <= half; ++j) {
          i = i + k < r ? i + k : i + k - r;
          even = even + sum[j] * unit[i].re;
          odd = odd + difference[j] * unit[i].im;
        }
        out(k, even - odd);
        out(r - k, even + odd);
      }
    }
  }

  // s registers of transforms of r m numbers to s r of transforms of m numbers.
  template <int R>
  void pass(const P* x, P* y, int m, ptrdiff_t s, int r) const {
    if constexpr (R != 0) r = R;
    P unit[R == 0 ? largestRadix : R], factor[R == 0 ? largestRadix : R];
    for (int j = 0; j < r; ++j) unit[j] = spread(root(n_ / r * j));
    const int step = n_ / (r * m);
    for (int p = 0; p < m; ++p, x += s, y += s * r) {
      for (int j = 1; j < r; ++j) factor[j] = spread(root(p * j * step));
      const auto butterflies = [&](auto turns) {
        for (ptrdiff_t q = 0; q < s; ++q) {
          // In parts: the compiler copies a whole pair by way of the stack.
          const auto in = [&](int i) {
            const P& z = x[q + s * m * i];
            return P{z.re, z.im};
          };
          const auto out = [&](int i, P z) { y[q + s * i] = turns && i > 0 ? z * factor[i] : z; };
          transform<R>(in, unit, r, out);
        }
      };
      // The first factors are 1.
      p == 0 ? butterflies(std::false_type()) : butterflies(std::true_type());
    }
  }

  // What the passes have left: transforms of `rest_` numbers.
  P* convolve(const P* x, P* work, ptrdiff_t s) const {
    const int m = convolutionLength(rest_);
    const Complex *const spectrum = chirp_ + rest_, *const roots = spectrum + m;
    const Fourier inner(m, roots);
    const auto products = [s](const P* a, const Complex* b, int n, P* to, auto change) {
      for (int k = 0; k < n; ++k, a += s, to += s) {
        const P factor = spread(b[k]);
        for (ptrdiff_t q = 0; q < s; ++q) to[q] = change(a[q], factor);
      }
    };
    products(x, chirp_, rest_, work, [](P a, P b) { return a * b; });
    std::fill(work + s * rest_, work + s * m, P{});
    P* z = inner(work, s);
    products(z, spectrum, m, work, [](P a, P b) { return (a * b).swapped(); });
    z = inner(work, s);
    products(z, chirp_, rest_, z, [](P a, P b) { return a.swapped() * b; });
    return z;
  }
};

// Transforms whose tables are the library's own.
template <class T>
class OwnFourier : public Fourier<T> {
 public:
  // A single number needs no table, but null would mean that there was no memory.
  explicit OwnFourier(int n) : OwnFourier(n, allocElems<std::complex<T>>(Fourier<T>(n, nullptr).tableLength() + 1)) {}
  // False where memory can't be had.
  explicit operator bool() const { return isFilled_; }

 private:
  OwnFourier(int n, Memory<std::complex<T>> tables)
      : Fourier<T>(n, tables.get()), isFilled_(tables && this->fillTables(tables.get())), tables_(std::move(tables)) {}
  bool isFilled_;
  Memory<std::complex<T>> tables_;
};

// Complex numbers at p, of which the first n are in memory.
template <class T>
[[gnu::always_inline]] inline Pair<T> loadPair(const T* p, ptrdiff_t n) {
  constexpr int L = lanes<T>;
  const auto [re, im] = deinterleave(n >= L ? load<2 * L>(p) : loadPart<2 * L>(p, 2 * n)).v;
  return {re, im};
}

template <class T>
void storePair(T* p, Pair<T> x, ptrdiff_t n) {
  const Wide<T, 2> v = interleave(Wide<T, 2>{x.re, x.im});
  n >= lanes<T> ? store(p, v) : storePart(p, v, 2 * n);
}

// The rows from y on, one in each lane, and back; what would be below the last row is that row again.
template <class T>
std::array<T*, lanes<std::remove_const_t<T>>> rowsFrom(const Image<T>& image, ptrdiff_t y, int height) {
  std::array<T*, lanes<std::remove_const_t<T>>> rows;
  for (auto& row : rows) row = image.row(std::min<ptrdiff_t>(y++, height - 1));
  return rows;
}

template <class T>
void loadRows(const std::array<const T*, lanes<T>>& rows, ptrdiff_t width, Vec<T>* x) {
  constexpr int L = lanes<T>;
  ptrdiff_t i = 0;
  for (; i <= width - L; i += L) {
    Wide<T, L> v;
    for (int l = 0; l < L; ++l) v.v[l] = loadVec(rows[l] + i);
    std::copy_n(interleave(v).v, L, x + i);
  }
  for (; i < width; ++i) {
    for (int l = 0; l < L; ++l) x[i][l] = getElement(rows[l] + i);
  }
}

template <class T>
void storeRows(const std::array<T*, lanes<T>>& rows, ptrdiff_t width, const Vec<T>* x, T factor) {
  constexpr int L = lanes<T>;
  ptrdiff_t i = 0;
  for (; i <= width - L; i += L) {
    Wide<T, L> v;
    for (int l = 0; l < L; ++l) v.v[l] = x[i + l] * factor;
    v = interleave(v);
    for (int l = 0; l < L; ++l) storeVec(rows[l] + i, v.v[l]);
  }
  for (; i < width; ++i) {
    for (int l = 0; l < L; ++l) putElement(rows[l] + i, x[i][l] * factor);
  }
}

// Real rows, two registers of them at once, a and b, which transform() replaces by their transforms.
template <class T, class Transform>
void transformRows(const Image<const T>& from, const Image<T>& to, ptrdiff_t width, int height, Vec<T>* a, Vec<T>* b,
                   T factor, Transform transform) {
  for (ptrdiff_t y = 0; y < height; y += 2 * lanes<T>) {
    loadRows(rowsFrom(from, y, height), width, a);
    loadRows(rowsFrom(from, y + lanes<T>, height), width, b);
    transform();
    storeRows(rowsFrom(to, y, height), width, a, factor);
    storeRows(rowsFrom(to, y + lanes<T>, height), width, b, factor);
  }
}

// Columns of complex numbers, `together` registers of them at once. Backward ones are swapped.
constexpr int together = 4;
template <bool backward, class T>
void transformColumns(const Image<const T>& from, const Image<T>& to, int height, ptrdiff_t count, const Fourier<T>& f,
                      Pair<T>* x) {
  constexpr int L = lanes<T>;
  const auto turned = [](Pair<T> z) { return backward ? z.swapped() : z; };
  for (ptrdiff_t i = 0; i < count; i += together * L) {
    const ptrdiff_t n = count - i, k = std::min<ptrdiff_t>(together, (n + L - 1) / L);
    for (ptrdiff_t y = 0; y < height; ++y) {
      const T* p = from.row(y) + 2 * i;
      for (ptrdiff_t q = 0; q < k; ++q) x[y * k + q] = turned(loadPair(p + 2 * L * q, n - L * q));
    }
    const Pair<T>* z = f(x, k);
    for (ptrdiff_t y = 0; y < height; ++y) {
      T* p = to.row(y) + 2 * i;
      for (ptrdiff_t q = 0; q < k; ++q) storePair(p + 2 * L * q, turned(z[y * k + q]), n - L * q);
    }
  }
}

// Two real transforms a and b are one complex transform of a + ib. They are packed: first the real number for frequency
// 0, then pairs, last, of an even length, the real number for half of the frequencies.
template <class T>
void transformReals(const Fourier<T>& f, Vec<T>* a, Vec<T>* b, Pair<T>* x) {
  const int n = f.length();
  for (int i = 0; i < n; ++i) x[i] = {a[i], b[i]};
  const Pair<T>* z = f(x, 1);
  const Vec<T> half = splat(T{0.5});
  a[0] = z[0].re;
  b[0] = z[0].im;
  for (int k = 1; 2 * k < n; ++k) {
    const Pair<T> p = z[k] * half, q = z[n - k] * half;
    a[2 * k - 1] = p.re + q.re;
    a[2 * k] = p.im - q.im;
    b[2 * k - 1] = p.im + q.im;
    b[2 * k] = q.re - p.re;
  }
  if (n % 2 == 0) {
    a[n - 1] = z[n / 2].re;
    b[n - 1] = z[n / 2].im;
  }
}

template <class T>
void transformPacked(const Fourier<T>& f, Vec<T>* a, Vec<T>* b, Pair<T>* x) {
  const int n = f.length();
  x[0] = {b[0], a[0]};
  for (int k = 1; 2 * k < n; ++k) {
    const Pair<T> p = {a[2 * k - 1], a[2 * k]}, q = {b[2 * k - 1], b[2 * k]};
    x[k] = {p.im + q.re, p.re - q.im};
    x[n - k] = {q.re - p.im, p.re + q.im};
  }
  if (n % 2 == 0) x[n / 2] = {b[n - 1], a[n - 1]};
  const Pair<T>* z = f(x, 1);
  for (int i = 0; i < n; ++i) {
    a[i] = z[i].im;
    b[i] = z[i].re;
  }
}

// Room for a line of an image, and behind it for the transform of a row or of `together` columns.
template <class Line>
Memory<typename Line::P> workOf(const Line& row, const Line& column) {
  return allocElems<typename Line::P>(std::max(row.length(), column.length()) +
                                      std::max(row.workLength(), together * column.workLength()));
}

// Transforms of images. The result, which may replace the source, is multiplied by `factor`. False where memory can't
// be had; then nothing is written.
template <bool backward, class T>
bool transformComplex(const Image<const std::complex<T>>& src, const Image<std::complex<T>>& dst, const Fourier<T>& row,
                      const Fourier<T>& column, T factor) {
  const auto work = workOf(row, column);
  if (!work) return false;
  const Image from(reinterpret_cast<const T*>(src.data), src.step);
  const Image to(reinterpret_cast<T*>(dst.data), dst.step);
  const int width = row.length(), height = column.length();
  for (int y = 0; y < height; y += lanes<T>) {
    Pair<T>* x = work.get();
    loadRows(rowsFrom(from, y, height), 2 * ptrdiff_t{width}, &x->re);
    if (backward) std::transform(x, x + width, x, [](Pair<T> z) { return z.swapped(); });
    x = row(x, 1);
    if (backward) std::transform(x, x + width, x, [](Pair<T> z) { return z.swapped(); });
    storeRows(rowsFrom(to, y, height), 2 * ptrdiff_t{width}, &x->re, factor);
  }
  transformColumns<backward>(Image<const T>(to.data, to.step), to, height, width, column, work.get());
  return true;
}

// The packed spectrum has the size of the image. Its first column, and that of an even width the last one, are packed
// transforms of reals; the others are pairs.
template <bool backward, class T>
bool transformReal(const Image<const T>& from, const Image<T>& to, const Fourier<T>& row, const Fourier<T>& column,
                   T factor) {
  const auto work = workOf(row, column);
  if (!work) return false;
  const ptrdiff_t width = row.length(), height = column.length(), last = width % 2 == 0 ? width - 1 : 0;
  Vec<T>*const a = &work[0].re, *const b = a + std::max(width, height);
  Pair<T>* const x = work.get() + std::max(width, height);
  const auto both = [=](const Fourier<T>& f) { (backward ? transformPacked<T> : transformReals<T>)(f, a, b, x); };

  const auto rows = [&](const Image<const T>& from) {
    transformRows(from, to, width, column.length(), a, b, factor, [&] { both(row); });
  };
  const auto columns = [&](const Image<const T>& from) {
    for (ptrdiff_t y = 0; y < height; ++y) {
      a[y] = splat(getElement(from.row(y)));
      b[y] = splat(getElement(from.row(y) + last));
    }
    both(column);
    for (ptrdiff_t y = 0; y < height; ++y) {
      putElement(to.row(y) + last, b[y][0]);
      putElement(to.row(y), a[y][0]);
    }
    transformColumns<backward>(Image(from.data + 1, from.step), Image(to.data + 1, to.step), column.length(),
                               (width - 1) / 2, column, x);
  };
  if (backward) {
    columns(from);
    rows(Image<const T>(to.data, to.step));
  } else {
    rows(from);
    columns(Image<const T>(to.data, to.step));
  }
  return true;
}

}  // namespace pxli
