// Resizing by factors and shifts: where the result lies, what its pixels are made of, and how its edges are drawn.
#include "pxli/resize/square_pixel.h"

#include "frame/export.h"
#include "frame/work_buffer.h"
#include "resize/area.h"
#include "resize/nearest.h"
#include "resize/whole_planes.h"

namespace pxli {
namespace {

// Interpolations and their flags

constexpr int kindOf(PxliInterpolation interpolation) { return interpolation & 0x1fffffff; }
// With one of these flags, resizeSquare resizes only wholly covered pixels and drawEdges adds
// those covered in part.
constexpr bool hasEdges(PxliInterpolation interpolation) {
  return (interpolation & (interpSmoothEdge | interpPreciseEdge)) != 0;
}

// Copies and averages over areas have no antialiasing.
constexpr bool isSmooth(PxliInterpolation interpolation) {
  const int kind = kindOf(interpolation);
  return (interpolation & interpAntialias) != 0 && kind != interpNearest && kind != interpSuper;
}
constexpr PxlResult antialiasWarning(PxliInterpolation interpolation) {
  return (interpolation & interpAntialias) != 0 && !isSmooth(interpolation) ? pxlWarnAntialiasIgnored : pxlOk;
}

constexpr PxlResult checkInterpolation(PxliInterpolation interpolation) {
  const int kind = kindOf(interpolation);
  const bool isKnown = kind == interpNearest || kind == interpLinear || (kind >= interpCubic && kind <= interpSuper) ||
                       kind == interpLanczos;
  // The three bits that kindOf clears are the flags. At most one may be set, so an edge flag
  // cannot come with antialiasing or with the other edge flag. The cast to unsigned keeps the
  // shift from spreading a set top bit.
  const int flags = std::popcount(static_cast<uint32_t>(interpolation) >> 29);
  return require(isKnown && flags <= 1, pxlErrInterpolation);
}

PxlResult checkFactors(double xFactor, double yFactor, double xShift, double yShift) {
  const auto isUsable = [](double factor, double shift) {
    // NaN fails the first comparison. A factor may also be so small that its reciprocal overflows,
    // and axisOf needs both 1 / factor and shift / factor as finite numbers.
    return factor > 0 && std::isfinite(factor) && std::isfinite(1 / factor) && std::isfinite(shift / factor);
  };
  return require(isUsable(xFactor, xShift) && isUsable(yFactor, yShift), pxlErrResizeFactor);
}

// Positions

struct Span {
  double begin, end;
};

// The pixels whose centres lie in a span, those that lie in it as a whole, and those that it touches. A difference of
// 1e-10 does not count.
Span centresIn(Span s) { return {std::trunc(s.begin + 0.4999999999), std::trunc(s.end + 0.5000000001)}; }
// From 0.4 to 2.6, wholeIn gives 1 to 2, which is pixel 1 alone, while touchedBy and centresIn
// give 0 to 3. From 0.6 to 0.9 wholeIn gives 1 to 0, so callers have to test that begin lies
// before end.
Span wholeIn(Span s) { return {std::ceil(s.begin - 1e-10), std::floor(s.end + 1e-10)}; }
Span touchedBy(Span s) { return {std::floor(s.begin + 1e-10), std::ceil(s.end - 1e-10)}; }

Span mapped(int begin, int length, double factor, double shift) {
  return {begin * factor + shift, (static_cast<double>(begin) + length) * factor + shift};
}

// The pixels that are written, along one axis, and where they lie in the source.
struct Axis {
  int srcLength, first, length;
  double factor, scale, offset;  // the destination's position d is d * scale + offset of the source
  double before, behind;         // how much the source covers of the pixels beside them

