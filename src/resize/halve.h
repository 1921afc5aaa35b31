// Images of bytes at half their size: each pixel is the mean of 2 x 2, halves up.
#pragma once

#include "resize/planes.h"
#include "resize/whole_ratios.h"

namespace pxli {

// The source from pixel `first` on. Not for AC4.
inline void halve(const Planes<uint8_t>& planes, PxliOffset first, PxliRoiSize size) {
  const int C = channels(planes.layout);
  const auto run = C == 1 ? halve<1, true, uint8_t> : C == 3 ? halve<3, true, uint8_t> : halve<4, true, uint8_t>;
  planes.forEach([&](const Image<const uint8_t>& src, const Image<uint8_t>& dst) {
    run({src.row(first.y) + ptrdiff_t{first.x} * C, src.step}, dst, size);
  });
}

}  // namespace pxli
