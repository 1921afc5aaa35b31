// Cosine transforms of blocks of 8 x 8 elements.
#include "pxli/transform/dct8x8.h"

#include <array>

#include "frame/checks.h"
#include "frame/convert.h"
#include "frame/export.h"
#include "frame/interleave.h"
#include "frame/rows.h"

namespace pxli {
namespace {

// cos(k pi / 16)
constexpr double cosine(int k) {
  constexpr double quarter[] = {1,
                                0.98078528040323045,
                                0.92387953251128676,
                                0.83146961230254524,
                                0.70710678118654752,
                                0.55557023301960222,
                                0.38268343236508977,
                                0.19509032201612827,
                                0};
  k %= 32;
  if (k > 16) k = 32 - k;
  return k > 8 ? -quarter[16 - k] : quarter[k];
}

// Integers
//
// Columns are added up with 16 bits and no more multiplications than by a tangent here and there. What that leaves out,
// a factor for each row, is in the weights by which the rows are multiplied with 32 bits. Exported bodies are
// flattened, so that a block stays in registers.

// Eight elements. Sums and differences are saturated, factors are in units of 2^-16.
struct Line {
  Vec<int16_t> v;

  friend Line operator+(Line a, Line b) { return {addSaturated<int16_t>(a.v, b.v)}; }
  friend Line operator-(Line a, Line b) { return {subSaturated<int16_t>(a.v, b.v)}; }
  friend Line operator*(Line a, int factor) { return {mulHigh<int16_t>(a.v, splat(static_cast<int16_t>(factor)))}; }
  friend Line operator<<(Line a, int count) { return {a.v << count}; }
  friend Line operator>>(Line a, int count) { return {a.v >> count}; }
  friend Line operator|(Line a, int16_t bits) { return {a.v | bits}; }
};
using Lines = std::array<Line, 8>;

// The sum modulo 2^16, or x itself where there is no level.
template <class... Level>
Line addLevel(Line x, Level... level) {
  return {as<int16_t>((as<uint16_t>(x.v) + ... + static_cast<uint16_t>(level)))};
}

constexpr int nearest(double x) { return static_cast<int>(x < 0 ? x - 0.5 : x + 0.5); }
constexpr int tangent(int k) { return nearest(0x10000 * cosine(8 - k) / cosine(k)); }
constexpr int tan1 = tangent(1), tan2 = tangent(2), tan3 = tangent(3);
constexpr int cos4 = nearest(0x10000 * cosine(4));

// Factors above 1/2 are no 16-bit integers: their distance from 1 is.
Line timesTan3(Line x) { return x * (tan3 - 0x10000) + x; }
Line timesCos4(Line x) { return x * (cos4 - 0x10000) + x; }

// The weight that frequency k has, in row v of a transform, in the mean of `samples` elements from n on.
constexpr int weightOf(int v, int k, int n, int samples) {
  double sum = 0;
  for (int i = n; i < n + samples; ++i) sum += k == 0 ? cosine(4) : cosine((2 * i + 1) * k);
  return nearest(0x8000 * cosine(v == 0 ? 4 : std::min(v, 8 - v)) * sum / samples);
}

using Weights = std::array<std::array<int16_t, 32>, 8>;

// weight(v, i, n, k) is for row v and, in register i of its weights, for element k of pair n.
template <class Weight>
constexpr Weights arrange(Weight weight) {
  Weights weights{};
  for (int v = 0; v < 8; ++v) {
    for (int i = 0; i < 32; ++i) weights[v][i] = static_cast<int16_t>(weight(v, i / 8, i / 2 % 4, i % 2));
  }
  return weights;
}

// The sums, modulo 2^32, of pairs of elements by their weights.
Vec<uint32_t> weigh(__m128i x, const int16_t* xWeights, __m128i y, const int16_t* yWeights) {
  const auto product = [](__m128i pairs, const int16_t* weights) {
    return as<uint32_t>(_mm_madd_epi16(pairs, as<long long>(loadVec(weights))));
  };
  return product(x, xWeights) + product(y, yWeights);
}

Line narrowed(Vec<uint32_t> low, Vec<uint32_t> high, int shift) {
  return {narrow<int16_t>(Wide<int32_t, 2>{as<int32_t>(low) >> shift, as<int32_t>(high) >> shift})};
}

Lines addUpColumns(const Lines& x) {
  const Line s0 = x[0] + x[7], s1 = (x[1] + x[6]) << 3, s2 = (x[2] + x[5]) << 3, s3 = x[3] + x[4];
  const Line d0 = (x[0] - x[7]) << 3, d1 = (x[1] - x[6]) << 4, d2 = (x[2] - x[5]) << 4, d3 = (x[3] - x[4]) << 3;
  const Line outer = (s0 + s3) << 3, inner = s1 + s2, a = (s0 - s3) << 3, b = s1 - s2;
  constexpr int halfCos4 = nearest(0x8000 * cosine(4));
  const Line p = (d1 + d2) * halfCos4 | 1, q = (d1 - d2) * halfCos4;
  const Line c = d0 + p, d = d0 - p, e = d3 + q, f = d3 - q;
  return {outer + inner, (e * tan1 + c) | 1, (b * tan2 + a) | 1, d - timesTan3(f),
          outer - inner, timesTan3(d) + f,   (a * tan2 - b) | 1, c * tan1 - e};
}

void transform(const Lines& x, Pxl16s* dst) {
  // The sums of opposite elements make the even frequencies, their differences the odd ones.
  static constexpr Weights weights = arrange([](int v, int i, int n, int k) {
    const int frequency = i / 2 * 4 + n, element = i % 2 * 2 + k;
    return weightOf(v, frequency, element, 1);
  });
  const Lines columns = addUpColumns(x);
  for (int v = 0; v < 8; ++v) {
    const Line row = columns[v];
    const __m128i halves = _mm_shufflehi_epi16(_mm_shufflelo_epi16(as<long long>(row.v), 0x1b), 0x1b);
    const Line reversed = {as<int16_t>(_mm_shuffle_epi32(halves, 0x4e))};
    const __m128i pairs = _mm_unpacklo_epi32(as<long long>((row + reversed).v), as<long long>((row - reversed).v));
    const __m128i outer = _mm_unpacklo_epi64(pairs, pairs), inner = _mm_unpackhi_epi64(pairs, pairs);
    const int16_t* w = weights[v].data();
    const auto low = weigh(outer, w, inner, w + 8), high = weigh(outer, w + 16, inner, w + 24);
    storeVec(dst + 8 * v, narrowed(low + (1 << 19), high + (1 << 19), 20).v);
  }
}

template <class T>
Line loadLine(const T* p) {
  if constexpr (sizeof(T) == 2) return {loadVec(p)};
  return {widen<uint8_t>(as<uint8_t>(_mm_loadl_epi64(reinterpret_cast<const __m128i*>(p)))).v[0]};
}

template <class T, class... Level>
[[gnu::flatten]] PxlResult forwardFromImage(const T* src, int srcStep, Pxl16s* dst, Level... addVal) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSteps(srcStep))) return error;
  Lines x;
  for (int y = 0; y < 8; ++y) x[y] = addLevel(loadLine(Image(src, srcStep).row(y)), addVal...);
  transform(x, dst);
  return pxlOk;
}