  // The centre of a pixel, moved by `shift`. Shifts of the whole image may be so large that it is rounded to a place
  // far outside.
  double centre(ptrdiff_t i, double shift) const {
    // Here pixel k of the source reaches from k to k + 1. With a factor of 0.5 and no shift, scale
    // is 2 and pixel 1 has its centre at 1.5 * 2 = 3. A shift of -0.5 puts the centres of source
    // pixels at whole numbers.
    const double position = (static_cast<double>(first + i) + 0.5) * scale + (offset + shift);
    // The limits also keep later casts to int32_t in range.
    return std::clamp(position, -1.0, static_cast<double>(srcLength));
  }
};

// Clips the source part to the image, maps it, clips the result to the destination region and lets
// pixelsIn choose the pixels. If there are none, length stays 0 and the caller must stop. srcBegin
// has to be less than srcLength.
Axis axisOf(int srcLength, int srcBegin, int srcPart, int dstBegin, int dstPart, double factor, double shift,
            Span (*pixelsIn)(Span)) {
  Span span = mapped(srcBegin, std::min(srcLength - srcBegin, srcPart), factor, shift);
  span = {std::max<double>(span.begin, dstBegin), std::min(span.end, static_cast<double>(dstBegin) + dstPart)};
  const Span written = pixelsIn(span);
  // The mapping d = s * factor + shift, solved for s, gives d / factor - shift / factor.
  Axis axis = {srcLength, 0, 0, factor, 1 / factor, -(shift / factor), 0, 0};
  if (written.begin < written.end) {
    axis.first = static_cast<int>(written.begin);
    axis.length = static_cast<int>(written.end - written.begin);
    // For a span from 0.4 to 2.6 and wholeIn, both covers are 0.6. Pixels chosen by their centres
    // may stick out of the span, which would make them negative. Where the span was cut off at the
    // destination region it ends on a whole number, so the cover is 0 and no edge is drawn
    // outside.
    axis.before = std::max(0.0, written.begin - span.begin);
    axis.behind = std::max(0.0, span.end - written.end);
  }
  return axis;
}

PxlResult getRect(PxliRegion srcRoi, PxliRegion* dstRegion, double xFactor, double yFactor, double xShift,
                  double yShift, PxliInterpolation interpolation) {
  if (PxlResult error = firstError(checkPointers(dstRegion), checkRegion(srcRoi),
                                   checkFactors(xFactor, yFactor, xShift, yShift), checkInterpolation(interpolation))) {
    return error;
  }
  const auto pixels = [=](int begin, int length, double factor, double shift) {
    const Span span = mapped(begin, length, factor, shift);
    // Touched pixels count for the edge flags, since drawEdges writes those too.
    const Span touched = hasEdges(interpolation) ? touchedBy(span) : centresIn(span);
    return Span{std::max(touched.begin, 0.0), std::max(touched.end, 0.0)};
  };
  const Span x = pixels(srcRoi.x, srcRoi.width, xFactor, xShift), y = pixels(srcRoi.y, srcRoi.height, yFactor, yShift);
  if (x.begin >= x.end || y.begin >= y.end) return pxlWarnNoOperation;
  // Tested before the casts, which would be undefined for larger values. Here and at the warning
  // above, dstRegion stays unwritten.
  if (x.end > INT32_MAX || y.end > INT32_MAX) return pxlErrSize;
  *dstRegion = {static_cast<int>(x.begin), static_cast<int>(y.begin), static_cast<int>(x.end - x.begin),
                static_cast<int>(y.end - y.begin)};
  return pxlOk;
}

// The type of the image's elements decides how many bytes there are for each value.
template <int bytes>
PxlResult getBufSize(PxliRegion srcRoi, PxliRegion dstRoi, Pxl32u numChannels, PxliInterpolation interpolation,
                     int* bufferSize) {
  if (PxlResult error = firstError(checkPointers(bufferSize), checkRegion(srcRoi), checkRegion(dstRoi),
                                   checkChannels(static_cast<int>(numChannels)), checkInterpolation(interpolation))) {
    return error;
  }
  const int64_t width = dstRoi.width, height = dstRoi.height, channels = numChannels;
  const int kind = kindOf(interpolation);
  // Four bytes for each column and row, rounded up to 16 entries: a nearest copy to 100 by 50
  // pixels gets 4 * (112 + 64) + 16 = 720 bytes in the end.
  int64_t size = 4 * (alignUp(width, 16) + alignUp(height, 16));
  if (isSmooth(interpolation)) {
    const int radius = kind == interpLinear ? 1 : kind == interpLanczos ? 3 : 2;
    // Reducing 1000 pixels to 250 with a radius of 2 gives 2 * 8 + 2 = 18 taps. Enlargements count
    // as a ratio of 1, hence 6.
    const auto taps = [radius](int src, int64_t dst) {
      const double ratio = static_cast<double>(src) / static_cast<double>(dst);
      return 2 * static_cast<int64_t>(std::ceil(radius * std::max(ratio, 1.0))) + 2;
    };
    const int64_t pixels = width * srcRoi.height;
    // A count that no int can hold is passed on as it is, since the products of the other branch
    // could overflow even 64 bits.
    size = pixels > INT32_MAX ? pixels
                              : bytes * (alignUp(width * channels, 16) + 2 * alignUp(pixels * channels, 16)) +
                                    (4 + bytes) * (alignUp(taps(srcRoi.width, width) * width, 16) +
                                                   alignUp(taps(srcRoi.height, height) * height, 16));
  } else if (kind == interpSuper) {
    size = 2 * bytes * channels * alignUp(srcRoi.width, 16);
  } else if (kind == interpLinear) {
    size += bytes * (alignUp(width, 64) + alignUp(height, 64) + channels * (alignUp(2 * width, 64) + 64));
  } else if (kind == interpLanczos) {
    size += bytes *
            (alignUp(width) + alignUp(height) + (1 + channels) * alignUp(6 * width + 160) + alignUp(6 * height + 160));
  } else if (kind != interpNearest) {
    size += bytes * (alignUp(width) + alignUp(height) + alignUp(4 * width + 96) + alignUp(4 * height + 96) +
                     channels * (alignUp(4 * width, 64) + 192));
  }
  *bufferSize = 0;
  if (PxlResult error = storeSize(size + 16, bufferSize)) return error;
  return antialiasWarning(interpolation);
}

// What pixels are made of

double kernel(int kind, double t) {
  switch (kind) {
    case interpLinear:
      return t < 1 ? 1 - t : 0;
    case interpCubic:
      return lagrangeWeight(t);
    case interpCubicBSpline:
      return cubicWeight(t, 1, 0);
    case interpCubicTwoParam:
      return cubicWeight(t, 0, 0.5f);
    case interpCubicB05C03:
      return cubicWeight(t, 0.5f, 0.3f);
    // Copies and averages over areas do not get here, because run deals with them first.
    default:
      return lanczosWeight(t);
  }
}

// Reductions have a wider kernel. Its weights are rounded to R. Unlike elsewhere, the pixel k of the source lies at k.
template <class R, class W>
auto smoothTaps(const Axis& axis, int kind) {
  // With linear and a scale of 2, reach is 2 and count is 5. If pixel 0 has its centre at 1, its
  // taps lie at -1 to 3 and weigh 0, 0.25, 0.5, 0.25 and 0. Enlargements have a stretch of 1 and
  // thus the plain kernel.
  const double stretch = std::max(axis.scale, 1.0), narrow = 1 / stretch;
  const double reach = (kind == interpLinear ? 1 : kind == interpLanczos ? 3 : 2) * stretch;
  const int count = 2 * static_cast<int>(std::ceil(reach)) + 1;
  return TapTable<W, TapSum::covered>(axis.length, count, axis.srcLength, [=](ptrdiff_t i, W* weights) {
    const double centre = axis.centre(i, 0), begin = centre - reach;
    const double first = begin > 0 ? std::ceil(begin) : std::floor(begin);
    // Rounding may add a last one, whose weight is next to nothing.
    const int covered = std::min(static_cast<int>(std::trunc(centre + reach) - first) + 1, count);
    double sum = 0;
    for (int t = 0; t < covered; ++t) {
      const double weight = kernel(kind, std::fabs((centre - (first + t)) * narrow)) * narrow;
      weights[t] = static_cast<R>(weight);
      sum += weight;
    }
    // Sampled kernels need not add up to 1, which would make even areas lighter or darker. The sum
    // is that of the weights before rounding.
    for (int t = 0; t < covered; ++t) weights[t] = static_cast<R>(weights[t] / sum);
    // The table has count entries for each pixel, so the ones not covered must be cleared.
    std::fill(weights + covered, weights + count, W{0});
    return static_cast<int32_t>(first);
  });
}

// Whether a pixel is made of far more positions than the image has. That would take minutes and all memory, for hardly
// more than the image's edges.
bool isEndless(const Axis& axis) { return axis.scale > std::min(0x1p28, 0x1p16 + 16.0 * axis.srcLength); }

// The start of the first area in the source, as the next whole pixel and the covered part of the
// one before it. A start at 2.25 gives {3, 0.75}, one at 2 gives {2, 0}.
Corner cornerOf(const Axis& axis) {
  const double start =
      std::clamp(axis.first * axis.scale + axis.offset, -axis.scale, static_cast<double>(axis.srcLength));
  // A start up to 1e-10 before a pixel is that pixel's.
  const double pixel = std::floor(start + 1e-10), part = 1 - start + pixel;
  return part < 1 ? Corner{pixel + 1, part} : Corner{pixel, 0};
}

// Resizes

template <class T>
struct SquareResize {
  using W = std::conditional_t<std::is_same_v<T, double>, double, float>;

