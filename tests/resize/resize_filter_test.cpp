/*
 * Checks the filtering resize of one-channel bytes against a model in whole numbers and against
 * itself. The Filter helper asks for the size of a state, fills the state and then resizes with
 * it, in that order, because the call compares its sizes with those the state was made for. The
 * model filters a single line with a repeating set of weights, and rows and columns of the
 * library's result must equal it exactly. Further tests chain two one-way resizes to find the
 * order of the passes, and fix the reported sizes and the order of the argument checks.
 */
#include <algorithm>
#include <numeric>

#include "support/image.h"

namespace pxli::test {
namespace {

struct Filter {
  PxliRoiSize srcSize, dstSize;
  std::vector<Pxl8u> memory;

  Filter(PxliRoiSize srcSize, PxliRoiSize dstSize, PxliResizeFilterKind kind) : srcSize(srcSize), dstSize(dstSize) {
    Pxl32u size = 0;
    EXPECT_EQ(pxlOk, pxliResizeFilterGetSize_8u_C1R(srcSize, dstSize, kind, &size));
    // One byte more than asked for, because state() begins at the second byte. This runs the
    // functions on a state that isn't aligned.
    memory.resize(size + 1);
    EXPECT_EQ(pxlOk, pxliResizeFilterInit_8u_C1R(state(), srcSize, dstSize, kind));
  }
  PxliResizeFilterState* state() { return reinterpret_cast<PxliResizeFilterState*>(memory.data() + 1); }
  void run(const TestImage<Pxl8u>& src, TestImage<Pxl8u>& dst) {
    ASSERT_EQ(pxlOk,
              pxliResizeFilter_8u_C1R(src.data(), src.step(), srcSize, dst.data(), dst.step(), dstSize, state()));
    dst.expectGuards();
  }
};

// first is where the weights begin, counted from the first source pixel of the period; it is
// negative when they reach back before it.
struct Phase {
  int first;
  std::vector<int> weights;
};

// A line filtered by the weights of each phase; these repeat after srcPeriod pixels.
std::vector<int> filtered(const std::vector<int>& line, const std::vector<Phase>& phases, int srcPeriod, int count) {
  std::vector<int> results;
  for (int i = 0; i < count; ++i) {
    const int period = static_cast<int>(phases.size());
    const auto& [first, weights] = phases[i % period];
    // The weights of a phase add up to 512, so 256 is half a unit and the shift by 9 divides. A
    // flat line of 77 gives 256 + 512 * 77 = 39680, and 39680 >> 9 is 77 again.
    int sum = 256;
    for (size_t k = 0; k < weights.size(); ++k) {
      // For 50 to 30, result 4 is phase 1 of the second period: 4 / 3 * 5 - 3 = 2. Its middle
      // weight, 308, then falls on pixel 7, the centre of that result. Positions outside the line
      // take its end pixels.
      const int at = i / period * srcPeriod + first + static_cast<int>(k);
      sum += weights[k] * line[std::clamp<int>(at, 0, static_cast<int>(line.size()) - 1)];
    }
    // Negative weights can push a sum below 0 or above 255, so it is clamped after the shift.
    results.push_back(std::clamp(sum >> 9, 0, 255));
  }
  return results;
}

TEST(ResizeFilter, WeighsPixelsInWholeNumbers) {
  struct Case {
    PxliResizeFilterKind kind;
    int src, dst, srcPeriod;
    std::vector<Phase> phases;
  };
  // At three times the length, the middle one of three results lies exactly on a source pixel and
  // copies it.
  const std::vector<int> only = {0, 0, 0, 512, 0, 0, 0};
  const Case cases[] = {{resizeFilterHann, 30, 15, 2, {{-6, {0, 0, 4, -12, -29, 66, 227, 227, 66, -29, -12, 4, 0}}}},
                        {resizeFilterLanczos, 30, 15, 2, {{-6, {0, 2, 8, -17, -34, 69, 228, 228, 69, -34, -17, 8, 2}}}},
                        {resizeFilterHann,
                         11,
                         33,
                         1,
                         {{-4, {0, 2, -35, 188, 412, -62, 7}}, {-3, only}, {-3, {0, 7, -62, 412, 188, -35, 2}}}},
                        {resizeFilterLanczos,
                         50,
                         30,
                         5,
                         {{-5, {0, 5, 0, -45, 64, 288, 226, 0, -35, 8, 1}},
                          {-3, {0, 9, -16, -36, 145, 308, 145, -36, -16, 9, 0}},
                          {-2, {0, 1, 8, -35, 0, 226, 288, 64, -45, 0, 5}}}}};
  for (const auto& [kind, srcLength, dstLength, srcPeriod, phases] : cases) {
    SCOPED_TRACE(::testing::Message() << "kind " << kind << ", " << srcLength << " to " << dstLength);
    // The other side keeps its length of 21, and that pass must leave the bytes as they are, or
    // the model of one line wouldn't match.
    for (const bool isAcross : {true, false}) {
      const PxliRoiSize srcSize = isAcross ? PxliRoiSize{srcLength, 21} : PxliRoiSize{21, srcLength};
      const PxliRoiSize dstSize = isAcross ? PxliRoiSize{dstLength, 21} : PxliRoiSize{21, dstLength};
      TestImage<Pxl8u> src(srcSize.width, srcSize.height, 1), dst(dstSize.width, dstSize.height, 3);
      src.fillRandom();
      Filter(srcSize, dstSize, kind).run(src, dst);
      for (int i = 0; i < 21; ++i) {
        std::vector<int> line;
        for (int k = 0; k < srcLength; ++k) line.push_back(isAcross ? src.at(k, i) : src.at(i, k));
        const auto want = filtered(line, phases, srcPeriod, dstLength);
        for (int k = 0; k < dstLength; ++k)
          ASSERT_EQ(want[k], isAcross ? dst.at(k, i) : dst.at(i, k)) << k << ", " << i;
      }
    }
  }
}

// Both ways at once: columns first, rounded to bytes, then rows. One pixel spreads over everything.
TEST(ResizeFilter, FiltersColumnsBeforeRows) {
  TestImage<Pxl8u> src(40, 33), between(40, 50), want(27, 50), dst(27, 50), dot(1, 1), spread(9, 7);
  src.fillRandom();
  Filter({40, 33}, {40, 50}, resizeFilterHann).run(src, between);
  Filter({40, 50}, {27, 50}, resizeFilterHann).run(between, want);
  Filter({40, 33}, {27, 50}, resizeFilterHann).run(src, dst);
  expectImage(dst, [&](int x, int y) { return want.at(x, y); });
  dot.at(0, 0) = 77;
  // Positions are clamped to the only pixel there is, so the full sum of the weights falls on it.
  Filter({1, 1}, {9, 7}, resizeFilterLanczos).run(dot, spread);
  expectImage(spread, [](int, int) { return Pxl8u{77}; });
}

TEST(ResizeFilter, ReportsSizesAndChecksItsArguments) {
  Pxl32u size = 0;
  const auto sizeFor = [&](PxliRoiSize from, PxliRoiSize to) {
    EXPECT_EQ(pxlOk, pxliResizeFilterGetSize_8u_C1R(from, to, resizeFilterHann, &size));
    return size;
  };
  EXPECT_EQ(2072u, sizeFor({4, 4}, {2, 2}));
  EXPECT_EQ(2808u, sizeFor({2, 2}, {4, 4}));
  EXPECT_EQ(629944u, sizeFor({640, 480}, {320, 240}));
  EXPECT_EQ(36280u, sizeFor({100, 100}, {100, 100}));
  // These three calls peel off one mistake at a time: the size is reported before the kind, and
  // the kind before the null pointer.
  EXPECT_EQ(pxlErrSize, pxliResizeFilterGetSize_8u_C1R({0, 4}, {4, 4}, 2, nullptr));
  EXPECT_EQ(pxlErrNotSupported, pxliResizeFilterGetSize_8u_C1R({4, 4}, {4, 4}, 2, nullptr));
  EXPECT_EQ(pxlErrNullPtr, pxliResizeFilterGetSize_8u_C1R({4, 4}, {4, 4}, 1, nullptr));
  EXPECT_EQ(pxlErrSize, pxliResizeFilterGetSize_8u_C1R({70000, 70000}, {70001, 70001}, 1, &size));
  EXPECT_EQ(pxlErrSize, pxliResizeFilterGetSize_8u_C1R({1, INT32_MAX}, {1, 1}, 1, &size));

  Filter filter({4, 4}, {8, 8}, resizeFilterHann);
  Pxl8u pixels[64] = {};
  const auto run = [&](int srcStep, PxliRoiSize from, PxliRoiSize to) {
    return pxliResizeFilter_8u_C1R(pixels, srcStep, from, pixels, 8, to, filter.state());
  };
  EXPECT_EQ(pxlErrSize, run(4, {4, 4}, {9, 8}));
  EXPECT_EQ(pxlErrSize, run(4, {4, 5}, {8, 8}));
  // With the state wiped, a bad step and then a bad size are still reported first; the state is
  // blamed once both are right.
  std::fill(filter.memory.begin(), filter.memory.end(), Pxl8u{0});
  EXPECT_EQ(pxlErrStep, run(0, {0, 4}, {8, 8}));
  EXPECT_EQ(pxlErrSize, run(4, {0, 4}, {8, 8}));
  EXPECT_EQ(pxlErrStateMismatch, run(4, {4, 4}, {8, 8}));
}

}  // namespace
}  // namespace pxli::test
