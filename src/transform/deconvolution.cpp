// Images made sharp again that were blurred by a known kernel.
#include "pxli/transform/deconvolution.h"

#include <new>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/pixel.h"
#include "pxli/filter/filter.h"
#include "pxli/transform/mul_pack.h"
#include "transform/fourier.h"
#include "transform/packed.h"

namespace pxli {
namespace {

// A square kernel for each channel of an image.
class Kernels {
 public:
  // The caller's has pixels like the image.
  Kernels(const float* kernel, int size, int channels)
      : size_(size), channels_(channels), taps_(allocElems<float>(int64_t{size} * size * channels)) {
    const ptrdiff_t n = count();
    // The caller's taps alternate by channel and are kept here one channel after another: with 3
    // channels and a size of 3, kernel[4] is tap 1 of channel 1 and goes to taps_[1 * 9 + 1].
    // Without memory the loop doesn't run, and operator bool tells of it.
    for (ptrdiff_t i = 0; taps_ && i < n * channels; ++i) taps_[i % channels * n + i / channels] = kernel[i];
  }
  explicit operator bool() const { return taps_ != nullptr; }

  int size() const { return size_; }
  int channels() const { return channels_; }
  ptrdiff_t count() const { return ptrdiff_t{size_} * size_; }
  const float* channel(int c) const { return &taps_[c * count()]; }

  // The rows and columns that the blurred image gets around it: above and to the left, in all.
  int before() const { return size_ / 2; }
  // What before() leaves of these lies below and to the right: 2 of 4 for a size of 5, but only 1
  // of 3 for a size of 4.
  int around() const { return size_ - 1; }

 private:
  int size_, channels_;
  Memory<float> taps_;
};

// Taps from `first` to before `end`.
struct Range {
  ptrdiff_t first, end;
  template <class Value>
  float sum(Value value) const {
    float total = 0;
    for (ptrdiff_t i = first; i < end; ++i) total += value(i);
    return total;
  }
};

// How a row or a column beyond the image continues it: as the pixel at the edge, times the sum of the taps in `part`,
// divided by that in `whole`.
struct Continuation {
  ptrdiff_t edge;
  bool isInside;
  Range part, whole;

  Continuation(ptrdiff_t position, ptrdiff_t length, const Kernels& kernels) {
    const ptrdiff_t k = kernels.size(), before = kernels.before(), after = k - 1 - before, i = position - before;
    edge = std::clamp<ptrdiff_t>(i, 0, length - 1);
    isInside = i == edge;
    if (isInside) {
      // The ranges are equal here, so this direction adds no quotient of its own; it only limits
      // the taps over which the other direction sums.
      part = whole = {std::max<ptrdiff_t>(before - i, 0), std::min(length + after - i, k)};
    } else if (i < 0) {
      // With 5 taps, position 0 has i = -2, so `part` is tap 4 and `whole` is taps 2 to 4. Were
      // all taps equal, the edge would count a third there and two thirds at position 1. As i is
      // at least -before, `part` is never empty.
      part = {after - i, k};
      whole = {after, k};
    } else {
      part = {0, after + 1 - (i - edge)};
      whole = {0, after + 1};
    }
  }
};

// The blurred image continued beyond its borders, as far as pixels there had a part in it. `src` begins with channel c.
void extend(const Image<const float>& src, PxliRoiSize size, const Kernels& kernels, int c, float threshold,
            float* columns, const Image<float>& dst) {
  const ptrdiff_t k = kernels.size();
  const float* taps = kernels.channel(c);
  for (ptrdiff_t y = 0; y < size.height + k - 1; ++y) {
    const Continuation row(y, size.height, kernels);
    // What the rows in question add up to in each column.
    for (ptrdiff_t i = 0; i < k; ++i) {
      const auto tap = [&](ptrdiff_t r) { return taps[r * k + i]; };
      // The first k numbers of `columns` are for `part`, the next k for `whole`, hence its room
      // for 2 k. Summing over the rows first leaves at most k additions for each sum at a pixel,
      // not k * k.
      columns[i] = row.part.sum(tap);
      columns[k + i] = row.whole.sum(tap);
    }
    for (ptrdiff_t x = 0; x < size.width + k - 1; ++x) {
      const Continuation column(x, size.width, kernels);
      float value = getElement(src.row(row.edge) + column.edge * kernels.channels());
      if (!row.isInside || !column.isInside) {
        const float part = column.part.sum([&](ptrdiff_t i) { return columns[i]; });
        const float whole = column.whole.sum([&](ptrdiff_t i) { return columns[k + i]; });
        // A threshold of 0 has no magnitude below it, so a sum of 0 needs its own test. In both
        // cases the pixel is multiplied by `part` alone.
        value = value * part / (std::abs(whole) < threshold || whole == 0 ? 1 : whole);
      }
      dst.row(y)[x] = value;
    }
  }
}

// Results up to the threshold are 0.
void storeAbove(float threshold, const Image<const float>& results, PxliRoiSize size, int channels,
                const Image<float>& dst) {
  for (ptrdiff_t y = 0; y < size.height; ++y) {
    for (ptrdiff_t x = 0; x < size.width; ++x) {
      const float value = results.row(y)[x];
      // The results are a plane of one channel, while `dst` begins with that channel among others,
      // hence the stride. Negative results count by their magnitude, and NaN, which is not above
      // anything, becomes 0.
      putElement(dst.row(y) + x * channels, std::abs(value) > threshold ? value : 0);
    }
  }
}

constexpr PxlResult checkThreshold(float threshold) { return require(!(threshold < 0), pxlErrBadArg); }

// Steps may be negative.
constexpr PxlResult checkRows(PxliRoiSize size, int channels, int srcStep, int dstStep) {
  const int64_t row = int64_t{4} * channels * size.width;
  // A negative step becomes at least 2^31, such as 4294967232 for -64, and so passes for rows up
  // to that length. The row is counted in 64 bits, since 4 * channels * width can exceed an int.
  const auto isLong = [row](int step) { return static_cast<uint32_t>(step) >= row; };
  return firstError(require(isLong(srcStep) && isLong(dstStep), pxlErrStep),
                    checkAlignment<float, float>(srcStep, dstStep));
}

// By division of spectra

class FftDeconvolution {
 public:
  // Tells a state from others.
  static constexpr int form = 0x46464431;
  // First in both classes, so that a state of the other kind, looked at through this one, shows a
  // different form.
  int id = form;