  Planes<T> planes;  // the destination from the first pixel on that is written
  Axis x, y;

  PxlResult run(PxliInterpolation interpolation) const {
    const int kind = kindOf(interpolation);
    if (kind == interpNearest) return nearest();
    if (kind == interpSuper || isSmooth(interpolation)) {
      // Only these kinds need more taps the greater the scale is. The others have a fixed number.
      if (isEndless(x) || isEndless(y)) return pxlErrResizeFactor;
    }
    if (kind == interpSuper) return areas();
    if (isSmooth(interpolation)) return smooth(kind);
    if (kind == interpLinear) return linear();
    return kind == interpLanczos ? lanczos() : cubic(kind);
  }

  // The pixels around those that are written, as far as the source covers them: value(old, next, part) of what they
  // were, the written pixel beside them, and the part that is covered.
  template <class Value>
  void drawEdges(Value value) const {
    const int step = channels(planes.layout), colours = colourCount(planes.layout);
    const auto draw = [&](const Image<T>& dst, ptrdiff_t u, ptrdiff_t v, W part) {
      T* pixel = dst.row(v) + u * step;
      // Beside the written pixels this is the adjacent one, and at a corner the corner one. It is
      // never an edge pixel itself, so the order in which edges are drawn does not matter.
      const T* next =
          dst.row(std::clamp<ptrdiff_t>(v, 0, y.length - 1)) + std::clamp<ptrdiff_t>(u, 0, x.length - 1) * step;
      for (int c = 0; c < colours; ++c) {
        const W drawn = value(static_cast<W>(getElement(pixel + c)), static_cast<W>(getElement(next + c)), part);
        // The cast cuts towards zero, so a half with the value's sign has to be added first: -2.6
        // becomes about -3.1 and then -3.
        const double half = std::is_integral_v<T> ? std::copysign(0.5000001, drawn) : 0;
        putElement(pixel + c, static_cast<T>(drawn + half));
      }
    };
    planes.forEach([&](const Image<const T>&, const Image<T>& dst) {
      for (ptrdiff_t v = -1; v <= y.length; ++v) {
        const bool isBeside = v >= 0 && v < y.length;
        const double row = isBeside ? 1 : v < 0 ? y.before : y.behind;
        // Rows beside the written pixels have only two edge pixels, at -1 and x.length, and the
        // step jumps from one to the other. The rows above and below are walked in full.
        for (ptrdiff_t u = -1; u <= x.length; u += isBeside ? x.length + 1 : 1) {
          const double column = u < 0 ? x.before : u == x.length ? x.behind : 1;
          // A corner covered 0.6 across and 0.5 down has a part of 0.3. With a part of 0 the pixel
          // may lie outside the region, so it must not be touched.
          if (row * column > 0) draw(dst, u, v, static_cast<W>(row * column));
        }
      }
    });
  }

