// Adaptive thresholds: a pixel is above where it exceeds the mean of its neighbourhood less delta.
//
// The rows around the current one are kept with their borders in a ring in the work buffer. Each is copied once, and
// before work in place overwrites it.
#include "pxli/threshold/adaptive.h"

#include <cmath>

#include "frame/border_rows.h"
#include "frame/checks.h"
#include "frame/convert.h"
#include "frame/export.h"
#include "frame/pixel.h"
#include "frame/series.h"
#include "frame/state_block.h"
#include "frame/window_sums.h"
#include "frame/work_buffer.h"

namespace pxli {
namespace {

// The values of a result.
struct Levels {
  Pxl8u above, otherwise;
  Pxl8u of(bool isAbove) const { return isAbove ? above : otherwise; }
};

// The rows under the mask and the one that has just left it, each `radius` pixels longer on both sides, and two rows of
// 32-bit elements for means.
struct Neighbourhood {
  // The mask is odd and square, so `length` is width + 2 * radius.
  int mask, radius, width;
  ptrdiff_t length;
  char* words;
  Pxl8u* rows;

  // Divides the caller's buffer: from the first aligned address two rows of words, then the ring
  // of mask + 1 rows of pixels.
  Neighbourhood(int mask, int width, Pxl8u* buffer)
      : mask(mask), radius(mask / 2), width(width), length(width + ptrdiff_t{mask} - 1) {
    words = reinterpret_cast<char*>(alignUp(buffer, 16));
    rows = reinterpret_cast<Pxl8u*>(words + 2 * wordRow());
    // A running sum subtracts the row that leaves the mask. For the first `mask` rows that slot
    // has not been filled yet, so it must read as zero.
    std::fill_n(rows, (ptrdiff_t{mask} + 1) * length, 0);
  }

  // Room for whole registers.
  ptrdiff_t wordRow() const { return 4 * (length + 4); }
  // Rows y and y - (mask + 1) share a slot. The added 2 * mask keeps the dividend from being
  // negative: with mask 3 the lowest row asked for is -4, which gives 2 % 4.
  Pxl8u* row(ptrdiff_t y) const { return rows + (y + 2 * ptrdiff_t{mask}) % (mask + 1) * length; }
};

// Compares with sums, whose time does not depend on the mask.
class BoxMean {
 public:
  // Instead of pixel > sum / area - delta, whole numbers are compared: area * pixel > sum -
  // offset. Rounding the offset up keeps the outcome exact for the product it is made from. With
  // mask 3 and delta 0.5 it is 4.5, so 5: for a sum of 900, pixel 100 gives 900 > 895 and is
  // above, 99 gives 891 and is not.
  BoxMean(const Neighbourhood& around, Pxl32f delta, Levels levels)
      : around_(around),
        columns_({around.width, 1}, {around.mask, 1}, reinterpret_cast<int32_t*>(around.words)),
        area_(int64_t{around.mask} * around.mask),
        offset_(static_cast<int64_t>(std::ceil(static_cast<Pxl32f>(area_) * delta))),
        levels_(levels) {}

  // Moves the mask down to cover row y.
  void cover(ptrdiff_t y) { columns_.move(around_.row(y), around_.row(y - around_.mask)); }

  void decide(ptrdiff_t y, Pxl8u* dst) const {
    const Pxl8u* pixels = around_.row(y) + around_.radius;
    // Exceeds multiplies by area >> 7 as a signed 16-bit number. For 2047 that is 32736, for 2049
    // already 32800, over the limit of 32767. Sums and offsets also fit: isUniform has dealt with
    // deltas beyond 255 either way, so sum - offset stays below 2 * 255 * 2047 * 2047 =
    // 2137006590, or close to it.
    constexpr int maxMaskOf32Bits = 2047;
    if (around_.mask <= maxMaskOf32Bits) {
      forSums<int32_t>([&](ptrdiff_t x, ptrdiff_t n, const int32_t* sums) {
        mapRow(n, dst + x, Exceeds(*this), rows::Pointer<Pxl8u>{pixels + x}, rows::Pointer<int32_t>{sums});
      });
    } else {
      forSums<int64_t>([&](ptrdiff_t x, ptrdiff_t n, const int64_t* sums) {
        // The same comparison in 64 bits, one pixel at a time.
        for (ptrdiff_t i = 0; i < n; ++i) dst[x + i] = levels_.of(area_ * pixels[x + i] > sums[i] - offset_);
      });
    }
  }

 private:
  template <class Sum, class Use>
  void forSums(Use use) const {
    // The columns already hold their sums over the mask's height, so only neighbours in the row
    // are left to add.
    forWindowSums<1, Sum>(columns_.sums, columns_.mask, columns_.width, addInBlocks<1, Sum, int32_t>, use);
  }

