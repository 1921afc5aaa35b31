// Box means of images that go on beyond their edges. All scratch memory is the caller's buffer.
#include "pxli/filter/box_border.h"

#include <array>

#include "filter/box.h"
#include "frame/border_rows.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/pixel.h"
#include "frame/work_buffer.h"

namespace pxli {
namespace {

PxlResult getBufferSize(PxliRoiSize roiSize, PxliRoiSize maskSize, PxlPixelType dataType, int numChannels,
                        int* bufferSize) {
  if (PxlResult error = firstError(checkPointers(bufferSize), checkSize(roiSize), checkMask(maskSize),
                                   checkType(dataType), checkChannels(numChannels)))
    return error;
  // The size is part of the contract. The filter needs the room for column sums and for the image with its border.
  const double maskWidth = maskSize.width, maskHeight = maskSize.height;
  const double width = roiSize.width + maskWidth - 1, height = roiSize.height + maskHeight - 1;
  const int left = (maskSize.width - 1) / 2, above = (maskSize.height - 1) / 2;
  const double edges = (2 * maskHeight - above - 2) * width + (2 * maskWidth - left - 2) * height;
  const double columns = (numChannels == 1 ? 4 : 16) * (width + 2);
  const double total = numChannels * (8 * edges + 4 * width * height) + columns + 4 * (above + 1.0);
  if (total > std::numeric_limits<int>::max()) return pxlErrSize;
  *bufferSize = static_cast<int>(total);
  return pxlOk;
}

// Halves of means go up, and those of signed pixels away from zero. Where pixels are raised, so are their means here.
template <class T, int raise>
Vec<int32_t> roundMean(Vec<float> mean) {
  if constexpr (std::is_unsigned_v<T> || raise != 0) return roundHalfUp(mean) - raise;
  return truncate(awayFromZero(mean, 0.5f));
}

template <Layout layout, class T>
class BoxBorder {
  static constexpr int C = channels(layout);
  using P = Pixel<C * sizeof(T)>;
  using Value = std::array<T, C>;

 public:
  BoxBorder(Image<const T> src, Image<T> dst, PxliRoiSize size, PxliRoiSize mask, PxliBorderKind border,
            const Value& value, uint8_t* buffer)
      : rows_(Image(reinterpret_cast<const P*>(src.data), src.step), size, border, std::bit_cast<P>(value)),
        dst_(dst),
        size_(size),
        mask_(mask),
        border_(borderKindOf(border) == borderInMemory ? allSides : border),
        value_(value),
        left_((mask.width - 1) / 2),
        above_((mask.height - 1) / 2) {
    uint8_t* const start = alignUp(buffer, 4);
    columns_ = start;
    image_ = reinterpret_cast<P*>(start + (ptrdiff_t{size.width} + mask.width) * C * 4);
  }

  // Filters a copy of the source, with its border. For work in place.
  void copySource() {
    const ptrdiff_t width = ptrdiff_t{size_.width} + mask_.width - 1;
    const ptrdiff_t height = ptrdiff_t{size_.height} + mask_.height - 1;
    for (ptrdiff_t y = 0; y < height; ++y) rows_.copy(y - above_, -left_, width - left_, image_ + y * width);
    const Image<const P> copy(image_ + above_ * width + left_, width * sizeof(P));
    rows_ = BorderRows<P>(copy, size_, borderInMemory, P());
  }

  void filter() const {
    if constexpr (std::is_same_v<T, float>) {
      filterInParts(ByReciprocal<float, Same{}>(mask_));
    } else {
      const ByReciprocal<T, roundMean<T, raise>> mean(mask_);
      if (!isExact()) return filterInParts(mean);
      if constexpr (std::is_same_v<T, uint8_t>) {
        if (mask_.height <= maxHeightOfBytes)
          return withNearestMean(mask_, [this](const auto& quick) { filterPart<int16_t>(quick, {0, 0}, size_); });
      }
      filterPart<int32_t>(mean, {0, 0}, size_);
    }
  }

 private:
  // 16s pixels of four channels are summed as numbers from 0 on: that rounds all halves up.
  static constexpr int raise = std::is_same_v<T, int16_t> && C == 4 ? 32768 : 0;

  // Whether floats hold all sums and the differences of column sums, whatever the order of the additions.
  bool isExact() const {
    constexpr int64_t range = std::numeric_limits<std::make_unsigned_t<T>>::max(), limit = 1 << 24;
    constexpr int64_t highest = std::is_signed_v<T> && raise == 0 ? (range + 1) / 2 : range;
    return areaOf(mask_) * highest <= limit && mask_.height * range <= limit;
  }