 private:
  PxlResult nearest() const {
    const auto indices = [](const Axis& axis) {
      auto index = allocElems<int32_t>(axis.length);
      // A position between two pixels belongs to the lower one.
      for (ptrdiff_t i = 0; index && i < axis.length; ++i) {
        // With a scale of 2 and no shift, pixel 1 has its centre at 3, on the border of pixels 2
        // and 3, and takes 2. Positions outside the image take its edge pixels.
        index[i] = std::clamp(static_cast<int32_t>(axis.centre(i, -1e-10)), 0, axis.srcLength - 1);
      }
      return index;
    };
    const auto column = indices(x), row = indices(y);
    if (!column || !row) return pxlErrNoMem;
    const PxliRoiSize size = {x.length, y.length};
    planes.forEach([&](const Image<const T>& src, const Image<T>& dst) {
      const auto copy = [&]<Layout layout>() {
        copyNearest<layout>(bits(src), bits(dst), size, column.get(), row.get());
      };
      // The layout is known only at run time, while the copy needs it as a template argument.
      if (planes.layout == C1) copy.template operator()<C1>();
      if (planes.layout == C3) copy.template operator()<C3>();
      if (planes.layout == C4) copy.template operator()<C4>();
      if (planes.layout == AC4) copy.template operator()<AC4>();
    });
    return pxlOk;
  }

