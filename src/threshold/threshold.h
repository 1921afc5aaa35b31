// Replaces the elements of a vector that lie below a level, or are no numbers, by a value.
#pragma once

#include "frame/checks.h"
#include "frame/constants.h"

namespace pxli {

// Values for which no comparison holds count as low.
struct ReplaceBelow {
  template <class V>
  V operator()(V x, V threshold, V value) const {
    return select(threshold <= x, x, value);
  }
};

template <class T>
PxlResult thresholdLtValVector(T* srcDst, int n, T level, T value) {
  if (PxlResult error = firstError(checkPointers(srcDst), checkWidth({n, 1}))) return error;
  const Image image(srcDst, 0);
  mapRegion<C1>({n, 1}, image, ReplaceBelow(), image, repeated<C1>(&level), repeated<C1>(&value));
  return pxlOk;
}

inline PxlResult thresholdLtValVector_32f_I(Pxl32f* srcDst, int n, Pxl32f level, Pxl32f value) {
  return thresholdLtValVector(srcDst, n, level, value);
}
inline PxlResult thresholdLtValVector_64f_I(Pxl64f* srcDst, int n, Pxl64f level, Pxl64f value) {
  return thresholdLtValVector(srcDst, n, level, value);
}

}  // namespace pxli
