/*
 * Checks the fixed filters without border handling: blurs, sharpening, edge filters, Sobel
 * derivatives and Roberts. Integer filters are compared with a Kernel, whose weights are summed
 * exactly, divided, rounded and saturated. Float filters are compared with small rules that are
 * put together in the order in which the operations have to take place, since each of them rounds.
 * Both ways lead through checkFilter, which supplies random images with just enough pixels around
 * the region and compares each result. Separate tests with fixed numbers show how running float
 * sums lose small values, which arguments are refused first and what the buffer queries return.
 */
#include <cmath>
#include <functional>

#include "support/image.h"

namespace pxli::test {
namespace {

// The two signatures differ only in the mask at the end, and the overloads of check tell them
// apart by it.
template <class S, class D>
using Plain = PxlResult(PXLI_CALL*)(const S*, int, D*, int, PxliRoiSize);
template <class S, class D>
using ByMask = PxlResult(PXLI_CALL*)(const S*, int, D*, int, PxliRoiSize, PxliMaskCode);

// Filters regions of many shapes and compares with expected(p), where p(x, y) is the pixel so far from the one in the
// centre. The source has nothing but the neighbourhood, so the address sanitizer sees any read beyond it.
template <class S, class D, class Call, class Expected>
void checkFilter(Layout layout, int size, Call call, Expected expected) {
  const int radius = size / 2, pixel = layout.channels;
  for (int width : {1, 2, 3, 5, 8, 15, 17, 33, 50}) {
    for (int height : {1, 3, 4, 6}) {
      SCOPED_TRACE(::testing::Message() << size << " x " << size << " kernel, " << pixel << " channels, " << width
                                        << " x " << height << " pixels");
      // Counted in elements, not pixels or bytes. A 3 x 3 kernel on 5 pixels of 3 channels needs
      // (5 + 2) * 3 = 21.
      const int length = (width + 2 * radius) * pixel;
      std::vector<S> src(static_cast<size_t>(length) * (height + 2 * radius));
      for (S& value : src) value = randomValue<S>();
      // Skips radius rows and radius pixels; in that example this is element 24, the first one of
      // the region.
      const S* first = src.data() + radius * (length + pixel);
      TestImage<D> dst(width * pixel, height, width % 4);
      // Random contents make it visible when a filter touches the alpha of AC4, which has to stay
      // as it was; old keeps the values to compare with.
      dst.fillRandom();
      const TestImage<D> old = dst;
      const int srcStep = length * static_cast<int>(sizeof(S));
      ASSERT_EQ(call(first, srcStep, dst.data(), dst.step(), PxliRoiSize{width, height}), pxlOk);
      expectImage(dst, [&](int i, int y) -> D {
        if (layout.alpha && i % 4 == 3) return old.at(i, y);
        // The index i runs over elements, so a step of one pixel is as many elements as there are
        // channels, and neighbours come from the same channel.
        return expected([&](int dx, int dy) { return first[(y + dy) * length + i + dx * pixel]; });
      });
      // Stops at the first shape that fails, as the others would mostly repeat the same messages.
      if (::testing::Test::HasFailure()) return;
    }
  }
}

// Weights row by row, as they lie over the image.
struct Kernel {
  std::vector<int> weights;
  int divisor = 1;

  // Only 9 and 25 weights are meaningful: anything but 9 is read as 5 x 5.
  int size() const { return weights.size() == 9 ? 3 : 5; }

