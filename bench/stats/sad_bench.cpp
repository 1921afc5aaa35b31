/*
 * Benchmarks sums of absolute differences between a square template and a 96 x 72 image, at the
 * positions where the template fits inside.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// The limit is reading the pixels under the template as often as they are compared.
template <class T, class D, class Call>
void match(const std::string& name, Call call) {
  const PxliRoiSize size{96, 72};
  for (const int tplSize : {8, 32}) {
    // A template of 8 fits at 89 * 65 = 5785 positions, one of 32 at 65 * 41 = 2665.
    const size_t positions = (size.width - tplSize + 1) * (size.height - tplSize + 1);
    // For 8u and a template of 8, the limit reads 5785 * 64 = 370240 bytes, though the image has
    // only 6912.
    ratioToRead(name + "/" + std::to_string(tplSize), positions * tplSize * tplSize * sizeof(T),
                [=, src = pixels<T>(size.width * size.height), tpl = pixels<T>(tplSize * tplSize),
                 dst = pixels<D>(positions)]() mutable {
                  // Result rows are packed, 89 * 4 = 356 bytes apart for a template of 8.
                  call(src.data(), size.width * static_cast<int>(sizeof(T)), size, tpl.data(),
                       tplSize * static_cast<int>(sizeof(T)), PxliRoiSize{tplSize, tplSize}, dst.data(),
                       (size.width - tplSize + 1) * static_cast<int>(sizeof(D)));
                });
  }
}

const bool registered = [] {
  match<Pxl8u, Pxl32s>("SAD_8u32s_C1RSfs", [](auto... a) { pxliSAD_8u32s_C1RSfs(a..., algShapeValid, 0, nullptr); });
  match<Pxl16u, Pxl32s>("SAD_16u32s_C1RSfs", [](auto... a) { pxliSAD_16u32s_C1RSfs(a..., algShapeValid, 0, nullptr); });
  match<Pxl32f, Pxl32f>("SAD_32f_C1R", [](auto... a) { pxliSAD_32f_C1R(a..., algShapeValid, nullptr); });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
