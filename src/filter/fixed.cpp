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

// 1 2 1 / 2 4 2 / 1 2 1 of bytes, divided by 16. Each of the four roundings goes upwards.
Vec<uint8_t> mean(Vec<uint8_t> a, Vec<uint8_t> b, Vec<uint8_t> c) {
  const __m128i ends = _mm_avg_epu8(as<long long>(a), as<long long>(c));
  return as<uint8_t>(_mm_avg_epu8(ends, as<long long>(b)));
}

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
};

// Kernels of 5 x 5 pixels that are symmetric in both directions, but no product. Rows 0 and 4 have the outer weights, 1
// and 3 the inner ones, 2 the central ones; so do columns. weigh(a, b, c) gives the sums of a row or column by these
// three, where a, b and c are the sums of its pixels two, one and none away.

struct LaplaceWeights {
  static constexpr int divisor = 1;

  template <class V>
  static std::array<V, 3> weigh(V a, V b, V c) {
    return {V{} - a - b * 3 - c * 4, (V{} - a) * 3 + c * 3 * 2, (V{} - a) * 4 + b * 3 * 2 + (c * 8 + c * 3 * 4)};
  }
};

struct GaussWeights {
  static constexpr int divisor = 571;

  template <class V>
  static std::array<V, 3> weigh(V a, V b, V c) {
    if constexpr (std::is_same_v<V, Vec<float>>) {
      return {a + a + b * 7 + c * 12, a * 7 + b * 31 + c * 52, a * 12 + b * 52 + c * 127};
    } else {
      // The same without multiplications.
      const V ab = a + b, bc = b + c, c2 = c + c;
      const V half = a + (bc << 2) + c2, outer = half + half - b;
      return {outer, ((outer + bc) << 2) - ab, ((outer + outer - ab + (c2 << 2)) << 2) - c};
    }
  }
};

template <class Weights>
struct Symmetric5 {
  static constexpr int size = 5;

  template <class D, int R, int pixel, class Rows, class Put>
  static void apply(const Rows& rows, ptrdiff_t i, Put put) {
    using V = Sums<SourceElement<Rows>>;
    // Sums that lack the last one to four rows. The loop is unrolled, so that the first and last rows do only what is
    // needed of them.
    V begun[4] = {};
#pragma GCC unroll 12
    for (int r = 0; r < R + 4; ++r) {
      const auto taps = neighbours<5, pixel>(rows[r] + i);
      V sums;
      for (int h = 0; h < static_cast<int>(sizeof(V) / 16); ++h) {
        const auto tap = [&](int k) { return taps[k].v[h]; };
        // Adding 0 turns a sum of -0 into +0.
        const auto b = tap(1) + tap(3) + decltype(tap(0)){};
        const auto [outer, inner, central] = Weights::weigh(tap(0) + tap(4), b, tap(2));
        sums.v[h] = begun[0].v[h] + outer;
        begun[0].v[h] = begun[1].v[h] + inner;
        begun[1].v[h] = begun[2].v[h] + central;
        begun[2].v[h] = begun[3].v[h] + inner;
        begun[3].v[h] = outer;
      }
      if (r >= 4) put(r - 4, toPixels<D, Weights::divisor>(sums));
    }
  }
};

// The same for bytes, a row at a time: down its columns first, then along it.
template <class Weights, class S>
struct SymmetricBytes5 {
  static constexpr int size = 5;
  static constexpr ptrdiff_t maxWidth = 1024;  // of a strip, in elements

  // Weighted sums modulo 65536, and means of the three pixels in the middle.
  struct Columns {
    template <class Rows>
    Columns(const Rows& rows, ptrdiff_t n) {
      for (ptrdiff_t i = 0;; i = std::min(i + 16, n - 16)) {
        const Vec<S> x[] = {loadVec(rows[0] + i), loadVec(rows[1] + i), loadVec(rows[2] + i), loadVec(rows[3] + i),
                            loadVec(rows[4] + i)};
        if constexpr (Weights::divisor > 1) store(means + i, mean(x[1], x[2], x[3]));
        const Wide<int16_t, 2> wide[] = {widen<S>(x[0]), widen<S>(x[1]), widen<S>(x[2]), widen<S>(x[3]),
                                         widen<S>(x[4])};
        for (int h = 0; h < 2; ++h) {
          const auto row = [&](int r) { return as<uint16_t>(wide[r].v[h]); };
          const auto [two, one, none] = Weights::weigh(row(0) + row(4), row(1) + row(3), row(2));
          store(outer + i + 8 * h, two);
          store(inner + i + 8 * h, one);
          store(central + i + 8 * h, none);
        }
        if (i == n - 16) break;
      }
    }

