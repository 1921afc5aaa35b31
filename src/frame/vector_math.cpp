#include "frame/vector_math.h"

#include <array>
#include <bit>
#include <cmath>

#include "frame/mxcsr.h"
#include "frame/rows.h"
#include "frame/series.h"

namespace pxli {
namespace {

constexpr float infinity = std::numeric_limits<float>::infinity();
constexpr int32_t signBit = std::numeric_limits<int32_t>::min();

constexpr int32_t bitsOf(float x) { return std::bit_cast<int32_t>(x); }

// op at every element, without traps for exceptions that the caller has not masked. A caller that has masked all of
// them finds its exception flags cleared.
template <class Op, class... Src>
void mapVector(ptrdiff_t n, float* dst, Op op, const Src*... src) {
  withoutTraps([&] { mapRow(n, dst, op, rows::Pointer<const Src>{src}...); });
  const unsigned caller = _mm_getcsr();
  if ((caller & mxcsrMaskAll) == mxcsrMaskAll) _mm_setcsr(caller & ~0x1fu);
}

// e^x = 2^(n / 128) e^r with an integer n and a small r.
struct Exp {
  static constexpr float ordinary = 87.3365478515625f;

  // The bits of 2^(j / 128) less j << 16: adding n << 16 gives those of 2^(n / 128).
  static constexpr auto powers = [] {
    std::array<uint32_t, 128> bits{};
    for (int j = 0; j < 128; ++j) bits[j] = bitsOf(static_cast<float>(seriesExp(j * ln2 / 128))) - (j << 16);
    return bits;
  }();

  Vec<float> operator()(Vec<float> x) const {
    constexpr float shifter = 1.375f * (1 << 23);  // adding it leaves n in the low bits
    const Vec<float> shifted = x * 184.664963f + shifter;
    const Vec<uint32_t> n = as<uint32_t>(shifted);
    const Vec<float> whole = shifted - shifter;
    const Vec<float> r = (x - whole * 0.0054168701171875f) - whole * -1.65776908e-06f;
    const Vec<float> p = (0.5f * r + 1.0f) * r + 1.0f;
    const Vec<float> y = p * as<float>((n << 16) + powersOf(n & 127));
    const Vec<int32_t> beyond = (as<int32_t>(x) & ~signBit) >= bitsOf(ordinary);
    if (any(beyond)) [[unlikely]]
      return special(beyond, x, p, n, y);
    return y;
  }

 private:
  static Vec<uint32_t> powersOf(Vec<uint32_t> j) {
    const auto i = indices(j);
    const auto power = [i](int lane) { return _mm_cvtsi32_si128(static_cast<int>(powers[i[lane]])); };
    return as<uint32_t>(
        _mm_unpacklo_epi64(_mm_unpacklo_epi32(power(0), power(1)), _mm_unpacklo_epi32(power(2), power(3))));
  }

  [[gnu::noinline]] static Vec<float> special(Vec<int32_t> beyond, Vec<float> x, Vec<float> p, Vec<uint32_t> n,
                                              Vec<float> y) {
    for (int i = 0; i < 4; ++i) {
      if (!beyond[i]) continue;
      if (std::isnan(x[i])) {
        y[i] = x[i] + x[i];
      } else if (x[i] >= 88.72283935546875f) {
        y[i] = infinity;
      } else if (x[i] > 0) {
        // Half the power: the power itself may be beyond the floats.
        y[i] = 2 * p[i] * std::bit_cast<float>((n[i] << 16) + powers[n[i] & 127] - (1 << 23));
      } else {
        y[i] = x[i] > -103.27893829345703f ? subnormal(x[i]) : 0.0f;
      }
    }
    return y;
  }

  static float subnormal(double x) {
    constexpr double shifter = 1.5 * (int64_t{1} << 52);
    const double t = x * 1.4426950408889634, k = (t + shifter) - shifter, f = t - k, f2 = f * f;
    const double low = ((0.0013399931218481776 * f2 + 0.05550328776967639) * f2 + 0.6931472057372665) * f;
    const double high = ((0.00015345812020122585 * f2 + 0.009618488957047724) * f2 + 0.24022646890634758) * f2;
    return static_cast<float>(std::ldexp((low + 1.0000000005541663) + high, static_cast<int>(k)));
  }
};

// ln(2^e m) = e ln 2 + ln c + ln(m / c), with c the multiple of 1/64 next to m.
struct Ln {
  // ln 2 and ln c are sums of two floats, of which the first has so few bits that adding multiples of it is exact.
  static constexpr float ln2High = 0.693145751953125f, ln2Low = 1.428606765330187e-06f;
  struct alignas(8) Centre {
    float high, low;
  };
  static constexpr auto centres = [] {
    std::array<Centre, 65> table{};
    for (int k = 0; k <= 64; ++k) {
      const double ln = seriesLn(1 + k / 64.0), high = static_cast<int>(ln * 65536 + 0.5) / 65536.0;
      table[k] = {static_cast<float>(high), static_cast<float>(ln - high)};
    }
    return table;
  }();

