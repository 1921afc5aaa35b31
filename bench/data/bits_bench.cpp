/*
 * Registers benchmarks of conversions between images with one bit for a pixel and images of bytes
 * or floats, on a full-HD picture.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  const size_t n = 1920 * 1080;
  // Eight pixels share a byte, so a packed row takes 1920 / 8 = 240 bytes and the whole image n /
  // 8. The steps are literals and hold just for this width.
  ratioToCopy("BinToGray_1u8u_C1R", n / 8, n, [src = pixels<Pxl8u>(n / 8), dst = pixels<Pxl8u>(n)]() mutable {
    pxliBinToGray_1u8u_C1R(src.data(), 240, 0, dst.data(), 1920, fullHd, 0, 255);
  });
  // A float row takes 1920 * 4 = 7680 bytes.
  ratioToCopy("BinToGray_1u32f_C1R", n / 8, 4 * n, [src = pixels<Pxl8u>(n / 8), dst = pixels<Pxl32f>(n)]() mutable {
    pxliBinToGray_1u32f_C1R(src.data(), 240, 0, dst.data(), 7680, fullHd, 0, 1);
  });
  ratioToCopy("GrayToBin_8u1u_C1R", n, n / 8, [src = pixels<Pxl8u>(n), dst = pixels<Pxl8u>(n / 8)]() mutable {
    pxliGrayToBin_8u1u_C1R(src.data(), 1920, dst.data(), 240, 0, fullHd, 127);
  });
  ratioToCopy("GrayToBin_32f1u_C1R", 4 * n, n / 8, [src = pixels<Pxl32f>(n), dst = pixels<Pxl8u>(n / 8)]() mutable {
    pxliGrayToBin_32f1u_C1R(src.data(), 7680, dst.data(), 240, 0, fullHd, 0.5f);
  });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