  // Members are initialized in the order of their declaration, and isReady_ must stay last:
  // makeFilters() reads the kernels, the threshold and the tables and writes the filters. The
  // chain of && keeps it from running when any memory is lacking.
  FftDeconvolution(Kernels kernels, int side, float threshold)
      : kernels_(std::move(kernels)),
        threshold_(threshold),
        fourier_(side),
        filters_(allocElems<float>(kernels_.channels() * area())),
        plane_(allocElems<float>(area())),
        columns_(allocElems<float>(2 * int64_t{kernels_.size()})),
        isReady_(kernels_ && fourier_ && filters_ && plane_ && columns_ && makeFilters()) {}
  explicit operator bool() const { return isReady_; }

  int channels() const { return kernels_.channels(); }
  // The extended image has to fit the square plane, or extend() would write beyond it. A side of
  // 64 and a kernel of 5 leave room for images up to 60.
  bool holds(PxliRoiSize size) const {
    return std::max(size.width, size.height) <= int64_t{fourier_.length()} - kernels_.around();
  }

  template <int channels>
  PxlResult run(const Image<const float>& src, const Image<float>& dst, PxliRoiSize size) {
    const Image<float> plane = planeAt(plane_.get());
    for (int c = 0; c < channels; ++c) {
      // extend() fills only size + k - 1 rows and columns; the rest would still hold results of
      // the channel or call before.
      std::fill_n(plane.data, area(), 0.0f);
      extend(Image(src.data + c, src.step), size, kernels_, c, threshold_, columns_.get(), plane);
      const Image<float> filter = planeAt(&filters_[c * area()]);
      const int side = fourier_.length(), step = static_cast<int>(plane.step);
      if (!transform<false>(plane)) return pxlErrNoMem;
      pxliMulPack_32f_C1IR(filter.data, step, plane.data, step, {side, side});
      // If memory fails at a later channel, the earlier ones are already in `dst`.
      if (!transform<true>(plane)) return pxlErrNoMem;
      // The filters come from kernels whose first tap is at the plane's corner, so the sharp image
      // begins at the corner too, though extend() put the blurred one before() rows and columns
      // further in.
      storeAbove(threshold_, Image<const float>(plane.data, plane.step), size, channels, Image(dst.data + c, dst.step));
    }
    return pxlOk;
  }