  template <TapSum sum, class V, class Weigh, class Writer>
  PxlResult weighted(int count, Weigh weigh, Writer write) const {
    const auto table = [=](const Axis& axis) {
      return TapTable<V, sum>(axis.length, count, axis.srcLength, [=](ptrdiff_t i, V* weights) {
        return weighAround(axis.centre(i, -0.5), count, weigh, weights);
      });
    };
    // The tables are temporaries, which last until the end of this statement and so for the whole
    // resize.
    return planes.resize(table(x).taps(), table(y).taps(), readRows<T>, write);
  }

  // Whether all pixels are made of whole blocks inside the image, the first of which lies at (left, top). There is a
  // faster way for these, but not for AC4.
  bool hasBlocks(double left, double top, int columns, int rows) const {
    // The product is taken in double because count * length may exceed an int. With a first of 0,
    // 50 blocks of 2 need 100 source pixels.
    const auto isInside = [](const Axis& axis, double first, int count) {
      return first == std::floor(first) && first >= 0 && first + double{1} * count * axis.length <= axis.srcLength;
    };
    return planes.layout != AC4 && isInside(x, left, columns) && isInside(y, top, rows);
  }

  PxlResult linear() const {
    if constexpr (sizeof(T) == 1 || std::is_same_v<T, float>) {
      // At a scale of 2, a centre on the border of two pixels gives each of them half the weight,
      // so linear equals the mean of 2 by 2 blocks. The shift of -1 leads from the centre to the
      // block's begin, 1 - 1 = 0 for the first. Other positions fail in hasBlocks.
      const double left = x.centre(0, -1), top = y.centre(0, -1);
      if (x.scale == 2 && y.scale == 2 && hasBlocks(left, top, 2, 2)) {
        halve(planes, {static_cast<int>(left), static_cast<int>(top)}, {x.length, y.length});
        return pxlOk;
      }
    }
    if constexpr (sizeof(T) == 1) {
      // Shares are in units of 1/16384, so 0.25 becomes 4096 and 1 still fits into int16_t. The
      // 1e-7 lifts products that rounding left just below a whole number, before the cast cuts
      // them.
      const auto weigh = [](double t, int16_t* weight) { *weight = static_cast<int16_t>(t * 16384 + 1e-7); };
      return weighted<TapSum::blend, int16_t>(2, weigh, writeValues);
    } else {
      const auto weigh = [](double t, W* weight) { *weight = static_cast<W>(t); };
      return weighted<TapSum::blend, W>(2, weigh, writeHalfAway(0.5000001f));
    }
  }

  PxlResult cubic(int kind) const {
    const auto weigh = [kind](double t, W* weights) {
      kernelWeights(
          static_cast<W>(t), 4, [kind](double distance) { return kernel(kind, distance); }, weights);
    };
    return weighted<TapSum::inOrder, W>(4, weigh, writeRounded);
  }

  PxlResult lanczos() const {
    if constexpr (std::is_same_v<T, double>) {
      const auto weigh = [](double t, double* weights) {
        kernelWeights(t, 6, lanczosWeight, weights);
        // The six weights need not add up to 1, and without the division an even image would
        // change.
        const double sum = std::accumulate(weights, weights + 6, 0.0);
        for (int k = 0; k < 6; ++k) weights[k] /= sum;
      };
      return weighted<TapSum::inOrder, double>(6, weigh, writeValues);
    } else {
      const auto weigh = [](double t, float* weights) { lanczosWeightsWithoutState(static_cast<float>(t), weights); };
      return weighted<TapSum::inOrder, float>(6, weigh, writeHalfAway(0.5000001f));
    }
  }

  PxlResult smooth(int kind) const {
    return planes.resize(smoothTaps<W, double>(x, kind).taps(), smoothTaps<W, W>(y, kind).taps(), readRows<T>,
                         writeHalfAway(0.5000001));
  }

