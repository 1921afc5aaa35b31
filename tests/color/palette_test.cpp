/*
 * Tests the palette lookups, in which a source element selects a table entry that becomes the
 * result. The tests hand `check` a function together with a list that says where each result
 * element comes from; it fills tables and images at random, makes the call for the shapes of
 * `forShapes` and looks the expected values up itself. Negative marks in the list stand for
 * elements that no table supplies. The last test passes arguments with several faults at once, so
 * that the status shows which one is looked at first.
 */
#include "support/image.h"

namespace pxli::test {
namespace {

// Negative, so that they can't be mistaken for a channel number: `kept` expects the old value of
// the destination, `isAlpha` the alpha given to the call.
constexpr int kept = -1, isAlpha = -2;

// Becomes what a function takes: one table, or an array of them.
template <class D>
struct Tables {
  const D* pointers[4];
  // The parameter type of the called function picks the conversion, so `check` can pass the same
  // object to functions with one table and to those with an array.
  operator const D*() const { return pointers[0]; }
  operator const D* const*() const { return pointers; }
};

// Calls a function with tables of random entries, of `entrySize` elements each. Element i of a result comes from
// channel order[i] of the source.
template <class S, class D>
void check(auto call, int channels, std::vector<int> order, int bitSize, int entrySize = 1, int alpha = 0) {
  std::vector<D> entries[4];
  Tables<D> tables;
  for (int c = 0; c < 4; ++c) {
    // There is one entry for each index of bitSize bits: 8 bits with 3 elements an entry take 3 <<
    // 8 = 768 elements.
    entries[c].resize(entrySize << bitSize);
    std::generate(entries[c].begin(), entries[c].end(), randomValue<D>);
    tables.pointers[c] = entries[c].data();
  }
  const int elements = static_cast<int>(order.size());
  forShapes([&](int width, int shift) {
    TestImage<S> src(width * channels, 3, shift);
    TestImage<D> dst(width * elements, 3, 1);
    src.fillRandom();
    dst.fillRandom();
    // The random content from before the call shows whether a kept channel was written to.
    const TestImage<D> before = dst;
    EXPECT_EQ(call(src.data(), src.step(), dst.data(), dst.step(), PxliRoiSize{width, 3}, tables, bitSize), pxlOk);
    expectImage(dst, [&](int x, int y) {
      const int from = order[x % elements];
      if (from == kept) return before.at(x, y);
      if (from == isAlpha) return static_cast<D>(alpha);
      // Only the low bitSize bits of a source element count: with 4 bits, 200 selects entry 200 %
      // 16 = 8.
      const S index = src.at(x / elements * channels + from, y) % (1 << bitSize);
      // With 3 elements an entry, index 5 gives elements 15, 16 and 17 of the table. Otherwise an
      // entry is one element, in the table that belongs to the source channel.
      return entries[from][index * entrySize + (entrySize == 1 ? 0 : x % elements)];
    });
  });
}

TEST(Palette, EveryFunction) {
  for (int bits : {1, 4, 8}) {
    check<Pxl8u, Pxl8u>(pxliLUTPalette_8u_C1R, 1, {0}, bits);
    check<Pxl8u, Pxl8u>(pxliLUTPalette_8u_C3R, 3, {0, 1, 2}, bits);
    check<Pxl8u, Pxl8u>(pxliLUTPalette_8u_C4R, 4, {0, 1, 2, 3}, bits);
    check<Pxl8u, Pxl8u>(pxliLUTPalette_8u_AC4R, 4, {0, 1, 2, kept}, bits);
    check<Pxl8u, Pxl8u>(pxliLUTPalette_8u24u_C1R, 1, {0, 0, 0}, bits, 3);
    check<Pxl8u, Pxl32u>(pxliLUTPalette_8u32u_C1R, 1, {0}, bits);
  }
  for (int bits : {1, 9, 16}) {
    check<Pxl16u, Pxl16u>(pxliLUTPalette_16u_C1R, 1, {0}, bits);
    check<Pxl16u, Pxl16u>(pxliLUTPalette_16u_C3R, 3, {0, 1, 2}, bits);
    check<Pxl16u, Pxl16u>(pxliLUTPalette_16u_C4R, 4, {0, 1, 2, 3}, bits);
    check<Pxl16u, Pxl16u>(pxliLUTPalette_16u_AC4R, 4, {0, 1, 2, kept}, bits);
    check<Pxl16u, Pxl8u>(pxliLUTPalette_16u8u_C1R, 1, {0}, bits);
    check<Pxl16u, Pxl8u>(pxliLUTPalette_16u24u_C1R, 1, {0, 0, 0}, bits, 3);
    check<Pxl16u, Pxl32u>(pxliLUTPalette_16u32u_C1R, 1, {0}, bits);
  }
}

TEST(Palette, AddsAlpha) {
  const auto checkType = []<class T>(T highest, auto call, auto callSwapped) {
    // Both ends of the range, then a value just outside each end, for which the destination's
    // alpha must stay as it was.
    for (int alpha : {0, int{highest}, -1, highest + 1}) {
      const auto with = [alpha](auto function) {
        // These functions take alpha right after the source step; putting it in there lets `check`
        // call them like the others.
        return [=](const T* src, int srcStep, auto... more) { return function(src, srcStep, alpha, more...); };
      };
      const int first = alpha < 0 || alpha > highest ? kept : isAlpha;
      check<T, T>(with(call), 3, {first, 0, 1, 2}, 7, 1, alpha);
      // The list also chooses the table: the first result here comes from source channel 2 through
      // table 2. Alpha is last, while the form above has it first.
      check<T, T>(with(callSwapped), 3, {2, 1, 0, first}, 7, 1, alpha);
    }
  };
  checkType(Pxl8u{255}, pxliLUTPalette_8u_C3A0C4R, pxliLUTPaletteSwap_8u_C3A0C4R);
  checkType(Pxl16u{65535}, pxliLUTPalette_16u_C3A0C4R, pxliLUTPaletteSwap_16u_C3A0C4R);
}

TEST(Palette, ChecksInOrder) {
  Pxl8u u[6] = {9, 9, 9, 9, 9, 9};
  Pxl16u w[4] = {9, 9, 9, 9};
  const Pxl8u table[256] = {}, *tables[] = {table, table, table, table}, *holes[] = {table, table, table, nullptr};
  // From call to call one fault fewer remains: the null array wins over the empty size, that over
  // a null table within the array, that over 9 bits for 8-bit indices, and the step of 3 for a
  // pixel of 4 bytes comes last.
  EXPECT_EQ(pxliLUTPalette_8u_C4R(u, 3, u, 4, {0, 1}, nullptr, 9), pxlErrNullPtr);
  EXPECT_EQ(pxliLUTPalette_8u_C4R(u, 3, u, 4, {0, 1}, holes, 9), pxlErrSize);
  EXPECT_EQ(pxliLUTPalette_8u_C4R(u, 3, u, 4, {1, 1}, holes, 9), pxlErrNullPtr);
  EXPECT_EQ(pxliLUTPalette_8u_C4R(u, 3, u, 4, {1, 1}, tables, 9), pxlErrOutOfRange);
  EXPECT_EQ(pxliLUTPalette_8u_C4R(u, 3, u, 4, {1, 1}, tables, 8), pxlErrStep);
  EXPECT_EQ(pxliLUTPalette_8u_C1R(u, 1, u, 1, {0, 1}, nullptr, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliLUTPalette_8u_C1R(u, 1, u, 1, {1, 1}, table, 0), pxlErrOutOfRange);
  EXPECT_EQ(pxliLUTPalette_16u8u_C1R(w, 2, u, 1, {1, 1}, table, 17), pxlErrOutOfRange);
  // Two pixels of 3 bytes need 6 bytes a row, one more than the step.
  EXPECT_EQ(pxliLUTPalette_16u24u_C1R(w, 4, u, 5, {2, 1}, table, 1), pxlErrStep);
  // Rows of 4 GiB do not fit the step.
  const Pxl32u wide[256] = {};
  // 2^30 pixels of 4 bytes make 2^32 bytes. In 32 bits this would wrap to 0 and seem to fit the
  // step of 16.
  EXPECT_EQ(pxliLUTPalette_8u32u_C1R(u, 1 << 30, reinterpret_cast<Pxl32u*>(w), 16, {1 << 30, 1}, wide, 8), pxlErrStep);
  // The table holds zeros, so a lookup that went ahead in spite of an error would show here.
  EXPECT_EQ(u[0], 9);
}

}  // namespace
}  // namespace pxli::test
