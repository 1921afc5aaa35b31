// Cosine transforms of images.
#include <cmath>
#include <numbers>
#include <numeric>

#include "transform/placed_state.h"

namespace pxli::test {
namespace {

// Gives the size function the parameters that PlacedState is handed for other transforms, too;
// flag and hint are ignored. The backward states below use it as well, so they rely on both
// directions needing the same sizes.
auto getSize = [](int width, int height, PxlFftFlag, PxlHint, int* specSize, int* initSize, int* bufSize) {
  return pxliDCTFwdGetSize_32f({width, height}, specSize, initSize, bufSize);
};
template <auto function, class State>
PxlResult init(int width, int height, PxlFftFlag, PxlHint, Pxl8u* spec, Pxl8u* initBuffer) {
  return function(reinterpret_cast<State*>(spec), {width, height}, initBuffer);
}

// A forward and a backward state for one image size, each in memory of its own. The shift is
// passed on to both.
struct States {
  PlacedState<PxliDctFwdState_32f> forward;
  PlacedState<PxliDctInvState_32f> backward;

  States(int width, int height, int shift = 0)
      : forward(getSize, init<pxliDCTFwdInit_32f, PxliDctFwdState_32f>, width, height, fftNoDiv, shift),
        backward(getSize, init<pxliDCTInvInit_32f, PxliDctInvState_32f>, width, height, fftNoDiv, shift) {}
};

// Row k of the matrix that transforms n numbers.
std::vector<double> wave(int k, int n) {
  std::vector<double> values(n);
  for (int64_t i = 0; i < n; ++i) {
    // The cosine repeats after 4n steps of pi / (2n), so the product is reduced first to keep the
    // angle small and precise: for n = 8 and i = k = 7, 105 becomes 9. The 64-bit i keeps the
    // product from overflowing.
    const double angle = std::numbers::pi * static_cast<double>((2 * i + 1) * k % (4 * n)) / (2 * n);
    // With these factors the rows are orthonormal. The transform then keeps the norm of an image,
    // and its inverse is the transposed matrix.
    values[i] = std::sqrt((k == 0 ? 1.0 : 2.0) / n) * std::cos(angle);
  }
  return values;
}

TEST(Cosine, EverySize) {
  // Lengths with every kind of factor: powers of two, single 2s, primes with a pass of their own, primes without.
  const PxliRoiSize sizes[] = {{1, 1},   {2, 2},  {3, 5},   {1, 12},   {12, 1},  {4, 7},
                               {8, 8},   {8, 16}, {17, 17}, {34, 9},   {45, 46}, {47, 48},
                               {53, 33}, {5, 98}, {149, 3}, {302, 10}, {1, 151}, {157, 64}};
  for (const auto [width, height] : sizes) {
    SCOPED_TRACE(::testing::Message() << width << " x " << height);
    States states(width, height, 5);
    TestImage<Pxl32f> src(width, height, 1), dst(width, height, 3);
    src.fillRandom();
    double norm = 0, error = 0;
    std::vector<double> rows(static_cast<size_t>(width) * height);  // their transforms, column by column
    for (int u = 0; u < width; ++u) {
      const auto w = wave(u, width);
      for (int y = 0; y < height; ++y) {
        // The expected result is built in two passes, rows first. Storing the numbers of one u
        // next to each other lets the second pass take a run of height numbers as its column.
        for (int x = 0; x < width; ++x) rows[u * height + y] += w[x] * src.at(x, y);
        // In this line u serves as a plain column index: the squares of all pixels are added up,
        // once each.
        norm += src.at(u, y) * src.at(u, y);
      }
    }
    // The error is measured against the norm of the image, which both directions preserve, so one
    // tolerance serves both. The 2 keeps it above zero for 1 x 1, where the logarithm is 0; for 8
    // x 8 the factor is 2 + 6 = 8.
    const double tolerance = 1e-7 * (2 + std::log2(width * height)) * std::sqrt(norm);
    EXPECT_EQ(pxliDCTFwd_32f_C1R(src.data(), src.step(), dst.data(), dst.step(), states.forward, nullptr), pxlOk);
    for (int v = 0; v < height; ++v) {
      const auto w = wave(v, height);
      for (int u = 0; u < width; ++u) {
        const double expected = std::inner_product(w.begin(), w.end(), rows.begin() + u * height, 0.0);
        error = std::max(error, std::abs(dst.at(u, v) - expected));
      }
    }
    EXPECT_LE(error, tolerance);
    dst.expectGuards();
    // The inverse works in place and overwrites the forward result, which therefore has to be
    // compared before this call. It also gets a work buffer, whereas the forward call passes null.
    EXPECT_EQ(
        pxliDCTInv_32f_C1R(dst.data(), dst.step(), dst.data(), dst.step(), states.backward, states.backward.buffer()),
        pxlOk);
    error = 0;
    for (int y = 0; y < height; ++y) {
      for (int x = 0; x < width; ++x) error = std::max<double>(error, std::abs(dst.at(x, y) - src.at(x, y)));
    }
    EXPECT_LE(error, tolerance);
  }
}

// The transform of a constant image is exact where the square root of its size is.
TEST(Cosine, Constants) {
  for (const auto [width, height] : {PxliRoiSize{8, 8}, {16, 4}, {64, 64}}) {
    States states(width, height);
    TestImage<Pxl32f> image(width, height);
    image.fill([] { return 3.0f; });
    EXPECT_EQ(pxliDCTFwd_32f_C1R(image.data(), image.step(), image.data(), image.step(), states.forward, nullptr),
              pxlOk);
    // All the energy goes into the first element: for 8 x 8 it is 3 * 64 / 8 = 24. The others have
    // to be exactly 0, without a tolerance.
    expectImage(image, [&](int x, int y) { return x == 0 && y == 0 ? 3 * std::sqrt(1.0f * width * height) : 0; });
    EXPECT_EQ(pxliDCTInv_32f_C1R(image.data(), image.step(), image.data(), image.step(), states.backward, nullptr),
              pxlOk);
    expectImage(image, [](int, int) { return 3.0f; });
  }
}

// Images of 8 x 8 elements have the results of blocks to the last bit.
TEST(Cosine, Blocks) {
  States states(8, 8);
  TestImage<Pxl32f> src(8, 8, 1), forward(8, 8, 3), backward(8, 8, 2);
  src.fillRandom();
  EXPECT_EQ(pxliDCTFwd_32f_C1R(src.data(), src.step(), forward.data(), forward.step(), states.forward, nullptr), pxlOk);
  EXPECT_EQ(pxliDCTInv_32f_C1R(src.data(), src.step(), backward.data(), backward.step(), states.backward, nullptr),
            pxlOk);
  Pxl32f block[64], expected[2][64];
  // Blocks are stored row by row without gaps, so element i is column i % 8 of row i / 8. The
  // inverse gets the same random numbers as the forward transform, since any input will do for
  // comparing bits.
  for (int i = 0; i < 64; ++i) block[i] = src.at(i % 8, i / 8);
  EXPECT_EQ(pxliDCT8x8Fwd_32f_C1(block, expected[0]), pxlOk);
  EXPECT_EQ(pxliDCT8x8Inv_32f_C1(block, expected[1]), pxlOk);
  expectImage(forward, [&](int x, int y) { return expected[0][8 * y + x]; });
  expectImage(backward, [&](int x, int y) { return expected[1][8 * y + x]; });
}

TEST(Cosine, TablesFitIntoStates) {
  // Builds a state for one row of n numbers and drops it at once; no transform is run.
  const auto place = [](int n) {
    PlacedState<PxliDctFwdState_32f>(getSize, init<pxliDCTFwdInit_32f, PxliDctFwdState_32f>, n, 1, fftNoDiv, 1);
  };
  // Takes every length up to 700 and then every 97th.
  for (int n = 1; n < 3000; n = n < 700 ? n + 1 : n + 97) place(n);
  for (const int n : {32771, 2 * 32771, 1 << 17, 1 << 18, 1 << 19, 3 << 18}) place(n);
}

TEST(Cosine, Layouts) {
  States states(13, 11);
  const auto with = [](auto& state, auto function) {
    // The state is captured by reference, so it must outlive the returned function. One state
    // serves all layouts, as it is made for an image size and not for a number of channels.
    return [&state, function](const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep) {
      EXPECT_EQ(function(src, srcStep, dst, dstStep, state, nullptr), pxlOk);
    };
  };
  testLayout<Pxl32f, Pxl32f>(C3, with(states.forward, pxliDCTFwd_32f_C1R), with(states.forward, pxliDCTFwd_32f_C3R));
  testLayout<Pxl32f, Pxl32f>(C4, with(states.forward, pxliDCTFwd_32f_C1R), with(states.forward, pxliDCTFwd_32f_C4R));
  testLayout<Pxl32f, Pxl32f>(AC4, with(states.forward, pxliDCTFwd_32f_C1R), with(states.forward, pxliDCTFwd_32f_AC4R));
  testLayout<Pxl32f, Pxl32f>(C3, with(states.backward, pxliDCTInv_32f_C1R), with(states.backward, pxliDCTInv_32f_C3R));
  testLayout<Pxl32f, Pxl32f>(C4, with(states.backward, pxliDCTInv_32f_C1R), with(states.backward, pxliDCTInv_32f_C4R));
  testLayout<Pxl32f, Pxl32f>(AC4, with(states.backward, pxliDCTInv_32f_C1R),
                             with(states.backward, pxliDCTInv_32f_AC4R));
}

TEST(Cosine, ReportedSizes) {
  // work is what the size query reports before there is a state, ownWork what an allocated state
  // asks for. The latter can be smaller, as for 5 x 3 with 236 instead of 256.
  const struct {
    PxliRoiSize size;
    int spec, init, work, ownWork;
  } cases[] = {
      {{8, 8}, 128, 0, 1088, 1088},
      {{1, 1}, 320, 0, 128, 96},
      {{5, 3}, 704, 0, 256, 236},
      {{16, 16}, 448 + 128, 0, 704, 704},
      {{48, 5}, 2176 + 320 + 128, 640 + 64, 1984, 1984},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(::testing::Message() << c.size.width << " x " << c.size.height);
    int spec = 0, init = 0, work = 0, ownWork = 0;
    EXPECT_EQ(pxliDCTInvGetSize_32f(c.size, &spec, &init, &work), pxlOk);
    EXPECT_EQ(spec, c.spec);
    EXPECT_EQ(init, c.init);
    EXPECT_EQ(work, c.work);
    PxliDctInvState_32f* state;
    // The library allocates this state, so it has to go back through the free function of the same
    // direction.
    ASSERT_EQ(pxliDCTInvInitAlloc_32f(&state, c.size, hintNone), pxlOk);
    EXPECT_EQ(pxliDCTInvGetBufSize_32f(state, &ownWork), pxlOk);
    EXPECT_EQ(ownWork, c.ownWork);
    EXPECT_EQ(pxliDCTInvFree_32f(state), pxlOk);
  }
}

TEST(Cosine, Statuses) {
  int spec = -1, init = -1, work = -1;
  EXPECT_EQ(pxliDCTFwdGetSize_32f({0, 3}, &spec, nullptr, &work), pxlErrNullPtr);
  EXPECT_EQ(pxliDCTFwdGetSize_32f({3, 0}, &spec, &init, &work), pxlErrSize);
  EXPECT_EQ(pxliDCTFwdGetSize_32f({1 << 28, 1}, &spec, &init, &work), pxlErrSize);
  EXPECT_EQ(pxliDCTFwdGetSize_32f({1, (1 << 25) + 1}, &spec, &init, &work), pxlErrSize);
  EXPECT_EQ(pxliDCTFwdGetSize_32f({1, 1 << 27}, &spec, &init, &work), pxlErrSize);  // beyond 32 bits
  // The failed queries above must leave the result as it was.
  EXPECT_EQ(spec, -1);

  std::vector<Pxl8u> memory(1 << 16);
  auto* placed = reinterpret_cast<PxliDctFwdState_32f*>(memory.data());
  EXPECT_EQ(pxliDCTFwdInit_32f(nullptr, {0, 3}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliDCTFwdInit_32f(placed, {0, 3}, nullptr), pxlErrSize);
  // Null is accepted as the init buffer where the reported init size is 0. A length of 48 needs
  // one, so the next call fails.
  EXPECT_EQ(pxliDCTFwdInit_32f(placed, {5, 5}, nullptr), pxlOk);
  EXPECT_EQ(pxliDCTFwdInit_32f(placed, {5, 48}, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliDCTFwdInitAlloc_32f(nullptr, {0, 3}, hintNone), pxlErrNullPtr);
  PxliDctFwdState_32f* state;
  EXPECT_EQ(pxliDCTFwdInitAlloc_32f(&state, {3, 0}, hintNone), pxlErrSize);
  ASSERT_EQ(pxliDCTFwdInitAlloc_32f(&state, {1, 1}, hintNone), pxlOk);

  // A forward state under the type of the inverse. The functions have to notice this from the
  // state itself, as the cast hides it from the compiler.
  auto* wrong = reinterpret_cast<PxliDctInvState_32f*>(state);
  Pxl32f pixel = 0;
  EXPECT_EQ(pxliDCTFwd_32f_C1R(&pixel, 4, &pixel, 4, nullptr, nullptr), pxlErrNullPtr);
  // The last init of this memory failed, so it must not pass for a state.
  EXPECT_EQ(pxliDCTFwd_32f_C1R(&pixel, 4, &pixel, 4, placed, nullptr), pxlErrStateMismatch);
  // The state is checked before the images, whose pointers and steps are wrong here as well.
  EXPECT_EQ(pxliDCTInv_32f_C1R(nullptr, 0, nullptr, 0, wrong, nullptr), pxlErrStateMismatch);
  EXPECT_EQ(pxliDCTFwd_32f_C1R(nullptr, 0, &pixel, 0, state, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliDCTFwd_32f_C1R(&pixel, 4, &pixel, 0, state, nullptr), pxlErrStep);
  EXPECT_EQ(pxliDCTFwdGetBufSize_32f(state, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliDCTInvGetBufSize_32f(wrong, &work), pxlErrStateMismatch);
  // A refused free must leave the state alive, because it is released properly below.
  EXPECT_EQ(pxliDCTInvFree_32f(wrong), pxlErrStateMismatch);
  EXPECT_EQ(pxliDCTFwdFree_32f(nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliDCTFwdFree_32f(state), pxlOk);
}

}  // namespace
}  // namespace pxli::test
