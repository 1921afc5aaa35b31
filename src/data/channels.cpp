// Channels in another order, dropped, added or repeated.
#include "pxli/data/channels.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/interleave.h"
#include "frame/pixel.h"

namespace pxli {
namespace {

// Where a channel of the destination comes from, besides the channels of the source.
enum { constant = 4, kept = 5 };

// Channel c of dst = channel order[c] of src, for pixels of different sizes.
template <Layout from, Layout to, class T>
void orderThroughPlanes(PxliRoiSize roiSize, const Image<const T>& src, const Image<T>& dst, const int* order,
                        T value = {}) {
  constexpr int chunk = 256;
  T memory[9][chunk], *planes[] = {memory[0], memory[1], memory[2], memory[3], memory[4]};
  T* old[] = {memory[5], memory[6], memory[7], memory[8]};
  std::fill_n(planes[constant], chunk, value);
  const T* chosen[to];
  for (int c = 0; c < to; ++c) chosen[c] = order[c] == kept ? old[c] : planes[order[c]];
  const bool keeps = std::find(order, order + to, kept) != order + to;
  const auto row = [&](ptrdiff_t n, ptrdiff_t y) {
    for (ptrdiff_t i = 0; i < n; i += chunk) {
      const ptrdiff_t count = std::min<ptrdiff_t>(chunk, n - i);
      T* pixels = dst.row(y) + i * to;
      splitRow<from>(src.row(y) + i * from, planes, count);
      if (keeps) splitRow<to>(pixels, old, count);
      mergeRow<to>(chosen, pixels, count);
    }
  };
  forRows(roiSize, 1, row, pixels<from>(src), pixels<to>(dst));
}

// The same pixel by pixel, which may be replaced where they are.
template <int C, class T>
void orderPixels(const T* src, T* dst, ptrdiff_t n, const int* order) {
  for (const T* end = src + n * C; src != end; src += C, dst += C) {
    T pixel[C];
    std::memcpy(pixel, src, sizeof pixel);
    for (int c = 0; c < C; ++c) {
      if (order[c] != kept) putElement(dst + c, pixel[order[c]]);
    }
  }
}

// The same where pixels keep their places: a channel that moves by d elements comes from the row read d elements
// further, without the others. dst may be src.
template <int C, class T>
[[gnu::noinline]] void orderRowInPlaces(const T* src, T* dst, ptrdiff_t n, const int* order) {
  // A pixel may end in the middle of a register, but does so at the end of three.
  constexpr int L = lanes<T>, block = 3 * L / C;
  static constexpr auto masks = [] {
    std::array<std::array<T, L>, C> m{};
    for (int i = 0; i < L; ++i) m[i % C][i] = static_cast<T>(-1);
    return m;
  }();
  Vec<T> mask[C];
  const T* source[C];
  for (int c = 0; c < C; ++c) {
    mask[c] = loadVec(masks[c].data());
    source[c] = order[c] == kept ? dst : src + order[c] - c;
  }
  // The neighbours that are read and masked out belong to the row, except at its ends.
  orderPixels<C>(src, dst, 1, order);
  ptrdiff_t i = 1;
  for (; i < n - block; i += block) {
    Vec<T> v[3] = {};
    for (int k = 0; k < 3; ++k) {
      for (int c = 0; c < C; ++c) {
        // Behind k * L elements channel c lies where c - k * L did; 2 * k * L is as much, modulo 3 and 4.
        v[k] |= loadVec(source[c] + i * C + k * L) & mask[(c + 2 * k * L) % C];
      }
    }
    for (int k = 0; k < 3; ++k) storeVec(dst + i * C + k * L, v[k]);
  }
  orderPixels<C>(src + i * C, dst + i * C, n - i, order);
}

// Four bytes in the order 2, 1, 0, 3.
struct ExchangeRedAndBlue {
  Vec<uint8_t> operator()(Vec<uint8_t> v) const {
    const __m128i halves = _mm_shufflehi_epi16(_mm_shufflelo_epi16(as<long long>(v), 0xb1), 0xb1);
    return select(splat<uint16_t>(0xff), as<uint8_t>(halves), v);
  }
};

template <Layout layout, class T>
void orderRegion(PxliRoiSize roiSize, const Image<const T>& src, const Image<T>& dst, const int* order) {
  int channelOrder[] = {order[0], order[1], order[2], layout == C4 ? order[3] : kept};
  if constexpr (sizeof(T) == 1 && layout != C3) {
    if (order[0] == 2 && order[1] == 1 && order[2] == 0 && channelOrder[3] >= 3) {
      return mapRegion<layout>(roiSize, dst, ExchangeRedAndBlue(), src);
    }
  }
  const auto row = [&](ptrdiff_t n, ptrdiff_t y) {
    orderRowInPlaces<channels(layout)>(src.row(y), dst.row(y), n, channelOrder);
  };
  forRows(roiSize, 1, row, pixels<layout>(src), pixels<layout>(dst));
}

PxlResult checkStepsNotZero(int srcStep, int dstStep) { return require(srcStep != 0 && dstStep != 0, pxlErrStep); }

PxlResult checkOrder(const int* order, int count, int highest) {
  const auto exists = [highest](int channel) { return channel >= 0 && channel <= highest; };
  return require(std::all_of(order, order + count, exists), pxlErrChannelOrder);
}

template <Layout layout, class T>
PxlResult swapChannels(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, const int* order) {
  constexpr int count = layout == C4 ? 4 : 3;
  const PxlResult steps = checkStepsNotZero(srcStep, dstStep);
  // Three bytes a pixel have an order of checks of their own, and the same pointer means in place there.
  constexpr bool bytes = layout == C3 && sizeof(T) == 1;
  PxlResult error = bytes ? firstError(checkPointers(src, dst, order), checkSize(roiSize), steps)
                          : firstError(checkPointers(src, dst), steps, checkSize(roiSize), checkPointers(order));
  if (error || (error = checkOrder(order, count, count - 1))) return error;
  if (bytes && src == dst) srcStep = dstStep;
  orderRegion<layout>(roiSize, bits(Image(src, srcStep)), bits(Image(dst, dstStep)), order);
  return pxlOk;
}

PxlResult swapThreeInPlace(Pxl8u* srcDst, int step, PxliRoiSize roiSize, const int* order) {
  PxlResult error =
      firstError(checkPointers(srcDst), checkStepsNotZero(step, step), checkSize(roiSize), checkPointers(order));
  return error ? error : swapChannels<C3, Pxl8u>(srcDst, step, srcDst, step, roiSize, order);
}

PxlResult swapFourInPlace(Pxl8u* srcDst, int step, PxliRoiSize roiSize, const int* order) {
  PxlResult error = checkPointers(srcDst, order);
  return error ? error : swapChannels<C4, Pxl8u>(srcDst, step, srcDst, step, roiSize, order);
}

template <class T>
PxlResult swapFourToThree(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, const int* order) {
  PxlResult error = firstError(checkPointers(src, dst, order), checkSize(roiSize), checkStepsNotZero(srcStep, dstStep));
  if (error || (error = checkOrder(order, 3, 3))) return error;
  orderThroughPlanes<C4, C3>(roiSize, bits(Image(src, srcStep)), bits(Image(dst, dstStep)), order);
  return pxlOk;
}

template <class T>
PxlResult swapThreeToFour(const T* src, int srcStep, T* dst, int dstStep, PxliRoiSize roiSize, const int* order,
                          T value) {
  PxlResult error = firstError(checkPointers(src, dst, order), checkSize(roiSize), checkStepsNotZero(srcStep, dstStep));
  if (error || (error = checkOrder(order, 4, std::numeric_limits<int>::max()))) return error;
  int known[4];
  std::transform(order, order + 4, known, [](int channel) {
    return channel < 3 ? channel : channel == 3 ? constant : kept;
  });
  Bits<T> bitsOfValue;
  std::memcpy(&bitsOfValue, &value, sizeof value);
  orderThroughPlanes<C3, C4>(roiSize, bits(Image(src, srcStep)), bits(Image(dst, dstStep)), known, bitsOfValue);
  return pxlOk;
}

template <Layout layout>
PxlResult duplicate(const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep, PxliRoiSize roiSize) {
  if (PxlResult error = firstError(checkPointers(src, dst), checkSize(roiSize))) return error;
  const Image from(src, srcStep);
  const Image to(dst, dstStep);
  const auto row = [&](ptrdiff_t n, ptrdiff_t y) { repeatRow<layout>(from.row(y), to.row(y), n); };
  forRows(roiSize, 1, row, from, pixels<layout>(to));
  return pxlOk;
}

#define EXPORT(type)                                             \
  PXLI_EXPORT(pxliSwapChannels_##type##_C3R, swapChannels<C3>)   \
  PXLI_EXPORT(pxliSwapChannels_##type##_C4R, swapChannels<C4>)   \
  PXLI_EXPORT(pxliSwapChannels_##type##_AC4R, swapChannels<AC4>) \
  PXLI_EXPORT(pxliSwapChannels_##type##_C4C3R, swapFourToThree)  \
  PXLI_EXPORT(pxliSwapChannels_##type##_C3C4R, swapThreeToFour)

EXPORT(8u)
EXPORT(16u)
EXPORT(16s)
EXPORT(32s)
EXPORT(32f)

#undef EXPORT

PXLI_EXPORT(pxliSwapChannels_8u_C3IR, swapThreeInPlace)
PXLI_EXPORT(pxliSwapChannels_8u_C4IR, swapFourInPlace)
PXLI_EXPORT(pxliDup_8u_C1C3R, duplicate<C3>)
PXLI_EXPORT(pxliDup_8u_C1C4R, duplicate<C4>)

}  // namespace
}  // namespace pxli
