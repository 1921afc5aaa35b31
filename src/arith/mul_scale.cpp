// Products of fractions: the highest value of the type counts as 1.
#include "pxli/arith/mul_scale.h"

#include "arith/combine.h"
#include "frame/export.h"

namespace pxli {
namespace {

// floor(x * y / 255) and floor(x * y / 65535), exactly.
struct MulScale {
  Vec<uint8_t> operator()(Vec<uint8_t> x, Vec<uint8_t> y) const {
    const auto fraction = [](auto a, auto b) {
      return mulHigh<uint16_t>(as<uint16_t>(a) * as<uint16_t>(b) + 1, splat<uint16_t>(257));
    };
    return narrow<uint8_t>(each(fraction, widen<uint8_t>(x), widen<uint8_t>(y)));
  }
  Vec<uint16_t> operator()(Vec<uint16_t> x, Vec<uint16_t> y) const {
    const auto high = mulHigh<uint16_t>(x, y);
    return high - as<uint16_t>(addSaturated<uint16_t>(x * y, high) == 65535);
  }
};

#define EXPORT(type, layout)                                                              \
  PXLI_EXPORT_R_IR(pxliMulScale_##type##_##layout, , combineStepsFirst<layout, MulScale>) \
  PXLI_EXPORT_R_IR(pxliMulCScale_##type##_##layout, , combineConstantStepsFirst<layout, MulScale>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
#undef EXPORT

}  // namespace
}  // namespace pxli
