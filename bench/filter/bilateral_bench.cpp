/*
 * Compares bilateral filters with a plain loop that looks up one weight per neighbour and pixel.
 * Two helpers prepare the filters: one for the calls that make up their own border, one for the
 * older calls that read neighbours around the region from memory. Both query sizes, allocate, and
 * initialise the state or buffer before the closure copies it, so the setup stays out of the
 * measured work.
 */
#include <array>

#include "support/bench.h"

namespace pxli::bench {
namespace {

// An image with a margin on all sides.
constexpr int margin = 5, step = fullHd.width + 2 * margin;

std::vector<Pxl8u> scene(int channels) {
  std::vector<Pxl8u> image(static_cast<size_t>(step) * (fullHd.height + 2 * margin) * channels);
  // A fixed pattern from the low eight bits of i * i / 32: i = 10 gives 100 >> 5 = 3, and i = 100
  // gives 312, stored as 56.
  for (size_t i = 0; i < image.size(); ++i) image[i] = static_cast<Pxl8u>(i * i >> 5);
  return image;
}

// The ratio to looking up one weight for each neighbour.
template <class Work>
void ratioToTable(const std::string& name, int neighbours, Work work) {
  // The weights are all zero, as only the time of the lookups matters. Four separate sums keep an
  // addition from waiting for the three before it.
  ratio(name, work, [neighbours, image = scene(1), table = std::array<float, 256>()] {
    std::array<float, 4> sums = {};
    for (int k = 0; k < neighbours; ++k) {
      for (int y = 0; y < fullHd.height; ++y) {
        // The shift by k % 5 is at most 4, so the reads past the region's width stay within the
        // margins of the row.
        const Pxl8u* row = image.data() + static_cast<size_t>(y) * step + k % 5;
        for (int x = 0; x < fullHd.width; x += 4) {
          for (int i = 0; i < 4; ++i) sums[i] += table[row[x + i]];
        }
      }
    }
    benchmark::DoNotOptimize(sums);
  });
}

template <class T, class Filter>
void border(const std::string& name, int channels, int radius, int neighbours, Filter filter) {
  // The element size alone picks the type, so this helper fits just Pxl8u and Pxl32f.
  const PxlPixelType type = sizeof(T) == 1 ? pixelType8u : pixelType32f;
  int specSize, bufferSize;
  pxliFilterBilateralBorderGetBufferSize(bilateralStandard, fullHd, radius, type, channels, normL1, &specSize,
                                         &bufferSize);
  // Doubles give the state their alignment; the extra one makes up for the division rounding down,
  // so 20 bytes get 3 doubles.
  auto spec = pixels<double>(specSize / 8 + 1);
  // Takes the vector as an argument so that the closure below can find the state in its own copy.
  const auto state = [](auto& spec) { return reinterpret_cast<PxliBilateralBorderState*>(spec.data()); };
  pxliFilterBilateralBorderInit(bilateralStandard, fullHd, radius, type, channels, normL1, 900, 4, state(spec));
  const auto bytes = scene(channels);
  ratioToTable(name + "/" + std::to_string(radius), neighbours,
               [=, src = std::vector<T>(bytes.begin(), bytes.end()), dst = std::vector<T>(bytes.size()),
                buffer = pixels<Pxl8u>(bufferSize)]() mutable {
                 const int row = step * channels * static_cast<int>(sizeof(T));
                 filter(src.data(), row, dst.data(), row, fullHd, borderReplicate, nullptr, state(spec), buffer.data());
               });
}

void classic(const std::string& name, PxliBilateralType type, int size) {
  int bufferSize;
  pxliFilterBilateralGetBufSize_8u_C1R(type, fullHd, {size, size}, &bufferSize);
  auto buffer = pixels<Pxl8u>(bufferSize);
  pxliFilterBilateralInit_8u_C1R(type, {size, size}, 900, 4, 1, buffer.data());
  ratioToTable(name + "/" + std::to_string(size), size * size, [=, src = scene(1), dst = scene(1)]() mutable {
    // Starts five rows and five columns in, so that a window of 11 centred on any pixel of the
    // region stays inside the image.
    pxliFilterBilateral_8u_C1R(src.data() + margin * step + margin, step, dst.data(), step, fullHd, {size, size},
                               buffer.data());
  });
}

const bool registered = [] {
  // The number after the radius is the count of offsets with x * x + y * y <= radius * radius: 5
  // for radius 1, 13 for 2, 29 for 3 and 49 for 4. It scales the reference loop, so it must change
  // along with the radius.
  border<Pxl8u>("FilterBilateralBorder_8u_C1R", 1, 1, 5, pxliFilterBilateralBorder_8u_C1R);
  border<Pxl8u>("FilterBilateralBorder_8u_C1R", 1, 3, 29, pxliFilterBilateralBorder_8u_C1R);
  border<Pxl8u>("FilterBilateralBorder_8u_C3R", 3, 2, 13, pxliFilterBilateralBorder_8u_C3R);
  border<Pxl32f>("FilterBilateralBorder_32f_C1R", 1, 2, 13, pxliFilterBilateralBorder_32f_C1R);
  border<Pxl32f>("FilterBilateralBorder_32f_C1R", 1, 4, 49, pxliFilterBilateralBorder_32f_C1R);
  border<Pxl32f>("FilterBilateralBorder_32f_C3R", 3, 2, 13, pxliFilterBilateralBorder_32f_C3R);
  classic("FilterBilateral_8u_C1R", bilateralStandard, 3);
  classic("FilterBilateral_8u_C1R", bilateralStandard, 5);
  classic("FilterBilateral_8u_C1R", bilateralStandard, 11);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