  // area * pixel > sum - offset
  struct Exceeds {
    // For mask 45 the area 2025 is 15 * 128 + 105. Pixel 200 gives 200 * 105 + (200 << 7) * 15 =
    // 405000, which is 200 * 2025.
    __m128i area;  // in pairs: the low seven bits and the others
    Vec<int32_t> offset;
    Vec<uint8_t> above, otherwise;

    explicit Exceeds(const BoxMean& box)
        : area(_mm_set1_epi32(static_cast<int>(box.area_ >> 7 << 16 | (box.area_ & 127)))),
          offset(splat(static_cast<int32_t>(box.offset_))),
          above(splat(box.levels_.above)),
          otherwise(splat(box.levels_.otherwise)) {}

    Vec<uint8_t> operator()(Vec<uint8_t> pixel, const Wide<int32_t, 4>& sum) const {
      const auto half = widen<uint8_t>(pixel);
      const auto times = [this](__m128i pairs) { return as<int32_t>(_mm_madd_epi16(pairs, area)); };
      Wide<int32_t, 4> product;
      for (int k = 0; k < 2; ++k) {
        // A pixel shifted by seven is at most 32640 and still fits a signed 16-bit lane.
        const __m128i low = as<long long>(half.v[k]), high = _mm_slli_epi16(low, 7);
        // The low four pixels of each half come first, so that the products line up with the
        // registers of `sum`.
        product.v[2 * k] = times(_mm_unpacklo_epi16(low, high));
        product.v[2 * k + 1] = times(_mm_unpackhi_epi16(low, high));
      }
      const auto exceeds = [this](auto product, auto sum) { return product > sum - offset; };
      // A comparison gives -1 or 0 in 32 bits; narrowed to a byte, -1 still has all bits set and
      // works as a mask.
      return select(to<int8_t>(each(exceeds, product, sum)), above, otherwise);
    }
  };

  // A copy that points to the same buffer; copying does not clear the ring again.
  Neighbourhood around_;
  ColumnSums<1, int32_t> columns_;
  // area_ must stay declared before offset_, whose initializer reads it.
  int64_t area_, offset_;
  Levels levels_;
};

// Weights the columns first, then the row.
class GaussMean {
 public:
  GaussMean(const Neighbourhood& around, const Pxl32f* weights, Pxl32f delta, Levels levels)
      : around_(around),
        weights_(weights),
        columns_(reinterpret_cast<Pxl32f*>(around.words)),
        mean_(reinterpret_cast<Pxl32f*>(around.words + around.wordRow())),
        delta_(delta),
        levels_(levels) {}

  // Nothing to keep up to date: decide reads the rows under the mask from the ring each time.
  void cover(ptrdiff_t) {}

  void decide(ptrdiff_t y, Pxl8u* dst) {
    const int radius = around_.radius;
    // The columns are weighed over the full length, borders included, because the pass along the
    // row reaches `radius` elements to either side.
    weigh(columns_, around_.length, [&](int offset) { return around_.row(y + offset); });
    weigh(mean_, around_.width, [&](int offset) { return columns_ + radius + offset; });
    const Pxl8u* pixel = around_.row(y) + radius;
    for (ptrdiff_t x = 0; x < around_.width; ++x) dst[x] = levels_.of(pixel[x] > mean_[x] - delta_);
  }

 private:
  // sum[x] = the weighted sum of the elements x of line(-radius) to line(radius). The order of the additions is part of
  // the result: from the outermost pair inwards, and the centre first where the mask is larger than 5.
  template <class Line>
  void weigh(Pxl32f* sum, ptrdiff_t n, Line line) const {
    const int radius = around_.radius;
    for (int i = 0; i <= radius; ++i) {
      // For radius 3 the distances are 0, 3, 2, 1; for radius 2 they are 2, 1, 0.
      const int distance = radius > 2 ? (radius + 1 - i) % (radius + 1) : radius - i;
      // The centre is a pair with itself, at half the weight.
      const Pxl32f weight = weights_[radius - distance] * (distance == 0 ? 0.5f : 1.0f);
      // The lines are bytes in the first pass and floats in the second. A pair of bytes is added
      // as int and then converted.
      const auto *before = line(-distance), *behind = line(distance);
      const auto pair = [=](ptrdiff_t x) { return static_cast<Pxl32f>(before[x] + behind[x]) * weight; };
      // The first pair assigns, so the row needs no clearing. The loops may ignore dependences
      // because `sum` is not among its own sources: the columns come from the ring, the means from
      // the columns.
      if (i == 0) {
#pragma GCC ivdep
        for (ptrdiff_t x = 0; x < n; ++x) sum[x] = pair(x);
      } else {
#pragma GCC ivdep
        for (ptrdiff_t x = 0; x < n; ++x) sum[x] += pair(x);
      }
    }
  }