PxlResult forward(const Pxl16s* src, Pxl16s* dst) { return forwardFromImage(src, 16, dst); }

// Rows of elements from those of a transform: means of `samples` elements, or all elements where that is 1. The
// transform is 0 but for its first `size` rows and columns.
template <int samples = 1, int size = 8>
Lines weighRows(const Pxl16s* src, int shift) {
  // Even frequencies are the same in the second half of a row, odd ones are the opposite.
  static constexpr Weights weights = arrange([](int v, int i, int n, int k) {
    const int frequency = i % 2 * 4 + 2 * k + i / 2;
    return frequency < size ? weightOf(v, frequency, n * samples, samples) : 0;
  });
  // The first term rounds the whole block, the others make up for what is lost in their rows.
  constexpr int rounding[] = {0, 2901, 2260, 1704, 1024, 455, 512, 373};
  Lines rows;
  for (int v = 0; v < 8; ++v) {
    const int term = v == 0 ? 0x10000 + 2048 - 2048 / samples : rounding[v] << (shift - 11);
    if (v >= size) {
      rows[v] = {splat(static_cast<int16_t>(term >> shift))};
      continue;
    }
    const __m128i x = as<long long>(loadVec(src + 8 * v));
    const __m128i pairs = _mm_shufflehi_epi16(_mm_shufflelo_epi16(x, 0xd8), 0xd8);
    const int16_t* w = weights[v].data();
    const auto even =
        weigh(_mm_shuffle_epi32(pairs, 0), w, _mm_shuffle_epi32(pairs, 0xaa), w + 8) + static_cast<uint32_t>(term);
    const auto odd = weigh(_mm_shuffle_epi32(pairs, 0x55), w + 16, _mm_shuffle_epi32(pairs, 0xff), w + 24);
    const auto opposite = as<uint32_t>(_mm_shuffle_epi32(as<long long>(even - odd), 0x1b));
    rows[v] = narrowed(even + odd, opposite, shift);
  }
  return rows;
}

