/*
 * Checks what callers of image memory rely on: rows aligned to 64 bytes, null and a step of 0 for
 * a refused size, and a version record that stays at one address.
 */
#include <gtest/gtest.h>

#include <cstring>
#include <limits>

#include "pxli.h"

namespace {

TEST(Malloc, PadsRowsTo64Bytes) {
  const struct {
    void* (*alloc)(int, int, int*);
    // The step is the row length rounded up to 64 bytes: 17 pixels of 16s_C2 take 17 * 4 = 68,
    // hence 128.
    int width, step;
  } cases[] = {
      {[](int w, int h, int* step) -> void* { return pxliMalloc_8u_C1(w, h, step); }, 64, 64},
      {[](int w, int h, int* step) -> void* { return pxliMalloc_8u_C1(w, h, step); }, 65, 128},
      {[](int w, int h, int* step) -> void* { return pxliMalloc_8u_C3(w, h, step); }, 22, 128},
      {[](int w, int h, int* step) -> void* { return pxliMalloc_16s_C2(w, h, step); }, 17, 128},
      {[](int w, int h, int* step) -> void* { return pxliMalloc_32f_AC4(w, h, step); }, 5, 128},
      {[](int w, int h, int* step) -> void* { return pxliMalloc_32fc_C4(w, h, step); }, 3, 128},
  };
  for (const auto& c : cases) {
    int step = -1;
    void* image = c.alloc(c.width, 3, &step);
    ASSERT_NE(image, nullptr);
    EXPECT_EQ(step, c.step);
    EXPECT_EQ(reinterpret_cast<uintptr_t>(image) % 64, 0u);
    // Writes the padding too, since the block must hold three whole steps.
    std::memset(image, 1, 3 * static_cast<size_t>(step));
    pxliFree(image);
  }
  pxliFree(nullptr);
}

TEST(Malloc, RefusesSizesWithoutAnImage) {
  // A 32fc_C4 pixel has 32 bytes. A row of 1 << 28 pixels has 2^33, whose low 32 bits are 0, so a
  // wrapped product would look harmless.
  constexpr int huge = std::numeric_limits<int>::max();
  EXPECT_EQ(pxliMalloc_8u_C1(1, 1, nullptr), nullptr);
  // The last ones have rows whose length doesn't fit the step.
  for (PxliRoiSize size : {PxliRoiSize{10, 0}, {-1, 10}, {huge, 1}, {huge / 2, 1}, {1 << 28, 1}}) {
    int step = -1;
    EXPECT_EQ(pxliMalloc_32fc_C4(size.width, size.height, &step), nullptr);
    EXPECT_EQ(step, 0);
  }
}

TEST(LibVersion, Record) {
  const PxlLibVersion* version = pxliGetLibVersion();
  EXPECT_EQ(version, pxliGetLibVersion());
  EXPECT_EQ(version->major, 8);
  EXPECT_EQ(version->minor, 2);
  EXPECT_EQ(version->majorBuild, 1);
  EXPECT_EQ(version->build, 44077);
  // Compares the zeros behind the text as well.
  EXPECT_EQ(std::memcmp(version->targetCpu, "q5\0\0", 4), 0);
  EXPECT_STREQ(version->name, "Korvex SSE2 (q5)");
  EXPECT_STREQ(version->version, "8.2.1 (r44077)");
  EXPECT_STREQ(version->buildDate, "Oct  9 2014");
}

}  // namespace