  // Sums of floats begin anew in each part: the pixels whose windows lie in the image, those above, below, on the left
  // and on the right. An edge in memory leaves its corners to the sides.
  template <class Mean>
  void filterInParts(const Mean& mean) const {
    const auto filter = [&](int x, int y, int endX, int endY) {
      if (x < endX && y < endY) filterPart<float>(mean, {x, y}, {endX - x, endY - y});
    };
    const int width = size_.width, height = size_.height;
    if ((border_ & allSides) == allSides || width <= mask_.width || height <= mask_.height)
      return filter(0, 0, width, height);
    const int right = width - (mask_.width - 1 - left_), bottom = height - (mask_.height - 1 - above_);
    const bool hasTop = border_ & borderInMemoryTop, hasBottom = border_ & borderInMemoryBottom;
    filter(left_, above_, right, bottom);
    filter(hasTop ? left_ : 0, 0, hasTop ? right : width, above_);
    filter(hasBottom ? left_ : 0, bottom, hasBottom ? right : width, height);
    const int top = hasTop ? 0 : above_, end = hasBottom ? height : bottom;
    filter(0, top, left_, end);
    filter(right, top, width, end);
  }

  // Columns beyond the image are not read: their sums are those at the edge, or of the border value.
  template <class Sum, class Mean>
  void filterPart(const Mean& mean, PxliOffset at, PxliRoiSize size) const {
    const ptrdiff_t x = at.x - left_, end = x + size.width + mask_.width - 1;
    const ptrdiff_t first = border_ & borderInMemoryLeft ? x : std::max<ptrdiff_t>(x, 0);
    const ptrdiff_t last = border_ & borderInMemoryRight ? end : std::min<ptrdiff_t>(end, size_.width);
    const Sum start = Sum{raise} * mask_.height;
    Sum valueSum[C];
    std::fill_n(valueSum, C, start);
    for (int y = 0; y < mask_.height; ++y) {
      for (int c = 0; c < C; ++c) valueSum[c] += value_[c];
    }
    using Window = ColumnSums<C, Sum, C == 1 ? addInBlocks<C, Sum, Sum> : addInPairs<C, Sum, Sum>>;
    const auto row = [&](ptrdiff_t y, int room) {
      return reinterpret_cast<const T*>(rows_.row(at.y - above_ + y, first, last, image_ + room * (last - first)));
    };
    const auto complete = [&](Window& window) {
      borderKindOf(border_) == borderConstant ? window.fillEdges(valueSum, valueSum) : window.repeatEdges();
    };
    filterBox<layout>(
        size, mask_.height, Window(size, mask_, static_cast<Sum*>(columns_), start, first - x, end - last), mean, row,
        [&](ptrdiff_t y) { return dst_.row(at.y + y) + at.x * C; }, complete);
  }

  BorderRows<P> rows_;
  Image<T> dst_;
  PxliRoiSize size_, mask_;
  PxliBorderKind border_;
  Value value_;
  int left_, above_;  // of the pixel in its window
  void* columns_;
  P* image_;  // room for rows, or for the source with its border
};

template <Layout layout, class T>
PxlResult checkBorder(PxliBorderKind border, PxliRoiSize size, PxliRoiSize mask) {
  constexpr bool isFloat = std::is_same_v<T, float>;
  const int kind = borderKindOf(border);
  const bool isLarge = size.width > mask.width && size.height > mask.height;
  const bool inMemory = border == borderInMemory || (border & allSides) == allSides;
  // Side flags may stand beside borderInMemory, for floats also where the region is not larger than the mask.
  const bool isSuperfluous = kind == borderInMemory && (isLarge || isFloat);
  // One channel of floats takes any kind where no pixel has neighbours under the mask.
  const bool isUnused = isFloat && layout == C1 && isLarge && areaOf(mask) == 1;
  const bool isKind = kind == borderConstant || kind == borderReplicate || inMemory || isSuperfluous || isUnused;
  return require(isKind, pxlErrBorder);
}

template <Layout layout, class T>
PxlResult filter(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, PxliRoiSize maskSize,
                 PxliBorderKind border, const T* borderValue, Pxl8u* buffer) {
  if (PxlResult error = firstError(checkPointers(src, dst, buffer), checkSteps(srcStep, dstStep), checkSize(roiSize),
                                   checkMask(maskSize), require(border != borderConstant || borderValue, pxlErrNullPtr),
                                   checkBorder<layout, T>(border, roiSize, maskSize)))
    return error;
  std::array<T, channels(layout)> value{};
  if (borderValue) std::copy_n(borderValue, colourCount(layout), value.begin());
  const Image from(src, src == dst ? dstStep : srcStep);
  BoxBorder<layout, T> box(from, Image(dst, dstStep), roiSize, maskSize, border, value, buffer);
  if (src == dst) box.copySource();
  box.filter();
  return pxlOk;
}

#define EXPORT(type, layout) PXLI_EXPORT(pxliFilterBoxBorder_##type##_##layout##R, filter<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
PXLI_EXPORT(pxliFilterBoxBorderGetBufferSize, getBufferSize)
#undef EXPORT

}  // namespace
}  // namespace pxli
