#include "core/core.h"

#include <cstdlib>

#ifdef _WIN32
#include <malloc.h>
#else
#include <unistd.h>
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
