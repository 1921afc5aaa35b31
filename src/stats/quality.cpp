// How alike two images are: the universal quality index and the structural similarity.
#include "pxli/stats/quality.h"

#include <bit>
#include <cmath>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/interleave.h"
#include "pxli/stats/sum.h"
#include "stats/reduce.h"

namespace pxli {
namespace {

// Computes two measures of likeness, a quality index for whole images and a similarity for each
// pixel. For the index, the means of both images come first. Each row is then cut into parts, the
// means are subtracted, and products and squares of the differences gather in float lanes that are
// folded into region sums when the row ends. A formula on these sums and the means gives one
// number per colour. The similarity starts from local means that the caller has computed, and maps
// five images to one, in float or double.
struct Products {
  Wide<float, 4> sum{};
  void add(int k, Vec<uint32_t>, Vec<float> x, Vec<float> y) { sum.v[k] += x * y; }
};

struct Squares {
  Wide<float, 2> x{}, y{};
  void add(int k, Vec<uint32_t>, Vec<float> a, Vec<float> b) {
    x.v[k] += a * a;
    y.v[k] += b * b;
  }
};

// Pairs lanes 1 and 3, then 0 and 2. Float addition rounds, so another grouping could change the
// last bit of a result.
float sumOfLanes(Vec<float> x) { return (x[1] + x[3]) + (x[0] + x[2]); }

// The blocks of 16 products and of 8 squares both divide 128, so a pixel meets the same lane as in
// an uncut row, and only the last part of a row leaves a rest.
constexpr ptrdiff_t partLength = 128;  // whole blocks of lanes; longer parts are slower

// The differences from the means in part of a row, a plane for each channel.
template <Layout layout>
struct Centred {
  // Only the first n elements of a plane are set; the others stay uninitialized.
  float planes[colourCount(layout)][partLength];

  template <class T>
  Centred(const T* pixels, ptrdiff_t n, const double* mean) {
    constexpr int C = channels(layout);
    T split[C][partLength];
    // The last of the four pointers is split[C - 1], so the list is valid for three channels as
    // well as for four. A channel beyond the colours is split off but gets no plane.
    if constexpr (C > 1) splitRow<C>(pixels, std::array{split[0], split[1], split[2], split[C - 1]}.data(), n);
    for (int c = 0; c < colourCount(layout); ++c) {
      const T* x = C == 1 ? pixels : split[c];
      // The mean is rounded to float first, so that the subtraction is done in 32 bits.
      const float m = static_cast<float>(mean[c]);
      for (ptrdiff_t i = 0; i < n; ++i) planes[c][i] = static_cast<float>(getElement(x + i)) - m;
    }
  }
};

// Sums of products of these differences, for one channel.
struct Moments {
  // Totals of the finished rows. The two members below hold the current row only, until endRow.
  float xy = 0, xx = 0, yy = 0;
  Products products;  // of the row
  Squares squares;

  // Takes the parts of a row from left to right. `width` is that of the whole row, because it
  // decides where the last product goes.
  void add(const float* x, const float* y, ptrdiff_t n, ptrdiff_t width) {
    takeRow<rowSquareOrder, 1>(squares, n, x, y);
    // In short rows the last product of an odd number goes to the second lane.
    const bool isShort = width < 16 && width % 2 == 1;
    takeRow<rowProductOrder, 1>(products, n - isShort, x, y);
    // In a row of 7, takeRow puts pixels 0, 2, 4 in lane 0 and 1, 3, 5 in lane 1; pixel 6 joins
    // lane 1 here. A row this short is a single part, so n equals width.
    if (isShort) products.sum.v[0][1] += x[n - 1] * y[n - 1];
  }

  void endRow() {
    const auto* p = products.sum.v;
    // The root is squared again below. That rounds twice, so a sum of 2 comes back slightly less
    // than 2.
    const float normX = std::sqrt(sumOfLanes(squares.x.v[0] + squares.x.v[1]));
    const float normY = std::sqrt(sumOfLanes(squares.y.v[0] + squares.y.v[1]));
    xy += sumOfLanes((p[0] + p[1]) + (p[2] + p[3]));
    xx += normX * normX;
    yy += normY * normY;
    // Without this reset the next row would count this one again.
    products = {};
    squares = {};
  }
};

template <Layout layout, auto mean, class T>
PxlResult qualityIndex(const T* src1, int src1Step, const T* src2, int src2Step, PxliRoiSize roiSize, Pxl32f* result) {
  if (PxlResult error =
          firstError(checkPointers(src1, src2, result), checkSize(roiSize), checkSteps(src1Step, src2Step))) {
    return error;
  }
  double meanX[3], meanY[3];
  if constexpr (std::is_integral_v<T>) {
    // Its status is not read, because the pointers and the size have passed the same checks above.
    mean(src1, src1Step, roiSize, meanX);
    mean(src2, src2Step, roiSize, meanY);
  } else {
    mean(src1, src1Step, roiSize, meanX, hintFast);
    mean(src2, src2Step, roiSize, meanY, hintFast);
  }
  const Image x(src1, src1Step), y(src2, src2Step);
  Moments moments[colourCount(layout)];
  for (int row = 0; row < roiSize.height; ++row) {
    for (ptrdiff_t i = 0; i < roiSize.width; i += partLength) {
      // `n` counts pixels and `first` elements: a row of 300 pixels gives parts of 128, 128 and
      // 44, and with three channels the second begins at element 384.
      const ptrdiff_t n = std::min(partLength, roiSize.width - i), first = i * channels(layout);
      const Centred<layout> dx(x.row(row) + first, n, meanX), dy(y.row(row) + first, n, meanY);
      for (int c = 0; c < colourCount(layout); ++c) moments[c].add(dx.planes[c], dy.planes[c], n, roiSize.width);
    }
    for (Moments& m : moments) m.endRow();
  }
  PxlResult status = pxlOk;
  for (int c = 0; c < colourCount(layout); ++c) {
    const Moments& m = moments[c];
    const double denominator = double{m.xx + m.yy} * (meanX[c] * meanX[c] + meanY[c] * meanY[c]);
    // False for NaN too. Two flat images have no squares and end in the other branch, while the
    // remaining channels still get their index.
    if (denominator >= std::numeric_limits<float>::epsilon()) {
      // For equal images with mean m and sum of squares S this is 4Smm / (2S * 2mm) = 1, up to
      // rounding.
      result[c] = static_cast<float>(4 * double{m.xy} * meanX[c] * meanY[c] / denominator);
    } else {
      result[c] = std::bit_cast<float>(0xffc00000);
      status = pxlErrQualityIndex;
    }
  }
  return status;
}

struct Similarity {
  Vec<float> c1, c2;

