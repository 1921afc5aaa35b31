// Images as filters with a border kind see them, and the work buffers of such filters.
#pragma once

#include "support/image.h"

namespace pxli::test {

// Calls run with every border kind and every set of sides in memory.
template <class Run>
void forBorders(std::initializer_list<PxliBorderKind> kinds, Run run) {
  for (PxliBorderKind kind : kinds) {
    for (int sides = 0; sides < 0x100; sides += 0x10) run(kind | sides);
  }
}

// The border value as a function takes it: one as it is, or a pointer to one for each channel.
template <class Value, class S>
Value byValueOrPointer(const S* values) {
  if constexpr (std::is_pointer_v<Value>) {
    return values;
  } else {
    return *values;
  }
}

// A region with random pixels in and around it.
template <class S>
class BorderedImage {
 public:
  BorderedImage(PxliRoiSize size, int channels, int margin = 2)
      : size_(size),
        channels_(channels),
        margin_(margin),
        all_((size.width + 2 * margin) * channels, size.height + 2 * margin, 1) {
    all_.fillRandom();
  }

  S* data() { return &at(0, 0); }
  const S* data() const { return const_cast<BorderedImage*>(this)->data(); }
  int step() const { return all_.step(); }
  S& at(int x, int y, int channel = 0) { return all_.at((x + margin_) * channels_ + channel, y + margin_); }

  // A pixel that may lie beyond the border, where `value` stands for the constant.
  S seen(int x, int y, int channel, PxliBorderKind border, const S* value) const {
    const bool hasX = map(x, size_.width, border, borderInMemoryLeft, borderInMemoryRight);
    const bool hasY = map(y, size_.height, border, borderInMemoryTop, borderInMemoryBottom);
    if ((border & 0xf) == borderConstant && !(hasX && hasY)) return value[channel];
    return const_cast<BorderedImage*>(this)->at(x, y, channel);
  }

 private:
  // Moves a coordinate that is neither inside nor in memory to the one it repeats, and tells whether it was.
  static bool map(int& k, int n, PxliBorderKind border, int before, int behind) {
    const int kind = border & 0xf;
    const auto exists = [=](int i) {
      return kind == borderInMemory || ((i >= 0 || border & before) && (i < n || border & behind));
    };
    if (exists(k)) return true;
    const int edge = kind == borderMirrorEdge;
    const int reflected = k < 0 ? -k - edge : 2 * n - 2 - k + edge;
    if (kind == borderReplicate || kind == borderConstant) {
      k = k < 0 ? 0 : n - 1;
    } else if (exists(reflected)) {
      k = reflected;
    } else {
      k = n == 1 ? 0 : k & 1;
    }
    return false;
  }

  PxliRoiSize size_;
  int channels_, margin_;
  TestImage<S> all_;
};

// A buffer of exactly the size that query(int*) reports, at an odd address.
class WorkBuffer {
 public:
  template <class Query>
  explicit WorkBuffer(Query query) {
    int size = 0;
    EXPECT_EQ(query(&size), pxlOk);
    bytes_.assign(size + 2, guard);
  }
  Pxl8u* data() { return bytes_.data() + 1; }
  void expectGuards() const {
    EXPECT_EQ(bytes_.front(), guard);
    EXPECT_EQ(bytes_.back(), guard);
  }

 private:
  static constexpr Pxl8u guard = 0xa5;
  std::vector<Pxl8u> bytes_;
};

}  // namespace pxli::test
