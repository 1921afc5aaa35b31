/*
 * Measures Sobel, Scharr and Roberts filters that make up their own border, against a copy with
 * the same bytes read and written. The images have no margin: the filter starts at the first pixel
 * and replicates the edges.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class S, class D, class Call>
void filter(const char* name, PxliMaskCode mask, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height;
  int bufferSize = 0;
  pxliFilterSobelVertBorderGetBufferSize(fullHd, mask, pixelType32f, pixelType32f, 1, &bufferSize);
  ratioToCopy(name, n * sizeof(S), n * sizeof(D),
              [=, src = pixels<S>(n), dst = pixels<D>(n), buffer = pixels<Pxl8u>(bufferSize)]() mutable {
                // S{} is a border value of zero in the source type, passed by value, so this
                // helper fits calls with one channel.
                call(src.data(), fullHd.width * static_cast<int>(sizeof(S)), dst.data(),
                     fullHd.width * static_cast<int>(sizeof(D)), fullHd, mask, borderReplicate, S{}, buffer.data());
              });
}

const bool registered = [] {
  filter<Pxl8u, Pxl16s>("FilterSobelVertBorder_8u16s_C1R/3", mask3x3, pxliFilterSobelVertBorder_8u16s_C1R);
  filter<Pxl8u, Pxl16s>("FilterSobelHorizBorder_8u16s_C1R/5", mask5x5, pxliFilterSobelHorizBorder_8u16s_C1R);
  // The helper passes a mask to all its calls, so the Scharr and Roberts cases name one too,
  // though their names carry no size.
  filter<Pxl16s, Pxl16s>("FilterScharrVertMaskBorder_16s_C1R", mask3x3, pxliFilterScharrVertMaskBorder_16s_C1R);
  filter<Pxl32f, Pxl32f>("FilterSobelVertBorder_32f_C1R/3", mask3x3, pxliFilterSobelVertBorder_32f_C1R);
  filter<Pxl32f, Pxl32f>("FilterSobelVertBorder_32f_C1R/5", mask5x5, pxliFilterSobelVertBorder_32f_C1R);
  filter<Pxl8u, Pxl16s>("FilterRobertsDownBorder_8u16s_C1R", mask3x3, pxliFilterRobertsDownBorder_8u16s_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
