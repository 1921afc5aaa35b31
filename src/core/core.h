// The core layer: the only things the library asks of its surroundings.
#pragma once

#include <stddef.h>

extern "C" {
// A block of at least `size` bytes that begins at a multiple of 64, or null.
void* pxlMalloc(size_t size);
void pxlFree(void* block);
}
