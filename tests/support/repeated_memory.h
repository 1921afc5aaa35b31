// Regions that are larger than an int can count, without the memory that they would need.
#pragma once

#ifdef __linux__

#include <gtest/gtest.h>
#include <sys/mman.h>
#include <unistd.h>

#include "pxli.h"

namespace pxli::test {

// 2 GiB of addresses on 16 MiB of memory.
struct Repeated {
  static constexpr size_t part = 1 << 24, size = size_t{1} << 31;

  Repeated() : file(memfd_create("pixels", 0)) {
    EXPECT_EQ(ftruncate(file, part), 0);
    data = static_cast<Pxl8u*>(mmap(nullptr, size, PROT_NONE, MAP_PRIVATE | MAP_ANONYMOUS | MAP_NORESERVE, -1, 0));
    for (size_t at = 0; at < size; at += part)
      EXPECT_EQ(mmap(data + at, part, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_FIXED, file, 0), data + at);
  }
  ~Repeated() {
    munmap(data, size);
    close(file);
  }

  int file;
  Pxl8u* data;
};

}  // namespace pxli::test

#endif
