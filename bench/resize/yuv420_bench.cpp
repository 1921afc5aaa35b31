/*
 * Measures resizing a whole YUV 4:2:0 frame against resizing its luminance plane with the same
 * interpolation, so the ratio shows what chroma adds. For each size, frame prepares one state for
 * the frame and one for the plane, then registers the two calls as work and limit. Super sampling
 * is left out for the size wider than full HD.
 */
#include <memory>

#include "support/bench.h"

namespace pxli::bench {
namespace {

// The ratio of a whole frame to its luminance alone. States must stay where they were made.
void frame(const std::string& name, PxliRoiSize size, int interpolation) {
  const bool isLanczos = interpolation == interpLanczos;
  // Both queries report a state size and an init size. The state goes behind a shared pointer
  // because closures get copied, while the init buffer is needed only until frame returns.
  const auto memory = [](auto getSize, auto... arguments) {
    int state, init;
    getSize(fullHd, arguments..., &state, &init);
    return std::pair(std::make_shared<std::vector<Pxl8u>>(state), std::vector<Pxl8u>(init));
  };
  auto [both, bothInit] = memory(pxliResizeYUV420GetSize, size, interpolation, 0);
  auto [one, oneInit] = memory(pxliResizeGetSize_8u, size, interpolation, 0);
  auto* frameState = reinterpret_cast<PxliResizeYUV420State*>(both->data());
  auto* planeState = reinterpret_cast<PxliResizeState*>(one->data());
  if (isLanczos) {
    pxliResizeYUV420LanczosInit(fullHd, size, 3, frameState, bothInit.data());
    pxliResizeLanczosInit_8u(fullHd, size, 3, planeState, oneInit.data());
  } else {
    pxliResizeYUV420SuperInit(fullHd, size, frameState);
    pxliResizeSuperInit_8u(fullHd, size, planeState);
  }
  const auto srcY = picture<Pxl8u>(fullHd, 1, noise), dstY = picture<Pxl8u>(size, 1, noise);
  // Two chroma bytes stand for two columns, so a UV row has as many bytes as a luminance row, with
  // half as many rows.
  const auto srcUV = picture<Pxl8u>({fullHd.width, fullHd.height / 2}, 1, noise);
  const auto dstUV = picture<Pxl8u>({size.width, size.height / 2}, 1, noise), buffer = pixels<Pxl8u>(1 << 22);
  // UV adds half as many bytes as Y, so a cost proportional to bytes would give 1.5. Each closure
  // holds its state's shared pointer, which keeps the state alive in place.
  ratio(
      name + "/" + std::to_string(size.width),
      [=, state = both] {
        // The border pack is empty for super sampling and holds a kind and a null value for
        // Lanczos, so one call fits both signatures.
        const auto run = [&](auto* function, auto... border) {
          function(srcY.data(), fullHd.width, srcUV.data(), fullHd.width, dstY.data(), size.width, dstUV.data(),
                   size.width, {0, 0}, size, border..., reinterpret_cast<const PxliResizeYUV420State*>(state->data()),
                   buffer.data());
        };
        isLanczos ? run(pxliResizeYUV420Lanczos_8u_P2R, +borderReplicate, static_cast<const Pxl8u*>(nullptr))
                  : run(pxliResizeYUV420Super_8u_P2R);
      },
      [=, state = one] {
        const auto run = [&](auto* function, auto... border) {
          function(srcY.data(), fullHd.width, dstY.data(), size.width, {0, 0}, size, border...,
                   reinterpret_cast<const PxliResizeState*>(state->data()), buffer.data());
        };
        isLanczos ? run(pxliResizeLanczos_8u_C1R, +borderReplicate, static_cast<const Pxl8u*>(nullptr))
                  : run(pxliResizeSuper_8u_C1R);
      });
}

const bool registered = [] {
  for (const PxliRoiSize size : {PxliRoiSize{960, 540}, {1344, 756}, {2880, 1620}}) {
    frame("ResizeYUV420Lanczos_8u_P2R", size, interpLanczos);
    if (size.width < fullHd.width) frame("ResizeYUV420Super_8u_P2R", size, interpSuper);
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
