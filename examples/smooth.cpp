// Removes noise from a picture and keeps its edges.
#include "support/picture.h"

int main() {
  Picture noisy = scene(640, 400, 3);
  const PxliRoiSize size = noisy.size();
  Pxl32u seed = 1;
  pxliAddRandGauss_Direct_8u_C3IR(noisy.data(), noisy.step(), size, 0, 15, &seed);

  const int radius = 5;
  int specSize, bufferSize;
  pxliFilterBilateralBorderGetBufferSize(bilateralStandard, size, radius, pixelType8u, 3, normL1, &specSize,
                                         &bufferSize);
  std::vector<Pxl8u> spec(specSize), buffer(bufferSize);
  auto* state = reinterpret_cast<PxliBilateralBorderState*>(spec.data());
  // Pixels count as alike up to a difference of about 80, summed over the channels, and as near up to 3 pixels away.
  pxliFilterBilateralBorderInit(bilateralStandard, size, radius, pixelType8u, 3, normL1, 80 * 80, 3 * 3, state);
  Picture smooth(size.width, size.height, 3);
  pxliFilterBilateralBorder_8u_C3R(noisy.data(), noisy.step(), smooth.data(), smooth.step(), size, borderReplicate,
                                   nullptr, state, buffer.data());
  save(noisy, "noisy.png");
  save(smooth, "smooth.png");
}
