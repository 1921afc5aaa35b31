/*
 * Times the multiplication of two packed spectra, held in full-size images of one to four
 * channels.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class T, class... Factor>
void add(const char* name, int channels, auto multiply, Factor... scaleFactor) {
  const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
  // The cast comes before the product so that the multiplication is done in size_t.
  const size_t bytes = static_cast<size_t>(step) * fullHd.height;
  // Two images are read and one is written, which is what the two byte counts state.
  ratioToCopy(name, 2 * bytes, bytes,
              [=, a = picture<T>(fullHd, channels, noise), b = picture<T>(fullHd, channels, noise),
               dst = picture<T>(fullHd, channels, constant)] {
                multiply(a.data(), step, b.data(), step, dst.data(), step, fullHd, scaleFactor...);
              });
}

const bool registered = [] {
  add<Pxl32f>("MulPack_32f_C1R", 1, pxliMulPack_32f_C1R);
  add<Pxl32f>("MulPack_32f_C3R", 3, pxliMulPack_32f_C3R);
  add<Pxl32f>("MulPack_32f_AC4R", 4, pxliMulPack_32f_AC4R);
  add<Pxl32f>("MulPackConj_32f_C1R", 1, pxliMulPackConj_32f_C1R);
  // The integer functions take a scale factor after the region. For the float ones the pack is
  // empty and the call ends with the size.
  add<Pxl16s>("MulPack_16s_C1RSfs", 1, pxliMulPack_16s_C1RSfs, 3);
  add<Pxl16s>("MulPack_16s_C3RSfs", 3, pxliMulPack_16s_C3RSfs, 3);
  add<Pxl32s>("MulPack_32s_C1RSfs", 1, pxliMulPack_32s_C1RSfs, 3);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
