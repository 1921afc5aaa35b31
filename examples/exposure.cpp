// Brightens a picture that was taken too dark, and draws the histogram below it before and after that.
#include <algorithm>

#include "support/picture.h"

static Picture withHistogram(const Picture& photo) {
  // One bin for each grey level, and two columns for each bin.
  int levels[257], counts[256];
  pxliHistogramEven_8u_C1R(photo.data(), photo.step(), photo.size(), counts, levels, 257, 0, 256);
  const int highest = *std::max_element(counts, counts + 256), room = 120, left = (photo.width - 2 * 256) / 2;

  Picture picture(photo.width, photo.height + room, 1);
  std::copy(photo.pixels.begin(), photo.pixels.end(), picture.pixels.begin());
  for (int x = 0; x < 2 * 256; ++x) {
    const double share = std::sqrt(static_cast<double>(counts[x / 2]) / highest);
    for (int y = 0; y < share * (room - 10); ++y) *picture.at(left + x, picture.height - 1 - y) = 200;
  }
  return picture;
}

int main() {
  Picture photo = scene(640, 400, 1);
  pxliMulC_8u_C1IRSfs(120, photo.data(), photo.step(), photo.size(), 8);
  save(withHistogram(photo), "exposure_dark.png");

  // The curve spreads the levels that the picture has over the whole range, dark ones more than bright ones.
  Pxl8u curve[256];
  for (int i = 0; i < 256; ++i)
    curve[i] = static_cast<Pxl8u>(255 * std::pow(std::clamp((i - 40) / 70.0, 0.0, 1.0), 0.8));
  pxliLUTPalette_8u_C1R(photo.data(), photo.step(), photo.data(), photo.step(), photo.size(), curve, 8);
  save(withHistogram(photo), "exposure_bright.png");
}
