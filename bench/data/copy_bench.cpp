/*
 * Registers benchmarks of copies: plain, with a change of channel count, between interleaved
 * pixels and planes, under a mask, and in short rows. Most are measured against copying the same
 * number of bytes. Short rows are measured against a loop over single elements instead.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// srcPixel and dstPixel are the bytes of a pixel.
template <class T, class Call>
void copy(const std::string& name, int srcPixel, int dstPixel, PxliRoiSize size, Call call) {
  const size_t n = static_cast<size_t>(size.width) * size.height;
  // Buffers are counted in elements, so the pixel bytes are divided by sizeof(T): from AC4 to C3
  // in floats, 16 and 12 bytes make 4 and 3 elements. Both pixel sizes must be multiples of
  // sizeof(T).
  ratioToCopy(name, n * srcPixel, n * dstPixel,
              [=, src = pixels<T>(n * srcPixel / sizeof(T)), dst = pixels<T>(n * dstPixel / sizeof(T))]() mutable {
                call(src.data(), size.width * srcPixel, dst.data(), size.width * dstPixel, size);
              });
}

// Measures both directions for K channels, each with buffers of its own. An interleaved row is K
// times as long as a row of one plane, hence the steps K * step and step.
template <class T, int K>
void planes(const std::string& name, PxlResult(PXLI_CALL* split)(const T*, int, T* const*, int, PxliRoiSize),
            PxlResult(PXLI_CALL* merge)(const T* const*, int, T*, int, PxliRoiSize)) {
  constexpr int plane = fullHd.width * fullHd.height, step = fullHd.width * sizeof(T);
  const auto add = [name](const char* form, auto work) {
    ratioToCopy(name + form, K * plane * sizeof(T), K * plane * sizeof(T),
                [=, image = pixels<T>(K * plane), channels = pixels<T>(K * plane)]() mutable {
                  T* planes[K];
                  // The planes lie one behind the other in a single buffer, plane c starting at
                  // element c * plane. The pointers are set up in each call, since they must point
                  // into the closure's own buffer.
                  for (int c = 0; c < K; ++c) planes[c] = channels.data() + c * plane;
                  work(image.data(), planes);
                });
  };
  add("/split", [=](T* image, T* const* planes) { split(image, K * step, planes, step, fullHd); });
  add("/merge", [=](T* image, T* const* planes) { merge(planes, step, image, K * step, fullHd); });
}

// Rows of 16 pixels with one more behind them, against a loop that moves one element at a time.
template <class T, class Call>
void shortRows(const std::string& name, int channels, Call call) {
  // The extra pixel keeps the rows from being contiguous, so they can't be copied as one block.
  // With four channels a row has 64 elements and the step is 68.
  const int height = 1000, n = 16 * channels, step = n + channels;
  ratio(
      name,
      [=, src = pixels<T>(height * step), dst = pixels<T>(height * step)]() mutable {
        const int bytes = step * static_cast<int>(sizeof(T));
        call(src.data(), bytes, dst.data(), bytes, PxliRoiSize{16, height});
      },
      [=, src = pixels<T>(height * step), dst = pixels<T>(height * step)]() mutable {
        for (int y = 0; y < height; ++y) {
          for (int x = 0; x < n; ++x) {
            dst[y * step + x] = src[y * step + x];
            // Clobbering after each element keeps the compiler from turning the loop into a block
            // copy or vector code, so it stays the slow yardstick.
            benchmark::ClobberMemory();
          }
        }
      });
}

const bool registered = [] {
  copy<Pxl8u>("Copy_8u_C1R", 1, 1, fullHd, pxliCopy_8u_C1R);
  copy<Pxl8u>("Copy_8u_C3R", 3, 3, fullHd, pxliCopy_8u_C3R);
  copy<Pxl8u>("Copy_8u_AC4R", 4, 4, fullHd, pxliCopy_8u_AC4R);
  // Four channels of two bytes make 8 bytes for a pixel.
  copy<Pxl16s>("Copy_16s_AC4R", 8, 8, fullHd, pxliCopy_16s_AC4R);
  copy<Pxl32f>("Copy_32f_C1R", 4, 4, fullHd, pxliCopy_32f_C1R);
  copy<Pxl32f>("Copy_32f_C4R", 16, 16, fullHd, pxliCopy_32f_C4R);
  copy<Pxl32f>("Copy_32f_AC4R", 16, 16, fullHd, pxliCopy_32f_AC4R);
  copy<Pxl8u>("Copy_8u_C3C1R", 3, 1, fullHd, pxliCopy_8u_C3C1R);
  copy<Pxl8u>("Copy_8u_C1C3R", 1, 3, fullHd, pxliCopy_8u_C1C3R);
  copy<Pxl8u>("Copy_8u_AC4C3R", 4, 3, fullHd, pxliCopy_8u_AC4C3R);
  copy<Pxl8u>("Copy_8u_C3AC4R", 3, 4, fullHd, pxliCopy_8u_C3AC4R);
  copy<Pxl32f>("Copy_32f_AC4C3R", 16, 12, fullHd, pxliCopy_32f_AC4C3R);
  planes<Pxl8u, 3>("Copy_8u_P3", pxliCopy_8u_C3P3R, pxliCopy_8u_P3C3R);
  planes<Pxl8u, 4>("Copy_8u_P4", pxliCopy_8u_C4P4R, pxliCopy_8u_P4C4R);
  planes<Pxl16s, 3>("Copy_16s_P3", pxliCopy_16s_C3P3R, pxliCopy_16s_P3C3R);
  planes<Pxl32f, 3>("Copy_32f_P3", pxliCopy_32f_C3P3R, pxliCopy_32f_P3C3R);
  // Appends a mask and its step to the arguments of a copy. The returned closure owns the mask, so
  // its pointer is valid whenever the copy runs.
  const auto masked = [](auto copy, int selectOne) {
    std::vector<Pxl8u> mask(fullHd.width * fullHd.height);
    // Multiplication and shift bind tighter than &, so this keeps bit 16 of a scattered product:
    // with selectOne 1, index 1 gives 1 and index 2 gives 0. With selectOne 0 the whole mask is
    // zero.
    for (size_t i = 0; i < mask.size(); ++i) mask[i] = i * 2654435761u >> 16 & selectOne;
    // The mask has one byte for a pixel, whatever the image's type or channels, so its step is the
    // width.
    return [=](auto... args) { copy(args..., mask.data(), fullHd.width); };
  };
  copy<Pxl8u>("Copy_8u_C1MR/mixed", 1, 1, fullHd, masked(pxliCopy_8u_C1MR, 1));
  copy<Pxl16u>("Copy_16u_C1MR/mixed", 2, 2, fullHd, masked(pxliCopy_16u_C1MR, 1));
  copy<Pxl32f>("Copy_32f_C1MR/mixed", 4, 4, fullHd, masked(pxliCopy_32f_C1MR, 1));
  copy<Pxl8u>("Copy_8u_C3MR/mixed", 3, 3, fullHd, masked(pxliCopy_8u_C3MR, 1));
  copy<Pxl8u>("Copy_8u_C3MR/none", 3, 3, fullHd, masked(pxliCopy_8u_C3MR, 0));
  copy<Pxl32f>("Copy_32f_C3MR/mixed", 12, 12, fullHd, masked(pxliCopy_32f_C3MR, 1));
  shortRows<Pxl8u>("Copy_8u_C1R/16", 1, pxliCopy_8u_C1R);
  shortRows<Pxl8u>("Copy_8u_AC4R/16", 4, pxliCopy_8u_AC4R);
  shortRows<Pxl32f>("Copy_32f_C1R/16", 1, pxliCopy_32f_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
