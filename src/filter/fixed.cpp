// The classic filters with a fixed kernel. They take the neighbourhood of a region from the memory around it.
#include "pxli/filter/fixed.h"

#include "filter/fixed.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/memory.h"
#include "pxli/arith/add_sub.h"
#include "pxli/filter/fixed_border.h"

namespace pxli {
namespace {

template <class Kernel>
struct Fixed {
  template <Layout layout, class S, class D>
  static PxlResult filter(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize size) {
    filterRegion<layout, Kernel>(Image(src, srcStep), Image(dst, dstStep), size);
    return pxlOk;
  }
};

// The pixel in the centre, weighed, less the sum of all nine.
template <int weight, int divisor = 1>
struct CentreMinusBox {
  static constexpr int size = 3;

  template <class D, int R, int pixel, class Rows, class Put>
  static void apply(const Rows& rows, ptrdiff_t i, Put put) {
    using V = Sums<SourceElement<Rows>>;
    std::array<V, 3> x[R + 2];
    V rowSums[R + 2];
    for (int r = 0; r < R + 2; ++r) {
      x[r] = neighbours<3, pixel>(rows[r] + i);
      rowSums[r] = applyRule<3>(Box(), x[r].data());
    }
    for (int r = 0; r < R; ++r) {
      const auto subtract = [&](const V& a, const V& b, const V& c) {
        const auto rule = [](auto centre, auto a, auto b, auto c) { return centre * weight - a - b - c; };
        put(r, toPixels<D, divisor>(each(rule, x[r + 1][1], a, b, c)));
      };
      if constexpr (std::is_same_v<V, Wide<float, 1>>) {
        // Floats are summed down the columns.
        const auto column = [&](int k) { return each(Box(), x[r][k], x[r + 1][k], x[r + 2][k]); };
        subtract(column(0), column(1), column(2));
      } else {
        subtract(rowSums[r], rowSums[r + 1], rowSums[r + 2]);
      }
    }
  }
};

using Sharpen = Fixed<CentreMinusBox<17, 8>>;
using PrewittHoriz = Fixed<Separable<3, Rise, Box>>;
using PrewittVert = Fixed<Separable<3, Box, Fall>>;
using ScharrHoriz = Fixed<Separable<3, Rise, ScharrSmooth>>;
using ScharrVert = Fixed<Separable<3, ScharrSmooth, Rise>>;

template <int K, class Down, class Along>
using Sobel = Fixed<Separable<K, Down, Along, 1, K == 5>>;
template <int K>
using SobelHoriz = Sobel<K, Rise, SmoothAlong>;
template <int K>
using SobelVert = Sobel<K, SmoothDown, Fall>;
template <int K>
using SobelHorizSecond = Sobel<K, Curve, SmoothAlong>;
template <int K>
using SobelVertSecond = Sobel<K, SmoothDown, Curve>;
template <int K>
using SobelCross = Sobel<K, Rise, Fall>;

// 1 2 1 / 2 4 2 / 1 2 1, divided by 16 with ties to even. Bytes are kept as bytes, 16 at a time.
struct Gauss3 : Separable<3, SmoothDown, SmoothAlong, 16> {
  template <class D, int R, int pixel, class Rows, class Put>
  static void apply(const Rows& rows, ptrdiff_t i, Put put) {
    if constexpr (std::is_same_v<D, uint8_t>) {
      // Two estimates of each row and of the whole: a mean whose roundings go upwards, which makes it the wanted result
      // or one more, and the sum modulo 256, which knows whether that is odd.
      struct {
        Vec<uint8_t> mean, sum;
      } x[R + 2];
      for (int r = 0; r < R + 2; ++r) {
        const auto tap = [&](int k) { return loadVec(rows[r] + i + k * pixel); };
        x[r] = {mean(tap(0), tap(1), tap(2)), tap(0) + tap(2) + (tap(1) + tap(1))};
        if (r < 2) continue;
        const auto atLeast = mean(x[r - 2].mean, x[r - 1].mean, x[r].mean);
        const auto sum = x[r - 2].sum + x[r - 1].sum + (x[r - 1].sum + x[r].sum) + 8;
        const auto nearest = atLeast - ((atLeast ^ as<uint8_t>(as<uint16_t>(sum) >> 4)) & 1);
        const auto isTie = as<uint8_t>((sum & 15) == 0);
        put(r - 2, nearest & ~(isTie & 1));
      }
    } else {
      Separable::apply<D, R, pixel>(rows, i, put);
    }
  }

