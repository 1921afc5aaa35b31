// Cleans a speckled picture: the median of 3 x 3 pixels, and the whole pixel that is nearest to its neighbours.
#include <random>

#include "support/picture.h"

int main() {
  const PxliRoiSize size = {640, 400};
  Picture speckled = scene(size.width + 2, size.height + 2, 3);
  std::minstd_rand bits;
  for (int i = 0; i < 15000; ++i) {
    const int x = static_cast<int>(bits() % speckled.width), y = static_cast<int>(bits() % speckled.height);
    for (int c = 0; c < 3; ++c) speckled.at(x, y)[c] = bits() % 2 == 0 ? 0 : 255;
  }
  // The region leaves out a margin of one pixel, so every pixel has its neighbours in memory.
  const Pxl8u* region = speckled.at(1, 1);
  Picture median(size.width, size.height, 3), colour = median;
  pxliFilterMedian_8u_C3R(region, speckled.step(), median.data(), median.step(), size, {3, 3}, {1, 1});
  pxliFilterMedianColor_8u_C3R(region, speckled.step(), colour.data(), colour.step(), size, mask3x3);
  save(speckled, "speckled.png");
  save(median, "median.png");
  save(colour, "colour-median.png");
}
