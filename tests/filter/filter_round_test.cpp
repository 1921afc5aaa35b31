#include "filter/neighbourhoods.h"

namespace pxli::test {
namespace {

constexpr PxlRounding modes[] = {roundTowardZero, roundNearest, roundHalfAway};
constexpr PxliRoiSize kernels[] = {{1, 1}, {2, 3}, {3, 3}, {5, 4}};
constexpr PxliOffset anchor = {1, 0};
Pxl8u buffer[1];

// Exact quotients, with kernels for each arithmetic.
template <class T, class K, class Call>
void checkIntegers(Layout layout, Call call) {
  struct Scale {
    double limit;
    int divisor;
  };
  for (const PxliRoiSize kernel : kernels) {
    for (const PxlRounding mode : modes) {
      for (const auto [limit, divisor] : {Scale{8, 14}, {30, -8}, {3000, 4096}, {30000, 99999}}) {
        checkFilter<T, T, K>(
            layout, kernel, anchor, limit, [=](auto... a) { return call(a..., divisor, mode, buffer); },
            [=](const auto& products) { return rounded<T>(exactSum(products), int64_t{divisor}, mode); });
      }
    }
  }
}

// Narrow kernels are summed in double precision, except over 8u pixels of several channels.
template <class T, class Call>
void checkFloats(Layout layout, Call call) {
  const bool is8u = std::is_same_v<T, Pxl8u>;
  for (const PxliRoiSize kernel : kernels) {
    for (const PxlRounding mode : modes) {
      checkFilter<T, T, Pxl32f>(
          layout, kernel, anchor, 0.7, [=](auto... a) { return call(a..., mode, buffer); },
          [=](const auto& products) {
            if (kernel.width > 2 || (is8u && layout.channels > 1)) return rounded<T>(sumInTurn<float>(products), mode);
            double sum = 0;
            for (const auto& p : products) sum += p.weight * static_cast<float>(p.pixel);
            return rounded<T>(is8u ? static_cast<float>(sum) : sum, mode);
          });
    }
  }
}

TEST(FilterRound, Integers) {
  const auto check8u = [](Layout layout, auto call) { checkIntegers<Pxl8u, Pxl16s>(layout, call); };
  const auto check16s = [](Layout layout, auto call) { checkIntegers<Pxl16s, Pxl32s>(layout, call); };
  const auto check16u = [](Layout layout, auto call) { checkIntegers<Pxl16u, Pxl32s>(layout, call); };
  CHECK_LAYOUTS(check8u, pxliFilter_Round16s_8u);
  CHECK_LAYOUTS(check16s, pxliFilter_Round32s_16s);
  CHECK_LAYOUTS(check16u, pxliFilter_Round32s_16u);
}

TEST(FilterRound, Floats) {
  CHECK_LAYOUTS(checkFloats<Pxl8u>, pxliFilter_Round32f_8u);
  CHECK_LAYOUTS(checkFloats<Pxl16s>, pxliFilter_Round32f_16s);
  CHECK_LAYOUTS(checkFloats<Pxl16u>, pxliFilter_Round32f_16u);
}

TEST(FilterRound, ChecksInOrder) {
  Pxl8u u[4] = {};
  const Pxl16s tap = 1;
  const Pxl32f one = 1;
  const auto integers = [&](const Pxl16s* kernel, int divisor, int step, PxlRounding mode, Pxl8u* work) {
    return pxliFilter_Round16s_8u_C1R(u, step, u, 1, {1, 1}, kernel, {1, 1}, {0, 0}, divisor, mode, work);
  };
  EXPECT_EQ(integers(nullptr, 0, 0, 3, nullptr), pxlErrNullPtr);
  EXPECT_EQ(integers(&tap, 0, 0, 3, nullptr), pxlErrDivisor);
  EXPECT_EQ(integers(&tap, 1, 0, 3, nullptr), pxlErrStep);
  EXPECT_EQ(integers(&tap, 1, 1, 3, nullptr), pxlErrRoundMode);
  EXPECT_EQ(integers(&tap, 1, 1, -1, u), pxlErrRoundMode);
  EXPECT_EQ(integers(&tap, 1, 1, 0, nullptr), pxlErrNullPtr);
  EXPECT_EQ(pxliFilter_Round32f_8u_C1R(u, 1, u, 1, {1, 1}, &one, {1, 1}, {0, 0}, 3, u), pxlErrRoundMode);
}

TEST(FilterRound, BufferSizes) {
  int size = 0;
  EXPECT_EQ(pxliFilterRoundGetBufSize16s_8u_C1R({3, 3}, 100, &size), pxlOk);
  EXPECT_EQ(size, 559);
  EXPECT_EQ(pxliFilterRoundGetBufSize32f_16u_C3R({3, 2}, 10, &size), pxlOk);
  EXPECT_EQ(size, 16 * 6 + 24 * 10 + 43);
  EXPECT_EQ(pxliFilterRoundGetBufSize32s_16u_AC4R({3, 2}, 10, &size), pxlOk);
  EXPECT_EQ(size, 16 * 6 + 32 * 10 + 43);
  // A size that does not fit is told as such.
  size = 7;
  EXPECT_EQ(pxliFilterRoundGetBufSize16s_8u_C1R({1 << 16, 1 << 16}, 1, &size), pxlErrSize);
  EXPECT_EQ(pxliFilterRoundGetBufSize32f_8u_C4R({1, 1}, 1 << 27, &size), pxlErrSize);
  EXPECT_EQ(size, 7);
}

}  // namespace
}  // namespace pxli::test