 private:
  static Vec<uint8_t> mean(Vec<uint8_t> a, Vec<uint8_t> b, Vec<uint8_t> c) {
    const __m128i ends = _mm_avg_epu8(as<long long>(a), as<long long>(c));
    return as<uint8_t>(_mm_avg_epu8(ends, as<long long>(b)));
  }
};

// Kernels of 5 x 5 pixels that are symmetric in both directions, but no product. Rows 0 and 4 have the outer weights, 1
// and 3 the inner ones, 2 the central ones. a, b and c are the sums of the pixels two, one and none away.

struct LaplaceWeights {
  template <class V>
  static V outer(V a, V b, V c) {
    return V{} - a - b * 3 - c * 4;
  }
  template <class V>
  static V inner(V a, V, V c) {
    return (V{} - a) * 3 + c * 3 * 2;
  }
  template <class V>
  static V central(V a, V b, V c) {
    return (V{} - a) * 4 + b * 3 * 2 + (c * 8 + c * 3 * 4);
  }
  template <class D, class V>
  static V finish(V outer0, V inner1, V central2, V inner3, V outer4) {
    return outer0 + inner1 + central2 + inner3 + outer4;
  }
};

// The compiler makes longer runs of shifts and additions of a multiplication by a constant that it knows.
template <class V>
V times(V x, int factor) {
  if constexpr (std::is_same_v<V, Vec<uint16_t>>) {
    auto factors = splat(static_cast<uint16_t>(factor));
    asm("" : "+x"(factors));
    return x * factors;
  } else {
    return x * static_cast<Lane<V>>(factor);
  }
}

struct GaussWeights {
  template <class V>
  static V outer(V a, V b, V c) {
    return a + a + times(b, 7) + times(c, 12);
  }
  template <class V>
  static V inner(V a, V b, V c) {
    return times(a, 7) + times(b, 31) + times(c, 52);
  }
  template <class V>
  static V central(V a, V b, V c) {
    return times(a, 12) + times(b, 52) + times(c, 127);
  }
  template <class D, class V>
  static V finish(V outer0, V inner1, V central2, V inner3, V outer4) {
    return divide<D, 571>(outer0 + inner1 + central2 + inner3 + outer4);
  }
  // The whole sum needs 18 bits. A quarter of it gives the quotient or one less, which the lower 16 bits tell apart.
  template <class D>
  static Vec<uint16_t> finish(Vec<uint16_t> outer0, Vec<uint16_t> inner1, Vec<uint16_t> central2, Vec<uint16_t> inner3,
                              Vec<uint16_t> outer4) {
    const auto mean = [](Vec<uint16_t> x, Vec<uint16_t> y) {
      return as<uint16_t>(_mm_avg_epu16(as<long long>(x), as<long long>(y)));
    };
    const auto outer = outer0 + outer4, inner = inner1 + inner3;
    const auto quotient = multiplyHigh<uint16_t>(mean(mean(inner, central2), outer >> 1), 65536 * 4 / 571);
    const auto remainder = as<int16_t>(outer + inner + central2 - times(quotient, 571));
    return quotient - as<uint16_t>(remainder > 285);
  }
};

template <class Weights>
struct Symmetric5 {
  static constexpr int size = 5;

