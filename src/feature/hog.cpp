// Histograms of oriented gradients.
#include "pxli/feature/hog.h"

#include "frame/border_rows.h"
#include "frame/checks.h"
#include "frame/constants.h"
#include "frame/convert.h"
#include "frame/export.h"
#include "frame/memory.h"
#include "frame/pixel.h"
#include "frame/round.h"
#include "frame/series.h"
#include "frame/strongest_channel.h"

namespace pxli {
namespace {

// States and configurations

// The head of a state, which may lie at any address. The weights of a block's pixels for its upper left cell follow.
struct State {
  uint32_t tag;
  PxliHogConfig config;
  int32_t blockLength, descriptorLength;
};
constexpr uint32_t stateTag = 0x4b61738f;
constexpr int maxBlockSize = 32, maxBins = 16;

// Callers may have been built with this size in mind.
constexpr int stateSize(int blockSize) { return 4 * blockSize * blockSize + 72; }

State headOf(const PxliHogState* state) { return getElement(reinterpret_cast<const State*>(state)); }
constexpr size_t headLength = sizeof(State) / sizeof(float);

// The blocks that a region has room for.
constexpr PxliRoiSize blocksIn(PxliRoiSize size, const PxliHogConfig& config) {
  return {(size.width - config.blockSize) / config.blockStride + 1,
          (size.height - config.blockSize) / config.blockStride + 1};
}

PxlResult checkConfig(const PxliHogConfig* config) {
  if (!config) return pxlErrNullPtr;
  const auto& [columnMajor, cellSize, blockSize, stride, bins, sigma, clip, window] = *config;
  const bool isSupported = cellSize >= 2 && cellSize <= maxBlockSize / 2 && blockSize == 2 * cellSize && stride > 0 &&
                           stride % cellSize == 0 && bins >= 2 && bins <= maxBins && !(sigma <= 0) && !(clip <= 0);
  if (!isSupported) return pxlErrNotSupported;
  if (window.width < blockSize || window.height < blockSize) return pxlErrSize;
  if ((window.width - blockSize) % stride != 0 || (window.height - blockSize) % stride != 0) return pxlErrSize;
  const PxliRoiSize blocks = blocksIn(window, *config);
  return require(int64_t{blocks.width} * blocks.height <= INT32_MAX / (4 * bins * int{sizeof(float)}), pxlErrSize);
}

PxlResult getSize(const PxliHogConfig* config, int* size) {
  if (PxlResult error = firstError(checkPointers(size), checkConfig(config))) return error;
  *size = stateSize(config->blockSize);
  return pxlOk;
}

PxlResult init(const PxliHogConfig* config, PxliHogState* state) {
  if (PxlResult error = firstError(checkPointers(config, state), checkConfig(config))) return error;
  const int size = config->blockSize, cell = config->cellSize;
  // The part of a pixel that the upper left cell gets, by its distance from the centre of that cell.
  const auto share = [=](int i) {
    return 1 - std::fabs((static_cast<float>(i) + 0.5f) / static_cast<float>(cell) - 0.5f);
  };
  const auto squareFromCentre = [=](int i) {
    const float distance = static_cast<float>(i - cell) + 0.5f;
    return distance * distance;
  };
  const float factor = 1 / (2 * config->sigma * config->sigma);
  float* weight = reinterpret_cast<float*>(state) + headLength;
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x) {
      const float exponent = -(squareFromCentre(x) + squareFromCentre(y)) * factor;
      const bool isNear = std::max(x, y) < size - cell / 2;
      putElement(weight++, isNear ? static_cast<float>(exponential(double{exponent})) * (share(x) * share(y)) : 0);
    }
  }
  const int blockLength = 4 * config->binCount;
  const PxliRoiSize blocks = blocksIn(config->windowSize, *config);
  putElement(reinterpret_cast<State*>(state),
             {stateTag, *config, blockLength, blocks.width * blocks.height * blockLength});
  return pxlOk;
}

