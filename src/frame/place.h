// Whether images share memory, for functions that refuse to overwrite what they read.
#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>

namespace pxli {

// Where an image lies: rows from their first to their last element, of which there may be none. The step is positive.
struct Place {
  uintptr_t start;
  ptrdiff_t step, length, height;

  template <class T>
  Place(const T* data, int step, ptrdiff_t width, ptrdiff_t height)
      : start(reinterpret_cast<uintptr_t>(data)), step(step), length((width - 1) * sizeof(T)), height(height) {}

  bool contains(uintptr_t address) const {
    const int64_t offset = static_cast<int64_t>(address) - static_cast<int64_t>(start);
    if (offset < 0 || height < 1) return false;
    const int64_t y = std::min<int64_t>(offset / step, height - 1);  // the last row that begins before it
    return offset - y * step <= length;
  }
  bool hasCornerIn(const Place& other) const {
    const uintptr_t last = start + (height - 1) * step;
    return other.contains(start) || other.contains(start + length) || other.contains(last) ||
           other.contains(last + length);
  }
};

}  // namespace pxli
