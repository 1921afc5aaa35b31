// Planes reduced by whole ratios. Not for AC4.
#pragma once

#include "resize/planes.h"
#include "resize/whole_ratios.h"

namespace pxli {

// run.operator()<C>(src, dst) for each plane, of C channels, with the source from pixel `first` on.
template <class T, class Run>
void forEachFrom(const Planes<T>& planes, PxliOffset first, Run run) {
  planes.forEach([&](const Image<const T>& src, const Image<T>& dst) {
    const Image<const T> from(src.row(first.y) + ptrdiff_t{first.x} * channels(planes.layout), src.step);
    if (planes.layout == C1) run.template operator()<1>(from, dst);
    if (planes.layout == C3) run.template operator()<3>(from, dst);
    if (planes.layout == C4) run.template operator()<4>(from, dst);
  });
}

// Linear interpolation to the half. In bytes, halves are rounded up.
template <class T>
void halve(const Planes<T>& planes, PxliOffset first, PxliRoiSize size) {
  forEachFrom(planes, first,
              [=]<int C>(const auto& src, const auto& dst) { halve<C, MeanOfFour<true>>(src, dst, size); });
}

// Each pixel is the mean of columns x rows pixels, halves up.
inline void averageBlocks(const Planes<uint8_t>& planes, PxliOffset first, int columns, int rows, PxliRoiSize size) {
  forEachFrom(planes, first,
              [=]<int C>(const auto& src, const auto& dst) { averageBlocks<C, true>(src, columns, rows, dst, size); });
}

}  // namespace pxli
