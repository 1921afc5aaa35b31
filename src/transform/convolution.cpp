// Convolutions of two images.
//
// The larger image is read with zeros around it, the smaller one is the kernel. Each channel is convolved by itself:
// directly, by the engine of the filters, or by Fourier transforms of tiles.
#include "pxli/transform/convolution.h"

#include <numeric>

#include "filter/integer_kernel.h"
#include "frame/checks.h"
#include "frame/constants.h"
#include "frame/export.h"
#include "frame/interleave.h"
#include "frame/pixel.h"
#include "frame/work_buffer.h"
#include "match/tiles.h"
#include "pxli/transform/image_transform.h"

namespace pxli {
namespace {

// The choice of the method

// The first two calculate alike, but ask for different steps and buffers.
enum Method { direct, directForFewResults, byTransforms };

// Made by makePlan. The sizes of image and kernel are those after an exchange, so whoever holds
// the two sources must swap them by isExchanged as well. The corner is zero for valid shapes,
// which read no zeros.
struct Plan {
  bool isValid, isExchanged;
  Method method;
  PxliRoiSize image, kernel, results;
  PxliOffset corner;  // where the image begins in that with zeros around it
};

// Widened before the product, as two sides that fit an int can have an area that doesn't.
constexpr int64_t area(PxliRoiSize size) { return int64_t{size.width} * size.height; }

// The areas of kernels and of results below which few products are calculated directly. They decide on the last bits of
// results, so they stay what they are.
struct Limits {
  // A kernel area below `kernel` is enough for the direct method. From there on, `results` decides
  // between directForFewResults and transforms.
  int kernel, results;
};
constexpr Limits limitsFor(bool isValid, int elementSize) {
  switch (elementSize) {
    case 1:
      return isValid ? Limits{361, 121} : Limits{121, 4897};
    case 2:
      return isValid ? Limits{400, 144} : Limits{121, 4425};
    default:
      return isValid ? Limits{225, 144} : Limits{121, 2961};
  }
}

// The low byte of the flags holds the method, bits 16 to 23 the shape. Any shape but the valid one
// is planned as full, so callers with flags from outside check them with checkShape first. Both
// sizes must be positive. *plan is written on success only.
PxlResult makePlan(int elementSize, PxliRoiSize size1, PxliRoiSize size2, PxliAlgFlags algorithm, Plan* plan) {
  // Zeroing also chooses `direct`, the first enumerator, which stays unless a branch below sets
  // another method.
  Plan p = {};
  p.isValid = (algorithm & 0xff0000) == algShapeValid;
  // An exchange swaps both sides at once. For valid shapes the kernel may then still be too high:
  // 5x9 and 7x3 are exchanged for their widths, which leaves 3 - 9 + 1 = -5 rows and ends in
  // pxlErrSize.
  p.isExchanged = size1.width < size2.width || (p.isValid && size1.height < size2.height);
  p.image = p.isExchanged ? size2 : size1;
  p.kernel = p.isExchanged ? size1 : size2;
  // Along a side of 10 with a kernel of 3, a valid shape has 8 results and a full one 12. The
  // 64-bit numbers keep a full size from overflowing before it is compared with INT32_MAX.
  const auto count = [&](int64_t image, int64_t kernel) { return image + (p.isValid ? 1 - kernel : kernel - 1); };
  const int64_t width = count(p.image.width, p.kernel.width), height = count(p.image.height, p.kernel.height);
  if (std::min(width, height) < 1 || std::max(width, height) > INT32_MAX) return pxlErrSize;
  p.results = {static_cast<int>(width), static_cast<int>(height)};
  // The first result of a full shape has a single pixel of the image under the kernel, so kernel -
  // 1 zeros come before it on each axis.
  if (!p.isValid) p.corner = {p.kernel.width - 1, p.kernel.height - 1};
  const Limits limits = limitsFor(p.isValid, elementSize);
  if ((algorithm & 0xff) == algFft) {
    p.method = byTransforms;
  } else if ((algorithm & 0xff) == algAuto && area(p.kernel) >= limits.kernel) {
    // For valid shapes of bytes, a kernel of 19x19 reaches the limit of 361. Results of 10x10 are
    // then still summed directly, while 11x11 reaches 121 and goes to transforms.
    p.method = area(p.results) < limits.results ? directForFewResults : byTransforms;
  }
  *plan = p;
  return pxlOk;
}

// Arithmetics of the direct method, see filter/convolve.h. Where the kernel may lie partly outside of the image, the
// taps of a row take effect from its first to its last, which is from the right to the left.

struct FromTheRight {
  static constexpr bool someTogether = false;
  template <class Put>
  void operator()(PxliRoiSize size, Put put) const {
    // With five taps in a row, the positions 0 to 4 become 4 to 0. The order of additions decides
    // on the last bits of float sums.
    InTurn()(size, [=](int x, int y, int together) { put(size.width - 1 - x, y, together); });
  }
};

// 16-bit integers: the products of two neighbours are added exactly, their sums as floats. An element is a pixel with
// the next one.
template <bool isValid>
struct SumsOfPairs {
  using Element = int32_t;
  using Total = float;
  using Sum = float;
  struct Additions {
    static constexpr bool someTogether = false;
    template <class Put>
    void operator()(PxliRoiSize size, Put put) const {
      for (int y = 0; y < size.height; ++y) {
        // Puts the first tap of each pair. For a width of 5 these are 0, 2, 4 if valid, else 3, 1,
        // 0, where std::max turns the last -1 into 0. The tap left over is thus the last one or
        // the first one, and weight() has to use the same rule.
        for (int x = 0; x < size.width; x += 2) put(isValid ? x : std::max(size.width - 2 - x, 0), y, 1);
      }
    }
  };