  Vec<float> operator()(Vec<float> meanX, Vec<float> meanY, Vec<float> xx, Vec<float> yy, Vec<float> xy) const {
    // With both means 2 and xx, yy and xy all 5, twice and squares are both 8, and the quotient is
    // 1.
    const auto product = meanX * meanY, twice = product + product, squares = meanX * meanX + meanY * meanY;
    return (((xy + xy) - twice) + c2) * (twice + c1) / ((((xx + yy) - squares) + c2) * (squares + c1));
  }
};

struct AccurateSimilarity {
  Vec<double> c1, c2;

  // Two pixels.
  Vec<double> index(Vec<double> meanX, Vec<double> meanY, Vec<double> xx, Vec<double> yy, Vec<double> xy) const {
    const auto product = meanX * meanY, twice = product + product, squares = meanX * meanX + meanY * meanY;
    return (c1 + twice) * (((c2 - twice) + xy) + xy) / ((c1 + squares) * (((c2 - squares) + xx) + yy));
  }
  // Widens the two low lanes of each argument, then the two high ones, and joins the rounded
  // halves in the original order.
  Vec<float> operator()(auto... x) const {
    const Vec<float> low = _mm_cvtpd_ps(index(_mm_cvtps_pd(x)...));
    return _mm_movelh_ps(low, _mm_cvtpd_ps(index(_mm_cvtps_pd(_mm_movehl_ps(x, x))...)));
  }
};

PxlResult similarity(const Pxl32f* meanX, int meanXStep, const Pxl32f* meanY, int meanYStep, const Pxl32f* meanXX,
                     int meanXXStep, const Pxl32f* meanYY, int meanYYStep, const Pxl32f* meanXY, int meanXYStep,
                     Pxl32f* dst, int dstStep, PxliRoiSize roiSize, Pxl32f c1, Pxl32f c2, PxlHint hint) {
  if (PxlResult error = firstError(checkPointers(meanX, meanY, meanXX, meanYY, meanXY, dst), checkSize(roiSize),
                                   checkSteps(meanXStep, meanYStep, meanXXStep, meanYYStep, meanXYStep, dstStep))) {
    return error;
  }
  const float epsilon = std::numeric_limits<float>::epsilon();
  // Squares of means are not negative, so a positive c1 keeps one factor of the denominator above
  // zero.
  if (c1 <= epsilon || c2 <= epsilon || hint < hintNone || hint > hintAccurate) return pxlErrBadArg;
  const auto map = [&](auto op) {
    mapRegion<C1>(roiSize, Image(dst, dstStep), op, Image(meanX, meanXStep), Image(meanY, meanYStep),
                  Image(meanXX, meanXXStep), Image(meanYY, meanYYStep), Image(meanXY, meanXYStep));
  };
  if (hint == hintAccurate) {
    map(AccurateSimilarity{splat(double{c1}), splat(double{c2})});
  } else {
    map(Similarity{splat(c1), splat(c2)});
  }
  return pxlOk;
}

PXLI_EXPORT(pxliQualityIndex_8u32f_C1R, qualityIndex<C1, pxliMean_8u_C1R>)
PXLI_EXPORT(pxliQualityIndex_8u32f_C3R, qualityIndex<C3, pxliMean_8u_C3R>)
PXLI_EXPORT(pxliQualityIndex_8u32f_AC4R, qualityIndex<AC4, pxliMean_8u_AC4R>)
PXLI_EXPORT(pxliQualityIndex_16u32f_C1R, qualityIndex<C1, pxliMean_16u_C1R>)
PXLI_EXPORT(pxliQualityIndex_16u32f_C3R, qualityIndex<C3, pxliMean_16u_C3R>)
PXLI_EXPORT(pxliQualityIndex_16u32f_AC4R, qualityIndex<AC4, pxliMean_16u_AC4R>)
PXLI_EXPORT(pxliQualityIndex_32f_C1R, qualityIndex<C1, pxliMean_32f_C1R>)
PXLI_EXPORT(pxliQualityIndex_32f_C3R, qualityIndex<C3, pxliMean_32f_C3R>)
PXLI_EXPORT(pxliQualityIndex_32f_AC4R, qualityIndex<AC4, pxliMean_32f_AC4R>)
PXLI_EXPORT(pxliSSIM_32f_C1R, similarity)

}  // namespace
}  // namespace pxli
