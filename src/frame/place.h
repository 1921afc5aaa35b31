// Whether images share memory, for functions that refuse to overwrite what they read.
#pragma once

#include <cstddef>
#include <cstdint>

namespace pxli {

// Where an image lies: rows from their first to their last element, of which there may be none.
struct Place {
  uintptr_t start;
  ptrdiff_t step, length, height;

  template <class T>
  Place(const T* data, int step, ptrdiff_t width, ptrdiff_t height)
      : start(reinterpret_cast<uintptr_t>(data)), step(step), length((width - 1) * sizeof(T)), height(height) {}

  bool contains(uintptr_t address) const {
    for (ptrdiff_t y = 0; y < height; ++y) {
      const uintptr_t row = start + y * step;
      if (row <= address && address <= row + length) return true;
    }
    return false;
  }
  bool hasCornerIn(const Place& other) const {
    const uintptr_t last = start + (height - 1) * step;
    return other.contains(start) || other.contains(start + length) || other.contains(last) ||
           other.contains(last + length);
  }
};

}  // namespace pxli
