// The classic filters with a fixed kernel. They take the neighbourhood of a region from the memory around it.
#include "pxli/filter/fixed.h"

#include "filter/fixed.h"
#include "filter/running_sum5.h"
#include "filter/symmetric5.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "pxli/arith/add_sub.h"
#include "pxli/filter/fixed_border.h"

namespace pxli {
namespace {

// Gives a kernel that has only an apply the static filter function that the exported functions
// call. Filters that are not wrapped in it bring their own and may return errors.
template <class Kernel>
struct Fixed {
  template <Layout layout, class S, class D>
  static PxlResult filter(const Image<const S>& src, const Image<D>& dst, PxliRoiSize size) {
    filterRegion<layout, Kernel>(src, dst, size);
    return pxlOk;
  }
};

// The pixel in the centre, weighed, less the sum of all nine.
template <int weight, int divisor_ = 1>
struct CentreMinusBox {
  static constexpr int size = 3, divisor = divisor_;
  using FloatsDown = Box;
  // The nine pixels include the centre, so its true weight is one less than `weight`. With 17 and
  // a divisor of 8, a flat area of value v gives (17v - 9v) / 8 = v; with 9 it gives 0.
  struct OfColumns {
    template <class V>
    V operator()(V centre, V a, V b, V c) const {
      return centre * weight - a - b - c;
    }
  };

