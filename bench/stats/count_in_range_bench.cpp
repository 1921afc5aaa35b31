/*
 * Benchmarks counting the pixels within bounds, relative to reading the image once.
 */
#include "stats/reduce.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  // withResult appends the array of counts before the lambda adds the bounds, so the call ends in
  // counts, 1, 7.
  reduceImage<Pxl8u>("CountInRange_8u_C1R", 1, withResult<int>([](auto... a) { pxliCountInRange_8u_C1R(a..., 1, 7); }));
  reduceImage<Pxl8u>("CountInRange_8u_C3R", 3, withResult<int>([](auto... a) {
                       const Pxl8u low[3] = {1, 2, 3}, high[3] = {7, 8, 9};
                       pxliCountInRange_8u_C3R(a..., low, high);
                     }));
  reduceImage<Pxl32f>("CountInRange_32f_C1R", 1,
                      withResult<int>([](auto... a) { pxliCountInRange_32f_C1R(a..., 1, 7); }));
  return true;
}();

}  // namespace
}  // namespace pxli::bench
