// Makes a picture sharp again that was blurred by a movement of the camera.
#include "support/picture.h"

// 32-bit floats, as convolution and its inverse take them.
struct Numbers {
  PxliRoiSize size;
  std::vector<Pxl32f> pixels;

  explicit Numbers(PxliRoiSize size) : size(size), pixels(3 * size.width * size.height) {}
  explicit Numbers(const Picture& picture) : Numbers(picture.size()) {
    pxliConvert_8u32f_C3R(picture.data(), picture.step(), at(0, 0), step(), size);
  }
  int step() const { return 12 * size.width; }
  Pxl32f* at(int x, int y) { return &pixels[3 * (y * size.width + x)]; }
};

int main() {
  // The camera moved along a line through this square: the weights of the pixels that it saw at once.
  const int side = 15;
  Numbers movement({side, side});
  for (int x = 0; x < side; ++x) std::fill_n(movement.at(x, 4 + x / 2), 3, 1.0f / side);

  Picture blurred(640, 400, 3), restored(640, 400, 3);
  const PxliRoiSize size = blurred.size();
  Numbers sharp(scene(size.width + side - 1, size.height + side - 1, 3)), result(size);
  pxliConvValid_32f_C3R(sharp.at(0, 0), sharp.step(), sharp.size, movement.at(0, 0), movement.step(), movement.size,
                        result.at(0, 0), result.step());
  pxliConvert_32f8u_C3R(result.at(0, 0), result.step(), blurred.data(), blurred.step(), size, roundNearest);
  save(blurred, "blurred.png");

  // What lay beyond the picture is unknown. Repeated edges keep the waves that this causes outside.
  const int border = 40;
  Picture wide(size.width + 2 * border, size.height + 2 * border, 3);
  pxliCopyReplicateBorder_8u_C3R(blurred.data(), blurred.step(), size, wide.data(), wide.step(), wide.size(), border,
                                 border);
  Numbers numbers(wide);
  PxliDeconvLrState* state;
  pxliDeconvLRInitAlloc_32f_C3R(&state, movement.at(0, 0), side, {wide.width + side - 1, wide.height + side - 1}, 0);
  pxliDeconvLR_32f_C3R(numbers.at(0, 0), numbers.step(), numbers.at(0, 0), numbers.step(), numbers.size, 30, state);
  pxliDeconvLRFree_32f_C3R(state);
  pxliConvert_32f8u_C3R(numbers.at(border, border), numbers.step(), restored.data(), restored.step(), size,
                        roundNearest);
  save(restored, "restored.png");
}