  // The exact sum, divided and rounded to nearest with ties to even, and saturated.
  template <class D, class Pixels>
  D operator()(Pixels p) const {
    // Weights times 16s pixels are added in 64 bits, so the sum cannot overflow before the
    // division.
    int64_t sum = 0;
    for (int i = 0; i < size() * size(); ++i)
      sum += weights[i] * int64_t{p(i % size() - size() / 2, i / size() - size() / 2)};
    // nearbyint follows the current rounding mode, by default ties to even: with divisor 16 a sum
    // of 24 gives 2, and so does 40.
    const double quotient = std::nearbyint(static_cast<double>(sum) / divisor);
    return static_cast<D>(std::clamp<double>(quotient, std::numeric_limits<D>::min(), std::numeric_limits<D>::max()));
  }
};

// The column and the row whose product a kernel is.
Kernel product(const std::vector<int>& down, const std::vector<int>& along, int divisor = 1) {
  Kernel kernel{{}, divisor};
  for (int y : down) {
    // Rows are the outer loop, to match the layout of Kernel. {1, 2, 1} by itself gives 1 2 1, 2 4
    // 2, 1 2 1, with the sum 16.
    for (int x : along) kernel.weights.push_back(x * y);
  }
  return kernel;
}

Kernel centreMinusBox(int size, int centre, int divisor = 1) {
  Kernel kernel{std::vector<int>(size * size, -1), divisor};
  // The centre replaces a -1 and is not added to it. With 8 in a 3 x 3 kernel the weights cancel
  // out and flat areas become 0; with 16 and divisor 8 they stay unchanged.
  kernel.weights[size * size / 2] = centre;
  return kernel;
}

template <class S, class D>
void check(Layout layout, Plain<S, D> filter, const Kernel& kernel) {
  checkFilter<S, D>(layout, kernel.size(), filter, [&](auto p) { return kernel.operator()<D>(p); });
}
template <class S, class D>
void check(Layout layout, ByMask<S, D> filter, const Kernel& kernel) {
  // Only these filters need to be told the size, so the mask is derived from the kernel and cannot
  // contradict it.
  const PxliMaskCode mask = kernel.size() == 3 ? mask3x3 : mask5x5;
  checkFilter<S, D>(
      layout, kernel.size(), [=](auto... a) { return filter(a..., mask); },
      [&](auto p) { return kernel.operator()<D>(p); });
}

// One kernel for three layouts. The function names are pasted together, and the overload of check
// follows from the type of each function.
#define CHECK_TYPE(family, type, kernel)                \
  check(C1, pxliFilter##family##_##type##_C1R, kernel); \
  check(C3, pxliFilter##family##_##type##_C3R, kernel); \
  check(AC4, pxliFilter##family##_##type##_AC4R, kernel)
#define CHECK_INTEGERS(family, kernel)            \
  CHECK_TYPE(family, 8u, kernel);                 \
  CHECK_TYPE(family, 16s, kernel);                \
  check(C4, pxliFilter##family##_8u_C4R, kernel); \
  check(C4, pxliFilter##family##_16s_C4R, kernel)
#define CHECK_TO_16S(family, kernel)                 \
  check(C1, pxliFilter##family##_8u16s_C1R, kernel); \
  check(C1, pxliFilter##family##_8s16s_C1R, kernel)

TEST(FixedFilter, Blurs) {
  const Kernel gauss3 = product({1, 2, 1}, {1, 2, 1}, 16);
  // The rows add up to 30, 128, 255, 128 and 30, together 571, which is the divisor, so a flat
  // image keeps its brightness.
  const Kernel gauss5 = {{2, 7, 12, 7, 2, 7, 31, 52, 31, 7, 12, 52, 127, 52, 12, 7, 31, 52, 31, 7, 2, 7, 12, 7, 2},
                         571};
  for (const Kernel& kernel : {gauss3, gauss5}) {
    CHECK_INTEGERS(Gauss, kernel);
    CHECK_TYPE(Gauss, 16u, kernel);
    check(C4, pxliFilterGauss_16u_C4R, kernel);
  }
  for (const Kernel& kernel : {product({1, 1, 1}, {1, 1, 1}, 9), product({1, 1, 1, 1, 1}, {1, 1, 1, 1, 1}, 25)}) {
    CHECK_TYPE(Lowpass, 8u, kernel);
    CHECK_TYPE(Lowpass, 16s, kernel);
    CHECK_TYPE(Lowpass, 16u, kernel);
  }
}

// Nine bright pixels on black: so far from their mean is no other result of the wide bell.
TEST(FixedFilter, GaussFarFromMean) {
  constexpr struct {
    // The weights under the square add up to 459. All white gives 459 * 255 / 571 = 204.98, so
    // 205. The second square lacks 3 * 31 + 3 * 52 + 31 = 280, which leaves 116765 / 571 = 204.49,
    // just short of the half, so 204.
    Pxl8u square[9], expected;
  } cases[] = {{{255, 255, 255, 255, 255, 255, 255, 255, 255}, 205},
               {{252, 252, 254, 255, 255, 255, 255, 255, 255}, 204}};
  for (const auto& c : cases) {
    Pxl8u src[25] = {}, dst = 0;
    // Places the square in the middle of a 5 x 5 image, whose centre is element 12.
    for (int i = 0; i < 9; ++i) src[(i / 3 + 1) * 5 + i % 3 + 1] = c.square[i];
    EXPECT_EQ(pxliFilterGauss_8u_C1R(src + 12, 5, &dst, 1, {1, 1}, mask5x5), pxlOk);
    EXPECT_EQ(dst, c.expected);
  }
}

TEST(FixedFilter, Details) {
  CHECK_INTEGERS(Hipass, centreMinusBox(3, 8));
  CHECK_INTEGERS(Hipass, centreMinusBox(5, 24));
  CHECK_INTEGERS(Sharpen, centreMinusBox(3, 16, 8));
  // These weights cancel out as well, so flat areas give 0.
  const Kernel laplace5 = {
      {-1, -3, -4, -3, -1, -3, 0, 6, 0, -3, -4, 6, 20, 6, -4, -3, 0, 6, 0, -3, -1, -3, -4, -3, -1}};
  for (const Kernel& kernel : {centreMinusBox(3, 8), laplace5}) {
    CHECK_INTEGERS(Laplace, kernel);
    CHECK_TO_16S(Laplace, kernel);
  }
}

TEST(FixedFilter, Edges) {
  CHECK_INTEGERS(PrewittHoriz, product({-1, 0, 1}, {1, 1, 1}));
  CHECK_INTEGERS(PrewittVert, product({1, 1, 1}, {1, 0, -1}));
  CHECK_INTEGERS(SobelHoriz, product({-1, 0, 1}, {1, 2, 1}));
  CHECK_INTEGERS(SobelVert, product({1, 2, 1}, {1, 0, -1}));
  CHECK_TO_16S(ScharrHoriz, product({-1, 0, 1}, {3, 10, 3}));
  // Scharr takes right minus left, the opposite sign of the vertical Prewitt and Sobel filters
  // above.
  CHECK_TO_16S(ScharrVert, product({3, 10, 3}, {-1, 0, 1}));
}

TEST(FixedFilter, SobelDerivatives) {
  // Index 0 holds the 3 x 3 factors and index 1 the 5 x 5 ones. The longer lists are the shorter
  // ones smoothed by 1, 2, 1: {1, 0, -1} becomes {1, 2, 0, -2, -1}, and {1, -2, 1} becomes {1, 0,
  // -2, 0, 1}.
  const std::vector<int> smooth[] = {{1, 2, 1}, {1, 4, 6, 4, 1}}, fall[] = {{1, 0, -1}, {1, 2, 0, -2, -1}},
                         rise[] = {{-1, 0, 1}, {-1, -2, 0, 2, 1}}, second[] = {{1, -2, 1}, {1, 0, -2, 0, 1}};
  for (int i : {0, 1}) {
    CHECK_TO_16S(SobelHoriz, product(rise[i], smooth[i]));
    CHECK_TO_16S(SobelVert, product(smooth[i], fall[i]));
    CHECK_TO_16S(SobelHorizSecond, product(second[i], smooth[i]));
    CHECK_TO_16S(SobelVertSecond, product(smooth[i], second[i]));
    CHECK_TO_16S(SobelCross, product(rise[i], fall[i]));
  }
}

// The order of float operations is the same for every pixel and layout, and decides the last bit.

using Floats = std::function<float(int x, int y)>;
using Rule = std::function<float(float, float, float)>;

// Down the three columns, then along.
auto separable(Rule down, Rule along) {
  // Each column is finished as a float before the second rule combines them from left to right, so
  // intermediate results are rounded at the same points for each pixel.
  return [=](const Floats& p) {
    const auto column = [&](int x) { return down(p(x, -1), p(x, 0), p(x, 1)); };
    return along(column(-1), column(0), column(1));
  };
}

// The call argument wraps the function: with3x3 and with5x5 append the mask, and plain passes the
// function through for filters that take none.
#define CHECK_FLOATS(family, call, size, expected)                                     \
  checkFilter<Pxl32f, Pxl32f>(C1, size, call(pxliFilter##family##_32f_C1R), expected); \
  checkFilter<Pxl32f, Pxl32f>(C3, size, call(pxliFilter##family##_32f_C3R), expected); \
  checkFilter<Pxl32f, Pxl32f>(AC4, size, call(pxliFilter##family##_32f_AC4R), expected)
#define CHECK_FLOATS_AND_C4(family, call, size, expected) \
  CHECK_FLOATS(family, call, size, expected);             \
  checkFilter<Pxl32f, Pxl32f>(C4, size, call(pxliFilter##family##_32f_C4R), expected)

const auto with3x3 = [](auto filter) { return [=](auto... a) { return filter(a..., mask3x3); }; };
const auto with5x5 = [](auto filter) { return [=](auto... a) { return filter(a..., mask5x5); }; };
const auto plain = [](auto filter) { return filter; };

const Rule box = [](float a, float b, float c) { return a + b + c; };
// Smoothing adds the outer pair first when it goes down, but from left to right when it goes
// along. For 2^24, -0.5 and 1 the first gives 16777215, the second 16777216.
const Rule smoothDown = [](float a, float b, float c) { return a + c + 2 * b; };
const Rule smoothAlong = [](float a, float b, float c) { return a + 2 * b + c; };
const Rule scharr = [](float a, float b, float c) { return 3 * (a + c) + 10 * b; };
const Rule fall = [](float a, float, float c) { return a - c; };
const Rule rise = [](float a, float, float c) { return c - a; };
const Rule curve = [](float a, float b, float c) { return a + c - 2 * b; };

TEST(FixedFilter, Floats3x3) {
  // The box contains the centre too, so its weight is one more than in the integer kernel: 9
  // stands for 8 and 17 for 16. The scale is applied once, after all subtractions.
  const auto centreMinusBox = [](float weight, float scale) {
    return [=](const Floats& p) {
      const auto column = [&](int x) { return box(p(x, -1), p(x, 0), p(x, 1)); };
      return (weight * p(0, 0) - column(-1) - column(0) - column(1)) * scale;
    };
  };
  const auto scaled = [](auto expected, float scale) { return [=](const Floats& p) { return expected(p) * scale; }; };
  CHECK_FLOATS_AND_C4(Gauss, with3x3, 3, scaled(separable(smoothDown, smoothAlong), 0.0625f));
  // The factor is 1 / 9 rounded to float. The result is a multiplication by it, which can differ
  // in the last bit from a division by 9.
  CHECK_FLOATS(Lowpass, with3x3, 3, scaled(separable(box, box), 0x1.c71c72p-4f));
  CHECK_FLOATS_AND_C4(Hipass, with3x3, 3, centreMinusBox(9, 1));
  CHECK_FLOATS_AND_C4(Laplace, with3x3, 3, centreMinusBox(9, 1));
  CHECK_FLOATS_AND_C4(Sharpen, plain, 3, centreMinusBox(17, 0.125f));
  CHECK_FLOATS_AND_C4(PrewittHoriz, plain, 3, separable(rise, box));
  CHECK_FLOATS_AND_C4(PrewittVert, plain, 3, separable(box, fall));
  CHECK_FLOATS_AND_C4(SobelHoriz, plain, 3, separable(rise, smoothAlong));
  CHECK_FLOATS_AND_C4(SobelVert, plain, 3, separable(smoothDown, fall));
  checkFilter<Pxl32f, Pxl32f>(C1, 3, pxliFilterScharrHoriz_32f_C1R, separable(rise, scharr));
  checkFilter<Pxl32f, Pxl32f>(C1, 3, pxliFilterScharrVert_32f_C1R, separable(scharr, rise));
  // The functions with a mask have to give the same bits for 3 x 3 as the plain ones above.
  checkFilter<Pxl32f, Pxl32f>(C1, 3, with3x3(pxliFilterSobelHorizMask_32f_C1R), separable(rise, smoothAlong));
  checkFilter<Pxl32f, Pxl32f>(C1, 3, with3x3(pxliFilterSobelVertMask_32f_C1R), separable(smoothDown, fall));
  checkFilter<Pxl32f, Pxl32f>(C1, 3, with3x3(pxliFilterSobelHorizSecond_32f_C1R), separable(curve, smoothAlong));
  checkFilter<Pxl32f, Pxl32f>(C1, 3, with3x3(pxliFilterSobelVertSecond_32f_C1R), separable(smoothDown, curve));
  checkFilter<Pxl32f, Pxl32f>(C1, 3, with3x3(pxliFilterSobelCross_32f_C1R), separable(rise, fall));
}

// Along the rows first.
TEST(FixedFilter, Floats5x5) {
  using Rule5 = std::function<float(float, float, float, float, float)>;
  // These rules hide the ones of the same name for three values. Down starts from the centre and
  // adds the outer pair last, while along begins with the outer pair.
  const Rule5 smoothDown = [](float a, float b, float c, float d, float e) { return 6 * c + 4 * (b + d) + (a + e); };
  const Rule5 smoothAlong = [](float a, float b, float c, float d, float e) { return (a + e) + 6 * c + 4 * (b + d); };
  const Rule5 fall = [](float a, float b, float, float d, float e) { return (a - e) + 2 * (b - d); };
  const Rule5 rise = [](float a, float b, float, float d, float e) { return (e - a) + 2 * (d - b); };
  const Rule5 curve = [](float a, float, float c, float, float e) { return (a + e) - 2 * c; };
  const auto check = [](auto filter, Rule5 down, Rule5 along) {
    // Unlike separable, this combines the five pixels of each row first and then the five row
    // results.
    checkFilter<Pxl32f, Pxl32f>(C1, 5, with5x5(filter), [=](const Floats& p) {
      const auto row = [&](int y) { return along(p(-2, y), p(-1, y), p(0, y), p(1, y), p(2, y)); };
      return down(row(-2), row(-1), row(0), row(1), row(2));
    });
  };
  check(pxliFilterSobelHorizMask_32f_C1R, rise, smoothAlong);
  check(pxliFilterSobelVertMask_32f_C1R, smoothDown, fall);
  check(pxliFilterSobelHorizSecond_32f_C1R, curve, smoothAlong);
  check(pxliFilterSobelVertSecond_32f_C1R, smoothDown, curve);
  check(pxliFilterSobelCross_32f_C1R, rise, fall);

  // Each row by rules of a, b and c, the sums of the pixels two, one and none away, then from top to bottom.
  const auto symmetric = [](Rule outer, Rule inner, Rule central, float scale) {
    return [=](const Floats& p) {
      // Pixels at equal distance are added before they are weighted, so a rule sees three values
      // instead of five. Rows two away share a rule, as do rows one away.
      const auto row = [&](int y, Rule rule) { return rule(p(-2, y) + p(2, y), p(-1, y) + p(1, y), p(0, y)); };
      return (row(-2, outer) + row(-1, inner) + row(0, central) + row(1, inner) + row(2, outer)) * scale;
    };
  };
  // The coefficients are those of gauss5, and the scale is 1 / 571 as a float.
  CHECK_FLOATS_AND_C4(Gauss, with5x5, 5,
                      symmetric([](float a, float b, float c) { return 2 * a + 7 * b + 12 * c; },
                                [](float a, float b, float c) { return 7 * a + 31 * b + 52 * c; },
                                [](float a, float b, float c) { return 12 * a + 52 * b + 127 * c; }, 0x1.cb18a8p-10f));
  // The weights equal laplace5, but 6 is written as 2 * 3 and 20 as 8 + 12, because the split
  // decides how the products round.
  CHECK_FLOATS_AND_C4(
      Laplace, with5x5, 5,
      symmetric([](float a, float b, float c) { return -a - 3 * b - 4 * c; },
                [](float a, float, float c) { return -3 * a + 2 * (3 * c); },
                [](float a, float b, float c) { return (-4 * a + 2 * (3 * b)) + (8 * c + 4 * (3 * c)); }, 1));
}

// Sums of 5 x 5 floats run down the image, those of four channels along the rows as well: what a large value has
// swallowed stays away when it has left.
TEST(FixedFilter, FloatSumsRun) {
  // A row of 1e8, 1, 1, 1, 1, 0 ... two above the region.
  const auto hipass = [](int channels, PxliRoiSize size, auto filter) {
    // Two pixels on each side and two rows above and below are enough for 5 x 5. The source
    // pointer below skips them, and the steps are multiplied by 4 to get bytes.
    std::vector<Pxl32f> src((size.width + 4) * channels * (size.height + 4)), dst(size.width * channels * size.height);
    for (int i = 0; i < 5; ++i) src[i * channels] = i == 0 ? 1e8f : 1;
    const int step = (size.width + 4) * channels;
    EXPECT_EQ(
        filter(src.data() + 2 * (step + channels), step * 4, dst.data(), size.width * channels * 4, size, mask5x5),
        pxlOk);
    std::vector<Pxl32f> first;
    // Only the first channel carries values, so the others are dropped.
    for (size_t i = 0; i < dst.size(); i += channels) first.push_back(dst[i]);
    return first;
  };
  using Values = std::vector<Pxl32f>;
  // Next to 1e8 the ones are lost. One channel sums each window afresh along the row, so the next
  // windows find four and three ones and give -4 and -3.
  EXPECT_EQ(hipass(1, {3, 1}, pxliFilterHipass_32f_C1R), (Values{-1e8f, -4, -3}));
  // Four channels run along the row: taking 1e8 out of the sum leaves 0 instead of 4, and taking
  // out the next 1 leaves -1, which the filter negates to 1.
  EXPECT_EQ(hipass(4, {3, 1}, pxliFilterHipass_32f_C4R), (Values{-1e8f, 0, 1}));
  // The same, turned.
  Pxl32f src[5 * 6] = {1e8f, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1}, dst[2];
  EXPECT_EQ(pxliFilterLowpass_32f_C1R(src + 12, 20, dst, 4, {1, 2}, mask5x5), pxlOk);
  EXPECT_EQ(dst[0], 4e6f);
  // The second window holds four ones, a mean of 0.16, but the sum that runs down the column is 0
  // once 1e8 has left it.
  EXPECT_EQ(dst[1], 0);
}

TEST(FixedFilter, Roberts) {
  const auto check = []<class T>(Layout layout, Plain<T, T> down, Plain<T, T> up) {
    for (int across : {-1, 1}) {
      // Size 3 provides the row above and the pixels on both sides, which is all that either
      // diagonal needs.
      checkFilter<T, T>(layout, 3, across < 0 ? down : up, [=](auto p) {
        if constexpr (std::is_same_v<T, float>) {
          return p(0, 0) - p(across, -1);
        } else {
          // Differences are taken as int and then saturated: a negative one becomes 0 for 8u, and
          // 16s stops at its limits. Floats are compared without a clamp.
          const int difference = p(0, 0) - p(across, -1);
          return static_cast<T>(
              std::clamp<int>(difference, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
        }
      });
    }
  };
// The layout serves both as the constant that is passed and as a part of the function names, so it
// has to be a plain name such as C1.
#define CHECK_ROBERTS(type, layout)                                               \
  check.operator()<Pxl##type>(layout, pxliFilterRobertsDown_##type##_##layout##R, \
                              pxliFilterRobertsUp_##type##_##layout##R)
  CHECK_ROBERTS(8u, C1);
  CHECK_ROBERTS(8u, C3);
  CHECK_ROBERTS(8u, AC4);
  CHECK_ROBERTS(16s, C1);
  CHECK_ROBERTS(16s, C3);
  CHECK_ROBERTS(16s, AC4);
  CHECK_ROBERTS(32f, C1);
  CHECK_ROBERTS(32f, C3);
  CHECK_ROBERTS(32f, AC4);
}

TEST(FixedFilter, ChecksInOrder) {
  Pxl8u u[25] = {};
  Pxl32f f[25] = {1};
  Pxl16s s[1] = {7};
  // Each call mends the fault reported before it: null pointer, size, step and then mask. The
  // value in s must survive the refusal.
  EXPECT_EQ(pxliFilterGauss_8u_C1R(u, 0, nullptr, 5, {0, 1}, 35), pxlErrNullPtr);
  EXPECT_EQ(pxliFilterGauss_8u_C1R(u, 0, u, 5, {0, 1}, 35), pxlErrSize);
  EXPECT_EQ(pxliFilterGauss_8u_C1R(u, 0, u, 5, {1, 1}, 35), pxlErrStep);
  EXPECT_EQ(pxliFilterGauss_8u_C1R(u, 5, u, 5, {1, 1}, 35), pxlErrMaskSize);
  EXPECT_EQ(pxliFilterRobertsUp_8u_C1R(u + 12, 5, u, 0, {1, 1}), pxlErrStep);
  EXPECT_EQ(pxliFilterSobelCross_8u16s_C1R(u + 12, 5, s, 2, {1, 1}, 35), pxlErrMaskSize);
  EXPECT_EQ(s[0], 7);
  // The float derivatives take every code but 33 as 55.
  Pxl32f result = 0;
  EXPECT_EQ(pxliFilterSobelCross_32f_C1R(f + 12, 20, &result, 4, {1, 1}, 35), pxlOk);
  // Only the top left pixel is 1. It lies outside a 3 x 3 neighbourhood, where the result would be
  // 0, but has the weight -1 * 1 in the 5 x 5 one.
  EXPECT_EQ(result, -1);
}

TEST(FixedFilter, SobelBufferSizes) {
  int size = -1;
  EXPECT_EQ(pxliFilterSobelHorizGetBufferSize_8u16s_C1R({100, 40}, 35, &size), pxlErrMaskSize);
  EXPECT_EQ(size, -1);
  EXPECT_EQ(pxliFilterSobelHorizGetBufferSize_8u16s_C1R({100, 40}, mask3x3, &size), pxlOk);
  // For 3 x 3 this and the 32f size below match what the bordered query returns at the same width
  // for those types.
  EXPECT_EQ(size, 352);
  EXPECT_EQ(pxliFilterSobelVertGetBufferSize_8u16s_C1R({100, 40}, mask5x5, &size), pxlOk);
  EXPECT_EQ(size, 768);
  EXPECT_EQ(pxliFilterSobelHorizGetBufferSize_32f_C1R({100, 100}, mask3x3, &size), pxlOk);
  EXPECT_EQ(size, 3712);
  EXPECT_EQ(pxliFilterSobelVertGetBufferSize_32f_C1R({100, 100}, mask5x5, &size), pxlOk);
  EXPECT_EQ(size, 7808);
}

}  // namespace
}  // namespace pxli::test