  template <class D, int R, int pixel, class Rows, class Put>
  static void apply(const Rows& rows, ptrdiff_t i, Put put) {
    using S = SourceElement<Rows>;
    // Sums of 8u pixels take all 16 bits.
    using I = std::conditional_t<sizeof(S) == 1, uint16_t, SumOf<S>>;
    using V = Vec<I>;
    struct Row {
      V outer, inner, central;
    };
    constexpr int halves = sizeof(Sums<S>) / 16;
    Row x[R + 4][halves];
    for (int r = 0; r < R + 4; ++r) {
      const auto taps = neighbours<5, pixel>(rows[r] + i);
      for (int h = 0; h < halves; ++h) {
        const auto tap = [&](int k) { return as<I>(taps[k].v[h]); };
        // Adding 0 turns a sum of -0 into +0.
        const V a = tap(0) + tap(4), b = tap(1) + tap(3) + V{}, c = tap(2);
        x[r][h] = {Weights::outer(a, b, c), Weights::inner(a, b, c), Weights::central(a, b, c)};
      }
      if (r < 4) continue;
      Sums<S> sums;
      for (int h = 0; h < halves; ++h) {
        sums.v[h] = as<SumOf<S>>(Weights::template finish<D>(x[r - 4][h].outer, x[r - 3][h].inner, x[r - 2][h].central,
                                                             x[r - 1][h].inner, x[r][h].outer));
      }
      put(r - 4, toPixels<D, 1>(sums));
    }
  }
};

// Filters of the sum of 5 x 5 pixels. The sums down the columns run from row to row, which float results show.

struct Mean {
  template <class V>
  V operator()(V, V sum) const {
    return sum;
  }
};

struct CentreMinusSum {
  template <class V>
  V operator()(V centre, V sum) const {
    return centre * 25 - sum;
  }
};

struct SumDown {
  template <class V>
  V operator()(V a, V b, V c, V d, V e) const {
    return a + b + c + d + e;
  }
};

struct SumAlong {
  template <class V>
  V operator()(V a, V b, V c, V d, V e) const {
    return a + e + (b + c) + d;
  }
};

struct Slide {
  template <class V>
  V operator()(V sum, V leaving, V entering) const {
    return sum - leaving + entering;
  }
};

// Float sums of four channels run along the rows, too.
void slideAlong(const float* line, float* sums, ptrdiff_t width) {
  const auto pixel = [line](ptrdiff_t x) { return loadVec(line + 4 * x); };
  Vec<float> sum = SumDown()(pixel(0), pixel(1), pixel(2), pixel(3), pixel(4));
  store(sums, sum);
  for (ptrdiff_t x = 1; x < width; ++x) {
    sum = Slide()(sum, pixel(x - 1), pixel(x + 4));
    store(sums + 4 * x, sum);
  }
}

template <class I, class Rule>
struct Summed {
  template <class... V>
  auto operator()(const V&... x) const {
    return each(Rule(), to<I>(x)...);
  }
};

template <class D, int divisor, class I, class Rule>
struct Finished {
  template <class... V>
  auto operator()(const V&... x) const {
    return to<D>(each(divide<D, divisor, Vec<I>>, each(Rule(), to<I>(x)...)));
  }
};

template <class Finish, int divisor>
struct OfSum5 {
  template <Layout layout, class S, class D>
  static PxlResult filter(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize size) {
    using I = SumOf<S>;
    constexpr ptrdiff_t pixel = channels(layout);
    const ptrdiff_t n = size.width * pixel, around = n + 4 * pixel;
    const Memory<I> line = allocElems<I>(around), sums = allocElems<I>(n);
    if (!line || !sums) return pxlErrNoMem;

    const Image centre(src, srcStep);
    const Image to(dst, dstStep);
    const auto row = [&](ptrdiff_t y) { return rows::Pointer<const S>{centre.row(y) - 2 * pixel}; };
    const auto column = [&](ptrdiff_t k) { return rows::Pointer<const I>{line.get() + k * pixel}; };
    mapRow(around, line.get(), Summed<I, SumDown>(), row(-2), row(-1), row(0), row(1), row(2));
    for (ptrdiff_t y = 0; y < size.height; ++y) {
      if (y > 0) mapRow(around, line.get(), Summed<I, Slide>(), column(0), row(y - 3), row(y + 2));
      if constexpr (std::is_same_v<S, float> && pixel == 4) {
        slideAlong(line.get(), sums.get(), size.width);
      } else {
        mapRow(n, sums.get(), Summed<I, SumAlong>(), column(0), column(1), column(2), column(3), column(4));
      }
      mapRegion<layout>({size.width, 1}, Image(to.row(y), 0), Finished<D, divisor, I, Finish>(),
                        Image(centre.row(y), 0), Image<const I>(sums.get(), 0));
    }
    return pxlOk;
  }
};

using Hipass3 = Fixed<CentreMinusBox<9>>;
template <int K>
using Gauss = std::conditional_t<K == 3, Fixed<Gauss3>, Fixed<Symmetric5<GaussWeights>>>;
template <int K>
using Laplace = std::conditional_t<K == 3, Hipass3, Fixed<Symmetric5<LaplaceWeights>>>;
template <int K>
using Hipass = std::conditional_t<K == 3, Hipass3, OfSum5<CentreMinusSum, 1>>;
template <int K>
using Lowpass = std::conditional_t<K == 3, Fixed<Separable<3, Box, Box, 9>>, OfSum5<Mean, 25>>;

template <class S, class D>
PxlResult check(const S* src, int srcStep, const D* dst, int dstStep, PxliRoiSize roiSize) {
  return firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep));
}

