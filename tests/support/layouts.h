// Calls of a check for the pixel types and layouts that most families have.
#pragma once

#define FOR_TYPES(CHECK) \
  CHECK(8u);             \
  CHECK(16u);            \
  CHECK(16s);            \
  CHECK(32s);            \
  CHECK(32f)

#define FOR_LAYOUTS(CHECK, ...) \
  CHECK(__VA_ARGS__, C1);       \
  CHECK(__VA_ARGS__, C3);       \
  CHECK(__VA_ARGS__, C4);       \
  CHECK(__VA_ARGS__, AC4)
