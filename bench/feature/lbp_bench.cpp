/*
 * Measures local binary pattern images and their horizontal correlation on a noisy full HD
 * picture. One helper serves the pattern calls, whose result type may differ from the source type;
 * the other serves the correlation, which takes two sources of the type it writes.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

constexpr size_t n = static_cast<size_t>(fullHd.width) * fullHd.height;

template <class S, class D>
void patterns(const char* name,
              PxlResult(PXLI_CALL* call)(const S*, int, D*, int, PxliRoiSize, PxliBorderKind, const S*)) {
  ratioToPicture(name, [=, src = picture<S>(fullHd, 1, noise), dst = pixels<D>(n)] {
    // Each step follows its own type: from 8u to 16u the destination row has twice as many bytes
    // as the source row. Edges are replicated, so no constant border value is given.
    call(src.data(), fullHd.width * int{sizeof(S)}, dst.data(), fullHd.width * int{sizeof(D)}, fullHd, borderReplicate,
         nullptr);
  });
}

template <class T>
void correlation(const char* name, PxlResult(PXLI_CALL* call)(const T*, int, const T*, int, T*, int, PxliRoiSize, int,
                                                              PxliBorderKind, const T*)) {
  ratioToPicture(name, [=, src = picture<T>(fullHd, 1, noise), dst = pixels<T>(n)] {
    constexpr int step = fullHd.width * int{sizeof(T)};
    // The picture is correlated with itself, so one buffer serves both sources, and one step
    // serves all three images.
    call(src.data(), step, src.data(), step, dst.data(), step, fullHd, 7, borderReplicate, nullptr);
  });
}

const bool registered = [] {
  patterns("LBPImage3x3_8u_C1R", pxliLBPImage3x3_8u_C1R);
  patterns("LBPImage3x3_32f8u_C1R", pxliLBPImage3x3_32f8u_C1R);
  patterns("LBPImage5x5_8u16u_C1R", pxliLBPImage5x5_8u16u_C1R);
  patterns("LBPImage5x5_32f16u_C1R", pxliLBPImage5x5_32f16u_C1R);
  correlation("LBPImageHorizCorr_8u_C1R", pxliLBPImageHorizCorr_8u_C1R);
  correlation("LBPImageHorizCorr_16u_C1R", pxliLBPImageHorizCorr_16u_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
