// Templates on pictures.
#pragma once

#include "support/bench.h"

namespace pxli::bench {

// A function for a square template of so many columns.
template <class S, class D>
void ratioOfMatch(const std::string& name,
                  PxlResult(PXLI_CALL* call)(const S*, int, PxliRoiSize, const S*, int, PxliRoiSize, D*, int),
                  int tplWidth, int channels = 1, PxliRoiSize size = fullHd) {
  const PxliRoiSize tplSize{tplWidth, tplWidth};
  // Steps are in bytes: 1920 columns of three Pxl8u channels give 1920 * 3 * 1 = 5760.
  const auto step = [=](int width, size_t element) { return width * channels * static_cast<int>(element); };
  ratioToPicture(name + "/" + std::to_string(tplWidth) + " in " + std::to_string(size.width),
                 [=, src = picture<S>(size, channels, noise), tpl = picture<S>(tplSize, channels, noise),
                  dst = picture<D>(size, channels, noise)] {
                   // The destination is as large as the image whatever the shape of the result,
                   // and its step uses sizeof(D), which differs from the source's when 8u pixels
                   // give 32f results.
                   call(src.data(), step(size.width, sizeof(S)), size, tpl.data(), step(tplWidth, sizeof(S)), tplSize,
                        dst.data(), step(size.width, sizeof(D)));
                 });
}

}  // namespace pxli::bench
