/*
 * Compares deconvolution of float images, by division of spectra and by iteration, with slow
 * models in double precision. For each image and kernel size, check() makes random input, hands it
 * to the functions under test through run, and then computes every channel anew: extended()
 * continues the image by k - 1 rows and columns, and divideSpectra() or richardsonLucy() works on
 * that larger plane. The two models leave the image at different places in it, so each test also
 * passes the corner to read from. The remaining tests cover status codes, their precedence and a
 * transform of a single element.
 */
#include <cmath>
#include <complex>
#include <numbers>

#include "support/image.h"

namespace pxli::test {
namespace {

using Plane = std::vector<std::vector<double>>;

// Which taps of a row or column of k the continued pixel i of n takes: those that lie on the image if the kernel does
// so on the pixel.
bool isTaken(int tap, int i, int n, int k) {
  // For even k the middle lies between two taps, so after is one less than before and the two
  // edges are tested with different offsets. With k = 3, pixel 0 takes taps 1 and 2, pixel -1 only
  // tap 2, and pixel n only tap 0.
  const int after = (k - 1) / 2, before = k / 2;
  if (i < 0) return i - after + tap >= 0;
  if (i >= n) return i - after + tap < n;
  return i - before + tap >= 0 && i - after + tap < n;
}

// One channel with k - 1 more rows and columns: pixels at the edge, weighed by the taps.
Plane extended(const Plane& image, const Plane& kernel, double threshold) {
  const int k = static_cast<int>(kernel.size()), before = k / 2;
  const int height = static_cast<int>(image.size()), width = static_cast<int>(image[0].size());
  Plane result(height + k - 1, std::vector<double>(width + k - 1));
  // k / 2 rows and columns go before the image and (k - 1) / 2 after it, so an even kernel adds
  // one more in front.
  for (int y = -before; y < height + k - 1 - before; ++y) {
    for (int x = -before; x < width + k - 1 - before; ++x) {
      const int v = std::clamp(y, 0, height - 1), u = std::clamp(x, 0, width - 1);
      double& pixel = result[y + before][x + before];
      pixel = image[v][u];
      if (v == y && u == x) continue;
      // Next to the image, so many taps are taken as at its edge and one more row or column.
      const auto isWhole = [&](int tap, int i, int n) {
        // Outside the image, whole counts the taps from the middle one outwards, whatever the
        // distance; along an axis where the pixel is still inside, it counts the same taps as
        // part.
        return i >= 0 && i < n ? isTaken(tap, i, n, k) : i < 0 ? tap >= (k - 1) / 2 : tap <= (k - 1) / 2;
      };
      double part = 0, whole = 0;
      for (int r = 0; r < k; ++r) {
        for (int c = 0; c < k; ++c) {
          if (isTaken(r, y, height, k) && isTaken(c, x, width, k)) part += kernel[r][c];
          if (isWhole(r, y, height) && isWhole(c, x, width)) whole += kernel[r][c];
        }
      }
      // The edge pixel fades with distance. For nine equal taps and a pixel just left of the
      // image, away from its corners, part has one column of taps and whole has two, so half the
      // edge pixel remains. A whole that is zero or below the threshold is replaced by 1.
      pixel *= part / (std::abs(whole) < threshold || whole == 0 ? 1 : whole);
    }
  }
  return result;
}

double at(const Plane& image, int y, int x) {
  const int height = static_cast<int>(image.size()), width = static_cast<int>(image[0].size());
  // Everything beyond a plane counts as zero, which both ends the sums of richardsonLucy() at the
  // border and pads images and kernels for divideSpectra().
  return y < 0 || x < 0 || y >= height || x >= width ? 0 : image[y][x];
}

// Each round blurs the estimate, divides the observed plane by it, and multiplies the estimate by
// the ratio weighed with the mirrored kernel. The start is the observed plane itself, so zero
// iterations would return it unchanged.
Plane richardsonLucy(const Plane& observed, const Plane& kernel, int iterations, double threshold) {
  const int k = static_cast<int>(kernel.size()), after = (k - 1) / 2;
  // A sign of -1 convolves and 1 correlates. The second is the transpose of the first, so a ratio
  // is handed back to just those pixels that contributed to it.
  const auto weigh = [&](const Plane& image, int sign) {
    Plane sums = image;
    for (int y = 0; y < static_cast<int>(image.size()); ++y) {
      for (int x = 0; x < static_cast<int>(image[0].size()); ++x) {
        sums[y][x] = 0;
        for (int r = 0; r < k; ++r) {
          for (int c = 0; c < k; ++c)
            sums[y][x] += kernel[r][c] * at(image, y + sign * (r - after), x + sign * (c - after));
        }
      }
    }
    return sums;
  };
  Plane estimate = observed;
  for (int i = 0; i < iterations; ++i) {
    Plane ratio = weigh(estimate, -1);
    for (size_t y = 0; y < ratio.size(); ++y) {
      for (size_t x = 0; x < ratio[y].size(); ++x) {
        // Where the blurred estimate is within the threshold the ratio is 0, not 1, so such places
        // pull the estimate down.
        ratio[y][x] = std::abs(ratio[y][x]) > threshold ? observed[y][x] / ratio[y][x] : 0;
      }
    }
    ratio = weigh(ratio, 1);
    for (size_t y = 0; y < ratio.size(); ++y) {
      for (size_t x = 0; x < ratio[y].size(); ++x) estimate[y][x] *= ratio[y][x];
    }
  }
  return estimate;
}

using Spectrum = std::vector<std::complex<double>>;

// By the definition, for images of side x side numbers.
Spectrum transform(const Spectrum& x, int side, int sign) {
  // Neither direction is scaled, so going there and back multiplies by side * side, which the
  // caller has to divide out.
  Spectrum result(x.size());
  for (int v = 0; v < side; ++v) {
    for (int u = 0; u < side; ++u) {
      for (int i = 0; i < side * side; ++i) {
        result[v * side + u] +=
            x[i] * std::polar(1.0, sign * 2 * std::numbers::pi * (v * (i / side) + u * (i % side)) / side);
      }
    }
  }
  return result;
}

// The observed plane must fit into side x side, as the result is read back by the same indices.
// The largest case, 12 pixels with a kernel of 5, gives 12 + 5 - 1 = 16 and just fills it.
Plane divideSpectra(const Plane& observed, const Plane& kernel, int side, double threshold) {
  const auto spectrumOf = [side](const Plane& image) {
    Spectrum x(side * side);
    // The kernel's first tap, not its middle, lies at the origin. Dividing therefore moves the
    // image up and left by k / 2, onto element 0.
    for (int i = 0; i < side * side; ++i) x[i] = at(image, i / side, i % side);
    return transform(x, side, -1);
  };
  Spectrum x = spectrumOf(observed);
  const Spectrum y = spectrumOf(kernel);
  for (size_t i = 0; i < x.size(); ++i) {
    const auto clean = [threshold](double part) { return std::abs(part) < threshold ? 0 : part; };
    const std::complex<double> divisor(clean(y[i].real()), clean(y[i].imag()));
    // Real and imaginary parts are cleared separately when below the threshold. If nothing above
    // it is left, the frequency keeps its observed value and is not set to zero.
    if (std::max(std::abs(divisor.real()), std::abs(divisor.imag())) > threshold) x[i] /= divisor;
  }
  x = transform(x, side, 1);
  Plane result = observed;
  for (size_t v = 0; v < result.size(); ++v) {
    for (size_t u = 0; u < result[v].size(); ++u) result[v][u] = x[v * side + u].real() / (side * side);
  }
  return result;
}

// Kernels that are strongest in their middle, as those that blur images are.
std::vector<float> randomKernel(int size, int channels) {
  std::vector<float> kernel(size * size * channels);
  // Dividing by the number of taps keeps their sum alike for each size, so that the 0.7 added to
  // the middle has the same weight in all of them.
  for (float& tap : kernel) tap = std::abs(randomValue<float>()) / 400 / static_cast<float>(size * size);
  for (int c = 0; c < channels; ++c) kernel[(size / 2 * size + size / 2) * channels + c] += 0.7f;
  return kernel;
}

Plane channelOf(const float* numbers, int step, PxliRoiSize size, int channels, int c) {
  Plane plane(size.height, std::vector<double>(size.width));
  for (int y = 0; y < size.height; ++y) {
    // The step counts floats, not bytes, which is why check() divides that of the image by 4.
    for (int x = 0; x < size.width; ++x) plane[y][x] = numbers[y * step + x * channels + c];
  }
  return plane;
}

// run(kernel, k, src, dst, size) calls the functions, expected(observed, kernel) gives a channel of the extended image.
template <class Run, class Expected>
void check(int channels, double threshold, int corner(int k), Run run, Expected expected) {
  // Images one pixel wide or high are smaller than most of the kernels, so the taps then pass both
  // edges at once.
  for (const PxliRoiSize size : {PxliRoiSize{9, 7}, {1, 5}, {6, 1}, {12, 12}}) {
    for (int k = 1; k <= 5; ++k) {
      SCOPED_TRACE(::testing::Message() << size.width << " x " << size.height << ", kernel of " << k << ", "
                                        << channels);
      const std::vector<float> kernel = randomKernel(k, channels);
      TestImage<float> src(channels * size.width, size.height, 4), dst(channels * size.width, size.height, 0, 2);
      src.fill([] { return 100 + randomValue<float>() / 2; });
      // Random content in the target shows up any pixel that a function fails to write.
      dst.fillRandom();
      run(kernel.data(), k, src, dst, size);
      for (int c = 0; c < channels; ++c) {
        const Plane taps = channelOf(kernel.data(), k * channels, {k, k}, channels, c);
        const Plane image = channelOf(src.data(), src.step() / 4, size, channels, c);
        const Plane result = expected(extended(image, taps, threshold), taps);
        for (int y = 0; y < size.height; ++y) {
          for (int x = 0; x < size.width; ++x) {
            const double want = result[y + corner(k)][x + corner(k)];
            // Results within the threshold are expected as 0, on top of what the models do with
            // it.
            ASSERT_NEAR(dst.at(x * channels + c, y), std::abs(want) > threshold ? want : 0, 0.02) << x << ", " << y;
          }
        }
      }
      dst.expectGuards();
    }
  }
}

TEST(Deconvolution, ByDivision) {
  const auto checkThreshold = [](float threshold) {
    const auto runWith = [threshold](auto init, auto call, auto free) {
      return [=](const float* kernel, int k, TestImage<float>& src, TestImage<float>& dst, PxliRoiSize size) {
        PxliDeconvFftState* state = nullptr;
        // Order 4 means a side of 1 << 4 = 16, which has to match the 16 given to divideSpectra()
        // below.
        ASSERT_EQ(init(&state, kernel, k, 4, threshold), pxlOk);
        EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), size, state), pxlOk);
        EXPECT_EQ(free(state), pxlOk);
      };
    };
    const auto expected = [threshold](const Plane& observed, const Plane& kernel) {
      return divideSpectra(observed, kernel, 16, threshold);
    };
    // The division has already moved the image to the origin.
    const auto corner = [](int) { return 0; };
    check(1, threshold, corner,
          runWith(pxliDeconvFFTInitAlloc_32f_C1R, pxliDeconvFFT_32f_C1R, pxliDeconvFFTFree_32f_C1R), expected);
    check(3, threshold, corner,
          runWith(pxliDeconvFFTInitAlloc_32f_C3R, pxliDeconvFFT_32f_C3R, pxliDeconvFFTFree_32f_C3R), expected);
  };
  checkThreshold(1e-5f);
  checkThreshold(0);   // also with nothing beyond an edge that could be weighed
  checkThreshold(10);  // above the spectrum: the continued image comes back
}

