// Enlarges a small picture and reduces a large one, from left to right by the nearest pixel, linear, cubic and Lanczos
// interpolation. The large one also by averages, and by Lanczos with antialiasing.
#include "support/picture.h"

enum Kind { nearest, linear, cubic, lanczos, averages, antialiasing };

// Resizes a grey picture to a region of another one.
void resize(const Picture& from, Pxl8u* to, int toStep, PxliRoiSize toSize, Kind kind) {
  // A state holds all that depends on the sizes and the kind: it serves any number of pictures.
  const PxliInterpolation interpolations[] = {interpNearest, interpLinear, interpCubicTwoParam,
                                              interpLanczos, interpSuper,  interpLanczos};
  int specSize, initSize, bufferSize;
  pxliResizeGetSize_8u(from.size(), toSize, interpolations[kind], kind == antialiasing, &specSize, &initSize);
  std::vector<Pxl8u> spec(specSize), init(initSize);
  auto* state = reinterpret_cast<PxliResizeState*>(spec.data());
  if (kind == nearest) pxliResizeNearestInit_8u(from.size(), toSize, state);
  if (kind == linear) pxliResizeLinearInit_8u(from.size(), toSize, state);
  if (kind == cubic) pxliResizeCubicInit_8u(from.size(), toSize, 0, 0.5f, state, init.data());
  if (kind == lanczos) pxliResizeLanczosInit_8u(from.size(), toSize, 3, state, init.data());
  if (kind == averages) pxliResizeSuperInit_8u(from.size(), toSize, state);
  if (kind == antialiasing) pxliResizeAntialiasingLanczosInit(from.size(), toSize, 3, state, init.data());

  pxliResizeGetBufferSize_8u(state, toSize, 1, &bufferSize);
  std::vector<Pxl8u> buffer(bufferSize);
  if (kind == nearest || kind == averages) {
    const auto function = kind == nearest ? pxliResizeNearest_8u_C1R : pxliResizeSuper_8u_C1R;
    function(from.data(), from.step(), to, toStep, {0, 0}, toSize, state, buffer.data());
  } else {
    const auto function = kind == linear    ? pxliResizeLinear_8u_C1R
                          : kind == cubic   ? pxliResizeCubic_8u_C1R
                          : kind == lanczos ? pxliResizeLanczos_8u_C1R
                                            : pxliResizeAntialiasing_8u_C1R;
    function(from.data(), from.step(), to, toStep, {0, 0}, toSize, borderReplicate, nullptr, state, buffer.data());
  }
}

int main() {
  const PxliRoiSize size = {240, 240};
  Picture enlarged(4 * size.width, size.height, 1), reduced(6 * size.width, size.height, 1);
  const Picture small = scene(40, 40, 1);
  for (const Kind kind : {nearest, linear, cubic, lanczos}) {
    resize(small, enlarged.at(kind * size.width, 0), enlarged.step(), size, kind);
  }
  save(enlarged, "enlarged.png");

  // Rings that become finer than the pixels of the result: what can't be shown should turn grey.
  Picture rings(800, 800, 1);
  pxliImageJaehne_8u_C1R(rings.data(), rings.step(), rings.size());
  for (const Kind kind : {nearest, linear, cubic, lanczos, averages, antialiasing}) {
    resize(rings, reduced.at(kind * size.width, 0), reduced.step(), size, kind);
  }
  save(reduced, "reduced.png");
}
