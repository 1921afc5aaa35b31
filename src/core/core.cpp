/*
 * Hands out and takes back 64-byte aligned memory through the platform's allocator, and reports
 * CPUID leaf 1 with ECX in the upper half and EDX in the lower, or 0 without that leaf.
 */
#include "core/core.h"

#include <cpuid.h>

#include <cstdlib>

#ifdef _WIN32
#include <malloc.h>
#endif

void* PXLI_CALL pxlMalloc(size_t size) {
#ifdef _WIN32
  return _aligned_malloc(size, 64);
#else
  void* block = nullptr;
  return posix_memalign(&block, 64, size) == 0 ? block : nullptr;
#endif
}

void PXLI_CALL pxlFree(void* block) {
#ifdef _WIN32
  // Blocks of _aligned_malloc must not go to free.
  _aligned_free(block);
#else
  std::free(block);
#endif
}

uint64_t PXLI_CALL pxlGetEnabledCpuFeatures() {
  unsigned a, b, c, d;
  return __get_cpuid(1, &a, &b, &c, &d) ? static_cast<uint64_t>(c) << 32 | d : 0;
}