TEST(Deconvolution, ByIteration) {
  const float threshold = 1e-5f;
  const auto runWith = [=](auto init, auto call, auto free) {
    return [=](const float* kernel, int k, TestImage<float>& src, TestImage<float>& dst, PxliRoiSize size) {
      PxliDeconvLrState* state = nullptr;
      // The state is made for exactly the extended size, so nothing is left to spare.
      ASSERT_EQ(init(&state, kernel, k, {size.width + k - 1, size.height + k - 1}, threshold), pxlOk);
      // The second call finds what the first one has left.
      EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), size, 9, state), pxlOk);
      // The expected values are those of 3 iterations from the observed image, so the 9 before
      // must leave no trace in the state.
      EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), size, 3, state), pxlOk);
      EXPECT_EQ(free(state), pxlOk);
    };
  };
  const auto expected = [=](const Plane& observed, const Plane& kernel) {
    return richardsonLucy(observed, kernel, 3, threshold);
  };
  // The iteration keeps the image where extended() has put it, behind k / 2 rows and columns.
  const auto corner = [](int k) { return k / 2; };
  check(1, threshold, corner, runWith(pxliDeconvLRInitAlloc_32f_C1R, pxliDeconvLR_32f_C1R, pxliDeconvLRFree_32f_C1R),
        expected);
  check(3, threshold, corner, runWith(pxliDeconvLRInitAlloc_32f_C3R, pxliDeconvLR_32f_C3R, pxliDeconvLRFree_32f_C3R),
        expected);
}

