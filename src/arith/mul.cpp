// Products of two images, and of an image and constants.
#include "pxli/arith/mul.h"

#include "arith/combine.h"
#include "arith/mul_complex.h"
#include "frame/export.h"

namespace pxli {
namespace {

struct Mul {
  Vec<float> operator()(Vec<float> x, Vec<float> y) const { return x * y; }

  template <class T>
  static auto exact(Vec<T> x, Vec<T> y) {
    return products<T>(x, y);
  }

  template <class T>
  static Vec<T> saturated(Vec<T> x, Vec<T> y) {
    if constexpr (std::is_same_v<T, uint8_t>) {
      // The narrowing takes the highest bit of a product for a sign. 256 - x of y saturates as well as more does.
      return narrow<T>(exact<T>(x, minimum(y, -x)));
    } else if constexpr (std::is_same_v<T, uint16_t>) {
      return x * y | as<T>(mulHigh<T>(x, y) != Vec<T>{});
    } else {
      return narrow<T>(exact<T>(x, y));
    }
  }

  template <class T>
  static constexpr int maxScale = 16 * sizeof(T) - 2 * std::is_signed_v<T>;
  template <class T>
  static constexpr int room = std::is_signed_v<T> ? anyScale : 8 * sizeof(T) + 1;

  static constexpr int neutral = 1;
  template <class T>
  static std::optional<T> resultFor(T constant, int) {
    return constant == 0 ? std::optional<T>(0) : std::nullopt;
  }
};

#define EXPORT(Op, type, Sfs, layout)                                   \
  PXLI_EXPORT_R_IR(pxliMul_##type##_##layout, Sfs, combine<layout, Op>) \
  PXLI_EXPORT_R_IR(pxliMulC_##type##_##layout, Sfs, combineConstant<layout, Op>)
PXLI_C1_C3_C4_AC4(EXPORT, Mul, 8u, Sfs)
PXLI_C1_C3_C4_AC4(EXPORT, Mul, 16u, Sfs)
PXLI_C1_C3_C4_AC4(EXPORT, Mul, 16s, Sfs)
PXLI_C1_C3_C4_AC4(EXPORT, Mul, 32f, )
PXLI_C1_C3_AC4(EXPORT, MulComplex, 16sc, Sfs)
PXLI_C1_C3_AC4(EXPORT, MulComplex, 32sc, Sfs)
PXLI_C1_C3_AC4(EXPORT, MulComplex, 32fc, )
#undef EXPORT

}  // namespace
}  // namespace pxli
