// One level of a wavelet transform: columns are filtered into lines in the caller's buffer, then the lines themselves.
#include "pxli/transform/wavelet.h"

#include "frame/export.h"
#include "frame/memory.h"
#include "frame/pixel.h"
#include "frame/work_buffer.h"

namespace pxli {
namespace {

struct Kind {
  int id, channels;
  bool isInverse;
};
constexpr Kind fwdC1{46, 1, false}, fwdC3{48, 3, false}, invC1{47, 1, true}, invC3{49, 3, true};

// Every second tap of a filter, and the place of the first element that they weigh.
struct Phase {
  const float* taps;
  ptrdiff_t count, place;
};

struct Filter {
  const float* taps;  // the last one first: it weighs the first element
  ptrdiff_t length, anchor;

  // How many elements before the one at the anchor have a weight.
  ptrdiff_t before() const { return length - 1 - anchor; }
  // The taps for even places where the first tap has place `start`.
  Phase phase(ptrdiff_t start) const {
    const ptrdiff_t first = start & 1;
    return {taps + first, (length - first + 1) / 2, (start + first) / 2};
  }
};

// The taps of both filters follow it.
struct State {
  int32_t id, lengths[2], anchors[2];

  float* taps() const { return reinterpret_cast<float*>(const_cast<State*>(this + 1)); }
  Filter low() const { return {taps(), lengths[0], anchors[0]}; }
  Filter high() const { return {taps() + lengths[0], lengths[1], anchors[1]}; }
};

// So many elements of a band are worked on at a time, that their lines stay in the cache.
constexpr ptrdiff_t strip = 256;

// The elements of a line around those of a strip.
struct Reach {
  ptrdiff_t before, behind;
};
Reach reachForward(const State& state) {
  const Filter low = state.low(), high = state.high();
  return {std::max(low.before(), high.before()), std::max(low.anchor, high.anchor) - 1};
}
Reach reachInverse(const Filter& filter) { return {filter.before() / 2, (filter.anchor + 1) / 2}; }

// The bytes of the two lines of a transform.
struct LineSizes {
  int64_t first, second;