TEST(Deconvolution, StatusesOfInitialisation) {
  const float kernel[16] = {1};
  PxliDeconvFftState* fft = nullptr;
  // The cases fix the precedence: kernel size and negative order, then threshold, then too high an
  // order, then memory. A kernel of 5 exceeds the side 1 << 2 = 4, and it would need 25 taps where
  // the array has 16, so it must be refused before they are read.
  const struct {
    int size, order;
    float threshold;
    PxlResult status;
  } cases[] = {{0, 29, -1, pxlErrSize},   {5, 2, -1, pxlErrSize},     {1, -1, -1, pxlErrSize},
               {1, 29, -1, pxlErrBadArg}, {1, 29, 0, pxlErrFftOrder}, {1, 14, 0, pxlErrNoMem},
               {1, 40, 0, pxlErrFftOrder}};
  for (const auto& [size, order, threshold, status] : cases) {
    EXPECT_EQ(pxliDeconvFFTInitAlloc_32f_C1R(&fft, kernel, size, order, threshold), status) << size << ", " << order;
  }
  EXPECT_EQ(pxliDeconvFFTInitAlloc_32f_C1R(&fft, nullptr, 0, 4, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliDeconvFFTInitAlloc_32f_C1R(nullptr, kernel, 0, 4, 0), pxlErrNullPtr);
  // No failed call may leave a state behind, the one that ran out of memory included.
  EXPECT_EQ(fft, nullptr);
  EXPECT_EQ(pxliDeconvFFTFree_32f_C1R(nullptr), pxlErrNullPtr);

  PxliDeconvLrState* lr = nullptr;
  EXPECT_EQ(pxliDeconvLRInitAlloc_32f_C1R(&lr, nullptr, 0, {4, 4}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliDeconvLRInitAlloc_32f_C1R(nullptr, kernel, 0, {4, 4}, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliDeconvLRInitAlloc_32f_C1R(&lr, kernel, 0, {4, 4}, -1), pxlErrSize);
  // A kernel of 4 does not fit a height of 3, and this is reported before the negative threshold.
  EXPECT_EQ(pxliDeconvLRInitAlloc_32f_C1R(&lr, kernel, 4, {4, 3}, -1), pxlErrSize);
  EXPECT_EQ(pxliDeconvLRInitAlloc_32f_C1R(&lr, kernel, 4, {4, 4}, -1e-30f), pxlErrBadArg);
  // Sizes whose product exceeds 32 bits have to end as a lack of memory, not as a small
  // allocation.
  EXPECT_EQ(pxliDeconvLRInitAlloc_32f_C1R(&lr, kernel, 4, {INT32_MAX, INT32_MAX}, 0), pxlErrNoMem);
  EXPECT_EQ(lr, nullptr);
  EXPECT_EQ(pxliDeconvLRFree_32f_C3R(nullptr), pxlErrNullPtr);
}

TEST(Deconvolution, StatusesOfRuns) {
  const float kernel[9] = {0, 0, 0, 0, 1};
  float image[64] = {7}, dst[64] = {7};
  PxliDeconvFftState* fft;
  PxliDeconvLrState* lr;
  // Both states hold 8 x 8, so with a kernel of 3 the largest image is 6 x 6, as 6 + 3 - 1 = 8.
  ASSERT_EQ(pxliDeconvFFTInitAlloc_32f_C1R(&fft, kernel, 3, 3, 0), pxlOk);
  ASSERT_EQ(pxliDeconvLRInitAlloc_32f_C1R(&lr, kernel, 3, {8, 8}, 0), pxlOk);
  const auto both = [&](int srcStep, int dstStep, PxliRoiSize size, int iterations, PxlResult status) {
    EXPECT_EQ(pxliDeconvLR_32f_C1R(image, srcStep, dst, dstStep, size, iterations, lr), status);
    // Only the iteration has a count that can be wrong, so the division is left out for this
    // status.
    if (status == pxlErrBadArg) return;
    EXPECT_EQ(pxliDeconvFFT_32f_C1R(image, srcStep, dst, dstStep, size, fft), status);
  };
  EXPECT_EQ(pxliDeconvFFT_32f_C1R(image, 0, dst, 0, {0, 0}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliDeconvLR_32f_C1R(image, 0, dst, 0, {0, 0}, 0, nullptr), pxlErrNullPtr);
  both(0, 0, {0, 6}, 0, pxlErrSize);
  both(0, 0, {7, 6}, 0, pxlErrSize);
  both(0, 0, {6, 7}, 0, pxlErrSize);
  // Adding k - 1 to this width would overflow an int, and it still has to be refused as a size.
  both(0, 0, {INT32_MAX, 1}, 0, pxlErrSize);
  // A row takes 6 * 4 = 24 bytes. The step of 23 is too short, which is reported before the 26
  // that is no multiple of 4.
  both(26, 23, {6, 6}, 0, pxlErrStep);
  both(26, 24, {6, 6}, 0, pxlErrStepAlign);
  both(24, 24, {6, 6}, 0, pxlErrBadArg);
  // States of the other kind, and for other channels.
  auto* const notFft = reinterpret_cast<PxliDeconvFftState*>(lr);
  auto* const notLr = reinterpret_cast<PxliDeconvLrState*>(fft);
  EXPECT_EQ(pxliDeconvFFT_32f_C1R(image, 24, dst, 24, {6, 6}, notFft), pxlErrStateMismatch);
  EXPECT_EQ(pxliDeconvFFT_32f_C3R(image, 24, dst, 24, {2, 2}, fft), pxlErrStateMismatch);
  // A refused release must leave the state usable, as both are run once more below.
  EXPECT_EQ(pxliDeconvFFTFree_32f_C1R(notFft), pxlErrStateMismatch);
  EXPECT_EQ(pxliDeconvLR_32f_C1R(image, 24, dst, 24, {6, 6}, 1, notLr), pxlErrStateMismatch);
  EXPECT_EQ(pxliDeconvLR_32f_C3R(image, 24, dst, 24, {2, 2}, 1, lr), pxlErrStateMismatch);
  EXPECT_EQ(pxliDeconvLRFree_32f_C1R(notLr), pxlErrStateMismatch);
  // None of the refused calls may have written to the target.
  EXPECT_EQ(dst[0], 7);
  // Steps may lead upwards.
  both(-32, -32, {6, 1}, 1, pxlOk);
  pxliDeconvFFTFree_32f_C1R(fft);
  pxliDeconvLRFree_32f_C1R(lr);
}

TEST(Deconvolution, OfOnePixel) {
  const float kernel = 2, pixel = 7;
  float result = 0;
  PxliDeconvFftState* state;
  // Order 0 is a transform of one element, which leaves a plain division: 7 / 2 = 3.5, exact in
  // floats.
  ASSERT_EQ(pxliDeconvFFTInitAlloc_32f_C1R(&state, &kernel, 1, 0, 0), pxlOk);
  EXPECT_EQ(pxliDeconvFFT_32f_C1R(&pixel, 4, &result, 4, {1, 1}, state), pxlOk);
  EXPECT_EQ(result, 3.5f);
  EXPECT_EQ(pxliDeconvFFTFree_32f_C1R(state), pxlOk);
}

}  // namespace
}  // namespace pxli::test
