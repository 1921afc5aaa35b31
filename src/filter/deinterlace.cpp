// Interlaced frames made progressive.
#include "pxli/filter/deinterlace.h"

#include "frame/checks.h"
#include "frame/convert.h"
#include "frame/export.h"
#include "frame/rows.h"

namespace pxli {
namespace {

// A row of the weak field, from the three rows above it, itself, and the three below.
struct Rebuild {
  Vec<int16_t> threshold;

  Vec<uint8_t> operator()(Vec<uint8_t> a3, Vec<uint8_t> a2, Vec<uint8_t> a1, Vec<uint8_t> pixel, Vec<uint8_t> b1,
                          Vec<uint8_t> b2, Vec<uint8_t> b3) const {
    const auto rebuild = [this](auto a3, auto a2, auto a1, auto pixel, auto b1, auto b2, auto b3) {
      // Eight times the difference between the pixel and the mean of its neighbours in the weak
      // field, so from -2040 to 2040.
      const Vec<int16_t> detail = 8 * pixel - 4 * (a2 + b2);
      // The weights 7, 7, 1 and 1 make up 16. With 120 for the pixel and 100 in all other rows,
      // detail is 160 and the value (1600 + 160 + 8) >> 4 = 110.
      const Vec<int16_t> value = (7 * (a1 + b1) + a3 + b3 + detail + 8) >> 4;
      const Vec<int16_t> limited = maximum(minimum(value, maximum(a1, b1)), minimum(a1, b1));
      // Little detail keeps the value between the rows next to it, 100 in that example once the
      // threshold exceeds 160. A threshold of 0 limits nothing.
      return select(maximum(detail, -detail) < threshold, limited, value);
    };
    return narrow<uint8_t>(each(rebuild, widen<uint8_t>(a3), widen<uint8_t>(a2), widen<uint8_t>(a1),
                                widen<uint8_t>(pixel), widen<uint8_t>(b1), widen<uint8_t>(b2), widen<uint8_t>(b3)));
  }
};

PxlResult deinterlace(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, Pxl16u threshold, PxliRoiSize roiSize) {
  const bool accepted = roiSize.width >= 1 && roiSize.height >= 8 && roiSize.height % 2 == 0;
  if (PxlResult error = firstError(checkPointers(src, dst), require(accepted, pxlErrSize))) return error;
  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  // Beyond the frame, the outermost row of the same field.
  const auto row = [&](ptrdiff_t y) {
    // y & 1 is the field for negative rows too: with 8 rows, row -1 becomes 1, and row 8 becomes
    // 6.
    const ptrdiff_t field = y & 1, last = roiSize.height - 2 + field;
    return rows::Pointer<Pxl8u>{from.row(std::clamp(y, field, last))};
  };
  constexpr int above = 2041;  // any detail
  // Limited before the cast, as a threshold above 32767 would turn negative in 16 bits.
  const Rebuild rebuild{splat(static_cast<int16_t>(std::min<int>(threshold, above)))};
  for (ptrdiff_t y = 0; y < roiSize.height; y += 2) {
    std::memcpy(to.row(y), from.row(y), roiSize.width);
    // An even height ensures that row y + 1 exists.
    mapRow(roiSize.width, to.row(y + 1), rebuild, row(y - 2), row(y - 1), row(y), row(y + 1), row(y + 2), row(y + 3),
           row(y + 4));
  }
  return pxlOk;
}

PXLI_EXPORT(pxliDeinterlaceFilterCAVT_8u_C1R, deinterlace)

}  // namespace
}  // namespace pxli
