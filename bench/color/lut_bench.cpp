/*
 * Registers benchmarks of lookup tables given by a curve of four points. `one` and `several` pick
 * the form in which the curve is passed, and `lookUp` runs the function on three kinds of picture,
 * with the time to copy a picture as the unit.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

// Indexed by the Scene value, so the order here must match the numbers of the enumerators.
constexpr const char* scenes[] = {"noise", "smooth", "constant"};

// A curve of four points over the whole range of a type, for each channel.
template <class T>
struct Curve {
  using Level = std::conditional_t<std::is_integral_v<T>, Pxl32s, Pxl32f>;
  static constexpr Level top = std::is_integral_v<T> ? std::numeric_limits<T>::max() : 1;
  // Integer types divide without a fraction: for bytes the levels are 0, 63, 127, 255 and the
  // values 0, 127, 170, 255. For floats the levels are 0, 0.25, 0.5, 1.
  static constexpr Level levels[] = {0, top / 4, top / 2, top}, values[] = {0, top / 2, top / 3 * 2, top};
  // The channels share one curve through equal pointers; a function of three channels gets the
  // same four entries.
  static constexpr const Level* allLevels[] = {levels, levels, levels, levels};
  static constexpr const Level* allValues[] = {values, values, values, values};
  static constexpr int counts[] = {4, 4, 4, 4};
};

// Measures a function with the arguments that follow the region.
template <class T, class... More>
void lookUp(const std::string& name, int channels, PxliRoiSize size, auto call, More... more) {
  for (Scene scene : {noise, smooth, constant}) {
    const double range = std::is_integral_v<T> ? static_cast<double>(Curve<T>::top) : 1.0;
    const auto src = picture<T>(size, channels, scene, range);
    const int step = size.width * channels * static_cast<int>(sizeof(T));
    // The closure holds its own copy of the source, so it doesn't depend on this loop's variables.
    ratioToPicture(name + "/" + scenes[scene], [=, dst = pixels<T>(src.size())]() mutable {
      call(src.data(), step, dst.data(), step, size, more...);
    });
  }
}

template <class T>
void one(const std::string& name, auto call, PxliRoiSize size = fullHd) {
  // A single channel passes the arrays and the count directly, values before levels; `several`
  // passes arrays of pointers and of counts in the same order.
  lookUp<T>(name, 1, size, call, Curve<T>::values, Curve<T>::levels, 4);
}
template <class T>
void several(const std::string& name, int channels, auto call) {
  lookUp<T>(name, channels, fullHd, call, Curve<T>::allValues, Curve<T>::allLevels, Curve<T>::counts);
}

const bool registered = [] {
  one<Pxl8u>("LUT_8u_C1R", pxliLUT_8u_C1R);
  one<Pxl8u>("LUT_8u_C1R 200 x 200", pxliLUT_8u_C1R, {200, 200});
  several<Pxl8u>("LUT_8u_C3R", 3, pxliLUT_8u_C3R);
  several<Pxl8u>("LUT_8u_C4R", 4, pxliLUT_8u_C4R);
  several<Pxl8u>("LUT_8u_AC4R", 4, pxliLUT_8u_AC4R);
  one<Pxl16u>("LUT_16u_C1R", pxliLUT_16u_C1R);
  one<Pxl16s>("LUT_16s_C1R", pxliLUT_16s_C1R);
  several<Pxl16u>("LUT_16u_C3R", 3, pxliLUT_16u_C3R);
  one<Pxl16u>("LUT_Linear_16u_C1R", pxliLUT_Linear_16u_C1R);
  one<Pxl16s>("LUT_Cubic_16s_C1R", pxliLUT_Cubic_16s_C1R);
  // On both sides of the size from which on there is a table.
  const auto fewRows = [](const std::string& name, auto call) {
    // These are 3840 and 5760 pixels, so the pair shows both ways only while the switch lies
    // between those sizes.
    one<Pxl16u>(name + " 1920 x 2", call, {1920, 2});
    one<Pxl16u>(name + " 1920 x 3", call, {1920, 3});
  };
  fewRows("LUT_16u_C1R", pxliLUT_16u_C1R);
  fewRows("LUT_Linear_16u_C1R", pxliLUT_Linear_16u_C1R);
  fewRows("LUT_Cubic_16u_C1R", pxliLUT_Cubic_16u_C1R);
  one<Pxl32f>("LUT_32f_C1R", pxliLUT_32f_C1R);
  one<Pxl32f>("LUT_Linear_32f_C1R", pxliLUT_Linear_32f_C1R);
  one<Pxl32f>("LUT_Cubic_32f_C1R", pxliLUT_Cubic_32f_C1R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
