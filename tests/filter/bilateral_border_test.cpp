/*
 * Checks the bilateral filter with borders against slow means in double precision, against stored
 * float results and buffer sizes, and for the order in which it reports wrong arguments. Filter
 * asks for both sizes, allocates the two buffers and initialises the state, so it has to be built
 * before a filter call. check runs a call on a random BorderedImage, and mean recomputes the
 * pixels from the same image, border and variances. One Filter serves all the border kinds of a
 * round in check, with the buffer as scratch memory.
 */
#include <xmmintrin.h>

#include <cmath>

#include "filter/bordered.h"

namespace pxli::test {
namespace {

template <class T>
constexpr PxlPixelType typeOf = sizeof(T) == 1 ? pixelType8u : pixelType32f;

// A state and a work buffer of the reported sizes.
struct Filter {
  int radius;
  Pxl32f valSquareSigma, posSquareSigma;
  WorkBuffer spec, buffer;

  // Members are initialised in the order of their declaration, so both buffers have their sizes
  // before the body runs and Init finds spec allocated. The guards are checked right after Init,
  // which is what fills the state.
  Filter(PxliRoiSize size, int radius, PxlPixelType type, int channels, Pxl32f valSquareSigma, Pxl32f posSquareSigma)
      : radius(radius),
        valSquareSigma(valSquareSigma),
        posSquareSigma(posSquareSigma),
        spec([&](int* bytes) { return query(size, radius, type, channels, bytes, &unused); }),
        buffer([&](int* bytes) { return query(size, radius, type, channels, &unused, bytes); }) {
    EXPECT_EQ(pxliFilterBilateralBorderInit(bilateralStandard, size, radius, type, channels, normL1, valSquareSigma,
                                            posSquareSigma, state()),
              pxlOk);
    spec.expectGuards();
  }
  // The state begins one byte into the storage of spec, so the calls get a pointer without the
  // usual alignment of a struct.
  PxliBilateralBorderState* state() { return reinterpret_cast<PxliBilateralBorderState*>(spec.data()); }

