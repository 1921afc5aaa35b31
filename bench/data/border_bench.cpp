/*
 * Registers benchmarks of copying an image into a larger one and filling the frame around it, by
 * replicating the edge or with a constant. Most run on full HD, and one on a small image, where
 * the frame weighs more.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// A border of two pixels, as filters of 5 x 5 pixels need it.
template <class T, class Call>
void border(const std::string& name, int channels, PxliRoiSize size, Call call) {
  // Two pixels on either side add four to each dimension, so 64 x 64 becomes 68 x 68. The closing
  // 2, 2 of the call must match this.
  const PxliRoiSize outer{size.width + 4, size.height + 4};
  const int elements = size.width * size.height * channels, outerElements = outer.width * outer.height * channels;
  // The byte counts leave the frame out: for 64 x 64 bytes they say 4096, though the outer image
  // has 4624.
  ratioToCopy(name, elements * sizeof(T), elements * sizeof(T),
              [=, src = pixels<T>(elements), dst = pixels<T>(outerElements)]() mutable {
                const int pixel = channels * static_cast<int>(sizeof(T));
                call(src.data(), size.width * pixel, size, dst.data(), outer.width * pixel, outer, 2, 2);
              });
}

const bool registered = [] {
  // Appends the constant to the arguments that `border` passes.
  const auto constant = [](auto copy, auto value) { return [=](auto... args) { copy(args..., value); }; };
  // Static, because the closure keeps a mere pointer to it, which must stay valid after this
  // lambda returns.
  static constexpr Pxl8u colour[3] = {1, 2, 3};
  border<Pxl8u>("CopyReplicateBorder_8u_C1R", 1, fullHd, pxliCopyReplicateBorder_8u_C1R);
  border<Pxl8u>("CopyReplicateBorder_8u_C3R", 3, fullHd, pxliCopyReplicateBorder_8u_C3R);
  border<Pxl8u>("CopyReplicateBorder_8u_AC4R", 4, fullHd, pxliCopyReplicateBorder_8u_AC4R);
  border<Pxl32f>("CopyReplicateBorder_32f_C1R", 1, fullHd, pxliCopyReplicateBorder_32f_C1R);
  border<Pxl8u>("CopyConstBorder_8u_C1R", 1, fullHd, constant(pxliCopyConstBorder_8u_C1R, 1));
  border<Pxl8u>("CopyConstBorder_8u_C3R", 3, fullHd, constant(pxliCopyConstBorder_8u_C3R, colour));
  border<Pxl32f>("CopyConstBorder_32f_C1R", 1, fullHd, constant(pxliCopyConstBorder_32f_C1R, 1));
  border<Pxl8u>("CopyReplicateBorder_8u_C1R/64", 1, {64, 64}, pxliCopyReplicateBorder_8u_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
