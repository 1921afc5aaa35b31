// Compares a template with every part of an image that it can lie on: what correlation and squared distance share.
//
// The products of template and image come from the tiles; a rule makes results of them and of the energies of the
// windows, the parts of the image under the template.
#pragma once

#include <optional>

#include "frame/checks.h"
#include "frame/constants.h"
#include "frame/round.h"
#include "frame/window_sums.h"
#include "frame/work_buffer.h"
#include "match/tiles.h"
#include "pxli/transform/image_transform.h"

namespace pxli {

inline Vec<float> squareRoot(Vec<float> x) { return _mm_sqrt_ps(x); }
inline Vec<double> squareRoot(Vec<double> x) { return _mm_sqrt_pd(x); }

constexpr PxliAlgFlags shapeOf(PxliAlgFlags algorithm) { return algorithm & 0xff0000; }
constexpr PxliAlgFlags normalisationOf(PxliAlgFlags algorithm) { return algorithm & 0xff00; }

// Where the first pixel of the image lies among the results of a shape: there, the template's first pixel is on it.
constexpr PxliOffset cornerOf(PxliAlgFlags shape, PxliRoiSize tpl) {
  if (shape == algShapeFull) return {tpl.width - 1, tpl.height - 1};
  if (shape == algShapeSame) return {tpl.width / 2, tpl.height / 2};
  return {0, 0};
}

// Only those of the full shape may be too many for their type.
constexpr PxliRoiSize resultsOf(PxliAlgFlags shape, PxliRoiSize src, PxliRoiSize tpl) {
  const auto count = [shape](int src, int tpl) {
    const int64_t all = int64_t{src} + (shape == algShapeFull ? tpl - 1 : shape == algShapeValid ? 1 - tpl : 0);
    return static_cast<int>(std::min<int64_t>(all, INT32_MAX));
  };
  return {count(src.width, tpl.width), count(src.height, tpl.height)};
}

// One channel of the results. Integers are rounded to the nearest after a division by 2^scaleFactor.
template <class D>
struct ResultChannel {
  Image<D> image;
  ptrdiff_t stride;
  int scaleFactor;

  // Reads whole registers of D.
  template <class T>
  void store(ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, const T* results) const {
    D* row = image.row(y) + x * stride;
    const auto store = [&](auto convert) {
      constexpr int N = lanes<D>;
      for (ptrdiff_t i = 0; i < n; i += N) {
        const Vec<D> x = convert(load<N>(results + i));
        const ptrdiff_t count = std::min<ptrdiff_t>(n - i, N);
        if (stride == 1) {
          storePart(row + i, x, count);
        } else {
          for (ptrdiff_t k = 0; k < count; ++k) putElement(row + (i + k) * stride, x[k]);
        }
      }
    };
    if constexpr (std::is_same_v<T, D>) {
      store([](Vec<D> x) { return x; });
    } else {
      withRoundToNearest([&] { store(ScaleAndRound<T, D, AsRegisterSays>{Scale<T>(scaleFactor)}); });
    }
  }
};

// The sums of the numbers in windows, and of their squares; or these alone. Each row continues from the one above it,
// at the same cost for every size of the window.
template <class T, int sums = 2>
class WindowSums {
 public:
  // For rows of up to so many windows.
  WindowSums(PxliRoiSize window, ptrdiff_t count)
      : window_(window),
        room_(allocElems<double>(3 * sums * (int64_t{window.width} + count))),
        line_(allocElems<T>(int64_t{window.width} + count)) {}
  explicit operator bool() const { return room_ && line_; }

  // Sums that are carried on keep the rounding of the largest one so far, and so do products of transforms: an energy
  // below this says nothing.
  double rounding() const { return 0x1p-44 * largest_; }

  // Calls use(first, count, sums) for the windows whose first pixels are the n from (x, y) on, in runs. Unless it
  // begins anew, the row before was that above.
  template <class Use>
  void read(const Channel<T>& source, ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, bool isFirst, Use use) {
    const ptrdiff_t width = n + window_.width - 1;
    double *const entering = &room_[sums * width], *const leaving = entering + sums * width;
    const auto readTerms = [&](ptrdiff_t row, double* terms) {
      source.read(x, row, width, line_.get());
      for (ptrdiff_t i = 0; i < width; ++i) {
        const double value = line_[i];
        if (sums == 2) terms[sums * i] = value;
        terms[sums * i + sums - 1] = value * value;
      }
      return terms;
    };
    if (isFirst) {
      columns_.emplace(PxliRoiSize{static_cast<int>(n), 1}, window_, room_.get());
      for (ptrdiff_t row = y; row < y + window_.height; ++row) columns_->enter(readTerms(row, entering));
      largest_ = 0;
    } else {
      columns_->move(readTerms(y + window_.height - 1, entering), readTerms(y - 1, leaving));
    }
    const auto measure = [&](ptrdiff_t first, ptrdiff_t count, const double* sum) {
      for (ptrdiff_t i = 0; i < count; ++i) largest_ = std::max(largest_, sum[sums * i + sums - 1]);
      use(first, count, sum);
    };
    forWindowSums<sums, double>(columns_->sums, window_.width, n, addInBlocks<sums, double, double>, measure);
  }

