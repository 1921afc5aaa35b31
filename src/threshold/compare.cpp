// Comparisons, into masks of one byte per pixel.
#include "pxli/threshold/compare.h"

#include "frame/checks.h"
#include "frame/constants.h"
#include "frame/convert.h"
#include "frame/export.h"

namespace pxli {
namespace {

// Tests of registers. Those with a NaN are false.

struct Less {
  template <class V>
  auto operator()(V x, V y) const {
    return ordered(x) < ordered(y);
  }

  // The processor compares signed integers. Of a constant, this is worked out before the loop.
  template <class V>
  static auto ordered(V v) {
    using T = Lane<V>;
    if constexpr (std::is_unsigned_v<T>) {
      return as<std::make_signed_t<T>>(v ^ static_cast<T>(T{1} << (8 * sizeof(T) - 1)));
    } else {
      return v;
    }
  }
};

struct LessEq {
  template <class V>
  auto operator()(V x, V y) const {
    return x <= y;
  }
};

struct Equal {
  template <class V>
  auto operator()(V x, V y) const {
    return x == y;
  }
};

struct Near {
  Pxl32f eps;
  auto operator()(Vec<Pxl32f> x, Vec<Pxl32f> y) const { return absolute(x - y) <= eps; }
};

// The results of 16 comparisons, in registers of all ones and all zeros, as bytes.
template <class Masks>
Vec<uint8_t> maskBytes(const Masks& masks) {
  return as<uint8_t>(to<int8_t>(masks));
}

// A test of 16 elements, with a byte for each.
template <class Test>
struct TestToBytes {
  Test test;
  template <class X>
  Vec<uint8_t> operator()(const X& x, const X& y) const {
    return maskBytes(each(test, x, y));
  }
};

// A pixel passes where all its channels do. This joins the bytes of 16 pixels.
template <Layout layout>
Vec<uint8_t> joinChannels(const Wide<uint8_t, 4>& passed) {
  constexpr uint32_t ignored = layout == AC4 ? 0xff000000 : 0;
  return maskBytes(each([](auto v) { return (as<uint32_t>(v) | ignored) == ~0u; }, passed));
}

template <Layout layout>
Vec<uint8_t> joinChannels(const Wide<uint8_t, 3>& passed) {
  const auto bits = [&](int k) { return _mm_movemask_epi8(as<long long>(passed.v[k])); };
  // The bits of eight pixels. A lane sets all but the three of its pixel: it becomes -1 where these are set, too.
  const Vec<int32_t> low = splat(bits(0) | bits(1) << 16), high = splat(bits(1) >> 8 | bits(2) << 8);
  constexpr Vec<int32_t> first{7 << 0, 7 << 3, 7 << 6, 7 << 9}, second = first << 12;
  return as<uint8_t>(to<int8_t>(Wide<int32_t, 4>{low | ~first, low | ~second, high | ~first, high | ~second}) == -1);
}

template <Layout layout, class Test, class X, class Y>
[[gnu::noinline, gnu::flatten]] void comparePixels(ptrdiff_t n, uint8_t* dst, TestToBytes<Test> test, X x, Y y) {
  constexpr int C = channels(layout);
  if (n < 16) {
    uint8_t passed[16 * C] = {};
    mapRow(n * C, passed, test, x, y);
    return storePart(dst, joinChannels<layout>(load<16 * C>(passed)), n);
  }
  const auto getX = x.template inTurns<16, C>();
  const auto getY = y.template inTurns<16, C>();
  for (ptrdiff_t i = 0; i < n; i += 16) {
    i = std::min(i, n - 16);
    Wide<uint8_t, C> passed;
    for (int k = 0; k < C; ++k) passed.v[k] = test(getX(C * i, k), getY(C * i, k));
    store(dst + i, joinChannels<layout>(passed));
  }
}

template <Layout layout, class Test, class X, class Y>
void compareRegion(PxliRoiSize size, Image<uint8_t> dst, Test test, const X& x, const Y& y) {
  const TestToBytes<Test> toBytes{test};
  if constexpr (layout == C1) {
    mapRegion<C1>(size, dst, toBytes, x, y);
  } else {
    for (ptrdiff_t row = 0; row < size.height; ++row) {
      comparePixels<layout>(size.width, dst.row(row), toBytes, rows::operand(x, row), rows::operand(y, row));
    }
  }
}

// The rule of a comparison is an operation or a tolerance. x is the first image, y the second one or the constants.

PxlResult checkRule(PxlCompareOp) { return pxlOk; }
PxlResult checkRule(Pxl32f eps) { return require(!(eps < 0), pxlErrEpsilon); }

// Other operations do nothing.
template <Layout layout, class X, class Y>
void compareBy(PxlCompareOp op, PxliRoiSize size, Image<uint8_t> dst, const X& x, const Y& y) {
  if (op == cmpLess) compareRegion<layout>(size, dst, Less(), x, y);
  if (op == cmpLessEq) compareRegion<layout>(size, dst, LessEq(), x, y);
  if (op == cmpEq) compareRegion<layout>(size, dst, Equal(), x, y);
  if (op == cmpGreaterEq) compareRegion<layout>(size, dst, LessEq(), y, x);
  if (op == cmpGreater) compareRegion<layout>(size, dst, Less(), y, x);
}

template <Layout layout, class X, class Y>
void compareBy(Pxl32f eps, PxliRoiSize size, Image<uint8_t> dst, const X& x, const Y& y) {
  compareRegion<layout>(size, dst, Near{eps}, x, y);
}

template <Layout layout, class T, class Rule>
PxlResult compare(const T* src1, int src1Step, const T* src2, int src2Step, Pxl8u* dst, int dstStep,
                  PxliRoiSize roiSize, Rule rule) {
  if (PxlResult error = firstError(checkPointers(src1, src2, dst), checkSteps(src1Step, src2Step, dstStep),
                                   checkSize(roiSize), checkRule(rule)))
    return error;
  compareBy<layout>(rule, roiSize, Image(dst, dstStep), Image(src1, src1Step), Image(src2, src2Step));
  return pxlOk;
}

template <Layout layout, class T, class Value, class Rule>
PxlResult compareConstant(const T* src, int srcStep, Value value, Pxl8u* dst, int dstStep, PxliRoiSize roiSize,
                          Rule rule) {
  if (PxlResult error = firstError(checkPointers(src, pixelOf(value), dst), checkSteps(srcStep, dstStep),
                                   checkSize(roiSize), checkRule(rule)))
    return error;
  compareBy<layout>(rule, roiSize, Image(dst, dstStep), Image(src, srcStep), repeated<layout>(pixelOf(value)));
  return pxlOk;
}

#define EXPORT(type, layout)                                     \
  PXLI_EXPORT(pxliCompare_##type##_##layout##R, compare<layout>) \
  PXLI_EXPORT(pxliCompareC_##type##_##layout##R, compareConstant<layout>)
#define EXPORT_NEAR(type, layout)                                        \
  PXLI_EXPORT(pxliCompareEqualEps_##type##_##layout##R, compare<layout>) \
  PXLI_EXPORT(pxliCompareEqualEpsC_##type##_##layout##R, compareConstant<layout>)
PXLI_C1_C3_C4_AC4(EXPORT, 8u)
PXLI_C1_C3_C4_AC4(EXPORT, 16u)
PXLI_C1_C3_C4_AC4(EXPORT, 16s)
PXLI_C1_C3_C4_AC4(EXPORT, 32f)
PXLI_C1_C3_C4_AC4(EXPORT_NEAR, 32f)
#undef EXPORT
#undef EXPORT_NEAR

}  // namespace
}  // namespace pxli
