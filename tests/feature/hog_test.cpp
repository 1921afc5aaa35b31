/*
 * Checks descriptors made of histograms of gradient directions against a slow reference in double
 * precision. describeBlock computes one block from a gradient function, and check compares it with
 * the library's output for several configurations, borders and window positions. State owns the
 * initialised memory that the library calls need, so it must outlive them, and a configuration has
 * to be accepted before its state can be used. The other tests cover accepted configurations,
 * reported sizes, extreme pixel values and the order in which errors are reported.
 */
#include <cfenv>
#include <cmath>
#include <numbers>

#include "filter/bordered.h"
#include "support/image.h"

namespace pxli::test {
namespace {

using std::numbers::pi;

struct State {
  // The size query runs while the block is being constructed, so that the memory exists when the
  // body initialises it. The guards then show whether the initialisation stayed within the size
  // reported.
  explicit State(const PxliHogConfig& config) : block([&](int* size) { return pxliHOGGetSize(&config, size); }) {
    EXPECT_EQ(pxliHOGInit(&config, get()), pxlOk);
    block.expectGuards();
  }
  PxliHogState* get() { return reinterpret_cast<PxliHogState*>(block.data()); }  // at an odd address

  WorkBuffer block;
};

struct Gradient {
  float x, y;
};

// The part of a pixel that a cell gets which lies `cell` cells from the first one, in one direction.
double share(double pixel, int cell, int cellSize) {
  // Pixel and cell centres are compared in units of cells, and the share falls linearly to 0 at a
  // distance of one cell. With cells of 8, pixel 7 lies at 7.5 / 8 - 0.5 = 0.4375, so cell 0 gets
  // 0.5625 and cell 1 gets 0.4375.
  return std::max(0.0, 1 - std::abs((pixel + 0.5) / cellSize - 0.5 - cell));
}

// The histograms of one block, cell by cell. gradient(x, y) is that of a pixel of the block.
template <class GradientOf>
std::vector<double> describeBlock(const PxliHogConfig& config, GradientOf gradient) {
  const int size = config.blockSize, bins = config.binCount;
  // A block is always 2 by 2 cells, each with its own run of bins.
  std::vector<double> block(4 * bins);
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x) {
      const Gradient g = gradient(x, y);
      // Products of two floats fit a double, so neither large nor tiny gradients are lost here.
      const double xx = double{g.x} * g.x, yy = double{g.y} * g.y, xy = double{g.x} * g.y;
      // Without a gradient there is no direction, and the divisions below would be 0 / 0.
      if (xx + yy == 0) continue;
      double angle;
      // The arctangent is approximated by a / (1 + 0.28 a²), with the smaller component over the
      // larger so that a stays within -1 to 1. The gradient (1, 1) gives 1 / 1.28 = 0.781, where
      // the exact angle is 0.785. The added constant selects the quadrant, so angles run from 0 to
      // about 2π.
      if (xx >= yy) {
        angle = (g.x < 0 ? pi : g.y >= 0 ? 0 : 2 * pi) + xy / (xx + 0.28 * yy);
      } else {
        angle = (g.y >= 0 ? pi / 2 : 3 * pi / 2) - xy / (0.28 * xx + yy);
      }
      // Bins divide half a turn, and their centres lie half a bin inside. With 9 bins, angle 0
      // gives place -0.5, so part is 0.5 and the weight is split evenly between bins 8 and 0.
      const double place = angle * bins / pi - 0.5, part = place - std::floor(place);
      // Adding bins keeps the index from being negative before the remainder is taken. The
      // remainder also folds opposite directions together: places 4 and 13 both end in bin 4 of 9.
      const int bin = static_cast<int>(std::floor(place)) + bins;
      const double fromCentre = std::pow(x + 0.5 - size / 2, 2) + std::pow(y + 0.5 - size / 2, 2);
      // The strength of the gradient is damped by a Gaussian around the middle of the block.
      const double weight = std::sqrt(xx + yy) * std::exp(-fromCentre / (2 * std::pow(config.sigma, 2)));
      for (int cell = 0; cell < 4; ++cell) {
        // Cells are numbered down the columns: 0 and 1 are the left ones, 2 and 3 the right ones.
        const double ofCell = weight * share(x, cell / 2, config.cellSize) * share(y, cell % 2, config.cellSize);
        block[cell * bins + bin % bins] += ofCell * (1 - part);
        block[cell * bins + (bin + 1) % bins] += ofCell * part;
      }
    }
  }
  const auto normalize = [&] {
    // The small start value keeps the divisor above 0 when the block is empty.
    double sum = std::pow(2, -23);
    for (double x : block) sum += x * x;
    for (double& x : block) x /= std::sqrt(sum);
  };
  normalize();
  // Clipping limits the influence of single strong bins. It shortens the vector, which is why it
  // is normalised again.
  for (double& x : block) x = std::min<double>(x, config.clipThreshold);
  normalize();
  return block;
}

