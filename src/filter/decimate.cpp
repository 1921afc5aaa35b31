// Images made shorter in one direction by a fixed fraction.
#include "pxli/filter/decimate.h"

#include <span>

#include "filter/convolve.h"
#include "frame/checks.h"
#include "frame/export.h"
#include "frame/transpose.h"

namespace pxli {
namespace {

// The weights, in units of 1/256, for one of the pixels that a group yields, from pixel `first` of the group on.
struct Phase {
  // `first` is relative to the start of the group and may be negative: -4 with a count of 10
  // covers pixels -4 to 5.
  int first, count;
  // Each set adds up to 256, so that a flat area keeps its value. Weights past `count` are zero,
  // which lets ten rows be weighed whatever the count.
  int16_t weights[10];
  int last() const { return first + count - 1; }
};

constexpr Phase phases1_2[] = {{-4, 10, {2, -6, -15, 33, 114, 114, 33, -15, -6, 2}}};
constexpr Phase phases3_5[] = {{-4, 9, {1, -2, -18, 49, 151, 92, -10, -9, 2}},
                               {-2, 9, {2, -9, -10, 92, 151, 49, -18, -2, 1}},
                               {0, 8, {1, -16, 13, 130, 130, 13, -16, 1}}};
constexpr Phase phases2_3[] = {{-3, 8, {2, -18, 27, 163, 102, -16, -5, 1}},
                               {-2, 8, {1, -5, -16, 102, 163, 27, -18, 2}}};
constexpr Phase phases7_10[] = {{-3, 8, {3, -17, 25, 171, 94, -20, -1, 1}}, {-2, 8, {1, -5, -15, 119, 160, 7, -13, 2}},
                                {0, 7, {2, -21, 46, 180, 70, -22, 1}},      {1, 8, {2, -9, -6, 141, 141, -6, -9, 2}},
                                {3, 7, {1, -22, 70, 180, 46, -21, 2}},      {4, 8, {2, -13, 7, 160, 119, -15, -5, 1}},
                                {5, 8, {1, -1, -20, 94, 171, 25, -17, 3}}};
constexpr Phase phases3_4[] = {{-3, 7, {2, -15, 22, 187, 81, -23, 2}},
                               {-2, 8, {1, -4, -14, 145, 145, -14, -4, 1}},
                               {0, 7, {2, -23, 81, 187, 22, -15, 2}}};

// The first phase reaches farthest back, the last one farthest ahead.
struct Fraction {
  int group;
  std::span<const Phase> phases;
  int yield() const { return static_cast<int>(phases.size()); }
};
// Indexed by PxliDecimationFraction, so the order has to follow that of the enum.
constexpr Fraction fractions[] = {{2, phases1_2}, {5, phases3_5}, {3, phases2_3}, {10, phases7_10}, {4, phases3_4}};

// The sum of ten rows, weighed in pairs.
struct WeighRows {
  Vec<int32_t> weights[5];

  explicit WeighRows(const Phase& phase) {
    for (int i = 0; i < 5; ++i) {
      // The first weight of a pair goes to the low half of each 32-bit element and the second to
      // the high half, as PreparePairs lays out the pixels. Without the mask, the sign bits of a
      // negative first weight such as -15 would overwrite the second.
      weights[i] = splat((phase.weights[2 * i] & 0xffff) | phase.weights[2 * i + 1] * (1 << 16));
    }
  }

