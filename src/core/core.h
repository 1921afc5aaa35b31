// The core layer: all that the library asks of its surroundings. In the Windows build it is a library of its own, so
// that an installation's core library can take its place; nothing may rely on more than is said here.
#pragma once

#include <cstddef>
#include <cstdint>

#include "pxli/types.h"

extern "C" {
// A block of at least `size` bytes, or null. This layer's blocks begin at multiples of 64.
void* PXLI_CALL pxlMalloc(size_t size);
void PXLI_CALL pxlFree(void* block);
// A mask of the processor's features.
uint64_t PXLI_CALL pxlGetEnabledCpuFeatures();
}
