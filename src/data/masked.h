// Pixels that a mask selects.
#pragma once

#include "frame/convert.h"
#include "frame/rows.h"

namespace pxli {

// x where the mask is not 0, y elsewhere.
struct Select {
  template <class V>
  V operator()(Vec<uint8_t> mask, V x, V y) const {
    const auto choose = [](auto m, auto a, auto b) { return select(m, a, b); };
    return each(choose, to<std::make_signed_t<Element<V>>>(as<int8_t>(mask != 0)), x, y);
  }
};

// dst = src for the pixels of a row whose mask byte is not 0. Single elements that are not selected may be written,
// too, with their own value. `turn` elements lie between 16 pixels of src and the next ones: with 0, the same 16 serve
// the whole row.
template <Layout layout, class T>
void putSelected(const uint8_t* mask, ptrdiff_t n, const T* src, T* dst, ptrdiff_t turn = 16 * channels(layout)) {
  constexpr int C = channels(layout);
  const auto put = [&](int i) { std::memcpy(dst + i * C, src + i * C, colourCount(layout) * sizeof(T)); };
  const auto putEach = [&](unsigned bits) {
    for (; bits != 0; bits &= bits - 1) put(std::countr_zero(bits));
  };
  const auto selected = [](Vec<uint8_t> m) { return _mm_movemask_epi8(as<long long>(m != 0)); };
  for (; n >= 16; n -= 16, mask += 16, src += turn, dst += 16 * C) {
    const Vec<uint8_t> m = load<16>(mask);
    const int bits = selected(m);
    if (bits == 0xffff) {
      if constexpr (layout == AC4) {
        for (int i = 0; i < 16; ++i) put(i);
      } else {
        store(dst, load<16 * C>(src));
      }
    } else if (layout != C1) {
      putEach(bits);
    } else if (bits != 0) {
      store(dst, Select()(m, load<16>(src), load<16>(dst)));
    }
  }
  if (n > 0) putEach(selected(loadPart<16>(mask, n)));
}

}  // namespace pxli
