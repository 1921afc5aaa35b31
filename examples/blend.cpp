// Adds two pictures: their mean, and their saturated sum.
#include "support/picture.h"

int main() {
  const Picture day = scene(640, 400, 3);
  Picture light(640, 400, 3), mean(640, 400, 3), sum(640, 400, 3);
  for (int y = 0; y < 400; ++y) {
    for (int x = 0; x < 640; ++x) {
      const double distance = std::hypot(x - 180, y - 200);
      for (int c = 0; c < 3; ++c) light.at(x, y)[c] = static_cast<Pxl8u>(distance < 170 ? 170 - distance : 0);
    }
  }
  // The scale factor 1 halves the sum.
  pxliAdd_8u_C3RSfs(day.data(), day.step(), light.data(), light.step(), mean.data(), mean.step(), day.size(), 1);
  pxliAdd_8u_C3RSfs(day.data(), day.step(), light.data(), light.step(), sum.data(), sum.step(), day.size(), 0);
  save(day, "scene.png");
  save(mean, "mean.png");
  save(sum, "sum.png");
}
