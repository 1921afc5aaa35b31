/*
 * Checks the fixed filters that treat the image border themselves, by running them on small images
 * under each kind of border and comparing with a direct calculation. checkFilter does the runs; it
 * gives the expectation a function p(x, y) that already sees the border, so the rules for Sobel,
 * Scharr, Prewitt and Roberts need not know about edges. Integer rules sum exactly and saturate,
 * while float rules also fix the order of the operations. The last tests cover the order of
 * argument checks and the buffer sizes.
 */
#include <functional>

#include "filter/bordered.h"
#include "support/image.h"

namespace pxli::test {
namespace {

// The last two parameters are the value of a constant border, in the type of the source, and the
// work buffer.
template <class S, class D>
using Filter = PxlResult(PXLI_CALL*)(const S*, int, D*, int, PxliRoiSize, PxliMaskCode, PxliBorderKind, S, Pxl8u*);

// Compares with expected(p), where p(x, y) is the pixel of the bordered image so far from the one in the centre.
template <class S, class D, class Expected>
void checkFilter(Filter<S, D> filter, PxliMaskCode mask, PxlPixelType srcType, PxlPixelType dstType,
                 Expected expected) {
  // In the smallest sizes the kernel is larger than the image, so a single result can depend on
  // the border at opposite sides.
  for (PxliRoiSize size : {PxliRoiSize{1, 1}, {1, 7}, {2, 2}, {3, 2}, {4, 4}, {9, 3}, {210, 6}}) {
    const BorderedImage<S> src(size, 1);
    // The size comes from the Sobel query whichever filter is tested, so the other families must
    // manage with the same amount.
    WorkBuffer buffer(
        [&](int* bytes) { return pxliFilterSobelVertBorderGetBufferSize(size, mask, srcType, dstType, 1, bytes); });
    forBorders({borderConstant, borderReplicate, borderMirror, borderMirrorEdge, borderInMemory}, [&](int border) {
      SCOPED_TRACE(::testing::Message() << size.width << " x " << size.height << ", border " << border);
      const S value = randomValue<S>();
      TestImage<D> dst(size.width, size.height, 1);
      ASSERT_EQ(filter(src.data(), src.step(), dst.data(), dst.step(), size, mask, border, value, buffer.data()),
                pxlOk);
      const auto want = [&](int x, int y) {
        // Turns offsets from the centre into a lookup in the bordered image, which resolves
        // positions outside according to the kind of border.
        return expected([&](int dx, int dy) { return src.seen(x + dx, y + dy, 0, border, &value); });
      };
      expectImage(dst, want);
      // Only filters with equal pixel types can run in place. Source rows still needed must then
      // be kept before results overwrite them, and the outcome has to match dst, which was checked
      // above.
      if constexpr (std::is_same_v<S, D>) {
        BorderedImage<S> both = src;
        ASSERT_EQ(filter(both.data(), both.step(), both.data(), both.step(), size, mask, border, value, buffer.data()),
                  pxlOk);
        for (int y = 0; y < size.height; ++y) {
          for (int x = 0; x < size.width; ++x) ASSERT_EQ(both.at(x, y), dst.at(x, y)) << "in place, " << x << ", " << y;
        }
      }
      // Looked at after both runs, so an overrun by the one in place is found as well.
      buffer.expectGuards();
    });
  }
}

// The product of a column and a row of weights.
template <class D>
auto weighted(std::vector<int> down, std::vector<int> along) {
  return [=](auto p) {
    // Both lists must have the same odd length, since one size serves for rows and columns. The
    // weights are applied as they lie over the image, not mirrored.
    const int size = static_cast<int>(down.size());
    int64_t sum = 0;
    for (int y = 0; y < size; ++y) {
      for (int x = 0; x < size; ++x) sum += int64_t{down[y]} * along[x] * p(x - size / 2, y - size / 2);
    }
    // Sobel on 16s can reach 4 * 65535 = 262140, far outside the destination, so the 64-bit sum is
    // clamped only at the end.
    return static_cast<D>(std::clamp<int64_t>(sum, std::numeric_limits<D>::min(), std::numeric_limits<D>::max()));
  };
}

template <class F8, class F16>
void checkIntegers(F8 filter8u16s, F16 filter16s, const std::vector<int>& down, const std::vector<int>& along) {
  // The mask follows from the number of weights: 3 means 3 x 3, anything else is taken as 5 x 5.
  const PxliMaskCode mask = down.size() == 3 ? mask3x3 : mask5x5;
  checkFilter<Pxl8u, Pxl16s>(filter8u16s, mask, pixelType8u, pixelType16s, weighted<Pxl16s>(down, along));
  checkFilter<Pxl16s, Pxl16s>(filter16s, mask, pixelType16s, pixelType16s, weighted<Pxl16s>(down, along));
}

// Variable arguments, because the preprocessor splits the braced lists at their commas;
// __VA_ARGS__ puts them together again.
#define CHECK_INTEGERS(family, ...) \
  checkIntegers(pxliFilter##family##Border_8u16s_C1R, pxliFilter##family##Border_16s_C1R, __VA_ARGS__)

TEST(FixedBorderFilter, Integers) {
  CHECK_INTEGERS(SobelVert, {1, 2, 1}, {1, 0, -1});
  CHECK_INTEGERS(SobelHoriz, {-1, 0, 1}, {1, 2, 1});
  CHECK_INTEGERS(SobelVert, {1, 4, 6, 4, 1}, {1, 2, 0, -2, -1});
  CHECK_INTEGERS(SobelHoriz, {-1, -2, 0, 2, 1}, {1, 4, 6, 4, 1});
  // The sign differs from the other vertical filters here: Scharr takes right minus left, Sobel
  // and Prewitt left minus right.
  CHECK_INTEGERS(ScharrVertMask, {3, 10, 3}, {-1, 0, 1});
  CHECK_INTEGERS(ScharrHorizMask, {-1, 0, 1}, {3, 10, 3});
  CHECK_INTEGERS(PrewittVert, {1, 1, 1}, {1, 0, -1});
  CHECK_INTEGERS(PrewittHoriz, {-1, 0, 1}, {1, 1, 1});
}

TEST(FixedBorderFilter, Roberts) {
  const auto minus = [](int across) {
    // The neighbour above to the left or right is subtracted. The difference of two 16s pixels can
    // reach 65535 either way and needs the clamp; that of 8u pixels fits.
    return [=](auto p) { return static_cast<Pxl16s>(std::clamp(p(0, 0) - p(across, -1), -32768, 32767)); };
  };
  checkFilter<Pxl8u, Pxl16s>(pxliFilterRobertsDownBorder_8u16s_C1R, mask3x3, pixelType8u, pixelType16s, minus(-1));
  checkFilter<Pxl8u, Pxl16s>(pxliFilterRobertsUpBorder_8u16s_C1R, mask3x3, pixelType8u, pixelType16s, minus(1));
  checkFilter<Pxl16s, Pxl16s>(pxliFilterRobertsDownBorder_16s_C1R, mask3x3, pixelType16s, pixelType16s, minus(-1));
  checkFilter<Pxl16s, Pxl16s>(pxliFilterRobertsUpBorder_16s_C1R, mask3x3, pixelType16s, pixelType16s, minus(1));
}

// Along the rows first, each operation rounded in this order.
TEST(FixedBorderFilter, Floats) {
  using Line = std::function<float(int)>;
  using Rule = std::function<float(Line)>;
  const auto check = [](auto filter, PxliMaskCode mask, Rule along, Rule down) {
    checkFilter<Pxl32f, Pxl32f>(filter, mask, pixelType32f, pixelType32f, [=](auto p) {
      // The inner function makes one float out of each row, and the outer rule combines these.
      // Swapping the two could change the last bit.
      return down([&](int y) { return along([&](int x) { return p(x, y); }); });
    });
  };
  const Rule fall = [](Line a) { return a(-1) - a(1); }, rise = [](Line a) { return a(1) - a(-1); };
  // The inner difference is added twice on purpose: each addition rounds, so doubling it first
  // could give another last bit.
  const Rule fall5 = [](Line a) { return (a(-2) - a(2)) + (a(-1) - a(1)) + (a(-1) - a(1)); };
  const Rule rise5 = [](Line a) { return (a(2) - a(-2)) + (a(1) - a(-1)) + (a(1) - a(-1)); };
  const Rule smooth5 = [](Line a) { return (a(-2) + a(2)) + 4 * (a(-1) + a(1)) + 6 * a(0); };
  const Rule scharr = [](Line a) { return 10 * a(0) + 3 * (a(-1) + a(1)); };
  const Rule box = [](Line a) { return a(-1) + a(0) + a(1); };
  // The vertical filter starts with the doubled centre, the horizontal one below with the outer
  // pair. The orders round differently, so the two cannot share one rule.
  check(pxliFilterSobelVertBorder_32f_C1R, mask3x3, fall, [](Line h) { return 2 * h(0) + h(-1) + h(1); });
  check(
      pxliFilterSobelHorizBorder_32f_C1R, mask3x3, [](Line a) { return a(-1) + a(1) + 2 * a(0); }, rise);
  check(pxliFilterSobelVertBorder_32f_C1R, mask5x5, fall5, smooth5);
  check(pxliFilterSobelHorizBorder_32f_C1R, mask5x5, smooth5, rise5);
  check(pxliFilterScharrVertMaskBorder_32f_C1R, mask3x3, rise, scharr);
  check(pxliFilterScharrHorizMaskBorder_32f_C1R, mask3x3, scharr, rise);
  check(pxliFilterPrewittVertBorder_32f_C1R, mask3x3, fall, box);
  check(pxliFilterPrewittHorizBorder_32f_C1R, mask3x3, box, rise);
  const auto minus = [](int across) { return [=](auto p) { return p(0, 0) - p(across, -1); }; };
  checkFilter<Pxl32f, Pxl32f>(pxliFilterRobertsDownBorder_32f_C1R, mask3x3, pixelType32f, pixelType32f, minus(-1));
  checkFilter<Pxl32f, Pxl32f>(pxliFilterRobertsUpBorder_32f_C1R, mask3x3, pixelType32f, pixelType32f, minus(1));
}

TEST(FixedBorderFilter, ChecksInOrder) {
  Pxl16s s[9] = {};
  Pxl8u u[9] = {}, buffer[4096];
  const auto filter = [&](Pxl8u* scratch, int width, int step, PxliMaskCode mask, PxliBorderKind border) {
    return pxliFilterPrewittVertBorder_16s_C1R(s, step, s, 2, {width, 1}, mask, border, 0, scratch);
  };
  // Each call mends the fault reported before: buffer, size, step alignment, mask, border. A step
  // of 3 cannot hold whole 16s pixels, and Prewitt has no 5 x 5 form.
  EXPECT_EQ(filter(nullptr, 0, 3, mask5x5, 2), pxlErrNullPtr);
  EXPECT_EQ(filter(buffer, 0, 3, mask5x5, 2), pxlErrSize);
  EXPECT_EQ(filter(buffer, 1, 3, mask5x5, 2), pxlErrStepAlign);
  EXPECT_EQ(filter(buffer, 1, 2, mask5x5, 2), pxlErrMaskSize);
  for (PxliBorderKind border : {2, 5, 7, 0x1f, 0x101}) EXPECT_EQ(filter(buffer, 1, 2, mask3x3, border), pxlErrBadArg);
  // The same step and mask are accepted here, as the source is 8u and Sobel has both sizes.
  EXPECT_EQ(pxliFilterSobelVertBorder_8u16s_C1R(u, 3, s, 2, {1, 1}, mask5x5, borderReplicate, 0, buffer), pxlOk);
}

TEST(FixedBorderFilter, BufferSizes) {
  int size = -1;
  const auto query = [&](PxliRoiSize roiSize, PxliMaskCode mask, PxlPixelType type) {
    const PxlPixelType dstType = type == pixelType32f ? pixelType32f : pixelType16s;
    EXPECT_EQ(pxliFilterSobelHorizBorderGetBufferSize(roiSize, mask, type, dstType, 1, &size), pxlOk);
    return size;
  };
  EXPECT_EQ(query({100, 100}, mask3x3, pixelType16s), 2304);
  EXPECT_EQ(query({100, 100}, mask3x3, pixelType32f), 3712);
  EXPECT_EQ(query({100, 100}, mask3x3, pixelType8u), 352);
  EXPECT_EQ(query({100, 100}, mask5x5, pixelType16s), 4768);
  EXPECT_EQ(query({640, 480}, mask3x3, pixelType16s), 13504);
  EXPECT_EQ(query({1, 1}, mask3x3, pixelType16s), 160);
  EXPECT_EQ(query({1, 1}, mask3x3, pixelType8u), 64);

  size = -1;
  const PxliRoiSize ok = {9, 9}, empty = {0, 9}, huge = {1 << 29, 1};
  const auto sobel = pxliFilterSobelVertBorderGetBufferSize, scharr = pxliFilterScharrVertMaskBorderGetBufferSize;
  // Scharr looks at the mask even before the null pointer, while Sobel reports null, then size,
  // mask, types and channels.
  EXPECT_EQ(scharr(empty, mask5x5, pixelType8u, pixelType16s, 1, nullptr), pxlErrMaskSize);
  EXPECT_EQ(sobel(empty, mask5x5, pixelType8u, pixelType16s, 1, nullptr), pxlErrNullPtr);
  EXPECT_EQ(sobel(empty, 35, pixelType16u, pixelType16s, 3, &size), pxlErrSize);
  EXPECT_EQ(sobel(ok, 35, pixelType16u, pixelType16s, 3, &size), pxlErrMaskSize);
  EXPECT_EQ(sobel(ok, mask5x5, pixelType8u, pixelType32f, 3, &size), pxlErrDataType);
  EXPECT_EQ(sobel(ok, mask5x5, pixelType8u, pixelType16s, 3, &size), pxlErrChannelCount);
  // Valid in every argument, but the byte count for 2^29 pixels is refused. The -1 must survive
  // all failed queries.
  EXPECT_EQ(sobel(huge, mask5x5, pixelType8u, pixelType16s, 1, &size), pxlErrSize);
  EXPECT_EQ(size, -1);
}

}  // namespace
}  // namespace pxli::test
