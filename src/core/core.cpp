#include "core/core.h"

#include <cpuid.h>

#include <algorithm>
#include <cstdlib>

#ifdef _WIN32
#include <malloc.h>
#endif

void* pxlMalloc(size_t size) {
#ifdef _WIN32
  return _aligned_malloc(size, 64);
#else
  void* block = nullptr;
  return posix_memalign(&block, 64, size) == 0 ? block : nullptr;
#endif
}

void pxlFree(void* block) {
#ifdef _WIN32
  _aligned_free(block);
#else
  std::free(block);
#endif
}

int pxlGetMaxCacheSizeB(int* size) {
  // The leaves of the two processor makers that describe caches; both have the same layout.
  uint64_t largest = 0;
  for (const unsigned leaf : {0x4u, 0x8000001du}) {
    unsigned a, b, c, d;
    for (unsigned index = 0; __get_cpuid_count(leaf, index, &a, &b, &c, &d) && (a & 31); ++index) {
      const uint64_t ways = (b >> 22) + 1, partitions = (b >> 12 & 0x3ff) + 1, line = (b & 0xfff) + 1, sets = c + 1ull;
      largest = std::max(largest, ways * partitions * line * sets);
    }
  }
  if (largest == 0) return -1;
  *size = static_cast<int>(std::min<uint64_t>(largest, 0x7fffffff));
  return 0;
}

uint64_t pxlGetEnabledCpuFeatures() {
  unsigned a, b, c, d;
  return __get_cpuid(1, &a, &b, &c, &d) ? static_cast<uint64_t>(c) << 32 | d : 0;
}
