/*
 * Checks two image generators: one draws rings from the sine of the squared distance to the
 * centre, the other a ramp that is linear along an axis or in the product of both coordinates.
 * checkDrawing runs a generator on a random image and compares the result with a formula supplied
 * by the CHECK_ macros. The remaining tests use tiny images to pin down rounding, saturation and
 * the order of argument checks.
 */
#include <cfenv>
#include <cmath>

#include "support/image.h"
#include "support/layouts.h"

namespace pxli::test {
namespace {

// Every channel takes value(x, y), but a fourth one behind three colours is kept.
template <class T, class Call, class Value>
void checkDrawing(Layout layout, Call call, Value value) {
  // Element x of a row belongs to pixel x / n and channel x % n. Channel 3 of an alpha layout must
  // still hold its random content, hence the copy taken before the call.
  const int n = layout.channels;
  forShapes([&](int width, int shift) {
    TestImage<T> dst(width * n, 3, shift);
    dst.fillRandom();
    const TestImage<T> before = dst;
    EXPECT_EQ(call(dst.data(), dst.step(), PxliRoiSize{width, 3}), pxlOk);
    expectImage(dst, [&](int x, int y) {
      return layout.alpha && x % n == 3 ? before.at(x, y) : static_cast<T>(value(x / n, y, width));
    });
  });
}

double sineOfRings(int x, int y, int width, int height) {
  const double dx = x - 0.5 * (width - 1), dy = y - (height - 1) * 0.5;
  return std::sin((dx * dx + dy * dy) * 6.283185307179586 / (4.0 * height));
}

// The height of 3 must match the one in checkDrawing. The factors stay just below a whole number
// because the cast there truncates: (1 + 1) * 127.99999 becomes 255.
#define CHECK_RINGS(type, formula)                                      \
  {                                                                     \
    SCOPED_TRACE(#type);                                                \
    const auto value = [](int x, int y, int width) {                    \
      const double s = sineOfRings(x, y, width, 3);                     \
      return formula;                                                   \
    };                                                                  \
    checkDrawing<Pxl##type>(C1, pxliImageJaehne_##type##_C1R, value);   \
    checkDrawing<Pxl##type>(C3, pxliImageJaehne_##type##_C3R, value);   \
    checkDrawing<Pxl##type>(C4, pxliImageJaehne_##type##_C4R, value);   \
    checkDrawing<Pxl##type>(AC4, pxliImageJaehne_##type##_AC4R, value); \
  }

TEST(ImageJaehne, DrawsRingsOverTheWholeRange) {
  CHECK_RINGS(8u, (s + 1) * 127.99999);
  CHECK_RINGS(8s, s * 127.99999);
  CHECK_RINGS(16u, (s + 1) * 32767.99999);
  CHECK_RINGS(16s, s * 32767.99999);
  CHECK_RINGS(32s, s * 2147483647.99999);
  CHECK_RINGS(32f, (s + 1) * 0.49999);
  Pxl8u unsignedRings[4][4];
  Pxl8s signedRings[4][4];
  EXPECT_EQ(pxliImageJaehne_8u_C1R(unsignedRings[0], 4, {4, 4}), pxlOk);
  EXPECT_EQ(pxliImageJaehne_8s_C1R(signedRings[0], 4, {4, 4}), pxlOk);
  const Pxl8u unsignedExpected[][4] = {{253, 234, 234, 253}, {234, 152, 152, 234}};
  const Pxl8s signedExpected[][4] = {{125, 106, 106, 125}, {106, 24, 24, 106}};
  for (int i = 0; i < 16; ++i) {
    const int y = i / 4 < 2 ? i / 4 : 3 - i / 4;
    EXPECT_EQ(unsignedRings[i / 4][i % 4], unsignedExpected[y][i % 4]);
    EXPECT_EQ(signedRings[i / 4][i % 4], signedExpected[y][i % 4]);
  }
}

// The value is exact here, so a double can tell how it is rounded.
template <class T>
T rampValue(double value) {
  // Halves round away from zero, so -10.5 gives -11 for signed types. The clamp has to precede the
  // cast, since converting an out-of-range double is undefined.
  if (std::is_floating_point_v<T>) return static_cast<T>(value);
  return static_cast<T>(
      std::clamp<double>(std::round(value), std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
}

#define CHECK_RAMP(type, layout)                                                                                       \
  for (int axis : {rampAxisHorizontal, rampAxisVertical, rampAxisBoth}) {                                              \
    SCOPED_TRACE(::testing::Message() << #type << " " << #layout << ", axis " << axis);                                \
    const auto draw = [axis](auto... dst) { return pxliImageRamp_##type##_##layout##R(dst..., -10.5f, 2.25f, axis); }; \
    checkDrawing<Pxl##type>(layout, draw, [axis](int x, int y, int) {                                                  \
      return rampValue<Pxl##type>((axis == 0 ? x : axis == 1 ? y : x * y) * 2.25 - 10.5);                              \
    });                                                                                                                \
  }

TEST(ImageRamp, FollowsACoordinateOrTheirProduct) {
  FOR_LAYOUTS(CHECK_RAMP, 8u);
  FOR_LAYOUTS(CHECK_RAMP, 8s);
  FOR_LAYOUTS(CHECK_RAMP, 16u);
  FOR_LAYOUTS(CHECK_RAMP, 16s);
  FOR_LAYOUTS(CHECK_RAMP, 32s);
  FOR_LAYOUTS(CHECK_RAMP, 32f);
}

TEST(ImageRamp, RoundsTheSumInSinglePrecision) {
  // With a slope of 0 the pixel shows how the offset alone is converted. Starting at 7 proves that
  // a 0 was really written.
  const auto drawn = [](auto call, float offset) {
    return [=](auto pixel) {
      EXPECT_EQ(call(&pixel, sizeof pixel, PxliRoiSize{1, 1}, offset, 0.0f, rampAxisHorizontal), pxlOk);
      return pixel;
    };
  };
  const float infinity = std::numeric_limits<float>::infinity(), nan = std::nanf("");
  EXPECT_EQ(drawn(pxliImageRamp_8u_C1R, 0.5f)(Pxl8u{}), 1);
  // In single precision, adding 0.5 gives a tie that rounds to 1, although the offset is below one
  // half.
  EXPECT_EQ(drawn(pxliImageRamp_8u_C1R, 0.49999997f)(Pxl8u{}), 1);
  EXPECT_EQ(drawn(pxliImageRamp_8u_C1R, 254.49998f)(Pxl8u{}), 254);
  EXPECT_EQ(drawn(pxliImageRamp_8u_C1R, infinity)(Pxl8u{}), 255);
  EXPECT_EQ(drawn(pxliImageRamp_8u_C1R, nan)(Pxl8u{7}), 0);
  EXPECT_EQ(drawn(pxliImageRamp_8s_C1R, nan)(Pxl8s{7}), 0);
  EXPECT_EQ(drawn(pxliImageRamp_16s_C1R, -2.5f)(Pxl16s{}), -3);
  EXPECT_EQ(drawn(pxliImageRamp_16u_C1R, 65534.5f)(Pxl16u{}), 65535);
  // Floats are 1 apart here, so 8388609 + 0.5 is a tie that goes to the even 8388610.
  EXPECT_EQ(drawn(pxliImageRamp_32s_C1R, 8388609.0f)(Pxl32s{}), 8388610);
  EXPECT_EQ(drawn(pxliImageRamp_32s_C1R, 2147483648.0f)(Pxl32s{}), 2147483647);
  EXPECT_EQ(drawn(pxliImageRamp_32s_C1R, -infinity)(Pxl32s{}), std::numeric_limits<int>::min());
  EXPECT_EQ(drawn(pxliImageRamp_32s_C1R, nan)(Pxl32s{}), std::numeric_limits<int>::min());
  // Rounded up, the sum exceeds the type.
  std::fesetround(FE_UPWARD);
  // This is the largest float below 2^31. Adding 0.5 and rounding upward gives 2^31, which must
  // saturate.
  const Pxl32s highest = drawn(pxliImageRamp_32s_C1R, 2147483520.0f)(Pxl32s{});
  // The mode belongs to the thread and would otherwise stay in force for later tests.
  std::fesetround(FE_TONEAREST);
  EXPECT_EQ(highest, 2147483647);
}

TEST(ImageRamp, FloatsBeginWithTheOffsetItself) {
  float image[2] = {};
  const float infinity = std::numeric_limits<float>::infinity();
  // Computing 0 * infinity would give NaN, and adding +0 would lose the sign of -0.0, so the first
  // row must be the offset unchanged.
  EXPECT_EQ(pxliImageRamp_32f_C1R(image, 4, {1, 2}, -0.0f, infinity, rampAxisVertical), pxlOk);
  EXPECT_TRUE(image[0] == 0 && std::signbit(image[0]));
  EXPECT_EQ(image[1], infinity);
}

TEST(TestImages, CheckInOrderAndDrawNothingForAnUnknownAxis) {
  Pxl16u image[4] = {1, 2, 3, 4};
  // The null pointer comes with a zero step and an empty size, so the result tells which check is
  // first.
  EXPECT_EQ(pxliImageJaehne_16u_C1R(nullptr, 0, {0, 1}), pxlErrNullPtr);
  EXPECT_EQ(pxliImageJaehne_16u_C1R(image, 0, {0, 1}), pxlErrStep);
  EXPECT_EQ(pxliImageRamp_16u_C4R(image, 8, {1, 0}, 0, 1, rampAxisBoth), pxlErrSize);
  EXPECT_EQ(pxliImageRamp_16u_C4R(image, 8, {1, 1}, 0, 1, 3), pxlOk);
  EXPECT_EQ(image[0], 1);
  // A step is bytes, whatever the type.
  Pxl8u bytes[9] = {};
  // Two 16-bit pixels fill 4 bytes, so a step of 5 starts the second row at an odd offset and ends
  // it at byte 9.
  EXPECT_EQ(pxliImageRamp_16u_C1R(reinterpret_cast<Pxl16u*>(bytes), 5, {2, 2}, 1, 0, rampAxisHorizontal), pxlOk);
  EXPECT_EQ(bytes[5], 1);
}

}  // namespace
}  // namespace pxli::test