// What the rows of a transform other than 0 and 4 give to the first half of each column: the even ones to elements 0
// and 1, of which 3 and 2 get the opposite, the odd ones to all four. Elements 1 and 2 are still to be made of a sum
// and a difference. The second half gets the same from the even rows and the opposite from the odd ones.
struct Shares {
  Line even0, even1, odd0, sum, difference, odd3;

  explicit Shares(const Lines& r) {
    const Line p35 = timesTan3(r[5]) + r[3], m35 = r[5] - timesTan3(r[3]);
    const Line p17 = r[1] + r[7] * tan1, m17 = r[1] * tan1 - r[7];
    even0 = r[2] + r[6] * tan2;
    even1 = r[2] * tan2 - r[6];
    odd0 = p35 + p17;
    sum = p17 - p35;
    difference = m17 - m35;
    odd3 = m17 + m35;
  }
  Line odd1() const { return timesCos4(sum + difference); }
  Line odd2() const { return timesCos4(sum - difference); }
};

Lines invertColumns(const Lines& r) {
  const Shares x(r);
  const Line p = r[0] + r[4], m = r[0] - r[4];
  const Line even[] = {p + x.even0, m + x.even1, m - x.even1, p - x.even0};
  const Line odd[] = {x.odd0, x.odd1(), x.odd2(), x.odd3};
  return {even[0] + odd[0], even[1] + odd[1], even[2] + odd[2], even[3] + odd[3],
          even[3] - odd[3], even[2] - odd[2], even[1] - odd[1], even[0] - odd[0]};
}

Line clip(Line x) { return x; }
Line clip(Line x, Pxl16s levelShift, int16_t lowerBound, int16_t upperBound) {
  return {minimum(maximum(addLevel(x, levelShift).v, splat(lowerBound)), splat(upperBound))};
}

void storeLine(Pxl16s* p, Line line) { storeVec(p, line.v); }
void storeLine(Pxl8u* p, Line line) {
  const Vec<uint8_t> bytes = narrow<uint8_t>(Wide<int16_t, 2>{line.v, line.v});
  std::memcpy(p, &bytes, 8);
}

// Both shifts together make 17. The more bits the rows lose, the larger the elements may be.
template <int rowShift = 11, int size = 8, class T, class... Clip>
[[gnu::flatten]] PxlResult inverseToImage(const Pxl16s* src, T* dst, int dstStep, Clip... bounds) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSteps(dstStep))) return error;
  const Lines y = invertColumns(weighRows<1, size>(src, rowShift));
  for (int i = 0; i < 8; ++i) storeLine(Image(dst, dstStep).row(i), clip(y[i] >> (17 - rowShift), bounds...));
  return pxlOk;
}

template <int rowShift = 11, int size = 8>
PxlResult inverse(const Pxl16s* src, Pxl16s* dst) {
  return inverseToImage<rowShift, size>(src, dst, 16);
}

