// Finds the edges of a picture: their strength, and as a colour their direction.
#include <algorithm>

#include "support/picture.h"

int main() {
  const Picture grey = scene(640, 400, 1);
  const PxliRoiSize size = grey.size();
  std::vector<Pxl16s> strength(grey.pixels.size());
  std::vector<Pxl32f> direction(grey.pixels.size());

  int bufferSize;
  pxliGradientVectorGetBufferSize(size, mask3x3, pixelType8u, 1, &bufferSize);
  std::vector<Pxl8u> buffer(bufferSize);
  // The derivatives themselves are not wanted here. What lies beyond the picture repeats its edge.
  pxliGradientVectorSobel_8u16s_C1R(grey.data(), grey.step(), nullptr, 0, nullptr, 0, strength.data(),
                                    size.width * static_cast<int>(sizeof(Pxl16s)), direction.data(),
                                    size.width * static_cast<int>(sizeof(Pxl32f)), size, mask3x3, normL2,
                                    borderReplicate, 0, buffer.data());

  Picture edges(size.width, size.height, 1), directions(size.width, size.height, 3);
  for (size_t i = 0; i < strength.size(); ++i) {
    edges.pixels[i] = static_cast<Pxl8u>(std::min<int>(strength[i], 255));
    for (int c = 0; c < 3; ++c) {
      // Red, green and blue stand a third of a turn apart.
      const double colour = 0.5 + 0.5 * std::cos(direction[i] - c * 2.0944);
      directions.pixels[3 * i + c] = static_cast<Pxl8u>(edges.pixels[i] * colour);
    }
  }
  save(grey, "grey.png");
  save(edges, "edges.png");
  save(directions, "directions.png");
}