  LineSizes(Kind kind, const State& state) {
    const auto bytes = [&](const Reach& reach, int64_t pixels) {
      return 4 * kind.channels * (reach.before + reach.behind + pixels);
    };
    first = kind.isInverse ? bytes(reachInverse(state.low()), strip) : bytes(reachForward(state), 2 * strip);
    second = kind.isInverse ? bytes(reachInverse(state.high()), strip) : first;
  }
};

template <Kind kind, class Public>
PxlResult allocState(Public** result, const Pxl32f* tapsLow, int lenLow, int anchorLow, const Pxl32f* tapsHigh,
                     int lenHigh, int anchorHigh) {
  const auto isInside = [](int anchor, int length) { return anchor >= 0 && anchor < length; };
  if (PxlResult error =
          firstError(checkPointers(result, tapsLow, tapsHigh), require(lenLow >= 2 && lenHigh >= 2, pxlErrSize),
                     require(isInside(anchorLow, lenLow) && isInside(anchorHigh, lenHigh), pxlErrAnchor)))
    return error;
  auto memory = allocElems<char>(sizeof(State) + sizeof(float) * (int64_t{lenLow} + lenHigh));
  auto* state = reinterpret_cast<State*>(memory.release());
  *result = reinterpret_cast<Public*>(state);
  if (!state) return pxlErrNoMem;
  *state = {kind.id, {lenLow, lenHigh}, {anchorLow, anchorHigh}};
  std::reverse_copy(tapsLow, tapsLow + lenLow, state->taps());
  std::reverse_copy(tapsHigh, tapsHigh + lenHigh, state->taps() + lenLow);
  return pxlOk;
}

template <Kind kind, class Public>
PxlResult checkState(const Public* state) {
  if (!state) return pxlErrNullPtr;
  return require(reinterpret_cast<const State*>(state)->id == kind.id, pxlErrStateMismatch);
}

template <Kind kind, class Public>
PxlResult freeState(Public* state) {
  if (PxlResult error = checkState<kind>(state)) return error;
  reinterpret_cast<State*>(state)->id = 0;
  pxlFree(state);
  return pxlOk;
}

template <Kind kind, class Public>
PxlResult getBufferSize(const Public* state, int* size) {
  if (PxlResult error = firstError(checkState<kind>(state), checkPointers(size))) return error;
  const LineSizes lines(kind, *reinterpret_cast<const State*>(state));
  return storeSize(alignUp(lines.first) + lines.second, size);
}

// Rows, or places in one, that lie at equal distances, and the taps that weigh them, `stride` apart.
struct Terms {
  Image<const float> rows;
  const float* taps;
  ptrdiff_t count, stride;
};

constexpr int N = 16;
using Sum = Block<float, N>;

// sum + the products of blocks that `load` takes from the rows, one after another.
template <class Load>
[[gnu::always_inline]] inline Sum add(Load load, const Terms& terms, Sum sum = {}) {
  for (ptrdiff_t i = 0; i < terms.count; ++i) {
    const float tap = terms.taps[i * terms.stride];
    sum = each([tap](Vec<float> s, Vec<float> x) { return s + x * tap; }, sum, load(terms.rows.row(i)));
  }
  return sum;
}

Sum operator+(const Sum& x, const Sum& y) {
  return each([](Vec<float> a, Vec<float> b) { return a + b; }, x, y);
}

// Filters lines: dst = the sum of all products.
void filterLines(ptrdiff_t n, float* dst, const Terms& first, const Terms& second) {
  mapBlocks<N>(n, dst, [&](auto load) { return add(load, first) + add(load, second); });
}

// What a phase weighs in a line, of which `origin` is the pixel with place 0.
template <int C>
Terms inLine(const Phase& phase, const void* line, ptrdiff_t origin = 0) {
  const Image pixels(static_cast<const float*>(line), C * sizeof(float));
  return {{pixels.row(origin + phase.place), pixels.step}, phase.taps, phase.count, 2};
}

template <int C>
using FloatPixel = Pixel<C * sizeof(float)>;

// Filters n pixels that begin a column each. Of the results, 0, 2, 4 ... and 1, 3, 5 ... go to lines of their own: a
// filter that moves on by two pixels takes its taps' elements one after another there.
template <int C>
void filterColumns(const Image<const float>& src, const Filter& filter, ptrdiff_t n, FloatPixel<C>* const* halves) {
  constexpr ptrdiff_t piece = 256;
  alignas(16) FloatPixel<C> sums[piece];
  for (ptrdiff_t x = 0; x < n; x += piece) {
    const ptrdiff_t pixels = std::min(piece, n - x);
    const Terms rows = {{src.data + C * x, src.step}, filter.taps, filter.length, 1};
    mapBlocks<N>(C * pixels, reinterpret_cast<float*>(sums), [&](auto load) { return add(load, rows); });
    for (int k = 0; k < 2; ++k) {
      FloatPixel<C>* to = halves[k] + x / 2;
      for (ptrdiff_t i = k; i < pixels; i += 2) *to++ = sums[i];
    }
  }
}

template <Kind kind, class Public>
PxlResult split(const Pxl32f* src, int srcStep, Pxl32f* dstLL, int dstLLStep, Pxl32f* dstLH, int dstLHStep,
                Pxl32f* dstHL, int dstHLStep, Pxl32f* dstHH, int dstHHStep, PxliRoiSize roiSize, const Public* spec,
                Pxl8u* buffer) {
  constexpr int C = kind.channels;
  if (PxlResult error = firstError(C == 3 ? checkPointers(spec, buffer) : pxlOk, checkState<kind>(spec),
                                   checkPointers(buffer, src, dstLL, dstLH, dstHL, dstHH), checkSize(roiSize),
                                   checkSteps(srcStep, dstLLStep, dstLHStep, dstHLStep, dstHHStep))) {
    return error;
  }
  const State& state = *reinterpret_cast<const State*>(spec);
  const Filter filters[] = {state.low(), state.high()};
  const Reach reach = reachForward(state);
  // By the filter of their columns, then by that of their rows.
  const Image<float> bands[2][2] = {{{dstLL, dstLLStep}, {dstHL, dstHLStep}}, {{dstLH, dstLHStep}, {dstHH, dstHHStep}}};
  for (ptrdiff_t x = 0; x < roiSize.width; x += strip) {
    const ptrdiff_t width = std::min(strip, roiSize.width - x), n = reach.before + 2 * width + reach.behind;
    auto* const line = reinterpret_cast<FloatPixel<C>*>(buffer);
    FloatPixel<C>* const halves[] = {line, line + (n + 1) / 2};
    for (ptrdiff_t y = 0; y < roiSize.height; ++y) {
      for (int i = 0; i < 2; ++i) {
        const float* first = Image(src, srcStep).row(2 * y - filters[i].before()) + C * (2 * x - reach.before);
        filterColumns<C>({first, srcStep}, filters[i], n, halves);
        for (int j = 0; j < 2; ++j) {
          const ptrdiff_t start = reach.before - filters[j].before();
          filterLines(C * width, bands[i][j].row(y) + C * x, inLine<C>(filters[j].phase(start), halves[0]),
                      inLine<C>(filters[j].phase(start - 1), halves[1]));
        }
      }
    }
  }
  return pxlOk;
}

template <Kind kind, class Public>
PxlResult merge(const Pxl32f* srcLL, int srcLLStep, const Pxl32f* srcLH, int srcLHStep, const Pxl32f* srcHL,
                int srcHLStep, const Pxl32f* srcHH, int srcHHStep, PxliRoiSize roiSize, Pxl32f* dst, int dstStep,
                const Public* spec, Pxl8u* buffer) {
  constexpr int C = kind.channels;
  if (PxlResult error = firstError(checkPointers(spec, buffer), checkState<kind>(spec),
                                   checkPointers(dst, srcLL, srcLH, srcHL, srcHH), checkSize(roiSize),
                                   checkSteps(srcLLStep, srcLHStep, srcHLStep, srcHHStep, dstStep))) {
    return error;
  }
  const State& state = *reinterpret_cast<const State*>(spec);
  const Filter filters[] = {state.low(), state.high()};
  const Reach reaches[] = {reachInverse(filters[0]), reachInverse(filters[1])};
  // By the filter of their rows, then by that of their columns.
  const Image<const float> bands[2][2] = {{{srcLL, srcLLStep}, {srcLH, srcLHStep}},
                                          {{srcHL, srcHLStep}, {srcHH, srcHHStep}}};
  float* const lines[] = {reinterpret_cast<float*>(buffer),
                          reinterpret_cast<float*>(buffer + alignUp(LineSizes(kind, state).first))};
  for (ptrdiff_t x = 0; x < roiSize.width; x += strip) {
    const ptrdiff_t width = std::min(strip, roiSize.width - x);
    for (ptrdiff_t y = 0; y < 2 * ptrdiff_t{roiSize.height}; ++y) {
      for (int i = 0; i < 2; ++i) {
        const auto rowsOf = [&](int j) -> Terms {
          const Phase phase = filters[j].phase(y % 2 - filters[j].before());
          const Image band = bands[i][j];
          return {{band.row(y / 2 + phase.place) + C * (x - reaches[i].before), band.step}, phase.taps, phase.count, 2};
        };
        const Terms low = rowsOf(0), high = rowsOf(1);
        mapBlocks<N>(C * (reaches[i].before + width + reaches[i].behind), lines[i], [&](auto load) {
          // Two products are added to each other first.
          return high.count == 2 ? add(load, low) + add(load, high) : add(load, high, add(load, low));
        });
      }
      alignas(16) FloatPixel<C> halves[2][strip];
      for (int k = 0; k < 2; ++k) {
        const auto line = [&](int i) {
          return inLine<C>(filters[i].phase(k - filters[i].before()), lines[i], reaches[i].before);
        };
        filterLines(C * width, reinterpret_cast<float*>(halves[k]), line(0), line(1));
      }
      auto* to = reinterpret_cast<FloatPixel<C>*>(Image(dst, dstStep).row(y)) + 2 * x;
      for (ptrdiff_t i = 0; i < width; ++i) {
        *to++ = halves[0][i];
        *to++ = halves[1][i];
      }
    }
  }
  return pxlOk;
}

#define EXPORT(direction, kind, layout)                                       \
  PXLI_EXPORT(pxliWT##direction##InitAlloc_32f_##layout##R, allocState<kind>) \
  PXLI_EXPORT(pxliWT##direction##Free_32f_##layout##R, freeState<kind>)       \
  PXLI_EXPORT(pxliWT##direction##GetBufSize_##layout##R, getBufferSize<kind>)
EXPORT(Fwd, fwdC1, C1)
EXPORT(Fwd, fwdC3, C3)
EXPORT(Inv, invC1, C1)
EXPORT(Inv, invC3, C3)
#undef EXPORT
PXLI_EXPORT(pxliWTFwd_32f_C1R, split<fwdC1>)
PXLI_EXPORT(pxliWTFwd_32f_C3R, split<fwdC3>)
PXLI_EXPORT(pxliWTInv_32f_C1R, merge<invC1>)
PXLI_EXPORT(pxliWTInv_32f_C3R, merge<invC3>)

}  // namespace
}  // namespace pxli
