// State records that lie at the next multiple of 8 behind the start of the caller's block. The block's first byte holds
// the distance, so a block may be moved.
#pragma once

#include <cstdint>

namespace pxli {

template <class State>
State& placeState(void* block) {
  auto* start = static_cast<uint8_t*>(block);
  *start = static_cast<uint8_t>(8 - reinterpret_cast<uintptr_t>(start) % 8);
  return *reinterpret_cast<State*>(start + *start);
}

// Null where no state was ever placed.
template <class State>
const State* findState(const void* block) {
  const auto* start = static_cast<const uint8_t*>(block);
  return *start >= 1 && *start <= 8 ? reinterpret_cast<const State*>(start + *start) : nullptr;
}

}  // namespace pxli
