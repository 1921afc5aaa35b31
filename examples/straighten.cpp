// Turns a picture, looks at it from the side and straightens that view again, and corrects a lens.
#include "support/picture.h"

// Saves a picture without its outermost pixels, which lie partly beyond the one that it was made from.
static void saveInside(Picture& picture, const std::string& name) {
  const int rim = 3;
  Picture inside(picture.width - 2 * rim, picture.height - 2 * rim, 3);
  pxliCopy_8u_C3R(picture.at(rim, rim), picture.step(), inside.data(), inside.step(), inside.size());
  save(inside, name);
}

int main() {
  const Picture day = scene(640, 400, 3);
  const PxliRegion all = {0, 0, 640, 400};

  Picture turned(640, 400, 3);
  pxliRotateCenter_8u_C3R(day.data(), day.size(), day.step(), all, turned.data(), turned.step(), all, 12, 319.5, 199.5,
                          interpLinear | interpSmoothEdge);
  save(turned, "tilted.png");

  // The corners of a poster on a wall, as a camera beside it sees them.
  const double corners[4][2] = {{60, 30}, {560, 100}, {560, 320}, {60, 380}};
  double seen[3][3];
  pxliGetPerspectiveTransform(all, corners, seen);
  Picture wall(640, 400, 3), poster(640, 400, 3);
  pxliWarpPerspective_8u_C3R(day.data(), day.size(), day.step(), all, wall.data(), wall.step(), all, seen,
                             interpLinear);
  save(wall, "from_the_side.png");
  pxliWarpPerspectiveBack_8u_C3R(wall.data(), wall.size(), wall.step(), all, poster.data(), poster.step(), all, seen,
                                 interpCubic);
  saveInside(poster, "straightened.png");

  // A lens that shows things the smaller, the further out they are. Each pixel says where the lens has put it.
  std::vector<Pxl32f> xs(640 * 400), ys(xs.size()), backXs(xs.size()), backYs(xs.size());
  for (int y = 0; y < 400; ++y) {
    for (int x = 0; x < 640; ++x) {
      const float dx = static_cast<float>(x) - 319.5f, dy = static_cast<float>(y) - 199.5f;
      const float bend = 1 + 1.5e-6f * (dx * dx + dy * dy);
      const int i = y * 640 + x;
      xs[i] = 319.5f + dx * bend, ys[i] = 199.5f + dy * bend;
      float shrunk = 1;  // solves shrunk * bend(shrunk) = 1
      for (int k = 0; k < 20; ++k) shrunk = 1 / (1 + 1.5e-6f * (dx * dx + dy * dy) * shrunk * shrunk);
      backXs[i] = 319.5f + dx * shrunk, backYs[i] = 199.5f + dy * shrunk;
    }
  }
  const int mapStep = 640 * sizeof(Pxl32f);
  Picture bent(640, 400, 3), corrected(640, 400, 3);
  pxliRemap_8u_C3R(day.data(), day.size(), day.step(), all, xs.data(), mapStep, ys.data(), mapStep, bent.data(),
                   bent.step(), bent.size(), interpLinear);
  save(bent, "through_a_lens.png");
  pxliRemap_8u_C3R(bent.data(), bent.size(), bent.step(), all, backXs.data(), mapStep, backYs.data(), mapStep,
                   corrected.data(), corrected.step(), corrected.size(), interpLinear);
  saveInside(corrected, "lens_corrected.png");
}