  static int32_t weight(const Kernel<int16_t>& kernel, int x, int y) {
    const int width = kernel.size.width;
    // A tap without a partner gets zero as its upper half. Otherwise a valid shape would read past
    // the row, and a full one would count tap 1 twice.
    const bool isSingle = width % 2 != 0 && x == (isValid ? width - 1 : 0);
    // The mask keeps the sign bits of a negative lower tap out of the upper half. Taps 3 and -2
    // give 0xfffe0003.
    return (kernel(x, y) & 0xffff) | (isSingle ? 0 : kernel(x + 1, y) * 65536);
  }
  // The one sum that is too high has become the lowest value.
  static Vec<int32_t> multiply(Vec<int32_t> x, Vec<int32_t> weights) {
    const auto sum = as<int32_t>(_mm_madd_epi16(as<long long>(x), as<long long>(weights)));
    // Only four factors of -32768 give 2^31, which wraps to INT32_MIN. The lowest true sum is 2 *
    // -32768 * 32767, which is higher, so INT32_MIN always marks this case. The comparison gives
    // all ones there, and the exclusive or makes it INT32_MAX, too low by one.
    return sum ^ (sum == INT32_MIN);
  }
  static Vec<float> add(Vec<float> x, Vec<float> y) { return x + y; }
};

// Images of one channel

template <class T>
struct Convolver {
  // A reference to the plan that forChannels changes from one group of rows to the next, so a
  // convolver is to be used only during the call it is made for.
  const Plan& plan;
  Image<const T> image, kernel;
  Image<T> dst;
  // Float images don't use it.
  int divisor;
  bool isAlone;  // not a channel of several

  // dst = op(sums), with finish(map) as `convolve` has it.
  template <class S, class Finish>
  void store(ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, const S* sums, Finish finish) const {
    // The part is a single row, so the steps of both images are never needed and can be 0.
    const PxliRoiSize part = {static_cast<int>(n), 1};
    finish([&](auto op) { mapRegion<C1>(part, Image(dst.row(y) + x, 0), op, Image(sums, 0)); });
  }

  // The numbers that an arithmetic multiplies are made by read(x, y, n, room).
  template <class S, class Arithmetic, class K, class Read, class Finish>
  PxlResult sum(Arithmetic, const Kernel<K>& taps, Read read, Finish finish) const {
    const auto source = [&](ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, S* room) -> const S* {
      read(x, y, n, room);
      return room;
    };
    // The engine asks `source` for rows of numbers and hands finished sums to the second function,
    // which converts them and writes them to dst.
    return Convolution<Arithmetic>(plan.results, 1, taps)
        .template run<S>(source, [&](ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, const typename Arithmetic::Sum* sums) {
          store(x, y, n, sums, finish);
        });
  }

