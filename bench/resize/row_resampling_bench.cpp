/*
 * Benchmarks resampling the rows of a 32f image by 1/2, 2/3 and 3/2, which changes the width and
 * keeps the height. Each ratio gets its own state, initialised before registration.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  for (const auto& [up, down] : {std::pair(1, 2), {2, 3}, {3, 2}}) {
    int size, bufferSize;
    pxliResampleRowGetSize_32f(up, down, &size, &bufferSize);
    std::vector<Pxl8u> memory(size);
    pxliResampleRowInit_32f(reinterpret_cast<PxliResampleRowState*>(memory.data()), 0, up, down);
    // Multiplying first keeps integer division exact: 1920 * 2 / 3 is 1280, while 2 / 3 alone
    // would be 0.
    const PxliRoiSize result = {fullHd.width * up / down, fullHd.height};
    // length is the source width times up, 3840 for 2/3, not the result's width.
    ratioToPicture("ResampleRow_32f_C1/" + std::to_string(up) + "/" + std::to_string(down),
                   [=, length = fullHd.width * up, buffer = pixels<Pxl8u>(bufferSize),
                    src = picture<Pxl32f>(fullHd, 1, noise), dst = picture<Pxl32f>(result, 1, noise)] {
                     pxliResampleRow_32f_C1(src.data(), fullHd.width * 4, dst.data(), result.width * 4, 0, length,
                                            fullHd.height, reinterpret_cast<const PxliResampleRowState*>(memory.data()),
                                            buffer.data());
                   });
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
