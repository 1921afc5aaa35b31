// Templates and the parts of an image under them, by the definition.
#pragma once

#include <cmath>

#include "support/image.h"

namespace pxli::test {

// The results of a shape, and the distance from the first pixel of a window to that of its result.
struct Shape {
  PxliAlgFlags flag;
  PxliRoiSize size(PxliRoiSize src, PxliRoiSize tpl) const {
    if (flag == algShapeSame) return src;
    const int sign = flag == algShapeFull ? 1 : -1;
    return {src.width + sign * (tpl.width - 1), src.height + sign * (tpl.height - 1)};
  }
  PxliOffset offset(PxliRoiSize tpl) const {
    if (flag == algShapeFull) return {tpl.width - 1, tpl.height - 1};
    return flag == algShapeSame ? PxliOffset{tpl.width / 2, tpl.height / 2} : PxliOffset{0, 0};
  }
};

// What a result is made of. Pixels beyond the image are 0.
struct Sums {
  double area = 0, window = 0, tpl = 0, windowSquares = 0, tplSquares = 0, products = 0, differences = 0;

  template <class S>
  Sums(const TestImage<S>& src, const TestImage<S>& tpl, int channels, int c, int x, int y) {
    for (int j = 0; j < tpl.height(); ++j) {
      for (int i = 0; i < tpl.width() / channels; ++i) {
        const bool isInside = x + i >= 0 && y + j >= 0 && x + i < src.width() / channels && y + j < src.height();
        add(isInside ? src.at((x + i) * channels + c, y + j) : 0, tpl.at(i * channels + c, j));
      }
    }
  }
  void add(double s, double t) {
    area += 1;
    window += s;
    windowSquares += s * s;
    this->tpl += t;
    tplSquares += t * t;
    products += s * t;
    differences += (s - t) * (s - t);
  }
};

// A result is numerator / divisor, or 0 without a divisor.
struct Quotient {
  double numerator, divisor;
};

// Calls the function with images of several sizes, some for several tiles. Results must be close to those that
// expected(sums of a window and the template) gives, rounded for integers; the fourth channel of AC4 keeps its value.
template <class S, class D, class Call>
void checkMatch(Layout layout, Shape shape, Call call, Quotient (*expected)(const Sums&)) {
  struct Case {
    PxliRoiSize src, tpl;
  };
  const int C = layout.channels;
  for (const Case& sizes : {Case{{1, 1}, {1, 1}}, Case{{5, 4}, {5, 4}}, Case{{9, 6}, {4, 1}}, Case{{33, 30}, {1, 6}},
                            Case{{71, 37}, {12, 7}}, Case{{90, 8}, {20, 5}}}) {
    const PxliRoiSize size = shape.size(sizes.src, sizes.tpl);
    SCOPED_TRACE(::testing::Message() << sizes.tpl.width << " x " << sizes.tpl.height << " in " << sizes.src.width
                                      << " x " << sizes.src.height << ", " << C << " channels");
    TestImage<S> src(sizes.src.width * C, sizes.src.height, 1, 3, 1), tpl(sizes.tpl.width * C, sizes.tpl.height, 3);
    TestImage<D> dst(size.width * C, size.height, 1, 0, sizeof(D) / 4);
    src.fillRandom();
    tpl.fillRandom();
    dst.fill([] { return D{7}; });
    constexpr int scaleFactor = -7;
    const auto run = [&](auto... scale) {
      return call(src.data(), src.step(), sizes.src, tpl.data(), tpl.step(), sizes.tpl, dst.data(), dst.step(),
                  scale...);
    };
    if constexpr (sizeof(D) == 1) {
      EXPECT_EQ(run(scaleFactor), pxlOk);
    } else {
      EXPECT_EQ(run(), pxlOk);
    }
    dst.expectGuards();
    const PxliOffset offset = shape.offset(sizes.tpl);
    for (int y = 0; y < size.height; ++y) {
      for (int x = 0; x < size.width * C; ++x) {
        const double result = dst.at(x, y);
        if (layout.alpha && x % 4 == 3) {
          ASSERT_EQ(result, 7) << "alpha of " << x / C << ", " << y;
          continue;
        }
        const Sums sums(src, tpl, C, x % C, x / C - offset.x, y - offset.y);
        const auto [numerator, divisor] = expected(sums);
        if (divisor == 0) {
          ASSERT_EQ(result, 0) << x << ", " << y;
          continue;
        }
        // The rounding is that of the largest products around this one.
        const double highest = std::is_floating_point_v<S> ? 100 : std::numeric_limits<S>::max() + 1.0;
        const double precision = sizeof(D) == 8 ? 1e-11 : 1e-6;
        const double error =
            precision * (highest * std::sqrt(sums.area * sums.tplSquares) + std::abs(numerator)) / divisor;
        const double value = numerator / divisor;
        if constexpr (sizeof(D) == 1) {
          ASSERT_NEAR(result, std::clamp(std::ldexp(value, -scaleFactor), 0.0, 255.0),
                      0.5 + std::ldexp(error, -scaleFactor))
              << x << ", " << y;
        } else {
          ASSERT_NEAR(result, value, error) << x << ", " << y;
        }
      }
    }
  }
}

// The same for a function that takes the shape and the normalisation as an argument, and a buffer.
template <class S, class D, class Call, class GetBufferSize>
void checkMatch(PxliAlgFlags algorithm, Call call, GetBufferSize getBufferSize, Quotient (*expected)(const Sums&)) {
  const auto withBuffer = [=](const S* src, int srcStep, PxliRoiSize size, const S* tpl, int tplStep,
                              PxliRoiSize tplSize, auto... more) {
    int bufferSize;
    EXPECT_EQ(getBufferSize(size, tplSize, algorithm, &bufferSize), pxlOk);
    std::vector<Pxl8u> buffer(bufferSize);
    return call(src, srcStep, size, tpl, tplStep, tplSize, more..., algorithm, buffer.data());
  };
  checkMatch<S, D>(C1, Shape{algorithm & 0xff0000}, withBuffer, expected);
}

// Checks a family for every type and layout.
#define CHECK_MATCH_TYPES(name, layout, shape, expected)                                 \
  checkMatch<Pxl32f, Pxl32f>(layout, Shape{shape}, name##_32f_##layout##R, expected);    \
  checkMatch<Pxl8u, Pxl32f>(layout, Shape{shape}, name##_8u32f_##layout##R, expected);   \
  checkMatch<Pxl8s, Pxl32f>(layout, Shape{shape}, name##_8s32f_##layout##R, expected);   \
  checkMatch<Pxl16u, Pxl32f>(layout, Shape{shape}, name##_16u32f_##layout##R, expected); \
  checkMatch<Pxl8u, Pxl8u>(layout, Shape{shape}, name##_8u_##layout##RSfs, expected)
#define CHECK_MATCH(name, shape, expected)      \
  CHECK_MATCH_TYPES(name, C1, shape, expected); \
  CHECK_MATCH_TYPES(name, C3, shape, expected); \
  CHECK_MATCH_TYPES(name, C4, shape, expected); \
  CHECK_MATCH_TYPES(name, AC4, shape, expected)

// The checks of a function with a buffer come in this order. Those of one without, up to its end, are the same.
template <class WithBuffer, class Without, class GetBufferSize>
void checkOrderOfChecks(WithBuffer withBuffer, Without without, GetBufferSize getBufferSize,
                        std::initializer_list<PxliAlgFlags> wrong) {
  Pxl8u image[16] = {}, buffer;
  Pxl32f results[16];
  struct Case {
    PxlResult expected;
    const Pxl8u* src;
    int srcStep;
    PxliRoiSize size;
    int tplStep;
    PxliRoiSize tplSize;
    Pxl32f* dst;
    int dstStep;
  };
  for (const Case& c : {Case{pxlErrNullPtr, nullptr, 0, {0, 1}, 4, {1, 1}, results, 16},
                        Case{pxlErrNullPtr, image, 0, {0, 1}, 4, {1, 1}, nullptr, 16},
                        Case{pxlErrSize, image, 0, {4, 0}, 4, {1, 1}, results, 16},
                        Case{pxlErrSize, image, 0, {4, 4}, 4, {0, 1}, results, 16},
                        Case{pxlErrSize, image, 0, {4, 4}, 4, {5, 1}, results, 16},
                        Case{pxlErrSize, image, 0, {4, 4}, 4, {1, 5}, results, 16},
                        Case{pxlErrStep, image, 0, {4, 4}, 4, {1, 1}, results, 16},
                        Case{pxlErrStep, image, 4, {4, 4}, -4, {1, 1}, results, 16},
                        Case{pxlErrStep, image, 4, {4, 4}, 4, {1, 1}, results, 0}}) {
    EXPECT_EQ(without(c.src, c.srcStep, c.size, image, c.tplStep, c.tplSize, c.dst, c.dstStep), c.expected);
    EXPECT_EQ(withBuffer(c.src, c.srcStep, c.size, image, c.tplStep, c.tplSize, c.dst, c.dstStep, 3, nullptr),
              c.expected);
  }
  EXPECT_EQ(withBuffer(image, 4, {4, 4}, image, 4, {1, 1}, results, 16, 3, nullptr), pxlErrNullPtr);
  int size = 5;
  for (const PxliAlgFlags algorithm : wrong) {
    EXPECT_EQ(withBuffer(image, 4, {4, 4}, image, 4, {1, 1}, results, 16, algorithm, &buffer), pxlErrAlgorithm);
    EXPECT_EQ(getBufferSize({4, 4}, {1, 1}, algorithm, &size), pxlErrAlgorithm);
    EXPECT_EQ(getBufferSize({4, 4}, {1, 5}, algorithm, &size), pxlErrSize);
    EXPECT_EQ(getBufferSize({4, 4}, {1, 5}, algorithm, nullptr), pxlErrNullPtr);
  }
  EXPECT_EQ(size, 5);
}

// Sizes whose products an int can't hold.
template <class WithBuffer, class Full, class Valid, class GetBufferSize>
void checkLargeSizes(WithBuffer withBuffer, Full full, Valid valid, GetBufferSize getBufferSize) {
  Pxl8u pixel = 0, buffer;
  Pxl32f dst;
  const PxliRoiSize image{8200, 8200}, tpl{8193, 8193}, half{1 << 30, 1 << 30}, row{1 << 30, 1};
  int size = 5;
  EXPECT_EQ(getBufferSize(image, tpl, algShapeValid, &size), pxlErrSize);
  EXPECT_EQ(size, 0);
  EXPECT_EQ(withBuffer(&pixel, 8200, image, &pixel, 8200, tpl, &dst, 32, algShapeValid, &buffer), pxlErrSize);
  size = 5;
  EXPECT_EQ(getBufferSize(row, row, algShapeFull, &size), pxlErrFftOrder);
  EXPECT_EQ(size, 0);
  EXPECT_EQ(valid(&pixel, row.width, half, &pixel, row.width, half, &dst, 4), pxlErrNoMem);
  EXPECT_EQ(full(&pixel, row.width, half, &pixel, row.width, half, &dst, 4), pxlErrSize);
}

// Callers may keep buffers of the sizes that they know: those of tiles whose sides are powers of two.
struct BufferCase {
  PxliRoiSize src, tpl;
  PxliAlgFlags algorithm;
  int orderX, orderY;
  PxliRoiSize results;  // of a tile
  int sums;             // for each column of them

  template <class GetBufferSize>
  void check(GetBufferSize getBufferSize) const {
    int size, state, init, work;
    EXPECT_EQ(getBufferSize(src, tpl, algorithm, &size), pxlOk);
    EXPECT_EQ(pxliFFTGetSize_R_32f(orderX, orderY, fftDivInv, hintNone, &state, &init, &work), pxlOk);
    const auto up = [](int bytes) { return (bytes + 63) / 64 * 64; };
    const int energies = sums > 0 ? up(4 * results.width * results.height) : 0;
    EXPECT_EQ(size,
              state + init + std::max(work, 8 * sums * results.width) + energies + 2 * up(4 << (orderX + orderY)) + 64)
        << src.width;
  }
};

}  // namespace pxli::test
