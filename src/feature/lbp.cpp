// Local binary patterns, and how much two images of them differ.
#include "pxli/feature/lbp.h"

#include "frame/border_rows.h"
#include "frame/checks.h"
#include "frame/convert.h"
#include "frame/export.h"
#include "frame/interleave.h"

namespace pxli {
namespace {

// Rows are worked on in pieces, so that copies of those at the edges have room on the stack.
constexpr ptrdiff_t piece = 512;

// Every kind of border repeats the edge pixels, unless they are in memory.
template <class T>
BorderRows<T> repeatingEdges(const T* src, int step, PxliRoiSize size, PxliBorderKind border) {
  const int kind = borderKindOf(border) == borderInMemory ? borderInMemory : borderReplicate;
  // A kind that would need a border value has been replaced by now, so T{} merely fills the place.
  return {Image(src, step), size, (border & allSides) | kind, T{}};
}

// The places of the neighbours around a pixel, clockwise.
template <int N>
struct Ring {
  int reach;
  int x[N], y[N];
};
constexpr Ring<8> ring3x3 = {1, {-1, 0, 1, 1, 1, 0, -1, -1}, {-1, -1, -1, 0, 1, 1, 1, 0}};
constexpr Ring<8> ring5x5 = {2, {-1, 0, 1, 2, 1, 0, -1, -2}, {-1, -2, -1, 0, 1, 2, 1, 0}};
// Sixteen of the 24 neighbours: the four corners and the four pixels that touch the centre along
// its row or column are left out.
constexpr Ring<16> fullRing5x5 = {2,
                                  {-2, -1, -1, 0, 1, 1, 2, 2, 2, 1, 1, 0, -1, -1, -2, -2},
                                  {-1, -1, -2, -2, -2, -1, -1, 0, 1, 1, 2, 2, 2, 1, 1, 0}};

// The neighbour that a bit stands for.
constexpr int neighbourOf(int bit, int mode, int bits) {
  // With 8 bits, bit 1 stands for neighbour 7 in mode 0, 1 in mode 1, 6 in mode 2 and 0 in mode 3.
  // Higher bits of the mode are ignored, so 5 acts as 1 and no mode is refused.
  switch (mode & 3) {
    case 0:
      return (bits - bit) % bits;
    case 1:
      return bit;
    case 2:
      return bits - 1 - bit;
    default:
      return (bit + bits - 1) % bits;
  }
}

Vec<uint8_t> isNotBelow(Vec<uint8_t> x, Vec<uint8_t> y) { return as<uint8_t>(x >= y); }
// By the difference: that of equal infinities is no number, and a tiny one may be flushed to 0.
Vec<uint8_t> isNotBelow(const Wide<float, 4>& x, const Wide<float, 4>& y) {
  // Comparisons give -1 or 0 in 32 bits, which narrow to 0xff or 0, the same masks as for bytes. A
  // NaN on either side gives 0.
  return as<uint8_t>(to<int8_t>(each([](Vec<float> a, Vec<float> b) { return as<int32_t>(a - b >= 0.0f); }, x, y)));
}

template <const auto& ring, class S, class D>
PxlResult patternsByMode(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, int mode,
                         PxliBorderKind border, const S*) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize))) return error;
  constexpr int bits = std::size(ring.x), reach = ring.reach;
  const auto source = repeatingEdges(src, srcStep, roiSize, border);
  const Image to(dst, dstStep);
  for (ptrdiff_t y = 0; y < roiSize.height; ++y) {
    for (ptrdiff_t x = 0; x < roiSize.width; x += piece) {
      const ptrdiff_t n = std::min(piece, roiSize.width - x);
      S room[2 * reach + 1][piece + 2 * reach];
      const S *rows[2 * reach + 1], *pixels[bits];
      // The span starts reach pixels early, and adding reach makes index 0 of rows[k] the pixel at
      // column x. Negative offsets of the ring thus stay inside the span.
      for (int k = 0; k <= 2 * reach; ++k)
        rows[k] = source.row(y + k - reach, x - reach, x + n + reach, room[k]) + reach;
      for (int bit = 0; bit < bits; ++bit) {
        const int k = neighbourOf(bit, mode, bits);
        pixels[bit] = rows[reach + ring.y[k]] + ring.x[k];
      }
      mapBlocks<16>(n, to.row(y) + x, [pixels, own = rows[reach]](auto load) {
        const auto centre = load(own);
        const auto byte = [&](const S* const* pixels) {
          // Averages round up, but this cannot disturb the code: it starts at 0, and its lowest
          // bit is still clear before each of the eight steps. The result for bit 0 is worth 128
          // after its own step and 1 after seven more.
          Vec<uint8_t> code{};
          // The average with 0 or 255 moves the code down by a bit and sets the highest one.
          for (int bit = 0; bit < 8; ++bit) code = average<uint8_t>(code, isNotBelow(load(pixels[bit]), centre));
          return code;
        };
        if constexpr (bits == 8) {
          return byte(pixels);
        } else {
          const Vec<uint8_t> low = byte(pixels), high = byte(pixels + 8);
          return each(as<uint16_t, Vec<uint8_t>>, interleave(Wide<uint8_t, 2>{low, high}));
        }
      });
    }
  }
  return pxlOk;
}

