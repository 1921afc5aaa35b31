// Scratch memory and state records: everything that the library allocates, but for the caller's images.
#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>

#include "core/core.h"

namespace pxli {

struct CoreFree {
  void operator()(void* block) const { pxlFree(block); }
};

template <class T>
using Memory = std::unique_ptr<T[], CoreFree>;

// Room for n elements, or null for n below 1 and where it can't be had. The elements are not initialised.
template <class T>
Memory<T> allocElems(int64_t n) {
  if (n < 1 || static_cast<uint64_t>(n) > PTRDIFF_MAX / sizeof(T)) return nullptr;
  return Memory<T>(static_cast<T*>(pxlMalloc(n * sizeof(T))));
}

}  // namespace pxli
