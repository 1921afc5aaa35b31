// The bilateral filter that makes the pixels around the region itself.
#include "filter/bilateral_mean.h"
#include "frame/export.h"
#include "frame/series.h"
#include "frame/state_block.h"
#include "frame/work_buffer.h"
#include "pxli/filter/bilateral.h"

namespace pxli {
namespace {

// The weights of distances follow: one for each square from 0 to that of the radius. In front of them are the weights
// of differences for 8u pixels, or the factor in the exponent for 32f pixels.
struct State {
  uint32_t tag;
  int32_t dataType, channels, radius;

  float* weights() { return reinterpret_cast<float*>(this + 1); }
  const float* weights() const { return reinterpret_cast<const float*>(this + 1); }
};
constexpr uint32_t stateTag = 0x4b61738d;

constexpr int64_t differences(int channels) { return 256 * channels; }

PxlResult checkFormat(PxliBilateralType filter, PxliRoiSize size, int radius, PxlPixelType dataType, int channels,
                      PxlNormKind distance) {
  return firstError(checkSize(size), radius < 1 ? pxlErrMaskSize : pxlOk,
                    filter != bilateralStandard || distance != normL1 ? pxlErrNotSupported : pxlOk,
                    dataType != pixelType8u && dataType != pixelType32f ? pxlErrDataType : pxlOk,
                    channels != 1 && channels != 3 ? pxlErrChannelCount : pxlOk);
}

// Sizes. Callers may have been built with them in mind, so they stay what they always were, whatever is used today.

constexpr int maxRadius = 11584;  // larger ones make a state of more than 2^31 bytes

int64_t stateSize(int64_t radius, PxlPixelType dataType, int channels) {
  const int64_t distances = radius == 1 ? 1 : radius == 2 ? 3 : (2 * radius + 1) * (2 * radius + 1);
  return 4 * ((dataType == pixelType8u ? differences(channels) : 1) + distances) + 40;
}

int64_t bufferSize(PxliRoiSize size, int64_t radius, int64_t pixel) {
  const int64_t width = size.width, height = size.height, reach = 2 * radius;
  if (reach + 1 > width || reach + 1 > height) {
    const int64_t longRow = (width + reach) * pixel;
    return longRow > INT32_MAX ? longRow : alignUp(longRow * (height + reach));
  }
  return alignUp(3 * radius * pixel * (std::max(width, height) + reach)) + 2 * alignUp(width * radius * pixel) +
         2 * alignUp(height * radius * pixel);
}

PxlResult getBufferSize(PxliBilateralType filter, PxliRoiSize dstRoiSize, int radius, PxlPixelType dataType,
                        int numChannels, PxlNormKind distMethod, int* specSizeOut, int* bufferSizeOut) {
  if (PxlResult error = firstError(checkPointers(specSizeOut, bufferSizeOut),
                                   checkFormat(filter, dstRoiSize, radius, dataType, numChannels, distMethod)))
    return error;
  if (radius > maxRadius) return pxlErrSize;
  const int64_t buffer = bufferSize(dstRoiSize, radius, numChannels * elementSizeOf(dataType));
  if (PxlResult error = storeSize(buffer, bufferSizeOut)) return error;
  return storeSize(stateSize(radius, dataType, numChannels), specSizeOut);
}

// e^x, rounded once.
float gauss(float x) { return static_cast<float>(exponential(double{x})); }

PxlResult init(PxliBilateralType filter, PxliRoiSize dstRoiSize, int radius, PxlPixelType dataType, int numChannels,
               PxlNormKind distMethod, Pxl32f valSquareSigma, Pxl32f posSquareSigma, PxliBilateralBorderState* spec) {
  if (PxlResult error =
          firstError(checkPointers(spec), checkFormat(filter, dstRoiSize, radius, dataType, numChannels, distMethod),
                     radius > maxRadius ? pxlErrSize : pxlOk))
    return error;
  State& state = placeState<State>(spec);
  float* weights = state.weights();
  const float factor = -1.0f / (valSquareSigma + valSquareSigma);
  if (dataType == pixelType8u) {
    float weight = 1;
    for (int i = 0; i < differences(numChannels); ++i) {
      if (!(weight < 1e-10f)) weight = gauss(static_cast<float>(i * i) * factor);
      *weights++ = weight < 1e-10f ? 0 : weight;
    }
  } else {
    *weights++ = factor;
  }
  const float distanceFactor = -1.0f / (posSquareSigma + posSquareSigma);
  for (int i = 0; i <= radius * radius; ++i) *weights++ = gauss(static_cast<float>(i) * distanceFactor);
  state = {stateTag, dataType, numChannels, radius};
  return pxlOk;
}

// The arithmetic of the means. 8u ones have halves rounded up, whatever the control register says; where a pixel has
// several channels, they are multiplied by the reciprocal of the weights' sum.

Vec<int32_t> roundHalfUp(Vec<float> x) { return as<int32_t>(_mm_cvttps_epi32(x + 0.5f)); }

struct Greys : WeightsOfDifferences {
  using WeightsOfDifferences::WeightsOfDifferences;
  static Vec<int32_t> mean(Vec<float> values, Vec<float> weights) { return roundHalfUp(values / weights); }
};

struct Colours {
  const float* ofDifference;

