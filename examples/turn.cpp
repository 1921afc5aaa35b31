// Turns, mirrors and converts a picture, and draws the two test images.
#include "support/picture.h"

int main() {
  const Picture day = scene(640, 400, 3);

  Picture mirrored(640, 400, 3);
  pxliMirror_8u_C3R(day.data(), day.step(), mirrored.data(), mirrored.step(), day.size(), mirrorAxisVertical);
  save(mirrored, "mirrored.png");

  // A quarter turn to the right: rows become columns, then the columns change places.
  Picture turned(400, 640, 3);
  pxliTranspose_8u_C3R(day.data(), day.step(), turned.data(), turned.step(), day.size());
  pxliMirror_8u_C3IR(turned.data(), turned.step(), turned.size(), mirrorAxisVertical);
  save(turned, "turned.png");

  const int blueGreenRed[] = {2, 1, 0};
  Picture swapped(640, 400, 3);
  pxliSwapChannels_8u_C3R(day.data(), day.step(), swapped.data(), swapped.step(), day.size(), blueGreenRed);
  save(swapped, "swapped.png");

  // To floats and back: the middle half of the range is spread over all of it.
  std::vector<Pxl32f> floats(day.pixels.size());
  const int floatStep = day.step() * static_cast<int>(sizeof(Pxl32f));
  Picture converted(640, 400, 3);
  pxliConvert_8u32f_C3R(day.data(), day.step(), floats.data(), floatStep, day.size());
  pxliScale_32f8u_C3R(floats.data(), floatStep, converted.data(), converted.step(), day.size(), 64, 192);
  save(converted, "converted.png");

  Picture rings(400, 400, 1), ramp(400, 400, 1);
  pxliImageJaehne_8u_C1R(rings.data(), rings.step(), rings.size());
  pxliImageRamp_8u_C1R(ramp.data(), ramp.step(), ramp.size(), 0, 0.64f, rampAxisHorizontal);
  save(rings, "rings.png");
  save(ramp, "ramp.png");
}
