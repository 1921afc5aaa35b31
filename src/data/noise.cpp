// Random noise added to images. A seed gives the same noise on every machine.
#include "pxli/data/noise.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/rows.h"
#include "frame/series.h"

namespace pxli {
namespace {

// The sum of two sequences of 32-bit words: subtraction with borrow (lags 2 and 3), and a linear congruence.
class Generator {
 public:
  explicit Generator(uint32_t seed) : x(seed), y(congruence(x)), z(congruence(y)) {}

  int32_t next() {
    const uint32_t difference = y - z - borrow;
    borrow = difference >> 31;
    z = y;
    y = x;
    x = difference - 18 * borrow;
    w = congruence(w);
    return static_cast<int32_t>(x + w);
  }

  // The word that continues the caller's chain of seeds.
  uint32_t seed() const { return x; }

 private:
  static uint32_t congruence(uint32_t word) { return 69069 * word + 1013904243; }

  uint32_t x, y, z, borrow = 1, w = 1131199209;
};

// The constants and the order of the operations below are part of the results.

class Uniform {
 public:
  template <class T>
  Uniform(uint32_t seed, T low, T high)
      : generator(seed), scale((high - low) * 2.3283064365387e-10), offset((low + high) * 0.5) {}

  double next() { return generator.next() * scale + offset; }
  uint32_t seed() const { return generator.seed(); }

 private:
  Generator generator;
  double scale, offset;
};

// Marsaglia's polar method, which yields two values at a time.
class Gauss {
 public:
  template <class T>
  Gauss(uint32_t seed, T mean, T stdDev) : generator(seed), mean(mean), stdDev(stdDev) {}

  double next() {
    if (pending) {
      pending = false;
      return second;
    }
    double u, v, s;
    do {
      u = generator.next() * 4.656612873077e-10;
      v = generator.next() * 4.656612873077e-10;
      s = u * u + v * v;
    } while (s >= 1 || s == 0);
    int exponent;
    const double fraction = std::frexp(s, &exponent);
    const double factor = std::sqrt((exponent * ln2 + seriesLn(fraction)) * -2 / s);
    second = v * stdDev * factor + mean;
    pending = true;
    return u * stdDev * factor + mean;
  }
  uint32_t seed() const { return generator.seed(); }

 private:
  Generator generator;
  double mean, stdDev, second = 0;
  bool pending = false;
};

// Rounds the noise in the caller's rounding mode.
template <class T>
T add(T value, double noise) {
  if constexpr (std::is_floating_point_v<T>) {
    return value + static_cast<T>(noise);
  } else {
    const int sum = value + _mm_cvtsd_si32(_mm_set_sd(noise));
    return static_cast<T>(std::clamp<int>(sum, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
  }
}

template <Layout layout, class Noise, class T>
PxlResult addNoise(T* srcDst, int srcDstStep, PxliRoiSize roiSize, T a, T b, Pxl32u* seed) {
  if (PxlResult error = firstError(layout == C3 || layout == C4 ? checkWidth(roiSize) : pxlOk,
                                   checkPointers(srcDst, seed), checkSize(roiSize), checkSteps(srcDstStep)))
    return error;
  Noise noise(*seed, a, b);
  forRows(
      roiSize, channels(layout),
      [&](ptrdiff_t n, ptrdiff_t y) {
        T* row = Image(srcDst, srcDstStep).row(y);
        for (ptrdiff_t i = 0; i < n; ++i) {
          if (layout != AC4 || i % 4 != 3) putElement(row + i, add(getElement(row + i), noise.next()));
        }
      },
      Image(srcDst, srcDstStep));
  *seed = noise.seed();
  return pxlOk;
}

#define EXPORT(type, layout)                                                              \
  PXLI_EXPORT(pxliAddRandUniform_Direct_##type##_##layout##IR, addNoise<layout, Uniform>) \
  PXLI_EXPORT(pxliAddRandGauss_Direct_##type##_##layout##IR, addNoise<layout, Gauss>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
#undef EXPORT

}  // namespace
}  // namespace pxli
