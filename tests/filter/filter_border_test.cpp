/*
 * Checks filters with arbitrary kernels and border rules against sums computed from single pixels.
 * checkBorders runs kernels, image sizes and borders: it asks for the buffer sizes through Filter,
 * fills the state with init, filters with call and compares with expected. checkIntegers and
 * checkFloats supply these parts for the two types of kernel. The state has to be filled before a
 * filter uses it, and the last tests check sizes, the order of errors, the order of float
 * additions and states that hold other data.
 */
#include <memory>
#include <numeric>

#include "filter/neighbourhoods.h"

namespace pxli::test {
namespace {

// Even sides have no middle, and the anchor (n - 1) / 2 falls left of or above it: 1 for 4 and 2
// for 6.
constexpr PxliRoiSize kernels[] = {{1, 1}, {3, 3}, {4, 2}, {1, 5}, {7, 1}, {5, 6}};
// The low four bits are the kind and the higher ones name sides whose pixels are in memory. The
// last two entries set the four higher bits over kinds 0 and 1.
constexpr PxliBorderKind borders[] = {borderConstant,
                                      borderReplicate,
                                      borderInMemory,
                                      borderConstant | borderInMemoryLeft,
                                      borderConstant | borderInMemoryTop | borderInMemoryRight,
                                      borderReplicate | borderInMemoryTop,
                                      borderReplicate | borderInMemoryBottom | borderInMemoryLeft,
                                      0xf0,
                                      0xf1};

// A state and its work buffer, of exactly the sizes that the library asks for.
struct Filter {
  std::unique_ptr<char[]> block;
  std::unique_ptr<Pxl8u[]> buffer;