 private:
  // One library call reports both sizes and refuses a null pointer for either, so the size that
  // isn't wanted goes to unused.
  static PxlResult query(PxliRoiSize size, int radius, PxlPixelType type, int channels, int* specSize,
                         int* bufferSize) {
    return pxliFilterBilateralBorderGetBufferSize(bilateralStandard, size, radius, type, channels, normL1, specSize,
                                                  bufferSize);
  }
  static inline int unused;
};

// The mean of a disc of pixels, in double precision.
template <class T>
double mean(const BorderedImage<T>& image, int x, int y, int channel, int channels, PxliBorderKind border,
            const T* borderValue, const Filter& filter) {
  double sum = 0, weights = 0;
  const int r = filter.radius;
  for (int dy = -r; dy <= r; ++dy) {
    for (int dx = -r; dx <= r; ++dx) {
      // Keeps offsets up to a distance of r: 5 pixels for radius 1, 13 for radius 2, 29 for radius
      // 3.
      if (dx * dx + dy * dy > r * r) continue;
      const auto pixel = [&](int c) -> double { return image.seen(x + dx, y + dy, c, border, borderValue); };
      double difference = 0;
      // The differences of all channels are added up first, so the channels of a pixel share one
      // weight. With variances of 4000 and 3, a difference of 40 at one pixel's distance weighs
      // exp(-1600 / 8000 - 1 / 6), about 0.69.
      for (int c = 0; c < channels; ++c) difference += std::abs(pixel(c) - image.seen(x, y, c, border, borderValue));
      const double weight = std::exp(-difference * difference / (2 * filter.valSquareSigma) -
                                     (dx * dx + dy * dy) / (2 * filter.posSquareSigma));
      weights += weight;
      sum += weight * pixel(channel);
    }
  }
  // The centre has difference and distance 0, so its weight of 1 keeps the divisor from being 0.
  return sum / weights;
}

template <class T, class Call>
void check(Call call, int channels) {
  const T borderValue[] = {10, 60, 200};
  for (PxliRoiSize size : {PxliRoiSize{1, 1}, {2, 7}, {6, 2}, {9, 9}, {300, 1}}) {
    for (int radius : {1, 2, 3, 16, 17}) {
      if (radius > 3 && size.width != 2) continue;  // the expected means of large discs take their time
      Filter filter(size, radius, typeOf<T>, channels, 4000, 3);
      // With a margin as wide as the radius, discs at an edge still find real pixels on the sides
      // that are in memory.
      const BorderedImage<T> image(size, channels, radius);
      forBorders({borderConstant, borderReplicate, borderInMemory}, [&](PxliBorderKind border) {
        // Three kinds with 16 sets of sides make 48 runs; the region 300 pixels wide keeps the 3
        // without side flags. A return leaves just this run, so after a failure the remaining runs
        // have to end here as well.
        if (::testing::Test::HasFailure() || (size.width > 9 && border & 0xf0)) return;
        SCOPED_TRACE(::testing::Message() << channels << " channels, radius " << radius << ", border " << border);
        TestImage<T> dst(size.width * channels, size.height, 1);
        EXPECT_EQ(call(image.data(), image.step(), dst.data(), dst.step(), size, border, borderValue, filter.state(),
                       filter.buffer.data()),
                  pxlOk);
        expectImage(dst, [&](int x, int y) {
          // Here x counts elements, not pixels: with 3 channels, x = 7 is channel 1 of pixel 2.
          const double exact = mean(image, x / channels, y, x % channels, channels, border, borderValue, filter);
          // 8u means are rounded.
          const double limit = sizeof(T) == 1 ? 0.5001 : 3e-4;
          return std::abs(dst.at(x, y) - exact) <= limit ? dst.at(x, y) : static_cast<T>(exact);
        });
        filter.buffer.expectGuards();
      });
    }
  }
}

TEST(FilterBilateralBorder, MakesWeightedMeans) {
  check<Pxl8u>(pxliFilterBilateralBorder_8u_C1R, 1);
  check<Pxl8u>(pxliFilterBilateralBorder_8u_C3R, 3);
  check<Pxl32f>(pxliFilterBilateralBorder_32f_C1R, 1);
  check<Pxl32f>(pxliFilterBilateralBorder_32f_C3R, 3);
}

// The order of the operations decides these bits.
TEST(FilterBilateralBorder, GivesTheSameBitsInEveryBuild) {
  const PxliRoiSize size = {3, 3};
  const Pxl32f src[] = {1.1f, 2.3f, 3.7f, 4.2f, 5.9f, 6.4f, 7.3f, 8.6f, 9.8f};
  std::vector<Pxl32f> colours;
  // Nine pixels of three channels, each a grey plus a tenth of some source value: i = 2 gives
  // src[0] + src[4] * 0.1, or 1.1 + 0.59.
  for (int i = 0; i < 27; ++i) colours.push_back(src[i / 3] + src[i * i % 9] * 0.1f);
  constexpr struct {
    int radius;
    unsigned rounding;
    Pxl32f grey, colour;
  } expected[] = {{1, _MM_ROUND_NEAREST, 5.73215628f, 6.1571455f},
                  {2, _MM_ROUND_NEAREST, 5.76218128f, 6.29402256f},
                  {3, _MM_ROUND_NEAREST, 5.78208637f, 6.36277771f},
                  {3, _MM_ROUND_DOWN, 5.7820859f, 6.36277914f}};
  for (const auto& e : expected) {
    SCOPED_TRACE(::testing::Message() << "radius " << e.radius << ", rounding " << e.rounding);
    Pxl32f grey[9], colour[27];
    Filter greys(size, e.radius, pixelType32f, 1, 7, 1.3f), coloured(size, e.radius, pixelType32f, 3, 7, 1.3f);
    // Set after both states are made, so that Init runs in the nearest mode and the filter calls
    // in this one.
    _MM_SET_ROUNDING_MODE(e.rounding);
    EXPECT_EQ(pxliFilterBilateralBorder_32f_C1R(src, 12, grey, 12, size, borderReplicate, nullptr, greys.state(),
                                                greys.buffer.data()),
              pxlOk);
    EXPECT_EQ(pxliFilterBilateralBorder_32f_C3R(colours.data(), 36, colour, 36, size, borderReplicate, nullptr,
                                                coloured.state(), coloured.buffer.data()),
              pxlOk);
    // The mode outlasts the calls. Left at rounding down, it would reach into whatever this thread
    // computes next.
    _MM_SET_ROUNDING_MODE(_MM_ROUND_NEAREST);
    EXPECT_EQ(grey[4], e.grey);
    EXPECT_EQ(colour[12], e.colour);
  }
}

TEST(FilterBilateralBorder, KeepsNonFinitePixelsToTheirDiscs) {
  const PxliRoiSize size = {12, 2};
  for (int radius : {1, 3}) {
    Filter filter(size, radius, pixelType32f, 1, 1, 1);
    for (Pxl32f odd : {NAN, INFINITY}) {
      std::vector<Pxl32f> src(24, 5.0f), dst(24);
      src[0] = odd;
      EXPECT_EQ(pxliFilterBilateralBorder_32f_C1R(src.data(), 48, dst.data(), 48, size, borderReplicate, nullptr,
                                                  filter.state(), filter.buffer.data()),
                pxlOk);
      EXPECT_TRUE(std::isnan(dst[0]));
      // From column radius + 1 on, discs no longer reach column 0 or its replicated copies. For
      // radius 3 these are the 8 columns from 4 to 11, where equal neighbours must give exactly 5.
      // The columns in between are not checked.
      EXPECT_EQ(std::vector(dst.begin() + radius + 1, dst.begin() + 12), std::vector<Pxl32f>(11 - radius, 5.0f));
    }
  }
}

TEST(FilterBilateralBorder, TakesZerosForAMissingBorderValue) {
  const Pxl8u src[] = {90, 60, 30}, zeros[] = {0, 0, 0};
  // Such large variances bring all weights close to 1. A disc of radius 1 holds the pixel and four
  // zeros from the border, so 90, 60 and 30 shrink to about a fifth: 18, 12 and 6.
  Filter filter({1, 1}, 1, pixelType8u, 3, 1e6f, 1e6f);
  Pxl8u dst[3];
  for (const Pxl8u* value : {zeros, static_cast<const Pxl8u*>(nullptr)}) {
    EXPECT_EQ(pxliFilterBilateralBorder_8u_C3R(src, 3, dst, 3, {1, 1}, borderConstant, value, filter.state(),
                                               filter.buffer.data()),
              pxlOk);
    EXPECT_EQ(std::vector(dst, dst + 3), (std::vector<Pxl8u>{18, 12, 6}));
  }
}

TEST(FilterBilateralBorder, ReportsSizes) {
  // Exact byte counts, so a changed layout shows up here. For the same region and radius, 8u has
  // the larger state, 1068 bytes against 48, and 32f the larger buffer.
  constexpr struct {
    PxliRoiSize size;
    int radius;
    PxlPixelType type;
    int channels, specSize, bufferSize;
  } expected[] = {{{100, 50}, 1, pixelType8u, 1, 1068, 704},
                  {{100, 50}, 1, pixelType32f, 1, 48, 2528},
                  {{7, 7}, 3, pixelType8u, 3, 3308, 608},
                  {{6, 7}, 3, pixelType32f, 3, 240, 1888}};
  for (const auto& e : expected) {
    int specSize = 0, bufferSize = 0;
    EXPECT_EQ(pxliFilterBilateralBorderGetBufferSize(bilateralStandard, e.size, e.radius, e.type, e.channels, normL1,
                                                     &specSize, &bufferSize),
              pxlOk);
    EXPECT_EQ(specSize, e.specSize);
    EXPECT_EQ(bufferSize, e.bufferSize);
  }
}

TEST(FilterBilateralBorder, ChecksArgumentsInOrder) {
  // The first six rows have later arguments wrong as well, so their results show the order of the
  // checks: region, radius, filter and norm, type, channels. The last row has a valid format, but
  // a disc of about 1.26 billion pixels.
  constexpr struct {
    PxliBilateralType filter;
    PxliRoiSize size;
    int radius;
    PxlPixelType type;
    int channels;
    PxlNormKind distance;
    PxlResult result;
  } formats[] = {{0, {0, 1}, 0, 0, 0, 0, pxlErrSize},
                 {0, {1, 0}, 0, 0, 0, 0, pxlErrSize},
                 {0, {1, 1}, 0, 0, 0, 0, pxlErrMaskSize},
                 {bilateralCoarse, {1, 1}, 1, 0, 0, normL1, pxlErrNotSupported},
                 {bilateralStandard, {1, 1}, 1, 0, 0, normL2, pxlErrNotSupported},
                 {bilateralStandard, {1, 1}, 1, pixelType16u, 0, normL1, pxlErrDataType},
                 {bilateralStandard, {1, 1}, 1, pixelType8u, 4, normL1, pxlErrChannelCount},
                 {bilateralStandard, {1, 1}, 20000, pixelType8u, 1, normL1, pxlErrSize}};
  int specSize = 0, bufferSize = 0;
  Filter filter({1, 1}, 1, pixelType8u, 1, 1, 1);
  for (const auto& f : formats) {
    EXPECT_EQ(pxliFilterBilateralBorderGetBufferSize(f.filter, f.size, f.radius, f.type, f.channels, f.distance,
                                                     &specSize, &bufferSize),
              f.result);
    EXPECT_EQ(
        pxliFilterBilateralBorderInit(f.filter, f.size, f.radius, f.type, f.channels, f.distance, 1, 1, filter.state()),
        f.result);
  }
  EXPECT_EQ(pxliFilterBilateralBorderGetBufferSize(0, {0, 0}, 0, 0, 0, 0, &specSize, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliFilterBilateralBorderGetBufferSize(0, {0, 0}, 0, 0, 0, 0, nullptr, &bufferSize), pxlErrNullPtr);
  EXPECT_EQ(pxliFilterBilateralBorderInit(0, {0, 0}, 0, 0, 0, 0, 1, 1, nullptr), pxlErrNullPtr);

  Pxl8u image[16] = {};
  const auto* state = filter.state();
  Pxl8u* buffer = filter.buffer.data();
  const auto call = [&](auto* src, auto* dst, PxliRoiSize size, PxliBorderKind border, auto* state, Pxl8u* buffer) {
    return pxliFilterBilateralBorder_8u_C1R(src, 1, dst, 1, size, border, nullptr, state, buffer);
  };
  // Typed nulls, since auto* can't be deduced from nullptr. The buffer parameter has a fixed type
  // and takes nullptr directly.
  Pxl8u* const none = nullptr;
  const PxliBilateralBorderState* const noState = nullptr;
  // Zero bytes in place of a state. The calls below report their other errors first, which shows
  // that the state is checked after them.
  const auto* blank = reinterpret_cast<const PxliBilateralBorderState*>(image);
  EXPECT_EQ(call(none, image, {0, 0}, 3, blank, buffer), pxlErrNullPtr);
  EXPECT_EQ(call(image, none, {0, 0}, 3, blank, buffer), pxlErrNullPtr);
  EXPECT_EQ(call(image, image, {0, 0}, 3, noState, buffer), pxlErrNullPtr);
  EXPECT_EQ(call(image, image, {0, 0}, 3, blank, nullptr), pxlErrNullPtr);
  EXPECT_EQ(call(image, image, {0, 1}, 3, blank, buffer), pxlErrSize);
  for (PxliBorderKind border : {2, 3, 4, 5, 0x13}) {
    EXPECT_EQ(call(image, image, {1, 1}, border, blank, buffer), pxlErrBorder) << border;
  }
  EXPECT_EQ(call(image, image, {1, 1}, borderReplicate, blank, buffer), pxlErrStateMismatch);
  // A state for other images.
  EXPECT_EQ(pxliFilterBilateralBorder_8u_C3R(image, 3, image, 3, {1, 1}, borderReplicate, nullptr, state, buffer),
            pxlErrStateMismatch);
  Pxl32f floats[1] = {};
  EXPECT_EQ(pxliFilterBilateralBorder_32f_C1R(floats, 4, floats, 4, {1, 1}, borderReplicate, nullptr, state, buffer),
            pxlErrStateMismatch);
}

}  // namespace
}  // namespace pxli::test