    uint16_t outer[maxWidth + 16], inner[maxWidth + 16], central[maxWidth + 16];
    uint8_t means[maxWidth + 16];
  };

  template <class D, int R, int pixel, class Put>
  static void apply(const Columns& columns, ptrdiff_t i, Put put) {
    const auto sum = [&](ptrdiff_t i) {
      const auto at = [i](const uint16_t* sums, int k) { return loadVec(sums + i + k * pixel); };
      return at(columns.outer, 0) + at(columns.outer, 4) + (at(columns.inner, 1) + at(columns.inner, 3)) +
             at(columns.central, 2);
    };
    const Wide<uint16_t, 2> sums = {sum(i), sum(i + 8)};
    if constexpr (Weights::divisor == 1) {
      put(0, to<D>(Wide<int16_t, 2>{as<int16_t>(sums.v[0]), as<int16_t>(sums.v[1])}));
    } else {
      // Sums need 18 bits. The weighted mean of the 3 x 3 pixels in the centre is at most 52 off the result, and the
      // lower 16 bits tell how much.
      constexpr int off = 52, divisor = Weights::divisor;
      const auto tap = [&](int k) { return loadVec(columns.means + i + k * pixel); };
      const Vec<uint8_t> estimate = mean(tap(1), tap(2), tap(3));
      const auto difference = [](Vec<uint16_t> sum, Vec<int16_t> estimate) {
        const auto rest = sum - as<uint16_t>(estimate) * uint16_t{divisor} + uint16_t{off * divisor + divisor / 2};
        return as<int16_t>(mulHigh<uint16_t>(rest, splat<uint16_t>(65536 * 512 / divisor + 1)) >> 9);
      };
      put(0, narrow<uint8_t>(each(difference, sums, widen<uint8_t>(estimate))) + estimate - off);
    }
  }
};

