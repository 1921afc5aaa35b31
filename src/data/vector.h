// Runs of elements cleared, copied and filled, with argument checks whose statuses callers pass on.
#pragma once

#include <algorithm>
#include <cstddef>
#include <cstring>
#include <type_traits>

#include "frame/checks.h"

namespace pxli {

constexpr PxlResult checkCount(ptrdiff_t n) { return n < 1 ? pxlErrSize : pxlOk; }

template <class T>
PxlResult zeroVector(T* dst, ptrdiff_t n) {
  if (PxlResult error = firstError(checkPointers(dst), checkCount(n))) return error;
  std::memset(dst, 0, n * sizeof(T));
  return pxlOk;
}

// src may be dst.
template <class T>
PxlResult copyVector(const T* src, T* dst, ptrdiff_t n) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkCount(n))) return error;
  std::memmove(dst, src, n * sizeof(T));
  return pxlOk;
}

template <class T>
PxlResult fillVector(std::type_identity_t<T> value, T* dst, ptrdiff_t n) {
  if (PxlResult error = firstError(checkPointers(dst), checkCount(n))) return error;
  std::fill_n(dst, n, value);
  return pxlOk;
}

}  // namespace pxli
