// Bytes resized by a sinc in a window: columns first, then rows.
#include "pxli/resize/resize_filter.h"

#include <algorithm>
#include <numeric>

#include "frame/checks.h"
#include "frame/convert.h"
#include "frame/export.h"
#include "frame/interleave.h"
#include "frame/memory.h"
#include "frame/rows.h"
#include "frame/series.h"
#include "frame/work_buffer.h"

namespace pxli {
namespace {

// After dstPeriod results, the weights repeat, srcPeriod pixels further on.
struct FilterAxis {
  int32_t srcLength, dstLength, srcPeriod, dstPeriod;
  int32_t half, taps;
  int64_t table;  // in bytes from the state: a phase's first pixel, then its weights

  // Registers take eight weights; what is more than `taps` is 0.
  int64_t paddedTaps() const { return alignUp(taps, 8); }
  int64_t phaseSize() const { return 4 + 2 * paddedTaps(); }
  bool isChanged() const { return srcPeriod != 1 || dstPeriod != 1; }
};

}  // namespace
}  // namespace pxli

// A state may lie at any address.
struct [[gnu::packed]] PxliResizeFilterState {
  pxli::FilterAxis y, x;
  uint32_t tag;
};

namespace pxli {
namespace {

constexpr uint32_t firstTag = 0x4b617378;  // the next one is that of the other kind

FilterAxis axisFor(int srcLength, int dstLength) {
  const int divisor = static_cast<int>(std::gcd<unsigned, unsigned>(srcLength, dstLength));
  FilterAxis axis = {srcLength, dstLength, srcLength / divisor, dstLength / divisor, 3, 0, 0};
  if (srcLength > dstLength) {
    // Tables of half as many taps as an int can count are too large already.
    const float half = static_cast<float>(axis.srcPeriod) * 3 / static_cast<float>(axis.dstPeriod);
    axis.half = static_cast<int>(std::min(half, 0x1p29f));
  }
  axis.taps = 2 * axis.half + 1;
  return axis;
}

PxlResult check(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeFilterKind kind) {
  return firstError(checkSize(srcSize), checkSize(dstSize),
                    require(kind == resizeFilterHann || kind == resizeFilterLanczos, pxlErrNotSupported));
}

// Callers may keep states of the sizes that they know, so these stay what they are. They are more than is needed.
double sizeFor(const FilterAxis& y, const FilterAxis& x) {
  const auto up = [](int64_t n) { return static_cast<double>(alignUp(n, 16)); };
  const auto rows = [](const FilterAxis& axis) {
    return static_cast<double>((4 * int64_t{axis.taps} + 15) * axis.dstPeriod / 16 * 16);
  };
  return (up(x.srcLength + 2ll * x.half + 2) + up(x.srcLength)) * y.dstLength +
         448.0 * (double{1} * y.dstPeriod + x.dstPeriod) + 2 * rows(y) + 2 * rows(x) +
         up(y.srcLength + 2ll * y.half + 2) * up(x.srcLength) + 312;
}

PxlResult getSize(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeFilterKind kind, Pxl32u* size) {
  if (PxlResult error = firstError(check(srcSize, dstSize, kind), checkPointers(size))) return error;
  const double bytes = sizeFor(axisFor(srcSize.height, dstSize.height), axisFor(srcSize.width, dstSize.width));
  if (bytes > UINT32_MAX) return pxlErrSize;
  *size = static_cast<Pxl32u>(bytes);
  return pxlOk;
}

// The weight of a pixel at a distance x, in units of pi.
float weightAt(float x, PxliResizeFilterKind kind) {
  if (std::fabs(double{x}) < 1e-7) return 1;
  const double d = x, third = x / 3.0f;
  if (kind == resizeFilterHann) return static_cast<float>(seriesSine(d) * 0.5 * (seriesSine(pi / 2 - third) + 1) / d);
  return static_cast<float>(seriesSine(d) / d * (seriesSine(third) / third));
}

// Spreads `rest` units, which may be negative, over the weights in [first, last): each goes to the one with the lowest
// key. The key compares whole numbers with weights that are not scaled like them, and results depend on that. Unless
// `mirror` is 0, the weight at mirror - i gets what weight i gets.
void giveUnits(int rest, int first, int last, int mirror, const float* weights, int16_t* whole) {
  const int unit = rest > 0 ? 1 : -1;
  for (; rest != 0; rest -= mirror != 0 ? 2 * unit : unit) {
    float least = 100;
    int best = first;
    for (int i = first; i < last; ++i) {
      const float next = static_cast<float>(whole[i] + unit), difference = weights[i] - next;
      const float key = difference >= 0 ? difference : -(weights[i] + next);
      if (key < least) {
        least = key;
        best = i;
      }
    }
    whole[best] = static_cast<int16_t>(whole[best] + unit);
    if (mirror != 0) whole[mirror - best] = static_cast<int16_t>(whole[mirror - best] + unit);
  }
}

// Makes whole numbers of the weights, with a sum of 512 where symmetry allows it.
void quantise(const float* weights, int taps, float sum, bool isCentred, int16_t* whole) {
  const int half = taps / 2;
  int rest = 512;
  for (int i = 0; i < taps; ++i) {
    const float v = weights[i] * 512 / sum;
    const int rounded = static_cast<int>(std::fabs(double{v}) + 0.5);
    whole[i] = static_cast<int16_t>(v < 0 ? -rounded : rounded);
    rest -= whole[i];
  }
  if (rest == 0) return;
  // A phase between two pixels has no leftmost weight: the others mirror each other.
  const int start = isCentred ? 0 : 1;
  bool isSymmetric = true;
  for (int i = 0; i < half; ++i) isSymmetric = isSymmetric && whole[start + i] == whole[taps - 1 - i];
  if (!isSymmetric) {
    if (!isCentred) giveUnits(rest, 1, taps, 0, weights, whole);
    return;
  }
  if (rest % 2 != 0) {  // there is a middle weight then
    const int unit = rest > 0 ? 1 : -1;
    whole[half] = static_cast<int16_t>(whole[half] + unit);
    rest -= unit;
  }
  giveUnits(rest, start, start + half, taps - 1 + start, weights, whole);
}

// Fills the table of an axis. False if there is no memory.
bool fill(const FilterAxis& axis, PxliResizeFilterKind kind, char* state) {
  const auto weights = allocElems<float>(axis.taps);
  const auto whole = allocElems<int16_t>(axis.paddedTaps());
  if (!weights || !whole) return false;
  const float srcPeriod = static_cast<float>(axis.srcPeriod), dstPeriod = static_cast<float>(axis.dstPeriod);
  const float ratio = srcPeriod / dstPeriod, firstCentre = srcPeriod / (2 * dstPeriod) - 0.5f;
  const float scale = axis.srcLength > axis.dstLength ? dstPeriod / srcPeriod : 1;
  float running = firstCentre;
  for (int phase = 0; phase < axis.dstPeriod; ++phase, running += ratio) {
    const int64_t numerator = (2 * int64_t{phase} + 1) * axis.srcPeriod - axis.dstPeriod;
    const int32_t offset = static_cast<int32_t>(std::floor(double{static_cast<float>(numerator) / (dstPeriod * 2)}));
    const float centre = kind == resizeFilterHann ? running : static_cast<float>(phase) * ratio + firstCentre;
    const float start = static_cast<float>(offset);
    for (int i = 0; i < axis.taps; ++i) {
      const float distance = (static_cast<float>(i - axis.half) - centre) + start;
      weights[i] = weightAt(static_cast<float>(double{distance} * pi) * scale, kind);
    }
    const float beside = centre - start;
    const bool isCentred = !(double{beside >= 0 ? beside : -(start + centre)} > 1e-7);
    if (!isCentred) weights[0] = 0;
    std::fill_n(&whole[0], axis.paddedTaps(), 0);
    quantise(&weights[0], axis.taps, std::accumulate(&weights[0], &weights[0] + axis.taps, 0.0f), isCentred, &whole[0]);
    char* entry = state + axis.table + phase * axis.phaseSize();
    std::memcpy(entry, &offset, sizeof offset);
    std::memcpy(entry + sizeof offset, &whole[0], 2 * axis.paddedTaps());
  }
  return true;
}

PxlResult init(PxliResizeFilterState* state, PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeFilterKind kind) {
  if (PxlResult error = firstError(checkPointers(state), check(srcSize, dstSize, kind))) return error;
  FilterAxis y = axisFor(srcSize.height, dstSize.height), x = axisFor(srcSize.width, dstSize.width);
  if (sizeFor(y, x) > UINT32_MAX) return pxlErrSize;
  y.table = sizeof(PxliResizeFilterState);
  x.table = y.table + y.dstPeriod * y.phaseSize();
  state->tag = 0;
  char* start = reinterpret_cast<char*>(state);
  if (!fill(y, kind, start) || !fill(x, kind, start)) return pxlErrNoMem;
  *state = {y, x, firstTag + kind};
  return pxlOk;
}

// The first pixel and the weights of a result. Pixels before the image have numbers below 0.
struct Phase {
  int64_t first;
  const int16_t* weights;
};

// run(i, phase) for every result of an axis
template <class Run>
void forPhases(const FilterAxis& axis, const PxliResizeFilterState* state, Run run) {
  const char* const table = reinterpret_cast<const char*>(state) + axis.table;
  int i = 0;
  for (int64_t start = -axis.half; i < axis.dstLength; start += axis.srcPeriod) {
    const char* entry = table;
    for (int phase = 0; phase < axis.dstPeriod; ++phase, entry += axis.phaseSize()) {
      run(i++, Phase{start + getElement(reinterpret_cast<const int32_t*>(entry)),
                     reinterpret_cast<const int16_t*>(entry + 4)});
    }
  }
}

template <class V>
Vec<int32_t> multiplyAdd(V pixels, V weights) {
  return as<int32_t>(_mm_madd_epi16(as<long long>(pixels), as<long long>(weights)));
}
Vec<uint8_t> toBytes(const Vec<int32_t>* sums) {
  const auto two = [&](int i) { return narrow<int16_t, int32_t>({(sums[i] + 256) >> 9, (sums[i + 1] + 256) >> 9}); };
  return narrow<uint8_t, int16_t>({two(0), two(2)});
}

// Rows beyond the image are its first and its last one. Two of them are weighted at once, for 16 columns.
void filterColumns(const Image<const uint8_t>& src, const FilterAxis& axis, const Phase& phase, int width,
                   uint8_t* dst) {
  const auto row = [&](int64_t k) { return src.row(std::clamp<int64_t>(phase.first + k, 0, axis.srcLength - 1)); };
  for (int x = 0; x < width; x += 16) {
    const int n = std::min(width - x, 16);
    Vec<int32_t> sums[4] = {};
    for (int k = 0; k < axis.taps; k += 2) {
      const int first = getElement(phase.weights + k), second = getElement(phase.weights + k + 1);
      const Vec<int16_t> weights = as<int16_t>(splat((first & 0xffff) | second << 16));
      const Wide<uint8_t, 2> rows = {loadPartVec(row(k) + x, n), loadPartVec(row(k + 1) + x, n)};
      const auto pairs = unpackEach(widen<uint8_t>, interleave(rows));
      for (int i = 0; i < 4; ++i) sums[i] += multiplyAdd(pairs.v[i], weights);
    }
    storePart(dst + x, toBytes(sums), n);
  }
}

// `row` has enough repeated pixels around it.
uint8_t filterPixel(const uint8_t* row, const Phase& phase, int64_t paddedTaps) {
  Vec<int32_t> sums = {};
  for (int64_t k = 0; k < paddedTaps; k += 8) {
    const __m128i pixels = _mm_loadl_epi64(reinterpret_cast<const __m128i*>(row + phase.first + k));
    sums += multiplyAdd(as<int16_t>(_mm_unpacklo_epi8(pixels, __m128i{})), loadVec(phase.weights + k));
  }
  return static_cast<uint8_t>(std::clamp((sums[0] + sums[1] + sums[2] + sums[3] + 256) >> 9, 0, 255));
}

PxlResult filter(const uint8_t* src, int srcStep, PxliRoiSize srcSize, uint8_t* dst, int dstStep, PxliRoiSize dstSize,
                 const PxliResizeFilterState* state) {
  if (PxlResult error =
          firstError(checkPointers(src, dst, state), checkSteps(srcStep), checkSize(srcSize), checkSteps(dstStep),
                     checkSize(dstSize),
                     require(state && (state->tag == firstTag || state->tag == firstTag + 1), pxlErrStateMismatch))) {
    return error;
  }
  const FilterAxis y = state->y, x = state->x;
  if (srcSize.width != x.srcLength || srcSize.height != y.srcLength || dstSize.width != x.dstLength ||
      dstSize.height != y.dstLength) {
    return pxlErrSize;
  }
  const int64_t around = int64_t{x.taps} + 16;
  const auto memory = allocElems<uint8_t>(x.srcLength + 2 * around);
  if (!memory) return pxlErrNoMem;
  uint8_t* row = &memory[around];
  const Image source(src, srcStep);
  const Image target(dst, dstStep);
  forPhases(y, state, [&](int i, const Phase& rows) {
    uint8_t* to = target.row(i);
    if (y.isChanged()) {
      filterColumns(source, y, rows, x.srcLength, row);
    } else {
      std::copy_n(source.row(i), x.srcLength, row);
    }
    if (x.isChanged()) {
      std::fill(&memory[0], row, row[0]);
      std::fill_n(row + x.srcLength, around, row[x.srcLength - 1]);
      forPhases(x, state,
                [&, taps = x.paddedTaps()](int k, const Phase& pixels) { to[k] = filterPixel(row, pixels, taps); });
    } else {
      std::copy_n(row, dstSize.width, to);
    }
  });
  return pxlOk;
}

PXLI_EXPORT(pxliResizeFilterGetSize_8u_C1R, getSize)
PXLI_EXPORT(pxliResizeFilterInit_8u_C1R, init)
PXLI_EXPORT(pxliResizeFilter_8u_C1R, filter)

}  // namespace
}  // namespace pxli
