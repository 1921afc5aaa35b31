// Fourier transforms of images, of any size and of powers of two.
#include <cfenv>
#include <cmath>
#include <complex>
#include <functional>
#include <numbers>

#include "transform/packed.h"
#include "transform/placed_state.h"

namespace pxli::test {
namespace {

using Number = std::complex<double>;

// exp(-2 pi i k / n)
Number root(int64_t k, int n) { return std::polar(1.0, -2 * std::numbers::pi * static_cast<double>(k % n) / n); }

// The transform of a line, by its definition.
std::vector<Number> transformLine(const std::vector<Number>& x) {
  // Every sum starts at zero and takes n terms, so a line costs n * n steps and gets no scaling.
  // That is slow, but it shares no shortcut with the transforms it is compared to.
  const int n = static_cast<int>(x.size());
  std::vector<Number> sums(n);
  for (int k = 0; k < n; ++k) {
    // The 64-bit index makes j * k a 64-bit product. The root function then reduces it modulo n,
    // which keeps the angle within one turn: for n = 4 and j = k = 3, 9 % 4 = 1 gives -i.
    for (int64_t j = 0; j < n; ++j) sums[k] += x[j] * root(j * k, n);
  }
  return sums;
}

// Reference result in double precision. The constructor stores the image in values and transforms
// it there, first along rows, then along columns, so afterwards only norm still tells anything
// about the pixels themselves.
struct Spectrum {
  int width, height;
  std::vector<Number> values;
  // Root of the sum of squared magnitudes, taken before the transform. It sets the scale for
  // tolerance(), so brighter or larger images may have larger absolute errors.
  double norm = 0;  // of the image

  Number& at(int u, int v) { return values[static_cast<size_t>(v) * width + u]; }

  // The parameters hide the members of the same names, also in the body; both hold the same
  // values. The pixel function is called once for each position.
  template <class Pixel>
  Spectrum(int width, int height, Pixel pixel) : width(width), height(height), values(width * height) {
    for (int y = 0; y < height; ++y) {
      // The assignment yields the stored number, so one expression fills the image and adds to the
      // sum. std::norm is the squared magnitude, hence the square root after the loop.
      for (int x = 0; x < width; ++x) norm += std::norm(at(x, y) = pixel(x, y));
    }
    norm = std::sqrt(norm);
    for (int y = 0; y < height; ++y) {
      // The braces copy the row into a vector of its own, so the transform reads unchanged input
      // and its result can go back to the same place.
      const auto row = transformLine({values.begin() + y * width, values.begin() + (y + 1) * width});
      std::copy(row.begin(), row.end(), values.begin() + y * width);
    }
    // Columns have to be transformed from the results of the rows, not from the pixels. Each is
    // gathered into a line first because values is stored row by row.
    for (int x = 0; x < width; ++x) {
      std::vector<Number> column(height);
      for (int y = 0; y < height; ++y) column[y] = at(x, y);
      column = transformLine(column);
      for (int y = 0; y < height; ++y) at(x, y) = column[y];
    }
  }

  // The number that the packed spectrum has at column x and row y.
  double packed(int x, int y) {
    // The packed form keeps one real or imaginary part at each position, and placeOf tells which.
    // In a 4 x 4 spectrum, (2, 1) is the imaginary part of number (1, 1), and (3, 0) is the real
    // part of number (2, 0).
    const Place place = placeOf({width, height}, x, y);
    const Number number = at(place.u, place.v);
    return place.isImaginary ? number.imag() : number.real();
  }