PxlResult inverseTo4x4(const Pxl16s* src, Pxl16s* dst) {
  if (PxlResult error = checkPointers(src, dst)) return error;
  const Lines r = weighRows<2>(src, 12);
  const Shares x(r);
  const Line twice = r[0] + r[0], even = x.even1 + x.even0, outer = twice + even, inner = twice - even;
  const Line odd01 = x.odd1() + x.odd0, odd23 = x.odd2() + x.odd3;
  const Line y[] = {outer + odd01, inner + odd23, inner - odd23, outer - odd01};
  for (int i = 0; i < 4; ++i) {
    const Line row = y[i] >> 6;
    std::memcpy(dst + 4 * i, &row, 8);
  }
  return pxlOk;
}

PxlResult inverseTo2x2(const Pxl16s* src, Pxl16s* dst) {
  if (PxlResult error = checkPointers(src, dst)) return error;
  const Lines r = weighRows<4>(src, 12);
  const Shares x(Lines{r[0], r[1], {}, r[3], {}, r[5], {}, r[7]});
  const Line twice = r[0] + r[0], middle = timesCos4(x.sum), odd = (x.odd0 + x.odd3) + (middle + middle);
  const Line top = ((twice + twice) + odd) >> 7, bottom = ((twice + twice) - odd) >> 7;
  std::memcpy(dst, &top, 4);
  std::memcpy(dst + 2, &bottom, 4);
  return pxlOk;
}

// Floats

// A column in each lane.
using Half = std::array<Vec<float>, 8>;
using Floats = std::array<Half, 2>;

Floats loadFloats(const Pxl32f* p) {
  Floats x;
  for (int i = 0; i < 16; ++i) x[i % 2][i / 2] = loadVec(p + 4 * i);
  return x;
}

void storeFloats(Pxl32f* p, const Floats& x) {
  for (int i = 0; i < 16; ++i) storeVec(p + 4 * i, x[i % 2][i / 2]);
}

Floats transpose(const Floats& x) {
  Floats y;
  for (int i = 0; i < 2; ++i) {
    for (int j = 0; j < 2; ++j) {
      const Vec<float>* v = &x[i][4 * j];
      std::copy_n(interleave(Wide<float, 4>{v[0], v[1], v[2], v[3]}).v, 4, &y[j][4 * i]);
    }
  }
  return y;
}

constexpr double sqrt2 = 2 * cosine(4);
constexpr auto tan2f = static_cast<float>(cosine(6) / cosine(2));
constexpr auto twiceCos6 = static_cast<float>(2 * cosine(6));

// The frequencies of columns, each too large by a factor of its own.
Half transform(const Half& x) {
  constexpr auto cos4 = static_cast<float>(cosine(4)), cos6 = static_cast<float>(2 * sqrt2 * cosine(6));
  const auto a0 = x[0] + x[7], a1 = x[1] + x[6], a2 = x[2] + x[5], a3 = x[3] + x[4];
  const auto b0 = x[0] - x[7], b1 = x[1] - x[6], b2 = x[2] - x[5], b3 = x[3] - x[4];
  const auto p = a1 + a2, q = a0 + a3, d = a0 - a3, z = ((a1 - a2) + d) * cos4;
  const auto r0 = b3 + b2, r1 = b2 + b1, r2 = b1 + b0;
  const auto u = tan2f * r0 + r2, v = r0 - tan2f * r2;
  const auto m = twiceCos6 * r1, n = cos6 * b0, s = m + n, t = n - m;
  return {p + q, u + s, z + d, t - v, q - p, v + t, d - z, s - u};
}

// Columns of frequencies, of which each is too small by a factor of its own. 0 and 4 are given as their sum and their
// difference.
Half invert(const Half& y) {
  constexpr auto cos6 = static_cast<float>(sqrt2 * cosine(6)), root = static_cast<float>(sqrt2);
  const auto m0 = y[3] - y[5], s0 = y[5] + y[3], s1 = y[7] + y[1], m1 = y[1] - y[7];
  const auto odd0 = (s0 + s1) * cos6, q = (s1 - s0) * twiceCos6;
  const auto odd1 = (tan2f * m0 + m1) - odd0, odd2 = q - odd1, odd3 = (m1 * tan2f - m0) - odd2;
  const auto f = y[6] + y[2], g = (y[2] - y[6]) * root - f;
  const auto even0 = f + y[0], even3 = y[0] - f, even1 = g + y[4], even2 = y[4] - g;
  return {odd0 + even0, odd1 + even1, odd2 + even2, odd3 + even3,
          even3 - odd3, even2 - odd2, even1 - odd1, even0 - odd0};
}

