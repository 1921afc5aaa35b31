// These functions are not exported: the test has a copy of its own.
#include "frame/vector_math.cpp"

#include <gtest/gtest.h>

#include <vector>

namespace pxli::test {
namespace {

TEST(VectorMath, ArcTangents) {
  const float nan = std::numeric_limits<float>::quiet_NaN();
  const struct {
    float y, x, angle;
  } cases[] = {
      // Not always the float next to the exact angle.
      {1, 1, 0.785398126f},
      {1, -1, 2.3561945f},
      {-3, 4, -0.643501103f},
      {5, 2, 1.19028997f},
      {-7, -0.3f, -1.61362731f},
      {100, -101, 2.36116958f},
      // On the axes.
      {0, 0, 0},
      {-0.0f, 0, -0.0f},
      {0, -0.0f, 3.14159274f},
      {-0.0f, -0.0f, -3.14159274f},
      {0, 5, 0},
      {-0.0f, 5, -0.0f},
      {0, -5, 3.14159274f},
      {5, -0.0f, 1.57079637f},
      {-5, 0, -1.57079637f},
      // Very large and very small.
      {infinity, infinity, 0.785398185f},
      {infinity, -infinity, 2.3561945f},
      {-infinity, 1, -1.57079637f},
      {1, infinity, 0},
      {-1, -infinity, -3.14159274f},
      {1e-40f, 1e-40f, 0.785398185f},
      {1, 3e38f, 3.33333343e-39f},
      {1e-40f, 1, 1e-40f},
      {1e-40f, -1, 3.14159274f},
      {-1e-40f, -2e-38f, -3.1365926f},
      {nan, 1, nan},
      {0, nan, nan},
  };
  // Each case at every place of runs of different lengths.
  const int count = std::size(cases);
  for (int n : {1, 3, 4, 7, count}) {
    for (int first = 0; first + n <= count; ++first) {
      std::vector<float> y(n), x(n);
      for (int i = 0; i < n; ++i) {
        y[i] = cases[first + i].y;
        x[i] = cases[first + i].x;
      }
      atan2Vector_32f(y.data(), x.data(), x.data(), n);
      for (int i = 0; i < n; ++i) {
        const float want = cases[first + i].angle;
        EXPECT_TRUE(std::isnan(want) ? std::isnan(x[i]) : bitsOf(x[i]) == bitsOf(want))
            << x[i] << " for " << cases[first + i].y << ", " << cases[first + i].x;
      }
    }
  }
}

// Functions don't trap, and leave the caller's settings as they were. A caller without traps finds its flags cleared.
TEST(VectorMath, KeepsTheControlRegister) {
  const unsigned before = _mm_getcsr();
  const auto after = [&](unsigned caller) {
    float y[] = {-1, 0, 1e-40f, infinity};
    _mm_setcsr(caller);
    lnVector_32f(y, y, 4);
    const unsigned result = _mm_getcsr();
    _mm_setcsr(before);
    return result;
  };
  EXPECT_EQ(after(0x1c04), 0x1c04u);
  EXPECT_EQ(after(0x9fbf), 0x9fa0u);
}

}  // namespace
}  // namespace pxli::test
