/*
 * Times 8 x 8 cosine transforms by running them over all the blocks of a full picture. The 16s
 * functions convert between an image with a step and blocks of 64 consecutive values, while the
 * 32f ones go from block to block.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// The blocks of a picture, one after another.
template <class Transform>
void forBlocks(Transform transform) {
  // Both sides of the picture must be multiples of 8, or the last blocks would reach past it. With
  // a width of 1920, the block at x = 16, y = 8 starts at pixel 15376 and at value 15488 of the
  // consecutive blocks, which is 242 * 64.
  for (int y = 0; y < fullHd.height; y += 8) {
    for (int x = 0; x < fullHd.width; x += 8) transform(y * fullHd.width + x, y * fullHd.width + 8 * x);
  }
}

const bool registered = [] {
  const int step = fullHd.width * 2;
  ratioToPicture("DCT8x8Fwd_16s_C1R",
                 [=, src = picture<Pxl16s>(fullHd, 1, noise), dst = picture<Pxl16s>(fullHd, 1, noise)] {
                   const Pxl16s* from = src.data();
                   Pxl16s* to = dst.data();
                   forBlocks([=](int pixel, int block) { pxliDCT8x8Fwd_16s_C1R(from + pixel, step, to + block); });
                 });
  ratioToPicture("DCT8x8Inv_16s_C1R",
                 [=, src = picture<Pxl16s>(fullHd, 1, noise), dst = picture<Pxl16s>(fullHd, 1, noise)] {
                   const Pxl16s* from = src.data();
                   Pxl16s* to = dst.data();
                   // The inverse swaps the roles: it reads consecutive blocks and writes into the
                   // image, so the step belongs to the destination.
                   forBlocks([=](int pixel, int block) { pxliDCT8x8Inv_16s_C1R(from + block, to + pixel, step); });
                 });
  const auto floats = [](const char* name, auto transform) {
    ratioToPicture(name, [=, src = picture<Pxl32f>(fullHd, 1, noise), dst = picture<Pxl32f>(fullHd, 1, noise)] {
      const Pxl32f* from = src.data();
      Pxl32f* to = dst.data();
      forBlocks([=](int, int block) { transform(from + block, to + block); });
    });
  };
  floats("DCT8x8Fwd_32f_C1", pxliDCT8x8Fwd_32f_C1);
  floats("DCT8x8Inv_32f_C1", pxliDCT8x8Inv_32f_C1);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