template <const auto& ring, class S, class D>
PxlResult patterns(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, PxliBorderKind border,
                   const S* borderValue) {
  return patternsByMode<ring>(src, srcStep, dst, dstStep, roiSize, 1, border, borderValue);
}

struct CountDifferentBits {
  template <class V>
  V operator()(V x, V y) const {
    auto bits = as<uint16_t>(x ^ y);  // each byte by itself
    // Counts grow from pairs to nibbles to bytes, and the masks drop what the shifts bring in from
    // neighbouring groups. For 0xb1 the pairs hold 1, 2, 0 and 1, the nibbles 3 and 1, and the
    // byte 4.
    bits -= (bits >> 1) & 0x5555;
    bits = (bits & 0x3333) + ((bits >> 2) & 0x3333);
    bits = (bits + (bits >> 4)) & 0x0f0f;
    // Lanes of 16 bits still have to add their two bytes. The sum is at most 16, which needs five
    // bits, and the mask also removes the count left in the upper byte.
    return as<Lane<V>>(sizeof(x[0]) == 1 ? bits : (bits + (bits >> 8)) & 0x1f);
  }
};

struct SumOfFive {
  template <class V>
  V operator()(V a, V b, V c, V d, V e) const {
    // Sums stay in lanes of T. After both passes of correlate they are at most 25 * 8 = 200 for 8u
    // and 25 * 16 = 400 for 16u, so nothing wraps.
    return a + b + c + d + e;
  }
};

template <class T>
PxlResult correlate(const T* src1, int src1Step, const T* src2, int src2Step, T* dst, int dstStep, PxliRoiSize roiSize,
                    int horizShift, PxliBorderKind border, const T*) {
  if (PxlResult error = firstError(checkPointers(src1, src2, dst), checkSize(roiSize))) return error;
  const auto first = repeatingEdges(src1, src1Step, roiSize, border);
  const auto second = repeatingEdges(src2, src2Step, roiSize, border);
  const ptrdiff_t shift = std::clamp(horizShift, -roiSize.width, roiSize.width);
  const Image to(dst, dstStep);
  // A piece is finished from top to bottom before the next one starts, because the rows kept below
  // are one piece wide.
  for (ptrdiff_t x = 0; x < roiSize.width; x += piece) {
    const ptrdiff_t n = std::min(piece, roiSize.width - x), around = n + 4;
    T differences[5][piece + 4], columns[piece + 4], room[2][piece + 4];  // of the last five rows, and their sums
    const auto row = [](const T* p) { return rows::Pointer<const T>{p}; };
    // Rows -2 to 2 fill the ring and give output row 0. After that a new row replaces the one five
    // rows older, and the sum does not depend on which slot is the oldest.
    for (ptrdiff_t y = -2; y < ptrdiff_t{roiSize.height} + 2; ++y) {
      mapRow(around, differences[(y + 2) % 5], CountDifferentBits(), row(first.row(y, x - 2, x + n + 2, room[0])),
             row(second.row(y, x - 2 + shift, x + n + 2 + shift, room[1])));
      if (y < 2) continue;
      // The 5x5 sum is made in two passes. columns[0] belongs to column x - 2, so entries i to i +
      // 4 surround pixel x + i.
      mapRow(around, columns, SumOfFive(), row(differences[0]), row(differences[1]), row(differences[2]),
             row(differences[3]), row(differences[4]));
      mapRow(n, to.row(y - 2) + x, SumOfFive(), row(columns), row(columns + 1), row(columns + 2), row(columns + 3),
             row(columns + 4));
    }
  }
  return pxlOk;
}

#define EXPORT(size, types, ring)                                 \
  PXLI_EXPORT(pxliLBPImage##size##_##types##_C1R, patterns<ring>) \
  PXLI_EXPORT(pxliLBPImageMode##size##_##types##_C1R, patternsByMode<ring>)
EXPORT(3x3, 8u, ring3x3)
EXPORT(3x3, 32f8u, ring3x3)
EXPORT(5x5, 8u, ring5x5)
EXPORT(5x5, 32f8u, ring5x5)
EXPORT(5x5, 8u16u, fullRing5x5)
EXPORT(5x5, 32f16u, fullRing5x5)
#undef EXPORT
PXLI_EXPORT(pxliLBPImageHorizCorr_8u_C1R, correlate)
PXLI_EXPORT(pxliLBPImageHorizCorr_16u_C1R, correlate)

}  // namespace
}  // namespace pxli
