// Pictures for the examples: a test scene, and files that any viewer opens.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <fstream>
#include <string>
#include <vector>

#include "pxli.h"

// 8-bit pixels with 1 (grey), 3 (red, green, blue) or 4 (and alpha) interleaved channels.
struct Picture {
  int width, height, channels;
  std::vector<Pxl8u> pixels;

  Picture(int width, int height, int channels)
      : width(width), height(height), channels(channels), pixels(static_cast<size_t>(width) * height * channels) {}

  Pxl8u* data() { return pixels.data(); }
  const Pxl8u* data() const { return pixels.data(); }
  // Rows follow each other without padding, so the step in bytes is also the number of values in a
  // row. The offset in at() relies on that.
  int step() const { return width * channels; }
  PxliRoiSize size() const { return {width, height}; }
  Pxl8u* at(int x, int y) { return data() + (static_cast<size_t>(y) * width + x) * channels; }
};

// A landscape with a sun: smooth areas, sharp edges, and a different look in every corner.
inline Picture scene(int width, int height, int channels) {
  Picture picture(width, height, channels);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      const double u = static_cast<double>(x) / width, v = static_cast<double>(y) / height;
      double colour[3] = {90 + 120 * v, 140 + 80 * v, 235 - 30 * v};
      // Scaled by width / height, both distances are in units of the height, which keeps the sun
      // round: 40 pixels of radius in a 640 x 400 picture.
      const double sun = std::hypot((u - 0.78) * width / height, v - 0.22);
      if (sun < 0.1) colour[0] = 255, colour[1] = 225, colour[2] = 90;
      const double far = 0.55 + 0.08 * std::sin(9 * u) + 0.03 * std::sin(31 * u + 1);
      const double near = 0.75 + 0.06 * std::sin(5 * u + 2) + 0.015 * std::sin(47 * u);
      if (v > far) colour[0] = 80 + 50 * u, colour[1] = 105, colour[2] = 125 - 40 * u;
      // Later layers paint over earlier ones. The far edge stays above 0.66 and the near one below
      // 0.675, so they don't cross.
      if (v > near) {
        const bool furrow = static_cast<int>(40 * (u + (v - near) * 2)) % 2 == 0;
        colour[0] = furrow ? 70 : 95, colour[1] = furrow ? 120 : 150, colour[2] = 50;
      }
      Pxl8u* pixel = picture.at(x, y);
      if (channels == 1) {
        *pixel = static_cast<Pxl8u>(0.3 * colour[0] + 0.59 * colour[1] + 0.11 * colour[2]);
      } else {
        // A fourth channel stays 0, as the vector was filled, until the caller sets it.
        for (int c = 0; c < 3; ++c) pixel[c] = static_cast<Pxl8u>(colour[c]);
      }
    }
  }
  return picture;
}

// Writes a PNG file without compression.
inline void save(const Picture& picture, const std::string& name) {
  std::string file("\x89PNG\r\n\x1a\n", 8);
  // PNG stores its numbers with the highest byte first.
  const auto number = [](uint32_t value) {
    return std::string{static_cast<char>(value >> 24), static_cast<char>(value >> 16), static_cast<char>(value >> 8),
                       static_cast<char>(value)};
  };
  // The length counts the data alone, while the checksum covers the type and the data.
  const auto chunk = [&](const std::string& type, const std::string& data) {
    uint32_t crc = 0xffffffff;
    for (const char c : type + data) {
      crc ^= static_cast<unsigned char>(c);
      for (int bit = 0; bit < 8; ++bit) crc = crc >> 1 ^ (crc & 1 ? 0xedb88320 : 0);
    }
    file += number(static_cast<uint32_t>(data.size())) + type + data + number(~crc);
  };
  const char colourType = picture.channels == 1 ? 0 : picture.channels == 3 ? 2 : 6;
  chunk("IHDR", number(picture.width) + number(picture.height) + std::string{8, colourType, 0, 0, 0});
  // One stored block a row, each row behind a filter byte of 0.
  std::string data = "\x78\x01";
  uint32_t a = 1, b = 0;
  for (int y = 0; y < picture.height; ++y) {
    const auto* row = reinterpret_cast<const char*>(picture.data()) + static_cast<size_t>(y) * picture.step();
    const std::string bytes = std::string(1, '\0') + std::string(row, picture.step());
    // A stored block has a 16-bit length, so a row and its filter byte must fit in 65535 bytes. A
    // row of 640 colour pixels takes 1921.
    const auto length = static_cast<uint16_t>(bytes.size());
    // The first byte is 1 for the last block. The length and its complement follow, lowest byte
    // first, unlike the numbers of PNG itself.
    data += std::string{y == picture.height - 1, static_cast<char>(length), static_cast<char>(length >> 8),
                        static_cast<char>(~length), static_cast<char>(~length >> 8)};
    data += bytes;
    for (const char c : bytes) {
      // This is the Adler-32 checksum that ends a zlib stream. It runs over the rows and their
      // filter bytes, but not over the block headers.
      a = (a + static_cast<unsigned char>(c)) % 65521;
      b = (b + a) % 65521;
    }
  }
  chunk("IDAT", data + number(b << 16 | a));
  chunk("IEND", "");
  std::ofstream(name, std::ios::binary).write(file.data(), static_cast<std::streamsize>(file.size()));
  std::printf("%s\n", name.c_str());
}
