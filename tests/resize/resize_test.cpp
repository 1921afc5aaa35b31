// Resizing with a state.
#include <xmmintrin.h>

#include <cfenv>
#include <cmath>
#include <functional>
#include <numbers>
#include <numeric>

#include "support/image.h"

namespace pxli::test {
namespace {

// The order matters: isSmooth() compares with smoothLinear, so the smooth kinds must stay last,
// and interpolations is indexed by these values.
enum Kind { nearest, linear, cubic, lanczos2, lanczos3, areas, smoothLinear, smoothCubic, smoothLanczos };
constexpr Kind kinds[] = {nearest, linear, cubic, lanczos2, lanczos3, areas, smoothLinear, smoothCubic, smoothLanczos};
constexpr bool isSmooth(Kind kind) { return kind >= smoothLinear; }
// Both Lanczos kinds share one constant, since the number of lobes is given when the state is
// filled. The smooth kinds reuse the constants of the plain ones and differ by the flag passed
// beside them.
constexpr int interpolations[] = {interpNearest, interpLinear, interpCubicTwoParam, interpLanczos, interpLanczos,
                                  interpSuper,   interpLinear, interpCubicTwoParam, interpLanczos};
constexpr float b = 0.25f, c = 0.5f;  // of the cubic kernels

// Nearest and areas have no parameters for a border. The other functions take a kind of border and
// a pointer to a border value, for which State::run() passes null.
template <class T>
using Resize = PxlResult PXLI_CALL(const T*, int, T*, int, PxliOffset, PxliRoiSize, const PxliResizeState*, Pxl8u*);
template <class T>
using ResizeWithBorder = PxlResult PXLI_CALL(const T*, int, T*, int, PxliOffset, PxliRoiSize, PxliBorderKind, const T*,
                                             const PxliResizeState*, Pxl8u*);

// The functions for pixels of C channels.
template <class T>
struct Functions {
  // The type says nothing about the number of channels, so that number travels beside the
  // functions and has to match them.
  Resize<T>*nearest, *areas;
  ResizeWithBorder<T>*linear, *cubic, *lanczos, *smooth;
};
// The initializer is positional: the names must follow the order of the fields in Functions.
#define FUNCTIONS(type, C)                                                                                            \
  Functions<Pxl##type> {                                                                                              \
    pxliResizeNearest_##type##_C##C##R, pxliResizeSuper_##type##_C##C##R, pxliResizeLinear_##type##_C##C##R,          \
        pxliResizeCubic_##type##_C##C##R, pxliResizeLanczos_##type##_C##C##R, pxliResizeAntialiasing_##type##_C##C##R \
  }

// Owns the memory of a state and calls the function that belongs to its kind. spec_ points into
// memory_, so the vector mustn't change its size after construction, and states are made in place
// rather than copied. One state serves pixels of several types: it is measured with the 8u
// functions here and then run with bytes, words and floats.
class State {
 public:
  State(Kind kind, PxliRoiSize src, PxliRoiSize dst, Pxl32f valueB = b, Pxl32f valueC = c)
      : kind_(kind), valueB_(valueB), valueC_(valueC) {
    // Puts the state at an odd distance from the start of the memory, so that it is also used
    // unaligned.
    constexpr int shift = 1;
    int size = 0, initSize = 0;
    EXPECT_EQ(pxliResizeGetSize_8u(src, dst, interpolations[kind], isSmooth(kind), &size, &initSize), pxlOk);
    // The pattern fills the state too, so an init function that relied on zeroed memory would
    // show. The 16 bytes behind it are guards, checked once the state is filled.
    memory_.assign(shift + size + 16, 0xa5);
    spec_ = reinterpret_cast<PxliResizeState*>(memory_.data() + shift);
    // Needed while the state is being filled and gone when the constructor ends; the state must
    // not refer to it later.
    std::vector<Pxl8u> init(initSize);
    EXPECT_EQ(fill(src, dst, init.data()), pxlOk);
    for (int i = 0; i < 16; ++i) EXPECT_EQ(memory_[shift + size + i], 0xa5) << "the state is larger than its size";
  }
  // Lets a State be passed straight to the library. A temporary one lives until the end of the
  // full expression, which is long enough for a single call.
  operator const PxliResizeState*() const { return spec_; }

  template <class T>
  PxlResult run(const Functions<T>& f, const T* src, int srcStep, T* dst, int dstStep, PxliOffset offset,
                PxliRoiSize size, PxliBorderKind border, int channels) const {
    int bytes = 0;
    // Statuses that aren't negative pass here, not just pxlOk. The size of the tile is enough; its
    // offset plays no part.
    EXPECT_GE(pxliResizeGetBufferSize_8u(spec_, size, channels, &bytes), 0);
    // A new buffer of exactly the reported length for each call, so a sanitizer can catch an
    // access behind its end.
    std::vector<Pxl8u> buffer(bytes);
    if (kind_ == nearest) return f.nearest(src, srcStep, dst, dstStep, offset, size, spec_, buffer.data());
    if (kind_ == areas) return f.areas(src, srcStep, dst, dstStep, offset, size, spec_, buffer.data());
    // The three smooth kinds share one function, and so do the two Lanczos kinds. What tells them
    // apart is already in the state.
    const auto function = isSmooth(kind_)   ? f.smooth
                          : kind_ == linear ? f.linear
                          : kind_ == cubic  ? f.cubic
                                            : f.lanczos;
    return function(src, srcStep, dst, dstStep, offset, size, border, nullptr, spec_, buffer.data());
  }