 private:
  Kernels kernels_;
  float threshold_;
  OwnFourier<float> fourier_;
  Memory<float> filters_;  // packed spectra, by which those of images are multiplied
  // Each run overwrites these, so two calls at the same time must not share a state.
  Memory<float> plane_, columns_;
  bool isReady_;

  ptrdiff_t area() const { return ptrdiff_t{fourier_.length()} * fourier_.length(); }
  Image<float> planeAt(float* p) const { return {p, fourier_.length() * static_cast<ptrdiff_t>(sizeof(float))}; }

  template <bool backward>
  bool transform(const Image<float>& plane) const {
    // Forward and backward together multiply by the number of elements, 64 for a side of 8. The
    // backward one alone makes up for that.
    const float factor = backward ? 1 / static_cast<float>(area()) : 1;
    return transformReal<backward>(Image<const float>(plane.data, plane.step), plane, fourier_, fourier_, factor);
  }

  bool makeFilters() {
    const int side = fourier_.length(), k = kernels_.size();
    for (int c = 0; c < kernels_.channels(); ++c) {
      const Image<float> filter = planeAt(&filters_[c * area()]);
      std::fill_n(filter.data, area(), 0.0f);
      for (ptrdiff_t i = 0; i < kernels_.count(); ++i) {
        const float tap = kernels_.channel(c)[i];
        if (std::abs(tap) > threshold_) filter.row(i / k)[i % k] = tap;
      }
      if (!transform<false>(filter)) return false;
      const auto invertReal = [&](ptrdiff_t x, ptrdiff_t y) {
        // The spectrum has no place for the imaginary part of a purely real entry; it is 0 and its
        // result is dropped.
        float none = 0;
        invert(filter.row(y)[x], none);
      };
      // In the packed edge columns the two parts of a number are one below the other, elsewhere
      // side by side, as in the loop below.
      const auto invertPair = [&](ptrdiff_t x, ptrdiff_t y) { invert(filter.row(y)[x], filter.row(y + 1)[x]); };
      forEdges({side, side}, invertReal, invertPair);
      for (ptrdiff_t y = 0; y < side; ++y) {
        for (ptrdiff_t x = 1; x <= 2 * pairsOf({side, side}); x += 2) invert(filter.row(y)[x], filter.row(y)[x + 1]);
      }
    }
    return true;
  }

  // Parts below the threshold count as 0. A frequency without a part above it stays as it is.
  void invert(float& re, float& im) const {
    const float a = std::abs(re) < threshold_ ? 0 : re, b = std::abs(im) < threshold_ ? 0 : im;
    // This also keeps the division from a square of 0 when the threshold is 0. For 3 + 4i the
    // square is 25 and the result 0.12 - 0.16i, whose product with 3 + 4i is 1.
    const bool isStrong = std::abs(a) > threshold_ || std::abs(b) > threshold_;
    const float square = a * a + b * b;
    re = isStrong ? a / square : 1;
    im = isStrong ? -b / square : 0;
  }
};

// By Lucy's and Richardson's iteration

class LrDeconvolution {
 public:
  static constexpr int form = 0x4c524431;
  int id = form;

  LrDeconvolution(Kernels kernels, PxliRoiSize maxRoi, float threshold)
      : kernels_(std::move(kernels)),
        turned_(allocElems<float>(kernels_.count() * kernels_.channels())),
        maxRoi_(maxRoi),
        threshold_(threshold),
        columns_(allocElems<float>(2 * int64_t{kernels_.size()})) {
    for (auto& plane : planes_) plane = allocElems<float>(area());
    // Only with both memories there can the taps be turned; operator bool reports a failure
    // afterwards.
    if (kernels_ && turned_) {
      const float* taps = kernels_.channel(0);
      for (int c = 0; c < kernels_.channels(); ++c) {
        std::reverse_copy(taps + c * kernels_.count(), taps + (c + 1) * kernels_.count(),
                          &turned_[c * kernels_.count()]);
      }
    }
  }
  explicit operator bool() const {
    return kernels_ && turned_ && columns_ &&
           std::all_of(planes_, std::end(planes_), [](auto& p) { return p != nullptr; });
  }

