// A call of a filter that finds its neighbourhoods in memory, whatever the shape of its kernel.
#pragma once

#include "filter/convolve.h"
#include "frame/checks.h"

namespace pxli {

template <Layout layout, class S, class D, class K>
struct FilterCall {
  const S* src;
  int srcStep;
  D* dst;
  int dstStep;
  PxliRoiSize size;
  Kernel<K> kernel;

  PxlResult checkKernel(int divisor) const {
    return firstError(checkPointers(kernel.taps), checkSize(kernel.size), checkDivisor(divisor));
  }

  PxlResult check(int divisor = 1) const {
    constexpr int64_t C = channels(layout);
    const int64_t srcWidth = int64_t{size.width} + kernel.size.width - 1;
    const bool fit = srcStep >= srcWidth * C * int64_t{sizeof(S)} && dstStep >= size.width * C * int64_t{sizeof(D)};
    return firstError(checkPointers(src, dst, kernel.taps), checkSize(size), checkSize(kernel.size),
                      checkDivisor(divisor), require(fit, pxlErrStep));
  }

  // dst = op(sums), as `convolve` does.
  template <class Arithmetic, class Finish>
  PxlResult convolve(Arithmetic arithmetic, Finish finish) const {
    const auto row = [this](ptrdiff_t x, ptrdiff_t y, ptrdiff_t, S*) { return Image(src, srcStep).row(y) + x; };
    return pxli::convolve<layout>(arithmetic, size, Source<S>(row), Image(dst, dstStep), kernel, finish);
  }
};

}  // namespace pxli
