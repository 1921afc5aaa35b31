/*
 * Measures row and column decimation by three fractions against a copy that reads the full image
 * and writes the part that is kept.
 */
#include "support/bench.h"

namespace pxli::bench {
namespace {

constexpr int margin = 4, step = fullHd.width + 2 * margin;
constexpr size_t area = static_cast<size_t>(step) * (fullHd.height + 2 * margin);

const bool registered = [] {
  constexpr struct {
    const char* name;
    PxliDecimationFraction fraction;
    double value;
  } fractions[] = {{"/1_2", fraction1_2, 0.5}, {"/7_10", fraction7_10, 0.7}, {"/3_4", fraction3_4, 0.75}};
  for (const auto& f : fractions) {
    // This lambda may hold f by reference because it runs within the loop, but the inner closure
    // outlives the loop and copies the fraction.
    const auto decimate = [&f](const char* name, auto function) {
      const size_t read = static_cast<size_t>(fullHd.width) * fullHd.height;
      // For 3/4 of 1920 by 1080 pixels, 2073600 bytes are read and 1555200 written.
      ratioToCopy(std::string(name) + f.name, read, static_cast<size_t>(f.value * read),
                  [=, fraction = f.fraction, src = pixels<Pxl8u>(area), dst = pixels<Pxl8u>(area)]() mutable {
                    // Starts four rows and four columns in, leaving the margin readable on all
                    // sides.
                    function(src.data() + margin * step + margin, step, fullHd, dst.data(), step, fraction);
                  });
    };
    decimate("DecimateFilterRow_8u_C1R", pxliDecimateFilterRow_8u_C1R);
    decimate("DecimateFilterColumn_8u_C1R", pxliDecimateFilterColumn_8u_C1R);
  }
  return true;
}();

}  // namespace
}  // namespace pxli::bench