  PxlResult areas() const {
    const Corner left = cornerOf(x), top = cornerOf(y);
    // Only values at or slightly above a whole number pass: 2.00000001 does, 1.99999999 does not,
    // since the casts in wholeAreas would make it 1.
    const auto isNearlyWhole = [](auto... value) { return (... && (value - std::trunc(value) <= 1e-7)); };
    if (isNearlyWhole(x.scale, y.scale, left.part, top.part)) return wholeAreas(left.pixel, top.pixel);
    const double least = std::is_same_v<T, double> ? 1e-10 : 1e-7;
    const auto taps = [least](const Axis& axis, Corner corner) {
      return coveredTaps(axis.length, axis.srcLength, axis.scale, corner, least);
    };
    // The factors turn sums over areas into means: with both at 0.4, an area has 2.5 * 2.5 = 6.25
    // pixels, and 6.25 * 0.16 is 1.
    return means<W>(taps(x, left), taps(y, top), x.factor * y.factor);
  }

  // All pixels cover as many whole ones.
  PxlResult wholeAreas(double left, double top) const {
    const int width = static_cast<int>(x.scale), height = static_cast<int>(y.scale);
    // In double, as the product of two ints may exceed an int here.
    const double pixels = static_cast<double>(width) * height, scale = x.factor * y.factor;
    const auto run = [&]<class V>(V, auto scale) {
      return means<V>(wholeTaps<V>(x.length, width, x.srcLength, static_cast<ptrdiff_t>(left)),
                      wholeTaps<V>(y.length, height, y.srcLength, static_cast<ptrdiff_t>(top)), scale);
    };
    if constexpr (std::is_floating_point_v<T>) {
      return run(T(), scale);
    } else {
      // The sums of integers are exact.
      if (pixels * std::numeric_limits<T>::max() >= 1 << 24) return run(double(), scale);
      if constexpr (sizeof(T) == 1) {
        // A float does where the mean is exact, and where it is too far from any half: that of an odd number of bytes.
        const int n = width * height;
        // The mean of an odd number n of bytes lies at least 1 / (2n) from any half, 1/18 for 3 by
        // 3. For a power of two such as 4 the float product is exact, provided that scale is
        // exactly 1 / n.
        if (canAverageBlocks(width, height) && (n % 2 != 0 || ((n & (n - 1)) == 0 && scale * n == 1))) {
          // A uint16_t holds the sum of at most 257 bytes of 255, so canAverageBlocks must not
          // admit larger blocks.
          if (!hasBlocks(left, top, width, height)) return run(uint16_t(), static_cast<float>(scale));
          averageBlocks(planes, {static_cast<int>(left), static_cast<int>(top)}, width, height, {x.length, y.length});
          return pxlOk;
        }
      }
      // A float holds all whole numbers up to 2^24, so the sums that get here, for Pxl8u those of
      // at most 65793 pixels, lose nothing.
      return withSumType<T, float>(pixels, [&](auto sum) { return run(sum, scale); });
    }
  }