constexpr PxlResult checkRegion(PxliRoiSize size, const State& state) {
  const PxliRoiSize window = state.config.windowSize;
  return require(size.width >= window.width && size.height >= window.height, pxlErrSize);
}

PxlResult getBufferSize(const PxliHogState* state, PxliRoiSize roiSize, int* size) {
  if (!state || !size) return pxlErrNullPtr;
  const State head = headOf(state);
  constexpr int bytes = 3 * sizeof(float);
  const int64_t pixels = int64_t{roiSize.width} * roiSize.height;
  if (PxlResult error = firstError(require(head.tag == stateTag, pxlErrStateMismatch), checkRegion(roiSize, head),
                                   require(pixels <= INT32_MAX / bytes, pxlErrSize)))
    return error;
  *size = static_cast<int>(pixels) * bytes;
  return pxlOk;
}

PxlResult getDescriptorSize(const PxliHogState* state, int* size) {
  if (!state || !size) return pxlErrNullPtr;
  const State head = headOf(state);
  if (head.tag != stateTag) return pxlErrStateMismatch;
  *size = head.descriptorLength * static_cast<int>(sizeof(float));
  return pxlOk;
}

// Pixels

// What the pixels of a region give to the histograms: parts of their magnitudes to the two bins next to their
// direction. The bins are numbers of 16 bits, the first of them in the lower half.
struct Votes {
  int32_t* bins;
  float *first, *second;

  Votes operator+(ptrdiff_t i) const { return {bins + i, first + i, second + i}; }
};

// The angle of a gradient from 0 to 2 pi, right to about 0.005.
Vec<float> angle(Vec<float> dx, Vec<float> dy) {
  constexpr float quarter = pi / 2, half = pi, threeQuarters = 3 * pi / 2, full = 2 * pi, tiny = 0x1p-52, bend = 0.28f;
  const Vec<float> xx = dx * dx, yy = dy * dy;
  const auto isFlat = xx >= yy, isUp = dy >= 0.0f;
  const Vec<float> ratio = dx * dy / (select(isFlat, xx, bend * xx) + tiny + select(isFlat, bend * yy, yy));
  const Vec<float> ofFlat = select(dx < 0.0f, splat(half), select(isUp, splat(0.0f), splat(full)));
  const Vec<float> ofSteep = select(isUp, splat(quarter), splat(threeQuarters));
  return select(isFlat, ratio + ofFlat, ofSteep - ratio);
}

void vote(const float* dx, const float* dy, ptrdiff_t n, int binCount, Votes votes) {
  const float binsPerRadian = static_cast<float>(binCount / pi);
  for (ptrdiff_t i = 0; i < n; i += 4) {
    const Vec<float> x = loadPartVec(dx + i, n - i), y = loadPartVec(dy + i, n - i);
    // A gradient without a finite magnitude counts for nothing. Its direction may be infinite or no number; the limits
    // make it that of some bin.
    const Vec<float> root = _mm_sqrt_ps(y * y + x * x);
    const Vec<float> magnitude = as<float>(as<int32_t>(root) & (root < std::numeric_limits<float>::infinity()));
    const Vec<float> place =
        minimum(maximum(angle(x, y) * binsPerRadian - 0.5f, splat(-0.5f)), splat(2.0f * binCount - 0.25f));
    const auto whole = truncate(place) + (place < 0.0f);
    const Vec<float> part = place - Vec<float>(_mm_cvtepi32_ps(as<long long>(whole)));
    // Opposite directions are one.
    const auto first = whole + (whole < 0 ? binCount : 0) - (whole >= binCount ? binCount : 0);
    const auto second = (first + 1) & (first + 1 < binCount);
    storePart<int32_t>(votes.bins + i, first | second << 16, n - i);
    storePart<float>(votes.first + i, (1.0f - part) * magnitude, n - i);
    storePart<float>(votes.second + i, magnitude * part, n - i);
  }
}

struct Difference {
  template <class V>
  auto operator()(const V& x, const V& y) const {
    return each([](auto a, auto b) { return a - b; }, to<float>(x), to<float>(y));
  }
};