  auto around(const Pxl8u* pixels, ptrdiff_t plane) const {
    const Vec<int32_t> c0 = loadFour(pixels), c1 = loadFour(pixels + plane), c2 = loadFour(pixels + 2 * plane);
    return [=, table = ofDifference](const Pxl8u* p, float weight) {
      const auto distance = [](Vec<int32_t> x, Vec<int32_t> y) { return absolute(x - y); };
      const auto d = as<uint64_t>(distance(loadFour(p), c0) + distance(loadFour(p + plane), c1) +
                                  distance(loadFour(p + 2 * plane), c2));
      const uint64_t low = d[0], high = d[1];
      return gather(table + static_cast<uint32_t>(low), table + (low >> 32), table + static_cast<uint32_t>(high),
                    table + (high >> 32)) *
             weight;
    };
  }
  static Vec<int32_t> mean(Vec<float> values, Vec<float> weights) { return roundHalfUp(values * (1.0f / weights)); }
};

// e^x = 2^(n / 1024) e^r with an integer n and a small r, for four values.
struct Exp {
  // The bits of 2^(j / 1024) less j << 42: adding n << 42 gives those of 2^(n / 1024).
  static constexpr auto powers = [] {
    std::array<uint64_t, 1024> bits{};
    for (uint64_t j = 0; j < 1024; ++j) bits[j] = std::bit_cast<uint64_t>(seriesExp(j * ln2 / 1024)) - (j << 42);
    return bits;
  }();

  Wide<double, 2> operator()(Vec<float> x) const {
    x = minimum(maximum(x, splat(-700.0f)), splat(700.0f));
    const __m128i n = _mm_cvtps_epi32(x * static_cast<float>(1024 / ln2));
    const auto index = as<uint64_t>(as<int32_t>(n) & 1023);
    const uint64_t low = index[0], high = index[1];
    const auto two = [](uint64_t i, uint64_t j) {
      const auto* table = reinterpret_cast<const double*>(powers.data());
      return as<int32_t>(_mm_loadh_pd(_mm_load_sd(table + i), table + j));
    };
    const __m128i exponent = _mm_slli_epi32(n, 10);
    const Wide<double, 2> power = {
        as<double>(two(static_cast<uint32_t>(low), low >> 32) + as<int32_t>(_mm_unpacklo_epi32(__m128i{}, exponent))),
        as<double>(two(static_cast<uint32_t>(high), high >> 32) +
                   as<int32_t>(_mm_unpackhi_epi32(__m128i{}, exponent)))};
    const auto series = [](Vec<double> x, Vec<double> whole, Vec<double> power) {
      const Vec<double> r = x - whole * (ln2 / 1024);
      return (((r * (1.0 / 6) + 0.5) * r + 1.0) * r + 1.0) * power;
    };
    return each(series, to<double>(x), toDoubles(as<int32_t>(n)), power);
  }
};

// The weight of a distance, one of two factors of which the other is 1. In small discs over several channels the
// product with the weight of the difference is rounded once.
struct Distance {
  double before, after;  // the rounding to single precision
};

template <int C>
struct Floats {
  float factor;