// Small differences, so that channels are often equally strong; for 16-bit types also the largest ones.
template <class T>
T anyValue() {
  // About one 16-bit value in 64 is extreme, the others are 0, 10, 20 or 30. The quotient by 64
  // takes other bits than the test for extremes does.
  const auto bits = randomBits()();
  if (sizeof(T) == 2 && bits % 64 == 0)
    return bits % 128 ? std::numeric_limits<T>::max() : std::numeric_limits<T>::min();
  return static_cast<T>(bits / 64 % 4 * 10);
}

template <class T, class Value>
void check(PxlResult(PXLI_CALL* call)(const T*, int, PxliRoiSize, const PxliOffset*, int, Pxl32f*, const PxliHogState*,
                                      PxliBorderKind, Value, Pxl8u*)) {
  // The type of the border value tells the channel count: a pointer goes with three channels, a
  // plain value with one.
  constexpr int channels = std::is_pointer_v<Value> ? 3 : 1;
  const T values[3] = {7, 100, 3};
  const Value value = byValueOrPointer<Value>(values);
  const PxliHogConfig configs[] = {
      {0, 2, 4, 2, 9, 2.5f, 0.2f, {8, 6}}, {1, 3, 6, 6, 2, 1.5f, 0.4f, {12, 18}}, {7, 8, 16, 8, 16, 8, 0.2f, {16, 24}}};
  for (const PxliHogConfig& config : configs) {
    const PxliRoiSize window = config.windowSize;
    const int stride = config.blockStride;
    // Up to a whole stride lies behind the last block. That is beyond the border.
    const PxliRoiSize size = {window.width + 3 * stride, window.height + stride};
    // The call gets a larger region than the image that the reference uses. For the first
    // configuration the image is 14 by 8 and the region 15 by 9, and the border must still begin
    // after column 13 and row 7.
    const PxliRoiSize roiSize = {size.width + stride - 1, size.height + 1};
    BorderedImage<T> src(size, channels, stride);
    // The surroundings are filled as well, because borderInMemory reads them.
    for (int y = -stride; y < size.height + stride; ++y) {
      for (int x = -stride; x < size.width + stride; ++x) {
        for (int c = 0; c < channels; ++c) src.at(x, y, c) = anyValue<T>();
      }
    }
    State state(config);
    WorkBuffer buffer([&](int* bytes) { return pxliHOGGetBufferSize(state.get(), roiSize, bytes); });
    int length = 0;
    ASSERT_EQ(pxliHOGGetDescriptorSize(state.get(), &length), pxlOk);
    length /= sizeof(float);

    // Windows in step with the one before and out of it, and those beyond each side of the blocks.
    const PxliOffset accepted[] = {{0, 0}, {stride, 0}, {1, 1}, {1 + stride, 1}, {1, 0}, {3 * stride, stride}};
    // These windows must be left out. The first one would still fit the region, as 7 + 8 = 15 in
    // the first configuration, but it passes the last whole stride. Inserting the accepted ones
    // after two of these puts rejected windows on both sides of them.
    std::vector<PxliOffset> locations = {{3 * stride + 1, 0}, {0, stride + 1}, {-1, 0}, {0, -stride}, {INT32_MAX, 0}};
    locations.insert(locations.begin() + 2, std::begin(accepted), std::end(accepted));

    forBorders({borderConstant, borderReplicate, borderMirror, borderInMemory}, [&](PxliBorderKind border) {
      SCOPED_TRACE(::testing::Message() << channels << " channels, cells of " << config.cellSize << ", border "
                                        << border);
      const auto gradient = [&](int x, int y) {
        Gradient strongest{};
        const auto square = [](Gradient g) { return g.x * g.x + g.y * g.y; };
        for (int c = 0; c < channels; ++c) {
          const auto seen = [&](int x, int y) { return static_cast<float>(src.seen(x, y, c, border, values)); };
          const Gradient g = {seen(x + 1, y) - seen(x - 1, y), seen(x, y + 1) - seen(x, y - 1)};
          // On a tie the first channel wins. The comparison must stay strict, since the small set
          // of pixel values makes ties frequent.
          if (square(g) > square(strongest)) strongest = g;
        }
        return strongest;
      };
      // There is one row for each accepted window, in the order of the locations. Output for a
      // rejected one would shift the rows or run into the guards.
      TestImage<Pxl32f> dst(length, std::size(accepted), 1, 0);
      ASSERT_EQ(call(src.data(), src.step(), roiSize, locations.data(), static_cast<int>(locations.size()), dst.data(),
                     state.get(), border, value, buffer.data()),
                pxlOk);
      dst.expectGuards();
      buffer.expectGuards();
      const int across = (window.width - config.blockSize) / stride + 1;
      const int down = (window.height - config.blockSize) / stride + 1, blockLength = 4 * config.binCount;
      for (int i = 0; i < dst.height(); ++i) {
        for (int k = 0; k < across * down; ++k) {
          // With 3 blocks across and 2 down, block 1 is column 1 of row 0 in row order, but column
          // 0 of row 1 in column order.
          const int column = config.columnMajorBlocks ? k / down : k % across;
          const int row = config.columnMajorBlocks ? k % down : k / across;
          const int left = accepted[i].x + column * stride, top = accepted[i].y + row * stride;
          const auto block = describeBlock(config, [&](int x, int y) { return gradient(left + x, top + y); });
          for (int j = 0; j < blockLength; ++j)
            ASSERT_NEAR(dst.at(k * blockLength + j, i), block[j], 1e-5)
                << "window " << i << ", block " << k << ", " << j;
        }
      }
    });
    // A failed ASSERT leaves just the lambda around it, so this is what stops the remaining
    // configurations.
    if (::testing::Test::HasFailure()) return;
  }
}