  int channels() const { return kernels_.channels(); }
  // Unlike the image's size, maxRoi includes the extension: 100 columns and a kernel of 5 allow
  // images 96 wide.
  bool holds(PxliRoiSize size) const {
    return size.width <= int64_t{maxRoi_.width} - kernels_.around() &&
           size.height <= int64_t{maxRoi_.height} - kernels_.around();
  }

  template <int channels>
  PxlResult run(const Image<const float>& src, const Image<float>& dst, PxliRoiSize size, int iterations) {
    const int k = kernels_.size(), before = kernels_.before(), after = k - 1 - before;
    const PxliRoiSize whole = {size.width + k - 1, size.height + k - 1};
    // A former run with a larger image may have left numbers where the margins of this one lie.
    // Within a run the steps write only inside `whole`, so the margins stay 0 for all channels.
    for (auto& plane : planes_) std::fill_n(plane.get(), area(), 0.0f);
    // Around the images there are zeros, which the kernel reaches.
    const auto planeAt = [&](int i) {
      return Image(planes_[i].get() + before * rowLength() + before, rowLength() * 4);
    };
    const Image<float> observed = planeAt(0), estimate = planeAt(1), ratio = planeAt(2), correction = planeAt(3);
    const auto filter = [&](const Image<float>& from, const Image<float>& to, const float* taps, int anchor) {
      const int step = static_cast<int>(from.step);
      return pxliFilter_32f_C1R(from.data, step, to.data, step, whole, taps, {k, k}, {anchor, anchor});
    };
    const auto read = [](const Image<float>& image) { return Image<const float>(image.data, image.step); };
    for (int c = 0; c < channels; ++c) {
      extend(Image(src.data + c, src.step), size, kernels_, c, threshold_, columns_.get(), observed);
      // The blurred image itself is the first estimate.
      copyRegion<C1>(whole, read(observed), estimate);
      for (int i = 0; i < iterations; ++i) {
        if (PxlResult error = filter(estimate, ratio, kernels_.channel(c), after)) return error;
        // `ratio` holds the blurred estimate until this replaces it: 6 observed and 4 blurred give
        // 1.5.
        mapRegion<C1>(whole, ratio, Ratio{threshold_}, read(observed), read(ratio));
        // Half a turn moves tap i to k - 1 - i, and so the anchor from `after` to `before`. They
        // differ for even sizes, 1 and 2 for a kernel of 4, and exchanging them would shift the
        // correction against the estimate.
        if (PxlResult error = filter(ratio, correction, &turned_[c * kernels_.count()], before)) return error;
        mapRegion<C1>(whole, estimate, Correct(), read(estimate), read(correction));
      }
      storeAbove(threshold_, Image<const float>(estimate.row(before) + before, estimate.step), size, channels,
                 Image(dst.data + c, dst.step));
    }
    return pxlOk;
  }

 private:
  struct Ratio {
    float threshold;
    Vec<float> operator()(Vec<float> observed, Vec<float> blurred) const {
      return absolute(blurred) > threshold ? observed / blurred : Vec<float>{};
    }
  };
  struct Correct {
    Vec<float> operator()(Vec<float> estimate, Vec<float> correction) const {
      // Not the least normal float, which has the same digits and the exponent -38. Results depend on it.
      constexpr float least = 1.1754943e-15f;
      // An estimate that has become 0 fails this test in every later iteration and stays 0.
      const auto isLarge = (absolute(estimate) > least) & (absolute(correction) > least);
      return isLarge ? estimate * correction : Vec<float>{};
    }
  };

  Kernels kernels_;
  Memory<float> turned_;  // by half a turn
  PxliRoiSize maxRoi_;
  float threshold_;
  Memory<float> columns_, planes_[4];

