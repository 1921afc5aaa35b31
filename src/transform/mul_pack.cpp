// Products of packed spectra.
#include "pxli/transform/mul_pack.h"

#include "arith/mul_complex.h"
#include "frame/checks.h"
#include "frame/constants.h"
#include "frame/export.h"
#include "frame/interleave.h"
#include "frame/pixel.h"
#include "frame/scale.h"
#include "transform/packed.h"

namespace pxli {
namespace {

// Four complex numbers are a block of eight elements: the real parts, then the imaginary ones.

// From real and imaginary parts in turn, and back.
template <class T>
Block<T, 8> apart(const Block<T, 8>& x) {
  if constexpr (sizeof(T) == 2) {
    // The word shuffles swap the middle two of each four words, and the last one the middle two
    // double words, so r0 i0 r1 i1 r2 i2 r3 i3 becomes r0 r1 r2 r3 i0 i1 i2 i3.
    return as<T>(_mm_shuffle_epi32(_mm_shufflehi_epi16(_mm_shufflelo_epi16(as<long long>(x), 0xd8), 0xd8), 0xd8));
  } else {
    return deinterleave(x);
  }
}
template <class T>
Block<T, 8> inTurn(const Block<T, 8>& x) {
  if constexpr (sizeof(T) == 2) {
    // The shift by 8 bytes brings the imaginary parts down beside the real ones, so this undoes
    // apart.
    return interleaveLow<T>(x, as<T>(_mm_srli_si128(as<long long>(x), 8)));
  } else {
    return interleave(x);
  }
}

template <bool conjugate>
struct Product {
  static float real(float x, float y) { return x * y; }
  Wide<float, 2> operator()(const Wide<float, 2>& x, const Wide<float, 2>& y) const {
    const auto [a, b] = x.v;
    const auto [c, d] = y.v;
    // It is the second factor that is conjugated: (1 + 2i)(3 - 4i) gives 1 * 3 + 2 * 4 = 11 and 2
    // * 3 - 1 * 4 = 2.
    if (conjugate) return {a * c + b * d, b * c - a * d};
    return {a * c - b * d, a * d + b * c};
  }
};

// Division by 2^shift, rounded down. The highest value stands for one more.
struct ScaleFloor {
  int shift;
  template <class V>
  V operator()(V v) const {
    using W = Lane<V>;
    constexpr int bits = 8 * sizeof(W);
    // No product is the lowest value.
    const auto highest = splat(shift < bits ? std::numeric_limits<W>::max() : std::numeric_limits<W>::min());
    // A match is -1, so subtracting it adds one. With 32 bits and shift 4, 2^31 - 1 becomes 2^27 -
    // 1 and then 2^27, the quotient of 2^31. Shifts of 32 or more are held at 31, and nothing is
    // added there, because 2^31 / 2^32 rounds down to 0.
    return shiftRight(v, std::min(shift, bits - 1)) - equal(v, highest);
  }
};

template <class T, class Scale>
struct ScaledProduct {
  Scale scale;