  template <class V, class Table>
  PxlResult means(const Table& columns, const Table& rows, auto scale) const {
    // Rows are added up while they are read, so the resize itself only has to add up along x. The
    // scale is applied once, when pixels are written.
    const auto read = [&](const Image<const T>& src) { return readSums<V>(readRows(src), rows.taps()); };
    return planes.resize(columns.taps(), summedRows<V>(rows.taps()).taps(), read,
                         writeScaled(scale, writeHalfAway(decltype(scale){0.5})));
  }
};

// Small images have too few pixels for some interpolations.
constexpr PxliInterpolation simplified(PxliInterpolation interpolation, PxliRoiSize src) {
  const int kind = kindOf(interpolation), least = std::min(src.width, src.height);
  const bool isCubic = kind >= interpCubic && kind <= interpCubicB05C03;
  // Taking kind off and adding another keeps the flags. An image of 3 by 100 gets linear instead
  // of cubic or Lanczos. One of 5 by 100 keeps cubic, which has four taps, and gets it instead of
  // Lanczos, which has six.
  if (least < 4 && (isCubic || kind == interpLanczos)) return interpolation - kind + interpLinear;
  return least < 6 && kind == interpLanczos ? interpolation - kind + interpCubic : interpolation;
}

template <class T>
PxlResult resizeSquare(Planes<T> planes, PxliRoiSize srcSize, PxliRegion srcRoi, PxliRegion dstRoi, double xFactor,
                       double yFactor, double xShift, double yShift, PxliInterpolation interpolation,
                       const Pxl8u* buffer) {
  if (PxlResult error = firstError(planes.check(), checkPointers(buffer), checkSize(srcSize), checkRegion(srcRoi),
                                   checkRegion(dstRoi), checkFactors(xFactor, yFactor, xShift, yShift),
                                   checkInterpolation(interpolation))) {
    return error;
  }
  // Means over areas can only reduce, and wholeAreas relies on scales of at least 1.
  if (kindOf(interpolation) == interpSuper && (xFactor > 1 || yFactor > 1)) return pxlErrResizeFactor;
  // axisOf needs a source part that begins inside the image.
  if (srcRoi.x >= srcSize.width || srcRoi.y >= srcSize.height) return pxlWarnNoIntersection;
  const auto pixelsIn = hasEdges(interpolation) ? wholeIn : centresIn;
  const Axis x = axisOf(srcSize.width, srcRoi.x, srcRoi.width, dstRoi.x, dstRoi.width, xFactor, xShift, pixelsIn);
  const Axis y = axisOf(srcSize.height, srcRoi.y, srcRoi.height, dstRoi.y, dstRoi.height, yFactor, yShift, pixelsIn);
  if (x.length == 0 || y.length == 0) return pxlWarnNoOperation;
  T* written[4];
  for (int i = 0; i < planes.count; ++i) {
    // Moves each plane to the first pixel that is written. The pointers are copied for this, so
    // the caller's array stays as it is, and the copy has to last until the edges are drawn.
    written[i] = Image(planes.dst[i], planes.dstStep).row(y.first) + ptrdiff_t{x.first} * channels(planes.layout);
  }
  planes.dst = written;
  const SquareResize<T> resize = {planes, x, y};
  // The size of the whole source image decides, not that of its region, because taps may reach
  // beyond the region.
  if (PxlResult error = resize.run(simplified(interpolation, srcSize))) return error;
  // Edges are made from pixels that run has written, so they must come after it. With a part of
  // 0.3, an old value of 100 and a next one of 200, this gives 130, and the precise edges below
  // give 60.
  if (interpolation & interpSmoothEdge) {
    resize.drawEdges([](auto old, auto next, auto part) { return (next - old) * part + old; });
  }
  if (interpolation & interpPreciseEdge) {
    resize.drawEdges([](auto, auto next, auto part) { return next * part; });
  }
  // The image is complete by now, and the warning only reports a flag without effect.
  return antialiasWarning(interpolation);
}

// The addresses of the parameters serve as arrays of one plane, which are valid until the call
// returns.
template <Layout layout, class T, class... More>
PxlResult resizePixels(const T* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, T* dst, int dstStep,
                       More... more) {
  return resizeSquare<T>({layout, 1, &src, srcStep, &dst, dstStep}, srcSize, srcRoi, more...);
}

// Each plane is resized as an image of one channel, with the same steps and regions for all.
template <int count, class T, class... More>
PxlResult resizePlanes(const T* const* src, PxliRoiSize srcSize, int srcStep, PxliRegion srcRoi, T* const* dst,
                       int dstStep, More... more) {
  return resizeSquare<T>({C1, count, src, srcStep, dst, dstStep}, srcSize, srcRoi, more...);
}

#define EXPORT(type)                                               \
  PXLI_EXPORT(pxliResizeSqrPixel_##type##_C1R, resizePixels<C1>)   \
  PXLI_EXPORT(pxliResizeSqrPixel_##type##_C3R, resizePixels<C3>)   \
  PXLI_EXPORT(pxliResizeSqrPixel_##type##_C4R, resizePixels<C4>)   \
  PXLI_EXPORT(pxliResizeSqrPixel_##type##_AC4R, resizePixels<AC4>) \
  PXLI_EXPORT(pxliResizeSqrPixel_##type##_P3R, resizePlanes<3>)    \
  PXLI_EXPORT(pxliResizeSqrPixel_##type##_P4R, resizePlanes<4>)
EXPORT(8u)
EXPORT(16u)
EXPORT(16s)
EXPORT(32f)
EXPORT(64f)
#undef EXPORT
PXLI_EXPORT(pxliGetResizeRect, getRect)
PXLI_EXPORT(pxliResizeGetBufSize, getBufSize<4>)
PXLI_EXPORT(pxliResizeGetBufSize_64f, getBufSize<8>)

}  // namespace
}  // namespace pxli