  PxlResult runDirectly() const {
    using K = std::conditional_t<std::is_same_v<T, float>, float, int16_t>;
    const ptrdiff_t width = plan.kernel.width, height = plan.kernel.height;
    const auto memory = allocElems<K>(area(plan.kernel));
    if (!memory) return pxlErrNoMem;
    const Channel<K> numbers(kernel, 1, plan.kernel);
    // The taps are copied without gaps, converted to K: bytes become 16-bit integers.
    for (ptrdiff_t y = 0; y < height; ++y) numbers.read(0, y, width, &memory[y * width]);
    Kernel<K> taps = {plan.kernel, {plan.kernel.width - 1, plan.kernel.height - 1}, memory.get()};
    const Channel<T> source(image, 1, plan.image, plan.corner);
    const auto read = [&](ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, T* room) { source.read(x, y, n, room); };

    if constexpr (std::is_same_v<T, float>) {
      const auto keep = [](auto map) { map(Same()); };
      if (plan.isValid) return sum<T>(Floats<float>(), taps, read, keep);
      // The zeros around the image may be multiplied only by what is finite.
      if (!std::all_of(taps.taps, taps.taps + taps.count(), [](float x) { return std::isfinite(x); })) {
        // Zero times infinity or NaN is NaN, which would spoil results whose finite pixels lie
        // under other taps. sumInside leaves the surrounding zeros out instead of multiplying
        // them.
        sumInside(taps.taps);
        return pxlOk;
      }
      return sum<T>(Floats<float, FromTheRight>(), taps, read, keep);
    } else if constexpr (std::is_same_v<T, uint8_t>) {
      // This is 33025, the number of products of 255 * 255 whose sum still fits 32 bits. Larger
      // kernels are summed as doubles.
      constexpr int64_t mostProducts = INT32_MAX / (255 * 255);
      const auto run = [&](auto arithmetic) { return sum<T>(arithmetic, taps, read, multiplySums<T>(divisor)); };
      return taps.count() > mostProducts ? run(Floats<double>()) : withIntegers8u(taps, run);
    } else {
      // Only images of one channel come this way. A channel of several takes the sums of pairs
      // below, so its results may be rounded differently from those of the same numbers in a C1
      // image.
      if (plan.isValid && isAlone) {
        // Unlike everywhere else, the taps are divided and not their sums.
        taps.factor = 1 / static_cast<float>(divisor);
        return sum<T>(Floats<float>(), taps, read, roundSums<T>(roundNearest));
      }
      const Channel<int32_t> wide(image, 1, plan.image, plan.corner);
      const auto readPairs = [&](ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, int32_t* room) {
        // The last element needs the pixel after it, so one number more than n is read, and `room`
        // must have space for it.
        wide.read(x, y, n + 1, room);
        // Packs in place, going upwards so that room[i + 1] is still a plain pixel when it is
        // used. Pixels 5, 7, -1 give 0x00070005 and 0xffff0007. The product with 65536 fits, as
        // the numbers have 16 bits.
        for (ptrdiff_t i = 0; i < n; ++i) room[i] = (room[i] & 0xffff) | room[i + 1] * 65536;
      };
      const auto finish = multiplySums<T>(divisor);
      if (plan.isValid) return sum<int32_t>(SumsOfPairs<true>(), taps, readPairs, finish);
      return sum<int32_t>(SumsOfPairs<false>(), taps, readPairs, finish);
    }
  }

  // For full shapes only: column x of the results is taken as the image column under the first
  // tap. Rows go through the corner, since forChannels may pass a part of the image that begins
  // further down.
  void sumInside(const float* taps) const {
    for (ptrdiff_t y = 0; y < plan.results.height; ++y) {
      const ptrdiff_t first = y - plan.corner.y, last = first + plan.kernel.height - 1;
      for (ptrdiff_t x = 0; x < plan.results.width; ++x) {
        float sum = 0;
        for (ptrdiff_t v = std::max<ptrdiff_t>(first, 0); v <= last && v < plan.image.height; ++v) {
          // Goes from right to left, so the taps of a row are used from first to last, as in
          // FromTheRight. With an image 5 wide and 3 taps, x = 6 uses only u = 4, with tap 2.
          for (ptrdiff_t u = std::min<ptrdiff_t>(x, plan.image.width - 1); u >= 0 && u > x - plan.kernel.width; --u) {
            sum += taps[(last - v) * plan.kernel.width + x - u] * getElement(image.row(v) + u);
          }
        }
        putElement(dst.row(y) + x, sum);
      }
    }
  }