  // The elements not given are zeros, so this multiplies x + 0i by y + 0i, and element 0 is the
  // real part.
  T real(T x, T y) const { return ofPartsInTurn(Vec<T>{x}, Vec<T>{y})[0]; }
  Block<T, 8> operator()(const Block<T, 8>& x, const Block<T, 8>& y) const {
    return apart<T>(each([this](Vec<T> x, Vec<T> y) { return ofPartsInTurn(x, y); }, inTurn<T>(x), inTurn<T>(y)));
  }
  // Narrowing comes last, since a product can need the bits above T until the scale has brought it
  // down.
  Vec<T> ofPartsInTurn(Vec<T> x, Vec<T> y) const { return narrow<T>(each(scale, MulComplex::exact<T>(x, y))); }
};

// Four complex numbers of one channel, of which n are in memory; or those of two pixels, one for each channel.
template <Layout layout, class T>
Block<T, 8> loadNumbers(const T* p, ptrdiff_t n) {
  if constexpr (layout == C1) {
    return apart<T>(n < 4 ? loadPart<8>(p, 2 * n) : load<8>(p));
  } else if constexpr (layout != C3) {
    // A pixel of real parts is followed by the pixel of the imaginary ones, so four channels are
    // already in block order.
    return load<8>(p);
  } else if constexpr (sizeof(T) == 4) {
    // Exactly the six elements of two pixels are read. The second load starts at p + 2 and drops
    // its first element, which leaves p[3], p[4], p[5], 0. The fourth number is p[3] + 0i, and
    // storeNumbers leaves its product out.
    return {loadVec(p), as<T>(_mm_srli_si128(as<long long>(loadVec(p + 2)), 4))};
  } else {
    const auto four = [](const T* p) { return _mm_loadl_epi64(reinterpret_cast<const __m128i*>(p)); };
    return as<T>(_mm_unpacklo_epi64(four(p), _mm_srli_epi64(four(p + 2), 16)));
  }
}

template <Layout layout, class T>
void storeNumbers(T* p, const Block<T, 8>& x, ptrdiff_t n) {
  if constexpr (layout == C1) {
    n < 4 ? storePart(p, inTurn<T>(x), 2 * n) : store(p, inTurn<T>(x));
  } else if constexpr (layout == AC4) {
    static constexpr auto colours = colourMask<Bits<T>, 1>();
    // Alpha is read from the destination and written back, so the destination must be readable
    // here.
    store(p, each([](auto mask, auto x, auto old) { return select(mask, x, old); }, load<8>(colours.table), x,
                  load<8>(p)));
  } else if constexpr (layout != C3) {
    store(p, x);
  } else if constexpr (sizeof(T) == 4) {
    _mm_storel_epi64(reinterpret_cast<__m128i*>(p), as<long long>(x.v[0]));
    // Two real parts are written above; this adds the third one and the three imaginary parts, and
    // ends at p[5].
    storeVec<T>(p + 2, __builtin_shufflevector(x.v[0], x.v[1], 2, 4, 5, 6));
  } else {
    const __m128i v = as<long long>(x);
    _mm_storel_epi64(reinterpret_cast<__m128i*>(p), v);
    // The store before has put a fourth real part into p[3], which belongs to the first imaginary
    // part, so this copy has to come second.
    std::memcpy(static_cast<void*>(p + 3), reinterpret_cast<const char*>(&v) + 8, 6);
  }
}

template <Layout layout, class T, class Op>
void multiply(PxliRoiSize size, const Image<T>& dst, Op op, const Image<const T>& src1, const Image<const T>& src2) {
  constexpr int C = channels(layout), together = layout == C1 ? 4 : 1;
  const auto real = [&](ptrdiff_t i, ptrdiff_t y) {
    putElement(dst.row(y) + i, op.real(getElement(src1.row(y) + i), getElement(src2.row(y) + i)));
  };
  const auto pair = [&](ptrdiff_t i, ptrdiff_t y) {
    const auto number = [=](const Image<const T>& image) {
      // A number of an edge column is spread over two rows. It becomes number 0 of a block, with
      // its parts in elements 0 and 4, so that the same op serves edges and rows.
      const T parts[8] = {getElement(image.row(y) + i), 0, 0, 0, getElement(image.row(y + 1) + i)};
      return load<8>(parts);
    };
    T product[8];
    store(product, op(number(src1), number(src2)));
    putElement(dst.row(y) + i, product[0]);
    putElement(dst.row(y + 1) + i, product[4]);
  };
  for (int c = 0; c < colourCount(layout); ++c) {
    forEdges(
        size, [&](ptrdiff_t x, ptrdiff_t y) { real(x * C + c, y); },
        [&](ptrdiff_t x, ptrdiff_t y) { pair(x * C + c, y); });
  }
  // Widths 1 and 2 consist of edge columns alone and have no pairs.
  for (ptrdiff_t y = 0; y < size.height && pairsOf(size) > 0; ++y) {
    if constexpr (layout == C1 && std::is_integral_v<T>) {
      // Parts in turn are what the integer product takes, so a row of one channel needs no
      // regrouping. It starts at element 1, behind the edge.
      mapRow(
          2 * pairsOf(size), dst.row(y) + 1, [op](Vec<T> x, Vec<T> y) { return op.ofPartsInTurn(x, y); },
          rows::Pointer<const T>{src1.row(y) + 1}, rows::Pointer<const T>{src2.row(y) + 1});
      continue;
    }
    const auto multiply = [op, to = dst.row(y), a = src1.row(y), b = src2.row(y)](ptrdiff_t i, ptrdiff_t n) {
      storeNumbers<layout>(to + i, op(loadNumbers<layout>(a + i, n), loadNumbers<layout>(b + i, n)), n);
    };
    // For one channel and width 12 there are 5 pairs: four from element 1 and the last one from
    // element 9, which leaves element 11 to the edge. With more channels, together is 1 and
    // nothing is left over.
    ptrdiff_t left = pairsOf(size), i = C;
    for (; left >= together; left -= together, i += 2 * C * together) multiply(i, together);
    if (left > 0) multiply(i, left);
  }
}

template <Layout layout, bool conjugate, class T, class... Factor>
PxlResult mulPack(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep, PxliRoiSize roiSize,
                  Factor... scaleFactor) {
  if (PxlResult error =
          firstError(checkPointers(src1, src2, dst), checkSteps(src1Step, src2Step, dstStep), checkSize(roiSize))) {
    return error;
  }
  const auto multiplyWith = [&](auto op) {
    multiply<layout>(roiSize, Image(dst, dstStep), op, Image(src1, src1Step), Image(src2, src2Step));
  };
  if constexpr (std::is_same_v<T, float>) {
    multiplyWith(Product<conjugate>());
  } else {
    // The pack scaleFactor holds one number for integers and is empty for float, which takes the
    // other branch.
    withScale<T, 0, ScaleFloor>(scaleFactor...,
                                [&]<class Scale>(Scale scale) { multiplyWith(ScaledProduct<T, Scale>{scale}); });
  }
  return pxlOk;
}

#define EXPORT(name, Sfs, conjugate, layout) PXLI_EXPORT_R_IR(name##_##layout, Sfs, mulPack<layout, conjugate>)
PXLI_C1_C3_C4_AC4(EXPORT, pxliMulPack_32f, , false)
PXLI_C1_C3_C4_AC4(EXPORT, pxliMulPackConj_32f, , true)
PXLI_C1_C3_C4_AC4(EXPORT, pxliMulPack_16s, Sfs, false)
PXLI_C1_C3_C4_AC4(EXPORT, pxliMulPack_32s, Sfs, false)
#undef EXPORT

}  // namespace
}  // namespace pxli
