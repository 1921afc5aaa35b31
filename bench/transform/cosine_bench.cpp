/*
 * Times the forward and inverse cosine transforms of float images over a range of sizes, with a
 * separate state for each size and direction. The states are set up outside the timed lambdas,
 * which copy just the pointers, so nothing may free them before the benchmarks run.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  // The sizes factor differently: powers of two, 1000 = 2^3 * 5^3, and 1009, which is prime.
  for (const auto size :
       {PxliRoiSize{8, 8}, {64, 64}, {512, 512}, {1024, 1024}, {1000, 1000}, {1920, 1080}, {1009, 1009}}) {
    const std::string name =
        std::string("/").append(std::to_string(size.width)).append("x").append(std::to_string(size.height));
    const int step = size.width * 4;
    PxliDctFwdState_32f* forward;
    pxliDCTFwdInitAlloc_32f(&forward, size, hintNone);
    ratioToPicture("DCTFwd_32f_C1R" + name,
                   [=, src = picture<float>(size, 1, noise), dst = picture<float>(size, 1, noise)] {
                     pxliDCTFwd_32f_C1R(src.data(), step, dst.data(), step, forward, nullptr);
                   });
    PxliDctInvState_32f* backward;
    pxliDCTInvInitAlloc_32f(&backward, size, hintNone);
    ratioToPicture("DCTInv_32f_C1R" + name,
                   [=, src = picture<float>(size, 1, noise), dst = picture<float>(size, 1, noise)] {
                     pxliDCTInv_32f_C1R(src.data(), step, dst.data(), step, backward, nullptr);
                   });
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
