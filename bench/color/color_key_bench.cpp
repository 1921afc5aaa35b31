/*
 * Registers benchmarks of CompColorKey on two noise pictures, with the key behind the region: one
 * value for one channel, otherwise an array.
 */
#include "color/noisy_pictures.h"

namespace pxli::bench {
namespace {

constexpr Pxl8u key[] = {1, 2, 3, 4};

const bool registered = [] {
  two<Pxl8u>("CompColorKey_8u_C1R", 1, pxliCompColorKey_8u_C1R, Pxl8u{100});
  two<Pxl8u>("CompColorKey_8u_C3R", 3, pxliCompColorKey_8u_C3R, key);
  two<Pxl8u>("CompColorKey_8u_C4R", 4, pxliCompColorKey_8u_C4R, key);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