TEST(HistogramsOfGradients, Descriptors) {
  check(pxliHOG_8u32f_C1R);
  check(pxliHOG_8u32f_C3R);
  check(pxliHOG_16u32f_C1R);
  check(pxliHOG_16u32f_C3R);
  check(pxliHOG_16s32f_C1R);
  check(pxliHOG_16s32f_C3R);
  check(pxliHOG_32f_C1R);
  check(pxliHOG_32f_C3R);
}

constexpr PxliHogConfig people = {0, 8, 16, 8, 9, 4, 0.2f, {64, 128}};

TEST(HistogramsOfGradients, Configurations) {
  int size = -1;
  // Both functions must agree on the status. Initialisation has to change the filled memory on
  // success and leave it alone on failure.
  const auto expect = [&](PxlResult status, auto change) {
    PxliHogConfig config = people;
    change(config);
    EXPECT_EQ(pxliHOGGetSize(&config, &size), status) << "cells of " << config.cellSize;
    std::vector<Pxl8u> state(4 * 32 * 32 + 72, 0xa5);
    const auto before = state;
    EXPECT_EQ(pxliHOGInit(&config, reinterpret_cast<PxliHogState*>(state.data())), status);
    EXPECT_EQ(state == before, status != pxlOk);
  };
  using Config = PxliHogConfig&;
  expect(pxlOk, [](Config) {});
  // That is 4 * 16 * 16 + 72 bytes. Blocks of 32 need 4 * 32 * 32 + 72 = 4168, the length of the
  // memory used above.
  EXPECT_EQ(size, 1096);
  expect(pxlOk, [](Config c) { c.sigma = c.clipThreshold = NAN; });
  expect(pxlOk, [](Config c) { c.cellSize = 16, c.blockSize = 32, c.blockStride = 16; });
  EXPECT_EQ(size, 4168);
  // The reset lets the check further down show that failed queries leave the size unwritten.
  size = -1;
  for (int cell : {0, 1, 4, 16, 17}) expect(pxlErrNotSupported, [=](Config c) { c.cellSize = cell; });
  for (int block : {8, 24, 17, -16}) expect(pxlErrNotSupported, [=](Config c) { c.blockSize = block; });
  for (int stride : {12, 0, -8}) expect(pxlErrNotSupported, [=](Config c) { c.blockStride = stride; });
  for (int bins : {1, 17}) expect(pxlErrNotSupported, [=](Config c) { c.binCount = bins; });
  // The width is wrong too, so an unsupported sigma must be reported before a bad size.
  expect(pxlErrNotSupported, [](Config c) { c.sigma = 0, c.windowSize.width = 0; });
  expect(pxlErrNotSupported, [](Config c) { c.clipThreshold = -1; });
  // From a block of 16, the window must grow in strides of 8: 60 - 16 = 44 leaves a remainder. The
  // last window divides evenly but is too large to be counted.
  for (PxliRoiSize window : {PxliRoiSize{60, 128}, {64, 15}, {8, 128}, {64, 132}, {1 << 30, 1 << 30}})
    expect(pxlErrSize, [=](Config c) { c.windowSize = window; });
  EXPECT_EQ(size, -1);
  EXPECT_EQ(pxliHOGGetSize(nullptr, &size), pxlErrNullPtr);
  EXPECT_EQ(pxliHOGGetSize(&people, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliHOGInit(&people, nullptr), pxlErrNullPtr);
}

TEST(HistogramsOfGradients, Sizes) {
  State state(people);
  int size = -1;
  EXPECT_EQ(pxliHOGGetDescriptorSize(state.get(), &size), pxlOk);
  // The window holds 7 by 15 blocks, each with 4 * 9 floats: 105 * 36 = 3780.
  EXPECT_EQ(size, 4 * 3780);
  EXPECT_EQ(pxliHOGGetBufferSize(state.get(), {640, 480}, &size), pxlOk);
  EXPECT_EQ(size, 12 * 640 * 480);
  EXPECT_EQ(pxliHOGGetBufferSize(state.get(), {63, 128}, &size), pxlErrSize);
  // More bytes than an int can count.
  EXPECT_EQ(pxliHOGGetBufferSize(state.get(), {20000, 20000}, &size), pxlErrSize);
  EXPECT_EQ(pxliHOGGetBufferSize(state.get(), {INT32_MAX, INT32_MAX}, &size), pxlErrSize);
  EXPECT_EQ(pxliHOGGetBufferSize(nullptr, {64, 128}, &size), pxlErrNullPtr);
  EXPECT_EQ(pxliHOGGetDescriptorSize(state.get(), nullptr), pxlErrNullPtr);
  *state.block.data() ^= 1;
  // A flipped bit in the first byte makes the state invalid, which is reported before the empty
  // size.
  EXPECT_EQ(pxliHOGGetBufferSize(state.get(), {0, 0}, &size), pxlErrStateMismatch);
  EXPECT_EQ(pxliHOGGetDescriptorSize(state.get(), &size), pxlErrStateMismatch);
  EXPECT_EQ(size, 12 * 640 * 480);
}

// One block of 4 x 4 pixels with nine directions.
constexpr PxliHogConfig oneBlock = {0, 2, 4, 2, 9, 2, 0.2f, {4, 4}};

// The first cell of a block of 32f pixels.
std::vector<Pxl32f> firstCell(const Pxl32f (&src)[16], const PxliHogConfig& config = oneBlock) {
  State state(config);
  std::vector<Pxl32f> dst(36);
  Pxl8u buffer[12 * 16];
  // Null locations are accepted with a count of 1. The window fills the whole region, so the
  // origin is its one possible place.
  EXPECT_EQ(pxliHOG_32f_C1R(src, 16, {4, 4}, nullptr, 1, dst.data(), state.get(), borderMirror, 0, buffer), pxlOk);
  dst.resize(9);
  return dst;
}

TEST(HistogramsOfGradients, Directions) {
  // Along the rows: half in the first bin, half in the last. Down the columns: all in the middle one.
  const auto across = firstCell({0, 1, 2, 3, 0, 1, 2, 3, 0, 1, 2, 3, 0, 1, 2, 3});
  const auto down = firstCell({0, 0, 0, 0, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3});
  // Upwards is 3π / 2, which is place 13 and folds into bin 4 like the opposite direction.
  const auto up = firstCell({3, 3, 3, 3, 2, 2, 2, 2, 1, 1, 1, 1, 0, 0, 0, 0});
  EXPECT_GT(across[0], 0);
  EXPECT_EQ(across[0], across[8]);
  EXPECT_GT(down[4], 0);
  EXPECT_NEAR(up[4], down[4], 1e-6);
  for (int bin = 1; bin < 8; ++bin) EXPECT_EQ(across[bin], 0) << bin;
  for (int bin : {0, 1, 2, 3, 5, 6, 7, 8}) EXPECT_EQ(down[bin], 0) << bin;
}

TEST(HistogramsOfGradients, ValuesWithoutGradient) {
  const std::vector<Pxl32f> zeros(9);
  EXPECT_EQ(firstCell({}), zeros);
  // Weights of pixels that are far from the centre vanish, in the end all of them.
  PxliHogConfig narrow = oneBlock;
  // No pixel centre coincides with that of the block. The nearest have a squared distance of 0.5,
  // and dividing that by 2 * sigma² makes the exponential 0.
  narrow.sigma = 1e-20f;
  EXPECT_EQ(firstCell({0, 1, 2, 3, 0, 1, 2, 3, 0, 1, 2, 3, 0, 1, 2, 3}, narrow), zeros);
  // What is no number, or too large for its square, has no direction. The other pixels count.
  for (Pxl32f value : {NAN, std::numeric_limits<Pxl32f>::infinity(), 3e38f, -1e25f}) {
    // The value sits in the corner opposite the first cell and spoils gradients in the last row
    // and column, which have no share in that cell. It could still reach it through the
    // normalisation of the whole block.
    const auto cell = firstCell({0, 1, 2, 3, 0, 1, 2, 3, 0, 1, 2, 3, 0, 1, 2, value});
    EXPECT_GT(cell[0], 0) << value;
    EXPECT_EQ(cell[4], 0) << value;
  }
  // Rounded down, too large squares are finite, and only products below 0 are infinite.
  Pxl32f steep[16];
  // Over two pixels the values change by 1e19 along a row and by -1e22 down a column. The squares
  // are 1e38 and 1e44 and the product is -1e41, while floats end near 3.4e38.
  for (int i = 0; i < 16; ++i) steep[i] = 5e18f * (i % 4) - 5e21f * (i / 4);
  std::fesetround(FE_DOWNWARD);
  EXPECT_NE(firstCell(steep), zeros);
  std::fesetround(FE_TONEAREST);
}

TEST(HistogramsOfGradients, ChecksInOrder) {
  State state(oneBlock), stale(oneBlock);
  *stale.block.data() ^= 1;
  const Pxl16u src[16 * 3] = {};
  const PxliOffset origin{};
  Pxl8u buffer[12 * 16];
  Pxl32f dst[36] = {5};
  struct Arguments {
    PxliBorderKind border = borderReplicate;
    const PxliOffset* location;
    int count = 2, width = 4, step = 24;
    const PxliHogState* state;
    const Pxl16u* value;
  } a{.location = &origin, .state = state.get(), .value = src};
  // The unnamed parameter takes an assignment to a, which is complete before the body reads a.
  // Changes pile up, so each call still carries the earlier errors and must report the newest.
  const auto expect = [&](auto, PxlResult error) {
    EXPECT_EQ(
        pxliHOG_16u32f_C3R(src, a.step, {a.width, 4}, a.location, a.count, dst, a.state, a.border, a.value, buffer),
        error);
  };
  // Each error comes before those set earlier.
  for (PxliBorderKind border : {2, 4, 5, 7, 15 | 0xf0}) expect(a.border = border, pxlErrBorder);
  expect(a.location = nullptr, pxlErrNullPtr);
  expect(a.count = 0, pxlErrBadArg);
  expect(a.width = 3, pxlErrSize);
  // An odd step can't hold whole 16-bit elements. The -1 below is odd too, yet its sign is
  // reported first.
  expect(a.step = 23, pxlErrStepAlign);
  expect(a.step = -1, pxlErrStep);
  expect(a.state = stale.get(), pxlErrStateMismatch);
  expect(a.value = nullptr, pxlErrNullPtr);
  EXPECT_EQ(dst[0], 5);
}

}  // namespace
}  // namespace pxli::test
