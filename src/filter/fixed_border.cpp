// Derivatives with a fixed kernel, of images with a border.
#include "pxli/filter/fixed_border.h"

#include "filter/fixed.h"
#include "filter/fixed_border.h"
#include "frame/export.h"
#include "frame/work_buffer.h"

namespace pxli {
namespace {

// These filters add floats in an order of their own, along the rows first.

struct BorderSmoothDown {
  // Weights 1 2 1. Floats are rounded after b + b + a and again after c, unlike in SmoothDown,
  // which adds a + c first.
  template <class V>
  V operator()(V a, V b, V c) const {
    return b + b + a + c;
  }
  template <class V>
  V operator()(V a, V b, V c, V d, V e) const {
    return a + e + (b + d) * 4 + c * 6;
  }
};

// The five-pixel sum comes from the base through the using declaration. The three-pixel one below
// has the same parameters and so hides that of the base.
struct BorderSmoothAlong : BorderSmoothDown {
  using BorderSmoothDown::operator();
  template <class V>
  V operator()(V a, V b, V c) const {
    return a + c + (b + b);
  }
};

// The three-pixel difference stays that of Fall. The five-pixel one adds b - d twice, with a
// rounding after each addition, where Fall adds the doubled difference once.
struct BorderFall : Fall {
  using Fall::operator();
  template <class V>
  V operator()(V a, V b, V, V d, V e) const {
    return a - e + (b - d) + (b - d);
  }
};

struct BorderRise : Rise {
  using Rise::operator();
  // Has to name BorderFall: the operator of Rise would call Fall and bring back its order of
  // additions.
  template <class V>
  V operator()(V a, V b, V c, V d, V e) const {
    return BorderFall()(e, d, c, b, a);
  }
};

// Built on AlongFirst, not on Separable, so there is no FloatsDown and goesDownFirst stays false:
// floats take the same path through filterRows as integers.
template <int K, class Down, class Along>
struct Derivative : AlongFirst<K, Down, Along> {
  static constexpr Reach reach = Reach::square(K);
};
// Left minus right, while ScharrVert is right minus left. Where each row holds 0 0 1, SobelVert<3>
// gives -4 and ScharrVert 3 + 10 + 3 = 16.
template <int K>
using SobelVert = Derivative<K, BorderSmoothDown, BorderFall>;
template <int K>
using SobelHoriz = Derivative<K, BorderRise, BorderSmoothAlong>;
using ScharrVert = Derivative<3, ScharrSmooth, BorderRise>;
using ScharrHoriz = Derivative<3, BorderRise, ScharrSmooth>;
using PrewittVert = Derivative<3, Box, BorderFall>;
using PrewittHoriz = Derivative<3, BorderRise, Box>;

// The pixel minus the one that lies `across` in the row above.
template <int across>
struct Roberts {
  static constexpr int size = 2;
  // Rows begin reach.left pixels before the result's pixel. For across = -1 that is one pixel, so
  // apply reads the row above at i + 0 and the pixel's own row at i + 1. For across = 1 the two
  // offsets change places.
  static constexpr Reach reach = {across < 0 ? 1 : 0, across > 0 ? 1 : 0, 1, 0};

