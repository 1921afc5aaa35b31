// Shows the spectrum of a printed picture, and cleans the picture of the printer's dots by means of it.
#include <algorithm>
#include <numbers>

#include "support/picture.h"

int main() {
  const int width = 640, height = 400;
  Picture picture = scene(width, height, 1);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      const double dots = std::cos(x * std::numbers::pi / 4) * std::cos(y * std::numbers::pi / 4);
      *picture.at(x, y) = static_cast<Pxl8u>(*picture.at(x, y) * 0.7 + 35 + 35 * dots);
    }
  }
  save(picture, "printed.png");

  std::vector<Pxl32fc> spectrum(picture.pixels.size());
  const int step = width * sizeof(Pxl32fc);
  std::transform(picture.pixels.begin(), picture.pixels.end(), spectrum.begin(), [](Pxl8u pixel) {
    return Pxl32fc{static_cast<float>(pixel), 0};
  });
  PxliDftState_C_32fc* state;
  pxliDFTInitAlloc_C_32fc(&state, width, height, fftDivFwd, hintNone);
  pxliDFTFwd_CToC_32fc_C1IR(spectrum.data(), step, state, nullptr);

  // The drawing has the slowest waves in its middle. Fast ones that are strong in the whole picture are the dots: they
  // are marked and removed.
  Picture drawing(width, height, 1);
  std::vector<PxliOffset> dots;
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      Pxl32fc& wave = spectrum[(y + height / 2) % height * width + (x + width / 2) % width];
      const double strength = std::hypot(wave.re, wave.im);
      *drawing.at(x, y) = static_cast<Pxl8u>(std::clamp(160 + 60 * std::log10(strength), 0.0, 255.0));
      if (strength > 1 && std::hypot(x - width / 2, y - height / 2) > 50) {
        wave = {0, 0};
        dots.push_back({x, y});
      }
    }
  }
  for (const auto [x, y] : dots) pxliSet_8u_C1R(255, drawing.at(x - 3, y - 3), drawing.step(), {7, 7});
  save(drawing, "spectrum.png");

  pxliDFTInv_CToC_32fc_C1IR(spectrum.data(), step, state, nullptr);
  pxliDFTFree_C_32fc(state);
  std::transform(spectrum.begin(), spectrum.end(), picture.pixels.begin(),
                 [](Pxl32fc z) { return static_cast<Pxl8u>(std::clamp(z.re + 0.5f, 0.0f, 255.0f)); });
  save(picture, "cleaned.png");
}
