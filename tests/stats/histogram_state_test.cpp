/*
 * Tests the histograms that read their levels from a prepared state. The order of calls is the
 * same throughout: ask for the sizes, provide memory, initialise the state with given or evenly
 * spaced levels, then count with the state and a work buffer. Memory does the first two steps and
 * hands out deliberately misaligned pointers. Counts are checked against Bins or written out by
 * hand, and stored levels are read back through the library.
 */
#include "stats/bins.h"

namespace pxli::test {
namespace {

constexpr float nan = std::numeric_limits<float>::quiet_NaN(), infinity = std::numeric_limits<float>::infinity();

// Tells types apart by size and sign alone, so it fits just the four pixel types used here; a
// signed byte would pass for 8u.
template <class T>
constexpr PxlPixelType typeOf = sizeof(T) == 1          ? pixelType8u
                                : sizeof(T) == 4        ? pixelType32f
                                : std::is_unsigned_v<T> ? pixelType16u
                                                        : pixelType16s;

// A state and a work buffer of the reported sizes, at odd addresses.
struct Memory {
  std::vector<Pxl8u> stateBytes, bufferBytes;

  Memory(PxlPixelType type, const std::vector<int>& nLevels) {
    int stateSize = -1, bufferSize = -1;
    // The sizes are asked for an image of one pixel, yet the tests count far larger ones with
    // them, so they must not depend on the image.
    EXPECT_EQ(pxliHistogramGetBufferSize(type, {1, 1}, nLevels.data(), static_cast<int>(nLevels.size()), 0, &stateSize,
                                         &bufferSize),
              pxlOk);
    // The added bytes start as 0, which ChecksInOrder relies on to see that failed calls wrote
    // nothing.
    stateBytes.resize(1 + stateSize);
    // The fill pattern lets a test recognise bytes of the buffer that were not touched.
    bufferBytes.resize(1 + bufferSize, 0xa5);
  }
  PxliHistogramState* state() { return reinterpret_cast<PxliHistogramState*>(&stateBytes[1]); }
  // Pointer arithmetic instead of an index, because the buffer size may be 0 as for 32f, and then
  // there is no element 1. Resizing the vector makes earlier pointers invalid, so ask again
  // afterwards.
  Pxl8u* buffer() { return bufferBytes.data() + 1; }
};

// Passes the address of a single pointer, so the state must be one for a single channel, with n
// levels.
std::vector<float> levelsOf(Memory& memory, size_t n) {
  std::vector<float> levels(n);
  float* const pointer = levels.data();
  EXPECT_EQ(pxliHistogramGetLevels(memory.state(), &pointer), pxlOk);
  return levels;
}

// The histogram's own type picks the overload: this one passes the counts of channel 0 directly,
// the next one an array of pointers for several channels.
template <class T>
PxlResult call(PxlResult(PXLI_CALL* histogram)(const T*, int, PxliRoiSize, int*, const PxliHistogramState*, Pxl8u*),
               const TestImage<T>& src, PxliRoiSize size, Bins<T>& bins, Memory& memory) {
  return histogram(src.data(), src.step(), size, bins.hist[0], memory.state(), memory.buffer());
}
template <class T>
PxlResult call(PxlResult(PXLI_CALL* histogram)(const T*, int, PxliRoiSize, int* const*, const PxliHistogramState*,
                                               Pxl8u*),
               const TestImage<T>& src, PxliRoiSize size, Bins<T>& bins, Memory& memory) {
  return histogram(src.data(), src.step(), size, bins.hist, memory.state(), memory.buffer());
}

template <class T, class Histogram>
void check(Layout layout, Histogram histogram) {
  Bins<T> bins({{0, 1, 10, 100, 127}, {-50, 5, 6, 300}, {3, 4}, {0, 255}});
  std::vector<float> levels[4];
  const float* given[4];
  for (int c = 0; c < 4; ++c) {
    // The state takes float levels for all pixel types, while Bins keeps int levels for integer
    // pixels.
    levels[c].assign(bins.levels[c].begin(), bins.levels[c].end());
    given[c] = levels[c].data();
  }
  Memory memory(typeOf<T>, std::vector(bins.nLevels, bins.nLevels + layout.channels));
  EXPECT_EQ(pxliHistogramInit(typeOf<T>, given, bins.nLevels, layout.channels, memory.state()), pxlOk);
  for (const PxliRoiSize size : {PxliRoiSize{1, 1}, {67, 3}, {150, 110}}) {
    TestImage<T> src(size.width * layout.channels, size.height, 1);
    src.fillRandom();
    // State, buffer and counts are used again for each size without a reset. The counts must
    // therefore be replaced, not added to those of the previous image.
    EXPECT_EQ(call(histogram, src, size, bins, memory), pxlOk);
    bins.expectCountsOf(src, layout);
  }
}

TEST(HistogramState, Counts) {
#define CHECK(type)                                 \
  check<Pxl##type>(C1, pxliHistogram_##type##_C1R); \
  check<Pxl##type>(C3, pxliHistogram_##type##_C3R); \
  check<Pxl##type>(C4, pxliHistogram_##type##_C4R)
  CHECK(8u);
  CHECK(16u);
  CHECK(16s);
  CHECK(32f);
#undef CHECK
}

TEST(HistogramState, Sizes) {
  // The fourth entry of few is a single level, which makes no bin. The entries of many add up to
  // 2^30 levels, and at 4 bytes each that is 2^32 bytes.
  const int n[4] = {256, 2, 2, 2}, few[4] = {2, 2, 2, 1}, many[3] = {1 << 28, 1 << 28, 1 << 29};
  const struct {
    PxlPixelType type;
    const int* nLevels;
    int channels, status, stateSize, bufferSize;
  } cases[] = {{pixelType8u, n, 1, pxlOk, 1072, 1024},
               {pixelType16s, n + 1, 3, pxlOk, 72, 786432},
               {pixelType16u, n, 4, pxlOk, 1096, 1048576},
               {pixelType32f, n, 4, pxlOk, 1096, 0},
               {pixelType64f, n, 1, pxlErrDataType, 1072, 0},
               {pixelType8u, n, 2, pxlErrChannelCount, -1, -1},
               {pixelType8u, few, 4, pxlErrHistLevels, -1, -1},
               // More than an int can tell.
               {pixelType8u, many, 3, pxlErrSize, -1, -1}};
  // The wanted state sizes grow by 4 bytes a level: 6 levels more turn 1072 into 1096. An
  // unsupported pixel type still gets its sizes reported along with the error, whereas the other
  // errors leave the -1 in place.
  for (const auto& [type, nLevels, channels, status, wantState, wantBuffer] : cases) {
    int stateSize = -1, bufferSize = -1;
    EXPECT_EQ(pxliHistogramGetBufferSize(type, {1, 1}, nLevels, channels, 0, &stateSize, &bufferSize), status);
    EXPECT_EQ(stateSize, wantState);
    EXPECT_EQ(bufferSize, wantBuffer);
  }
}

// Levels for integer pixels are cut off towards zero, so -1.5 becomes -1. They may coincide after
// that: 1.5 and 1.9 both become 1 and enclose an empty bin, although levels given as equal are
// refused.
TEST(HistogramState, GivenLevels) {
  const struct {
    PxlPixelType type;
    std::vector<float> given, want;
  } cases[] = {{pixelType8u, {1.5f, 1.9f, 3}, {1, 1, 3}},
               {pixelType16s, {-1.5f, 2.5f}, {-1, 2}},
               {pixelType32f, {-infinity, -1.5f, infinity}, {-infinity, -1.5f, infinity}},
               // Beyond all integers is above all pixels.
               {pixelType16u, {-infinity, 0, 128, 3e9f}, {-0x1p31f, 0, 128, 0x1p31f}}};
  for (const auto& [type, given, want] : cases) {
    const int n = static_cast<int>(given.size());
    Memory memory(type, {n});
    const float* levels = given.data();
    EXPECT_EQ(pxliHistogramInit(type, &levels, &n, 1, memory.state()), pxlOk);
    EXPECT_EQ(levelsOf(memory, given.size()), want);
  }
}

// Spaces n levels over n - 1 steps and cuts them off afterwards for integer pixels: 0 to 10 in 20
// steps of 0.5 gives each integer twice. The 8u rows expect status 48 and have their levels stored
// all the same. In the last row the distance overflows a float, but the middle level must still be
// 0.
TEST(HistogramState, EvenLevels) {
  constexpr float largest = std::numeric_limits<float>::max();
  const struct {
    PxlPixelType type;
    float lower, upper;
    std::vector<float> want;
    int status = pxlOk;
  } cases[] = {{pixelType8u, 0, 10, {0, 0, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 7, 7, 8, 8, 9, 9, 10}, 48},
               {pixelType8u, 0.9f, 2.1f, {0, 1, 2}, 48},
               {pixelType16s, 0.5f, 4.5f, {0, 1, 2, 3, 4}},
               {pixelType16s, -10.5f, 0.5f, {-10, -9, -8, -7, -6, -5, -3, -2, -1, 0, 0}},
               {pixelType32f, 0, 1, {0, 0.25f, 0.5f, 0.75f, 1}},
               // The distance is rounded to a float.
               {pixelType32f, 0, 1, {0, 0.1f, 0.2f, 0.3f, 0.4f, 0.5f, 0.6f, 0.7f, 0.8f, 0.90000004f, 1}},
               {pixelType32f, -largest, largest, {-largest, 0, largest}}};
  for (const auto& [type, lower, upper, want, status] : cases) {
    const int n = static_cast<int>(want.size());
    Memory memory(type, {n});
    EXPECT_EQ(pxliHistogramUniformInit(type, &lower, &upper, &n, 1, memory.state()), status);
    EXPECT_EQ(levelsOf(memory, want.size()), want);
  }
}

// Evenly spaced levels that were cut off to integers are no longer evenly spaced: small and large images count alike.
TEST(HistogramState, EveryImageCountsBetweenTheStoredLevels) {
  const int n = 11;
  const float lower = -10.5f, upper = 0.5f;
  Memory memory(pixelType16s, {n});
  EXPECT_EQ(pxliHistogramUniformInit(pixelType16s, &lower, &upper, &n, 1, memory.state()), pxlOk);
  for (const int width : {1, 70000}) {
    const std::vector<Pxl16s> row(width, -4);
    std::vector<int> hist(n - 1, -1), want(n - 1, 0);
    // The stored levels are -10, -9, -8, -7, -6, -5, -3 and so on, so -4 lies in bin 5, from -5 to
    // -3. Steps of 1 between the stored ends -10 and 0 would put it in bin 6.
    want[5] = width;
    EXPECT_EQ(pxliHistogram_16s_C1R(row.data(), 2 * width, {width, 1}, hist.data(), memory.state(), memory.buffer()),
              pxlOk);
    EXPECT_EQ(hist, want);
  }
}

// The work buffer is then a small one.
TEST(HistogramState, CountsWithLevelsOfAnotherPixelType) {
  const int n = 3, width = 10000;
  const float given[n] = {0, 5, 9}, *levels = given;
  Memory memory(pixelType8u, {n});
  EXPECT_EQ(pxliHistogramInit(pixelType8u, &levels, &n, 1, memory.state()), pxlOk);
  const size_t reported = memory.bufferBytes.size();
  // Enlarged only to watch the bytes past the reported size; the function is not told about them,
  // and they must keep their pattern.
  memory.bufferBytes.resize(1 << 19, 0xa5);
  const std::vector<Pxl16u> row(width, 7);
  std::vector<int> hist(n - 1, -1);
  EXPECT_EQ(pxliHistogram_16u_C1R(row.data(), 2 * width, {width, 1}, hist.data(), memory.state(), memory.buffer()),
            pxlOk);
  EXPECT_EQ(hist, (std::vector<int>{0, width}));
  EXPECT_TRUE(std::all_of(memory.bufferBytes.begin() + reported, memory.bufferBytes.end(),
                          [](Pxl8u byte) { return byte == 0xa5; }));
}

TEST(HistogramState, ChecksInOrder) {
  const int two[3] = {2, 2, 2}, few[3] = {2, 2, 1};
  const float up[2] = {1, 2}, down[2] = {2, 2}, unknown[2] = {1, nan}, low[3] = {0, 0, 5}, high[3] = {9, 9, 5};
  const float *levels[3] = {up, up, up}, *downFirst[3] = {down, nullptr, up}, *gap[3] = {up, nullptr, down},
              *withNan[3] = {unknown, up, up};
  Memory memory(pixelType8u, {2, 2, 2});
  PxliHistogramState* state = memory.state();
  EXPECT_EQ(pxliHistogramInit(pixelType64f, nullptr, two, 2, state), pxlErrDataType);
  EXPECT_EQ(pxliHistogramInit(pixelType8u, nullptr, two, 2, state), pxlErrNullPtr);
  EXPECT_EQ(pxliHistogramInit(pixelType8u, downFirst, two, 2, state), pxlErrChannelCount);
  // Channels are checked one after the other: the equal levels of channel 0 are found before the
  // null pointer of channel 1. In the next call the null pointer comes first.
  EXPECT_EQ(pxliHistogramInit(pixelType8u, downFirst, two, 3, state), pxlErrRange);
  EXPECT_EQ(pxliHistogramInit(pixelType8u, gap, two, 3, state), pxlErrNullPtr);
  EXPECT_EQ(pxliHistogramInit(pixelType8u, levels, few, 3, state), pxlErrHistLevels);
  EXPECT_EQ(pxliHistogramInit(pixelType8u, withNan, two, 3, state), pxlErrRange);
  EXPECT_EQ(pxliHistogramUniformInit(pixelType64f, low, nullptr, two, 2, state), pxlErrDataType);
  EXPECT_EQ(pxliHistogramUniformInit(pixelType8u, low, nullptr, two, 2, state), pxlErrNullPtr);
  EXPECT_EQ(pxliHistogramUniformInit(pixelType8u, low, high, two, 2, state), pxlErrChannelCount);
  EXPECT_EQ(pxliHistogramUniformInit(pixelType8u, low, high, few, 3, state), pxlErrHistLevels);
  EXPECT_EQ(pxliHistogramUniformInit(pixelType8u, low, high, two, 3, state), pxlErrRange);
  EXPECT_EQ(pxliHistogramUniformInit(pixelType32f, low, &nan, two, 1, state), pxlErrRange);
  // None of the refused calls may have written to the state, which is still zero from its
  // allocation.
  EXPECT_EQ(std::count(memory.stateBytes.begin(), memory.stateBytes.end(), 0),
            static_cast<ptrdiff_t>(memory.stateBytes.size()));

  const Pxl8u src[8] = {};
  const float pixel = 1;
  int count = -1;
  int *const hist[3] = {&count, &count, &count}, *const noHist[3] = {&count, &count, nullptr};
  Pxl8u* buffer = memory.buffer();
  EXPECT_EQ(pxliHistogram_8u_C3R(src, 5, {0, 1}, hist, state, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliHistogram_8u_C3R(src, 5, {0, 1}, noHist, state, buffer), pxlErrNullPtr);
  EXPECT_EQ(pxliHistogram_8u_C3R(src, -1, {0, 1}, hist, state, buffer), pxlErrSize);
  EXPECT_EQ(pxliHistogram_8u_C3R(src, 5, {2, 1}, hist, state, buffer), pxlErrStep);
  // The row takes 357913942 * 12 = 2^32 + 8 bytes. In 32 bits this would wrap to 8 and pass for a
  // step of 16. The missing buffer is no error for 32f.
  EXPECT_EQ(pxliHistogram_32f_C3R(&pixel, 16, {357913942, 1}, hist, state, nullptr), pxlErrStep);
  // The arguments are fine here, but the state was never initialised, and that is noticed.
  EXPECT_EQ(pxliHistogram_8u_C3R(src, 6, {2, 1}, hist, state, buffer), pxlErrBadArg);
  float* const noLevels = nullptr;
  EXPECT_EQ(pxliHistogramGetLevels(state, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliHistogramGetLevels(state, &noLevels), pxlErrBadArg);
  // A state for one channel has no levels for three.
  EXPECT_EQ(pxliHistogramInit(pixelType8u, levels, two, 1, state), pxlOk);
  EXPECT_EQ(pxliHistogram_8u_C3R(src, 6, {2, 1}, hist, state, buffer), pxlErrBadArg);
  // Now that the state is valid, the null entry for the levels is reported instead.
  EXPECT_EQ(pxliHistogramGetLevels(state, &noLevels), pxlErrNullPtr);
  EXPECT_EQ(count, -1);
  EXPECT_EQ(pxliHistogramInit(pixelType32f, levels, two, 1, state), pxlOk);
  // The same memory now holds a 32f state. No buffer is needed, and the pixel 1 belongs to the bin
  // from 1 to 2 because lower limits are included.
  EXPECT_EQ(pxliHistogram_32f_C1R(&pixel, 4, {1, 1}, &count, state, nullptr), pxlOk);
  EXPECT_EQ(count, 1);
}

}  // namespace
}  // namespace pxli::test
