/*
 * Registers benchmarks of palette lookups, where a pixel's value selects a table entry. `palette`
 * makes the picture and the tables and calls each function in one common form. The adapters `one`
 * and `withAlpha` fit functions with a single table or an extra alpha to that form.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// Measures a function with 2^bitSize entries in each table.
template <class S, class D>
void palette(const std::string& name, int channels, int results, int bitSize, auto call) {
  const auto src = picture<S>(fullHd, channels, smooth, std::numeric_limits<S>::max());
  const size_t size = static_cast<size_t>(fullHd.width) * fullHd.height * results;
  // The factor of four leaves room for entries of several elements: with 8 bits there are 256
  // entries and 1024 elements, while 8u24u has three bytes for an entry.
  const auto table = pixels<D>(size_t{4} << bitSize);
  ratioToPicture(name, [=, dst = pixels<D>(size)]() mutable {
    // The pointers are taken inside the closure because it owns a copy of the table; pointers
    // taken outside would refer to the local one, which is gone after this function returns.
    const D* const tables[] = {table.data(), table.data(), table.data(), table.data()};
    call(src.data(), fullHd.width * channels * static_cast<int>(sizeof(S)), dst.data(),
         fullHd.width * results * static_cast<int>(sizeof(D)), fullHd, tables, bitSize);
  });
}

// A function of one table, or one with an alpha, in the form of the others.
auto one(auto call) {
  // Dereferencing `tables` passes the first table in place of the array.
  return [call](auto src, int srcStep, auto dst, int dstStep, PxliRoiSize size, auto tables, int bitSize) {
    call(src, srcStep, dst, dstStep, size, *tables, bitSize);
  };
}
auto withAlpha(auto call) {
  // The alpha 255 goes right behind the source step; everything from the destination on follows
  // unchanged.
  return [call](auto src, int srcStep, auto... more) { call(src, srcStep, 255, more...); };
}

const bool registered = [] {
  palette<Pxl8u, Pxl8u>("LUTPalette_8u_C1R", 1, 1, 8, one(pxliLUTPalette_8u_C1R));
  palette<Pxl8u, Pxl8u>("LUTPalette_8u_C3R", 3, 3, 8, pxliLUTPalette_8u_C3R);
  palette<Pxl8u, Pxl8u>("LUTPalette_8u24u_C1R", 1, 3, 8, one(pxliLUTPalette_8u24u_C1R));
  palette<Pxl8u, Pxl32u>("LUTPalette_8u32u_C1R", 1, 1, 8, one(pxliLUTPalette_8u32u_C1R));
  palette<Pxl8u, Pxl8u>("LUTPalette_8u_C3A0C4R", 3, 4, 8, withAlpha(pxliLUTPalette_8u_C3A0C4R));
  palette<Pxl16u, Pxl16u>("LUTPalette_16u_C1R", 1, 1, 12, one(pxliLUTPalette_16u_C1R));
  palette<Pxl16u, Pxl16u>("LUTPalette_16u_C3R", 3, 3, 12, pxliLUTPalette_16u_C3R);
  palette<Pxl16u, Pxl8u>("LUTPalette_16u8u_C1R", 1, 1, 12, one(pxliLUTPalette_16u8u_C1R));
  return true;
}();

}  // namespace
}  // namespace pxli::bench
