// Rows with another number of samples. Every result has one of a few sets of weights, its phase.
#include "pxli/resize/row_resampling.h"

#include <numeric>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/rows.h"
#include "frame/work_buffer.h"

// The weights of all phases follow. A state may lie at any address.
struct [[gnu::packed]] PxliResampleRowState {
  // Written by init once the weights are in place, and compared by checkTag before another field
  // is used.
  uint32_t tag;
  // Factors 4 and 6 are kept as divisor 2, up 2 and down 3. The divisor stays because resample()
  // takes start and length in undivided units.
  int32_t divisor, up, down;  // the factors without their common divisor
  int32_t taps;
};

namespace pxli {
namespace {

constexpr uint32_t tag = 0x434d4169;

// The curve reaches two samples to either side, or two results where there are fewer results than
// samples. For up 2 and down 3 that is 2 * 3 = 6 taps; enlarging takes 4.
int64_t tapsFor(int64_t up, int64_t down) { return std::max<int64_t>(2 * ((2 * down + up - 1) / up), 4); }

// Callers may keep buffers of the sizes that they know, so these stay what they are.
int64_t bufferSizeFor(int64_t up, int64_t down) {
  if (up == 1 && down == 1) return 16672;
  const int64_t length = 4 * std::max(up, down) - 1, perPhase = (length + up - 1) / up;
  const int64_t padded = (length + 3 * down + up - 1) / up * up;
  int64_t fresh = 4 * down * ((padded / up + 4 * down) / (4 * down)) + 1;
  fresh += down * ((4 - (perPhase + down - 1) / down % 4) % 4);
  return alignUp(4 * length, 16) + alignUp(4 * up + 4, 16) + 16 * padded + 4 * std::max<int64_t>(4 * padded, 4096) +
         alignUp(4 * (perPhase + fresh) + 4, 16) + 128;
}

// The factors are not reduced here. The ratio alone decides the number of taps, so the state that
// init builds from reduced factors is never larger than this size.
PxlResult getSize(int up, int down, int* stateSize, int* bufferSize) {
  if (PxlResult error = firstError(checkPointers(stateSize, bufferSize), require(up >= 1 && down >= 1, pxlErrSize))) {
    return error;
  }
  const int64_t taps = tapsFor(up, down);
  int state, buffer;
  // Both sizes go to locals first, so the caller's values stay as they were when either fails.
  if (PxlResult error = firstError(storeSize(4 * (taps * up + 4 * int64_t{std::max(up, down)} - 1 + up) + 100, &state),
                                   storeSize(bufferSizeFor(up, down) + 4 * taps, &buffer))) {
    return error;
  }
  *stateSize = state;
  *bufferSize = buffer;
  return pxlOk;
}

// Two cubic pieces that meet with value 0 at t = 1 and end with 0 at t = 2. The function is for t
// >= 0; init mirrors it for the other side.
float cubic(float t) { return t < 1 ? (t * 1.5f - 2.5f) * (t * t) + 1 : (2 - 4 * t) + ((t - 5) * -0.5f) * (t * t); }

PxlResult init(PxliResampleRowState* state, int filter, int up, int down) {
  int stateSize, bufferSize;  // factors without them have no state
  if (PxlResult error = firstError(checkPointers(state), getSize(up, down, &stateSize, &bufferSize),
                                   require(filter == 0, pxlErrBadArg))) {
    return error;
  }
  const int divisor = static_cast<int>(std::gcd<unsigned, unsigned>(up, down));
  up /= divisor;
  down /= divisor;
  // With up 2 and down 3, half is 5 and length 11: the curve's centre is point 5, with five points
  // on either side.
  const int64_t taps = tapsFor(up, down), half = 2 * int64_t{std::max(up, down)} - 1, length = 2 * half + 1;
  float* weights = reinterpret_cast<float*>(state + 1);
  // The curve is scratch space behind the weights, which getSize has counted in the state.
  float* curve = weights + taps * up;
  // This equals 1 / max(up, down), so the last point lies just short of t = 2.
  const float step = 4.0f / static_cast<float>(length + 1);
  float t = 0;
  for (int64_t k = 0; k <= half; ++k, t += step) {
    putElement(curve + half + k, cubic(t));
    putElement(curve + half - k, cubic(t));
  }
  // Every up-th point of the curve belongs to one phase. These are added up in pairs.
  for (int64_t first = 0; first < up; ++first) {
    // Dividing each phase by its own sum makes its weights add up to 1, up to rounding, so a
    // constant row keeps its value.
    const int64_t count = (length - first + up - 1) / up;
    const auto point = [=](int64_t i) { return curve + first + i * up; };
    float sums[2] = {};
    for (int64_t i = 0; i < count / 2 * 2; ++i) sums[i % 2] += getElement(point(i));
    float sum = sums[0] + sums[1];
    if (count % 2 != 0) sum += getElement(point(count - 1));
    for (int64_t i = 0; i < count; ++i) putElement(point(i), getElement(point(i)) * (1 / sum));
  }
  for (int64_t phase = 0; phase < up; ++phase) {
    for (int64_t i = 0; i < taps; ++i) {
      // The centre of the curve falls on tap taps / 2 - 1 for phase 0, and a result lies phase /
      // up of a sample behind that tap. Points off the curve weigh 0: with up 3 and down 4, tap 0
      // of phase 2 would be point 7 % 3 - 2 = -1.
      const int64_t at = i * up + half % up - phase;
      putElement(weights + phase * taps + i, at >= 0 && at < length ? getElement(curve + at) : 0);
    }
  }
  *state = {tag, divisor, up, down, static_cast<int32_t>(taps)};
  return pxlOk;
}

PxlResult checkTag(const PxliResampleRowState& state) { return require(state.tag == tag, pxlErrStateMismatch); }

PxlResult getBorderWidth(const PxliResampleRowState* state, int* left, int* right) {
  if (PxlResult error = checkPointers(state, left, right)) return error;
  // A separate step, as the state may be dereferenced only after the null check.
  if (PxlResult error = checkTag(*state)) return error;
  *left = *right = state->taps / 2;
  return pxlOk;
}

// indexOf(k, count, isEarly) is the sample that counts as sample k of `count`; isEarly tells whether a result belongs
// to the part of a row that consists of whole rounds of phases.
template <class IndexOf>
PxlResult resample(const float* src, int srcStep, float* dst, int dstStep, int start, int length, int rows,
                   const PxliResampleRowState* state, const Pxl8u* buffer, IndexOf indexOf) {
  if (PxlResult error =
          firstError(checkPointers(state, src, dst, buffer), require(length >= 1 && rows >= 1, pxlErrSize),
                     require(start >= 0, pxlErrOutOfRange))) {
    return error;
  }
  if (PxlResult error = checkTag(*state)) return error;
  const ptrdiff_t up = state->up, down = state->down, taps = state->taps;
  const auto divide = [](int64_t x, int64_t y) { return (x + y - 1) / y; };  // rounded up
  // On a common grid samples lie at multiples of up and results at multiples of down. A call
  // covers the grid from first up to, but not including, end.
  const int64_t first = divide(start, state->divisor), end = divide(int64_t{start} + length, state->divisor);
  // With up 2, down 3, divisor 1, start 4 and length 12, the first sample is number 2 and the
  // first result lies at 6. The section has 6 samples and 4 results, at 6, 9, 12 and 15.
  const int64_t firstSample = divide(first, up), from = divide(first, down) * down;
  const auto count = static_cast<ptrdiff_t>(divide(end, up) - firstSample);
  const auto results = static_cast<ptrdiff_t>(divide(end, down) - divide(first, down));
  const ptrdiff_t early = results / up * up;
  const Image<const float> source(src, srcStep);
  const Image<float> target(dst, dstStep);
  const float* weights = reinterpret_cast<const float*>(state + 1);
  for (int y = 0; y < rows; ++y) {
    const float* row = source.row(y);
    float* to = target.row(y);
    auto phase = static_cast<ptrdiff_t>(from % up * taps);  // where its weights begin
    // The first tap, counted from src, which points to sample firstSample. In the example it is 3
    // - 2 + 1 - 3 = -1, so the first result needs a sample from before the section.
    auto sample = static_cast<ptrdiff_t>(from / up - firstSample + 1 - taps / 2);
    for (ptrdiff_t i = 0; i < results; ++i) {
      const float* w = weights + phase;
      float sum = 0;
      // Only windows that lie wholly within the section can skip indexOf.
      if (sample >= 0 && sample + taps <= count) {
        for (ptrdiff_t k = 0; k < taps; ++k) sum += getElement(w + k) * getElement(row + sample + k);
      } else {
        for (ptrdiff_t k = 0; k < taps; ++k) {
          sum += getElement(w + k) * getElement(row + indexOf(sample + k, count, i < early));
        }
      }
      putElement(to + i, sum);
      // Moves on by down / up samples without a division per result. For 3 / 2 the phase
      // alternates between 0 and 1, and the sample goes on by 1, then by 2 when the phase wraps.
      phase += down % up * taps;
      sample += down / up;
      if (phase >= up * taps) {
        phase -= up * taps;
        ++sample;
      }
    }
  }
  return pxlOk;
}

// Taps outside the section repeat its nearest sample: of 6 samples, -1 reads 0 and 7 reads 5.
PxlResult resampleRow(const float* src, int srcStep, float* dst, int dstStep, int start, int length, int rows,
                      const PxliResampleRowState* state, Pxl8u* buffer) {
  return resample(src, srcStep, dst, dstStep, start, length, rows, state, buffer,
                  [](ptrdiff_t k, ptrdiff_t count, bool) { return std::max<ptrdiff_t>(std::min(k, count - 1), 0); });
}

// Callers supply what lies around their rows. The last results take also the samples before a row from there.
PxlResult resampleRowInMemory(const float* src, int srcStep, float* dst, int dstStep, int start, int length, int rows,
                              const PxliResampleRowState* state, Pxl8u* buffer) {
  // In whole rounds, -1 reads sample 0 and -2 reads sample 1. Other indices are used as they are,
  // so memory behind the section must be readable as far as the taps reach.
  return resample(src, srcStep, dst, dstStep, start, length, rows, state, buffer,
                  [](ptrdiff_t k, ptrdiff_t, bool isEarly) { return k < 0 && isEarly ? -1 - k : k; });
}

PXLI_EXPORT(pxliResampleRowGetSize_32f, getSize)
PXLI_EXPORT(pxliResampleRowInit_32f, init)
PXLI_EXPORT(pxliResampleRowGetBorderWidth_32f, getBorderWidth)
PXLI_EXPORT(pxliResampleRow_32f_C1, resampleRow)
PXLI_EXPORT(pxliResampleRowReplicateBorder_32f_C1R, resampleRowInMemory)

}  // namespace
}  // namespace pxli
