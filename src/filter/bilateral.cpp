// The bilateral filter that finds its neighbourhoods in memory.
#include <cmath>

#include "filter/bilateral_mean.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/round.h"
#include "frame/state_block.h"
#include "frame/vector_math.h"
#include "frame/work_buffer.h"
#include "pxli/filter/bilateral.h"

namespace pxli {
namespace {

// The weights of distances follow, from 0 to the larger radius.
struct State {
  uint32_t tag;
  int32_t radiusX, radiusY, step;
  float ofDifference[256];

  // The table begins right after the struct, so the buffer holds radius + 1 floats more than
  // sizeof(State): at most 1040 + 1024 = 2064 bytes, less than the constant 2213 in getBufferSize.
  float* ofDistance() { return reinterpret_cast<float*>(this + 1); }
  const float* ofDistance() const { return reinterpret_cast<const float*>(this + 1); }
};
constexpr uint32_t standardTag = 0x434d416c, coarseTag = 0x434d416d;

PxlResult checkFilter(PxliBilateralType filter) {
  return require(filter == bilateralStandard || filter == bilateralCoarse, pxlErrNotSupported);
}

// Callers may have been built with this size in mind, so it stays what it always was. There is room for any state.
PxlResult getBufferSize(PxliBilateralType filter, PxliRoiSize dstRoiSize, PxliRoiSize kernelSize, int* bufferSize) {
  if (PxlResult error =
          firstError(checkPointers(bufferSize), checkSize(dstRoiSize), checkMask(kernelSize), checkFilter(filter)))
    return error;
  const int64_t width = dstRoiSize.width, taps = int64_t{kernelSize.width} * kernelSize.height;
  // The largest odd number not above the longer side: 5 for both 5 and 6.
  const int64_t odd = (std::max(kernelSize.width, kernelSize.height) - 1) | 1;
  if (taps > INT32_MAX) return pxlErrSize;
  return storeSize(12 * alignUp(width, 4) + 2 * alignUp(width, 8) + 2213 + 4 * (alignUp(taps, 4) + odd), bufferSize);
}

// What a kernel reaches on one side, as a multiple of the step.
int reach(int halfSize, int step) { return halfSize - halfSize % step; }

PxlResult init(PxliBilateralType filter, PxliRoiSize kernelSize, Pxl32f valSquareSigma, Pxl32f posSquareSigma,
               int stepInKernel, Pxl8u* buffer) {
  // A NaN fails these comparisons and is refused too.
  const bool positive = valSquareSigma > 0 && posSquareSigma > 0 && stepInKernel >= 1;
  if (PxlResult error = firstError(checkPointers(buffer), checkMask(kernelSize), require(positive, pxlErrBadArg),
                                   checkFilter(filter)))
    return error;
  const int radiusX = reach((kernelSize.width - 1) / 2, stepInKernel);
  const int radiusY = reach((kernelSize.height - 1) / 2, stepInKernel);
  const int radius = std::max(radiusX, radiusY);
  if (radius > 255) return pxlErrMaskSize;

  // Weights end where a whole kernel of them would not show. Those of distances end with those of differences.
  const double taps = double{1} * kernelSize.width * kernelSize.height;
  // For valSquareSigma = 100 and a 5x5 kernel this is about 36.8, so differences up to 36 have a
  // weight and those from 37 on have 0.
  const double last = std::sqrt(double{valSquareSigma} * 1.42 * (6.3 + std::log(taps)));
  // The limit comes before the conversion, as a huge value would not fit an int. At least one
  // entry remains, so difference 0 and distance 0 keep the weight e^0 = 1.
  const int count = static_cast<int>(std::min(last, 255.0)) + 1;
  const auto fill = [count](float* weights, int n, float squareSigma) {
    const float factor = -0.5f / squareSigma;
    const int weighty = std::min(n, count);
    for (int i = 0; i < weighty; ++i) weights[i] = static_cast<float>(i * i) * factor;
    expVector_32f(weights, weights, weighty);
    std::fill(weights + weighty, weights + n, 0.0f);
  };
  State& state = placeState<State>(buffer);
  fill(state.ofDifference, 256, valSquareSigma);
  fill(state.ofDistance(), radius + 1, posSquareSigma);
  state.radiusX = radiusX;
  state.radiusY = radiusY;
  state.step = stepInKernel;
  // The tag also remembers the kind of filter, from which Squares takes its unit.
  state.tag = filter == bilateralStandard ? standardTag : coarseTag;
  return pxlOk;
}

struct General : WeightsOfDifferences {
  using WeightsOfDifferences::WeightsOfDifferences;
  static Vec<int32_t> mean(Vec<float> values, Vec<float> weights) { return toInt(values / weights); }
};

// Small squares have integer weights: one table for each distance, from the difference -255 on.
class Squares {
 public:
  Squares(const State& state, int radius) {
    // A weight of 1 becomes 16384 or 16. Even 81 neighbours of 255 at full standard weight add up
    // to 338411520, which fits 32 bits. With the coarse unit, weights below 1/32 round to 0.
    const float unit = state.tag == standardTag ? 1 << 14 : 1 << 4;
    withRoundToNearest([&] {
      // Tables of the distances between steps stay unset. They are not looked up, since offsets
      // are multiples of the step and so is the larger of two.
      for (int distance = 0; distance <= radius; distance += state.step) {
        const float weight = state.ofDistance()[distance] * unit;
        int32_t* zero = weights_[distance] + 255;
        for (int i = 0; i < 256; i += 4) store(zero + i, toInt(loadVec(state.ofDifference + i) * weight));
        // Entries 1 to 255 are mirrored to -1 to -255, so that around can use a signed difference
        // as the index without taking its absolute value.
        std::reverse_copy(zero + 1, zero + 256, zero - 255);
      }
    });
  }

