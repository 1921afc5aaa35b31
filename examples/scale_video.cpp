// Scales a frame of 4:2:0 video.
#include "support/picture.h"

namespace {

// The planes of a frame: luminance, and pairs of chrominance for 2 x 2 pixels each.
struct Frame {
  PxliRoiSize size;
  std::vector<Pxl8u> y, uv;

  // The members are initialised in the order of their declaration, so y already has its size when
  // uv takes half of it: 640 x 400 pixels give 256000 and 128000 bytes.
  explicit Frame(PxliRoiSize size) : size(size), y(size.width * size.height), uv(y.size() / 2) {}
};

Frame toFrame(const Picture& picture) {
  Frame frame(picture.size());
  for (int y = 0; y < frame.size.height; ++y) {
    for (int x = 0; x < frame.size.width; ++x) {
      const Pxl8u* p = picture.data() + y * picture.step() + 3 * x;
      // The weights add up to 256, so a grey pixel keeps its level.
      const int luminance = (77 * p[0] + 150 * p[1] + 29 * p[2]) >> 8;
      frame.y[y * frame.size.width + x] = static_cast<Pxl8u>(luminance);
      // A row of pairs takes as many bytes as a row of luminance. Pixel (5, 3) uses row 1, byte 4.
      // Four pixels write the same pair, and the last one, at odd x and y, remains.
      Pxl8u* pair = &frame.uv[y / 2 * frame.size.width + x / 2 * 2];
      // Halved, the difference fits around 128: pure blue gives (255 - 28) / 2 + 128 = 241.
      pair[0] = static_cast<Pxl8u>((p[2] - luminance) / 2 + 128);
      pair[1] = static_cast<Pxl8u>((p[0] - luminance) / 2 + 128);
    }
  }
  return frame;
}

Picture toPicture(const Frame& frame) {
  Picture picture(frame.size.width, frame.size.height, 3);
  const auto saturated = [](int value) { return static_cast<Pxl8u>(std::min(std::max(value, 0), 255)); };
  for (int y = 0; y < frame.size.height; ++y) {
    for (int x = 0; x < frame.size.width; ++x) {
      const Pxl8u* pair = &frame.uv[y / 2 * frame.size.width + x / 2 * 2];
      const int luminance = frame.y[y * frame.size.width + x], blue = 2 * (pair[0] - 128), red = 2 * (pair[1] - 128);
      Pxl8u* p = picture.data() + y * picture.step() + 3 * x;
      p[0] = saturated(luminance + red);
      // Green follows from the weighted sum in toFrame, solved for its difference from the
      // luminance.
      p[1] = saturated(luminance - (77 * red + 29 * blue) / 150);
      p[2] = saturated(luminance + blue);
    }
  }
  return picture;
}

}  // namespace

int main() {
  const Frame frame = toFrame(scene(640, 400, 3));
  for (const PxliRoiSize size : {PxliRoiSize{960, 600}, {240, 150}}) {
    Frame scaled(size);
    int bufferSize = 0;
    // The buffer depends on both sizes, so each pass asks anew.
    pxliResizeYUV420GetBufSize(frame.size, size, interpLanczos, &bufferSize);
    std::vector<Pxl8u> buffer(bufferSize);
    pxliResizeYUV420_8u_P2R(frame.y.data(), frame.size.width, frame.uv.data(), frame.size.width, frame.size,
                            scaled.y.data(), size.width, scaled.uv.data(), size.width, size, interpLanczos,
                            buffer.data());
    save(toPicture(scaled), size.width > frame.size.width ? "video_large.png" : "video_small.png");
  }
}
