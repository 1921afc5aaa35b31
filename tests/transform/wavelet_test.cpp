// Wavelet transforms, compared with the sums that define them. Pixels and taps are such that no sum is rounded.
#include "support/image.h"
#include "support/repeated_memory.h"

namespace pxli::test {
namespace {

// In a forward transform, taps[k] weighs the source pixel at 2 * x + anchor - k, so taps run
// against the direction of the pixels and an anchor of 0 looks backwards only.
struct Filter {
  std::vector<Pxl32f> taps;
  int anchor;
  int length() const { return static_cast<int>(taps.size()); }
};

Filter randomFilter(int length, int anchor) {
  Filter filter{{}, anchor};
  // Taps are multiples of 1/4 from -4 to 4, so a product of two taps and a pixel is a multiple of
  // 1/16 of at most 16 * 255 = 4080. The tests add at most 81 such products: 81 * 4080 * 16 is
  // about 5.3 million, below 2^24, so floats hold each partial sum exactly in any order.
  for (int i = 0; i < length; ++i) filter.taps.push_back(static_cast<float>(randomBits()() % 33) / 4 - 4);
  return filter;
}

template <int C>
struct Functions;
// The number of channels is part of the library's function names, so a macro has to write the
// specialisations. An object owns two states: the constructor allocates them and then sizes the
// work buffers, which needs the finished states, and the destructor frees them. Do not copy an
// object, as both copies would free the same states.
#define FUNCTIONS(C)                                                                                                  \
  template <>                                                                                                         \
  struct Functions<C> {                                                                                               \
    PxliWtFwdState_32f_C##C* forward = nullptr;                                                                       \
    PxliWtInvState_32f_C##C* inverse = nullptr;                                                                       \
    std::vector<Pxl8u> forwardBuffer, inverseBuffer;                                                                  \
    static constexpr auto split = pxliWTFwd_32f_C##C##R;                                                              \
    static constexpr auto merge = pxliWTInv_32f_C##C##R;                                                              \
    Functions(const Filter& low, const Filter& high) {                                                                \
      EXPECT_EQ(pxliWTFwdInitAlloc_32f_C##C##R(&forward, low.taps.data(), low.length(), low.anchor, high.taps.data(), \
                                               high.length(), high.anchor),                                           \
                pxlOk);                                                                                               \
      EXPECT_EQ(pxliWTInvInitAlloc_32f_C##C##R(&inverse, low.taps.data(), low.length(), low.anchor, high.taps.data(), \
                                               high.length(), high.anchor),                                           \
                pxlOk);                                                                                               \
      int forwardSize = 0, inverseSize = 0;                                                                           \
      EXPECT_EQ(pxliWTFwdGetBufSize_C##C##R(forward, &forwardSize), pxlOk);                                           \
      EXPECT_EQ(pxliWTInvGetBufSize_C##C##R(inverse, &inverseSize), pxlOk);                                           \
      forwardBuffer.resize(forwardSize);                                                                              \
      inverseBuffer.resize(inverseSize);                                                                              \
    }                                                                                                                 \
    ~Functions() {                                                                                                    \
      EXPECT_EQ(pxliWTFwdFree_32f_C##C##R(forward), pxlOk);                                                           \
      EXPECT_EQ(pxliWTInvFree_32f_C##C##R(inverse), pxlOk);                                                           \
    }                                                                                                                 \
  };
FUNCTIONS(1)
FUNCTIONS(3)
#undef FUNCTIONS

// An image with `around` more pixels on every side, which have values, too.
template <int C>
struct Surrounded {
  int around;
  TestImage<Pxl32f> image;

  Surrounded(int width, int height, int around, int shift)
      : around(around), image((width + 2 * around) * C, height + 2 * around, shift) {
    // Whole numbers, which keep the sums exact.
    image.fill([] { return static_cast<float>(randomBits()() % 256); });
  }
  // Takes coordinates from -around up to the size plus around, exclusive, so the definitions can
  // be evaluated across the edges without special cases.
  float at(int x, int y, int c) const { return image.at((x + around) * C + c, y + around); }
  // The address of pixel (0, 0) of the inner image. The library gets this one and finds the
  // surrounding pixels before and behind it by means of the step.
  const Pxl32f* data() const { return image.row(around) + around * C; }
  int step() const { return image.step(); }
};

// LL, LH, HL and HH: the filters of rows and columns.
constexpr int rowFilter[] = {0, 0, 1, 1}, columnFilter[] = {0, 1, 0, 1};

// Splits an image into four bands of half its width and height and compares each band with the
// double sum over the taps of its row filter and its column filter.
template <int C>
void testSplit(const Filter (&filters)[2], int width, int height) {
  Functions<C> functions(filters[0], filters[1]);
  // The filters reach past the image: with anchor 7 the last column of a band reads up to 2 *
  // (width - 1) + 7, which is 6 pixels beyond the source. The 10 pixels around it cover the shapes
  // used in SumsOfTaps.
  const Surrounded<C> src(2 * width, 2 * height, 10, width % 4);
  std::vector<TestImage<Pxl32f>> bands;
  // The bands get four different shifts, so that the function cannot rely on a common alignment of
  // its destinations.
  for (int shift = 0; shift < 4; ++shift) bands.emplace_back(width * C, height, shift);
  EXPECT_EQ(functions.split(src.data(), src.step(), bands[0].data(), bands[0].step(), bands[1].data(), bands[1].step(),
                            bands[2].data(), bands[2].step(), bands[3].data(), bands[3].step(), {width, height},
                            functions.forward, functions.forwardBuffer.data()),
            pxlOk);
  for (int band = 0; band < 4; ++band) {
    SCOPED_TRACE(::testing::Message() << "band " << band);
    const Filter &f = filters[rowFilter[band]], &g = filters[columnFilter[band]];
    expectImage(bands[band], [&](int i, int y) {
      float sum = 0;
      for (int k = 0; k < f.length(); ++k) {
        for (int l = 0; l < g.length(); ++l) {
          // Elements are interleaved channels: i / C is the pixel and i % C the channel. With two
          // taps and anchor 1, pixel 0 of a band is taps[0] times source pixel 1 plus taps[1]
          // times source pixel 0, in either direction.
          sum += f.taps[k] * g.taps[l] * src.at(2 * (i / C) + f.anchor - k, 2 * y + g.anchor - l, i % C);
        }
      }
      return sum;
    });
  }
}

// Merges four bands into an image of twice their size. Each destination pixel is the sum over all
// bands, spread out to every second place and then filtered.
template <int C>
void testMerge(const Filter (&filters)[2], int width, int height) {
  Functions<C> functions(filters[0], filters[1]);
  std::vector<Surrounded<C>> bands;
  // Anchor 7 leads from the last destination pixel, 2 * width - 1, to place 2 * width + 6, which
  // is element width + 3 of a band and 4 behind its last. Five pixels around are enough.
  for (int shift = 0; shift < 4; ++shift) bands.emplace_back(width, height, 5, shift);
  TestImage<Pxl32f> dst(2 * width * C, 2 * height, width % 4);
  EXPECT_EQ(functions.merge(bands[0].data(), bands[0].step(), bands[1].data(), bands[1].step(), bands[2].data(),
                            bands[2].step(), bands[3].data(), bands[3].step(), {width, height}, dst.data(), dst.step(),
                            functions.inverse, functions.inverseBuffer.data()),
            pxlOk);
  expectImage(dst, [&](int i, int y) {
    float sum = 0;
    for (int band = 0; band < 4; ++band) {
      const Filter &f = filters[rowFilter[band]], &g = filters[columnFilter[band]];
      for (int k = 0; k < f.length(); ++k) {
        for (int l = 0; l < g.length(); ++l) {
          // Only every second place has an element.
          const int u = i / C + f.anchor - k, v = y + g.anchor - l;
          // The remainder of a negative odd number is -1, so comparing with 0 works on both sides
          // of the edge, and u / 2 is exact. With two taps and anchor 1, destination pixel 0 gets
          // only taps[1], since taps[0] falls on the odd place 1.
          if (u % 2 == 0 && v % 2 == 0) sum += f.taps[k] * g.taps[l] * bands[band].at(u / 2, v / 2, i % C);
        }
      }
    }
    return sum;
  });
}

TEST(Wavelet, SumsOfTaps) {
  // Low and high filters of equal and of different lengths, odd and even, with anchors at the
  // first tap, at the last and between them.
  constexpr struct {
    int lowLength, lowAnchor, highLength, highAnchor;
  } shapes[] = {{2, 1, 2, 1}, {2, 0, 2, 0}, {9, 4, 7, 3}, {3, 2, 4, 0}, {5, 0, 8, 7}, {4, 1, 4, 2}};
  for (const auto& shape : shapes) {
    const Filter filters[] = {randomFilter(shape.lowLength, shape.lowAnchor),
                              randomFilter(shape.highLength, shape.highAnchor)};
    for (const auto [width, height] : {PxliRoiSize{1, 1}, {2, 3}, {5, 2}, {21, 2}, {256, 1}, {257, 1}, {515, 2}}) {
      SCOPED_TRACE(::testing::Message() << shape.lowLength << " and " << shape.highLength << " taps, width " << width);
      testSplit<1>(filters, width, height);
      testSplit<3>(filters, width, height);
      testMerge<1>(filters, width, height);
      testMerge<3>(filters, width, height);
      // One failure ends the test, as the remaining sizes and shapes would mostly repeat it.
      if (HasFailure()) return;
    }
  }
}

// A column has the sum of its low band first. Two products of the high band are added to each other before they are
// added to it, more of them one after another.
TEST(Wavelet, OrderOfAdditions) {
  const std::vector<Pxl32f> ones(9, 1), zeros(9);
  // The pointers are in the middle because the filters look back. With steps of one float, two
  // rows up and two columns to the left is index 4 - 4 = 0, the farthest that six taps with anchor
  // 0 reach.
  const Pxl32f *one = &ones[4], *zero = &zeros[4];
  // The low band gives 1 and the high one -2^24 and 2^24 from taps 0 and 2. Four taps make two
  // products, which cancel first and leave 1. Six taps make three, added singly: 0 means that 2^24
  // comes before -2^24, as 1 + 2^24 rounds to 2^24 and loses the 1. In the opposite order 1 - 2^24
  // is exact and 1 would remain.
  for (const auto& [length, want] : {std::pair{4, 1.0f}, {6, 0.0f}}) {
    Filter high = {{-0x1p24f, 0, 0x1p24f, 0, 0, 0}, 0};
    high.taps.resize(length);
    Functions<1> functions({{1, 1}, 0}, high);
    Pxl32f dst[4];
    EXPECT_EQ(functions.merge(one, 4, one, 4, zero, 4, zero, 4, {1, 1}, dst, 8, functions.inverse,
                              functions.inverseBuffer.data()),
              pxlOk);
    EXPECT_EQ(dst[0], want) << length;
  }
}

TEST(Wavelet, BufferSizes) {
  // Callers may have stored these sizes, so they are pinned to the byte. Exchanging the two
  // filters changes the inverse size, 2092 or 2096, but not the forward one; for two taps the
  // anchor alone changes the inverse size.
  const struct {
    int lowLength, lowAnchor, highLength, highAnchor, forward, inverse;
  } cases[] = {{2, 1, 2, 1, 4096, 2084}, {2, 0, 2, 0, 4096, 2048}, {9, 4, 7, 3, 4156, 2092}, {7, 3, 9, 4, 4156, 2096}};
  for (const auto& c : cases) {
    const Filter low = randomFilter(c.lowLength, c.lowAnchor), high = randomFilter(c.highLength, c.highAnchor);
    const Functions<1> one(low, high);
    EXPECT_EQ(one.forwardBuffer.size(), c.forward);
    EXPECT_EQ(one.inverseBuffer.size(), c.inverse);
  }
  const Functions<3> three(randomFilter(7, 3), randomFilter(9, 4));
  // The forward size is three times the 4156 of one channel. The inverse one is not: three times
  // 2096 would be 6288.
  EXPECT_EQ(three.forwardBuffer.size(), 12468);
  EXPECT_EQ(three.inverseBuffer.size(), 6256);
}

#ifdef __linux__
TEST(Wavelet, BufferBeyond32Bits) {
  const Repeated memory;
  const auto* taps = reinterpret_cast<const Pxl32f*>(memory.data);
  PxliWtFwdState_32f_C3* state = nullptr;
  // Creating a state of 90 million taps has to succeed; it is the query for the buffer that fails,
  // and it must leave size as it was.
  ASSERT_EQ(pxliWTFwdInitAlloc_32f_C3R(&state, taps, 90'000'000, 4, taps, 2, 1), pxlOk);
  int size = -1;
  EXPECT_EQ(pxliWTFwdGetBufSize_C3R(state, &size), pxlErrSize);
  EXPECT_EQ(size, -1);
  EXPECT_EQ(pxliWTFwdFree_32f_C3R(state), pxlOk);
}
#endif

TEST(Wavelet, Statuses) {
  const Pxl32f taps[] = {0.5f, 0.5f};
  PxliWtFwdState_32f_C1* forward = nullptr;
  PxliWtInvState_32f_C3* inverse = nullptr;
  // Here the length 1 and the anchor 5 are wrong as well, so the null pointer is noticed first.
  // The next call shows that lengths come before anchors, which must lie from 0 to length - 1.
  EXPECT_EQ(pxliWTFwdInitAlloc_32f_C1R(&forward, taps, 1, 5, nullptr, 2, 0), pxlErrNullPtr);
  EXPECT_EQ(pxliWTFwdInitAlloc_32f_C1R(&forward, taps, 2, 5, taps, 1, 0), pxlErrSize);
  EXPECT_EQ(pxliWTFwdInitAlloc_32f_C1R(&forward, taps, 2, 1, taps, 2, 2), pxlErrAnchor);
  EXPECT_EQ(pxliWTInvInitAlloc_32f_C3R(&inverse, taps, 2, -1, taps, 2, 1), pxlErrAnchor);
  EXPECT_EQ(forward, nullptr);
  // The calls above must not have left anything in the pointers. From here on both states are
  // real, and the rest of the test depends on them.
  ASSERT_EQ(pxliWTFwdInitAlloc_32f_C1R(&forward, taps, 2, 1, taps, 2, 1), pxlOk);
  ASSERT_EQ(pxliWTInvInitAlloc_32f_C3R(&inverse, taps, 2, 0, taps, 2, 0), pxlOk);

  int size = -1;
  // The transforms below are all refused, so these small arrays merely provide addresses that are
  // not null.
  Pxl32f p[12] = {};
  Pxl8u buffer[1] = {};
  // A state of one channel posing as one of three, and an inverse state posing as a forward one:
  // the library has to recognise both by their contents.
  const auto* wrong3 = reinterpret_cast<PxliWtFwdState_32f_C3*>(forward);
  const auto* wrong1 = reinterpret_cast<PxliWtFwdState_32f_C1*>(inverse);
  EXPECT_EQ(pxliWTFwdGetBufSize_C1R(nullptr, &size), pxlErrNullPtr);
  EXPECT_EQ(pxliWTFwdGetBufSize_C3R(wrong3, nullptr), pxlErrStateMismatch);
  EXPECT_EQ(pxliWTFwdGetBufSize_C1R(forward, nullptr), pxlErrNullPtr);
  // With one channel, the kind of the state is looked at before the buffer.
  EXPECT_EQ(pxliWTFwd_32f_C1R(p, 4, p, 4, p, 4, p, 4, p, 4, {1, 1}, nullptr, buffer), pxlErrNullPtr);
  EXPECT_EQ(pxliWTFwd_32f_C1R(p, 4, p, 4, p, 4, p, 4, p, 4, {1, 1}, wrong1, nullptr), pxlErrStateMismatch);
  // With three channels it is the other way round: the missing buffer counts before the wrong
  // state. The wrong state still counts before a missing image.
  EXPECT_EQ(pxliWTFwd_32f_C3R(p, 4, p, 4, p, 4, p, 4, p, 4, {1, 1}, wrong3, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliWTFwd_32f_C3R(nullptr, 4, p, 4, p, 4, p, 4, p, 4, {1, 1}, wrong3, buffer), pxlErrStateMismatch);
  // Pointers are checked before the size, and the size before the steps.
  EXPECT_EQ(pxliWTFwd_32f_C1R(p, 4, p, 4, p, 4, p, 4, nullptr, 4, {0, 1}, forward, buffer), pxlErrNullPtr);
  EXPECT_EQ(pxliWTFwd_32f_C1R(p, 4, p, 4, p, 4, p, 4, p, 0, {1, 0}, forward, buffer), pxlErrSize);
  EXPECT_EQ(pxliWTFwd_32f_C1R(p, 4, p, 4, p, 4, p, 4, p, 0, {1, 1}, forward, buffer), pxlErrStep);
  EXPECT_EQ(pxliWTInv_32f_C3R(p, 4, p, 4, p, 4, p, 4, {1, 1}, nullptr, 4, inverse, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliWTInv_32f_C3R(p, 4, p, 4, p, 4, p, 4, {0, 1}, p, 0, inverse, buffer), pxlErrSize);
  EXPECT_EQ(pxliWTInv_32f_C3R(p, 4, p, 4, p, 4, p, 4, {1, 1}, p, 0, inverse, buffer), pxlErrStep);
  EXPECT_EQ(pxliWTFwdFree_32f_C1R(nullptr), pxlErrNullPtr);
  // A refused call must not free anything: the same state is released properly two lines below.
  EXPECT_EQ(pxliWTInvFree_32f_C1R(reinterpret_cast<PxliWtInvState_32f_C1*>(inverse)), pxlErrStateMismatch);
  EXPECT_EQ(pxliWTFwdFree_32f_C1R(forward), pxlOk);
  EXPECT_EQ(pxliWTInvFree_32f_C3R(inverse), pxlOk);
}

}  // namespace
}  // namespace pxli::test
