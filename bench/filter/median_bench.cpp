/*
 * Measures median filters of several shapes against a copy of the region. A scene supplies the
 * noisy source with a margin around the region, one helper wraps a filter call and its destination
 * into a closure, and thin adapters on top of it fit the differing signatures. The adapters choose
 * the margin, which must be at least as wide as the filter reaches beyond the region.
 */
#include <random>

#include "support/bench.h"

namespace pxli::bench {
namespace {

// A noisy gradient: neither constant nor without structure. The first pixel of the region lies `margin` pixels in.
template <class T>
struct Scene {
  // The order of these members matters: width is computed from margin, and values from width,
  // margin and channels.
  int channels, margin, width = fullHd.width + 2 * margin;
  std::vector<T> values = std::vector<T>(static_cast<size_t>(width) * (fullHd.height + 2 * margin) * channels);

  Scene(int channels, int margin) : channels(channels), margin(margin) {
    // The default seed gives the same picture in each run, which keeps results comparable.
    std::minstd_rand bits;
    // The column divided by 10, plus noise from 0 to 39. Even at a width of 1980 the sum is at
    // most 197 + 39 = 236, so it fits in 8 bits. The channels of a pixel share the gradient but
    // not the noise.
    for (size_t i = 0; i < values.size(); ++i) values[i] = static_cast<T>(i / channels % width / 10 + bits() % 40);
  }
  int step() const { return width * channels * static_cast<int>(sizeof(T)); }
  // With three channels, a margin of 1 and a width of 1922 this skips (1922 + 1) * 3 = 5769
  // elements.
  const T* region() const { return values.data() + (static_cast<size_t>(width) * margin + margin) * channels; }
};

// filter(src, srcStep, dst, dstStep)
template <class T, class Filter>
void median(const std::string& name, int channels, int radius, Filter filter) {
  const size_t elements = static_cast<size_t>(fullHd.width) * fullHd.height * channels;
  const int step = fullHd.width * channels * static_cast<int>(sizeof(T));
  ratioToCopy(name, elements * sizeof(T), elements * sizeof(T),
              [=, scene = Scene<T>(channels, radius), dst = pixels<T>(elements)]() mutable {
                // The pointer is taken from the closure's own scene on each call, so copying the
                // closure leaves no stale address.
                filter(scene.region(), scene.step(), dst.data(), step);
              });
}

// Some of these filters take further arguments after the anchor. The pack picks up their types,
// and Buffer() passes a zero value for each, which is null for a pointer.
template <class T, class... Buffer>
void rectangle(const std::string& name, int channels, int size,
               PxlResult(PXLI_CALL* filter)(const T*, int, T*, int, PxliRoiSize, PxliRoiSize, PxliOffset, Buffer...)) {
  // The margin equals the anchor, half the size rounded down: 30 pixels for 61.
  median<T>(name + "/" + std::to_string(size) + "x" + std::to_string(size), channels, size / 2,
            [=](const T* src, int srcStep, T* dst, int dstStep) {
              filter(src, srcStep, dst, dstStep, fullHd, {size, size}, {size / 2, size / 2}, Buffer()...);
            });
}

const bool registered = [] {
  for (const int size : {3, 5, 7, 15, 31, 61}) rectangle("FilterMedian_8u_C1R", 1, size, pxliFilterMedian_8u_C1R);
  for (const int size : {3, 5, 7}) {
    rectangle("FilterMedian_8u_C3R", 3, size, pxliFilterMedian_8u_C3R);
    rectangle("FilterMedian_16u_C1R", 1, size, pxliFilterMedian_16u_C1R);
    rectangle("FilterMedian_32f_C1R", 1, size, pxliFilterMedian_32f_C1R);
  }
  const auto byCode = [](const char* name, int channels, PxliMaskCode mask, auto filter) {
    // A margin of 2 covers masks up to five pixels wide, the largest used here.
    median<Pxl8u>(name + ("/" + std::to_string(mask)), channels, 2,
                  [=](const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep) {
                    filter(src, srcStep, dst, dstStep, fullHd, mask);
                  });
  };
  byCode("FilterMedianHoriz_8u_C1R", 1, mask5x1, pxliFilterMedianHoriz_8u_C1R);
  byCode("FilterMedianCross_8u_C1R", 1, mask5x5, pxliFilterMedianCross_8u_C1R);
  // The 3 stands where the others have a mask code, and so ends up in the name as well.
  byCode("FilterMedianWeightedCenter3x3_8u_C1R", 1, 3, pxliFilterMedianWeightedCenter3x3_8u_C1R);
  byCode("FilterMedianColor_8u_C3R", 3, mask3x3, pxliFilterMedianColor_8u_C3R);
  byCode("FilterMedianColor_8u_C3R", 3, mask5x5, pxliFilterMedianColor_8u_C3R);
  for (const int size : {3, 7}) {
    // Needs no margin, because this filter replicates the edges itself.
    median<Pxl8u>("FilterMedianBorder_8u_C1R/" + std::to_string(size), 1, 0,
                  [=, buffer = pixels<Pxl8u>(1 << 20)](const Pxl8u* src, int srcStep, Pxl8u* dst, int dstStep) mutable {
                    pxliFilterMedianBorder_8u_C1R(src, srcStep, dst, dstStep, fullHd, {size, size}, borderReplicate, 0,
                                                  buffer.data());
                  });
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