  Filter(PxliRoiSize kernel, PxliRoiSize size, PxlPixelType type, PxlPixelType kernelType, int channels) {
    int specSize = 0, bufferSize = 0;
    EXPECT_EQ(pxliFilterBorderGetSize(kernel, size, type, kernelType, channels, &specSize, &bufferSize), pxlOk);
    // The bytes stay uninitialised until an Init function fills them. The buffers belong to this
    // object, so a pointer from spec() is valid only as long as it lives.
    block.reset(new char[specSize]);
    buffer.reset(new Pxl8u[bufferSize]);
  }
  PxliFilterBorderState* spec() const { return reinterpret_cast<PxliFilterBorderState*>(block.get()); }
};

// Types other than the three integer ones count as 32f.
template <class T>
constexpr PxlPixelType typeOf = std::is_same_v<T, Pxl8u>    ? pixelType8u
                                : std::is_same_v<T, Pxl16u> ? pixelType16u
                                : std::is_same_v<T, Pxl16s> ? pixelType16s
                                                            : pixelType32f;

// Filters with every border and compares with expected(products, kernel width). init fills a state from random taps.
template <class T, class K, class Init, class Call, class Expected>
void checkBorders(int channels, double limit, Init init, Call call, Expected expected) {
  for (const PxliRoiSize kernel : kernels) {
    // In the smallest image most kernels reach past opposite sides at once, so a single window can
    // meet several borders.
    for (const PxliRoiSize size : {PxliRoiSize{1, 1}, {3, 2}, {6, 15}, {580, 2}}) {
      const PxliOffset anchor = {(kernel.width - 1) / 2, (kernel.height - 1) / 2};
      const Surrounded<T> src(channels, size, kernel, anchor);
      std::vector<char> odd(1 + src.elements.size() * sizeof(T));  // the same pixels at an odd address
      std::memcpy(odd.data() + 1, src.elements.data(), odd.size() - 1);
      // The copy keeps the layout of elements, so the region starts at the same distance from its
      // beginning and src.step() still holds. The calls must cope with pixels that aren't aligned.
      const T* pixels = reinterpret_cast<const T*>(odd.data() + 1) + (src.data() - src.elements.data());
      const std::vector<K> taps = randomTaps<K>(kernel, limit);
      const Filter filter(kernel, size, typeOf<T>, typeOf<K>, channels);
      EXPECT_EQ(init(taps.data(), kernel, typeOf<T>, channels, filter.spec()), pxlOk);
      const T value[] = {7, 90, 100, 33};
      for (const PxliBorderKind border : borders) {
        SCOPED_TRACE(::testing::Message() << channels << " channels, kernel of " << kernel.width << " x "
                                          << kernel.height << ", border " << border);
        TestImage<T> dst(size.width * channels, size.height);
        EXPECT_EQ(
            call(pixels, src.step(), dst.data(), dst.step(), size, border, value, filter.spec(), filter.buffer.get()),
            pxlOk);
        const int kind = border & 0xf;
        // Tells whether position i of n may be read as it is: inside the image, or outside on a
        // side that is marked as in memory. The kind borderInMemory allows it on each side.
        const auto has = [&](int i, int n, int before, int behind) {
          return kind == borderInMemory || ((i >= 0 || border & before) && (i < n || border & behind));
        };
        // e counts channel values, not pixels: with three channels, e = 7 is channel 1 of pixel 2.
        expectImage(dst, [&](int e, int y) {
          const auto pixel = [&](int u, int v) {
            const bool hasColumn = has(u, size.width, borderInMemoryLeft, borderInMemoryRight);
            const bool hasRow = has(v, size.height, borderInMemoryTop, borderInMemoryBottom);
            // Both directions must be readable. With borderInMemoryLeft alone, (-1, 0) comes from
            // memory, but (-1, -1) is the constant because its row is missing.
            if (kind == borderConstant && !(hasColumn && hasRow)) return value[e % channels];
            // Only the missing direction is clamped: with borderInMemoryTop, (-1, -1) takes the
            // pixel at (0, -1).
            return src.at(hasColumn ? u : std::clamp(u, 0, size.width - 1),
                          hasRow ? v : std::clamp(v, 0, size.height - 1), e % channels);
          };
          return static_cast<T>(expected(neighbourhood(e / channels, y, taps, kernel, anchor, pixel), kernel.width));
        });
        // One failure ends the run for this channel count, which keeps the log short.
        if (::testing::Test::HasFailure()) return;
      }
    }
  }
}

template <class T, class Call>
void checkIntegers(int channels, double limit, int divisor, PxlRounding mode, Call call) {
  // The products are added exactly and divided once, so the rounding mode applies a single time,
  // to the final quotient.
  checkBorders<T, Pxl16s>(
      channels, limit,
      [=](const Pxl16s* taps, PxliRoiSize kernel, PxlPixelType type, int count, PxliFilterBorderState* spec) {
        return pxliFilterBorderInit_16s(taps, kernel, divisor, type, count, mode, spec);
      },
      call, [=](const auto& products, int) { return rounded<T>(exactSum(products), int64_t{divisor}, mode); });
}

TEST(FilterBorder, Integers) {
  checkIntegers<Pxl8u>(1, 9, 9, roundNearest, pxliFilterBorder_8u_C1R);
  // A negative divisor turns the sign of the results.
  checkIntegers<Pxl8u>(3, 900, -1000, roundHalfAway, pxliFilterBorder_8u_C3R);
  checkIntegers<Pxl8u>(4, 9, 16, roundTowardZero, pxliFilterBorder_8u_C4R);
  checkIntegers<Pxl16s>(1, 900, 2000, roundHalfAway, pxliFilterBorder_16s_C1R);
  // Products can reach 32767 * 32768 in size. Two of these still fit in 32 bits with a sign, three
  // don't.
  checkIntegers<Pxl16s>(1, 32767, 100000, roundNearest, pxliFilterBorder_16s_C1R);
}

// One channel, and three of floats, add up the products of odd columns apart.
template <class T, class K>
float sumOf(const Products<T, K>& products, int columns, int channels) {
  // Float sums depend on their order, so the reference must group the products in the same way: 8u
  // in three channels goes one by one, 32f in three channels doesn't.
  const bool isOddApart = channels == 1 || (channels == 3 && std::is_same_v<T, Pxl32f>);
  return isOddApart ? sumOddApart<float>(products, columns) : sumInTurn<float>(products);
}

template <class T, class Call>
void checkFloats(int channels, PxlRounding mode, Call call) {
  checkBorders<T, Pxl32f>(
      channels, 0.7,
      [=](const Pxl32f* taps, PxliRoiSize kernel, PxlPixelType type, int count, PxliFilterBorderState* spec) {
        return pxliFilterBorderInit_32f(taps, kernel, type, count, mode, spec);
      },
      call,
      [=](const auto& products, int columns) {
        const float sum = sumOf(products, columns, channels);
        // Results in 32f are the plain sum; the rounding mode matters only for integer pixels.
        if constexpr (std::is_same_v<T, Pxl32f>) {
          return sum;
        } else {
          return rounded<T>(sum, mode);
        }
      });
}

TEST(FilterBorder, Floats) {
  checkFloats<Pxl8u>(1, roundNearest, pxliFilterBorder_8u_C1R);
  checkFloats<Pxl8u>(3, roundHalfAway, pxliFilterBorder_8u_C3R);
  checkFloats<Pxl8u>(4, roundTowardZero, pxliFilterBorder_8u_C4R);
  checkFloats<Pxl16s>(1, roundHalfAway, pxliFilterBorder_16s_C1R);
  checkFloats<Pxl16s>(3, roundTowardZero, pxliFilterBorder_16s_C3R);
  checkFloats<Pxl16s>(4, roundNearest, pxliFilterBorder_16s_C4R);
  checkFloats<Pxl16u>(1, roundTowardZero, pxliFilterBorder_16u_C1R);
  checkFloats<Pxl16u>(3, roundNearest, pxliFilterBorder_16u_C3R);
  checkFloats<Pxl16u>(4, roundHalfAway, pxliFilterBorder_16u_C4R);
  checkFloats<Pxl32f>(1, roundNearest, pxliFilterBorder_32f_C1R);
  checkFloats<Pxl32f>(3, roundNearest, pxliFilterBorder_32f_C3R);
  checkFloats<Pxl32f>(4, roundNearest, pxliFilterBorder_32f_C4R);
}

// Where integers can't be kept, an integer kernel becomes one of floats, divided in double precision.
TEST(FilterBorder, IntegersAsFloats) {
  // value only carries the pixel type, its content isn't used.
  const auto check = [](int channels, auto call, auto value) {
    using T = decltype(value);
    checkBorders<T, Pxl16s>(
        channels, 20,
        [](const Pxl16s* taps, PxliRoiSize kernel, PxlPixelType type, int count, PxliFilterBorderState* spec) {
          return pxliFilterBorderInit_16s(taps, kernel, 7, type, count, roundNearest, spec);
        },
        call,
        [=](const auto& products, int columns) {
          Products<T, float> floats;
          // The weight is multiplied by 1.0 / 7 as a double and rounded to float once. A float
          // reciprocal would round twice and could give other weights.
          for (const auto& p : products) floats.push_back({static_cast<float>(p.weight * (1.0 / 7)), p.pixel});
          return rounded<T>(sumOf(floats, columns, channels));
        });
  };
  check(1, pxliFilterBorder_16u_C1R, Pxl16u{});
  check(3, pxliFilterBorder_16s_C3R, Pxl16s{});
}

TEST(FilterBorder, Sizes) {
  int spec = 0, buffer = 0;
  const auto get = [&](PxliRoiSize kernel, PxliRoiSize size, PxlPixelType type, PxlPixelType kernelType, int channels) {
    return pxliFilterBorderGetSize(kernel, size, type, kernelType, channels, &spec, &buffer);
  };
  EXPECT_EQ(get({3, 3}, {100, 100}, pixelType32f, pixelType32f, 1), pxlOk);
  // 639 is 191 + 192 + 64 + 192, the sum that returns below for 16s in three channels.
  EXPECT_EQ(spec, 639);
  EXPECT_EQ(buffer, 6911);
  EXPECT_EQ(get({3, 3}, {100, 100}, pixelType8u, pixelType16s, 1), pxlOk);
  EXPECT_EQ(spec, 191 + 192 + 64);
  // By steps: 72 + 100 + 7 = 179 is cut to a multiple of 8, 176; four bytes each make 704; adding
  // 191 and cutting to a multiple of 64 gives 832. With 63 and 6400 the buffer has 7295 bytes.
  EXPECT_EQ(buffer, 63 + ((8 * 9 + 100 + 7) / 8 * 8 * 4 + 191) / 64 * 64 + 100 * 64);
  EXPECT_EQ(get({3, 3}, {100, 100}, pixelType16s, pixelType16s, 3), pxlOk);
  // An integer kernel for this type and channel count is kept as floats, so it needs the larger
  // state.
  EXPECT_EQ(spec, 191 + 192 + 64 + 192) << "as for floats";
  // Sizes are returned as int, and 2^40 taps can't be counted in one, so the call must fail
  // instead of wrapping around.
  EXPECT_EQ(get({1 << 20, 1 << 20}, {1, 1}, pixelType8u, pixelType16s, 1), pxlErrSize) << "2^44 bytes";

  // The output pointers are checked last, after size, type and channels, so they can be null in
  // the calls before.
  EXPECT_EQ(pxliFilterBorderGetSize({0, 1}, {1, 1}, 0, 0, 0, nullptr, nullptr), pxlErrSize);
  EXPECT_EQ(pxliFilterBorderGetSize({1, 1}, {1, 1}, pixelType32s, pixelType16s, 0, nullptr, nullptr), pxlErrDataType);
  EXPECT_EQ(pxliFilterBorderGetSize({1, 1}, {1, 1}, pixelType8u, pixelType16s, 5, nullptr, nullptr), pxlErrChannel);
  EXPECT_EQ(pxliFilterBorderGetSize({1, 1}, {1, 1}, pixelType8u, pixelType16s, 4, nullptr, &buffer), pxlErrNullPtr);
}

TEST(FilterBorder, ChecksInOrder) {
  const PxliRoiSize one = {1, 1};
  const Filter filter(one, one, pixelType8u, pixelType16s, 1);
  const Pxl16s tap = 1;
  const auto init = [&](PxliRoiSize size, int divisor, PxlPixelType type, int channels, PxlRounding mode) {
    return pxliFilterBorderInit_16s(&tap, size, divisor, type, channels, mode, filter.spec());
  };
  // One fault is removed per call, which fixes the order: size, type, channels, rounding mode,
  // divisor. 3 is no rounding mode, while 2 is accepted.
  EXPECT_EQ(init({0, 1}, 0, pixelType32f, 0, 3), pxlErrSize);
  EXPECT_EQ(init(one, 0, pixelType32f, 0, 3), pxlErrDataType);
  EXPECT_EQ(init(one, 0, pixelType8u, 0, 3), pxlErrChannel);
  EXPECT_EQ(init(one, 0, pixelType8u, 1, 3), pxlErrRoundMode);
  EXPECT_EQ(init(one, 0, pixelType8u, 1, 2), pxlErrDivisor);
  // This call fills the state that the filter runs below depend on.
  EXPECT_EQ(init(one, 1, pixelType8u, 1, 2), pxlOk);

  Pxl8u src[3] = {1, 2, 3}, dst[3] = {};
  const auto run = [&](PxliRoiSize size, int srcStep, int dstStep, PxliBorderKind border, const Pxl8u* value) {
    return pxliFilterBorder_8u_C1R(src, srcStep, dst, dstStep, size, border, value, filter.spec(), filter.buffer.get());
  };
  EXPECT_EQ(run({0, 1}, 0, 0, borderMirror, nullptr), pxlErrNullPtr) << "the value is needed for every kind";
  EXPECT_EQ(run({0, 1}, 0, 0, borderMirror, src), pxlErrSize);
  EXPECT_EQ(run(one, 0, 1, borderMirror, src), pxlErrStep);
  // Two pixels don't fit in a step of one byte.
  EXPECT_EQ(run({2, 1}, 1, 1, borderMirror, src), pxlErrStep);
  // Each of these has an unsupported low half; 0x13 and 0xf4 show that flags for the sides don't
  // make up for it.
  for (const PxliBorderKind border : {2, 3, 4, 5, 7, 8, 0x13, 0xf4}) {
    EXPECT_EQ(run(one, 1, 1, border, src), pxlErrBorder) << border;
  }
  EXPECT_EQ(run(one, 1, 1, borderReplicate, src), pxlOk);
  EXPECT_EQ(dst[0], 1);

  // Integer kernels are for the type that they were made for.
  Pxl16s word = 0;
  // The state was made for 8u. The three bytes of src serve as the buffer, since the call has to
  // be refused before it filters.
  EXPECT_EQ(pxliFilterBorder_16s_C1R(&word, 2, &word, 2, one, borderReplicate, &word, filter.spec(), src),
            pxlErrStateMismatch);
}

// The order of additions shows.
TEST(FilterBorder, ColoursAreAddedUpOneByOne) {
  const PxliRoiSize kernel = {4, 1}, size = {4, 1};
  // At pixel 2 the products are, from left to right, 2^24, 1, -2^24 and 1. One by one in float,
  // 2^24 + 1 rounds back to 2^24, so the sum ends at 1. With odd columns apart it is 0 + 2 = 2.
  const Pxl32f taps[] = {1, -65536, 1, 65536};
  const Filter filter(kernel, size, pixelType16u, pixelType32f, 3);
  EXPECT_EQ(pxliFilterBorderInit_32f(taps, kernel, pixelType16u, 3, roundNearest, filter.spec()), pxlOk);
  const Pxl16u grey[] = {256, 1, 256, 1};
  const Pxl16u colour[] = {256, 256, 256, 1, 1, 1, 256, 256, 256, 1, 1, 1};
  Pxl16u dst[12];
  Pxl8u* buffer = filter.buffer.get();
  // The state was filled for three channels and also serves the call for one channel.
  EXPECT_EQ(pxliFilterBorder_16u_C1R(grey, 8, dst, 8, size, borderReplicate, grey, filter.spec(), buffer), pxlOk);
  EXPECT_EQ(dst[2], 2);
  // Element 6 is the first channel of pixel 2, the same place as dst[2] in grey.
  EXPECT_EQ(pxliFilterBorder_16u_C3R(colour, 24, dst, 24, size, borderReplicate, grey, filter.spec(), buffer), pxlOk);
  EXPECT_EQ(dst[6], 1);
}

TEST(FilterBorder, StatesThatWereNeverFilled) {
  const PxliRoiSize size = {1, 7};
  Pxl8u pixels[7] = {}, buffer[1024];
  const auto check = [&](const std::vector<int>& block) {
    const auto* state = reinterpret_cast<const PxliFilterBorderState*>(block.data());
    EXPECT_EQ(pxliFilterBorder_8u_C1R(pixels, 1, pixels, 1, size, borderReplicate, pixels, state, buffer),
              pxlErrStateMismatch)
        << block[0] << ", " << block[1] << " ...";
  };
  // Multiplying by 0x01010101 repeats the byte, so the block holds 0, 1, 2 or 255 in each of its
  // bytes, and the filter must recognise that none of these is a state.
  for (const int byte : {0, 1, 2, 0xff}) check(std::vector<int>(256, 0x01010101u * byte));
  // The levels in a histogram's state.
  for (int first = 0; first < 16; ++first) {
    std::vector<int> block(256);
    // Rising numbers give neighbouring ints different values, and sixteen starts put sixteen
    // different numbers in each place of the block.
    std::iota(block.begin(), block.end(), first);
    check(block);
  }
}

}  // namespace
}  // namespace pxli::test