  // The kernel is turned by half a turn.
  template <class Number>
  PxlResult runByTransforms(TileCorrelation<Number>& tiles) const {
    // Starts at the last element and steps back in both directions. A correlation with the turned
    // kernel is the convolution, and no copy is needed.
    const Image<const T> turned(kernel.row(plan.kernel.height - 1) + plan.kernel.width - 1, -kernel.step);
    // Channels share `tiles`, so each must set its kernel before it correlates.
    tiles.setKernel(Channel<Number>(turned, -1, plan.kernel));
    const Channel<Number> source(image, 1, plan.image, plan.corner);
    tiles.correlate(source, [&](ptrdiff_t x, ptrdiff_t y, ptrdiff_t n, Number* sums) {
      if constexpr (std::is_same_v<T, float>) {
        store(x, y, n, sums, [](auto map) { map(Same()); });
      } else {
        // Exact sums of integers are integers. Rounding removes the small errors of the transforms
        // before the divisor is applied; otherwise they could tip a quotient that lies halfway.
        roundSums(n, sums);
        store(x, y, n, sums, multiplySums<T>(divisor));
      }
    });
    return pxlOk;
  }
};

// The channels of an image, taken apart.
template <class T>
class Planes {
 public:
  // The allocation may fail, so the object has to be tested before its planes are used.
  Planes(PxliRoiSize size, int channels) : size_(size), memory_(allocElems<T>(area(size) * channels)) {}
  explicit operator bool() const { return memory_ != nullptr; }

  // Planes follow each other in memory, their rows without gaps.
  Image<T> operator[](int c) const {
    return {&memory_[c * area(size_)], size_.width * static_cast<ptrdiff_t>(sizeof(T))};
  }

  template <int C>
  void read(const Image<const T>& image, ptrdiff_t height) const {
    for (ptrdiff_t y = 0; y < height; ++y) splitRow<C>(image.row(y), rowsAt<C>(y).data(), size_.width);
  }
  template <Layout layout>
  void write(const Image<T>& image, ptrdiff_t height, T* row) const {
    constexpr int C = channels(layout);
    for (ptrdiff_t y = 0; y < height; ++y) {
      mergeRow<C>(rowsAt<C>(y).data(), row, size_.width);
      // For AC4 no result is calculated for the fourth plane. The merged pixels therefore go
      // through `row` and are copied by layout, not merged straight into dst.
      copyRegion<layout>({size_.width, 1}, Image<const T>(row, 0), Image(image.row(y), 0));
    }
  }

 private:
  PxliRoiSize size_;
  Memory<T> memory_;

