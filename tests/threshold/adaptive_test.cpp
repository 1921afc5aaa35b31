/*
 * Checks the 8-bit adaptive thresholds, box and Gaussian, against a slow reference. forScenes
 * builds a random Scene for each size, border and mask; Scene::mean averages the pixels that
 * Scene::at finds around a position, and checkForms compares both forms of a call with the
 * verdicts drawn from that mean. The Gaussian calls also need a GaussState, initialised for the
 * same region and mask before use. The remaining tests use small fixed inputs for extreme sums,
 * results that delta alone settles, buffer sizes and the order of the argument checks.
 */
#include <algorithm>
#include <cmath>
#include <functional>

#include "support/image.h"

namespace pxli::test {
namespace {

// Both results lie outside the scene's greys of 100 to 107, so a pixel left unwritten in place
// can't pass for a result. The border value lies among the greys, which keeps pixels near the
// threshold there too.
constexpr Pxl8u above = 200, otherwise = 10, borderValue = 102;
// The radius of the largest mask in forScenes, 21 / 2 = 10. Scene::at reads that far outside the
// region when a side is in memory, so a larger mask needs a larger margin.
constexpr int margin = 10;

// A random image in the middle of a larger one. It has little contrast, so that many pixels are near their threshold.
struct Scene {
  PxliRoiSize size;
  PxliBorderKind border;
  TestImage<Pxl8u> image;

  Scene(PxliRoiSize size, PxliBorderKind border)
      : size(size), border(border), image(size.width + 2 * margin, size.height + 2 * margin, 1) {
    image.fill([] { return static_cast<Pxl8u>(100 + randomBits()() % 8); });
  }
  Pxl8u* data() { return &image.at(margin, margin); }

  // The pixel that a filter finds there.
  int at(int x, int y) const {
    // The low four bits hold the kind, the bits above them name the sides whose outside pixels are
    // read from memory.
    const int kind = border & 0xf;
    // A coordinate is made up if it lies outside the region on a side without its memory bit. With
    // the kind borderInMemory none is.
    const auto isMadeUp = [&](int i, int n, int before, int behind) {
      return kind != borderInMemory && ((i < 0 && !(border & before)) || (i >= n && !(border & behind)));
    };
    const bool columnIsMadeUp = isMadeUp(x, size.width, borderInMemoryLeft, borderInMemoryRight);
    const bool rowIsMadeUp = isMadeUp(y, size.height, borderInMemoryTop, borderInMemoryBottom);
    // One made-up coordinate is enough for the constant, even if the other one lies on a side in
    // memory.
    if (kind == borderConstant && (columnIsMadeUp || rowIsMadeUp)) return borderValue;
    // Only the made-up coordinate is clamped. With the left side in memory but not the top, (-2,
    // -1) becomes (-2, 0), a real pixel beside the first row.
    if (columnIsMadeUp) x = std::clamp(x, 0, size.width - 1);
    if (rowIsMadeUp) y = std::clamp(y, 0, size.height - 1);
    return image.at(x + margin, y + margin);
  }

