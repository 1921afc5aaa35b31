/*
 * Measures dilation and erosion with the fixed 3 by 3 calls and with masks given cell by cell.
 * Three helpers adapt these calls to the shared window helper, which passes source and destination
 * with their steps. They differ in where the source pointer must stand and in how the mask is
 * filled.
 */
#include "filter/windows.h"

namespace pxli::bench {
namespace {

template <class T>
void square(const std::string& name, int channels, auto filter) {
  window<T>(name, channels, {3, 3}, [=](const T* src, int srcStep, T* dst, int dstStep) {
    // Moves one row and one pixel in, so that the neighbours above and to the left are in memory.
    // The step is in bytes, hence the division to get elements.
    filter(src + srcStep / sizeof(T) + channels, srcStep, dst, dstStep, fullHd);
  });
}

template <class T>
void fullMask(const std::string& name, int side, auto filter) {
  const PxliRoiSize mask{side, side};
  window<T>(name, 1, mask, [=, cells = pixels<Pxl8u>(side * side)](const T* src, int srcStep, T* dst, int dstStep) {
    // With the anchor in the first cell the mask reaches right and down from the source pointer,
    // so the pointer needs no shift.
    filter(src, srcStep, dst, dstStep, fullHd, cells.data(), mask, PxliOffset{0, 0});
  });
}

template <class T>
void disc(const std::string& name, int side, auto filter) {
  const PxliRoiSize mask{side, side};
  std::vector<Pxl8u> cells(side * side);
  for (int i = 0; i < side * side; ++i) {
    // Twice the distance of the cell's centre from the mask's centre, which keeps even sides in
    // whole numbers. For side 5 the values run -4, -2, 0, 2, 4.
    const int x = 2 * (i % side) + 1 - side, y = 2 * (i / side) + 1 - side;
    // Both sides of the comparison are doubled lengths squared. Side 5 loses just its corners, 16
    // + 16 > 25, and keeps 21 cells; side 3 keeps all nine, as 4 + 4 <= 9.
    cells[i] = x * x + y * y <= side * side;
  }
  window<T>(name + "/disc", 1, mask, [=](const T* src, int srcStep, T* dst, int dstStep) {
    filter(src, srcStep, dst, dstStep, fullHd, cells.data(), mask, PxliOffset{0, 0});
  });
}

const bool registered = [] {
  square<Pxl8u>("Dilate3x3_8u_C1R", 1, pxliDilate3x3_8u_C1R);
  square<Pxl8u>("Erode3x3_8u_C1R", 1, pxliErode3x3_8u_C1R);
  // The in-place call writes over the source, so the cast drops its const and the destination
  // stays unused.
  square<Pxl8u>("Dilate3x3_8u_C1IR", 1, [](const Pxl8u* src, int srcStep, Pxl8u*, int, PxliRoiSize size) {
    pxliDilate3x3_8u_C1IR(const_cast<Pxl8u*>(src), srcStep, size);
  });
  square<Pxl8u>("Dilate3x3_8u_AC4R", 4, pxliDilate3x3_8u_AC4R);
  square<Pxl16u>("Erode3x3_16u_C3R", 3, pxliErode3x3_16u_C3R);
  square<Pxl32f>("Dilate3x3_32f_C1R", 1, pxliDilate3x3_32f_C1R);
  square<Pxl64f>("Dilate3x3_64f_C1R", 1, pxliDilate3x3_64f_C1R);
  for (const int side : {3, 5, 15}) {
    fullMask<Pxl8u>("Dilate_8u_C1R", side, pxliDilate_8u_C1R);
    fullMask<Pxl16u>("Erode_16u_C1R", side, pxliErode_16u_C1R);
    fullMask<Pxl32f>("Dilate_32f_C1R", side, pxliDilate_32f_C1R);
    disc<Pxl8u>("Dilate_8u_C1R", side, pxliDilate_8u_C1R);
    disc<Pxl32f>("Dilate_32f_C1R", side, pxliDilate_32f_C1R);
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
