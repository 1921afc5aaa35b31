/*
 * Measures transposition of full HD images, for several pixel types and channel counts, against a
 * copy that reads and writes the same number of bytes.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class T, class Call>
void transpose(const char* name, int channels, Call call) {
  const size_t n = static_cast<size_t>(fullHd.width) * fullHd.height * channels;
  const int pixel = channels * static_cast<int>(sizeof(T));
  ratioToCopy(name, n * sizeof(T), n * sizeof(T), [=, src = pixels<T>(n), dst = pixels<T>(n)]() mutable {
    // The steps differ because a destination row holds one source column. For three 8-bit channels
    // and a height of 1080 it takes 1080 * 3 = 3240 bytes.
    call(src.data(), fullHd.width * pixel, dst.data(), fullHd.height * pixel, fullHd);
  });
}

const bool registered = [] {
  transpose<Pxl8u>("Transpose_8u_C1R", 1, pxliTranspose_8u_C1R);
  transpose<Pxl8u>("Transpose_8u_C3R", 3, pxliTranspose_8u_C3R);
  transpose<Pxl16u>("Transpose_16u_C1R", 1, pxliTranspose_16u_C1R);
  transpose<Pxl32f>("Transpose_32f_C1R", 1, pxliTranspose_32f_C1R);
  transpose<Pxl16u>("Transpose_16u_C4R", 4, pxliTranspose_16u_C4R);
  transpose<Pxl32f>("Transpose_32f_C4R", 4, pxliTranspose_32f_C4R);
  // In place, rows and columns share one step, so the image is square: 1024 * 1024 is 1 << 20
  // bytes.
  ratioToCopy("Transpose_8u_C1IR", 1 << 20, 1 << 20, [image = pixels<Pxl8u>(1 << 20)]() mutable {
    pxliTranspose_8u_C1IR(image.data(), 1024, {1024, 1024});
  });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