template <Layout layout, class Filter, class S, class D>
PxlResult filter(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = check(src, srcStep, dst, dstStep, roiSize)) return error;
  return Filter::template filter<layout>(src, srcStep, dst, dstStep, roiSize);
}

template <Layout layout, class Filter3, class Filter5, class S, class D>
PxlResult filterByMask(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, PxliMaskCode mask) {
  if (PxlResult error = check(src, srcStep, dst, dstStep, roiSize)) return error;
  if (mask == mask3x3) return Filter3::template filter<layout>(src, srcStep, dst, dstStep, roiSize);
  if (mask == mask5x5) return Filter5::template filter<layout>(src, srcStep, dst, dstStep, roiSize);
  return pxlErrMaskSize;
}

// Takes every other mask code as 5 x 5.
template <class Filter3, class Filter5>
PxlResult filterByAnyMask(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                          PxliMaskCode mask) {
  return filterByMask<C1, Filter3, Filter5>(src, srcStep, dst, dstStep, roiSize, mask == mask3x3 ? mask3x3 : mask5x5);
}

// The difference to the pixel in the row above, `across` elements further along.
template <auto subtract, int across, class T>
PxlResult roberts(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = check(src, srcStep, dst, dstStep, roiSize)) return error;
  const T* diagonal = Image(src, srcStep).row(-1) + across;
  if constexpr (std::is_same_v<T, float>) {
    return subtract(diagonal, srcStep, src, srcStep, dst, dstStep, roiSize);
  } else {
    return subtract(diagonal, srcStep, src, srcStep, dst, dstStep, roiSize, 0);
  }
}

template <PxlPixelType srcType, PxlPixelType dstType>
PxlResult sobelBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, int* bufferSize) {
  return pxliFilterSobelVertBorderGetBufferSize(roiSize, mask, srcType, dstType, 1, bufferSize);
}