  auto around(const Pxl32f* pixels, ptrdiff_t plane) const {
    return [=, *this](const Pxl32f* p, Distance weight) {
      Vec<float> difference{};
      for (int c = 0; c < C; ++c) {
        difference += absolute(loadVec(p + c * plane) - loadVec(pixels + c * plane));
      }
      const auto product = [=](Vec<double> x) { return C == 1 ? x : x * weight.before; };
      return to<float>(each(product, Exp()(factor * difference * difference))) * static_cast<float>(weight.after);
    };
  }
  static Vec<float> mean(Vec<float> values, Vec<float> weights) {
    return C == 1 ? values / weights : values * (1.0f / weights);
  }
};

// In small discs over one channel, the neighbours at one distance are summed before they are weighed. They come in
// fours, the farthest first, and the pixel itself is the last.
struct SumInFours {
  template <int C, class Weigh>
  static auto sum(const Neighbours<Pxl32f, Distance>& neighbours, ptrdiff_t x, ptrdiff_t, const Weigh& weigh) {
    const auto* middle = neighbours.end() - 1;
    WeightedSums<float, 1> sums;
    sums.values[0] = loadVec(middle->row + x);
    for (const auto* neighbour = neighbours.begin(); neighbour != middle;) {
      const float distance = static_cast<float>(neighbour->weight.after);
      WeightedSums<float, 1> four;
      for (int i = 0; i < 4; ++i, ++neighbour) {
        const Vec<float> weights = weigh(neighbour->row + x, Distance{1, 1});
        four.weights += weights;
        four.values[0] += weights * loadVec(neighbour->row + x);
      }
      if (neighbour == middle) sums.weights += 1.0f;
      sums.weights += distance * four.weights;
      sums.values[0] += distance * four.values[0];
    }
    return sums;
  }
};

template <Layout layout, class T>
PxlResult filter(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize dstRoiSize, PxliBorderKind border,
                 const T* borderValue, const PxliBilateralBorderState* spec, Pxl8u* buffer) {
  constexpr int C = channels(layout);
  constexpr bool is8u = std::is_same_v<T, Pxl8u>;
  if (PxlResult error = firstError(checkPointers(src, dst, spec, buffer), checkSize(dstRoiSize),
                                   hasUsualKind(border) ? pxlOk : pxlErrBorder))
    return error;
  const State* state = findState<State>(spec);
  if (!state || state->tag != stateTag || state->dataType != (is8u ? pixelType8u : pixelType32f) ||
      state->channels != C)
    return pxlErrStateMismatch;

  using P = Pixel<C * sizeof(T)>;
  P value = {};
  if (borderValue) std::memcpy(&value, borderValue, sizeof value);
  const BorderRows<P> source(Image(reinterpret_cast<const P*>(src), srcStep), dstRoiSize, border, value);
  const Image to(dst, dstStep);

  const int radius = state->radius;
  const auto square = [](int x, int y) { return x * x + y * y; };
  const auto isNear = [=](int x, int y) { return square(x, y) <= radius * radius; };
  const float* weights = state->weights();
  if constexpr (is8u) {
    const float* ofDistance = weights + differences(C);
    const Neighbours<T, float> disc(radius, radius, 1, isNear, [=](int x, int y) { return ofDistance[square(x, y)]; });
    using Weighing = std::conditional_t<C == 1, Greys, Colours>;
    return bilateralMeans<C>(source, dstRoiSize, to, disc, Weighing{weights});
  } else {
    const bool isSmall = radius <= 2;
    const Neighbours<T, Distance> disc(radius, radius, 1, isNear, [=](int x, int y) {
      const float weight = weights[1 + square(x, y)];
      return C == 3 && isSmall ? Distance{weight, 1} : Distance{1, weight};
    });
    const Floats<C> floats{weights[0]};
    if constexpr (C == 1) {
      if (isSmall && disc) {
        std::sort(disc.begin(), disc.end(),
                  [=](const auto& a, const auto& b) { return square(a.x, a.y) > square(b.x, b.y); });
        return bilateralMeans<C, SumInFours>(source, dstRoiSize, to, disc, floats);
      }
    }
    return bilateralMeans<C>(source, dstRoiSize, to, disc, floats);
  }
}

PXLI_EXPORT(pxliFilterBilateralBorderGetBufferSize, getBufferSize)
PXLI_EXPORT(pxliFilterBilateralBorderInit, init)
PXLI_EXPORT(pxliFilterBilateralBorder_8u_C1R, filter<C1>)
PXLI_EXPORT(pxliFilterBilateralBorder_8u_C3R, filter<C3>)
PXLI_EXPORT(pxliFilterBilateralBorder_32f_C1R, filter<C1>)
PXLI_EXPORT(pxliFilterBilateralBorder_32f_C3R, filter<C3>)

}  // namespace
}  // namespace pxli
