/*
 * Pins the exact output of the pxliAddRand functions for given seeds. expectNoise adds noise to a
 * zero image, so the result is the noise itself, and also compares the seed written back. Equal
 * seeds across cases show how far the generator has advanced. The later tests cover alpha,
 * saturation and the argument checks, whose order differs between layouts.
 */
#include "support/image.h"

namespace pxli::test {
namespace {

// expectNoise deduces T from this function pointer alone. The type_identity_t around its other
// parameters lets plain literals such as 0 and 255 convert to T.
template <class T>
using AddRand = PxlResult(PXLI_CALL*)(T*, int, PxliRoiSize, T, T, Pxl32u*);

// Adds the noise of seed 0 to zeros.
template <class T>
void expectNoise(AddRand<T> add, int channels, PxliRoiSize size, std::type_identity_t<T> a, std::type_identity_t<T> b,
                 const std::vector<std::type_identity_t<T>>& noise, Pxl32u nextSeed) {
  TestImage<T> image(size.width * channels, size.height, 1, 3, 1);
  image.fill([] { return T(0); });
  Pxl32u seed = 0;
  EXPECT_EQ(add(image.data(), image.step(), size, a, b, &seed), pxlOk);
  // One value per element, channels included, taken row by row without a break at row ends.
  expectImage(image, [&](int x, int y) { return noise[y * image.width() + x]; });
  EXPECT_EQ(seed, nextSeed);
}

// The noise of a seed never changes, and runs on from row to row.
TEST(AddRandUniform, KnownNoise) {
  expectNoise(pxliAddRandUniform_Direct_8u_C1IR, 1, {6, 1}, 0, 255, {0, 33, 54, 103, 90, 189}, 3101859976);
  expectNoise(pxliAddRandUniform_Direct_8u_C1IR, 1, {3, 2}, 0, 255, {0, 33, 54, 103, 90, 189}, 3101859976);
  expectNoise(pxliAddRandUniform_Direct_8u_C1IR, 1, {1, 3}, 0, 255, {0, 33, 54}, 89601511);
  expectNoise(pxliAddRandUniform_Direct_8u_C4IR, 4, {2, 1}, 0, 255, {0, 33, 54, 103, 90, 189, 210, 60}, 1998354204);
  // The bounds may be given in reverse. The second fraction of the 32f case below, 0.130, gives 20
  // - 1.30, rounded to 19; in the 0 to 255 cases it gives 33.
  expectNoise(pxliAddRandUniform_Direct_16u_C3IR, 3, {2, 1}, 20, 10, {20, 19, 18, 16, 16, 13}, 3101859976);
  expectNoise(pxliAddRandUniform_Direct_16s_C1IR, 1, {6, 1}, -5, 5, {-5, -4, -3, -1, -1, 2}, 3101859976);
  expectNoise(pxliAddRandUniform_Direct_32f_C1IR, 1, {4, 1}, 0, 1,
              {0.0009562336f, 0.13015933f, 0.21170627f, 0.40317601f}, 3191461505);
}

TEST(AddRandGauss, KnownNoise) {
  // Values do not cost a fixed number of generator steps: one value leaves the seed that four
  // uniform ones do, and four leave that of six.
  expectNoise(pxliAddRandGauss_Direct_16s_C1IR, 1, {4, 1}, 0, 10, {-13, -4, -8, 13}, 3101859976);
  expectNoise(pxliAddRandGauss_Direct_16s_C1IR, 1, {1, 1}, 0, 10, {-13}, 3191461505);
  expectNoise(pxliAddRandGauss_Direct_16s_C1IR, 1, {3, 2}, 0, 10, {-13, -4, -8, 13, 7, -5}, 1998354204);
  // A negative deviation flips the sign of each value.
  expectNoise(pxliAddRandGauss_Direct_16s_C3IR, 3, {2, 1}, 0, -10, {13, 4, 8, -13, -7, 5}, 1998354204);
  expectNoise(pxliAddRandGauss_Direct_8u_C4IR, 4, {1, 1}, 100, 10, {87, 96, 92, 113}, 3101859976);
}

TEST(AddRand, KeepsAlphaAndSaturates) {
  Pxl32u seed = 0;
  Pxl8u bytes[8] = {0, 0, 0, 77, 0, 250, 0, 77};
  EXPECT_EQ(pxliAddRandUniform_Direct_8u_AC4IR(bytes, 8, {2, 1}, 0, 255, &seed), pxlOk);
  // Alpha takes no value from the sequence: 103 follows 54 directly, and the seed is that after
  // six values. 250 + 90 saturates to 255.
  EXPECT_EQ(std::vector(bytes, bytes + 8), (std::vector<Pxl8u>{0, 33, 54, 77, 103, 255, 189, 77}));
  EXPECT_EQ(seed, 3101859976u);
  seed = 0;
  Pxl16s words[8] = {-32760, 0, 0, 1000, 0, 0, 0, 1000};
  EXPECT_EQ(pxliAddRandGauss_Direct_16s_AC4IR(words, 16, {2, 1}, 0, 10, &seed), pxlOk);
  // -32760 - 13 would be -32773 and stops at -32768.
  EXPECT_EQ(std::vector(words, words + 8), (std::vector<Pxl16s>{-32768, -4, -8, 1000, 13, 7, -5, 1000}));
  Pxl32f floats[4] = {0, 0, 0, -0.0f};
  EXPECT_EQ(pxliAddRandUniform_Direct_32f_AC4IR(floats, 16, {1, 1}, 1, 1, &seed), pxlOk);
  EXPECT_EQ(floats[2], 1);
  // Adding even 0 would turn -0.0 into +0.0, so the sign proves that alpha was not touched.
  EXPECT_TRUE(std::signbit(floats[3]));
}

TEST(AddRand, ChecksInOrder) {
  Pxl8u image[4] = {};
  Pxl32u seed = 5;
  // These layouts check pointers, then size, then step. The C3 and C4 functions below report a
  // width of 0 before a null pointer, but a null pointer before a height of 0.
  for (auto add : {pxliAddRandUniform_Direct_8u_C1IR, pxliAddRandGauss_Direct_8u_AC4IR}) {
    EXPECT_EQ(add(nullptr, 0, {0, 1}, 1, 1, &seed), pxlErrNullPtr);
    EXPECT_EQ(add(image, 0, {0, 1}, 1, 1, nullptr), pxlErrNullPtr);
    EXPECT_EQ(add(image, 0, {1, 0}, 1, 1, &seed), pxlErrSize);
    EXPECT_EQ(add(image, 0, {1, 1}, 1, 1, &seed), pxlErrStep);
  }
  for (auto add : {pxliAddRandUniform_Direct_8u_C3IR, pxliAddRandGauss_Direct_8u_C4IR}) {
    EXPECT_EQ(add(nullptr, 0, {0, 1}, 1, 1, &seed), pxlErrSize);
    EXPECT_EQ(add(nullptr, 0, {1, 0}, 1, 1, &seed), pxlErrNullPtr);
  }
  EXPECT_EQ(image[0], 0);
  EXPECT_EQ(seed, 5u);
}

}  // namespace
}  // namespace pxli::test