 private:
  Kind kind_;
  Pxl32f valueB_, valueC_;
  std::vector<Pxl8u> memory_;
  PxliResizeState* spec_;

  // Needs spec_ to be set. Nearest, linear and areas are filled without the init buffer, although
  // a length is reported for them as well.
  PxlResult fill(PxliRoiSize src, PxliRoiSize dst, Pxl8u* init) {
    switch (kind_) {
      case nearest:
        return pxliResizeNearestInit_8u(src, dst, spec_);
      case linear:
        return pxliResizeLinearInit_8u(src, dst, spec_);
      case cubic:
        return pxliResizeCubicInit_8u(src, dst, valueB_, valueC_, spec_, init);
      case lanczos2:
      case lanczos3:
        return pxliResizeLanczosInit_8u(src, dst, kind_ == lanczos2 ? 2 : 3, spec_, init);
      case areas:
        return pxliResizeSuperInit_8u(src, dst, spec_);
      case smoothLinear:
        return pxliResizeAntialiasingLinearInit(src, dst, spec_, init);
      case smoothCubic:
        return pxliResizeAntialiasingCubicInit(src, dst, valueB_, valueC_, spec_, init);
      default:
        return pxliResizeAntialiasingLanczosInit(src, dst, 3, spec_, init);
    }
  }
};

// The weight at distance t from the centre, in source pixels or, for smooth reductions, in
// stretched ones. It needn't add up to 1 over the pixels, as weightsOf() divides by the sum.
double kernel(Kind kind, double t) {
  t = std::abs(t);
  // At 0 the quotient would be 0 / 0, so its limit is given.
  const auto sinc = [](double x) { return x == 0 ? 1 : std::sin(std::numbers::pi * x) / (std::numbers::pi * x); };
  switch (kind) {
    case linear:
    case smoothLinear:
      return std::max(0.0, 1 - t);
    case cubic:
    case smoothCubic:
      if (t >= 2) return 0;
      // With b = 0.25 and c = 0.5 this is 5.5 / 6 at distance 0 and 0.25 / 6 at distance 1. A
      // result that lies exactly on a pixel therefore still takes something from its neighbours.
      return (t < 1 ? (12 - 9 * b - 6 * c) * t * t * t + (-18 + 12 * b + 6 * c) * t * t + 6 - 2 * b
                    : (-b - 6 * c) * t * t * t + (6 * b + 30 * c) * t * t + (-12 * b - 48 * c) * t + 8 * b + 24 * c) /
             6;
    case lanczos2:
    case lanczos3: {
      // These come from tables, between whose values they run straight.
      const int lobes = kind == lanczos2 ? 2 : 3, perUnit = kind == lanczos2 ? 200 : 100;
      // The value at entry k of the table. From lobes * perUnit on it is 0, so the entry after the
      // last one can be asked for too.
      const auto value = [=](double k) {
        return k < lobes * perUnit ? sinc(k / perUnit) * sinc(k / perUnit / lobes) : 0;
      };
      const double k = std::floor(t * perUnit);
      // For two lobes and t = 0.5012, t * perUnit is 100.24: the result lies 24% of the way from
      // entry 100 to entry 101.
      return value(k) + (value(k + 1) - value(k)) * (t * perUnit - k);
    }
    default:
      // Smooth Lanczos is worked out directly, without the steps of a table.
      return t < 3 ? sinc(t) * sinc(t / 3) : 0;
  }
}

// The weight of each source position for position i of the result.
std::vector<double> weightsOf(Kind kind, int i, int src, int dst) {
  const double ratio = static_cast<double>(src) / dst;
  std::vector<double> weights(src);
  if (kind == nearest) {
    // The pixel that holds the centre of the result; a centre on the edge between two pixels goes
    // to the lower one. From 6 to 3, result 0 has its centre at 1.0, and ceil(1.0) - 1 gives pixel
    // 0.
    weights[static_cast<int>(std::ceil((i + 0.5) * ratio) - 1)] = 1;
    return weights;
  }
  if (kind == areas) {
    for (int k = 0; k < src; ++k) {
      // The length that pixel k shares with the area, as a part of the area. From 10 to 4, area 1
      // runs from 2.5 to 5: pixel 2 weighs 0.5 / 2.5 = 0.2, pixels 3 and 4 weigh 0.4 each.
      weights[k] = std::max(0.0, std::min((i + 1) * ratio, k + 1.0) - std::max(i * ratio, k + 0.0)) / ratio;
    }
    return weights;
  }
  // Pixels are measured from their centres: from 16 to 8, result 0 lies at 0.5 * 2 - 0.5 = 0.5,
  // midway between pixels 0 and 1. The kernel is widened for smooth reductions but never narrowed
  // for enlargements.
  const double stretch = isSmooth(kind) ? std::max(ratio, 1.0) : 1, position = (i + 0.5) * ratio - 0.5;
  double sum = 0;
  // The widest kernel reaches 3 * stretch pixels, at most 3 * src when the result is one pixel
  // long, so this range holds it on both sides.
  for (int k = -4 * src - 8; k < 5 * src + 8; ++k) {
    const double weight = kernel(kind, (k - position) / stretch);
    // What falls outside is added to the nearest end pixel, which is the same as repeating that
    // pixel beyond the edge.
    weights[std::clamp(k, 0, src - 1)] += weight;
    sum += weight;
  }
  for (double& weight : weights) weight /= sum;
  return weights;
}

template <class T>
void testType(std::initializer_list<std::pair<int, Functions<T>>> functions) {
  // The tolerance scales with this: about 0.0008 for bytes, 0.2 for unsigned words and 0.0003 for
  // floats, before the half that integers add.
  const double range = std::is_floating_point_v<T> ? 100 : std::numeric_limits<T>::max();
  // Covers equal sizes, an exact half, uneven reductions and enlargements, one side kept while the
  // other shrinks, and one side growing while the other shrinks to a single row.
  const PxliRoiSize sizes[][2] = {{{13, 9}, {13, 9}}, {{16, 12}, {8, 6}}, {{23, 17}, {9, 4}}, {{7, 6}, {23, 15}},
                                  {{40, 8}, {3, 8}},  {{6, 30}, {50, 1}}, {{200, 6}, {75, 5}}};
  for (const auto& [channels, f] : functions) {
    for (const auto& [src, dst] : sizes) {
      for (const Kind kind : kinds) {
        // Averages over areas exist for reductions alone; getSize refuses to enlarge with them.
        if (kind == areas && (dst.width > src.width || dst.height > src.height)) continue;
        SCOPED_TRACE(::testing::Message() << "kind " << kind << ", " << channels << " channels, " << src.width << " x "
                                          << src.height << " to " << dst.width << " x " << dst.height);
        const State state(kind, src, dst);
        TestImage<T> from(src.width * channels, src.height, 1), to(dst.width * channels, dst.height, 3);
        from.fillRandom();
        EXPECT_EQ(state.run(f, from.data(), from.step(), to.data(), to.step(), {0, 0}, dst, borderReplicate, channels),
                  pxlOk);
        to.expectGuards();
        for (int y = 0; y < dst.height; ++y) {
          const auto rows = weightsOf(kind, y, src.height, dst.height);
          for (int x = 0; x < dst.width; ++x) {
            const auto columns = weightsOf(kind, x, src.width, dst.width);
            for (int channel = 0; channel < channels; ++channel) {
              double expected = 0;
              for (int v = 0; v < src.height; ++v) {
                for (int u = 0; u < src.width; ++u) {
                  // The filters are separable: the weight of a pixel is that of its row times that
                  // of its column.
                  const double weight = rows[v] * columns[u];
                  if (weight != 0) expected += weight * from.at(u * channels + channel, v);
                }
              }
              double tolerance = range * 3e-6;
              if constexpr (std::is_integral_v<T>) {
                // Smooth reductions cut off what others round.
                if (isSmooth(kind)) expected = expected > 0 ? expected - 0.5 : expected + 0.5;
                // Cubic and Lanczos weights can be negative and overshoot, so the model saturates
                // like the type. This comes after the shift, which could itself leave the range.
                expected = std::clamp<double>(expected, std::numeric_limits<T>::min(), std::numeric_limits<T>::max());
                tolerance += 0.5;
              }
              ASSERT_NEAR(to.at(x * channels + channel, y), expected, tolerance) << x << ' ' << y << ' ' << channel;
            }
          }
        }
      }
    }
  }
}

TEST(Resize, EveryKindTypeAndLayout) {
  testType<Pxl8u>({{1, FUNCTIONS(8u, 1)}, {3, FUNCTIONS(8u, 3)}, {4, FUNCTIONS(8u, 4)}});
  testType<Pxl16u>({{1, FUNCTIONS(16u, 1)}, {3, FUNCTIONS(16u, 3)}, {4, FUNCTIONS(16u, 4)}});
  testType<Pxl16s>({{1, FUNCTIONS(16s, 1)}, {3, FUNCTIONS(16s, 3)}, {4, FUNCTIONS(16s, 4)}});
  testType<Pxl32f>({{1, FUNCTIONS(32f, 1)}, {3, FUNCTIONS(32f, 3)}, {4, FUNCTIONS(32f, 4)}});
}

// Tiles are parts of the whole, to the last bit, also where sides are in memory.
TEST(Resize, Tiles) {
  const PxliRoiSize src = {50, 31};
  for (const PxliRoiSize dst : {PxliRoiSize{33, 20}, {90, 70}}) {
    for (const Kind kind : kinds) {
      // Comparing the widths is enough here, as both sizes are smaller or larger than the source
      // in both directions.
      if (kind == areas && dst.width > src.width) continue;
      SCOPED_TRACE(::testing::Message() << "kind " << kind << ", to " << dst.width);
      const State state(kind, src, dst);
      PxliBorderSize border;
      EXPECT_EQ(pxliResizeGetBorderSize_32f(state, &border), pxlOk);
      // The image lies inside a larger one.
      const int margin = 12, width = src.width + 2 * margin;
      // With sides in memory, pixels around the image are read. The margin has to hold as many as
      // the state asks for.
      ASSERT_LE(std::max(border.borderLeft, border.borderTop), 12u);
      TestImage<Pxl32f> scene(width * 3, src.height + 2 * margin), whole(dst.width * 3, dst.height);
      scene.fillRandom();
      // The plus gives single names the type that | gives combined ones, so that the list has one
      // element type.
      for (const PxliBorderKind kindOfBorder : {+borderReplicate, +borderInMemory, borderReplicate | borderInMemoryLeft,
                                                borderReplicate | borderInMemoryBottom | borderInMemoryRight}) {
        // A tile needs its place twice: as the offset, from which the weights are chosen, and in
        // both pointers, which must already stand at its first source and result pixels.
        const auto run = [&](TestImage<Pxl32f>& to, PxliOffset at, PxliRoiSize size) {
          PxliOffset from;
          EXPECT_EQ(pxliResizeGetSrcOffset_32f(state, at, &from), pxlOk);
          return state.run(FUNCTIONS(32f, 3), scene.row(margin + from.y) + (margin + from.x) * 3, scene.step(),
                           to.row(at.y) + at.x * 3, to.step(), at, size, kindOfBorder, 3);
        };
        EXPECT_EQ(run(whole, {0, 0}, dst), pxlOk);
        TestImage<Pxl32f> tiles(dst.width * 3, dst.height);
        // To 33 x 20, the last tiles start at 26 and 14 and reach over the edge. They are cut
        // there and still give pxlOk.
        for (int y = 0; y < dst.height; y += 7) {
          for (int x = 0; x < dst.width; x += 13) EXPECT_EQ(run(tiles, {x, y}, {13, 7}), pxlOk);
        }
        expectImage(tiles, [&](int x, int y) { return whole.at(x, y); });
      }
    }
  }
}

// What lies beyond a side in memory counts.
TEST(Resize, SidesInMemory) {
  // From 2 to 4 the results lie at -0.25, 0.25, 0.75 and 1.25, so the outer two need a neighbour
  // beyond the image. Repeated, the first is 1; with the 9 from memory it is 0.75 * 1 + 0.25 * 9 =
  // 3. The last is 3 or 0.75 * 3 + 0.25 * 7 = 4.
  const auto test = [](const Pxl32f* src, int step, PxliRoiSize size, PxliBorderKind before, PxliBorderKind behind) {
    const State state(linear, {2, 2}, size);
    const auto resize = [&](PxliBorderKind border) {
      std::vector<Pxl32f> result(4);
      EXPECT_EQ(state.run(FUNCTIONS(32f, 1), src, step, result.data(), 4, {0, 0}, size, border, 1), pxlOk);
      return result;
    };
    EXPECT_EQ(resize(borderReplicate), (std::vector<Pxl32f>{1, 1.5, 2.5, 3}));
    EXPECT_EQ(resize(borderReplicate | before), (std::vector<Pxl32f>{3, 1.5, 2.5, 3}));
    EXPECT_EQ(resize(borderReplicate | behind), (std::vector<Pxl32f>{1, 1.5, 2.5, 4}));
    EXPECT_EQ(resize(borderInMemory), (std::vector<Pxl32f>{3, 1.5, 2.5, 4}));
  };
  // In the column each value stands twice, because the source is two pixels wide. The row is used
  // with a step of 0, which makes its two source rows the same.
  const Pxl32f row[] = {9, 1, 3, 7}, column[] = {9, 9, 1, 1, 3, 3, 7, 7};
  test(row + 1, 0, {4, 1}, borderInMemoryLeft, borderInMemoryRight);
  test(column + 2, 8, {1, 4}, borderInMemoryTop, borderInMemoryBottom);
}

// With its sides in memory, a part of a picture becomes what it is in the whole one.
TEST(Resize, PartsOfPictures) {
  TestImage<Pxl32f> picture(40, 40);
  picture.fillRandom();
  for (const Kind kind : {linear, cubic, lanczos2, lanczos3, smoothLinear, smoothCubic, smoothLanczos}) {
    for (const int percent : {50, 200}) {
      const auto resize = [&](int first, int length) {
        const PxliRoiSize size = {length * percent / 100, length * percent / 100};
        TestImage<Pxl32f> result(size.width, size.height);
        // The whole picture has nothing around it and repeats its edges. The part starts at 12 and
        // ends at 28, so 12 real pixels surround it for the kernels to read.
        EXPECT_EQ(State(kind, {length, length}, size)
                      .run(FUNCTIONS(32f, 1), &picture.at(first, first), picture.step(), result.data(), result.step(),
                           {0, 0}, size, first == 0 ? borderReplicate : borderInMemory, 1),
                  pxlOk);
        return result;
      };
      SCOPED_TRACE(::testing::Message() << "kind " << kind << ", " << percent << "%");
      const auto whole = resize(0, 40), part = resize(12, 16);
      // At 50% the part begins at result 6, at 200% at result 24. Both are whole numbers, so its
      // results lie at the same places between the pixels as those of the whole.
      const int first = 12 * percent / 100;
      expectImage(part, [&](int x, int y) { return whole.at(first + x, first + y); });
    }
  }
}

TEST(Resize, SourcesOfTiles) {
  // Nothing behind the last area is read, although others cover more pixels. Sanitizers would see it.
  PxliOffset from;
  PxliRoiSize size;
  // Areas are 28 / 23 = 1.217 pixels long. Area 11, the last of the tile, ends at 14.6 and touches
  // pixels 13 and 14, while area 9 touches three.
  const State means(areas, {28, 1}, {23, 1});
  EXPECT_EQ(pxliResizeGetSrcRoi_8u(means, {7, 0}, {5, 1}, &from, &size), pxlOk);
  // Holds exactly the reported source, so a read of a third pixel for the last area would leave
  // the vector.
  const std::vector<Pxl8u> grey(size.width * 3, 9);
  std::vector<Pxl8u> result(5 * 3);
  EXPECT_EQ(means.run(FUNCTIONS(8u, 3), grey.data(), 0, result.data(), 0, {7, 0}, {5, 1}, borderReplicate, 3), pxlOk);
  EXPECT_EQ(result, std::vector<Pxl8u>(5 * 3, 9));
  // They begin at the same pixel in every rounding mode.
  const State copies(nearest, {8, 1}, {30, 1});
  const Pxl8u row[] = {0, 1, 2, 3, 4, 5, 6, 7};
  // The offset is found in the usual rounding mode and used in another. The centre of result 15 is
  // 15.5 * 8 / 30 = 4.13, in pixel 4; a start that depended on the mode would shift the result.
  EXPECT_EQ(pxliResizeGetSrcOffset_8u(copies, {15, 0}, &from), pxlOk);
  std::fesetround(FE_DOWNWARD);
  copies.run(FUNCTIONS(8u, 1), row + from.x, 0, result.data(), 0, {15, 0}, {1, 1}, borderReplicate, 1);
  // Restored before the check, so that nothing after the call runs in the other mode.
  std::fesetround(FE_TONEAREST);
  EXPECT_EQ(result[0], 4);
}

TEST(Resize, LinearDoubles) {
  const PxliRoiSize src = {9, 7}, dst = {20, 5};
  int size, initSize, bufferSize;
  EXPECT_EQ(pxliResizeGetSize_64f(src, dst, interpLinear, 1, &size, &initSize), pxlOk);
  EXPECT_EQ(size, 12 * (32 + 32) + 128 + 64);
  std::vector<Pxl8u> memory(size);
  auto* state = reinterpret_cast<PxliResizeState_64f*>(memory.data());
  EXPECT_EQ(pxliResizeLinearInit_64f(src, dst, state), pxlOk);
  EXPECT_EQ(pxliResizeGetBufferSize_64f(state, dst, 3, &bufferSize), pxlOk);
  std::vector<Pxl8u> buffer(bufferSize);
  TestImage<Pxl64f> from(9 * 3, 7, 1), to(20 * 3, 5, 1);
  from.fillRandom();
  EXPECT_EQ(pxliResizeLinear_64f_C3R(from.data(), from.step(), to.data(), to.step(), {0, 0}, dst, borderReplicate,
                                     nullptr, state, buffer.data()),
            pxlOk);
  to.expectGuards();
  for (int y = 0; y < 5; ++y) {
    for (int x = 0; x < 60; ++x) {
      // x counts values, not pixels: x / 3 is the pixel and x % 3 the channel. For pixel 0, u is
      // 0.5 * 9 / 20 - 0.5 = -0.275.
      const double u = (x / 3 + 0.5) * 9 / 20 - 0.5, v = (y + 0.5) * 7 / 5 - 0.5;
      const int column = static_cast<int>(std::floor(u)), row = static_cast<int>(std::floor(v));
      // At the left edge column is -1; it and column 0 are both clamped to the first pixel, so the
      // result equals that pixel. The other edges work the same way.
      const auto pixel = [&](int i, int j) { return from.at(std::clamp(i, 0, 8) * 3 + x % 3, std::clamp(j, 0, 6)); };
      const auto line = [&](int j) {
        return pixel(column, j) + (pixel(column + 1, j) - pixel(column, j)) * (u - column);
      };
      EXPECT_NEAR(to.at(x, y), line(row) + (line(row + 1) - line(row)) * (v - row), 1e-12);
    }
  }
}

// Resizes a whole image of one channel whose rows follow each other without gaps, so src must hold
// from.width * from.height values.
template <class T>
std::vector<T> resized(Kind kind, std::vector<T> src, PxliRoiSize from, PxliRoiSize to, const Functions<T>& f) {
  const State state(kind, from, to);
  std::vector<T> dst(to.width * to.height);
  EXPECT_EQ(state.run(f, src.data(), from.width * static_cast<int>(sizeof(T)), dst.data(),
                      to.width * static_cast<int>(sizeof(T)), {0, 0}, to, borderReplicate, 1),
            pxlOk);
  return dst;
}

TEST(Resize, Roundings) {
  const auto bytes = FUNCTIONS(8u, 1);
  const auto floats = FUNCTIONS(32f, 1);
  // Halves go to the even number: in the first row 12.5 becomes 12 and 17.5 becomes 18.
  EXPECT_EQ(resized<Pxl8u>(linear, {10, 20, 30, 40}, {2, 2}, {4, 4}, bytes),
            (std::vector<Pxl8u>{10, 12, 18, 20, 15, 18, 22, 25, 25, 28, 32, 35, 30, 32, 38, 40}));
  // The means are 1.5, 2.5 and 127.5, again rounded to even.
  EXPECT_EQ(resized<Pxl8u>(areas, {1, 2, 2, 3, 0, 255}, {6, 1}, {3, 1}, bytes), (std::vector<Pxl8u>{2, 2, 128}));
  EXPECT_EQ(resized<Pxl8u>(nearest, {1, 2, 3, 4, 5, 6}, {6, 1}, {3, 1}, bytes), (std::vector<Pxl8u>{1, 3, 5}));
  // Reductions without patterns cut off, and the last weights of this one add up to a little less than 1.
  const auto grey = resized<Pxl8u>(smoothLinear, std::vector<Pxl8u>(20, 100), {10, 2}, {9, 1}, bytes);
  EXPECT_EQ(grey, (std::vector<Pxl8u>{100, 100, 100, 100, 100, 100, 100, 100, 99}));
  // An average takes what its area covers and nothing else.
  const float infinity = std::numeric_limits<float>::infinity();
  // Areas are 8 / 3 pixels long. The first ends at 2.67, before the infinity at pixel 3; even a
  // weight of 0 there would give NaN. The last takes two thirds of pixel 5 and the two nines.
  const auto means = resized<Pxl32f>(areas, {3, 3, 3, infinity, 6, 6, 9, 9}, {8, 1}, {3, 1}, floats);
  EXPECT_NEAR(means[0], 3, 1e-5);
  EXPECT_EQ(means[1], infinity);
  EXPECT_NEAR(means[2], (6 * 2.0 / 3 + 18) / (8.0 / 3), 1e-5);
  // The mean of negative zeros must be a positive one. An ordinary comparison can't tell them
  // apart, hence sameBits.
  EXPECT_TRUE(sameBits(resized<Pxl32f>(areas, {-0.0f, -0.0f, -0.0f, -0.0f}, {2, 2}, {1, 1}, floats)[0], 0.0f));
  // Nearly equal lengths: the last areas are still where they belong.
  std::vector<Pxl32f> ramp(7179);
  // The values are their own positions, so a mean shows where its area lies; one that slipped by a
  // pixel would be off by about 1.
  std::iota(ramp.begin(), ramp.end(), 0.0f);
  const auto shorter = resized<Pxl32f>(areas, ramp, {7179, 1}, {7177, 1}, floats);
  for (int i = 0; i < 7177; ++i) ASSERT_NEAR(shorter[i], (i + 0.5) * 7179 / 7177 - 0.5, 0.01);
  // Pixels keep their values in an image of the same size; nearest ones every bit.
  for (const Kind kind : {linear, lanczos2, lanczos3, areas}) {
    std::vector<Pxl32f> values(64);
    for (float& value : values) value = randomValue<float>();
    const auto same = resized<Pxl32f>(kind, values, {8, 8}, {8, 8}, floats);
    for (int i = 0; i < 64; ++i) EXPECT_EQ(same[i], values[i]) << kind;
  }
  // A signalling NaN: arithmetic would set its quiet bit, so it survives only if the bits are
  // copied.
  const auto nan = std::bit_cast<float>(0x7f812345);
  EXPECT_TRUE(sameBits(resized<Pxl32f>(nearest, {nan}, {1, 1}, {2, 2}, floats)[3], nan));
}

// Weights too small for a normal number count as 0, but not in reductions without patterns. A caller that lets
// underflow trap gets no trap.
TEST(Resize, TinyWeights) {
  for (const auto& [kind, expected] : {std::pair(cubic, 0.0f), {smoothCubic, 0.3f}}) {
    const unsigned before = _mm_getcsr();
    // Clears the mask of the underflow exception while the state is built, which is when the tiny
    // weights arise. The old settings return before the resize.
    _mm_setcsr(before & ~0x0800u);
    // With c = 0 the weight at distance 1 is 6e-39 / 6 = 1e-39, below the smallest normal float.
    // Times 3e38 it gives 0.3 where it is kept, and 0 where it is dropped.
    const State state(kind, {4, 4}, {4, 4}, 6e-39f, 0);
    _mm_setcsr(before);
    const Pxl32f row[] = {3e38f, 0, 0, 0};
    Pxl32f result[4];
    EXPECT_EQ(state.run(FUNCTIONS(32f, 1), row, 0, result, 0, {0, 0}, {4, 1}, borderReplicate, 1), pxlOk);
    EXPECT_NEAR(result[1], expected, 1e-6) << kind;
  }
}

// Reducing bytes by whole ratios has ways of its own, with the results of the general one, which other types take.
TEST(Resize, BytesByWholeRatios) {
  struct Case {
    Kind kind;
    PxliRoiSize block;
  };
  // The long blocks lie on both sides of a limit: 257 bytes of 255 add up to 65535, the most that
  // 16 bits hold, and 258 add up to 65790.
  const Case cases[] = {{linear, {2, 2}}, {areas, {2, 2}},   {areas, {2, 1}},   {areas, {3, 3}},
                        {areas, {7, 5}},  {areas, {257, 1}}, {areas, {1, 258}}, {areas, {16, 16}}};
  const auto test = [&](int channels, const Functions<Pxl8u>& bytes, const Functions<Pxl16u>& words) {
    for (const auto& [kind, block] : cases) {
      for (const int width : {1, 2, 3, 4, 5, 6, 7, 11, 16, 17, 34}) {
        SCOPED_TRACE(::testing::Message() << "kind " << kind << ", " << channels << " channels, " << width << " of "
                                          << block.width << " x " << block.height);
        // A tile that leaves out the first row and column.
        const PxliRoiSize dst = {width + 1, 4}, src = {dst.width * block.width, dst.height * block.height};
        const State state(kind, src, dst);
        TestImage<Pxl8u> from(src.width * channels, src.height, 1), to(width * channels, 3, 3);
        TestImage<Pxl16u> same(src.width * channels, src.height), expected(width * channels, 3);
        from.fillRandom();
        // The words hold the same numbers as the bytes, so both ways of reducing start from equal
        // pixels.
        for (int y = 0; y < src.height; ++y) std::copy_n(from.row(y), from.width(), same.row(y));
        const auto run = [&](const auto& f, const auto& source, auto& result) {
          // The source pointer skips one block in each direction, to match the offset {1, 1}.
          EXPECT_EQ(state.run(f, source.row(block.height) + block.width * channels, source.step(), result.data(),
                              result.step(), {1, 1}, {width, 3}, borderReplicate, channels),
                    pxlOk);
        };
        // The state was made in the usual mode; just the two resizes run in the others. Both ways
        // must round alike in each of them.
        for (const int rounding : {FE_TONEAREST, FE_UPWARD, FE_DOWNWARD}) {
          std::fesetround(rounding);
          run(bytes, from, to);
          run(words, same, expected);
          std::fesetround(FE_TONEAREST);
          // Means of bytes, and values between them, stay within 0 to 255, so the cast loses
          // nothing.
          expectImage(to, [&](int x, int y) { return static_cast<Pxl8u>(expected.at(x, y)); });
        }
      }
    }
  };
  test(1, FUNCTIONS(8u, 1), FUNCTIONS(16u, 1));
  test(3, FUNCTIONS(8u, 3), FUNCTIONS(16u, 3));
  test(4, FUNCTIONS(8u, 4), FUNCTIONS(16u, 4));
}

TEST(Resize, FloatsToTheHalf) {
  const auto test = [](int channels, const Functions<Pxl32f>& f) {
    for (const int width : {1, 2, 3, 4, 5, 8, 17}) {
      SCOPED_TRACE(::testing::Message() << channels << " channels, to " << width);
      const PxliRoiSize src = {2 * width, 4}, dst = {width, 2};
      TestImage<Pxl32f> from(src.width * channels, 4, 1), to(width * channels, 2, 3);
      from.fillRandom();
      EXPECT_EQ(State(linear, src, dst)
                    .run(f, from.data(), from.step(), to.data(), to.step(), {0, 0}, dst, borderReplicate, channels),
                pxlOk);
      // As everywhere between two pixels: along the rows first.
      const auto between = [](float a, float b) { return a + (b - a) * 0.5f; };
      // The order of the steps is part of the expectation, since floats can round differently when
      // columns come first.
      expectImage(to, [&](int x, int y) {
        // With 3 channels, x = 7 is channel 1 of pixel 2. Its left source value is at 2 * 2 * 3 +
        // 1 = 13, and the right one 3 values further.
        const int left = x / channels * 2 * channels + x % channels;
        const auto row = [&](int i) { return between(from.at(left, i), from.at(left + channels, i)); };
        return between(row(2 * y), row(2 * y + 1));
      });
    }
  };
  test(1, FUNCTIONS(32f, 1));
  test(3, FUNCTIONS(32f, 3));
  test(4, FUNCTIONS(32f, 4));
}

TEST(Resize, Sizes) {
  // Exact byte counts, written as sums of their parts. A change to the layout of the state or of a
  // buffer shows up here and needs new numbers.
  const struct {
    Kind kind;
    PxliRoiSize src, dst;
    int spec, init, channels, buffer;
  } cases[] = {
      {nearest, {9, 9}, {1, 1}, 500, 64, 1, 128},
      {nearest, {9, 9}, {100, 50}, 4 * (128 + 64) + 244, 64, 1, 704},
      {linear, {9, 9}, {100, 50}, 8 * (128 + 64) + 244, 64, 3, 3136},
      {cubic, {9, 9}, {100, 50}, 4 * (128 + 64) + 4 * (512 + 320) + 244, 4 * 192 + 64, 1, 224 + 416 + 4 * 416 + 64},
      {lanczos3, {9, 9}, {100, 50}, 4 * (128 + 64) + 4 * (768 + 480) + 244, 4 * 192 + 64, 1, 224 + 416 + 6 * 416 + 64},
      {areas, {5, 8}, {2, 3}, 4 * (6 + 32 + 12 + 32) + 244, 64, 1, 4 * 3 * 32 + 12 + 48 + 96},
      {smoothCubic,
       {100, 100},
       {30, 30},
       4 * 64 + 2 * 4 * 30 * 28 + 244,
       8 * 64 + 64,
       1,
       128 + 128 + 14 * 128 + 64 + 64 + 4 * 64 * 2 + 128},
  };
  for (const auto& c : cases) {
    int spec, init, buffer;
    EXPECT_EQ(pxliResizeGetSize_8u(c.src, c.dst, interpolations[c.kind], isSmooth(c.kind), &spec, &init), pxlOk);
    EXPECT_EQ(spec, c.spec) << c.kind;
    EXPECT_EQ(init, c.init) << c.kind;
    const State state(c.kind, c.src, c.dst);
    EXPECT_EQ(pxliResizeGetBufferSize_8u(state, c.dst, c.channels, &buffer), pxlOk);
    EXPECT_EQ(buffer, c.buffer) << c.kind;
  }
  // The source of a tile, from averages in the middle of a period.
  const State state(areas, {10, 10}, {4, 4});
  PxliOffset offset;
  PxliRoiSize size;
  EXPECT_EQ(pxliResizeGetSrcOffset_8u(state, {3, 3}, &offset), pxlOk);
  EXPECT_EQ(offset.x, 7);
  EXPECT_EQ(pxliResizeGetSrcRoi_8u(state, {0, 0}, {4, 1}, &offset, &size), pxlOk);
  EXPECT_EQ(size.width, 10);
  EXPECT_EQ(size.height, 3);
  // Three columns are more than the result has, hence the warning. The two that exist take pixels
  // 0 and 2, so the source is 3 wide and not 4.
  EXPECT_EQ(pxliResizeGetSrcRoi_8u(State(nearest, {4, 4}, {2, 2}), {0, 0}, {3, 2}, &offset, &size),
            pxlWarnSizeAdjusted);
  EXPECT_EQ(size.width, 3);
}

TEST(Resize, Statuses) {
  // Stay -1 to show that the failing calls below, and the one with nothing to do, write no sizes.
  int a = -1, n = -1;
  const auto getSize = [&](PxliRoiSize src, PxliRoiSize dst, int interpolation, int smooth) {
    return pxliResizeGetSize_16u(src, dst, interpolation, smooth, &a, &n);
  };
  // The calls carry several mistakes at once to fix which is reported first: a null pointer, then
  // an empty result, then a bad source size, then the interpolation.
  EXPECT_EQ(pxliResizeGetSize_16u({0, 1}, {1, 1}, 99, 0, nullptr, &n), pxlErrNullPtr);
  EXPECT_EQ(getSize({-1, 1}, {1, 0}, 99, 0), pxlWarnNoOperation);
  EXPECT_EQ(getSize({-1, 1}, {1, 1}, 99, 0), pxlErrSize);
  EXPECT_EQ(getSize({9, 9}, {1, 1}, interpCubic, 0), pxlErrInterpolation);
  EXPECT_EQ(getSize({9, 9}, {1, 1}, interpNearest, 1), pxlErrNotSupported);
  EXPECT_EQ(getSize({9, 9}, {1, 1}, 0, 0), pxlErrNotSupported);
  // Three rows are too few for Lanczos of any supported number of lobes. Further down, five
  // columns are too few for three lobes, which becomes known when the state is filled.
  EXPECT_EQ(getSize({9, 3}, {1, 1}, interpLanczos, 0), pxlErrSize);
  EXPECT_EQ(getSize({9, 9}, {10, 1}, interpSuper, 0), pxlErrSize);
  EXPECT_EQ(getSize({9, 9}, {1 << 30, 1 << 30}, interpLinear, 0), pxlErrSize);
  EXPECT_EQ(getSize({std::numeric_limits<int>::max(), 9}, {1, 1}, interpLinear, 1), pxlErrSize);
  EXPECT_EQ(pxliResizeGetSize_64f({9, 9}, {2'000'000'000, 9}, interpLinear, 0, &a, &n), pxlErrSize);
  EXPECT_TRUE(a == -1 && n == -1);

  std::vector<Pxl8u> memory(1000), init(1000);
  auto* spec = reinterpret_cast<PxliResizeState*>(memory.data());
  // Null comes before the sizes and the lobes, and in the next call the lobes come before a source
  // that is too small.
  EXPECT_EQ(pxliResizeLanczosInit_8u({0, 0}, {1, 1}, 9, spec, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliResizeLanczosInit_8u({1, 1}, {1, 1}, std::numeric_limits<int>::max(), spec, init.data()),
            pxlErrNotSupported);
  EXPECT_EQ(pxliResizeLanczosInit_8u({5, 8}, {1, 1}, 3, spec, init.data()), pxlErrSize);
  EXPECT_EQ(pxliResizeLinearInit_8u({1, 8}, {1, 1}, spec), pxlErrSize);

  const State state(linear, {8, 8}, {4, 4});
  Pxl16u pixels[64] = {}, result[16];
  // The state is a parameter so that null, memory without a finished state and states of other
  // kinds can be passed. init serves as the work buffer.
  const auto run = [&](PxliOffset offset, PxliRoiSize size, int step, int border, const PxliResizeState* state) {
    return pxliResizeLinear_16u_C1R(pixels, step, result, 8, offset, size, border, nullptr, state, init.data());
  };
  EXPECT_EQ(run({0, 0}, {0, 1}, 16, borderReplicate, nullptr), pxlErrNullPtr);
  // An empty size ends the call before the state is looked at, but not before the null check
  // above.
  EXPECT_EQ(run({0, 0}, {0, -1}, 15, 0, spec), pxlWarnNoOperation);
  EXPECT_EQ(run({9, 0}, {-1, 1}, 15, 0, spec), pxlErrStateMismatch);
  // With a good state the mistakes are reported in this order: size, step, offset, then the kind
  // of border.
  EXPECT_EQ(run({9, 0}, {-1, 1}, 15, 0, state), pxlErrSize);
  EXPECT_EQ(run({9, 0}, {1, 1}, 15, 0, state), pxlErrStep);
  EXPECT_EQ(run({4, 0}, {1, 1}, 16, 0x100, state), pxlErrOutOfRange);
  // A state of another kind is refused before the border is examined.
  EXPECT_EQ(run({0, 0}, {1, 1}, 16, 0x100, State(nearest, {8, 8}, {4, 4})), pxlErrNotSupported);
  EXPECT_EQ(run({0, 0}, {1, 1}, 16, 0x100, State(smoothLinear, {8, 8}, {4, 4})), pxlErrNotSupported);
  EXPECT_EQ(run({0, 0}, {1, 1}, 16, borderReplicate | 8, state), pxlErrBorder);
  EXPECT_EQ(run({0, 0}, {1, 1}, 16, borderConstant, state), pxlErrNotSupported);
  // Reaches over the edge but is no larger than the whole result, so it is cut without a warning.
  EXPECT_EQ(run({1, 1}, {4, 4}, 16, borderReplicate, state), pxlOk);
  // Larger than the whole result, which gives the warning. The offset plus this height is beyond
  // the range of an int.
  EXPECT_EQ(run({3, 3}, {5, std::numeric_limits<int>::max()}, 16, borderReplicate, state), pxlWarnSizeAdjusted);
}

}  // namespace
}  // namespace pxli::test