  Vec<float> operator()(Vec<float> x) const {
    constexpr uint32_t one = 0x3f800000;
    const Vec<uint32_t> bits = as<uint32_t>(x);
    const Vec<uint32_t> m = (bits & 0x7fffff) | one;
    const Vec<uint32_t> c = (m + 0x10000) & ~0x1ffffu;
    const Vec<float> e = __builtin_convertvector(as<int32_t>(bits - m), Vec<float>);  // times 2^23
    const auto k = indices((c - one) >> 17);
    const auto pair = [k](int i, int j) {
      const __m128i first = _mm_loadl_epi64(reinterpret_cast<const __m128i*>(&centres[k[i]]));
      return _mm_loadh_pi(_mm_castsi128_ps(first), reinterpret_cast<const __m64*>(&centres[k[j]]));
    };
    const __m128 c01 = pair(0, 1), c23 = pair(2, 3);
    const Vec<float> high = _mm_shuffle_ps(c01, c23, 0x88), low = _mm_shuffle_ps(c01, c23, 0xdd);

    const Vec<float> u = (as<float>(m) - as<float>(c)) * (1.0f / as<float>(c));
    const Vec<float> p = ((0.33334362506866455f * u + -0.5000114440917969f) * u) * u;
    const Vec<float> y = ((p + (e * (ln2Low / (1 << 23)) + low)) + u) + (e * (ln2High / (1 << 23)) + high);
    // Not a positive normal number: one comparison after a shift of the range.
    const Vec<int32_t> abnormal = as<int32_t>(bits + 0x7f800000) > -0x1000001;
    if (any(abnormal)) [[unlikely]]
      return special(abnormal, as<int32_t>(x), y);
    return y;
  }

 private:
  [[gnu::noinline]] static Vec<float> special(Vec<int32_t> abnormal, Vec<int32_t> bits, Vec<float> y) {
    for (int i = 0; i < 4; ++i) {
      if (!abnormal[i]) continue;
      const int32_t x = bits[i];
      if ((x & ~signBit) > bitsOf(infinity)) {
        y[i] = std::bit_cast<float>(x | 0x400000);
      } else if ((x & ~signBit) == 0) {
        y[i] = -infinity;
      } else if (x < 0) {
        y[i] = std::bit_cast<float>(0xffc00000);
      } else if (x == bitsOf(infinity)) {
        y[i] = infinity;
      } else {
        int exponent;
        const double m = std::frexp(static_cast<double>(x), &exponent);
        y[i] = static_cast<float>((exponent - 149) * ln2 + seriesLn(m));
      }
    }
    return y;
  }
};

struct Atan2 {
  static constexpr float wholePi = 3.1415927f, halfPi = 1.5707964f;

  Vec<float> operator()(Vec<float> y, Vec<float> x) const {
    const Vec<float> ay = absolute(y), ax = absolute(x);
    const Vec<int32_t> xSign = sign(x);

    // t is the tangent of the angle from the nearer axis, right the angle from the positive half of the x axis.
    const Vec<int32_t> steep = ~(ay < ax);
    const Vec<float> t = as<float>(as<int32_t>(_mm_min_ps(ay, ax)) ^ (steep & signBit)) / _mm_max_ps(ay, ax);
    const Vec<float> s = t * t, u = s * s;
    const Vec<float> even = (((0.0027187318f * u + 0.041934505f) * u + 0.10614863f) * u + 0.19991921f) * u + 1.0f;
    const Vec<float> odd = ((-0.01557307f * u + -0.07444412f) * u + -0.14197528f) * u + -0.33333042f;
    const Vec<float> right = as<float>(steep & bitsOf(halfPi)) + t * (even + s * odd);
    const Vec<float> angle = as<float>(as<int32_t>(right) ^ xSign) + leftTurn(xSign);
    const Vec<float> result = as<float>(as<int32_t>(angle) | sign(y));

    // The upper halves of the bits are enough to find magnitudes below 2^-125 and from 2^123 on, and only they are
    // looked at: the lower ones can have any value.
    const Vec<int16_t> yTop = as<int16_t>(ay), xTop = as<int16_t>(ax);
    const Vec<int16_t> outside = (minimum(yTop, xTop) < int16_t{0x100}) | (maximum(yTop, xTop) >= int16_t{0x7d00});
    if (_mm_movemask_ps(as<float>(outside)) != 0) [[unlikely]]
      return special(y, x, result);
    return result;
  }

 private:
  static Vec<int32_t> sign(Vec<float> v) { return as<int32_t>(v) & signBit; }
  static Vec<float> leftTurn(Vec<int32_t> xSign) { return as<float>((xSign >> 31) & bitsOf(wholePi)); }

  // Zeros are frequent in gradients. The result is right where one of the numbers is zero.
  [[gnu::noinline]] static Vec<float> special(Vec<float> y, Vec<float> x, Vec<float> result) {
    const Vec<int32_t> yBits = as<int32_t>(absolute(y)), xBits = as<int32_t>(absolute(x));
    result = select((yBits | xBits) == 0, as<float>(as<int32_t>(leftTurn(sign(x))) | sign(y)), result);
    const auto extreme = [](Vec<int32_t> bits) {
      return ((bits < bitsOf(0x1p-125f)) & (bits != 0)) | (bits >= bitsOf(0x1p123f));
    };
    const Vec<int32_t> extremes = extreme(yBits) | extreme(xBits);
    if (!any(extremes)) return result;
    for (int i = 0; i < 4; ++i) {
      if (extremes[i])
        result[i] = std::isnan(x[i]) || std::isnan(y[i]) ? y[i] + x[i] : static_cast<float>(seriesAngle(y[i], x[i]));
    }
    return result;
  }
};

}  // namespace

void expVector_32f(const Pxl32f* src, Pxl32f* dst, ptrdiff_t n) { mapVector(n, dst, Exp(), src); }
void lnVector_32f(const Pxl32f* src, Pxl32f* dst, ptrdiff_t n) { mapVector(n, dst, Ln(), src); }
void atan2Vector_32f(const Pxl32f* srcY, const Pxl32f* srcX, Pxl32f* dst, ptrdiff_t n) {
  mapVector(n, dst, Atan2(), srcY, srcX);
}

}  // namespace pxli
