// Medians under masks of any size, for every type of element. The cost of a pixel grows with the mask's height and not
// with its area.
//
// A tile of the source is sorted once, and each of its elements gets its number in that order. A window is then a set
// of numbers. From pixel to pixel one column leaves the set and one joins it, and the median is found a few numbers
// from where the last one was.
#pragma once

#include <bit>
#include <numeric>

#include "frame/memory.h"
#include "frame/rows.h"

namespace pxli {

// An unsigned number that orders as the value does: -NaN, -infinity ... -0, 0 ... infinity, NaN.
template <class T>
Bits<T> orderKey(T value) {
  const auto bits = std::bit_cast<Bits<T>>(value);
  constexpr auto sign = static_cast<Bits<T>>(Bits<T>{1} << (8 * sizeof(T) - 1));
  if (std::is_unsigned_v<T>) return bits;
  return std::is_floating_point_v<T> && bits & sign ? ~bits : bits ^ sign;
}

template <class T>
class MedianOrder {
 public:
  // So many results make up for the sorting of a tile, which has at most four times as many elements.
  static PxliRoiSize tileSize(PxliRoiSize mask) { return {std::max(32, mask.width), std::max(32, mask.height)}; }

  // A tile has so many results. The memory may not be had.
  MedianOrder(PxliRoiSize size, PxliRoiSize mask) : mask_(mask) {
    const int64_t width = int64_t{size.width} + mask.width - 1, height = int64_t{size.height} + mask.height - 1;
    if (width > (INT32_MAX - group) / height) return;
    const auto n = static_cast<ptrdiff_t>(width * height);
    values_ = allocElems<T>(n);
    order_ = allocElems<uint32_t>(n);
    numbers_ = allocElems<uint32_t>(n);
    members_ = allocElems<uint8_t>(n + group);
  }

  bool hasMemory() const { return values_ && order_ && numbers_ && members_; }

  // Row y of the source begins at row(y), its elements are `pixel` apart; so are those of dst.
  template <class Row>
  void filter(PxliRoiSize size, Row row, int pixel, const Image<T>& dst) {
    width_ = size.width + mask_.width - 1;
    height_ = size.height + mask_.height - 1;
    for (ptrdiff_t y = 0; y < height_; ++y) {
      const T* from = row(y);
      for (ptrdiff_t x = 0; x < width_; ++x) values_[x * height_ + y] = getElement(from + x * pixel);
    }
    sort();
    slide(size, pixel, dst);
  }

 private:
  static constexpr int group = 64;

  // Numbers the values, byte by byte of their keys from the lowest on.
  [[gnu::noinline]] void sort() {
    const ptrdiff_t n = width_ * height_;
    std::iota(&order_[0], &order_[0] + n, 0);
    for (size_t shift = 0; shift < 8 * sizeof(T); shift += 8) {
      const auto digit = [&](ptrdiff_t i) { return orderKey(values_[i]) >> shift & 0xff; };
      uint32_t start[257] = {};
      for (ptrdiff_t i = 0; i < n; ++i) ++start[digit(i) + 1];
      std::partial_sum(start, start + 256, start);
      for (ptrdiff_t i = 0; i < n; ++i) numbers_[start[digit(order_[i])]++] = order_[i];
      std::swap(order_, numbers_);
    }
    for (ptrdiff_t i = 0; i < n; ++i) numbers_[order_[i]] = i;
  }

  // Goes through the rows to the right and to the left in turn, so that the set always changes by one row or column.
  [[gnu::noinline]] void slide(PxliRoiSize size, int pixel, const Image<T>& dst) {
    std::memset(&members_[0], 0, width_ * height_ + group);
    from_ = before_ = 0;
    const ptrdiff_t w = mask_.width, h = mask_.height;
    const auto number = [&](ptrdiff_t x, ptrdiff_t y) { return &numbers_[x * height_ + y]; };
    for (ptrdiff_t x = 0; x < w; ++x) change<present>(number(x, 0), h, 1);
    for (ptrdiff_t x = 0, y = 0;; ++y) {
      T* to = dst.row(y);
      const bool right = y % 2 == 0;
      for (const ptrdiff_t end = right ? size.width - 1 : 0;; x += right ? 1 : -1) {
        putElement(to + x * pixel, values_[order_[median()]]);
        if (x == end) break;
        change<absent>(number(right ? x : x + w - 1, y), h, 1);
        change<present>(number(right ? x + w : x - 1, y), h, 1);
      }
      if (y == size.height - 1) return;
      change<absent>(number(x, y), w, height_);
      change<present>(number(x, y + h), w, height_);
    }
  }

  static constexpr uint8_t present = 0xff, absent = 0;

  template <uint8_t state>
  void change(const uint32_t* number, ptrdiff_t n, ptrdiff_t stride) {
    uint8_t* const members = &members_[0];
    const ptrdiff_t from = from_;
    ptrdiff_t before = 0;
    for (ptrdiff_t i = 0; i < n; ++i) {
      const ptrdiff_t k = number[i * stride];
      members[k] = state;
      before += k < from;
    }
    before_ += state == present ? before : -before;
  }

  // The members among the 64 numbers from i on.
  ptrdiff_t count(ptrdiff_t i) const {
    const auto x = load<group>(&members_[i]);
    const Vec<uint8_t> sum = -(x.v[0] + x.v[1] + x.v[2] + x.v[3]);
    const __m128i halves = _mm_sad_epu8(as<long long>(sum), __m128i{});
    return _mm_cvtsi128_si32(halves) + _mm_extract_epi16(halves, 4);
  }

  // The number of the median, looked for from the group of the last one on.
  ptrdiff_t median() {
    const ptrdiff_t rank = ptrdiff_t{mask_.width} * mask_.height / 2;
    while (before_ > rank) before_ -= count(from_ -= group);
    for (ptrdiff_t n; before_ + (n = count(from_)) <= rank; from_ += group) before_ += n;
    uint64_t members = 0;
    for (int i = 0; i < group; i += 16) {
      members |= uint64_t(_mm_movemask_epi8(as<long long>(loadVec(&members_[from_ + i])))) << i;
    }
    for (ptrdiff_t i = before_; i < rank; ++i) members &= members - 1;
    return from_ + std::countr_zero(members);
  }

  PxliRoiSize mask_;
  ptrdiff_t width_, height_;  // of the source tile
  Memory<T> values_;          // column by column
  Memory<uint32_t> order_;    // the places of the values in ascending order
  Memory<uint32_t> numbers_;  // the number of each value in that order
  Memory<uint8_t> members_;   // of the window, by number
  ptrdiff_t from_, before_;   // the group of the last median, and how many members lie before it
};

}  // namespace pxli
