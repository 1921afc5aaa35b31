// Cosine transforms of images of any size.
#include "pxli/transform/cosine.h"

#include "frame/export.h"
#include "pxli/transform/dct8x8.h"
#include "transform/image_transform.h"

namespace pxli {
namespace {

// Cosine transforms of n numbers x by way of a Fourier transform: number k of the result is the sum of all
// x[i] cos(pi (2i + 1) k / 2n), times sqrt(2) but for k = 0. Backward, this is undone, and the result multiplied by n.
class Cosine {
 public:
  using P = Pair<float>;
  using Complex = std::complex<float>;

  // Without tables, factors_ keeps pointing to factorsOf8. With tables, the factors of any other
  // length follow directly after those of the Fourier transform, where fillTables puts them.
  Cosine(int n, const Complex* tables) : fourier_(n, tables) {
    if (tables && n != 8) factors_ = tables + fourier_.tableLength();
  }

  int length() const { return fourier_.length(); }
  int64_t workLength() const { return fourier_.workLength(); }

  // One factor for each k from 1 to n / 2, rounded down: 2 for n = 5, none for n = 1. This must
  // agree with the number that fillTables writes.
  int64_t tableLength() const { return fourier_.tableLength() + (length() == 8 ? 0 : length() / 2); }
  bool fillTables(Complex* tables) const {
    if (!fourier_.fillTables(tables)) return false;
    tables += fourier_.tableLength();
    for (int64_t k = 1; length() != 8 && 2 * k <= length(); ++k) {
      *tables++ = Complex(std::conj(unitRoot(k, 4 * int64_t{length()})) * std::sqrt(0.5));
    }
    return true;
  }

  // Transforms s registers of numbers. read(i, q) gives the numbers i in register q, write(k, q, z) takes the results,
  // the first one when all numbers have been read. x is work memory.
  template <class Read, class Write>
  void forward(P* x, ptrdiff_t s, Read read, Write write) const {
    // Each P carries two independent real signals as the parts of one complex number, so one
    // Fourier transform serves both. For n = 5, numbers 0 to 4 go to places 0, 4, 1, 3, 2.
    const int n = length();
    forEach(0, n, s, [&](int i, ptrdiff_t q) { x[s * place(i) + q] = read(i, q); });
    const P* z = fourier_(x, s);
    forEach(0, 1, s, [&](int, ptrdiff_t q) { write(0, q, z[q]); });
    // For real signals, frequencies k and n - k are conjugates. So a + b holds twice the real
    // parts of both signals and the turned a - b twice the imaginary ones; this 2 and the 1 /
    // sqrt(2) in the factors make the sqrt(2) of the results. For even n, the last k meets itself:
    // a = b, the factor is (0.5, 0.5), and the same value is written twice.
    forEach(1, n / 2 + 1, s, [&](int k, ptrdiff_t q) {
      const P factor = spread(factors_[k - 1]), a = z[s * k + q], b = z[s * (n - k) + q];
      const P sum = a + b, difference = (a - b).turned();
      write(k, q, sum * factor.re + difference * factor.im);
      write(n - k, q, sum * factor.im - difference * factor.re);
    });
  }

  template <class Read, class Write>
  void backward(P* x, ptrdiff_t s, Read read, Write write) const {
    const int n = length();
    // Swapping real and imaginary parts before and after a forward Fourier transform makes it a
    // backward one without division by n, so one set of tables does for both directions.
    forEach(0, 1, s, [&](int, ptrdiff_t q) { x[q] = read(0, q).swapped(); });
    // Solves the two equations of the forward direction for a and b. As the factors have an
    // absolute square of 1/2, sum and difference come out as half of what they were there, and
    // adding or subtracting them gives back elements k and n - k.
    forEach(1, n / 2 + 1, s, [&](int k, ptrdiff_t q) {
      const P factor = spread(factors_[k - 1]), a = read(k, q), b = read(n - k, q);
      const P sum = a * factor.re + b * factor.im, difference = (b * factor.re - a * factor.im).turned();
      x[s * k + q] = (sum + difference).swapped();
      x[s * (n - k) + q] = (sum - difference).swapped();
    });
    const P* z = fourier_(x, s);
    forEach(0, n, s, [&](int i, ptrdiff_t q) { write(i, q, z[s * place(i) + q].swapped()); });
  }

 private:
  Fourier<float> fourier_;
  // exp(pi i k / 2n) / sqrt(2) for k from 1 to n / 2. A state for 8 x 8 elements has no room for them.
  const Complex* factors_ = factorsOf8;
  static constexpr Complex factorsOf8[] = {
      {0.6935199227f, 0.1379496896f}, {0.6532814824f, 0.2705980501f}, {0.5879378012f, 0.3928474792f}, {0.5f, 0.5f}};