template <Layout layout, class T>
void voteAll(const Image<const T>& src, PxliRoiSize size, PxliBorderKind border, const T* borderValue, int binCount,
             Votes votes) {
  constexpr int C = channels(layout);
  constexpr ptrdiff_t piece = 256;
  using P = Pixel<C * sizeof(T)>;
  const BorderRows<P> source(pixels<layout>(src), size, border, getElement(reinterpret_cast<const P*>(borderValue)));
  for (ptrdiff_t y = 0; y < size.height; ++y) {
    for (ptrdiff_t x = 0; x < size.width; x += piece) {
      const ptrdiff_t n = std::min(piece, size.width - x);
      P room[3][piece + 2];
      const auto row = [&](int k, int reach) {
        const P* pixels = source.row(y + k - 1, x - reach, x + n + reach, room[k]);
        return rows::Pointer<const T>{reinterpret_cast<const T*>(pixels)};
      };
      const auto above = row(0, 0), left = row(1, 1), below = row(2, 0);
      float dx[C * piece], dy[C * piece];
      mapRow(C * n, dx, Difference(), rows::Pointer<const T>{left.p + 2 * C}, left);
      mapRow(C * n, dy, Difference(), below, above);
      if constexpr (C == 3) chooseStrongest(dx, dy, dx, dy, n);
      vote(dx, dy, n, binCount, votes + (y * size.width + x));
    }
  }
}

// Windows

// The weights of a block's pixels for its four cells, which lie in the lanes of a register: the upper left one, the one
// below it, and the two on their right.
using CellWeights = Vec<float>[maxBlockSize * maxBlockSize];

void spreadWeights(const float* weights, int size, CellWeights& ofCells) {
  const auto at = [=](int x, int y) { return getElement(weights + y * size + x); };
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x) {
      const int right = size - 1 - x, below = size - 1 - y;
      ofCells[y * size + x] = Vec<float>{at(x, y), at(x, below), at(right, y), at(right, below)};
    }
  }
}

// The factor that gives a block the length 1. One without gradients stays as it is.
float normalizingFactor(const Vec<float>* x, int n) {
  Vec<float> sum{};
  for (int i = 0; i < n; ++i) sum += x[i] * x[i];
  return 1 / std::sqrt((sum[0] + sum[2]) + (sum[1] + sum[3]) + 0x1p-23f);
}

// Writes the histograms of a block, which begins at the first of the votes.
void describeBlock(Votes votes, ptrdiff_t width, const PxliHogConfig& config, const CellWeights& weights, float* dst) {
  const int bins = config.binCount;
  Vec<float> histograms[maxBins] = {};
  const Vec<float>* weight = weights;
  for (int y = 0; y < config.blockSize; ++y) {
    for (int x = 0; x < config.blockSize; ++x) {
      const Votes vote = votes + (y * width + x);
      const uint32_t bin = getElement(vote.bins);
      histograms[bin & 0xffff] += *weight * getElement(vote.first);
      histograms[bin >> 16] += *weight * getElement(vote.second);
      ++weight;
    }
  }
  const float first = normalizingFactor(histograms, bins);
  for (int bin = 0; bin < bins; ++bin) histograms[bin] = minimum(histograms[bin] * first, splat(config.clipThreshold));
  const float second = normalizingFactor(histograms, bins);
  for (int bin = 0; bin < bins; ++bin) {
    const Vec<float> cells = histograms[bin] * second;
    for (int cell = 0; cell < 4; ++cell) putElement(dst + cell * bins + bin, cells[cell]);
  }
}