Half addFirst(Half y) {
  const auto sum = y[0] + y[4];
  y[4] = y[0] - y[4];
  y[0] = sum;
  return y;
}

using Factors = std::array<float, 64>;

// factor(u) * factor(v) for all pairs of frequencies.
template <class Factor>
constexpr Factors products(Factor factor) {
  Factors table{};
  for (int i = 0; i < 64; ++i) table[i] = static_cast<float>(factor(i / 8) * factor(i % 8));
  return table;
}

Floats multiply(Floats x, const Factors& factors) {
  for (int i = 0; i < 16; ++i) x[i % 2][i / 2] *= loadVec(&factors[4 * i]);
  return x;
}

[[gnu::flatten]] PxlResult forwardFloats(const Pxl32f* src, Pxl32f* dst) {
  if (PxlResult error = checkPointers(src, dst)) return error;
  static constexpr Factors factors = products([](int k) {
    if (k == 0) return cosine(4) / 2;
    return k % 2 == 0 ? 1 / (4 * cosine(k)) : 1 / (8 * sqrt2 * cosine(k) * cosine(6));
  });
  Floats x = transpose(loadFloats(src));
  x = transpose({transform(x[0]), transform(x[1])});
  storeFloats(dst, multiply({transform(x[0]), transform(x[1])}, factors));
  return pxlOk;
}

[[gnu::flatten]] PxlResult inverseFloats(const Pxl32f* src, Pxl32f* dst) {
  if (PxlResult error = checkPointers(src, dst)) return error;
  static constexpr Factors factors = products([](int k) {
    if (k == 0) return cosine(4) / 2;
    return cosine(k) * (k % 2 == 0 ? 0.5 : cosine(2));
  });
  Floats x = transpose(loadFloats(src));
  x = multiply({addFirst(x[0]), addFirst(x[1])}, factors);
  x = transpose({invert(x[0]), invert(x[1])});
  storeFloats(dst, {invert(addFirst(x[0])), invert(addFirst(x[1]))});
  return pxlOk;
}

template <auto function, class T>
PxlResult blockInPlace(T* srcDst) {
  return function(srcDst, srcDst);
}

#define EXPORT(name, ...)        \
  PXLI_EXPORT(name, __VA_ARGS__) \
  PXLI_EXPORT(name##I, blockInPlace<name>)
EXPORT(pxliDCT8x8Fwd_32f_C1, forwardFloats)
EXPORT(pxliDCT8x8Inv_32f_C1, inverseFloats)
EXPORT(pxliDCT8x8Fwd_16s_C1, forward)
EXPORT(pxliDCT8x8Inv_16s_C1, inverse<>)
EXPORT(pxliDCT8x8Inv_A10_16s_C1, inverse<12>)
EXPORT(pxliDCT8x8Inv_2x2_16s_C1, inverse<11, 2>)
EXPORT(pxliDCT8x8Inv_4x4_16s_C1, inverse<11, 4>)
EXPORT(pxliDCT8x8To4x4Inv_16s_C1, inverseTo4x4)
EXPORT(pxliDCT8x8To2x2Inv_16s_C1, inverseTo2x2)
#undef EXPORT
PXLI_EXPORT(pxliDCT8x8Fwd_16s_C1R, forwardFromImage)
PXLI_EXPORT(pxliDCT8x8Fwd_8u16s_C1R, forwardFromImage)
PXLI_EXPORT(pxliDCT8x8FwdLS_8u16s_C1R, forwardFromImage)
PXLI_EXPORT(pxliDCT8x8Inv_16s_C1R, inverseToImage)
PXLI_EXPORT(pxliDCT8x8Inv_16s8u_C1R, inverseToImage)
PXLI_EXPORT(pxliDCT8x8InvLSClip_16s8u_C1R, inverseToImage)

}  // namespace
}  // namespace pxli