template <class Weights>
struct FixedSymmetric5 {
  template <Layout layout, class S, class D>
  static PxlResult filter(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize size) {
    if constexpr (sizeof(S) > 1) {
      return Fixed<Symmetric5<Weights>>::template filter<layout>(src, srcStep, dst, dstStep, size);
    } else {
      using Kernel = SymmetricBytes5<Weights, S>;
      constexpr ptrdiff_t pixel = channels(layout);
      const Image from(src, srcStep);
      const Image to(dst, dstStep);
      const ptrdiff_t n = size.width * pixel;
      for (ptrdiff_t y = 0; y < size.height; ++y) {
        for (ptrdiff_t i = 0; i < n; i += Kernel::maxWidth) {
          std::array<const S*, 5> rows;
          for (int r = 0; r < 5; ++r) rows[r] = from.row(y + r - 2) + i - 2 * pixel;
          filterRows<Kernel, 1, pixel, layout == AC4, S, D>(rows, {to.row(y) + i}, std::min(n - i, Kernel::maxWidth));
        }
      }
      return pxlOk;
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
using Gauss = std::conditional_t<K == 3, Fixed<Gauss3>, FixedSymmetric5<GaussWeights>>;
template <int K>
using Laplace = std::conditional_t<K == 3, Hipass3, FixedSymmetric5<LaplaceWeights>>;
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

// The kernel is of 3 x 3 pixels, or goes by a mask code.
#define EXPORT(name, Filter, type, layout) PXLI_EXPORT(name##_##type##_##layout##R, filter<layout, Filter>)
#define EXPORT_BY_MASK(name, Filter, type, layout) \
  PXLI_EXPORT(name##_##type##_##layout##R, filterByMask<layout, Filter<3>, Filter<5>>)
#define EXPORT_TYPES(LAYOUTS, EXPORT, name, Filter) \
  LAYOUTS(EXPORT, name, Filter, 8u) LAYOUTS(EXPORT, name, Filter, 16s) LAYOUTS(EXPORT, name, Filter, 32f)
#define EXPORT_TO_16S(EXPORT, name, Filter) EXPORT(name, Filter, 8u16s, C1) EXPORT(name, Filter, 8s16s, C1)

EXPORT_TYPES(PXLI_C1_C3_C4_AC4, EXPORT_BY_MASK, pxliFilterGauss, Gauss)
PXLI_C1_C3_C4_AC4(EXPORT_BY_MASK, pxliFilterGauss, Gauss, 16u)
EXPORT_TYPES(PXLI_C1_C3_C4_AC4, EXPORT_BY_MASK, pxliFilterHipass, Hipass)
EXPORT_TYPES(PXLI_C1_C3_C4_AC4, EXPORT_BY_MASK, pxliFilterLaplace, Laplace)
EXPORT_TO_16S(EXPORT_BY_MASK, pxliFilterLaplace, Laplace)
EXPORT_TYPES(PXLI_C1_C3_AC4, EXPORT_BY_MASK, pxliFilterLowpass, Lowpass)
PXLI_C1_C3_AC4(EXPORT_BY_MASK, pxliFilterLowpass, Lowpass, 16u)
EXPORT_TYPES(PXLI_C1_C3_C4_AC4, EXPORT, pxliFilterSharpen, Sharpen)

EXPORT_TYPES(PXLI_C1_C3_C4_AC4, EXPORT, pxliFilterPrewittHoriz, PrewittHoriz)
EXPORT_TYPES(PXLI_C1_C3_C4_AC4, EXPORT, pxliFilterPrewittVert, PrewittVert)
EXPORT_TYPES(PXLI_C1_C3_C4_AC4, EXPORT, pxliFilterSobelHoriz, SobelHoriz<3>)
EXPORT_TYPES(PXLI_C1_C3_C4_AC4, EXPORT, pxliFilterSobelVert, SobelVert<3>)
EXPORT_TO_16S(EXPORT, pxliFilterScharrHoriz, ScharrHoriz)
EXPORT_TO_16S(EXPORT, pxliFilterScharrVert, ScharrVert)
EXPORT(pxliFilterScharrHoriz, ScharrHoriz, 32f, C1)
EXPORT(pxliFilterScharrVert, ScharrVert, 32f, C1)

EXPORT_TO_16S(EXPORT_BY_MASK, pxliFilterSobelHoriz, SobelHoriz)
EXPORT_TO_16S(EXPORT_BY_MASK, pxliFilterSobelVert, SobelVert)
EXPORT_TO_16S(EXPORT_BY_MASK, pxliFilterSobelHorizSecond, SobelHorizSecond)
EXPORT_TO_16S(EXPORT_BY_MASK, pxliFilterSobelVertSecond, SobelVertSecond)
EXPORT_TO_16S(EXPORT_BY_MASK, pxliFilterSobelCross, SobelCross)
PXLI_EXPORT(pxliFilterSobelHorizMask_32f_C1R, filterByAnyMask<SobelHoriz<3>, SobelHoriz<5>>)
PXLI_EXPORT(pxliFilterSobelVertMask_32f_C1R, filterByAnyMask<SobelVert<3>, SobelVert<5>>)
PXLI_EXPORT(pxliFilterSobelHorizSecond_32f_C1R, filterByAnyMask<SobelHorizSecond<3>, SobelHorizSecond<5>>)
PXLI_EXPORT(pxliFilterSobelVertSecond_32f_C1R, filterByAnyMask<SobelVertSecond<3>, SobelVertSecond<5>>)
PXLI_EXPORT(pxliFilterSobelCross_32f_C1R, filterByAnyMask<SobelCross<3>, SobelCross<5>>)

#define EXPORT_ROBERTS(type, Sfs, layout)                                    \
  PXLI_EXPORT(pxliFilterRobertsDown_##type##_##layout##R,                    \
              roberts<pxliSub_##type##_##layout##R##Sfs, -channels(layout)>) \
  PXLI_EXPORT(pxliFilterRobertsUp_##type##_##layout##R, roberts<pxliSub_##type##_##layout##R##Sfs, channels(layout)>)
PXLI_C1_C3_AC4(EXPORT_ROBERTS, 8u, Sfs)
PXLI_C1_C3_AC4(EXPORT_ROBERTS, 16s, Sfs)
PXLI_C1_C3_AC4(EXPORT_ROBERTS, 32f, )

PXLI_EXPORT(pxliFilterSobelHorizGetBufferSize_8u16s_C1R, sobelBufferSize<pixelType8u, pixelType16s>)
PXLI_EXPORT(pxliFilterSobelVertGetBufferSize_8u16s_C1R, sobelBufferSize<pixelType8u, pixelType16s>)
PXLI_EXPORT(pxliFilterSobelHorizGetBufferSize_32f_C1R, sobelBufferSize<pixelType32f, pixelType32f>)
PXLI_EXPORT(pxliFilterSobelVertGetBufferSize_32f_C1R, sobelBufferSize<pixelType32f, pixelType32f>)

#undef EXPORT
#undef EXPORT_BY_MASK
#undef EXPORT_TYPES
#undef EXPORT_TO_16S
#undef EXPORT_ROBERTS

}  // namespace
}  // namespace pxli
