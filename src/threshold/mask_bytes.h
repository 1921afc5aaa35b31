// Results of comparisons, in registers of all ones and all zeros, as bytes.
#pragma once

#include "frame/vec.h"

namespace pxli {

inline Vec<uint8_t> maskBytes(Vec<int8_t> mask) { return as<uint8_t>(mask); }
inline Vec<uint8_t> maskBytes(const Wide<int16_t, 2>& mask) { return maskBytes(narrow<int8_t>(mask)); }
inline Vec<uint8_t> maskBytes(const Wide<int32_t, 4>& mask) {
  const auto& v = mask.v;
  return maskBytes(
      Wide<int16_t, 2>{narrow<int16_t>(Wide<int32_t, 2>{v[0], v[1]}), narrow<int16_t>(Wide<int32_t, 2>{v[2], v[3]})});
}

}  // namespace pxli