 private:
  PxliRoiSize window_;
  Memory<double> room_;
  Memory<T> line_;
  std::optional<ColumnSums<sums, double>> columns_;
  double largest_ = 0;
};

// A channel of a template: its mean and, if that is taken off its numbers, the energy that they have without it.
struct TemplateSums {
  double mean = 0, energy = 0;
};

inline TemplateSums readTemplate(const Channel<double>& tpl, PxliRoiSize size, bool isCentred, double* numbers) {
  const ptrdiff_t n = ptrdiff_t{size.width} * size.height;
  TemplateSums sums;
  for (ptrdiff_t y = 0; y < size.height; ++y) tpl.read(0, y, size.width, numbers + y * size.width);
  if (isCentred) {
    // From the first number on, so that the mean of equal ones is exact.
    const double first = numbers[0];
    for (ptrdiff_t i = 0; i < n; ++i) sums.mean += numbers[i] - first;
    sums.mean = first + sums.mean / static_cast<double>(n);
  }
  for (ptrdiff_t i = 0; i < n; ++i) {
    numbers[i] -= sums.mean;
    sums.energy += numbers[i] * numbers[i];
  }
  return sums;
}

// What results take from the windows: nothing, their energies, or these without the means of the windows. A template
// for the last has no mean either.
enum Energies { noEnergies, plainEnergies, centredEnergies };

// An image, a template and the place for the results, at their first channels.
template <class D>
struct Match {
  using T = std::conditional_t<sizeof(D) == 8, double, float>;  // what rules calculate with

  PxliRoiSize srcSize, tplSize;
  PxliAlgFlags shape;
  int channels;
  Channel<TileNumber<D>> src;
  Channel<double> tpl;
  ResultChannel<D> results;