  // The weight of a pixel is the product of its column's and its row's weight. Dividing by their
  // sum means that the weights needn't add up to 1.
  template <class Weight>
  double mean(int x, int y, int radius, Weight weight) const {
    double sum = 0, weights = 0;
    for (int dy = -radius; dy <= radius; ++dy) {
      for (int dx = -radius; dx <= radius; ++dx) {
        sum += weight(dx) * weight(dy) * at(x + dx, y + dy);
        weights += weight(dx) * weight(dy);
      }
    }
    return sum / weights;
  }
};

// Sizes below and above the masks, and borders of every kind with sides in memory.
template <class Check>
void forScenes(Check check) {
  for (PxliRoiSize size : {PxliRoiSize{1, 1}, {2, 30}, {19, 3}, {33, 20}}) {
    for (PxliBorderKind border : {0x00, 0x01, 0x06, 0x10, 0x51, 0xa0, 0x81, 0xf0}) {
      for (int mask : {3, 5, 7, 21}) {
        SCOPED_TRACE(::testing::Message()
                     << size.width << " x " << size.height << ", border " << border << ", mask " << mask);
        // Each mask gets a scene with new random pixels. The first failure ends all the loops, so
        // that one fault doesn't flood the log.
        check(Scene(size, border), mask);
        if (::testing::Test::HasFailure()) return;
      }
    }
  }
}

// Both forms of a call must put a pixel above where isAbove(x, y) is positive, may do anything where it is 0, and leave
// the pixels around the region alone.
template <class Call, class CallInPlace, class IsAbove>
void checkForms(Scene scene, Call call, CallInPlace callInPlace, IsAbove isAbove) {
  // The scene comes by value because data() isn't const, while the callers hold a const one.
  const auto [width, height] = scene.size;
  TestImage<Pxl8u> dst(width, height);
  EXPECT_EQ(call(scene.data(), scene.image.step(), dst.data(), dst.step(), scene.size), pxlOk);
  const auto expected = [&](int x, int y, Pxl8u result) {
    const double difference = isAbove(x, y);
    // For a difference of 0 the result itself is returned as the expectation, so either value
    // passes.
    return difference > 0 ? above : difference < 0 ? otherwise : result;
  };
  expectImage(dst, [&](int x, int y) { return expected(x, y, dst.at(x, y)); });
  Scene inPlace = scene;
  EXPECT_EQ(callInPlace(inPlace.data(), inPlace.image.step(), scene.size), pxlOk);
  // Inside the region the reference is dst, not isAbove: even where the rule leaves the result
  // open, both forms must agree. Outside it, the pixels of the margin must be the original ones.
  expectImage(inPlace.image, [&](int x, int y) {
    const bool isInside = x >= margin && x < margin + width && y >= margin && y < margin + height;
    return isInside ? dst.at(x - margin, y - margin) : scene.image.at(x, y);
  });
}

TEST(AdaptiveThreshold, Box) {
  forScenes([](const Scene& scene, int mask) {
    int bufferSize = 0;
    EXPECT_EQ(pxliThresholdAdaptiveBoxGetBufferSize(scene.size, {mask, mask}, pixelType8u, 1, &bufferSize), pxlOk);
    std::vector<Pxl8u> buffer(bufferSize);
    // The means don't depend on delta, so they are computed once per scene, row by row, and shared
    // by all deltas.
    std::vector<double> means;
    for (int y = 0; y < scene.size.height; ++y) {
      for (int x = 0; x < scene.size.width; ++x) means.push_back(scene.mean(x, y, mask / 2, [](int) { return 1; }));
    }
    for (Pxl32f delta : {0.0f, 0.5f, -0.5f, 1.0f / 3, 2.7f, 255.0f, -254.9f}) {
      SCOPED_TRACE(delta);
      // In integers: area * pixel > sum - offset.
      const int area = mask * mask, offset = static_cast<int>(std::ceil(static_cast<Pxl32f>(area) * delta));
      checkForms(
          scene,
          [&](auto... images) {
            return pxliThresholdAdaptiveBox_8u_C1R(images..., {mask, mask}, delta, above, otherwise, scene.border,
                                                   borderValue, buffer.data());
          },
          [&](auto... image) {
            return pxliThresholdAdaptiveBox_8u_C1IR(image..., {mask, mask}, delta, above, otherwise, scene.border,
                                                    borderValue, buffer.data());
          },
          [&](int x, int y) {
            // Multiplying by the area and rounding restores the exact integer sum. For mask 3, sum
            // 930 and offset 5, a pixel of 103 is above, as 927 > 925, and one of 102 isn't, as
            // 918 < 925. The answer is never 0, so the box filter gets no tolerance.
            const long sum = std::lround(means[y * scene.size.width + x] * area);
            return area * scene.at(x, y) > sum - offset ? 1 : -1;
          });
    }
  });
}

// A state with the memory that it needs.
struct GaussState {
  // Doubles give the state an address aligned to 8 bytes.
  std::vector<double> memory;
  std::vector<Pxl8u> buffer;