// Writes the descriptors of those windows that lie in the region of the votes.
void describeWindows(Votes votes, PxliRoiSize size, const PxliOffset* location, int locationCount, const State& state,
                     const CellWeights& weights, float* dst) {
  const PxliHogConfig& config = state.config;
  const PxliRoiSize blocks = blocksIn(config.windowSize, config);
  const auto blockOf = [&](float* descriptor, int x, int y) {
    const int place = config.columnMajorBlocks ? x * blocks.height + y : y * blocks.width + x;
    return descriptor + place * state.blockLength;
  };
  // Many windows share blocks: for each pixel, where the block that begins there was written last. For a few windows of
  // a large image, the table would take longer than the blocks.
  const int64_t pixels = int64_t{size.width} * size.height;
  const bool areMany = int64_t{locationCount} * state.descriptorLength > pixels;
  const auto written = allocElems<const float*>(areMany ? pixels : 0);
  if (written) std::fill_n(written.get(), pixels, nullptr);
  for (int i = 0; i < locationCount; ++i) {
    const PxliOffset at = location[i];
    if (at.x < 0 || at.y < 0 || at.x > size.width - config.windowSize.width ||
        at.y > size.height - config.windowSize.height)
      continue;
    for (int y = 0; y < blocks.height; ++y) {
      for (int x = 0; x < blocks.width; ++x) {
        const ptrdiff_t first = (at.y + ptrdiff_t{y} * config.blockStride) * size.width + at.x + x * config.blockStride;
        float* block = blockOf(dst, x, y);
        if (written && written[first]) {
          std::memcpy(block, written[first], state.blockLength * sizeof(float));
        } else {
          describeBlock(votes + first, size.width, config, weights, block);
        }
        if (written) written[first] = block;
      }
    }
    dst += state.descriptorLength;
  }
}

template <class T, class Value>
PxlResult describe(const T* src, int srcStep, PxliRoiSize roiSize, const PxliOffset* location, int locationCount,
                   Pxl32f* dst, const PxliHogState* state, PxliBorderKind border, Value borderValue, Pxl8u* buffer) {
  const T* value = pixelOf<T>(borderValue);
  if (PxlResult error = checkPointers(state, src, dst, buffer, value)) return error;
  const State head = headOf(state);
  if (PxlResult error =
          firstError(require(head.tag == stateTag, pxlErrStateMismatch), checkSteps(srcStep),
                     require(srcStep % sizeof(T) == 0, pxlErrStepAlign), checkRegion(roiSize, head),
                     require(locationCount >= 1, pxlErrBadArg), require(location || locationCount == 1, pxlErrNullPtr),
                     require(hasUsualKind(border) || borderKindOf(border) == borderMirror, pxlErrBorder)))
    return error;

  // The border lies where the blocks end.
  const PxliHogConfig& config = head.config;
  const PxliRoiSize blocks = blocksIn(roiSize, config);
  const PxliRoiSize size = {config.blockSize + (blocks.width - 1) * config.blockStride,
                            config.blockSize + (blocks.height - 1) * config.blockStride};
  const ptrdiff_t pixels = ptrdiff_t{size.width} * size.height;
  float* planes = reinterpret_cast<float*>(buffer);
  const Votes votes = {reinterpret_cast<int32_t*>(planes), planes + pixels, planes + 2 * pixels};
  constexpr Layout layout = std::is_pointer_v<Value> ? C3 : C1;
  voteAll<layout>(Image(src, srcStep), size, border, value, config.binCount, votes);

  CellWeights weights;
  spreadWeights(reinterpret_cast<const float*>(state) + headLength, config.blockSize, weights);
  constexpr PxliOffset origin{};
  describeWindows(votes, size, location ? location : &origin, locationCount, head, weights, dst);
  return pxlOk;
}

PXLI_EXPORT(pxliHOGGetSize, getSize)
PXLI_EXPORT(pxliHOGInit, init)
PXLI_EXPORT(pxliHOGGetBufferSize, getBufferSize)
PXLI_EXPORT(pxliHOGGetDescriptorSize, getDescriptorSize)
#define EXPORT(types)                          \
  PXLI_EXPORT(pxliHOG_##types##_C1R, describe) \
  PXLI_EXPORT(pxliHOG_##types##_C3R, describe)
EXPORT(8u32f)
EXPORT(16u32f)
EXPORT(16s32f)
EXPORT(32f)
#undef EXPORT

}  // namespace
}  // namespace pxli