  // Makes R rows of results at once from R + 2 rows of the source. Rows[0] is the one above the
  // first result, and i stands at the left neighbour.
  template <class D, int R, int C, class Rows, class Put>
  static void apply(const Rows& rows, ptrdiff_t i, Put put) {
    using V = Sums<SourceElement<Rows>>;
    V centres[R + 2], sums[R + 2];
    // Each source row is summed once and serves up to three results. For R = 2 that takes four row
    // sums instead of six.
    for (int r = 0; r < R + 2; ++r) {
      const auto x = neighbours<3, C>(rows[r] + i);
      centres[r] = x[1];
      sums[r] = applyRule<3>(Box(), x.data());
    }
    for (int r = 0; r < R; ++r) {
      // Result r lies in source row r + 1, so that row gives the centre. The division comes last,
      // on the whole sum.
      put(r, toPixels<D, divisor>(each(OfColumns(), centres[r + 1], sums[r], sums[r + 1], sums[r + 2])));
    }
  }
};

using Sharpen = Fixed<CentreMinusBox<17, 8>>;
using PrewittHoriz = Fixed<Separable<3, Rise, Box>>;
using PrewittVert = Fixed<Separable<3, Box, Fall>>;
using ScharrHoriz = Fixed<Separable<3, Rise, ScharrSmooth>>;
using ScharrVert = Fixed<Separable<3, ScharrSmooth, Rise>>;

// Down is applied across the rows and Along within a row. The two sizes use different schemes for
// this, but the same pair of rules.
template <int K, class Down, class Along>
using Sobel = Fixed<std::conditional_t<K == 3, Separable<K, Down, Along>, AlongFirst<K, Down, Along>>>;
template <int K>
using SobelHoriz = Sobel<K, Rise, SmoothAlong>;
template <int K>
using SobelVert = Sobel<K, SmoothDown, Fall>;
// The second derivatives differ from the first only in the rule of the direction they are taken
// in, which is Curve; the other direction is smoothed as before.
template <int K>
using SobelHorizSecond = Sobel<K, Curve, SmoothAlong>;
template <int K>
using SobelVertSecond = Sobel<K, SmoothDown, Curve>;
// Takes a difference in both directions, so nothing is smoothed.
template <int K>
using SobelCross = Sobel<K, Rise, Fall>;

// 1 2 1 / 2 4 2 / 1 2 1, divided by 16 with ties to even. Bytes are kept as bytes, 16 at a time.
struct Gauss3 : Separable<3, SmoothDown, SmoothAlong, 16> {
  template <class D, int R, int C, class Rows, class Put>
  static void apply(const Rows& rows, ptrdiff_t i, Put put) {
    // Only byte results have this shortcut; the others go to the general form at the end.
    if constexpr (std::is_same_v<D, uint8_t>) {
      // Two estimates of each row and of the whole: a mean whose roundings go upwards, which makes it the wanted result
      // or one more, and the sum modulo 256, which knows whether that is odd.
      struct {
        Vec<uint8_t> mean, sum;
      } x[R + 2];
      for (int r = 0; r < R + 2; ++r) {
        const auto tap = [&](int k) { return loadVec(rows[r] + i + k * C); };
        // The byte additions wrap around on purpose. Only the sum modulo 256 is wanted, and the
        // middle pixel is added twice for its weight of 2.
        x[r] = {mean(tap(0), tap(1), tap(2)), tap(0) + tap(2) + (tap(1) + tap(1))};
        // A result needs three rows, so the first two are only prepared. From then on, each new
        // row completes one.
        if (r < 2) continue;
        const auto atLeast = mean(x[r - 2].mean, x[r - 1].mean, x[r].mean);
        // The middle row counts twice. The 8 is half of the divisor, so bits 4 to 7 hold the low
        // bits of the quotient rounded half up.
        const auto sum = x[r - 2].sum + x[r - 1].sum + (x[r - 1].sum + x[r].sum) + 8;
        // The estimate is one too high exactly where its lowest bit differs from that of the
        // quotient. A total of 52 gives 60 >> 4 = 3, so an estimate of 4 is lowered to 3. The
        // shift works on 16-bit lanes and drags in bits of the neighbouring byte, but these land
        // in the upper half, which the 1 masks out.
        const auto nearest = atLeast - ((atLeast ^ as<uint8_t>(as<uint16_t>(sum) >> 4)) & 1);
        // The sum already holds the 8, so a tie shows as four zero bits at the bottom.
        const auto isTie = as<uint8_t>((sum & 15) == 0);
        // Ties were rounded up so far; clearing the lowest bit makes them even. A total of 40, or
        // 2.5, gives 3 and then 2, while 56, or 3.5, gives 4 and stays.
        put(r - 2, nearest & ~(isTie & 1));
      }
    } else {
      Separable::apply<D, R, C>(rows, i, put);
    }
  }
};

using Hipass3 = Fixed<CentreMinusBox<9>>;
// This alias and the next ones take the width of the mask, as EXPORT_BY_MASK needs both Filter<3>
// and Filter<5>.
template <int K>
using Gauss = std::conditional_t<K == 3, Fixed<Gauss3>, Symmetric5<GaussWeights>>;
// With 3 x 3 pixels this is the same filter as Hipass: the centre times 8 less its eight
// neighbours.
template <int K>
using Laplace = std::conditional_t<K == 3, Hipass3, Symmetric5<LaplaceWeights>>;
template <int K>
using Hipass = std::conditional_t<K == 3, Hipass3, OfRunningSum5<CentreMinusSum, 1>>;
// The divisors 9 and 25 are the numbers of pixels summed, so the result is their mean.
template <int K>
using Lowpass = std::conditional_t<K == 3, Fixed<Separable<3, Box, Box, 9>>, OfRunningSum5<SumAlone, 25>>;

template <class S, class D>
PxlResult check(const S* src, int srcStep, const D* dst, int dstStep, PxliRoiSize roiSize) {
  return firstError(checkPointers(src, dst), checkSize(roiSize), checkSteps(srcStep, dstStep));
}

template <Layout layout, class Filter, class S, class D>
PxlResult filter(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize) {
  // The steps and pointers are checked before images are made of them.
  if (PxlResult error = check(src, srcStep, dst, dstStep, roiSize)) return error;
  return Filter::template filter<layout>(Image(src, srcStep), Image(dst, dstStep), roiSize);
}

template <Layout layout, class Filter3, class Filter5, class S, class D>
PxlResult filterByMask(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, PxliMaskCode mask) {
  // The mask is judged last, so errors in the other arguments are reported first. filter repeats
  // the common checks, which by then have passed.
  if (PxlResult error = firstError(check(src, srcStep, dst, dstStep, roiSize), checkMask(mask))) return error;
  return mask == mask3x3 ? filter<layout, Filter3>(src, srcStep, dst, dstStep, roiSize)
                         : filter<layout, Filter5>(src, srcStep, dst, dstStep, roiSize);
}

// Takes every other mask code as 5 x 5.
template <class Filter3, class Filter5>
PxlResult filterByAnyMask(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, PxliRoiSize roiSize,
                          PxliMaskCode mask) {
  // The code is replaced before filterByMask sees it, so an unknown one is no error here.
  return filterByMask<C1, Filter3, Filter5>(src, srcStep, dst, dstStep, roiSize, mask == mask3x3 ? mask3x3 : mask5x5);
}

// The difference to the pixel in the row above, `across` elements further along.
template <auto subtract, int across, class T>
PxlResult roberts(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = check(src, srcStep, dst, dstStep, roiSize)) return error;
  // With `across` at minus one pixel this is the upper left neighbour, at plus one pixel the upper
  // right. The check above must come first, as the address is computed from src.
  const T* diagonal = Image(src, srcStep).row(-1) + across;
  if constexpr (std::is_same_v<T, float>) {
    return subtract(diagonal, srcStep, src, srcStep, dst, dstStep, roiSize);
  } else {
    // The integer subtractions take a scale as their last argument, and 0 leaves the difference
    // unscaled. The float ones have no such argument.
    return subtract(diagonal, srcStep, src, srcStep, dst, dstStep, roiSize, 0);
  }
}

template <PxlPixelType srcType, PxlPixelType dstType>
PxlResult sobelBufferSize(PxliRoiSize roiSize, PxliMaskCode mask, int* bufferSize) {
  // The exported functions for horizontal and vertical filters both ask this one, so they report
  // equal sizes. The arguments are not checked here.
  return pxliFilterSobelVertBorderGetBufferSize(roiSize, mask, srcType, dstType, 1, bufferSize);
}

// The kernel is of 3 x 3 pixels, or goes by a mask code.
#define EXPORT(name, Filter, type, layout) PXLI_EXPORT(name##_##type##_##layout##R, filter<layout, Filter>)
// Filter is the name of a template here, not a type as for EXPORT, because both sizes are made
// from it.
#define EXPORT_BY_MASK(name, Filter, type, layout) \
  PXLI_EXPORT(name##_##type##_##layout##R, filterByMask<layout, Filter<3>, Filter<5>>)
// EXPORT is a parameter in this macro and the next, so the caller chooses between export by mask
// and export of a single size.
#define EXPORT_TYPES(LAYOUTS, EXPORT, name, Filter) \
  LAYOUTS(EXPORT, name, Filter, 8u) LAYOUTS(EXPORT, name, Filter, 16s) LAYOUTS(EXPORT, name, Filter, 32f)
#define EXPORT_TO_16S(EXPORT, name, Filter) EXPORT(name, Filter, 8u16s, C1) EXPORT(name, Filter, 8s16s, C1)

// Each line binds a name to its filter for a set of types and layouts. The sets differ: Lowpass
// has no C4, and 16u is added by hand for Gauss and Lowpass.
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