  // Numbers with an even index come first, then the others in reverse.
  int place(int i) const { return i % 2 == 0 ? i / 2 : length() - 1 - i / 2; }

  template <class Work>
  static void forEach(int first, int end, ptrdiff_t s, Work work) {
    for (int i = first; i < end; ++i) {
      for (ptrdiff_t q = 0; q < s; ++q) work(i, q);
    }
  }
};

// An image of 8 x 8 elements is a block, with the results of one.
template <bool backward>
void transformBlock(const Image<const float>& from, const Image<float>& to) {
  constexpr int size = 8 * sizeof(float);
  // The block functions need 64 adjacent floats, while rows of an image may lie apart. As all rows
  // are copied first, both images may be the same. The functions fail only for null pointers, so
  // their result is not needed here.
  float block[64];
  for (int y = 0; y < 8; ++y) std::memcpy(block + 8 * y, from.row(y), size);
  (backward ? pxliDCT8x8Inv_32f_C1I : pxliDCT8x8Fwd_32f_C1I)(block);
  for (int y = 0; y < 8; ++y) std::memcpy(to.row(y), block + 8 * y, size);
}

// Transforms rows from one image to the other, then columns within the latter. False means that
// there was no work memory.
template <bool backward>
bool transformReal(const Image<const float>& from, const Image<float>& to, const Cosine& row, const Cosine& column,
                   float factor) {
  // The factor is not applied here, as the block functions scale by themselves: 64 ones give 64 *
  // (cos(pi / 4) / 2)^2 = 8, which is 64 divided by the square root of 64.
  if (row.length() == 8 && column.length() == 8) {
    transformBlock<backward>(from, to);
    return true;
  }
  const auto work = workOf(row, column);
  if (!work) return false;
  const ptrdiff_t width = row.length();
  using P = Cosine::P;
  const auto transform = [](const Cosine& line, P* x, ptrdiff_t s, auto read, auto write) {
    backward ? line.backward(x, s, read, write) : line.forward(x, s, read, write);
  };

  // The first `width` pairs of the work memory are used as two arrays of `width` registers, a and
  // b. The transform's own work memory has to start behind them, at work + width.
  Vec<float>*const a = &work[0].re, *const b = a + width;
  const auto readRows = [=](int i, ptrdiff_t) { return P{a[i], b[i]}; };
  const auto writeRows = [=](int i, ptrdiff_t, P z) {
    a[i] = z.re;
    b[i] = z.im;
  };
  // The callback transforms a and b in place, which works because a transform reads all numbers
  // before it writes the first. The factor is used for this pass only, so the image is scaled
  // once.
  transformRows(from, to, width, column.length(), a, b, factor,
                [&] { transform(row, work.get() + width, 1, readRows, writeRows); });

  constexpr int L = lanes<float>;
  // Each pair of registers holds 2 * L columns, and the count is rounded up for the remaining
  // ones. With 4 lanes and 18 columns left, that is (18 + 7) / 8 = 3 pairs.
  for (ptrdiff_t i = 0; i < width; i += together * 2 * L) {
    const ptrdiff_t registers = std::min<ptrdiff_t>(together, (width - i + 2 * L - 1) / (2 * L));
    // The counts are the columns left from that position on. They may exceed L, and the second may
    // be negative: with L = 4, width 18 and x = 16 they are 2 and -2.
    const auto read = [=](int y, ptrdiff_t q) {
      const ptrdiff_t x = i + 2 * L * q;
      return P{loadPartVec(to.row(y) + x, width - x), loadPartVec(to.row(y) + x + L, width - x - L)};
    };
    const auto write = [=](int y, ptrdiff_t q, P z) {
      const ptrdiff_t x = i + 2 * L * q;
      storePart(to.row(y) + x, z.re, width - x);
      storePart(to.row(y) + x + L, z.im, width - x - L);
    };
    transform(column, work.get(), registers, read, write);
  }
  return true;
}

// What the memory for a transform must hold.
PxlResult imageSizes(PxliRoiSize size, bool hasInitBuffer, TransformSizes* sizes) {
  TransformSizes s;
  if (size.width == 8 && size.height == 8) {
    s.state = 64;
    s.work = 1024;
  } else {
    TransformSizes row, column;
    if (PxlResult error = dctSizes(size.width, &row)) return error;
    if (row.init > 0 && !hasInitBuffer) return pxlErrNullPtr;
    if (PxlResult error = dctSizes(size.height, &column)) return error;
    if (column.init > 0 && !hasInitBuffer) return pxlErrNullPtr;
    // Equal width and height share one set of tables, which is counted once. States of 100 and 200
    // bytes would make 64 + 128 + 256 = 448.
    s.state = 64 + alignUp(row.state, 64) + (size.width == size.height ? 0 : alignUp(column.state, 64));
    // The larger of the two needs is enough here, not their sum.
    s.init = alignUp(std::max(row.init, column.init), 64);
    // The products are made with 64 bits, as 32 * 2^26 is already too large for an int.
    s.work = std::max(16ll * size.width + row.work, 32ll * size.height + column.work);
  }
  *sizes = s;
  // The limit leaves room for the 64 bytes that callers add, so their conversions to int cannot
  // overflow.
  return require(std::max({s.state, s.init, alignUp(s.work, 64)}) <= INT32_MAX - 64, pxlErrSize);
}

// Nothing is written to the three results unless all checks succeed. There is no buffer yet at
// this point, so imageSizes is told that there is one.
PxlResult getSize(PxliRoiSize roiSize, int* specSize, int* initSize, int* bufSize) {
  if (PxlResult error = firstError(checkPointers(specSize, initSize, bufSize), checkSize(roiSize))) return error;
  TransformSizes sizes;
  if (PxlResult error = imageSizes(roiSize, true, &sizes)) return error;
  *specSize = static_cast<int>(sizes.state) + 64;
  *initSize = sizes.init > 0 ? static_cast<int>(sizes.init) + 64 : 0;
  *bufSize = static_cast<int>(alignUp(sizes.work, 64)) + 64;
  return pxlOk;
}

// Results of both directions are divided by the square root of the image's size.

template <Kind kind, class State>
PxlResult init(State* spec, PxliRoiSize roiSize, Pxl8u* initBuffer) {
  if (PxlResult error = firstError(checkPointers(spec), checkSize(roiSize))) return error;
  TransformState* state = findState(spec);
  // Cleared before the sizes are checked: if they are refused, memory that held a state before no
  // longer carries its id.
  state->id = 0;
  TransformSizes sizes;
  // The buffer is only tested for null, and null is an error only if a length needs memory for
  // initialization.
  if (PxlResult error = imageSizes(roiSize, initBuffer, &sizes)) return error;
  return require(
      state->fill<Cosine>(kind, roiSize.width, roiSize.height, fftDivBySqrt, static_cast<int>(sizes.work) + 64),
      pxlErrNoMem);
}

template <Kind kind, class State>
PxlResult initAlloc(State** spec, PxliRoiSize roiSize, PxlHint) {
  if (PxlResult error = firstError(checkPointers(spec), checkSize(roiSize))) return error;
  TransformSizes sizes;
  // The caller has no buffer to pass here, so a need for one must not count as an error.
  if (PxlResult error = imageSizes(roiSize, true, &sizes)) return error;
  return newState<kind, Cosine>(spec, roiSize.width, roiSize.height, fftDivBySqrt, sizes.work + 64);
}

// Sizes do not depend on the direction, so both share getSize.
PXLI_EXPORT(pxliDCTFwdGetSize_32f, getSize)
PXLI_EXPORT(pxliDCTFwdInit_32f, init<dctForward>)
PXLI_EXPORT(pxliDCTFwdInitAlloc_32f, initAlloc<dctForward>)
PXLI_EXPORT(pxliDCTFwdFree_32f, freeState<dctForward>)
PXLI_EXPORT(pxliDCTFwdGetBufSize_32f, getWorkSize<dctForward>)
PXLI_EXPORT(pxliDCTInvGetSize_32f, getSize)
PXLI_EXPORT(pxliDCTInvInit_32f, init<dctBackward>)
PXLI_EXPORT(pxliDCTInvInitAlloc_32f, initAlloc<dctBackward>)
PXLI_EXPORT(pxliDCTInvFree_32f, freeState<dctBackward>)
PXLI_EXPORT(pxliDCTInvGetBufSize_32f, getWorkSize<dctBackward>)

#define EXPORT(type, layout)                                                                      \
  PXLI_EXPORT(pxliDCTFwd_##type##_##layout##R, transformImage<dctForward, layout, false, Cosine>) \
  PXLI_EXPORT(pxliDCTInv_##type##_##layout##R, transformImage<dctBackward, layout, true, Cosine>)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
#undef EXPORT

}  // namespace
}  // namespace pxli
