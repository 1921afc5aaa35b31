// Work buffers and state records in memory of the caller's, and the functions that tell their sizes. Callers may keep
// buffers of the sizes that they know, so a reported size stays what it is, whatever a filter uses.
#pragma once

#include "frame/checks.h"

namespace pxli {

// The next multiple of a power of two.
constexpr int64_t alignUp(int64_t n, int64_t alignment = 32) { return (n + alignment - 1) & -alignment; }

template <class T>
T* alignUp(T* p, uintptr_t alignment) {
  return reinterpret_cast<T*>((reinterpret_cast<uintptr_t>(p) + alignment - 1) & -alignment);
}

constexpr PxlResult storeSize(int64_t bytes, int* size) {
  if (bytes > INT32_MAX) return pxlErrSize;
  *size = static_cast<int>(bytes);
  return pxlOk;
}

}  // namespace pxli
