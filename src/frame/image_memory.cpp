// Memory for the caller's images, and the version record.
#include "pxli/frame/image_memory.h"

#include <limits>

#include "core/core.h"
#include "frame/checks.h"
#include "frame/export.h"

namespace pxli {
namespace {

template <int channels, class T>
T* allocImage(int width, int height, int* step) {
  if (!step) return nullptr;
  *step = 0;
  if (checkSize({width, height}) != pxlOk) return nullptr;
  const uint64_t row = (static_cast<uint64_t>(width) * channels * sizeof(T) + 63) / 64 * 64;
  if (row > std::numeric_limits<int>::max() || row * height > PTRDIFF_MAX) return nullptr;
  *step = static_cast<int>(row);
  return static_cast<T*>(pxlMalloc(static_cast<size_t>(row * height)));
}

void release(void* block) { pxlFree(block); }

constexpr PxlLibVersion version = {8, 2, 1, 44077, {'q', '5'}, "Korvex SSE2 (q5)", "8.2.1 (r44077)", "Oct  9 2014"};

const PxlLibVersion* getVersion() { return &version; }

#define EXPORT_TYPE(type)                            \
  PXLI_EXPORT(pxliMalloc_##type##_C1, allocImage<1>) \
  PXLI_EXPORT(pxliMalloc_##type##_C2, allocImage<2>) \
  PXLI_EXPORT(pxliMalloc_##type##_C3, allocImage<3>) \
  PXLI_EXPORT(pxliMalloc_##type##_C4, allocImage<4>) \
  PXLI_EXPORT(pxliMalloc_##type##_AC4, allocImage<4>)
EXPORT_TYPE(8u)
EXPORT_TYPE(16u)
EXPORT_TYPE(16s)
EXPORT_TYPE(32s)
EXPORT_TYPE(32f)
EXPORT_TYPE(32sc)
EXPORT_TYPE(32fc)
#undef EXPORT_TYPE

PXLI_EXPORT(pxliFree, release)
PXLI_EXPORT(pxliGetLibVersion, getVersion)

}  // namespace
}  // namespace pxli