  template <int C>
  std::array<T*, C> rowsAt(ptrdiff_t y) const {
    std::array<T*, C> rows;
    for (int c = 0; c < C; ++c) rows[c] = (*this)[c].row(y);
    return rows;
  }
};

// Calls run(convolver) for each channel.
template <Layout layout, class T, class Run>
PxlResult forChannels(const Plan& plan, const Image<const T>& image, const Image<const T>& kernel, const Image<T>& dst,
                      int divisor, Run run) {
  constexpr int C = channels(layout);
  // A copy whose heights and corner are changed for each group of rows. The lambda holds it by
  // reference, so each convolver sees the current values.
  Plan part = plan;
  const auto convolve = [&](const Image<const T>& image, const Image<const T>& kernel, const Image<T>& dst) {
    return run(Convolver<T>{part, image, kernel, dst, divisor, C == 1});
  };
  if constexpr (C == 1) {
    return convolve(image, kernel, dst);
  } else {
    // Direct sums take some rows at a time: memory for whole planes would cost more than the sums of a small kernel.
    const int rows = plan.method == byTransforms ? plan.results.height : std::min(plan.results.height, 64);
    // Each row of results needs as many rows of the image as the kernel is high, and neighbouring
    // results share all but one of them.
    const int64_t rowsUnderKernel = int64_t{rows} + plan.kernel.height - 1;
    // The planes are allocated for the largest group of rows; the loop then sets the real heights,
    // which are never greater.
    part.results.height = rows;
    part.image.height = std::min<int64_t>(rowsUnderKernel, plan.image.height);
    const Planes<T> images(part.image, C), kernels(plan.kernel, C), results(part.results, C);
    const auto row = allocElems<T>(int64_t{C} * plan.results.width);
    if (!images || !kernels || !results || !row) return pxlErrNoMem;
    kernels.template read<C>(kernel, plan.kernel.height);
    for (int64_t y = 0; y < plan.results.height; y += rows) {
      // `top` is the first row under the kernel and is negative in the zeros above the image. For
      // a full shape of 100 rows and a kernel of 5, y = 0 gives top -4, corner 4 and 64 rows of
      // the image; y = 64 gives top 60, corner 0 and the last 40 rows.
      const int64_t top = y - plan.corner.y, first = std::max<int64_t>(top, 0);
      part.corner.y = first - top;
      part.results.height = std::min<int64_t>(rows, plan.results.height - y);
      part.image.height = std::min<int64_t>(top + rowsUnderKernel, plan.image.height) - first;
      images.template read<C>(Image(image.row(first), image.step), part.image.height);
      for (int c = 0; c < colourCount(layout); ++c) {
        const auto constant = [](const Image<T>& plane) { return Image<const T>(plane.data, plane.step); };
        // An error ends the work at once, and groups of rows already written stay in dst.
        if (PxlResult error = convolve(constant(images[c]), constant(kernels[c]), results[c])) return error;
      }
      results.template write<layout>(Image(dst.row(y), dst.step), part.results.height, row.get());
    }
    return pxlOk;
  }
}

// Whether transforms of floats, which take half the time, keep sums of bytes exact. By measurement, they are wrong by
// less than a fifth for kernels of this weight.
bool isExactInFloats(const Image<const uint8_t>& kernel, PxliRoiSize size, int channels) {
  int64_t weight = 0;
  for (ptrdiff_t y = 0; y < size.height; ++y) {
    const uint8_t* row = kernel.row(y);
    // All channels count together, with the fourth one of AC4. This can only raise the weight and
    // so at worst choose the slower numbers.
    weight = std::accumulate(row, row + ptrdiff_t{size.width} * channels, weight);
  }
  return weight <= 1024;
}

template <Layout layout, class T>
PxlResult run(const Plan& plan, const Image<const T>& src1, const Image<const T>& src2, const Image<T>& dst,
              int divisor) {
  const Image<const T>&image = plan.isExchanged ? src2 : src1, &kernel = plan.isExchanged ? src1 : src2;
  const auto convolve = [&](auto run) { return forChannels<layout>(plan, image, kernel, dst, divisor, run); };
  if (plan.method != byTransforms) {
    const auto run = [&] { return convolve([](const Convolver<T>& channel) { return channel.runDirectly(); }); };
    return std::is_integral_v<T> ? withoutTraps(run) : run();  // integers are saturated
  }
  // The argument only gives the type of the numbers. The tiles are made once and serve all
  // channels.
  const auto transform = [&](auto number) -> PxlResult {
    TileCorrelation<decltype(number)> tiles(plan.kernel, plan.results);
    if (!tiles) return pxlErrNoMem;
    return convolve([&](const Convolver<T>& channel) { return channel.runByTransforms(tiles); });
  };
  if constexpr (std::is_same_v<T, float>) {
    return transform(0.0f);
  } else {
    // From the tables on, so that the errors of the sums stay small.
    return withRoundToNearest([&] {
      if constexpr (std::is_same_v<T, uint8_t>) {
        if (isExactInFloats(kernel, plan.kernel, channels(layout))) return transform(0.0f);
      }
      return transform(TileNumber<T>());
    });
  }
}

// The functions

// The size of the buffer that callers provide, for tiles whose sides are powers of two. The convolutions take their
// memory themselves.
PxlResult bufferSizeFor(const Plan& plan, int elementSize, int channels, int* size) {
  const auto [image, kernel, results] = std::tuple(plan.image, plan.kernel, plan.results);
  if (plan.method == byTransforms) {
    // A full convolution whose image is at most seven times as large as the kernel is planned as a
    // single tile that holds all results.
    const bool isOneTile = !plan.isValid && area(image) <= 7 * area(kernel);
    const auto orderFor = [isOneTile](int64_t kernel, int64_t results) {
      // bit_width(n - 1) is the exponent of the smallest power of two not below n. Several tiles
      // start from twice the kernel: a width of 20 gives 40 and order 6. As 64 is less than 200
      // results, the next line makes it 7, a side of 128.
      const int order = std::max<int>(1, std::bit_width(static_cast<uint64_t>((isOneTile ? results : 2 * kernel) - 1)));
      return !isOneTile && order < 8 && 1 << order < results ? order + 1 : order;
    };
    const int orderX = orderFor(kernel.width, results.width), orderY = orderFor(kernel.height, results.height);
    int state, init, work;
    // Sides too large for a transform are reported here, as an error of the whole call.
    if (PxlResult error = pxliFFTGetSize_R_32f(orderX, orderY, fftDivInv, hintNone, &state, &init, &work)) return error;
    const int64_t tiles = int64_t{8} * channels << (orderX + orderY);
    return storeSize(alignUp(state, 64) + alignUp(init, 64) + alignUp(work, 64) + alignUp(tiles, 64) + 64, size);
  }
  int64_t bytes = 0;
  // For one channel, a valid shape and a 5x5 kernel of 16-bit integers, this is 100 bytes, rounded
  // up to 128, and 192 with the 64 added at the end.
  if (plan.isValid && plan.method == direct && channels == 1 && elementSize > 1) {
    bytes = alignUp(4 * area(kernel), 64);
  } else if (elementSize < 4) {
    bytes = alignUp(int64_t{4} * channels * results.width, 64);
  } else if (plan.isValid && channels == 1) {
    bytes = alignUp(int64_t{4} * results.width, 64) * results.height;
  }
  return storeSize(bytes + 64, size);
}

constexpr PxlResult checkMethod(PxliAlgFlags algorithm) {
  return require((algorithm & 0xff) <= algFft, pxlErrAlgorithm);
}
constexpr PxlResult checkShape(PxliAlgFlags algorithm) {
  const int shape = algorithm & 0xff0000;
  return require(shape == algShapeFull || shape == algShapeValid, pxlErrAlgorithm);
}

PxlResult getBufferSize(PxliRoiSize src1Size, PxliRoiSize src2Size, PxlPixelType dataType, int numChannels,
                        PxliAlgFlags algType, int* bufferSize) {
  // Until these checks pass, *bufferSize is left alone. An unknown shape or type, found later,
  // leaves it at 0.
  if (PxlResult error = firstError(checkPointers(bufferSize), checkSize(src1Size), checkSize(src2Size),
                                   checkMethod(algType), checkChannels(numChannels))) {
    return error;
  }
  *bufferSize = 0;
  const bool isKnown = dataType == pixelType8u || dataType == pixelType16s || dataType == pixelType32f;
  if (PxlResult error = firstError(checkShape(algType), require(isKnown, pxlErrDataType))) return error;
  Plan plan;
  if (PxlResult error = makePlan(elementSizeOf(dataType), src1Size, src2Size, algType, &plan)) return error;
  return bufferSizeFor(plan, elementSizeOf(dataType), numChannels, bufferSize);
}

// Some direct sums of one channel look at the lengths of rows.
template <Layout layout, class T>
PxlResult checkRows(const Plan& plan, ptrdiff_t imageStep, ptrdiff_t dstStep, bool hasBuffer) {
  // Only valid direct sums of one channel with elements above a byte are checked. With few
  // results, 16-bit images are exempt, and float ones need a long enough dstStep only if the
  // caller gives a buffer. imageStep belongs to the image after an exchange; the step of the
  // kernel isn't looked at.
  const bool isLax = plan.method == directForFewResults;
  if (layout != C1 || sizeof(T) == 1 || !plan.isValid || plan.method == byTransforms) return pxlOk;
  if (isLax && sizeof(T) == 2) return pxlOk;
  const int64_t size = sizeof(T);
  return require(
      imageStep >= size * plan.image.width && ((isLax && !hasBuffer) || dstStep >= size * plan.results.width),
      pxlErrStep);
}

template <class T>
PxlResult checkImages(const T* src1, int src1Step, PxliRoiSize src1Size, const T* src2, int src2Step,
                      PxliRoiSize src2Size, const T* dst, int dstStep) {
  return firstError(checkPointers(src1, src2, dst), checkSize(src1Size), checkSize(src2Size),
                    checkSteps(src1Step, src2Step, dstStep));
}

template <Layout layout, PxliAlgFlags shape, class T>
PxlResult convolveImages(const T* src1, int src1Step, PxliRoiSize src1Size, const T* src2, int src2Step,
                         PxliRoiSize src2Size, T* dst, int dstStep, int divisor) {
  Plan plan;
  if (PxlResult error = firstError(checkImages(src1, src1Step, src1Size, src2, src2Step, src2Size, dst, dstStep),
                                   checkDivisor(divisor))) {
    return error;
  }
  // Comes after checkImages, since the plan relies on valid sizes, and before checkRows, which
  // needs the plan.
  if (PxlResult error = makePlan(sizeof(T), src1Size, src2Size, shape, &plan)) return error;
  if (PxlResult error = checkRows<layout, T>(plan, plan.isExchanged ? src2Step : src1Step, dstStep, false))
    return error;
  return run<layout>(plan, Image(src1, src1Step), Image(src2, src2Step), Image(dst, dstStep), divisor);
}
template <Layout layout, PxliAlgFlags shape>
PxlResult convolveImages(const Pxl32f* src1, int src1Step, PxliRoiSize src1Size, const Pxl32f* src2, int src2Step,
                         PxliRoiSize src2Size, Pxl32f* dst, int dstStep) {
  // Float functions have no divisor. The 1 satisfies checkDivisor and is not used in the sums.
  return convolveImages<layout, shape>(src1, src1Step, src1Size, src2, src2Step, src2Size, dst, dstStep, 1);
}

template <Layout layout, class T>
PxlResult convolveAs(const T* src1, int src1Step, PxliRoiSize src1Size, const T* src2, int src2Step,
                     PxliRoiSize src2Size, T* dst, int dstStep, int divisor, PxliAlgFlags algType, Pxl8u* buffer) {
  if (PxlResult error =
          firstError(checkImages(src1, src1Step, src1Size, src2, src2Step, src2Size, dst, dstStep),
                     checkPointers(buffer), checkDivisor(divisor), checkMethod(algType), checkShape(algType))) {
    return error;
  }
  Plan plan;
  int size;  // not used: a call only fails where it can't be told
  if (PxlResult error = makePlan(sizeof(T), src1Size, src2Size, algType, &plan)) return error;
  // Called for its errors alone, so that sizes for which getBufferSize fails are refused here too.
  if (PxlResult error = firstError(bufferSizeFor(plan, sizeof(T), channels(layout), &size),
                                   checkRows<layout, T>(plan, plan.isExchanged ? src2Step : src1Step, dstStep, true))) {
    return error;
  }
  return run<layout>(plan, Image(src1, src1Step), Image(src2, src2Step), Image(dst, dstStep), divisor);
}
template <Layout layout>
PxlResult convolveAs(const Pxl32f* src1, int src1Step, PxliRoiSize src1Size, const Pxl32f* src2, int src2Step,
                     PxliRoiSize src2Size, Pxl32f* dst, int dstStep, PxliAlgFlags algType, Pxl8u* buffer) {
  return convolveAs<layout>(src1, src1Step, src1Size, src2, src2Step, src2Size, dst, dstStep, 1, algType, buffer);
}

PXLI_EXPORT(pxliConvGetBufferSize, getBufferSize)
#define EXPORT(type, layout)                                                           \
  PXLI_EXPORT(pxliConvFull_##type##_##layout##R, convolveImages<layout, algShapeFull>) \
  PXLI_EXPORT(pxliConvValid_##type##_##layout##R, convolveImages<layout, algShapeValid>)
PXLI_C1_C3_AC4(EXPORT, 8u)
PXLI_C1_C3_AC4(EXPORT, 16s)
PXLI_C1_C3_AC4(EXPORT, 32f)
#undef EXPORT
#define EXPORT(type)                                 \
  PXLI_EXPORT(pxliConv_##type##_C1R, convolveAs<C1>) \
  PXLI_EXPORT(pxliConv_##type##_C3R, convolveAs<C3>) \
  PXLI_EXPORT(pxliConv_##type##_C4R, convolveAs<C4>)
EXPORT(8u)
EXPORT(16s)
EXPORT(32f)
#undef EXPORT

}  // namespace
}  // namespace pxli
