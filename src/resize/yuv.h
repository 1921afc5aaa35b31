// What resizes of pictures with subsampled chrominance have in common.
#pragma once

#include "frame/work_buffer.h"
#include "resize/area.h"

namespace pxli {

constexpr int even(int n) { return n & ~1; }
constexpr PxliRoiSize even(PxliRoiSize size) { return {even(size.width), even(size.height)}; }
template <class... Number>
constexpr bool areEven(Number... n) {
  return (... && (n % 2 == 0));
}

// States lie at the next multiple of 64 behind the caller's pointer.
template <class State>
const State& yuvStateAt(const void* spec) {
  return *static_cast<const State*>(alignUp(spec, 64));
}

// The taps of `length` positions from `offset` on: weigh(fraction, weights) fills the weights of one that lies
// `fraction` behind the middle taps' first one. `start` is where the source of position 0 begins.
template <class W, Sum sum, class Weigh>
auto centredTaps(int srcLength, double ratio, double start, int offset, int length, int count, Weigh weigh) {
  return TapTable<W, sum>(length, count, srcLength, [=](ptrdiff_t i, W* weights) {
    const double position = (static_cast<double>(offset + i) + 0.5) * ratio + (start - 0.5),
                 whole = std::floor(position);
    weigh(static_cast<float>(position - whole), weights);
    return static_cast<int32_t>(whole) - count / 2 + 1;
  });
}

}  // namespace pxli
