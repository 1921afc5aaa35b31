/*
 * Benchmarks super sampling of full HD images down to 640 x 360, exactly a third, and to 1344 x
 * 756, a factor of 0.7 that pixel blocks don't divide evenly. reduce registers both sizes for each
 * function it is given.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class T>
using Reduce = PxlResult PXLI_CALL(const T*, int, PxliRoiSize, T*, int, PxliRoiSize, Pxl8u*);

template <class T>
void reduce(const std::string& name, int channels, Reduce<T>* function) {
  for (const PxliRoiSize size : {PxliRoiSize{640, 360}, {1344, 756}}) {
    // A pixel takes 3 bytes for 8u_C3R and 4 for 32f_C1R, so rows of 640 pixels are 1920 and 2560
    // bytes apart.
    const int pixel = channels * static_cast<int>(sizeof(T));
    ratioToPicture(name + "/" + std::to_string(size.width), [=, buffer = pixels<Pxl8u>(64),
                                                             src = picture<T>(fullHd, channels, noise),
                                                             dst = picture<T>(size, channels, noise)] {
      function(src.data(), fullHd.width * pixel, fullHd, dst.data(), size.width * pixel, size, buffer.data());
    });
  }
}

const bool registered = [] {
  reduce<Pxl8u>("SuperSampling_8u_C1R", 1, pxliSuperSampling_8u_C1R);
  reduce<Pxl8u>("SuperSampling_8u_C3R", 3, pxliSuperSampling_8u_C3R);
  reduce<Pxl8u>("SuperSampling_8u_C4R", 4, pxliSuperSampling_8u_C4R);
  reduce<Pxl32f>("SuperSampling_32f_C1R", 1, pxliSuperSampling_32f_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