  template <class D, int R, int C, class Rows, class Put>
  static void apply(const Rows& rows, ptrdiff_t i, Put put) {
    using S = SourceElement<Rows>;
    // Works on widened sums, so that bytes can give a negative difference: 0 - 255 is -255.
    const auto subtract = [](auto x, auto y) { return x - y; };
    const auto above = toSums<S>(loadVec(rows[0] + i + reach.right)),
               pixel = toSums<S>(loadVec(rows[1] + i + reach.left));
    put(0, toPixels<D, 1>(each(subtract, pixel, above)));
  }
};

constexpr PxlResult checkBorder(PxliBorderKind border) {
  const int kind = borderKindOf(border);
  const bool known = kind == borderConstant || kind == borderReplicate || kind == borderMirror ||
                     kind == borderMirrorEdge || kind == borderInMemory;
  // A known kind is not enough: a value with a bit set above the lowest eight is refused too.
  return require(known && (border & ~0xff) == 0, pxlErrBadArg);
}

template <class Kernel3, class Kernel5 = void, class S, class D>
PxlResult filter(const S* src, int srcStep, D* dst, int dstStep, PxliRoiSize roiSize, PxliMaskCode mask,
                 PxliBorderKind borderType, S borderValue, Pxl8u* buffer) {
  using Kernels = ByMask<Kernel3, Kernel5>;
  if (PxlResult error =
          firstError(checkPointers(src, dst, buffer), checkSize(roiSize), checkAlignment<S, D>(srcStep, dstStep),
                     Kernels::check(mask), checkBorder(borderType)))
    return error;
  Kernels::run(mask, [&]<class Kernel>(Kernel) {
    const Image from(src, srcStep);
    const Image to(dst, dstStep);
    // Windows arrive one row at a time and already begin reach.left pixels before the part, so
    // filterRows takes them as they are, with R = 1.
    const auto atBorder = [&](PxliRegion part) {
      const auto row = [&](const auto& rows, ptrdiff_t y) {
        filterRows<Kernel, 1, C1, S, D>(rows, {to.row(y) + part.x}, part.width);
      };
      forBorderedRows<Kernel::reach, C1>(from, roiSize, part, borderType, &borderValue, buffer, row);
    };
    // Has to be decided at compile time. filterRegion centres its kernel, which a size of two does
    // not allow, and forParts divides by reach.left, which is 0 for Roberts<1>.
    if constexpr (Kernel::size % 2 != 0) {
      // In place, results would overwrite source rows that later neighbourhoods still need.
      // forBorderedRows copies those to the buffer in time, so such an image is treated as all
      // border.
      if (static_cast<const void*>(src) != dst) {
        const auto inside = [&](PxliRegion part) {
          filterRegion<C1, Kernel>(Image(from.row(part.y) + part.x, srcStep), Image(to.row(part.y) + part.x, dstStep),
                                   {part.width, part.height});
        };
        // Side borders one register wide spare filterRows its detour through copies for rows
        // shorter than a register.
        return forParts<Kernel::reach, lanes<S>>(roiSize, inside, atBorder);
      }
    }
    atBorder({0, 0, roiSize.width, roiSize.height});
  });
  return pxlOk;
}

PxlResult bufferSize(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType srcType, PxlPixelType dstType, int channels,
                     int* size) {
  const bool hasTypes = (dstType == pixelType16s && (srcType == pixelType8u || srcType == pixelType16s)) ||
                        (dstType == pixelType32f && srcType == pixelType32f);
  if (PxlResult error = firstError(checkPointers(size), checkSize(roiSize), checkMask(mask),
                                   require(hasTypes, pxlErrDataType), require(channels == 1, pxlErrChannelCount)))
    return error;
  // In 64 bits, as the products below can exceed an int.
  const int64_t width = roiSize.width, height = roiSize.height;
  const int64_t around = mask == mask3x3 ? 2 : 4, rows = mask == mask3x3 ? 3 : 7;
  // The longer side counts, whichever it is: 640 x 480 and 480 x 640 with a 3 x 3 mask both give
  // (640 + 2) * 3 = 1926.
  const int64_t pixels = (std::max(width, height) + around) * rows;
  if (srcType == pixelType8u) return storeSize(alignUp(pixels) + 32, size);
  const int64_t bytes = elementSizeOf(srcType);
  return storeSize(
      alignUp(pixels * bytes) + around * alignUp(4 * width) + alignUp(around * (width + height) * bytes) + 32, size);
}

// Looks at the mask before anything else.
PxlResult bufferSize3(PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType srcType, PxlPixelType dstType, int channels,
                      int* size) {
  // A 5 x 5 mask together with a null size is thus reported as a mask error, while bufferSize
  // starts with the pointer.
  if (PxlResult error = require(mask == mask3x3, pxlErrMaskSize)) return error;
  return bufferSize(roiSize, mask, srcType, dstType, channels, size);
}

// The arguments after sizeQuery are the kernels alone; source and destination types are left to
// deduction. With a single kernel, Kernel5 is void and filter refuses the 5 x 5 mask.
#define EXPORT_FILTER(name, sizeQuery, ...)          \
  PXLI_EXPORT(name##_8u16s_C1R, filter<__VA_ARGS__>) \
  PXLI_EXPORT(name##_16s_C1R, filter<__VA_ARGS__>)   \
  PXLI_EXPORT(name##_32f_C1R, filter<__VA_ARGS__>)   \
  PXLI_EXPORT(name##GetBufferSize, sizeQuery)

EXPORT_FILTER(pxliFilterSobelVertBorder, bufferSize, SobelVert<3>, SobelVert<5>)
EXPORT_FILTER(pxliFilterSobelHorizBorder, bufferSize, SobelHoriz<3>, SobelHoriz<5>)
EXPORT_FILTER(pxliFilterScharrVertMaskBorder, bufferSize3, ScharrVert)
EXPORT_FILTER(pxliFilterScharrHorizMaskBorder, bufferSize3, ScharrHoriz)
EXPORT_FILTER(pxliFilterPrewittVertBorder, bufferSize3, PrewittVert)
EXPORT_FILTER(pxliFilterPrewittHorizBorder, bufferSize3, PrewittHoriz)
EXPORT_FILTER(pxliFilterRobertsDownBorder, bufferSize3, Roberts<-1>)
EXPORT_FILTER(pxliFilterRobertsUpBorder, bufferSize3, Roberts<1>)

#undef EXPORT_FILTER

}  // namespace
}  // namespace pxli
