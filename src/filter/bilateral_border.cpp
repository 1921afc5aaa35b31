// The bilateral filter that makes the pixels around the region itself.
#include <tuple>

#include "filter/bilateral_disc.h"
#include "frame/export.h"
#include "frame/round.h"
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
  return firstError(checkSize(size), require(radius >= 1, pxlErrMaskSize),
                    require(filter == bilateralStandard && distance == normL1, pxlErrNotSupported),
                    require(dataType == pixelType8u || dataType == pixelType32f, pxlErrDataType),
                    require(channels == 1 || channels == 3, pxlErrChannelCount));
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
                     require(radius <= maxRadius, pxlErrSize)))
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

struct Greys : WeightsOfDifferences {
  using WeightsOfDifferences::WeightsOfDifferences;
  static Vec<int32_t> mean(Vec<float> values, Vec<float> weights) { return roundHalfUp(values / weights); }
};

struct Colours {
  const float* ofDifference;

  static Vec<float> argument(Vec<float> difference) { return difference; }
  Vec<float> weigh(Vec<float> difference, float ofDistance) const {
    const auto d = indices(as<uint32_t>(_mm_cvttps_epi32(difference)));
    const float* table = ofDifference;
    return gather(table + d[0], table + d[1], table + d[2], table + d[3]) * ofDistance;
  }
  static Vec<int32_t> mean(Vec<float> values, Vec<float> weights) { return roundHalfUp(values * (1.0f / weights)); }
};

// e^x = 2^(n / 64) e^r with an integer n and a small r, for four values from -700 to 700.
struct Exp {
  // The bits of 2^(j / 64) less j << 46: adding n << 46 gives those of 2^(n / 64).
  static constexpr auto powers = [] {
    std::array<uint64_t, 64> bits{};
    for (uint64_t j = 0; j < 64; ++j) bits[j] = std::bit_cast<uint64_t>(seriesExp(j * ln2 / 64)) - (j << 46);
    return bits;
  }();

  Wide<double, 2> operator()(Vec<float> x) const {
    constexpr double shifter = 1.5 * (int64_t{1} << 52);  // adding it leaves n in the low bits
    constexpr double stepHigh = 0x1.62e42feep-7, stepLow = 0x1.a39ef35793c76p-39;
    const auto exact = to<double>(x);
    const auto shifted = each([](Vec<double> v) { return v * (64 / ln2) + shifter; }, exact);
    const auto n = as<uint32_t>(_mm_shuffle_ps(as<float>(shifted.v[0]), as<float>(shifted.v[1]), 0x88));
    const auto j = indices(n & 63);
    const auto series = [](Vec<double> x, Vec<double> shifted, Vec<uint64_t> power) {
      const Vec<double> whole = shifted - shifter, r = (x - whole * stepHigh) - whole * stepLow;
      const Vec<double> p = ((((r * (1.0 / 120) + 1.0 / 24) * r + 1.0 / 6) * r + 0.5) * r + 1.0) * r + 1.0;
      return p * as<double>(power + (as<uint64_t>(shifted) << 46));
    };
    const Wide<uint64_t, 2> power = {Vec<uint64_t>{powers[j[0]], powers[j[1]]},
                                     Vec<uint64_t>{powers[j[2]], powers[j[3]]}};
    return each(series, exact, shifted, power);
  }
};

template <int C, bool isSmall>
struct Floats {
  float factor;

  Vec<float> argument(Vec<float> difference) const {
    return minimum(maximum(factor * difference * difference, splat(-700.0f)), splat(700.0f));
  }
  // In small discs, several channels have the product with the weight of the distance rounded once, and one channel is
  // still to be multiplied by it.
  static Vec<float> weigh(Vec<float> x, float ofDistance) {
    const Wide<double, 2> weights = Exp()(x);
    if constexpr (!isSmall) return to<float>(weights) * ofDistance;
    if constexpr (C == 1) return to<float>(weights);
    return to<float>(each([=](Vec<double> x) { return x * double{ofDistance}; }, weights));
  }
  static Vec<float> mean(Vec<float> values, Vec<float> weights) {
    return C == 1 ? values / weights : values * (1.0f / weights);
  }
};

// In small discs over one channel, the neighbours at one distance are summed before they are weighed. They come in
// fours, the farthest first, and the pixel itself is the last.
struct SumInFours {
  static constexpr bool weighsMiddle = false;
  template <int C, class WeightsOf>
  static WeightedSums<C> sum(const Disc& disc, ptrdiff_t x, ptrdiff_t plane, WeightsOf weightsOf) {
    const auto* middle = disc.end() - 1;
    WeightedSums<C> sums;
    sums.values[0] = loadVec(middle->values + x);
    for (const auto* neighbour = disc.begin(); neighbour != middle;) {
      const float ofDistance = neighbour->ofDistance;
      WeightedSums<C> four;
      for (int i = 0; i < 4; ++i, ++neighbour) four.add(weightsOf(*neighbour), neighbour->values + x, plane);
      if (neighbour == middle) sums.weights += 1.0f;
      sums.weights += ofDistance * four.weights;
      sums.values[0] += ofDistance * four.values[0];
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
                                   require(hasUsualKind(border), pxlErrBorder)))
    return error;
  const State* state = findState<State>(spec);
  if (!state || state->tag != stateTag || state->dataType != (is8u ? pixelType8u : pixelType32f) ||
      state->channels != C)
    return pxlErrStateMismatch;

  using P = PixelOf<layout, T>;
  P value = {};
  if (borderValue) std::memcpy(&value, borderValue, sizeof value);
  const BorderRows<P> source(pixels<layout>(Image(src, srcStep)), dstRoiSize, border, value);
  const Image to(dst, dstStep);

  const int radius = state->radius;
  const auto square = [](int x, int y) { return x * x + y * y; };
  const auto isNear = [=](int x, int y) { return square(x, y) <= radius * radius; };
  const float* ofDifference = state->weights();
  const float* ofDistance = ofDifference + (is8u ? differences(C) : 1);
  const auto weightOf = [=](int x, int y) { return ofDistance[square(x, y)]; };
  if constexpr (is8u && C == 1) {
    const Neighbours<GreyNeighbour<float>> disc(radius, radius, 1, isNear, weightOf);
    return meansOfGreys(source, dstRoiSize, to, disc, Greys(ofDifference));
  } else {
    const Disc disc(radius, radius, 1, isNear, weightOf);
    if constexpr (is8u) {
      return meansOfDiscs<C>(source, dstRoiSize, to, disc, Colours{ofDifference});
    } else if (radius > 2) {
      return meansOfDiscs<C>(source, dstRoiSize, to, disc, Floats<C, false>{*ofDifference});
    } else if constexpr (C == 1) {
      const auto place = [=](const DiscNeighbour& n) { return std::tuple(-square(n.x, n.y), n.y, n.x); };
      std::sort(disc.begin(), disc.end(), [=](const auto& a, const auto& b) { return place(a) < place(b); });
      return meansOfDiscs<C, SumInFours>(source, dstRoiSize, to, disc, Floats<C, true>{*ofDifference});
    } else {
      return meansOfDiscs<C>(source, dstRoiSize, to, disc, Floats<C, true>{*ofDifference});
    }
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
