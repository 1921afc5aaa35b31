/*
 * Measures HOG descriptors for a grid of detection windows on a 640 by 480 picture. The helper
 * lists the window positions, sizes and initialises the state, asks that state for its buffer and
 * descriptor sizes, and hands everything to a closure that makes just the descriptor call. The
 * distance between windows sets how many there are and how far they overlap.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

constexpr PxliRoiSize size = {640, 480};
constexpr PxliHogConfig people = {0, 8, 16, 8, 9, 4, 0.2f, {64, 128}};

// All windows of a picture that are so many pixels apart, row by row.
template <class T, class Value>
void descriptors(const std::string& name, int distance, Scene scene, Value value,
                 PxlResult(PXLI_CALL* call)(const T*, int, PxliRoiSize, const PxliOffset*, int, Pxl32f*,
                                            const PxliHogState*, PxliBorderKind, Value, Pxl8u*)) {
  // A border value passed by pointer means three channels, one passed by value means one.
  constexpr int channels = std::is_pointer_v<Value> ? 3 : 1;
  std::vector<PxliOffset> locations;
  // The last position still holds a whole window. At distance 8 there are 73 columns (0 to 576)
  // and 45 rows (0 to 352), at 60 there are 10 and 6, and at 1000 just the window at the origin.
  for (int y = 0; y <= size.height - people.windowSize.height; y += distance) {
    for (int x = 0; x <= size.width - people.windowSize.width; x += distance) locations.push_back({x, y});
  }
  int stateSize = 0, bufferSize = 0, length = 0;
  pxliHOGGetSize(&people, &stateSize);
  std::vector<Pxl8u> state(stateSize);
  auto* hog = reinterpret_cast<PxliHogState*>(state.data());
  pxliHOGInit(&people, hog);
  // Both queries read the state, so they must follow pxliHOGInit.
  pxliHOGGetBufferSize(hog, size, &bufferSize);
  pxliHOGGetDescriptorSize(hog, &length);
  // The descriptor length counts bytes, hence the division by 4 for floats.
  ratioToPicture(name, [=, src = picture<T>(size, channels, scene), dst = pixels<Pxl32f>(locations.size() * length / 4),
                        buffer = pixels<Pxl8u>(bufferSize)] {
    call(src.data(), size.width * channels * int{sizeof(T)}, size, locations.data(), static_cast<int>(locations.size()),
         dst.data(), reinterpret_cast<const PxliHogState*>(state.data()), borderReplicate, value, buffer.data());
  });
}

const bool registered = [] {
  // Static, because the registered closure keeps the pointer after this lambda has returned.
  static constexpr Pxl8u black[3] = {};
  // Hardly more than the gradients; windows that share their blocks; windows that don't.
  descriptors("HOG_8u32f_C1R/one", 1000, noise, Pxl8u{}, pxliHOG_8u32f_C1R);
  descriptors("HOG_8u32f_C3R/one", 1000, noise, black, pxliHOG_8u32f_C3R);
  descriptors("HOG_8u32f_C1R/every 8", 8, noise, Pxl8u{}, pxliHOG_8u32f_C1R);
  descriptors("HOG_8u32f_C1R/every 60/noise", 60, noise, Pxl8u{}, pxliHOG_8u32f_C1R);
  descriptors("HOG_8u32f_C1R/every 60/smooth", 60, smooth, Pxl8u{}, pxliHOG_8u32f_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
