// Finds a detail in a noisy and much darker copy of the picture that it was cut from, and frames it.
#include <algorithm>
#include <random>

#include "support/picture.h"

int main() {
  Picture picture = scene(640, 400, 1);
  const PxliRoiSize size = picture.size(), detailSize = {90, 70};
  Picture detail(detailSize.width, detailSize.height, 1);
  pxliCopy_8u_C1R(picture.at(452, 50), picture.step(), detail.data(), detail.step(), detailSize);

  std::minstd_rand bits;
  std::normal_distribution<double> noise(30, 40);
  for (Pxl8u& pixel : picture.pixels) pixel = static_cast<Pxl8u>(std::clamp(0.4 * pixel + noise(bits), 0.0, 255.0));

  // One result for each place of the detail. Neither brightness nor contrast counts.
  const PxliRoiSize places = {size.width - detailSize.width + 1, size.height - detailSize.height + 1};
  std::vector<Pxl32f> likeness(static_cast<size_t>(places.width) * places.height);
  const int step = places.width * static_cast<int>(sizeof(Pxl32f));
  pxliCrossCorrValid_NormLevel_8u32f_C1R(picture.data(), picture.step(), size, detail.data(), detail.step(), detailSize,
                                         likeness.data(), step);
  Pxl32f highest;
  int x, y;
  pxliMaxIndx_32f_C1R(likeness.data(), step, places, &highest, &x, &y);

  // White, with the picture put back inside.
  Picture found = picture;
  pxliSet_8u_C1R(255, found.at(x - 3, y - 3), found.step(), {detailSize.width + 6, detailSize.height + 6});
  pxliCopy_8u_C1R(picture.at(x, y), picture.step(), found.at(x, y), found.step(), detailSize);
  save(detail, "detail.png");
  save(found, "found.png");
  std::printf("(found at %d, %d; likeness %.2f: the copy is dark and noisy, 1 is perfect)\n", x, y, highest);
}