  GaussState(PxliRoiSize size, int mask, Pxl32f sigma) {
    int stateSize = 0, bufferSize = 0;
    EXPECT_EQ(pxliThresholdAdaptiveGaussGetBufferSize(size, {mask, mask}, pixelType8u, 1, &stateSize, &bufferSize),
              pxlOk);
    EXPECT_EQ(stateSize, 4 * mask + 32);
    // Rounds the bytes up to whole doubles: mask 3 needs 44 bytes, hence 6 doubles.
    memory.resize((stateSize + 7) / 8);
    buffer.resize(bufferSize);
    EXPECT_EQ(pxliThresholdAdaptiveGaussInit(size, {mask, mask}, pixelType8u, 1, sigma, get()), pxlOk);
  }
  PxliThresholdAdaptiveGaussState* get() { return reinterpret_cast<PxliThresholdAdaptiveGaussState*>(memory.data()); }
};

TEST(AdaptiveThreshold, Gauss) {
  forScenes([](const Scene& scene, int mask) {
    for (Pxl32f sigma : {0.0f, 2.5f}) {
      GaussState state(scene.size, mask, sigma);
      // A sigma of 0 asks for one derived from the mask: 0.8 for mask 3, 1.1 for mask 5, 3.5 for
      // mask 21.
      const double used = sigma > 0 ? sigma : ((mask - 1) * 0.5 - 1) * 0.3 + 0.8;
      const Pxl32f delta = 0.3f;
      checkForms(
          scene,
          [&](auto... images) {
            return pxliThresholdAdaptiveGauss_8u_C1R(images..., delta, above, otherwise, scene.border, borderValue,
                                                     state.get(), state.buffer.data());
          },
          [&](auto... image) {
            return pxliThresholdAdaptiveGauss_8u_C1IR(image..., delta, above, otherwise, scene.border, borderValue,
                                                      state.get(), state.buffer.data());
          },
          [&](int x, int y) {
            const double mean =
                scene.mean(x, y, mask / 2, [used](int d) { return std::exp(-d * d / (2 * used * used)); });
            const double difference = scene.at(x, y) - (mean - delta);
            // Rounding may tip a pixel this close to its threshold either way, so checkForms is
            // told to accept both.
            return std::abs(difference) < 1e-4 ? 0 : difference;
          });
    }
  });
}

// The state holds no address: a copy works, and the original may go.
TEST(AdaptiveThreshold, StateMayMove) {
  GaussState state({3, 1}, 3, 0);
  const Pxl8u src[] = {1, 9, 1};
  Pxl8u dst[3];
  const auto threshold = [&](GaussState& used) {
    return pxliThresholdAdaptiveGauss_8u_C1R(src, 3, dst, 3, {3, 1}, 0, 1, 0, borderReplicate, 0, used.get(),
                                             used.buffer.data());
  };
  // The copy has its own vectors, so get() returns another address. Clearing the original then
  // shows that the copy doesn't depend on it, and that a cleared state is refused.
  GaussState copy = state;
  std::fill(state.memory.begin(), state.memory.end(), 0);
  EXPECT_EQ(threshold(copy), pxlOk);
  EXPECT_EQ(std::vector<int>(dst, dst + 3), (std::vector<int>{0, 1, 0}));
  EXPECT_EQ(threshold(state), pxlErrStateMismatch);
}

// Where all pixels are alike, a delta of nearly nothing decides: every bit of the sums and products counts. The largest
// mask is the last whose sums have 32 bits.
TEST(AdaptiveThreshold, GreysUnderLargeMasks) {
  const PxliRoiSize size{17, 1};
  for (int mask : {301, 2047}) {
    int bufferSize = 0;
    EXPECT_EQ(pxliThresholdAdaptiveBoxGetBufferSize(size, {mask, mask}, pixelType8u, 1, &bufferSize), pxlOk);
    std::vector<Pxl8u> buffer(bufferSize);
    for (int grey : {1, 85, 127, 128, 170, 255}) {
      SCOPED_TRACE(::testing::Message() << "grey " << grey << ", mask " << mask);
      // The mean equals the grey, and a pixel must be strictly greater than mean - delta. So 0
      // gives otherwise, while 1e-9 gives above: for mask 301 the offset 90601 * 1e-9 rounds up to
      // 1.
      for (Pxl32f delta : {0.0f, 1e-9f}) {
        std::vector<Pxl8u> image(size.width, static_cast<Pxl8u>(grey));
        EXPECT_EQ(pxliThresholdAdaptiveBox_8u_C1IR(image.data(), size.width, size, {mask, mask}, delta, above,
                                                   otherwise, borderReplicate, 0, buffer.data()),
                  pxlOk);
        EXPECT_EQ(image, std::vector<Pxl8u>(size.width, delta > 0 ? above : otherwise));
      }
    }
  }
}

// Sums over masks of this size need more than 32 bits.
TEST(AdaptiveThreshold, HugeMask) {
  const int mask = 2055;
  int bufferSize = 0;
  EXPECT_EQ(pxliThresholdAdaptiveBoxGetBufferSize({3, 2}, {mask, mask}, pixelType8u, 1, &bufferSize), pxlOk);
  std::vector<Pxl8u> buffer(bufferSize), image(6, 255);
  // The threshold is 255 + 254 = 509, which no pixel exceeds. Times the area it is 2055 * 2055 *
  // 509 = 2149519725, just past the largest signed 32-bit integer; wrapped to a negative number,
  // it would turn every pixel to above.
  EXPECT_EQ(pxliThresholdAdaptiveBox_8u_C1IR(image.data(), 3, {3, 2}, {mask, mask}, -254, above, otherwise,
                                             borderReplicate, 0, buffer.data()),
            pxlOk);
  EXPECT_EQ(image, std::vector<Pxl8u>(6, otherwise));
}

// Calls whose result doesn't depend on the image.
TEST(AdaptiveThreshold, UniformResults) {
  struct {
    int mask;
    Pxl32f delta;
    // A delta of 255.1 puts every threshold below 0. Under mask 1 the mean is the pixel itself, so
    // the sign of delta decides. A comparison with NaN is false, hence otherwise.
    Pxl8u result;
  } cases[] = {{3, 255.1f, above}, {3, -255, otherwise}, {1, 0.1f, above},
               {1, 0, otherwise},  {1, NAN, otherwise},  {3, NAN, otherwise}};
  for (const auto& [mask, delta, result] : cases) {
    const Pxl8u src[] = {0, 255};
    Pxl8u dst[2] = {}, buffer[1024];
    EXPECT_EQ(pxliThresholdAdaptiveBox_8u_C1R(src, 2, dst, 2, {2, 1}, {mask, mask}, delta, above, otherwise,
                                              borderReplicate, 0, buffer),
              pxlOk);
    EXPECT_TRUE(dst[0] == result && dst[1] == result) << "mask " << mask << ", delta " << delta;
  }
}

TEST(AdaptiveThreshold, BufferSizes) {
  const auto size = [](PxliRoiSize roi, int mask) {
    int result = 0;
    const PxlResult status = pxliThresholdAdaptiveBoxGetBufferSize(roi, {mask, mask}, pixelType8u, 1, &result);
    // An error takes the place of the size, so one comparison covers both.
    return status ? status : result;
  };
  EXPECT_EQ(size({640, 480}, 5), 27104);
  EXPECT_EQ(size({3, 100}, 5), 1120);
  // Sizes that an int doesn't hold are an error.
  EXPECT_EQ(size({1 << 30, 1}, 3), pxlErrSize);
  // The largest int is odd, so the mask isn't refused for being even.
  EXPECT_EQ(size({1, 1}, std::numeric_limits<int>::max()), pxlErrSize);
}

// The first failing check decides, before delta can settle the result.
TEST(AdaptiveThreshold, ChecksInOrder) {
  Pxl8u u[64] = {7};
  int size = -1;
  const auto box = [&](Pxl8u* dst, PxliRoiSize roi, PxliRoiSize mask, PxliBorderKind border) {
    return pxliThresholdAdaptiveBox_8u_C1R(u, 1, dst, 1, roi, mask, 300, above, otherwise, border, 0, u);
  };
  // Each call mends the fault just reported and keeps later ones, which proves the order. The
  // delta of 300 would make every pixel above.
  EXPECT_EQ(box(nullptr, {0, 1}, {2, 2}, 2), pxlErrNullPtr);
  EXPECT_EQ(box(u, {0, 1}, {2, 2}, 2), pxlErrSize);
  EXPECT_EQ(box(u, {1, 1}, {2, 2}, 2), pxlErrMaskSize);
  EXPECT_EQ(box(u, {1, 1}, {3, 5}, 2), pxlErrMaskSize);
  EXPECT_EQ(box(u, {1, 1}, {3, 3}, borderMirror), pxlErrBorder);
  EXPECT_EQ(pxliThresholdAdaptiveBoxGetBufferSize({1, 1}, {3, 3}, pixelType16u, 2, &size), pxlErrDataType);
  EXPECT_EQ(pxliThresholdAdaptiveBoxGetBufferSize({1, 1}, {3, 3}, pixelType8u, 2, &size), pxlErrChannelCount);
  EXPECT_EQ(pxliThresholdAdaptiveGaussGetBufferSize({1, 1}, {3, 3}, pixelType8u, 1, nullptr, &size), pxlErrNullPtr);
  EXPECT_EQ(pxliThresholdAdaptiveGaussGetBufferSize({1, 1}, {3, 3}, pixelType8u, 1, &size, nullptr), pxlErrNullPtr);
  // None of the failed queries wrote a size, not even through the valid one of two pointers.
  EXPECT_EQ(size, -1);
  auto* noState = reinterpret_cast<PxliThresholdAdaptiveGaussState*>(u + 8);
  EXPECT_EQ(pxliThresholdAdaptiveGaussInit({1, 1}, {4, 4}, pixelType8u, 1, 0, noState), pxlErrMaskSize);
  // The border is checked before the state, and the state before delta is used.
  EXPECT_EQ(pxliThresholdAdaptiveGauss_8u_C1IR(u, 1, {1, 1}, 300, above, otherwise, 5, 0, noState, u), pxlErrBorder);
  EXPECT_EQ(pxliThresholdAdaptiveGauss_8u_C1IR(u, 1, {1, 1}, 300, above, otherwise, 0, 0, noState, u),
            pxlErrStateMismatch);
  EXPECT_EQ(u[0], 7);
}

}  // namespace
}  // namespace pxli::test
