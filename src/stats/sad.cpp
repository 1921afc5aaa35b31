// Sums of absolute differences between a template and every part of an image that it can lie on.
#include "pxli/stats/sad.h"

#include <cmath>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/place.h"
#include "frame/scale.h"
#include "stats/exact_sums.h"

namespace pxli {
namespace {

// The sums of R * lanes<T> neighbouring positions, each in a lane of its own.
template <int R, class T>
std::array<int64_t, R * lanes<T>> sumInLanes(const Image<const T>& src, const Image<const T>& tpl,
                                             PxliRoiSize tplSize) {
  using Sums = LaneSums<Bits<T>, R>;
  typename Sums::Totals totals{};
  Sums sums;
  // Additions that a lane can still take before it must be emptied into the totals. It counts
  // across rows: if it were 250 and the template 100 wide, the third row would be cut after 50
  // pixels.
  ptrdiff_t room = Sums::room;
  for (int y = 0; y < tplSize.height; ++y) {
    for (ptrdiff_t x = 0, end; x < tplSize.width; x = end) {
      // Emptied only when another pixel is waiting; what is left after the last row goes to the
      // totals below the loops.
      if (room == 0) {
        sums.addTo(totals);
        sums = Sums();
        room = Sums::room;
      }
      end = std::min(ptrdiff_t{tplSize.width}, x + room);
      room -= end - x;
      Sums inRegisters = sums;
      // Both pointers advance by one pixel. A template pixel is compared with R registers of
      // neighbouring image pixels, so lane j sees the image shifted by j, which is position j. The
      // caller must make sure that the row has all these positions, since the loads reach that
      // far.
      for (const T *pixel = tpl.row(y) + x, *row = src.row(y) + x; row < src.row(y) + end; ++row, ++pixel) {
        const Vec<T> value = splat(getElement(pixel));
        for (int k = 0; k < R; ++k)
          inRegisters.add(k, allLanes<T>(), absDifference<T>(loadVec(row + k * lanes<T>), value));
      }
      // The copy must be written back before the next run, which may empty the sums.
      sums = inRegisters;
    }
  }
  sums.addTo(totals);
  std::array<int64_t, R * lanes<T>> sum;
  for (size_t i = 0; i < sum.size(); ++i) sum[i] = totals[i];
  return sum;
}

// The sum of one position, pixels side by side.
template <class T>
int64_t sumOfPosition(const Image<const T>& src, const Image<const T>& tpl, PxliRoiSize tplSize) {
  struct Sums : LaneSums<Bits<T>, 4> {
    // Turns the pixels of two images into the one value that the base class adds.
    void add(int k, Vec<Bits<T>> valid, Vec<T> x, Vec<T> y) {
      LaneSums<Bits<T>, 4>::add(k, valid, absDifference<T>(x, y));
    }
  };
  return sumRegion<1>(tplSize, Sums(), src, tpl)[0];
}

// Sixteen bytes at once, which need a template as wide as that.
int64_t sumOfPosition(const Image<const uint8_t>& src, const Image<const uint8_t>& tpl, PxliRoiSize tplSize) {
  const ptrdiff_t last = tplSize.width - 16;
  // The explicit template argument picks the general version above; a plain call would come back
  // to this overload.
  if (last < 0) return sumOfPosition<uint8_t>(src, tpl, tplSize);
  // Marks the bytes that whole blocks leave over. For a width of 20, -20 & 15 is 12, so the first
  // 12 lanes are cleared and the last 4 kept.
  const __m128i lastBytes = ~as<long long>(firstLanes<uint8_t>(-tplSize.width & 15));
  __m128i sum = _mm_setzero_si128();
  for (int y = 0; y < tplSize.height; ++y) {
    const uint8_t *a = src.row(y), *b = tpl.row(y);
    const auto at = [](const uint8_t* p) { return as<long long>(loadVec(p)); };
    // Each step adds two sums of eight differences, at most 2040 each, to two 64-bit lanes.
    for (ptrdiff_t x = 0; x <= last; x += 16) sum += _mm_sad_epu8(at(a + x), at(b + x));
    // The last 16 bytes overlap the block before; the mask removes those already counted. With a
    // width of 20 they start at byte 4 and bytes 16 to 19 remain. Nothing is read past the row.
    if (tplSize.width % 16 != 0) sum += _mm_sad_epu8(at(a + last) & lastBytes, at(b + last) & lastBytes);
  }
  return sum[0] + sum[1];
}

// Calls store(x, sum) for the positions of one row.
template <class T, class Store>
void sumRow(const Image<const T>& src, const Image<const T>& tpl, PxliRoiSize tplSize, ptrdiff_t positions,
            Store store) {
  constexpr ptrdiff_t L = lanes<T>;
  const auto take = [&](ptrdiff_t x, auto sumOfLanes) {
    const auto sum = sumOfLanes(Image(src.data + x, src.step), tpl, tplSize);
    for (const auto s : sum) store(x++, s);
  };
  ptrdiff_t x = 0;
  // Single positions are for rows with too few of them to fill a register, and for bytes under a
  // template that fills sixteen. This loop then takes the whole row and the two below do nothing.
  if (positions < L || (sizeof(T) == 1 && tplSize.width >= 16)) {
    for (; x < positions; ++x) store(x, sumOfPosition(Image(src.data + x, src.step), tpl, tplSize));
  }
  for (; x <= positions - 4 * L; x += 4 * L) take(x, sumInLanes<4, T>);
  // The last group is moved back to end at the last position. With 8 lanes and 45 positions, 32 go
  // at once, then groups start at 32 and 37; positions 37 to 39 are stored twice, with the same
  // sum.
  for (; x < positions; x += L) take(std::min(x, positions - L), sumInLanes<1, T>);
}

// A is float for one position, or a register for four neighbouring ones. Each lane adds in the
// order of the single float, so a sum does not depend on which way was taken.
template <class A>
A sumOfFloats(const Image<const float>& src, const Image<const float>& tpl, PxliRoiSize tplSize) {
  // An array of one, because addRow takes its totals so. It runs on through the rows.
  A sum[1] = {};
  for (int y = 0; y < tplSize.height; ++y) {
    addRow<templateOrder>(sum, tplSize.width, [row = src.row(y), tplRow = tpl.row(y)](ptrdiff_t x) {
      if constexpr (std::is_same_v<A, float>) {
        return std::abs(getElement(tplRow + x) - getElement(row + x));
      } else {
        return absolute(getElement(tplRow + x) - loadVec(row + x));
      }
    });
  }
  return sum[0];
}

template <class Store>
void sumRow(const Image<const float>& src, const Image<const float>& tpl, PxliRoiSize tplSize, ptrdiff_t positions,
            Store store) {
  ptrdiff_t x = 0;
  if (positions < 4) {
    for (; x < positions; ++x) store(x, sumOfFloats<float>(Image(src.data + x, src.step), tpl, tplSize));
  }
  for (; x < positions; x += 4) {
    // Ten positions give groups that start at 0, 4 and 6.
    const ptrdiff_t first = std::min(x, positions - 4);
    const auto sum = sumOfFloats<Vec<float>>(Image(src.data + first, src.step), tpl, tplSize);
    for (int i = 0; i < 4; ++i) store(first + i, sum[i]);
  }
}

template <class T, class D>
PxlResult check(const T* src, int srcStep, PxliRoiSize srcSize, const T* tpl, int tplStep, PxliRoiSize tplSize,
                const D* dst, int dstStep, PxliAlgFlags algorithm) {
  // Elements are reached through typed pointers, so a step must be a whole number of elements.
  const bool stepsFit = srcStep % sizeof(T) == 0 && tplStep % sizeof(T) == 0 && dstStep % sizeof(D) == 0;
  if (PxlResult error =
          firstError(checkPointers(src, tpl, dst), checkSteps(srcStep, tplStep, dstStep), require(stepsFit, pxlErrStep),
                     checkSize(srcSize), checkSize(tplSize), require(algorithm == algShapeValid, pxlErrNotSupported)))
    return error;
  // Finds most of the destinations that lie on a source.
  const Place from(src, srcStep, srcSize.width, srcSize.height), with(tpl, tplStep, tplSize.width, tplSize.height),
      to(dst, dstStep, ptrdiff_t{srcSize.width} - tplSize.width + 1, ptrdiff_t{srcSize.height} - tplSize.height + 1);
  // Template and destination are tested both ways, as a small template can lie wholly inside the
  // destination and then hold none of its corners.
  return require(!to.hasCornerIn(from) && !to.hasCornerIn(with) && !with.hasCornerIn(to), pxlErrNotSupported);
}

// dst = result(sum) for every position.
template <class T, class D, class Result>
void sumPositions(const T* src, int srcStep, PxliRoiSize srcSize, const T* tpl, int tplStep, PxliRoiSize tplSize,
                  D* dst, int dstStep, Result result) {
  const Image image(src, srcStep), templ(tpl, tplStep);
  // A template higher or wider than the image leaves no position, and nothing is written.
  for (ptrdiff_t y = 0; y <= ptrdiff_t{srcSize.height} - tplSize.height; ++y) {
    D* row = Image(dst, dstStep).row(y);
    // The image passed on begins at row y, so that row 0 of the template meets it.
    sumRow(Image(image.row(y), srcStep), templ, tplSize, ptrdiff_t{srcSize.width} - tplSize.width + 1,
           [&](ptrdiff_t x, auto sum) { putElement(row + x, result(sum)); });
  }
}

template <class T>
PxlResult sad(const T* src, int srcStep, PxliRoiSize srcSize, const T* tpl, int tplStep, PxliRoiSize tplSize,
              Pxl32s* dst, int dstStep, PxliAlgFlags algorithm, int scaleFactor, Pxl8u*) {
  if (PxlResult error = firstError(check(src, srcStep, srcSize, tpl, tplStep, tplSize, dst, dstStep, algorithm),
                                   require(scaleFactor >= 0, pxlErrBadArg)))
    return error;
  // The factor counts modulo 32: 33 scales like 1, and 32 not at all.
  const int shift = scaleFactor % 32;
  sumPositions(src, srcStep, srcSize, tpl, tplStep, tplSize, dst, dstStep, [shift](int64_t sum) {
    // Scaling comes before the cap, so 6000000000 with a shift of 2 becomes 1500000000 and fits.
    // There is no lower cap because the sums are not negative.
    if (shift > 0) sum = ScaleDown{shift}(splat(sum))[0];
    return static_cast<Pxl32s>(std::min<int64_t>(sum, std::numeric_limits<Pxl32s>::max()));
  });
  return pxlOk;
}

PxlResult sadOfFloats(const Pxl32f* src, int srcStep, PxliRoiSize srcSize, const Pxl32f* tpl, int tplStep,
                      PxliRoiSize tplSize, Pxl32f* dst, int dstStep, PxliAlgFlags algorithm, Pxl8u*) {
  if (PxlResult error = check(src, srcStep, srcSize, tpl, tplStep, tplSize, dst, dstStep, algorithm)) return error;
  sumPositions(src, srcStep, srcSize, tpl, tplStep, tplSize, dst, dstStep, [](float sum) { return sum; });
  return pxlOk;
}

PxlResult bufferSize(PxliRoiSize srcSize, PxliRoiSize tplSize, PxlPixelType dataType, int numChannels,
                     PxliAlgFlags algorithm, int* size) {
  if (PxlResult error = firstError(checkPointers(size), checkSize(srcSize), checkSize(tplSize), checkType(dataType),
                                   require(numChannels == 1 && algorithm == algShapeValid, pxlErrNotSupported)))
    return error;
  *size = 0;
  // The size is zero, as the sums are kept in local variables.
  return pxlOk;
}

PXLI_EXPORT(pxliSADGetBufferSize, bufferSize)
PXLI_EXPORT(pxliSAD_8u32s_C1RSfs, sad)
PXLI_EXPORT(pxliSAD_16u32s_C1RSfs, sad)
PXLI_EXPORT(pxliSAD_16s32s_C1RSfs, sad)
PXLI_EXPORT(pxliSAD_32f_C1R, sadOfFloats)

}  // namespace
}  // namespace pxli
