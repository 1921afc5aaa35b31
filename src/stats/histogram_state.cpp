// Histograms between levels that a state holds.
#include "pxli/stats/histogram_state.h"

#include <cmath>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/work_buffer.h"
#include "stats/bins.h"

// The levels of all channels follow. They are integers for images of integers. A state may lie at any address.
struct [[gnu::packed]] PxliHistogramState {
  // `dataType` decides whether the stored levels are read back as floats or as ints.
  int32_t dataType, numChannels;
  int32_t unused;  // callers may count on the size of a state
  // Readers reject a state whose tag does not match, before they use its counts or offsets.
  uint32_t tag;
  int32_t nLevels[4];
  uint32_t levels[4];  // bytes from the start of the state; 0 for channels that it does not have
};

namespace pxli {
namespace {

constexpr uint32_t tag = 0x74736968;

template <class T>
const T* levelsOf(const PxliHistogramState& state, int c) {
  // Offsets count from the state itself, so a copy at another address still works. The result may
  // be unaligned, so levels need reads that allow for that.
  return reinterpret_cast<const T*>(reinterpret_cast<const char*>(&state) + state.levels[c]);
}

PxlResult checkLevels(int nLevels) { return require(nLevels >= 2, pxlErrHistLevels); }

PxlResult getBufferSize(PxlPixelType dataType, PxliRoiSize roiSize, const int* nLevels, int numChannels, int,
                        int* stateSize, int* bufferSize) {
  if (PxlResult error =
          firstError(checkPointers(nLevels, stateSize, bufferSize), checkSize(roiSize), checkChannels(numChannels)))
    return error;
  int64_t levels = 0;
  for (int c = 0; c < numChannels; ++c) {
    if (PxlResult error = checkLevels(nLevels[c])) return error;
    levels += nLevels[c];
  }
  // The header takes 48 bytes and each level 4: three channels of 257 levels need 48 + 4 * 771 =
  // 3132 bytes. The sum is kept in 64 bits because the counts are ints from the caller.
  if (PxlResult error = storeSize(sizeof(PxliHistogramState) + 4 * levels, stateSize)) return error;
  // The buffer holds one 4-byte counter per possible pixel value and channel: 3 channels of 8 bits
  // need 3 * 4 << 8 = 3072 bytes. Other pixel sizes need none.
  const int bits = 8 * elementSizeOf(dataType);
  *bufferSize = bits == 8 || bits == 16 ? numChannels * 4 << bits : 0;
  // The type is checked last, so both sizes are already written when it is rejected.
  return checkType(dataType);
}

// The fraction is cut off; the levels stay in order.
int toInteger(double level) {
  // Clamping comes first because converting a double outside the range of int is undefined. NaN
  // fails both comparisons and becomes INT32_MIN. Distinct levels can meet: 0.2 and 0.9 both
  // become 0.
  if (level >= 0x1p31) return INT32_MAX;
  return level > -0x1p31 ? static_cast<int>(level) : INT32_MIN;
}

// levelOf(c, k) is level k of channel c.
template <class LevelOf>
void fill(PxliHistogramState& state, PxlPixelType dataType, const int* nLevels, int numChannels, LevelOf levelOf) {
  // Clears the tag as well, so the state is not accepted while its levels are being written.
  state = {dataType, numChannels, 0, 0, {}, {}};
  char* end = reinterpret_cast<char*>(&state + 1);
  for (int c = 0; c < numChannels; ++c) {
    state.nLevels[c] = nLevels[c];
    // The channels lie back to back: the first starts at byte 48, and if it has 5 levels the
    // second starts at 68.
    state.levels[c] = static_cast<uint32_t>(end - reinterpret_cast<char*>(&state));
    for (int k = 0; k < nLevels[c]; ++k, end += 4) {
      const auto value = levelOf(c, k);
      // The value is a float or an int, 4 bytes either way; it is copied bytewise because `end`
      // may be unaligned.
      std::memcpy(end, &value, 4);
    }
  }
  state.tag = tag;
}

PxlResult init(PxlPixelType dataType, const float* const* levels, const int* nLevels, int numChannels,
               PxliHistogramState* state) {
  if (PxlResult error =
          firstError(checkType(dataType), checkPointers(levels, nLevels, state), checkChannels(numChannels)))
    return error;
  // All channels are validated before the state is touched, so a rejected call leaves it as it
  // was.
  for (int c = 0; c < numChannels; ++c) {
    if (PxlResult error = firstError(checkPointers(levels[c]), checkLevels(nLevels[c]))) return error;
    for (int k = 1; k < nLevels[c]; ++k) {
      // Written as a negated `<` so that NaN is refused along with equal or falling levels.
      if (!(levels[c][k - 1] < levels[c][k])) return pxlErrRange;
    }
  }
  const auto given = [levels](int c, int k) { return levels[c][k]; };
  if (dataType == pixelType32f) {
    fill(*state, dataType, nLevels, numChannels, given);
  } else {
    fill(*state, dataType, nLevels, numChannels, [=](int c, int k) { return toInteger(given(c, k)); });
  }
  return pxlOk;
}

// Level k of n from lower to upper. For floats, the distance between levels is rounded to a float, unless it is
// infinite.
double evenLevel(float lower, float upper, int k, int n, bool isFloat) {
  // Both ends are returned as given, so rounding in the steps between cannot move them.
  if (k == 0) return lower;
  if (k == n - 1) return upper;
  // May overflow to infinity, as from -3e38 to 3e38; the distance is then computed in double
  // below.
  const float range = upper - lower;
  if (isFloat && std::isfinite(range)) return lower + k * double{range / static_cast<float>(n - 1)};
  return lower + k * ((double{upper} - lower) / (n - 1));
}

PxlResult initUniform(PxlPixelType dataType, const float* lower, const float* upper, const int* nLevels,
                      int numChannels, PxliHistogramState* state) {
  if (PxlResult error =
          firstError(checkType(dataType), checkPointers(lower, upper, nLevels, state), checkChannels(numChannels)))
    return error;
  bool isFine = false;
  for (int c = 0; c < numChannels; ++c) {
    if (PxlResult error = firstError(checkLevels(nLevels[c]), require(lower[c] < upper[c], pxlErrRange))) return error;
    // With less than 1 between levels, neighbours can coincide once cut to integers: 0 to 3 in 7
    // levels gives 0, 0, 1, 1, 2, 2, 3. The state is still filled, and integer types return a
    // warning.
    isFine |= (double{upper[c]} - lower[c]) / (nLevels[c] - 1) < 1;
  }
  if (dataType == pixelType32f) {
    fill(*state, dataType, nLevels, numChannels,
         [=](int c, int k) { return static_cast<float>(evenLevel(lower[c], upper[c], k, nLevels[c], true)); });
    return pxlOk;
  }
  fill(*state, dataType, nLevels, numChannels,
       [=](int c, int k) { return toInteger(evenLevel(lower[c], upper[c], k, nLevels[c], false)); });
  return isFine ? pxlWarnSizeAdjusted : pxlOk;
}

PxlResult getLevels(const PxliHistogramState* state, float* const* levels) {
  if (PxlResult error = checkPointers(state, levels)) return error;
  if (state->tag != tag) return pxlErrBadArg;
  if (PxlResult error = checkPlanes(levels, state->numChannels)) return error;
  for (int c = 0; c < state->numChannels; ++c) {
    for (int k = 0; k < state->nLevels[c]; ++k) {
      // Integer levels are converted back to float, which can round: INT32_MAX comes out as
      // 2147483648.
      levels[c][k] = state->dataType == pixelType32f ? getElement(levelsOf<float>(*state, c) + k)
                                                     : static_cast<float>(getElement(levelsOf<int>(*state, c) + k));
    }
  }
  return pxlOk;
}

template <Layout layout, class T>
PxlResult histogram(const T* src, int srcStep, PxliRoiSize roiSize, int* const* hist, const PxliHistogramState* state,
                    uint8_t* buffer) {
  constexpr int C = channels(layout);
  if (PxlResult error = checkPointers(src, hist, state)) return error;
  // Integer pixels need a buffer even when the counters end up unused; for float pixels it may be
  // null.
  if (std::is_integral_v<T> && !buffer) return pxlErrNullPtr;
  if (PxlResult error = checkPlanes(hist, C)) return error;
  // Computed in 64 bits, so wide rows cannot overflow; a negative step fails the test too.
  const bool hasRows = srcStep >= int64_t{roiSize.width} * C * static_cast<int>(sizeof(T));
  if (PxlResult error = firstError(checkSize(roiSize), require(hasRows, pxlErrStep),
                                   require(state->tag == tag && state->numChannels >= C, pxlErrBadArg)))
    return error;
  Bins<T> bins[C];
  // A state may have more channels than the image; the first C of them are used.
  for (int c = 0; c < C; ++c) bins[c] = {levelsOf<Level<T>>(*state, c), state->nLevels[c] - 1, hist[c]};
  // The buffer of a state for pixels of another size has no room for counts.
  const bool usesCounts = elementSizeOf(state->dataType) == sizeof(T) &&
                          std::any_of(bins, bins + C, [=](const auto& b) { return needsCounts(roiSize, b); });
  countRegion<layout>(Image(src, srcStep), roiSize, bins, usesCounts ? reinterpret_cast<uint32_t*>(buffer) : nullptr);
  return pxlOk;
}

template <Layout layout, class T>
PxlResult histogram(const T* src, int srcStep, PxliRoiSize roiSize, int* hist, const PxliHistogramState* state,
                    uint8_t* buffer) {
  return histogram<layout>(src, srcStep, roiSize, &hist, state, buffer);
}

// Call order: get the sizes, fill the state with one of the two initialisers, then count. Counting
// and reading levels leave the state unchanged, so one state serves many images.
PXLI_EXPORT(pxliHistogramGetBufferSize, getBufferSize)
PXLI_EXPORT(pxliHistogramInit, init)
PXLI_EXPORT(pxliHistogramUniformInit, initUniform)
PXLI_EXPORT(pxliHistogramGetLevels, getLevels)
#define EXPORT(type)                                     \
  PXLI_EXPORT(pxliHistogram_##type##_C1R, histogram<C1>) \
  PXLI_EXPORT(pxliHistogram_##type##_C3R, histogram<C3>) \
  PXLI_EXPORT(pxliHistogram_##type##_C4R, histogram<C4>)
EXPORT(8u)
EXPORT(16u)
EXPORT(16s)
EXPORT(32f)
#undef EXPORT

}  // namespace
}  // namespace pxli
