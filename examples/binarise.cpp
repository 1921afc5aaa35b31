// Binarises a page in uneven light: with one threshold for the whole page, and with one that follows the light.
#include "support/picture.h"

// Lines of small rings and bars on paper that a lamp lights from the upper left.
static Picture page(int width, int height) {
  Picture picture(width, height, 1);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      const double light = 250 * std::exp(-std::hypot(x, y) / 420.0);
      const int column = (x - 20) / 14, line = (y - 20) / 24, sign = column * 7 + line * 5;
      const double dx = (x - 20) % 14 - 5, dy = (y - 20) % 24 - 8;
      const bool isText = x >= 20 && x < width - 20 && y >= 20 && y < height - 20 && sign % 6 != 0;
      const bool isRing = std::abs(std::hypot(dx, dy) - 4) < 1.2, isBar = std::abs(dx + 4) < 1.2 && std::abs(dy) < 7;
      const bool isInk = isText && (sign % 3 == 0 ? isBar : sign % 3 == 1 ? isRing : isRing || isBar);
      *picture.at(x, y) = static_cast<Pxl8u>(isInk ? 0.55 * light : light);
    }
  }
  return picture;
}

int main() {
  const Picture scan = page(640, 400);
  Picture whole(640, 400, 1), local(640, 400, 1);

  Pxl8u level;
  pxliComputeThreshold_Otsu_8u_C1R(scan.data(), scan.step(), scan.size(), &level);
  pxliCompareC_8u_C1R(scan.data(), scan.step(), level, whole.data(), whole.step(), scan.size(), cmpGreater);

  // A pixel is paper where it is brighter than the mean of the 31 x 31 pixels around it, less 8 grey levels.
  const PxliRoiSize mask = {31, 31};
  int bufferSize;
  pxliThresholdAdaptiveBoxGetBufferSize(scan.size(), mask, pixelType8u, 1, &bufferSize);
  std::vector<Pxl8u> buffer(bufferSize);
  pxliThresholdAdaptiveBox_8u_C1R(scan.data(), scan.step(), local.data(), local.step(), scan.size(), mask, 8, 255, 0,
                                  borderReplicate, 0, buffer.data());

  save(scan, "page.png");
  save(whole, "page_one_threshold.png");
  save(local, "page_adaptive_threshold.png");
}