  template <class S>
  Match(Layout layout, PxliAlgFlags algorithm, const Image<const S>& src, PxliRoiSize srcSize,
        const Image<const S>& tpl, PxliRoiSize tplSize, const Image<D>& dst, int scaleFactor)
      : srcSize(srcSize),
        tplSize(tplSize),
        shape(shapeOf(algorithm)),
        channels(colourCount(layout)),
        src(src, pxli::channels(layout), srcSize, cornerOf(shape, tplSize)),
        tpl(tpl, pxli::channels(layout), tplSize),
        // Beyond that, results are 0 and 255 as well.
        results{dst, pxli::channels(layout), std::clamp(scaleFactor, -60, 60)} {}
};

// Each result is rule(product, energy) in registers of T. ruleFor(energy) makes the rule for a channel of the template.
template <Energies kind, class D, class RuleFor>
PxlResult forResults(Match<D> match, RuleFor ruleFor) {
  using T = typename Match<D>::T;
  using Number = TileNumber<D>;
  const PxliRoiSize size = resultsOf(match.shape, match.srcSize, match.tplSize), tplSize = match.tplSize;
  if (match.shape == algShapeFull && std::max(size.width, size.height) == INT32_MAX) return pxlErrSize;
  constexpr bool isCentred = kind == centredEnergies, isExact = std::is_integral_v<D>;
  const double area = static_cast<double>(tplSize.width) * tplSize.height, reciprocal = 1 / area;
  TileCorrelation<Number> tiles(tplSize, size);
  if (!tiles) return pxlErrNoMem;
  WindowSums<Number, isCentred ? 2 : 1> windows(tplSize, tiles.resultColumns());
  const auto numbers = allocElems<double>(int64_t{tplSize.width} * tplSize.height);
  const auto results = allocElems<T>(tiles.resultColumns() + lanes<D>);  // first the energies that they are made of
  if (!windows || !numbers || !results) return pxlErrNoMem;
  double tplSum = 0;
  const auto readEnergies = [&](ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, Number* products) {
    const bool isFirst = y % tiles.resultRows() == 0;
    windows.read(match.src, x, y, n, isFirst, [&](ptrdiff_t first, ptrdiff_t count, const double* sums) {
      T* to = &results[first];
      for (ptrdiff_t i = 0; i < count; ++i) {
        // Exactly 0 for equal integers.
        const double energy = isCentred ? (area * sums[2 * i + 1] - sums[2 * i] * sums[2 * i]) * reciprocal : sums[i];
        to[i] = energy > windows.rounding() ? static_cast<T>(energy) : 0;
      }
      if constexpr (isCentred && isExact) {
        Number* centred = products + first;
        for (ptrdiff_t i = 0; i < count; ++i) centred[i] = (area * centred[i] - tplSum * sums[2 * i]) * reciprocal;
      }
    });
  };
  for (int c = 0; c < match.channels; ++c) {
    const auto [mean, energy] = readTemplate(match.tpl, tplSize, isCentred, numbers.get());
    const auto rule = ruleFor(energy);
    if constexpr (isExact) {
      // Integers are multiplied as they are; what the mean adds is taken off the sums.
      tplSum = std::round(mean * area);
      tiles.setKernel(match.tpl);
    } else {
      const Image<const double> kernel(numbers.get(), tplSize.width * static_cast<ptrdiff_t>(sizeof(double)));
      tiles.setKernel(Channel<Number>(kernel, 1, tplSize));
    }
    tiles.correlate(match.src, [&](ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, Number* products) {
      if constexpr (isExact) roundSums(n, products);
      const rows::Pointer<const Number> product{products};
      if constexpr (kind == noEnergies) {
        mapRow(n, results.get(), To<T>(), product);
      } else {
        readEnergies(x, y, n, products);
        const auto resultOf = [&](const auto& product, Vec<T> energy) { return rule(to<T>(product), energy); };
        mapRow(n, results.get(), resultOf, product, rows::Pointer<const T>{results.get()});
      }
      match.results.store(x, y, n, results.get());
    });
    match.src.toNext();
    match.tpl.toNext();
    ++match.results.image.data;
  }
  return pxlOk;
}

constexpr PxlResult checkSizes(PxliRoiSize src, PxliRoiSize tpl) {
  return firstError(checkSize(src), checkSize(tpl),
                    require(tpl.width <= src.width && tpl.height <= src.height, pxlErrSize));
}

template <class S, class D>
PxlResult checkMatch(const S* src, int srcStep, PxliRoiSize srcSize, const S* tpl, int tplStep, PxliRoiSize tplSize,
                     const D* dst, int dstStep) {
  return firstError(checkPointers(src, tpl, dst), checkSizes(srcSize, tplSize), checkSteps(srcStep, tplStep, dstStep));
}

// The buffers of callers have room for tiles whose sides are powers of two. Callers may keep buffers of the sizes that
// they know, so these stay what they are. Larger tiles are faster: they take their memory themselves.

// What a family needs room for.
struct BufferUse {
  PxliAlgFlags lastNormalisation;
  int leastSums;        // for each column of results; normalisations may need more
  bool hasWholeImages;  // in one tile, where the template is as large
};

inline PxlResult getBufferSize(const BufferUse& use, PxliRoiSize srcSize, PxliRoiSize tplSize, PxliAlgFlags algorithm,
                               int* size) {
  const PxliAlgFlags shape = shapeOf(algorithm), normalisation = normalisationOf(algorithm);
  const bool isKnown = (algorithm & 0xff) <= algFft && normalisation <= use.lastNormalisation && shape <= algShapeSame;
  if (PxlResult error =
          firstError(checkPointers(size), checkSizes(srcSize, tplSize), require(isKnown, pxlErrAlgorithm)))
    return error;
  *size = 0;
  const PxliRoiSize results = resultsOf(shape, srcSize, tplSize);
  const bool isWhole = use.hasWholeImages && shape == algShapeValid && results.width == 1 && results.height == 1;
  const auto orderFor = [isWhole](int src, int tpl, int results) {
    const int64_t side = isWhole ? src : 2 * int64_t{tpl};
    const int order = std::max<int>(1, std::bit_width(static_cast<uint64_t>(side - 1)));
    return order < 7 && (isWhole || 1 << order < results) ? order + 1 : order;
  };
  const int orderX = orderFor(srcSize.width, tplSize.width, results.width);
  const int orderY = orderFor(srcSize.height, tplSize.height, results.height);
  int state, init, work;
  if (PxlResult error = pxliFFTGetSize_R_32f(orderX, orderY, fftDivInv, hintNone, &state, &init, &work)) return error;
  const int64_t tileWidth = 1ll << orderX, tileHeight = 1ll << orderY;
  int64_t width = tileWidth - tplSize.width + 1, height = tileHeight - tplSize.height + 1;
  if (shape == algShapeFull && tileWidth >= results.width && tileHeight >= results.height) {
    width = results.width;
    height = results.height;
  }
  const int sums = std::max(use.leastSums, normalisation >> 8);
  const int64_t energies = sums > 0 ? alignUp(4 * width * height, 64) : 0;
  return storeSize(int64_t{state} + init + std::max<int64_t>(work, 8 * sums * width) + energies +
                       2 * alignUp(4 * tileWidth * tileHeight, 64) + 64,
                   size);
}

// A call fails where its buffer's size can't be told. The size itself is not used.
template <class S, class D>
PxlResult checkMatch(const BufferUse& use, const S* src, int srcStep, PxliRoiSize srcSize, const S* tpl, int tplStep,
                     PxliRoiSize tplSize, const D* dst, int dstStep, PxliAlgFlags algorithm, const Pxl8u* buffer) {
  if (PxlResult error =
          firstError(checkMatch(src, srcStep, srcSize, tpl, tplStep, tplSize, dst, dstStep), checkPointers(buffer)))
    return error;
  int size;
  return getBufferSize(use, srcSize, tplSize, algorithm, &size);
}

}  // namespace pxli
