// Lays a half-transparent picture over a part of another.
#include "support/picture.h"

// A scene of which the fourth channel says how much of it shows: 255 hides what is behind.
Picture sceneWithAlpha(int width, int height, Pxl8u alpha) {
  Picture picture = scene(width, height, 4);
  pxliSet_8u_C4CR(alpha, picture.data() + 3, picture.step(), picture.size());
  return picture;
}

int main() {
  Picture behind = sceneWithAlpha(640, 400, 255);
  Picture front = sceneWithAlpha(320, 200, 128);
  pxliMirror_8u_C4IR(front.data(), front.step(), front.size(), mirrorAxisVertical);
  Pxl8u* place = behind.at(40, 30);
  pxliAlphaComp_8u_AC4R(front.data(), front.step(), place, behind.step(), place, behind.step(), front.size(),
                        alphaOver);
  save(behind, "overlay.png");
}