#define EXPORT_FILTER(family, Filter, type, layout) \
  PXLI_EXPORT(pxliFilter##family##_##type##_##layout##R, filter<layout, Filter>)
#define EXPORT_BY_MASK(family, Filter, type, layout) \
  PXLI_EXPORT(pxliFilter##family##_##type##_##layout##R, filterByMask<layout, Filter<3>, Filter<5>>)
#define EXPORT_LAYOUTS(EXPORT, family, Filter, type) \
  EXPORT(family, Filter, type, C1)                   \
  EXPORT(family, Filter, type, C3)                   \
  EXPORT(family, Filter, type, AC4)
#define EXPORT_TYPES(EXPORT, family, Filter)  \
  EXPORT_LAYOUTS(EXPORT, family, Filter, 8u)  \
  EXPORT_LAYOUTS(EXPORT, family, Filter, 16s) \
  EXPORT_LAYOUTS(EXPORT, family, Filter, 32f)
#define EXPORT_TYPES_AND_C4(EXPORT, family, Filter) \
  EXPORT_TYPES(EXPORT, family, Filter)              \
  EXPORT(family, Filter, 8u, C4)                    \
  EXPORT(family, Filter, 16s, C4)                   \
  EXPORT(family, Filter, 32f, C4)
#define EXPORT_TO_16S(EXPORT, family, Filter) EXPORT(family, Filter, 8u16s, C1) EXPORT(family, Filter, 8s16s, C1)

EXPORT_TYPES_AND_C4(EXPORT_BY_MASK, Gauss, Gauss)
EXPORT_LAYOUTS(EXPORT_BY_MASK, Gauss, Gauss, 16u)
EXPORT_BY_MASK(Gauss, Gauss, 16u, C4)
EXPORT_TYPES_AND_C4(EXPORT_BY_MASK, Hipass, Hipass)
EXPORT_TYPES_AND_C4(EXPORT_BY_MASK, Laplace, Laplace)
EXPORT_TO_16S(EXPORT_BY_MASK, Laplace, Laplace)
EXPORT_TYPES(EXPORT_BY_MASK, Lowpass, Lowpass)
EXPORT_LAYOUTS(EXPORT_BY_MASK, Lowpass, Lowpass, 16u)
EXPORT_TYPES_AND_C4(EXPORT_FILTER, Sharpen, Sharpen)

EXPORT_TYPES_AND_C4(EXPORT_FILTER, PrewittHoriz, PrewittHoriz)
EXPORT_TYPES_AND_C4(EXPORT_FILTER, PrewittVert, PrewittVert)
EXPORT_TYPES_AND_C4(EXPORT_FILTER, SobelHoriz, SobelHoriz<3>)
EXPORT_TYPES_AND_C4(EXPORT_FILTER, SobelVert, SobelVert<3>)
EXPORT_TO_16S(EXPORT_FILTER, ScharrHoriz, ScharrHoriz)
EXPORT_TO_16S(EXPORT_FILTER, ScharrVert, ScharrVert)
EXPORT_FILTER(ScharrHoriz, ScharrHoriz, 32f, C1)
EXPORT_FILTER(ScharrVert, ScharrVert, 32f, C1)

EXPORT_TO_16S(EXPORT_BY_MASK, SobelHoriz, SobelHoriz)
EXPORT_TO_16S(EXPORT_BY_MASK, SobelVert, SobelVert)
EXPORT_TO_16S(EXPORT_BY_MASK, SobelHorizSecond, SobelHorizSecond)
EXPORT_TO_16S(EXPORT_BY_MASK, SobelVertSecond, SobelVertSecond)
EXPORT_TO_16S(EXPORT_BY_MASK, SobelCross, SobelCross)
PXLI_EXPORT(pxliFilterSobelHorizMask_32f_C1R, filterByAnyMask<SobelHoriz<3>, SobelHoriz<5>>)
PXLI_EXPORT(pxliFilterSobelVertMask_32f_C1R, filterByAnyMask<SobelVert<3>, SobelVert<5>>)
PXLI_EXPORT(pxliFilterSobelHorizSecond_32f_C1R, filterByAnyMask<SobelHorizSecond<3>, SobelHorizSecond<5>>)
PXLI_EXPORT(pxliFilterSobelVertSecond_32f_C1R, filterByAnyMask<SobelVertSecond<3>, SobelVertSecond<5>>)
PXLI_EXPORT(pxliFilterSobelCross_32f_C1R, filterByAnyMask<SobelCross<3>, SobelCross<5>>)

#define EXPORT_ROBERTS(type, layout, suffix)                                 \
  PXLI_EXPORT(pxliFilterRobertsDown_##type##_##layout##R,                    \
              roberts<pxliSub_##type##_##layout##suffix, -channels(layout)>) \
  PXLI_EXPORT(pxliFilterRobertsUp_##type##_##layout##R, roberts<pxliSub_##type##_##layout##suffix, channels(layout)>)

EXPORT_ROBERTS(8u, C1, RSfs)
EXPORT_ROBERTS(8u, C3, RSfs)
EXPORT_ROBERTS(8u, AC4, RSfs)
EXPORT_ROBERTS(16s, C1, RSfs)
EXPORT_ROBERTS(16s, C3, RSfs)
EXPORT_ROBERTS(16s, AC4, RSfs)
EXPORT_ROBERTS(32f, C1, R)
EXPORT_ROBERTS(32f, C3, R)
EXPORT_ROBERTS(32f, AC4, R)

PXLI_EXPORT(pxliFilterSobelHorizGetBufferSize_8u16s_C1R, sobelBufferSize<pixelType8u, pixelType16s>)
PXLI_EXPORT(pxliFilterSobelVertGetBufferSize_8u16s_C1R, sobelBufferSize<pixelType8u, pixelType16s>)
PXLI_EXPORT(pxliFilterSobelHorizGetBufferSize_32f_C1R, sobelBufferSize<pixelType32f, pixelType32f>)
PXLI_EXPORT(pxliFilterSobelVertGetBufferSize_32f_C1R, sobelBufferSize<pixelType32f, pixelType32f>)

#undef EXPORT_FILTER
#undef EXPORT_BY_MASK
#undef EXPORT_LAYOUTS
#undef EXPORT_TYPES
#undef EXPORT_TYPES_AND_C4
#undef EXPORT_TO_16S
#undef EXPORT_ROBERTS

}  // namespace
}  // namespace pxli