  Neighbourhood around_;
  // Points into the caller's state, which must outlive this object.
  const Pxl32f* weights_;
  Pxl32f *columns_, *mean_;
  Pxl32f delta_;
  Levels levels_;
};

template <class Mean>
void threshold(const BorderRows<Pxl8u>& src, Image<Pxl8u> dst, PxliRoiSize size, const Neighbourhood& around,
               Mean mean) {
  const int radius = around.radius;
  // Runs from the top border row to the bottom one. With radius 2, row 0 is decided at y = 2, when
  // rows -2 to 2 are in the ring.
  for (ptrdiff_t y = -radius; y < ptrdiff_t{size.height} + radius; ++y) {
    src.copy(y, -radius, size.width + ptrdiff_t{radius}, around.row(y));
    // Needed for the rows before the first decision too, since they build up the sums, and after
    // the copy, which supplies the row that enters.
    mean.cover(y);
    // In place, this overwrites row y - radius, whose pixels the ring already holds.
    if (y >= radius) mean.decide(y - radius, dst.row(y - radius));
  }
}

// Some arguments decide for the whole image. A delta that is no number leaves no pixel above.
bool isUniform(Image<Pxl8u> dst, PxliRoiSize size, int mask, Pxl32f delta, Levels levels) {
  // A mean less more than 255 is negative, so every pixel exceeds it. Under a mask of 1 the mean
  // is the pixel itself, and the sign of delta decides.
  const bool isAbove = delta > 255 || (mask == 1 && delta > 0);
  // With delta at -255 or lower the limit is at least 255, which no pixel exceeds. NaN fails each
  // comparison and so takes the uniform way, with the value for pixels not above.
  if (!isAbove && delta > -255 && mask > 1) return false;
  const Pxl8u value = levels.of(isAbove);
  fillRegion<C1>(size, &value, dst);
  return true;
}

PxlResult checkSquareMask(PxliRoiSize mask) {
  return firstError(checkOddMask(mask), require(mask.width == mask.height, pxlErrMaskSize));
}

PxlResult checkBorder(PxliBorderKind border) { return require(hasUsualKind(border), pxlErrBorder); }

PxlResult thresholdBox(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                       PxliRoiSize maskSize, Pxl32f delta, Pxl8u valueAbove, Pxl8u valueOtherwise,
                       PxliBorderKind borderType, Pxl8u borderValue, Pxl8u* buffer) {
  if (PxlResult error = firstError(checkPointers(src, dst, buffer), checkSize(roiSize), checkSquareMask(maskSize),
                                   checkBorder(borderType)))
    return error;
  const Levels levels{valueAbove, valueOtherwise};
  const Image to(dst, dstStep);
  // Returns before the source or the buffer is read.
  if (isUniform(to, roiSize, maskSize.width, delta, levels)) return pxlOk;
  const Neighbourhood around(maskSize.width, roiSize.width, buffer);
  threshold(BorderRows(Image(src, srcStep), roiSize, borderType, borderValue), to, roiSize, around,
            BoxMean(around, delta, levels));
  return pxlOk;
}

struct GaussState {
  uint32_t tag;
  int32_t dataType, channels, mask;
  Pxl32f sigma;
  uint32_t weights;  // their distance from the start of the record
};
constexpr uint32_t gaussTag = 0x4b61738e;

// initGauss writes the distance as sizeof(GaussState), so zero cannot come from it.
bool isValid(const GaussState& state) {
  return state.tag == gaussTag && state.dataType == pixelType8u && state.channels == 1 && state.mask > 0 &&
         state.mask % 2 == 1 && state.weights;
}

PxlResult thresholdGauss(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize, Pxl32f delta,
                         Pxl8u valueAbove, Pxl8u valueOtherwise, PxliBorderKind borderType, Pxl8u borderValue,
                         const PxliThresholdAdaptiveGaussState* state, Pxl8u* buffer) {
  if (PxlResult error = firstError(checkPointers(src, dst, state, buffer), checkSize(roiSize), checkBorder(borderType)))
    return error;
  const auto* record = findState<GaussState>(state);
  if (!record || !isValid(*record)) return pxlErrStateMismatch;
  const Levels levels{valueAbove, valueOtherwise};
  const Image to(dst, dstStep);
  if (isUniform(to, roiSize, record->mask, delta, levels)) return pxlOk;
  // The mask comes from the state, so the buffer must have been sized for the same one.
  const Neighbourhood around(record->mask, roiSize.width, buffer);
  // The distance counts from the record that was found, not from the pointer the caller passed.
  const auto* weights = reinterpret_cast<const Pxl32f*>(reinterpret_cast<const Pxl8u*>(record) + record->weights);
  threshold(BorderRows(Image(src, srcStep), roiSize, borderType, borderValue), to, roiSize, around,
            GaussMean(around, weights, delta, levels));
  return pxlOk;
}

PxlResult checkFormat(PxliRoiSize roiSize, PxliRoiSize maskSize, PxlPixelType dataType, int channels) {
  return firstError(checkSize(roiSize), checkSquareMask(maskSize), require(dataType == pixelType8u, pxlErrDataType),
                    require(channels == 1, pxlErrChannelCount));
}

// What callers have always been told, which is more than a Neighbourhood takes.
int64_t bufferSize(PxliRoiSize roiSize, int64_t mask) {
  // A size that no int can hold. The limit also keeps the products below within 64 bits.
  if (mask > 0xffff) return INT64_MAX;
  const int64_t width = roiSize.width, height = roiSize.height, radius = mask / 2;
  const int64_t rows = alignUp(mask * (alignUp(width + 2 * radius) + 4) + (mask + 1) * alignUp(4 * width));
  // Where the mask exceeds the image in either direction, the second term is the whole image with
  // its borders.
  if (mask > width || mask > height) return rows + alignUp((width + 2 * radius) * (height + 2 * radius));
  return rows + alignUp((std::max(width, height) + 2 * radius) * 3 * radius) + 2 * alignUp(radius * width) +
         2 * alignUp(radius * height);
}

PxlResult getBoxBufferSize(PxliRoiSize roiSize, PxliRoiSize maskSize, PxlPixelType dataType, int channels, int* size) {
  if (PxlResult error = firstError(checkPointers(size), checkFormat(roiSize, maskSize, dataType, channels)))
    return error;
  return storeSize(bufferSize(roiSize, maskSize.width), size);
}

PxlResult getGaussBufferSize(PxliRoiSize roiSize, PxliRoiSize maskSize, PxlPixelType dataType, int channels,
                             int* stateSize, int* size) {
  if (!stateSize) return pxlErrNullPtr;
  // On an error *stateSize is left alone. Otherwise it is four bytes per weight and 32 more, of
  // which the record takes 24: mask 5 gives 52.
  if (PxlResult error = getBoxBufferSize(roiSize, maskSize, dataType, channels, size)) return error;
  *stateSize = 4 * maskSize.width + 32;
  return pxlOk;
}

// The image size is checked but not stored, so a state is not tied to one size.
PxlResult initGauss(PxliRoiSize roiSize, PxliRoiSize maskSize, PxlPixelType dataType, int channels, Pxl32f sigma,
                    PxliThresholdAdaptiveGaussState* block) {
  if (PxlResult error = firstError(checkPointers(block), checkFormat(roiSize, maskSize, dataType, channels)))
    return error;
  const int mask = maskSize.width, radius = mask / 2;
  // A sigma that is not positive is replaced by one derived from the mask: 0.8 for mask 3, 1.1 for
  // mask 5.
  if (sigma <= 0) sigma = (static_cast<Pxl32f>(mask - 1) * 0.5f - 1.0f) * 0.3f + 0.8f;
  GaussState& state = placeState<GaussState>(block);
  auto* weights = reinterpret_cast<Pxl32f*>(&state + 1);
  Pxl32f sum = 0;
  for (int i = 0; i < mask; ++i) {
    const Pxl32f square = static_cast<Pxl32f>((int64_t{i} - radius) * (i - radius));
    // For mask 5 and sigma 1.1 the values are about 0.19, 0.66, 1, 0.66, 0.19, with a sum of 2.71;
    // scaling below turns them into 0.07, 0.24, 0.37, 0.24, 0.07.
    weights[i] = static_cast<Pxl32f>(exponential(double{-square / (sigma * (sigma + sigma))}));
    sum += weights[i];
  }
  // The weights must add up to one, up to rounding, for the result to be a mean.
  const Pxl32f scale = 1 / sum;
  for (int i = 0; i < mask; ++i) weights[i] *= scale;
  // The distance is the size of the record because the weights start right behind it.
  state = {gaussTag, dataType, channels, mask, sigma, sizeof(GaussState)};
  return pxlOk;
}

PXLI_EXPORT(pxliThresholdAdaptiveBoxGetBufferSize, getBoxBufferSize)
PXLI_EXPORT_R_IR(pxliThresholdAdaptiveBox_8u_C1, , thresholdBox)
PXLI_EXPORT(pxliThresholdAdaptiveGaussGetBufferSize, getGaussBufferSize)
PXLI_EXPORT(pxliThresholdAdaptiveGaussInit, initGauss)
PXLI_EXPORT_R_IR(pxliThresholdAdaptiveGauss_8u_C1, , thresholdGauss)

}  // namespace
}  // namespace pxli