  // Single precision allows an error of about the last bit of the norm for each pass over the numbers.
  double tolerance() const { return 1e-7 * (2 + std::log2(width * height)) * norm; }
};

Number number(const Pxl32fc& z) { return {z.re, z.im}; }

// Runs one complex transform forward from src to dst and back in place. Here width and height are
// the numbers of pixels, while x and y are what getSize and init expect: the same sizes for a DFT,
// but their base-2 logarithms for an FFT.
template <class State, class GetSize, class Init, class Forward, class Backward>
void testComplex(int width, int height, int x, int y, GetSize getSize, Init init, Forward forward, Backward backward) {
  SCOPED_TRACE(::testing::Message() << width << " x " << height);
  // With fftDivInv the whole division falls to the inverse. Only then can the forward result be
  // compared to the unscaled sums of Spectrum, and the way back return the source without another
  // factor.
  PlacedState<State> state(getSize, init, x, y, fftDivInv, 5);
  TestImage<Pxl32fc> src(width, height, 1), dst(width, height, 3);
  src.fill([] { return Pxl32fc{randomValue<float>(), randomValue<float>()}; });
  Spectrum expected(width, height, [&](int x, int y) { return number(src.at(x, y)); });
  // The forward call gets a work buffer from the state's holder and the backward call below gets
  // none, so both ways to provide working memory are covered.
  EXPECT_EQ(forward(src.data(), src.step(), dst.data(), dst.step(), state, state.buffer()), pxlOk);
  double error = 0;
  for (int v = 0; v < height; ++v) {
    for (int u = 0; u < width; ++u) error = std::max(error, std::abs(number(dst.at(u, v)) - expected.at(u, v)));
  }
  // The bound grows with the logarithm of the pixel count: for 16 x 32 it is 1e-7 * (2 + 9) =
  // 1.1e-6 times the norm of the image.
  EXPECT_LE(error, expected.tolerance());
  dst.expectGuards();
  // Source and destination are the same image here. The spectrum is overwritten, so its comparison
  // and the check of the guards have to come before this call.
  EXPECT_EQ(backward(dst.data(), dst.step(), dst.data(), dst.step(), state, nullptr), pxlOk);
  // The error isn't reset, so from here on it is the maximum over both directions.
  for (int v = 0; v < height; ++v) {
    for (int u = 0; u < width; ++u) error = std::max(error, std::abs(number(dst.at(u, v)) - number(src.at(u, v))));
  }
  EXPECT_LE(error, expected.tolerance());
}

// The counterpart of testComplex for real images, whose spectrum is packed into as many floats as
// there are pixels. The order of the steps matters for the same reasons.
template <class State, class GetSize, class Init, class Forward, class Backward>
void testReal(int width, int height, int x, int y, GetSize getSize, Init init, Forward forward, Backward backward) {
  SCOPED_TRACE(::testing::Message() << width << " x " << height);
  PlacedState<State> state(getSize, init, x, y, fftDivInv, 64);
  TestImage<Pxl32f> src(width, height, 1), dst(width, height, 3);
  src.fillRandom();
  // Each float becomes a complex number without an imaginary part, so the complex reference serves
  // for real images too; packed() later picks the parts to compare.
  Spectrum expected(width, height, [&](int x, int y) { return Number(src.at(x, y)); });
  EXPECT_EQ(forward(src.data(), src.step(), dst.data(), dst.step(), state, state.buffer()), pxlOk);
  double error = 0;
  for (int v = 0; v < height; ++v) {
    for (int u = 0; u < width; ++u) error = std::max(error, std::abs(dst.at(u, v) - expected.packed(u, v)));
  }
  EXPECT_LE(error, expected.tolerance());
  dst.expectGuards();
  EXPECT_EQ(backward(dst.data(), dst.step(), dst.data(), dst.step(), state, nullptr), pxlOk);
  for (int v = 0; v < height; ++v) {
    // Both operands are floats, so their difference is one too, and std::max needs its type
    // spelled out to mix it with the double. Above, the double from packed() makes that
    // unnecessary.
    for (int u = 0; u < width; ++u) error = std::max<double>(error, std::abs(dst.at(u, v) - src.at(u, v)));
  }
  EXPECT_LE(error, expected.tolerance());
}

TEST(Dft, EverySize) {
  // Lengths with every kind of factor: short ones, single 2s, primes with a pass of their own, primes without.
  const PxliRoiSize sizes[] = {{1, 1},  {2, 2},   {3, 5},   {1, 12},  {12, 1},  {16, 15}, {17, 17}, {34, 9},  {20, 48},
                               {53, 4}, {8, 106}, {149, 3}, {302, 2}, {2, 151}, {157, 1}, {1, 314}, {60, 64}, {33, 32}};
  // Several lengths come in both directions, such as 12 x 1 and 1 x 12, so rows and columns each
  // meet them. Twice a prime is there as well: 34 = 2 * 17, 106 = 2 * 53, 302 = 2 * 151, 314 = 2 *
  // 157.
  for (const auto [width, height] : sizes) {
    testComplex<PxliDftState_C_32fc>(width, height, width, height, pxliDFTGetSize_C_32fc, pxliDFTInit_C_32fc,
                                     pxliDFTFwd_CToC_32fc_C1R, pxliDFTInv_CToC_32fc_C1R);
    testReal<PxliDftState_R_32f>(width, height, width, height, pxliDFTGetSize_R_32f, pxliDFTInit_R_32f,
                                 pxliDFTFwd_RToPack_32f_C1R, pxliDFTInv_PackToR_32f_C1R);
  }
}

TEST(Fft, EveryOrder) {
  for (int x = 0; x <= 8; ++x) {
    // Since 5 and 9 have no common factor, y takes each order from 0 to 8 once: 3, 8, 4, 0, 5, 1,
    // 6, 2, 7. Nine images thus cover every order in both directions instead of 81.
    const int y = (x * 5 + 3) % 9;
    testComplex<PxliFftState_C_32fc>(1 << x, 1 << y, x, y, pxliFFTGetSize_C_32fc, pxliFFTInit_C_32fc,
                                     pxliFFTFwd_CToC_32fc_C1R, pxliFFTInv_CToC_32fc_C1R);
    testReal<PxliFftState_R_32f>(1 << x, 1 << y, x, y, pxliFFTGetSize_R_32f, pxliFFTInit_R_32f,
                                 pxliFFTFwd_RToPack_32f_C1R, pxliFFTInv_PackToR_32f_C1R);
  }
}

// No transform runs here. Each state is a temporary that is built and destroyed at once, so
// whatever PlacedState checks while doing so is the whole test.
TEST(Dft, TablesFitIntoStates) {
  // Every length up to 700 is tried, then every 97th: 797, 894 and so on below 3000.
  for (int n = 1; n < 3000; n = n < 700 ? n + 1 : n + 97) {
    PlacedState<PxliDftState_C_32fc>(pxliDFTGetSize_C_32fc, pxliDFTInit_C_32fc, n, 1, fftNoDiv, 1);
    PlacedState<PxliDftState_R_32f>(pxliDFTGetSize_R_32f, pxliDFTInit_R_32f, n, 1, fftNoDiv, 1);
  }
  // Lengths far beyond the loop above: 32771, 10007 and 262147 are primes, used alone or with a
  // small factor, and the last two are 2^19 and 3 * 2^18.
  for (const int n : {32771, 2 * 32771, 3 * 10007, 262147, 1 << 19, 3 << 18}) {
    PlacedState<PxliDftState_C_32fc>(pxliDFTGetSize_C_32fc, pxliDFTInit_C_32fc, n, 1, fftNoDiv, 1);
    PlacedState<PxliDftState_R_32f>(pxliDFTGetSize_R_32f, pxliDFTInit_R_32f, n, 1, fftNoDiv, 1);
  }
  for (int order = 0; order <= 20; ++order) {
    PlacedState<PxliFftState_C_32fc>(pxliFFTGetSize_C_32fc, pxliFFTInit_C_32fc, order, 0, fftNoDiv, 1);
    PlacedState<PxliFftState_R_32f>(pxliFFTGetSize_R_32f, pxliFFTInit_R_32f, order, 0, fftNoDiv, 1);
  }
}

// An impulse has a spectrum of ones and exact roots; very long rows take their roots from two tables.
TEST(Dft, Impulses) {
  // The only pixel that isn't zero has index 0, and its root is 1 for every k. So each output is 3
  // - 5i itself, and the comparison needs no tolerance.
  for (int n = 1; n <= 52; ++n) {
    PlacedState<PxliDftState_C_32fc> state(pxliDFTGetSize_C_32fc, pxliDFTInit_C_32fc, n, 1, fftNoDiv, 0);
    TestImage<Pxl32fc> image(n, 1);
    image.fill([] { return Pxl32fc{0, 0}; });
    image.at(0, 0) = {3, -5};
    EXPECT_EQ(pxliDFTFwd_CToC_32fc_C1IR(image.data(), image.step(), state, nullptr), pxlOk);
    expectImage(image, [](int, int) { return Pxl32fc{3, -5}; });
  }
  const int n = 1 << 19;
  PxliFftState_R_32f* state;
  // The assertion ends the test on failure, because the calls below use the state that this one
  // stores.
  ASSERT_EQ(pxliFFTInitAlloc_R_32f(&state, 19, 0, fftNoDiv, hintNone), pxlOk);
  std::vector<float> row(n);
  // An impulse at position 77777 turns number k of the spectrum into root(77777 * k), so the
  // output shows the roots themselves.
  row[77777] = 1;
  EXPECT_EQ(pxliFFTFwd_RToPack_32f_C1IR(row.data(), 4 * n, state, nullptr), pxlOk);
  double error = 0;
  // Number k has its real part at 2k - 1 and its imaginary part at 2k. Numbers 0 and n / 2 are
  // left out, as they have only a real part, at the two ends of the row. The product needs 64
  // bits: it reaches about 2 * 10^10.
  for (int k = 1; k < n / 2; ++k) {
    error = std::max(error, std::abs(root(int64_t{k} * 77777, n) - Number(row[2 * k - 1], row[2 * k])));
  }
  EXPECT_LE(error, 1e-6);
  EXPECT_EQ(pxliFFTFree_R_32f(state), pxlOk);
}

TEST(Dft, LayoutsAndIntegers) {
  PxliDftState_R_32f* state;
  PxliDftState_R_32s* scaled;
  // Sizes aren't passed to the transforms later on; the state fixes them. The functions below
  // therefore fit images of 13 x 11 only.
  ASSERT_EQ(pxliDFTInitAlloc_R_32f(&state, 13, 11, fftDivBySqrt, hintNone), pxlOk);
  ASSERT_EQ(pxliDFTInitAlloc_R_32s(&scaled, 13, 11, fftDivInv, hintNone), pxlOk);
  const auto floats = [&](auto function) {
    // The wrapper gives functions of different types one signature without state and buffer. The
    // inner lambda copies the function and the state pointer, since it outlives the call that
    // makes it.
    return std::function<void(const Pxl32f*, int, Pxl32f*, int)>(
        [=](const Pxl32f* src, int srcStep, Pxl32f* dst, int step) {
          EXPECT_EQ(function(src, srcStep, dst, step, state, nullptr), pxlOk);
        });
  };
  testLayout<Pxl32f, Pxl32f>(C3, floats(pxliDFTFwd_RToPack_32f_C1R), floats(pxliDFTFwd_RToPack_32f_C3R));
  testLayout<Pxl32f, Pxl32f>(C4, floats(pxliDFTInv_PackToR_32f_C1R), floats(pxliDFTInv_PackToR_32f_C4R));
  testLayout<Pxl32f, Pxl32f>(AC4, floats(pxliDFTFwd_RToPack_32f_C1R), floats(pxliDFTFwd_RToPack_32f_AC4R));
  const auto forward = [&](auto function) {
    return std::function<void(const Pxl8u*, int, Pxl32s*, int)>(
        [=](const Pxl8u* src, int srcStep, Pxl32s* dst, int step) {
          // Scale factor 1 halves the results. The inverse below takes -2, which multiplies them
          // by 4, so both signs are covered.
          EXPECT_EQ(function(src, srcStep, dst, step, scaled, 1, nullptr), pxlOk);
        });
  };
  testLayout<Pxl8u, Pxl32s>(C3, forward(pxliDFTFwd_RToPack_8u32s_C1RSfs), forward(pxliDFTFwd_RToPack_8u32s_C3RSfs));
  testLayout<Pxl8u, Pxl32s>(AC4, forward(pxliDFTFwd_RToPack_8u32s_C1RSfs), forward(pxliDFTFwd_RToPack_8u32s_AC4RSfs));
  const auto backward = [&](auto function) {
    return std::function<void(const Pxl32s*, int, Pxl8u*, int)>(
        [=](const Pxl32s* src, int srcStep, Pxl8u* dst, int step) {
          EXPECT_EQ(function(src, srcStep, dst, step, scaled, -2, nullptr), pxlOk);
        });
  };
  testLayout<Pxl32s, Pxl8u>(C4, backward(pxliDFTInv_PackToR_32s8u_C1RSfs), backward(pxliDFTInv_PackToR_32s8u_C4RSfs));

  // There and back, bytes are off by the rounding of the spectrum at most.
  const auto src = randomImage<Pxl8u>(13, 11, 0, 255);
  TestImage<Pxl32s> spectrum(13, 11);
  TestImage<Pxl8u> back(13, 11);
  // Scale factor 0 and fftDivInv keep the spectrum undivided, at most 143 * 255 = 36465, which 32
  // bits hold easily.
  EXPECT_EQ(
      pxliDFTFwd_RToPack_8u32s_C1RSfs(src.data(), src.step(), spectrum.data(), spectrum.step(), scaled, 0, nullptr),
      pxlOk);
  EXPECT_EQ(
      pxliDFTInv_PackToR_32s8u_C1RSfs(spectrum.data(), spectrum.step(), back.data(), back.step(), scaled, 0, nullptr),
      pxlOk);
  for (int y = 0; y < 11; ++y) {
    // Rounding moves each part by at most 0.5, thus each number by at most 0.71. The inverse
    // averages 143 of them, so a pixel is off by no more than 0.71 before it is rounded, and by 1
    // after.
    for (int x = 0; x < 13; ++x) EXPECT_NEAR(back.at(x, y), src.at(x, y), 1);
  }
  EXPECT_EQ(pxliDFTFree_R_32f(state), pxlOk);
  EXPECT_EQ(pxliDFTFree_R_32s(scaled), pxlOk);
}

TEST(Dft, IntegersAreRoundedToNearest) {
  PxliDftState_R_32s* state;
  // The transform of a single pixel is the pixel, so only the scaling is left to test.
  ASSERT_EQ(pxliDFTInitAlloc_R_32s(&state, 1, 1, fftNoDiv, hintNone), pxlOk);
  const Pxl8u five = 5;
  Pxl32s quarter = -1;
  // 5 / 2^2 = 1.25 is 1 when rounded to nearest but 2 when rounded upward, so the result shows
  // whether the caller's rounding mode leaks in. The mode outlasts the call and has to be put back
  // before anything else computes.
  std::fesetround(FE_UPWARD);
  EXPECT_EQ(pxliDFTFwd_RToPack_8u32s_C1RSfs(&five, 1, &quarter, 4, state, 2, nullptr), pxlOk);
  std::fesetround(FE_TONEAREST);
  EXPECT_EQ(quarter, 1);
  EXPECT_EQ(pxliDFTFree_R_32s(state), pxlOk);
}

TEST(Fft, ReportedSizes) {
  const struct {
    // FFT and DFT functions share this signature, but x and y are orders for the former and
    // lengths for the latter. The sizes are compared exactly, so a new layout of tables or buffers
    // needs new numbers here.
    PxlResult(PXLI_CALL* getSize)(int, int, PxlFftFlag, PxlHint, int*, int*, int*);
    int x, y, spec, init, work;
  } cases[] = {
      {pxliFFTGetSize_C_32fc, 0, 0, 192 + 128, 0, 64 + 64},
      {pxliFFTGetSize_C_32fc, 6, 6, 896 + 128, 0, 4096 + 576 + 64},
      {pxliFFTGetSize_C_32fc, 11, 6, 18752 + 896 + 128, 2176 + 64, 16448 + 64},
      {pxliFFTGetSize_C_32fc, 16, 16, 360768 + 128, 65664 + 64, (64 << 16) + 32832 + 64},
      {pxliFFTGetSize_R_32f, 7, 7, 1408 + 1472 + 128, 0, 64 * 128 + 1024 + 64 + 64},
      {pxliDFTGetSize_C_32fc, 17, 17, 576 + 384 + 128, 256 + 64, 64 * 17 + 256 + 64},
      {pxliDFTGetSize_C_32fc, 48, 48, 576 + 512 + 128, 448 + 64, 64 * 48 + 576 + 64},
      {pxliDFTGetSize_C_32fc, 6000, 1, 640 + 48000 + 9600 + 3200 + 640 + 64 + 640 + 64 + 64, 48064 + 64, 48192 + 64},
  };
  for (const auto& c : cases) {
    int spec = 0, init = 0, work = 0;
    EXPECT_EQ(c.getSize(c.x, c.y, fftDivFwd, hintNone, &spec, &init, &work), pxlOk);
    EXPECT_EQ(spec, c.spec) << c.x;
    EXPECT_EQ(init, c.init) << c.x;
    EXPECT_EQ(work, c.work) << c.x;
  }
}

TEST(Fft, Statuses) {
  int spec = -1, init = -1, work = -1;
  EXPECT_EQ(pxliFFTGetSize_C_32fc(3, 3, fftNoDiv, hintNone, &spec, nullptr, &work), pxlErrNullPtr);
  // This call and the next ones have two wrong arguments each to pin down which is reported: a
  // negative order comes before a wrong flag, but a wrong flag comes before an order that is too
  // high.
  EXPECT_EQ(pxliFFTGetSize_C_32fc(-1, 3, 3, hintNone, &spec, &init, &work), pxlErrFftOrder);
  EXPECT_EQ(pxliFFTGetSize_C_32fc(29, 3, 3, hintNone, &spec, &init, &work), pxlErrFftFlag);
  EXPECT_EQ(pxliFFTGetSize_C_32fc(29, 3, fftNoDiv, hintNone, &spec, &init, &work), pxlErrFftOrder);
  EXPECT_EQ(pxliFFTGetSize_R_32f(3, 28, fftNoDiv, hintNone, &spec, &init, &work), pxlErrFftOrder);  // beyond 32 bits
  // None of the failed calls above may have written to its outputs.
  EXPECT_EQ(spec, -1);
  EXPECT_EQ(pxliDFTGetSize_R_32f(0, 3, 3, hintNone, &spec, &init, &work), pxlErrSize);
  EXPECT_EQ(spec, -1);
  // Unlike a wrong size, a wrong flag is found after two outputs are written: spec and init
  // change, work doesn't.
  EXPECT_EQ(pxliDFTGetSize_C_32fc(4, 3, 3, hintNone, &spec, &init, &work), pxlErrFftFlag);
  EXPECT_EQ(spec, 64);
  EXPECT_EQ(init, 0);
  EXPECT_EQ(work, -1);
  EXPECT_EQ(pxliDFTGetSize_C_32fc(1, 67108859, fftNoDiv, hintNone, &spec, &init, &work), pxlErrSize);  // beyond 32 bits

  std::vector<Pxl8u> memory(1 << 16);
  // Init reports a wrong order even without memory for the state. The DFT below does it the other
  // way round: there the null pointer comes before the wrong size.
  EXPECT_EQ(pxliFFTInit_R_32f(31, 0, fftNoDiv, hintNone, nullptr, nullptr), pxlErrFftOrder);
  EXPECT_EQ(pxliFFTInit_R_32f(3, 3, fftNoDiv, hintNone, nullptr, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliFFTInit_R_32f(3, 3, 0, hintNone, memory.data(), nullptr), pxlErrFftFlag);
  // Order 11 needs a buffer for initialization, so a null one is an error here.
  EXPECT_EQ(pxliFFTInit_R_32f(11, 3, fftNoDiv, hintNone, memory.data(), nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliDFTInit_R_32f(0, 3, fftNoDiv, hintNone, nullptr, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliDFTInit_R_32f(0, 3, fftNoDiv, hintNone, memory.data(), nullptr), pxlErrSize);
  // A state doesn't outlive a failed attempt to replace it.
  const auto* placed = reinterpret_cast<const PxliDftState_R_32f*>(memory.data());
  EXPECT_EQ(pxliDFTInit_R_32f(3, 3, fftNoDiv, hintNone, memory.data(), nullptr), pxlOk);
  EXPECT_EQ(pxliDFTGetBufSize_R_32f(placed, &work), pxlOk);
  // Length 17 needs an initialization buffer, while 3 x 3 above did without.
  EXPECT_EQ(pxliDFTInit_R_32f(17, 3, fftNoDiv, hintNone, memory.data(), nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliDFTGetBufSize_R_32f(placed, &work), pxlErrStateMismatch);

  PxliFftState_C_32fc* state;
  EXPECT_EQ(pxliFFTInitAlloc_C_32fc(nullptr, 31, 3, fftNoDiv, hintNone), pxlErrNullPtr);
  EXPECT_EQ(pxliFFTInitAlloc_C_32fc(&state, 31, 3, 3, hintNone), pxlErrFftOrder);
  EXPECT_EQ(pxliFFTInitAlloc_C_32fc(&state, 3, 3, 3, hintNone), pxlErrFftFlag);
  ASSERT_EQ(pxliFFTInitAlloc_C_32fc(&state, 1, 1, fftNoDiv, hintNone), pxlOk);
  // Scaled transforms hold the whole image as floats; that must be possible.
  PxliFftState_R_32s* scaled;
  // 2^14 x 2^14 pixels are 2^28 floats, or 2^30 bytes.
  EXPECT_EQ(pxliFFTInitAlloc_R_32s(&scaled, 14, 14, fftNoDiv, hintNone), pxlErrFftOrder);

  // A valid state of the wrong kind. The functions for real images have to recognize it by its
  // contents, as the cast hides its type.
  const auto* wrong = reinterpret_cast<const PxliFftState_R_32f*>(state);
  Pxl32fc pixel = {};
  Pxl32f real = 0;
  EXPECT_EQ(pxliFFTFwd_CToC_32fc_C1R(nullptr, 0, nullptr, 0, nullptr, nullptr), pxlErrNullPtr);
  // The mismatch is reported although both images are null, so the state is examined before them.
  EXPECT_EQ(pxliFFTFwd_RToPack_32f_C1R(nullptr, 0, nullptr, 0, wrong, nullptr), pxlErrStateMismatch);
  EXPECT_EQ(pxliFFTFwd_CToC_32fc_C1R(&pixel, 0, nullptr, 0, state, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliFFTFwd_CToC_32fc_C1R(&pixel, 0, &pixel, 8, state, nullptr), pxlErrStep);
  EXPECT_EQ(pxliFFTFwd_RToPack_32f_C1R(&real, 4, &real, 4, nullptr, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliFFTGetBufSize_R_32f(wrong, &work), pxlErrStateMismatch);
  EXPECT_EQ(pxliFFTGetBufSize_C_32fc(state, &work), pxlOk);
  EXPECT_EQ(work, 64 * 2 + 64);
  EXPECT_EQ(pxliFFTFree_C_32fc(nullptr), pxlErrNullPtr);
  // A refused release has to leave the state alive, since the next line frees it by the right
  // function.
  EXPECT_EQ(pxliFFTFree_R_32f(const_cast<PxliFftState_R_32f*>(wrong)), pxlErrStateMismatch);
  EXPECT_EQ(pxliFFTFree_C_32fc(state), pxlOk);
}

}  // namespace
}  // namespace pxli::test