  const int32_t* of(int distance) const { return weights_[distance] + 255; }

  static auto around(const Pxl8u* pixels) {
    return [c0 = pixels[0], c1 = pixels[1], c2 = pixels[2], c3 = pixels[3]](const Pxl8u* p, const int32_t* zero) {
      return gather(zero + (p[0] - c0), zero + (p[1] - c1), zero + (p[2] - c2), zero + (p[3] - c3));
    };
  }
  static Vec<int32_t> mean(Vec<int32_t> values, Vec<int32_t> weights) {
    return toInt(to<float>(values) / to<float>(weights));
  }

 private:
  int32_t weights_[5][511];
};

PxlResult filter(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize dstRoiSize, PxliRoiSize kernelSize,
                 Pxl8u* buffer) {
  if (PxlResult error = firstError(checkPointers(src, dst, buffer), checkSize(dstRoiSize), checkSteps(srcStep, dstStep),
                                   checkMask(kernelSize)))
    return error;
  const State* state = findState<State>(buffer);
  if (!state || (state->tag != standardTag && state->tag != coarseTag)) return pxlErrStateMismatch;
  const int step = state->step;
  const int reachX = reach(kernelSize.width / 2, step), reachY = reach(kernelSize.height / 2, step);
  // The kernel may be smaller than the one given to init, but a larger reach could read past the
  // weights of distances.
  if (reachX > state->radiusX || reachY > state->radiusY) return pxlErrMaskSize;

  const BorderRows source(pixels<C1>(Image(src, srcStep)), dstRoiSize, borderInMemory, Pixel<1>{});
  const Image to(dst, dstStep);
  const auto isIn = [](int, int) { return true; };
  // The larger offset counts: (3, -2) is at distance 3. Weights are thus equal along squares
  // around the pixel.
  const auto distance = [](int x, int y) { return std::max(std::abs(x), std::abs(y)); };
  // Squares has five tables, for distances 0 to 4. Larger or unequal reaches, a reach of 0 and
  // steps above 2 take the path with float weights.
  if (reachX == reachY && reachX >= 1 && reachX <= 4 && step <= 2) {
    const Squares squares(*state, reachX);
    // The neighbours hold pointers into squares, which must therefore live until meansOfGreys
    // returns.
    const Neighbours<GreyNeighbour<const int32_t*>> square(reachX, reachY, step, isIn,
                                                           [&](int x, int y) { return squares.of(distance(x, y)); });
    return meansOfGreys(source, dstRoiSize, to, square, squares);
  }
  const float* ofDistance = state->ofDistance();
  const Neighbours<GreyNeighbour<float>> rectangle(reachX, reachY, step, isIn,
                                                   [=](int x, int y) { return ofDistance[distance(x, y)]; });
  return meansOfGreys(source, dstRoiSize, to, rectangle, General(state->ofDifference));
}

PXLI_EXPORT(pxliFilterBilateralGetBufSize_8u_C1R, getBufferSize)
PXLI_EXPORT(pxliFilterBilateralInit_8u_C1R, init)
PXLI_EXPORT(pxliFilterBilateral_8u_C1R, filter)

}  // namespace
}  // namespace pxli