  template <class... Row>
  Vec<uint8_t> operator()(Row... row) const {
    const Vec<uint8_t> rows[] = {row...};
    Wide<int32_t, 4> sum = {};
    for (int i = 0; i < 5; ++i) {
      const auto add = [weight = weights[i]](Vec<int32_t> sum, Vec<int32_t> pairs) {
        return sum + IntegerPairs::multiply(pairs, weight);
      };
      sum = each(add, sum, PreparePairs()(rows[2 * i], rows[2 * i + 1]));
    }
    // Adding 128 before the shift rounds to the nearest: a flat 200 gives 200 * 256 + 128 = 51328,
    // and 200 again. With negative weights, a result can lie outside 0 to 255 until it is
    // narrowed, from -42 to 297 for phases1_2.
    return to<uint8_t>(each([](Vec<int32_t> x) { return (x + 128) >> 8; }, sum));
  }
};

// Shortens the columns of so many groups of rows. Rows without a weight are not read.
void decimate(const Fraction& fraction, PxliRoiSize groups, Image<const Pxl8u> src, Image<Pxl8u> dst) {
  for (ptrdiff_t y = 0; y < groups.height; ++y) {
    for (int k = 0; k < fraction.yield(); ++k) {
      const Phase& phase = fraction.phases[k];
      const auto row = [&](int i) {
        // A phase with fewer than ten weights repeats its last row, weighed with 0. For {0, 7}, i
        // = 7 to 9 gives row 6 again instead of reaching for rows that the caller need not have.
        return rows::Pointer<Pxl8u>{src.row(y * fraction.group + std::min(phase.first + i, phase.last()))};
      };
      mapRow(groups.width, dst.row(y * fraction.yield() + k), WeighRows(phase), row(0), row(1), row(2), row(3), row(4),
             row(5), row(6), row(7), row(8), row(9));
    }
  }
}

PxlResult check(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst, int dstStep,
                PxliDecimationFraction fraction) {
  // The range check keeps the index into `fractions` within the table.
  return firstError(checkPointers(src, dst), checkSteps(srcStep, dstStep), checkSize(srcRoiSize),
                    require(fraction >= fraction1_2 && fraction <= fraction3_4, pxlErrDecimation));
}

PxlResult decimateColumns(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst, int dstStep,
                          PxliDecimationFraction fraction) {
  if (PxlResult error = check(src, srcStep, srcRoiSize, dst, dstStep, fraction)) return error;
  const Fraction& f = fractions[fraction];
  // Rows after the last whole group yield none of their own: 11 rows at 3/5 are two groups and
  // give 6. Rows that the phases reach for outside the region must be readable, here 4 above it.
  decimate(f, {srcRoiSize.width, srcRoiSize.height / f.group}, Image(src, srcStep), Image(dst, dstStep));
  return pxlOk;
}

// Rows are shortened as columns, a tile at a time.
PxlResult decimateRows(const Pxl8u* src, int srcStep, PxliRoiSize srcRoiSize, Pxl8u* dst, int dstStep,
                       PxliDecimationFraction fraction) {
  if (PxlResult error = check(src, srcStep, srcRoiSize, dst, dstStep, fraction)) return error;
  const Fraction& f = fractions[fraction];
  constexpr int tile = 256, length = 60, around = 8;  // 60 pixels are whole groups of every fraction
  Pixel<1> columns[(length + around) * tile], shortened[length * tile];
  // `reach` counts the pixels needed on both sides of the groups together. For 1/2 it is 4 + 5 + 1
  // - 2 = 8, the largest of all fractions, and `around` must not be less.
  const int before = -f.phases.front().first, reach = before + f.phases.back().last() + 1 - f.group;
  const int allGroups = srcRoiSize.width / f.group;
  for (ptrdiff_t y = 0; y < srcRoiSize.height; y += tile) {
    const int height = static_cast<int>(std::min<ptrdiff_t>(tile, srcRoiSize.height - y));
    // x counts groups, not pixels. At 7/10, a step is 6 groups, which turn 60 pixels into 42.
    for (int x = 0; x < allGroups; x += length / f.group) {
      const int groups = std::min(length / f.group, allGroups - x);
      const auto* from = reinterpret_cast<const Pixel<1>*>(Image(src, srcStep).row(y)) + x * f.group - before;
      auto* to = reinterpret_cast<Pixel<1>*>(Image(dst, dstStep).row(y)) + x * f.yield();
      transposeRegion<1>({groups * f.group + reach, height}, {from, srcStep}, {columns, tile});
      // Pixels along a row are now rows of the buffer. It begins `before` rows ahead of the first
      // group, so that the negative rows of the first phase fall inside it.
      decimate(f, {height, groups}, {columns[before * tile].bytes, tile}, {shortened->bytes, tile});
      transposeRegion<1>({height, groups * f.yield()}, {shortened, tile}, {to, dstStep});
    }
  }
  return pxlOk;
}

PXLI_EXPORT(pxliDecimateFilterRow_8u_C1R, decimateRows)
PXLI_EXPORT(pxliDecimateFilterColumn_8u_C1R, decimateColumns)

}  // namespace
}  // namespace pxli
