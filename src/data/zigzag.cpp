// Blocks of 8 x 8 coefficients in the scan order of JPEG: along the diagonals, up and down in turn.
#include "pxli/data/zigzag.h"

#include <array>

#include "frame/checks.h"
#include "frame/export.h"

namespace pxli {
namespace {

constexpr auto scan = [] {
  std::array<int, 64> order{};
  int k = 0;
  for (int diagonal = 0; diagonal < 15; ++diagonal) {
    for (int i = 0; i <= diagonal; ++i) {
      const int row = diagonal % 2 == 0 ? diagonal - i : i, column = diagonal - row;
      if (row < 8 && column < 8) order[k++] = 8 * row + column;
    }
  }
  return order;
}();

PxlResult zigzag(const Pxl16s* src, Pxl16s* dst) {
  if (PxlResult error = checkPointers(src, dst)) return error;
  for (int k = 0; k < 64; ++k) dst[k] = src[scan[k]];
  return pxlOk;
}

PxlResult inverseZigzag(const Pxl16s* src, Pxl16s* dst) {
  if (PxlResult error = checkPointers(src, dst)) return error;
  for (int k = 0; k < 64; ++k) dst[scan[k]] = src[k];
  return pxlOk;
}

PXLI_EXPORT(pxliZigzagFwd8x8_16s_C1, zigzag)
PXLI_EXPORT(pxliZigzagInv8x8_16s_C1, inverseZigzag)

}  // namespace
}  // namespace pxli