  // Beside the widest extended image there are before() zeros on the left and size - before() on
  // the right, which is no less: 2 and 3 for a kernel of 5, 2 and 2 for one of 4.
  ptrdiff_t rowLength() const { return ptrdiff_t{maxRoi_.width} + kernels_.size(); }
  int64_t area() const { return rowLength() * (int64_t{maxRoi_.height} + kernels_.size()); }
};

// The functions. What callers hold is a pointer to one of the objects above.

template <class Object, class State, class... Argument>
PxlResult create(State** state, Argument&&... argument) {
  auto block = allocElems<char>(sizeof(Object));
  if (!block) return pxlErrNoMem;
  auto* object = new (block.get()) Object(std::forward<Argument>(argument)...);
  if (!*object) {
    // The block knows only chars, so it would free itself without freeing what the members own.
    object->~Object();
    return pxlErrNoMem;
  }
  *state = reinterpret_cast<State*>(block.release());
  return pxlOk;
}

template <class Object, class State>
PxlResult freeState(State* state) {
  if (!state) return pxlErrNullPtr;
  // The number of channels isn't compared, so the functions of either layout free both.
  if (reinterpret_cast<Object*>(state)->id != Object::form) return pxlErrStateMismatch;
  reinterpret_cast<Object*>(state)->~Object();
  pxlFree(state);
  return pxlOk;
}

template <int channels>
PxlResult initFft(PxliDeconvFftState** state, const Pxl32f* kernel, int kernelSize, int order, Pxl32f threshold) {
  // A negative order gives a side of 0, which no kernel fits, and so pxlErrSize. The limit of 31
  // keeps the shift defined for huge orders until they are refused.
  const int64_t side = order < 0 ? 0 : int64_t{1} << std::min(order, 31);
  // What doesn't fit 2^31 bytes was never to be had.
  if (PxlResult error = firstError(
          checkPointers(kernel, state), require(kernelSize >= 1 && kernelSize <= side, pxlErrSize),
          checkThreshold(threshold), require(order <= 28, pxlErrFftOrder), require(order <= 13, pxlErrNoMem))) {
    return error;
  }
  return create<FftDeconvolution>(state, Kernels(kernel, kernelSize, channels), static_cast<int>(side), threshold);
}

template <int channels>
PxlResult initLr(PxliDeconvLrState** state, const Pxl32f* kernel, int kernelSize, PxliRoiSize maxRoi,
                 Pxl32f threshold) {
  const bool fits = kernelSize >= 1 && kernelSize <= std::min(maxRoi.width, maxRoi.height);
  // A plane's row has maxRoi.width + kernelSize floats, and its length in bytes must fit an int.
  const bool hasSteps = int64_t{maxRoi.width} + kernelSize <= INT32_MAX / 4;  // that the filters can take
  if (PxlResult error = firstError(checkPointers(kernel, state), require(fits, pxlErrSize), checkThreshold(threshold),
                                   require(hasSteps, pxlErrNoMem))) {
    return error;
  }
  return create<LrDeconvolution>(state, Kernels(kernel, kernelSize, channels), maxRoi, threshold);
}

template <class Object, int channels, class State, class... Iterations>
PxlResult deconvolve(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                     Iterations... iterations, State* state) {
  if (PxlResult error = firstError(checkPointers(src, dst, state), checkSize(roiSize))) return error;
  auto& object = *reinterpret_cast<Object*>(state);
  // The form comes first, because channels() would read a state of the other class wrongly.
  if (object.id != Object::form || object.channels() != channels) return pxlErrStateMismatch;
  // Without iterations, as for the division of spectra, the fold over nothing is true.
  if (PxlResult error =
          firstError(require(object.holds(roiSize), pxlErrSize), checkRows(roiSize, channels, srcStep, dstStep),
                     require((... && (iterations >= 1)), pxlErrBadArg))) {
    return error;
  }
  return object.template run<channels>(Image(src, srcStep), Image(dst, dstStep), roiSize, iterations...);
}

#define EXPORT(layout, channels)                                                                         \
  PXLI_EXPORT(pxliDeconvFFTInitAlloc_32f_##layout##R, initFft<channels>)                                 \
  PXLI_EXPORT(pxliDeconvFFTFree_32f_##layout##R, freeState<FftDeconvolution>)                            \
  PXLI_EXPORT(pxliDeconvFFT_32f_##layout##R, deconvolve<FftDeconvolution, channels, PxliDeconvFftState>) \
  PXLI_EXPORT(pxliDeconvLRInitAlloc_32f_##layout##R, initLr<channels>)                                   \
  PXLI_EXPORT(pxliDeconvLRFree_32f_##layout##R, freeState<LrDeconvolution>)                              \
  PXLI_EXPORT(pxliDeconvLR_32f_##layout##R, deconvolve<LrDeconvolution, channels, PxliDeconvLrState, int>)
EXPORT(C1, 1)
EXPORT(C3, 3)
#undef EXPORT

}  // namespace
}  // namespace pxli
