// Work buffers and state records in memory of the caller's, and the functions that tell their sizes. Callers may keep
// buffers of the sizes that they know, so a reported size stays what it is, whatever a filter uses.
#pragma once

#include "frame/checks.h"

namespace pxli {

// In bytes; 0 for types that filters do not take.
constexpr int elementSizeOf(PxlPixelType type) {
  switch (type) {
    case pixelType8u:
      return 1;
    case pixelType16u:
    case pixelType16s:
      return 2;
    case pixelType32f:
      return 4;
    default:
      return 0;
  }
}

constexpr PxlResult checkType(PxlPixelType type) { return elementSizeOf(type) == 0 ? pxlErrDataType : pxlOk; }

constexpr PxlResult checkChannels(int channels) {
  return channels == 1 || channels == 3 || channels == 4 ? pxlOk : pxlErrChannelCount;
}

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
